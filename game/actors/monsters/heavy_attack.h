#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"

class Actor;
class Monster;

// A slow and strong attack with a warning on the ground, which any monster can have: its record defines it under
// "heavy". The attack hits a cone in front of the monster, a circle around the monster or its target, or it is a
// charge.
//
// `Monster` calls it instead of `_think` while it is under way. The monster's state is "heavy" during the warning and
// "heavy_recover" after the hit. A charge has the state "heavy_dash" and ends in a stun.
class HeavyAttack {
public:
    // The first attack comes after a random part of the cooldown, so that a pack doesn't attack all at once.
    explicit HeavyAttack(Monster* monster);

    bool under_way() const;
    // Call it each tick while no heavy attack is under way. Counts down the cooldown. Once that is over, starts the
    // attack if the monster is idle and the target is in reach. Returns true if the attack has started.
    bool start_if_ready(double delta, Actor* target);
    Vec2 step();  // call it each tick while the attack is under way; returns the monster's velocity, px/s
    void stop();  // interrupts the attack

private:
    bool _reaches(const Actor* target) const;
    void _announce(const Actor* target);
    void _hit();
    Vec2 _dash();
    void _end_dash();
    void _start_cooldown();

    Monster* _monster;
    double _wait;  // s until the next attack can begin
    Vec2 _at;      // px; centre of the circle that it hits, or start of the charge
    Vec2 _dir;     // direction of the attack
    bool _dashing = false;
    RefSet<Actor> _hit_actors;  // already hit by this charge
};
