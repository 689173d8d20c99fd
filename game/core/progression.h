#pragma once
#include "engine/values/value.h"

// The balance curves of the game. The reference hero has the life, armour and damage of an average hero at each level.
// The life and damage of monsters are derived from him. In most curves, levels below 1 count as 1.
class Progression {
public:
    static constexpr int MAX_LEVEL = 70;
    // Levels that an attacker may be above its victim before its damage rises.
    static constexpr int GAP_FREE = 10;
    // Damage per second of a plain weapon, divided by its average hit.
    static constexpr double WHITE_RATE = 1.3;

    // --- the reference hero

    static double ref_hit(int level);
    static double ref_life(int level);
    static double ref_armor(int level);
    static double player_base_life(int level);
    static double naked_ratio(int level);  // average hit with a plain weapon, divided by ref_hit()
    static double white_avg(int level);    // average hit with a plain weapon
    static double spell_base(int level);   // average spell damage with a plain weapon
    // Returns one percent of ref_hit() for "hit", of ref_armor() for "armor" and of player_base_life() for "life", and
    // 1 for any other kind. The values of many affixes are given in these units.
    static double unit(Id kind, int level);

    // --- monsters

    static double monster_life(int level);  // of an ordinary monster; other kinds can have a factor on it
    // Returns the damage of a monster's hit before armour, block and resistance. It is `ratio` times
    // ref_life(attacker_level), or more if the attacker is above MAX_LEVEL or more than GAP_FREE levels above its
    // victim.
    static double monster_hit(double ratio, int attacker_level, int victim_level);
    // Returns the attacker's level, but at most MAX_LEVEL, minus the victim's level.
    static int level_gap(int attacker_level, int victim_level);
    static double gap_mult(int attacker_level, int victim_level);  // factor on the damage because of level_gap()
    // Returns the share of a physical hit that armour absorbs, at most 0.75.
    static double armor_reduction(double armor, int attacker_level);

    // --- experience

    static double exp_kill(int level);
    static double kills_per_level(int level);
    static int exp_to_next(int level);
    static int monster_exp(int monster_level, int player_level, Id rank = "normal");
    static int add_exp(Dict hero, int amount);  // returns the number of levels gained
    static double exp_ratio(const Dict& hero);  // progress towards the next level, 0 to 1

    // --- gold
    //
    // Many prices are written in units. The higher the level, the more coins a unit has.

    static double gold_unit(int level);         // coins in a unit
    static int price(double units, int level);  // in coins, at least 1
};
