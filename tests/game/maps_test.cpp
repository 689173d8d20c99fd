#include "engine/canvas/renderer.h"
#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/combat/combat.h"
#include "game/defs/breakable_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/level.h"
#include "game/world/map/approach.h"
#include "game/world/map/block_template.h"
#include "game/world/map/carpets.h"
#include "game/world/map/land_shaper.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/map_props.h"
#include "game/world/map/map_spawner.h"
#include "game/world/people/population.h"
#include "game/world/things/breakable_prop.h"
#include "game/world/things/prop_sprite.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

// Builds all regions, with their own seed and some others, because a region that can't be built would stop a player's
// story for good. Set MAP_SEEDS=200 to try that many other seeds.

namespace {

int seeds_to_try() {
    const char* wish = std::getenv("MAP_SEEDS");
    return wish ? std::atoi(wish) : 10;
}

// All regions with a generated map.
std::vector<Id> generated() {
    std::vector<Id> all;
    for (const auto& [id, region] : RegionDefs::regions())
        if (!RegionDefs::is_stage(id) && !RegionDefs::is_curse(id))
            all.push_back(id);
    return all;
}

// All cells that can be reached on foot from the start.
std::set<Cell> reach(const MapGrid& grid) {
    std::set<Cell> seen;
    std::vector<Cell> open{MapGrid::cell_of(grid.start)};
    while (!open.empty()) {
        Cell c = open.back();
        open.pop_back();
        if (!grid.walkable(c) || !seen.insert(c).second)
            continue;
        for (Cell dir : MapGenerator::DIRS)
            open.push_back(c + dir);
    }
    return seen;
}

void expect_playable(Id region, int64_t seed) {
    SCOPED_TRACE(region.text() + " with seed " + std::to_string(seed));
    const Dict& record = RegionDefs::get_def(region);
    auto grid = MapGenerator::generate(region, seed);
    ASSERT_TRUE(grid);
    bool drawn = record.has("template");
    std::set<Cell> ground = reach(*grid);
    auto reached = [&](Vec2 at) { return ground.contains(MapGrid::cell_of(at)); };
    EXPECT_GT(ground.size(), 200u);
    EXPECT_TRUE((drawn && !grid->exit_pos.finite()) || reached(grid->exit_pos)) << "the exit";
    EXPECT_TRUE(!record.has("boss") || reached(grid->boss_pos)) << "the boss";
    for (const MapMarker& marker : grid->markers) {
        bool needed = marker.type != "Deco" && marker.type != "Prop" && marker.type != "Waypoint" &&
                      marker.type != "Exit" && marker.type != "Back";
        needed = needed || marker.arg == "chest" || marker.arg == "shrine";
        EXPECT_TRUE(!needed || ground.contains(marker.cell))
            << marker.type.text() << " " << marker.arg << " at " << marker.cell.x << ", " << marker.cell.y;
    }
    if (drawn)
        return;
    for (const MapMarker& marker : grid->markers)
        if (marker.type == "GreatChest" || marker.arg == "chest" || marker.arg == "shrine")
            for (const MapMarker& other : grid->markers)
                EXPECT_FALSE(&other != &marker && other.cell == marker.cell &&
                             (other.type == "Deco" || other.type == "Prop"))
                    << marker.arg << " overlaps a " << other.arg;
    std::set<Id> parts;
    for (const auto& [block, role] : grid->layout)
        parts.insert(role);
    EXPECT_TRUE(parts.contains(record.has("boss") ? "boss" : "exit"));
    for (const char* thing : {"chest", "shrine"})
        EXPECT_GT(std::ranges::count(grid->markers, thing, &MapMarker::arg), 0) << thing;
    EXPECT_EQ(record.has("side"), parts.contains("side"));
    EXPECT_EQ(record.has("great_chest"), parts.contains("great"));
    EXPECT_EQ(grid->doors.size(), grid->route.size() - 1 + grid->forks.size());
    for (const auto& [block, door] : grid->doors)
        EXPECT_TRUE(reached(door)) << "the door of block " << block.x << ", " << block.y;
    // Blocks that aren't connected have no gap between them. Tides and waves rely on it.
    for (const auto& [block, role] : grid->layout)
        for (int dir : {1, 2}) {
            bool linked = std::ranges::any_of(grid->tide_links, [&, block = block](const MapLink& link) {
                return link.block == block && link.direction == dir;
            });
            linked = linked || !grid->layout.contains(block + MapGenerator::DIRS[size_t(dir)]);
            int gaps = 0;
            for (int i = 0; i < MapGrid::BLOCK && !linked; i++) {
                Cell here = block * MapGrid::BLOCK + (dir == 1 ? Cell{15, i} : Cell{i, 15});
                gaps += grid->walkable(here) && grid->walkable(here + MapGenerator::DIRS[size_t(dir)]);
            }
            EXPECT_EQ(gaps, 0) << "between block " << block.x << ", " << block.y << " and the next in direction "
                               << dir;
        }
    MapSpawner::populate(*grid, record, nullptr, true, 2);
    EXPECT_GT(grid->pending.size(), 2u);
    for (const auto& group : grid->pending)
        EXPECT_TRUE(reached(group->at)) << "a pack of " << group->kinds[0].text();
    for (const auto& wave : grid->waves)
        for (Vec2 at : wave->at)
            EXPECT_TRUE(reached(at)) << "a wave in block " << wave->block.x << ", " << wave->block.y;
}

// The layers of a level, without graphics.
struct EmptyLand {
    Node2D *actors, *glows;
    MapPainter* painter;
    EmptyLand() {
        tree().reset();
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        painter = tree().root()->add_child(new MapPainter);
        actors = tree().root()->add_child(new Node2D);
        glows = tree().root()->add_child(new Node2D);
    }
    ~EmptyLand() { tree().reset(); }
};

}  // namespace

