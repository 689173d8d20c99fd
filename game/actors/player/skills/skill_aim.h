#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <optional>
#include <vector>

// The area that a skill would hit, drawn on the ground while the player aims.
struct AimShape {
    enum Kind : uint8_t { NONE, RING, SELF, CONE, LANE } kind = NONE;
    Vec2 at;                 // centre of a RING
    double r = 0;            // px
    Vec2 dir;                // direction of a CONE, which starts at the hero
    double half = 0;         // rad
    std::vector<Vec2> dirs;  // directions of the LANEs, which start at the hero
    double len = 0, w = 0;   // px; w is the full width
};

// The drag of a skill's button: direction and distance, length 0 to 1. Empty for a tap.
using SkillAim = std::optional<Vec2>;
