#include "game/world/lands/towns/river_lanterns.h"

#include "game/ground/light_source.h"
#include "game/quests/quests.h"
#include "game/world/level.h"

void RiverLanterns::build(Level& level) {
    const MapGrid& grid = *level.grid;
    if (Quests::stage() < SINCE)
        return;
    std::vector<Cell> river;  // cells away from the banks, but near enough to be visible from them
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++) {
            Cell cell{x, y};
            if (grid.nearest_walkable_cell(cell, 3).x >= 0 &&
                std::ranges::all_of(std::initializer_list<Cell>{{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}},
                                    [&](Cell step) { return grid.at(cell + step) == MapGrid::WALL; }))
                river.push_back(cell);
        }
    Random random(hash_text("river_lanterns"));
    for (int i = 0; i < std::min(COUNT, int(river.size())); i++) {
        Vec2 at = MapGrid::center(random.pick(river)) + Vec2(random.range(-12, 12), 0);
        at.y += float(random.range(-12, 12));
        _lanterns.push_back({at, random.range(0, TAU)});
        if (i < LIT)
            LightSource::attach(this, {1.0, 0.72, 0.4}, 52, 1.1, 0.1, at);
    }
}

void RiverLanterns::_frame(double delta) {
    _clock += delta;
    if (_clock - _drawn < REDRAW)
        return;
    _drawn = _clock;
    queue_redraw();
}

void RiverLanterns::_draw(Canvas& canvas) {
    for (const Lantern& lantern : _lanterns) {
        Vec2 at =
            (lantern.at + Vec2(6 * std::sin(0.25 * _clock + lantern.phase), std::sin(0.9 * _clock + lantern.phase)))
                .round();
        double flame = std::sin(7 * _clock + 3 * lantern.phase) > 0 ? 1 : 2;
        canvas.rect({at + Vec2(-5, 3), {11, 1}}, {1.0, 0.7, 0.35, 0.28});
        canvas.rect({at + Vec2(-3, 0), {7, 2}}, {0.5, 0.36, 0.24});
        canvas.rect({at + Vec2(-2, -2), {5, 2}}, {0.86, 0.78, 0.6});
        canvas.rect({at + Vec2(0, -2 - flame), {1, flame}}, {1.0, 0.8, 0.35});
    }
}
