// Pictures laid into the floors of halls: the bell tower, the foundry, and the halls beyond the gate.

#include <algorithm>

#include "art/pictures/tiles/laid_floors.h"

using namespace land;

// A calendar of eight moons, with the height of the tide under each.
PROP(eclipse_floor) {
    const Round round{92, 70, 90};
    Sprite s(184, 140);
    round.rings(s, {{1, "bronze", 2}, {.97, "bronze", 4}, {.92, "royal", 1}, {.9, "royal", 3}, {.52, "bronze", 3}, {.49, "sea", 2}});
    for (int i = 0; i < 8; i++) {
        const double turn = i * M_PI / 4 - M_PI / 2, x = round.x + round.r * .71 * std::cos(turn), y = round.y + round.r * .71 * Round::SLANT * std::sin(turn);
        const double dark = i < 4 ? -4.6 * i : 4.6 * (8 - i);              // px by which the shadow covers the moon
        s.part("royal", 1, text("e:{},{},13,10", x, y), 0);
        Part moon = s.part("bone", 4, text("e:{},{},12,9", x, y), 0);
        if (i)
            moon.tone(1, text("e:{},{},12,9", x + dark * .9, y), "royal");
        for (double between : {.3, .5, .7})
            s.part("bronze", 4, "l:" + round.at(turn + between * M_PI / 4, .84) + ",1" + round.at(turn + between * M_PI / 4, between == .5 ? .6 : .76) + ",1", 0);
    }
    for (int i = 0; i < 16; i++)                        // the sun
        s.part(i % 2 ? "bronze" : "gold", i % 2 ? 3 : 4, "p:" + round.at(i * M_PI / 8 - .13, .24) + round.at(i * M_PI / 8, i % 2 ? .36 : .46) + round.at(i * M_PI / 8 + .13, .24), 0);
    round.rings(s, {{.27, "bronze", 2}, {.25, "gold", 5}, {.2, "royal", 1}});
    return aside(laid(s, 8, .94, 3), -150, -92);
}

// Moonlight that falls through three louvred windows.
PROP(louvre_light) {
    constexpr int W = 168, H = 112;
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double across = x + .5 - W / 2.0 - (y - H / 2.0) * .3, down = (y + .5) / H;
            const int pane = int(std::clamp(std::round(across / 42), -1.0, 1.0));
            const double arch = pane ? .5 : .62, end = pane ? .88 : 1;               // the middle window is the tallest
            const double off = std::abs(across - pane * 42);
            const double inside = down < end ? 17 * (down < arch ? 1 : std::sqrt(1 - std::pow((down - arch) / (end - arch), 2))) - off : 0;
            const bool bar = off < 1 || y % 18 < 2;
            if (inside > 0)
                p.set(x, y, {150, 184, 255, uint8_t((bar || inside < 1.5 ? 26 : 120 - 30 * down) * std::min(1.0, (y + 1) / 14.0))});
        }
    return p;
}

// Four bells with rings of sound around them.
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
        s.part("bronze", 2, text("e:{},{},25,20", x, y), 0).tone(3, text("e:{},{},23.4,18.6", x, y), "sea");
        s.part("bronze", 2, text("e:{},{},4,3.4", x, y + 13), 0);
        s.part("bronze", 3, text("{},{} {},{}! {},{} {},{} {},{} {},{}! {},{}", x, y - 15, x - 9, y - 8, x - 10, y + 2, x - 17, y + 11, x + 17, y + 11, x + 10, y + 2, x + 9, y - 8), 0).tone(4, text("p:{},{} {},{} {},{} {},{}", x - 6, y - 9, x - 2, y - 11, x - 4, y + 8, x - 11, y + 8)).tone(1, text("r:{},{},34,1.4", x - 17, y + 7));
    }
    for (int i = 0; i < 48; i++)
        s.part("wall", i % 12 ? 2 : 1, "l:" + round.at(i * M_PI / 24, .94) + ",1" + round.at(i * M_PI / 24, .98) + ",1", 0);
    round.rings(s, {{.25, "bronze", 2}, {.225, "royal", 2}, {.12, "bronze", 3}, {.09, "sea", 3}});
    return laid(s, 11, 1, 3);
}

