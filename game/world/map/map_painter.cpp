#include "game/world/map/map_painter.h"

#include "engine/canvas/sprite.h"
#include "game/bodies/actor.h"
#include "game/defs/region_defs.h"
#include "game/ground/map_grid.h"
#include "game/world/map/carpets.h"
#include "game/world/map/map_beyond.h"
#include "game/world/map/map_props.h"
#include "game/world/map/open_surface.h"

#include <algorithm>
#include <array>
#include <unordered_map>
#include <utility>

namespace {

// The tile rows of an atlas; art/pictures/tiles paints them.
enum Row { ROW_A = 0, ROW_B = 1, ROW_AB = 2, ROW_TOP = 6, ROW_TOP_EXTRA = 10, ROW_FACE_UP = 11, ROW_FACE_LOW = 12, ROW_SHADOW = 13, ROW_LOW = 14, ROW_POOL = 16 };
constexpr int COLS = 8, TILE = int(MapGrid::TILE);
constexpr int HEIGHTS = 8, ROCK = 8;           // tiles along those pictures
constexpr double TOP_EXTRA_CHANCE = 0.6;
constexpr double DECAL_MIN_DIST = 24;          // px
constexpr double WIDE_MARK = 40;               // px: whole things that lie on the ground, as a casting or a hull
constexpr double RARE_MARK = 5000;             // square px: so large that nobody may see two of a kind at once
constexpr Vec2 TWINS_APART(170, 110);          // px between two of any other kind
constexpr Vec2 SCREEN{640, 360};               // px
constexpr int OUTDOOR_MARGIN = 12;             // cells

enum Face { NO_FACE, FACE_UP, FACE_LOW };

Cell slot(int row, int n) { return {n % COLS, row + n / COLS}; }

// Large soft shadows over the ground, one picture repeated.
class Shade : public Node2D {
public:
    Texture image;
    Rect area;
    double pixel = 1;                              // px that one of the picture covers

protected:
    void _draw(Canvas& canvas) override {
        canvas.set_blend(Blend::MULTIPLY);
        for (double y = area.position.y; y < area.end().y; y += image.height() * pixel)
            for (double x = area.position.x; x < area.end().x; x += image.width() * pixel) {
                Vec2 size{std::min(image.width() * pixel, area.end().x - x), std::min(image.height() * pixel, area.end().y - y)};
                canvas.region(image, {{x, y}, size}, {{}, size / pixel});
            }
    }
};

// Walls that run up and down have no face: a soft shadow at their feet tells where one can't walk.
class SideShadows : public Node2D {
public:
    explicit SideShadows(MapGrid* grid) : _grid(grid) {}

protected:
    void _draw(Canvas& canvas) override {
        if (!_grid)
            return;
        constexpr double STEP = 2, TAPER = 3;          // px; how much longer than wide its ends are
        constexpr double DEPTH = 0.17, LIT = 0.6;      // of one strip; the share of it on the side that the light comes from
        auto wall = [this](int x, int y) { return _grid->at({x, y}) == MapGrid::WALL; };
        for (int side : {-1, 1}) {
            auto shades = [&](int x, int y) { return wall(x + side, y) && wall(x + side, y + 1) && wall(x + side, y + 2); };       // no front: those are two cells high
            for (int x = 0; x < _grid->size.x; x++)
                for (int y = 0; y < _grid->size.y; y++) {
                    int from = y;
                    while (y < _grid->size.y && !wall(x, y) && shades(x, y))
                        y++;
                    if (y == from)
                        continue;
                    Color shade(0.02, 0.01, 0.05, side > 0 ? DEPTH * LIT : DEPTH);
                    double edge = (x + (side > 0)) * TILE;
                    for (int i = 1; i <= 5; i++) {     // strips over each other: darkest at the wall, round at its ends
                        double wide = i * STEP;
                        double top = from * TILE + (shades(x, from - 1) ? 0 : wide * TAPER), bottom = y * TILE - (shades(x, y) ? 0 : wide * TAPER);
                        canvas.rect({{side > 0 ? edge - wide : edge, top}, Vec2(wide, std::max(0.0, bottom - top))}, shade);
                    }
                }
        }
    }

private:
    Ref<MapGrid> _grid;
};

// Whether a thing of that size, lying there, would cover the waypoint or the foot of a gate or a ladder.
bool lies_on_a_way(const MapGrid& grid, Vec2 at, Vec2 size) {
    constexpr Vec2 ROOM(40, 28);                       // px to each side of its middle
    return std::ranges::any_of(std::array{grid.waypoint_pos, grid.side_pos, grid.back_pos}, [&](Vec2 way) {
        Vec2 off = way - at;
        return std::abs(off.x) < ROOM.x + size.x / 2 && std::abs(off.y) < ROOM.y + size.y / 2;
    });
}

// Whether something solid has its foot on it.
bool carries_something(const MapGrid& grid, Rect mark) {
    Cell first = MapGrid::cell_of(mark.position), last = MapGrid::cell_of(mark.end());
    for (int y = first.y; y <= last.y; y++)
        for (int x = first.x; x <= last.x; x++)
            if (Cell c{x, y}; grid.inside(c) && grid.blocked[grid.index(c)] && mark.has(MapGrid::center(c)))
                return true;
    return false;
}

// Whether a shore or a wall would cut it off, or something solid stands so close before it that one sees half of it.
bool is_cut_off(const MapGrid& grid, Rect mark) {
    const int before = mark.size.x * mark.size.y < RARE_MARK ? 2 : 5;          // cells: a ship hides much
    Cell first = MapGrid::cell_of(mark.position), last = MapGrid::cell_of(mark.end());
    for (int y = first.y; y <= last.y + before; y++)
        for (int x = first.x; x <= last.x; x++)
            if (Cell c{x, y}; y <= last.y ? !MapGrid::is_ground(grid.at(c)) : grid.inside(c) && grid.blocked[grid.index(c)])
                return true;
    return false;
}

}  // namespace

