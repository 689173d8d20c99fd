// Things of the later lands: shores, forges, ice and what lies beyond.

#include "art/pictures/tiles/props.h"

using namespace land;

// --- shores and drowned streets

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

// It lies as it fell, in its own chain, and one of its flukes is still down there.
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

static void pour_salt(Sprite& s, double x, double top, double foot, double half, int seed) {
    Part heap = s.part("white", 3, text("{},{} {},{} {},{} {},{}! {},{} {},{} {},{} {},{}", x - half, foot - 2, x - half * .6, foot - (foot - top) * .42, x - half * .22, top + 2, x, top, x + half * .24, top + 2.4, x + half * .62, foot - (foot - top) * .4, x + half, foot - 2, x, foot + 1));
    poured(s, heap, "white", x, top, half / (foot - top), seed);
}

// One of those that stand in rows, with dams between them.
PROP(drying_pan) { return paint_mark("salt_pan", land, 3); }
PROP(drying_pan_b) { return paint_mark("salt_pan", land, 5); }

// Four of them between their dams. The brine goes from one to the next, and is another colour in each.
PROP(brine_pans) {
    constexpr int W = 212, H = 118;
    constexpr double WIDE = 101, HIGH = 55;
    const char* const BRINES[2][2] = {{"glass", "pale"}, {"snow", "glass"}};
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double in_x = x - 5 + (hills(x / 19.0, y / 13.0, 64, 3) - .5) * 9, in_y = y - 4 + (hills(x / 23.0, y / 15.0, 64, 4) - .5) * 8;
            const int column = int(std::floor(in_x / WIDE)), row = int(std::floor(in_y / HIGH));
            if (column < 0 || column > 1 || row < 0 || row > 1)
                continue;
            const double dx = std::abs(in_x - (column + .5) * WIDE), dy = std::abs(in_y - (row + .5) * HIGH), corner = std::hypot(std::max(0.0, dx - WIDE / 2 + 16), std::max(0.0, dy - HIGH / 2 + 12));
            const double rim = std::min({WIDE / 2 - dx, HIGH / 2 - dy, 15 - corner}), crust = 6 + 5 * hills(x / 6.0, y / 4.0, 64, 5 + column);      // px from the middle of the dam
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
            else if (dry) {                                                   // raked into rows
                const double rake = (y + 2 * std::sin(x * .09 + row)) / 5;
                s.set(x, y, tone("snow", rake - std::floor(rake) < .24 ? 2 : 4));
            } else
                s.set(x, y, tone(brine, rim < crust + 2 ? 2 : 3 + (hills(x / 24.0, y / 5.0, 64, 6 + row) > .62)));
        }
    for (auto [x, y] : {std::pair(101, 29), std::pair(101, 84)}) {             // a board lets it through
        s.form("wood", 4, text("r:{},{},11,4", x - 2, y), 1.4, 1).tone(2, text("r:{},{},11,1", x - 2, y + 3));
        s.part("wood", 3, text("r:{},{},2,9|r:{},{},2,9", x - 3, y - 3, x + 8, y - 3), 1);
    }
    return s;
}

PROP(salt_heap) {
    Sprite s(58, 42);
    pour_salt(s, 26, 3, 40, 24, 3);
    s.part("wood", 3, "l:46,39,1 51,9,.9|l:48,8.6,.9 54,9.4,.9", 1).tone(4, "k:46,38 50,10");
    s.form("iron", 3, "p:41,32 50,34 48,41 42,40", 2);
    return finished(s);
}

