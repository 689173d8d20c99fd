// Very large stone landmarks before the gate and behind it.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A stone keeper with a lamp. `headless`: his head lies at his feet.
Picture great_keeper(bool headless) {
    constexpr int W = 92, H = 112;
    Sprite s(W, H);
    const char* stone = "slate";
    s.form(stone, 3, "p:6,101 86,101 90,111 2,111", 3).tone(5, "r:7,101,60,1").tone(1, "r:4,109,84,1");
    s.form(stone, 2, "p:12,93 80,93 82,101 10,101", 3).tone(4, "r:13,93,50,1");
    if (!headless) {
        s.form("wood", 3, "l:78,96,1.8 76,6,1.6", 2);
        s.form("iron", 4, "p:76,-2 82,9 78,20 74,20 71,9", 3).tone(2, "k:76,2 76,18");
    }
    Part cloak = s.form(stone, 3, "46,34! 60,38 70,48 74,66 77,94! 15,94! 18,66 22,48 32,38", 16);
    cloak.tone(2, "l:25,58,.8 21,92,1.6|l:67,58,.8 71,92,1.6|l:36,76,.6 32,93,1.4|l:56,76,.6 60,93,1.4").tone(5, "l:22,60,.6 18,90,.8|l:30,44,.8 25,54,.8").tone(4, "l:41,78,.6 39,92,1|l:52,78,.6 53,92,1");
    s.form(stone, 4, "l:27,51,8 24,68,7 36,74,5.4", 7);
    s.form(stone, 3, "l:65,51,8 68,68,7 56,74,5.4", 7);
    if (headless) {
        s.part(stone, 1, "p:36,40 42,33 46,38 51,32 56,40 46,44", 1).tone(3, "k:37,40 42,35 46,39 51,34 55,40");
        for (auto spike : {"p:42,38 39,16 48,38", "p:45,38 51,8 54,38", "p:50,38 61,20 57,40"})
            s.form("shadow", 4, spike, 2).tone(5, text("k:46,30 50,14"));
    } else {
        s.form(stone, 3, "29,44! 33,36 46,40 59,36 63,44! 56,49 46,47 36,49", 5);
        sleeping_face(s, stone, 38, 20);
        s.form(stone, 4, "p:36,24 37,12 41,7 46,5.6 51,7 56,12 57,24 46,21", 8).tone(2, "k:46,6 46,20");
        s.form(stone, 4, "27,26! 35,21 46,19.6 57,21 65,26! 56,26.6 46,24.6 36,26.6", 3).tone(5, "k:31,24 45,21");
    }
    // both hands hold the lamp
    s.part("iron", 2, "l:40,62,1 41,57,1 46,55,1 51,57,1 52,62,1", 0);
    s.form("iron", 3, "p:37,66 55,66 52,61 40,61|p:37,87 55,87 56,91 36,91", 2);
    s.part("fire", 4, "r:39,66,14,21", 0).tone(5, "r:41,69,9,16").tone(5, "e:45.6,79,2.4,4.6", "white");
    s.part("iron", 2, "r:38,66,1.4,21|r:53,66,1.4,21|r:45.6,66,1,21", 0);
    for (int side : {-1, 1})
        for (int i = 0; i < 4; i++)
            s.form(stone, side < 0 ? 5 : 4, text("l:{},{},1.9 {},{},1.7", 46 + side * 12, 71 + i * 3.6, 46 + side * 6, 71.6 + i * 3.6), 2);
    if (headless) {                                                // the fallen head, with closed eyes
        Sprite head(24, 26);
        sleeping_face(head, stone, 3, 7);
        head.form(stone, 4, "p:2,11 3,4 8,0 15,0 20,4 21,11 12,8", 5);
        s.put_over(head.turned(1), 62, 87);
    }
    return finished(s);
}

