#include "engine/controls/widgets.h"

#include "engine/canvas/view.h"
#include "engine/input/input_event.h"
#include "engine/values/text.h"

// ---- Label ----

// No line of its own for the last one or two characters, if all the others can stand a little narrower.
static std::vector<std::string> wrapped(const std::string& text, double size, double width) {
    auto lines = Font::wrap(text, size, width);
    auto ends_well = [](const std::vector<std::string>& all) { return all.size() < 2 || text::length(all.back()) > 2; };
    for (int less = 1; less <= 3 && !ends_well(lines); less++)
        if (auto narrower = Font::wrap(text, size, width - less * size); narrower.size() == lines.size() && ends_well(narrower))
            return narrower;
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
        } else {
            _wrapped = text::split(_text, "\n");
            if (ellipsis)
                for (std::string& line : _wrapped)
                    line = Font::fit(line, _font_size, width);
        }
    }
    return _wrapped;
}

int Label::line_count(double width) const {
    return int(_lines(width).size());
}

double Label::_least_width() {
    if (ellipsis || _text.empty())
        return 0;
    if (wraps)
        return std::min(_font_size, Font::width(_text, _font_size));
    double width = 0;
    for (const std::string& line : text::split(_text, "\n"))
        width = std::max(width, Font::width(line, _font_size));
    return width;
}

double Label::_least_height(double width) {
    int lines = std::max(1, line_count(width));
    return lines * Font::height(_font_size) + (lines - 1) * line_spacing;
}

void Label::_draw(Canvas& canvas) {
    auto& lines = _lines(size().x);
    double line = Font::height(_font_size) + line_spacing;
    double spare = size().y - (line * double(lines.size()) - line_spacing);
    double y = (align_v == CENTER ? std::floor(spare / 2) : align_v == END ? spare : 0) + Font::ascent(_font_size);
    for (const std::string& words : lines) {
        canvas.text({0, y}, size().x, align, words, _font_size, _color, outline, outline_color);
        y += line;
    }
}

// ---- RichText ----

void RichText::clear() {
    set_runs({});
}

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

std::string RichText::plain() const {
    std::string all;
    for (const Run& run : _runs)
        all += run.text;
    return all;
}