TEST(Maps, EveryImportantPlaceCanBeReachedOnFoot) {
    EXPECT_EQ(BlockTemplate::faults(), std::vector<std::string>());
    for (Id region : generated()) {
        expect_playable(region, RegionDefs::map_seed(region));
        for (int seed = 1; seed <= seeds_to_try() && !RegionDefs::get_def(region).has("template"); seed++)
            expect_playable(region, seed * 7907);
    }
    // Rare maps, and what must not happen on them.
    expect_playable("mud_flats", 1518144);  // the shores close the only way to a block
    expect_playable("lighthouse_1", 1146515);
    expect_playable("causeway", 173954);      // water around the great hand covers the way into a block
    expect_playable("lower_canals", 419071);  // water around a house-boat covers a pack
    expect_playable("pier_docks", 1122794);   // water around a ship cuts off the end of the pier
    expect_playable("slag_sea", 875);         // half of a wave appears inside the rock
    expect_playable("tusk_den", 925303);      // a chest and a grave are moved to the same place
}

// Props block cells when the map is painted. They must never block the way or enclose anybody.
TEST(Maps, PropsNeverBlockTheWay) {
    for (Id region : generated()) {
        if (RegionDefs::get_def(region).has("template"))
            continue;
        for (int seed = 0; seed < std::max(3, seeds_to_try() / 10); seed++) {
            SCOPED_TRACE(region.text() + " with seed " + std::to_string(seed));
            EmptyLand stage;
            auto grid = MapGenerator::generate(region, seed ? seed : RegionDefs::map_seed(region));
            ASSERT_TRUE(grid);
            stage.painter->paint(grid.get(), stage.actors, stage.glows);
            std::set<Cell> ground = reach(*grid);
            auto reached = [&](Vec2 at) { return ground.contains(MapGrid::cell_of(grid->nearest_walkable(at))); };
            EXPECT_TRUE(ground.contains(MapGrid::cell_of(grid->exit_pos))) << "the exit";
            EXPECT_TRUE(!grid->side_pos.finite() || reached(grid->side_pos)) << "the way to the side";
            for (const auto& [block, door] : grid->doors)
                EXPECT_TRUE(reached(door)) << "the door of block " << block.x << ", " << block.y;
            for (const MapMarker& marker : grid->markers)
                EXPECT_FALSE(marker.arg == "landmark" && !grid->outdoor && grid->walkable(marker.cell))
                    << "the landmark is missing";
            MapSpawner::populate(*grid, RegionDefs::get_def(region), nullptr, true, 2);
            for (const auto& group : grid->pending)
                EXPECT_TRUE(reached(group->at)) << "a pack of " << group->kinds[0].text();
        }
    }
}