// Broken remains of a wall, to both sides of `middle`.
void torn_wall(Sprite& s, double middle, double down) {
    for (int side : {-1, 1}) {
        auto x = [=](double off) { return middle + side * off; };
        auto y = [=](double at) { return at + down; };
        Part wall = s.part("slate", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{} {},{} {},{} {},{}", x(40), y(38), x(58), y(34), x(58), y(48), x(68), y(46), x(69), y(66), x(79), y(64), x(80), y(84), x(90), y(86), x(91), y(122), x(30), y(122)));
        courses(s, wall, "slate", 3, 9, 13);
        wall.rim(5, "u").light(-1, text("r:{},{},14,90", side < 0 ? x(91) : x(77), y(40)));
    }
}

}

PROP(great_keeper) { return great_keeper(false); }
PROP(great_keeper_b) { return great_keeper(true); }

// A wall painting of a keeper.
PROP(walled_memory) {
    constexpr int W = 188, H = 122;
    Sprite s(W, H);
    torn_wall(s, W / 2, -14);
    Part middle = s.part("slate", 3, "p:52,24 66,10 80,14 96,4 120,12 136,26 136,108 52,108");
    courses(s, middle, "slate", 3, 9, 13);
    middle.rim(5, "u");
    s.form("slate", 4, "p:26,107 162,107 168,121 20,121", 3).tone(5, "r:27,107,120,1").tone(2, "r:22,116,144,1");
    Picture p = finished(s);
    const Picture mirror = paint_prop("memory_gate", land);
    p.put(mirror, (W - mirror.width()) / 2, H - 6 - mirror.height());
    return p;
}

// Two stone heads: one whispers into the other's ear.
PROP(whisperers) {
    constexpr int W = 150, H = 108;
    Sprite s(W, H);
    const char* stone = "slate";
    // the head that listens
    Part head = s.form(stone, 3, "74,107! 73,84 68,66 68,40 76,20 94,8 114,8 132,20 140,40 138,62 130,80 126,94 130,107!", 26);
    head.tone(2, "p:124,30 138,44 136,68 122,92 117,78 126,60").tone(2, "p:78,62 90,70 88,88 78,82").tone(4, "e:96,20,16,7");
    s.form(stone, 3, "68,46! 62,40 58,48 60,60 66,68!", 5).tone(1, "e:64,53,2.4,5");
    s.part(stone, 0, "78,46! 84,41 96,43 101,50! 95,55 84,55|107,50! 112,43 123,41 130,46! 124,55 113,55", 1);
    s.part("shadow", 2, "e:88,49.4,5,3.6|e:115,49.4,5,3.6", 0).tone(3, "e:87,49.4,3.4,2.8|e:114,49.4,3.4,2.8").tone(5, "e:86.4,49,1.8,1.8|e:113.4,49,1.8,1.8");
    s.form(stone, 4, "75,40! 82,34 94,38 103,46! 93,45 84,43|106,46! 114,38 126,34 133,40! 124,43 115,45", 3);
    s.form(stone, 4, "l:104,44,3 103,62,4.6|e:98,66,3.4,3|e:109,66,3.4,3", 4).tone(1, "e:99,68,1.6,1|e:108,68,1.6,1").tone(5, "l:102,46,.8 101,62,1");
    s.part(stone, 0, "90,83! 97,79 104,78 111,79 118,83! 111,82.6 104,83 97,82.6", 1);
    s.form(stone, 4, "95,84! 104,85 113,84! 110,89 98,89", 2);
    s.part("shadow", 3, "l:84,56,.9 83,70,1 85,86,1.1 84,100,.8|l:121,56,.9 123,72,1 120,88,1", 0).tone(5, "k:84,57 83,66|k:121,57 122,68");
    head.tone(1, "l:91,66,.6 88,78,.8|l:117,66,.6 120,78,.8|l:88,24,.6 104,27,.6 120,24,.6|l:92,30,.5 104,32,.5 116,30,.5");
    // the head that whispers, seen from the side, with its lips at the other's ear
    Part other = s.form(stone, 4, "4,107! 8,88 3,68 4,42 14,22 30,13 44,18 49,30! 50,38 48,44! 54,56! 56,61 50,64! 54,69 53,72! 49,74! 53,77 52,81! 47,86 42,93 34,96 35,107!", 20);
    other.tone(2, "6,70 14,72 20,88 22,107! 5,107! 9,88").tone(2, "l:40,66,.8 37,78,1").tone(2, "l:18,24,.5 36,20,.5|l:20,30,.5 38,27,.5");
    s.form(stone, 3, "17,52! 22,45 28,50 27,60 21,66!", 4).tone(1, "e:23,55,2,4");
    s.part("ink", 0, "36,46! 42,43 48,46! 43,49", 0).tone(4, "e:44,46,2.4,1.4", "shadow");
    s.form(stone, 5, "34,42! 40,37 50,39 50,42! 42,41", 2);
    s.part("shadow", 3, "p:49,74 53,74.4 49,75.6", 0);
    // the hand in front of its mouth
    s.form(stone, 4, "l:38,107,8 42,94,7", 6);
    s.form(stone, 4, "34,92! 38,82 46,80 54,84 54,96 46,100 37,99", 6);
    for (auto finger : {"l:42,84,2.8 49,70,2.6 57,60,2.1", "l:47,86,2.8 55,72,2.6 62,64,2.1", "l:51,89,2.7 60,77,2.4 66,71,2", "l:53,94,2.5 62,85,2.2 67,81,1.8"})
        s.form(stone, 5, finger, 3);
    // the words, as wisps
    for (auto wisp : {"l:60,58,1 66,52,1.4 72,54,.8", "l:64,76,.8 70,70,1.2 75,72,.6"})
        s.part("shadow", 4, wisp, 0).tone(5, wisp, {}, .9);
    s.part("ink", 1, "k:118,10 114,20 118,28|k:20,18 24,28 20,34", 0);
    boulder(s, 60, 96, 22, 12, "basalt", 3);
    boulder(s, 124, 97, 24, 11, "basalt", 6);
    run_out(s);
    return finished(s);
}

