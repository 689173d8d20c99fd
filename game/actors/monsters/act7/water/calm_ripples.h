#pragma once
#include "engine/canvas/node2d.h"

// Draws a few wide, slow rings on the water after the death of `WaterLord`.
class CalmRipples : public Node2D {
protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
