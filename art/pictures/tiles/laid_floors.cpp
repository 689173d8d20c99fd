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

// What one paints with is ash and fat, and one uses both hands.
Picture painted(const Sprite& s, int seed) {
    Picture p(s.width(), s.height());
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            if (const double worn = hills(x / 9.0, y / 7.0, 64, seed); !s.get(x, y).clear() && worn < .84)
                p.set(x, y, {222, 212, 184, uint8_t(worn > .66 ? 110 : 185)});
    return p;
}

// An imp with its arms up, its middle at x, y.
void painted_imp(Sprite& s, double x, double y, double turn, double size = 1) {
    s.turn(turn, 0, 0, x, y, size);
    s.part("bone", 4, "e:0,-14,6,5|p:-6,-16 -8,-25 -2,-18|p:6,-16 8,-25 2,-18|p:-5,-8 5,-8 3,6 -3,6|l:-4,-6,1.2 -11,-12,1.2 -11,-20,1|l:4,-6,1.2 11,-12,1.2 11,-20,1|l:-2,5,1.4 -6,17,1.2|l:2,5,1.4 6,17,1.2", 0);
    s.erase("e:-2.4,-14.4,1.2,1.4|e:2.4,-14.4,1.2,1.4");
    s.straight();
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

// The herons that left. They are still on their way round, and the third one has nearly caught up.
PROP(heron_floor) {
    const Round round{122, 92, 120};
    Sprite s(244, 184);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 4}, {.93, "lime", 2}, {.91, "slate", 2}, {.885, "slate", 3}});
    for (int i = 0; i < 36; i++)                        // reeds below them
        for (double far : {.86, .42})
            s.part("slate", 4, "l:" + round.at(i * M_PI / 18, far) + ",1" + round.at(i * M_PI / 18 + .1, far - .05) + ",.6", 0);
    for (int bird = 0; bird < 3; bird++) {
        const double turn = bird * 2 * M_PI / 3 + .55;
        auto at = [&](double along, double out) { return round.at(turn + along * (1 - out), .64 + out); };
        for (double side : {1.0, -1.0}) {               // a wing, dark at its edge
            s.part("iron", 2, "p:" + at(.24, side * .03) + at(.3, side * .13) + at(.16, side * .23) + at(-.12, side * .25) + at(-.3, side * .2) + at(-.2, side * .15) + at(-.32, side * .12) + at(-.18, side * .03), 0);
            s.part("bone", 3, "p:" + at(.24, side * .03) + at(.28, side * .12) + at(.13, side * .2) + at(-.02, side * .17) + at(-.12, side * .1) + at(-.14, side * .03), 0);
            for (double rib : {.07, .12, .165})
                s.part("bone", 2, "l:" + at(.2, side * rib) + ",.7" + at(-.08, side * rib) + ",.7", 0);
        }
        s.part("rust", 3, "l:" + at(-.2, .01) + ",1" + at(-.62, .02) + ",.8|l:" + at(-.2, -.02) + ",1" + at(-.6, -.02) + ",.8", 0);
        s.part("bone", 4, "l:" + at(-.26, 0) + ",1.4" + at(-.1, 0) + ",5" + at(.1, 0) + ",5.4" + at(.26, 0) + ",3" + at(.38, .035) + ",2.2" + at(.5, -.01) + ",2.4" + at(.58, 0) + ",2.8", 0);
        s.part("gold", 3, "l:" + at(.6, 0) + ",2" + at(.78, .01) + ",.6", 0);
        s.part("ink", 0, "l:" + at(.48, .03) + ",1" + at(.57, .02) + ",1.2", 0);
    }
    round.rings(s, {{.35, "lime", 2}, {.33, "lime", 4}, {.285, "slate", 2}, {.27, "slate", 3}});
    for (int i = 0; i < 16; i++)                        // by this they know the way
        s.part(i % 2 ? "bronze" : "lime", i % 2 ? 3 : 4, "p:" + round.at(i * M_PI / 8 - .2, .08) + round.at(i * M_PI / 8, i % 2 ? .16 : i % 4 ? .2 : .25) + round.at(i * M_PI / 8 + .2, .08), 0);
    round.rings(s, {{.07, "bronze", 4}, {.045, "slate", 2}});
    return laid(s, 7, .92);
}

// Everybody's cup, laid round the king's fountain with its mouth towards him. It was cheaper than filling them.
PROP(feast_floor) {
    const Round round{142, 106, 140};
    Sprite s(284, 212);
    round.rings(s, {{1, "lime", 2}, {.985, "strand", 3}, {.945, "lime", 2}, {.93, "royal", 3}});
    constexpr int CUPS = 14;
    for (int i = 0; i < CUPS; i++) {
        const double turn = (i + .5) * 2 * M_PI / CUPS;
        auto at = [&](double side, double out) { return round.at(turn + side / (.4 + out), .6 + out); };
        s.part("bronze", 2, "p:" + at(-.074, .06) + at(-.076, .12) + at(-.056, .175) + at(-.012, .21) + at(.012, .21) + at(.056, .175) + at(.076, .12) + at(.074, .06), 0);
        s.part("bronze", 3, "p:" + at(-.058, .08) + at(-.058, .125) + at(-.035, .17) + at(-.01, .18) + at(-.016, .08), 0);
        s.part("bronze", 4, "l:" + at(-.08, .06) + ",1.1" + at(.08, .06) + ",1.1", 0);
        s.part("bronze", 3, "l:" + at(0, .2) + ",1.3" + at(0, .275) + ",1.4|l:" + at(-.055, .285) + ",1.2" + at(.055, .285) + ",1.2", 0);           // stem and foot
        s.part("sea", 3, "p:" + round.at(turn + M_PI / CUPS - .035, .76) + round.at(turn + M_PI / CUPS, .88) + round.at(turn + M_PI / CUPS + .035, .76) + round.at(turn + M_PI / CUPS, .71), 0);       // a drop between two
    }
    round.rings(s, {{.63, "lime", 2}, {.615, "strand", 3}, {.575, "lime", 2}, {.56, "royal", 3}});
    for (int i = 0; i < 24; i++)                        // the waves it makes
        for (double far : {.48, .38})
            s.part("sea", 3, "l:" + round.at(i * M_PI / 12, far) + ",1" + round.at((i + .5) * M_PI / 12, far + .04) + ",1" + round.at((i + 1) * M_PI / 12, far) + ",1", 0);
    return laid(s, 9, .92);
}

