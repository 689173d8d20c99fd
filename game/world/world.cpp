#include "game/world/world.h"

#include "game/core/save_manager.h"

bool World::boss_killed(Id boss) {
    SaveManager& saves = SaveManager::get();
    return !saves.playing() || saves.progress().list("boss_kills"_id).has(boss);
}
