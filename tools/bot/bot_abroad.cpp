#include "engine/app/driver.h"
#include "engine/controls/scroll.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/ui_kit.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/things/town_npc.h"
#include "tools/bot/bot.h"

#include <algorithm>

// What the automatic player does once no story leads him: nightmares, the bosses of the tavern, the abyss.

bool Bot::_follow_plan() {
    if (plan.climbs)
        return _climb();
    SaveManager& saves = SaveManager::get();
    int tier = std::min(plan.tier, saves.tier_open());
    if (_hero->level < plan.level) {
        List starred = saves.current.list("bonus_maps"_id);
        Id next =
            starred.empty() || tier != saves.tier() ? Id("cliff_road") : starred[int(_planned++) % starred.size()].id();
        return _set_out(next, tier);
    }
    Id next = plan.places[_planned++ % plan.places.size()];
    return next == _region ? _next_fight() : _set_out(next, tier);
}

// Presses a button of the open popup; the world behind it may show the same text. Scrolls to
// buttons that aren't visible.
bool Bot::_press(const std::string& words) {
    _pass(0.1);
    std::vector<Driver::ShownText> all = Driver::texts();
    auto shown = std::ranges::find_if(all, [&](const Driver::ShownText& one) {
        return dynamic_cast<Button*>(one.item.get()) && _world->popups->shown() &&
               _world->popups->shown()->contains(one.item.get()) && one.text.starts_with(words);
    });
    Ref<Button> button = shown == all.end() ? nullptr : static_cast<Button*>(shown->item.get());
    for (int drags = 0; button && drags < 8; drags++) {
        Vec2 at = button->screen_rect().center();
        Scroll* window = nullptr;
        for (Node* above = button->parent(); above && !window; above = above->parent())
            window = dynamic_cast<Scroll*>(above);
        if (!window || window->screen_rect().has(at)) {
            Driver::tap_when_ready(at);
            _pass(0.3);
            return true;
        }
        Vec2 middle = window->screen_rect().center(), way = middle - at;
        Driver::press(middle);
        Driver::drag(middle + way.limit_length(80));
        Driver::release();
        _pass(0.3);
    }
    return false;
}

bool Bot::_set_out(Id region, int tier) {
    _log("sets out for " + region.text() + ", " + Tiers::tier_name(tier));
    _release_all();
    _world->hud->place_picked.emit("waypoint"_id);
    for (int i = 0; i < 60 && !_world->popups->shown(); i++)
        _pass(0.5);
    if (!_world->popups->shown() || _world->popups->shown()->class_name() != "WaypointList")
        return true;  // somebody talked to him first
    bool late = RegionDefs::is_anthology(region);
    _press(RegionDefs::act_name(RegionDefs::act_of(region)));
    if (!late)
        _press(Tiers::GROUPS[size_t(Tiers::group_of(tier))]);
    if (tier > 0 && tier < Tiers::ABYSS && !late)
        _press(Tiers::SUBS[size_t(Tiers::sub_of(tier))]);
    if (plan.climbs) {
        _press("输入");
        for (char digit : std::to_string(Tiers::layer(tier)))
            _press({digit});
        _press("确定");
    } else if (tier >= Tiers::ABYSS && !late) {  // there the game suggests a layer
        _press("最大");
    }
    if (!_press("● " + RegionDefs::title(region)) || !_press("传送"))
        trouble = "can't choose " + region.text() + " in the waypoint list:\n" + Driver::describe_screen();
    return true;
}

bool Bot::_next_fight() {
    auto lines = text::split(_world->hud->bars->quest_text, "\n");
    for (size_t i = 0; i < lines.size(); i++) {
        if (!lines[i].starts_with("篝火边的") && !lines[i].starts_with("沙洲尽头的"))
            continue;
        _tap_line(int(i));
        if (auto* npc = dynamic_cast<TownNpc*>(_world->hud->minimap->quest_npc.get()))
            return _talk_to(npc->id);
    }
    trouble = "the tracker names nobody in this town who offers a fight";
    return true;
}
