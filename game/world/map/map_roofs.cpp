#include "game/world/map/map_roofs.h"

#include "engine/values/random.h"
#include "game/world/map/roofs_atlas.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

namespace atlas = roofs_atlas;
using atlas::DEEPEST, atlas::LOOKS, atlas::WIDEST;
constexpr int TILE = atlas::CELL;

constexpr int QUARTER = 12;        // cells along each side of a quarter
constexpr int TWIN_DISTANCE = 20;  // cells; equal houses at this distance aren't noticed
constexpr int BROKEN_ROOF = 4;     // number of the look with a hole in the roof; its houses look alike at any size
constexpr int LAMP = atlas::STREETS - 1;  // column of the street tile with a lamp
constexpr int LAMP_EVERY = 5;             // one in LAMP_EVERY street cells has a lamp
constexpr int GAP = 5;                    // cells: longest gap that `is_foot` closes
constexpr int LIGHT_EVERY = 8;            // cells of a lane for each lamp in it
// Values in `Plan::depth`. WALL: a wall that supports the ground. LANE: two cells below such a wall, where no house
// stands, because often nothing else of the town is visible.
constexpr int WALL = -2 * LOOKS;
constexpr int LANE = WALL - 1;

struct House {
    Cell at, size;  // its upper left cell; width and depth in cells
    int look;       // from 0; LOOKS is added if the front of the house isn't visible
};

// A part of the texture that is drawn at a position.
struct Piece {
    Vec2 at;    // px
    Rect from;  // px in the texture
    Color light;
};

// The pieces of one `RoofLayer` in one square of the map. They are drawn together, or skipped when all of them are
// outside the screen.
class Quarter : public Node2D {
public:
    explicit Quarter(const Texture& houses) : _houses(houses) {}
    std::vector<Piece> pieces;

protected:
    void _draw(Canvas& canvas) override {
        for (const Piece& piece : pieces)
            canvas.region(_houses, {piece.at, piece.from.size}, piece.from, piece.light);
    }

private:
    Texture _houses;
};

// The walkable ground (land), and what has been built around it so far.
struct Plan {
    Cell from, size;
    // For each cell its distance from the land. 0 for land, and for cells where no part of the town can be drawn. Cells
    // that are built on have a negative number: WALL, LANE, or for a house minus the number of its look, from 1.
    std::vector<int> depth;

    int& at(int x, int y) { return depth[size_t(y) * size_t(size.x) + size_t(x)]; }
    bool inside(int x, int y) const { return x >= 0 && y >= 0 && x < size.x && y < size.y; }
    bool is_land(int x, int y) { return inside(x, y) && at(x, y) == 0; }
    bool is_free(int x, int y) { return inside(x, y) && at(x, y) > 0; }
    Vec2 corner(int x, int y) const { return Vec2((from.x + x) * TILE, (from.y + y) * TILE); }
};

Color light(int far) {
    const double light = std::max(0.25, 1 - 0.13 * (far - 1));
    return Color(light, light, std::min(1.0, light * 1.2));
}

Piece picture_of(const House& house, Vec2 corner, Color light) {
    const Cell from = atlas::house_at(house.look, house.size);
    const Vec2 size(house.size.x * TILE, atlas::HEAD + house.size.y * TILE + (house.look < LOOKS ? atlas::FOOT : 0));
    return {corner - Vec2(0, atlas::HEAD), {Vec2(from.x, from.y), size}, light};
}

Piece ground(int column, int row, Vec2 corner, Color light = WHITE) {
    const Cell from = atlas::ground_at(column, row);
    return {corner, {Vec2(from.x, from.y), Vec2(TILE, TILE)}, light};
}

// True for the highest cell of a wall that supports the land north of it.
bool is_front(Plan& plan, int x, int y) { return plan.is_free(x, y) && plan.is_land(x, y - 1); }

// Where the southern edge of the land steps back for at most GAP cells, its wall is one cell higher, so that it ends in
// line with the walls on both sides. Otherwise these would look like crates. Returns true for the additional cell.
bool is_foot(Plan& plan, int x, int y) {
    auto below_front = [&](int i) { return plan.is_free(i, y) && is_front(plan, i, y - 1) && !plan.is_land(i, y + 1); };
    auto holds = [&](int i) { return plan.is_land(i, y) || is_front(plan, i, y); };
    int left = x, right = x;
    while (x - left < GAP && below_front(left))
        left--;
    while (right - x < GAP && below_front(right))
        right++;
    return left < right && right - left - 1 <= GAP && holds(left) && holds(right);
}

