#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

// The houses of a town that stands round a land: over all its roofs, however they run, lie some that fit.
class MapRoofs : public Node2D {
public:
    // `far` tells how many cells it is from there to the next ground, 0 for the land itself and its fronts.
    MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed);
};