PROP(salt_heap_b) {
    Sprite s(74, 40);
    pour_salt(s, 24, 9, 36, 21, 5);
    pour_salt(s, 49, 2, 39, 24, 8);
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

// --- mines and forges

PROP(anvil) {
    Sprite s(34, 28);
    s.part("tree", 2, "p:9,17 25,17 26,27 8,27").tone(3, "p:9,17 15,17 14,27 8,27").tone(1, "k:12,18 12,26|k:19,18 19,26");
    s.part("iron", 2, "1,6! 8,4 32,4 32,9 22,10 20,14 24,17! 10,17! 14,14 12,10 7,9").tone(3, "2,6 8,4 31,4 30,6 9,7").tone(4, "k:8,4 30,4").tone(1, "p:14,11 20,11 20,17 14,17");
    s.part("ember", 3, "r:17,2,8,2", 0).tone(4, "r:18,2,4,1");
    return finished(s);
}

PROP(furnace) {
    Sprite s(50, 66);
    Part body = s.part("brick", 2, "6,65! 6,30 10,20 16,15! 34,15! 40,20 44,30 44,65!");
    courses(s, body, "brick", 2, 5, 9);
    body.light(-1, "p:34,10 50,10 50,66 36,66").light(1, "p:6,24 14,16 14,64 6,64");
    Part flue = s.part("brick", 2, "r:18,2,14,15");
    courses(s, flue, "brick", 2, 4, 7);
    s.part("iron", 2, "r:16,1,18,3|r:5,36,40,3").tone(3, "r:16,1,10,1|r:5,36,20,1");
    s.part("ink", 0, "14,62! 14,50 18,44 25,42 32,44 36,50 36,62!");
    s.part("lava", 2, "16,61! 16,51 20,46 25,44 30,46 34,51 34,61!", 0).tone(3, "18,61 19,53 25,47 31,53 32,61").tone(4, "21,61 22,55 25,51 28,55 29,61").tone(5, "e:25,59,2,2");
    s.part("smoke", 2, "e:25,0,4,2", 0);
    return finished(s);
}

// A beehive: older than the rest, and hotter.
PROP(furnace_b) {
    Sprite s(64, 54);
    Part pipe = s.part("iron", 2, "l:44,20,3.6 48,6,3.2|r:43,1,11,4");
    pipe.tone(3, "l:42.6,20,1 46.6,6,.9|r:43,1,6,1.4");
    Part dome = s.part("brick", 2, "3,53! 4,36 10,22 20,13 32,10 44,13 54,22 60,36 61,53!");
    courses(s, dome, "brick", 2, 5, 9);
    dome.light(1, "5,40 11,23 21,14 32,11 22,20 14,32 12,52 4,52").light(-1, "p:46,12 64,30 64,54 48,54");
    s.part("iron", 2, "3,37! 16,34 32,33 48,34 61,37! 61,40! 48,37 32,36 16,37 3,40!").tone(3, "4,37 16,34.4 32,33.4 32,34.6 16,35.6 4,38.6");
    s.part("ink", 0, "18,51! 18,42 23,37 32,35 41,37 46,42 46,51!");
    s.part("lava", 2, "20,50! 20,43 25,39 32,37 39,39 44,43 44,50!", 0).tone(3, "22,50 24,43 32,40 40,43 42,50").tone(4, "26,50 28,45 32,43 37,46 38,50").tone(5, "e:32,49,3,1.6");
    for (int x : {24, 32, 40})
        s.part("iron", 1, text("r:{},38,1.4,12", x), 0);
    return finished(s);
}

PROP(ore_cart) {
    Sprite s(42, 34);
    for (int i = 0; i < 5; i++)
        boulder(s, 6 + i * 5.4, 3 + i % 2 * 2, 9, 9, i % 2 ? "basalt" : "gold", i + 2);
    s.part("iron", 2, "p:3,11 39,11 35,26 7,26").tone(3, "p:3,11 20,11 19,26 7,26").tone(4, "k:3,11 38,11").tone(1, "p:32,12 39,12 35,26 31,26").tone(1, "k:13,13 14,25|k:28,13 27,25");
    for (double x : {12.0, 30.0})
        s.part("rust", 2, text("e:{},28,4.6,4.6", x)).tone(3, text("e:{},27,2.8,2.6", x)).tone(0, text("e:{},28,1.2,1.2", x));
    return finished(s);
}

// The brake was the last thing anybody thought of.
PROP(ore_cart_b) {
    Sprite s(56, 32);
    s.turn(62, 20, 14, 20, 15);
    s.part("iron", 1, "p:4,5 36,5 32,20 8,20").tone(2, "p:4,5 20,5 18,20 8,20").tone(3, "k:4,5 35,5").tone(0, "k:13,7 14,19|k:26,7 25,19");
    for (double x : {12.0, 28.0})
        s.part("rust", 2, text("e:{},23,4.4,4.4", x)).tone(3, text("e:{},22,2.6,2.6", x)).tone(0, text("e:{},23,1.2,1.2", x));
    s.straight();
    for (auto [x, y, k] : {std::tuple(24, 13, 11), std::tuple(30, 19, 12), std::tuple(22, 22, 9), std::tuple(40, 22, 10), std::tuple(47, 25, 7)})
        boulder(s, x, y, k, k - 1, k % 2 ? "gold" : "basalt", x);
    return finished(s);
}

PROP(ingots) {
    Sprite s(30, 20);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 3 - row; i++) {
            double x = 2 + row * 4.4 + i * 8.8, y = 13 - row * 5;
            s.part("bronze", 3, text("p:{},{} {},{} {},{} {},{}", x + 1.4, y, x + 7, y, x + 8.6, y + 6, x, y + 6)).tone(4, text("p:{},{} {},{} {},{}", x + 1.4, y, x + 6, y, x + 1, y + 4)).tone(2, text("k:{},{} {},{}", x, y + 5, x + 8, y + 5));
        }
    return finished(s);
}

