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

// Effects made mostly of painted sprite strips: hits, explosions, spells being cast, and their building blocks. They
// do no damage. While many effects play at once, some parts of them are left out. Effects that are mostly drawn in code
// are in `FxLib`.
//
// `elem` is an element (see `ElemTable`). `r` is a family of sprite strips, such as "fire" or "rage", which differ in
// colour. Ranges of speed (px/s) and life (s) are given as {minimum, maximum}. `wait` is a delay in s.
class FxArt {
public:
    // --- factors by which effects last longer

    static constexpr double TAIL = 2.2;          // default of the argument `tail` of `linger`
    static constexpr double RING_TAIL = 2.6;     // `Fx::tail` of `ring`
    static constexpr double LIGHT_LINGER = 2;    // for `flash` and `FxRipple`
    static constexpr double BITS_LINGER = 1.8;   // for `bits`, `chunks`, `icebits` and many `FxAtmos` particles
    static constexpr double MARK_LINGER = 2.6;   // the life of `scorch` marks is multiplied by this
    static constexpr double SIGIL_LINGER = 1.8;  // the life of magic signs is multiplied by this
    static constexpr double BOLT_LINGER = 2;     // the life of lightning bolts is multiplied by this
    static constexpr double HOLD_GAIN = 1.5;     // the argument `hold` of `linger` is multiplied by this

    static const ElemTable<Color> LIGHT;    // light colours of elements; default: white
    static const ElemTable<Id> CURSE_RAMP;  // strip families of curses, by the curse's id

    static Id ramp(Id elem);                                      // strip family that shows an element
    static Texture tex(Id r, Id name, int w, int h, int frames);  // "assets/fx/r_name_WxH_N.png"; `r` may be empty
    static void prewarm();  // loads all strips in advance, so that effects don't stutter at their first use

    // --- lights. `energy` is their brightness.

    // Light that is strongest at once and fades. `life`: s, is multiplied by LIGHT_LINGER.
    static FxLight* flash(Vec2 pos, Id elem, double radius, double energy = 1, double life = 0.6);
    // Light that moves with a node until the node is gone, but at most for `life` s if that is above 0. `flick`: how
    // strongly it flickers, 0 to 1.
    static FxLight* follow(Node2D* node, Id elem, double radius, double energy = 0.8, double flick = 0,
                           Vec2 offset = {}, double life = 0);
    // Light that stays equally strong for some seconds.
    static FxLight* hold_light(Vec2 pos, Id elem, double radius, double energy, double seconds);
    // Light that grows for `life` s, then stays until its `stop()` is called.
    static FxLight* grow(Vec2 pos, Id elem, double radius, double energy, double life);

    // --- building blocks

