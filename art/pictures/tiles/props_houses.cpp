// Houses, and the things in front of their doors.

#include "art/pictures/tiles/props.h"

using namespace land;

PROP(crate_stack) {
    Sprite s(40, 40);
    auto crate = [&](double x, double y, double k) {
        s.turn(0, 0, 0, x, y, k);
        s.part("wood", 4, "r:0,0,16,5").tone(5, "r:0,0,9,1").tone(3, "k:0,3 15,3");
        s.part("wood", 3, "r:0,5,16,12").tone(2, "k:0,8 15,8|k:0,12 15,12").tone(4, "l:1,15.6,1 14.6,6.4,1").tone(2, "r:14,5,2,12").tone(4, "r:0,5,2,12").tone(1, "r:0,16,16,1");
        s.dots("iron", 4, "1,6 1,15 14,6 14,15");
        s.straight();
    };
    crate(20, 20, 1.12);
    crate(2, 18, 1.24);
    crate(11, 1, 1.06);
    return finished(s);
}

PROP(crate_stack_b) {
    Sprite s(46, 32);
    s.part("wood", 4, "r:4,8,22,6").tone(5, "r:4,8,13,1").tone(3, "k:4,11 25,11");
    s.part("wood", 3, "r:4,14,22,17").tone(2, "k:4,19 25,19|k:4,25 25,25").tone(4, "l:6,29,1.2 24,16,1.2").tone(2, "r:24,14,2,17").tone(4, "r:4,14,2,17").tone(1, "r:4,30,22,1");
    s.part("canvas", 3, "27,31! 26,23 30,18 33,15! 36,13! 38,16! 37,18 42,23 43,31!").tone(4, "28,30 27,23 31,19 34,17 33,26").tone(2, "p:38,18 43,24 43,31 38,31").tone(2, "k:31,18 38,18", "leath");
    s.part("wood", 3, "l:10,7,1.2 22,5,1.2|l:8,5,1 18,8,1").tone(4, "k:10,6 21,4");
    return finished(s);
}

PROP(barrels) {
    Sprite s(36, 32);
    auto barrel = [&](double x, double y) {
        vessel(s, x, y, 4.4, {5.4, 7, 7.6, 7, 5.6}, "wood", 3).tone(2, text("k:{},{} {},{}|k:{},{} {},{}", x - 2, y + 1, x - 2, y + 16, x + 3, y + 1, x + 3, y + 16));
        for (double hoop : {3.6, 12.4})
            s.part("iron", 2, text("r:{},{},15.4,1.8", x - 7.7, y + hoop), 0).tone(3, text("r:{},{},6,1", x - 6.6, y + hoop));
        s.part("wood", 2, text("e:{},{},5.4,2", x, y + .6)).tone(1, text("e:{},{},4,1.2", x, y + .8));
    };
    barrel(26, 10);
    barrel(10, 13);
    return finished(s);
}

PROP(barrels_b) {
    Sprite s(42, 30);
    vessel(s, 30, 7, 4.4, {5.4, 7, 7.6, 7, 5.6}, "wood", 3).tone(2, "k:28,8 28,23|k:33,8 33,23");
    for (double hoop : {10.6, 19.4})
        s.part("iron", 2, text("r:22.3,{},15.4,1.8", hoop), 0).tone(3, text("r:23.4,{},6,1", hoop));
    s.part("wood", 2, "e:30,7.6,5.4,2").tone(1, "e:30,7.8,4,1.2");
    // A barrel that rolled away.
    s.part("wood", 3, "4,15 10,13 18,14 21,17 21,25 18,28 10,29 4,27").tone(4, "5,16 10,14 17,15 12,18").tone(2, "p:4,24 21,23 20,29 4,29").tone(2, "k:6,20 20,20");
    s.part("iron", 2, "r:8.6,13,1.8,16|r:16,13,1.8,16", 0).tone(3, "r:8.6,14,1.8,5|r:16,14,1.8,5");
    s.part("wood", 2, "e:4,21,2.6,6.2").tone(1, "e:4,21,1.6,4.8");
    return finished(s);
}

