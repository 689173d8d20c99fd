#include "game/world/map/map_beyond.h"

#include "engine/canvas/view.h"
#include "game/bodies/actor.h"
#include "game/combat/combat.h"
#include "game/ground/light_source.h"
#include "game/ground/map_grid.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_props.h"
#include "game/world/map/map_roofs.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int NEAR = 2, SEEN = 5;    // smallest and largest distance of scenery's middle from the ground, cells
constexpr double APART = 8;          // smallest distance between two pieces of scenery, in cells
constexpr double LIGHT_RADIUS = 90;  // px: radius of the light that scenery gives

// Pairs of eyes that open, look, blink and close again. Eyes near the hero stay shut.
class Eyes : public Node2D {
public:
    static constexpr double APART = 7 * TILE_PX;
    Eyes(std::vector<Vec2> pairs, Color color) : _pairs(std::move(pairs)), _color(color) {}

protected:
    void _frame(double delta) override {
        _clock += delta;
        if ((_wait -= delta) > 0)
            return;
        _wait = STEP;
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        Rect seen = view() ? view()->world_rect() : Rect();
        for (size_t i = 0; i < _pairs.size(); i++) {
            double t = std::fmod(_clock + 3.7 * double(i), 11 + double(i % 5)), wide = 2 + double(i % 3);
            bool open = t < 4.5 && !(t > 2 && t < 2.2);
            if (!open || !seen.has(_pairs[i]) ||
                (Combat::player && Combat::player->global_position().distance_to(_pairs[i]) < SHY))
                continue;
            double high = t < 0.25 || t > 4.3 ? 1 : 1 + double(i % 2), look = t > 3 ? 1 : 0;
            for (double side : {0.0, wide + 2})
                canvas.rect({_pairs[i] + Vec2(side + look, 0), {2, high}}, _color);
        }
    }

private:
    static constexpr double STEP = 0.1, SHY = 84;  // s between two redraws; px from the hero within which eyes are shut
    std::vector<Vec2> _pairs;
    Color _color;
    double _clock = 0, _wait = 0;
};

}  // namespace

MapBeyond::MapBeyond(const MapGrid& grid, const Dict& meta, const std::function<bool(Cell)>& closed, Node2D* glows)
    : _closed(closed),
      _random(hash_of({grid.seed, "beyond", grid.region})) {
    const Texture houses = grid.outdoor ? MapProps::image(grid.tiles, "roofs.png") : Texture();
    std::vector<Kind> kinds;
    for (const Value& told : houses ? List() : meta.list("beyond"_id)) {
        Kind kind{.image = MapProps::image(grid.tiles, told.dict().text("file"_id)),
                  .way = told.dict().flag("way"_id),
                  .surrounded = told.dict().flag("ringed"_id)};
        if (std::string light = told.dict().text("light"_id); !light.empty())
            kind.light = Color::html(light);
        kind.size = {int(std::ceil(kind.image.width() / TILE_PX)), int(std::ceil(kind.image.height() / TILE_PX))};
        kinds.push_back(kind);
    }
    _measure_distances(grid);
    if (!kinds.empty())
        _place_scenery(grid, kinds, glows);
    if (Texture trees = grid.outdoor ? MapProps::image(grid.tiles, "wood.png") : Texture())
        _add_wood({trees, meta.num("wood"_id, 0.88), meta.num("boughs"_id)}, hash_of({grid.seed, "wood", grid.region}));
    if (houses)
        _add_roofs(houses, hash_of({grid.seed, "roofs", grid.region}));
    if (std::string eyes = meta.text("eyes"_id); !eyes.empty())
        _add_eyes(grid, Color::html(eyes), glows);
    _closed = nullptr;
    _distance.clear();
}

// Computes the distance of each cell from the nearest ground.
void MapBeyond::_measure_distances(const MapGrid& grid) {
    _size = grid.size + Cell{2 * MARGIN, 2 * MARGIN};
    _distance.assign(size_t(_size.x) * size_t(_size.y), 99);
    auto at = [&](int x, int y) -> uint8_t& { return _distance[size_t(y) * size_t(_size.x) + size_t(x)]; };
    for (int y = 0; y < _size.y; y++)
        for (int x = 0; x < _size.x; x++)
            if (MapGrid::is_ground(grid.at({x - MARGIN, y - MARGIN})))
                at(x, y) = 0;
    auto follow = [&](int x, int y, int dx, int dy) {
        if (x + dx >= 0 && x + dx < _size.x && y + dy >= 0 && y + dy < _size.y)
            at(x, y) = uint8_t(std::min<int>(at(x, y), at(x + dx, y + dy) + 1));
    };
    for (int y = 0; y < _size.y; y++)
        for (int x = 0; x < _size.x; x++)
            for (Cell from : {Cell{-1, -1}, {0, -1}, {1, -1}, {-1, 0}})
                follow(x, y, from.x, from.y);
    for (int y = _size.y - 1; y >= 0; y--)
        for (int x = _size.x - 1; x >= 0; x--)
            for (Cell from : {Cell{1, 1}, {0, 1}, {-1, 1}, {1, 0}})
                follow(x, y, from.x, from.y);
}

int MapBeyond::_far(Cell c) const {
    c = c + Cell{MARGIN, MARGIN};
    return c.x < 0 || c.y < 0 || c.x >= _size.x || c.y >= _size.y
               ? 99
               : _distance[size_t(c.y) * size_t(_size.x) + size_t(c.x)];
}

