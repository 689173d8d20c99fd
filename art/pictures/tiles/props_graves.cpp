#include "art/pictures/tiles/props.h"

using namespace land;

static void grass_at_foot(Sprite& s, const Land& land) {
    stamp(s, 0, s.height() - 4, land.a.growth, ".e.. edce dcdd");
    stamp(s, s.width() - 6, s.height() - 3, land.a.growth, "..e. .dee ddcd");
}

// Returns the stone of graves. It is lighter than dark walls, because it must be visible at night.
static const char* grave_stone(const Land& land) {
    const char* stone = stone_of(land);
    return stone == std::string_view("wall") ? "lime" : stone;
}

PROP(gravestone) {
    Sprite s(18, 24);
    s.part(grave_stone(land), 3, "3,22! 3,7 5.4,2.6 9,1.4 12.6,2.6 15,7 15,22!").tone(4, "3,22! 3,7 5.4,2.6 9,1.4 8,4 5,8 4.6,22!").tone(2, "p:13,3 16,6 16,23 12.4,23").tone(1, "k:6,9 11,9|k:6,12 11,12|k:7,15 10,15").tone(2, "k:8,18 9,22");
    s.part(grave_stone(land), 2, "r:1,20.6,16,2.6").tone(3, "r:1,20.6,10,1");
    grass_at_foot(s, land);
    return finished(s);
}

PROP(grave_cross) {
    Sprite s(20, 30);
    s.part(grave_stone(land), 3, "p:8,2 12,2 12,27 8,27|p:3,8 17,8 17,12 3,12").tone(4, "k:8,2 8,26|k:3,8 16,8").tone(2, "k:11,3 11,27|k:4,11 17,11").tone(1, "d:9,15 10,16 9,17 13,9");
    s.part(grave_stone(land), 2, "p:4,25 16,25 17,29 3,29").tone(3, "r:4,25,8,1.6");
    grass_at_foot(s, land);
    return finished(s);
}

PROP(grave_cross_b) {
    Sprite s(28, 28);
    s.turn(-24, 14, 27, 12, 27);
    s.part("wood", 2, "r:12.4,3,3.4,24|r:6,9,16,3.2").tone(3, "r:12.4,3,1.4,24|r:6,9,9,1.2");
    s.part("leath", 4, "k:12,8 16,13|k:16,8 12,13", 0);
    s.straight();
    s.part("earth", 4, "1,27! 5,23 15,21 24,23 27,27!").tone(5, "3,26 6,23.6 14,22");
    return finished(s);
}

PROP(grave_leaning) {
    Sprite s(22, 22);
    s.turn(-14, 11, 20, 11, 20);
    s.part(grave_stone(land), 3, "p:5,4 16,2 17,21 5,21").tone(4, "p:5,4 8,3 7.4,21 4,21").tone(2, "p:14,2 17,2 18,21 14.6,21").tone(0, "k:10,2 11,7 9,10 11,14").tone(1, "k:7,12 9,12|k:12,9 14,9|k:12,12 14,12");
    s.straight();
    s.part("earth", 2, "1,21! 5,18 11,17 17,18 21,21!").tone(3, "2,21 6,18.6 11,17.6 10,20");
    grass_at_foot(s, land);
    return finished(s);
}

