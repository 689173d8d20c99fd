// Large props for the rooms in the tower without a bell.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// The mould of a bell.
PROP(bell_mould) {
    constexpr int W = 140, CROWN = 30, LIP = 92;
    Sprite s(W, 120);
    // Half widths from the crown to the lip.
    const std::vector<double> HALVES = {7, 17, 21, 23, 24.4, 26, 28, 31, 35.5, 41, 47};
    auto half = [&](double y) {
        double at = std::clamp((y - CROWN) / (LIP - CROWN), 0.0, .999) * (HALVES.size() - 1);
        return std::lerp(HALVES[int(at)], HALVES[int(at) + 1], at - int(at));
    };
    s.form("tree", 2, "l:26,100,2.4 34,14,2.2|l:114,100,2.4 106,14,2.2", 2);
    s.form("brick", 2, "e:70,102,58,14", 4);  // the pit in which the bell was cast
    s.part("ember", 1, "e:70,100,50,9", 0).tone(2, "e:70,101,46,7").tone(3, "e:70,102,38,5").tone(4, "e:70,103,24,3");
    for (int x : {58, 70, 82})
        s.part("iron", 3, text("l:{},12,1.2 {},26,1.2", x, 70 + (x - 70) / 3), 0).tone(1, text("d:{},15 {},19 {},23", x, x, x));
    s.form("iron", 3, "e:70,28,7,6|-e:70,28,3,3", 2);
    Part bell = s.part("ember", 3, [&] {
        Mask shape(W, 120);
        for (int y = CROWN; y < LIP + 6; y++)
            for (int x = 0; x < W; x++)
                shape.set(x, y, y < LIP ? std::abs(x + .5 - 70) < half(y) : std::hypot((x + .5 - 70) / 47, (y + .5 - LIP) / 6) < 1);
        return shape;
    }());
    texture(s, bell, [&](int x, int y) {                                // black at the crown and white-hot at the lip
        double across = (x + .5 - 70) / half(std::min(y, LIP)), round = std::sqrt(std::max(0.0, 1 - across * across)), lit = .75 * round - .45 * across;
        double heat = double(y - CROWN) / (LIP - CROWN) + .24 * (hills(x / 9.0, y / 7.0, 64, 11) - .5);
        int ring = 0;
        for (int band : {46, 51, 76, 83})
            ring += y - int(3 * round) == band - 2 ? 1 : y - int(3 * round) == band - 1 ? -1 : 0;
        double level = (heat < .34 ? 1.2 + 2.6 * lit : .3 + 2.3 * lit + 1.9 * heat) + ring + (ordered(x, y) - .5) * .3;
        return tone(heat < .34 ? "bronze" : "ember", std::clamp(int(std::lround(level)), 1, 5));
    });
    s.part("ember", 5, "k:25,94 34,96 50,97 70,98 90,97 106,96 115,94", 0);
    for (int i = 0; i < 9; i++)                                         // the kerb
        s.form("brick", 3 + i % 2, text("e:{},{},8,5", 15 + i * 13.8, 106 + 7 * std::sin((i + .5) * M_PI / 9)), 3);
    s.form("tree", 3, "l:14,117,4 24,12,3.4|l:126,117,4 116,12,3.4", 3);
    s.form("tree", 4, "r:10,5,120,9", 4);
    s.part("iron", 3, "r:21,3,6,13|r:67,3,6,13|r:113,3,6,13").tone(4, "r:21,3,2,13|r:67,3,2,13|r:113,3,2,13");
    return finished(s);
}

