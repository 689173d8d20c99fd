#pragma once
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <vector>

// A closed line on the ground: the edge of a floor, or of a pit in it.
class Outline {
public:
    std::vector<Vec2> points;

    Outline() = default;
    explicit Outline(const List& numbers);  // x0, y0, x1, y1, ...
    bool empty() const { return points.size() < 3; }
    double depth(Vec2 p) const;      // px that a point lies inside; negative outside
    Outline grown(double px) const;  // moved outward, or inward if `px` is negative; may be empty
    Rect bounds() const;
};
