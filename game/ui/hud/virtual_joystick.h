#pragma once
#include "engine/controls/control.h"
#include "engine/controls/visible_field.h"

// The stick that moves the hero. It stays at its home position, or with `follow` it appears under
// the thumb and is dragged along. The control covers the whole screen so that the stick can be
// drawn anywhere; `Hud` passes it the touches.
class VirtualJoystick : public Control {
public:
    static constexpr double DEADZONE = 0.15;  // a shorter drag, relative to the radius, doesn't move the hero

    VirtualJoystick();
    void place(Vec2 home, double radius);
    // True if the point is inside the ring of the stick at its home position.
    bool ring_contains(Vec2 point) const { return point.distance_to(home) <= base_radius; }
    bool zone_contains(Vec2 point) const;  // true if a touch at this point can grab the stick
    void touch_down(Vec2 point);
    void touch_move(Vec2 point);
    void touch_up();

    VisibleField<double> base_radius{this, 44};
    VisibleField<bool> follow{this};
    bool mirrored = false;  // the stick is on the right side of the screen
    Vec2 home;
    Vec2 value;                             // direction of the movement, length 0 to 1
    VisibleField<bool> active{this};        // a finger holds the stick
    VisibleField<Vec2> keyboard_vec{this};  // keyboard direction, shown while no finger holds the stick
    VisibleField<double> alpha{this, 0.8};

protected:
    void _draw(Canvas& canvas) override;

private:
    VisibleField<Vec2> _center{this}, _knob{this};
};
