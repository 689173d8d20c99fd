#pragma once
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <vector>

class MapGrid;

// Rules for the monsters near the entrance of a level. No monster waits so near to the entrance that it could
// see the hero when he arrives. In the first level of the story, a new player meets groups of at most three
// monsters, then of at most six, and no leaders of packs until he is far from the entrance.
class Approach {
public:
    // px from the entrance within which no monster waits; no monster of a pack sees farther than that.
    static constexpr double QUIET = 12.5 * 32;
    // Largest group allowed at that distance from the entrance in the first level of the story.
    static int most_at(double px);
    // True if the region is the first one of the story, and the hero plays on the story's difficulty.
    static bool first_land(const Dict& region);
    // Applies these rules to the groups and waves planned for the map.
    static void soften(MapGrid& grid, bool first_land);
    // Returns the spot that is farthest from the hero's route.
    static Vec2 aside(const MapGrid& grid, const std::vector<Vec2>& spots);
};
