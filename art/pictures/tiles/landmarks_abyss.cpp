// Landmarks of the town over the rift, the burnt land before it and the road to the gate.

#include "art/pictures/tiles/props.h"

using namespace land;

// One of the cables that the town hangs from. It fades out at the top.
static Picture town_cable(bool torn) {
    constexpr int HIGH = 190, FOOT = 150;
    Sprite s(54, HIGH);
    s.form("iron", 2, "p:10,176 44,176 49,189 5,189", 3).tone(3, "r:10,176,34,2");
    for (int x : {12, 24, 36})
        s.part("rust", 3, text("e:{},184,1.6,1.4", x + 2), 0);
    s.form("rust", 3, "p:17,150 37,150 41,177 13,177", 4).tone(2, "r:16,162,23,3|k:27,151 27,176").tone(4, "k:18,151 15,175");
    s.form("iron", 3, "e:27,150,9,8|-e:27,150,4,3.6", 3);
    for (int y = torn ? 118 : -4, i = 0; y < FOOT - 4; y += 8, i++) {
        double sway = torn ? (FOOT - y) * (FOOT - y) * .012 : 0;
        if (i % 2)
            s.form("iron", 3, text("r:{},{},3.6,11", 25.4 + sway, y), 2);
        else
            s.form("iron", 3, text("e:{},{},5.6,6.6|-e:{},{},2.2,3.4", 27.2 + sway, y + 5, 27.2 + sway, y + 5), 2);
    }
    if (torn)                                           // gnawed through
        s.part("steel", 3, "k:36,120 41,113|k:39,121 46,117|k:36,118 37,112", 0);
    Picture whole = finished(s), p(whole.width(), whole.height());
    for (int y = 0; y < whole.height(); y++)
        for (int x = 0; x < whole.width(); x++)         // fades out at the top
            if (Colour c = whole.get(x, y); c.a && (y > 70 || y / 70.0 > ordered(x, y)))
                p.set(x, y, c);
    return p;
}
PROP(town_cable) { return town_cable(false); }
PROP(town_cable_torn) { return town_cable(true); }

// A tower that held a cable of the town. The cable is torn.
PROP(cable_tower) {
    Sprite s(104, 126);
    auto beam = [&](const char* line, int level) { s.part("rust", level, line).tone(level + 1, line, {}, .95); };
    beam("l:20,124,2.6 42,14,1.8", 2);
    beam("l:76,124,2.6 54,14,1.8", 1);
    for (auto line : {"l:24,106,1.1 66,84,1.1", "l:72,106,1.1 30,84,1.1", "l:29,82,1 62,58,1", "l:67,82,1 34,58,1", "l:35,56,.9 58,36,.9", "l:61,56,.9 38,36,.9"})
        s.part("rust", 1, line);
    for (auto line : {"r:22,104,52,3", "r:27,80,42,3", "r:33,55,30,3", "r:38,33,20,3"})
        s.part("rust", 2, line).tone(3, line, {}, .95);
    s.part("iron", 2, "r:30,8,36,7").tone(3, "r:30,8,36,2");
    s.part("iron", 2, "e:48,10,9,9|-e:48,10,4,4").tone(3, "p:38,0 50,0 40,12").tone(1, "e:50,13,6,5|-e:48,10,4,4");
    // the cable: taut on one side, slack on the other one, with a frayed end
    for (int i = 0; i < 26; i++) {
        double t = i / 25.0, x = 54 + t * 42, y = 6 + t * t * 114;
        s.part("iron", i % 2 ? 2 : 3, text("e:{},{},2.6,2.2", x, y), 0);
    }
    s.part("iron", 3, "k:96,118 102,114|k:96,120 103,120|k:95,121 100,125", 0);
    for (int i = 0; i < 14; i++)
        s.part("iron", i % 2 ? 2 : 3, text("e:{},{},2.2,1.9", 40 - i * 3, 8 + i * .9), 0);
    boulder(s, 8, 114, 20, 11, "basalt", 3);
    boulder(s, 68, 115, 18, 10, "basalt", 6);
    return finished(s);
}

