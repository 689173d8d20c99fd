#include "game/world/loot/spoils.h"

#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/scene.h"
#include "game/world/things/ground_loot.h"

static constexpr double SPREAD_MIN = 8, SPREAD_MAX = 22;  // px from the place where loot is dropped to where it lands

void Spoils::drop_loot(const Drops& drops, Vec2 at, double after) {
    Level* level = _scene.level;
    if (!level)
        return;
    if (std::ranges::any_of(drops, [](const DropEntry& drop) { return drop.item && drop.item->q >= 3; }))
        Settings::vibrate(80);
    Random& random = Random::shared();
    for (size_t i = 0; i < drops.size(); i++) {
        double angle = TAU * double(i) / double(drops.size()) + random.range(0, 0.6);
        Vec2 to = level->grid->nearest_walkable(at + Vec2::from_angle(angle) * random.range(SPREAD_MIN, SPREAD_MAX));
        auto* loot = new GroundLoot(drops[i], at, to, after);
        loot->legend_landed.connect(this, &Spoils::_legend_drop);
        level->loot->add_child(loot);
    }
}

// Items that are gifts stay, because `drop_saved_gifts` drops them again in the next town.
Drops Spoils::remove_loot(bool flying) {
    Drops drops;
    for (Node* node : _scene.level->loot->children_copy())
        if (auto* loot = dynamic_cast<GroundLoot*>(node);
            loot && !loot->is_freeing() && !(flying && loot->landed()) && !(loot->drop.gift && loot->item())) {
            drops.push_back(loot->drop);
            loot->free_now();
        }
    return drops;
}

void Spoils::_legend_drop(GroundLoot* loot) {
    Vec2 at = loot->position();
    Color color = UiKit::QUALITY[3];
    Sfx::play("item_drop_legend", 2, 0);
    after(0.12, [] { Sfx::play("shrine", -4, 0); });
    GameFeel::flash(color, 0.18);
    GameFeel::shake(0.25);
    FxArt::flash(at - Vec2(0, 20), "gold", 90, 1.4, 1);
    FxLib::sparks(at - Vec2(0, 6), {0, -1}, 26, 1.3, {80, 200});
    FxLib::dust_ring(at, 14, 26, 70);
    _scene.hud->show_news("★ 暗金 · " + loot->item()->name + " ★", 3, color);
}

Drops Spoils::roll(Id table) const { return Loot::roll(table, _item_level(), magic_find(), _scene.random); }

double Spoils::magic_find() const {
    double own = _scene.player->stats->magic_find;
    return own + (_scene.level && SaveManager::get().is_bonus(_scene.level->region) ? Tiers::BONUS_MF : 0);
}

int Spoils::_item_level() const {
    LevelRange range = RegionDefs::level_range(_scene.level->region, SaveManager::get().tier());
    return range.empty() ? 1 : range.max;
}

// --- gifts

// Drops gifts at the hero's feet, and saves the items among them until he picks them up. If he leaves them there or the
// game ends, `drop_saved_gifts` drops them again in the next town.
void Spoils::drop_gifts(Drops drops) {
    SaveManager& saves = SaveManager::get();
    for (DropEntry& drop : drops) {
        drop.gift = true;
        if (drop.item && saves.playing())
            saves.current.open_list("gifts"_id).add(Items::to_save(*drop.item));
    }
    drop_loot(drops, _scene.player->position() + Vec2(0, 10));
}

void Spoils::drop_unique_gift(Id unique, Random& random) {
    if (ItemRef item = Loot::unique(unique, random))
        drop_gifts({{.type = DropEntry::ITEM, .item = item}});
}

void Spoils::drop_saved_gifts(const std::vector<Level*>& parked) {
    Drops drops;
    for (const Value& gift : SaveManager::get().current.list("gifts"_id))
        if (ItemRef item = Items::from_save(gift.dict()))
            drops.push_back({.type = DropEntry::ITEM, .item = item, .gift = true});
    for (Level* land : parked)
        for (Node* node : drops.empty() ? std::vector<Node*>() : land->loot->children_copy())
            if (auto* loot = dynamic_cast<GroundLoot*>(node);
                loot && loot->item() && std::ranges::any_of(drops, [loot](const DropEntry& drop) {
                    return drop.item->uid == loot->item()->uid;
                }))
                loot->free_now();  // otherwise the gift would exist twice
    drop_loot(drops, _scene.player->position());
}
