#pragma once
#include "game/ground/map_grid.h"

class Level;

// Finds room on a mountain map for fires, houses and people.
struct ColdSpots {
    static bool open(const MapGrid& grid, Cell from, Cell to);  // true if all cells between these two corners are free
    static bool roomy(const MapGrid& grid, Cell cell);          // true if the cell and all eight around it are free
    static Cell roomy_near(const MapGrid& grid, Cell cell, int reach);  // nearest roomy cell; {-1, -1}: none
    // Nearest cell with room for a house and a path around it; {-1, -1}: there is none within 5 cells.
    static Cell building_near(const MapGrid& grid, Cell cell);
    static void build_on(MapGrid& grid, Cell spot);  // blocks the cells of a house that stands at `spot`
    // Blocks the ground for a house at the end of the route. Returns its cell; {-1, -1} if there is no room.
    static Cell last_house(Level& level);
    // px: the free ground in front of a house, where the hero can stand.
    static Vec2 foot(Cell house) { return MapGrid::center(house) + Vec2(0, 17); }
    static Cell middle(Cell block) { return block * MapGrid::BLOCK + Cell{MapGrid::BLOCK / 2, MapGrid::BLOCK / 2}; }
    static std::vector<Cell> route_blocks(const MapGrid& grid);  // the blocks of the route without that of the boss
    static std::vector<int> spread(int of, int count);  // up to `count` numbers from 1 to `of` - 1, spaced evenly
};
