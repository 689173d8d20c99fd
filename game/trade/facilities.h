#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

// A workplace in a town: who keeps it there, and what he offers.
struct Facility {
    Id id;                                   // "merchant", "alchemy", "gamble", "stash"
    std::string prop;                        // the thing on the map that stands for it
    Vec2 stand;                              // tiles from its cell: where one stands to use it
    std::string action;                      // the word in its keeper's menu
    Id npc = {};                             // who keeps it; none: nobody
    explicit operator bool() const { return bool(id); }
};

// Who keeps which workplace in which town.
class Facilities {
public:
    static const std::vector<Facility>& all();                 // without their keepers
    static Facility facility(Id id, Id town);                  // a town that has no keeper of its own is like the first
    static Id keeper(Id facility);                             // in the town of the hero's act
    static std::string keeper_name(Id facility);
};