PROP(gear) {
    Sprite s(36, 36);
    for (int i = 0; i < 10; i++) {
        s.turn(i * 36, 18, 20, 18, 20);
        s.part("rust", 2, "r:15.6,3.4,4.8,6", 0).tone(3, "r:15.6,3.4,2,6");
    }
    s.straight();
    s.part("rust", 2, "e:18,20,13,13|-e:18,20,6,6").tone(3, "p:2,6 24,6 8,34 2,34").tone(1, "e:19,21,8,8|-e:18,20,6,6");
    s.part("rust", 3, "r:12,18.6,12,2.8|r:16.6,14,2.8,12").tone(4, "r:12,18.6,8,1");
    stamp(s, 6, 31, "ash", "..ee.eee... dddeddeddee ddddcddddcd", 1);
    return finished(s);
}

// Two that lean on one another.
PROP(gear_b) {
    Sprite s(46, 32);
    for (auto [cx, cy, size, level] : {std::tuple(30.0, 14.0, .74, 1), std::tuple(14.0, 19.0, .62, 2)}) {
        for (int i = 0; i < 9; i++) {
            s.turn(i * 40 + 12, 0, 0, cx, cy, size);
            s.part("rust", level, "r:-2.6,-17,5.2,6", 0).tone(level + 1, "r:-2.6,-17,2.2,6");
        }
        s.turn(0, 0, 0, cx, cy, size);
        s.part("rust", level, "e:0,0,13,13|-e:0,0,5,5", 2).tone(level + 1, "p:-16,-14 6,-14 -10,14 -16,14");
        s.straight();
    }
    stamp(s, 6, 27, "ash", "..ee.eee....ee.eee.... dddeddeddeeddeddeddeee ddddcddddcdddddddcddddd", 1);
    return finished(s);
}

PROP(steam_valve) {
    Sprite s(30, 44);
    s.part("iron", 2, "r:10,8,9,35|r:7,8,15,4|r:7,38,15,5").tone(3, "r:11,8,3,35|r:7,8,9,1.4|r:7,38,9,1.4").tone(1, "r:17,12,2,26");
    s.part("iron", 2, "r:18,24,11,7").tone(3, "r:18,24,11,2");
    s.part("red", 3, "e:14,20,7,7|-e:14,20,5,5|k:8,20 20,20|k:14,14 14,26").tone(4, "p:6,12 15,12 6,22");
    s.part("gold", 4, "e:14,20,1.6,1.6");
    return finished(s);
}

PROP(steam_valve_b) {
    Sprite s(44, 34);
    s.part("iron", 2, "r:1,18,30,9|r:29,8,10,25|r:26,30,16,4|r:3,27,5,7").tone(3, "r:1,18,30,3|r:30,8,3,25|r:26,30,9,1.4").tone(1, "r:1,25,28,2|r:37,10,2,20");
    s.part("iron", 3, "r:9,16,4,13|r:27,6,14,4").tone(4, "r:9,16,1.4,13|r:27,6,9,1.4");
    s.part("bronze", 3, "e:20,11,6.4,6.4|r:19,16,2.4,4").tone(4, "p:12,3 21,3 12,13");
    s.part("white", 4, "e:20,11,4.4,4.4", 0).tone(1, "k:20,11 23,8").tone(3, "d:17,11 20,8", "red");
    return finished(s);
}

// --- snow and ice

