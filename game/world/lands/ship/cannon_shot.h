#pragma once
#include "engine/canvas/node2d.h"

// A cannonball on its way, too fast to be followed: a glow, and smoke. It flies down; turn it to aim.
class CannonShot : public Node2D {
public:
    double length = 200;                                   // px
    static void fire(Vec2 muzzle, Vec2 dir, double length, double burst);      // with all that one sees and hears of it; px

private:
    static constexpr double LIFE = 0.35;                   // s
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    double _age = 0;
};
