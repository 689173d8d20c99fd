#include "tests/play.h"

#include "game/actors/monsters/boss.h"
#include "game/actors/monsters/bosses/lot_mark.h"
#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/ui/screens/death_screen.h"
#include "game/world/lands/coast/bells.h"
#include "game/world/lands/coast/cabins.h"
#include "game/world/lands/coast/ferries.h"
#include "game/world/lands/coast/ferry.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/coast/tide_bell.h"
#include "game/world/lands/coast/tide_front.h"
#include "game/world/lands/coast/water_patch.h"
#include "game/world/map/map_generator.h"
#include "game/world/people/population.h"
#include "game/world/things/town_portal.h"

#include <gtest/gtest.h>

// The maps of the coast are the same for every player, so each of them is checked.
namespace {
struct Coast {
    const char* region;
    size_t fords;  // minimum number of connections that the sea floods
    size_t cabins;
};
// clang-format off
constexpr Coast LANDS[] = {
    {"reef_beach", 3, 0},     {"pier_docks", 4, 0}, {"fish_market", 4, 0}, {"lower_canals", 4, 0},
    {"ship_graveyard", 6, 6}, {"causeway", 4, 0},   {"seabed_city", 4, 0},
};
// clang-format on
}  // namespace

TEST(Coast, EveryMapHasItsFordsAndReachableChests) {
    for (const Coast& land : LANDS) {
        SCOPED_TRACE(land.region);
        std::shared_ptr<MapGrid> grid = MapGenerator::generate(land.region, RegionDefs::map_seed(land.region));
        ASSERT_TRUE(grid);
        const Dict& record = RegionDefs::get_def(land.region);
        Ferries ferries;
        Cabins cabins;
        if (record.has("ferries"))
            ferries.shape(*grid);
        if (record.has("cabins"))
            cabins.shape(*grid);
        EXPECT_GE(grid->tide_links.size(), land.fords);
        EXPECT_GE(cabins.plans().size(), land.cabins);
        EXPECT_TRUE(grid->walkable_at(grid->start));
        bool boats = record.has("ferries");
        for (const MapMarker& marker : grid->markers)
            if (marker.type == "Chest"_id && !boats) {
                EXPECT_FALSE(grid->find_path(grid->start, MapGrid::center(marker.cell)).empty());
            }
    }
}

// The warning on the salt works comes three seconds before the wave, so a heap of salt must always be near enough.
TEST(Coast, HeapOfSaltIsAlwaysNearEnough) {
    std::shared_ptr<MapGrid> grid = MapGenerator::generate("salt_works", RegionDefs::map_seed("salt_works"));
    TideFront front;
    front.shape(*grid);
    int lost = 0;
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            if (grid->walkable({x, y}) && std::ranges::none_of(front.stacks(), [&](Cell stack) {
                    return std::hypot(stack.x + 0.5 - x, stack.y + 0.5 - y) <= 6;
                }))
                lost++;
    EXPECT_LE(lost, 2);
    EXPECT_GT(front.stacks().size(), 40u);
}

// A hero who is too late drowns, and can only revive when the sea has gone. A bell delays the
// flood. Automatic walking never leads into the water.
TEST(Coast, HeroInTheFloodDrownsAndRevivesWhenTheSeaHasGone) {
    Play play("pier_docks", 42);
    play.alone();
    play.world->level->grid->waves.clear();
    Tide& tide = *Tide::current;
    const MapGrid& grid = *play.world->level->grid;
    auto ford = std::ranges::find_if(tide.cells, [&](Cell cell) { return tide.drowns(cell) && grid.walkable(cell); });
    ASSERT_NE(ford, tide.cells.end());
    Vec2 low = MapGrid::center(*ford), high = play.world->level->dry_spot(low);
    play.put(high);
    play.world->hud->walk_to(low);
    play.wait(1);
    EXPECT_LT(play.hero->position().distance_to(low), 8) << "he can walk there while it is dry";
    play.put(high);
    double until = tide.until_flood();
    EXPECT_TRUE(tide.delay(4));
    EXPECT_NEAR(tide.until_flood(), until + 4, 0.01);
    EXPECT_EQ(tide.revive_wait(low), 0);
    while (tide.phase() != Tide::FLOODED)
        play.wait(0.1);
    EXPECT_FALSE(play.hero->dead);
    EXPECT_FALSE(tide.delay(4)) << "it is too late for a bell";

    play.world->hud->walk_to(low);
    play.wait(1);
    EXPECT_FALSE(play.hero->dead || play.world->hud->auto_walking());
    play.hero->set_position(low);
    Arena::run(0.7);
    EXPECT_TRUE(play.hero->dead);
    EXPECT_GT(tide.revive_wait(low), 0);
    EXPECT_EQ(tide.revive_wait(high), 0);
    Arena::run(Tide::FLOOD);
    EXPECT_EQ(tide.revive_wait(low), 0);
}