PROP(ice_spire) {
    Sprite s(38, 56);
    for (auto [x, w, h, lean] : {std::tuple(10.0, 10.0, 30.0, -4.0), std::tuple(28.0, 11.0, 34.0, 5.0), std::tuple(18.0, 14.0, 53.0, 0.0)})
        s.part("ice", 3, text("p:{},55 {},{} {},{} {},{} {},55", x - w / 2, x - w / 2 + lean * .6, 55 - h * .6, x + lean, 55 - h, x + w / 2 + lean * .7, 55 - h * .55, x + w / 2)).tone(5, text("p:{},55 {},{} {},{} {},55", x - w / 2, x - w / 2 + lean * .6, 55 - h * .6, x + lean, 55 - h, x - w * .12)).tone(4, text("p:{},55 {},{} {},55", x - w * .3, x + lean, 58 - h, x + w * .02)).tone(2, text("p:{},55 {},{} {},{} {},55", x + w * .22, x + lean, 56 - h, x + w / 2 + lean, 55 - h * .5, x + w / 2 + 1));
    return finished(s);
}

PROP(ice_spire_b) {
    Sprite s(54, 38);
    struct Shard {
        double x, w, h, lean;
    };
    for (auto [x, w, h, lean] : {Shard{14, 9, 22, -9}, {40, 10, 25, 10}, {31, 11, 35, 4}, {22, 12, 27, -5}, {46, 7, 12, 6}})
        s.part("ice", 3, text("p:{},37 {},{} {},{} {},{} {},37", x - w / 2, x - w / 2 + lean * .6, 37 - h * .6, x + lean, 37 - h, x + w / 2 + lean * .7, 37 - h * .55, x + w / 2)).tone(5, text("p:{},37 {},{} {},{} {},37", x - w / 2, x - w / 2 + lean * .6, 37 - h * .6, x + lean, 37 - h, x - w * .12)).tone(4, text("p:{},37 {},{} {},37", x - w * .3, x + lean, 40 - h, x + w * .02)).tone(2, text("p:{},37 {},{} {},{} {},37", x + w * .22, x + lean, 38 - h, x + w / 2 + lean, 37 - h * .5, x + w / 2 + 1));
    return finished(s);
}

PROP(sled) {
    Sprite s(50, 26);
    s.part("wood", 2, "l:3,12,1.3 8,22,1.4 46,22,1.3").tone(3, "l:3,11.4,.6 8,21.4,.6 46,21.4,.6");
    s.part("wood", 3, "p:7,13 46,12 46,16 9,17").tone(4, "k:7,13 45,12");
    for (int x : {12, 26, 42})
        s.part("wood", 2, text("r:{},16,2,6", x));
    s.part("fur", 3, "13,13 15,5 25,2 38,4 43,12").tone(4, "14,12 17,5 25,3 22,9").tone(2, "p:34,4 44,12 32,13");
    s.part("leath", 3, "k:20,3 21,13|k:33,3 34,13", 0);
    return finished(s);
}

PROP(woodpile) {
    Sprite s(42, 28);
    for (int row = 0; row < 4; row++)
        for (int i = 0; i < 5 - row % 2; i++) {
            double x = 5.4 + i * 7.6 + row % 2 * 3.8, y = 23.4 - row * 5.6;
            s.part("tree", 2, text("e:{},{},4,3.9", x, y));
            s.part("wood", 4, text("e:{},{},2.9,2.8", x, y), 0).tone(5, text("e:{},{},1.8,1.6", x - .6, y - .6)).tone(3, text("e:{},{},.9,.9", x, y));
        }
    return finished(s);
}

PROP(woodpile_b) {
    Sprite s(46, 30);
    for (auto [x, y] : {std::pair(7, 24), std::pair(15, 24), std::pair(23, 24), std::pair(11, 18)}) {
        s.part("tree", 2, text("e:{},{},4.2,4", x, y));
        s.part("wood", 4, text("e:{},{},3,2.9", x, y), 0).tone(5, text("e:{},{},1.8,1.6", x - .6, y - .6)).tone(3, text("e:{},{},.9,.9", x, y));
    }
    s.part("tree", 2, "p:31,17 43,17 44,29 30,29").tone(3, "p:31,17 35,17 34,29 30,29").tone(1, "k:38,20 38,27|k:42,19 42,28");
    s.part("wood", 4, "e:37,17,6,2.6").tone(5, "e:36,16.6,3.6,1.4");
    s.part("wood", 3, "l:38,15,1 29,3,.9").tone(4, "k:37,13 29,3");
    s.part("iron", 3, "p:35,10 42,9 41,17 37,16").tone(4, "p:35,10 38,9.6 38,16 37,16");
    return finished(s);
}

