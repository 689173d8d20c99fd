#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/ground/map_grid.h"

#include <map>
#include <vector>

// Plans how the blocks of a map are connected, before their cells are filled: a winding route from the entry
// to the exit or the boss, dead ends (forks) beside it, and the role of each block.
class RoutePlan {
public:
    // Limits for the size of a map, chosen by "size" and "layout" in the region's record.
    struct Size {
        Cell blocks;
        int route_min, route_max, forks_min, forks_max;
        double density;  // average monsters per block at the lowest setting for their number; a region can replace it
        int elites;      // largest number of elite groups at random places
    };
    static Size size_of(const Dict& record);

    RoutePlan(const Dict& record, Random& random) : _record(record), _size(size_of(record)), _random(random) {}
    bool find();  // makes a random plan; if it returns false, try again with a new `RoutePlan`
    const Size& size() const { return _size; }

    std::vector<Cell> route, forks, all;  // blocks; `all`: the route, then the forks
    std::map<Cell, Cell> fork_of;         // for each fork: the block of the route that it leaves
    // For each block: its connected sides, as indices into `MapGenerator::DIRS`.
    std::map<Cell, std::vector<int>> links;
    // The role of each block: "entry", "exit", "boss", "quest", "great" (a great chest), "side" (entrance of
    // a side area), "chest", "shrine" or "normal".
    std::map<Cell, Id> roles;
    bool is_connected(Cell block, int dir) const;

private:
    bool _find_route();
    bool _walk(size_t length);
    bool _free(Cell block) const;
    void _link(Cell a, Cell b);
    bool _add_forks();
    void _give_roles();

    const Dict& _record;
    Size _size;
    Random& _random;
};
