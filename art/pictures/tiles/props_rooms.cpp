#include "art/pictures/tiles/props.h"

using namespace land;

// The large things of the rooms between the first and the last: scenes in data/blocks/scenes are built round them.
namespace {

// Whoever gets home hangs his lamp here.
PROP(lantern_tree) {
    Sprite s(138, 136);
    Part trunk = s.form("tree", 3, "54,134! 58,118 56,98 60,78 58,60 78,60 78,80 82,100 80,118 90,134! 78,130 70,134! 62,130", 9);
    trunk.tone(1, "k:64,70 66,92 62,112 64,128|k:74,74 72,96 76,122").tone(4, "k:60,76 59,96 61,116").tone(0, "e:70,100,4,6");
    s.part("tree", 2, "l:66,72,4 40,58,2.6 20,60,1.4|l:72,70,4 100,54,2.6 120,58,1.4|l:64,66,3.4 60,40,2").tone(3, "l:64,70,1.4 40,56,1 21,59,.6|l:74,67,1.2 100,52,1 119,57,.6");
    foliage(s, 68, 34, 46, 30, leaf_of(land), 11);
    foliage(s, 30, 42, 27, 20, leaf_of(land), 5);
    foliage(s, 108, 40, 27, 20, leaf_of(land), 7);
    foliage(s, 62, 22, 30, 18, leaf_of(land), 9);
    for (auto [x, from, y] : {std::tuple(16, 54, 76), std::tuple(36, 58, 92), std::tuple(52, 60, 72), std::tuple(92, 60, 86), std::tuple(110, 56, 70), std::tuple(124, 52, 84)}) {
        s.part("leath", 3, text("k:{},{} {},{}", x, from, x, y), 0);
        s.part("iron", 2, text("p:{},{} {},{} {},{} {},{}|r:{},{},9,2", x - 2, y, x + 2, y, x + 4, y + 3, x - 4, y + 3, x - 4, y + 12));
        s.part("fire", 3, text("r:{},{},7,9", x - 3, y + 3), 0).tone(4, text("r:{},{},5,7", x - 2, y + 4)).tone(5, text("r:{},{},3,4", x - 1, y + 6));
        s.part("iron", 2, text("k:{},{} {},{}", x, y + 3, x, y + 5), 0);
    }
    stamp(s, 46, 128, land.a.growth, "..e..e... deedede.. cddccddec");
    stamp(s, 82, 129, land.a.growth, ".e..e.e.. deedeedde cddccddcc");
    return on_ground(finished(s), 70, 131, 38, 6);
}

// Somebody's house is in there. One goes in between the third rib and the fourth.
PROP(rib_hall) {
    Sprite s(170, 112);
    // The far ribs, in the shade of the near ones.
    for (int i = 0; i < 6; i++) {
        double x = 64 + i * 15.4, top = 26 + std::abs(i - 2) * 4, low = 95 - std::abs(i - 2.6);
        s.part("bone", 1, text("l:{},{},2 {},{},2.4 {},{},2 {},{},.7", x, top, x + 12, top + 20, x + 15, top + 42, x + 8, low)).tone(2, text("l:{},{},.8 {},{},.9", x + 1, top + 2, x + 11, top + 20));
    }
    // The spine, joint by joint, each with its thorn.
    constexpr std::pair<double, double> SPINE[] = {{47, 64}, {52, 53}, {58, 43}, {66, 34}, {76, 27}, {87, 22}, {99, 20}, {111, 21}, {122, 25}, {132, 31}, {141, 39}, {149, 49}, {155, 60}, {160, 71}, {164, 82}, {166, 92}, {167, 100}};
    for (int i = 16; i >= 0; i--) {
        auto [x, y] = SPINE[i];
        double a = .5 - i * .17, high = i > 11 ? 5 : 7 + 3 * std::sin(i * .3), thick = i > 9 ? 7 - (i - 9) * .5 : 7;
        s.form("bone", i < 8 ? 3 : 2, text("l:{},{},2.6 {},{},.5", x, y, x - std::sin(a + .5) * high * 1.2, y - std::cos(a) * high * 1.5), 2);
        s.form("bone", i < 8 ? 3 : 2, text("e:{},{},{},{},{}", x, y, thick, thick * .74, std::min(i * 14 - 80, 80)), 4);
    }
    // Hides are laid over it, and a lamp hangs where one goes in.
    Part roof = s.form("leath", 2, "74,30! 88,27 104,25 121,29! 128,44 127,62! 121,57 115,64 108,58 100,66 93,58 86,65 79,57 72,63! 70,46", 9);
    roof.tone(1, "l:88,29,1 84,46,1.2 86,62,.6|l:108,27,.9 110,44,1.2 108,58,.5").tone(3, "l:80,32,1.2 76,48,1.4|l:98,28,1 96,46,1.6 97,58,.6").tone(1, "r:113,40,8,9", "red").tone(2, "r:114,41,6,7", "red");
    s.part("canvas", 3, "k:113,38 113,41|k:120,48 122,50|k:112,48 115,50|k:120,39 122,41", 0);
    // The near ribs go down into the ground.
    for (int i = 0; i < 6; i++) {
        double x = 62 + i * 15.6, top = 33 + std::abs(i - 2.4) * 4, low = 105 - std::abs(i - 2.6) * 1.4;
        if (i == 2)
            low = 66;                                                   // that is the door
        else
            s.part(land.a.ramp, 1, text("e:{},{},5,1.5", x - 4, low), 0);
        s.form("bone", i < 4 ? 3 : 2, text("l:{},{},3 {},{},3.8 {},{},3.4 {},{},1.3", x, top, x - 11, top + (low - top) * .3, x - 13, top + (low - top) * .65, x - 5, low), 3).tone(4, text("l:{},{},.8 {},{},1 {},{},.7", x - 3, top + 4, x - 12.6, top + (low - top) * .32, x - 14.6, top + (low - top) * .6));
    }
    s.part("iron", 2, "k:88,66 88,71|r:85,71,7,10", 0).tone(3, "r:86,72,5,8", "fire").tone(5, "r:87,74,3,4", "fire");
    // The skull, on the jaw it died on: horns, a long snout, and sockets that look at whoever comes.
    s.form("bone", 2, "l:40,70,4 46,54,3.4 42,40,2 34,32,.5", 3);
    s.part(land.a.ramp, 1, "e:30,108,26,2.4", 0);
    s.form("bone", 2, "10,101! 24,102 40,98 52,92! 54,100 46,107 28,109.6 9,106", 4);
    Part skull = s.form("bone", 3, "55,82! 52,72 43,65 32,66 24,73 13,80 4,87 1,94 4,99! 14,99 25,100 36,101! 42,97 50,93! 56,88", 9);
    skull.tone(4, "l:40,67,1.6 28,72,1.4 14,82,1.2").tone(2, "p:50,76 56,84 50,92 42,96 44,88").tone(1, "k:22,84 30,80|k:46,74 49,80|k:14,90 22,90");
    s.part("ink", 0, "31,80! 36,75 43,77 44,84! 38,88 32,86", 1).tone(2, "d:38,81 39,81 38,82", "ember");
    s.part("ink", 0, "p:6,88 12,85 12,89 7,91", 1);
    for (auto [x, high] : {std::pair(5, 7), std::pair(11, 5), std::pair(16, 6), std::pair(21, 4), std::pair(26, 5), std::pair(31, 4)})
        s.part("bone", 5, text("p:{},98 {},98 {},{}", x - 1.8, x + 2, x - .4, 98 + high), 1);
    s.form("bone", 3, "l:48,72,4.6 58,62,4 60,48,2.6 54,37,.6", 4).tone(2, "k:52,66 57,69|k:55,60 61,62|k:57,53 62,54");
    return finished(s);
}

// It stands as high as the water has ever come, and one rung.
PROP(stilt_hut) {
    Sprite s(120, 128);
    for (auto [x, y] : {std::pair(24, 112), std::pair(94, 112), std::pair(58, 110)})
        s.part("tree", 1, text("l:{},70,2.2 {},{},2.4", x, x, y)).tone(2, text("l:{},70,.8 {},{},.9", x - 1, x - 1, y));
    s.part("tree", 1, "l:24,78,1.2 58,104,1.2|l:58,78,1.2 94,104,1.2");
    for (auto [x, y] : {std::pair(14, 122), std::pair(104, 122)})
        s.part("tree", 3, text("l:{},72,2.8 {},{},3", x, x, y)).tone(4, text("l:{},72,1 {},{},1", x - 1, x - 1, y)).tone(2, text("r:{},{},6,12", x - 3, y - 12), "marsh");
    Part deck = s.part("wood", 3, "p:6,66 114,66 118,76 2,76");
    planks(s, deck, "wood", 3, 7, true);
    s.part("wood", 1, "r:2,76,116,3");
    Part wall = s.part("tree", 3, "r:20,36,72,32");
    planks(s, wall, "tree", 3, 6, true);
    wall.light(-1, "r:78,36,14,32").light(-1, "r:20,36,72,5");
    s.part("wood", 1, "r:30,44,15,24", 0).tone(0, "r:32,46,11,22", "ink").tone(1, "r:32,46,5,22");
    s.part("wood", 1, "r:54,44,24,15");
    s.part("fire", 3, "r:56,46,20,11", 0).tone(4, "r:57,47,13,9").tone(5, "r:58,49,6,5").tone(1, "r:65,46,2,11|r:56,51,20,1", "wood");
    Part roof = s.part("autumn", 2, "p:10,40 26,10 86,8 104,38 92,42 78,39 62,43 46,39 30,43");
    texture(s, roof, [&](int x, int y) { return tone("autumn", std::clamp(2 + (x + y / 3) % 5 / 4 + (x < 50) - ((x * 3 + y) % 11 == 0) - (y > 36), 0, 5)); });
    s.part("wood", 3, "l:24,10,1.8 88,8,1.8").tone(4, "k:24,9 88,7");
    s.part("slate", 2, "r:74,0,8,12").tone(3, "r:74,0,3,12").tone(1, "r:73,0,10,2");
    s.part("wood", 3, "l:34,76,1.4 28,122,1.6|l:46,76,1.4 42,122,1.6");
    for (int y = 82; y < 120; y += 7)
        s.part("wood", 4, text("k:{},{} {},{}", 33.0 - (y - 76) * .12, y, 46.0 - (y - 76) * .08, y), 0);
    s.part("teal", 2, "p:84,60 110,58 108,84 100,78 92,86 86,78", 0);
    for (int i = 0; i < 6; i++)
        s.part("canvas", 3, text("k:{},60 {},82|k:85,{} 110,{}", 86 + i * 4, 88 + i * 4, 62 + i * 4, 61 + i * 4), 0);
    s.part("iron", 2, "k:12,66 12,52 18,50|r:15,51,7,9", 0).tone(4, "r:16,53,5,5", "fire").tone(5, "r:17,54,3,3", "fire");
    return on_ground(finished(s), 60, 121, 50, 7);
}

// Those who were still talking could see each other. In the last there is only a lamp.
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
            s.part("bone", 3, text("l:{},{},1 {},{},.9 {},{},.9", x + 4, y + 22, x + 9, y + 26, x + 15, y + 22), 0);                  // he still points at the next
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

// He wound up the rope every evening, until nothing hung on it any more.
PROP(rope_winch) {
    Sprite s(100, 118);
    s.part("tree", 1, "l:24,110,2.6 32,12,2.2|l:70,110,2.6 66,12,2.2").tone(2, "l:23,109,1 31,12,.9|l:69,109,1 65,12,.9");
    s.part("tree", 3, "r:20,10,58,7").tone(4, "r:20,10,58,2").tone(1, "r:20,15,58,2");
    s.part("iron", 2, "e:49,22,7,7").tone(3, "e:47.6,20.6,4.6,4.6").tone(0, "e:49,22,1.6,1.6");
    s.part("canvas", 3, "l:43,0,1.3 43,22,1.3|l:55,22,1.3 55,70,1.3", 0).tone(4, "k:42,0 42,21|k:54,24 54,68");
    s.form("wood", 3, "r:18,64,58,24", 5);                                                           // the drum, with what he had wound up
    Part rope = s.part("canvas", 3, "r:28,61,38,30");
    rope.tone(4, "r:28,64,38,7").tone(2, "r:28,81,38,10");
    for (int x = 31; x < 66; x += 4)
        s.part("leath", 2, text("k:{},61 {},90", x, x - 2), 0);
    s.part("canvas", 3, "l:60,90,1.3 64,104,1.3 52,110,1.3 38,107,1.3 30,112,1.2", 0).tone(4, "k:60,92 63,103|k:52,109 39,106");
    s.part("tree", 3, "l:13,114,3.4 20,58,3|l:83,114,3.4 77,58,3|r:10,72,14,7|r:72,72,14,7").tone(4, "l:12,113,1.2 19,58,1.1|l:82,113,1.2 76,58,1.1");
    for (int turn = 0; turn < 4; turn++) {                                                           // four spokes to pull by
        double a = turn * M_PI / 2 + .5;
        s.part("wood", 4, text("l:86,75,1.7 {},{},1.5", 86 + std::cos(a) * 12, 75 + std::sin(a) * 21));
    }
    s.part("iron", 3, "e:86,75,3.6,4.4").tone(4, "e:85,74,1.8,2");
    s.part("iron", 2, "k:25,17 25,26|r:21,26,9,11", 0).tone(4, "r:22,28,7,8", "fire").tone(5, "r:24,30,3,4", "fire");
    return on_ground(finished(s), 50, 112, 46, 6);
}

// Two hundred and twelve steps, and whoever goes up has the oil to carry.
PROP(lamp_stair) {
    constexpr double X = 62, FOOT = 124, R = 50, RISE = 7, SQUASH = .4, FROM = .25, TURN = 30 * M_PI / 180;
    constexpr int STEPS = 16;
    Sprite s(124, 144);
    s.part("wall", 2, text("e:{},{},58,19", X, FOOT), 0).tone(3, text("e:{},{},56,17.4", X - 1, FOOT - 1)).tone(4, text("e:{},{},52,15", X - 2, FOOT - 1.6));
    auto half = [&](bool front) {
        for (int i = 0; i < STEPS; i++) {
            const double from = FROM + i * TURN, to = from + TURN * 1.1, y = FOOT - 7 - i * RISE;       // a step is level
            if (std::sin((from + to) / 2) > 0 != front)
                continue;
            const double ax = X + R * std::cos(from), ay = y + R * SQUASH * std::sin(from), bx = X + R * std::cos(to), by = y + R * SQUASH * std::sin(to);
            s.part("tree", front ? 2 : 1, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", X, y, ax, ay, bx, by, bx, by + RISE, ax, ay + RISE, X, y + RISE), 1);
            s.part("tree", front ? 4 : 3, text("p:{},{} {},{} {},{}", X, y, ax, ay, bx, by), 0).tone(front ? 5 : 4, text("l:{},{},.8 {},{},.8", ax, ay, bx, by));
            s.part("iron", front ? 4 : 2, text("l:{},{},.8 {},{},.8", ax, ay, ax, ay - 18), 0);
            s.part("bronze", front ? 4 : 2, text("l:{},{},1.4 {},{},1.4", ax, ay - 18, X + R * std::cos(from + TURN), ay - 18 - RISE + R * SQUASH * (std::sin(from + TURN) - std::sin(from))), 0);
        }
    };
    half(false);
    Part post = s.form("white", 4, text("r:{},0,13,{}", X - 6.5, FOOT + 2), 5);
    for (int y = 6; y < FOOT; y += 28)
        post.tone(3, text("r:{},{},13,14", X - 6.5, y), "red").tone(2, text("r:{},{},5,14", X + 1.5, y), "red").tone(4, text("r:{},{},2,14", X - 4.5, y), "red");
    half(true);
    s.form("bronze", 3, "l:112,126,1.6 112,100,1.6|e:112,127,4,2", 1);
    lantern(s, 112, 90);
    return on_ground(hung(finished(s), 22), X, FOOT + 8, 60, 12);
}

// It tells the hour to all, and behind the glass how much of the house is left.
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
    for (double side : {-1.0, 1.0})                                                          // two that hold it up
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

// Laid for eight. The fish was served; then the others came in by the window.
PROP(sea_feast) {
    Sprite s(146, 104);
    for (int x : {16, 46, 78, 108}) {                                                        // chairs behind it
        s.form("wood", 3, text("{},60! {},24 {},17 {},14 {},17 {},24 {},60!", x, x, x + 4, x + 11, x + 18, x + 22, x + 22), 3);
        s.form("red", 2, text("{},56! {},27 {},21 {},27 {},56!", x + 4, x + 4, x + 11, x + 18, x + 18), 4).tone(1, text("d:{},30 {},36 {},42 {},36", x + 11, x + 8, x + 11, x + 14));
        s.part("gold", 4, text("e:{},13,2.6,2.6", x + 11), 1);
    }
    for (int x : {10, 130})
        s.part("wood", 2, text("r:{},90,7,13", x), 0).tone(3, text("r:{},90,2,13", x));
    Part cloth = s.part("white", 4, "p:12,52 134,52 142,72 140,92 4,92 4,72", 2);
    cloth.tone(5, "p:12,52 70,52 50,72 4,72").tone(2, "p:4,74 142,74 140,92 4,92").tone(3, "p:4,74 142,74 142,77 4,77|p:14,77 24,77 22,92 12,92|p:42,77 54,77 52,92 42,92|p:74,77 82,77 82,92 72,92|p:102,77 114,77 114,92 104,92");
    cloth.tone(2, "p:4,88 142,88 140,92 4,92", "teal").tone(3, "k:4,87 30,88 70,86 110,88 141,87", "teal");      // so high it stands each night
    s.part("royal", 3, "p:62,52 84,52 90,73 90,84 74,90 58,84 58,73", 0).tone(4, "p:62,52 66,52 62,73 58,73").tone(2, "p:58,75 90,75 90,84 74,90 58,84").tone(3, "k:58,84 74,90 90,84", "gold");
    s.form("steel", 4, "e:74,63,19,7", 3);                                                   // the fish, with a lemon
    s.form("rust", 4, "57,63! 64,57 76,57 86,62 93,57! 92,68! 85,64 76,68 64,68", 4).tone(5, "k:64,59 76,58").tone(1, "d:62,62");
    for (int x : {66, 71, 76, 81})
        s.part("rust", 2, text("k:{},60 {},62 {},65", x, x + 1, x), 0);
    for (auto [x, y] : {std::pair(26, 59), std::pair(46, 67), std::pair(20, 68), std::pair(104, 67), std::pair(120, 58), std::pair(127, 68)}) {
        s.part("steel", 3, text("e:{},{},6.4,2.8", x, y), 1).tone(5, text("e:{},{},4.4,1.7", x, y - .2));
        s.part("glass", 4, text("r:{},{},3,4|r:{},{},1,3", x + 7, y - 6, x + 8, y - 2), 0);
    }
    for (int x : {38, 110}) {                                                                // silver with three arms
        s.part("steel", 4, text("l:{},58,1.4 {},34,1.2|l:{},30,1.1 {},41,1.1 {},43,1.1 {},41,1.1 {},30,1.1|e:{},59,5,2", x, x, x - 10, x - 8, x, x + 8, x + 10, x), 1).tone(5, text("k:{},34 {},56", x - 1, x - 1));
        for (int arm : {-10, 0, 10}) {
            candle(s, x + arm - 1, arm ? 22 : 25, 8);
            flame(s, x + arm + .5, arm ? 22 : 25, .5);
        }
    }
    s.part("marsh", 3, "l:10,74,1.4 8,84,1.2 12,96,1|l:14,74,1.2 16,82,1 14,90,.8|l:132,75,1.3 134,86,1.1 131,98,.9", 1).tone(4, "k:9,76 7,84|k:131,76 133,85");
    return on_ground(finished(s), 73, 98, 66, 6);
}

// In fog the lamp is no use. Somebody stands here then, and blows until it is over.
PROP(fog_horn) {
    Sprite s(132, 104);
    s.form("wood", 3, "r:14,84,92,8", 3).tone(1, "k:16,91 104,91");
    for (int x : {24, 96}) {
        s.form("iron", 3, text("e:{},94,9,9", x), 3);
        s.part("wood", 2, text("e:{},94,6,6", x), 0).tone(4, text("k:{},94 {},94|k:{},88 {},100", x - 6, x + 6, x, x));
    }
    s.form("wood", 4, "p:34,86 42,58 50,58 56,86|p:74,86 80,52 88,52 96,86", 3);
    for (int i = 0; i < 5; i++)                                                              // the bellows, half full
        s.form("leath", 3 + i % 2, text("e:{},70,5.4,{}", 10 + i * 6, 17 - std::abs(i - 2) * 1.5), 3);
    s.form("wood", 4, "l:4,52,2 4,88,2", 1);
    Part horn = s.form("bronze", 4, "34,66! 52,58 74,48 92,34 104,12! 120,72! 100,70 78,71 54,74 34,76!", 12);
    horn.tone(5, "k:38,66 56,59 76,49 92,36 101,22").tone(2, "k:40,75 60,73 84,71 104,71");
    s.part("gold", 4, "l:52,57,1.3 55,74,1.3|l:76,46,1.5 81,71,1.5", 0);
    s.form("gold", 4, "e:112,42,12,32,-14", 3);
    s.part("bronze", 1, "e:112.6,42,9,28,-14", 0).tone(0, "e:110,43,6,22,-14", "ink").tone(3, "k:119,22 121,40 120,58");
    s.part("iron", 2, "k:62,30 62,36|l:52,30,1 62,28,1 70,32,1", 0);
    lantern(s, 62, 38);
    return on_ground(finished(s), 62, 98, 56, 6);
}

// Three bowls, and somebody on top who pours. What he pours depends on the land.
PROP(fountain) {
    Sprite s(112, 118);
    const char* stone = stone_of(land);
    const char* water = land.name == std::string_view("cloister") ? "red" : "cold";
    s.part(land.a.ramp, 1, "e:56,108,52,8", 0);
    Part base = s.form(stone, 3, "e:56,96,53,17|r:3,96,106,8|e:56,104,53,13", 7);
    base.tone(1, "k:4,101 20,110 56,114 92,110 108,101").tone(2, "k:20,104 20,112|k:38,107 38,115|k:56,108 56,116|k:74,107 74,115|k:92,104 92,112");
    s.part(water, 1, "e:56,94,47,12.6", 0).tone(2, "e:50,92,38,9").tone(3, "k:16,94 30,100|k:70,102 92,96|k:30,88 44,85|k:74,88 88,91");
    s.form(stone, 3, "46,96! 50,82 47,70 65,70 62,82 66,96!", 5);
    s.form(stone, 3, "28,58 84,58 78,68 64,73 48,73 34,68", 5).tone(4, "k:29,59 60,59");
    s.part(water, 2, "e:56,58,27,5.4", 0).tone(3, "e:50,57,19,3.2").tone(4, "k:40,57 52,57");
    for (auto [x, far] : {std::pair(31, -7), std::pair(45, -2), std::pair(67, 2), std::pair(81, 7)})
        s.part(water, 3, text("l:{},60,1.5 {},74,1.2 {},93,1.7", x, x + far * .7, x + far), 0).tone(5, text("k:{},62 {},80", x, x + far * .8));
    // the one who pours
    s.form(stone, 3, "44,58! 46,42 44,30 50,20 62,20 68,30 66,42 70,58!", 6).tone(1, "k:52,36 50,56|k:60,36 62,56");
    s.form(stone, 4, "e:56,13,6.4,7.4", 4).tone(1, "k:53,13 54,13|k:58,13 59,13|k:54,17 58,17");
    s.form(stone, 2, "48,16 49,6 56,3 64,6 65,17 61,10 52,10", 3);
    s.form(stone, 3, "l:64,26,2.6 76,32,2.2 82,28,1.8|p:78,20 90,24 87,34 79,32", 3);
    s.part(water, 3, "l:90,26,1.4 95,34,1.4 96,52,1.2 96,90,1.8", 0).tone(5, "k:94,33 95,54 95,80");
    stamp(s, 6, 108, land.a.growth, "..e..e... deedede.. cddccddec");
    stamp(s, 84, 109, land.a.growth, ".e..e.e.. deedeedde");
    return finished(s);
}

// Nine steps, and what is left of the tenth.
PROP(sky_stair) {
    Sprite s(134, 138);
    s.part(land.a.ramp, 1, "e:54,132,42,4", 0);
    for (auto [x, y, r] : {std::tuple(112, 30, 6), std::tuple(122, 14, 4), std::tuple(100, 46, 5), std::tuple(127, 42, 3)})
        s.form("slate", 3, text("p:{},{} {},{} {},{} {},{}", x - r, y - r * .5, x + r, y - r * .7, x + r * .6, y + r, x - r * .3, y + r * 1.3), 2);
    for (int i = 8; i >= 0; i--) {
        double x = 6 + i * 10.6, y = 122 - i * 11.2, wide = 36 - i * .8, deep = i < 3 ? 134 - y : 13 + (i * 7) % 9;
        Part side = s.part("slate", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x, y, x + wide, y, x + wide - 3, y + deep * .8, x + wide * .5, y + deep, x + 4, y + deep * .7));
        courses(s, side, "slate", 2, 7, 11);
        side.light(-1, text("r:{},{},{},40", x + wide * .6, y, wide));
        s.part("slate", 4, text("r:{},{},{},5", x - 1, y - 4, wide + 2), 1).tone(5, text("r:{},{},{},1", x - 1, y - 4, wide * .6)).tone(2, text("r:{},{},9,5", x + wide - 8, y - 4));
    }
    s.part("shadow", 3, "k:96,38 100,46 97,52|k:70,72 74,80|k:44,98 47,106 44,110", 0).tone(5, "d:100,46 74,80 47,106");
    s.form("slate", 3, "r:88,2,7,24|r:86,0,11,4", 2);
    s.part("iron", 2, "r:88,-1,7,2", 0);
    s.part("shadow", 4, "90,0 88,-3 92,-8! 95,-2", 0);
    boulder(s, 4, 122, 16, 12, "slate", 4);
    boulder(s, 46, 124, 12, 10, "slate", 8);
    return finished(s);
}

// A splinter of the glass that the mountain spat: its tip is `lean` px beside its foot, and it glows from below.
struct Shard {
    int x, top, half, lean;
};
void glass_shard(Sprite& s, Shard one) {
    auto [x, top, half, lean] = one;
    int foot = 116 + half / 2, waist = top + (foot - top) / 4;
    Part shard = s.part("gloom", 1, text("p:{},{} {},{} {},{} {},{} {},{}", x + lean, top, x + half + lean / 2, waist, x + half, foot, x - half, foot, x - half + lean / 2, waist - 3));
    shard.tone(2, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x + lean / 3, waist + 8, x - 1, foot, x - half - 1, foot));
    shard.tone(3, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x - half / 2 + lean / 2, waist + 12, x - half, foot - 18, x - half + lean / 2 - 1, waist - 3));
    shard.tone(5, text("k:{},{} {},{} {},{}", x + lean, top + 1, x - half + 1 + lean / 2, waist - 1, x - half + 1 + lean / 2 * (foot - waist - 18) / (foot - waist), waist + 18));
    for (auto [heat, high] : {std::pair(1, 12 + x % 3 * 6), std::pair(2, 7 + x % 3 * 3), std::pair(3, 3)})
        shard.tone(heat, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - half - 2, foot, x - half - 2, foot - high * .7, x - half * .3, foot - high, x + half * .1, foot - high * .5, x + half + 2, foot - high * .8, x + half + 2, foot), "lava");
}

