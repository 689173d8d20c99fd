#pragma once
#include "engine/tree/tree.h"

#include <algorithm>
#include <cmath>
#include <utility>

// Game time in steps of 1/20 s, for idle animation such as flickering lamps and strolling townspeople. Everything that
// uses it moves in the same frames. A quiet scene is then redrawn only 20 times a second, which saves battery.
class SlowClock {
public:
    static double now() { return std::floor(tree().game_time() * 20 + 0.01) / 20; }

    // Returns the time since the previous call in seconds, at most MOST; 0 if the clock hasn't moved since.
    double step() {
        constexpr double MOST = 0.1;  // s; animations mustn't jump after a long time without a call
        double time = now();
        return std::min(time - std::exchange(_last, time), MOST);
    }

private:
    double _last = 0;
};
