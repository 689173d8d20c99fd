#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"

class Actor;
class Monster;

// The great blow that any record can carry as "heavy": announced on the ground, slow, and worth
// dodging. It falls in a cone before the monster, round it or round its target, or is a charge.
// Its states are "heavy" (the warning), "heavy_dash" and "heavy_recover".
class HeavyBlow {
public:
    explicit HeavyBlow(Monster* monster);           // the first comes early, and not in step with others

    bool under_way() const;
    bool begins(double delta, Actor* target);       // true: its turn has come
    Vec2 step();                                    // while it is under way; where the monster goes, px/s
    void cut_off();

private:
    bool _reaches(const Actor* target) const;
    void _announce(const Actor* target);
    void _fall();
    Vec2 _dash();
    void _end_dash();
    void _rest();

    Monster* _monster;
    double _wait;                                   // s until the next
    Vec2 _at, _dir;                                 // where it falls or starts, and which way
    bool _dashing = false;
    RefSet<Actor> _struck;                          // by the charge
};
