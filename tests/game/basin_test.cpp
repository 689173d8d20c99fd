#include "game/actors/monsters/act7/water/water_fiend.h"
#include "game/world/lands/stages/rafts.h"
#include "game/world/lands/stages/shallows.h"
#include "tests/stage_boss_fight.h"

#include <gtest/gtest.h>

namespace {

struct Basin : StageBossFight {
    Shallows* water = Shallows::current;
    Basin() : StageBossFight("act7_shallows") {}
    std::vector<WaterFiend*> halves() const {
        std::vector<WaterFiend*> found;
        for (Node* node : actors->children())
            if (auto* half = dynamic_cast<WaterFiend*>(node); half && !half->is_freeing())
                found.push_back(half);
        return found;
    }
    // Beside the nearest raft, as far from all others as possible, because they drift.
    Vec2 open_water() const {
        const Rafts* rafts = water->rafts();
        Vec2 raft = rafts->nearest(hero->position()), best = raft;
        for (int i = 0; i < 8; i++)
            if (Vec2 at = raft + Vec2::from_angle(i * TAU / 8) * 60;
                rafts->nearest(at).distance_to(at) > rafts->nearest(best).distance_to(best))
                best = at;
        return best;
    }
};

}  // namespace

// A hero on a raft survives the flood, however the raft drifts, and the boss is invulnerable
// meanwhile. A hero elsewhere drowns at once.
TEST(Basin, OnlyAHeroOnARaftSurvivesTheFlood) {
    for (bool boards : {true, false}) {
        Basin b;
        Vec2 raft = b.water->rafts()->nearest(b.hero->position());
        b.boss->cast("flood");
        b.run(1);
        b.hero->set_position(raft);
        b.run(4.8);
        if (!boards)
            b.hero->set_position(b.open_water());
        EXPECT_FALSE(b.hero->dead);
        EXPECT_EQ(b.boss->take_damage({100}), 0);
        b.run(1);
        EXPECT_EQ(b.hero->dead, !boards);
        EXPECT_EQ(b.hero->death_cause, boards ? "" : "被水淹死");
        if (boards) {
            b.run(7.9);
            EXPECT_FALSE(b.hero->dead);
            EXPECT_GT(b.hero->position().distance_to(raft), 10);
        } else {
            EXPECT_GT(b.water->revive_wait(b.hero->position()), 3);
            b.run(7.9);
        }
        EXPECT_FALSE(b.water->flooding());
        EXPECT_GT(b.boss->take_damage({100}), 0);
    }
}

// The water can't reach a hero in the air.
TEST(Basin, LeapingHeroDrownsWhenHeLandsInTheFlood) {
    Basin b;
    b.water->flood({.warn = 0, .rise = 0.1, .hold = 5});
    b.hero->set_position(b.water->rafts()->nearest(b.hero->position()) + Vec2(0, 60));
    b.hero->launch(220);
    b.run(0.5);
    EXPECT_FALSE(b.hero->dead);
    b.run(0.6);
    EXPECT_TRUE(b.hero->dead);
}

// The boss splits in two and returns when both halves are beaten, with the life that he had before.
TEST(Basin, BossReunitesWhenBothHalvesAreBeaten) {
    Basin b;
    b.hero->invulnerable = true;
    b.boss->life = b.boss->max_life / 2;
    b.boss->cast("split");
    b.run(2.6);
    ASSERT_EQ(b.halves().size(), 2u);
    EXPECT_FALSE(b.boss->targetable());
    WaterFiend *one = b.halves()[0], *other = b.halves()[1];
    for (int hit : {1, 2}) {  // neither half has a limit for the damage of a single hit
        EXPECT_FALSE(one->is_down) << hit;
        one->take_damage({0.6 * one->max_life});
    }
    EXPECT_TRUE(one->is_down);
    b.run(3);
    EXPECT_FALSE(b.boss->targetable());
    while (other->invulnerable)
        b.run(0.1);
    other->take_damage({1e9});
    b.run(1);
    EXPECT_TRUE(b.boss->targetable());
    EXPECT_EQ(b.boss->take_damage({100}), 0);
    b.run(1.5);
    EXPECT_TRUE(b.halves().empty());
    EXPECT_FALSE(b.boss->invulnerable);
    EXPECT_EQ(b.boss->life, b.boss->max_life / 2);
}

// The hero leaves by a portal while the water is high, or while the boss is split. When he returns,
// the basin is calm and the boss can be fought.
TEST(Basin, IsCalmWhenTheHeroReturns) {
    for (Id skill : {"flood"_id, "split"_id}) {
        Basin b;
        b.hero->invulnerable = true;
        b.boss->cast(skill);
        b.run(7);
        b.leave();
        b.run(0.1);
        EXPECT_EQ(b.water->level(), 0);
        EXPECT_TRUE(b.boss->targetable() && !b.boss->invulnerable);
        EXPECT_TRUE(b.halves().empty());
    }
}
