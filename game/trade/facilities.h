#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

// A workplace in a town, and the person who works there.
struct Facility {
    Id id;               // "merchant", "alchemy", "gamble", "stash"
    std::string prop;    // the object on the map
    Vec2 stand;          // tiles from its cell, where the hero stands to use it
    std::string action;  // entry in the person's menu
    Id npc = {};         // the person who works there; may be empty
    explicit operator bool() const { return bool(id); }
};

// Who works where in which town.
class Facilities {
public:
    static const std::vector<Facility>& all();  // without `npc`
    // Returns the facility with the person who works there in that town, or, if there is nobody, in the first town.
    static Facility facility(Id id, Id town);
    static Id keeper(Id facility);  // who works there in the town of the hero's act
    static std::string keeper_name(Id facility);
};
