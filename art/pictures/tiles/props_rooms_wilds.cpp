// Large outdoor props for act 1.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A tree hung with lanterns.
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

// A gate made of the ribs of a large animal, whose skull faces the path.
PROP(rib_gate) {
    constexpr double X = 80;
    Sprite s(160, 126);
    for (int i = 0; i < 4; i++) {                                    // from the back to the front
        const double half = 40 + i * 7.6, top = 12 + i * 3.4, foot = 96 + i * 8, thick = 2.6 + i * .5;
        const int level = std::min(i + 1, 3);
        // The spine.
        s.form("bone", level, text("e:{},{},{},{}|l:{},{},2 {},{},.6", X, top, 6 + i, 4 + i * .6, X, top - 2, X, top - 9), 3);
        for (int side : {-1, 1}) {
            auto rib = [&](double off, double size) {
                auto at = [&](double far, double y, double r) { return text("{},{},{} ", X + side * half * far + off, y + off, r * size); };
                return "l:" + at(.08, top + 1, thick * .8) + at(.5, top + 4, thick) + at(.86, top + 20, thick * 1.15) + at(1, top + 44, thick * 1.2) + at(.95, (top + 44 + foot) / 2, thick * 1.1) + at(.8, foot, thick * .7);
            };
            s.part(land.a.ramp, 1, text("e:{},{},8,2", X + side * half * .8, foot), 0);
            s.part("bone", level, rib(0, 1), 2).tone(level - 1, rib(thick * .6, .5)).tone(std::min(level + (side < 0 ? 2 : 1), 5), rib(-thick * .45, .36));
        }
    }
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return X + side * off; };
        s.form("bone", 3, text("l:{},24,4 {},22,3.4 {},12,2.4 {},3,.7", x(10), x(25), x(35), x(36)), 3);  // horns
    }
    s.form("bone", 4, text("{},32! {},20 {},14 {},20 {},32! {},40 {},56! {},60 {},56! {},40", X - 17, X - 14, X, X + 14, X + 17, X + 10, X + 8, X, X - 8, X - 10), 9);
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return X + side * off; };
        s.part("ink", 0, text("p:{},29 {},27 {},35 {},38", x(14), x(4), x(4), x(10)), 0).tone(3, text("e:{},33,2.6,2.2", x(8)), "fire").tone(5, text("e:{},33,1.2,1", x(8)), "fire");
        s.part("ink", 0, text("l:{},49,1.3 {},53,.8", x(3), x(3.6)), 0);
    }
    s.part("bone", 2, text("k:{},16 {},22 {},27|k:{},40 {},47", int(X) + 3, int(X) + 1, int(X) + 4, int(X), int(X)), 0);
    for (int x = int(X) - 7; x < X + 7; x += 3)
        s.part("bone", 5, text("p:{},57 {},57 {},63", x, x + 2, x + 1), 0);
    return finished(s);
}

