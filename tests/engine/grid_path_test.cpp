#include "engine/bodies/grid_path.h"

#include <gtest/gtest.h>

// '#' is solid, 'a' the start, 'b' the goal.
struct Map {
    GridPath grid;
    Cell a, b;
    explicit Map(const std::vector<std::string>& rows) {
        std::vector<uint8_t> solid;
        for (size_t y = 0; y < rows.size(); y++) {
            for (size_t x = 0; x < rows[y].size(); x++) {
                solid.push_back(rows[y][x] == '#');
                if (rows[y][x] == 'a')
                    a = {int(x), int(y)};
                if (rows[y][x] == 'b')
                    b = {int(x), int(y)};
            }
        }
        grid.build(int(rows[0].size()), int(rows.size()), solid);
    }
};

TEST(GridPath, GoesAroundCornersWithoutCuttingThem) {
    Map map({"a..#b", "...#.", "....."});
    std::vector<Cell> way = map.grid.find(map.a, map.b);
    ASSERT_FALSE(way.empty());
    EXPECT_EQ(way.front(), map.a);
    EXPECT_EQ(way.back(), map.b);
    for (size_t i = 1; i < way.size(); i++) {
        Cell step = way[i] - way[i - 1];
        EXPECT_LE(std::max(std::abs(step.x), std::abs(step.y)), 1);
        EXPECT_FALSE(map.grid.is_solid({way[i].x, way[i - 1].y}));
        EXPECT_FALSE(map.grid.is_solid({way[i - 1].x, way[i].y}));
    }
    EXPECT_EQ(way.size(), 7u);  // (0,0) (1,1) (2,2) (3,2) (4,2) (4,1) (4,0)
}

TEST(GridPath, EndsAsNearAsPossibleIfTheGoalCantBeReached) {
    Map map({"a.#..", "..#.b", "..#.."});
    EXPECT_FALSE(map.grid.can_reach(map.a, map.b));
    EXPECT_EQ(map.grid.find(map.a, map.b).back(), (Cell{1, 1}));
    EXPECT_EQ(map.grid.find(map.a, {40, 2}).back(), (Cell{1, 2}));  // outside
    EXPECT_EQ(map.grid.find(map.a, map.a).size(), 1u);
    EXPECT_TRUE(map.grid.find({2, 0}, map.b).empty());  // from inside a wall

    map.grid.set_solid({2, 2}, false);  // a door opens, and closes
    EXPECT_EQ(map.grid.find(map.a, map.b).back(), map.b);
    map.grid.set_solid({2, 2}, true);
    EXPECT_FALSE(map.grid.can_reach(map.a, map.b));
}

// Two cells are equally close to the goal. The path leads to the one that is reached sooner.
TEST(GridPath, ChoosesTheShorterPathIfTwoEndsAreEquallyNearTheGoal) {
    Map map({"..........", ".a..#####.", "....#b###.", "....#####.", ".........."});
    EXPECT_EQ(map.grid.find(map.a, map.b).back(), (Cell{3, 2}));
    Map ring({".....", ".###.", ".#b#.", ".###.", "..a.."});
    EXPECT_EQ(ring.grid.find(ring.a, ring.b).back(), ring.a);
}
