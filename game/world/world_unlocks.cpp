#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/quests/quest_defs.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/world/level.h"
#include "game/world/tips.h"
#include "game/world/world.h"

#include <algorithm>

// What opens when: the next floor, the way back from a side area, a map's gate, a waypoint.

static bool known(Id region) { return RegionDefs::regions().has(region); }

Id World::_next_floor(Id region) const {
    const Dict& record = RegionDefs::get_def(region);
    Id next = record.id("next"_id);
    if (record.has("floor"_id))
        return RegionDefs::get_def(next).has("floor"_id) ? next : Id();
    if (!RegionDefs::is_side(region) && !RegionDefs::is_echo(region))
        return {};
    return known(next) ? next : Id();
}

void World::_take_clear_portal() {
    Id next = _next_floor(level->region);
    if (next && RegionDefs::get_def(level->region).has("floor")) {
        UiKit::confirm(ui, "上去以后这一层就淹了，\n没捡的东西就没了。", [this, next] {
            SaveManager& saves = SaveManager::get();
            if (saves.playing() && saves.tier() == 0)
                saves.progress()["manor_floor"] = RegionDefs::get_def(next)["floor"];
            go_to(next);
        }, "上楼", "再看看");
        return;
    }
    go_to(next ? next : RegionDefs::town_of(level->region));
}

// --- side areas

std::string World::_side_home_title(Id region) const { return RegionDefs::title(RegionDefs::side_home(region)); }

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
    hud->show_news(text::format("支线打完了 · 回到入口，从出口回「%s」", {_side_home_title(level->region)}), 3);
}

void World::_leave_side() {
    Id home = RegionDefs::side_home(level->region);
    Level* to = _parent_stash;
    _parent_stash = nullptr;
    if (!to)
        to = _make_level(home);
    if (!to)
        return hud->show_toast("地图生成失败：" + home.text());
    const MapGrid& grid = *to->grid;
    Vec2 at = grid.side_pos.finite() ? grid.nearest_walkable(grid.side_pos + Vec2(0, 1.5 * MapGrid::TILE)) : grid.start;
    Sfx::play("travel", -4, 0);
    _switch(to, at);
    Music::play(_region_music());
    hud->show_toast(region_title(), 2);
    SaveManager::get().save_current();
}

// --- gates

bool World::_gate_open(Id quest, Id region) const {
    const Dict& record = RegionDefs::get_def(region);
    return Quests::done(quest) || (record.flag("gate_met") && Quests::objective_met(quest)) ||
           (record.flag("gate_taken") && Quests::state(quest));
}

bool World::_gate_passed(Id region) const {
    Id quest = RegionDefs::get_def(region).id("gate_quest");
    return !quest || _gate_open(quest, region);
}

std::string World::_gate_text(Id region) const {
    const Dict& record = RegionDefs::get_def(region);
    std::string text = record.text("gate_text");
    if (text.empty())
        text = text::format("大门被圣徽封住了 · 还差 %d 块圣徽碎片", {std::max(Quests::SIGIL_NEED - Quests::item_count("sigil"), 1)});
    Id now = Quests::current();
    if (record.flag("gate_met") || !now)
        return text;
    std::string head = text.substr(0, text.find(" · "));
    const auto& order = QuestDefs::ORDER();
    Id quest = record.id("gate_quest");
    auto at = std::ranges::find(order, now), gate = std::ranges::find(order, quest);
    if (at != order.end() && gate != order.end() && gate - at > 1)
        return head + " · " + _main_step_text(quest);
    bool talk = !Quests::state(now) || (Quests::objective_met(now) && Quests::def(now).id("turn_in"));
    if (std::string step = talk ? Quests::step_line(now, level->region) : ""; !step.empty())
        return head + " · " + step;
    return text;
}

std::string World::_main_step_text(Id wanted) const {
    Id now = Quests::current();
    if (!now || now == wanted) {
        std::string step = Quests::step_line(wanted, level->region);
        return step.empty() ? "先回城" : step;
    }
    std::string step = Quests::step_line(now, level->region);
    return "先做主线「" + Quests::def(now).text("title") + "」" + (step.empty() ? "" : "：" + step);
}

// --- the road

Id World::_next_map(Id region) const {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return RegionDefs::get_def(region).id("next");
    for (Id map : RegionDefs::acts()[size_t(RegionDefs::act_of(region))].order)
        if (!RegionDefs::is_town(map) && !saves.map_cleared(map))
            return map;
    return {};
}

void World::_leave_town() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing()) {
        if (Id next = RegionDefs::get_def(level->region).id("next"); known(next))
            go_to(next);
        return;
    }
    _sync_unlocks();
    Id target = _next_map(level->region);
    if (saves.tier() > 0 || !target)
        return open_waypoints();
    if (saves.waypoint_active(target))
        return go_to(target);
    const auto& order = RegionDefs::acts()[size_t(RegionDefs::act_of(target))].order;
    auto at = std::ranges::find(order, target);
    hud->show_toast(_gate_text(*(at == order.begin() ? at : at - 1)), 2.4);
}

void World::_sync_unlocks() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing() || !saves.current.flag("intro_done", true))
        return;
    for (const Act& act : RegionDefs::acts())
        for (Id region : act.order) {
            const Dict& record = RegionDefs::get_def(region);
            Id next = record.id("next");
            bool open = RegionDefs::is_town(region) ? saves.waypoint_active(region) : saves.map_cleared(region) && _gate_passed(region);
            if (!open || !known(next) || (record.has("floor") && RegionDefs::get_def(next).has("floor")))
                continue;
            if (saves.activate_waypoint(next))
                _fresh_unlock = next;
        }
    if (_fresh_unlock && level && RegionDefs::is_town(level->region)) {
        hud->show_news("「" + RegionDefs::title(_fresh_unlock) + "」解锁了 · 走城门或传送点都能去", 3);
        tips->event("waypoint");
        _fresh_unlock = {};
    }
    if (std::string opened = _level_unlocks(); !opened.empty())
        hud->show_news(text::format("Lv %d%s", {saves.current.whole("level", 1), opened}), 3);
}

std::string World::_level_unlocks() {
    if (!SaveManager::get().level_open_abyss())
        return "";
    return text::format(" · 到了 %d 级：开放「深渊」和%s（在传送点选）", {Tiers::ABYSS_OPEN_LEVEL, RegionDefs::late_acts_label()});
}
