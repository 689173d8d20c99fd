#pragma once
#include "engine/values/value.h"
#include "game/items/item.h"

#include <string>
#include <utility>
#include <vector>

// The final stats of a hero or a hired mercenary, computed from gear, level, class, skills, quest rewards, boss
// powers and the difficulty tier. Compute a new block whenever one of these changes; an existing one is only read.
// Percentages are in points: 10 is 10 %.
class StatBlock {
public:
    static constexpr int FULL = 2;  // level of a gear effect at full strength; 1 is the weak version
    static constexpr double RES_CAP = 75, DODGE_CAP = 60;                 // percent
    static constexpr double ATK_SPEED_CAP = 1.75, CAST_SPEED_CAP = 1.75;  // factors, only for heroes

    static StatBlock compute(const Equipment& equipped, int level, bool merc = false);
    static bool uses(Id cls, Id stat);  // whether the stat does anything for heroes of that class
    static bool merc_uses(Id bonus);    // whether a stat or a gear effect does anything for a mercenary
    static bool merc_uses(const Dict& set_bonus);

    // A row of the stat panel and of the comparison between two items.
    struct Row {
        Id id;
        std::string label;
        bool percent = false;  // the comparison shows the value with "%"
        bool lower_is_better = false;
    };
    static const Row& row(Id id);
    using Table = std::vector<std::pair<Id, double>>;  // ids of rows, with their values
    Table display() const;                             // the rows for this class
    // The rows whose values differ by at least 0.5, each with the difference.
    static Table diff(const StatBlock& now, const StatBlock& before);

    bool has(Id effect) const { return effect_level(effect) > 0; }
    int effect_level(Id effect) const { return effects.whole(effect); }
    double k_of(Id effect) const { return effect_k.num(effect, 1); }  // strength factor of a gear effect, 1 by default
    double mstat(Id key) const { return sum.num(key); }               // sum of a stat that has no field of its own
    double dps() const;                                               // damage per second of the basic attack
    double final_atk_speed() const;                                   // attack speed factor, with its cap applied
    double final_life() const;   // maximum life, with the drawbacks of gear effects applied
    double final_armor() const;  // armour, with the drawbacks of gear effects applied

    int level = 1;
    Id cls;    // class of the hero, or "merc"
    Dict sum;  // stat -> total from all sources

    // Copy of the weapon's base item with the damage of its level; empty if unarmed.
    Dict weapon;
    Id weapon_art = "sword";
    bool two_hand = false;
    int weapon_tier = 1;  // 1 to 3; selects the weapon's image
    bool dual = false;    // a second weapon in the other hand
    Dict off_weapon;
    Id off_art;
    int off_tier = 1;
    double off_dmg_min = 0, off_dmg_max = 0;
    double off_crit = 0;
    bool has_shield = false;  // holds a shield, an orb or a skull
    Id shield_art;
    int shield_tier = 1;

    double dmg_min = 1, dmg_max = 3;
    double spell_min = 1, spell_max = 3;
    double elem = 0;       // elemental damage added to each hit
    double atk_speed = 1;  // factor
    double base_aps = 1;   // the weapon's attacks per second
    double crit = 0.05;    // chance, 0 to 1
    double crit_mult = 1.5;
    double armor = 0;
    double life = 150;
    double block = 0;
    Dict res = {{"fire", 0}, {"cold", 0}, {"light", 0}, {"poison", 0}};  // after the penalty of the difficulty tier
    double res_penalty = 0;
    Dict res_over;  // element -> percent above the cap
    double move_speed = 0;
    double magic_find = 0, gold_find = 0;
    double extra_drop = 0;  // percent chance of one more drop per kill
    Dict skill_bonus;       // skill -> levels from gear
    double cost_mult = 1;   // factor on skill costs
    double cdr = 0;         // percent by which cooldowns are shorter
    double skill_area = 0;
    double life_steal = 0;
    double life_regen = 0;  // per second
    double resource_max = 0, resource_on_hit = 0, resource_regen = 0;

    Dict effects;     // special effect of gear -> its level
    Dict effect_k;    // gear effect -> strength factor, where it is above 1
    Dict set_energy;  // item set -> energy of the worn pieces
};
