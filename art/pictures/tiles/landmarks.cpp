// One thing of each land that nobody forgets. They are rare, larger than what stands round them, and
// tell what happened here without a word.

#include "art/pictures/tiles/props.h"

using namespace land;

// --- the river and the drowned city

// It has sunk in up to that row; the mud runs out round it and ends in no line.
static Picture in_mud(Sprite& s, double row) {
    Picture p = finished(s);
    double middle = p.width() / 2.0, under = p.height() - row;
    for (int y = int(row) - 9; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++) {
            double lip = row + hills(x / 9.0, 0, 64, 5) * 5 - std::pow((x - middle) / (middle * .55), 4) * .8;
            double out = std::hypot((x - middle) / middle, (y - row) / under) + (hills(x / 5.0, y / 3.0, 64, 6) - .5) * .3;
            if (y > lip && out < (p.get(x, y).a ? .88 : .72 + ordered(x, y) * .28))
                p.set(x, y, tone("mud", y < lip + 1.4 ? 4 : y < lip + 3 ? 3 : 2).colour());
        }
    return p;
}

// It ran aground with its lamp lit, and somebody still fills the lamp.
PROP(barge) {
    Sprite s(146, 112);
    s.turn(-4, 73, 100, 73, 100);
    s.part("tree", 2, "l:70,74,2.4 70,17,1.7").tone(3, "l:69,74,1 69,17,.7");
    s.part("tree", 2, "l:44,22,1.3 96,18,1.1").tone(3, "k:44,21 95,17");
    s.part("canvas", 2, "p:48,23 92,20 90,36 84,32 80,44 74,38 72,50 64,40 58,46 54,34").tone(3, "p:48,23 70,21 66,36 60,42 54,33").tone(1, "k:60,24 62,40|k:80,22 80,42");
    s.part("leath", 3, "k:70,18 22,68|k:70,18 126,64|k:96,18 120,64", 0);
    s.part("tree", 1, "p:14,70 134,64 126,76 20,80", 0);
    Part cabin = s.part("wood", 2, "p:88,50 118,48 120,70 88,72");
    planks(s, cabin, "wood", 2, 5, true);
    s.part("slate", 2, "p:84,51 101,42 123,48 121,52 88,54").tone(3, "p:84,51 101,42 112,45 92,53");
    s.part("ink", 0, "r:98,57,8,9", 0);
    s.part("fire", 3, "r:99,58,6,7", 0).tone(4, "r:100,59,3,4").tone(1, "k:102,58 102,65");
    Part hull = s.part("tree", 2, "2,66! 20,74 70,77 118,72 142,58! 138,74 126,98 112,106! 34,108! 18,98 8,82");
    planks(s, hull, "tree", 2, 6, false);
    hull.light(1, "p:2,64 60,74 60,90 14,92").light(-1, "p:100,74 146,56 130,110 96,110").tone(4, "k:3,67 20,74 70,77 118,72 141,59").tone(0, "66,86! 74,83 84,86 86,96 74,100 66,96");
    s.part("marsh", 2, "l:22,98,1.4 60,103,2|l:88,104,2 118,98,1.4").tone(3, "k:24,97 58,102");
    s.part("wood", 2, "l:12,70,1.2 6,44,1|l:6,45,.9 16,45,.8");
    s.part("iron", 2, "r:13,47,6,8").tone(4, "r:14,48,4,6", "fire").tone(5, "r:15,50,2,3", "fire");
    return in_mud(s, 103);
}

// The captain had the best view of all. Somebody has moved in behind it.
PROP(sunk_stern) {
    Sprite s(132, 118);
    s.turn(-5, 66, 100, 66, 100);
    for (auto mast : {"l:28,30,2 14,2,1.4", "l:104,26,2 112,6,1.4"})
        s.part("tree", 2, mast).tone(3, mast, {}, .9);
    s.part("leath", 3, "k:15,4 60,20|k:111,8 74,20", 0);
    Part hull = s.part("tree", 3, "14,28! 30,20 66,15 102,20 118,28! 120,52 113,80 98,104 82,118! 50,118! 34,104 19,80 12,52");
    planks(s, hull, "tree", 2, 7, false);
    hull.light(1, "10,24! 40,16! 38,50 42,86 52,118! 20,96!").light(-1, "104,18! 124,26! 116,118! 86,118! 100,80").light(-1, "r:10,74,112,3");
    for (auto rail : {"l:12,30,2.4 66,17,2.4 120,30,2.4", "l:11,53,2 66,48,2 121,53,2", "l:15,72,2 66,69,2 117,72,2"})
        s.part("bronze", 2, rail).tone(3, rail, {}, .92);
    for (int i = 0; i < 7; i++) {                                  // seven windows, and a light in two
        double x = 20 + i * 13.6, y = 38 + std::abs(i - 3) * 1.1;
        bool lit = i == 1 || i == 2;
        s.part("tree", 1, text("r:{},{},10,13", x - .6, y - 1));
        s.part(lit ? "fire" : "ink", lit ? 3 : 0, text("{},{}! {},{} {},{} {},{}!", x + 1, y + 11, x + 1, y + 2, x + 8, y + 2, x + 8, y + 11), 0).tone(lit ? 4 : 1, text("r:{},{},3,4", x + 2, y + 3), lit ? "fire" : "sea");
        s.part("tree", 2, text("r:{},{},1,11|r:{},{},8,1", x + 4, y, x + 1, y + 6), 0);
    }
    for (int i = 0; i < 4; i++)
        s.part(i == 2 ? "fire" : "ink", i == 2 ? 3 : 0, text("r:{},{},7,7", 33 + i * 19, 58), 0).tone(i == 2 ? 4 : 1, text("r:{},{},3,3", 34 + i * 19, 59), i == 2 ? "fire" : "sea");
    s.part("bronze", 3, "e:66,25,8,5|l:58,26,1.6 44,28,.7|l:74,26,1.6 88,28,.7").tone(4, "e:64,24,4,2.4");                       // a sun that went down with her
    s.part("tree", 1, "p:62,76 70,76 73,118 59,118").tone(3, "r:62,76,3,42");                                              // the rudder
    s.part("iron", 3, "r:57,82,18,2.4|r:56,96,20,2.4", 0);
    s.part("ink", 0, "84,84! 92,80 98,86 94,96 86,98 82,92!", 0).tone(1, "k:86,86 94,92");
    s.part("marsh", 3, "l:20,60,1.6 22,76,1.4 30,90,.8|l:112,56,1.4 110,74,1.2 102,88,.7|l:44,74,1 46,90,1.2 42,100,.6", 0).tone(4, "k:19,62 21,76");
    s.part("iron", 2, "r:62,3,9,11").tone(4, "r:63.6,5,6,7", "fire").tone(5, "r:65,6,2,4", "fire");
    return in_mud(s, 106);
}

// It swallowed two of their boats. Now everybody who comes home walks out between its jaws.
PROP(jaw_gate) {
    Sprite s(96, 96);
    for (int side : {1, -1}) {
        std::string jaw = text("l:{},92,5 {},66,5 {},38,4.4 {},16,3.6 {},5,2.4", 48 + side * 35, 48 + side * 38, 48 + side * 32, 48 + side * 16, 48 - side * 1);
        s.form("bone", side < 0 ? 4 : 3, jaw, 4);
        for (auto [x, y] : {std::pair(35, 80), std::pair(37, 62), std::pair(34, 46)})
            s.part("bone", 1, text("l:{},{},.5 {},{},.5", 48 + side * x, y, 48 + side * (x - 1), y - 7), 0);
    }
    s.part("canvas", 4, "r:43,3,11,6", 0).tone(2, "k:43,5 53,5|k:43,7 53,7");
    s.part("leath", 4, "k:48,9 48,19|k:17,34 79,34", 0);
    s.part("iron", 2, "r:43,20,12,14|r:46,18,6,2").tone(4, "r:45,22,8,10", "fire").tone(5, "r:47,24,3,6", "fire");
    for (auto [x, y, ramp] : {std::tuple(24, 35, "red"), std::tuple(33, 35, "canvas"), std::tuple(62, 35, "sea"), std::tuple(71, 35, "canvas")})       // from each boat a rag
        s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{}", x - 3, y, x + 3, y, x + 2, y + 9, x - 2, y + 7), 0).tone(4, text("r:{},{},2,8", x - 3, y));
    s.part("marsh", 4, "l:12,60,1.2 9,72,1 11,82,.5|l:85,52,1.2 88,66,1 85,76,.5", 0);
    return in_mud(s, 88);
}

// The left ones he keeps. The rest he hangs up, for whoever comes asking.
PROP(hook_frame) {
    Sprite s(112, 104);
    s.form("wood", 2, "l:84,98,2.8 72,12,2.2", 2);
    s.form("wood", 3, "l:18,98,3 34,12,2.4", 2);
    s.form("wood", 3, "l:92,100,3 76,10,2.4", 2);
    s.form("wood", 4, "l:8,17,2.6 104,13,2.6", 2);
    s.part("canvas", 4, "r:31,10,7,9|r:72,9,7,9", 0).tone(2, "k:31,13 37,13|k:31,16 37,16|k:72,12 78,12|k:72,15 78,15");
    s.part("canvas", 3, "k:54,16 54,32|k:55,16 55,32|k:15,19 15,40|k:24,19 24,34|k:44,18 44,30|k:66,17 66,38|k:86,16 86,30|k:97,16 97,44", 0);
    s.form("iron", 4, "l:54.5,33,3 54.5,58,3 58,70,3.2 50,79,3.2 39,76,2.8 36,66,1.8 39,61,.5", 3).tone(3, "d:53,40 55,48 54,55 57,66 50,78 44,77 38,70", "rust");
    s.form("iron", 3, "e:54.5,34,4.6,4.6|-e:54.5,34,1.8,1.8", 2);
    for (auto [x, y] : {std::pair(44, 31), std::pair(86, 31)})
        s.part("iron", 3, text("l:{},{},1.1 {},{},1.1 {},{},1 {},{},.4", x, y, x, y + 8, x - 4, y + 10, x - 6, y + 6)).tone(4, text("k:{},{} {},{}", x - 1, y, x - 1, y + 7));
    for (auto [x, y, level] : {std::tuple(15, 41, 4), std::tuple(24, 35, 3), std::tuple(66, 39, 3), std::tuple(97, 45, 4)})            // boots, always the right one
        s.form("leath", level, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 3, y, x + 2, y, x + 2, y + 7, x + 7, y + 10, x + 7, y + 13, x - 3, y + 13), 2);
    s.part("iron", 2, "k:78,18 78,24|r:74,25,9,12").tone(4, "r:76,27,5,8", "fire").tone(5, "r:77,28,2,5", "fire");
    s.part("marsh", 4, "l:40,18,1.2 38,28,1 39,36,.4|l:90,17,1.1 92,26,.8", 0);
    return in_mud(s, 98);
}

