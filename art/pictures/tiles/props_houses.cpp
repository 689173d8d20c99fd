#include "art/pictures/tiles/props.h"

using namespace land;

// --- stone things of halls and cloisters

PROP(pillar) {
    Sprite s(24, 58);
    const char* stone = stone_of(land);
    Part shaft = s.part(stone, 3, "r:6,9,12,42", 0);
    shaft.tone(4, "r:7,9,3,42").tone(2, "r:14,9,4,42").tone(1, "r:17,9,1,42|k:6,22 18,22|k:6,36 18,36").tone(4, "k:6,23 13,23|k:6,37 13,37").tone(1, "k:11,26 12,30 11,33");
    s.part(stone, 3, "p:2,2 22,2 22,6 18,10 6,10 2,6").tone(4, "p:2,2 20,2 20,4 2,4").tone(2, "p:16,4 22,4 22,6 18,10 14,10");
    s.part(stone, 3, "p:5,48 19,48 22,52 22,57 2,57 2,52").tone(4, "p:5,48 12,48 10,57 2,57 2,52").tone(2, "p:17,48 19,48 22,52 22,57 16,57").tone(1, "k:3,53 21,53");
    return finished(s);
}

PROP(pillar_broken) {
    Sprite s(36, 34);
    const char* stone = stone_of(land);
    // The stump on its plinth, fluted, broken aslant; a drum of it lies before.
    s.part(stone, 2, "r:2,27,20,6", 0).tone(4, "k:2,27 21,27").tone(3, "r:2,28,10,5").tone(1, "r:2,32,20,1|r:20,28,2,5");
    s.part(stone, 3, "r:4,23,16,4").tone(5, "k:4,23 14,23").tone(4, "r:4,24,7,2").tone(2, "r:15,24,5,3|k:4,26 19,26");
    s.part(stone, 3, "p:5,12 8,9 11,10 15,5 19,7 19,23 5,23").tone(4, "r:6,5,3,18").tone(2, "r:15,1,4,22").tone(1, "k:9,12 9,22|k:12,11 12,22|k:16,8 16,22").tone(5, "k:5,12 8,9 11,10 15,5 18,7");
    s.part(stone, 3, "p:21,23 30,23 34,28 31,33 22,33").tone(4, "p:21,23 30,23 31,25 22,25").tone(2, "p:22,29 33,29 31,33 22,33").tone(1, "k:22,27 31,27|k:22,31 30,31");
    s.part(stone, 4, "e:22.6,28,2.8,5").tone(5, "e:22,26.6,1.4,2.6").tone(2, "e:23,28.4,1,1.8").tone(3, "k:24,31 23,33");
    stamp(s, 3, 20, land.a.growth, ".ee.. deedd .dc.d .d...");
    return finished(s);
}

// A hooded saint with folded hands.
PROP(statue) {
    Sprite s(30, 56);
    const char* stone = stone_of(land);
    s.part(stone, 2, "r:3,44,24,11").tone(3, "r:3,44,13,11").tone(4, "k:3,44 25,44").tone(1, "k:3,47 27,47|k:8,51 20,51");
    s.part(stone, 3, "15,3 10.4,5 9,10 7,17 6.4,30 5.6,44! 24.4,44! 23.6,30 23,17 21,10 19.6,5").tone(4, "14,3 10,6 9,11 7.4,18 6.4,44! 11,44! 11,26 12,12").tone(2, "p:19,4 25,16 26,45 19,45 19.6,26").tone(1, "k:14,26 13,43|k:17,26 18,43|k:10,30 9,43");
    s.part("ink", 1, "15,6 11.8,9 12.4,13 15,15 17.6,13 18.2,9").tone(3, "p:13,9 17,9 16.4,13.6 13.6,13.6", stone).tone(1, "d:13,10 16,10 15,12", stone);
    s.part(stone, 3, "l:9,19,2 12,24,1.8 15,21.6,1.5|l:21,19,2 18,24,1.8 15,21.6,1.5").tone(4, "l:8.4,19,1 11.6,23.6,.8 14.6,20.8,.8");
    return finished(s);
}

