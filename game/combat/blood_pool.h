#pragma once
#include "engine/canvas/node2d.h"

#include <algorithm>
#include <vector>

class Actor;
class FxLiquid;

// A pool on the ground that hurts the hero and his allies twice a second while they stand in it.
// Plain blood also heals monsters; salt only slows.
class BloodPool : public Node2D {
public:
    static constexpr double TICK = 0.5;  // s
    static constexpr double SALT_SLOW = 0.5;

    double radius = 38, duration = 3;  // px, s
    double damage_ratio = 0.02;        // damage each tick, see `EnemyHit::ratio`
    double heal_ratio = 0.05;          // share of a monster's maximum life that it heals each second
    int level = 1;
    bool poison = false, fire = false, shock = false, salt = false;
    Id elem;
    Ref<Actor> source;     // the monster that made it
    Id base_elem() const;  // element of the pool's kind; plain blood uses `elem`

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _hurt_and_heal();
    double _current_radius() const { return radius * std::min(_age / 0.15, 1.0); }  // px, smaller while it grows

    struct Bubble {
        Vec2 at;
        double phase;
    };
    std::vector<Bubble> _bubbles;
    FxLiquid* _surface = nullptr;
    double _age = 0, _next = 0;
};
