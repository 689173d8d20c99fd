#pragma once
#include "game/world/lands/ship/curse_map.h"

class Node2D;
class Sprite;

// The object that stands on each mark of the ship's map before the hero has used it.
struct ShipThing {
    enum Place : uint8_t {
        STANDS,
        BLOCKS,  // it blocks its cell
        LIES,    // flat on the ground: bodies walk over it
    };

    char mark;
    const char* picture;  // in assets/, without the extension
    Place place = STANDS;
    double lift = 0;  // px above the ground

    static const std::vector<ShipThing> ALL;
    static std::string missing(const CurseMap& map);  // marks that the ship needs, but that the map lacks
    static const ShipThing* find(char mark);          // null for a mark without an object

    // Returns the object for one end of a connection between decks (see `Ladders`). The upper end of a ladder
    // is a hatch; connection 1 is the gangway.
    static ShipThing way(const CurseMap& map, char digit, Cell end);
    static Sprite* put(const ShipThing& thing, Cell cell, Node2D* standing);
};