PROP(bench) {
    Sprite s(36, 18);
    const char* stone = stone_of(land);
    s.part(stone, 2, "r:5,9,5,8|r:26,9,5,8").tone(3, "r:5,9,2,8|r:26,9,2,8");
    s.part(stone, 3, "p:2,5 34,5 35,10 1,10").tone(4, "p:2,5 34,5 34.4,7 1.6,7").tone(2, "k:1,9 35,9");
    return finished(s);
}

PROP(planter) {
    Sprite s(26, 28);
    foliage(s, 13, 10, 11, 8.6, "leaf", 5);
    s.dots("bone", 5, "8,7 15,5 18,10 11,12");
    s.dots("violet", 4, "12,8 6,11 19,7 15,11");
    s.part(stone_of(land), 3, "p:4,16 22,16 20,27 6,27").tone(4, "p:4,16 11,16 10,27 6,27").tone(2, "p:18,16 22,16 20,27 17,27");
    s.part(stone_of(land), 3, "r:3,14,20,3").tone(4, "r:3,14,16,1");
    return finished(s);
}

PROP(well) {
    Sprite s(44, 54);
    const char* stone = stone_of(land);
    s.part("ink", 0, "e:22,33,15,6");
    Part ring = s.part(stone, 2, "p:5,34 39,34 37,52 7,52|e:22,35,17,6|-e:22,33,13,4.4");
    courses(s, ring, stone, 3, 6, 9);
    ring.light(-1, "p:30,30 44,30 44,54 28,54");
    s.part("ink", 0, "e:22,33.4,13,4.4").tone(2, "e:22,35.4,8,1.8", "water");
    for (int x : {6, 35})
        s.part("wood", 3, text("r:{},12,3,23", x)).tone(4, text("r:{},12,1,23", x));
    s.part("wood", 2, "r:7,17,30,2.4", 0).tone(3, "r:7,17,30,1");
    s.part("leath", 4, "k:22,18 22,28", 0);
    s.part("wood", 3, "p:19,26 26,26 25,32 20,32").tone(2, "k:19,28 25,28");
    Part roof = s.part("wood", 2, "p:22,1 42,13 40,17 22,7 4,17 2,13");
    roof.tone(3, "p:22,1 22,6 4,16 2,13").tone(4, "k:21,2 3,13");
    return finished(s);
}

PROP(pew) {
    Sprite s(44, 26);
    Part back = s.part("wood", 2, "r:3,4,38,13");
    planks(s, back, "wood", 2, 6, false);
    back.tone(4, "k:3,4 40,4");
    s.part("wood", 3, "p:3,15 41,15 42,20 2,20").tone(4, "k:3,15 41,15").tone(2, "k:2,19 42,19");
    for (int x : {1, 39})
        s.part("wood", 3, text("{},25! {},6 {},2 {},6 {},25!", x, x, x + 2, x + 4, x + 4)).tone(4, text("r:{},5,1.2,20", x));
    return finished(s);
}

PROP(altar) {
    Sprite s(50, 44);
    const char* stone = stone_of(land);
    s.part(stone, 2, "p:5,21 45,21 44,42 6,42").tone(3, "p:5,21 22,21 21,42 6,42").tone(1, "k:6,41 44,41");
    s.part("red", 2, "p:15,18 35,18 35,36 30,39 25,36 20,39 15,36").tone(3, "p:15,18 22,18 22,38 15,36").tone(1, "p:32,18 35,18 35,37 32,38").tone(4, "k:25,24 25,33|k:22,27 28,27", "gold").tone(3, "k:15,35 20,38 25,35 30,38 35,35", "gold");
    s.part(stone, 3, "r:2,16,46,5").tone(4, "r:2,16,40,1.6").tone(2, "r:2,20,46,1");
    s.part("gold", 3, "p:23,15 27,15 26,12 28,8 22,8 24,12").tone(4, "p:23,8 25,8 25,15 23,15").tone(5, "d:23,9");
    for (int x : {7, 40})
        candle(s, x, 9, 7);
    return finished(s);
}

