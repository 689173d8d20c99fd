#pragma once
#include "engine/values/geometry.h"

// Makes something tall transparent while the hero stands behind it.
struct SeeThrough {
    double half_width, height;   // px, from its foot
    double alpha_behind = 0.45;  // alpha while the hero is behind it

    double next_alpha(double alpha, Vec2 foot, double delta) const;  // returns the alpha for this frame
};