// A statue of the first keeper, who has fallen asleep.
PROP(first_keeper) {
    constexpr double W = 138;
    Sprite s(int(W), 122);
    auto both = [&](const char* ramp, int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(ramp, level, shape([side](double off) { return W / 2 + side * off; }), round);
    };
    s.form("slate", 3, "6,112! 9,84 20,64 40,52 98,52 118,64 129,84 132,112!", 18);
    both("slate", 2, [](auto x) { return text("l:{},66,2 {},110,3|l:{},60,1.6 {},110,2.4", x(50), x(56), x(36), x(38)); }, 2);
    s.form("slate", 4, "33,64! 32,38 41,16 56,5 69,1 82,5 97,16 106,38 105,64! 92,72 46,72", 12);
    s.part("ink", 0, "42,62! 41,40 48,23 59,15 69,12 79,15 90,23 97,40 96,62! 84,71 54,71", 2);
    // lit from below by his lamp
    s.lit_from(0, 1);
    s.form("lime", 3, "50,40! 51,29 59,22 79,22 87,29 88,40! 87,52 81,62 74,69 64,69 57,62 51,52", 9);
    s.part("lime", 1, "51,39! 58,35 67,39! 66,45 58,47 53,45|87,39! 80,35 71,39! 72,45 80,47 85,45", 0);
    s.part("lime", 4, "l:51,36,1.4 59,33,1.8 67,37,1.4|l:87,36,1.4 79,33,1.8 71,37,1.4", 1);
    s.part("ink", 0, "k:54,42 58,44 64,43|k:84,42 80,44 74,43", 0);  // closed eyes
    s.form("lime", 4, "67,37! 71,37! 75,52 72,55 66,55 63,52", 3);
    s.part("lime", 1, "d:66,54 72,54", 0);
    s.part("lime", 5, "e:56,51,3.4,1.8|e:82,51,3.4,1.8", 0);
    s.part("lime", 1, "k:60,53 58,60|k:78,53 80,60", 0);
    s.part("ink", 1, "k:62,60 66,59 69,60 72,59 76,60", 0);
    s.part("lime", 5, "k:65,63 73,63", 0);
    s.lit_from(-.5, -.62);
    both("slate", 3, [](auto x) { return text("l:{},74,12 {},96,11 {},96,9", x(50), x(46), x(24)); }, 8);
    s.part("iron", 3, "p:54,82 84,82 87,111 51,111|p:60,73 78,73 86,83 52,83|k:69,68 69,74", 1).tone(2, "r:56,86,27,22", "fire").tone(3, "r:58,87,23,20", "fire").tone(4, "e:69,97,9,10", "fire").tone(5, "e:69,98,4.4,7", "fire").tone(1, "r:68,84,2,26|r:52,82,34,2");
    both("lime", 3, [](auto x) { return text("{},84! {},88 {},104 {},109!", x(33), x(20), x(20), x(33)); }, 4);
    for (int finger = 0; finger < 4; finger++)
        both("lime", 4, [finger](auto x) { return text("l:{},{},2.1 {},{},1.9 {},{},1.4", x(28), 87 + finger * 6, x(20), 86 + finger * 6, x(12), 88 + finger * 5.6); }, 2);
    s.form("slate", 3, "r:2,110,134,10", 2);
    s.part("slate", 1, "r:68,112,2,6|r:66,111,6,1|r:66,118,6,1|k:40,115 60,115|k:78,115 98,115", 0);
    for (int x : {8, 14, 21, 116, 123, 129})
        candle(s, x, 103 - x % 5, 7 + x % 5);
    return finished(s);
}

