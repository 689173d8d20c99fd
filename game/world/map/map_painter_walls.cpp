#include "game/world/map/map_painter.h"

#include "game/ground/map_grid.h"
#include "game/world/map/map_atlas.h"
#include "game/world/map/map_beyond.h"

#include <algorithm>
#include <array>
#include <utility>

using namespace map_atlas;

namespace {
constexpr int HEIGHTS = 8, ROCK = 8;  // tiles along each side of heights.png and rock.png
constexpr double TOP_EXTRA_CHANCE = 0.6;

enum Face { NO_FACE, FACE_UP, FACE_LOW };
}  // namespace

int MapPainter::_face_of(Cell c) const {
    if (grid->flat_water || grid->at(c) != MapGrid::WALL ||
        (!_slope.empty() && grid->inside(c) && _slope[grid->index(c)]))
        return NO_FACE;
    MapGrid::Kind below = grid->at(c + Cell{0, 1});
    if (MapGrid::is_ground(below))
        return FACE_LOW;
    return below == MapGrid::WALL && MapGrid::is_ground(grid->at(c + Cell{0, 2})) ? FACE_UP : NO_FACE;
}

bool MapPainter::_is_top(Cell c) const { return grid->at(c) == MapGrid::WALL && !_face_of(c); }

// True if the cell is covered with the top of a wall. This includes the front of a wall that has a top beside it:
// without a top behind that front, the ground would be visible between both.
bool MapPainter::_is_covered(Cell c) const {
    return _is_top(c) || (_face_of(c) && (_is_top(c - Cell{1, 0}) || _is_top(c + Cell{1, 0})));
}

// Finds cliffs that are less than SHORTEST cells wide. With a front they would look like crates on the snow, so they
// are drawn as slopes.
void MapPainter::_find_slopes() {
    constexpr int SHORTEST = 6;  // cells
    std::vector<uint8_t> slope(grid->cells.size());
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0, from = 0; x <= grid->size.x; x++) {
            if (_face_of({x, y}) == FACE_LOW)
                continue;
            for (int i = from; x - from < SHORTEST && i < x; i++)
                for (Cell cell : {Cell{i, y}, Cell{i, y - 1}})
                    if (grid->inside(cell))
                        slope[grid->index(cell)] = 1;
            from = x + 1;
        }
    _slope = std::move(slope);
}

// Returns which of the four cells around the upper left corner of `at` are covered with wall tops (bits as in
// `corners`).
int MapPainter::_wall_corners(Cell at) const {
    int mask = corners(at.x, at.y, [&](Cell c) { return _is_covered(c); });
    if (mask)  // VOID counts as covered, too, so that no edge is painted towards the rock behind the wall
        mask |= corners(at.x, at.y, [&](Cell c) { return grid->at(c) == MapGrid::VOID; });
    return mask;
}

// Returns the tile for a straight stretch of shore. The line of the shore moves out and in again, so that it isn't
// straight for long.
Cell MapPainter::_shore(Cell at, int mask) const {
    const bool across = mask == 3 || mask == 12;
    auto out = [&](Cell c) {    // true if the shore is at its outer position where it enters this cell
        constexpr int BAY = 3;  // cells: one where the shore is in, one where it is out, and one chosen at random
        Cell before = c - (across ? Cell{1, 0} : Cell{0, 1});
        const int along = (across ? c.x : c.y) + 10 * BAY, line = across ? c.y : c.x;
        const int part = (along + line) % BAY;
        return _wall_corners(c) == mask && _wall_corners(before) == mask &&
               (part == 1 || (part == 2 && hash_of({grid->seed, "shore", along / BAY, line}) % 2));
    };
    const int side = mask == 3 ? 0 : mask == 12 ? 1 : mask == 5 ? 2 : 3;
    return slot(ROW_FACE_UP, side * 4 + int(out(at)) + 2 * int(out(at + (across ? Cell{1, 0} : Cell{0, 1}))));
}

