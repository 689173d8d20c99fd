// Large props for the rooms of the manor, the lighthouse and the harbour.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// The second lamp of the lighthouse, with a ladder.
PROP(tower_lamp) {
    constexpr double X = 60;
    Sprite s(120, 128);
    Part base = s.form("lime", 3, "r:14,94,92,19|e:60,113,46,11|e:60,94,46,11", 6);
    courses(s, base, "lime", 3, 8, 14);
    base.light(1, "r:14,80,24,48").light(-1, "r:84,80,22,48").light(-1, "r:96,80,10,48");
    s.part("lime", 4, text("e:{},94,46,11", X), 0).tone(5, "k:18,90 40,85 62,84").tone(2, "e:60,95,36,8");
    s.form("bronze", 3, "r:28,84,64,9|e:60,93,32,7.5|e:60,84,32,7.5", 5).tone(1, "k:30,91 44,96 60,98 76,96 90,91");
    // The glass, with the flame behind a ring of prisms.
    Part glass = s.form("fire", 4, "r:34,34,52,50|e:60,84,26,6", 12);
    glass.tone(5, "e:60,58,21,22").tone(4, "e:60,58,17,18").tone(5, "e:60,58,14.6,15.6").tone(4, "e:60,58,10.6,11.6").tone(5, "e:60,58,9,10", "holy");
    for (double x : {33.0, 46.0, 71.5, 84.0})
        s.part("bronze", x < 60 ? 4 : 3, text("r:{},33,{},{}", x, x == 33 || x == 84 ? 3.0 : 2.0, x == 33 || x == 84 ? 53 : 56), 0).tone(5, text("k:{},34 {},80", x, x));
    s.part("bronze", 3, "l:34,72,1 46,76,1 60,77,1 74,76,1 86,72,1", 0);
    Part roof = s.form("teal", 3, "26,36! 32,26 44,17 54,10 66,10 76,17 88,26 94,36! 78,41 60,43 42,41", 7);
    roof.tone(2, "k:60,12 60,42|k:52,13 42,40|k:68,13 78,40").tone(4, "k:46,18 33,34|k:54,13 48,22");
    s.part("bronze", 4, "l:26,36,1.4 42,41,1.4 60,43,1.4 78,41,1.4 94,36,1.4", 1).tone(5, "k:27,35 42,40 58,42");
    s.form("bronze", 4, "r:55,5,10,6|e:60,4,4,3.4", 2);
    // The ladder.
    s.part("wood", 4, "l:90,124,1.5 80,74,1.3|l:104,122,1.5 92,73,1.3", 1).tone(5, "k:89,124 79,74|k:103,122 91,73");
    for (int i = 0; i < 7; i++)
        s.part("wood", 4, text("l:{},{},1 {},{},1", 88 - i * 1.4, 117 - i * 6.5, 101.5 - i * 1.6, 115.5 - i * 6.5), 1);
    Picture p = finished(s);
    for (int y = 84; y < p.height(); y++)  // its light on the stones, strongest nearby
        for (int x = 0; x < p.width(); x++)
            if (Colour c = p.get(x, y); c.a == 255) {
                const double lit = std::floor(std::clamp(1.25 - std::hypot((x - X) / 62, (y - 88) / 40.0), 0.0, 1.0) * 5 + ordered(x, y) * .8) / 5;
                auto up = [&](int from, double by) { return uint8_t(std::min(255.0, from + (from + 14) * by * lit)); };
                p.set(x, y, {up(c.r, .8), up(c.g, .36), up(c.b, 0), 255});
            }
    return on_ground(p, X, 115, 56, 11);
}

// The light of the lamp on the floor.
PROP(lamp_spill) {
    constexpr int W = 290, H = 190;
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double r = std::hypot((x + .5) / W * 2 - 1, (y + .5) / H * 2 - 1);
            const double bright = std::floor(std::clamp((1 - r) * 1.5, 0.0, 1.0) * 6 + ordered(x, y) * .9) / 6;
            if (bright > 0)
                p.set(x, y, {255, 176, 92, uint8_t(124 * bright)});
        }
    return p;
}

