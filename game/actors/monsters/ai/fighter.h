#pragma once
#include "game/actors/monsters/monster.h"

// What a plain blow is like where the record says nothing.
struct PlainBlow {
    double reach = 0.5;                             // tiles
    double windup = 0.5, cooldown = 1.4, recover = 0.25;      // s
    double damage = 0.05;
    double knock = 6;                               // px
    double slack = 6;                               // px that its target may have stepped back
    double db = -3;
};

// Walks up to its target, raises its weapon and strikes: what most monsters do, all the time or
// between their special moves.
class Fighter : public Monster {
public:
    explicit Fighter(const PlainBlow& blow = {}) : _blow(blow) {}

protected:
    void _setup() override { _cd = between(0, 0.5); }
    Vec2 _think(double delta, Actor* target) override;

    Vec2 _fight(double delta, Actor* target);       // wander, walk up, strike: all but the cooldown
    bool _in_blow(Actor* target);                   // goes on with the blow under way, if there is one
    bool _strike_in_reach(Actor* target);           // stands and strikes; false when it is too far away
    double _reach() const { return tiles("reach"_id, _blow.reach); }
    virtual Vec2 _approach(Actor* target) { return chase(target); }
    virtual void _start_attack(Actor* target);
    virtual void _strike(Actor* target);

    PlainBlow _blow;
    double _cd = 0;                                 // s until it may strike again
};
