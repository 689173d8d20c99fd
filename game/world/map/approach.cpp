#include "game/world/map/approach.h"

#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/ground/map_grid.h"
#include "game/world/map/map_spawner.h"

#include <algorithm>
#include <vector>

namespace {

struct Ring {
    double within;  // px from the entrance
    int most;       // largest group there
};
constexpr Ring RINGS[] = {{18 * TILE_PX, 3}, {25 * TILE_PX, 6}};
constexpr double LEADERS = 80 * TILE_PX;      // px from the entrance: nearer groups can lose their elite leader
constexpr double GROUPS_APART = 7 * TILE_PX;  // px between a moved group and any other, if possible

// Returns points on the hero's route, all on walkable ground: the door and the middle of each block except the boss's
// arena.
std::vector<Vec2> route_points(const MapGrid& grid) {
    std::vector<Vec2> points;
    for (Cell block : grid.route)
        if (grid.layout.at(block) != "boss"_id) {
            if (auto door = grid.doors.find(block); door != grid.doors.end())
                points.push_back(grid.nearest_walkable(door->second));
            points.push_back(grid.nearest_walkable(MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8})));
        }
    return points;
}

bool is_leader(Id kind) { return MonsterDefs::get_def(kind).flag("elite"_id); }

// Replaces the elite leader of a group near the entrance by more followers, unless the group consists of elites. Then
// limits the size of the group. `far`: px from the entrance.
void thin_out(std::vector<Id>& kinds, double far) {
    if (far < LEADERS && std::ranges::any_of(kinds, is_leader) && !std::ranges::all_of(kinds, is_leader)) {
        std::erase_if(kinds, is_leader);
        size_t followers = kinds.size();  // each follower is joined by two more of its kind
        for (size_t i = 0; i < 2 * followers; i++)
            kinds.push_back(Id(kinds[i]));
    }
    size_t most = size_t(Approach::max_group_size(far)), all = kinds.size();
    if (all <= most)
        return;
    for (size_t i = 0; i < most; i++)
        kinds[i] = kinds[i * all / most];
    kinds.resize(most);
}

}  // namespace

int Approach::max_group_size(double px) {
    for (const Ring& ring : RINGS)
        if (px < ring.within)
            return ring.most;
    return 1000;
}

bool Approach::is_first_region(const Dict& region) {
    return region.list("level"_id).get(0).whole() == 1 && Tiers::now() == 0;
}

void Approach::adjust_groups(MapGrid& grid, bool is_first_region) {
    // Groups that are too near to the entrance move to a point of the route, if possible one without a group.
    std::vector<Vec2> points = route_points(grid);
    std::erase_if(points, [&](Vec2 at) { return at.distance_to(grid.start) < QUIET; });
    // If such a group belongs to the last block, it moves to the end of the route. If no monsters waited there, the map
    // could be cleared before the hero has come to its end.
    std::vector<Vec2> from_end(points.rbegin(), points.rend());
    for (auto& group : grid.pending)
        if (group->at.distance_to(grid.start) < QUIET && !points.empty()) {
            auto crowded = [&](Vec2 at) {
                return std::ranges::any_of(grid.pending, [&](auto& other) {
                    return other != group && other->at.distance_to(at) < GROUPS_APART;
                });
            };
            const std::vector<Vec2>& places = group->block == grid.route.back() ? from_end : points;
            auto place = std::ranges::find_if_not(places, crowded);
            group->at = place == places.end() ? places.front() : *place;
            group->block = MapGrid::block_of(MapGrid::cell_of(group->at));
        }
    std::erase_if(grid.pending, [&](auto& group) { return group->at.distance_to(grid.start) < QUIET; });

    if (!is_first_region)
        return;
    for (auto& group : grid.pending)
        thin_out(group->kinds, group->at.distance_to(grid.start));
    for (auto& wave : grid.waves)
        thin_out(wave->kinds, wave->trigger.distance_to(grid.start));
}

Vec2 Approach::farthest_from_route(const MapGrid& grid, const std::vector<Vec2>& spots) {
    std::vector<Vec2> points = route_points(grid);
    return *std::ranges::max_element(spots, {}, [&](Vec2 spot) {
        double nearest = 1e9;
        for (Vec2 at : points)
            nearest = std::min<double>(nearest, at.distance_to(spot));
        return nearest;
    });
}
