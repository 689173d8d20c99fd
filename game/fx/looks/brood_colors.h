#pragma once
#include "engine/values/color.h"

// Colours of the boss `BroodMother` and her children, and of slime and blood on the ground.
namespace brood_colors {
inline constexpr Color ROT{0.34, 0.42, 0.12}, ROT_HI{0.62, 0.74, 0.22}, ROT_DARK{0.08, 0.1, 0.02};
inline constexpr Color FLESH{0.52, 0.16, 0.2}, FLESH_HI{0.72, 0.36, 0.34}, BLOOD{0.26, 0.02, 0.04};
}  // namespace brood_colors
