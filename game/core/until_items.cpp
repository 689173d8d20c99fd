// Stands in until the items and the device are there; goes away with their first landing.
#include "engine/app/device.h"
#include "game/items/items.h"

#define SOON __attribute__((weak))
SOON std::vector<GearEffect> Items::bonus_effects(const Dict&) { return {}; }
SOON const Dict& Items::by_id(Id, Id) { static const Dict none; return none; }
SOON Id Items::effect_class(Id) { return {}; }
SOON int Items::energy_in(const Item&, Id) { return 0; }
SOON double Items::fixed_value(Id, double raw, int) { return raw; }
SOON double Items::item_armor(const Item&) { return 0; }
SOON void Items::reset() {}
SOON const Dict& Items::runeword_of(const Item&) { return by_id({}, {}); }
SOON double Items::scaled(Id, double value, int, int) { return value; }
SOON bool Items::set_ok(Id, Id) { return true; }
SOON std::vector<Id> Items::sets_of(const Item&) { return {}; }
SOON int Items::special_boost(const Item&) { return 0; }
SOON double Items::special_scaled(Id, double raw, int, int) { return raw; }
SOON DamageRange Items::spell_damage(const Dict&, int) { return {}; }
SOON Dict Items::starter_inventory(Id) { return {}; }
SOON double Items::stat_curve(Id, int) { return 0; }
SOON StatInfo Items::stat_info(Id stat) { return {stat.text(), ""}; }
SOON const std::vector<std::pair<Id, StatInfo>>& Items::stats() { static const std::vector<std::pair<Id, StatInfo>> none; return none; }
SOON const Value& Items::table(Id) { static const Value none; return none; }
SOON Id Items::unique_class(const Dict&) { return {}; }
SOON DamageRange Items::weapon_damage(const Dict&, int) { return {}; }
SOON void Items::write_back() {}
SOON bool Device::exit_records(std::vector<ExitRecord>&) { return false; }
SOON double Device::fps() { return 0; }
SOON std::string Device::graphics() { return {}; }
SOON int64_t Device::memory() { return 0; }
SOON std::string Device::model() { return {}; }
SOON std::string Device::system() { return {}; }
SOON Vec2 Device::window_size() { return {}; }
