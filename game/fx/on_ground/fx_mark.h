#pragma once
#include "engine/canvas/node2d.h"

// A dark spot on the ground, with a few notches in its edge. It fades in three steps.
class FxMark : public Node2D {
public:
    double radius = 16;  // px
    Color color{0.1, 0.05, 0.03, 0.5};
    double life = 2.5;  // s

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    struct Notch {
        double angle, depth;  // rad; radius there, as a share of the full one
    };
    Notch _notches[6];
    double _clock = 0;
};
