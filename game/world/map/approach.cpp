#include "game/world/map/approach.h"

#include "game/actors/monsters/monster_defs.h"
#include "game/world/map/map_grid.h"
#include "game/world/map/map_spawner.h"

#include <algorithm>
#include <vector>

namespace {

constexpr double TILE = MapGrid::TILE;

struct Ring {
    double within;                                 // px from the entrance
    int most;
};
constexpr Ring RINGS[] = {{18 * TILE, 3}, {25 * TILE, 6}, {34 * TILE, 12}};
constexpr double LEADERS = 25 * TILE, FIRST_LEADERS = 80 * TILE;      // from here on elites wait
constexpr double APART = 7 * TILE;                 // of a group that was moved from any other

bool leads(Id kind) { return MonsterDefs::get_def(kind).flag("elite"_id); }

// Those near the entrance have nobody to lead them, and are as many as may be: of each kind its share.
void thin_out(std::vector<Id>& kinds, double far, bool first_land) {
    if (far < (first_land ? FIRST_LEADERS : LEADERS) && !std::ranges::all_of(kinds, leads))
        std::erase_if(kinds, leads);
    size_t most = size_t(Approach::most_at(far)), all = kinds.size();
    if (all <= most)
        return;
    for (size_t i = 0; i < most; i++)
        kinds[i] = kinds[i * all / most];
    kinds.resize(most);
}

}  // namespace

int Approach::most_at(double px) {
    for (const Ring& ring : RINGS)
        if (px < ring.within)
            return ring.most;
    return 1000;
}

void Approach::soften(MapGrid& grid, bool first_land) {
    // Who would stand too near waits farther along the way: at the doors and in the middle of the next blocks.
    std::vector<Vec2> way;
    for (Cell block : grid.route) {
        if (grid.layout[block] == "boss"_id)
            continue;
        for (Vec2 at : {grid.doors.contains(block) ? grid.doors[block] : grid.start, MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8})})
            if (Vec2 ground = grid.nearest_walkable(at); ground.distance_to(grid.start) >= QUIET)
                way.push_back(ground);
    }
    auto crowded = [&](Vec2 at) { return std::ranges::any_of(grid.pending, [&](auto& other) { return other->at.distance_to(at) < APART; }); };
    for (auto& group : grid.pending)
        if (group->at.distance_to(grid.start) < QUIET && !way.empty()) {
            auto place = std::ranges::find_if_not(way, crowded);
            group->at = place == way.end() ? way.front() : *place;
            group->block = MapGrid::block_of(MapGrid::cell_of(group->at));
        }
    std::erase_if(grid.pending, [&](auto& group) { return group->at.distance_to(grid.start) < QUIET; });

    for (auto& group : grid.pending)
        thin_out(group->kinds, group->at.distance_to(grid.start), first_land);
    for (auto& wave : grid.waves)
        thin_out(wave->kinds, wave->trigger.distance_to(grid.start), first_land);
}
