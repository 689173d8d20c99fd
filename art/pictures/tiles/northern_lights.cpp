// The light of the northern lights on snow and ice. It repeats from left to right.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"

using namespace land;

PICTURE("assets/tiles/shared/aurora.png", 320, 112) {
    constexpr int W = 320, H = 112, STEPS = 16;
    Picture p(W, H);
    for (int x = 0; x < W; x++) {
        double turn = x * 2 * M_PI / W, hem = 84 + 13 * std::sin(turn) + 6 * std::sin(turn * 3 + 1);
        double ray = .5 + .28 * std::sin(turn * 11 + 2 * std::sin(turn * 2)) + .22 * std::sin(turn * 23 + 3 * std::sin(turn));
        for (int y = 0; y < H; y++) {
            double above = hem - y, bright = above < 0 ? 1 + above / 12 : std::pow(std::max(0.0, 1 - above / (46 + 34 * ray)), 1.5);
            int level = int(bright * (.55 + .45 * ray) * STEPS + ordered(x, y) * .9);
            if (bright <= 0 || level <= 0)
                continue;
            double high = std::clamp(above / 60, 0.0, 1.0);  // green at the lower edge, violet at the upper one
            p.set(x, y, {uint8_t(70 + 100 * high), uint8_t(250 - 150 * high), uint8_t(170 + 60 * high), uint8_t(std::min(255, level * 255 / STEPS))});
        }
    }
    return p;
}

// A lamp frozen into a block of ice.
PROP(lamp_in_ice, NO_CAP) {
    Sprite s(46, 64);
    s.part("ice", 3, "p:5,62 3,34 9,16 19,3 29,8 39,24 42,44 40,62").tone(4, "p:5,62 3,34 9,16 19,3 17,24 12,44 13,62").tone(2, "p:31,10 39,24 42,44 40,62 32,62 34,36");
    s.part("tree", 1, "k:24,19 24,26|k:20,20 24,18 29,20", 0);
    s.part("cold", 3, "e:24,37,9,10", 0).tone(4, "e:24,37,6.4,7.4");
    s.part("iron", 1, "p:19,29 24,26 29,29 29,31 19,31|r:18,43,12,3|k:19,31 19,43|k:29,31 29,43", 0);
    s.part("cold", 5, "24,42 21,38 24,32! 27,38", 0);
    s.part("fur", 2, "l:16,61,2.4 17,52,2.2 23,47,1.8", 0).tone(3, "k:15,59 16,52");                   // a sleeve
    s.part("ice", 5, "k:6,50 5,34 11,17 18,6|k:28,10 35,22|k:12,54 18,58", 0);
    s.part("snow", 4, "1,63! 8,57 22,60 36,57 45,63!", 0).tone(5, "4,62 9,58 21,61");
    return finished(s);
}