// The mountain sneezed once.
PROP(glass_crown) {
    Sprite s(150, 132);
    s.part("lava", 1, "e:75,122,66,8", 0).tone(2, "e:72,122,52,5").tone(3, "e:70,122,34,3");
    for (Shard shard : {Shard{60, 14, 11, -8}, {96, 22, 10, 12}, {34, 40, 10, -16}, {118, 48, 9, 16}, {78, 2, 13, 3}, {20, 78, 8, -12}, {132, 82, 7, 10}, {52, 62, 9, -6}, {104, 70, 9, 8}, {78, 74, 9, 0}})
        glass_shard(s, shard);
    for (int x : {2, 28, 58, 92, 122})
        boulder(s, x, 116 + x % 3, 24, 14, "basalt", x + 2);
    s.part("lava", 4, "k:30,126 36,122 44,126|k:88,127 96,123 102,127|k:66,124 72,128", 0);
    return finished(s);
}

// Whoever hung up the lamp wanted to find the way out again.
PROP(glass_arch) {
    Sprite s(158, 132);
    for (Shard shard : {Shard{46, 50, 8, 14}, {112, 56, 8, -12}, {12, 66, 8, -6}, {146, 60, 8, 8}, {30, 14, 14, 54}, {128, 4, 15, -58}, {20, 84, 8, -4}, {138, 88, 8, 4}})
        glass_shard(s, shard);
    s.part("iron", 3, "k:78,30 78,56", 0);
    s.part("iron", 2, "p:73,59 78,55 84,59|r:73,72,11,2");
    s.part("fire", 3, "r:74,60,9,12", 0).tone(4, "r:75,61,7,10").tone(5, "r:77,63,3,7");
    for (int x : {2, 24, 108, 130})
        boulder(s, x, 116 + x % 3, 24, 14, "basalt", x + 2);
    s.part("lava", 4, "k:20,126 28,122 36,126|k:116,127 124,123 132,127", 0);
    return finished(s);
}

