#pragma once
#include "game/actors/monsters/monster.h"

// Numbers of a plain attack. "reach", "windup", "cooldown" and "damage" in the monster's record replace those here.
struct PlainAttack {
    double reach = 0.5;                                   // tiles
    double windup = 0.5, cooldown = 1.4, recover = 0.25;  // s
    double damage = 0.05;
    double knock = 6;  // px
    double slack = 6;  // px; the attack still hits a target that has moved out of `reach` by no more than this
    double db = -3;    // volume of its sound
};

// A monster that walks up to its target, raises its weapon and hits. Many behaviours are based on this class. Their
// `_think` counts down `_cd`, does what is special about them, and usually returns `_fight` otherwise.
class Fighter : public Monster {
public:
    explicit Fighter(const PlainAttack& attack = {}) : _attack(attack) {}

protected:
    void _setup() override { _cd = between(0, 0.5); }
    Vec2 _think(double delta, Actor* target) override;

    Vec2 _fight(double delta, Actor* target);  // the plain behaviour: strolls around, walks up, attacks
    bool _continue_attack(Actor* target);      // continues the attack that is under way; false if there is none
    bool _attack_in_reach(Actor* target);      // attacks as soon as `_cd` allows; false if the target is too far away
    double _reach() const { return tiles("reach"_id, _attack.reach); }
    virtual Vec2 _approach(Actor* target) { return chase(target); }  // velocity at which it walks up, px/s
    virtual void _start_attack(Actor* target);                       // raises the weapon
    virtual void _strike(Actor* target);                             // hits, after the windup

    PlainAttack _attack;
    double _cd = 0;  // s until it may attack again
};
