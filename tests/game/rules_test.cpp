#include "engine/files/files.h"
#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/land.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/core/stat_block.h"
#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

TEST(Progression, FormulasGiveTheIntendedNumbers) {
    int road = 0;
    for (int level = 1; level < 70; level++)
        road += Progression::exp_to_next(level);
    // clang-format off
    std::pair<double, double> rows[] = {
        {Progression::price(0, 9), 1},        {Progression::price(0.5, 1), 3},       {Progression::price(15, 1), 83},
        {Progression::price(20, 70), 3188},   {Progression::price(1, 70), 159},      {Progression::exp_to_next(1), 60},
        {Progression::exp_to_next(2), 99},    {Progression::exp_to_next(12), 3225},  {Progression::exp_to_next(20), 9213},
        {Progression::exp_to_next(21), 9713}, {Progression::exp_to_next(30), 16490}, {double(road), 2549399},
        {Progression::monster_exp(10, 15), 4}, {Progression::monster_exp(30, 30, "act_boss"), 1455},
        {Progression::ref_hit(0), 8},         {Progression::naked_ratio(0), 0.704},  {Progression::armor_reduction(500, 30), 0.25},
        {Progression::armor_reduction(1e9, 1), 0.75}, {Progression::gap_mult(20, 10), 1}, {Progression::gap_mult(21, 10), 1.06},
        {Progression::monster_hit(1, 80, 50), 3213},
    };
    // clang-format on
    for (auto [value, expected] : rows)
        EXPECT_NEAR(value, expected, expected == 3213 ? 1 : 1e-6);
}

