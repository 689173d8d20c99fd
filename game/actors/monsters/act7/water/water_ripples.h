#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

// Draws rings on the water round a body made of water. Its owner keeps the fields up to date.
class WaterRipples : public Node2D {
public:
    bool moving = false;
    double power = 1;   // 0 to 1, how solid the body is
    double charge = 0;  // 0 to 1: how much the water bulges; above 0 the rings run inward
    double k = 1;       // size of the body; 1 for the water lord

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double LIFE = 1.4;  // s for which a ring is visible
    void _frame(double delta) override;
    std::vector<double> _rings;  // their ages, s
    double _next = 0;
};
