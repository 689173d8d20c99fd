#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"
#include "game/defs/region_defs.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/map_props.h"

#include <gtest/gtest.h>

#include <set>

// Boss fights rely on their arenas: bells to run for, water to dive into, or a room without corners where a fight
// could get stuck. Each function below checks one arena on the painted map, after props have blocked their cells.

namespace {

constexpr double TILE = MapGrid::TILE;

struct BossHall {
    MapGrid& grid;
    Vec2 home, center;
    double radius;  // px

    explicit BossHall(MapGrid& grid) : grid(grid), home(grid.boss_pos) {
        bool drawn = grid.route.empty();
        Cell block = MapGrid::block_of(MapGrid::cell_of(home)) * MapGrid::BLOCK;
        center = drawn ? home : Vec2(block.x + 8, block.y + 8) * TILE;
        radius = (drawn ? 8.5 : 7.5) * TILE;
    }
    Vec2 point(double degrees, double ratio) const {
        return center + Vec2::from_angle(degrees * PI / 180) * (radius * ratio);
    }
    // All cells of the boss's own block, or of the whole map if that is the arena.
    std::vector<Cell> cells() const {
        bool drawn = grid.route.empty();
        Cell from = drawn ? Cell{} : MapGrid::block_of(MapGrid::cell_of(home)) * MapGrid::BLOCK,
             size = drawn ? grid.size : Cell{MapGrid::BLOCK, MapGrid::BLOCK};
        std::vector<Cell> all;
        for (int y = 0; y < size.y; y++)
            for (int x = 0; x < size.x; x++)
                all.push_back(from + Cell{x, y});
        return all;
    }
    std::vector<MapMarker> marked(Id type) const {
        std::vector<MapMarker> found;
        for (const MapMarker& marker : grid.markers)
            if (marker.type == type)
                found.push_back(marker);
        return found;
    }
    // The cells that can be reached from there without entering cells that `barred` accepts.
    std::set<Cell> reach(Vec2 from, auto barred) const {
        std::set<Cell> seen;
        std::vector<Cell> open{MapGrid::cell_of(from)};
        while (!open.empty()) {
            Cell c = open.back();
            open.pop_back();
            if (!grid.walkable(c) || barred(c) || !seen.insert(c).second)
                continue;
            for (Cell dir : MapGenerator::DIRS)
                open.push_back(c + dir);
        }
        return seen;
    }
};

// Every walkable cell is within the boss's reach or on the way out. A hero can't end the fight by stepping behind a
// pillar.
void round_hall(const BossHall& arena) {
    constexpr double BODY = 7.5;  // px between a hero's middle and a wall
    auto within = [&](Cell c) {
        Vec2 off = MapGrid::center(c) - arena.center;
        return std::hypot(std::fabs(off.x) + TILE / 2 - BODY, std::fabs(off.y) + TILE / 2 - BODY) <= arena.radius;
    };
    std::set<Cell> outside = arena.reach(arena.grid.start, within);
    int inside = 0;
    for (Cell c : arena.cells()) {
        inside += arena.grid.walkable(c) && within(c);
        EXPECT_TRUE(!arena.grid.walkable(c) || within(c) || outside.contains(c))
            << "outside the arena, but not on the way out: " << c.x << ", " << c.y;
    }
    EXPECT_GT(inside, 110);
}

// A room of 25 x 16 tiles. Its upper edge is one and a half tiles above the boss, and there is a door.
void great_hall(const BossHall& arena) {
    Cell home = MapGrid::cell_of(arena.home), corner = home - Cell{12, 1};
    for (int y = 0; y < 16; y++)
        for (int x = 0; x < 25; x++)
            EXPECT_TRUE(arena.grid.walkable(corner + Cell{x, y})) << "in the room at " << x << ", " << y;
    auto room = [&](Cell c) {
        return c.x >= corner.x && c.x < corner.x + 25 && c.y >= corner.y && c.y < corner.y + 16;
    };
    std::set<Cell> outside = arena.reach(arena.grid.start, room);
    for (Cell c : arena.cells())
        EXPECT_TRUE(!arena.grid.walkable(c) || room(c) || outside.contains(c))
            << c.x << ", " << c.y << " is beside the room";
}

// A bell on each side, with a walkway that can be flooded, and dry stone between the walkways.
void four_bells(const BossHall& arena) {
    std::vector<MapMarker> bells = arena.marked("Bell");
    ASSERT_EQ(bells.size(), 4u);
    std::vector<double> angles(4);
    for (size_t side = 0; side < 4; side++) {
        auto bell = std::ranges::find(bells, std::to_string(side), &MapMarker::arg);
        ASSERT_NE(bell, bells.end()) << "side " << side;
        EXPECT_TRUE(arena.grid.walkable(bell->cell));
        angles[side] = (MapGrid::center(bell->cell) - arena.center).angle();
    }
    int walkway[4] = {}, dry = 0;
    for (Cell c : arena.cells()) {
        if (!arena.grid.walkable(c))
            continue;
        if (arena.grid.at(c) != MapGrid::GROUND_B) {
            dry += MapGrid::center(c).distance_to(arena.center) < 4 * TILE;
            continue;
        }
        double at = (MapGrid::center(c) - arena.center).angle();
        auto off = [&](double angle) { return std::fabs(std::remainder(angle - at, TAU)); };
        walkway[std::ranges::min_element(angles, {}, off) - angles.begin()]++;
    }
    for (int side = 0; side < 4; side++)
        EXPECT_GE(walkway[side], 12) << "side " << side;
    EXPECT_GE(dry, 24);
}

void ice(const BossHall& arena) {
    for (Cell c : arena.cells())
        EXPECT_NE(arena.grid.at(c), MapGrid::GROUND_A) << c.x << ", " << c.y;
}

// Room for a fire near each of four points, at some distance from each other.
void four_fires(const BossHall& arena) {
    for (double degrees : {45, 135, 225, 315}) {
        Cell at = MapGrid::cell_of(arena.point(degrees, 0.72));
        bool room = false;
        for (int y = -2; y <= 2; y++)
            for (int x = -2; x <= 2; x++)
                room = room || MapProps::open_cell(arena.grid, at + Cell{x, y});
        EXPECT_TRUE(room) << "at " << degrees << " degrees";
    }
}

// The boss dives on one side and comes up on another, so there must be water on all sides.
void water_round_it(const BossHall& arena) {
    int quarters[4] = {};
    for (Cell c : arena.cells())
        if (Vec2 off = MapGrid::center(c) - arena.center; arena.grid.is_water(c) && off.length() <= arena.radius)
            quarters[(off.x > 0) + 2 * (off.y > 0)]++;
    for (int count : quarters)
        EXPECT_GE(count, 3);
}

// A gate on each diagonal, open towards the middle. Its water jet ends at a wall on the other side of the room.
void four_sluices(const BossHall& arena) {
    for (double degrees : {45, 135, 225, 315}) {
        SCOPED_TRACE(std::to_string(int(degrees)) + " degrees");
        Vec2 gate = arena.grid.nearest_walkable(arena.point(degrees, 1)), way = (arena.center - gate).normalized();
        EXPECT_LT(gate.distance_to(arena.point(degrees, 1)), 2 * TILE);
        EXPECT_TRUE(arena.grid.line_clear(gate, arena.center, false));
        EXPECT_FALSE(arena.grid.line_clear(gate, gate + way * (2 * arena.radius + TILE), false));
    }
}

// Every position within the boss's reach can be flooded, except the dry centre.
void round_altar(const BossHall& arena) {
    std::vector<MapMarker> pads = arena.marked("Pad"), waiting = arena.marked("Mira");
    ASSERT_EQ(pads.size(), 6u);
    ASSERT_EQ(waiting.size(), 1u);
    Vec2 middle = MapGrid::center(waiting[0].cell + Cell{0, 1});
    int core = 0, rings[3] = {}, pad[6] = {}, walkways[6] = {};
    for (Cell c : arena.cells()) {
        if (!arena.grid.walkable(c))
            continue;
        double far = MapGrid::center(c).distance_to(middle) / TILE;
        auto off = [&](const MapMarker& marker) {
            return MapGrid::center(marker.cell).distance_to(MapGrid::center(c));
        };
        auto near = std::ranges::min_element(pads, {}, off);
        if (arena.grid.at(c) == MapGrid::GROUND_B)
            walkways[near - pads.begin()]++;
        else if (far <= 2.2)
            core++;
        else if (far <= 5.4)
            rings[far > 4.2 ? 0 : far > 3.2 ? 1 : 2]++;
        else if (off(*near) <= 2.6 * TILE)
            pad[near - pads.begin()]++;
        else
            EXPECT_GT(far, 15) << "always dry at " << c.x << ", " << c.y;
    }
    EXPECT_GE(core, 13);
    for (int cells : rings)
        EXPECT_GE(cells, 12);
    for (int i = 0; i < 6; i++) {
        EXPECT_GE(pad[i], 15) << "pad " << i;
        EXPECT_GE(walkways[i], 3) << "to pad " << i;
    }
}

// The shelter is empty inside except for the people who sit there, and its door is in the wall.
void shelter(const BossHall& arena) {
    for (int y = 3; y <= 11; y++)
        for (int x = 10; x <= 22; x++)
            EXPECT_TRUE(arena.grid.walkable({x, y})) << x << ", " << y;
    for (auto [type, count] : {std::pair<Id, size_t>{"Door", 1},
                               {"Out", 1},
                               {"Hearth", 1},
                               {"Sitter", 3},
                               {"Mother", 1},
                               {"Kid", 3},
                               {"Pillar", 7}})
        EXPECT_GE(arena.marked(type).size(), count) << type.text();
    for (Id type : {"Hearth", "Sitter", "Mother", "Kid"})
        for (const MapMarker& marker : arena.marked(type))
            EXPECT_TRUE(marker.cell.x >= 10 && marker.cell.x <= 22 && marker.cell.y >= 3 && marker.cell.y <= 12)
                << type.text();
}

const struct {
    Id region;
    void (*needs)(const BossHall&);
    // clang-format off
} ARENAS[] = {
    {"sanctum", round_hall},       {"echo_blood_core", round_hall},
    {"bone_sanctum", great_hall},  {"echo_bone_core", great_hall},
    {"fire_sanctum", great_hall},  {"echo_fire_core", great_hall},
    {"gate_inside", great_hall},   {"echo_beyond", great_hall},
    {"tusk_den", round_hall},      {"gravedigger_yard", round_hall},
    {"catacombs_3", round_hall},   {"burn_rift", round_hall},
    {"hook_ditch", round_hall},    {"old_sluice", round_hall},
    {"foundry_yard", round_hall},  {"old_field", round_hall},
    {"tide_bell", round_hall},     {"frozen_lake", round_hall},
    {"wolf_road", round_hall},
    {"hook_ditch", water_round_it}, {"old_sluice", four_sluices},
    {"tide_bell", four_bells},     {"tide_altar", round_altar},
    {"frozen_lake", ice},          {"wolf_road", four_fires},
    {"shelter", shelter},
};
// clang-format on

}  // namespace

TEST(Arenas, HaveEverythingTheirBossFightNeeds) {
    std::string error;
    if (!Renderer::get().running())
        Renderer::get().start(Renderer::COUNTING, error);
    for (const auto& row : ARENAS)
        for (int seed = 0; seed < (RegionDefs::get_def(row.region).has("template") ? 1 : 12); seed++) {
            SCOPED_TRACE(row.region.text() + " with seed " + std::to_string(seed));
            tree().reset();
            auto grid = MapGenerator::generate(row.region, seed ? seed * 7907 : RegionDefs::map_seed(row.region));
            ASSERT_TRUE(grid);
            auto painter = tree().root()->add_child(new MapPainter);
            auto layer = tree().root()->add_child(new Node2D);
            painter->paint(grid.get(), layer, layer);
            row.needs(BossHall(*grid));
        }
    tree().reset();
}
