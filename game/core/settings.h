#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

struct Item;

// A row of the settings screen.
struct SettingRow {
    enum Kind : uint8_t {
        SLIDER,
        CHOICE,  // one of a few options
        NOTE,    // a text without a value
        FIXED,   // a value that can't be changed
        BUTTON
    };
    Id key;
    std::string text;
    Kind kind = NOTE;
    int default_value = 0;                  // for a CHOICE, the index of an option
    std::vector<std::string> options = {};  // of a CHOICE; a FIXED row shows the first one
    int low = 0, high = 100, step = 5;      // of a SLIDER
    std::string unit = "%";                 // of a SLIDER
    std::string max_text = {};              // shown instead of the highest value of a SLIDER, if not empty
    bool stored() const { return kind == SLIDER || kind == CHOICE; }
};
struct SettingPage {
    Id id;
    std::string title;
    std::vector<SettingRow> rows;
};

// The player's options, stored in settings.cfg. Options that he never changed aren't stored and have the defaults in
// PAGES.
class Settings {
public:
    static const std::vector<SettingPage> PAGES;
    // For each option of "pickup_level": by how many levels an ordinary item may be below the hero's level so that the
    // pickup rules accept it; -1: by any number. Uniques and set pieces are exempt.
    static constexpr int PICKUP_LEVEL_GAP[4] = {-1, 10, 5, 0};
    static constexpr const char* CFG = "settings.cfg";
    static constexpr const char* SECTION = "settings";

    static int value(Id key);  // value of a slider, or index of the chosen option
    // For rows with two options, such as "on" and "off". Returns true if the first one is chosen.
    static bool on(Id key) { return value(key) == 0; }
    static void set_on(Id key, bool on) { set_value(key, on ? 0 : 1); }
    static Dict values;                        // the stored options; call save_all() after writing to it
    static void set_value(Id key, int value);  // stores, applies and saves the value
    static void load_all();
    static bool save_all();
    static void apply(Id key, int value);  // passes some options on, such as the volume to the sound
    static void reset();

    static bool auto_pickup_on() { return on("auto_pickup"_id); }
    static bool pickup_lock_on() { return on("pickup_lock"_id); }
    static bool compare_on() { return on("item_compare"_id); }
    static bool aims_at_elites_first() { return value("target_priority"_id) == 1; }
    static bool camera_stops_at_edge() { return value("camera_edge"_id) == 1; }
    // Whether the damage of a hit is shown as a number. The player can choose all hits, only critical ones, or none.
    static bool shows_damage(bool crit) { return value("damage_numbers"_id) < (crit ? 2 : 1); }
    static bool pickup_wants(const Item& item, int hero_level);  // whether the pickup rules accept the item
    static void vibrate(int ms);
};