// A bed of sand in which molten iron cools in bars.
PROP(casting_bed) {
    constexpr int FIRST = 24, GAP = 15, PIGS = 7, Y = 94;
    Sprite s(260, 132);
    s.part("sand", 2, "4,78! 20,70 70,67 130,69 152,80! 157,95 149,117 118,125 60,127 18,120 1,106", 0).tone(4, "8,80! 24,73 70,70 128,72 149,82! 153,95 145,113 117,121 60,123 20,116 5,104");
    for (int y = 70; y < 124; y++)                      // raked sand
        for (int x = 4; x < 154; x++)
            if (const Tone t = s.get(x, y); t.level == 4 && grain(x / 3, y, 3) > .8)
                s.set(x, y, tone("sand", 3));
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
            if (i != 2 || side < 0)                     // one bar was taken away
                s.part(ramp, 2, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, y + 2, x + 2, y, x + 7, y, x + 9, y + 2, x + 9, y + 13, x, y + 13), 0).tone(3, text("r:{},{},3,9", x + 1, y + 2)).tone(1, text("r:{},{},9,3|r:{},{},2,12", x, y + 10, x + 7, y + 1));
        }
    return s;
}

// The guild's emblem on an iron plate: two crossed hammers in a gearwheel.
PROP(guild_plate) {
    const Round round{92, 68, 90};
    Sprite s(184, 136);
    round.rings(s, {{1, "coal", 0}, {.975, "iron", 1}, {.8, "coal", 0}, {.78, "rust", 2}, {.75, "coal", 0}, {.73, "iron", 1}});
    for (int y = 0; y < 136; y++)                       // worn by many feet
        for (int x = 0; x < 184; x++)
            if (const Tone t = s.get(x, y); !t.clear() && t.level == 1 && hills(x / 17.0, y / 9.0, 64, 5) > .56)
                s.set(x, y, tone("iron", 2));
    for (int i = 0; i < 24; i++) {                      // the teeth of the gearwheel
        const double turn = i * M_PI / 12;
        s.part("iron", i % 24 > 11 && i < 22 ? 3 : 2, "p:" + round.at(turn - .075, .95) + round.at(turn + .075, .95) + round.at(turn + .09, .83) + round.at(turn - .09, .83), 0);
    }
    for (double side : {-1., 1.}) {                     // two crossed flat hammers
        auto at = [&](double along, double across) {
            const double u = side * (along - across) * M_SQRT1_2, v = -(along + across) * M_SQRT1_2;
            return text("{},{} ", round.x + round.r * u, round.y + round.r * Round::SLANT * v);
        };
        auto plank = [&](double from, double to, double half) { return "p:" + at(from, -half) + at(to, -half) + at(to, half) + at(from, half); };
        auto head = [&](double seam) { return "p:" + at(.35 - seam, .23 + seam) + at(.57 + seam, .23 + seam) + at(.57 + seam, -.12) + at(.49, -.29 - seam) + at(.43, -.29 - seam) + at(.35 - seam, -.12); };
        s.part("coal", 0, plank(-.64, .36, .058) + "|" + head(.02), 0);
        s.part("bronze", 2, plank(-.62, .36, .036), 0);
        s.part("iron", 3, head(0), 0);
        s.part("bronze", 2, plank(.42, .5, .045), 0);
    }
    // The flame between them.
    for (auto [grown, ramp, level] : {std::tuple(1.0, "bronze", 2), std::tuple(.5, "coal", 0)}) {
        auto at = [&](double u, double v) { return text("{},{} ", round.x + round.r * u * grown, round.y + round.r * Round::SLANT * (-.3 + (v + .3) * grown)); };
        s.part(ramp, level, at(0, -.62) + at(.09, -.46) + at(.1, -.34) + at(0, -.26) + at(-.1, -.34) + at(-.07, -.44), 0);
    }
    return s;
}