// It marked the deep water. The water has moved on, and it still rings.
PROP(stranded_buoy) {
    Sprite s(104, 122);
    s.turn(-11, 52, 108, 54, 108);
    s.form("brick", 3, "16,86! 20,80 36,77 52,76 68,77 84,80 88,86! 86,102 76,114 52,118 28,114 18,102", 16, 2);           // what it floated on
    s.part("canvas", 3, "17,94! 34,98 52,99 70,98 87,94! 85,105! 70,108 52,109 34,108 20,105!", 0).tone(4, "18,95! 34,99 46,100 46,108 34,107 21,104!").tone(2, "74,98 87,94 85,105 74,107");
    s.part("brick", 4, "e:52,84,34,6", 0).tone(5, "k:22,82 34,79 52,78 66,79").tone(3, "k:34,80 30,88|k:52,78 52,90|k:70,80 74,88");         // its deck
    s.part("rust", 2, "k:27,90 26,94|k:44,91 44,98|k:75,90 76,97|k:60,109 61,114|k:36,108 35,113", 0);
    s.part("bone", 3, "e:34,110,1.8,1.5|e:40,113,1.5,1.3|e:66,112,1.7,1.4|e:74,108,1.4,1.2", 0);
    s.form("iron", 2, "l:58,79,1.7 54,26,1.3", 2);
    s.form("bronze", 4, "43,60! 44,47 47,41 52,39 57,41 60,47 61,60!", 5, 2).tone(5, "k:48,44 47,57").tone(2, "k:43,59 61,59");            // and its bell
    s.form("iron", 3, "l:52,60,1.2 52,65,2.2", 2);
    s.form("iron", 3, "l:32,85,2.2 46,26,1.7|l:72,85,2.2 58,26,1.7|l:37,68,1.3 67,68,1.3", 2);
    s.part("iron", 3, "r:43,22,19,4", 0).tone(4, "r:43,22,19,1");
    s.part("fire", 4, "r:46,10,13,12", 0).tone(5, "r:50,12,5,9").tone(1, "r:46,10,1,12|r:58,10,1,12", "iron");
    s.form("iron", 3, "p:42,11 52,2 63,11", 2);
    s.straight();
    s.part("marsh", 4, "l:76,100,1.4 82,112,.7|l:28,100,1.3 24,112,.6|l:46,108,1.2 45,116,.6", 0);
    return in_mud(s, 110);
}

// Three tides didn't move her, and then the rope did. What she was tied to has stayed.
PROP(great_anchor) {
    Sprite s(132, 116);
    for (int i = 0; i < 17; i++) {                                  // its chain runs down into the mud
        double t = i / 16.0, x = 78 + 44 * t, y = 16 + 84 * t * t + 10 * std::sin(t * 3);
        s.part("rust", i % 2 ? 3 : 2, i % 2 ? text("e:{},{},3.4,2.6|-e:{},{},1.4,1", x, y, x, y) : text("e:{},{},1.8,3.2", x, y)).tone(4, text("d:{},{}", int(x) - 1, int(y) - 2));
    }
    s.turn(13, 62, 100, 58, 102);
    s.form("rust", 2, "e:62,14,9,9|-e:62,14,5,5", 2);
    s.form("rust", 2, "l:62,22,4 62,60,4.6 62,94,6", 3);
    s.form("rust", 2, "l:18,70,2 24,84,4.6 42,95,6 62,98,7 82,95,6 100,84,4.6 106,70,2", 3);
    s.form("rust", 3, "p:8,78 17,54 31,74 21,73|p:93,74 107,54 116,78 103,73", 2);
    s.form("wood", 4, "l:26,33,3.4 62,30,5 98,33,3.4", 3).tone(2, "k:32,33 52,31|k:72,31 92,33");
    s.part("iron", 3, "r:40,26,4,11|r:80,26,4,11|r:55,24,14,13", 0).tone(4, "r:40,26,1,11|r:80,26,1,11|r:55,24,14,1|r:55,24,1,13").tone(1, "r:55,36,14,1");
    s.part("bone", 3, "e:58,66,1.6,1.4|e:64,72,1.4,1.2|e:60,78,1.8,1.5|e:40,93,1.6,1.4|e:84,92,1.7,1.4|e:63,58,1.2,1", 0);
    s.straight();
    s.part("marsh", 4, "l:74,88,1.4 70,98,1.2 73,106,.6|l:47,34,1.2 44,48,1 46,60,.4|l:88,42,1.1 91,54,.4", 0);
    s.part("iron", 2, "k:42,30 42,40|r:37,41,11,15", 0).tone(4, "r:39,43,7,11", "fire").tone(5, "r:41,45,3,7", "fire");
    return in_mud(s, 104);
}

// What he dreamt of catching was bigger. It all hangs here until somebody knows it again.
PROP(hung_net) {
    constexpr int W = 136, H = 112;
    Sprite s(W, H);
    s.form("wood", 2, "l:30,100,2.6 24,16,2", 2);
    s.form("wood", 3, "l:12,106,3.2 26,8,2.2|l:124,106,3.2 110,8,2.2", 2);
    s.form("wood", 4, "l:14,16,2.4 122,14,2.4", 2);
    s.part("canvas", 4, "r:21,11,8,9|r:107,9,8,9", 0).tone(2, "k:21,14 28,14|k:21,17 28,17|k:107,12 114,12|k:107,15 114,15");
    s.part("ink", 1, "34,58! 50,52 68,56 88,51 103,58! 94,76 80,88 67,91 52,87 41,75", 0);         // what is in it
    s.form("iron", 4, "46,66 58,58 72,62 80,58 79,68 72,67 58,72", 2, 0).tone(0, "e:51,65,1,1");
    s.form("leath", 3, "p:80,62 88,62 88,72 96,75 96,79 80,79", 2, 0);
    s.form("bone", 4, "e:58,79,7,6", 3, 0).tone(0, "e:55.6,79,1.6,1.8|e:61,79,1.6,1.8|d:58,83");
    s.form("green", 4, "p:70,74 74,74 74,78 77,81 76,88 69,88 68,81 70,78", 2, 0).tone(5, "k:70,80 70,85");
    s.part("fire", 4, "r:64,66,8,9", 0).tone(5, "r:66,67,4,6").tone(1, "k:64,65 71,65|k:64,75 71,75", "iron");
    for (double x : {38, 58, 78, 98})                               // floats
        s.form("bronze", 3, text("e:{},20,3,3.4", x), 2);
    s.part("marsh", 4, "l:60,92,1.3 58,100,1 60,107,.5|l:80,89,1.2 83,98,.5|l:33,52,1.1 30,62,.4", 0);
    Picture p = in_mud(s, 104);
    Mask net = draw_shapes(W, H, "24,19! 68,22 112,18! 108,40 100,70 84,89 67,94 50,89 36,70 28,40");
    for (int y = 0; y < H; y++)                                     // one sees through it, so it is drawn last
        for (int x = 0; x < W; x++) {
            bool rim = !net.at(x - 2, y) || !net.at(x + 2, y) || !net.at(x, y + 2), rope = (x + y) % 9 == 0 || (x - y + 900) % 9 == 0;
            if (net.at(x, y) && (rim || rope))
                p.set(x, y, tone("canvas", rim ? 4 : x < 60 ? 3 : 2).colour());
        }
    return p;
}

// For whoever hasn't come home: a lamp, and a bowl that is warmed up every night.
PROP(waiting_bowl) {
    Sprite s(34, 36);
    s.part("wood", 1, "l:6,24,1.6 4,35,1.4|l:28,24,1.6 30,35,1.4|l:12,25,1.4 11,33,1.2|l:22,25,1.4 23,33,1.2");
    s.part("wood", 3, "p:4,19 30,19 32,25 2,25").tone(4, "p:4,19 22,19 18,22 3,22").tone(2, "r:2,24,30,2");
    s.part("white", 3, "5,15! 17,15! 15,20 12,22 9,22 7,20").tone(4, "6,16 11,16 10,21 8,20").tone(2, "p:14,16 17,15 14,21 12,22");
    s.part("canvas", 4, "e:11,15,5.4,1.5", 0);
    s.part("tree", 3, "k:4,13 18,12", 0);
    s.part("iron", 2, "p:21,21 29,21 28,18 22,18|r:23,17,4,2").tone(3, "r:22,18,3,3");
    flame(s, 25, 17, .62);
    return finished(s);
}

