#include "tests/play.h"

#include "game/actors/monsters/boss.h"
#include "game/core/abyss_config.h"
#include "game/core/abyss_progress.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/ui/screens/boss_power_panel.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/echo_gate_screen.h"
#include "game/world/loot/blessings.h"
#include "game/world/popups.h"

#include <gtest/gtest.h>

// After the story, the last bosses open new difficulties and deeper layers of the abyss. Tests what
// a victory and a defeat change.
namespace {

struct Way : Play {
    explicit Way(int tier, int level = 60) : Play("town", level) {
        story();
        record["tier"] = record["tier_open"] = tier;
        hero->invulnerable = true;
    }
    Boss* boss_of(Id region) {
        world->go_to(region);
        listen();
        return world->level->boss;
    }
    void fall() {
        hero->die();
        Arena::run(1.2);
        auto* screen = dynamic_cast<DeathScreen*>(world->popups->shown());
        ASSERT_TRUE(screen);
        screen->revive_pressed.emit();
        Arena::step(2);
    }
    int of(Id key) { return record.whole(key); }
};

constexpr int LAYER_3 = Tiers::ABYSS + 3;

}  // namespace

// The ghost ship is as strong as layer 40. A hero who wins there before he has reached that layer
// must not skip the layers in between.
TEST(AbyssProgress, DoesntSkipLayers) {
    SaveManager& saves = SaveManager::get();
    saves.current = Dict{{"class", "mage"}, {"tier", Tiers::ABYSS + 6}, {"tier_open", Tiers::ABYSS + 6}};
    AbyssProgress::record_victory(Tiers::ABYSS + 40, "captain_soul");
    EXPECT_EQ(saves.abyss_best(), 40);
    EXPECT_EQ(saves.tier_open(), Tiers::ABYSS + 6);
    EXPECT_TRUE(AbyssProgress::record_victory(Tiers::ABYSS + 6, "night_lord").moved_deeper);
    EXPECT_GE(saves.power_free(), 7);
    EXPECT_EQ(saves.tier_open(), Tiers::ABYSS + 7);
    SaveManager::reset();
}

// A designer can set the power that a boss gives to 0. The victory still counts.
TEST(AbyssProgress, CountsAVictoryThatGivesNoPower) {
    SaveManager& saves = SaveManager::get();
    saves.current = Dict{{"class", "mage"}, {"tier", Tiers::ABYSS + 6}, {"tier_open", Tiers::ABYSS + 6}};
    AbyssConfig::use_text("[不同的Boss]\n打过0次 = 0\n");
    EXPECT_EQ(AbyssProgress::record_victory(Tiers::ABYSS + 6, "night_lord").paid_points(), 0);
    EXPECT_EQ(saves.power_recent_count("night_lord"), 1);
    AbyssConfig::reload();
    SaveManager::reset();
}

TEST(AbyssProgress, StaysAtTheFirstLayerAfterADefeatThere) {
    SaveManager::get().current = Dict{{"class", "mage"}, {"tier", Tiers::ABYSS}, {"tier_open", Tiers::ABYSS}};
    AbyssProgress::record_defeat(Tiers::ABYSS);
    EXPECT_TRUE(BossPowerPanel::rules_text().ends_with("现在：还没打通过，去挑战第 0 层。"))
        << BossPowerPanel::rules_text();
    SaveManager::reset();
}

TEST(AbyssProgress, EndsAtTheLastLayer) {
    constexpr int LAST = Tiers::ABYSS + Tiers::ABYSS_MAX;
    SaveManager& saves = SaveManager::get();
    saves.current = Dict{{"class", "mage"}, {"tier", LAST}, {"tier_open", LAST}};
    EXPECT_TRUE(BossPowerPanel::rules_text().ends_with("去挑战第 999 层。")) << BossPowerPanel::rules_text();
    EXPECT_FALSE(AbyssProgress::record_victory(LAST, "night_lord").moved_deeper);
    EXPECT_EQ(saves.tier_open(), LAST);
    EXPECT_TRUE(BossPowerPanel::rules_text().ends_with("现在：已经打通了最深的第 999 层。"))
        << BossPowerPanel::rules_text();
    EXPECT_EQ(AbyssProgress::record_victory(LAST, "night_lord").points, 0);
    SaveManager::reset();
}

TEST(Difficulty, NextOneOpensWhenTheLastBossIsBeaten) {
    Way way(0, Tiers::ABYSS_OPEN_LEVEL - 5);
    way.slay(way.boss_of("gate_inside"));
    EXPECT_EQ(way.of("tier_open"), 1);
    way.record["tier"] = 1;
    int points = way.of("skill_points");
    way.slay(way.boss_of("gate_inside"));
    EXPECT_EQ(way.of("tier_open"), 2);
    EXPECT_EQ(way.of("skill_points"), points + Tiers::CLEAR_SKILL);
    way.record["tier"] = 1;
    way.slay(way.boss_of("gate_inside"));
    EXPECT_EQ(way.of("tier_open"), 2);
    EXPECT_EQ(way.of("skill_points"), points + Tiers::CLEAR_SKILL) << "only the first time";
}

