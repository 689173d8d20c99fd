#include "game/world/lands/ship/ship_things.h"

#include "engine/canvas/sprite.h"

const std::vector<ShipThing> ShipThing::ALL = {
    {'L', "tiles/act8_ship/prop_lantern_post", BLOCKS},
    {'Q', "tiles/act8_ship/prop_lantern_post", BLOCKS},
    {'R', "act8/bollard_rope", BLOCKS},
    {'W', "act8/capstan", BLOCKS},
    {'K', "act8/cage_hang", STANDS, 30},
    {'D', "act8/door", BLOCKS, -2},
    {'N', "act8/cannon_s", BLOCKS},
    {'n', "act8/cannon_e", BLOCKS},
    {'F', "act8/keg"},
    {'g', "act8/keg", BLOCKS},
    {'p', "act8/page", LIES, -6},
    {'k', "act8/pot", BLOCKS},
    {'$', "act8/coin", LIES, -8},
    {'C', "act8/chest", BLOCKS},
    {'U', "act8/pump", BLOCKS},
    {'r', "act8/rotten", LIES},
    {'x', "act8/rotten_wet", LIES},
};

std::string ShipThing::missing(const CurseMap& map) {
    static const std::string ONE = "@LRBGWKDNnFvkC$U", TWO = "12356", THREE = "p", FIVE = "P";
    std::string lacks;
    for (const auto& [marks, least] : {std::pair{ONE, 1}, {TWO, 2}, {THREE, 3}, {FIVE, 5}})
        for (char mark : marks)
            if (int(map.all(mark).size()) < least)
                lacks += mark;
    return lacks;
}

const ShipThing* ShipThing::find(char mark) {
    for (const ShipThing& thing : ALL)
        if (thing.mark == mark)
            return &thing;
    return nullptr;
}

ShipThing ShipThing::ladder_end(const CurseMap& map, char digit, Cell end) {
    if (digit == '1')
        return {digit, "act8/gangway", LIES};
    for (Cell other : map.all(digit))
        if (other.y < end.y)
            return {digit, "act8/ladder_up"};
    return {digit,
            digit == '2'   ? "act8/hatch_locked"
            : digit == '6' ? "act8/hatch_boarded"
                           : "act8/hatch_open",
            LIES, -4};
}

Sprite* ShipThing::put(const ShipThing& thing, Cell cell, Node2D* standing) {
    constexpr double FOOT = 10;  // px from the middle of the cell down to the sprite's position
    auto sprite = new Sprite("assets/" + std::string(thing.image) + ".png");
    sprite->centered = false;
    sprite->offset = {-std::round(sprite->texture.width() / 2.0), -sprite->texture.height() - thing.lift};
    sprite->set_position(MapGrid::center(cell) + Vec2(0, FOOT));
    sprite->z = thing.place == LIES ? -1 : 0;
    return standing->add_child(sprite);
}
