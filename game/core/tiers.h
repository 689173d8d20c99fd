#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <string>
#include <vector>

// The difficulty tiers. Tier 0 is the story, tiers 1 to 3 are the nightmares, and tier 4 + n is layer n of the abyss.
// The player chooses a tier, which is stored in the hero's record. This class tells what a tier changes.
class Tiers {
public:
    static constexpr int ABYSS = 4;        // the tier of layer 0
    static constexpr int ABYSS_MAX = 999;  // the deepest layer
    // From this level, a hero who has reached the nightmares can enter the abyss without completing them.
    static constexpr int ABYSS_OPEN_LEVEL = 45;
    // After the story, a hero needs this level for the late acts, unless he can already enter the abyss.
    static constexpr int LATE_ACTS_LEVEL = 45;
    static constexpr int KEY_MIN_TIER = 1;  // from this `Land::loot_step`, the "tier_mats" of the loot tables can drop
    // A hero's record has the completed nightmares in the list "tier_clears". A completed milestone layer of the abyss
    // is there as its number + this.
    static constexpr int MILESTONE_KEY = 1000;
    // Rewards for each completed nightmare or milestone layer: skill points, and percent added to all resistances.
    static constexpr int CLEAR_SKILL = 1;
    static constexpr double CLEAR_RES = 5;
    static constexpr double BONUS_EXP = 1.5;         // factor on experience in a bonus region
    static constexpr double BONUS_MF = 50;           // percent added to magic find in a bonus region
    static constexpr double BONUS_GOLD = 50;         // percent added to gold find in a bonus region
    static const std::vector<int> ABYSS_MILESTONES;  // the milestone layers of the abyss
    static const std::vector<std::string> GROUPS;    // names of the groups of tiers: story, nightmares, abyss
    static const std::vector<std::string> SUBS;      // names of the nightmares: Ⅰ Ⅱ Ⅲ

    struct BossMult {
        double life = 1, dmg = 1;
    };

    static int count();  // number of tiers before the abyss
    static bool is_abyss(int tier) { return tier >= ABYSS; }
    // Returns the layer of the abyss; -1 for the other tiers.
    static int layer(int tier) { return tier >= ABYSS ? tier - ABYSS : -1; }
    static std::string tier_name(int tier);
    // Returns the tier at which a hero who has chosen `tier` plays a region. It may differ, because many regions have a
    // lowest or a highest tier.
    static int eff(int tier, Id region);
    static int now();  // eff() for the chosen tier and the current region
    // Whether the story scenes of a region are played at the chosen tier: at tier 0 in all acts, above it only in the
    // late acts.
    static bool tells_story(Id region);
    static int level(int tier);  // level of the monsters; 0: each region has its own
    static BossMult boss_mult(int tier, bool echo = false);
    static double res_penalty(int tier);        // percent added to the hero's resistances; 0 or less
    static int affix_count(int tier, Id rank);  // affixes of a monster whose rank is "champion" or "elite"
    static int loot_step(int tier);             // how good the loot is, see `Land::loot_step`

    // A tier can also be given by its group (an index in GROUPS) and its number within the group, counted from 0.
    static int group_of(int tier);
    static int sub_of(int tier);
    static int index(int group, int sub);  // the tier with this number in this group

    // In a bonus region, the hero gets more experience, gold and magic items. Above tier 0, he has up to three bonus
    // regions at a time. They are drawn from bonus_pool(): regions with monsters that he can reach by a waypoint and
    // play at his tier or a higher one.
    static std::vector<Id> bonus_pool();
    static std::string bonus_names();  // of his present bonus regions, for the player
    static List roll_bonus(Random& random);
};
