// What lies in the sand of the coast where one arrives.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

constexpr double SLANT = .74;

// How far the sand has come over it: 0 where it lies bare, 1 and more where nothing is left to see.
double sanded(double x, double y, int seed) { return 1.05 * hills(x / 27.0, y / 17.0, 64, seed) + .3 * hills(x / 6.0, y / 4.0, 64, seed + 1); }

}

// The pilots laid it out of slate and bones, so that whoever is washed up here knows at least where. North is where the skull looks.
PROP(wind_rose) {
    constexpr int W = 260, H = 196, STONE = 4, ROW = 3;
    constexpr double REACH = 122;
    struct Point {
        double length, wide;
    };
    constexpr Point LONG{.86, .15}, MIDDLE{.66, .115}, SHORT{.5, .07};
    auto rose = [&](double x, double y) -> Tone {
        const double dx = (x - W / 2.0) / REACH, dy = (y - H / 2.0) / SLANT / REACH, r = std::hypot(dx, dy), turn = std::atan2(dy, dx) + M_PI;
        if (r > 1)
            return {};
        if (r > .97 || (r > .87 && r < .895))
            return tone("slate", 1);
        if (r > .895)                               // degrees, as on a chart
            return tone(int(turn / M_PI * 16) % 2 ? "bone" : "slate", int(turn / M_PI * 16) % 2 ? 3 : 2);
        for (auto [point, every, first] : {std::tuple(LONG, M_PI / 2, 0.0), {MIDDLE, M_PI / 2, M_PI / 4}, {SHORT, M_PI / 4, M_PI / 8}}) {
            const double off = std::remainder(turn - first, every), along = r * std::cos(off), across = r * std::sin(off);
            const double half = std::min(along * point.wide / .24, (point.length - along) * point.wide / (point.length - .24));
            if (std::abs(across) < half)
                return half - std::abs(across) < .012 ? tone("slate", 0) : across > 0 ? tone("bone", point.length == LONG.length ? 4 : 3) : tone("slate", 2);
        }
        return tone("sea", std::abs(r - .6) < .012 ? 4 : 3);
    };
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const int row = y / ROW, shift = row % 2 * STONE / 2, column = (x + shift) / STONE;
            const Tone t = rose(x, y);
            if (t.clear() || sanded(column * STONE, row * ROW, 41) > 1.02)
                continue;
            const double luck = grain(column, row, 5);
            const bool joint = (x + shift) % STONE == STONE - 1 || y % ROW == ROW - 1;
            constexpr Colour DARK{14, 16, 32, 255}, LIGHT{232, 226, 204, 255};
            p.set(x, y, joint ? mix(t.colour(), DARK, .26) : mix(t.colour(), luck < .5 ? DARK : LIGHT, .24 * std::abs(luck - .5)));
        }
    Sprite skull(24, 22);
    skull.form("bone", 4, "e:12,9,8,7|r:8,12,8,7", 4).tone(1, "r:10,17,1,2|r:13,17,1,2");
    skull.part("ink", 0, "e:9,10,2,2.2|e:15,10,2,2.2|p:12,13 13,15 11,15", 0);
    p.put(skull.clean().outline(), W / 2 - 12, 0);
    return p;
}

// It hung on the tower and struck every hour. The sea came at ten past four, and it never forgave either.
PROP(fallen_clock) {
    constexpr int W = 190, H = 130, DOWN = 97;
    constexpr double X = 85, Y = 62, REACH = 79, LEAN = .22;
    Sprite s(W, H);
    auto at = [&](double hour, double far, double aside = 0) {           // `aside` runs clockwise, in px
        const double turn = hour * M_PI / 6 - M_PI / 2 + LEAN, x = REACH * far * std::cos(turn) - aside * std::sin(turn), y = REACH * far * std::sin(turn) + aside * std::cos(turn);
        return text("{},{}", X + x, Y + SLANT * y);
    };
    auto disc = [&](double far, double down = 0) { return text("e:{},{},{},{}", X, Y + down, REACH * far, REACH * SLANT * far); };
    s.part("bronze", 1, disc(1, 5), 0);                                  // its edge
    s.part("bronze", 3, disc(1), 0).tone(4, disc(.985, -1)).tone(2, disc(.93, -1));
    s.part("shoal", 1, disc(.9), 0);
    s.part("bone", 3, disc(.88, 1), 0);
    s.part("bone", 2, disc(.53), 0).tone(3, disc(.51));
    for (int i = 0; i < 60; i++)
        s.part("ink", 0, "l:" + at(i / 5.0, .82) + ",.6 " + at(i / 5.0, .86) + ",.6", 0);
    const char* HOURS[] = {"XII", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X", "XI"};
    for (int hour = 0; hour < 12; hour++) {
        const std::string_view name = HOURS[hour];
        auto wide = [](char c) { return c == 'I' ? 3.2 : 6.8; };
        double left = 0;
        for (char c : name)
            left -= wide(c) / 2;
        for (char c : name) {
            const double middle = left + wide(c) / 2, half = 2.6;
            auto stroke = [&](double from, double to, double thick) { s.part("ink", 0, "l:" + at(hour, .58, from) + text(",{} ", thick) + at(hour, .78, to) + text(",{}", thick), 0); };
            if (c == 'I')
                stroke(middle, middle, 1);
            else if (c == 'V')
                stroke(middle, middle - half, 1.1), stroke(middle, middle + half, .7);
            else
                stroke(middle + half, middle - half, 1.1), stroke(middle - half, middle + half, .7);
            left += wide(c);
        }
    }
    auto hand = [&](double hour, double far, double thick) {
        s.part("ink", 0, "l:" + at(hour + 6, .16) + text(",{} ", thick) + at(hour, far - .16) + text(",{} ", thick * .8) + "|p:" + at(hour, far - .2, -thick * 2.6) + " " + at(hour, far) + " " + at(hour, far - .2, thick * 2.6), 1);
        s.part("bronze", 4, "l:" + at(hour, .05, -.6) + ",.6 " + at(hour, far - .18, -.6) + ",.6", 0);
    };
    hand(4.17, .5, 2.6);
    hand(2, .8, 1.8);
    s.form("bronze", 4, disc(.07), 3);
    Picture p(W, H + 2 * DOWN);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (const Tone t = s.get(x, y); !t.clear()) {
                const double sand = .7 * sanded(x, y, 53) + std::max(0.0, 1.2 - std::hypot((x - 142) / 62.0, (y - 122) / 36.0));
                if (sand < 1)
                    p.set(x, y + 2 * DOWN, (sand > .95 ? t.darker(1) : hills(x / 13.0, y / 9.0, 64, 57) > .7 && t.ramp == tone("bronze", 0).ramp ? tone("teal", std::min(4, t.level + 1)) : t).colour());
            }
    return p;
}
