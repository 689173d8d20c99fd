#pragma once
#include "game/fx/fx.h"

// A shock wave: a ring, or a part of one, that widens or closes and gets thinner.
class FxRing : public Fx {
public:
    double r0 = 4, r1 = 40;             // radius at the start and the end, px
    double width0 = 5;                  // width of the line at the start, px
    double arc_from = 0, arc_to = TAU;  // angles where the ring begins and ends, rad
    double flash_fill = 0;              // in its first frame, the ring is filled with this opacity
    bool echo = false;                  // adds a second, thinner ring inside
    ColorRamp colors{{1, 1, 0.94}, {0.96, 0.85, 0.55}, {0.75, 0.55, 0.3}, {0.45, 0.3, 0.16}};

protected:
    void _draw(Canvas& canvas) override;
};
