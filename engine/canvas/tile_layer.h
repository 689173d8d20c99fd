#pragma once
#include "engine/canvas/node2d.h"

// Tiles of one size from one atlas, changed at run time. Only what is in sight is drawn.
class TileLayer : public Node2D {
public:
    enum Turn : uint8_t { PLAIN = 0, FLIP_H = 1, FLIP_V = 2, TRANSPOSE = 4 };      // transposed first; a quarter turn clockwise is 5

    TileLayer();
    ~TileLayer() override;

    int cell = 32;                      // px
    Texture atlas;

    void make_room(Cell first, Cell last);     // at once, for who will fill all between them
    void set(Cell at, Cell tile, int turn = PLAIN);           // tile: column and row in the atlas
    void erase(Cell at);
    void clear();
    bool has(Cell at) const;

    // The tile in this place of the atlas goes through `frames` columns, each shown for `seconds`.
    // In step: all together; otherwise each cell begins where chance has put it.
    void animate(Cell tile, int frames, double seconds, bool in_step = true);

    // For layers whose tiles sort among actors (y_sort of the parent): the line by which a tile of
    // an atlas row is sorted lies `px` below the top of its cell.
    void sort_row(int atlas_row, double px);
    bool sorted = false;

    struct Body;                        // known to engine/canvas alone
    Body& body() const { return *_body; }

private:
    std::unique_ptr<Body> _body;
};
