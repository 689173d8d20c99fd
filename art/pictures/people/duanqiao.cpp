#include "art/pictures/people/people.h"
#include "art/pictures/people/portraits.h"

using namespace painter;

PICTURES {
    static const std::vector<Person> PEOPLE = {
        {"osha", {.height = 27, .shoulder = 4.4, .waist = 3, .hip = 3.3, .arm = 1.45, .leg = 1.55, .legs = 0.38, .trunk = 0.31, .head_x = 0.8},
         {.skin = "dark", .trunk = "blue", .sleeve = "blue", .sleeved = 0.6, .trousers = "canvas", .boots = "leath", .skirt = "blue", .hem = 8, .wide = 4, .belt = "sand"}, R"(
...hiih...
..hijjihh.
.hijiihhhh
.hihddddhh
.hhcddddd.
ghd#dd#dd.
qhcddeedd.
.hhddccd..
.gh.cddc..
..hh......
...hg.....
...hh.....
....g.....
)", {"dark", "black", "", "gold"}, 4.2, {.hand = {8, -12}, .other = {-6.6, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("sand", 4, b.on_body("l:-4,-9,1 4,-10.4,1|l:-4,-11,1 4,-12.4,1"), 1).tone(3, b.on_body("d:-3,-9 0,-10 3,-11 -2,-11 1,-12")); },
         [](Sprite& s, const Biped& b) {
             s.part("wood", 4, b.on_body("l:8,-1,.9 8.6,-21,.9"), 1);
             s.form("wood", 4, b.on_body("p:7,-20 10.6,-20 11,-28 7.4,-28"), 2);
         }},

        {"bain", GROWN, {.skin = "skin", .trunk = "canvas", .sleeve = "grass", .trousers = "earth", .boots = "ink", .skirt = "grass", .hem = 5, .wide = 4.8, .belt = "iron", .level = 5}, R"(
...lmml...
..lmnnmml.
.lmnnnmmml
lmmmmmmmmmm
mhcdddddhm
mhcbbdbbhm
.hc#dd#dh.
.hcddeedh.
.hihhhhhi.
..hijjih..
...hhhh...
)", {"skin", "grey", "slate"}, 2, {.hand = {5, -10}, .other = {-6.4, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("iron", 5, b.on_body("e:-3,-7,1.5,1.6|-e:-3,-7,.6,.7|e:0,-6.4,1.5,1.6|-e:0,-6.4,.6,.7|e:3,-7,1.5,1.6|-e:3,-7,.6,.7"), 1); }, {}},

        {"sal", STOUT, {.skin = "skin", .trunk = "sand", .sleeve = "sand", .trousers = "earth", .boots = "leath", .skirt = "sand", .hem = 3, .wide = 5.6, .belt = "leath", .level = 4}, R"(
..dddddd..
.deeeeddd.
.deedddddd
.cddddddd.
.cbbddbbd.
.dd#de#dd.
.cddeeddd.
.chhccchhh
..cdd#ddc.
...cddc...
)", {"skin", "ink"}, 1.6, {.hand = {8, -13}, .other = {-7, -13}}, {},
         [](Sprite& s, const Biped& b) {
             for (auto [x, y] : {std::pair(-3, -15), std::pair(-1, -14), std::pair(1, -15), std::pair(3, -14), std::pair(-2, -11), std::pair(0, -11), std::pair(2, -11)})
                 s.part("gold", 4, text("d:{},{} {},{}", int(b.x(x)), int(b.y(y)), int(b.x(x)), int(b.y(y)) + 1), 1);
         }, {}},

        {"nora", THIN, {.skin = "pale", .trunk = "green", .sleeve = "green", .trousers = "earth", .boots = "leath", .skirt = "green", .hem = 2, .wide = 5, .belt = "leath", .level = 4}, R"(
...hhih...
..hijjihh.
.hijiihhhh
ghihhddhh.
ghhcddddh.
.gh#de#dh.
.hhdddwdh.
.hgcddcdg.
.hkkkkkkk.
..klllllk.
)", {"pale", "leath", "leaf", "", "white"}, 1.6, {.hand = {4, -11}, .other = {-6.4, -9}}, {},
         [](Sprite& s, const Biped& b) {
             s.part("leath", 3, b.on_body("l:-4,-15,.8 4,-7,.8"), 1);
             for (auto [x, y, ramp] : {std::tuple(-3, -14, "glowr"), std::tuple(-1, -12, "glowb"), std::tuple(1, -10, "glow"), std::tuple(3, -8, "glowg")})
                 s.part(ramp, 3, b.on_body(text("r:{},{},1.8,2", x, y)), 1);
         }, {}},

        {"shell", {.height = 20, .shoulder = 4, .waist = 3.8, .hip = 3.8, .arm = 1.4, .leg = 1.4, .legs = 0.3, .trunk = 0.32, .head_x = 1},
         {.skin = "skin", .trunk = "dusk", .sleeve = "violet", .skirt = "dusk", .hem = 1.2, .wide = 5.6, .level = 4, .legs = false}, R"(
...lmml...
..lmnnmml.
.lmnonnmml
.lmnnnmmml
lmmddddddm
kmcdbddb..
.kd#de#d..
.lddeeedd.
..kcdcdd..
...kccc...
)", {"skin", "grey", "violet"}, 1.8, {.hand = {6, -11}, .other = {-5.6, -7}}, {}, {},
         [](Sprite& s, const Biped& b) {
             for (int i = -3; i <= 3; i++)
                 s.form(i == 0 ? "white" : "bone", i ? 4 : 5, b.on_body(text("e:{},{},1.2,1.2", i * 1.5, -11.6 + (3 - std::abs(i)) * 0.7)), 1);
             s.dots("glowb", 2, text("{},{}", int(b.x(0)), int(b.y(-9.5))));
             s.part("wood", 3, b.on_body("l:4,-14,.6 8,-12.6,.7|r:7.4,-15,2,2.6"), 0);
             s.part("smoke", 5, b.on_body("d:8,-17 9,-19 8,-20"), 0);
         }},

        {"cam", GROWN, {.skin = "skin", .trunk = "blue", .sleeve = "blue", .trousers = "canvas", .boots = "ink", .skirt = "blue", .hem = 6, .wide = 4.2, .belt = "leath", .level = 4}, R"(
..gijih...
.ghijjihh.
.hijiihhhh
.hihhddhh.
.hccddddd.
.gbbddbbd.
.cd#de#dd.
..cddeedd.
..cdccdc..
...cddc...
)", {"skin", "black"}, 1.4, {.hand = {7, -11}, .other = {-6.4, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("gold", 4, b.on_body("d:-1,-15 -1,-13 -1,-11"), 0); s.part("blue", 5, b.on_body("r:1,-15,2.4,2.4"), 0); },
         [](Sprite& s, const Biped& b) { s.part("wood", 4, b.on_body("l:7.4,-1,.8 7,-12,.8 9,-12.4,.8"), 1); }},

        {"lin", THIN, {.skin = "skin", .trunk = "teal", .sleeve = "bone", .sleeved = 0.6, .trousers = "earth", .boots = "leath", .skirt = "teal", .hem = 2.4, .wide = 5, .belt = "red", .level = 4}, R"(
....hh.uu.
..hhijhvwu
.hijjihvxu
hijiihhhuu
hihhddhh..
ghhcddddh.
ghd#de#dh.
.hcddeddh.
.hgcd@dcg.
.h..cdc...
.g........
)", {"skin", "black", "", "", "glow"}, 1.6, {.hand = {5, -12}, .other = {-5, -12}}, {}, {},
         [](Sprite& s, const Biped& b) {
             s.form("bone", 5, b.on_body("p:-3,-15 3,-15 2,-10 -2,-10"), 2);
             s.part("glow", 3, b.on_body("r:-1,-14,2,3"), 0).tone(4, b.on_body("d:0,-13"));
         }},

        {"biao", CHILD, {.skin = "skin", .trunk = "white", .trousers = "blue", .boots = "", .cape = "canvas", .level = 4}, R"(
..hhih.h..
.hijjiihh.
hijiihiihh
hihdhddhdh
.cdddddddc
cdd#dd#ddd
.dddrrddd.
..cdd@dc..
...cddc...
)", {"skin", "black", "", "red"}, 1.8, {.hand = {3, -8}, .other = {-3, -8}}, {}, {},
         [](Sprite& s, const Biped& b) { s.form("canvas", 4, b.on_body("-5,-10.6! 0,-9.4 5.4,-10.6! 5.8,-3! 3,-4 2.4,-8 -2.4,-8 -3,-4 -6,-3!"), 3); }},

        {"tos", {.height = 26, .shoulder = 5.6, .waist = 4.4, .hip = 4.2, .arm = 1.9, .leg = 1.8, .legs = 0.33, .trunk = 0.34, .head_x = 0.8},
         {.skin = "skin", .trunk = "lime", .glove = "lime", .trousers = "stone", .boots = "lime", .apron = "canvas", .level = 4}, R"(
...hiih...
..hijjihh.
.hijihhhhh
.hccdddddh
ecbbddbbde
ecd#de#dce
.cddeeddd.
.chhhhhhc.
..cdbbdc..
...cddc...
)", {"skin", "lime"}, 1.6, {.hand = {8, -12}, .other = {-8.4, -8}}, {},
         [](Sprite& s, const Biped& b) { s.part("canvas", 5, b.on_body("k:0,-15 0,-11"), 0); s.form("iron", 4, b.on_body("p:-1.4,-11 1.8,-11 .3,-7"), 1); },
         [](Sprite& s, const Biped& b) { s.form("stone", 5, b.on_body("p:5.4,-17 11.4,-17 11.4,-13 5.4,-13"), 2); }},
    };
    add_people(PEOPLE);

    static const std::vector<Sitter> SITTERS = {
        {"osha", {.skin = "dark", .hair = "black", .cloth = "blue", .iris = "leath", .wide = 12, .tall = 18, .jaw = 0.7, .neck = 5.4, .shoulders = 23, .brow = 1, .mouth = -0.4, .lips = true},
         [](Sprite& s) { s.form("wood", 4, "p:52,0 62,0 60,34 57,66 53,66 53,34", 5).tone(2, "k:57,4 56,30"); },
         [](Sprite& s) { for (int i = 0; i < 3; i++) s.form("sand", 4, text("l:8,{},2.2 33,{},2.2 56,{},2.2", 60 + i * 4, 66 + i * 3, 52 + i * 4), 3).tone(2, text("k:14,{} 17,{}|k:22,{} 25,{}|k:42,{} 45,{}", 61 + i * 4, 64 + i * 4, 63 + i * 4, 66, 60 + i * 4, 63 + i * 4)); },
         [](Sprite& s) {
             s.form("black", 4, "33,13 43,15 48,22 47,32! 43,25 37,20 29,20 23,25 20,33! 18,23 23,15", 7).tone(5, "k:25,17 21,24|k:30,14 26,19").tone(2, "k:37,15 43,21");
             for (int i = 0; i < 5; i++)
                 s.form("black", i % 2 ? 4 : 3, text("e:{},{},3.4,3.2", 18 - (i % 2), 34 + i * 5), 3);
             s.part("gold", 4, "e:47,40,2.9,3.4|-e:47,40,1.5,2", 1);
             s.dots("cold", 5, "24,22 41,24 18,44 44,34");
         }},
        {"bain", {.hair = "grey", .cloth = "grass", .iris = "green", .wide = 13, .tall = 17.5, .brow = -1.2, .lids = 1, .mouth = -1, .nose = 1.1, .old = true}, {},
         [](Sprite& s) { s.form("grass", 5, "12,66! 18,52 27,47 33,58 39,47 48,52 54,66! 44,60 33,66 22,60", 5); },
         [](Sprite& s) {
             s.form("grey", 4, "20,34! 22,43 27,46 33,44.6 39,46 44,43 46,34! 47,46 41,54 33,56.4 25,54 19,46", 5);
             s.part("ink", 0, "l:29.6,48,.6 33,47.4,.6 36.4,48.4,.6", 0);
             s.form("slate", 4, "17,26! 18,14 26,8 40,8 48,14 49,26! 33,21", 10);
             s.form("slate", 4, "17,22! 13,30 14,40 19,42 21,30", 4);
             s.form("slate", 3, "49,22! 53,30 52,40 47,42 45,30", 4);
             s.form("slate", 5, "p:16,22 33,18 50,22 50,26.4 33,22.4 16,26.4", 2);
         }},
        {"sal", {.hair = "ink", .cloth = "sand", .iris = "leath", .wide = 14, .tall = 17, .jaw = 0.9, .neck = 7, .brow = -0.6, .lids = 1.6, .mouth = 1.2},
         [](Sprite& s) { s.form("canvas", 3, "p:0,40 16,36 20,66 0,66", 5); },
         [](Sprite& s) {
             for (int i = 0; i < 11; i++) {
                 double x = 13 + i * 4, y = 56 + (i * 5) % 7;
                 const char* metal = i % 3 == 0 ? "iron" : i % 3 == 1 ? "gold" : "rust";
                 s.part(metal, 4, text("e:{},{},2,2|-e:{},{},.8,.8|r:{},{},1.2,6|r:{},{},2.4,1", x, y, x, y, x - 0.6, y + 1.6, x, y + 5), 1);
             }
         },
         [](Sprite& s) {
             s.part("skin", 5, "l:23,20,1.6 30,17.6,1.8", 0);
             s.part("ink", 2, "l:25,45,.5 29,43.4,1.4 33,44.4,.9 37,43.4,1.4 41,45,.5", 0);
         }},
        {"nora", {.skin = "pale", .hair = "leath", .cloth = "green", .iris = "green", .wide = 11.4, .tall = 17, .jaw = 0.62, .neck = 4.4, .shoulders = 20, .lids = 0.6, .lips = true},
         [](Sprite& s) { s.form("leath", 3, "18,18 26,11 40,11 48,18 50,36 46,48! 20,48! 16,36", 8); },
         [](Sprite& s) {
             s.form("green", 4, "p:25,46 41,46 43,54 33,58 23,54", 4).tone(2, "k:33,47 33,56");
             int i = 0;
             for (const char* ramp : {"glowr", "glowb", "glow", "glowg"}) {
                 s.form("glass", 4, text("r:{},{},5,8", 13 + i * 9, 54 + i * 2), 2).tone(3, text("r:{},{},5,5", 13 + i * 9, 57 + i * 2), ramp);
                 s.part("wood", 4, text("r:{},{},3,2", 14 + i * 9, 52 + i * 2), 0);
                 i++;
             }
         },
         [](Sprite& s) {
             s.form("leath", 4, "33,12.6 43,15 48,23 47,36! 44,27 40,20 33,18.6! 26,20 22,27 19,36! 18,23 23,15", 6).tone(5, "k:26,15 21,22").tone(2, "k:33,13 33,18");
             s.dots("white", 5, "32,38 33,38 33,37 34,39");
         }},
        {"shell", {.hair = "grey", .cloth = "dusk", .iris = "gold", .wide = 13, .tall = 15.5, .jaw = 0.72, .neck = 4.4, .shoulders = 20, .lids = 2, .mouth = 1.4, .nose = 1.25, .old = true, .tilt = 4}, {},
         [](Sprite& s) {
             for (int i = 0; i < 7; i++) {
                 double x = 15 + i * 6, y = 53 + (3 - std::abs(i - 3)) * 2.6;
                 if (i == 3) {
                     s.form("white", 4, text("e:{},{},4.4,4.4", x, y), 4);
                     s.part("glowb", 2, text("e:{},{},2.2,2.2", x + 0.4, y), 0).tone(0, text("e:{},{},1,1", x + 0.5, y), "ink");
                 } else {
                     s.form("bone", 4, text("e:{},{},3.2,2.9", x, y), 3).tone(2, text("k:{},{} {},{}", int(x), int(y - 2), int(x), int(y + 2)));
                 }
             }
         },
         [](Sprite& s) {
             s.form("violet", 4, "17,34! 17,22 24,14 33,12 42,14 49,22 49,34! 43,26 33,24 23,26", 10).tone(2, "l:22,24,.6 33,18,.8 45,23,.6").tone(4, "d:24,19 30,16 37,16 43,20", "gold");
             s.part("wood", 3, "l:37,48,1 49,51,1.2", 1);
             s.form("wood", 4, "p:46,45 53,45 52,53 47,53", 2);
             s.part("smoke", 5, "l:50,42,1 48,36,1.3 52,30,1.6 49,23,1", 0);
         }},
        {"cam", {.hair = "black", .cloth = "blue", .iris = "slate", .wide = 12, .tall = 17.5, .jaw = 0.8, .brow = -0.8, .lids = 1.8, .mouth = -0.2}, {},
         [](Sprite& s) {
             s.form("blue", 4, "p:24,48 33,53 42,48 44,55 33,60 22,55", 4);
             s.dots("gold", 4, "33,61 33,64");
             s.part("blue", 5, "r:43,57,6,5", 0).tone(3, "r:44,58,4,3");
         },
         [](Sprite& s) {
             Part h = s.form("black", 4, "22,15 30,11 42,12 48,20 47,31! 44,24 38,18.6 27,19.6 22,25 20,32! 18,23", 7);
             h.tone(5, "l:24,17,.7 32,13.4,1 41,15,.6|l:25,19,.5 33,16,.7 42,19,.5");
             s.dots("skin", 2, "27,47 30,49 36,49 39,47 33,50 24,44 42,44");
         }},
        {"lin", {.hair = "black", .cloth = "teal", .iris = "leath", .wide = 11.6, .tall = 16, .jaw = 0.64, .neck = 4, .shoulders = 18, .brow = -0.8, .mouth = 1, .lips = true},
         [](Sprite& s) { s.form("black", 3, "17,22 26,12 41,12 49,22 50,44 46,54! 20,54! 16,44", 8); },
         [](Sprite& s) { s.form("bone", 4, "p:25,48 33,56 41,48 43,52 33,62 23,52", 3); },
         [](Sprite& s) {
             s.form("black", 4, "33,13 43,15.6 47.6,23 46,34! 43,26 40,22! 25,22! 23,27 20,35! 18.6,23 23,15.6", 6).tone(5, "l:24,18,.6 31,15,1 38,16,.5");
             s.part("red", 3, "l:43,17,1 50,22,1", 1);
             s.form("bone", 5, "p:48,16 58,16 56,28 50,28", 3);
             s.part("glow", 3, "r:51,19,4,7", 0).tone(4, "r:52,21,2,4");
         }},
        {"biao", {.hair = "black", .cloth = "canvas", .iris = "leath", .wide = 13.6, .tall = 15, .jaw = 0.82, .neck = 3.6, .shoulders = 17, .brow = -1.6, .mouth = 0.8, .nose = 0.8}, {},
         [](Sprite& s) { s.form("canvas", 4, "6,66! 10,50 22,44 33,54 44,44 56,50 60,66! 44,58 33,66 22,58", 7).tone(3, "k:14,52 20,62|k:52,52 46,62", "red"); },
         [](Sprite& s) {
             s.form("black", 4, "33,15 40,12! 42,17 48,19! 48,32! 44,25 40,26! 37,22 32,26! 28,22 24,27! 21,25 18,33! 18,20 21,14! 27,16", 5).tone(5, "k:24,18 28,17");
             s.part("red", 4, "e:33,38,2.4,1.7", 0).tone(5, "d:32,38 34,39", "skin");
             s.dots("red", 4, "24,37 25,38 42,37 41,38");
         }},
        {"tos", {.hair = "lime", .cloth = "lime", .iris = "slate", .wide = 14.4, .tall = 17.5, .jaw = 1, .neck = 7.4, .shoulders = 28, .brow = 0.4, .mouth = 0, .nose = 1.2, .old = true}, {},
         [](Sprite& s) { s.part("canvas", 4, "l:25,49,.8 33,58,.8|l:41,49,.8 33,58,.8", 1); s.form("iron", 4, "p:29,57 37,57 33,66", 3); },
         [](Sprite& s) {
             s.form("lime", 4, "33,13 44,15 49,22 48,30! 43,23 33,20.6 23,23 18,30! 18,21 23,15", 6);
             s.part("white", 4, "e:17.6,34,2.2,2|e:48.6,34,2,2", 1);
             s.part("lime", 4, "l:26,45,1 33,43.4,1.6 40,45,1", 0);
             s.dots("lime", 5, "23,39 26,41 41,40 28,22 38,24 31,36 43,47 25,52 39,55 18,58 50,57");
         }},
    };
    add_portraits(SITTERS);
}
