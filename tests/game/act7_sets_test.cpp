#include "game/actors/allies/brood_babes.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/shadow_copy.h"
#include "game/actors/player/skills/spell.h"
#include "game/fx/links/fx_ray.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

// Tests the powers of sets that act 7 bosses drop: they hurt enemies and end by themselves.

TEST(Act7Sets, EyeAboveTheHeroHurtsTheEnemyItLooksAt) {
    HeroArena h("necro");
    h.wear({{"pain_gaze", 2}});
    Spell spear(h.hero, "bone_spear");
    auto cast = [&] { h.hero->powers->notify(&Power::on_cast, &spear); };
    for (int i = 0; i < 6; i++)
        cast();
    EXPECT_TRUE(h.effects<FxRay>().empty()) << "it does nothing without an enemy";
    Monster *enemy = h.enemy({90, 0}), *behind = h.enemy({-90, 0});
    behind->set_position(behind->position() - Vec2(20, 0));
    cast();
    h.run(0.8);
    EXPECT_LT(enemy->life, enemy->max_life);
    EXPECT_EQ(behind->life, behind->max_life);
    h.run(0.5);
    EXPECT_TRUE(h.effects<FxRay>().empty());
}

TEST(Act7Sets, ShadowOfTheHeroFightsForAFewSeconds) {
    HeroArena h;
    Monster* enemy = h.enemy({120, 0});
    h.wear({{"shadow_self", 2}});
    auto shadows = [&] {
        return std::ranges::count_if(h.actors->children(),
                                     [](Node* node) { return dynamic_cast<ShadowCopy*>(node) != nullptr; });
    };
    for (int i = 0; i < 200 && shadows() == 0; i++) {
        h.hero->powers->notify(&Power::on_skill, h.hero->basic);
        h.run(0.02);
    }
    EXPECT_EQ(shadows(), 1);
    h.run(3);
    EXPECT_LT(enemy->life, enemy->max_life);
    h.run(4);
    EXPECT_EQ(shadows(), 0);
}

TEST(Act7Sets, ShadowsInAnotherLandDontPreventNewOnes) {
    HeroArena h;
    h.wear({{"shadow_self", 2}});
    std::vector<Node*> left;
    for (int i = 0; i < 500 && left.size() < 3; i++) {
        h.hero->powers->notify(&Power::on_skill, h.hero->basic);
        h.run(0.02);
        for (Node* node : h.actors->children_copy())
            if (dynamic_cast<ShadowCopy*>(node))
                left.push_back(h.actors->remove_child(node));
        h.run(1);
    }
    EXPECT_EQ(left.size(), 3u);
    for (Node* shadow : left)
        shadow->free_now();
}

TEST(Act7Sets, RotLeftByABabeHurtsOnlyEnemies) {
    HeroArena h("necro");
    Monster* enemy = h.enemy({60, 0});
    auto* babe = h.place((new Minion)->setup("babe", nullptr, 10, 5, 8), enemy->position());
    BroodBabes::leave_pool(babe);
    babe->free_now();
    h.run(1.2);
    EXPECT_LT(enemy->life, enemy->max_life);
    EXPECT_TRUE(enemy->is_slowed());
    EXPECT_EQ(h.hero->life, h.hero->max_life);
    h.run(4);
    EXPECT_TRUE(h.effects<RotPool>().empty());
}
