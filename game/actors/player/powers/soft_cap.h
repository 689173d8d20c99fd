#pragma once
#include <cmath>

// The soft cap on damage factors from gear. The factors of all gear effects (`Power`) on a hit are
// multiplied. A product up to SOFT_KNEE stays unchanged; above that, the result grows more and more slowly
// and never exceeds SOFT_MAX.
class SetFx {
public:
    static constexpr double SOFT_KNEE = 1.5, SOFT_MAX = 4;
    // Returns the factor `raw` unchanged up to SOFT_KNEE. Above, returns a smaller one, which never exceeds SOFT_MAX.
    static double soften(double raw) { return soften_to(raw, SOFT_KNEE, SOFT_MAX); }
    // The same with other limits: `knee` for SOFT_KNEE, `cap` for SOFT_MAX.
    static double soften_to(double raw, double knee, double cap) {
        double room = std::log(cap / knee);
        return raw <= knee ? raw : knee * std::exp(room * (1 - std::exp(-std::log(raw / knee) / room)));
    }
};