// It is tuned to the hour before high water. The lowest keys have had enough.
PROP(spinet) {
    Sprite s(126, 116);
    for (int x : {14, 62, 110})                                                              // turned, and gilt
        s.form("gold", 3, text("{},92! {},98 {},104 {},110 {},115! {},115! {},110 {},104 {},98 {},92!", x - 4, x - 2, x - 4, x - 1.6, x - 2.4, x + 2.4, x + 1.6, x + 4, x + 2, x + 4), 2);
    s.form("rust", 3, "p:13,56 26,5 116,2 113,56", 2);                                       // the lid, and the sea as it was painted in it
    Part lid = s.part("gold", 3, "p:19,54 30,9 111,7 108,54", 0);
    lid.tone(4, "k:30,9 111,7").tone(4, "p:22,51 32,12 108,10 105,51", "canvas").tone(3, "p:24,44 29,24 107,20 105,44", "hair").tone(4, "p:27,32 32,12 108,10 107,22", "violet").tone(3, "p:29,22 32,12 108,10 107,14", "violet");
    lid.tone(5, "e:78,36,8,8", "blond").tone(3, "p:22,51 24,37 106,37 105,51", "sea").tone(4, "k:26,41 40,41|k:52,44 66,44|k:88,42 102,42", "sea").tone(5, "k:73,39 83,39|k:75,42 81,42|k:74,46 82,46", "blond");
    s.part("wood", 1, "p:36,38 56,38 53,42 39,42|r:46,21,1,17", 0).tone(4, "p:47,22 47,36 57,36|p:45,24 45,36 37,36", "canvas");
    s.form("rust", 4, "p:8,56 117,56 121,74 5,74", 2);
    s.part("wood", 4, "p:14,58 112,58 115,70 11,70", 0).tone(5, "k:14,58 112,58");
    for (int i = 0; i < 24; i++)
        s.part("bronze", i % 2 ? 4 : 2, text("k:{},59 {},69", 16 + i * 4, 14 + i * 4.2), 0);
    s.part("ink", 0, "p:10,74 116,74 118,86 8,86", 0).tone(5, "p:12,75 114,75 115,84 11,84", "bone");
    for (int x = 15; x < 112; x += 4)
        s.part("ink", 1, x % 28 == 15 ? text("k:{},75 {},83", x, x) : text("r:{},75,2,5", x), 0);
    s.form("rust", 3, "p:5,86 121,86 120,94 6,94", 2).tone(1, "k:7,93 119,93");
    s.part("gold", 4, "k:12,89 50,89|k:76,89 114,89|e:63,90,5,2", 0);
    s.form("wood", 4, "p:45,70 81,70 79,74 47,74", 1);
    s.part("canvas", 5, "p:48,55 62,56 62,71 46,71|p:64,56 78,55 80,71 64,71", 1).tone(1, "k:50,60 59,60|k:50,63 59,63|k:50,66 58,66|k:67,60 76,60|k:67,63 76,63|k:67,66 74,66");
    for (int x : {16, 108}) {
        candle(s, x, 60, 10);
        flame(s, x + 1.5, 60, .5);
    }
    return on_ground(finished(s), 62, 112, 56, 5);
}

PROP(bookcase) {
    Sprite s(36, 50);
    s.part("wood", 2, "r:2,2,32,47").tone(3, "r:2,2,32,3|r:2,2,3,47").tone(4, "k:2,2 33,2").tone(1, "r:31,4,3,45");
    static const char* const BOOKS[] = {"red", "leath", "blue", "green", "gold", "canvas", "violet"};
    Dice dice(6);
    for (int y : {7, 18, 29, 40}) {
        s.part("ink", 0, text("r:5,{},26,8", y), 0);
        for (int x = 5; x < 30;) {
            int w = dice.between(2, 3), h = dice.between(5, 7);
            if (dice.chance(.82))
                s.part(BOOKS[dice.below(7)], 2, text("r:{},{},{},{}", x, y + 8 - h, w, h), 0).tone(3, text("r:{},{},1,{}", x, y + 8 - h, h)).tone(4, text("d:{},{}", x, y + 10 - h), "gold");
            x += w + (w == 3);
        }
        s.part("wood", 3, text("r:4,{},28,2", y + 8), 0).tone(4, text("r:4,{},18,1", y + 8));
    }
    return finished(s);
}

