#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/defs/breakable_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

#include <gtest/gtest.h>

// The tables of places are data that a designer changes: what they name must exist, and what code
// asks of them must come out as the story needs it.

namespace {

std::string all(const std::vector<std::string>& faults) { return text::join(faults, "\n"); }

void expect_monsters(Id region, const List& group) {
    for (const Value& member : group)
        EXPECT_TRUE(MonsterDefs::has(member.list()[0].id())) << region.text() << " names the monster " << member.list()[0].text();
}

// [["imp", 5, 8], ["imp_shaman", 1, 1]] → "imp 5-8, imp_shaman 1", [["crate", 3]] → "crate 3"
std::string said(const List& group) {
    std::vector<std::string> members;
    for (const Value& member : group) {
        int min = member.list()[1].whole(), max = member.list().get(2).whole();
        members.push_back(text::format(max > min ? "%s %d-%d" : "%s %d", {member.list()[0], min, max}));
    }
    return text::join(members, ", ");
}

}  // namespace

TEST(Regions, NameOnlyWhatExists) {
    EXPECT_EQ(all(RegionDefs::faults()), "");
    EXPECT_TRUE(RegionDefs::tables_ok());
    for (const auto& [id, value] : RegionDefs::regions()) {
        const Dict& region = RegionDefs::get_def(id);
        for (Id to : {region.id("next"), region.id("side"), region.id("back")})
            EXPECT_TRUE(!to || RegionDefs::regions().has(to)) << id.text() << " leads to " << to.text();
        for (Id quest : {region.id("quest"), region.id("gate_quest")})
            EXPECT_TRUE(!quest || QuestDefs::QUESTS().has(quest)) << id.text() << " waits for " << quest.text();
        EXPECT_EQ(region.list("ambient").size(), 3) << id.text();
        EXPECT_EQ(region.list("level").empty(), RegionDefs::is_town(id)) << id.text();
        EXPECT_EQ(region.has("packs"), region.has("elite")) << id.text();
        Dict broken = region.dict("breakables");
        for (const char* table : {"common", "specials"})
            for (const Value& kind : broken.list(table))
                EXPECT_TRUE(BreakableDefs::get_def(kind.list()[0].id())) << id.text() << " names " << kind.list()[0].text();
        for (const Value& pack : region.list("packs"))
            expect_monsters(id, pack.list()[1].list());
        expect_monsters(id, region.list("elite"));
        expect_monsters(id, region.list("deep_elite"));
        expect_monsters(id, region.dict("unique").list("minions"));
        for (Id kind : {region.id("boss"), region.id("stage_boss"), region.dict("unique").id("kind")})
            EXPECT_TRUE(!kind || MonsterDefs::has(kind)) << id.text() << " names the monster " << kind.text();
    }
}

// Said again, each group has the words that its file has.
TEST(Regions, ReadGroupsAsTheyAreSaid) {
    Dict broken = json::parse(files::read_or("data/regions/shared.json")).value.dict().dict("breakables");
    int packs = 0;
    for (const std::string& file : files::list("data/regions"))
        for (const auto& [id, record] : json::parse(files::read_or("data/regions/" + file)).value.dict()) {
            const Dict& region = RegionDefs::get_def(id);
            if (file == "shared.json" || !record.dict()["packs"].is_list())
                continue;
            List words = record.dict().list("packs"), read = region.list("packs");
            ASSERT_EQ(read.size(), words.size()) << id.text();
            for (int i = 0; i < read.size(); i++, packs++) {
                List pack = read[i].list();
                std::string depth = pack.size() > 2 ? text::format(" @%d", {pack[2]}) : "";
                EXPECT_EQ(text::format("%d: %s%s", {pack[0], said(pack[1].list()), depth}), words[i].text()) << id.text();
            }
            if (std::string elite = record.dict().text("elite"); elite.find(' ') != elite.npos) {
                EXPECT_EQ(said(region.list("elite")), elite) << id.text();
            }
            EXPECT_EQ(said(region.dict("breakables").list("common")), broken.dict(record.dict().id("breakables")).text("common")) << id.text();
        }
    EXPECT_GT(packs, 100);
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
