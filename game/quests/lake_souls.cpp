#include "game/quests/lake_souls.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

namespace {
Dict souls() { return QuestDefs::MIRROR_LAKE().dict("souls"_id); }
}  // namespace

bool LakeSouls::has(Id soul) { return souls().has(soul); }
Dict LakeSouls::info(Id soul) { return souls().dict(soul); }

bool LakeSouls::freed(Id soul) {
    Id region = info(soul).id("region"_id);
    return region && SaveManager::get().map_cleared(region);
}

int LakeSouls::freed_count() {
    int count = 0;
    for (const auto& [soul, record] : souls())
        count += freed(soul);
    return count;
}

std::string LakeSouls::greeting(Id soul) {
    Dict record = info(soul);
    std::string before = record.text("greeting"_id, "……");
    if (freed(soul))
        return record.text("greeting_after"_id, before);
    int floor = RegionDefs::act_at(RegionDefs::act_of(record.id("region"_id))).abyss_floor;
    return SaveManager::get().abyss_best() < floor ? before + text::format(record.text("warning"_id), {floor}) : before;
}

List LakeSouls::talk(Id soul, int n) {
    Dict record = info(soul);
    List talks = record.list(freed(soul) && record.has("after"_id) ? "after"_id : "talks"_id);
    return talks.empty() ? List{"……"} : talks[n % talks.size()].list();
}

Id LakeSouls::of_region(Id region) {
    for (const auto& [soul, record] : souls())
        if (record.dict().id("region"_id) == region)
            return soul;
    return {};
}

std::string LakeSouls::boss_name(Id soul) {
    return MonsterDefs::get_def(info(soul).id("boss"_id)).text("name"_id, "这一关的 Boss");
}
