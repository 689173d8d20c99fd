#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/abyss_progress.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/story/tips.h"
#include "game/world/ways/gates.h"
#include "game/world/world.h"

#include <algorithm>

// Leaving a cleared map, a side area or a town, and unlocking new regions.

static bool known(Id region) { return RegionDefs::regions().has(region); }

void World::_take_clear_portal() {
    Id next = Gates::next_floor(level->region);
    if (next && RegionDefs::get_def(level->region).has("floor")) {
        // On the story's difficulty, the floors below the highest one that the hero has reached are flooded.
        bool floods = SaveManager::get().tier() == 0;
        popups->ask(
            floods ? "上去以后这一层就淹了，\n没捡的东西就没了。" : "上去以后，\n这一层没捡的东西就没了。",
            [this, next] { go_to(next); }, "上楼", "再看看");
        return;
    }
    go_to(next ? next : RegionDefs::town_of(level->region));
}

// --- side areas

void World::_side_cleared() {
    level->cleared = true;
    SaveManager& saves = SaveManager::get();
    if (saves.playing()) {
        List done = saves.progress().open_list("sides_done");
        if (Id home = RegionDefs::side_home(level->region); home && !done.has(home))
            done.add(home);
        saves.mark_dirty();
    }
    Vec2 back = level->grid->back_pos;
    level->grid->exit_pos = back;
    hud->minimap->exit_found = back.finite();
    hud->minimap->next_spot = NOWHERE;
    Sfx::play("shrine");
    _sync_unlocks();
    if (Quests::clear_left() < 0)  // otherwise a quest still wants the other monsters dead
        hud->show_news_here(text::format("支线打完了 · 回到入口，从出口回「%s」", {Gates::home_title(level->region)}),
                            3);
}

void World::_leave_side() {
    Id home = RegionDefs::side_home(level->region);
    Level* to = _parent_stash;
    _parent_stash = nullptr;
    if (!to)
        to = _make_level(home);
    if (!to)
        return;
    const MapGrid& grid = *to->grid;
    Vec2 at = grid.side_pos.finite() ? grid.nearest_walkable(grid.side_pos + Vec2(0, 1.5 * MapGrid::TILE)) : grid.start;
    Sfx::play("travel", -4, 0);
    _return_to(to, at);
}

// --- leaving the town

void World::_leave_town() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing()) {
        if (Id next = RegionDefs::get_def(level->region).id("next"); known(next))
            go_to(next);
        return;
    }
    _sync_unlocks();
    Id target = Gates::next_map(level->region);
    if (saves.tier() > 0 || !target)
        return open_waypoints();
    if (saves.waypoint_active(target)) {
        go_to(target);
        return;
    }
    if (Gates::Guide guide = Gates::guide_to(target); guide.npc)
        return hud->show_toast(guide.line, 2.4);
    const auto& order = RegionDefs::act_at(RegionDefs::act_of(target)).order;
    auto at = std::ranges::find(order, target);
    hud->show_toast(Gates::text(*(at == order.begin() ? at : at - 1), level->region), 2.4);
}

void World::_sync_unlocks() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing() || !saves.current.flag("intro_done", true))
        return;
    for (const Act& act : RegionDefs::acts())
        for (Id region : act.order) {
            const Dict& record = RegionDefs::get_def(region);
            Id next = record.id("next");
            bool open = RegionDefs::is_town(region) ? saves.waypoint_active(region)
                                                    : saves.map_cleared(region) && Gates::is_open(region);
            if (!open || !known(next) || (record.has("floor") && RegionDefs::get_def(next).has("floor")))
                continue;
            if (saves.activate_waypoint(next))
                _new_unlock = next;
        }
    if (_new_unlock && level && level->town) {
        bool by_gate = Gates::next_map(level->region) == _new_unlock;
        hud->show_news_here("「" + RegionDefs::title(_new_unlock) +
                                (by_gate ? "」解锁了 · 走城门或传送点都能去" : "」解锁了 · 从传送点去"),
                            3);
        if (by_gate)
            tips->event("waypoint");
        _new_unlock = {};
    }
    if (std::string opened = AbyssProgress::open_by_level(); !opened.empty())
        hud->show_news(text::format("Lv %d%s", {saves.current.whole("level", 1), opened}), 3);
}
