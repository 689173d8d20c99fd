#pragma once
#include "engine/controls/control.h"

// A wrapped text whose parts, the runs, can have different colours and sizes.
class RichText : public Control {
public:
    struct Run {
        std::string text;  // "\n" ends a line
        Color color;
        bool struck = false;    // crossed out
        double size = 0;        // 0: `font_size`
        bool unbroken = false;  // never broken into two lines
    };
    explicit RichText(double size = 10) : font_size(size) { filter = PASS; }
    double font_size;
    double line_spacing = 0;
    Align align = Align::LEFT;
    void add(const std::string& text, Color color = WHITE, bool struck = false);
    void set_runs(std::vector<Run> runs);
    std::string plain_text() const;

protected:
    double _content_width() override;
    double _content_height(double width) override;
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
    std::vector<Line> _wrapped;  // the lines for a width of `_wrapped_for`
    double _wrapped_for = -1;
};
