#pragma once
#include "engine/values/value.h"

#include <string>
#include <utility>
#include <vector>

// One act of the story.
struct Act {
    std::string name;
    Id town;
    Id unlock_quest;         // the main quest that must be done before the act opens
    std::vector<Id> order;   // the town, then the other main regions in the order in which the hero gets there
    bool anthology = false;  // true for acts 5 to 8, which have a story of their own and open together
    // True for an act in development (at present there is none). Only temporary heroes, who aren't saved, can enter its
    // regions. For all others, the story and the list of waypoints end before it.
    bool wip = false;
    int abyss_floor = -1;  // the layer of the abyss whose monsters are as strong as the weakest here; -1: none
    Id entry = {};         // only for acts 5 to 8: the region to which the hero can travel at first
    // Speakers and lines of the dialogue on the first journey to this act.
    std::vector<std::pair<std::string, std::string>> intro = {};
};

// The lowest and highest level of the monsters in a region.
struct LevelRange {
    int min = 0, max = 0;
    bool empty() const { return max == 0; }  // true for a region without monsters
    bool operator==(const LevelRange&) const = default;
};

// All regions: the towns, lands and boss arenas of the story. Their records are in data/regions/, whose README
// describes the keys. Ids are written into saves, so they must never change. game/world/level.h explains how regions,
// maps, levels and lands differ.
//
// A main region belongs to the `order` of an act. A side area, such as a cave, branches off from a main region.
class RegionDefs {
public:
    static constexpr int ECHO_ACT = 3;  // index of the act to which the regions with is_echo() belong
    static inline const Id LAST_ACT_BOSS = "night_lord";

    static const std::vector<Act>& acts();
    static const Act& act_at(int act);      // by index; if there is none, the first or last act
    static const std::vector<Id>& order();  // all main regions, with the towns
    static const std::vector<Id>& sides();  // all side areas
    static const Dict& regions();           // id -> record
    static const Dict& get_def(Id region);  // empty for an unknown region. Don't change it
    // The name that players see.
    static std::string title(Id region) { return get_def(region).text("title"_id, region.text()); }
    // Errors in the tables, with the name of the file; empty if there are none.
    static const std::vector<std::string>& faults();
    static bool tables_ok();  // false if a file is damaged or important regions are missing

    static bool is_town(Id region) { return _is(region, "town"_id); }
    static bool is_stage(Id region) { return _is(region, "stage"_id); }  // the painted arena of a `StageBoss`
    static bool is_curse(Id region) { return _is(region, "curse"_id); }  // the ghost ship
    // An arena where a beaten boss can be fought again.
    static bool is_echo(Id region) { return get_def(region).flag("echo"_id); }
    static bool is_side(Id region);
    static bool has_waypoint(Id region) { return get_def(region).flag("waypoint"_id, true); }
    static bool in_list(Id region);  // true if the list of waypoints can contain it

    // Index of the region's act. A side area belongs to the act of its main region.
    static int act_of(Id region);
    static Id town_of(Id region) { return act_at(act_of(region)).town; }
    // True for acts 5 to 8, see `Act::anthology`.
    static bool is_anthology(Id region) { return act_is_anthology(act_of(region)); }
    static bool act_is_anthology(int act);
    static Id act_town(int act);
    static const std::string& act_name(int act);
    static Id load_town(const Dict& hero);  // the town where a saved hero continues the game
    static Id side_home(Id region);         // the main region of a side area
    // The region itself; for a side area, its main region.
    static Id main_map(Id region) { return is_side(region) ? side_home(region) : region; }
    // The levels of the region's monsters on a difficulty tier. For the level that the hero is in, pass `Land::tier`;
    // the default is the lowest tier. Defined in core/tiers.cpp.
    static LevelRange level_range(Id region, int tier = 0);
    static int64_t map_seed(Id region);    // the seed of its map; on higher tiers, many maps get a random one instead
    static std::string late_acts_label();  // name of acts 5 to 8: 「第五～八幕」

private:
    static bool _is(Id region, Id kind) { return get_def(region).id("kind"_id) == kind; }
};
