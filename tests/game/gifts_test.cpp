#include "game/actors/allies/minion.h"
#include "game/actors/player/gifts/brood_gifts.h"
#include "game/actors/player/gifts/eye_gifts.h"
#include "game/actors/player/gifts/shadow_gifts.h"
#include "game/combat/rot_pool.h"
#include "game/combat/shadow_copy.h"
#include "game/fx/fx_ray.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

// What the demon lords have left to those who beat them: it strikes whoever stands there, and ends by itself.

TEST(Gifts, AnEyeOverHimLooksAround) {
    HeroArena h("necro");
    EXPECT_FALSE(EyeGifts::pain_gaze(h.hero));
    Monster *foe = h.foe({90, 0}), *behind = h.foe({-90, 0});
    behind->set_position(behind->position() - Vec2(20, 0));
    ASSERT_TRUE(EyeGifts::pain_gaze(h.hero));
    h.run(0.8);
    EXPECT_LT(foe->life, foe->max_life);
    EXPECT_EQ(behind->life, behind->max_life);
    h.run(0.5);
    EXPECT_TRUE(h.effects<FxRay>().empty());
}

TEST(Gifts, HisShadowFightsBesideHim) {
    HeroArena h;
    Monster* foe = h.foe({120, 0});
    for (int i = 0; i < 200 && !ShadowGifts::on_attack(h.hero, h.hero->basic); i++)
        h.run(0.02);
    auto shadows = [&] { return std::ranges::count_if(h.actors->children(), [](Node* node) { return dynamic_cast<ShadowCopy*>(node) != nullptr; }); };
    EXPECT_EQ(shadows(), 1);
    h.run(3);
    EXPECT_LT(foe->life, foe->max_life);
    h.run(4);
    EXPECT_EQ(shadows(), 0);
}

TEST(Gifts, ABabeLeavesRotToItsFoes) {
    HeroArena h("necro");
    Monster* foe = h.foe({60, 0});
    auto* babe = h.place((new Minion)->setup("babe", nullptr, 10, 5, 8), foe->position());
    BroodGifts::babe_burst(babe);
    babe->free_now();
    h.run(1.2);
    EXPECT_LT(foe->life, foe->max_life);
    EXPECT_TRUE(foe->is_slowed());
    EXPECT_EQ(h.hero->life, h.hero->max_life);
    h.run(4);
    EXPECT_TRUE(h.effects<RotPool>().empty());
}
