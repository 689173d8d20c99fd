#pragma once
#include "engine/values/id.h"

#include <string>

// The way down as it stands in the hero's record, from one difficulty to the next and then layer by layer into the
// abyss: what a boss's death opens and pays, and what a lost fight costs. The words are for the news.
class AbyssWay {
public:
    struct Won {
        std::string news;                                      // behind the boss's name
        int points = 0;                                        // of the abyss
        std::string no_power;                                  // why there were none
        int seen = 0;                                          // so often he beat this boss of late,
        double share = 1;                                      // and so much of them is paid for that
        double power() const { return points * share; }
        bool deeper = false;                                   // the next land lies a layer deeper
    };
    static std::string story_done();                           // its last boss opens the next difficulty
    static Won won(int tier, Id boss);
    static std::string lost(int tier);
    static std::string opened_by_level();                      // " · …" once the hero's level opens the abyss
};
