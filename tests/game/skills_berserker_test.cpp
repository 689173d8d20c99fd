#include "tests/skilled_hero.h"

#include "engine/tree/tree.h"
#include "game/actors/player/gear_guard.h"

#include <gtest/gtest.h>

TEST(BerserkerSkills, FuryUsesAllRageAndRefundsHalfAfterAKill) {
    for (bool kills : {false, true}) {
        SkilledHero h;
        Monster* enemy = h.enemy({30, 0}, kills ? 10 : 100000);
        h.hero->resource = 80;
        h.use("fury");
        EXPECT_EQ(h.hero->resource, 0);
        h.run(0.4);
        EXPECT_EQ(enemy->dead, kills);
        EXPECT_NEAR(h.hero->resource, kills ? 40 : 0, 0.2);
        EXPECT_NEAR(taken(enemy),
                    kills ? 10 : SkillDefs::value("fury", "dmg", 1) + SkillDefs::value("fury", "per", 1) * 80, 1);
    }
    SkilledHero h;
    h.hero->resource = 29;
    EXPECT_FALSE(h.use("fury")->active);
}

TEST(BerserkerSkills, ExecuteIsReadyAgainAfterAKill) {
    SkilledHero h;
    Monster* strong = h.enemy({30, 0}, 10000);
    Skill* execute = h.use("execute");
    h.run(0.6);
    EXPECT_NEAR(taken(strong), SkillDefs::value("execute", "dmg", 1), 1);
    EXPECT_GT(execute->cd_left, 4);
    execute->cd_left = 0;
    Monster* weak = h.enemy({-30, 0}, 3000);
    weak->life = 400;  // 13 %: low enough to execute, though it isn't the nearest
    double rage = h.hero->resource;
    h.use("execute");
    h.run(0.6);
    EXPECT_TRUE(weak->dead);
    EXPECT_EQ(execute->cd_left, 0);
    EXPECT_NEAR(h.hero->resource, rage - 10, 0.1);
}

TEST(BerserkerSkills, BashHitsHarderAfterBlockingDamage) {
    double plain = 0;
    for (bool struck : {false, true}) {
        SkilledHero h;
        Monster* enemy = h.enemy({28, 0});
        h.hero->held = {"bash"};
        h.run(0.2);
        if (struck) {
            EXPECT_NEAR(h.hero->skill("bash")->absorb(100, enemy->global_position()), 59, 0.01);
            EXPECT_EQ(h.hero->skill("bash")->absorb(100, h.middle() - Vec2(50, 0)), 100) << "from behind";
        }
        EXPECT_EQ(taken(enemy), 0);
        h.hero->held.clear();
        h.run(0.25);
        if (!struck)
            plain = taken(enemy);
        EXPECT_GT(taken(enemy), struck ? plain + 30 : 0);
        EXPECT_GT(h.hero->skill("bash")->cd_left, 2);
    }
}

TEST(BerserkerSkills, ChainAxeBringsHeroAndEnemyTogether) {
    for (bool heavy : {false, true}) {
        SkilledHero h;
        Monster* enemy = h.enemy({150, 0});
        enemy->knockback_resist = heavy;
        h.use("chain_axe", Vec2(1, 0));
        h.run(0.9);
        EXPECT_GT(taken(enemy), 100);
        EXPECT_LT(enemy->distance_to(h.hero), 40);
        EXPECT_EQ(std::abs(enemy->global_position().x - h.middle().x - 150) < 2, heavy) << "heavy enemies aren't moved";
        EXPECT_FALSE(h.hero->action);
    }
}

TEST(BerserkerSkills, SlamPullsEnemiesAndLeapHitsOnLanding) {
    SkilledHero h;
    Monster *far = h.enemy({90, 0}), *heavy = h.enemy({0, 90});
    heavy->elite = true;
    heavy->knockback_resist = 1;
    h.use("slam");
    h.run(0.8);
    EXPECT_LT(far->distance_to(h.hero), 40);
    EXPECT_NEAR(heavy->distance_to(h.hero), 90, 1);
    EXPECT_TRUE(heavy->is_slowed());
    h.use("leap", Vec2(0, 0.56));
    h.run(0.2);
    EXPECT_TRUE(h.hero->invulnerable);
    EXPECT_LT(h.hero->visual->position().y, -20);
    double before = taken(heavy);
    h.run(0.3);
    EXPECT_FALSE(h.hero->invulnerable);
    EXPECT_GT(taken(heavy), before);

    h.hero->invulnerable = true;  // he has just revived on the spot
    h.hero->skill("leap")->cd_left = 0;
    EXPECT_TRUE(h.use("leap")->active);
    h.run(0.6);
    EXPECT_TRUE(h.hero->invulnerable);
    h.hero->skill("leap")->cd_left = 0;
    h.use("leap");
    h.hero->invulnerable = false;  // the protection ends while he is in the air
    h.step();
    EXPECT_TRUE(h.hero->invulnerable);
    h.run(0.6);
    EXPECT_FALSE(h.hero->invulnerable);
}