// If the last block lies beside the first, its monsters mustn't wait near the start. There must
// still be some, or the land would be cleared when the hero arrives.
TEST(Maps, LastBlockAlwaysHasMonsters) {
    for (auto [region, seed] : {std::pair<Id, int64_t>{"wilds", 201800},
                                {"bat_pit_2", 210366},
                                {"bell_tower_1", 330952},
                                {"ash_slope", 151350},
                                {"whisper_hall", 242160},
                                {"slag_sea", 514721}}) {
        auto grid = MapGenerator::generate(region, seed);
        ASSERT_TRUE(grid);
        MapSpawner::populate(*grid, RegionDefs::get_def(region), nullptr, true, 0);
        EXPECT_TRUE(std::ranges::any_of(grid->pending, [&](const auto& group) {
            return group->block == grid->route.back();
        })) << region.text();
    }
}

// Indoor lands have a landmark by which players recognise them. It stands where they arrive and where they leave.
TEST(Maps, DungeonsHaveLandmarksAtEntryAndExit) {
    for (Id region : generated()) {
        const Dict& record = RegionDefs::get_def(region);
        SCOPED_TRACE(region.text());
        auto grid = MapGenerator::generate(region, RegionDefs::map_seed(region));
        ASSERT_TRUE(grid);
        auto at_an_end = [&](const MapMarker& marker) {
            Id role = grid->layout[MapGrid::block_of(marker.cell)];
            return marker.arg == "landmark" && (role == "entry"_id || role == "exit"_id);
        };
        auto landmarks = std::ranges::count_if(grid->markers, at_an_end);
        Id first = record.id("landmark", "landmark");
        for (Id name : {first, record.id("landmark_last", first)})
            EXPECT_TRUE(!landmarks || MapProps::catalog(grid->tiles).find(name)) << name.text();
        for (const Value& sight : record.list("arrival"))
            EXPECT_TRUE(MapProps::catalog(grid->tiles).find(sight.id())) << sight.text();
        const bool floored = MapProps::catalog(grid->tiles).find("way_floor") && !record.has("arrival");
        EXPECT_EQ(floored, std::ranges::any_of(grid->markers, [&](const MapMarker& marker) {
                      return marker.arg == "way_floor" && MapGrid::block_of(marker.cell) == grid->route.front();
                  }));
        EXPECT_TRUE(record.id("kind") != "dungeon" || landmarks == (record.has("boss") ? 1 : 2)) << landmarks;
    }
}

// The second kind of ground may have any shape, but the carpets on it must be rectangles.
TEST(Maps, CarpetsAreRectangles) {
    auto grid = MapGenerator::generate("monastery_2", RegionDefs::map_seed("monastery_2"));
    ASSERT_TRUE(grid);
    std::vector<uint8_t> carpets = carpets_on(*grid);
    EXPECT_GT(std::ranges::count(carpets, 1), 100);
    for (int y = 1; y < grid->size.y; y++)
        for (int x = 1; x < grid->size.x; x++) {
            int of_four = carpets[grid->index({x, y})] + carpets[grid->index({x - 1, y})] +
                          carpets[grid->index({x, y - 1})] + carpets[grid->index({x - 1, y - 1})];
            EXPECT_NE(of_four, 3) << x << ", " << y;
        }
}

// A scene may only use props that exist in all its lands. A missing prop, such as the scene's lamp, would leave it
// dark.
TEST(Maps, ScenesOnlyUsePropsOfTheirLands) {
    for (const BlockTemplate& scene : BlockTemplate::set("scenes"))
        for (const std::string& land : text::split(scene.tag.text(), " ")) {
            Id tiles = RegionDefs::get_def(land).id("tiles", land);
            EXPECT_FALSE(MapProps::read_meta(tiles.text()).empty()) << scene.name << ": there is no land " << land;
            for (const MapMarker& marker : scene.markers)
                EXPECT_TRUE(MapProps::catalog(tiles).find(marker.arg))
                    << scene.name << ": no " << marker.arg << " in " << tiles.text();
        }
}