// They laid the sea for him, with what holds it together.
PROP(sea_floor) {
    const Round round{150, 112, 148};
    Sprite s(300, 224);
    round.rings(s, {{1, "ink", 1}, {.985, "lime", 3}, {.945, "bronze", 2}, {.93, "sea", 1}});
    for (int i = 0; i < 48; i++)                        // runes on the kerb
        s.part("lime", 1, "l:" + round.at(i * M_PI / 24, .975) + ",.8" + round.at(i * M_PI / 24 + (i % 3 - 1) * .03, .95) + ",.8", 0);
    for (double far : {.88, .44, .36, .28})             // the waves it makes
        for (int i = 0; i < 40; i++)
            s.part("sea", 2, "l:" + round.at(i * M_PI / 20, far) + ",.9" + round.at((i + .5) * M_PI / 20, far + .03) + ",.9" + round.at((i + 1) * M_PI / 20, far) + ",.9", 0);
    constexpr double HEAD = 1.75, LONG = 5.75;          // it has had hold of its tail for so long that it forgets which end it is
    constexpr int PIECES = 72;
    auto middle = [](double k) { return .665 + .045 * std::sin(k * 26); };
    auto half = [](double k) { return .105 * std::min(1.0, .12 + 2.4 * (1 - k)) * (k < .05 ? .75 + k * 5 : 1); };
    std::string outer, inner, belly, back;
    for (int i = 0; i <= PIECES; i++) {
        const double k = double(i) / PIECES, turn = HEAD + k * LONG;
        outer += round.at(turn, middle(k) + half(k));
        inner = round.at(turn, middle(k) - half(k)) + inner;
        belly += round.at(turn, middle(k) - half(k) * .62) + text(",{}", 22 * half(k));
        back += round.at(turn, middle(k) + half(k) * .5) + text(",{}", 16 * half(k));
    }
    s.part("ooze", 3, "p:" + outer + inner, 1).tone(4, "l:" + back).tone(3, "l:" + belly, "lime");
    for (int i = 3; i < PIECES; i++) {                  // scales above, plates below, and a comb
        const double k = double(i) / PIECES, turn = HEAD + k * LONG, m = middle(k), h = half(k);
        s.part("ooze", 2, "l:" + round.at(turn, m + h * .9) + ",.8" + round.at(turn + .05, m + h * .3) + ",.8" + round.at(turn, m - h * .25) + ",.8", 0);
        s.part("lime", 2, "l:" + round.at(turn, m - h * .4) + ",.7" + round.at(turn, m - h * .95) + ",.7", 0);
        if (i % 2 && k < .8)
            s.part("bronze", 3, "p:" + round.at(turn, m + h * .95) + round.at(turn + .07, m + h * 1.45) + round.at(turn + .06, m + h * .95), 0);
    }
    s.part("ooze", 4, "p:" + round.at(HEAD + .26, .79) + round.at(HEAD + .1, .83) + round.at(HEAD - .12, .79) + round.at(HEAD - .34, .72) + round.at(HEAD - .3, .69) + round.at(HEAD - .08, .68) + round.at(HEAD - .28, .63) + round.at(HEAD - .26, .59) + round.at(HEAD, .55) + round.at(HEAD + .2, .57), 1).tone(5, "l:" + round.at(HEAD + .1, .8) + ",1.4" + round.at(HEAD - .26, .73) + ",1");
    s.part("gold", 4, "l:" + round.at(HEAD + .02, .745) + ",3.4" + round.at(HEAD - .02, .745) + ",3.4", 0).tone(0, "l:" + round.at(HEAD, .745) + ",1.3" + round.at(HEAD - .01, .745) + ",1.3", "ink");
    for (double tooth : {.1, .17, .24})
        s.part("bone", 4, "p:" + round.at(HEAD - tooth, .69) + round.at(HEAD - tooth - .03, .655) + round.at(HEAD - tooth - .05, .695), 0);
    for (int i = 0; i < 16; i++)                        // and in the middle where he wanted to go
        s.part("bronze", i % 2 ? 2 : 3, "p:" + round.at(i * M_PI / 8 - .16, .09) + round.at(i * M_PI / 8, i % 2 ? .15 : i % 4 ? .2 : .26) + round.at(i * M_PI / 8 + .16, .09), 0);
    round.rings(s, {{.08, "lime", 4}, {.05, "sea", 1}});
    return laid(s, 6, .95, 3);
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

// Four bells, and what goes out from them. Who stands in the middle hears each a little late.
PROP(ringing_floor) {
    const Round round{118, 88, 116};
    Sprite s(184, 138);
    s.turn(0, 118, 88, 92, 69, .78);
    round.rings(s, {{1, "wall", 1}, {.985, "wall", 4}, {.93, "bronze", 2}, {.915, "royal", 2}});
    for (int ring = 0; ring < 6; ring++)
        for (int i = 0; i < 64; i++) {
            auto wave = [&](int at) { return round.at(at * M_PI / 32, .3 + ring * .11 + .014 * std::sin(at * M_PI / 2 + ring)); };
            s.part("royal", ring % 2 ? 4 : 1, "l:" + wave(i) + ",1" + wave(i + 1) + ",1", 0);
        }
    for (int i = 0; i < 4; i++) {
        const double turn = i * M_PI / 2, x = round.x + round.r * .62 * std::cos(turn), y = round.y + round.r * .62 * Round::SLANT * std::sin(turn);
        s.part("royal", 0, text("e:{},{},25,20", x, y), 0);
        s.part("bronze", 2, text("e:{},{},4,3.4", x, y + 13), 0);
        s.part("bronze", 3, text("{},{} {},{}! {},{} {},{} {},{} {},{}! {},{}", x, y - 15, x - 9, y - 8, x - 10, y + 2, x - 17, y + 11, x + 17, y + 11, x + 10, y + 2, x + 9, y - 8), 0).tone(4, text("p:{},{} {},{} {},{} {},{}", x - 6, y - 9, x - 2, y - 11, x - 4, y + 8, x - 11, y + 8)).tone(1, text("r:{},{},34,1.4", x - 17, y + 7));
    }
    for (int i = 0; i < 48; i++)
        s.part("wall", i % 12 ? 2 : 1, "l:" + round.at(i * M_PI / 24, .94) + ",1" + round.at(i * M_PI / 24, .98) + ",1", 0);
    round.rings(s, {{.25, "bronze", 2}, {.225, "royal", 2}, {.12, "bronze", 3}, {.09, "royal", 0}});
    return laid(s, 11, 1, 3);
}

// What runs from the tower cools in the sand. Since the whistle has been silent nobody lifts it out.
PROP(casting_bed) {
    constexpr int FIRST = 24, GAP = 15, PIGS = 7, Y = 94;
    Sprite s(260, 132);
    s.part("coal", 2, "4,78! 20,70 70,67 130,69 152,80! 157,95 149,117 118,125 60,127 18,120 1,106", 0).tone(1, "8,80! 24,73 70,70 128,72 149,82! 153,95 145,113 117,121 60,123 20,116 5,104");
    for (int y = 70; y < 124; y++)                      // raked sand
        for (int x = 4; x < 154; x++)
            if (const Tone t = s.get(x, y); t.level == 1 && grain(x / 3, y, 3) > .8)
                s.set(x, y, tone("coal", 2));
    auto run = [&](double wide, const char* ramp, int level) { s.part(ramp, level, text("l:178,38,{} 176,58,{} 162,80,{} 136,{},{} 16,{},{}", wide, wide, wide, Y, wide, Y, wide), 0); };
    run(5, "coal", 3);
    run(4, "coal", 0);
    run(2.6, "rust", 2);
    run(1, "rust", 4);
    for (int i = 0; i < PIGS; i++)
        for (int side : {-1, 1}) {
            const int x = FIRST + i * GAP, y = side < 0 ? Y - 20 : Y + 7;
            const char* ramp = (i * 3 + side) % 5 == 1 ? "rust" : "iron";
            s.part("coal", 0, text("r:{},{},11,15|r:{},{},3,4", x - 1, y - 1, x + 3, side < 0 ? y + 13 : y - 4), 0);
            if (i != 2 || side < 0)                     // one was taken
                s.part(ramp, 2, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, y + 2, x + 2, y, x + 7, y, x + 9, y + 2, x + 9, y + 13, x, y + 13), 0).tone(3, text("r:{},{},3,9", x + 1, y + 2)).tone(1, text("r:{},{},9,3|r:{},{},2,12", x, y + 10, x + 7, y + 1));
        }
    return s;
}

// The guild's sign, cast from the first iron of the hall. Whoever swears does it standing on the anvil.
PROP(guild_plate) {
    const Round round{92, 68, 90};
    Sprite s(184, 136);
    round.rings(s, {{1, "coal", 0}, {.975, "iron", 1}, {.8, "coal", 0}, {.78, "rust", 2}, {.75, "coal", 0}, {.73, "iron", 1}});
    for (int y = 0; y < 136; y++)                       // many feet have gone over it
        for (int x = 0; x < 184; x++)
            if (const Tone t = s.get(x, y); !t.clear() && t.level == 1 && hills(x / 17.0, y / 9.0, 64, 5) > .56)
                s.set(x, y, tone("iron", 2));
    for (int i = 0; i < 24; i++) {                      // the teeth of a wheel
        const double turn = i * M_PI / 12;
        s.part("iron", i % 24 > 11 && i < 22 ? 3 : 2, "p:" + round.at(turn - .075, .95) + round.at(turn + .075, .95) + round.at(turn + .09, .83) + round.at(turn - .09, .83), 0);
    }
    for (double turn : {M_PI / 4, M_PI * 3 / 4}) {      // two hammers, crossed behind it
        const double side = turn < M_PI / 2 ? 1 : -1;
        s.part("rust", 3, text("l:{},98,2.6 {},42,2.6", 92 - side * 40, 92 + side * 32), 0).tone(4, text("l:{},97,1 {},41,1", 92 - side * 40, 92 + side * 32));
        s.part("iron", 3, text("p:{},26 {},40 {},54 {},40", 92 + side * 30, 92 + side * 54, 92 + side * 44, 92 + side * 20), 1).tone(4, text("l:{},27,1.2 {},40,1.2", 92 + side * 30, 92 + side * 53));
    }
    s.part("iron", 3, "p:56,54 122,54 134,58 122,65 108,69 104,80 116,88 116,95 68,95 68,88 80,80 76,69 62,64", 1).tone(4, "p:56,54 122,54 130,57 60,58").tone(2, "p:68,90 116,90 116,95 68,95|p:98,69 108,69 104,80 98,80");
    return s;
}

// They cast him a sword. Nobody had asked how tall he was.
PROP(sword_mould) {
    constexpr int W = 200, H = 264, TOP = 84, Y = 222;  // one arrives in the middle of the picture
    Sprite s(W, H);
    s.form("iron", 2, "p:10,84 190,84 196,90 196,256 190,262 10,262 4,256 4,90", 3);
    Part sand = s.part("coal", 1, "p:13,92 187,92 188,93 188,253 187,254 13,254 12,253 12,93", 0);
    for (int y = TOP; y < H; y++)                       // raked round what lies in it
        for (int x = 0; x < W; x++)
            if (sand.mask().at(x, y)) {
                const double far = std::hypot(std::max(0.0, std::abs(x - 100.0) - 66), (y - Y) * 1.2) + 2 * hills(x / 22.0, y / 16.0, 64, 4);
                s.set(x, y, tone("coal", std::fmod(far, 7) < 1.6 ? 3 : grain(x / 2, y, 3) > .82 ? 1 : 2));
            }
    sand.rim(0, "ul");
    for (int x = 24; x < W; x += 38)
        for (int y : {87, 257})
            s.part("iron", 4, text("r:{},{},2,2", x, y), 0);
    for (int side : {-1, 1}) {                          // from the hammer down to it: one channel is still hot
        auto run = [&](double wide, const char* ramp, int level) { s.part(ramp, level, text("l:{},90,{} {},108,{} {},140,{} {},184,{} {},206,{}", 100 + side * 26, wide, 100 + side * 52, wide, 100 + side * 60, wide, 100 + side * 60, wide, 100 + side * 54, wide), 0); };
        run(4.4, "coal", 0);
        run(2.8, side < 0 ? "lava" : "iron", 2);
        run(1.3, side < 0 ? "lava" : "iron", 3);
    }
    const char* sword = "p:54,210 158,210 184,222 158,234 54,234|p:42,190 54,194 54,250 42,254 46,236 46,208|p:22,217 46,217 46,227 22,227|e:18,222,8,8";
    s.part("coal", 0, sword, 0).rim(0);
    const Mask cast = s.mask(sword);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            if (!cast.at(x, y) || !cast.at(x, y - 2) || !cast.at(x - 2, y))             // it lies deeper than the sand
                continue;
            const double heat = 1.05 - std::abs(x - 46) / 95.0 + (ordered(x, y) - .5) * .16;
            const bool ridge = x > 54 && x < 166 && std::abs(y - Y) < 2, low = y > Y;
            const bool core = ridge || (x <= 54 && cast.at(x + 4, y) && cast.at(x - 5, y) && cast.at(x, y + 4) && cast.at(x, y - 5));
            s.set(x, y, heat > .3 ? tone("lava", (heat > .62 ? 3 : 2) + (core && heat > .5)) : tone("iron", ridge ? 4 : low ? 2 : 3));
        }
    return s;
}

