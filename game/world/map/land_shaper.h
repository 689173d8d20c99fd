#pragma once
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <set>

// Makes a generated map look natural: it bends roads, moves the border between ground and walls, and smooths
// jagged walls. No connection between two blocks opens or closes. Ground under markers stays ground, except
// under decoration and in the corners of arenas. Each function changes the whole map; `MapGenerator` decides
// which ones a region needs.
class LandShaper {
public:
    LandShaper(MapGrid& grid, Random& random) : _grid(grid), _random(random) {}
    // For maps without roads: lays the second kind of ground in banks that continue from block to block.
    void wash_ground();
    void pave_way();      // lays a broad road from block to block, with open ground on both sides
    void dry_beach();     // for islands: wet sand near the sea, dry sand elsewhere
    void wind_roads();    // bends the roads a little
    void swing_edges();   // moves the border between ground and walls to and fro
    void round_arena();   // makes the arena of the region's boss round
    void wear();          // removes wall cells that stick out or are too thin, and fills notches
    void drop_stubs();    // removes ends of walls that are only one cell deep
    void cut_bays();      // cuts bays into long straight edges, or lets the ground bulge out there
    void round_pools();   // rounds small pools
    void round_shores();  // rounds the corners of shores

private:
    void _drop_crumbs();  // removes single cells of road and single holes in roads
    bool _cut_bay(Cell from, Cell on, Cell out, int wide);
    bool _counted_on() const;  // true if a storm or a tide of the region needs the ground as it was drawn
    // Returns true if the block is connected to its neighbour in the direction `MapGenerator::DIRS[dir]`.
    bool _leads(Cell block, int dir) const;
    bool _may_open(Cell c) const;   // true if this wall cell may become ground
    bool _may_close(Cell c) const;  // true if this ground cell may become wall
    // True if a marker, except of type `but_for`, is on the cell or beside it.
    bool _marked(Cell c, Id but_for = {}) const;

    MapGrid& _grid;
    Random& _random;
    std::set<Cell> _rims;  // cells around arenas, which must stay walls
};
