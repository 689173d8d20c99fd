#pragma once

#include <string_view>
#include <vector>

// Icons of uniques and set pieces: the base item, ramps that replace its own (empty: unchanged),
// and strokes laid over it that tell its story:
//
//     red4 k:5,5 8,8         a shape (art/painter/shapes.h) in level 4 of the ramp "red"
//     ~red4 e:8,8,3,3        the same, shaded as a round body; + adds a shadow below its edge
//     /red4 r:4,-1,6,2       rotated like a weapon: the hand is at 0,0 and the tip at about 16,0
//     =red r:8,0,8,16        changes the material of existing pixels; with a level, to a single tone
//     x r:4,4,3,3            cuts away
//     @coin 3,3 8,9          a stamp from curios.cpp with its upper left corner there; @coin:iron uses another ramp
//
// Strokes end with a semicolon. Keep them within 1 to 14 px, to leave room for the outline. An
// empty base starts with an empty icon; "one boots_2" is a single boot.
struct Curio {
    const char* id;
    const char* base;
    std::vector<std::string_view> ramps;
    const char* strokes;
};

const std::vector<Curio>& uniques();
const std::vector<Curio>& set_pieces();
