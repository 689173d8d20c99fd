#pragma once
#include "game/ground/map_grid.h"

// What somebody left behind in a room, by which one remembers it: a laid table, a wreck with its lamp. Small
// drawings in data/blocks/scenes, each for some lands, set down where one sees them from the middle of a room.
class MapScenes {
public:
    static void place(MapGrid& grid);
};