// An angel who covers her face.
PROP(grave_angel) {
    Sprite s(34, 52);
    const char* stone = grave_stone(land);
    s.part(stone, 2, "r:6,41,22,10").tone(3, "r:6,41,12,10").tone(4, "k:6,41 26,41").tone(1, "k:6,44 28,44|k:10,47 20,47");
    s.part(stone, 2, "16,17 9,9 4,7! 2,15 3,24 6,33 10,37! 14,28").tone(3, "15,17 9,10 4,8 3,15 6,25 10,28").tone(1, "k:5,13 10,23|k:4,19 9,29|k:6,26 10,33");
    s.part(stone, 1, "18,17 25,9 30,7! 32,15 31,24 28,33 24,37! 20,28").tone(2, "19,17 25,10 30,8 29,15 24,23");
    s.part(stone, 3, "17,12 12.6,15 11,23 10.4,33 9.6,41! 24.4,41! 23.6,33 23,23 21.4,15").tone(4, "14,14 12,22 11,33 10.4,41! 14,41! 14.6,28").tone(2, "p:20,15 25,22 26,42 20.4,42 21,28").tone(1, "k:16,27 15,40|k:19,26 19,40");
    s.part(stone, 3, "e:17,10,4,4.6").tone(4, "e:15.8,8.6,2.4,2.6").tone(2, "p:19,6 22,8 22,15 19,15");
    s.part(stone, 3, "l:12.6,18,1.7 13,14.6,1.5 16.4,12,1.4|l:21.4,18,1.7 21,14.6,1.5 17.6,12,1.4").tone(4, "l:12,18,.8 12.6,14.4,.7 16,11.4,.6").tone(1, "k:17,11 17,14");
    stamp(s, 6, 38, land.a.growth, "..e... .dd.e. ded.dc cdd..c .d....");
    return finished(s);
}

// A large angel with a light, in memory of all who have no grave.
PROP(great_angel) {
    constexpr double W = 106, MIDDLE = W / 2;
    Sprite s(int(W), 122);
    const char* stone = grave_stone(land);
    auto both = [&](int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(stone, level, shape([side](double off) { return MIDDLE + side * off; }), round);
    };
    both(2, [](auto x) { return text("{},50! {},34 {},14 {},3! {},18 {},40 {},62 {},84! {},76 {},66", x(6), x(18), x(34), x(47), x(50), x(48), x(41), x(28), x(18), x(10)); }, 4);
    for (int i = 0; i < 6; i++)                                     // feathers
        both(i % 2 ? 2 : 3, [i](auto x) { return text("l:{},{},2.6 {},{},3.4 {},{},1", x(14 + i * 1.6), 54 - i * 5.4, x(28 + i * 2), 54 - i * 6.2, x(42 + i * .9), 66 - i * 10); }, 3);
    Part plinth = s.part(stone, 2, "r:26,98,54,20");
    courses(s, plinth, stone, 2, 7, 14);
    s.form(stone, 3, "r:21,94,64,6|r:18,115,70,6", 2);
    s.form(stone, 3, "36,95! 40,74 42,58 46,47 60,47 64,58 66,74 70,95!", 10);
    s.part(stone, 2, "k:45,66 42,93|k:50,72 49,93|k:57,72 58,93|k:62,66 65,93", 0);
    s.form(stone, 3, "41,46! 41,32 46,23 53,20 60,23 65,32 65,46! 60,52 46,52", 5);                          // her veil
    s.form(stone, 4, "46,34! 47,28 53,26 59,28 60,34! 59,41 56,46 53,47 50,46 47,41", 4);
    s.part(stone, 2, "k:48,34 51,34|k:55,34 58,34|k:51,42 55,42", 0);
    s.part(stone, 1, "k:48,36 51,36|k:55,36 58,36", 0);
    s.part(stone, 5, "k:53,33 53,38|d:49,39 57,39", 0);
    both(3, [](auto x) { return text("l:{},55,4.4 {},68,4 {},67,3", x(11), x(14), x(5)); }, 3);
    s.form(stone, 4, "46,66! 47,71 53,74 59,71 60,66!", 3);
    candle(s, 52, 57, 9);
    s.part("fire", 4, "e:53,54,2,3.4", 0).tone(5, "e:53,55,1,2");
    for (int x : {24, 30, 36, 68, 74, 80})
        candle(s, x, 86 - x % 4, 9 + x % 4);
    stamp(s, 16, 112, land.a.growth, "..e.... .ee.e.. deedde. cddeddd bccdcdc");
    stamp(s, 80, 112, land.a.growth, "...e.e.. e.deed.e dedccded cddccddc");
    return on_ground(finished(s), MIDDLE, 117, 46, 6);
}

