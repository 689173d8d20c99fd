#pragma once
#include "game/fx/fx.h"

// A turning ring of signs that builds up piece by piece and goes the same way.
class FxSigil : public Fx {
public:
    static constexpr double IN = 0.2, OUT = 0.2;      // s

    Texture texture;
    double radius = 48, squash = 0.5;
    double life = 1.2;                  // s
    int steps = 48;                     // of a full turn
    int spin = 1;                       // steps a frame; less than 0: the other way

protected:
    void _ready() override;
    void _step(double delta) override;
    void _draw(Canvas& canvas) override;
};
