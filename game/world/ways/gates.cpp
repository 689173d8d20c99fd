#include "game/world/ways/gates.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/world/people/npc_info.h"

#include <algorithm>

Id Gates::next_floor(Id region) {
    const Dict& record = RegionDefs::get_def(region);
    Id next = record.id("next"_id);
    if (record.has("floor"_id))
        return RegionDefs::get_def(next).has("floor"_id) ? next : Id();
    if (!RegionDefs::is_side(region) && !RegionDefs::is_echo(region))
        return {};
    return RegionDefs::regions().has(next) ? next : Id();
}

std::string Gates::home_title(Id region) { return RegionDefs::title(RegionDefs::side_home(region)); }

static bool open(Id quest, Id region) {
    const Dict& record = RegionDefs::get_def(region);
    return Quests::done(quest) || (record.flag("gate_met") && Quests::objective_met(quest)) ||
           (record.flag("gate_taken") && Quests::state(quest));
}

bool Gates::is_open(Id region) {
    Id quest = RegionDefs::get_def(region).id("gate_quest");
    return !quest || open(quest, region);
}

Id Gates::closed_gate_before(Id region) {
    for (Id map : RegionDefs::act_at(RegionDefs::act_of(region)).order) {
        if (map == region)
            break;
        if (!RegionDefs::is_town(map) && SaveManager::get().map_cleared(map) && !is_open(map))
            return map;
    }
    return {};
}

std::string Gates::text(Id region, Id here) {
    const Dict& record = RegionDefs::get_def(region);
    std::string told = record.text("gate_text");
    if (told.empty())
        told = text::format("大门被圣徽封住了 · 还差 %d 块圣徽碎片",
                            {std::max(Quests::SIGIL_NEED - Quests::item_count("sigil"), 1)});
    Id now = Quests::current(), quest = record.id("gate_quest");
    if (record.flag("gate_met") || !now || (now == quest && Quests::state(now) && !Quests::objective_met(now)))
        return told;  // this text already tells what to do
    // The text has two parts, separated by " · ": why the gate is closed, and what to do. The next step of the main
    // quest replaces the second part. A text without " · " has only the second part.
    size_t cut = told.find(" · ");
    std::string head = cut == told.npos ? "" : told.substr(0, cut) + " · ";
    const auto& order = QuestDefs::ORDER();
    auto at = std::ranges::find(order, now), gate = std::ranges::find(order, quest);
    if (at != order.end() && gate != order.end() && gate - at > 1)
        return head + first_step(quest, here);
    std::string step = Quests::step_line(now, here);
    return step.empty() ? told : head + step;
}

std::string Gates::first_step(Id wanted, Id here) {
    Id now = Quests::current();
    if (!now || now == wanted) {
        std::string step = Quests::step_line(wanted, here);
        return step.empty() ? "先回城" : step;
    }
    std::string step = Quests::step_line(now, here);
    return "先做主线「" + Quests::def(now).text("title") + "」" + (step.empty() ? "" : "：" + step);
}

Id Gates::next_map(Id region) {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return RegionDefs::get_def(region).id("next");
    for (Id map : RegionDefs::act_at(RegionDefs::act_of(region)).order)
        if (!RegionDefs::is_town(map) && !saves.map_cleared(map))
            return map;
    return {};
}

Gates::Guide Gates::guide_to(Id region) {
    if (!region)
        return {};
    std::string there = "，去「" + RegionDefs::title(region) + "」";
    if (Id avatar = DemonAvatars::of_region(region))
        return {avatar, "篝火边的" + NpcInfo::of(avatar).who + "：开战" + there};
    if (Id soul = LakeSouls::of_region(region))
        return {soul, "沙洲尽头的" + NpcInfo::of(soul).who + "：" + NpcInfo::of(soul).record.text("go", LakeSouls::GO) +
                          there};
    return {};
}
