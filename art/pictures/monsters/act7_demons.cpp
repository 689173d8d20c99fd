// The bosses of act 7 that have no human shape left. All bosses of this act are twice as tall as a man.

#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The fire demon, who holds out a fire in his raised hand.
PICTURE(monster("fire_demon"), 0, 94) {
    Sprite s(124, 94);
    const char* H = "basalt";
    // Burnt wings with glowing edges.
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 62 + side * at; };
        s.form("red", side < 0 ? 2 : 1, text("{},40! {},20 {},5! {},20 {},34! {},36 {},52! {},50 {},66! {},58", x(14), x(34), x(56), x(54), x(60), x(49), x(50), x(41), x(36), x(18)), 7).as(Limb::WING);
        s.part("fire", side < 0 ? 2 : 1, text("l:{},34,.7 {},36,1 {},52,.7|l:{},52,.7 {},50.4,1 {},66,.7", x(59), x(50), x(50), x(49), x(41), x(37)), 0).as(Limb::WING);
        s.form(H, side < 0 ? 4 : 3, text("l:{},40,3 {},20,2.4 {},6,.8|l:{},21,1.8 {},33,.6|l:{},22,1.8 {},51,.6|l:{},24,1.6 {},64,.6", x(16), x(34), x(56), x(36), x(59), x(34), x(49), x(32), x(37)), 2).as(Limb::WING);
    }
    // An animal's legs: knees to the front, heels in the air, three toes on the ground.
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
    s.form(H, 4, "l:86,40,8.4 101,50,6.6", 7);
    s.form("ember", 2, "l:102,50,6 106,42,5.2", 5);
    s.part("fire", 3, "l:99,47,.7 103,48,.9 105,42,.6", 0);
    claws(s, "ember", 3, 107, 36, -90, 9, 2.2, 4);
    s.part("fire", 2, "101,33! 100,26 104,23 103,16! 108,21 110,13! 113,22 115,26 112,33!", 1);
    s.part("fire", 3, "103,33! 103,27 106,24 107,19! 110,24 112,28 110,33!", 0).tone(5, "105,33 106,28 108,25 109,29 108,33");
    // The chest: ribs above glowing embers.
    Part body = s.form(H, 4, "32,40! 38,30 50,27 74,27 86,30 92,40! 86,50 78,56 75,66 49,66 46,56 38,50", 15);
    body.tone(1, "62,32 74,35 76,44 71,54 62,60 53,54 48,44 50,35").tone(2, "62,34 72,37 74,44 69,53 62,58 55,53 50,44 52,37", "fire").tone(3, "62,37 70,40 71,45 67,52 62,55 57,52 53,45 54,40", "fire")
        .tone(4, "62,40 67,43 65,50 62,52 59,50 57,43", "fire").tone(5, "e:62,45,2.4,3.6", "fire");
    for (auto [y, w] : {std::pair(36, 12), std::pair(42, 13), std::pair(48, 11), std::pair(54, 7)})
        s.form(H, 4, text("l:{},{},.8 {},{},1.3 {},{},.7|l:{},{},.7 {},{},1.1 {},{},.8", 62 - w - 1, y + 2, 62 - w * 0.5, y - 0.6, 61 - w * 0.12, y + 1, 63 + w * 0.12, y + 1, 62 + w * 0.5, y - 0.6, 62 + w + 1, y + 2), 1, 0);
    s.form(H, 4, "l:62,31,1.7 62,58,1.2", 2, 0);
    // A loincloth made of a grain sack.
    s.form("canvas", 2, "p:48,62 76,62 79,78 74,75 70,83 65,77 60,85 55,77 50,81 46,76", 6).as(Limb::CLOTH).tone(0, "k:55,66 54,76|k:64,66 65,76|k:71,66 73,74");
    s.part("fire", 3, "k:46,76 50,80|k:50,80 55,76|k:55,76 60,84|k:60,84 65,77|k:65,77 70,82|k:70,82 74,75|k:74,75 78,77", 0);
    s.form("leath", 4, "p:47,60 77,60 77,64 47,64", 2);
    s.form(H, 4, "l:38,40,10 21,52,8", 10);
    s.form("ember", 2, "l:20,55,7 18,67,6.4", 6);
    s.part("ember", 2, "13,56! 15,45! 19,52 24,42! 25,51 31,45! 28,58", 0).tone(3, "14,56! 16,49! 19,54 23,47! 23,56");
    s.part("fire", 3, "l:30,45,.5 22,52,1 19,66,.6|l:23,56,.5 16,61,.8", 0);
    claws(s, "ember", 3, 18, 71, 96, 13, 2.8);
    for (auto [x, y, dx, dy] : {std::tuple(30, 34, -9, -8), std::tuple(37, 30, -5, -10), std::tuple(94, 34, 9, -8), std::tuple(87, 30, 5, -10)})
        s.form(H, dx < 0 ? 5 : 4, text("p:{},{} {},{} {},{}", x - 4, y + 2, x + dx, y + dy, x + 4, y + 2), 2);
    // Mane, horns, and the face, from which he spits fire.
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