// What came in this morning, on ice, by size.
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

// Whoever comes ashore is weighed first. The fish has never lost.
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
    // what came ashore: boots, a purse, an oar's blade
    s.part("leath", 2, "76,55! 76,44 82,44 82,50 88,52 88,55!").tone(3, "r:76,44,2.4,11");
    s.part("leath", 3, "86,55! 88,47 91,45! 95,45! 94,48 97,55!").tone(4, "88,53 89,48 91,47 91,53").tone(4, "k:90,47 95,47", "gold");
    pan(86, 19, 54);
    s.form("steel", 3, "2,65! 6,70 12,66 20,62 30,63 37,69 40,75! 33,78 22,78 12,75 6,74 1,79! 3,72", 5).tone(4, "l:14,67,1.2 30,66,1.2").tone(2, "k:18,75 30,76|k:26,65 27,74").tone(0, "r:33,69,2,2").tone(1, "k:36,75 39,74");
    s.part("steel", 2, "p:18,63 26,57 28,63", 1).tone(4, "k:18,62 26,57");
    pan(20, 30, 76);
    // the keeper's lamp
    s.part("iron", 2, "k:56,40 65,40 65,44", 0);
    s.part("iron", 2, "p:61,46 65,43 70,46 71,57 60,57").tone(3, "k:61,46 66,44");
    s.part("fire", 3, "r:62,48,7,7", 0).tone(4, "r:63,49,4,5").tone(5, "r:64,50,2,3");
    return finished(s);
}

