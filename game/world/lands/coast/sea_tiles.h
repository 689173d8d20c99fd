#pragma once
#include "engine/canvas/tile_layer.h"

#include <functional>

// Draws the sea with tiles. Each cell has four quarters, and each quarter shows where the water ends.
class SeaTiles {
public:
    static constexpr int QUARTER = 16;  // px
    enum Row : uint8_t { DEEP, SHALLOW, DAMP };
    enum Column : uint8_t { FULL = 0, TOP = 1, LEFT = 4, OUTER = 7, INNER = 10 };

    static TileLayer* layer(double foam = 0.22);  // `foam`: s per frame of the animated shore; 0: no animation
    // Adds the four quarters of a cell. `sea` returns true for cells with water.
    static void lay(TileLayer* layer, Cell cell, Row row, const std::function<bool(Cell)>& sea);
    // Adds a single quarter, for water that ends in the middle of a cell. `dry` returns true for quarters without
    // water.
    static void lay_quarter(TileLayer* layer, Cell quarter, Row row, const std::function<bool(Cell)>& dry);
};
