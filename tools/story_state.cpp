#include "tools/story_state.h"

#include "engine/app/commands.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/quests/quests.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <set>

namespace {

constexpr int AFTER = 2;  // a diligent hero has done a side quest this many main quests after it became available

// Fulfils all requirements of a quest: items, flags and bosses.
void fulfil(Id quest) {
    for (const Value& entry : Quests::def(quest).list("need")) {
        Id kind = entry.list()[0].id(), what = entry.list()[1].id();
        int count = entry.list().get(2).whole(1);
        if (kind == "flag"_id)
            Quests::set_flag(what);
        else if (kind == "boss"_id)
            SaveManager::get().progress().open_list("boss_kills").add(what);
        else if (Quests::item_count(what) < count)
            Quests::items().set(what, count);
    }
}

// Gives the hero all pieces of a collection, not yet handed over.
void hold_pieces(Id chain) {
    if (chain == "diary"_id)
        for (int i = 0; i < QuestDefs::PAGES().size(); i++)
            Quests::add_page(i);
    else if (chain == "letters"_id)
        for (int i = 0; i < QuestDefs::LETTERS().size(); i++)
            Quests::add_letter(i);
    else
        for (int i = 0; i < QuestDefs::PART_CHAINS().dict(chain).list("list").size(); i++)
            Quests::add_part(chain, i);
}

// Marks all maps on the way to the places of that quest as cleared.
void clear_up_to(Id quest) {
    for (Id region : Quests::regions_of(quest))
        if (RegionDefs::in_list(region) && !RegionDefs::is_town(region))
            for (Id map : RegionDefs::acts()[size_t(RegionDefs::act_of(region))].order) {
                if (!RegionDefs::is_town(map))
                    SaveManager::get().mark_cleared(map);
                if (map == region)
                    break;
            }
}

// `story walk_in` completes all main quests before that one, with no side quest accepted.
bool story = Commands::add("story", [](const Words& words) -> std::string {
    World* world = played_world();
    const std::vector<Id>& order = QuestDefs::ORDER();
    auto next = std::ranges::find(order, words.empty() ? Id() : Id(words[0]));
    if (!world || (next == order.end() && (words.empty() || words[0] != "end")))
        return world ? "usage: story QUEST|end, with the id of a main quest" : NO_HERO;
    StoryState(int(next - order.begin()), StoryState::NOT_TAKEN, true).begin(*world);
    return "";
});

}  // namespace

std::vector<StoryState> StoryState::all(int every) {
    std::vector<StoryState> states;
    int last = int(QuestDefs::ORDER().size());
    for (int done = 0; done <= last; done = done < last ? std::min(done + every, last) : last + 1)
        for (Phase phase : {NOT_TAKEN, TAKEN, READY})
            for (bool left : {false, true})
                states.emplace_back(done, phase, left);
    return states;
}

std::vector<Id> StoryState::collectors() {
    std::set<std::string> all;
    for (const Value& letter : QuestDefs::LETTERS())
        all.insert(letter.dict().text("to"));
    for (const auto& [chain, record] : QuestDefs::PART_CHAINS())
        all.insert(record.dict().id("to", QuestDefs::BELLOWS_TO).text());
    return {all.begin(), all.end()};
}

void StoryState::apply() const {
    SaveManager& saves = SaveManager::get();
    saves.current["heard"] = List();
    Dict story = saves.progress();
    story["quests"] = Dict();
    story["boss_kills"] = List();
    story["cleared"] = List();
    story["waypoints"] = List{"town"};
    auto put = [this](Id quest, Phase phase) {
        if (phase != NOT_TAKEN)
            Quests::set_state(quest, "active");
        if (phase == READY)
            fulfil(quest);
    };
    const std::vector<Id>& order = QuestDefs::ORDER();
    for (int i = 0; i < _done; i++) {
        fulfil(order[size_t(i)]);
        Quests::set_state(order[size_t(i)], "done");
        clear_up_to(order[size_t(i)]);
    }
    if (_done < int(order.size()))
        put(order[size_t(_done)], _phase);
    for (Id quest : QuestDefs::SIDES()) {
        Dict record = Quests::def(quest);
        if (record.id("kind") == "chain"_id || !Quests::side_open(quest))
            continue;
        bool past = !_sides_left && record.whole("requires") + AFTER <= _done;
        put(quest, past ? READY : _phase);
        if (past)
            Quests::set_state(quest, "done");
    }
    for (Id chain : QuestDefs::SIDES())
        if (Dict record = Quests::def(chain); _phase == READY && record.id("kind") == "chain"_id &&
                                              reached(RegionDefs::acts()[size_t(record.whole("act"))])) {
            Quests::set_state(chain, "active");
            hold_pieces(chain);
        }
    for (const Act& act : RegionDefs::acts())
        if (reached(act) && act.entry != act.town)  // no story leads to the last two towns, so he hasn't seen them yet
            saves.activate_waypoint(act.town);
    Quests::auto_accept();
}

void StoryState::begin(World& world) const {
    apply();
    if (RegionDefs::in_list(world.level->region))
        SaveManager::get().activate_waypoint(world.level->region);
    world.blessings->refresh_stats();  // permanent bonuses from quests
    world.quest_update();
}

bool StoryState::reached(const Act& act) const {
    const std::vector<Id>& order = QuestDefs::ORDER();
    int opens = act.unlock_quest ? int(std::ranges::find(order, act.unlock_quest) - order.begin()) + 1 : 0;
    return !act.wip && (!act.anthology || Quests::late_level_reached()) &&
           (_done > opens || (_done == opens && _phase != NOT_TAKEN) || opens == 0);
}

std::string StoryState::name() const {
    const std::vector<Id>& order = QuestDefs::ORDER();
    return (_done < int(order.size()) ? order[size_t(_done)].text() : "the end") +
           (_phase == NOT_TAKEN ? " not accepted"
            : _phase == TAKEN   ? " accepted"
                                : " ready to hand in") +
           (_sides_left ? ", side quests left for later" : "");
}
