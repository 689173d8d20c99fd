#pragma once
#include "game/items/loot.h"

#include <string>
#include <vector>

// Pays the reward of a finished quest. The keys of a reward are explained at the top of
// data/quests/quests.json. Gold, runes, experience and the like are given at once. Gear is returned in
// `things`, and the caller lays it before the hero.
struct QuestPay {
    std::vector<std::string> got;  // texts about the reward, in the order of the quest's record
    Drops things;
    int levels = 0;  // levels gained

    static QuestPay give(const Dict& reward);
};