// The sea returns while the player watches the video that revives his hero. The video counts, and
// the hero gets up when the water has gone.
TEST(Coast, HeroDoesntReviveUnderWater) {
    Play play("pier_docks", 42);
    Tide& tide = *Tide::current;
    const MapGrid& grid = *play.world->level->grid;
    auto ford = std::ranges::find_if(tide.cells, [&](Cell cell) { return tide.drowns(cell) && grid.walkable(cell); });
    play.put(MapGrid::center(*ford));
    play.hero->life = 0;
    play.hero->die();
    Arena::run(1.2);
    Ref<DeathScreen> screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen && screen->revive_wait() <= 0);
    GameConfig::ads_enabled = true;
    screen->revive_here_pressed.emit();
    while (tide.phase() != Tide::FLOODED)
        Arena::step();
    Gg::answer(true);
    ASSERT_TRUE(play.hero->dead && screen);
    while (tide.phase() == Tide::FLOODED)
        Arena::step();
    screen->revive_here_pressed.emit();  // the video isn't asked for again
    GameConfig::ads_enabled = false;
    Arena::run(1);
    EXPECT_FALSE(play.hero->dead);
}

// A hero who is pushed from dry ground into the flood, or leaps or teleports into it, has a moment
// to climb back. If he stays, or wades in by himself, he drowns.
TEST(Coast, HeroPushedIntoTheFloodHasTimeToClimbOut) {
    enum How { WADES, STRUCK, LEAPS, TELEPORTS };
    struct Case {
        How how;
        bool climbs, lives;
    };
    for (Case it : {Case{STRUCK, true, true},
                    {STRUCK, false, false},
                    {LEAPS, true, true},
                    {LEAPS, false, false},
                    {TELEPORTS, true, true},
                    {WADES, true, false}}) {
        SCOPED_TRACE(std::to_string(it.how) + std::to_string(it.climbs));
        Play play("pier_docks", 42);
        play.record.open_dict("skills")["leap"] = 5;
        play.alone();
        const Tide& tide = *Tide::current;
        const MapGrid& grid = *play.world->level->grid;
        auto edge = std::ranges::find_if(tide.cells, [&](Cell cell) {
            return tide.drowns(cell) && grid.walkable(cell) && grid.walkable(cell - Cell{1, 0}) &&
                   !tide.has_cell(cell - Cell{1, 0});
        });
        ASSERT_NE(edge, tide.cells.end());
        Vec2 shore = MapGrid::center(*edge) - Vec2(MapGrid::TILE / 2.0 + 1, 0);
        play.put(shore);
        while (tide.phase() != Tide::FLOODED)
            play.wait(0.1);
        if (it.how == STRUCK)
            play.hero->knockback({1, 0}, 12);
        if (it.how == LEAPS) {
            play.hero->resource = play.hero->resource_cap();
            play.hero->request_skill("leap", Vec2(0.2, 0));
            play.wait(0.2);
        } else {
            play.hero->set_position(shore +
                                    Vec2(it.how == TELEPORTS ? 20 : 3, 0));  // in the same tick as the knockback
        }
        play.wait(0.3);
        ASSERT_TRUE(tide.drowns(MapGrid::cell_of(play.hero->position())));
        for (int i = 0; i < 60; i++) {
            play.hero->input_move = {it.climbs && play.hero->position().x > shore.x ? -1.0f : 0.0f, 0};
            play.wait(1.0 / 60);
        }
        EXPECT_EQ(!play.hero->dead, it.lives);
    }
}

// The attack button makes him walk up to his target, but not into the flood.
TEST(Coast, AttackButtonDoesntLeadTheHeroIntoTheFlood) {
    Play play("pier_docks", 42);
    play.alone();
    const Tide& tide = *Tide::current;
    const MapGrid& grid = *play.world->level->grid;
    auto edge = std::ranges::find_if(tide.cells, [&](Cell cell) {
        return grid.walkable(cell - Cell{1, 0}) && !tide.has_cell(cell - Cell{1, 0}) && tide.drowns(cell) &&
               tide.drowns(cell + Cell{1, 0}) && tide.drowns(cell + Cell{2, 0});
    });
    ASSERT_NE(edge, tide.cells.end());
    Monster* enemy = MonsterDefs::create("zombie");
    enemy->set_position(MapGrid::center(*edge + Cell{2, 0}));
    play.world->level->actors->add_child(enemy);
    enemy->move_speed = 0;
    play.put(MapGrid::center(*edge - Cell{1, 0}));
    while (tide.phase() != Tide::FLOODED)
        play.wait(0.1);
    play.world->hud->slot_btn(0)->held = true;
    play.wait(2);
    EXPECT_FALSE(play.hero->dead);
    while (tide.phase() == Tide::FLOODED)
        play.wait(0.1);
    play.wait(1);
    EXPECT_LT(play.hero->distance_to(enemy), 40) << "with solid ground he walks to the enemy";
}

