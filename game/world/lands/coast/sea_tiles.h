#pragma once
#include "engine/canvas/tile_layer.h"

#include <functional>

// Draws the sea with tiles. Each cell has four quarters, and each quarter shows where the water ends. The
// tide, its wave front, the floods of bosses and the ghost ship use it.
class SeaTiles {
public:
    static constexpr int QUARTER = 16;  // px
    enum Row : uint8_t { DEEP, SHALLOW, DAMP };
    enum Column : uint8_t { FULL = 0, TOP = 1, LEFT = 4, OUTER = 7, INNER = 10 };

    static TileLayer* layer(double foam = 0.22);  // `foam`: s per frame of the animated edges; 0: no animation
    static void lay(TileLayer* layer, Cell cell, Row row, const std::function<bool(Cell)>& sea);
    // Lays a single quarter, depending on which quarters around it are dry. For water that ends in the middle
    // of a cell.
    static void lay_quarter(TileLayer* layer, Cell quarter, Row row, const std::function<bool(Cell)>& dry);
};
