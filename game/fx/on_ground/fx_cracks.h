#pragma once
#include "game/fx/fx.h"

// Cracks in the ground that spread and fade. If `glow_time` is set, they glow at first.
class FxCracks : public Fx {
public:
    FxCracks() {
        fps = 18;
        loop = true;
        additive = false;
    }

    double radius = 40;  // px
    int count = 7;
    double cone_dir = 0, cone_half = PI;  // direction and half the angle of a cone, rad; PI: the cracks run all around
    int grow_frames = 1;                  // frames until the cracks have their full length
    double hold = 0.9;                    // time at full length, s
    double width = 1;                     // px
    Color color{0.08, 0.05, 0.04}, edge{0.5, 0.42, 0.34};
    double glow_time = 0;  // time in which the cracks glow, s

protected:
    void _ready() override;
    void _step(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    void _crack(double angle, double length);
    double _fading() const { return time - grow_frames / fps - hold; }  // s since the cracks began to fade
    std::vector<std::vector<Vec2>> _lines;
};
