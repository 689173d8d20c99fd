#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

// The town that stands round a land, far below it: the walls that hold up the land, and houses and streets that fit there,
// however it runs.
class MapRoofs : public Node2D {
public:
    // `far` tells how many cells it is from there to the next ground, 0 for the land itself and its fronts.
    MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed);
};