// A sun with its eyes and mouth sewn shut, laid into the floor before the gate.
PROP(sun_floor) {
    const Round round{112, 83, 110};
    Sprite s(224, 166);
    round.rings(s, {{1, "bronze", 2}, {.98, "bronze", 4}, {.93, "royal", 1}, {.91, "royal", 3}, {.74, "royal", 2}});
    for (int i = 0; i < 32; i++)                        // stars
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
        // Deep eye sockets.
        s.part("bronze", 2, first(5, -12) + at(18, -21) + at(40, -17) + at(45, -3) + at(33, 9) + at(12, 8), 0);
        // The eyelid.
        s.part("bronze", side < 0 ? 4 : 3, first(10, -4) + at(24, -13) + at(39, -6) + at(35, 2) + at(24, 5) + at(13, 2), 0);
        // Brow and nose in one line.
        s.part("rust", 1, "l:" + at(3, 8) + ",1" + at(4, -10) + ",1.4" + at(18, -20) + ",2.2" + at(41, -17) + ",1", 0);
        s.part("rust", 0, "l:" + at(10, -2) + ",1" + at(19, 4) + ",1.5" + at(30, 4) + ",1.5" + at(39, -4) + ",1", 0);
        for (double off : {15., 21., 27., 33.})
            s.part("ink", 0, "l:" + at(off - 1.5, -3) + ",.8" + at(off + 1.5, 9) + ",.8", 0);
        s.part("bronze", 2, first(17, 16) + at(42, 9) + at(38, 25) + at(23, 35) + at(26, 22), 0);  // a hollow cheek
        s.part("rust", 1, "l:" + at(9, 16) + ",.8" + at(20, 21) + ",1" + at(25, 31) + ",.7", 0);
    }
    s.part("bronze", 5, text("l:{},{},1.4 {},{},2", x - 1, y - 10, x - 1, y + 10), 0);
    s.part("rust", 1, text("l:{},{},1.2 {},{},1.6 {},{},1.2", x - 7, y + 13, x, y + 15, x + 7, y + 13), 0);
    s.part("rust", 0, text("l:{},{},1 {},{},2 {},{},2 {},{},1", x - 20, y + 30, x - 8, y + 26, x + 8, y + 26, x + 20, y + 30), 0);
    for (int i = -3; i <= 3; i++)
        s.part("ink", 0, text("l:{},{},.8 {},{},.8", x + i * 5.4 - 1, y + 21 + std::abs(i) * .8, x + i * 5.4 + 1, y + 32 + std::abs(i) * .6), 0);
    return laid(s, 6, .93, 3);
}

// The sun just before it rises.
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
        // The stars fade.
        s.part("bone", 3, "l:" + round.at(turn + half * .5, .84) + ",2.2" + round.at(turn + half * .5, .845) + ",2.2", 0);
    }
    for (int i = 0; i < 60; i++)
        s.part("royal", 1, "l:" + round.at(i * M_PI / 60, .948) + ",.8" + round.at(i * M_PI / 60, .98) + ",.8", 0);
    round.rings(s, {{.36, "royal", 1}, {.345, "bronze", 4}, {.315, "bronze", 2}, {.3, "void", 2}});
    return laid(s, 8, .95, 5);
}

// An eye surrounded by a ring of watchmen.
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

// A ring of mouths in the floor of the whispering gallery.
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
    for (int i = 0; i < 30; i++)                        // waves of sound
        for (double far : {.62, .54})
            if (i % 5)
                s.part("gloom", 3, "l:" + round.at(i * M_PI / 15, far) + ",.9" + round.at((i + .55) * M_PI / 15, far) + ",.9", 0);
    s.turn(0, 0, 0, round.x, round.y, 1);
    s.part("slate", 0, "-4,-46! 20,-46 38,-32 41,-10 31,8 20,20 16,36 4,47 -12,42 -17,28 -21,10 -30,-8 -28,-30", 0);
    s.part("lime", 2, "-4,-43! 19,-43 35,-30 38,-10 28,6 17,18 13,34 3,44 -10,39 -14,27 -18,9 -27,-9 -25,-29", 0).tone(3, "l:-22,-12,3 -19,-28,4 -3,-38,4 18,-38,4 31,-27,4 33,-10,4 23,5,3|e:0,34,8,7");
    s.part("lime", 0, "l:-14,-10,1.4 -11,-24,2 2,-30,2.4 17,-28,2.4 24,-18,2.2 22,-6,1.6 14,4,1", 0);
    s.part("lime", 3, "l:-6,-18,2 6,-21,3 14,-14,3 11,-2,3 3,10,2.4 2,20,1.6", 0);
    s.part("ink", 0, "-13,0! -4,-11 4,-8 3,3 -3,13 -9,14", 0);
    return laid(s, 27, 2, 3);
}

