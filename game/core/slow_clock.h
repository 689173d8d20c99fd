#pragma once
#include "engine/tree/tree.h"

#include <algorithm>
#include <cmath>
#include <utility>

// Game time in steps of 1/20 s, for idle animation such as flickering lamps and strolling townspeople. All of
// it moves in the same frames, so a quiet scene is redrawn only 20 times a second, which saves battery.
class SlowClock {
public:
    static double now() { return std::floor(tree().game_time() * 20 + 0.01) / 20; }

    // Returns the seconds since the last call; 0 between two steps.
    double step() {
        constexpr double MOST = 0.1;  // s, or animations would jump when the hero returns to a level
        double time = now();
        return std::min(time - std::exchange(_last, time), MOST);
    }

private:
    double _last = 0;
};
