#include "engine/bodies/body.h"
#include "engine/tree/tree.h"

#include <gtest/gtest.h>

// An empty level with walls, in which bodies move.
class Bodies : public testing::Test {
protected:
    Walls* walls = nullptr;
    void SetUp() override {
        tree().reset();
        walls = tree().root()->add_child(new Walls);
    }
    void TearDown() override { tree().reset(); }

    Body* body(Vec2 at, Vec2 velocity = {}, double radius = 8) {
        auto one = new Body;
        one->radius = radius;
        one->velocity = velocity;
        one->set_position(at);
        return tree().root()->add_child(one);
    }
    // Moves the body with that velocity for a number of ticks.
    static void run(Body* body, Vec2 velocity, int ticks) {
        for (int i = 0; i < ticks; i++) {
            body->velocity = velocity;
            body->move_and_slide(Tree::TICK);
        }
    }
};

TEST_F(Bodies, SlideAlongAWallMadeOfSeveralParts) {
    for (int i = 0; i < 10; i++)
        walls->add_rect({i * 32, 100, 32, 32});
    Body* hero = body({20, 80});
    run(hero, {120, 120}, 60);
    EXPECT_NEAR(hero->position().y, 92, 0.1);
    EXPECT_NEAR(hero->position().x, 140, 1);
    EXPECT_NEAR(hero->real_velocity().x, 120, 1);
    EXPECT_NEAR(hero->real_velocity().y, 0, 1);
    EXPECT_NEAR(hero->velocity.y, 0, 0.1);
    ASSERT_EQ(hero->contacts().size(), 1u);
    EXPECT_TRUE(hero->contacts()[0].is_wall);
    EXPECT_EQ(hero->contacts()[0].other.get(), walls);
    EXPECT_NEAR(hero->contacts()[0].normal.y, -1, 1e-3);
}

TEST_F(Bodies, StopAtSolidCellsUntilTheyAreOpened) {
    std::vector<uint8_t> solid(8 * 4);
    for (int x = 0; x < 8; x++)
        solid[size_t(2 * 8 + x)] = 1;
    walls->set_cells(8, 4, 32, solid);
    Body* hero = body({48, 40});
    run(hero, {0, 200}, 30);
    EXPECT_NEAR(hero->position().y, 56, 0.1);
    walls->set_cell({1, 2}, false);
    run(hero, {0, 200}, 30);
    EXPECT_GT(hero->position().y, 96);

    // If a wall closes on a body, it is pushed out at the nearest side.
    hero->set_position({48, 70});
    walls->set_cell({1, 2}, true);
    run(hero, {}, 1);
    EXPECT_LE(hero->position().y, 56.1);
}

TEST_F(Bodies, StopAtOutlinesFromInsideAndOutside) {
    Vec2 ring[] = {{0, 0}, {200, 0}, {200, 200}, {0, 200}};
    walls->add_outline(ring);
    Body* in = body({100, 100});
    run(in, {900, 0}, 30);  // 15 px a tick, more than its radius
    EXPECT_NEAR(in->position().x, 192, 0.1);
    Body* out = body({300, 100});
    run(out, {-900, 0}, 30);
    EXPECT_NEAR(out->position().x, 208, 0.1);
}

TEST_F(Bodies, StopAtPolygonsWithCornersInEitherOrder) {
    Vec2 one[] = {{100, 0}, {200, 0}, {200, 100}, {100, 100}};
    Vec2 other[] = {{100, 300}, {100, 400}, {200, 400}, {200, 300}};
    walls->add_polygon(one);
    walls->add_polygon(other);
    for (float y : {50.f, 350.f}) {
        Body* hero = body({50, y});
        run(hero, {300, 0}, 60);
        EXPECT_NEAR(hero->position().x, 92, 0.1);
        hero->set_position({110, y});  // placed inside the polygon
        run(hero, {}, 1);
        EXPECT_NEAR(hero->position().x, 92, 0.1);
    }
}

TEST_F(Bodies, CollideOnlyWithTheLayersInTheirMask) {
    Body* crowd = body({100, 0});
    crowd->layer = 2;
    Body* hero = body({50, 0});
    run(hero, {200, 0}, 60);
    EXPECT_GT(hero->position().x, 200);  // the hero's mask doesn't contain the layer of `crowd`

    hero->set_position({50, 0});
    hero->mask = 3;
    run(hero, {200, 0}, 60);
    EXPECT_NEAR(hero->position().x, 84, 0.2);
    ASSERT_FALSE(hero->contacts().empty());
    EXPECT_FALSE(hero->contacts()[0].is_wall);
    EXPECT_EQ(hero->contacts()[0].other.get(), crowd);

    crowd->free_now();
    run(hero, {200, 0}, 10);
    EXPECT_GT(hero->position().x, 100);
}

TEST_F(Bodies, SeparateSmoothlyWhenTheyOverlap) {
    Body* a = body({100, 100});
    Body* b = body({100, 100});
    Vec2 before = a->position();
    for (int i = 0; i < 60; i++) {
        run(a, {}, 1);
        run(b, {}, 1);
        EXPECT_LT(a->position().distance_to(before), 4);
        before = a->position();
    }
    EXPECT_NEAR(a->position().distance_to(b->position()), 16, 0.1);
}

// A body between a wall and a crowd isn't pushed into the wall.
TEST_F(Bodies, ArentPushedIntoWallsByACrowd) {
    walls->add_rect({0, 100, 400, 40});
    Body* hero = body({200, 92});
    for (int i = 0; i < 8; i++)
        body({150 + i * 14, 80});
    run(hero, {30, 60}, 120);
    EXPECT_LE(hero->position().y, 92.5);
}
