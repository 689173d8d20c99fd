#pragma once
#include "game/items/loot.h"

#include <string>
#include <vector>

// What a finished quest pays, by the keys that stand at the head of data/quests/quests.json. What can be counted is the
// hero's at once; things are still to be laid before him.
struct QuestPay {
    std::vector<std::string> got;              // for the news, in the order in which the quest names it
    Drops things;
    int levels = 0;                            // risen by it

    static QuestPay give(const Dict& reward);
};
