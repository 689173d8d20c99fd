#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

// A lump of slime that flies in a high arc. It does no damage itself, but calls `on_land` when it has landed.
class FxLob : public Node2D {
public:
    Vec2 from, to;
    double time = 0.8;   // duration of the flight, s
    double height = 70;  // greatest height above the straight line, px
    std::function<void(Vec2 at)> on_land;

protected:
    void _enter() override { set_position(from); }
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
