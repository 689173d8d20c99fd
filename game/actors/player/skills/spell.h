#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/projectile.h"

// Base class of the spells of mages and necromancers. The hero raises his staff, the
// spell is released once, and he lowers the staff. A subclass implements `release()`.
class Spell : public Skill {
public:
    Spell(Player* player, Id id);

    Id elem;  // empty: physical
    Tags tags;
    // `hit_fx`: its hits show an effect; `hit_heavy`: that effect is a large one.
    bool hit_fx = true, hit_heavy = false;
    bool pierces = false;   // ignores the shields and damage reduction of monsters
    bool cast_big = false;  // signs appear on the ground while the hero casts it

    Id fx_elem() const;  // element whose colours its effects use
    bool has_val(Id key) const;
    double price() const override;
    // True if this use continues the previous cast instead of starting a new one.
    virtual bool resumes() const { return false; }

    double full_time() const override { return cast_time() + recover_time(); }
    double move_mult() const override;
    bool affordable() override;

protected:
    virtual double cast_time() const { return 0.14 / speed(); }
    virtual double recover_time() const { return 0.2 / speed(); }
    virtual void _windup(SkillAim aim);
    // The walkable target point. The length of the drag scales the distance, up to `max_px`.
    virtual Vec2 aim_point(SkillAim aim, double max_px) const;
    void _begin(SkillAim aim) override;
    void _update(double delta) override;

    double speed() const;
    double dmg(Id key = "dmg"_id) const;  // a new random value at each call
    double dur(Id key = "time"_id) const;
    double hit(Actor* enemy, double amount, double knock = 0);
    std::vector<Vec2> volley(Vec2 dir) const;  // directions of the spell's projectiles
    AimShape point_shape(SkillAim aim, double max_px, double r) const { return shape_ring(aim_point(aim, max_px), r); }
    AimShape dir_shape(SkillAim aim, double length) const {
        return shape_lane(volley(aim_direction(aim, length)), length, 8);
    }

    // A projectile of this cast. It keeps the cast's damage factor even if it hits much
    // later. Further properties can be set on the object that `shoot()` returns.
    struct Shot {
        Projectile::Kind kind;
        double speed, range;  // tiles/s, tiles
        Actor* home = nullptr;
        Id art = {};
        Vec2 from = NOWHERE;  // NOWHERE: starts at the hero's hand
    };
    Projectile* shoot(const Shot& shot, Vec2 dir, Projectile::HitCallback on_hit);

private:
    SkillAim _aim;
    bool _released = false;
    int64_t _begin_tick = 0;
};
