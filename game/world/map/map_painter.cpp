#include "game/world/map/map_painter.h"

#include "game/bodies/actor.h"
#include "game/defs/region_defs.h"
#include "game/ground/map_grid.h"
#include "game/world/map/carpet_weave.h"
#include "game/world/map/carpets.h"
#include "game/world/map/map_atlas.h"
#include "game/world/map/map_beyond.h"
#include "game/world/map/map_props.h"
#include "game/world/map/open_surface.h"

#include <algorithm>

using namespace map_atlas;

namespace {

constexpr int OUTDOOR_MARGIN = 12;  // cells painted around an outdoor map

// Large soft shadows over the ground, made of one repeated texture.
class Shade : public Node2D {
public:
    Texture image;
    Rect area;
    double pixel = 1;  // px that a pixel of the texture covers

protected:
    void _draw(Canvas& canvas) override {
        canvas.set_blend(Blend::MULTIPLY);
        for (double y = area.position.y; y < area.end().y; y += image.height() * pixel)
            for (double x = area.position.x; x < area.end().x; x += image.width() * pixel) {
                Vec2 size{std::min(image.width() * pixel, area.end().x - x),
                          std::min(image.height() * pixel, area.end().y - y)};
                canvas.region(image, {{x, y}, size}, {{}, size / pixel});
            }
    }
};

// Soft shadows beside walls that run up and down on the screen. These walls have no visible front, so the
// shadow shows where the walkable ground ends.
class SideShadows : public Node2D {
public:
    explicit SideShadows(MapGrid* grid) : _grid(grid) {}

protected:
    void _draw(Canvas& canvas) override {
        if (!_grid)
            return;
        // A shadow consists of several strips, each wider than the last by STEP px. At each end of the
        // wall, it is also shorter by TAPER * STEP px.
        constexpr double STEP = 2, TAPER = 3;
        constexpr double DEPTH = 0.17, LIT = 0.6;  // opacity of a strip; factor for it beside walls on the right
        auto wall = [this](int x, int y) { return _grid->at({x, y}) == MapGrid::WALL; };
        for (int side : {-1, 1}) {
            // True if the cell beside this one is wall, and so are the two below that. Nearer to its lower end, a wall
            // shows its front.
            auto shades = [&](int x, int y) {
                return wall(x + side, y) && wall(x + side, y + 1) && wall(x + side, y + 2);
            };
            for (int x = 0; x < _grid->size.x; x++)
                for (int y = 0; y < _grid->size.y; y++) {
                    int from = y;
                    while (y < _grid->size.y && !wall(x, y) && shades(x, y))
                        y++;
                    if (y == from)
                        continue;
                    Color shade(0.02, 0.01, 0.05, side > 0 ? DEPTH * LIT : DEPTH);
                    double edge = (x + (side > 0)) * TILE_PX;
                    for (int i = 1; i <= 5; i++) {  // the strips overlap, so the shadow is darkest at the wall
                        double wide = i * STEP;
                        double top = from * TILE_PX + (shades(x, from - 1) ? 0 : wide * TAPER),
                               bottom = y * TILE_PX - (shades(x, y) ? 0 : wide * TAPER);
                        canvas.rect({{side > 0 ? edge - wide : edge, top}, Vec2(wide, std::max(0.0, bottom - top))},
                                    shade);
                    }
                }
        }
    }

private:
    Ref<MapGrid> _grid;
};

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
        layer->reserve({-_margin, -_margin}, grid->size + Cell{_margin, _margin});
    MapProps::place(*grid, _random, standing, decals, glows);  // first, because props block cells and make water
    _paint_ground();
    _paint_decals();
    _paint_walls();
    if (_rock)
        _paint_rock();
    _paint_low();
    if (draw_void)
        add_child(new MapBeyond(
            *grid, meta,
            [this](Cell c) { return (_is_top(c) || grid->at(c) == MapGrid::VOID) && (!_rock || _rock->has(c)); },
            glows));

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
    const Vec2 half(-TILE_PX / 2, -TILE_PX / 2);  // tiles of ground, tops and pools lie on the corners of cells
    const bool pools = grid->low_water = meta.flag("pools"_id);
    auto own = [this](const char* file) { return MapProps::image(grid->tiles, file); };
    ground = add_child(_layer(half));
    if (Texture weave = own(RegionDefs::is_echo(grid->region) ? "memory_weave.png" : "weave.png")) {
        _weave = add_child(new CarpetWeave);
        _weave->design = weave;
    }
    if (Texture shade = own("shade.png")) {
        auto shadows = new Shade;
        shadows->image = shade;
        double edge = _margin * TILE_PX;
        shadows->area = Rect({-edge, -edge}, grid->size_px() + Vec2(2 * edge, 2 * edge));
        // By day `modulate` brightens the map. The shadows stay as dark as at night.
        shadows->modulate =
            Color(1 / std::max(1.0f, modulate.r), 1 / std::max(1.0f, modulate.g), 1 / std::max(1.0f, modulate.b));
        add_child(shadows);
    }
    if (pools)
        _pools = add_child(_layer(half));
    decals = add_child(new Node2D);
    if (!grid->flat_water && !meta.has("boughs"_id))  // not below trees that overhang the ground
        add_child(new SideShadows(grid.get()));
    if (Texture rock = own("rock.png")) {
        _rock = add_child(_layer({}));
        _rock->atlas = rock;
        _rock->material = open_surface::rock(*grid, MapBeyond::MARGIN);
    }
    top = add_child(_layer(half));
    if (_rock) {
        _blocks = add_child(_layer(half));
        _blocks->atlas = own("blocks.png");
    }
    if (Texture heights = grid->outdoor ? own("heights.png") : Texture()) {
        _heights = add_child(_layer(half));
        _heights->atlas = heights;
        _find_slopes();
        _darken_heights();
    }
    face = add_child(_layer({}));
    if (Texture fronts = grid->outdoor ? own("fronts.png") : Texture())
        face->atlas = fronts;
    shadow = add_child(_layer({}));

