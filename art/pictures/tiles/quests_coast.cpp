// Things for the quests of the coast: bells, lamps, heaps of salt to stand on, and the people sacrificed to the tide.

#include <algorithm>

#include "art/bodies/outfit.h"
#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A bell in a sturdy frame with a roof, which the hero strikes.
Picture bell(bool great, bool rung) {
    int w = great ? 62 : 46, h = great ? 86 : 65;
    Sprite s(w, h);
    double k = great ? 1.9 : 1.4, cx = w / 2.0, beam = great ? 14 : 11;
    for (double side : {-1.0, 1.0}) {
        double foot = cx + side * 13 * k, head = cx + side * 11 * k;
        s.form("tree", 3, text("l:{},{},{} {},{},{}", foot, h - 2.5, 1.6 * k, head, beam, 1.3 * k), 2).tone(4, text("l:{},{},{} {},{},{}", foot - k * .6, h - 3.0, .5 * k, head - k * .6, beam, .4 * k));
        s.part("iron", 2, text("r:{},{},{},2", foot - 2 * k, h - 9.0, 4 * k), 0).tone(3, text("r:{},{},{},1", foot - 2 * k, h - 9.0, 2 * k));
    }
    s.form("tree", 3, text("r:{},{},{},{}", cx - 14 * k, beam - 2, 28 * k, 3 * k), 2).tone(4, text("r:{},{},{},1", cx - 14 * k, beam - 2, 28 * k));
    s.turn(rung ? 16 : 0, cx, 6, cx, beam + 1, k);
    double x = cx;
    s.part("iron", 2, text("r:{},5,4,4", x - 2), 0);
    s.part("iron", 2, text("l:{},24,.8 {},27,2", x, x), 0).tone(4, text("e:{},26.4,.8,.7", x - .6));
    s.form("bronze", 3, text("{},25! {},22 {},18 {},11 {},8 {},8 {},11 {},18 {},22 {},25!", x - 9.4, x - 7, x - 5.8, x - 4.8, x - 2, x + 2, x + 4.8, x + 5.8, x + 7, x + 9.4), 5)
        .tone(5, text("l:{},11,.5 {},18,.6 {},22,.5", x - 3, x - 3.8, x - 5)).tone(1, text("r:{},12.4,12,.7|r:{},20.4,16,.8", x - 6, x - 8)).tone(4, text("r:{},13.2,7,.6|r:{},21.3,9,.7", x - 5, x - 7)).tone(1, text("r:{},24.3,19,.8", x - 9.4)).tone(2, text("d:{},16 {},17 {},16", x - 1, x + 1, x + 3));
    s.straight();
    Part roof = s.part("slate", 3, text("p:{},{} {},1 {},{} {},{} {},{}", cx - 15.4 * k, beam - 1, cx, cx + 15.4 * k, beam - 1, cx + 13 * k, beam + 1, cx - 13 * k, beam + 1));
    shingles(s, roof, "slate", 3, 3, 5);
    roof.light(1, text("p:{},{} {},1 {},{}", cx - 15.4 * k, beam - 1, cx, cx - 4 * k, beam + 1)).light(-1, text("p:{},1 {},{} {},{}", cx, cx + 15.4 * k, beam - 1, cx + 5 * k, beam + 1));
    if (rung)
        for (int i = 0; i < 3; i++)
            s.dots("teal", 3, text("{},{} {},{}", int(cx - 4 + i * 3), int(beam + 13 * k + i), int(cx + 2 - i), int(beam + 17 * k)));
    return finished(s);
}

Picture ferry() {
    Sprite s(76, 40);
    Part deck = s.part("wood", 3, "p:6,14 70,14 74,22 66,33 10,33 2,22");
    planks(s, deck, "wood", 3, 7, true);
    deck.tone(1, "p:2,23 74,23 66,33 10,33").tone(2, "p:3,24 72,24 66,29 10,29").tone(4, "k:6,14 69,14");
    for (int x : {5, 70})
        s.part("tree", 3, text("r:{},6,2.4,14", x)).tone(4, text("r:{},6,1,14", x));
    s.part("leath", 4, "l:6,9,.6 38,13,.6 71,9,.6", 0);
    s.part("iron", 2, "r:35,2,4,7").tone(4, "r:36,3,2,4", "fire");
    return finished(s);
}