// What each of them swore on, the heart of the house and the lock that is on it: woven into the carpet, in its own
// colour, and worn where they knelt.
PROP(woven_oath) {
    constexpr int W = 76, H = 108;
    Sprite s(W, H);
    s.part("steel", 4, "38,2! 58,14 72,34 74,56 64,82 38,106! 12,82 2,56 4,34 18,14", 0).tone(0, "38,5! 56,16 69,35 71,56 61,80 38,102! 15,80 5,56 7,35 20,16");
    s.part("steel", 4, "38,12! 53,22 64,38 65,56 56,76 38,94! 20,76 11,56 12,38 23,22", 0).tone(0, "38,14! 52,24 62,39 63,56 54,75 38,91! 22,75 13,56 14,39 24,24");
    s.part("steel", 4, "38,42! 43,32 54,32 60,42 57,56 49,68 38,80! 27,68 19,56 16,42 22,32 33,32", 0).tone(0, "e:38,50,4,4|p:36,52 40,52 42,64 34,64");
    for (auto [x, y] : {std::pair(38, 23), std::pair(38, 86), std::pair(20, 72), std::pair(56, 72)})
        s.part("steel", 4, text("p:{},{} {},{} {},{} {},{}", x, y - 4, x + 3, y, x, y + 4, x - 3, y), 0);
    const Picture drawn = s;
    const Colour light = tone("steel", 4).colour();
    Picture woven(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const Colour c = drawn.get(x, y);
            const double worn = hills(x / 13.0, y / 9.0, 64, 23);
            if (!c.a || grain(x, y, 24) < worn * worn * .45)
                continue;
            const bool thread = c.r == light.r && c.g == light.g;
            woven.set(x, y, thread ? Colour{206, 196, 214, uint8_t(((x + y) % 3 ? 96 : 60) * (1.25 - worn))} : Colour{8, 4, 20, 58});
        }
    return woven;
}