// Stone around the hatch of a ladder.
PROP(hatch_floor) {
    constexpr int W = 104, H = 116;
    constexpr double X = W / 2, Y = H / 2 + 11, WIDE = 48, HIGH = 39;          // people step off towards the viewer
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double u = (x + .5 - X) / WIDE, v = (y + .5 - Y) / HIGH, r = std::hypot(u, v), turn = std::atan2(v, u);
            if (r > 1)
                continue;
            const int ring = r > .68 ? 2 : 1, count = ring == 2 ? 14 : 9;
            const double stone = turn / (2 * M_PI) * count + count + ring * .5, joint = std::abs(std::remainder(stone, 1.0)) * 2 * M_PI / count * r * WIDE;
            const bool edge = std::abs(r - .68) < .018 || joint < .8;
            s.set(x, y, r > .95 ? tone("bronze", u + v < 0 ? 3 : 2) : r > .92 ? tone("ink", 0) : tone("wall", edge ? 1 : 2 + (grain(int(std::lround(stone - .5)), ring, 4) > .45)));
        }
    return s;
}

// A large clock. Its window shows how much of the house is still above water.
PROP(great_clock) {
    constexpr double X = 52, Y = 37;
    Sprite s(104, 134);
    s.form("wood", 3, "20,121! 22,104 27,92 28,62 76,62 77,92 82,104 84,121!", 7);
    s.form("gold", 3, "p:31,70 73,70 76,112 28,112", 3);
    Part glass = s.part("ink", 1, "p:34,73 70,73 72,109 32,109", 0);
    glass.tone(3, "p:33,92 71,92 72,109 32,109", "sea").tone(5, "k:33,91 44,92 58,90 71,91", "sea").tone(4, "k:36,97 46,97|k:54,101 66,101", "sea");
    s.part("bronze", 4, text("l:{},70,.9 58,94,.9", X), 0);
    s.form("gold", 4, "e:59,97,7,7", 4).tone(5, "e:57,95,2.4,2.4");
    s.part("sea", 4, "k:52,100 66,100|k:54,103 64,103", 0);
    s.form("wood", 4, "p:14,118 90,118 96,133 8,133", 3).tone(2, "k:13,124 91,124");
    for (double side : {-1.0, 1.0})  // two figures that carry it
        s.form("bronze", 4, text("l:{},68,3 {},56,4 {},46,3 {},40,2", X + side * 25, X + side * 34, X + side * 38, X + side * 33), 3);
    s.form("gold", 4, text("e:{},{},35,35", X, Y), 5);
    s.part("royal", 3, text("e:{},{},29,29", X, Y), 1).tone(4, text("e:{},{},22,22", X - 5, Y - 5)).tone(3, text("e:{},{},20,20", X, Y));
    s.dots("gold", 5, "34,28 38,20 66,18 72,26 31,46 74,46 44,14 60,60 40,58");
    s.form("white", 5, text("e:{},{},20,20", X, Y), 3);
    for (int hour = 0; hour < 12; hour++) {
        double a = hour * M_PI / 6;
        s.part("ink", 0, text("l:{},{},.8 {},{},.8", X + 15 * std::sin(a), Y - 15 * std::cos(a), X + (hour % 3 ? 17.4 : 18) * std::sin(a), Y - (hour % 3 ? 17.4 : 18) * std::cos(a)), 0);
    }
    s.part("ink", 0, text("l:{},{},1.3 {},{},1|l:{},{},1.3 {},{},1.1", X, Y, X - 7, Y - 12, X, Y, X + 9, Y - 3), 0);
    s.part("gold", 4, text("e:{},{},2.4,2.4", X, Y), 0);
    return on_ground(finished(s), X, 129, 46, 6);
}

