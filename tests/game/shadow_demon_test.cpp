#include "game/actors/monsters/act7/shadow/shadow_clone.h"
#include "game/actors/monsters/act7/shadow/shadow_twin.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/shadow_hall.h"
#include "tests/stage_boss_fight.h"

#include <gtest/gtest.h>

namespace {

struct Hall : StageBossFight {
    ShadowHall* hall = ShadowHall::current;
    std::vector<Brazier*> fires = hall->fires();
    Vec2 dark;  // a dark position between the fires
    Hall() : StageBossFight("act7_shadow_hall") {
        for (int x = 420; x < 1180 && dark == Vec2(); x += 8)
            if (Vec2 at(x, 440);
                !hall->lit_at(at) && !hall->lit_at(at + Vec2(50, 0)) && !hall->lit_at(at - Vec2(50, 0)))
                dark = at;
    }
    Brazier* refuge() const {
        for (Brazier* fire : fires)
            if (fire->safe)
                return fire;
        return nullptr;
    }
    Ref<ShadowTwin> twin() {  // the copy of the hero that the demon is creating
        boss->cast("twin");
        until("idle", 3);
        for (Node* node : actors->children())
            if (auto* one = dynamic_cast<ShadowTwin*>(node))
                return one;
        return {};
    }
};

}  // namespace

// In the dark the demon can't be seen or hurt. When a fire goes out, its light is gone. A hero who
// stays there lights it again.
TEST(ShadowDemon, CanBeHitOnlyInTheLight) {
    Hall h;
    ASSERT_EQ(h.fires.size(), 6u);
    Brazier* fire = h.fires[1];
    h.boss->set_position(fire->position() + Vec2(0, 40));
    h.step();
    EXPECT_TRUE(h.boss->targetable());
    EXPECT_GT(h.boss->take_damage({10}), 0);
    fire->snuff();
    h.hero->set_position(h.dark);
    h.until(
        1, [] { return false; }, [&] { h.boss->set_position(fire->position() + Vec2(0, 40)); });
    EXPECT_FALSE(h.boss->targetable());
    EXPECT_EQ(h.boss->take_damage({10}), 0);

    h.boss->free_now();
    auto stand = [&](Vec2 at, double seconds) {
        h.until(
            seconds, [] { return false; }, [&] { h.hero->set_position(at); });
    };
    Vec2 beside = fire->position() + Vec2(0, 20);
    stand(beside, 1.2);
    stand(h.dark, 1);
    stand(beside, 1.2);
    EXPECT_FALSE(fire->lit);
    stand(beside, 0.4);
    EXPECT_TRUE(fire->lit);
}

// The darkness kills everybody who isn't at the one fire that offers shelter. After that all fires burn again.
TEST(ShadowDemon, OnlyOneFireProtectsFromTheDarkness) {
    for (bool knows : {true, false}) {
        Hall h;
        h.hero->set_position(h.fires[0]->position() + Vec2(0, 30));
        h.boss->cast("tide");
        ASSERT_TRUE(h.refuge());
        double way = h.refuge()->distance_to(h.hero);
        EXPECT_TRUE(way > 96 && way < 315) << way;  // far enough that he has to run, near enough that he can
        Vec2 at = knows ? h.refuge()->position() + Vec2(0, 50) : h.hero->position();
        ASSERT_TRUE(h.until("ebb", 5, [&] { h.hero->set_position(at); }));
        EXPECT_EQ(h.hero->dead, !knows);
        EXPECT_TRUE(h.until("idle", 3));
        EXPECT_TRUE(h.hall->may_light && !h.refuge() && h.hall->tide == 0);
    }
}

