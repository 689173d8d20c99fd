#pragma once
#include "game/fx/fx.h"

// Copies of a sprite strip along a circle on the ground that grows or shrinks.
class FxRingSheet : public Fx {
public:
    Texture texture;
    double r0 = 6, r1 = 48;  // radius at the start and end, px
    double squash = 0.5;
    int count = 0;  // number of copies; 0: as many as fit
    bool inward = false;
    double arc_from = 0, arc_to = TAU;

    // Converts a direction on the screen into the angle on the flattened ground circle.
    static double flat_angle(Vec2 dir, double squash = 0.5) { return std::atan2(dir.y / squash, dir.x); }

protected:
    void _draw(Canvas& canvas) override;
};
