#pragma once
#include "game/actors/player/skills/basic_attack.h"

// The ranger's basic attack: an arrow, or the usual swing of `BasicAttack` if he holds no bow.
class RangerAttack : public BasicAttack {
public:
    using BasicAttack::BasicAttack;
    static constexpr const char* NO_BOW = "手里没有弓";
    bool shoots() const override;
    double range_px() const override;
    double move_mult() const override;
    AimShape aim_shape(SkillAim aim) const override;

protected:
    // When the bow is drawn, and when he shoots, as shares of `interval()`.
    static constexpr double DRAW = 0.35, RELEASE = 0.45;
    double hit_at() const override { return shoots() ? RELEASE : HIT; }
    void _begin(SkillAim aim) override;
    void _strike() override;
    Vec2 _direction() const override;
    void hit_gain() override;
    virtual double _range() const;  // tiles
    virtual void _shoot();
};
