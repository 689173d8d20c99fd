#include "engine/values/text.h"
#include "game/actors/allies/merc.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/fx/fx_lib.h"
#include "game/items/loot.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/land_part.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/level.h"
#include "game/world/people/companions.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/story/tracker.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/gates.h"
#include "game/world/world.h"

// Clearing a map. A map is cleared when its boss is dead. Without a boss, the monsters in the last block of the route
// must be dead, also those that appear late, but not those that give no reward.

static constexpr double CLEAR_PORTAL_GAP = 64;  // px from the hero to the exit portal, if there is room
// A place this far from the hero (px) is taken without looking for a better one.
static constexpr double PORTAL_ENOUGH = 56;

void World::_on_mob_died(Actor* monster) {
    if (!level->cleared && (monster == level->boss.get() || (level->mobs.empty() && !population->more_to_come())))
        _open_clear_portal(monster);
    _update_minimap();
    tracker->refresh_soon();
}

// Marks the way to the next block of the route on the minimap, and the boss. If the level has no living boss, marks the
// monsters that must still die, once the hero has reached the last block.
void World::_update_minimap() {
    const MapGrid& grid = *level->grid;
    size_t next = size_t(level->route_i) + 1;
    hud->minimap->next_spot = NOWHERE;
    if (next < grid.route.size() && !level->cleared)
        if (auto door = grid.doors.find(grid.route[next]); door != grid.doors.end())
            hud->minimap->next_spot = door->second;

    auto& dots = hud->minimap->mob_dots;
    dots.clear();
    if (level->cleared)
        return;
    if (Boss* boss = level->boss; boss && !boss->dead)
        dots.push_back(boss);
    else if (next >= grid.route.size())
        for (Monster* monster : level->mobs.all())
            dots.push_back(monster);
}

// --- the exit portal

// Returns the place for the exit portal: walkable ground near the hero, if possible away from the monster he killed
// last and out of reach of the tide. On a boss stage, a `LandPart` may forbid a portal there. The portal then
// stands where the boss died or, if that place is needed too, in the middle of the stage.
Vec2 World::_portal_spot(Actor* killed) const {
    Vec2 hero = level->grid->nearest_walkable(player->position());  // if the hero is in a boat, the nearest shore
    Vec2 away = killed ? hero - killed->position() : Vec2();
    away = away.length() <= 1 ? Vec2(1, 0) : away.normalized();
    Vec2 best = hero;
    for (double turn : {0.0, PI / 2, -PI / 2, PI}) {
        Vec2 spot = level->grid->clamp_walk(hero, hero + away.rotated(turn) * CLEAR_PORTAL_GAP);
        if (spot.distance_to(hero) > best.distance_to(hero))
            best = spot;
        if (best.distance_to(hero) >= PORTAL_ENOUGH)
            break;
    }
    auto taken = [this](Vec2 at) {
        return std::ranges::any_of(level->parts, [at](const Ref<LandPart>& part) { return part->keeps_clear(at); });
    };
    if (!taken(best) || !killed || !level->stage)
        return level->dry_spot(best);
    return taken(killed->position()) ? level->grid->nearest_walkable(level->stage->spot("center")) : killed->position();
}

void World::_open_clear_portal(Actor* killed) {
    Id region = level->region;
    bool next = bool(Gates::next_floor(region));
    if (RegionDefs::is_side(region) && !next)
        return _side_cleared();
    level->cleared = true;
    SaveManager& saves = SaveManager::get();
    if (RegionDefs::in_list(region) || RegionDefs::is_stage(region) || RegionDefs::is_curse(region))
        saves.mark_cleared(region);
    if (Quests::reached(region))
        quest_update();

    Vec2 spot = _portal_spot(killed);
    auto* portal = new TownPortal(true);
    portal->set_position(spot);
    level->clear_portal = level->actors->add_child(portal);
    level->grid->exit_pos = spot;
    hud->minimap->exit_found = true;
    hud->minimap->next_spot = NOWHERE;
    Sfx::play("shrine");
    FxLib::dust_ring(spot, 10, 22, 40);
    _sync_unlocks();
    refresh_goal();
    _offer_replay(killed);

    if (dynamic_cast<Boss*>(killed))
        return;  // `_on_boss_died` shows a message of its own
    if (next)
        hud->show_news_here("这层打完了 · 传送门通往下一层", 2.6);
    else if (RegionDefs::in_list(region) && !Gates::is_open(region))
        hud->show_news_here("传送门已打开 · " + Gates::text(region, level->region), 3);
    else
        hud->show_news_here("这张图打完了 · 传送门已打开，点它就能回城", 2.6);
}

// --- replaying the map

void World::_offer_replay(Actor* killed) {
    Id region = level->region;
    if (RegionDefs::is_echo(region) || RegionDefs::is_side(region) || Gates::next_floor(region) ||
        RegionDefs::get_def(region).has("floor") || RegionDefs::is_stage(region) || RegionDefs::is_curse(region))
        return;
    auto* boss = dynamic_cast<Boss*>(killed);
    if (boss && boss->flag("act_boss") && Tiers::tells_story(region) && !SaveManager::get().boss_killed(boss->kind))
        return;  // the first victory over an act's boss continues the story instead
    hud->offer_replay(companions->revival_text());
}

void World::_replay_level() {
    if (!level || player->dead)
        return;
    int lying = 0;
    for (Node* node : level->loot->children())
        if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->is_freeing())
            lying += loot->drop.type == DropEntry::ITEM || loot->drop.type == DropEntry::MATERIAL;
    if (lying == 0)
        return _do_replay();
    popups->ask(
        text::format("地上还有 %d 样东西没捡，\n再刷一次就没了。", {lying}), [this] { _do_replay(); }, "再刷一次",
        "去捡");
}

void World::_do_replay() {
    if (!go_to(level->region))
        return;
    player->life = player->max_life;
    player->resource = std::max(player->resource, player->resource_cap() * player->cdef->resource.start);
    if (Merc* merc = companions->merc; merc && !merc->dead)
        merc->life = merc->max_life;
    hud->show_toast(region_title() + " · 再来一次（状态已回满）", 2.4);
    SaveManager::get().save_current();
}

// --- the quest "bats": every monster in the nest must die

void World::_tick_clear() {
    if (level->region != "bat_pit_2"_id || Quests::state("bats") != "active"_id || Quests::flag("bats")) {
        if (Quests::clear_left() >= 0)
            Quests::set_clear_left(-1);
        return;
    }
    std::vector<Monster*> left;
    for (Node* node : level->actors->children())
        if (auto* monster = dynamic_cast<Monster*>(node); monster && !monster->dead && !monster->is_freeing())
            left.push_back(monster);
    if (left.empty() && population->spawn_all())
        return;
    if (int(left.size()) != Quests::clear_left()) {
        Quests::set_clear_left(int(left.size()));
        if (left.empty()) {
            Quests::set_flag("bats");
            Quests::set_clear_left(-1);
            Sfx::play("quest_done", -4);
            hud->show_news("蝙蝠窝清干净了 · 回去告诉布兰", 2.6);
            return quest_update();
        }
        refresh_goal();
    }
    // A golden arrow can lead to the members of the group "quest_targets". It is needed for the last five monsters, and
    // in a cleared map for all, because no red arrow leads to them there.
    if (left.size() <= 5 || level->cleared)
        for (Monster* monster : left)
            monster->add_to_group("quest_targets");
}
