#pragma once
#include "engine/bodies/body.h"
#include "engine/canvas/sprite.h"
#include "game/bodies/debuff.h"
#include "game/combat/hit.h"
#include "game/ground/tile.h"

class BodyAnimator;

// The elliptical shadow under a body. It stays on the ground and shrinks as the body rises.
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

// Base class of everybody who fights: the hero, monsters, bosses, the mercenary, minions and decoys. It has
// what they share: life and death, facing, the drawn body, knockback, height in the air, slows, and finding a
// way around walls. All hits go through take_damage().
//
// It has no _tick() of its own. Each subclass has one, which decides where to go and passes that to move_with().
class Actor : public Body {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr uint32_t LAYER_WORLD = 1;   // walls
    static constexpr uint32_t LAYER_PLAYER = 2;  // the hero and his allies
    static constexpr uint32_t LAYER_ENEMY = 4;   // monsters
    static constexpr double KNOCK_DAMP = 12;     // 1/s
    static constexpr double GRAVITY = 600;       // px/s²
    static constexpr double TRAIL_SPEED = 90;    // px/s, above which a knockback raises dust

    double max_life = 100;
    double life = 100;
    double body_height = 24;  // px
    int facing = 1;           // 1 right, -1 left
    bool dead = false;
    std::string death_cause;      // shown to a hero who dies
    Id death_id;                  // the row of data/deaths.json from which `death_cause` comes; may be empty
    Ref<Actor> killer;            // monster that killed this hero or ally; null if unknown
    Id death_look;                // look of the hit that killed it
    RefSet<Node> death_attacks;   // attacks that it left when it died; a dead monster stays until they are over
    bool invulnerable = false;    // can't be hit, pushed, poisoned or caught
    double hit_cap = 0;           // above 0: one hit takes at most this share of max_life
    double knockback_resist = 0;  // 0 to 1; at 1 it can't be moved
    Vec2 last_hit_dir;            // direction of the last hit, towards the body

    Signal<Actor*> died;
    Signal<double> damaged;  // damage of a hit; emitted before the body dies from it

    // The drawn body. Weapons and other extras are children of `bob`.
    Node2D* visual = nullptr;  // mirrored by facing, lifted in the air
    Node2D* bob = nullptr;     // bobs with the steps
    Sprite* body = nullptr;
    ActorShadow* shadow = nullptr;
    BodyAnimator* anim = nullptr;

    void build_body(const Texture& texture, double art_height, double shadow_width);
    void set_facing(double dir_x);

    virtual bool targetable() const { return !dead; }
    virtual Vec2 center() const;
    virtual void knockback(Vec2 direction, double distance);
    virtual void yank(Vec2 direction, double distance);  // a pull, which also moves bodies that resist knockback
    virtual bool heavy() const { return knockback_resist >= 1; }
    virtual bool is_elite_or_boss() const { return false; }  // an elite, a champion, a boss
    virtual bool is_arena_boss() const { return false; }     // a living boss in whose arena the hero stands
    virtual void stun(double seconds) {}
    virtual bool is_stunned() const { return false; }
    virtual void fear(double seconds, Vec2 from) {}
    virtual bool is_feared() const { return false; }
    virtual void interrupt() {}
    virtual void launch(double vertical_speed);
    virtual double slow_factor() const;
    virtual double damage_taken_mult() const;
    virtual double take_damage(Hit hit);  // returns the damage, at most the life that was left
    virtual void die();
    // Tells what kills this body. Call it before the hit that may be deadly, and with an empty id if it wasn't.
    void set_death_cause(Id cause);
    virtual void heal(double amount) { life = std::min(life + amount, max_life); }
    // Called by kill_instantly(), which kills regardless of armour. Returns true if the body has handled the attack itself:
    // monsters die for good, bosses and statues survive.
    virtual bool handle_instant_kill() { return false; }
    virtual bool ignores_damage() const { return false; }
    // Called on a member of the hero's side after each hit that it has dealt, also by a projectile.
    virtual void on_hit(Actor* enemy, double dealt) {}
    // Share of the damage taken from the hero's side that heals the attacker; above 0 on cursed monsters.
    virtual double attacker_heal_share() const { return 0; }

    // Combat::hurt_friend() calls these two when a monster, a boss or a trap hits a member of the hero's side. If
    // evades() returns false, hurt() applies the body's defences and the damage. Without an override, the body has no
    // defences and loses the share `hit.ratio` of its own maximum life.
    virtual bool evades(const EnemyHit& hit) { return invulnerable; }
    virtual void hurt(const EnemyHit& hit);

    double knock_speed() const { return _knock_vel.length(); }
    void stop_knock() { _knock_vel = {}; }
    bool is_airborne() const { return _z > 0 || _vz > 0; }
    double air_height() const { return _z; }
    void apply_slow(double amount, double seconds) { _slow.add(amount, seconds); }
    void apply_vulnerable(double amount, double seconds) { _vulnerable.add(amount, seconds); }
    bool is_slowed() const { return _slow.left() > 0; }
    bool is_vulnerable() const { return _vulnerable.left() > 0; }
    double slow_amount() const { return _slow.amount(); }
    double slow_left() const { return _slow.left(); }  // s
    double vulnerable_left() const { return _vulnerable.left(); }

    void move_with(Vec2 desired, double delta);  // call once a tick, also while standing
    Vec2 dir_to(Vec2 target);                    // direction to walk, around walls; call it at most once a tick
    void clear_path() { _path.clear(); }         // call it after the actor has been moved to a distant position
    // True if its path ends short of the target.
    bool path_ends_short() const { return !_path.empty() && _path.back().distance_to(_path_goal) > 1.5 * TILE; }

protected:
    virtual void _flow_hit(Vec2 flow, double delta) {}  // called while a current pushes the body
    virtual Color _number_color(const Hit& hit) const;
    virtual void _lose_life(double damage) { life -= damage; }  // takes the damage of a hit from its life
    virtual void _on_damaged(double damage, const Hit& hit) {}
    virtual void _on_died() {}
    // Names the killer, for deaths without a row in data/deaths.json.
    virtual std::string _cause_of(const Hit& hit) const { return {}; }

    void _clear_slow() { _slow = _vulnerable = {}; }
    void _land();  // puts the body on the ground at once

private:
    void _tick_air(double delta);

    Vec2 _knock_vel;  // px/s
    Debuff _slow, _vulnerable;
    double _z = 0, _vz = 0;  // px, px/s, up is positive
    double _dust_in = 0;
    std::vector<Vec2> _path;
    Vec2 _path_goal = NOWHERE;
    double _path_age = 0;
};