// A rock of black glass with a hole through which the wind whistles.
PROP(singing_stone) {
    Sprite s(36, 58);
    s.part("basalt", 2, "4,57! 8,34 7,18 15,2! 24,9 26,24 31,42 32,57!").tone(3, "4,57! 9,34 8,18 15,3 16,20 13,44 12,57!").tone(1, "p:24,9 33,57 24,57 22,30").tone(4, "k:9,18 15,4|k:10,46 13,30").tone(5, "k:11,14 14,6");
    s.part("ink", 0, "17,16 22,20 21,29 16,31 13,24", 0);
    s.part("lava", 3, "k:18,17 21,21 20,28", 0).tone(4, "d:20,22 21,23");
    s.part("lava", 2, "k:8,50 14,46 13,40|k:25,52 22,44", 0);
    return finished(s);
}

// A board on which people hang their name tag before they go down.
PROP(tag_board) {
    Sprite s(68, 54);
    for (int x : {5, 58})
        s.part("wood", 2, text("r:{},4,5,49", x)).tone(3, text("r:{},4,2,49", x));
    s.part("slate", 1, "r:3,8,62,34", 1);
    s.part("wood", 3, "r:1,4,66,5").tone(4, "r:1,4,66,1.4");
    for (int row = 0; row < 2; row++)
        for (int i = 0; i < 6; i++)
            if (double x = 9 + i * 10, y = 11 + row * 15; grain(i, row, 5) > .8)
                s.dots("iron", 5, text("{},{}", x, y));
            else
                name_tag(s, x, y, 8, 9, grain(i, row, 6) > .7 ? "gold" : "bronze");
    return finished(s);
}

// The same board, half empty.
PROP(tag_board_b) {
    Sprite s(56, 60);
    s.part("wood", 2, "r:25,6,6,53|p:14,59 42,59 35,54 21,54").tone(3, "r:25,6,2.4,53");
    for (auto [x, y, wide] : {std::tuple(3, 10, 50), std::tuple(7, 24, 44), std::tuple(3, 38, 36)}) {
        s.part("wood", 3, text("r:{},{},{},4", x, y, wide)).tone(4, text("r:{},{},{},1", x, y, wide * 2 / 3)).tone(1, text("k:{},{} {},{}", x, y + 3, x + wide - 1, y + 3));
        for (int i = 0; i < wide / 9; i++)
            if (grain(i, y, 5) < .8)
                name_tag(s, x + 5 + i * 9, y + 2, 7, 8, grain(i, y, 6) > .7 ? "gold" : "bronze");
    }
    return finished(s);
}

// One of the 31 statues along the road, with a lamp.
static Picture watcher(bool leaning) {
    Sprite s(36, 58);
    if (leaning)
        s.turn(8, 18, 57, 17, 56);
    s.part("slate", 2, "5,57! 8,40 9,24 12,12 18,3! 25,11 27,24 29,40 32,57!").tone(3, "5,57! 9,40 10,24 13,12 18,4 18,22 14,40 13,57!").tone(1, "p:25,10 29,38 33,57 25,57 24,30").tone(4, "k:10,24 13,13 17,5");
    s.part("ink", 0, "14,18 18,11 23,18 21,24 16,24", 0);
    s.part("slate", 1, "k:16,30 15,56|k:21,30 22,56|k:12,34 10,56", 0);
    s.part("slate", 3, "l:10,30,2.6 16,37,2.4|l:27,30,2.4 21,37,2.2").tone(4, "l:10,29,1.2 15,36,1");
    s.part("iron", 2, "r:14,36,9,11").tone(3, "r:14,36,9,1.6");
    s.part(leaning ? "ink" : "shadow", leaning ? 0 : 3, "r:15.6,38.6,6,7", 0).tone(leaning ? 1 : 4, "r:16,40,4,5").tone(leaning ? 1 : 5, "r:17,41,2,3");
    s.straight();
    return finished(s);
}

PROP(watcher_lit) { return watcher(false); }
PROP(watcher_dark) { return watcher(true); }

