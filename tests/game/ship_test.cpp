#include "tests/play.h"

#include "game/actors/monsters/act8/pirate_skeleton.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/skills/skill.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/page_notice.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/escape.h"
#include "game/world/lands/ship/powder_kegs.h"
#include "game/world/lands/ship/rock_shadow.h"
#include "game/world/popups.h"

#include <gtest/gtest.h>

namespace {

// A hero who knows the ship and can go to any deck by her ladders.
struct Aboard : Play {
    Aboard() : Play("mirror_lake", 60) {
        hero->invulnerable = true;
        record["abyss_best"] = 40;  // he has been deep enough in the abyss, so nobody warns him
        board();
    }

    void board() {
        world->go_to("act8_ship");
        look();
    }
    void back_after(const std::vector<Id>& deeds) {  // marks these tasks as done on an earlier visit
        for (Id deed : deeds)
            ship().deeds.mark_done(deed);
        world->go_to("mirror_lake");
        board();
    }
    void look() {  // reads everything that is shown
        Arena::step(2);
        for (int i = 0; i < 40 && ship().phase == ShipCurse::RIDDLES; i++) {
            if (auto* page = dynamic_cast<PageNotice*>(world->popups->shown())) {
                pages_read++;
                page->closed.emit();
            }
            Arena::step();
        }
    }
    ShipCurse& ship() { return *ShipCurse::current; }
    template <class T>
    T& part() {
        return *T::current;
    }
    Vec2 spot(char mark, size_t which = 0) { return MapGrid::center(ship().map->all(mark)[which]); }
    bool done(Id deed) { return ship().deeds.done(deed); }

    // Walks step by step, so that he touches everything on the way.
    void walk(Vec2 to) {
        for (Vec2 point : world->level->grid->find_path(hero->position(), to)) {
            hero->set_position(point);
            Arena::step();
            if (hero->position().distance_to(point) > 3 * MapGrid::TILE)
                return;  // he was taken away by a ladder, or fell
        }
    }
    // The ladder that leads towards that deck.
    char way(Deck to) {
        struct Above {
            Deck deck, upper;
            char ladder;
        };
        static const Above TREE[] = {{Deck::UPPER, Deck::CAVE, '1'},
                                     {Deck::GUNS, Deck::UPPER, '2'},
                                     {Deck::CREW, Deck::GUNS, '3'},
                                     {Deck::BILGE, Deck::CREW, '5'},
                                     {Deck::HOLD, Deck::GUNS, '6'}};
        for (Deck deck = to; deck != Deck::CAVE;)
            for (const Above& row : TREE)
                if (row.deck == deck) {
                    if (row.upper == ship().deck)
                        return row.ladder;
                    deck = row.upper;
                    break;
                }
        for (const Above& row : TREE)  // the deck is in another part of the ship, so go up first
            if (row.deck == ship().deck)
                return row.ladder;
        return 0;
    }
    bool go(Deck to) {
        for (int i = 0; i < 12 && ship().deck != to; i++) {
            char ladder = way(to);
            for (Cell end : ship().map->all(ladder))
                if (ship().deck_of(end) == ship().deck)
                    walk(MapGrid::center(end));
            Arena::step(2);
        }
        return ship().deck == to;
    }
    // Stays there until that task is done, for at most so many seconds.
    void stay(Vec2 at, Id deed, double seconds) {
        for (int i = 0; i < seconds * 60 && !done(deed); i++) {
            hero->set_position(world->level->grid->nearest_walkable(at));
            Arena::step();
        }
    }
    void use(Deck deck, Vec2 at, Id deed = {}, double seconds = 0.2) {
        if (!go(deck))
            return;
        walk(at);
        stay(at, deed, seconds);
        look();
    }

