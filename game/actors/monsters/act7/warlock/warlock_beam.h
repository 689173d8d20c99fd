#pragma once
#include "game/fx/links/fx_ray.h"

// The warlock's beam: the violet one kills, the green one wakes a stone demon. A ring shows its progress.
class WarlockBeam : public FxRay {
public:
    enum Kind : uint8_t { DEATH, ENERGY };
    explicit WarlockBeam(Kind kind);

    double progress = -1;  // 0 to 1; below 0: no ring
    Vec2 progress_at;
    double progress_r = 9;  // px

protected:
    void _draw(Canvas& canvas) override;
};
