// Props of halls and cloisters.

#include "art/pictures/tiles/props.h"

using namespace land;

// A large column that carries the roof of a hall. Foundries have columns of cast iron, caves have natural ones.
static Picture great_column(const Land& land, bool second) {
    Sprite s(48, 110);
    const char* stone = land.works ? "iron" : stone_of(land);
    if (land.walls.wall == Wall::CLIFF) {
        // A stalactite and a stalagmite that have grown together.
        auto grown = [&](double x, double top, double thin, double foot, double r, int level) {
            s.form(stone, level, text("l:{},{},{} {},{},{} {},{},{} {},{},{}", x, top, r * 1.5, x + (second ? 1 : -1), thin - 12, r * .85, x, thin + 8, r * .8, x, foot, r * 1.6), r * 1.1);
        };
        s.form(stone, 3, "2,105! 7,94 18,88 32,89 42,95 46,105! 24,109", 8);
        s.form(stone, 3, "4,10! 14,4 34,4 44,10! 37,24 24,28 11,24", 7);
        grown(15, 14, 50, 97, 4.4, 3);
        grown(34, 16, 62, 99, 4.6, 2);
        grown(second ? 27 : 22, 12, 56, 100, 6.4, 4);
        grown(second ? 19 : 30, 20, 44, second ? 66 : 74, 2.8, 3);
        for (auto [x, y] : {std::pair(7, 97), std::pair(41, 99)})
            s.form(stone, 4, text("l:{},{},1 {},{},3.4", x, y - (second ? 20 : 12), x, y + 5), 3);
        s.part(stone, 4, "e:24,8,17,3.4", 0).tone(5, "k:10,7 30,6");
        return finished(s);
    }
    s.part(stone, 3, "r:3,97,42,12", 0).tone(2, "r:31,97,14,12").tone(1, "r:3,107,42,2|r:43,97,2,12").tone(5, "k:3,97 36,97");
    s.part(stone, 4, "p:7,90 41,90 45,97 3,97", 0);
    s.form(stone, 3, "e:24,90,17,5.4", 3);
    Part shaft = s.form(stone, 3, "p:12,24 36,24 37,89 11,89", 12);
    if (land.works) {
        for (int y : {30, 58, 82}) {                                             // flanges with bolts
            s.form(stone, 4, text("r:9,{},30,5", y), 2);
            s.dots("bronze", 4, text("13,{} 19,{} 25,{} 31,{}", y + 2, y + 2, y + 2, y + 2));
        }
    } else {
        shaft.tone(1, "k:11,46 25,47 37,46|k:11,69 25,70 37,69");
        if (second)
            shaft.tone(1, "k:28,26 24,34 27,40 21,52 24,60 20,67").tone(4, "k:29,28 25,35 28,41 22,53");
        else
            sleeping_face(s, stone, 15, 29);
    }
    s.form(stone, 3, "p:12,28 36,28 43,16 5,16", 4);
    s.part(stone, 3, "r:3,10,42,7", 1).tone(2, "r:31,10,14,7").tone(1, "r:43,10,2,7|k:3,16 44,16").tone(5, "k:3,10 36,10");
    s.part(stone, 4, "p:8,2 40,2 45,10 3,10", 0).tone(5, "k:8,2 39,2|k:7,3 4,8").tone(3, "p:12,4 37,4 40,8 9,8");
    return finished(s);
}
PROP(column) { return great_column(land, false); }
PROP(column_b) { return great_column(land, true); }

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
    // The stump of a fluted column on its plinth, broken at an angle, with a piece of it in front.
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

