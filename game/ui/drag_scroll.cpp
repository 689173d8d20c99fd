#include "game/ui/drag_scroll.h"

#include "engine/controls/button.h"
#include "engine/controls/slider.h"
#include "engine/tree/clock.h"
#include "game/ui/item_slot.h"

static double seconds_between(int64_t from_us, int64_t to_us) { return double(to_us - from_us) / 1e6; }

DragScroll::DragScroll() {
    expand_h = expand_v = true;
    show_bar = true;
}

// Makes the controls in the list pass their press events on, so that the list notices drags that begin on a control.
void DragScroll::_forward_presses(Node* node) {
    for (Node* child : node->children()) {
        if (dynamic_cast<DragScroll*>(child))
            continue;
        if (auto* control = dynamic_cast<Control*>(child); control && control->filter == STOP)
            control->filter = PASS;
        _forward_presses(child);
    }
}

void DragScroll::_release_buttons(Node* node) {
    for (Node* child : node->children_copy()) {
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
    _forward_presses(this);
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
            _release_buttons(this);  // this touch stops the list and presses no button
        stop();
        _tracking = true;
        _press_y = y;
        _press_offset = offset_v();
        _moves = {{now, y}};
        event.take();
        break;
    case PointerEvent::MOVE:
        if (!_tracking)
            break;
        if (!_dragging && std::abs(y - _press_y) > DRAG_START) {
            _dragging = true;
            _release_buttons(this);
        }
        if (_dragging)
            set_offset({0, _press_offset - (y - _press_y)});
        if (_moves.size() > 1 && seconds_between(_moves.back().us, now) < TOGETHER)
            _moves.pop_back();
        _moves.push_back({now, y});
        while (_moves.size() > 2 && seconds_between(_moves[0].us, now) > STILL)
            _moves.erase(_moves.begin());
        event.take();
        break;
    case PointerEvent::UP:
        if (_tracking)
            _end_drag();
        event.take();
        break;
    case PointerEvent::CANCEL: stop(); break;
    default: Scroll::_pointer(event);
    }
}

void DragScroll::_end_drag() {
    bool dragged = _dragging;
    _tracking = _dragging = false;
    if (!dragged)
        return;
    Moment from = _moves.front(), to = _moves.back();
    _speed = seconds_between(to.us, Clock::us()) > STILL
                 ? 0
                 : (from.y - to.y) / std::clamp(seconds_between(from.us, to.us), SWIPE, STILL);
    _coasting = std::abs(_speed) > MIN_SPEED;
    _at = offset_v();
}

void DragScroll::_frame(double delta) {
    // The movement also ends when the list has reached its end or shows another page.
    _coasting = _coasting && std::abs(_speed) >= MIN_SPEED && offset_v() == std::round(_at);
    if (!_coasting)
        return;
    _at += _speed * delta;
    _speed *= std::exp(-FRICTION * delta);
    set_offset({0, _at});
}