// A house in the skeleton of a large animal, with its entrance between the ribs.
PROP(rib_hall) {
    Sprite s(170, 112);
    // The far ribs, in shadow.
    for (int i = 0; i < 6; i++) {
        double x = 64 + i * 15.4, top = 26 + std::abs(i - 2) * 4, low = 95 - std::abs(i - 2.6);
        s.part("bone", 1, text("l:{},{},2 {},{},2.4 {},{},2 {},{},.7", x, top, x + 12, top + 20, x + 15, top + 42, x + 8, low)).tone(2, text("l:{},{},.8 {},{},.9", x + 1, top + 2, x + 11, top + 20));
    }
    // The spine, each joint with a spike.
    constexpr std::pair<double, double> SPINE[] = {{47, 64}, {52, 53}, {58, 43}, {66, 34}, {76, 27}, {87, 22}, {99, 20}, {111, 21}, {122, 25}, {132, 31}, {141, 39}, {149, 49}, {155, 60}, {160, 71}, {164, 82}, {166, 92}, {167, 100}};
    for (int i = 16; i >= 0; i--) {
        auto [x, y] = SPINE[i];
        double a = .5 - i * .17, high = i > 11 ? 5 : 7 + 3 * std::sin(i * .3), thick = i > 9 ? 7 - (i - 9) * .5 : 7;
        s.form("bone", i < 8 ? 3 : 2, text("l:{},{},2.6 {},{},.5", x, y, x - std::sin(a + .5) * high * 1.2, y - std::cos(a) * high * 1.5), 2);
        s.form("bone", i < 8 ? 3 : 2, text("e:{},{},{},{},{}", x, y, thick, thick * .74, std::min(i * 14 - 80, 80)), 4);
    }
    // Hides as a roof, and a lamp at the entrance.
    Part roof = s.form("leath", 2, "74,30! 88,27 104,25 121,29! 128,44 127,62! 121,57 115,64 108,58 100,66 93,58 86,65 79,57 72,63! 70,46", 9);
    roof.tone(1, "l:88,29,1 84,46,1.2 86,62,.6|l:108,27,.9 110,44,1.2 108,58,.5").tone(3, "l:80,32,1.2 76,48,1.4|l:98,28,1 96,46,1.6 97,58,.6").tone(1, "r:113,40,8,9", "red").tone(2, "r:114,41,6,7", "red");
    s.part("canvas", 3, "k:113,38 113,41|k:120,48 122,50|k:112,48 115,50|k:120,39 122,41", 0);
    // The near ribs, which stick in the ground.
    for (int i = 0; i < 6; i++) {
        double x = 62 + i * 15.6, top = 33 + std::abs(i - 2.4) * 4, low = 105 - std::abs(i - 2.6) * 1.4;
        if (i == 2)
            low = 66;                                                   // the entrance
        else
            s.part(land.a.ramp, 1, text("e:{},{},5,1.5", x - 4, low), 0);
        s.form("bone", i < 4 ? 3 : 2, text("l:{},{},3 {},{},3.8 {},{},3.4 {},{},1.3", x, top, x - 11, top + (low - top) * .3, x - 13, top + (low - top) * .65, x - 5, low), 3).tone(4, text("l:{},{},.8 {},{},1 {},{},.7", x - 3, top + 4, x - 12.6, top + (low - top) * .32, x - 14.6, top + (low - top) * .6));
    }
    s.part("iron", 2, "k:88,66 88,71|r:85,71,7,10", 0).tone(3, "r:86,72,5,8", "fire").tone(5, "r:87,74,3,4", "fire");
    // The skull, on its lower jaw: with horns and a long snout.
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

// A house in the skull of a giant.
PROP(skull_house) {
    Sprite s(150, 92);
    s.turn(0, 75, 102, 75, 92, .9);
    s.part(land.a.ramp, 1, "e:75,95,70,6", 0);
    s.form("bone", 2, "l:42,40,8 24,38,7 10,28,5 7,14,2.6 12,5,.6", 5);                          // horns
    s.form("bone", 2, "l:108,40,8 126,38,6.6 138,30,5.4", 5);                                  // one is broken off
    for (auto [x, y] : {std::pair(30, 38), std::pair(23, 36), std::pair(17, 31), std::pair(12, 24), std::pair(120, 38), std::pair(127, 36)})
        s.part("bone", 1, text("k:{},{} {},{}", x, y - 5, x - 1, y + 5), 0);
    Part skull = s.form("bone", 4, "30,62! 27,52 31,42 29,28 42,12 62,5 84,5 106,12 120,28 119,42 123,52 120,62! 112,70 108,82 99,97! 50,97! 42,82 38,70", 18);
    texture(s, skull, [&](int x, int y) {                                                      // traces of rain
        const Tone t = s.get(x, y);
        const double worn = hills(x / 15.0, y / 9.0, 64, 7);
        return worn < .3 ? t.darker(1) : t;
    });
    s.part("bone", 1, "k:75,5 72,12 77,18 73,24 76,31|k:77,18 86,22 90,19|k:44,14 49,21 45,27|k:104,14 101,22 107,28", 0);
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return 75 + side * off; };
        // The ridge above the eye.
        s.form("bone", 4, text("{},52! {},40 {},35 {},39 {},50! {},44 {},44", x(44), x(40), x(24), x(10), x(8), x(20), x(34)), 3);
        s.part("ink", 0, text("{},55 {},46 {},45 {},55 {},65 {},68 {},63", x(38), x(32), x(17), x(11), x(15), x(27), x(36)), 1);
        // cheekbones.
        s.form("bone", 3, text("{},60! {},70 {},74 {},80 {},78 {},68", x(45), x(34), x(22), x(22), x(34), x(43)), 4);
    }
    // A lit room behind the eye socket.
    s.part("ember", 1, "e:50,57,11,8.6", 0).tone(2, "e:50,58,9,6.6").tone(3, "e:50,59,6.4,4.8").tone(4, "e:50,60,3.6,2.6");
    s.part("wood", 1, "r:49,47,2,20|r:38,56,24,2", 0);
    // A curtain in the other eye socket.
    s.part("leath", 2, "p:87,47 112,47 111,62 106,66 101,62 96,67 90,61 88,58", 0).tone(3, "k:92,48 92,60|k:99,48 99,62|k:106,48 106,62");
    s.part("ink", 0, "75,58! 82,72 77,75 75,72 73,75 68,72", 0);
    // The entrance between the teeth.
    s.part("ink", 0, "52,97! 53,86 62,82 88,82 97,86 98,97!", 1).tone(1, "e:72,99,21,14", "ember").tone(2, "e:71,99,15,10", "ember").tone(3, "e:70,99,10,6", "ember");
    for (auto [x, high] : {std::pair(54, 10), std::pair(60, 8), std::pair(84, 9), std::pair(90, 7), std::pair(96, 11)})
        s.form("bone", 4, text("{},82! {},{} {},{} {},82!", x - 3.0, x - 2.2, 83 + high, x + 2.2, 83 + high, x + 3.0), 2);
    s.form("iron", 3, "r:94,0,6,15|r:92,0,10,3", 2);                                          // a stove pipe
    boulder(s, 18, 85, 24, 16, "lime", 3);
    boulder(s, 36, 91, 14, 10, "lime", 4);
    boulder(s, 108, 87, 22, 14, "lime", 6);
    stamp(s, 42, 85, land.a.growth, "..e.e.... .deedee.. ddcdded.e cddccddde bccbcccdd");
    stamp(s, 96, 86, land.a.growth, "...e.e.. e.deed.e dedccded cddccddc");
    stamp(s, 64, 6, land.a.growth, "..e.... .ee.e.. deedde. cddeddd bccdcdc");
    run_out(s);
    return finished(s);
}

