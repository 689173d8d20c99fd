#pragma once
#include "game/world/lands/ship/curse_map.h"

#include <functional>
#include <set>

using Cells = std::set<Cell>;

// The map of the ghost ship as the game builds it, with everything that stands on it, and functions to check it.
class Ship {
public:
    static constexpr double TILE = MapGrid::TILE;
    static constexpr double HERO = 4;            // tiles per second
    static constexpr double HERO_R = 7;          // px
    static constexpr double USE_R = 1.4 * TILE;  // how near the hero must be to use, read or take something

    std::shared_ptr<CurseMap> map;
    MapGrid* grid = nullptr;

    bool load();  // returns false if the map can't be read
    // Reports `otherwise` as a fault at that cell, unless `well` is true.
    void expect(bool well, Cell at, const std::string& otherwise);
    int faults = 0;

    bool in(Cell cell, const char* zone) const;
    const CurseMap::Zone& zone(const char* name) const { return map->zones[size_t(map->zone_named(name))]; }
    bool marked(Cell cell, const char* any_of) const;
    Cell landing(Cell beside) const { return map->landing(beside); }
    Cells near(Vec2 point, double reach, const Cells& among) const;

    // All cells that can be reached on foot from `from`, without entering cells of `closed`.
    Cells walk(Cell from, const Cells& closed = {}) const;
    // The shortest path to a cell for which `there` returns true, including both ends. Empty if there is none.
    std::vector<Cell> route(Cell from, const std::function<bool(Cell)>& there, const Cells& closed = {}) const;
    static double length(const std::vector<Cell>& route);  // tiles; a huge number if the route is empty
};

void check_marks(Ship& ship);    // every mark exists in the right place
void check_orders(Ship& ship);   // tasks can be done in any order, and the hero can never be locked in
void check_dangers(Ship& ship);  // a hero who sees a danger has time to avoid it
void check_escape(Ship& ship);   // a hero who runs escapes the sea, but only just
