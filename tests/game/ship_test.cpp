#include "tests/play.h"

#include "game/core/tuning.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/page_notice.h"
#include "game/world/act8/curse_ground.h"
#include "game/world/act8/escape.h"
#include "game/world/act8/ladders.h"
#include "game/world/act8/leaning_deck.h"
#include "game/world/act8/powder_kegs.h"
#include "game/world/act8/ship_lanterns.h"
#include "game/world/act8/soul_lanterns.h"

#include <gtest/gtest.h>

namespace {

// Somebody who knows the ship and goes wherever he likes, by her own ladders.
struct Aboard : Play {
    Aboard() : Play("mirror_lake", 60) {
        Tuning::set_value("god_mode", 0);
        hero->invulnerable = true;
        board();
    }

    void board() {
        world->go_to("act8_ship");
        look();
    }
    void look() {                                          // and reads what he is told
        Arena::step(2);
        for (int i = 0; i < 40 && ship().phase == ShipCurse::RIDDLES; i++) {
            if (auto* page = dynamic_cast<PageNotice*>(world->popup())) {
                pages_read++;
                page->closed.emit();
            }
            Arena::step();
        }
    }
    ShipCurse& ship() { return *ShipCurse::current; }
    template <class T>
    T& part() { return *world->level->part<T>(); }
    Vec2 spot(char mark, size_t which = 0) { return MapGrid::center(ship().map->all(mark)[which]); }
    bool done(Id deed) { return ship().deeds.done(deed); }

    // Step by step, so that he sets his foot on whatever lies there.
    void walk(Vec2 to) {
        for (Vec2 point : world->level->grid->find_path(hero->position(), to)) {
            Vec2 before = hero->position();
            hero->set_position(point);
            Arena::step();
            if (hero->position().distance_to(point) > 3 * MapGrid::TILE)
                return;                                    // a ladder, or a fall
            (void)before;
        }
    }
    // Which ladder leads nearer to that deck.
    char way(Deck to) {
        struct Above {
            Deck deck, upper;
            char ladder;
        };
        static const Above TREE[] = {{Deck::UPPER, Deck::CAVE, '1'}, {Deck::GUNS, Deck::UPPER, '2'}, {Deck::CREW, Deck::GUNS, '3'}, {Deck::BILGE, Deck::CREW, '5'}, {Deck::HOLD, Deck::GUNS, '6'}};
        for (Deck deck = to; deck != Deck::CAVE;)
            for (const Above& row : TREE)
                if (row.deck == deck) {
                    if (row.upper == ship().deck)
                        return row.ladder;
                    deck = row.upper;
                    break;
                }
        for (const Above& row : TREE)                      // it lies elsewhere: up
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
    // Until that is done, for so many seconds.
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

// What there is to do, as somebody would try it who doesn't know what comes first.
struct Task {
    const char* name;
    void (*what)(Aboard&);
};
const std::vector<Task> TASKS = {
    {"rope", [](Aboard& a) {
         if (a.go(Deck::CAVE)) {
             a.walk(a.spot('R'));
             Combat::smash_circle(a.spot('R'), 20);
             a.look();
         }
     }},
    {"cage", [](Aboard& a) { a.use(Deck::UPPER, a.spot('W'), "cage", 8); }},
    {"key", [](Aboard& a) { a.use(Deck::UPPER, a.spot('K'), "key", 1); }},
    {"hatch", [](Aboard& a) { a.go(Deck::GUNS); }},
    {"hold", [](Aboard& a) {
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

// However he goes about it, leaves her and comes back: what is done stays done, and there is a way on.
TEST(Ship, HerRiddlesCanBeSolvedInAnyOrderAndOnManyEvenings) {
    for (int evening : {1, 2, 3}) {
        SCOPED_TRACE(evening);
        Aboard play;
        Random order{uint64_t(evening)};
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
        EXPECT_EQ(play.pages_read, 1 + play.ship().deeds.count("pages"));
    }
}
