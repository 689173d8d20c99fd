#pragma once
#include "engine/controls/button.h"
#include "engine/controls/containers.h"
#include "engine/controls/scroll.h"

// A row of buttons that can be dragged sideways if it is wider than the control. A small arrow at each end shows
// whether there are more buttons on that side.
class DragStrip : public Row {
public:
    static constexpr double DRAG_START = 6, WHEEL_STEP = 40, ARROW_W = 7;  // px
    static constexpr Color ARROW_ON{0.85, 0.7, 0.4}, ARROW_OFF{0.85, 0.7, 0.4, 0};

    explicit DragStrip(double width = 260, double gap = 2);
    void add(Button* button);
    void show_index(int index);  // scrolls until the button with this index is visible
    std::vector<Ref<Button>> buttons;
    Signal<int> picked;  // index of the pressed button; emitted after the button's own signal
    bool touchable() const override { return true; }

protected:
    void _pointer(PointerEvent& event) override;

private:
    void _pick(Vec2 point);
    void _update_arrows();
    Control* _left;
    Scroll* _view;
    Row* _row;
    Control* _right;
    bool _tracking = false, _dragging = false;
    double _press_x = 0, _press_offset = 0;
};
