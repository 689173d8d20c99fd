#include "game/quests/quests.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

#include <algorithm>
#include <string_view>

// The part of `Quests` about what people say, and about the marks over their heads.

namespace {

// The ids of the stories that the person `npc` has told the current hero.
std::vector<std::string_view> told_by(Id npc) {
    std::vector<std::string_view> ids;
    std::string his = npc.text() + ":";
    for (const Value& key : Quests::heard())
        if (key.text().starts_with(his))
            ids.push_back(std::string_view(key.text()).substr(his.size()));
    return ids;
}

}  // namespace

TalkResult Quests::talk(Id npc) {
    if (SaveManager::get().playing()) {
        std::vector<Id> open = open_quests();
        for (Id quest : open)
            if (Dict record = def(quest); record.id("turn_in"_id) == npc && !record.list("ready"_id).empty() &&
                                          state(quest) == "active"_id && objective_met(quest))
                return {.lines = record.list("ready"_id), .step = "ready", .quest = quest};

        if (int letter = letter_for(npc); letter >= 0)
            return {.lines = QuestDefs::LETTERS()[letter].dict().list("give"_id), .step = "letter", .letter = letter};

        if (auto [chain, part] = part_for(npc); chain) {
            List parts = QuestDefs::PART_CHAINS().dict(chain).list("list"_id);
            return {.lines = parts[part].dict().list("give"_id), .step = "part", .chain = chain, .part = part};
        }

        for (Id quest : open)
            if (Dict record = def(quest);
                !state(quest) && record.id("giver"_id) == npc && !record.list("offer"_id).empty()) {
                // "back" marks quests to rescue somebody. If the hero did so before he got the quest, it is finished at
                // once.
                Id step = record.flag("back"_id) && objective_met(quest) ? "ready" : "offer";
                return {.lines = record.list(step), .step = step, .quest = quest};
            }

        if (Id town = npc == QuestDefs::SAIL_NPC ? sail_target() : Id())
            return {.lines = QuestDefs::SAIL_LINES().list(town), .step = "sail"};

        if (Dict story = news_for(npc); !story.empty())
            return {.lines = story.list("lines"_id), .step = "news", .npc = npc, .news = story.text("id"_id)};

        for (Id quest : open) {
            Dict record = def(quest);
            if (state(quest) != "active"_id || record.id("giver"_id) != npc)
                continue;
            List lines = record.list(objective_met(quest) ? "ready_giver"_id : "active"_id);
            if (!lines.empty())
                return {.lines = lines, .quest = quest};
        }
    }
    return {.lines = idle(npc)};
}

std::string Quests::npc_mark(Id npc) {
    if (!SaveManager::get().playing())
        return "";
    bool offers = false;
    for (Id quest : open_quests()) {
        Dict record = QuestDefs::QUESTS().dict(quest);
        Id now = state(quest);
        if (now == "active"_id && record.id("turn_in"_id) == npc && objective_met(quest))
            return "?";
        offers |= !now && record.id("giver"_id) == npc && record.id("kind"_id) != "chain"_id;
    }
    if (letter_for(npc) >= 0 || part_for(npc).first)
        return "?";
    if (offers || (npc == QuestDefs::SAIL_NPC && sail_target()))
        return "!";
    return news_for(npc).empty() ? "" : NEWS_MARK;
}

List Quests::heard() {
    SaveManager& saves = SaveManager::get();
    return saves.playing() ? saves.current.open_list("heard"_id) : List();
}

Dict Quests::news_for(Id npc) {
    if (!SaveManager::get().playing())
        return {};
    std::vector<std::string_view> told = told_by(npc);
    for (const Value& entry : QuestDefs::STORIES().list(npc))
        if (Dict story = entry.dict(); !std::ranges::count(told, story.text("id"_id)) && cond(story.dict("if"_id)))
            return story;
    return {};
}

std::vector<Dict> Quests::heard_stories(Id npc) {
    std::vector<Dict> stories;
    std::vector<std::string_view> told = told_by(npc);
    for (const Value& entry : QuestDefs::STORIES().list(npc))
        if (std::ranges::count(told, entry.dict().text("id"_id)))
            stories.push_back(entry.dict());
    return stories;
}

void Quests::mark_heard(Id npc, const std::string& story) {
    std::string key = npc.text() + ":" + story;
    if (heard().has(key))
        return;
    heard().add(key);
    SaveManager::get().mark_dirty();
}

Id Quests::sail_target() {
    SaveManager& saves = SaveManager::get();
    if (saves.playing())
        for (const Act& act : RegionDefs::acts())
            if (!act.anthology && act.unlock_quest && done(act.unlock_quest) && !saves.waypoint_active(act.town))
                return act.town;
    return {};
}

List Quests::idle(Id npc) {
    List lines;
    for (const Value& entry : QuestDefs::IDLE_IF().list(npc))
        if (cond(entry.list().get(0).dict()))
            lines = entry.list().get(1).list();
    if (!lines.empty())
        return lines;
    int now = stage(), best = -1;
    for (const auto& [from, said] : QuestDefs::IDLE().dict(npc))
        if (int threshold = int(text::to_number(from.text())); threshold <= now && threshold > best) {
            best = threshold;
            lines = said.list();
        }
    return lines;
}

bool Quests::has_quest_talk(Id npc, bool news) {
    Id step = talk(npc).step;
    return step && (news || step != "news"_id);
}

List Quests::barks(Id npc) {
    List lines;
    for (const Value& entry : QuestDefs::BARKS().list(npc))
        if (cond(entry.list().get(0).dict()))
            lines = entry.list().get(1).list();
    return lines;
}
