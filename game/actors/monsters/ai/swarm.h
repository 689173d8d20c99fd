#pragma once
#include "game/actors/monsters/ai/fighter.h"

// One of many: each takes its own place around the target, some pounce, and the faint-hearted run
// when another falls beside them.
class Swarm : public Fighter {
public:
    Swarm() : Fighter({.reach = 0.4, .windup = 0.3, .cooldown = 0.9, .recover = 0.15, .damage = 0.03, .knock = 0, .slack = 4, .db = -4}) {}

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _approach(Actor* target) override;
    void _on_ally_died(Monster* other) override;

private:
    static constexpr double FLEE = 1.5, CROUCH = 0.35, POUNCE = 0.3;      // s
    static constexpr double POUNCE_SPEED = 3.2;                           // of its own
    static constexpr double RING = 3 * TILE;                              // px: so near it heads for its place

    double _slot = between(0, TAU);                                       // rad, that place
    double _pounce_cd = 0;
    Vec2 _pounce_dir, _flee_dir;
};
