#pragma once
#include "game/actors/monsters/monster.h"

// Values of a plain attack that are used where the record has none.
struct PlainAttack {
    double reach = 0.5;                                   // tiles
    double windup = 0.5, cooldown = 1.4, recover = 0.25;  // s
    double damage = 0.05;
    double knock = 6;  // px
    double slack = 6;  // px beyond its reach at which the attack still hits
    double db = -3;
};

// A monster that walks up to its target, raises its weapon and strikes. Most behaviours are based on this class.
class Fighter : public Monster {
public:
    explicit Fighter(const PlainAttack& attack = {}) : _attack(attack) {}

protected:
    void _setup() override { _cd = between(0, 0.5); }
    Vec2 _think(double delta, Actor* target) override;

    Vec2 _fight(double delta, Actor* target);  // wanders, walks up and strikes; doesn't count down `_cd`
    bool _continue_attack(Actor* target);      // continues the attack under way; false if there is none
    bool _attack_in_reach(Actor* target);      // stands still and strikes; false if the target is too far away
    double _reach() const { return tiles("reach"_id, _attack.reach); }
    virtual Vec2 _approach(Actor* target) { return chase(target); }
    virtual void _start_attack(Actor* target);
    virtual void _strike(Actor* target);

    PlainAttack _attack;
    double _cd = 0;  // s until it may strike again
};
