#pragma once
#include "engine/canvas/tile_layer.h"

#include <vector>

// The tiles of a layer. They form a rectangle that grows when a cell outside of it is set.
struct TileLayer::Body {
    struct Tile {
        int16_t x = -1, y = -1;  // column and row in the atlas; -1: no tile
        uint8_t turn = 0;
        uint8_t animation = 0;  // index in `animations` + 1; 0: none
    };
    struct Animation {
        Cell tile;
        int frames;
        double seconds;
        bool in_step;
    };
    int left = 0, top = 0, width = 0, height = 0;
    std::vector<Tile> tiles;
    std::vector<Animation> animations;
    std::vector<float> sort_rows;  // px, for each row of the atlas; see sort_row()

    const Tile* at(int x, int y) const {
        x -= left;
        y -= top;
        return x >= 0 && y >= 0 && x < width && y < height ? &tiles[size_t(y) * size_t(width) + size_t(x)] : nullptr;
    }
    Tile* at(int x, int y) { return const_cast<Tile*>(static_cast<const Body*>(this)->at(x, y)); }
    void include(Cell cell);
    int frame_of(const Tile& tile, int x, int y, double time) const;  // number of the frame that it shows, from 0
};
