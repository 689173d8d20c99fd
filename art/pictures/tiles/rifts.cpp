// Holes in the ground through which the abyss is visible. They are painted white, and the game colours them according
// to their depth.

#include <algorithm>
#include <cmath>

#include "art/painter/noise.h"
#include "art/pictures/tiles/land.h"

using namespace land;

static Picture rift(int seed) {
    constexpr int W = 136, H = 60;
    Picture p(W, H);
    auto run = [&](auto& self, double x, double y, double turn, double length, double most, int depth) -> void {
        Dice dice(seed * 31 + int(x) + depth * 7);
        for (double gone = 0; gone < length; gone++) {
            double half = most * std::sin(std::min(gone + 2, length - gone) / length * M_PI) * (.7 + .5 * grain(int(x) / 5, depth, seed)) + .8;
            for (int j = int(y - half - 2); j <= int(y + half + 1); j++) {
                double off = std::abs(j + .5 - y) / half;
                bool below = j + .5 > y;  // the far wall is in shadow, the near one is lit from below
                Colour own = off > 1 ? Colour{10, 8, 18, uint8_t(below ? 90 : 190)} : off < .62 || !below ? Colour{26, 24, 38, 255} : off < .84 ? Colour{96, 94, 110, 255} : Colour{212, 212, 226, 255};
                if (off <= 1 || !p.get(int(x), j).a)
                    p.set(int(x), j, own);
            }
            if (depth < 2 && dice.chance(.03))
                self(self, x, y, turn + (dice.chance(.5) ? .8 : -.8), dice.between(9, 22), most * .5, depth + 1);
            x += std::cos(turn);
            y = std::clamp(y + std::sin(turn), 7.0, H - 8.0);
            turn = std::clamp(turn + dice.real(-.2, .2) - (depth ? 0 : (y - H / 2.0) * .012), -1.1, 1.1);
        }
    };
    run(run, 5, H / 2.0, (seed % 3 - 1) * .3, W - 10, 7, 0);
    return p;
}

PICTURES {
    for (int i = 0; i < 3; i++)
        add_picture(text("assets/tiles/shared/rift_{}.png", i), 0, 0, [i] { return rift(i + 3); });
}
