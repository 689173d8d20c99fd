#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// What those at the tavern's fire once did, walking about by itself. All are twice a man's height.
namespace {

// Fingers or claws, fanned out from a hand.
void claws(Sprite& s, const char* ramp, int level, double x, double y, double direction, double length, double thick = 1.4, int fingers = 4) {
    for (int i = 0; i < fingers; i++) {
        double a = (direction + (i - (fingers - 1) / 2.0) * 24) * M_PI / 180;
        s.form(ramp, level, text("l:{},{},{} {},{},{} {},{},.4", x, y, thick, x + length * 0.55 * std::cos(a), y + length * 0.55 * std::sin(a), thick * 0.85, x + length * std::cos(a + 0.12), y + length * std::sin(a + 0.12)), 1);
    }
}

}

// He burned the granary so that the children were warm, and still holds the fire out to them.
PICTURE(monster("fire_demon"), 0, 94) {
    Sprite s(124, 94);
    const char* H = "basalt";
    // Wings that burned through; their hems still glow.
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 62 + side * at; };
        s.form("coal", side < 0 ? 3 : 2, text("{},40! {},20 {},5! {},20 {},34! {},36 {},52! {},50 {},66! {},58", x(14), x(34), x(56), x(54), x(60), x(49), x(50), x(41), x(36), x(18)), 7).as(Limb::WING);
        s.part("fire", side < 0 ? 2 : 1, text("l:{},34,.7 {},36,1 {},52,.7|l:{},52,.7 {},50.4,1 {},66,.7", x(59), x(50), x(50), x(49), x(41), x(37)), 0).as(Limb::WING);
        s.form(H, side < 0 ? 4 : 3, text("l:{},40,3 {},20,2.4 {},6,.8|l:{},21,1.8 {},33,.6|l:{},22,1.8 {},51,.6|l:{},24,1.6 {},64,.6", x(16), x(34), x(56), x(36), x(59), x(34), x(49), x(32), x(37)), 2).as(Limb::WING);
    }
    // Legs of a beast: knees ahead, heels in the air, three toes on the ground.
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 62 + side * at; };
        int level = side < 0 ? 4 : 3;
        s.form(H, level, text("l:{},58,9 {},69,8 {},72,6.4", x(9), x(17), x(18)), 8).as(leg(side < 0));
        s.form(H, level, text("l:{},72,5.6 {},81,4 {},87,4", x(18), x(13), x(17)), 4).as(leg(side < 0));
        for (double toe : {25.0, 19.5, 13.5})
            s.form(H, level + 1, text("l:{},86.6,3.4 {},91,2.4", x(17), x(toe)), 3).as(leg(side < 0));
        s.part("fire", 3, text("l:{},91.4,1 {},92.4,.6|l:{},91.8,1 {},92.6,.6|l:{},91.4,1 {},92.4,.6", x(25), x(27.4), x(19.5), x(20.4), x(13.5), x(12)), 0).as(leg(side < 0));
        s.part("fire", 2, text("l:{},62,.5 {},69,.9 {},77,.5", x(13), x(16), x(14.6)), 0).as(leg(side < 0));
    }
    // The raised arm with the fire.
    s.form(H, 3, "l:86,40,8.4 101,50,6.6 106,42,5.4", 7);
    s.part("fire", 2, "l:92,42,.5 100,47,.9 104,43,.5", 0);
    claws(s, H, 4, 107, 36, -90, 9, 2.2, 4);
    s.part("fire", 2, "101,33! 100,26 104,23 103,16! 108,21 110,13! 113,22 115,26 112,33!", 1);
    s.part("fire", 3, "103,33! 103,27 106,24 107,19! 110,24 112,28 110,33!", 0).tone(5, "105,33 106,28 108,25 109,29 108,33");
    // A chest like a stove: ribs over the embers.
    Part body = s.form(H, 4, "32,40! 38,30 50,27 74,27 86,30 92,40! 86,50 78,56 75,66 49,66 46,56 38,50", 15);
    body.tone(1, "62,32 74,35 76,44 71,54 62,60 53,54 48,44 50,35").tone(2, "62,34 72,37 74,44 69,53 62,58 55,53 50,44 52,37", "fire").tone(3, "62,37 70,40 71,45 67,52 62,55 57,52 53,45 54,40", "fire")
        .tone(4, "62,40 67,43 65,50 62,52 59,50 57,43", "fire").tone(5, "e:62,45,2.4,3.6", "fire");
    for (auto [y, w] : {std::pair(36, 12), std::pair(42, 13), std::pair(48, 11), std::pair(54, 7)})
        s.form(H, 4, text("l:{},{},.8 {},{},1.3 {},{},.7|l:{},{},.7 {},{},1.1 {},{},.8", 62 - w - 1, y + 2, 62 - w * 0.5, y - 0.6, 61 - w * 0.12, y + 1, 63 + w * 0.12, y + 1, 62 + w * 0.5, y - 0.6, 62 + w + 1, y + 2), 1, 0);
    s.form(H, 4, "l:62,31,1.7 62,58,1.2", 2, 0);
    // What he wears is a sack of that granary.
    s.form("canvas", 2, "p:48,62 76,62 79,78 74,75 70,83 65,77 60,85 55,77 50,81 46,76", 6).as(Limb::CLOTH).tone(0, "k:55,66 54,76|k:64,66 65,76|k:71,66 73,74");
    s.part("fire", 3, "k:46,76 50,80|k:50,80 55,76|k:55,76 60,84|k:60,84 65,77|k:65,77 70,82|k:70,82 74,75|k:74,75 78,77", 0);
    s.form("leath", 4, "p:47,60 77,60 77,64 47,64", 2);
    s.form(H, 4, "l:38,40,10 21,52,8 20,67,6.4", 10);
    s.part("fire", 3, "l:32,44,.5 23,52,1 22,64,.5|l:23,56,.4 17,60,.7", 0);
    claws(s, H, 4, 20, 71, 96, 13, 2.8);
    s.part("fire", 4, "d:12,81 12,80 17,84 17,83 22,84 22,83 27,81 27,80", 0);
    for (auto [x, y, dx, dy] : {std::tuple(30, 34, -9, -8), std::tuple(37, 30, -5, -10), std::tuple(94, 34, 9, -8), std::tuple(87, 30, 5, -10)})
        s.form(H, dx < 0 ? 5 : 4, text("p:{},{} {},{} {},{}", x - 4, y + 2, x + dx, y + dy, x + 4, y + 2), 2);
    // Mane, horns and the face, from which he spits.
    s.part("fire", 2, "50,33! 48,29 43,30! 45,25 40,24! 44,20 41,13! 48,15 46,4! 54,8 55,-1! 62,6 69,-1! 70,8 78,4! 76,15 83,13! 80,20 84,24! 79,25 81,30! 76,29 74,33! 62,37!", 1);
    s.part("fire", 3, "52,30! 50,26 46,26! 48,21 46,17! 51,17 50,9! 56,11 62,3! 68,11 74,9! 73,17 78,17! 76,21 78,26! 74,26 72,30! 62,34!", 0);
    s.form("bone", 4, "l:52,15,4 41,14,3.4 33,8,2.4 32,1,.6", 4).tone(2, "k:48,11 48,19|k:43,11 42,18|k:38,8 36,14");
    s.form("bone", 3, "l:72,15,4 83,14,3.4 91,8,2.4 92,1,.6", 4).tone(2, "k:76,11 76,19|k:81,11 82,18|k:86,8 88,14");
    s.put_over(grid(R"(
..bccddddddddccb..
.bcdeeedddeedddcb.
.cdeeddddddddddcc.
bcbbbbdddddbbbbccb
b#####bbdbb#####cb
.#jji##bdb##ijj#c.
.b##ij##d##ji##cb.
..bc####d####ccb..
..bcddbdddbddccb..
.bcdd#ddddd#ddccb.
.bc###########ccb.
.b#o#o##o##o#o#cb.
.b#g#hiijjiih#g#b.
.b#hijjjjjjjjih#b.
..#go#ijjji#og#b..
..b##o#####o##bb..
...bbcddddccbb....
....bbccccbb......
)", {H, "fire", "bone"}), 53, 11);
    return standing(s.clean().outline());
}

namespace {

// The elder has a beard of foam, the younger hasn't yet. Faces are no water: nothing runs over them.
constexpr const char* ELDER = R"(
....cdddddddd....
..cdeeeeeedddcc..
.cdeeeeeeeeddddc.
.deeeeeeeeedddddc
.dddddeeeedddddbc
.dbbbbbdedbbbbbdc
.db###bbebb###bcc
.cd#rr#bdb#rr#dcc
.ccd##ddeddd##dcb
.bcdddddedddddccb
..cdddddeeddddcb.
..kcddbdeedbdcck.
..lkccddbbddcckl.
.klmlkccddcckklmk
.klmmllkkkkllmmlk
.klmmml####lmmmlk
..lmmm######mmml.
..klmmm####mmmlk.
...klmmmmmmmmlk..
...klmmlmmlmmlk..
....lmm.lmm.ml...
....kl...lm..l...
.....k....l......
)";
constexpr const char* YOUNGER = R"(
....cdddddddd....
..cdeeeeeedddcc..
.cdeeeeeeeeddddc.
.deeeeeeeeedddddc
.ddeeeebdbeeddddc
.dddbbbbdbbbbdddc
.dbb##bdeeb##bbcc
.cd#rr#ded#rr#dcc
.ccd##ddedd##ddcb
..cdddddeddddddc.
..cddddeeedddddc.
..bcdddbbbbdddcb.
...cddd####dddc..
...bcd######dcb..
...bcd######dcb..
....cdd####ddc...
....bcdeeeddcb...
.....bcddddcb....
......bbbbbb.....
)";

