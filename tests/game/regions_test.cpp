#include "engine/values/json.h"
#include "game/defs/region_defs.h"

#include <gtest/gtest.h>

// Tests the functions that read the region table.

TEST(Regions, MonsterGroupsAreReadFromTheirShortForm) {
    const Dict& wilds = RegionDefs::get_def("wilds");
    for (const List& pack :
         {List{45, List{List{"imp", 5, 8}}}, List{30, List{List{"imp", 5, 8}, List{"imp_shaman", 1, 1}}},
          List{25, List{List{"hound", 2, 3}}, 1}})
        EXPECT_TRUE(wilds.list("packs").has(pack)) << json::write(pack);
    EXPECT_EQ(wilds["elite"], Value(List{List{"imp_overseer", 1, 1}, List{"imp", 5, 8}}));
    EXPECT_EQ(wilds.dict("breakables")["common"], Value(List{List{"crate", 3}, List{"clay_pot", 3}}));
    EXPECT_EQ(RegionDefs::get_def("cliff_road")["elite"], Value(List{List{"abyss_knight", 1, 1}, List{"shade", 2, 2}}));
}

TEST(Regions, HaveTheRightActAndHomeRegion) {
    struct {
        Id region;
        int act;
        Id home;
        bool anthology, listed;
    } const ROWS[] = {
        {"wilds", 0, "", false, true},
        {"old_tomb_1", 0, "graveyard", false, false},
        {"bell_tower_2", 0, "cloister", false, false},
        {"sanctum", 0, "", false, true},
        {"lighthouse_1", 4, "pier_docks", true, false},
        {"ice_cave", 5, "wind_gap", true, false},
        {"echo_beyond", 3, "", false, false},
        {"trial_ground", 0, "", false, false},
        {"act8_ship", 7, "", true, false},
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

TEST(Regions, HeroStartsInTheTownOfHisAct) {
    EXPECT_EQ(RegionDefs::load_town({}), "town");
    EXPECT_EQ(RegionDefs::load_town({{"act", 0}}), "town");
    EXPECT_EQ(RegionDefs::load_town({{"act", 3}}), "xuantie");
    EXPECT_EQ(RegionDefs::load_town({{"act", 8}}), "mirror_lake");
    EXPECT_EQ(RegionDefs::load_town({{"act", 12}}), "mirror_lake");
}

TEST(Regions, MonsterLevelsDependOnTheDifficulty) {
    struct {
        Id region;
        int tier, min, max;
    } const ROWS[] = {{"town", 3, 0, 0},          {"wilds", 0, 1, 5},       {"wilds", 2, 40, 40},
                      {"wilds", 9, 45, 45},       {"old_field", 9, 53, 53}, {"old_field", 14, 62, 62},
                      {"reef_beach", 0, 45, 45},  {"act8_ship", 0, 70, 70}, {"echo_gate", 20, 78, 78},
                      {"trial_ground", 0, 70, 70}};
    for (const auto& row : ROWS)
        EXPECT_EQ(RegionDefs::level_range(row.region, row.tier), (LevelRange{row.min, row.max}))
            << row.region.text() << " at " << row.tier;
}
