#pragma once
#include "game/ground/map_grid.h"

#include <map>

// A map drawn by hand as text: several zones side by side on one grid, each with its own tile set.
// data/maps/README.md describes the file. Most letters in it are marks. This class knows the ground below a
// mark, and the props that the file names; the land parts decide what else they place on the marks.
class CurseMap {
public:
    struct Zone {
        Id tiles;
        std::string name;
        Cell at, size = {};  // upper left cell; size in cells
        int line = 0;        // line in the file where its first row stands
        bool has(Cell c) const { return c.x >= at.x && c.y >= at.y && c.x < at.x + size.x && c.y < at.y + size.y; }
    };

    static std::shared_ptr<CurseMap> load(const std::string& name);  // from data/maps; null if there is no such map
    // Parses the content of such a file. Returns null if it has no size line.
    static std::shared_ptr<CurseMap> read(const std::string& content, const std::string& file = "");

    std::shared_ptr<MapGrid> grid;            // its `extra_water` holds the cells that are under water now
    std::vector<Zone> zones;                  // in the order of the file
    std::map<char, std::vector<Cell>> marks;  // the cells of each letter, row by row
    std::unordered_set<Cell> near_sea;        // ground that is blocked only by the water over it
    std::vector<std::string> faults;          // with file and line; empty if there are none

    const std::vector<Cell>& all(char mark) const;
    Cell first(char mark) const;                    // {-1, -1} if there is none
    Cell landing(Cell beside) const;                // free cell beside a ladder or a lantern, where the hero is placed
    int zone_of(Cell c) const;                      // -1 outside all zones
    int zone_named(const std::string& name) const;  // -1 if there is none
    // First column east of the zone's eastern wall. The rock beyond it is only scenery.
    int wall_end(const Zone& zone) const;

private:
    void _read(const std::string& content, const std::string& file);
    void _row(const std::string& row, Cell from);
    void _sign(const std::vector<std::string>& words);
};