PROP(cart) {
    Sprite s(58, 36);
    s.part("wood", 2, "l:40,20,1.3 56,27,1").tone(3, "l:40,19.4,.6 56,26.4,.5");
    s.part("sand", 4, "6,14 10,6 20,3 32,4 40,9 43,15").tone(5, "8,13 12,7 21,4 26,6 16,10").tone(3, "k:14,12 20,7|k:26,12 33,6|k:32,13 38,9");
    Part side = s.part("wood", 3, "p:3,13 45,13 43,24 6,24");
    planks(s, side, "wood", 3, 4, false);
    side.tone(4, "k:3,13 44,13");
    for (double x : {14.0, 36.0}) {
        s.part("wood", 2, text("e:{},27,8,8|-e:{},27,5.8,5.8", x, x)).tone(3, text("p:{},18 {},18 {},35", x - 9, x + 4, x - 9));
        for (int i = 0; i < 4; i++) {
            s.turn(i * 45 + 10, x, 27, x, 27);
            s.part("wood", 3, text("r:{},21,1.2,12", x - .6), 0);
        }
        s.straight();
        s.part("iron", 3, text("e:{},27,1.8,1.8", x));
    }
    return finished(s);
}

PROP(signpost) {
    Sprite s(30, 40);
    s.part("wood", 2, "r:13,4,3.4,35").tone(3, "r:13,4,1.4,35");
    s.part("wood", 3, "p:4,8 24,7 28,11 24,15 4,15").tone(4, "p:4,8 24,7 25,9 4,10").tone(1, "k:8,12 11,12|k:13,12 18,12|k:20,12 21,12");
    s.part("wood", 3, "p:24,18 6,19 2,22.4 6,26 24,25").tone(4, "p:24,18 6,19 5,20.6 24,20").tone(1, "k:9,23 14,23|k:16,23 20,23");
    stamp(s, 8, 36, land.a.growth, "..e..e.... .dee.de.e. ddcdddcdde");
    return finished(s);
}

PROP(fence) {
    Sprite s(36, 22);
    s.part("wood", 2, "l:1,10,1.1 35,8.6,1.1|l:1,16,1.1 35,15.4,1.1").tone(3, "l:1,9.4,.5 35,8,.5|l:1,15.4,.5 35,14.8,.5");
    for (int x : {3, 12, 21, 30})
        s.part("wood", 3, text("p:{},{} {},{} {},{} {},21 {},21", x, 5 + x % 4, x + 1.6, 2 + x % 4, x + 3.4, 5 + x % 4, x + 3.4, x)).tone(4, text("r:{},{},1.2,16", x, 5 + x % 4));
    return finished(s);
}

static const char* const ROOFS[] = {"slate", "rust", "wood"};

