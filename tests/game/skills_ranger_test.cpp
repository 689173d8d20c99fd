#include "tests/skilled_hero.h"

#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/player/ranger_kit.h"

#include <gtest/gtest.h>

TEST(RangerSkills, NeedABow) {
    SkilledHero h("ranger");
    Monster* enemy = h.enemy({100, 0});
    h.use("rg_attack");
    h.run(0.7);
    EXPECT_GT(taken(enemy), 90);
    double before = taken(enemy);
    h.use("hard_arrow", {}, 2.2);
    h.run(0.5);
    EXPECT_GT(taken(enemy) - before, 400);
    h.gear.weapon_art = "sword";
    h.hero->apply_stats(h.gear);
    for (Id id : {"scatter", "precise_shot", "hard_arrow"}) {
        EXPECT_FALSE(h.use(id, {}, 0.1)->active) << id.text();
        EXPECT_FALSE(h.hero->skill(id)->affordable()) << id.text() << ": its button is grey";
    }
}

// A slow phone draws 15 frames a second. An arrow flies farther between two frames than a rat is wide.
TEST(RangerSkills, ArrowsHitEvenAtLowFrameRates) {
    for (int away = 80; away < 120; away++) {
        SkilledHero h("ranger");
        Monster* enemy = h.enemy({away, 6});
        enemy->radius = 6;
        int hits = 0;
        h.hero->ranger->arrow({1, 0}, 6, [&](Actor*, Vec2) { hits++; });
        for (int i = 0; i < 12; i++) {
            Clock::advance(1.0 / 15);
            tree().advance(1.0 / 15);
        }
        EXPECT_EQ(hits, 1) << away;
    }
}

TEST(RangerSkills, OneArrowOfScatterAlwaysFliesStraight) {
    SkilledHero h("ranger");
    Monster* alone = h.enemy({130, 0});
    for (int i = 0; i < 10; i++) {
        double before = taken(alone);
        h.use("scatter");
        h.run(1);
        EXPECT_GT(taken(alone), before);
    }
}

TEST(RangerSkills, PreciseShotCritsTrappedEnemies) {
    SkilledHero h("ranger");
    Monster* enemy = h.enemy({100, 0});
    h.use("trap_circle", Vec2(100.0 / 192, 0));
    h.run(0.5);
    EXPECT_TRUE(enemy->is_slowed());
    h.use("precise_shot");
    h.run(0.6);
    EXPECT_GT(taken(enemy), 130) << "a crit";
    EXPECT_GT(h.hero->ranger->speed_mult(), 1.2);
}

TEST(RangerSkills, StrongestTrapDoesntPushEnemiesOut) {
    SkilledHero h("ranger", 20);
    h.teach("trap_mastery", 20);
    h.gear.sum["trap_slow"] = 48;  // from boots, belt and amulet
    h.wear({});
    h.hero->resource = h.hero->resource_cap();
    Monster* imp = h.monster("imp", h.middle() + Vec2(130, 0));
    h.use("trap_circle", Vec2(130.0 / 192, 0));
    h.run(0.5);
    double away = imp->distance_to(h.hero);
    h.run(3);
    EXPECT_TRUE(imp->is_slowed());
    EXPECT_LE(imp->distance_to(h.hero), away + 1);
}

TEST(RangerSkills, KillsShortenTheCooldownOfHardArrow) {
    double left[2];
    for (bool kills : {false, true}) {
        SkilledHero h("ranger");
        SaveManager::get().current.open_dict("skills")["sunpierce"] = 10;
        for (int x : {60, 90, 120})
            h.enemy({x, 0}, kills ? 10 : 1e6);
        Skill* arrow = h.use("hard_arrow", Vec2(1, 0), 1);
        h.run(0.6);
        left[kills] = arrow->cd_left;
    }
    EXPECT_NEAR(left[0] - left[1], 3 * SkillDefs::value("sunpierce", "cd", 10), 0.01);
}
