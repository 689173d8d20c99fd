#pragma once
#include "engine/canvas/node2d.h"

// Where a piece of the roof will come down: its shadow grows and darkens.
class RockShadow : public Node2D {
public:
    static constexpr double RADIUS = 0.8 * 32;             // px

    double total = 1, left = 1;                            // s
    bool by_itself = false;                                // counts and goes alone; otherwise its owner sets `left`

private:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
};
