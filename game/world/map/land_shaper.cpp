#include "game/world/map/land_shaper.h"

#include "game/defs/region_defs.h"
#include "game/world/map/map_generator.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int BLOCK = MapGrid::BLOCK;

// All lengths are in cells.
constexpr double ROAD_SWAY = 2;         // how far bend_roads() can move a road
constexpr int FAR_OUT = 7, FAR_IN = 5;  // how far the edge of the ground can move outward, and inward
constexpr int FAR_IN_TIGHT = 2;         // how far the edge can move inward if a boss, a storm or a tide needs room

// Smooth random heights over the map, from -1 to 1.
class SmoothNoise {
public:
    SmoothNoise(Cell size, Random& random)
        : _width(size.x / STEP + 2),
          _heights(size_t(_width) * size_t(size.y / STEP + 2)) {
        for (double& height : _heights)
            height = random.range(-1, 1);
    }
    double at(Cell c) const {
        auto ease = [](int i) {
            double t = double(i % STEP) / STEP;
            return t * t * (3 - 2 * t);
        };
        const double* corner = &_heights[size_t(c.y / STEP) * size_t(_width) + size_t(c.x / STEP)];
        double x = ease(c.x), above = std::lerp(corner[0], corner[1], x),
               below = std::lerp(corner[_width], corner[_width + 1], x);
        return std::lerp(above, below, ease(c.y));
    }

private:
    static constexpr int STEP = 5;  // cells between two random heights
    int _width;
    std::vector<double> _heights;
};

}  // namespace

// Draws the second ground anew, without regard to the templates, so that rooms from the same template look different.
// Each patch of it is called a bank. A boss's arena stays as drawn.
void LandShaper::lay_banks() {
    constexpr double BANK = 0.16, SWAY = 3;  // height at which a bank begins; cells by which its edge varies
    Random random = _random;  // a copy, so that this step doesn't change the random numbers of later steps
    SmoothNoise height(_grid.size, random), across(_grid.size, random), along(_grid.size, random);
    for (int y = 0; y < _grid.size.y; y++)
        for (int x = 0; x < _grid.size.x; x++) {
            Cell c{x, y};
            auto role = _grid.layout.find(MapGrid::block_of(c));
            bool arena = role != _grid.layout.end() && role->second == "boss"_id;
            if (arena || (_grid.at(c) != MapGrid::GROUND_A && _grid.at(c) != MapGrid::GROUND_B))
                continue;
            Cell from{std::clamp(x + int(std::lround(across.at(c) * SWAY)), 0, _grid.size.x - 1),
                      std::clamp(y + int(std::lround(along.at(c) * SWAY)), 0, _grid.size.y - 1)};
            _grid.put(c, height.at(from) > BANK ? MapGrid::GROUND_B : MapGrid::GROUND_A);
        }
    _remove_specks();
}

void LandShaper::lay_broad_road() {
    constexpr int HALF = 3;  // half the width of the road, in cells
    std::ranges::replace(_grid.cells, uint8_t(MapGrid::GROUND_A), uint8_t(MapGrid::GROUND_B));
    for (const MapLink& link : _grid.tide_links) {
        Cell from = link.block * MapGrid::BLOCK + Cell{8 - HALF, 8 - HALF},
             to = from + (link.direction == 1 ? Cell{MapGrid::BLOCK, 0} : Cell{0, MapGrid::BLOCK}) +
                  Cell{2 * HALF, 2 * HALF};
        for (int y = from.y; y < to.y; y++)
            for (int x = from.x; x < to.x; x++)
                if (_grid.at({x, y}) == MapGrid::GROUND_B)
                    _grid.put({x, y}, MapGrid::GROUND_A);
    }
}

// Dry sand is the second ground, wet sand the first. The wet sand shows the player where the land ends. A pond is too
// small to have wet sand around it.
void LandShaper::lay_sand() {
    constexpr int FAR = 4;                     // cells on each side in which water is counted
    constexpr double WET = 0.24, SWAY = 0.08;  // share of water within FAR that makes sand wet; its variation
    Random random = _random;  // a copy, so that this step doesn't change the random numbers of later steps
    SmoothNoise swell(_grid.size, random);
    for (int y = 0; y < _grid.size.y; y++)
        for (int x = 0; x < _grid.size.x; x++) {
            Cell c{x, y};
            if (_grid.at(c) != MapGrid::GROUND_A && _grid.at(c) != MapGrid::GROUND_B)
                continue;
            int water = 0;
            for (int dy = -FAR; dy <= FAR; dy++)
                for (int dx = -FAR; dx <= FAR; dx++)
                    water += _grid.at(c + Cell{dx, dy}) == MapGrid::WALL;
            bool wet = water > (WET + swell.at(c) * SWAY) * (2 * FAR + 1) * (2 * FAR + 1);
            _grid.put(c, wet ? MapGrid::GROUND_A : MapGrid::GROUND_B);
        }
    _remove_specks();
}

