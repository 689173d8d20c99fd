#pragma once
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <vector>

class MapGrid;

// How a land receives the hero: nobody waits where he could see him from the entrance. In the story's
// first land, for who has never fought, the first he meets are three, then six, and only at the end come
// those who lead them.
class Approach {
public:
    static constexpr double QUIET = 12.5 * 32;     // px round the entrance: no monster notices from so far
    static int most_at(double px);                 // members of a group that far from the entrance
    static bool first_land(const Dict& region);    // in the nightmares it is a land like others
    static void soften(MapGrid& grid, bool first_land);             // groups and waves, once it is populated
    static Vec2 aside(const MapGrid& grid, const std::vector<Vec2>& spots);     // the one farthest from the hero's way
};
