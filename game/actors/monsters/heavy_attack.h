#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"

class Actor;
class Monster;

// A slow and strong attack with a warning on the ground, which any monster can have: its record defines it
// under "heavy". It hits a cone in front of the monster or a circle around the monster or its target, or it is
// a charge. The monster's state is "heavy" during the warning and "heavy_recover" after the blow. A charge has
// the state "heavy_dash" and ends in a stun.
class HeavyAttack {
public:
    // The first attack comes after a random part of the cooldown, so that a pack doesn't strike at once.
    explicit HeavyAttack(Monster* monster);

    bool under_way() const;
    bool start_if_ready(double delta, Actor* target);  // counts down the cooldown; true if the attack starts now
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
    double _wait;    // s until the next attack
    Vec2 _at, _dir;  // point that it hits, or start of the charge; direction of the attack
    bool _dashing = false;
    RefSet<Actor> _hit_actors;  // already hit by this charge
};
