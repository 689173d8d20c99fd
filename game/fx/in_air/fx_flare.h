#pragma once
#include "game/fx/fx.h"

// A star-shaped flash that marks a hit.
class FxFlare : public Fx {
public:
    FxFlare() {
        frames = 3;
        fps = 20;
    }

    double size = 10, thickness = 2;  // length of a spike from the centre, and half its width there, px
    double angle = 0;                 // of the longest spikes, rad
    double stretch = 1.6;             // length of the longest spikes relative to `size`
    bool diagonal = false;            // adds four shorter spikes
    Color color{1, 0.9, 0.55}, core;

protected:
    void _draw(Canvas& canvas) override;
};