// A door without a wall, with daylight behind it.
PROP(lone_door) {
    constexpr int W = 76, H = 101, FOOT = 88;
    Sprite s(W, H);
    Part frame = s.part("slate", 3, "8,84! 8,38 15,17 38,6 61,17 68,38 68,84!");
    texture(s, frame, [](int x, int y) {                            // a frame of stones
        double dx = x + .5 - 38, dy = std::min(0.0, y + .5 - 38), along = dy < 0 ? std::atan2(dy, dx) * 34 : y - 38.0;
        bool joint = std::fmod(std::abs(along) + 60, 11) < 1.2;
        return tone("slate", joint ? 0 : (dx < 0 ? 3 : 2) + (std::fmod(std::abs(along) + 60, 11) < 2.4) - (int(std::abs(along) + 60) / 11 % 3 == 0));
    });
    frame.rim(5, "ul").rim(1, "r");
    s.part("slate", 4, "p:31,3 45,3 43,17 33,17").tone(5, "r:32,3,12,1.4").tone(2, "p:41,3 45,3 43,17 40,17");
    s.part("holy", 4, "18,86! 18,40 23,25 38,18 53,25 58,40 58,86!", 0).tone(5, "r:21,22,3,64").tone(3, "k:18,85 18,40 23,26");
    Part leaf = s.part("wood", 2, "40,91! 40,17! 49,20 56,28 60,40 60,85!", 0);
    planks(s, leaf, "wood", 2, 5, true);
    leaf.light(-1, "p:52,14 62,14 62,92 52,92").rim(1, "ru");
    for (int y : {38, 68}) {
        s.part("iron", 2, text("p:42,{} 45,{} 60,{} 60,{} 45,{} 42,{}", y + 1, y - 1, y - 2, y + 1, y + 3, y + 1), 0).tone(4, text("k:44,{} 55,{}", y, y - 1));
        s.dots("iron", 4, text("47,{} 52,{} 57,{}", y + 1, y, y));
    }
    s.part("iron", 3, "e:45,57,2.4,3.6|-e:45,57.4,1,2", 1).tone(5, "d:44,55");
    s.part("holy", 5, "r:39,18,1.4,73", 0);                       // the bright edge of the door
    s.part("slate", 3, "r:4,84,15,5|r:58,84,14,5").tone(4, "r:4,84,15,1.2|r:58,84,10,1.2");
    Picture p = finished(s);
    for (int y = FOOT; y < H; y++)                                  // light on the ground in front of the gap
        for (int x = 0; x < W; x++)
            if (double down = double(y - FOOT) / (H - FOOT), half = 11 + down * 12, off = std::abs(x + .5 - 29 + down * 6) / half; off < 1 && !p.get(x, y).a)
                p.set(x, y, {255, 232, 160, uint8_t(200 * (1 - down) * (off < .7 ? 1 : .5))});
    return p;
}

