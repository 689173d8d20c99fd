// Large props for the rooms of the catacombs, the old tomb and the burrow.

#include "art/pictures/tiles/props.h"

using namespace land;

static void bone_head(Sprite& s, double x, double y, double size) {
    s.part("bone", 3, text("e:{},{},{},{}|r:{},{},{},{}", x, y, 4.8 * size, 4.4 * size, x - 2.6 * size, y + size, 5.2 * size, 5 * size)).tone(5, text("e:{},{},{},{}", x - size, y - 1.4 * size, 2.6 * size, 2 * size));
    s.part("ink", 0, text("e:{},{},{},{}|e:{},{},{},{}", x - 1.9 * size, y + .6 * size, 1.2 * size, 1.3 * size, x + 1.9 * size, y + .6 * size, 1.2 * size, 1.3 * size), 0);
}

// The skull of a giant, 46 px wide, its centre at 117, 40.
static void giant_head(Sprite& s, int level) {
    s.form("bone", level, "93,40! 94,25 104,15 117,13 130,16 139,26 139,42! 136,50 130,52! 128,63! 117,66 105,63! 103,52! 96,50", 10).tone(level + 1, "e:111,23,9,5,-20");
    s.part("ink", 0, "e:107.5,41,5.8,5.6,12|e:126,41,5.8,5.6,-12|p:117,46 120.5,53 117,52 113.5,53", 0);
    s.part("bone", 1, "k:106,57 127,57|k:109,54 109,62|k:113,55 113,63|k:117,55 117,64|k:121,55 121,63|k:125,54 125,62|k:131,19 127,25 130,29 126,33", 0);
}

// A table on which bones are sorted.
PROP(sorting_table) {
    Sprite s(152, 102);
    for (int x : {13, 131})
        s.form("tree", 3, text("r:{},66,8,31", x), 3);
    s.form("royal", 4, "p:7,57 145,57 149,71 3,71", 2).light(-1, "k:40,58 38,71|k:88,58 89,71");
    s.part("royal", 3, "p:3,71 149,71 146,84 134,79 120,86 104,79 86,85 70,79 54,86 38,79 22,85 7,83").tone(2, "k:22,72 21,83|k:54,72 53,84|k:87,72 87,83|k:120,72 121,84").tone(5, "k:3,71 148,71");
    for (auto [x, size] : {std::pair(14.0, .75), std::pair(25.0, .95), std::pair(38.5, 1.2), std::pair(55.0, 1.5), std::pair(75.5, 1.9)})
        bone_head(s, x, 64 - 6 * size, size);
    giant_head(s, 4);
    candle(s, 116, 5, 9);
    s.part("leath", 3, "p:24,66 41,64 43,69 24,70", 0);  // a book
    s.part("white", 4, "p:26,65 33,64 33,68 26,69|p:34,64 40,63 42,67 34,68", 0);
    s.form("wood", 3, "r:64,84,20,4|l:67,87,1.4 65,98,1.4|l:81,87,1.4 83,98,1.4", 2);
    return on_ground(finished(s), 76, 95, 72, 7);
}