// A hut on stilts.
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

// A gate hung with bowls on strings.
PROP(bowl_gate) {
    Sprite s(126, 112);
    s.form("tree", 3, "l:14,109,4 20,60,3.4 12,14,2.4|l:110,109,4 104,58,3.4 114,12,2.4", 3);
    s.form("tree", 3, "l:6,24,2.6 60,14,3 120,22,2.4", 2);
    s.form("bone", 4, "48,20! 46,10 52,3 72,3 78,10 76,20! 72,26 70,34 54,34 52,26", 6);
    s.form("bone", 4, "l:49,8,2.6 36,4,2 30,10,.8|l:75,8,2.6 88,4,2 94,10,.8", 2);
    s.part("ink", 0, "p:52,14 60,18 58,23 52,21|p:72,14 64,18 66,23 72,21|p:62,24 64,29 60,29", 0).tone(3, "d:56,18 68,18", "fire");
    for (int i = 0; i < 7; i++) {                                                         // strings of bowls
        double x = 22 + i * 13.4, y = 22 - (i < 4 ? i : 6 - i) * 1.6;
        int count = i == 3 ? 0 : 2 + (i * 5) % 3;
        s.part("leath", 3, text("k:{},{} {},{}", x, y, x, y + 8 + count * 12), 0);
        for (int n = 0; n < count; n++) {
            double at = y + 10 + n * 12;
            if ((i + n) % 3 == 2) {
                s.part("iron", 4, text("e:{},{},2.2,3|l:{},{},.8 {},{},.8", x, at + 7, x, at - 1, x, at + 6));
            } else {
                s.form("white", 3, text("{},{}! {},{} {},{} {},{}!", x - 5.4, at, x - 3, at + 6, x + 3, at + 6, x + 5.4, at), 2);
                s.part((i + n) % 2 ? "blue" : "red", 3, text("k:{},{} {},{}", x - 4, at + 3, x + 3, at + 3), 0);
            }
        }
    }
    for (int x : {18, 106}) {
        s.form("red", 3, text("p:{},64 {},64 {},92 {},84 {},90", x - 8, x + 8, x + 6, x, x - 7), 2);
        s.part("bone", 4, text("k:{},70 {},80|k:{},70 {},80|k:{},70 {},80", x - 4, x - 4, x, x, x + 4, x + 4), 0);
    }
    return finished(s);
}

