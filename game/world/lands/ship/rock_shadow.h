#pragma once
#include "engine/canvas/node2d.h"

// The shadow of a rock that is about to fall. It grows and darkens.
class RockShadow : public Node2D {
public:
    static constexpr double RADIUS = 0.8 * 32;  // px: radius of the ring that shows where the rock will hit

    double total = 1, left = 1;  // s that the rock needs to fall; s until it hits the ground
    // If true, the shadow counts `left` down and frees itself. If false, its owner must do both.
    bool by_itself = false;

private:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
};
