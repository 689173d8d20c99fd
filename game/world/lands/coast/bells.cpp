#include "game/world/lands/coast/bells.h"

#include "game/world/lands/coast/tide.h"
#include "game/world/lands/coast/tide_bell.h"
#include "game/world/level.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/rings.h"

void Bells::furnish(Level& level) {
    MapGrid& grid = *level.grid;
    std::vector<Cell> marked;
    for (const MapMarker& marker : grid.markers)
        marked.push_back(marker.cell);
    for (size_t i = 1; Tide::current && i + 1 < grid.route.size(); i++) {
        Cell middle = grid.route[i] * MapGrid::BLOCK + Cell{MapGrid::BLOCK / 2, MapGrid::BLOCK / 2};
        Cell cell = first_around(middle, 5, [&](Cell c) {
            return grid.walkable(c) && !Tide::current->has_cell(c) && !MapBreakables::near(c, marked, 1);
        });
        if (cell.x < 0)
            continue;
        auto* bell = new TideBell(false);
        _hang(level, bell, cell);
        small.push_back(bell);
    }
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Bell"_id) {
            auto* bell = new TideBell(true, std::atoi(marker.arg.c_str()));
            _hang(level, bell, marker.cell);
            great.push_back(bell);
        }
    std::ranges::stable_sort(great, {}, [](const Ref<TideBell>& bell) { return bell->side; });
    if (Tide::current)
        Tide::current->ebbed.connect(this, &Bells::_rearm);
}

void Bells::_hang(Level& level, TideBell* bell, Cell cell) {
    bell->set_position((MapGrid::center(cell) + Vec2(0, 0.3 * MapGrid::TILE)).round());
    level.grid->add_breakable(bell);
    level.actors->add_child(bell);
}

void Bells::_rearm() {
    for (TideBell* bell : small)
        bell->rearm();
}
