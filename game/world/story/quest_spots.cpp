#include "game/world/story/quest_spots.h"

#include <algorithm>

namespace {

std::vector<Vec2> chests(const MapGrid& grid) {
    std::vector<Vec2> spots;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Prop"_id && marker.arg == "chest")
            spots.push_back(MapGrid::center(marker.cell));
    return spots;
}

std::vector<Vec2> lairs(const MapGrid& grid) {
    std::vector<Vec2> spots;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Spawn"_id || marker.type == "Elite"_id)
            spots.push_back(MapGrid::center(marker.cell));
    return spots;
}

}  // namespace

Vec2 QuestSpots::near_farthest_chest(const MapGrid& grid, Vec2 offset) {
    std::vector<Vec2> spots = chests(grid);
    if (spots.empty())
        spots = lairs(grid);
    Vec2 best = grid.start;
    for (Vec2 spot : spots)
        if (spot.distance_to(grid.start) > best.distance_to(grid.start))
            best = spot;
    return grid.nearest_walkable(best + offset);
}

Vec2 QuestSpots::near_great_chest(const MapGrid& grid, Vec2 offset) {
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "GreatChest"_id)
            return grid.nearest_walkable(MapGrid::center(marker.cell) + offset);
    return near_farthest_chest(grid, offset);
}

Vec2 QuestSpots::near_nth_chest(const MapGrid& grid, int n) {
    std::vector<Vec2> spots = chests(grid);
    if (spots.empty())
        return near_farthest_chest(grid);
    std::ranges::stable_sort(spots, std::greater(), [&](Vec2 spot) { return spot.distance_to(grid.start); });
    return grid.nearest_walkable(spots[size_t(std::min(n, int(spots.size()) - 1))] + Vec2(0, 24));
}

std::vector<Vec2> QuestSpots::far_apart(const MapGrid& grid, int n) {
    std::vector<Vec2> pool = chests(grid), chosen, result;
    if (int(pool.size()) < 2 * n)
        for (Vec2 lair : lairs(grid))
            pool.push_back(lair);
    while (int(chosen.size()) < n && !pool.empty()) {
        size_t best = 0;
        double best_score = -1;
        for (size_t i = 0; i < pool.size(); i++) {
            double score = pool[i].distance_to(grid.start);
            for (Vec2 other : chosen)
                score = std::min(score, pool[i].distance_to(other));
            if (score > best_score) {
                best = i;
                best_score = score;
            }
        }
        chosen.push_back(pool[best]);
        pool.erase(pool.begin() + long(best));
    }
    for (Vec2 spot : chosen)
        result.push_back(grid.nearest_walkable(spot + Vec2(0, 24)));
    return result;
}

Vec2 QuestSpots::middle_of_block(const MapGrid& grid, Cell block) {
    return grid.nearest_walkable(
        MapGrid::center(block * MapGrid::BLOCK + Cell{MapGrid::BLOCK / 2, MapGrid::BLOCK / 2}));
}