void LandShaper::_remove_specks() {
    for (int y = 1; y < _grid.size.y - 1; y++)
        for (int x = 1; x < _grid.size.x - 1; x++) {
            Cell c{x, y};
            if (_grid.at(c) != MapGrid::GROUND_A && _grid.at(c) != MapGrid::GROUND_B)
                continue;
            auto roads = std::ranges::count_if(MapGenerator::DIRS,
                                               [&](Cell dir) { return _grid.at(c + dir) == MapGrid::GROUND_B; });
            if (roads == 0 || roads > 2)
                _grid.put(c, roads ? MapGrid::GROUND_B : MapGrid::GROUND_A);
        }
}

// Moves each piece of a road by up to ROAD_SWAY cells.
void LandShaper::bend_roads() {
    SmoothNoise across(_grid.size, _random), along(_grid.size, _random);
    MapGrid drawn(_grid.size.x, _grid.size.y);
    drawn.cells = _grid.cells;
    auto firm = [](MapGrid::Kind kind) { return kind == MapGrid::GROUND_A || kind == MapGrid::GROUND_B; };
    for (int y = 1; y < _grid.size.y - 1; y++)
        for (int x = 1; x < _grid.size.x - 1; x++) {
            Cell c{x, y},
                from = c + Cell{int(std::lround(across.at(c) * ROAD_SWAY)), int(std::lround(along.at(c) * ROAD_SWAY))};
            if (firm(drawn.at(c)) && firm(drawn.at(from)))
                _grid.put(c, drawn.at(from));
        }
    _remove_specks();
}

// Moves each piece of an edge by a random distance, so that blocks from the same template look different. The middle of
// a block, the ways to its neighbours and the cells around markers stay ground.
void LandShaper::shift_edges() {
    SmoothNoise swell(_grid.size, _random);
    MapGrid drawn(_grid.size.x, _grid.size.y);
    drawn.cells = _grid.cells;
    auto near = [&](Cell c, int most, bool ground) {
        for (int y = -most; y <= most; y++)
            for (int x = -most; x <= most; x++)
                if (x * x + y * y <= most * most + 1 && drawn.inside(c + Cell{x, y}) &&
                    MapGrid::is_ground(drawn.at(c + Cell{x, y})) == ground)
                    return true;
        return false;
    };
    const bool needs_drawn_ground = _needs_drawn_ground();
    for (int y = 3; y < _grid.size.y - 1; y++)
        for (int x = 1; x < _grid.size.x - 1; x++) {
            Cell c{x, y};
            double height = swell.at(c);
            if (drawn.at(c) == MapGrid::WALL && height > 0) {
                if (int far = int(std::lround(height * FAR_OUT)); far && near(c, far, true) && _may_open(c))
                    _grid.put(c, MapGrid::GROUND_A);
            } else if (drawn.at(c) == MapGrid::GROUND_A && height < 0) {
                auto role = _grid.layout.find(MapGrid::block_of(c));
                bool tight = needs_drawn_ground || (role != _grid.layout.end() && role->second == "boss"_id);
                int far = int(std::lround(tight ? -height * FAR_IN_TIGHT : std::min(-1.5 * height, 1.0) * FAR_IN));
                if (far && _may_close(c) && !_is_near_marker(c) && near(c, far, false))
                    _grid.put(c, MapGrid::WALL);
            }
        }

    // Removes most rock and gaps that are only one cell wide now.
    auto swung = [&](Cell c) { return _grid.at(c) != drawn.at(c); };
    for (bool rock : {true, false})
        for (int y = 3; y < _grid.size.y - 1; y++)
            for (int x = 1; x < _grid.size.x - 1; x++)
                for (Cell side : {Cell{1, 0}, Cell{0, 1}}) {
                    Cell c{x, y}, one = c + side, other = c - side;
                    bool thin = _grid.at(c) == (rock ? MapGrid::WALL : MapGrid::GROUND_A) &&
                                MapGrid::is_ground(_grid.at(one)) == rock &&
                                MapGrid::is_ground(_grid.at(other)) == rock;
                    if (thin && (rock ? (swung(one) || swung(other)) && _may_open(c) : swung(c)))
                        _grid.put(c, rock ? MapGrid::GROUND_A : MapGrid::WALL);
                }
}