TEST(BerserkerSkills, AftershockEndsWhenTheHeroLeavesTheLand) {
    for (bool leaves : {false, true}) {
        SkilledHero h;
        h.wear({{"leap_aftershock", 2}});
        h.use("leap", Vec2(0, 0.5));
        h.run(0.6);
        Monster* enemy = h.enemy(h.hero->position() - h.middle());
        if (leaves) {
            h.actors->remove_child(h.hero);
            tree().root()->add_child(h.hero);
        }
        h.run(2);
        EXPECT_EQ(taken(enemy) > 0, !leaves);
    }
}

TEST(BerserkerSkills, ShoutsStrengthenTheHeroAndWeakenEnemies) {
    SkilledHero h;
    h.gear.armor = 100;
    h.wear({});
    Monster *small = h.enemy({50, 0}), *great = h.enemy({-50, 0});
    great->elite = true;
    great->knockback_resist = 1;
    h.use("howl");
    h.run(0.5);
    EXPECT_GT(small->attack_speed, 1) << "the taunted monster attacks faster";
    EXPECT_EQ(great->attack_speed, 1);
    EXPECT_EQ(h.hero->armor_now(), 100 + SkillDefs::value("howl", "armor", 1));
    h.run(4.1);
    EXPECT_EQ(h.hero->armor_now(), 100);

    h.hero->resource = 0;
    h.use("warcry");
    h.run(0.5);
    EXPECT_GT(h.hero->resource, 15);
    EXPECT_TRUE(small->is_vulnerable() && great->is_vulnerable());
    h.use("war_shout");
    h.run(0.3);
    EXPECT_TRUE(small->is_stunned());
}

// Attacks that land where he jumped from must neither use up his shields nor leave a debt that he pays later.
TEST(BerserkerSkills, AttacksDuringALeapCostTheHeroNothing) {
    for (Id gear : {"blood_debt", "undying_shield"}) {
        SkilledHero h("berserker", 5);
        h.wear({{gear, 2}});
        Monster* enemy = h.enemy({200, 0});
        h.use("leap", Vec2(0.5, 0));
        h.run(0.1);
        int shields = h.hero->guard->undying_stacks();
        for (int i = 0; i < 4; i++)
            Combat::hurt_friend(h.hero, {.ratio = 0.1, .from = enemy->position(), .attacker = enemy});
        EXPECT_EQ(h.hero->guard->undying_stacks(), shields);
        h.run(4);
        EXPECT_EQ(h.hero->life, h.hero->max_life) << gear.text();
    }
}

TEST(BerserkerSkills, EachCorpseIsSearchedOnce) {
    SkilledHero h;
    for (int i = 0; i < 30; i++)
        h.monster("imp", h.middle() + Vec2::from_angle(i) * 60)->take_damage({1e6});
    int found = 0;
    Combat::searched.connect(h.hero, [&](const CorpseRecord&) { found++; });
    tree().paused = true;  // the corpse doesn't age while he looks into his bag
    h.run(10);
    tree().paused = false;
    Skill* scavenge = h.use("scavenge");
    h.run(0.5);
    int first = found;
    EXPECT_TRUE(first > 0 && first < 30) << first;
    scavenge->cd_left = 0;
    h.use("scavenge");
    h.run(0.5);
    EXPECT_EQ(found, first);
}

// A mace knocks enemies back. If they hit a wall, they are stunned.
TEST(BerserkerSkills, MaceStunsEnemiesKnockedIntoWalls) {
    for (double room : {14, 90}) {
        SkilledHero h;
        SaveManager::get().current.open_dict("skills")["m_mace"] = 10;
        h.gear.weapon_art = "mace";
        h.wear({});
        double wall = h.map.size_px().x - 32;
        Monster* enemy = h.place(new Monster, Vec2(wall - room, h.middle().y));
        enemy->life = enemy->max_life = 1e6;
        h.hero->set_position(enemy->position() - Vec2(26, 0));
        h.use("attack", Vec2(1, 0));
        bool dazed = false;
        for (int i = 0; i < 60; i++) {
            h.step();
            dazed = dazed || enemy->is_stunned();
        }
        EXPECT_GT(taken(enemy), 0);
        EXPECT_EQ(dazed, room < 50);
    }
}
