#include "game/world/people/npc_info.h"

#include "game/defs/quest_defs.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/quests/tavern_sage.h"

static Dict record_of(Id npc) {
    if (DemonAvatars::has(npc))
        return DemonAvatars::info(npc);
    if (LakeSouls::has(npc))
        return LakeSouls::info(npc);
    return npc == TavernSage::ID ? TavernSage::INFO() : QuestDefs::TOWNSFOLK().dict(npc);
}

NpcInfo NpcInfo::of(Id npc) {
    Dict record = record_of(npc);
    std::string who = record.text("who"), role = record.text("role");
    if (List later = record.list("who_done"); !later.empty() && Quests::done(later[0].id()))
        who = later[1].text();
    return {who, role, record.text("tag", role), QuestDefs::color(record["color"]), npc, record};
}