// `shift_edges` can't move the edges at the border of the map and along narrow ways, so long stretches of them are
// still straight.
void LandShaper::break_straight_edges() {
    constexpr int STRAIGHT = 6;  // cells; only longer edges are changed
    for (Cell out : MapGenerator::DIRS) {
        Cell on{std::abs(out.y), std::abs(out.x)};
        auto edge = [&](Cell c) { return MapGrid::is_ground(_grid.at(c)) && _grid.at(c + out) == MapGrid::WALL; };
        for (int y = 3; y < _grid.size.y - 1; y++)
            for (int x = 1; x < _grid.size.x - 1; x++) {
                Cell from{x, y};
                if (!edge(from) || edge(from - on))
                    continue;
                int length = 1;
                while (edge(from + on * length))
                    length++;
                for (int i = _random.whole(1, 3); length > STRAIGHT && i + 3 < length; i++)
                    if (int wide = _random.whole(4, 6); _break_edge(from + on * i, on, out, wide))
                        i += wide + _random.whole(1, 3);
            }
    }
}

// Changes `wide` cells of a straight edge, beginning at the ground cell `from`. `on` is the direction along the edge,
// `out` the direction from the ground to the wall. The wall bulges into the ground or, if that isn't possible, the
// ground into the wall. Returns false if neither is possible.
bool LandShaper::_break_edge(Cell from, Cell on, Cell out, int wide) {
    std::vector<Cell> wall_bulge, ground_bulge;
    for (int i = 0; i < wide; i++) {
        bool corner = i == 0 || (i == wide - 1 && !out.x);
        for (int deep = 0; deep < (corner ? 1 : 2); deep++) {
            wall_bulge.push_back(from + on * i - out * deep);
            ground_bulge.push_back(from + on * i + out * (deep + 1));
        }
    }
    auto inner = [&](Cell c) { return c.x > 0 && c.y > 2 && c.x < _grid.size.x - 1 && c.y < _grid.size.y - 1; };
    auto closes = [&](Cell c) {
        bool land = MapGrid::is_ground(_grid.at(c)) && _grid.at(c) != MapGrid::GROUND_B;
        return inner(c) && land && _may_close(c) && !_is_near_marker(c, "Deco");
    };
    auto opens = [&](Cell c) {
        auto rock = [&](int up) { return _grid.at(c - Cell{0, up}) == MapGrid::WALL; };
        return inner(c) && rock(0) && rock(1) && rock(2) && rock(3) && _may_open(c);
    };
    auto becomes = [&](const std::vector<Cell>& cells, MapGrid::Kind kind) {
        for (Cell c : cells)
            _grid.put(c, kind);
        return true;
    };
    if (std::ranges::all_of(wall_bulge, closes))
        return becomes(wall_bulge, MapGrid::WALL);
    return std::ranges::all_of(ground_bulge, opens) && becomes(ground_bulge, MapGrid::GROUND_A);
}

// Only for maps on which all walls are water.
void LandShaper::round_pools() {
    constexpr int LARGEST = 10;     // cells; wider or longer water isn't a pool
    constexpr double ROUND = 0.98;  // radius of the pool, as a share of half its width or height
    auto water = [&](Cell c) { return _grid.inside(c) && _grid.at(c) == MapGrid::WALL; };
    for (int top = 1; top < _grid.size.y - 1; top++)
        for (int left = 1; left < _grid.size.x - 1; left++) {
            Cell corner{left, top};
            if (!water(corner) || water({left - 1, top}) || water({left, top - 1}))
                continue;
            int wide = 1, high = 1;
            while (wide <= LARGEST && water({left + wide, top}))
                wide++;
            while (high <= LARGEST && water({left, top + high}))
                high++;
            bool lone = wide > 2 && high > 2 && wide <= LARGEST && high <= LARGEST;
            for (int y = -1; lone && y <= high; y++)
                for (int x = -1; lone && x <= wide; x++)
                    lone = water(corner + Cell{x, y}) == (x >= 0 && x < wide && y >= 0 && y < high);
            for (int y = 0; lone && y < high; y++)
                for (int x = 0; x < wide; x++)
                    if (std::hypot((2 * x + 1.0) / wide - 1, (2 * y + 1.0) / high - 1) > ROUND)
                        _grid.put(corner + Cell{x, y}, MapGrid::GROUND_A);
        }
}

