#pragma once
#include "engine/canvas/node2d.h"

#include <algorithm>
#include <vector>

class Actor;
class FxLiquid;

// A pool on the ground that hurts members of the hero's side who stand in it. By default it is blood, which also heals
// monsters in it. `poison`, `fire`, `shock` and `salt` choose another kind: they don't heal, shock also slows, and salt
// only slows.
class BloodPool : public Node2D {
public:
    static constexpr double TICK = 0.5;       // s between two hits
    static constexpr double SALT_SLOW = 0.5;  // share by which salt slows

    double radius = 38, duration = 3;  // px, s
    double damage_ratio = 0.02;        // `EnemyHit::ratio` of each hit; 0: no damage
    double heal_ratio = 0.05;          // share of its maximum life that a monster in blood regains each second
    int level = 1;                     // of the monster that made it
    bool poison = false, fire = false, shock = false, salt = false;
    Id elem;               // element of the damage by blood; the other kinds have a fixed one
    Ref<Actor> source;     // the monster that made it
    Id base_elem() const;  // element of the damage

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _hurt_and_heal();
    double _current_radius() const { return radius * std::min(_age / 0.15, 1.0); }  // px; it grows quickly at first

    struct Bubble {
        Vec2 at;
        double phase;
    };
    std::vector<Bubble> _bubbles;
    FxLiquid* _surface = nullptr;
    double _age = 0, _next = 0;
};
