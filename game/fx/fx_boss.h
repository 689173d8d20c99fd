#pragma once
#include "engine/values/geometry.h"
#include "game/fx/fx_lib.h"

class Actor;

// Effects for bosses: their arrival, their death and some of their attacks.
class FxBoss {
public:
    static constexpr ColorRamp SOUL{{0.88, 1, 0.88}, {0.45, 1, 0.55}, {0.15, 0.6, 0.3}, {0.05, 0.3, 0.15}};
    static constexpr ColorRamp ROT{{0.92, 0.95, 0.6}, {0.72, 0.78, 0.25}, {0.45, 0.5, 0.12}, {0.22, 0.26, 0.06}};
    static constexpr ColorRamp SPECTRAL{{0.9, 1, 1}, {0.5, 0.9, 0.95}, {0.2, 0.55, 0.65}, {0.08, 0.25, 0.32}};
    static constexpr ColorRamp MOLTEN{{1, 1, 0.85}, {1, 0.75, 0.3}, {0.9, 0.35, 0.08}, {0.45, 0.12, 0.04}};
    static constexpr ColorRamp IRON{{0.92, 0.95, 1}, {0.62, 0.68, 0.75}, {0.38, 0.42, 0.48}, {0.18, 0.2, 0.24}};
    static constexpr ColorRamp GORE_RING{{1, 0.8, 0.8}, {0.9, 0.2, 0.2}, {0.55, 0.05, 0.08}, {0.28, 0.02, 0.04}};
    static constexpr ColorRamp VOID_RING{{0.98, 0.96, 1}, {0.68, 0.56, 1}, {0.36, 0.24, 0.8}, {0.16, 0.1, 0.34}};

    // Pale rings, cracks and dust that spread from a boss when it first sees the hero, for example. The second of the
    // `colors` tints a flash of the whole screen. No sound is played.
    static void boss_arrives(Vec2 at, double radius, const ColorRamp& colors = FxLib::DANGER);
    // Specks of light that fly together at `at`, while a boss prepares an attack.
    static void gather(Vec2 at, const ColorRamp& colors, int count = 3);
    // A dead boss shudders, falls to its knees, darkens and sinks into the ground, within FxFallen::SECONDS. This shows
    // a copy of the boss. The caller must hide the boss's own body.
    static void boss_falls(Actor* boss, const ColorRamp& colors = FxLib::PHYS);

    // --- attacks of single bosses

    // An orange shock wave with glowing cracks, embers and dust.
    static void tusk_land(Vec2 pos, double radius);
    // Stones that burst out of the ground, and green souls that rise.
    static void grave_burst(Vec2 pos, double radius);
    // Yellow-green slime that sprays out in a cone.
    static void rot_spew(Vec2 origin, Vec2 dir, double radius, double half_angle);
    // A long red drop that falls from the sky and splashes up.
    static void blood_rain(Vec2 at, double radius);
    // A fountain of water with ripples.
    static void hook_burst(Vec2 pos, double radius);
    // A grey shock wave with sparks and drops of water.
    static void iron_smash(Vec2 pos, double radius);
    // A wide pale blue slash, and specks of light that rise.
    static void king_sweep(Vec2 pos, Vec2 dir, double radius, double half_angle);
    // A fountain of lava out of glowing cracks.
    static void throat_erupt(Vec2 pos, double radius);
    // Glowing sparks that spray up high from a hammered anvil.
    static void anvil_strike(Vec2 pos, double radius);
    // Molten metal that splashes on the ground.
    static void molten_pour(Vec2 at, double radius);
    // A few flying bones and a violet ring.
    static void face_split(Vec2 at);
    // A ring that closes around a boss, and dark specks that fly to him from all sides.
    static void god_shift(Actor* boss, Color color, double radius);
};