// A timbered house with a lit window. The door faces the viewer.
static Picture house(const Land& land, int w, int roof_high, int kind) {
    int wall_high = 34, h = roof_high + wall_high + 2;
    Sprite s = lived_in(w, h);
    const char* stone = stone_of(land);
    int top = roof_high - 4, x0 = 7, x1 = w - 7;
    Part wall = s.part("canvas", 2, text("r:{},{},{},{}", x0, top, x1 - x0, wall_high + 4), 0);
    texture(s, wall, [&](int x, int y) { return tone("canvas", 2 + (grain(x / 3, y / 2, kind) > .86) - (x > x1 - 10)); });
    Part base = s.part(stone, 2, text("r:{},{},{},12", x0 - 1, h - 13, x1 - x0 + 2));
    courses(s, base, stone, 2, 6, 10);
    if (land.walls.bank == Bank::EAVES)
        out_of_slates(s, x0, x1, h - 1);
    for (int x = x0; x <= x1 - 3; x += (x1 - x0 - 3) / 4)
        s.part("wood", 2, text("r:{},{},3,{}", x, top, wall_high - 9)).tone(3, text("r:{},{},1,{}", x, top, wall_high - 9));
    s.part("wood", 2, text("r:{},{},{},3", x0, top + 11, x1 - x0)).tone(3, text("r:{},{},{},1", x0, top + 11, x1 - x0));
    int door = kind == 1 ? w / 2 - 6 : x0 + 12;
    s.part("wood", 1, text("{},{}! {},{} {},{} {},{} {},{}!", door, h - 1, door, h - 18, door + 6, h - 22, door + 12, h - 18, door + 12, h - 1));
    Part d = s.part("wood", 3, text("{},{}! {},{} {},{} {},{} {},{}!", door + 1, h - 1, door + 1, h - 17, door + 6, h - 20, door + 11, h - 17, door + 11, h - 1), 0);
    planks(s, d, "wood", 2, 3);
    s.dots("gold", 4, text("{},{}", door + 9, h - 9));
    for (int x : {door + 20, door + 36}) {
        if (x + 10 > x1 - 2)
            continue;
        s.part("wood", 1, text("r:{},{},11,11", x, h - 26));
        s.part("fire", 3, text("r:{},{},9,9", x + 1, h - 25), 0).tone(4, text("r:{},{},6,5", x + 1, h - 24)).tone(5, text("d:{},{} {},{}", x + 2, h - 23, x + 3, h - 23));
        s.part("wood", 2, text("r:{},{},1,9|r:{},{},9,1", x + 5, h - 25, x + 1, h - 21), 0);
    }
    if (kind == 2)
        s.part("wood", 3, text("r:{},{},18,6", w - 30, h - 32)).tone(4, text("r:{},{},18,1", w - 30, h - 32)).tone(1, text("k:{},{} {},{}", w - 27, h - 29, w - 16, h - 29));
    Part roof = s.part("stone", 3, text("p:{},{} {},6 {},6 {},{} {},{} 1,{}", 1, roof_high, 14, w - 14, w - 1, roof_high, w - 1, roof_high + 3, roof_high + 3));
    shingles(s, roof, ROOFS[kind], 2, 5, 7);
    roof.light(-1, text("p:{},0 {},0 {},{} {},{}", w - 24, w, w, h, w - 14, h)).light(1, text("r:0,5,{},2", w - 20)).light(-1, text("r:0,{},{},2", roof_high + 1, w));
    wall.light(-1, text("r:0,{},{},4", roof_high + 3, w));         // shadow under the eaves
    if (land.snow) {                // a thick layer of snow, except on the lowest rows, where it slid off
        std::string edge = text("3,{}! 14,7! 24,3.6 {},6 {},3.6 {},7! {},{}!", roof_high - 5, w / 2, w - 24, w - 14, w - 3, roof_high - 5);
        for (int x = w - 13, bow = kind; x > 8; x -= 9, bow++)
            edge += text(" {},{}", x, roof_high - (bow % 3 == 0 ? 11 : bow % 3 == 1 ? 4 : 8));
        s.form("snow", 4, edge, 9).light(-1, text("p:{},0 {},0 {},{} {},{}", w - 26, w, w, h, w - 15, h)).tone(5, text("k:18,7 {},7", w / 2 - 6));
        for (int x = 5 + kind; x < w - 4; x += 7 + x % 5)
            s.part("ice", 4, text("p:{},{} {},{} {},{}", x, roof_high + 2, x + 2.4, roof_high + 2, x + 1.2, roof_high + 5 + x % 4), 0);
    }
    Part chimney = s.part(stone, 3, text("r:{},2,9,14", w - 26));        // the chimney is free of snow
    courses(s, chimney, stone, 3, 4, 6);
    s.part(stone, 3, text("r:{},1,11,3", w - 27)).tone(4, text("r:{},1,11,1", w - 27));
    return finished(s);
}

static Picture with(Picture house, const Picture& more, int left, int top) {
    for (int y = 0; y < more.height(); y++)
        for (int x = 0; x < more.width(); x++)
            if (more.get(x, y).a)
                house.set(left + x, top + y, more.get(x, y));
    return house;
}

static void lit_pane(Sprite& s, int x, int y, int wide, int high) {
    s.part("wood", 1, text("r:{},{},{},{}", x, y, wide, high));
    s.part("fire", 3, text("r:{},{},{},{}", x + 1, y + 1, wide - 2, high - 2), 0).tone(4, text("r:{},{},{},{}", x + 1, y + 2, wide / 2, high / 2));
    s.part("wood", 2, text("r:{},{},1,{}|r:{},{},{},1", x + wide / 2, y + 1, high - 2, x + 1, y + high / 2, wide - 2), 0);
}

