#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/actors/monsters/act7/fire/demon_bolts.h"
#include "game/actors/monsters/act7/fire/demon_darkness.h"
#include "game/fx/on_ground/fx_splat.h"
#include "game/ground/light_source.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

namespace {

// A bolt hits the first member of the hero's side in its way and ends. Other bolts fly to the edge of the field.
TEST(BossHazards, BoltHitsOnlyOnce) {
    HeroArena h;
    std::vector<Actor*> struck;
    auto field = Combat::add_air(new DemonBolts, {});
    field->bounds = Rect(h.middle() - Vec2(100, 100), {200, 200});
    field->on_hit = [&](Actor* actor) { struck.push_back(actor); };
    field->ring(h.middle() - Vec2(60, 0), 4, 100);  // one of them flies towards the hero
    field->close();
    Ref<DemonBolts> alive = field;
    h.run(0.3);
    EXPECT_EQ(field->bolts.size(), 4u);
    h.run(0.3);
    EXPECT_EQ(struck, std::vector<Actor*>{h.hero});
    h.run(1);
    EXPECT_EQ(struck.size(), 1u);
    EXPECT_FALSE(alive);
}

// However often the darkness is cast, the hero gets back the light he had before the first time.
TEST(BossHazards, HeroGetsHisLightBackAfterTheDarkness) {
    HeroArena h;
    auto light = LightSource::attach(h.hero, WHITE, 170, 0.55);
    DemonDarkness::begin(h.hero, 0.2);
    h.run(0.3);
    EXPECT_NEAR(light->radius, DemonDarkness::HERO_RADIUS, 0.1);
    Color ambient = DemonDarkness::begin(h.hero, 0.2);
    h.run(0.1);
    DemonDarkness::end(h.hero, ambient, 0.2);
    h.run(0.3);
    EXPECT_NEAR(light->radius, 170, 0.1);
    EXPECT_NEAR(light->energy, 0.55, 0.01);
}

// A pool of rot ends with the monster that spat it. If there are too many pools, the oldest dry up.
TEST(BossHazards, RotPoolEndsWithTheMonsterThatSpatIt) {
    HeroArena h;
    Monster* mother = h.enemy({200, 0});
    RotPool::spawn(mother, h.middle(), 28, -1, 0.04);
    h.run(1.1);
    double life = h.hero->life;
    EXPECT_LT(life, h.hero->max_life);
    EXPECT_TRUE(h.hero->is_slowed());
    mother->life = 0;
    mother->die();
    h.run(1);
    EXPECT_GE(h.hero->life, life);

    for (int i = 0; i < RotPool::MOST + 4; i++) {
        RotPool::spawn(nullptr, {100, 100}, 28, -1);
        FxSplat::spawn({100, 100}, 3);
    }
    EXPECT_EQ(h.effects<FxSplat>().size(), size_t(FxSplat::MOST));
    h.run(1);
    EXPECT_EQ(h.effects<RotPool>().size(), size_t(RotPool::MOST));
    RotPool::dry_all();
    h.run(1);
    EXPECT_TRUE(h.effects<RotPool>().empty());
}

}  // namespace