TEST(Maps, TownsHaveRoomForAllPeopleAndShops) {
    std::set<std::string> people;
    for (const Act& act : RegionDefs::acts()) {
        auto town = MapGenerator::generate(act.town, 0);
        ASSERT_TRUE(town) << act.town.text();
        std::set<std::string> things;
        for (const MapMarker& marker : town->markers)
            (marker.type == "Npc" ? people : things).insert(marker.arg);
        for (const char* thing : {"shop", "alchemy", "tent", "stash"})
            EXPECT_TRUE(things.contains(thing)) << act.town.text() << " has no " << thing;
        // There is room beside the waypoint for the things that the story adds.
        int free = 0;
        for (int y = -3; y <= 4; y++)
            for (int x = -6; x <= 6; x++)
                free += MapProps::open_cell(*town, MapGrid::cell_of(town->waypoint_pos) + Cell{x, y});
        EXPECT_GT(free, 60) << act.town.text();
    }
    for (const auto& [npc, person] : QuestDefs::TOWNSFOLK())
        // `wend` and `kora` have no marker, because the world places them.
        EXPECT_TRUE(people.contains(npc.text()) || npc == "wend" || npc == "kora") << npc.text();
    for (const auto& [npc, homes] : QuestDefs::NPC_HOMES())
        for (const Value& home : homes.list()) {
            EmptyLand stage;
            auto town = MapGenerator::generate(home.list()[3].id(), 0);
            ASSERT_TRUE(town) << npc.text();
            stage.painter->paint(town.get(), stage.actors, stage.glows);
            EXPECT_TRUE(town->walkable(QuestDefs::cell(home.list()[1]))) << npc.text();
        }
    auto mining = MapGenerator::generate("xuantie", 0), keep = MapGenerator::generate("wangmen", 0);
    for (const auto& [npc, cell] : QuestDefs::LOT_SPOTS())
        EXPECT_TRUE(mining->walkable(cell)) << npc.text();
    for (const auto& [npc, cell] : QuestDefs::TRUTH_SPOTS())
        EXPECT_TRUE(keep->walkable(cell)) << npc.text();
}

// Players don't look behind every tall prop, so chests must stand where they are visible.
TEST(Maps, ChestsArentHiddenByTallProps) {
    for (Id region : {"snow_line", "lighthouse_2"}) {
        EmptyLand stage;
        auto grid = MapGenerator::generate(region, RegionDefs::map_seed(region));
        ASSERT_TRUE(grid);
        stage.painter->paint(grid.get(), stage.actors, stage.glows);
        Random random(hash_of({grid->seed, "breakables"}));
        for (const Breakable* thing : MapBreakables::place(*grid, stage.actors, random))
            for (const Node* node : stage.actors->children())
                if (auto* tall = dynamic_cast<const PropSprite*>(node); tall && thing->special()) {
                    Vec2 before = tall->position() - thing->position();
                    EXPECT_FALSE(before.y > 10 && before.y < tall->height - 24 &&
                                 std::abs(before.x) < tall->half_w - 14)
                        << region.text() << ": " << thing->kind.text();
                }
    }
}

TEST(Maps, SameSeedGivesTheSameMap) {
    auto first = MapGenerator::generate("wilds", 77), second = MapGenerator::generate("wilds", 77),
         other = MapGenerator::generate("wilds", 78);
    EXPECT_EQ(first->cells, second->cells);
    EXPECT_EQ(first->route, second->route);
    EXPECT_NE(first->cells, other->cells);
    ASSERT_EQ(first->markers.size(), second->markers.size());
    for (size_t i = 0; i < first->markers.size(); i++)
        EXPECT_EQ(first->markers[i].cell, second->markers[i].cell);
}

