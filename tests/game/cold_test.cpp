#include "tests/play.h"

#include "engine/app/log.h"
#include "engine/values/text.h"
#include "game/actors/allies/merc.h"
#include "game/actors/monsters/bosses/vasily.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/death_screen.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/ice_cave.h"
#include "game/world/lands/cold/ice_lake.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/things/town_portal.h"

#include <gtest/gtest.h>

namespace {

Campfire* nth_fire(size_t i) { return Frost::current->fires.at(i); }

// The hero lights that fire and kills everybody who attacks it.
void win(Play& play, Campfire* fire) {
    play.hero->invulnerable = true;
    for (int i = 0; i < 60 * 40 && !fire->owned; i++) {
        play.hero->set_position(fire->stand());
        Arena::step();
        for (Monster* enemy : fire->enemies.all())
            if (!enemy->dead && !enemy->statue)
                play.slay(enemy);
        if (fire->doused > 0)
            for (Node* node : tree().group("enemies"))
                if (auto* enemy = static_cast<Monster*>(node); enemy->kind == "fire_douser"_id && !enemy->dead)
                    play.slay(enemy);
        play.listen();
    }
    play.hero->invulnerable = false;
    EXPECT_TRUE(fire->owned);
}

// A walkable position that is exposed to the wind, as far as possible from ice and fires.
Vec2 open_ground(const Play& play) {
    const MapGrid& grid = *play.world->level->grid;
    Vec2 best = grid.start;
    double room = 0;
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++) {
            Vec2 at = MapGrid::center({x, y});
            double least = 1e9;
            for (IcePillar* pillar : Blizzard::current->pillars)
                least = std::min(least, pillar->position().distance_to(at));
            for (Campfire* fire : Frost::current->fires)
                least = std::min(least, fire->position().distance_to(at) - fire->warm_r());
            if (grid.walkable({x, y}) && least > room)
                room = least, best = at;
        }
    EXPECT_GT(room, 90);
    return best;
}

// The hero stays there until the next storm has ended or killed him. NOWHERE: behind the nearest ice.
void weather(Play& play, Vec2 at) {
    Blizzard* storm = Blizzard::current;
    storm->rest(0);
    Arena::step();
    while (storm->state() != Blizzard::CALM && !play.hero->dead) {
        play.hero->set_position(at.finite() ? at : storm->shelter_near(play.hero->position()));  // the wind may turn
        play.hero->life = play.hero->max_life;
        Arena::step();
    }
}

}  // namespace

// When all attackers are dead, the fire belongs to the hero for good. He revives there, warm, even
// after a trip to town.
TEST(Cold, HeroRevivesAtAFireThatHeDefended) {
    Play play("frozen_mill", 50);
    Campfire* fire = nth_fire(1);
    ASSERT_GE(fire->enemies.size(), 3);
    EXPECT_FALSE(Combat::in_circle(fire->position(), 140).size() > 20);
    win(play, fire);
    play.town_portal();
    EXPECT_FALSE(Frost::current);
    EXPECT_EQ(play.world->hero_light->radius, World::PLAYER_LIGHT_RADIUS);
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    ASSERT_EQ(play.region(), "frozen_mill");
    ASSERT_EQ(nth_fire(1), fire);
    EXPECT_TRUE(fire->owned && fire->lit);

    Frost::current->warmth = 0;
    play.hero->life = 1;
    play.put(open_ground(play));
    Arena::run(0.5);
    ASSERT_TRUE(play.hero->dead);
    EXPECT_EQ(play.hero->death_cause, "冻死在雪里");
    Arena::run(1.5);
    auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen);
    screen->revive_pressed.emit();
    Arena::step(2);
    EXPECT_EQ(play.region(), "frozen_mill");
    EXPECT_LT(play.hero->position().distance_to(fire->stand()), 40);
    EXPECT_GT(Frost::current->warmth, 0.9);
}

// Fires, kills and embers dropped by thieves warm him. Below half of his warmth he becomes slower.
TEST(Cold, FiresKillsAndEmbersWarmTheHero) {
    Play play("wind_gap", 50);
    play.hero->invulnerable = true;
    play.alone();
    Frost& frost = *Frost::current;
    play.put(open_ground(play));
    EXPECT_FALSE(play.hero->is_slowed());
    frost.warmth = 0.3;
    play.wait(0.1);
    EXPECT_TRUE(play.hero->is_slowed());

    double before = frost.warmth;
    Monster* thief =
        play.world->population->place(play.world->level, "fire_taker", play.hero->position() + Vec2(60, 0), 50);
    play.slay(thief);
    EXPECT_NEAR(frost.warmth, before + 0.04, 0.005);
    before = frost.warmth;
    play.hero->set_position(thief->position());
    play.wait(0.1);
    EXPECT_GT(frost.warmth, before + 0.02);

    Campfire* fire = frost.add_fire(open_ground(play));
    ASSERT_TRUE(fire);
    fire->light_up();
    frost.warmth = 0.3;
    play.hero->set_position(fire->stand());
    play.wait(1);
    EXPECT_GT(frost.warmth, 0.8);
}