// A giant's skeleton, put together on a cloth.
PROP(sorted_giant) {
    constexpr int W = 232, H = 132, MIDDLE = H / 2;
    Sprite s(W, H);
    s.part("royal", 2, "8,14! 60,9 118,12 176,8 225,13! 222,50 226,88 223,120! 170,123 112,119 58,124 30,121! 8,98! 11,84 6,48", 0)
        .tone(3, "l:10,17,.9 60,12,.9 118,15,.9 176,11,.9 223,16,.9|l:10,116,.9 60,121,.9 112,116,.9 170,120,.9 221,117,.9").tone(1, "l:70,10,1 74,40,.8 68,70,.6|l:150,122,1 156,96,.8 150,70,.6|l:200,9,1 196,36,.6");
    s.form("royal", 4, "30,121! 33,108 24,99 8,98!", 3);  // a folded corner of the cloth
    auto bone = [&](double x, double y, double to_x, double to_y, double thick) {
        s.form("bone", 2, text("l:{},{},{} {},{},{}|e:{},{},{},{}|e:{},{},{},{}", x, y, thick, to_x, to_y, thick, x, y, thick * 1.8, thick * 1.6, to_x, to_y, thick * 1.8, thick * 1.6), thick);
    };
    for (int side : {-1, 1}) {
        auto at = [&](double off) { return MIDDLE + side * off; };
        for (int i = 0; i < 8; i++) {                   // ribs, the longest in the middle
            const double x = 68 + i * 7.4, out = 27 - std::abs(i - 3) * 2.2;
            s.form("bone", 1, text("l:{},{},1.6 {},{},1.8 {},{},1.5 {},{},.9", x, at(3), x - 5, at(out * .55), x - 3, at(out), x + 5, at(out + 3)), 1.4);
        }
        bone(60, at(6), 62, at(29), 1.8);
        bone(66, at(35), 103, at(43), 2.6);
        bone(109, at(42), 138, at(35), 1.5);
        bone(109, at(46), 139, at(39), 1.5);
        for (int finger = 0; finger < 5; finger++)
            s.form("bone", 2, text("l:{},{},1.1 {},{},1.3 {},{},.8", 144, at(33 + finger * 2.4), 153, at(28 + finger * 3.8), finger ? 162 : 156, at(25 + finger * 4.6)), 1);
        s.form("bone", 2, text("{},{}! {},{} {},{} {},{} {},{}!", 127, at(3), 130, at(19), 140, at(21), 147, at(12), 142, at(3)), 4);
        s.part("royal", 1, text("e:139,{},2.4,3", at(10)), 0);
        bone(149, at(15), 180, at(19), 2.8);
        bone(187, at(18), 211, at(16), 2);
        s.form("bone", 2, text("l:216,{},2.6 217,{},1.6", at(14), at(26)), 2);
    }
    for (int i = 0; i < 13; i++)
        s.form("bone", i % 2 ? 1 : 2, text("e:{},{},3,3.6", 54 + i * 6.4, MIDDLE), 2);
    s.turn(-90, 117, 40, 33, MIDDLE, .78);
    giant_head(s, 2);
    s.straight();
    return lying(s);
}

// A cart with coffins and a bell.
PROP(dead_cart) {
    Sprite s(128, 84);
    auto wheel = [&](double x, double y, int level) {
        s.part("wood", level, text("l:{},{},1.3 {},{},1.3|l:{},{},1.3 {},{},1.3|l:{},{},1.2 {},{},1.2|l:{},{},1.2 {},{},1.2", x, y - 11, x, y + 11, x - 11, y, x + 11, y, x - 8, y - 8, x + 8, y + 8, x + 8, y - 8, x - 8, y + 8));
        s.form("wood", level, text("e:{},{},13.6,13.6|-e:{},{},10.4,10.4", x, y, x, y), 2);
        s.form("iron", level, text("e:{},{},3.4,3.4", x, y), 2);
    };
    auto coffin = [&](double x, double y, double turn, const char* ramp) {  // the head is on the left
        s.turn(turn, 0, 0, x, y);
        s.form(ramp, 2, "p:-31,2 -17,7 31,2 31,10 -17,16 -31,10", 2).tone(1, "k:-17,7 -17,16|k:-31,6 -17,11 31,6");
        s.part(ramp, 4, "p:-31,-4 -17,-9 31,-5 31,2 -17,7 -31,2").tone(3, "p:-27,-2.4 -16,-6 28,-3 28,0 -16,4 -27,.4").tone(5, "k:-31,-4 -17,-9 31,-5");
        s.straight();
    };
    coffin(71, 33, 0, "slate");
    coffin(68, 17, -3, "leath");
    s.part("bronze", 4, "l:47,17,1 77,15.4,1|l:58,12.4,1 56.4,20.6,1", 0);
    Part side = s.form("wood", 3, "p:28,46 108,46 104,61 32,61", 3);
    planks(s, side, "wood", 3, 5, false);
    s.part("iron", 3, "r:36,45,3,17|r:98,45,3,17|r:67,45,3,17").tone(4, "k:36,45 36,60|k:67,45 67,60|k:98,45 98,60");
    // A bony arm that sticks out.
    s.form("bone", 4, "l:82,31,1.4 85,41,1.2 82,50,1.2|l:82,50,.9 79,55,.6|l:82,50,.9 82,57,.6|l:82,50,.9 85,55,.6", 1);
    s.form("wood", 3, "l:32,58,2.4 14,66,2 4,77,1.6", 2);
    wheel(48, 67, 3);
    wheel(90, 67, 3);
    s.form("tree", 3, "l:34,48,1.8 28,10,1.4 20,7,1.2", 1);
    s.form("bronze", 4, "15,21! 17,12 20,9 23,12 25,21!", 3);
    s.part("iron", 3, "e:20,22,1.4,1.6", 0);
    great_lantern(s, 112, 60);
    return on_ground(finished(s), 68, 79, 52, 6);
}