// Whoever came up paid for the one who didn't. There has only been money for this one.
PROP(miners_brass) {
    constexpr int W = 172, H = 84;
    constexpr double Y = 42;
    Sprite s(W, H);
    s.part("slate", 1, "p:6,0 166,0 172,6 172,78 166,84 6,84 0,78 0,6", 0);
    s.part("bronze", 2, "p:7,3 165,3 169,7 169,77 165,81 7,81 3,77 3,7|-p:12,12 160,12 160,72 12,72", 0).rim(3, "ul").rim(1, "dr");
    for (int x = 14; x < 158; x += 5)                   // who he was, and who paid
        for (int y : {6, 75})
            if (grain(x, y, 3) > .2)
                s.part("slate", 1, text("r:{},{},3,{}", x, y, grain(x, y, 4) > .5 ? 3 : 2), 0);
    s.part("teal", 1, "p:16,15 156,15 157,16 157,68 156,69 16,69 15,68 15,16", 0);
    // He lies on his back, as he was found.
    auto both = [&](double x, double out, double to_x, double to_out, double r) { return text("l:{},{},{} {},{},{}|l:{},{},{} {},{},{}", x, Y - out, r, to_x, Y - to_out, r, x, Y + out, r, to_x, Y + to_out, r); };
    auto bone = [&](const std::string& shape) { s.part("bone", 3, shape, 0).rim(4, "u").rim(2, "d"); };
    bone(text("l:54,{},1.8 98,{},1.8", Y, Y));                                                  // the spine
    for (int rib = 0; rib < 5; rib++)
        bone(both(62 + rib * 6, 0, 59 + rib * 6, 13 - std::abs(rib - 1.4) * 1.6, 1.3));
    bone(text("l:56,{},1.7 56,{},1.7", Y - 16, Y + 16));
    bone(text("{},{} {},{} {},{} {},{}! {},{} {},{}!", 94, Y - 11, 101, Y - 12, 104, Y, 101, Y + 12, 94, Y + 11, 97, Y));
    bone(both(103, 8, 124, 9, 2.2) + "|" + both(125, 9, 143, 8, 1.8));
    s.part("leath", 3, both(143, 9, 150, 12, 4), 0).rim(4, "u").rim(1, "d");                    // his boots were still good
    bone(both(57, 17, 76, 21, 1.8) + "|" + both(76, 21, 84, 7, 1.6));
    s.part("wood", 3, text("l:66,{},1.9 136,{},1.9", Y, Y), 1).rim(4, "u");                     // and his pick
    s.part("iron", 4, text("l:74,{},.8 67,{},2.2 64,{},2.8 67,{},2.2 74,{},.8", Y - 18, Y - 10, Y, Y + 10, Y + 18), 1).rim(5, "ul");
    bone(text("e:86,{},4,3.4|e:92,{},4,3.4", Y - 3, Y + 3));
    s.part("bone", 4, text("{},{} {},{} {},{} {},{}! {},{}! {},{} {},{} {},{}", 28, Y, 32, Y - 10, 40, Y - 10, 44, Y - 6, 52, Y - 5, 53, Y, 52, Y + 5, 44, Y + 6), 1);
    s.part("bone", 4, text("e:36,{},9,10|p:40,{} 52,{} 52,{} 40,{}", Y, Y - 7, Y - 5, Y + 5, Y + 7), 0).rim(5, "u").rim(2, "d");
    s.part("ink", 0, text("e:40,{},3,2.8|e:40,{},3,2.8|p:44,{} 47,{} 47,{}", Y - 4.6, Y + 4.6, Y, Y - 1.6, Y + 1.6), 0);
    s.part("ink", 1, text("r:49,{},3,1|r:49,{},3,1|r:49,{},3,1", Y - 3, Y, Y + 2), 0);
    s.part("gold", 2, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", 35, Y - 14, 26, Y - 11, 20, Y, 26, Y + 11, 35, Y + 14, 33, Y), 1).rim(4, "ul").rim(1, "dr");
    s.part("gold", 4, text("e:26,{},3.4,3.4", Y), 0).tone(5, text("e:25,{},1.4,1.4", Y - 1));   // somebody keeps this polished
    return aside(s, -42, 66);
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

// The sun, as those who shut it out wished it to be. They sewed its eyes and its mouth, and laid it before the gate so
// that everybody who came in would tread on it.
PROP(sun_floor) {
    const Round round{112, 83, 110};
    Sprite s(224, 166);
    round.rings(s, {{1, "bronze", 2}, {.98, "bronze", 4}, {.93, "royal", 1}, {.91, "royal", 3}, {.74, "royal", 2}});
    for (int i = 0; i < 32; i++)                        // stars, at their posts
        s.part("bone", i % 4 ? 3 : 4, "l:" + round.at(i * M_PI / 16, .82) + (i % 4 ? ",1" : ",2"), 0);
    for (int i = 0; i < 24; i++) {                      // every other ray is a flame
        const double turn = i * M_PI / 12;
        if (i % 2)
            s.part("rust", 4, "l:" + round.at(turn, .5) + ",5" + round.at(turn + .07, .6) + ",3.6" + round.at(turn - .04, .69) + ",2.2" + round.at(turn + .05, .79) + ",.6", 0);
        else
            s.part("bronze", 4, "p:" + round.at(turn - .12, .5) + round.at(turn, .89) + round.at(turn + .12, .5), 0).tone(3, "p:" + round.at(turn, .5) + round.at(turn, .89) + round.at(turn + .12, .5));
    }
    round.rings(s, {{.57, "rust", 1}, {.545, "bronze", 4}, {.52, "bronze", 3}});
    const double x = round.x, y = round.y;
    s.part("bronze", 4, text("e:{},{},42,28", x - 7, y - 8), 0).tone(5, text("e:{},{},16,6", x - 8, y - 28));
    for (int side : {-1, 1}) {
        auto at = [&](double off, double down) { return text(" {},{}", x + side * off, y + down); };
        auto first = [&](double off, double down) { return at(off, down).substr(1); };
        s.part("bronze", 2, first(5, -12) + at(18, -21) + at(40, -17) + at(45, -3) + at(33, 9) + at(12, 8), 0);                          // deep sockets
        s.part("bronze", side < 0 ? 4 : 3, first(10, -4) + at(24, -13) + at(39, -6) + at(35, 2) + at(24, 5) + at(13, 2), 0);             // the lid
        s.part("rust", 1, "l:" + at(3, 8) + ",1" + at(4, -10) + ",1.4" + at(18, -20) + ",2.2" + at(41, -17) + ",1", 0);                  // brow and nose in one line
        s.part("rust", 0, "l:" + at(10, -2) + ",1" + at(19, 4) + ",1.5" + at(30, 4) + ",1.5" + at(39, -4) + ",1", 0);
        for (double off : {15., 21., 27., 33.})
            s.part("ink", 0, "l:" + at(off - 1.5, -3) + ",.8" + at(off + 1.5, 9) + ",.8", 0);
        s.part("bronze", 2, first(17, 16) + at(42, 9) + at(38, 25) + at(23, 35) + at(26, 22), 0);                                        // and starves
        s.part("rust", 1, "l:" + at(9, 16) + ",.8" + at(20, 21) + ",1" + at(25, 31) + ",.7", 0);
    }
    s.part("bronze", 5, text("l:{},{},1.4 {},{},2", x - 1, y - 10, x - 1, y + 10), 0);
    s.part("rust", 1, text("l:{},{},1.2 {},{},1.6 {},{},1.2", x - 7, y + 13, x, y + 15, x + 7, y + 13), 0);
    s.part("rust", 0, text("l:{},{},1 {},{},2 {},{},2 {},{},1", x - 20, y + 30, x - 8, y + 26, x + 8, y + 26, x + 20, y + 30), 0);
    for (int i = -3; i <= 3; i++)
        s.part("ink", 0, text("l:{},{},.8 {},{},.8", x + i * 5.4 - 1, y + 21 + std::abs(i) * .8, x + i * 5.4 + 1, y + 32 + std::abs(i) * .6), 0);
    return laid(s, 6, .93, 3);
}

// What he guards, as it looks from in here: it has been about to rise for eleven years.
PROP(rising_floor) {
    const Round round{342, 1, 340};
    constexpr int W = 684, H = 256, RAYS = 13;
    Sprite s(W, H);
    round.rings(s, {{1, "royal", 1}, {.985, "strand", 3}, {.945, "royal", 1}, {.93, "royal", 3}, {.6, "royal", 2}});
    for (int i = 0; i <= RAYS; i++) {
        const double turn = i * M_PI / RAYS, half = M_PI / RAYS;
        s.part("strand", 2, "p:" + round.at(turn - half * .5, .3) + round.at(turn - half * .26, .62) + round.at(turn, .9) + round.at(turn + half * .26, .62) + round.at(turn + half * .5, .3), 0)
            .tone(3, "p:" + round.at(turn, .3) + round.at(turn, .9) + round.at(turn + half * .26, .62) + round.at(turn + half * .5, .3));
        s.part("strand", 4, "p:" + round.at(turn + half * .38, .66) + round.at(turn + half * .5, .72) + round.at(turn + half * .62, .66) + round.at(turn + half * .5, .5), 0);
        s.part("bone", 3, "l:" + round.at(turn + half * .5, .84) + ",2.2" + round.at(turn + half * .5, .845) + ",2.2", 0);         // the stars go out
    }
    for (int i = 0; i < 60; i++)
        s.part("royal", 1, "l:" + round.at(i * M_PI / 60, .948) + ",.8" + round.at(i * M_PI / 60, .98) + ",.8", 0);
    round.rings(s, {{.36, "royal", 1}, {.345, "bronze", 4}, {.315, "bronze", 2}, {.3, "void", 2}});
    return laid(s, 8, .95, 5);
}

// Whoever had a face left laid it down here, and looked on with the others.
PROP(mask_floor) {
    const Round round{190, 141, 188};
    constexpr int MASKS = 13;
    Sprite s(380, 282);
    round.rings(s, {{1, "ink", 1}, {.985, "bronze", 4}, {.95, "ink", 1}, {.935, "rust", 2}, {.6, "ink", 1}, {.585, "bronze", 4}, {.55, "ink", 1}, {.535, "rust", 1}});
    Picture p = laid(s, 4, .95, 4);
    Sprite masks(380, 282);
    for (int i = 0; i < MASKS; i++) {
        const double turn = M_PI / 2 + i * 2 * M_PI / MASKS;
        auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, 40); };
        masks.turn(-6 * std::cos(turn), 20, 22, round.x + round.r * .765 * std::cos(turn), round.y + round.r * .765 * Round::SLANT * std::sin(turn), .98);
        masks.part("bone", 3, "6,10! 12,4 20,3 28,4 34,10! 34,22 29,33 20,39 11,33 6,22", 1).rim(4, "ul").rim(2, "dr");
        if (i % 3 == 0)                                 // one laughs, one weeps, one sings
            masks.part("ink", 1, both("p:8,13 17,17 15,20 10,18") + "|9,23! 14,27 20,28 26,27 31,23! 28,32 20,35 12,32", 0).tone(4, "k:14,27 14,33|k:18,28 18,35|k:22,28 22,35|k:26,27 26,33", "bone");
        else if (i % 3 == 1)
            masks.part("ink", 1, both("p:9,14 17,17 16,20 9,18|l:12,21,.7 12,27,1") + "|k:14,33 17,29 23,29 26,33|k:14,32 17,28 23,28 26,32", 0);
        else
            masks.part("ink", 1, both("e:13,16,3.4,2.6") + "|e:20,29,3.6,4.6", 0);
        masks.part("bone", 2, "l:20,17,.7 20,23,1", 0);
    }
    masks.straight();
    p.put(masks.outline(), 0, 0);
    return p;
}

