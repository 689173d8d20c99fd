#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"

// Short names for random numbers from the shared generator, as effects need them.
namespace chance {

inline double from(double low, double high) { return Random::shared().range(low, high); }
inline double from(Vec2 range) { return Random::shared().range(range.x, range.y); }
inline double angle() { return Random::shared().range(0, TAU); }
inline bool of(double share) { return Random::shared().chance(share); }
inline bool coin() { return of(0.5); }
inline Vec2 direction() { return Vec2::from_angle(angle()); }

}  // namespace chance

// The direction of an angle (rad) on the ground. Vertically it is shortened, because the ground is seen at a slant.
inline Vec2 on_ground(double angle, double squash = 0.5) { return {std::cos(angle), std::sin(angle) * squash}; }
