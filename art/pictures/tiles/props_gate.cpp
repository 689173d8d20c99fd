// Props of the lands before the gate and beyond it, and of the halls of rulers.

#include "art/pictures/tiles/props.h"

using namespace land;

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

// A very large crystal with a keeper inside.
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
    shard(56, 56, 2, 16, 3);
    shard(40, 24, 66, 6, 3);
    shard(74, 91, 68, 6, 2);
    shard(64, 70, 58, 7, 3);
    // A person in the crystal, with a lit lamp.
    s.part("shadow", 3, "42,101! 41,70 43,52 48,38 56,31 64,39 69,54 69,70 69,101!", 0);
    Part inside = s.part("shadow", 2, "44,101! 44,70 45,54 49,42 56,36 63,42 67,54 68,70 67,101!", 0);
    inside.tone(1, "48,101! 47,66 49,54 52,44 60,44 63,54 65,66 64,101!");
    s.part("shadow", 4, "l:56,56,1.2 56,78,1|l:48,61,1.4 64,61,1.4|k:50,65 62,65|k:51,68 61,68|k:52,71 60,71", 0);
    s.part("shadow", 4, "l:48,61,1.3 46,72,1.2 52,79,1|l:64,61,1.3 66,72,1.2 60,79,1", 0);
    s.part("shadow", 5, "50,49! 50,43 56,39 62,43 62,49! 60,52 59,56! 53,56! 52,52", 0).tone(4, "p:56,38 64,38 64,57 56,57").tone(0, "e:53.6,48,1.7,1.9|e:59,48,1.7,1.9|r:56,51,1,1|r:54,54,1,2|r:56,54,1,2|r:58,54,1,2");
    s.part("fire", 2, "e:56,83,7,7", 0).tone(3, "e:56,83,5,5.4");
    s.part("ink", 0, "r:53,78,7,1|r:53,88,7,1|r:53,78,1,11|r:59,78,1,11|k:56,76 56,78", 0);
    s.part("fire", 5, "r:55,80,3,7", 0);
    // Facets in front of the person.
    inside.light(1, "p:44,66 58,36 63,40 44,80").light(-1, "p:57,58 70,50 70,101 57,101");
    s.part("shadow", 5, "k:45,71 50,60|k:62,88 66,79|k:62,40 65,47", 0);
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

// A floating stone.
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
    s.part(stone, 3, "r:2,40,21,5", 1).tone(5, "r:2,40,16,1").tone(1, "r:3,44,20,1");         // the base of the arch
    constexpr int STONES = 8;
    constexpr double WIDE = 2 * M_PI / 21;
    for (int i = 0; i < STONES; i++) {  // the arch is broken off behind its keystone
        double from = M_PI + i * WIDE + .02, to = from + WIDE - .05, out = OUT + (i == 5 ? 4 : 0);
        auto at = [&](double angle, double r) { return text("{},{}", X + r * std::cos(angle), Y + r * std::sin(angle)); };
        auto wedge = [&](double low, double high) { return "p:" + at(from, low) + " " + at(from, high) + " " + at((from + to) / 2, high + .6) + " " + at(to, high) + " " + at(to, low); };
        int level = i < 5 ? 3 : 2;
        s.part(stone, level, wedge(IN, out), 1).tone(level + 1, wedge(out - 3, out)).tone(1, wedge(IN, IN + 2.4));
    }
    boulder(s, 40, 85, 16, 12, stone, 4);                                                      // fallen stones
    boulder(s, 30, 90, 10, 7, stone, 6);
    boulder(s, 53, 90, 9, 7, stone, 9);
    stamp(s, 9, 12, land.a.growth, "....ee..ee. ..deeddee.. .ded.dc.dd. d.c..d..d.. ..d.....c.. ..c........");
    return finished(s);
}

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
    s.erase("p:15,0 30,0 30,14 24,17 20,12 17,13");                            // a broken edge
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

// An armour stand with a cloak and a helmet, but without a sword.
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
