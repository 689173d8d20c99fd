#include "art/pictures/people/people.h"
#include "art/pictures/people/portraits.h"

using namespace painter;

// The people of the inn at the foot of the pass.
PICTURES {
    static const std::vector<Person> PEOPLE = {
        {"yefim", STOUT, {.skin = "skin", .trunk = "fur", .sleeve = "red", .trousers = "slate", .boots = "leath", .apron = "white", .level = 4}, R"(
..lmmmml..
.lmnnnnml.
.llllllll.
.hcddddddh
.hbbddbbdh
.cd#dr#ddc
.cddqrrddc
.hhhhqhhhh
..hijjjih.
...hhhhh..
)", {"skin", "hair", "fur", "red"}, 2, {.hand = {8, -13}, .other = {-8, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("bronze", 4, b.on_body("l:8,-9,.8 8.4,-18,.8"), 1); s.form("bronze", 4, b.on_body("e:9,-20,3,2.4"), 1); s.part("ember", 4, b.on_body("e:9,-20.6,1.8,1"), 0); }},

        {"grisha", {.height = 26, .shoulder = 5.2, .waist = 3.8, .hip = 3.8, .arm = 1.7, .leg = 1.7, .legs = 0.35, .trunk = 0.33, .head_x = 0.8},
         {.skin = "skin", .trunk = "rust", .sleeve = "rust", .trousers = "slate", .boots = "fur", .skirt = "rust", .hem = 5, .wide = 5, .belt = "leath", .level = 4}, R"(
...hhih...
..hijjiih.
.hijihhhhh
.hcddddddh
.hbbddbpph
.hc#dd#qp.
.hcddeeqp.
.hhhcdhhh.
..hijjih..
...hhhh...
)", {"skin", "ink", "", "pale"}, 1.8, {.hand = {8, -12}, .other = {-7, -9}},
         [](Sprite& s, const Biped& b) {
             // A high stack of firewood on his back.
             for (int row = 0; row < 5; row++)
                 for (int i = 0; i < 3; i++) {
                     s.form("wood", 4, b.on_body(text("e:{},{},1.9,1.8", -13 + i * 3.6 + row % 2, -10.2 - row * 3.8)), 1);
                     s.part("blond", 4, b.on_body(text("e:{},{},1,.9", -13 + i * 3.6 + row % 2, -10.2 - row * 3.8)), 0);
                 }
         }, {},
         [](Sprite& s, const Biped& b) { s.part("wood", 4, b.on_body("l:7.4,-4,.8 8.4,-18,.8"), 1); s.form("steel", 4, b.on_body("p:7.6,-19 12.4,-20 12.6,-15 8,-15.4"), 1); }},

        {"olga", GROWN, {.skin = "skin", .trunk = "slate", .sleeve = "slate", .skirt = "slate", .hem = 1.4, .wide = 5.4, .apron = "ink", .level = 4, .legs = false}, R"(
...llll...
..lmnnmml.
.lmnnmmmml
.lmddddmml
.lcdddddkl
.lb#dd#cl.
.lddeeccl.
.lmcddckl.
..lmccml..
...lllll..
)", {"skin", "", "ink"}, 2, {.hand = {3, -12}, .other = {-3, -12}}, {}, {},
         [](Sprite& s, const Biped& b) {
             s.part("glow", 3, b.on_body("p:-2,-12 -2,-15 .2,-18 2.4,-15 2.4,-12"), 1).tone(4, b.on_body("p:-1,-12 0,-16 1.4,-12"));
             s.form("bronze", 4, b.on_body("p:-3,-12.4 3.4,-12.4 2.4,-10 -2,-10"), 1);
         }},

        {"matvey", GROWN, {.skin = "skin", .trunk = "grass", .sleeve = "grass", .glove = "fur", .trousers = "earth", .boots = "fur", .skirt = "grass", .hem = 5, .wide = 4.8, .belt = "leath", .level = 5}, R"(
.l......l.
.ml.ll.lm.
.mnmnnmnm.
lmnoonnnml
lm##nn##ml
lllnnnnlll
.hcddddddh
.hb#db#dh.
.hcddeedh.
.hijhhjih.
..hjiijh..
...hjjh...
)", {"skin", "grey", "gfur"}, 2.6, {.hand = {8, -14}, .other = {-6.8, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("white", 3, b.on_body("l:7,-26,.5 7,-2,.5"), 0); s.form("wood", 4, b.on_body("l:7,-27,.7 10,-20,1 10.6,-14,1.1 10,-8,1 7,-1.6,.7"), 1); }},

        {"pasha", {.height = 21, .shoulder = 3.8, .waist = 3.4, .hip = 3.4, .arm = 1.35, .leg = 1.3, .legs = 0.3, .trunk = 0.33, .head_x = 0.7},
         {.skin = "skin", .trunk = "fur", .sleeve = "fur", .skirt = "fur", .hem = 1.2, .wide = 5, .belt = "leath", .level = 4, .legs = false}, R"(
...hhih...
..hijjihh.
.hijihhhhh
ghihddhdhh
ghcddddddh
.gd#de#dh.
.hcddeddh.
.pqqqqqqp.
.qrrqqrqqp
..pqqqqpp.
)", {"skin", "blond", "", "violet"}, 2.4, {.hand = {5, -8}, .other = {-5, -8}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("violet", 4, b.on_body("p:2,-12 4.6,-12 5,-6 3,-6"), 1); }},

        {"fyodor", THIN, {.skin = "skin", .trunk = "canvas", .sleeve = "canvas", .trousers = "earth", .boots = "leath", .skirt = "canvas", .hem = 5, .wide = 4.4, .belt = "leath", .level = 4}, R"(
..lmmmml..
.lmnnnnml.
lllllllllll
..cddddd..
..cbddbdd.
..d##d##d.
..cddeedd.
..ccdddcc.
...ghhg...
)", {"skin", "black", "leath"}, 1.6, {.hand = {6, -9}, .other = {-6, -9}},
         [](Sprite& s, const Biped& b) {
             // A rack of goods with lamps around it.
             s.form("wood", 4, b.on_body("r:-11,-30,8,24"), 2).tone(2, b.on_body("r:-10,-28,6,5|r:-10,-21,6,5|r:-10,-14,6,6"));
             for (auto [x, y] : {std::pair(-8.0, -25.0), std::pair(-6.0, -18.0), std::pair(-9.0, -11.0), std::pair(-12.0, -22.0), std::pair(-12.0, -15.0), std::pair(-7.0, -31.0)})
                 s.part("glow", 3, b.on_body(text("r:{},{},2,2.4", x - 1, y - 1)), 1).tone(4, b.on_body(text("r:{},{},1,1", x - 1, y)));
         }, {}, {}},

        {"dasha", GROWN, {.skin = "skin", .trunk = "slate", .sleeve = "slate", .glove = "leath", .trousers = "earth", .boots = "fur", .skirt = "slate", .hem = 4, .wide = 5, .belt = "leath", .level = 4}, R"(
..m....m..
...lmml...
..lmnnmml.
.lmhhhhmml
.lhcdddhml
.md#dd#dm.
.ndddeeddm
.ndddddddm
.lmcdcddml
..lmmmmml.
...lllll..
)", {"skin", "leath", "blue"}, 1.6, {.hand = {8, -12}, .other = {-6.8, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("wood", 4, b.on_body("l:8,-4,.8 8,-20,.8"), 1); s.part("steel", 4, b.on_body("l:3.6,-18,.5 8,-20.6,1.3 12.6,-17.6,.5"), 1); }},

        {"savely", GROWN, {.skin = "coal", .trunk = "ash", .sleeve = "ash", .trousers = "ink", .boots = "ink", .apron = "gfur", .level = 5}, R"(
...llll...
..lmnnmml.
.lllllllll
.ccddddcc@
.cb@db@dc@
.cd@#d@#c.
.ccddddcc.
.bhhhhhhb.
..hhiihh..
...ijji...
...@jj@...
....@@....
)", {"coal", "grey", "ink"}, 3, {.hand = {9, -13}, .other = {-6.8, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("iron", 5, b.on_body("l:9,-1,.7 9,-23,.7 11.4,-24,.7 11.6,-21.6,.6"), 1); s.part("ember", 4, b.on_body("d:11,-22 11,-23"), 0); }},
    };
    add_people(PEOPLE);

    static const std::vector<Sitter> SITTERS = {
        {"yefim", {.hair = "hair", .cloth = "red", .iris = "leath", .wide = 15, .tall = 16.5, .jaw = 1, .neck = 7, .shoulders = 27, .brow = -1, .mouth = 1.2, .nose = 1.2},
         [](Sprite& s) { s.part("smoke", 4, "l:6,40,2 9,30,2.6 4,20,2 9,9,1.4", 0); },
         [](Sprite& s) { s.form("fur", 4, "6,66! 12,52 22,47 28,66!", 6); s.form("fur", 3, "60,66! 54,52 44,47 38,66!", 6); },
         [](Sprite& s) {
             s.form("red", 4, "e:33.4,38,3.6,3.1", 3, 0);
             s.part("red", 4, "e:23,39,2.6,1.6|e:43,39,2.4,1.5", 0).tone(5, "r:21,37,3,1.6", "skin");
             s.form("hair", 4, "20,35! 24,42 29,43 33,42 37,43 42,42 46,35! 48,46 42,54 33,56.6 24,54 18,46", 6).tone(0, "l:29,46.6,.7 33,48,.9 37,46.6,.7", "ink");
             s.form("fur", 4, "17,24! 18,13 25,8 41,8 48,13 49,24! 33,20", 7);
         }},
        {"grisha", {.hair = "ink", .cloth = "rust", .iris = "slate", .wide = 13, .tall = 17.5, .jaw = 0.92, .neck = 6.4, .shoulders = 26, .brow = 0.4, .lids = 1.4, .mouth = -0.4, .nose = 1.1},
         [](Sprite& s) { for (int y = 0; y < 7; y++) for (int x = 0; x < 2; x++) { s.form("wood", 4, text("e:{},{},4.2,4", 5 + x * 8 + (y % 2) * 3, 4 + y * 8), 3); s.part("blond", 4, text("e:{},{},2.4,2.2", 5 + x * 8 + (y % 2) * 3, 4 + y * 8), 0); } }, {},
         [](Sprite& s) {
             s.part("pale", 3, "41,26 46,30 46,40 42,47 38,44 40,36", 0).tone(2, "d:42,31 44,36 41,40 43,43");
             s.part("ink", 3, "20,36! 24,44 33,47 42,44 46,36! 46,47 40,54 33,55.6 26,54 20,47", 1).tone(4, "k:24,46 28,52");
             s.form("ink", 4, "33,12 43,14 48,21 47,31! 43,24 35,20 24,23 19,31! 18,21 23,14", 5);
         }},
        {"olga", {.hair = "black", .cloth = "slate", .iris = "leath", .wide = 12, .tall = 17, .jaw = 0.72, .neck = 4.8, .shoulders = 21, .brow = 0.8, .mouth = -0.8, .lips = true}, {},
         [](Sprite& s) { s.part("glow", 2, "e:24,60,8,7", 0); s.part("glow", 3, "p:20,62 20,56 24,49 28,56 28,62", 0).tone(4, "p:22,62 24,53 26,62"); },
         [](Sprite& s) {
             // The lamp lights half her face.
             s.part("skin", 5, "p:22,36 28,38 28,46 24,44", 0);
             Part scarf = s.form("ink", 4, "33,9 44,12 51,22 51,40 46,52! 41,49 45,39 44.6,26 39,19 33,17.6 27,19 21.6,26 21,39 25,49 20,52! 15,40 15,22 22,12", 6);
             scarf.tone(5, "k:22,14 17,24|k:17,26 17,38");
             s.form("ink", 4, "25,49 33,53 41,49 44,55 33,61 22,55", 4);
         }},
        {"matvey", {.hair = "grey", .cloth = "grass", .iris = "green", .wide = 12.6, .tall = 17.5, .jaw = 0.82, .brow = 0.8, .lids = 1.2, .mouth = 0, .nose = 1.1, .old = true},
         [](Sprite& s) { s.part("wood", 4, "l:56,2,1 62,20,1.6 61,44,1.4 54,64,1", 0); s.part("white", 3, "l:56,2,.5 54,64,.5", 0); }, {},
         [](Sprite& s) {
             s.form("grey", 4, "21,36! 24,43 29,45 33,44 37,45 42,43 45,36! 46,47 41,56 33,59 25,56 20,47", 6).tone(5, "d:27,50 31,56 36,52 39,48");
             s.part("cold", 5, "l:28,56,.8 27,61,.4|l:34,58,.8 34,63,.4|l:39,55,.8 40,60,.4", 0);
             s.form("gfur", 4, "15,28! 15,16 18,5! 25,10 33,8 41,10 48,5! 51,16 51,28! 54,40 48,42 46,29 33,23.6 20,29 18,42 12,40", 8);
             s.part("ink", 0, "p:22,16 28,17 27,20 23,19|p:44,16 38,17 39,20 43,19", 0);
             s.form("ink", 3, "e:33,21.6,2.4,1.7", 1);
         }},
        {"pasha", {.hair = "blond", .cloth = "fur", .iris = "blue", .wide = 11.8, .tall = 15.5, .jaw = 0.66, .neck = 4, .shoulders = 24, .brow = -1, .mouth = 0.2, .nose = 0.85, .lips = true}, {},
         [](Sprite& s) { s.form("fur", 4, "3,66! 8,52 20,46 28,60 33,66!", 7); s.form("fur", 3, "63,66! 58,52 46,46 38,60 33,66!", 7); },
         [](Sprite& s) {
             s.form("blond", 4, "33,13 43,15.6 48,23 48,38! 44,29 41,23! 34,21 28,24! 24,23 22,29 19,39! 18,23 23,15.6", 6).tone(5, "k:25,16 20,24").tone(2, "k:36,14 42,20");
             s.form("violet", 4, "20,46! 33,50 46,46! 49,54 33,60 17,54", 6).tone(2, "k:22,50 33,54 44,50");
             s.form("violet", 3, "p:38,55 46,53 48,66 40,66", 4);
         }},
        {"fyodor", {.hair = "black", .cloth = "canvas", .iris = "leath", .wide = 11, .tall = 17.5, .jaw = 0.58, .neck = 4.4, .shoulders = 20, .brow = -1.6, .mouth = 0.6, .nose = 1.25},
         [](Sprite& s) {
             s.form("wood", 3, "r:44,0,20,66", 3).tone(2, "r:47,4,15,16|r:47,25,15,16|r:47,46,15,18");
             for (auto [x, y] : {std::pair(51, 14), std::pair(58, 14), std::pair(52, 35), std::pair(58, 57), std::pair(6, 12), std::pair(13, 7)}) { s.part("glow", 2, text("e:{},{},4,4", x, y), 0); s.part("glow", 4, text("e:{},{},1.7,2.4", x, y), 0); }
         }, {},
         [](Sprite& s) {
             s.part("ink", 1, "l:27,45,.5 31,44,1 33,44.6,.6 35,44,1 39,45,.5", 0);
             s.form("leath", 4, "20,21! 22,8 30,4 38,4 44,8 46,21! 33,17", 7);
             s.form("leath", 3, "9,22! 20,18.6 33,17.6 46,18.6 57,22! 46,23.6 33,22.4 20,23.6", 2);
         }},
        {"dasha", {.hair = "leath", .cloth = "slate", .iris = "blue", .wide = 13, .tall = 16.5, .jaw = 0.9, .neck = 5, .shoulders = 22, .brow = -1.4, .mouth = -0.8, .lips = true}, {}, {},
         [](Sprite& s) {
             s.form("skin", 4, "e:43,41,5,5.4", 5);
             s.part("red", 4, "e:43,42,2,1.6", 0);
             s.form("leath", 4, "33,14 43,17 46,25! 38,21 28,21 20,26! 22,17", 4);
             Part scarf = s.form("blue", 4, "33,7 45,11 52,22 53,38 48,50 40,56 33,57.6 26,56 18,50 13,38 14,22 21,11|- 33,14 43,18 47.6,26 48,38 43,48 33,51.4 24,48 19,38 19,26 23,18", 4);
             scarf.tone(5, "k:22,12 16,22");
             s.form("blue", 4, "31,8 22,0! 27,-1 33,5 40,-1! 45,1 35,8", 3);
             s.part("white", 5, "d:24,28 26,27 28,28 36,28 38,27 41,28", 0);
         }},
        {"savely", {.skin = "coal", .hair = "white", .cloth = "ash", .iris = "leath", .wide = 12.6, .tall = 17.5, .jaw = 0.82, .brow = 0.4, .mouth = 0.4, .nose = 1.15, .old = true},
         [](Sprite& s) { s.part("ember", 2, "e:9,54,12,12", 0); s.part("ember", 3, "e:7,57,7,8", 0); }, {},
         [](Sprite& s) {
             s.form("coal", 3, "21,36! 24,44 33,46 42,44 45,36! 46,48 41,57 33,64 25,57 20,48", 6);
             s.form("white", 4, "26,55! 33,52 40,55! 37,60 33,66 29,60", 3);
             s.part("white", 5, "l:28,47,.7 33,46,.8 38,47,.7", 0);
             s.form("bone", 5, "p:45,20 53,17 56,30 48,33", 2).tone(3, "e:50.6,25,1.8,2.2", "red");
             s.form("ink", 4, "18,26! 19,14 27,8.6 39,8.6 47,14 48,26! 33,21", 8);
         }},
    };
    add_portraits(SITTERS);
}