    // Any sprite strip, played once. `ground`: below the actors.
    static FxSheet* sheet(const Texture& strip, int frames, Vec2 pos, bool ground = false, double fps = 15,
                          bool additive = true, double wait = 0);
    // A star-shaped flash.
    static FxSheet* flare(Vec2 at, Id r, double fps, double wait = 0);
    // A small round explosion. `big`: 48 px wide instead of 32.
    static FxSheet* burst(Vec2 at, Id r, double fps, double wait = 0, bool big = false);
    // Makes an effect start quickly and fade slowly: sets its `peak`, `peak_hold` and `tail` (see `Fx`). Returns it.
    template <class T>
    static T* linger(T* fx, int peak, double hold = 0, double tail = TAIL) {
        _linger(fx, peak, hold, tail);
        return fx;
    }
    // A ring on the ground that widens from radius `r0` to `r1`, or with `inward` closes from `r1` to `r0`.
    static FxRingSheet* ring(Vec2 pos, Id elem, double r1, double r0 = 6, double delay = 0, double fps = 16,
                             bool inward = false);
    // Glowing specks that fly apart within an angle of `spread`, whose middle is `dir` (both in rad). `kind`: "spark"
    // for lines along the flight, "ember" for dots, which `up` accelerates upward (px/s²).
    static FxBits* bits(Vec2 pos, Id elem, Id kind, int count, Vec2 speed, Vec2 life, double up = 0,
                        double spread = TAU, double dir = 0);
    // Spinning pieces that jump up and fall. `name`: "rockbit", "bone" or "gore"; `up`: their speed upward.
    static FxBits* chunks(Vec2 pos, Id name, int count, Vec2 speed, Vec2 up, Vec2 life = {0.7, 1.0});
    // Crumbs of ice that jump up and fall. They start `height` px above `ground`.
    static FxBits* icebits(Vec2 ground, double height, int count, Vec2 speed = {40, 110});
    // Clouds of dust, or of snow in snowy levels, that drift apart, and also along `push` (a direction).
    static void dust(Vec2 pos, int count, double spread = 6, Vec2 push = {});
    // A ring of dust clouds, or of snow in snowy levels, that widens.
    static void dust_ring(Vec2 pos, int count, double radius);
    // A mark on the ground that fades. `name`: "scorch", "frost", "blood", "stain", "crater" or "crater_stone".
    static FxSheet* scorch(Vec2 pos, Id name = "scorch", double fps = 1.4);
    // A rotating ring of magic signs on the ground, with rising specks.
    static FxSigil* sigil(Vec2 pos, Id elem, double radius, double life = 0.6, int spin = 1);
    // Small lightning arcs that crackle here and there around a position. `r`: "light" or "magic"; `wait`: time within
    // which the arcs begin, s.
    static FxScatter* zaps(Vec2 at, Id r, int count, double spread, double wait = 0.12);
    // Adds more lightning arcs to an effect that `zaps` has returned.
    static void zaps_add(FxScatter* zaps, Vec2 at, int count, double spread, double wait = 0.12);
    // Cracks in the ground, all around, or in a cone if `dir` is set. `half`: half the angle of the cone, rad. `name`:
    // "stone", or "fire" and "light" for glowing ones.
    static FxScatter* cracks(Vec2 pos, Id name, double radius, int count = 7, Vec2 dir = {}, double half = PI);
    // A flame that burns until it is freed. It becomes a child of `parent`.
    static FxSheet* flame(Node2D* parent, Vec2 at, Id r);
    // Dark smoke that rises.
    static void smoke(Vec2 pos, int count, double spread);

    // --- hits. `dir` is the direction of the attack.

    // Magic hits a body: the body flashes, with a star and sparks. `heavy`: a small explosion and light, too.
    static void hit(Actor* target, Id elem, Vec2 dir, bool heavy = false);
    // A small explosion where a projectile ends. `ground_pos`: the position on the ground below `at`.
    static void hit_small(Vec2 at, Vec2 ground_pos, Id elem, Vec2 dir = {});
    // A star and a few sparks.
    static void spark_hit(Vec2 at, Id elem, Vec2 dir, int count = 4);
    // A weapon hits a body: a star and sparks. `heavy`: a small explosion, a ring and dust, too. `quiet`: no sound.
    static void melee_hit(Actor* target, Vec2 dir, bool heavy = false, Id r = "phys", bool quiet = false);
    // A star, a small explosion and a flash of the whole screen: a critical hit.
    static void crit(Actor* target, Vec2 dir);

    // --- blasts, deaths, spells

    // Ice that breaks into crumbs. `ground`: the position on the ground below `at`.
    static void shatter(Vec2 at, Vec2 ground, int count = 10);
    // A monster killed by an element: breaking ice, flames and smoke, lightning, or coloured specks.
    static void death(Actor* monster, Id elem);
    // An explosion of any element. `radius`: the size of its first ring, px; `tier`: 0 (few details) to 3 (many).
    static void explode(Vec2 pos, double radius, Id elem, int tier = 1);
    // Three rings of ice spikes that grow out of the ground, one after the other.
    static void nova(Vec2 pos, double radius);
    // A ring of tall ice pillars that stand for about `hold` s.
    static void pillars(Vec2 pos, double radius, double hold);
    // A column of violet light: somebody vanishes. `reverse`: somebody appears.
    static void blink(Vec2 feet, bool reverse = false);
    // A swirl of light at the hero's hand.
    static void cast(Actor* hero, Id elem, bool big = false);
    // Clouds of flame that shoot out in a cone. `half`: half its angle, rad.
    static void flame_jet(Vec2 origin, Vec2 dir, double reach, double half);
    // An explosion of lightning, with arcs that run along its edge.
    static void static_field(Vec2 pos, double radius);
    // A huge explosion of fire with smoke, stones and a crater.
    static void meteor_impact(Vec2 pos, double radius);
    // A huge green explosion with pieces of flesh and bone.
    static void corpse_burst(Vec2 pos, double radius);
    // Arms of mist that reach out of the ground, where the dead are raised.
    static void raise(Vec2 feet, Id r = "spirit");
    // A crater, a small explosion and stones: a golem rises from the ground.
    static void golem_rise(Vec2 feet);
    // A glowing ball that flies to an actor.
    static void wisp(Vec2 from, Actor* to, Id r = "spirit");
    // A minion that falls to pieces, with bones and dust.
    static void collapse(Actor* minion, Vec2 dir, Color tint = WHITE);

