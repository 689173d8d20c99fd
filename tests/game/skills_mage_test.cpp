#include "tests/skilled_hero.h"

#include "game/actors/player/skills/mage/ice_turret.h"

#include <gtest/gtest.h>

TEST(MageSkills, MeteorHitsOnceAndLeavesFire) {
    SkilledHero h("mage");
    Monster* enemy = h.enemy({60, 0});
    enemy->knockback_resist = 1;
    h.hero->skill("meteor")->release(Vec2(60.0 / 192, 0));
    h.run(1.3);
    EXPECT_NEAR(taken(enemy), (301.9 + 97.8 / 2) * 1.3, 5);  // the meteor, and the first tick of the fire
    EXPECT_GT(enemy->burn_stacks, 0);
}

TEST(MageSkills, CombustTurnsBurningIntoDamage) {
    SkilledHero h("mage");
    Monster *burning = h.enemy({50, 0}), *beside = h.enemy({70, 0}), *cold = h.enemy({-60, 0});
    h.hero->ignite(burning, 3);
    h.use("combust");
    h.run(0.4);
    EXPECT_EQ(burning->burn_stacks, 0);
    EXPECT_GT(taken(burning), 3 * 61.5);
    EXPECT_NEAR(taken(beside), 3 * 61.5 * 0.51 * 1.3, 3);
    EXPECT_EQ(taken(cold), 0);
}

TEST(MageSkills, ChainLightningHitsThreeEnemies) {
    SkilledHero h("mage");
    std::vector<Monster*> row;
    for (int i = 0; i < 5; i++)
        row.push_back(h.enemy({40.0f + 30 * float(i), 0}));
    h.use("chain_lightning");
    h.run(0.2);
    for (int i = 0; i < 5; i++) {
        EXPECT_EQ(taken(row[size_t(i)]) > 0, i < 3) << i;
        EXPECT_EQ(row[size_t(i)]->shock_left > 0, i < 3) << i;
    }
}

TEST(MageSkills, StaticFieldNeverKillsAndLeavesElitesHalfTheirLife) {
    SkilledHero h("mage");
    Monster *weak = h.enemy({30, 0}, 1), *plain = h.enemy({-30, 0}, 1000), *great = h.enemy({0, 30}, 1000);
    great->elite = true;
    great->knockback_resist = 1;
    great->life = 520;
    h.hero->resource = h.hero->resource_cap() * 0.75;
    EXPECT_FALSE(h.use("static_field")->active);
    h.run(0.3);
    h.hero->resource = h.hero->resource_cap();
    h.use("static_field");
    EXPECT_NEAR(h.hero->resource, h.hero->resource_cap() / 2, 1);
    h.run(0.3);
    EXPECT_EQ(weak->life, 1);
    EXPECT_NEAR(plain->life, 790, 0.1);
    EXPECT_NEAR(great->life, 500, 0.1);
}

// With this gear effect, each spell costs half of his life. The flame jet stops when he runs out of mana and starts
// again with every bit that returns, but he pays with life only once for each press of the button.
TEST(MageSkills, FlameJetCostsLifeOnlyOnceWhileHeld) {
    SkilledHero h("mage");
    h.wear({{"blood_cast", 2}});
    for (double left : {500, 250}) {
        h.use("flame_jet", {}, 6);
        h.step();
        EXPECT_NEAR(h.hero->life, left, 1);
    }
}

TEST(MageSkills, IcePrisonHoldsAndIceLanceHitsFrozenEnemiesHarder) {
    SkilledHero h("mage");
    Monster* enemy = h.enemy({60, 0});
    h.use("ice_prison", Vec2(60.0 / 160, 0));
    h.run(0.2);
    EXPECT_GT(enemy->prison_left, 3);
    EXPECT_EQ(taken(enemy), 0);
    h.run(4);
    enemy->freeze(3);
    h.use("ice_lance", Vec2(1, 0));
    h.run(0.4);
    EXPECT_NEAR(taken(enemy), 64.7 * 3.1 * 1.3, 4);
    EXPECT_TRUE(enemy->is_frozen());
}

TEST(MageSkills, OnlyTwoIceTurretsStandAtOnce) {
    SkilledHero h("mage");
    for (int i = 0; i < 3; i++) {
        h.hero->skill("ice_turret")->release(Vec2(0.3 * i, 0.3));
        h.run(0.6);
        EXPECT_EQ(h.effects<IceTurret>().size(), size_t(std::min(i + 1, 2))) << i;
    }
}

