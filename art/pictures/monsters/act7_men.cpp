// The bosses of act 7 that still look human.

#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

namespace {

// The two brothers of the water lord. The elder one has a beard of foam. Their faces aren't made of water, so the
// flow effect leaves them out.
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

// Wet hair that flows away from the other brother's head.
void wet_hair(Sprite& s, double middle, int side, int level) {
    auto x = [&](double at) { return middle + side * at; };
    s.form("river", level - 1, text("{},38! {},24 {},12 {},6 {},7 {},14 {},26 {},36 {},46! {},42", x(-10), x(-12), x(-9), x(-1), x(8), x(14), x(15), x(19), x(16), x(4)), 6);
    for (auto [a, b, c, d, e, f] : {std::tuple(-7, 11, -4, 4, 3, 1), std::tuple(-2, 9, 4, 4, 12, 3), std::tuple(3, 9, 11, 8, 17, 12), std::tuple(9, 14, 14, 20, 20, 24), std::tuple(11, 22, 14, 31, 21, 36)}) {
        s.form("river", level, text("l:{},{},2.6 {},{},2.4 {},{},.5", x(a), b, x(c), d, x(e), f), 3);
        s.part("white", level, text("l:{},{},1.2 {},{},.5", x((c + 2 * e) / 3.0), (d + 2 * f) / 3.0, x(e), f), 0);
    }
}

}

// The water lord: two drowned brothers in one body, with the remains of a raft on their back.
PICTURE(monster("water_lord"), 0, 112) {
    Sprite s(132, 112);
    const char* W = "river";
    Part pool = s.part(W, 3, "e:66,100,53,10.4|p:16,99 19,89 27,96|p:26,96 32,86 38,95|p:116,99 113,89 106,96|p:106,96 101,87 94,95", 0);
    pool.tone(2, "e:66,102,46,7").tone(5, "l:14,101,.6 26,106,.8 44,109,.8 66,110,.8 88,109,.8 106,106,.8 118,101,.6").tone(4, "l:22,98,.6 38,95,.6|l:92,95,.6 110,98,.6").tone(5, "d:20,95 20,96 20,97 32,92 32,93 32,94 113,95 113,96 101,93 101,94 101,95", "white");
    for (auto [x, y] : {std::pair(99, 7), std::pair(108, 15), std::pair(117, 11)})
        s.form("wood", 4, text("l:{},{},4 {},54,3.8", x, y, x - 11), 3).tone(5, text("e:{},{},2.4,1.8", x, y - 1.6)).tone(2, text("l:{},{},.4 {},58,.4", x + 1, y + 6, x - 10));
    s.form("sand", 5, "l:94,25,1.4 118,30,1.4|l:94,28,1.4 117,33,1.4", 2);
    s.form(W, 4, "l:92,48,9 107,61,8 109,76,6.6", 8).rim(5, "ur");
    // The spinning column of water that carries them.
    Part spout = s.form(W, 4, "47,62! 85,62! 83,74 90,88 104,106! 86,108 66,109 46,108 28,106! 42,88 49,74", 22).as(Limb::SOFT);
    for (auto [y, w] : {std::pair(73, 18), std::pair(82, 21), std::pair(91, 27), std::pair(101, 36)}) {
        spout.tone(2, text("l:{},{},.4 {},{},1.6 {},{},1.5 {},{},.4", 66 - w, y - 4, 66 - w * 0.3, y + 2, 66 + w * 0.4, y + 1, 66 + w, y - 6));
        spout.tone(5, text("l:{},{},.3 {},{},.8 {},{},.3", 66 - w, y - 1, 66 - w * 0.4, y + 4, 66 + w * 0.3, y + 4));
    }
    Part chest = s.form(W, 4, "30,50! 36,39 50,35 66,39 82,35 96,39 102,50! 95,60 86,68 66,73 46,68 37,60", 17);
    chest.tone(2, "l:66,44,.5 65,54,1.4 66,68,.5|l:40,58,.5 52,61,1.3 63,55,.6|l:69,55,.6 80,61,1.3 92,57,.5|l:52,67,.5 62,68,.8|l:70,68,.8 80,66,.5")
         .tone(5, "l:44,45,.6 52,43,1.2 59,46,.5|l:74,45,.5 80,43,.8 85,45,.4|l:50,64,.4 60,64,.7");
    // The rope that they pull.
    s.form("sand", 5, "l:90,39,1.7 68,52,1.8 40,60,1.7", 2).tone(3, "d:86,42 82,44 78,46 74,49 70,51 66,53 62,54 58,55 54,56 50,57");
    s.form(W, 4, "l:40,50,10 24,62,8.6 20,77,7", 10).tone(3, "l:26,54,.5 22,64,1 23,74,.5").rim(5);
    claws(s, W, 4, 19, 82, 98, 15, 3);
    claws(s, W, 3, 110, 80, 82, 15, 3);
    // Two heads that look in different directions.
    wet_hair(s, 83, 1, 2);
    wet_hair(s, 49, -1, 3);
    // A wave breaks on the shoulder.
    s.form(W, 4, "38,54! 23,50 15,40 18,28 29,24! 25,32 29,39 43,42!", 6);
    s.part("white", 4, "l:32,26,.6 25,25,1.8 18,30,2.2 15.6,39,1.9 20,48,.6|l:30,26,2 32,32,.6|l:24,29,2 27,38,.6|l:19,36,2 22,44,.6", 0);
    s.put_over(grid(ELDER, {"glass", "river", "white", "glowb"}), 42, 11);
    s.put_over(grid(YOUNGER, {"glass", "river", "white", "glowb"}).flipped(), 73, 11);
    return standing(s.clean().outline());
}

