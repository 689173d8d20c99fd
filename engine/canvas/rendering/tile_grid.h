#pragma once
#include "engine/canvas/tile_layer.h"

#include <vector>

// The tiles of a layer. They form a rectangle, which grows when a cell outside of it is set.
struct TileLayer::Grid {
    struct Tile {
        int16_t x = -1, y = -1;  // column and row in the atlas; -1: no tile
        uint8_t turn = 0;        // see `TileLayer::Turn`
        uint8_t animation = 0;   // index in `animations` + 1; 0: not animated
    };
    struct Animation {  // see TileLayer::animate()
        Cell tile;
        int frames;
        double seconds;
        bool in_step;
    };
    int left = 0, top = 0, width = 0, height = 0;  // the rectangle of tiles, in cells
    std::vector<Tile> tiles;                       // row by row
    std::vector<Animation> animations;
    std::vector<float> sort_lines;  // px, for each row of the atlas: see TileLayer::set_sort_line()

    const Tile* at(int x, int y) const {  // null outside of the rectangle
        x -= left;
        y -= top;
        return x >= 0 && y >= 0 && x < width && y < height ? &tiles[size_t(y) * size_t(width) + size_t(x)] : nullptr;
    }
    Tile* at(int x, int y) { return const_cast<Tile*>(static_cast<const Grid*>(this)->at(x, y)); }
    void include(Cell cell);  // makes the rectangle large enough for this cell

    // Returns the number of the frame that the tile in cell x, y shows at this time. The first one is 0.
    int frame_of(const Tile& tile, int x, int y, double time) const;
};