// A ring of bones with an empty place in the middle.
PROP(bone_ring) {
    constexpr double CX = 92, CY = 56, FLAT = .6;
    Sprite s(184, 112);
    auto at = [&](double turn, double far) { return std::pair(CX + std::cos(turn) * far, CY + std::sin(turn) * far * FLAT); };
    for (int i = 0; i < 36; i++) {
        auto [x0, y0] = at(i * M_PI / 18, 56);
        auto [x1, y1] = at(i * M_PI / 18, 82);
        s.part("ink", 1, text("l:{},{},2.4 {},{},2.4", x0 + 1, y0 + 2, x1 + 1, y1 + 2), 0);
        s.form("bone", 3, text("l:{},{},1.5 {},{},1.5|e:{},{},2.8,2.2|e:{},{},2.8,2.2", x0, y0, x1, y1, x0, y0, x1, y1), 2);
    }
    for (int i = 0; i < 26; i++) {
        auto [x0, y0] = at((i + .3) * M_PI / 13, 34);
        auto [x1, y1] = at((i - .3) * M_PI / 13, 42);
        s.form("bone", 2, text("l:{},{},1.1 {},{},1.1", x0, y0, x1, y1), 1);
    }
    for (int i = 0; i < 12; i++) {
        auto [x, y] = at((i * 7 % 12 + .5) * M_PI / 6, 48);
        s.part("ink", 1, text("e:{},{},6,4", x + 1, y + 3), 0);
        bone_head(s, x, y, 1);
    }
    for (int i = 0; i < 6; i++) {
        auto [x, y] = at(i * M_PI / 3 + .2, 26);
        candle(s, int(x), int(y) - 8, 6 + i % 3);
    }
    return s;
}

// Cages that hang from a beam. The last one contains only a lamp.
PROP(cage_beam) {
    Sprite s(112, 108);
    for (int x : {32, 57, 81})
        s.part(land.a.ramp, 1, text("e:{},102,8,1.5", x), 0);
    s.part("tree", 2, "l:16,36,1.8 32,18,1.8|l:96,36,1.8 80,18,1.8").tone(3, "l:15,35,.7 31,17,.7");
    for (int x : {9, 95})
        s.part("tree", 3, text("r:{},12,8,91|p:{},96 {},96 {},105 {},105", x, x - 1, x + 9, x + 12, x - 4)).tone(4, text("r:{},12,2,90", x)).tone(1, text("r:{},12,2,91", x + 6));
    s.part("tree", 3, "r:2,8,108,8").tone(4, "r:2,8,108,2").tone(1, "r:2,14,108,2");
    for (int x : {10, 30, 55, 79, 97})
        s.part("iron", 2, text("r:{},6,4,12", x)).tone(3, text("r:{},6,1,12", x));
    auto cage = [&](int x, int y, int high, bool empty) {
        for (int link = 17; link < y - 2; link += 3)
            s.part("iron", link % 2 ? 4 : 3, text("r:{},{},2,2", x - 1, link), 0);
        for (int bar : {-6, 0, 6})
            s.part("iron", 1, text("r:{},{},1,{}", x + bar, y + 8, high), 0);
        if (empty) {
            s.part("iron", 2, text("r:{},{},1,6|r:{},{},9,12", x, y + 7, x - 4, y + 13), 0).tone(4, text("r:{},{},7,9", x - 3, y + 15), "fire").tone(5, text("r:{},{},3,5", x - 2, y + 17), "fire");
        } else {
            s.part("bone", 3, text("l:{},{},1 {},{},1 {},{},1.2|l:{},{},1 {},{},1 {},{},1.2", x, y + 31, x - 6, y + 28, x - 6, y + high + 6, x, y + 31, x + 6, y + 28, x + 5, y + high + 6), 0);
            s.part("bone", 3, text("r:{},{},1.4,12|r:{},{},9,1.2|r:{},{},8,1.2|r:{},{},7,1.2", x - 1, y + 20, x - 5, y + 22, x - 4, y + 25, x - 4, y + 28), 0);
            // A pointing arm.
            s.part("bone", 3, text("l:{},{},1 {},{},.9 {},{},.9", x + 4, y + 22, x + 9, y + 26, x + 15, y + 22), 0);
            s.part("bone", 4, text("e:{},{},4.4,4.4|r:{},{},5,4", x, y + 15, x - 3, y + 17), 0).tone(5, text("e:{},{},2.6,2", x - 1, y + 13)).tone(0, text("r:{},{},2,2|r:{},{},2,2", x - 3, y + 15, x + 1, y + 15));
        }
        s.part("iron", 3, text("p:{},{} {},{} {},{}", x, y - 2, x + 11, y + 8, x - 11, y + 8)).tone(4, text("p:{},{} {},{} {},{}", x, y - 1, x - 2, y + 8, x - 10, y + 8)).tone(2, text("p:{},{} {},{} {},{}", x + 1, y, x + 11, y + 8, x + 3, y + 8));
        for (int bar : {-10, -6, 5, 9})
            s.part("iron", bar < 0 ? 4 : 3, text("r:{},{},1,{}", x + bar, y + 8, high), 0);
        s.part("iron", 3, text("r:{},{},22,3", x - 11, y + high + 7), 0).tone(4, text("r:{},{},11,1", x - 11, y + high + 7));
    };
    cage(32, 27, 32, false);
    cage(57, 42, 34, false);
    cage(81, 24, 28, true);
    return finished(s);
}

