#include "tests/skilled_hero.h"

#include "game/actors/player/demon_kit.h"
#include "game/ground/ground.h"

#include <gtest/gtest.h>

TEST(DemonSkills, VoidStepCutsEnemiesAndHasTwoCharges) {
    SkilledHero h("demon");
    Monster* enemy = h.enemy({80, 0});
    Skill* step = h.use("void_step");
    h.run(0.25);
    EXPECT_NEAR(h.hero->position().x - h.middle().x, 120, 3) << "he ends behind the enemy";
    EXPECT_NEAR(taken(enemy), 126, 1);
    EXPECT_EQ(h.hero->demon->scar_status(enemy).first, 1);
    EXPECT_EQ(step->badge(), 1);
    EXPECT_EQ(step->cd_left, 0);
    h.use("void_step", Vec2(-1, 0));
    h.run(0.25);
    EXPECT_EQ(step->badge(), 0);
    EXPECT_GT(step->cd_left, 3);
    EXPECT_TRUE(step->refund());
    EXPECT_FALSE(step->refund() && step->refund()) << "charges never exceed their maximum";
}

TEST(DemonSkills, BladeDanceHitsAllEnemiesEquallyOften) {
    SkilledHero h("demon");
    std::vector<Monster*> enemies = {h.enemy({40, 0}), h.enemy({-40, 10}), h.enemy({0, -50})};
    h.use("blade_dance");
    EXPECT_FALSE(h.hero->visual->visible());
    h.run(1);
    for (Monster* enemy : enemies)
        EXPECT_NEAR(taken(enemy), 2 * 94.5, 1);
    EXPECT_TRUE(h.hero->visual->visible());
    EXPECT_FALSE(h.hero->action);
}

// The skill chooses its last target itself, and must not choose one that stands in a flood.
TEST(DemonSkills, BladeDanceNeverEndsInAFlood) {
    SkilledHero h("demon");
    struct Flood : Ground {
        Flood() { _add_layer(); }
        bool deadly(Vec2 at) const override { return at.x > sea; }
        double sea = 0;
    } flood;
    flood.sea = h.middle().x + 20;
    Monster* enemy = h.enemy({60, 0});
    h.use("blade_dance");
    h.run(1.5);
    EXPECT_GT(taken(enemy), 0);
    EXPECT_EQ(h.hero->position(), h.middle());
}

TEST(DemonSkills, DemonFormHasACooldownAfterItEnds) {
    SkilledHero h("demon");
    Monster* enemy = h.enemy({60, 0}, 1000);
    Skill* steal = h.use("fel_blast");
    EXPECT_FALSE(steal->active) << "only possible in demon form";
    EXPECT_FALSE(steal->affordable()) << "its button is greyed out";
    h.run(0.3);
    Skill* form = h.use("metamorph");
    h.run(0.5);
    ASSERT_TRUE(h.hero->demon->form_on());
    EXPECT_NEAR(form->cd_left, 15.25 + 12 - 0.5, 0.1);
    h.wear({{"form_extend", StatBlock::FULL}});
    h.hero->demon->on_kill();
    EXPECT_NEAR(form->cd_left, h.hero->demon->form_left + 12, 0.5) << "a longer form has a longer cooldown";
    h.hero->resource = h.hero->resource_cap();
    double mult = enemy->damage_mult;
    h.use("fel_blast");
    EXPECT_NEAR(taken(enemy), 155, 1);
    EXPECT_NEAR(enemy->damage_mult, mult * 0.69, 1e-6);
    h.run(8.5);
    EXPECT_NEAR(enemy->damage_mult, mult, 1e-6);
    h.hero->demon->end_form();
    EXPECT_GE(form->cd_left, 12);
}

TEST(DemonSkills, GripPullsEnemiesAndReboundUsesUpScars) {
    SkilledHero h("demon");
    Monster *far = h.enemy({150, 0}), *great = h.enemy({0, 150});
    great->elite = true;
    great->knockback_resist = 1;
    Skill* grip = h.use("demon_grip", Vec2(1, 0));
    h.run(0.4);
    EXPECT_LT(far->distance_to(h.hero), 40);
    EXPECT_TRUE(far->is_stunned());
    grip->cd_left = 0;
    h.use("demon_grip", Vec2(0, 1));
    h.run(0.4);
    EXPECT_GT(taken(great), 0);
    EXPECT_NEAR(great->distance_to(h.hero), 150, 2);

    h.hero->demon->add_scar(far, 1);
    h.hero->demon->add_scar(far, 1);
    h.use("rebound", Vec2(1, 0));
    h.run(0.5);
    EXPECT_EQ(h.hero->demon->scar_status(far).first, 0);
}