// A model of a ship on a table.
PROP(model_ship) {
    Sprite s(132, 130);
    Part cloth = s.part("red", 3, "p:12,98 120,98 126,124 6,124", 2);                        // the tablecloth
    cloth.tone(2, "p:6,106 126,106 126,124 6,124").tone(1, "p:24,106 32,106 30,124 20,124|p:54,106 60,106 62,124 54,124|p:84,106 90,106 94,124 86,124|p:108,106 113,106 119,124 112,124").tone(4, "p:12,98 74,98 66,104 10,104");
    cloth.tone(4, "r:4,120,124,2.4", "gold").tone(5, "r:4,120,62,1", "gold");
    for (int x : {36, 88})
        s.form("wood", 3, text("p:{},88 {},88 {},102 {},102", x - 3, x + 4, x + 8, x - 7), 2);
    for (auto [x, top] : {std::pair(38, 18), std::pair(66, 6), std::pair(92, 22)})
        s.form("wood", 3, text("l:{},82,1.8 {},{},1", x, x, top), 1);
    s.form("wood", 4, "l:108,70,1.6 128,58,.9", 1);
    s.part("leath", 3, "k:128,58 92,24|k:128,58 66,10|k:66,8 38,20|k:38,20 14,66", 0);
    // The sails are full of wind from the left.
    auto sail = [&](double x, double y, double half, double high) {
        std::string shape = text("{},{}! {},{} {},{}! {},{} {},{}! {},{} {},{}! {},{}", x - half + 1, y, x, y + 1, x + half - 1, y, x + half + 4, y + high * .5, x + half + 1, y + high, x + 2, y + high - 3.4, x - half - 1, y + high, x - half + 3, y + high * .5);
        s.form("canvas", 5, shape, 5).tone(4, text("k:{},{} {},{}|k:{},{} {},{}", x - half * .35, y + 2, x - half * .25, y + high - 3, x + half * .4, y + 2, x + half * .55, y + high - 3));
        s.form("wood", 4, text("l:{},{},1.2 {},{},1.2", x - half - 1, y, x + half + 1, y), 1);
    };
    sail(38, 26, 9, 13);
    sail(38, 44, 13, 20);
    sail(92, 30, 9, 12);
    sail(92, 46, 12, 18);
    sail(66, 14, 10, 14);
    sail(66, 32, 15, 30);
    s.form("canvas", 4, "110,64! 125,58! 104,38! 108,52", 3);
    s.part("red", 4, "66,5! 74,3 82,6 88,4! 84,8 88,11! 80,10 73,11 66,10!|38,17! 44,15 52,18! 45,20 38,20!|92,21! 98,19 106,22! 99,24 92,24!", 0);
    Part hull = s.form("wood", 4, "14,62! 28,64 32,74 64,77 96,74 116,66! 112,82 100,92 40,93 24,88 17,76", 8);
    hull.tone(2, "l:20,80,.6 44,85,.6 78,85,.6 110,78,.6").tone(3, "p:20,83 40,89 100,88 112,80 104,94 30,94", "teal").tone(4, "l:16,69,.9 34,79,.9 66,81,.9 98,79,.9 114,71,.9", "gold");
    for (int x = 42; x < 98; x += 9)
        s.part("ink", 0, text("r:{},82,3,3", x), 0);
    s.form("gold", 4, "12,60! 28,62! 28,66 13,66!|115,64 121,60 122,66 116,69", 2);  // the stern and the figurehead
    s.part("fire", 4, "r:17,70,3,4|r:23,72,3,4", 0).tone(5, "r:17,70,1,3|r:23,72,1,3");
    for (int x : {14, 112}) {
        candle(s, x, 90, 11);
        flame(s, x + 1.5, 90, .7);
    }
    return on_ground(finished(s), 66, 125, 66, 6);
}

