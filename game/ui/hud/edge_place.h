#pragma once
#include "engine/values/geometry.h"

#include <algorithm>
#include <vector>

// Returns the position of an arrow (radius `r`) at the edge of the screen that points to `to`, a
// position outside the screen. The arrow lies on the line from the centre to `to`, as far out as
// `margin` and the areas in `covered` allow.
inline Vec2 edge_place(Vec2 screen, Vec2 to, double margin, double r, const std::vector<Rect>* covered) {
    constexpr double STEP = 4, NEAREST = 80;  // px
    Vec2 center = screen * 0.5, d = center.direction_to(to), half = center - Vec2(margin, margin), away = d.abs();
    double out = std::min(half.x / std::max(away.x, 1e-3f), half.y / std::max(away.y, 1e-3f));
    auto taken = [&](Rect place) {
        return std::any_of(covered->begin(), covered->end(), [place](Rect area) { return area.touches(place); });
    };
    for (double free = out; covered && free > NEAREST; free -= STEP)
        if (!taken(Rect(center + d * free, Vec2()).grow(r)))
            return center + d * free;
    return center + d * out;
}