// The door that shut out the sun, with its open lock.
PROP(shut_sun) {
    constexpr double W = 136, X = 68, Y = 50;
    Sprite s(int(W), 104);
    Part ring = s.part("slate", 3, text("e:{},{},52,49", X, Y));
    texture(s, ring, [](int x, int y) {
        double dx = x + .5 - X, dy = (y + .5 - Y) * 1.06, turn = (std::atan2(dy, dx) + M_PI) / (2 * M_PI) * 26, out = std::hypot(dx, dy);
        bool joint = std::fmod(turn, 1) * out < 6;
        return tone("slate", joint ? 0 : (dx + dy < -20 ? 3 : dx + dy < 40 ? 2 : 1) + (out > 49) + (int(turn) % 3 == 0));
    });
    s.part("holy", 3, text("e:{},{},42.4,39.8", X, Y), 0).tone(4, text("e:{},{},41,38.6", X - .6, Y - .4)).tone(5, text("e:{},{},39.2,37", X - 1.6, Y - 1));
    Part door = s.form("dusk", 4, text("e:{},{},37,35", X + 2, Y + 1.4), 5, 0);
    for (int i = 0; i < 16; i++) {                                  // rays
        double a = i * M_PI / 8 + .2, from = 17, to = i % 2 ? 27 : 33, x = X + 2, y = Y + 1.4, c = std::cos(a), d = std::sin(a) * .86;
        door.tone(2, text("l:{},{},1.8 {},{},.5", x + from * c, y + from * d, x + to * c, y + to * d)).tone(5, text("l:{},{},.5 {},{},.4", x + from * c + 1, y + from * d + 1.6, x + to * c + .6, y + to * d + 1));
    }
    door.tone(2, text("e:{},{},13,12", X + 2, Y + 1.4)).tone(3, text("e:{},{},11.4,10.4", X + 2.6, Y + 2));
    // the chains that held it, one to each corner, and a lock with three keyholes
    for (int side : {-1, 1})
        for (int up : {-1, 1}) {
            const double from = X + side * 45, foot = Y + up * 33, far = std::hypot(from - X, foot - Y);
            s.form("iron", 4, text("e:{},{},5,5", from, foot), 3).tone(1, text("e:{},{},2,2", from, foot));
            for (int link = 0; link < 6; link++) {
                s.turn(std::atan2(Y - foot, X - from) * 180 / M_PI, 0, 0, from + (X - from) * (4 + link * 7) / far, foot + (Y - foot) * (4 + link * 7) / far);
                if (link % 2)
                    s.form("iron", 4, "l:-4,0,1.5 4,0,1.5", 2);
                else
                    s.form("iron", 3, "e:0,0,5.4,3.8|-e:0,0,2.8,1.4", 2);
            }
            s.straight();
        }
    // The lock is open.
    s.form("steel", 4, "l:54,48,3.6 54,32,3.6 59,23,3.6 68,20,3.6 77,23,3.6 82,32,3.6 82,37,3.6", 4);
    s.form("iron", 3, "p:43,45 93,45 95,48 95,74 87,83 49,83 41,74 41,48", 9);
    s.part("bronze", 2, "r:42,47,53,4", 0).tone(4, "r:43,47,38,1").tone(1, "r:42,50,53,1");
    s.part("rust", 3, "e:46,70,2.4,4|e:91,59,2,4", 0);
    for (auto [x, glow] : {std::pair(53, "glowr"), {68, "glowb"}, {83, "ember"}}) {
        s.part("ink", 0, text("e:{},61,4.4,4.4|p:{},62 {},62 {},74 {},74", x, x - 2, x + 2, x + 4, x - 4), 0);
        s.part(glow, 3, text("e:{},61,2.4,2.4|p:{},62 {},62 {},72 {},72", x, x - 1, x + 1, x + 2, x - 2), 0);
    }
    s.part("slate", 3, "p:16,92 120,92 124,98 12,98").tone(4, "r:17,92,84,1.4").tone(2, "r:96,94,26,4");
    s.part("slate", 2, "p:8,98 128,98 131,104 5,104").tone(4, "r:9,98,90,1.4").tone(1, "r:98,100,32,4");
    return finished(s);
}