Picture cabin_lamp() {
    Sprite s(16, 24);
    s.part("leath", 3, "k:8,0 8,5", 0);
    s.part("iron", 2, "p:8,4 13,9 3,9|r:3,19,10,3|r:3,9,10,10").tone(3, "p:8,4 8,9 3,9");
    s.part("fire", 3, "r:4.6,10,7,8", 0).tone(4, "r:5,11,5,6").tone(5, "r:6,13,3,3");
    return finished(s);
}

// A lamp that stands on the floor, with its handle up.
Picture floor_lamp() {
    Sprite s(20, 27);
    s.part("iron", 3, "l:4.6,9,.8 5,4,.8 10,1.4,.8 15,4,.8 15.4,9,.8", 0);
    s.part("iron", 3, "p:10,4 15,9 5,9|r:4,9,12,2").tone(4, "p:10,4 9,9 5,9").tone(2, "r:12,9,4,2");
    s.part("fire", 4, "r:5.4,11,9,9", 0).tone(5, "e:9.6,16,2.6,4").tone(3, "r:12,11,3,9");
    s.part("iron", 2, "r:5,11,1,9|r:14,11,1,9|r:9.4,11,1,3", 0);
    s.form("iron", 3, "p:5,20 15,20 18,25 2,25", 2).tone(4, "k:5,20 14,20").tone(1, "r:2,24,17,1");
    return finished(s);
}

// The lamp of a lighthouse, which hangs from a beam with faded ends. Its centre is at 50, 92, and its light falls on
// the floor below.
Picture beacon_lens() {
    constexpr int UP = 48, SIDE = 24, DROP = 46;
    constexpr double FLOOR = 76 + UP + 20, WIDE = 49, HIGH = 19;
    Sprite s(52 + 2 * SIDE, 76 + UP + DROP);
    s.turn(0, 0, 0, SIDE, 0);
    for (int x : {8, 26, 44}) {
        int foot = UP + (x == 26 ? 13 : 26), to = 26 + (x - 26) * 2 / 3;
        for (int y = 0; y < foot; y += 3)
            s.part("iron", y % 2 ? 3 : 4, text("e:{},{},{},1.7", to + (x - to) * (foot - y) / double(foot), y + 1, y % 2 ? 1.7 : .9), 0);
    }
    s.form("wood", 4, "r:-24,2,100,11", 4).tone(2, "k:-20,8 4,7|k:14,9 40,8|k:52,6 74,7");
    for (int x : {16, 26, 36})
        s.part("iron", 3, text("r:{},1,4,13", x - 2), 1).tone(5, text("d:{},4 {},10", x - 1, x - 1));
    s.turn(0, 0, 0, SIDE, UP);
    s.form("bronze", 4, "p:26,11 40,24 40,28 12,28 12,24", 4).tone(5, "k:25,13 14,24").tone(2, "r:12,27,28,1");
    Part glass = s.form("glass", 4, "13,29! 8.6,44 13,59! 39,59! 43.4,44 39,29!", 9);
    for (int y = 31; y < 59; y += 4)                    // a stepped lens
        glass.tone(2, text("r:8,{},36,1", y)).tone(5, text("r:10,{},20,1", y + 1));
    glass.tone(4, "e:26,44,13,14", "fire").tone(5, "e:26,44,10.6,12", "fire").tone(4, "e:26,44,7.4,9.6", "white").tone(5, "e:26,44,5,7", "white");
    for (int x : {14, 37})
        s.part("bronze", x < 26 ? 4 : 3, text("l:{},29,1.2 {},44,1.2 {},59,1.2", x, x < 26 ? x - 3 : x + 3, x), 0);
    s.form("bronze", 4, "p:11,59 41,59 41,63 33,66 26,73 19,66 11,63", 4).tone(5, "r:12,60,26,1").tone(2, "p:30,66 40,63 33,66 27,72");
    Picture lamp = finished(s);
    for (int y = 0; y < lamp.height(); y++)
        for (int x = 0; x < lamp.width(); x++)
            if (Colour c = lamp.get(x, y); c.a) {
                c.a = uint8_t(255 * std::min({x, lamp.width() - 1 - x, SIDE}) / SIDE);
                lamp.set(x, y, c);
            } else if (double in = 1 - std::hypot((x + .5 - lamp.width() / 2.0) / WIDE, (y + .5 - FLOOR) / HIGH); in > 0) {
                lamp.set(x, y, {255, 214, 128, uint8_t(22 * std::floor(in * 7 + ordered(x, y)))});
            }
    return lamp;
}

