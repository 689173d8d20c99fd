#pragma once
#include "engine/values/id.h"

#include <string>

// The current hero's progress through the difficulty tiers and the layers of the abyss: what a boss's death
// unlocks and pays, and what a lost fight costs. The functions change the hero's record and return the text
// that the player reads.
class AbyssWay {
public:
    struct Won {
        std::string news;      // text shown after the boss's name
        int points = 0;        // abyss points, before `share` is applied
        std::string no_power;  // why no points were paid; empty if they were
        int seen = 0;          // how often this boss is among the recent paid kills
        double share = 1;      // share of the points that is paid because of `seen`
        double power() const { return points * share; }
        bool deeper = false;  // the hero's tier moved one layer deeper
    };
    // The last boss of the story was beaten: unlocks the next tier.
    static std::string story_done();
    static Won won(int tier, Id boss);  // rewards a victory over a boss of the abyss
    static std::string lost(int tier);  // notes a lost fight; leaving it counts as losing, too
    // " · …" if the hero's level has just unlocked the abyss, else "".
    static std::string opened_by_level();
};
