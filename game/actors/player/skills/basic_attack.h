#pragma once
#include "game/actors/player/skills/skill.h"

// The berserker's basic attack, and the base class of other attacks with the weapon: a swing at all enemies in front of
// the hero. It costs nothing and repeats while its button is held. Each swing that hits gives rage.
class BasicAttack : public Skill {
public:
    static constexpr double HALF_ANGLE = 1.13;  // rad to each side, in which the swing hits
    // When the weapon is fully raised, and when it hits, as shares of `interval()`.
    static constexpr double WINDUP = 0.35, HIT = 0.47;

    using Skill::Skill;
    double full_time() const override { return _interval; }
    AimShape aim_shape(SkillAim aim) const override;

protected:
    void _begin(SkillAim aim) override;
    void _update(double delta) override;
    virtual double interval() const;               // s from the start of an attack to the start of the next
    virtual double hit_at() const { return HIT; }  // when the attack hits, as a share of `interval()`
    virtual void hit_gain();  // gives the hero rage or mana; usually called once for an attack that hits
    virtual void _strike();   // hits the enemies, or shoots at them
    // Returns the direction of the attack. Called when the attack begins, and again when it hits, because the target
    // may have moved.
    virtual Vec2 _direction() const;

    // Hits all enemies in front of the hero, with the effects and sounds of a swing. Returns those that it hit. `mult`:
    // factor on the weapon's damage; `down`: the visible arc runs downwards.
    std::vector<Actor*> cleave(double mult, bool down = true);

    double _interval = 0.5;  // the `interval()` of this attack
    SkillAim _aim;
    Vec2 _dir{1, 0};
};
