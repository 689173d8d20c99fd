#pragma once
#include "game/fx/fx.h"

// A shock ring that runs out fast and thins as it goes, or an arc of one.
class FxRing : public Fx {
public:
    double r0 = 4, r1 = 40;             // px
    double width0 = 5;                  // px, at the start
    double arc_from = 0, arc_to = TAU;
    double flash_fill = 0;              // how bright its first frame is filled
    bool echo = false;                  // a second, thinner one inside
    ColorRamp colors{{1, 1, 0.94}, {0.96, 0.85, 0.55}, {0.75, 0.55, 0.3}, {0.45, 0.3, 0.16}};

protected:
    void _draw(Canvas& canvas) override;
};
