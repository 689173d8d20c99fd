#pragma once
#include <algorithm>

// Counts the time `left` down to 0. Returns true in the one call in which it runs out; false if it was already 0.
inline bool count_down(double& left, double delta) {
    if (left <= 0)
        return false;
    left = std::max(left - delta, 0.0);
    return left <= 0;
}
