#pragma once
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <vector>

class MapGrid;

// Rules for the monsters near the entrance of a map. Groups wait so far from the entrance that they don't notice the
// hero when he arrives. In the first region of the story, on the lowest difficulty, groups near the entrance are also
// small, and most have no elite leader.
class Approach {
public:
    // px from the entrance within which no group waits.
    static constexpr double QUIET = 12.5 * 32;
    // Returns how many monsters a group may have if it waits `px` away from the entrance of the first region.
    static int max_group_size(double px);
    // True if this is the first region of the story, and the hero plays on the lowest difficulty.
    static bool is_first_region(const Dict& region);
    // Applies these rules to the groups and waves that are planned for the map. Waves aren't moved.
    static void adjust_groups(MapGrid& grid, bool is_first_region);
    // Returns the one of `spots` that is farthest from the hero's route.
    static Vec2 farthest_from_route(const MapGrid& grid, const std::vector<Vec2>& spots);
};
