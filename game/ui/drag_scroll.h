#pragma once
#include "engine/controls/scroll.h"

#include <vector>

// A list that follows the finger and runs on when flung. A press that stays within a few pixels
// is a tap and reaches the button under it; a longer way scrolls and presses nothing.
class DragScroll : public Scroll {
public:
    static constexpr double DRAG_START = 6;       // px
    static constexpr double FRICTION = 4;         // a second
    static constexpr double MIN_SPEED = 30;       // px/s
    static constexpr double TOO_FAST = 100;       // px/s: nobody aims at what runs by
    static constexpr double STILL = 0.08;         // s without a move end the fling
    static constexpr double SWIPE = 0.05;         // s that the shortest one takes
    static constexpr double TOGETHER = 0.004;     // s: moves as near as this came with one picture

    DragScroll();
    void stop();                                  // where it is

protected:
    void _arrange() override;
    void _pointer(PointerEvent& event) override;

private:
    void _frame(double delta) override;
    void _let_through(Node* node);
    void _release_buttons(Node* node);
    void _let_go();

    struct Moment {
        int64_t us;
        double y;
    };
    std::vector<Moment> _way;                     // of the finger, the last of it, once a picture: how fast it lets go
    bool _tracking = false, _dragging = false, _coasting = false;
    double _press_y = 0, _press_offset = 0, _at = 0, _speed = 0;
};
