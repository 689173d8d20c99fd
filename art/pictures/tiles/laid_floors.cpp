// Great pictures laid into the floor or painted on it, where it would otherwise be the largest thing one sees.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// Small stones, `wide` px each, cut to fit along what they show, and where they have come out the old floor: the less `whole`, the more.
Picture laid(const Sprite& drawn, int seed, double whole, int wide = 4) {
    constexpr int HIGH = 3;
    constexpr Colour DARK{12, 12, 26, 255}, LIGHT{240, 234, 210, 255};
    Picture p(drawn.width(), drawn.height());
    for (int y = 0; y < drawn.height(); y++)
        for (int x = 0; x < drawn.width(); x++) {
            const int row = y / HIGH, shift = row % 2 * wide / 2, column = (x + shift) / wide, left = column * wide - shift, top = row * HIGH;
            const Tone stone = drawn.get(x, y);
            if (stone.clear() || hills(left / 15.0, top / 11.0, 64, seed) + .12 * grain(column, row, seed) > whole)
                continue;
            const double luck = grain(column, row, seed + 1);
            const bool joint = (x + shift) % wide == wide - 1 || y % HIGH == HIGH - 1;
            const Colour own = mix(stone.colour(), luck < .5 ? DARK : LIGHT, .22 * std::abs(luck - .5));
            p.set(x, y, mix(own, DARK, joint ? .26 : 0));
        }
    return p;
}

// It lies so far from what it belongs to: flat things are set down by their middle.
Picture aside(const Picture& picture, int right, int down) {
    Picture p(picture.width() + 2 * std::abs(right), picture.height() + 2 * std::abs(down));
    p.put(picture, std::max(0, 2 * right), std::max(0, 2 * down));
    return p;
}

// A plate with rings round it, seen at the floor's slant: what lies on it is told by turn and distance from its middle.
struct Round {
    static constexpr double SLANT = .74;
    double x, y, r;

    std::string at(double turn, double far) const { return text(" {},{}", x + r * far * std::cos(turn), y + r * SLANT * far * std::sin(turn)); }
    std::string disc(double far) const { return text("e:{},{},{},{}", x, y, r * far, r * SLANT * far); }
    void rings(Sprite& s, std::initializer_list<std::tuple<double, const char*, int>> rings) const {
        for (auto [far, ramp, level] : rings)
            s.part(ramp, level, disc(far), 0);
    }
};

}

// Two carp that have been after one another since the quarter was built. The waypoint came later, and neither minded.
PROP(arrival_floor) {
    const Round round{122, 92, 120};
    Sprite s(244, 184);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 4}, {.93, "lime", 2}, {.91, "sea", 3}});
    for (int i = 0; i < 48; i++)                        // the waves they make
        for (double far : {.84, .43})
            s.part("sea", 4, "l:" + round.at(i * M_PI / 24, far) + ",1" + round.at((i + .5) * M_PI / 24, far + .035) + ",1" + round.at((i + 1) * M_PI / 24, far) + ",1", 0);
    for (int fish : {0, 1}) {
        const char* ramp = fish ? "bone" : "rust";
        const double head = fish * M_PI + .1;
        std::string back, belly, light;
        constexpr double HALF[] = {.02, .1, .135, .145, .14, .125, .1, .07, .045, .04};
        for (int i = 0; i < 10; i++) {
            const double turn = head + i * .2;
            back += round.at(turn, .64 + HALF[i]);
            belly = round.at(turn, .64 - HALF[i]) + belly;
            light += round.at(turn, .64 + HALF[i] * .35) + text(",{}", 1 + HALF[i] * 24);
        }
        s.part(ramp, 3, "p:" + round.at(head + 1.75, .64) + round.at(head + 2.2, .82) + round.at(head + 2.08, .64) + round.at(head + 2.2, .47), 0);       // tail
        s.part(ramp, 3, "p:" + round.at(head + .6, .76) + round.at(head + 1.05, .9) + round.at(head + 1.2, .74), 0);                                     // fins
        s.part(ramp, 3, "p:" + round.at(head + .55, .52) + round.at(head + .85, .4) + round.at(head + .85, .54), 0);
        s.part(ramp, 4, "p:" + back + belly, 0).tone(5, "l:" + light);
        for (int i = 3; i < 9; i++)
            s.part(ramp, 2, "l:" + round.at(head + i * .2, .64 + HALF[i] * .7) + ",.8" + round.at(head + i * .2 + .07, .64) + ",.8" + round.at(head + i * .2, .64 - HALF[i] * .7) + ",.8", 0);
        s.part(ramp, 2, "l:" + round.at(head + .42, .77) + ",1" + round.at(head + .5, .64) + ",1" + round.at(head + .42, .51) + ",1", 0);
        s.part("ink", 0, "l:" + round.at(head + .22, .7) + ",2.6" + round.at(head + .23, .7) + ",2.6", 0);
    }
    round.rings(s, {{.35, "lime", 2}, {.33, "lime", 4}});
    return laid(s, 5, .92);
}

