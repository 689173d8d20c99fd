#pragma once
#include "engine/canvas/picture.h"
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

// One action of the hero, with its cooldown and its price. He owns one object for each skill of
// his class and runs at most one at a time.
//
// A use goes begin, update each tick, finish; who cuts it off calls finish too, so _end runs
// exactly once. Once `recovering` is set the decisive moment has passed and another skill may
// cut the rest short.
class Skill : public Object {
public:
    enum Aim : uint8_t { TAP, POINT, DIRECTION, HOLD };
    static constexpr double TILE = TILE_PX;

    Skill(Player* player, Id id);

    Player* player;
    Id id;
    Id src;                                       // in whose name it strikes: "sk:leap"
    std::string display_name, short_name;
    Aim aim = TAP;
    double cd_left = 0;                           // s
    bool glow_ready = false;                      // its button flashes when it can be paid again
    Vec2 move_velocity;                           // px/s: while not zero it moves the hero
    bool active = false, recovering = false;
    double time = 0;                              // s since begin
    double reuse_left = 0;                        // s until a free skill may start again

    virtual double current_cooldown() const { return val("cd"_id); }      // s, without his gear
    virtual double total_cooldown() const;
    virtual double price() const { return val("cost"_id); }       // rage or mana that it takes as it begins, without his gear
    virtual double radius_px(Id key = "radius") const;
    virtual bool affordable();
    virtual bool can_use() { return cd_left <= 0 && affordable() && !_misses(); }
    virtual double needs_foe() const { return 0; }        // px within which somebody must stand; 0: it needs nobody
    virtual std::string lacks();                          // why it is refused where its button doesn't tell, in a word
    virtual int badge() const { return -1; }      // charges; -1 none
    virtual bool lit() const { return false; }
    virtual double full_time() const { return 0; }
    virtual double cooldown_ratio() const;
    virtual void tick_cooldown(double delta);
    virtual void begin(SkillAim aim);
    virtual bool steering() const { return move_velocity != Vec2(); }
    virtual double move_mult() const;             // of the hero's walk while it runs
    virtual AimShape aim_shape(SkillAim aim = {}) const { return {}; }
    virtual bool aims_by_drag() const { return false; }

    int level() const;
    double val(Id key) const;
    bool free_cast() const { return aim != HOLD && current_cooldown() <= 0; }
    bool reuse_blocked() const { return reuse_left > 0.001; }
    void update(double delta);
    void finish();
    int stop_frames(int extra = 0) const;
    bool is_self_centered() const { return aim == TAP && aim_shape().kind == AimShape::SELF; }

    Texture icon() const { return icon_for(id); }
    static Texture icon_for(Id skill);            // none when it has no picture

    static AimShape shape_ring(Vec2 at, double r) { return {.kind = AimShape::RING, .at = at, .r = r}; }
    static AimShape shape_self(double r) { return {.kind = AimShape::SELF, .r = r}; }
    static AimShape shape_cone(Vec2 dir, double r, double half) { return {.kind = AimShape::CONE, .r = r, .dir = dir, .half = half}; }
    static AimShape shape_lane(std::vector<Vec2> dirs, double len, double w) {
        return {.kind = AimShape::LANE, .dirs = std::move(dirs), .len = len, .w = w};
    }
    static Vec2 drag_dir(SkillAim aim) { return aim && aim->length() > 0.1 ? aim->normalized() : Vec2(); }
    Vec2 aim_direction(SkillAim aim) const;
    Vec2 aim_direction(SkillAim aim, double reach_px, double speed = 0) const;      // of what doesn't go far; px/s of a shot
    Actor* target_in_dir(Vec2 dir, double range_px, double half = 0.6) const;
    Actor* pick_target(SkillAim aim, double range_px) const;      // whom the drag points at, else whom he fights
    AimShape shape_target(double range_px, double r, double lane_len, double lane_w = 6, SkillAim aim = {}) const;

    // What single skills can do for the hero and his gear; the others don't.
    virtual void release(SkillAim aim) {}                                       // a spell's effect alone: no cost, no cooldown
    virtual double range_px() const { return 0; }                               // how far a basic attack strikes; 0: as far as the weapon
    virtual bool shoots() const { return false; }                               // a basic attack with arrows
    virtual double absorb(double amount, Vec2 from) { return amount; }          // what a guard lets through
    virtual void refresh_minions() {}                                           // the hero's stats changed
    virtual Minion* summon(Vec2 at) { return nullptr; }                         // one more of its dead
    virtual void rise(Monster* monster) {}                                      // raises a cursed body
    virtual double curse_time() const { return 0; }                             // s, of a curse
    virtual double power() const { return 0; }                                  // its strength
    virtual double time_left() const { return 0; }                              // of a cloud that goes on by itself
    virtual void shout(bool by_itself) {}
    virtual double form_time() const { return 0; }                              // s, of another shape
    virtual double gap_after() const { return 0; }                              // s until he may take it again
    virtual bool refund() { return false; }                                     // gives a charge back
    virtual void explode(Node2D* corpse, double mult) {}
    virtual bool is_prey(const Actor* target) const { return false; }           // may it be executed?

protected:
    virtual void _begin(SkillAim aim) {}
    virtual void _update(double delta) {}
    virtual void _end() {}
    virtual double _lasts() const { return 0; }   // s, then it ends by itself; 0: it says when
    bool reaches(double seconds) const { return _before < seconds && time >= seconds; }      // true in one tick of each use

private:
    bool _misses() const;                         // whoever it needs isn't there
    double _before = 0;                           // `time` in the tick before
};