// Hair that flows away from the other's head.
void wet_hair(Sprite& s, double middle, int side, int level) {
    auto x = [&](double at) { return middle + side * at; };
    s.form("sea", level - 1, text("{},38! {},24 {},12 {},6 {},7 {},14 {},26 {},36 {},46! {},42", x(-10), x(-12), x(-9), x(-1), x(8), x(14), x(15), x(19), x(16), x(4)), 6);
    for (auto [a, b, c, d, e, f] : {std::tuple(-7, 11, -4, 4, 3, 1), std::tuple(-2, 9, 4, 4, 12, 3), std::tuple(3, 9, 11, 8, 17, 12), std::tuple(9, 14, 14, 20, 20, 24), std::tuple(11, 22, 14, 31, 21, 36)}) {
        s.form("sea", level, text("l:{},{},2.6 {},{},2.4 {},{},.5", x(a), b, x(c), d, x(e), f), 3);
        s.part("white", level, text("l:{},{},1.2 {},{},.5", x((c + 2 * e) / 3.0), (d + 2 * f) / 3.0, x(e), f), 0);
    }
}

}

// Two brothers; each jumped so that the other might have the raft. What is left of it hangs on their back.
PICTURE(monster("water_lord"), 0, 112) {
    Sprite s(132, 112);
    const char* W = "sea";
    Part pool = s.part(W, 3, "e:66,100,53,10.4|p:16,99 19,89 27,96|p:26,96 32,86 38,95|p:116,99 113,89 106,96|p:106,96 101,87 94,95", 0);
    pool.tone(2, "e:66,102,46,7").tone(5, "l:14,101,.6 26,106,.8 44,109,.8 66,110,.8 88,109,.8 106,106,.8 118,101,.6").tone(4, "l:22,98,.6 38,95,.6|l:92,95,.6 110,98,.6").tone(5, "d:20,95 20,96 20,97 32,92 32,93 32,94 113,95 113,96 101,93 101,94 101,95", "white");
    for (auto [x, y] : {std::pair(99, 7), std::pair(108, 15), std::pair(117, 11)})
        s.form("wood", 4, text("l:{},{},4 {},54,3.8", x, y, x - 11), 3).tone(5, text("e:{},{},2.4,1.8", x, y - 1.6)).tone(2, text("l:{},{},.4 {},58,.4", x + 1, y + 6, x - 10));
    s.form("sand", 5, "l:94,25,1.4 118,30,1.4|l:94,28,1.4 117,33,1.4", 2);
    s.form(W, 5, "l:92,48,9 107,61,8 109,76,6.6", 8).rim(5, "ur");
    // The spout that carries them turns as it rises.
    Part spout = s.form(W, 5, "47,62! 85,62! 83,74 90,88 104,106! 86,108 66,109 46,108 28,106! 42,88 49,74", 22).as(Limb::SOFT);
    for (auto [y, w] : {std::pair(73, 18), std::pair(82, 21), std::pair(91, 27), std::pair(101, 36)}) {
        spout.tone(2, text("l:{},{},.4 {},{},1.6 {},{},1.5 {},{},.4", 66 - w, y - 4, 66 - w * 0.3, y + 2, 66 + w * 0.4, y + 1, 66 + w, y - 6));
        spout.tone(5, text("l:{},{},.3 {},{},.8 {},{},.3", 66 - w, y - 1, 66 - w * 0.4, y + 4, 66 + w * 0.3, y + 4));
    }
    Part chest = s.form(W, 5, "30,50! 36,39 50,35 66,39 82,35 96,39 102,50! 95,60 86,68 66,73 46,68 37,60", 17);
    chest.tone(2, "l:66,44,.5 65,54,1.4 66,68,.5|l:40,58,.5 52,61,1.3 63,55,.6|l:69,55,.6 80,61,1.3 92,57,.5|l:52,67,.5 62,68,.8|l:70,68,.8 80,66,.5")
         .tone(5, "l:44,45,.6 52,43,1.2 59,46,.5|l:74,45,.5 80,43,.8 85,45,.4|l:50,64,.4 60,64,.7");
    // The rope by which they pull.
    s.form("sand", 5, "l:90,39,1.7 68,52,1.8 40,60,1.7", 2).tone(3, "d:86,42 82,44 78,46 74,49 70,51 66,53 62,54 58,55 54,56 50,57");
    s.form(W, 5, "l:40,50,10 24,62,8.6 20,77,7", 10).tone(3, "l:26,54,.5 22,64,1 23,74,.5").rim(5);
    claws(s, W, 5, 19, 82, 98, 15, 3);
    claws(s, W, 4, 110, 80, 82, 15, 3);
    // Two heads that look past each other.
    wet_hair(s, 83, 1, 3);
    wet_hair(s, 49, -1, 4);
    // A wave breaks on his shoulder.
    s.form(W, 5, "38,54! 23,50 15,40 18,28 29,24! 25,32 29,39 43,42!", 6);
    s.part("white", 4, "l:32,26,.6 25,25,1.8 18,30,2.2 15.6,39,1.9 20,48,.6|l:30,26,2 32,32,.6|l:24,29,2 27,38,.6|l:19,36,2 22,44,.6", 0);
    s.put_over(grid(ELDER, {"glass", "sea", "white", "glowb"}), 42, 11);
    s.put_over(grid(YOUNGER, {"glass", "sea", "white", "glowb"}).flipped(), 73, 11);
    return standing(s.clean().outline());
}