// The king had himself put up at every crossing. This one fell on its cheek.
PROP(stone_king) {
    Sprite s(104, 84);
    s.turn(-16, 52, 44, 54, 46);
    s.part("lime", 2, "22,84! 18,60 20,34 34,20 54,16 74,22 84,38 84,62 78,86!").tone(3, "24,84! 21,60 23,36 36,23 54,19 44,44 40,84!").tone(1, "p:74,24 86,40 84,88 68,88 74,60");
    // hair in long locks, and the crown over it
    for (double x : {21.0, 29.0, 74.0, 81.0})
        s.part("lime", x < 50 ? 3 : 1, text("l:{},36,4.6 {},56,5 {},84,4", x, x + (x < 50 ? -2 : 2), x)).tone(x < 50 ? 4 : 2, text("l:{},36,1.2 {},56,1.4 {},84,1", x - 2, x - 4, x - 2));
    s.part("lime", 3, "32,34 40,27 54,25 68,28 74,36 73,56 66,72 54,80 42,74 34,58").tone(4, "33,36 41,28 54,26 52,44 44,64 38,62 34,52").tone(2, "p:66,28 75,36 74,58 60,80 62,56");
    s.part("lime", 3, "p:20,32 16,6 30,16 38,1 50,13 60,0 68,14 84,4 86,30 70,24 54,22 36,24").tone(4, "p:20,31 17,8 30,17 38,3 46,14 44,22 30,26").tone(2, "p:70,15 84,5 86,30 72,25").tone(1, "k:20,31 36,25 54,23 72,25 85,30");
    s.part("bronze", 3, "e:38,18,2,2.2|e:54,16,2.4,2.6|e:70,19,2,2.2", 0).tone(4, "d:37,17 53,15 69,18");
    s.part("lime", 1, "k:36,40 42,37 49,39|k:58,39 65,37 72,41", 0);
    s.part("lime", 1, "36,44 42,41 49,44 43,48|58,44 65,41 71,45 64,48", 0).tone(0, "k:38,45 47,45|k:60,45 69,45");
    s.part("lime", 4, "p:51,41 55,41 58,58 49,58").tone(2, "p:55,42 59,58 54,58").tone(0, "d:51,58 56,58");
    s.part("lime", 0, "k:45,66 50,64 54,65 58,64 63,67", 0);
    s.part("lime", 1, "k:47,70 61,70", 0);
    s.part("lime", 0, "k:66,24 62,34 66,42 61,54 64,60", 0);
    s.straight();
    for (auto [x, y, w] : {std::tuple(0, 70, 18), std::tuple(82, 66, 21), std::tuple(64, 74, 14), std::tuple(22, 75, 12)})
        boulder(s, x, y, w, 83 - y, "lime", x + 3);
    stamp(s, 34, 76, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd ccc.cc.ccc.cc");
    stamp(s, 22, 30, "marsh", "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    return finished(s);
}

// The hand that lay on the hilt: it came down upright, and holds half of it.
PROP(stone_hand) {
    Sprite s(124, 104);
    s.form("lime", 2, "30,103! 28,82 30,66 60,66 64,84 62,103!", 9);
    s.form("lime", 3, "24,70! 18,52 20,38 32,30 54,31 64,40 66,56 60,72! 42,77", 12);
    // the fingers close round a grip of bronze
    s.form("bronze", 3, "l:6,62,4.2 88,34,4.2", 4);
    s.part("bronze", 1, "k:12,55 15,64|k:68,36 71,45", 0);
    s.form("bronze", 4, "e:6,62,6,6.4", 5);
    s.form("steel", 3, "p:82,29 106,20 112,25 108,29 121,31 112,36 86,46", 5);           // where the blade broke off
    s.part("steel", 1, "k:84,38 110,29", 0);
    s.form("bronze", 4, "l:74,14,2.6 80,32,3.8 86,54,2.6", 4);
    int i = 0;
    for (auto [x, y, top] : {std::tuple(25, 58, 30), std::tuple(36, 55, 23), std::tuple(47, 52, 21), std::tuple(58, 48, 24)}) {
        s.form("lime", 4 - (i > 1), text("l:{},{},5.4 {},{},6 {},{},5.4", x - 1, top + 12, x + 1, top + 22, x + 1, y + 7), 5);
        s.form("lime", 4 - (i > 1), text("e:{},{},6,6.4", x - 1, top + 9), 6);
        s.part("lime", 1, text("k:{},{} {},{}|k:{},{} {},{}", x - 4, top + 15, x + 3, top + 14, x - 4, y - 1, x + 4, y - 2), 0);
        if (i++ == 2)
            s.part("gold", 3, text("p:{},{} {},{} {},{} {},{}", x - 6, y - 9, x + 6, y - 10, x + 6, y - 5, x - 6, y - 4)).tone(5, text("d:{},{} {},{}", x - 4, y - 8, x - 3, y - 7));
    }
    s.form("lime", 4, "l:26,72,5 38,68,5.4 50,66,4.6", 5);                     // the thumb lies over them
    s.part("lime", 5, "e:49,64,2.4,1.8", 0);
    s.part("lime", 1, "k:37,63 38,72", 0);
    s.part("gold", 2, "p:28,84 64,84 64,91 28,91").tone(4, "p:28,84 46,84 46,86 28,86").tone(1, "k:28,90 63,90");
    s.part("lime", 0, "k:52,92 49,97 53,103|k:34,74 31,80 34,83", 0);
    for (auto [x, y, w] : {std::tuple(14, 91, 18), std::tuple(58, 88, 20), std::tuple(46, 95, 13)})
        boulder(s, x, y, w, 103 - y, "lime", x + 3);
    stamp(s, 20, 96, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd ccc.cc.ccc.cc");
    return finished(s);
}

// A lamp for every household that paid. Three thousand and one hundred did; the oil has run out for most.
PROP(tax_lamps) {
    Sprite s(116, 112);
    s.part("lime", 3, "p:26,111 26,104 32,104 32,96 40,96 42,84 74,84 76,96 84,96 84,104 90,104 90,111").tone(4, "r:26,104,40,1.4|r:32,96,32,1.4|r:42,84,18,1.4").tone(2, "p:70,84 74,84 76,96 84,96 84,104 90,104 90,111 74,111").tone(1, "k:26,110 89,110");
    s.part("ink", 0, "r:53,89,10,2", 0);                             // where one put the money in
    s.part("iron", 3, "l:58,85,3 58,12,2").tone(4, "l:57,84,1 57,12,.8");
    s.form("gold", 3, "p:50,12 48,3 53,8 58,0 63,8 68,3 66,12", 2);
    int lamp = 0;
    for (auto [y, half, count] : {std::tuple(20, 20, 4), std::tuple(42, 31, 5), std::tuple(64, 41, 6)}) {
        for (int side : {-1, 1})
            s.part("iron", side < 0 ? 3 : 2, text("l:58,{},1.4 {},{},1.5 {},{},1.2 {},{},.8", y + 6, 58 + side * half * .5, y - 1, 58 + side * half, y, 58 + side * (half + 4), y - 5), 0).tone(4, text("k:58,{} {},{}", y + 5, 58 + side * half / 2, y - 2));
        for (int i = 0; i < count; i++, lamp++) {
            double x = 58 + (i - (count - 1) / 2.0) * 2 * half / (count - 1), top = y + 3 + (i + lamp) % 2 * 3;
            bool lit = lamp % 5 == 1 || lamp == 10;
            s.part("iron", 2, text("k:{},{} {},{}", int(x), y - 1, int(x), int(top)), 0);
            s.part("iron", 2, text("r:{},{},7,10|r:{},{},3,2", x - 3.5, top, x - 1.5, top - 2)).tone(3, text("r:{},{},7,1", x - 3.5, top)).tone(lit ? 4 : 1, text("r:{},{},5,7", x - 2.5, top + 1.6), lit ? "fire" : "glass").tone(lit ? 5 : 2, text("r:{},{},2,{}", x - 1.5, top + 2.6, lit ? 4 : 2), lit ? "fire" : "glass");
        }
    }
    stamp(s, 30, 100, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd ccc.cc.ccc.cc");
    stamp(s, 72, 104, "marsh", ".ee.e.. deeddde .dcc.dd ..c..c.");
    return finished(s);
}

// A pigeon-hole for each street. Whoever has a letter in his is still being waited for.
PROP(post_boxes) {
    Sprite s(112, 92);
    for (int x : {10, 96})
        s.part("wood", 2, text("r:{},26,6,65", x)).tone(3, text("r:{},26,2,65", x));
    s.part("wood", 1, "r:14,32,84,50");
    for (int row = 0; row < 4; row++)
        for (int i = 0; i < 7; i++) {
            int x = 16 + i * 12, y = 34 + row * 12, letters = (row * 5 + i * 3) % 7;
            s.part("ink", 0, text("r:{},{},10,9", x, y), 0).tone(1, text("r:{},{},10,2", x, y), "wood");
            for (int k = 0; k < std::min(letters, 3); k++)
                s.part(k == 1 ? "canvas" : "bone", 5 - k % 2, text("p:{},{} {},{} {},{} {},{}", x + k * 3, y + 3 - k % 2, x + 2 + k * 3, y + 2 - k % 2, x + 3 + k * 3, y + 9, x + 1 + k * 3, y + 9), 0);
            if (letters == 5)
                s.dots("red", 4, text("{},{} {},{}", x + 1, y + 6, x + 1, y + 7));
            s.part("wood", 3, text("r:{},{},12,2", x - 1, y + 9), 0).tone(4, text("k:{},{} {},{}", x - 1, y + 9, x + 8, y + 9));
        }
    for (int x = 14; x < 100; x += 12)
        s.part("wood", 3, text("r:{},32,2,50", x), 0).tone(4, text("r:{},32,1,50", x));
    Part roof = s.part("slate", 3, "p:2,30 14,10 98,10 110,30 110,33 2,33");
    shingles(s, roof, "slate", 2, 5, 8);
    roof.light(1, "p:2,30 14,10 40,10 34,33 2,33").light(-1, "p:98,10 110,30 110,33 88,33 84,10").light(-1, "r:2,31,108,2");
    s.form("bronze", 4, "l:50,8,2 56,4,2.6 62,8,2|e:66,8,2.4,2.4", 2);                      // the horn that said it was there
    s.part("iron", 2, "r:100,36,9,12").tone(4, "r:102,38,5,8", "fire").tone(5, "r:103,39,2,5", "fire");
    s.part("leath", 4, "p:24,78 46,78 48,90 22,90").tone(3, "r:22,84,26,1.4").tone(5, "k:25,79 40,79");       // his bag
    for (auto [x, y] : {std::pair(30, 74), std::pair(37, 75), std::pair(54, 86), std::pair(66, 88), std::pair(82, 85)})
        s.part("bone", 5, text("p:{},{} {},{} {},{} {},{}", x, y, x + 8, y - 1, x + 9, y + 4, x + 1, y + 5)).tone(3, text("k:{},{} {},{}", x + 1, y + 1, x + 5, y + 2));
    return finished(s);
}

// --- ash and iron

// The town hangs from six of these. They go up into the dark, and nobody knows who holds them.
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
        for (int x = 0; x < whole.width(); x++)         // it loses itself above
            if (Colour c = whole.get(x, y); c.a && (y > 70 || y / 70.0 > ordered(x, y)))
                p.set(x, y, c);
    return p;
}
PROP(town_cable) { return town_cable(false); }
PROP(town_cable_torn) { return town_cable(true); }

// It held up a town's cable. The cable gave first.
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
    // the cable: taut behind, slack before, its end frayed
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

// Black glass with a hole in it; the wind knows one tune.
PROP(singing_stone) {
    Sprite s(36, 58);
    s.part("basalt", 2, "4,57! 8,34 7,18 15,2! 24,9 26,24 31,42 32,57!").tone(3, "4,57! 9,34 8,18 15,3 16,20 13,44 12,57!").tone(1, "p:24,9 33,57 24,57 22,30").tone(4, "k:9,18 15,4|k:10,46 13,30").tone(5, "k:11,14 14,6");
    s.part("ink", 0, "17,16 22,20 21,29 16,31 13,24", 0);
    s.part("lava", 3, "k:18,17 21,21 20,28", 0).tone(4, "d:20,22 21,23");
    s.part("lava", 2, "k:8,50 14,46 13,40|k:25,52 22,44", 0);
    return finished(s);
}

// Who goes down hangs up his name; who comes back takes it off.
PROP(tag_board) {
    Sprite s(68, 54);
    for (int x : {5, 58})
        s.part("wood", 2, text("r:{},4,5,49", x)).tone(3, text("r:{},4,2,49", x));
    Part board = s.part("wood", 2, "r:3,8,62,32");
    planks(s, board, "wood", 2, 8, false);
    s.part("wood", 3, "r:1,4,66,5").tone(4, "r:1,4,66,1.4");
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 9; i++) {
            int x = 6 + i * 6 + row % 2 * 2, y = 12 + row * 9;
            if (grain(i, row, 5) > .78) {
                s.dots("iron", 4, text("{},{}", x + 1, y));
                continue;
            }
            s.part(grain(i, row, 6) > .8 ? "gold" : "bronze", 3, text("r:{},{},4,5.4", x, y + 1)).tone(4, text("r:{},{},1.4,5", x, y + 1)).tone(1, text("d:{},{} {},{}", x + 1, y + 3, x + 2, y + 3));
        }
    return finished(s);
}

// --- the gate

// Thirty-one of them stand along the road, each with the lamp of his month.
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

// A door, and no wall. There is daylight behind it, and somebody keeps it from opening further.
PROP(lone_door) {
    constexpr int W = 76, H = 101, FOOT = 88;
    Sprite s(W, H);
    Part frame = s.part("slate", 3, "8,84! 8,38 15,17 38,6 61,17 68,38 68,84!");
    texture(s, frame, [](int x, int y) {                            // stones that lean on one another
        double dx = x + .5 - 38, dy = std::min(0.0, y + .5 - 38), along = dy < 0 ? std::atan2(dy, dx) * 34 : y - 38.0;
        bool joint = std::fmod(std::abs(along) + 60, 11) < 1.2;
        return tone("slate", joint ? 0 : (dx < 0 ? 3 : 2) + (std::fmod(std::abs(along) + 60, 11) < 2.4) - (int(std::abs(along) + 60) / 11 % 3 == 0));
    });
    frame.rim(5, "ul").rim(1, "r");
    s.part("slate", 4, "p:31,3 45,3 43,17 33,17").tone(5, "r:32,3,12,1.4").tone(2, "p:41,3 45,3 43,17 40,17");
    s.part("holy", 4, "18,86! 18,40 23,25 38,18 53,25 58,40 58,86!", 0).tone(5, "r:21,22,3,64").tone(3, "k:18,85 18,40 23,26");
    Part leaf = s.part("wood", 2, "26,88! 26,21.6 38,18.6 53,26 58,40 58,85!", 0);
    planks(s, leaf, "wood", 2, 7, true);
    leaf.light(-1, "p:46,16 60,16 60,88 46,88").rim(1, "ru");
    for (int y : {40, 68}) {
        s.part("iron", 2, text("p:28,{} 32,{} 58,{} 58,{} 32,{} 28,{}", y, y - 2, y - 1, y + 2, y + 2, y), 0).tone(4, text("k:31,{} 50,{}", y - 1, y - 1));
        s.dots("iron", 4, text("36,{} 44,{} 52,{}", y, y, y));
    }
    s.part("iron", 3, "e:33,57,3,3.6|-e:33,57.4,1.4,2", 1).tone(5, "d:31,55");
    s.part("holy", 5, "r:25,22,1.4,66", 0);                       // its edge
    s.part("slate", 3, "r:4,84,15,5|r:58,84,14,5").tone(4, "r:4,84,15,1.2|r:58,84,10,1.2");
    Picture p = finished(s);
    for (int y = FOOT; y < H; y++)                                  // what falls through the gap
        for (int x = 0; x < W; x++)
            if (double down = double(y - FOOT) / (H - FOOT), half = 4 + down * 9, off = std::abs(x + .5 - 21.5 + down * 5) / half; off < 1 && !p.get(x, y).a)
                p.set(x, y, {255, 232, 160, uint8_t(200 * (1 - down) * (off < .7 ? 1 : .5))});
    return p;
}

// --- the coast

PROP(harbour_crane) {
    Sprite s(112, 118);
    s.part("wood", 2, "l:40,114,3.4 44,22,2.6").tone(3, "l:39,114,1.4 43,22,1.2");
    s.part("wood", 2, "l:18,116,2 42,62,1.7|l:64,116,2 44,62,1.7").tone(3, "l:17,116,.9 41,62,.8");
    s.part("wood", 3, "l:26,42,2.4 100,10,1.8").tone(4, "l:26,41,1 99,9,.8");
    s.part("wood", 2, "l:44,56,1.5 74,22,1.2").tone(3, "l:43,55,.6 73,21,.5");
    s.part("leath", 3, "k:44,22 98,10|k:28,42 44,22|k:97,11 97,62", 0);
    s.part("iron", 2, "e:97,12,3.4,3.4").tone(4, "d:96,11");
    for (int i = 0; i < 4; i++)
        s.part(i % 2 ? "tree" : "wood", 3, text("r:{},{},11,9", 86 + i % 2 * 11, 66 + i / 2 * 9)).tone(4, text("r:{},{},11,1.6", 86 + i % 2 * 11, 66 + i / 2 * 9)).tone(1, text("k:{},{} {},{}", 87 + i % 2 * 11, 74 + i / 2 * 9, 95 + i % 2 * 11, 67 + i / 2 * 9));
    s.part("leath", 4, "k:97,58 86,66|k:97,58 108,66|k:92,66 92,84|k:103,66 103,84", 0);
    boulder(s, 14, 34, 18, 15, "stone", 4);
    s.part("leath", 3, "k:15,42 31,40|k:23,34 23,48", 0);
    s.part("iron", 2, "e:41,88,8,8|-e:41,88,5.6,5.6|k:33,88 49,88|k:41,80 41,96").tone(3, "p:32,78 42,78 33,92");
    return finished(s);
}

// Nobody knows what it is. It has a price.
PROP(great_fish) {
    Sprite s(66, 92);
    s.part("wood", 2, "l:8,90,2.2 12,8,1.8|l:58,90,2.2 54,8,1.8|l:6,9,2 60,9,2").tone(3, "l:7,90,.9 11,9,.8|l:6,8,.8 60,8,.8|l:57,90,.9 53,9,.8");
    s.part("leath", 4, "k:33,10 33,19", 0);
    s.part("slate", 2, "33,26! 22,14 18,13 25,24 28,30 19,44 17,58 22,74 30,84! 36,84! 46,72 48,56 45,42 38,30 42,24 48,13 43,14")
        .tone(3, "32,27 23,15 27,26 29,31 21,44 19,58 23,73 29,82 29,56").tone(4, "k:21,44 19,56 22,70|k:26,36 23,42").tone(1, "p:40,32 46,44 49,58 46,72 38,84 40,58");
    s.part("pale", 2, "34,38 40,48 41,62 37,76 33,80 33,58").tone(3, "34,42 37,52 37,66 34,74").tone(1, "k:35,46 39,47|k:35,52 40,53|k:35,58 40,59|k:35,64 40,65");
    s.part("slate", 2, "19,46 9,52 8,60 18,56|47,44 57,52 57,60 47,55").tone(3, "18,47 10,53 9,58 17,54");
    s.part("ink", 0, "e:26,74,2.6,2.6", 0).tone(4, "d:25,73", "holy");
    s.part("bone", 4, "d:30,82 32,83 34,82 36,82", 0);
    s.part("red", 2, "l:33,85,.8 33,89,.6", 0);
    s.part("canvas", 4, "p:46,26 60,28 59,37 45,35").tone(1, "k:48,29 56,30|k:48,32 54,33");
    return finished(s);
}

// Kept until morning. A card at each neck, in the same neat hand.
PROP(salted_sleepers) {
    Sprite s(84, 62);
    Part bed = s.part("wood", 2, "p:6,12 78,12 82,54 2,54");
    planks(s, bed, "wood", 2, 6, false);
    s.part("wood", 2, "r:2,54,80,5").tone(3, "r:2,54,80,1.4");
    for (auto [x, y, k] : {std::tuple(17.0, 4.0, 1.0), std::tuple(42.0, 15.0, .72), std::tuple(66.0, 4.0, 1.0)}) {
        s.turn(0, 0, 0, x, y, k);
        s.part("white", 3, "-4,6 -3,1 0,0 3,1 4,6 9,12 10,22 7,36 5,46 0,49 -5,46 -7,36 -10,22 -9,12").tone(4, "-4,6 -3,1.4 0,1 0,8 -2,20 -3,44 -5,44 -9,22 -8,12").tone(2, "p:4,6 10,14 10,24 5,47 1,48 4,24").tone(5, "e:-1.4,3,1.8,1.6|k:-7,14 -7,22");
        s.part("leath", 4, "k:-9,17 -2,19 9,17|k:-8,29 0,31 8,29|k:-6,40 0,41 5,40", 0);
        s.part("canvas", 4, "r:-4,9,8,6").tone(1, "k:-2,11 2,11|k:-2,13 1,13");
        s.straight();
    }
    for (int i = 0; i < 26; i++)
        s.set(4 + int(grain(i, 1, 3) * 76), 14 + int(grain(i, 2, 3) * 42), tone("snow", 4 + i % 2));
    return finished(s);
}

// Boards as blue as the sea was once, sails like new: it is the only thing here that anybody still mends.
PROP(wind_pump) {
    Sprite s(128, 150);
    constexpr double X = 64, HUB = 56;
    s.part("snow", 3, "p:28,149 33,143 46,139 84,139 96,143 101,149", 1).tone(4, "p:30,149 35,143 47,140 60,140 52,149");
    Part tower = s.form("slate", 3, "p:41,145 49,58 79,58 87,145", 12);
    for (int y = 64; y < 144; y += 6)                  // boards, one over the other
        tower.light(-1, text("r:36,{},56,1", y)).light(1, text("r:36,{},22,1", y + 1));
    s.part("white", 3, "p:41,145 49,58 52,58 45,145|p:83,145 76,58 79,58 87,145", 1).tone(4, "p:41,145 49,58 50,58 43,145");
    s.part("white", 3, "56,145! 56,121 60,115 68,115 72,121 72,145!", 1).tone(4, "p:56,120 60,115 62,115 58,145 56,145");
    s.part("wood", 1, "59,145! 59,122 62,118 66,118 69,122 69,145!", 0).tone(2, "r:59,124,4,21").tone(4, "d:67,133", "gold");
    s.part("white", 3, "r:58,88,12,14", 1);
    s.part("fire", 4, "r:60,90,8,10", 0).tone(5, "r:60,90,4,5").tone(1, "r:63.6,90,1,10|r:60,94.6,8,1", "wood");
    s.form("brick", 4, "43,60! 46,50 54,41 64,37 74,41 82,50 85,60!", 7);
    for (int y = 45; y < 60; y += 4)
        s.part("brick", 2, text("k:{},{} {},{}", 51 - (y - 45) / 2, y, 77 + (y - 45) / 2, y), 0);
    for (int i = 0; i < 4; i++) {
        s.turn(i * 90 + 38, 0, 0, X, HUB);
        s.part("canvas", 5, "p:2,-53 15,-52 14,-13 2,-11", 2).tone(4, "p:9,-53 15,-52 14,-13 8,-12").tone(3, "k:2,-22 14,-22|k:2,-32 14,-32|k:2,-42 14,-42");
        s.part("wood", 2, "r:-1.4,-55,2.8,55|l:2,-53,.6 15,-52,.6 14,-13,.6", 0).tone(4, "r:-1.4,-55,1,55");
    }
    s.straight();
    s.form("iron", 4, text("e:{},{},5,5", X, HUB), 3);
    return finished(s);
}

// Cast for a tower that wasn't high enough.
PROP(fallen_bell) {
    Sprite s(88, 70);
    s.turn(-62, 34, 30, 44, 34);
    s.part("bronze", 2, "8,52! 12,42 14,24 19,12 34,4 49,12 54,24 56,42 60,52!").tone(3, "9,52! 13,42 15,24 20,13 32,6 26,24 24,52!").tone(4, "k:17,24 15,40|k:20,14 27,8").tone(1, "p:46,12 56,42 61,52 46,52 44,28").tone(4, "k:12,43 30,44").tone(1, "k:13,40 56,40|k:15,22 53,22").tone(0, "k:40,52 42,40 38,32 42,24");
    s.part("ink", 0, "e:34,52,25,6").tone(1, "e:30,51,16,3", "bronze");
    s.part("iron", 2, "l:34,50,1.4 38,62,1.4|e:39,64,4,3.6").tone(3, "e:38,63,2,1.8");
    s.part("iron", 2, "e:34,2,5,4|-e:34,2,2.4,2");
    s.straight();
    for (auto [x, y, w] : {std::tuple(12, 58, 16), std::tuple(32, 62, 20), std::tuple(60, 60, 18)})
        boulder(s, x, y, w, 69 - y, "flag", x);
    stamp(s, 22, 62, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd");
    return finished(s);
}

// The one that still hangs. It has a lamp, and nobody under it.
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

// The water took the ground floor. They moved up, and left the window lit.
PROP(drowned_house) {
    Sprite s(104, 108);
    Part front = s.part("lime", 2, "r:10,44,84,58");
    courses(s, front, "lime", 2, 6, 12);
    front.light(-1, "r:72,44,22,58").light(1, "r:10,44,8,58").tone(1, "r:10,88,84,14", "teal").tone(2, "k:10,87 93,87", "teal");
    Part roof = s.part("slate", 2, "p:2,46 20,10 84,10 102,46");
    shingles(s, roof, "slate", 2, 5, 7);
    roof.light(1, "p:2,46 20,10 34,10 20,46").light(-1, "p:84,10 102,46 82,46 74,10");
    s.part("ink", 0, "56,18 68,16 74,26 66,34 56,28", 0).tone(1, "k:58,20 66,31|k:64,18 70,28", "tree");
    s.part("brick", 2, "r:26,1,10,15").tone(3, "r:26,1,4,15|r:25,1,12,2");
    for (int x : {20, 44, 68}) {
        bool lit = x == 20;
        s.part("wood", 2, text("r:{},52,16,19", x), 0).tone(3, text("r:{},52,16,2", x));
        s.part(lit ? "fire" : "ink", lit ? 4 : 0, text("r:{},55,12,14", x + 2), 0).tone(lit ? 5 : 1, text("r:{},57,6,7", x + 4));
        s.part("wood", 1, text("r:{},55,1,14|r:{},61,12,1", x + 7.5, x + 2), 0);
    }
    s.part("ink", 0, "r:44,82,16,20", 0).tone(1, "r:46,84,12,3", "water");
    s.part("canvas", 3, "k:84,56 101,52", 0);
    s.part("red", 2, "p:90,54 98,53 97,64 91,65").tone(3, "p:90,54 94,54 93,64 91,65");
    Picture p = finished(s);
    for (int x = 0; x < 104; x++)                   // it stands in the sea
        for (int y = 99; y < 108; y++)
            if (int off = std::abs(x - 52); off < 50 && (y < 103 || (x + y * 5) % 13 > 4 + (y - 103)))
                p.set(x, y, tone(land.walls.ramp, y == 99 ? 4 : y < 102 ? 1 : (x / 4 + y) % 3 == 0 ? 3 : 1).colour());
    return p;
}

// She still looks out for land.
PROP(prow) {
    Sprite s(118, 122);
    Part hull = s.part("wood", 2, "25,116! 30,90 44,62 66,34 92,14! 94,24 90,52 92,84 102,116!");
    texture(s, hull, [](int x, int y) {
        double along = y + (x - 60) * .55;
        int row = int(std::floor(along / 7)), i = int(std::floor(along)) - row * 7;
        return tone(row == 3 ? "teal" : "wood", std::clamp(2 + (x < 74 - (y - 40) * .2) - (x > 92) - (i == 6) * 2 + (i == 0) - (grain(row, x / 23, 4) > .8), 0, 5));
    });
    hull.tone(0, "50,92 60,82 70,88 72,102 60,110 50,104").tone(1, "k:56,86 66,106");
    s.part("gold", 2, "l:26,112,2 46,62,2 68,33,2 96,10,1.6").tone(3, "l:25,111,.8 45,61,.8 67,32,.8 95,9,.7");
    s.part("tree", 2, "l:88,18,1.8 114,2,1").tone(3, "l:88,17,.7 113,1.4,.5");
    // the figurehead
    s.part("bone", 2, "60,44 54,34 53,24 57,18 63,20 66,28 70,36").tone(3, "60,43 55,33 54,25 58,20 60,30").tone(1, "p:64,24 70,36 62,44 63,32");
    s.part("bone", 3, "e:54,15,4.6,5.4").tone(4, "e:53,13.6,2.6,3").tone(1, "d:51,15 54,15");
    s.part("gold", 2, "56,9 61,12 63,20 67,28 61,24 58,16 52,10").tone(3, "k:56,10 60,14 62,21");
    s.part("bone", 2, "l:55,27,1.7 46,26,1.3 40,19,1").tone(3, "k:54,26 46,25 41,19");
    s.part("marsh", 2, "l:30,104,1.2 38,112,1.4 36,118,1|l:84,70,1 88,84,1.2 84,96,.8").tone(3, "k:30,103 37,111");
    s.part("iron", 2, "e:84,44,4,4|-e:84,44,2,2");
    s.part("rust", 2, "k:84,48 82,58 85,66 82,76 86,90|k:85,48 83,58 86,66 83,76 87,90", 0);
    s.clean().outline();                               // the sand round it has none, and ends in no straight line
    s.part(land.a.ramp, land.a.level, "10,117 20,112 44,115 70,110 96,114 112,117 104,120 90,118 76,121 58,119 42,121 28,118 18,120", 0).tone(land.a.level + 1, "k:20,112 42,114|k:72,110 94,113");
    return s;
}

// One pair of shoes at each, toes to the sea.
PROP(rope_stake) {
    Sprite s(34, 58);
    s.part("tree", 2, "p:13,3 20,2 21,55 12,55").tone(3, "p:13,3 16,3 15,55 12,55").tone(4, "p:13,3 20,2 18,5 14,5").tone(1, "r:12,44,10,11").tone(3, "r:12,45,4,8", "marsh");
    s.part("leath", 4, "l:11,20,1.2 16,22,1.2 22,19,1.2|l:11,23,1.2 16,25,1.2 22,22,1.2|l:11,33,1.2 16,35,1.2 22,32,1.2").tone(5, "k:12,20 16,21|k:12,33 16,34");
    s.part("leath", 3, "l:21,33,.9 26,38,.9 25,47,.8 28,52,.7", 0);
    s.part("red", 3, "p:20,14 29,11 27,15 31,18 21,18", 0).tone(4, "k:21,15 28,12");
    s.part("leath", 2, "4,55 4,51 8,51 9,54 12,55 11,57 4,57|24,55 24,51 28,51 29,54 32,55 31,57 24,57").tone(3, "d:5,52 6,52 25,52 26,52");
    return finished(s);
}

// The oldest stone of the old town: whom to fetch when the water comes, and in which order.
PROP(name_stele) {
    Sprite s(50, 86);
    s.part("lime", 2, "r:4,76,42,9").tone(3, "r:4,76,22,9").tone(4, "k:4,76 40,76");
    s.part("lime", 3, "9,77! 10,18 14,8 25,3 36,8 40,18 41,77!").tone(4, "9,77! 11,18 15,9 24,4 16,20 14,77!").tone(2, "p:35,8 41,18 42,77 36,77").tone(1, "k:16,12 25,9 34,12");
    for (int row = 0; row < 13; row++)
        for (int x = 16; x < 35 - row % 3 * 2; x++)
            if (grain(x / 2, row, 9) > .3)
                s.set(x, 18 + row * 4, tone(row < 4 ? "glowg" : "lime", row < 4 ? 1 + x % 2 : 1));
    s.part("red", 2, "e:12,60,2.4,2|e:15,66,2,1.6|e:38,50,2,2.4", 0).tone(3, "d:11,59 14,65 37,49");
    s.part("teal", 3, "l:40,24,.9 44,36,1 42,50,.8|l:9,30,.9 6,42,1 8,56,.8").tone(4, "k:40,24 43,34");
    stamp(s, 2, 78, "teal", ".ee..e.. deeddede dcddccdd", 0);
    return finished(s);
}

// It opens when nobody walks by, and lights what lies round it.
PROP(sea_lantern) {
    Sprite s(42, 46);
    for (int i = 0; i < 9; i++) {
        double x = 5 + i * 4, lean = (i - 4) * 1.6, high = 20 + (4 - std::abs(i - 4)) * 3.4;
        s.part("teal", i % 2 ? 3 : 2, text("l:{},44,2 {},{},1.6 {},{},1", 21 + (i - 4) * 2.0, x, 44 - high * .6, x + lean, 44 - high)).tone(4, text("l:{},42,.7 {},{},.6", 20.4 + (i - 4) * 2.0, x - .5, 44 - high * .6));
        s.dots("glowb", 4, text("{},{}", int(x + lean), int(44 - high)));
        s.dots("glowb", 3, text("{},{} {},{}", int(x + lean) - 1, int(44 - high), int(x + lean), int(44 - high) + 1));
    }
    boulder(s, 8, 37, 26, 9, "slate", 3);
    return finished(s);
}

// --- the road through the snow

// The small one has its father's hat.
PROP(snow_people) {
    Sprite s(62, 52);
    auto person = [&](double x, double y, double k, bool hat) {
        s.turn(0, 0, 0, x, y, k);
        s.part("snow", 4, "e:0,-8,11,9").tone(5, "e:-3,-11,6,5").tone(2, "p:4,-16 13,-8 8,2 0,2");
        s.part("snow", 4, "e:0,-21,7.4,7").tone(5, "e:-2,-23.4,4,3.6").tone(2, "p:3,-27 9,-20 4,-14");
        s.part("snow", 4, "e:0,-31.4,5,5").tone(5, "e:-1.4,-33,2.8,2.6").tone(2, "p:2,-36 6,-31 3,-27");
        s.part("tree", 2, "l:-6,-22,.7 -15,-28,.6|l:-13,-27,.4 -16,-24,.4|l:6,-22,.7 14,-25,.6", 0);
        s.dots("coal", 1, text("{},{} {},{}", int(x - 2 * k), int(y - 32 * k), int(x + 1.6 * k), int(y - 32 * k)));
        s.part("ember", 2, "p:0,-31 5,-29.6 0,-29.4", 0);
        if (hat)
            s.part("coal", 2, "r:-7,-36,14,2|r:-4,-43,8,8").tone(3, "r:-4,-43,3,7").tone(3, "r:-4,-38,8,1.6", "red");
        else
            s.part("red", 2, "r:-6,-27.6,12,2.6|p:3,-26 7,-26 8,-17 4,-17").tone(3, "r:-6,-27.6,6,1.2");
        s.straight();
    };
    person(20, 50, 1, false);
    person(46, 50, .66, true);
    lantern(s, 33, 27);
    return finished(s);
}

// Wood under earth, burning for a week without a flame; now it has been cold for years.
PROP(charcoal_clamp) {
    Sprite s(92, 64);
    Part body = s.part("ash", 4, "3,63! 10,44 26,22 44,12 58,14 76,30 86,48 89,63!");
    body.tone(5, "6,60 13,44 28,24 44,14 46,26 34,44 24,62").tone(3, "p:58,14 78,32 90,64 66,64 62,40").tone(2, "p:74,34 90,64 78,64");
    body.tone(3, "9,48 25,22 44,11 59,13 70,25 60,21 54,25 46,20 39,28 31,27 27,37 19,39 15,49", "snow").tone(4, "14,40 27,23 44,13 53,14 42,18 30,25 22,35", "snow");
    s.part("ink", 0, "38,63! 37,52 44,45 52,47 55,56 55,63!").tone(1, "e:46,61,7,3", "ash");
    for (auto [x, y] : {std::pair(24, 34), std::pair(34, 24), std::pair(66, 30), std::pair(72, 46), std::pair(18, 50)})
        s.part("tree", 2, text("e:{},{},3.2,2.8", x, y)).tone(4, text("e:{},{},1.8,1.5", x - .3, y - .3), "wood").tone(1, text("d:{},{}", x, y));
    s.part("tree", 2, "l:44,14,1.8 42,2,1.5|l:52,14,1.6 57,3,1.3").tone(3, "k:43,13 41,2|k:51,13 56,3");
    s.part("wood", 2, "l:70,62,1.2 86,20,1").tone(3, "k:70,61 85,20");
    s.part("iron", 2, "p:82,10 92,13 87,24 80,21").tone(3, "p:82,10 87,11 84,22");
    return finished(s);
}

// This one they never let go out: it has eaten its way to the front, and waits for whoever brings a shovel.
PROP(burning_clamp) {
    Sprite s(156, 108);
    s.part("tree", 2, "l:68,20,2 61,2,1.6|l:80,18,2 88,3,1.5").tone(3, "k:67,20 60,3|k:79,18 87,4");
    Part earth = s.form("ash", 4, "4,107! 14,76 34,42 60,20 84,16 112,36 134,74 146,107!", 34);
    texture(s, earth, [&s](int x, int y) {
        double clod = hills(x / 5.0, y / 3.4, 64, 8);
        return clod > .72 ? s.get(x, y).lighter(1) : clod < .26 ? s.get(x, y).darker(1) : s.get(x, y);
    });
    for (auto [x, y] : {std::pair(40, 46), std::pair(58, 30), std::pair(98, 34), std::pair(116, 60), std::pair(28, 72)}) {      // where it breathes
        s.part("ink", 0, text("e:{},{},4.4,3.4", x, y), 0);
        s.part("lava", 3, text("e:{},{},3,2", x, y + .6), 0).tone(4, text("e:{},{},1.6,1", x, y + 1));
    }
    s.part("lava", 2, "l:62,72,.9 56,60,.8 60,50,.6 54,42,.3|l:92,70,.9 100,58,.8 98,50,.5|l:78,64,.9 80,50,.8 74,40,.6 78,32,.3|l:104,86,.8 116,80,.7 122,70,.3|l:50,90,.8 40,84,.6 34,88,.3", 0);
    s.part("ash", 1, "46,107! 46,84 56,68 76,61 98,68 108,84 108,107!", 2);
    s.part("lava", 2, "50,107! 50,85 59,72 76,65 95,72 104,85 104,107!", 0).tone(3, "54,107! 55,87 64,75 77,69 92,76 99,88 100,107!").tone(4, "60,107! 62,91 70,80 78,75 88,82 93,92 94,107!").tone(5, "68,107! 70,97 77,86 84,96 86,107!");
    for (auto [x, y, r] : {std::tuple(57, 101, 5.2), std::tuple(69, 102, 5.0), std::tuple(82, 101, 5.4), std::tuple(95, 102, 5.0), std::tuple(63, 92, 4.6), std::tuple(89, 92, 4.8)})
        s.part("coal", 1, text("e:{},{},{},{}", x, y, r, r)).tone(3, text("e:{},{},{},{}", x, y, r * .66, r * .62), "lava").tone(4, text("e:{},{},{},{}", x - .4, y - .4, r * .3, r * .3), "lava");
    for (double side : {0.0, 11.0})                                                                     // the way up, to stop a hole with turf
        s.part("wood", 3, text("l:{},106,1.7 {},30,1.4", 14 + side, 46 + side)).tone(4, text("k:{},105 {},31", int(13 + side), int(45 + side)));
    for (int i = 0; i < 9; i++)
        s.part("wood", 4, text("l:{},{},1 {},{},1", 17 + i * 3.5, 98 - i * 8.2, 28 + i * 3.5, 98 - i * 8.2), 1);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 4 - row; i++) {
            double x = 123 + i * 9 + row * 4.5, y = 102 - row * 8;
            s.part("tree", 2, text("e:{},{},5,4.8", x, y));
            s.part("wood", 4, text("e:{},{},3.5,3.3", x, y), 0).tone(5, text("e:{},{},2,1.7", x - .6, y - .6)).tone(2, text("d:{},{}", int(x), int(y)));
        }
    run_out(s);
    return finished(s);
}

// The post to the far side of the pass. The horses came home alone; somebody still lights the lamps.
PROP(post_coach) {
    Sprite s(150, 98);
    auto wheel = [&](double x, double y, double r) {
        s.part("wood", 3, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r, x, y, r - 4, r - 4)).tone(4, text("p:{},{} {},{} {},{}", x - r - 1, y - r - 1, x + 2, y - r - 1, x - r - 1, y + 4));
        for (int i = 0; i < 5; i++) {
            double turn = (i * 36 + 10) * M_PI / 180, dx = std::cos(turn) * (r - 3), dy = std::sin(turn) * (r - 3);
            s.part("wood", 3, text("l:{},{},1 {},{},1", x - dx, y - dy, x + dx, y + dy), 0);
        }
        s.form("bronze", 4, text("e:{},{},3.6,3.6", x, y), 2);
    };
    s.part("tree", 2, "l:30,80,1.8 4,88,1.4|l:44,76,2.4 116,76,2.4");
    Part body = s.form("red", 3, "36,28! 116,28! 119,50 112,68 96,76 54,76 40,69 33,50!", 9);
    body.tone(1, "k:62,29 62,75|k:90,29 90,75").tone(4, "k:63,29 63,74|k:91,29 91,74");
    s.part("gold", 3, "k:35,52 61,52|k:92,52 118,52|k:63,54 89,54|e:76,64,4.4,4.4|-e:76,64,2.8,2.8", 0);
    for (auto [x, wide] : {std::pair(40, 17), std::pair(67, 19), std::pair(96, 16)}) {
        s.part("wood", 1, text("r:{},32,{},17", x - 1.5, wide + 3), 1);
        s.part("fire", 3, text("r:{},33,{},15", x, wide), 0).tone(4, text("r:{},34,{},11", x + 1, wide - 4)).tone(5, text("e:{},40,4,4", x + wide / 2));
        s.part("violet", 2, text("p:{},33 {},33 {},47", x, x + 5, x), 0);
    }
    s.part("ink", 1, "e:74,41,2.6,3|p:69,48 71,44 77,44 80,48", 0);                                     // he has a book
    s.form("wood", 3, "r:28,22,96,7", 3);
    s.form("leath", 3, "r:44,7,30,16", 3).tone(1, "k:52,7 52,22|k:66,7 66,22").tone(4, "k:44,14 73,14");
    s.form("canvas", 4, "78,22! 77,14 84,9 94,9 101,14 100,22!", 5).tone(2, "k:89,9 89,22");
    s.form("green", 3, "l:108,18,3.6 118,18,3.6", 3);
    s.form("leath", 3, "14,56! 13,42 17,40 20,50 35,50 35,58!", 3);                                     // where the driver sat; his whip is still there
    s.form("wood", 3, "p:8,66 14,56 36,57 36,64 16,65", 2);
    s.part("tree", 2, "l:24,50,.8 14,18,.6", 0);
    s.part("leath", 3, "k:14,18 8,14 5,20 8,28", 0);
    wheel(46, 80, 14);
    wheel(108, 76, 19);
    lantern(s, 27, 32);
    lantern(s, 124, 34);
    s.form("rime", 4, "0,97! 12,90 34,92 52,86 74,89 92,84 116,87 134,80 149,97!", 8);
    s.part("rime", 5, "k:14,90 32,91|k:44,88 54,86 62,87|k:84,86 94,84|k:124,83 134,81", 0);
    return finished(s);
}

// The river stopped in the middle of a turn.
static Sprite iced_wheel() {
    Sprite s(104, 96);
    s.part("wood", 1, "r:6,22,7,73|r:92,22,7,73").tone(2, "r:6,22,3,73|r:92,22,3,73");
    s.part("wood", 2, "e:52,50,40,40|-e:52,50,34,34").tone(3, "p:10,8 56,8 14,62").tone(1, "e:55,54,38,38|-e:52,50,34,34");
    for (int i = 0; i < 12; i++) {
        s.turn(i * 30 + 8, 0, 0, 52, 50);
        s.part("wood", i < 4 || i > 9 ? 3 : 2, "r:-1.6,-36,3,36", 0);
        s.part("wood", i < 4 || i > 9 ? 3 : 2, "p:-7,-44 8,-44 6,-35 -5,-35").tone(4, "k:-6,-43 7,-43");
    }
    s.straight();
    s.part("wood", 2, "e:52,50,7,7").tone(3, "e:50,48,4,4").tone(1, "e:52,50,2,2", "iron");
    s.part("wood", 2, "r:8,48,88,5").tone(3, "r:8,48,88,1.6");
    for (int i = 0; i < 15; i++) {          // icicles from the lower rim
        double turn = (20 + i * 10) * M_PI / 180, x = 52 + std::cos(turn) * 42, y = 50 + std::sin(turn) * 42, high = 5 + grain(i, 1, 3) * 12;
        if (y < 93)
            s.part("ice", 3, text("p:{},{} {},{} {},{}", x - 2, y, x + 2, y, x, std::min(95.0, y + high)), 0).tone(5, text("k:{},{} {},{}", x - 1, y, x - .5, std::min(94.0, y + high * .7)));
    }
    for (int i = 0; i < 7; i++)
        s.part("ice", 3, text("p:{},53 {},53 {},{}", 14 + i * 12, 19 + i * 12, 16 + i * 12, 60 + grain(i, 2, 3) * 14), 0).tone(5, text("k:{},53 {},59", 15 + i * 12, 16 + i * 12));
    s.part("ice", 3, "2,95! 12,86 34,88 52,83 74,88 94,85 102,95!").tone(5, "6,93 13,87 34,89 50,85 40,91").tone(4, "k:60,88 90,88");
    return s;
}

PROP(mill_wheel) {
    Sprite s = iced_wheel();
    lantern(s, 52, 56);                     // the last who worked here meant to come back
    return finished(s);
}

// Somebody sits up there and waits for the thaw; the flour is long eaten.
PROP(snow_mill) {
    constexpr int W = 206, FOOT = 147;
    Sprite s(W, FOOT + 1);
    s.form("wood", 3, "p:178,58 206,52 206,60 178,66", 2).tone(4, "k:178,59 205,53");                  // the race, and what ran in it
    s.part("wood", 2, "l:198,60,2 198,140,2", 0).tone(3, "k:197,60 197,140");
    for (int i = 0; i < 6; i++)
        s.part("ice", 4, text("p:{},63 {},63 {},{}", 180 + i * 4, 184 + i * 4, 182 + i * 4, 70 + grain(i, 3, 5) * 16), 0);
    Part logs = s.part("wood", 3, text("r:12,66,84,{}", FOOT - 66));
    texture(s, logs, [](int x, int y) {
        constexpr int ROUND[] = {4, 5, 4, 3, 3, 2, 1};
        return tone("wood", std::max(1, ROUND[(y - 66) % 7] - 1 - (grain(x / 9, (y - 66) / 7, 4) > .74) - (x > 84)));
    });
    Part base = s.part("slate", 3, text("r:8,114,92,{}", FOOT - 114));
    courses(s, base, "slate", 3, 7, 12);
    base.light(-1, "r:86,114,16,40").tone(5, "k:8,114 96,114");
    for (int y = 66; y < 112; y += 7)
        for (int x : {12, 95})
            s.form("blond", 3, text("e:{},{},3.4,3.4", x, y + 3.5), 2).tone(1, text("d:{},{}", x, y + 3));
    s.form("wood", 2, text("r:20,105,28,{}", FOOT - 105), 2);                                           // the door, and the sack that lies before it
    Part door = s.part("wood", 4, text("r:23,108,22,{}", FOOT - 108), 0);
    planks(s, door, "wood", 3, 5);
    s.part("iron", 4, "r:23,116,13,2|r:23,136,13,2|e:41,128,1.4,1.4", 0);
    s.form("canvas", 4, text("52,{}! 51,135 56,129 64,129 69,136 68,{}!", FOOT, FOOT), 5).tone(2, "k:56,130 63,130");
    for (int x : {58, 26}) {                                                                            // a lamp behind both windows
        const int y = x == 58 ? 76 : 74, wide = x == 58 ? 26 : 18;
        s.form("wood", 2, text("r:{},{},{},21", x - 3, y - 3, wide + 6), 1);
        s.part("fire", 3, text("r:{},{},{},15", x, y, wide), 0).tone(4, text("r:{},{},{},12", x + 2, y + 1, wide - 5)).tone(5, text("e:{},{},5,4", x + wide / 2, y + 7));
        s.part("wood", 1, text("r:{},{},2,15|r:{},{},{},1.6", x + wide / 2, y, x, y + 7, wide), 0);
    }
    s.form("slate", 3, "r:72,8,14,26", 3);
    s.form("rime", 4, "1,72! 13,44 26,20! 40,15 58,17 74,15 86,20! 99,46 108,72! 96,76 84,72 68,77 50,73 34,77 18,72 8,76", 14);
    s.part("rime", 5, "l:29,24,.8 46,20,1.3 60,22,.8|l:20,44,.7 30,40,1 38,43,.6|l:62,40,.7 76,36,1.1 86,40,.7", 0);
    s.part("rime", 2, "k:8,75 18,71 34,76 50,72 68,76 84,71 97,75|k:40,58 56,54 70,58|k:74,62 90,58", 0);
    s.form("rime", 4, "e:79,9,8.6,3.4", 2);
    for (int x : {12, 27, 39, 60, 73, 92})
        s.part("cold", 4, text("p:{},74 {},74 {},{}", x, x + 3, x + 1.5, 81 + x % 7), 0);
    s.put_over(iced_wheel(), 92, FOOT - 95);
    lantern(s, 143, FOOT - 40);
    return finished(s);
}

// The first cart of the caravan. The ice held until it stopped to count; the lamp in it still burns.
PROP(caravan_cart) {
    Sprite s(164, 116);
    auto wheel = [&](double x, double y, double r) {
        s.part("wood", 3, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r, x, y, r - 4, r - 4)).tone(4, text("p:{},{} {},{} {},{}", x - r - 1, y - r - 1, x + 2, y - r - 1, x - r - 1, y + 4));
        for (int i = 0; i < 5; i++) {
            double turn = (i * 36 + 14) * M_PI / 180, dx = std::cos(turn) * (r - 3), dy = std::sin(turn) * (r - 3);
            s.part("wood", 3, text("l:{},{},1 {},{},1", x - dx, y - dy, x + dx, y + dy), 0);
        }
        s.form("bronze", 4, text("e:{},{},3.6,3.6", x, y), 2);
    };
    s.part("tree", 2, "l:34,84,1.8 3,106,1.4").tone(3, "k:33,83 3,105");
    s.turn(5, 84, 100, 84, 104);                                    // it went in with its hind wheel first
    s.part("tree", 1, "r:26,80,116,7");
    Part cover = s.form("canvas", 4, "28,66! 24,44 30,20 46,11 88,9 128,12 144,24 150,46 146,66!", 15);
    for (int x : {62, 84, 106, 128})
        cover.tone(2, text("l:{},8,.7 {},36,.7 {},68,.7", x, x + 4, x + 2)).tone(5, text("l:{},10,.8 {},36,.8 {},66,.8", x - 3, x + 1, x - 1));
    s.part("wood", 2, "e:39,42,18,29", 2).tone(4, "p:20,10 40,10 24,50 20,60");
    s.part("fire", 3, "e:39,43,14.6,25.6", 0).tone(4, "e:39,42,11,19").tone(5, "e:39,38,6,8");
    s.part("violet", 1, "p:24,70 24,53 34,53 34,47 46,47 46,56 54,56 54,70", 0).tone(3, "k:24,53 33,53|k:34,47 45,47");      // not a thing is missing
    Part box = s.form("wood", 4, "p:18,64 152,64 148,84 23,84", 4);
    box.tone(2, "k:20,74 150,74|k:62,65 63,83|k:106,65 105,83").tone(5, "k:19,65 151,65");
    s.part("gold", 4, "k:24,69 58,69|k:67,69 102,69|k:110,69 146,69|k:25,80 58,80|k:67,80 102,80|k:110,80 145,80", 0);
    s.form("rime", 4, "42,14! 54,5 86,2 124,5 141,17! 130,20 117,15 102,19 86,14 70,18 56,13", 6);
    wheel(45, 92, 15);
    wheel(122, 90, 19);
    s.straight();
    lantern(s, 16, 62);
    s.part("ice", 2, "p:84,115 92,99 112,103 130,96 158,104 162,115").tone(1, "k:93,101 110,105|k:131,98 156,106");
    for (auto [x, foot, wide, high] : {std::tuple(92, 114, 18, 15), std::tuple(112, 115, 22, 11), std::tuple(136, 114, 20, 20), std::tuple(152, 115, 12, 12)})      // plates that it broke
        s.part("ice", 4, text("p:{},{} {},{} {},{} {},{}", x - wide / 2, foot, x - wide / 3, foot - high, x + wide / 4, foot - high + 4, x + wide / 2, foot), 1).tone(5, text("k:{},{} {},{}", x - wide / 3, foot - high, x + wide / 4, foot - high + 4)).tone(3, text("p:{},{} {},{} {},{}", x + wide / 6, foot - high + 3, x + wide / 2 + 1, foot, x + wide / 6, foot));
    s.form("rime", 4, "0,115! 12,109 30,111 50,106 70,110 90,108 104,112 128,110 146,112 163,115!", 6);
    s.part("rime", 5, "k:14,109 30,111|k:46,107 56,107", 0);
    return finished(s);
}