// Six bell ropes.
PROP(ringing_ropes) {
    Sprite s(122, 118);
    s.form("tree", 2, "l:18,36,1.8 30,14,1.6|l:104,36,1.8 92,14,1.6", 1);
    s.form("tree", 3, "r:3,8,7,104|r:112,8,7,104", 3);
    int n = 0;
    for (auto [x, end, half] : {std::tuple(21, 90, 9.0), std::tuple(39, 78, 8.4), std::tuple(56, 93, 7.8), std::tuple(73, 81, 7.2), std::tuple(88, 94, 6.6), std::tuple(102, 84, 6.0)}) {
        const double top = 16, low = top + half * 2.3;
        s.part("canvas", 3, text("l:{},{},1 {},{},1", x, low, x, end)).tone(4, text("k:{},{} {},{}", x - 1, low, x - 1, end));
        s.part("iron", 3, text("r:{},11,3,7", x - 1), 0);
        s.form("bronze", 4, text("{},{}! {},{} {},{} {},{} {},{} {},{} {},{}!", x - half, low, x - half * .64, low - half * .7, x - half * .56, top + half * .5, x, top, x + half * .56, top + half * .5, x + half * .64, low - half * .7, x + half, low), half * .8);
        s.part("bronze", 5, text("k:{},{} {},{}", x - half * .35, top + half * .6, x - half * .42, low - half * .7), 0);
        s.part("ink", 0, text("e:{},{},{},1.6", x, low, half * .8), 0);
        s.part("iron", 4, text("e:{},{},1.8,2", x, low + 1.6), 0);
        for (int y = 0; y < 22; y++)                                // the thick part where the ringer holds the rope
            for (int dx = -2; dx <= 2; dx++)
                s.set(x + dx, end - 30 + y, tone((y + dx / 2) / 4 % 2 ? "white" : n % 2 ? "blue" : "red", dx < 0 ? 4 : dx ? 2 : 3));
        s.form("canvas", 3, text("e:{},{},3,4|-e:{},{},1,1.8", x, end + 1, x, end + 1), 1);
        n++;
    }
    s.form("tree", 4, "r:1,4,120,9", 3);
    s.form("wood", 3, "r:52,100,18,4|l:55,103,1.4 53,113,1.4|l:67,103,1.4 69,113,1.4", 2);
    candle(s, 60, 90, 10);
    return on_ground(finished(s), 61, 110, 56, 8);
}

// A winch with a wound rope.
PROP(rope_winch) {
    Sprite s(100, 118);
    s.part("tree", 1, "l:24,110,2.6 32,12,2.2|l:70,110,2.6 66,12,2.2").tone(2, "l:23,109,1 31,12,.9|l:69,109,1 65,12,.9");
    s.part("tree", 3, "r:20,10,58,7").tone(4, "r:20,10,58,2").tone(1, "r:20,15,58,2");
    s.part("iron", 2, "e:49,22,7,7").tone(3, "e:47.6,20.6,4.6,4.6").tone(0, "e:49,22,1.6,1.6");
    s.part("canvas", 3, "l:43,0,1.3 43,22,1.3|l:55,22,1.3 55,70,1.3", 0).tone(4, "k:42,0 42,21|k:54,24 54,68");
    s.form("wood", 3, "r:18,64,58,24", 5);  // the drum with the rope
    Part rope = s.part("canvas", 3, "r:28,61,38,30");
    rope.tone(4, "r:28,64,38,7").tone(2, "r:28,81,38,10");
    for (int x = 31; x < 66; x += 4)
        s.part("leath", 2, text("k:{},61 {},90", x, x - 2), 0);
    s.part("canvas", 3, "l:60,90,1.3 64,104,1.3 52,110,1.3 38,107,1.3 30,112,1.2", 0).tone(4, "k:60,92 63,103|k:52,109 39,106");
    s.part("tree", 3, "l:13,114,3.4 20,58,3|l:83,114,3.4 77,58,3|r:10,72,14,7|r:72,72,14,7").tone(4, "l:12,113,1.2 19,58,1.1|l:82,113,1.2 76,58,1.1");
    for (int turn = 0; turn < 4; turn++) {  // four spokes to turn it
        double a = turn * M_PI / 2 + .5;
        s.part("wood", 4, text("l:86,75,1.7 {},{},1.5", 86 + std::cos(a) * 12, 75 + std::sin(a) * 21));
    }
    s.part("iron", 3, "e:86,75,3.6,4.4").tone(4, "e:85,74,1.8,2");
    s.part("iron", 2, "k:25,17 25,26|r:21,26,9,11", 0).tone(4, "r:22,28,7,8", "fire").tone(5, "r:24,30,3,4", "fire");
    return on_ground(finished(s), 50, 112, 46, 6);
}

