#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tap_login.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/main/char_select.h"
#include "game/main/title_screen.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/popups.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"
#include "tools/fingers.h"
#include "tools/played.h"
#include "tools/story_state.h"
#include "tools/witness.h"

#include <algorithm>
#include <cstdio>

// How the random player comes into the land, and the longer actions that it starts there.
namespace {

const std::vector<std::string> THINGS = {"altar", "sealed", "waypoint", "portal", "exit", "side", "back"};
const std::vector<Id> WORKPLACES = {"merchant", "alchemy", "stash", "gamble", "waypoint"};
constexpr const char* MARKS = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";  // letters on the map of the ghost ship

template <class T>
T* find(Node* in) {
    for (Node* child : in->children_copy()) {
        if (child->is_freeing())
            continue;
        if (auto* found = dynamic_cast<T*>(child))
            return found;
        if (T* found = find<T>(child))
            return found;
    }
    return nullptr;
}

std::vector<Id> lands() {
    std::vector<Id> found;
    for (const auto& [region, record] : RegionDefs::regions())
        if (!RegionDefs::is_echo(region) && region != "trial_ground"_id)
            found.push_back(region);
    return found;
}

}  // namespace

std::string Fingers::_camp() {
    if (World* world = played_world()) {
        world->popups->close();
        SaveManager::get().deselect();
        world->to_char_select.emit();
        Driver::wait(0.1);
    } else {
        SaveManager::get().deselect();  // the command `screen` selects a hero even before a land is entered
    }
    for (int i = 0; i < 400 && !find<CharSelect>(tree().root()); i++) {
        if (!TapLogin::allowed())
            TapLogin::request_login();
        else if (auto* title = find<TitleScreen>(tree().root()))
            title->start_pressed.emit();
        Driver::wait(i ? 1 : 0.1);  // a phone first asks its cloud
    }
    return find<CharSelect>(tree().root()) ? ""
                                           : "the hero selection didn't open; after the command `hero` it never does";
}

std::string Fingers::_enter(const Dict& hero, Id region, bool is_new) {
    find<CharSelect>(tree().root())->enter_game.emit(hero);
    Driver::wait(0.1);
    World* world = played_world();
    if (!world)
        return TapLogin::allowed() ? "the hero didn't enter the land" : "";  // his playing time has just run out
    Witness::watch();
    if (is_new)
        _furnish(world, region);
    if (region)
        world->go_to(region);
    Driver::wait(0.1);
    return "";
}

std::string Fingers::arrive(Id cls, Id region) {
    if (std::string trouble = _camp(); !trouble.empty())
        return trouble;
    SaveManager& saves = SaveManager::get();
    if (List heroes = saves.list_characters(); int(heroes.size()) >= SaveManager::MAX_CHARS)
        for (const Value& hero : heroes)
            saves.delete_character(SaveManager::id_of(hero.dict()));
    Dict record = saves.new_character("阿莱", cls);
    Witness::forget(SaveManager::id_of(record));
    if (region == "town"_id && _random.chance(0.5))
        return _enter(record, {}, false);  // starts with the first night of a new hero
    int tier = _random.chance(0.3) ? _random.whole(1, 2 * Tiers::ABYSS) : 0;
    if (_random.chance(0.1))
        tier = Tiers::ABYSS + _random.whole(0, Tiers::ABYSS_MAX);
    record["tier"] = record["tier_open"] = tier;
    record["level"] =
        std::clamp(std::max(RegionDefs::level_range(region, tier).min, RegionDefs::level_range(region).min), 12,
                   Progression::MAX_LEVEL);
    record["intro_done"] = true;
    record["gold"] = 100000;
    return _enter(record, region, true);
}

std::string Fingers::come_back(Id region) {
    if (std::string trouble = _camp(); !trouble.empty())
        return trouble;
    SaveManager& saves = SaveManager::get();
    List heroes = saves.list_characters();
    if (!saves.corrupted.empty() || saves.chest_unreadable)
        return "a save file can't be read";
    for (const Value& hero : heroes)
        if (SaveManager::id_of(hero.dict()) == saves.profile.text("last_char")) {
            std::string trouble = Witness::compare(hero.dict());
            if (trouble.empty())
                std::printf("    the hero is as he was saved\n");
            std::fflush(stdout);
            return trouble.empty() ? _enter(hero.dict(), region, false) : trouble;
        }
    return arrive(_random.pick(ClassDefs::ids()), region ? region : Id("town"));  // he was deleted
}

