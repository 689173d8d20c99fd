// The sheltered area behind a pillar of ice, seen from above. It is brighter than the ground around it, because the
// hero has to stand there. Its pale, broken outline tells it from the marks of coming attacks. There are two frames,
// for wind to the right and to the lower right; the game rotates them for other directions.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"

using namespace painter;

namespace {

constexpr int SIZE = 176;                       // px; the pillar of ice is in the middle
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
            double in = std::min(safe * std::sqrt(begins * (2 - begins) * (1 - ends)) - std::abs(across), FROM + LENGTH - along);
            bool dash = std::fmod(far > .95 ? std::abs(across) + 2 : along, 12) < 7;
            if (in > 0)
                p.set(x, y, {222, 236, 252, uint8_t(in < 2 && dash ? 255 : 60)});
        }
    return p;
}

}  // namespace

PICTURE("assets/tiles/shared/act6_lee.png", 2 * SIZE, SIZE) {
    return strip({lee(1, 0), lee(M_SQRT1_2, M_SQRT1_2)});
}
