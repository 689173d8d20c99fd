#pragma once
#include "engine/values/value.h"

#include <string>
#include <utility>
#include <vector>

// One act of the story: its town and its regions in travel order, the town first.
struct Act {
    std::string name;
    Id town;
    Id unlock_quest;              // opens it once done
    std::vector<Id> order;
    bool anthology = false;       // a late act, told apart from the others
    bool wip = false;             // still being built: the story stops before it
    int abyss_floor = -1;         // the lowest abyss layer of its monsters, -1 none
    Id entry = {};                // a late act's first map, open before any of its waypoints
    std::vector<std::pair<std::string, std::string>> intro = {};     // speaker and line, on the first way there
};

// Every place a hero can stand in, and what follows from its id.
class RegionDefs {
public:
    static const std::vector<Act>& acts();
    static const std::vector<Id>& order();           // every main region, towns included
    static const Dict& get_def(Id region);           // empty when there is none; shared, never changed
    static int act_of(Id region);                    // from 0; a side area counts for its home region's act
    static Id town_of(Id region) { return acts()[size_t(act_of(region))].town; }
    static bool is_town(Id region) { return get_def(region).id("kind"_id) == "town"_id; }
    static bool is_side(Id region);
    static bool is_echo(Id region) { return get_def(region).flag("echo"_id); }
    static bool has_waypoint(Id region) { return get_def(region).flag("waypoint"_id, true); }
};
