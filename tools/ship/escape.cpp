#include "tools/ship/ship.h"

#include <cstdio>

namespace {

// The sea floods the cave from its east end.
constexpr double SEA = 3;           // tiles per second
constexpr double SEA_WAITS = 2.5;   // s before it starts
constexpr double SAFE = 48;         // column of the map; the sea doesn't come farther west
constexpr double REEF = 0.55;       // s between the hero's first step on the reef and its collapse
constexpr double REVIVED_ROOM = 6;  // tiles between the sea and a hero who revives where he fell
constexpr double SINKS = 70;        // s between the captain's death and the end of the ship

// How far the sea must stay behind a hero who runs without a mistake. If it is farther behind, the escape is dull.
constexpr double SPARE_LEAST = 4, SPARE_MOST = 5.5;  // s
constexpr double SPARE_PAST_SKELETONS = 3.5;         // s

struct Point {
    Vec2 at;     // tiles
    double way;  // tiles run up to this point
    double time() const { return way / Ship::HERO; }
};
using Run = std::vector<Point>;

// The shortest way out for the hero's body: straight from corner to corner, with some distance from the rock.
Run run_out(const Ship& ship, Cell from) {
    std::vector<Vec2> cells;
    for (Cell cell : ship.route(from, [](Cell c) { return c.x < SAFE; }))
        cells.push_back(MapGrid::center(cell));
    auto clear = [&](Vec2 a, Vec2 b) {
        Vec2 side = a.direction_to(b).orthogonal() * Ship::HERO_R;
        return ship.grid->line_clear(a, b, true) && ship.grid->line_clear(a + side, b + side, true) &&
               ship.grid->line_clear(a - side, b - side, true);
    };
    Run run;
    double way = 0;
    for (size_t i = 0; i + 1 < cells.size();) {
        size_t next = i + 1;
        for (size_t k = next; k < cells.size(); k++)
            if (clear(cells[i], cells[k]))
                next = k;
        double length = cells[i].distance_to(cells[next]) / Ship::TILE;
        for (double done = 0; done < length; done += 0.25)
            run.push_back({cells[i].lerp(cells[next], done / length) / Ship::TILE, way + done});
        way += length;
        i = next;
    }
    return run;
}

// The point where the sea comes closest, and how many seconds later than the hero it arrives there.
std::pair<double, Point> closest(const Run& run, double east) {
    std::pair<double, Point> found{1e9, {}};
    for (const Point& point : run)
        if (double spare = SEA_WAITS + (east - point.at.x) / SEA - point.time(); spare < found.first)
            found = {spare, point};
    return found;
}

// The same as `closest`, for a hero who died on the way and revived there.
std::pair<double, Point> closest_after_revive(const Run& run) {
    std::pair<double, Point> found{1e9, {}};
    for (size_t i = 0; i < run.size(); i++)
        for (size_t k = i; k < run.size(); k++)
            if (double spare = (REVIVED_ROOM + run[i].at.x - run[k].at.x) / SEA - run[k].time() + run[i].time();
                spare < found.first)
                found = {spare, run[i]};
    return found;
}

double time_on_reef(const Ship& ship, const Run& run) {
    double first = -1, last = -1;
    for (const Point& point : run)
        if (ship.marked(MapGrid::cell_of(point.at * Ship::TILE), "P")) {
            first = first < 0 ? point.time() : first;
            last = point.time();
        }
    return first < 0 ? -1 : last - first;
}

// If `there` is true, blocks the skeletons' cells and those beside them, because the hero must run around the
// skeletons. Otherwise frees these cells again.
void stand_in_the_way(Ship& ship, bool there) {
    static std::vector<Cell> taken;
    for (Cell cell : taken)
        ship.grid->unblock(cell);
    taken.clear();
    for (Cell skeleton : ship.map->all('s'))
        for (Cell step : {Cell{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}})
            if (there && ship.grid->walkable(skeleton + step)) {
                ship.grid->block(skeleton + step);
                taken.push_back(skeleton + step);
            }
}

}  // namespace

void check_escape(Ship& ship) {
    for (char mark : {'@', 'G', 'Q'})
        for (Cell cell : ship.map->all(mark))
            ship.expect(cell.x < SAFE, cell,
                        std::string("'") + mark + "' must be farther west, where the sea doesn't come");
    ship.expect(ship.map->first('L').x < SAFE, ship.map->first('L'),
                "the first lantern must be farther west, where the sea doesn't come");

    const CurseMap::Zone& cave = ship.zone("海蚀洞");
    const double east = ship.map->wall_end(cave);
    std::vector<Cell> gangway = ship.map->all('1');
    if (ship.in(gangway[1], "海蚀洞"))
        std::swap(gangway[0], gangway[1]);
    Cell dock = ship.landing(gangway[0]), deck = ship.landing(gangway[1]);
    double left =
        SINKS - Ship::length(ship.route(ship.map->first('D') + Cell{2, 0}, [&](Cell cell) { return cell == deck; })) /
                    Ship::HERO;
    for (Cell from : {dock, ship.map->first('B')}) {
        Run run = run_out(ship, from);
        stand_in_the_way(ship, true);
        Run past = run_out(ship, from);
        stand_in_the_way(ship, false);
        ship.expect(!run.empty() && !past.empty(), from, "no way leads out of the cave");
        if (run.empty() || past.empty())
            return;
        auto cell = [](const Point& point) { return MapGrid::cell_of(point.at * Ship::TILE); };
        auto [spare, at] = closest(run, east);
        auto [revived, fallen] = closest_after_revive(run);
        double reef = time_on_reef(ship, run), skeletons = closest(past, east).first;
        ship.expect(spare >= SPARE_LEAST, cell(at), "the sea comes too close to the fleeing hero here");
        ship.expect(spare <= SPARE_MOST, cell(at), "the sea stays too far behind the fleeing hero");
        ship.expect(skeletons >= SPARE_PAST_SKELETONS, from, "the way around the skeletons takes too long");
        ship.expect(revived > 0, cell(fallen), "a hero who revives here still drowns");
        ship.expect(run.back().time() < left / 1.5, from, "the ship sinks before the hero can leave it");
        ship.expect(reef >= 0 && reef < REEF * 0.95, ship.map->first('P'),
                    reef < 0 ? "the way out misses the reef" : "the reef collapses before the hero has crossed it");
        std::printf("escape from %d,%d: %.0f tiles in %.1f of %.0f s, %.2f of %.2f s on the reef\n", from.x, from.y,
                    run.back().way, run.back().time(), left, reef, REEF);
        std::printf("    the sea is at least %.1f s behind him, at %d,%d; %.1f s if he runs around the skeletons, %.1f "
                    "s after reviving\n",
                    spare, cell(at).x, cell(at).y, skeletons, revived);
    }
}
