#include "engine/input/keys.h"

#include <gtest/gtest.h>

static void key(InputEvent::Kind kind, const char* name) { Keys::handle({.kind = kind, .key = name}); }

TEST(Keys, ActionsAreHeldWhileTheirKeysAreDown) {
    Keys::reset();
    Keys::define("move_left", {"a", "left"});
    Keys::define("move_right", {"d"});
    Keys::define("move_up", {"w"});
    Keys::define("move_down", {"s"});
    Keys::define("move_down", {"x"});  // the first definition is kept
    EXPECT_EQ(Keys::keys("move_down"), std::vector<Id>{"s"});

    key(InputEvent::KEY_DOWN, "left");
    key(InputEvent::KEY_DOWN, "w");
    Vec2 way = Keys::vector("move_left", "move_right", "move_up", "move_down");
    EXPECT_NEAR(way.length(), 1, 1e-6);
    EXPECT_LT(way.x, 0);
    EXPECT_LT(way.y, 0);

    key(InputEvent::KEY_DOWN, "d");
    EXPECT_TRUE(Keys::held("move_right"));
    key(InputEvent::KEY_UP, "d");
    EXPECT_FALSE(Keys::held("move_right"));

    EXPECT_TRUE(Keys::used_last());
    Keys::handle({.kind = InputEvent::TOUCH_DOWN});  // after a touch, hints no longer mention keys
    EXPECT_FALSE(Keys::used_last());
    Keys::handle({.kind = InputEvent::TOUCH_DOWN, .from_mouse = true});
    EXPECT_TRUE(Keys::used_last());

    Keys::release_all();
    EXPECT_EQ(Keys::vector("move_left", "move_right", "move_up", "move_down"), Vec2());
    Keys::reset();
}
