#pragma once
#include <algorithm>
#include <cmath>

// Shared time functions for wind and flickering flames in otherwise still paintings: those of the
// title screen and of the story at its beginning.
namespace breath {

// Strength of the wind at that time, from 0 (calm) to 1 (a gust).
inline double wind(double seconds) {
    double k = 0.5 + 0.34 * std::sin(0.61 * seconds) + 0.16 * std::sin(1.73 * seconds + 1);
    return std::clamp(k * k * 1.1, 0.0, 1.0);
}

// Brightness factor of a small flame at that time; it varies around 1. Flames with different phases
// flicker independently.
inline double flame(double seconds, double phase = 0) {
    return 1 + 0.07 * std::sin(7.3 * seconds + phase) + 0.05 * std::sin(13.1 * seconds + 2 * phase);
}

}  // namespace breath
