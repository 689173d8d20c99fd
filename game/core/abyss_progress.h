#pragma once
#include "engine/values/id.h"

#include <string>

// The current hero's progress through the difficulty tiers and the layers of the abyss: what he gets for beating a
// boss, and what a defeat costs him. The functions change his record and return what the player should be told.
class AbyssProgress {
public:
    struct Victory {
        std::string news;           // for the player; it is shown after the boss's name
        int points = 0;             // points for boss powers, before `share` is applied
        std::string why_no_points;  // empty if points were paid
        int recent_kills = 0;       // how many of the recent kills that paid were this boss
        double share = 1;           // share of the points that is paid; `recent_kills` can lower it
        double paid_points() const { return points * share; }
        bool moved_deeper = false;  // the chosen tier is now one layer deeper
    };

    static std::string unlock_next_tier();             // call it when the last boss of the story or a nightmare is dead
    static Victory record_victory(int tier, Id boss);  // call it when a boss of the abyss has been beaten
    // Call it when the hero has lost the fight against a boss of the abyss; leaving it can count as losing. Sets
    // the chosen tier back by one layer, except on layer 0.
    static std::string record_defeat(int tier);
    // Opens the abyss if the hero has reached the nightmares and his level is high enough. Returns "" if the abyss
    // stays closed or was open before.
    static std::string open_by_level();
};