// It is never empty in the morning.
PROP(blood_font) {
    Sprite s(92, 84);
    s.form("lime", 3, "r:22,70,48,10|r:14,76,64,7", 3);
    s.form("lime", 3, "36,72! 39,60 38,50 54,50 53,60 56,72!", 7);
    s.form("lime", 4, "4,30! 8,44 22,54 46,57 70,54 84,44 88,30!", 12);
    s.part("lime", 2, "k:10,42 24,50 46,53 68,50 82,42", 0);
    s.form("lime", 4, "e:46,29,43,12", 3);
    s.part("ink", 0, "e:46,29,38,9", 0).tone(2, "e:46,31,37,8", "red").tone(3, "e:44,31,30,6", "red").tone(4, "e:40,30,16,2.6", "red").tone(5, "k:32,29 44,29", "red");
    s.part("red", 3, "l:70,38,1.6 71,50,1.4 71,58,1|l:26,39,1.3 26,48,1", 0);
    for (auto [x, y] : {std::pair(6, 18), std::pair(15, 14), std::pair(74, 14), std::pair(83, 18), std::pair(45, 10)})
        candle(s, x, y, 10);
    return on_ground(finished(s), 46, 79, 42, 6);
}

// A grating in the floor, and thirty fathoms of girders under it. Who lives here walks over it and no longer looks.
PROP(deep_shaft) {
    constexpr int W = 176, H = 104;
    Sprite s(W, H);
    s.form("iron", 2, "p:14,2 162,2 174,98 2,98", 3);
    auto ring = [&](double k) {                                          // k: 0 at the floor, 1 at the bottom
        double x0 = 10 + k * 64, x1 = W - 10 - k * 64, y0 = 8 + k * 50, y1 = H - 10 - k * 26, in = (1 - k) * 7;
        return text("p:{},{} {},{} {},{} {},{}", x0 + in, y0, x1 - in, y0, x1, y1, x0, y1);
    };
    s.part("void", 0, ring(0), 0);
    const char* ramps[] = {"rust", "rust", "rust", "ember", "ember"};
    for (int i = 0; i < 5; i++) {
        double k = .1 + i * .17;
        s.part(ramps[i], i == 0 ? 3 : i < 3 ? 2 : i == 3 ? 1 : 2, ring(k), 0);
        s.part("void", i == 4 ? 1 : 0, ring(k + .045 - i * .004), 0);
        s.part(ramps[i], i < 2 ? 2 : 1, text("k:{},{} {},{}|k:{},{} {},{}", 17 + k * 60, 8 + k * 50, 10 + (k + .17) * 64, 94 - (k + .17) * 26, W - 17 - k * 60, 8 + k * 50, W - 10 - (k + .17) * 64, 94 - (k + .17) * 26), 0);
    }
    s.part("lava", 2, ring(.86), 0).tone(3, "e:88,64,9,3.4").tone(4, "k:80,64 86,63 94,65|d:98,62 78,66");
    s.part("iron", 3, "l:60,6,1.1 78,58,.6|l:118,6,1.1 98,58,.6", 0).tone(4, "k:60,8 66,26|k:118,8 112,26");      // what hangs down there
    s.part("rust", 3, "p:73,40 85,40 86,49 72,49", 0).tone(4, "r:73,40,11,1.4").tone(1, "r:74,46,11,3");
    s.dots("fire", 4, "75,43 82,43 40,50 138,44 118,72 52,76");
    for (int y = 17; y < 92; y += 9 + y / 40) {                           // thin bars across, and thicker ones that bear them
        int x = 19 - y / 8, wide = 176 - 2 * x;
        s.part("iron", 2, text("r:{},{},{},1", x, y, wide), 0);
        s.part("iron", 0, text("r:{},{},{},1", x, y + 1, wide), 0);
    }
    for (int x = 22; x < 160; x += 11) {
        bool beam = x % 44 == 0;
        double low = 88 + (x - 88) * 1.14;
        s.part("iron", beam ? 3 : 2, text("l:{},3,{} {},98,{}", x, beam ? 1.5 : .7, low, beam ? 1.9 : 1), 0).tone(beam ? 4 : 3, text("l:{},3,.6 {},98,.6", x - .8, low - 1));
    }
    s.part("iron", 3, "p:3,92 173,92 175,99 1,99|p:14,2 162,2 163,7 13,7").tone(4, "k:3,92 173,92|k:14,2 162,2").tone(1, "k:2,98 174,98");
    s.dots("iron", 5, "16,4 52,4 124,4 160,4 8,95 60,95 116,95 168,95");
    return finished(s);
}

