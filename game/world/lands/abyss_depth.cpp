#include "game/world/lands/abyss_depth.h"

#include "engine/canvas/sprite.h"
#include "game/ground/light_source.h"
#include "game/ground/map_grid.h"
#include "game/world/level.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/map_props.h"

#include <algorithm>

namespace {

struct Depth {
    Color shine, ground;
};
// These colours are neither red nor gold, because attack warnings are red or gold.
// clang-format off
const Depth DEPTHS[] = {
    {{0.66f, 0.46f, 1}, {0.92f, 0.87f, 1}},
    {{0.34f, 0.86f, 0.74f}, {0.82f, 1, 0.95f}},
    {{0.6f, 0.86f, 0.4f}, {0.92f, 1, 0.8f}},
    {{0.46f, 0.72f, 1}, {0.82f, 0.92f, 1}},
    {{0.86f, 0.88f, 1}, {0.9f, 0.9f, 0.92f}},
    {{0.36f, 0.42f, 1}, {0.74f, 0.76f, 1}},
};
// clang-format on
constexpr int LAYERS = 10;  // the colours change every 10 layers of the abyss, down to the last row of `DEPTHS`
constexpr int PICTURES = 3;
constexpr double LIGHT = 110;  // px: radius of the light over a rift
constexpr int MOST_IN_BLOCK = 3;

const Depth& depth_of(int layer) { return DEPTHS[std::clamp(layer / LAYERS, 0, int(std::size(DEPTHS)) - 1)]; }

}  // namespace

AbyssDepth::AbyssDepth(int layer) : _layer(layer) { _color = depth_of(layer).shine; }

Color AbyssDepth::tint(int layer) { return depth_of(layer).ground; }

void AbyssDepth::build(Level& level) {
    Motes::build(level);
    MapGrid& grid = *level.grid;
    Random random(hash_of({grid.seed, "abyss", _layer}));
    auto clear = [&](Cell cell, Vec2 at) {  // true if a rift has room there, away from exits
        for (int x = -2; x <= 2; x++)
            if (!MapProps::open_cell(grid, cell + Cell{x, 0}))
                return false;
        return std::ranges::none_of(
            std::initializer_list<Vec2>{grid.waypoint_pos, grid.side_pos, grid.back_pos, grid.exit_pos},
            [at](Vec2 way) { return way.finite() && way.distance_to(at) < 110; });
    };
    int most = std::min(1 + _layer / (2 * LAYERS), MOST_IN_BLOCK);
    for (const auto& [block, role] : grid.layout)
        for (int i = 0; i < most; i++) {
            Cell cell = block * MapGrid::BLOCK + Cell{random.whole(3, 12), random.whole(4, 12)};
            Vec2 at = MapGrid::center(cell);
            if (!clear(cell, at))
                continue;
            auto* rift = new Sprite(
                Texture::load("assets/tiles/shared/rift_" + std::to_string(random.whole(0, PICTURES - 1)) + ".png"));
            rift->flip_h = random.chance(0.5);
            rift->modulate = _color;
            rift->set_position(at);
            level.painter->decals->add_child(rift);
            LightSource::attach(level.glows, _color * 0.6, LIGHT, 1, 0, at);
        }
}