// The nearest enemy is behind a wall or can't be hurt, so the turret must shoot the other one, which attacks the hero.
TEST(MageSkills, IceTurretShootsAnEnemyThatItCanHurt) {
    for (bool walled : {true, false}) {
        SkilledHero h("mage");
        Monster *near = h.enemy({70, 16}), *biter = h.enemy({-90, 16});
        if (walled)
            h.map.put(MapGrid::cell_of(h.middle() + Vec2(40, 16)), MapGrid::WALL);
        near->invulnerable = !walled;
        h.hero->skill("ice_turret")->release(Vec2(0, 0.1));
        h.run(3);
        EXPECT_GT(taken(biter), 0) << walled;
    }
}

TEST(MageSkills, TeleportStopsAtWalls) {
    SkilledHero h("mage");
    h.hero->set_facing(-1);
    h.use("teleport");
    h.run(0.2);
    EXPECT_NEAR(h.hero->position().x, h.middle().x - 6.1 * 32, 8);
    h.hero->skill("teleport")->cd_left = 0;
    h.hero->resource = 100;
    h.use("teleport", Vec2(-1, 0));
    h.run(0.2);
    EXPECT_TRUE(Combat::is_walkable(h.hero->position()));
    EXPECT_GT(h.hero->position().x, 30);
}

TEST(MageSkills, TeleportGoesWhereTheHeroFaces) {
    SkilledHero h("mage");
    h.enemy({100, 0});
    h.hero->set_facing(-1);
    h.use("teleport");
    h.run(0.2);
    EXPECT_LT(h.hero->position().x, h.middle().x - 100);
}

TEST(MageSkills, ManaShieldAbsorbsDamage) {
    SkilledHero h("mage");
    h.use("mana_shield");
    h.run(0.2);
    double full = h.hero->mana_shield.points();
    EXPECT_GT(full, 100);
    h.hero->hurt({0.05, 1, h.middle() + Vec2(20, 0)});
    EXPECT_LT(h.hero->mana_shield.points(), full);
    EXPECT_EQ(h.hero->life, h.hero->max_life);
    h.hero->skill("mana_shield")->release({});
    EXPECT_EQ(h.hero->mana_shield.points(), full) << "casting again refills the shield, without adding to it";
}

TEST(MageSkills, FireballBurnsAndFrostNovaSlowsOrFreezes) {
    SkilledHero h("mage");
    Monster* enemy = h.enemy({60, 0});
    h.use("fireball", Vec2(1, 0));
    h.run(0.6);
    EXPECT_GT(enemy->burn_stacks, 0);
    double burnt = taken(enemy);
    h.run(1);
    EXPECT_GT(taken(enemy), burnt);

    // Every enemy hit by a nova is at least slowed. Elites and bosses are frozen a third as often.
    int frozen[2] = {};
    for (bool great : {false, true})
        for (int i = 0; i < 60; i++) {
            Monster* cold = h.enemy({40, 0});
            cold->elite = great;
            cold->knockback_resist = great;
            frozen[great] += h.hero->try_freeze(cold, 80, 1);
            EXPECT_TRUE(cold->is_frozen() || cold->chill_left > 0);
            cold->free_now();
        }
    EXPECT_GT(frozen[0], 38);
    EXPECT_LT(frozen[1], 26);
    Monster* near = h.enemy({-40, 0});
    h.use("frost_nova");
    h.run(0.5);
    EXPECT_TRUE(near->is_frozen() || near->chill_left > 0);
}

TEST(MageSkills, KillingAShockedEnemyReadiesTeleport) {
    SkilledHero h("mage");
    Skill* teleport = h.use("teleport", Vec2(0, 0.2));
    h.run(0.4);
    Monster* enemy = h.enemy({60, 0}, 10);
    for (bool charged : {false, true}) {
        enemy = h.enemy({60, 0}, 10);
        if (charged)
            enemy->shock(4);
        ASSERT_GT(teleport->cd_left, 0);
        h.hero->spell_hit(enemy, 100, "fire", {});
        ASSERT_TRUE(enemy->dead);
        EXPECT_EQ(teleport->cd_left == 0, charged);
    }
}

// Four items that improve a spell raise it by eight levels, which also raises its price.
TEST(MageSkills, SpellsStayAffordableAtHighLevels) {
    for (auto [cls, skill] : {std::pair<Id, Id>{"mage", "meteor"}, {"necro", "bone_golem"}}) {
        SkilledHero h(cls, 20);
        h.gear.skill_bonus = {{skill, 8}};
        h.wear({});
        h.hero->resource = h.hero->resource_cap();
        EXPECT_GT(h.use(skill)->cd_left, 0) << skill.text();
        EXPECT_LT(h.hero->resource, h.hero->resource_cap() * 0.1);
    }
}