void MapPainter::paint(MapGrid* to_paint, Node2D* standing, Node2D* glows) {
    grid = to_paint;
    meta = MapProps::read_meta(grid->tiles.text());
    grid->flat_water = meta.flag("flat_water"_id);
    void_color = Color::html(meta.text("void"_id), BLACK);
    _random.reseed(hash_of({grid->seed, "paint", grid->region}));
    _margin = grid->outdoor ? OUTDOOR_MARGIN : 1;

    _add_layers(standing);
    for (TileLayer* layer : {ground, top})
        layer->make_room({-_margin, -_margin}, grid->size + Cell{_margin, _margin});
    MapProps::place(*grid, _random, standing, decals, glows);      // first: they block cells and make water
    _paint_ground();
    _paint_decals();
    _paint_walls();
    if (_rock)
        _paint_rock();
    _paint_low();
    if (draw_void)                                                 // the land ends where the map does
        add_child(new MapBeyond(*grid, meta, [this](Cell c) { return (_is_top(c) || grid->at(c) == MapGrid::VOID) && (!_rock || _rock->has(c)); }, glows));

    body = add_child(new Walls);
    body->layer = Actor::LAYER_WORLD;
    rebuild_walls();
    grid->build_nav();
    grid->blocked_changed.connect(this, [this](Cell cell, bool) { body->set_cell(cell, !grid->walkable(cell)); });
    queue_redraw();
}

TileLayer* MapPainter::_layer(Vec2 at) {
    auto layer = new TileLayer;
    const char* kind = RegionDefs::is_echo(grid->region) ? "_memory_tiles.png" : "_tiles.png";
    layer->atlas = Texture::load("assets/tiles/" + grid->tiles.text() + "/" + grid->tiles.text() + kind);
    layer->set_position(at);
    return layer;
}