    // --- weapons, war cries, marks. `rage`: in the colours of the berserker's rage.

    // The crescent-shaped trail of a swung weapon. `down`: the weapon swings downward.
    static FxSheet* slash(Vec2 chest, Vec2 dir, bool big = false, Id r = "phys", bool down = true);
    // A star and a swirl above the hero, who raises his weapon.
    static void bash_charge(Actor* hero, Vec2 dir, bool rage = false);
    // A shock wave that runs forward for `dist` px.
    static void bash_wave(Vec2 from, Vec2 dir, Id r = "phys", double dist = 72);
    // A very large star with sparks, rings, cracks and a wave that runs on behind the target.
    static void bash_impact(Actor* target, Vec2 dir, bool rage = false);
    // A skull above the target; the edges of the screen turn dark red.
    static void execute_mark(Actor* hero, Actor* target);
    // A huge axe that falls on the target, with blood and glowing cracks. `killed`: an additional ring and more blood.
    static void execute(Actor* target, Vec2 dir, bool killed = false);
    // Dust and a small ring on the ground where somebody jumps up.
    static void takeoff(Vec2 feet);
    // A shock wave with cracks, stones and a crater. `inward`: rings and dust run to the middle.
    static void ground_smash(Vec2 pos, double radius, bool big = true, bool inward = false);
    // Two blades that circle around an actor until the returned effect is freed.
    static FxSheet* whirl(Actor* actor, bool rage = false);
    // Two blades of wind, flying specks and dust around an actor.
    static void gust(Actor* actor, double radius, bool rage = false);
    // A large orange slash, with rings, glowing cracks and embers in a cone. `power`: 0 to 1.
    static void fury_cleave(Vec2 origin, Vec2 dir, double reach, double half, double power);
    // Arcs of sound around the chest of somebody who shouts, and rings on the ground.
    static void shout(Actor* actor, Id r, double radius, int rings = 3);
    // A small shield that breaks in two in front of the target.
    static void armor_break(Actor* target);
    // A violet exclamation mark above the target.
    static void fear_mark(Actor* target);
    // An orange exclamation mark above the target.
    static void taunt_mark(Actor* target);
    // A golden shield that rises around an actor.
    static void unyield(Actor* actor);
    // A gold ring that spreads from an actor.
    static void scavenge_call(Actor* actor, double radius);
    // Dust over a corpse that is searched. `found`: gold glitter, too.
    static void scavenge_corpse(Vec2 pos, bool found);
    // A red swirl around somebody who drinks a potion.
    static void potion(Actor* actor);
    // A tall pillar of golden light with rings: the hero reaches a new level.
    static void level_up(Actor* actor);
    // A short, faint glow on an actor, for example when one of its passive effects triggers. `big`: brighter, with a
    // ring.
    static void proc(Actor* actor, Id r, bool big = false);
    // A small explosion with chips of stone: a body is thrown against an obstacle or another body.
    static void bump(Vec2 at, Vec2 ground, Vec2 dir);

private:
    static void _linger(Fx* fx, int peak, double hold, double tail);
    // A painted cloud of dust, or of snow in snowy levels, that drifts from one position to another.
    static void _puff(Vec2 from, Vec2 to, bool ground = true, double seconds = 0.5, double wait = 0);
};
