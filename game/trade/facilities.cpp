#include "game/trade/facilities.h"

#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/quests/quests.h"

const std::vector<Facility>& Facilities::all() {
    // clang-format off
    static const std::vector<Facility> FACILITIES = {
        {"merchant", "shop",    {2.5, 1.5}, "交易"},
        {"alchemy",  "alchemy", {2.5, 1.5}, "炼金"},
        {"gamble",   "tent",    {1.5, 1.5}, "赌博"},
        {"stash",    "stash",   {0.5, 1.5}, ""},
    };
    // clang-format on
    return FACILITIES;
}

Facility Facilities::facility(Id id, Id town) {
    for (Facility place : all())
        if (place.id == id) {
            Id keeper = QuestDefs::keeper(town, id);
            place.npc = keeper ? keeper : QuestDefs::keeper("town", id);
            return place;
        }
    return {};
}

Id Facilities::keeper(Id id) {
    return facility(id, RegionDefs::act_town(SaveManager::get().current.whole("act", 1) - 1)).npc;
}

std::string Facilities::keeper_name(Id id) { return Quests::npc_name(keeper(id)); }