    TileLayer* pieces = _layer(pools ? half : Vec2());
    pieces->sorted = true;
    pieces->set_sort_line(ROW_LOW, TILE_PX / 2);
    pieces->set_sort_line(ROW_LOW + 1, TILE_PX / 2);
    pieces->modulate = modulate;
    low = standing->add_child(pieces);

    if (meta.flag("water"_id))
        top->material = face->material = open_surface::of(meta, *grid, _margin);
    if (pools && meta.flag("water_low"_id))
        _pools->material = open_surface::of(meta);
}

// Darkens the tops of mountains, except near their edge. There the snow stays lighter than the ground below, so that
// the player sees which side is higher.
void MapPainter::_darken_heights() {
    constexpr int LIGHT = 1, DARK = 4;  // cells from the edge at which darkening begins, and at which it is complete
    const Color DEEP(0.48, 0.52, 0.64);
    auto inside = [this](Cell c) {  // cells from `c` to the edge of its roof or mountain, at most DARK
        for (int far = 1; far < DARK; far++)
            for (int i = -far; i <= far; i++)
                for (Cell near : {Cell{i, -far}, {i, far}, {-far, i}, {far, i}})
                    if (!_is_top(c + near))
                        return far;
        return DARK;
    };
    Image image(grid->size.x + 2 * _margin, grid->size.y + 2 * _margin, WHITE);
    for (int y = 0; y < image.height(); y++)
        for (int x = 0; x < image.width(); x++)
            if (Cell c{x - _margin, y - _margin}; _is_top(c))
                image.set(x, y, WHITE.lerp(DEEP, std::clamp(double(inside(c) - LIGHT) / (DARK - LIGHT), 0.0, 1.0)));
    auto dark = add_child(new Shade);
    dark->image = Texture::make(image, true);
    dark->pixel = TILE_PX;
    dark->area = Rect(Vec2(-_margin, -_margin) * TILE_PX, Vec2(image.width(), image.height()) * TILE_PX);
}

// --- the look of each cell