// While the hero is pickled he can't run to a heap of salt, so the salt hag only pickles him if no wave will come soon.
TEST(Coast, SaltHagDoesntPickleTheHeroShortlyBeforeAWave) {
    Play play("salt_works", 42);
    TideFront* front = TideFront::current;
    Boss* hag = play.world->level->boss;
    Cell stack = *std::ranges::min_element(front->stacks(), {},
                                           [&](Cell one) { return MapGrid::center(one).distance_to(hag->home); });
    int pickled = 0;
    for (int i = 0; i < 60 * 60; i++) {
        play.hero->set_position(Vec2(stack.x + 1, stack.y + 1) * MapGrid::TILE);
        play.hero->life = play.hero->max_life;
        Id before = hag->state;
        Arena::step();
        if (hag->state != "pickle"_id || before == "pickle"_id)
            continue;
        pickled++;
        EXPECT_GT(front->until_hits(MapGrid::cell_of(play.hero->position()).y),
                  hag->prm("pickle_warn") + hag->prm("pickle_time") + 1.5);
    }
    EXPECT_GE(pickled, 3);
}

// A hero who left the salt works before the wave hears the warning when he returns, and has time to reach a heap.
TEST(Coast, WaveIsAnnouncedAgainWhenTheHeroReturns) {
    Play play("salt_works", 42);
    TideFront* front = TideFront::current;
    Vec2 stack = MapGrid::center(front->stacks()[0]);
    int last = play.world->level->grid->size.y - 1;
    play.put(stack);
    while (front->until_hits(last) > 0.1)  // the wave starts
        play.wait(0.05);
    play.town_portal();
    ASSERT_TRUE(play.world->level->portal);
    play.use_door(play.world->level->portal->position());
    EXPECT_NEAR(front->until_hits(last), TideFront::WARN, 0.1);
}

// The ground that the tower's bells have flooded drowns the hero, even while the ringer is stunned.
TEST(Coast, WaterCalledByTheBellsDrownsTheHero) {
    Play play("tide_bell", 60);
    Boss* ringer = play.world->level->boss;
    play.hero->invulnerable = true;
    play.put(ringer->position() + Vec2(40, 0));
    play.wait(0.5);
    WaterPatch* way = nullptr;
    for (Node* node : play.world->level->children())
        if (auto* water = dynamic_cast<WaterPatch*>(node); water && !water->cells.empty())
            way = water;
    ASSERT_TRUE(ringer->aware);
    ASSERT_TRUE(way);
    way->warn(0.1);
    Arena::run(0.3);
    ASSERT_TRUE(way->is_flooded());
    ringer->stun(1);
    Cell near = *std::ranges::min_element(
        way->cells, {}, [&](Cell cell) { return MapGrid::center(cell).distance_to(ringer->arena_center); });
    play.hero->set_position(MapGrid::center(near));
    Arena::run(0.7);
    EXPECT_TRUE(play.hero->dead);
}

// A curse delays the attack. The dry places stay marked for just as long.
TEST(Coast, TideLordsLastAttackMarksDryGroundUntilItHits) {
    Play play("tide_altar", 42);
    Boss* lord = play.world->level->boss;
    play.hero->invulnerable = true;
    lord->life = 0.1 * lord->max_life;
    auto shown = [] {
        return std::ranges::any_of(Arena::effects<Node>(),
                                   [](Node* node) { return node->class_name() == "CentreEdge"; });
    };
    int frames = 0;
    for (int i = 0; i < 60 * 20 && (frames == 0 || lord->state == "page"_id); i++) {
        lord->curse_with("decrepify", 1, 0.5);
        play.hero->set_position(lord->arena_center);
        play.wait(1 / 60.0);
        if (lord->state == "page"_id) {
            frames++;
            EXPECT_TRUE(shown()) << frames;
        }
    }
    EXPECT_GT(frames, 180);
    play.wait(0.1);
    EXPECT_FALSE(shown());
}

// The hero can only get rid of the lot by passing it on to one of the drowned. If they are all dead, new ones must
// appear.
TEST(Coast, DrownedAlwaysAppearToTakeTheTideLordsLot) {
    Play play("tide_altar", 42);
    Boss* lord = play.world->level->boss;
    lord->life = 0.5 * lord->max_life;
    auto marked = [] { return !Arena::effects<LotMark>().empty(); };
    for (int i = 0; i < 60 * 20 && !marked(); i++) {
        play.alone(lord);
        play.hero->set_position(lord->position() + Vec2(60, 0));
        play.wait(1 / 60.0);
    }
    play.hero->set_position(lord->position() + Vec2(160, 0));  // too far away to touch one of the drowned
    for (int i = 0; i < 3; i++) {
        play.wait(1.5);
        ASSERT_TRUE(marked());
        EXPECT_TRUE(std::ranges::count(play.monsters(), "tide_drowned"_id, &Monster::kind));
        play.alone(lord);  // a necromancer's skeletons would kill them quickly
    }
}

