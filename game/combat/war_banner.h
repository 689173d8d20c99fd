#pragma once
#include "engine/canvas/node2d.h"

// The look of a banner that the hero has planted, with a ring that shows its range. The gear effect "war_banner", which
// creates it, does the rest.
class WarBanner : public Node2D {
public:
    static constexpr Color GOLD{1.0, 0.78, 0.35};
    double radius = 80, left = 10;  // px; s until it disappears

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Texture _banner;  // an image with two frames side by side
    double _age = 0;
};