// Picks one of the eight tiles that show a single kind of ground.
int MapPainter::_ground_tile() {
    constexpr int CHANCES[COLS] = {20, 20, 16, 10, 14, 5, 10, 5}, ALL = 100;
    double r = _random.real() * ALL;
    for (int i = 0; i < COLS; i++)
        if ((r -= CHANCES[i]) <= 0)
            return i;
    return 0;
}

void MapPainter::_paint_ground() {
    bool has_b = meta.flag("has_b"_id);
    std::vector<uint8_t> carpets = meta.flag("inlaid"_id) ? carpets_on(*grid) : std::vector<uint8_t>();
    if (_weave)
        _weave->lay(carpets, grid->size);
    auto is_b = [&](Cell c) {
        return carpets.empty() ? grid->at(c) == MapGrid::GROUND_B : grid->inside(c) && carpets[grid->index(c)];
    };
    std::unordered_map<Cell, int> bays;  // for tiles on the border of two grounds: which of two shapes they have
    auto bend = [&](Cell at) {
        int way = _random.whole(0, 1);
        auto alike = [&](Cell c) {
            auto bay = bays.find(c);
            return bay != bays.end() && bay->second == way;
        };
        for (Cell step : {Cell{1, 0}, Cell{0, 1}})
            if (alike(at - step) && alike(at - step * 2))  // three equal shapes in a row would look regular
                return bays[at] = 1 - way;
        return bays[at] = way;
    };
    for (int y = -_margin; y <= grid->size.y + _margin; y++)
        for (int x = -_margin; x <= grid->size.x + _margin; x++) {
            if (corners(x, y, [&](Cell c) { return grid->at(c) == MapGrid::VOID; }) ||
                corners(x, y, [&](Cell c) { return _is_top(c); }) == 15)
                continue;
            int mask = has_b ? corners(x, y, is_b) : 0;
            if (mask != 0 && mask != 15) {
                ground->set({x, y}, slot(ROW_AB + 2 * bend({x, y}), mask));
                continue;
            }
            ground->set({x, y}, {_ground_tile(), mask ? ROW_B : ROW_A});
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
    bool loose = meta.flag("loose_low"_id);  // rubble and bones: tiles are turned at random, and some are left out
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++) {
            const uint32_t chance = hash_of({x, y});
            if (!is_low({x, y}) || (loose && chance / 8 % 3 == 0))
                continue;
            int mask = int(is_low({x, y - 1})) | int(is_low({x + 1, y})) << 1 | int(is_low({x, y + 1})) << 2 |
                       int(is_low({x - 1, y})) << 3;
            bool sides_alike = !(mask & 2) == !(mask & 8), ends_alike = !(mask & 1) == !(mask & 4);
            int may = (sides_alike ? TileLayer::FLIP_H : 0) | (ends_alike ? TileLayer::FLIP_V : 0) |
                      (loose && mask == INSIDE ? TileLayer::TRANSPOSE : 0);
            // Neighbouring tiles are turned differently if their shapes allow it.
            int turn = (x & 1 ? TileLayer::FLIP_H : 0) | (y & 1 ? TileLayer::FLIP_V : 0) |
                       (int(chance) & TileLayer::TRANSPOSE);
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
    constexpr int FRAME = 4;  // cells of wall around the map
    body->clear();
    std::vector<uint8_t> solid(grid->cells.size());
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            solid[grid->index({x, y})] = !grid->walkable({x, y});
    body->set_cells(grid->size.x, grid->size.y, TILE_PX, solid);
    Vec2 size = grid->size_px();
    double edge = FRAME * TILE_PX;
    body->add_rect({-edge, -edge, size.x + 2 * edge, edge});
    body->add_rect({-edge, double(size.y), size.x + 2 * edge, edge});
    body->add_rect({-edge, 0, edge, double(size.y)});
    body->add_rect({double(size.x), 0, edge, double(size.y)});
}

void MapPainter::_draw(Canvas& canvas) {
    if (!draw_void || !grid)
        return;
    double edge = (_margin + 30) * TILE_PX;
    canvas.rect(Rect({-edge, -edge}, grid->size_px() + Vec2(2 * edge, 2 * edge)), void_color);
}