// The great fire of the tavern: stones, logs and embers. Its flame moves, and is a strip of its own.
PROP(bonfire) {
    Sprite s(92, 46);
    s.part("ink", 1, "e:46,31,42,13.4", 0);
    s.part("fire", 1, "e:46,30,31,9.4", 0).tone(2, "e:46,29.4,25,7").tone(3, "e:45,29,17,4.8").tone(4, "e:44,29,9,2.6");
    for (auto [x1, y1, x2, y2] : {std::tuple(16, 33, 58, 12), std::tuple(76, 33, 34, 12), std::tuple(30, 40, 48, 9), std::tuple(62, 40, 44, 9)})
        s.form("tree", 3, text("l:{},{},4.2 {},{},3", x1, y1, x2, y2), 4).tone(3, text("l:{},{},1 {},{},1.8", (x1 + x2) / 2, (y1 + y2) / 2 + 2, x2, y2 + 2), "ember").tone(1, text("e:{},{},2.4,2.6", x1, y1));
    for (int i = 0; i < 18; i++) {
        double turn = i * 2 * M_PI / 18, x = 46 + std::cos(turn) * 40, y = 31 + std::sin(turn) * 12;
        boulder(s, x - 5, y - 5 + i % 2, 10, 8, "slate", i);
    }
    return finished(s);
}

// Tongues that rise by a quarter of their pattern a frame, so that the last runs into the first.
STRIP("assets/tiles/nighttavern/bonfire_flame.png", 48, 60, 4) {
    Sprite s(48, 60);
    for (int y = 0; y < 60; y++)
        for (int x = 0; x < 48; x++) {
            double up = (59 - y) / 60.0, side = (x - 23.5 - 3 * up * std::sin((y + frame * 16) * M_PI / 32)) / 23;
            double tongue = hills(x / 6.0, (y + frame * 16) / 16.0, 8, 3) * .65 + hills(x / 3.0, (y + frame * 16) / 8.0, 16, 4) * .35;
            double heat = 1.12 - up * 1.05 - side * side * (.8 + up * 2.2) + (tongue - .5) * (.5 + up * 1.5);
            if (heat > .12)
                s.set(x, y, tone("fire", heat > .86 ? 5 : heat > .58 ? 4 : heat > .32 ? 3 : 2));
        }
    return s.clean();
}

// Each of those at the fire has one in his own colour.
PICTURE("assets/tiles/nighttavern/blanket.png", 58, 30) {
    Sprite s(58, 30);
    for (int x : {3, 52})
        for (int y = 7; y < 25; y += 3)
            s.part("white", 3, text("r:{},{},3,1", x, y), 0);
    s.form("white", 4, "6,5! 22,3 38,4 52,4! 53,14 51,26! 34,27 20,26 7,27! 5,16", 3).tone(2, "r:10,0,2,30|r:46,0,2,30").tone(5, "r:14,0,1,30|r:43,0,1,30")
        .tone(2, "p:29,8 37,15 29,22 21,15|-p:29,11 33,15 29,19 25,15|p:17,12 20,15 17,18|p:41,12 38,15 41,18");
    return s.clean().outline();
}

// --- beyond the gate

PROP(rune_stone) {
    Sprite s(26, 46);
    s.part("basalt", 2, "p:4,45 5,14 11,3 19,6 22,20 22,45").tone(3, "p:4,45 5,14 11,3 12,14 9,45").tone(4, "k:5,15 11,4").tone(1, "p:18,8 22,20 22,45 17,45");
    for (auto [x, y, rows] : {std::tuple(11, 13, "c.c .d. c.c"), std::tuple(10, 20, ".d. ddd .d. .c."), std::tuple(11, 28, "dd. .d. .dc"), std::tuple(10, 35, "c.d .d. c.c")})
        stamp(s, x, y, "shadow", rows, 1);
    return finished(s);
}

