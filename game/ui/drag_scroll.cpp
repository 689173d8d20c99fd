#include "game/ui/drag_scroll.h"

#include "engine/controls/button.h"
#include "engine/controls/slider.h"
#include "engine/tree/clock.h"
#include "game/ui/item_slot.h"

DragScroll::DragScroll() {
    expand_h = expand_v = true;
    show_bar = true;
}

// Whatever stands in the list hands the press on, so that the list sees one that starts there.
void DragScroll::_let_through(Node* node) {
    for (Node* child : node->children()) {
        if (dynamic_cast<DragScroll*>(child))
            continue;
        if (auto* control = dynamic_cast<Control*>(child); control && control->filter == STOP)
            control->filter = PASS;
        _let_through(child);
    }
}

void DragScroll::_release_buttons(Node* node) {
    for (Node* child : node->children_now()) {
        if (dynamic_cast<DragScroll*>(child))
            continue;
        if (auto* button = dynamic_cast<Button*>(child))
            button->release();
        if (auto* slider = dynamic_cast<Slider*>(child))
            slider->release();
        if (auto* slot = dynamic_cast<ItemSlot*>(child))
            slot->release();
        _release_buttons(child);
    }
}

void DragScroll::_arrange() {
    _let_through(this);
    Scroll::_arrange();
}

void DragScroll::stop() {
    _tracking = _dragging = _coasting = false;
    _speed = 0;
}

void DragScroll::_pointer(PointerEvent& event) {
    double y = event.position.y;
    int64_t now = Clock::us();
    switch (event.kind) {
    case PointerEvent::DOWN:
        if (_coasting && std::abs(_speed) > TOO_FAST)
            _release_buttons(this);      // this touch only stops it
        stop();
        _tracking = true;
        _press_y = _last_y = y;
        _press_offset = offset_v();
        _last_us = now;
        event.take();
        break;
    case PointerEvent::MOVE:
        if (!_tracking)
            break;
        if (!_dragging && std::abs(y - _press_y) > DRAG_START) {
            _dragging = true;
            _release_buttons(this);
        }
        if (_dragging) {
            set_offset({0, _press_offset - (y - _press_y)});
            double seconds = std::max(0.001, double(now - _last_us) / 1e6);
            _speed = lerp(_speed, -(y - _last_y) / seconds, 0.6);
            _last_y = y;
            _last_us = now;
        }
        event.take();
        break;
    case PointerEvent::UP:
        if (_tracking)
            _let_go();
        event.take();
        break;
    case PointerEvent::CANCEL:
        stop();
        break;
    default:
        Scroll::_pointer(event);
    }
}

void DragScroll::_let_go() {
    bool dragged = _dragging;
    _tracking = _dragging = false;
    if (!dragged)
        return;
    if (double(Clock::us() - _last_us) / 1e6 > STILL)
        _speed = 0;
    _coasting = std::abs(_speed) > MIN_SPEED;
    _at = offset_v();
}

void DragScroll::_frame(double delta) {
    _coasting = _coasting && std::abs(_speed) >= MIN_SPEED && offset_v() == std::round(_at);      // or the list has ended, or shows another page
    if (!_coasting)
        return;
    _at += _speed * delta;
    _speed *= std::exp(-FRICTION * delta);
    set_offset({0, _at});
}
