#pragma once
#include <algorithm>
#include <cmath>

// Wind and flickering flames for the pictures of the title screen and of the story's opening.
namespace breath {

// Strength of the wind after `seconds`: 0 (calm) to 1 (a gust).
inline double wind(double seconds) {
    double k = 0.5 + 0.34 * std::sin(0.61 * seconds) + 0.16 * std::sin(1.73 * seconds + 1);
    return std::clamp(k * k * 1.1, 0.0, 1.0);
}

// Brightness of a small flame after `seconds`: a factor that varies around 1. Flames of different phases flicker
// independently.
inline double flame(double seconds, double phase = 0) {
    return 1 + 0.07 * std::sin(7.3 * seconds + phase) + 0.05 * std::sin(13.1 * seconds + 2 * phase);
}

}  // namespace breath
