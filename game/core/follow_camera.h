#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"

// The camera of the game world. It follows the hero and applies the screen shake.
class FollowCamera : public Node2D {
public:
    Ref<View> view;      // the view that shows the world; the camera scrolls it
    Ref<Node2D> target;  // the hero
    // px above the hero to which the camera moves, so that the HUD doesn't cover a boss above him.
    double wanted_rise = 0;
    Rect map_rect;  // px, bounds of the level, for `Settings::camera_stops_at_edge`

    void snap_to_target();       // call it when the target has been placed somewhere else
    Vec2 screen_center() const;  // point of the world in the middle of the screen, without the shake

private:
    void _frame(double delta) override;
    void _follow();
    void _move_view();
    bool _limited = false;  // the view stops at the edges of `map_rect`
    double _rise = 0;
};
