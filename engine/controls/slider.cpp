#include "engine/controls/slider.h"

double Slider::_snapped(double value) const {
    if (step > 0)
        value = low + std::round((value - low) / step) * step;
    return std::clamp(value, low, high);
}

double Slider::_knob_width() const { return knob ? knob.width() : 8; }

void Slider::set_value(double value) {
    _value = _snapped(value);
    queue_redraw();
}

void Slider::release() {
    _held = false;
    queue_redraw();
}

// A tap moves the slider to the finger. A drag moves it only if it begins horizontally, because the slider may be part
// of a list that is scrolled with vertical swipes.
void Slider::_pointer(PointerEvent& event) {
    constexpr double DRAG_START = 4;  // px that the finger must move before a drag begins
    if (event.kind == PointerEvent::DOWN) {
        _held = true;
        _dragging = false;
        _press_position = event.screen;
        return queue_redraw();
    }
    if (!_held)
        return;
    if (event.kind == PointerEvent::MOVE && !_dragging) {
        Vec2 way = (event.screen - _press_position).abs();
        _dragging = way.x > DRAG_START && way.x >= way.y;
        _held = _dragging || way.y <= DRAG_START;
    }
    if (_dragging)
        event.take();
    bool tapped = event.kind == PointerEvent::UP && !_dragging,
         ends = event.kind == PointerEvent::UP || event.kind == PointerEvent::CANCEL;
    _held = _held && !ends;
    queue_redraw();
    Ref<Slider> self = this;
    if (tapped || (_dragging && event.kind == PointerEvent::MOVE)) {
        double room = std::max(1.0, size().x - _knob_width());
        double value =
            _snapped(low + (high - low) * std::clamp((event.position.x - _knob_width() / 2) / room, 0.0, 1.0));
        if (value != _value) {
            _value = value;
            changed.emit(value);
        }
    }
    if (self && ends)
        drag_ended.emit();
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
        Box::plain(_held ? Color::hex(0xffe08a) : Color::hex(0xd8ccb0), BLACK, 1)
            .draw(canvas, {x, middle - 6, knob_width, 12});
}
