#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// A place in a town that the big map names and leads to.
struct MapPlace {
    Id key;                                // an npc's id, or "stash", "waypoint", "echo_gate", "altar"
    Vec2 pos;                              // px
    std::string name, role;
};

// A name that always floats over a place of the level.
struct PlaceLabel {
    Id key;                                // where a tap on it leads, as on the map; none: nowhere
    Vec2 pos;                              // px
    std::string title, role;
    double gap = 0;                        // px above the place
};
