#pragma once
#include "game/ground/map_grid.h"

// Places small scenes in some blocks of a map, such as a laid table or a wreck with a lamp. They help the
// player to recognise places. They are templates in data/blocks/scenes, each for certain regions or tile
// sets, and stand where they are visible from the middle of the block.
class MapScenes {
public:
    static void place(MapGrid& grid);
};