// Its mother lies where she last turned round to look for it.
PROP(worm_fossil) {
    constexpr int W = 460, H = 340, PIECES = 46;
    constexpr double HEAD = 2.25, LONG = 5.1;
    const Round round{W / 2., H / 2., 190};
    Sprite s(W, H);
    for (int layer : {0, 1}) {                          // the hollow in which it lies, then the bones
        const char* ramp = layer ? "bone" : "gull";
        auto at = [&](double turn, double far) { return text(" {},{}", round.x + round.r * far * std::cos(turn), round.y + 3 * !layer + round.r * Round::SLANT * far * std::sin(turn)); };
        for (int i = PIECES; i > 0; i--) {
            const double k = double(i) / PIECES, turn = HEAD + k * LONG, far = .92 - .1 * k, rib = .21 * std::min(1.0, .5 + k * 4) * (1 - .85 * k * k);
            for (int side : {-1, 1})
                if (grain(i, side + 3, 5) < .92)
                    s.part(ramp, layer ? 3 : 1, "l:" + at(turn, far) + ",2.4" + at(turn + .035, far + side * rib * .55) + ",2.2" + at(turn + .12, far + side * rib) + ",1", 0);
            s.part(ramp, layer ? 4 : 1, "l:" + at(turn - .025, far) + text(",{}", 4.6 - 3 * k) + at(turn + .025, far) + text(",{}", 4.6 - 3 * k), layer);
        }
        auto skull = [&](double along, double out) { return at(HEAD - along, .93 + out); };
        auto both = [&](std::initializer_list<std::pair<double, double>> half) {
            std::string there, back;
            for (auto [along, out] : half)
                there += skull(along, out), back = skull(along, -out) + back;
            return "p:" + there + back;
        };
        for (int side : {-1, 1})                        // horns, laid back along its neck
            s.part(ramp, layer ? 3 : 1, "l:" + skull(.08, side * .12) + ",5" + skull(-.05, side * .2) + ",4" + skull(-.2, side * .22) + ",1", layer);
        Part bone = s.part(ramp, layer ? 4 : 1, both({{-.02, .05}, {.04, .13}, {.16, .155}, {.26, .11}, {.42, .095}, {.54, .065}, {.58, .03}}), layer);
        if (!layer)
            continue;
        bone.tone(3, "p:" + skull(-.02, .01) + skull(.58, .01) + skull(.58, .3) + skull(-.02, .3)).tone(3, "l:" + skull(.22, -.1) + ",3" + skull(.32, -.07) + ",5" + skull(.42, -.08) + ",2").tone(2, "l:" + skull(.06, .12) + ",2" + skull(.16, .14) + ",3" + skull(.26, .1) + ",3" + skull(.5, .07) + ",1.4").rim(5, "ul").rim(2, "dr");
        for (int side : {-1, 1}) {
            s.part("ink", 1, "l:" + skull(.14, side * .085) + ",5" + skull(.2, side * .07) + ",4", 0);
            s.part("ink", 1, "l:" + skull(.49, side * .03) + ",1.6" + skull(.52, side * .025) + ",1.2", 0);
            for (int tooth = 0; tooth < 6; tooth++)
                s.part("bone", 5, "p:" + skull(.28 + tooth * .045, side * .095) + skull(.31 + tooth * .045, side * .09) + skull(.3 + tooth * .045, side * .15), 1);
        }
        s.part("bone", 2, "l:" + skull(.04, 0) + ",1" + skull(.44, 0) + ",.6", 0);
    }
    for (int y = 0; y < H; y++)                         // the ash has covered some of her
        for (int x = 0; x < W; x++)
            if (hills(x / 40.0, y / 26.0, 64, 7) > .74)
                s.set(x, y, {});
    return s;
}

// The watch stood in a ring and looked outward. What they had in the middle of it looked up.
PROP(watch_eye) {
    const Round round{142, 105, 140};
    Sprite s(284, 210);
    round.rings(s, {{1, "slate", 1}, {.985, "bronze", 2}, {.955, "slate", 1}, {.945, "sea", 2}, {.72, "slate", 1}, {.71, "bronze", 2}, {.69, "slate", 1}, {.68, "sea", 1}});
    constexpr int SPEARS = 16;
    for (int i = 0; i < SPEARS; i++) {
        const double turn = (i + .5) * 2 * M_PI / SPEARS;
        s.part("rust", 3, "l:" + round.at(turn, .5) + ",1.3" + round.at(turn, .84) + ",1.3", 0);
        s.part("slate", 4, "p:" + round.at(turn - .035, .83) + round.at(turn - .05, .865) + round.at(turn, .935) + round.at(turn + .05, .865) + round.at(turn + .035, .83), 0).tone(3, "p:" + round.at(turn, .83) + round.at(turn, .935) + round.at(turn + .05, .865) + round.at(turn + .035, .83));
        s.part("sea", 3, "l:" + round.at(turn + M_PI / SPEARS, .76) + ",1.6" + round.at(turn + M_PI / SPEARS, .88) + ",1", 0);
    }
    round.rings(s, {{.53, "slate", 1}, {.52, "bronze", 3}, {.49, "slate", 1}, {.48, "gloom", 1}});
    const double x = round.x, y = round.y;
    auto at = [&](double right, double down) { return text("{},{}", x + right, y + down); };
    s.part("bronze", 2, at(-62, 0) + "! " + at(-36, -24) + " " + at(0, -34) + " " + at(36, -24) + " " + at(62, 0) + "! " + at(36, 22) + " " + at(0, 31) + " " + at(-36, 22), 0);
    s.part("lime", 4, at(-56, 0) + "! " + at(-33, -20) + " " + at(0, -29) + " " + at(33, -20) + " " + at(56, 0) + "! " + at(33, 18) + " " + at(0, 26) + " " + at(-33, 18), 0).tone(3, text("e:{},{},60,16", x, y - 30));
    s.part("slate", 1, text("e:{},{},26,22", x, y - 2), 0).tone(3, text("e:{},{},24,20", x, y - 2), "sea").tone(4, text("e:{},{},17,14", x, y - 2), "sea");
    s.part("ink", 0, text("e:{},{},5,17", x, y - 2), 0);
    s.part("lime", 5, text("e:{},{},4,3", x - 11, y - 11), 0);
    return laid(s, 21, .9, 3);
}

// Those who waited for it laid it as they last saw it: with its eyes shut.
PROP(sleeping_sun) {
    const Round round{142, 105, 140};
    Sprite s(284, 210);
    round.rings(s, {{1, "slate", 1}, {.985, "bronze", 2}, {.955, "slate", 1}, {.945, "royal", 2}});
    constexpr int RAYS = 24;
    for (int i = 0; i < RAYS; i++) {
        const double turn = i * 2 * M_PI / RAYS;
        if (i % 2) {                                    // a tongue
            std::string line = "l:";
            for (int k = 0; k <= 6; k++)
                line += round.at(turn + .05 * std::sin(k * 1.5), .5 + k * .055) + text(",{}", 4.6 - k * .7);
            s.part("rust", 3, line, 0);
        } else {
            s.part("bronze", 3, "p:" + round.at(turn - .1, .5) + round.at(turn, .92) + round.at(turn + .1, .5), 0).tone(2, "p:" + round.at(turn, .5) + round.at(turn, .92) + round.at(turn + .1, .5));
        }
        s.part("lime", 4, "l:" + round.at(turn + M_PI / RAYS, .88) + ",1.4" + round.at(turn + M_PI / RAYS, .885) + ",1.4", 0);
    }
    round.rings(s, {{.55, "slate", 1}, {.535, "bronze", 4}, {.5, "rust", 2}, {.485, "bronze", 3}});
    const double x = round.x, y = round.y;
    s.part("bronze", 4, text("e:{},{},40,15", x - 6, y - 30), 0);
    for (int side : {-1, 1}) {
        auto at = [&](double out, double down) { return text(" {},{}", x + side * out, y + down); };
        s.part("rust", 2, text("e:{},{},19,10", x + side * 27, y - 7), 0).tone(4, text("e:{},{},15,7.4", x + side * 27 - 1, y - 8), "bronze");
        s.part("bronze", 4, "l:" + at(7, -16) + ",2" + at(26, -24) + ",3" + at(48, -17) + ",1.6", 0);
        s.part("ink", 1, "l:" + at(11, -6) + ",1.3" + at(26, 0) + ",2" + at(43, -6) + ",1.3", 0);
        for (double stitch : {15.0, 22.5, 30.0, 38.0})                  // somebody made sure
            s.part("ink", 1, "l:" + at(stitch, -9) + ",.9" + at(stitch + 1, 5) + ",.9", 0);
        s.part("rust", 3, "l:" + at(56, 2) + ",.8" + at(47, 13) + ",2.6" + at(36, 25) + ",1", 0);
    }
    s.part("rust", 2, text("p:{},{} {},{} {},{} {},{}", x + 1, y - 16, x + 8, y + 12, x - 6, y + 13, x + 1, y + 9), 0).tone(4, text("l:{},{},1 {},{},1.4", x, y - 14, x - 1, y + 9), "bronze");
    s.part("ink", 1, text("l:{},{},1.2 {},{},1.6 {},{},1.2", x - 19, y + 27, x, y + 23, x + 19, y + 27), 0);
    s.part("bronze", 4, text("l:{},{},1.4 {},{},1.4", x - 9, y + 32, x + 9, y + 32), 0);
    return laid(s, 23, .9, 3);
}

