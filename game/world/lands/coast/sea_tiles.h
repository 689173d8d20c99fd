#pragma once
#include "engine/canvas/tile_layer.h"

#include <functional>

// The sea as tiles: each cell is four quarters, and each quarter shows where the water ends. The tide,
// its front, a boss's flood and the ghost ship draw theirs so.
class SeaTiles {
public:
    static constexpr int QUARTER = 16;                  // px
    enum Row : uint8_t { DEEP, SHALLOW, DAMP };
    enum Column : uint8_t { FULL = 0, TOP = 1, LEFT = 4, OUTER = 7, INNER = 10 };

    static TileLayer* layer(double foam = 0.22);        // its edges run through three pictures, so many s each; 0: they lie still
    static void lay(TileLayer* layer, Cell cell, Row row, const std::function<bool(Cell)>& sea);
    // One quarter, by which quarters round it lie dry: for water that stands between two cells.
    static void lay_quarter(TileLayer* layer, Cell quarter, Row row, const std::function<bool(Cell)>& dry);
};