// A ship in a tomb, with the shields of its crew.
PROP(burial_ship) {
    Sprite s(142, 88);
    s.form("lime", 3, "l:71,60,2 71,6,1.6|l:48,14,1.6 96,12,1.6", 2);
    s.form("canvas", 3, "50,15! 94,13! 96,30 92,44! 84,40 74,46 62,41 52,45! 47,30", 5);  // remains of the sail
    s.part("red", 3, "e:72,29,9,9|-e:72,29,5,5", 0).tone(4, "p:62,20 72,20 66,30");
    s.part("ink", 0, "p:52,42 58,34 60,42|p:88,42 86,33 92,38", 0);
    s.form("lime", 3, "4,22! 12,18 16,26 18,42 30,52 70,56 112,52 126,42 130,24 126,14 132,8 138,16! 138,34 132,58 116,76 92,82 50,82 26,76 12,58", 7);
    s.part("lime", 1, "k:18,58 70,66 126,58|k:24,68 70,75 120,67", 0);
    s.part("lime", 2, "e:132,13,2,2", 0).tone(0, "d:132,13", "ink");
    for (int i = 0; i < 6; i++) {                                                         // a shield for each man
        double x = 28 + i * 17, y = 55 + 4 * std::sin(i * .63);
        s.form(i % 2 ? "bronze" : "teal", 3, text("e:{},{},7,7", x, y), 4);
        s.part("gold", 4, text("e:{},{},2,2", x, y), 0).tone(5, text("d:{},{}", int(x) - 1, int(y) - 1));
    }
    for (int i = 0; i < 4; i++)
        bone_head(s, 38 + i * 21 + (i > 1) * 6, 44 + i % 2, 1);
    for (int x : {12, 18, 118, 125, 131})
        candle(s, x, 77 - x % 4, 6 + x % 4);
    return on_ground(finished(s), 72, 80, 66, 8);
}

// A carved person who lies on a tomb with folded hands, above carved mourners.
static Sprite lying_in_state(bool armed) {
    const char* stone = "lime";
    Sprite s(88, 66);
    s.form(stone, 2, "p:7,57 81,57 84,64 4,64", 2).tone(3, "r:8,57,70,1");
    s.form(stone, 2, "r:11,36,66,22", 3);
    for (int i = 0; i < 5; i++) {                                                         // the mourners, in arches
        const double x = 18 + i * 13;
        s.part(stone, 0, text("{},57! {},45 {},39 {},45 {},57!", x - 5, x - 5, x, x + 5, x + 5), 0);
        s.part(stone, 3, text("{},57! {},50 {},43 {},50 {},57!", x - 3.4, x - 2.8, x, x + 2.8, x + 3.4), 0).tone(2, text("r:{},44,4,14", x + 1)).tone(0, text("r:{},47,2,2", x - 1));
    }
    s.part(stone, 1, "p:12,25 76,25 82,32 6,32");
    s.part(stone, 3, "r:5,32,78,4").tone(4, "r:5,32,70,1").tone(1, "r:5,35,78,1");
    // A pall.
    s.part("red", 2, "p:30,31 58,31 58,49 44,54 30,49").tone(3, "r:32,32,24,3|r:36,35,2,13|r:48,35,2,13").tone(1, "r:42,35,2,16|r:55,35,2,13");
    s.part("gold", 3, "p:30,47 44,52 58,47 58,50 44,55 30,50");
    carved_sleeper(s, stone, 0, 0, armed);
    for (int x : {7, 80})
        candle(s, x, 20, 11);
    return s;
}

