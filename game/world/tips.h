#pragma once
#include "game/core/save_manager.h"

// Short hints for what one meets for the first time, each shown once.
class Tips {
public:
    static void reset() {                            // in memory: the caller saves
        SaveManager::get().profile.erase("seen_tips"_id);
        SaveManager::get().profile.erase("seen_monsters"_id);
    }
};
