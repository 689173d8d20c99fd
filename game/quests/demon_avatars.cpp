#include "game/quests/demon_avatars.h"

#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"

namespace {
Dict avatars() { return QuestDefs::NIGHT_TAVERN().dict("avatars"_id); }
}  // namespace

bool DemonAvatars::has(Id avatar) { return avatars().has(avatar); }
Dict DemonAvatars::info(Id avatar) { return avatars().dict(avatar); }

Id DemonAvatars::of_region(Id region) {
    for (const auto& [avatar, record] : avatars())
        if (record.dict().id("region"_id) == region)
            return avatar;
    return {};
}

bool DemonAvatars::beaten(Id avatar) {
    SaveManager& saves = SaveManager::get();
    return saves.playing() && saves.boss_killed(info(avatar).id("boss"_id));
}

List DemonAvatars::next_talk(Id avatar, int n) {
    List end = info(avatar).list("after"_id);
    if (!beaten(avatar) || end.empty())
        return talk(avatar, n);
    return n == 0 ? end : talk(avatar, n - 1);
}

List DemonAvatars::talk(Id avatar, int n) {
    List talks = info(avatar).list("talks"_id);
    return talks.empty() ? List{"……"} : talks[n % talks.size()].list();
}