// A mausoleum with an open gate and a light inside.
PROP(mausoleum) {
    Sprite s(156, 128);
    const char* stone = grave_stone(land);
    Part wall = s.part(stone, 2, "r:14,48,128,66", 0);
    courses(s, wall, stone, 2, 8, 15);
    wall.light(-1, "r:14,48,128,8");
    s.form(stone, 4, "48,114! 48,72 55,58 78,50 101,58 108,72 108,114!", 4);
    s.part("ink", 0, "54,114! 54,74 60,63 78,56 96,63 102,74 102,114!", 1).tone(1, "e:78,106,23,40", "ember").tone(1, "e:78,108,17,30", "hair").tone(2, "e:78,108,12,20", "hair").tone(3, "e:78,107,8,12", "hair");
    for (int i = 0; i < 4; i++)                                     // steps that lead down
        s.part(stone, 4 - i, text("r:{},{},{},4", 58 + i * 3, 110 - i * 4, 40 - i * 6), 0).tone(5 - i, text("r:{},{},{},1", 58 + i * 3, 110 - i * 4, 40 - i * 6));
    candle(s, 77, 86, 11);
    auto leaf = [&](double hinge, double edge, double top, double low) {
        s.part("iron", 3, text("p:{},70 {},{} {},{} {},114", hinge, edge, top, edge, low, hinge), 1).tone(0, text("p:{},74 {},{} {},{} {},110", hinge + (edge > hinge ? 2 : -2), edge + (edge > hinge ? -2 : 2), top + 4, edge + (edge > hinge ? -2 : 2), low - 4, hinge + (edge > hinge ? 2 : -2)), "ink");
        for (int i = 1; i < 4; i++) {
            double x = hinge + (edge - hinge) * i / 4;
            s.part("iron", 4, text("k:{},{} {},112", x, 70 + (top - 70) * i / 4 + 3, x), 0);
        }
        for (double y : {84.0, 101.0})
            s.part("iron", 3, text("l:{},{},.9 {},{},.9", hinge, y, edge, y), 0);
    };
    leaf(54, 65, 64, 118);
    leaf(102, 86, 61, 114);
    s.part("gold", 4, "e:89,95,2.2,2.6|-e:89,95,1,1.2", 1);
    for (double x : {16.0, 33.0, 110.0, 127.0}) {
        s.form(stone, 3, text("r:{},50,13,62", x), 7);
        s.part(stone, 2, text("k:{},56 {},108|k:{},56 {},108", x + 4, x + 4, x + 8, x + 8), 0);
        s.form(stone, 4, text("r:{},46,17,6|r:{},108,17,6", x - 2, x - 2), 2);
    }
    s.form(stone, 3, "r:9,36,138,11", 3);
    for (int x = 14; x < 142; x += 8)
        s.part(stone, 1, text("r:{},43,4,3", x), 0);
    s.form(stone, 3, "p:3,37 78,3 153,37", 3);
    s.part(stone, 1, "p:24,33 78,9 132,33", 0);
    for (int side : {-1, 1}) {                                      // a skull with wings on each side
        auto x = [&](double off) { return 78 + side * off; };
        s.form(stone, 3, text("{},19! {},15 {},21 {},30! {},28 {},31 {},27", x(6), x(16), x(28), x(42), x(30), x(20), x(8)), 3);
        s.part(stone, 1, text("k:{},22 {},29|k:{},23 {},29|k:{},22 {},27", x(12), x(20), x(19), x(29), x(9), x(12)), 0);
    }
    s.form(stone, 4, "69,20! 71,13 78,11 85,13 87,20! 85,26 83,31 73,31 71,26", 5);
    s.part("ink", 0, "e:74,21,2.6,2.8|e:82,21,2.6,2.8|p:78,23 80,27 76,27|k:75,29 75,31|k:78,29 78,31|k:81,29 81,31", 0);
    s.form(stone, 4, "r:8,113,140,6|r:1,119,154,8", 2);
    s.part(stone, 2, "r:2,125,152,2", 0);
    stamp(s, 8, 31, land.a.growth, ".ee.e.. deddeed .dc.d.d .d...c. .c.....");
    stamp(s, 128, 107, land.a.growth, "..e.... .ee.e.. deedde. cddeddd bccdcdc");
    for (int x : {6, 12, 143, 148})
        candle(s, x, 110 - x % 5, 8 + x % 5);
    return finished(s);
}