PROP(void_crystal) {
    Sprite s(34, 42);
    for (auto [x, w, h, lean] : {std::tuple(9.0, 8.0, 22.0, -5.0), std::tuple(25.0, 8.0, 25.0, 5.0), std::tuple(17.0, 11.0, 39.0, 0.0)})
        s.part("shadow", 2, text("p:{},41 {},{} {},{} {},{} {},41", x - w / 2, x - w / 2 + lean * .6, 41 - h * .6, x + lean, 41 - h, x + w / 2 + lean * .7, 41 - h * .55, x + w / 2)).tone(4, text("p:{},41 {},{} {},{} {},41", x - w / 2, x - w / 2 + lean * .6, 41 - h * .6, x + lean, 41 - h, x - w * .12)).tone(3, text("p:{},41 {},{} {},41", x - w * .3, x + lean, 44 - h, x + w * .02)).tone(1, text("p:{},41 {},{} {},{} {},41", x + w * .22, x + lean, 42 - h, x + w / 2 + lean, 41 - h * .5, x + w / 2 + 1));
    boulder(s, 5, 36, 24, 6, "basalt", 3);
    return finished(s);
}

// It has listened longest. What was whispered to it is still in there.
PROP(great_crystal) {
    Sprite s(112, 108);
    auto shard = [&](double foot, double x, double top, double half, int level) {
        double up = top + half * 1.7;
        s.part("shadow", level, text("p:{},100 {},{} {},{} {},{} {},100", foot - half * .8, x - half, up, x, top, x + half, up + 3, foot + half * .8))
            .tone(level + 1, text("p:{},100 {},{} {},{} {},{} {},100", foot - half * .8, x - half, up, x, top, x - half * .2, up + 5, foot - half * .2))
            .tone(level - 1, text("p:{},{} {},{} {},100 {},100", x + half * .45, up + 4, x + half, up + 3, foot + half * .8, foot + half * .3))
            .tone(5, text("k:{},{} {},{}|k:{},{} {},{}", x - half * .2, up + 5, x, top, x - half * .2, up + 6, (x + foot) / 2 - half * .2, (up + 100) / 2));
    };
    s.part("ink", 0, "e:56,99,50,7", 0);
    shard(34, 14, 46, 7, 2);
    shard(80, 100, 40, 7, 2);
    shard(44, 32, 22, 9, 2);
    shard(70, 82, 26, 9, 2);
    shard(56, 56, 2, 14, 3);
    shard(40, 24, 66, 6, 3);
    shard(74, 91, 68, 6, 2);
    shard(64, 70, 58, 7, 3);
    Part inside = s.part("gloom", 0, "49,93! 48,74 46,64 49,54 51,44 56,38 61,44 63,54 66,64 64,74 63,93!", 0);        // somebody leans against it from within
    inside.tone(1, "l:50,62,1 52,90,1|l:62,62,1 60,90,1");
    s.part("bone", 4, "52,47! 56,43 60,47 60,53 58,58 54,58 52,53", 0).tone(0, "e:54,50,1,1.4|e:58,50,1,1.4|e:56,55,1.1,1.8", "ink");
    s.part("bone", 3, "l:49,66,1 49,71,1.5|l:63,66,1 63,71,1.5", 0);
    boulder(s, 2, 90, 26, 16, "slate", 3);
    boulder(s, 84, 91, 25, 15, "slate", 5);
    boulder(s, 24, 95, 22, 12, "slate", 8);
    boulder(s, 62, 95, 26, 12, "slate", 2);
    boulder(s, 44, 97, 22, 10, "slate", 6);
    return finished(s);
}

PROP(void_crystal_b) {
    Sprite s(48, 30);
    struct Shard {
        double x, w, h, lean;
    };
    for (auto [x, w, h, lean] : {Shard{12, 8, 16, -8}, {37, 8, 19, 9}, {28, 10, 27, 4}, {20, 8, 20, -4}})
        s.part("shadow", 2, text("p:{},28 {},{} {},{} {},{} {},28", x - w / 2, x - w / 2 + lean * .6, 28 - h * .6, x + lean, 28 - h, x + w / 2 + lean * .7, 28 - h * .55, x + w / 2)).tone(4, text("p:{},28 {},{} {},{} {},28", x - w / 2, x - w / 2 + lean * .6, 28 - h * .6, x + lean, 28 - h, x - w * .12)).tone(3, text("p:{},28 {},{} {},28", x - w * .3, x + lean, 31 - h, x + w * .02)).tone(1, text("p:{},28 {},{} {},{} {},28", x + w * .22, x + lean, 29 - h, x + w / 2 + lean, 28 - h * .5, x + w / 2 + 1));
    boulder(s, 4, 24, 18, 5, "basalt", 3);
    boulder(s, 24, 24, 19, 5, "basalt", 5);
    return finished(s);
}

