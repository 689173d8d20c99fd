#include "tests/hero_arena.h"

#include "game/actors/monsters/bosses/chain_hook.h"
#include "game/actors/player/demon_decoy.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/status_entry.h"

#include <gtest/gtest.h>

namespace {

TEST(DemonHunter, FourthScarMakesAllScarsExplode) {
    HeroArena a("demon");
    Monster* enemy = a.enemy({40, 0});
    for (int i = 0; i < 3; i++)
        a.hero->demon->add_scar(enemy, 0.5);
    EXPECT_EQ(a.hero->demon->scar_status(enemy).first, 3);
    EXPECT_EQ(enemy->status_list().back().letter, "痕");
    EXPECT_EQ(enemy->life, enemy->max_life);
    a.hero->demon->add_scar(enemy, 0.8);  // the fourth scar; the newest strength applies to all of them
    EXPECT_NEAR(enemy->max_life - enemy->life, 4 * 0.8 * 100 * 1.5, 0.1);
    EXPECT_EQ(a.hero->demon->scar_status(enemy).first, 0);
    a.hero->demon->add_scar(enemy, 0.5);
    a.run(6.5);
    EXPECT_EQ(a.hero->demon->detonate(enemy), 0) << "scars disappear after a while";
}

TEST(DemonHunter, DodgesAllButPiercingHitsDuringABlink) {
    HeroArena a("demon");
    a.wear({{"blink_crit", 2}});
    a.hero->demon->blink(0.2);
    a.hero->demon->on_blink(a.middle(), a.middle());
    Combat::hurt_friend(a.hero, {0.2});
    EXPECT_EQ(a.hero->life, 1000);
    Monster* hound = a.monster("plague_hound", a.middle() + Vec2(30, 0));
    hound->hit_player(a.hero, 0.1, 20);
    Combat::add_air(new ChainHook, a.middle())->owner = hound;
    a.monster("jellyfish", a.middle() + Vec2(0, 12))->aware = true;
    a.run(0.1);
    EXPECT_FALSE(a.hero->find("Poison") || a.hero->knock_speed() > 0 || a.hero->stagger_left > 0)
        << "an attack that misses has no side effects";
    Combat::hurt_friend(a.hero, {.ratio = 0.2, .pierce = true});
    EXPECT_LT(a.hero->life, 1000) << "piercing attacks hit anyway";
    Monster* enemy = a.enemy({40, 0});
    EXPECT_NEAR(a.hero->deal_damage(enemy, 1), 150, 0.1);
    EXPECT_NEAR(a.hero->deal_damage(enemy, 1), 100, 0.1);
}

TEST(DemonHunter, RiftDoesMoreDamageWithEachHit) {
    HeroArena a("demon");
    a.wear({{"void_rift", 2}});
    Monster* enemy = a.enemy({0, 0});
    enemy->knockback_resist = 1;
    a.hero->demon->on_blink(a.middle(), a.middle());
    a.run(3.2);
    EXPECT_NEAR(enemy->max_life - enemy->life, 50 * (1 + 1.25 + 1.5 + 1.75 + 2 + 2.25), 0.5);
}

TEST(DemonHunter, ReturnsToHumanFormAfterAWhile) {
    HeroArena a("demon");
    a.teach("metamorph");
    Texture human = a.hero->body->texture;
    a.hero->demon->start_form(2);
    EXPECT_TRUE(a.hero->demon->form_on());
    EXPECT_EQ(a.hero->body_height, 44);
    Monster* enemy = a.enemy({40, 0});
    EXPECT_NEAR(a.hero->deal_damage(enemy, 1), 300, 0.1);
    a.run(2.1);
    EXPECT_FALSE(a.hero->demon->form_on());
    EXPECT_EQ(a.hero->body->texture, human);
    EXPECT_EQ(a.hero->body_height, 26);
    EXPECT_TRUE(a.hero->rig->visible());
}

// The flying sword is on its way to a target when the hero leaves the land.
TEST(DemonHunter, FlyingSwordDoesntHitAMonsterInAnotherLand) {
    for (bool leaves : {false, true}) {
        HeroArena a("demon");
        a.teach("metamorph");
        Monster* enemy = a.enemy({100, 0});
        a.hero->demon->start_form(5);
        a.run(0.58);
        ASSERT_EQ(enemy->life, enemy->max_life);
        if (leaves)
            a.actors->remove_child(enemy);
        a.run(0.3);
        EXPECT_EQ(enemy->life < enemy->max_life, !leaves);
        if (leaves)
            enemy->free_now();
    }
}

TEST(DemonHunter, ImmolationEndsWithoutMana) {
    HeroArena a("demon");
    a.teach("immolation");
    if (!a.hero->skill("immolation"))
        a.hero->skills.push_back(std::make_unique<Skill>(a.hero, "immolation"));
    Monster* enemy = a.enemy({30, 0});
    a.hero->demon->set_immolate(true);
    a.run(1.1);
    EXPECT_LT(enemy->life, enemy->max_life);
    EXPECT_LT(a.hero->resource, a.hero->resource_cap());
    a.hero->resource = 0;
    a.step(2);
    EXPECT_FALSE(a.hero->demon->immolate_on);
    a.hero->resource = a.hero->resource_cap();
    a.hero->demon->set_immolate(true);
    a.teach("immolation", 0);
    a.step(2);
    EXPECT_FALSE(a.hero->demon->immolate_on) << "a skill that is unlearned must end, because its button is gone";
}

TEST(DemonHunter, FelFireSpreadsWhenItsVictimDies) {
    for (bool leaves_a_body : {true, false}) {
        HeroArena a("demon");
        Monster *burning = a.enemy({40, 0}), *next = a.enemy({90, 0});
        burning->revivable = leaves_a_body;
        a.hero->demon->fel_fire(burning);
        a.step(2);
        burning->take_damage({1e6});
        a.run(1);
        EXPECT_LT(next->life, next->max_life) << leaves_a_body;
    }
}

TEST(Ranger, ContinuousFireGetsFasterUpToALimit) {
    HeroArena a("ranger");
    RangerKit& kit = *a.hero->ranger;
    for (int i = 0; i < 30; i++)
        kit.ramp_add(0.3, 6, 2);
    EXPECT_DOUBLE_EQ(kit.speed_mult(), 6);
    kit.on_action(a.hero->basic);
    EXPECT_DOUBLE_EQ(kit.speed_mult(), 1);
    kit.focus(5, 3);
    for (int i = 0; i < 30; i++)
        kit.ramp_add(0.3, 6, 2);
    EXPECT_DOUBLE_EQ(kit.speed_mult(), 6);
    a.run(2.1);
    EXPECT_DOUBLE_EQ(kit.speed_mult(), 3) << "the bonus for continuous fire ends, the one from the skill continues";
}

TEST(Ranger, NewTrapEndsTheOldestOne) {
    HeroArena a("ranger");
    a.wear({{"seal_burst", 2}});
    Monster* first = a.enemy({-100, 0});
    Monster* third = a.enemy({100, 0});
    for (int x : {-100, 0, 100})
        a.hero->ranger->add_trap(a.middle() + Vec2(x, 0), 40, 40, 10);
    EXPECT_NEAR(first->max_life - first->life, 250, 0.1);
    EXPECT_EQ(third->life, third->max_life);
    a.run(0.1);
    EXPECT_TRUE(a.hero->ranger->in_trap(third));
    EXPECT_FALSE(a.hero->ranger->in_trap(first));
    EXPECT_NEAR(third->slow_factor(), 0.6, 0.001);
}

// His passive skills let him evade some attacks, and increase his damage from a distance and while standing still.
TEST(Ranger, PassiveSkillsIncreaseDamageFromFarAwayAndWhileStandingStill) {
    HeroArena a("ranger");
    a.gear.weapon_art = "bow";
    a.wear({});
    RangerKit& kit = *a.hero->ranger;
    Monster *near = a.enemy({24, 0}), *far = a.enemy({230, 0});
    EXPECT_NEAR(kit.hit(near, 1, 0, {1, 0}), kit.hit(far, 1, 0, {1, 0}), 0.01);
    a.teach("hunter_sense", 10);
    EXPECT_GT(kit.hit(far, 1, 0, {1, 0}), kit.hit(near, 1, 0, {1, 0}) * 1.05);

    EXPECT_EQ(kit.calm_shot(), 1);
    a.teach("calm", 10);
    EXPECT_EQ(kit.calm_shot(), 1);
    EXPECT_GT(kit.calm_shot(), 1.03);
    a.hero->set_position(a.middle() + Vec2(0, 20));
    EXPECT_EQ(kit.calm_shot(), 1) << "he has moved";

    kit.gale(2, 50);
    EXPECT_NEAR(kit.move_mult(), 1.5, 1e-6);
    a.run(2.1);
    EXPECT_EQ(kit.move_mult(), 1);
}

TEST(Evasion, AvoidsSomeHitsButNoPiercingOnes) {
    for (auto [cls, skill] : {std::pair<Id, Id>{"ranger", "slip"}, {"demon", "evasion"}}) {
        int missed[2] = {};
        for (int learned : {0, 10}) {
            HeroArena a(cls);
            if (learned)
                a.teach(skill, learned);
            for (int i = 0; i < 200; i++) {
                a.hero->life = a.hero->max_life;
                Combat::hurt_friend(a.hero, {0.05, 1, a.middle() + Vec2(20, 0)});
                missed[learned > 0] += a.hero->life == a.hero->max_life;
            }
            a.hero->life = a.hero->max_life;
            for (int i = 0; i < 20; i++) {
                double before = a.hero->life;
                Combat::hurt_friend(a.hero, {.ratio = 0.01, .pierce = true});
                EXPECT_LT(a.hero->life, before) << cls.text();
            }
        }
        EXPECT_EQ(missed[0], 0) << cls.text();
        EXPECT_TRUE(missed[1] > 15 && missed[1] < 100) << cls.text() << " " << missed[1];
    }
}

TEST(DemonHunter, BlinkLeavesADecoyAndMakesHimFaster) {
    HeroArena a("demon");
    for (Id skill : {"swift_shadow", "shadow_image"})
        a.teach(skill, 5);
    DemonKit& kit = *a.hero->demon;
    Monster* enemy = a.enemy({60, 0});
    kit.add_scar(enemy, 1);
    kit.detonate(enemy);
    double plain = enemy->max_life - enemy->life;
    kit.on_blink(a.middle(), a.middle() + Vec2(80, 0));
    EXPECT_EQ(a.effects<DemonDecoy>().size(), 1u);
    EXPECT_GT(kit.move_mult(), 1.1);
    a.run(1.1);
    EXPECT_EQ(kit.move_mult(), 1);
    a.run(3);
    EXPECT_TRUE(a.effects<DemonDecoy>().empty());

    a.teach("scar_mastery", 10);
    enemy->life = enemy->max_life;
    kit.add_scar(enemy, 1);
    kit.detonate(enemy);
    EXPECT_GT(enemy->max_life - enemy->life, plain * 1.2);
}

}  // namespace