// An attic window.
static Picture dormer(const Land& land) {
    Sprite s(36, 34);
    s.part("canvas", 2, "p:6,32 6,16 18,5 30,16 30,32").light(-1, "p:18,5 30,16 30,32 24,32");
    lit_pane(s, 13, 16, 11, 11);
    Part roof = s.part("stone", 3, "p:1,19 16,2 20,2 35,19 31,22 18,8 5,22");
    shingles(s, roof, land.snow ? "snow" : "slate", land.snow ? 4 : 2, 5, 6);
    roof.light(1, "l:2,18,1 17,2,1").light(-1, "p:19,2 36,19 31,23 18,8");
    return finished(s);
}

PROP(house) { return house(land, 100, 44, 0); }
PROP(house_small) { return house(land, 76, 38, 1); }
// An inn with two lit attic windows.
PROP(house_inn) { return with(with(house(land, 128, 52, 2), dormer(land), 28, 28), dormer(land), 102, 28); }

// A house with a goat on its roof.
PROP(house_goat) { return with(house(land, 96, 46, 1), paint_prop("goat", land), 40, 12); }

// A house with an attic window.
PROP(house_b) { return with(house(land, 92, 48, 0), dormer(land), 20, 26); }

// A small house with its gable to the street.
PROP(house_small_b) {
    Sprite s = lived_in(64, 78);
    const char* stone = stone_of(land);
    Part chimney = s.part(stone, 3, "r:45,9,8,22");
    courses(s, chimney, stone, 3, 4, 6);
    s.part(stone, 3, "r:44,8,10,3").tone(4, "r:44,8,10,1");
    Part wall = s.part("canvas", 2, "p:9,77 9,42 32,13 55,42 55,77", 0);
    texture(s, wall, [](int x, int y) { return tone("canvas", 2 + (grain(x / 3, y / 2, 6) > .86) - (x > 45)); });
    Part base = s.part(stone, 2, "r:8,66,48,11");
    courses(s, base, stone, 2, 6, 10);
    if (land.walls.bank == Bank::EAVES)
        out_of_slates(s, 9, 55, 77);
    for (auto beam : {"r:9,42,3,25", "r:52,42,3,25", "r:9,43,46,3", "l:13,65,1.2 24,47,1.2", "l:32,17,1.2 32,30,1.2"})
        s.part("wood", 2, beam).tone(3, beam, {}, .95);
    lit_pane(s, 27, 28, 11, 12);
    lit_pane(s, 38, 51, 12, 12);
    s.part("wood", 1, "15,77! 15,57 21,52 27,57 27,77!");
    Part door = s.part("wood", 3, "16,77! 16,58 21,54 26,58 26,77!", 0);
    planks(s, door, "wood", 2, 3);
    s.dots("gold", 4, "24,67");
    Part roof = s.part("stone", 3, "p:1,46 29,6 35,6 63,46 57,50 32,16 7,50");
    shingles(s, roof, "rust", 2, 5, 7);
    roof.light(1, "l:2,45,1.2 30,6,1.2").light(-1, "p:33,6 64,46 57,51 32,16");
    if (land.snow)
        s.form("snow", 4, "2,43! 28,5! 36,5! 62,43! 56,42 52,38 46,32 41,22 32,12 24,22 18,30 13,39 8,40", 5).light(-1, "p:34,5 62,43 56,43 32,12").tone(5, "k:6,36 27,8");
    return finished(s);
}

