#pragma once
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <vector>

class Player;
class Skill;

// What every class can learn, from data/skills. Without a class, all questions are about the
// current hero's; what needs his record is written in core/saves/played_hero.cpp.
class SkillDefs {
public:
    static constexpr int MAX_LEVEL = 20;                             // points one skill takes; gear may raise it further

    struct Page {
        std::string title;
        std::vector<Id> skills;
    };
    static const std::vector<Page>& pages(Id cls = {});
    static Id basic_id(Id cls = {});                                 // its basic attack
    static bool is_basic(Id skill);
    static bool is_passive(Id skill);
    static bool is_bone(Id skill);                                   // a necromancer's spell that throws bones
    static bool owns(Id skill, Id cls = {});
    static bool exists(Id skill);                                    // in any class
    static std::string display_name(Id skill);
    static std::vector<Id> all_ids(bool with_basic = false, Id cls = {});      // in the order of the skill page
    static std::vector<Id> active_ids(Id cls = {});                  // without passives, with the basic attack
    static std::vector<Id> scripts(Id cls = {});                     // those that a hero has an object of, the basic attack first
    static std::unique_ptr<Skill> make(Player* player, Id skill);    // one that can be used; none for a passive
    static std::vector<Id> sandbox_slots(Id cls = {});               // six buttons for play without a hero
    static int points(Id skill);                                     // learned
    static int level_of(Id skill, const Dict& bonus = {});           // learned points and gear; one for all without a hero
    static double value(Id skill, Id key, int level);
    static const Dict& info(Id skill);                               // its record: "name", "short", "passive"; empty when unknown
    static std::string grow_text(Id skill, const List& row, int level);        // one of the record's "grow" rows
    static double mana_points(double percent);                       // of the hero's mana without gear
    static Id weapon_kind(Id weapon_art);                            // "sword", "axe" or "mace"
    static Dict passive_mods(const std::function<int(Id)>& level_of, Id weapon_kind, Id cls = {});   // stat -> value
};