// A mould in the sand for a giant's sword.
PROP(sword_mould) {
    constexpr int W = 200, H = 264, TOP = 84, Y = 222;  // the point of arrival is in the middle of the picture
    Sprite s(W, H);
    s.form("iron", 2, "p:10,84 190,84 196,90 196,256 190,262 10,262 4,256 4,90", 3);
    Part sand = s.part("coal", 1, "p:13,92 187,92 188,93 188,253 187,254 13,254 12,253 12,93", 0);
    for (int y = TOP; y < H; y++)                       // raked sand around the sword
        for (int x = 0; x < W; x++)
            if (sand.mask().at(x, y)) {
                const double far = std::hypot(std::max(0.0, std::abs(x - 100.0) - 66), (y - Y) * 1.2) + 2 * hills(x / 22.0, y / 16.0, 64, 4);
                s.set(x, y, tone("coal", std::fmod(far, 7) < 1.6 ? 3 : grain(x / 2, y, 3) > .82 ? 1 : 2));
            }
    sand.rim(0, "ul");
    for (int x = 24; x < W; x += 38)
        for (int y : {87, 257})
            s.part("iron", 4, text("r:{},{},2,2", x, y), 0);
    const char* sword = "p:50,209 158,211 182,222 158,233 50,235|46,192! 54,192 56,208 56,236 54,252 46,252! 49,236 49,208|p:26,217 50,217 50,227 26,227|e:20,222,9,9";
    s.part("coal", 0, sword, 3);
    s.part("lava", 2, sword, 2).rim(3, "dr");           // the sand around it still glows
    s.part("steel", 3, "p:54,211 158,213 179,222 158,231 54,233", 1).tone(4, "p:54,211 158,213 179,222 54,222").tone(5, "k:55,212 158,214").tone(2, "p:54,223 178,223 158,231 54,233").tone(1, "r:56,220,88,2").tone(4, "r:56,223,86,1");
    s.form("bronze", 3, "45,193! 53,193 55,209 55,235 53,251 45,251! 48,235 48,209", 3);
    s.form("leath", 3, "r:27,218,21,8", 3);
    for (int x = 29; x < 47; x += 4)
        s.part("leath", 1, text("k:{},218 {},225", x + 2, x), 0);
    s.form("bronze", 3, "e:20,222,8,8", 4);
    s.form("red", 3, "e:20,222,3.6,3.6", 2);
    return s;
}

