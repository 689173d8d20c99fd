#pragma once
#include "engine/canvas/node2d.h"

// A grid of tiles of equal size, which are parts of one image, the atlas. Tiles may change at any time and need no
// queue_redraw(). Tiles far outside of the view or screen are skipped.
class TileLayer : public Node2D {
public:
    // Flags that can be combined. TRANSPOSE is applied first; TRANSPOSE | FLIP_H is a quarter turn clockwise.
    enum Turn : uint8_t { PLAIN = 0, FLIP_H = 1, FLIP_V = 2, TRANSPOSE = 4 };

    TileLayer();
    ~TileLayer() override;

    int cell = 32;  // px, width and height of a tile
    Texture atlas;

    void reserve(Cell first, Cell last);             // allocates the cells between these two in advance
    void set(Cell at, Cell tile, int turn = PLAIN);  // `tile` is a column and row of the atlas
    void erase(Cell at);
    void clear();
    bool has(Cell at) const;

    // Animates all cells that show this tile: they go through `frames` columns of the atlas, starting at the tile's
    // own, and show each for `seconds`. With `in_step`, all cells show the same frame; otherwise they change at
    // different times.
    void animate(Cell tile, int frames, double seconds, bool in_step = true);

    // If `sorted` is true and the parent is y-sorted, each tile is drawn in the order of its y among the other children
    // of the parent. The y of a tile is the upper edge of its cell, plus the px that were set for its row of the atlas.
    bool sorted = false;
    void set_sort_line(int atlas_row, double px);

    struct Grid;  // defined in engine/canvas/rendering/tile_grid.h
    Grid& grid() const { return *_grid; }

private:
    std::unique_ptr<Grid> _grid;
};
