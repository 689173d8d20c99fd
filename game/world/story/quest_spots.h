#pragma once
#include "game/ground/map_grid.h"

// Finds places for quest objects on a generated map. The same map always gives the same places.
struct QuestSpots {
    static Vec2 far(const MapGrid& grid, Vec2 offset = {});      // near the chest farthest from the start
    static Vec2 great(const MapGrid& grid, Vec2 offset);         // near the great chest
    static Vec2 nth_far(const MapGrid& grid, int n);             // near the n-th farthest chest, counted from 0
    static std::vector<Vec2> apart(const MapGrid& grid, int n);  // n places, as far from each other as possible
    static Vec2 block(const MapGrid& grid, Cell block);          // the middle of a map block
};
