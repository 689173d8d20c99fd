#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <string>
#include <vector>

// The ladder of difficulty. Tier 0 is the story, 1 to 3 are the nightmares, 4 + n is layer n of
// the abyss. The hero's record keeps the chosen tier; what it means in a place is told here.
class Tiers {
public:
    static constexpr int ABYSS = 4;                   // the tier of layer 0
    static constexpr int ABYSS_MAX = 999;             // the deepest layer
    static constexpr int ABYSS_OPEN_LEVEL = 45;       // from here a hero in the nightmares may enter without having won them
    static constexpr int LATE_ACTS_LEVEL = 45;        // from here the later acts open after the story
    static constexpr int KEY_MIN_TIER = 1;            // from here tier materials drop
    static constexpr int MILESTONE_KEY = 1000;        // a milestone layer stands in "tier_clears" as this + layer
    static constexpr int CLEAR_SKILL = 1;             // skill points for each first clear
    static constexpr double CLEAR_RES = 5;            // and resistance, in percent
    static constexpr double BONUS_EXP = 1.5;          // factor on a bonus map
    static constexpr double BONUS_MF = 50;            // percent added there
    static constexpr double BONUS_GOLD = 50;
    static const std::vector<int> ABYSS_MILESTONES;   // layers whose first clear counts as one
    static const std::vector<std::string> GROUPS;     // 剧情 噩梦 深渊
    static const std::vector<std::string> SUBS;       // Ⅰ Ⅱ Ⅲ

    struct BossMult {
        double life = 1, dmg = 1;
    };

    static int count();                               // tiers below the abyss
    static bool is_abyss(int tier) { return tier >= ABYSS; }
    static int layer(int tier) { return tier >= ABYSS ? tier - ABYSS : -1; }
    static std::string tier_name(int tier);
    static int eff(int tier, Id region);              // the tier at which a region is really played
    static int now();                                 // that of the current hero, here
    static bool tells_story(Id region);               // the late acts do on any tier: nobody meets them on the first
    static int level(int tier);                       // of monsters; 0: the region's own
    static BossMult boss_mult(int tier, bool echo = false);
    static double res_penalty(int tier);              // percent taken from the hero's resistances, below 0
    static int affix_count(int tier, Id rank);        // "champion" or "elite"
    static int loot_step(int tier);

    // The tier picker.
    static int group_of(int tier);
    static int sub_of(int tier);
    static int index(int group, int sub);

    // Three maps with a bonus, for a hero above the story tier: of those that have his difficulty.
    static std::vector<Id> bonus_pool();
    static std::string bonus_names();
    static List roll_bonus(Random& random);
};
