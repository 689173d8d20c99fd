#pragma once
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <vector>

class Player;
class Skill;

// The skills of all classes, from data/skills/. If `cls` is left out, the functions use the class of the current hero.
// Those that need the hero's record are defined in core/saves/played_hero.cpp. The code of a skill is a subclass of
// `Skill`.
class SkillDefs {
public:
    // Points that the hero can put into a skill. Gear can raise its level further.
    static constexpr int MAX_LEVEL = 20;

    struct Page {  // of the skill screen
        std::string title;
        std::vector<Id> skills;
    };
    static const std::vector<Page>& pages(Id cls = {});
    static Id basic_id(Id cls = {});  // the basic attack of the class
    static bool is_basic(Id skill);
    static bool is_passive(Id skill);
    static bool throws_bones(Id skill);       // true for the necromancer's spells that throw bones
    static bool owns(Id skill, Id cls = {});  // true if the skill belongs to the class
    static bool exists(Id skill);             // true if any class has it
    static std::string display_name(Id skill);
    // The skills on the skill screen, in its order. Some classes have their basic attack there, too. It is left out
    // unless `with_basic` is true.
    static std::vector<Id> all_ids(bool with_basic = false, Id cls = {});
    static std::vector<Id> active_ids(Id cls = {});  // those on the skill screen that aren't passive
    // Skills for which a hero has a `Skill` object: all but the passive ones, whether a page shows them or not.
    static std::vector<Id> scripts(Id cls = {});
    static std::unique_ptr<Skill> make(Player* player, Id skill);  // null for a passive skill
    // Skills on the six buttons of a hero in the trial ground, or while no hero is loaded.
    static std::vector<Id> sandbox_slots(Id cls = {});
    static int points(Id skill);  // points that the current hero has put into the skill
    // points() and the levels that `bonus` (skill -> levels) adds for the hero's gear. While no hero is loaded, the
    // level is "skill_level" of `Tuning`. A basic attack always has level 1.
    static int level_of(Id skill, const Dict& bonus = {});
    static double value(Id skill, Id key, int level);  // the number `key` in the skill's record, at this level
    // The record from the table; empty for an unknown skill.
    static const Dict& info(Id skill);
    // A line that shows how the skill grows: formats one row of "grow" in its record.
    static std::string grow_text(Id skill, const List& row, int level);
    static double mana_points(double percent);  // converts a percentage of the hero's mana (without gear) to points
    static Id weapon_kind(Id weapon_art);       // its kind for passive skills: "axe", "mace" or "sword"
    // Sum of what the passive skills add to the hero's stats with this kind of weapon: stat -> value.
    static Dict passive_mods(const std::function<int(Id)>& level_of, Id weapon_kind, Id cls = {});
};