// What the bellows drive runs together here, under a crust that breaks open and closes again, and on to him.
PROP(hot_channel) {
    constexpr int W = 800, H = 420, X = W / 2, Y = H / 2, STONES = 26;
    constexpr double OUTER = 92, INNER = 74, FLAT = .62;                // px: the ring of the basin, seen at a slant
    Sprite s(W, H);
    using Way = std::vector<std::pair<int, int>>;
    const std::vector<Way> ways = {{{-9, 274}, {60, 270}, {180, 288}, {238, 270}, {280, 236}, {340, 220}, {390, 212}}, {{809, 142}, {730, 150}, {640, 168}, {570, 198}, {510, 202}, {430, 212}},
                                   {{400, 210}, {394, 150}, {406, 100}, {400, 20}}, {{570, 198}, {590, 244}, {638, 266}}};
    auto all = [&](double wide, double basin) {
        std::string shapes = text("e:{},{},{},{}", X, Y, basin, basin * FLAT);
        for (const Way& way : ways) {
            shapes += "|l:";
            for (auto [x, y] : way)
                shapes += text("{},{},{} ", x, y, &way == &ways.back() ? wide * .6 : wide);        // the last one was dug in vain
            shapes.pop_back();
        }
        return shapes;
    };
    Part lip = s.part("basalt", 3, all(13, OUTER), 0);
    texture(s, lip, [&](int x, int y) {
        const double dx = x + .5 - X, dy = (y + .5 - Y) / FLAT, stone = std::atan2(dy, dx) / (2 * M_PI) * STONES + STONES, in = stone - std::floor(stone);
        if (std::hypot(dx, dy) > OUTER)                                 // the ways are laid of short stones
            return tone("basalt", (x + y / 3) % 17 == 0 ? 1 : grain(x / 17, y / 9, 4) > .6 ? 2 : 3);
        return tone("coal", in < .07 ? 0 : in < .14 ? 4 : grain(int(stone) % STONES, 3, 5) > .55 ? 3 : 2);
    });
    lip.rim(4, "ul").rim(0, "dr");
    // What glows lies deep: one sees the far side of its bed, red from below.
    const Mask hole = s.mask(all(9, INNER));
    const Picture surface = painted("assets/tiles/shared/surface.png");        // its blue: how far from the joint of two plates
    auto plate = [&](int x, int y) { return surface.get(int(x * 1.3) % surface.width(), int(y * 2.0 + 40) % surface.height()).b / 255.0; };
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            if (!hole.at(x, y))
                continue;
            const double near = std::hypot(x - X, (y - Y) / FLAT) / INNER;
            const int deep = near < 1 ? 13 : 4;
            int below = 1;                                              // px under the edge
            while (below <= deep && hole.at(x, y - below))
                below++;
            if (below <= deep) {
                const double lit = double(below) / deep;
                s.set(x, y, lit > .86 ? tone("lava", 3) : lit > .6 ? tone("lava", 2) : lit > .3 ? tone("brick", (x + below / 5 * 6) % 13 ? 2 : 1) : tone("ink", 1));
                continue;
            }
            const double heat = std::max(0.0, 1 - near), open = .16 + .42 * heat, crust = plate(x, y) - open;
            if (crust < 0)
                s.set(x, y, tone("lava", -crust > .3 ? 5 : -crust > .14 ? 4 : -crust > .05 ? 3 : 2));
            else
                s.set(x, y, crust < .05 ? tone("lava", 1) : tone("basalt", plate(x, y - 2) < open + .05 ? 3 : 1));
        }
    // A wheel of iron lies over the basin, so that one can walk there.
    std::string wheel;
    for (double r : {.97, .56})
        wheel += text("e:{},{},{},{}|-e:{},{},{},{}|", X, Y, INNER * r, INNER * r * FLAT, X, Y, INNER * r - 6, (INNER * r - 6) * FLAT);
    s.part("iron", 2, wheel.substr(0, wheel.size() - 1), 0).rim(4, "u").rim(0, "d");
    std::string spokes = text("e:{},{},16,10", X, Y);
    for (int i = 0; i < 8; i++) {
        const double c = std::cos((i + .5) * M_PI / 4), n = std::sin((i + .5) * M_PI / 4) * FLAT;
        spokes += text("|l:{},{},3.4 {},{},3.4", X, Y, X + c * (INNER - 2), Y + n * (INNER - 2));
    }
    s.part("iron", 2, spokes, 0).rim(4, "ul").rim(0, "dr").tone(1, text("e:{},{},9,5", X, Y)).tone(3, text("e:{},{},6,3", X, Y - 1));
    Picture p = s;
    for (int step = 1; step <= 5; step++) {                        // and the floor beside it glows
        Mask lit = draw_shapes(W, H, all(13 + step * 5, OUTER + step * 8));
        for (int y = 0; y < H; y++)
            for (int x = 0; x < W; x++)
                if (lit.at(x, y) && s.get(x, y).clear())
                    p.set(x, y, {255, 118, 40, uint8_t(p.get(x, y).a + 20)});
    }
    return p;
}

