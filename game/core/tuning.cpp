#include "game/core/tuning.h"

#include "engine/values/json.h"

// clang-format off
const Dict Tuning::DEFAULTS = {
    {"move_speed",            128.0},    // px/s; the hero's normal speed
    {"attack_speed_mult",     1.0},
    {"hit_stop_frames",       3},
    {"shake_mult",            1.0},
    {"knockback_mult",        1.0},
    {"skill_level",           1},        // level of most skills while no hero is loaded
    {"infinite_rage",         false},    // the hero needs no rage or mana; for testing
    {"resource_cap_override", 0.0},      // if above 0, the hero's maximum of rage or mana
    {"god_mode",              false},    // the hero takes no damage; for testing
    {"test_damage",           1.0},      // factor on the damage to monsters; for testing
    {"fx_intensity",          1.0},
    {"screen_flash",          true},
    {"lighting",              true},
    {"camera_kick",           1.0},
    {"sfx_volume",            1.0},      // factor on the amplitude
    {"walk_bob_px",           1.0},
    {"walk_lean_px",          1.0},
    {"walk_sway_px",          1.0},
    {"walk_feet_px",          1.0},
    {"step_rate",             4.0},
    {"breath_px",             1.0},
    {"button_scale",          1.0},
    {"button_alpha",          0.8},
    {"joystick_follow",       false},
    {"left_hand",             false},
};
// clang-format on

Signal<Id> Tuning::changed;

namespace {

Dict& values() {
    static Dict values = Tuning::DEFAULTS.deep_copy();
    return values;
}

}  // namespace

const Value& Tuning::value(Id key) { return values().get(key); }

void Tuning::set_value(Id key, const Value& value) {
    if (values().has(key) && values().get(key) == value)
        return;
    values().set(key, value);
    changed.emit(key);
}

void Tuning::reset() {
    for (const Dict::Entry& entry : DEFAULTS)
        set_value(entry.key, entry.value);
}

std::string Tuning::to_json() { return json::write(values(), 2); }
