#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"

#include <algorithm>
#include <cmath>
#include <limits>

// The part of `SaveManager` about the current hero's difficulty tier, his progress in the abyss, and boss powers.

std::string SaveManager::tier_name(int of) const { return Tiers::tier_name(of < 0 ? tier() : of); }
bool SaveManager::tier_cleared(int tier) const { return current.list("tier_clears"_id).has(tier); }
bool SaveManager::is_bonus(Id region) const { return tier() > 0 && current.list("bonus_maps"_id).has(region); }

bool SaveManager::level_open_abyss() {
    if (tier_open() < 1 || tier_open() >= Tiers::ABYSS || current.whole("level"_id, 1) < Tiers::ABYSS_OPEN_LEVEL)
        return false;
    current["tier_open"_id] = Tiers::ABYSS;
    save_current();
    return true;
}

int SaveManager::abyss_best() const {
    int best = current.whole("abyss_best"_id, -1);
    return tier_open() > Tiers::ABYSS ? std::max(best, Tiers::layer(tier_open()) - 1) : best;
}

void SaveManager::note_abyss(int layer) {
    if (!playing())
        return;
    if (layer > current.whole("abyss_best"_id, -1))
        current["abyss_best"_id] = layer;
    if (current.flag("temp"_id))
        return;
    Dict records = profile.open_dict("abyss_records"_id);
    Id cls = ClassDefs::id_of(current);
    if (layer > records.dict(cls).whole("layer"_id, -1))
        records[cls] = Dict{{"layer", layer}, {"name", current.text("name"_id)}};
}

bool SaveManager::abyss_challenge(int layer) const {
    if (layer >= Tiers::ABYSS_MAX && abyss_best() >= Tiers::ABYSS_MAX)
        return false;
    return layer > abyss_best() || Tiers::ABYSS + layer >= tier_open();
}

Dict SaveManager::abyss_records() const {
    Dict records = profile.dict("abyss_records"_id).deep_copy();
    Id cls = ClassDefs::id_of(current);
    if (_saves_current() && abyss_best() > records.dict(cls).whole("layer"_id, -1))
        records[cls] = Dict{{"layer", abyss_best()}, {"name", current.text("name"_id)}};
    return records;
}

int SaveManager::alloc_power(Id kind, int points) {
    int there = boss_power(kind);
    points = points > 0 ? std::min({points, power_free(), std::numeric_limits<int>::max() - there})
                        : std::max(points, -there);
    if (!playing() || points == 0)
        return 0;
    Dict powers = current.open_dict("boss_power"_id);
    if (there + points > 0)
        powers[kind] = there + points;
    else
        powers.erase(kind);
    current["power_free"_id] = power_free_exact() - points;
    return points;
}

int SaveManager::reset_power() {
    int points = power_spent();
    if (playing()) {
        current["boss_power"_id] = Dict();
        current["power_free"_id] = power_free_exact() + points;
    }
    return points;
}

// A sum of fractions may be slightly too small because of rounding errors, so a little is added before rounding down.
int SaveManager::power_free() const { return std::max(0, Value(std::floor(power_free_exact() + 0.0001)).whole()); }

void SaveManager::add_power(double points) {
    if (playing())
        current["power_free"_id] = power_free_exact() + std::max(points, 0.0);
}

int SaveManager::power_spent() const {
    double sum = 0;
    for (const Dict::Entry& entry : current.dict("boss_power"_id))
        sum += entry.value.whole();
    return Value(sum).whole();
}

int SaveManager::power_recent_count(Id kind) const {
    List recent = current.list("power_recent"_id);
    int count = 0;
    for (int i = std::max(0, recent.size() - AbyssConfig::variety_n()); i < recent.size(); i++)
        count += recent.get(i).id() == kind;
    return count;
}

double SaveManager::power_variety(Id kind) const { return AbyssConfig::variety_mult(power_recent_count(kind)); }

void SaveManager::note_power_kill(Id kind) {
    if (!playing())
        return;
    List recent = current.open_list("power_recent"_id);
    recent.add(kind);
    while (recent.size() > AbyssConfig::variety_n())
        recent.remove_at(0);
}

Dict SaveManager::power_mods() const {
    Dict mods;
    for (const Dict::Entry& entry : current.dict("boss_power"_id))
        for (const AbyssConfig::PowerStat& stat : AbyssConfig::power_of(entry.key).stats)
            mods[stat.stat] = mods.num(stat.stat) + stat.value * entry.value.whole();
    return mods;
}

bool SaveManager::side_done(Id main_region) { return playing() && progress().list("sides_done"_id).has(main_region); }
bool SaveManager::boss_killed(Id boss) { return !playing() || progress().list("boss_kills"_id).has(boss); }
