#pragma once
#include "engine/controls/containers.h"

#include <functional>

class Label : public Control {
public:
    explicit Label(std::string text = "", double size = 10, Color color = WHITE);
    const std::string& text() const { return _text; }
    void set_text(const std::string& text);
    void set_font_size(double size);
    double font_size() const { return _font_size; }
    void set_color(Color color);
    Color color() const { return _color; }

    // Set before the first layout, or call queue_layout and queue_redraw.
    bool wraps = false;                             // between words and any two Chinese characters
    bool ellipsis = false;                          // cut with … when too narrow; its least width is 0
    Align align = Align::LEFT;
    Fit align_v = BEGIN;
    double outline = 0;
    Color outline_color = BLACK;
    double line_spacing = 0;
    int line_count(double width) const;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _draw(Canvas& canvas) override;

private:
    const std::vector<std::string>& _lines(double width) const;
    std::string _text;
    double _font_size;
    Color _color;
    mutable std::vector<std::string> _wrapped;      // for that width
    mutable double _wrapped_for = -1;
};

// Runs of text in several colours, wrapped as one.
class RichText : public Control {
public:
    struct Run {
        std::string text;                           // "\n" ends a line
        Color color;
        bool struck = false;                        // crossed out
        double size = 0;                            // 0: the control's
    };
    explicit RichText(double size = 10) : font_size(size) { filter = PASS; }
    double font_size;
    double line_spacing = 0;
    Align align = Align::LEFT;
    void clear();
    void add(const std::string& text, Color color = WHITE, bool struck = false);
    void set_runs(std::vector<Run> runs);
    std::string plain() const;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _draw(Canvas& canvas) override;

private:
    struct Piece {
        double x, width;
        std::string text;
        size_t run;
    };
    struct Line {
        double height = 0, ascent = 0, width = 0;
        std::vector<Piece> pieces;
    };
    double _size_of(const Run& run) const { return run.size > 0 ? run.size : font_size; }
    const std::vector<Line>& _lines(double width);
    std::vector<Run> _runs;
    std::vector<Line> _wrapped;                     // for that width
    double _wrapped_for = -1;
};

// Pressed where the finger goes down and up again. Disabling it (or hiding, or Layout::
// cancel_pointer) ends a press under way without a click.
class Button : public Control {
public:
    explicit Button(std::string text = "");
    const std::string& text() const { return _text; }
    void set_text(const std::string& text);
    bool disabled() const { return _disabled; }
    void set_disabled(bool disabled);
    bool held() const { return _held; }             // a finger is on it
    void release();                                 // the press under way ends without a click
    bool toggles = false;
    bool on() const { return _on; }
    void set_on(bool on);                           // without a signal

    struct Look {
        Box normal, hover, down, disabled, on;
        Color color, color_hover, color_down, color_disabled{0.5, 0.5, 0.5}, color_on;
        double font_size = 10;
        double sink = 1;                            // px that the text sinks when pressed
        double outline = 0;
        Color outline_color = BLACK;
    };
    const Look& look() const { return *_look; }
    void set_look(std::shared_ptr<const Look> look);
    Texture icon;                                   // left of the text, or alone in the middle
    Align align = Align::CENTER;

    // One may press a little beside the picture, and let go where one pressed.
    static constexpr double REACH = 3;              // px
    bool has_point(Vec2 point) const override { return Rect(Vec2(), size()).grow(REACH + _beside).has(point); }
    bool touchable() const override { return true; }

    Signal<> pressed;                               // down and up again on it
    Signal<> button_down, button_up;
    Signal<bool> toggled;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;
    void _exit() override;
    void _visibility_changed() override;

private:
    std::string _text;
    std::shared_ptr<const Look> _look;
    bool _disabled = false, _held = false, _on = false, _inside = false;
    double _beside = 0;                             // px from its edge to the press that is under way
};

class Slider : public Control {
public:
    double low = 0, high = 100, step = 1;
    double value() const { return _value; }
    void set_value(double value);                   // onto the grid of steps, without a signal
    Box track = Box::plain(Color::hex(0x1a1410), Color::hex(0x5a3a2a), 1);
    Box fill = Box::plain(Color::hex(0xa87c34));    // from the left end to the knob
    Color fill_edge = CLEAR;                        // below it
    Texture knob, knob_down;                        // none: a plain square
    Signal<double> changed;                         // by the player
    Signal<> drag_ended;
    bool touchable() const override { return true; }

protected:
    double _least_width() override { return 60; }
    double _least_height(double width) override { return 16; }
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;

private:
    double _snapped(double value) const;
    double _knob_width() const;
    double _value = 0;
    bool _held = false;
};

class TextField : public Control {
public:
    std::string text;
    std::string placeholder;
    int most = 0;                                   // characters; 0: any number
    double font_size = 10;
    Box box;
    Signal<std::string> changed, submitted;
    bool touchable() const override { return true; }

protected:
    double _least_width() override { return 80; }
    double _least_height(double width) override;
    void _pointer(PointerEvent& event) override;
    void _key(InputEvent& event) override;
    void _draw(Canvas& canvas) override;
};

class PictureBox : public Control {
public:
    enum Mode : uint8_t { KEEP, CENTERED, STRETCHED, FITTED, COVERED, TILED };
    explicit PictureBox(const Texture& texture = {}, Mode mode = CENTERED) : texture(texture), mode(mode) { filter = PASS; }
    Texture texture;
    Rect region;                                    // no size: all of it
    Mode mode;
    bool whole_steps = false;                       // FITTED only by whole factors
    bool flip_h = false;
    Color tint;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _draw(Canvas& canvas) override;
};

class ColorBox : public Control {
public:
    explicit ColorBox(Color color = BLACK) : color(color) {}
    Color color;

protected:
    void _draw(Canvas& canvas) override { canvas.rect({Vec2(), size()}, color); }
};

// Shows a View, enlarged to fill this control; the pointer passes through it.
class View;
class ViewBox : public Control {
public:
    explicit ViewBox(View* view = nullptr);
    void set_view(View* view);                      // becomes its child
    View* view() const { return _view; }
    bool resizes_view = true;                       // the view gets the size of this box

protected:
    void _resized() override;
    void _draw(Canvas& canvas) override;

private:
    Ref<View> _view;
};

// Draws by itself: for one-off pieces without a class of their own.
class Drawn : public Control {
public:
    explicit Drawn(std::function<void(Canvas&, Drawn&)> draw) : draw(std::move(draw)) { filter = PASS; }
    std::function<void(Canvas&, Drawn&)> draw;

protected:
    void _draw(Canvas& canvas) override {
        if (draw)
            draw(canvas, *this);
    }
};