// Nobody told him that the war is over.
PICTURE(monster("ancient_berserker"), 0, 110) {
    Sprite s(150, 110);
    const char* H = "corpse";
    // The pelt that hangs down his back.
    s.form("fur", 2, "34,34! 28,58 26,80! 33,78 37,90! 44,83 52,90 84,90 92,82 98,91! 102,79 109,81! 106,56 102,34!", 10).as(Limb::CLOTH);
    // Legs wrapped in hides, with plates on knees and shins.
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 68 + side * at; };
        int level = side < 0 ? 4 : 3;
        s.form("leath", level - 1, text("l:{},70,9.4 {},83,8", x(11), x(15)), 8).as(leg(side < 0));
        s.form("iron", level - 1, text("{},107.6! {},101 {},98 {},98 {},101 {},107.6!", x(9), x(10), x(14), x(20), x(28), x(30)), 4).tone(1, text("k:{},107 {},107", int(x(9)), int(x(30)))).as(leg(side < 0));
        s.form("fur", level, text("{},84! {},84! {},94 {},103! {},100 {},104! {},100 {},103! {},94", x(8), x(24), x(26), x(25), x(21), x(17), x(13), x(8), x(7)), 6).as(leg(side < 0));
        for (int y : {89, 95})
            s.part("leath", side < 0 ? 3 : 2, text("l:{},{},.8 {},{},.9 {},{},.8", x(7), y, x(16), y + 2, x(25.4), y), 0).as(leg(side < 0));
        s.form("iron", level, text("{},78! {},75 {},78! {},87 {},90! {},87", x(9), x(16), x(23), x(22), x(16), x(10)), 4).tone(5, text("d:{},80 {},81", int(x(13)), int(x(13)))).as(leg(side < 0));
    }
    Part b = s.form(H, 4, "42,42! 52,31 84,31 94,42! 91,58 84,74 52,74 45,58", 18);
    b.tone(2, "l:68,40,.4 68.6,52,.9 68,68,.4|l:50,52,.4 58,55,1 67,51,.4|l:69,51,.4 78,55,1 86,51,.4|l:56,61,.4 67,62,.8|l:70,62,.8 80,61,.4").tone(5, "l:52,42,.5 57,40,1.3 63,42,.5").tone(3, "l:74,58,.5 80,66,.7", "red");
    // Half a breastplate has rusted into him; a strap still holds it.
    s.form("leath", 3, "l:88,38,2 70,54,2 52,70,2", 2).tone(5, "d:82,43 76,48 70,53", "bronze");
    Part plate = s.form("iron", 3, "46,40! 58,34 68,36! 69,47 65,57 54,63! 47,54", 9);
    plate.tone(5, "l:49,42,.4 57,37,.8 63,37,.4").tone(3, "47,52 53,54 58,60 54,64 46,58|e:64,42,2.6,2|e:57,49,2,1.4", "rust").tone(1, "l:60,35,.4 57,44,.7 60,50,.4");
    s.form("red", 3, "p:54,72 82,72 85,84 80,93 75,86 69,98 63,88 57,94 51,84", 7).as(Limb::CLOTH).tone(2, "l:62,76,.5 61,88,1|l:75,76,.5 76,86,1").tone(4, "k:56,75 54,84|k:68,76 68,90");
    s.form("leath", 4, "p:49,69 87,69 88,76 48,76", 3).tone(5, "d:54,72 58,72 78,72 82,72", "bronze");
    s.form("bone", 4, "e:68,72.4,6,5", 4);
    s.part("ink", 0, "e:65.6,72,1.5,1.6|e:70.4,72,1.5,1.6|r:66,76,1,2|r:68,76,1,2|r:70,76,1,2", 0);
    // The axe that he never lays down: both its edges are ground to this day.
    s.turn(6, 112, 107, 114, 107);
    s.form("wood", 4, "l:112,107,2.1 113,60,2.1 112,8,2.1", 2).tone(2, "k:111,98 114,96|k:111,92 114,90|k:111,86 114,84|k:111,80 114,78", "leath");
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 112 + side * at; };
        Part blade = s.form("iron", side < 0 ? 3 : 2, text("{},15! {},15 {},2! {},14 {},27 {},41! {},31 {},29!", x(1), x(9), x(18), x(22.6), x(22.6), x(17), x(9), x(1)), 4);
        blade.tone(side < 0 ? 5 : 4, text("{},1! {},14 {},27 {},42! {},27 {},14", x(18), x(24), x(24), x(17), x(18.4), x(18.4)), "steel").tone(side < 0 ? 4 : 3, text("l:{},7,.5 {},20,.8 {},36,.5", x(15.6), x(17.8), x(15)), "steel");
        blade.tone(3, text("e:{},23,3.4,4.6|e:{},31,2,1.4", x(6), x(12)), "rust").tone(1, text("k:{},18 {},20 {},25", int(x(10)), int(x(12)), int(x(10))));
    }
    s.form("iron", 4, "r:107,13,10,19", 3).tone(4, "d:110,17 113,17 110,27 113,27", "bronze");
    s.part("red", 3, "p:109,33 115,33 118,44 114,42 112,49 109,42", 1);
    s.straight();
    // The arm that carries it.
    s.form(H, 3, "l:93,43,9.4 108,55,8 115,62,6.4", 8).tone(2, "l:98,50,.5 104,58,.8");
    s.form("leath", 3, "p:104,55 116,49 121,58 110,66", 4).tone(4, "k:105,58 117,52|k:109,63 120,57", "iron");
    for (double y : {62.0, 65.6, 69.2, 72.6})
        s.form(H, 4, text("l:{},{},2.1 {},{},2.1", 114 - (y - 62) * .1, y + 1, 123 - (y - 62) * .2, y), 2);
    s.form(H, 4, "l:112,64,2.4 117,67,2", 2);
    // The other is a fist as broad as a head.
    s.form(H, 4, "l:42,44,10.4 28,57,9 23,70,7.4", 10).tone(3, "l:36,52,.5 31,60,1 32,66,.4").tone(5, "l:30,47,.5 24,54,1 21,60,.4");
    s.form("leath", 4, "p:14,62 32,65 31,77 14,75", 5).tone(4, "k:14,66 31,69|k:14,72 31,74", "iron").tone(5, "d:18,69 23,70 28,71", "steel");
    s.form(H, 4, "13,76! 20,74 31,76! 33,84 28,89 16,89 11,84", 6);
    for (int i = 3; i >= 0; i--)
        s.form(H, 4, text("l:{},83,2.7 {},88,2.6 {},92,2", 14 + i * 4.6, 13.6 + i * 4.6, 16 + i * 4), 2);
    s.form(H, 4, "l:31,79,2.8 33,85,2.5 29,88,2", 2);
    // Arrows that didn't stop him.
    for (auto [x, y, dx, dy] : {std::tuple(83, 49, 9, -9), std::tuple(78, 64, 13, -5), std::tuple(40, 36, -7, -15)}) {
        s.part("tree", 4, text("l:{},{},.7 {},{},.7", x, y, x + dx, y + dy), 1);
        s.part("white", 3, text("l:{},{},1.6 {},{},1", x + dx, y + dy, x + dx * 1.3, y + dy * 1.3), 0);
    }
    // A wolf for each shoulder.
    s.form("fur", 4, "28,50! 26,38 33,28! 43,25 56,28! 55,38 50,44! 46,42 43,49! 38,45 33,52!", 7).tone(2, "l:33,38,.4 35,46,.8|l:41,34,.4 43,43,.8|l:48,33,.4 49,40,.7").tone(5, "l:31,34,.5 36,29,.8|l:40,29,.5 46,28,.7");
    s.form("fur", 3, "108,50! 110,38 103,28! 93,25 80,28! 81,38 86,44! 90,42 93,49! 98,45 103,52!", 7).tone(2, "l:103,38,.4 101,46,.8|l:95,34,.4 93,43,.8|l:88,33,.4 87,40,.7");
    // A beard in plaits, a helmet with a nose, and the horns of something larger than he is.
    s.form("bone", 4, "l:55,17,4 45,16,3.8 38,10,2.8 36,1,.5", 4).tone(2, "k:50,13 50,20|k:45,12 44,19|k:40,9 37,14");
    s.form("bone", 3, "l:81,17,4 91,16,3.8 98,10,2.8 100,1,.5", 4).tone(2, "k:86,13 86,20|k:91,12 92,19|k:96,9 99,14");
    s.form("grey", 3, "55,22! 81,22! 83,34 79,45 75,43 72,54! 68,47 64,54! 61,43 57,45 53,34", 8);
    s.put_over(grid(R"(
bcddddbbbbddddcb
cddddddbbddddddc
bbbbbbbddbbbbbbb
####bbbeebbb####
#*@###bdeb###@*#
b##%#bddeeb#%##b
cdddddbdeebddddc
bcdddcbccbbdddcb
iiiiccb##bcciiii
jjjjjiihhiijjjjj
ijjjjjjiijjjjjji
iijjih####hijjii
.iiih######hiii.
.hijjihhhhijjih.
)", {H, "grey"}), 60, 19);
    s.part("grey", 2, "l:60,36,.5 61,42,.8|l:68,36,.6 68,46,1|l:76,36,.5 75,42,.8", 0);
    s.form("bronze", 4, "r:62,42,4,2.6|r:71,42,4,2.6", 1);
    s.form("iron", 4, "54,22! 55,11 61,5 68,3 75,5 81,11 82,22! 75,19 68,18.6 61,19", 8).tone(5, "l:59,12,.5 63,8,.9");
    s.form("bronze", 4, "54,23! 55,18.6 68,15.4 81,18.6 82,23! 68,19.6", 2);
    s.form("bronze", 4, "p:66,4 70,4 70.4,19 69.4,28 66.6,28 65.6,19", 2);
    return standing(s.clean().outline());
}