// The gravedigger's hut.
PROP(digger_hut) {
    Sprite s(132, 118);
    Part wall = s.part("tree", 3, "p:22,54 104,50 106,112 20,112");
    planks(s, wall, "tree", 3, 7, true);
    wall.light(-1, "p:88,50 106,50 106,112 90,112|r:20,50,86,6");
    Part roof = s.part("slate", 3, "p:8,58 34,14 96,8 120,54 104,57 62,55 24,60");
    shingles(s, roof, "slate", 3, 5, 7);
    roof.light(1, "p:8,58 34,14 50,12 36,58").light(-1, "p:96,8 120,54 104,57 92,30");
    s.form("slate", 3, "r:84,2,11,18", 3);
    s.form("wood", 3, "p:36,66 52,64 57,76 53,112 36,112 32,76", 3);  // the door, made of a coffin lid
    s.part("bone", 4, "l:44,72,1 44,92,1|l:39,79,1 49,78,1", 0);
    s.part("wood", 1, "r:66,66,26,20");
    s.part("fire", 3, "r:68,68,22,16", 0).tone(4, "r:69,69,15,12").tone(5, "r:70,71,7,6").tone(1, "r:78,68,2,16|r:68,75,22,1", "wood");
    s.part("ink", 1, "84,84! 84,77 87,73 90,77 90,84!", 0);                                           // a lit window
    for (int i = 0; i < 3; i++)                                                              // spades
        s.form("wood", 3, text("l:{},110,1.3 {},70,1.2", 98 + i * 8, 102 + i * 6), 1);
    for (int i = 0; i < 3; i++)
        s.form("iron", 3, text("p:{},62 {},62 {},72 {},77 {},72", 98 + i * 6, 106 + i * 6, 106 + i * 6, 102 + i * 6, 98 + i * 6), 2);
    for (auto [x, y] : {std::pair(62, 104), std::pair(66, 97)}) {  // a table and two seats
        s.form("leath", 3, text("p:{},{} {},{} {},{} {},{}", x, y, x + 26, y, x + 29, y + 8, x - 2, y + 8), 2);
        s.part("bone", 4, text("l:{},{},.8 {},{},.8|l:{},{},.8 {},{},.8", x + 4, y + 4, x + 22, y + 4, x + 9, y + 2, x + 9, y + 6), 0);
    }
    great_lantern(s, 27, 70);
    s.part("white", 4, "r:72,94,4,3|r:78,94,4,3|r:85,95,4,3", 0).tone(3, "d:73,95 86,96", "red");
    return on_ground(finished(s), 66, 111, 62, 8);
}

// An upright boat used as a shrine.
PROP(boat_shrine) {
    Sprite s(88, 118);
    s.form("wood", 3, "12,112! 12,66 20,30 44,2! 68,30 76,66 76,112!", 8);
    s.part("wood", 1, "20,110! 20,66 27,36 44,14! 61,36 68,66 68,110!").tone(2, "p:20,40 40,20 36,110 20,110");
    for (int y : {34, 52, 70, 88})
        s.part("wood", 3, text("r:{},{},{},3", 20 + std::max(0, (60 - y) / 4), y, 48 - 2 * std::max(0, (60 - y) / 4)), 0).tone(4, text("r:20,{},30,1", y));
    s.form("teal", 3, "32,104! 33,78 36,66 44,62 52,66 55,78 56,104!", 6);  // a carved ferryman with his pole
    s.form("pale", 3, "38,62! 38,52 44,47 50,52 50,62! 47,67 41,67", 3);
    s.part("ink", 0, "d:41,57 46,57 47,57|k:42,62 46,62", 0);
    s.form("canvas", 3, "34,53! 40,46 48,46 54,53!", 2);
    s.form("tree", 4, "l:60,104,1.4 59,34,1.2", 1);
    s.part("teal", 4, "k:40,76 52,80", 0);
    s.form("pale", 3, "e:58,80,2.6,2.4", 1);
    great_lantern(s, 44, 22);
    s.part("wood", 4, "r:14,102,60,4").tone(5, "r:14,102,40,1");
    for (int x : {20, 26, 33, 52, 59, 66})
        candle(s, x, 95 - x % 4, 7 + x % 4);
    for (auto flower : {"e:15,108,3,2", "e:24,110,3,2", "e:68,109,3,2"})
        s.part("white", 4, flower).tone(5, flower);
    return on_ground(finished(s), 44, 111, 40, 7);
}

