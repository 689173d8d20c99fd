// The main landmarks of the catacombs and the monastery.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

void skull(Sprite& s, double x, double y, double size, int level = 3) {
    s.part("bone", level, text("e:{},{},{},{}|r:{},{},{},{}", x, y, 4.8 * size, 4.4 * size, x - 2.6 * size, y + size, 5.2 * size, 5 * size), 1).tone(level + 1, text("e:{},{},{},{}", x - size, y - 1.4 * size, 3 * size, 2.3 * size));
    s.part("ink", 0, text("e:{},{},{},{}|e:{},{},{},{}", x - 1.9 * size, y + .6 * size, 1.2 * size, 1.3 * size, x + 1.9 * size, y + .6 * size, 1.2 * size, 1.3 * size), 0);
}

// A wall of skulls.
PROP(skull_wall) {
    constexpr int W = 132;
    Sprite s(W, 104);
    Part wall = s.part("flag", 3, "3,103! 3,40 10,24 26,12 66,3 106,12 122,24 129,40 129,103!");
    courses(s, wall, "flag", 3, 9, 16);
    wall.light(1, "p:0,103 0,30 30,8 66,2 66,8 34,15 10,34 10,103").light(-1, "p:104,10 132,30 132,103 120,103 120,38");
    s.part("ink", 0, "12,95! 12,44 20,30 36,21 66,13 96,21 112,30 120,44 120,95!");
    auto inside = [&](double x, double y) { return std::hypot((x - 66) / 55.0, std::min(0.0, (y - 48) / 36.0)) < .93; };
    for (int row = 0; row < 8; row++)
        for (int i = 0; i < 11; i++) {
            double x = 16 + i * 10 + row % 2 * 5, y = 22 + row * 9.4;
            if (!inside(x, y) || (std::abs(x - 66) < 19 && y > 40))
                continue;
            int far = std::abs(x - 66) > 38 || row == 0 ? 1 : 0;
            if ((row * 3 + i) % 7 == 5) {                        // belongings of the dead between the skulls
                s.part("bone", 2 - far, text("e:{},{},2.4,2.4|e:{},{},2.4,2.4", x - 2, y, x + 3, y + 1), 0).tone(3 - far, text("d:{},{} {},{}", x - 3, y - 1, x + 2, y));
                continue;
            }
            s.part("bone", 3 - far, text("e:{},{},4.6,4.2|r:{},{},5,4.6", x, y, x - 2.5, y + 1), 1).tone(4 - far, text("e:{},{},2.8,2.2", x - 1, y - 1.4));
            s.dots("ink", 0, text("{},{} {},{} {},{} {},{}", x - 2, y, x - 2, y + 1, x + 1, y, x + 1, y + 1));
        }
    // a single skull in a niche of its own, with lights
    s.part("flag", 3, "46,97! 46,56 52,46 66,40 80,46 86,56 86,97!").tone(4, "46,97! 46,56 52,46 66,40 62,45 54,50 51,58 51,97!");
    s.part("ink", 0, "51,92! 51,58 56,50 66,45 76,50 81,58 81,92!", 0).tone(1, "p:51,80 81,80 81,92 51,92", "fire");
    s.form("bone", 4, "57,66! 56,57 61,51 71,51 76,57 75,66! 71,70 71,76 61,76 61,70", 5);
    s.part("ink", 0, "e:62,62,3,3.2|e:70.6,62,3,3.2|p:66,66 67.6,70 64.6,70|k:62,74 70,74|d:64,73 66,73 68,73", 0);
    s.part("gold", 3, "p:56,55 56,47 61,51 66,45 71,51 76,47 76,55").tone(4, "p:56,55 56,47 61,51 65,46 65,55").tone(5, "d:56,48 66,46 76,48");
    for (int x : {53, 59, 71, 77})
        candle(s, x, 83 + x % 4, 8 - x % 4);
    s.part("flag", 4, "r:6,94,120,9").tone(5, "r:6,94,90,1.6").tone(2, "r:6,101,120,2|k:36,95 36,102|k:66,95 66,102|k:97,95 97,102");
    for (int i = 0; i < 8; i++) {
        int x = 14 + i * 13 + i % 3, high = 4 + i * 5 % 6;
        if (x < 44 || x > 88)
            candle(s, x, 94 - high, high);
    }
    return finished(s);
}