namespace {

// A village healer: one life for another, then three at a time. When he casts, the three are one.
// A life that he holds: a small green flame with somebody in it.
void life(Sprite& s, double x, double y, double k) {
    auto at = [&](double dx, double dy) { return text("{},{}", x + dx * k, y + dy * k); };
    s.part("glowg", 1, at(0, 8) + " " + at(-6, 4) + " " + at(-6, -3) + " " + at(-2, -7) + " " + at(-1, -13) + "! " + at(4, -7) + " " + at(7, -1) + " " + at(5, 6), 0);
    s.part("glowg", 3, at(0, 7) + " " + at(-4, 3) + " " + at(-3, -3) + " " + at(0, -9) + "! " + at(4, -2) + " " + at(3, 5), 0).tone(5, text("e:{},{},{},{}", x, y + k * 2, 2 * k, 3 * k));
    s.part("ink", 1, text("d:{},{} {},{}", int(x - k), int(y + k), int(x + 1.4 * k), int(y + k)), 0);
}

Sprite warlock(bool casts) {
    Sprite s(108, 112);
    // Two robes, one over the other; the lower one has been in many yards.
    s.form("ink", 3, "54,40 74,62 84,96 92,110! 84,107 76,110.6! 66,106 54,110.6! 42,106 32,110.6! 24,107 16,110! 24,96 34,62", 14).as(Limb::CLOTH);
    Part robe = s.form("violet", 3, "54,30 68,36 74,50 78,72 90,100! 80,99 74,104! 68,98 62,102! 46,102! 40,98 34,104! 28,99 18,100! 30,72 34,50 40,36", 20).as(Limb::CLOTH);
    for (const char* f : {"l:42,54,.6 36,76,1.6 27,98,1.4", "l:66,54,.6 72,76,1.6 81,98,1.4", "l:46,60,.5 42,82,1.2 39,97,1", "l:63,60,.5 66,82,1.2 69,97,1"})
        robe.tone(1, f);
    for (const char* f : {"l:39,52,.5 32,76,1 23,97,.7", "l:45,62,.5 39,84,.9 35,98,.6"})
        robe.tone(5, f);
    s.part("gold", 3, "l:19,98.6,.8 28,97.4,.8 34,102,.8 40,96.6,.8 46,100,.8|l:62,100,.8 68,96.6,.8 74,102,.8 80,97.4,.8 89,98.6,.8", 0);
    // On his stole he has written down who paid.
    Part stole = s.form("red", 2, "p:47,36 61,36 64,101 59,106 54,102 49,106 44,101", 5).as(Limb::CLOTH);
    stole.tone(3, "k:46,40 44,98|k:62,40 64,98", "gold");
    for (int y = 74; y < 98; y += 8)
        stole.tone(4, text("k:49,{} 49,{}|k:52,{} 52,{}|k:55,{} 55,{}|k:58,{} 58,{}|k:47,{} 60,{}", y, y + 4, y, y + 4, y, y + 4, y, y + 4, y + 4, y), "gold");
    s.form("leath", 3, "p:36,60 72,60 73,66 35,66", 3);
    s.form("gold", 4, "p:50,58 58,58 59,68 49,68", 2).tone(1, "r:52,61,4,4", "ink");
    for (auto [x, ramp] : {std::pair(38, "poison"), std::pair(43, "glass"), std::pair(66, "red")}) {         // remedies
        s.form(ramp, 4, text("r:{},66,4,7", x), 2);
        s.part("wood", 4, text("r:{},64,2,2", x + 1), 0);
    }
    // Sleeves as wide as doors, and very soft hands.
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 54 + side * at; };
        int level = side < 0 ? 4 : 3;
        if (casts) {
            s.form("violet", level, text("{},38! {},30 {},18 {},13! {},32 {},60! {},54 {},52", x(12), x(20), x(21), x(31), x(42), x(43), x(30), x(14)), 8).tone(2, text("l:{},34,.5 {},42,1 {},52,.6", x(18), x(28), x(38)));
            s.part("ink", 1, text("{},15! {},32 {},56! {},36", x(30), x(40), x(41), x(34)), 0);
            s.part("gold", level, text("l:{},14,.9 {},32,.9 {},59,.9", x(31), x(41.4), x(42.6)), 0);
            s.form("pale", level + 1, text("l:{},16,3.4 {},11,3", x(27), x(23)), 3);
            claws(s, "pale", level + 1, x(22), 9, side < 0 ? -50 : -130, 10, 1.4, 5);
            continue;
        }
        s.form("violet", level, text("{},36! {},38 {},36 {},42! {},62 {},80! {},62 {},52", x(12), x(26), x(40), x(46), x(42), x(37), x(27), x(14)), 8).tone(2, text("l:{},42,.5 {},52,1.2 {},70,.6|l:{},44,.5 {},50,.9 {},60,.5", x(22), x(32), x(37), x(18), x(24), x(30)));
        s.part("ink", 1, text("{},42! {},50 {},72! {},52", x(45), x(44), x(38), x(39)), 0);
        s.part("gold", level, text("l:{},42,.9 {},62,.9 {},79,.9", x(46), x(42), x(37)), 0);
        s.form("pale", level + 1, text("l:{},46,3.4 {},40,3", x(42), x(45)), 3);
        claws(s, "pale", level + 1, x(46), 37, side < 0 ? -110 : -70, 13, 1.4, 5);
        life(s, x(46), 17, .9);
    }
    if (casts)
        life(s, 54, 9, 1.1);
    else {
        s.part("glowg", 3, "l:13,25,.5 30,32,.6 46,31,.5|l:95,25,.5 78,32,.6 62,31,.5", 0);
        life(s, 54, 9, .6);
    }
    // A mantle, a hood that comes to a point, and the beard of somebody whom one would trust.
    s.form("violet", 4, "36,44! 38,36 48,32 60,32 70,36 72,44! 66,50 60,47 54,52! 48,47 42,50", 6).tone(3, "l:37,45,.8 42,49,.8 48,46,.8 54,51,.8 60,46,.8 66,49,.8 71,45,.8", "gold");
    s.form("violet", 4, "55,12! 64,17 69,27 68,38 63,45! 54,48 45,45! 40,38 39,27 45,18", 8).tone(2, "l:55,14,.5 60,18,.9 63,26,.5|l:52,14,.4 46,20,.8 43,30,.5");
    s.part("ink", 0, "54,18 62,24 64,34 60,43 48,43 44,34 46,24", 1);
    s.part("gold", 4, "l:48,43,.7 44.6,34,.8 47,24.6,.8 54,19,.8 61.4,24.6,.8 63.6,34,.8 60,43,.7", 0);
    s.form("grey", 4, "48,36! 60,36! 60,46 57,54 54,61! 51,54 48,46", 5).tone(2, "l:52,42,.4 53,54,.6|l:56,42,.4 55,54,.6");
    s.put(grid(R"(
..cddddddc...
.cdeeeeeddc..
.deeeeeeeddc.
.dbbbdedbbbc.
db###bdb###bc
.d#pq#d#pq#d.
.cdb#dedb#dc.
.ccdddeddccc.
..bcddeedcb..
..hihiihihh..
.hijjihijjih.
..hih####hih.
)", {"pale", "grey", "", "glowg"}), 48, 25);
    return s.clean().outline();
}

}

PICTURE(monster("evil_warlock"), 108, 112) { return warlock(false); }
PICTURE(monster("act7/evil_warlock_cast"), 108, 112) { return warlock(true); }

// She told her husband the ice would hold.
PICTURE(monster("ice_demon"), 0, 100) {
    Sprite s(124, 100);
    // She stands in a ring of ice that has grown out of the lake.
    s.part("cold", 1, "e:62,87,55,11.6", 0).tone(3, "e:62,85.4,53,9.4", "ice").tone(4, "e:55,83,38,5.6", "ice").tone(5, "l:17,91,.5 35,95.6,.7 62,97,.7 89,95.6,.7 107,91,.5", "ice");
    for (auto [x, h, w, foot] : {std::tuple(36, 60, 8, 84), std::tuple(88, 64, 8, 84), std::tuple(24, 46, 8, 88), std::tuple(100, 44, 8, 88), std::tuple(13, 27, 6, 87), std::tuple(111, 25, 6, 87)})
        s.part("cold", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x - w, foot, x - w * 0.7, foot - h * 0.7, x, foot - h, x + w, foot, x + 1, foot + 4), 1)
            .tone(3, text("p:{},{} {},{} {},{} {},{}", x - w, foot, x - w * 0.7, foot - h * 0.7, x, foot - h, x, foot + 4)).tone(4, text("l:{},{},.5 {},{},.4", x - w * 0.55, foot - h * 0.62, x - w * 0.7, foot - 3));
    // The wind from the lake is in her hair.
    for (auto [a, b, c, d, e, f, level] : {std::tuple(70, 20, 88, 24, 106, 14, 2), std::tuple(71, 25, 92, 34, 114, 27, 3), std::tuple(70, 31, 86, 46, 108, 45, 2), std::tuple(54, 22, 44, 40, 33, 58, 2), std::tuple(56, 28, 49, 48, 42, 70, 3)})
        s.form("white", level, text("l:{},{},6 {},{},4.6 {},{},.5", a, b, c, d, e, f), 4).as(Limb::CLOTH);
    // One arm is raised, the other bids him come: see, it holds.
    s.form("cold", 3, "l:76,44,5.4 92,50,4.4 99,37,3.2", 5);
    claws(s, "cold", 4, 99, 33, -82, 15, 1.8, 5);
    Part gown = s.form("ice", 4, "55,44! 69,44! 71,58 78,74 92,90! 80,95 62,97.4 44,95 32,90! 46,74 53,58", 20).as(Limb::CLOTH);
    for (const char* f : {"l:57,62,.6 50,78,1.3 42,93,1.3", "l:62,60,.6 61,78,1.2 60,96,1.3", "l:67,62,.6 74,78,1.3 82,93,1.3"})
        gown.tone(3, f);
    for (const char* f : {"l:55,64,.5 46,80,.9 37,92,.8", "l:59,62,.5 56,80,.9 52,95,.8", "l:65,62,.5 68,80,.9 71,95,.8"})
        gown.tone(5, f);
    gown.tone(4, "l:35,88,.8 48,92,1 62,94,1 76,92,1 89,88,.8", "white");
    // His fur coat hangs open on her shoulders.
    s.form("fur", 3, "42,38! 52,34 57,37! 55,50 52,62 48,78 42,86! 33,80 35,62 38,48", 6).as(Limb::CLOTH).tone(2, "l:46,44,.6 43,62,1.2 39,80,.8");
    s.form("fur", 2, "82,38! 72,34 67,37! 69,50 72,62 76,78 82,86! 91,80 89,62 86,48", 6).as(Limb::CLOTH).tone(1, "l:78,44,.6 81,62,1.2 85,80,.8");
    for (auto [x, y, r] : {std::tuple(50.0, 82.0, 3.2), std::tuple(51.6, 76.0, 3.2), std::tuple(53.0, 70.0, 3.2), std::tuple(54.0, 64.0, 3.2), std::tuple(55.0, 58.0, 3.2), std::tuple(74.0, 82.0, 3.0), std::tuple(72.4, 76.0, 3.0), std::tuple(71.0, 70.0, 3.0), std::tuple(70.0, 64.0, 3.0), std::tuple(69.0, 58.0, 3.0)})
        s.form("gfur", x < 62 ? 5 : 4, text("e:{},{},{},{}", x, y, r, r), 3).as(Limb::CLOTH);
    Part waist = s.part("cold", 4, "p:57,42 67,42 66,54 58,54", 1);
    waist.tone(5, "l:59,43,.6 60,53,.6").tone(2, "l:62,44,.5 62,53,.6");
    s.form("gold", 4, "l:56,55,1.2 62,57,1.3 68,55,1.2", 1);
    s.form("cold", 4, "l:47,45,6 33,52,5 20,46,3.6", 6).rim(5, "u");
    claws(s, "cold", 5, 17, 44, -160, 14, 1.8, 5);
    s.form("fur", 4, "40,37! 48,36 52,42 47,54 37,57! 33,48", 5);
    s.form("gfur", 5, "l:37,45,3 35,51,3.2 37,57,3", 3);
    s.form("cold", 3, "p:50,34 74,34 71,48 53,48", 5).tone(2, "p:54,28 70,28 68,37 56,37");
    for (int i = 0; i < 9; i++) {                           // the collar
        double a = (200 - i * 27.5) * M_PI / 180;
        s.form("gfur", i < 5 ? 5 : 4, text("e:{},{},4.6,4.2", 62 + 17 * std::cos(a), 37 + 7.4 * std::sin(a)), 4);
    }
    s.form("white", 4, "62,4 72,7 77,16 76,28 78,40! 72,42 71,30 53,30 52,44! 46,40 48,28 47,16 52,7", 7).tone(2, "l:50,20,.5 50,38,.7|l:74,18,.5 75,38,.7").tone(3, "l:62,5,.5 62,12,.7");
    s.put_over(grid(R"(
....ccdddddcc....
..ccdeeeeeddddc..
.cdeeeeeeeeddddc.
.deeeeeeeeeedddd.
.deedddeedddeddd.
.dbb###dd###bbdc.
.d#%**#de#**%#dc.
.ddd##ddeb##dddc.
.deeddddebddeddc.
.cdeeeddebdddddc.
..ddeeddbbdddcc..
..cddeddddddddc..
..cdddb####bddc..
...cdddbbbbddc...
....cdddedddc....
.....ccdddcc.....
)", {"cold", "", "", "glowb"}), 53, 13);
    s.form("white", 5, "l:62,8,2.6 54,13,2.4 50,21,1|l:62,8,2.6 70,13,2.4 74,21,1", 2);
    for (auto [x, y, dx, dy] : {std::tuple(49, 12, -8, -8), std::tuple(55, 8, -4, -8), std::tuple(62, 8, 0, -7), std::tuple(69, 8, 4, -8), std::tuple(75, 12, 8, -8)})
        s.part("cold", x < 63 ? 5 : 4, text("p:{},{} {},{} {},{}", x - 2.8, y, x + dx, y + dy, x + 2.8, y), 1).tone(3, text("p:{},{} {},{} {},{}", x + .6, y, x + dx, y + dy, x + 3, y));
    for (auto [x, h] : {std::pair(30, 13), std::pair(46, 9), std::pair(79, 10), std::pair(94, 14)})         // the youngest stand before her
        s.part("cold", 3, text("p:{},{} {},{} {},{}", x - 4, 94 - std::abs(x - 62) / 12, x, 94 - h, x + 4, 95 - std::abs(x - 62) / 12), 1).tone(5, text("p:{},{} {},{} {},{}", x - 4, 94 - std::abs(x - 62) / 12, x, 94 - h, x - 1, 95));
    return standing(s.clean().outline());
}

