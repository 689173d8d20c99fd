#include "game/world/world.h"

#include "game/actors/allies/merc.h"
#include "game/actors/allies/minion.h"
#include "game/actors/player/player.h"
#include "game/core/save_manager.h"
#include "game/items/ground_loot.h"
#include "game/world/level.h"
#include "game/world/tips.h"

World::World() {}
World::~World() = default;
void World::_enter() {}
void World::_exit() {}
void World::_tick(double delta) {}

void World::go_to(Id region) {}
void World::start_intro() {}
std::string World::region_title() const { return ""; }
bool World::side_done(Id main_region) { return false; }
std::vector<Minion*> World::live_minions() const { return {}; }
void World::open_popup(Control* popup) {}
void World::close_popup() {}
void World::open_pause() {}
void World::open_inventory() {}
void World::open_codex() {}
void World::open_skills() {}
void World::open_settings() {}
void World::open_facility(Id facility) {}
void World::open_waypoints(Id focus, const std::string& focus_note) {}
void World::open_dialog(const std::string& who, const std::string& role, const List& lines, const std::string& action,
                        Color color, Choice on_done) {}
void World::open_npc(Id npc, Id facility) {}
void World::talk_to(TownNpc* npc) {}
Facility World::facility(Id id, Id town) { return {}; }
std::string World::keeper_name(Id facility) { return ""; }
NpcInfo World::npc_info(Id npc) { return {}; }
void World::on_monster_died(Actor* monster) {}
void World::drop_loot(const Drops& drops, Vec2 at) {}
void World::refresh_stats() {}
bool World::loot_on_screen() const { return false; }
int World::kill_gold(bool boss, int layer) { return 0; }
int World::zone_level(LevelRange range, int zone) { return range.min; }
Id World::tier_of(const Monster* monster) { return "normal"; }
void World::curse_boss(Monster* boss, bool final, Level* where) {}
void World::quest_update() {}
std::string World::quest_text(Id region) { return ""; }
void World::refresh_goal() {}
bool World::in_intro_fight() const { return false; }

bool World::boss_killed(Id boss) {
    SaveManager& saves = SaveManager::get();
    return !saves.playing() || saves.progress().list("boss_kills"_id).has(boss);
}
