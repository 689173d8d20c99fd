#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

// The great trees of a wood that stands round a land, or the crags of its hills, strewn over the even tops of its
// tiles. The farther from where one walks, the less light gets to them.
class MapWood : public Node2D {
public:
    struct Kind {
        Texture trees;
        double often;                              // the share of places that have one
        double boughs;                             // px that they may hang out over the ground
    };
    // `far` tells how many cells it is from there to the next ground, 0 where no tree has room; none stands on `kept`.
    MapWood(const Kind& kind, Rect cells, const std::function<int(Cell)>& far, const std::vector<Rect>& kept, uint64_t seed);
};
