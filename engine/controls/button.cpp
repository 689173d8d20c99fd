#include "engine/controls/button.h"

#include "engine/controls/layout.h"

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
    _press_distance = 0;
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
        _press_distance = Rect(Vec2(), size()).distance_to(event.position);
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

void Button::_exit() { release(); }

void Button::_visibility_changed() {
    if (!visible())
        release();
}

double Button::_content_width() {
    const Sides& inset = _look->normal.inset;
    double text = _text.empty() ? 0 : Font::width(_text, _look->font_size);
    double gap = icon && !_text.empty() ? 3 : 0;
    return inset.left + inset.right + text + gap + icon.width();
}

double Button::_content_height(double width) {
    const Sides& inset = _look->normal.inset;
    return inset.top + inset.bottom +
           std::max(double(icon.height()), icon && _text.empty() ? 0.0 : Font::height(_look->font_size));
}

void Button::_draw(Canvas& canvas) {
    const Look& look = *_look;
    bool down = _held && _inside, over = Layout::hovered() == this;
    const Box* box = &look.normal;
    Color color = look.color;
    if (_disabled) {
        box = &look.disabled;
        color = look.color_disabled;
    } else if (down) {
        box = &look.down;
        color = look.color_down;
    } else if (_on) {
        box = &look.on;
        color = look.color_on;
    } else if (over) {
        box = &look.hover;
        color = look.color_hover;
    }
    box->draw(canvas, {Vec2(), size()});

    const Sides& inset = look.normal.inset;
    double left = inset.left, right = size().x - inset.right, sink = down || (_on && toggles) ? look.sink : 0;
    double top = inset.top + sink, room = size().y - inset.top - inset.bottom;
    if (icon) {
        double x = _text.empty() ? std::floor((left + right - icon.width()) / 2) : left;
        canvas.texture(icon, Vec2(x, top + std::floor((room - icon.height()) / 2)),
                       _disabled ? Color(1, 1, 1, 0.5) : WHITE);
        left += icon.width() + 3;
    }
    // The text of a disabled button has no outline, because that would hide the pale letters.
    if (!_text.empty())
        canvas.text({left, top + (room - Font::height(look.font_size)) / 2 + Font::ascent(look.font_size)},
                    right - left, align, _text, look.font_size, color, _disabled ? 0 : look.outline,
                    look.outline_color);
}
