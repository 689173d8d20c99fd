#include "art/pictures/tiles/props.h"

using namespace land;

PROP(tree_dead) {
    Sprite s(50, 64);
    struct Branch {
        const char* stroke;
        const char* light;
        int level;
    };
    static const Branch BRANCHES[] = {
        {"l:27,30,2.6 34,22,2 39,19,1.4 44,11,.5", "l:26,29,1.2 33,21,.9 38.4,18.4,.6 43,11,.3", 2},
        {"l:36,20.4,1.3 42,21,1 47.6,17.6,.4", "l:36,19.8,.6 42,20.4,.5", 2},
        {"l:40,17,1 39.6,11,.8 42,5,.3", "l:39.6,17,.5 39,11,.4", 2},
        {"l:24,32,3 22,21,2.4 25,12,1.6 23.4,3,.4", "l:23,31,1.3 21,21,1 24.4,12,.7 23,4,.3", 3},
        {"l:24.4,14,1.4 30,9,1 32,2.6,.3", "l:24,13.4,.6 29.6,8.6,.4", 3},
        {"l:23,24,2 15,18,1.7 8,17.6,1.1 2.6,11.6,.4", "l:22.4,23,.9 15,17.2,.7 8,17,.5", 3},
        {"l:13,18,1.3 11.6,11,.9 14,5,.3", "l:12.4,18,.6 11,11,.4", 3},
        {"l:8,17.4,.8 4,20,.6 1.6,24,.3", "l:8,17,.3 4,19.6,.3", 2},
    };
    for (const Branch& b : BRANCHES)
        s.part("tree", b.level, b.stroke).tone(b.level + 1, b.light);
    s.part("tree", 2, "21,28! 28.6,28! 29.4,36 29,44 31,52 38,57.6 42,61! 35,60.4 31,58.6 30,62.6! 26,60 22,62.6! 20.6,59 15,61.6 7,62! 13,57 18.6,51 20.6,44 19.6,36")
        .tone(3, "21,28! 25,28! 24,37 24.4,45 22,53 16,59 8,62! 13,57 18.6,51 20.6,44 19.6,36")
        .tone(4, "21,29 22.6,29 21.6,37 22.4,44 20,51 17,54 20.6,45 20,37")
        .tone(1, "p:28,28 31,28 31,52 42,62 34,62 28.6,54 27.4,44")
        .tone(1, "k:24,31 25,38 24,43|k:26,46 25,52 27,57|k:22,52 19,57 15,60|k:23,36 23,39")
        .tone(3, "k:28,47 30,54 34,58")
        .tone(0, "24,37.6 26.6,38 27.4,41 26,44.6 24,43.6 23.2,40")
        .tone(4, "k:23,38 23,42");
    s.dots("fire", 4, "25,40");
    s.dots("fire", 3, "26,40");
    return finished(s);
}

PROP(tree_dead_b) {
    Sprite s(46, 54);
    s.part("tree", 2, "l:24,22,4 30,14,2.2 38,11,1.3 43,5,.4", 1).tone(3, "l:23,21,1.6 29,13,.9 37,10.4,.5");
    s.part("tree", 2, "l:35,12,1.1 41,15,.5|l:30,15,1.1 31,7,.5", 1);
    s.part("tree", 2, "14,53! 17,44 15,34 13,24 15,15! 17,18! 19,9! 22,16! 24,13! 27,22 27,34 29,44 34,52! 28,50 24,53! 20,50").tone(3, "15,52 18,44 16,33 14,24 16,17 20,22 20,36 20,48").tone(1, "p:24,14 27,22 27,35 30,46 34,52 27,50 24,38").tone(5, "k:15,16 17,18 19,10 22,16 24,14").tone(0, "e:21,34,2.2,3.6").tone(4, "k:18,24 18,31");
    s.part("tree", 2, "l:15,30,1.5 7,26,1 3,19,.4", 1).tone(3, "l:15,29.4,.6 7,25.4,.4");
    s.part("tree", 2, "l:31,50,2.2 44,51,1.9", 1).tone(4, "e:44,51,1,1.6", "wood");  // the trunk, split by lightning
    return finished(s);
}

static void trunk(Sprite& s, double x, double top, double foot, double r) {
    s.part("tree", 2, text("l:{},{},{} {},{},{} {},{},{}", x, top, r * .7, x - .5, (top + foot) / 2, r, x, foot - r, r * 1.25))
        .tone(3, text("l:{},{},{} {},{},{}", x - r * .5, top, r * .4, x - r * .6, foot, r * .6))
        .tone(1, text("l:{},{},{} {},{},{}", x + r, top, r * .4, x + r, foot, r * .6));
    for (double side : {-1.0, 1.0})
        s.part("tree", side < 0 ? 3 : 1, text("l:{},{},{} {},{},.5", x + side * r * .7, foot - r * 1.4, r * .7, x + side * r * 2.6, foot - .6));
}