    int pages_read = 0;
};

// The tasks on the ship, as a player would try them who doesn't know their order.
struct Task {
    const char* name;
    void (*what)(Aboard&);
};
const std::vector<Task> TASKS = {
    {"rope",
     [](Aboard& a) {
         if (a.go(Deck::CAVE)) {
             a.walk(a.spot('R'));
             Combat::smash_circle(a.spot('R'), 20);
             a.look();
         }
     }},
    {"cage", [](Aboard& a) { a.use(Deck::UPPER, a.spot('W'), "cage", 8); }},
    {"key", [](Aboard& a) { a.use(Deck::UPPER, a.spot('K'), "key", 1); }},
    {"hatch", [](Aboard& a) { a.go(Deck::GUNS); }},
    {"hold",
     [](Aboard& a) {
         a.use(Deck::GUNS, a.spot('F'));
         a.use(Deck::GUNS, a.spot('n') + Vec2(0, 32), "hold", 3);
     }},
    {"pump", [](Aboard& a) { a.use(Deck::BILGE, a.spot('U'), "pump", 8); }},
    {"page 1", [](Aboard& a) { a.use(Deck::CREW, a.spot('p', 0)); }},
    {"page 2", [](Aboard& a) { a.use(Deck::CREW, a.spot('p', 1)); }},
    {"page 3", [](Aboard& a) { a.use(Deck::CREW, a.spot('p', 2)); }},
    {"pot", [](Aboard& a) { a.use(Deck::CREW, a.spot('k')); }},
    {"wet coin", [](Aboard& a) { a.use(Deck::HOLD, a.spot('$')); }},
    {"gun's coin", [](Aboard& a) { a.use(Deck::GUNS, a.spot('N', 4)); }},
    {"chest", [](Aboard& a) { a.use(Deck::HOLD, a.spot('C'), "curse", 0.5); }},
};

}  // namespace

// The crew is as strong as layer 40 of the abyss.
TEST(Ship, HeroWithoutEnoughAbyssLayersIsWarned) {
    for (int best : {-1, 39, 40}) {
        Play play("mirror_lake", 60);
        play.record["abyss_best"] = best;
        SaveManager::get().progress()["act8_ship_intro"] = true;
        play.world->go_to("act8_ship");
        Arena::run(0.2);
        EXPECT_EQ(dynamic_cast<PageNotice*>(play.world->popups->shown()) != nullptr, best < 40) << best;
    }
}

// Whatever the order, and even if he leaves the ship and returns, completed tasks stay completed
// and there is a way on.
TEST(Ship, TasksCanBeDoneInAnyOrderAndOverSeveralVisits) {
    for (int seed : {1, 2, 3}) {
        SCOPED_TRACE(seed);
        Aboard play;
        Random order{uint64_t(seed)};
        for (int tries = 0; tries < 14 && !play.done("curse"); tries++) {
            std::vector<Task> tasks = TASKS;
            order.shuffle(tasks);
            for (const Task& task : tasks) {
                task.what(play);
                if (play.done("curse"))
                    break;
                if (order.chance(0.15)) {
                    Dict before = SaveManager::get().progress().dict("act8_ship").deep_copy();
                    play.world->go_to("mirror_lake");
                    Arena::step(2);
                    EXPECT_FALSE(ShipCurse::current);
                    play.board();
                    EXPECT_EQ(SaveManager::get().progress().dict("act8_ship"), before);
                }
            }
        }
        EXPECT_TRUE(play.done("curse")) << play.ship().goal();
        Arena::run(0.5);
        EXPECT_TRUE(play.world->hud->minimap->quest_target().finite()) << "the golden arrow leads up to the captain";
        EXPECT_EQ(play.pages_read, 1 + play.ship().deeds.count("pages"));
    }
}

