#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

struct Item;

// A row of the settings screen.
struct SettingRow {
    enum Kind : uint8_t {
        SLIDER,
        CHOICE,  // a choice between a few options
        NOTE,    // only text
        FIXED,   // a value that can't be changed
        BUTTON   // does something at once
    };
    Id key;
    std::string text;
    Kind kind = NOTE;
    int default_value = 0;                  // default value
    std::vector<std::string> options = {};  // CHOICE: the choices, `value` is an index; FIXED: the text shown
    int low = 0, high = 100, step = 5;      // SLIDER
    std::string unit = "%";
    std::string max_text = {};  // shown instead of the highest value
    bool stored() const { return kind == SLIDER || kind == CHOICE; }
};
struct SettingPage {
    std::string title;
    std::vector<SettingRow> rows;
};

// The player's options, stored in settings.cfg. Only options that the player changed are stored; the others
// use the defaults in PAGES.
class Settings {
public:
    static const std::vector<SettingPage> PAGES;
    // How many levels below the hero's an item may be for automatic pickup, by the option of "pickup_level"; -1: any.
    static constexpr int PICKUP_LEVEL_GAP[4] = {-1, 10, 5, 0};
    static constexpr const char* CFG = "settings.cfg";
    static constexpr const char* SECTION = "settings";

    static int value(Id key);  // of a slider, or the index of the chosen option
    // "on" is the first option of an "on / off" row, so its value is 0.
    static bool on(Id key) { return value(key) == 0; }
    static void set_on(Id key, bool on) { set_value(key, on ? 0 : 1); }
    static Dict values;                        // options that were changed; call save_all() after writing to it
    static void set_value(Id key, int value);  // stores, applies and saves the value
    static void load_all();
    static bool save_all();
    static void apply(Id key, int value);  // passes the value on to the part of the game that it controls
    static void reset();

    static bool auto_pickup_on() { return on("auto_pickup"_id); }
    static bool pickup_lock_on() { return on("pickup_lock"_id); }
    static bool compare_on() { return on("item_compare"_id); }
    static bool aims_at_elites_first() { return value("target_priority"_id) == 1; }
    static bool camera_stops_at_edge() { return value("camera_edge"_id) == 1; }
    // The options are all, only critical hits, and none.
    static bool shows_damage(bool crit) { return value("damage_numbers"_id) < (crit ? 2 : 1); }
    static bool pickup_wants(const Item& item, int hero_level);  // whether automatic pickup takes the item
    static void vibrate(int ms);
};
