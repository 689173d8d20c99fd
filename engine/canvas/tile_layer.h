#pragma once
#include "engine/canvas/node2d.h"

// A layer of equally large tiles from one atlas. Tiles may change at any time. Only visible ones are drawn.
class TileLayer : public Node2D {
public:
    // Flags that can be combined. TRANSPOSE is applied first; TRANSPOSE | FLIP_H is a quarter turn clockwise.
    enum Turn : uint8_t { PLAIN = 0, FLIP_H = 1, FLIP_V = 2, TRANSPOSE = 4 };

    TileLayer();
    ~TileLayer() override;

    int cell = 32;  // px
    Texture atlas;

    void make_room(Cell first, Cell last);           // allocates all cells between both at once
    void set(Cell at, Cell tile, int turn = PLAIN);  // tile: its column and row in the atlas
    void erase(Cell at);
    void clear();
    bool has(Cell at) const;

    // Animates a tile of the atlas: it goes through `frames` columns, each shown for `seconds`. With
    // `in_step`, all cells show the same frame; otherwise each cell starts at a different one.
    void animate(Cell tile, int frames, double seconds, bool in_step = true);

    // For sorted layers: tiles from this row of the atlas are sorted by a line that lies `px` below the top
    // of their cell.
    void sort_row(int atlas_row, double px);
    bool sorted = false;  // draws each tile in the order of its y, among the other children of a y-sorted parent

    struct Body;  // defined in engine/canvas/tiles.h
    Body& body() const { return *_body; }

private:
    std::unique_ptr<Body> _body;
};
