#include "engine/controls/scroll.h"

#include "engine/controls/layout.h"

double Scroll::_content_width() {
    if (horizontal)
        return 0;
    return _widest_child() + (show_bar && vertical ? BAR : 0);
}

double Scroll::_content_height(double width) {
    if (vertical)
        return 0;
    double height = 0;
    for (Control* child : _placed_children())
        height = std::max(height, _child_height(child, width));
    return height;
}

void Scroll::_arrange() {
    auto members = _placed_children();
    auto measure = [&](double room) {
        Vec2 content;
        for (Control* child : members) {
            double width = horizontal ? std::max(child->needed_width(), room) : room;
            content = {std::max(double(content.x), width), std::max(double(content.y), _child_height(child, width))};
        }
        return content;
    };
    Vec2 before = _content;
    _bar = 0;
    _content = measure(size().x);
    if (show_bar && vertical && _content.y > size().y + 0.01) {
        _bar = BAR;
        _content = measure(size().x - BAR);
    }
    Vec2 kept = _offset.clamp({}, max_offset()).round();
    bool moved = kept != _offset;
    _offset = kept;
    for (Control* child : members)
        _place_child(child, {-_offset, {_content.x, std::max(_content.y, size().y)}});
    queue_redraw();
    if (before != _content)
        range_changed.emit();
    if (moved)
        scrolled.emit();
}

Vec2 Scroll::max_offset() const {
    return {horizontal ? std::max(0.0, std::ceil(_content.x - size().x + _bar - 0.01)) : 0.0,
            vertical ? std::max(0.0, std::ceil(_content.y - size().y - 0.01)) : 0.0};
}

void Scroll::set_offset(Vec2 offset) {
    offset = offset.round().clamp({}, max_offset());
    if (offset == _offset)
        return;
    Vec2 by = _offset - offset;
    _offset = offset;
    for (Control* child : _placed_children())  // sizes stay the same, so no new layout is needed
        child->set_position(child->position() + by);
    queue_redraw();
    scrolled.emit();
}

void Scroll::bring_into_view(Control* inside) {
    Layout::update();
    Vec2 at = global_transform().inverse() * inside->global_transform() * Vec2(), end = at + inside->size(),
         to = _offset;
    for (auto [from, till, length, offset] :
         {std::tuple{at.x, end.x, size().x, &to.x}, std::tuple{at.y, end.y, size().y, &to.y}}) {
        if (till > length)
            *offset += till - length;
        if (from < 0 || till - from > length)
            *offset = *offset + from - std::max(0.f, till - length);
    }
    set_offset(to);
}

void Scroll::_pointer(PointerEvent& event) {
    constexpr double STEP = 30;  // px for each notch of the wheel
    if (event.kind != PointerEvent::WHEEL)
        return;
    Vec2 before = _offset;
    set_offset(vertical ? _offset - Vec2(0, event.relative.y * STEP)
                        : _offset + Vec2((event.relative.x - event.relative.y) * STEP, 0));
    if (_offset != before)
        event.take();
}

void Scroll::_draw(Canvas& canvas) {
    if (_bar <= 0)
        return;
    double length = std::max(12.0, double(size().y) * size().y / _content.y);
    double at = (size().y - length) * (max_offset().y > 0 ? _offset.y / max_offset().y : 0);
    double x = size().x - BAR + 2;
    canvas.rect({x, 0, BAR - 2, size().y}, Color::hex(0x120c07));
    canvas.rect({x, std::round(at), BAR - 2, std::round(length)}, Color::hex(0x3e3a34));
    canvas.rect({x + 1, std::round(at) + 1, BAR - 4, std::round(length) - 2}, Color::hex(0x8a8680));
}