// Words of letters stay whole; between other characters a line may break, but closing marks stay
// with what they close and opening ones with what they open.
static std::vector<std::string> units(const std::string& text) {
    static const std::string CLOSING = "，。、；：！？）】」』》…％%,.;:!?)]}", OPENING = "（【「『《([{";
    std::vector<std::string> result;
    bool word = false, joined = false;
    for (uint32_t c : text::characters(text)) {
        std::string piece = text::from_character(c);
        bool letter = c > ' ' && c < 0x2e80 && CLOSING.find(piece) == std::string::npos;
        bool closing = c > ' ' && CLOSING.find(piece) != std::string::npos;
        if (!result.empty() && result.back() != "\n" && c != '\n' && (joined || closing || (word && letter)))
            result.back() += piece;
        else
            result.push_back(piece);
        joined = OPENING.find(piece) != std::string::npos;
        word = letter;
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
        for (const std::string& unit : units(_runs[r].text)) {
            if (unit == "\n") {
                _wrapped.push_back({});
                grow(size);
                continue;
            }
            double w = Font::width(unit, size);
            if (_wrapped.back().width + w > width + 0.5 && !_wrapped.back().pieces.empty()) {
                _wrapped.push_back({});
                if (unit == " ")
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

double RichText::_least_width() {
    return _runs.empty() ? 0 : font_size;
}

double RichText::_least_height(double width) {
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
        double spare = size().x - line.width;
        double x = align == Align::CENTER ? std::floor(spare / 2) : align == Align::RIGHT ? spare : 0;
        for (const Piece& piece : line.pieces) {
            const Run& run = _runs[piece.run];
            canvas.text({x + piece.x, y + line.ascent}, piece.text, _size_of(run), run.color);
            if (run.struck)
                canvas.rect({x + piece.x, y + line.ascent - std::round(_size_of(run) * 0.36), piece.width, 1}, run.color);
        }
        y += line.height + line_spacing;
    }
}

// ---- Button ----

Button::Button(std::string text) : _text(std::move(text)) {
    static const auto* plain = new std::shared_ptr<const Look>([] {
        auto look = std::make_shared<Look>();
        Color edge = Color::hex(0x6a5a48);
        Sides inset{6, 3};
        look->normal = Box::plain(Color::hex(0x2a221c), edge, 1, 0, inset);
        look->hover = Box::plain(Color::hex(0x362c24), edge, 1, 0, inset);
        look->down = Box::plain(Color::hex(0x181410), edge, 1, 0, inset);
        look->on = Box::plain(Color::hex(0x4a3a24), edge, 1, 0, inset);
        look->disabled = Box::plain(Color::hex(0x1c1a18), Color::hex(0x3a3632), 1, 0, inset);
        return look;
    }());
    _look = *plain;
}

void Button::set_text(const std::string& text) {
    if (text == _text)
        return;
    _text = text;
    queue_layout();
    queue_redraw();
}

void Button::set_disabled(bool disabled) {
    if (disabled == _disabled)
        return;
    _disabled = disabled;
    if (disabled)
        release();
    queue_redraw();
}

void Button::release() {
    if (!_held)
        return;
    _held = _inside = false;
    _beside = 0;
    queue_redraw();
    button_up.emit();
}

void Button::set_on(bool on) {
    if (on == _on)
        return;
    _on = on;
    queue_redraw();
}

void Button::set_look(std::shared_ptr<const Look> look) {
    _look = std::move(look);
    queue_layout();
    queue_redraw();
}

void Button::_pointer(PointerEvent& event) {
    if (_disabled)
        return;
    if (event.kind == PointerEvent::DOWN) {
        _beside = Rect(Vec2(), size()).distance_to(event.position);
        _held = _inside = true;
        queue_redraw();
        button_down.emit();
    } else if (event.kind == PointerEvent::MOVE && _held) {
        if (bool inside = has_point(event.position); inside != _inside) {
            _inside = inside;
            queue_redraw();
        }
    } else if (event.kind == PointerEvent::CANCEL) {
        release();
    } else if (event.kind == PointerEvent::UP && _held) {
        Ref<Button> self = this;
        bool click = has_point(event.position);
        release();
        if (!click || !self || _disabled)
            return;
        if (toggles) {
            set_on(!_on);
            toggled.emit(_on);
        }
        if (self)
            pressed.emit();
    }
}

void Button::_exit() {
    release();
}

void Button::_visibility_changed() {
    if (!visible())
        release();
}

double Button::_least_width() {
    const Sides& inset = _look->normal.inset;
    double text = _text.empty() ? 0 : Font::width(_text, _look->font_size);
    double gap = icon && !_text.empty() ? 3 : 0;
    return inset.left + inset.right + text + gap + icon.width();
}

double Button::_least_height(double width) {
    const Sides& inset = _look->normal.inset;
    return inset.top + inset.bottom + std::max(double(icon.height()), icon && _text.empty() ? 0.0 : Font::height(_look->font_size));
}

void Button::_draw(Canvas& canvas) {
    const Look& look = *_look;
    bool down = _held && _inside, over = Layout::hovered() == this;
    const Box& box = _disabled ? look.disabled : down ? look.down : _on ? look.on : over ? look.hover : look.normal;
    Color color = _disabled ? look.color_disabled : down ? look.color_down : _on ? look.color_on : over ? look.color_hover : look.color;
    box.draw(canvas, {Vec2(), size()});

    const Sides& inset = look.normal.inset;
    double left = inset.left, right = size().x - inset.right, sink = down || (_on && toggles) ? look.sink : 0;
    double top = inset.top + sink, room = size().y - inset.top - inset.bottom;
    if (icon) {
        double x = _text.empty() ? std::floor((left + right - icon.width()) / 2) : left;
        canvas.texture(icon, Vec2(x, top + std::floor((room - icon.height()) / 2)), _disabled ? Color(1, 1, 1, 0.5) : WHITE);
        left += icon.width() + 3;
    }
    if (!_text.empty())
        canvas.text({left, top + (room - Font::height(look.font_size)) / 2 + Font::ascent(look.font_size)}, right - left, align, _text,
                    look.font_size, color, _disabled ? 0 : look.outline, look.outline_color);      // it would swallow the pale letters
}

// ---- Slider ----

double Slider::_snapped(double value) const {
    if (step > 0)
        value = low + std::round((value - low) / step) * step;
    return std::clamp(value, low, high);
}

double Slider::_knob_width() const {
    return knob ? knob.width() : 8;
}

void Slider::set_value(double value) {
    _value = _snapped(value);
    queue_redraw();
}

void Slider::_pointer(PointerEvent& event) {
    Ref<Slider> self = this;
    bool begins = event.kind == PointerEvent::DOWN, ends = event.kind == PointerEvent::UP || event.kind == PointerEvent::CANCEL;
    if (begins)
        _held = true;
    if (_held && (begins || event.kind == PointerEvent::MOVE)) {
        double room = std::max(1.0, size().x - _knob_width());
        double value = _snapped(low + (high - low) * std::clamp((event.position.x - _knob_width() / 2) / room, 0.0, 1.0));
        queue_redraw();
        if (value != _value) {
            _value = value;
            changed.emit(value);
        }
    }
    if (self && _held && ends) {
        _held = false;
        queue_redraw();
        drag_ended.emit();
    }
}

void Slider::_draw(Canvas& canvas) {
    double middle = std::floor(size().y / 2), knob_width = _knob_width();
    double x = std::round((size().x - knob_width) * (high > low ? (_value - low) / (high - low) : 0));
    track.draw(canvas, {0, middle - 4, size().x, 8});
    double filled = std::max(0.0, x + knob_width / 2 - 2);
    fill.draw(canvas, {2, middle - 2, filled, 4});
    canvas.rect({2, middle + 1, filled, 1}, fill_edge);
    const Texture& picture = _held && knob_down ? knob_down : knob;
    if (picture)
        canvas.texture(picture, Vec2(x, middle - std::floor(picture.height() / 2.0)));
    else
        Box::plain(_held ? Color::hex(0xffe08a) : Color::hex(0xd8ccb0), BLACK, 1).draw(canvas, {x, middle - 6, knob_width, 12});
}

// ---- TextField ----

double TextField::_least_height(double width) {
    return Font::height(font_size) + box.inset.top + box.inset.bottom + 4;
}

void TextField::_pointer(PointerEvent& event) {
    if (event.kind == PointerEvent::DOWN)
        grab_text_focus();
}

void TextField::_key(InputEvent& event) {
    std::string before = text;
    if (event.kind == InputEvent::TEXT) {
        text += event.text;
        if (most > 0)
            text = text::cut(text, 0, most);
        event.take();
    } else if (event.kind == InputEvent::KEY_DOWN) {
        event.take();                    // while one types, keys do nothing else
        if (event.key == "backspace") {
            text = text::cut(text, 0, std::max(0, text::length(text) - 1));
        } else if (event.key == "enter" || event.key == "return") {
            drop_text_focus();
            return submitted.emit(text);
        } else if (event.key == "escape") {
            drop_text_focus();
        }
    }
    if (text != before) {
        queue_redraw();
        changed.emit(text);
    }
}

void TextField::_draw(Canvas& canvas) {
    if (box.texture || box.fill.a > 0 || box.line.a > 0)
        box.draw(canvas, {Vec2(), size()});
    else
        Box::plain(Color::hex(0x140f0b), Color::hex(0x5a4a3a), 1).draw(canvas, {Vec2(), size()});
    double left = box.inset.left + 4, room = size().x - left - box.inset.right - 4;
    double base = std::round((size().y - Font::height(font_size)) / 2) + Font::ascent(font_size);
    if (text.empty() && !has_text_focus())
        return canvas.text({left, base}, Font::fit(placeholder, font_size, room), font_size, Color::hex(0x8a7f6c));
    std::string seen = text;             // the end of it, where one writes
    while (!seen.empty() && Font::width(seen, font_size) > room - 2)
        seen = text::cut(seen, 1);
    canvas.text({left, base}, seen, font_size, Color::hex(0xe8dcc0));
    if (has_text_focus())
        canvas.rect({left + std::ceil(Font::width(seen, font_size)) + 1, base - font_size * 0.85, 1, font_size}, Color::hex(0xffe08a));
}

// ---- PictureBox ----

double PictureBox::_least_width() {
    return mode == KEEP || mode == CENTERED ? (region.size.x > 0 ? region.size.x : texture.width()) : 0;
}

double PictureBox::_least_height(double width) {
    return mode == KEEP || mode == CENTERED ? (region.size.y > 0 ? region.size.y : texture.height()) : 0;
}

void PictureBox::_draw(Canvas& canvas) {
    if (!texture)
        return;
    Rect from = region.size.x > 0 ? region : Rect(Vec2(), texture.size());
    if (mode == TILED)
        return canvas.nine_patch(texture, {Vec2(), size()}, 0, tint);
    double k = 1;
    if (mode == FITTED || mode == COVERED) {
        double kx = size().x / from.size.x, ky = size().y / from.size.y;
        k = mode == FITTED ? std::min(kx, ky) : std::max(kx, ky);
        if (whole_steps && k > 1)
            k = std::floor(k);
    }
    Rect to{Vec2(), mode == STRETCHED ? size() : from.size * k};
    if (mode == COVERED) {               // what sticks out is cut from the picture
        Vec2 seen = size() / k;
        from = {from.position + (from.size - seen) * 0.5, seen};
        to.size = size();
    } else if (mode != KEEP && mode != STRETCHED) {
        to.position = ((size() - to.size) * 0.5).floor();
    }
    if (flip_h)
        to.size.x = -to.size.x;
    canvas.region(texture, to, from, tint);
}

// ---- ViewBox ----

ViewBox::ViewBox(View* view) {
    filter = IGNORE;
    if (view)
        set_view(view);
}

void ViewBox::set_view(View* view) {
    if (_view && _view != view)
        _view->queue_free();
    _view = view;
    if (!view)
        return;
    add_child(view, 0);
    view->_shown_by = this;
    _resized();
    queue_redraw();
}

void ViewBox::_resized() {
    if (_view && resizes_view && size().x > 0 && size().y > 0)
        _view->size = size();
}

void ViewBox::_draw(Canvas& canvas) {
    if (_view)
        canvas.texture(_view->texture(), Rect(Vec2(), size()));
}
