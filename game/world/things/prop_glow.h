#pragma once
#include "engine/canvas/node2d.h"
#include "game/core/slow_clock.h"

// The soft, slightly flickering glow around a torch or a lamp.
class PropGlow : public Node2D {
public:
    static constexpr double PEAK = 0.34, SIZE = 1.15;
    Color color{1, 0.6, 0.2};
    double radius = 30;  // px
    double phase = 0;    // rad: phase of the flicker
    PropGlow();

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    SlowClock _clock;
};
