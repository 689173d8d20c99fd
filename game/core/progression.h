#pragma once
#include "engine/values/value.h"

// The balance curves of the game. They describe a reference hero: how much life, armour and damage an average hero
// has at each level. From that follow the life and damage of monsters and the value of gold. The experience for a
// level has a curve of its own. A level below 1 counts as 1.
class Progression {
public:
    static constexpr int MAX_LEVEL = 70;
    // Levels that an attacker may be above its victim before its damage rises.
    static constexpr int GAP_FREE = 10;
    // Factor from the average hit of a plain weapon to its damage per second.
    static constexpr double WHITE_RATE = 1.3;

    // The reference hero.
    static double ref_hit(int level);
    static double ref_life(int level);
    static double ref_armor(int level);
    static double player_base_life(int level);
    static double naked_ratio(int level);  // hit with a plain weapon, divided by the reference hit
    static double white_avg(int level);    // an average hit with a plain weapon
    static double spell_base(int level);
    // One percent of the reference "hit" or "armor", or of player_base_life() for "life"; 1 for other kinds.
    static double unit(Id kind, int level);

    // Monsters.
    static double monster_life(int level);  // of an ordinary monster; others have a multiple of it
    // The damage before armour, block and resistance. `ratio`: as a share of ref_life(attacker_level).
    static double monster_hit(double ratio, int attacker_level, int victim_level);
    // Levels that the attacker is above the victim; those above MAX_LEVEL don't count.
    static int level_gap(int attacker_level, int victim_level);
    static double gap_mult(int attacker_level, int victim_level);  // factor on the damage because of that gap
    // Share of a physical hit that armour absorbs.
    static double armor_reduction(double armor, int attacker_level);

    // Experience.
    static double exp_kill(int level);
    static double kills_per_level(int level);
    static int exp_to_next(int level);
    static int monster_exp(int monster_level, int player_level, Id rank = "normal");
    static int add_exp(Dict hero, int amount);  // returns the number of levels gained
    static double exp_ratio(const Dict& hero);  // progress into the level, 0 to 1

    // Gold. Prices are given in units, and the coins in a unit grow with the level.
    static double gold_unit(int level);
    static int price(double units, int level);  // in coins, at least 1
};
