#include "engine/controls/panel.h"

void Panel::set_box(const Box& box) {
    _box = box;
    sides = box.inset;
    queue_layout();
    queue_redraw();
}

void Panel::_draw(Canvas& canvas) { _box.draw(canvas, {Vec2(), size()}); }
