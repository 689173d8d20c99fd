#pragma once
#include "engine/canvas/node2d.h"

// A lump of water that flows over the ground from one place to another and splashes where it arrives.
class WaterBlob : public Node2D {
public:
    Vec2 from, to;
    double time = 0.5;  // s from `from` to `to`
    double size = 12;   // px, radius

protected:
    void _enter() override { set_position(from); }
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _spray = 0;
};
