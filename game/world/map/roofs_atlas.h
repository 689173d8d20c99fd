#pragma once
#include "engine/values/geometry.h"
#include "game/ground/tile.h"

// The layout of the texture with the houses, streets and walls that `MapRoofs` draws.
// art/pictures/tiles/city.cpp paints it.
namespace roofs_atlas {

constexpr int CELL = int(TILE_PX);  // px
// Width and depth of the largest house in cells; number of different houses of each size.
constexpr int WIDEST = 4, DEEPEST = 3, LOOKS = 4;
// px: height of the part above a house for its chimney, and of the part below it for its front.
constexpr int HEAD = 10, FOOT = 12;
constexpr int KERB = 5;     // px by which the image of a parapet extends over the cells north, west and east of it
constexpr int STREETS = 4;  // number of street tiles; the last one has a lamp, and the image of a lane follows it
constexpr int LANE = 3;     // cells: width of the image of a lane, which has a lamp
constexpr int WALLS = 8;    // number of tiles in each row of walls

// Rows of the texture below the houses. WALL is the middle of a wall; add 1 for its left end, 2 for its right end.
// HIGH_WALL and ITS_FOOT are the upper and the lower cell of a higher wall, EDGE are the parapets.
enum Row { STREET, WALL, HIGH_WALL = 5, ITS_FOOT, EDGE };

// Returns the position of a house in the texture (px). The houses of one look are ordered by width from left to right,
// and by depth from top to bottom. The looks follow each other from top to bottom: first all with a front, then all
// without.
constexpr Cell house_at(int look, Cell size) {
    auto before = [](int cells) { return cells * (cells - 1) / 2; };
    return {before(size.x) * CELL,
            (look * before(DEEPEST + 1) + before(size.y)) * CELL + (look * DEEPEST + size.y - 1) * (HEAD + FOOT)};
}
constexpr Cell ground_at(int column, int row) { return {column * CELL, house_at(2 * LOOKS, {1, 1}).y + row * CELL}; }
constexpr Cell edge_at(int mask) {
    return ground_at(0, EDGE) + Cell{mask % 8 * (CELL + 2 * KERB), mask / 8 * (CELL + KERB)};
}

}  // namespace roofs_atlas