// Only pools that stand alone are made round. Water enclosed by a coast or a house keeps its shape.
TEST(Maps, OnlyFreestandingPoolsAreRounded) {
    MapGrid grid(32, 16);
    std::ranges::fill(grid.cells, MapGrid::GROUND_A);
    auto fill = [&grid](Cell from, Cell to) {
        for (int y = from.y; y < to.y; y++)
            for (int x = from.x; x < to.x; x++)
                grid.put({x, y}, MapGrid::WALL);
    };
    fill({3, 4}, {9, 10});
    fill({14, 4}, {18, 10});
    fill({18, 7}, {22, 10});
    Random random(1);
    LandShaper(grid, random).round_pools();
    std::string row;
    for (int y : {4, 5, 6, 9})
        for (int x = 3; x < 9; x++)
            row += grid.at({x, y}) == MapGrid::WALL ? '#' : '.';
    EXPECT_EQ(row, ".####."
                   "######"
                   "######"
                   ".####.");
    EXPECT_EQ(grid.at({14, 4}), MapGrid::WALL);
    EXPECT_EQ(grid.at({21, 9}), MapGrid::WALL);
}

TEST(Maps, ObjectsOfABasinStandInWater) {
    int found = 0;
    for (int64_t seed = 1; seed <= seeds_to_try(); seed++) {
        auto grid = MapGenerator::generate("lower_canals", seed);
        for (const MapMarker& marker : grid->markers)
            if (marker.arg == "in_basin") {
                found++;
                EXPECT_EQ(grid->at(marker.cell), MapGrid::WALL) << "seed " << seed;
            }
    }
    EXPECT_GT(found, 0);
}

TEST(Maps, BlockFileErrorsNameTheirLine) {
    struct {
        const char *text, *fault;
    } const ROWS[] = {
        {"role normal\n\n....\n", "line 3: this row has 4 cells, not 16"},
        {"role hero\n\n................\n", "line 1: there is no role \"hero\""},
        {"// a remark\nweight\n\n................\n", "line 2: \"weight\" has no value"},
        {"weight 3\n\n.......!........\n", "line 3: nobody tells what \"!\" means"},
        {"weight 3\n\n................\n\nat 99 2 Prop well\n", "line 5: this marker lies outside the map"},
    };
    for (const auto& row : ROWS) {
        std::string text = row.text;
        size_t map = text.find("\n\n") + 2, end = text.find('\n', map);
        if (end - map == 16)  // add empty rows to get a whole block
            for (int i = 0; i < 15; i++)
                text.insert(end + 1, "................\n");
        std::string fault;
        BlockTemplate block;
        EXPECT_FALSE(BlockTemplate::parse(text, block, fault));
        std::string expected = row.fault;
        if (expected.starts_with("line 5"))
            expected.replace(0, 6, "line 20");
        EXPECT_EQ(fault, expected);
    }
}

TEST(Maps, MarkerLettersTakeTheGroundBesideThem) {
    std::string text = "weight 4\n\n,,S#............\n", fault;
    for (int i = 0; i < 15; i++)
        text += "................\n";
    BlockTemplate block;
    ASSERT_TRUE(BlockTemplate::parse(text + "\nat 3 0 Prop lily pad\n", block, fault)) << fault;
    EXPECT_EQ(block.at({2, 0}), MapGrid::GROUND_B);
    ASSERT_EQ(block.markers.size(), 2u);
    EXPECT_EQ(block.markers[0].type, "Spawn");
    EXPECT_EQ(block.markers[1].arg, "lily pad");
}

TEST(Maps, BlockedCellsStopBodies) {
    EmptyLand stage;
    auto grid = MapGenerator::generate("town", 1);
    ASSERT_TRUE(grid);
    EXPECT_EQ(grid->seed, 0);
    stage.painter->paint(grid.get(), stage.actors, stage.glows);
    std::vector<Cell> houses;
    for (const MapMarker& marker : grid->markers)
        if (marker.arg == "shop" || marker.arg == "stash")
            houses.push_back(marker.cell);
    ASSERT_EQ(houses.size(), 2u);
    for (Cell house : houses)
        EXPECT_FALSE(grid->walkable(house));
    EXPECT_FALSE(grid->find_path(grid->start, grid->exit_pos).empty());

    // A cell that is blocked during play stops bodies at once.
    auto walker = stage.actors->add_child(new Body);
    Vec2 from = grid->start;
    Cell ahead = MapGrid::cell_of(from) + Cell{2, 0};
    grid->block(ahead);
    walker->set_position(from);
    walker->velocity = {100, 0};
    for (int i = 0; i < 60; i++)
        walker->move_and_slide(1.0 / 60);
    EXPECT_LT(walker->position().x, ahead.x * 32);
    grid->unblock(ahead);
    walker->velocity = {100, 0};
    for (int i = 0; i < 60; i++)
        walker->move_and_slide(1.0 / 60);
    EXPECT_GT(walker->position().x, ahead.x * 32);
}

