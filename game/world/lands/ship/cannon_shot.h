#pragma once
#include "engine/canvas/node2d.h"

// The visual effect of a cannon shot: a flash, the cannonball and a trail of smoke. It does no damage.
class CannonShot : public Node2D {
public:
    double length = 200;  // px that the shot flies
    // Adds the effect and plays its sound. `length`: px that the shot flies; `burst`: px, radius of the flash.
    static void fire(Vec2 muzzle, Vec2 dir, double length, double burst);

private:
    static constexpr double LIFE = 0.35;  // s
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    double _age = 0;
};
