#include "engine/controls/rich_text.h"

#include "engine/values/text.h"

void RichText::add(const std::string& text, Color color, bool struck) {
    _runs.push_back({text, color, struck});
    _wrapped_for = -1;
    queue_layout();
    queue_redraw();
}

void RichText::set_runs(std::vector<Run> runs) {
    _runs = std::move(runs);
    _wrapped_for = -1;
    queue_layout();
    queue_redraw();
}

std::string RichText::plain_text() const {
    std::string all;
    for (const Run& run : _runs)
        all += run.text;
    return all;
}

// Divides a text into parts that are never broken into two lines: words, spaces, and Chinese characters with the
// punctuation that belongs to them.
static std::vector<std::string> units(const std::string& text) {
    std::vector<std::string> result;
    uint32_t last = ' ';
    for (uint32_t c : text::characters(text)) {
        if (c <= ' ' || last <= ' ' || Font::may_break(last, c))
            result.emplace_back();
        result.back() += text::from_character(c);
        last = c;
    }
    return result;
}

const std::vector<RichText::Line>& RichText::_lines(double width) {
    if (_wrapped_for == width)
        return _wrapped;
    _wrapped_for = width;
    _wrapped = {{}};
    auto grow = [&](double size) {
        Line& line = _wrapped.back();
        line.height = std::max(line.height, Font::height(size));
        line.ascent = std::max(line.ascent, Font::ascent(size));
    };
    grow(font_size);
    for (size_t r = 0; r < _runs.size(); r++) {
        double size = _size_of(_runs[r]);
        for (const std::string& unit : _runs[r].unbroken ? std::vector{_runs[r].text} : units(_runs[r].text)) {
            if (unit == "\n") {
                _wrapped.push_back({});
                grow(size);
                continue;
            }
            double w = Font::width(unit, size);
            if (_wrapped.back().width + w > width + 0.5 && !_wrapped.back().pieces.empty()) {
                _wrapped.push_back({});
                if (unit == " " || unit == "　")
                    continue;
            }
            grow(size);
            Line& line = _wrapped.back();
            if (!line.pieces.empty() && line.pieces.back().run == r) {
                line.pieces.back().text += unit;
                line.pieces.back().width += w;
            } else {
                line.pieces.push_back({line.width, w, unit, r});
            }
            line.width += w;
        }
    }
    return _wrapped;
}

double RichText::_content_width() { return _runs.empty() ? 0 : font_size; }

double RichText::_content_height(double width) {
    if (_runs.empty())
        return 0;
    double height = -line_spacing;
    for (const Line& line : _lines(width))
        height += line.height + line_spacing;
    return height;
}

void RichText::_draw(Canvas& canvas) {
    double y = 0;
    for (const Line& line : _lines(size().x)) {
        double spare = size().x - line.width, x = 0;
        if (align == Align::CENTER)
            x = std::floor(spare / 2);
        else if (align == Align::RIGHT)
            x = spare;
        for (const Piece& piece : line.pieces) {
            const Run& run = _runs[piece.run];
            canvas.text({x + piece.x, y + line.ascent}, piece.text, _size_of(run), run.color);
            if (run.struck)
                canvas.rect({x + piece.x, y + line.ascent - std::round(_size_of(run) * 0.36), piece.width, 1},
                            run.color);
        }
        y += line.height + line_spacing;
    }
}