// A thief has taken the flame and escaped. The hero can light it again and win it without finding the thief.
TEST(Cold, FireCanBeWonAfterAThiefEscapedWithItsFlame) {
    Play play("wind_gap", 50);
    play.hero->invulnerable = true;
    play.alone();
    Campfire* fire = Frost::current->add_fire(open_ground(play));
    ASSERT_TRUE(fire);
    play.put(fire->stand() + Vec2(0, 60));
    Monster* thief = play.world->population->place(play.world->level, "fire_taker", fire->stand() + Vec2(40, 0), 50);
    fire->enemies.add(thief);
    fire->light_up();
    for (int i = 0; i < 50 && fire->lit; i++)
        play.wait(0.1);
    ASSERT_FALSE(fire->lit);
    play.hero->set_position(fire->stand());
    play.wait(1.5);
    EXPECT_TRUE(fire->owned);
    EXPECT_FALSE(thief->dead);
}

// At the end of the route, the attackers of a fire count as monsters that must be killed.
TEST(Cold, AttackersOfAFireCountAsRemainingMonsters) {
    Play play("frozen_mill", 50);
    play.hero->invulnerable = true;
    Level* level = play.world->level;
    play.put(MapGrid::center(level->grid->route.back() * MapGrid::BLOCK + Cell{8, 8}));
    play.wait(0.5);
    Campfire* fire = Frost::current->add_fire(play.hero->position());
    ASSERT_TRUE(fire);
    fire->takers_left = 2;
    fire->light_up();
    int before = level->mobs.size();
    play.wait(2);
    ASSERT_GT(level->mobs.size(), before);
    const std::string& told = play.world->hud->bars->quest_text;
    EXPECT_NE(told.find(text::format("还剩 %d 只", {level->mobs.size()})), told.npos) << told;
}

TEST(Cold, StormKillsOnlyInTheOpen) {
    Play play("wind_gap", 50);
    play.alone();
    Vec2 open = open_ground(play);
    play.put(open);
    weather(play, NOWHERE);
    EXPECT_FALSE(play.hero->dead);

    Campfire* fire = Frost::current->add_fire(open);
    fire->light_up();
    weather(play, fire->stand());
    EXPECT_FALSE(play.hero->dead);
    Frost::current->remove_fire(fire);

    weather(play, open);
    ASSERT_TRUE(play.hero->dead);
    EXPECT_EQ(play.hero->death_cause, "冻死在风雪里");
    EXPECT_GT(Blizzard::current->revive_wait(open), 0);
    Arena::run(5);  // the gust ends while the death screen is open
    EXPECT_EQ(Blizzard::current->revive_wait(open), 0);
}

// The timer counts down continuously from the calm to the gust. It must not jump when the warning comes.
TEST(Cold, StormTimerCountsDownWithoutJumps) {
    Play play("kiln_slope", 50);
    int last = 99;
    for (int i = 0; i < 60 * 30 && Blizzard::current->state() != Blizzard::GUST; i++) {
        std::string digits;
        std::ranges::copy_if(Blizzard::current->line().text, std::back_inserter(digits),
                             [](char c) { return c >= '0' && c <= '9'; });
        if (!digits.empty()) {
            EXPECT_LE(std::stoi(digits), last);
            last = std::stoi(digits);
        }
        play.wait(1 / 60.0);
    }
    EXPECT_EQ(last, 1);
}

// The bright snow behind the ice must only cover positions that are safe.
TEST(Cold, BrightSnowCoversOnlyGroundThatIsSafeFromTheStorm) {
    Image drifts = Image::load("assets/tiles/shared/act6_lee.png");
    IcePillar ice({3, 3});
    const int size = drifts.height();
    for (int look : {0, 1}) {
        Vec2 wind = look ? Vec2(1, 1).normalized() : Vec2(1, 0);
        auto shines = [&](Vec2 way) {
            return drifts.at(look * size + int(way.x) + size / 2, int(way.y) + size / 2).a > 0;
        };
        EXPECT_TRUE(shines(wind * 14) && shines(wind * 80));
        for (int y = -size / 2; y < size / 2; y++)
            for (int x = -size / 2; x < size / 2; x++)
                if (Vec2 way(x, y); shines(way))
                    ASSERT_TRUE(ice.shelters(ice.position() + way + Vec2(0.5, 0.5), wind)) << x << ", " << y;
    }
    ice.broken = true;
    EXPECT_FALSE(ice.shelters(ice.position() + Vec2(14, 0), {1, 0}));
}

