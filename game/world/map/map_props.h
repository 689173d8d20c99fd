#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/world/map/prop_entry.h"

#include <vector>

class MapGrid;

// The props that can stand on maps with a certain tile set.
class PropCatalog {
public:
    std::vector<PropEntry> all;
    const PropEntry& find(Id name) const;  // an entry without a path if there is no such prop
};

// Places the props of a map: the waypoint, gates, chests and decoration on their markers, and torches between them.
class MapProps {
public:
    // Returns the props of a tile set, including those that all tile sets share. They are read only once.
    static const PropCatalog& catalog(Id tiles);
    static Dict read_meta(const std::string& tiles);          // the content of tileset.json; empty if it can't be read
    static Texture image(Id tiles, const std::string& file);  // null if the tile set has no such file
    // Props become children of `standing` or, if they lie on the ground, of `flat`. Their glows become children of
    // `glows`.
    static void place(MapGrid& grid, Random& random, Node2D* standing, Node2D* flat, Node2D* glows);
    // Places one prop on a cell. With `solid`, it blocks the cells of its base, except for a passage
    // (`PropEntry::way`). Props that are `always_solid` do so anyway. Returns null if the prop's image is missing.
    static Node2D* put(MapGrid& grid, const PropEntry& entry, Cell cell, Random& random, Node2D* standing, Node2D* flat,
                       Node2D* glows, bool solid = false);
    static bool open_cell(const MapGrid& grid, Cell cell);  // the cell and all eight around it are walkable
    static Vec2 foot(const PropEntry& entry, Cell cell);  // px: the point where a prop on this cell touches the ground
};
