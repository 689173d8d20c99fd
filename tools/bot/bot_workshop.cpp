#include "engine/values/text.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/trade/alchemy.h"
#include "game/trade/gamble.h"
#include "game/world/loot/blessings.h"
#include "tools/bot/bot.h"
#include "tools/outfit.h"

// What the automatic player makes of his riches once only his gear can bring him further. Done in the head, as
// the bag: uniques and set pieces that he doesn't wear become essence, with which those that he wears
// keep up with his level; what gold is left he gambles for better ones.

namespace {

constexpr int LAG = 3;                                   // levels
constexpr int LUXURY = 50'000, MOST_GAMBLES = 60;       // gold that he keeps; at one visit

}  // namespace

void Bot::_refine() {
    ItemList old;
    for (const ItemRef& item : Items::bag_items())
        if (item->q >= 3 && !item->fresh && !item->locked)
            old.push_back(item);
    Alchemy{.kind = Alchemy::SALVAGE, .items = old}.work();
    for (const auto& [slot, item] : Items::state().equipped) {
        Alchemy bench{.kind = Alchemy::UPGRADE, .items = {item}};
        if (Items::upgrade_target(*item, _hero->level) < item->ilvl + LAG || !bench.missing().empty())
            continue;
        bench.work();
        _say(text::format("brings %s to level %d", {item->name, item->ilvl}));
    }
    int gambled = 0;
    for (int n = 0; n < MOST_GAMBLES; n++) {
        int part = Random::shared().whole(0, int(Gamble::PARTS.size()) - 1);
        if (!Purse::can_pay(Gamble::part_price(part) + LUXURY))
            break;
        Purse::pay(Gamble::part_price(part));
        gambled++;
        if (ItemRef item = Loot::make_item(_hero->level, "gamble", 0, Random::shared(), 1, Gamble::PARTS[size_t(part)].slot))
            if (item->q >= 3 || outfit::better(*_class, Items::state().equipped, item, _hero->level))
                Items::bag_add(item);
    }
    if (gambled > 0)
        _say(text::format("gambles %d times", {gambled}));
    SaveManager::get().mark_dirty();
    _world->blessings->refresh_stats();
}
