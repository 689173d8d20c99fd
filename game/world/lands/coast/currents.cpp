#include "game/world/lands/coast/currents.h"

#include "engine/canvas/tile_layer.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/level.h"

Vec2 Currents::at(Vec2 point) const {
    auto found = _flow.find(MapGrid::cell_of(point));
    return found == _flow.end() ? Vec2() : found->second;
}

void Currents::build(Level& level) {
    const MapGrid& grid = *level.grid;
    double share = RegionDefs::get_def(level.region).num("currents");
    std::vector<Cell> blocks;
    for (size_t i = 1; i + 1 < grid.route.size(); i++)
        blocks.push_back(grid.route[i]);
    blocks.insert(blocks.end(), grid.forks.begin(), grid.forks.end());
    if (!Tide::current || blocks.empty() || share <= 0)
        return;
    Random random(hash_of({grid.seed, "currents"}));
    random.shuffle(blocks);
    int count = std::clamp(int(std::round(double(blocks.size()) * share)), 1, int(blocks.size()));
    constexpr Cell WAYS[] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};
    for (int i = 0; i < count; i++)
        _lay(grid, blocks[size_t(i)], WAYS[random.whole(0, 3)]);
    _paint();
}

// Lays a current through the middle of a block, away from the ground that the tide floods.
void Currents::_lay(const MapGrid& grid, Cell block, Cell dir) {
    Cell middle = block * MapGrid::BLOCK + Cell{MapGrid::BLOCK / 2, MapGrid::BLOCK / 2}, across{dir.y, dir.x};
    auto by_the_tide = [&](Cell cell) {
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                if (Tide::current->has_cell(cell + Cell{x, y}))
                    return true;
        return false;
    };
    for (int t = -7; t <= 6; t++)
        for (int w = -2; w <= 1; w++)
            if (Cell cell = middle + dir * t + across * w; grid.walkable(cell) && !by_the_tide(cell))
                _flow[cell] = Vec2(dir.x, dir.y) * SPEED;
}

void Currents::_paint() {
    auto* layer = add_child(new TileLayer);
    layer->cell = 16;
    layer->atlas = Texture::load("assets/tiles/shared/current.png");
    for (int row : {0, 1})
        layer->animate({0, row}, 3, 0.16);
    for (auto& [cell, flow] : _flow) {
        int turn = TileLayer::PLAIN;
        if (flow.x < 0)
            turn = TileLayer::FLIP_H;
        else if (flow.y < 0)
            turn = TileLayer::FLIP_V;
        for (int q = 0; q < 4; q++)
            layer->set(cell * 2 + Cell{q % 2, q / 2}, {0, flow.y != 0}, turn);
    }
}
