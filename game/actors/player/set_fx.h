#pragma once
#include <cmath>

// How the factors that gear gives a hit come together: multiplied, then softened. Unchanged up to
// the knee, ever flatter above it, never more than the cap.
class SetFx {
public:
    static constexpr double SOFT_KNEE = 1.5, SOFT_MAX = 4;
    static double soften(double raw) { return soften_to(raw, SOFT_KNEE, SOFT_MAX); }
    static double soften_to(double raw, double knee, double cap) {
        double room = std::log(cap / knee);
        return raw <= knee ? raw : knee * std::exp(room * (1 - std::exp(-std::log(raw / knee) / room)));
    }
};
