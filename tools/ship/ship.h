#pragma once
#include "game/world/lands/ship/curse_map.h"

#include <functional>
#include <set>

using Cells = std::set<Cell>;

// The ghost ship's map as the game builds it, with all that stands on it, and what is wrong with it.
class Ship {
public:
    static constexpr double TILE = MapGrid::TILE;
    static constexpr double HERO = 4;                // tiles a second
    static constexpr double HERO_R = 7;              // px
    static constexpr double USE_R = 1.4 * TILE;      // how near he must be to turn, read and take

    std::shared_ptr<CurseMap> map;
    MapGrid* grid = nullptr;

    bool load();                                     // false when there is no such map
    void expect(bool well, Cell at, const std::string& otherwise);
    int faults = 0;

    bool in(Cell cell, const char* zone) const;
    const CurseMap::Zone& zone(const char* name) const { return map->zones[size_t(map->zone_named(name))]; }
    bool marked(Cell cell, const char* any_of) const;
    Cell landing(Cell beside) const { return map->landing(beside); }
    Cells near(Vec2 point, double reach, const Cells& among) const;

    // All cells to which one can walk from there, without going through those that `closed` holds.
    Cells walk(Cell from, const Cells& closed = {}) const;
    // The shortest way to a cell that `there` accepts, both ends included; empty when there is none.
    std::vector<Cell> route(Cell from, const std::function<bool(Cell)>& there, const Cells& closed = {}) const;
    static double length(const std::vector<Cell>& route);     // tiles; huge for none
};

void check_marks(Ship& ship);          // everything is there, where the ship's logic looks for it
void check_orders(Ship& ship);         // whatever one does first, there is a way on, and nobody is shut in
void check_dangers(Ship& ship);        // whoever sees a danger can get out of its way
void check_escape(Ship& ship);         // the sea is slower than a hero who runs, and faster than one who doesn't
