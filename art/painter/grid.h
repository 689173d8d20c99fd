#pragma once

#include <string_view>
#include <vector>

#include "art/painter/sprite.h"

namespace painter {

// A figure written with a letter a pixel. Each ramp named fills the next slot of five letters,
// from dark to light (levels 1 to 5; level 0 is left to the outline):
//
//     abcde fghij klmno pqrst uvwxy ABCDE FGHIJ KLMNO PQRST UVWXY 12345 67890
//
// . and blank stay clear; # is ink, ~ a lighter ink, @ white, * a burning point, % its darker rim.
// An empty name leaves its slot out.
Sprite grid(std::string_view rows, const std::vector<std::string_view>& ramps);

// The same with the outline drawn round it: one pixel larger on each side.
Sprite figure(std::string_view rows, const std::vector<std::string_view>& ramps);

// The left half mirrored into a whole; the right side stands `darker` steps in the shade. With
// `shared` the last column is the middle one and isn't doubled.
Sprite mirrored(const Sprite& left, bool shared = false, int darker = 1);

}
