#pragma once
#include "engine/canvas/node2d.h"
#include "game/core/slow_clock.h"

#include <array>

class SoftGlow;

// An oval portal of light. A red one is one of the two ends of the town portal, through which the hero travels to the
// town and back. A blue one (`clear`) leads out of a cleared map. The node's position is the lowest point of the
// portal.
class TownPortal : public Node2D {
public:
    static constexpr double W = 14, H = 30;   // px: half the width, half the height
    static constexpr double OPEN_TIME = 0.4;  // s in which the portal opens
    explicit TownPortal(bool clear = false);
    const bool clear;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _whirl(Canvas& canvas, Color color, double w) const;
    double _open() const { return std::min(_age / OPEN_TIME, 1.0); }

    struct Spark {
        double angle, phase, speed;
    };
    std::array<Spark, 10> _sparks;
    SoftGlow* _glow;
    SlowClock _steps;
    double _age = 0;  // s since the portal began to open
};
