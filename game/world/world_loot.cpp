#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/loot/offers.h"
#include "game/world/things/ground_loot.h"
#include "game/world/world.h"

namespace {

constexpr double SPREAD_MIN = 8, SPREAD_MAX = 22;          // px round the place
constexpr double SHRINE_MF = 100, SHRINE_SPEED = 30, SHRINE_DAMAGE = 1.3;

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
            if (drop.item)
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
    double own = player->stats->magic_find;
    return own + (level && SaveManager::get().is_bonus(level->region) ? Tiers::BONUS_MF : 0);
}

int World::area_level() const {
    LevelRange range = RegionDefs::level_range(level->region, SaveManager::get().tier());
    return range.empty() ? 1 : range.max;
}
