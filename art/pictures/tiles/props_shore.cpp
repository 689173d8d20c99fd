// Props of shores, moorings and salt pans.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

PROP(mooring_post) {
    Sprite s(22, 34);
    s.part("tree", 2, "p:6,5 15,4 16,33 5,33").tone(3, "p:6,5 9,5 9,33 5,33").tone(4, "p:6,5 15,4 14,7 7,7").tone(1, "p:13,8 16,8 16,33 13,33").tone(2, "r:5,26,12,7", "marsh");
    s.part("leath", 4, "l:4,14,1.3 11,16,1.3 17,13,1.3|l:4,17,1.3 11,19,1.3 17,16,1.3").tone(5, "k:6,14 11,15|k:6,17 11,18");
    s.part("leath", 3, "l:5,18,1 2,25,1 4,31,1", 0);
    return finished(s);
}

PROP(net_heap) {
    Sprite s(38, 22);
    Part heap = s.part("teal", 2, "2,21! 6,12 14,6 24,7 32,12 36,21!");
    texture(s, heap, [&](int x, int y) { return tone((x + y) % 5 == 0 || (x - y + 60) % 5 == 0 ? "canvas" : "teal", (x + y) % 5 == 0 || (x - y + 60) % 5 == 0 ? (y < 13 ? 4 : 3) : 1); });
    for (auto [x, y] : {std::pair(9, 12), std::pair(18, 8), std::pair(27, 13), std::pair(14, 17)})
        s.part("wood", 4, text("e:{},{},2,1.6", x, y)).tone(5, text("d:{},{}", x - 1, y - 1));
    return finished(s);
}

static Picture beached(const Land& land, bool broken) {
    Sprite s(66, 36);
    s.turn(broken ? -8 : 6, 33, 24, 33, 22);
    s.part("wood", 2, "2,8! 12,17 32,20 52,17 64,6! 60,22 50,30 16,31 7,22").tone(3, "4,11 13,19 32,22 30,30 17,30 8,21").tone(1, "p:50,18 64,7 60,24 48,31").tone(1, "k:8,23 58,22|k:12,27 54,27").tone(4, "k:3,9 13,17 32,20 52,17 63,7");
    s.part("ink", 1, "11,16 32,12.6 53,16 32,19").tone(2, "r:22,13,4,5|r:40,13,4,5", "wood");
    if (broken)
        s.erase("p:30,22 40,21 42,32 34,33 32,27 28,27");
    s.straight();
    stamp(s, 4, 32, land.a.ramp, "..ee..ee.. deeddeedde", 1);
    return finished(s);
}

PROP(beached_boat) { return beached(land, false); }
PROP(beached_boat_b) { return beached(land, true).flipped(); }

PROP(wreck_ribs) {
    Sprite s(78, 52);
    s.form("tree", 3, "l:6,49,2 24,46,3 44,48,3.2 72,43,2", 3);
    for (int i = 0; i < 6; i++) {
        double x = 10 + i * 12, high = 40 - std::abs(i - 2) * 7;
        s.part("tree", 3, text("l:{},48,2 {},{},2 {},{},1", x, x - 7, 48 - high * .6, x - 3, 48 - high)).tone(4, text("l:{},47,.9 {},{},.9", x - .8, x - 7.6, 48 - high * .6));
        if (i % 2)
            s.part("marsh", 3, text("l:{},{},.8 {},{},.5", x - 6, 48 - high * .6, x - 5, 52 - high * .3), 0);
    }
    Part hull = s.part("tree", 3, "p:36,36 70,31 72,38 37,42");
    planks(s, hull, "tree", 3, 4, false);
    run_out(s);
    return finished(s);
}

PROP(anchor) {
    Sprite s(32, 42);
    s.turn(18, 16, 40, 16, 40);
    s.part("rust", 2, "l:16,6,1.5 16,36,1.9|e:16,4,3.4,3.4|-e:16,4,1.6,1.6|l:9,11,1.2 23,11,1.2").tone(3, "l:15.4,8,.7 15.4,34,.8|k:9,10 22,10");
    s.part("rust", 2, "l:4,25,1 8,34,2 16,38,2.2 24,34,2 28,25,1|p:1,28 4,21 9,27|p:23,27 28,21 31,28").tone(3, "l:4,25,.5 8,33,1 15,36.6,1|k:3,23 6,26");
    s.straight();
    stamp(s, 4, 37, "marsh", ".e..e... dede.de. dcddedde");
    return finished(s);
}

