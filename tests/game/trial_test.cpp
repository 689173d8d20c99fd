#include "engine/values/json.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/items/items.h"
#include "game/main/game.h"
#include "game/trial/trial.h"

#include <gtest/gtest.h>

// Nothing that happens on the trial ground may change the heroes or the shared chest.
TEST(Trial, ChangesNeitherSavedHeroesNorTheChest) {
    SaveManager& saves = SaveManager::get();
    std::vector<std::string> files = saves.save_files();
    int heroes = saves.list_characters().size();
    saves.profile["seen_monsters"] = List{"imp"};
    saves.current = Trial::begin("mage");
    auto bag = [&] {  // without the ids of the items, which differ
        List things = saves.current.dict("inventory").list("backpack").deep_copy();
        for (const Value& thing : things)
            thing.dict().erase("uid");
        return json::write(things);
    };
    std::string first = bag();
    EXPECT_EQ(saves.current.dict("inventory").list("backpack").size(), Items::BACKPACK_SIZE);
    saves.profile["seen_monsters"] = List{"imp", "bat"};
    saves.current["gold"] = 5;
    saves.save_current();
    saves.save_profile();
    saves.current = Trial::begin("ranger");  // switching to another class keeps the first backup of the heroes
    saves.current = Trial::begin("mage");
    EXPECT_EQ(bag(), first) << "the same random items each time";
    saves.current = {};  // the state when the player leaves through the menu, a moment before the end
    saves.save_profile();
    EXPECT_TRUE(saves.flush());
    EXPECT_EQ(saves.save_files(), files);
    Trial::end();
    EXPECT_EQ(saves.profile.list("seen_monsters").size(), 1);
    EXPECT_EQ(saves.list_characters().size(), heroes);

    saves.current = Trial::begin("mage");  // the game restarts in the middle of a trial
    Game::reset();
    EXPECT_FALSE(SaveManager::get().on_trial) << "nothing would ever be saved again";
}
