#include "game/actors/monsters/act7/brood/brood_mother.h"
#include "game/actors/monsters/act7/brood/rot_babe.h"
#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "tests/stage_boss_fight.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

struct Nest : StageBossFight {
    BroodMother* mother;
    Nest() : StageBossFight("act7_brood_nest"), mother(static_cast<BroodMother*>(boss)) {}
    std::vector<RotBabe*> babes() const {
        std::vector<RotBabe*> found;
        for (Node* node : actors->children())
            if (auto* babe = dynamic_cast<RotBabe*>(node); babe && !babe->dead)
                found.push_back(babe);
        return found;
    }
};

}  // namespace

// The mother regains life and becomes stronger with each child that returns to her, unless the hero kills it first.
// The remaining children die with her.
TEST(BroodMother, GetsStrongerWithEachChildThatReturns) {
    for (bool kills : {true, false}) {
        Nest h;
        h.hero->invulnerable = true;
        h.mother->life = 0.6 * h.mother->max_life;
        double life = h.mother->life;
        h.mother->cast("birth");
        ASSERT_TRUE(h.until("born", 2));
        EXPECT_EQ(h.babes().size(), 4u);
        for (RotBabe* babe : h.babes())
            if (kills)
                babe->take_damage({1e9});
        h.until(7, [&] { return h.babes().empty(); });
        EXPECT_EQ(h.mother->fed, kills ? 0 : 4);
        EXPECT_NEAR(h.mother->life, life + (kills ? 0 : 0.16) * h.mother->max_life, 1);
        h.mother->cast("birth");
        h.until("born", 2);
        h.mother->die();
        h.run(1);
        EXPECT_TRUE(h.babes().empty());
    }
}

// A curse slows the mother, but not a projectile that is already flying.
TEST(BroodMother, SpitsWhenHerWarningIsCompleteEvenIfSlowed) {
    Nest h;
    h.hero->set_position(h.mother->position() - Vec2(220, 0));
    double filled = 0;
    EXPECT_TRUE(h.until(
        10, [&] { return !h.effects<RotPool>().empty(); },
        [&] {
            h.mother->curse_with("decrepify", 1, 0.5);
            for (auto* warning : h.effects<FxTelegraph>())
                filled = warning->t / warning->duration;
        }));
    EXPECT_GT(filled, 0.9);
}

// The attack comes in waves. A hero who steps in between two waves must see a warning as well.
TEST(BroodMother, WarnsBeforeEachWave) {
    Nest h;
    Vec2 there = h.mother->position() - Vec2(120, 0);
    int waves = 0;
    h.hero->damaged.connect(h.boss, [&](double) {
        waves++;
        EXPECT_TRUE(std::ranges::any_of(h.effects<FxTelegraph>(),
                                        [](FxTelegraph* red) { return red->t > 0.9 * red->duration; }))
            << "wave " << waves;
    });
    h.hero->set_position(there);
    h.boss->cast("tide");
    h.until("idle", 4, [&] {
        RotPool::dry_all();
        h.hero->set_position(there);
        h.hero->life = h.hero->max_life;
    });
    EXPECT_EQ(waves, 5);
}

// The hero can step out of the circle, run until the cord breaks, or be pulled in and bitten.
TEST(BroodMother, CatchesAHeroWhoStaysInTheCircle) {
    enum { STEPS_ASIDE, RUNS, STAYS };
    for (int does : {STEPS_ASIDE, RUNS, STAYS}) {
        Nest h;
        Vec2 there = h.mother->position() - Vec2(140, 0);
        h.hero->set_position(there);
        h.mother->cast("cord");
        bool tied = h.until("tied", 1.5, [&] { h.hero->set_position(there - Vec2(does == STEPS_ASIDE ? 70 : 0, 0)); });
        EXPECT_EQ(tied, does != STEPS_ASIDE);
        double x = 0;
        if (tied)
            h.until("reel", 4,
                    [&] { h.hero->set_position(there - Vec2(x = std::min(x + (does == RUNS ? 2 : 0), 170.0), 0)); });
        EXPECT_EQ(h.mother->state == "reel"_id, does == STAYS);
        h.run(0.5);
        EXPECT_TRUE(does != STAYS || h.hero->life < h.hero->max_life);
    }
}

// All sleeping children wake up one after the other. The mother takes more damage until they are dead.
TEST(BroodMother, TakesMoreDamageWhileHerChildrenWakeUp) {
    Nest h;
    h.hero->invulnerable = true;
    double before = h.mother->damage_taken_mult();
    h.mother->cast("awaken");
    EXPECT_NEAR(h.mother->damage_taken_mult(), 1.5 * before, 0.01);
    int killed = 0;
    EXPECT_TRUE(h.until("idle", 7, [&] {
        for (RotBabe* babe : h.babes()) {
            babe->take_damage({1e9});
            killed++;
        }
    }));
    EXPECT_EQ(killed, 12);
}
