#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

// Draws the large trees of the wood around a map, or the rocks of its hills, on top of the wall tiles. They
// get darker with their distance from walkable ground.
class MapWood : public Node2D {
public:
    struct Kind {
        Texture trees;
        double often;    // share of the possible places that have a tree, 0 to 1
        double overlap;  // px by which a tree may cover walkable ground
    };
    // `far` returns the distance of a cell from the nearest ground, in cells; 0 where no tree has room. No
    // tree stands in the areas `kept` (px).
    MapWood(const Kind& kind, Rect cells, const std::function<int(Cell)>& far, const std::vector<Rect>& kept,
            uint64_t seed);
};
