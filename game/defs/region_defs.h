#pragma once
#include "engine/values/value.h"

#include <string>
#include <utility>
#include <vector>

// One act of the story: its town and its regions in travel order, the town first.
struct Act {
    std::string name;
    Id town;
    Id unlock_quest;  // quest that opens the act
    std::vector<Id> order;
    bool anthology = false;  // a late act, with a story of its own
    // An act in development (at the moment there is none). Only temporary heroes, who aren't saved, can enter its
    // regions. For all others, the story and the waypoints end before it.
    bool wip = false;
    int abyss_floor = -1;  // its monsters are at least as strong as on this layer of the abyss; -1: no minimum
    Id entry = {};         // first region of a late act, open before any of its waypoints
    // Speaker and line, shown on the first journey there.
    std::vector<std::pair<std::string, std::string>> intro = {};
};

// Range of monster levels in a region.
struct LevelRange {
    int min = 0, max = 0;
    bool empty() const { return max == 0; }  // a region without monsters
    bool operator==(const LevelRange&) const = default;
};

// All regions: the places of the story, such as a town, a forest or a boss's arena. Their records are in
// data/regions/. Ids are written into saves, so they never change. `Land` explains how regions, maps, levels and
// lands differ.
class RegionDefs {
public:
    static constexpr int ECHO_ACT = 3;  // index of the act to which echoes of beaten bosses belong
    static inline const Id LAST_ACT_BOSS = "night_lord";

    static const std::vector<Act>& acts();
    static const Act& act_at(int act);      // counted from 0; if there is no such act, the nearest one
    static const std::vector<Id>& order();  // every main region, towns included
    static const std::vector<Id>& sides();  // areas beside the main regions, see side_home()
    static const Dict& regions();           // id → record
    static const Dict& get_def(Id region);  // empty for an unknown region; shared, so don't change it
    // The name that players see.
    static std::string title(Id region) { return get_def(region).text("title"_id, region.text()); }
    // Errors in the tables, with file and line; empty if there are none.
    static const std::vector<std::string>& faults();
    static bool tables_ok();  // false if a file is damaged and regions may be missing

    static bool is_town(Id region) { return _is(region, "town"_id); }
    static bool is_stage(Id region) { return _is(region, "stage"_id); }  // the painted arena of a single boss
    static bool is_curse(Id region) { return _is(region, "curse"_id); }  // the ghost ship, which is drawn by hand
    static bool is_echo(Id region) { return get_def(region).flag("echo"_id); }  // a beaten boss returns there
    static bool is_side(Id region);
    static bool has_waypoint(Id region) { return get_def(region).flag("waypoint"_id, true); }
    static bool in_list(Id region);  // whether it is listed among the waypoints

    // Counted from 0; a side area belongs to the act of its main region.
    static int act_of(Id region);
    static Id town_of(Id region) { return act_at(act_of(region)).town; }
    static bool is_anthology(Id region) { return act_is_anthology(act_of(region)); }
    static bool act_is_anthology(int act);  // false if there is no such act
    static Id act_town(int act);            // if there is no such act, of the nearest one
    static const std::string& act_name(int act);
    static Id load_town(const Dict& hero);  // the town where a saved hero wakes up
    static Id side_home(Id region);         // the main region from which a side area is entered
    // The region itself, or the main region of a side area.
    static Id main_map(Id region) { return is_side(region) ? side_home(region) : region; }
    static LevelRange level_range(Id region, int tier = 0);  // levels of its monsters; defined in core/tiers.cpp
    static int64_t map_seed(Id region);                      // seed with which its map is generated
    static std::string late_acts_label();                    // 「第五～八幕」

private:
    static bool _is(Id region, Id kind) { return get_def(region).id("kind"_id) == kind; }
};
