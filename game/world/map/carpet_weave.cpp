#include "game/world/map/carpet_weave.h"

#include "engine/canvas/canvas.h"
#include "game/ground/map_grid.h"

#include <algorithm>

void CarpetWeave::lay(const std::vector<uint8_t>& carpets, Cell size) {
    auto lies = [&](int x, int y) {
        return x >= 0 && y >= 0 && x < size.x && y < size.y && carpets[size_t(y * size.x + x)];
    };
    for (int y = 0; y < size.y; y++)
        for (int x = 0; x < size.x; x++) {
            if (!lies(x, y) || lies(x - 1, y) || lies(x, y - 1))
                continue;
            Cell end{x, y};
            while (lies(end.x, y))
                end.x++;
            while (lies(x, end.y))
                end.y++;
            _carpets.push_back({{x, y}, end - Cell{x, y}});
        }
    queue_redraw();
}

void CarpetWeave::_draw(Canvas& canvas) {
    constexpr int TILE = int(MapGrid::TILE), LEAST = 2, MOST = 6, BORDER = 10;
    for (const Carpet& carpet : _carpets) {
        const int cells = std::min({carpet.size.x, carpet.size.y, MOST}), wide = cells * TILE, corner = wide / 4;
        if (cells < LEAST)
            continue;
        const int top = (cells * (cells - 1) / 2 - 1) * TILE, across = carpet.size.x / cells,
                  down = carpet.size.y / cells;
        const Cell first = carpet.at * TILE + Cell{BORDER, BORDER},
                   field = carpet.size * TILE - Cell{2 * BORDER, 2 * BORDER};
        for (int j = 0; j < down; j++)
            for (int i = 0; i < across; i++) {
                const Cell from = first + Cell{field.x * i / across, field.y * j / down},
                           to = first + Cell{field.x * (i + 1) / across, field.y * (j + 1) / down};
                auto put = [&](Cell at, Cell part, int size) {
                    canvas.region(design, {Vec2(at.x, at.y), Vec2(size, size)},
                                  {Vec2(part.x, part.y), Vec2(size, size)});
                };
                put({(from.x + to.x - wide) / 2, (from.y + to.y - wide) / 2}, {0, top}, wide);
                for (int right : {0, 1})
                    for (int low : {0, 1})
                        put({right ? to.x - corner : from.x, low ? to.y - corner : from.y},
                            {wide + right * corner, top + low * corner}, corner);
            }
    }
}
