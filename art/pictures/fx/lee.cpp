// The lee behind a pillar of ice, seen from above: snow that lies still, brighter than all round it, for it is where one has
// to be. The ground shows through, and its edge is soft; with a body of its own it would look like a thing that lies there.
// Once for a wind to the right, once for one to the lower right; the game turns them.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"
#include "art/painter/noise.h"

using namespace painter;

namespace {

constexpr int SIZE = 176;                       // px; the ice stands in the middle
constexpr double FROM = 8, LENGTH = 76.8, HALF = 25.6, NARROWS = .35;       // as in game/world/lands/cold/ice_pillar.h

Picture lee(double wind_x, double wind_y) {
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double px = x + .5 - SIZE / 2, py = y + .5 - SIZE / 2, along = px * wind_x + py * wind_y, across = py * wind_x - px * wind_y;
            double far = (along - FROM) / LENGTH, safe = HALF * (1 - NARROWS * std::clamp(far, 0.0, 1.0)), begins = std::clamp((along - FROM / 2 + 1) / FROM, 0.0, 1.0);
            if (along < FROM / 2 || far > 1)
                continue;
            double ends = std::pow(std::clamp((far - .4) / .6, 0.0, 1.0), 8);
            double in = safe * std::sqrt(begins * (2 - begins) * (1 - ends)) - std::abs(across) - 4 * hills(px / 8 + 32, py / 8 + 32, 64, 3);
            if (in / 5 > ordered(x, y))
                p.set(x, y, grain(x, y, 5) > .985 ? Colour{255, 255, 255, 255} : Colour{222, 236, 252, uint8_t(in > 8 ? 215 : 170)});
        }
    return p;
}

}  // namespace

PICTURE("assets/tiles/shared/act6_lee.png", 2 * SIZE, SIZE) {
    return strip({lee(1, 0), lee(M_SQRT1_2, M_SQRT1_2)});
}