// The walls of the gallery have mouths. This is where it goes.
PROP(listening_floor) {
    const Round round{130, 96, 128};
    Sprite s(260, 192);
    round.rings(s, {{1, "slate", 1}, {.98, "bronze", 2}, {.95, "slate", 1}, {.94, "gloom", 2}, {.74, "slate", 1}, {.73, "bronze", 2}, {.7, "slate", 1}, {.69, "gloom", 1}});
    constexpr int MOUTHS = 14;
    for (int i = 0; i < MOUTHS; i++) {                  // all of them are open
        const double turn = (i + .5) * 2 * M_PI / MOUTHS;
        auto at = [&](double side, double far) { return round.at(turn + side, far); };
        s.part("rust", 2, at(-.15, .84).substr(1) + "!" + at(-.07, .9) + at(0, .885) + at(.07, .9) + at(.15, .84) + "!" + at(.06, .775) + at(-.06, .775), 0);
        s.part("ink", 0, at(-.1, .84).substr(1) + "!" + at(0, .865) + at(.1, .84) + "!" + at(0, .81), 0);
    }
    for (int i = 0; i < 30; i++)                        // what they say
        for (double far : {.62, .54})
            if (i % 5)
                s.part("gloom", 3, "l:" + round.at(i * M_PI / 15, far) + ",.9" + round.at((i + .55) * M_PI / 15, far) + ",.9", 0);
    s.turn(0, 0, 0, round.x, round.y, 1);
    s.part("slate", 0, "-4,-46! 20,-46 38,-32 41,-10 31,8 20,20 16,36 4,47 -12,42 -17,28 -21,10 -30,-8 -28,-30", 0);
    s.part("lime", 2, "-4,-43! 19,-43 35,-30 38,-10 28,6 17,18 13,34 3,44 -10,39 -14,27 -18,9 -27,-9 -25,-29", 0).tone(3, "l:-22,-12,3 -19,-28,4 -3,-38,4 18,-38,4 31,-27,4 33,-10,4 23,5,3|e:0,34,8,7");
    s.part("lime", 0, "l:-14,-10,1.4 -11,-24,2 2,-30,2.4 17,-28,2.4 24,-18,2.2 22,-6,1.6 14,4,1", 0);
    s.part("lime", 3, "l:-6,-18,2 6,-21,3 14,-14,3 11,-2,3 3,10,2.4 2,20,1.6", 0);
    s.part("ink", 0, "-13,0! -4,-11 4,-8 3,3 -3,13 -9,14", 0);
    return laid(s, 27, .9, 3);
}

// A giant's, from when there was a road for him. The waypoint took the place of its boss, and the watch held its roll call
// on it; nobody has ever lifted the sword.
PROP(giant_shield) {
    constexpr int W = 270, H = 360, THICK = 8, PLANK = 19;
    const Round round{W / 2., H / 2., 104};
    Sprite s(W, H);
    s.turn(12, 0, 0, W / 2., H / 2.);
    s.form("iron", 4, "p:-15,40 15,40 13,138 0,162 -13,138", 3, 0).tone(3, "p:0,40 15,40 13,138 0,162").tone(5, "k:-14,60 -12,138 -1,160").tone(2, "l:0,50,2.4 0,128,1.4").tone(1, "k:2,52 1,128|k:13,92 8,98|k:-12,116 -7,119");
    s.form("iron", 3, "p:-34,-104 34,-104 38,-95 34,-88 -34,-88 -38,-95", 4, 0).tone(5, "k:-32,-102 30,-102");
    s.form("leath", 3, "r:-7,-142,14,40", 5, 0).tone(1, "k:-7,-136 7,-131|k:-7,-128 7,-123|k:-7,-120 7,-115|k:-7,-112 7,-107");
    s.form("iron", 3, "e:0,-148,11,9", 7, 0).tone(5, "e:-3,-151,3,2");
    s.straight();
    s.part("iron", 1, text("e:{},{},{},{}", round.x, round.y + THICK, round.r, round.r * Round::SLANT), 0);
    Part rim = s.part("iron", 3, round.disc(1), 0), wood = s.part("wood", 3, round.disc(.87), 0);
    auto bulge = [&](int x, int y) { return -(.6 * (x + .5 - round.x) + (y + .5 - round.y)) / round.r + (ordered(x, y) - .5) * .3; };       // it is lit from the upper left
    texture(s, rim, [&](int x, int y) { return tone("iron", std::clamp(int(std::lround(3 + bulge(x, y) * 1.3)), 1, 5)); });
    texture(s, wood, [&](int x, int y) {
        const double dx = x + .5 - round.x, dy = (y + .5 - round.y) / Round::SLANT, along = dx * .94 + dy * .34, across = dy * .94 - dx * .34 + 400;
        const int plank = int(across) / PLANK, in = int(across) % PLANK;
        const double level = 3 + bulge(x, y) * 1.5 + (grain(plank, 3, 4) - .5) * .8 + (hills(along / 9, across / 2.2, 64, plank) - .5) * 1.4;
        if (in == 0)
            return tone("wood", 0);
        const bool painted = (dx * .5 > dy) == (dy * .5 > -dx) && hills(x / 9.0, y / 7.0, 64, 5) + .2 * grain(x / 3, plank, 2) < .72;    // two fields of four, as far as the rain left them
        return tone(painted ? "rime" : "wood", std::clamp(int(std::lround(level - (painted ? .8 : 0))) - (in == PLANK - 1), 1, painted ? 4 : 5));
    });
    wood.rim(1, "ul").rim(4, "dr");
    for (int i = 0; i < 20; i++) {
        const double turn = i * M_PI / 10 + .13;
        s.part("iron", 5, "l:" + round.at(turn, .935) + ",2.2", 2).tone(2, "l:" + round.at(turn + .014, .945) + ",1");
    }
    round.rings(s, {{.47, "iron", 1}, {.46, "iron", 4}, {.43, "iron", 3}, {.4, "iron", 1}});
    for (const char* cut : {"l:-74,20,1 -46,30,2.6 -30,28,.8", "l:28,44,.8 48,34,2.4 70,14,1", "l:18,-62,1 40,-46,2.2 56,-42,.8", "l:-60,-34,.6 -48,-18,1.8 -46,-8,.6"}) {     // what it has kept off
        s.turn(0, 0, 0, round.x + 1, round.y + 2);
        s.part("wood", 5, cut, 0);
        s.turn(0, 0, 0, round.x, round.y);
        s.part("ink", 0, cut, 0);
    }
    s.straight();
    return lying(s.clean().outline());
}

// Whoever lands his catch here does it inside the ring. This was the first.
PROP(berth_sign) {
    constexpr int W = 248, H = 150;
    Sprite s(W, H);
    s.part("sea", 3, "e:124,75,122,73", 0);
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
            if (const double worn = hills(x / 13.0, y / 4.0, 64, 4); !s.get(x, y).clear() && worn < .8 && y % 8) {
                const Colour paint = s.get(x, y).colour();
                p.set(x, y, {paint.r, paint.g, paint.b, uint8_t(worn > .66 ? 110 : 190)});
            }
    return aside(p, 0, -188);
}

// There is a dry way between them, for whoever comes down the ladder.
PROP(sinter_pools) {
    Picture p(312, 132);
    p.put(paint_mark("sinter", land, 1), 0, 0);
    p.put(paint_mark("sinter", land, 4), 190, 6);
    return aside(p, 0, 34);
}

// He smiles at whoever goes on down. Those who laid him had only been told about it.
PROP(smiling_floor) {
    const Round round{94, 70, 92};
    Sprite s(188, 140);
    round.rings(s, {{1, "crypt", 1}, {.98, "lime", 4}, {.93, "crypt", 1}, {.91, "slate", 2}});
    for (int i = 0; i < 28; i++)
        s.part(i % 2 ? "lime" : "rust", 3, "p:" + round.at(i * M_PI / 14 - .1, .89) + round.at(i * M_PI / 14 + .1, .89) + round.at(i * M_PI / 14, .76), 0);
    round.rings(s, {{.75, "lime", 4}, {.72, "slate", 1}});
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, 228); };
    s.turn(0, 114, 84, 94, 70, .84);
    s.part("bone", 3, "58,76! 62,52 84,37 114,33 144,37 166,52 170,76! 166,92 150,98! 146,124! 130,133 114,135 98,133 82,124! 78,98! 62,92", 0)
        .tone(4, "70,62! 84,44 114,38 134,42! 110,46 86,56").tone(2, both("e:76,98,8,4"));
    s.part("slate", 1, both("70,74! 76,66 92,66 101,76! 98,88 84,91 73,86") + "|p:114,90 122,104 114,101 106,104", 0).tone(3, both("e:86,79,4,4"), "rust");
    s.part("slate", 1, "84,110! 100,115 114,116 128,115 144,110! 140,124 114,129 88,124", 0);
    for (int i = -3; i <= 3; i++)
        s.part("bone", 4, text("r:{},{},6,{}", 111 + i * 7.6, 114 - std::abs(i), 12 - std::abs(i)), 0);
    s.straight();
    return laid(s, 6, .93, 3);
}

