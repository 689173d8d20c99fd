#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <vector>

class PropCatalog;

// Scatters pots, crates, coffins and chests over a painted level, as its region asks.
class MapBreakables {
public:
    static std::vector<Breakable*> place(MapGrid& grid, Node2D* parent, Random& random);
    // One of a kind on a cell, filed in the grid; none when the tile set has no such look.
    static Breakable* put(MapGrid& grid, const PropCatalog& catalog, Id kind, Cell cell, Node2D* parent, Random* jitter = nullptr);
    static bool near(Cell cell, const std::vector<Cell>& cells, int gap);       // one of them within `gap` on both axes
    static bool far(Cell cell, const std::vector<Cell>& cells, double gap);     // none of them closer than that
};
