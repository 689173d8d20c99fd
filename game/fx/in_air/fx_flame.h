#pragma once
#include "engine/canvas/node2d.h"

// A cone of fire with a jagged edge that flares up for a moment.
class FxFlame : public Node2D {
public:
    Vec2 dir{1, 0};
    double reach = 80;   // px
    double half = 0.5;   // half the angle of the cone, rad
    double life = 0.24;  // s

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
