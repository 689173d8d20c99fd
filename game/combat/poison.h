#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"

class Actor;

// Poison or a burn on the hero or an ally, which hurts twice a second. A body has at most one; a
// new dose keeps the stronger damage and the longer time.
class Poison : public Node {
public:
    static constexpr Color COLOR{0.55, 0.95, 0.3}, FIRE{1.0, 0.5, 0.15};
    static constexpr double TICK = 0.5;  // s

    double ratio = 0.01;  // damage each tick, see `EnemyHit::ratio`
    double left = 3;      // s
    int level = 1;
    Color color = COLOR;  // `FIRE`: it is a burn

    static void apply(Actor* target, double ratio, double seconds, int level, Color color = COLOR);

private:
    void _frame(double delta) override;
    double _next = TICK;
};
