// Things on the ghost ship that the hero cuts, turns, carries or reads, and things that roll across its decks.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A rope of two strands through these points: dark, with a bright dash for each turn of the strands.
void rope(Sprite& s, std::string_view way, double thick, const char* ramp = "canvas") {
    std::string line = "l:";
    for (char c : std::string(way) + " ")
        line += c == ' ' ? text(",{} ", thick) : std::string(1, c);
    Part p = s.part(ramp, 3, line);
    texture(s, p, [&](int x, int y) { return tone(ramp, (x + y) % 4 == 0 ? 2 : (x + y) % 4 == 2 ? 4 : 3); });
}

void chain(Sprite& s, double x, double from, double to) {
    for (double y = from; y < to; y += 5) {
        s.part("iron", 3, text("e:{},{},1.5,2.2|-e:{},{},.5,1", x, y + 2, x, y + 2), 0).tone(4, text("d:{},{}", int(x - 1), int(y + 1)));
        s.part("iron", 2, text("r:{},{},1,3", x - .5, y + 3.4), 0);
    }
}

// --- the dock

Picture bollard(bool cut) {
    Sprite s(36, 54);
    if (!cut)
        rope(s, "19,32 24,20 33,1", 1.3);
    s.form("tree", 3, "p:8,26 22,26 23,51 7,51", 7).tone(2, "k:12,30 12,48|k:17,34 17,50");
    s.part("marsh", 3, "7,51! 7,45 11,47 15,44 19,47 23,45 23,51!", 0).tone(4, "d:8,46 15,45 20,47");
    s.form("iron", 3, "e:15,26,8.6,3.6", 3).tone(4, "e:13,25,4.6,1.4");
    for (double y : {32.0, 35.6, 39.2})
        rope(s, text("7,{} 15,{} 23,{}", y, y + 2.6, y), 1.5);
    if (cut) {
        rope(s, "20,40 25,46 31,48", 1.4);
        s.part("canvas", 4, "k:30,47 34,45|k:31,48 34,49|k:31,49 33,51", 0);
    } else {
        rope(s, "8,39 5,45 9,50", 1.2);
    }
    return finished(s);
}

// The gangway, which hangs from the side of the ship while the rope of the dock holds it.
Picture gangway() {
    Sprite s(44, 64);
    Part way = s.part("wood", 3, "p:10,3 34,3 38,61 6,61");
    texture(s, way, [](int x, int y) {
        int board = (x - 6) / 6, in = (x - 6) % 6;
        return tone("wood", in == 5 ? 1 : in == 0 ? 4 : grain(x, y / 6, 6) > .8 ? 2 : 3 - (board == 4));
    });
    way.light(-1, "p:6,3 38,3 38,9 6,9");
    for (int y = 9; y < 60; y += 8)                             // cleats against slipping
        s.form("tree", 4, text("r:{},{},{},2.6", 10 - y * .06, y, 24 + y * .12), 1);
    for (double side : {-1.0, 1.0}) {
        for (double y : {6.0, 32.0, 58.0})
            s.form("tree", side < 0 ? 4 : 3, text("l:{},{},1.3 {},{},1.5", 22 + side * (13.6 + y * .05), y - 5, 22 + side * (13.6 + y * .05), y + 2), 1.4);
        rope(s, text("{},3 {},16 {},28 {},42 {},54", 22 + side * 14, 22 + side * 16, 22 + side * 15.4, 22 + side * 17.6, 22 + side * 17), .8);
    }
    return finished(s);
}

// --- hatches and ladders

enum class Hatch { OPEN, LOCKED, BOARDED };

