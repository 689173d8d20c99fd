#include "game/world/map/approach.h"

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
constexpr Ring RINGS[] = {{20 * TILE, 3}, {31 * TILE, 6}, {42 * TILE, 12}};
constexpr double APART = 5 * TILE;                 // between groups that were moved

// As many as may be, and of each kind its share.
void thin_out(std::vector<Id>& kinds, double far) {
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

void Approach::soften(MapGrid& grid) {
    // Who would stand too near waits farther along the way: at the doors and in the middle of the next blocks.
    std::vector<Vec2> way;
    for (Cell block : grid.route) {
        if (grid.layout[block] == "boss"_id)
            continue;
        for (Vec2 at : {grid.doors.contains(block) ? grid.doors[block] : grid.start, MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8})})
            if (Vec2 ground = grid.nearest_walkable(at); ground.distance_to(grid.start) >= QUIET)
                way.push_back(ground);
    }
    size_t step = 0;
    for (auto& group : grid.pending)
        if (group->at.distance_to(grid.start) < QUIET && !way.empty()) {
            group->at = way[step];
            group->block = MapGrid::block_of(MapGrid::cell_of(group->at));
            while (step + 1 < way.size() && way[step].distance_to(group->at) < APART)
                step++;
        }
    std::erase_if(grid.pending, [&](auto& group) { return group->at.distance_to(grid.start) < QUIET; });

    for (auto& group : grid.pending)
        thin_out(group->kinds, group->at.distance_to(grid.start));
    for (auto& wave : grid.waves)
        thin_out(wave->kinds, wave->trigger.distance_to(grid.start));
}
