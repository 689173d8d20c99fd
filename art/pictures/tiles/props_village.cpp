#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// Props of Greystone, the first village.

// A windmill with patched sails.
PROP(mill) {
    Sprite s(118, 132);
    const char* stone = stone_of(land);
    Part tower = s.part(stone, 3, "p:37,131 43,54 75,54 81,131");
    courses(s, tower, stone, 3, 7, 11);
    tower.light(1, "p:37,131 43,54 50,54 45,131").light(-1, "p:66,54 76,54 82,131 69,131").light(-1, "r:40,54,40,4");
    s.part("wood", 1, "51,131! 51,112 59,106 67,112 67,131!");
    Part door = s.part("wood", 3, "52,131! 52,113 59,108 66,113 66,131!", 0);
    planks(s, door, "wood", 2, 4);
    s.dots("gold", 4, "64,120");
    s.part("wood", 1, "r:53,82,12,13");
    s.part("fire", 3, "r:54,83,10,11", 0).tone(4, "r:54,84,7,6").tone(5, "d:55,85 56,85");
    s.part("wood", 2, "r:58,83,1.4,11|r:54,88,10,1.2", 0);
    Part cap = s.part(stone, 2, "p:59,26 71,36 79,55 39,55 47,36");
    shingles(s, cap, "slate", 2, 5, 7);
    cap.light(1, "p:59,26 47,36 39,55 48,55 54,36").light(-1, "p:62,27 71,36 79,55 68,55");
    for (int i = 0; i < 4; i++) {
        s.turn(i * 90 + 24, 59, 48, 59, 48);
        bool lit = i == 3 || i == 0;
        s.part("wood", lit ? 4 : 3, "r:58,2,2.4,46");
        Part cloth = s.part("canvas", lit ? 4 : 3, "r:61,4,11,34");
        cloth.tone(lit ? 5 : 4, "r:61,4,4,34").tone(2, "r:61,14,11,1|r:61,25,11,1");
        if (i % 2)
            s.part("red", 2, "r:64,16,7,8", 0).tone(3, "r:64,16,3,8");
        else
            s.part("blue", 2, "r:63,27,8,7", 0).tone(3, "r:63,27,3,7");
        s.part("wood", 3, "r:71,3,1.4,36|r:61,38,11,1.4|r:61,3,11,1.4", 0);
    }
    s.straight();
    s.part("wood", 3, "e:59,48,4.4,4.4").tone(4, "e:58,47,2.4,2.4").tone(1, "e:59.6,48.6,1,1");
    stamp(s, 36, 126, land.a.growth, "..e..e... .dee.de.e ddcdddcde");
    stamp(s, 70, 127, land.a.growth, "..e..e .dee.d ddcddc");
    return finished(s);
}

// A watch tower with a bell and a lamp.
PROP(watch_tower) {
    Sprite s(58, 112);
    for (auto [x, top] : {std::pair(13, 60), std::pair(42, 60)})
        s.part("wood", 2, text("r:{},{},4,50", x, top)).tone(3, text("r:{},{},1.6,50", x, top));
    s.part("wood", 2, "l:14,104,1.2 44,72,1.2|l:44,104,1.2 14,72,1.2", 0).tone(3, "l:14,103.4,.5 44,71.4,.5");
    for (auto [x, top] : {std::pair(7, 54), std::pair(47, 54)})
        s.part("wood", 3, text("r:{},{},4.4,57", x, top)).tone(4, text("r:{},{},1.6,57", x, top)).tone(2, text("r:{},{},1.2,57", x + 3.4, top));
    // the ladder
    s.part("wood", 3, "r:24,62,2,49|r:33,62,2,49").tone(4, "r:24,62,1,49|r:33,62,1,49");
    for (int y = 66; y < 110; y += 6)
        s.part("wood", 3, text("r:24,{},11,1.6", y), 0);
    Part floor = s.part("wood", 3, "r:3,50,52,12");
    planks(s, floor, "wood", 3, 6);
    floor.tone(4, "r:3,50,52,1.4").tone(1, "r:3,60.6,52,1.4");
    s.part("ink", 0, "r:10,26,38,15", 0);
    // the bell and a lamp
    s.part("bronze", 3, "29,27 25,30 24,36 22,40! 36,40! 34,36 33,30").tone(4, "28,28 26,31 25,37 24,39 27,39 27,31").tone(2, "p:32,29 34,31 36,40 33,40").tone(1, "r:28,40,2,2");
    s.part("iron", 2, "r:41,26,1,4", 0);
    s.part("fire", 4, "r:39,30,5,6").tone(5, "r:40,31,2,3");
    Part rail = s.part("wood", 2, "r:5,41,48,9");
    planks(s, rail, "wood", 2, 5);
    rail.tone(4, "r:5,41,48,1.4");
    for (int x : {6, 48})
        s.part("wood", 3, text("r:{},22,3.4,28", x)).tone(4, text("r:{},22,1.2,28", x));
    Part roof = s.part("stone", 3, "p:29,2 57,22 57,26 1,26 1,22");
    shingles(s, roof, "rust", 2, 5, 7);
    roof.light(1, "p:28,2 1,22 1,25 12,25").light(-1, "p:31,3 57,22 57,26 42,26");
    return finished(s);
}

