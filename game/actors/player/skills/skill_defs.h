#pragma once
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <vector>

class Player;
class Skill;

// What every class can learn. Without a class, all questions are about the current hero's.
class SkillDefs {
public:
    static Id basic_id(Id cls = {});                                 // its basic attack
    static bool is_basic(Id skill);
    static bool is_passive(Id skill);
    static bool owns(Id skill, Id cls = {});
    static bool exists(Id skill);                                    // in any class
    static std::string display_name(Id skill);
    static std::vector<Id> all_ids(bool with_basic = false, Id cls = {});      // in the order of the skill page
    static std::vector<Id> active_ids(Id cls = {});                  // without passives, with the basic attack
    static std::unique_ptr<Skill> make(Player* player, Id skill);    // one that can be used; none for a passive
    static std::vector<Id> sandbox_slots(Id cls = {});               // six buttons for play without a hero
    static int level_of(Id skill, const Dict& bonus = {});           // learned points and gear
    static double value(Id skill, Id key, int level);
    static const Dict& info(Id skill);                               // its record: "name", "short", "passive"; empty when unknown
    static Id weapon_kind(Id weapon_art);                            // "sword", "axe" or "mace"
    static Dict passive_mods(const std::function<int(Id)>& level_of, Id weapon_kind, Id cls = {});   // stat -> value
};
