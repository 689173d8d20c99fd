#pragma once
#include "game/ground/map_grid.h"

// Where on a generated map a story puts its things: by the chests, far from the start, by the great
// chest at the end. The same map always gives the same places.
struct QuestSpots {
    static Vec2 far(const MapGrid& grid, Vec2 offset = {});             // the chest farthest from the start
    static Vec2 great(const MapGrid& grid, Vec2 offset);                // by the great chest
    static Vec2 nth_far(const MapGrid& grid, int n);                    // by the n-th farthest chest
    static std::vector<Vec2> apart(const MapGrid& grid, int n);         // as far from each other as can be
    static Vec2 block(const MapGrid& grid, Cell block);                 // the middle of a block
};