void LandShaper::round_shores() {
    constexpr int STRAIGHT = 4;  // cells; corners between shorter edges stay as they are
    std::vector<std::pair<Cell, MapGrid::Kind>> worn;
    auto wear_corner = [&](Cell corner, Cell across, Cell along) {
        const bool land = MapGrid::is_ground(_grid.at(corner));
        auto edge = [&](Cell c, Cell out) {
            return MapGrid::is_ground(_grid.at(c)) == land && MapGrid::is_ground(_grid.at(c + out)) != land;
        };
        for (int i = 0; i < STRAIGHT; i++)
            if (!edge(corner - across * i, along) || !edge(corner - along * i, across))
                return;
        for (Cell c : {corner, corner - across, corner - along})
            if (land ? _grid.at(c) == MapGrid::GROUND_A && _may_close(c) && !_is_near_marker(c, "Deco")
                     : _grid.at(c) == MapGrid::WALL && _may_open(c))
                worn.emplace_back(c, land ? MapGrid::WALL : MapGrid::GROUND_A);
    };
    for (int y = STRAIGHT; y < _grid.size.y - STRAIGHT; y++)
        for (int x = STRAIGHT; x < _grid.size.x - STRAIGHT; x++)
            for (int across : {-1, 1})
                for (int along : {-1, 1})
                    wear_corner({x, y}, {across, 0}, {0, along});
    for (auto& [c, kind] : worn)
        _grid.put(c, kind);
}

// A circle has no corners in which the hero could stand away from the fight. The ways into the arena stay open.
void LandShaper::round_arena() {
    constexpr double REACH = 7.5, BODY = 0.25;  // cells: radius of the circle; distance of a hero from a wall
    constexpr double WAY = 3;                   // cells: half the width of a way into the arena
    for (auto& [block, role] : _grid.layout) {
        if (role != "boss"_id)
            continue;
        for (int y = -FAR_OUT; y < BLOCK + FAR_OUT; y++)
            for (int x = -FAR_OUT; x < BLOCK + FAR_OUT; x++) {
                Cell c = block * BLOCK + Cell{x, y}, own = MapGrid::block_of(c);
                if (!_grid.inside(c) || (own != block && _grid.layout.contains(own)))
                    continue;
                double right = x + 0.5 - BLOCK / 2, down = y + 0.5 - BLOCK / 2;
                bool way = (std::fabs(right) < WAY && _is_connected(block, down < 0 ? 0 : 2)) ||
                           (std::fabs(down) < WAY && _is_connected(block, right < 0 ? 3 : 1));
                if (way || std::hypot(std::fabs(right) + 0.5 - BODY, std::fabs(down) + 0.5 - BODY) <= REACH)
                    continue;
                _arena_rims.insert(c);
                if (MapGrid::is_ground(_grid.at(c)))
                    _grid.put(c, MapGrid::WALL);
            }
    }
}

bool LandShaper::_needs_drawn_ground() const {
    const Dict& record = RegionDefs::get_def(_grid.region);
    return record.has("frost"_id) || record.has("tide"_id);
}

// False for the middle of a block, and for the ways from there to connected blocks. In regions with a storm or a tide,
// also false between the middle and the other sides.
bool LandShaper::_may_close(Cell c) const {
    Cell block = MapGrid::block_of(c), in{c.x % BLOCK, c.y % BLOCK};
    bool column = in.x > 4 && in.x<11, row = in.y> 4 && in.y < 11;
    if (column && row)
        return false;
    if ((column || row) && _needs_drawn_ground())
        return false;
    return !(column && _is_connected(block, in.y < BLOCK / 2 ? 0 : 2)) &&
           !(row && _is_connected(block, in.x < BLOCK / 2 ? 3 : 1));
}

bool LandShaper::_is_connected(Cell block, int dir) const {
    Cell from = dir == 0 || dir == 3 ? block + MapGenerator::DIRS[size_t(dir)] : block;
    return std::ranges::any_of(_grid.tide_links, [&](const MapLink& link) {
        return link.block == from && link.direction == (dir % 2 ? 1 : 2);
    });
}

bool LandShaper::_is_near_marker(Cell c, Id but_for) const {
    return std::ranges::any_of(_grid.markers, [&](const MapMarker& marker) {
        Cell by = c - marker.cell;
        return marker.type != but_for && by.x >= -1 && by.x <= 2 && by.y >= -1 && by.y <= 1;
    });
}

