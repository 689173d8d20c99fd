#include "engine/canvas/view.h"
#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/items/ground_loot.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/loot_labels.h"
#include "game/world/level.h"
#include "game/world/offers.h"
#include "game/world/things/quest_item.h"
#include "game/world/tips.h"
#include "game/world/world.h"

namespace {

constexpr double SPREAD_MIN = 8, SPREAD_MAX = 22;          // px round the place
constexpr double PICKUP_RANGE = 56, TAP_REACH = 28;        // px
constexpr int WHOLE_SCREEN = 10;                           // of the setting for the range
constexpr double ITEM_DELAY = 0.6, SPECIAL_DELAY = 1.8;    // s that an item lies before it is taken by itself
constexpr double SHRINE_MF = 100, SHRINE_SPEED = 30, SHRINE_DAMAGE = 1.3;

GroundLoot* as_loot(Node* node) {
    auto* loot = dynamic_cast<GroundLoot*>(node);
    return loot && !loot->is_freeing() && loot->landed() ? loot : nullptr;
}

}  // namespace

void World::drop_loot(const Drops& drops, Vec2 at, double after) {
    if (!level)
        return;
    if (std::ranges::any_of(drops, [](const DropEntry& drop) { return drop.item && drop.item->q >= 3; }))
        Settings::vibrate(80);
    Random& random = Random::shared();
    for (size_t i = 0; i < drops.size(); i++) {
        double angle = TAU * double(i) / double(drops.size()) + random.range(0, 0.6);
        Vec2 to = level->grid->nearest_walkable(at + Vec2::from_angle(angle) * random.range(SPREAD_MIN, SPREAD_MAX));
        auto* loot = new GroundLoot(drops[i], at, to, after);
        loot->legend_landed.connect(this, &World::_legend_drop);
        level->loot->add_child(loot);
    }
}

// --- what is given to him once and never again

// It drops at his feet like anything else, yet it is his already: whoever has no room for it, goes on or loses
// the game to his phone finds it lying in the next town.
void World::give(const Drops& drops) {
    if (SaveManager& saves = SaveManager::get(); saves.playing())
        for (const DropEntry& drop : drops)
            if (drop.item && drop.item->q >= 3)
                saves.current.open_list("gifts"_id).add(Items::to_save(*drop.item));
    drop_loot(drops, player->position() + Vec2(0, 10));
}

void World::_lay_gifts() {
    Drops drops;
    for (const Value& gift : SaveManager::get().current.list("gifts"_id))
        if (ItemRef item = Items::from_save(gift.dict()))
            drops.push_back({.type = DropEntry::ITEM, .item = item});
    for (Level* parked : {_stash.get(), _parent_stash.get(), _echo_level.get()})
        for (Node* node : parked && !drops.empty() ? parked->loot->children_now() : std::vector<Node*>())
            if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && loot->item() &&
                std::ranges::any_of(drops, [loot](const DropEntry& drop) { return drop.item->uid == loot->item()->uid; }))
                loot->free_now();                          // there it would lie a second time
    drop_loot(drops, player->position());
}

void World::_legend_drop(GroundLoot* loot) {
    Vec2 at = loot->position();
    Color color = UiKit::QUALITY[3];
    Sfx::play("item_drop_legend", 2, 0);
    after(0.12, [] { Sfx::play("shrine", -4, 0); });
    GameFeel::flash(color, 0.18);
    GameFeel::shake(0.25);
    FxArt::flash(at - Vec2(0, 20), "gold", 90, 1.4, 1);
    FxLib::sparks(at - Vec2(0, 6), {0, -1}, 26, 1.3, {80, 200});
    FxLib::dust_ring(at, 14, 26, 70);
    hud->show_news("★ 暗金 · " + loot->item()->name + " ★", 3, color);
}

// --- gold, potions and materials come by themselves

void World::_set_pick_range() {
    int range = Settings::value("pickup_range"_id);
    GroundLoot::pick_px = range >= WHOLE_SCREEN ? -1 : range * MapGrid::TILE;
    GroundLoot::screen = view->world_rect().grow(-8);
}

void World::_auto_pickup() {
    SaveManager& saves = SaveManager::get();
    for (Node* node : level->loot->children_now()) {
        GroundLoot* loot = as_loot(node);
        if (!loot || !loot->auto_pickup() || loot->distance_to(player) > GroundLoot::PICK)
            continue;
        if (loot->drop.type == DropEntry::GOLD) {
            double find = (player->stats ? player->stats->gold_find : 0) + (saves.is_bonus(level->region) ? Tiers::BONUS_GOLD : 0);
            if (saves.playing())
                saves.current["gold"] = saves.current.whole("gold") + std::round(loot->drop.amount * (1 + find / 100));
        } else if (loot->drop.type == DropEntry::POTION) {
            if (player->potions >= Player::POTION_MAX)
                continue;
            player->potions++;
        } else {
            Items::add_material(loot->drop.id, 1);
            hud->show_toast(Items::material_def(loot->drop.id).text("name"), 1);
        }
        Sfx::play(loot->drop.type == DropEntry::GOLD ? "gold_pickup" : "pickup", -6);
        loot->queue_free();
        saves.mark_dirty();
    }
}

// --- items

