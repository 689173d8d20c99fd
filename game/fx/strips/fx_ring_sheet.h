#pragma once
#include "game/fx/fx.h"

// Copies of a strip along a circle on the ground that grows or shrinks.
class FxRingSheet : public Fx {
public:
    Texture texture;
    double r0 = 6, r1 = 48;             // px
    double squash = 0.5;
    int count = 0;                      // of copies; 0: as many as fit
    bool inward = false;
    double arc_from = 0, arc_to = TAU;

    // The angle on the ground that points along a direction of the screen.
    static double flat_angle(Vec2 dir, double squash = 0.5) { return std::atan2(dir.y / squash, dir.x); }

protected:
    void _draw(Canvas& canvas) override;
};
