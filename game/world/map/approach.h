#pragma once
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <vector>

class MapGrid;

// Rules for the monsters near the entrance of a map. No monster waits so near to the entrance that it could see the
// hero when he arrives. In the first region of the story, on the lowest difficulty, groups near the entrance are also
// small and have no elite leaders.
class Approach {
public:
    // px from the entrance within which no monster waits. Monsters of packs notice the hero only at shorter distances.
    static constexpr double QUIET = 12.5 * 32;
    // Returns the largest group that may wait `px` away from the entrance of the first region.
    static int most_at(double px);
    // True if this is the first region of the story, and the hero plays on the lowest difficulty.
    static bool first_land(const Dict& region);
    // Applies these rules to all groups and waves that are planned for the map.
    static void soften(MapGrid& grid, bool first_land);
    // Returns the one of `spots` that is farthest from the hero's route.
    static Vec2 aside(const MapGrid& grid, const std::vector<Vec2>& spots);
};