// A large bed with the sheet turned back.
PROP(great_bed) {
    Sprite s(128, 120);
    s.turn(0, 0, 0, 0, 0, .94);
    // The curtains behind it.
    s.part("royal", 2, "r:20,16,96,66", 0).tone(3, "r:28,16,4,66|r:46,16,5,66|r:84,16,5,66|r:104,16,4,66").tone(1, "r:20,16,96,9");
    Part head = s.form("wood", 4, "32,74! 32,48 42,42 54,40 60,32 68,29 76,32 82,40 94,42 104,48 104,74!", 4);
    head.tone(2, "38,72! 38,52 46,47 58,45 68,35 78,45 90,47 98,52 98,72!");
    for (int i = -3; i < 4; i++)  // a golden shell at the top
        s.part("gold", i % 2 ? 4 : 3, text("l:68,54,1 {},{},2", 68 + i * 4.4, 40 + std::abs(i) * 1.7), 0);
    s.form("gold", 4, "e:68,55,3.4,2.4", 2);
    for (double x : {50.0, 86.0}) {
        s.form("white", 4, text("{},58! {},55 {},58! {},66 {},72! {},74 {},72! {},66", x - 16, x, x + 16, x + 14, x + 16, x, x - 16, x - 14), 5);
        s.part("white", 2, text("l:{},64,.7 {},67,.7", x - 5, x + 6), 0);
    }
    Part cover = s.form("sea", 4, "32,74! 68,70 104,74! 111,106! 25,106!", 9);
    cover.tone(3, "l:54,78,1.4 48,105,1.6|l:86,78,1.2 90,105,1.6").tone(5, "l:44,78,.8 37,103,.8");
    for (int row = 0; row < 3; row++)                                                        // waves in gold thread
        for (int i = 0; i < 5; i++)
            cover.tone(4, text("l:{},{},.6 {},{},.6 {},{},.6", 38 + i * 14 - row * 3 + row % 2 * 6, 88 + row * 6, 42 + i * 14 - row * 3 + row % 2 * 6, 85.6 + row * 6, 46 + i * 14 - row * 3 + row % 2 * 6, 88 + row * 6), "gold");
    s.form("white", 5, "31,73! 68,69 105,73! 107,82 88,80! 70,88 58,80! 29,82!", 3).tone(3, "l:60,81,.8 70,86,.8 86,80,.8");
    s.form("wood", 4, "20,104! 44,101 68,98 92,101 116,104! 116,120! 20,120!", 3).tone(2, "p:28,108 108,108 108,116 28,116").tone(4, "l:34,113,.8 44,110,.8 54,113,.8 64,110,.8 74,113,.8 84,110,.8 94,113,.8 102,110,.8", "gold");
    for (double side : {-1.0, 1.0}) {
        double x = 68 + side * 52;
        s.form("wood", 4, text("l:{},14,2.6 {},124,3.2", x, x), 2);
        for (int y : {38, 74, 100})
            s.form("gold", 4, text("e:{},{},4.4,2.2", x, y), 1);
        s.form("wood", 3, text("e:{},122,5,4", x), 2);
        Part drape = s.form("red", 4, text("{},18! {},18! {},40 {},58 {},70! {},76 {},96! {},98! {},80 {},70! {},46", x - side * 4, x - side * 26, x - side * 20, x - side * 9, x - side * 3, x - side * 9, x - side * 12, x + side * 7, x + side * 7, x + side * 4, x + side * 4), 5);
        drape.tone(2, text("l:{},24,.9 {},46,.9 {},68,.9|l:{},76,.9 {},96,.9", x - side * 14, x - side * 10, x, x - side * 2, x - side * 4)).tone(2, text("l:{},24,.8 {},68,.8|l:{},76,.8 {},96,.8", x - side * 4, x + side * 1, x + side * 3, x + side * 3));
        s.form("gold", 4, text("l:{},71,1.8 {},70,1.8", x - side * 5, x + side * 5), 1);
    }
    for (int i = 0; i < 8; i++)                                                              // a canopy above it
        s.form("red", i % 2 ? 3 : 4, text("{},18! {},18! {},27 {},30 {},27", 11 + i * 14.2, 25.4 + i * 14.2, 24 + i * 14.2, 18.2 + i * 14.2, 12 + i * 14.2), 3).tone(4, text("l:{},27,.6 {},29.4,.6 {},27,.6", 13 + i * 14.2, 18.2 + i * 14.2, 23.4 + i * 14.2), "gold");
    s.form("wood", 4, "p:6,9 130,9 127,19 9,19", 3).tone(4, "r:8,15,120,1.6", "gold");
    s.form("gold", 4, "56,10! 60,4 68,1 76,4 80,10!|e:9,7,3,3.4|e:127,7,3,3.4", 3);
    return on_ground(finished(s), 64, 114, 62, 7);
}

// A compass rose on the floor of the lighthouse.
PROP(keepers_rose) {
    constexpr double SIZE = .75, X = 61, Y = 46, SQUASH = .74;
    Sprite s(122, 122);                                 // the rose is in the upper part of the picture, on the boards
    s.turn(0, 80, 60, X, Y, SIZE);
    auto at = [&](double turn, double r) { return text("{},{}", 80 + r * std::cos(turn), 60 + r * SQUASH * std::sin(turn)); };
    for (auto [r, ramp, level] : {std::tuple(76.0, "wood", 3), {72.0, "slate", 2}, {66.0, "slate", 3}, {50.0, "wood", 3}, {48.0, "wall", 2}})
        s.part(ramp, level, text("e:{},{},{},{}", 80, 60, r, r * SQUASH), 0);
    for (int i = 0; i < 32; i++)
        s.part("wood", i % 4 ? 3 : 5, text("e:{},{}", at(i * M_PI / 16, 58), i % 4 ? "1.2,1" : "2.4,2"), 0);
    for (int ring : {1, 0})  // the short points lie below the long ones
        for (int i = 0; i < 4; i++) {
            const double turn = (i + ring * .5) * M_PI / 2 - M_PI / 2, far = ring ? 48 : 70;
            s.part(ring ? "teal" : "wood", ring ? 3 : 5, text("p:{} {} {},{}", at(turn, far), at(turn - M_PI / 4, 15), 80, 60), 0);
            s.part(ring ? "teal" : "wood", ring ? 2 : 3, text("p:{} {} {},{}", at(turn, far), at(turn + M_PI / 4, 15), 80, 60), 0);
        }
    s.part("wood", 3, text("e:{},{},7,5.4", 80, 60), 0).tone(3, text("e:{},{},5,3.8", 80, 60), "teal");
    return s;
}

