#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <optional>
#include <vector>

// What a skill would strike, drawn on the ground while it is aimed.
struct AimShape {
    enum Kind : uint8_t { NONE, RING, SELF, CONE, LANE } kind = NONE;
    Vec2 at;                                      // RING: where
    double r = 0;                                 // px
    Vec2 dir;                                     // CONE, from the hero
    double half = 0;                              // rad
    std::vector<Vec2> dirs;                       // LANE: one straight lane each, from the hero
    double len = 0, w = 0;                        // px; w is the full width
};

// How far and whither a button was dragged: a vector of length 1 at most, or none for a tap.
using SkillAim = std::optional<Vec2>;
