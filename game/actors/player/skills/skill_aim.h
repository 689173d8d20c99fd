#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <optional>
#include <vector>

// The area that a skill would affect. It is drawn on the ground while the player aims. RING: a circle anywhere; SELF: a
// circle around the hero; CONE: a sector in front of him; LANE: one or more straight strips that start at him.
struct AimShape {
    enum Kind : uint8_t { NONE, RING, SELF, CONE, LANE } kind = NONE;
    Vec2 at;                 // RING: its centre
    double r = 0;            // RING, SELF, CONE: radius, px
    Vec2 dir;                // CONE: direction of its middle
    double half = 0;         // CONE: half of its angle, rad
    std::vector<Vec2> dirs;  // LANE: a direction for each strip
    double len = 0, w = 0;   // LANE: length and full width, px
};

// How far the player has dragged a skill's button, and in which direction. Its length is 1 for the longest drag. Empty
// if he has only tapped the button.
using SkillAim = std::optional<Vec2>;
