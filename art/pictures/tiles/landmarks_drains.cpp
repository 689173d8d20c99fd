// Landmarks of the drains, and of the cellar where their water froze.

#include "art/pictures/tiles/props.h"

using namespace land;

// Large glowing mushrooms.
PROP(lamp_caps) {
    Sprite s(42, 38);
    boulder(s, 2, 27, 16, 10, stone_of(land), 3);
    boulder(s, 22, 28, 17, 9, stone_of(land), 6);
    for (auto [x, high, wide] : {std::tuple(12, 17, 6.0), std::tuple(30, 20, 6.4), std::tuple(21, 29, 8.4), std::tuple(36, 10, 3.6), std::tuple(6, 9, 3.4)}) {
        double top = 36 - high;
        s.part("pale", 3, text("l:{},36,1.6 {},{},1.2", x, x + .6, top + 3), 0).tone(4, text("k:{},35 {},{}", x - 1, x - 1, int(top) + 5));
        s.part("teal", 4, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", x - wide, top + 4, x - wide * .7, top - 1, x, top - wide * .5, x + wide * .7, top - 1, x + wide, top + 4, x, top + 5.4))
            .tone(5, text("e:{},{},{},{}", x - wide * .3, top, wide * .45, wide * .26)).tone(3, text("k:{},{} {},{}", int(x - wide) + 1, int(top) + 4, int(x + wide) - 1, int(top) + 4));
        s.dots("glowg", 4, text("{},{} {},{} {},{}", x - 2, int(top) + 6, x + 1, int(top) + 7, x + 3, int(top) + 6));
    }
    return finished(s);
}

PROP(lamp_caps_b) {
    Sprite s(48, 32);
    s.part("tree", 2, "l:6,25,4.4 40,26,5").tone(3, "l:6,22.6,1.8 40,23.4,2").tone(1, "k:14,28 24,28|k:28,29 38,29");
    s.part("wood", 4, "e:42,26,3,4.8").tone(5, "e:41.6,25,1.6,2.6").tone(3, "e:42,26,.9,1.4");
    for (auto [x, y, wide] : {std::tuple(12, 18, 8.0), std::tuple(31, 19, 7.0), std::tuple(21, 9, 9.6), std::tuple(36, 11, 5.0)}) {
        s.part("pale", 3, text("l:{},{},1.5 {},24,1.7", x, y + 3, x + 1), 0);
        s.part("teal", 4, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", x - wide, y + 3, x - wide * .6, y - 2, x, y - 3.4, x + wide * .6, y - 2, x + wide, y + 3, x, y + 4.4)).tone(5, text("e:{},{},{},1.6", x - wide * .3, y - .6, wide * .45)).tone(3, text("k:{},{} {},{}", int(x - wide) + 1, y + 3, int(x + wide) - 1, y + 3));
        s.dots("glowg", 4, text("{},{} {},{} {},{}", x - 4, y + 5, x, y + 6, x + 4, y + 5));
    }
    return finished(s);
}

namespace {

// A stone face with weeping eyes and hair like rays or seaweed. Water runs out of its mouth.
Sprite spring_mask() {
    Sprite s(92, 98);
    for (int i = 0; i < 9; i++) {
        double turn = M_PI * (1.04 + i * .115), c = std::cos(turn), n = std::sin(turn);
        s.part("bronze", 2, text("l:{},{},4 {},{},3.4 {},{},1.4", 46 + c * 19, 44 + n * 20, 46 + c * 27, 44 + n * 27 + (i % 2 ? 2 : -2), 46 + c * 34, 44 + n * 33)).tone(3, text("l:{},{},1.2 {},{},.8", 45 + c * 19, 43 + n * 20, 45 + c * 30, 43 + n * 29));
    }
    s.form("bronze", 3, "25,42 30,28 46,22 62,28 67,42 64,58 56,68 36,68 28,58", 12);
    s.part("bronze", 1, "k:31,38 42,41|k:50,41 61,38", 0);
    s.part("ink", 0, "31,44 36,41 42,45 36,47|50,45 56,41 61,44 56,47", 0);
    s.part("bronze", 4, "p:44,40 48,40 50,54 42,54", 0).tone(2, "p:47,40 50,54 47,54");
    s.part("ink", 0, "e:46,62,8,5", 0);
    s.part("teal", 3, "l:28,50,1.2 27,60,.8|l:62,48,1.2 64,57,.8|l:37,47,.8 36,54,.5|l:56,47,.8 57,55,.5", 0);
    s.part("glass", 2, "39,62! 53,62! 55,78 57,90! 35,90! 37,78", 0).tone(3, "k:41,64 39,88|k:45,63 44,89|k:50,64 52,88").tone(4, "k:43,64 42,80|k:48,66 48,86");
    return s;
}

}

// The stone face as a spring in the wall.
PROP(spring_face) {
    Sprite s(92, 98);
    Part wall = s.part("crypt", 3, "5,97! 5,30 14,14 30,5 46,2 62,5 78,14 87,30 87,97!");
    courses(s, wall, "crypt", 3, 9, 15);
    wall.light(1, "p:0,97 0,20 30,2 34,8 14,24 12,97").light(-1, "p:76,12 92,28 92,97 79,97");
    s.put(spring_mask(), 0, 0);
    s.part("crypt", 2, "12,84! 80,84! 84,97! 8,97!").tone(4, "k:13,84 79,84").tone(3, "p:12,86 40,86 38,96 10,96");
    s.part("water", 3, "e:46,87,30,3.4", 0).tone(4, "e:46,87,17,1.8").tone(5, "k:34,86 40,86|k:52,88 60,88");
    stamp(s, 8, 76, land.a.growth, "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    stamp(s, 66, 20, land.a.growth, ".ee.e.. deeddde .dcc.dd ..c..c.");
    return finished(s);
}

// The same spring with a basin of its own, at the beginning and the end of the drains.
PROP(great_spring) {
    constexpr double W = 124;
    Sprite s(int(W), 112);
    Part wall = s.part("crypt", 3, "10,102! 10,26 22,12 40,4 62,1 84,4 102,12 114,26 114,102!");
    courses(s, wall, "crypt", 3, 9, 15);
    wall.light(-1, "p:90,4 114,24 114,102 98,102");
    s.part("crypt", 1, "l:26,96,2.4 26,40,2.4 34,20,2.4 62,9,2.4 90,20,2.4 98,40,2.4 98,96,2.4", 0);
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        s.form("lime", 3, side("r:4,36,14,64"), 4);
        s.part("lime", 1, side("k:8,44 8,92|k:13,44 13,92"), 0);
        s.form("lime", 4, side("p:0,28 22,28 19,37 3,37"), 2);
        s.form("lime", 3, side("p:3,96 19,96 22,104 0,104"), 2);
    }
    s.put(spring_mask(), 16, 3);
    s.form("lime", 2, "12,90! 112,90! 106,102 88,110 62,111.6 36,110 18,102", 8);
    s.part("lime", 4, "e:62,91,51,9.6").tone(3, "e:62,90.4,49,8.4");
    s.part("teal", 1, "e:62,91,46,7.4", 0).tone(2, "e:62,92.4,40,5.4").tone(3, "k:24,91 34,91|k:86,93 98,93|k:32,95 44,95|k:78,89 88,89");
    s.part("glass", 2, "p:51,80 73,80 75,92 49,92", 0).tone(3, "k:54,80 53,91|k:60,80 60,91|k:67,80 68,91").tone(4, "k:57,80 56,90|k:64,80 64,91|k:71,80 72,90");
    s.part("glass", 4, "e:62,92.4,15,2.6|-e:62,91.6,10,1.4", 0).tone(5, "d:50,91 54,94 61,94 68,94 74,91");
    stamp(s, 22, 100, land.a.growth, "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    stamp(s, 92, 16, land.a.growth, ".ee.e.. deeddde .dcc.dd ..c..c.");
    return finished(s);
}

// A large round grate over the main drain, with lost things on it.
PROP(drain_rose) {
    constexpr int W = 168, H = 104;
    constexpr double X = W / 2.0, Y = H / 2.0;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double dx = (x + .5 - X) / (X - 2), dy = (y + .5 - Y) / (Y - 2), r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / M_PI;         // -1 to 1
            if (r > 1)
                continue;
            auto bar = [&](int many, double wide) { double at = (turn + 1) / 2 * many; return std::abs(at - std::round(at)) / many * 2 * M_PI * r < wide; };
            auto ring = [&](double at, double wide) { return std::abs(r - at) < wide; };
            const double lit = -dx - dy;
            if (r > .8) {                                           // the kerb: a ring of cut stones
                double at = (turn + 1) * 11;
                bool joint = std::abs(at - std::round(at)) < .05 || r > .985 || r < .815;
                s.set(x, y, tone("lime", joint ? 1 : r > .96 ? 2 : r < .84 && lit < 0 ? 4 : 3 + (grain(int(std::floor(at)), 3, 5) > .6)));
            } else if (ring(.78, .025) || ring(.52, .022) || ring(.25, .03) || (r > .52 ? bar(24, .02) : r > .25 ? bar(12, .022) : r < .1 || bar(6, .024)))
                s.set(x, y, tone("bronze", grain(x / 3, y / 2, 9) > .84 ? 2 : lit > .3 ? 4 : 3));
            else {
                double shine = hills(x / 12.0, y / 4.0, 64, 4);
                s.set(x, y, tone("teal", r > .7 && dy < 0 ? 0 : shine > .68 ? 3 : shine > .5 ? 2 : 1));
            }
        }
    for (int y = H - 1; y > 0; y--)                                 // the shadow of the bars on the water
        for (int x = 0; x < W; x++)
            if (s.get(x, y).ramp == ramp_of("teal") && s.get(x, y - 1).ramp == ramp_of("bronze") && !s.get(x, y).clear())
                s.set(x, y, tone("teal", 0));
    s.form("bone", 4, "e:126,67,5,4.4|r:123,69,6,4", 2).tone(0, "d:124,67 125,67 128,67 129,67|d:126,70");
    s.form("leath", 3, "p:44,38 49,38 49,44 55,46 55,49 44,49", 2);
    s.part("marsh", 3, "l:30,66,1.4 38,74,1.8 52,80,.8|l:112,22,1.2 124,27,1.5 132,34,.7", 0).tone(4, "k:32,67 40,74");
    return s;
}

// A boat in the shape of a swan, meant for the queen's escape.
PROP(swan_boat) {
    Sprite s(112, 84);
    s.part("teal", 1, "e:54,77,50,6", 0).tone(2, "e:52,76,44,4.4").tone(4, "k:8,76 22,74|k:84,78 100,76|k:30,81 48,82");
    s.part("iron", 2, "l:14,52,1.3 12,20,1.1 18,15,1", 0);
    s.part("iron", 2, "r:15,16,8,11|r:17,14,4,2").tone(4, "r:16.6,18,5,7", "fire").tone(5, "r:18,19,2,4", "fire");
    // The far side of the hull.
    s.form("grey", 3, "3,40! 12,46 8,36! 18,48 50,56 80,54 94,48! 92,62 80,74 64,78 34,78 18,70", 12);
    s.part("wood", 1, "12,52! 30,47 62,48 84,54! 66,60 34,60", 0).tone(2, "k:20,51 78,52|k:26,55 74,56");
    s.form("gold", 3, "p:24,50 24,36 30,33 44,33 50,36 50,52 37,55", 3);  // a single seat
    s.form("red", 2, "p:27,50 27,39 31,36 43,36 47,39 47,50 37,52", 2).tone(3, "r:28,38,9,11").tone(4, "d:32,40 37,40 42,40 34,44 40,44", "gold");
    s.form("grey", 4, "8,50! 22,58 50,62 78,60 92,52! 90,64 80,74 64,78 34,78 18,70", 9);
    for (int i = 0; i < 4; i++) {                                   // the wing, feather by feather
        double x = 70 - i * 7, y = 63 + i * 2.6;
        s.form("white", 4 - i / 2, text("{},{}! {},{} {},{} {},{}! {},{}", x, y, x - 14, y - 4, x - 34, y - 3, x - 50 + i * 2, y - 8, x - 30, y + 5), 3).tone(2, text("k:{},{} {},{}", int(x) - 6, int(y), int(x) - 32, int(y)));
    }
    s.part("gold", 3, "l:8,50,1.3 22,58,1.3 50,62,1.3 78,60,1.3 92,52,1.3", 1).tone(4, "l:8,49.4,.7 22,57.4,.7 50,61.4,.7");
    s.part("marsh", 2, "l:20,72,1 34,78,1.4 64,78,1.4 82,73,1", 0).tone(3, "d:24,74 32,76 41,77 52,77 60,77 71,76");
    s.form("grey", 4, "l:85,59,6.4 96,47,4.8 98,35,3.8 92,26,3.3 89,17,3.1 94,11,3.6", 5);
    s.form("white", 4, "e:95,10,5.2,4.6", 4);
    s.part("ember", 3, "p:99,9 108,13 99,14", 0).tone(2, "k:99,13 106,13");
    s.part("ink", 0, "p:98,7 101,9 99,12|d:96,9", 0);
    s.form("gold", 4, "p:90,6 89,0 93,3 95,-1 97,3 101,0 100,6", 2);
    s.part("marsh", 3, "l:90,30,1 88,40,1 91,48,.5|l:30,74,1.2 24,78,.8", 0);
    return finished(s);
}

// Sculptures of ice for a feast.
PROP(ice_feast) {
    Sprite s(72, 64);
    s.part("wood", 2, "r:4,55,64,5|r:9,58,6,6|r:57,58,6,6").tone(3, "r:4,55,40,1.6");
    Part ice = s.part("ice", 3, "p:6,55 8,14 18,6 60,5 66,13 67,55");
    ice.tone(4, "p:8,14 18,6 60,5 54,13").tone(2, "p:55,14 66,13 67,55 56,55");
    // A swan.
    s.part("ice", 5, "22,48 17,40 22,33 34,31 46,35 55,28! 53,42 44,49 32,51", 0).tone(4, "p:22,44 52,40 44,50 30,51");
    s.part("ice", 5, "l:23,38,2.4 17,29,2 22,20,1.8 27,21,1.9", 0);
    s.part("ember", 2, "k:29,21 32,23", 0);
    s.part("ice", 0, "d:27,20", 0);
    s.part("gold", 2, "k:24,17 28,17|d:24,16 26,15 28,16", 0);
    s.part("ice", 4, "k:30,37 44,39|k:32,41 46,43", 0);
    s.part("ice", 5, "k:8,15 7,50|k:19,7 58,6|k:57,16 57,30", 0);
    for (int i = 0; i < 20; i++)                        // straw
        s.part("sand", i % 3 + 3, text("k:{},{} {},{}", 3 + i * 3, 54 + i % 4, 8 + i * 3, 52 + (i * 7) % 6), 0);
    return finished(s);
}

PROP(ice_stack) {
    Sprite s(58, 52);
    for (auto [x, y] : {std::pair(3, 31), std::pair(30, 31), std::pair(15, 12)}) {
        s.part("ice", 3, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + 25, y, x + 22, y + 5)).tone(4, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + 25, y, x + 22, y + 5));
        s.part("ice", 3, text("r:{},{},22,15", x, y + 5)).tone(2, text("r:{},{},8,15", x + 14, y + 5)).tone(5, text("k:{},{} {},{}", x, y + 5, x + 20, y + 5)).tone(4, text("k:{},{} {},{}", x + 3, y + 17, x + 8, y + 9));
        s.part("ice", 1, text("p:{},{} {},{} {},{} {},{}", x + 22, y + 5, x + 25, y, x + 25, y + 14, x + 22, y + 20)).tone(2, text("k:{},{} {},{}", x + 24, y + 1, x + 24, y + 12));
    }
    s.part("iron", 2, "k:24,11 22,5 27,2 33,5 31,11", 0);
    for (int i = 0; i < 16; i++)
        s.part("sand", i % 3 + 2, text("k:{},{} {},{}", 2 + i * 3, 49 + i % 3, 7 + i * 3, 48 + (i * 5) % 4), 0);
    return finished(s);
}

