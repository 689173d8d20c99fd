#pragma once
#include "game/ground/map_grid.h"

// Finds places for quest objects on a generated map. On the same map, they are always the same. If a map has too few
// chests, places where monsters stand are used, too.
struct QuestSpots {
    // Returns a place near the chest that is farthest from the start of the map. On a map without chests, it uses the
    // places of monsters instead.
    static Vec2 near_farthest_chest(const MapGrid& grid, Vec2 offset = {});
    // Returns a place near the great chest. Without a great chest, it does the same as `near_farthest_chest`.
    static Vec2 near_great_chest(const MapGrid& grid, Vec2 offset);
    // Returns a place near the chest that is n-th farthest from the start, counted from 0. If there are fewer chests,
    // the place is near the one nearest to the start.
    static Vec2 near_nth_chest(const MapGrid& grid, int n);
    // Returns up to `n` places near chests, far from each other and from the start.
    static std::vector<Vec2> far_apart(const MapGrid& grid, int n);
    static Vec2 middle_of_block(const MapGrid& grid, Cell block);  // the walkable point nearest to it
};