// An inn whose upper floor floats and is tied down with ropes.
PROP(tied_inn) {
    Sprite s(152, 140);
    s.turn(0, 0, 8, 0, 0);
    // Stones that float upward.
    for (auto [x, y, size] : {std::tuple(32.0, 89.0, 3.6), {70.0, 90.0, 4.4}, {84.0, 87.0, 2.6}, {104.0, 87.0, 4.2}})
        s.form("slate", 3, text("p:{},{} {},{} {},{} {},{} {},{}", x - size, y, x - size * .3, y - size * .8, x + size, y - size * .5, x + size * .8, y + size * .5, x - size * .4, y + size * .7), 2);
    // The ground floor.
    Part below = s.form("slate", 4, "p:24,143 23,99 29,97 30,92 40,92 41,96 51,97 52,101 62,101 63,96 74,95 75,99 86,99 87,93 97,92 98,96 107,96 108,91 118,91 119,98 125,99 126,143", 5);
    courses(s, below, "slate", 4, 7, 12);
    below.light(-1, "r:112,88,16,56").light(1, "r:20,88,12,56");
    s.form("wood", 4, "p:59,143 59,107 91,107 91,143", 2);
    s.part("fire", 3, "r:63,111,24,32", 0).tone(4, "r:65,115,20,28").tone(5, "68,143! 69,122 75,117 81,122 82,143!");
    s.part("wood", 1, "r:66,131,8,2|r:67,133,1,10|r:72,133,1,10|r:80,127,4,2|r:80,129,1,14", 0);  // a free table
    s.form("wood", 3, "p:87,109 98,113 98,145 87,143", 1).tone(2, "k:91,112 91,143|k:95,113 95,144").tone(5, "d:96,129 96,130");
    for (int x : {34, 105}) {
        s.form("wood", 4, text("r:{},110,16,17", x), 1);
        s.part("fire", 4, text("r:{},112,12,13", x + 2), 0).tone(5, text("r:{},113,5,6", x + 3)).tone(1, text("r:{},112,1,13|r:{},118,12,1", x + 7, x + 2), "wood");
    }
    s.form("slate", 5, "r:54,143,42,3", 1);
    // The floating upper floor.
    s.turn(-5, 75, 60, 75, 51);
    s.form("wood", 2, "p:28,70 122,70 119,75 108,74 104,78 92,74 80,77 66,74 54,79 44,74 32,75", 2);
    Part room = s.form("bone", 4, "r:28,38,94,33", 4);
    room.light(-1, "r:104,36,20,36");
    s.form("wood", 3, "r:26,66,98,5|r:28,38,4,30|r:58,38,4,30|r:88,38,4,30|r:118,38,4,30", 1);
    s.part("wood", 3, "l:33,65,1.2 40,56,1.2|l:117,65,1.2 110,56,1.2", 0);
    for (int x : {38, 68, 98}) {
        s.form("wood", 2, text("r:{},45,14,17", x), 1);
        s.part("fire", x == 98 ? 3 : 4, text("r:{},47,10,13", x + 2), 0).tone(5, text("r:{},48,4,6", x + 3)).tone(1, text("r:{},47,1,13|r:{},53,10,1", x + 7, x + 2), "wood");
    }
    s.part("ink", 1, "e:76,53,2,2.2|p:73,60 74,56 79,56 80,60", 0);  // a guest in the window
    Part chimney = s.form("slate", 4, "r:98,13,12,16", 2);
    courses(s, chimney, "slate", 4, 5, 6);
    Part roof = s.form("teal", 3, "p:34,22 116,22 131,43 19,43", 3);
    shingles(s, roof, "teal", 3, 5, 7);
    roof.light(1, "p:34,22 70,22 58,43 19,43").light(-1, "p:104,22 116,22 131,43 114,43");
    s.form("wood", 4, "r:32,19,86,4", 1);
    s.turn(0, 0, 8, 0, 0);
    for (auto [from, up, to] : {std::tuple(30, 75, 8), {121, 67, 144}}) {  // ropes tied to two stakes
        s.form("wood", 4, text("l:{},145,2.4 {},130,2", to, to), 1);
        s.part("canvas", 4, text("l:{},{},1 {},134,1|l:{},133,1.4 {},135,1.4", from, up, to, to - 3, to + 3), 0).tone(2, text("d:{},{}", (from + to) / 2, (up + 134) / 2));
    }
    // A rope ladder.
    s.part("canvas", 4, "l:45,77,.9 46,100,.9|l:53,76,.9 54,103,.9|k:45,82 53,82|k:45,87 53,87|k:46,92 54,92|k:46,97 54,97", 0);
    Picture inn = finished(s);
    for (int x = 27; x < 122; x++) {                                // a glow between the two floors
        int from = 60, to = 100;
        while (inn.get(x, from).a)
            from++;
        while (inn.get(x, to).a)
            to--;
        const double side = std::min(1.0, std::min(x - 24, 124 - x) / 14.0);
        for (int y = from; y <= to; y++)
            if (!inn.get(x, y).a)
                inn.set(x, y, {uint8_t(168 - (y - from) * 2), uint8_t(112 - (y - from) * 2), 245, uint8_t(side * (200 - (y - from) * 4))});
    }
    return on_ground(inn, 76, 135, 68, 6);
}
