#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/world/map/prop_entry.h"

#include <vector>

class MapGrid;

// The things of a tile set, in the order of their descriptions.
class PropCatalog {
public:
    std::vector<PropEntry> all;
    const PropEntry& find(Id name) const;            // one without a path when there is none
};

// Dresses a level: waypoint, gates, chests and decoration on their markers, torches between them.
class MapProps {
public:
    static const PropCatalog& catalog(Id tiles);     // read once, with what all sets share
    static Dict read_meta(const std::string& tiles); // tileset.json; empty when it is missing or broken
    static Texture picture(Id tiles, const std::string& file);      // of that set; none where it has no such thing
    static void place(MapGrid& grid, Random& random, Node2D* standing, Node2D* flat, Node2D* glows);
    // One thing on one cell; none when its picture is missing.
    static Node2D* put(MapGrid& grid, const PropEntry& entry, Cell cell, Random& random,
                       Node2D* standing, Node2D* flat, Node2D* glows, bool solid = false);
    static bool open_cell(const MapGrid& grid, Cell cell);     // with all eight around it
    static Vec2 foot(const PropEntry& entry, Cell cell);       // px
};
