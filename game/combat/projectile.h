#pragma once
#include "engine/canvas/node2d.h"

#include <deque>
#include <functional>

class Actor;
class Breakable;
class FxBits;
class FxParticles;
class FxSheet;

// A missile of either side. Monsters' shots hurt the hero's side by a share of a reference life;
// the hero's deal a fixed damage or hand the hit to who fired them. It flies on the air layer:
//
//     auto* shot = new Projectile;
//     shot->friendly = true;
//     shot->dir = aim;
//     shot->deal = [=](Actor* target, Vec2 at) { ... };
//     Combat::add_air(shot, hero->global_position() + aim * 8);
//
// All but the looks may still be changed after that.
class Projectile : public Node2D {
public:
    enum Kind : uint8_t { ARROW, FIREBALL, BONE, BLOOD, POISON, BONE_BOLT, FIRE_ARROW, SPARK, MAGIC, ICE, TOOTH, BONE_SPEAR, SPIRIT };
    using Hit = std::function<void(Actor* target, Vec2 at)>;
    static Kind kind_of(Id name, Kind fallback = ARROW);      // "bone_bolt"

    Kind kind = ARROW;
    Vec2 dir{1, 0};
    double speed = 224, range_px = 288;     // px/s, px
    double height = 12;                     // px, of its head above the ground
    double hit_radius = 4;                  // px
    bool pierce = false;                    // flies on through those it hits; a hostile one can't be blocked
    bool burn = false;                      // leaves a burning pool where it ends
    bool big = false;                       // brighter, fuller
    int level = 1;
    Ref<Actor> source;                      // whose hit it is

    // A monster's.
    double damage_ratio = 0.04;
    Id elem;
    bool boss = false;

    // The hero's side.
    bool friendly = false;
    double damage = 0;
    bool crit = false;
    Hit deal;                               // deals the hit itself, in place of `damage`
    Hit on_hit;                             // after each hit
    int pierce_left = 0;                    // how many more it may pass through
    Ref<Actor> home;                        // it turns toward this one
    double turn_rate = 7;                   // rad/s
    bool rehome = false;                    // takes another when that one is gone
    Id art;                                 // another look: "p_ice_s", "p_arrow_bone"
    Id trail_elem;                          // of the trail of one without art
    Id src;                                 // as Blow::src

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    struct Look;
    static const Look* _look_of(Kind kind, Id art);

    void _frame(double delta) override;
    void _dress();
    void _glow(Color color, double radius, double strength, double flicker);
    void _aim_sheet();
    void _steer(double delta);
    void _leave_trail();
    void _haze();
    void _draw_wake(Canvas& canvas) const;
    void _smash();
    bool _hit_friends();                    // true: it ends here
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
    std::vector<Ref<Actor>> _targets;       // whom a friendly one can hit, fixed when it is fired
    RefSet<Actor> _struck;
    RefSet<Breakable> _smashed;
    std::deque<Vec2> _trail;                // where the head was, seen from where it is
    double _flown = 0, _t = 0;
};
