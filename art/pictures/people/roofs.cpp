#include "art/pictures/people/people.h"
#include "art/pictures/people/portraits.h"

using namespace painter;

// The people of the town on the roofs.
PICTURES {
    static const std::vector<Person> PEOPLE = {
        {"hakon", GROWN, {.skin = "skin", .trunk = "blue", .sleeve = "blue", .trousers = "slate", .boots = "ink", .skirt = "blue", .hem = 4, .wide = 4.8, .level = 3}, R"(
...hhhh...
..hijjihh.
.hijihhhhw
.hcddddddv
.hcbbdbbdu
.hcd#d#dd.
..cddeedd.
..hhhchhh.
...hiih...
....hh....
)", {"skin", "grey", "", "", "white"}, 1.6, {.hand = {3.4, -8}, .other = {-7, -12}}, {}, {},
         [](Sprite& s, const Biped& b) { s.form("bone", 5, b.on_body("p:-11,-16 -5,-16 -5,-9 -11,-9"), 1); s.part("ink", 2, b.on_body("k:-10,-14 -8,-14|k:-8,-12 -7,-12|d:-10,-11 -7,-14"), 0); }},

        {"mira", GROWN, {.skin = "skin", .trunk = "rust", .sleeve = "canvas", .sleeved = 0.6, .glove = "white", .skirt = "earth", .hem = 1.4, .wide = 5.4, .belt = "leath", .level = 4, .legs = false}, R"(
...hhih...
..hijjihh.
.hijihhhhh
ghihhddhhh
ghhcddddh.
.gh#dd#dh.
.hhddeddh.
..hcddcdh.
..h.cdc.h.
..g.....g.
)", {"skin", "leath"}, 1.6, {.hand = {6, -10}, .other = {-4, -12}}, {},
         [](Sprite& s, const Biped& b) { s.form("rust", 5, b.on_body("-5.4,-16! 0,-17 5.4,-16! 5,-12 0,-10! -5,-12"), 3); },
         [](Sprite& s, const Biped& b) {
             // A net that hangs from the shoulder to the ground.
             for (int i = 0; i < 4; i++)
                 s.part("sand", 4, b.on_body(text("l:{},-16,.45 {},-9,.45 {},-1,.45", -3 - i * 1.7, -5 - i * 1.6, -7 - i * 1.5)), 0);
             s.part("sand", 3, b.on_body("k:-8,-13 -4,-12|k:-10,-9 -6,-8|k:-11,-5 -7,-4|k:-12,-2 -7,-1"), 0);
         }},

        {"koban", STOUT, {.skin = "dark", .trunk = "gold", .sleeve = "white", .trousers = "slate", .boots = "leath", .belt = "leath", .level = 3}, R"(
...pqrqp..
..pppppppp
...lmnml..
.llllllllll
...vwxwv...
..uuuuuuuu.
..cddddddc.
..d#dd#dd..
..cddeeddc.
..hh@@@@h..
...cddddc..
)", {"dark", "ink", "red", "leath", "green"}, 1.8, {.hand = {9, -14}, .other = {-8, -13}},
         [](Sprite& s, const Biped& b) {
             // A chair on his back.
             s.part("wood", 5, b.on_body("l:-10,-6,.9 -10,-24,.9|l:-4,-6,.9 -4,-24,.9|r:-10,-24,6,1.6|r:-10,-20,6,1.4|r:-11,-13,8,2"), 0);
         }, {}, {}},

        {"kailo", THIN, {.skin = "dark", .trunk = "teal", .trousers = "canvas", .boots = "leath", .belt = "leath", .level = 4}, R"(
.hhihhih..
hijhijhih.
ihjiihjihh
hihihihihh
ihhcddddhi
.hbbddbbh.
.hcdd#d##.
..cddeedd.
..cdc@@d..
...cddc...
)", {"dark", "black"}, 1.4, {.hand = {8, -17}, .other = {-6.4, -9}}, {}, {},
         [](Sprite& s, const Biped& b) {
             for (auto [x, y] : {std::pair(-4.0, -8.0), std::pair(-1.4, -7.4), std::pair(1.4, -7.4), std::pair(4.0, -8.0)})
                 s.part("glass", x < 0 ? 4 : 3, b.on_body(text("r:{},{},1.6,3", x - 0.8, y)), 1);
             s.form("glass", 4, b.on_body("p:7,-21 10,-21 10,-17 7,-17|r:8,-23,1.2,2"), 1);
             s.part("bone", 5, b.on_body("r:8,-20,1,2.4"), 0);
         }},

        {"sag", GROWN, {.skin = "skin", .trunk = "gfur", .sleeve = "gfur", .sleeved = 0.8, .skirt = "gfur", .hem = 1.6, .wide = 5.2, .belt = "sand", .level = 4, .legs = false}, R"(
..iijjii..
.hijjjjih.
.hjdddddjh
.hcddddddh
.jjjddjjjh
.hc#dd#dh.
.hcddeedh.
.jijjjjij.
.ijjiijji.
..ijjjji..
...jjij...
....ji....
)", {"skin", "white"}, 3.2, {.hand = {9, -13}, .other = {-6.6, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("bronze", 4, b.on_body("l:9,-1,.8 9,-20,.8"), 1); s.form("bronze", 4, b.on_body("e:9,-23,3.4,2.6"), 1); s.part("white", 5, b.on_body("e:9,-23.6,2,1.1"), 0); }},

        {"nada", GROWN, {.skin = "skin", .trunk = "ink", .sleeve = "ink", .sleeved = 0.7, .skirt = "ink", .hem = 1.4, .wide = 5, .belt = "sand", .level = 4, .legs = false}, R"(
...ghhg...
..ghijihh.
.ghijihhhh
.wihhddhhh
.wxhcdddh.
.gwbdbbdh.
.hh#dd#dh.
.hhcdeedh.
..hcdddch.
...hcdch..
)", {"skin", "black", "", "", "white"}, 1.4, {.hand = {5, -11}, .other = {-4, -11}}, {}, {},
         [](Sprite& s, const Biped& b) {
             for (int i = 0; i < 3; i++)
                 s.part("sand", 5 - i % 2, b.on_body(text("l:{},{},1 {},{},1 {},{},1", -8.4 + i * 0.8, -10 + i, -5 + i * 0.4, -17.6 + i * 1.6, 0.5, -14 + i * 1.8)), 1);
             s.part("sand", 5, b.on_body("l:-4,-11,.7 5,-11,.7"), 0);
         }},

        {"anchor", CHILD, {.skin = "skin", .trunk = "white", .trousers = "slate", .boots = "leath", .belt = "sand", .level = 4}, R"(
..lmmmml..
.lmnnnnml.
lmmmmmmmmml
.hcddddh..
hcdddddddh
ccd#de#ddc
.cdddeddd.
..cdd#dc..
...cddc...
)", {"skin", "leath", "blue"}, 1.8, {.hand = {4.6, -6}, .other = {-4.6, -6}}, {}, {},
         [](Sprite& s, const Biped& b) { s.form("stone", 5, b.on_body("e:-3.6,-4.6,1.7,1.6|e:3.8,-4.6,1.7,1.6"), 1); s.dots("bone", 5, text("{},{} {},{}", int(b.x(0)), int(b.y(-9)), int(b.x(0)), int(b.y(-7)))); }},

        {"lu", GROWN, {.skin = "skin", .trunk = "white", .sleeve = "white", .sleeved = 0.5, .trousers = "slate", .boots = "leath", .skirt = "sand", .hem = 6, .wide = 4.6, .belt = "leath", .level = 4}, R"(
...iiji...
..hijjiih.
.hijddddih
.hiddddddi
.ibbddbbdd
.hhd#d#dd.
.ihcdeedd.
.hijhcddd.
.ihjihcdd.
..hiji.c..
...hih....
)", {"skin", "grey"}, 2, {.hand = {8, -14}, .other = {-7, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("sand", 5, b.on_body("p:-4.6,-16 -1.4,-16 -1.8,-8 -4,-8|p:4.8,-16 2,-16 2.2,-8 4.2,-8"), 1); },
         [](Sprite& s, const Biped& b) {
             s.erase(text("r:{},{},6,5", b.x(0.6), b.y(-5.4)));
             s.part("wood", 5, b.on_body("p:2,-6 5,-6 4.2,-1 2.8,-1"), 0);
             s.form("wood", 4, b.on_body("p:5,-20 12,-18 11.4,-15 4.4,-17"), 1);
             s.part("steel", 5, b.on_body("d:8,-16 9,-16"), 0);
         }},

        {"rosa", STOUT, {.skin = "dark", .trunk = "leaf", .sleeve = "", .skirt = "leaf", .hem = 1.6, .wide = 6, .apron = "canvas", .level = 5, .legs = false}, R"(
...hhhh...
..hijjihh.
.hijihhhhh
.hihhhhhhh
.hhcddddhh
..cbdddb.h
..c#dd#dd.
..cddeedd.
..cdd@@dc.
...cdddc..
)", {"dark", "black"}, 1.6, {.hand = {7, -12}, .other = {-7.4, -10}}, {}, {},
         [](Sprite& s, const Biped& b) {
             // A dry shirt over his arm.
             s.form("white", 4, b.on_body("p:-8,-17 -2,-17.6 -2.4,-8 -5,-7 -8,-8"), 2).tone(3, b.on_body("k:-5,-16 -5,-9"));
             s.part("wood", 5, b.on_body("d:6,-14 7,-15 8,-13 6,-12"), 0);
         }},
    };
    add_people(PEOPLE);

    static const std::vector<Sitter> SITTERS = {
        {"hakon", {.hair = "grey", .cloth = "blue", .iris = "slate", .wide = 12, .tall = 17.5, .jaw = 0.78, .brow = -0.8, .lids = 1, .mouth = -0.6, .old = true},
         [](Sprite& s) { s.form("bone", 4, "p:1,10 16,8 17,30 2,32", 4); s.part("ink", 2, "l:4,16,.7 8,13,.8 12,16,.7 8,19,.7 4,16,.7|d:11,15|l:5,26,.6 8,22,.6 12,26,.6", 0); },
         [](Sprite& s) { s.form("blue", 4, "12,66! 20,50 28,47 33,59 38,47 46,50 54,66! 42,61 33,66 24,61", 5); s.part("white", 4, "p:29,49 37,49 33,57", 0); },
         [](Sprite& s) {
             s.form("grey", 4, "33,13 43,15 48,22 47,31! 43,24 37,19.4 27,20 22,25 19.6,32! 18,22 23,15", 6);
             s.part("white", 5, "l:45.6,29,1.2 51,24,1.2", 1);
             s.part("grey", 4, "p:26,44 33,42.4 40,44 37,46 33,45 29,46|p:30,50 36,50 34.6,55 31.4,55", 0);
         }},
        {"mira", {.hair = "leath", .cloth = "rust", .iris = "sea", .wide = 11.8, .tall = 17, .jaw = 0.66, .neck = 4.6, .shoulders = 20, .brow = -1, .lids = 0.8, .lips = true},
         [](Sprite& s) { s.form("leath", 3, "17,21 26,12 41,12 49,21 52,44! 47,56! 20,56! 14,44!", 8); },
         [](Sprite& s) {
             s.form("rust", 5, "8,66! 15,53 25,48 33,57 41,48 51,53 58,66! 44,60 33,66 22,60", 6);
             for (int i = 0; i < 7; i++) {
                 s.part("sand", 5, text("l:{},48,.5 {},66,.5", 4 + i * 4, 10 + i * 4), 0);
                 s.part("sand", 4, text("l:{},66,.5 {},48,.5", 1 + i * 4, 10 + i * 4), 0);
             }
         },
         [](Sprite& s) { s.form("leath", 4, "33,12.6 43,15 48,23 48,37! 44,28 40,21 34,19! 27,21 22,28 19,38! 18,23 23,15", 6).tone(5, "k:26,15 21,23").tone(2, "k:35,13 42,20"); }},
        {"koban", {.skin = "dark", .hair = "ink", .cloth = "gold", .iris = "leath", .wide = 13.4, .tall = 16.5, .jaw = 0.9, .brow = -1.4, .mouth = 1.8},
         [](Sprite& s) { s.form("wood", 4, "r:1,4,3,60|r:14,4,3,60|r:1,4,16,4|r:1,14,16,3", 2); },
         [](Sprite& s) { s.part("white", 4, "p:28,49 38,49 33,60", 1); s.dots("ink", 1, "33,62"); },
         [](Sprite& s) {
             s.part("white", 5, "p:27,43.6 39,43.6 36.6,47.4 29.4,47.4", 0).tone(3, "k:33,44 33,46");
             s.part("ink", 2, "l:26,41.6,.6 33,40,1.2 40,41.6,.6", 0);
             for (auto [y, ramp, w] : {std::tuple(20, "green", 18), std::tuple(13, "red", 17), std::tuple(6, "leath", 15)}) {
                 s.form(ramp, 4, text("p:{},{} {},{} {},{} {},{}", 33 - w * 0.62, y - 7, 33 + w * 0.62, y - 7, 33 + w * 0.68, y, 33 - w * 0.68, y), 5);
                 s.form(ramp, 4, text("{},{}! 33,{} {},{}! 33,{}", 33 - w, y + 2, y - 0.6, 33 + w, y + 2, y + 3), 2);
             }
         }},
        {"kailo", {.skin = "dark", .hair = "black", .cloth = "teal", .iris = "green", .wide = 11.8, .tall = 16.5, .jaw = 0.66, .neck = 4.6, .shoulders = 20, .brow = 0.2, .mouth = 1.4}, {},
         [](Sprite& s) { s.form("glass", 4, "p:49,34 53,34 53,40 58,45 58,64 44,64 44,45 49,40", 4); s.part("bone", 5, "r:48,48,6,12", 0).tone(2, "k:49,51 52,51|k:49,54 51,54"); s.part("wood", 4, "r:49,31,4,4", 0); },
         [](Sprite& s) {
             for (auto [x, y] : {std::pair(20, 22), std::pair(25, 15), std::pair(32, 12), std::pair(40, 13), std::pair(46, 19), std::pair(48, 27), std::pair(18, 30), std::pair(28, 20), std::pair(36, 18), std::pair(43, 22)})
                 s.form("black", x < 33 ? 4 : 3, text("e:{},{},4.6,4.4", x, y), 4).tone(5, text("d:{},{}", x - 1, y - 2));
             // One eye is nearly closed.
             s.part("dark", 4, "r:35,29,8,6", 0);
             s.part("dark", 1, "l:36,32,.6 39,31.4,.7 42,32.4,.6", 0);
         }},
        {"sag", {.hair = "white", .cloth = "gfur", .iris = "sea", .wide = 12.4, .tall = 17.5, .jaw = 0.8, .brow = -0.6, .lids = 1.2, .mouth = 0.4, .nose = 1.15, .old = true}, {}, {},
         [](Sprite& s) {
             Part beard = s.form("white", 4, "20,33! 23,42 28,45 33,43.4 38,45 43,42 46,33! 47,46 42,56 37,60 33,65 29,60 24,56 19,46", 7);
             beard.tone(3, "k:28,48 30,58|k:38,48 36,57").tone(5, "k:24,44 26,52|d:33,50 35,56 30,54");
             s.part("ink", 0, "l:30,47.4,.7 36,47.4,.7", 0);
             s.form("white", 5, "l:22,26.6,2 29,26,1.8|l:37,26,1.8 44,26.6,2", 2);
             s.form("white", 4, "33,12 43,14 48,21 47,28! 43,22 33,18 23,22 19,28! 18,21 23,14", 5);
             s.dots("white", 5, "26,39 40,38 31,41 44,35 22,36 15,55 24,58 50,56 44,60 55,62");
         }},
        {"nada", {.hair = "black", .cloth = "ink", .iris = "leath", .wide = 11.8, .tall = 17.5, .jaw = 0.68, .neck = 4.8, .shoulders = 21, .brow = -1.4, .lids = 1.2, .mouth = -0.8, .lips = true}, {},
         [](Sprite& s) { for (int i = 0; i < 4; i++) s.form("sand", 4, text("l:2,{},1.9 14,{},1.9 26,{},1.9 30,{},1.9", 62 - i * 3, 52 - i * 3, 54 - i * 2, 68 - i * 2), 2).tone(3, text("d:5,{} 9,{} 13,{} 18,{} 22,{}", 59 - i * 3, 55 - i * 3, 52 - i * 3, 52 - i * 3, 53 - i * 3)); },
         [](Sprite& s) {
             s.form("black", 4, "e:45,12,5.4,5", 5);
             s.form("black", 4, "33,13 43,15 47.4,23 46,34! 43,26 38,20 32,19 26,21 23,26 20,35! 18.6,23 23,15", 6);
             s.part("white", 5, "l:28,15,.9 22,20,1.2 20,28,1 20.6,34,.5", 0);
         }},
        {"anchor", {.hair = "leath", .cloth = "white", .iris = "sea", .wide = 13.4, .tall = 15, .jaw = 0.82, .neck = 3.6, .shoulders = 17, .brow = -1.8, .mouth = -0.2, .nose = 0.8}, {},
         [](Sprite& s) { s.form("slate", 4, "r:22,52,4,14|r:40,52,4,14", 2); for (int x : {23, 41}) s.part("bone", 5, text("e:{},54,2.4,2.2", x + 1), 1).tone(2, text("k:{},53 {},55", x + 1, x + 1)); },
         [](Sprite& s) {
             s.form("leath", 4, "18,30! 18,24 24,20 42,20 48,24 48,31! 44,26 38,27! 34,24 28,27! 24,25", 4);
             s.form("blue", 5, "17,24! 18,14 26,8 40,8 48,14 49,24! 33,20", 9);
             s.form("blue", 4, "p:15,21 33,17.6 51,21 51,25 33,21.6 15,25", 2);
             s.dots("skin", 2, "25,38 27,39 40,38 42,39");
         }},
        {"lu", {.hair = "grey", .cloth = "white", .iris = "sea", .wide = 13, .tall = 17.5, .jaw = 0.9, .neck = 6, .brow = 1, .mouth = -0.4, .nose = 1.15, .old = true}, {},
         [](Sprite& s) { s.form("sand", 4, "8,66! 14,54 24,48 28,66!", 5); s.form("sand", 3, "58,66! 52,54 42,48 38,66!", 5); },
         [](Sprite& s) {
             // Half of his beard is burnt off.
             s.form("grey", 4, "20,32! 22,42 27,45 33,43.6 34,57! 28,56 22,51 18,43", 6).tone(2, "k:26,47 28,54");
             s.form("grey", 4, "33,12 43,14 48,21 47,29! 43,23 33,19 23,23 18,32! 18,21 23,14", 5);
             s.form("wood", 4, "p:44,48 62,42 64,50 46,56", 3).tone(5, "k:50,48 58,45");
             s.part("steel", 5, "p:52,52 55,51 54,56", 0);
         }},
        {"rosa", {.skin = "dark", .hair = "black", .cloth = "leaf", .iris = "leath", .wide = 13, .tall = 16.5, .jaw = 0.86, .neck = 5.6, .shoulders = 25, .brow = -1, .mouth = 1, .lips = true},
         [](Sprite& s) { s.part("sand", 4, "l:0,9,.6 32,13,.6 64,7,.6", 0); s.form("white", 4, "p:4,10 15,11 15,30 5,30", 3); s.form("red", 3, "p:51,10 61,8 61,24 52,26", 3); s.part("wood", 5, "r:6,8,1.6,4|r:13,9,1.6,4|r:53,7,1.6,4|r:59,6,1.6,4", 0); },
         [](Sprite& s) { s.form("white", 4, "6,66! 10,53 22,47 30,66!", 6).tone(3, "k:18,52 20,64"); s.part("wood", 5, "l:46,58,.8 48,63,.8|l:50,57,.8 52,62,.8|l:54,58,.8 56,63,.8", 1); },
         [](Sprite& s) { s.form("black", 4, "e:33,10,7,5.4", 6); s.form("black", 4, "33,13 44,15.6 48.6,24 47,33! 43,25 37,20 29,20 23,25 19,33! 17.6,24 22,15.6", 6).tone(5, "k:26,16 21,22"); }},
    };
    add_portraits(SITTERS);
}
