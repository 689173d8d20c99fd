#pragma once
#include "engine/tree/tree.h"

#include <algorithm>
#include <cmath>
#include <utility>

// Game time in steps of a twentieth of a second, for what flickers, pulses and strolls. All of it moves on at
// once: a land in which nothing else happens needs twenty pictures a second, and a phone that lies there stays cool.
class SlowClock {
public:
    static double now() { return std::floor(tree().game_time() * 20 + 0.01) / 20; }

    // Seconds since it was last asked, 0 between two steps.
    double step() {
        constexpr double MOST = 0.1;                // who comes back to a land goes on where he was
        double time = now();
        return std::min(time - std::exchange(_last, time), MOST);
    }

private:
    double _last = 0;
};
