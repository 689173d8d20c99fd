#pragma once
#include "engine/values/geometry.h"

// The layout of the atlas texture that each tile set has: the rows in which its tiles are.
// art/pictures/tiles/land.cpp paints the atlas, and `MapPainter` draws maps with it.
namespace map_atlas {

// First row of each kind of tile. A and B are the two kinds of ground, AB the borders between them. TOP are the tops of
// walls, TOP_EXTRA more tiles for the middle of a top, FACE the upper and lower halves of the fronts of walls, SHADOW
// the shadows below the fronts. LOW is low ground such as rubble, POOL is shallow water.
enum Row {
    ROW_A = 0,
    ROW_B = 1,
    ROW_AB = 2,
    ROW_TOP = 6,
    ROW_TOP_EXTRA = 10,
    ROW_FACE_UP = 11,
    ROW_FACE_LOW = 12,
    ROW_SHADOW = 13,
    ROW_LOW = 14,
    ROW_POOL = 16
};
constexpr int COLS = 8;  // tiles in a row

// Returns the column and row of tile `n` (from 0) of the kind that begins at `row`.
inline Cell slot(int row, int n) { return {n % COLS, row + n / COLS}; }

// Tests the four cells that meet at the upper left corner of cell (x, y). Returns the sum of the bits of
// those for which `test` is true: upper left 1, upper right 2, lower left 4, lower right 8.
template <class Test>
int corners(int x, int y, Test test) {
    return int(test(Cell{x - 1, y - 1})) | int(test(Cell{x, y - 1})) << 1 | int(test(Cell{x - 1, y})) << 2 |
           int(test(Cell{x, y})) << 3;
}

}  // namespace map_atlas
