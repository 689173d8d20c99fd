#pragma once
#include "game/ground/map_grid.h"

#include <string>
#include <vector>

// A piece of land that a designer drew: 16 x 16 cells (a town or an arena: as large as it is) with
// its markers. It stands as a text in data/blocks/<set>/<name>.txt; the README there tells how to
// draw one.
struct BlockTemplate {
    static constexpr int8_t NOTHING = -1;            // no tile: what lies below stays

    std::string name;
    Id role = "normal";                              // normal, entry, exit, boss, quest, seal, town, scene
    int weight = 10;                                 // chance among those of its role
    Id seal_dir;                                     // of a seal: the side that it closes, n e s w; of a scene: where it wants to stand
    Id tag;                                          // of a boss block its boss, of a quest block its quest, of a scene its lands
    Cell size{MapGrid::BLOCK, MapGrid::BLOCK};
    std::vector<int8_t> cells;                       // MapGrid kinds or NOTHING, row by row
    std::vector<MapMarker> markers;

    int8_t at(Cell c) const { return cells[size_t(c.y) * size_t(size.x) + size_t(c.x)]; }

    // Reads one from its text. `fault` names the line of the first mistake: "line 7: ...".
    static bool parse(const std::string& text, BlockTemplate& block, std::string& fault);

    // All of one set ("outdoor", "town"), in the order of their file names; read once. Broken ones
    // are left out and told in faults().
    static const std::vector<BlockTemplate>& set(const std::string& folder);
    static const BlockTemplate* find(const std::string& path);      // "town/greystone"
    static const std::vector<std::string>& faults();                // "data/blocks/outdoor/camp.txt: line 7: ..."
    static bool all_there();                                        // none is lost since the game was built, none damaged
};
