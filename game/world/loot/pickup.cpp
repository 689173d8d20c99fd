#include "game/world/loot/pickup.h"

#include "engine/canvas/view.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/loot_labels.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/story/tips.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/quest_item.h"

namespace {

constexpr double PICKUP_RANGE = 56;    // px within which the pickup button takes an item
constexpr double TAP_REACH = 28;       // px within which a tapped item is taken without walking to it
constexpr int WHOLE_SCREEN = 10;       // value of the setting "pickup_range" that means the whole screen
constexpr double ITEM_DELAY = 0.6;     // s that an item lies on the ground before it is picked up automatically
constexpr double SPECIAL_DELAY = 1.8;  // s before a unique or a set piece is picked up automatically

GroundLoot* as_loot(Node* node) {
    auto* loot = dynamic_cast<GroundLoot*>(node);
    return loot && !loot->is_freeing() && loot->landed() ? loot : nullptr;
}

}  // namespace

void Pickup::tick() {
    _set_pick_range();
    _auto_pickup();
    _auto_pickup_items();
}

// --- gold, potions and materials

void Pickup::_set_pick_range() {
    int range = Settings::value("pickup_range"_id);
    GroundLoot::pick_px = range >= WHOLE_SCREEN ? -1 : range * MapGrid::TILE;
    GroundLoot::screen = _scene.view->world_rect().grow(-8);
}

void Pickup::_auto_pickup() {
    SaveManager& saves = SaveManager::get();
    for (Node* node : _scene.level->loot->children_copy()) {
        GroundLoot* loot = as_loot(node);
        if (!loot || !loot->auto_pickup() || loot->distance_to(_scene.player) > GroundLoot::PICK)
            continue;
        if (loot->drop.type == DropEntry::GOLD) {
            double find =
                _scene.player->stats->gold_find + (saves.is_bonus(_scene.level->region) ? Tiers::BONUS_GOLD : 0);
            Purse::earn(std::round(loot->drop.amount * (1 + find / 100)));
        } else if (loot->drop.type == DropEntry::POTION) {
            if (Shop::potions() >= Shop::POTION_MAX)
                continue;
            Shop::add_potions(1);
        } else {
            Items::add_material(loot->drop.id, 1);
            _scene.hud->show_toast("拾取：" + Items::material_def(loot->drop.id).text("name"), 1);
        }
        Sfx::play(loot->drop.type == DropEntry::GOLD ? "gold_pickup" : "pickup", -6);
        loot->queue_free();
        saves.mark_dirty();
    }
}

// --- items

std::vector<GroundLoot*> Pickup::_nearby_items(bool automatic) const {
    std::vector<GroundLoot*> items;
    if (!_scene.level || _scene.player->dead || _popups.shown())
        return items;
    Vec2 hero = _scene.player->position();
    for (Node* node : _scene.level->loot->children()) {
        GroundLoot* loot = as_loot(node);
        if (loot && !loot->auto_pickup() && LootLabels::is_shown(loot) &&
            (loot->position().distance_to(hero) <= PICKUP_RANGE ||
             (automatic && GroundLoot::in_pick_range(loot->position(), hero))))
            items.push_back(loot);
    }
    std::ranges::stable_sort(items, {},
                             [hero](GroundLoot* loot) { return loot->position().distance_squared_to(hero); });
    return items;
}

bool Pickup::has_item_in_reach() const { return !_nearby_items().empty(); }

// Picks up these items. Returns false if there was no room in the bag for all of them.
bool Pickup::_take(const std::vector<GroundLoot*>& items, bool say_full) {
    int got = 0;
    for (GroundLoot* loot : items) {
        if (Items::bag_full()) {
            if (say_full) {
                _scene.hud->show_toast("背包满了" + (got > 0 ? text::format("，捡了 %d 件", {got}) : ""));
                _tips.event("bag_full");
            }
            return false;
        }
        _pick_item(loot);
        got++;
    }
    if (got > 1)
        _scene.hud->show_toast(text::format("拾取了 %d 件装备", {got}));
    return true;
}

void Pickup::button_pressed() { _take(_nearby_items(), true); }

void Pickup::_auto_pickup_items() {
    if (!Settings::auto_pickup_on())
        return;
    std::vector<GroundLoot*> wanted = _nearby_items(true);
    int hero_level = SaveManager::get().current.whole("level"_id, 1);
    std::erase_if(wanted, [hero_level](GroundLoot* loot) {
        return loot->age() < (loot->quality() >= 3 ? SPECIAL_DELAY : ITEM_DELAY) ||
               !Settings::pickup_wants(*loot->item(), hero_level);
    });
    _told_bag_full = !_take(wanted, !_told_bag_full);
}

void Pickup::tapped(Node2D* thing) {
    if (_popups.shown() || _scene.player->dead || !thing)
        return;
    if (dynamic_cast<QuestItem*>(thing))
        return _scene.hud->walk_to(thing->position());
    auto* loot = dynamic_cast<GroundLoot*>(thing);
    if (!loot)
        return;
    if (loot->distance_to(_scene.player) <= TAP_REACH)
        return _pick_item(loot);
    _scene.hud->walk_to(loot->position(), [this, loot = Ref<GroundLoot>(loot)] {
        if (loot)
            _pick_item(loot);
    });
}

void Pickup::_pick_item(GroundLoot* loot) {
    if (loot->is_freeing())
        return;
    if (Items::bag_full()) {
        _scene.hud->show_toast("背包满了");
        _tips.event("bag_full");
        return;
    }
    ItemRef item = loot->item();
    if (Settings::pickup_lock_on())
        item->locked = true;
    Items::bag_add(item);
    List gifts = SaveManager::get().current.list("gifts"_id);
    for (int i = gifts.size(); i-- > 0;)
        if (gifts.get(i).dict().text("uid"_id) == item->uid)
            gifts.remove_at(i);
    loot->queue_free();
    Sfx::play("pickup", -4);
    if (item->q == 3)
        _scene.hud->show_news("★ 拾取暗金 · " + item->name + " ★", 2.4, UiKit::QUALITY[3]);
    else
        _scene.hud->show_toast("拾取：" + item->name, 1.4);
    Items::record_found(*item);
    _tips.event("picked");
    SaveManager::get().mark_dirty();
}
