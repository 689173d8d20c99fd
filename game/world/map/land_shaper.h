#pragma once
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <set>

// Makes a generated map look natural: bends roads, moves the border between ground and walls, and smooths jagged walls.
// It keeps the connections between the blocks. Ground under markers stays ground, except under decoration
// and in the corners of arenas. `MapGenerator` decides which of the public functions a region needs.
class LandShaper {
public:
    LandShaper(MapGrid& grid, Random& random) : _grid(grid), _random(random) {}
    // For maps without roads: lays the second kind of ground in irregular patches that continue from block to block.
    void lay_banks();
    void lay_broad_road();  // lays a broad road of the first ground from block to block, with the second on both sides
    void lay_sand();        // for beaches: wet sand near the sea, dry sand elsewhere
    void bend_roads();      // bends the roads a little
    void shift_edges();     // moves the border between ground and walls at random
    void round_arena();     // makes the arena of the region's boss a circle
    void smooth_walls();    // smooths walls: removes thin and protruding cells, and fills notches
    void remove_stubs();    // removes walls that are only one cell deep and have an open end
    // Along straight edges, lets the wall bulge into the ground, or the ground into the wall.
    void break_straight_edges();
    void round_pools();   // rounds small pools
    void round_shores();  // rounds the corners of shores

private:
    void _remove_specks();  // removes single cells of the second ground, and single holes in it
    bool _break_edge(Cell from, Cell on, Cell out, int wide);
    // True if the region has a storm or a tide, which need the ground as it was drawn.
    bool _needs_drawn_ground() const;
    // Returns true if the block is connected to its neighbour in the direction `MapGenerator::DIRS[dir]`.
    bool _is_connected(Cell block, int dir) const;
    bool _may_open(Cell c) const;   // true if this wall cell may become ground
    bool _may_close(Cell c) const;  // true if this ground cell may become wall
    // True if a marker is on this cell or close to it. Markers of the type `but_for` don't count.
    bool _is_near_marker(Cell c, Id but_for = {}) const;

    MapGrid& _grid;
    Random& _random;
    std::set<Cell> _arena_rims;  // cells around arenas, which must stay walls
};