// A giant stone hand that once carried the road. It lies open, palm up.
PROP(open_hand) {
    constexpr int W = 212, H = 240;
    Sprite s(W, H);
    const char* stone = "lime";
    auto limb = [&](const char* bones, const char* joints) { s.form(stone, 4, bones, 9, 2).tone(2, joints).tone(1, joints, {}, .9); };
    // The broken wrist.
    s.part(stone, 1, "p:74,200 140,200 143,212 132,226 118,222 104,232 90,224 78,222 71,211", 0).tone(2, "p:78,206 104,204 104,230 90,222 80,220").tone(0, "k:104,206 105,230|k:118,208 120,221|k:90,208 88,222");
    s.form(stone, 3, "74,150! 140,150! 138,184 142,208! 133,213! 126,208! 114,217! 104,211! 95,216! 84,208! 72,211! 76,184", 20).tone(1, "k:88,198 95,205|k:126,198 121,206");
    s.form("bronze", 3, "73,178! 106,184 140,178! 141,193! 106,200 72,193!", 5).tone(5, "k:75,181 90,184 106,185 122,184").tone(1, "k:74,193 90,197 106,198 124,197 140,193").tone(5, "e:106,191,4.6,4", "gold").tone(2, "d:84,188 91,190 121,190 128,188");
    limb("l:140,104,12 154,70,11 160,50,9.6 163,38,8", "k:143,76 163,82|k:151,54 170,57");
    limb("l:118,94,13 123,50,12 124,28,10.6 123,14,8.6", "k:111,54 135,55|k:114,32 135,33");
    limb("l:92,92,13.4 89,44,12.4 88.6,30,11.6", "k:77,50 102,49");
    s.part(stone, 1, "p:77,20 84,23 90,19 95,23 101,20 100,31 94,36 88,32 82,37 77,31", 0).tone(2, "p:79,24 90,22 90,31 82,34");
    s.turn(-24, 88, 10, 78, 13);                                    // a broken fingertip beside it
    s.form(stone, 4, "77,17! 78,2 83,-7 88,-9 93,-7 98,2 99,17! 93,20! 88,16! 82,20!", 8);
    s.straight();
    limb("l:68,102,12.6 57,62,11.4 52,42,10 50,30,8.2", "k:46,70 69,65|k:42,48 62,45");
    // A ring.
    s.form("gold", 4, "p:110,67 135,68 135,75 110,74", 3).tone(5, "k:112,69 126,69").tone(3, "e:122,70,3.4,3", "glowr");
    s.form(stone, 4, "56,98! 76,84 106,80 136,86 152,102! 152,132 142,156 124,168 90,168 70,156 58,132", 26, 1);
    limb("l:72,146,15 46,128,12.4 30,106,11 24,92,8.6", "k:32,122 50,110|k:54,146 66,130");
    // The lines of the palm.
    s.part(stone, 2, "l:62,108,.8 84,100,1.2 112,104,1 140,98,.7|l:146,116,.8 122,126,1 92,124,1 68,112,.7|l:84,106,.7 78,126,1.2 82,146,1.2 94,162,.8", 0);
    s.part("ink", 1, "k:128,166 124,154 130,146 127,138|k:58,60 62,54 58,48|k:84,62 90,58 88,70|k:120,46 126,40|k:150,80 156,86|k:36,110 42,116 40,124|k:74,120 80,128 78,138", 0);
    s.part("moor", 3, "e:64,140,6,3|e:136,100,5,2.4|e:50,126,4,2.4|e:116,176,7,2|e:94,60,4,2|e:150,66,3,2", 0).tone(4, "e:62,139,3,1.4|e:135,99,2.4,1.2|e:115,175,3,1");
    for (auto [x, y] : {std::pair(150, 150), std::pair(40, 150), std::pair(160, 168), std::pair(60, 206), std::pair(154, 208), std::pair(30, 60), std::pair(182, 74)})
        boulder(s, x, y, 9 + x % 5, 7, stone, x);
    return lying(s.clean().outline());
}

