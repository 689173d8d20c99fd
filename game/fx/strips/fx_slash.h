#pragma once
#include "game/fx/fx.h"

// The crescent-shaped trail of a swung blade. It appears at full length; then its tail follows to the front, frame by
// frame.
class FxSlash : public Fx {
public:
    FxSlash() { fps = 16; }

    double radius = 22, thickness = 7;  // px
    double dir_angle = 0;
    double spread = 2.618;  // angle that the blade covers, rad: 150 degrees
    bool clockwise = true;
    ColorRamp colors{{0.96, 0.88, 0.6}, {0.88, 0.72, 0.44}, {0.68, 0.5, 0.28}, {0.45, 0.32, 0.18}};
    Color core{1, 1, 0.94}, glow{1, 0.8, 0.45};
    int speed_lines = 3;

protected:
    void _draw(Canvas& canvas) override;

private:
    double _angle_at(double s) const;
    void _crescent(Canvas& canvas, double r, double width, double tail, Color color) const;
};