PROP(tree_oak) {
    Sprite s(62, 74);
    trunk(s, 31, 40, 73, 4.4);
    s.part("tree", 2, "l:31,46,2 40,36,1.2 46,32,.6").tone(3, "l:30,45,1 40,35,.6");
    foliage(s, 31, 26, 28, 23, leaf_of(land), 3);
    return finished(s);
}

PROP(tree_pine) {
    Sprite s(42, 78);
    trunk(s, 21, 50, 77, 2.8);
    for (int i = 5; i >= 0; i--) {
        double y = 10 + i * 10.4, w = 5 + i * 2.7;
        std::string shape = text("p:21,{}", y - 9);
        for (int k = 0; k <= 6; k++)
            shape += text(" {},{}", 21 + w - k * w / 3, y + 5 + (k % 2 ? 2.4 : 0) - std::abs(k - 3) * .9);
        s.part("leaf", 2, shape).tone(3, text("p:21,{} {},{} {},{}", y - 9, 21 - w, y + 6, 21.0, y + 4)).tone(4, text("p:20,{} {},{} {},{}", y - 6, 21 - w * .8, y + 4, 21 - w * .34, y + 3)).tone(1, text("p:22,{} {},{} {},{}", y - 4, 21 + w, y + 8, 21 + w * .4, y + 8));
    }
    return finished(s);
}

PROP(tree_pine_b) {
    Sprite s(50, 66);
    s.part("tree", 2, "l:24,65,3 25,40,2.4 27,20,1.4").tone(3, "l:23,64,1.2 24,40,.9");
    for (int i = 3; i >= 0; i--) {
        // Some branches are missing.
        double x = 27 - i * .8, y = 14 + i * 12.4, w = 8 + i * 4.2, left = i == 2 ? .45 : 1;
        std::string shape = text("p:{},{}", x + 1, y - 13);
        for (int k = 0; k <= 6; k++)
            shape += text(" {},{}", k > 3 ? x - (k - 3) * w / 3 * left : x + w - k * w / 3, y + 5 + (k % 2 ? 2.6 : 0) - std::abs(k - 3) * .9);
        s.part("leaf", 2, shape).tone(3, text("p:{},{} {},{} {},{}", x, y - 12, x - w, y + 6, x, y + 4)).tone(4, text("p:{},{} {},{} {},{}", x - 1, y - 8, x - w * .8, y + 4, x - w * .34, y + 3)).tone(1, text("p:{},{} {},{} {},{}", x + 1, y - 5, x + w, y + 8, x + w * .4, y + 8));
    }
    s.part("tree", 3, "l:22,46,1.1 11,42,.6", 1);
    return finished(s);
}

PROP(tree_willow) {
    Sprite s(66, 72);
    trunk(s, 33, 30, 71, 4);
    foliage(s, 33, 20, 27, 17, leaf_of(land), 8);
    Dice dice(5);
    for (int i = 0; i < 34; i++) {
        double x = 7 + i * 1.58, from = 22 + std::abs(x - 33) * .2, to = from + dice.real(12, 32);
        if (x > 27 && x < 39)
            to = std::min(to, 38.0);
        int level = x < 28 ? dice.between(2, 4) : dice.between(1, 3);
        s.part(leaf_of(land), level, text("l:{},{},.9 {},{},.45", x, from, x + (x < 33 ? -2.0 : 2.0), to), 0);
    }
    return finished(s);
}