// A table laid for eight, with a fish.
PROP(sea_feast) {
    Sprite s(146, 104);
    for (int x : {16, 46, 78, 108}) {                                                        // chairs behind the table
        s.form("wood", 3, text("{},60! {},24 {},17 {},14 {},17 {},24 {},60!", x, x, x + 4, x + 11, x + 18, x + 22, x + 22), 3);
        s.form("red", 2, text("{},56! {},27 {},21 {},27 {},56!", x + 4, x + 4, x + 11, x + 18, x + 18), 4).tone(1, text("d:{},30 {},36 {},42 {},36", x + 11, x + 8, x + 11, x + 14));
        s.part("gold", 4, text("e:{},13,2.6,2.6", x + 11), 1);
    }
    for (int x : {10, 130})
        s.part("wood", 2, text("r:{},90,7,13", x), 0).tone(3, text("r:{},90,2,13", x));
    Part cloth = s.part("white", 4, "p:12,52 134,52 142,72 140,92 4,92 4,72", 2);
    cloth.tone(5, "p:12,52 70,52 50,72 4,72").tone(2, "p:4,74 142,74 140,92 4,92").tone(3, "p:4,74 142,74 142,77 4,77|p:14,77 24,77 22,92 12,92|p:42,77 54,77 52,92 42,92|p:74,77 82,77 82,92 72,92|p:102,77 114,77 114,92 104,92");
    // The mark of the flood.
    cloth.tone(2, "p:4,88 142,88 140,92 4,92", "teal").tone(3, "k:4,87 30,88 70,86 110,88 141,87", "teal");
    s.part("royal", 3, "p:62,52 84,52 90,73 90,84 74,90 58,84 58,73", 0).tone(4, "p:62,52 66,52 62,73 58,73").tone(2, "p:58,75 90,75 90,84 74,90 58,84").tone(3, "k:58,84 74,90 90,84", "gold");
    s.form("steel", 4, "e:74,63,19,7", 3);                                                   // the fish, with a lemon
    s.form("rust", 4, "57,63! 64,57 76,57 86,62 93,57! 92,68! 85,64 76,68 64,68", 4).tone(5, "k:64,59 76,58").tone(1, "d:62,62");
    for (int x : {66, 71, 76, 81})
        s.part("rust", 2, text("k:{},60 {},62 {},65", x, x + 1, x), 0);
    for (auto [x, y] : {std::pair(26, 59), std::pair(46, 67), std::pair(20, 68), std::pair(104, 67), std::pair(120, 58), std::pair(127, 68)}) {
        s.part("steel", 3, text("e:{},{},6.4,2.8", x, y), 1).tone(5, text("e:{},{},4.4,1.7", x, y - .2));
        s.part("glass", 4, text("r:{},{},3,4|r:{},{},1,3", x + 7, y - 6, x + 8, y - 2), 0);
    }
    for (int x : {38, 110}) {  // silver candlesticks with three arms
        s.part("steel", 4, text("l:{},58,1.4 {},34,1.2|l:{},30,1.1 {},41,1.1 {},43,1.1 {},41,1.1 {},30,1.1|e:{},59,5,2", x, x, x - 10, x - 8, x, x + 8, x + 10, x), 1).tone(5, text("k:{},34 {},56", x - 1, x - 1));
        for (int arm : {-10, 0, 10}) {
            candle(s, x + arm - 1, arm ? 22 : 25, 8);
            flame(s, x + arm + .5, arm ? 22 : 25, .5);
        }
    }
    s.part("marsh", 3, "l:10,74,1.4 8,84,1.2 12,96,1|l:14,74,1.2 16,82,1 14,90,.8|l:132,75,1.3 134,86,1.1 131,98,.9", 1).tone(4, "k:9,76 7,84|k:131,76 133,85");
    return on_ground(finished(s), 73, 98, 66, 6);
}

