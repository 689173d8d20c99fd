#pragma once
#include "engine/canvas/node2d.h"

// An ember that a monster has dropped. It warms the hero if he picks it up before it burns out.
class FireSeed : public Node2D {
public:
    explicit FireSeed(bool big) : big(big) {}  // `big`: it warms twice as much as a small one
    const bool big;
    double warmth() const { return big ? 0.7 : 0.35; }

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _left = 30;  // s until it burns out
};
