#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

// Draws the town far below a map that consists of roofs and terraces: the walls that support the walkable ground, and
// houses and streets around them.
class MapRoofs : public Node2D {
public:
    // The town covers the cells between `from` and `to`. `far` returns the distance of a cell from the nearest walkable
    // ground, in cells, or 0 if no part of the town can be drawn there.
    MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed);
};