// A water fiend: one of the two brothers, half as tall, and more wave than man.
PICTURE(monster("water_fiend"), 0, 51) {
    Sprite s(66, 51);
    s.part("river", 3, "e:33,46.6,24,3.6|p:11,46 12,40 16,45|p:55,46 54,39 50,45", 0).tone(5, "l:10,46,.5 33,49.4,.7 56,46,.5").tone(5, "d:12,41 54,40 54,41", "white");
    s.form("river", 3, "l:43,24,5 53,30,4.4 55,37,3.4", 5);
    Part spout = s.form("river", 4, "25,32! 43,32! 43,38 52,47! 33,49 14,47! 23,38", 12).as(Limb::SOFT);
    spout.tone(2, "l:24,35,.4 31,38.4,.9 43,35,.4|l:20,41,.4 30,44.4,1 46,40,.4").tone(5, "l:23,38,.4 30,40.6,.7 36,40,.4|l:18,45,.4 28,47,.6");
    s.form("river", 4, "17,27! 21,21 33,19 45,21 49,27! 45,33 33,37 21,33", 9).tone(2, "l:23,30,.4 28,31.6,.8 33,29,.4|l:34,29,.4 39,31.6,.8 44,30,.4|k:33,24 33,34").tone(5, "l:23,24,.5 29,23,.8");
    s.form("river", 5, "l:21,25,5.6 12,31,4.8 10,38,3.6", 6);
    claws(s, "river", 5, 10, 41, 96, 8, 1.8);
    claws(s, "river", 4, 55, 39, 84, 8, 1.8);
    s.form("river", 3, "25,22! 23,12 26,5 33,3 41,6 43,13 41,23!", 5);
    for (auto [a, b, c, d, e, f] : {std::tuple(40, 7, 35, 3, 27, 1), std::tuple(34, 6, 27, 4, 20, 4), std::tuple(28, 9, 22, 12, 17, 13), std::tuple(27, 15, 22, 19, 16, 20)}) {
        s.form("river", 4, text("l:{},{},2 {},{},1.8 {},{},.5", a, b, c, d, e, f), 2);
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
)", {"glass", "river", "white", "glowb"}), 27, 7);
    return standing(s.clean().outline());
}

