// Where the abyss shows through the ground. They are white: the game gives them the colour of their depth.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

using namespace land;

static Picture rift(int seed) {
    constexpr int W = 136, H = 60;
    Picture p(W, H);
    auto run = [&](auto& self, double x, double y, double turn, double length, double most, int depth) -> void {
        Dice dice(seed * 31 + int(x) + depth * 7);
        for (double gone = 0; gone < length; gone++) {
            double half = most * std::sin(std::min(gone + 2, length - gone) / length * M_PI) + .5;
            for (int j = int(y - half - 2); j <= int(y + half + 1); j++) {
                double off = std::abs(j + .5 - y) / half;
                Colour own = off > 1 ? Colour{10, 8, 18, uint8_t(j < y ? 190 : 90)} : off > .55 ? Colour{120, 120, 130, 255} : Colour{236, 236, 246, 255};
                if (off <= 1 || !p.get(int(x), j).a)
                    p.set(int(x), j, own);
            }
            if (depth < 2 && dice.chance(.05))
                self(self, x, y, turn + (dice.chance(.5) ? .8 : -.8), dice.between(9, 22), most * .5, depth + 1);
            x += std::cos(turn);
            y = std::clamp(y + std::sin(turn), 7.0, H - 8.0);
            turn = std::clamp(turn + dice.real(-.34, .34) - (depth ? 0 : (y - H / 2.0) * .012), -1.1, 1.1);
        }
    };
    run(run, 5, H / 2.0, (seed % 3 - 1) * .3, W - 10, 2.6, 0);
    return p;
}

PICTURES {
    for (int i = 0; i < 3; i++)
        add_picture(text("assets/tiles/shared/rift_{}.png", i), 0, 0, [i] { return rift(i + 3); });
}
