// The lee behind a pillar of ice, seen from above: a drift of snow that lies bright and still while the wind
// tears along on both sides. Once for a wind to the right, once for one to the lower right; the game turns them.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"
#include "art/painter/noise.h"

using namespace painter;

namespace {

constexpr int SIZE = 176;                       // px; the ice stands in the middle
constexpr double FROM = 8, LENGTH = 76.8, HALF = 25.6, NARROWS = .35, ROUND = 12;       // as in game/world/lands/cold/ice_pillar.h

// How many px inside it that is; its corners are rounded.
double inside(double along, double across) {
    double end = std::min(along - FROM, FROM + LENGTH - along), side = HALF * (1 - NARROWS * std::clamp((along - FROM) / LENGTH, 0.0, 1.0)) - std::abs(across);
    double corner = end < ROUND && side < ROUND ? ROUND - std::hypot(ROUND - end, ROUND - side) : ROUND;
    return std::min({end, side, corner});
}

Picture drift(double wind_x, double wind_y) {
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double px = x + .5 - SIZE / 2, py = y + .5 - SIZE / 2, along = px * wind_x + py * wind_y, across = py * wind_x - px * wind_y;
            double in = inside(along, across) - 3.4 * hills(px / 7, py / 7, 64, 3);            // snow ends along no ruler
            if (in <= 0)
                continue;
            double far = (along - FROM) / LENGTH, streak = hills(along / 26 + 8, across / 4.5 + 8, 64, 5);       // drawn out by the wind
            int level = int((.74 - .3 * far + (streak - .5) * .5) * 4 + ordered(x, y) * .7);
            static constexpr Colour SNOW[4] = {{150, 184, 216, 76}, {164, 196, 226, 92}, {180, 210, 234, 108}, {200, 224, 242, 126}};
            p.set(x, y, SNOW[std::clamp(level, 0, 3)]);
            if (in < 1.3)                       // its rim, as far as one may go
                p.set(x, y, {226, 242, 255, uint8_t(hills(px / 5, py / 5, 64, 9) > .4 ? 210 : 110)});
            else if (grain(x, y, 5) > .99)
                p.set(x, y, {255, 255, 255, 240});
        }
    return p;
}

}  // namespace

PICTURE("assets/tiles/shared/act6_lee.png", 2 * SIZE, SIZE) {
    return strip({drift(1, 0), drift(M_SQRT1_2, M_SQRT1_2)});
}