// True if there is walkable ground near this cell in each of the four directions.
bool MapBeyond::_is_surrounded(Cell c) const {
    return std::ranges::all_of(MapGenerator::DIRS, [&](Cell dir) {
        int far = 0;
        while (far <= SEEN && _far(c + dir * far))
            far++;
        return far <= SEEN;
    });
}

bool MapBeyond::_fits(Cell from, Cell size, int near) const {
    int nearest = 99;
    for (int y = 0; y < size.y; y++)
        for (int x = 0; x < size.x; x++) {
            Cell c = from + Cell{x, y};
            nearest = std::min(nearest, _far(c));
            if (nearest < near || !_closed(c))
                return false;
        }
    return nearest <= SEEN;
}

void MapBeyond::_place_scenery(const MapGrid& grid, const std::vector<Kind>& kinds, Node2D* glows) {
    std::vector<Cell> cells;
    for (int y = -MARGIN; y < _size.y - MARGIN; y++)
        for (int x = -MARGIN; x < _size.x - MARGIN; x++)
            if (int far = _far({x, y}); far >= NEAR && far <= SEEN)
                cells.push_back({x, y});
    _random.shuffle(cells);
    std::vector<Rect> hidden;  // px: areas covered by the images of buildings and of props in the water
    for (const MapMarker& marker : grid.markers)
        if (const PropEntry& thing = MapProps::catalog(grid.tiles).find(marker.arg);
            marker.type == "Prop"_id && thing && (thing.on_water || thing.size == "building"_id)) {
            Vec2 size = Texture::load(thing.path).size();
            hidden.push_back({MapProps::foot(thing, marker.cell) - Vec2(size.x / 2, size.y), size});
        }
    size_t turn = size_t(_random.whole(0, int(kinds.size()) - 1));
    for (Cell cell : cells) {
        if (std::ranges::any_of(_places, [&](const Place& place) {
                return place.middle.distance_to(MapGrid::center(cell)) < APART * TILE_PX;
            }))
            continue;
        for (size_t i = 0; i < kinds.size(); i++) {  // takes each kind in turn, and skips those that don't fit
            const Kind& kind = kinds[(turn + i) % kinds.size()];
            Cell from = cell - Cell{kind.size.x / 2, kind.size.y / 2};
            const Rect room(Vec2(from.x, from.y) * TILE_PX, Vec2(kind.size.x, kind.size.y) * TILE_PX);
            if ((kind.surrounded && !_is_surrounded(cell)) || !_fits(from, kind.size, kind.surrounded ? 1 : NEAR) ||
                std::ranges::any_of(hidden, [&](Rect thing) { return thing.overlaps(room); }))
                continue;
            Vec2 middle = Vec2(2 * from.x + kind.size.x, 2 * from.y + kind.size.y) * (TILE_PX / 2);
            bool mirrored = _random.chance(0.5);
            if (kind.way) {  // one end of a road must be near the ground
                int half = kind.size.y / 2, left = _far(from + Cell{0, half}),
                    right = _far(from + Cell{kind.size.x - 1, half});
                if (left == right || std::min(left, right) > NEAR + 1)
                    continue;
                mirrored = right < left;
            }
            _places.push_back({kind.image, middle, mirrored});
            if (kind.light.a > 0)
                LightSource::attach(glows, kind.light, LIGHT_RADIUS, 1, 0, middle + Vec2(0, 8));
            turn += i + 1;
            break;
        }
    }
}

void MapBeyond::_add_wood(const MapWood::Kind& kind, uint64_t seed) {
    std::vector<Rect> kept;
    for (const Place& place : _places)
        kept.push_back({place.middle - place.image.size() / 2, place.image.size()});
    add_child(new MapWood(
        kind, {Vec2(-MARGIN, -MARGIN), Vec2(_size.x, _size.y)},
        [this](Cell c) {
            int far = _far(c);
            return far && _closed(c) ? far : 0;
        },
        kept, seed));
}

void MapBeyond::_add_roofs(const Texture& houses, uint64_t seed) {
    add_child(new MapRoofs(
        houses, {-MARGIN, -MARGIN}, _size - Cell{MARGIN, MARGIN}, [&](Cell c) { return _closed(c) ? _far(c) : 0; },
        seed));
}

// Places pairs of eyes in some wall cells beside walkable ground.
void MapBeyond::_add_eyes(const MapGrid& grid, Color color, Node2D* glows) {
    std::vector<Vec2> pairs;
    std::vector<Cell> cells;
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            // Indoors, only in the rock around the rooms.
            if (grid.at({x, y}) == MapGrid::WALL && _far({x, y}) == 1 && (grid.outdoor || _closed({x, y})))
                cells.push_back({x, y});
    _random.shuffle(cells);
    for (Cell cell : cells) {
        Vec2 at = MapGrid::center(cell) + Vec2(_random.whole(-10, 4), _random.whole(-6, 6));
        if (std::ranges::none_of(pairs, [&](Vec2 other) { return other.distance_to(at) < Eyes::APART; }))
            pairs.push_back(at);
    }
    glows->add_child(new Eyes(std::move(pairs), color));
}

void MapBeyond::_draw(Canvas& canvas) {
    for (const Place& place : _places) {
        Vec2 size = place.image.size(), wide = place.mirrored ? Vec2(-size.x, size.y) : size;
        canvas.region(place.image, Rect((place.middle - size / 2).round(), wide), {{}, size});
    }
}