TEST(Maps, BreakablesKeepAwayFromTheBoss) {
    EmptyLand stage;
    auto grid = MapGenerator::generate("gravedigger_yard", 3);
    stage.painter->paint(grid.get(), stage.actors, stage.glows);
    Random random(5);
    std::vector<Breakable*> placed = MapBreakables::place(*grid, stage.actors, random);
    Dict config = RegionDefs::get_def("gravedigger_yard").dict("breakables");
    EXPECT_GT(placed.size(), 4u);
    int special = 0;
    for (Breakable* thing : placed) {
        special += thing->special();
        EXPECT_GE(thing->position().distance_to(grid->boss_pos), 4 * 32);
        EXPECT_TRUE(grid->walkable_at(thing->position()));
    }
    EXPECT_LE(special, config.whole("special"));
    Breakable* thing = placed[0];
    std::vector<Breakable*> near = grid->breakables_near(thing->position(), 0);
    EXPECT_TRUE(std::ranges::count(near, thing));
}

// Two identical large marks visible at the same time would look like a stamp.
TEST(Maps, SameLargeDecalIsNeverTwiceInView) {
    int great = 0;
    for (int seed = 1; seed <= 10; seed++) {
        EmptyLand stage;
        auto grid = MapGenerator::generate("ice_cellar", seed);
        stage.painter->paint(grid.get(), stage.actors, stage.glows);
        std::vector<Sprite*> seen;
        for (Node* child : stage.painter->decals->children())
            if (auto* mark = dynamic_cast<Sprite*>(child);
                mark && mark->texture.size().x > 140 && mark->texture.size().y > 60) {
                for (Sprite* other : seen) {
                    Vec2 away = mark->position() - other->position();
                    EXPECT_FALSE(mark->texture.size() == other->texture.size() && std::fabs(away.x) < 630 &&
                                 std::fabs(away.y) < 350)
                        << "seed " << seed;
                }
                seen.push_back(mark);
            }
        great += int(seen.size());
    }
    EXPECT_GT(great, 10);
}

TEST(Maps, CommonBreakablesLeaveTheMiddleOfARoomFree) {
    for (int seed = 1; seed <= 20; seed++) {
        EmptyLand stage;
        auto grid = MapGenerator::generate("canal_ward", seed);
        stage.painter->paint(grid.get(), stage.actors, stage.glows);
        Random random(seed);
        for (Breakable* thing : MapBreakables::place(*grid, stage.actors, random))
            for (Cell room : grid->route) {
                Vec2 way =
                    thing->position() - grid->nearest_walkable(MapGrid::center(room * MapGrid::BLOCK + Cell{8, 8}));
                EXPECT_FALSE(!thing->special() && std::fabs(way.x) < 24 && std::fabs(way.y) < 40) << "seed " << seed;
            }
    }
}

TEST(Breakables, OpenOnceAfterEnoughHits) {
    struct {
        Id kind;
        int hits;
        bool stays;
    } const ROWS[] = {
        {"crate", 1, false}, {"chest", 2, true}, {"sarcophagus_sealed", 3, true}, {"unheard_of", 1, false}};
    const PropCatalog& catalog = MapProps::catalog("catacombs");
    for (const auto& row : ROWS) {
        SCOPED_TRACE(row.kind.text());
        EmptyLand stage;
        int opened = 0;
        Ref<Breakable> thing = stage.actors->add_child(
            new BreakableProp(row.kind, catalog.find(row.kind), catalog.find(row.kind.text() + "_open")));
        thing->opened.connect(stage.actors, [&](Breakable*, Vec2) { opened++; });
        for (int i = 1; i <= row.hits + 1; i++)
            EXPECT_EQ(thing->hit({1, 0}), i == row.hits);
        EXPECT_EQ(opened, 1);
        for (int i = 0; i < 90; i++)
            tree().frame(1.0 / 60);
        EXPECT_EQ(thing.get() != nullptr, row.stays);
    }
}

