#include "tools/ship/ship.h"

#include <cstdio>

namespace {

constexpr double TILE = Ship::TILE;

// The longest time (s) that a hero needs from one of these cells to the nearest safe one.
double flight(const Ship& ship, const Cells& from, const std::function<bool(Cell)>& safe) {
    double longest = 0;
    for (Cell cell : from)
        longest = std::max(longest, Ship::length(ship.route(cell, safe)) / Ship::HERO);
    return longest;
}

Cells ground(const Ship& ship, const char* zone) {
    Cells cells;
    const CurseMap::Zone& where = ship.zone(zone);
    for (int y = 0; y < where.size.y; y++)
        for (int x = 0; x < where.size.x; x++)
            if (Cell cell = where.at + Cell{x, y}; ship.grid->walkable(cell))
                cells.insert(cell);
    return cells;
}

// The cells where the hero can appear: beside ladders and lanterns, and where he lands after a fall.
std::vector<Cell> arrivals(const Ship& ship) {
    std::vector<Cell> all{ship.map->first('@'), ship.map->first('v'), ship.map->first('B')};
    for (char mark : std::string("L123456789"))
        for (Cell cell : ship.map->all(mark))
            all.push_back(ship.landing(cell));
    return all;
}

void check_guns(Ship& ship) {
    constexpr int LANE_LEAST = 6, APART = 3;  // cells
    const Cells deck = ground(ship, "炮甲板");
    const std::vector<Cell>& guns = ship.map->all('N');
    Cell last = *std::ranges::max_element(guns, {}, &Cell::x);
    int shortest = 99, kegs = 0;
    for (Cell gun : guns) {
        int length = 1;
        while (MapGrid::is_ground(ship.grid->at(gun + Cell{0, length})))
            length++;
        shortest = std::min(shortest, length - 1);
        ship.expect(length > LANE_LEAST, gun, "the line of fire of this gun is too short");
        for (Cell other : guns)
            ship.expect(other == gun || std::abs(other.x - gun.x) >= APART, gun,
                        "the next gun is too close to this one");
        for (Cell cell : arrivals(ship))
            ship.expect(!ship.in(cell, "炮甲板") || cell.x != gun.x, cell,
                        "the hero arrives here in the line of fire of a gun");
        for (Cell keg : ship.map->all('g'))
            kegs += ship.in(keg, "炮甲板") && keg.x == gun.x;
    }
    bool beside = false;
    for (Cell cell : ship.near(MapGrid::center(last), Ship::USE_R + 4, deck))
        beside = beside || cell.x != last.x;
    ship.expect(beside, last, "the coin can only be taken by a hero who stands in the line of fire");

    // The gun that is loaded by hand, and the boarded hatch that it must hit.
    constexpr double FUSE = 1.5, SHOT = 7;  // s, tiles
    Cell gun = ship.map->first('n'), hatch = std::min(ship.map->all('6')[0], ship.map->all('6')[1]);
    ship.expect(hatch.y == gun.y && hatch.x > gun.x && hatch.x - gun.x < SHOT, gun,
                "the boarded hatch isn't in the line of fire of this gun");
    Vec2 muzzle = MapGrid::center(gun) + Vec2(12, 0);
    double away = flight(ship, ship.near(MapGrid::center(gun), Ship::USE_R + 8, deck), [&](Cell cell) {
        Vec2 at = MapGrid::center(cell);
        return at.x < muzzle.x - 8 || std::abs(at.y - muzzle.y - 10) > 0.7 * TILE ||
               at.distance_to(muzzle + Vec2(SHOT / 2 * TILE, 0)) > 4 * TILE;
    });
    ship.expect(away < FUSE / 2, gun, "the hero can't leave the line of fire before the shot");
    double carried = Ship::length(ship.route(ship.map->first('F'), [&](Cell cell) {
        return MapGrid::center(cell).distance_to(MapGrid::center(gun)) < Ship::USE_R + 8;
    }));
    ship.expect(carried > 20 && carried < 1e6, ship.map->first('F'),
                "the keg stands too close to its gun, or can't be carried there");
    std::printf("guns: %zu with lines of fire of %d cells or more, %d kegs in them; the keg must be carried %.0f "
                "tiles; the hero "
                "leaves the line of fire in %.1f s, and the fuse burns for %.1f s\n",
                guns.size(), shortest, kegs, carried, away, FUSE);
}

void check_deck(Ship& ship) {
    constexpr double WARNED = 1.3, CHAIN = 2.4 * TILE + Ship::HERO_R;  // s, px
    const Cells deck = ground(ship, "上甲板");
    Vec2 capstan = MapGrid::center(ship.map->first('W'));
    double away = flight(ship, ship.near(capstan, Ship::USE_R + 6, deck),
                         [&](Cell cell) { return MapGrid::center(cell).distance_to(capstan) > CHAIN; });
    ship.expect(away < WARNED * 0.7, ship.map->first('W'), "the hero can't leave the reach of the chain in time");

    // The sea floods five rows of the deck. The rest must still be connected and include the captain's position.
    constexpr int LOST = 5;
    Cell door = ship.map->first('D'), captain = door + Cell{2, 0};
    int top = door.y;
    for (Cell cell : deck)
        top = std::min(top, cell.y);
    Cells sea, dry;
    for (Cell cell : deck)
        (cell.y < top + LOST && cell.x > door.x ? sea : dry).insert(cell);
    const std::vector<Cell>& hatch = ship.map->all('2');
    Cell up = ship.landing(std::min(hatch[0], hatch[1]));
    Cells left = ship.walk(up, sea);
    ship.expect(left.contains(captain), captain, "the captain can't leave his cabin when the deck is flooded");
    ship.expect(MapGrid::center(up).distance_to(MapGrid::center(captain)) > 5 * TILE, up,
                "the hero climbs up too close to the captain");
    for (Cell cell : arrivals(ship))
        ship.expect(!ship.in(cell, "上甲板") || left.contains(cell), cell,
                    "the flooded part of the deck cuts this cell off");
    for (Cell cell : dry)
        if (!left.contains(cell) && !ship.marked(cell, "12")) {
            ship.expect(false, cell, "the flooded part of the deck cuts this cell off");
            left.merge(ship.walk(cell, sea));
        }

    // Cargo that rolls over the leaning deck needs a lane long enough for a warning.
    int lanes = 0;
    for (int x = door.x + 1; x < ship.zone("上甲板").at.x + ship.zone("上甲板").size.x; x++) {
        int low = -1, high = 0;
        for (Cell cell : deck)
            if (cell.x == x)
                low = std::max(low, cell.y);
        for (high = low; ship.grid->walkable({x, high}); high--) {}
        lanes += low - high >= 7;
    }
    ship.expect(lanes >= 15, door, "cargo can't roll over the deck: there are fewer than 15 free lanes");
    std::printf("deck: the hero leaves the chain's reach in %.1f s, after a warning of %.1f s; %zu cells stay dry; %d "
                "lanes for rolling cargo\n",
                away, WARNED, left.size(), lanes);
}

void check_fall(Ship& ship) {
    constexpr double ROUND = 2.5;  // tiles between the hero and the monsters that wait there
    Cell at = ship.map->first('v');
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            ship.expect(ship.grid->walkable(at + Cell{x, y}), at,
                        "the cells around the landing place of a fall must be free");
    for (int i = 0; i < 3; i++)
        ship.expect(ship.grid->walkable_at(MapGrid::center(at) + Vec2::from_angle(TAU * i / 3) * ROUND * TILE), at,
                    "there is no room for the monsters around the landing place of a fall");
    for (Cell plank : ship.map->all('r'))
        ship.expect(std::abs(plank.x - at.x) <= 4, plank, "this plank isn't above the landing place of a fall");
}

// The bilge fills from the east while nobody pumps. A hero who climbs down must always be able to reach the pump.
void check_bilge(Ship& ship) {
    constexpr double RISE = 3;  // s for each column of cells
    const Cells floor = ground(ship, "底舱");
    Cell ladder = std::max(ship.map->all('5')[0], ship.map->all('5')[1]), pump = ship.map->first('U');
    auto at_pump = [&](Cell cell) {
        return MapGrid::center(cell).distance_to(MapGrid::center(pump)) < Ship::USE_R + 6;
    };
    std::set<int, std::greater<>> columns;
    for (Cell cell : floor)
        columns.insert(cell.x);
    int risen = 0;
    Cells wet;
    for (int column : columns) {
        for (Cell cell : floor)
            if (cell.x == column && cell != ladder)
                wet.insert(cell);
        std::vector<Cell> beside;  // in the order in which the game tries them
        for (Cell step : {Cell{0, 1}, {1, 0}, {-1, 0}, {0, -1}})
            if (floor.contains(ladder + step) && !wet.contains(ladder + step))
                beside.push_back(ladder + step);
        if (beside.empty())
            break;
        risen++;
        ship.expect(!ship.route(beside[0], at_pump, wet).empty(), ladder,
                    "when " + std::to_string(risen) + " columns are flooded, the hero can't reach the pump");
    }
    int sailors = 0;
    for (Cell cell : ship.map->near_sea)
        sailors += ship.in(cell, "底舱") && MapGrid::center(cell).distance_to(MapGrid::center(pump)) < 6 * TILE;
    ship.expect(sailors > 0, pump, "there is no water near the pump from which drowned sailors could come");
    std::printf("bilge: %zu columns; the ladder is cut off after %.0f s; %.1f s from it to the pump\n", columns.size(),
                (risen + 1) * RISE, Ship::length(ship.route(ship.landing(ladder), at_pump)) / Ship::HERO);
}

void check_company(Ship& ship) {
    constexpr double QUIET = 6 * TILE;
    for (char mark : std::string("mwe"))
        for (Cell pack : ship.map->all(mark))
            for (Cell cell : arrivals(ship))
                ship.expect(ship.map->zone_of(cell) != ship.map->zone_of(pack) ||
                                MapGrid::center(cell).distance_to(MapGrid::center(pack)) > QUIET,
                            pack, "these monsters are too close to a place where the hero arrives");
}

// No other zone may be visible from any cell, even on the widest or highest screen.
void check_sight(Ship& ship) {
    constexpr Cell HALF_SCREEN{13, 8};
    const std::vector<CurseMap::Zone>& zones = ship.map->zones;
    for (size_t i = 0; i < zones.size(); i++)
        for (int y = 0; y < zones[i].size.y; y++)
            for (int x = 0; x < zones[i].size.x; x++) {
                Cell cell = zones[i].at + Cell{x, y};
                if (!ship.grid->walkable(cell))
                    continue;
                for (size_t k = 0; k < zones.size(); k++) {
                    bool apart = cell.x + HALF_SCREEN.x < zones[k].at.x ||
                                 cell.x - HALF_SCREEN.x >= zones[k].at.x + zones[k].size.x ||
                                 cell.y + HALF_SCREEN.y < zones[k].at.y ||
                                 cell.y - HALF_SCREEN.y >= zones[k].at.y + zones[k].size.y;
                    if (i != k && !apart)
                        return ship.expect(false, cell, "the zone " + zones[k].name + " can be seen from here");
                }
            }
}

}  // namespace

void check_dangers(Ship& ship) {
    check_guns(ship);
    check_deck(ship);
    check_fall(ship);
    check_bilge(ship);
    check_company(ship);
    check_sight(ship);
}
