#include "engine/canvas/tiles.h"

#include "engine/values/random.h"

TileLayer::TileLayer() : _body(std::make_unique<Body>()) { _look = TILES; }

TileLayer::~TileLayer() = default;

void TileLayer::Body::include(Cell cell) {
    if (at(cell.x, cell.y))
        return;
    constexpr int STEP = 16;  // cells by which it grows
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

int TileLayer::Body::frame_of(const Tile& tile, int x, int y, double time) const {
    const Animation& animation = animations[size_t(tile.animation - 1)];
    double steps = time / animation.seconds;
    if (!animation.in_step)
        steps += hash_of({x, y}) % 1024 / 1024.0 * animation.frames;
    return int(int64_t(steps) % animation.frames);
}

void TileLayer::make_room(Cell first, Cell last) {
    _body->include(first);
    _body->include(last);
}

void TileLayer::set(Cell at, Cell tile, int turn) {
    if (tile.x < 0 || tile.y < 0)
        return erase(at);
    _body->include(at);
    Body::Tile& place = *_body->at(at.x, at.y);
    place = {int16_t(tile.x), int16_t(tile.y), uint8_t(turn), 0};
    for (size_t i = 0; i < _body->animations.size(); i++)
        if (_body->animations[i].tile == tile)
            place.animation = uint8_t(i + 1);
}

void TileLayer::erase(Cell at) {
    if (Body::Tile* tile = _body->at(at.x, at.y))
        *tile = {};
}

void TileLayer::clear() {
    _body->tiles.clear();
    _body->width = _body->height = 0;
}

bool TileLayer::has(Cell at) const {
    const Body::Tile* tile = _body->at(at.x, at.y);
    return tile && tile->x >= 0;
}

void TileLayer::animate(Cell tile, int frames, double seconds, bool in_step) {
    auto& all = _body->animations;
    size_t i = 0;
    while (i < all.size() && !(all[i].tile == tile))
        i++;
    if (i == all.size() && i < 255)
        all.emplace_back();
    if (i >= all.size())
        return;
    all[i] = {tile, std::max(1, frames), std::max(0.001, seconds), in_step};
    for (Body::Tile& place : _body->tiles)
        if (place.x == tile.x && place.y == tile.y)
            place.animation = uint8_t(i + 1);
}

void TileLayer::sort_row(int atlas_row, double px) {
    if (atlas_row < 0)
        return;
    if (size_t(atlas_row) >= _body->sort_rows.size())
        _body->sort_rows.resize(size_t(atlas_row) + 1);
    _body->sort_rows[size_t(atlas_row)] = float(px);
}
