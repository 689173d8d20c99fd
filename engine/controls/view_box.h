#pragma once
#include "engine/controls/control.h"

class View;

// Shows a `View`, which gets the size of this control. Touches and mouse events go to the controls behind it.
class ViewBox : public Control {
public:
    explicit ViewBox(View* view = nullptr);
    void set_view(View* view);  // the view becomes a child of this control; the previous view is freed
    View* view() const { return _view; }

protected:
    void _resized() override;
    void _draw(Canvas& canvas) override;

private:
    Ref<View> _view;
};
