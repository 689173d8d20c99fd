#pragma once
#include <vector>

class MapGrid;
class Monster;

// Moves the monsters of a new pack apart, so that each of them is visible and none overlaps another monster.
// They stay on free ground and outside the quiet area around the entrance (`Approach::QUIET`).
struct PackRoom {
    static void make(const std::vector<Monster*>& pack, const MapGrid& grid);
};
