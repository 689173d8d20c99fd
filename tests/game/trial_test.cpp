#include "engine/values/json.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/items/items.h"
#include "game/main/game.h"
#include "game/trial/trial.h"

#include <gtest/gtest.h>

// Whatever one does on the trial ground, the heroes and the chest they share never hear of it.
TEST(Trial, LeavesNothingBehind) {
    SaveManager& saves = SaveManager::get();
    std::vector<std::string> files = saves.save_files();
    int heroes = saves.list_characters().size();
    saves.profile["seen_monsters"] = List{"imp"};
    saves.current = Trial::begin("mage");
    auto bag = [&] {                                       // but for the names by which things know themselves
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
    saves.current = Trial::begin("ranger");                // another class keeps the first copy
    saves.current = Trial::begin("mage");
    EXPECT_EQ(bag(), first) << "the same things roll the same each time";
    saves.current = {};                                    // as the menu leaves him, a moment before the end
    saves.save_profile();
    EXPECT_TRUE(saves.flush());
    EXPECT_EQ(saves.save_files(), files);
    Trial::end();
    EXPECT_EQ(saves.profile.list("seen_monsters").size(), 1);
    EXPECT_EQ(saves.list_characters().size(), heroes);

    saves.current = Trial::begin("mage");                  // and the game starts anew in the middle of it
    Game::reset();
    EXPECT_FALSE(SaveManager::get().on_trial) << "nothing would ever be saved again";
}
