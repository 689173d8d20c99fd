#pragma once
#include "game/ground/map_grid.h"

#include <map>

// A level drawn by hand: several zones side by side on one grid, each in a tile set of its own.
// data/maps/README.md tells how such a file is written. What a letter means beyond the ground under
// it is known to those who play there.
class CurseMap {
public:
    struct Zone {
        Id tiles;
        std::string name;
        Cell at, size = {};                          // its upper left cell, and how many there are
        int line = 0;                                // of the file, where its first row stands
        bool has(Cell c) const { return c.x >= at.x && c.y >= at.y && c.x < at.x + size.x && c.y < at.y + size.y; }
    };

    static std::shared_ptr<CurseMap> load(const std::string& name);     // from data/maps; none when there is no such map
    static std::shared_ptr<CurseMap> read(const std::string& content, const std::string& file = "");      // none without a size

    std::shared_ptr<MapGrid> grid;                   // all that is sea now stands in its extra_water
    std::vector<Zone> zones;                         // in the order of the file
    std::map<char, std::vector<Cell>> marks;         // likewise, row by row
    std::unordered_set<Cell> near_sea;               // ground that only the water over it closes: it may fall dry
    std::vector<std::string> faults;                 // with file and line; empty when all is well

    const std::vector<Cell>& all(char mark) const;
    Cell first(char mark) const;                     // {-1, -1} when there is none
    Cell landing(Cell beside) const;                 // where one stands up beside a ladder or a lantern
    int zone_of(Cell c) const;                       // -1 outside all of them
    int zone_named(const std::string& name) const;   // -1 when there is none
    int wall_end(const Zone& zone) const;            // the column behind its eastern wall; the rock after that is only there to be seen

private:
    void _read(const std::string& content, const std::string& file);
    void _row(const std::string& row, Cell from);
    void _sign(const std::vector<std::string>& words);
};