// He laid it on the first night, to know how far the light reached. It has never left the ring.
PROP(night_seal) {
    constexpr double X = 124, Y = 79, FLAT = .63;                    // seen at a slant
    Sprite s(248, 158);
    auto disc = [=](double r) { return text("e:{},{},{},{}", X, Y, r, r * FLAT); };
    auto at = [=](double turn, double r) { return text("{},{}", X + r * std::sin(turn), Y - r * FLAT * std::cos(turn)); };
    s.part("slate", 0, disc(122), 0);
    Part band = s.part("slate", 3, disc(120.6), 0);
    band.tone(4, text("{}|-e:{},{},120.6,75", disc(120.6), X + .6, Y + 1.4)).tone(2, text("{}|-e:{},{},120.6,75", disc(120.6), X - .8, Y - 1.6));
    for (int i = 0; i < 28; i++)
        s.part("slate", 1, text("k:{} {}", at((i + .5) * M_PI / 14, 102), at((i + .5) * M_PI / 14, 120)), 0);
    s.part("slate", 0, disc(103), 0);
    Part night = s.part("void", 3, disc(101.6), 0);
    night.tone(2, text("{}|-e:{},{},101,63.6", disc(101.6), X + .6, Y + 1.4));         // it lies a little deeper
    Dice dice(7);
    for (int i = 0; i < 60; i++) {                                   // and has stars, as he remembered them
        double turn = dice.real(0, 2 * M_PI), r = 98 * std::sqrt(dice.real(0, 1));
        night.tone(i % 5 ? 4 : 5, text("d:{},{}", int(X + r * std::sin(turn)), int(Y - r * FLAT * std::cos(turn))));
    }
    std::string star;
    for (int i = 0; i <= 7; i++)
        star += (i ? " " : "k:") + at(i * 3 * 2 * M_PI / 7, 100);
    s.part("shadow", 3, star, 0);
    s.part("shadow", 4, text("{}|-{}", disc(104), disc(102)), 0);
    for (int i = 0; i < 28; i++) {
        double turn = i * M_PI / 14, x = X + 111 * std::sin(turn), y = Y - 111 * FLAT * std::cos(turn);
        s.part("shadow", i % 4 ? 4 : 5, i % 3 ? text("k:{},{} {},{}|k:{},{} {},{}", x - 2, y - 3, x - 2, y + 2, x - 2, y, x + 2, y - 2) : text("k:{},{} {},{} {},{}", x - 2, y + 2, x, y - 3, x + 2, y + 2), 0);
    }
    s.part("slate", 0, disc(30), 0);
    s.part("slate", 3, disc(28.6), 0).tone(4, text("{}|-e:{},{},28.6,18", disc(28.6), X + .6, Y + 1.2)).tone(2, text("{}|-e:{},{},28.6,18", disc(28.6), X - .8, Y - 1.4));
    s.part("shadow", 4, "p:112,79 124,64 136,79 124,94|-p:115,79 124,68 133,79 124,90|e:124,79,4,3", 0).tone(5, "e:124,79,2,1.4");
    return s;
}