// A player who reads nothing and only follows the golden arrow gets there, whichever page he found first.
TEST(Ship, GoldenArrowLeadsFromTheDockToTheCaptain) {
    for (int page : {-1, 0, 1, 2}) {
        SCOPED_TRACE(page);
        Aboard play;
        if (page >= 0) {
            play.ship().deeds.add("pages", page);
            play.back_after({"rope", "cage", "key", "hatch"});
        }
        play.alone();
        const int most = 30;  // maximum number of places to which the arrow may lead him
        for (int i = 0; i < most && play.ship().phase == ShipCurse::RIDDLES; i++) {
            Arena::run(0.4);
            Vec2 there = play.world->hud->minimap->quest_target();
            ASSERT_TRUE(there.finite()) << play.ship().goal();
            play.walk(there);
            Combat::smash_circle(there, 20);
            for (int t = 0; t < 60 * 8 && play.world->hud->minimap->quest_target() == there; t++)
                Arena::step();
            play.look();
        }
        EXPECT_EQ(play.ship().phase, ShipCurse::CAPTAIN) << play.ship().goal();
    }
}

// When the hero returns, the captain has as much life as before, and no message says otherwise.
TEST(Ship, CaptainDoesntHealWhileTheHeroIsOnAnotherDeck) {
    Aboard play;
    play.back_after({"rope", "cage", "key", "hatch", "hold", "pump", "curse"});
    ASSERT_TRUE(play.go(Deck::UPPER));
    Boss* captain = play.world->level->boss;
    ASSERT_TRUE(captain);
    play.wait(1);
    double life = captain->life = captain->max_life * 0.7;
    std::string told;
    Combat::warned.connect(play.world, [&](const std::string& text) { told += text; });
    ASSERT_TRUE(play.go(Deck::HOLD));
    play.wait(8);
    EXPECT_EQ(told, "");
    EXPECT_EQ(captain->life, life);
}

namespace {

// The state after the captain's death, based on the record of an earlier visit, without enemies.
struct Sinking : Aboard {
    Sinking() {
        back_after({"rope", "cage", "key", "hatch", "hold", "pump", "curse"});
        go(Deck::UPPER);
        Arena::run(0.2);
        Boss* captain = world->level->boss;
        alone(captain);
        EXPECT_TRUE(captain && captain->kind == "rotten_captain");
        if (captain)
            slay(captain);
        Arena::step(2);
        EXPECT_EQ(ship().phase, ShipCurse::ESCAPE);
        hero->invulnerable = false;
    }