// False if the wall separates two blocks or surrounds an arena, or if ground here could open a new way between blocks.
bool LandShaper::_may_open(Cell c) const {
    // WALL: cells of wall that stay on each side of the border between two blocks. APART: outside the blocks, only one
    // block may be within this many cells.
    constexpr int WALL = 2, APART = FAR_OUT + 3;
    if (_arena_rims.contains(c))
        return false;
    Cell own = MapGrid::block_of(c);
    bool laid = _grid.layout.contains(own);
    int blocks = 0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++) {
            Cell block = own + Cell{x, y};
            if (block == own || !_grid.layout.contains(block))
                continue;
            Cell low = block * BLOCK, high = low + Cell{BLOCK - 1, BLOCK - 1};
            int far = std::max({low.x - c.x, c.x - high.x, low.y - c.y, c.y - high.y});
            if (laid && far <= WALL)
                return false;
            blocks += far <= APART;
        }
    return laid || blocks == 1;
}

// Walls are jagged where blocks, seals and corridors meet. Removes cells that protrude from a wall or are too thin to
// be drawn with a top, and fills notches of one cell. No cell changes twice.
void LandShaper::smooth_walls() {
    constexpr int PASSES = 5;
    std::vector<uint8_t> changed(_grid.cells.size());
    for (const MapMarker& marker : _grid.markers)
        if (_grid.inside(marker.cell))
            changed[_grid.index(marker.cell)] = 1;
    auto wall = [&](Cell c) { return _grid.at(c) == MapGrid::WALL; };
    auto front = [&](Cell c) { return wall(c) && MapGrid::is_ground(_grid.at(c + Cell{0, 1})); };
    auto separates = [&](Cell c) {
        Cell own = MapGrid::block_of(c);
        return _arena_rims.contains(c) ||
               (_grid.layout.contains(own) && std::ranges::any_of(MapGenerator::DIRS, [&](Cell dir) {
                    Cell other = MapGrid::block_of(c + dir);
                    return other != own && _grid.layout.contains(other);
                }));
    };
    auto change = [&](Cell c, MapGrid::Kind kind) {
        uint8_t& done = changed[_grid.index(c)];
        if (!done && (kind == MapGrid::WALL || !separates(c)))
            _grid.put(c, kind);
        done = 1;
    };
    // Thickens a thin wall that can't be removed, by turning the ground north of it into wall. Roads stay.
    auto back_up = [&](Cell c) {
        for (Cell behind : {c - Cell{0, 1}, c - Cell{0, 2}})
            if (_grid.inside(behind) && _grid.at(behind) == MapGrid::GROUND_A)
                change(behind, MapGrid::WALL);
    };
    for (int pass = 0; pass < PASSES; pass++)
        for (int y = 1; y < _grid.size.y - 1; y++)
            for (int x = 1; x < _grid.size.x - 1; x++) {
                Cell c{x, y}, left{x - 1, y}, right{x + 1, y}, below{x, y + 1};
                if (!front(c))
                    continue;
                if (!wall(c - Cell{0, 1}) || !wall(c - Cell{0, 2}))
                    separates(c) ? back_up(c) : change(c, MapGrid::GROUND_A);
                else if (!front(left) && !front(right)) {
                    if (wall(left) && wall(right))
                        change(below, MapGrid::WALL);
                    else
                        change(c, MapGrid::GROUND_A);
                }
            }
}

// Walls that are one cell deep are too thin to be drawn with a top. With an open end, they also separate nothing.
void LandShaper::remove_stubs() {
    auto ground = [&](Cell c) { return MapGrid::is_ground(_grid.at(c)); };
    auto open = [&](Cell c) { return ground(c) && ground(c - Cell{0, 1}) && ground(c + Cell{0, 1}); };
    for (bool more = true; more;) {
        more = false;
        for (int y = 1; y < _grid.size.y - 1; y++)
            for (int x = 1; x < _grid.size.x - 1; x++) {
                Cell c{x, y}, above{x, y - 1}, below{x, y + 1};
                if (_grid.at(c) != MapGrid::WALL || !ground(above) || !ground(below) ||
                    (!open({x - 1, y}) && !open({x + 1, y})))
                    continue;
                _grid.put(c, _grid.at(above) == _grid.at(below) && _grid.at(above) != MapGrid::LOW ? _grid.at(above)
                                                                                                   : MapGrid::GROUND_A);
                more = true;
            }
    }
}
