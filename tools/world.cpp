#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/quests/quests.h"
#include "game/ui/back_key.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/top_layer.h"
#include "game/world/land_images.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/level.h"
#include "game/world/loot/offers.h"
#include "game/world/map/map_spawner.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/things/sealed_chest.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>

// Commands to start directly in a land, without the title, and to act and look around there. `hero
// berserker 5 wilds` comes first; all others need it.
World* played_world() {
    for (Node* screen : tree().root()->children()) {
        if (auto* world = dynamic_cast<World*>(screen))
            return world;
        for (Node* node : screen->children())
            if (auto* world = dynamic_cast<World*>(node); world && !world->is_freeing())
                return world;
    }
    return nullptr;
}

std::string answer_to(World* world, const std::function<void()>& act) {
    std::string said;
    Node* ear = world->hud->add_child(new Node);
    world->hud->toast_shown.connect(ear, [&said](const std::string& text) { said += text + "\n"; });
    act();
    Driver::wait(0.1);
    ear->free_now();
    return said;
}

namespace {

Ref<World> world;

bool there() {
    world = played_world();
    return world && world->level;
}

}  // namespace

Commands::Function in_world(Commands::Function what) {
    return [what = std::move(what)](const Words& words) { return there() ? what(words) : NO_HERO; };
}

