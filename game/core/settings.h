#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

struct Item;

struct SettingRow {
    enum Kind : uint8_t { SLIDER, SEG, NOTE, FIXED, BUTTON };
    Id key;
    std::string text;
    Kind kind = NOTE;
    int standard = 0;                             // until the player changes it
    std::vector<std::string> options = {};        // SEG: the value is an index; FIXED: what it says
    int low = 0, high = 100, step = 5;            // SLIDER
    std::string unit = "%";
    std::string at_most = {};                     // shown instead of the highest value
    bool stored() const { return kind == SLIDER || kind == SEG; }
};
struct SettingPage {
    std::string title;
    std::vector<SettingRow> rows;
};

// The player's options, kept for the whole program and in settings.cfg. One that was never changed
// isn't stored and follows the table.
class Settings {
public:
    static const std::vector<SettingPage> PAGES;
    static constexpr int PICKUP_LEVEL_GAP[4] = {-1, 10, 5, 0};      // -1: no limit
    static constexpr const char* CFG = "settings.cfg";
    static constexpr const char* SECTION = "settings";

    static int value(Id key);                     // of a slider; of a choice the place of its option, from 0
    static bool on(Id key) { return value(key) == 0; }            // of "on / off": on stands first, so it is kept as 0
    static void turn(Id key, bool on) { set_value(key, on ? 0 : 1); }
    static Dict values;                           // those that were changed; after writing call save_all()
    static void set_value(Id key, int value);     // with its effect, and saved
    static void load_all();
    static bool save_all();
    static void apply(Id key, int value);         // what acts outside this table
    static void reset();

    static bool auto_pickup_on() { return on("auto_pickup"_id); }
    static bool pickup_lock_on() { return on("pickup_lock"_id); }
    static bool compare_on() { return on("item_compare"_id); }
    static bool aims_at_elites_first() { return value("target_priority"_id) == 1; }
    static bool camera_stops_at_edge() { return value("camera_edge"_id) == 1; }
    static bool shows_damage(bool crit) { return value("damage_numbers"_id) < (crit ? 2 : 1); }      // all, only crits, none
    static bool pickup_wants(const Item& item, int hero_level);     // does automatic pickup take it?
    static void vibrate(int ms);
};
