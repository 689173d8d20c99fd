#include "game/items/artifact.h"

#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/items/loot.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double FEED_EXP[] = {4, 8, 16, 50, 30};  // experience that an item gives, by quality
constexpr double FEED_ILVLS = 15;                  // FEED_EXP is added once more for every FEED_ILVLS item levels
// While the artifact has the same level as the hero, it can't rise. It then stores at most BANK_MAX times the
// experience that it needs for the next level.
constexpr int BANK_MAX = 5;
constexpr uint64_t SEED = 7;  // fixed, so that creating the artifact anew doesn't change it

// The stats that the artifact improves, and the level from which on it does.
const std::vector<Artifact::Unlock>& unlocks() {
    // clang-format off
    static const std::vector<Artifact::Unlock> ROWS = {
        {1, "phys_pct"}, {5, "atk_speed"},       {10, "crit_chance"}, {15, "scar_dmg"},     {20, "dodge"},
        {25, "crit_dmg"}, {30, "blink_recharge"}, {35, "life_steal"},  {40, "immolate_dmg"}, {50, "all_skills"},
    };
    // clang-format on
    return ROWS;
}

Dict wearer() { return SaveManager::get().current; }

}  // namespace

Dict Artifact::data(Dict record) {
    if (!record["artifact"_id].is_dict())
        record.set("artifact"_id, Dict{{"level", 1}, {"exp", 0}});
    return record.dict("artifact"_id);
}
Dict Artifact::data() { return data(wearer()); }
int Artifact::level(Dict record) { return std::clamp(data(record).whole("level"_id, 1), 1, Loot::ILVL_MAX); }
int Artifact::level() { return level(wearer()); }
int Artifact::cur_exp() { return data().whole("exp"_id); }
int Artifact::cap(Dict record) { return std::clamp(record.whole("level"_id, 1), 1, Loot::ILVL_MAX); }
int Artifact::cap() { return cap(wearer()); }

int Artifact::feed_value(const Item& item) {
    if (item.artifact || item.locked)
        return 0;
    return int(std::round(FEED_EXP[std::clamp(item.q, 0, 4)] * (1 + item.ilvl / FEED_ILVLS)));
}

int Artifact::add_exp(int amount, Dict record) {
    int now = level(record), before = now;
    int exp = std::clamp(data(record).whole("exp"_id), 0, need(now) * BANK_MAX) + std::max(amount, 0);
    while (now < cap(record) && exp >= need(now))
        exp -= need(now++);
    if (now >= cap(record))
        exp = std::min(exp, need(now) * BANK_MAX);
    data(record).set("level"_id, now);
    data(record).set("exp"_id, exp);
    return now - before;
}

int Artifact::usable_exp() {
    // A hero on the highest level needs no stored experience.
    int most = cap(), kept = most < Progression::MAX_LEVEL ? BANK_MAX : 0;
    int room = need(std::max(level(), most)) * kept - cur_exp();
    for (int step = level(); step < most; step++)
        room += need(step);
    return std::max(room, 0);
}

Artifact::FeedPlan Artifact::plan_feeding(const ItemList& items) {
    FeedPlan plan;
    int room = usable_exp();
    for (const ItemRef& item : items) {
        int value = item && Items::bag_has(item) ? feed_value(*item) : 0;
        if (value <= 0)
            continue;
        if (plan.exp >= room) {
            plan.refused++;
            continue;
        }
        plan.items.push_back(item);
        plan.exp += value;
    }
    return plan;
}

Artifact::FeedResult Artifact::feed(const ItemList& items) {
    FeedPlan plan = plan_feeding(items);
    if (plan.items.empty())
        return {};
    for (const ItemRef& item : plan.items)
        Items::bag_erase(item);
    FeedResult fed{int(plan.items.size()), plan.exp, add_exp(plan.exp, wearer())};
    equip(Items::state(), wearer());
    SaveManager::get().mark_dirty();
    return fed;
}

std::vector<AffixRoll> Artifact::rolls_for(int ilvl) {
    std::vector<AffixRoll> rolls;
    for (const Unlock& unlock : unlocks()) {
        const Affix* best = nullptr;
        for (const Affix& affix : Items::affixes())
            if (unlock.level <= ilvl && affix.group == unlock.stat && affix.alvl <= ilvl &&
                affix.tier < Items::KEY_TIER && (!best || affix.tier > best->tier))
                best = &affix;
        if (!best)
            continue;
        AffixRoll roll{best->id, {}};
        for (const Mod& mod : best->mods)
            roll.values.push_back(int(mod.max));
        rolls.push_back(roll);
    }
    return rolls;
}

Artifact::Unlock Artifact::next_unlock(int level) {
    for (const Unlock& unlock : unlocks())
        if (unlock.level > level)
            return unlock;
    return {};
}

ItemRef Artifact::make_item(Dict record) {
    int now = level(record), ilvl = std::min(now, Loot::ILVL_MAX);
    Random rng(SEED);
    ItemRef item = Items::make(Items::grid_base("sword_1", ilvl), 2, ilvl, rng);
    item->uid = "artifact";
    item->artifact = item->locked = true;
    item->fresh = false;
    item->socket_ids.clear();
    item->rolls = rolls_for(ilvl);
    Items::refresh(*item);

    std::vector<std::string> lines = {
        text::format("神器 Lv %d（最高到你的等级 %d）· 绑定，卸不下", {now, cap(record)}),
        text::format("喂养经验 %d / %d", {data(record).whole("exp"_id), need(now)}),
    };
    if (Unlock next = next_unlock(now); next.level)
        lines.push_back(text::format("Lv %d 解锁：%s", {next.level, Items::stat_info(next.stat).name}));
    lines.push_back(text::format("变身时化成「%s」，自己飞出去砍", {FORM_NAME}));
    item->base_stats.insert(item->base_stats.begin(), lines.begin(), lines.end());
    return item;
}

void Artifact::equip(InventoryState& state, Dict record) {
    if (ItemRef worn = state.equipped.get("weapon"_id); worn && !worn->artifact)
        state.bags[0].push_back(worn);
    state.equipped.set("weapon"_id, make_item(record));
}
