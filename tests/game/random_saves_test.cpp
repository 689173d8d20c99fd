#include "tests/arena.h"

#include "engine/canvas/view.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/json.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/region_defs.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/main/game.h"
#include "game/ui/screens/codex_screen.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/merc_screen.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/screens/stash_screen.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/popups.h"
#include "game/world/world.h"

#include <gtest/gtest.h>

namespace {

// The records of a hero and the shared profile after a long time of play.
Dict long_played() {
    Game::reset();
    Random::seed_all(3);
    Clock::simulate();
    SaveManager& saves = SaveManager::get();
    saves.current = saves.make_character("甲", "berserker");
    Dict hero = saves.current;
    hero["level"] = 40;
    hero["intro_done"] = true;
    hero["gold"] = 5000;
    hero["tier_open"] = 6;
    hero["tier_clears"] = List{1, 2, 3, 1003};
    hero["boss_power"] = Dict{{"night_lord", 3}};
    hero["skills"] = Dict{{"leap", 3}, {"bash", 5}, {"whirlwind", 2}};
    for (Id region : {"wilds", "outer_city"})
        saves.activate_waypoint(region);
    MercDefs::hire("guard");
    Random random(5);
    for (int i = 0; i < 30; i++)
        if (ItemRef item = Loot::make_item(random.whole(10, 40), "echo", 300, random, i % 4))
            Items::bag_add(item);
    for (Id slot : {"weapon", "offhand", "helm", "armor"})
        if (ItemRef item = Loot::make_item(26, "echo", 0, random, 2, slot);
            item && Items::usable_by(*item, "berserker") && !item->two_hand)
            Items::state().equipped.set(slot, item);
    Items::add_material("rune_ember", 4);
    Items::write_back();
    return Dict{{"hero", hero}, {"profile", saves.profile}}.deep_copy();
}

Value nonsense(Random& random) {
    switch (random.whole(0, 15)) {
    case 0: return Value();
    case 1: return true;
    case 2: return -1;
    case 3: return 0;
    case 4: return 1e300;
    case 5: return -1e300;
    case 6: return 4294967296.5;
    case 7: return 999999;
    case 8: return "";
    case 9: return "x";
    case 10: return "town";
    case 11: return std::string(3000, '%');
    case 12: return List();
    case 13: return List{1, "a", Dict{{"b", 2}}};
    case 14: return Dict();
    default: return Dict{{"id", 3}, {"0", List{List()}}};
    }
}

// Replaces that share of all values, at any depth, by values of any kind.
void scribble(Value& value, Random& random, double share) {
    if (random.chance(share)) {
        value = nonsense(random);
        return;
    }
    if (value.is_list()) {
        List list = value.list();
        for (int i = 0; i < list.size(); i++)
            scribble(list[i], random, share);
    } else if (value.is_dict()) {
        Dict dict = value.dict();
        std::vector<Id> keys;
        for (const Dict::Entry& entry : dict)
            keys.push_back(entry.key);
        for (Id key : keys)
            scribble(dict[key], random, share);
    }
}

}  // namespace

// Save files can be edited by others. Whatever a readable file contains, the game must run with it.
TEST(RandomlyChangedSaves, CanBePlayedWithoutACrash) {
    std::string text = json::write(long_played());
    for (int seed = 1; seed <= 40; seed++) {
        SCOPED_TRACE(seed);
        Game::reset();
        Clock::simulate();
        Random random{uint64_t(seed)};
        Value record = json::parse(text).value;
        scribble(record, random, std::pow(10, random.range(-3.2, -1.2)));
        record = json::parse(json::write(record)).value;
        SaveManager& saves = SaveManager::get();
        Dict hero = saves._upgrade(record.dict().dict("hero"));
        if (!SaveManager::_valid(hero))
            continue;
        hero["id"] = "1700000000001";
        saves.profile = record.dict().dict("profile");
        saves.current = hero;
        auto* world = tree().root()->add_child(new World);
        world->go_to(RegionDefs::load_town(hero));
        Arena::step(3);
        for (CanvasItem* screen :
             {static_cast<CanvasItem*>(new InventoryScreen), static_cast<CanvasItem*>(new SkillScreen),
              static_cast<CanvasItem*>(new StashScreen), static_cast<CanvasItem*>(new CodexScreen),
              static_cast<CanvasItem*>(new MercScreen), static_cast<CanvasItem*>(new WaypointList)}) {
            world->popups->add_child(screen);
            Arena::step(2);
            Arena::draw();
            screen->free_now();
        }
        world->go_to("wilds");
        Arena::step(20);
        world->player->take_damage({5});
        Items::write_back();
        EXPECT_TRUE(SaveManager::_valid(json::parse(json::write(saves.current)).value.dict()));
    }
    Game::reset();
}