// The door to the sun, wide open, with a person on his way in.
PROP(open_sun) {
    constexpr int W = 188, H = 134;
    constexpr double X = 94, Y = 58;
    Sprite s(W, H);
    const char* stone = "slate";
    torn_wall(s, X, 0);
    // The leaf of the door, rolled aside.
    s.form("dusk", 4, text("e:{},78,36,40", X + 50), 5).tone(2, text("e:{},78,12,13", X + 54)).tone(5, text("k:{},46 {},56|k:{},58 {},64", X + 62, X + 59, X + 76, X + 70));
    Part ring = s.part(stone, 3, text("e:{},{},55,54", X, Y));
    texture(s, ring, [](int x, int y) {
        double dx = x + .5 - X, dy = y + .5 - Y, turn = (std::atan2(dy, dx) + M_PI) / (2 * M_PI) * 28, out = std::hypot(dx, dy);
        return tone("slate", std::fmod(turn, 1) * out < 6 ? 1 : (dx + dy < -10 ? 4 : 3) + (out > 52) + (int(turn) % 5 == 0 ? -1 : 0));
    });
    s.part("gold", 2, text("e:{},{},44,43", X, Y), 0).tone(3, text("e:{},{},42.6,41.6", X, Y));
    Part day = s.part("holy", 3, text("e:{},{},41,40", X, Y), 0);
    texture(s, day, [](int x, int y) {
        double dx = x + .5 - X, dy = y + .5 - (Y + 6), ray = std::abs(std::sin(std::atan2(dy, dx) * 8)), out = std::hypot(dx, dy) / 44;
        return tone("holy", out < .36 ? 5 : 5.2 - out * 2 + ray * .5 + (ordered(x, y) - .5) * .4 > 4.4 ? 4 : 3);
    });
    // five steps that lead up to it, lit from above
    for (int i = 4; i >= 0; i--) {
        double half = 40 + (4 - i) * 9.5, top = 122 - i * 7 - 3;
        s.part(stone, 2, text("p:{},{} {},{} {},{} {},{}", X - half, top, X + half, top, X + half + 2, top + 14, X - half - 2, top + 14), 1)
            .tone(4, text("r:{},{},{},4", X - half, top, half * 2)).tone(5, text("r:{},{},{},1", X - half, top, half * 2))
            .tone(3, text("r:{},{},{},4", X - 22 - (4 - i) * 4, top, 44 + (4 - i) * 8), "holy").tone(4, text("r:{},{},{},1", X - 20 - (4 - i) * 4, top, 40 + (4 - i) * 8), "holy")
            .tone(2, text("r:{},{},{},4", X - 20 - (4 - i) * 4, top + 4, 40 + (4 - i) * 8), "gold");
    }
    // the person in front of the light
    s.part("ink", 1, "94,50! 101,52 105,64 107,80 110,97! 78,97! 81,80 83,64 87,52", 0).tone(2, "p:84,66 90,60 88,96 80,96", "red").tone(3, "k:83,66 79,96", "red");
    s.part("ink", 1, "e:94,46,6,6.6", 0);
    s.part("ink", 1, "83,43! 89,39 94,36 99,39 105,43! 99,44 94,43 89,44", 0);
    s.part("ink", 1, "l:104,62,2.6 113,70,2 114,74,1.6|l:76,97,.8 76,34,.8|p:76,26 78.6,33 76,37 73.4,33", 0);
    s.part("ink", 1, "r:110,76,8,2|r:110,87,8,2|r:110,76,1,12|r:117,76,1,12", 0);
    s.part("fire", 4, "r:111,78,6,9", 0).tone(5, "r:112,79,4,7");
    return finished(s);
}