// The merchant's stall: a striped roof, and goods on the counter.
static Picture stall(std::string_view cloth, std::string_view wares) {
    Sprite s(74, 62);
    s.part("wood", 1, "r:9,26,56,24", 0).tone(0, "r:9,26,56,11");
    for (int x : {20, 35, 50})
        s.part("leath", 2, text("r:{},35,9,2", x - 4), 0);
    Dice dice(7);
    for (auto [x, ramp] : {std::pair(18, "red"), std::pair(23, "green"), std::pair(33, "blue"), std::pair(38, "gold"), std::pair(49, "violet"), std::pair(54, "sick")})
        s.part(ramp, 3, text("p:{},31 {},31 {},32 {},33 {},35.6 {},35.6 {},33 {},32", x - 1, x + 1, x + 1, x + 2, x + 2, x - 2, x - 2, x - 1), 0).tone(4, text("d:{},33 {},33", x - 1, x - 2)).tone(2, text("d:{},34 {},35", x + 1, x + 1));
    s.part("wood", 3, "r:6,42,62,16", 0).tone(4, "r:6,42,62,4").tone(5, "k:6,42 40,42").tone(2, "k:6,46 68,46").tone(1, "k:6,57 68,57").tone(2, "k:15,47 15,58|k:25,47 25,58|k:36,47 36,58|k:46,47 46,58|k:57,47 57,58").tone(4, "k:7,48 7,55|k:26,48 26,52|k:37,48 37,54").tone(2, "r:52,47,16,11");
    if (wares == "goods") {
        s.part("leath", 3, "12,43 13,37 17,35.6 21,37 22,43").tone(4, "13,41 14,37.6 17,36.6 16,40").tone(2, "k:14,37 20,37");
        for (int x : {29, 33, 37, 31, 35})
            s.part("red", 3, text("e:{},{},2,1.9", x, x == 31 || x == 35 ? 39.4 : 42.0)).tone(5, text("d:{},{}", x - 1, x == 31 || x == 35 ? 38 : 41));
        s.part("wood", 2, "p:26.6,42 39.6,42 38.6,45.4 27.6,45.4").tone(4, "k:27,42 39,42");
        s.part("gold", 3, "47,44.6 46.4,40 48.4,38 48,35.6 52,35.6 51.6,38 53.6,40 53,44.6").tone(4, "47.4,42 47.6,40 49.4,38.4 49,42").tone(2, "r:52,36,2,9");
        s.part("bone", 4, "e:60,41.6,2.8,2.4|r:58.6,43.4,3.4,1.6").tone(0, "d:60,41 62,41 61,43");
    } else {       // the alchemist's stall: a still, a bubbling flask, herbs
        s.part("bronze", 3, "13,44 12,38 15,35 17,31 19,35 22,38 21,44").tone(4, "13,42 13,38 16,35 16,42").tone(2, "r:19,34,4,10");
        s.part("bronze", 3, "l:17,32,.8 25,32,.7 29,38,.6", 0);
        s.part("glass", 3, "27,44 26,40 28.6,37 28.6,34! 31.4,34! 31.4,37 34,40 33,44").tone(3, "r:25,40,10,5", "poison").tone(4, "e:29,41.6,1.6,1", "poison").tone(5, "d:29,36 28,39");
        s.part("green", 3, "40,44 39,39 42,40 43,35 45,40 48,37 48,44").tone(4, "k:40,41 42,43|k:43,37 43,42");
        s.part("glass", 2, "53,44 52,38 54,36 54,33! 57,33! 57,36 59,38 58,44").tone(3, "r:51,39,9,6", "violet").tone(5, "d:54,37 53,40");
    }
    for (int x : {5, 66})
        s.part("wood", 3, text("r:{},22,3,38", x)).tone(4, text("r:{},22,1,38", x)).tone(2, text("r:{},22,1,38", x + 2));
    constexpr int STRIPES = 8;
    Part roof = s.part(cloth, 3, "14,6! 26,3.4 37,5 48,3.4 60,6! 66,14 72.6,23! 37,24 1.4,23! 8,14");
    for (int i = 0; i < STRIPES; i++) {
        double u = 16 + i * 42.0 / STRIPES, u1 = 16 + (i + 1) * 42.0 / STRIPES, x = 2 + i * 70.0 / STRIPES, x1 = 2 + (i + 1) * 70.0 / STRIPES;
        double m = u + (x - u) * .45, m1 = u1 + (x1 - u1) * .45;
        std::string_view ramp = i % 2 ? "bone" : cloth;
        int dim = i >= 5 ? 2 : 1;
        roof.tone(3 - dim, text("p:{},0 {},0 {},14 {},25 {},25 {},14", u, u1, m1, x1, x, m), ramp).tone(4 - dim, text("p:{},4 {},4 {},14 {},14", u, u + 2, m + 3, m + 1), ramp);
        s.part(ramp, 3 - dim, text("{},22! {},22! {},26.4 {},29.4 {},26.4", x, x1, x1 - .4, (x + x1) / 2, x + .4)).tone(std::max(0, 2 - dim), text("r:{},22,9,1.4", x));
    }
    roof.tone(4, "k:15,5 26,4 36,5", "gold").tone(2, "k:37,5 48,4 59,6", "gold");
    for (int x : {14, 59}) {
        s.part("gold", 3, text("e:{},4,1.6,1.8", x + .5));
        s.dots("gold", 5, text("{},3", x));
    }
    return finished(s);
}

