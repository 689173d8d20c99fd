#pragma once
#include "game/ground/map_grid.h"

#include <string>
#include <vector>

// A piece of a map that a designer has drawn: 16 x 16 cells with markers. `MapGenerator` builds maps from such pieces.
// Scenes (see `MapScenes`) are smaller, and templates of whole maps can be larger. Templates are text files,
// data/blocks/<set>/<name>.txt; the README there explains how to draw one.
struct BlockTemplate {
    static constexpr int8_t NOTHING = -1;  // the map keeps the ground that it already has in this cell

    std::string name;
    Id role = "normal";  // normal, entry, exit, boss, quest, seal, town, scene
    int weight = 10;     // relative chance to be chosen among blocks of the same role
    // For a "seal": the side that it closes, "n", "e", "s" or "w". For a "scene": "n" if it should stand
    // north of the middle of the room, "w" if the water in its west must join the sea on maps that have one.
    Id seal_dir;
    // For a "boss": id of the boss; for a "quest": id of the quest; for a "scene": ids of the regions and tile sets
    // that use the scene, separated by spaces.
    Id tag;
    Cell size{MapGrid::BLOCK, MapGrid::BLOCK};
    std::vector<int8_t> cells;  // MapGrid kinds or NOTHING, row by row
    std::vector<MapMarker> markers;

    int8_t at(Cell c) const { return cells[size_t(c.y) * size_t(size.x) + size_t(c.x)]; }

    // Parses the text of a template file. If it has a mistake, returns false and describes the first one in `fault`,
    // such as "line 7: there is no map".
    static bool parse(const std::string& text, BlockTemplate& block, std::string& fault);

    // Returns all templates of one set, such as "outdoor" or "town", in the order of their file names. Each template
    // with the role "normal" is followed by its mirror image. Files are read once. Files with mistakes are left out,
    // and `faults()` lists their mistakes.
    static const std::vector<BlockTemplate>& set(const std::string& folder);
    // Returns the template with this set and name, such as "town/greystone", or null if there is none.
    static const BlockTemplate* find(const std::string& path);
    static const std::vector<std::string>& faults();  // mistakes in the files read so far
    static bool is_complete();                        // reads all sets; false if a file is missing or has a mistake
};