// The first storm that hits the hero takes half of his life, even if he escaped from an earlier one by a portal. If he
// has less than that, he dies, and the death screen names the storm.
TEST(Cold, FirstStormThatHitsTheHeroTakesOnlyHalfOfHisLife) {
    for (bool wounded : {false, true}) {
        Play play("snow_line", 46);
        play.alone();
        Vec2 on_his_way = MapGrid::center(play.world->level->grid->route.at(2) * MapGrid::BLOCK + Cell{8, 8});
        play.put(on_his_way);
        ASSERT_EQ(Blizzard::current->state(), Blizzard::WARNING);
        play.town_portal();
        play.use_door(play.world->level->portal->position());
        play.put(on_his_way);
        EXPECT_EQ(Blizzard::current->state(), Blizzard::WARNING);
        play.put(open_ground(play));
        for (; Blizzard::current->state() != Blizzard::CALM; Arena::step())
            play.hero->life = std::min(play.hero->life, play.hero->max_life * (wounded ? 0.3 : 1));
        EXPECT_EQ(play.hero->dead, wounded);
        EXPECT_EQ(play.hero->death_cause, wounded ? "冻死在风雪里" : "");
    }
}

// Maps of the mountain are the same for every player, so each must contain what its quests need.
TEST(Cold, EveryMapHasItsFiresAndShelterNearby) {
    struct Land {
        const char* region;
        size_t fires, springs;
        int cracks = 0;
    };
    for (const Land& land : {Land{"snow_line", 5, 0},
                             {"kiln_slope", 6, 0},
                             {"frozen_mill", 7, 3},
                             {"frozen_lake", 5, 0, 8},
                             {"wolf_road", 5, 0},
                             {"wind_gap", 5, 0},
                             {"ice_falls", 10, 0},
                             {"snow_hollow", 4, 0}}) {
        SCOPED_TRACE(land.region);
        Play play(land.region, 50);
        const MapGrid& grid = *play.world->level->grid;
        size_t springs = 0;
        for (Campfire* fire : Frost::current->fires) {
            springs += fire->kind == Campfire::SPRING;
            EXPECT_FALSE(grid.find_path(grid.start, fire->stand()).empty());
            EXPECT_GT(fire->position().distance_to(grid.waypoint_pos), 1.5 * MapGrid::TILE)
                << "the fire is on the waypoint";
        }
        EXPECT_GE(Frost::current->fires.size(), land.fires);
        EXPECT_GE(springs, land.springs);
        EXPECT_GE(IceLake::current ? int(IceLake::current->child_count()) : 0, land.cracks);
        int far = 0, cells = 0;
        for (int y = 0; y < grid.size.y; y++)
            for (int x = 0; x < grid.size.x; x++)
                if (Vec2 at = MapGrid::center({x, y}); grid.walkable({x, y})) {
                    cells++;
                    // More than three seconds away.
                    far += Blizzard::current->shelter_near(at).distance_to(at) > 11 * MapGrid::TILE;
                }
        EXPECT_LT(far, cells / 100);
    }
}

