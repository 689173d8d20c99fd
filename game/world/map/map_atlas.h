#pragma once
#include "engine/values/geometry.h"

// Where the atlas of a tile set has its tiles: art/pictures/tiles/land.cpp paints it, and MapPainter lays a land of it.
namespace map_atlas {

enum Row { ROW_A = 0, ROW_B = 1, ROW_AB = 2, ROW_TOP = 6, ROW_TOP_EXTRA = 10, ROW_FACE_UP = 11, ROW_FACE_LOW = 12, ROW_SHADOW = 13, ROW_LOW = 14, ROW_POOL = 16 };
constexpr int COLS = 8;

inline Cell slot(int row, int n) { return {n % COLS, row + n / COLS}; }

// The four cells around a corner, as bits: upper left 1, upper right 2, lower left 4, lower right 8.
template <class Test>
int corners(int x, int y, Test test) {
    return int(test(Cell{x - 1, y - 1})) | int(test(Cell{x, y - 1})) << 1 | int(test(Cell{x - 1, y})) << 2 | int(test(Cell{x, y})) << 3;
}

}
