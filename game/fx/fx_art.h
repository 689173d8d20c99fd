#pragma once
#include "engine/canvas/node2d.h"
#include "game/fx/elem_table.h"

class Actor;
class Fx;
class FxBits;
class FxLight;
class FxRingSheet;
class FxScatter;
class FxSheet;
class FxSigil;

// Effects made of painted sprite strips. Each function plays one complete effect (a hit, an explosion,
// a spell being cast) with its light, smoke and sound. The functions add nodes to the effect layers of
// `Combat` and never change the state of the game. Effects that are drawn in code are in `FxLib`.
//
// `elem` is an element (see `ElemTable`). `r` is the name of a family of sprite strips and is used
// as given. Ranges of speed (px/s) and life (s) are given as {minimum, maximum}.
class FxArt {
public:
    // Every strip starts quickly and fades slowly. These factors stretch the part after the peak
    // frame (see `Fx::tail`), or the life of particles.

    static constexpr double TAIL = 2.2;
    static constexpr double RING_TAIL = 2.6;
    static constexpr double LIGHT_LINGER = 2;
    static constexpr double BITS_LINGER = 1.8;
    static constexpr double MARK_LINGER = 2.6;
    static constexpr double SIGIL_LINGER = 1.8;
    static constexpr double BOLT_LINGER = 2;
    static constexpr double HOLD_GAIN = 1.5;

    static const ElemTable<Color> LIGHT;    // light colour of each element; default white
    static const ElemTable<Id> CURSE_RAMP;  // strip family of each curse, by the curse's id

    static Id ramp(Id elem);                                      // strip family that shows an element
    static Texture tex(Id r, Id name, int w, int h, int frames);  // loads "assets/fx/r_name_WxH_N.png"
    static void prewarm();  // loads all strips in advance, so that no effect stutters at its first use

    // --- lights

    static FxLight* flash(Vec2 pos, Id elem, double radius, double energy = 1, double life = 0.6);
    static FxLight* follow(Node2D* node, Id elem, double radius, double energy = 0.8, double flick = 0,
                           Vec2 offset = {}, double life = 0);
    static FxLight* hold_light(Vec2 pos, Id elem, double radius, double energy, double seconds);
    static FxLight* grow(Vec2 pos, Id elem, double radius, double energy, double life);

    // --- building blocks

    static FxSheet* sheet(const Texture& strip, int frames, Vec2 pos, bool ground = false, double fps = 15,
                          bool additive = true, double wait = 0);
    static FxSheet* flare(Vec2 at, Id r, double fps, double wait = 0);  // a star-shaped flash
    static FxSheet* burst(Vec2 at, Id r, double fps, double wait = 0, bool big = false);
    // Sets the timing of an effect: `peak`, `peak_hold` and `tail` of `Fx`. Returns the effect.
    template <class T>
    static T* linger(T* fx, int peak, double hold = 0, double tail = TAIL) {
        _linger(fx, peak, hold, tail);
        return fx;
    }
    static FxRingSheet* ring(Vec2 pos, Id elem, double r1, double r0 = 6, double delay = 0, double fps = 16,
                             bool inward = false);
    static FxBits* bits(Vec2 pos, Id elem, Id kind, int count, Vec2 speed, Vec2 life, double up = 0,
                        double spread = TAU, double dir = 0);
    static FxBits* chunks(Vec2 pos, Id name, int count, Vec2 speed, Vec2 up, Vec2 life = {0.7, 1.0});
    static FxBits* icebits(Vec2 ground, double height, int count, Vec2 speed = {40, 110});
    static void dust(Vec2 pos, int count, double spread = 6, Vec2 push = {});
    static void dust_ring(Vec2 pos, int count, double radius);
    static FxSheet* scorch(Vec2 pos, Id name = "scorch", double fps = 1.4);
    static FxSigil* sigil(Vec2 pos, Id elem, double radius, double life = 0.6, int spin = 1);
    static FxScatter* zaps(Vec2 at, Id r, int count, double spread, double wait = 0.12);
    static void zaps_add(FxScatter* zaps, Vec2 at, int count, double spread, double wait = 0.12);
    static FxScatter* cracks(Vec2 pos, Id name, double radius, int count = 7, Vec2 dir = {}, double half = PI);
    static FxSheet* flame(Node2D* parent, Vec2 at, Id r);  // burns until its parent is freed
    static void smoke(Vec2 pos, int count, double spread);

