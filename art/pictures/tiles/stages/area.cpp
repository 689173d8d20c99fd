#include "art/pictures/tiles/stages/area.h"

#include <algorithm>
#include <cmath>

namespace stage {

Loop round(double x, double y, double rx, double ry, double wander, int seed, int points) {
    Loop loop;
    for (int i = 0; i < points; i++) {
        double a = i * 2 * M_PI / points, k = 1 + wander * (hills(i * 8.0 / points, 0, 8, seed) + hills(i * 16.0 / points, 3, 16, seed) - 1);
        loop.push_back({std::round(x + rx * k * std::cos(a)), std::round(y + ry * k * std::sin(a))});
    }
    return loop;
}

static void fill(std::vector<char>& in, int w, int h, const Loop& loop, char value) {
    for (int y = 0; y < h; y++) {
        std::vector<double> cuts;
        for (size_t i = 0; i < loop.size(); i++) {
            const Place &a = loop[i], &b = loop[(i + 1) % loop.size()];
            if ((a.y <= y + .5) != (b.y <= y + .5))
                cuts.push_back(a.x + (y + .5 - a.y) / (b.y - a.y) * (b.x - a.x));
        }
        std::sort(cuts.begin(), cuts.end());
        for (size_t i = 0; i + 1 < cuts.size(); i += 2)
            for (int x = std::max(0, int(std::ceil(cuts[i] - .5))); x < std::min(w, int(std::ceil(cuts[i + 1] - .5))); x++)
                in[size_t(y) * w + x] = value;
    }
}

Area::Area(int width, int height, const std::vector<Loop>& loops, double ragged) : Area(width, height) {
    std::vector<char> in(size_t(_w) * _h);
    for (const Loop& loop : loops)
        fill(in, _w, _h, loop, &loop == &loops[0]);
    if (ragged > 0) {
        std::vector<char> smooth = in;
        auto bent = [ragged](int x, int y, int seed) { return int(std::lround((drift(x, y, 11, 11, seed) + drift(x, y, 4, 4, seed + 1) - 1) * 1.6 * ragged)); };
        int reach = int(ragged * 1.6) + 1;
        for (int y = reach; y < _h - reach; y++)
            for (int x = reach; x < _w - reach; x++) {
                auto at = [&](int dx, int dy) { return smooth[size_t(y + dy) * _w + x + dx]; };
                // Away from the edge there is nothing to bend.
                if (at(-reach, -reach) != at(reach, reach) || at(reach, -reach) != at(-reach, reach))
                    in[size_t(y) * _w + x] = at(bent(x, y, 1), bent(x, y, 3));
            }
    }
    _measure(in);
}

Area Area::grown(double px) const {
    Area out(_w, _h);
    std::vector<char> in(_depth.size());
    for (size_t i = 0; i < in.size(); i++)
        in[i] = _depth[i] > -px;
    out._measure(in);
    return out;
}

double Area::depth(int x, int y) const {
    return _depth[size_t(std::clamp(y, 0, _h - 1)) * _w + std::clamp(x, 0, _w - 1)];
}

void Area::_measure(const std::vector<char>& in) {
    auto at = [this](int x, int y) { return size_t(y) * _w + x; };
    for (int side : {0, 1}) {  // distance to the next pixel inside or outside of the area, computed in two passes
        std::vector<float> way(in.size());
        for (size_t i = 0; i < way.size(); i++)
            way[i] = in[i] == side ? 0 : 1e6f;
        for (int sweep : {1, -1})
            for (int j = 0; j < _h; j++)
                for (int i = 0; i < _w; i++) {
                    int x = sweep > 0 ? i : _w - 1 - i, y = sweep > 0 ? j : _h - 1 - j;
                    float& here = way[at(x, y)];
                    if (i > 0)
                        here = std::min(here, way[at(x - sweep, y)] + 1);
                    for (int k = -1; k <= 1 && j > 0; k++)
                        if (x + k >= 0 && x + k < _w)
                            here = std::min(here, way[at(x + k, y - sweep)] + (k ? 1.4142f : 1));
                }
        for (size_t i = 0; i < way.size(); i++)
            if (in[i] != side)
                _depth[i] = in[i] ? way[i] : 1 - way[i];
    }
    _under.assign(in.size(), 0);
    _over.assign(in.size(), 0);
    for (int x = 0; x < _w; x++)
        for (int y = 1; y < _h; y++) {
            if (!in[at(x, y)] && (in[at(x, y - 1)] || _under[at(x, y - 1)]))
                _under[at(x, y)] = short(_under[at(x, y - 1)] + 1);
            int up = _h - 1 - y;
            if (!in[at(x, up)] && (in[at(x, up + 1)] || _over[at(x, up + 1)]))
                _over[at(x, up)] = short(_over[at(x, up + 1)] + 1);
        }
}

Lump lump(double x, double y, double wide, double high, int seed) {
    double u = x / wide, v = y / high, best = 1e9, second = 1e9, dx = 0, dy = 0;
    int id = 0, left = int(std::floor(u)), top = int(std::floor(v));
    for (int j = top - 1; j <= top + 1; j++)
        for (int i = left - 1; i <= left + 1; i++) {
            double to_x = i + .15 + .7 * grain(i, j, seed) - u, to_y = j + .15 + .7 * grain(i, j, seed + 50) - v;
            // A distance between round and square makes the lumps look like slabs, not like cobbles.
            double d = (std::sqrt(to_x * to_x + to_y * to_y) + std::max(std::abs(to_x), std::abs(to_y))) / 2;
            if (d < best) {
                second = best;
                best = d;
                id = i * 7919 + j;
                dx = to_x;
                dy = to_y;
            } else if (d < second) {
                second = d;
            }
        }
    return {id, (second - best) * wide, (dx * .8 + dy) * 1.5};
}

}