// A stone that forgot to fall.
PROP(floating_stone) {
    Sprite s(36, 54);
    s.part("ink", 0, "e:18,51,10,2", 0);
    s.part("basalt", 2, "p:3,14 11,6 25,5 33,13 28,24 20,36 15,30 8,24").tone(3, "p:3,14 11,6 25,5 18,14 12,16").tone(4, "k:4,13 11,6 24,5").tone(1, "p:24,14 33,13 28,24 20,36 19,24");
    s.part("void", 3, "k:12,18 14,23 18,26|k:22,18 20,23", 0).tone(5, "d:14,22 21,20");
    for (auto [x, y] : {std::pair(11, 40), std::pair(24, 38), std::pair(17, 44)})
        s.part("basalt", 3, text("p:{},{} {},{} {},{}", x - 2, y, x + 2, y - 1, x, y + 3));
    return finished(s);
}

PROP(arch_ruin) {
    constexpr double X = 41, Y = 42, OUT = 36, IN = 21;
    Sprite s(86, 98);
    const char* stone = stone_of(land);
    auto pier = [&](double x, double top, bool broken) {
        Part one = s.part(stone, 3, broken ? text("p:{},97 {},{} {},{} {},{} {},{} {},97", x, x, top + 6, x + 5, top, x + 9, top + 5, x + 15, top + 2, x + 15) : text("r:{},{},15,{}", x, top, 97 - top));
        courses(s, one, stone, 3, 8, 9);
        one.light(1, text("r:{},{},3,60", x, top)).light(-1, text("r:{},{},5,60", x + 10, top));
        s.part(stone, 3, text("r:{},90,21,7", x - 3), 1).tone(4, text("r:{},90,21,1.4", x - 3)).tone(1, text("r:{},96,21,1", x - 3));
    };
    pier(5, 42, false);
    pier(62, 56, true);
    s.part(stone, 3, "r:2,40,21,5", 1).tone(5, "r:2,40,16,1").tone(1, "r:3,44,20,1");         // on this the arch rests
    constexpr int STONES = 8;
    constexpr double WIDE = 2 * M_PI / 21;
    for (int i = 0; i < STONES; i++) {                                                         // it ends behind its keystone
        double from = M_PI + i * WIDE + .02, to = from + WIDE - .05, out = OUT + (i == 5 ? 4 : 0);
        auto at = [&](double angle, double r) { return text("{},{}", X + r * std::cos(angle), Y + r * std::sin(angle)); };
        auto wedge = [&](double low, double high) { return "p:" + at(from, low) + " " + at(from, high) + " " + at((from + to) / 2, high + .6) + " " + at(to, high) + " " + at(to, low); };
        int level = i < 5 ? 3 : 2;
        s.part(stone, level, wedge(IN, out), 1).tone(level + 1, wedge(out - 3, out)).tone(1, wedge(IN, IN + 2.4));
    }
    boulder(s, 40, 85, 16, 12, stone, 4);                                                      // the rest of it
    boulder(s, 30, 90, 10, 7, stone, 6);
    boulder(s, 53, 90, 9, 7, stone, 9);
    stamp(s, 9, 12, land.a.growth, "....ee..ee. ..deeddee.. .ded.dc.dd. d.c..d..d.. ..d.....c.. ..c........");
    return finished(s);
}

// --- halls of those who ruled

PROP(throne) {
    Sprite s(44, 64);
    s.part("gold", 2, "8,62! 9,14 14,6 22,1.6 30,6 35,14 36,62!").tone(3, "9,62! 10,14 15,7 22,2 20,8 13,16 12,62!").tone(4, "k:10,14 15,7 22,2").tone(1, "p:32,12 36,16 37,62 32,62");
    s.part("red", 2, "13,42! 13,17 17,11 22,9 27,11 31,17 31,42!").tone(3, "13,42! 13,17 17,12 20,14 17,42!").tone(1, "p:28,14 31,17 31,42 27,42").tone(4, "d:17,20 22,17 27,20 17,28 22,25 27,28 22,33", "gold");
    s.part("red", 3, "p:10,42 34,42 35,48 9,48").tone(4, "p:10,42 34,42 34,44 10,44");
    for (int x : {4, 34})
        s.part("gold", 3, text("r:{},36,6,26", x)).tone(4, text("r:{},36,2,26", x)).tone(2, text("r:{},36,1.4,26", x + 4.6)).tone(5, text("d:{},37", x + 1));
    s.part("gold", 2, "r:10,48,24,14").tone(3, "r:10,48,12,14").tone(1, "k:10,54 33,54");
    s.part("red", 4, "e:22,6,2,2.4").tone(5, "d:21,5");
    return finished(s);
}