// The large grey stone that gave the village its name, covered with strokes that count the nights.
PROP(tally_stone) {
    Sprite s(112, 118);
    Part body = s.part("stone", 3, "9,107! 10,88 14,58 22,32 36,12 54,3 70,8 84,26 94,52 100,84 102,108! 94,113 78,116 50,117 26,115 14,112");
    texture(s, body, [](int x, int y) { return tone("stone", 3 + (grain(x / 6, y / 4, 5) > .74) - (grain(x / 7, y / 5, 9) > .76)); });
    body.light(1, "9,116! 11,88 15,58 23,32 37,13 54,4 42,22 30,44 24,70 22,117!").light(-1, "p:70,6 86,26 96,52 104,84 104,118 84,118 82,70 76,36").light(-1, "p:92,50 104,84 104,118 94,118");
    body.tone(5, "k:15,60 23,33 37,13 52,4").tone(1, "k:72,9 66,24 73,38 68,50|k:86,92 92,100 90,116");
    Dice dice(11);
    for (int row = 0; row < 12; row++) {
        int y = 18 + row * 7, reach = std::min(31, 15 + row * 4);
        for (int x = 53 - reach, i = 1; x < 50 + reach - (row == 0) * 12; x += 3, i++) {
            s.part("stone", 0, text("r:{},{},1,{}", x, y + dice.below(2), 4 + dice.below(2)), 0);
            s.part("stone", 5, text("r:{},{},1,{}", x + 1, y + 1, 2 + dice.below(2)), 0);
            if (i % 5 == 0)
                s.part("stone", 0, text("k:{},{} {},{}", x - 13, y + 4, x + 1, y), 0);
            if (dice.chance(.14))
                x += 3;
        }
    }
    for (double x : {80, 91})                                      // the ladder, with a chisel on it
        s.part("wood", 3, text("l:{},116,1.6 {},20,1.4", x + 6, x - 17)).tone(4, text("k:{},115 {},20", int(x) + 5, int(x) - 18));
    for (int i = 0; i < 10; i++)
        s.part("wood", 3, text("l:{},{},1 {},{},1", 84 - i * 2.2, 107 - i * 9, 96 - i * 2.2, 107 - i * 9), 1).tone(4, text("k:{},{} {},{}", int(85 - i * 2.2), 106 - i * 9, int(94 - i * 2.2), 106 - i * 9));
    boulder(s, 0, 104, 13, 10, "stone", 3);
    boulder(s, 97, 106, 14, 10, "stone", 6);
    stamp(s, 8, 108, "glade", ".e.ee... deedde.e cddcddde bccdcddc");
    stamp(s, 64, 110, "glade", "...e.e.ee ..deddeed .ddcdcddd");
    for (auto [x, y, h] : {std::tuple(16, 116, 6), std::tuple(22, 117, 10), std::tuple(29, 117, 5), std::tuple(36, 116, 8), std::tuple(43, 117, 4), std::tuple(50, 117, 7), std::tuple(58, 116, 5), std::tuple(73, 117, 8)})
        candle(s, x, y - h, h);
    return finished(s);
}

