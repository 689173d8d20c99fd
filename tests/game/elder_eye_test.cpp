#include "game/actors/monsters/act7/eye/elder_eye.h"
#include "game/actors/monsters/act7/eye/eye_heart.h"
#include "game/actors/monsters/act7/eye/eye_madness.h"
#include "game/actors/monsters/act7/eye/eye_tentacle.h"
#include "game/actors/player/skills/skill.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "tests/stage_boss_fight.h"

#include <gtest/gtest.h>

namespace {

struct Throat : StageBossFight {
    ElderEye* eye;
    Throat() : StageBossFight("act7_eye_throat"), eye(static_cast<ElderEye*>(boss)) {}
    Vec2 beside(double angle, double far) const {
        return eye->position() - Vec2(0, 24) + Vec2::from_angle(angle) * far;
    }
    bool inside() const { return hero->position().distance_to(spot("belly")) < 250; }
    template <class T>
    std::vector<T*> pieces() const {
        std::vector<T*> found;
        for (Node* node : actors->children())
            if (auto* piece = dynamic_cast<T*>(node); piece && !piece->dead)
                found.push_back(piece);
        return found;
    }
    bool swallow() {
        boss->cast("devour");
        return until("belly", 2);
    }
};

}  // namespace

// The ray turns faster and faster, but never back. A hero who stays close behind it survives.
TEST(ElderEye, RayKillsAHeroWhoDoesntStayBehindIt) {
    for (bool follows : {true, false}) {
        Throat h;
        h.hero->set_position(h.beside(PI / 2, 100));
        h.boss->cast("gaze");
        EXPECT_TRUE(h.until("rest", 11, [&] {
            if (follows)
                h.hero->set_position(h.beside(h.eye->ray_angle() - h.eye->ray_side() * 1.2, 100));
        }));
        EXPECT_EQ(h.hero->dead, !follows);
    }
}

// The ray turns more than once. A leap over it only saves the hero from one turn.
TEST(ElderEye, RayKillsAHeroWhoLeapsOverItOnlyOnce) {
    Throat h;
    h.hero->set_position(h.beside(PI / 2, 100));
    h.boss->cast("gaze");
    h.hero->invulnerable = true;
    ASSERT_TRUE(h.until("beam", 4));
    h.run(2);
    h.hero->invulnerable = false;
    h.until("rest", 8);
    EXPECT_TRUE(h.hero->dead);
}

// The dark gaze hits everybody except those who stand behind one of the eye's arms.
TEST(ElderEye, DarkGazeIsBlockedByItsOwnTentacles) {
    for (bool hides : {true, false}) {
        Throat h;
        h.hero->set_position(h.beside(PI / 2, 110));
        h.boss->cast("dark");
        ASSERT_TRUE(h.until("sweep", 2));
        std::vector<EyeTentacle*> arms = h.pieces<EyeTentacle>();
        ASSERT_EQ(arms.size(), 2u);
        h.hero->life = h.hero->max_life;
        Vec2 out = (h.eye->position() - Vec2(0, 24)).direction_to(arms[0]->position());
        Vec2 at = arms[0]->position() + (hides ? out : -out) * 26;
        ASSERT_TRUE(h.until("rest", 5, [&] { h.hero->set_position(at); }));
        EXPECT_EQ(h.hero->life == h.hero->max_life, hides);
    }
}

// A hero who looks at the stare becomes mad until the eye's shell is broken. Only his own attacks
// break it, and two hits at once count as one.
TEST(ElderEye, StareMaddensAHeroWhoFacesIt) {
    for (bool looks : {true, false}) {
        Throat h;
        h.hero->set_position(h.eye->position() - Vec2(200, 0));
        h.hero->set_facing(looks ? 1 : -1);
        int told = 0;  // his normal attacks now go in the opposite direction, so he must be told what doesn't work
        Combat::warned.connect(h.hero, [&](const std::string&) { told++; });
        h.boss->cast("madness");
        ASSERT_TRUE(h.until("stared", 3));
        h.run(3);
        EXPECT_EQ(told, looks);
        EXPECT_EQ(h.hero->madness_left > 0, looks);
        EXPECT_EQ(bool(EyeMadness::current), looks);
        for (int i = 0; i < 30; i++)
            h.boss->take_damage({.amount = 100, .src = "ally:merc"});
        for (int i = 0; i < 9; i++) {
            h.boss->take_damage({.amount = 100, .src = "sk:attack"});
            EXPECT_EQ(h.boss->take_damage({.amount = 100, .src = "sk:attack"}), 0);
            h.run(0.2);
        }
        EXPECT_EQ(h.hero->madness_left > 0, looks);
        h.boss->take_damage({.amount = 100, .src = "sk:attack"});
        EXPECT_EQ(h.hero->madness_left, 0);
        EXPECT_GT(h.boss->take_damage({.amount = 100, .src = "sk:attack"}), 0);
        h.run(0.1);
        EXPECT_FALSE(EyeMadness::current);
        h.boss->life = 0.4 * h.boss->max_life;  // with that little life the eye would swallow the hero at once
        h.run(3);
        EXPECT_FALSE(h.boss->casting) << "the boss pauses after its shell was broken";
    }
}