std::vector<GroundLoot*> World::_nearby_items(bool automatic) const {
    std::vector<GroundLoot*> items;
    if (!level || player->dead || _popup)
        return items;
    Vec2 hero = player->position();
    for (Node* node : level->loot->children()) {
        GroundLoot* loot = as_loot(node);
        if (loot && !loot->auto_pickup() && LootLabels::shown(loot) &&
            (loot->position().distance_to(hero) <= PICKUP_RANGE || (automatic && GroundLoot::in_pick_range(loot->position(), hero))))
            items.push_back(loot);
    }
    std::ranges::stable_sort(items, {}, [hero](GroundLoot* loot) { return loot->position().distance_squared_to(hero); });
    return items;
}

static std::string bag_full_text(int got) { return "背包满了" + (got > 0 ? text::format("，捡了 %d 件", {got}) : ""); }

void World::_auto_pickup_items() {
    if (!Settings::auto_pickup_on())
        return;
    std::vector<GroundLoot*> wanted = _nearby_items(true);
    int hero_level = SaveManager::get().current.whole("level"_id, 1);
    std::erase_if(wanted, [hero_level](GroundLoot* loot) {
        return loot->age() < (loot->quality() >= 3 ? SPECIAL_DELAY : ITEM_DELAY) || !Settings::pickup_wants(*loot->item(), hero_level);
    });
    int got = 0;
    for (GroundLoot* loot : wanted) {
        if (Items::bag_full()) {
            if (!_bag_full_warned) {                       // once, until there is room again
                _bag_full_warned = true;
                hud->show_toast(bag_full_text(got));
                tips->event("bag_full");
            }
            return;
        }
        _pick_item(loot);
        got++;
    }
    _bag_full_warned = false;
    if (got > 1)
        hud->show_toast(text::format("拾取了 %d 件装备", {got}));
}

void World::_on_pickup_pressed() {
    int got = 0;
    for (GroundLoot* loot : _nearby_items()) {
        if (Items::bag_full()) {
            hud->show_toast(bag_full_text(got));
            tips->event("bag_full");
            return;
        }
        _pick_item(loot);
        got++;
    }
    if (got > 1)
        hud->show_toast(text::format("拾取了 %d 件装备", {got}));
}

void World::_on_loot_tapped(Node2D* thing) {
    if (_popup || player->dead || !thing)
        return;
    if (dynamic_cast<QuestItem*>(thing))
        return hud->walk_to(thing->position());
    auto* loot = dynamic_cast<GroundLoot*>(thing);
    if (!loot)
        return;
    if (loot->distance_to(player) <= TAP_REACH)
        return _pick_item(loot);
    hud->walk_to(loot->position(), [this, loot = Ref<GroundLoot>(loot)] {
        if (loot)
            _pick_item(loot);
    });
}

void World::_pick_item(GroundLoot* loot) {
    if (loot->is_freeing())
        return;
    if (Items::bag_full()) {
        hud->show_toast("背包满了");
        tips->event("bag_full");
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
        hud->show_news("★ 拾取暗金 · " + item->name + " ★", 2.4, UiKit::QUALITY[3]);
    else
        hud->show_toast("拾取：" + item->name, 1.4);
    _record_codex(*item);
    tips->event("picked");
    SaveManager::get().mark_dirty();
}

// Who found it first, and when.
void World::_record_codex(const Item& item) {
    Id key = item.unique_id ? item.unique_id : item.set_piece;
    if (!key)
        return;
    SaveManager& saves = SaveManager::get();
    if (Dict codex = saves.profile.open_dict("codex"); !codex.has(key))
        codex[key] = Dict{{"char", saves.current["name"]}, {"date", Clock::date()}};
}

// --- what gear and blessings make of the hero

void World::refresh_stats() {
    SaveManager& saves = SaveManager::get();
    StatBlock stats = StatBlock::compute(saves.playing() ? Items::state().equipped : Equipment(), saves.current.whole("level", 1));
    if (Offers::altar_left() > 0)
        stats.magic_find += Offers::ALTAR_MF;
    if (Offers::power_left() > 0) {
        for (double* stat : {&stats.dmg_min, &stats.dmg_max, &stats.spell_min, &stats.spell_max, &stats.elem, &stats.life, &stats.armor})
            *stat *= Offers::POWER_MULT;
        for (auto& [elem, percent] : stats.res)
            if (percent.num() > 0)
                percent = std::min(percent.num() * Offers::POWER_MULT, StatBlock::RES_CAP);
    }
    if (shrine_buff.left > 0) {
        if (shrine_buff.kind == "mf")
            stats.magic_find += SHRINE_MF;
        else if (shrine_buff.kind == "speed")
            stats.move_speed += SHRINE_SPEED;
        else if (shrine_buff.kind == "damage")
            for (double* stat : {&stats.dmg_min, &stats.dmg_max, &stats.elem})
                *stat *= SHRINE_DAMAGE;
    }
    player->apply_stats(stats);
    player->exp_ratio = Progression::exp_ratio(saves.current);
    _sync_merc();
}

double World::magic_find() const {
    double own = player->stats ? player->stats->magic_find : 0;
    return own + (level && SaveManager::get().is_bonus(level->region) ? Tiers::BONUS_MF : 0);
}

int World::area_level() const {
    LevelRange range = RegionDefs::level_range(level->region, SaveManager::get().tier());
    return range.empty() ? 1 : range.max;
}
