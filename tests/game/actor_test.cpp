#include "tests/arena.h"

#include "engine/tree/tree.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/poison.h"
#include "game/core/game_feel.h"
#include "game/core/settings.h"
#include "game/core/tuning.h"
#include "game/fx/on_body/fx_number.h"

#include <gtest/gtest.h>

namespace {

// An actor that only moves as `wish` says.
class Dummy : public Actor {
public:
    Vec2 wish;
    void _tick(double delta) override { move_with(wish, delta); }
};

struct Actors : testing::Test {
    Arena arena;
    Actors() { GameFeel::start(); }
    Dummy* body(Vec2 off = {}) {
        auto* made = arena.place(new Dummy, arena.middle() + off);
        made->build_body(Texture::make(Image(20, 26, WHITE)), 26, 14);
        return made;
    }
};

}  // namespace

TEST_F(Actors, ArePushedPulledAndThrownTheRightDistance) {
    struct Row {
        double resist, knock, yank, far;
    };
    for (Row row :
         {Row{0, 10, 0, 10.6}, Row{0, 100, 0, 110}, Row{0.5, 30, 0, 16}, Row{1, 30, 0, 0}, Row{1, 0, 30, 33}}) {
        Dummy* pushed = body();
        pushed->knockback_resist = row.resist;
        pushed->knockback({1, 0}, row.knock);
        pushed->yank({1, 0}, row.yank);
        Arena::run(1);
        EXPECT_NEAR(pushed->position().x - arena.middle().x, row.far, 1)
            << row.resist << " " << row.knock << " " << row.yank;
        pushed->free_now();
    }
    Dummy* thrown = body();
    thrown->launch(160);
    double highest = 0, landed = 0;
    for (double t = 0; t < 1; t += Tree::TICK) {
        Arena::step();
        highest = std::max(highest, thrown->air_height());
        if (thrown->is_airborne())
            landed = t;
    }
    EXPECT_NEAR(highest, 20, 1.5);
    EXPECT_GT(landed, 0.55);  // it bounced once
    EXPECT_EQ(thrown->visual->position().y, 0);
}

TEST_F(Actors, LoseNoMoreLifeThanTheirHitCapAndTheirRemainingLife) {
    Dummy* hit = body();
    hit->life = hit->max_life = 1000;
    hit->hit_cap = 0.1;
    double told = 0;
    hit->damaged.connect(hit, [&](double amount) { told = amount; });
    EXPECT_EQ(hit->take_damage({5000}), 100);
    EXPECT_EQ(told, 100);
    hit->hit_cap = 0;
    hit->apply_vulnerable(0.5, 1);
    EXPECT_EQ(hit->take_damage({100}), 150);
    hit->life = 30;
    EXPECT_EQ(hit->take_damage({50}), 30);  // without the excess damage
    EXPECT_TRUE(hit->dead);
    EXPECT_EQ(hit->life, 0);
    EXPECT_EQ(hit->take_damage({50}), 0);
}

// Everything that shows a hit must be visible in the frame of the hit.
TEST_F(Actors, ShowAHitInTheSameFrameAndOnlyBriefly) {
    Dummy* hit = body();
    Arena::step();
    Vec2 from = hit->position() - Vec2(20, 0);
    hit->take_damage({5, true, from});
    hit->knockback({1, 0}, 10);
    EXPECT_NE(hit->body->position().x, 0);  // at once, because projectiles hit after the bodies have updated
    EXPECT_GE(hit->body->input("lean"), 1.5);
    Arena::step();
    EXPECT_EQ(hit->body->input("flash"), 1);
    EXPECT_GE(hit->body->input("lean"), 1.5);  // away from the attack
    EXPECT_NE(hit->body->position().x, 0);
    EXPECT_GT(hit->position().x, from.x + 21);
    EXPECT_EQ(Arena::effects<FxNumber>().size(), 1);
    Arena::run(0.1);
    EXPECT_EQ(hit->body->input("flash"), 0);
    Arena::run(0.25);
    EXPECT_EQ(hit->body->position().x, 0);
    EXPECT_LT(hit->body->input("lean"), 0.5);
}

TEST_F(Actors, TakeTheStrongestOfSeveralSlowsAndTheLongestDuration) {
    Dummy* slowed = body();
    slowed->apply_slow(0.8, 0.1);
    Arena::run(0.2);
    slowed->apply_slow(0.3, 2);
    slowed->apply_slow(0.5, 1);
    EXPECT_DOUBLE_EQ(slowed->slow_factor(), 0.5);
    EXPECT_NEAR(slowed->slow_left(), 2, 1e-9);
}

