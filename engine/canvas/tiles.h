#pragma once
#include "engine/canvas/tile_layer.h"

#include <vector>

// What a tile layer holds: a rectangle of cells that grows when somebody sets one outside.
struct TileLayer::Body {
    struct Tile {
        int16_t x = -1, y = -1;         // in the atlas; -1: none
        uint8_t turn = 0;
        uint8_t animation = 0;          // place among the animations + 1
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
    std::vector<float> sort_rows;       // px, by atlas row; 0 where nobody said any

    const Tile* at(int x, int y) const {
        x -= left;
        y -= top;
        return x >= 0 && y >= 0 && x < width && y < height ? &tiles[size_t(y) * size_t(width) + size_t(x)] : nullptr;
    }
    Tile* at(int x, int y) { return const_cast<Tile*>(static_cast<const Body*>(this)->at(x, y)); }
    void include(Cell cell);
    int frame_of(const Tile& tile, int x, int y, double time) const;      // columns to the right of the first
};