PROP(banner) {
    Sprite s(26, 58);
    s.part("wood", 3, "r:12,3,2.4,53").tone(4, "r:12,3,1,53");
    s.part("iron", 2, "p:6,57 20,57 17,53 9,53").tone(3, "p:6,57 12,57 12,53 9,53");
    s.part("red", 2, "p:3,7 23,7 22,38 18,43 13,38 8,44 4,38").tone(3, "p:3,7 9,7 9,42 4,38").tone(1, "p:19,7 23,7 22,40 18,42").tone(3, "k:3,8 22,8|k:4,37 8,42 13,37 18,42 22,37", "gold").tone(4, "13,14! 16,20 13,30! 10,20", "gold").tone(2, "k:13,18 13,26", "red").tone(4, "k:9,22 17,22", "gold");
    s.part("gold", 3, "r:1,5,24,2").tone(4, "r:1,5,14,1");
    s.part("gold", 4, "p:13,0 15,4 11,4");
    return finished(s);
}

PROP(cage) {
    Sprite s(28, 46);
    for (int x : {7, 12, 17, 21})
        s.part("iron", 1, text("r:{},16,1,26", x), 0);
    // He sat down with his back to the bars; one arm still asks for water.
    s.put(grid(R"(
....deed....
...deeeed...
...e##e#d...
...deedec...
....dcdb....
.....cb.....
...dedddd...
..d.cdcd.d..
..c.dedd.dd.
..d..cb...dd
..c.dedd...c
..dd.cb.....
...ddedd....
..cdbbcddd..
.ddc...bcdd.
)", {"bone"}), 6, 26);
    s.part("iron", 2, "p:14,8 24,15 4,15|r:3,42,22,2.4|r:4,15,20,1.4|r:4,29,20,1.2", 0).tone(3, "p:14,8 14,15 4,15|r:4,15,11,1|r:3,42,12,1");
    for (int x : {4, 9, 14, 19, 23})
        s.part("iron", x < 14 ? 3 : 2, text("r:{},15,1.2,27", x), 0);
    s.part("iron", 3, "e:14,6,2.4,2.4|-e:14,6,1,1|k:16,7 20,10 22,14 25,17 25,24 26,30", 0);         // they let it down with its chain
    return finished(s);
}

// --- what people build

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
    wall.light(-1, text("r:0,{},{},4", roof_high + 3, w));         // one can stand under the eaves
    if (land.snow) {                // a winter's worth of it, down to the last rows, where it slid off in bows
        std::string edge = text("3,{}! 14,7! 24,3.6 {},6 {},3.6 {},7! {},{}!", roof_high - 5, w / 2, w - 24, w - 14, w - 3, roof_high - 5);
        for (int x = w - 13, bow = kind; x > 8; x -= 9, bow++)
            edge += text(" {},{}", x, roof_high - (bow % 3 == 0 ? 11 : bow % 3 == 1 ? 4 : 8));
        s.form("snow", 4, edge, 9).light(-1, text("p:{},0 {},0 {},{} {},{}", w - 26, w, w, h, w - 15, h)).tone(5, text("k:18,7 {},7", w / 2 - 6));
        for (int x = 5 + kind; x < w - 4; x += 7 + x % 5)
            s.part("ice", 4, text("p:{},{} {},{} {},{}", x, roof_high + 2, x + 2.4, roof_high + 2, x + 1.2, roof_high + 5 + x % 4), 0);
    }
    Part chimney = s.part(stone, 3, text("r:{},2,9,14", w - 26));        // it keeps itself free of snow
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

// A room under the roof.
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
// Two rooms above are taken.
PROP(house_inn) { return with(with(house(land, 128, 52, 2), dormer(land), 28, 28), dormer(land), 102, 28); }

// The headman's house. The headman is the goat.
PROP(house_goat) { return with(house(land, 96, 46, 1), paint_prop("goat", land), 40, 12); }

// Somebody added a room when the second child came.
PROP(house_b) { return with(house(land, 92, 48, 0), dormer(land), 20, 26); }

// It turns its gable to the street, and says nothing.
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

// The merchant's stall: stripes that run together under the ridge, wares on the counter.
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
    } else {       // the alchemist: a still, a bubbling flask, herbs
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

// The gambler's tent: one dark slit, one lamp.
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
