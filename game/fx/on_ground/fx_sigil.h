#pragma once
#include "game/fx/fx.h"

// A rotating ring of magic signs. The signs appear one after another and disappear in the same way.
class FxSigil : public Fx {
public:
    static constexpr double IN = 0.2, OUT = 0.2;  // time in which the signs appear, and disappear, s

    Texture texture;
    double radius = 48, squash = 0.5;  // px; height of the ring relative to its width
    double life = 1.2;                 // s
    int steps = 48;                    // number of steps in which the ring makes a full turn
    int spin = 1;                      // steps by which the ring turns in each frame; below 0: counterclockwise

protected:
    void _ready() override;
    void _step(double delta) override;
    void _draw(Canvas& canvas) override;
};
