// The lee behind a pillar of ice, seen from above: the wind has swept round it and left a shining sheet of ice, with an
// edge as clear as a warning's, for it is where one has to be. Once for a wind to the right, once for one to the lower
// right; the game turns them.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"
#include "art/painter/noise.h"

using namespace painter;

namespace {

constexpr int SIZE = 176;                       // px; the ice stands in the middle
constexpr double FROM = 8, LENGTH = 76.8, HALF = 25.6, NARROWS = .35, ROUND = 17;       // as in game/world/lands/cold/ice_pillar.h

// How many px inside it that is; its corners are rounded.
double inside(double along, double across) {
    double end = std::min(along - FROM, FROM + LENGTH - along), side = HALF * (1 - NARROWS * std::clamp((along - FROM) / LENGTH, 0.0, 1.0)) - std::abs(across);
    double corner = end < ROUND && side < ROUND ? ROUND - std::hypot(ROUND - end, ROUND - side) : ROUND;
    return std::min({end, side, corner});
}

Picture lee(double wind_x, double wind_y) {
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double px = x + .5 - SIZE / 2, py = y + .5 - SIZE / 2, along = px * wind_x + py * wind_y, across = py * wind_x - px * wind_y;
            double in = inside(along, across) - 5 * hills(px / 11, py / 11, 64, 3), far = (along - FROM) / LENGTH;
            if (in <= 0)
                continue;
            double crack = std::abs(hills(px / 13 + 20, py / 13 + 20, 64, 6) - .5);
            if (in < 1.5)
                p.set(x, y, {226, 244, 255, 245});
            else if (in < 2.7)
                p.set(x, y, {74, 124, 176, 215});
            else if (crack < .022)
                p.set(x, y, {190, 226, 246, 225});
            else
                p.set(x, y, ordered(x, y) < 1.1 - far - 3 * crack ? Colour{132, 188, 224, 215} : Colour{108, 164, 208, 210});
        }
    return p;
}

}  // namespace

PICTURE("assets/tiles/shared/act6_lee.png", 2 * SIZE, SIZE) {
    return strip({lee(1, 0), lee(M_SQRT1_2, M_SQRT1_2)});
}
