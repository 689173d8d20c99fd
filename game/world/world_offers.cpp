#include "game/core/saves/save_manager.h"
#include "game/world/world.h"

#include <algorithm>

// Offers that a rewarded video pays for. Their places are here; the offers themselves come with the
// videos.

static constexpr double BUFF_TIME = 900;                   // s, at most

void World::_offer_boss_bonus(Monster*) {}
void World::_maybe_seal_chest(Monster*) {}
void World::_open_sealed() {}
void World::_open_altar() {}
void World::_check_potion_offer() {}
void World::_apply_ad_settings() {}

double World::_altar_left() const { return std::min(SaveManager::get().current.num("altar_left"_id), BUFF_TIME); }
double World::_power_left() const { return std::min(SaveManager::get().current.num("power_left"_id), BUFF_TIME); }