// Blocks of ice with a saw stuck in them.
PROP(ice_stack_b) {
    Sprite s(60, 38);
    auto block = [&](double x, double y, double wide, double high) {
        s.part("ice", 4, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + wide + 4, y, x + wide, y + 5));
        s.part("ice", 3, text("r:{},{},{},{}", x, y + 5, wide, high)).tone(2, text("r:{},{},{},{}", x + wide * .65, y + 5, wide * .35, high)).tone(5, text("k:{},{} {},{}", x, y + 5, x + wide - 2, y + 5)).tone(4, text("k:{},{} {},{}", x + 3, y + high, x + 8, y + 8));
        s.part("ice", 1, text("p:{},{} {},{} {},{} {},{}", x + wide, y + 5, x + wide + 4, y, x + wide + 4, y + high - 1, x + wide, y + high + 5));
    };
    block(2, 14, 32, 17);
    block(41, 21, 13, 11);
    // A fish in the ice.
    s.part("teal", 1, "9,27 14,23 21,24 25,27! 29,23! 28,31! 25,28 20,31 13,30", 0).tone(2, "k:11,26 20,25").tone(4, "d:12,27");
    s.part("steel", 3, "p:18,2 23,1 24,17 21,17").tone(4, "k:18,2 21,16");
    s.part("wood", 3, "l:15,2,1.3 25,0,1.3").tone(4, "k:15,1 24,0");
    for (int i = 0; i < 17; i++)
        s.part("sand", i % 3 + 2, text("k:{},{} {},{}", 2 + i * 3, 35 + i % 3, 7 + i * 3, 34 + (i * 5) % 4), 0);
    return finished(s);
}
