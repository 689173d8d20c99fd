#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

// Draws large trees or rocks on top of the wall tiles in and around a map. They get darker with their distance from
// walkable ground.
class MapWood : public Node2D {
public:
    struct Kind {
        Texture trees;
        double often;    // share of the possible positions that have a tree, 0 to 1
        double overlap;  // px by which a tree may cover ground beside it or north of it
    };
    // `far` returns the distance of a cell from the nearest ground, in cells, or 0 where no tree may stand. The areas
    // `kept` (px) stay free of trees.
    MapWood(const Kind& kind, Rect cells, const std::function<int(Cell)>& far, const std::vector<Rect>& kept,
            uint64_t seed);
};