    // Runs as a player would who knows the way, around the guards and the shadows of falling rocks. `rests` is a
    // time (s) that he stands still on the way. In that case rocks don't hit him, so that only the sea counts.
    void run_out(double rests = 0) {
        const bool spared = rests > 0;
        const MapGrid& grid = *world->level->grid;
        Vec2 exit = MapGrid::center(Cell{46, 10});
        double east = NOWHERE.x;
        for (int i = 0; i < 60 * 80 && !hero->dead && ship().phase == ShipCurse::ESCAPE; i++) {
            bool cave = ship().deck == Deck::CAVE;
            Vec2 here = hero->position();
            hero->invulnerable = spared && cave && part<Escape>().sea() > here.x;
            if (cave && here.x < 90 * MapGrid::TILE && rests > 0) {
                rests -= 1.0 / 60;
                hero->input_move = {};
            } else {
                Vec2 to = cave ? exit : spot('1', ship().deck_of(ship().map->all('1')[0]) == Deck::UPPER ? 0 : 1);
                std::vector<Vec2> way = grid.find_path(here, to);
                size_t ahead = 1;
                while (ahead + 1 < way.size() && ahead < 12 && grid.line_clear(here, way[ahead + 1], true) &&
                       clear_of_rock(here, way[ahead + 1]))
                    ahead++;
                Vec2 dir = way.size() > 1 ? here.direction_to(way[ahead]) : here.direction_to(to);
                hero->input_move = past_rocks(here, dir);
                strike_guards();
            }
            hero->life = hero->max_life;  // normal attacks don't count here; things that kill at once do
            Arena::step();
            if (cave && part<Escape>().sea() < 123 * MapGrid::TILE)
                lead = std::min(lead, part<Escape>().sea() - hero->position().x);
            east = std::min(east, double(hero->position().x));
        }
        hero->input_move = {};
    }
    bool clear_of_rock(Vec2 from, Vec2 to) const {
        const MapGrid& grid = *world->level->grid;
        Vec2 side = from.direction_to(to).orthogonal() * 9;
        return grid.line_clear(from + side, to + side, true) && grid.line_clear(from - side, to - side, true);
    }
    // The direction closest to that one in which no rock will hit him.
    Vec2 past_rocks(Vec2 here, Vec2 dir) {
        auto free = [&](Vec2 way) {
            for (RockShadow* rock : Arena::effects<RockShadow>())
                if (rock->position().distance_to(Combat::clamp_walkable(
                        here, here + way * (Player::BASE_SPEED * rock->left))) < RockShadow::RADIUS + hero->radius + 8)
                    return false;
            return way == Vec2() || (Combat::is_walkable(here + way * 18) && Combat::is_walkable(here + way * 30));
        };
        for (double turn : {0.0, 0.5, -0.5, 0.9, -0.9, 1.3, -1.3})
            if (free(dir.rotated(turn)))
                return dir.rotated(turn);
        return free({}) ? Vec2() : dir;
    }
    // One hit kills a guard, as with a real weapon, but it costs the hero time.
    void strike_guards() {
        for (RockShadow* rock : Arena::effects<RockShadow>())
            if (rock->left < 0.6 && rock->position().distance_to(hero->position()) < 50)
                return;  // not below a falling rock
        for (Monster* guard : monsters())
            if (guard->position().distance_to(hero->position()) < 45) {
                guard->life = std::min(guard->life, 1.0);
                if (!hero->has_requests())
                    hero->request_skill(hero->basic->id);
            }
    }
    double lead = 1e9;  // px: smallest distance between him and the sea
};

}  // namespace

// A hero who runs escapes despite rocks and skeletons, with a few seconds to spare. One who
// hesitates drowns, and can try again.
TEST(Ship, EscapeAllowsAShortRestButNotALongOne) {
    for (int seed : {1, 2, 3}) {
        SCOPED_TRACE(seed);
        Sinking play;
        Random::seed_all(uint64_t(seed));
        play.run_out(seed == 1 ? 3.5 : 0);
        EXPECT_FALSE(play.hero->dead) << play.hero->death_cause;
        EXPECT_EQ(play.ship().phase, ShipCurse::SOUL);
        EXPECT_GT(play.lead, MapGrid::TILE);
    }
    Sinking play;
    play.run_out(7);
    ASSERT_TRUE(play.hero->dead);
    Arena::run(1.5);
    auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen);
    screen->revive_pressed.emit();
    Arena::step(2);
    EXPECT_LT(play.hero->position().distance_to(play.spot('B')), 40);
    play.lead = 1e9;
    play.run_out();
    ASSERT_EQ(play.ship().phase, ShipCurse::SOUL) << play.hero->death_cause;
    EXPECT_FALSE(play.world->level->cleared);
    Arena::step(2);
    EXPECT_EQ(play.world->hud->minimap->quest_target(), play.world->level->boss->position())
        << "the golden arrow leads to the boss";
    play.slay(play.world->level->boss.get());
    Arena::step(2);
    EXPECT_TRUE(play.world->level->cleared);
    EXPECT_FALSE(SaveManager::get().progress().has("act8_ship"));
}

// A lantern says that the hero revives there, which must be true. A lantern that he lights during
// the escape doesn't say so.
TEST(Ship, LanternPromisesARevivalOnlyIfItIsTrue) {
    for (bool sinks : {false, true}) {
        std::shared_ptr<Aboard> play = sinks ? std::make_shared<Sinking>() : std::make_shared<Aboard>();
        play->hero->invulnerable = true;
        std::string told;
        play->world->hud->toast_shown.connect(play->world, [&told](const std::string& text) { told += text; });
        for (Cell lantern : play->ship().map->all('L'))
            if (play->ship().deck_of(lantern) == Deck::UPPER)
                play->put(MapGrid::center(lantern) + Vec2(0, 32));
        EXPECT_EQ(told.find("死了从这里站起来") == told.npos, sinks) << told;
    }
}