// A chandelier made of bones.
PROP(bone_light) {
    Sprite s(134, 112);
    Part niche = s.part("flag", 3, "2,110! 2,58 26,32 67,16 108,32 132,58 132,110!");
    courses(s, niche, "flag", 3, 9, 16);
    niche.light(1, "p:0,110 0,48 30,24 67,16 67,22 34,33 9,60 9,110").light(-1, "p:104,28 134,48 134,110 124,110 124,56");
    s.part("ink", 0, "9,104! 9,61 30,39 67,23 104,39 125,61 125,104!", 0).tone(1, "e:67,76,50,27", "tree");
    s.turn(0, 67, 0, 67, 22, .78);                                  // it is small enough to fit into the niche
    s.part("iron", 3, "l:67,0,1.4 67,12,1.4", 0).tone(1, "d:67,2 67,5 67,8 67,11");
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return 67 + side * off; };
        s.form("bone", 2, text("l:{},22,2 {},34,1.6 {},28,1.4", x(3), x(20), x(33)), 2);
        s.form("bone", 3, text("l:{},58,2.6 {},76,2.2 {},68,1.8", x(3), x(32), x(56)), 2);
        s.part("bone", 2, text("l:{},16,.9 {},44,.8 {},66,.8", x(5), x(30), x(56)), 0);        // the chains it hangs by
    }
    s.part("bone", 2, "e:67,70,58,11|-e:67,70,54,8").tone(3, "e:67,74,58,9|-e:67,71,56,8");
    for (int y = 14; y < 92; y += 6)
        s.form("bone", 3, text("e:67,{},{},3", y, 4.6 + (y > 50)), 2);
    for (auto [x, y, size] : {std::tuple(34.0, 25.0, 1.0), std::tuple(100.0, 25.0, 1.0), std::tuple(47.0, 62.0, .9), std::tuple(87.0, 62.0, .9), std::tuple(10.0, 68.0, 1.2), std::tuple(124.0, 68.0, 1.2), std::tuple(30.0, 77.0, 1.3), std::tuple(104.0, 77.0, 1.3), std::tuple(67.0, 80.0, 1.7)}) {
        skull(s, x, y, size, y < 70 && size < 1 ? 2 : 3);
        candle(s, int(x) - 1, int(y - 4 * size) - 7, 7);
    }
    for (int i = 0; i < 4; i++)                                      // fingers
        for (int step = 0; step < 9; step++) {
            double t = step / 8.0, x = 12 + i * 28 + t * 26, y = 82 + 18 * 4 * t * (1 - t) * (i % 3 ? 1 : .7);
            s.part("bone", step % 2 ? 2 : 4, step % 2 ? text("r:{},{},2,1", x - 1, y) : text("r:{},{},3,2", x - 1.5, y - .5), 0);
        }
    return finished(s);
}