// A bell that hangs from a winch.
PROP(wound_bell) {
    Sprite s(126, 126);
    s.part("tree", 2, "l:34,112,3 42,14,2.6|l:92,112,3 84,14,2.6").tone(3, "l:33,111,1.1 41,14,1");
    s.part("canvas", 4, "l:63,14,1.4 63,26,1.4|l:57,14,1.2 60,26,1.2|l:69,14,1.2 66,26,1.2", 0);
    s.form("iron", 3, "e:63,27,7,5|-e:63,27,3,2", 2);
    Part bell = s.form("bronze", 4, "27,84! 33,74 37,60 39,44 46,33 56,29 70,29 80,33 87,44 89,60 93,74 99,84!", 22);
    bell.tone(2, "k:40,46 86,46|k:39,50 87,50|k:34,74 92,74").tone(5, "k:40,45 62,45|k:39,49 60,49|k:34,73 62,73|l:46,38,1 43,52,1.4 41,68,1");
    for (int x : {46, 57, 69, 80})  // the names of the donors
        s.part("gold", x < 60 ? 4 : 3, text("e:{},60,3.6,4.6", x), 1).tone(1, text("d:{},59 {},59|k:{},62 {},62", x - 2, x + 1, x - 1, x));
    s.part("ink", 0, "e:63,84,35,5").tone(1, "e:63,82,29,2.6", "bronze");
    s.form("iron", 3, "l:63,82,1.6 63,88,1.6|e:63,91,5,4.6", 2);
    s.form("wood", 4, "r:16,98,94,10", 4);  // the drum, half wound
    Part rope = s.part("canvas", 3, "r:40,95,34,16");
    rope.tone(4, "r:40,96,34,5").tone(2, "r:40,106,34,5");
    for (int x = 43; x < 74; x += 4)
        s.part("leath", 2, text("k:{},95 {},110", x, x - 1), 0);
    s.part("canvas", 4, "l:72,98,1.2 86,60,1.1 90,16,1.1", 0);
    s.form("wood", 4, "r:6,6,114,9", 3);
    s.part("iron", 3, "r:30,5,5,11|r:91,5,5,11").tone(4, "r:30,5,2,11|r:91,5,2,11");
    s.form("wood", 3, "l:12,121,3.8 22,14,3.2|l:114,121,3.8 104,14,3.2", 3);
    for (int turn = 0; turn < 4; turn++) {  // spokes to turn it
        const double a = turn * M_PI / 2 + .5;
        s.part("wood", 4, text("l:114,103,1.5 {},{},1.3", 114 + std::cos(a) * 9, 103 + std::sin(a) * 17));
    }
    s.part("iron", 3, "e:114,103,3.4,4").tone(4, "e:113,102,1.6,1.8");
    great_lantern(s, 12, 34);
    return on_ground(finished(s), 63, 118, 58, 6);
}