// The ice demon.
PICTURE(monster("ice_demon"), 0, 100) {
    Sprite s(124, 100);
    // A ring of ice around her feet.
    s.part("cold", 1, "e:62,87,55,11.6", 0).tone(3, "e:62,85.4,53,9.4", "ice").tone(4, "e:55,83,38,5.6", "ice").tone(5, "l:17,91,.5 35,95.6,.7 62,97,.7 89,95.6,.7 107,91,.5", "ice");
    for (auto [x, h, w, foot] : {std::tuple(36, 60, 8, 84), std::tuple(88, 64, 8, 84), std::tuple(24, 46, 8, 88), std::tuple(100, 44, 8, 88), std::tuple(13, 27, 6, 87), std::tuple(111, 25, 6, 87)})
        s.part("cold", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x - w, foot, x - w * 0.7, foot - h * 0.7, x, foot - h, x + w, foot, x + 1, foot + 4), 1)
            .tone(3, text("p:{},{} {},{} {},{} {},{}", x - w, foot, x - w * 0.7, foot - h * 0.7, x, foot - h, x, foot + 4)).tone(4, text("l:{},{},.5 {},{},.4", x - w * 0.55, foot - h * 0.62, x - w * 0.7, foot - 3));
    // Hair that blows in the wind.
    for (auto [a, b, c, d, e, f, level] : {std::tuple(70, 20, 88, 24, 106, 14, 2), std::tuple(71, 25, 92, 34, 114, 27, 3), std::tuple(70, 31, 86, 46, 108, 45, 2), std::tuple(54, 22, 44, 40, 33, 58, 2), std::tuple(56, 28, 49, 48, 42, 70, 3)})
        s.form("white", level, text("l:{},{},6 {},{},4.6 {},{},.5", a, b, c, d, e, f), 4).as(Limb::CLOTH);
    // One arm is raised, the other one beckons.
    s.form("cold", 3, "l:76,44,5.4 92,50,4.4 99,37,3.2", 5);
    claws(s, "cold", 4, 99, 33, -82, 15, 1.8, 5);
    Part gown = s.form("ice", 4, "55,44! 69,44! 71,58 78,74 92,90! 80,95 62,97.4 44,95 32,90! 46,74 53,58", 20).as(Limb::CLOTH);
    for (const char* f : {"l:57,62,.6 50,78,1.3 42,93,1.3", "l:62,60,.6 61,78,1.2 60,96,1.3", "l:67,62,.6 74,78,1.3 82,93,1.3"})
        gown.tone(3, f);
    for (const char* f : {"l:55,64,.5 46,80,.9 37,92,.8", "l:59,62,.5 56,80,.9 52,95,.8", "l:65,62,.5 68,80,.9 71,95,.8"})
        gown.tone(5, f);
    gown.tone(4, "l:35,88,.8 48,92,1 62,94,1 76,92,1 89,88,.8", "white");
    // A man's fur coat hangs open on her shoulders.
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
    // The smallest spikes of ice stand in front of her.
    for (auto [x, h] : {std::pair(30, 13), std::pair(46, 9), std::pair(79, 10), std::pair(94, 14)})
        s.part("cold", 3, text("p:{},{} {},{} {},{}", x - 4, 94 - std::abs(x - 62) / 12, x, 94 - h, x + 4, 95 - std::abs(x - 62) / 12), 1).tone(5, text("p:{},{} {},{} {},{}", x - 4, 94 - std::abs(x - 62) / 12, x, 94 - h, x - 1, 95));
    return standing(s.clean().outline());
}

namespace {

// The shadow demon.
Sprite shadow_demon() {
    Sprite s(108, 86);
    s.part("void", 2, "12,82! 26,79.6 40,77 54,76 68,77 82,79.6 96,82! 84,83.4 74,85! 62,84 52,86 42,84.4 32,85! 24,83.4", 0);
    s.form("gloom", 3, "54,22 66,28 74,42 70,56 77,73! 69,71 65,77 70,83! 60,82 54,85! 48,82 38,83! 43,77 39,71 31,73! 38,56 34,42 42,28", 14).as(Limb::CLOTH);
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 54 + side * at; };
        s.form("gloom", side < 0 ? 3 : 2, text("l:{},32,6 {},38,4.6 {},54,3.6 {},62,3", x(15), x(32), x(38), x(36)), 6);
        claws(s, "gloom", side < 0 ? 3 : 2, x(36), 64, side < 0 ? 110 : 70, 17, 1.7, 5);
        s.form("gloom", 3, text("l:{},12,3 {},6,2.2 {},1,.5", x(8), x(15), x(13)), 3);
        s.part("shadow", 4, text("l:{},30,.6 {},36,.8 {},52,.5", x(20), x(34), x(39)), 0);
    }
    // The remains of a watchman's belt, and an unlit lamp.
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

