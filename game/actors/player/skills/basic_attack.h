#pragma once
#include "game/actors/player/skills/skill.h"

// A swing of the held weapon at everybody in front of the hero. It costs nothing and goes on as
// long as its button is held; a swing that hits somebody gives rage.
class BasicAttack : public Skill {
public:
    static constexpr double HALF_ANGLE = 1.13;            // rad
    static constexpr double WINDUP = 0.35, HIT = 0.47;    // of the whole swing

    using Skill::Skill;
    double full_time() const override { return _interval; }
    AimShape aim_shape(SkillAim aim) const override;

protected:
    void _begin(SkillAim aim) override;
    void _update(double delta) override;
    virtual double interval() const;              // s, from one swing to the next
    virtual double hit_at() const { return HIT; }
    virtual void hit_gain();                      // once for each swing that hits
    virtual void _strike();
    virtual Vec2 _direction() const;              // asked as it begins, and again as it lands

    // Everybody in front of him takes `mult` weapon hits, with all that one sees and hears of a
    // swing; the answer is whom it hit.
    std::vector<Actor*> cleave(double mult, bool down = true);

    double _interval = 0.5;
    SkillAim _aim;
    Vec2 _dir{1, 0};
};
