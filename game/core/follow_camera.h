#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"

// The camera of the world view. It keeps the hero in the middle, on whole pixels, and applies the screen shake.
class FollowCamera : public Node2D {
public:
    Ref<View> view;  // the view that it moves
    Ref<Node2D> target;
    // px by which the view moves up, so that the HUD's bars don't cover a boss above the hero.
    double wanted_rise = 0;
    Rect map_rect;  // px, bounds of the level; an empty rectangle sets no limits

    void apply_limits();
    void snap_to_target();       // moves to the target at once, after a change of level
    Vec2 screen_center() const;  // in the world; within the limits and without the shake

private:
    void _frame(double delta) override;
    void _follow();
    void _move_view();
    bool _limited = false;
    double _rise = 0;
};