// The brood mother, a midwife with the body of a spider.
PICTURE(monster("brood_mother"), 0, 100) {
    Sprite s(152, 100);
    auto pair = [](int side, double at) { return 76 + side * at; };
    // Six legs that carry her. The hind legs are the longest.
    for (auto [hip, top, knee, high, foot, ground] : {std::tuple(26, 62, 52, 34, 67, 92), std::tuple(28, 70, 48, 50, 55, 97)})
        for (int side : {1, -1}) {
            int level = side < 0 ? 4 : 3;
            s.form("brute", level, text("l:{},{},4.4 {},{},3.4|e:{},{},4,4", pair(side, hip), top, pair(side, knee), high, pair(side, knee), high), 3).as(leg((ground > 95) == (side > 0)));
            s.form("brute", level, text("l:{},{},3.2 {},{},2.6 {},{},.7", pair(side, knee), high, pair(side, (knee + foot) / 2 + 3), (high + ground) / 2, pair(side, foot), ground), 2).tone(2, text("k:{},{} {},{}", int(pair(side, knee) - 3), high + 8, int(pair(side, knee) + 5), high + 9)).as(leg((ground > 95) == (side > 0)));
        }
    // The heavy, sagging body.
    Part body = s.form("brute", 3, "76,40 98,44 114,58 117,74 108,87 95,90 86,96 76,93 66,97 56,90 43,87 35,74 38,58 54,44", 26);
    body.tone(2, "l:76,44,.6 77,60,1 76,92,.6|l:44,56,.5 52,66,1 50,86,.5|l:108,56,.5 101,66,1 102,86,.5");
    for (int side : {1, -1}) {                              // the front legs are folded like hands
        int level = side < 0 ? 5 : 4;
        s.form("brute", level, text("l:{},66,4 {},56,3.4|e:{},56,4,4", pair(side, 26), pair(side, 39), pair(side, 39)), 3).as(leg(side < 0));
        s.form("brute", level, text("l:{},57,3.2 {},78,2.6 {},98,.7", pair(side, 39), pair(side, 40), pair(side, 33)), 2).as(leg(side < 0));
    }
    // A faintly glowing figure sleeps in each egg sac.
    for (auto [x, y, r, turn] : {std::tuple(50.0, 66.0, 12.0, 1), std::tuple(102.0, 66.0, 12.0, -1), std::tuple(60.0, 85.0, 9.0, -1), std::tuple(93.0, 84.0, 9.0, 1), std::tuple(76.0, 74.0, 14.0, 1)}) {
        s.form("belly", 4, text("e:{},{},{},{}", x, y, r, r * 1.06), r);
        s.part("bronze", 4, text("e:{},{},{},{}", x - r * .08, y - r * .05, r * .74, r * .78), 0).tone(5, text("e:{},{},{},{}", x - r * .2, y - r * .2, r * .46, r * .44));
        s.part("imp", 2, text("e:{},{},{},{}|l:{},{},{} {},{},{} {},{},{}", x - turn * r * .12, y - r * .26, r * .34, r * .32, x + turn * r * .24, y + r * .02, r * .25, x + turn * r * .12, y + r * .36, r * .22, x - turn * r * .2, y + r * .34, r * .13), 0)
            .tone(3, text("e:{},{},{},{}", x - turn * r * .16, y - r * .34, r * .22, r * .18));
        s.part("white", 5, text("l:{},{},.6 {},{},.6", x - r * .66, y - r * .2, x - r * .4, y - r * .66), 0);
    }
    // One hand signals to wait.
    s.form("pale", 4, "l:62,38,5.4 43,42,4.6 36,26,3.4", 5);
    s.form("white", 4, "l:60,37,6.4 48,41,6.2", 5);
    claws(s, "pale", 4, 35, 22, -98, 15, 1.7, 5);
    // An old apron with things in its pockets.
    s.form("slate", 3, "58,46! 59,33 67,27 85,27 93,33 94,46! 88,56 64,56", 9);
    Part apron = s.form("white", 4, "64,32! 88,32! 92,48 95,62! 88,60 83,66 76,62 69,66 64,60 57,62! 60,48", 7);
    apron.tone(3, "l:70,36,.5 68,48,1.2 66,60,.6|l:83,36,.5 85,48,1.2 87,60,.6|l:76,44,.5 76,58,1").tone(2, "e:82,52,4,2.4|e:68,56,2,1.6", "red");
    // The other arm holds a bundled baby.
    s.form("white", 3, "l:92,37,6.4 106,43,6", 5);
    s.form("pale", 3, "l:104,44,4.4 96,52,3.6 84,51,3", 4);
    s.form("canvas", 5, "l:70,47,5 80,45,6.4 90,42,5.4", 5).tone(3, "k:72,52 78,40|k:79,52 85,39|k:86,49 90,38");
    s.form("pale", 5, "e:69,46,4.6,4.4", 4).tone(1, "k:66,46 67,46|k:70,45 71,45");
    claws(s, "pale", 4, 86, 50, 190, 9, 1.5, 4);
    // A starched cap and a friendly face with many eyes.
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

// A stone demon that crouches with its knees up and its fists on the ground.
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
