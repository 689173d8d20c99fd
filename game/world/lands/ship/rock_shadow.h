#pragma once
#include "engine/canvas/node2d.h"

// The shadow of a rock that is about to fall. It grows and darkens.
class RockShadow : public Node2D {
public:
    static constexpr double RADIUS = 0.8 * 32;  // px

    double total = 1, left = 1;  // s
    // True: the shadow counts `left` down and frees itself. False: its owner sets `left` and frees it.
    bool by_itself = false;

private:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
};
