#pragma once

#include <string_view>
#include <vector>

// Uniques and set pieces: the base they are made of, in ramps of their own (empty: as the base),
// and what tells their story, laid over it stroke by stroke:
//
//     red4 k:5,5 8,8         a shape (art/painter/shapes.h) in the fourth level of a ramp
//     ~red4 e:8,8,3,3        the same, rounded; + with a shadow on what lies under its rim
//     /red4 r:4,-1,6,2       turned like a weapon: the hand at 0,0, the point at some 16,0
//     =red r:8,0,8,16        what is there turns into another material; with a level, into one tone
//     x r:4,4,3,3            cuts away
//     @coin 3,3 8,9          a stamp of curios.cpp with its upper left corner there; @coin:iron in another ramp
//
// Strokes end with a semicolon. Keep them within 1 to 14, so that the outline has room. An empty
// base leaves the ground free; "one boots_2" is a boot without the other.
struct Curio {
    const char* id;
    const char* base;
    std::vector<std::string_view> ramps;
    const char* strokes;
};

const std::vector<Curio>& uniques();
const std::vector<Curio>& set_pieces();
