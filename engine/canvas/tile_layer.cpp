#include "engine/canvas/rendering/tile_grid.h"

#include "engine/values/random.h"

TileLayer::TileLayer() : _grid(std::make_unique<Grid>()) { _draw_kind = TILES; }

TileLayer::~TileLayer() = default;

void TileLayer::Grid::include(Cell cell) {
    if (at(cell.x, cell.y))
        return;
    // The rectangle begins and ends at multiples of STEP, so that it needn't grow for each new cell.
    constexpr int STEP = 16;
    auto down = [](int n) { return (n >= 0 ? n / STEP : -((-n + STEP - 1) / STEP)) * STEP; };
    int new_left = width ? std::min(left, down(cell.x)) : down(cell.x);
    int new_top = height ? std::min(top, down(cell.y)) : down(cell.y);
    int right = width ? std::max(left + width, down(cell.x) + STEP) : down(cell.x) + STEP;
    int bottom = height ? std::max(top + height, down(cell.y) + STEP) : down(cell.y) + STEP;
    std::vector<Tile> larger(size_t(right - new_left) * size_t(bottom - new_top));
    for (int y = 0; y < height; y++)
        std::copy_n(tiles.begin() + long(y) * width, width,
                    larger.begin() + long(y + top - new_top) * (right - new_left) + (left - new_left));
    tiles.swap(larger);
    left = new_left;
    top = new_top;
    width = right - new_left;
    height = bottom - new_top;
}

int TileLayer::Grid::frame_of(const Tile& tile, int x, int y, double time) const {
    const Animation& animation = animations[size_t(tile.animation - 1)];
    double steps = time / animation.seconds;
    if (!animation.in_step)
        steps += hash_of({x, y}) % 1024 / 1024.0 * animation.frames;
    return int(int64_t(steps) % animation.frames);
}

void TileLayer::reserve(Cell first, Cell last) {
    _grid->include(first);
    _grid->include(last);
}

void TileLayer::set(Cell at, Cell tile, int turn) {
    if (tile.x < 0 || tile.y < 0)
        return erase(at);
    _grid->include(at);
    Grid::Tile& place = *_grid->at(at.x, at.y);
    place = {int16_t(tile.x), int16_t(tile.y), uint8_t(turn), 0};
    for (size_t i = 0; i < _grid->animations.size(); i++)
        if (_grid->animations[i].tile == tile)
            place.animation = uint8_t(i + 1);
}

void TileLayer::erase(Cell at) {
    if (Grid::Tile* tile = _grid->at(at.x, at.y))
        *tile = {};
}

void TileLayer::clear() {
    _grid->tiles.clear();
    _grid->width = _grid->height = 0;
}

bool TileLayer::has(Cell at) const {
    const Grid::Tile* tile = _grid->at(at.x, at.y);
    return tile && tile->x >= 0;
}

void TileLayer::animate(Cell tile, int frames, double seconds, bool in_step) {
    auto& all = _grid->animations;
    size_t i = 0;
    while (i < all.size() && !(all[i].tile == tile))
        i++;
    if (i == all.size() && i < 255)
        all.emplace_back();
    if (i >= all.size())
        return;
    all[i] = {tile, std::max(1, frames), std::max(0.001, seconds), in_step};
    for (Grid::Tile& place : _grid->tiles)
        if (place.x == tile.x && place.y == tile.y)
            place.animation = uint8_t(i + 1);
}

void TileLayer::set_sort_line(int atlas_row, double px) {
    if (atlas_row < 0)
        return;
    if (size_t(atlas_row) >= _grid->sort_lines.size())
        _grid->sort_lines.resize(size_t(atlas_row) + 1);
    _grid->sort_lines[size_t(atlas_row)] = float(px);
}