namespace {

// He locked the gate. The medicine was inside, the people outside. When he casts he holds up the key.
Sprite doctor(bool casts) {
    Sprite s(104, 108);
    // What the censer breathes out creeps up behind him.
    for (auto [x, y, r] : {std::tuple(86, 84, 7.0), std::tuple(93, 74, 6.4), std::tuple(89, 64, 5.6), std::tuple(95, 54, 5.0), std::tuple(91, 45, 3.8), std::tuple(96, 37, 2.6)})
        s.part("poison", 1, text("e:{},{},{},{}", x, y, r, r * .86), 0).tone(2, text("e:{},{},{},{}", x - 1, y - 1, r * .7, r * .56)).tone(3, text("e:{},{},{},{}", x - 1.6, y - 1.8, r * .34, r * .26));
    // A waxed coat that has been through many yards.
    s.form("ink", 2, "52,60 74,76 88,106! 80,101 74,106.6! 66,102 58,107! 50,102 42,107! 34,102 27,106.6! 22,101 14,106! 28,76", 8).as(Limb::CLOTH);
    Part coat = s.form("coal", 4, "52,30 65,36 70,50 72,70 82,98! 75,94 70,103! 62,97 55,104! 49,104! 42,97 34,103! 29,94 22,98! 32,70 34,50 39,36", 18).as(Limb::CLOTH);
    for (const char* f : {"l:44,72,.5 39,86,1.2 33,99,1", "l:61,72,.5 66,86,1.2 70,99,1", "l:52,70,.6 52,88,.9 52,104,.7", "l:38,74,.4 33,86,.9 27,95,.6"})
        coat.tone(1, f);
    for (const char* f : {"l:41,74,.4 36,88,.9 31,98,.5", "l:47,74,.4 45,88,.8 42,96,.5", "l:39,44,.6 37,60,.9"})
        coat.tone(5, f);
    coat.tone(2, "l:24,96,1 32,99,1.2 42,95,1|l:62,95,1 70,100,1.2 80,96,1", "poison");
    for (int y = 52; y < 92; y += 8)
        s.form("bronze", 4, text("e:49,{},1.7,1.7|e:56,{},1.7,1.7", y, y), 1);
    s.form("leath", 4, "p:32,63 72,63 73,69 31,69", 3);
    s.form("bronze", 4, "p:48,61 57,61 57,71 48,71", 2).tone(1, "r:50.6,64,4,4", "ink");
    for (auto [x, ramp] : {std::pair(36, "poison"), std::pair(43, "glowr"), std::pair(62, "glow"), std::pair(69, "violet")}) {
        s.form("glass", 4, text("p:{},67 {},67 {},70 {},79 {},79 {},70", x - 1.4, x + 1.4, x + 3, x + 3, x - 3, x - 3), 2);
        s.part(ramp, 3, text("r:{},73,5,5", x - 2.5), 0).tone(5, text("r:{},73,1,4", x - 2.5));
        s.part("wood", 4, text("r:{},65,3,2", x - 1.5), 0);
    }
    s.form("coal", 3, "l:66,42,6.4 80,52,5 82,61,4", 6).tone(1, "l:70,48,.5 78,55,.9");
    s.form("leath", 4, "p:77,57 87,58 87,64 77,63", 2);
    for (int i = 0; i < 4; i++)
        s.form("leath", 3, text("l:{},65,1.5 {},70,1.1", 79 + i * 2.1, 79.4 + i * 1.8), 1);
    s.part("iron", 4, "k:80,70 79,78|k:84,70 86,78", 0);
    s.form("bronze", 4, "82.6,74! 89,80 89,88 85,92! 80,92! 76,88 76,80", 5).tone(2, "d:79,82 82,82 85,82 80,85 83,85 86,85 79,88 82,88 85,88", "poison").tone(4, "r:76,79,13,1.4|r:77,90,11,1.4", "gold");
    // In the other hand he has the key of the gate.
    double x = casts ? 19 : 17, y = casts ? 23 : 37;
    s.form("coal", 5, casts ? "l:38,42,6.6 26,38,5.4 20,28,4.4" : "l:38,42,6.6 24,50,5.4 18,42,4.4", 7).tone(3, casts ? "l:36,46,.5 27,42,.9" : "l:36,47,.5 26,54,.9");
    s.form("leath", 3, text("l:{},{},4.4 {},{},4.2", x + .6, y + 5, x, y + 3), 3);
    if (casts)
        s.part("poison", 2, "e:19,7,8,7", 0).tone(3, "e:19,7,6,5.4");
    s.form("gold", casts ? 5 : 4, text("l:{},{},1.5 {},{},1.5|e:{},{},5,5|-e:{},{},2.4,2.4|r:{},{},5.6,2.4|r:{},{},4.4,2.4", x, y, x, y - 14, x, y - 17, x, y - 17, x + 1, y - 6, x + 1, y - 10), 2);
    for (int i = 0; i < 4; i++)
        s.form("leath", 4, text("l:{},{},1.5 {},{},1.4", x - 3.4, y - 1.6 + i * 2, x + 2.8, y - 2 + i * 2), 1);
    // Feathers of the birds that told him where to go.
    for (int row = 2; row >= 0; row--)
        for (int i = 0; i < 9; i++) {
            double a = (168 - i * 19.5) * M_PI / 180, far = 14 + row * 5.4, px = 52 + far * 1.16 * std::cos(a), py = 34 + far * .66 * std::sin(a);
            s.form("black", i < 4 ? 3 : 2, text("l:{},{},2.6 {},{},.8", px, py, px + 4.6 * std::cos(a), py + 6), 2).tone(5, text("d:{},{}", int(px - 1), int(py)));
        }
    s.form("violet", 3, "40,33! 46,29 58,29 64,33! 62,40 52,43 42,40", 4).tone(2, "l:44,36,.5 52,39,.7 60,36,.5");
    // The mask is sewn of somebody's good leather gloves.
    s.form("bone", 4, "42,22! 44,14 52,11 61,14 63,24 60,32 52,35 45,32", 8);
    s.form("bone", 4, "l:57,26,5.6 70,29,4 80,34,2.2 86,40,.7", 5).tone(2, "l:58,29,.5 70,32,.6 84,39,.4");
    s.dots("leath", 2, "64,24 66,27 69,25 71,28 74,28 75,31 46,28 47,30 45,25 49,32 52,33");
    for (int eye : {49, 60}) {
        s.form("bronze", 4, text("e:{},22.4,4.6,4.6", eye), 2);
        s.part("poison", 3, text("e:{},22.4,3,3", eye), 0).tone(5, text("e:{},21.6,1.6,1.4", eye - .8));
    }
    s.form("black", 3, "39,17! 41,8 38,2 50,4 62,1! 61,9 66,17!", 6).tone(2, "l:56,4,.6 58,14,1").tone(4, "p:38,11 66,11 66,15 38,15", "violet").tone(5, "r:44,11.4,4,3", "gold");
    s.form("black", 4, "25,20! 38,14.6 52,13.6 67,14.6 80,18! 78,21 66,20 52,18.6 38,20 28,23", 3);
    return s.clean().outline();
}

}

PICTURE(monster("plague_mage"), 104, 108) { return doctor(false); }
PICTURE(monster("act7/plague_mage_cast"), 104, 108) { return doctor(true); }

