#pragma once

#include <string_view>
#include <vector>

#include "art/painter/sprite.h"

namespace painter {

// Paints a figure written with one letter for each pixel. Each named ramp fills the next slot of
// five letters, from dark to light (levels 1 to 5; level 0 is used for the outline):
//
//     abcde fghij klmno pqrst uvwxy ABCDE FGHIJ KLMNO PQRST UVWXY 12345 67890
//
// . and blank are transparent; # is ink, ~ a lighter ink, @ white, * glowing, % the darker edge of
// a glow. An empty name skips its slot.
Sprite grid(std::string_view rows, const std::vector<std::string_view>& ramps);

// The same with an outline, which adds one pixel on each side.
Sprite figure(std::string_view rows, const std::vector<std::string_view>& ramps);

// Completes a left half with its mirror image. The right side is `darker` levels darker. With
// `shared` the last column is the middle and isn't doubled.
Sprite mirrored(const Sprite& left, bool shared = false, int darker = 1);

}  // namespace painter