// An anchor that lies in its own chain, with one fluke in the ground.
PROP(anchor_b) {
    Sprite s(54, 28);
    for (int i = 0; i < 9; i++) {
        double x = 9 + i * 4.2, y = 21 + std::sin(i * 1.1) * 3;
        s.part("iron", i % 2 ? 3 : 2, text("e:{},{},2.8,2|-e:{},{},1.2,.8", x, y, x, y), 0);
    }
    s.part("rust", 2, "l:9,17,1.6 40,9,2|e:7,17.4,3.6,3.4|-e:7,17.4,1.7,1.5|l:13,10,1.3 18,21,1.3").tone(3, "l:10,16,.7 39,8,.8|k:13,10 15,15");
    s.part("rust", 2, "l:40,9,2.2 45,14,2.2 43,21,1.8 37,25,1|p:36,20 44,24 33,27|l:40,9,2 38,4,1.7").tone(3, "l:41,9,.9 44,14,.9 42,20,.7");
    stamp(s, 20, 23, "marsh", ".e..e... dede.de. dcddedde");
    return finished(s);
}

PROP(coral) {
    Sprite s(34, 30);
    for (auto [x, ramp, lean] : {std::tuple(9.0, "red", -.3), std::tuple(23.0, "violet", .3), std::tuple(16.0, "ember", 0.0)})
        for (int k = -1; k <= 1; k++)
            s.part(ramp, 2, text("l:{},28,2.2 {},{},1.7 {},{},1.2", x, x + k * 3 + lean * 6, 18 - (k == 0) * 4, x + k * 6 + lean * 9, 10 - (k == 0) * 5)).tone(3, text("l:{},27,1 {},{},.8 {},{},.6", x - .7, x + k * 3 + lean * 6 - .7, 18 - (k == 0) * 4, x + k * 6 + lean * 9 - .4, 10 - (k == 0) * 5));
    boulder(s, 4, 23, 26, 7, stone_of(land), 4);
    return finished(s);
}

// A single pan in which salt water dries.
PROP(drying_pan) { return paint_mark("salt_pan", land, 3); }

PROP(drying_pan_b) { return paint_mark("salt_pan", land, 5); }

// Four pans with dams between them. The brine flows from one to the next and has another colour in each.
PROP(brine_pans) {
    constexpr int W = 212, H = 118;
    constexpr double WIDE = 90, HIGH = 41;
    const char* const BRINES[2][2] = {{"glass", "pale"}, {"snow", "glass"}};
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double in_x = x - 5 + (hills(x / 19.0, y / 13.0, 64, 3) - .5) * 9, in_y = y - 4 + (hills(x / 23.0, y / 15.0, 64, 4) - .5) * 8;
            const int column = int(std::floor(in_x / WIDE)), row = int(std::floor(in_y / HIGH));
            if (column < 0 || column > 1 || row < 0 || row > 1)
                continue;
            const double dx = std::abs(in_x - (column + .5) * WIDE), dy = std::abs(in_y - (row + .5) * HIGH), corner = std::hypot(std::max(0.0, dx - WIDE / 2 + 16), std::max(0.0, dy - HIGH / 2 + 12));
            // Distance from the middle of the dam, in px.
            const double rim = std::min({WIDE / 2 - dx, HIGH / 2 - dy, 15 - corner}), crust = 6 + 5 * hills(x / 6.0, y / 4.0, 64, 5 + column);
            const char* brine = BRINES[row][column];
            const bool dry = brine == std::string_view("snow"), far = in_y < (row + .5) * HIGH;
            if (rim < 0)
                continue;
            if (rim < 3.4)
                s.set(x, y, tone(land.a.ramp, rim < .9 ? 3 : 4));
            else if (rim < 5)
                s.set(x, y, tone(land.a.ramp, far ? 1 : 3));
            else if (rim < crust)
                s.set(x, y, tone("snow", rim > crust - 1 ? 3 : 5 - (grain(x, y, 8) > .7)));
            else if (dry) {                                                   // salt raked into rows
                const double rake = (y + 2 * std::sin(x * .09 + row)) / 5;
                s.set(x, y, tone("snow", rake - std::floor(rake) < .24 ? 2 : 4));
            } else
                s.set(x, y, tone(brine, rim < crust + 2 ? 2 : 3 + (hills(x / 24.0, y / 5.0, 64, 6 + row) > .62)));
        }
    for (auto [x, y] : {std::pair(90, 22), std::pair(90, 63)}) {             // a board as a sluice gate
        s.form("wood", 4, text("r:{},{},11,4", x - 2, y), 1.4, 1).tone(2, text("r:{},{},11,1", x - 2, y + 3));
        s.part("wood", 3, text("r:{},{},2,9|r:{},{},2,9", x - 3, y - 3, x + 8, y - 3), 1);
    }
    return s;
}

