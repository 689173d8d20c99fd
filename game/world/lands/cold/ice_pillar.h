#pragma once
#include "game/world/things/standing_sprite.h"

class LightSource;

// A pillar of ice, which blocks its cell. The ground behind it, on the side away from the wind, is sheltered from the
// storms of `Blizzard`.
class IcePillar : public StandingSprite {
public:
    static constexpr int LOOKS = 8;
    explicit IcePillar(Cell cell, int look = 0);
    const Cell cell;
    const int look;
    bool broken = false;  // a boss has shattered it: it is invisible and gives no shelter

    bool shelters(Vec2 point, Vec2 wind) const;
    // The sheltered area behind the pillar, as `Blizzard` draws it on the ground.
    struct Lee {
        Vec2 near, far;              // px: middle of its near end and of its far end
        double near_half, far_half;  // px: half of its width at these ends
    };
    Lee lee(Vec2 wind) const;
    void light_lee(Vec2 wind, double energy);  // lights the sheltered area; `energy` 0 turns the light off

protected:
    void _ready() override;

private:
    Ref<LightSource> _lee_light;
    // px. FROM: distance from the pillar to the sheltered area as it is drawn (the shelter itself begins at half of it);
    // LENGTH, HALF: length of this area, and half of its width. NARROWS: share of the width missing at the far end.
    static constexpr double FROM = 8, LENGTH = 2.4 * 32, HALF = 0.8 * 32, NARROWS = 0.35;
};