// A hero who falls can always get back. Anything that could enclose a hero who can't be killed must not do so.
TEST(Ship, NoFallOrFloodTrapsTheHero) {
    Aboard play;
    play.back_after({"rope", "cage", "key", "hatch", "hold"});
    play.go(Deck::GUNS);
    play.walk(play.spot('r'));
    Arena::step(2);
    EXPECT_EQ(play.ship().deck, Deck::CREW);
    EXPECT_GE(play.monsters().size(), 3u);
    play.use(Deck::HOLD, play.spot('x'));
    EXPECT_TRUE(play.world->level->grid->walkable_at(play.hero->position()));
    EXPECT_TRUE(play.go(Deck::CAVE));

    play.go(Deck::BILGE);
    Arena::run(60);  // the water pushes him back
    EXPECT_TRUE(play.world->level->grid->walkable_at(play.hero->position()));
    play.put(play.spot('U') - Vec2(2 * MapGrid::TILE, 0));  // the last dry place
    play.hero->invulnerable = false;
    Arena::run(80);
    ASSERT_TRUE(play.hero->dead);
    Arena::run(1.5);
    play.world->popups->close();
    play.hero->revive();
    for (LandPart* part : play.world->level->parts)
        part->revived(false);
    EXPECT_TRUE(play.go(Deck::CREW) && play.go(Deck::BILGE));
    play.walk(play.spot('U'));
    EXPECT_LT(play.hero->position().distance_to(play.spot('U')), ShipPart::USE_R) << "he gets to the pump";
}

// The deck floods when the captain has lost half of his life. The hero has a moment to leave.
TEST(Ship, HeroHasTimeToLeaveAFloodingDeck) {
    for (bool leaves : {true, false}) {
        Aboard play;
        play.back_after({"rope", "cage", "key", "hatch", "hold", "pump", "curse"});
        ASSERT_TRUE(play.go(Deck::UPPER));
        Boss* captain = play.world->level->boss;
        ASSERT_TRUE(captain);
        play.alone(captain);
        Vec2 dry = play.spot('W'), edge = MapGrid::center({57, 57});
        ASSERT_TRUE(play.world->level->grid->walkable_at(edge));
        captain->damage_mult = 0;
        captain->life = captain->max_life / 2;
        captain->take_damage({1});
        play.hero->invulnerable = false;
        for (int i = 0; i < 150 && !play.hero->dead; i++) {
            play.hero->set_position(leaves && i > 60 ? dry : edge);
            Arena::step();
        }
        EXPECT_EQ(play.hero->dead, !leaves) << play.hero->death_cause;
        EXPECT_FALSE(play.world->level->grid->walkable_at(edge));
    }
}

// Every part of the deck that floods was marked red before, up to its edge.
TEST(Ship, DeckFloodsOnlyInsideTheWarning) {
    Aboard play;
    play.back_after({"rope", "cage", "key", "hatch", "hold", "pump", "curse"});
    ASSERT_TRUE(play.go(Deck::UPPER));
    std::vector<Cell> dry = play.ship().ground(Deck::UPPER);
    std::erase_if(dry, [&](Cell cell) { return !play.world->level->grid->walkable(cell); });
    play.ship().deck_sinks();
    Arena::step();
    std::vector<FxTelegraph*> reds = Arena::effects<FxTelegraph>();
    ASSERT_EQ(reds.size(), 1u);
    Rect red(reds[0]->position() - Vec2(0, reds[0]->width / 2), Vec2(reds[0]->radius, reds[0]->width));
    play.wait(2);
    int sunk = 0;
    for (Cell cell : dry)
        if (!play.world->level->grid->walkable(cell)) {
            sunk++;
            for (int side : {-1, 1})
                EXPECT_TRUE(red.has(MapGrid::center(cell) + Vec2(15, 15) * side)) << cell.x << " " << cell.y;
        }
    EXPECT_GT(sunk, 0);
}