// It ground for both sides of the pass, until the wind took the cloth off its sails. The miller has a lamp, and no flour.
PROP(gap_windmill) {
    constexpr int FOOT = 157, MIDDLE = 74;
    Sprite s(148, FOOT + 1);
    Part tower = s.form("flag", 3, text("{},{}! 46,96 51,62! 97,62! 102,96 111,{}!", 37, FOOT, FOOT), 16);
    courses(s, tower, "flag", 3, 7, 12);
    tower.light(-1, text("p:88,62 98,62 112,{} 94,{}", FOOT, FOOT)).light(1, text("p:51,62 60,62 52,{} 36,{}", FOOT, FOOT));
    s.form("wood", 3, text("{},{}! 62,124 66,118 74,115 82,118 86,124 86,{}!", 62, FOOT, FOOT), 3);
    Part door = s.part("wood", 4, text("65,{}! 65,126 69,120 74,118 79,120 83,126 83,{}!", FOOT, FOOT), 0);
    planks(s, door, "wood", 3, 5);
    s.part("iron", 4, "r:65,129,11,2|r:65,147,11,2|e:80,140,1.4,1.4", 0);
    s.form("wood", 3, "r:64,88,20,20", 2);
    s.part("fire", 3, "r:67,91,14,14", 0).tone(4, "r:68,92,11,11").tone(5, "e:74,98,4,4");
    s.part("wood", 1, "r:73,91,2,14|r:67,97,14,1.6", 0);
    s.form("wood", 3, "47,65! 48,52 58,40 74,35 90,40 100,52 101,65!", 8).tone(2, "k:49,58 99,58|k:53,50 95,50");
    s.form("rime", 4, "46,56! 52,44 62,35 75,31 88,35 97,44 102,56! 94,52 86,55 76,50 66,54 56,51", 7);
    for (int arm = 0; arm < 4; arm++) {
        s.turn(arm * 90 + 28, 0, 0, MIDDLE, 58);
        if (arm != 1) {                                             // what is left of the cloth
            Part cloth = s.part(arm == 2 ? "canvas" : "red", arm == 2 ? 4 : 3, arm == 0 ? "p:2,-14 13,-14 13,-40 9,-37 8,-52 2,-52" : arm == 2 ? "p:2,-14 13,-14 13,-28 7,-33 2,-30" : "p:2,-22 9,-20 13,-25 13,-52 2,-52", 1);
            cloth.tone(arm == 2 ? 5 : 4, "p:2,-14 5,-14 5,-52 2,-52");
        }
        s.part("wood", 4, "l:0,4,1.8 0,-55,1.3", 1);
        s.part("wood", 3, "l:13,-13,.8 13,-53,.8", 0);
        for (int y = -13; y >= -53; y -= 8)
            s.part("wood", 3, text("l:0,{},.8 13,{},.8", y, y), 0);
    }
    s.straight();
    s.form("bronze", 4, text("e:{},58,5.4,5.4", MIDDLE), 3);
    lantern(s, 94, 124);
    s.form("rime", 4, text("24,{}! 34,149 46,152 58,148 62,{}!|86,{}! 92,149 104,150 114,147 125,{}!", FOOT, FOOT, FOOT, FOOT), 5);
    return finished(s);
}

