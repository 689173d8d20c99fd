#include "game/world/level.h"

#include "game/defs/region_defs.h"
#include "game/quests/quests.h"
#include "game/world/things/town_npc.h"

TownNpc* Level::npc(Id id) const {
    for (auto& [who, npc] : npcs)
        if (who == id)
            return npc;
    return nullptr;
}

bool Level::after(Id key) const { return Quests::done(RegionDefs::get_def(region).id(key)); }

Id Level::side_area() const {
    Id side = RegionDefs::get_def(region).id("side"_id);
    return grid->side_pos.finite() && RegionDefs::regions().has(side) ? side : Id();
}
