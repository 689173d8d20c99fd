#pragma once
#include "game/fx/fx.h"

// A star-shaped flash, shown where metal hits something.
class FxFlare : public Fx {
public:
    FxFlare() {
        frames = 3;
        fps = 20;
    }

    double size = 10, thickness = 2;  // px
    double angle = 0;
    double stretch = 1.6;  // length factor of the two long spikes
    bool diagonal = false;
    Color color{1, 0.9, 0.55}, core;

protected:
    void _draw(Canvas& canvas) override;
};
