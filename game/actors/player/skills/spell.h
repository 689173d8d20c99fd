#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/projectile.h"

// The base of all spells of mages and necromancers: the staff goes up, the spell is released once,
// the hands come down. A spell says in release() what it does and leaves the rest to this class.
class Spell : public Skill {
public:
    Spell(Player* player, Id id);

    Id elem;                                      // none: physical
    Tags tags;
    bool hit_fx = true, hit_heavy = false;        // its hits show the impact, and a heavy one
    bool pierces = false;                         // no shield of a monster's stops them
    bool cast_big = false;                        // sigils on the ground

    Id fx_elem() const;                           // the colours of all that one sees of it
    bool has_val(Id key) const;
    double price() const override;
    virtual bool resumes() const { return false; }      // what begins is still the cast before

    double full_time() const override { return cast_time() + recover_time(); }
    double move_mult() const override;
    bool affordable() override;

protected:
    virtual double cast_time() const { return 0.14 / speed(); }
    virtual double recover_time() const { return 0.2 / speed(); }
    virtual void _windup(SkillAim aim);
    virtual Vec2 aim_point(SkillAim aim, double max_px) const;    // walkable; the length of a drag scales the distance
    void _begin(SkillAim aim) override;
    void _update(double delta) override;

    double speed() const;
    double dmg(Id key = "dmg"_id) const;          // rolled anew at each call
    double dur(Id key = "time"_id) const;
    double hit(Actor* enemy, double amount, double knock = 0);
    std::vector<Vec2> volley(Vec2 dir) const;     // one direction for each missile
    AimShape point_shape(SkillAim aim, double max_px, double r) const { return shape_ring(aim_point(aim, max_px), r); }
    AimShape dir_shape(SkillAim aim, double length) const { return shape_lane(volley(aim_direction(aim, length)), length, 8); }

    // A missile of this cast, also when it hits much later. What shoot() doesn't set may still be
    // set on what it returns.
    struct Shot {
        Projectile::Kind kind;
        double speed, range;                      // tiles/s, tiles
        Actor* home = nullptr;
        Id art = {};
        Vec2 from = NOWHERE;                      // none: from the hero's hand
    };
    Projectile* shoot(const Shot& shot, Vec2 dir, Projectile::Hit on_hit);

private:
    SkillAim _aim;
    bool _released = false;
    int64_t _begin_tick = 0;
};
