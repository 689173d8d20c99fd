#include "game/actors/monsters/act7/plague/corpse_blast.h"
#include "game/actors/monsters/act7/plague/plague_cloud.h"
#include "game/actors/monsters/act7/plague/plague_zombie.h"
#include "game/combat/plague_mark.h"
#include "game/combat/soul_orb.h"
#include "tests/stage_boss_fight.h"

#include <gtest/gtest.h>

namespace {

struct PlagueStage : StageBossFight {
    StageBoss* doctor = boss;
    PlagueStage() : StageBossFight("act7_plague", "necro") {}
    std::vector<PlagueZombie*> zombies() const {
        std::vector<PlagueZombie*> found;
        for (Node* node : actors->children())
            if (auto* zombie = dynamic_cast<PlagueZombie*>(node); zombie && !zombie->dead && !zombie->is_freeing())
                found.push_back(zombie);
        return found;
    }
};

}  // namespace

// The final explosion kills a hero outside the poison clouds. The clouds hurt him, but protect him from it.
TEST(PlagueMage, OnlyPoisonCloudsProtectFromTheFinalExplosion) {
    for (bool hides : {true, false}) {
        PlagueStage h;
        h.doctor->cast("spread");
        h.run(4.5);
        std::vector<PlagueCloud*> clouds = h.effects<PlagueCloud>();
        ASSERT_GE(clouds.size(), 2u);
        Vec2 at = clouds[0]->position();
        h.hero->set_position(hides ? at : at + Vec2(80, 0));
        double life = h.hero->life;
        h.run(1.2);
        EXPECT_EQ(h.hero->dead, !hides);
        EXPECT_EQ(h.hero->death_cause, hides ? "" : "被瘟疫爆发毒死");
        EXPECT_LT(h.hero->life, life);
        h.run(2.5);
        EXPECT_FALSE(h.doctor->casting);
    }
}

// The fence of the stage runs through cells of the floor. A hero in the rest of such a cell can still be reached.
TEST(PlagueMage, HeroAtTheFenceCanStillBeAttacked) {
    PlagueStage h;
    h.doctor->free_now();
    const MapGrid& grid = *h.level->grid;
    std::vector<Vec2> edges{{1084, 623}, {1063, 634}};  // around a corner
    for (int i = 0; i < 32; i++) {
        Vec2 from = h.spot("center"), edge = grid.clamp_walk(from, from + Vec2::from_angle(i * TAU / 32) * 1000);
        if (!grid.walkable(MapGrid::cell_of(edge)))
            edges.push_back(edge);
    }
    EXPECT_GT(edges.size(), 5u);
    for (Vec2 edge : edges) {
        h.hero->set_position(edge);
        h.hero->life = h.hero->max_life;
        Monster* zombie = h.monster("zombie", grid.nearest_walkable(edge.move_toward(h.spot("center"), 80)));
        EXPECT_TRUE(h.until(15, [&] { return h.hero->life < h.hero->max_life; })) << edge.x << ", " << edge.y;
        zombie->free_now();
    }
}

// The dead rise as long as the mage casts, up to a maximum number. When he stops, all of them fall
// and explode. If he is interrupted, they disappear without exploding.
TEST(PlagueMage, HordeFallsWhenTheMageStopsCasting) {
    PlagueStage h;
    h.hero->invulnerable = true;
    h.doctor->cast("horde");
    size_t most = 0;
    ASSERT_TRUE(
        h.until(14, [&] { return most = std::max(most, h.zombies().size()), h.doctor->state == "horde_end"_id; }));
    EXPECT_EQ(most, 25u);
    EXPECT_EQ(h.doctor->take_damage({100}), 0);
    h.run(0.7);
    EXPECT_TRUE(h.zombies().empty());
    EXPECT_GT(h.effects<CorpseBlast>().size(), 10u);
    h.run(0.4);
    EXPECT_GT(h.doctor->take_damage({100}), 0);

    h.doctor->cast("horde");
    h.run(4);
    EXPECT_GT(h.zombies().size(), 3u);
    h.doctor->die();
    h.run(0.1);
    EXPECT_TRUE(h.zombies().empty());
    EXPECT_TRUE(h.effects<CorpseBlast>().empty());
}

// The explosion takes the same share of life from everybody.
TEST(PlagueMage, CorpseExplosionTakesAShareOfLife) {
    PlagueStage h;
    auto* blast = Combat::add_ground(new CorpseBlast, h.hero->position() + Vec2(30, 0));
    blast->share = 0.3;
    h.run(0.9);
    EXPECT_EQ(h.hero->life, 1000);
    h.run(0.2);
    EXPECT_NEAR(h.hero->life, 700, 1);
}

// The souls follow the hero slowly. If he leads them back to the mage, they hurt the mage through his protection.
TEST(PlagueMage, SoulsHurtTheMageWhenLedBack) {
    PlagueStage h;
    h.doctor->cast("souls");
    ASSERT_TRUE(h.until(3, [&] { return h.doctor->state == "souls"_id; }));
    EXPECT_EQ(h.effects<SoulOrb>().size(), 3u);
    double life = h.doctor->life;
    // He runs in a circle, so that the mage is always between him and the souls.
    h.until(18, [&] {
        auto orbs = h.effects<SoulOrb>();
        if (orbs.empty())
            return true;
        Vec2 away = orbs[0]->position().direction_to(h.doctor->position());
        h.hero->set_position(h.doctor->position() + away * 110);
        return false;
    });
    EXPECT_NEAR(h.doctor->life,
                life - 0.1 * h.doctor->max_life * std::round((life - h.doctor->life) / (0.1 * h.doctor->max_life)), 1);
    EXPECT_LT(h.doctor->life, life);
    h.run(1);
    EXPECT_NE(h.doctor->casting, "souls"_id);

    PlagueStage still;  // a hero who stands still is hit three times
    still.doctor->cast("souls");
    still.run(9);
    EXPECT_LE(still.hero->life, 101);
    EXPECT_FALSE(still.hero->dead);
}

TEST(PlagueMage, PlagueMarkInfectsAfterADelay) {
    PlagueStage h;
    auto signs = [&] {
        std::string all;
        for (const StatusEntry& one : h.hero->status_list())
            all += one.letter;
        return all;
    };
    h.hero->add_child(new PlagueMark(1, 1));
    EXPECT_NE(signs().find("潜"), std::string::npos);
    EXPECT_FALSE(PlagueMark::infected(h.hero));
    h.run(1.1);
    EXPECT_NE(signs().find("疫"), std::string::npos);
    EXPECT_TRUE(PlagueMark::infected(h.hero));
    PlagueMark::clear(h.hero);
    EXPECT_FALSE(PlagueMark::of(h.hero));
}

// The hero's skull follows its target, and finds another one when that is gone.
TEST(PlagueMage, HeroSkullFindsANewTarget) {
    PlagueStage h;
    h.doctor->free_now();
    Vec2 off = h.hero->position() - h.middle();
    Monster *first = h.enemy(off + Vec2(120, 0)), *second = h.enemy(off + Vec2(60, 60));
    auto* skull = new SoulOrb;
    skull->hunts = true;
    skull->speed = 224;
    skull->turn = 5;
    skull->target = first;
    Actor* struck = nullptr;
    skull->on_hit_target = [&](Actor* body, Vec2) { struck = body; };
    Combat::add_air(skull, h.hero->position());
    first->free_now();
    h.run(1);
    EXPECT_EQ(struck, second);
}