// The remains of a house: its door and its fireplace.
PROP(knocked_door) {
    Sprite s(128, 112);
    s.form("tree", 2, "l:13,98,2.8 12,50,2.4|l:114,98,2.8 115,66,2.2 113,58,1|l:12,51,2.4 60,12,2.2 84,31,2 90,37,.9", 2);
    s.form("tree", 3, "l:8,50,2 72,50,1.8|l:60,14,1.8 60,50,1.8", 2);
    Part roof = s.form("rust", 3, "p:2,55 54,8 62,7 60,14 53,15 54,23 45,25 46,34 36,35 35,44 25,45 22,55 12,59", 2);
    shingles(s, roof, "rust", 3, 5, 7);
    Part wall = s.form("stone", 3, "p:6,101 7,76 14,74 15,68 26,69 27,75 70,76 71,80 100,81 101,74 112,73 113,80 120,81 121,91 124,92 123,101 112,104 90,101 70,104 40,102 22,105", 4);
    courses(s, wall, "stone", 3, 6, 10);
    Part chimney = s.form("stone", 4, "76,102! 76,68 81,54 82,20! 103,19! 104,54 109,68 110,102!", 6);
    courses(s, chimney, "stone", 4, 6, 10);
    chimney.light(1, "p:74,0 86,0 84,104 74,104").light(-1, "p:100,0 112,0 112,104 102,104");
    s.form("stone", 4, "r:79,16,28,5", 2);
    s.part("ink", 1, "82,100! 82,84 86,77 93,75 100,77 104,84 104,100!", 0).tone(2, "e:93,97,11,15", "ember").tone(3, "e:93,99,9,10", "ember");
    flame(s, 93, 99, 1.4);
    s.form("tree", 3, "l:84,100,1.8 102,98,1.8|l:85,98,1.6 101,101,1.6", 1);
    s.form("wood", 3, "r:77,70,32,4", 1).tone(5, "r:78,70,20,1");  // a cup on the shelf
    s.part("white", 4, "r:82,65,5,5", 0).tone(2, "r:86,65,1,5");
    s.form("wood", 4, "r:28,42,5,60|r:59,42,5,60|r:24,37,44,6", 3);
    Part door = s.part("red", 3, "r:33,43,26,58");
    planks(s, door, "red", 3, 5, true);
    door.light(1, "r:33,43,5,58").light(-1, "r:53,43,6,58");
    s.part("iron", 3, "r:33,51,19,2|r:33,90,19,2", 0).tone(4, "r:33,51,10,1|r:33,90,10,1");
    s.part("bronze", 4, "e:46,66,3.6,4.4|-e:46,67,1.8,2.4", 1).tone(5, "d:44,63");  // the knocker
    s.part("red", 5, "k:40,75 43,81|k:44,74 46,80", 0);  // two scratches
    s.form("stone", 4, "24,106! 22,102 26,100 66,100 70,103 67,107 46,108", 2);
    s.part("iron", 2, "k:64,48 71,48 71,52", 0);
    great_lantern(s, 71, 54);
    for (auto [x, y] : {std::pair(6, 97), std::pair(15, 100), std::pair(70, 99), std::pair(112, 98)})
        stamp(s, x, y, land.a.growth, "..e..e. .deede. dedcddd cddccdc");
    return on_ground(finished(s), 64, 104, 62, 6);
}

