#pragma once
#include "engine/controls/control.h"

class View;

// Shows a View, enlarged to fill this control; the pointer passes through it.
class ViewBox : public Control {
public:
    explicit ViewBox(View* view = nullptr);
    void set_view(View* view);                      // becomes its child
    View* view() const { return _view; }
    bool resizes_view = true;                       // the view gets the size of this box

protected:
    void _resized() override;
    void _draw(Canvas& canvas) override;

private:
    Ref<View> _view;
};
