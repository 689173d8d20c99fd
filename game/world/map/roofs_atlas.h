#pragma once
#include "engine/values/geometry.h"
#include "game/ground/tile.h"

// Where the picture of a town that lies far below a land has its houses, streets and walls: art/pictures/tiles/city.cpp
// paints it, and MapRoofs lays a town of it.
namespace roofs_atlas {

constexpr int CELL = int(TILE_PX);                     // px
constexpr int WIDEST = 4, DEEPEST = 3, LOOKS = 4;      // cells of a house; looks of each size
constexpr int HEAD = 10, FOOT = 12;                    // px: a chimney over its ground; so far does it stand behind the next house
constexpr int KERB = 5;                                // px that a parapet lies on the land
constexpr int STREETS = 4;                             // the last has a lamp; behind them stands a lane
constexpr int LANE = 3;                                // cells that somebody's light reaches there
constexpr int WALLS = 8;                               // in each row of them

// Below the houses.
enum Row { STREET, WALL, HIGH_WALL = 5, ITS_FOOT, EDGE };       // WALL: and one more where it starts, two where it ends

// Sizes stand beside and below one another, as many cells apart as they are large; the looks below that, first with a
// front and then without.
constexpr Cell house_at(int look, Cell size) {
    auto before = [](int cells) { return cells * (cells - 1) / 2; };
    return {before(size.x) * CELL, (look * before(DEEPEST + 1) + before(size.y)) * CELL + (look * DEEPEST + size.y - 1) * (HEAD + FOOT)};
}
constexpr Cell ground_at(int column, int row) { return {column * CELL, house_at(2 * LOOKS, {1, 1}).y + row * CELL}; }
constexpr Cell edge_at(int mask) { return ground_at(0, EDGE) + Cell{mask % 8 * (CELL + 2 * KERB), mask / 8 * (CELL + KERB)}; }

}
