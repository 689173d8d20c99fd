#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"

class Actor;

// Poison or a burn on a member of the hero's side, which hurts twice a second. To apply it, call apply(). An actor has
// at most one. If it is applied again, the higher damage and the longer time count.
class Poison : public Node {
public:
    static constexpr Color COLOR{0.55, 0.95, 0.3}, FIRE{1.0, 0.5, 0.15};  // of poison, of a burn
    static constexpr double TICK = 0.5;                                   // s between two hits

    double ratio = 0.01;  // `EnemyHit::ratio` of each hit
    double left = 3;      // s
    int level = 1;        // of the attacker
    Color color = COLOR;  // `FIRE` makes it a burn, with damage of that element

    static void apply(Actor* target, double ratio, double seconds, int level, Color color = COLOR);

private:
    void _frame(double delta) override;
    double _next = TICK;
};
