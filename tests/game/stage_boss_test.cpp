#include "tests/fight.h"

#include "game/actors/monsters/stage_boss.h"
#include "game/core/tuning.h"

#include <gtest/gtest.h>

namespace {

// A boss that only records which skills it begins.
class RecordingBoss : public StageBoss {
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

struct TestStageBossFight : Fight {
    RecordingBoss* boss = new RecordingBoss;
    TestStageBossFight() : Fight(80) {
        boss->kind = "fire_demon";
        boss->def =
            Dict{{"name", "领主"}, {"omen", 1}, {"first_skill", 2}, {"skill_gap", 3}, {"damage", 0.1}, {"life", 1000}};
        place(boss, middle() + Vec2(60, 0));
    }
};

}  // namespace

// The boss can't be attacked before the omen is over. Then it uses its skills in order. If a single hit takes it into
// the next phase, the skills of that phase begin.
TEST(StageBoss, UsesItsSkillsInOrder) {
    TestStageBossFight fight;
    RecordingBoss* boss = fight.boss;
    auto begins = [&](Id skill) {
        size_t before = boss->begun.size();
        return fight.until(5, [&] { return boss->begun.size() > before; }) && boss->begun.back() == skill;
    };
    boss->appear();
    fight.run(0.9);
    EXPECT_FALSE(boss->targetable());
    EXPECT_EQ(boss->take_damage({10}), 0);
    fight.run(0.2);
    EXPECT_TRUE(is_back_to_normal(boss));
    EXPECT_TRUE(begins("rain"));
    boss->stun(1);
    EXPECT_EQ(boss->casting, "rain"_id);  // nothing interrupts the skill
    EXPECT_TRUE(begins("quake"));
    fight.run(0.6);
    boss->cast("rain");  // forced, so the next in order is still "dark"
    EXPECT_TRUE(begins("dark"));
    boss->life = boss->max_life * 0.2;
    EXPECT_TRUE(begins("storm"));
}

// The hero leaves by a portal during a skill or the omen. When he returns, the boss has the life it had before and can
// fight.
TEST(StageBoss, KeepsItsLifeWhenTheHeroLeaves) {
    TestStageBossFight fight;
    RecordingBoss* boss = fight.boss;
    boss->appear();
    fight.run(0.5);
    fight.leave();
    EXPECT_FALSE(boss->targetable());
    fight.run(0.7);
    boss->life = boss->max_life / 2 + 1;
    double life = boss->life;
    boss->cast("rain");
    fight.leave();
    fight.run(0.2);
    EXPECT_FALSE(boss->casting);
    EXPECT_TRUE(is_back_to_normal(boss));
    EXPECT_EQ(boss->life, life);
    fight.hero->set_position({40, 40});
    fight.run(6);  // the boss doesn't start over either when the hero is far away
    EXPECT_EQ(boss->life, life);
}

// A player who attacks an invulnerable boss is told what to do instead, repeatedly while it lasts.
TEST(StageBoss, TellsThePlayerWhatToDoWhileInvulnerable) {
    TestStageBossFight fight;
    int told = 0;
    Combat::warned.connect(fight.hero, [&](const std::string& text) { told += text == "绕开"; });
    fight.boss->def["unhurt"_id] = Dict{{"idle", "绕开"}};
    fight.boss->def["first_skill"_id] = 1000;
    fight.boss->reset_fight();
    fight.boss->invulnerable = true;
    fight.run(1);
    EXPECT_EQ(told, 0);
    fight.run(3);
    EXPECT_EQ(told, 1);
    fight.run(16);
    EXPECT_EQ(told, 2);
    fight.boss->invulnerable = false;
    fight.run(20);
    EXPECT_EQ(told, 2);
}

// With almost no life left, the boss must still pause between two skills, so that it can be killed.
TEST(StageBoss, PausesBetweenSkillsEvenWhenNearlyDead) {
    TestStageBossFight fight;
    fight.boss->life = 0.3;
    fight.run(10);
    EXPECT_GE(fight.boss->begun.size(), 2u);
    EXPECT_LE(fight.boss->begun.size(), 4u);
}

TEST(StageBoss, HitsTakeAShareOfLifeOrKillAtOnce) {
    TestStageBossFight fight;
    Tuning::set_value("god_mode", false);
    fight.hero->max_life = fight.hero->life = 1000;
    fight.boss->hit_share(fight.hero, 0.4, "砸");
    EXPECT_NEAR(fight.hero->life, 600, 1);
    EXPECT_TRUE(fight.hero->death_cause.empty());
    fight.hero->invulnerable = true;
    fight.boss->obliterate(fight.hero, "火");
    EXPECT_FALSE(fight.hero->dead);
    fight.hero->invulnerable = false;
    fight.boss->obliterate(fight.hero, "火");
    EXPECT_TRUE(fight.hero->dead);
    EXPECT_EQ(fight.hero->death_cause, "火");
}
