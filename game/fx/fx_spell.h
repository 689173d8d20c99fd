#pragma once
#include "game/fx/color_ramp.h"
#include "game/fx/fx_art.h"

class FxParticles;

// Colours of spells, and the screen feedback (hit stop, shake, flash) when they hit.
class FxSpell {
public:
    static const ElemTable<ColorRamp> PAL;  // colours of each element; default: "magic"
    static const ElemTable<Color> NUMBER;   // colour of damage numbers; CLEAR: the target's own colour

    static const ColorRamp& pal(Id elem) { return PAL[elem]; }
    static Color main(Id elem) { return PAL[elem][1]; }

    // Plays hit stop, camera kick, shake and flash for a hit. `tier`: 0 a projectile, 1 a spell, 2 an explosion.
    static void feel(int tier, Vec2 dir = {}, Id elem = {});
    // Emits one trail particle behind a projectile. `particles` must be at the origin of its layer,
    // because `at` is a position on that layer.
    static void trail(FxParticles* particles, Vec2 at, Vec2 dir, Id elem);

    static void cast(Actor* hero, Id elem, bool big = false) { FxArt::cast(hero, elem, big); }
    static FxSigil* sigil(Vec2 pos, double radius, Id elem, double life = 0.6) {
        return FxArt::sigil(pos, elem, radius, life);
    }
    static void hit(Actor* target, Id elem, Vec2 dir, bool heavy = false) { FxArt::hit(target, elem, dir, heavy); }
    static void burst(Vec2 pos, double radius, Id elem, int tier = 1) { FxArt::explode(pos, radius, elem, tier); }
    static void death(Actor* monster, Id elem) { FxArt::death(monster, elem); }
};
