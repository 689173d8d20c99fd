#include "game/trade/gamble.h"

#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"

#include <algorithm>
#include <utility>

// clang-format off
const std::vector<Gamble::Part> Gamble::PARTS = {
    {"weapon",  "武器", 10},
    {"offhand", "副手", 9},
    {"helm",    "头盔", 8},
    {"armor",   "衣服", 9.5},
    {"gloves",  "手套", 7},
    {"belt",    "腰带", 7},
    {"boots",   "鞋子", 7},
    {"amulet",  "项链", 13},
    {"ring",    "戒指", 12},
};
// clang-format on

int Gamble::part_price(int part) { return Purse::price(PARTS[size_t(part)].units); }

Loot::Odds Gamble::odds(int part) {
    Loot::Odds all{};
    int level = SaveManager::get().current.whole("level"_id, 1);
    for (int off = -LEVEL_SPREAD; off <= LEVEL_SPREAD; off++) {
        Loot::Odds odds =
            Loot::odds(std::min(std::max(1, level + off), Loot::ILVL_MAX), "gamble", 0, PARTS[size_t(part)].slot);
        odds[1] += std::exchange(odds[0], 0);  // the gambler sells magic items instead of plain ones
        for (size_t i = 0; i < all.size(); i++)
            all[i] += odds[i] / (2 * LEVEL_SPREAD + 1);
    }
    return all;
}

bool Gamble::free() { return SaveManager::get().current.whole("free_gamble"_id) > 0; }

void Gamble::give_free() {
    Dict& hero = SaveManager::get().current;
    hero["free_gamble"_id] = hero.whole("free_gamble"_id) + 1;
    SaveManager::get().save_current();
}

Gamble::Won Gamble::play(int part) {
    if (Items::bag_full())
        return {nullptr, "背包满了，先清理背包"};
    Dict& hero = SaveManager::get().current;
    Random random;
    int ilvl = std::max(1, hero.whole("level"_id, 1) + random.whole(-LEVEL_SPREAD, LEVEL_SPREAD));
    ItemRef item = Loot::make_item(ilvl, "gamble", 0, random, 1, PARTS[size_t(part)].slot);
    if (!item)
        return {nullptr, "这一样，他手上没有"};
    if (free())
        hero["free_gamble"_id] = hero.whole("free_gamble"_id) - 1;
    else if (std::string missing = Purse::spend(part_price(part)); !missing.empty())
        return {nullptr, missing};
    Items::bag_add(item);
    Items::record_found(*item);
    SaveManager::get().save_current();
    return {item, ""};
}