namespace {

std::vector<Monster*> monsters(Id kind = {}) {
    std::vector<Monster*> found;
    for (Node* node : tree().group("enemies"))
        if (auto* monster = dynamic_cast<Monster*>(node); monster && !monster->dead && (!kind || monster->kind == kind))
            found.push_back(monster);
    return found;
}

// The position of something: "exit", "boss", "waypoint", "side", "portal", "quest", a person's id,
// or what a map marker names ("shrine"). NOWHERE if it isn't in this land.
Vec2 place(const std::string& what) {
    Level* level = world->level;
    const MapGrid& grid = *level->grid;
    if (TownNpc* npc = level->npc(what))
        return npc->position() + Vec2(0, 20);
    if (what == "altar" && level->altar)
        return level->altar->position();
    if (what == "sealed" && level->sealed)
        return level->sealed->position();
    if (what == "exit" && grid.exit_pos.finite())
        return grid.exit_pos;
    if (what == "start")
        return grid.start;
    if (what == "back")
        return grid.back_pos;
    if (what == "boss")
        return level->boss ? level->boss->position() + Vec2(0, 60) : grid.boss_pos;
    if (what == "waypoint")
        return grid.waypoint_pos;
    if (what == "side")
        return grid.side_pos;
    if (what == "portal")
        return level->clear_portal ? level->clear_portal->position()
               : level->portal     ? level->portal->position()
                                   : NOWHERE;
    if (what == "last" && !grid.route.empty() && !level->drawn_ground)  // a drawn map has no rooms
        return MapGrid::center(grid.route.back() * MapGrid::BLOCK + Cell{8, 8});
    if (what == "shore" && Tide::current)  // dry ground beside the first ford
        return level->dry_spot(Tide::current->links[0].center);
    if (what == "quest" || what == "by_quest")  // at the target, or close enough to see it
        for (Node* node : tree().group("quest_targets"))
            return static_cast<Node2D*>(node)->position() + (what == "quest" ? Vec2() : Vec2(-20, 44));
    if (std::vector<Monster*> found = monsters(what); !found.empty())
        return found[0]->position() + Vec2(0, 30);
    for (const MapMarker& marker : grid.markers)
        if (marker.arg == what)
            return MapGrid::center(marker.cell) + Vec2(0, 40);
    return NOWHERE;
}

// `hero berserker 5 wilds [new]` creates a hero of that class and level in that region.
bool hero = Commands::add("hero", [](const Words& words) -> std::string {
    if (words.size() < 3 || !ClassDefs::has(words[0]) || !RegionDefs::regions().has(words[2])) {
        std::string classes;
        for (Id cls : ClassDefs::ids())
            classes += " " + cls.text();
        return "usage: hero CLASS LEVEL REGION [new], with a region from data/regions and one of these classes:" +
               classes;
    }
    for (Node* node : tree().root()->children_copy())
        if (node != &SaveManager::get() && node->class_name().find("Feel") == std::string::npos)
            node->free_now();
    TopLayer::start();
    SaveManager& saves = SaveManager::get();
    Dict record = saves.new_character("阿莱", words[0]);
    record["level"] = int(std::clamp(words.number(1, 1), 1.0, double(Progression::MAX_LEVEL)));
    record["intro_done"] = words.size() < 4;
    record["gold"] = 500;
    saves.select(record);
    world = tree().root()->add_child(new World);
    tree().notice.connect(world.get(), [](Notice notice) {  // the title normally does this
        if (notice == Notice::BACK)
            BackKey::press();
    });
    world->go_to(words[2]);
    return world->level ? "" : "the land " + words[2] + " can't be built";
});

bool intro = Commands::add("intro", in_world([](const Words&) {
                               world->start_intro();
                               return std::string();
                           }));

// `spawn imp 3` creates monsters of the hero's level beside him.
bool spawn = Commands::add("spawn", in_world([](const Words& words) -> std::string {
                               for (int i = 0; i < words.number(1, 1); i++) {
                                   Monster* monster = MonsterDefs::create(words[0]);
                                   if (!monster)
                                       return "no monster has the id " + words[0];
                                   monster->set_position(world->level->grid->nearest_walkable(
                                       world->player->position() + Vec2(90 + 14 * (i / 4), 16 * (i % 4 - 1.5))));
                                   world->level->actors->add_child(monster);
                                   monster->set_level(world->player->level);
                                   world->population->watch_for_death(monster);
                               }
                               return "";
                           }));

// `record tier_open 14` sets a number in the hero's record.
bool record = Commands::add("record", in_world([](const Words& words) -> std::string {
                                if (words.size() != 2)
                                    return "usage: record KEY NUMBER";
                                SaveManager::get().current[words[0]] = words.number(1);
                                return "";
                            }));

// `reach wilds tusk_den` unlocks the waypoints of these regions.
bool reach = Commands::add("reach", in_world([](const Words& words) {
                               for (const std::string& region : words)
                                   SaveManager::get().activate_waypoint(region);
                               return std::string();
                           }));

// `go wilds` travels there as through a waypoint.
bool go = Commands::add("go", in_world([](const Words& words) -> std::string {
                            if (!RegionDefs::regions().has(words[0]))
                                return "no region has the id " + words[0];
                            world->go_to(words[0]);
                            return "";
                        }));

// `near tusk_den` preloads the images of that land, as when the hero nears the way there.
bool near = Commands::add("near", in_world([](const Words& words) -> std::string {
                              land_images::preload(words[0]);
                              return "";
                          }));

// `put exit` places the hero there at once.
bool put = Commands::add("put", in_world([](const Words& words) -> std::string {
                             Vec2 at = words.size() == 2 ? Vec2(words.number(0), words.number(1)) : place(words[0]);
                             if (!at.finite())
                                 return "this land has no " + words[0];
                             world->player->set_position(world->level->grid->nearest_walkable(at));
                             return "";
                         }));

// `walk lia` makes the hero walk there, as after a tap on the map.
bool walk = Commands::add("walk", in_world([](const Words& words) -> std::string {
                              Vec2 at = place(words[0]);
                              if (!at.finite())
                                  return "this land has no " + words[0];
                              world->hud->walk_to(at);
                              return "";
                          }));

// `tap_world lia` taps whatever stands there.
bool tap_world = Commands::add("tap_world", in_world([](const Words& words) -> std::string {
                                   Vec2 at = place(words[0]);
                                   for (const MapMarker& marker : world->level->grid->markers)
                                       if (marker.type == "Prop"_id && marker.arg == words[0])
                                           at = MapGrid::center(marker.cell);
                                   if (TownNpc* npc = world->level->npc(words[0]))
                                       at = npc->rect().center();
                                   if (!at.finite())
                                       return "this land has no " + words[0];
                                   world->hud->world_tapped.emit(at);
                                   return "";
                               }));

// `seal` leaves a sealed chest, as if an elite had died here.
bool seal = Commands::add("seal", in_world([](const Words&) {
                              Monster* elite = MonsterDefs::create("imp");
                              elite->set_position(world->player->position() + Vec2(40, 0));
                              elite->set_level(world->player->level);
                              for (int i = 0; i < 100 && !world->level->sealed; i++)
                                  world->offers->elite_died(elite);
                              elite->free_now();
                              return std::string(world->level->sealed ? "" : "no sealed chest appeared");
                          }));

// `slay`, `slay imp` kills all monsters, or those of a kind, as by an attack.
bool slay = Commands::add("slay", in_world([](const Words& words) {
                              for (Monster* monster : monsters(words.empty() ? Id() : Id(words[0]))) {
                                  monster->life = 0;
                                  monster->die();
                              }
                              return std::string();
                          }));

// `tune god_mode 1` changes a value of `Tuning`.
bool tune = Commands::add("tune", [](const Words& words) {
    Tuning::set_value(words[0], words.number(1, 1));
    return std::string();
});

// `wound blood_queen 0.45` sets the share of life that these monsters have left.
bool wound = Commands::add("wound", in_world([](const Words& words) {
                               for (Monster* monster : monsters(words[0]))
                                   monster->life = monster->max_life * words.number(1, 0.5);
                               return std::string();
                           }));

// `fall` kills the hero.
bool fall = Commands::add("fall", in_world([](const Words&) {
                              world->player->life = 0;
                              world->player->die();
                              return std::string();
                          }));

// `safe` makes the hero invulnerable.
bool safe = Commands::add("safe", in_world([](const Words&) {
                              world->player->invulnerable = true;
                              Tuning::set_value("god_mode", true);
                              return std::string();
                          }));

bool quest = Commands::add("quest", in_world([](const Words& words) {
                               Quests::set_state(words[0], words.size() > 1 ? Id(words[1]) : Id());
                               world->quest_update();
                               return std::string();
                           }));

// `flag bellows_0` sets a flag of the story.
bool flag = Commands::add("flag", in_world([](const Words& words) {
                              for (const std::string& name : words)
                                  Quests::set_flag(name);
                              world->quest_update();
                              return std::string();
                          }));

// `look` prints where the hero is and what is around him.
bool look = Commands::add(
    "look", in_world([](const Words&) {
        const Level& level = *world->level;
        Vec2 at = world->player->position();
        std::printf("in %s at %d %d%s, life %d/%d, level %d, %d gold, %zu monsters, %d to clear, route %d/%zu\n%s\n",
                    level.region.c_str(), int(at.x), int(at.y), level.cleared ? " (cleared)" : "",
                    int(world->player->life), int(world->player->max_life), SaveManager::get().current.whole("level"),
                    SaveManager::get().current.whole("gold"), monsters().size(), level.mobs.size(), level.route_i + 1,
                    level.grid->route.size(), world->hud->bars->quest_text.c_str());
        return std::string();
    }));

// `left` prints the monsters that must still die, and whether the hero can see and reach them.
bool left = Commands::add(
    "left", in_world([](const Words&) {
        Vec2 hero = world->player->position();
        for (Monster* monster : world->level->mobs.all()) {
            Vec2 at = monster->position();
            const MapGrid& grid = *world->level->grid;
            std::printf("%s %s at %d %d, %d px away%s%s%s%s%s%s, path of %zu steps\n", monster->kind.c_str(),
                        monster->state.c_str(), int(at.x), int(at.y), int(at.distance_to(hero)),
                        monster->dead ? ", dead" : "", monster->hidden ? ", hidden" : "",
                        monster->statue ? ", in ice" : "", monster->targetable() ? "" : ", no target",
                        Combat::awake(monster) ? "" : ", asleep", grid.walkable_at(at) ? "" : ", in a wall",
                        grid.find_path(hero, at).size());
        }
        const MapGrid& grid = *world->level->grid;
        for (auto& group : grid.pending)
            if (!group->spawned && !grid.route.empty() && group->block == grid.route.back())
                std::printf("another group will appear at %d %d\n", int(group->at.x), int(group->at.y));
        if (!grid.route.empty())
            for (Monster* monster : world->level->block_mobs[grid.route.back()].all())
                if (!world->level->mobs.has(monster))
                    std::printf("%s at %d %d must die before the rest appears%s\n", monster->kind.c_str(),
                                int(monster->position().x), int(monster->position().y), monster->dead ? ", dead" : "");
        for (auto& wave : grid.waves)
            if (!wave->done && !grid.route.empty() && wave->block == grid.route.back())
                std::printf("another wave will come: %s%s, %zu kinds of monsters\n", wave->style.c_str(),
                            wave->fired ? ", called" : "", wave->kinds.size());
        return std::string();
    }));

// Conditions: cleared, in REGION, dead, popup DeathScreen, enemies 3, life tusk 1, state QUEST active
bool cleared = Conditions::add("cleared", [](const Words&) { return there() && world->level->cleared; });
bool dead = Conditions::add("dead", [](const Words&) { return there() && world->player->dead; });
bool in = Conditions::add("in", [](const Words& words) {
    return there() && (words[0] == "town" ? world->level->town : world->level->region == words[0].c_str());
});
bool popup = Conditions::add("popup", [](const Words& words) {
    return there() && (words.empty() ? bool(world->popups->shown())
                                     : world->popups->shown() && world->popups->shown()->class_name() == words[0]);
});
bool enemies =
    Conditions::add("enemies", [](const Words& words) { return int(monsters().size()) == int(words.number(0)); });
bool life = Conditions::add("life", [](const Words& words) {
    std::vector<Monster*> found = monsters(words[0]);
    return !found.empty() && std::fabs(found[0]->life / found[0]->max_life - words.number(1, 1)) < 0.01;
});
bool between(int count, const Words& words) { return count >= words.number(0) && count <= words.number(1, 1e9); }
bool level =
    Conditions::add("level", [](const Words& words) { return there() && between(world->player->level, words); });
bool deaths = Conditions::add("deaths", [](const Words& words) {
    return between(SaveManager::get().current.dict("stats").whole("deaths"), words);
});
bool state = Conditions::add(
    "state", [](const Words& words) { return Quests::state(words[0]) == (words.size() > 1 ? Id(words[1]) : Id()); });

}  // namespace
