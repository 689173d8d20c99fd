#include "art/pictures/people/people.h"
#include "art/pictures/people/portraits.h"

using namespace painter;

// The people of the town above the rift, and the last keeper of the gate.
PICTURES {
    static const std::vector<Person> PEOPLE = {
        {"helda", {.height = 27, .shoulder = 6.2, .waist = 4.4, .hip = 4.4, .arm = 1.9, .leg = 1.8, .legs = 0.35, .trunk = 0.33, .head_x = 0.6},
         {.skin = "dark", .trunk = "iron", .sleeve = "", .glove = "leath", .trousers = "ink", .boots = "leath", .skirt = "iron", .hem = 5, .wide = 5, .apron = "rust", .level = 4}, R"(
..hhih.h..
.hijjiihh.
hijjiihhih
hihhddhdhh
.hcdddddd.
.cbbddbbd.
.cd#dd#dd.
.cddeeddd.
..cdccdc..
..ccddcc..
)", {"dark", "grey"}, 1.4, {.hand = {8, -11}, .other = {-9, -9}}, {}, {},
         [](Sprite& s, const Biped& b) {
             // A box of lots.
             s.form("wood", 5, b.on_body("r:-6.4,-9,3.4,5"), 1);
             s.part("bone", 5, b.on_body("k:-6,-11 -6,-9|k:-5,-12 -5,-9|k:-4,-11 -4,-9"), 0);
             s.part("red", 3, b.on_body("d:-8,-13 -9,-12 -8,-11"), 0);
         }},

        {"tuck", {.height = 25, .shoulder = 4.2, .waist = 2.6, .hip = 2.9, .arm = 1.25, .leg = 1.4, .legs = 0.38, .trunk = 0.3, .head_x = 0.8},
         {.skin = "skin", .trunk = "skin", .glove = "sand", .trousers = "slate", .boots = "leath", .belt = "slate", .level = 4}, R"(
..ghhhhg..
.ghijjihhg
ghijjiihhh
hijiihhhhh
hhhhhhhhhh
.gcd#d#dg.
..cddeed..
..cdddcd..
...cddc...
)", {"skin", "leath"}, 1.4, {.hand = {8, -13}, .other = {-6.6, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("slate", 5, b.on_body("l:-3,-15,.8 -2,-9,.8|l:3,-15,.8 2,-9,.8"), 0); }, {}},

        {"brun", {.height = 25, .shoulder = 5.6, .waist = 6, .hip = 5, .arm = 1.8, .leg = 1.8, .legs = 0.3, .trunk = 0.37, .head_x = 0.8},
         {.skin = "skin", .trunk = "red", .sleeve = "red", .sleeved = 0.5, .trousers = "leath", .boots = "ink", .belt = "leath"}, R"(
...kook...
..lmoooml.
.lmnnnnmml
.lmmmmmmml
..cddddddc
..cbbdbbdd
..d#de#ddd
..cdeeeedd
.hhhhhhhh.
.hijhhijh.
.hih..hjih
.gh....hih
........h.
)", {"skin", "hair", "bronze"}, 3.2, {.hand = {8, -11}, .other = {-8, -8}}, {},
         [](Sprite& s, const Biped& b) { s.form("red", 4, b.on_body("e:.4,-11.4,5.6,4.6"), 6); s.part("bone", 4, b.on_body("d:0,-14 0,-11 0,-9"), 0); }, {}},

        {"knocker", {.height = 23, .shoulder = 4.2, .waist = 3.2, .hip = 3.4, .arm = 1.4, .leg = 1.5, .legs = 0.33, .trunk = 0.32, .head_x = 1.4},
         {.skin = "lime", .trunk = "stone", .sleeve = "stone", .trousers = "stone", .boots = "lime", .skirt = "stone", .hem = 4, .wide = 4.6, .belt = "canvas", .level = 5}, R"(
.lm.......
.klhhhhh..
..kijjihh.
..hijihhhh
..hcdeedh.
cdcddddddc
ddcb#db#dd
.cccddedd.
...ddccd..
....cddc..
)", {"lime", "stone", "gold"}, 1.2, {.hand = {8, -13}, .other = {-5.6, -8}, .body = {0.6, 0.4}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("wood", 5, b.on_body("l:7,-11,.7 9.4,-16,.7"), 0); s.form("gold", 4, b.on_body("p:7.4,-18.4 12,-16.6 11.4,-14.6 6.8,-16.4"), 1); }},

        {"vera", {.height = 25, .shoulder = 5, .waist = 3.4, .hip = 3.8, .arm = 1.7, .leg = 1.6, .legs = 0.35, .trunk = 0.32, .head_x = 0.8},
         {.skin = "skin", .trunk = "canvas", .sleeve = "", .glove = "leath", .trousers = "earth", .boots = "leath", .skirt = "slate", .hem = 3, .wide = 5, .apron = "leath", .level = 4}, R"(
..l.lmml..
.lmlmnnml.
..lmnonnml
..lmnnnmml
..lmmmmmml
..hcdddddh
..hdp##d#d
..hcqpdedd
...cddddc.
....cddc..
)", {"skin", "black", "red", "gold"}, 1.4, {.hand = {8, -12}, .other = {-7.6, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("iron", 4, b.on_body("l:8,-9,.8 8,-17,.8"), 1); s.form("iron", 4, b.on_body("p:5,-20 11.4,-20 11.4,-16.6 5,-16.6"), 2); }},

        {"ela", {.height = 24, .shoulder = 4.2, .waist = 3.2, .hip = 3.6, .arm = 1.35, .leg = 1.4, .legs = 0.34, .trunk = 0.32, .head_x = 1.8},
         {.skin = "pale", .trunk = "dusk", .sleeve = "dusk", .sleeved = 0.8, .skirt = "dusk", .hem = 1.4, .wide = 5.4, .apron = "white", .level = 5, .legs = false}, R"(
...hhhh...
.hhijjihh.
.hijjiihhh
hihihhhddh
.hhhcddddd
..hcdbddb.
..hcd#dd#.
...cddeed.
...kcddck.
..klllllmk
)", {"pale", "grey", "gfur"}, 1.8, {.hand = {5, -11}, .other = {-3, -11}, .body = {0.8, 0.6}}, {},
         [](Sprite& s, const Biped& b) { s.part("steel", 5, b.on_body("d:-3,-15 -2,-14 0,-14 1,-14 3,-15"), 0); },
         [](Sprite& s, const Biped& b) { s.form("red", 4, b.on_body("p:-5,-12 5.6,-12 5,-7 2,-8 0,-6.4 -4,-7.4"), 2); s.part("steel", 5, b.on_body("k:5,-13 7,-15"), 0); }},

        {"cole", {.height = 24, .shoulder = 4.8, .waist = 3.6, .hip = 3.7, .arm = 1.55, .leg = 1.6, .legs = 0.34, .trunk = 0.33, .head_x = 2.4},
         {.skin = "skin", .trunk = "earth", .sleeve = "earth", .sleeved = 0.5, .glove = "sand", .trousers = "slate", .boots = "ink", .belt = "leath", .level = 5}, R"(
..klllllk.
.klmnnmmlk
.lmmmmmmml
..hcddddpp
..hcbbdpbp
..hcd#dp#p
..hcddeepp
..ghhhhhh.
...ghhhg..
)", {"skin", "black", "leath", "ink"}, 1.8, {.hand = {7, -9}, .other = {-6.8, -7}, .body = {1, 1}}, {}, {},
         [](Sprite& s, const Biped& b) { s.part("sand", 5, b.on_body("l:-7,-8,1 -8,-4,.8 -5,-2,.8 -8,-1,.7"), 1); }},

        {"jim", {.height = 25, .shoulder = 4, .waist = 3, .hip = 4.2, .arm = 1.25, .leg = 2.4, .legs = 0.4, .trunk = 0.27, .head_x = 0.8},
         {.skin = "skin", .trunk = "white", .trousers = "leath", .boots = "ink", .belt = "red", .level = 4}, R"(
...hhih...
..hijjiih.
.hijiihhhh
.kkkkookkk
..cddppdd.
..cd#dd#d.
..cddeedd.
...cdbbc..
...cddc...
)", {"skin", "hair", "red", "glow"}, 1.2, {.hand = {6, -11}, .other = {-6, -11}}, {}, {}, {}},

        {"sern", {.height = 27, .shoulder = 4.4, .waist = 3, .hip = 3.3, .arm = 1.4, .leg = 1.5, .legs = 0.37, .trunk = 0.31, .head_x = 0.8},
         {.skin = "skin", .trunk = "slate", .sleeve = "slate", .glove = "steel", .trousers = "slate", .boots = "ink", .skirt = "violet", .hem = 2, .wide = 5.2, .belt = "steel", .cape = "violet", .level = 4}, R"(
..ihhji...
.hijjjiih.
hijjjjiihh
hijihddhih
hihcddddhi
hihbddbdh.
iih#de#dh.
hihddeddhi
.ihcdccdh.
..i.cdc.ih
..h.....h.
)", {"skin", "white"}, 1.6, {.hand = {6, -9}, .other = {-6.6, -8}},
         [](Sprite& s, const Biped& b) {
             s.part("wood", 4, b.on_body("l:5,-3,.8 -8,-25,.8"), 0);
             s.form("steel", 4, b.on_body("p:-11,-31 -5.6,-31 -5,-25 -11.6,-25"), 2);
             s.part("ink", 2, b.on_body("r:-9.6,-29.4,3,3.6"), 0);
         }, {},
         [](Sprite& s, const Biped& b) { s.dots("steel", 5, text("{},{} {},{} {},{}", int(b.x(-7)), int(b.y(-9)), int(b.x(-8)), int(b.y(-11)), int(b.x(-7)), int(b.y(-12)))); }},
    };
    add_people(PEOPLE);

    static const std::vector<Sitter> SITTERS = {
        {"helda", {.skin = "dark", .hair = "grey", .cloth = "iron", .iris = "slate", .wide = 14, .tall = 17, .jaw = 1, .neck = 7.4, .shoulders = 29, .brow = 1.4, .lids = 0.6, .mouth = -0.6, .nose = 1.05},
         [](Sprite& s) { s.part("ember", 2, "e:52,14,14,12", 0); s.part("ember", 3, "e:54,14,7,6", 0); },
         [](Sprite& s) { s.form("rust", 4, "p:20,52 46,52 50,66 16,66", 6); s.part("rust", 3, "l:21,53,1.2 25,46,1.2|l:45,53,1.2 41,46,1.2", 0); },
         [](Sprite& s) {
             s.form("grey", 4, "33,12 38,10! 40,13 46,14! 48,22 48,30! 44,25 41,21 34,22! 28,19 24,24! 21,27 18.6,31! 18,21 22,13! 28,14", 5).tone(5, "k:24,15 21,20|k:30,14 28,17");
             s.part("red", 3, "l:21,37,1 24,42,1.2 22,46,.7", 0);
         }},
        {"tuck", {.hair = "leath", .cloth = "slate", .iris = "green", .wide = 11.8, .tall = 16.5, .jaw = 0.62, .neck = 4.4, .shoulders = 20, .brow = -1.6, .mouth = 1.2}, {},
         [](Sprite& s) { s.form("skin", 4, "p:20,50 28,47 33,52 38,47 46,50 44,66 22,66", 6); s.form("slate", 4, "r:20,48,4,18|r:42,48,4,18", 2); s.dots("gold", 4, "22,56 43,56"); },
         [](Sprite& s) { s.form("leath", 4, "33,8 45,11 52,20 52,27! 47,28 33,28.4 19,28 14,27! 14,20 21,11", 12).tone(5, "l:20,17,1 27,12,1.2 34,10.6,.6").tone(2, "k:16,27 50,27"); }},
        {"brun", {.hair = "hair", .cloth = "red", .iris = "leath", .wide = 15, .tall = 17, .jaw = 1, .neck = 8, .shoulders = 28, .brow = 0.6, .mouth = 0.6, .nose = 1.25}, {}, {},
         [](Sprite& s) {
             s.form("hair", 4, "18,34! 21,42 27,45 33,43 39,45 45,42 48,34! 49,46 45,52 42,66! 37,56 33,53 29,56 24,66! 21,54 17,46", 5).tone(2, "k:28,48 26,60|k:38,48 40,58").tone(5, "k:22,44 24,52");
             s.part("ink", 2, "p:38,62 44,62 42,66 38,66", 0);
             s.part("ink", 0, "l:29.6,47.4,.7 36.4,47.4,.7", 0);
             s.form("bronze", 4, "16,25! 18,14 26,7 40,7 48,14 50,25! 33,20", 10);
             s.form("bronze", 4, "p:14,23 33,18.6 52,23 52,26.4 33,22.6 14,26.4", 2);
             s.form("iron", 4, "e:33,13,6,5.6", 4);
             s.part("glow", 4, "e:33,13,3.8,3.6", 0).tone(5, "e:32,12,1.9,1.7");
         }},
        {"knocker", {.skin = "lime", .hair = "stone", .cloth = "stone", .iris = "slate", .wide = 12, .tall = 17.5, .jaw = 0.72, .neck = 5, .shoulders = 21, .lids = 1.6, .mouth = 0.2, .nose = 1.1, .old = true}, {}, {},
         [](Sprite& s) {
             s.form("lime", 4, "22,25 14,20 10,27 12,38 19,42", 5).tone(2, "e:15.4,31,2,5");
             s.form("lime", 3, "44,25 52,20 56,27 54,38 47,42", 5).tone(1, "e:51,31,1.8,4.6");
             s.part("wood", 4, "l:20,16,1.2 48,8,1.2", 1);
             s.form("gold", 4, "p:44,3 52,1 54,11 47,13", 3);
             s.form("stone", 5, "33,11 44,14 49,22! 43,20 33,18 24,20 17,22! 22,14", 5);
             s.part("white", 4, "e:32,22,4,1.9", 0);
             s.dots("lime", 5, "24,42 40,44 28,50 44,40 38,26");
         }},
        {"vera", {.hair = "black", .cloth = "canvas", .iris = "leath", .wide = 12.4, .tall = 16.5, .jaw = 0.8, .neck = 5.6, .shoulders = 25, .brow = 1, .mouth = 0.2, .lips = true}, {},
         [](Sprite& s) { s.form("leath", 4, "p:22,53 44,53 47,66 19,66", 5); s.part("leath", 4, "l:22,54,1 26,46,1|l:44,54,1 40,46,1", 0); },
         [](Sprite& s) {
             s.form("red", 3, "19,18 10,12! 12,20 6,24! 16,27 20,24", 4);
             s.form("red", 4, "18,28! 18,18 24,11 33,9 42,11 48,18 48,28! 42,23 33,21 24,23", 11).tone(2, "l:20,23,.6 33,17,.8 46,20,.6");
             s.part("gold", 4, "e:39,31.6,5,5|-e:39,31.6,3.7,3.7", 1);
             s.part("gold", 3, "l:43,35,.5 46,44,.5 44,52,.5", 0);
             s.part("glass", 5, "k:36,29 38,28", 0);
         }},
        {"ela", {.skin = "pale", .hair = "grey", .cloth = "dusk", .iris = "slate", .wide = 11.6, .tall = 17, .jaw = 0.64, .neck = 4.2, .shoulders = 20, .brow = -1.2, .lids = 1.4, .mouth = -0.4, .old = true, .tilt = 2}, {},
         [](Sprite& s) {
             s.form("gfur", 4, "14,58! 22,49 33,47 44,49 52,58! 44,60 33,62 22,60", 6);
             for (int i = 0; i < 8; i++)
                 s.part("steel", 5, text("k:{},{} {},{}", 20 + i * 4, 55 + std::abs(i - 3) / 2, 21 + i * 4, 59 + std::abs(i - 3) / 2), 1);
         },
         [](Sprite& s) {
             s.form("grey", 4, "e:44,13,5.4,5", 5);
             s.form("grey", 4, "33,14 43,16.6 47,25 46,34! 43,27 38,22 33,21 27,22 23,27 20,35! 19,25 23,17", 6).tone(2, "k:37,16 42,22").tone(5, "k:27,17 22,23");
             s.part("red", 4, "l:36,46,.5 44,49,.5 52,46,.5", 0);
         }},
        {"cole", {.hair = "black", .cloth = "earth", .iris = "slate", .wide = 13, .tall = 17, .jaw = 0.88, .neck = 6.4, .shoulders = 26, .brow = 0.2, .lids = 1.6, .mouth = -0.6, .nose = 1.15, .tilt = 2}, {}, {},
         [](Sprite& s) {
             for (auto [x, y, r] : {std::tuple(41, 32, 5.0), std::tuple(40, 42, 5.4), std::tuple(37, 26, 3.0)})
                 s.part("coal", 3, text("e:{},{},{},{}", x, y + 4, r * 0.9, r * 0.7), 0);
             s.part("white", 4, "r:37,33,2,2|r:41,33,1,2", 0);
             s.part("ink", 0, "r:39,33,2,2", 0);
             s.part("black", 3, "21,38! 24,46 33,49 42,46 45,38! 44,48 38,54 28,54 22,48", 0);
             s.form("leath", 4, "17,26! 20,15 28,10 38,10 46,15 50,27! 42,23 33,22", 9);
             s.form("leath", 3, "p:34,22 54,25 55,28 36,26", 2);
         }},
        {"jim", {.hair = "hair", .cloth = "white", .iris = "blue", .wide = 11.8, .tall = 16.5, .jaw = 0.7, .neck = 4.6, .shoulders = 20, .brow = -0.8, .lids = 2.2, .mouth = 0.2}, {}, {},
         [](Sprite& s) {
             s.form("hair", 4, "33,11 40,9! 42,13 48,15! 49,24! 33,19 18,24! 18,17 22,12! 28,12", 5).tone(5, "k:24,15 21,19");
             s.part("red", 3, "p:18,21 33,18 49,21 49,25 33,22 18,25", 1);
             s.form("iron", 4, "e:33,19,4.6,4.4", 3);
             s.part("glow", 4, "e:33,19,2.7,2.6", 0);
             s.dots("spark", 5, "24,28 42,27 22,38 44,40 43,47 25,45");
         }},
        {"sern", {.skin = "skin", .hair = "white", .cloth = "violet", .iris = "violet", .wide = 11.8, .tall = 17.5, .jaw = 0.68, .neck = 5, .shoulders = 22, .brow = -1.2, .lids = 2, .mouth = -0.6},
         [](Sprite& s) { s.form("white", 3, "17,20 26,11 41,11 49,20 53,44! 47,50 46,58! 20,58! 18,50 13,44!", 9); s.form("steel", 4, "p:2,2 14,2 15,18 1,18", 3); s.part("ink", 1, "r:4,5,8,11", 0); s.part("wood", 4, "l:8,18,1.4 16,60,1.4", 0); },
         [](Sprite& s) { s.form("violet", 4, "9,66! 15,53 26,47 33,55 40,47 51,53 57,66! 45,58 33,66 21,58", 6); s.form("steel", 4, "p:33,55 37,58 36,63 33,66 30,63 29,58", 2); },
         [](Sprite& s) { s.form("white", 4, "34,12 43,15 48,24 49,40! 45,34 43,25 36,20! 32,24 27,21 23,28 21,36 17,42! 17,24 23,15", 6).tone(5, "l:22,20,.7 27,15.4,1").tone(2, "k:38,15 44,25"); }},
    };
    add_portraits(SITTERS);
}