PICTURE(monster("plague_zombie"), 0, 0) {
    Build build{.height = 28, .shoulder = 4.8, .waist = 3.4, .hip = 3.4, .arm = 1.4, .leg = 1.6, .legs = 0.36, .trunk = 0.3, .head_x = 1.4};
    return standing(dressed(44, 36, build, {.hand = {10, -15}, .other = {6, -13}, .body = {0.6, 0}},
                            {.skin = "poison", .trunk = "canvas", .sleeve = "canvas", .sleeved = 0.4, .trousers = "earth", .boots = "poison", .belt = "leath", .level = 3}, grid(R"(
..gh...g..
.ccddddc..
cdeedddddc
cdedbddddc
bcdddddbbd
bcd*#dd*#d
bcddddbddc
.bcd####c.
.bb#@#@#c.
..bcddddc.
...bcdc...
)", {"poison", "black"}), 1.4, {}, [](Sprite& s, const Biped& b) { s.form("violet", 3, b.on_body("e:-2,-14,1.7,1.6|e:1.6,-11,1.5,1.4"), 1); }));
}

namespace {

constexpr const char* KING_FACE = R"(
...hcddddddddchh...
..ihcdeeeeedddchi..
.jihcdeeeddddcchii.
.jihbbbcdedcbbbhih.
jih###bbbebbb###ihi
jih#no##bdb##on#hhi
ihibb####d####bbhii
jihcddbbdedbbdcchih
jijcdeecdedcddcbiih
ihibcddbdddbddbbhih
jih#bcb#bbb#cb#bhii
ijhi##hijjjih##ihih
.ijiihijjjjjihiiij.
.hijjij#####jijjih.
..hijjjiihiijjjih..
..ghijijjijijiihg..
...hijijjijijihh...
...ghijjijjijihg...
.....gijijijig.....
)";

// King Paul: the head says it was the hand, the hand says the head gave the order. Each of them stands here
// where it belongs on him; blue light shines where he comes apart.

void king_head(Sprite& s) {
    s.put_over(grid(KING_FACE, {"pale", "grey", "glowb"}), 47, 14);
    s.form("gold", 4, "p:46,15 43,8 48,10 50,5 54,9 56,4 59,9 62,6 64,10 69,7 66,15", 4).tone(2, "k:54,9 54,11|k:61,9 61,11");
    s.form("gold", 4, "p:45,13 67,13 66,17 46,17", 2);
    s.dots("glowb", 3, "50,15 56,14 56,15 62,15");
}

void king_legs(Sprite& s) {
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 56 + side * at; };
        int level = side < 0 ? 3 : 2;
        s.form("iron", level, text("l:{},63,7.4 {},79,5.4", x(7), x(11.4)), 6).as(leg(side < 0));
        s.form("iron", level + 1, text("{},101! {},97 {},94 {},94 {},98 {},101!", x(8.4), x(9), x(11), x(16), x(21), x(23.6)), 4).tone(1, text("k:{},95 {},100|k:{},97 {},100", int(x(16)), int(x(15)), int(x(19)), int(x(18)))).as(leg(side < 0));
        s.form("iron", level, text("{},81! {},81! {},87 {},97! {},97! {},87", x(6.6), x(17), x(18.4), x(16.4), x(9), x(7)), 6).tone(side < 0 ? 5 : 4, text("l:{},85,.6 {},94,.5", x(11.4), x(12))).as(leg(side < 0));
        s.part("gold", level, text("k:{},94 {},94", int(x(9)), int(x(17))), 0).as(leg(side < 0));
        s.form("gold", level + 1, text("{},75! {},79 {},83 {},87! {},83 {},79", x(12), x(17), x(16.4), x(12), x(7.4), x(7)), 3).tone(level - 1, text("e:{},81,1.6,2", x(12))).as(leg(side < 0));
    }
    // What is left of his coat of arms, between two plates.
    Part coat = s.form("red", 3, "p:48,58 64,58 66,76 63,87 60,82 57,91 53,84 50,88 46,77", 7).as(Limb::CLOTH);
    coat.tone(1, "l:52,64,.5 51,81,1|l:60,64,.5 61,80,1").tone(4, "k:56,69 56,77|k:53,72 59,72|d:55,69 57,69 55,77 57,77", "gold");
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 56 + side * at; };
        int level = side < 0 ? 4 : 3;
        for (int i : {1, 0})
            s.form("iron", level - i, text("{},{}! {},{}! {},{} {},{}! {},{}!", x(6), 58 + i * 5, x(13 + i), 58 + i * 5, x(17 + i), 64 + i * 5, x(16.4 + i * 1.4), 70 + i * 5, x(6 + i), 67 + i * 6), 4)
                .tone(level, text("l:{},{},.6 {},{},.6", x(6 + i), 66 + i * 6, x(17 + i), 69.4 + i * 5), "gold");
    }
}

// Shoulder, elbow and a flared cuff.
void king_arm(Sprite& s, int level, Spot shoulder, Spot elbow, Spot wrist) {
    s.form("iron", level, text("l:{},{},6.4 {},{},5", shoulder.x, shoulder.y, elbow.x, elbow.y), 6);
    s.form("iron", level, text("l:{},{},4.4 {},{},5.6", elbow.x, elbow.y, wrist.x, wrist.y), 5);
    s.form("gold", level, text("e:{},{},4.6,4.4", elbow.x, elbow.y), 3).tone(level - 2, text("e:{},{},1.6,1.6", elbow.x, elbow.y));
}

void king_palm(Sprite& s) {
    for (auto [x, y, to, end] : {std::tuple(21.0, 77, 23.0, 84), std::tuple(18.4, 78, 19.6, 87), std::tuple(15.6, 78, 15.6, 87), std::tuple(13.4, 76, 12.0, 84)})
        s.form("iron", 4, text("l:{},{},2 {},{},1.8 {},{},.5", x, y, (x + to) / 2, (y + end) / 2 + .6, to - 1, end), 2);
    s.form("iron", 4, "13,71! 22,71! 24,76 22,79 14,79 11.6,76", 3);
    s.form("iron", 4, "l:22,74,2 25.6,79,1.6 25,82,.5", 2);
}

void king_cape(Sprite& s) {
    s.form("red", 2, "34,40! 56,34 78,40! 86,62 92,86! 86,84 83,94! 76,88 70,96! 62,90 50,90 42,96! 36,88 29,94! 26,84 20,86! 26,62", 12).as(Limb::CLOTH)
        .tone(1, "l:34,60,.6 31,74,1.4 30,88,.8|l:78,60,.6 81,74,1.4 82,88,.8|l:56,70,1 56,90,3");
}

// His breastplate has burst over the heart.
void king_body(Sprite& s) {
    Part b = s.form("iron", 3, "34,42! 44,36 68,36 78,42! 78,50 72,57 69,62! 43,62! 40,57 34,50", 15);
    b.tone(1, "l:37,53,.5 46,58,1 55,57,.5|l:75,53,.5 66,58,1 57,57,.5|k:47,60 65,60").tone(5, "l:38,45,.5 39,50,.9 43,55,.4");
    b.tone(0, "l:45,43,.6 50,46,1.6 55,49,3.6 60,51,2.4 67,57,.6|l:58,42,.5 56,48,1.8|l:55,50,1.8 50,57,.5|l:60,50,1.4 66,47,.5", "ink")
        .tone(2, "l:48,45,.4 54,48.6,2 60,51,1.2 65,55,.4|l:57,44,.4 56,49,1|l:55,50,1 52,54.6,.4", "glowb").tone(4, "l:52,47.6,.5 55,49,1.3 59,50.6,.6", "glowb");
    s.form("gold", 4, "p:42,59 70,59 71,64 41,64", 3).tone(2, "d:45,62 49,62 63,62 67,62");
    s.form("bone", 4, "56,57 61,59 61,64 58,67 54,67 51,64 51,59", 4);
    s.part("ink", 0, "e:53.8,62.4,1.5,1.6|e:58.4,62.4,1.5,1.6|r:55,65,1,2|r:57,65,1,2", 0);
    // Two plates a shoulder, with spikes that keep people off.
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 56 + side * at; };
        int level = side < 0 ? 4 : 3;
        s.form("iron", level - 1, text("{},50! {},47 {},47 {},56! {},57 {},54!", x(21), x(26), x(35), x(36), x(29), x(23)), 4).tone(level - 1, text("l:{},54,.6 {},57,.7 {},55,.6", x(23), x(29), x(36)), "gold");
        s.form("gold", level, text("l:{},38,2.4 {},31,1.7 {},24,.4|l:{},42,2 {},37,1.5 {},32,.4", x(25), x(29), x(30), x(32), x(37), x(40)), 2);
        s.form("iron", level, text("{},46! {},37 {},33 {},37 {},44 {},50! {},48 {},49!", x(14), x(19), x(26), x(33), x(36.6), x(37), x(29), x(21)), 6)
            .tone(level, text("l:{},48,.7 {},47.6,.8 {},49.6,.7", x(20), x(29), x(37)), "gold").tone(level - 2, text("l:{},42,.4 {},40.6,.8 {},44,.4", x(21), x(28), x(34)));
    }
    // Ermine, as white as when he gave the order, but for the moths.
    s.form("white", 3, "35,39! 39,33 44,28 48,31 56,35 64,31 68,28 73,33 77,39! 74,42! 71,39 68,44! 64,39 61,42! 58,39 56,43! 53,39 50,42! 47,39 44,44! 41,39 38,42!", 5)
        .tone(0, "d:40,35 40,36 45,34 45,35 49,37 49,38 56,37 56,38 62,37 62,38 67,34 67,35 72,35 72,36", "ink");
}

