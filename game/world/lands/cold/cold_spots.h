#pragma once
#include "game/ground/map_grid.h"

class Level;

// Finds room on a mountain map for the objects of its land parts: fires, houses and people.
struct ColdSpots {
    static bool open(const MapGrid& grid, Cell from, Cell to);          // all cells between the two corners are free
    static bool roomy(const MapGrid& grid, Cell cell);                  // the cell and all eight around it are free
    static Cell roomy_near(const MapGrid& grid, Cell cell, int reach);  // {-1, -1} if there is no such cell
    // Nearest cell with room for a house and a path around it.
    static Cell building_near(const MapGrid& grid, Cell cell);
    static void build_on(MapGrid& grid, Cell spot);  // blocks the cells of a house that stands at `spot`
    // Blocks the ground for a house at the end of the route. Returns its cell; {-1, -1} if there is no room.
    static Cell last_house(Level& level);
    // The free ground in front of a house, px. The hero is sent there.
    static Vec2 foot(Cell house) { return MapGrid::center(house) + Vec2(0, 17); }
    static Cell middle(Cell block) { return block * MapGrid::BLOCK + Cell{MapGrid::BLOCK / 2, MapGrid::BLOCK / 2}; }
    static std::vector<Cell> way(const MapGrid& grid);  // the blocks of the route except the boss's block
    static std::vector<int> spread(int of, int count);  // `count` numbers, evenly spread from 1 to `of` - 1
};