// A brass plate in memory of a dead miner.
PROP(miners_brass) {
    constexpr int W = 172, H = 84;
    constexpr double Y = 42;
    Sprite s(W, H);
    s.part("slate", 1, "p:6,0 166,0 172,6 172,78 166,84 6,84 0,78 0,6", 0);
    s.part("bronze", 2, "p:7,3 165,3 169,7 169,77 165,81 7,81 3,77 3,7|-p:12,12 160,12 160,72 12,72", 0).rim(3, "ul").rim(1, "dr");
    for (int x = 14; x < 158; x += 5)                   // a line of writing
        for (int y : {6, 75})
            if (grain(x, y, 3) > .2)
                s.part("slate", 1, text("r:{},{},3,{}", x, y, grain(x, y, 4) > .5 ? 3 : 2), 0);
    s.part("teal", 1, "p:16,15 156,15 157,16 157,68 156,69 16,69 15,68 15,16", 0);
    // His skeleton, lying on its back.
    auto both = [&](double x, double out, double to_x, double to_out, double r) { return text("l:{},{},{} {},{},{}|l:{},{},{} {},{},{}", x, Y - out, r, to_x, Y - to_out, r, x, Y + out, r, to_x, Y + to_out, r); };
    auto bone = [&](const std::string& shape) { s.part("bone", 3, shape, 0).rim(4, "u").rim(2, "d"); };
    bone(text("l:54,{},1.8 98,{},1.8", Y, Y));                                                  // the spine
    for (int rib = 0; rib < 5; rib++)
        bone(both(62 + rib * 6, 0, 59 + rib * 6, 13 - std::abs(rib - 1.4) * 1.6, 1.3));
    bone(text("l:56,{},1.7 56,{},1.7", Y - 16, Y + 16));
    bone(text("{},{} {},{} {},{} {},{}! {},{} {},{}!", 94, Y - 11, 101, Y - 12, 104, Y, 101, Y + 12, 94, Y + 11, 97, Y));
    bone(both(103, 8, 124, 9, 2.2) + "|" + both(125, 9, 143, 8, 1.8));
    s.part("leath", 3, both(143, 9, 150, 12, 4), 0).rim(4, "u").rim(1, "d");                    // his boots
    bone(both(57, 17, 76, 21, 1.8) + "|" + both(76, 21, 84, 7, 1.6));
    s.part("wood", 3, text("l:66,{},1.9 136,{},1.9", Y, Y), 1).rim(4, "u");                     // his pick
    s.part("iron", 4, text("l:74,{},.8 67,{},2.2 64,{},2.8 67,{},2.2 74,{},.8", Y - 18, Y - 10, Y, Y + 10, Y + 18), 1).rim(5, "ul");
    bone(text("e:86,{},4,3.4|e:92,{},4,3.4", Y - 3, Y + 3));
    s.part("bone", 4, text("{},{} {},{} {},{} {},{}! {},{}! {},{} {},{} {},{}", 28, Y, 32, Y - 10, 40, Y - 10, 44, Y - 6, 52, Y - 5, 53, Y, 52, Y + 5, 44, Y + 6), 1);
    s.part("bone", 4, text("e:36,{},9,10|p:40,{} 52,{} 52,{} 40,{}", Y, Y - 7, Y - 5, Y + 5, Y + 7), 0).rim(5, "u").rim(2, "d");
    s.part("ink", 0, text("e:40,{},3,2.8|e:40,{},3,2.8|p:44,{} 47,{} 47,{}", Y - 4.6, Y + 4.6, Y, Y - 1.6, Y + 1.6), 0);
    s.part("ink", 1, text("r:49,{},3,1|r:49,{},3,1|r:49,{},3,1", Y - 3, Y, Y + 2), 0);
    s.part("gold", 2, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", 35, Y - 14, 26, Y - 11, 20, Y, 26, Y + 11, 35, Y + 14, 33, Y), 1).rim(4, "ul").rim(1, "dr");
    s.part("gold", 4, text("e:26,{},3.4,3.4", Y), 0).tone(5, text("e:25,{},1.4,1.4", Y - 1));   // a polished spot
    return aside(s, -42, 66);
}

// A sun with closed eyes.
PROP(sleeping_sun) {
    const Round round{142, 105, 140};
    Sprite s(284, 210);
    round.rings(s, {{1, "slate", 1}, {.985, "bronze", 2}, {.955, "slate", 1}, {.945, "royal", 2}});
    constexpr int RAYS = 24;
    for (int i = 0; i < RAYS; i++) {
        const double turn = i * 2 * M_PI / RAYS;
        if (i % 2) {                                    // a flame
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
        for (double stitch : {15.0, 22.5, 30.0, 38.0})                  // stitches across the closed eyes
            s.part("ink", 1, "l:" + at(stitch, -9) + ",.9" + at(stitch + 1, 5) + ",.9", 0);
        s.part("rust", 3, "l:" + at(56, 2) + ",.8" + at(47, 13) + ",2.6" + at(36, 25) + ",1", 0);
    }
    s.part("rust", 2, text("p:{},{} {},{} {},{} {},{}", x + 1, y - 16, x + 8, y + 12, x - 6, y + 13, x + 1, y + 9), 0).tone(4, text("l:{},{},1 {},{},1.4", x, y - 14, x - 1, y + 9), "bronze");
    s.part("ink", 1, text("l:{},{},1.2 {},{},1.6 {},{},1.2", x - 19, y + 27, x, y + 23, x + 19, y + 27), 0);
    s.part("bronze", 4, text("l:{},{},1.4 {},{},1.4", x - 9, y + 32, x + 9, y + 32), 0);
    return laid(s, 23, .9, 3);
}
