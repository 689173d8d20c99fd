#pragma once
#include "game/items/loot.h"

#include <string>
#include <vector>

// Pays the reward of a finished quest. The keys of a reward are explained at the top of data/quests/quests.json.
// Weapons and uniques are returned in `gear`, and the caller drops them in front of the hero. Permanent bonuses are
// only named in `texts`: Quests::perm_mods() and Quests::discount() find them by the finished quest.
struct QuestReward {
    std::vector<std::string> texts;  // texts for the player about the parts of the reward
    Drops gear;
    int levels = 0;  // levels that the hero gained

    static QuestReward give(const Dict& reward);
};