constexpr Spot KING_FIST{96, 62};

void king_sword(Sprite& s) {
    Part blade = s.part("steel", 4, "p:91,56 91,14 96,2 101,14 101,56", 1);
    blade.tone(3, "p:96,56 96,0 102,14 102,56").tone(2, "l:96,14,.9 96,55,1.2").tone(5, "k:91,15 91,54").tone(2, "p:102,30 99,32 102,35|p:102,43 100,44 102,46", "iron");
    blade.tone(3, "d:96,20 95,22 96,24 96,29 97,31 96,33 96,38 95,40 96,42", "glowb");
    s.form("leath", 4, "l:96,55,2 96,71,2", 2);
    s.form("gold", 4, "l:84,53,1 88,56,1.9 96,55.4,2.6 104,56,1.9 108,53,1", 2).tone(3, "e:96,55.4,1.6,1.4", "glowb");
    s.form("gold", 4, "e:96,72.6,3,3", 3);
}

// Fingers of plate, closed round the grip.
void king_fist(Sprite& s) {
    s.form("iron", 3, "l:91,60,3.4 91,66,3.4", 4);
    for (double y : {59.6, 62.4, 65.2, 68.0})
        s.form("iron", 4, text("l:92,{},1.9 99,{},1.9", y, y + .4), 2);
    s.form("iron", 4, "l:90,59,2 96,61,1.7", 2);
}

Sprite king(bool strikes) {
    Sprite s(112, 102);
    auto raised = [&] { s.turn(-34, KING_FIST.x, KING_FIST.y, 99, 50); };
    if (strikes) {
        raised();
        king_sword(s);
        s.straight();
    }
    king_cape(s);
    king_legs(s);
    if (strikes) {
        king_arm(s, 2, {82, 44}, {93, 61}, {97, 54});
        king_arm(s, 3, {30, 44}, {16, 54}, {12, 44});
        s.form("iron", 4, "e:12,36,4.6,4", 3);
        claws(s, "iron", 4, 12, 34, -92, 11, 1.8, 5);
        s.part("glowb", 1, "5,27! 7,18 10,20 12,9! 15,18 18,16 19,27! 12,32", 0).tone(2, "8,27! 9,20 12,14! 14,21 16,27! 12,30").tone(4, "10,27! 12,20! 14,27! 12,29");
    } else {
        king_arm(s, 2, {82, 44}, {86, 62}, {89, 63});
        king_arm(s, 3, {30, 44}, {21, 58}, {19, 68});
        king_palm(s);
    }
    s.form("grey", 2, "46,24! 66,24! 70,38 64,44 48,44 42,38", 5);
    king_body(s);
    king_head(s);
    if (strikes)
        raised();
    else
        king_sword(s);
    king_fist(s);
    s.straight();
    return s.clean().outline();
}

}

PICTURE(monster("fallen_king"), 112, 102) { return king(false); }
PICTURE(monster("act7/fallen_king_cast"), 112, 102) { return king(true); }
PICTURE(monster("king_head"), 0, 30) {
    Sprite s(112, 102);
    king_head(s);
    return s.crop(41, 4, 30, 30).outline();
}
PICTURE(monster("king_body"), 0, 70) {
    Sprite s(112, 102);
    king_cape(s);
    king_arm(s, 2, {82, 44}, {86, 58}, {87, 60});
    king_arm(s, 3, {30, 44}, {21, 58}, {19, 68});
    king_palm(s);
    king_body(s);
    s.part("glowb", 3, "e:56,33,6,1.8|e:88,65,4,1.4", 0);
    return standing(s.crop(10, 27, 90, 70).outline());
}
PICTURE(monster("king_legs"), 0, 44) {
    Sprite s(112, 102);
    king_legs(s);
    s.part("glowb", 3, "e:56,59,10,1.6", 0);
    return standing(s.crop(30, 58, 52, 44).outline());
}
PICTURE(monster("king_hand"), 0, 80) {
    Sprite s(112, 102);
    s.form("iron", 3, "l:91,64,4 89,76,5.4", 5);
    s.part("glowb", 3, "e:89,79,4.6,1.2", 0);
    king_sword(s);
    king_fist(s);
    return s.crop(81, 1, 30, 80).outline();
}

namespace {

// His lamp went out and he ran. The shadow stayed.
Sprite shadow_demon() {
    Sprite s(108, 86);
    s.part("void", 2, "e:54,82,40,3.6", 0);
    s.form("gloom", 3, "54,22 66,28 74,42 70,56 76,72 66,70 62,82! 54,72 46,82! 42,70 32,72 38,56 34,42 42,28", 14).as(Limb::CLOTH);
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 54 + side * at; };
        s.form("gloom", side < 0 ? 3 : 2, text("l:{},32,6 {},38,4.6 {},54,3.6 {},62,3", x(15), x(32), x(38), x(36)), 6);
        claws(s, "gloom", side < 0 ? 3 : 2, x(36), 64, side < 0 ? 110 : 70, 17, 1.7, 5);
        s.form("gloom", 3, text("l:{},12,3 {},6,2.2 {},1,.5", x(8), x(15), x(13)), 3);
        s.part("shadow", 4, text("l:{},30,.6 {},36,.8 {},52,.5", x(20), x(34), x(39)), 0);
    }
    // What is left of a watchman's belt, and a lamp without light.
    s.part("dusk", 5, "l:38,55,1.2 54,58,1.3 70,55,1.2", 0);
    s.form("iron", 4, "p:60,58 69,58 68,68 61,68", 2);
    s.part("ink", 0, "r:62.6,60,4,6", 0);
    s.form("gloom", 3, "54,6 63,10 66,19 62,29 54,33 46,29 42,19 45,10", 9);
    s.part("glowr", 3, "p:44,16 52,20 51,23 46,21|p:64,16 56,20 57,23 62,21", 0).tone(5, "d:48,19 60,19");
    s.part("ink", 0, "p:46,25 62,25 58,31 50,31", 0);
    for (int i = 0; i < 5; i++)
        s.part("shadow", 5, text("p:{},25 {},25 {},28.6", 47 + i * 3, 49 + i * 3, 48 + i * 3), 0);
    return standing(s.clean().outline());
}

}

PICTURE(monster("shadow_demon"), 0, 86) { return shadow_demon(); }
PICTURE(monster("shadow_clone"), 0, 86) { return shadow_demon(); }