// A fog horn with bellows, on a cart.
PROP(fog_horn) {
    Sprite s(146, 104);  // the horn is at the right side of the picture, because it needs room there
    s.turn(0, 0, 0, 22, 0);
    s.form("wood", 3, "r:20,84,82,8", 3).tone(1, "k:21,91 101,91");
    for (int x : {32, 92}) {
        s.form("iron", 3, text("e:{},94,9,9", x), 3);
        s.part("wood", 2, text("e:{},94,6,6", x), 0).tone(4, text("k:{},94 {},94|k:{},88 {},100", x - 6, x + 6, x, x));
    }
    s.form("wood", 4, "p:38,86 44,58 52,58 58,86|p:74,86 80,52 88,52 96,86", 3);
    s.form("wood", 4, "l:66,86,2 66,24,1.6|l:42,27,1.4 67,27,1.4", 1);                        // a post for the lantern
    for (int i = 0; i < 4; i++)                                                              // the bellows, half full
        s.form("leath", 3 + i % 2, text("e:{},70,4.6,{}", 20 + i * 5, 17 - std::abs(i - 1.5) * 1.5), 3);
    s.form("wood", 4, "l:14,52,2 14,88,2", 1);
    Part horn = s.form("bronze", 4, "36,66! 52,58 74,48 92,34 104,12! 120,72! 100,70 78,71 54,74 36,76!", 12);
    horn.tone(5, "k:40,66 56,59 76,49 92,36 101,22").tone(2, "k:42,75 60,73 84,71 104,71");
    s.part("gold", 4, "l:52,57,1.3 55,74,1.3|l:76,46,1.5 81,71,1.5", 0);
    s.form("gold", 4, "e:112,42,12,32,-14", 3);
    s.part("bronze", 1, "e:112.6,42,9,28,-14", 0).tone(0, "e:110,43,6,22,-14", "ink").tone(3, "k:119,22 121,40 120,58");
    s.part("iron", 2, "k:45,28 45,32", 0);
    s.straight();
    lantern(s, 67, 34);
    return on_ground(finished(s), 84, 98, 52, 6);
}

// A table with fish on ice, sorted by size.
PROP(fish_table) {
    Sprite s(68, 46);
    s.part("wood", 1, "l:10,28,2 8,44,2|l:58,28,2 60,44,2|l:22,26,1.6 22,38,1.6|l:46,26,1.6 46,38,1.6");
    Part top = s.part("wood", 3, "p:8,10 60,10 66,27 2,27");
    planks(s, top, "wood", 3, 5, false);
    s.part("wood", 2, "r:2,27,64,6").tone(3, "r:2,27,64,1.6").tone(1, "r:2,31,64,2");
    s.part("white", 2, "11,13 30,11 56,12.6 61,24 34,25.6 7,24").tone(3, "12,14 30,12 44,13 30,18 14,21").tone(4, "d:16,15 27,14 40,16 20,19 52,20 33,22");
    for (int row = 0; row < 2; row++)
        for (int i = 0; i < 4 - row; i++) {
            double x = 12 + i * (12 + row * 4) - row * 2, y = 13 + row * 7, w = 10 + row * 4;
            s.part((i + row) % 3 == 2 ? "rust" : "steel", 3, text("{},{} {},{} {},{} {},{} {},{}! {},{}", x, y + 2, x + w * .3, y - 1, x + w * .7, y + .6, x + w, y - 1.4, x + w * .92, y + 4.6, x + w * .4, y + 4.6)).tone(4, text("l:{},{},.8 {},{},.6", x + 2, y + 1, x + w * .7, y + 1.4)).tone(0, text("d:{},{}", x + 1.6, y + 1.4));
        }
    s.part("iron", 3, "p:52,6 60,3 61,9 54,12").tone(4, "k:52,6 60,3");
    s.part("wood", 2, "l:60,5,1.2 66,2,1.2");
    return finished(s);
}

// A bench with three people who wait.
PROP(market_bench) {
    Sprite s(76, 51);
    s.turn(0, 0, 0, 0, 5);
    s.form("wood", 3, "l:6,22,1.6 6,43,1.6|l:70,22,1.6 70,43,1.6", 1);
    s.form("wood", 4, "p:4,15 72,15 72,20 4,20", 2);
    for (auto [x, cloth, hat] : {std::tuple(15.0, "teal", "red"), {37.0, "ink", "coal"}, {59.0, "violet", "canvas"}}) {
        const bool gentleman = cloth == std::string_view("ink");
        s.form(cloth, 3, text("{},30! {},18 {},14 {},14 {},18 {},30!", x - 8, x - 7, x - 3, x + 3, x + 7, x + 8), 4);
        s.form("bone", 4, text("e:{},9,4.4,4.8", x), 2).tone(0, text("r:{},8,2,2|r:{},8,2,2", x - 3, x + 1), "ink").tone(1, text("k:{},12 {},12", x - 1, x + 2));
        if (gentleman)
            s.form(hat, 3, text("p:{},5 {},5 {},3 {},3|p:{},-1 {},-1 {},4 {},4", x - 8, x + 8, x + 7, x - 7, x - 4, x + 4, x + 4, x - 4), 1).tone(3, text("r:{},2,9,1.4", x - 4), "red");
        else
            s.form(hat, 3, text("{},14! {},8 {},3 {},2 {},3 {},8 {},14! {},9 {},6 {},6 {},9", x - 6, x - 6, x - 4, x, x + 4, x + 6, x + 6, x + 4, x + 3, x - 3, x - 4), 2);
    }
    s.form("wood", 4, "p:3,27 73,27 74,32 2,32", 2).tone(2, "k:4,31 73,31");
    // The things on their knees, and their shoes.
    for (auto [x, cloth] : {std::pair(15, "teal"), {37, "ink"}, {59, "violet"}}) {
        s.form(cloth, 3, text("{},24! {},24! {},34 {},38! {},38! {},34", x - 8, x + 8, x + 9, x + 7, x - 7, x - 9), 3);
        s.form("bone", 4, text("l:{},38,1.2 {},42,1.2|l:{},38,1.2 {},42,1.2", x - 4, x - 4, x + 4, x + 4), 1);
        s.part("leath", 2, text("r:{},41,6,3|r:{},41,6,3", x - 7, x + 2), 0).tone(3, text("r:{},41,3,1|r:{},41,3,1", x - 7, x + 2));
        s.part("white", 4, text("r:{},18,5,5", x - 2), 1).tone(1, text("r:{},19,1,3|r:{},19,1,3", x - 1, x + 1), "ink");
    }
    s.form("leath", 4, "p:8,25 22,25 20,33 10,33", 2).tone(2, "k:9,28 21,28|k:10,31 20,31");
    s.part("leath", 4, "l:9,25,.8 15,20,.8 21,25,.8", 0);
    s.form("leath", 4, "p:52,25 66,25 64,33 54,33", 2).tone(2, "k:53,28 65,28|k:54,31 64,31");
    s.part("steel", 4, "l:57,25,1.4 59,20,1.4|p:56,20 62,20 59,17", 1);
    return on_ground(finished(s), 38, 47, 36, 4);
}