Picture hatch(Hatch kind) {
    Sprite s(46, 42);
    s.form("wood", 3, "p:2,5 44,5 44,40 2,40", 3).tone(5, "k:3,5 42,5").tone(2, "k:2,12 43,12");
    s.part("wood", 2, "p:2,34 44,34 44,40 2,40", 0).tone(3, "k:3,34 43,34").tone(1, "k:14,35 14,39|k:31,35 31,39|k:3,39 43,39");
    Part deep = s.part("ink", 0, "r:7,9,32,24", 0);
    deep.tone(1, "r:7,9,32,3", "wood").tone(1, "r:7,9,2,24", "wood");
    if (kind == Hatch::OPEN) {
        for (double x : {16.0, 28.0})
            s.form("tree", 4, text("l:{},4,1.2 {},31,1.1", x, x + .6), 1);
        for (int y : {9, 15, 21, 27})
            s.part("tree", y < 14 ? 5 : y < 20 ? 4 : y < 26 ? 3 : 1, text("r:16,{},13,2", y), 0);
        s.form("wood", 3, "p:40,2 45,8 45,33 40,36", 1).tone(4, "k:40,4 40,34");       // the open lid
    } else {
        Part lid = s.part("wood", 3, "r:7,9,32,24", 0);
        planks(s, lid, "wood", 3, 8);
        lid.light(-1, "r:7,9,32,2|r:36,9,3,24");
    }
    if (kind == Hatch::LOCKED) {
        for (int y : {14, 25})
            s.form("iron", 3, text("r:5,{},36,3", y), 1).tone(5, text("d:8,{} 37,{} 20,{}", y + 1, y + 1, y + 1));
        s.part("iron", 4, "e:23,18.6,4,4.6|-e:23,18.6,2.2,2.8");
        s.form("gold", 3, "p:18,20 28,20 28,28 18,28", 2).tone(0, "e:23,23,1.4,1.4|r:22.4,23,1.2,3.4");
    }
    if (kind == Hatch::BOARDED) {
        for (auto [y1, y2, level] : {std::tuple(13, 17, 4), std::tuple(31, 24, 3), std::tuple(10, 32, 4), std::tuple(33, 9, 5)}) {
            double x1 = level == 3 ? 3 : 1, x2 = level == 5 ? 40 : 45;
            s.form("tree", std::min(level, 4), text("l:{},{},2.6 {},{},2.6", x1 + 2, y1, x2 - 2, y2), 2).tone(2, text("l:{},{},.4 {},{},.4", x1 + 5, y1 + .8, x2 - 9, y2 + .8));
            s.dots("iron", 5, text("{},{} {},{}", int(x1 + 3), y1, int(x2 - 4), y2));
        }
    }
    return finished(s);
}

Picture ladder_up() {
    Sprite s(30, 70);
    for (double x : {7.0, 22.0})
        s.form("tree", x < 10 ? 4 : 3, text("l:{},2,1.4 {},67,1.9", x + (x < 10 ? 1.6 : -1.6), x), 1.8);
    for (int i = 0; i < 8; i++) {
        int y = 8 + i * 8;
        s.form("tree", 4, text("r:{},{},{},2.6", 7.4, y, 15), 1).tone(5, text("k:9,{} 15,{}", y, y));
    }
    rope(s, "7,24 5,27 8,30", .8);
    rope(s, "22,56 24,59 21,61", .8);
    return finished(s);
}

// --- the upper deck

// A capstan with bars to push. The anchor chain lies around its foot and runs out if the hero pushes for too long.
Picture capstan() {
    Sprite s(72, 54);
    s.form("iron", 2, "e:36,46,22,6.4", 3).tone(3, "e:33,45,16,4");
    auto bar = [&](double x, double y, int level) { s.form("tree", level, text("l:36,17,2 {},{},1.6", x, y), 2); };
    bar(8, 9, 3), bar(62, 8, 2), bar(36, 4, 3);
    Part drum = s.form("wood", 3, "26,18! 25,26 22,40 20,46! 52,46! 50,40 47,26 46,18!", 9);
    drum.tone(1, "k:30,22 27,45|k:36,22 36,46|k:42,22 45,45").tone(4, "k:31,22 29,40");
    for (int i = 0; i < 9; i++) {
        double turn = M_PI * (i + .4) / 9, x = 36 + std::cos(turn) * 16.4, y = 38 + std::sin(turn) * 6;
        s.part("iron", i % 2 ? 4 : 3, text("e:{},{},2.7,1.9|-e:{},{},1.1,.7", x, y, x, y));
    }
    for (int i = 0; i < 5; i++)
        s.part("iron", i % 2 ? 4 : 3, text("e:{},{},2.7,1.9|-e:{},{},1.1,.7", 53 + i * 4.2, 43 + i * 1.4, 53 + i * 4.2, 43 + i * 1.4));
    s.form("wood", 3, "22,14! 22,20 36,24.6 50,20 50,14!", 4).tone(1, "r:26,16,3,3|r:34,19,4,3|r:44,16,3,3");
    s.form("wood", 4, "e:36,14,14.4,5.4", 3).tone(5, "e:33,13,8,2.4").tone(3, "k:27,15 45,12|k:30,11 42,17");
    s.form("iron", 4, "e:36,13.4,3.4,1.8", 1);
    bar(5, 25, 4), bar(67, 24, 3), bar(41, 32, 4);
    return finished(s);
}

