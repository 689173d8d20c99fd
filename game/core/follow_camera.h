#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"

// Keeps the hero in the middle of the world view, on whole pixels, and shakes with him.
class FollowCamera : public Node2D {
public:
    Ref<View> view;                         // the picture it steers
    Ref<Node2D> target;
    double rise_to = 0;                     // px it looks up from him: a boss above him stands under the bars
    Rect map_rect;                          // px, the level; no size: no edge

    void apply_limits();
    void jump();                            // to the target at once: after a change of level
    Vec2 screen_center() const;             // in the world, kept within the limits, without the shake

private:
    void _frame(double delta) override;
    void _follow();
    void _steer();
    bool _limited = false;
    double _rise = 0;
};
