#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

// Draws the town that lies far below a map of roofs and terraces: the walls that support the walkable ground,
// and houses and streets around it. It adapts to any shape of the ground.
class MapRoofs : public Node2D {
public:
    // `far` returns the distance of a cell from the nearest walkable ground, in cells; 0 for the ground
    // itself and the fronts of its walls.
    MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed);
};
