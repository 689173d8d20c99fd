#pragma once
#include "engine/bodies/body.h"
#include "engine/canvas/sprite.h"
#include "game/bodies/burden.h"
#include "game/combat/blow.h"
#include "game/ground/tile.h"

class BodyAnimator;

// The pixel ellipse under every body. It stays on the ground and shrinks as the body rises.
class ActorShadow : public Node2D {
public:
    double width = 14;                      // px, on the ground
    double lift() const { return _lift; }   // px, the body's height in the air
    void set_lift(double lift);

protected:
    void _draw(Canvas& canvas) override;

private:
    double _lift = 0;
};

// Everybody who fights: the hero, monsters, bosses, the mercenary, minions and decoys. It owns
// what all of them share: life and death, facing, the drawn body, the slide of a knock, a height
// in the air, slows, the way round walls, and the one place where damage goes in.
//
// It has no step of its own. Each kind decides in its tick where it wants to go and hands that to
// move_with.
class Actor : public Body {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr uint32_t LAYER_WORLD = 1;      // walls
    static constexpr uint32_t LAYER_PLAYER = 2;     // the hero and his allies
    static constexpr uint32_t LAYER_ENEMY = 4;      // monsters
    static constexpr double KNOCK_DAMP = 12;        // 1/s
    static constexpr double GRAVITY = 600;          // px/s²
    static constexpr double TRAIL_SPEED = 90;       // px/s: a knock this fast leaves dust

    double max_life = 100;
    double life = 100;
    double body_height = 24;                // px
    int facing = 1;                         // 1 right, -1 left
    bool dead = false;
    std::string death_cause;                // told to a hero who dies of it; who kills him writes it before
    Ref<Actor> killer;                      // who struck the last blow, or sent it, if somebody did
    Id death_look;                          // of the blow that killed it
    Ref<Node> last_blow;                    // that it left as it fell: until that is over it is there to answer for it
    bool invulnerable = false;              // no blow, throw or poison gets at it, and nothing holds it
    double hit_cap = 0;                     // above 0: one hit takes at most this share of max_life
    double knockback_resist = 0;            // 0 to 1; 1 can't be moved
    Vec2 last_hit_dir;                      // from where the last hit came, toward the body

    Signal<Actor*> died;
    Signal<double> damaged;                 // the damage of a hit, before life ran out under it

    // The drawn body. Weapons and other extras hang on `bob`.
    Node2D* visual = nullptr;               // mirrored by facing, lifted in the air
    Node2D* bob = nullptr;                  // bobs with the steps
    Sprite* body = nullptr;
    ActorShadow* shadow = nullptr;
    BodyAnimator* anim = nullptr;

    void build_body(const Texture& texture, double art_height, double shadow_width);
    void set_facing(double dir_x);

    virtual bool targetable() const { return !dead; }
    virtual Vec2 center() const;
    virtual void knockback(Vec2 direction, double distance);
    virtual void yank(Vec2 direction, double distance);       // a pull that moves even the heavy
    virtual bool heavy() const { return knockback_resist >= 1; }
    virtual bool stands_out() const { return false; }         // an elite, a champion, a boss
    virtual bool rules_here() const { return false; }         // a living boss, and the hero stands in his arena
    virtual void stun(double seconds) {}
    virtual bool is_stunned() const { return false; }
    virtual void fear(double seconds, Vec2 from) {}
    virtual bool is_feared() const { return false; }
    virtual void interrupt() {}
    virtual void launch(double vertical_speed);
    virtual double slow_factor() const;
    virtual double damage_taken_mult() const;
    virtual double take_damage(Blow blow);                    // what was really taken
    virtual void die();
    virtual void heal(double amount) { life = std::min(life + amount, max_life); }
    virtual bool crushed() { return false; }                  // by what no armour helps against; true: that was his own way with it
    virtual bool ignores_damage() const { return false; }
    virtual void on_hit(Actor* enemy, double dealt) {}        // after each hit of one on the hero's side, his shots included
    virtual double feeds() const { return 0; }                // the share of such a hit that heals whoever dealt it

    // A foe's strike (see Combat::hurt_friend). Unless it goes past, it comes through whatever defences the body has;
    // without any, it takes that share of its life.
    virtual bool evades(const Strike& strike) { return invulnerable; }
    virtual void hurt(const Strike& strike);

    double knock_speed() const { return _knock_vel.length(); }
    void stop_knock() { _knock_vel = {}; }
    bool is_airborne() const { return _z > 0 || _vz > 0; }
    double air_height() const { return _z; }
    void apply_slow(double amount, double seconds) { _slow.add(amount, seconds); }
    void apply_vulnerable(double amount, double seconds) { _vulnerable.add(amount, seconds); }
    bool is_slowed() const { return _slow.left() > 0; }
    bool is_vulnerable() const { return _vulnerable.left() > 0; }
    double slow_amount() const { return _slow.amount(); }
    double slow_left() const { return _slow.left(); }             // s
    double vulnerable_left() const { return _vulnerable.left(); }

    void move_with(Vec2 desired, double delta);     // once a tick, also while standing
    Vec2 dir_to(Vec2 target);                       // the way to walk, round walls; once a tick
    void clear_path() { _path.clear(); }            // after a leap to another place
    bool no_way() const { return !_path.empty() && _path.back().distance_to(_path_goal) > 1.5 * TILE; }      // the one it goes ends before that target

protected:
    virtual void _flow_hit(Vec2 flow, double delta) {}          // while a current pushes the body
    virtual Color _number_color(const Blow& blow) const;
    virtual void _lose_life(double damage) { life -= damage; }  // what a blow of that much costs this body
    virtual void _on_damaged(double damage, const Blow& blow) {}
    virtual void _on_died() {}
    virtual std::string _cause_of(const Blow& blow) const { return {}; }      // of its death, where nobody wrote it before

    void _clear_slow() { _slow = _vulnerable = {}; }
    void _land();                                   // back on the ground at once

private:
    void _tick_air(double delta);

    Vec2 _knock_vel;                        // px/s
    Burden _slow, _vulnerable;
    double _z = 0, _vz = 0;                 // px, px/s, up is positive
    double _trail_t = 0;
    std::vector<Vec2> _path;
    Vec2 _path_goal = NOWHERE;
    double _path_age = 0;
};
