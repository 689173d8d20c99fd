#pragma once
#include "engine/tree/object.h"

#include <cmath>

// What sets and unique things do beyond plain numbers.
class SetFx : public Object {
public:
    // All factors that gear gives a hit, multiplied and then softened: unchanged up to the knee,
    // ever flatter above it, never more than the cap.
    static constexpr double SOFT_KNEE = 1.5, SOFT_MAX = 4;
    static double soften(double raw) { return soften_to(raw, SOFT_KNEE, SOFT_MAX); }
    static double soften_to(double raw, double knee, double cap) {
        double room = std::log(cap / knee);
        return raw <= knee ? raw : knee * std::exp(room * (1 - std::exp(-std::log(raw / knee) / room)));
    }

    bool bone_body() const { return false; }
};
