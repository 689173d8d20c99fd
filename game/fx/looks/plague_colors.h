#pragma once
#include "engine/values/color.h"

// Colours of the plague mage's clouds and attacks, and of their damage numbers.
namespace plague_colors {
inline constexpr Color GREEN{0.45, 0.9, 0.22}, GREEN_HI{0.82, 1, 0.55};
inline constexpr Color NUMBER{0.55, 1, 0.3};
}  // namespace plague_colors
