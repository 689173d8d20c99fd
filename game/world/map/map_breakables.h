#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <vector>

class PropCatalog;

// Places breakable objects such as pots and crates, and chests, on a map that has already been painted. The region's
// record tells which ones and how many.
class MapBreakables {
public:
    static std::vector<Breakable*> place(MapGrid& grid, Node2D* parent, Random& random);
    // Places one object on a cell and adds it to the grid's breakable objects. With `jitter`, its position and image
    // vary. Returns null if the tile set has no image for this kind.
    static Breakable* put(MapGrid& grid, const PropCatalog& catalog, Id kind, Cell cell, Node2D* parent,
                          Random* jitter = nullptr);
    // True if at least one of `cells` is within `gap` cells of `cell`, both horizontally and vertically.
    static bool near(Cell cell, const std::vector<Cell>& cells, int gap);
    // True if each of `cells` is at least `gap` cells away from `cell`, in a straight line.
    static bool far(Cell cell, const std::vector<Cell>& cells, double gap);
};