// A frozen person who holds a lamp.
PROP(lamp_in_ice_b) {
    constexpr int W = 78, H = 64;
    Sprite man(W, H);
    man.form("leath", 3, "l:47,55,4.4 33,42,4 27,58,3.2", 3);
    man.form("tree", 3, "l:28,58,3.4 21,59.6,2.8", 2);
    man.form("red", 4, "39,29! 50,27 57,36 58,49 54,60! 40,60! 38,48", 6).tone(2, "k:47,33 46,58");
    man.form("leath", 4, "l:49,55,4.4 36,43,4 31,58,3.2", 3);
    man.form("tree", 4, "l:31,58,3.4 24,59.8,2.8", 2);
    man.form("red", 4, "l:46,34,4 37,43,3.2 27,41,2.6", 3);
    man.form("skin", 4, "e:25,40.6,2.6,2.6", 2);
    man.form("fur", 4, "e:45,22,9,9.4", 4);
    man.form("skin", 4, "37,17! 42,15 46,18 46,26 41,30 37,27 35.4,23", 2);
    man.part("ink", 0, "k:38,20 41,20|k:43,20 44,20", 0);
    man.part("white", 4, "37,25! 41,24 46,25 47,31 42,36 37,31", 0).tone(3, "k:40,27 41,33|k:44,27 43,32");
    man.form("fur", 5, "l:38,14,2.4 45,12,2.8 52,16,2.4", 2);
    man.clean();
    Sprite s(W, H);
    s.part("ice", 4, "p:3,62 5,42 12,27 20,15 33,5 46,3 58,10 67,25 73,42 75,62", 0).tone(3, "p:46,3 58,10 67,25 73,42 75,62 56,62 62,36").tone(5, "p:20,15 33,5 38,5 24,18 15,34 13,52 8,60 7,42 13,27");
    Picture p = finished(s);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (!man.get(x, y).clear())
                p.set(x, y, mix(man.get(x, y).colour(), tone("ice", 4).colour(), hills(x / 6.0, y / 5.0, 64, 8) > .6 ? .36 : .2));
    Sprite over(W, H);
    over.part("cold", 3, "e:18,47,9.6,11", 0).tone(4, "e:18,47,7,8.6");
    over.part("iron", 1, "p:12,39 18,35 24,39 24,41 12,41|r:11,55,14,3|k:12,41 12,55|k:24,41 24,55|k:18,35 18,32|k:18,32 24,37", 0);
    over.part("cold", 5, "18,54 14,49 18,43! 22,49", 0);
    over.part("ice", 5, "k:49,8 59,18 64,30|k:66,38 68,50|k:29,10 35,7|k:53,44 60,36", 0);
    over.part("snow", 4, "0,63! 10,57 30,61 52,57 77,63!", 0).tone(5, "4,62 11,58 28,61");
    p.put(over, 0, 0);
    return p;
}

// A large frozen waterfall with a lamp in the ice.
PROP(great_fall) {
    constexpr int W = 206, H = 134, MIDDLE = 104, TOP = 20;
    Sprite s(W, H);
    for (auto [x, y, w, h, seed] : {std::tuple(52, 3, 62, 84, 3), {98, 8, 60, 84, 5}, {24, 34, 64, 90, 8}, {122, 30, 62, 94, 2}, {2, 72, 54, 58, 6}, {156, 78, 48, 52, 9}})
        {
            Sprite rock(W, H);
            boulder(rock, x, y, w, h, "slate", seed);
            for (int i = 0; i < W; i++)                     // thick snow on surfaces that face up
                for (int j = 0, deep = 5 + int(hills(i / 5.0, seed, 64, 7) * 13); j < H && deep > 0; j++)
                    if (!rock.get(i, j).clear())
                        rock.set(i, j, tone("rime", --deep == 0 ? 2 : deep < 3 ? 3 : 4));
            s.put_over(rock, 0, 0);
        }
    auto half = [](int y) { return 13 + 21 * std::pow((y - TOP) / 110.0, 1.5) + (hills(y / 8.0, 3, 64, 12) - .5) * 8; };
    auto strand = [](double x, double y) { return hills(x / 4.6, y / 34, 64, 7) * .62 + hills(x / 2.2, y / 20, 64, 8) * .38; };
    for (int y = TOP; y < H - 3; y++)
        for (int x = int(MIDDLE - half(y)); x < MIDDLE + half(y); x++) {
            const double across = (x - MIDDLE) / half(y), spread = MIDDLE + across * 26, here = strand(spread + 40, y), turn = here - strand(spread + 38.6, y);
            int level = turn > .09 ? 5 : turn > .02 ? 4 : turn < -.08 ? 2 : 3;
            level -= (here < .3) + (across > .7) + (std::abs(across) > .93);
            s.set(x, y, tone("ice", std::max(level, 1)));
        }
    s.form("rime", 4, "86,24! 88,17 98,14 110,15 120,18 122,25! 114,29 106,26 98,30 91,26", 4);
    s.part("cold", 3, "e:104,96,10,12", 0).tone(4, "e:104,96,7,8.4");  // the lamp, still lit
    s.part("iron", 1, "p:98,90 104,86 110,90 110,91 98,91|r:98,103,13,2|k:98,91 98,103|k:110,91 110,103|k:104,86 104,83", 0);
    s.part("cold", 5, "104,102 101,98 104,92! 107,98", 0);
    s.part("ice", 5, "k:88,54 86,74 84,98|k:122,62 126,88 128,112|k:98,30 97,52|k:112,40 114,58|k:118,110 120,120", 0);
    s.form("ice", 4, "58,132! 70,120 86,124 102,118 120,123 138,119 152,132!", 5).tone(5, "k:72,122 84,125|k:104,120 116,123");
    return finished(s);
}

