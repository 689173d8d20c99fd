#pragma once
#include "engine/canvas/node2d.h"

// What remains when the water has lost its lord: a few wide, slow rings.
class CalmRipples : public Node2D {
protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
