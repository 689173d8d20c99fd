#include "engine/canvas/texture.h"
#include "engine/files/files.h"
#include "engine/tree/tree.h"
#include "game/bodies/actor.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/ground/map_grid.h"
#include "game/ui/hud/button_layout.h"
#include "game/world/lands/stages/boss_stage.h"

#include <gtest/gtest.h>

#include <set>

// Checks the ten stages of act 7. If the ground lacks something that the fight needs, the fight
// can't be won or can't be lost.

namespace {

constexpr Vec2 SCREEN(640, 360);  // on a narrow phone

Vec2 place(const Value& pair) { return {pair.list()[0].num(), pair.list()[1].num()}; }

struct LaidStage {
    explicit LaidStage(const std::string& name)
        : laid(tree().root()->add_child(new BossStage(name))),
          map(laid->map),
          grid(laid->grid.get()) {}
    ~LaidStage() { laid->free_now(); }

    BossStage* laid;
    Dict map;
    MapGrid* grid;
    Vec2 spot(Id name) const { return laid->spot(name); }
    bool reaches(Vec2 from, Vec2 to) const {
        return grid->astar->can_reach(MapGrid::cell_of(from), MapGrid::cell_of(to));
    }
    Vec2 at(Vec2 share) const { return laid->playable.position + laid->playable.size * share; }
    std::vector<Vec2> floor() const {
        std::vector<Vec2> all;
        for (int i = 0; i < grid->size.x * grid->size.y; i++)
            if (Cell c{i % grid->size.x, i / grid->size.x}; grid->walkable(c))
                all.push_back(MapGrid::center(c));
        return all;
    }
};

}  // namespace

TEST(Stages, HeroAndBossSeeAndCanReachEachOther) {
    int seen = 0;
    for (const auto& [id, record] : RegionDefs::regions()) {
        Dict region = record.dict();
        if (!RegionDefs::is_stage(id) || !region.has("stage_boss"_id))
            continue;
        SCOPED_TRACE(id.text());
        LaidStage stage(region.text("stage"_id));
        Vec2 hero = stage.laid->place(region, "start_spot", "player_at", {}),
             enemy = stage.laid->place(region, "boss_spot", "boss_at", {});
        EXPECT_TRUE(stage.reaches(hero, enemy));
        for (const auto& [name, spot] : stage.map.dict("spots"_id))
            EXPECT_TRUE(stage.grid->walkable_at(place(spot))) << name.text();
        EXPECT_TRUE(Rect(hero - Vec2(300, 160), {600, 320}).has(enemy));
        if (double high = MonsterDefs::get_def(region.text("stage_boss"_id)).num("art_height"_id);
            region.has("boss_spot"_id))
            // No button covers the boss when it appears.
            for (Id button : {"attack"_id, "skill_1"_id, "skill_2"_id, "skill_3"_id, "skill_4"_id, "skill_5"_id})
                EXPECT_GE(Rect(SCREEN / 2 + enemy - hero - Vec2(25, high), {50, high})
                              .distance_to(ButtonLayout::center(button, SCREEN)),
                          ButtonLayout::radius(button))
                    << button.text();
        Texture atlas = Texture::load(stage.laid->folder + region.text("stage"_id) + "_tiles.png");
        for (const Value& cell : stage.map.list("cells"_id))
            ASSERT_TRUE(cell.list()[2].whole() * 32 < atlas.width() && cell.list()[3].whole() * 32 < atlas.height());
        std::set<std::string> pictures{stage.map.text("under"_id)};
        for (const Value& deco : stage.map.list("decos"_id))
            pictures.insert("deco_" + deco.list()[0].text() + ".png");
        for (const std::string& picture : pictures)
            EXPECT_TRUE(files::exists(stage.laid->folder + picture)) << picture;
        seen++;
    }
    EXPECT_EQ(seen, 10);
}

TEST(Stages, FloorExistsWhereFightsNeedIt) {
    struct Need {
        const char *stage, *spot;
        Vec2 tiles;  // relative to the spot
    };
    const Need needs[] = {
        {"ancient_field", "portal_n", {0, 2.4}},  // where the hero leaves a portal
        {"ancient_field", "portal_s", {0, -2.4}},
        {"ancient_field", "portal_w", {2.4, 0}},
        {"ancient_field", "portal_e", {-2.4, 0}},
        {"ancient_field", "spawn", {-3.5, -2}},    // the training dummy of the trial ground
        {"sacrifice_altar", "center", {-5, 1.2}},  // the two demons
        {"sacrifice_altar", "center", {5, 1.2}},
        {"ice_lake", "center", {-4.5, 0}},  // pillars of ice
        {"ice_lake", "center", {4.5, 0}},
        {"ice_lake", "center", {0, -4.5}},
        {"ice_lake", "center", {0, 4.5}},
        {"eye_throat", "center", {0, 4}},  // where the hero is spat out
        {"eye_throat", "belly", {-4, 0}},
        {"eye_throat", "belly", {4, 0}},
        {"eye_throat", "belly", {0, -3.4}},
        {"eye_throat", "belly", {0, 3.4}},
    };
    for (const Need& need : needs) {
        LaidStage stage(need.stage);
        EXPECT_TRUE(stage.grid->walkable_at(stage.spot(need.spot) + need.tiles * MapGrid::TILE))
            << need.stage << " " << need.spot;
    }
}

