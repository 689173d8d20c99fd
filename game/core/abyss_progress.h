#pragma once
#include "engine/values/id.h"

#include <string>

// The current hero's progress through the difficulty tiers and the layers of the abyss: what a boss's death
// unlocks and pays, and what a lost fight costs. The functions change the hero's record and return the text
// that the player reads.
class AbyssProgress {
public:
    struct Victory {
        std::string news;           // text shown after the boss's name
        int points = 0;             // abyss points, before `share` is applied
        std::string why_no_points;  // why no points were paid; empty if they were
        int recent_kills = 0;       // how often this boss is among the recent paid kills
        double share = 1;           // share of the points that is paid because of `recent_kills`
        double paid_points() const { return points * share; }
        bool moved_deeper = false;  // the hero's tier moved one layer deeper
    };
    // The last boss of the story was beaten: unlocks the next tier.
    static std::string unlock_next_tier();
    static Victory record_victory(int tier, Id boss);  // rewards a victory over a boss of the abyss
    static std::string record_defeat(int tier);        // notes a lost fight; leaving it counts as losing, too
    // " · …" if the hero's level has just unlocked the abyss, else "".
    static std::string open_by_level();
};