// A cauldron on a fire, surrounded by bowls.
PROP(cauldron) {
    Sprite s(48, 52);
    s.part("wood", 2, "l:24,3,1.2 8,50,1.4|l:24,3,1.2 41,50,1.4").tone(3, "l:23.4,3,.6 7.4,50,.7|l:23.6,3,.5 40.4,50,.6");
    s.part("iron", 2, "k:24,4 24,16", 0);
    s.part("tree", 2, "l:13,48,2.4 34,45,2|l:34,49,2.4 15,44,2").tone(3, "l:13,47,.8 33,44,.7");
    flame(s, 18, 47, .7);
    flame(s, 29, 47, .85, 1);
    flame(s, 24, 48, .6);
    s.part("coal", 2, "11,21! 12,32 17,38 24,40 31,38 36,32 37,21!").tone(3, "12,22 13,32 18,37 22,38 18,30 17,22").tone(1, "p:32,22 37,22 36,33 30,39 28,38").tone(4, "k:13,24 14,30");
    s.part("coal", 3, "e:24,20.6,14,4.2").tone(4, "k:11,20 14,18 20,17");
    s.part("bone", 3, "e:24,20.8,11.4,3", 0).tone(4, "e:22,20.4,7,1.6").tone(5, "d:18,20 25,21 20,21").tone(2, "d:30,22 28,20");
    s.part("wood", 4, "l:28,20,.9 37,7,.9").tone(5, "l:27.6,19.6,.4 36.6,7,.4");
    return finished(s);
}

PROP(long_table) {
    Sprite s(102, 40);
    auto plank = [&](double y, double x, double w) {
        s.part("wood", 1, text("r:{},{},3,6|r:{},{},3,6", x + 4, y + 2, x + w - 8, y + 2), 0);
        s.part("wood", 3, text("r:{},{},{},4", x, y, w)).tone(4, text("r:{},{},{},1.4", x, y, w)).tone(2, text("r:{},{},{},1", x, y + 3, w));
    };
    plank(5, 8, 86);
    s.part("wood", 1, "r:8,24,4,10|r:90,24,4,10|r:49,24,4,9", 0);
    Part top = s.part("wood", 3, "p:5,11 97,11 100,22 2,22");
    planks(s, top, "wood", 3, 4, false);
    top.tone(5, "k:5,11 80,11");
    s.part("wood", 2, "r:2,22,98,4").tone(3, "r:2,22,60,1.4").tone(1, "r:2,25,98,1");
    for (int i = 0; i < 9; i++) {
        int x = 10 + i * 10, y = i % 2 ? 13 : 17;
        if (i == 6)
            continue;                     // a lamp in place of a bowl
        s.part("rust", 3, text("{},{}! {},{} {},{} {},{}!", x - 3.4, y, x - 2, y + 4, x + 2, y + 4, x + 3.4, y)).tone(4, text("r:{},{},2,3", x - 3, y));
        s.part("bone", i % 3 ? 4 : 3, text("e:{},{},3.4,1.3", x, y), 0);
    }
    s.part("fire", 4, "r:69,12,3,5").tone(5, "r:70,13,1,3");
    s.part("iron", 2, "r:68,17,5,2|r:68,11,5,1", 0);
    plank(31, 6, 90);
    return finished(s);
}

// Washing on a line.
PROP(laundry) {
    Sprite s(100, 56);
    for (int x : {3, 92})
        s.part("wood", 2, text("r:{},6,4,49", x)).tone(3, text("r:{},6,1.6,49", x)).tone(4, text("r:{},6,4,1.4", x));
    s.part("canvas", 3, "l:5,10,.7 28,14,.7 50,15,.7 72,14,.7 94,10,.7", 0);
    // a shirt, a sheet, trousers, a child's shirt
    s.part("white", 2, "p:12,14 17,13 20,16 23,14 28,15 32,22 28,25 26,22 26,37 14,37 14,22 11,25 8,21").tone(3, "p:12,14 17,13 18,36 14,36 14,21 11,24 8,21").tone(1, "p:23,16 26,22 26,37 23,37");
    s.part("canvas", 4, "p:37,15 59,15 60,44 54,42 48,45 42,42 36,44").tone(5, "p:38,15 44,15 42,42 37,43").tone(3, "k:49,18 48,42|k:54,17 55,40").tone(2, "r:49,26,6,6", "blue").tone(3, "r:49,26,3,6", "blue");
    s.part("leath", 2, "p:64,15 74,14 75,36 71,36 69,22 67,36 63,36").tone(3, "p:64,15 68,15 66,36 63,36");
    s.part("red", 2, "p:80,13 83,12 85,14 88,12 91,17 88,19 87,17 87,25 80,25 80,17 78,18 77,15").tone(3, "p:80,13 83,13 83,25 80,25");
    for (int x : {13, 27, 38, 58, 65, 73, 81, 88})
        s.dots("wood", 5, text("{},{}", x, x > 76 ? 12 : 14));
    return finished(s);
}

