#pragma once
#include "game/ground/map_grid.h"

#include <map>

// A map that is drawn by hand in a text file: several zones on one grid, each with its own tile set.
// data/maps/README.md describes the file. Most letters in it are marks: they usually stand for plain ground, and land
// parts place their objects there.
class CurseMap {
public:
    struct Zone {
        Id tiles;
        std::string name;
        Cell at, size = {};  // upper left cell; size in cells
        int line = 0;        // line of the file with its first row
        bool has(Cell c) const { return c.x >= at.x && c.y >= at.y && c.x < at.x + size.x && c.y < at.y + size.y; }
    };

    // Reads data/maps/<name>.txt. Returns null if the file can't be read, or doesn't state the size of the map.
    static std::shared_ptr<CurseMap> load(const std::string& name);
    // Parses the content of such a file. Returns null if it doesn't state the size of the map.
    static std::shared_ptr<CurseMap> read(const std::string& content, const std::string& file = "");

    std::shared_ptr<MapGrid> grid;            // `extra_water` has the cells that are under water now
    std::vector<Zone> zones;                  // in the order in which the file lists them
    std::map<char, std::vector<Cell>> marks;  // for each mark: its cells, in the order of the file
    std::unordered_set<Cell> near_sea;        // ground that is blocked only because it is under water
    std::vector<std::string> faults;  // mistakes in the file, such as "data/maps/ship.txt:7: this row leaves the map"

    const std::vector<Cell>& all(char mark) const;  // all cells with this mark
    Cell first(char mark) const;                    // the first cell with this mark; {-1, -1} if there is none
    Cell landing(Cell beside) const;                // walkable cell near an object, where the hero can be placed
    int zone_of(Cell c) const;                      // index in `zones`; -1 if the cell is in none
    int zone_named(const std::string& name) const;  // index in `zones`; -1 if there is none with this name
    // First column east of the zone's eastern wall. East of it there is only scenery.
    int wall_end(const Zone& zone) const;

private:
    void _read(const std::string& content, const std::string& file);
    void _read_row(const std::string& row, Cell from);
    void _add_prop(const std::vector<std::string>& words);
};