// A statue of a saint who gives his blessing.
PROP(statue_b) {
    Sprite s(36, 62);
    const char* stone = stone_of(land);
    s.part(stone, 2, "r:5,51,24,10").tone(3, "r:5,51,13,10").tone(4, "k:5,51 27,51").tone(1, "k:5,54 29,54|k:10,58 22,58");
    s.part(stone, 3, "10,22 13,19 21,19 24,22 25,34 27,51! 7,51! 9,34").tone(4, "10,22 13,19.6 16,20 14,36 12,51! 8,51! 9.6,34").tone(2, "p:20,19 25,22 27,51 21,51").tone(1, "k:13,30 11,50|k:20,28 22,50");
    s.part(stone, 4, "p:15,21 19,21 19,48 15,48", 0).tone(3, "r:17.4,21,1.6,27").tone(2, "k:15,28 19,28|k:17,24 17,32|k:15,45 19,45");
    // His hat.
    s.part(stone, 3, "17,1! 12,7 12,13! 22,13! 22,7").tone(4, "17,1.6! 12.6,7 12.6,12.4! 16,12.4! 16,4").tone(2, "p:19,3 22,7 22,13 19,13").tone(1, "k:17,4 17,11|k:15,8 19,8");
    s.part(stone, 3, "r:12.6,13,9,6").tone(4, "r:12.6,13,4,6").tone(1, "d:14,15 15,15 18,15 19,15|k:16,18 18,18");
    s.part(stone, 3, "l:11,23,2.2 6,25,1.8 5,17,1.4").tone(4, "l:10.4,22.4,.9 5.6,24,.7 4.6,17,.5");
    s.part(stone, 3, "l:23,23,2.2 27,29,1.8 30,27,1.4").tone(2, "l:24,24,.8 27.6,30,.7");
    s.part(stone, 3, "l:30,50,1.1 30,12,1|l:30,12,1 29,7,1 32,5,1 34,8,.9 32.4,10,.7").tone(4, "k:29,48 29,12|k:29,7 31,5");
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

PROP(planter_b) {
    Sprite s(26, 42);
    s.part("tree", 2, "r:12,14,2.4,16", 0).tone(3, "r:12,14,1,16");
    foliage(s, 13, 8, 7.4, 6.6, "leaf", 9);
    foliage(s, 13, 20, 5.4, 4.4, "leaf", 3);
    s.part(stone_of(land), 3, "p:5,29 21,29 22,41 4,41").tone(4, "p:5,29 11,29 11,41 4,41").tone(2, "p:18,29 21,29 22,41 18,41");
    s.part(stone_of(land), 3, "r:3,27,20,3").tone(4, "r:3,27,16,1");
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

PROP(pew_b) {
    Sprite s(48, 28);
    s.turn(-14, 24, 14, 24, 15);
    Part seat = s.part("wood", 2, "r:4,6,38,9");
    planks(s, seat, "wood", 2, 5, false);
    seat.tone(4, "k:4,6 40,6");
    s.part("wood", 3, "p:3,15 43,15 44,20 2,20").tone(4, "k:3,15 42,15").tone(0, "p:22,14 27,14 25,21 21,21");
    s.part("wood", 3, "r:1,2,4,20").tone(4, "r:1,2,1.2,20");
    s.straight();
    s.part("wood", 2, "l:31,26,1.4 45,25,1.2|l:8,27,1.2 16,25,1");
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

// A spinet. Some of its keys are damaged by the water.
PROP(spinet) {
    Sprite s(126, 116);
    for (int x : {14, 62, 110})                                                              // turned and gilded legs
        s.form("gold", 3, text("{},92! {},98 {},104 {},110 {},115! {},115! {},110 {},104 {},98 {},92!", x - 4, x - 2, x - 4, x - 1.6, x - 2.4, x + 2.4, x + 1.6, x + 4, x + 2, x + 4), 2);
    s.form("rust", 3, "p:13,56 26,5 116,2 113,56", 2);  // the lid, with the sea painted on its inside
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

// A bookcase from which books were pulled out.
PROP(bookcase_b) {
    Sprite s(48, 42);
    s.part("wood", 2, "r:2,6,30,35").tone(3, "r:2,6,30,3|r:2,6,3,35").tone(4, "k:2,6 31,6").tone(1, "r:29,9,3,32");
    static const char* const BOOKS[] = {"leath", "blue", "red", "green", "violet"};
    for (int row = 0; row < 3; row++) {
        int y = 11 + row * 10;
        s.part("ink", 0, text("r:5,{},24,8", y), 0);
        for (int i = 0; i < 8; i++)
            if (i + row * 3 != 5 && i + row * 2 != 6 && !(row == 1 && i > 4))
                s.part(BOOKS[(i * 3 + row) % 5], 2, text("r:{},{},2.6,{}", 5 + i * 3, y + 2 - i % 2, 6 + i % 2), 0).tone(3, text("r:{},{},1,{}", 5 + i * 3, y + 2 - i % 2, 6 + i % 2));
        s.part("wood", 3, text("r:4,{},26,2", y + 8), 0).tone(4, text("r:4,{},16,1", y + 8));
    }
    for (auto [x, y, ramp] : {std::tuple(33, 37, "red"), std::tuple(35, 33, "leath"), std::tuple(34, 29, "blue")})
        s.part(ramp, 2, text("r:{},{},12,4", x, y), 1).tone(3, text("r:{},{},12,1", x, y)).tone(4, text("r:{},{},2,2", x + 10, y + 1), "canvas");
    s.part("canvas", 4, "p:6,6 12,2 18,4 24,1 28,6").tone(5, "p:7,5 12,2 17,4 12,6").tone(2, "k:18,4 18,6");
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
    // A skeleton that sits with its back to the bars, with one arm stretched out.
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
    s.part("iron", 3, "e:14,6,2.4,2.4|-e:14,6,1,1|k:16,7 20,10 22,14 25,17 25,24 26,30", 0);  // the chain of the cage
    return finished(s);
}

// A cage that fell down, with a skeleton in it.
PROP(cage_b) {
    Sprite s(54, 36);
    s.part("iron", 1, "r:14,16,26,1|r:14,22,26,1|r:14,28,26,1", 0);
    s.part("bone", 3, "l:18,31,1.4 29,30,1.2|l:20,27,.9 21,31,.9|l:24,26,.9 25,31,.9", 0).tone(4, "k:18,30 28,29");
    for (int x : {14, 27, 40})
        s.part("iron", x == 40 ? 2 : 3, text("e:{},22,3.4,11.6|-e:{},22,2,10.2", x, x), 0).tone(x == 40 ? 3 : 4, text("p:{},8 {},8 {},22", x - 4, x + 2, x - 4));
    for (double y : {10.6, 14.6, 20.0, 26.0, 32.4})
        s.part("iron", y < 20 ? 3 : 2, text("r:{},{},26,1.3", y == 20 ? 11 : 14, y), 0);
    s.part("iron", 3, "l:13,11,.8 4,22,.8|l:11,22,.7 4,22,.8|l:13,33,.8 4,22,.8").tone(4, "k:12,11 5,20");
    s.part("iron", 2, "k:4,22 1,26 4,29 2,32 7,34", 0);
    stamp(s, 43, 25, "bone", "..eeed.. .efeeed. eeeeeedc eaaedaac eaadcaac .ddaadc. ..dcdc.. ..b.b...");
    return finished(s);
}