TEST(Progression, HeroGainsSeveralLevelsAtOnceUpToTheHighest) {
    Dict hero = {{"level", 1}, {"exp", 0}, {"skill_points", 1}};
    EXPECT_EQ(Progression::add_exp(hero, 60 + 99 + 5), 2);
    EXPECT_EQ(hero.whole("exp"), 5);
    EXPECT_EQ(hero.whole("skill_points"), 3);
    EXPECT_EQ(Progression::add_exp(hero, 2'000'000'000), 67);
    EXPECT_EQ(hero.whole("level"), 70);
    EXPECT_EQ(hero.whole("exp"), 0);
    EXPECT_EQ(Progression::add_exp(hero, 100), 0);
    EXPECT_EQ(Progression::exp_ratio(hero), 1);
}

class Abyss : public testing::Test {
protected:
    void SetUp() override { AbyssConfig::reload(); }
    void TearDown() override { AbyssConfig::reload(); }
};

TEST_F(Abyss, HasTheIntendedBuiltInNumbers) {
    int levels[] = {45, 47, 48, 50, 52, 53, 55, 57, 58, 60, 62, 63, 65, 67, 68, 70, 70};
    for (int layer = 0; layer < 17; layer++)
        EXPECT_EQ(AbyssConfig::level(layer), levels[layer]) << layer;
    EXPECT_EQ(AbyssConfig::level(500), 70);
    EXPECT_NEAR(AbyssConfig::life_mult(16), 1.09, 1e-9);
    EXPECT_NEAR(AbyssConfig::life_mult(60), 7.363, 1e-3);
    EXPECT_NEAR(AbyssConfig::life_mult(100), 24.02, 1e-2);
    EXPECT_NEAR(AbyssConfig::dmg_mult(100), 323.9, 0.1);
    EXPECT_LT(AbyssConfig::dmg_mult(593), 1e15);
    EXPECT_EQ(AbyssConfig::dmg_mult(594), 1e15);
    EXPECT_EQ(AbyssConfig::farm_gaps(), 5);
    EXPECT_EQ(AbyssConfig::farm_range(6), AbyssConfig::Range());
    EXPECT_EQ(AbyssConfig::variety_mult(7), 0.1);
    EXPECT_EQ(AbyssConfig::power_kinds()[0], "night_lord"_id);
    for (Id kind : AbyssConfig::power_kinds()) {
        EXPECT_TRUE(MonsterDefs::get_def(kind).flag("boss")) << kind.text() << " gives a power, but isn't a boss";
        for (const AbyssConfig::PowerStat& stat : AbyssConfig::power_of(kind).stats)
            EXPECT_TRUE(std::ranges::count(AbyssConfig::POWER_STATS, stat.stat))
                << kind.text() << " gives " << stat.stat.text();
    }
    EXPECT_EQ(AbyssConfig::stat_line("life_pct", 2), "生命 +2%");
    EXPECT_EQ(AbyssConfig::stat_line("life_pct", 0), "生命 +0%");
    EXPECT_EQ(AbyssConfig::pts(5.5) + AbyssConfig::pts(7), "5.57");
    EXPECT_TRUE(AbyssConfig::problems.empty()) << AbyssConfig::problems[0];
}

TEST_F(Abyss, DesignersCanChangeItsNumbers) {
    AbyssConfig::use_text("\xEF\xBB\xBF【怪物等级】\n 第 10 层 ＝ 60 ；都一样\n"
                          "[怪物每层加强]\n30至16 = 10\n往后每5层多 = 4\n[怪物每层加伤害]\n1～2 = 50\n"
                          "[拿力的点数]\n差1层 = 11-7\n[挑战]\n刷几次必须挑战 = -3\n[不同的Boss]\n打过2次 = 30\n");
    EXPECT_EQ(AbyssConfig::level(0), 60);
    EXPECT_NEAR(AbyssConfig::life_mult(16), 1.1, 1e-9);
    EXPECT_EQ(AbyssConfig::step(31), 14);
    EXPECT_NEAR(AbyssConfig::dmg_mult(2), 2.25, 1e-9);
    EXPECT_EQ(AbyssConfig::farm_gaps(), 1);
    EXPECT_EQ(AbyssConfig::farm_range(1), (AbyssConfig::Range{7, 11}));
    EXPECT_EQ(AbyssConfig::chances(), 0);
    EXPECT_EQ(AbyssConfig::variety_table(), (std::vector<double>{100, 100, 30}));
    EXPECT_TRUE(AbyssConfig::problems.empty()) << AbyssConfig::problems[0];
}

// data/abyss.txt shows designers the built-in numbers as comments. If they are activated, nothing changes.
TEST_F(Abyss, TemplateShowsTheBuiltInNumbers) {
    auto numbers = [] {
        std::string all;
        for (int layer = 0; layer < 120; layer++)
            all += text::format(
                "%d %s %s\n", {AbyssConfig::level(layer), AbyssConfig::life_mult(layer), AbyssConfig::dmg_mult(layer)});
        for (Id kind : AbyssConfig::power_kinds()) {
            all += kind.text() + AbyssConfig::power_of(kind).name;
            for (const AbyssConfig::PowerStat& stat : AbyssConfig::power_of(kind).stats)
                all += AbyssConfig::stat_line(stat.stat, stat.value);
        }
        for (int gap = 0; gap < 7; gap++)
            all += text::format("%d-%d ", {AbyssConfig::farm_range(gap).low, AbyssConfig::farm_range(gap).high});
        for (double percent : AbyssConfig::variety_table())
            all += text::number(percent) + " ";
        return all + text::format("%d %d %d",
                                  {AbyssConfig::record_range().high, AbyssConfig::chances(), AbyssConfig::variety_n()});
    };
    std::string built_in = numbers(), live;
    for (const std::string& line : text::split(files::read_or(AbyssConfig::PATH), "\n"))
        live += (line.starts_with("; ") && line.find(" = ") != line.npos ? line.substr(2) : line) + "\n";
    AbyssConfig::use_text(live);
    EXPECT_TRUE(AbyssConfig::problems.empty()) << AbyssConfig::problems[0];
    EXPECT_EQ(numbers(), built_in);
}

TEST_F(Abyss, DesignersCanChangeAndRemoveBossPowers) {
    size_t built_in = AbyssConfig::power_kinds().size();
    AbyssConfig::use_text("[各个Boss的力]\n火焰恶魔 = 不给\nvasily = 雪：移动速度 +1%、没这个 2, 防御 0.5, life_pct "
                          "3\n永夜魔君 = 夜：什么 1\n");
    EXPECT_TRUE(AbyssConfig::power_of("fire_demon").empty());
    EXPECT_EQ(AbyssConfig::power_kinds().size(), built_in - 1);
    EXPECT_EQ(AbyssConfig::power_kinds()[2], "vasily"_id);  // in its original position
    const AbyssConfig::BossPower& snow = AbyssConfig::power_of("vasily");
    EXPECT_EQ(snow.name, "雪");
    ASSERT_EQ(snow.stats.size(), 2u);
    EXPECT_EQ(snow.stats[0].stat, "move_speed"_id);
    EXPECT_EQ(snow.stats[0].value, 1);
    EXPECT_EQ(AbyssConfig::power_of("night_lord").name, "永夜之力");
    EXPECT_EQ(AbyssConfig::problems.size(), 4u);
}

TEST_F(Abyss, ReportsEveryLineItCantRead) {
    struct {
        const char* text;
        const char* problem;
    } rows[] = {
        {"oops", "第 1 行「oops」：没有等号，没用上"},
        {"a = 1", "第 1 行 a = 1：不在认识的段里"},
        {"[怪物等级]\n第x层 = 5", "第 2 行 第x层 = 5：要写成「第15层 = 70」，没用上"},
        {"[怪物等级]\n第5层 = 5.5", "要写成「第15层 = 70」"},
        {"[怪物每层加血量]\n往后每0层多 = 4", "要写成「往后每5层多 = 4」"},
        {"[怪物每层加血量]\n1-2-3 = 4", "第 16～30 层每层 +10%"},
        {"[拿力的点数]\n每点加成 = 1", "这一项不用了"},
        {"[拿力的点数]\n差1层 = 多", "要写成「7-11」"},
        {"[拿力的点数]\n打通 = 1", "没有这一项"},
        {"[挑战]\n刷几次必须挑战 = 99999999999999999999", "要写成「刷几次必须挑战 = 5」"},
        {"[不同的Boss]\n最近几次 = 0", "要写成「最近几次 = 9」"},
        {"[各个Boss的力]\n没这个人 = 不给", "没有叫「没这个人」的 Boss"},
    };
    for (const auto& row : rows) {
        AbyssConfig::use_text(row.text);
        ASSERT_EQ(AbyssConfig::problems.size(), 1u) << row.text;
        EXPECT_NE(AbyssConfig::problems[0].find(row.problem), std::string::npos) << AbyssConfig::problems[0];
        EXPECT_EQ(AbyssConfig::level(0), 45);
        EXPECT_EQ(AbyssConfig::variety_n(), 9);
    }
}

TEST(Tiers, EachDifficultyHasItsIntendedNumbers) {
    EXPECT_EQ(Tiers::tier_name(4), "深渊 第 0 层");
    EXPECT_EQ(Tiers::tier_name(-1), "剧情");
    EXPECT_EQ(Tiers::boss_mult(600).life, 1.6);
    EXPECT_EQ(Tiers::boss_mult(0, true).dmg, 1.4);
    struct {
        int tier;
        const char* rank;
        int affixes;
    } rows[] = {{0, "champion", 0},  {0, "elite", 1},         {3, "elite", 2},        {4 + 5, "elite", 2},
                {4 + 6, "elite", 3}, {4 + 11, "champion", 1}, {4 + 12, "champion", 2}};
    for (const auto& row : rows)
        EXPECT_EQ(Tiers::affix_count(row.tier, row.rank), row.affixes) << row.tier;
    EXPECT_EQ(Tiers::loot_step(504), 15);
    EXPECT_EQ(Tiers::index(1, 7), 3);
    EXPECT_EQ(Tiers::index(2, 5000), 1003);
    struct {
        int tier;
        const char* region;
        int really;
    } places[] = {{5, "wilds", 3},      {0, "reef_beach", 3},  {2, "cliff_road", 2},
                  {0, "act8_ship", 44}, {50, "act8_ship", 50}, {7, "", 7}};
    for (const auto& place : places)
        EXPECT_EQ(Tiers::eff(place.tier, place.region), place.really) << place.region;
    EXPECT_EQ(Land("wilds", 4 + 16).mob_life, 1);
    EXPECT_NEAR(Land("cliff_road", 4 + 16).mob_life, 1.09, 1e-9);
    for (int tier = 0; tier < 20; tier++)
        EXPECT_EQ(Tiers::index(Tiers::group_of(tier), Tiers::sub_of(tier)), tier);
}

// A hero who isn't saved to a file.
class Hero : public testing::Test {
protected:
    void SetUp() override {
        SaveManager::reset();
        SaveManager::get().current = SaveManager::get().make_character("甲", "mage", true);
    }
    void TearDown() override { SaveManager::reset(); }
    Dict learned() { return SaveManager::get().current.dict("skills"); }
    bool sync() {
        return SkillSlots::sync([this](Id skill) { return learned().whole(skill); });
    }
    std::string buttons() {
        std::vector<std::string> all;
        for (int i = 0; i < SkillSlots::COUNT; i++)
            all.push_back(SkillSlots::at(i).text());
        return text::join(all, ",");
    }
};

TEST_F(Hero, BonusMapsLieInDifferentActs) {
    SaveManager& saves = SaveManager::get();
    for (const char* region : {"wilds", "graveyard", "bone_hills", "mud_flats", "ash_slope", "cliff_road"})
        saves.progress().open_list("waypoints").add(region);
    EXPECT_EQ(Tiers::bonus_pool().size(), 6u);  // the town isn't one of them
    Random random(2);
    for (int i = 0; i < 20; i++) {
        std::set<int> acts;
        for (const Value& region : Tiers::roll_bonus(random))
            acts.insert(RegionDefs::act_of(region.id()));
        EXPECT_EQ(acts.size(), 3u);
    }
    saves.current["tier"] = Tiers::ABYSS;
    EXPECT_EQ(Tiers::bonus_pool(), std::vector<Id>{"cliff_road"}) << "the abyss begins in the fourth act";
}

TEST_F(Hero, NewSkillGetsAFreeButtonOnce) {
    learned()["fireball"] = 1;
    EXPECT_TRUE(sync());
    learned()["meteor"] = 1;
    EXPECT_TRUE(sync());
    EXPECT_EQ(buttons(), "magic_bolt,fireball,meteor,,,");
    SkillSlots::clear(1);
    EXPECT_FALSE(sync());
    EXPECT_EQ(buttons(), "magic_bolt,,meteor,,,");  // a skill that the player removed stays off

    EXPECT_TRUE(SkillSlots::assign(0, "fireball"));
    EXPECT_EQ(SkillSlots::slot_of("magic_bolt"), -1);
    // Fireball moves to another button, and the normal attack gets its own back.
    EXPECT_TRUE(SkillSlots::assign(3, "fireball"));
    EXPECT_EQ(buttons(), "magic_bolt,,meteor,fireball,,");
    EXPECT_TRUE(SkillSlots::assign(2, "fireball"));
    EXPECT_EQ(buttons(), "magic_bolt,,fireball,meteor,,");
    EXPECT_FALSE(SkillSlots::assign(3, "magic_bolt"));
    EXPECT_TRUE(SkillSlots::assign(0, "magic_bolt"));
    EXPECT_FALSE(SkillSlots::assign(6, "meteor"));

    learned()["meteor"] = 0;
    EXPECT_TRUE(sync());
    learned()["meteor"] = 1;
    EXPECT_TRUE(sync());
    EXPECT_EQ(buttons(), "magic_bolt,meteor,fireball,,,");  // a skill that is learned again gets a button again

    auto lent = [this](Id skill) { return learned().whole(skill) + (skill == "teleport"_id); };
    EXPECT_TRUE(SkillSlots::sync(lent));  // a skill granted by gear also gets a button
    EXPECT_EQ(buttons(), "magic_bolt,meteor,fireball,teleport,,");
    EXPECT_TRUE(sync());  // without the gear it loses its button
    EXPECT_EQ(buttons(), "magic_bolt,meteor,fireball,,,");

    SaveManager::get().current["class"] = "necro";
    EXPECT_TRUE(sync());
    EXPECT_EQ(buttons(), "bone_teeth,,,,,");
    SaveManager::get().current["skill_slots"] = List{"x"};
    EXPECT_EQ(buttons(), "bone_teeth,,,,,");
}

TEST_F(Hero, HasBaseStatsWithoutGear) {
    StatBlock bare = StatBlock::compute({}, 1);
    EXPECT_EQ(bare.cls, "mage"_id);
    EXPECT_EQ(bare.life, 100);
    EXPECT_NEAR(bare.dps(), 2.05, 1e-9);
    EXPECT_EQ(bare.res.num("fire"), 0);
    EXPECT_EQ(bare.k_of("anything"), 1);
}

TEST_F(Hero, StatsAddUpWithinTheirLimits) {
    auto wear = [](std::vector<StatMod> mods, bool merc = false) {
        ItemRef ring = std::make_shared<Item>();
        ring->mods = std::move(mods);
        Equipment worn;
        worn.set("ring1", ring);
        return StatBlock::compute(worn, 1, merc);
    };
    SaveManager::get().current["tier"] = 3;
    StatBlock cold = wear({{"res_fire", 100}, {"res_all", 30}, {"res_cold", 150}, {"res_light", -130}});
    EXPECT_EQ(cold.res.num("fire"), 70);
    EXPECT_EQ(cold.res.num("cold"), 75);
    EXPECT_EQ(cold.res_over.num("cold"), 45);
    EXPECT_EQ(cold.res.num("light"), -100);
    EXPECT_EQ(wear({{"res_fire", 10}}, true).res.num("fire"), 30);

    StatBlock quick = wear({{"cost_reduction", 95},
                            {"cooldown", 70},
                            {"block", 90},
                            {"poison_dmg", 30},
                            {"armor_pct", 50},
                            {"armor_flat", 10},
                            {"all_skills", 1.9},
                            {"burn_dmg", 5}});
    EXPECT_EQ(quick.cost_mult, 0.2);
    EXPECT_EQ(quick.cdr, 50);
    EXPECT_EQ(quick.block, 50);
    EXPECT_EQ(quick.elem, 10);
    EXPECT_EQ(quick.armor, 10);  // a percentage on an item only raises that item's armour
    EXPECT_EQ(quick.skill_bonus.whole("fireball"), 1);
    EXPECT_EQ(quick.mstat("burn_dmg"), 5);
    StatBlock::Table change = StatBlock::diff(wear({{"life_max", 50}, {"magic_find", 0.4}}), wear({}));
    ASSERT_EQ(change.size(), 1u);
    EXPECT_EQ(change[0].first, "life");
    EXPECT_TRUE(StatBlock::diff(wear({{"atk_speed", 95}}), wear({{"atk_speed", 75}})).empty())
        << "both reach the maximum attack speed";
}

TEST_F(Hero, WornGearChangesHisStats) {
    Random random(4);
    Equipment worn;
    worn.set("weapon", Items::make("sword_1", 0, 1, random));
    worn.set("offhand", Items::make("buckler_1", 0, 1, random));
    StatBlock shielded = StatBlock::compute(worn, 1);
    EXPECT_GT(shielded.dmg_max, 3);
    EXPECT_EQ(shielded.block, 12);
    EXPECT_GT(shielded.armor, 0);
    EXPECT_TRUE(shielded.has_shield && !shielded.dual);

    worn.set("offhand", Items::make("sword_1", 0, 1, random));
    StatBlock dual = StatBlock::compute(worn, 1);
    EXPECT_TRUE(dual.dual);
    EXPECT_NEAR(dual.atk_speed, 1.15, 1e-9);
    EXPECT_NEAR(dual.dps(), shielded.dps() * 1.15, 1e-6);
    EXPECT_FALSE(Items::base("sword_1").has("spell_min"));  // computing his stats doesn't change the tables

    // Five pieces of a set that every class can wear: 15 energy reach all three bonuses.
    Equipment set;
    for (const Value& piece : Items::set("watch").list("pieces")) {
        ItemRef item =
            Items::make(piece.dict().id("base"), 4, 5, random, {.set_piece = piece.dict().id("id"), .energy_each = 3});
        set.set(item->slot, item);
    }
    StatBlock hero = StatBlock::compute(set, 5), merc = StatBlock::compute(set, 5, true);
    EXPECT_EQ(hero.set_energy.whole("watch"), 15);
    EXPECT_GE(hero.skill_bonus.whole("fireball"), 1);
    EXPECT_GE(hero.res.num("cold"), 10);
    EXPECT_EQ(merc.res.num("cold"), std::min(hero.res.num("cold") + 20, 75.0));
    EXPECT_TRUE(merc.skill_bonus.empty());
    set.take("helm");
    EXPECT_LT(StatBlock::compute(set, 5).life, hero.life);
}
