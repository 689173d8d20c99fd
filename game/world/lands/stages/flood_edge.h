#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

// The visible edge of the water in a basin. It moves outward over the shore as the flood rises.
class FloodEdge : public Node2D {
public:
    static constexpr double REACH = 26;  // px, about how far the edge moves outward at full flood

    explicit FloodEdge(const std::vector<Vec2>& shore);  // `shore`: the outline of the calm water
    double level = 0;                                    // water level, 0 to 1

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Point {
        Vec2 at, out;  // out: away from the water, length 1
    };
    void _frame(double delta) override;
    std::vector<Point> _shore;
    double _clock = 0;
};
