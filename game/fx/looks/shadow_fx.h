#pragma once
#include "engine/values/color.h"
#include "game/fx/on_ground/fx_telegraph.h"

// Dark violet smoke and explosions, for example for the boss `ShadowDemon` and its copies.
class ShadowFx {
public:
    static constexpr Color VIOLET{0.62, 0.42, 1}, VIOLET_HI{0.9, 0.84, 1}, INK{0.05, 0.02, 0.09},
        SMOKE{0.16, 0.1, 0.24};

    // Small dark specks that rise. `up`: their greatest speed, px/s.
    static void smoke(Vec2 at, int count, double spread = 20, double up = 30, bool big = false);
    // A violet explosion. `loud`: with sound.
    static void burst(Vec2 at, double radius, bool loud = true);

    // A warning on the ground. It stays even if the attack is interrupted, unless the caller frees it. `angle` and
    // `half` are for cones, `angle` and `width` for lines.
    static FxTelegraph* warn(Vec2 at, FxTelegraph::Shape shape, double radius, double seconds, double angle = 0,
                             double half = 0.6, double width = 16);
};