TEST(Breakables, BecomeTransparentInFrontOfTheHero) {
    EmptyLand stage;
    auto tree_ = new BreakableProp("scenery", MapProps::catalog("wilds").find("tree_oak"));
    tree_->fade = true;
    tree_->set_position({500, 500});
    stage.actors->add_child(tree_);
    auto hero = stage.actors->add_child(new Actor);
    Combat::player = hero;
    auto* picture = dynamic_cast<Sprite*>(tree_->child(0));
    ASSERT_TRUE(picture);
    for (auto [place, alpha] : {std::pair{Vec2(500, 470), 0.45}, {Vec2(500, 530), 1.0}}) {
        hero->set_position(place);
        for (int i = 0; i < 30; i++)
            tree().frame(1.0 / 60);
        EXPECT_NEAR(picture->modulate.a, alpha, 0.01);
    }
}

TEST(Breakables, ContainWhatTheirTableSays) {
    Random random(3);
    int rewards = 0, monsters = 0;
    for (int i = 0; i < 2000; i++) {
        const BreakableOutcome& crate = BreakableDefs::roll("crate", random);
        monsters += crate.spawn == "imp" && crate.min == 1 && crate.max == 2 && !crate.toast.empty();
        rewards += crate.loot == "pot";
    }
    EXPECT_EQ(rewards + monsters, 2000);
    EXPECT_NEAR(monsters / 2000.0, 0.12, 0.03);
    const BreakableOutcome& tower = BreakableDefs::roll("tower_chest", random);
    EXPECT_TRUE(tower.loot == "relic" && tower.gold == 3 && tower.rare);
    EXPECT_FALSE(BreakableDefs::roll("unheard_of", random).loot);
}

TEST(Spawner, PackSizeAndExperienceFollowTheMonsterSetting) {
    const Dict record{{"packs", List{List{1, List{List{"imp", 3, 3}}}}},
                      {"elite", List{List{"imp_overseer", 1, 1}, List{"imp", 2, 2}}}};
    for (int count : {0, 2}) {
        MapSpawner::set_count(count);
        for (int seed = 0; seed < 40; seed++) {
            Random random{uint64_t(seed)};
            MapSpawner::PackRoll pack = MapSpawner::pick_kinds(record, random, 2);
            int times = count == 0 ? 1 : pack.champion ? 2 : 3;
            EXPECT_EQ(int(pack.kinds.size()), pack.base * times);
            // Deep in a map, an elite has two more followers, whatever the setting.
            EXPECT_EQ(MapSpawner::elite_kinds(record, random, true).size(), 5u);
        }
    }
    struct {
        int count;
        Id tier;
        double share;
    } const ROWS[] = {{0, "normal", 1},   {1, "normal", 0.75}, {1, "champion", 0.75}, {2, "normal", 0.7},
                      {2, "champion", 1}, {2, "elite", 1},     {2, "boss", 1}};
    for (const auto& row : ROWS)
        EXPECT_DOUBLE_EQ(MapSpawner::xp_mult(row.count, row.tier), row.share) << row.count << " " << row.tier.text();
}

TEST(Spawner, ConsecutiveWavesUseDifferentStyles) {
    for (int seed = 0; seed < 30; seed++) {
        auto grid = MapGenerator::generate("fog_marsh", seed);
        MapSpawner::populate(*grid, RegionDefs::get_def("fog_marsh"), nullptr, true, 2);
        Id before;
        for (Cell block : grid->route) {
            Id style = "stand";
            for (const auto& wave : grid->waves)
                if (wave->block == block)
                    style = wave->style;
            EXPECT_TRUE(style == "stand" || style != before) << "seed " << seed;
            before = style;
        }
    }
}