PROP(shop) { return stall("red", "goods"); }
PROP(alchemy) { return stall("violet", "potions"); }

// A simple stall made of two poles and a sail.
PROP(shop_b) {
    Sprite s(78, 58);
    s.part("wood", 2, "l:9,57,1.8 12,4,1.5|l:68,57,1.8 66,17,1.5").tone(3, "l:8.4,57,.7 11.4,4,.6|l:67.4,57,.7 65.4,17,.6");
    s.part("leath", 3, "k:12,5 3,22|k:66,18 75,30", 0);
    // Fish on a line.
    for (auto [x, y, ramp] : {std::tuple(24, 22, "steel"), std::tuple(33, 24, "rust"), std::tuple(42, 26, "steel"), std::tuple(51, 27, "teal")})
        s.part(ramp, 3, text("{},{} {},{} {},{} {},{}! {},{}! {},{} {},{}", x, y, x + 3, y + 4, x + 2, y + 10, x + 3.4, y + 14, x - 3.4, y + 14, x - 2, y + 10, x - 3, y + 4), 0).tone(4, text("k:{},{} {},{}", x - 2, y + 3, x - 2, y + 9)).tone(0, text("d:{},{}", x, y + 2));
    s.part("leath", 3, "k:12,20 66,28", 0);
    Part sail = s.part("teal", 3, "4,14! 12,3! 40,11 68,14! 76,25! 66,27 56,23 46,26 36,20 26,23 16,17");
    sail.tone(4, "5,14 12,4 26,8 22,15 14,16").tone(2, "60,14 68,15 75,25 66,26 58,22").tone(2, "k:22,7 17,17|k:36,10 34,20|k:52,13 54,23");
    // A patch.
    s.part("canvas", 3, "p:38,13 48,14 46,21 37,19", 0).tone(4, "p:38,13 44,13.6 42,18 37,17").tone(2, "d:39,12 43,13 47,15 46,20 41,20");
    auto crate = [&](int x, int y, int wide, int high) {
        Part c = s.part("wood", 3, text("r:{},{},{},{}", x, y, wide, high));
        planks(s, c, "wood", 3, 5, false);
        c.tone(4, text("k:{},{} {},{}", x, y, x + wide - 3, y)).tone(2, text("r:{},{},3,{}", x + wide - 3, y, high));
    };
    crate(14, 43, 22, 14);
    crate(40, 46, 24, 11);
    for (int i = 0; i < 4; i++)
        s.part(i % 2 ? "rust" : "steel", 3, text("e:{},{},3.4,2", 18 + i * 5, 42.4 - i % 2), 1).tone(4, text("d:{},{}", 17 + i * 5, 41 - i % 2));
    s.part("white", 3, "42,47! 46,43 52,42 58,43 62,47!").tone(4, "44,46 48,43 53,43 50,45").tone(5, "d:47,44 52,43 56,45");
    return finished(s);
}

