#include "tests/hero_arena.h"

#include "engine/tree/tree.h"
#include "game/actors/allies/grave_minion.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/status_entry.h"
#include "game/fx/on_body/fx_number.h"
#include "game/items/items.h"
#include "game/trade/shop.h"

#include <gtest/gtest.h>

namespace {

// With 5 energy the effect of a set is weak, with 11 it is full, and with 18 it is half as strong again.
TEST(SetEffects, GetStrongerWithMoreEnergy) {
    for (auto [energy, level, k] : {std::tuple{3, 0, 1.0}, {5, 1, 1.0}, {11, 2, 1.0}, {18, 2, 1.5}}) {
        HeroArena a;
        Random random(1);
        Equipment worn;
        worn.set("helm", Items::make("helm_2", 4, 20, random,
                                     {.set_piece = "s_mill_hood", .style_set = Id(), .energy_each = energy}));
        a.hero->apply_stats(StatBlock::compute(worn, 30));
        EXPECT_EQ(a.hero->effect_level("whirlwind_chain_lightning"), level) << energy;
        EXPECT_EQ(a.hero->effect_k("whirlwind_chain_lightning"), k) << energy;
    }
}

TEST(SetEffects, RaiseDamageAtAPrice) {
    struct Case {
        Id effect;
        double life, rage, power;
        bool heals;
    };
    for (const Case& c : {Case{"bare_chest", 1000, 0, 1.25, true}, Case{"last_ditch", 400, 0, 1, true},
                          Case{"last_ditch", 200, 0, 1.4, true}, Case{"rage_debt", 1000, 5, 1, true},
                          Case{"rage_debt", 1000, -5, 1.5, false}, Case{"bone_body", 1000, 0, 1, false}}) {
        HeroArena a;
        a.wear({{c.effect, 2}});
        a.hero->life = c.life;
        a.hero->resource = c.rage;
        EXPECT_DOUBLE_EQ(a.hero->powers->product(&Power::damage_factor), c.power)
            << c.effect.text() << " at " << c.life;
        EXPECT_EQ(a.hero->can_heal(), c.heals) << c.effect.text();
    }
    HeroArena a;
    a.wear({{"glass_cannon", 2}});
    EXPECT_EQ(a.hero->max_life, 100);
    EXPECT_EQ(a.gear.final_life(), 100) << "the price is only paid while the item is worn";
    double now = a.hero->powers->product(&Power::damage_factor);
    EXPECT_TRUE(now >= 2 && now < 4);
    EXPECT_EQ(a.hero->powers->product(&Power::damage_factor), now) << "all hits of the same moment get the same factor";
    a.gear.armor = 300;
    for (auto [effect, left] : {std::pair("glass_cannon", 300), {"bare_chest", 0}}) {
        a.wear({{effect, 2}});
        EXPECT_EQ(a.hero->armor_now(), left);
        EXPECT_EQ(a.gear.final_armor(), left) << "the comparison in the bag shows the same";
    }
}

// The hero wears a robe that prevents healing. He still gets the life that his minions drain.
TEST(SetEffects, BoneBodyStillGetsLifeDrainedByMinions) {
    HeroArena a("necro");
    Random random(1);
    Equipment worn;
    worn.set("armor", Items::make("robe_3", 3, 44, random, {.unique_id = "u_only_bones"}));
    a.hero->apply_stats(StatBlock::compute(worn, 44));
    EXPECT_FALSE(a.hero->can_heal());
    a.hero->life = 100;
    a.place((new Minion)->setup("warrior", nullptr, 500, 50), a.middle() + Vec2(20, 0));
    a.enemy({40, 0});
    a.run(5);
    EXPECT_GT(a.hero->life, 100);
}

TEST(SetEffects, BoneBodyStillGetsLifeDrainedByAnAbomination) {
    HeroArena a("necro");
    a.wear({{"bone_body", 2}});
    a.hero->life = 100;
    a.place((new GraveMinion)->setup_grave("abomination", a.hero), a.middle() + Vec2(20, 0));
    a.enemy({40, 0});
    a.run(5);
    EXPECT_GT(a.hero->life, 100);
}

TEST(SetEffects, RageDebtIsLimited) {
    for (auto [cls, floor] : {std::pair<Id, double>{"berserker", -100}, {"mage", 0}}) {
        HeroArena a(cls);
        a.wear({{"rage_debt", 2}});
        a.hero->resource = 10;
        a.hero->spend_resource(40);
        EXPECT_EQ(a.hero->resource, std::max(-30.0, floor));
        a.hero->spend_resource(400);
        EXPECT_EQ(a.hero->resource, floor);
    }
}

TEST(SetEffects, RageDebtEndsOutsideOfFights) {
    HeroArena a;
    a.wear({{"rage_debt", 2}, {"rage_no_decay", 2}});
    a.hero->resource = -30;
    a.run(9);
    EXPECT_EQ(a.hero->resource, 0);
    EXPECT_TRUE(a.hero->can_heal()) << "otherwise he couldn't heal until he finds an enemy";
    a.hero->resource = 50;
    a.run(9);
    EXPECT_EQ(a.hero->resource, 50);
}

TEST(SetEffects, KillChainEndsInADoubledHit) {
    HeroArena a;
    a.wear({{"kill_chain", 2}});
    Monster* corpse = a.enemy({30, 0});
    HeroHit hit{.target = corpse};
    for (int i = 0; i < 29; i++)
        a.hero->powers->notify(&Power::on_monster_death, corpse);
    EXPECT_DOUBLE_EQ(a.hero->powers->product(&Power::damage_factor), 1.29);
    a.hero->powers->notify(&Power::on_monster_death, corpse);
    EXPECT_DOUBLE_EQ(a.hero->powers->product(&Power::hit_factor, hit), 2);
    EXPECT_DOUBLE_EQ(a.hero->powers->product(&Power::hit_factor, hit), 1);
    a.hero->powers->notify(&Power::on_monster_death, corpse);
    a.run(3.1);
    EXPECT_DOUBLE_EQ(a.hero->powers->product(&Power::damage_factor), 1) << "the last kill was too long ago";
}

TEST(SetEffects, BloodDebtRemainsWhenItsItemIsTakenOff) {
    HeroArena a;
    a.wear({{"blood_debt", 2}});
    a.hero->take_damage({100});
    EXPECT_NEAR(a.hero->life, 930, 0.01);
    a.wear({});
    a.run(4);
    EXPECT_NEAR(a.hero->life, 900, 0.01);
    a.hero->take_damage({100});
    EXPECT_NEAR(a.hero->life, 800, 0.01) << "new damage is no longer delayed";
}

TEST(SetEffects, SettledBloodDebtDoesntSpeedUpTheNextOne) {
    HeroArena a;
    a.wear({{"blood_debt", 2}});
    a.hero->take_damage({500});
    for (int i = 0; i < 8; i++)
        a.hero->powers->notify(&Power::on_hit, HeroHit{.dealt = 1});
    a.run(0.1);
    double life = a.hero->life;
    a.hero->take_damage({100});
    a.run(0.55);
    EXPECT_NEAR(a.hero->life, life - 70 - 5, 0.4) << "a small debt is paid at the normal speed";
}

// A bonus earned when a spell starts applies when it is released, and for a while to the effects it leaves behind.
TEST(SetEffects, SpellKeepsTheBonusesOfItsCast) {
    HeroArena a("mage");
    a.wear({{"full_strike", 2}, {"all_in", 2}, {"elem_cycle", 2}});
    Powers& powers = *a.hero->powers;
    Spell fire(a.hero, "fireball"), cold(a.hero, "frost_nova"), light(a.hero, "chain_lightning");
    powers.notify(&Power::on_cast, &fire);
    powers.notify(&Power::on_cast, &cold);
    a.hero->resource = a.hero->resource_cap();
    EXPECT_DOUBLE_EQ(powers.apply(&Power::mana_paid, 5, &light), a.hero->resource) << "it takes all his mana";
    powers.notify(&Power::on_cast, &light);
    int64_t begun = tree().ticks();
    a.run(0.2);
    EXPECT_DOUBLE_EQ(powers.cast_factors.release(&light, begun), 4 * 3 * 1.5);
    EXPECT_DOUBLE_EQ(powers.cast_factors.of(&light), 18);
    EXPECT_DOUBLE_EQ(powers.cast_factors.of(&fire), 1);
    a.run(3.1);
    EXPECT_DOUBLE_EQ(powers.cast_factors.of(&light), 1);
    EXPECT_DOUBLE_EQ(powers.cast_factors.release(&light, tree().ticks()), 1) << "the next cast has no bonus left";
}

TEST(SetEffects, LifePaysForMissingMana) {
    HeroArena a("mage");
    a.wear({{"blood_mana", 2}});
    Spell fire(a.hero, "fireball");
    a.hero->resource = 10;
    a.hero->life = 50;
    EXPECT_TRUE(a.hero->can_pay(&fire, 59));
    EXPECT_FALSE(a.hero->can_pay(&fire, 60)) << "the price must not kill him";
    EXPECT_EQ(a.hero->powers->apply(&Power::mana_paid, 40, &fire), 10);
    EXPECT_EQ(a.hero->life, 20);
}

TEST(SetEffects, BoneArmorAbsorbsWholeHits) {
    HeroArena a("necro");
    a.wear({{"bone_armor", 2}});
    Spell spear(a.hero, "bone_spear"), teeth(a.hero, "bone_teeth");
    a.hero->powers->notify(&Power::on_cast, &teeth);
    a.hero->take_damage({10});
    EXPECT_EQ(a.hero->life, 990) << "a normal attack leaves no bones";
    for (int i = 0; i < 5; i++)
        a.hero->powers->notify(&Power::on_cast, &spear);
    for (int i = 0; i < 4; i++)
        a.hero->take_damage({100});
    EXPECT_EQ(a.hero->life, 890) << "three at most";
}

TEST(SetEffects, RefusedPotionIsExplainedEachTime) {
    HeroArena a;
    a.wear({{"bloodthirst", 2}, {"bone_body", 2}});
    for (int i = 0; i < 2; i++) {
        a.hero->drink_potion();
        a.hero->drink_potion();
        EXPECT_EQ(Shop::potions(), 3);
        ASSERT_EQ(Arena::effects<FxNumber>().size(), 1u);
        EXPECT_EQ(Arena::effects<FxNumber>()[0]->text, "白骨之躯：不能喝药");
        a.run(3);
    }
}

// A hero who attacks an enemy with this curse gets life from it, unless his body is made of bones.
TEST(SetEffects, BoneBodyGetsNoLifeFromCursedEnemies) {
    HeroArena a("necro");
    Monster* enemy = a.enemy({30, 0});
    enemy->curse_with("thirst", 8, 0.2);
    for (int bones : {0, 2}) {
        a.wear({{"bone_body", bones}});
        a.hero->life = 500;
        double dealt = a.hero->spell_hit(enemy, 100, {}, {});
        EXPECT_GT(dealt, 0);
        EXPECT_NEAR(a.hero->life, 500 + (bones ? 0 : 0.2 * dealt), 0.01);
    }
}

// The hero dies while his fire still burns and kills.
TEST(SetEffects, DontHealADeadHero) {
    HeroArena a;
    a.wear({{"kill_heal", 2}});
    Monster* enemy = a.enemy({30, 0}, 5);
    a.hero->life = 0;
    a.hero->die();
    a.hero->dot_hit(enemy, 10, "fire");
    EXPECT_TRUE(enemy->dead);
    EXPECT_EQ(a.hero->life, 0);
}

// A fire spell thaws a frozen enemy. A spell that hits a shocked enemy also hits the enemy nearest to it, but doesn't
// jump on from there.
TEST(StatusEffects, FireThawsAndShockSpreadsSpells) {
    HeroArena a("mage");
    Monster* first = a.enemy({40, 0});
    Monster* near = a.enemy({60, 0});
    Monster* far = a.enemy({-60, 0});
    near->shock(5);
    first->shock(5);
    double dealt = a.hero->spell_hit(first, 100, "cold", {});
    EXPECT_NEAR(dealt, 130, 0.01) << "a mage's spells are stronger";
    EXPECT_NEAR(near->max_life - near->life, 39, 0.01);
    EXPECT_EQ(far->life, far->max_life);
    EXPECT_TRUE(first->freeze(3));
    a.hero->spell_hit(first, 100, "fire", {}, nullptr, 0, true);
    EXPECT_FALSE(first->is_frozen());
    EXPECT_NEAR(near->max_life - near->life, 39, 0.01) << "hits that aren't spells don't jump to another enemy";
}

}  // namespace