PROP(iron_fence) {
    Sprite s(34, 26);
    s.part("iron", 1, "r:1,9,32,1.6|r:1,20,32,1.6", 0).tone(2, "r:1,9,32,.8");
    for (int x = 2; x < 33; x += 5)
        s.part("iron", 2, text("r:{},4,1.4,21|p:{},0 {},5 {},5", x, x + .7, x + 2.4, x - 1), 0).tone(3, text("r:{},3,.9,12", x));
    return finished(s);
}

PROP(open_grave) {
    Sprite s(46, 30);
    s.part("earth", 3, "2,15 6,6 18,2 34,2 43,8 45,17 40,26 24,29 8,27").tone(4, "4,13 8,6 18,3 30,3 24,6 10,10").tone(2, "8,27 24,29 40,26 44,18 36,22 20,25");
    s.part("ink", 0, "p:10,8 36,8 38,23 8,23").tone(1, "p:10,8 36,8 36,12 10,12", "earth").tone(2, "k:10,8 36,8", "earth");
    s.part("bone", 3, "l:16,18,.8 22,19,.7", 0);
    s.dots("bone", 4, "27,17 28,17 27,18 28,18");
    s.part("wood", 3, "l:39,4,.9 31,20,.8", 1);
    s.part("iron", 3, "p:29,18 34,20 31,26 27,24").tone(4, "p:29,18 31,19 29,25 27,24");
    return finished(s);
}

PROP(bone_pile) {
    Sprite s(32, 20);
    s.part("bone", 2, "1,19! 5,12 12,8 20,8 27,13 31,19!").tone(1, "16,19 20,13 27,14 31,19").tone(3, "k:4,17 9,12|k:10,18 18,15|k:13,11 21,10|k:20,18 27,16|k:8,10 13,14").tone(0, "k:6,18 11,15|k:15,18 19,13|k:23,12 26,18");
    for (auto [x, y, k] : {std::tuple(10, 5, 0), std::tuple(19, 10, 0), std::tuple(2, 11, 1)})
        stamp(s, x, y, "bone", k ? ".de. eeed daad .cc." : ".eff. eeeed eabad deddc .bcb.");
    return finished(s);
}

// Ribs of a very large animal.
PROP(great_ribs) {
    Sprite s(76, 58);
    s.part("bone", 2, "l:6,52,3 24,48,3.4 48,48,3.4 70,53,2.4").tone(3, "l:6,50,1.4 24,46,1.6 48,46,1.6 70,51.6,1");
    for (int i = 0; i < 5; i++) {
        double x = 14 + i * 12.4, high = 42 - std::abs(i - 1.6) * 7;
        s.part("bone", 2, text("l:{},47,1.8 {},{},1.8 {},{},.7", x + 4, x + 12, 48 - high * .7, x + 5, 46 - high), 1).tone(3, text("l:{},46,.8 {},{},.8", x + 3.4, x + 11, 48 - high * .7));
        s.part("bone", 3, text("l:{},50,2.2 {},{},2.4 {},{},.8", x, x - 8, 52 - high * .7, x + 1, 48 - high)).tone(4, text("l:{},49,1 {},{},1.2 {},{},.5", x - .8, x - 8.8, 51 - high * .7, x, 48 - high));
    }
    return finished(s);
}