// Puts the hero into a random state of the story in which he can be there, and gives him skills,
// gear and perhaps a companion.
void Fingers::_furnish(World* world, Id region) {
    std::vector<StoryState> moments = StoryState::all(3);
    std::erase_if(moments, [&](const StoryState& moment) {
        return !moment.reached(RegionDefs::acts()[size_t(RegionDefs::act_of(region))]);
    });
    if (!moments.empty())
        _random.pick(moments).apply();
    if (_random.chance(0.5))
        MercDefs::hire(_random.pick(MercDefs::KINDS).id);
    Dict learned = SaveManager::get().current.open_dict("skills");
    for (Id skill : SkillDefs::all_ids())
        learned[skill] = _random.whole(1, 20);
    int level = world->player->level;
    for (Id slot : Items::SLOTS)
        for (int i = 0; i < 20; i++) {
            ItemRef item = Loot::make_item(level, "echo", 300, _random, _random.whole(2, 4),
                                           slot.text().starts_with("ring") ? Id("ring") : slot);
            if (!item || !Items::usable_by(*item, ClassDefs::id_of()) || !Items::fits(*item, slot) ||
                !Items::level_ok(*item, level))
                continue;
            Items::state().equipped.set(slot, item);
            break;
        }
    for (int i = 0; i < 20; i++)
        if (ItemRef item = Loot::make_item(level, "echo", 300, _random, _random.whole(0, 4)))
            Items::bag_add(item);
    world->blessings->refresh_stats();
}

void Fingers::_start_action(World* world) {
    _begun++;
    int what = _random.whole(0, 99);
    if (what < 35) {
        _visit(world);
    } else if (what < 50) {
        _open(world);
    } else if (what < 70) {  // goes to enemies and attacks
        Commands::run("put", {_random.chance(0.5) ? "boss" : "last"});
        Commands::run("hold_skills", {SkillDefs::basic_id(ClassDefs::id_of()).text()});
        Driver::wait(_random.range(1, 12));
        Commands::run("hold_skills");
    } else if (what < 78) {
        world->go_to(_random.pick(lands()));  // interrupts whatever is happening there
    } else if (what < 84) {
        if (world->level->town) {  // another state of the story
            _random.pick(StoryState::all(2)).begin(*world);
        } else if (world->level->drawn_ground) {
            Commands::run("aboard", {std::string(1, MARKS[_random.whole(0, 25)])});
        } else {
            Commands::run("seal");
        }
    } else if (what < 90) {
        Driver::wait(_random.range(5, 30));  // the player puts the phone down
    } else if (what < 94) {
        _random.chance(0.5) ? Commands::run("fall") : Commands::run("record", {"potions", "1"});
    } else if (what < 97) {
        _disk_is_bad = true;
        Commands::run("disk", {_random.chance(0.5) ? "full" : "shaky"});
    } else {
        Commands::run("slay");
        Driver::wait(3);
    }
}

// Goes to a person in this place or an object that reacts to taps.
void Fingers::_visit(World* world) {
    if (world->level->echo_gate && _random.chance(0.3)) {
        for (auto& [key, name] : Items::key_mats())
            Items::add_material(key, 5);
        SaveManager::get().mark_dirty();
        world->hud->place_picked.emit("echo_gate");
        return Driver::wait(_random.range(2, 8));
    }
    std::vector<std::string> here = THINGS;
    for (auto& [id, npc] : world->level->npcs)
        if (npc && npc->visible())
            here.push_back(id.text());
    Commands::run("tap_world", {_random.pick(here)});
    Driver::wait(_random.range(0.5, 5));
}

void Fingers::_open(World* world) {
    switch (_random.whole(0, 5)) {
    case 0: return world->open_inventory();
    case 1: return world->open_skills();
    case 2: return world->open_codex();
    case 3: return world->open_settings();
    case 4: return world->open_pause();
    default:
        if (world->level->town)
            world->open_facility(_random.pick(WORKPLACES));
        else
            world->open_waypoints();
    }
}
