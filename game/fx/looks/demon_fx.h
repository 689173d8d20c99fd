#pragma once
#include "game/fx/in_air/fx_light.h"

class SoftGlow;

// Effects of the boss `FireDemon`, such as its fireballs and their explosions. Other bosses use some of them, too.
class DemonFx {
public:
    static constexpr Color LIGHT{1, 0.5, 0.2}, GLOW{1, 0.45, 0.16}, ORB{1, 0.78, 0.42}, PALE{1, 0.95, 0.7};
    static constexpr Vec2 MOUTH{2, -70};  // relative to the demon's feet, px; mirrored when it faces left

    // The same as `FxArt::tex`, with the demon's own strip family as default.
    static Texture tex(Id name, int w, int h, int frames, Id family = "hell");
    static FxLight* light(Vec2 at, double radius, double energy, double life, FxLight::Mode mode = FxLight::FLASH,
                          Color color = LIGHT);
    static SoftGlow* glow(Node2D* on, double radius, double strength, double flicker = 0.15, Vec2 offset = {},
                          Color color = GLOW);
    // A swirl and sparks in front of the demon's mouth, which spits out fire.
    static void spit(Vec2 mouth, Vec2 feet, Vec2 dir, bool sound = true);
    // The explosion of a fireball, with a scorch mark on the ground.
    static void impact(Vec2 at, double radius, double shake = 0.35);
    // The huge explosion of the demon's giant fireball (`GiantFireball`), with a crater.
    static void blast(Vec2 at, double radius);

    // Embers, flares and smoke behind a flying fireball. `dir`: where it flies; `size`: of the fireball, px.
    static void trail(Vec2 at, Vec2 dir, double size, int embers);
};
