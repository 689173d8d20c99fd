#include "engine/controls/view_box.h"

#include "engine/canvas/view.h"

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
    if (_view && size().x > 0 && size().y > 0)
        _view->size = size();
}

void ViewBox::_draw(Canvas& canvas) {
    if (_view)
        canvas.texture(_view->texture(), Rect(Vec2(), size()));
}