void MapPainter::_add_layers(Node2D* standing) {
    const Vec2 half(-TILE / 2, -TILE / 2);             // ground, tops and pools are tiled by corners, not by cells
    const bool pools = grid->low_water = meta.flag("pools"_id);
    ground = add_child(_layer(half));
    std::string shade = "assets/tiles/" + grid->tiles.text() + "/shade.png";
    if (Texture::exists(shade)) {
        auto shadows = new Shade;
        shadows->image = Texture::load(shade);
        double edge = _margin * TILE;
        shadows->area = Rect({-edge, -edge}, grid->size_px() + Vec2(2 * edge, 2 * edge));
        shadows->modulate = Color(1 / std::max(1.0f, modulate.r), 1 / std::max(1.0f, modulate.g), 1 / std::max(1.0f, modulate.b));    // daylight leaves them
        add_child(shadows);
    }
    if (pools)
        _pools = add_child(_layer(half));
    decals = add_child(new Node2D);
    if (!grid->flat_water && !meta.has("boughs"_id))       // where those hang, no straight shadow lies
        add_child(new SideShadows(grid.get()));
    std::string rock = "assets/tiles/" + grid->tiles.text() + "/rock.png";
    if (Texture::exists(rock)) {
        _rock = add_child(_layer({}));
        _rock->atlas = Texture::load(rock);
        _rock->material = open_surface::rock(*grid, MapBeyond::MARGIN);
    }
    top = add_child(_layer(half));
    if (_rock) {
        _blocks = add_child(_layer(half));
        _blocks->atlas = Texture::load("assets/tiles/" + grid->tiles.text() + "/blocks.png");
    }
    std::string heights = "assets/tiles/" + grid->tiles.text() + "/heights.png";
    if (grid->outdoor && Texture::exists(heights)) {
        _heights = add_child(_layer(half));
        _heights->atlas = Texture::load(heights);
        _find_slopes();
        _darken_heights();
    }
    face = add_child(_layer({}));
    shadow = add_child(_layer({}));

    TileLayer* pieces = _layer(pools ? half : Vec2());
    pieces->sorted = true;
    pieces->sort_row(ROW_LOW, TILE / 2);
    pieces->sort_row(ROW_LOW + 1, TILE / 2);
    pieces->modulate = modulate;
    low = standing->add_child(pieces);

    if (meta.flag("water"_id))
        top->material = face->material = open_surface::of(meta, *grid, _margin);
    if (pools && meta.flag("water_low"_id))
        _pools->material = open_surface::of(meta);
}