TEST(Difficulty, VictoryLeadsOneLayerDeeperAndDefeatOneLayerBack) {
    Way way(LAYER_3);
    SaveManager& saves = SaveManager::get();
    int points = way.of("skill_points");
    way.slay(way.boss_of("tide_altar"));
    EXPECT_EQ(way.of("tier_open"), LAYER_3 + 1);
    EXPECT_EQ(way.of("tier"), LAYER_3 + 1);
    EXPECT_EQ(way.of("skill_points"), points + Tiers::CLEAR_SKILL) << "the third layer counts as a clear";
    EXPECT_EQ(saves.power_recent_count("tide_lord"), 1);
    double power = saves.power_free_exact();
    EXPECT_GE(power, AbyssConfig::record_range().low);
    double strong = way.hero->weapon.dmg.y;
    EXPECT_GT(saves.alloc_power("night_lord", saves.power_free()), 0);
    way.world->blessings->refresh_stats();
    EXPECT_GT(way.hero->weapon.dmg.y, strong) << "the power that he chose makes him stronger";
    saves.reset_power();

    // Running from a boss after attacking it counts as a defeat. Only seeing it doesn't.
    way.boss_of("tide_altar");
    way.world->go_to("town");
    EXPECT_EQ(way.of("tier"), LAYER_3 + 1);
    way.boss_of("tide_altar")->take_damage({1});
    way.world->go_to("town");
    EXPECT_EQ(way.of("tier"), LAYER_3);
    EXPECT_EQ(way.of("tier_open"), LAYER_3 + 1);
    EXPECT_EQ(saves.abyss_chances(), AbyssConfig::chances());

    // Bosses a little above the lost layer still give some power, a few times.
    way.slay(way.boss_of("tide_altar"));
    EXPECT_EQ(saves.abyss_chances(), AbyssConfig::chances() - 1);
    EXPECT_GT(saves.power_free_exact(), power);
    EXPECT_EQ(way.of("tier_open"), LAYER_3 + 1);

    // A hero who died has lost the fight as soon as he leaves, even if the phone ends the game before that.
    ASSERT_EQ(way.of("tier"), LAYER_3 + 1);
    way.boss_of("tide_altar")->take_damage({1});
    way.fall();
    EXPECT_EQ(way.region(), RegionDefs::town_of("tide_altar"));
    EXPECT_EQ(way.of("tier"), LAYER_3);

    way.boss_of("tide_altar")->take_damage({1});
    way.hero->die();
    way.world->free_now();
    Arena::step();
    way.world = tree().root()->add_child(new World);
    way.hero = way.world->player;
    EXPECT_EQ(way.of("tier"), LAYER_3);
    way.world->go_to("town");
    EXPECT_EQ(way.of("tier"), LAYER_3 - 1);
}

// Running from a boss costs a layer. The ghost ship is as strong as layer 40, so a hero who hasn't got that far loses
// nothing when he runs from her.
TEST(Difficulty, FleeingFromTheGhostShipCostsALayerOnlyBelowLayer40) {
    for (int layer : {3, 45}) {
        Way way(Tiers::ABYSS + layer);
        SaveManager::get().progress()["act8_ship"] = Dict{{"curse", true}, {"p1", true}};
        ASSERT_TRUE(way.boss_of("act8_ship"));
        way.world->level->set_mark("boss_hit");
        way.world->go_to("mirror_lake");
        EXPECT_EQ(way.of("tier"), Tiers::ABYSS + (layer == 3 ? 3 : 44));
    }
}

// The hero and the boss kill each other at the same moment. That counts as a victory.
TEST(Difficulty, DyingTogetherWithTheBossCountsAsAVictory) {
    Way way(LAYER_3);
    Boss* boss = way.boss_of("gate_inside");
    way.hero->died.once(boss, [&way, boss](Actor*) { way.slay(boss); });
    boss->take_damage({1});
    way.fall();
    EXPECT_EQ(way.region(), "wangmen");
    EXPECT_EQ(way.of("tier"), LAYER_3 + 1);
}

TEST(Difficulty, MonstersAreStrongerInDeepLayers) {
    Way way(Tiers::ABYSS + 40);
    way.boss_of("tide_altar");
    EXPECT_GT(AbyssConfig::life_mult(40), 1.5);
    EXPECT_EQ(Land::here().mob_life, AbyssConfig::life_mult(40));
    EXPECT_EQ(Land::here().mob_dmg, AbyssConfig::dmg_mult(40));
    way.world->go_to("town");
    EXPECT_EQ(Land::here().mob_life, 1);
}

TEST(EchoGate, CostsOneKeyAndStaysOpenAfterTheHerosDeath) {
    Way way(0);
    Id door = "blood";
    const EchoDoor& blood = EchoGate::door(door);
    Items::add_material(blood.key, 2);
    auto enter = [&] {
        way.world->open_echo_gate();
        auto* gate = dynamic_cast<EchoGateScreen*>(way.world->popups->shown());
        Id open = gate->open_door;
        gate->enter.emit(door);
        Arena::step(2);
        return open;
    };
    EXPECT_FALSE(enter());
    ASSERT_EQ(way.region(), blood.first);
    EXPECT_EQ(Items::material_count(blood.key), 1);
    Level* echo = way.world->level;
    way.fall();
    EXPECT_NE(way.region(), blood.first);
    EXPECT_EQ(enter(), door);
    EXPECT_EQ(way.world->level.get(), echo);

    way.world->go_to("wilds");  // this ends the visit, but the gate has been paid for
    EXPECT_FALSE(enter());
    EXPECT_EQ(way.region(), blood.first);
    EXPECT_EQ(Items::material_count(blood.key), 1);

    Boss* queen = way.boss_of("echo_blood_core");
    ASSERT_TRUE(queen && queen->echo);
    way.slay(queen);
    EXPECT_GE(Items::material_count(blood.heart), 1) << "the first victory always drops one";
}
