// The foreground of the title screen: the ledge on which grandmother stands, and the path that leads there.

#include <algorithm>
#include <cmath>

#include "art/pictures/title/grandmother.h"

using namespace painter;

namespace {

constexpr int LEDGE_W = 1280, LEDGE_H = 170;
constexpr int FEET_X = 640 - 222, FEET_Y = LEDGE_H - 40;

// Returns the upper edge of the ground at x.
double edge(double x) {
    double c = x - 640, left = std::clamp((-c - 20) / 190, 0.0, 1.0), right = std::clamp((c - 60) / 260, 0.0, 1.0);
    left = left * left * (3 - 2 * left);
    return LEDGE_H - 22 - left * 30 - right * right * 18 - hills(x / 22, 3, 64, 4) * 5;
}

void pine(Sprite& s, double x, double foot, double high, int seed) {
    int tiers = std::max(4, int(high / 9));
    for (int i = tiers - 1; i >= 0; i--) {
        double k = (i + 1.0) / tiers, y = foot - high + i * high * .9 / tiers, half = 2 + k * high * .2 * (.85 + .3 * grain(i, seed, 2)), drop = high / tiers * 1.8;
        double lean = (grain(i, seed, 3) - .5) * half * .3;
        s.form("leaf", 3, text("{},{}! {},{} {},{}! {},{} {},{}! {},{} {},{}! {},{}", x, y, x + half * .36, y + drop * .5, x + half + lean, y + drop, x + half * .46, y + drop * .84,
                               x + lean * .5, y + drop * 1.1, x - half * .46, y + drop * .82, x - half + lean, y + drop * .96, x - half * .38, y + drop * .46), 5, 1);
    }
}

Sprite ledge(bool lamp) {
    Sprite s(LEDGE_W, LEDGE_H);
    if (lamp)
        s.lit_from(-.7, .1);
    // Pines below the ledge, on both sides, denser towards the edges of the screen.
    for (int i = 0; i < 52; i++) {
        double side = grain(i, 1, 21) < .5 ? -1 : 1, aside = 262 + 380 * std::pow(grain(i, 2, 21), .8);
        pine(s, 640 + side * aside, LEDGE_H - 6, 56 + grain(i, 3, 21) * 46 + (aside - 262) * .12, i);
    }
    s.lit_from(lamp ? .7 : -.5, lamp ? .1 : -.62);
    for (int x = 0; x < LEDGE_W; x++)
        for (int y = int(edge(x)); y < LEDGE_H; y++) {
            double path = std::abs(x - (FEET_X + 8 + (LEDGE_H - y - 20) * 1.1 + std::sin(y * .2) * 2)) / (13 + (y - FEET_Y) * .3);
            double patch = hills(x / 15.0, y / 6.0, 256, 7) + (hills(x / 4.0, y / 2.0, 256, 8) - .5) * .3;
            bool trodden = path < .85 + (hills(x / 3.0, y / 2.0, 256, 9) - .5) * .5;
            s.set(x, y, trodden ? tone("earth", patch > .6 ? 4 : 3) : tone("moor", patch > .62 ? 4 : patch > .3 ? 3 : 2));
        }
    for (int i = 0; i < 54; i++) {
        double x = i * 24 + grain(i, 1, 5) * 20, r = 2 + grain(i, 2, 5) * 3.4;
        s.form("stone", 3, text("e:{},{},{},{}", x, edge(x) + 2 + grain(i, 3, 5) * 20, r, r * .62), 4);
    }
    for (int i = 0; i < 520; i++) {     // tufts of grass, longer towards the viewer
        int x = int(grain(i, 1, 6) * LEDGE_W), y = int(edge(x) + 2 + grain(i, 2, 6) * 44), high = 2 + int(grain(i, 3, 6) * 2.5) + (y - int(edge(x))) / 12;
        if (std::abs(x - FEET_X - 10 - (FEET_Y - y)) < 15)
            continue;
        for (int b = -1; b <= 1; b++)
            for (int k = 0; k < high - std::abs(b); k++)
                s.set(x + b + (b * k) / 3, y - k, tone("moor", k > high - 2 - std::abs(b) ? 5 : 4));
    }
    return s;
}

}

PICTURE("assets/ui/title_ledge.png", 1280, 170) {
    return coloured(ledge(false), [](Tone t, int, int) { return by_night(t); });
}

// The part of the ledge that the lamp lights. Its left edge is 348 px from the middle.
PICTURE("assets/ui/title_ledge_lit.png", 320, 170) {
    constexpr int LAMP_X = FEET_X + 34;
    Picture p = coloured(ledge(true), [](Tone t, int x, int y) { return by_lamp(t, std::hypot(x - LAMP_X, (y - FEET_Y) * 1.7), 130); });
    return p.crop(LAMP_X - 160, 0, 320, LEDGE_H);
}
