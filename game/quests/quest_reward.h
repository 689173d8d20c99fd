#pragma once
#include "game/items/loot.h"

#include <string>
#include <vector>

// Pays the reward of a finished quest. The keys of a reward are explained at the top of data/quests/quests.json. The
// items of the keys "weapon" and "unique" are returned in `gear`, for the caller to drop. Bonuses to life and
// resistances, and discounts, are only named in `texts`: Quests::perm_mods() and Quests::discount() compute them from
// the finished quests.
struct QuestReward {
    std::vector<std::string> texts;  // texts for the player about the parts of the reward
    Drops gear;
    int levels = 0;  // levels that the hero gained

    static QuestReward give(const Dict& reward);
};
