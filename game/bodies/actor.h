#pragma once
#include "engine/bodies/body.h"
#include "engine/canvas/sprite.h"
#include "game/bodies/debuff.h"
#include "game/combat/hit.h"
#include "game/ground/tile.h"

class BodyAnimator;

// The elliptical shadow under an actor. It stays on the ground and shrinks as the actor rises into the air.
class ActorShadow : public Node2D {
public:
    double width = 14;                     // px, on the ground
    double lift() const { return _lift; }  // px, the body's height in the air
    void set_lift(double lift);

protected:
    void _draw(Canvas& canvas) override;

private:
    double _lift = 0;
};

// Base class of everybody who fights, such as the hero, monsters and the mercenary. It has what they share: life and
// death, facing, the drawn body, knockback, height in the air, slows, and finding a way around walls. Its radius and
// velocity are in `Body`.
//
//     wolf->take_damage({10});                          // a hit on any actor
//     Combat::hurt_friend(hero, {.ratio = 0.1, ...});   // a monster hits the hero's side: applies the defences first
//     wolf->knockback(away, 24);                        // pushes it away
//
// Actor has no _tick() of its own. To move, a subclass chooses a velocity in its _tick() and passes it to move_with().
// To react to events, override _on_damaged() and _on_died().
class Actor : public Body {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr uint32_t LAYER_WORLD = 1;   // walls
    static constexpr uint32_t LAYER_PLAYER = 2;  // the hero and his allies
    static constexpr uint32_t LAYER_ENEMY = 4;   // monsters
    static constexpr double KNOCK_DAMP = 12;     // 1/s, how fast a knockback fades on plain ground
    static constexpr double GRAVITY = 600;       // px/s²
    static constexpr double TRAIL_SPEED = 90;    // px/s: a knocked back body must be faster to raise dust

    double max_life = 100;
    double life = 100;
    double body_height = 24;  // px
    int facing = 1;           // 1: right, -1: left
    bool dead = false;
    std::string death_cause;      // text for the death screen
    Id death_id;                  // row of data/deaths.json from which `death_cause` comes; may be empty
    Ref<Actor> killer;            // only for the hero: the monster that killed him; null if unknown
    Id death_look;                // colours of its death, see `Hit::look`; empty: plain
    RefSet<Node> death_attacks;   // blasts and pools that a dead monster has left; the monster is freed after them
    bool invulnerable = false;    // hits do no damage, and it can't be knocked back or poisoned
    double hit_cap = 0;           // one hit takes at most this share of max_life; 0: no limit
    double knockback_resist = 0;  // share of each knockback that it resists; at 1 it also can't be thrown into the air
    Vec2 last_hit_dir;            // direction in which the last hit flew

    Signal<Actor*> died;
    Signal<double> damaged;  // the damage of a hit; emitted before the actor dies of it

    // The drawn body. Weapons and other things on the body are children of `bob`.
    Node2D* visual = nullptr;  // is mirrored when the actor faces left, and rises when it is in the air
    Node2D* bob = nullptr;     // child of `visual` that moves up and down with the steps
    Sprite* body = nullptr;
    ActorShadow* shadow = nullptr;
    BodyAnimator* anim = nullptr;

    void build_body(const Texture& texture, double art_height, double shadow_width);  // creates the five nodes above
    void set_facing(double dir_x);