// A table with large fish.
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

// Large scales with a fish in one pan.
PROP(market_scales) {
    Sprite s(104, 112);
    s.part("flag", 3, "p:30,101 74,101 80,111 24,111").tone(4, "p:30,101 56,101 52,104 28,104").tone(1, "k:25,107 79,107|k:44,108 44,110|k:62,104 62,106");
    s.part("wood", 2, "l:36,102,2 52,80,1.8|l:68,102,2 52,80,1.8").tone(3, "l:35.4,102,.8 51.4,80,.7");
    s.part("wood", 3, "p:48,20 56,20 57,102 47,102").tone(4, "r:47,20,3,82").tone(2, "r:54,20,3,82").tone(1, "k:51,38 51,52|k:52,66 52,74");
    s.turn(-9, 52, 24, 52, 24);
    s.part("bronze", 3, "14,24! 30,20 52,17.6 74,20 90,24! 74,26 52,28 30,26").tone(4, "16,23.6 30,20.6 52,18.4 74,20.6 52,21.4 30,23").tone(2, "k:28,25 76,25");
    s.straight();
    s.part("bronze", 3, "52,1! 58,6 58,12 52,17 46,12 46,6").tone(4, "e:50,8,2.6,4").tone(1, "e:53,9,1.4,1.4");
    auto pan = [&](double x, double hook, double y) {
        s.part("iron", 3, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x, hook, x - 15, y, x, hook, x + 15, y, x, hook, x, y), 0);
        s.part("bronze", 3, text("{},{}! {},{}! {},{} {},{} {},{}", x - 17, y, x + 17, y, x + 12, y + 6, x, y + 8, x - 12, y + 6), 1).tone(4, text("{},{}! {},{}! {},{} {},{}", x - 16, y, x, y, x - 3, y + 6, x - 11, y + 5)).tone(5, text("k:{},{} {},{}", x - 16, y, x + 4, y));
    };
    // things in the other pan: boots, a purse, the blade of an oar
    s.part("leath", 2, "76,55! 76,44 82,44 82,50 88,52 88,55!").tone(3, "r:76,44,2.4,11");
    s.part("leath", 3, "86,55! 88,47 91,45! 95,45! 94,48 97,55!").tone(4, "88,53 89,48 91,47 91,53").tone(4, "k:90,47 95,47", "gold");
    pan(86, 19, 54);
    s.form("steel", 3, "2,65! 6,70 12,66 20,62 30,63 37,69 40,75! 33,78 22,78 12,75 6,74 1,79! 3,72", 5).tone(4, "l:14,67,1.2 30,66,1.2").tone(2, "k:18,75 30,76|k:26,65 27,74").tone(0, "r:33,69,2,2").tone(1, "k:36,75 39,74");
    s.part("steel", 2, "p:18,63 26,57 28,63", 1).tone(4, "k:18,62 26,57");
    pan(20, 30, 76);
    // a lamp
    s.part("iron", 2, "k:56,40 65,40 65,44", 0);
    s.part("iron", 2, "p:61,46 65,43 70,46 71,57 60,57").tone(3, "k:61,46 66,44");
    s.part("fire", 3, "r:62,48,7,7", 0).tone(4, "r:63,49,4,5").tone(5, "r:64,50,2,3");
    return finished(s);
}