// A hero who loads the gun and leaves the red area survives.
TEST(Ship, LoadedGunHitsOnlyInsideTheWarning) {
    struct Case {
        Vec2 where;  // from the gun's cell
        bool struck;
    };
    for (const Case& c :
         {Case{{100, 0}, true}, Case{{100, -20}, true}, Case{{100, 30}, false}, Case{{240, 0}, false}}) {
        Aboard play;
        play.back_after({"rope", "cage", "key", "hatch"});
        ASSERT_TRUE(play.go(Deck::GUNS));
        play.use(Deck::GUNS, play.spot('F'));
        play.alone();
        Vec2 gun = play.spot('n');
        FxTelegraph* red = nullptr;
        for (int i = 0; i < 300 && !play.done("hold"); i++) {
            for (auto* warning : Arena::effects<FxTelegraph>())
                if (warning->radius > 6 * MapGrid::TILE && std::fabs(warning->dir_angle) < 0.1)
                    red = warning;
            play.hero->invulnerable = !red || red->t < red->duration - 0.1;  // the other guns fire as well
            play.hero->set_position(gun + (red ? c.where : Vec2(0, 32)));
            Arena::step();
        }
        ASSERT_TRUE(play.done("hold"));
        EXPECT_EQ(play.hero->dead, c.struck) << c.where.x << " " << c.where.y;
    }
}

// A hero in the air doesn't fall through hatches, and doesn't break planks.
TEST(Ship, LeapingHeroDoesntFallThroughHatchesOrPlanks) {
    Aboard play;
    play.record.open_dict("skills")["leap"] = 5;
    play.back_after({"rope", "cage", "key", "hatch"});
    auto leaps_over = [&](Vec2 what) {
        play.put(what - Vec2(75, 0));
        play.hero->resource = play.hero->resource_cap();
        play.hero->request_skill("leap", Vec2(1, 0));
        bool stays = true;
        for (int i = 0; i < 50; i++) {
            Arena::step();
            stays = stays && play.hero->position().distance_to(what) < 4 * MapGrid::TILE;
        }
        return stays && play.hero->position().x > what.x + 20;
    };
    ASSERT_TRUE(play.go(Deck::UPPER));
    EXPECT_TRUE(leaps_over(play.spot('2')));
    ASSERT_TRUE(play.go(Deck::GUNS));
    Arena::run(10);  // until the skill is ready again
    EXPECT_TRUE(leaps_over(play.spot('r', 1)));
    EXPECT_TRUE(play.world->level->grid->walkable_at(play.spot('r', 1)));
}

// Monsters that chased the hero to a ladder don't wait there for him. The same goes for the one
// that killed him, at the lantern where he revives.
TEST(Ship, CrewReturnsToItsPostsWhenTheHeroIsGone) {
    Aboard play;
    play.ship().deeds.mark_done("rope");
    play.world->go_to("mirror_lake");
    play.board();
    ASSERT_TRUE(play.go(Deck::UPPER));
    Vec2 post = play.spot('K');
    Monster* sailor = play.ship().add_monster("pirate_skeleton", post, true);
    sailor->set_position(play.hero->position() + Vec2(30, 0));
    ASSERT_TRUE(play.go(Deck::CAVE));
    EXPECT_FALSE(sailor->aware);
    EXPECT_LT(sailor->position().distance_to(post), MapGrid::TILE);

    ASSERT_TRUE(play.go(Deck::UPPER));
    sailor->set_position(play.hero->position() + Vec2(30, 0));
    play.hero->life = 0;
    play.hero->die();
    Arena::run(1.5);
    auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen);
    sailor->burn_stacks = 3;
    sailor->burn_left = 4;
    screen->revive_pressed.emit();
    play.wait(2);
    EXPECT_FALSE(sailor->aware);
    EXPECT_LT(sailor->position().distance_to(post), 3 * MapGrid::TILE);
}