// A hero who leaps at the fence lands inside it and can't walk through it from there. He also isn't
// trapped, because he can leap back.
TEST(Stages, HeroCantLeapOverTheFence) {
    for (const auto& [id, record] : RegionDefs::regions()) {
        if (!RegionDefs::is_stage(id) || !record.dict().has("stage_boss"_id))
            continue;
        SCOPED_TRACE(id.text());
        LaidStage stage(record.dict().text("stage"_id));
        Vec2 from = stage.laid->place(record.dict(), "start_spot", "player_at", {});
        for (int i = 0; i < 64; i++) {
            Vec2 way = Vec2::from_angle(i * TAU / 64);
            auto* body = tree().root()->add_child(new Body);
            body->radius = 7;
            body->mask = Actor::LAYER_WORLD;
            body->set_position(stage.grid->clamp_walk(from, from + way * 1000));
            for (int tick = 0; tick < 20; tick++) {
                body->velocity = way * 120;
                body->move_and_slide(Tree::TICK);
            }
            EXPECT_TRUE(stage.grid->on_floor(body->position()))
                << "at " << body->position().x << ", " << body->position().y;
            EXPECT_GT(stage.grid->clamp_walk(body->position(), from).distance_to(body->position()), 30)
                << "at " << body->position().x << ", " << body->position().y;
            body->free_now();
        }
    }
}

TEST(Stages, EveryPortalHasItsRing) {
    LaidStage field("ancient_field");
    for (Id gate : {"portal_n"_id, "portal_s"_id, "portal_w"_id, "portal_e"_id}) {
        double near = 1e9;
        for (const Value& deco : field.map.list("decos"_id))
            near = std::min(near,
                            field.spot(gate).distance_to(Vec2(deco.list()[1].num() + 28, deco.list()[2].num() + 15)));
        EXPECT_LT(near, 48) << gate.text();
    }
}

TEST(Stages, SixRaftsHaveRoomInTheBasin) {
    LaidStage basin("basin");
    for (Vec2 share :
         {Vec2(0.17, 0.3), Vec2(0.47, 0.2), Vec2(0.8, 0.28), Vec2(0.22, 0.76), Vec2(0.58, 0.8), Vec2(0.86, 0.7)})
        for (Vec2 corner : {Vec2(-40, -24), Vec2(40, -24), Vec2(-40, 24), Vec2(40, 24)})
            EXPECT_GT(basin.laid->shore.depth(basin.at(share) + corner), 10) << share.x;
    for (const Value& fall : basin.map.list("falls"_id))
        EXPECT_LE(fall.list()[2].num() + 12, Texture::load(basin.laid->folder + "fall.png").height());
}

// Nobody can walk into the belly or be placed there by mistake. Projectiles fly inside it.
TEST(Stages, BellyOfTheEyeIsSeparateFromItsStage) {
    LaidStage throat("eye_throat");
    Vec2 eye = throat.spot("center"), belly = throat.spot("belly_in");
    EXPECT_TRUE(throat.laid->playable.has(belly));
    for (Vec2 p : throat.floor())
        for (Vec2 q : throat.floor())
            if (throat.reaches(eye, p) && throat.reaches(belly, q)) {
                ASSERT_GT(p.distance_to(q), 10 * MapGrid::TILE) << p.x << " " << p.y;
            }
}

TEST(Stages, PlatesAndHeapsOfTheBonePalaceDontOverlap) {
    LaidStage palace("bone_palace");
    EXPECT_GE(palace.map.list("plates"_id).size(), 3);  // the king must be lured onto a plate that many times
    for (const Value& plate : palace.map.list("plates"_id)) {
        Rect area(place(plate), {64, 64});
        EXPECT_TRUE(palace.grid->walkable_at(area.center()));
        for (const Value& heap : palace.map.list("piles"_id))
            EXPECT_FALSE(area.overlaps(Rect(place(heap), {heap.list()[2].num(), heap.list()[3].num()})));
    }
    for (const Value& heap : palace.map.list("piles"_id))  // a leap that ends at the foot of a heap would never finish
        for (int x = 6; x <= 54; x += 4)
            EXPECT_FALSE(palace.grid->walkable_at(place(heap) + Vec2(x, heap.list()[3].num() - 10)));
    for (const Value& hole : palace.map.list("holes"_id))
        EXPECT_TRUE(Rect(0, 0, 64, 64).has(place(hole)));
}

// When the darkness comes, one fire offers shelter. It isn't the fire beside the hero, and he must
// be able to reach it.
TEST(Stages, FireIsInReachFromEverywhereInTheShadowHall) {
    LaidStage hall("shadow_hall");
    std::vector<Vec2> fires;
    while (hall.map.dict("spots"_id).has("brazier_" + std::to_string(fires.size())))
        fires.push_back(hall.spot("brazier_" + std::to_string(fires.size())));
    EXPECT_TRUE(fires.size() >= 3 && fires.size() <= 8);
    for (Vec2 p : hall.floor())
        EXPECT_TRUE(std::any_of(fires.begin(), fires.end(),
                                [p](Vec2 fire) { return p.distance_to(fire) > 97 && p.distance_to(fire) < 314; }))
            << p.x << " " << p.y;
}
