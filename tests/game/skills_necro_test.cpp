#include "tests/skilled_hero.h"

#include "engine/values/text.h"
#include "game/actors/allies/minion.h"

#include <gtest/gtest.h>

namespace {

std::vector<Minion*> dead_of(Id kind) {
    std::vector<Minion*> result;
    for (auto& ally : Combat::allies)
        if (auto* minion = dynamic_cast<Minion*>(ally.get()); minion && !minion->dead && minion->kind == kind)
            result.push_back(minion);
    return result;
}

TEST(NecroSkills, SkeletonsAreLimitedByManaAndSkillLevel) {
    SkilledHero h("necro");
    h.hero->resource = h.hero->mana_points(35.53 * 2.5);
    h.use("raise_skeleton");
    h.run(1);
    EXPECT_EQ(dead_of("warrior").size(), 2u);
    for (int i = 0; i < 8; i++)
        h.hero->skill("raise_skeleton")->summon(h.middle());
    EXPECT_EQ(dead_of("warrior").size(), 7u) << "the oldest make room";
    h.teach("raise_skeleton", 0);
    h.wear({});
    EXPECT_TRUE(dead_of("warrior").empty()) << "the skill points were reset";
    h.hero->skill("bone_golem")->summon(h.middle());
    dead_of("golem")[0]->die();
    EXPECT_NEAR(h.hero->skill("bone_golem")->cd_left, 9.8, 0.1);
}

TEST(NecroSkills, SoulHarvestGivesTheManaShownOnItsPage) {
    SkilledHero h("necro");
    SaveManager::get().current["level"] = h.gear.level = 40;
    h.teach("soul_harvest", 5);
    h.wear({});
    h.hero->resource = 0;
    h.hero->on_monster_died(h.enemy({40, 0}));
    List row = SkillDefs::info("soul_harvest").list("grow").get(0).list();
    EXPECT_EQ(SkillDefs::grow_text("soul_harvest", row, 5), text::format(row.get(2).text(), {h.hero->resource}));
}

TEST(NecroSkills, CorpsesExplodeOnceAndCursedEnemiesRise) {
    SkilledHero h("necro");
    Ref<Monster> body = h.monster("imp", h.middle() + Vec2(60, 0));
    Monster* near = h.enemy({80, 0});
    double life = body->max_life;
    EXPECT_FALSE(h.use("corpse_explosion")->active) << "there is no body yet";
    h.run(0.3);
    body->take_damage({1e6, false, h.middle()});
    h.run(0.3);
    h.use("corpse_explosion");
    h.run(0.3);
    double first = taken(near);
    EXPECT_NEAR(first, life * 0.4907, 0.5);
    EXPECT_TRUE(!body || !body->has_corpse());

    Monster* cursed = h.monster("imp", h.middle() + Vec2(0, 60));
    h.hero->skill("reanimate")->release(Vec2(0, 60.0 / 192));
    EXPECT_TRUE(cursed->cursed("reanimate"));
    cursed->take_damage({1e6, false, h.middle()});
    h.run(1);
    EXPECT_EQ(dead_of("risen").size(), 1u);
    h.hero->skill("sacrifice")->release({});
    EXPECT_EQ(dead_of("risen").size(), 0u);
    EXPECT_FALSE(Combat::corpses_near(h.middle(), 200).empty()) << "its bones remain";
}

// His minions have moved on and fight a few steps away, and there are also corpses at his feet.
TEST(NecroSkills, CorpseExplosionPrefersCorpsesNearEnemies) {
    for (SkillAim aim : {SkillAim(), SkillAim(Vec2(0, -1))}) {  // a tap, or a direction in which there is no corpse
        SkilledHero h("necro");
        Ref<Monster> at_his_feet = h.monster("imp", h.middle() - Vec2(20, 0)),
                     beside = h.monster("imp", h.middle() + Vec2(150, 0));
        for (Monster* body : {at_his_feet.get(), beside.get()})
            body->take_damage({1e6, false, h.middle()});
        h.run(0.3);
        Monster* enemy = h.enemy({170, 0});
        h.use("corpse_explosion", aim);
        h.run(0.5);
        EXPECT_GT(taken(enemy), 0);
        h.use("corpse_explosion", aim);
        h.run(0.5);
        EXPECT_TRUE(Combat::corpses_near(h.middle(), 200).empty()) << "the second explosion also destroys the bones";
    }
}

TEST(NecroSkills, CursesAffectOnlyEnemiesInTheirCircle) {
    SkilledHero h("necro");
    Monster *in = h.enemy({70, 0}), *out = h.enemy({-90, 0});
    h.use("amplify", Vec2(70.0 / 192, 0));
    h.run(0.3);
    EXPECT_NEAR(in->curse_pow("amplify"), 0.156, 1e-6);
    EXPECT_FALSE(out->cursed("amplify"));
}

TEST(NecroSkills, OneBoneToothAlwaysFliesStraight) {
    SkilledHero h("necro");
    Monster* alone = h.enemy({130, 0});
    for (int i = 0; i < 10; i++) {
        double before = taken(alone);
        h.hero->skill("bone_teeth")->release({});
        h.run(0.7);
        EXPECT_GT(taken(alone), before);
    }
}

TEST(NecroSkills, BoneSpiritFindsANewTarget) {
    SkilledHero h("necro");
    Monster *first = h.enemy({200, 0}), *second = h.enemy({60, 130});
    h.use("bone_spirit", Vec2(1, 0));
    h.run(0.4);
    first->take_damage({1e9});
    h.run(2.5);
    EXPECT_GT(taken(second), 0);
}

// A potion that he drinks also heals his minions.
TEST(NecroSkills, PotionsAlsoHealMinions) {
    SkilledHero h("necro");
    Minion* warrior = h.hero->skill("raise_skeleton")->summon(h.middle());
    warrior->life = warrior->max_life / 2;
    h.hero->drink_potion();
    EXPECT_NEAR(warrior->life, warrior->max_life * 0.65, 0.01);
}

}  // namespace
