#pragma once
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <set>

// Makes one landscape of the blocks and corridors a map was laid from: roads wind, the edges of the land
// swing, and walls lose their teeth. Markers keep their ground, and no way opens or closes between two blocks.
class LandShaper {
public:
    LandShaper(MapGrid& grid, Random& random) : _grid(grid), _random(random) {}
    void wash_ground();
    void pave_way();
    void dry_beach();
    void wind_roads();
    void swing_edges();
    void round_arena();
    void wear();
    void drop_stubs();
    void cut_bays();
    void round_pools();
    void round_shores();

private:
    void _drop_crumbs();
    bool _cut_bay(Cell from, Cell on, Cell out, int wide);
    bool _counted_on() const;
    bool _leads(Cell block, int dir) const;            // MapGenerator::DIRS: is the block joined to the next one there?
    bool _may_open(Cell c) const;
    bool _may_close(Cell c) const;
    bool _marked(Cell c, Id but_for = {}) const;

    MapGrid& _grid;
    Random& _random;
    std::set<Cell> _rims;                          // of arenas: they stay closed
};
