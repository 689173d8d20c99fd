#pragma once
#include "engine/values/value.h"

// The curves against which every other number is tuned: how strong a reference hero is at a
// level, and from that how much a monster lives and hits, what a level costs and what gold is
// worth. A level below 1 counts as 1.
class Progression {
public:
    static constexpr int MAX_LEVEL = 70;
    static constexpr int GAP_FREE = 10;                      // an attacker may be this many levels above at no extra cost
    static constexpr double WHITE_RATE = 1.3;                // from the plain-weapon average to damage per attack second

    // The reference hero.
    static double ref_hit(int level);
    static double ref_life(int level);
    static double ref_armor(int level);
    static double player_base_life(int level);
    static double naked_ratio(int level);                    // a plain weapon's hit to the reference hit
    static double white_avg(int level);                      // an average hit with a plain weapon
    static double spell_base(int level);
    static double unit(Id kind, int level);                  // one percent of "hit", "life" or "armor"; 1 for others

    // Monsters.
    static double monster_life(int level);                   // of one with life ratio 1
    static double monster_hit(double ratio, int attacker_level, int victim_level);     // before armour, block and resistance
    static int level_gap(int attacker_level, int victim_level);
    static double gap_mult(int attacker_level, int victim_level);
    static double armor_reduction(double armor, int attacker_level);                   // share of a physical hit that armour takes

    // Experience.
    static double exp_kill(int level);
    static double kills_per_level(int level);
    static int exp_to_next(int level);
    static int monster_exp(int monster_level, int player_level, Id rank = "normal");
    static int add_exp(Dict hero, int amount);               // the levels gained
    static double exp_ratio(const Dict& hero);               // progress into the level, 0 to 1

    // Gold. Prices are written in units, which grow with the level.
    static double gold_unit(int level);
    static int price(double units, int level);               // in coins, at least 1
};
