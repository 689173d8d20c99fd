#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/projectile.h"

// Base class of the spells of mages and necromancers. Usually, the hero raises his staff for `cast_time()` seconds,
// `release()` is called once, and he lowers the staff for `recover_time()` seconds.
//
// To write a spell, override `release()`, which does what the spell does, and `aim_shape()`. Deal damage with `hit()`,
// and create projectiles with `shoot()`: both apply the element, the tags and the hero's gear. "dmg" in the spell's row
// of data/skills/ is a percentage of the hero's spell damage, and "cost" is a percentage of the maximum mana that he
// has without gear.
class Spell : public Skill {
public:
    Spell(Player* player, Id id);

    Id elem;    // element of its damage; empty: physical
    Tags tags;  // from its row, such as "投射" for projectiles; they decide which stats improve the spell
    // `hit_fx`: each hit shows a visual effect. `hit_heavy`: that effect is larger.
    bool hit_fx = true, hit_heavy = false;
    bool pierces = false;   // its hits ignore a monster's shield and block
    bool cast_big = false;  // signs appear on the ground while the hero casts it

    Id fx_elem() const;          // the element whose colours its visual effects have
    bool has_val(Id key) const;  // true if its row has the number `key`
    double price() const override;
    // True if the use that begins now continues the previous cast. Gear effects that take a price for each cast then
    // don't take it again.
    virtual bool continues_cast() const { return false; }

    double full_time() const override { return cast_time() + recover_time(); }
    double move_mult() const override;
    bool affordable() override;

protected:
    virtual double cast_time() const { return 0.14 / speed(); }
    virtual double recover_time() const { return 0.2 / speed(); }
    virtual void _windup(SkillAim aim);  // shows the hero raising his staff; called when the cast begins
    // Returns the target point for a spell with a range of `max_px`: the end of the drag, where the longest drag
    // reaches the whole range. Without a drag it is the hero's target, or a point in front of him. A wall in between
    // limits the distance.
    virtual Vec2 aim_point(SkillAim aim, double max_px) const;
    void _begin(SkillAim aim) override;
    void _update(double delta) override;

    double speed() const;                  // the usual casting times are divided by it
    double dmg(Id key = "dmg"_id) const;   // damage of one hit, for `hit()`; random, so call it anew for each hit
    double dur(Id key = "time"_id) const;  // duration in seconds, with the bonus from gear
    // Hits the enemy with the spell and returns the damage that it took. `knock`: px that it is pushed away.
    double hit(Actor* enemy, double amount, double knock = 0);
    std::vector<Vec2> volley(Vec2 dir) const;  // a direction for each projectile; gear can add projectiles
    // Shapes for `aim_shape()`: a circle around the target point, and a lane for each projectile.
    AimShape point_shape(SkillAim aim, double max_px, double r) const { return shape_ring(aim_point(aim, max_px), r); }
    AimShape dir_shape(SkillAim aim, double length) const {
        return shape_lane(volley(aim_direction(aim, length)), length, 8);
    }

    // What `shoot()` needs to know about a projectile. Further properties can be set on the object that it returns.
    struct Shot {
        Projectile::Kind kind;
        double speed, range;    // tiles/s, tiles
        Actor* home = nullptr;  // the enemy that the projectile follows, or null
        Id art = {};            // its image; empty: the one of its kind
        Vec2 from = NOWHERE;    // where it starts; NOWHERE: in front of the hero
    };
    // Shoots a projectile that calls `on_hit` for each enemy it hits. Gear effects that strengthen this cast also count
    // for these hits, however late they are (see `CastFactors`).
    Projectile* shoot(const Shot& shot, Vec2 dir, Projectile::HitCallback on_hit);

private:
    SkillAim _aim;
    bool _released = false;
    int64_t _begin_tick = 0;  // the tick in which the cast began
};
