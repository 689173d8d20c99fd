#include "tests/fight.h"

#include "game/actors/monsters/act8/captain_soul.h"
#include "game/actors/monsters/act8/pirate_skeleton.h"

#include <gtest/gtest.h>

// While the curse lasts, a sailor revives once. Destroying the sailor's heap of bones prevents it, and so does lifting
// the curse.
TEST(ShipCrew, SailorsReviveOnce) {
    Fight fight(40);
    fight.hero->set_position({64, 64});
    auto sailor = [&] { return static_cast<PirateSkeleton*>(fight.beside("pirate_skeleton", 60)); };

    Ref<PirateSkeleton> left_alone = sailor(), struck = sailor();
    left_alone->die();
    struck->die();
    EXPECT_TRUE(left_alone->is_down() && !left_alone->dead);
    struck->take_damage({5});
    EXPECT_TRUE(struck->dead);
    fight.run(4);
    ASSERT_TRUE(left_alone && !left_alone->is_down());
    EXPECT_DOUBLE_EQ(left_alone->life, left_alone->max_life / 2);
    left_alone->die();
    EXPECT_TRUE(left_alone->dead);

    Ref<PirateSkeleton> freed = sailor();
    freed->die();
    PirateSkeleton::curse_on = false;
    fight.run(0.1);
    PirateSkeleton::curse_on = true;
    EXPECT_TRUE(!freed || freed->dead);
}

// The two captains use their skills in a fixed order, repeatedly. In the dark nobody can hurt the captain's ghost.
TEST(ShipCrew, CaptainsUseTheirSkillsInOrder) {
    struct Case {
        Id kind;
        std::vector<Id> order;
    };
    for (const Case& c : {Case{"rotten_captain", {"hook", "pistols", "barrage", "tilt", "rats", "hook"}},
                          // This arena has no lanterns, so the ghost leaves out the skill that blows them out.
                          Case{"captain_soul", {"charge", "crew", "crew", "anchor", "charge"}}}) {
        Fight fight(40);
        auto* captain = static_cast<StageBoss*>(fight.beside(c.kind, 120));
        captain->appear();
        std::vector<Id> seen;
        Id last;
        fight.until(90, [&] {
            fight.hero->life = fight.hero->max_life;
            if (captain->casting != last && captain->casting)
                seen.push_back(captain->casting);
            last = captain->casting;
            return seen.size() == c.order.size();
        });
        EXPECT_EQ(seen, c.order) << c.kind.text();
    }
    Fight fight(40);
    Monster* soul = fight.beside("captain_soul", 60);
    fight.run(0.1);
    EXPECT_EQ(soul->take_damage({100}), 0);
    EXPECT_EQ(soul->life, soul->max_life);
}

// Even a hero who kills the captain within seconds sees more than the captain's normal attack. One who needs a dozen
// seconds sees all skills.
TEST(ShipCrew, CaptainShowsSeveralSkillsEvenToAStrongHero) {
    struct Case {
        double loss;  // share of the captain's life lost in each tick
        std::vector<Id> skills;
    };
    for (const Case& c :
         {Case{0.005, {"hook", "pistols", "barrage"}}, Case{0.0015, {"hook", "pistols", "barrage", "tilt", "rats"}}}) {
        Fight fight(40);
        auto* captain = static_cast<StageBoss*>(fight.beside("rotten_captain", 120));
        captain->appear();
        std::set<Id> seen;
        EXPECT_TRUE(fight.until(20, [&] {
            fight.hero->life = fight.hero->max_life;
            captain->take_damage({captain->max_life * c.loss});
            seen.insert(captain->casting);
            return captain->dead;
        }));
        for (Id skill : c.skills)
            EXPECT_TRUE(seen.contains(skill)) << skill.text() << " at " << c.loss;
    }
}

// In the depths of the abyss this attack takes half of the hero's life, so it must miss him if his
// feet are outside the red area.
TEST(ShipCrew, CaptainHitsOnlyInsideTheWarning) {
    struct Case {
        double away, turn;  // px, rad
        bool struck;
    };
    for (const Case& c : {Case{56, 0, true}, Case{64, 0, false}, Case{45, 0.8, true}, Case{45, 1, false}}) {
        SCOPED_TRACE(std::to_string(c.away) + " " + std::to_string(c.turn));
        Fight fight(40);
        Monster* captain = fight.beside("rotten_captain", 50);
        ASSERT_TRUE(fight.until(5, [&] { return captain->state == "blow"_id; }));
        Vec2 there =
            captain->position() + captain->position().direction_to(fight.hero->position()).rotated(c.turn) * c.away;
        fight.hero->hits.clear();  // ignore the captain's hook, which came first
        ASSERT_TRUE(fight.until(2, [&] {
            if (captain->state == "blow"_id)
                fight.hero->set_position(there);
            return captain->state != "blow"_id;
        }));
        EXPECT_EQ(!fight.hero->hits.empty(), c.struck);
    }
}
