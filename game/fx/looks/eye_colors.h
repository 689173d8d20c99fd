#pragma once
#include "game/fx/color_ramp.h"
#include "game/fx/links/fx_ray.h"

// Colours of the light of the boss `ElderEye`: violet, or red for some attacks.
namespace eye_colors {
inline constexpr Color VIOLET{0.72, 0.4, 1}, PALE{0.95, 0.85, 1};
inline constexpr FxRay::Hues GAZE{{0.5, 0.12, 0.85, 0.24}, {0.76, 0.36, 1, 0.65}, {0.98, 0.9, 1}, {0.3, 0.05, 0.5}};
inline constexpr FxRay::Hues DARK{{0.6, 0.04, 0.12, 0.3}, {0.95, 0.2, 0.32, 0.7}, {1, 0.85, 0.85}, {0.35, 0.02, 0.08}};
inline constexpr ColorRamp VIOLETS{PALE, VIOLET, {0.3, 0.05, 0.5}},
    REDS{{1, 0.85, 0.85}, {0.95, 0.2, 0.32}, {0.35, 0.02, 0.08}};
}  // namespace eye_colors