// Below the floor the demon follows the hero as far as it is dark. Light forces it out, and then it can be hurt.
TEST(ShadowDemon, LightForcesItOutOfTheGround) {
    for (bool in_light : {true, false}) {
        Hall h;
        Vec2 at = in_light ? h.fires[4]->position() : h.dark;
        h.boss->set_position(h.dark + Vec2(30, 0));
        for (Brazier* fire : h.fires)
            if (!in_light)
                fire->snuff();
        h.run(1);
        h.boss->set_position(h.dark + Vec2(30, 0));
        h.boss->cast("dive");
        auto stay = [&] { h.hero->set_position(at); };
        EXPECT_EQ(h.until("staggered", 5, stay), in_light);
        if (in_light) {
            EXPECT_NEAR(h.boss->damage_taken_mult(), 1.5, 0.01);
            EXPECT_GT(h.boss->take_damage({10}), 0);
            EXPECT_EQ(h.hero->life, h.hero->max_life);
        } else {
            EXPECT_LT(h.hero->life, h.hero->max_life);
        }
    }
}

// The demon never puts out the last fire. Its copy of the hero repeats his last actions in order.
TEST(ShadowDemon, SparesTheLastFireAndCopiesTheHero) {
    Hall h;
    for (size_t i = 2; i < 6; i++)
        h.fires[i]->snuff();
    h.boss->cast("snuff");
    EXPECT_TRUE(h.until("idle", 4));
    EXPECT_EQ(h.hall->burning().size(), 1u);
    h.boss->cast("snuff");
    EXPECT_FALSE(h.boss->casting);

    h.hall->burning()[0]->snuff();
    h.run(1);
    Ref<ShadowTwin> twin = h.twin();
    ASSERT_TRUE(twin);
    EXPECT_EQ(twin->plan.size(), 3u);  // he had done nothing, so it makes three normal attacks
    EXPECT_TRUE(h.until(
        4, [&] { return h.hero->life < h.hero->max_life; },
        [&] { h.boss->set_position(h.spot("spawn") + Vec2(300, 100)); }));
    h.hall->light_all();
    EXPECT_TRUE(h.until(8, [&] { return !twin; }));
}

TEST(ShadowDemon, RemembersTheHerosActionsDuringAPause) {
    Hall h;
    h.boss->appear();
    h.run(5);
    for (Brazier* fire : h.fires)
        fire->snuff();
    h.hero->skill_started.emit(h.hero->basic, {});
    tree().paused = true;
    Arena::run(10);
    tree().paused = false;
    Ref<ShadowTwin> twin = h.twin();
    ASSERT_TRUE(twin);
    EXPECT_EQ(twin->plan.size(), 1u);
}

// The false copies explode, whoever hits them. Then the real demon ends the skill.
TEST(ShadowDemon, FalseCopiesExplodeWhenHit) {
    Hall h;
    h.boss->cast("clones");
    std::vector<ShadowClone*> clones;
    for (Node* node : h.actors->children())
        if (auto* clone = dynamic_cast<ShadowClone*>(node))
            clones.push_back(clone);
    ASSERT_EQ(clones.size(), 2u);
    h.hero->set_position(clones[0]->position() + Vec2(30, 0));
    EXPECT_EQ(clones[0]->take_damage({1e9}), 0);
    h.run(0.6);
    EXPECT_LT(h.hero->life, h.hero->max_life);
    clones[1]->take_damage({1});
    EXPECT_TRUE(h.until("idle", 2));
    EXPECT_TRUE(h.boss->targetable());
}

// The hero leaves by the portal while a copy is about to explode. When he returns, nothing would
// warn him of it any more.
TEST(ShadowDemon, FalseCopiesAreGoneWhenTheHeroReturns) {
    Hall h;
    h.boss->cast("clones");
    for (Node* node : h.actors->children_copy())
        if (auto* clone = dynamic_cast<ShadowClone*>(node)) {
            h.hero->set_position(clone->position() + Vec2(30, 0));
            clone->take_damage({1});
            break;
        }
    h.run(0.2);
    h.leave();
    h.run(0.5);
    EXPECT_EQ(h.hero->life, h.hero->max_life);
    for (Node* node : h.actors->children())
        EXPECT_FALSE(dynamic_cast<ShadowClone*>(node));
}