// The mouth of a cave, with a clear night outside.
PROP(cave_mouth) {
    constexpr int W = 178, H = 128;
    Sprite s(W, H);
    for (auto [x, y, w, h, seed] : {std::tuple(54, 2, 70, 80, 5), {22, 22, 60, 96, 3}, {96, 20, 60, 98, 8}, {2, 66, 50, 54, 6}, {126, 70, 50, 50, 9}}) {
        Sprite rock(W, H);
        boulder(rock, x, y, w, h, "slate", seed);
        for (int i = 0; i < W; i++)                         // thick snow on surfaces that face up
            for (int j = 0, deep = 5 + int(hills(i / 5.0, seed, 64, 7) * 10); j < H && deep > 0; j++)
                if (!rock.get(i, j).clear())
                    rock.set(i, j, tone("rime", --deep == 0 ? 2 : deep < 3 ? 3 : 4));
        s.put_over(rock, 0, 0);
    }
    // The thickness of the rock.
    s.part("slate", 1, "46,122! 48,84 54,60 68,46 88,41 108,46 122,60 129,84 131,122!", 2);
    Part out = s.part("royal", 2, "56,122! 57,86 62,66 74,54 89,50 104,55 115,67 121,86 122,122!", 0);
    out.tone(3, "p:50,72 130,72 130,96 50,96").tone(4, "p:50,82 130,82 130,100 50,100");
    out.tone(5, "d:70,62 82,57 95,66 104,60 112,74 76,74 66,78", "white");
    out.tone(5, "e:99,70,5.4,5.4", "bone").tone(4, "e:101,71,3,3", "bone");
    // The mountains outside.
    out.tone(2, "p:50,100 62,84 70,92 84,78 98,94 110,82 130,102", "rime").tone(3, "p:62,84 66,88 60,96 54,98|p:84,78 88,83 80,94 74,90|p:110,82 113,86 108,92 103,90", "rime");
    for (auto [x, y, k] : {std::tuple(64, 106, 1.0), std::tuple(74, 102, .8), std::tuple(112, 105, 1.1)})
        out.tone(1, text("p:{},{} {},{} {},{}|p:{},{} {},{} {},{}", x - 5 * k, y, x, y - 13 * k, x + 5 * k, y, x - 4 * k, y - 6 * k, x, y - 18 * k, x + 4 * k, y - 6 * k), "tree");
    out.tone(4, "50,108! 66,102 86,104 106,101 126,106! 126,124! 50,124!", "rime").tone(5, "50,108! 66,102 86,104 78,108 60,112!", "rime");
    // footprints.
    out.tone(3, "l:92,104,1.6 86,112,3 92,124,5", "rime").tone(2, "d:88,108 91,109 87,113 91,115 88,119 93,121", "rime");
    for (auto [x, y, length] : {std::tuple(62, 62, 13), std::tuple(69, 54, 9), std::tuple(77, 50, 16), std::tuple(85, 47, 10), std::tuple(97, 48, 14), std::tuple(105, 52, 8), std::tuple(113, 60, 17)})
        s.part("ice", 4, text("p:{},{} {},{} {},{}", x - 3, y, x + 3, y, x, y + length), 0).tone(5, text("k:{},{} {},{}", x - 1, y, x - 1, y + length - 5));
    s.form("wood", 3, "l:136,124,2 135,70,1.6|l:135,73,1.4 148,72,1.2", 1);                     // a lamp on a post
    great_lantern(s, 147, 84);
    s.form("rime", 4, "0,127! 10,119 34,116 54,121! 52,127!|126,127! 124,121 146,117 168,119 177,127!", 4);
    return finished(s);
}