Picture cage(bool hangs) {
    int top = hangs ? 36 : 0;
    Sprite s(36, 46 + top);
    if (hangs)
        chain(s, 18, 1, top + 3);
    else
        s.part("iron", 3, "l:14,3,.9 9,1,.9 4,4,.9 3,10,.8", 0);
    s.part("ink", 1, text("p:7,{} 29,{} 29,{} 7,{}", top + 13, top + 13, top + 40, top + 40), 0);
    s.form("iron", 3, text("6,{}! 9,{} 18,{} 27,{} 30,{}!", top + 13, top + 7, top + 3, top + 7, top + 13), 5);
    for (double x : {6.4, 10.6, 23.6, 27.8})
        if (hangs || x < 20)
            s.form("iron", x < 18 ? 4 : 3, text("r:{},{},1.8,{}", x, top + 13, 27), 1);
    if (hangs)       // the mate's key, on a hook in the middle
        s.form("gold", 4, text("e:18,{},3.4,3.4|-e:18,{},1.4,1.4|r:17,{},2,11|r:18,{},4,1.8|r:18,{},3.4,1.8", top + 19, top + 19, top + 22, top + 27, top + 31), 1).tone(5, text("d:16,{} 16,{} 17,{}", top + 17, top + 18, top + 25));
    s.form("iron", 3, text("r:5,{},26,2.6", top + 12), 1).tone(5, text("k:6,{} 14,{}", top + 12, top + 12));
    s.form("rust", 3, text("p:5,{} 31,{} 29,{} 7,{}", top + 39, top + 39, top + 44, top + 44), 2);
    if (!hangs) {
        s.part("iron", 3, "l:20,15,.8 24,22,.8 21,30,.8 25,38,.8", 0).tone(4, "d:20,15 22,19");
        s.part("tree", 3, "p:0,43 6,41 4,45|p:30,45 36,42 34,45", 0);
    }
    return finished(s);
}

Picture key() {
    Sprite s(22, 14);
    s.turn(-18, 11, 7, 11, 7);
    s.form("gold", 4, "e:5,7,4,4|-e:5,7,1.8,1.8|r:8.6,6,11,2|r:15,7,1.8,4|r:18,7,1.8,3.4", 1).tone(5, "k:9,6 16,6|d:3,5 4,4");
    return finished(s);
}

// The door of the captain's cabin, with light behind it.
Picture door() {
    Sprite s(48, 70);
    s.form("wood", 3, "r:3,8,6,60|r:39,8,6,60", 2);
    s.form("wood", 4, "p:0,3 48,3 46,11 2,11", 3).tone(2, "k:2,10 46,10");
    Part leaf = s.part("wood", 2, "r:9,11,30,57");
    planks(s, leaf, "wood", 2, 8);
    leaf.light(-1, "r:9,11,30,3|r:9,11,2,57").tone(3, "r:9,66,30,2", "glowg").tone(4, "k:14,67 33,67", "glowg");
    for (int y : {19, 53})
        s.form("iron", 3, text("p:9,{} 33,{} 36,{} 33,{} 9,{}", y, y, y + 2, y + 4, y + 4), 1).tone(5, text("d:12,{} 20,{} 28,{}", y + 1, y + 1, y + 1));
    s.part("iron", 2, "r:15,26,18,12");
    s.part("glowg", 2, "r:17,28,14,8", 0).tone(3, "r:18,28,9,6").tone(4, "r:19,29,4,3");
    s.part("iron", 1, "r:20,28,1,8|r:24,28,1,8|r:28,28,1,8", 0);
    s.form("bone", 4, "20,47! 19.6,43 24,40.4 28.4,43 28,47! 26,50! 22,50!", 2).tone(0, "e:22,44.6,1.3,1.4|e:26,44.6,1.3,1.4|d:24,47").tone(3, "k:22,49 26,49");
    s.part("gold", 3, "e:24,52,3.4,3.4|-e:24,52,2,2").tone(5, "d:21,52 22,53");
    return finished(s);
}

