#include "game/world/level.h"

#include "game/defs/region_defs.h"
#include "game/quests/quests.h"
#include "game/world/lands/land_part.h"
#include "game/world/things/town_npc.h"

TownNpc* Level::npc(Id id) const {
    for (auto& [who, npc] : npcs)
        if (who == id)
            return npc;
    return nullptr;
}

bool Level::quest_done(Id key) const { return Quests::done(RegionDefs::get_def(region).id(key)); }

Vec2 Level::dry_spot(Vec2 at) const {
    for (const Ref<LandPart>& part : parts)
        at = part->dry_spot(at);
    return at;
}

Id Level::side_area() const {
    Id side = RegionDefs::get_def(region).id("side"_id);
    return grid->side_pos.finite() && RegionDefs::regions().has(side) ? side : Id();
}
