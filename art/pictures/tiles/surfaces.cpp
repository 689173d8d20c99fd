// The pattern from which the game computes moving water, lava and mist (game/world/map/open_surface.cpp). It is never
// shown itself. Red is a net of light, green soft hills, blue the plates of a crust. It repeats every 256 px.

#include <algorithm>
#include <cmath>
#include <vector>

#include "art/painter/bake.h"

using namespace painter;

namespace {

constexpr int SURFACE_SIZE = 256;

// A pattern of cells. It returns the distance of each pixel from the border between its cell and the next one.
class Cells {
public:
    Cells(int across, uint64_t seed) : _step(double(SURFACE_SIZE) / across), _across(across) {
        Dice dice(seed);
        for (int i = 0; i < across * across; i++)
            _points.push_back({dice.real(.1, .9), dice.real(.1, .9)});
    }
    double border(double x, double y) const {
        int cx = int(std::floor(x / _step)), cy = int(std::floor(y / _step));
        double first = 1e9, second = 1e9;
        for (int j = cy - 2; j <= cy + 2; j++)
            for (int i = cx - 2; i <= cx + 2; i++) {
                auto wrap = [this](int k) { return (k % _across + _across) % _across; };
                const Point& p = _points[size_t(wrap(j) * _across + wrap(i))];
                double d = std::hypot((i + p.x) * _step - x, (j + p.y) * _step - y);
                second = std::min(second, std::max(first, d));
                first = std::min(first, d);
            }
        return (second - first) / _step;
    }

private:
    struct Point {
        double x, y;
    };
    double _step;
    int _across;
    std::vector<Point> _points;
};

}

PICTURE("assets/tiles/shared/surface.png", SURFACE_SIZE, SURFACE_SIZE) {
    Cells net(11, 5), plates(7, 8);
    Picture p(SURFACE_SIZE, SURFACE_SIZE);
    for (int y = 0; y < SURFACE_SIZE; y++)
        for (int x = 0; x < SURFACE_SIZE; x++) {
            double bend = 7 * (hills(x / 16.0, y / 16.0, 16, 3) - .5), jag = 3 * (hills(x / 4.0, y / 4.0, 64, 4) - .5);
            double soft = hills(x / 64.0, y / 64.0, 4, 9) * .55 + hills(x / 32.0, y / 32.0, 8, 10) * .3 + hills(x / 16.0, y / 16.0, 16, 11) * .15;
            auto part = [](double v) { return uint8_t(std::lround(255 * std::clamp(v, 0.0, 1.0))); };
            double wave = 15 * (hills(x / 16.0, y / 16.0, 16, 13) - .5), side = 15 * (hills(x / 16.0, y / 16.0, 16, 14) - .5);
            p.set(x, y, {part(net.border(x + wave, y + side)), part((soft - .2) / .6), part(plates.border(x + bend + jag, y + bend - jag)), 255});
        }
    return p;
}