// They had a garden. It is doing well.
PROP(door_meadow) { return aside(paint_mark("meadow", land, 5), 0, 90); }

// Somebody's best carpet. They took it for a map, and teach from it on rainy days.
PROP(school_carpet) {
    constexpr int W = 214, H = 128, LONG = 92, WIDE = 52;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = x + .5 - W / 2.0, dy = y + .5 - H / 2.0, u = dx + dy * .06 + 1.6 * std::sin(dy / 11), v = dy - dx * .04 + 1.8 * std::sin(dx / 24);
            const double along = std::abs(u), across = std::abs(v), deep = std::min(LONG - along, WIDE - across);
            if (across > WIDE || along > LONG + 5 || hills(x / 10.0, y / 8.0, 64, 12) > .93)
                continue;
            if (along > LONG) {                         // its fringe
                if (int(v + 99) % 3 && along < LONG + 2 + 3 * grain(int(v + 99) / 3, u > 0, 4))
                    s.set(x, y, tone("canvas", 3));
                continue;
            }
            const double heart = along / 44 + across / 34, corner = std::hypot(along - LONG + 13, across - WIDE + 13);
            const bool tooth = std::abs(std::fmod((deep == WIDE - across ? along : across), 10) - 5) < (deep - 4) * .62;
            Tone t = deep < 2 ? tone("royal", 1) : deep < 3.4 ? tone("bronze", 3) : deep < 11 ? (tooth ? tone("bronze", 2) : tone("teal", 2)) : deep < 12.4 ? tone("bronze", 3)
                     : heart < .86 ? tone("teal", 2) : heart < .92 ? tone("bronze", 3) : heart < 1 ? tone("royal", 1) : heart < 1.05 ? tone("bronze", 3) : corner < 15 ? tone("teal", 2) : corner < 16.4 ? tone("bronze", 3) : tone("royal", 3);
            if (t.ramp == ramp_of("royal") && t.level == 3)                 // small flowers
                if (const double a = std::fmod(along + 3, 12) - 6, b = std::fmod(across + 3, 10) - 5; std::abs(a) + std::abs(b) < 2)
                    t = tone("royal", 5);
            s.set(x, y, std::sin(dx / 17 + dy / 40) > .93 || hills(x / 13.0, y / 9.0, 64, 5) > .76 ? t.darker(1) : t);
        }
    s.turn(3, 0, 0, W / 2.0, H / 2.0, 1.1);             // the sun, until they gave it horns
    for (int i = 0; i < 12; i++)
        s.part("bronze", 3, text("p:{},{} {},{} {},{}", 11 * std::cos(i * M_PI / 6 - .2), 9 * std::sin(i * M_PI / 6 - .2), 17 * std::cos(i * M_PI / 6), 14 * std::sin(i * M_PI / 6), 11 * std::cos(i * M_PI / 6 + .2), 9 * std::sin(i * M_PI / 6 + .2)), 0);
    s.part("bronze", 4, "e:0,0,10,8.4", 0);
    s.part("royal", 1, "e:-4,-1,1.8,2|e:4,-1,1.8,2|l:-4,4,.8 0,5,.8 4,4,.8", 0);
    s.part("bone", 4, "l:-6,-7,1.6 -10,-13,1.2 -8,-18,.6|l:6,-7,1.6 10,-13,1.2 8,-18,.6", 0);
    s.straight();
    return s;
}

// The great day, when there were five of them, and one of us.
PROP(painted_hunt) {
    Sprite s(250, 108);
    s.turn(10, 0, 0, 184, 58, 1.25);
    s.part("bone", 4, "e:2,-24,5.4,5.8|p:-5,-16 6,-17 5,6 -4,6|l:5,-14,1.8 14,-22,1.6 20,-31,1.3|l:-4,-13,1.8 -12,-20,1.6 -9,-30,1.3|l:3,5,2.4 14,12,2.2 11,26,1.8 17,27,1.6|l:-2,5,2.4 -8,17,2.2 -20,18,1.8 -22,13,1.6", 0);       // he runs
    s.erase("e:.6,-25,1,1.2|e:4.4,-25,1,1.2|e:3,-21,1.6,1.4");
    s.straight();
    for (auto [x, y, turn] : {std::tuple(136.0, 42.0, 16.0), std::tuple(106.0, 76.0, 12.0), std::tuple(74.0, 46.0, 18.0), std::tuple(42.0, 78.0, 10.0), std::tuple(18.0, 44.0, 14.0)}) {
        painted_imp(s, x, y, turn, 1.1);
        s.part("bone", 4, text("l:{},{},1 {},{},1|p:{},{} {},{} {},{}", x + 6, y - 14, x + 24, y - 24, x + 22, y - 27, x + 31, y - 28, x + 25, y - 21), 0);
    }
    for (int i = 0; i < 5; i++)                         // they count up to five
        s.part("bone", 4, i < 4 ? text("l:{},14,1.3 {},32,1.3", 222 + i * 6, 221 + i * 6) : "l:217,28,1.3 245,18,1.3", 0);
    return aside(painted(s, 9), 0, 66);
}

// How it is done, for those who come after. Whoever painted it never saw more of one than his legs.
PROP(painted_recipe) {
    constexpr int W = 192, H = 116;
    Sprite s(W, H);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.part("bone", 4, "62,58! 58,76 70,92 96,97 122,92 134,76 130,58!|r:56,53,80,6|l:76,92,2.4 71,102,2|l:116,92,2.4 121,102,2", 0);
    s.erase("k:60,61 131,61|l:62,74,1 69,67,1 76,74,1 83,67,1 90,74,1 97,67,1 104,74,1 111,67,1 118,74,1 125,67,1 130,73,1|k:64,80 128,80");
    s.part("bone", 4, "l:90,54,5 80,36,4.4 84,15,3.2|l:102,54,5 114,38,4.4 108,15,3.2", 0);                                       // his legs
    s.part("bone", 4, "l:87,11,2.8 80,10,3.4 68,7,2.4|l:105,11,2.8 112,10,3.4 124,7,2.4", 0);
    s.part("bone", 4, both("l:80,114,1 84,105,1.6 82,100,.6|l:91,114,1 94,106,1.6 92,101,.6"), 0);                               // fire
    for (auto [x, y, turn] : {std::tuple(42.0, 66.0, -12.0), std::tuple(17.0, 84.0, 10.0), std::tuple(150.0, 66.0, 12.0), std::tuple(175.0, 84.0, -10.0)})       // and those who wait
        painted_imp(s, x, y, turn);
    return aside(painted(s, 4), 0, 34);
}

// She lies where she always lay, and has grown into the floor as far as the door.
PROP(rot_roots) {
    constexpr int W = 440, H = 300;
    constexpr double CX = W / 2.0, CY = 124, SLANT = .74;
    Sprite s(W, H);
    Dice dice(7);
    auto root = [&](double x, double y, double turn, double thick, int steps, auto&& self) -> void {
        std::string line = "l:", light = "l:";
        for (int i = 0; i <= steps; i++) {
            const double r = thick * (1 - i / (steps + 1.0)) + .7;
            line += text(" {},{},{}", x, y, r), light += text(" {},{},{}", x - r * .3, y - r * .4, r * .3);
            if (i > 1 && i < steps - 1 && thick > 3 && dice.below(3) == 0)
                self(x, y, turn + (dice.below(2) ? .8 : -.8), r * .6, steps / 2, self);
            turn += (dice.below(100) - 49.5) / 90;
            x += std::cos(turn) * 15, y += std::sin(turn) * 15 * SLANT;
        }
        s.form("pale", 2, line, 3, 1).tone(3, light);
    };
    for (int i = 0; i < 15; i++) {
        const double turn = i * 2 * M_PI / 15 + .2;
        root(CX + std::cos(turn) * 34, CY + std::sin(turn) * 34 * SLANT, turn, 5.4 + i % 3, 8 + i % 4, root);
    }
    for (int i = 0; i < 26; i++) {                      // what ripens on them
        const double turn = i * 2.4, far = 70 + i * 37 % 110, x = CX + std::cos(turn) * far, y = CY + std::sin(turn) * far * SLANT;
        if (!s.get(int(x), int(y)).clear())
            s.form("sick", 3, text("e:{},{},{},{}", x, y, 3.4 + i % 3, 2.8 + i % 3 * .7), 3).tone(5, text("e:{},{},1,.8", x - 1.2, y - 1.2));
    }
    Picture p = s;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {                   // and the slabs along them are wet
            if (!s.get(x, y).clear())
                continue;
            bool near = false;
            for (int turn = 0; turn < 12 && !near; turn++)
                for (double far : {3.0, 6.0, 5 + 6 * hills(x / 17.0, y / 13.0, 64, 3)})
                    near |= !s.get(int(x + std::cos(turn * M_PI / 6) * far), int(y + std::sin(turn * M_PI / 6) * far * SLANT)).clear();
            if (near)
                p.set(x, y, {22, 10, 30, 105});
        }
    return p;
}

