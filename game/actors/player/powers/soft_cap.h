#pragma once
#include <cmath>

// The soft cap of gear. SetFx are the effects that sets, uniques and runewords have: each is a Power,
// and this holds for all of them together. The factors that they give a hit are multiplied, then
// softened: unchanged up to the knee, ever flatter above it, never more than the cap.
class SetFx {
public:
    static constexpr double SOFT_KNEE = 1.5, SOFT_MAX = 4;
    static double soften(double raw) { return soften_to(raw, SOFT_KNEE, SOFT_MAX); }
    static double soften_to(double raw, double knee, double cap) {
        double room = std::log(cap / knee);
        return raw <= knee ? raw : knee * std::exp(room * (1 - std::exp(-std::log(raw / knee) / room)));
    }
};
