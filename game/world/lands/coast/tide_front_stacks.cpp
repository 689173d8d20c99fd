// Places the stacks of salt so that there is one near almost every place where the hero can walk.
#include "game/world/lands/coast/tide_front.h"
#include "game/world/map/rings.h"

static constexpr Cell STACK[] = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};

struct TideFront::StackPlan {
    std::unordered_set<Cell> avoid, taken, covered;
};

void TideFront::shape(MapGrid& grid) {
    StackPlan plan;
    for (const MapMarker& marker : grid.markers) {
        plan.avoid.insert(marker.cell);
        if (marker.type == "Waypoint"_id)  // the waypoint is wider than its cell, and must stay visible
            for (Cell beside : {Cell{-1, 0}, Cell{1, 0}, Cell{-1, 1}, Cell{0, 1}, Cell{1, 1}})
                plan.avoid.insert(marker.cell + beside);
    }
    if (grid.boss_pos.finite())
        _add_stack(plan, grid, MapGrid::cell_of(grid.boss_pos), true);
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            if (Cell cell{x, y}; !plan.covered.contains(cell) && grid.walkable(cell))
                if (first_around(cell, 3, [&](Cell at) { return _add_stack(plan, grid, at, false); }).x < 0)
                    plan.covered.insert(cell);  // there is no room for a stack near this cell
    for (Cell stack : _stacks)
        for (Cell part : STACK) {
            _safe.insert(stack + part);
            grid.markers.push_back({"SaltStack", stack + part, ""});
        }
}

// Adds a stack of salt. Returns false if it doesn't fit there. Between two stacks there is at least one cell.
bool TideFront::_add_stack(StackPlan& plan, const MapGrid& grid, Cell at, bool anywhere) {
    for (Cell part : STACK) {
        if (!grid.walkable(at + part) || plan.taken.contains(at + part))
            return false;
        for (Cell step : {Cell{0, 0}, Cell{0, -1}, Cell{1, 0}, Cell{0, 1}, Cell{-1, 0}})
            if (!anywhere && plan.avoid.contains(at + part + step))
                return false;
    }
    _stacks.push_back(at);
    for (int y = -1; y <= 2; y++)
        for (int x = -1; x <= 2; x++)
            plan.taken.insert(at + Cell{x, y});
    for (int y = -REACH - 1; y <= REACH + 1; y++)
        for (int x = -REACH - 1; x <= REACH + 1; x++)
            if (std::hypot(x - 0.5, y - 0.5) <= REACH)
                plan.covered.insert(at + Cell{x, y});
    return true;
}
