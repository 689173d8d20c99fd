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
    // An act under work, none at the moment: its maps can be tried with a temporary hero, while for all
    // others the story, the waypoints and waking up stop before it.
    bool wip = false;
    int abyss_floor = -1;         // the lowest abyss layer of its monsters, -1 none
    Id entry = {};                // a late act's first map, open before any of its waypoints
    std::vector<std::pair<std::string, std::string>> intro = {};     // speaker and line, on the first way there
};

// Monster levels of a place.
struct LevelRange {
    int min = 0, max = 0;
    bool empty() const { return max == 0; }          // a safe place
    bool operator==(const LevelRange&) const = default;
};

// Every place a hero can stand in, and what follows from its id. The records stand in
// data/regions/, a file for each act; ids are written into saves and never change.
class RegionDefs {
public:
    static constexpr int ECHO_ACT = 3;               // the echoes of beaten bosses count for the fourth act
    static inline const Id LAST_ACT_BOSS = "night_lord";

    static const std::vector<Act>& acts();
    static const Act& act_at(int act);               // from 0; the nearest there is
    static const std::vector<Id>& order();           // every main region, towns included
    static const std::vector<Id>& sides();           // the areas beside them, whose way ends with a "back"
    static const Dict& regions();                    // id → record
    static const Dict& get_def(Id region);           // empty when there is none; shared, never changed
    static std::string title(Id region) { return get_def(region).text("title"_id, region.text()); }      // as players know it
    static const std::vector<std::string>& faults(); // of the tables, with file and line; empty when all is well
    static bool tables_ok();                         // false: a file is damaged, and a hero might stand nowhere

    static bool is_town(Id region) { return _is(region, "town"_id); }
    static bool is_stage(Id region) { return _is(region, "stage"_id); }
    static bool is_curse(Id region) { return _is(region, "curse"_id); }
    static bool is_echo(Id region) { return get_def(region).flag("echo"_id); }
    static bool is_side(Id region);
    static bool has_waypoint(Id region) { return get_def(region).flag("waypoint"_id, true); }
    static bool in_list(Id region);                  // shown among the waypoints

    static int act_of(Id region);                    // from 0; a side area counts for its home region's act
    static Id town_of(Id region) { return act_at(act_of(region)).town; }
    static bool is_anthology(Id region) { return act_is_anthology(act_of(region)); }
    static bool act_is_anthology(int act);           // false when there is no such act
    static Id act_town(int act);                     // of the nearest act there is
    static const std::string& act_name(int act);
    static Id load_town(const Dict& hero);           // where a saved hero wakes up
    static Id side_home(Id region);                  // the main map from which a side area is entered
    static Id main_map(Id region) { return is_side(region) ? side_home(region) : region; }       // it, or that which it lies beside
    static LevelRange level_range(Id region, int tier = 0);        // of its monsters; written in core/tiers.cpp
    static int64_t map_seed(Id region);
    static std::string late_acts_label();            // 「第五～八幕」

private:
    static bool _is(Id region, Id kind) { return get_def(region).id("kind"_id) == kind; }
};
