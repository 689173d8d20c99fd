#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/region_defs.h"

#include <algorithm>

// The part of `SaveManager` that converts the records of older versions, one version at a time. A step returns false if
// a value has a type that it never had in that version. The record is then damaged.

namespace {

// The berserker's skills in the order of their old numbers.
const std::vector<Id> OLD_SKILLS = {"bash", "leap", "warcry", "slam", "whirlwind"};
const Id OLD_ATTACK = "attack";

bool is_list_or_none(const Value& value) { return value.is_none() || value.is_list(); }
bool is_dict_or_none(const Value& value) { return value.is_none() || value.is_dict(); }

Id old_skill(const Value& number) {
    int index = number.whole(-1);
    return index >= 0 && index < int(OLD_SKILLS.size()) ? OLD_SKILLS[size_t(index)] : Id();
}

// Converts a record to version 2, in which skills have ids instead of numbers.
bool name_skills(Dict& hero) {
    if (!is_dict_or_none(hero.get("skills"_id)) || !is_list_or_none(hero.get("skill_slots"_id)) ||
        !is_list_or_none(hero.get("skill_auto"_id)))
        return false;
    Dict skills;
    for (const Dict::Entry& entry : hero.dict("skills"_id)) {
        const std::string& key = entry.key.text();
        bool numbered = key.size() == 1 && key[0] >= '0' && key[0] < '5';
        skills[numbered ? OLD_SKILLS[size_t(key[0] - '0')] : entry.key] = entry.value.whole();
    }
    List slots = {OLD_ATTACK}, placed = {OLD_ATTACK}, old_slots = hero.list("skill_slots"_id);
    for (int i = 0; i < 5; i++)
        slots.add(old_skill(old_slots.get(i)));
    for (const Value& number : hero.list("skill_auto"_id))
        if (Id skill = old_skill(number))
            placed.add(skill);
    hero["skills"_id] = skills;
    hero["skill_slots"_id] = slots;
    hero["skill_auto"_id] = placed;
    return true;
}

// Converts a record to version 3, which has tiers instead of three difficulties.
bool make_tiers(Dict& hero) {
    if (!is_dict_or_none(hero.get("progress"_id)))
        return false;
    constexpr int TIER_OF[] = {0, 1, 4};
    auto tier_of = [&](Id key) { return TIER_OF[std::clamp(hero.whole(key), 0, 2)]; };
    int open = tier_of("unlocked_difficulty"_id);
    hero["tier_open"_id] = open;
    hero["tier"_id] = std::min(tier_of("difficulty"_id), open);
    hero["tier_clears"_id] = List();
    hero["bonus_maps"_id] = List();
    Value story = hero.dict("progress"_id).get("0"_id);
    if (!story.is_dict())
        story = Dict{{"waypoints", List{"town"}}, {"quests", Dict()}, {"boss_kills", List()}};
    hero["progress"_id] = Dict{{"0", story}};
    hero.erase("difficulty"_id);
    hero.erase("unlocked_difficulty"_id);
    return true;
}

// Converts a record to version 4, which has a list of cleared regions. They follow from the waypoints and the killed
// bosses.
bool find_cleared(Dict& hero) {
    if (!is_dict_or_none(hero.get("progress"_id)))
        return false;
    if (!hero.dict("progress"_id).get("0"_id).is_dict())
        return true;
    Dict story = hero.dict("progress"_id).dict("0"_id);
    if (!is_list_or_none(story.get("waypoints"_id)) || !is_list_or_none(story.get("boss_kills"_id)))
        return false;
    if (!story.has("waypoints"_id))
        story["waypoints"_id] = List{"town"};
    List waypoints = story.open_list("waypoints"_id), cleared = story.open_list("cleared"_id),
         kills = story.list("boss_kills"_id);
    const std::vector<Act>& acts = RegionDefs::acts();
    for (size_t a = 0; a < acts.size(); a++) {
        const std::vector<Id>& order = acts[a].order;
        int last = -1;
        for (size_t i = 0; i < order.size(); i++)
            if (waypoints.has(order[i]))
                last = int(i);
        if (a + 1 < acts.size() && waypoints.has(acts[a + 1].town))
            last = int(order.size());
        for (size_t i = 0; i < order.size(); i++) {
            Id boss = RegionDefs::get_def(order[i]).id("boss"_id);
            if (RegionDefs::is_town(order[i]) || (int(i) >= last && (boss.empty() || !kills.has(boss))))
                continue;
            for (List list : {cleared, waypoints})
                if (!list.has(order[i]))
                    list.add(order[i]);
        }
    }
    return true;
}

// Converts a record to version 5, which has layers of the abyss instead of tiers 4 to 9.
bool make_layers(Dict& hero) {
    if (!is_list_or_none(hero.get("tier_clears"_id)))
        return false;
    constexpr int LAYER_OF[] = {2, 3, 5, 7, 8, 10};  // the layers that replace the old tiers 4 to 9
    for (Id key : {"tier"_id, "tier_open"_id}) {
        int tier = hero.whole(key);
        hero[key] = tier >= 4 && tier <= 9 ? Tiers::ABYSS + LAYER_OF[tier - 4] : tier;
    }
    List clears;
    size_t milestone = 0;
    for (const Value& clear : hero.list("tier_clears"_id)) {
        if (clear.whole() < Tiers::ABYSS)
            clears.add(clear.whole());
        else if (milestone < Tiers::ABYSS_MILESTONES.size())
            clears.add(Tiers::MILESTONE_KEY + Tiers::ABYSS_MILESTONES[milestone++]);
    }
    hero["tier_clears"_id] = clears;
    return true;
}

// Opens the tier after each completed nightmare. If a hero could enter a deeper layer of the abyss than layer 1 before
// its rules were changed, he starts again on layer 1, once.
void mend_open_tier(Dict& hero) {
    constexpr int RESTART = Tiers::ABYSS + 1;
    constexpr int DEEPEST = Tiers::ABYSS + Tiers::ABYSS_MAX;
    if (!hero.has("tier_open"_id))
        return;
    int open = hero.whole("tier_open"_id);
    for (const Value& clear : hero.list("tier_clears"_id))
        if (clear.whole() >= 1 && clear.whole() < Tiers::ABYSS)
            open = std::max(open, clear.whole() + 1);
    hero["tier_open"_id] = std::min(open, DEEPEST);
    if (hero.whole("tier"_id) > DEEPEST)
        hero["tier"_id] = DEEPEST;
    if (hero.flag("abyss_restart"_id))
        return;
    hero["abyss_restart"_id] = true;
    if (open <= RESTART)
        return;
    hero["tier_open"_id] = RESTART;
    if (hero.whole("tier"_id) >= Tiers::ABYSS)
        hero["tier"_id] = RESTART;
    hero["abyss_fail"_id] = -1;
    hero["abyss_chances"_id] = 0;
    hero["abyss_restart_note"_id] = true;
}

// Older records have one number of points for all boss powers. Gives that many points to each of two bosses' powers,
// unless the record also has points for single powers.
void mend_boss_power(Dict& hero) {
    if (!hero.has("abyss_power"_id))
        return;
    int points = hero.whole("abyss_power"_id);
    hero.erase("abyss_power"_id);
    if (points > 0 && hero.dict("boss_power"_id).empty())
        hero["boss_power"_id] = Dict{{"night_lord", points}, {"tide_lord", points}};
}

// A file may contain anything. Limits the hero's level to 1 to MAX_LEVEL, and sets negative points in boss powers to 0.
void mend_numbers(Dict& hero) {
    if (hero.has("level"_id))
        hero["level"_id] = std::clamp(hero.whole("level"_id, 1), 1, Progression::MAX_LEVEL);
    for (auto& [boss, points] : hero.dict("boss_power"_id))
        points = std::max(points.whole(), 0);
}

// A very long name would push buttons off the screen, so it is shortened.
void mend_name(Dict& hero) {
    constexpr int LONGEST = 24;
    const std::string& name = hero.text("name"_id);
    if (name.size() > LONGEST && (text::length(name) > LONGEST || name.find('\n') != name.npos))
        hero["name"_id] = text::substring(text::replace(name, "\n", " "), 0, LONGEST);
}

}  // namespace

Dict SaveManager::_upgrade(const Dict& record) {
    using Step = bool (*)(Dict&);
    constexpr Step STEPS[] = {name_skills, make_tiers, find_cleared, make_layers};  // convert to versions 2 to 5
    Dict hero = record;
    for (int version = std::max(hero.whole("save_version"_id), 1); version < SAVE_VERSION; version++)
        if (!STEPS[version - 1](hero))
            return {};
    hero["save_version"_id] = SAVE_VERSION;
    mend_open_tier(hero);
    mend_boss_power(hero);
    mend_numbers(hero);
    mend_name(hero);
    return hero;
}
