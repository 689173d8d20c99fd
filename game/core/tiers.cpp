#include "game/core/tiers.h"

#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/land.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/region_defs.h"

#include <algorithm>
#include <iterator>

const std::vector<int> Tiers::ABYSS_MILESTONES = {3, 6, 9, 12, 15, 18};
const std::vector<std::string> Tiers::GROUPS = {"剧情", "噩梦", "深渊"};
const std::vector<std::string> Tiers::SUBS = {"Ⅰ", "Ⅱ", "Ⅲ"};

namespace {

struct Row {
    const char* name;
    int level;  // of monsters; 0: the region's own
    double res;
    int champion_affixes, elite_affixes;
    Tiers::BossMult boss;
};
// clang-format off
const Row LIST[] = {
    {"剧情",    0,  0,   0, 1, {1.6, 1.2}},
    {"噩梦 Ⅰ", 35, -40, 1, 2, {1.6, 1.2}},
    {"噩梦 Ⅱ", 40, -50, 1, 2, {1.6, 1.2}},
    {"噩梦 Ⅲ", 45, -60, 1, 2, {1.6, 1.2}},
};
// clang-format on
constexpr int LAST = int(std::size(LIST)) - 1;
constexpr Tiers::BossMult ECHO_BOSS{2.5, 1.4};
constexpr double ABYSS_RES = -60;
constexpr int ABYSS_LOOT_CAP = 12;  // the loot gets better down to this layer
// From these layers of the abyss, elites and champions have one more affix.
constexpr int ELITE_EXTRA_LAYER = 6, CHAMPION_EXTRA_LAYER = 12;
constexpr int BONUS_COUNT = 3;
// Acts, counted from 0. Up to LAST_EARLY_ACT, the tier is at most LAST; from FIRST_LATE_ACT on, it is at least LAST.
constexpr int LAST_EARLY_ACT = 2, FIRST_LATE_ACT = 4;

const Row& row(int tier) { return LIST[std::clamp(tier, 0, LAST)]; }

}  // namespace

int Tiers::count() { return int(std::size(LIST)); }

std::string Tiers::tier_name(int tier) {
    return is_abyss(tier) ? text::format("深渊 第 %d 层", {layer(tier)}) : row(tier).name;
}

int Tiers::eff(int tier, Id region) {
    if (region.empty() || RegionDefs::is_echo(region))
        return tier;
    int act = RegionDefs::act_of(region);
    const std::vector<Act>& acts = RegionDefs::acts();
    if (act >= 0 && act < int(acts.size()) && acts[size_t(act)].abyss_floor >= 0)
        return std::max(tier, ABYSS + acts[size_t(act)].abyss_floor);
    if (act <= LAST_EARLY_ACT)
        return std::min(tier, LAST);
    return act >= FIRST_LATE_ACT ? std::max(tier, LAST) : tier;
}

int Tiers::now() { return eff(SaveManager::get().tier(), Land::here().region); }

bool Tiers::tells_story(Id region) { return SaveManager::get().tier() == 0 || RegionDefs::is_anthology(region); }

int Tiers::level(int tier) { return is_abyss(tier) ? AbyssConfig::level(layer(tier)) : row(tier).level; }

LevelRange RegionDefs::level_range(Id region, int tier) {
    List level = get_def(region).list("level"_id);
    if (level.empty())
        return {};
    LevelRange own{level[0].whole(), level[1].whole()};
    if (is_echo(region))
        return own;
    int played = Tiers::eff(tier, region);
    if (played <= 0)
        return own;
    int at = Tiers::level(played);
    return {at, at};
}

Tiers::BossMult Tiers::boss_mult(int tier, bool echo) { return echo ? ECHO_BOSS : row(tier).boss; }
double Tiers::res_penalty(int tier) { return is_abyss(tier) ? ABYSS_RES : row(tier).res; }

int Tiers::affix_count(int tier, Id rank) {
    bool elite = rank == "elite"_id;
    int count = elite ? row(tier).elite_affixes : row(tier).champion_affixes;
    int extra_from = elite ? ELITE_EXTRA_LAYER : CHAMPION_EXTRA_LAYER;
    return layer(tier) >= extra_from ? count + 1 : count;
}

int Tiers::loot_step(int tier) {
    return is_abyss(tier) ? LAST + std::min(layer(tier), ABYSS_LOOT_CAP) : std::max(tier, 0);
}

int Tiers::group_of(int tier) {
    if (is_abyss(tier))
        return 2;
    return tier > 0 ? 1 : 0;
}
int Tiers::sub_of(int tier) {
    if (is_abyss(tier))
        return layer(tier);
    return std::max(tier - 1, 0);
}
int Tiers::index(int group, int sub) {
    if (group <= 0)
        return 0;
    return group == 1 ? std::clamp(sub, 0, LAST - 1) + 1 : ABYSS + std::clamp(sub, 0, ABYSS_MAX);
}

std::vector<Id> Tiers::bonus_pool() {
    std::vector<Id> pool;
    int tier = SaveManager::get().tier();
    for (Id region : RegionDefs::order())
        if (eff(tier, region) >= tier && !RegionDefs::is_town(region) && !RegionDefs::is_side(region) &&
            RegionDefs::has_waypoint(region) && !RegionDefs::get_def(region).list("level"_id).empty() &&
            SaveManager::get().waypoint_active(region))
            pool.push_back(region);
    return pool;
}

std::string Tiers::bonus_names() {
    std::vector<std::string> names;
    for (const Value& region : SaveManager::get().current.list("bonus_maps"_id))
        names.push_back(RegionDefs::get_def(region.id()).text("title"_id));
    return text::join(names, "、");
}

// Draws at most BONUS_COUNT regions of bonus_pool(), if possible from different acts.
List Tiers::roll_bonus(Random& random) {
    std::vector<Id> pool = bonus_pool();
    random.shuffle(pool);
    List taken;
    std::vector<int> acts;
    for (bool any_act : {false, true})
        for (Id region : pool) {
            int act = RegionDefs::act_of(region);
            if (taken.size() == BONUS_COUNT || taken.has(region) ||
                (!any_act && std::find(acts.begin(), acts.end(), act) != acts.end()))
                continue;
            acts.push_back(act);
            taken.add(region);
        }
    return taken;
}
