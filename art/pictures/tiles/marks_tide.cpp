// Marks on paving and mud, left by the tide and by people who waited for it.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

// A bell rope, laid down in rings.
Picture bell_rope(const Land&, Dice& dice) {
    Sprite s(156, 66);
    auto lay = [&](double x, double y, int i) {
        s.set(int(x), int(y) - 1, tone("canvas", i % 4 < 2 ? 4 : 3));
        s.set(int(x), int(y), tone("canvas", i % 4 < 2 ? 3 : 2));
        s.set(int(x), int(y) + 1, tone("canvas", 1));
        if (s.get(int(x), int(y) + 2).clear())
            s.set(int(x), int(y) + 2, tone("ink", 1));
    };
    double cx = 40 + dice.below(8), cy = 34;
    int i = 0;
    for (double turn = 0; turn < 3.4 * 2 * M_PI; turn += .035, i++)
        lay(cx + std::cos(turn) * (7 + turn * .82), cy + std::sin(turn) * (4 + turn * .5), i);
    double end = 3.4 * 2 * M_PI, x = cx + std::cos(end) * (7 + end * .82), y = cy + std::sin(end) * (4 + end * .5), pitch = dice.real(-.1, .2);
    for (; x < 148; x += .7, i++)
        lay(x, y += .28 * std::sin(x * .09) + pitch * .3, i);
    s.part("red", 2, text("e:{},{},3,3.4", x - 2, y), 0).tone(3, text("e:{},{},1.6,1.6", x - 3, y - 1));
    return s;
}

// A fishing net laid out to dry.
Picture spread_net(const Land&, Dice& dice) {
    constexpr int W = 150, H = 92;
    Sprite s(W, H);
    int seed = dice.below(99);
    auto inside = [&](double x, double y) {                    // 1 in its middle, 0 at its edge
        double dx = (x - W / 2.0) / 70, dy = (y - H / 2.0) / 41;
        return 1 - std::sqrt(std::hypot(dx * dx, dy * dy)) + (hills(x / 16, y / 12, 64, seed) - .5) * .16;
    };
    for (int y = 1; y < H - 1; y++)
        for (int x = 1; x < W - 1; x++) {
            double in = inside(x, y), slack = (hills(x / 21.0, y / 16.0, 64, seed + 1) - .5) * 9;
            if (in < 0)
                continue;
            bool rope = inside(x - 1, y) < 0 || inside(x + 1, y) < 0 || inside(x, y - 1) < 0 || inside(x, y + 1) < 0;
            bool torn = std::hypot(x - W * .64, (y - H * .6) * 1.4) < 9 + 4 * hills(x / 3.0, y / 3.0, 64, seed);
            auto mesh = [](double at) { return at - std::floor(at / 11) * 11 < 1.5; };
            if (rope)
                s.set(x, y, tone("canvas", 4));
            else if (const bool one = mesh(x + y * 1.4 + slack), other = mesh(x - y * 1.4 + slack); !torn && (one || other))
                s.set(x, y, tone("canvas", one && other ? 5 : 3));       // knots
        }
    for (int i = 0; i < 18; i++) {                             // corks
        double a = i * M_PI / 9 + .1, far = 80;
        while (far > 0 && inside(W / 2.0 + far * std::cos(a), H / 2.0 + far * .6 * std::sin(a)) < 0)
            far--;
        double x = W / 2.0 + far * std::cos(a), y = H / 2.0 + far * .6 * std::sin(a);
        s.part(i % 6 ? "leath" : "red", 3, text("e:{},{},2.6,2.2", x, y), 0).tone(i % 6 ? 5 : 4, text("e:{},{},1.3,1", x - .8, y - .8));
    }
    return s;
}

// Chalk lines that show how high the water came each night. The last one is far above the others.
Picture tide_tally(const Land&, Dice& dice) {
    Picture p(132, 64);
    auto line = [&](double from, double to, double y, int strength) {        // a line along the edge of the water
        double wave = dice.real(0, 6);
        for (double x = from; x < to; x++) {
            double pressed = hills(x / 7, y, 64, 5), at = y + 2.2 * std::sin(x * .06 + wave) + .9 * std::sin(x * .17 + 2 * wave);
            if (pressed < .3)
                continue;
            p.set(int(x), int(at), {232, 228, 214, uint8_t(strength * std::min(1.0, .4 + pressed))});
            p.set(int(x), int(at) + 1, {232, 228, 214, uint8_t(strength * .45 * pressed)});
        }
    };
    for (int i = 0; i < 6; i++) {
        double y = 58 - i * 6.4 - (i == 5) * 14;
        line(4 + dice.below(6), 96 - dice.below(16), y, i == 5 ? 190 : 110);
        for (int k = 0; k < 3 + (i * 5) % 4; k++)              // strokes beside the line
            for (int j = 0; j < 5; j++)
                p.set(101 + k * 4 + (k % 5 == 4 ? j - 2 : 0), int(y) - 3 + j, {232, 228, 214, uint8_t(i == 5 ? 190 : 120)});
    }
    return p;
}

}