// What the caravan wouldn't leave behind stands in the lake now.
static Picture ice_block(bool leaning) {
    Sprite s(44, 58);
    if (leaning)
        s.turn(7, 22, 57, 22, 56);
    s.part("ice", 3, "p:3,57 4,20 11,7 25,2 36,9 40,24 41,57").tone(2, "p:32,8 40,24 42,57 33,57");
    if (leaning) {
        s.part("tree", 1, "e:21,36,10,12|-e:21,36,7.4,9", 0);
        s.part("tree", 1, "k:21,25 21,47|k:12,36 30,36|k:14,28 28,44|k:28,28 14,44", 0);
        s.part("canvas", 1, "p:26,44 38,42 38,54 26,54", 0).tone(2, "p:26,44 31,43 30,54 26,54");
    } else {                        // a mule with its load, asleep on its feet
        s.part("fur", 1, "l:12,38,5 28,38,5.4|l:12,36,3.2 8,27,2.4|l:9,25,2.4 4.6,29,1.8|l:10,24,.9 11,18,.6|l:8,23,.8 7,18,.5", 0).tone(2, "k:8,36 26,34|k:7,25 9,30");
        s.part("fur", 1, "l:10,42,1.6 10,53,1.2|l:15,42,1.5 15,53,1.1|l:26,42,1.5 26,53,1.1|l:31,42,1.6 31,53,1.2|k:33,36 35,46", 0);
        s.part("red", 1, "p:15,28 27,28 29,42 14,42", 0).tone(2, "p:15,28 20,28 18,42 14,42");
    }
    s.part("ice", 5, "k:5,48 6,21 11,9 24,3|k:34,15 36,26", 0);
    s.part("ice", 4, "k:27,6 33,14 32,22|k:8,52 22,55|k:17,12 14,18", 0);
    s.straight();
    s.part("snow", 4, "1,57! 7,52 21,54 34,51 43,57!").tone(5, "4,56 9,53 20,55");
    return finished(s);
}