// Coffins that stand upright.
PROP(standing_coffins) {
    Sprite s(138, 108);
    struct Box {
        double x, top, lean;
        const char* wood;
    };
    for (auto [x, top, lean, wood] : std::vector<Box>{{17, 22, 3, "tree"}, {121, 18, -3, "tree"}, {42, 10, 1, "wood"}, {97, 12, -2, "leath"}}) {
        auto box = [&](double in) {
            return text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 8 + lean + in, top + in, x + 8 + lean - in, top + in, x + 13 + lean - in, top + 22, x + 8 - in, 106 - in, x - 8 + in, 106 - in, x - 13 + lean + in, top + 22);
        };
        s.form(wood, 3, box(0), 3);
        s.part(wood, 2, box(3), 0).tone(3, text("p:{},{} {},{} {},{} {},{}", x - 13 + lean, top, x - 1 + lean, top, x - 2, 106, x - 13, 106)).tone(1, text("k:{},{} {},104|k:{},{} {},104", x - 3 + lean, top + 6, x - 3, x + 4 + lean, top + 6, x + 3));
        s.part("bone", 4, text("l:{},{},1 {},{},1|l:{},{},1 {},{},1", x + lean * .8, top + 12, x + lean * .5, top + 32, x - 5 + lean * .7, top + 19, x + 5 + lean * .7, top + 19), 0);
    }
    // one of them is closed
    s.form("wood", 4, "p:58,4 80,4 88,32 81,106 57,106 50,32", 3);
    s.part("ink", 0, "p:61,8 77,8 84,32 77,102 61,102 54,32", 0).tone(1, "p:56,50 82,50 77,102 61,102", "fire").tone(2, "e:69,74,9,20", "fire");
    s.form("canvas", 4, "60,102! 61,70 63,46 69,42 75,46 77,70 78,102!", 5);
    s.part("canvas", 3, "k:66,60 64,100|k:72,60 74,100", 0);
    skull(s, 69, 30, 1.7);
    s.part("canvas", 4, "58,44! 59,28 64,20 74,20 79,28 80,44! 77,30 73,24 65,24 61,30", 0).tone(5, "p:58,44 59,28 64,20 67,20 61,30");
    s.part("red", 4, "e:63,21,2,2|e:69,19.4,2,2|e:75,21,2,2", 0);
    s.part("bone", 4, "l:62,56,1.2 69,66,1.2|l:76,56,1.2 69,66,1.2", 0);
    candle(s, 68, 56, 9);
    for (int x : {28, 33, 108, 113})
        candle(s, x, 99 - x % 4, 7 + x % 4);
    return finished(s);
}

// An organ with red keys.
PROP(blood_organ) {
    constexpr double W = 140;
    Sprite s(int(W), 112);
    s.form("wood", 2, "r:10,60,120,51", 4);
    s.form("wood", 3, "r:4,40,26,71|r:110,40,26,71", 4);
    s.form("wood", 3, "p:2,40 16,30 32,40|p:108,40 124,30 138,40", 3);
    s.part("gold", 3, "e:16,34,2.4,2.4|e:124,34,2.4,2.4", 0).tone(5, "d:15,33 123,33");
    for (int i = -7; i <= 7; i++) {                                // the longest pipes are in the middle
        double x = 70 + i * 5.2, top = 3 + std::abs(i) * 4.4 + (std::abs(i) == 7) * -14, wide = 4.6;
        s.part(i % 3 ? "iron" : "bone", 3, text("r:{},{},{},{}", x - wide / 2, top, wide, 66 - top), 1).tone(4, text("r:{},{},1.6,{}", x - wide / 2, top, 66 - top)).tone(5, text("r:{},{},1,{}", x - wide / 2 + .6, top + 2, 20)).tone(1, text("r:{},{},1,{}", x + wide / 2 - 1, top, 66 - top));
        s.part("ink", 0, text("e:{},{},1.6,2.6", x, 54 - std::abs(i) % 3), 0);
        s.part("gold", 3, text("r:{},{},{},1.6", x - wide / 2, top + 1, wide), 0);
    }
    for (double x : {9.0, 16.0, 23.0, 117.0, 124.0, 131.0})
        s.part("iron", 3, text("r:{},{},5,{}", x - 2.5, 48 + std::abs(int(x) % 7 - 2), 34), 1).tone(4, text("r:{},50,1.6,32", x - 2.5)).tone(0, text("e:{},76,1.4,2.4", x), "ink");
    s.form("red", 3, "p:34,64 106,64 106,72 34,72", 2);
    s.part("gold", 3, "k:34,73 105,73", 0);
    for (int row : {0, 1}) {                                        // two rows of keys, some red
        s.part("wood", 1, text("r:{},{},{},8", 38 - row * 3, 76 + row * 10, 64 + row * 6));
        s.part("bone", 4, text("r:{},{},{},6", 39 - row * 3, 77 + row * 10, 62 + row * 6), 0).tone(5, text("r:{},{},{},1.4", 39 - row * 3, 77 + row * 10, 62 + row * 6));
        for (int i = 0; i < 15 + row; i++) {
            s.part("ink", 0, text("r:{},{},1,6", 42 - row * 3 + i * 4, 77 + row * 10), 0);
            if (i % 7 != 2 && i % 7 != 6)
                s.part("ink", 1, text("r:{},{},2,3", 41.4 - row * 3 + i * 4, 77 + row * 10), 0);
        }
        s.part("glowr", 2, text("r:{},{},3,6", 55 + row * 20, 77 + row * 10), 0);
    }
    s.part("wood", 1, "r:34,98,72,13", 0).tone(3, "k:40,108 60,100|k:50,109 66,101|k:62,109 74,101|k:74,109 84,101", "wood");
    s.form("wood", 3, "r:54,102,32,4", 2);
    s.part("wood", 2, "r:56,105,3,7|r:81,105,3,7");
    candle(s, 36, 56, 9);
    candle(s, 102, 56, 9);
    return finished(s);
}