// They pulled her as far as here. Nobody has told them that they may let go.
PROP(tow_rope) {
    constexpr int W = 264, H = 150;
    Sprite s(W, H);
    const std::vector<std::pair<double, double>> way = {{70, 148}, {52, 134}, {38, 112}, {38, 90}, {58, 72}, {92, 62}, {134, 64}, {176, 62}, {214, 45}, {256, 24}};
    auto rope = [&](double right, double down, double thick) {
        std::string line = "l:";
        for (auto [x, y] : way)
            line += text("{},{},{} ", x + right, y + down, thick);
        return line;
    };
    Sprite shadow(W, H);
    shadow.part("ink", 0, rope(1, 2, 1.7), 0);
    Part line = s.part("canvas", 3, rope(0, 0, 1.7), 0);
    texture(s, line, [&](int x, int y) { return tone("canvas", (x + 2 * y) % 4 == 0 ? 1 : (x + 2 * y) % 4 < 3 ? 4 : 3); });
    auto hauler = [&](double x, double y, double turn, bool skull) {        // he lies on his face, and pulls to the right
        shadow.turn(turn, 0, 0, x + 1, y + 2, 1.12);
        shadow.part("ink", 0, "l:-8,0,1.6 10,0,1.6|l:-2,-5,1 -2,5,1|l:2,-5,1 2,5,1|l:6,-5,1 6,5,1|l:-8,-2,1.4 -17,-5,1.2 -26,-3,1|l:-8,3,1.4 -16,5,1.2 -23,9,1|l:9,-5,1.3 17,-8,1.2 24,-5,1|l:9,5,1.3 18,6,1.2 25,2,1", 0);
        s.turn(turn, 0, 0, x, y, 1.12);
        s.part("bone", 3, "l:-8,-2,1.2 -17,-5,1 -26,-3,.9|l:-8,3,1.2 -16,5,1 -23,9,.9", 0);                  // legs
        s.part("bone", 4, "e:-8,.5,2.6,4", 0).tone(2, "e:-8,.5,1,1.6");
        s.part("bone", 3, "l:-8,0,1 10,0,1", 0);
        for (int i = 0; i < 5; i++)
            s.part("bone", i < 3 ? 4 : 3, text("k:{},-5 {},-3 {},3 {},5", -3 + i * 3, -1 + i * 3, -1 + i * 3, -3 + i * 3), 0);
        s.part("canvas", 4, "l:6,-7,1.3 9,0,1.5 6,7,1.3", 1).tone(2, "d:8,-3 9,2");                           // his sling
        s.part("bone", 4, "l:9,-5,1.1 17,-8,1 24,-5,.9|l:9,5,1.1 18,6,1 25,2,.9", 0);                         // arms, and what they hold
        if (skull)
            s.form("bone", 4, "e:16,-.4,4.6,4", 3, 1).tone(2, "k:14,-1 18,-1");
        s.straight();
    };
    hauler(58, 72, -34, true);
    hauler(116, 63, 3, true);
    hauler(212, 46, -25, false);
    s.form("bone", 4, "e:232,57,4.4,4", 3).tone(1, "d:230,57 231,57 234,57 235,57");                          // this one turned round to look
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (hills(x / 14.0, y / 9.0, 64, 17) + .08 * ordered(x, y) < .95)                                  // the sand has kept some of it
                p.set(x, y, s.get(x, y).clear() && !shadow.get(x, y).clear() ? Colour{26, 16, 32, 176} : s.get(x, y).colour());
    for (int i = 0; i < 44; i++) {                                                                          // their last steps, deep at the toes
        const double far = i / 44.0 * (double(way.size()) - 1.01);
        auto [x0, y0] = way[size_t(far)];
        auto [x1, y1] = way[size_t(far) + 1];
        const double along = far - std::floor(far), side = i % 2 ? 9 : 15, long_ = std::hypot(x1 - x0, y1 - y0);
        const int x = int(x0 + (x1 - x0) * along + (y1 - y0) / long_ * -side), y = int(y0 + (y1 - y0) * along + (x1 - x0) / long_ * side);
        for (auto [dx, dy] : {std::pair(0, 0), {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}, {3, 0}})
            if (!p.get(x + dx, y + dy).a)
                p.set(x + dx, y + dy, {38, 28, 40, uint8_t(dx > 1 ? 96 : 70)});
    }
    return aside(p, 2, -145);
}

// What the buoy was tied to. It held, which is the trouble.
PROP(buoy_chain) {
    constexpr int W = 236, H = 206;
    Sprite s(W, H);
    const std::vector<std::pair<double, double>> way = {{98, 202}, {140, 192}, {178, 170}, {192, 138}, {172, 112}, {136, 100}, {104, 82}, {76, 48}, {48, 20}, {34, 20}};
    s.turn(-38, 0, 0, 58, 52, 1.15);
    s.part("mud", 1, "l:3,-44,4 3,40,6|l:-38,14,3 -24,32,7 3,42,8 30,32,7 44,14,3|r:-24,-26,56,6", 0);                      // its shadow
    s.form("wood", 4, "l:-27,-30,3 27,-30,3", 2).tone(2, "k:-20,-29 22,-29");
    s.form("iron", 3, "l:0,-40,3.4 0,38,4.6", 3);
    s.form("iron", 3, "l:-40,12,1.4 -27,29,5 0,39,6 27,29,5 40,12,1.4", 4);
    s.form("iron", 4, "p:-47,20 -40,2 -26,16|p:47,20 40,2 26,16", 3);
    s.form("iron", 4, "e:0,-46,7,7|-e:0,-46,3.6,3.6", 3);
    s.part("rust", 3, "e:1,-10,2.4,6|e:-16,35,7,2.4|e:21,32,4,3|e:2,22,2,6|e:-39,12,3,4", 0).tone(4, "d:0,-12 -18,34 20,31");
    s.straight();
    double carry = 0;
    int link = 0;
    for (size_t i = 0; i + 1 < way.size(); i++) {
        auto [x0, y0] = way[i];
        auto [x1, y1] = way[i + 1];
        const double far = std::hypot(x1 - x0, y1 - y0), turn = std::atan2(y1 - y0, x1 - x0) * 180 / M_PI;
        for (; carry < far; carry += 8, link++) {                     // flat and on edge in turn
            const double x = x0 + (x1 - x0) * carry / far, y = y0 + (y1 - y0) * carry / far;
            s.part("mud", 1, text("e:{},{},6.4,3.4,{}", x + 1, y + 2, turn), 0);
            if (link % 2)
                s.part("iron", 2, text("e:{},{},5.6,1.8,{}", x, y, turn), 0).rim(4, "ul");
            else
                s.part("iron", 3, text("e:{},{},6.4,4,{}|-e:{},{},3.2,1.4,{}", x, y, turn, x, y, turn), 0).rim(link % 3 ? 4 : 3, "ul", link % 3 ? "iron" : "rust");
        }
        carry -= far;
    }
    s.part("marsh", 4, "l:176,168,1.6 186,176,1.3 198,180,.7|l:124,96,1.5 120,108,1.2 126,116,.6|l:88,92,1.6 96,102,1.2", 0);
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (x + y < 215 || hills(x / 16.0, y / 12.0, 64, 12) + .1 * ordered(x, y) < .8)                          // the mud has kept some of it
                p.set(x, y, s.get(x, y).colour());
    return aside(p, 0, -119);
}

// Her mast came down with everything on it. From above one still sees whose she was.
PROP(fallen_mast) {
    constexpr int W = 244, H = 128;
    Sprite s(W, H);
    s.part("mud", 1, "30,44! 84,30 140,34 196,22! 210,54 204,92! 170,86 150,104 118,98 92,118 66,104 40,112! 44,80", 0);
    s.form("tree", 4, "l:4,92,5 90,66,4.4 170,40,3.6 238,16,2", 3);
    Part sail = s.form("canvas", 4, "30,38! 60,30 84,26 112,31 140,30 168,22 196,17! 204,34 201,52 208,66 202,86! 188,80 176,82 166,94! 150,92 142,100! 126,92 112,94 98,112! 84,100 70,98 54,106 40,104! 46,88 40,72 44,54", 10);
    sail.tone(3, "l:64,32,2 58,56,3 66,80,3 60,100,2|l:112,34,2 118,56,3 112,76,3 118,90,2|l:160,26,2 166,50,3 160,70,3 164,90,2").tone(2, "l:67,34,.8 62,56,1 70,80,1 64,100,.8|l:116,34,.8 122,56,1 116,76,1 121,90,.8|l:164,26,.8 170,50,1 164,70,1 168,88,.8");
    sail.tone(5, "l:50,38,1 46,60,1.4 52,84,1.2|l:94,32,1 98,54,1.6 94,80,1.2|l:146,32,1 150,52,1.6 146,76,1.2");
    sail.tone(3, "e:120,60,30,22|-e:120,60,23,16|p:104,50 112,56 120,46 128,56 136,50 133,70 107,70", "red").tone(2, "p:106,66 134,66 133,70 107,70", "red");           // a crown in a ring
    s.part("mud", 2, "172,50! 182,46 190,52 184,62 174,64|68,84! 78,82 82,90 72,94|144,82! 152,80 154,88 146,90", 0);
    s.form("tree", 4, "l:22,42,2.4 110,28,2.8 204,12,2", 2);                                                         // its yard
    for (int i = 0; i < 9; i++)
        s.part("leath", 2, text("l:{},{},1 {},{},1", 36 + i * 19, 36 - i * 2.6, 38 + i * 19, 43 - i * 2.6), 0);
    s.form("tree", 4, "l:4,92,5 34,83,4.8", 3).tone(5, "p:0,88 6,85 3,91 8,93 1,97");                                   // where it broke
    s.form("wood", 4, "e:222,24,11,9|-e:222,24,7,5", 3);                                                             // the lookout's basket
    s.part("leath", 3, "k:206,14 222,40 214,62 226,84|k:24,44 14,62 20,78|k:206,88 220,96 216,108", 0);
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (y < 78 || hills(x / 15.0, 0, 64, 3) * 30 + 8 * ordered(x, y) + y < 112)
                p.set(x, y, s.get(x, y).colour());
    return aside(p, 40, 140);
}

