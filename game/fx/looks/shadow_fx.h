#pragma once
#include "engine/values/color.h"
#include "game/fx/on_ground/fx_telegraph.h"

// Effects of the shadow monsters in the unlit hall: violet smoke and bursts.
class ShadowFx {
public:
    static constexpr Color VIOLET{0.62, 0.42, 1}, VIOLET_HI{0.9, 0.84, 1}, INK{0.05, 0.02, 0.09},
        SMOKE{0.16, 0.1, 0.24};

    static void smoke(Vec2 at, int count, double spread = 20, double up = 30, bool big = false);
    static void burst(Vec2 at, double radius, bool loud = true);

    // Creates a ground warning that stays when the monster that made it is interrupted. `angle` and
    // `half` are for cones, `width` for lines.
    static FxTelegraph* warn(Vec2 at, FxTelegraph::Shape shape, double radius, double seconds, double angle = 0,
                             double half = 0.6, double width = 16);
};