// The skull of a giant, half buried.
PROP(great_skull) {
    Sprite s(58, 46);
    s.form("bone", 3, "5,27 4,18 9,8 20,2 35,2 47,7 54,17 54,27! 50,33 46,37 44,42 16,42 13,36 8,33", 12);
    s.part("ink", 0, "10,24! 16,21 25,26! 25,32 20,35 13,33|49,24! 43,21 34,26! 34,32 39,35 46,33", 0).tone(1, "e:17,31,4,2|e:42,31,4,2", "dusk");
    s.part("bone", 4, "7,23! 9,18 17,18 27,24 32,24 42,18 50,18 52,23! 43,21.6 33,28 26,28 16,21.6", 1).tone(5, "k:9,19 16,19|k:18,20 25,24").tone(3, "p:38,20 44,18 51,18 52,23 43,21");
    s.part("ink", 0, "29.5,29! 33,36 29.5,34 26,36", 0);
    s.part("bone", 4, "9,33! 15,36 21,37 20,39 12,38", 1).tone(3, "k:11,37 19,38");
    s.part("bone", 3, "50,33! 44,36 38,37 39,39 47,38", 1);
    s.part("ink", 0, "16,39.6! 43,39.6! 43,45 16,45", 0);
    for (auto [x, low] : {std::tuple(17, 44), std::tuple(21, 45), std::tuple(25, 45), std::tuple(33, 45), std::tuple(37, 43), std::tuple(41, 44)})
        s.part("bone", x < 30 ? 4 : 3, text("r:{},39,3,{}", x, low - 39), 0).tone(2, text("k:{},40 {},{}", x + 2, x + 2, low));
    s.part("bone", 1, "k:36,3 33,8 37,12 34,16|k:37,12 42,14|k:13,10 17,13", 0);
    stamp(s, 1, 37, land.a.growth, "..e.e.... .deedee.. ddcdded.e cddccddde bccbcccdd");
    stamp(s, 46, 38, land.a.growth, "...e.e.. e.deed.e dedccded cddccddc");
    return finished(s);
}

PROP(bone_totem) {
    Sprite s(24, 50);
    s.part("wood", 2, "l:12,48,1.8 12.6,12,1.4").tone(3, "l:11.4,48,.8 12,12,.7");
    s.part("wood", 2, "l:3,24,1 21,22,1").tone(3, "l:3,23.6,.5 20,21.8,.5");
    s.part("bone", 3, "6,9 6.6,4 12,1.4 17.6,4 18,9 16,12 15,15! 9,15! 8,12").tone(4, "7,9 7.4,4.6 12,2 12,8 9,12").tone(2, "p:15,2 19,6 18,14 15,14").tone(0, "e:9.6,9,1.7,1.8|e:14.6,9,1.7,1.8|p:12,11 13,11 13,13 12,13");
    s.part("bone", 4, "l:7,4,1 2,1,.4|l:17,4,1 22,1,.4");
    for (int x : {5, 9, 16, 20})
        s.part("red", x % 2 ? 2 : 3, text("p:{},24 {},24 {},{} {},{}", x, x + 3, x + 2.4, 32 + x % 5, x + .6, 34 - x % 3));
    s.dots("glow", 2, "9,9 14,9");
    s.part("earth", 2, "4,49! 8,45.6 16,45.6 21,49!").tone(3, "5,49 8,46 13,46 12,49");
    return finished(s);
}

