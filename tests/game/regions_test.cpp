#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/defs/breakable_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

#include <gtest/gtest.h>

#include <algorithm>

// The tables of places are data that a designer changes: what they name must exist, and what code
// asks of them must come out as the story needs it.

namespace {

std::string all(const std::vector<std::string>& faults) { return text::join(faults, "\n"); }

// A group of monsters: [["imp", 5, 8], ["imp_shaman", 1, 1]].
void expect_monsters(Id region, const List& group) {
    for (const Value& member : group)
        EXPECT_TRUE(MonsterDefs::has(member.list()[0].id())) << region.text() << " names the monster " << member.list()[0].text();
}

// The trial ground stands beside the story, and the echoes have doors of their own.
bool on_the_way(Id region) {
    return std::ranges::count(RegionDefs::order(), region) || RegionDefs::is_side(region) || RegionDefs::is_echo(region) || region == "trial_ground";
}

}  // namespace

TEST(Regions, NameOnlyWhatExists) {
    EXPECT_EQ(all(RegionDefs::faults()), "");
    for (const std::vector<Id>* ways : {&RegionDefs::order(), &RegionDefs::sides()})
        for (Id id : *ways)
            EXPECT_TRUE(RegionDefs::regions().has(id)) << "the story leads to " << id.text();
    for (const auto& [id, value] : RegionDefs::regions()) {
        const Dict& region = RegionDefs::get_def(id);
        EXPECT_TRUE(on_the_way(id)) << "nobody ever comes to " << id.text() << ": it stands neither in the order of an act nor among the sides";
        EXPECT_FALSE(region.text("title").empty()) << id.text() << " has no title";
        for (Id to : {region.id("next"), region.id("side"), region.id("back")})
            EXPECT_TRUE(!to || RegionDefs::regions().has(to)) << id.text() << " leads to " << to.text();
        for (Id quest : {region.id("quest"), region.id("gate_quest"), region.id("day_after"), region.id("ebb_after")})
            EXPECT_TRUE(!quest || QuestDefs::QUESTS().has(quest)) << id.text() << " waits for " << quest.text();
        EXPECT_EQ(region.list("ambient").size(), 3) << id.text() << " has a light of red, green and blue";
        EXPECT_EQ(region.has("packs"), region.has("elite")) << id.text() << " has either packs and an elite group or none of them";
        EXPECT_EQ(region.list("level").empty(), RegionDefs::is_town(id)) << id.text() << ": all but towns have a level";
        int from = region.list("level").get(0).whole(), to = region.list("level").get(1).whole();
        EXPECT_TRUE(RegionDefs::is_town(id) || (1 <= from && from <= to)) << id.text() << " is of level " << from << " to " << to;
        for (Id next : {region.id("next"), region.id("side")})
            EXPECT_TRUE(!next || RegionDefs::is_town(next) || RegionDefs::get_def(next).list("level").get(0).whole() >= from)
                << next.text() << " is easier than " << id.text() << ", from where one comes";
        Dict broken = region.dict("breakables");
        for (const char* table : {"common", "specials"})
            for (const Value& kind : broken.list(table))
                EXPECT_TRUE(BreakableDefs::get_def(kind.list()[0].id())) << id.text() << " names " << kind.list()[0].text();
        for (const char* table : {"packs", "water_packs"})
            for (const Value& pack : region.list(table)) {
                expect_monsters(id, pack.list()[1].list());
                int depth = pack.list().get(2).whole();
                EXPECT_TRUE(0 <= depth && depth <= 2) << id.text() << " has a pack @" << depth << ", deeper than any map";
            }
        for (const char* group : {"elite", "deep_elite"})
            expect_monsters(id, region.list(group));
        for (const Value& group : region.list("elites"))
            expect_monsters(id, group.list());                  // or two numbers: how many there are
        expect_monsters(id, region.dict("unique").list("minions"));
        for (Id kind : {region.id("boss"), region.id("stage_boss"), region.dict("unique").id("kind")})
            EXPECT_TRUE(!kind || MonsterDefs::has(kind)) << id.text() << " names the monster " << kind.text();
    }
}