// A large willow hung with lamps.
PROP(great_willow) {
    Sprite s(156, 132);
    // The island it stands on.
    s.form("mud", 3, "14,121 30,113 80,109 130,113 146,121 136,128 108,131 80,132 50,131 24,128", 5);
    Part turf = s.part(land.a.ramp, 3, "13,118 30,110 80,106 130,110 147,118 137,124 122,123 106,128 90,125 74,129 58,125 44,128 30,123 20,124", 0);
    texture(s, turf, [&](int x, int y) { return tone(land.a.ramp, hills(x / 7.0, y / 3.0, 64, 5) > .55 ? 4 : 3); });
    s.part(land.a.ramp, 1, "e:84,119,42,6", 0);
    s.form("tree", 3, "l:64,104,7 50,114,4.4 34,119,2.2|l:68,106,6 60,118,3.6 56,124,1.8|l:80,108,7 82,119,4 79,125,2|l:92,106,6 102,117,3.8 108,123,1.8|l:95,103,6 112,113,4 128,117,2", 4);
    s.form("tree", 3, "62,60! 60,78 64,96 59,109 66,116 80,118 93,115 98,107 93,92 99,76 104,58!", 9);
    // Overgrown stones.
    for (auto [x, y] : {std::pair(28, 117), std::pair(50, 122), std::pair(74, 123), std::pair(103, 121), std::pair(122, 115)})
        stamp(s, x, y, land.a.growth, "..e..e.e... .dedededed. cddcddcddcd");
    s.part("tree", 1, "k:72,70 74,92 70,114|k:82,66 85,90 82,116|k:90,78 89,100 94,114", 0);
    s.part("ink", 0, "e:78,94,5,8", 1);
    s.part("tree", 4, "k:66,72 68,94 63,112", 0);
    s.form("tree", 2, "l:68,66,6 50,48,4.4 28,42,2.6|l:96,64,6 112,46,4.4 132,42,2.6|l:82,64,6 82,40,4", 3);
    for (auto [x, y, rx, ry, seed] : {std::tuple(44, 36, 34, 22, 3), std::tuple(112, 36, 34, 22, 6), std::tuple(78, 24, 40, 21, 8)})
        foliage(s, x, y, rx, ry, leaf_of(land), seed);
    Dice dice(5);
    for (int i = 0; i < 92; i++) {  // hanging branches, with an opening in front
        const double x = 7 + i * 1.56, off = std::abs(x - 78) / 70, from = 30 + off * 14, open = std::abs(x - 80) < 26;
        const double to = open ? from + dice.real(8, 20) : from + dice.real(34, 66) * (1.1 - off * .35);
        const int level = x < 64 ? dice.between(2, 4) : dice.between(1, 3);
        s.part(leaf_of(land), level, text("l:{},{},1.2 {},{},1.1 {},{},.5", x, from, x + (x < 78 ? -1.6 : 1.6), (from + to) / 2, x + (x < 78 ? -1.0 : 1.0), to), 0);
    }
    for (auto [x, y] : {std::pair(24, 70), std::pair(44, 56), std::pair(61, 68), std::pair(84, 54), std::pair(104, 70), std::pair(128, 60)}) {
        s.part("leath", 2, text("k:{},{} {},{}", x, y - 16, x, y - 4), 0);
        great_lantern(s, x, y);
    }
    return finished(s);
}

PROP(bush) {
    Sprite s(30, 24);
    foliage(s, 10, 15, 9, 7.4, leaf_of(land), 4);
    foliage(s, 20, 13.6, 8.6, 9, leaf_of(land), 9);
    s.dots("red", 3, "8,12 18,10 22,15 13,17");
    s.dots("red", 4, "14,9 24,12");
    return finished(s);
}

PROP(hedge) {
    Sprite s(36, 28);
    foliage(s, 18, 16, 16.6, 11, "leaf", 14);
    return finished(s);
}

PROP(rock) {
    Sprite s(26, 20);
    boulder(s, 12, 6, 13, 12, stone_of(land), 5);
    boulder(s, 1, 3, 17, 16, stone_of(land), 2);
    stamp(s, 1, 15, land.a.growth, "..e.. .ded. ddced");
    return finished(s);
}