// A cliff of a few cells would stand on the snow like a crate: there it is a bank with trees on it, and has no front.
void MapPainter::_find_slopes() {
    constexpr int SHORTEST = 6;                        // cells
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

// Snow on a rock is lighter than the ground round it, so that one sees what is high. Only where a mountain goes on
// behind its edge does it sink into the dark.
void MapPainter::_darken_heights() {
    constexpr int LIGHT = 1, DARK = 4;                 // cells from the edge
    const Color DEEP(0.48, 0.52, 0.64);
    auto inside = [this](Cell c) {
        for (int far = 1; far < DARK; far++)
            for (int i = -far; i <= far; i++)
                for (Cell near : {Cell{i, -far}, {i, far}, {-far, i}, {far, i}})
                    if (!_is_top(c + near))
                        return far;
        return DARK;
    };
    Picture picture(grid->size.x + 2 * _margin, grid->size.y + 2 * _margin, WHITE);
    for (int y = 0; y < picture.height(); y++)
        for (int x = 0; x < picture.width(); x++)
            if (Cell c{x - _margin, y - _margin}; _is_top(c))
                picture.set(x, y, WHITE.lerp(DEEP, std::clamp(double(inside(c) - LIGHT) / (DARK - LIGHT), 0.0, 1.0)));
    auto dark = add_child(new Shade);
    dark->image = Texture::make(picture, true);
    dark->pixel = TILE;
    dark->area = Rect(Vec2(-_margin, -_margin) * TILE, Vec2(picture.width(), picture.height()) * TILE);
}

// --- what a cell looks like

int MapPainter::_face_of(Cell c) const {
    if (grid->flat_water || grid->at(c) != MapGrid::WALL || (!_slope.empty() && grid->inside(c) && _slope[grid->index(c)]))
        return NO_FACE;
    MapGrid::Kind below = grid->at(c + Cell{0, 1});
    if (MapGrid::is_ground(below))
        return FACE_LOW;
    return below == MapGrid::WALL && MapGrid::is_ground(grid->at(c + Cell{0, 2})) ? FACE_UP : NO_FACE;
}

bool MapPainter::_is_top(Cell c) const { return grid->at(c) == MapGrid::WALL && !_face_of(c); }

// Wall tops go on behind a face beside them, or the ground would show between them.
bool MapPainter::_is_covered(Cell c) const { return _is_top(c) || (_face_of(c) && (_is_top(c - Cell{1, 0}) || _is_top(c + Cell{1, 0}))); }

MapPainter::Weights MapPainter::_weights(Id key) const {
    Weights weights{38, 30, 12, 10, 5, 5};
    if (List told = meta.list(key); !told.empty())
        for (int i = 0; i < COLS; i++)
            weights[size_t(i)] = told.get(i).num();
    return weights;
}

int MapPainter::_weighted(const Weights& weights) {
    double total = 0;
    for (double weight : weights)
        total += weight;
    double r = _random.real() * total;
    for (int i = 0; i < COLS; i++)
        if ((r -= weights[size_t(i)]) <= 0)
            return i;
    return 0;
}

// --- the layers

namespace {
// The four cells around a corner, as bits: upper left 1, upper right 2, lower left 4, lower right 8.
template <class Test>
int corners(int x, int y, Test test) {
    return int(test(Cell{x - 1, y - 1})) | int(test(Cell{x, y - 1})) << 1 | int(test(Cell{x - 1, y})) << 2 | int(test(Cell{x, y})) << 3;
}
}  // namespace

void MapPainter::_paint_ground() {
    Weights weights_a = _weights("ground_weights_a"), weights_b = _weights("ground_weights_b");
    bool has_b = meta.flag("has_b"_id), flips = meta.flag("flip_ground"_id, true);
    std::vector<uint8_t> carpets = meta.flag("inlaid"_id) ? carpets_on(*grid) : std::vector<uint8_t>();
    auto is_b = [&](Cell c) { return carpets.empty() ? grid->at(c) == MapGrid::GROUND_B : grid->inside(c) && carpets[grid->index(c)]; };
    for (int y = -_margin; y <= grid->size.y + _margin; y++)
        for (int x = -_margin; x <= grid->size.x + _margin; x++) {
            if (corners(x, y, [&](Cell c) { return grid->at(c) == MapGrid::VOID; }) || corners(x, y, [&](Cell c) { return _is_top(c); }) == 15)
                continue;
            int mask = has_b ? corners(x, y, is_b) : 0;
            if (mask != 0 && mask != 15) {
                ground->set({x, y}, slot(ROW_AB + 2 * _random.whole(0, 1), mask));
                continue;
            }
            Cell tile = mask ? Cell{_weighted(weights_b), ROW_B} : Cell{_weighted(weights_a), ROW_A};
            int turn = TileLayer::PLAIN;
            if (flips) {
                turn |= _random.chance(0.5) ? TileLayer::FLIP_H : 0;
                turn |= _random.chance(0.5) ? TileLayer::FLIP_V : 0;
            }
            ground->set({x, y}, tile, turn);
        }
}

void MapPainter::_paint_decals() {
    std::vector<Texture> images;
    for (const Value& decal : meta.list("decals"_id))
        images.push_back(Texture::load("assets/tiles/" + grid->tiles.text() + "/" + decal.dict().text("file"_id)));
    std::vector<Cell> cells;
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            if (grid->walkable({x, y}) && !(_pools && grid->at({x, y}) == MapGrid::LOW))
                cells.push_back({x, y});
    if (images.empty() || cells.empty())
        return;
    std::unordered_map<Cell, std::vector<Vec2>> taken;          // by cell: the distance is less than one
    std::vector<Rect> wide;                                     // no two of these lie on one another, nor anything on what was laid or piled up: docks, rugs, salt
    for (Node* child : decals->children())
        if (auto* laid = dynamic_cast<Sprite*>(child))
            wide.push_back(Rect(laid->position() - laid->texture.size() / 2, laid->texture.size()));
    for (const MapMarker& marker : grid->markers)
        if (marker.type == "SaltStack"_id)
            wide.push_back({Vec2(marker.cell.x, marker.cell.y) * TILE, Vec2(TILE, TILE)});
    const size_t laid = wide.size();
    std::vector<Rect> all = wide;
    int attempts = int(double(cells.size()) * meta.num("decal_density"_id, 0.05));
    for (int i = 0; i < attempts; i++) {
        Cell cell = cells[_random.raw() % cells.size()];
        double x = _random.range(0, TILE), y = _random.range(0, TILE);
        Vec2 at = Vec2(cell.x * TILE + x, cell.y * TILE + y);
        bool free = true;
        for (int dy = -1; dy <= 1; dy++)
            for (int dx = -1; dx <= 1; dx++)
                if (auto found = taken.find(cell + Cell{dx, dy}); found != taken.end())
                    for (Vec2 other : found->second)
                        free = free && other.distance_to(at) >= DECAL_MIN_DIST;
        if (!free)
            continue;
        taken[cell].push_back(at);
        const Texture& image = images[_random.raw() % images.size()];
        if (lies_on_a_way(*grid, at, image.size()))
            continue;
        Rect own = Rect(at - image.size() / 2, image.size()).grow(-3);
        bool is_wide = image.size().x >= WIDE_MARK;
        if (std::any_of(wide.begin(), is_wide ? wide.end() : wide.begin() + int64_t(laid), [own](Rect other) { return other.touches(own); }))
            continue;
        if (is_wide && carries_something(*grid, own))
            continue;
        Vec2 apart = image.size().x * image.size().y >= RARE_MARK ? SCREEN : TWINS_APART;
        auto twin = [own, apart](Rect other) {                  // no other mark has its size
            Vec2 away = other.position - own.position;
            return other.size == own.size && std::abs(away.x) < apart.x && std::abs(away.y) < apart.y;
        };
        if (std::ranges::any_of(all, twin))
            continue;
        const bool flipped = _random.chance(0.5);
        if (is_wide && is_cut_off(*grid, own))
            continue;
        all.push_back(own);
        if (is_wide)
            wide.push_back(own);
        auto sprite = new Sprite(image);
        sprite->flip_h = flipped;
        sprite->set_position(at.round());
        decals->add_child(sprite);
    }
}

// Which of the four cells round the upper left corner of that one are top.
int MapPainter::_wall_corners(Cell at) const {
    int mask = corners(at.x, at.y, [&](Cell c) { return _is_covered(c); });
    if (mask)                                          // towards the rock that it holds back it has no edge
        mask |= corners(at.x, at.y, [&](Cell c) { return grid->at(c) == MapGrid::VOID; });
    return mask;
}

// Which stretch of a shore stands there. It runs out and in again between them, and is never alike for more than two
// cells; only its corners stay where they are.
Cell MapPainter::_shore(Cell at, int mask) const {
    const bool across = mask == 3 || mask == 12;
    auto out = [&](Cell c) {                           // where it enters that one
        constexpr int BAY = 3;                         // cells: one in, one out, and one that is either
        Cell before = c - (across ? Cell{1, 0} : Cell{0, 1});
        const int along = (across ? c.x : c.y) + 10 * BAY, line = across ? c.y : c.x;
        const int part = (along + line) % BAY;
        return _wall_corners(c) == mask && _wall_corners(before) == mask && (part == 1 || (part == 2 && hash_of({grid->seed, "shore", along / BAY, line}) % 2));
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
                const bool bank = !_slope.empty() && mask & 3 & ~(mask >> 2) && !_face_of({x - 1, y}) && !_face_of({x, y});
                if (bank)                              // it has no front that a straight edge would meet: the upper edge serves
                    mask = (mask & 3) << 2 | mask >> 2;
                top->set({x, y}, slot(ROW_TOP + 2 * _random.whole(0, 1), mask), bank ? TileLayer::FLIP_V : TileLayer::PLAIN);
            }
        }
    if (grid->flat_water)
        return;
    for (int y = -1; y <= grid->size.y; y++)
        for (int x = -1; x <= grid->size.x; x++) {
            int kind = _face_of({x, y});
            if (!kind)
                continue;
            const int foot = kind == FACE_UP ? y + 1 : y;                                      // both halves end there, or neither
            bool left = _face_of({x - 1, foot}), right = _face_of({x + 1, foot});
            int part = int(hash_of({grid->seed, x, foot - 1}) % 4);         // both halves show the same one
            int column = left && right ? 1 + part : left ? 5 : right ? 0 : 6;
            face->set({x, y}, {column, kind == FACE_UP ? ROW_FACE_UP : ROW_FACE_LOW});
            if (kind == FACE_LOW) {                                    // its shadow goes on to a wall that stands farther out
                bool from = grid->at({x - 1, y}) == MapGrid::WALL, to = grid->at({x + 1, y}) == MapGrid::WALL;
                shadow->set({x, y + 1}, {from && to ? 1 + _random.whole(0, 1) : from ? 3 : to ? 0 : 4, ROW_SHADOW});
            }
        }
}

