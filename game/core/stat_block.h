#pragma once
#include "engine/values/value.h"
#include "game/items/item.h"

#include <string>
#include <utility>
#include <vector>

// The final numbers of a hero or a hired mercenary, worked out in one go from gear, level, class
// and everything else that counts. Made anew whenever one of these changes, then only read.
// Percentages are in points: 10 is 10 %.
class StatBlock {
public:
    static constexpr int FULL = 2;             // level of a gear effect at full strength; 1 is weak
    static constexpr double RES_CAP = 75, DODGE_CAP = 60;      // percent
    static constexpr double ATK_SPEED_CAP = 1.75, CAST_SPEED_CAP = 1.75;      // factors, of a hero

    static StatBlock compute(const Equipment& equipped, int level, bool merc = false);
    static bool uses(Id cls, Id stat);                 // does it do anything for heroes of that class?
    static bool merc_uses(Id bonus);                   // a stat or an effect: for a mercenary?
    static bool merc_uses(const Dict& set_bonus);

    using Table = std::vector<std::pair<std::string, double>>;      // label -> value, as panels show it
    static constexpr const char* COST = "技能消耗%";                // the one row of which less is better
    Table display() const;
    static Table diff(const StatBlock& now, const StatBlock& before);

    bool has(Id effect) const { return effect_level(effect) > 0; }
    int effect_level(Id effect) const { return effects.whole(effect); }
    double k_of(Id effect) const { return effect_k.num(effect, 1); }      // its power factor
    double mstat(Id key) const { return sum.num(key); }        // of those that skills and kits read by their name
    double dps() const;                        // of the basic attack
    double speed_now() const;                  // of his blows, within its cap
    double life_left() const;                  // after what the powers of his gear take of it
    double armor_left() const;                 // likewise

    int level = 1;
    Id cls;                                    // of the hero, or "merc"
    Dict sum;                                  // every stat, summed from all that gives it

    Dict weapon;                               // a copy of its base with the damage of its level; empty without one
    Id weapon_art = "sword";
    bool two_hand = false;
    int weapon_tier = 1;                       // 1 to 3, for its picture
    bool dual = false;                         // a second weapon in the other hand
    Dict off_weapon;
    Id off_art;
    int off_tier = 1;
    double off_dmg_min = 0, off_dmg_max = 0;
    double off_crit = 0;
    bool has_shield = false;                   // or an orb or a skull
    Id shield_art;
    int shield_tier = 1;

    double dmg_min = 1, dmg_max = 3;
    double spell_min = 1, spell_max = 3;
    double elem = 0;                           // added to each hit
    double atk_speed = 1;                      // factor
    double base_aps = 1;                       // the weapon's attacks per second
    double crit = 0.05;                        // 0 to 1
    double crit_mult = 1.5;
    double armor = 0;
    double life = 150;
    double block = 0;
    Dict res = {{"fire", 0}, {"cold", 0}, {"light", 0}, {"poison", 0}};      // after the tier's penalty
    double res_penalty = 0;
    Dict res_over;                             // element -> what lies above the cap
    double move_speed = 0;
    double magic_find = 0, gold_find = 0;
    double extra_drop = 0;                     // chance of one more drop per kill
    Dict skill_bonus;                          // skill -> levels from gear
    double cost_mult = 1;                      // of skills
    double cdr = 0;                            // off every cooldown
    double skill_area = 0;
    double life_steal = 0;
    double life_regen = 0;                     // per second
    double resource_max = 0, resource_on_hit = 0, resource_regen = 0;

    Dict effects;                              // special effect of gear -> its level
    Dict effect_k;                             // where its factor is above 1
    Dict set_energy;                           // set -> energy worn
};
