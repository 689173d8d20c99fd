#include "tools/outfit.h"

#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/stat_block.h"
#include "game/items/artifact.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "tools/bot/bot_class.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double POWER = 1.1;    // estimated factor of his worth for each special effect of his gear
constexpr double ENOUGH = 1.01;  // a smaller gain isn't worth a change

// Share of his worth that remains with a gear effect that has a drawback, such as one that forbids potions.
struct Price {
    Id effect;
    double left;
};
const Price PRICES[] = {
    {"auto_form", 0.3}, {"blood_cast", 0.5}, {"bone_body", 0.5}, {"bloodthirst", 0.5}, {"rage_debt", 0.5}};

// Items that a hero finds up to a level, by quality: magic, rare, unique, set piece. Measured with tools/road.
struct Found {
    int level, counts[4];
};
constexpr Found FOUND[] = {{1, {0, 0, 0, 0}},        {10, {45, 30, 1, 1}},        {18, {75, 60, 4, 4}},
                           {25, {160, 130, 11, 10}}, {32, {240, 210, 25, 21}},    {45, {320, 375, 56, 56}},
                           {50, {410, 490, 86, 84}}, {64, {600, 1100, 180, 180}}, {70, {710, 1870, 300, 300}}};

}  // namespace

double outfit::strength(const BotClass& plan, const StatBlock& stats, int level) {
    if (!plan.casts())
        return stats.dps() / Progression::ref_hit(level) / Progression::WHITE_RATE;
    double spell = (stats.spell_min + stats.spell_max) / 2 * (1 + stats.mstat("spell_dmg"_id) / 100) *
                   (1 + stats.mstat("cast_speed"_id) / 100);
    return spell * (1 + stats.crit * (stats.crit_mult - 1)) / Progression::spell_base(level) *
           Progression::naked_ratio(level);
}

double outfit::worth(const BotClass& plan, const Equipment& worn, int level) {
    StatBlock stats = StatBlock::compute(worn, level);
    double skin = 1 - std::min(Progression::armor_reduction(stats.armor, level), 0.9), lasts = stats.final_life();
    for (const Price& price : PRICES)
        if (stats.has(price.effect))
            lasts *= price.left;
    return strength(plan, stats, level) * lasts / skin * std::pow(POWER, stats.effects.size());
}

outfit::Place outfit::better(const BotClass& plan, const Equipment& worn, const ItemRef& item, int level) {
    if (!Items::usable_by(*item, plan.id) || !plan.handles(*item))
        return {};
    Id own_slot = Items::equip_slot(*item, plan.id);
    double now = worth(plan, worn, level), best = now * ENOUGH;
    Place place;
    for (Id slot : Items::SLOTS) {
        if (own_slot == item->slot ? !Items::fits(*item, slot) : slot != own_slot)
            continue;
        Equipment trial = worn;
        trial.set(slot, item);
        if (item->two_hand)
            trial.set("offhand", nullptr);
        else if (slot == "offhand"_id && trial.get("weapon") && trial.get("weapon")->two_hand)
            continue;
        if (double value = worth(plan, trial, level); value > best) {
            best = value;
            place = {slot, best / now - 1};
        }
    }
    return place;
}

bool outfit::feed_sword() {
    Dict hero = SaveManager::get().current;
    if (hero.id("class"_id) != "demon"_id)
        return false;
    Artifact::data(hero)["level"] = Artifact::cap(hero);
    Artifact::equip(Items::state(), hero);
    return true;
}

void outfit::as_found(int level) {
    const BotClass& plan = BotClass::of(SaveManager::get().current.id("class"_id));
    Equipment& worn = Items::state().equipped;
    feed_sword();
    Random& random = Random::shared();
    for (size_t i = 1; i < std::size(FOUND) && FOUND[i - 1].level < level; i++) {
        const Found &from = FOUND[i - 1], &to = FOUND[i];
        int last = std::min(to.level, level);
        for (int quality = 1; quality <= 4; quality++) {
            int count =
                (to.counts[quality - 1] - from.counts[quality - 1]) * (last - from.level) / (to.level - from.level);
            for (int n = 0; n < count; n++) {
                int ilvl = from.level + 2 + (last - from.level) * n / std::max(count, 1);
                ItemRef item = Loot::make_item(ilvl, {}, 0, random, quality);
                if (!item || item->q != quality || !Items::level_ok(*item, level))
                    continue;
                if (Place place = better(plan, worn, item, level)) {
                    if (item->two_hand)
                        worn.set("offhand", nullptr);
                    worn.set(place.slot, item);
                }
            }
        }
    }
}