// A mammoth in the ice.
PROP(ice_mammoth) {
    constexpr double SIZE = .85;               // scale of the coordinates below
    constexpr int W = 181, H = 131;
    Sprite beast(W, H), s(W, H), over(W, H);
    for (Sprite* one : {&beast, &s, &over})
        one->turn(0, 0, 0, 0, 0, SIZE);
    for (auto [x, foot, level] : {std::tuple(104, 142, 2), {158, 142, 2}, {84, 146, 3}, {138, 146, 3}}) {
        beast.form("leath", level, text("l:{},108,12 {},128,10 {},{},9.6", x, x - 1, x - 2, foot - 8), 8);
        for (int i = -1; i < 2; i++)
            beast.part("bone", 3, text("e:{},{},2.4,1.8", x - 3 + i * 5, foot), 0);
    }
    beast.form("leath", 3, "62,100 66,66 82,48 106,42 134,46 162,62 176,88 172,112 152,120 104,122 76,116", 22);
    for (int i = 0; i < 15; i++)  // long hair that hangs to its knees
        beast.form("leath", 3, text("{},{}! {},108 {},{}! {},108", 75 + i * 7, 88 + int(grain(i, 4, 5) * 12), 80 + i * 7, 73 + i * 7, 124 + int(grain(i, 2, 5) * 12), 70 + i * 7), 3);
    for (int i = 0; i < 26; i++) {
        const double x = 78 + grain(i, 1, 7) * 88, y = 58 + grain(i, 2, 7) * 44;
        beast.part("leath", i % 3 ? 4 : 2, text("k:{},{} {},{}", int(x), int(y), int(x - 2), int(y + 7)), 0);
    }
    beast.form("leath", 3, "l:48,86,10 40,106,7.6 40,124,5.8 48,136,4.6", 7).tone(2, "k:36,100 46,101|k:35,108 44,109|k:36,116 44,117|k:38,124 45,124");
    beast.form("leath", 4, "40,84 38,58 48,38 64,28 80,36 90,56 88,82 74,98 54,100", 15);
    beast.form("leath", 4, "54,36! 54,24 64,17 76,22 80,36! 66,32", 6);                         // the crest of its head
    beast.form("leath", 3, "76,56! 88,54 97,64 95,82 84,88! 78,74", 5);
    beast.part("ink", 0, "e:55,64,3,2.4", 0).tone(5, "d:54,63", "white");
    beast.part("leath", 2, "k:48,58 58,58|k:60,60 61,64", 0);
    beast.form("bone", 4, "l:62,94,4.6 50,116,4.4 32,124,3.8 16,114,3 12,96,2", 4).tone(5, "k:58,98 49,112 34,120 20,112");
    beast.clean();
    s.part("ice", 3, "p:3,152 6,104 14,70 30,38 52,14 84,4 120,12 160,26 188,54 202,98 208,152").tone(2, "p:120,12 160,26 188,54 202,98 208,152 176,152 180,92 160,50").tone(4, "p:30,38 52,14 84,4 92,7 58,22 38,46 22,76 14,120 12,152 3,152 6,104 14,70");
    Picture p = finished(s);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (!beast.get(x, y).clear())
                p.set(x, y, mix(beast.get(x, y).colour(), tone("ice", 3).colour(), hills(x / 14.0, y / 11.0, 64, 8) > .58 ? .44 : .2));
    over.part("ice", 5, "k:96,8 122,18 150,28|k:168,40 184,62 192,86|k:64,18 44,38|k:130,20 118,44 126,70|k:196,110 198,132|k:24,84 20,104|k:118,44 100,52", 0);
    over.form("rime", 4, "40,26! 54,10 84,1 112,6 126,13! 108,14 88,10 62,20", 4);
    over.form("rime", 4, "0,153! 14,144 44,148 76,143 108,149 140,144 176,148 196,143 211,153!", 4);
    p.put(over, 0, 0);
    return p;
}
