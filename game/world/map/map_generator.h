#pragma once
#include "game/ground/map_grid.h"

#include <array>
#include <memory>
#include <string>

// Generates maps: a winding route of blocks with dead ends beside it (`RoutePlan`). Each block is copied from
// a template (`BlockTemplate`), and corridors connect the blocks. The map of a town or an arena is a single template.
// The same region and seed give the same map.
class MapGenerator {
public:
    static constexpr int BLOCK = MapGrid::BLOCK;
    static constexpr std::array<Cell, 4> DIRS{{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};  // north, east, south, west

    // Returns null for regions of the kinds "stage" and "curse", which other classes build. Also returns null, and
    // logs an error, if the region's template is missing or all attempts fail.
    static std::unique_ptr<MapGrid> generate(Id region, int64_t seed);
    static double density_of(const Dict& record);  // see `RoutePlan::Size::density`
};
