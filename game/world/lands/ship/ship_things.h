#pragma once
#include "game/world/lands/ship/curse_map.h"

class Node2D;
class Sprite;

// The image of an object that stands on a mark of the ship's map, as it looks before the hero has used the object.
struct ShipThing {
    enum Place : uint8_t {
        STANDS,  // bodies can walk through it
        BLOCKS,  // bodies can't enter its cell
        LIES,    // flat on the ground: it is drawn below bodies
    };

    char mark;
    const char* image;  // path of the image in assets/, without the extension
    Place place = STANDS;
    double lift = 0;  // px by which the image is drawn higher than the ground

    static const std::vector<ShipThing> ALL;
    static std::string missing(const CurseMap& map);  // returns the marks of which the map has too few
    static const ShipThing* find(char mark);          // returns null for a mark without an object

    // Returns the object for one end of a connection between two decks (see `Ladders`): the gangway, a ladder, or a
    // hatch at the upper end of a ladder.
    static ShipThing ladder_end(const CurseMap& map, char digit, Cell end);
    static Sprite* put(const ShipThing& thing, Cell cell, Node2D* standing);  // adds its sprite to `standing`
};
