#pragma once
#include "game/world/things/standing.h"

class LightSource;

// A pillar of ice on a blocked cell. On its far side from the wind a storm can't reach anybody.
class IcePillar : public Standing {
public:
    static constexpr int LOOKS = 8;
    explicit IcePillar(Cell cell, int look = 0);
    const Cell cell;
    const int look;
    bool broken = false;                                // it shelters nobody

    bool shelters(Vec2 point, Vec2 wind) const;
    // What it shelters, as one sees it on the ground.
    struct Lee {
        Vec2 near, far;                                 // px, the middles of its ends
        double near_half, far_half;                     // px to each side
    };
    Lee lee(Vec2 wind) const;
    void light_lee(Vec2 wind, double energy);           // 0: there is nothing to hide from

protected:
    void _ready() override;

private:
    Ref<LightSource> _lee_light;
    static constexpr double FROM = 8, LENGTH = 2.4 * 32, HALF = 0.8 * 32, NARROWS = 0.35;      // px; of its width
};
