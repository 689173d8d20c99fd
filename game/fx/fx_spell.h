#pragma once
#include "game/fx/color_ramp.h"
#include "game/fx/fx_art.h"

class FxParticles;

// Colours of spells, and what is shown when a spell is cast or hits.
class FxSpell {
public:
    static const ElemTable<ColorRamp> PAL;  // colours of elements; default: those of "magic"
    static const ElemTable<Color> NUMBER;   // colour of damage numbers; CLEAR means white

    static const ColorRamp& pal(Id elem) { return PAL[elem]; }  // the element's colours, from bright to dark
    static Color main(Id elem) { return PAL[elem][1]; }

    // The reaction of the whole screen to a hit: hit stop, if `GameFeel` has it enabled, and usually a push along
    // `dir`. From tier 1 on, the screen can also shake and flash. `tier`: 0 a projectile, 1 a spell, 2 and above an
    // explosion.
    static void feel(int tier, Vec2 dir = {}, Id elem = {});
    // One speck of the trail behind a projectile. `at` is a position on the layer of `particles`, which must be at the
    // origin of that layer.
    static void trail(FxParticles* particles, Vec2 at, Vec2 dir, Id elem);

    // --- the same effects as in `FxArt`

    // A swirl of light at the hero's hand.
    static void cast(Actor* hero, Id elem, bool big = false) { FxArt::cast(hero, elem, big); }
    // A rotating ring of magic signs on the ground.
    static FxSigil* sigil(Vec2 pos, double radius, Id elem, double life = 0.6) {
        return FxArt::sigil(pos, elem, radius, life);
    }
    // Magic hits a body: the body flashes, with a star and sparks.
    static void hit(Actor* target, Id elem, Vec2 dir, bool heavy = false) { FxArt::hit(target, elem, dir, heavy); }
    // An explosion of any element.
    static void burst(Vec2 pos, double radius, Id elem, int tier = 1) { FxArt::explode(pos, radius, elem, tier); }
    // A monster killed by an element: breaking ice, flames and smoke, lightning, or coloured specks.
    static void death(Actor* monster, Id elem) { FxArt::death(monster, elem); }
};
