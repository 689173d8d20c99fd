#include "game/world/level.h"

#include "game/world/things/town_npc.h"

TownNpc* Level::npc(Id id) const {
    for (auto& [who, npc] : npcs)
        if (who == id)
            return npc;
    return nullptr;
}