// The gambler's tent: a dark entrance and a lamp.
PROP(tent) {
    Sprite s(64, 58);
    s.part("green", 2, "32,4 27,14 18,26 7,40 3,56! 61,56! 57,40 46,26 37,14").tone(3, "31,5 26,15 17,27 8,40 4,56! 24,56! 28,30").tone(4, "p:30,6 25,16 16,28 12,40 20,28 28,14").tone(1, "p:34,6 48,28 60,46 61,57 46,57 40,30").tone(1, "k:18,28 15,55|k:25,18 21,55").tone(0, "k:46,28 50,55");
    s.part("ink", 0, "32,20 27,40 24,56! 42,56! 38,40").tone(1, "p:32,20 34,30 32,56 26,56", "leath");
    s.part("gold", 3, "k:32,20 27,40 24,56|k:32,20 38,40 42,56", 0);
    s.part("gold", 3, "k:7,41 18,27 27,14 32,5 37,14 46,27 57,41", 0);
    s.part("wood", 3, "r:31,0,2,6");
    s.part("red", 3, "p:33,0 42,2 33,5").tone(4, "k:33,1 38,2");
    s.part("iron", 2, "r:44,30,5,7").tone(4, "r:45,31,3,5", "fire").tone(5, "d:46,33", "fire");
    s.part("bone", 4, "r:13,50,4,4|r:18,48,4,4").tone(0, "d:14,51 16,53 19,49 21,51");
    return finished(s);
}

PROP(wagon_wreck) {
    Sprite s(60, 40);
    s.part("wood", 2, "l:38,30,1.2 58,36,1").tone(3, "l:38,29.4,.6 57,35.4,.5");
    s.turn(-13, 24, 28, 24, 27);
    Part side = s.part("wood", 3, "p:5,12 44,12 42,27 8,27");
    planks(s, side, "wood", 2, 5, false);
    side.tone(0, "p:24,12 31,12 29,19 26,17").tone(4, "k:5,12 23,12|k:32,12 43,12");
    s.part("canvas", 3, "7,12 9,2 18,-2! 20,12").tone(4, "8,11 10,3 16,-1 13,8").tone(2, "k:15,2 17,11");
    s.straight();
    s.part("wood", 2, "e:13,30,8.4,8.4|-e:13,30,6,6").tone(3, "p:4,21 18,21 4,39");
    for (int i = 0; i < 4; i++) {
        s.turn(i * 45, 13, 30, 13, 30);
        s.part("wood", 3, "r:12.4,24,1.2,12", 0);
    }
    s.straight();
    s.part("wood", 2, "e:46,36,9,3|-e:46,36,6.4,1.6").tone(3, "k:38,35 50,34");
    stamp(s, 24, 35, land.a.growth, "..e.e.... .deedee.. ddcdded.e cddccddde");
    return finished(s);
}

PROP(boat) {
    Sprite s(56, 24);
    s.part("wood", 2, "2,6! 10,12 28,14 46,12 54,4! 50,17 42,22 14,22 6,17").tone(3, "3,8 10,13 28,15 26,21 14,21 7,17").tone(1, "p:44,12 54,4 50,18 42,23").tone(1, "k:8,17 48,17").tone(4, "k:3,7 10,12 28,14 46,12 53,5");
    s.part("ink", 1, "9,11 28,8.6 46,11 28,13").tone(2, "r:20,9,4,4|r:34,9,4,4", "wood");
    s.part("wood", 3, "l:16,10,.8 38,2,.8|e:41,1.6,3.4,1.4");
    stamp(s, 4, 20, land.a.growth, ".e.e.. deedde");
    return finished(s);
}

PROP(posts) {
    Sprite s(32, 30);
    for (auto [x, h] : {std::pair(3, 17), std::pair(12, 25), std::pair(22, 20)})
        s.part("tree", 2, text("p:{},{} {},{} {},29 {},29", x, 29 - h, x + 5, 30 - h, x + 6, x - .4)).tone(3, text("r:{},{},2,{}", x, 29 - h, h)).tone(4, text("r:{},{},4,1.4", x, 29 - h)).tone(1, text("r:{},25,7,4", x));
    s.part("leath", 3, "l:5,17,.8 11,21,.7 15,15,.8|l:16,15,.8 20,19,.7 25,14,.8", 0);
    return finished(s);
}