// Niches with lamps, some of which have gone out.
PROP(blood_lamps) {
    constexpr int W = 158;
    Sprite s(W, 128);
    for (auto [left, top, high] : {std::tuple(2, 116, 8), std::tuple(9, 107, 7)})                     // two steps
        s.part("lime", 4, text("p:{},{} {},{} {},{} {},{}", left, top, left + 6, top - 6, W - left - 6, top - 6, W - left, top), 1).tone(5, text("k:{},{} {},{}", left + 7, top - 6, 110, top - 6)),
        s.part("lime", 2, text("r:{},{},{},{}", left, top, W - 2 * left, high), 0).tone(3, text("r:{},{},{},1.4", left, top, W - 2 * left)).tone(1, text("k:40,{} 40,{}|k:78,{} 78,{}|k:118,{} 118,{}", top, top + high, top, top + high, top, top + high));
    Part stone = s.form("wall", 4, "15,104! 15,34 28,26 42,12 56,24 64,24 79,1 94,24 102,24 116,12 130,26 143,34 143,104!", 4);
    courses(s, stone, "wall", 4, 8, 14);
    stone.light(1, "p:14,104 14,32 20,30 20,104").light(-1, "p:136,30 144,34 144,104 136,104");
    // Three niches with their lamps.
    for (auto [x, half, top] : {std::tuple(42, 17, 24), std::tuple(79, 17, 13), std::tuple(116, 17, 24)}) {
        auto arch = [&](double more) {
            return text("{},101! {},{} {},{} {},{} {},{} {},{} {},101!", x - half - more, x - half - more, top + 20, x - half * .7 - more, top + 8, x, top - more, x + half * .7 + more, top + 8, x + half + more, top + 20, x + half + more);
        };
        s.part("gold", 3, arch(1.6), 1).tone(4, text("r:{},0,{},60", x - half - 2, half));
        s.part("red", 0, arch(0), 0).tone(1, text("e:{},74,{},34", x, half));
        for (int row = 0; row < 3; row++) {
            s.part("lime", 3, text("r:{},{},{},2", x - half, 57 + row * 21, half * 2), 0).tone(4, text("r:{},{},{},1", x - half, 57 + row * 21, half * 2));
            for (int i = 0; i < 2; i++) {
                const double at = x - 8 + i * 16, y = 38 + row * 21;
                const bool out = (x + row * 3 + i * 5) % 7 == 1;
                s.part("gold", 2, text("r:{},{},8,2", at - 4, y + 16), 0);
                Part heart = s.part(out ? "slate" : "red", out ? 2 : 3, text("{},{}! {},{} {},{} {},{} {},{} {},{} {},{}", at, y + 4, at + 3, y + 1, at + 6, y + 4, at + 4.4, y + 11, at, y + 16, at - 4.4, y + 11, at - 6, y + 4), 0);
                if (out)
                    continue;
                heart.tone(4, text("e:{},{},3.8,4.4", at, y + 8)).tone(4, text("e:{},{},2.2,3", at, y + 8), "ember").tone(5, text("e:{},{},1.1,1.6", at - .4, y + 7), "ember");
            }
        }
    }
    s.part("gold", 4, "e:79,6,2.4,2.4", 0);
    s.part("red", 3, "l:70,99,1.2 70,108,1 70,115,.8|l:110,99,1.2 111,106,1|l:70,115,2 74,118,1", 0);
    for (auto [x, high] : {std::pair(18, 9), std::pair(24, 6), std::pair(133, 7), std::pair(139, 10)})
        candle(s, x, 103 - high, high);
    return on_ground(finished(s), W / 2.0, 122, 78, 6);
}

}