PROP(laundry_b) {
    Sprite s(88, 54);
    for (int x : {3, 80})
        s.part("wood", 2, text("l:{},53,1.8 {},5,1.6", x + 2, x + 2)).tone(3, text("l:{},53,.7 {},5,.6", x + 1.4, x + 1.4));
    s.part("canvas", 3, "l:5,8,.7 30,15,.7 56,15,.7 82,8,.7", 0);
    // a skirt, a worn blanket, two stockings
    s.part("blue", 2, "p:12,10 21,12 26,34 21,32 16,35 8,32").tone(3, "p:12,10 16,11 14,33 8,31").tone(1, "k:18,13 20,32");
    s.part("red", 2, "p:31,15 58,15 59,40 52,38 45,41 38,38 32,41").tone(3, "p:31,15 38,15 37,38 32,40").tone(4, "k:31,21 58,21|k:32,33 59,33", "canvas").tone(4, "45,23! 49,27 45,31! 41,27", "gold");
    s.part("canvas", 3, "p:64,14 68,13 68,24 72,27 70,29 64,26|p:72,12 76,11 76,20 80,23 78,25 72,22").tone(4, "r:64,13,1.6,11|r:72,11,1.6,9").tone(2, "k:64,17 67,17|k:72,15 75,15", "red");
    for (int x : {12, 20, 32, 45, 57, 65, 73})
        s.dots("wood", 5, text("{},{}", x, x < 22 || x > 70 ? 11 : 14));
    return finished(s);
}

PROP(haystack) {
    Sprite s(48, 44);
    Part hay = s.part("sand", 4, "2,42! 4,26 12,12 23,3 34,11 43,26 46,42!");
    texture(s, hay, [](int x, int y) { return tone("sand", std::clamp(4 + (grain(x / 2, y / 5, 4) > .7) - (grain(x / 2, y / 6, 8) > .7) - (x > 32) - (x > 40), 0, 5)); });
    hay.tone(5, "k:10,18 21,5|k:6,30 14,14|k:15,22 20,10").tone(2, "k:30,14 38,28|k:24,20 30,38|k:14,30 12,40");
    s.part("wood", 3, "l:38,8,.9 29,40,.9").tone(4, "l:37.6,8,.4 28.6,40,.4");
    s.part("iron", 3, "k:34,9 42,11|k:35,9 36,3|k:38,9 39,3|k:41,10 43,4", 0);
    return finished(s);
}

PROP(scarecrow) {
    Sprite s(44, 56);
    s.part("wood", 2, "r:20,18,3.4,37|r:4,21,36,2.6").tone(3, "r:20,18,1.2,37|r:4,21,30,1");
    s.part("blue", 2, "p:8,19 17,18 27,18 36,19 37,26 29,26 30,42 25,39 22,43 18,39 13,42 14,26 7,26").tone(3, "p:8,19 17,18 18,38 13,41 14,26 7,26").tone(1, "p:27,18 36,19 37,26 29,26 30,42 26,39");
    s.part("sand", 4, "k:3,20 6,26|k:5,20 4,27|k:38,20 40,27|k:37,21 38,27", 0);
    s.part("canvas", 4, "e:21.6,12,6,6.4").tone(5, "e:20,10,2.6,3").tone(3, "p:24,7 28,10 27,18 23,18").tone(0, "d:19,12 24,12|k:19,15 21,16 24,15");
    s.part("leath", 2, "p:12,9 31,8 30,6 26,5 24,0 18,1 17,6 12,7").tone(3, "p:12,9 13,7 17,6 18,1 20,1 20,8");
    return finished(s);
}

PROP(garden_bed) {
    Sprite s(68, 34);
    Part bed = s.part("earth", 2, "p:4,8 64,8 67,32 1,32");
    texture(s, bed, [](int x, int y) { return tone("earth", y % 8 < 2 ? 1 : y % 8 < 4 ? 3 : 2); });
    s.part("wood", 3, "r:1,30,66,3").tone(4, "r:1,30,66,1");
    Dice dice(4);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 8; i++) {
            int x = 4 + i * 8 - row + dice.below(2), y = 5 + row * 8;
            stamp(s, x, y, row == 1 ? "leaf" : "green", dice.chance(.5) ? "e.e.e .ded. ..c.." : ".e.e. ededd .dcd.", 0);
            if (row != 1)
                s.dots("red", 4, text("{},{}", x + 2, y + 3));
        }
    return finished(s);
}

