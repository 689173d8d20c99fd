#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/ground/map_grid.h"

#include <map>
#include <vector>

// How the blocks of a level hang together, before any of it is drawn: a winding way from the entry to
// the exit or the boss, dead ends beside it, and what each block is for.
class RoutePlan {
public:
    // How large a region's record wants it.
    struct Size {
        Cell blocks;
        int route_min, route_max, forks_min, forks_max;
        double density;                                   // monsters for each block
        int elites;                                       // at most so many blocks with an elite group by chance
    };
    static Size size_of(const Dict& record);

    RoutePlan(const Dict& record, Random& random) : _record(record), _size(size_of(record)), _random(random) {}
    bool find();                                          // false: chance led into a corner
    const Size& size() const { return _size; }

    std::vector<Cell> route, forks, all;                  // all: the route, then the forks
    std::map<Cell, Cell> fork_of;                         // the route block it hangs on
    std::map<Cell, std::vector<int>> links;               // the sides that lead on, as places in MapGenerator::DIRS
    std::map<Cell, Id> roles;                             // "entry", "exit", "boss", "quest", "great", "side", "chest", "shrine", "normal"
    bool leads(Cell block, int dir) const;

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
