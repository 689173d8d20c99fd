#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

// A workplace in a town: who keeps it there, and what he offers.
struct Facility {
    Id id;                                   // "merchant", "alchemy", "gamble", "stash"
    std::string prop;                        // the thing on the map that stands for it
    Vec2 stand;                              // tiles from its cell: where one stands to use it
    Id npc;                                  // its keeper; none: nobody
    std::string tag, who, role;              // under his name in the town; his name and trade when he speaks
    std::string action;                      // the word in his menu
    Color color;
    explicit operator bool() const { return bool(id); }
};

// Who keeps which workplace in which town.
class Facilities {
public:
    static const std::vector<Facility>& all();                 // as the first town has them
    static Facility facility(Id id, Id town);
    static std::string keeper_name(Id facility);               // in the town of the hero's act
};