TEST(Cold, MountainQuestsCanBeCompleted) {
    {
        Play play("wind_gap", 50);
        QuestObject* cabin = nullptr;
        for (Node* node : tree().group("quest_targets"))
            if (auto* object = dynamic_cast<QuestObject*>(node); object && object->kind == "hunter_cabin"_id)
                cabin = object;
        ASSERT_TRUE(cabin);
        play.put(cabin->position() + Vec2(0, 14));
        play.wait(0.2);
        EXPECT_FALSE(cabin->used);  // frozen shut
        for (Campfire* fire : Frost::current->fires)
            if (fire->at_door)
                win(play, fire);
        EXPECT_TRUE(Quests::flag("cabin_thaw"));
        play.put(cabin->position() + Vec2(0, 14));
        play.hero->invulnerable = true;
        play.wait(0.5);
        play.listen();
        play.wait(1);
        EXPECT_TRUE(cabin->used);
        Quests::items().erase("cabin_firewood");  // the game ended while he stood in the door
        play.world->go_to("wind_gap");
        EXPECT_TRUE(std::ranges::any_of(tree().group("quest_targets"), [](Node* node) {
            auto* object = dynamic_cast<QuestObject*>(node);
            return object && object->kind == "hunter_cabin"_id;
        }));
    }
    {
        Play play("ice_falls", 50);
        for (size_t i = 0; i < Frost::current->fires.size(); i++)
            if (nth_fire(i)->statues == 2)
                win(play, nth_fire(i));
        EXPECT_EQ(Quests::item_count("ice_saved"), 5);
        EXPECT_TRUE(Quests::flag("ice_brother"));
    }
    Play play("ice_cave", 50);
    EXPECT_GE(IceCave::current->springs().size(), 5u);
    EXPECT_TRUE(std::ranges::any_of(tree().group("quest_loot"),
                                    [](Node* node) { return static_cast<QuestItem*>(node)->kind == "snare"_id; }));
}

// The old level still exists while the next one is built, but its rules mustn't change the next one.
TEST(Cold, RulesOfTheOldLandDontAffectTheNextOne) {
    Play play("ice_cave", 50);
    IceCave* cave = IceCave::current;
    Dict stage = RegionDefs::get_def("act7_battlefield");
    stage["stage"] = "no_such_place";
    Log::set_quiet(true);
    play.world->go_to("act7_battlefield");
    stage["stage"] = "ancient_field";
    EXPECT_EQ(play.region(), "ice_cave");
    EXPECT_EQ(IceCave::current, cave) << "the journey failed, so the hero is still in the cave";

    play.world->go_to("wilds");
    EXPECT_FALSE(IceCave::current);
    EXPECT_FALSE(std::ranges::any_of(tree().group("quest_loot"), [](Node* node) {
        return static_cast<QuestItem*>(node)->kind == "snare"_id;
    })) << "it lies at the cave's springs";
}

// The boss waits while the hero shelters from a storm. If he stays away afterwards, the boss starts over.
TEST(Cold, BossWaitsWhileTheHeroSheltersFromAStorm) {
    Play play("frozen_lake", 48);
    Ref<Boss> kamen = play.world->level->boss;
    Blizzard* storm = Blizzard::current;
    play.hero->invulnerable = true;
    play.put(kamen->position() + Vec2(0, 60));
    play.wait(2);
    kamen->take_damage({kamen->max_life * 0.1});
    storm->rest(0);
    Arena::step();
    auto stay_out = [&] {  // puts him back in each turn, because the wind pushes him
        play.put(kamen->arena_center + Vec2(0, kamen->arena_radius + 60));
        ASSERT_FALSE(kamen->player_in_arena());
    };
    constexpr int GONE = int(Boss::RESET_DELAY * 30);  // loop turns of two ticks each
    int turns = 0;
    for (; storm->state() != Blizzard::CALM; turns++)
        stay_out();
    EXPECT_GT(turns, GONE);
    EXPECT_LT(kamen->life, kamen->max_life);
    for (int i = 0; i < GONE + 30; i++)
        stay_out();
    EXPECT_EQ(kamen->life, kamen->max_life);
}

// The fires in the wolf's arena can be won like all others. A hero who is killed there revives near
// the wolf, whose fight starts over.
TEST(Cold, BossStartsOverEvenIfTheHeroRevivesInItsArena) {
    Play play("wolf_road", 50);
    Boss* wolf = play.world->level->boss;
    Arena::step(2);
    Campfire* fire = *std::ranges::min_element(Frost::current->fires, {}, [&](const Ref<Campfire>& one) {
        return one->position().distance_to(wolf->arena_center);
    });
    win(play, fire);
    ASSERT_TRUE(wolf->aware && wolf->player_in_arena());
    wolf->take_damage({wolf->max_life * 0.1});
    ASSERT_LT(wolf->life, wolf->max_life);
    play.hero->life = 0;
    play.hero->die();
    Arena::run(1.5);
    dynamic_cast<DeathScreen&>(*play.world->popups->shown()).revive_pressed.emit();
    Arena::step(2);
    EXPECT_TRUE(wolf->player_in_arena());
    EXPECT_EQ(wolf->life, wolf->max_life);
}

