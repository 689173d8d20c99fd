#include "game/ground/ground.h"

#include "game/world/lands/ground_part.h"
#include "tests/arena.h"

#include <gtest/gtest.h>

namespace {

class Stream : public GroundPart {
public:
    Vec2 flow(Vec2) const override { return {40, 0}; }
};

class Ice : public GroundPart {
public:
    double knock_fade(Vec2) const override { return 0.3; }
};

class Night : public GroundPart {
public:
    double lamp_x = 0;  // the light comes from this side
    Light light(Vec2 at) const override { return at.x < lamp_x ? LIT : DARK; }
    Vec2 light_origin() const override { return {}; }
};

}  // namespace

TEST(Ground, StreamsAndIceMoveBodiesUntilTheyAreRemoved) {
    Arena arena;
    Monster* idol = arena.monster("imp", arena.middle());
    idol->stun(100);
    auto drifts = [&](double knock = 0) {
        Vec2 before = idol->position();
        idol->stop_knock();
        idol->knockback({0, 1}, knock);
        Arena::run(0.5);
        Vec2 way = idol->position() - before;
        idol->set_position(arena.middle());
        return way;
    };
    EXPECT_EQ(drifts(), Vec2());
    double firm = drifts(10).y;

    Node* stream = arena.place(new Stream, {});
    Node* ice = arena.place(new Ice, {});  // the ice only makes pushes longer, the stream still moves bodies
    EXPECT_NEAR(drifts().x, 20, 1);
    EXPECT_GT(drifts(10).y, 1.5 * firm);

    stream->free_now();  // parts may be removed in any order
    EXPECT_EQ(drifts(), Vec2());
    EXPECT_GT(drifts(10).y, 1.5 * firm);
    ice->free_now();
    EXPECT_EQ(drifts(10).y, firm);
}

TEST(Ground, MonstersInTheDarkCantBeTargeted) {
    Arena arena;
    Monster* imp = arena.monster("imp", arena.middle());
    EXPECT_TRUE(imp->targetable());
    double plain = imp->damage_taken_mult();

    auto* night = arena.place(new Night, {});
    EXPECT_FALSE(imp->targetable());
    EXPECT_EQ(imp->damage_taken_mult(), plain);

    night->lamp_x = arena.map.size_px().x;
    EXPECT_TRUE(imp->targetable());
    EXPECT_GT(imp->damage_taken_mult(), plain);
}

// The hero can't frighten this heavy monster, but its mark makes it run from light.
TEST(Ground, MonstersThatAvoidLightRunFromIt) {
    Arena arena;
    Monster* leader = arena.monster("imp_overseer", arena.middle());
    leader->set_mark("flee_light");
    leader->fear(5, {});
    EXPECT_FALSE(leader->is_feared());

    auto* night = arena.place(new Night, {});
    night->lamp_x = arena.map.size_px().x;
    double before = leader->position().length();
    Arena::run(0.5);
    EXPECT_GT(leader->position().length(), before + 20);
}
