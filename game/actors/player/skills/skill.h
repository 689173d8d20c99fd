#pragma once
#include "engine/canvas/texture.h"
#include "engine/tree/object.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"
#include "game/actors/player/skills/skill_aim.h"
#include "game/ground/tile.h"

#include <string>
#include <vector>

class Actor;
class Minion;
class Monster;
class Node2D;
class Player;

// Base class of the hero's skills. An object holds the state of one skill, such as its cooldown. The hero
// owns one object for each active skill of his class and runs at most one skill at a time.
//
// A use calls `begin()`, `update()` each tick, and `finish()`. An interrupted use also
// ends with `finish()`, so `_end()` runs exactly once. `recovering` is set once the
// skill has had its effect; from then on another skill may interrupt it.
class Skill : public Object {
public:
    enum Aim : uint8_t { TAP, POINT, DIRECTION, HOLD };
    static constexpr double TILE = TILE_PX;

    Skill(Player* player, Id id);

    Player* player;
    Id id;
    Id src;  // source name of its damage, such as "sk:leap"
    std::string display_name, short_name;
    Aim aim = TAP;
    double cd_left = 0;       // s
    bool glow_ready = false;  // the button flashes when the hero has enough rage or mana for the skill again
    Vec2 move_velocity;       // px/s; while not zero it replaces the hero's walk
    bool active = false, recovering = false;
    double time = 0;        // s since `begin()`
    double reuse_left = 0;  // s until the skill can start again, if it has no cooldown

    virtual double current_cooldown() const { return val("cd"_id); }  // s, before the reduction by gear
    virtual double total_cooldown() const;
    virtual double price() const { return val("cost"_id); }  // rage or mana, before the reduction by gear
    virtual double radius_px(Id key = "radius") const;
    virtual bool affordable();
    virtual bool can_use() { return cd_left <= 0 && affordable() && !_misses(); }
    virtual double needs_enemy() const { return 0; }  // px within which the skill needs an enemy; 0: it needs none
    // Returns a short text that tells why the skill can't be used, if its button doesn't show the reason;
    // otherwise an empty text.
    virtual std::string lacks();
    virtual int badge() const { return -1; }        // number that its button shows, such as charges; -1: none
    virtual bool lit() const { return false; }      // true while its button must glow, as for an aura that is on
    virtual double full_time() const { return 0; }  // s that one use takes
    virtual double cooldown_ratio() const;
    virtual void tick_cooldown(double delta);
    virtual void begin(SkillAim aim);
    // True while the skill moves the hero and the joystick doesn't.
    virtual bool steering() const { return move_velocity != Vec2(); }
    virtual double move_mult() const;  // factor on the hero's walking speed while it runs
    // The area that it would hit.
    virtual AimShape aim_shape(SkillAim aim = {}) const { return {}; }
    // True if a drag of its button aims the skill although its `aim` is TAP.
    virtual bool aims_by_drag() const { return false; }

    int level() const;
    double val(Id key) const;  // value of the skill at its current level
    // True if the skill can be repeated without a cooldown.
    bool free_cast() const { return aim != HOLD && current_cooldown() <= 0; }
    bool reuse_blocked() const { return reuse_left > 0.001; }
    void update(double delta);
    void finish();
    int stop_frames(int extra = 0) const;  // frames for which the game freezes when a hit lands
    bool is_self_centered() const { return aim == TAP && aim_shape().kind == AimShape::SELF; }

    Texture icon() const { return icon_for(id); }
    static Texture icon_for(Id skill);  // empty if the skill has no icon

    static AimShape shape_ring(Vec2 at, double r) { return {.kind = AimShape::RING, .at = at, .r = r}; }
    static AimShape shape_self(double r) { return {.kind = AimShape::SELF, .r = r}; }
    static AimShape shape_cone(Vec2 dir, double r, double half) {
        return {.kind = AimShape::CONE, .r = r, .dir = dir, .half = half};
    }
    static AimShape shape_lane(std::vector<Vec2> dirs, double len, double w) {
        return {.kind = AimShape::LANE, .dirs = std::move(dirs), .len = len, .w = w};
    }
    static Vec2 drag_dir(SkillAim aim) { return aim && aim->length() > 0.1 ? aim->normalized() : Vec2(); }
    // Returns the direction of the drag. Without a drag, `Player::aim_dir()` chooses the direction.
    Vec2 aim_direction(SkillAim aim) const;
    // The same for an attack that reaches `reach_px`, or for a projectile with `speed` px/s.
    Vec2 aim_direction(SkillAim aim, double reach_px, double speed = 0) const;
    Actor* target_in_dir(Vec2 dir, double range_px, double half = 0.6) const;
    // Returns the enemy in the direction of the drag. Without a drag or such an enemy: the hero's current target.
    Actor* pick_target(SkillAim aim, double range_px) const;
    AimShape shape_target(double range_px, double r, double lane_len, double lane_w = 6, SkillAim aim = {}) const;

    // --- functions of single skills, called by the hero and his gear. Other skills keep the defaults.
    virtual void release(SkillAim aim) {}          // casts it without cost or cooldown
    virtual double range_px() const { return 0; }  // range of a basic attack; 0: that of the weapon
    virtual bool shoots() const { return false; }  // true if it shoots arrows with the hero's bow
    virtual double absorb(double amount, Vec2 from) { return amount; }  // returns the damage that gets through a guard
    // Updates the skill's minions after the hero's stats have changed.
    virtual void refresh_minions() {}
    virtual Minion* summon(Vec2 at) { return nullptr; }  // creates one more minion
    virtual void rise(Monster* monster) {}               // revives a monster that died under this curse
    virtual double curse_time() const { return 0; }      // duration of a curse, s
    virtual double power() const { return 0; }           // strength of a curse
    virtual double time_left() const { return 0; }       // s left of a thunderstorm
    virtual void shout(bool by_itself) {}
    virtual double form_time() const { return 0; }  // duration of another form, s
    virtual double gap_after() const { return 0; }  // s from the form's end to the next use
    // Gives a used charge back; false if there is none.
    virtual bool refund() { return false; }
    virtual void explode(Node2D* corpse, double mult) {}
    virtual bool is_prey(const Actor* target) const { return false; }  // true if it would execute this target

protected:
    virtual void _begin(SkillAim aim) {}
    virtual void _update(double delta) {}
    virtual void _end() {}
    virtual double _lasts() const { return 0; }  // s after which a use ends by itself; 0: the subclass calls `finish()`
    // True in the one tick of each use in which `time` passes `seconds`.
    bool reaches(double seconds) const { return _before < seconds && time >= seconds; }

private:
    bool _misses() const;  // no enemy is within `needs_enemy()`
    double _before = 0;    // `time` in the previous tick
};
