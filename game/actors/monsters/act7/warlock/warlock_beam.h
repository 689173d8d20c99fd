#pragma once
#include "game/fx/links/fx_ray.h"

// What leaves the warlock's hand: violet kills, green wakes stone. A ring tells how near it is to that.
class WarlockBeam : public FxRay {
public:
    enum Kind : uint8_t { DEATH, ENERGY };
    explicit WarlockBeam(Kind kind);

    double progress = -1;                       // 0 to 1; less than 0: no ring
    Vec2 progress_at;
    double progress_r = 9;                      // px

protected:
    void _draw(Canvas& canvas) override;
};
