#pragma once
#include "game/fx/color_ramp.h"
#include "game/fx/fx_art.h"

class FxParticles;

// The colours of spells, and how heavy a hit feels.
class FxSpell {
public:
    static const ElemTable<ColorRamp> PAL;          // "magic" for what it lacks
    static const ElemTable<Color> NUMBER;           // of damage numbers; clear: the body's own

    static const ColorRamp& pal(Id elem) { return PAL[elem]; }
    static Color main(Id elem) { return PAL[elem][1]; }

    // 0 a shot, 1 a spell, 2 a blast: hit stop, push of the picture, shake, flash.
    static void feel(int tier, Vec2 dir = {}, Id elem = {});
    // One particle behind a shot; `particles` stand at the origin of their layer.
    static void trail(FxParticles* particles, Vec2 at, Vec2 dir, Id elem);

    static void cast(Actor* hero, Id elem, bool big = false) { FxArt::cast(hero, elem, big); }
    static FxSigil* sigil(Vec2 pos, double radius, Id elem, double life = 0.6) { return FxArt::sigil(pos, elem, radius, life); }
    static void hit(Actor* target, Id elem, Vec2 dir, bool heavy = false) { FxArt::hit(target, elem, dir, heavy); }
    static void burst(Vec2 pos, double radius, Id elem, int tier = 1) { FxArt::explode(pos, radius, elem, tier); }
    static void death(Actor* monster, Id elem) { FxArt::death(monster, elem); }
};
