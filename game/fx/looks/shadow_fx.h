#pragma once
#include "engine/values/color.h"
#include "game/fx/on_ground/fx_telegraph.h"

// What the shadows of the unlit hall leave behind: violet smoke, and bursts of it.
class ShadowFx {
public:
    static constexpr Color VIOLET{0.62, 0.42, 1}, VIOLET_HI{0.9, 0.84, 1}, INK{0.05, 0.02, 0.09}, SMOKE{0.16, 0.1, 0.24};

    static void smoke(Vec2 at, int count, double spread = 20, double up = 30, bool big = false);
    static void burst(Vec2 at, double radius, bool loud = true);

    // A warning that belongs to no monster: it stays when its maker is interrupted. `angle`, `half` for
    // cones, `width` for lines.
    static FxTelegraph* warn(Vec2 at, FxTelegraph::Shape shape, double radius, double seconds, double angle = 0, double half = 0.6, double width = 16);
};
