#pragma once
#include "game/ground/map_grid.h"

class Level;

// Where on a mountain map there is room for what the land itself puts there.
struct ColdSpots {
    static bool open(const MapGrid& grid, Cell from, Cell to);                // all cells between these two are free
    static bool roomy(const MapGrid& grid, Cell cell);                        // with all eight around it
    static Cell roomy_near(const MapGrid& grid, Cell cell, int reach);        // {-1, -1}: nowhere
    static Cell building_near(const MapGrid& grid, Cell cell);                // for a house, and the way round it
    static void build_on(MapGrid& grid, Cell spot);                           // such a house stands there
    static Cell last_house(Level& level);                                     // builds one at the end of the way; {-1, -1}: no room
    static Vec2 foot(Cell house) { return MapGrid::center(house) + Vec2(0, 17); }       // on open ground: that is where one is led
    static Cell middle(Cell block) { return block * MapGrid::BLOCK + Cell{MapGrid::BLOCK / 2, MapGrid::BLOCK / 2}; }
    static std::vector<Cell> way(const MapGrid& grid);                        // blocks of the route, without the boss's
    static std::vector<int> spread(int of, int count);                        // evenly among so many places, never the first
};