// --- the guns

// Turned around, so that it points at people who come down.
Picture cannon_south() {
    Sprite s(42, 46);
    s.form("rust", 3, "p:9,14 33,14 36,38 6,38", 3).tone(4, "k:10,14 31,14");
    for (double x : {7.0, 35.0})
        s.form("tree", x < 20 ? 4 : 3, text("e:{},38,5.4,5.8", x), 3).tone(1, text("e:{},38,1.6,1.8", x));
    s.form("leath", 3, "l:10,30,1 4,24,1 6,16,1|l:32,30,1 38,24,1 36,16,1", 1);
    s.form("iron", 2, "13,7! 15,3 21,1.6 27,3 29,7! 31,18 30,28 12,28 11,18", 7);
    s.form("iron", 3, "e:21,25,13,12.4", 4);
    s.part("iron", 4, "e:21,25,10.6,10|-e:21.6,25.6,9.6,9", 0).tone(5, "p:8,12 22,12 8,28");
    s.part("ink", 0, "e:21,25.4,8,7.4", 0);
    s.dots("ember", 2, "19,29 20,30 21,30 22,30 23,29");      // a burning match behind it
    s.dots("ember", 4, "21,29");
    return finished(s);
}

Picture cannon_east() {
    Sprite s(70, 44);
    s.form("rust", 3, "p:6,19 15,19 15,24 25,24 25,28 44,28 52,32 52,37 4,37", 3).tone(2, "k:6,32 51,32").tone(4, "k:7,19 14,19|k:16,24 24,24|k:26,28 43,28");
    for (double x : {12.0, 45.0})
        s.form("tree", 4, text("e:{},37.4,5.2,5", x), 3).tone(1, text("e:{},37.4,1.5,1.5", x));
    s.turn(-4, 30, 19, 30, 19);
    s.form("iron", 3, "e:5.6,19,3.2,3", 2);
    s.form("iron", 3, "p:8,10.6 22,11 42,13 60,13.6 60,24.4 42,25 22,27 8,27.4", 7).tone(4, "k:10,13 40,15");
    for (auto [x, h] : {std::pair(8.0, 18.4), std::pair(21.0, 17.6), std::pair(41.0, 14.0)})
        s.form("iron", 2, text("r:{},{},3.4,{}", x, 19 - h / 2, h), 2).tone(4, text("r:{},{},1.2,{}", x, 20 - h / 2, h * .4));
    s.form("iron", 3, "p:57,12 62,11 65,13.4 65,24.6 62,27 57,26", 3);
    s.part("ink", 0, "e:63.6,19,1.5,4.4", 0);
    s.straight();
    s.form("iron", 2, "e:31,25,3.2,3.2", 1).tone(4, "d:30,23");
    s.part("bone", 3, "d:15,9 15,8 16,7", 0);                  // the fuse
    rope(s, "8,28 3,33 9,40", 1);
    return finished(s);
}

Picture keg() {
    Sprite s(26, 30);
    rope(s, "15,6 18,3 21,4", .7, "bone");
    s.dots("fire", 4, "22,4");
    Part body = s.form("wood", 3, "6,8! 3.6,13 3,18 4,23 6.4,28! 19.6,28! 22,23 23,18 22.4,13 20,8!", 8);
    body.tone(1, "k:9,9 8,27|k:13,9 13,28|k:17,9 18,27");
    s.form("iron", 3, "p:4,11.6 22,11.6 22.6,14 3.4,14|p:3.6,22.6 22.4,22.6 21.8,25 4.2,25", 1).tone(5, "d:7,12 6,23");
    s.part("red", 3, "r:3,15,20,7", 0).tone(4, "r:4,15,7,7").tone(2, "r:18,15,5,7");
    s.part("bone", 4, "e:13,17.6,2.8,2.2|r:11.6,19,3,1.6", 0).tone(0, "d:12,17 14,17");
    s.form("wood", 4, "e:13,8,7,2.6", 2).tone(2, "k:8,8 18,8").tone(1, "e:15,7.6,1.2,.8");
    return finished(s);
}