// The imps' battering ram.
PROP(imp_ram) {
    Sprite s(158, 108);
    auto wheel = [&](double x, double y, int level) {
        s.form("wood", level, text("e:{},{},13,13|-e:{},{},9,9", x, y, x, y), 2);
        s.part("wood", level, text("l:{},{},1.3 {},{},1.3|l:{},{},1.3 {},{},1.3|l:{},{},1.3 {},{},1.3", x, y - 10, x, y + 10, x - 9, y - 5, x + 9, y + 5, x - 9, y + 5, x + 9, y - 5), 0);
        s.form("iron", level, text("e:{},{},3.4,3.4", x, y), 2);
    };
    wheel(76, 84, 1);
    wheel(132, 84, 1);
    s.form("tree", 1, "l:70,82,2 72,24,2|l:138,82,2 136,24,2", 2);
    // A fallen oak with bark and stumps of branches.
    Part oak = s.form("tree", 4, "38,49! 60,46 90,47 118,45 144,46! 147,56 144,67! 116,68 88,66 62,68 38,65!", 9);
    oak.tone(2, "k:48,51 60,50 71,52|k:80,51 96,52 107,50|k:54,56 68,57 76,56|k:88,57 99,56 118,57|k:112,52 128,51|k:58,62 74,62|k:84,62 92,61 106,63|k:118,62 132,61")
        .tone(5, "k:50,49 57,48|k:84,49 93,49|k:114,48 124,48|k:62,54 66,54|k:101,54 108,54").tone(1, "e:98,58,3.6,2.4").tone(3, "e:98,58,1.8,1");
    s.form("tree", 3, "l:122,48,3 126,41,2.4", 2);
    s.part("fur", 4, "e:126.4,40,2.4,1.5", 0);
    s.form("fur", 4, "e:144,56.5,6,10.5", 3);
    s.part("fur", 2, "e:144,56.5,4.6,8.4|-e:144,56.5,3.7,7.2|e:144,56.5,2.6,4.8|-e:144,56.5,1.7,3.4|d:144,56", 0);
    for (int x : {66, 92, 118})                                 // the chains it hangs from
        s.part("canvas", 4, text("l:{},28,1 {},46,1|l:{},28,1 {},46,1|l:{},45,1.2 {},57,1.2 {},68,1.2|l:{},45,1.2 {},57,1.2 {},68,1.2", x - 4, x - 1, x + 5, x + 2, x - 2, x - 3, x - 2, x + 2, x + 1, x + 2), 1)
            .tone(2, text("d:{},32 {},36 {},40 {},50 {},54 {},58 {},62", x - 3, x - 2, x - 2, x - 2, x - 3, x - 3, x - 2));
    s.form("wood", 3, "r:46,76,104,5", 2).tone(4, "r:47,76,70,1");
    s.form("wood", 4, "l:54,80,2.4 57,24,2.2|l:146,80,2.4 143,24,2.2", 2);
    wheel(66, 92, 4);
    wheel(128, 92, 4);
    // A roof of hides in different colours.
    s.form("wood", 4, "l:46,9,2 152,7,2", 1);
    Part hides = s.form("leath", 3, "56,6! 98,4 146,5! 151,16 156,29! 149,27 145,33 138,28 128,30 122,35 116,29 104,30 96,28 90,34 83,30 72,29 66,34 60,29 46,32! 49,18", 5);
    hides.tone(3, "p:82,0 117,0 121,40 78,40", "fur").tone(4, "e:94,14,6,4|e:107,20,5,3.4|e:90,23,3,2", "fur").tone(2, "p:118,0 120,20 122,40 119,40 116,20 115,0|p:83,0 81,20 80,40 77,40 80,20 81,0")
        .tone(5, "d:80,9 84,9 79,15 83,15 78,21 82,21 78,27 82,27 115,9 119,9 116,15 120,15 117,21 121,21 118,27 122,27", "canvas")
        .tone(2, "k:62,12 58,26|k:70,10 68,25|k:132,10 136,24|k:142,11 148,24").tone(4, "k:58,8 78,7|k:122,7 142,7");
    // The iron head of the ram, in the shape of a goat.
    s.form("bone", 3, "l:30,43,3.6 22,34,3.4 20,22,2.8 26,13,2.2 35,11,1", 2).tone(2, "k:17,33 24,31|k:17,26 23,26|k:18,19 23,21|k:23,13 26,17");
    s.form("iron", 2, "r:42,45,7,24", 3).tone(4, "d:44,49 44,57 44,65");
    s.form("iron", 4, "p:34,56 46,52 53,58 48,61 38,62", 3);                                               // an ear
    s.form("leath", 2, "9,71! 16,70 20,74 17,82 12,90! 12,80", 3).tone(4, "k:13,73 13,84").tone(1, "k:16,73 15,82");
    Part head = s.form("iron", 4, "44,46! 36,41 27,43 21,50 13,56 5,61 3,67 6,71 11,73 20,73 28,72 36,71 44,68!", 7);
    head.tone(1, "k:5,70 12,69 19,67|k:6,65 8,64 8,66").tone(5, "p:24,46 27,44 18,54 8,60 7,60").tone(2, "k:30,71 33,64 32,56")
        .tone(5, "d:36,48 37,57 37,66 27,69").tone(0, "p:19,55 28,51 30,56 26,59 21,59");
    s.part("fire", 4, "e:25,56,2.6,1.8", 0).tone(5, "d:24,55 25,55");
    s.part("white", 4, "d:9,68 12,68 15,67 9,70 13,70", 0);
    s.part("red", 3, "l:33,45,1.2 30,50,1|l:37,47,1.2 35,53,1", 0);
    Part horn = s.form("bone", 4, "l:35,44,4.6 32,33,4.4 36,22,3.8 46,17,3 55,21,2.1 57,29,.9", 4);
    horn.tone(2, "k:30,39 38,38|k:28,33 36,32|k:30,27 38,29|k:33,21 40,25|k:39,16 43,22|k:46,14 47,20|k:53,17 50,22");
    return on_ground(finished(s), 92, 102, 66, 6);
}

}
