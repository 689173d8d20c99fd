#include "game/trade/shop.h"

#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/items/items.h"
#include "game/quests/quests.h"

#include <algorithm>
#include <cmath>

std::vector<Shop::Good> Shop::_stock;

namespace {

// refresh_stock() rolls every second item for one of these slots, in turn, and the others for any slot.
const Id SOCKET_SLOTS[] = {"weapon", "offhand", "helm", "armor"};
constexpr double RUNEWORD_WEAPON_UNITS = 6;  // price of the weapon at the end of refresh_stock(), see Purse::price()

ItemRef plain_piece(Id base, int ilvl, int sockets, Random& random) {
    ItemRef item = Items::make(base, 0, ilvl, random);
    item->socket_ids.assign(size_t(sockets), Id());
    item->fresh = false;
    Items::refresh(*item);
    return item;
}

}  // namespace

int Shop::discounted(double price) { return int(std::round(price * (1 - Quests::discount() / 100))); }
int Shop::potion_price() { return discounted(Purse::price(POTION_UNITS)); }

void Shop::refresh_stock() {
    _stock.clear();
    Random random;
    int level = SaveManager::get().current.whole("level"_id, 1);
    for (int place = 0; place < STOCK_SIZE; place++) {
        Id slot = place % 2 ? Id() : SOCKET_SLOTS[place / 2 % 4];
        Id base = Items::pick_base(level, random, slot, true);
        if (!base)
            continue;
        int ilvl = std::max(level + random.whole(-1, 2), 1);
        int sockets = random.whole(0, Items::base(base).whole("max_sockets"_id));
        ItemRef item = plain_piece(base, ilvl, sockets, random);
        _stock.push_back({item, discounted(Progression::price(ITEM_UNITS + SOCKET_UNITS * sockets, ilvl))});
    }

    // The reward of the quest "gravedigger" is two runes that form a runeword in a weapon with two sockets. So after
    // that quest, the merchant usually has such a weapon that the hero can wear.
    auto can_wear = [](const ItemRef& item) { return Items::usable_by(*item, ClassDefs::id_of()); };
    bool has_one = std::ranges::any_of(_stock, [&](const Good& good) {
        return good.item->slot == "weapon"_id && good.item->sockets == 2 && can_wear(good.item);
    });
    if (!Quests::done("gravedigger") || has_one)
        return;
    for (int i = 0; i < 20; i++) {
        Id base = Items::pick_base(level, random, "weapon", true);
        if (!base)
            return;
        if (Items::base(base).whole("max_sockets"_id) < 2)
            continue;
        if (ItemRef weapon = plain_piece(base, level, 2, random); can_wear(weapon)) {
            _stock.insert(_stock.begin(), {weapon, discounted(Purse::price(RUNEWORD_WEAPON_UNITS))});
            return;
        }
    }
}

std::string Shop::buy(const ItemRef& item) {
    auto good = std::ranges::find(_stock, item, &Good::item);
    if (good == _stock.end())
        return "没有东西";
    if (Items::bag_full())
        return "背包满了";
    if (std::string missing = Purse::spend(good->price); !missing.empty())
        return missing;
    Items::bag_add(item);
    _stock.erase(good);
    return "";
}

std::string Shop::buy_back(const ItemRef& item) {
    ItemList& sold = Items::state().buyback;
    auto place = std::ranges::find(sold, item);
    if (place == sold.end())
        return "没有东西";
    if (Items::bag_full())
        return "背包满了";
    if (std::string missing = Purse::spend(Items::sell_price(*item)); !missing.empty())
        return missing;
    Items::bag_add(item);
    sold.erase(place);
    return "";
}

int Shop::potions() { return std::clamp(SaveManager::get().current.whole("potions"_id, POTION_MAX), 0, POTION_MAX); }

void Shop::add_potions(int count) {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return;
    saves.current["potions"_id] = std::clamp(potions() + count, 0, POTION_MAX);
    saves.mark_dirty();
}

std::string Shop::buy_potions(int asked) {
    int want = std::min(asked, POTION_MAX - potions()), price = potion_price();
    if (want <= 0)
        return "药水已经满了";
    if (Purse::can_pay(price))
        want = int(std::min<double>(want, Purse::gold() / std::max(price, 1)));
    if (std::string missing = Purse::spend(double(want) * price); !missing.empty())
        return missing;
    add_potions(want);
    return text::format("买了 %d 瓶", {want});
}

ItemList Shop::sellable(int bag, int quality) {
    ItemList found;
    for (const ItemRef& item : Items::bag(bag))
        if (!item->locked && (quality < 0 || item->q == quality))
            found.push_back(item);
    return found;
}

double Shop::sale_value(const ItemList& items) {
    double gold = 0;
    for (const ItemRef& item : items)
        gold += Items::sell_price(*item);
    return gold;
}

void Shop::sell(const ItemList& items) {
    ItemList& sold = Items::state().buyback;
    for (const ItemRef& item : items) {
        if (!Items::bag_has(item))
            continue;
        Items::bag_erase(item);
        sold.insert(sold.begin(), item);
        Purse::earn(Items::sell_price(*item));
    }
    sold.resize(std::min(sold.size(), size_t(BUYBACK_MAX)));
    SaveManager::get().mark_dirty();
    Sfx::play("coins"_id, -4);
}