// The eye spits the hero out when both hearts are broken, or when he has lost half of his life.
TEST(ElderEye, SpitsTheHeroOutWhenItsHeartsAreBroken) {
    for (bool breaks : {true, false}) {
        Throat h;
        double before = h.boss->damage_taken_mult();
        h.boss->life = h.boss->max_life / 2;
        ASSERT_TRUE(h.swallow());
        EXPECT_TRUE(h.inside());
        EXPECT_EQ(h.boss->take_damage({100}), 0);
        ASSERT_EQ(h.pieces<EyeHeart>().size(), 2u);
        h.hero->invulnerable = true;  // otherwise the acid would kill him
        if (breaks)
            for (EyeHeart* heart : h.pieces<EyeHeart>())
                heart->take_damage({1e9});
        else
            h.run(14.9);
        h.hero->invulnerable = false;
        h.run(0.2);
        EXPECT_FALSE(h.inside());
        EXPECT_TRUE(h.pieces<EyeHeart>().empty());
        EXPECT_NEAR(h.hero->life, (breaks ? 1 : 0.5) * h.hero->max_life, 1);
        EXPECT_NEAR(h.boss->life, (breaks ? 0.5 : 0.6) * h.boss->max_life, 1);
        EXPECT_NEAR(h.boss->damage_taken_mult(), (breaks ? 2 : 1) * before, 0.01);
    }
}

// Nobody stays in the belly, neither a hero who dies there nor one who leaves by a portal and returns.
TEST(ElderEye, BellyIsEmptyAfterTheHeroDiesOrLeaves) {
    Throat h;
    ASSERT_TRUE(h.swallow());
    h.hero->life = 0;
    h.hero->die();
    h.run(0.1);
    EXPECT_FALSE(h.inside());
    h.hero->revive();
    EXPECT_TRUE(h.boss->targetable() && !h.boss->invulnerable);
    h.boss->end_cast();
    ASSERT_TRUE(h.swallow());
    h.leave();
    EXPECT_FALSE(h.inside());
    EXPECT_TRUE(h.pieces<EyeHeart>().empty());
}

// The hero can't escape being swallowed, and the red mark under his feet shows it.
TEST(ElderEye, MarksTheHeroBeforeItSwallowsHim) {
    Throat h;
    h.boss->cast("devour");
    while (h.boss->state == "warn"_id && !HasFailure()) {
        h.hero->set_position(h.hero->position() + Vec2(0, 2));
        h.step();
        for (FxTelegraph* red : h.effects<FxTelegraph>())
            EXPECT_TRUE(h.boss->state != "warn"_id || red->distance_to(h.hero) < 4);
    }
    EXPECT_TRUE(h.inside());
}

// If the hero is in the middle of a leap, it ends, and doesn't carry him elsewhere.
TEST(ElderEye, SwallowsAndSpitsOutALeapingHero) {
    Throat h;
    h.teach("leap", 5);
    Skill* leap = h.hero->skill("leap");
    auto take_off = [&] {
        leap->cd_left = 0;
        h.hero->resource = h.hero->resource_cap();
        h.hero->request_skill("leap", Vec2(0.6, 0));
        EXPECT_TRUE(h.until(0.3, [&] { return leap->steering(); }));
    };
    h.boss->life = h.boss->max_life / 2;
    h.boss->cast("devour");
    h.run(1.3);
    take_off();
    ASSERT_TRUE(h.until("belly", 0.3));
    h.run(0.6);
    EXPECT_TRUE(h.inside());
    take_off();
    for (EyeHeart* heart : h.pieces<EyeHeart>())
        heart->take_damage({1e9});
    ASSERT_TRUE(h.until("dazed", 0.3));
    h.run(0.6);
    EXPECT_FALSE(h.inside());
}
