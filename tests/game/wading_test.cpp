#include "game/world/lands/stages/wading.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

// Water covers the feet of a hero who stands in a pond. When he leaves it, his feet are visible
// again, even if he died in the pond and revives ashore, or left the land from there.
TEST(Wading, FeetAreVisibleAgainOutsideThePond) {
    HeroArena a;
    a.map.ponds.push_back({a.middle() - Vec2(60, 40), Vec2(120, 80)});
    const Vec2 ashore = a.middle() + Vec2(100, 0);
    auto* water = a.place(new Node2D, {})->add_child(new Wading(a.actors, &a.map));
    auto sunk = [&] {
        a.step();
        return a.hero->body->input("wade"_id);
    };
    EXPECT_GT(sunk(), 1);
    a.hero->set_position(ashore);
    EXPECT_EQ(sunk(), 0);

    a.hero->set_position(a.middle());
    EXPECT_GT(sunk(), 1);
    a.hero->dead = true;
    a.step();
    a.hero->set_position(ashore);
    a.hero->dead = false;
    EXPECT_EQ(sunk(), 0);

    a.hero->set_position(a.middle());
    EXPECT_GT(sunk(), 1);
    water->free_now();
    EXPECT_EQ(sunk(), 0);
}
