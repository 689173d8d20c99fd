#include "game/world/lands/cold/cold_spots.h"

#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/map/rings.h"

bool ColdSpots::open(const MapGrid& grid, Cell from, Cell to) {
    for (int y = from.y; y <= to.y; y++)
        for (int x = from.x; x <= to.x; x++)
            if (!grid.walkable({x, y}))
                return false;
    return true;
}

bool ColdSpots::roomy(const MapGrid& grid, Cell cell) { return open(grid, cell - Cell{1, 1}, cell + Cell{1, 1}); }

Cell ColdSpots::roomy_near(const MapGrid& grid, Cell cell, int reach) {
    return first_around(cell, reach, [&](Cell c) { return roomy(grid, c); });
}

Cell ColdSpots::building_near(const MapGrid& grid, Cell cell) {
    return first_around(cell, 5, [&](Cell c) { return open(grid, c - Cell{3, 1}, c + Cell{3, 2}); });
}

void ColdSpots::build_on(MapGrid& grid, Cell spot) {
    for (int y = -1; y <= 0; y++)
        for (int x = -1; x <= 1; x++)
            grid.block(spot + Cell{x, y});
}

std::vector<Cell> ColdSpots::route_blocks(const MapGrid& grid) {
    std::vector<Cell> blocks;
    for (Cell block : grid.route)
        if (auto role = grid.layout.find(block); role == grid.layout.end() || role->second != "boss"_id)
            blocks.push_back(block);
    return blocks;
}

std::vector<int> ColdSpots::spread(int of, int count) {
    std::vector<int> places;
    for (int i = 0; i < std::min(count, of - 1); i++)
        places.push_back(std::clamp(int(std::round((i + 1.0) * of / (count + 1))), 1, of - 1));
    return places;
}

Cell ColdSpots::last_house(Level& level) {
    std::vector<Cell> blocks = route_blocks(*level.grid);
    Cell spot = blocks.empty() ? Cell{-1, -1} : building_near(*level.grid, middle(blocks.back()));
    if (spot.x >= 0) {
        build_on(*level.grid, spot);
        Frost::current->houses.push_back(foot(spot));
    }
    return spot;
}