// A person sacrificed to the tide, in a white shirt and a wreath. `pose` is for standing or running.
Sprite given_one(const Pose& pose, bool dead) {
    constexpr Build BUILD{.height = 25, .shoulder = 4.4, .waist = 3.2, .hip = 3.4, .arm = 1.5, .leg = 1.6, .legs = 0.36, .trunk = 0.31, .head_x = 0.8};
    const char* skin = dead ? "corpse" : "skin";
    const Outfit clothes{.skin = skin, .trunk = "white", .sleeve = "white", .sleeved = .7, .trousers = skin, .boots = skin, .skirt = "white", .hem = 4, .wide = 4.6, .belt = "leath", .level = dead ? 1 : 3};
    return dressed(32, 32, BUILD, pose, clothes, grid(dead ? R"(
..hhihh...
.hiijjihh.
mnonmnonmm
hhhhhhhhhh
.hhhddhhh.
.hhcddchh.
..hcddch..
...cddc...
)" : R"(
..hhihh...
.hiijjihh.
mnonmnonmm
hhhcddddh.
.hcbbdbbd.
.hd#de#dd.
.hcddeedc.
..ccdbbd..
...cddc...
)", {skin, "black", "green"}), 1.6);
}

Picture stake(std::string_view state) {
    Sprite s(32, 46);
    s.form("tree", 3, "p:13,2 16,0 19,3 20,45 12,45", 2).tone(1, "k:17,6 17,20|k:15,24 15,33").tone(1, "r:12,38,8,7");
    s.part("marsh", 3, "l:12,37,1 20,38,1|l:13,38,.8 13,42,.6|l:18,38,.8 18,43,.6", 0);
    if (state == "freed") {                                 // the rope lies around its foot
        s.part("leath", 4, "l:11,27,1 16,29,1 20,27,1|l:20,28,1 24,35,.9 23,41,.9 15,43,.9 8,41,.8", 1).tone(5, "k:11,26 16,28|k:9,41 15,42");
        return finished(s);
    }
    const bool dead = state == "drowned";
    s.put_over(given_one({.hand = {2.6, -9}, .other = {-2.6, -9}, .head = dead ? Spot{0, 2} : Spot{}}, dead), 0, 13);
    s.part("leath", 4, "l:10,28,1 16,29.4,1 22,28,1|l:10,33,1 16,34.4,1 22,33,1", 1).tone(5, "k:10,27 15,28|k:10,32 15,33");
    if (dead)
        s.part("marsh", 3, "l:11,23,.9 10,30,.8|l:20,22,.8 22,31,.7|l:14,17,.7 12,24,.6", 0);
    return finished(s);
}

// A heap of salt as high as a man, flat on top. People stand on it while the tide is in.
Picture salt_stack(bool flag) {
    Sprite s(80, 62);
    Part heap = s.part("white", 3, flag ? "p:3,50 9,44 8,39 15,33 17,26 27,21 54,20 64,25 66,32 73,37 72,44 77,50 72,56 60,57 52,61 38,59 26,61 18,57 8,56"
                                        : "p:3,51 7,45 13,42 12,35 19,30 22,23 31,19 57,21 66,28 68,36 74,41 77,49 70,55 63,55 55,60 42,59 33,61 22,58 12,58 6,55", 0);
    land::broken(s, heap, "white", 10, 7, 4.6, .032, flag ? 4 : 9);
    Part top = s.part("white", 4, flag ? "p:13,29 18,21 28,17 40,15 55,17 64,22 67,29 59,34 48,35 40,38 28,35 19,35" : "p:16,28 21,20 33,15 48,15 60,18 68,26 65,32 54,34 44,37 34,35 22,34", 2);
    top.tone(5, "p:14,28 20,21 30,17 44,15 36,20 28,23 22,30").tone(3, "k:30,26 42,23 55,25|k:34,31 46,29 57,30").rim(5, "d").rim(3, "r");
    const int low = flag ? 44 : 28;
    for (int i = 0; i < 3; i++)                                          // steps
        s.form("wood", 4, text("r:{},{},{},4", low - i, 38 + i * 7, 14 + i * 2), 1.4, 1).tone(2, text("r:{},{},{},1.4", low - i, 40.8 + i * 7, 14 + i * 2));
    if (flag) {
        s.part("wood", 3, "l:24,27,1 25,2,.9", 1).tone(4, "k:23,26 24,3");
        s.part("blue", 3, "p:26,2 37,4 34,7 38,10 26,10").tone(4, "k:26,3 34,4").tone(2, "p:31,5 33,7 36,10 30,10");
    } else {
        s.part("wood", 3, "l:54,27,1 62,4,.9|l:59,3.4,.9 65,5,.9", 1).tone(4, "k:54,25 61,5");
        s.form("iron", 3, "p:50,24 57,26 55,32 51,31", 1);
    }
    Picture p = finished(s);
    for (int y = 44; y < p.height(); y++)                               // its own shadow
        for (int x = 0; x < p.width(); x++)
            if (!p.get(x, y).a && std::hypot((x - 44) / 36.0, (y - 54) / 7.5) < 1)
                p.set(x, y, {16, 12, 30, 110});
    return p;
}

// The low, wide heap of salt on which the salt hag sits. She sits in its middle, which is at the upper left of the
// cells that stay dry.
Picture salt_bed() {
    Sprite s(160, 116);
    Part foot = s.part("white", 3, "p:2,88 10,74 8,68 20,52 28,50 36,34 52,28 104,28 120,36 130,50 140,54 146,70 154,76 158,90 146,100 128,102 112,110 92,107 74,112 52,107 38,109 22,99 10,98", 0);
    land::broken(s, foot, "white", 15, 10, 4.4, .019, 3);
    Part middle = s.part("white", 3, "p:14,72 20,56 30,44 40,26 58,20 98,19 116,27 128,42 136,52 143,72 136,84 118,86 104,95 84,92 62,96 44,90 28,88 17,82", 2);
    land::broken(s, middle, "white", 13, 9, 4.9, .021, 7);
    Part top = s.part("white", 4, "p:22,54 26,42 36,34 44,22 60,15 78,12 98,15 114,22 122,34 131,42 134,54 128,66 114,70 98,78 76,76 56,79 40,72 27,66", 2);
    top.tone(5, "p:24,54 28,43 38,35 46,24 60,18 80,15 66,26 52,34 44,48 32,58").tone(3, "k:52,34 74,31 100,35|k:40,50 58,46 72,48|k:88,50 108,46 122,50|k:50,64 72,60 92,64").rim(5, "d").rim(3, "r");
    // Worn grey, from the steps to her seat.
    top.tone(3, "27,43 34,36 48,33 80,34 92,37 99,43 94,49 86,53 85,60 90,68 92,79 70,79 69,70 65,62 52,58 40,55 33,50")
        .tone(2, "e:76,58,1.6,1|e:80,62,1.6,1|e:76,66,1.7,1|e:82,70,1.7,1|e:77,74,1.7,1|k:36,52 46,55 55,56|k:84,52 92,48").tone(4, "e:46,50,4,1.2|e:90,43,3,1.4|e:72,61,2,1|e:85,65,2,1");
    // Pieces that rolled down.
    for (auto [x, y, wide] : {std::tuple(8, 98, 13), std::tuple(27, 104, 10), std::tuple(120, 100, 14), std::tuple(140, 95, 11), std::tuple(100, 107, 9)})
        s.part("white", x < 60 ? 4 : 3, text("p:{},{} {},{} {},{} {},{} {},{}", x, y + 6, x + wide * .2, y, x + wide * .7, y - 1, x + wide, y + 4, x + wide * .8, y + 8), 1).tone(x < 60 ? 5 : 4, text("p:{},{} {},{} {},{} {},{}", x, y + 6, x + wide * .2, y, x + wide * .7, y - 1, x + wide * .4, y + 3));
    for (int i = 0; i < 5; i++)                                                              // steps
        s.form("wood", 4, text("r:{},{},{},4", 70 - i, 78 + i * 7, 20 + i * 2), 1.4, 1).tone(2, text("r:{},{},{},1.4", 70 - i, 80.8 + i * 7, 20 + i * 2));
    s.part("wood", 3, "l:114,72,1.2 128,30,1.1|l:124,29,1 132,31,1", 1).tone(4, "k:114,70 127,31");
    s.form("iron", 4, "p:108,68 118,71 115,82 107,79", 2);
    return finished(s);
}

// Sacks of salt, stacked in steps on which people can climb up.
Picture salt_sacks() {
    Sprite s(80, 62);
    for (auto [row, count] : {std::pair(0, 3), std::pair(1, 4), std::pair(2, 4)})
        for (int i = 0; i < count; i++) {
            const double x = 40 + (i - count / 2.0) * (17 + row * .6) + (row == 1 ? 1 : 0), y = 15 + row * 13 + grain(i, row, 5) * 2;
            Part sack = s.form("canvas", 2 + (grain(i, row, 8) < .7), text("{},{} {},{} {},{} {},{} {},{}! {},{}! {},{}", x, y + 6, x + 3, y + 1, x + 14, y, x + 17, y + 5, x + 17.6, y + 16, x + .4, y + 17, x - .6, y + 12), 5, 2);
            sack.tone(1, text("k:{},{} {},{}", x + 3, y + 10, x + 14, y + 9.4));
            s.part("snow", 4, text("e:{},{},2.4,1.2", x + 13.6, y + 3.4), 0).tone(5, text("d:{},{}", int(x + 13), int(y + 3)));
        }
    s.part("snow", 4, "p:4,59 9,55 15,54 21,59|p:52,60 57,57 66,56 75,60", 1).tone(5, "k:7,57 13,55|k:57,58 63,57");
    return finished(s);
}

// A heap of salt under sailcloth. One corner of the cloth is loose.
Picture salt_covered() {
    Sprite s(80, 62);
    s.part("snow", 4, "p:3,59 7,52 20,46 62,45 74,52 78,59", 1).tone(5, "p:3,59 8,52 18,48 16,54 10,59").tone(3, "p:66,48 74,52 78,59 60,59");
    Part cloth = s.form("slate", 3, "10,53 15,42 21,30! 30,20 40,17 51,19 58,27! 64,38 71,52! 62,56 52,52 44,57 35,53 26,57 17,53", 9, 2);
    cloth.tone(4, "p:30,21 44,18 39,24 30,34 22,48 16,49 22,31").tone(2, "k:34,26 27,44 25,55|k:46,24 49,38 45,55|k:53,27 60,42 62,55").tone(1, "k:35,27 28,44 26,55|k:54,28 61,43");
    s.part("canvas", 4, "l:13,45,.9 40,31,.9 67,43,.9|l:26,22,.8 55,25,.8", 1);
    for (auto [x, y] : {std::pair(9, 51), std::pair(40, 54), std::pair(66, 51)})
        boulder(s, x, y, 9, 7, "flag", x);
    s.part("snow", 5, "p:44,57 50,50 56,51 60,57", 1).tone(4, "p:52,51 56,51 60,57 54,57");
    return finished(s);
}

}