// Returns the tile for a free cell: a street, or a wall that supports the land north of it.
Piece ground_at(Plan& plan, int x, int y) {
    if (is_foot(plan, x, y))
        return ground(0, atlas::ITS_FOOT, plan.corner(x, y));
    if (!plan.is_land(x, y - 1))
        return ground((x + 2 * y) % LAMP, atlas::STREET, plan.corner(x, y), light(plan.at(x, y)));
    if (is_foot(plan, x, y + 1))
        return ground((3 * x + 7 * y) % atlas::WALLS, atlas::HIGH_WALL, plan.corner(x, y));
    const bool starts = !plan.is_land(x - 1, y - 1) || plan.is_land(x - 1, y),
               ends = !plan.is_land(x + 1, y - 1) || plan.is_land(x + 1, y);
    return ground((3 * x + 7 * y) % atlas::WALLS, atlas::WALL + starts + 2 * ends, plan.corner(x, y));
}

// Returns the parapet of the land beside a free cell, with the shadow that the land casts on this cell.
Piece edge_at(Plan& plan, int x, int y) {
    const int up = plan.is_land(x, y - 1),
              under = is_foot(plan, x, y - 1) || (!up && plan.is_land(x, y - 2) && !is_foot(plan, x, y));
    const int mask = up | plan.is_land(x - 1, y) << 1 | plan.is_land(x + 1, y) << 2 | under << 3;
    const Cell from = atlas::edge_at(mask);
    constexpr int KERB = atlas::KERB;
    return {plan.corner(x, y) - Vec2(KERB, KERB), {Vec2(from.x, from.y), Vec2(TILE + 2 * KERB, TILE + KERB)}, WHITE};
}

// Returns the size of a house whose upper left corner is this cell, or {0, 0} if the cell stays a street. Prefers large
// houses. Of the cells just south of a house, all should be land, or none. A house that is only one cell wide or deep
// needs land there.
Cell fit(Plan& plan, int x, int y, Random& random) {
    int free[WIDEST + 2] = {};  // for each column: how many cells are free from row y downward
    for (int i = 0; i < WIDEST + 2; i++)
        while (free[i] <= DEEPEST + 1 && plan.is_free(x + i, y + free[i]))
            free[i]++;
    Cell best;
    double most = -99;
    for (int deep = 1; deep <= DEEPEST; deep++)
        for (int across = 1, strips = 0, ends = 0; across <= WIDEST; across++) {
            const int below = free[across - 1] - deep;
            if (below < 0)
                break;
            strips += below == 1;
            ends += plan.is_land(x + across - 1, y + deep);
            const bool beside = free[across] && !free[across + 1];
            double worth = across + 1.5 * deep - 5 * (deep == 1) - 5 * (across == 1) - 1.5 * strips - 1.5 * beside -
                           4 * (ends && ends < across) + random.range(0, 3);
            if ((ends || (deep > 1 && across > 1)) && worth > most) {
                most = worth;
                best = {across, deep};
            }
        }
    return best;
}

enum RoofLayer { STREETS, HOUSES, EDGE, LAYERS };

// Builds a town around the land. Call its functions in the order in which they stand here.
class Builder {
public:
    using Draw = std::function<void(int x, int y, RoofLayer, const Piece&)>;
    Builder(Plan plan, uint64_t seed, Draw draw) : _plan(std::move(plan)), _random(seed), _draw(std::move(draw)) {}

    void pave() {
        std::vector<Cell> feet;
        _each_free([&](int x, int y) {
            _draw(x, y, STREETS, ground_at(_plan, x, y));
            if (is_foot(_plan, x, y))
                feet.push_back({x, y});
            if (_plan.at(x, y) <= 2 || is_foot(_plan, x, y - 1))
                _draw(x, y, EDGE, edge_at(_plan, x, y));
        });
        for (Cell foot : feet)
            _plan.at(foot.x, foot.y) = WALL;
    }

    // Reserves the wall below the land, and two cells of lane below that wall.
    void keep_lanes() {
        _each_free([&](int x, int y) {
            if (_plan.is_land(x, y - 1) && !_plan.is_land(x, y + 1))
                _plan.at(x, y) = WALL;
            else if (y > 1 &&
                     (_plan.at(x, y - 1) == WALL || (_plan.at(x, y - 1) == LANE && _plan.at(x, y - 2) == WALL)))
                _plan.at(x, y) = LANE;
        });
    }