PROP(ice_mule) { return ice_block(false); }
PROP(ice_wheel) { return ice_block(true); }

// Hunters mark whose road it is. The wolves can't read.
PROP(wolf_pole) {
    Sprite s(40, 66);
    s.part("tree", 2, "l:20,65,2 19,14,1.5").tone(3, "l:19.4,65,.8 18.4,14,.7");
    s.part("gfur", 2, "8,30 12,22 20,20 28,22 33,30 31,42 35,56! 28,50 26,60! 21,51 16,61! 13,50 6,55! 10,40").tone(3, "9,31 13,23 20,21 18,34 14,46 9,50 11,40").tone(1, "p:27,22 33,30 33,54 27,48").tone(4, "k:10,30 14,24|k:13,40 11,47");
    // the skull looks down the road
    s.part("bone", 3, "p:10,4 16,9 24,9 30,4 29,14 26,19 24,30 20,33 16,30 14,19 11,14").tone(4, "p:10,4 16,9 20,9 19,22 17,29 14,19 11,14").tone(2, "p:25,9 30,4 29,14 25,20 23,29").tone(0, "p:12,13 17,15 16,18 13,17|p:28,13 23,15 24,18 27,17|p:19,27 21,27 20,30").tone(5, "k:17,31 17,33|k:23,31 23,33");
    s.part("red", 2, "k:14,9 8,16 9,22|k:26,9 33,15 31,22", 0);
    return finished(s);
}

