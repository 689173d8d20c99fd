#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/ui/screens/gamble_screen.h"
#include "game/world/loot/blessings.h"
#include "tools/bot/bot.h"
#include "tools/outfit.h"

// What the automatic player makes of his riches once only his gear can bring him further. Done in the head, as
// the bag: uniques and set pieces that he doesn't wear become essence, with which those that he wears
// keep up with his level; what gold is left he gambles for better ones.

namespace {

constexpr int LAG = 3;                                   // levels
constexpr int LUXURY = 50'000, MOST_GAMBLES = 60;       // gold that he keeps; at one visit
constexpr double UPGRADE = 15;                           // units of price

}  // namespace

void Bot::_refine() {
    auto pay = [](double price, int reserve) { return Purse::can_pay(price + reserve) && Purse::pay(price); };
    ItemList old;
    for (const ItemRef& item : Items::bag_items())
        if (item->q >= 3 && !item->fresh && !item->locked)
            old.push_back(item);
    for (const ItemRef& item : old) {
        Items::add_material(Items::salvage_result(*item), 1);
        Items::bag_erase(item);
    }
    for (const auto& [slot, item] : Items::state().equipped) {
        int to = Items::upgrade_target(*item, _hero->level), essence = item->q == 3 ? 2 : 1;
        if (to < item->ilvl + LAG || Items::material_count("ess_legend") < essence || !pay(Progression::price(UPGRADE, _hero->level), 0))
            continue;
        Items::add_material("ess_legend", -essence);
        Items::upgrade_special(*item, to);
        _say(text::format("brings %s to level %d", {item->name, to}));
    }
    for (int n = 0; n < MOST_GAMBLES; n++) {
        int part = Random::shared().whole(0, int(GambleScreen::PARTS.size()) - 1);
        if (!pay(GambleScreen::part_price(part), LUXURY))
            break;
        if (ItemRef item = Loot::make_item(_hero->level, "gamble", 0, Random::shared(), 1, GambleScreen::PARTS[size_t(part)].slot))
            if (item->q >= 3 || outfit::better(*_class, Items::state().equipped, item, _hero->level))
                Items::bag_add(item);
    }
    SaveManager::get().mark_dirty();
    _world->blessings->refresh_stats();
}
