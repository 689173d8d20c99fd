#include "game/ground/map_grid.h"

#include "game/ground/breakable.h"

MapGrid::MapGrid(int w, int h, Kind fill) : size{w, h}, cells(size_t(w) * size_t(h), fill), blocked(cells.size(), 0) {}

MapGrid::~MapGrid() = default;

void MapGrid::put(Cell c, Kind kind) {
    if (inside(c))
        cells[index(c)] = kind;
}

void MapGrid::block(Cell c) {
    if (!inside(c) || blocked[index(c)])
        return;
    blocked[index(c)] = 1;
    if (astar) {
        astar->set_solid(c, true);
        blocked_changed.emit(c, true);
    }
}

void MapGrid::unblock(Cell c) {
    if (!inside(c) || !blocked[index(c)])
        return;
    blocked[index(c)] = 0;
    if (astar) {
        astar->set_solid(c, !walkable(c));
        blocked_changed.emit(c, false);
    }
}

bool MapGrid::walkable_at(Vec2 p) const {
    Cell c = cell_of(p);
    return on_floor ? inside(c) && !blocked[index(c)] && on_floor(p) : walkable(c);
}

bool MapGrid::opaque(Cell c) const {
    Kind kind = at(c);
    return kind == VOID || (kind == WALL && !flat_water);
}

bool MapGrid::is_water(Cell c) const {
    return (flat_water && inside(c) && at(c) == WALL) || (!extra_water.empty() && extra_water.contains(c));
}

bool MapGrid::is_shallow_water(Vec2 p) const {
    constexpr Vec2 BANK{0, 9};      // px of the bank that are visible at the upper edge of the water
    constexpr double SHORE = 0.85;  // share of a pond's radius that is water
    if (low_water && at(cell_of(p)) == LOW && at(cell_of(p - BANK)) == LOW)
        return true;
    return std::ranges::any_of(ponds, [p](Rect pond) {
        Vec2 off = p - pond.center();
        return std::hypot(2 * off.x / pond.size.x, 2 * off.y / pond.size.y) < SHORE;
    });
}

Cell MapGrid::cell_of(Vec2 p) {
    constexpr double FAR = 1e8;
    if (!(std::fabs(p.x) < FAR && std::fabs(p.y) < FAR))
        return {-1, -1};
    return {int(std::floor(p.x / TILE)), int(std::floor(p.y / TILE))};
}

int MapGrid::zone_at(Vec2 p) const {
    if (depth.empty() || !p.finite())
        return 1;
    auto found = depth.find({int(p.x / TILE) / BLOCK, int(p.y / TILE) / BLOCK});
    double d = found == depth.end() ? 0.5 : found->second;
    if (d < 1.0 / 3)
        return 0;
    return d < 2.0 / 3 ? 1 : 2;
}

Cell MapGrid::nearest_walkable_cell(Cell c, int max_r) const {
    if (walkable(c))
        return c;
    for (int r = 1; r <= max_r; r++)
        for (int dy = -r; dy <= r; dy++)
            for (int dx = -r; dx <= r; dx += std::abs(dy) == r ? 1 : 2 * r)
                if (walkable(c + Cell{dx, dy}))
                    return c + Cell{dx, dy};
    return {-1, -1};
}

Vec2 MapGrid::nearest_walkable(Vec2 p) const {
    if (!p.finite() || walkable_at(p))
        return p;
    Cell found = nearest_walkable_cell(cell_of(p), 8);
    return found.x < 0 ? p : center(found);
}

bool MapGrid::line_clear(Vec2 a, Vec2 b, bool walk) const {
    Vec2 way = b - a;
    if (!way.finite())
        return false;
    int steps = std::max(1, int(std::ceil(way.length() / (TILE / 2))));
    for (int i = 0; i <= steps; i++) {
        Cell c = cell_of(a + way * (double(i) / steps));
        if (walk ? !walkable(c) : opaque(c))
            return false;
    }
    return true;
}

Vec2 MapGrid::clamp_walk(Vec2 a, Vec2 b) const {
    Vec2 way = b - a;
    if (!way.finite())
        return a;
    int steps = std::max(1, int(std::ceil(way.length() / 8)));
    Vec2 last = a;
    for (int i = 1; i <= steps; i++) {
        Vec2 p = a + way * (double(i) / steps);
        if (!walkable_at(p))
            break;
        last = p;
    }
    return last;
}

void MapGrid::build_nav() {
    std::vector<uint8_t> solid(cells.size());
    for (int y = 0; y < size.y; y++)
        for (int x = 0; x < size.x; x++)
            solid[index({x, y})] = !walkable({x, y});
    astar = std::make_unique<GridPath>();
    astar->build(size.x, size.y, solid);
}

std::vector<Vec2> MapGrid::find_path(Vec2 from, Vec2 to) const {
    std::vector<Vec2> path;
    if (!astar)
        return path;
    Cell a = nearest_walkable_cell(cell_of(from)), b = nearest_walkable_cell(cell_of(to));
    if (a.x < 0 || b.x < 0)
        return path;
    // If the cell of the target isn't walkable, the path should end above, below or beside it, not at a corner. If the
    // target's exact position is walkable nevertheless, a straight line must lead there from the path's end.
    if (b != cell_of(to))
        for (Cell side : {Cell{0, 1}, Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}})
            if (walkable(cell_of(to) + side) &&
                (!walkable_at(to) || clamp_walk(center(cell_of(to) + side), to) == to)) {
                b = cell_of(to) + side;
                break;
            }
    for (Cell c : astar->find(a, b))
        path.push_back(center(c));
    return path;
}

static Cell bucket_of(Vec2 p) { return {int(p.x / MapGrid::SMASH_BUCKET), int(p.y / MapGrid::SMASH_BUCKET)}; }

void MapGrid::add_breakable(Breakable* breakable) { _buckets[bucket_of(breakable->position())].push_back(breakable); }

void MapGrid::remove_breakable(Breakable* breakable) {
    auto found = _buckets.find(bucket_of(breakable->position()));
    if (found != _buckets.end())
        std::erase_if(found->second, [&](auto& ref) { return !ref.get() || ref.get() == breakable; });
}

std::vector<Breakable*> MapGrid::breakables_near(Vec2 center, double r) const {
    std::vector<Breakable*> result;
    if (_buckets.empty() || !center.finite())
        return result;
    Vec2 pad(r + SMASH_PAD, r + SMASH_PAD);
    Cell from = bucket_of(center - pad), to = bucket_of(center + pad);
    for (int y = from.y; y <= to.y; y++)
        for (int x = from.x; x <= to.x; x++)
            if (auto found = _buckets.find({x, y}); found != _buckets.end())
                for (auto& ref : found->second)
                    if (Breakable* breakable = ref.get())
                        result.push_back(breakable);
    return result;
}
