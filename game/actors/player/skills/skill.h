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

// Base class of the hero's skills. The hero has one object for each skill of his class that isn't passive. The object
// holds the state of the skill, such as its cooldown. The hero runs at most one skill at a time.
//
// When the hero uses the skill, `begin()` pays its price, starts the cooldown and calls `_begin()`. Then `update()`
// calls `_update()` each tick until `finish()` calls `_end()`. If something interrupts the skill, `finish()` is called
// earlier. So undo in `_end()` whatever must not last.
//
// A new skill usually overrides `_begin()`, `_update()`, `_duration()` and `aim_shape()`:
//
//     double _duration() const override { return 0.5; }
//     void _update(double) override {
//         if (time_reaches(0.2)) {  // 0.2 s after the start
//             recovering = true;    // from now on another skill may interrupt this one
//             _hit_enemies();
//         }
//     }
//
// Spells derive from `Spell`, which overrides these functions for them. Most other skills that cost mana derive from
// `ManaSkill`. `val()` returns a number from the skill's row in data/skills/, where they are under "vals".
class Skill : public Object {
public:
    // How the player uses the skill's button. TAP: he taps it, and if the skill has no cooldown, he can hold it to
    // repeat the skill. POINT, DIRECTION: he can drag it to aim, and the skill starts when he releases it. HOLD: he
    // holds it to keep the skill running.
    enum Aim : uint8_t { TAP, POINT, DIRECTION, HOLD };
    static constexpr double TILE = TILE_PX;

    Skill(Player* player, Id id);

    Player* player;
    Id id;
    Id src;  // source name of its damage, such as "sk:leap"; see `DamageSource`
    std::string display_name, short_name;
    Aim aim = TAP;
    double cd_left = 0;       // s until the cooldown ends
    bool glow_ready = false;  // its button flashes when the hero has enough rage or mana for the skill again
    // px/s. While it isn't zero, the hero moves with this velocity, and the joystick has no effect.
    Vec2 move_velocity;
    bool active = false;      // true from `begin()` to `finish()`
    bool recovering = false;  // true if another skill may interrupt this one, usually because it has had its effect
    double time = 0;          // s since `begin()`
    double reuse_left = 0;    // s until a skill without a cooldown can start again, see `full_time()`

    virtual double current_cooldown() const { return val("cd"_id); }  // s; usually before the reduction by gear
    virtual double total_cooldown() const;                            // s, after the reduction by gear
    virtual double price() const { return val("cost"_id); }  // rage or mana; usually before the reduction by gear
    virtual double radius_px(Id key = "radius") const;       // converts a value from tiles to px; gear can increase it
    // True if the hero has learned the skill and has enough rage or mana. Overrides can add conditions, such as a bow.
    // If it is false, the skill's button is grey.
    virtual bool affordable();
    // True if the cooldown is over, `affordable()` is true and an enemy is in range, if the skill needs one. Overrides
    // can add conditions.
    virtual bool can_use() { return cd_left <= 0 && affordable() && !_lacks_enemy(); }
    // The range in px within which there must be an enemy, otherwise the skill can't start. 0: it needs no enemy.
    virtual double needs_enemy() const { return 0; }
    // Returns a short text that tells the player why the skill can't start. Empty if it can, or if the reason needs no
    // text, for example because the button shows it.
    virtual std::string refusal_text();
    virtual int badge() const { return -1; }    // number that its button shows, such as charges; -1: none
    virtual bool lit() const { return false; }  // true while its button must glow, as for an aura that is on
    // The duration of one use in seconds. A skill without a cooldown can't start again earlier, even if it was
    // interrupted. Otherwise the player could attack faster by interrupting it. 0: no such limit.
    virtual double full_time() const { return 0; }
    virtual double cooldown_ratio() const;     // the part of the cooldown that is left, 0 to 1, as its button shows it
    virtual void tick_cooldown(double delta);  // called each tick while the hero is alive
    virtual void begin(SkillAim aim);
    // True while the skill moves the hero, and the joystick has no effect.
    virtual bool steering() const { return move_velocity != Vec2(); }
    virtual double move_mult() const;  // factor on the hero's walking speed while the skill runs
    // The area that the skill would affect if it started now. It is drawn on the ground while the player aims.
    virtual AimShape aim_shape(SkillAim aim = {}) const { return {}; }
    // True for a TAP or HOLD skill that the player can also aim, by dragging its button.
    virtual bool aims_by_drag() const { return false; }

    int level() const;         // points that the hero has put into it, and levels from gear; 0: not learned
    double val(Id key) const;  // the number `key` from its row in data/skills/, at its current level
    // True for a skill without a cooldown, except HOLD skills. If it is a TAP skill, it repeats while its button is
    // held.
    bool free_cast() const { return aim != HOLD && current_cooldown() <= 0; }
    bool reuse_blocked() const { return reuse_left > 0.001; }
    void update(double delta);
    void finish();
    // Returns for how many frames the game should freeze when the skill hits. `extra`: more frames for a heavy hit.
    int stop_frames(int extra = 0) const;
    bool is_self_centered() const { return aim == TAP && aim_shape().kind == AimShape::SELF; }

