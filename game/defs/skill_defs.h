#pragma once
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <vector>

class Player;
class Skill;

// The skills of all classes, from data/skills. If the class is left out, it is the current hero's. Functions
// that need the hero's record are in core/saves/played_hero.cpp.
class SkillDefs {
public:
    // Points that can be put into a skill; gear can raise its level further.
    static constexpr int MAX_LEVEL = 20;

    struct Page {
        std::string title;
        std::vector<Id> skills;
    };
    static const std::vector<Page>& pages(Id cls = {});
    static Id basic_id(Id cls = {});  // the class's basic attack
    static bool is_basic(Id skill);
    static bool is_passive(Id skill);
    static bool throws_bones(Id skill);  // a necromancer's spell that throws bones
    static bool owns(Id skill, Id cls = {});
    static bool exists(Id skill);  // in any class
    static std::string display_name(Id skill);
    static std::vector<Id> all_ids(bool with_basic = false, Id cls = {});  // in the order of the skill page
    static std::vector<Id> active_ids(Id cls = {});                        // without passives, with the basic attack
    // Skills for which a hero has a `Skill` object: all but the passive ones.
    static std::vector<Id> scripts(Id cls = {});
    static std::unique_ptr<Skill> make(Player* player, Id skill);  // null for a passive skill
    static std::vector<Id> sandbox_slots(Id cls = {});             // the six buttons while no hero is loaded
    static int points(Id skill);                                   // learned points
    // Learned points and levels from gear; the same for all skills while no hero is loaded.
    static int level_of(Id skill, const Dict& bonus = {});
    static double value(Id skill, Id key, int level);
    // Its record with "name", "short", "passive"; empty if unknown.
    static const Dict& info(Id skill);
    // Formats one of the record's "grow" rows.
    static std::string grow_text(Id skill, const List& row, int level);
    static double mana_points(double percent);  // this percentage of the hero's mana without gear
    static Id weapon_kind(Id weapon_art);       // "sword", "axe" or "mace"
    static Dict passive_mods(const std::function<int(Id)>& level_of, Id weapon_kind, Id cls = {});  // stat -> value
};
