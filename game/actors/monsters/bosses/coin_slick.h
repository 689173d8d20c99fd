#pragma once
#include "engine/canvas/node2d.h"

// Draws the coins that the boss `Kamen` has thrown on the ice, and the slippery area around them. `IceLake` makes the
// area slippery.
class CoinSlick : public Node2D {
public:
    CoinSlick(double radius, double seconds);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _radius, _left, _clock = 0;  // px, s
    std::vector<Vec2> _coins;
    Texture _image;
};
