#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// A person or place in a town whose name the big map shows. A tap on the name sends the hero there.
struct MapPlace {
    Id key;    // an npc's id, or "stash", "waypoint", "echo_gate", "altar"
    Vec2 pos;  // px
    std::string name, role;
};

// A name that is shown above a place in the level.
struct PlaceLabel {
    Id key;    // id of the place to which a tap sends the hero, as in `MapPlace`; empty: taps do nothing
    Vec2 pos;  // px
    std::string title, role;
    double gap = 0;  // px between the place and the text above it; 0: the usual distance
};
