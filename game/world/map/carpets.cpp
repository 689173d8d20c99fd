#include "game/world/map/carpets.h"

#include "game/ground/map_grid.h"

#include <algorithm>

namespace {

constexpr int LEAST = 10;  // number of cells in the smallest carpet that is laid

struct Area {
    int x = 0, y = 0, wide = 0, high = 0;
    int size() const { return wide * high; }
};

Area largest(const std::vector<uint8_t>& free, Cell size) {
    Area best;
    std::vector<int> above(size_t(size.x));  // for each column: how many cells are free from the current row upward
    for (int y = 0; y < size.y; y++) {
        for (int x = 0; x < size.x; x++)
            above[x] = free[size_t(y * size.x + x)] ? above[x] + 1 : 0;
        for (int from = 0; from < size.x; from++)
            for (int to = from, high = above[from]; to < size.x && (high = std::min(high, above[to])) > 0; to++)
                if (Area area{from, y - high + 1, to - from + 1, high}; area.size() > best.size())
                    best = area;
    }
    return best;
}

}  // namespace

std::vector<uint8_t> carpets_on(const MapGrid& grid) {
    std::vector<uint8_t> free(grid.cells.size()), carpets(grid.cells.size());
    if (grid.outdoor)
        return carpets;  // no carpets outdoors
    std::vector<Cell> open;
    auto take = [&](Cell c, MapGrid::Kind kind) {
        if (grid.inside(c) && grid.at(c) == kind && !free[grid.index(c)]) {
            free[grid.index(c)] = 1;
            open.push_back(c);
        }
    };
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            take({x, y}, MapGrid::GROUND_B);
    while (!open.empty()) {
        Cell c = open.back();
        open.pop_back();
        for (Cell side : {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}})
            take(c + side, MapGrid::LOW);
    }
    for (Area area = largest(free, grid.size); area.size() >= LEAST; area = largest(free, grid.size))
        for (int y = area.y - 1; y <= area.y + area.high; y++)
            for (int x = area.x - 1; x <= area.x + area.wide; x++)
                if (Cell c{x, y}; grid.inside(c)) {
                    free[grid.index(c)] = 0;
                    carpets[grid.index(c)] |=
                        x >= area.x && x < area.x + area.wide && y >= area.y && y < area.y + area.high;
                }
    return carpets;
}
