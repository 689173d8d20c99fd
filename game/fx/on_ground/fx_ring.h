#pragma once
#include "game/fx/fx.h"

// A shock wave: a ring, or an arc of one, that expands quickly and gets thinner.
class FxRing : public Fx {
public:
    double r0 = 4, r1 = 40;  // radius at the start and end, px
    double width0 = 5;       // width at the start, px
    double arc_from = 0, arc_to = TAU;
    double flash_fill = 0;  // opacity of the disc that fills it in the first frame
    bool echo = false;      // adds a second, thinner ring inside
    ColorRamp colors{{1, 1, 0.94}, {0.96, 0.85, 0.55}, {0.75, 0.55, 0.3}, {0.45, 0.3, 0.16}};

protected:
    void _draw(Canvas& canvas) override;
};
