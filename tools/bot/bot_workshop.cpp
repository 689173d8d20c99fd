#include "engine/values/text.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/items/orange_reforge.h"
#include "game/trade/alchemy.h"
#include "game/trade/gamble.h"
#include "game/trade/shop.h"
#include "game/world/loot/blessings.h"
#include "tools/bot/bot.h"
#include "tools/outfit.h"

// How the automatic player improves his gear with his materials and gold, once only better gear
// helps him. He doesn't use taps for this. He breaks down uniques and set pieces that he doesn't
// wear; with that essence he raises the worn ones to his level and adds bonuses. He puts runes into
// plain items to form runewords, and gambles with the remaining gold.

namespace {

constexpr int LAG = 3;  // levels; he upgrades items that are at least this far below the highest that he can wear
// Gold that he always keeps; how often he gambles at one visit.
constexpr int LUXURY = 50'000, MOST_GAMBLES = 60;
constexpr int MOST_ENCHANTMENTS = 12;  // for one item
constexpr double GOOD_BONUS = 1.04;    // factor of his strength that he accepts for an enchantment

// The item with the runes of that word; null if he doesn't have enough of them.
ItemRef with_runes(const Item& plain, const Dict& word) {
    ItemRef made = std::make_shared<Item>(plain);
    made->socket_ids.clear();
    for (const Value& rune : word.list("runes"_id))
        made->socket_ids.push_back(rune.id());
    for (Id rune : made->socket_ids)
        if (Items::material_count(rune) < std::ranges::count(made->socket_ids, rune))
            return nullptr;
    Items::refresh(*made);
    return made;
}

}  // namespace

// The runeword that helps him most in that plain item, if he would wear it; otherwise empty.
Dict Bot::_word_for(const Item& plain) const {
    Dict best;
    double most = 0;
    for (const Dict& word : Items::runewords_for(plain))
        if (ItemRef made = with_runes(plain, word); made && Items::level_ok(*made, _hero->level))
            if (outfit::Place place = outfit::better(*_class, Items::state().equipped, made, _hero->level);
                place.gain > most) {
                most = place.gain;
                best = word;
            }
    return best;
}

void Bot::_set_runes(Item& plain) const {
    Dict word = _word_for(plain);
    for (const Value& rune : word.list("runes"_id))
        Items::socket(plain, rune.id());
}

// Adds a bonus to a unique or set piece, and rerolls it until it is good.
void Bot::_enchant(const ItemRef& item, Id slot) const {
    auto gives = [&] {
        Equipment without = Items::state().equipped;
        ItemRef bare = std::make_shared<Item>(*item);
        bare->rolls.clear();
        Items::refresh(*bare);
        without.set(slot, bare);
        return outfit::worth(*_class, Items::state().equipped, _hero->level) /
               outfit::worth(*_class, without, _hero->level);
    };
    double before = gives(), now = before;
    while (item->enchant_count < MOST_ENCHANTMENTS && now < GOOD_BONUS) {
        Alchemy bench{.kind = Alchemy::ENCHANT, .items = {item}};
        if (!bench.missing().empty() || !Purse::can_pay(bench.cost() + LUXURY))
            break;
        bench.work();
        now = gives();
    }
    if (now > before)
        _log(text::format("enchants %s (%d %%)", {item->name, int(100 * (now / before - 1))}));
}

// Replaces a set on the item that gives him nothing with another one.
void Bot::_change_set(const ItemRef& item, Id slot) const {
    Equipment& worn = Items::state().equipped;
    double now = outfit::worth(*_class, worn, _hero->level);
    for (Id set : Items::sets_of(*item)) {
        ItemRef other = std::make_shared<Item>(*item);
        std::erase(other->orange_sets, set);
        Equipment without = worn;
        without.set(slot, other);
        if (outfit::worth(*_class, without, _hero->level) < now || !OrangeReforge::can_set(*item) ||
            !Purse::can_pay(OrangeReforge::cost(*item) + LUXURY))
            continue;
        Purse::pay(OrangeReforge::cost(*item));
        OrangeReforge::reroll_set(*item, set, Items::rng());
        if (double better = outfit::worth(*_class, worn, _hero->level); better > now)
            return _log(text::format("reforges %s (%d %%)", {item->name, int(100 * (better / now - 1))}));
    }
}

void Bot::_refine() {
    ItemList old;
    for (const ItemRef& item : Items::bag_items())
        if (item->q >= 3 && !item->fresh && !item->locked)
            old.push_back(item);
    Alchemy{.kind = Alchemy::SALVAGE, .items = old}.work();
    for (const Shop::Good& good : std::vector(Shop::stock()))
        if (!_word_for(*good.item).empty() && Purse::can_pay(good.price + LUXURY) && Shop::buy(good.item).empty())
            good.item->fresh = true;
    for (const auto& [slot, item] : Equipment(Items::state().equipped)) {
        Alchemy bench{.kind = Alchemy::UPGRADE, .items = {item}};
        if (Items::upgrade_target(*item, _hero->level) >= item->ilvl + LAG && bench.missing().empty()) {
            bench.work();
            _log(text::format("brings %s to level %d", {item->name, item->ilvl}));
        }
        if (item->q >= 3)
            _enchant(item, slot);
        if (OrangeReforge::is_orange(*item))
            _change_set(item, slot);
    }
    int gambled = 0;
    for (int n = 0; n < MOST_GAMBLES; n++) {
        int part = Random::shared().whole(0, int(Gamble::PARTS.size()) - 1);
        if (!Purse::can_pay(Gamble::part_price(part) + LUXURY))
            break;
        Purse::pay(Gamble::part_price(part));
        gambled++;
        if (ItemRef item =
                Loot::make_item(_hero->level, "gamble", 0, Random::shared(), 1, Gamble::PARTS[size_t(part)].slot))
            if (item->q >= 3 || outfit::better(*_class, Items::state().equipped, item, _hero->level))
                Items::bag_add(item);
    }
    if (gambled > 0)
        _log(text::format("gambles %d times", {gambled}));
    SaveManager::get().mark_dirty();
    _world->blessings->refresh_stats();
}
