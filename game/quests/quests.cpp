#include "game/quests/quests.h"

#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

#include <algorithm>

// The part of `Quests` about states, flags, items and conditions.

namespace {

// The hero's record about quests: quest -> state. It also contains the records "items" and "flags".
Dict store() { return SaveManager::get().progress().open_dict("quests"_id); }

// One condition of a quest's objective: a boss to kill, an item to find, or a flag.
struct Need {
    Id kind, what;
    int count;
    explicit Need(const Value& entry)
        : kind(entry.list().get(0).id()),
          what(entry.list().get(1).id()),
          count(entry.list().get(2).whole(1)) {}
};

}  // namespace

Id Quests::state(Id quest) { return store().id(quest); }

void Quests::set_state(Id quest, Id state) {
    store().set(quest, state);
    SaveManager::get().mark_dirty();
}

Dict Quests::items() {
    Dict items = store().open_dict("items"_id);
    if (items["notes"_id].kind() == Value::BOOL)  // in older saves, "notes" isn't a number
        items.set("notes"_id, items.whole("notes"_id));
    return items;
}

int Quests::item_count(Id kind) {
    if (kind == "relic"_id)
        return relics().size();
    if (kind == "diary"_id)
        return items().list("diary_pages"_id).size();
    if (kind == "letter"_id)
        return items().list("letters"_id).size();
    for (const auto& [id, chain] : QuestDefs::PART_CHAINS())
        if (chain.dict().id("item"_id) == kind)
            return items().list(chain.dict().id("key"_id)).size();
    return items().whole(kind);
}

void Quests::add_item(Id kind, int n) {
    items().set(kind, items().whole(kind) + n);
    SaveManager::get().mark_dirty();
}

Dict Quests::flags() { return store().open_dict("flags"_id); }
bool Quests::flag(Id name) { return flags().flag(name); }

void Quests::set_flag(Id name) {
    flags().set(name, true);
    SaveManager::get().mark_dirty();
}

bool Quests::reached(Id region) {
    for (auto [place, landing] : {std::pair<Id, Id>{"reef_beach", "landed"},
                                  {"roofs", "landed"},
                                  {"snow_line", "uphill"},
                                  {"hearth", "uphill"}})
        if (region == place && !flag(landing)) {
            set_flag(landing);
            return true;
        }
    return false;
}

int Quests::stage() {
    Dict states = store();
    int stage = 0;
    for (Id quest : QuestDefs::ORDER()) {
        if (states.text(quest) != "done")
            break;
        stage++;
    }
    return stage;
}

Id Quests::current() {
    const std::vector<Id>& order = QuestDefs::ORDER();
    size_t next = size_t(stage());
    if (next >= order.size())
        return {};
    const std::vector<Act>& acts = RegionDefs::acts();
    size_t act = size_t(std::max(0, def(order[next]).whole("act"_id)));
    bool unfinished = act < acts.size() && acts[act].wip && !SaveManager::get().current.flag("temp"_id);
    return unfinished ? Id() : order[next];
}

Dict Quests::def(Id quest) {
    Dict record = QuestDefs::QUESTS().dict(quest);
    Dict chain = quest == "relic"_id ? class_chain() : Dict();
    if (chain.empty())
        return record;
    Dict own;
    own.merge(record);
    own.set("title"_id, chain["title"_id]);
    own.set("goal"_id, chain["goal"_id]);
    return own;
}

bool Quests::is_side(Id quest) { return std::ranges::count(QuestDefs::SIDES(), quest) > 0; }

bool Quests::side_open(Id quest) {
    Dict record = def(quest);
    return record.id("kind"_id) == "side"_id && stage() >= record.whole("requires"_id);
}

std::vector<Id> Quests::open_quests() {
    std::vector<Id> open;
    if (Id main = current())
        open.push_back(main);
    Dict states = store();
    int now = stage();
    for (Id quest : QuestDefs::SIDES()) {
        const std::string& state = states.text(quest);
        Dict record = QuestDefs::QUESTS().dict(quest);
        bool by_stage = record.id("kind"_id) == "side"_id && now >= record.whole("requires"_id);
        // Some quests need a scene of the story that isn't played in the nightmares.
        bool is_impossible =
            record.flag("story"_id) && !Tiers::tells_story(record.id("region"_id)) && !objective_met(quest);
        if (state != "done" && (by_stage || state == "active") && !is_impossible)
            open.push_back(quest);
    }
    return open;
}

bool Quests::auto_accept() {
    if (!SaveManager::get().playing())
        return false;
    bool any = false;
    for (Id quest : open_quests()) {
        Dict record = def(quest);
        if (state(quest) || record.id("kind"_id) == "chain"_id || record.id("giver"_id))
            continue;
        set_state(quest, "active"_id);
        any = true;
    }
    return any;
}

bool Quests::objective_met(Id quest) {
    List needs = def(quest).list("need"_id);
    return !needs.empty() && std::ranges::all_of(needs, [](const Value& entry) {
        Need need(entry);
        return (need.kind == "boss"_id && SaveManager::get().boss_killed(need.what)) ||
               (need.kind == "item"_id && item_count(need.what) >= need.count) ||
               (need.kind == "flag"_id && flag(need.what));
    });
}

std::pair<int, int> Quests::progress_of(Id quest) {
    for (const Value& entry : def(quest).list("need"_id))
        if (Need need(entry); need.kind == "item"_id && need.count > 1)
            return {std::min(item_count(need.what), need.count), need.count};
    return {0, 0};
}

std::vector<Id> Quests::auto_completable() {
    std::vector<Id> ready;
    for (Id quest : open_quests())
        if (state(quest) == "active"_id && !def(quest).id("turn_in"_id) && objective_met(quest))
            ready.push_back(quest);
    return ready;
}

bool Quests::cond(const Dict& c) {
    if (c.empty())
        return true;
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return false;
    if (c.has("stage"_id) || c.has("before"_id)) {
        int now = stage();
        if (now < c.whole("stage"_id, now) || now >= c.whole("before"_id, now + 1))
            return false;
    }
    if ((c.has("flag"_id) && !flag(c.id("flag"_id))) || (c.has("not_flag"_id) && flag(c.id("not_flag"_id))))
        return false;
    if (c.has("heard"_id) && !heard().has(c["heard"_id]))
        return false;
    if (saves.current.whole("act"_id, 1) < c.whole("act"_id))
        return false;
    if (saves.abyss_best() < c.whole("abyss"_id, saves.abyss_best()) ||
        saves.tier_open() < c.whole("tier_open"_id, saves.tier_open()))
        return false;
    if (c.has("q"_id)) {
        Id quest = c.id("q"_id), wanted = c.id("is"_id);
        return wanted == "met"_id ? state(quest) == "active"_id && objective_met(quest) : state(quest) == wanted;
    }
    return true;
}
