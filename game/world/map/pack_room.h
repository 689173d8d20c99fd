#pragma once
#include <vector>

class MapGrid;
class Monster;

// So many at once would stand in one another and in who is there already: they step apart, over free ground, until
// one sees each of them. Nobody comes nearer to the entrance than he may wait.
struct PackRoom {
    static void make(const std::vector<Monster*>& pack, const MapGrid& grid);
};
