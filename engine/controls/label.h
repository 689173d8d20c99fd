#pragma once
#include "engine/controls/control.h"

class Label : public Control {
public:
    explicit Label(std::string text = "", double size = 10, Color color = WHITE);
    const std::string& text() const { return _text; }
    void set_text(const std::string& text);
    void set_font_size(double size);
    double font_size() const { return _font_size; }
    void set_color(Color color);
    Color color() const { return _color; }

    // Set these three before the first layout.
    bool wraps = false;            // breaks lines between words, and between Chinese characters
    bool wraps_at_spaces = false;  // with `wraps`: breaks lines only at spaces if that takes no more lines
    bool ellipsis = false;         // without `wraps`: shortens a line that is too wide and adds "…"

    // If you change one of the following later, call queue_layout() and queue_redraw().
    Align align = Align::LEFT;
    Fit align_v = BEGIN;
    double outline = 0;
    Color outline_color = BLACK;
    double line_spacing = 0;
    int line_count(double width) const;

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _draw(Canvas& canvas) override;

private:
    const std::vector<std::string>& _lines(double width) const;
    std::string _text;
    double _font_size;
    Color _color;
    mutable std::vector<std::string> _wrapped;  // the lines for a width of `_wrapped_for`
    mutable double _wrapped_for = -1;
};