    virtual bool targetable() const { return !dead; }  // attacks and automatic aiming can choose it
    virtual Vec2 center() const;                       // middle of the drawn body, also in the air
    virtual void knockback(Vec2 direction, double distance);
    virtual void yank(Vec2 direction, double distance);  // a pull, which also moves bodies that resist knockback
    // True for elites, bosses and all that can't be knocked back. Many effects spare them, or are weaker on them.
    virtual bool heavy() const { return knockback_resist >= 1; }
    virtual bool is_elite_or_boss() const { return false; }  // also true for champions
    virtual bool is_arena_boss() const { return false; }     // a living boss while the hero is in its arena
    virtual void stun(double seconds) {}
    virtual bool is_stunned() const { return false; }
    virtual void fear(double seconds, Vec2 from) {}  // makes it run away from this point
    virtual bool is_feared() const { return false; }
    virtual void interrupt() {}                  // breaks off its attack
    virtual void launch(double vertical_speed);  // px/s, throws it into the air
    virtual double slow_factor() const;          // factor on its walking speed
    virtual double damage_taken_mult() const;    // take_damage() multiplies the damage by this
    virtual double take_damage(Hit hit);         // returns the damage, at most the life that was left
    virtual void die();
    // Sets `death_id` and `death_cause`. Call it before a hit that may kill, and again with an empty id if it didn't.
    void set_death_cause(Id cause);
    virtual void heal(double amount) { life = std::min(life + amount, max_life); }
    // Called by kill_instantly(). Returns false if the caller shall kill the actor. Monsters return true and handle it
    // themselves: bosses and statues survive, others die for good.
    virtual bool handle_instant_kill() { return false; }
    virtual bool ignores_damage() const { return false; }  // hits don't reduce its life: a setting for tests
    // Called by Combat::on_friend_hit() when this member of the hero's side has damaged an enemy.
    virtual void on_hit(Actor* enemy, double dealt) {}
    // Share of the damage to this actor that heals the one who dealt it. It is above 0 on monsters with the curse
    // "thirst".
    virtual double attacker_heal_share() const { return 0; }

    // Combat::hurt_friend() calls these two when a monster, a boss or a trap hits a member of the hero's side. If
    // evades() returns false, hurt() applies the body's defences and the damage. Without an override, the body has no
    // defences, and `hit.ratio` is a share of its own maximum life.
    virtual bool evades(const EnemyHit& hit) { return invulnerable; }
    virtual void hurt(const EnemyHit& hit);

    double knock_speed() const { return _knock_vel.length(); }  // px/s
    void stop_knock() { _knock_vel = {}; }
    bool is_airborne() const { return _z > 0 || _vz > 0; }
    double air_height() const { return _z; }                                        // px
    void apply_slow(double amount, double seconds) { _slow.add(amount, seconds); }  // 0.3: walks 30 % slower
    void apply_vulnerable(double amount, double seconds) { _vulnerable.add(amount, seconds); }  // 0.3: 30 % more damage
    bool is_slowed() const { return _slow.left() > 0; }
    bool is_vulnerable() const { return _vulnerable.left() > 0; }
    double slow_amount() const { return _slow.amount(); }
    double slow_left() const { return _slow.left(); }  // s
    double vulnerable_left() const { return _vulnerable.left(); }

    // Moves the actor for one tick: by this velocity (px/s), a knockback and the current of the water. Call it once a
    // tick, also with a velocity of 0, because it also lets slows, knockbacks and a fall run on.
    void move_with(Vec2 desired, double delta);
    Vec2 dir_to(Vec2 target);             // direction to walk in, around walls; call it at most once a tick
    void clear_path() { _path.clear(); }  // forgets the path that dir_to() has found
    // True if the path that dir_to() has found doesn't reach the target, but ends more than 1.5 tiles away from it.
    bool path_ends_short() const { return !_path.empty() && _path.back().distance_to(_path_goal) > 1.5 * TILE; }

protected:
    virtual void _flow_hit(Vec2 flow, double delta) {}  // called each tick while a current pushes the actor
    virtual Color _number_color(const Hit& hit) const;  // of the damage number
    virtual void _lose_life(double damage) { life -= damage; }
    virtual void _on_damaged(double damage, const Hit& hit) {}  // called before the actor dies of the hit
    virtual void _on_died() {}
    // Text for the death screen that names the killer. Only called for deaths without a row in data/deaths.json.
    virtual std::string _cause_of(const Hit& hit) const { return {}; }

    void _clear_slow() { _slow = _vulnerable = {}; }
    void _land();  // puts the actor on the ground at once

private:
    void _tick_air(double delta);

    Vec2 _knock_vel;  // px/s
    Debuff _slow, _vulnerable;
    double _z = 0, _vz = 0;     // height above the ground in px, and speed upwards in px/s
    double _dust_in = 0;        // s until a fast knockback can raise dust again
    std::vector<Vec2> _path;    // centres of the cells still to walk through
    Vec2 _path_goal = NOWHERE;  // the target for which the path was searched
    double _path_age = 0;       // s, since `_path` was searched
};
