#pragma once
#include "engine/controls/scroll.h"

#include <vector>

// A list that is scrolled by dragging and keeps moving after a fling. A finger that moves less than `DRAG_START`
// usually taps the button under it. A finger that moves farther up or down scrolls the list instead.
class DragScroll : public Scroll {
public:
    static constexpr double DRAG_START = 6;  // px
    static constexpr double FRICTION = 4;    // deceleration after a fling, 1/s
    static constexpr double MIN_SPEED = 30;  // px/s; below this speed the list stops
    // px/s; a touch on a list that moves faster stops it and presses no button.
    static constexpr double TOO_FAST = 100;
    // s; time over which the finger's speed is measured. If the finger rested for longer before the release, there is
    // no fling.
    static constexpr double STILL = 0.08;
    static constexpr double SWIPE = 0.05;      // s; the speed of a swipe is computed as if it took at least this long
    static constexpr double TOGETHER = 0.004;  // s; of moves that come closer together, only the last one counts

    DragScroll();
    void stop();  // ends a drag, and the movement after a fling

protected:
    void _arrange() override;
    void _pointer(PointerEvent& event) override;

private:
    void _frame(double delta) override;
    void _forward_presses(Node* node);  // lets presses on the controls in `node` reach this list, too
    void _release_buttons(Node* node);
    void _end_drag();

    struct Moment {
        int64_t us;
        double y;
    };
    // The latest positions of the finger. The list's speed after the release is computed from them.
    std::vector<Moment> _moves;
    bool _tracking = false, _dragging = false, _coasting = false;
    double _press_y = 0, _press_offset = 0, _at = 0, _speed = 0;
};