// The old dog, which never gets up.
namespace {

Sprite old_dog(bool lying) {
    Sprite s(32, 32);
    if (lying) {
        s.form("gfur", 3, "l:7,29,2 4,26,1 3,23,.6", 2);
        s.form("gfur", 4, "6,31! 6,25 12,22 20,23 24,27 25,31!", 6);
        s.form("gfur", 4, "l:18,29.4,1.6 27,29.6,1.5", 2);
    } else {
        s.form("gfur", 3, "l:6,20,1.6 3,16,1 3,12,.6", 2);
        for (auto [x, l] : {std::pair(10.0, 3), std::pair(21.0, 3), std::pair(7.6, 4), std::pair(18.6, 4)})
            s.form("gfur", l, text("l:{},24,1.7 {},30,1.3", x, x), 1);
        s.form("gfur", 4, "5,18 12,16.6 22,17 24,22 20,25 10,25 5,24", 5);
    }
    double y = lying ? 0 : -8;
    s.form("gfur", 4, text("19,{}! 20,{} 24,{} 28,{} 31,{}! 28,{} 22,{}", 28 + y, 23 + y, 21.6 + y, 24 + y, 27 + y, 28.4 + y, 29 + y), 4);
    s.form("gfur", 3, text("20,{}! 19,{} 22,{} 22.4,{}", 22 + y, 27 + y, 26 + y, 23 + y), 2);
    s.part("grey", 5, text("r:27,{},3,2", 26 + y), 0);
    s.dots("ink", 0, text("24,{} 30,{}", int(24 + y), int(26 + y)));
    s.part("sand", 4, text("l:19.6,{},.9 21,{},.9", 24 + y, 29 + y), 1);
    return s.clean().outline();
}

}