// A hero who revives where the sea caught him gets a new head start.
TEST(Ship, HeroRevivedOnTheSpotCanStillEscape) {
    for (double rests : {7.0, 9.0}) {
        Sinking play;
        play.run_out(rests);
        ASSERT_TRUE(play.hero->dead);
        play.hero->revive();
        for (LandPart* part : play.world->level->parts)
            part->revived(false);
        EXPECT_GT(play.part<Escape>().sea(), play.hero->position().x + 5 * MapGrid::TILE);
        play.run_out();
        EXPECT_EQ(play.ship().phase, ShipCurse::SOUL)
            << play.hero->death_cause << " at " << play.hero->position().x / 32;
    }
}

// After a trip through a town portal the ship is as he left her, including her monsters.
TEST(Ship, TownPortalLeadsBackToTheUnchangedShip) {
    Sinking play;
    play.hero->invulnerable = true;
    play.go(Deck::CAVE);
    Arena::run(0.5);
    double sea = play.part<Escape>().sea();
    Ref<Level> level = play.world->level;
    Vec2 rock;
    play.world->hud->portal_pressed.emit();
    for (int i = 0; i < 200 && play.region() != "mirror_lake"; i++) {
        rock = NOWHERE;
        for (RockShadow* shadow : Arena::effects<RockShadow>())
            rock = shadow->position();
        Arena::step();
    }
    ASSERT_EQ(play.region(), "mirror_lake");
    EXPECT_FALSE(ShipCurse::current);
    EXPECT_TRUE(PirateSkeleton::curse_on);
    Arena::run(20);
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    ASSERT_TRUE(level && play.world->level == level);
    EXPECT_EQ(play.ship().phase, ShipCurse::ESCAPE);
    EXPECT_FALSE(PirateSkeleton::curse_on);
    EXPECT_GT(play.part<Escape>().sea(), sea - 5 * 96);
    ASSERT_TRUE(rock.finite());
    play.hero->invulnerable = false;
    for (int i = 0; i < 60; i++) {  // the warning of that rock is no longer shown
        play.hero->set_position(rock);
        play.hero->life = play.hero->max_life;
        Arena::step();
    }
    EXPECT_FALSE(play.hero->dead) << play.hero->death_cause;
}

// A gun that was about to fire when he left must not hit him when he returns, because its warning is over.
TEST(Ship, ReturningHeroIsntHitByAnEarlierShot) {
    Aboard play;
    for (double stays = 0.2; stays < 7.4; stays += 0.8) {
        Vec2 lane = play.spot('N') + Vec2(0, 3 * MapGrid::TILE);
        play.hero->set_position(lane);
        Arena::run(stays);
        play.town_portal();
        play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
        ASSERT_EQ(play.ship().deck_of(MapGrid::cell_of(play.hero->position())), Deck::GUNS);
        play.hero->set_position(lane);
        play.hero->invulnerable = false;
        Arena::run(0.95);
        ASSERT_FALSE(play.hero->dead) << stays << ": " << play.hero->death_cause;
        play.hero->invulnerable = true;
    }
}