// A beacon.
PROP(beacon) {
    Sprite s(112, 186);
    s.part(land.a.ramp, 1, "e:56,178,46,6", 0);
    s.form("lime", 4, "p:26,180 36,50 76,50 86,180", 14);
    for (int y = 60; y < 178; y += 9)
        s.part("lime", 2, text("k:{},{} {},{}", 36 - (y - 50) * .077, y, 76 + (y - 50) * .077, y), 0);
    for (int i = 0; i < 42; i++)
        s.part("lime", 2, text("k:{},{} {},{}", 37 + i * 17 % 38, 61 + i / 3 * 9, 37 + i * 17 % 38, 68 + i / 3 * 9), 0);
    s.part("red", 2, "p:35,70 77,70 78,88 34,88|p:32,106 80,106 81,124 31,124", 0).tone(3, "p:35,70 56,70 55,88 34,88|p:32,106 54,106 53,124 31,124").tone(1, "p:69,70 77,70 78,88 70,88|p:71,106 80,106 81,124 72,124");
    s.part("lime", 2, "43,181! 43,148 50,139 56,137 62,139 69,148 69,181!", 1).tone(4, "k:44,180 44,148 50,140 56,138");
    s.part("wood", 2, "47,181! 47,150 52,143 56,142 60,143 65,150 65,181!", 2).tone(3, "r:48,148,4,33|r:54,143,4,38").tone(1, "r:52,143,1,38|r:59,143,1,38|k:47,156 65,156|k:47,172 65,172").tone(4, "r:61,163,2,2", "gold");
    s.part("ink", 1, "r:51,91,10,13|r:52,127,8,8", 0).tone(3, "r:52,92,8,11|r:53,128,6,6", "fire").tone(5, "r:53,93,3,5|r:54,129,2,3", "fire").tone(1, "r:56,92,1,11", "ink");
    s.form("lime", 3, "p:26,43 86,43 80,52 32,52", 3).tone(4, "k:27,43 85,43");
    s.part("iron", 2, "r:32,22,2,21|r:78,22,2,21|r:54,18,2,8", 0).tone(3, "r:32,22,1,21|r:78,22,1,21");
    s.form("iron", 3, "p:40,34 72,34 66,44 46,44", 3);
    flame(s, 48, 36, 1.4);
    flame(s, 65, 36, 1.3, 1);
    flame(s, 56, 37, 1.9);
    s.form("slate", 3, "p:24,24 56,3 88,24 81,27 31,27", 3).tone(4, "p:24,24 56,3 53,24");
    s.part("teal", 2, "l:82,130,1.2 86,150,1.6 85,170,1.2|l:31,146,1 29,166,1.6", 0).tone(3, "k:83,134 85,154");
    boulder(s, 4, 166, 25, 16, "slate", 5);
    boulder(s, 82, 168, 23, 14, "slate", 9);
    return finished(s);
}

// A clock that shows the tide.
PROP(tide_clock) {
    Sprite s(34, 78);
    Part body = s.part("wood", 2, "p:6,76 8,30 6,28 6,10 28,10 28,28 26,30 28,76");
    body.tone(3, "p:6,76 8,30 6,28 6,10 12,10 12,76").tone(1, "p:24,10 28,10 28,76 24,76");
    s.part("wood", 3, "4,10! 8,5 17,1 26,5 30,10!").tone(4, "5,9 9,5 17,2 16,6").tone(1, "k:4,10 29,10");
    s.part("glass", 4, "e:17,19,7.4,7.4").tone(5, "e:15,17,4,4").tone(2, "e:17,19,7.4,7.4|-e:17,19,6.2,6.2", "bronze");
    s.part("ink", 0, "k:17,19 17,14|k:17,19 21,21|d:17,12 17,25 10,19 23,19", 0);
    s.part("ink", 0, "r:12,34,10,30", 0).tone(1, "r:12,34,10,1");
    s.part("bronze", 3, "k:17,35 14,52", 0);
    s.part("gold", 3, "e:14,55,3.6,3.6", 0).tone(4, "e:13,54,1.8,1.8");
    s.part("sea", 3, "r:12,60,10,4", 0).tone(4, "k:12,60 21,60");           // the height of the water in the room
    s.part("wood", 2, "r:3,72,28,5").tone(3, "r:3,72,16,1.4");
    s.part("marsh", 3, "l:26,66,1 28,73,.8", 0);
    return finished(s);
}

}