PROP(great_vase) {
    Sprite s(28, 46);
    vessel(s, 14, 4, 4.4, {6, 4, 6, 10.4, 12, 11.4, 9, 6, 4.4, 7}, "blue").tone(3, "r:0,17,28,2|r:0,27,28,2", "gold").tone(4, "k:4,24 7,21 10,24 13,21 16,24 19,21 22,24", "gold");
    s.part("blue", 1, "e:14,4.6,5,1.4", 0);
    return finished(s);
}

PROP(great_vase_b) {
    Sprite s(34, 38);
    vessel(s, 14, 5, 4, {7.4, 5, 8, 11.4, 12.4, 11.4, 8.6, 6}, "blue").tone(3, "r:0,14,30,2", "gold").tone(4, "k:4,22 8,18 12,22 16,18 20,22 24,18", "gold");
    s.part("blue", 0, "p:17,8 27,12 26,17 22,20 19,16", 0);
    s.erase("p:15,0 30,0 30,14 24,17 20,12 17,13");                            // it was full once
    s.part("blue", 3, "p:24,30 33,33 30,37 22,36").tone(4, "p:24,30 30,32 24,34");
    s.part("blue", 2, "p:19,34 23,32 24,37 18,37");
    s.dots("gold", 4, "27,33 29,34 20,36");
    return finished(s);
}

PROP(armour_stand) {
    Sprite s(28, 52);
    s.part("wood", 2, "r:13,30,2.4,20|p:6,51 22,51 18,48 10,48").tone(3, "r:13,30,1,20");
    s.part("steel", 3, "6,17 10,14 18,14 22,17 21,26 18,34! 10,34! 7,26").tone(4, "7,17 10,15 14,15 12,24 9,26").tone(2, "p:18,15 22,17 21,27 18,34 16,34").tone(1, "k:14,16 14,33|k:9,28 19,28");
    s.part("steel", 3, "e:5.6,18,3.6,3.4|e:22.4,18,3.6,3.4").tone(4, "e:4.8,17,2,1.6|e:21.6,17,2,1.6");
    s.part("steel", 3, "9,12! 9,6 11,3 14,2 17,3 19,6 19,12!").tone(4, "10,11! 10,6 12,3.4 14,3 13,11!").tone(0, "r:10,7,8,1.6|k:14,9 14,11");
    s.part("red", 3, "14,2 12,-1 18,0 21,4 19,5 16,3").tone(4, "d:14,0 16,1");
    return finished(s);
}

// His cloak is there, and the helmet. He took only the sword.
PROP(armour_stand_b) {
    Sprite s(36, 52);
    s.part("wood", 2, "r:14,4,2.4,45|p:7,51 23,51 19,48 11,48").tone(3, "r:14,4,1,45");
    s.part("wood", 2, "r:2,13,27,2.4").tone(3, "r:2,13,16,1");
    s.part("gloom", 1, "3,15! 6,13 24,13 28,15! 26,28 27,45! 23,41 19,45 15,40 11,46 7,41 4,45! 5,28").tone(2, "4,15 7,14 11,14 10,28 8,40 4,44 6,28").tone(0, "k:20,15 21,40|p:24,14 28,15 26,28 27,45 24,40");
    s.part("steel", 3, "8,15 12,12 18,12 22,15 21,22 18,29! 12,29! 9,22").tone(4, "9,15 13,12.6 14,20 11,24").tone(2, "p:18,12 22,15 21,23 18,29 16,29").tone(1, "k:15,14 15,28|k:10,23 20,23");
    s.part("steel", 3, "24,50! 24,44 27,40 31,40 34,44 34,50!").tone(4, "25,48 25,44 28,41 28,48").tone(0, "r:26,45,8,1.6");
    s.part("red", 3, "28,40 30,36 34,36 35,40 32,39").tone(4, "d:31,37");
    return finished(s);
}
