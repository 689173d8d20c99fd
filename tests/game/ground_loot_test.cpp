#include "engine/tree/tree.h"
#include "game/items/items.h"
#include "game/world/things/ground_loot.h"

#include <gtest/gtest.h>

TEST(GroundLoot, UniqueItemLandsOnceAndHasALight) {
    tree().reset();
    Random rng(1);
    ItemRef ladle = Items::make("mace_1", 3, 10, rng, {.unique_id = "u_ladle"});
    auto loot = tree().root()->add_child(new GroundLoot({DropEntry::ITEM, 0, ladle, {}}, {100, 100}, {140, 100}));
    int landed = 0;
    loot->legend_landed.connect(loot, [&](GroundLoot* g) { landed += g == loot; });
    float highest = 100;
    for (int i = 0; i < 90; i++) {
        tree().frame(1.0 / 60);
        highest = std::min(highest, loot->position().y);
        EXPECT_EQ(loot->landed(), loot->age() > GroundLoot::TOSS_TIME - 1e-6);
    }
    EXPECT_EQ(landed, 1);
    EXPECT_NEAR(highest, 82, 1);
    EXPECT_NEAR(loot->position().x, 140, 0.01);
    EXPECT_NEAR(loot->position().y, 100, 0.01);
    EXPECT_EQ(tree().group("loot").size(), 1u);
    EXPECT_EQ(tree().group("lights").size(), 1u);
    EXPECT_FALSE(loot->auto_pickup());
    EXPECT_EQ(loot->quality(), 3);
    tree().reset();
}

TEST(GroundLoot, PickupRangeFollowsTheSetting) {
    GroundLoot::pick_px = 64;
    EXPECT_TRUE(GroundLoot::in_pick_range({60, 0}, {0, 0}));
    EXPECT_FALSE(GroundLoot::in_pick_range({70, 0}, {0, 0}));
    GroundLoot::pick_px = -1;
    GroundLoot::screen = {0, 0, 600, 300};
    EXPECT_TRUE(GroundLoot::in_pick_range({590, 10}, {0, 0}));
    EXPECT_FALSE(GroundLoot::in_pick_range({610, 10}, {600, 10}));
    GroundLoot::reset();
}