// Other dangers on the ship also warn him again after he returns.
TEST(Ship, DangersWarnAgainWhenTheHeroReturns) {
    struct Danger {
        const char* name;
        std::vector<Id> deeds;  // tasks that he did before
        Deck deck;
        char at;        // mark of the object that he uses
        Vec2 where;     // where the attack hits, relative to that mark
        double begins;  // s between its start and his departure
    };
    // clang-format off
    static const std::vector<Danger> DANGERS = {
        {"the capstan's chain", {"rope"},                         Deck::UPPER, 'W', {0, 40},  1.7},
        {"the loaded gun",      {"rope", "cage", "key", "hatch"}, Deck::GUNS,  'n', {60, 10}, 0.8},
    };
    // clang-format on
    for (const Danger& danger : DANGERS) {
        SCOPED_TRACE(danger.name);
        Aboard play;
        play.back_after(danger.deeds);
        ASSERT_TRUE(play.go(danger.deck));
        if (danger.at == 'n')
            play.use(danger.deck, play.spot('F'));
        play.alone();
        play.hero->invulnerable = true;
        play.world->hud->portal_pressed.emit();
        play.wait(3.05 - danger.begins);
        Vec2 at = play.spot(danger.at);
        for (int i = 0; i < 120 && play.region() != "mirror_lake"; i++) {
            play.hero->set_position(at + Vec2(0, 32));
            Arena::step();
        }
        ASSERT_EQ(play.region(), "mirror_lake");
        play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
        ASSERT_EQ(play.ship().deck_of(MapGrid::cell_of(play.hero->position())), danger.deck);
        play.hero->invulnerable = false;
        for (int i = 0; i < 70; i++) {
            play.hero->set_position(at + danger.where);
            Arena::step();
        }
        EXPECT_FALSE(play.hero->dead) << play.hero->death_cause;
    }
}

// A deck that was about to flood waits until he has seen the warning again.
TEST(Ship, DeckWarnsAgainBeforeFloodingWhenTheHeroReturns) {
    Aboard play;
    play.back_after({"rope", "cage", "key", "hatch", "hold", "pump", "curse"});
    ASSERT_TRUE(play.go(Deck::UPPER));
    Vec2 rail = NOWHERE;  // the northernmost cell that is still dry
    for (Cell cell : play.ship().ground(Deck::UPPER))
        if (cell.x > play.ship().map->first('D').x + 4 && play.world->level->grid->walkable(cell) &&
            (!rail.finite() || MapGrid::center(cell).y < rail.y))
            rail = MapGrid::center(cell);
    play.hero->invulnerable = true;
    play.world->hud->portal_pressed.emit();
    play.wait(2.2);
    play.ship().deck_sinks();
    play.wait(0.9);
    ASSERT_EQ(play.region(), "mirror_lake");
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    play.alone();
    play.hero->invulnerable = false;
    for (int i = 0; i < 70; i++) {
        play.hero->set_position(rail);
        Arena::step();
    }
    EXPECT_FALSE(play.hero->dead) << play.hero->death_cause;
}

// If something other than a monster killed him, the death screen says what it was and how to avoid it.
TEST(Ship, DeathScreenExplainsHowToAvoidTraps) {
    struct Case {
        const char* cause;
        void (*meets)(Aboard&);
    };
    static const Case CASES[] = {
        {"被火药桶炸死了",
         [](Aboard& a) {
             auto& kegs = a.part<PowderKegs>();
             a.hero->set_position(kegs.at(0) + Vec2(0, 24));
             kegs.blow(0);
         }},
        {"踩塌了朽木摔死了", [](Aboard& a) { a.hero->set_position(a.spot('r')); }},
        {"被炮甲板的大炮轰死了", [](Aboard& a) { a.hero->set_position(a.spot('N') + Vec2(0, 3 * MapGrid::TILE)); }},
    };
    for (const Case& c : CASES) {
        SCOPED_TRACE(c.cause);
        Aboard play;
        play.alone();
        play.hero->invulnerable = false;
        play.hero->life = 1;
        c.meets(play);
        for (int i = 0; i < 600 && !play.hero->dead; i++)
            Arena::step();
        Arena::run(1.5);
        EXPECT_EQ(play.hero->death_cause, c.cause);
        auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
        ASSERT_TRUE(screen);
        EXPECT_NE(screen->tip, "");
    }
}