    Texture icon() const { return icon_for(id); }
    static Texture icon_for(Id skill);  // empty if the skill has no icon

    // --- shapes for `aim_shape()`; lengths in px, `half` is half the angle in radians

    static AimShape shape_ring(Vec2 at, double r) { return {.kind = AimShape::RING, .at = at, .r = r}; }
    static AimShape shape_self(double r) { return {.kind = AimShape::SELF, .r = r}; }
    static AimShape shape_cone(Vec2 dir, double r, double half) {
        return {.kind = AimShape::CONE, .r = r, .dir = dir, .half = half};
    }
    static AimShape shape_lane(std::vector<Vec2> dirs, double len, double w) {
        return {.kind = AimShape::LANE, .dirs = std::move(dirs), .len = len, .w = w};
    }
    // Returns a ring around the target of `pick_target()`; its radius is `r`, or slightly more than that of the
    // target's body if `r` is 0. Without a target, returns a lane in the direction of the aim.
    AimShape shape_target(double range_px, double r, double lane_len, double lane_w = 6, SkillAim aim = {}) const;

    // --- where the skill goes

    // Returns the direction of the drag, or zero if the player didn't drag the button or only a little.
    static Vec2 drag_dir(SkillAim aim) { return aim && aim->length() > 0.1 ? aim->normalized() : Vec2(); }
    // Returns the direction of the drag. Without a drag, `Player::aim_dir()` chooses the direction, usually to an
    // enemy.
    Vec2 aim_direction(SkillAim aim) const;
    // The same for an attack with a range of `reach_px`. For a projectile, `speed` is its speed in px/s: it is then
    // aimed at the position where a moving enemy will be.
    Vec2 aim_direction(SkillAim aim, double reach_px, double speed = 0) const;
    // Returns the nearest enemy in range that is at most `half` radians away from the direction, or null.
    Actor* target_in_dir(Vec2 dir, double range_px, double half = 0.6) const;
    // Returns the enemy in the direction of the drag. Without a drag or such an enemy: the hero's current target, or
    // null.
    Actor* pick_target(SkillAim aim, double range_px) const;

    // --- functions for single skills. The hero and his gear call them. Other skills keep the default versions.

    // Carries out a spell, for example by shooting its projectiles. `Spell` calls it when the hero has finished
    // casting. Gear effects can call it directly to cast the spell at once, without its price and cooldown.
    virtual void release(SkillAim aim) {}
    // The range in px of some basic attacks. If it is 0, `Hud::auto_range()` finds out the range in another way.
    virtual double range_px() const { return 0; }
    virtual bool shoots() const { return false; }  // true if the skill shoots arrows with the ranger's bow
    // Called while the skill runs, when a hit by an enemy is about to damage the hero. Returns the damage that is left:
    // the skill "bash" absorbs a part. `from`: where the hit comes from.
    virtual double absorb(double amount, Vec2 from) { return amount; }
    virtual void refresh_minions() {}  // updates the skill's minions after the hero's stats have changed
    virtual Minion* summon(Vec2 at) { return nullptr; }   // creates one more minion of the skill
    virtual void rise(Monster* monster) {}                // can revive a monster that died under the curse "reanimate"
    virtual double curse_time() const { return 0; }       // s that a curse of this skill lasts
    virtual double curse_strength() const { return 0; }   // how strong the curse is, as a share: 0.3 for 30 %
    virtual double time_left() const { return 0; }        // s until the storm of the skill "thunderstorm" ends
    virtual void shout(bool by_itself) {}                 // the skill "warcry"; `by_itself`: triggered by gear
    virtual double form_time() const { return 0; }        // s that the demon form of the skill "metamorph" lasts
    virtual double gap_after() const { return 0; }        // s from the end of the demon form until the next can begin
    virtual bool refund() { return false; }               // gives the skill a charge back; false if it has all charges
    virtual void explode(Node2D* corpse, double mult) {}  // explodes the corpse; `mult`: factor on the damage
    // True if the skill "execute" deals more damage to the target, because it is stunned or has little life.
    virtual bool is_prey(const Actor* target) const { return false; }

protected:
    virtual void _begin(SkillAim aim) {}
    virtual void _update(double delta) {}
    virtual void _end() {}
    // The duration of one use in seconds. 0: the skill has no fixed duration, and `_update()` calls `finish()`.
    virtual double _duration() const { return 0; }
    // True in the one tick of each use in which `time` passes `seconds`.
    bool time_reaches(double seconds) const { return _previous_time < seconds && time >= seconds; }

private:
    bool _lacks_enemy() const;  // true if the skill needs an enemy, but none is within `needs_enemy()`
    double _previous_time = 0;  // `time` in the previous tick
};
