#pragma once
#include "engine/canvas/node2d.h"

// A dial on the ground that fills, from its top and clockwise, as something comes to pass.
class GroundDial : public Node2D {
public:
    GroundDial(double radius, Color color, Color bright) : _radius(radius), _color(color), _bright(bright) {}
    double share = 0;                           // 0 to 1

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _radius, _clock = 0;                 // px, s
    Color _color, _bright;
};
