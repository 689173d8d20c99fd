#pragma once
#include "engine/canvas/node2d.h"

// A planted banner and a ring that shows its range. It has no effect itself: whoever planted it applies the effect.
class WarBanner : public Node2D {
public:
    static constexpr Color GOLD{1.0, 0.78, 0.35};
    double radius = 80, left = 10;  // px, s

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Texture _banner;  // two frames side by side; may be missing
    double _age = 0;
};