// A log on which edible mushrooms grow.
PROP(mushroom_log) {
    Sprite s(46, 34);
    for (auto [x, y] : {std::pair(4, 20), std::pair(10, 13)})
        s.part("tree", 2, text("r:{},{},30,10|e:{},{},4,5", x, y, x, y + 5)).tone(3, text("r:{},{},30,3", x, y)).tone(1, text("r:{},{},30,2", x, y + 8)).tone(4, text("e:{},{},2.6,3.4", x, y + 5)).tone(2, text("e:{},{},1,1.4", x, y + 5));
    for (auto [x, y, r] : {std::tuple(14, 12, 4.0), std::tuple(22, 9, 5.4), std::tuple(31, 11, 3.6), std::tuple(10, 20, 3.4), std::tuple(19, 21, 4.6), std::tuple(29, 20, 4.0), std::tuple(37, 14, 3.0)}) {
        s.part("bone", 4, text("r:{},{},2.4,5", x - 1.2, y));
        s.part("teal", 4, text("{},{}! {},{} {},{} {},{}!", x - r, y + 1, x - r * .7, y - r * .7, x + r * .7, y - r * .7, x + r, y + 1)).tone(5, text("e:{},{},{},{}", x - r * .3, y - r * .3, r * .4, r * .26));
    }
    return finished(s);
}

PROP(chopping_block) {
    Sprite s(42, 34);
    s.part("tree", 2, "p:10,15 28,15 29,31 9,31").tone(3, "r:10,15,7,16").tone(1, "r:25,16,4,15");
    s.part("wood", 4, "e:19,15,9.4,3.6").tone(5, "e:17,14.4,5,1.6").tone(3, "k:15,16 22,16");
    s.part("wood", 3, "l:22,13,1.1 36,2,1.1").tone(4, "l:21.6,12.6,.5 35.6,1.6,.5");
    s.part("steel", 3, "p:15,7 22,9 24,14 18,15 14,12").tone(4, "p:15,7 20,8 18,14 14,12");
    s.part("wood", 4, "p:31,25 40,28 40,32 30,31").tone(5, "k:31,25 39,28");
    s.part("wood", 3, "p:2,27 8,24 9,29 3,32").tone(4, "k:2,27 8,24");
    return finished(s);
}

// A goat in the colours of one ramp, looking to the right.
static Sprite nanny(const char* coat) {
    return grid(R"(
...............ji.......
..............ihf.......
.............ih.........
............ihg.........
............hgceec......
...........cbbdedd#d....
............adeeddddd...
.d..........deedccddd#..
.ee........deeedc.bcc...
..dd.dddddeeeeedc..d....
..cdeeeeeeeeeeddc..d....
..deeeddeeeeedddc..c....
..deedddddeeeddcc.......
..ddddcddddddddcb.......
..cddcccddddcccb........
...ccbbbbcccbbcc........
...dc.cb....dc.cb.......
...dc.bb....dc.bb.......
...cb.b.....cb.b........
...ff.f.....ff.f........
)", {coat, "bone"});
}

PROP(goat) {
    Sprite s(34, 26);
    s.put(nanny("white"), 3, 4);
    return finished(s);
}

PROP(goats) {
    Sprite s(62, 36);
    s.put(nanny("white"), 3, 4);
    s.put_over(nanny("fur").flipped(), 31, 13);
    return finished(s);
}

PROP(hens) {
    Sprite s(44, 22);
    auto hen = [&](double x, double y, const char* ramp) {
        s.part("fire", 3, text("r:{},{},1,4|r:{},{},1,4", x + 4, y + 9, x + 7, y + 9), 0);
        s.part(ramp, 3, text("{},{}! {},{} {},{} {},{} {},{} {},{}", x, y + 2, x + 4, y + 5, x + 9, y + 3, x + 11, y + 7, x + 7, y + 11, x + 2, y + 9)).tone(4, text("e:{},{},3,2", x + 5, y + 6));
        s.part(ramp, 4, text("e:{},{},2.2,2.4", x + 11, y + 2.6), 0);
        s.dots("red", 3, text("{},{} {},{}", x + 10, y - 1, x + 11, y - 1));
        s.dots("gold", 4, text("{},{}", x + 13, y + 3));
        s.dots("ink", 0, text("{},{}", x + 11, y + 2));
    };
    hen(3, 3, "rust");
    hen(24, 8, "bone");
    return finished(s);
}
