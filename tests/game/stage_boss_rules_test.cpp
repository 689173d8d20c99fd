#include "engine/tree/tree.h"
#include "game/actors/monsters/act7/berserker/ancient_berserker.h"
#include "game/actors/monsters/act7/warlock/altar_demon.h"
#include "game/combat/ice_spire.h"
#include "game/defs/monster_defs.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/war_portals.h"
#include "game/world/level.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

// Each act 7 boss has a special rule. A hero who follows it survives, one who breaks it dies.
namespace {

struct LoneStageBoss : HeroArena {
    StageBoss* boss;
    explicit LoneStageBoss(Id kind, Vec2 off = {60, 0}) {
        boss = static_cast<StageBoss*>(MonsterDefs::create(kind));
        place(boss, middle() + off);
    }
    // Runs until the boss is in that state, and calls `each` in every tick.
    bool until(Id state, double seconds, const std::function<void()>& each = nullptr) {
        for (int i = int(seconds * 60); i > 0 && boss->state != state; i--) {
            step();
            if (each)
                each();
        }
        return boss->state == state;
    }
    std::vector<AltarDemon*> demons() const {
        std::vector<AltarDemon*> found;
        for (Node* node : actors->children())
            if (auto* demon = dynamic_cast<AltarDemon*>(node))
                found.push_back(demon);
        return found;
    }
};

// The fire demon turns into a wandering spark, and the hero is only safe within its light. In the end a giant fireball
// falls on the spark, and the hero must leave the light.
TEST(StageBossRules, FireDemonsLightIsSafeUntilHisLastAttack) {
    for (bool leaves : {true, false}) {
        LoneStageBoss h("fire_demon");
        h.boss->cast("dark");
        ASSERT_TRUE(h.until("dark", 2));
        EXPECT_FALSE(h.boss->targetable());
        ASSERT_TRUE(h.until("giant", 9, [&] { h.hero->set_position(h.boss->position() + Vec2(20, 0)); }));
        EXPECT_EQ(h.hero->life, h.hero->max_life);
        if (leaves)
            h.hero->set_position(h.boss->position() + Vec2(0, 130));
        h.run(1.3);
        EXPECT_EQ(h.hero->dead, !leaves);
        h.run(1.2);
        EXPECT_TRUE(h.boss->targetable());
    }
    LoneStageBoss h("fire_demon");
    h.boss->cast("dark");
    h.until("dark", 2);
    h.until("giant", 9, [&] { h.hero->set_position(h.boss->position() + Vec2(0, 150)); });
    EXPECT_LT(h.hero->life, h.hero->max_life);
}

// The darkness is the main skill of this boss, so even very strong heroes must see it.
TEST(StageBossRules, FireDemonCastsHisDarknessBeforeHeDies) {
    LoneStageBoss h("fire_demon");
    h.hero->invulnerable = true;
    EXPECT_TRUE(h.until("dark", 60,
                        [&, ticks = 0]() mutable {
                            if (++ticks % 20 == 0)
                                h.boss->take_damage({h.boss->max_life * 0.1});
                        }))
        << "died in " << h.boss->trail();
}

// The warlock's death ray kills the hero in three seconds. A demon that was turned to stone blocks the ray, a living
// one doesn't. The warlock's other beam wakes the stone demon, unless the hero stands in that beam.
TEST(StageBossRules, StoneDemonBlocksTheWarlocksRayUntilHisBeamWakesIt) {
    struct Case {
        const char* what;
        bool stone, hides, dies;
    };
    for (const Case& c : std::vector<Case>{{"behind a stone", true, true, false},
                                           {"beside it", true, false, true},
                                           {"behind a living one", false, true, true}}) {
        LoneStageBoss h("evil_warlock", {0, -110});
        h.boss->appear();
        h.run(2.4);
        ASSERT_EQ(h.demons().size(), 2u);
        AltarDemon* demon = h.demons()[0];
        h.demons()[1]->free_now();
        Vec2 at = h.middle() - Vec2(0, 40);
        if (c.stone)
            demon->take_damage({1e9});
        EXPECT_EQ(demon->stone, c.stone);
        h.boss->cast("death");
        auto stay = [&] {
            demon->set_position(at);
            h.boss->set_position(h.middle() - Vec2(0, 110));
            h.hero->set_position(at + (c.hides ? Vec2(0, 30) : Vec2(60, 20)));
            h.hero->life = h.hero->dead ? 0 : h.hero->max_life;
        };
        ASSERT_TRUE(h.until("beam", 2, stay)) << c.what;
        for (int i = 0; i < 200; i++) {
            stay();
            h.step();
        }
        EXPECT_EQ(h.hero->dead, c.dies) << c.what;
    }
    for (bool blocks : {true, false}) {
        LoneStageBoss h("evil_warlock", {0, -110});
        h.boss->appear();
        h.run(2.4);
        AltarDemon* demon = h.demons()[0];
        h.demons()[1]->free_now();
        double life = demon->max_life;
        demon->take_damage({1e9});
        h.boss->cast("energy");
        auto stay = [&] {
            h.hero->set_position(blocks ? (h.boss->position() + demon->position()) / 2 : h.middle() + Vec2(0, 100));
        };
        ASSERT_TRUE(h.until("beam", 2, stay));
        for (int i = 0; i < 190; i++) {
            stay();
            h.step();
        }
        EXPECT_EQ(demon->stone, blocks);
        EXPECT_EQ(demon->grow, !blocks);
        if (!blocks) {
            EXPECT_NEAR(demon->max_life, 1.8 * life, 1);
        }
        h.boss->die();
        h.run(1.5);
        EXPECT_TRUE(h.demons().empty());  // the demons die with the warlock
    }

    // The hero's gear may strike back and kill the warlock while his beam hits. The beam must handle that.
    LoneStageBoss h("evil_warlock", {0, -110});
    h.boss->appear();
    h.run(2.4);
    AltarDemon* demon = h.demons()[0];
    demon->take_damage({1e9});
    h.hero->damaged.connect(h.boss, [&h](double) { h.boss->end_cast(); });
    h.boss->cast("energy");
    EXPECT_TRUE(h.until("idle", 6, [&] { h.hero->set_position((h.boss->position() + demon->position()) / 2); }));
}

// If no demon is turned to stone, the ray is the warlock's only skill, and he rests after each one.
TEST(StageBossRules, WarlockRestsAfterEachRay) {
    LoneStageBoss h("evil_warlock", {0, -110});
    h.hero->invulnerable = true;
    h.boss->life = 0.2 * h.boss->max_life;
    for (int i = 0; i < 3; i++) {
        ASSERT_TRUE(h.until("beam", 10));
        for (int left = 600; left > 0 && h.boss->casting; left--)
            h.step();
        h.run(5);
        EXPECT_FALSE(h.boss->casting);
    }
}

// The storm hits everybody except those who stand behind a pillar, as seen from the boss.
TEST(StageBossRules, PillarProtectsFromTheIceStorm) {
    for (bool behind : {true, false}) {
        LoneStageBoss h("ice_demon", {140, 0});
        h.boss->cast("spires");
        ASSERT_TRUE(h.until("drop", 2));
        Ref<IceSpire> pillar;
        ASSERT_TRUE(h.until("charge", 3, [&] {
            for (Node* node : h.actors->children())
                if (auto* one = dynamic_cast<IceSpire*>(node); one && !pillar)
                    pillar = one;
            Vec2 away = h.boss->position().direction_to(pillar->position());
            h.hero->set_position(pillar->position() + (behind ? away : away.orthogonal()) * 36);
            h.hero->life = h.hero->max_life;
        }));
        h.run(0.3);
        EXPECT_EQ(h.hero->dead, !behind);
        EXPECT_FALSE(pillar);  // the pillar broke in the storm
    }
}

// Even if the boss is slowed, there is time to run to any pillar.
TEST(StageBossRules, AllPillarsLandBeforeTheIceStorm) {
    for (double aged : {0.0, 0.6}) {
        LoneStageBoss h("ice_demon", {140, 0});
        h.boss->cast("spires");
        std::ptrdiff_t stood = 0;
        ASSERT_TRUE(h.until("charge", 12, [&] {
            h.boss->curse_with("decrepify", 1, aged);
            stood = std::max(stood, std::ranges::count_if(h.actors->children(), [](Node* node) {
                                 auto* pillar = dynamic_cast<IceSpire*>(node);
                                 return pillar && pillar->landed;
                             }));
        }));
        EXPECT_EQ(stood, 3) << aged;
    }
}

// A hero who walks straight towards the middle of a pillar is pushed around it.
TEST(StageBossRules, HeroDoesntGetStuckAtAPillar) {
    HeroArena h;
    Vec2 pillar = h.middle();
    h.hero->set_position(pillar - Vec2(0, 40));
    for (int i = 0; i < 60 && h.hero->position().y < pillar.y + 30; i++) {
        h.hero->input_move = {0, 1};
        h.step();
        Combat::push_out(h.hero, pillar, 10);
        EXPECT_GT(h.hero->position().distance_to(pillar), 10);
    }
    EXPECT_GE(h.hero->position().y, pillar.y + 30);
}

// Each hit of the spirit takes two fifths of the hero's life, whatever he wears. A portal saves
// him: the spirit loses sight of him, and he can't go straight back.
TEST(StageBossRules, PortalsSaveTheHeroFromTheBerserkersSpirit) {
    LoneStageBoss h("ancient_berserker");
    auto* level = h.actors->add_child(new Level);
    level->stage = level->add_child(new BossStage("ancient_field"));
    level->grid = level->stage->grid;
    auto* gates = level->add_child(new WarPortals);
    gates->build(*level);
    Vec2 north = level->stage->spot("portal_n"), center = level->stage->spot("center");
    auto step = [&](double seconds) {
        for (int i = int(seconds * 60); i > 0; i--) {
            gates->live(Tree::TICK, h.hero);
            h.step();
        }
    };
    EXPECT_TRUE(gates->keeps_clear(north));
    h.boss->set_position(center);
    h.hero->set_position(center - Vec2(60, 0));
    h.gear.armor = 1e6;
    h.wear({});
    h.boss->cast("berserk");
    ASSERT_TRUE(h.until("rage", 3));
    EXPECT_EQ(h.boss->take_damage({100}), 0);
    for (int i = 0; i < 60 && h.hero->life == h.hero->max_life; i++)
        step(Tree::TICK * 1.01);
    EXPECT_NEAR(h.hero->life, 600, 1);

    h.hero->set_position(north);
    step(0.05);
    EXPECT_EQ(gates->hops, 1);
    Vec2 out = h.hero->position();
    EXPECT_GT(out.distance_to(north), 200);
    h.boss->set_position(out + Vec2(0, 60));
    step(0.9);
    EXPECT_NEAR(h.hero->life, 600, 1);  // the spirit stands in front of him and doesn't see him
    std::vector<Vec2> open = gates->open();
    ASSERT_EQ(open.size(), 3u);
    for (Id spot : {"portal_s"_id, "portal_w"_id, "portal_e"_id})
        if (Vec2 at = level->stage->spot(spot); std::ranges::find(open, at) == open.end())
            h.hero->set_position(at);
    step(0.05);
    EXPECT_EQ(gates->hops, 1);  // this portal is closed until he has used another one
    h.hero->set_position(north);
    step(0.05);
    EXPECT_EQ(gates->hops, 2);
}

}  // namespace