    void light_lanes() {
        for (int y = 1; y < _plan.size.y; y++)
            for (int x = 0, from = 0; x <= _plan.size.x; x++) {
                if (x < _plan.size.x && _plan.at(x, y) == LANE && _plan.at(x, y - 1) == WALL)
                    continue;
                const int cells = x - from, lights = cells < atlas::LANE ? 0 : std::max(1, cells / LIGHT_EVERY);
                for (int i = 0; i < lights; i++) {
                    const int at = from + (2 * i + 1) * cells / (2 * lights) - atlas::LANE / 2;
                    Piece lane = ground(atlas::STREETS, atlas::STREET, _plan.corner(at, y));
                    lane.from.size.x = atlas::LANE * TILE;
                    _draw(at, y, STREETS, lane);
                }
                from = x + 1;
            }
    }

    void build_houses() {
        _each_free([&](int x, int y) {
            if (const Cell size = fit(_plan, x, y, _random); size.x)
                _build(x, y, size);
            else if ((x + 2 * y) % LAMP_EVERY == 0)
                _draw(x, y, STREETS, ground(LAMP, atlas::STREET, _plan.corner(x, y)));
        });
    }

private:
    void _each_free(auto&& visit) {
        for (int y = 0; y < _plan.size.y; y++)
            for (int x = 0; x < _plan.size.x; x++)
                if (_plan.is_free(x, y))
                    visit(x, y);
    }

    void _build(int x, int y, Cell size) {
        bool above_front = false;
        for (int i = x; i < x + size.x; i++)
            above_front |= _plan.is_land(i, y + size.y);
        int nearest = _plan.at(x, y), look = _random.whole(1, LOOKS);
        for (int i = 1, other = look; i < LOOKS; i++)
            if (other = other % LOOKS + 1; _distance_to_twin(x, y, size, other) > _distance_to_twin(x, y, size, look))
                look = other;
        for (int line = y; line < y + size.y; line++)
            for (int i = x; i < x + size.x; i++)
                nearest = std::min(nearest, std::exchange(_plan.at(i, line), -look));
        _built.push_back({{x, y}, size, look - 1});
        _draw(x, y, HOUSES,
              picture_of({{x, y}, size, look - 1 + above_front * LOOKS}, _plan.corner(x, y), light(nearest)));
    }

    // Returns the distance in cells from a new house at this cell to the nearest house that looks the same, but at most
    // TWIN_DISTANCE. Returns 0 if a house of this look, of any size, is just west or north of this cell, and otherwise
    // 1 if another BROKEN_ROOF is nearer than TWIN_DISTANCE.
    int _distance_to_twin(int x, int y, Cell size, int look) {
        if ((x > 0 && _plan.at(x - 1, y) == -look) || (y > 0 && _plan.at(x, y - 1) == -look))
            return 0;
        int cells = TWIN_DISTANCE;
        for (auto house = _built.rbegin(); house != _built.rend() && house->at.y > y - TWIN_DISTANCE; ++house)
            if (house->look == look - 1 && (look == BROKEN_ROOF || house->size == size))
                cells = std::min(cells, std::max(std::abs(house->at.x - x), std::abs(house->at.y - y)));
        return look == BROKEN_ROOF && cells < TWIN_DISTANCE ? 1 : cells;
    }

    Plan _plan;
    Random _random;
    const Draw _draw;
    std::vector<House> _built;
};

}  // namespace

MapRoofs::MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed) {
    Plan plan{from, to - from, {}};
    for (int y = from.y; y < to.y; y++)
        for (int x = from.x; x < to.x; x++)
            plan.depth.push_back(far({x, y}));
    const int row = (plan.size.x + QUARTER - 1) / QUARTER, quarters = row * ((plan.size.y + QUARTER - 1) / QUARTER);
    for (int i = 0; i < LAYERS * quarters; i++)
        add_child(new Quarter(houses));
    Builder town(std::move(plan), seed, [&](int x, int y, RoofLayer layer, const Piece& piece) {
        static_cast<Quarter*>(children()[size_t(layer * quarters + y / QUARTER * row + x / QUARTER)])
            ->pieces.push_back(piece);
    });
    town.pave();
    town.keep_lanes();
    town.light_lanes();
    town.build_houses();
}
