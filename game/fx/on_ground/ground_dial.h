#pragma once
#include "engine/canvas/node2d.h"

// A disc on the ground that shows progress: its edge gets bright clockwise, beginning at the top.
class GroundDial : public Node2D {
public:
    GroundDial(double radius, Color color, Color bright) : _radius(radius), _color(color), _bright(bright) {}
    double share = 0;  // progress, 0 to 1

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _radius, _clock = 0;  // px, s
    Color _color, _bright;
};