// No monster notices the hero at the entrance of a map, and the first monsters of the game are few.
TEST(Spawner, NoMonsterNoticesTheHeroAtTheEntrance) {
    for (auto& [region, record] : RegionDefs::regions()) {
        if (!record.dict().has("packs"_id) || RegionDefs::is_curse(region))
            continue;
        for (int seed = 0; seed < 4; seed++) {
            SCOPED_TRACE(region.text() + " " + std::to_string(seed));
            auto grid = MapGenerator::generate(region, seed);
            if (!grid)
                continue;
            MapSpawner::populate(*grid, record.dict(), nullptr, true, 2);
            EXPECT_FALSE(grid->pending.empty());
            bool few = Approach::is_first_region(record.dict());
            for (const auto& group : grid->pending) {
                double far = group->at.distance_to(grid->start);
                EXPECT_GE(far, Approach::QUIET);
                if (few)
                    EXPECT_LE(int(group->kinds.size()), Approach::max_group_size(far));
            }
            for (const auto& wave : grid->waves)
                if (few)
                    EXPECT_LE(int(wave->kinds.size()),
                              Approach::max_group_size(wave->trigger.distance_to(grid->start)));
        }
    }
}

// Named monsters may carry something that the hero collects for a quest, so every map must have
// them. On these maps, all places for them in the last third are near the exit.
TEST(Spawner, EveryMapHasItsNamedMonster) {
    for (auto [region, seed] :
         {std::pair<Id, int>{"canal_ward", 7010}, {"canal_ward", 7204}, {"cloister", 7284}, {"ash_slope", 7098}}) {
        SCOPED_TRACE(region.text() + " " + std::to_string(seed));
        EmptyLand stage;
        auto* level = tree().root()->add_child(new Level(region, 1));
        level->grid = MapGenerator::generate(region, seed);
        level->actors = stage.actors;
        Random random(1);
        tree().root()->add_child(new Population(random))->place_unique(level, random);
        auto named =
            std::ranges::find_if(stage.actors->children(), [](const Node* node) { return node->has_mark("unique"); });
        ASSERT_NE(named, stage.actors->children().end());
        Vec2 at = static_cast<Monster*>(*named)->position();
        EXPECT_GE(at.distance_to(level->grid->start), Approach::QUIET - 40);
        EXPECT_GT(at.distance_to(level->grid->exit_pos), 280);
    }
}

TEST(Spawner, GroupAlwaysAppearsAtTheSamePositions) {
    EmptyLand stage;
    auto grid = MapGenerator::generate("wilds", 4);
    MapSpawner::populate(*grid, RegionDefs::get_def("wilds"), stage.actors, true, 0);
    PendingGroup& group = *grid->pending[0];
    std::vector<Monster*> once = MapSpawner::spawn_pending(group, *grid, stage.actors),
                          again = MapSpawner::spawn_pending(group, *grid, stage.actors);
    EXPECT_TRUE(group.spawned);
    ASSERT_EQ(once.size(), again.size());
    for (size_t i = 0; i < once.size(); i++) {
        EXPECT_EQ(once[i]->position(), again[i]->position());
        EXPECT_EQ(MapSpawner::block_of(once[i]), group.block);
    }
}

// Nearly every monster of a large pack is visible. All of them stand on free ground and keep their distance from the
// entrance.
TEST(Spawner, LargePackSpreadsOut) {
    EmptyLand stage;
    auto grid = MapGenerator::generate("wilds", 4);
    MapSpawner::populate(*grid, RegionDefs::get_def("wilds"), stage.actors, true, 2);
    auto size = [](const auto& group) { return group->kinds.size(); };
    PendingGroup& group = **std::ranges::max_element(grid->pending, {}, size);
    std::vector<Monster*> pack = MapSpawner::spawn_pending(group, *grid, stage.actors);
    ASSERT_GT(pack.size(), 20u);
    int hidden = 0;
    for (Monster* one : pack) {
        EXPECT_TRUE(grid->walkable_at(one->position()));
        EXPECT_EQ(one->home, one->position());
        EXPECT_GT(one->position().distance_to(grid->start), Approach::QUIET - 40);
        hidden += std::ranges::any_of(pack, [one](Monster* other) {
            Vec2 way = (other->position() - one->position()).abs();
            return other != one && way.x < one->span / 2 && way.y < one->body_height / 2;
        });
    }
    EXPECT_LE(hidden, 2);  // some may overlap in a corner
}
