#pragma once
#include "engine/values/value.h"

#include <vector>

// One act of the story: its town and its regions in travel order, the town first.
struct Act {
    Id town;
    std::vector<Id> order;
    int abyss_floor = -1;         // the lowest abyss layer of its monsters, -1 none
};

// Every place a hero can stand in, and what follows from its id.
class RegionDefs {
public:
    static const std::vector<Act>& acts();
    static const std::vector<Id>& order();           // every main region, towns included
    static const Dict& get_def(Id region);           // empty when there is none; shared, never changed
    static int act_of(Id region);                    // from 0; a side area counts for its home region's act
    static bool is_town(Id region) { return get_def(region).id("kind"_id) == "town"_id; }
    static bool is_side(Id region);
    static bool is_echo(Id region) { return get_def(region).flag("echo"_id); }
    static bool has_waypoint(Id region) { return get_def(region).flag("waypoint"_id, true); }
};
