#pragma once
#include <vector>

class MapGrid;
class Monster;

// Moves the monsters of a new pack apart, as far as the ground allows, so that they don't hide each other or monsters
// nearby. Near the entrance of the map (`Approach::QUIET`), none is moved closer to it.
struct PackRoom {
    static void spread_out(const std::vector<Monster*>& pack, const MapGrid& grid);
};
