#pragma once
#include "game/fx/fx.h"

// The crescent-shaped trail of a swung blade. It appears at full length, then gets shorter from its back end.
class FxSlash : public Fx {
public:
    FxSlash() { fps = 16; }

    double radius = 22, thickness = 7;  // px
    double dir_angle = 0;               // direction of the middle of the crescent, rad
    double spread = 2.618;              // length of the crescent as an angle, rad; by default 150 degrees
    bool clockwise = true;
    ColorRamp colors{{0.96, 0.88, 0.6}, {0.88, 0.72, 0.44}, {0.68, 0.5, 0.28}, {0.45, 0.32, 0.18}};
    Color core{1, 1, 0.94}, glow{1, 0.8, 0.45};
    int speed_lines = 3;  // number of thin arcs outside of the crescent

protected:
    void _draw(Canvas& canvas) override;

private:
    double _angle_at(double s) const;  // `s`: 0 at the back end, 1 at the front
    void _crescent(Canvas& canvas, double r, double width, double tail, Color color) const;
};
