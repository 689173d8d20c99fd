#pragma once
#include "engine/canvas/canvas.h"

// The ground behind something that shelters, as a drawing at the place from which harm comes: so one sees
// where to stand while it gathers.
struct Lee {
    double angle, half;                     // rad: where the shelter stands, and as wide as it covers to either side
    double distance;                        // px: so far away

    void draw(Canvas& canvas, Color rim) const;
};
