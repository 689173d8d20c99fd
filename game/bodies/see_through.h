#pragma once
#include "engine/values/geometry.h"

// Where the hero would vanish behind something tall, it pales.
struct SeeThrough {
    double half_width, height;                             // px, over its foot
    double thin = 0.45;                                    // its alpha where he stands behind it

    double next(double alpha, Vec2 foot, double delta) const;      // the next step of its alpha, to where it belongs now
};