// The same tomb in an alcove, with two statues, curtains and candles.
static Picture mourned(const Land& land, bool armed) {
    constexpr int W = 158, STEP = 114;
    Sprite s(W, STEP + 10);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.part("royal", 2, text("r:38,38,82,{}", STEP - 38)).tone(1, "r:38,38,82,9|k:52,46 50,100|k:66,46 65,100|k:92,46 93,100|k:106,46 108,100").tone(3, "k:45,48 44,100|k:59,46 58,100|k:79,46 79,100|k:99,46 100,100");
    for (auto [x, y] : {std::pair(46, 54), std::pair(56, 63), std::pair(68, 52), std::pair(79, 60), std::pair(91, 51), std::pair(103, 62), std::pair(112, 53), std::pair(45, 74), std::pair(113, 74)})
        s.part("gold", 4, text("d:{},{} {},{} {},{} {},{} {},{}", x, y, x - 1, y, x + 1, y, x, y - 1, x, y + 1), 0);
    // Open curtains.
    s.form("red", 3, both(text("40,42! 56,42! 53,58 47,72 41,82! 45,96 44,{} 38,{}!", STEP, STEP)), 4);
    s.part("gold", 4, both("l:38,81,1.4 45,81,1.2"), 0);
    s.form("grey", 4, both(text("r:34,40,6,{}", STEP - 40)), 3);
    s.form("grey", 4, both(text("r:32,{},10,6|p:31,38 43,38 40,45 34,45", STEP - 6)), 2);
    s.form("grey", 4, text("p:28,40 {},5 130,40", W / 2), 5);
    s.part("grey", 2, text("p:39,36 {},12 119,36", W / 2), 0);
    s.form("gold", 4, text("e:{},27,6.4,6.4|-e:{},25,6.4,6.4", W / 2, W / 2 + 3), 2);  // a moon
    s.form("grey", 5, "r:27,37,104,5", 2);
    s.form("gold", 4, text("e:{},4,2.6,2.6", W / 2), 1);
    s.form("grey", 3, text("r:3,{},152,8", STEP), 2);
    s.part("grey", 4, text("r:4,{},140,1", STEP), 0);
    s.part("grey", 1, text("r:3,{},152,1", STEP + 7), 0);
    s.put_over(lying_in_state(armed).swap({{"lime", "grey"}}), 35, STEP - 62);
    for (int x : {41, 47, 53, 102, 108, 114})
        candle(s, x, STEP - 5 - x % 4, 7 + x % 4);
    Picture p = finished(s);
    Land pale = land;
    pale.walls.ramp = "grey";
    const Picture angel = paint_prop("grave_angel", pale);
    p.put(angel, 2, STEP - angel.height());
    p.put(angel.flipped(), W - 2 - angel.width(), STEP - angel.height());
    return on_ground(p, W / 2, STEP + 6, 78, 5);
}

PROP(laid_lady) { return mourned(land, false); }
PROP(laid_lady_b) { return mourned(land, true); }

