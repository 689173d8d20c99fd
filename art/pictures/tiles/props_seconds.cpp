// The second looks of what stands in pairs. Two that are alike read as stamps, so each of these has an outline of
// its own; land.cpp names them all.

#include "art/pictures/tiles/props.h"

using namespace land;

// --- of iron and steel

// It came down one night. Most of him is still in it.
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

// One of them had a shield that nobody else could lift.
PROP(stuck_spears_b) {
    Sprite s(46, 46);
    s.part("wood", 3, "l:41,13,1.1 32,42,1.2").tone(4, "l:40.6,13,.5 31.6,42,.5");
    s.part("iron", 3, "p:43,3 45,11 41,15 39,9").tone(4, "p:43,3 41,15 39,9");
    s.part("wood", 3, "l:5,26,1.1 10,43,1.2");
    s.part("wood", 5, "p:3,24 5,20 7,25");                                     // broken off
    s.part("iron", 2, "12,43! 12,13 16,8 23,6 30,8 34,13 34,43!").tone(3, "13,42! 13,13 17,9 22,7 22,42!").tone(1, "r:32,12,2,31").tone(4, "k:13,14 17,9 23,7");
    s.part("blue", 2, "r:15,14,16,27", 0).tone(3, "r:15,14,8,27");
    s.part("iron", 4, "23,18! 27,26 23,36! 19,26", 1).tone(2, "k:23,20 23,34");
    s.part("iron", 0, "k:28,14 26,19 29,23|k:16,32 19,36", 0);
    s.part("slate", 2, "2,45! 8,40 19,42 29,40 43,45!").tone(3, "4,44 9,40.6 18,42.6");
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

// --- of stone

PROP(stalagmite_b) {
    Sprite s(54, 44);
    s.part("slate", 3, "6,41! 10,28 12,18! 17,21 22,15 27,19! 29,30 33,41!").tone(4, "7,41! 11,28 12.6,19 18,22 15,41!").tone(2, "p:24,17 28,20 34,41 25,41");
    s.part("slate", 5, "p:12,18 17,21 22,15 27,19 21,23 16,24", 0).tone(4, "p:19,20 27,19 21,23");
    for (int y : {27, 34})
        s.part("slate", 2, text("k:{},{} {},{}", 14 - y / 5, y, 24 + y / 5, y + 1), 0);
    s.part("slate", 3, "p:30,37 47,29 53,31 36,42").tone(4, "p:30,37 47,29 50,30 33,39").tone(2, "k:38,35 40,39|k:44,32 46,35");          // its tip
    s.part("slate", 3, "40,27! 42,14! 45,27!").tone(4, "40,27! 42,15! 42,27!");
    s.part("slate", 2, "2,43! 8,39 22,41 38,39 52,43!").tone(3, "5,42 9,40 18,41.4");
    return finished(s);
}

// He blesses whoever comes by, and has no eyes to see who it is.
PROP(statue_b) {
    Sprite s(36, 62);
    const char* stone = stone_of(land);
    s.part(stone, 2, "r:5,51,24,10").tone(3, "r:5,51,13,10").tone(4, "k:5,51 27,51").tone(1, "k:5,54 29,54|k:10,58 22,58");
    s.part(stone, 3, "10,22 13,19 21,19 24,22 25,34 27,51! 7,51! 9,34").tone(4, "10,22 13,19.6 16,20 14,36 12,51! 8,51! 9.6,34").tone(2, "p:20,19 25,22 27,51 21,51").tone(1, "k:13,30 11,50|k:20,28 22,50");
    s.part(stone, 4, "p:15,21 19,21 19,48 15,48", 0).tone(3, "r:17.4,21,1.6,27").tone(2, "k:15,28 19,28|k:17,24 17,32|k:15,45 19,45");
    s.part(stone, 3, "17,1! 12,7 12,13! 22,13! 22,7").tone(4, "17,1.6! 12.6,7 12.6,12.4! 16,12.4! 16,4").tone(2, "p:19,3 22,7 22,13 19,13").tone(1, "k:17,4 17,11|k:15,8 19,8");                // his hat
    s.part(stone, 3, "r:12.6,13,9,6").tone(4, "r:12.6,13,4,6").tone(1, "d:14,15 15,15 18,15 19,15|k:16,18 18,18");
    s.part(stone, 3, "l:11,23,2.2 6,25,1.8 5,17,1.4").tone(4, "l:10.4,22.4,.9 5.6,24,.7 4.6,17,.5");
    s.part(stone, 3, "l:23,23,2.2 27,29,1.8 30,27,1.4").tone(2, "l:24,24,.8 27.6,30,.7");
    s.part(stone, 3, "l:30,50,1.1 30,12,1|l:30,12,1 29,7,1 32,5,1 34,8,.9 32.4,10,.7").tone(4, "k:29,48 29,12|k:29,7 31,5");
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
    s.turn(38, 30, 10, 40, 20);                                                // the lid slid down behind him
    s.part(stone, 3, "r:12,6,36,8").tone(4, "r:12,6,36,3").tone(2, "r:12,12,36,2|k:33,6 31,14");
    s.straight();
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

// It only listens.
PROP(mouth_stone_b) {
    Sprite s(48, 50);
    s.part("slate", 2, "3,49! 3,34 8,22 17,16 22,6 31,3 39,12 44,28 45,49!").tone(3, "4,48 4,34 9,23 18,17 23,7 28,5 25,22 16,36 13,48").tone(1, "p:37,10 44,28 45,49 37,49 39,32").tone(4, "k:5,32 9,22 18,16 23,7");
    s.turn(-8, 24, 30, 24, 30);
    s.part("slate", 4, "8,30! 15,22 23,25 31,21 40,29! 33,37 24,40 15,37", 1).tone(3, "p:8,30 40,30 32,38 24,41 14,37");
    s.part("shadow", 0, "11,30! 18,26 24,28 31,25 37,29! 30,34 23,36 16,34", 0);
    for (int x : {15, 20, 25, 30})
        s.part("bone", 3, text("r:{},{},3.6,4", x, x == 15 || x == 30 ? 27.4 : 28.4), 0).tone(4, text("r:{},27,1.2,4", x));
    s.straight();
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

// His had a name on it.
PROP(watch_grave_b) {
    Sprite s(34, 32);
    s.part("wood", 3, "l:26,29,1.2 20,2,1").tone(4, "l:25.6,29,.5 19.6,2,.4");
    s.part("slate", 2, "3,31! 5,24 12,20 22,20 29,24 32,31!").tone(3, "4,30 6,24 12,21 19,21 12,25").tone(1, "p:24,22 32,31 24,31");
    s.part("slate", 3, "p:5,17 17,11 21,23 9,28").tone(4, "p:5,17 17,11 17.6,13 6,19").tone(1, "k:10,18 15,16|k:11,21 16,19|k:12,24 15,23");
    s.part("iron", 3, "p:20,0 22,4 20,7 17,4").tone(4, "p:20,0 20,7 17,4");
    return finished(s);
}

// Whoever dug here had no wood left, and somebody still brings flowers.
PROP(grave_mound_b) {
    Sprite s(44, 28);
    s.part(land.a.ramp, 4, "2,27! 5,20 14,15 29,15 38,20 42,27!").tone(5, "6,22 14,16 27,16 16,20").tone(3, "p:28,17 40,22 42,27 26,27").tone(2, "d:12,22 18,24 31,23 24,20");
    for (auto [x, y, k] : {std::tuple(1, 21, 8), std::tuple(34, 21, 8), std::tuple(10, 22, 6), std::tuple(27, 22, 6), std::tuple(18, 21, 8)})
        boulder(s, x, y, k, k - 2, "stone", x + 3);
    s.part("lime", 3, "15,17! 15,7 17,3 22,1.4 27,3 29,7 29,17!").tone(4, "15,17! 15,7 17,3 22,1.4 20,4 17,8 17,17!").tone(2, "p:26,3 29,7 29,17 26,17").tone(1, "k:22,5 22,12|k:19,8 25,8");
    s.part("grass", 4, "k:8,17 9,14|k:11,18 11,14|k:13,18 14,15", 0);
    s.dots("bone", 5, "9,13 11,13 14,14");
    s.dots("violet", 4, "8,14 12,13");
    run_out(s);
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

PROP(boulder_b) {
    Sprite s(54, 32);
    land::boulder(s, 22, 3, 30, 27, stone_of(land), 11);
    land::boulder(s, 2, 12, 25, 19, stone_of(land), 3);
    land::boulder(s, 33, 21, 13, 10, stone_of(land), 8);
    stamp(s, 1, 25, land.a.growth, "..e.e.. .deded. ddcdced");
    return finished(s);
}

// Whoever looks through it sees the same thing as beside it. Nobody has tried at night.
PROP(standing_stone_b) {
    Sprite s(46, 52);
    s.part("stone", 3, "4,51! 4,34 7,18 16,6 27,4 37,12 42,28 42,51!|-e:24,22,8,8.6").tone(4, "5,51! 5,34 8,19 16,7 26,5 14,16 13,32 14,51!").tone(2, "p:33,9 42,28 42,51 32,51 34,34").tone(5, "k:6,30 8,19 16,8").tone(1, "k:17,36 19,42 16,48|k:30,36 33,42").tone(1, "e:24,22,9.6,10.2|-e:25,23,9.4,10");
    stamp(s, 3, 44, "moor", ".e..e... deedede. cddccdde");
    stamp(s, 31, 46, "moor", "..e..e. .deedde cddccdc");
    return finished(s);
}

PROP(leaning_stone_b) {
    Sprite s(58, 36);
    s.part("stone", 3, "4,35! 5,20 9,12! 14,16 19,10! 23,15 25,35!").tone(4, "5,34 6,20 9,13 13,17 11,34").tone(2, "p:19,11 23,15 25,35 18,35").tone(5, "k:6,19 9,13 13,16 18,11");
    s.part("stone", 3, "22,31 30,24 44,21 55,25 57,33 46,35 28,35").tone(4, "24,30 31,25 44,22 52,24 38,27 28,32").tone(2, "p:30,33 57,30 57,36 28,36").tone(1, "k:36,27 38,31|k:46,24 47,29");          // it lay down at last
    stamp(s, 1, 29, "moor", ".e..e... deedede. cddccdde");
    return finished(s);
}

// --- of fire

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

// The attic window is the door now.
PROP(buried_roof_b) {
    constexpr double SIZE = 1.6;
    Sprite s(int(74 * SIZE), int(56 * SIZE));
    s.turn(0, 0, 0, 0, 0, SIZE);
    s.part("iron", 2, "k:37,2 37,10|k:31,4 43,4", 0).tone(4, "p:42,1 48,4 42,7");
    Part wall = s.part("canvas", 2, "p:14,48 37,14 60,48");
    wall.light(-1, "p:37,14 60,48 42,48").tone(1, "k:24,34 50,34", "wood");
    s.part("wood", 1, "30,48! 30,34 37,29 44,34 44,48!").tone(0, "31,47! 31,35 37,31 43,35 43,47!", "ink").tone(2, "p:31,34 35,32 35,48 31,48", "wood");
    Part roof = s.part("slate", 2, "p:5,47 33,8 41,8 69,47 61,50 37,17 13,50");
    shingles(s, roof, "slate", 2, 5, 6);
    roof.light(1, "l:6,46,1.2 34,8,1.2").light(-1, "p:38,7 70,47 61,51 37,17");
    s.part("cinder", 4, "2,54! 6,44 16,41 26,46 37,48 48,45 58,41 68,43 73,54!").tone(5, "4,52 8,45 16,42 24,46 16,50").tone(3, "p:44,47 69,45 72,54 40,54");
    s.part("cinder", 5, "27,17! 33,8 41,8 46,16! 38,12", 0);
    s.part("wood", 3, "l:50,53,1 56,36,.9|l:55,53,1 61,37,.9|k:52,48 57,48|k:54,43 59,43", 1);
    run_out(s);
    return finished(s);
}

// --- of ice and glass

// Its light reached somebody. He sat down there, and took it in his arm.
PROP(lamp_in_ice_b) {
    constexpr int W = 78, H = 64;
    Sprite man(W, H);
    man.form("leath", 3, "l:47,55,4.4 33,42,4 27,58,3.2", 3);
    man.form("tree", 3, "l:28,58,3.4 21,59.6,2.8", 2);
    man.form("red", 4, "39,29! 50,27 57,36 58,49 54,60! 40,60! 38,48", 6).tone(2, "k:47,33 46,58");
    man.form("leath", 4, "l:49,55,4.4 36,43,4 31,58,3.2", 3);
    man.form("tree", 4, "l:31,58,3.4 24,59.8,2.8", 2);
    man.form("red", 4, "l:46,34,4 37,43,3.2 27,41,2.6", 3);
    man.form("skin", 4, "e:25,40.6,2.6,2.6", 2);
    man.form("fur", 4, "e:45,22,9,9.4", 4);
    man.form("skin", 4, "37,17! 42,15 46,18 46,26 41,30 37,27 35.4,23", 2);
    man.part("ink", 0, "k:38,20 41,20|k:43,20 44,20", 0);
    man.part("white", 4, "37,25! 41,24 46,25 47,31 42,36 37,31", 0).tone(3, "k:40,27 41,33|k:44,27 43,32");
    man.form("fur", 5, "l:38,14,2.4 45,12,2.8 52,16,2.4", 2);
    man.clean();
    Sprite s(W, H);
    s.part("ice", 4, "p:3,62 5,42 12,27 20,15 33,5 46,3 58,10 67,25 73,42 75,62", 0).tone(3, "p:46,3 58,10 67,25 73,42 75,62 56,62 62,36").tone(5, "p:20,15 33,5 38,5 24,18 15,34 13,52 8,60 7,42 13,27");
    Picture p = finished(s);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (!man.get(x, y).clear())
                p.set(x, y, mix(man.get(x, y).colour(), tone("ice", 4).colour(), hills(x / 6.0, y / 5.0, 64, 8) > .6 ? .36 : .2));
    Sprite over(W, H);
    over.part("cold", 3, "e:18,47,9.6,11", 0).tone(4, "e:18,47,7,8.6");
    over.part("iron", 1, "p:12,39 18,35 24,39 24,41 12,41|r:11,55,14,3|k:12,41 12,55|k:24,41 24,55|k:18,35 18,32|k:18,32 24,37", 0);
    over.part("cold", 5, "18,54 14,49 18,43! 22,49", 0);
    over.part("ice", 5, "k:49,8 59,18 64,30|k:66,38 68,50|k:29,10 35,7|k:53,44 60,36", 0);
    over.part("snow", 4, "0,63! 10,57 30,61 52,57 77,63!", 0).tone(5, "4,62 11,58 28,61");
    p.put(over, 0, 0);
    return p;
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

PROP(ice_spire_b) {
    Sprite s(54, 38);
    struct Shard {
        double x, w, h, lean;
    };
    for (auto [x, w, h, lean] : {Shard{14, 9, 22, -9}, {40, 10, 25, 10}, {31, 11, 35, 4}, {22, 12, 27, -5}, {46, 7, 12, 6}})
        s.part("ice", 3, text("p:{},37 {},{} {},{} {},{} {},37", x - w / 2, x - w / 2 + lean * .6, 37 - h * .6, x + lean, 37 - h, x + w / 2 + lean * .7, 37 - h * .55, x + w / 2)).tone(5, text("p:{},37 {},{} {},{} {},37", x - w / 2, x - w / 2 + lean * .6, 37 - h * .6, x + lean, 37 - h, x - w * .12)).tone(4, text("p:{},37 {},{} {},37", x - w * .3, x + lean, 40 - h, x + w * .02)).tone(2, text("p:{},37 {},{} {},{} {},37", x + w * .22, x + lean, 38 - h, x + w / 2 + lean, 37 - h * .5, x + w / 2 + 1));
    return finished(s);
}

// The saw is still in it: they were called away.
PROP(ice_stack_b) {
    Sprite s(60, 38);
    auto block = [&](double x, double y, double wide, double high) {
        s.part("ice", 4, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + wide + 4, y, x + wide, y + 5));
        s.part("ice", 3, text("r:{},{},{},{}", x, y + 5, wide, high)).tone(2, text("r:{},{},{},{}", x + wide * .65, y + 5, wide * .35, high)).tone(5, text("k:{},{} {},{}", x, y + 5, x + wide - 2, y + 5)).tone(4, text("k:{},{} {},{}", x + 3, y + high, x + 8, y + 8));
        s.part("ice", 1, text("p:{},{} {},{} {},{} {},{}", x + wide, y + 5, x + wide + 4, y, x + wide + 4, y + high - 1, x + wide, y + high + 5));
    };
    block(2, 14, 32, 17);
    block(41, 21, 13, 11);
    s.part("teal", 1, "9,27 14,23 21,24 25,27! 29,23! 28,31! 25,28 20,31 13,30", 0).tone(2, "k:11,26 20,25").tone(4, "d:12,27");          // what was in the river that day
    s.part("steel", 3, "p:18,2 23,1 24,17 21,17").tone(4, "k:18,2 21,16");
    s.part("wood", 3, "l:15,2,1.3 25,0,1.3").tone(4, "k:15,1 24,0");
    for (int i = 0; i < 17; i++)
        s.part("sand", i % 3 + 2, text("k:{},{} {},{}", 2 + i * 3, 35 + i % 3, 7 + i * 3, 34 + (i * 5) % 4), 0);
    return finished(s);
}

PROP(glass_spire_b) {
    Sprite s(60, 44);
    struct Shard {
        int x, top, half, lean;
    };
    for (auto [x, top, half, lean] : std::vector<Shard>{{42, 14, 5, 12}, {14, 20, 5, -9}, {32, 5, 6, 7}, {23, 13, 5, -4}, {50, 27, 4, 6}}) {
        int waist = top + (41 - top) / 3;
        Part shard = s.part("gloom", 1, text("p:{},{} {},{} {},41 {},41 {},{}", x + lean, top, x + half + lean / 2, waist + 2, x + half, x - half, x - half + lean / 2, waist));
        shard.tone(2, text("p:{},{} {},41 {},41 {},{}", x + lean, top, x - 1, x - half, x - half + lean / 2, waist)).tone(5, text("k:{},{} {},{}", x + lean - 1, top + 2, x - half + 1 + lean / 2, waist));
    }
    s.part("lava", 2, "k:22,38 25,28|k:38,38 42,30", 0).tone(3, "d:23,35 39,36");
    for (auto [x, wide] : {std::pair(3, 16), std::pair(41, 16), std::pair(14, 17), std::pair(29, 15)})
        boulder(s, x, 34 + x % 3, wide, 8, "basalt", x);
    return finished(s);
}

// --- of wood

// The great ones don't lie in a row.
PROP(fish_table_b) {
    Sprite s(70, 58);
    for (int x : {8, 60})
        s.part("wood", 2, text("r:{},4,3,52", x)).tone(3, text("r:{},4,1.2,52", x));
    s.part("wood", 3, "r:4,5,62,3").tone(4, "r:4,5,44,1");
    s.part("iron", 3, "k:22,8 22,12|k:46,8 46,11", 0);
    s.form("steel", 3, "22,11 27,17 28,28 25,36 29,43! 22,40 15,43! 19,36 16,28 17,17", 4).tone(4, "l:20,17,1.4 19.6,30,1").tone(0, "d:20,16").tone(2, "k:24,20 25,32|k:15,24 18,26");
    s.form("teal", 3, "46,10 50,15 51,24 48,31 51,37! 46,35 41,37! 44,31 41,24 42,15", 4).tone(4, "l:44.6,16,1.2 44,26,.9").tone(0, "d:45,15");
    Part top = s.part("wood", 3, "p:7,40 63,40 67,46 3,46");
    top.tone(4, "k:7,40 60,40").tone(2, "k:5,43 64,43");
    s.part("wood", 2, "r:3,46,64,5|r:7,51,4,6|r:59,51,4,6").tone(3, "r:3,46,40,1.4").tone(1, "r:3,50,64,1.4");
    s.part("rust", 3, "38,42! 44,37 52,38 57,41! 62,38! 61,45! 56,42 50,44 43,44").tone(4, "l:43,40,.9 52,40,.7").tone(0, "d:42,41");
    s.part("iron", 3, "p:11,38 21,36 22,39 12,41").tone(4, "k:11,38 20,36");
    s.part("wood", 2, "l:23,37,1.2 28,36,1.2");
    return finished(s);
}

// Two poles and a sail: whoever has no stall has this.
PROP(shop_b) {
    Sprite s(78, 58);
    s.part("wood", 2, "l:9,57,1.8 12,4,1.5|l:68,57,1.8 66,17,1.5").tone(3, "l:8.4,57,.7 11.4,4,.6|l:67.4,57,.7 65.4,17,.6");
    s.part("leath", 3, "k:12,5 3,22|k:66,18 75,30", 0);
    for (auto [x, y, ramp] : {std::tuple(24, 22, "steel"), std::tuple(33, 24, "rust"), std::tuple(42, 26, "steel"), std::tuple(51, 27, "teal")})       // on a line
        s.part(ramp, 3, text("{},{} {},{} {},{} {},{}! {},{}! {},{} {},{}", x, y, x + 3, y + 4, x + 2, y + 10, x + 3.4, y + 14, x - 3.4, y + 14, x - 2, y + 10, x - 3, y + 4), 0).tone(4, text("k:{},{} {},{}", x - 2, y + 3, x - 2, y + 9)).tone(0, text("d:{},{}", x, y + 2));
    s.part("leath", 3, "k:12,20 66,28", 0);
    Part sail = s.part("teal", 3, "4,14! 12,3! 40,11 68,14! 76,25! 66,27 56,23 46,26 36,20 26,23 16,17");
    sail.tone(4, "5,14 12,4 26,8 22,15 14,16").tone(2, "60,14 68,15 75,25 66,26 58,22").tone(2, "k:22,7 17,17|k:36,10 34,20|k:52,13 54,23");
    s.part("canvas", 3, "p:38,13 48,14 46,21 37,19", 0).tone(4, "p:38,13 44,13.6 42,18 37,17").tone(2, "d:39,12 43,13 47,15 46,20 41,20");           // mended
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

// He counted on, and ran out of table.
PROP(table_of_bowls_b) {
    Sprite s(70, 58);
    s.part("wood", 1, "l:12,42,2 10,56,2|l:58,42,2 60,56,2");
    Part top = s.part("wood", 3, "p:6,26 64,26 67,41 3,41");
    planks(s, top, "wood", 3, 5, false);
    s.part("wood", 2, "r:3,41,64,4").tone(3, "r:3,41,40,1.4");
    auto bowl = [&](double x, double y) {
        s.part("white", 3, text("p:{},{} {},{} {},{} {},{}", x - 5, y, x + 5, y, x + 2.6, y + 5, x - 2.6, y + 5)).tone(2, text("p:{},{} {},{} {},{}", x + 1, y, x + 5, y, x + 2.6, y + 5)).tone(2, text("k:{},{} {},{}", x - 4, y + 2, x + 3, y + 2), "blue");
        s.part("white", 5, text("e:{},{},5,2", x, y), 0).tone(1, text("e:{},{},3.6,1.1", x, y + .2));
    };
    for (int i = 0; i < 9; i++)
        bowl(24 + i * i * .1, 31 - i * 3.2);
    s.part("white", 3, "52,38 50,33 54,30 58,32 58,37").tone(4, "52,36 51,33 54,31 54,35").tone(1, "e:56,34.6,1.6,2.6");                   // this one fell
    s.part("white", 4, "p:44,36 47,35 48,38");
    s.part("canvas", 4, "r:39,19,3,10").tone(5, "r:39,19,1,10");
    flame(s, 40.4, 20, .4);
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

PROP(barrels_b) {
    Sprite s(42, 30);
    vessel(s, 30, 7, 4.4, {5.4, 7, 7.6, 7, 5.6}, "wood", 3).tone(2, "k:28,8 28,23|k:33,8 33,23");
    for (double hoop : {10.6, 19.4})
        s.part("iron", 2, text("r:22.3,{},15.4,1.8", hoop), 0).tone(3, text("r:23.4,{},6,1", hoop));
    s.part("wood", 2, "e:30,7.6,5.4,2").tone(1, "e:30,7.8,4,1.2");
    s.part("wood", 3, "4,15 10,13 18,14 21,17 21,25 18,28 10,29 4,27").tone(4, "5,16 10,14 17,15 12,18").tone(2, "p:4,24 21,23 20,29 4,29").tone(2, "k:6,20 20,20");          // this one rolled away
    s.part("iron", 2, "r:8.6,13,1.8,16|r:16,13,1.8,16", 0).tone(3, "r:8.6,14,1.8,5|r:16,14,1.8,5");
    s.part("wood", 2, "e:4,21,2.6,6.2").tone(1, "e:4,21,1.6,4.8");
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

PROP(fish_rack_b) {
    Sprite s(46, 36);
    s.part("wood", 2, "l:5,35,1.3 22,4,1.1|l:39,35,1.3 24,4,1.1").tone(3, "l:4.4,35,.5 21.4,4,.5|l:38.4,35,.5 23.4,4,.5");
    s.part("leath", 3, "p:17,3 28,3 27,7 18,7", 0);
    s.part("wood", 3, "r:9,19,28,2").tone(4, "r:9,19,19,1");
    for (int x : {14, 20, 32})
        s.part(x == 20 ? "rust" : "steel", 2, text("{},21 {},26 {},32 {},35! {},35! {},32 {},26", x, x + 2.4, x + 1.6, x + 2.6, x - 2.6, x - 1.6, x - 2.4)).tone(3, text("k:{},24 {},31", x - 1, x - 1)).tone(0, text("d:{},23", x));
    return finished(s);
}

// Somebody was in a hurry to find one of them.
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

PROP(reading_desk_b) {
    Sprite s(52, 48);
    s.part("wood", 2, "r:22,28,6,15|p:12,47 38,47 32,42 18,42").tone(3, "r:22,28,2.4,15|p:12,47 22,47 22,42 18,42");
    s.part("wood", 3, "p:8,18 42,18 48,30 2,30").tone(4, "p:8,18 42,18 43,20 7,20").tone(2, "k:5,26 45,26");
    s.part("wood", 2, "r:2,30,46,3").tone(3, "r:2,30,26,1.2");
    s.part("canvas", 4, "p:11,20 38,20 42,27 8,27").tone(5, "p:11,20 23,20 21,27 8,27").tone(2, "k:13,22 21,22|k:12,24 20,24|k:27,22 36,22|k:28,24 34,24").tone(3, "k:24,20 25,27");          // a map, held down by what was at hand
    s.part("bone", 4, "e:38,17,4.4,4|r:36,19,5,3").tone(5, "e:37,16,2.4,2").tone(0, "d:37,17 40,17");
    s.part("bronze", 3, "r:10,14,4,5|e:12,13,3,1.2").tone(4, "r:10,14,1.4,5");
    s.part("white", 4, "l:12,12,.8 18,3,.5", 0);
    return finished(s);
}

PROP(lamp_rack_b) {
    Sprite s(50, 56);
    s.part("wood", 2, "l:25,55,2.4 25,4,2").tone(3, "l:24,55,1 24,4,.8");
    s.part("wood", 3, "l:5,12,1.5 45,12,1.5|l:10,26,1.4 40,26,1.4").tone(4, "k:5,11 44,11|k:10,25 39,25");
    s.part("wood", 2, "l:15,55,1.6 25,47,1.3|l:35,55,1.6 25,47,1.3");
    for (auto [x, y, lit] : {std::tuple(5, 14, false), std::tuple(37, 14, true), std::tuple(10, 28, false), std::tuple(32, 28, false)}) {
        s.part("iron", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x, y + 2, x + 3.5, y, x + 7, y + 2, x + 8, y + 12, x - 1, y + 12)).tone(3, text("r:{},{},2,9", x, y + 2));
        s.part(lit ? "glow" : "glass", lit ? 3 : 1, text("r:{},{},5,6", x + 1, y + 4), 0).tone(lit ? 4 : 2, text("r:{},{},3,3", x + 1, y + 5));
    }
    return finished(s);
}

// Only one side of it still finds its owners.
PROP(tag_board_b) {
    Sprite s(56, 60);
    s.part("wood", 2, "r:25,6,6,53|p:14,59 42,59 35,54 21,54").tone(3, "r:25,6,2.4,53");
    for (auto [x, y, wide] : {std::tuple(3, 10, 50), std::tuple(7, 24, 44), std::tuple(3, 38, 36)}) {
        s.part("wood", 3, text("r:{},{},{},4", x, y, wide)).tone(4, text("r:{},{},{},1", x, y, wide * 2 / 3)).tone(1, text("k:{},{} {},{}", x, y + 3, x + wide - 1, y + 3));
        for (int i = 0; i < wide / 6; i++)
            if (grain(i, y, 5) < .8)
                s.part(grain(i, y, 6) > .8 ? "gold" : "bronze", 3, text("r:{},{},4,5.4", x + 2 + i * 6, y + 5)).tone(4, text("r:{},{},1.4,5", x + 2 + i * 6, y + 5)).tone(1, text("d:{},{}", x + 3 + i * 6, y + 7));
    }
    return finished(s);
}

// It held until the first night.
PROP(field_tent_b) {
    Sprite s(76, 36);
    s.part("leath", 2, "l:17,2,1.2 26,34,1.4|l:60,16,1 70,34,1.2").tone(3, "l:16.6,2,.5 25.4,34,.6");
    Part cloth = s.part("slate", 3, "2,35! 6,28 13,23 18,10! 26,20 36,25 47,22 58,17! 66,27 74,35!");
    cloth.tone(4, "4,34 7,28 14,23 18,12 19,24 14,31").tone(2, "p:19,12 30,24 34,35 22,35|p:58,18 74,35 56,35").tone(5, "k:14,21 18,11|k:48,22 57,18").tone(1, "k:36,26 40,34|k:46,24 50,34|k:28,24 31,33");
    s.part("red", 2, "p:40,27 47,25 48,32 42,34", 0).tone(3, "p:40,27 44,26 44,33 42,34");
    s.part("wood", 3, "l:30,33,1.2 44,35,1.1");
    return finished(s);
}

PROP(charcoal_clamp_b) {
    Sprite s(78, 52);
    for (int row = 0; row < 5; row++)                                          // laid, but nobody covered it
        for (int i = 0; i < 9 - row * 2; i++) {
            double x = 7 + i * 8 + row * 8, y = 45 - row * 8;
            s.part("tree", 2, text("e:{},{},4.6,4.4", x, y));
            s.part("wood", 3, text("e:{},{},3.2,3", x, y), 0).tone(4, text("e:{},{},2,1.7", x - .6, y - .6)).tone(2, text("d:{},{}", x, y));
        }
    s.part("ash", 4, "36,51! 40,40 48,26 54,20 62,30 72,40 77,51!").tone(5, "38,50 42,40 50,27 54,24 52,38 46,50").tone(3, "p:58,26 77,51 60,51");
    return finished(s);
}

// --- cloth and rope

PROP(laundry_b) {
    Sprite s(88, 54);
    for (int x : {3, 80})
        s.part("wood", 2, text("l:{},53,1.8 {},5,1.6", x + 2, x + 2)).tone(3, text("l:{},53,.7 {},5,.6", x + 1.4, x + 1.4));
    s.part("canvas", 3, "l:5,8,.7 30,15,.7 56,15,.7 82,8,.7", 0);
    // a skirt, a blanket that somebody loved, two stockings
    s.part("blue", 2, "p:12,10 21,12 26,34 21,32 16,35 8,32").tone(3, "p:12,10 16,11 14,33 8,31").tone(1, "k:18,13 20,32");
    s.part("red", 2, "p:31,15 58,15 59,40 52,38 45,41 38,38 32,41").tone(3, "p:31,15 38,15 37,38 32,40").tone(4, "k:31,21 58,21|k:32,33 59,33", "canvas").tone(4, "45,23! 49,27 45,31! 41,27", "gold");
    s.part("canvas", 3, "p:64,14 68,13 68,24 72,27 70,29 64,26|p:72,12 76,11 76,20 80,23 78,25 72,22").tone(4, "r:64,13,1.6,11|r:72,11,1.6,9").tone(2, "k:64,17 67,17|k:72,15 75,15", "red");
    for (int x : {12, 20, 32, 45, 57, 65, 73})
        s.dots("wood", 5, text("{},{}", x, x < 22 || x > 70 ? 11 : 14));
    return finished(s);
}

PROP(rope_stake_b) {
    Sprite s(36, 40);
    s.part("tree", 2, "p:13,14 15,9 18,12 22,8 22,37 12,37").tone(3, "p:13,14 15,10 16,37 12,37").tone(5, "k:13,13 15,9 18,12 22,8").tone(1, "r:12,29,10,8").tone(3, "r:12,30,4,6", "marsh");
    s.part("leath", 4, "l:11,20,1.2 16,22,1.2 22,19,1.2|l:11,23,1.2 16,25,1.2 22,22,1.2").tone(5, "k:12,20 16,21");
    s.part("leath", 3, "l:21,23,.9 28,27,.9 31,33,.9 24,36,.8 30,38,.8", 0);                // torn
    s.part("leath", 2, "3,37 3,33 7,33 8,36 11,37 10,39 3,39").tone(3, "d:4,34 5,34");     // only one came back
    return finished(s);
}

PROP(wolf_pole_b) {
    Sprite s(44, 52);
    s.part("tree", 2, "l:8,51,1.8 22,8,1.4|l:37,51,1.8 20,8,1.4").tone(3, "l:7.4,51,.7 21.4,8,.5|l:36.4,51,.7 19.4,8,.5");
    s.part("leath", 3, "r:17,8,8,4", 0);
    s.part("gfur", 2, "12,26 20,23 31,26 32,34 34,45! 29,41 26,48! 21,42 16,48! 15,41 10,44! 12,34").tone(3, "13,27 20,24 19,36 15,40 12,42 14,34").tone(1, "p:26,25 31,27 33,44 27,40");
    s.part("wood", 2, "l:10,27,1.3 34,27,1.3").tone(3, "k:10,26 33,26");
    for (auto [x, y] : {std::pair(13, 15), std::pair(29, 14)})                 // two young ones
        s.part("bone", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{}", x - 5, y - 5, x - 2, y - 2, x + 2, y - 2, x + 5, y - 5, x + 3, y + 2, x + 1, y + 7, x - 2, y + 6)).tone(4, text("p:{},{} {},{} {},{}", x - 5, y - 5, x, y - 2, x - 2, y + 4)).tone(0, text("d:{},{} {},{}", x - 2, y, x + 1, y));
    return finished(s);
}

// --- that live, or look as if they did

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

PROP(tree_dead_b) {
    Sprite s(46, 54);
    s.part("tree", 2, "l:24,22,4 30,14,2.2 38,11,1.3 43,5,.4", 1).tone(3, "l:23,21,1.6 29,13,.9 37,10.4,.5");
    s.part("tree", 2, "l:35,12,1.1 41,15,.5|l:30,15,1.1 31,7,.5", 1);
    s.part("tree", 2, "14,53! 17,44 15,34 13,24 15,15! 17,18! 19,9! 22,16! 24,13! 27,22 27,34 29,44 34,52! 28,50 24,53! 20,50").tone(3, "15,52 18,44 16,33 14,24 16,17 20,22 20,36 20,48").tone(1, "p:24,14 27,22 27,35 30,46 34,52 27,50 24,38").tone(5, "k:15,16 17,18 19,10 22,16 24,14").tone(0, "e:21,34,2.2,3.6").tone(4, "k:18,24 18,31");
    s.part("tree", 2, "l:15,30,1.5 7,26,1 3,19,.4", 1).tone(3, "l:15,29.4,.6 7,25.4,.4");
    s.part("tree", 2, "l:31,50,2.2 44,51,1.9", 1).tone(4, "e:44,51,1,1.6", "wood");              // lightning had the rest
    return finished(s);
}

// This one looks after whoever has gone by.
PROP(lamp_heron_b) {
    Sprite s(64, 84);
    s.part("lime", 2, "r:18,74,32,9").tone(3, "r:18,74,18,9").tone(4, "k:18,74 46,74").tone(1, "k:18,82 49,82");
    s.part("bronze", 2, "l:36,75,1.5 36,58,1.3 38,46,1.6|l:31,75,1.3 30,64,1.2 33,48,1.5").tone(3, "k:35,74 35,56");
    s.form("bronze", 2, "40,40 46,24 56,12 62,7! 60,18 63,20! 58,27 60,30! 54,36 54,40! 46,48", 4).tone(3, "k:44,38 58,14|k:47,40 59,22").tone(1, "k:50,34 59,18|k:51,39 58,30");       // a wing, half raised
    s.form("bronze", 3, "50,52 46,40 36,33 27,36 25,43 30,51 40,55 56,60!", 7).tone(2, "k:36,50 50,54|k:32,45 46,47").tone(4, "k:29,38 38,35");
    s.part("bronze", 3, "l:29,41,3.4 22,37,2.6 20,29,2.2 24,22,2.1 20,17,2.4").tone(4, "l:28,39,1 21,35,.8 19,28,.8 23,21,.8");
    s.part("bronze", 3, "e:19,17,4,3.4").tone(4, "e:18,16,2.2,1.6").tone(0, "d:18,16");
    s.part("bronze", 2, "p:17,15 2,20 17,19", 0).tone(3, "k:16,15 4,19");
    s.part("teal", 3, "l:20,14,1 27,11,.8 33,12,.5", 0);
    s.part("iron", 2, "k:6,20 6,25", 0);
    s.part("iron", 2, "p:2,26 10,26 11,37 1,37").tone(3, "k:2,26 9,26");
    s.part("cold", 4, "r:3,28,6,7", 0).tone(5, "r:4,30,3,4");
    stamp(s, 34, 77, land.a.growth, ".e..e... deedede. cddccdde");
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

PROP(tree_pine_b) {
    Sprite s(50, 66);
    s.part("tree", 2, "l:24,65,3 25,40,2.4 27,20,1.4").tone(3, "l:23,64,1.2 24,40,.9");
    for (int i = 3; i >= 0; i--) {
        double x = 27 - i * .8, y = 14 + i * 12.4, w = 8 + i * 4.2, left = i == 2 ? .45 : 1;        // a storm took some of it
        std::string shape = text("p:{},{}", x + 1, y - 13);
        for (int k = 0; k <= 6; k++)
            shape += text(" {},{}", k > 3 ? x - (k - 3) * w / 3 * left : x + w - k * w / 3, y + 5 + (k % 2 ? 2.6 : 0) - std::abs(k - 3) * .9);
        s.part("leaf", 2, shape).tone(3, text("p:{},{} {},{} {},{}", x, y - 12, x - w, y + 6, x, y + 4)).tone(4, text("p:{},{} {},{} {},{}", x - 1, y - 8, x - w * .8, y + 4, x - w * .34, y + 3)).tone(1, text("p:{},{} {},{} {},{}", x + 1, y - 5, x + w, y + 8, x + w * .4, y + 8));
    }
    s.part("tree", 3, "l:22,46,1.1 11,42,.6", 1);
    return finished(s);
}

// It is for those who have none left.
PROP(waiting_bowl_b) {
    Sprite s(36, 34);
    s.part("tree", 2, "p:5,22 31,22 30,33 6,33").tone(3, "p:5,22 14,22 14,33 6,33").tone(1, "k:12,24 12,31|k:20,24 20,31|k:26,24 26,31");
    s.part("wood", 4, "e:18,22,14,4.4").tone(5, "e:15,21,8,2").tone(3, "k:8,24 28,24");
    for (auto [x, y] : {std::pair(25, 19), std::pair(25, 16)})
        s.part("white", 3, text("{},{}! {},{}! {},{} {},{}", x - 5, y - 2, x + 5, y - 2, x + 3, y + 2, x - 3, y + 2)).tone(4, text("k:{},{} {},{}", x - 4, y - 2, x + 1, y - 2)).tone(2, text("k:{},{} {},{}", x, y + 1, x + 3, y));
    s.part("canvas", 4, "r:10,14,3,7|r:14,17,3,4").tone(5, "r:10,14,1,7|r:14,17,1,4");
    flame(s, 11, 14, .6);
    flame(s, 15.4, 17, .42);
    return finished(s);
}