// A cold land or a trap applies its slow again in each tick.
TEST_F(Actors, StrongDebuffsArentProlongedByWeakOnes) {
    Dummy* burdened = body();
    burdened->apply_slow(0.5, 0.8);
    burdened->apply_vulnerable(0.5, 0.8);
    auto live = [&](double seconds) {
        for (double t = 0; t < seconds; t += Tree::TICK) {
            burdened->apply_slow(0.15, 0.25);
            burdened->apply_vulnerable(0.1, 0.25);
            Arena::step();
        }
    };
    live(0.7);
    EXPECT_DOUBLE_EQ(burdened->slow_factor(), 0.5);
    EXPECT_DOUBLE_EQ(burdened->damage_taken_mult(), 1.5);
    live(0.2);
    EXPECT_DOUBLE_EQ(burdened->slow_factor(), 0.85);
    EXPECT_DOUBLE_EQ(burdened->damage_taken_mult(), 1.1);
    Arena::run(0.3);
    EXPECT_FALSE(burdened->is_slowed() || burdened->is_vulnerable());
}

TEST_F(Actors, ReturnToTheirNormalImageAfterAPose) {
    Dummy* posing = body();
    Texture plain = posing->body->texture, low = Texture::make(Image(20, 20, WHITE));
    posing->anim->poses["low"] = low;
    std::vector<Id> told;
    posing->anim->pose_changed.connect(posing, [&](Id pose) { told.push_back(pose); });
    posing->anim->pose("low", 0.1);
    posing->anim->pose("low", 0.2);
    EXPECT_EQ(posing->body->texture, low);
    Arena::run(0.15);
    EXPECT_EQ(posing->body->texture, low);
    Arena::run(0.1);
    EXPECT_EQ(posing->body->texture, plain);
    posing->anim->pose("unheard_of");
    EXPECT_EQ(told, (std::vector<Id>{"low", {}}));
}

TEST_F(Actors, ReturnTheirWeaponToItsRestingAngleAfterASwing) {
    Dummy* armed = body();
    auto* rig = new WeaponRig;
    rig->setup(armed, {8, -11});
    rig->set_part({}, {}, -40);
    rig->play({{0.1, 60, {3, 0}}});
    Arena::run(0.1);
    EXPECT_NEAR(rig->angle, 60, 8);
    Arena::run(0.4);
    EXPECT_NEAR(rig->angle, -40, 3);
    rig->start_spin();
    int turns = 0, facing = armed->facing;
    for (int i = 0; i < 60; i++) {
        Arena::step();
        turns += armed->facing != facing;
        facing = armed->facing;
    }
    EXPECT_NEAR(turns, 6, 1);
}

TEST_F(Actors, KeepTheStrongerOfTwoPoisons) {
    Dummy* target = body();
    Combat::allies.push_back(target);
    Poison::apply(target, 0.005, 1, 1);
    auto* poison = target->find<Poison>("Poison");
    EXPECT_EQ(poison->ratio, 0.01);
    EXPECT_EQ(poison->left, 3);
    Poison::apply(target, 0.02, 2, 1);
    EXPECT_EQ(poison->ratio, 0.02);
    EXPECT_EQ(poison->left, 3);
    while (poison->left > 0)
        Arena::step();
    Poison::apply(target, 0.006, 2, 1);  // in the frame in which the first dose ran out
    EXPECT_EQ(poison->ratio, 0.006);
    EXPECT_EQ(poison->left, 2);
}

TEST_F(Actors, ShowDamageNumbersApartAndAsTheSettingSays) {
    Vec2 at = arena.middle();
    Combat::damage_number(at, 0.3, false, WHITE);
    EXPECT_EQ(Arena::effects<FxNumber>()[0]->text, "1");
    Combat::damage_number(at, 7, false, WHITE);
    EXPECT_LT(Arena::effects<FxNumber>()[1]->position().y, at.y - 6);
    Settings::set_value("damage_numbers", 1);
    Combat::damage_number(at, 7, false, WHITE);
    EXPECT_EQ(Arena::effects<FxNumber>().size(), 2);
    Combat::damage_number(at, 7, true, WHITE);
    EXPECT_EQ(Arena::effects<FxNumber>().size(), 3);
}

TEST(GameFeel, HitStopsAndShakesEndByThemselves) {
    Arena arena;
    GameFeel::start();
    GameFeel::hit_stop(3);
    EXPECT_FALSE(GameFeel::frozen);  // hit stops are off by default
    GameFeel::hit_stop_enabled = true;
    tree().set_time_scale("slow", 0.3);
    GameFeel::hit_stop(3);
    GameFeel::hit_stop(2);
    EXPECT_EQ(tree().time_scale(), 0);
    Arena::step(4);
    EXPECT_FALSE(GameFeel::frozen);
    EXPECT_DOUBLE_EQ(tree().time_scale(), 0.3);
    tree().set_time_scale("slow", 1);

    for (int i = 0; i < 3; i++)
        GameFeel::kick({1, 0}, 4);
    Arena::step();
    EXPECT_NEAR(GameFeel::shake_offset.x, -8, 1);  // of 10 at most, and already returning
    Arena::run(1);
    EXPECT_EQ(GameFeel::shake_offset, Vec2());
    Tuning::set_value("shake_mult", 0);
    GameFeel::shake(1);
    Arena::step();
    EXPECT_EQ(GameFeel::shake_offset, Vec2());
}
