#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"

// Short names for the random numbers that effects use, drawn from the shared random generator.
namespace chance {

inline double from(double low, double high) { return Random::shared().range(low, high); }
inline double from(Vec2 range) { return Random::shared().range(range.x, range.y); }
inline double angle() { return Random::shared().range(0, TAU); }
inline bool of(double share) { return Random::shared().chance(share); }
inline bool coin() { return of(0.5); }
inline Vec2 direction() { return Vec2::from_angle(angle()); }

}  // namespace chance

// Unit vector for an angle on the ground, flattened because the ground is seen from above at a slant.
inline Vec2 on_ground(double angle, double squash = 0.5) { return {std::cos(angle), std::sin(angle) * squash}; }