// By this one knew when to ring: eight moons, and how high the sea stands under each.
PROP(eclipse_floor) {
    const Round round{92, 70, 90};
    Sprite s(184, 140);
    round.rings(s, {{1, "bronze", 2}, {.97, "bronze", 4}, {.92, "royal", 1}, {.9, "royal", 3}, {.52, "bronze", 3}, {.49, "sea", 2}});
    for (int i = 0; i < 8; i++) {
        const double turn = i * M_PI / 4 - M_PI / 2, x = round.x + round.r * .71 * std::cos(turn), y = round.y + round.r * .71 * Round::SLANT * std::sin(turn);
        const double dark = i < 4 ? -4.6 * i : 4.6 * (8 - i);              // px by which the night has moved over it
        s.part("royal", 1, text("e:{},{},13,10", x, y), 0);
        Part moon = s.part("bone", 4, text("e:{},{},12,9", x, y), 0);
        if (i)
            moon.tone(1, text("e:{},{},12,9", x + dark * .9, y), "royal");
        for (double between : {.3, .5, .7})
            s.part("bronze", 4, "l:" + round.at(turn + between * M_PI / 4, .84) + ",1" + round.at(turn + between * M_PI / 4, between == .5 ? .6 : .76) + ",1", 0);
    }
    for (int i = 0; i < 16; i++)                        // the sun, at the hour when they stopped counting
        s.part(i % 2 ? "bronze" : "gold", i % 2 ? 3 : 4, "p:" + round.at(i * M_PI / 8 - .13, .24) + round.at(i * M_PI / 8, i % 2 ? .36 : .46) + round.at(i * M_PI / 8 + .13, .24), 0);
    round.rings(s, {{.27, "bronze", 2}, {.25, "gold", 5}, {.2, "ink", 1}});
    return aside(laid(s, 8, .94, 3), -150, -92);
}

// He has the old city in his arms. When it was laid that was meant as a comfort.
PROP(kraken_floor) {
    const Round round{130, 97, 128};
    Sprite s(260, 194);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 5}, {.93, "slate", 2}, {.91, "sea", 2}, {.88, "sea", 3}});
    for (int arm = 0; arm < 8; arm++) {
        const int side = arm < 4 ? -1 : 1;
        const double first = M_PI / 2 + side * (.25 + arm % 4 * .62);
        std::string line = "l:", light = "l:";
        for (int i = 0; i <= 16; i++) {                 // it runs out, and rolls in at its end
            const double k = i / 16.0, far = k < .6 ? .1 + k * 1.12 : .77 - std::sin((k - .6) * 3.9) * .2, turn = first + side * (.42 * std::sin(k * 5 + arm * 1.3) + (k > .6 ? (k - .6) * 1.1 : 0));
            line += round.at(turn, far) + text(",{}", 8.5 * (1 - k) + 2.2);
            light += round.at(turn - side * .03, far + .01) + text(",{}", 3.4 * (1 - k) + .8);
        }
        s.part("slate", 1, line, 1);
        s.part("brine", 3, line, 1).tone(4, light);
    }
    s.part("brine", 3, "104,100! 98,74 104,50 118,38 130,35 142,38 156,50 162,74 156,100! 142,112 118,112", 1).tone(4, "106,90 102,70 110,50 128,39 136,44 124,60 116,84").tone(2, "l:144,48,2 152,70,2 150,92,2");
    for (int x : {116, 144})
        s.part("gold", 4, text("e:{},90,8,6.4", x), 0).tone(0, text("r:{},86,3,9", x - 1.5), "ink");
    return laid(s, 3, .9);
}

// Whoever lands his catch here does it inside the ring. This was the first.
PROP(berth_sign) {
    constexpr int W = 248, H = 150;
    Sprite s(W, H);
    s.part("bone", 4, "e:124,75,122,73|-e:124,75,115,68|e:124,75,110,64|-e:124,75,108,62.6", 0);
    s.part("bone", 4, "32,75! 44,56 64,48 80,50! 74,75 80,100! 64,102 44,94|-e:56,66,6,5|-l:34,80,1.2 46,84,1.4 58,82,1", 0);
    s.part("bone", 4, "l:78,75,3.4 196,75,2.4|p:192,75 222,46 212,75 222,104", 0);
    for (int i = 0; i < 8; i++) {
        const double x = 92 + i * 13, high = 30 - i * 2.6;
        s.part("bone", 4, text("l:{},75,2.2 {},{},2 {},{},1.2|l:{},75,2.2 {},{},2 {},{},1.2", x, x + 5, 75 - high * .6, x + 12, 75 - high, x, x + 5, 75 + high * .6, x + 12, 75 + high), 0);
    }
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (const double worn = hills(x / 13.0, y / 4.0, 64, 4); !s.get(x, y).clear() && worn < .72 && y % 8)
                p.set(x, y, {206, 196, 168, uint8_t(worn > .6 ? 70 : 128)});
    return aside(p, 0, -188);
}
