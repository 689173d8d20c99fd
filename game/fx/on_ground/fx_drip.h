#pragma once
#include "engine/canvas/node2d.h"

// A drop of liquid that hangs for a moment, falls, and leaves a splat on the ground.
class FxDrip : public Node2D {
public:
    static void spawn(Vec2 at, double ground_y, double size = 3, bool blood = false);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _ground_y = 0, _size = 3;           // px
    double _hang = 0, _clock = 0, _speed = 0;  // s, s, px/s
    Color _color;
};
