#include "tests/fight.h"

#include "game/actors/monsters/monster_affixes.h"
#include "game/combat/projectile.h"
#include "game/core/tiers.h"

#include <gtest/gtest.h>

#include <set>

TEST(Champions, HaveOnlyAffixesThatSuitTheirKind) {
    Fight fight;
    Random dice(3);
    for (Id kind : {"hound", "bat", "skeleton_archer", "nun", "imp"})
        for (int i = 0; i < 60; i++) {
            Monster* monster = fight.beside(kind, 300);
            monster->champion = true;
            double life = monster->max_life;
            MonsterAffixes::roll(monster, "champion", 0, dice, 3);
            auto has = [&](Id gift) { return MonsterAffixes::has(monster, gift); };
            EXPECT_EQ(std::set<Id>(monster->affixes.begin(), monster->affixes.end()).size(),
                      size_t(Tiers::affix_count(0, "champion") + 3));
            EXPECT_DOUBLE_EQ(monster->max_life, life * 3 * (has("tough") ? 2 : 1));
            EXPECT_DOUBLE_EQ(monster->attack_speed, has("swift") ? 1.4 : 1);
            EXPECT_FALSE(has("multishot") && (kind == "hound"_id || kind == "bat"_id || kind == "imp"_id));
            EXPECT_FALSE(has("teleport") && (kind == "hound"_id || kind == "bat"_id));
            monster->free_now();
        }
}

TEST(Champions, HideTheirRingWhileTheyAreBuried) {
    Fight fight;
    Random dice(1);
    Monster* buried = fight.beside("zombie", 400);
    buried->champion = true;
    MonsterAffixes::roll(buried, "champion", 0, dice);
    auto* ring = buried->find<Node2D>("AffixRing");
    fight.run(0.2);
    EXPECT_FALSE(ring->visible());
    buried->notice();
    fight.run(0.2);
    EXPECT_TRUE(ring->visible());
}

TEST(Champions, UseTheirAffixes) {
    auto gifted = [](Fight& fight, Id kind, Id gift, double px) {
        Monster* monster = fight.beside(kind, px);
        monster->affixes = {gift};
        monster->max_life = 1000;
        monster->life = 500;
        return monster;
    };
    {
        Fight fight;
        Monster* leech = gifted(fight, "skeleton", "leech", 20);
        EXPECT_TRUE(fight.until(4, [&] { return leech->life == 550; }));
    }
    {
        Fight fight;
        gifted(fight, "skeleton", "cold", 60);
        EXPECT_TRUE(fight.until(1, [&] { return fight.hero->is_slowed(); }));
    }
    {
        Fight fight;
        gifted(fight, "lava_worm", "cold", 60);  // still under ground
        EXPECT_FALSE(fight.until(0.6, [&] { return fight.hero->is_slowed(); }));
    }
    {
        Fight fight;
        Monster* far = gifted(fight, "zealot", "teleport", 200);
        far->move_speed = 0;
        EXPECT_TRUE(fight.until(4, [&] { return far->dist_to(fight.hero) < 60; }));
    }
    {
        Fight fight;
        Monster* sparks = gifted(fight, "zealot", "lightning", 40);
        sparks->take_damage({1});
        sparks->take_damage({1});  // not at every hit
        EXPECT_EQ(fight.hero->hits.size(), 1u);
    }
    {
        Fight fight;
        gifted(fight, "skeleton_archer", "multishot", 150);
        EXPECT_TRUE(fight.until(4, [&] { return fight.effects<Projectile>().size() == 3; }));
    }
    {
        Fight fight;
        gifted(fight, "zealot", "fire", 40)->die();
        fight.run(0.5);
        EXPECT_EQ(fight.hero->taken, 0);  // there is time to step back
        fight.run(0.5);
        EXPECT_GT(fight.hero->taken, 0.1);
    }
}
