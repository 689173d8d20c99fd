#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"
#include "game/bodies/actor.h"
#include "game/ground/breakable.h"
#include "game/world/lands/ship/curse_ground.h"

#include <gtest/gtest.h>

// Two zones. A row that begins with a wall isn't a comment, an empty row counts, and a short row
// leaves the rest empty.
static const char* const TWO_ZONES = R"(# a remark
size 40 30
block act8_cave 1 1 海蚀洞
####
#@~#
#$L

end
block act8_ship 20 10
#######
#######
#######
#s...h#
#######
end
h Prop hammock
)";

TEST(CurseMap, ReadsZonesWaterAndMarkers) {
    auto map = CurseMap::read(TWO_ZONES);
    ASSERT_TRUE(map);
    EXPECT_EQ(map->faults, std::vector<std::string>());
    ASSERT_EQ(map->zones.size(), 2u);
    EXPECT_EQ(map->zones[0].name, "海蚀洞");
    EXPECT_TRUE(map->zones[0].at == (Cell{1, 1}) && map->zones[0].size == (Cell{4, 4}));
    EXPECT_EQ(map->grid->extra_water, (std::unordered_set<Cell>{{3, 2}, {2, 3}}));
    EXPECT_FALSE(map->grid->walkable({3, 2}));
    EXPECT_TRUE(map->grid->walkable(map->first('@')) && map->first('@') == (Cell{2, 2}) &&
                map->first('L') == (Cell{3, 3}));
    EXPECT_EQ(map->grid->at({1, 3}), MapGrid::WALL);
    EXPECT_EQ(map->grid->at({4, 3}), MapGrid::VOID);
    EXPECT_EQ(map->zone_of({21, 13}), 1);
    EXPECT_EQ(map->zone_of({10, 1}), -1);
}

TEST(CurseMap, ReportsTheLineOfAMistake) {
    struct {
        const char *text, *fault;
    } const ROWS[] = {
        {"size 4 4\nblock cave 0 0 a\n.....\nend\n", ":3: this row leaves the map"},
        {"size 4 4\nblock cave 0 0 a\n..", ": the last block has no \"end\""},
        {"size 4 4\nq Prop\n", ":2: expected \"LETTER Prop NAME\" or \"at X Y Prop NAME\""},
    };
    for (const auto& row : ROWS) {
        auto map = CurseMap::read(row.text);
        ASSERT_TRUE(map);
        EXPECT_EQ(map->faults, std::vector<std::string>{row.fault});
    }
    EXPECT_FALSE(CurseMap::read("block cave 0 0 a\n..\nend\nsize 4 4\n"));
}

// The walls and props of a zone far from the corner of the map are in the right place.
TEST(CurseMap, PlacesWallsAndPropsWhereTheirZoneIs) {
    tree().reset();
    std::string error;
    if (!Renderer::get().running())
        Renderer::get().start(Renderer::COUNTING, error);
    auto map = CurseMap::read(TWO_ZONES);
    Node* root = tree().root();
    root->add_child(new CurseGround(map))->paint(root->add_child(new Node2D), root->add_child(new Node2D));
    auto walker = root->add_child(new Body);
    walker->mask = Actor::LAYER_WORLD;
    auto walk = [&] {
        walker->set_position(MapGrid::center(map->first('s')));
        walker->velocity = {200, 0};
        for (int i = 0; i < 60; i++)
            walker->move_and_slide(1.0 / 60);
        return MapGrid::cell_of(walker->position());
    };
    EXPECT_EQ(walk(), (Cell{25, 13}));
    map->grid->block({23, 13});
    EXPECT_EQ(walk(), (Cell{22, 13}));
    std::vector<Breakable*> near = map->grid->breakables_near(MapGrid::center({25, 13}), 8);
    ASSERT_EQ(near.size(), 1u);
    EXPECT_TRUE(near[0]->hit({1, 0}));
    tree().reset();
}