// Behind their edge walls are open to the rock. Those that stand free in a room, or are but one cell thick, have a top of
// their own.
void MapPainter::_paint_rock() {
    static constexpr std::array SQUARE{Cell{0, 0}, Cell{1, 0}, Cell{0, 1}, Cell{1, 1}}, BESIDE{Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}};
    const int margin = draw_void ? std::max(_margin, MapBeyond::MARGIN) : 1;
    const Cell size = grid->size + Cell{2 * margin, 2 * margin};
    _rock->make_room({-margin, -margin}, grid->size + Cell{margin, margin});
    std::vector<uint8_t> closed(size_t(size.x) * size_t(size.y)), thick(closed.size()), reached(closed.size());
    auto index = [&](Cell c) { return size_t(c.y + margin) * size_t(size.x) + size_t(c.x + margin); };
    auto each = [&](int edge, auto what) {                       // cells round the map that belong to it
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
    each(0, [&](Cell c) {                                        // a single cell at the rock is a corner of it
        if (is_free(c) && std::ranges::none_of(BESIDE, [&](Cell by) { return is_free(c + by); }) && std::ranges::any_of(BESIDE, [&](Cell by) { return reached[index(c + by)]; })) {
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

void MapPainter::_paint_low() {
    constexpr int INSIDE = 15;
    auto is_low = [&](Cell c) { return grid->at(c) == MapGrid::LOW; };
    if (_pools) {
        for (int y = 0; y <= grid->size.y; y++)
            for (int x = 0; x <= grid->size.x; x++)
                if (int mask = corners(x, y, is_low)) {
                    _pools->set({x, y}, slot(ROW_POOL, mask));
                    low->set({x, y}, slot(ROW_LOW, mask));
                }
        return;
    }
    bool loose = meta.flag("loose_low"_id);            // rubble and bones lie any way round, with gaps between them
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++) {
            const uint32_t chance = hash_of({x, y});
            if (!is_low({x, y}) || (loose && chance / 8 % 3 == 0))
                continue;
            int mask = int(is_low({x, y - 1})) | int(is_low({x + 1, y})) << 1 | int(is_low({x, y + 1})) << 2 | int(is_low({x - 1, y})) << 3;
            bool sides_alike = !(mask & 2) == !(mask & 8), ends_alike = !(mask & 1) == !(mask & 4);
            int may = (sides_alike ? TileLayer::FLIP_H : 0) | (ends_alike ? TileLayer::FLIP_V : 0) | (loose && mask == INSIDE ? TileLayer::TRANSPOSE : 0);
            int turn = (x & 1 ? TileLayer::FLIP_H : 0) | (y & 1 ? TileLayer::FLIP_V : 0) | (int(chance) & TileLayer::TRANSPOSE);       // never as the one beside it
            low->set({x, y}, slot(ROW_LOW, mask), loose ? turn & may : TileLayer::PLAIN);
        }
}

void MapPainter::dim_water() {
    const Color DRAINED(0.68, 0.7, 0.76);
    for (TileLayer* layer : {top, face, _pools})
        if (layer && layer->material)
            layer->modulate = layer->modulate * DRAINED;
}

void MapPainter::ebb() {
    for (TileLayer* layer : {top, face})
        if (layer->material)
            layer->material->set("ebb"_id, 0.5);
}

void MapPainter::rebuild_walls() {
    constexpr int FRAME = 4;                       // cells of wall around the map
    body->clear();
    std::vector<uint8_t> solid(grid->cells.size());
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            solid[grid->index({x, y})] = !grid->walkable({x, y});
    body->set_cells(grid->size.x, grid->size.y, TILE, solid);
    Vec2 size = grid->size_px();
    double edge = FRAME * TILE;
    body->add_rect({-edge, -edge, size.x + 2 * edge, edge});
    body->add_rect({-edge, double(size.y), size.x + 2 * edge, edge});
    body->add_rect({-edge, 0, edge, double(size.y)});
    body->add_rect({double(size.x), 0, edge, double(size.y)});
}

void MapPainter::_draw(Canvas& canvas) {
    if (!draw_void || !grid)
        return;
    double edge = (_margin + 30) * TILE;
    canvas.rect(Rect({-edge, -edge}, grid->size_px() + Vec2(2 * edge, 2 * edge)), void_color);
}