    // --- hits

    static void hit(Actor* target, Id elem, Vec2 dir, bool heavy = false);
    static void hit_small(Vec2 at, Vec2 ground_pos, Id elem, Vec2 dir = {});  // hit by a small projectile
    static void spark_hit(Vec2 at, Id elem, Vec2 dir, int count = 4);
    static void melee_hit(Actor* target, Vec2 dir, bool heavy = false, Id r = "phys", bool quiet = false);
    static void crit(Actor* target, Vec2 dir);

    // --- blasts, deaths, spells

    static void shatter(Vec2 at, Vec2 ground, int count = 10);  // breaking ice
    static void death(Actor* monster, Id elem);
    static void explode(Vec2 pos, double radius, Id elem, int tier = 1);
    static void nova(Vec2 pos, double radius);
    static void pillars(Vec2 pos, double radius, double hold);
    static void blink(Vec2 feet, bool reverse = false);
    static void cast(Actor* hero, Id elem, bool big = false);
    static void flame_jet(Vec2 origin, Vec2 dir, double reach, double half);
    static void static_field(Vec2 pos, double radius);
    static void meteor_impact(Vec2 pos, double radius);
    static void corpse_burst(Vec2 pos, double radius);
    static void raise(Vec2 feet, Id r = "spirit");
    static void golem_rise(Vec2 feet);
    static void wisp(Vec2 from, Actor* to, Id r = "spirit");
    static void collapse(Actor* minion, Vec2 dir, Color tint = WHITE);

    // --- weapons, war cries, marks. `rage`: use the colours of the berserker's rage.

    static FxSheet* slash(Vec2 chest, Vec2 dir, bool big = false, Id r = "phys", bool down = true);
    static void bash_charge(Actor* hero, Vec2 dir, bool rage = false);
    static void bash_wave(Vec2 from, Vec2 dir, Id r = "phys", double dist = 72);
    static void bash_impact(Actor* target, Vec2 dir, bool rage = false);
    static void execute_mark(Actor* hero, Actor* target);
    static void execute(Actor* target, Vec2 dir, bool killed = false);
    static void takeoff(Vec2 feet);
    static void ground_smash(Vec2 pos, double radius, bool big = true, bool inward = false);
    static FxSheet* whirl(Actor* actor, bool rage = false);            // plays until freed
    static void gust(Actor* actor, double radius, bool rage = false);  // one turn of the whirlwind skill
    static void fury_cleave(Vec2 origin, Vec2 dir, double reach, double half, double power);
    static void shout(Actor* actor, Id r, double radius, int rings = 3);
    static void armor_break(Actor* target);
    static void fear_mark(Actor* target);
    static void taunt_mark(Actor* target);
    static void unyield(Actor* actor);
    static void scavenge_call(Actor* actor, double radius);
    static void scavenge_corpse(Vec2 pos, bool found);
    static void potion(Actor* actor);
    static void level_up(Actor* actor);
    static void proc(Actor* actor, Id r, bool big = false);
    static void bump(Vec2 at, Vec2 ground, Vec2 dir);  // a body is thrown against an obstacle

private:
    static void _linger(Fx* fx, int peak, double hold, double tail);
    // Painted smoke that drifts from one position to another.
    static void _puff(Vec2 from, Vec2 to, bool ground = true, double seconds = 0.5, double wait = 0);
};
