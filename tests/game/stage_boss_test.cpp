#include "tests/fight.h"

#include "game/actors/monsters/stage_boss.h"
#include "game/core/tuning.h"

#include <gtest/gtest.h>

namespace {

// A boss who only records which skills he begins.
class Lord : public StageBoss {
public:
    std::vector<Id> begun;
    using StageBoss::end_cast;
    using StageBoss::hit_share;
    using StageBoss::obliterate;

protected:
    std::vector<Id> _skill_order() const override {
        return phase == 0   ? std::vector<Id>{"rain", "quake", "dark"}
               : phase == 1 ? std::vector<Id>{"tide", "rain"}
                            : std::vector<Id>{"storm", "rain"};
    }
    void _begin(Id skill) override {
        begun.push_back(skill);
        announce(skill, 0.5, {}, [this] { end_cast(); });
    }
};

struct Stand : Fight {
    Lord* lord = new Lord;
    Stand() : Fight(80) {
        lord->kind = "fire_demon";
        lord->def =
            Dict{{"name", "领主"}, {"omen", 1}, {"first_skill", 2}, {"skill_gap", 3}, {"damage", 0.1}, {"life", 1000}};
        place(lord, middle() + Vec2(60, 0));
    }
};

}  // namespace

// The boss can't be attacked before the omen is over. Then he uses his skills in order. If a single
// hit takes him into the next phase, the skills of that phase begin.
TEST(StageBoss, UsesItsSkillsInOrder) {
    Stand fight;
    Lord* lord = fight.lord;
    auto begins = [&](Id skill) {
        size_t before = lord->begun.size();
        return fight.until(5, [&] { return lord->begun.size() > before; }) && lord->begun.back() == skill;
    };
    lord->appear();
    fight.run(0.9);
    EXPECT_FALSE(lord->targetable());
    EXPECT_EQ(lord->take_damage({10}), 0);
    fight.run(0.2);
    EXPECT_TRUE(whole(lord));
    EXPECT_TRUE(begins("rain"));
    lord->stun(1);
    EXPECT_EQ(lord->casting, "rain"_id);  // nothing interrupts him
    EXPECT_TRUE(begins("quake"));
    fight.run(0.6);
    lord->cast("rain");  // forced, so the next in order is still "dark"
    EXPECT_TRUE(begins("dark"));
    lord->life = lord->max_life * 0.2;
    EXPECT_TRUE(begins("storm"));
}

// The hero leaves by a portal during a skill or the omen. When he returns, the boss has the life he
// had before and can fight.
TEST(StageBoss, KeepsItsLifeWhenTheHeroLeaves) {
    Stand fight;
    Lord* lord = fight.lord;
    lord->appear();
    fight.run(0.5);
    fight.leave();
    EXPECT_FALSE(lord->targetable());
    fight.run(0.7);
    lord->life = lord->max_life / 2 + 1;
    double life = lord->life;
    lord->cast("rain");
    fight.leave();
    fight.run(0.2);
    EXPECT_FALSE(lord->casting);
    EXPECT_TRUE(whole(lord));
    EXPECT_EQ(lord->life, life);
    fight.hero->set_position({40, 40});
    fight.run(6);  // he also doesn't start over when the hero is far away
    EXPECT_EQ(lord->life, life);
}

// A player who attacks an invulnerable boss is told what to do instead, repeatedly while it lasts.
TEST(StageBoss, TellsThePlayerWhatToDoWhileInvulnerable) {
    Stand fight;
    int told = 0;
    Combat::warned.connect(fight.hero, [&](const std::string& text) { told += text == "绕开"; });
    fight.lord->def["unhurt"_id] = Dict{{"idle", "绕开"}};
    fight.lord->def["first_skill"_id] = 1000;
    fight.lord->reset_fight();
    fight.lord->invulnerable = true;
    fight.run(1);
    EXPECT_EQ(told, 0);
    fight.run(3);
    EXPECT_EQ(told, 1);
    fight.run(16);
    EXPECT_EQ(told, 2);
    fight.lord->invulnerable = false;
    fight.run(20);
    EXPECT_EQ(told, 2);
}

// With almost no life left, he must still pause between two skills, so that he can be killed.
TEST(StageBoss, PausesBetweenSkillsEvenWhenNearlyDead) {
    Stand fight;
    fight.lord->life = 0.3;
    fight.run(10);
    EXPECT_GE(fight.lord->begun.size(), 2u);
    EXPECT_LE(fight.lord->begun.size(), 4u);
}

TEST(StageBoss, HitsTakeAShareOfLifeOrKillAtOnce) {
    Stand fight;
    Tuning::set_value("god_mode", false);
    fight.hero->max_life = fight.hero->life = 1000;
    fight.lord->hit_share(fight.hero, 0.4, "砸");
    EXPECT_NEAR(fight.hero->life, 600, 1);
    EXPECT_TRUE(fight.hero->death_cause.empty());
    fight.hero->invulnerable = true;
    fight.lord->obliterate(fight.hero, "火");
    EXPECT_FALSE(fight.hero->dead);
    fight.hero->invulnerable = false;
    fight.lord->obliterate(fight.hero, "火");
    EXPECT_TRUE(fight.hero->dead);
    EXPECT_EQ(fight.hero->death_cause, "火");
}
