#pragma once
#include "engine/controls/control.h"
#include "engine/controls/shown.h"

// The stick that walks the hero. It stands at its place, or comes up under the thumb and is
// dragged along. It covers the whole screen, so that it can be drawn anywhere; the HUD hands it
// its finger.
class VirtualJoystick : public Control {
public:
    static constexpr double DEADZONE = 0.15;          // of the radius

    VirtualJoystick();
    void place(Vec2 home, double radius);
    bool ring_contains(Vec2 point) const { return point.distance_to(home) <= base_radius; }        // what one sees of it
    bool zone_contains(Vec2 point) const;
    void touch_down(Vec2 point);
    void touch_move(Vec2 point);
    void touch_up();

    Shown<double> base_radius{this, 44};
    Shown<bool> follow{this};
    bool mirrored = false;                            // it stands on the right side, and follows there
    Vec2 home;
    Vec2 value;                                       // where the hero shall go, at most 1 long
    Shown<bool> active{this};                         // a finger holds it
    Shown<Vec2> keyboard_vec{this};                   // shown while no finger does
    Shown<double> alpha{this, 0.8};

protected:
    void _draw(Canvas& canvas) override;

private:
    Shown<Vec2> _center{this}, _knob{this};
};