// A school for imps: a board and a teacher.
PROP(imp_school) {
    Sprite s(116, 84);
    s.form("wood", 2, "l:24,80,2.2 32,30,1.8|l:84,80,2.2 76,30,1.8", 2);
    Part board = s.form("wood", 3, "p:14,4 94,8 92,58 16,56", 3);  // a table used as the board
    board.tone(1, "p:18,8 90,12 88,54 20,52", "slate").tone(0, "p:20,40 88,44 88,54 20,52", "slate");
    for (int group = 0; group < 3; group++)
        for (int i = 0; i < (group == 2 ? 3 : 5); i++) {
            double x = 26 + group * 21 + i * 3.4, y = 17 + group;
            s.part("white", 4, i < 4 ? text("l:{},{},.7 {},{},.7", x, y, x + 1, y + 12) : text("l:{},{},.7 {},{},.7", x - 16, y + 9, x - 1, y + 2), 0);
        }
    // A drawing of the teacher.
    s.part("white", 4, "e:32,42,5,4.6|-e:32,42,3.8,3.4|p:28,39 27,34 30,38|p:36,39 37,34 34,38|d:30,42 34,42|k:30,44 34,44", 0);
    s.part("white", 3, "k:46,38 62,39|k:46,42 56,43|k:46,46 64,47", 0);
    s.part("red", 4, "l:70,36,.8 80,46,.8|l:80,36,.8 70,46,.8", 0);
    s.form("bone", 4, "94,48! 95,40 101,36 107,40 108,48! 105,55 97,55", 4);  // a hat and a pointer
    s.part("ink", 0, "e:98,46,1.8,1.8|e:104,46,1.8,1.8|k:99,52 103,52", 0);
    s.form("bone", 4, "l:96,39,1.4 92,32,.5|l:106,39,1.4 110,32,.5", 1);
    s.form("red", 3, "p:96,56 106,56 109,76 93,76", 3);
    s.form("tree", 3, "l:101,76,1.4 101,82,1.4", 1);
    s.part("wood", 4, "l:95,62,1 80,30,.7", 1);
    for (auto [x, y] : {std::pair(18, 74), std::pair(40, 77), std::pair(62, 75)}) {                  // pots as seats
        s.form("iron", 3, text("{},{}! {},{} {},{} {},{}!", x - 7, y + 6, x - 6, y - 2, x + 6, y - 2, x + 7, y + 6), 4);
        s.part("iron", 4, text("e:{},{},6,1.8", x, y - 2), 0);
    }
    candle(s, 9, 70, 9);
    return on_ground(finished(s), 58, 79, 56, 6);
}

// The class, seen from behind: three turnips and a pumpkin as heads.
PROP(imp_class) {
    Sprite s(120, 58);
    struct Pupil {
        double x;
        const char *skin, *coat;
    };
    int n = 0;
    for (auto [x, skin, coat] : {Pupil{18, "pale", "blue"}, {46, "autumn", "green"}, {74, "pale", "red"}, {102, "white", "violet"}}) {
        const double y = 31 + n % 2 * 2;
        s.form("iron", 3, text("{},{}! {},{} {},{} {},{}!", x - 10, y + 24, x - 9, y + 16, x + 9, y + 16, x + 10, y + 24), 4);
        if (n == 2)
            s.form(coat, 4, text("l:{},{},2.6 {},{},2.2 {},{},1.8", x + 7, y + 12, x + 13, y + 2, x + 13, y - 10), 2);
        s.form(coat, 3, text("{},{}! {},{} {},{} {},{}!", x - 10, y + 19, x - 6, y + 6, x + 6, y + 6, x + 10, y + 19), 4);
        s.part(coat, 1, text("k:{},{} {},{}", x, y + 9, x, y + 18), 0);
        // Two twigs as horns.
        s.form("tree", 4, text("l:{},{},1.8 {},{},.6|l:{},{},1.8 {},{},.6", x - 6, y - 5, x - 10, y - 15, x + 6, y - 5, x + 10, y - 15), 1);
        s.form(skin, 4, text("e:{},{},9.4,8.4", x, y), 6);
        s.part(skin, 2, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x - 5, y - 5, x - 6, y + 4, x, y - 6, x, y + 6, x + 5, y - 5, x + 6, y + 4), 0);
        s.part(skin, 2, text("e:{},{},4,1.6", x, y + 7), 0);
        if (n != 1)
            s.form("green", 4, text("l:{},{},1.4 {},{},1.6 {},{},.5|l:{},{},1.4 {},{},.5|l:{},{},1.4 {},{},1.4 {},{},.5", x, y - 7, x - 4, y - 12, x - 7, y - 13, x, y - 7, x, y - 16, x, y - 7, x + 4, y - 12, x + 7, y - 12), 1);
        // A string as a tail.
        s.form("red", 3, text("l:{},{},1.2 {},{},1.1 {},{},.8", x + 4, y + 18, x + 11, y + 20, x + 12, y + 14), 1);
        n++;
    }
    s.form("pale", 4, "e:87,19,2.8,2.6|l:86,17,1 85,13,.7|l:88,17,1 89,13,.7", 1);          // a raised hand
    s.form("iron", 4, "34,28! 35,21 46,17 57,21 58,28!", 4);                                // a saucepan as a hat
    s.form("wood", 3, "l:58,26,1.6 67,24,1.4", 1);
    return on_ground(finished(s), 60, 53, 58, 5);
}