PROP(boulder) {
    Sprite s(50, 42);
    land::boulder(s, 26, 16, 23, 24, stone_of(land), 7);
    land::boulder(s, 1, 3, 35, 38, stone_of(land), 4);
    land::boulder(s, 17, 27, 15, 14, stone_of(land), 6);
    stamp(s, 3, 35, land.a.growth, "..e.e.. .deded. ddcdced");
    stamp(s, 38, 37, land.a.growth, ".e.e ddde");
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

PROP(stump) {
    Sprite s(24, 19);
    s.part("tree", 2, "5,6! 18,6! 18.6,12 22.6,17! 16,16.4 12,18! 8,16.4 1.6,17.4! 5,12").tone(3, "p:4,6 11,6 9,18 0,18").tone(1, "p:17,6 20,6 23,18 16,18").tone(1, "k:8,9 7,15|k:13,9 14,15");
    s.part("wood", 4, "e:11.6,5.6,7,3").tone(5, "e:10.8,5,4.6,1.8").tone(3, "e:11,5.2,2.4,1");
    s.dots("wood", 2, "11,5 17,6 16,7");
    stamp(s, 15, 12, "marsh", ".ee. eddc .cc.");
    return finished(s);
}

PROP(log) {
    Sprite s(44, 20);
    s.part("tree", 2, "l:7,11,5 37,12,5.4").tone(3, "l:7,8.6,2.4 37,9.4,2.6").tone(4, "l:10,7,.9 30,7.8,.9").tone(1, "l:7,16,1.4 37,17,1.6").tone(1, "k:12,11 20,12|k:24,13 31,13");
    s.part("wood", 4, "e:6.6,11,3.4,5").tone(5, "e:6,10,2,3").tone(3, "e:6.6,11,1,1.6");
    s.part("tree", 3, "l:28,8,1.4 32,3,.7");
    stamp(s, 16, 5, land.a.growth, "..ee.ee ddeddede cdccd.cd");
    return finished(s);
}

PROP(reeds) {
    Sprite s(26, 34);
    Dice dice(4);
    for (int i = 0; i < 15; i++) {
        double x = 4 + i * 1.3, lean = dice.real(-3, 3), high = dice.real(14, 28);
        s.part(land.a.growth, dice.between(2, 4), text("l:{},33,.7 {},{},.7 {},{},.35", x, x + lean * .4, 33 - high * .6, x + lean, 33 - high), 0);
        if (i % 4 == 1)
            s.part("wood", 2, text("l:{},{},1.2 {},{},1.1", x + lean, 33 - high, x + lean * 1.1, 29 - high), 0).tone(3, text("l:{},{},.5 {},{},.5", x + lean - .6, 33 - high, x + lean - .6, 29 - high));
    }
    return finished(s);
}

PROP(toadstools) {
    Sprite s(24, 22);
    for (auto [x, y, k] : {std::tuple(6.0, 21.0, .8), std::tuple(18.0, 21.4, .62), std::tuple(12.0, 20.0, 1.25)}) {
        s.turn(0, 0, 0, x, y, k);
        s.part("bone", 3, "-1.4,0 -1,-6! 1,-6! 1.6,0").tone(2, "p:.4,-6 2,-6 2,0 .6,0");
        s.part("red", 3, "-5.4,-5 -4,-9.4 0,-11.4 4,-9.4 5.4,-5! 0,-4").tone(4, "-4.6,-6 -3.6,-9 0,-10.8 1,-8.4 -2,-6").tone(2, "p:2,-11 6,-8 6,-3 2,-4.4").tone(5, "e:-1.6,-8.6,.9,.8|e:1.8,-7,.8,.8|e:-3.4,-6.2,.6,.6", "bone");
    }
    s.straight();
    return finished(s);
}

// A pool that reflects the moon.
PROP(moon_pool) {
    Sprite s(138, 70);
    s.part("ink", 1, "7,38 18,20 44,10 78,8 112,15 130,32 124,51 98,62 58,64 24,57", 0);
    Part water = s.part("sea", 1, "11,38 21,22 46,13 78,11 110,18 126,33 120,49 96,59 58,61 27,54", 0);
    water.tone(2, "20,40 34,26 62,18 94,20 114,33 108,47 84,55 54,56 32,51").tone(0, "11,38 21,22 46,13 78,11 110,18 126,33! 110,22 78,16 46,18 24,26 15,38").tone(3, "l:30,47,.3 48,50,.8 66,49,.3|l:84,46,.3 98,45,.8 112,40,.3|l:26,34,.3 36,32,.7 46,33,.3");
    water.tone(4, "e:72,34,17,10", "glass").tone(5, "e:71,33,14.6,8.4", "holy").tone(4, "e:66,31,4,2.2|e:77,36,3.4,1.8|e:73,29,2,1", "holy");
    water.tone(2, "r:52,38,22,1|r:62,27,30,1|r:70,41,20,1", "sea").tone(4, "l:58,47,.3 70,47.6,.9 84,47,.3|l:62,52,.3 71,52.4,.8 80,52,.3", "glass");
    for (int i = 0; i < 24; i++) {
        double turn = i * 2 * M_PI / 24, x = 68 + std::cos(turn) * 60, y = 37 + std::sin(turn) * 26;
        if (i % 7 != 3)
            boulder(s, x - 6, y - 5 + i % 2, 10 + i % 3 * 2, 8, "lime", i);
    }
    for (auto [x, y] : {std::pair(28, 44), std::pair(106, 28), std::pair(100, 50)})
        s.form("marsh", 4, text("e:{},{},7,3.6|-p:{},{} {},{} {},{}", x, y, x, y, x + 9, y - 4, x + 9, y), 2);
    s.part("violet", 4, "28,43 26,39! 29,41 31,38! 32,41 35,41! 32,44", 1).tone(5, "d:30,41 29,41");
    return finished(s);
}

PROP(lily) {
    Sprite s(30, 14);
    s.part("marsh", 4, "e:9,7,7.4,4.4|-p:9,7 17,3 17,6").tone(5, "e:7.6,6,4,2|-p:9,7 17,3 17,6").tone(3, "k:4,9 12,10");
    s.part("marsh", 3, "e:22,9,5.6,3.2|-p:22,9 29,11 27,13").tone(4, "e:21,8,3,1.4");
    s.part("violet", 4, "9,6 7,3! 9.6,4 11,2! 12,4.4 14,4! 12,6.4").tone(5, "d:11,4 10,4 9,5");
    return finished(s);
}
