#pragma once
#include "game/world/lands/ship/curse_map.h"

class Node2D;
class Sprite;

// What stands on the marks of the ship as long as nobody has touched it.
struct ShipThing {
    enum Place : uint8_t {
        STANDS,
        BLOCKS,             // and nobody walks there
        LIES,               // under the feet of those who do
    };

    char mark;
    const char* picture;    // in assets/, without its ending
    Place place = STANDS;
    double lift = 0;        // px above the ground

    static const std::vector<ShipThing> ALL;
    static std::string missing(const CurseMap& map);     // marks without which nobody could play her; empty when all is well
    static const ShipThing* find(char mark);             // none for a mark on which nothing stands

    // Of a ladder: the upper end is a hatch, the one by the rail a gangway.
    static ShipThing way(const CurseMap& map, char digit, Cell end);
    static Sprite* put(const ShipThing& thing, Cell cell, Node2D* standing);
};