// The boss blocks the way to a platform. A hero who has to leave it before it sinks can get past him.
TEST(Coast, TideLordDoesntBlockTheWayOffASinkingPlatform) {
    Play play("tide_altar", 42);
    Boss* lord = play.world->level->boss;
    const MapGrid& grid = *play.world->level->grid;
    Vec2 pad = MapGrid::center(std::ranges::find(grid.markers, "Pad"_id, &MapMarker::type)->cell),
         out = pad.direction_to(lord->arena_center);
    Vec2 way = pad;
    while (grid.at(MapGrid::cell_of(way)) != MapGrid::GROUND_B)
        way += out * 4;
    play.put(lord->position() + Vec2(40, 0));
    play.wait(2);
    auto sinks = [&] {
        return std::ranges::any_of(play.world->level->children(), [&](Node* node) {
            auto* water = dynamic_cast<WaterPatch*>(node);
            return water && water->is_warning() && water->has_cell(MapGrid::cell_of(pad));
        });
    };
    for (int i = 0; i < 1200 && !sinks(); i++) {
        play.hero->set_position(pad);
        play.wait(1.0 / 60);
    }
    ASSERT_TRUE(sinks());
    VirtualJoystick* stick = play.world->hud->joystick;
    for (int i = 0; i < 170; i++) {
        stick->active = true;
        stick->value = out;
        lord->set_position(way);
        play.wait(1.0 / 60);
    }
    EXPECT_LT(play.hero->position().distance_to(lord->arena_center), way.distance_to(lord->arena_center));
}

// The hero gets a bell if he hits it first, even if the ringer has already raised his mallet.
TEST(Coast, RingerLeavesABellThatTheHeroHitFirst) {
    Play play("tide_bell", 60);
    Boss* ringer = play.world->level->boss;
    play.put(ringer->position() + Vec2(40, 0));
    for (int i = 0; i < 1200 && ringer->state != "ring"_id; i++)
        play.wait(1.0 / 60);
    ASSERT_EQ(ringer->state, "ring"_id);
    std::vector<Ref<TideBell>> bells = Bells::current->great;
    TideBell* his =
        *std::ranges::min_element(bells, {}, [ringer](TideBell* bell) { return bell->distance_to(ringer); });
    his->hit({});
    EXPECT_EQ(ringer->state, "to_bell"_id);
}

// The hero boards one of the ferries of this land and rides across.
void board_ferry(Play& play) {
    Ferry* ferry = nullptr;
    for (Node* node : play.world->level->actors->children())
        if (auto* found = dynamic_cast<Ferry*>(node))
            ferry = found;
    ASSERT_TRUE(ferry);
    for (int i = 0; i < 2000 && !play.hero->riding; i++) {
        play.hero->set_position(ferry->position() + Vec2(i % 2 ? 10 : -10, 0));
        Arena::step();
    }
    ASSERT_TRUE(play.hero->riding);
}

// A hero who leaves a ferry by the town portal is no longer on it. The ferry lands without him.
TEST(Coast, FerryDoesntMoveAHeroWhoLeftItByPortal) {
    Play play("lower_canals", 42);
    play.hero->invulnerable = true;
    board_ferry(play);
    play.town_portal();
    play.use_door(play.world->level->portal->position());
    play.put(play.world->level->grid->start);
    Vec2 there = play.hero->position();
    play.wait(12);
    EXPECT_EQ(play.hero->position(), there);
}

// The hero flees onto a ferry and shoots the last monster from there.
TEST(Coast, ExitPortalOpensOnWalkableGround) {
    Play play("lower_canals", 42);
    play.hero->invulnerable = true;
    Level* level = play.world->level;
    play.put(MapGrid::center(level->grid->route.back() * MapGrid::BLOCK + Cell{8, 8}));
    play.wait(0.3);
    for (int i = 0; i < 40 && !level->cleared; i++) {
        std::vector<Monster*> left = level->mobs.all();
        if (left.size() == 1 && !play.world->population->more_to_come())
            board_ferry(play);
        for (Monster* monster : left)
            if (left.size() == 1 || monster != left[0])
                play.slay(monster);
        play.wait(0.2);
    }
    ASSERT_TRUE(level->cleared && play.hero->riding);
    EXPECT_TRUE(level->grid->walkable_at(level->clear_portal->position()));
}
