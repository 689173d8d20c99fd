#pragma once
#include "engine/canvas/node2d.h"

// A drop of slime or blood that hangs for a moment, falls, and leaves an `FxSplat` on the ground.
class FxDrip : public Node2D {
public:
    static void spawn(Vec2 at, double ground_y, double size = 3, bool blood = false);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _ground_y = 0, _size = 3;           // y at which it reaches the ground, px; size of the drop, px
    double _hang = 0, _clock = 0, _speed = 0;  // time until it falls, s; age, s; speed of its fall, px/s
    Color _color;
};
