#pragma once
#include "engine/values/value.h"
#include "game/items/item.h"

#include <string>
#include <utility>
#include <vector>

// The final stats of the hero or his mercenary. They follow from gear, level, class, skills, quest rewards, boss powers
// and the difficulty tier, so compute a new block whenever one of these changes. Most percentages are written as 10 for
// 10 %.
class StatBlock {
public:
    static constexpr int FULL = 2;  // level of a gear effect at full strength; a weak version has level 1
    static constexpr double RES_CAP = 75, DODGE_CAP = 60;                 // percent
    static constexpr double ATK_SPEED_CAP = 1.75, CAST_SPEED_CAP = 1.75;  // factors; some effects exceed them

    static StatBlock compute(const Equipment& equipped, int level, bool merc = false);
    static bool uses(Id cls, Id stat);  // whether heroes of that class profit from the stat
    static bool merc_uses(Id bonus);    // whether a mercenary profits from this stat or gear effect
    static bool merc_uses(const Dict& set_bonus);

    // A row of the stat panel and of the comparison between two items.
    struct Row {
        Id id;
        std::string label;
        bool percent = false;  // the comparison shows the value with "%"
        bool lower_is_better = false;
    };
    static const Row& row(Id id);                      // the row with this id
    using Table = std::vector<std::pair<Id, double>>;  // ids of rows, with their values
    Table display() const;                             // the rows for this class
    // The rows whose values differ by at least 0.5, each with the difference.
    static Table diff(const StatBlock& now, const StatBlock& before);

    bool has(Id effect) const { return effect_level(effect) > 0; }
    int effect_level(Id effect) const { return effects.whole(effect); }
    double k_of(Id effect) const { return effect_k.num(effect, 1); }  // factor on the strength of a gear effect
    double mstat(Id key) const { return sum.num(key); }               // total of a stat, for stats without a field here
    double dps() const;                                               // damage per second of the basic attack
    double final_atk_speed() const;  // `atk_speed`, but for the hero at most ATK_SPEED_CAP
    double final_life() const;       // maximum life after gear effects that reduce it
    double final_armor() const;      // armour after gear effects that take it away

    int level = 1;
    Id cls;    // class of the hero, or "merc"
    Dict sum;  // stat -> sum of its bonuses

    // Record of the weapon's base item, with the damage that it has at its level; empty without a weapon.
    Dict weapon;
    Id weapon_art = "sword";
    bool two_hand = false;
    int weapon_tier = 1;  // 1 to 3; a higher tier has another image
    bool dual = false;    // holds a second weapon; the fields "off_..." describe it
    Dict off_weapon;
    Id off_art;
    int off_tier = 1;
    double off_dmg_min = 0, off_dmg_max = 0;
    double off_crit = 0;
    bool has_shield = false;  // holds a shield, an orb or a skull in the second hand
    Id shield_art;
    int shield_tier = 1;

    double dmg_min = 1, dmg_max = 3;
    double spell_min = 1, spell_max = 3;
    double elem = 0;       // elemental damage of a weapon hit; a third of the poison damage counts
    double atk_speed = 1;  // factor on `base_aps`
    double base_aps = 1;   // the weapon's attacks per second
    double crit = 0.05;    // chance; 1 is 100 %
    double crit_mult = 1.5;
    double armor = 0;
    double life = 150;
    double block = 0;
    Dict res = {{"fire", 0}, {"cold", 0}, {"light", 0}, {"poison", 0}};  // percent; `res_penalty` is included
    double res_penalty = 0;                                              // percent, from the difficulty tier; 0 or less
    Dict res_over;  // how many percent each resistance would be above RES_CAP
    double move_speed = 0;
    double magic_find = 0, gold_find = 0;
    double extra_drop = 0;  // chance that a killed monster drops loot twice, percent
    Dict skill_bonus;       // additional levels of each skill
    double cost_mult = 1;   // factor on what skills cost
    double cdr = 0;         // percent by which cooldowns are shorter
    double skill_area = 0;
    double life_steal = 0;
    double life_regen = 0;  // per second
    double resource_max = 0, resource_on_hit = 0, resource_regen = 0;

    Dict effects;     // gear effect -> its level
    Dict effect_k;    // gear effect -> factor on its strength, if that is above 1
    Dict set_energy;  // item set -> energy of the worn pieces, at most Items::ENERGY_MAX
};