Picture cannonball() {
    Sprite s(15, 15);
    s.form("iron", 2, "e:7.5,7.5,6,6", 6).tone(4, "e:5.4,5,1.8,1.4").tone(5, "d:5,4");
    return finished(s);
}

Picture barrel_roll() {
    Sprite s(36, 28);
    Part body = s.form("wood", 3, "4,8! 11,4 18,2.6 25,4 32,8! 33,14 32,20! 25,24 18,25.4 11,24 4,20! 3,14", 10);
    body.tone(2, "l:4,10,.4 18,7,.4 32,10,.4|k:3,14 32,14|l:4,18,.4 18,21,.4 32,18,.4");
    for (auto [x, half] : {std::pair(5, 6.6), std::pair(11, 9.8), std::pair(23, 9.8), std::pair(29, 6.6)})
        s.form("iron", 3, text("r:{},{},2.6,{}", x, 14 - half, half * 2), 1);
    return finished(s);
}

// --- below deck

Picture page() {
    Sprite s(24, 18);
    s.turn(-9, 12, 9, 12, 9);
    s.form("bone", 4, "p:3,4 16,3 18,5 21,4 21,14 14,15 12,13.4 3,15", 1).tone(5, "p:4,5 12,4 11,9 4,10");
    s.part("ink", 3, "k:5,6 13,6|k:5,8 17,8|k:5,10 15,10|k:5,12 10,12", 0);
    s.part("red", 3, "e:17.6,11.6,2,1.8", 0).tone(4, "d:17,11");
    return finished(s);
}

// The ship's cook's pot on its brick hearth.
Picture pot() {
    Sprite s(46, 54);
    Part hearth = s.part("brick", 2, "p:3,36 43,36 44,52 2,52");
    courses(s, hearth, "brick", 2, 5, 9);
    hearth.light(1, "r:2,36,41,1");
    s.part("ink", 0, "13,52! 14,44 23,41 32,44 33,52!", 0).tone(2, "e:23,50,7,2.4", "ember").tone(3, "d:19,50 24,49 27,51", "ember");
    s.part("leath", 3, "l:33,2,1.1 28,16,1.2", 0).tone(4, "l:32.6,2,.4 27.8,15,.4");     // his ladle
    s.part("ink", 1, "e:23,16,15,4.6");
    s.part("poison", 1, "e:23,16.6,12.6,3.2", 0).tone(2, "e:20,16,7,1.6").tone(3, "d:17,16 24,17 29,16");
    s.form("iron", 2, "7,16! 4.6,24 7,33 14,38.6 23,40 32,38.6 39,33 41.4,24 39,16! 35,19.4 23,21.4 11,19.4", 11).tone(4, "l:10,23,1 11,29,1.1");
    s.form("iron", 3, "7,14! 11,18.4 23,20.4 35,18.4 39,14! 39.6,17.6 35,21.6 23,23.4 11,21.6 6.4,17.6", 1).tone(5, "k:9,17 15,19");
    for (int x : {3, 39})
        s.part("iron", 3, text("e:{},24,3,3.4|-e:{},24,1.4,1.8", x + 2, x + 2));
    s.part("gold", 3, "d:20,17 21,17", 0);
    return finished(s);
}

Picture coin() {
    Sprite s(16, 15);
    s.form("gold", 3, "e:8,7.6,6,5.6", 2).tone(4, "e:7.4,7,4,3.6").tone(1, "e:8,7.4,1.8,1.6").tone(5, "d:5,4 6,3 4,5");
    s.dots("glowg", 3, "8,7 7,7");
    s.dots("gold", 1, "5,10 11,10 8,11");
    return finished(s);
}

