#include "game/world/lands/coast/cabins.h"

#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/cabin.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_props.h"
#include "game/world/people/population.h"

void Cabins::shape(MapGrid& grid) {
    if (!Tide::wanted(RegionDefs::get_def(grid.region), grid))
        return;
    bool ambush = Random(hash_of({grid.seed, "cabins"})).whole(0, 1) == 0;
    for (const MapLink& link : grid.tide_links)
        if (_plan(grid, link, ambush))
            ambush = !ambush;
    if (_plans.empty())
        return;
    for (MapMarker& marker : grid.markers)
        if (!grid.walkable(marker.cell))
            marker.cell = MapGrid::cell_of(grid.nearest_walkable(MapGrid::center(marker.cell)));
    for (auto& [block, door] : grid.doors)
        if (!grid.walkable_at(door))
            door = grid.nearest_walkable(door);
    grid.build_nav();
}

// Plans a cabin beside the middle of a ford, with its door towards the ford. Returns false if there is no room.
bool Cabins::_plan(MapGrid& grid, const MapLink& link, bool ambush) {
    bool east = link.direction == 1;
    Cell along = east ? Cell{1, 0} : Cell{0, 1}, across = east ? Cell{0, 1} : Cell{1, 0};
    Cell edge = link.block * MapGrid::BLOCK + along * MapGrid::BLOCK + across * (MapGrid::BLOCK / 2);
    for (int side : {1, -1}) {
        Plan plan{.door = edge + across * side - along, .lamp = edge + across * side, .ambush = ambush};
        bool fits = true;
        for (int i = 0; i < SIZE; i++)
            for (int j = 0; j < SIZE; j++) {
                Cell cell = edge + across * (side * (1 + i)) + along * (j - 2);
                fits = fits && grid.walkable(cell);
                if (cell != plan.door)
                    (i % 3 && j % 3 ? plan.inside : plan.walls).push_back(cell);
            }
        if (!fits)
            continue;
        for (Cell cell : plan.walls)
            grid.block(cell);
        _plans.push_back(std::move(plan));
        return true;
    }
    return false;
}

std::unordered_set<Cell> Cabins::dry_cells() const {
    std::unordered_set<Cell> cells;
    for (const Plan& plan : _plans) {
        cells.insert(plan.inside.begin(), plan.inside.end());
        cells.insert(plan.door);
    }
    return cells;
}

void Cabins::furnish(Level& level) {
    _level = &level;
    for (const Plan& plan : _plans) {
        auto* cabin = new Cabin({.walls = plan.walls, .inside = plan.inside, .door = plan.door});
        cabin->light_lamp(plan.lamp);
        cabin->ambush = plan.ambush;
        cabin->opened.connect(this, &Cabins::_on_opened);
        level.add_after(cabin, Tide::current);
        if (!plan.ambush)
            MapBreakables::put(*level.grid, MapProps::catalog(level.grid->tiles), "chest", plan.inside.back(),
                               level.actors);
    }
}

void Cabins::_on_opened(Cabin* cabin) {
    Sfx::play("water_splash", -4, 0.1);
    const std::vector<Cell>& inside = cabin->ground.inside;
    for (int i = 0; i < 3 + std::min(_level->route_i / 3, 2); i++)
        host->population->ambush(_level, "tide_drowned", MapGrid::center(inside[size_t(i) % inside.size()]));
    host->hud->show_toast("船舱里有人！", 1.4, {0.55, 0.85, 1.0});
}
