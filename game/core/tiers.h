#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <string>
#include <vector>

// The difficulty tiers. Tier 0 is the story, 1 to 3 are the nightmares, 4 + n is layer n of the abyss. The
// hero's record stores the chosen tier; this class tells what it means in a region.
class Tiers {
public:
    static constexpr int ABYSS = 4;        // the tier of layer 0
    static constexpr int ABYSS_MAX = 999;  // the deepest layer
    // From this level a hero in the nightmares can enter the abyss without winning them.
    static constexpr int ABYSS_OPEN_LEVEL = 45;
    static constexpr int LATE_ACTS_LEVEL = 45;       // from this level the later acts open after the story
    static constexpr int KEY_MIN_TIER = 1;           // lowest tier at which the "tier_mats" of loot tables drop
    static constexpr int MILESTONE_KEY = 1000;       // a milestone layer is stored in "tier_clears" as this + layer
    static constexpr int CLEAR_SKILL = 1;            // skill points for each first clear
    static constexpr double CLEAR_RES = 5;           // percent of resistance for each first clear
    static constexpr double BONUS_EXP = 1.5;         // factor on experience in a bonus region
    static constexpr double BONUS_MF = 50;           // percent added to magic find there
    static constexpr double BONUS_GOLD = 50;         // percent added to gold find there
    static const std::vector<int> ABYSS_MILESTONES;  // layers whose first clear is rewarded
    static const std::vector<std::string> GROUPS;    // 剧情 噩梦 深渊
    static const std::vector<std::string> SUBS;      // Ⅰ Ⅱ Ⅲ

    struct BossMult {
        double life = 1, dmg = 1;
    };

    static int count();  // number of tiers below the abyss
    static bool is_abyss(int tier) { return tier >= ABYSS; }
    static int layer(int tier) { return tier >= ABYSS ? tier - ABYSS : -1; }
    static std::string tier_name(int tier);
    // Returns the tier that applies in a region to a hero who has chosen `tier`. Many regions have a lowest or a
    // highest tier.
    static int eff(int tier, Id region);
    static int now();  // the tier that applies in the current level
    // Whether the region's story scenes play at the current tier. In the late acts they play at every tier, because
    // heroes get there only after tier 0.
    static bool tells_story(Id region);
    static int level(int tier);  // monster level; 0: the region's own
    static BossMult boss_mult(int tier, bool echo = false);
    static double res_penalty(int tier);        // percent added to the hero's resistances, 0 or less
    static int affix_count(int tier, Id rank);  // "champion" or "elite"
    static int loot_step(int tier);

    // The tier picker has two rows of buttons: a group (see GROUPS), and a number within the group, from 0.
    static int group_of(int tier);
    static int sub_of(int tier);
    static int index(int group, int sub);  // the tier for these two buttons

    // Bonus regions pay more experience, magic find and gold. A hero above tier 0 has three at a time, drawn from
    // bonus_pool(): the regions with an active waypoint that can be played at his tier.
    static std::vector<Id> bonus_pool();
    static std::string bonus_names();
    static List roll_bonus(Random& random);
};
