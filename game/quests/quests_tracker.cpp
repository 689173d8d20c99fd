#include "game/quests/quests.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

#include <algorithm>

// The part of `Quests` about the quest tracker: what to do next, and where.

namespace {

bool known(Id region) { return !RegionDefs::get_def(region).empty(); }

// A quest to collect things. The functions get the quest and the index of a piece.
struct Collection {
    List pieces;
    bool (*held)(Id, int);    // whether the hero has found the piece
    bool (*given)(Id, int);   // whether he has handed it over; null if he can keep the pieces
    Id (*receiver)(Id, int);  // the person who gets the piece; null if he can keep them
    const char* next_line;    // text about the next piece to find
};

bool page_held(Id, int i) { return Quests::has_page(i); }
bool letter_held(Id, int i) { return Quests::has_letter(i); }
bool letter_given(Id, int i) { return Quests::flag("letter_" + std::to_string(i)); }
Id letter_receiver(Id, int i) { return QuestDefs::LETTERS()[i].dict().id("to"_id); }
Id part_receiver(Id chain, int) { return QuestDefs::PART_CHAINS().dict(chain).id("to"_id, QuestDefs::BELLOWS_TO); }

bool is_collection(Id quest) {
    return quest == "diary"_id || quest == "letters"_id || QuestDefs::PART_CHAINS().has(quest);
}
Collection collection(Id quest) {
    if (quest == "diary"_id)
        return {QuestDefs::PAGES(), page_held, nullptr, nullptr, "%d/%d · 下一页：%s"};
    if (quest == "letters"_id)
        return {QuestDefs::LETTERS(), letter_held, letter_given, letter_receiver, "%d/%d · 下一封：%s"};
    return {QuestDefs::PART_CHAINS().dict(quest).list("list"_id), Quests::has_part, Quests::part_given, part_receiver,
            "%d/%d · 下一件：%s"};
}

// The piece about which the tracker tells: the first that the hero has to hand over, otherwise the first that he has to
// find.
struct NextPiece {
    int i = -1;            // index of the piece; -1: there is none
    bool to_give = false;  // true: the hero has to hand over this piece
    int finished = 0;      // number of pieces about which nothing is left to do
};
NextPiece next_piece(Id quest, const Collection& all) {
    NextPiece next;
    for (int i = 0; i < all.pieces.size(); i++) {
        bool held = all.held(quest, i), given = all.given && all.given(quest, i);
        next.finished += all.given ? given : held;
        if (all.given && held && !given && !next.to_give)
            next = {i, true, next.finished};
        else if (!held && next.i < 0)
            next.i = i;
    }
    return next;
}

// The record with the place to which the hero must go for this piece. If he first needs another item, it is the place
// of that item.
Dict place_of(const Value& piece) {
    Dict first = piece.dict().dict("first"_id);
    Id item = first.id("item"_id);
    return first.empty() || Quests::item_count(item) > 0 || Quests::done(item) ? piece.dict() : first;
}

// Whether nothing is left to do for the quest in this region.
bool finished(Id quest, Id region) {
    if (quest == "sigil"_id)
        return Quests::items().dict("sigil_got"_id).whole(region) >=
               RegionDefs::get_def(region).whole("sigil_guards"_id);
    if (quest == "bottles"_id)
        return Quests::flag("bottle_" + region.text());
    return SaveManager::get().map_cleared(region);
}

// The regions in which the hero can go on with the quest now. If its record has steps that aren't done, it is the
// region of the first such step, otherwise all regions that aren't finished. If all are finished, it is the last
// region.
std::vector<Id> regions_now(Id quest) {
    for (const Value& step : Quests::def(quest).list("steps"_id)) {
        Id marker = step.list().get(1).id();
        if (!Quests::flag(marker) && Quests::item_count(marker) == 0)
            return {step.list().get(0).id()};
    }
    std::vector<Id> regions = Quests::regions_of(quest);
    Id last = regions.back();
    std::erase_if(regions, [&](Id region) { return finished(quest, region); });
    return regions.empty() ? std::vector<Id>{last} : regions;
}

// The town in which the person is now; `town` is the town of the quest. Some people move to the town wangmen late in
// the story. Until then they are in the town where they keep a shop.
Id town_of(Id npc, Id town) {
    bool there = town != "wangmen"_id || Quests::stage() >= QuestDefs::GATE_FOLK().whole(npc);
    Dict keeps = QuestDefs::TOWNSFOLK().dict(npc).dict("keeps"_id);
    return there || keeps.empty() ? town : keeps.begin()->key;
}

}  // namespace

std::vector<Id> Quests::regions_of(Id quest) {
    std::vector<Id> regions;
    if (is_collection(quest)) {
        for (const Value& piece : collection(quest).pieces)
            regions.push_back(piece.dict().id("region"_id));
        return regions;
    }
    const Value region = def(quest)["region"_id];
    if (!region.is_list())
        return {region.id()};
    for (const Value& one : region.list())
        regions.push_back(one.id());
    return regions;
}

Id Quests::quest_town(Id quest) {
    const std::vector<Act>& acts = RegionDefs::acts();
    Dict record = def(quest);
    if (record.has("act"_id))
        return acts[size_t(std::clamp(record.whole("act"_id), 0, int(acts.size()) - 1))].town;
    std::vector<Id> regions = regions_of(quest);
    return !regions.empty() && known(regions[0]) ? RegionDefs::town_of(regions[0]) : acts[0].town;
}

