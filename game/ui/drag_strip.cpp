#include "game/ui/drag_strip.h"

#include "engine/controls/drawn_box.h"
#include "engine/controls/layout.h"

// An arrow made of three columns of pixels (5, 3 and 1 high), pointing outwards.
static Control* arrow(bool right) {
    auto* made = new DrawnBox([right](Canvas& canvas, DrawnBox& self) {
        double middle = std::floor(self.size().y / 2);
        for (int i = 0; i < 3; i++) {
            int height = 5 - 2 * i;
            canvas.rect({right ? 2 + i : 4 - i, middle - height / 2, 1, height}, WHITE);
        }
    });
    made->filter = Control::IGNORE;
    made->min_size = {DragStrip::ARROW_W, 6};
    made->modulate = DragStrip::ARROW_OFF;
    return made;
}

DragStrip::DragStrip(double width, double gap) : Row(1) {
    filter = STOP;
    _left = add_child(arrow(false));
    _view = add_child(new Scroll);
    _view->horizontal = true;
    _view->vertical = false;
    _view->filter = IGNORE;
    _view->min_size.x = float(width);
    _view->expand_h = true;
    _row = _view->add_child(new Row(gap));
    _row->filter = IGNORE;
    _right = add_child(arrow(true));
    _view->scrolled.connect(this, [this] { _update_arrows(); });
    _view->range_changed.connect(this, [this] { _update_arrows(); });
    _view->resized.connect(this, [this] { _update_arrows(); });
}

void DragStrip::add(Button* button) {
    button->filter = IGNORE;
    buttons.push_back(button);
    _row->add_child(button);
}

void DragStrip::show_index(int index) {
    if (index < 0 || index >= int(buttons.size()))
        return;
    defer([this, button = buttons[size_t(index)]] {
        if (!button || !button->visible_in_tree())
            return;
        Layout::update();
        double left = button->position().x + _row->position().x + _view->offset_h(), right = left + button->size().x;
        if (left < _view->offset_h())
            _view->set_offset({std::floor(left), 0});
        else if (right > _view->offset_h() + _view->size().x)
            _view->set_offset({std::ceil(right - _view->size().x), 0});
        _update_arrows();
    });
}

void DragStrip::_update_arrows() {
    double at = _view->offset_h();
    _left->modulate = at > 1 ? ARROW_ON : ARROW_OFF;
    _right->modulate = at < _view->max_offset().x - 1 ? ARROW_ON : ARROW_OFF;
}

void DragStrip::_pointer(PointerEvent& event) {
    double x = event.position.x;
    switch (event.kind) {
    case PointerEvent::WHEEL:
        _view->set_offset({_view->offset_h() + (event.relative.x - event.relative.y) * WHEEL_STEP, 0});
        event.take();
        break;
    case PointerEvent::DOWN:
        _tracking = true;
        _dragging = false;
        _press_x = x;
        _press_offset = _view->offset_h();
        event.take();
        break;
    case PointerEvent::MOVE:
        _dragging = _tracking && (_dragging || std::abs(x - _press_x) > DRAG_START);
        if (_dragging)
            _view->set_offset({_press_offset - (x - _press_x), 0});
        event.take();
        break;
    case PointerEvent::UP:
    case PointerEvent::CANCEL: {
        bool tap = _tracking && !_dragging && event.kind == PointerEvent::UP;
        _tracking = _dragging = false;
        if (tap)
            _pick(event.screen);
        break;
    }
    default: break;
    }
}

void DragStrip::_pick(Vec2 point) {
    if (!_view->screen_rect().has(point))
        return;
    for (int i = 0; i < int(buttons.size()); i++) {
        Ref<Button> button = buttons[size_t(i)];
        if (!button || !button->visible_in_tree() || button->disabled() || !button->screen_rect().has(point))
            continue;
        Ref<DragStrip> self = this;
        button->pressed.emit();
        if (self)
            picked.emit(i);
        return;
    }
}
