#include "tools/ship/ship.h"

#include <cstdio>

namespace {

// The tasks on the ship, as bits. The first four open ways to other parts of the ship. The save file keeps all of them.
// They can be done in any order that the open ways allow.
enum Deed : int {
    ROPE = 1,
    HATCH = 2,
    BLAST = 4,
    PUMP = 8,
    WAYS = 15,
    CAGE = 16,
    KEY = 32,
    PAGES = 64,  // the three pages take this bit and the next two
    POT = 512,
    WET_COIN = 1024,
    GUN_COIN = 2048,
    CURSE = 4096,
    ALL = 8191,
};

struct Task {
    int deed, needs;
    char mark;
    int which;     // index of the mark; -1: the easternmost
    double reach;  // px: how close the hero must be
};
constexpr double BESIDE = 1.1 * Ship::TILE;
const Task TASKS[] = {
    {ROPE, 0, 'R', 0, Ship::USE_R},
    {CAGE, 0, 'W', 0, Ship::USE_R + 6},
    {KEY, CAGE, 'K', 0, Ship::USE_R},
    {HATCH, KEY, '2', 0, BESIDE},
    {BLAST, 0, 'n', 0, Ship::USE_R + 8},
    {PUMP, 0, 'U', 0, Ship::USE_R + 6},
    {PAGES, 0, 'p', 0, Ship::USE_R},
    {PAGES * 2, 0, 'p', 1, Ship::USE_R},
    {PAGES * 4, 0, 'p', 2, Ship::USE_R},
    {POT, 0, 'k', 0, Ship::USE_R + 4},
    {WET_COIN, PUMP, '$', 0, Ship::USE_R},
    {GUN_COIN, 0, 'N', -1, Ship::USE_R + 4},  // the easternmost gun
    {CURSE, POT | WET_COIN | GUN_COIN, 'C', 0, Ship::USE_R + 8},
};

// The cells that can be reached when these ways are open. Everything that can break is treated as
// broken: rotten planks and the reef.
class Reach {
public:
    Reach(const Ship& ship, int ways) : _ship(ship), _ways(ways) {
        for (char mark : std::string("rxP123456789"))
            _closed.insert(ship.map->all(mark).begin(), ship.map->all(mark).end());
        for (Cell cell : ship.map->near_sea)
            if (ship.in(cell, "货舱"))
                ways& PUMP ? ship.grid->unblock(cell) : ship.grid->block(cell);
    }

    Cells from(Cell start) const {
        Cells reached;
        std::vector<Cell> doors{start};
        while (!doors.empty()) {
            Cell door = doors.back();
            doors.pop_back();
            if (reached.contains(door))
                continue;
            reached.merge(_ship.walk(door, _closed));
            for (char ladder : std::string("123456789"))
                if (const std::vector<Cell>& ends = _ship.map->all(ladder); ends.size() == 2 && _open(ladder))
                    for (size_t i : {0, 1})
                        if (beside(ends[i], reached))
                            doors.push_back(_ship.landing(ends[1 - i]));
        }
        return reached;
    }
    bool beside(Cell cell, const Cells& reached) const {
        return !_ship.near(MapGrid::center(cell), BESIDE, reached).empty();
    }

private:
    bool _open(char ladder) const {
        return ladder == '1' ? _ways & ROPE : ladder == '2' ? _ways & HATCH : ladder == '6' ? _ways & BLAST : true;
    }

    const Ship& _ship;
    int _ways;
    Cells _closed;
};

}  // namespace

void check_orders(Ship& ship) {
    const CurseMap& map = *ship.map;
    Cell start = map.first('@'), fall = map.first('v');
    int within[WAYS + 1];  // tasks that the hero can reach, for each set of open ways
    for (int ways = 0; ways <= WAYS; ways++) {
        Reach reach(ship, ways);
        Cells reached = reach.from(start);
        within[ways] = 0;
        for (const Task& task : TASKS) {
            const std::vector<Cell>& marks = map.all(task.mark);
            Cell at = task.which < 0 ? *std::ranges::max_element(marks, {}, &Cell::x) : marks[size_t(task.which)];
            bool ready =
                task.deed != BLAST || !ship.near(MapGrid::center(map.first('F')), Ship::USE_R, reached).empty();
            if (ready && !ship.near(MapGrid::center(at), task.reach, reached).empty())
                within[ways] |= task.deed;
        }
        for (Cell plank : map.all('r'))
            if (reach.beside(plank, reached)) {
                ship.expect(reach.from(fall).contains(start), fall, "a hero who falls down here can't get out again");
                break;
            }
    }

    std::set<int> known{0};
    std::vector<int> open{0};
    while (!open.empty()) {
        int done = open.back();
        open.pop_back();
        bool more = false;
        for (const Task& task : TASKS)
            if (!(done & task.deed) && (done & task.needs) == task.needs && within[done & WAYS] & task.deed) {
                more = true;
                if (known.insert(done | task.deed).second)
                    open.push_back(done | task.deed);
            }
        ship.expect(more || done == ALL, start,
                    "no task can be done after the tasks " + std::to_string(done) + " (a sum of `Deed` values)");
    }
    ship.expect(known.contains(ALL), start, "the curse can't be broken");

    // Every walkable cell must be connected to the rest, because a leap, a hook or a wave could
    // carry the hero to any of them.
    Cells reached = Reach(ship, WAYS).from(start);
    for (int y = 0; y < ship.grid->size.y; y++)
        for (int x = 0; x < ship.grid->size.x; x++)
            if (Cell cell{x, y};
                ship.grid->walkable(cell) && !reached.contains(cell) && !ship.marked(cell, "123456789rxP")) {
                ship.expect(false, cell, "this cell isn't connected to the rest of the ship");
                reached.merge(ship.walk(cell));
            }
    for (Cell lantern : map.all('L'))
        ship.expect(reached.contains(ship.landing(lantern)), lantern,
                    "a hero who revives beside this lantern can't get away");
    std::printf("puzzles: %zu states, and each can be played on to the end\n", known.size());
}