TrackerEntry Quests::step(Id quest, Id region) {
    Dict record = def(quest);
    auto in_town = [&](const char* here, const char* elsewhere, Id npc) -> TrackerEntry {
        if (!npc)
            return {};
        Id town = town_of(npc, quest_town(quest));
        return {region == town ? text::format(here, {npc_name(npc)})
                               : text::format(elsewhere, {RegionDefs::title(town), npc_name(npc)}),
                {.npc = npc, .town = town}};
    };
    if (!state(quest))
        return in_town("和%s谈谈", "回%s，和%s谈谈", record.id("giver"_id));
    if (objective_met(quest))
        return in_town(record.text("hand_in"_id, "把好消息告诉%s").c_str(), "回%s找%s", record.id("turn_in"_id));
    if (is_collection(quest)) {
        Collection all = collection(quest);
        NextPiece next = next_piece(quest, all);
        if (next.i < 0)
            return {};
        if (next.to_give && quest == "letters"_id)
            return in_town("把信交给%s", "回%s，把信交给%s", all.receiver(quest, next.i));
        if (next.to_give)
            return in_town("交给%s", "回%s，交给%s", all.receiver(quest, next.i));
        Dict place = place_of(all.pieces[next.i]);
        return {text::format(all.next_line, {next.finished, all.pieces.size(), place.text("where"_id)}),
                {.region = place.id("region"_id)}};
    }

    std::vector<Id> regions = regions_now(quest);
    std::string goal = record.text("goal"_id);
    if (std::ranges::count(regions, region)) {
        auto [have, need] = progress_of(quest);
        if (quest == "bats"_id && _clear_left >= 0)
            goal += text::format("（还剩 %d 只）", {_clear_left});
        else if (need)
            goal += text::format("（%d/%d）", {have, need});
        return {goal, {.region = region}};
    }
    Id to = regions[0];
    std::string way = text::format("前往「%s」", {RegionDefs::title(to)});
    if (std::string where = record.text("where"_id); !where.empty())
        way += "（" + where + "）";
    return {way, {.region = known(to) ? to : Id()}};
}

// The town of a late act that the hero can reach only by waypoint, if that act is open and he hasn't been there yet.
static Id unseen_town() {
    for (const Act& act : RegionDefs::acts())
        if (act.anthology && !act.wip && act.entry == act.town && Quests::done(act.unlock_quest) &&
            Quests::late_level_reached() && !SaveManager::get().waypoint_active(act.town))
            return act.town;
    return {};
}

std::vector<TrackerEntry> Quests::tracker_entries(Id region) {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return {};
    const std::vector<Act>& acts = RegionDefs::acts();
    std::vector<TrackerEntry> entries;
    Id main = current(), sail = sail_target();
    size_t act = size_t(std::clamp(def(main).whole("act"_id), 0, int(acts.size()) - 1));

    if (sail) {
        const Act& last = acts[size_t(std::max(0, RegionDefs::act_of(sail) - 1))];
        entries.push_back(
            {text::format("%s · 找洛温，他知道去「%s」的路", {last.name + "完成", RegionDefs::title(sail)}),
             {.npc = QuestDefs::SAIL_NPC, .town = last.town},
             TrackerEntry::STATUS});
    } else if (!main && saves.tier() > 0) {
        entries.push_back({saves.is_bonus(region)
                               ? saves.tier_name() + " · ★ 加成区域：经验、寻宝、金币 +50%"
                               : text::format("%s · ★ 加成：%s", {saves.tier_name(), Tiers::bonus_names()}),
                           {},
                           TrackerEntry::STATUS});
    } else if (!main) {
        const std::vector<Id>& story = QuestDefs::ORDER();
        size_t last = story.empty() ? 0 : size_t(def(story.back()).whole("act"_id));
        entries.push_back({acts[last].name + "完成" + (saves.tier_open() > 0 ? " · 在传送点选难度档位" : ""),
                           {},
                           TrackerEntry::STATUS});
    } else if (acts[act].anthology && !late_level_reached()) {
        entries.push_back({text::format("%s：到 %d 级开放", {acts[act].name, Tiers::LATE_ACTS_LEVEL}) +
                               (saves.tier_open() > 0 && saves.tier() == 0 ? " · 先在传送点选噩梦练级" : ""),
                           {},
                           TrackerEntry::STATUS});
    } else if (TrackerEntry next = step(main, region); !next.text.empty()) {
        entries.push_back({"当前目标：" + next.text, next.target, TrackerEntry::NEXT_STEP});
    }

    if (Id town = !main && RegionDefs::is_town(region) ? unseen_town() : Id())
        entries.push_back({text::format("· %s：从传送点去「%s」",
                                        {RegionDefs::act_name(RegionDefs::act_of(town)), RegionDefs::title(town)}),
                           {.region = town}});

    // Adds up to two other quests. Quests whose next step is in this region come first, then those whose next step is
    // in a side area or the main region next to it, then those that lead through this region at all.
    std::vector<Id> others = open_quests();
    std::erase_if(others, [&](Id quest) {
        return quest == main || state(quest) != "active"_id ||
               (def(quest).id("kind"_id) == "chain"_id && !is_collection(quest));
    });
    std::ranges::stable_sort(others, {}, [&](Id quest) {
        Id to = line_target(quest, region).region;
        if (to == region)
            return 0;
        if (RegionDefs::main_map(to) == RegionDefs::main_map(region))
            return 1;
        return std::ranges::count(regions_of(quest), region) ? 2 : 3;
    });
    int shown = 0;
    for (Id quest : others) {
        TrackerEntry next = step(quest, region);
        if (next.text.empty() || shown == 2)
            continue;
        entries.push_back({text::format("· %s：%s", {def(quest).text("title"_id), next.text}), next.target});
        shown++;
    }
    return entries;
}

std::vector<std::string> Quests::tracker(Id region) {
    std::vector<std::string> lines;
    for (const TrackerEntry& entry : tracker_entries(region))
        lines.push_back(entry.text);
    return lines;
}
