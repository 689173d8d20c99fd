#pragma once
#include "game/fx/fx.h"

// A ring on the ground that widens, or closes if `inward` is set. It consists of many copies of a sprite strip.
class FxRingSheet : public Fx {
public:
    Texture texture;
    double r0 = 6, r1 = 48;  // smallest and largest radius, px
    double squash = 0.5;     // height of the ring relative to its width
    int count = 0;           // number of copies; 0: more for a longer ring
    bool inward = false;
    double arc_from = 0, arc_to = TAU;  // angles where the ring begins and ends, rad

    // Converts a direction on the screen into an angle for `arc_from` and `arc_to`.
    static double flat_angle(Vec2 dir, double squash = 0.5) { return std::atan2(dir.y / squash, dir.x); }

protected:
    void _draw(Canvas& canvas) override;
};
