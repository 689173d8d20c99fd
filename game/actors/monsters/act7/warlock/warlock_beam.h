#pragma once
#include "game/fx/links/fx_ray.h"

// The beam of `EvilWarlock`: the violet one can kill the hero, the green one wakes a demon of stone. A ring shows how
// soon that happens.
class WarlockBeam : public FxRay {
public:
    enum Kind : uint8_t { DEATH, ENERGY };
    explicit WarlockBeam(Kind kind);

    double progress = -1;  // how full the ring is, 0 to 1; below 0: no ring
    Vec2 progress_at;
    double progress_r = 9;  // radius of the ring, px

protected:
    void _draw(Canvas& canvas) override;
};