// The midwife who told every child to wait a little longer.
PICTURE(monster("brood_mother"), 0, 100) {
    Sprite s(152, 100);
    auto pair = [](int side, double at) { return 76 + side * at; };
    // Six legs that hold her up, the hind ones the longest.
    for (auto [hip, top, knee, high, foot, ground] : {std::tuple(26, 62, 52, 34, 67, 92), std::tuple(28, 70, 48, 50, 55, 97)})
        for (int side : {1, -1}) {
            int level = side < 0 ? 4 : 3;
            s.form("brute", level, text("l:{},{},4.4 {},{},3.4|e:{},{},4,4", pair(side, hip), top, pair(side, knee), high, pair(side, knee), high), 3).as(leg((ground > 95) == (side > 0)));
            s.form("brute", level, text("l:{},{},3.2 {},{},2.6 {},{},.7", pair(side, knee), high, pair(side, (knee + foot) / 2 + 3), (high + ground) / 2, pair(side, foot), ground), 2).tone(2, text("k:{},{} {},{}", int(pair(side, knee) - 3), high + 8, int(pair(side, knee) + 5), high + 9)).as(leg((ground > 95) == (side > 0)));
        }
    // Her body sags, for it is full.
    Part body = s.form("brute", 3, "76,40 98,44 114,58 117,74 108,87 95,90 86,96 76,93 66,97 56,90 43,87 35,74 38,58 54,44", 26);
    body.tone(2, "l:76,44,.6 77,60,1 76,92,.6|l:44,56,.5 52,66,1 50,86,.5|l:108,56,.5 101,66,1 102,86,.5");
    for (int side : {1, -1}) {                              // the front legs are folded like hands
        int level = side < 0 ? 5 : 4;
        s.form("brute", level, text("l:{},66,4 {},56,3.4|e:{},56,4,4", pair(side, 26), pair(side, 39), pair(side, 39)), 3).as(leg(side < 0));
        s.form("brute", level, text("l:{},57,3.2 {},78,2.6 {},98,.7", pair(side, 39), pair(side, 40), pair(side, 33)), 2).as(leg(side < 0));
    }
    // In each skin somebody sleeps, and shines a little.
    for (auto [x, y, r, turn] : {std::tuple(50.0, 66.0, 12.0, 1), std::tuple(102.0, 66.0, 12.0, -1), std::tuple(60.0, 85.0, 9.0, -1), std::tuple(93.0, 84.0, 9.0, 1), std::tuple(76.0, 74.0, 14.0, 1)}) {
        s.form("belly", 4, text("e:{},{},{},{}", x, y, r, r * 1.06), r);
        s.part("bronze", 4, text("e:{},{},{},{}", x - r * .08, y - r * .05, r * .74, r * .78), 0).tone(5, text("e:{},{},{},{}", x - r * .2, y - r * .2, r * .46, r * .44));
        s.part("imp", 2, text("e:{},{},{},{}|l:{},{},{} {},{},{} {},{},{}", x - turn * r * .12, y - r * .26, r * .34, r * .32, x + turn * r * .24, y + r * .02, r * .25, x + turn * r * .12, y + r * .36, r * .22, x - turn * r * .2, y + r * .34, r * .13), 0)
            .tone(3, text("e:{},{},{},{}", x - turn * r * .16, y - r * .34, r * .22, r * .18));
        s.part("white", 5, text("l:{},{},.6 {},{},.6", x - r * .66, y - r * .2, x - r * .4, y - r * .66), 0);
    }
    // One hand bids them wait.
    s.form("pale", 4, "l:62,38,5.4 43,42,4.6 36,26,3.4", 5);
    s.form("white", 4, "l:60,37,6.4 48,41,6.2", 5);
    claws(s, "pale", 4, 35, 22, -98, 15, 1.7, 5);
    // An apron of many years, with what its pockets can hold.
    s.form("slate", 3, "58,46! 59,33 67,27 85,27 93,33 94,46! 88,56 64,56", 9);
    Part apron = s.form("white", 4, "64,32! 88,32! 92,48 95,62! 88,60 83,66 76,62 69,66 64,60 57,62! 60,48", 7);
    apron.tone(3, "l:70,36,.5 68,48,1.2 66,60,.6|l:83,36,.5 85,48,1.2 87,60,.6|l:76,44,.5 76,58,1").tone(2, "e:82,52,4,2.4|e:68,56,2,1.6", "red");
    // The other holds the one that couldn't.
    s.form("white", 3, "l:92,37,6.4 106,43,6", 5);
    s.form("pale", 3, "l:104,44,4.4 96,52,3.6 84,51,3", 4);
    s.form("canvas", 5, "l:70,47,5 80,45,6.4 90,42,5.4", 5).tone(3, "k:72,52 78,40|k:79,52 85,39|k:86,49 90,38");
    s.form("pale", 5, "e:69,46,4.6,4.4", 4).tone(1, "k:66,46 67,46|k:70,45 71,45");
    claws(s, "pale", 4, 86, 50, 190, 9, 1.5, 4);
    // Her cap is starched, her face is kind, and sees them all.
    s.form("white", 3, "76,3 90,5 98,14 96,27! 90,34 62,34 56,27! 54,14 62,5", 9).tone(2, "k:62,4 64,12|k:76,1 76,9|k:90,4 88,12");
    for (int i = 0; i < 11; i++) {
        double a = (i * 25 + 145) * M_PI / 180;
        s.form("white", a < 5.2 ? 4 : 3, text("e:{},{},3.3,3.3", 76 + 16.4 * std::cos(a), 20.4 + 15 * std::sin(a)), 3);
    }
    s.put_over(grid(R"(
......cddddddc......
....cddeeeeeedddc...
...cdeeeeeeeeedddc..
..cdeeddeeeeddeddcc.
..dee###eeee###eddc.
.cde##*#deed#*##dddc
.dee####deed####dddc
.ddeebbeeeeddbbdddcc
.db##bdeeeeddb##bdcb
.d#**##beedb##**#dcb
.d##*###dd####*##dcb
.cdb###bdedb###bdccb
.bcdeeeedeedddddccbb
..cdeeddeeddddddccb.
..b#cdddbbbbdddc#bb.
..cb##cdddddcc##bcb.
...cb###@@@@###bcb..
...bcdb######bdccb..
....bcddbbbbddccb...
.....bccddddccbb....
.......bccccbb......
)", {"pale"}), 66, 10);
    return standing(s.clean().outline());
}

PICTURE(monster("rot_babe"), 0, 14) {
    return figure(R"(
..cddddc....
.cdeeeddc...
.deeeeedd...
.d*#dd*#d...
.cddddddc...
..c#@#@c.cc.
..bcddccdddc
.cddcddeeddd
.dc.cddddddc
cd..dc.cd.dd
cc..cc.cc.cc
)", {"pale"}).limb(Limb::LEFT_LEG, "r:0,10,4,4|r:7,10,3,4").limb(Limb::RIGHT_LEG, "r:4,10,3,4|r:10,10,4,4");
}

// It sat on the altar's corner for so long that it still crouches: knees high, fists on the ground.
PICTURE(monster("altar_demon"), 0, 40) {
    Sprite s(60, 40);
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 30 + side * at; };
        s.form("red", side < 0 ? 3 : 2, text("{},21! {},8 {},2! {},9 {},15! {},16 {},24! {},23 {},30! {},28", x(7), x(15), x(27), x(25), x(28.6), x(23), x(23), x(18), x(16), x(9)), 4).as(Limb::WING);
        s.form("stone", side < 0 ? 5 : 4, text("l:{},20,1.8 {},8,1.5 {},2.4,.6|l:{},9,1 {},15,.5|l:{},10,1 {},24,.5", x(8), x(15), x(27), x(16), x(28), x(14.6), x(22.6)), 1).as(Limb::WING);
    }
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 30 + side * at; };
        int level = side < 0 ? 5 : 4;
        s.form("stone", level, text("l:{},31,4.6 {},25,4.4", x(6), x(12)), 4).as(leg(side < 0));
        s.form("stone", level, text("l:{},26,3.6 {},35,2.8", x(12.6), x(10.6)), 3).as(leg(side < 0));
        for (double toe : {8.4, 11.6, 14.8})
            s.form("stone", level, text("l:{},36,1.6 {},38,1.1", x(11), x(toe)), 1).as(leg(side < 0));
    }
    s.form("stone", 5, "19,19! 24,12 36,12 41,19! 39,29 35,34 25,34 21,29", 8);
    s.part("glowr", 3, "l:30,24,.7 29,28,.9 31,33,.6|l:25,26,.6 29,28,.7 35,26,.6", 0);
    s.form("stone", 4, "l:38,19,4 39,27,3 36,35,2.6|e:35.4,37,2.8,2", 3);
    s.form("stone", 5, "l:22,19,4.2 21,27,3.2 24,35,2.8|e:24.6,37,3,2", 3);
    s.form("bone", 4, "l:25,9,2 18,8,1.7 16,2,.5", 2);
    s.form("bone", 3, "l:35,9,2 42,8,1.7 44,2,.5", 2);
    s.put_over(grid(R"(
...cdddddddc...
..deeeeeeeddd..
.deeeedeeddddd.
dbbbbdeedbbbbbd
d##ghbddbhg##bd
.dd##dbbd##ddc.
..dddb##bdddc..
.cd#########dc.
.c#n#n###n#n#c.
.co##fggf###nc.
.coo#######nnc.
..doddddddcnc..
...ccddddcc....
)", {"stone", "glowr", "bone"}), 22, 7);
    return standing(s.clean().outline());
}

// One of the two, alone: half as tall, and more wave than man.
PICTURE(monster("water_fiend"), 0, 51) {
    Sprite s(66, 51);
    s.part("sea", 3, "e:33,46.6,24,3.6|p:11,46 12,40 16,45|p:55,46 54,39 50,45", 0).tone(5, "l:10,46,.5 33,49.4,.7 56,46,.5").tone(5, "d:12,41 54,40 54,41", "white");
    s.form("sea", 3, "l:43,24,5 53,30,4.4 55,37,3.4", 5);
    Part spout = s.form("sea", 4, "25,32! 43,32! 43,38 52,47! 33,49 14,47! 23,38", 12).as(Limb::SOFT);
    spout.tone(2, "l:24,35,.4 31,38.4,.9 43,35,.4|l:20,41,.4 30,44.4,1 46,40,.4").tone(5, "l:23,38,.4 30,40.6,.7 36,40,.4|l:18,45,.4 28,47,.6");
    s.form("sea", 4, "17,27! 21,21 33,19 45,21 49,27! 45,33 33,37 21,33", 9).tone(2, "l:23,30,.4 28,31.6,.8 33,29,.4|l:34,29,.4 39,31.6,.8 44,30,.4|k:33,24 33,34").tone(5, "l:23,24,.5 29,23,.8");
    s.form("sea", 5, "l:21,25,5.6 12,31,4.8 10,38,3.6", 6);
    claws(s, "sea", 5, 10, 41, 96, 8, 1.8);
    claws(s, "sea", 4, 55, 39, 84, 8, 1.8);
    s.form("sea", 3, "25,22! 23,12 26,5 33,3 41,6 43,13 41,23!", 5);
    for (auto [a, b, c, d, e, f] : {std::tuple(40, 7, 35, 3, 27, 1), std::tuple(34, 6, 27, 4, 20, 4), std::tuple(28, 9, 22, 12, 17, 13), std::tuple(27, 15, 22, 19, 16, 20)}) {
        s.form("sea", 4, text("l:{},{},2 {},{},1.8 {},{},.5", a, b, c, d, e, f), 2);
        s.part("white", 5, text("l:{},{},.9 {},{},.5", (c + 2 * e) / 3.0, (d + 2 * f) / 3.0, e, f), 0);
    }
    s.put_over(grid(R"(
..cddddddc.
.deeeeedddc
.deeeeeeddc
.bbbdebbbdc
.d##bd##bdc
.dr#ded#rdc
.cdddeedddc
.kkcddddckk
.lmkb##bkml
.lmm####ml.
..lmmmmmml.
...lmmmml..
...lm.lm...
....l..l...
)", {"glass", "sea", "white", "glowb"}), 27, 7);
    return standing(s.clean().outline());
}
