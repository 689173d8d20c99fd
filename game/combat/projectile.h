#pragma once
#include "engine/canvas/node2d.h"

#include <deque>
#include <functional>

class Actor;
class Breakable;
class FxBits;
class FxParticles;
class FxSheet;

// A projectile ("shot") of either side. Monsters' shots hit the hero's side with a `EnemyHit`. The hero's shots
// deal a fixed damage, or leave the hit to a callback. Add a shot to the air layer:
//
//     auto* shot = new Projectile;
//     shot->friendly = true;
//     shot->dir = aim;
//     shot->deal = [=](Actor* target, Vec2 at) { ... };
//     Combat::add_air(shot, hero->global_position() + aim * 8);
//
// Set its look, and what decides whom a shot of the hero's side can hit (`friendly`, `dir`, `range_px`, `home`), before
// you add it. The other fields can still be changed after that.
class Projectile : public Node2D {
public:
    enum Kind : uint8_t {
        ARROW,
        FIREBALL,
        BONE,
        BLOOD,
        POISON,
        BONE_BOLT,
        FIRE_ARROW,
        SPARK,
        MAGIC,
        ICE,
        TOOTH,
        BONE_SPEAR,
        SPIRIT
    };
    using HitCallback = std::function<void(Actor* target, Vec2 at)>;
    static Kind kind_of(Id name, Kind fallback = ARROW);  // a name like "bone_bolt"

    Kind kind = ARROW;
    Vec2 dir{1, 0};
    double speed = 224, range_px = 288;  // px/s, px
    double height = 12;                  // px, of its head above the ground
    double hit_radius = 4;               // px
    bool pierce = false;                 // flies on through bodies; a monster's shot can't be blocked then
    bool burn = false;                   // leaves a burning pool where it ends
    bool big = false;                    // brighter and larger
    int level = 1;
    Ref<Actor> source;  // the actor that fired it

    // Only for shots of monsters.
    double damage_ratio = 0.04;  // see `EnemyHit::ratio`
    Id elem;
    bool boss = false;  // fired by a boss

    // Only for shots of the hero's side.
    bool friendly = false;
    double damage = 0;
    bool crit = false;
    HitCallback deal;      // called for each hit, instead of dealing `damage`
    HitCallback on_hit;    // called after each hit
    int pierce_left = 0;   // enemies that it can still fly through
    Ref<Actor> home;       // target towards which it turns
    double turn_rate = 7;  // rad/s
    bool rehome = false;   // takes another target when `home` is gone
    Id art;                // another image than that of `kind`: "p_ice_s", "p_arrow_bone"
    Id trail_elem;         // element of the trail, for shots without an image
    Id src;                // see `Hit::src`

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    struct Look;
    static const Look* _look_of(Kind kind, Id art);

    void _frame(double delta) override;
    void _build_look();
    void _glow(Color color, double radius, double strength, double flicker);
    void _aim_sheet();
    void _steer(double delta);
    void _leave_trail();
    void _haze();
    void _draw_wake(Canvas& canvas) const;
    void _smash();
    bool _hit_friends();  // true: the shot has ended
    bool _hit_enemies();
    void _deal(Actor* target);
    void _end(bool on_target);
    void _end_look(bool on_target);
    Vec2 _head() const { return global_position() - Vec2(0, height); }

    const Look* _look = nullptr;
    Ref<FxSheet> _sheet;
    Ref<Node2D> _halo;
    Ref<FxBits> _embers;
    Ref<FxParticles> _sparks;
    std::vector<Ref<Actor>> _targets;  // enemies that a friendly shot can hit, chosen when it is fired
    RefSet<Actor> _already_hit;
    RefSet<Breakable> _smashed;
    std::deque<Vec2> _trail;  // earlier positions of its head, relative to the current one
    double _flown = 0, _t = 0;
};