// The first of them, and the largest. Hunters keep a fire in its head, so that the others see who won.
PROP(wolf_skull) {
    Sprite s(184, 122);
    s.form("bone", 3, "14,100! 40,103 84,104 122,100 150,78! 164,88 152,106 124,118 84,120 40,119 16,114", 7);          // the lower jaw
    for (auto [x, high] : {std::pair(30, 24), {48, 9}, {60, 10}, {73, 12}, {87, 12}, {101, 11}})
        s.form("bone", 4, text("{},104! {},{} {},{} {},104!", x - 5, x - 2, 104 - high, x + 1, 104 - high, x + 5), 3);
    s.part("ink", 0, "p:34,76 118,78 146,76 130,98 96,100 38,98", 1);
    s.part("lava", 2, "p:96,88 140,82 128,95 100,98", 0).tone(3, "p:108,89 136,84 126,93");
    for (auto [x, high] : {std::pair(22, 27), {42, 10}, {55, 10}, {69, 12}, {84, 14}, {99, 12}})
        s.form("bone", 4, text("{},78! {},{} {},{} {},78!", x - 5.5, x - 2, 78 + high, x + 1, 78 + high, x + 5.5), 3);
    s.form("bone", 4, "p:112,18 132,6 154,8 172,24 180,46 166,40 146,24", 5);                                          // the ridge that its jaws hung from
    Part head = s.form("bone", 4, "4,64! 10,53 34,47 62,41! 84,30 100,18! 124,14 146,17 166,32 176,52! 170,70 152,80! 118,84 78,83 36,82 10,80!", 13);
    head.tone(3, "52,58! 74,52 88,56 98,70 110,78 84,78 60,72").tone(2, "66,62! 80,58 90,66 100,77 82,75");             // hollow under the eye
    head.tone(2, "k:20,58 44,52 70,49|k:84,32 92,42|k:150,20 146,32 156,42 152,50").tone(5, "l:22,53,.8 46,48,1 66,43,.8");
    for (int i = 0; i < 40; i++)
        if (int x = 14 + int(grain(i, 1, 7) * 150), y = 34 + int(grain(i, 2, 7) * 46); head.mask().at(x, y + 3))
            s.part("bone", i % 3 ? 3 : 5, text("k:{},{} {},{}", x, y, x + 4, y + i % 2), 0);
    s.form("bone", 3, "l:100,76,3.6 126,81,5 150,74,4.4 168,60,3", 4);
    s.part("ink", 0, "p:8,65 13,57 27,55 29,60 19,70 9,72", 1);
    s.part("ink", 0, "88,60! 96,46 114,36! 130,42! 128,56 114,66! 98,67", 2);
    s.part("lava", 2, "95,60! 102,50 116,43 124,47 122,56 112,62! 101,63", 0).tone(3, "100,60! 106,52 118,47 119,55 111,61").tone(4, "104,60! 109,54 116,51 115,57 110,60").tone(5, "e:111,57,2.4,1.8");
    s.form("bone", 5, "84,56! 92,40 112,28 134,32! 134,40! 114,37 98,46", 4).tone(3, "k:86,56 98,45 114,37 133,41");        // a heavy brow
    s.part("bone", 1, "k:142,38 134,30 126,32|k:146,44 150,56 144,62|k:150,40 160,46", 0);
    s.form("iron", 4, "p:136,30 150,26 158,40 152,50 140,46", 3);
    s.part("tree", 3, "l:150,34,1.7 174,6,1.5", 1);
    s.part("red", 3, "l:170,10,1.8 178,16,1.6 181,26,1", 0);
    return finished(s);
}