// Light from the door on the road, with the long shadow of the person.
PROP(sun_spill) {
    constexpr int W = 250, H = 300;
    Mask him = draw_shapes(W, H, "p:113,150 137,150 146,226 152,262 98,262 104,226|e:125,266,11,9|p:106,262 144,262 136,272 114,272");
    Picture p(W, H);
    for (int y = H / 2; y < H; y++)
        for (int x = 0; x < W; x++) {
            double down = double(y - H / 2) / (H / 2), off = std::abs(x + .5 - W / 2.0) / (38 + down * 70);
            if (off >= 1 || him.at(x, y))
                continue;
            double bright = (1 - down) * (off < .6 ? 1 : off < .82 ? .66 : .33);
            if (int step = int(bright * 6 + ordered(x, y)))
                p.set(x, y, {255, 176, 44, uint8_t(step * 24)});
        }
    return p;
}

// The stone giant in the gorge to whom the hand belongs. A lamp burns in his eye.
PROP(gorge_giant) {
    constexpr int W = 126, H = 128, MIST = 26;
    constexpr double X = 56;
    Sprite s(W, H);
    s.turn(0, 0, 0, 7, 5);                                          // leaves room for the horns
    const char* stone = "stone";
    auto both = [&](int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(stone, level + (side < 0), shape([side](double off) { return X + side * off; }), round);
    };
    Part head = s.form(stone, 4, "10,125! 9,92 6,66 9,40 24,18 56,8 88,18 103,40 106,66 103,92 102,125!", 24);
    head.tone(3, "p:92,44 106,60 104,125 84,125 92,92").tone(2, "p:99,50 106,60 104,125 95,125 99,92").tone(3, "p:14,70 26,80 24,96 13,92|p:98,70 86,80 88,96 99,92");
    s.form("iron", 2, "6,48! 8,30 22,13 42,5 56,3 70,5 90,13 104,30 106,48! 84,38 56,34 28,38", 16).tone(5, "l:26,18,1 40,10,1").tone(1, "k:30,12 24,36|k:82,12 88,36|k:92,20 97,28 94,33");
    s.form("iron", 3, "p:52,2 60,2 61,35 51,35", 3);
    s.form("bronze", 3, "4,48! 26,38 56,34 86,38 108,48! 108,54! 86,45 56,41 26,45 4,54!", 3).tone(5, "k:8,48 27,40 54,36").tone(1, "d:16,47 30,42 43,40 69,40 82,42 96,47");
    s.form("bone", 3, "l:13,34,8 2,26,7 -3,14,5.4 2,2,3.4 9,-4,1.2", 6).tone(2, "k:7,22 1,31|k:2,15 -6,19|k:2,8 -5,8");
    // The other horn is broken off.
    s.form("bone", 2, "l:99,34,8 109,27,7 113,19,6", 6).tone(1, "k:105,22 111,31").tone(1, "p:108,12 113,16 118,14 118,24 112,20");
    both(2, [](auto x) { return text("{},68! {},54 {},52 {},62! {},78 {},78", x(8), x(18), x(36), x(44), x(36), x(16)); }, 4);
    // A frown.
    both(3, [](auto x) { return text("{},64! {},50 {},42 {},46 {},62! {},57 {},60", x(4), x(10), x(28), x(44), x(48), x(34), x(16)); }, 4);
    s.part("ink", 0, "22,68! 28,63 38,64 45,71! 38,75 27,74|90,68! 84,63 74,64 67,71! 74,75 85,74", 0);
    s.part("shadow", 3, "e:36,69.4,2,1.8", 0).tone(5, "d:35,69");
    s.part("fire", 3, "88,68! 83,64 75,65 69,71! 75,74 84,73", 0).tone(4, "e:79,69,5,3.4").tone(5, "e:79,69,2.6,2.2").tone(0, "r:82,64,1,10|r:76,64,1,10", "ink");
    s.form(stone, 4, "50,54! 56,50 62,54! 62,72 67,84 62,89 50,89 45,84 50,72", 6).tone(5, "k:53,56 52,74").tone(2, "p:59,60 62,72 67,84 60,86").tone(0, "e:50,87,2,1.2|e:62,87,2,1.2");
    for (int i = 0; i < 11; i++) {                                 // his beard, which fades into the mist
        double x = 11 + i * 9, off = x - X;
        s.form(stone, i < 6 ? 4 : 3, text("l:{},{},4.4 {},112,5 {},126,3.4", X + off * .86, 101 - std::abs(off) * .34, x, X + off * 1.02), 3);
    }
    both(4, [](auto x) { return text("l:{},91,4 {},95,4.6 {},104,4 {},113,1.6", x(3), x(15), x(27), x(33)); }, 4);
    s.part("ink", 1, "k:74,34 79,43 75,49|k:24,50 20,58|k:92,80 97,88 93,98", 0);
    s.part("moor", 3, "e:84,50,7,2|e:14,84,3.4,5|e:48,104,4,3|e:30,46,4,1.6", 0).tone(4, "e:83,49,3,1|e:13,82,1.6,2");
    s.part("wood", 4, "k:76,75 74,116|k:82,75 80,116", 0);          // a ladder
    for (int y = 78; y < 116; y += 5)
        s.part("wood", 5, text("k:{},{} {},{}", 76 - (y - 75) / 20, y, 81 - (y - 75) / 20, y), 0);
    Picture p = finished(s);
    const Colour mist{38, 26, 78};
    for (int y = H - MIST - 6; y < H; y++)
        for (int x = 0; x < W; x++)
            if (Colour c = p.get(x, y); c.a) {                      // mist in long banks, the lower the denser
                const double deep = (y - H + MIST + 9 * (hills(x / 15.0, y / 5.0, 64, 7) - .5)) / MIST;
                const int bank = std::clamp(int(std::ceil(deep * 6)), 0, 6);
                c = mix(c, mist, bank / 7.0);
                c.a = uint8_t(bank < 3 ? 255 : 255 * (6 - bank) / 4);
                p.set(x, y, c);
            }
    return p;
}