// Twenty-nine of them stood here and listened. Each set down his lamp before he went.
PROP(laid_lamps) {
    constexpr int COUNT = 29, W = 272, H = 176;
    const Sprite lamp = grid(R"(
..cddc..
.c....c.
.cdeedb.
deeddccb
.cihhib.
.cijjib.
.dhjjhb.
.chiihb.
deddccba
)", {"iron", "glowb"});
    Sprite cold = lamp;
    cold.swap({{"glowb", "ink"}});
    Sprite s(W, H);
    Picture glow(W, H);
    Dice dice(29);
    for (int i = 0; i < COUNT; i++) {                                // from the back to the front
        double turn = (i + 1) / 2 * (i % 2 ? 1 : -1) * 2 * M_PI / COUNT, out = dice.real(.93, 1.05);
        int x = int(W / 2 + 124 * out * std::sin(turn)), y = int(94 - 74 * out * std::cos(turn));
        bool burns = i % 9 != 4;
        if (!burns)
            s.part("ink", 0, text("e:{},{},5.6,1.8", x + 2, y + 1), 0);
        s.put(burns ? lamp : cold, x - 4, y - 8);
        for (int v = -8; burns && v <= 8; v++)
            for (int u = -13; u <= 13; u++)
                if (double bright = 1 - std::hypot(u / 13.0, v / 8.0); bright > .1)
                    glow.set(x + u, y + v, {120, 176, 255, uint8_t(std::max<int>(glow.get(x + u, y + v).a, int(bright * 5 + ordered(x + u, y + v) * .9) * 26))});
    }
    Picture lamps = s;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (lamps.get(x, y).a)
                glow.set(x, y, lamps.get(x, y));
    return glow;
}

// It burned for the boats. Now it burns for whoever wants to know where they went.
PROP(beacon) {
    Sprite s(92, 140);
    s.part(land.a.ramp, 1, "e:46,133,36,5", 0);
    s.form("lime", 3, "p:24,134 31,46 61,46 68,134", 12);
    for (int y = 56; y < 132; y += 9)
        s.part("lime", 1, text("k:{},{} {},{}", 31 - (y - 46) * .08, y, 61 + (y - 46) * .08, y), 0);
    for (int i = 0; i < 22; i++)
        s.part("lime", 1, text("k:{},{} {},{}", 33 + i * 17 % 27, 57 + i / 3 * 9, 33 + i * 17 % 27, 64 + i / 3 * 9), 0);
    s.part("red", 2, "p:30,66 62,66 63,80 29,80|p:27,98 65,98 66,112 26,112", 0).tone(3, "p:30,66 44,66 43,80 29,80|p:27,98 42,98 41,112 26,112").tone(1, "p:55,66 62,66 63,80 56,80|p:57,98 65,98 66,112 58,112");
    s.part("ink", 0, "40,134! 40,120 46,115 52,120 52,134!", 0).tone(1, "r:41,121,4,13", "wood");
    s.part("fire", 3, "r:43,86,6,8", 0).tone(5, "r:44,88,2,4");
    s.form("lime", 3, "p:22,40 70,40 66,48 26,48", 3).tone(4, "k:23,40 68,40");
    s.part("iron", 2, "r:27,22,2,18|r:63,22,2,18|r:44,18,2,8", 0).tone(3, "r:27,22,1,18|r:63,22,1,18");
    s.form("iron", 3, "p:32,32 60,32 55,41 37,41", 3);
    flame(s, 40, 34, 1.3);
    flame(s, 53, 34, 1.2, 1);
    flame(s, 46, 35, 1.7);
    s.form("slate", 2, "p:20,22 46,4 72,22 66,25 26,25", 3).tone(3, "p:20,22 46,4 44,22");
    s.part("teal", 2, "l:64,96,1.2 67,112,1.6 66,126,1.2|l:27,104,1 25,122,1.6", 0).tone(3, "k:65,100 66,116");
    boulder(s, 6, 122, 22, 14, "slate", 5);
    boulder(s, 62, 124, 20, 12, "slate", 9);
    return finished(s);
}

// The crane was to carry it over. It has hung there ever since, and it still drips.
PROP(ladle_gantry) {
    Sprite s(150, 140);
    s.part("lava", 1, "e:84,126,46,9", 0).tone(2, "e:82,126,36,6.4").tone(3, "e:80,126,22,4").tone(4, "e:79,126,10,2");
    auto leg = [&](const char* shape, const char* lit) { s.part("rust", 2, shape).tone(3, lit); };
    leg("l:22,14,2.6 8,132,3|l:22,14,2.6 40,132,3", "l:21,14,1 7,132,1.1|l:21,14,1 39,132,1.1");
    leg("l:130,14,2.6 114,132,3|l:130,14,2.6 144,132,3", "l:129,14,1 113,132,1.1|l:129,14,1 143,132,1.1");
    s.part("rust", 1, "l:15,74,1.4 31,74,1.4|l:11,104,1.4 36,104,1.4|l:121,74,1.4 137,74,1.4|l:117,104,1.4 141,104,1.4", 0);
    s.form("iron", 3, "r:6,6,138,10", 3);
    for (int x = 12; x < 140; x += 14)
        s.dots("iron", 5, text("{},9 {},13", x, x));
    s.part("iron", 2, "l:62,16,1.2 56,44,1.2|l:92,16,1.2 98,44,1.2").tone(4, "k:61,18 55,42|k:91,18 97,42");
    s.turn(-16, 78, 62, 78, 62);
    s.form("iron", 3, "p:48,42 108,42 101,88 55,88", 9);
    s.part("iron", 1, "p:47,40 109,40 108,47 48,47", 0).tone(3, "k:47,40 108,40");
    s.part("lava", 3, "e:78,42,27,3.6", 0).tone(4, "e:76,42,18,2").tone(5, "k:66,42 80,42");
    s.part("rust", 2, "r:51,60,54,4|r:54,76,48,4", 0).tone(3, "r:51,60,30,1");
    s.straight();
    s.part("lava", 3, "l:50,52,2.6 49,74,2.2 52,100,1.8 54,122,3", 0).tone(4, "l:50,52,1.2 49,74,1 52,100,.8 54,122,1.4").tone(5, "k:50,54 49,72");
    s.part("lava", 2, "e:56,124,14,4", 0).tone(4, "e:55,124,8,2");
    for (auto [x, y] : {std::pair(40, 112), std::pair(66, 110), std::pair(46, 100), std::pair(62, 98)})
        s.dots("fire", 4, text("{},{}", x, y));
    boulder(s, 92, 120, 22, 13, "basalt", 4);
    boulder(s, 26, 124, 14, 10, "basalt", 7);
    return finished(s);
}

}
