#pragma once
#include "engine/canvas/node2d.h"

// A dark spot with a ragged edge on the ground. It fades in steps.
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
        double angle, depth;
    };
    Notch _notches[6];
    double _clock = 0;
};
