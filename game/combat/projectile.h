#pragma once
#include "engine/canvas/node2d.h"

#include <deque>
#include <functional>

class Actor;
class Breakable;
class FxBits;
class FxParticles;
class FxSheet;

// A projectile ("shot") of either side. Shots of monsters hit the hero's side with an `EnemyHit`. Shots of the hero's
// side deal a fixed damage to enemies, or call `deal` instead. To fire one, set its fields and add it to the air layer:
//
//     auto* shot = new Projectile;
//     shot->friendly = true;
//     shot->dir = aim;
//     shot->deal = [=](Actor* target, Vec2 at) { ... };
//     Combat::add_air(shot, hero->global_position() + aim * 8);
//
// Before you add it, set its look (`kind`, `art`, `big`) and, for a shot of the hero's side, the fields from which it
// computes whom it can hit: `friendly`, `dir`, `range_px` and `home`. Most other fields can also be changed later.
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
    static Kind kind_of(Id name, Kind fallback = ARROW);  // "bone_bolt" gives BONE_BOLT

    Kind kind = ARROW;
    Vec2 dir{1, 0};                      // has a length of 1
    double speed = 224, range_px = 288;  // px/s, px
    double height = 12;                  // px above the ground at which it is drawn
    double hit_radius = 4;               // px, added to the radius of a target
    bool pierce = false;                 // flies through all targets. Such a shot of a monster can't be blocked
    bool burn = false;                   // leaves a burning `BloodPool`, which hurts the hero's side, where it ends
    bool big = false;                    // glows more; also drawn larger if it has no image
    int level = 1;                       // of the actor that fired it
    Ref<Actor> source;                   // the actor that fired it

    // Only for shots of monsters.
    double damage_ratio = 0.04;  // see `EnemyHit::ratio`
    Id elem;
    bool boss = false;  // fired by a boss

    // Only for shots of the hero's side.
    bool friendly = false;  // it belongs to the hero's side and hits enemies
    double damage = 0;
    bool crit = false;
    HitCallback deal;      // called for each target that is hit, instead of dealing `damage`
    HitCallback on_hit;    // called after each hit on an enemy, also if `deal` is set
    int pierce_left = 0;   // number of enemies that it can still fly through, if not `pierce`
    Ref<Actor> home;       // enemy towards which it turns
    double turn_rate = 7;  // rad/s
    bool rehome = false;   // when `home` can't be hit any more, it turns towards another enemy, if there is one
    Id art;                // "p_ice_s" or "p_arrow_bone": replaces the image of `kind`
    Id trail_elem;         // element that colours the trail of an arrow, or of a shot without an image
    Id src;                // see `Hit::src`

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    struct Look;  // the image of a shot, see projectile_look.cpp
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
    bool _hit_friends();  // this and _hit_enemies() return true if the shot has ended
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
    std::vector<Ref<Actor>> _targets;  // enemies that a shot of the hero's side can hit, chosen when it is fired
    RefSet<Actor> _already_hit;
    RefSet<Breakable> _smashed;
    std::deque<Vec2> _trail;    // its last positions, relative to the current one
    double _flown = 0, _t = 0;  // px, s
};
