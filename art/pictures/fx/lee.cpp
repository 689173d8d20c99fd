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
            double in = inside(along, across) - 7 * hills(px / 8, py / 8, 64, 3);            // snow ends along no ruler
            if (in <= 0)
                continue;
            if (in < 1.5) {                     // it lies a hand high
                p.set(x, y, {34, 44, 84, 84});
                continue;
            }
            // Ripples lie across the wind: drawn along it they would be falling water.
            double far = (along - FROM) / LENGTH, ripple = hills(along / 6 + 8, across / 20 + 8, 64, 5);
            int level = int((.8 - .25 * far + (ripple - .5) * 1.1) * 4 + ordered(x, y) * .3);
            static constexpr Colour SNOW[4] = {{146, 160, 190, 170}, {170, 184, 208, 186}, {194, 206, 224, 200}, {220, 228, 238, 214}};
            p.set(x, y, SNOW[std::clamp(level, 0, 3)]);
        }
    return p;
}

}  // namespace

PICTURE("assets/tiles/shared/act6_lee.png", 2 * SIZE, SIZE) {
    return strip({drift(1, 0), drift(M_SQRT1_2, M_SQRT1_2)});
}
