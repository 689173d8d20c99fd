#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <vector>

class PropCatalog;

// Places breakable objects (pots, crates, coffins) and chests on a map after it has been painted. The
// region's record tells which ones and how many.
class MapBreakables {
public:
    static std::vector<Breakable*> place(MapGrid& grid, Node2D* parent, Random& random);
    // Places one object on a cell and registers it in the grid. With `jitter`, its position and picture vary.
    // Returns null if the tile set has no picture for this kind.
    static Breakable* put(MapGrid& grid, const PropCatalog& catalog, Id kind, Cell cell, Node2D* parent,
                          Random* jitter = nullptr);
    // Returns true if one of `cells` is within `gap` cells of `cell` on both axes.
    static bool near(Cell cell, const std::vector<Cell>& cells, int gap);
    // True if none of `cells` is closer to `cell` than `gap` cells.
    static bool far(Cell cell, const std::vector<Cell>& cells, double gap);
};