TEST(Regions, ReadGroupsAsTheyAreSaid) {
    const Dict& wilds = RegionDefs::get_def("wilds");
    for (const List& pack : {List{45, List{List{"imp", 5, 8}}}, List{30, List{List{"imp", 5, 8}, List{"imp_shaman", 1, 1}}}, List{25, List{List{"hound", 2, 3}}, 1}})
        EXPECT_TRUE(wilds.list("packs").has(pack)) << json::write(pack);
    EXPECT_EQ(wilds["elite"], Value(List{List{"imp_overseer", 1, 1}, List{"imp", 5, 8}}));
    EXPECT_EQ(wilds.dict("breakables")["common"], Value(List{List{"crate", 3}, List{"clay_pot", 3}}));
    EXPECT_EQ(RegionDefs::get_def("cliff_road")["elite"], Value(List{List{"abyss_knight", 1, 1}, List{"shade", 2, 2}}));
}

TEST(Regions, KnowTheirActAndHome) {
    struct {
        Id region;
        int act;
        Id home;
        bool anthology, listed;
    } const ROWS[] = {
        {"wilds", 0, "", false, true},          {"old_tomb_1", 0, "graveyard", false, false},  {"bell_tower_2", 0, "cloister", false, false},
        {"sanctum", 0, "", false, true},        {"lighthouse_1", 4, "pier_docks", true, false}, {"ice_cave", 5, "wind_gap", true, false},
        {"echo_beyond", 3, "", false, false},   {"trial_ground", 0, "", false, false},         {"act8_ship", 7, "", true, false},
        {"nowhere", 0, "", false, true},
    };
    for (const auto& row : ROWS) {
        EXPECT_EQ(RegionDefs::act_of(row.region), row.act) << row.region.text();
        EXPECT_EQ(RegionDefs::side_home(row.region), row.home) << row.region.text();
        EXPECT_EQ(RegionDefs::is_anthology(row.region), row.anthology) << row.region.text();
        EXPECT_EQ(RegionDefs::in_list(row.region), row.listed) << row.region.text();
    }
    EXPECT_EQ(RegionDefs::late_acts_label(), "「第五～八幕」");
    EXPECT_EQ(RegionDefs::act_name(-3), "第一幕");
    EXPECT_EQ(RegionDefs::act_town(9), "mirror_lake");
}

TEST(Regions, WakeAHeroInATownHeMayEnter) {
    EXPECT_EQ(RegionDefs::load_town({}), "town");
    EXPECT_EQ(RegionDefs::load_town({{"act", 0}}), "town");
    EXPECT_EQ(RegionDefs::load_town({{"act", 3}}), "xuantie");
    EXPECT_EQ(RegionDefs::load_town({{"act", 8}}), "mirror_lake");
    EXPECT_EQ(RegionDefs::load_town({{"act", 12}}), "mirror_lake");
}

TEST(Regions, MonstersGrowWithTheTier) {
    struct {
        Id region;
        int tier, min, max;
    } const ROWS[] = {{"town", 3, 0, 0},      {"wilds", 0, 1, 5},      {"wilds", 2, 40, 40},      {"wilds", 9, 45, 45},
                      {"old_field", 9, 53, 53}, {"old_field", 14, 62, 62}, {"reef_beach", 0, 45, 45}, {"act8_ship", 0, 70, 70},
                      {"echo_gate", 20, 78, 78}, {"trial_ground", 0, 70, 70}};
    for (const auto& row : ROWS)
        EXPECT_EQ(RegionDefs::level_range(row.region, row.tier), (LevelRange{row.min, row.max})) << row.region.text() << " at " << row.tier;
}
