#include "engine/bodies/grid_path.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float DIAGONAL = 1.41421356f;
constexpr Cell STEPS[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}, {1, 1}, {-1, 1}, {-1, -1}, {1, -1}};

// Returns the length that the shortest path would have if all cells were free.
float free_length(Cell from, Cell to) {
    int x = std::abs(from.x - to.x), y = std::abs(from.y - to.y);
    return float(std::max(x, y)) + (DIAGONAL - 1) * float(std::min(x, y));
}
}  // namespace

void GridPath::build(int width, int height, const std::vector<uint8_t>& solid) {
    _width = width;
    _height = height;
    _solid = solid;
    size_t size = size_t(width) * size_t(height);
    _solid.resize(size, 1);
    _seen.assign(size, 0);
    _cost.assign(size, 0);
    _from.assign(size, -1);
    _area.assign(size, -1);
    _search = 0;
    _areas_known = false;
}

void GridPath::set_solid(Cell cell, bool solid) {
    if (cell.x < 0 || cell.y < 0 || cell.x >= _width || cell.y >= _height || this->is_solid(cell) == solid)
        return;
    _solid[size_t(_at(cell))] = solid;
    _areas_known = false;
}

bool GridPath::is_solid(Cell cell) const {
    return cell.x < 0 || cell.y < 0 || cell.x >= _width || cell.y >= _height || _solid[size_t(_at(cell))];
}

// Finds out between which cells there is a path. It tries no diagonal steps, because wherever one is allowed, two
// straight steps lead to the same cell.
void GridPath::_find_areas() const {
    if (_areas_known)
        return;
    _areas_known = true;
    std::fill(_area.begin(), _area.end(), -1);
    std::vector<int32_t>& queue = _from;  // borrows the array, which only holds the path of the last search
    for (int start = 0; start < int(_area.size()); start++) {
        if (_solid[size_t(start)] || _area[size_t(start)] >= 0)
            continue;
        size_t head = 0, tail = 0;
        queue[tail++] = start;
        _area[size_t(start)] = start;
        while (head < tail) {
            Cell at{queue[head] % _width, queue[head] / _width};
            head++;
            for (int i = 0; i < 4; i++) {
                Cell next = at + STEPS[i];
                if (is_solid(next) || _area[size_t(_at(next))] >= 0)
                    continue;
                _area[size_t(_at(next))] = start;
                queue[tail++] = _at(next);
            }
        }
    }
}

bool GridPath::can_reach(Cell from, Cell to) const {
    _find_areas();
    return !is_solid(from) && !is_solid(to) && _area[size_t(_at(from))] == _area[size_t(_at(to))];
}

float GridPath::_search_path(Cell from, Cell to) const {
    // The cell with the smallest estimate comes first. If several are equal, it is the one that is farthest along its
    // path, then the one with the lowest number, so that the result is always the same.
    auto later = [](const Open& a, const Open& b) {
        if (a.estimate != b.estimate)
            return a.estimate > b.estimate;
        return a.length != b.length ? a.length < b.length : a.cell > b.cell;
    };
    if (++_search == 0) {
        std::fill(_seen.begin(), _seen.end(), 0);
        _search = 1;
    }
    _open.clear();
    auto open = [&](Cell cell, float cost, int32_t before) {
        size_t at = size_t(_at(cell));
        if (_seen[at] == _search && _cost[at] <= cost + 1e-4f)
            return;
        _seen[at] = _search;
        _cost[at] = cost;
        _from[at] = before;
        _open.push_back({cost + free_length(cell, to), cost, int32_t(at)});
        std::push_heap(_open.begin(), _open.end(), later);
    };
    open(from, 0, -1);
    while (!_open.empty()) {
        std::pop_heap(_open.begin(), _open.end(), later);
        Open best = _open.back();
        _open.pop_back();
        Cell at{best.cell % _width, best.cell / _width};
        float cost = _cost[size_t(best.cell)];
        if (at == to)
            return cost;
        if (best.length > cost)
            continue;  // a shorter path to this cell has been found since
        for (Cell step : STEPS) {
            Cell next = at + step;
            if (is_solid(next))
                continue;
            bool diagonal = step.x && step.y;
            if (diagonal && (is_solid({next.x, at.y}) || is_solid({at.x, next.y})))
                continue;
            open(next, cost + (diagonal ? DIAGONAL : 1), best.cell);
        }
    }
    return INFINITY;
}

std::vector<Cell> GridPath::find(Cell from, Cell to) const {
    if (is_solid(from))
        return {};
    Cell goal = to;
    if (!can_reach(from, to)) {
        auto distance = [to](int cell, int width) {
            int64_t x = cell % width - to.x, y = cell / width - to.y;
            return x * x + y * y;
        };
        int area = _area[size_t(_at(from))], size = int(_area.size());
        int64_t least = INT64_MAX;
        for (int cell = 0; cell < size; cell++)
            if (_area[size_t(cell)] == area)
                least = std::min(least, distance(cell, _width));
        float shortest = INFINITY;
        for (int cell = 0; cell < size; cell++) {
            if (_area[size_t(cell)] != area || distance(cell, _width) != least)
                continue;
            Cell near{cell % _width, cell / _width};
            float length = _search_path(from, near);
            if (length < shortest) {
                shortest = length;
                goal = near;
            }
        }
    }
    _search_path(from, goal);
    std::vector<Cell> path;
    for (int32_t at = _at(goal); at >= 0; at = _from[size_t(at)])
        path.push_back({at % _width, at / _width});
    std::reverse(path.begin(), path.end());
    return path;
}
