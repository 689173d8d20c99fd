#pragma once
#include "game/ground/map_grid.h"

#include <array>
#include <memory>
#include <string>

// Lays out a level: a winding route of blocks with dead ends beside it, each block stamped from a
// template that fits its part in the level, joined by corridors. Towns and arenas are one
// template. The same region and seed always give the same level.
class MapGenerator {
public:
    static constexpr int BLOCK = MapGrid::BLOCK;
    static constexpr std::array<Cell, 4> DIRS{{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};      // north, east, south, west

    // None for hand-built stages, and when the templates don't allow a way to the goal (logged).
    static std::unique_ptr<MapGrid> generate(Id region, int64_t seed);
    static double density_of(const Dict& record);              // monsters for each block
};