// Salt raked in circles around a stone.
PROP(raked_salt) {
    constexpr int W = 214, H = 132;
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double u = (x + .5) / W * 2 - 1, v = (y + .5) / H * 2 - 1, r = std::hypot(u, v);
            // Distance from the edge of the circle.
            const double deep = .92 - r + (hills(x / 17.0, y / 11.0, 64, 6) - .5) * .15;
            if (deep < 0)
                continue;
            const double row = (r * W / 2 + 2.4 * std::sin(std::atan2(v, u) * 3)) / 9, rake = row - std::floor(row);
            const Tone salt = tone("white", deep < .02 || (deep > .05 && rake < .2) ? 2 : deep < .05 ? 4 : 3);
            // Low contrast, so that figures stand out on it.
            p.set(x, y, mix(salt.colour(), tone(land.a.ramp, 3).colour(), .27));
        }
    return p;
}

static void pour_salt(Sprite& s, double x, double top, double foot, double half, int seed) {
    Part heap = s.part("white", 3, text("{},{} {},{} {},{} {},{}! {},{} {},{} {},{} {},{}", x - half, foot - 2, x - half * .6, foot - (foot - top) * .42, x - half * .22, top + 2, x, top, x + half * .24, top + 2.4, x + half * .62, foot - (foot - top) * .4, x + half, foot - 2, x, foot + 1));
    broken(s, heap, "white", 7, 5, 4.5, .034, seed);
}

PROP(salt_heap) {
    Sprite s(58, 42);
    pour_salt(s, 26, 10, 40, 25, 3);
    s.part("wood", 3, "l:46,39,1 51,9,.9|l:48,8.6,.9 54,9.4,.9", 1).tone(4, "k:46,38 50,10");
    s.form("iron", 3, "p:41,32 50,34 48,41 42,40", 2);
    return finished(s);
}

PROP(salt_heap_b) {
    Sprite s(74, 40);
    pour_salt(s, 24, 15, 36, 22, 5);
    pour_salt(s, 49, 8, 39, 24, 8);
    s.form("wood", 4, "p:2,28 18,28 16,39 4,39", 2).tone(2, "k:3,33 17,33").tone(5, "e:10,27.4,7,3", "white");
    return finished(s);
}

PROP(fish_rack) {
    Sprite s(44, 40);
    for (int x : {4, 38})
        s.part("wood", 2, text("l:{},38,1.2 {},5,1.1|l:{},38,1.1 {},5,1", x, x + 1, x + (x < 20 ? 5 : -5), x + 1)).tone(3, text("k:{},37 {},6", x, x));
    s.part("wood", 3, "r:2,7,40,2.2").tone(4, "r:2,7,40,1");
    for (int i = 0; i < 6; i++)
        s.part(i % 2 ? "glass" : "steel", 2, text("{},10 {},16 {},22 {},25 {},28! {},25 {},22 {},16", 9 + i * 5, 11.4 + i * 5, 10.6 + i * 5, 9.6 + i * 5, 11.6 + i * 5, 9 + i * 5, 8 + i * 5, 7 + i * 5)).tone(3, text("l:{},12,.6 {},21,.8", 8.6 + i * 5, 8.8 + i * 5)).tone(0, text("d:{},12", 9 + i * 5));
    return finished(s);
}

PROP(fish_rack_b) {
    Sprite s(46, 36);
    s.part("wood", 2, "l:5,35,1.3 22,4,1.1|l:39,35,1.3 24,4,1.1").tone(3, "l:4.4,35,.5 21.4,4,.5|l:38.4,35,.5 23.4,4,.5");
    s.part("leath", 3, "p:17,3 28,3 27,7 18,7", 0);
    s.part("wood", 3, "r:9,19,28,2").tone(4, "r:9,19,19,1");
    for (int x : {14, 20, 32})
        s.part(x == 20 ? "rust" : "steel", 2, text("{},21 {},26 {},32 {},35! {},35! {},32 {},26", x, x + 2.4, x + 1.6, x + 2.6, x - 2.6, x - 1.6, x - 2.4)).tone(3, text("k:{},24 {},31", x - 1, x - 1)).tone(0, text("d:{},23", x));
    return finished(s);
}