// A fallen bell.
PROP(fallen_bell) {
    Sprite s(118, 88);
    s.part("ink", 0, "e:58,80,52,6", 0);
    s.turn(-66, 0, 0, 40, 42);
    s.form("iron", 3, "e:0,-33,7,6|-e:0,-33,3,2.6", 2);  // the ring it hung from
    s.form("bronze", 3, "-37,38! -33,30 -27,18 -24,0 -21,-14 -14,-25 0,-29 14,-25 21,-14 24,0 27,18 33,30 37,38!", 26);
    // Bands around the bell.
    for (auto [y, half] : {std::pair(-13.0, 21.0), std::pair(-9.0, 22.5), std::pair(14.0, 26.0), std::pair(29.0, 32.0)}) {
        s.part("bronze", 1, text("l:{},{},.8 {},{},.8 0,{},.8 {},{},.8 {},{},.8", -half, y, -half * .6, y + 4.4, y + 6.0, half * .6, y + 4.4, half, y), 0);
        s.part("bronze", 4, text("l:{},{},.5 {},{},.5 0,{},.5", -half + 2, y - 1, -half * .6, y + 3.0, y + 4.6), 0);
    }
    for (int x : {-15, -5, 5, 15})
        s.part("gold", 3, text("e:{},{},2.4,3.4", x, 5 - std::abs(x) / 5), 1);
    s.form("bronze", 4, "e:0,39,38,13", 4);
    s.part("ink", 0, "e:0,40,33,9.6", 0).tone(1, "e:-6,43,23,6", "bronze").tone(2, "e:-14,45,12,3", "bronze");
    s.form("iron", 3, "l:0,36,2 5,54,2.2|e:6,58,6,5.4", 3);
    s.part("ink", 0, "l:21,41,1.4 19,28,1.2 23,16,1 18,6,.4", 0);                                          // the crack
    s.straight();
    for (auto [x, y, w] : {std::tuple(8, 72, 20), std::tuple(36, 77, 22), std::tuple(88, 74, 22)})
        boulder(s, x, y, w, 87 - y, "flag", x);
    stamp(s, 24, 80, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd");
    return finished(s);
}

// A bell in its frame, with a lamp.
PROP(bell_frame) {
    Sprite s(106, 122);
    for (auto [foot, top] : {std::pair(12, 25), std::pair(38, 29), std::pair(94, 81), std::pair(68, 77)})
        s.part("tree", foot == 38 || foot == 68 ? 1 : 2, text("l:{},119,3.4 {},18,2.8", foot, top)).tone(foot == 38 || foot == 68 ? 2 : 3, text("l:{},118,1.3 {},18,1.1", foot - 1, top - 1));
    s.part("tree", 2, "r:14,78,27,4|r:65,78,27,4").tone(3, "r:14,78,27,1.4|r:65,78,27,1.4");
    s.part("tree", 3, "r:12,12,82,8").tone(4, "r:12,12,82,2").tone(2, "r:12,18,82,2").tone(1, "k:30,13 30,19|k:76,13 76,19");
    s.part("slate", 2, "p:4,13 53,0 102,13 98,16 53,5 8,16").tone(3, "p:4,13 53,0 53,4 8,15");
    s.part("iron", 2, "r:46,19,14,6|r:51,22,4,8").tone(3, "r:46,19,7,2");
    s.part("bronze", 2, "26,80! 31,70 34,54 37,40 44,30 53,27 62,30 69,40 72,54 75,70 80,80!").tone(3, "27,80! 32,70 35,54 38,41 45,31 52,28 47,44 44,64 42,80!").tone(4, "k:36,58 40,40 46,32|k:31,74 42,75").tone(1, "p:66,34 73,54 76,70 81,80 66,80 65,56").tone(1, "k:30,72 76,72|k:35,50 71,50").tone(4, "k:36,49 52,49");
    s.part("ink", 0, "e:53,80,27,4.6", 0).tone(1, "e:50,79,18,2.6", "bronze");
    s.part("iron", 2, "l:53,80,1.4 53,88,1.6|e:53,91,4.4,4").tone(3, "e:52,90,2,2");
    s.part("canvas", 3, "l:60,21,1 84,40,.9 86,96,.9", 0).tone(4, "k:61,21 83,40");
    s.part("red", 2, "l:86,92,1.8 86,102,1.6", 0);
    s.part("iron", 2, "k:9,16 9,34|r:5,35,9,11").tone(4, "r:6,37,7,8", "fire").tone(5, "r:8,39,3,4", "fire");
    return finished(s);
}