// The ancient berserker.
PICTURE(monster("ancient_berserker"), 0, 110) {
    Sprite s(150, 110);
    const char* H = "corpse";
    // The pelt on his back.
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
    // Half a rusty breastplate, held by a strap.
    s.form("leath", 3, "l:88,38,2 70,54,2 52,70,2", 2).tone(5, "d:82,43 76,48 70,53", "bronze");
    Part plate = s.form("iron", 3, "46,40! 58,34 68,36! 69,47 65,57 54,63! 47,54", 9);
    plate.tone(5, "l:49,42,.4 57,37,.8 63,37,.4").tone(3, "47,52 53,54 58,60 54,64 46,58|e:64,42,2.6,2|e:57,49,2,1.4", "rust").tone(1, "l:60,35,.4 57,44,.7 60,50,.4");
    s.form("red", 3, "p:54,72 82,72 85,84 80,93 75,86 69,98 63,88 57,94 51,84", 7).as(Limb::CLOTH).tone(2, "l:62,76,.5 61,88,1|l:75,76,.5 76,86,1").tone(4, "k:56,75 54,84|k:68,76 68,90");
    s.form("leath", 4, "p:49,69 87,69 88,76 48,76", 3).tone(5, "d:54,72 58,72 78,72 82,72", "bronze");
    s.form("bone", 4, "e:68,72.4,6,5", 4);
    s.part("ink", 0, "e:65.6,72,1.5,1.6|e:70.4,72,1.5,1.6|r:66,76,1,2|r:68,76,1,2|r:70,76,1,2", 0);
    // An axe with two sharp edges.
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
    // The arm that carries the axe.
    s.form(H, 3, "l:93,43,9.4 108,55,8 115,62,6.4", 8).tone(2, "l:98,50,.5 104,58,.8");
    s.form("leath", 3, "p:104,55 116,49 121,58 110,66", 4).tone(4, "k:105,58 117,52|k:109,63 120,57", "iron");
    for (double y : {62.0, 65.6, 69.2, 72.6})
        s.form(H, 4, text("l:{},{},2.1 {},{},2.1", 114 - (y - 62) * .1, y + 1, 123 - (y - 62) * .2, y), 2);
    s.form(H, 4, "l:112,64,2.4 117,67,2", 2);
    // The other arm, with a very large fist.
    s.form(H, 4, "l:42,44,10.4 28,57,9 23,70,7.4", 10).tone(3, "l:36,52,.5 31,60,1 32,66,.4").tone(5, "l:30,47,.5 24,54,1 21,60,.4");
    s.form("leath", 4, "p:14,62 32,65 31,77 14,75", 5).tone(4, "k:14,66 31,69|k:14,72 31,74", "iron").tone(5, "d:18,69 23,70 28,71", "steel");
    s.form(H, 4, "13,76! 20,74 31,76! 33,84 28,89 16,89 11,84", 6);
    for (int i = 3; i >= 0; i--)
        s.form(H, 4, text("l:{},83,2.7 {},88,2.6 {},92,2", 14 + i * 4.6, 13.6 + i * 4.6, 16 + i * 4), 2);
    s.form(H, 4, "l:31,79,2.8 33,85,2.5 29,88,2", 2);
    // Arrows that stick in his body.
    for (auto [x, y, dx, dy] : {std::tuple(83, 49, 9, -9), std::tuple(78, 64, 13, -5), std::tuple(40, 36, -7, -15)}) {
        s.part("tree", 4, text("l:{},{},.7 {},{},.7", x, y, x + dx, y + dy), 1);
        s.part("white", 3, text("l:{},{},1.6 {},{},1", x + dx, y + dy, x + dx * 1.3, y + dy * 1.3), 0);
    }
    // A wolf's head on each shoulder.
    s.form("fur", 4, "28,50! 26,38 33,28! 43,25 56,28! 55,38 50,44! 46,42 43,49! 38,45 33,52!", 7).tone(2, "l:33,38,.4 35,46,.8|l:41,34,.4 43,43,.8|l:48,33,.4 49,40,.7").tone(5, "l:31,34,.5 36,29,.8|l:40,29,.5 46,28,.7");
    s.form("fur", 3, "108,50! 110,38 103,28! 93,25 80,28! 81,38 86,44! 90,42 93,49! 98,45 103,52!", 7).tone(2, "l:103,38,.4 101,46,.8|l:95,34,.4 93,43,.8|l:88,33,.4 87,40,.7");
    // A braided beard, a helmet with a nose guard, and large horns.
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

// A life that the warlock holds: a small green flame with a figure in it. While he casts, his three flames merge into
// one.
void life(Sprite& s, double x, double y, double k) {
    auto at = [&](double dx, double dy) { return text("{},{}", x + dx * k, y + dy * k); };
    s.part("glowg", 1, at(0, 8) + " " + at(-6, 4) + " " + at(-6, -3) + " " + at(-2, -7) + " " + at(-1, -13) + "! " + at(4, -7) + " " + at(7, -1) + " " + at(5, 6), 0);
    s.part("glowg", 3, at(0, 7) + " " + at(-4, 3) + " " + at(-3, -3) + " " + at(0, -9) + "! " + at(4, -2) + " " + at(3, 5), 0).tone(5, text("e:{},{},{},{}", x, y + k * 2, 2 * k, 3 * k));
    s.part("ink", 1, text("d:{},{} {},{}", int(x - k), int(y + k), int(x + 1.4 * k), int(y + k)), 0);
}

Sprite warlock(bool casts) {
    Sprite s(108, 112);
    // Two robes, one over the other.
    s.form("ink", 3, "54,40 74,62 84,96 92,110! 84,107 76,110.6! 66,106 54,110.6! 42,106 32,110.6! 24,107 16,110! 24,96 34,62", 14).as(Limb::CLOTH);
    Part robe = s.form("violet", 3, "54,30 68,36 74,50 78,72 90,100! 80,99 74,104! 68,98 62,102! 46,102! 40,98 34,104! 28,99 18,100! 30,72 34,50 40,36", 20).as(Limb::CLOTH);
    for (const char* f : {"l:42,54,.6 36,76,1.6 27,98,1.4", "l:66,54,.6 72,76,1.6 81,98,1.4", "l:46,60,.5 42,82,1.2 39,97,1", "l:63,60,.5 66,82,1.2 69,97,1"})
        robe.tone(1, f);
    for (const char* f : {"l:39,52,.5 32,76,1 23,97,.7", "l:45,62,.5 39,84,.9 35,98,.6"})
        robe.tone(5, f);
    s.part("gold", 3, "l:19,98.6,.8 28,97.4,.8 34,102,.8 40,96.6,.8 46,100,.8|l:62,100,.8 68,96.6,.8 74,102,.8 80,97.4,.8 89,98.6,.8", 0);
    // A stole with written names.
    Part stole = s.form("red", 2, "p:47,36 61,36 64,101 59,106 54,102 49,106 44,101", 5).as(Limb::CLOTH);
    stole.tone(3, "k:46,40 44,98|k:62,40 64,98", "gold");
    for (int y = 74; y < 98; y += 8)
        stole.tone(4, text("k:49,{} 49,{}|k:52,{} 52,{}|k:55,{} 55,{}|k:58,{} 58,{}|k:47,{} 60,{}", y, y + 4, y, y + 4, y, y + 4, y, y + 4, y + 4, y), "gold");
    s.form("leath", 3, "p:36,60 72,60 73,66 35,66", 3);
    s.form("gold", 4, "p:50,58 58,58 59,68 49,68", 2).tone(1, "r:52,61,4,4", "ink");
    // Bottles of medicine.
    for (auto [x, ramp] : {std::pair(38, "poison"), std::pair(43, "glass"), std::pair(66, "red")}) {
        s.form(ramp, 4, text("r:{},66,4,7", x), 2);
        s.part("wood", 4, text("r:{},64,2,2", x + 1), 0);
    }
    // Very wide sleeves and soft hands.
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
    // A mantle, a pointed hood and a long beard.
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

namespace {

// The plague mage, a doctor. `casts`: he holds up the key of the gate.
Sprite doctor(bool casts) {
    Sprite s(104, 108);
    // Smoke from the censer rises behind him.
    for (auto [x, y, r] : {std::tuple(86, 84, 7.0), std::tuple(93, 74, 6.4), std::tuple(89, 64, 5.6), std::tuple(95, 54, 5.0), std::tuple(91, 45, 3.8), std::tuple(96, 37, 2.6)})
        s.part("poison", 1, text("e:{},{},{},{}", x, y, r, r * .86), 0).tone(2, text("e:{},{},{},{}", x - 1, y - 1, r * .7, r * .56)).tone(3, text("e:{},{},{},{}", x - 1.6, y - 1.8, r * .34, r * .26));
    // A waxed coat.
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
    // The key of the gate is in his other hand.
    double x = casts ? 19 : 17, y = casts ? 23 : 37;
    s.form("coal", 5, casts ? "l:38,42,6.6 26,38,5.4 20,28,4.4" : "l:38,42,6.6 24,50,5.4 18,42,4.4", 7).tone(3, casts ? "l:36,46,.5 27,42,.9" : "l:36,47,.5 26,54,.9");
    s.form("leath", 3, text("l:{},{},4.4 {},{},4.2", x + .6, y + 5, x, y + 3), 3);
    if (casts)
        s.part("poison", 2, "e:19,7,8,7", 0).tone(3, "e:19,7,6,5.4");
    s.form("gold", casts ? 5 : 4, text("l:{},{},1.5 {},{},1.5|e:{},{},5,5|-e:{},{},2.4,2.4|r:{},{},5.6,2.4|r:{},{},4.4,2.4", x, y, x, y - 14, x, y - 17, x, y - 17, x + 1, y - 6, x + 1, y - 10), 2);
    for (int i = 0; i < 4; i++)
        s.form("leath", 4, text("l:{},{},1.5 {},{},1.4", x - 3.4, y - 1.6 + i * 2, x + 2.8, y - 2 + i * 2), 1);
    // A collar of feathers.
    for (int row = 2; row >= 0; row--)
        for (int i = 0; i < 9; i++) {
            double a = (168 - i * 19.5) * M_PI / 180, far = 14 + row * 5.4, px = 52 + far * 1.16 * std::cos(a), py = 34 + far * .66 * std::sin(a);
            s.form("black", i < 4 ? 3 : 2, text("l:{},{},2.6 {},{},.8", px, py, px + 4.6 * std::cos(a), py + 6), 2).tone(5, text("d:{},{}", int(px - 1), int(py)));
        }
    s.form("violet", 3, "40,33! 46,29 58,29 64,33! 62,40 52,43 42,40", 4).tone(2, "l:44,36,.5 52,39,.7 60,36,.5");
    // A mask sewn from leather gloves.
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
