#pragma once
#include "game/ground/map_grid.h"

#include <string>
#include <vector>

// A piece of a map that a designer has drawn: 16 x 16 cells with markers. `MapGenerator` builds maps from
// such pieces. Scenes and templates of whole maps have sizes of their own. Templates are text files,
// data/blocks/<set>/<name>.txt; the README there explains how to draw one.
struct BlockTemplate {
    static constexpr int8_t NOTHING = -1;  // this cell keeps the ground that the map already has there

    std::string name;
    Id role = "normal";  // normal, entry, exit, boss, quest, seal, town, scene
    int weight = 10;     // relative chance among blocks of the same role
    // For a "seal": the side that it closes, "n", "e", "s" or "w". For a "scene": "n" if it must stand north of
    // the hero, "w" if its water opens into the sea on that side.
    Id seal_dir;
    // For a "boss": id of the boss; for a "quest": id of the quest; for a "scene": regions or tile sets that
    // use it.
    Id tag;
    Cell size{MapGrid::BLOCK, MapGrid::BLOCK};
    std::vector<int8_t> cells;  // MapGrid kinds or NOTHING, row by row
    std::vector<MapMarker> markers;

    int8_t at(Cell c) const { return cells[size_t(c.y) * size_t(size.x) + size_t(c.x)]; }

    // Parses a block. Returns false on a mistake, and `fault` names the first one: "line 7: ...".
    static bool parse(const std::string& text, BlockTemplate& block, std::string& fault);

    // Returns all templates of one set, such as "outdoor" or "town", in the order of their file names. Each
    // "normal" one is followed by its mirror image. The files are read once. Files with mistakes are left
    // out, and `faults()` lists the mistakes.
    static const std::vector<BlockTemplate>& set(const std::string& folder);
    // `path`: set and name, such as "town/greystone"; null if there is none.
    static const BlockTemplate* find(const std::string& path);
    static const std::vector<std::string>& faults();  // such as "data/blocks/outdoor/camp.txt: line 7: ..."
    static bool all_there();                          // false if a file is missing or faulty
};