PICTURES {
    add_picture("assets/quest/tide_bell.png", 0, 0, [] { return bell(false, false); });
    add_picture("assets/quest/tide_bell_used.png", 0, 0, [] { return bell(false, true); });
    add_picture("assets/quest/great_tide_bell.png", 0, 0, [] { return bell(true, false); });
    add_picture("assets/quest/great_tide_bell_used.png", 0, 0, [] { return bell(true, true); });
    add_picture("assets/quest/ferry.png", 0, 0, ferry);
    add_picture("assets/quest/cabin_lamp.png", 0, 0, cabin_lamp);
    add_picture("assets/quest/floor_lamp.png", 0, 0, floor_lamp);
    add_picture("assets/quest/beacon_lens.png", 0, 0, beacon_lens);
    add_picture("assets/quest/stake_bound.png", 0, 0, [] { return stake("bound"); });
    add_picture("assets/quest/stake_freed.png", 0, 0, [] { return stake("freed"); });
    add_picture("assets/quest/stake_drowned.png", 0, 0, [] { return stake("drowned"); });
    add_picture("assets/quest/stake_runner.png", 0, 0, [] { return Picture(given_one({.hand = {8, -13}, .other = {-7, -13}, .body = {1, 0}, .stride = 3}, false)); });
    add_picture("assets/quest/salt_stack.png", 0, 0, [] { return salt_stack(false); });
    add_picture("assets/quest/salt_stack_b.png", 0, 0, [] { return salt_stack(true); });
    add_picture("assets/quest/salt_stack_c.png", 0, 0, salt_sacks);
    add_picture("assets/quest/salt_stack_d.png", 0, 0, salt_covered);
    add_picture("assets/quest/salt_bed.png", 0, 0, salt_bed);
}
