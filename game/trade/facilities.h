#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

// A shop, bench or chest in a town, and the person who keeps it.
struct Facility {
    Id id;               // "merchant", "alchemy", "gamble", "stash"
    std::string prop;    // name of its object on the map, see TownFurniture::workplace()
    Vec2 stand;          // where the hero uses it if `npc` isn't there, in tiles from the cell of `prop`
    std::string action;  // option in the dialogue with `npc` that opens it
    Id npc = {};         // the person who keeps it; may be empty
    explicit operator bool() const { return bool(id); }
};

// All kinds of facilities, and who keeps them in which town.
class Facilities {
public:
    static const std::vector<Facility>& all();  // `npc` isn't set here
    // Returns a facility with the person who keeps it in that town. If nobody does, `npc` is its keeper in the first town.
    static Facility facility(Id id, Id town);
    static Id keeper(Id facility);  // its `npc` in the town of the current act
    static std::string keeper_name(Id facility);
};
