#include "engine/canvas/texture.h"
#include "game/defs/breakable_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/map/map_props.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <set>

namespace {

// A group of monsters: [["imp", 5, 8], ["imp_shaman", 1, 1]].
void expect_monsters(Id region, const List& group) {
    for (const Value& member : group)
        EXPECT_TRUE(MonsterDefs::has(member.list()[0].id()))
            << region.text() << " names the monster " << member.list()[0].text();
}

// Whether the hero can get to that region. The trial ground isn't part of the story, and the echoes
// have entrances of their own.
bool on_the_way(Id region) {
    return std::ranges::count(RegionDefs::order(), region) || RegionDefs::is_side(region) ||
           RegionDefs::is_echo(region) || region == "trial_ground";
}

// Whether the region is entered on foot. Towns, echoes, stages and the ghost ship have entrances of their own.
bool walked_to(const Dict& region) {
    Id kind = region.id("kind");
    return !region.flag("echo") && (kind == "outdoor" || kind == "dungeon" || kind == "fixed");
}

}  // namespace

TEST(RegionTables, ReferOnlyToExistingThings) {
    for (Id id : RegionDefs::order())
        EXPECT_TRUE(RegionDefs::regions().has(id)) << "the story leads to " << id.text();
    std::set<Id> entered;
    for (const auto& [id, value] : RegionDefs::regions())
        for (const char* way : {"next", "side"})
            entered.insert(value.dict().id(way));
    for (const auto& [id, value] : RegionDefs::regions()) {
        const Dict& region = RegionDefs::get_def(id);
        EXPECT_TRUE(!walked_to(region) || entered.contains(id))
            << "no way leads to " << id.text() << ": it is the \"next\" or \"side\" of no other land";
        EXPECT_TRUE(on_the_way(id)) << "nobody ever comes to " << id.text()
                                    << ": it is missing in the order of its act, and has no \"back\"";
        EXPECT_FALSE(region.text("title").empty()) << id.text() << " has no title";
        for (Id to : {region.id("next"), region.id("side"), region.id("back")})
            EXPECT_TRUE(!to || RegionDefs::regions().has(to)) << id.text() << " leads to " << to.text();
        for (Id quest : {region.id("quest"), region.id("gate_quest"), region.id("day_after"), region.id("ebb_after")})
            EXPECT_TRUE(!quest || QuestDefs::QUESTS().has(quest)) << id.text() << " waits for " << quest.text();
        std::string remembered =
            "assets/tiles/" + region.text("tiles") + "/" + region.text("tiles") + "_memory_tiles.png";
        EXPECT_TRUE(!RegionDefs::is_echo(id) || Texture::exists(remembered))
            << id.text() << " has no ground: " << remembered;
        EXPECT_TRUE(!region.has("tiles") || !MapProps::read_meta(region.text("tiles")).empty())
            << id.text() << " uses the tile set \"" << region.text("tiles") << "\", which doesn't exist";
        for (const char* key : {"torch_prop", "lamp", "landmark", "landmark_last", "deco", "arrival"})
            for (const Value& thing : region[key].is_list() ? region.list(key) : List{region[key]})
                EXPECT_TRUE(thing.is_none() || MapProps::catalog(region.id("tiles")).find(thing.id()))
                    << id.text() << " has no prop \"" << thing.text() << "\" for its " << key;
        EXPECT_EQ(region.list("ambient").size(), 3) << id.text() << ": \"ambient\" needs three numbers";
        EXPECT_EQ(region.has("packs"), region.has("elite"))
            << id.text() << " needs both \"packs\" and \"elite\", or neither";
        EXPECT_EQ(region.list("level").empty(), RegionDefs::is_town(id))
            << id.text() << ": all regions except towns need a level";
        int from = region.list("level").get(0).whole(), to = region.list("level").get(1).whole();
        EXPECT_TRUE(RegionDefs::is_town(id) || (1 <= from && from <= to))
            << id.text() << " is of level " << from << " to " << to;
        for (Id next : {region.id("next"), region.id("side")})
            EXPECT_TRUE(!next || RegionDefs::is_town(next) ||
                        RegionDefs::get_def(next).list("level").get(0).whole() >= from)
                << next.text() << " is easier than " << id.text() << ", which comes before it";
        for (const char* key : {"music", "boss_music"})
            EXPECT_TRUE(!region.has(key) || std::filesystem::exists("art/music/" + region.text(key) + ".txt"))
                << id.text() << " plays \"" << region.text(key) << "\", which doesn't exist";
        Id chest = region.id("great_chest");
        EXPECT_TRUE(!chest || BreakableDefs::get_def(chest)) << id.text() << " names " << chest.text();
        Dict broken = region.dict("breakables");
        for (const char* table : {"common", "specials"})
            for (const Value& kind : broken.list(table))
                EXPECT_TRUE(BreakableDefs::get_def(kind.list()[0].id()))
                    << id.text() << " names " << kind.list()[0].text();
        for (const char* table : {"packs", "water_packs"})
            for (const Value& pack : region.list(table)) {
                expect_monsters(id, pack.list()[1].list());
                int depth = pack.list().get(2).whole();
                EXPECT_TRUE(0 <= depth && depth <= 2)
                    << id.text() << " has a pack @" << depth << ", deeper than any map";
            }
        for (const char* group : {"elite", "deep_elite"})
            expect_monsters(id, region.list(group));
        for (const Value& group : region.list("elites"))
            expect_monsters(id, group.list());  // or two numbers: the size of the group
        expect_monsters(id, region.dict("unique").list("minions"));
        for (Id kind : {region.id("boss"), region.id("stage_boss"), region.dict("unique").id("kind")})
            EXPECT_TRUE(!kind || MonsterDefs::has(kind)) << id.text() << " names the monster " << kind.text();
    }
}