// The guide can't be defeated while a child is frozen. A player who missed that is told again what to do.
TEST(Cold, HintAboutMeltingTheIceIsRepeated) {
    Play play("shelter", 52);
    Boss* guide = play.world->level->boss;
    play.hero->invulnerable = true;
    int told = 0;
    play.world->hud->toast_shown.connect(
        play.world, [&](const std::string& text) { told += text.find("在旁边点着火") != text.npos; });
    play.put(guide->position() + Vec2(0, 60));
    for (int i = 0; i < 60 * 60; i++) {
        if (i % 30 == 0)
            guide->take_damage({guide->max_life, false, play.hero->position()});
        play.hero->set_position(guide->home + Vec2(0, 60));
        Arena::step();
    }
    EXPECT_GT(told, 2);
}

// The guide carries the children out one by one. A child that he drops freezes; a fire beside the ice
// saves it. He only leaves the shelter himself when no child is left inside, and can then be beaten.
TEST(Cold, GuideLeavesTheShelterAfterTheLastChild) {
    Play play("shelter", 52);
    auto* guide = dynamic_cast<Vasily*>(play.world->level->boss.get());
    ASSERT_TRUE(guide);
    size_t pillars = Blizzard::current->pillars.size();
    EXPECT_TRUE(Blizzard::current->off);
    play.hero->invulnerable = true;
    MapGrid& room = *play.world->level->grid;  // blocks the cell of a sitting child, as a fire would
    room.block(std::ranges::find(room.markers, "Kid"_id, &MapMarker::type)->cell);
    play.put(guide->position() + Vec2(0, 60));
    play.wait(2);
    EXPECT_TRUE(guide->aware);
    EXPECT_LT(Frost::current->light_scale, 0.5);
    auto strike = [&] { guide->take_damage({guide->max_life, false, play.hero->position()}); };
    for (int i = 0; i < 6; i++)
        strike();
    EXPECT_NEAR(guide->life, guide->max_life * 0.7, 1);
    int thawed = 0;
    for (int i = 0; i < 60 * 120 && guide->phase < 3; i++) {
        if (guide->state == "carry"_id || guide->phase == 1 || i % 60 == 0)
            strike();
        for (Campfire* fire : std::vector(Frost::current->fires.begin(), Frost::current->fires.end()))
            if (fire && !fire->lit) {
                play.hero->set_position(fire->stand());
                thawed++;
            }
        Arena::step();
        EXPECT_GT(guide->life, guide->max_life * 0.34);
    }
    ASSERT_EQ(guide->phase, 3);
    EXPECT_GT(thawed, 0);
    auto broken = [] {
        return std::ranges::count_if(Blizzard::current->pillars,
                                     [](const Ref<IcePillar>& pillar) { return pillar->broken; });
    };
    Merc* guard = play.world->level->actors->add_child((new Merc)->setup("guard", 1, Items::state().merc));
    guard->invulnerable = true;
    // The ice that shelters the hero isn't destroyed, even if an ally fights the guide.
    std::vector<Ref<IcePillar>> ice = Blizzard::current->pillars;
    std::ranges::sort(ice, {}, [at = ice[0]->position()](const Ref<IcePillar>& pillar) {
        return pillar->position().distance_to(at);
    });
    bool red = false;
    for (int i = 0; i < 60 * 40 && broken() == 0; i++) {
        if (guide->state != "smash"_id)
            guide->set_position(
                room.nearest_walkable(ice[0]->position() + ice[1]->position().direction_to(ice[0]->position()) * 130));
        guide->apply_slow(0.7, 0.1);  // the warning is delayed while he is slowed
        guard->set_position(guide->position() + Vec2(0, 20));
        play.hero->set_position(room.nearest_walkable(ice[1]->position()));
        if (guide->state == "smash"_id)
            red = std::ranges::any_of(Arena::effects<FxTelegraph>(),
                                      [&](FxTelegraph* red) { return red->distance_to(ice[0]) < 1; });
        play.wait(1 / 60.0);
    }
    EXPECT_TRUE(red) << "the ice that will break must be marked";
    EXPECT_FALSE(ice[1]->broken);
    EXPECT_FALSE(Blizzard::current->off);
    EXPECT_EQ(broken(), 1) << guide->state.text() << " " << guide->position().x << " " << guide->position().y;

    guide->reset_fight();
    Arena::step(2);
    EXPECT_TRUE(Blizzard::current->off);
    EXPECT_EQ(guide->phase, 1);
    EXPECT_EQ(Frost::current->fires.size(), 0u);
    EXPECT_EQ(size_t(std::ranges::count_if(
                  Blizzard::current->pillars,
                  [](const Ref<IcePillar>& pillar) { return !pillar->broken && pillar->visible(); })),
              pillars);
}