void MapPainter::_paint_walls() {
    for (int y = -_margin; y <= grid->size.y + _margin; y++)
        for (int x = -_margin; x <= grid->size.x + _margin; x++) {
            int mask = _wall_corners({x, y});
            if (mask == 15 && _heights)
                _heights->set({x, y}, {(x % HEIGHTS + HEIGHTS) % HEIGHTS, (y % HEIGHTS + HEIGHTS) % HEIGHTS});
            else if (mask == 15 && _rock)
                continue;
            else if (mask == 15 && _random.chance(TOP_EXTRA_CHANCE))
                top->set({x, y}, {_random.whole(0, COLS - 1), ROW_TOP_EXTRA});
            else if (grid->flat_water && (mask == 3 || mask == 12 || mask == 5 || mask == 10))
                top->set({x, y}, _shore({x, y}, mask));
            else if (mask) {
                const bool bank =
                    !_slope.empty() && mask & 3 & ~(mask >> 2) && !_face_of({x - 1, y}) && !_face_of({x, y});
                if (bank)  // a slope has no front: its lower edge is the tile of an upper edge, upside down
                    mask = (mask & 3) << 2 | mask >> 2;
                top->set({x, y}, slot(ROW_TOP + 2 * _random.whole(0, 1), mask),
                         bank ? TileLayer::FLIP_V : TileLayer::PLAIN);
            }
        }
    if (grid->flat_water)
        return;
    for (int y = -1; y <= grid->size.y; y++)
        for (int x = -1; x <= grid->size.x; x++) {
            int kind = _face_of({x, y});
            if (!kind)
                continue;
            // Row of the lower half of the front. Both halves look at its neighbours, so that they end in the same
            // column.
            const int foot = kind == FACE_UP ? y + 1 : y;
            bool left = _face_of({x - 1, foot}), right = _face_of({x + 1, foot});
            int part = int(hash_of({grid->seed, x, foot - 1}) % 4);  // both halves get the same variant
            int column = 6;
            if (left && right)
                column = 1 + part;
            else if (left || right)
                column = left ? 5 : 0;
            face->set({x, y}, {column, kind == FACE_UP ? ROW_FACE_UP : ROW_FACE_LOW});
            if (kind == FACE_UP)
                continue;
            // The shadow ends where the wall ends. A neighbour that is a wall without a front counts, too.
            left = grid->at({x - 1, y}) == MapGrid::WALL, right = grid->at({x + 1, y}) == MapGrid::WALL;
            int piece = 4;
            if (left && right)
                piece = 1 + _random.whole(0, 1);
            else if (left || right)
                piece = left ? 3 : 0;
            shadow->set({x, y + 1}, {piece, ROW_SHADOW});
        }
}

// Paints the rock around the rooms of an indoor map, including most walls that touch it. Walls that stand free in a
// room get a top of their own.
void MapPainter::_paint_rock() {
    static constexpr std::array SQUARE{Cell{0, 0}, Cell{1, 0}, Cell{0, 1}, Cell{1, 1}},
        BESIDE{Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}};
    const int margin = draw_void ? std::max(_margin, MapBeyond::MARGIN) : 1;
    const Cell size = grid->size + Cell{2 * margin, 2 * margin};
    _rock->reserve({-margin, -margin}, grid->size + Cell{margin, margin});
    std::vector<uint8_t> closed(size_t(size.x) * size_t(size.y)), thick(closed.size()), reached(closed.size());
    auto index = [&](Cell c) { return size_t(c.y + margin) * size_t(size.x) + size_t(c.x + margin); };
    auto each = [&](int edge, auto what) {  // all cells of the map, and `edge` cells around it
        for (int y = -edge; y < grid->size.y + edge; y++)
            for (int x = -edge; x < grid->size.x + edge; x++)
                what(Cell{x, y});
    };
    std::vector<Cell> open;
    auto reach = [&](Cell c) {
        Cell at = c + Cell{margin, margin};
        if (at.x < 0 || at.y < 0 || at.x >= size.x || at.y >= size.y || !thick[index(c)] || reached[index(c)])
            return;
        reached[index(c)] = true;
        open.push_back(c);
        _rock->set(c, {(c.x % ROCK + ROCK) % ROCK, (c.y % ROCK + ROCK) % ROCK});
    };
    each(margin, [&](Cell c) {
        thick[index(c)] = grid->at(c) == MapGrid::VOID;
        closed[index(c)] = thick[index(c)] || _is_covered(c);
    });
    each(margin - 1, [&](Cell c) {
        if (std::ranges::all_of(SQUARE, [&](Cell by) { return closed[index(c + by)]; }))
            for (Cell by : SQUARE)
                thick[index(c + by)] = true;
    });
    each(margin, [&](Cell c) {
        if (!grid->inside(c) || grid->at(c) == MapGrid::VOID)
            reach(c);
    });
    while (!open.empty()) {
        Cell c = open.back();
        open.pop_back();
        for (Cell by : BESIDE)
            reach(c + by);
    }
    auto is_free = [&](Cell c) { return closed[index(c)] && !reached[index(c)]; };
    // A single wall cell beside the rock becomes a part of the rock.
    each(0, [&](Cell c) {
        if (is_free(c) && std::ranges::none_of(BESIDE, [&](Cell by) { return is_free(c + by); }) &&
            std::ranges::any_of(BESIDE, [&](Cell by) { return reached[index(c + by)]; })) {
            thick[index(c)] = true;
            reach(c);
        }
    });
    for (int y = 0; y <= grid->size.y; y++)
        for (int x = 0; x <= grid->size.x; x++)
            if (int mask = corners(x, y, is_free)) {
                _blocks->set({x, y}, slot(2 * int(hash_of({x, y}) % 2), mask));
                if (mask == _wall_corners({x, y}))
                    top->erase({x, y});
            }
}
