#pragma once
#include "game/actors/player/skills/skill.h"

// A swing of the held weapon at all enemies in front of the hero. It costs nothing and
// repeats while its button is held. Each swing that hits gives rage.
class BasicAttack : public Skill {
public:
    static constexpr double HALF_ANGLE = 1.13;          // rad
    static constexpr double WINDUP = 0.35, HIT = 0.47;  // shares of the whole swing's time

    using Skill::Skill;
    double full_time() const override { return _interval; }
    AimShape aim_shape(SkillAim aim) const override;

protected:
    void _begin(SkillAim aim) override;
    void _update(double delta) override;
    virtual double interval() const;  // s from one swing to the next
    virtual double hit_at() const { return HIT; }
    virtual void hit_gain();  // gives the hero rage or mana; called once for each attack that hits
    virtual void _strike();
    virtual Vec2 _direction() const;  // called when the swing begins and again when it hits

    // Hits everybody in front of the hero for `mult` times the weapon damage, with the
    // effects and sounds of a swing. Returns the actors it hit.
    std::vector<Actor*> cleave(double mult, bool down = true);

    double _interval = 0.5;
    SkillAim _aim;
    Vec2 _dir{1, 0};
};
