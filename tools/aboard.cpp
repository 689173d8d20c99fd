#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/rock_shadow.h"
#include "game/world/lands/ship/ship_curse.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <algorithm>

namespace {

// The decks are connected like a tree. Returns the mark of the ladder that leads from one deck towards another.
char ladder(Deck from, Deck to) {
    if (from == Deck::CAVE)
        return '1';
    if (from == Deck::UPPER)
        return to == Deck::CAVE ? '1' : '2';
    if (from == Deck::HOLD)
        return '6';
    if (from == Deck::BILGE)
        return '5';
    if (from == Deck::CREW)
        return to == Deck::BILGE ? '5' : '3';
    return to < Deck::GUNS ? '2' : to == Deck::HOLD ? '6' : '3';
}

// Whether the golden arrow, which marks the target of a quest, points to that position.
bool beckons(Vec2 at) {
    constexpr double BESIDE = 40;  // px
    return std::ranges::any_of(tree().group_ref("quest_targets"_id), [at](Node* node) {
        return static_cast<Node2D*>(node)->position().distance_to(at) < BESIDE;
    });
}

}  // namespace

Vec2 ship_errand() {
    ShipCurse* ship = ShipCurse::current;
    if (!ship || ship->deck == Deck::NONE || ship->phase == ShipCurse::SOUL || ship->phase == ShipCurse::OVER)
        return NOWHERE;
    const ShipDeeds& deeds = ship->deeds;
    const CurseMap& map = *ship->map;
    auto mark = [&](char letter, size_t which = 0) { return MapGrid::center(map.all(letter)[which]); };
    auto go = [&](Deck deck, Vec2 at) {
        if (deck != ship->deck)
            for (Cell end : map.all(ladder(ship->deck, deck)))
                if (ship->deck_of(end) == ship->deck)
                    return MapGrid::center(end);
        return at;
    };
    if (ship->phase == ShipCurse::ESCAPE)
        return go(Deck::CAVE, mark('@'));
    if (ship->phase == ShipCurse::CAPTAIN || deeds.done("curse"_id))
        return go(Deck::UPPER, mark('W'));
    if (!deeds.done("rope"_id))
        return go(Deck::CAVE, MapGrid::center(map.landing(map.first('R'))));
    if (!deeds.done("cage"_id))
        return go(Deck::UPPER, mark('W'));
    if (!deeds.done("key"_id))
        return go(Deck::UPPER, mark('K') + Vec2(18, 0));
    if (!deeds.done("hatch"_id))
        return go(Deck::GUNS, {});
    if (!deeds.done("hold"_id))
        return go(Deck::GUNS, beckons(mark('n') + Vec2(0, 10)) ? mark('n') : mark('F'));
    for (int page = 0; page < 3; page++)
        if (!deeds.has("pages"_id, page))
            return go(Deck::CREW, mark('p', size_t(page)));
    if (!deeds.has("coins"_id, "pot"))
        return go(Deck::CREW, mark('k'));
    if (!deeds.done("pump"_id))
        return go(Deck::BILGE, mark('U'));
    if (!deeds.has("coins"_id, "cannon"))
        return go(Deck::GUNS, MapGrid::center(*std::ranges::max_element(map.all('N'), {}, &Cell::x)));
    return go(Deck::HOLD, deeds.has("coins"_id, "hold") ? mark('C') : mark('$'));
}

Vec2 past_ladders(Vec2 here, Vec2 dir) {
    constexpr double AHEAD = 44, ASIDE = 22, THERE = 24;  // px
    ShipCurse* ship = ShipCurse::current;
    if (!ship || dir == Vec2())
        return dir;
    Vec2 goal = ship_errand();
    for (char digit : std::string("12356"))
        for (Cell cell : ship->map->all(digit)) {
            Vec2 end = MapGrid::center(cell), off = end - here, across = off.normalized().orthogonal();
            if (goal.distance_to(end) > THERE && off.dot(dir) > 0 && off.dot(dir) < AHEAD &&
                std::fabs(off.dot(dir.normalized().orthogonal())) < ASIDE)
                return across.dot(dir) < 0 ? -across : across;
        }
    return dir;
}

// During the escape from the sinking ship: the way to the beach, around skeletons and away from falling rocks.
Vec2 ship_escape(const Player& hero) {
    constexpr double LOOKS = 100, ARM = 64, ROCK = RockShadow::RADIUS + 14;  // px
    Vec2 here = hero.position() + hero.velocity * 0.25, goal = ship_errand();
    std::vector<Vec2> path = Land::here().grid->find_path(here, goal);
    auto next = std::ranges::find_if(path, [&](Vec2 point) { return point.distance_to(here) > LOOKS; });
    if (next == path.end())
        return goal;
    auto near = [&](Vec2 at, Vec2 way) {
        return at.distance_to(here + way * std::clamp<double>((at - here).dot(way) / way.length_squared(), 0, 1));
    };
    Vec2 best = *next;
    double least = 1e9;
    for (double turn : {0.0, 0.35, -0.35, 0.7, -0.7, 1.05, -1.05}) {
        Vec2 way = here.direction_to(*next).rotated(turn) * LOOKS;
        double risk = std::fabs(turn);
        for (Actor* enemy : Combat::enemies())
            risk += enemy->dead ? 0 : 3 * std::max(1 - near(enemy->position() + enemy->velocity * 0.3, way) / ARM, 0.0);
        for (Node* node : Combat::fx_ground->children())
            if (auto* rock = dynamic_cast<RockShadow*>(node))
                risk += near(rock->position(), way) > ROCK ? 0 : 3;
        if (risk < least && Combat::line_clear(here, here + way, true))
            least = risk, best = here + way;
    }
    return best;
}

// `aboard K` places the hero beside that letter of the ghost ship's map (`aboard N 2`: beside the third one).
// `deeds rope cage` marks these tasks as done on an earlier visit; `go act8_ship` then shows the result.
namespace {

bool aboard = Commands::add("aboard", [](const Words& words) -> std::string {
    World* world = played_world();
    if (!world || !world->level || !world->level->drawn_ground)
        return "the hero isn't on the ghost ship; first: go act8_ship";
    const CurseMap& map = *world->level->drawn_ground->map;
    size_t which = size_t(words.number(1));
    if (words.empty() || map.all(words[0][0]).size() <= which)
        return "usage: aboard LETTER [INDEX]; data/maps/ship.txt shows which letters the map has";
    world->player->set_position(MapGrid::center(map.landing(map.all(words[0][0])[which])));
    return "";
});

bool deeds = Commands::add("deeds", [](const Words& words) -> std::string {
    ShipDeeds done;
    for (const std::string& word : words)
        if (word == "pages")
            for (int page : {0, 1, 2})
                done.add("pages", page);
        else if (word == "coins")
            for (Id coin : {"pot", "hold", "cannon"})
                done.add("coins", coin);
        else
            done.mark_done(word);
    return "";
});

}  // namespace