PICTURE("assets/placeholder/characters/npc_dog.png", 32, 32) { return old_dog(true); }
PICTURE("assets/placeholder/characters/portrait_dog.png", 64, 64) {
    Sprite s = backdrop();
    s.form("gfur", 3, "8,66! 14,50 28,44 44,46 56,56 60,66!", 12);
    s.form("sand", 4, "l:16,52,2 32,58,2.2 50,52,2", 2);
    s.form("gfur", 4, "18,20 26,13 40,13 48,20 50,32 45,42 42,54 34,58 26,54 22,42 16,32", 14);
    s.form("gfur", 3, "20,19 12,14! 8,26 13,34 19,30", 5);
    s.form("gfur", 4, "44,17 52,4! 57,14 52,26", 4);
    s.form("gfur", 3, "51,8! 60,12 58,19 53,16", 3);
    s.part("grey", 5, "26,42 34,38 42,42 41,53 34,56.6 27,53", 0).tone(4, "34,40 42,43 40,54 34,56");
    s.form("ink", 3, "29,41 34,39.4 39,41 37,45.4 31,45.4", 3);
    s.part("ink", 0, "l:34,45,.6 34,50,.6 30,52,.5|l:34,50,.6 38,52,.5", 0);
    for (int x : {26, 42}) {
        s.part("gfur", 2, text("e:{},29,3.6,2.6", x), 0);
        s.part("leath", 3, text("e:{},29.6,2.3,1.9", x), 0).tone(0, text("e:{},29.8,1.2,1.2", x), "ink");
        s.dots("white", 5, text("{},28", x - 1));
        s.part("gfur", 5, text("l:{},24.6,.6 {},25.4,1", x - 3, x + 2), 0);
    }
    return s;
}