// The stone chest with the coins from the temple.
Picture chest(bool full) {
    Sprite s(60, 50);
    s.form("basalt", 4, "p:5,24 55,24 52,48 8,48", 4).tone(2, "k:6,36 54,36").tone(5, "k:7,37 30,37");
    for (int i = 0; i < 6; i++)                                 // waves cut into the stone
        s.part("basalt", 2, text("l:{},43,.6 {},40.6,.7 {},43,.6", 12 + i * 6, 15 + i * 6, 18 + i * 6), 0);
    s.form("basalt", 5, "2,25! 4,12 11,5.6 22,3 38,3 49,5.6 56,12 58,25!", 8);
    s.part("ink", 0, "r:3,24.6,54,1.8", 0);
    for (double x : {6.0, 48.0})
        s.form("gold", 3, text("p:{},10 {},10 {},48 {},48", x, x + 6, x + (x < 20 ? 7 : 5), x + (x < 20 ? 1 : -1)), 1.6).tone(5, text("d:{},14 {},20 {},30 {},40", int(x + 2), int(x + 2), int(x + 2), int(x + 2)));
    for (int i = 0; i < 3; i++) {
        double x = 19.4 + i * 10.6, y = i == 1 ? 14 : 15;
        s.form("gold", 3, text("e:{},{},5.4,5.2", x, y), 1.4);
        if (full) {
            s.form("gold", 4, text("e:{},{},4,3.8", x, y), 2).tone(1, text("e:{},{},1.2,1.1", x, y)).tone(5, text("d:{},{}", int(x - 2), int(y - 2)));
        } else {
            s.part("ink", 0, text("e:{},{},4,3.8", x, y), 0);
            s.part("glowg", 2, text("e:{},{},3.1,2.9", x, y + .5), 0).tone(3, text("e:{},{},2.2,1.9", x, y + .8)).tone(4, text("e:{},{},1.1,1", x, y + .9));
        }
    }
    if (!full)                                                  // light shines out from under the lid
        s.part("glowg", 3, "r:14,25,32,1.2", 0).tone(4, "r:22,25,14,1.2");
    s.form("gold", 3, "p:25,23 35,23 35,31 30,34.6 25,31", 2);
    s.form("bone", 4, "e:30,27.4,3.6,3.4", 2).tone(0, "d:28,27 31,27 30,29");
    return finished(s);
}

Picture pump() {
    Sprite s(48, 62);
    s.form("wood", 3, "p:18,22 32,22 33,60 17,60", 6).tone(1, "k:22,24 22,59|k:27,24 28,59");
    for (int y : {27, 42, 55})
        s.form("iron", 3, text("r:16.6,{},17,3", y), 1).tone(5, text("d:19,{}", y));
    s.form("iron", 2, "e:25,21.6,7.6,2.8", 2).tone(0, "e:25,21.6,4.6,1.4");
    s.form("iron", 3, "p:32,33 40,34 44,38 44,44 39,44 39,40 32,39", 2);                 // the spout
    s.part("sea", 4, "l:41.4,45,1 42,52,1.2 43,58,1.8", 0).tone(5, "k:41,46 42,55");
    s.part("sea", 3, "e:42,59,5,1.8", 0).tone(5, "k:39,58 43,58");
    s.form("iron", 3, "r:24,9,2.4,14", 1);
    s.form("tree", 4, "l:3,3,2 25,9.4,2.2 40,16,2", 2);
    s.form("iron", 3, "e:25,10,2.6,2.6", 1).tone(5, "d:24,9");
    s.form("tree", 3, "l:3,1,1.6 3,7,1.6", 1);
    stamp(s, 14, 56, "marsh", ".e..e.....e.. dedde....edd. cddcdd..ddddc");
    return finished(s);
}

