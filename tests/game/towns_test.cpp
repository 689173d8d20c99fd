#include "tests/play.h"

#include "game/actors/monsters/monster.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/prop_sprite.h"

#include <gtest/gtest.h>

namespace {

// True if the props in front of that position cover more than a third of a person's head and chest.
bool hides(Level& town, Vec2 foot) {
    const Rect body({-6, -26}, {12, 18});
    int covered = 0, all = 0;
    for (float y = body.position.y; y < body.end().y; y += 2)
        for (float x = body.position.x; x < body.end().x; x += 2, all++)
            for (Node* node : town.actors->children()) {
                auto* thing = dynamic_cast<PropSprite*>(node);
                if (!thing || thing->position().y <= foot.y)
                    continue;
                Vec2 at = foot + Vec2(x, y) - thing->position() - thing->offset;
                if (thing->texture.image().alpha(int(at.x), int(at.y)) > 0.5) {
                    covered++;
                    break;
                }
            }
    return covered * 3 > all;
}

}  // namespace

// From the arrival point, the hero sees houses, and in front of them all people, the altar and the training dummy.
TEST(Towns, ArrivingHeroSeesHousesAndAllPeople) {
    constexpr double NEAR = 8 * MapGrid::TILE;
    Play play("town", 40);
    for (const Act& act : RegionDefs::acts()) {
        play.world->go_to(act.town);
        Arena::step(2);
        Level& town = *play.world->level;
        int houses = 0;
        for (Node* node : town.actors->children())
            if (auto* thing = dynamic_cast<PropSprite*>(node);
                thing && thing->position().distance_to(town.grid->waypoint_pos) < NEAR)
                for (const char* kind : {"prop_house", "prop_tavern"})
                    houses += thing->texture.path().find(kind) != std::string::npos;
        EXPECT_GE(houses, 2) << act.town.text();

        std::vector<std::pair<Id, Vec2>> places;
        for (auto& [id, npc] : town.npcs)
            places.emplace_back(id, npc->home);
        places.emplace_back("the altar", town.altar->position());
        for (Node* node : tree().group("enemies"))
            places.emplace_back("the dummy", static_cast<Monster*>(node)->position());
        if (act.town == "xuantie" || act.town == "wangmen")
            for (const auto& [id, cell] : act.town == "xuantie" ? QuestDefs::LOT_SPOTS() : QuestDefs::TRUTH_SPOTS())
                places.emplace_back(id, MapGrid::center(cell));
        for (auto [id, at] : places)
            EXPECT_FALSE(hides(town, at)) << id.text() << " in " << act.town.text();
    }
}

TEST(Towns, HeroCanWalkThroughAnArch) {
    Play play("mirror_lake", 40);
    MapGrid& grid = *play.world->level->grid;
    for (Node* node : play.world->level->actors->children())
        if (auto* arch = dynamic_cast<PropSprite*>(node);
            arch && arch->texture.path().find("moon_gate") != std::string::npos) {
            auto open = [&](double x) { return grid.walkable(MapGrid::cell_of(arch->position() + Vec2(x, -16))); };
            for (double x : {-16, 16})
                EXPECT_TRUE(open(x)) << x;
            for (double x : {-80, -48, 48, 80})
                EXPECT_FALSE(open(x)) << x;
            return;
        }
    ADD_FAILURE() << "there is no arch";
}
