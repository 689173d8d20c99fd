#pragma once
#include "engine/canvas/node2d.h"

// The visual effect of the anchor's chain swinging around the capstan. `Capstan` does the damage.
class ChainWhip : public Node2D {
public:
    double radius = 70;  // px that the chain reaches

private:
    static constexpr double LIFE = 0.4;  // s
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    double _age = 0;
};