// A rotten part of the deck, which breaks when somebody steps on it. The planks have broken ends, with darkness
// between them; above water (`wet`) the gaps are wider and the water is visible.
Picture rotten(bool broken, bool wet = false) {
    Sprite s(42, 38);
    const int thick = wet ? 5 : 7;
    s.part(wet ? "sea" : "ink", wet ? 2 : 0, "p:5,4 12,2 27,3 37,2 39,12 38,24 40,33 30,36 16,35 4,36 3,22 5,14", 0);
    struct Plank {
        int y, from, to, level;
    };
    for (auto [y, from, to, level] : {Plank{3, 3, 38, 4}, {11, 1, 33, 3}, {19, 6, 41, 4}, {27, 2, 36, 3}}) {
        Part plank = s.part("tree", level, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", from, y + 2, from + 4, y, to - 3, y, to, y + 4, to - 4, y + thick, from + 2, y + thick), 0);
        texture(s, plank, [&, y = y, level = level](int x, int at) {
            bool moss = hills(x / 5.0, at / 4.0, 16, 3) > .62;
            int l = at == y ? level + 1 : at == y + thick - 1 ? level - 2 : grain(x / 5, at, 5) > .7 ? level - 1 : level;
            return tone(moss ? "marsh" : "tree", std::clamp(moss ? l + 1 : l, 0, 5));
        });
    }
    if (!broken) {
        s.part("ink", 0, "k:9,5 13,7 12,9|k:20,13 25,15 30,14|k:12,21 17,24|k:24,29 22,32|l:30,21,.9 33,24,.7|p:14,12 19,12 17,15", 0);
        s.dots("tree", 5, "14,6 13,8 26,14 31,13 18,23 23,31 34,23");
        return finished(s);
    }
    s.part("ink", 0, "p:10,6 16,4 20,9 26,5 32,8 30,14 36,18 30,22 33,28 26,28 22,34 16,29 9,31 12,22 6,20 11,14", 2);
    s.part("tree", 1, "p:12,8 17,6 20,10 26,7 30,9 28,11 13,11", 0);
    for (auto [a, b, c, d] : {std::tuple(8, 15, 15, 18), std::tuple(34, 22, 27, 20), std::tuple(17, 31, 19, 24), std::tuple(25, 6, 23, 13)})
        s.part("tree", 5, text("p:{},{} {},{} {},{}", a, b - 1, c, d, a, b + 2), 0);
    return finished(s);
}

// --- things that float on the lake

Picture floating_lamp(bool soul) {
    Sprite s(22, 26);
    s.form("wood", 3, "2,20! 5,24 11,25 17,24 20,20!", 3).tone(5, "k:4,20 17,20");
    if (soul) {
        s.form("cold", 3, "11,2 15,8 17,14 14,19.6! 8,19.6! 5,14 7,8", 5).tone(4, "11,6 13.6,12 12.4,18 9.6,18 8,12").tone(5, "e:11,14,1.8,3");
        return finished(s);
    }
    s.form("canvas", 4, "p:5,7 17,7 18,20 4,20", 3);
    s.part("fire", 4, "p:7,9 15,9 15,19 7,19", 0).tone(5, "e:11,15,2.6,3.4").tone(3, "r:7,9,8,2");
    s.part("red", 3, "r:4,6,14,2|r:10.4,9,1,10", 0).tone(4, "r:4,6,8,1");
    return finished(s);
}

void add(const char* name, std::function<Picture()> paint) { add_picture(text("assets/act8/{}.png", name), 0, 0, std::move(paint)); }

PICTURES {
    add("bollard_rope", [] { return bollard(false); });
    add("bollard_cut", [] { return bollard(true); });
    add("gangway", gangway);
    add("hatch_open", [] { return hatch(Hatch::OPEN); });
    add("hatch_locked", [] { return hatch(Hatch::LOCKED); });
    add("hatch_boarded", [] { return hatch(Hatch::BOARDED); });
    add("ladder_up", ladder_up);
    add("capstan", capstan);
    add("cage_hang", [] { return cage(true); });
    add("cage_down", [] { return cage(false); });
    add("key", key);
    add("door", door);
    add("cannon_s", cannon_south);
    add("cannon_e", cannon_east);
    add("keg", keg);
    add("cannonball", cannonball);
    add("barrel_roll", barrel_roll);
    add("page", page);
    add("pot", pot);
    add("coin", coin);
    add("chest", [] { return chest(false); });
    add("chest_full", [] { return chest(true); });
    add("pump", pump);
    add("rotten", [] { return rotten(false); });
    add("rotten_wet", [] { return rotten(false, true); });
    add("hole", [] { return rotten(true); });
    add("river_lantern", [] { return floating_lamp(false); });
    add("soul_lantern", [] { return floating_lamp(true); });
}

}