PROP(bone_totem_b) {
    Sprite s(32, 42);
    s.part("wood", 2, "l:9,40,1.6 22,6,1.3|l:24,40,1.6 9,7,1.3").tone(3, "l:8.4,40,.6 21.4,6,.5|l:23.4,40,.6 8.4,7,.5");
    for (int x : {7, 24})
        s.part("bone", 3, text("{},6 {},2 {},2 {},6 {},9! {},11! {},11! {},9!", x - 4, x - 2, x + 2, x + 4, x + 2, x + 2, x - 2, x - 2)).tone(4, text("e:{},4.6,2,2.4", x - 1)).tone(0, text("r:{},5,2,2|r:{},5,2,2|d:{},9", x - 3, x + 1, x));
    s.part("bone", 3, "10,25 11,19 16,16 22,19 23,25 20,28 19,31! 13,31! 13,28").tone(4, "11,25 12,20 16,17 15,24").tone(2, "p:19,17 23,20 22,30 18,30").tone(0, "e:13.6,24,1.6,1.8|e:19,24,1.6,1.8|d:16,27");
    s.part("red", 2, "k:12,31 10,37|k:16,32 16,38|k:21,31 23,36", 0);
    s.part("earth", 4, "3,41! 8,38 24,38 30,41!").tone(5, "5,41 8,38.6 14,38.6");
    return finished(s);
}

PROP(sarcophagus) {
    Sprite s(50, 30);
    const char* stone = grave_stone(land);
    s.part(stone, 2, "p:3,14 47,14 45,28 5,28").tone(3, "p:3,14 26,14 24,28 5,28").tone(1, "k:5,27 45,27|k:15,17 15,25|k:25,17 25,25|k:35,17 35,25").tone(4, "k:3,15 46,15");
    s.part(stone, 3, "p:1,10 8,4 44,4 49,10 49,14 1,14").tone(4, "p:2,10 8,4 44,4 47,8").tone(2, "k:1,13 48,13|p:40,4 45,4 49,10 49,14 44,14");
    s.part(stone, 4, "l:13,7,1.9 38,7.4,1.4", 1).tone(5, "l:12,6.4,1 20,6.4,.6").tone(2, "k:20,8 36,8");
    s.part(stone, 4, "e:12,7,2.6,2.2").tone(5, "d:11,6 12,6");
    return finished(s);
}

PROP(sarcophagus_b) {
    Sprite s(58, 36);
    const char* stone = stone_of(land);
    s.part(stone, 2, "p:5,10 46,10 49,16 1,16").tone(3, "k:5,10 45,10");
    s.part("ink", 0, "p:7,12 44,12 46,16 4,16", 0);
    s.part("bone", 3, "l:9,14,2 12,14,2|l:17,15,1 28,14,.8", 0).tone(0, "d:9,14 12,14");
    s.part(stone, 2, "p:3,17 47,17 45,32 5,32").tone(3, "p:3,17 26,17 24,32 5,32").tone(1, "k:5,31 45,31|k:15,20 15,29|k:25,20 25,29|k:35,20 35,29");
    s.part(stone, 3, "r:1,15,48,3").tone(4, "k:1,15 40,15").tone(2, "k:1,17 48,17");
    s.turn(38, 30, 10, 40, 20);                                                // the lid has slid down behind him
    s.part(stone, 3, "r:12,6,36,8").tone(4, "r:12,6,36,3").tone(2, "r:12,12,36,2|k:33,6 31,14");
    s.straight();
    return finished(s);
}

PROP(candles) {
    Sprite s(22, 18);
    for (auto [x, h] : {std::pair(4, 6), std::pair(9, 10), std::pair(14, 7), std::pair(18, 4)}) {
        s.part("canvas", 4, text("r:{},{},3,{}", x, 16 - h, h)).tone(5, text("r:{},{},1,{}", x, 16 - h, h)).tone(3, text("r:{},{},1,{}", x + 2, 17 - h, h));
        s.dots("fire", 5, text("{},{}", x + 1, 14 - h));
        s.dots("fire", 4, text("{},{}", x + 1, 15 - h));
        s.dots("fire", 3, text("{},{}", x + 1, 13 - h));
    }
    s.part("canvas", 3, "2,17! 5,15 12,15.6 18,15 21,17!").tone(4, "k:5,16 12,16");
    return finished(s);
}
