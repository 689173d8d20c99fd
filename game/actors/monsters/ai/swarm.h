#pragma once
#include "game/actors/monsters/ai/fighter.h"

// A monster that attacks in a group: each one walks to its own place around the target. Depending on their record, some
// kinds pounce, and some may flee when a monster dies near them.
class Swarm : public Fighter {
public:
    Swarm()
        : Fighter({.reach = 0.4,
                   .windup = 0.3,
                   .cooldown = 0.9,
                   .recover = 0.15,
                   .damage = 0.03,
                   .knock = 0,
                   .slack = 4,
                   .db = -4}) {}

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _approach(Actor* target) override;
    void _on_ally_died(Monster* other) override;

private:
    static constexpr double FLEE = 1.5, CROUCH = 0.35, POUNCE = 0.3;  // s
    static constexpr double POUNCE_SPEED = 3.2;                       // factor on its speed
    // px. A monster that is farther than this from its target walks straight to it, a nearer one to its own place.
    static constexpr double RING = 3 * TILE;

    double _place_angle = between(0, TAU);  // rad, direction of its place as seen from the target
    double _pounce_cd = 0;                  // s
    Vec2 _pounce_dir, _flee_dir;
};
