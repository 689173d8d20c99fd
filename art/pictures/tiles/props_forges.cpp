// Props of mines and forges. The large ones are in props_works.cpp.

#include "art/pictures/tiles/props.h"

using namespace land;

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

// A furnace shaped like a beehive.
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

// An ore cart with a brake.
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

// Two gearwheels that lean against each other.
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
