#pragma once
#include "engine/values/geometry.h"

// Makes a tall object transparent while the hero stands behind it. Its owner calls next_alpha() each frame.
struct SeeThrough {
    double half_width, height;   // px, of the object
    double alpha_behind = 0.45;  // alpha of the object while the hero is behind it

    // Returns the object's alpha for this frame: `alpha`, the one of the last frame, fades towards its target. `foot`
    // is the object's position.
    double next_alpha(double alpha, Vec2 foot, double delta) const;
};