// It held. The ship went on without it.
PROP(lost_anchor) {
    constexpr double SLANT = .74, X = 132, Y = 50, LEAN = -.1;
    Sprite s(264, 212);
    auto at = [&](double across, double along) {
        return text(" {},{}", X + across * std::cos(LEAN) - along * std::sin(LEAN), Y + SLANT * (along * std::cos(LEAN) + across * std::sin(LEAN)));
    };
    auto line = [&](std::initializer_list<std::tuple<double, double, double>> points) {
        std::string shape = "l:";
        for (auto [across, along, thick] : points)
            shape += (shape.size() > 2 ? at(across, along) : at(across, along).substr(1)) + text(",{}", thick);
        return shape;
    };
    const char* iron = "iron";
    auto arm = [&](double side) { return line({{0, 182, 9}, {side * 30, 178, 8.4}, {side * 56, 164, 7}, {side * 76, 140, 5}, {side * 86, 118, 2.6}}); };
    s.part(land.a.ramp, 1, line({{5, 52, 10}, {6, 190, 13}}) + "|" + line({{6, 194, 11}, {44, 188, 10}, {84, 150, 7}}) + "|" + line({{4, 192, 11}, {-50, 180, 9}, {-78, 146, 7}}) + "|" + line({{-64, 84, 7}, {70, 84, 7}}), 0);      // the hollow it made
    for (int i = 0; i < 7; i++) {                           // what is left of its chain
        const double x = X - 52 - i * 12.5, y = Y - 6 + 9 * std::sin(i * .8);
        s.form(iron, 3, i % 2 ? text("l:{},{},2.2 {},{},2.2", x - 6, y + 1, x + 6, y - 1) : text("e:{},{},9,6|-e:{},{},5,2.6", x, y, x, y), 2);
    }
    s.form(iron, 3, text("e:{},{},50,37|-e:{},{},41,29.6", X, Y, X, Y), 5);
    for (double side : {-1.0, 1.0}) {
        s.form(iron, 3, arm(side), 6);
        Part palm = s.form(iron, 4, "p:" + at(side * 92, 100).substr(1) + at(side * 98, 140) + at(side * 74, 150) + at(side * 56, 132), 3);
        palm.tone(3, line({{side * 88, 108, 1}, {side * 76, 144, 1}}));
    }
    s.form(iron, 3, line({{0, 50, 7}, {0, 120, 8}, {0, 186, 11}}), 6).tone(4, line({{-4, 54, .9}, {-5, 176, 1.2}}));
    s.form("wood", 4, line({{-68, 74, 5}, {0, 74, 8}, {68, 74, 5}}), 6).tone(2, line({{-66, 76, .6}, {66, 77, .6}}));
    for (double across : {-46.0, -14.0, 14.0, 46.0})
        s.form(iron, 3, line({{across, 66, 2.4}, {across, 83, 2.4}}), 2);
    s.clean();
    for (int y = 0; y < s.height(); y++)                    // rust, and the sand that has come back over it
        for (int x = 0; x < s.width(); x++) {
            const Tone t = s.get(x, y);
            if (!t.clear() && hills(x / 26.0, y / 13.0, 64, 31) + .2 * hills(x / 5.0, y / 4.0, 64, 32) - std::max(0, 150 - y) * .02 > .86)
                s.set(x, y, {});
            else if (t.ramp == tone(iron, 0).ramp && hills(x / 11.0, y / 8.0, 64, 33) + .25 * ordered(x, y) > .74)
                s.set(x, y, tone("rust", std::min(5, t.level + 1)));
        }
    return aside(s, 0, 56);
}

// Under this sign everything was sold that has more than four legs.
PROP(market_crab) {
    const Round round{98, 74, 96};
    Sprite s(196, 148);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 3}, {.91, "lime", 1}, {.89, "slate", 2}});
    for (int i = 0; i < 36; i++)
        s.part("slate", 3, "l:" + round.at(i * M_PI / 18, .82) + ",1" + round.at((i + .5) * M_PI / 18, .86) + ",1" + round.at((i + 1) * M_PI / 18, .82) + ",1", 0);
    for (double side : {-1.0, 1.0}) {
        auto on = [&](double x, double y) { return text("{},{}", 98 + side * x, y); };
        for (int leg = 0; leg < 4; leg++) {
            const double y = 72 + leg * 8, out = 70 - leg * 9.0, foot = 66 + leg * 17.0;
            s.part("bone", 3, "l:" + on(26, y) + ",3 " + on(out - 14, y - 8 + leg * 4) + ",2.6 " + on(out, foot) + ",1", 1);
        }
        s.part("bone", 3, "l:" + on(28, 62) + ",3.4 " + on(50, 54) + ",3.8 " + on(46, 38) + ",3.4", 1);
        s.part("bone", 3, on(37, 44) + " " + on(34, 31) + " " + on(40, 19) + " " + on(50, 13) + "! " + on(45, 28) + "! " + on(58, 18) + "! " + on(61, 30) + " " + on(56, 42) + " " + on(46, 47), 1).tone(2, "l:" + on(45, 44) + ",1 " + on(45, 29) + ",1");
        s.part("bone", 3, "l:" + on(8, 54) + ",1.4 " + on(10, 46) + ",1.6", 1);
    }
    Part shell = s.part("bone", 3, "56,62! 64,56! 70,58! 78,52! 86,54! 98,50 110,54! 118,52! 126,58! 132,56! 140,62! 138,76 126,90 112,97 98,99 84,97 70,90 58,76", 1);
    shell.tone(4, "l:66,63,1.2 84,58,1.2 98,56,1.2 114,58,1").tone(2, "l:98,58,1 98,96,1|l:78,60,1 74,74,1 84,92,1|l:118,60,1 122,74,1 112,92,1|l:62,74,1 98,80,1 134,74,1");
    return laid(s, 12, .94);
}

// Whoever comes to the market arrives on this. It is only a sign, they say, and lick their knives.
PROP(market_plate) {
    constexpr int W = 136, H = 102;
    const Round round{150, 75, 92};
    Sprite s(W, H);
    s.turn(0, round.x, round.y, W / 2, H / 2, .72);
    round.rings(s, {{1, "lime", 1}, {.98, "bone", 4}, {.94, "bone", 3}, {.7, "bone", 2}, {.67, "royal", 2}, {.64, "royal", 3}});
    for (int i = 0; i < 24; i++) {                      // a wave, a fish, a wave, a fish
        const double turn = i * M_PI / 12;
        if (i % 2)
            s.part("blue", 2, "p:" + round.at(turn - .09, .82) + round.at(turn, .88) + round.at(turn + .05, .82) + round.at(turn + .12, .88) + round.at(turn + .12, .76) + round.at(turn + .05, .82) + round.at(turn, .76), 0);
        else
            s.part("blue", 3, "l:" + round.at(turn - .08, .79) + ",1" + round.at(turn, .86) + ",1" + round.at(turn + .08, .79) + ",1", 0);
    }
    s.part("bone", 3, "l:116,58,2 184,94,2|l:184,58,2 116,94,2|e:114,56,3.4,3|e:112,60,3,3|e:186,56,3.4,3|e:188,60,3,3|e:114,96,3.4,3|e:112,92,3,3|e:186,96,3.4,3|e:188,92,3,3", 0);        // the maker's mark
    s.part("royal", 3, "e:150,74,25,22", 0);
    s.part("bone", 3, "e:150,70,20,15|p:140,80 160,80 158,92 142,92", 0);
    s.part("royal", 1, "e:142,72,5,4.4|e:158,72,5,4.4|p:150,77 153,82 147,82|k:146,86 146,92|k:150,86 150,92|k:154,86 154,92", 0);
    return laid(s, 14, .96, 3);
}

// She was the first to be brought here, so the others lie round her. One comes in through where her cargo was.
PROP(sunk_keel) {
    constexpr int W = 312, H = 156, Y = H / 2;
    Sprite s(W, H);
    const char* hull = "12,46! 70,22 160,12 236,32 304,78! 236,124 160,144 70,134 12,110!";
    s.part("mud", 1, "8,46! 70,24 160,16 236,36 310,82! 236,130 160,150 70,140 8,114!", 0);
    s.part("tree", 2, hull, 0);
    for (int y = 20; y < H - 12; y += 9)                    // her planks, bent as she was
        s.part("tree", 1, text("l:8,{},.7 160,{},.7 304,{},.7", Y + (y - Y) * .66, y, Y), 0);
    s.part("teal", 3, "l:16,52,2 70,31,2 160,21,2 234,40,2 292,76,1|l:16,104,2 70,125,2 160,135,2 234,116,2 292,80,1", 0);
    for (int i = 0; i < 9; i++) {
        const double x = 30 + i * 28, out = 64 * std::sqrt(std::max(0.0, 1 - std::pow((x - 142) / 172, 2))), end = out + 6 - (i * 5 % 4) * 4;
        for (int side : {-1, 1}) {
            s.part("mud", 0, text("l:{},{},3.4 {},{},3.2 {},{},2.6", x + 3, Y + 3, x + 1, Y + 3 + side * out * .6, x - 3, Y + 3 + side * end), 0);
            s.form("tree", 4, text("l:{},{},3.4 {},{},3.2 {},{},2.6", x, Y, x - 2, Y + side * out * .6, x - 6, Y + side * end), 3);
        }
    }
    s.form("wood", 4, text("l:10,{},5 200,{},5 306,{},3", Y, Y, Y), 4);
    s.form("wood", 4, "l:12,46,3 70,22,3 160,12,3 210,22,3|l:12,110,3 70,134,3 160,144,3 236,124,3 304,79,2.6", 3);
    Picture p(W, H);
    for (int y = 0; y < H; y++)                             // the sand has been aboard since
        for (int x = 0; x < W; x++)
            if (hills(x / 30.0, y / 17.0, 64, 5) + .22 * hills(x / 6.0, y / 4.0, 64, 6) < .76)
                p.set(x, y, s.get(x, y).colour());
    return aside(p, 0, 24);
}
