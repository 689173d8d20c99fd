#include "engine/controls/label.h"

#include "engine/values/text.h"

// Wraps a text. If the last line has only one or two characters, tries slightly narrower lines, which can make the
// last line longer.
static std::vector<std::string> wrapped(const std::string& text, double size, double width) {
    auto lines = Font::wrap(text, size, width);
    auto ends_well = [](const std::vector<std::string>& all) { return all.size() < 2 || text::length(all.back()) > 2; };
    for (int less = 1; less <= 3 && !ends_well(lines); less++)
        if (auto narrower = Font::wrap(text, size, width - less * size);
            narrower.size() == lines.size() && ends_well(narrower))
            return narrower;
    return lines;
}

// Breaks a text only at spaces. Returns nothing if a word is longer than a line.
static std::vector<std::string> wrapped_at_spaces(const std::string& text, double size, double width) {
    std::vector<std::string> lines;
    for (const std::string& word : text::split(text, " ")) {
        if (Font::width(word, size) > width)
            return {};
        if (lines.empty() || Font::width(lines.back() + " " + word, size) > width)
            lines.push_back(word);
        else
            lines.back() += " " + word;
    }
    return lines;
}

Label::Label(std::string text, double size, Color color) : _text(std::move(text)), _font_size(size), _color(color) {
    filter = IGNORE;
}

void Label::set_text(const std::string& text) {
    if (text == _text)
        return;
    _text = text;
    _wrapped_for = -1;
    queue_layout();
    queue_redraw();
}

void Label::set_font_size(double size) {
    if (size == _font_size)
        return;
    _font_size = size;
    _wrapped_for = -1;
    queue_layout();
    queue_redraw();
}

void Label::set_color(Color color) {
    if (color == _color)
        return;
    _color = color;
    queue_redraw();
}

const std::vector<std::string>& Label::_lines(double width) const {
    if (_wrapped_for != width) {
        _wrapped_for = width;
        if (wraps) {
            _wrapped = wrapped(_text, _font_size, width);
            if (wraps_at_spaces)
                if (auto whole = wrapped_at_spaces(_text, _font_size, width);
                    !whole.empty() && whole.size() <= _wrapped.size())
                    _wrapped = std::move(whole);
        } else {
            _wrapped = text::split(_text, "\n");
            if (ellipsis)
                for (std::string& line : _wrapped)
                    line = Font::fit(line, _font_size, width);
        }
    }
    return _wrapped;
}

int Label::line_count(double width) const { return int(_lines(width).size()); }

double Label::_content_width() {
    if (ellipsis || _text.empty())
        return 0;
    if (wraps)
        return std::min(_font_size, Font::width(_text, _font_size));
    double width = 0;
    for (const std::string& line : text::split(_text, "\n"))
        width = std::max(width, Font::width(line, _font_size));
    return width;
}

double Label::_content_height(double width) {
    int lines = std::max(1, line_count(width));
    return lines * Font::height(_font_size) + (lines - 1) * line_spacing;
}

void Label::_draw(Canvas& canvas) {
    auto& lines = _lines(size().x);
    double line = Font::height(_font_size) + line_spacing;
    double spare = size().y - (line * double(lines.size()) - line_spacing);
    double y = Font::ascent(_font_size);
    if (align_v == CENTER)
        y += std::floor(spare / 2);
    else if (align_v == END)
        y += spare;
    for (const std::string& words : lines) {
        canvas.text({0, y}, size().x, align, words, _font_size, _color, outline, outline_color);
        y += line;
    }
}