// A stone for each who got through, a ribbon for each who didn't.
static Picture cairn(bool tall) {
    Sprite s(58, 66);
    double x = tall ? 17 : 21, top = tall ? 2 : 12;
    s.part("tree", 2, text("l:19,46,1.4 {},{},.9", x, top)).tone(3, text("k:18,44 {},{}", int(x), int(top) + 1));
    static const char* CLOTH[] = {"red", "gold", "teal", "white", "blue"};
    for (int i = 0; i < (tall ? 5 : 3); i++) {              // the wind never turns
        double y = top + 2 + i * 5.4, far = 34 - i * 3 - grain(i, tall, 4) * 9, sway = i % 2 ? 2.4 : -2;
        s.part(CLOTH[(i + tall * 2) % 5], 3, text("l:{},{},1.6 {},{},1.5 {},{},1.2 {},{},.7", x + 1, y, x + far * .35, y + sway, x + far * .7, y - sway, x + far, y + sway * .6))
            .tone(4, text("k:{},{} {},{}", x + 2, y - 1, x + far * .35, y + sway - 1)).tone(2, text("k:{},{} {},{}", x + far * .6, y - sway * .6 + 1, x + far * .9, y + sway * .4 + 1));
    }
    struct Stone {
        double x, y, w, h;
    };
    for (const Stone& stone : {Stone{12, 28, 13, 10}, {8, 35, 12, 11}, {18, 35, 13, 11}, {4, 43, 14, 12}, {15, 44, 12, 11}, {25, 42, 13, 13}, {1, 53, 14, 12}, {13, 54, 15, 11}, {27, 53, 15, 12}})
        if (tall || stone.y > 30)
            boulder(s, stone.x, stone.y, stone.w, stone.h, "slate", int(stone.x + stone.y));
    return finished(s);
}

PROP(cairn_tall) { return cairn(true); }
PROP(cairn_low) { return cairn(false); }
PROP(cairn_tall_b) { return cairn(false); }

// They hang a lamp for each who is out.
static Picture fir_of_lamps(bool one) {
    Sprite s(72, 98);
    s.part("tree", 2, "l:36,97,3 36,60,2.4").tone(3, "l:35,97,1.2 35,60,1");
    for (int i = 6; i >= 0; i--) {
        double y = 12 + i * 11, w = 6 + i * 4;
        std::string shape = text("p:36,{}", y - 11);
        for (int k = 0; k <= 8; k++)
            shape += text(" {},{}", 36 + w - k * w / 4, y + 6 + (k % 2 ? 3 : 0) - std::abs(k - 4) * .9);
        s.part("leaf", 2, shape).tone(3, text("p:36,{} {},{} {},{}", y - 11, 36 - w, y + 7, 36.0, y + 5)).tone(1, text("p:37,{} {},{} {},{}", y - 5, 36 + w, y + 10, 36 + w * .4, y + 10));
    }
    for (auto [x, y] : {std::pair(20, 58), std::pair(50, 52), std::pair(30, 42), std::pair(14, 80), std::pair(56, 78), std::pair(36, 70), std::pair(44, 30)}) {
        s.part("iron", 1, text("k:{},{} {},{}", x + 2, y - 4, x + 2, y), 0);
        s.part("iron", 2, text("r:{},{},5,7", x, y)).tone(1, text("r:{},{},3,4", x + 1, y + 1.6), "glass").tone(3, text("k:{},{} {},{}", x, y, x + 3, y));
        if (!one || x == 30)
            s.part("fire", 3, text("r:{},{},3,4", x + 1, y + 2), 0).tone(5, text("r:{},{},1,2", x + 2, y + 3));
    }
    return finished(s);
}

PROP(town_fir) { return fir_of_lamps(false); }
PROP(lamp_fir) { return fir_of_lamps(true); }           // all but one went dark the same night

// This one gave up its needles, and kept the lamps.
PROP(lamp_fir_b) {
    Sprite s(70, 88);
    s.part("tree", 2, "l:35,87,3.4 34,50,2.4 37,20,1.6 35,4,.5").tone(3, "l:34,87,1.4 33,50,1 36,20,.6");
    for (auto [y, far, up] : {std::tuple(66, 25, 7), std::tuple(50, 22, 8), std::tuple(35, 17, 7), std::tuple(21, 11, 6)})
        for (int side : {-1, 1}) {
            double x = 35 + side * far * (side < 0 ? 1 : .84), top = y - up + (side > 0) * 5;
            s.part("tree", side < 0 ? 3 : 2, text("l:35,{},1.6 {},{},1.1 {},{},.4", y, 35 + side * far * .5, y - 1, x, top), 1);
            s.part("tree", 2, text("l:{},{},.8 {},{},.4", 35 + side * far * .6, y - 2, 35 + side * far * .76, y + 5), 0);
        }
    for (auto [x, y] : {std::pair(11, 64), std::pair(51, 67), std::pair(16, 47), std::pair(47, 51), std::pair(22, 33)}) {
        s.part("iron", 1, text("k:{},{} {},{}", x + 2, y - 3, x + 2, y), 0);
        s.part("iron", 2, text("r:{},{},5,7", x, y)).tone(1, text("r:{},{},3,4", x + 1, y + 1.6), "glass").tone(3, text("k:{},{} {},{}", x, y, x + 3, y));
        if (x == 47)
            s.part("fire", 3, text("r:{},{},3,4", x + 1, y + 2), 0).tone(5, text("r:{},{},1,2", x + 2, y + 3));
    }
    return finished(s);
}
