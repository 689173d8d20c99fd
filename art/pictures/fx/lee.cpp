// The lee behind a pillar of ice, seen from above: the one drift that the wind leaves there, brighter than all snow round
// it, for it is where one has to be. It grows out of the foot of the ice, has a sharp back, and bends where it ends. Once
// for a wind to the right, once for one to the lower right; the game turns them.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"
#include "art/painter/noise.h"

using namespace painter;

namespace {

constexpr int SIZE = 176;                       // px; the ice stands in the middle
constexpr double FROM = 8, LENGTH = 76.8, HALF = 25.6, NARROWS = .35;       // as in game/world/lands/cold/ice_pillar.h

Picture lee(double wind_x, double wind_y) {
    enum { SHADE, FOOT, SLOPE, LIT, BACK };
    static constexpr Colour DRIFT[] = {{104, 132, 188, 255}, {144, 170, 212, 255}, {190, 212, 236, 255}, {226, 238, 248, 255}, {255, 255, 252, 255}};
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double px = x + .5 - SIZE / 2, py = y + .5 - SIZE / 2, along = px * wind_x + py * wind_y, across = py * wind_x - px * wind_y;
            double far = (along - FROM) / LENGTH, end = std::clamp((far - .45) / .55, 0.0, 1.0), bend = 4 * end * end;
            double safe = HALF * (1 - NARROWS * std::clamp(far, 0.0, 1.0)), begins = std::clamp((along - FROM / 2 + 1) / FROM, 0.0, 1.0);
            double in = std::min(safe - std::abs(across), safe * std::sqrt(begins * (2 - begins) * (1 - std::pow(end, 2.4))) - std::abs(across - bend));
            double runs_out = (3 + 5 * hills(px / 9, py / 9, 64, 3)) * begins * (1 - .7 * end);              // into the ground
            if (along < FROM / 2 || far > 1 || in <= 0 || in / runs_out < ordered(x, y))
                continue;
            double fall = across - bend - 7 * std::sin(far * 5.4 + .6) * (1 - end) - 1;                       // how far it is from its back
            double ripple = std::sin((along + .5 * fall) / 3.4 + 2 * hills(px / 16, py / 16, 64, 5)), steep = 9 - 5 * far + 2 * ripple;
            p.set(x, y, DRIFT[fall > steep ? FOOT : fall > 0 ? SHADE : fall > -1.5 ? BACK : ripple > .8 && fall < -5 ? SLOPE : LIT]);
        }
    return p;
}

}  // namespace

PICTURE("assets/tiles/shared/act6_lee.png", 2 * SIZE, SIZE) {
    return strip({lee(1, 0), lee(M_SQRT1_2, M_SQRT1_2)});
}
