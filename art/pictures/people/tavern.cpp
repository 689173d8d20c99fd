#include "art/pictures/people/people.h"
#include "art/pictures/people/portraits.h"

using namespace painter;

// The people who sit round the fire in the tavern of act 7, and a ship's cook.
namespace {

// Seated figures are short, with visible knees.
constexpr Build SEATED{.height = 21, .shoulder = 4.6, .waist = 3.6, .hip = 4, .arm = 1.45, .leg = 1.5, .legs = 0.2, .trunk = 0.42, .head_x = 0.8};
constexpr Pose RESTING{.hand = {5, -6}, .other = {-5, -6}};

Extra knees(const char* cloth, const char* boots) {
    return [=](Sprite& s, const Biped& b) {
        s.form(cloth, 3, b.on_body("l:2,-4,2.2 6,-5.6,2 8,-2,1.7"), 2);
        s.form(cloth, 4, b.on_body("l:-3,-3.6,2.3 2,-5,2.1 4,-1.8,1.8"), 2);
        s.form(boots, 4, b.on_body("p:2,-2.6 6,-2.6 7,-1 2,-1|p:7,-2.6 10.4,-2.6 11,-1 7,-1"), 1);
    };
}

}

PICTURES {
    static const std::vector<Person> PEOPLE = {
        {"ember", SEATED, {.skin = "skin", .trunk = "canvas", .sleeve = "canvas", .glove = "glowr", .skirt = "earth", .hem = 1.4, .wide = 6, .belt = "leath", .level = 4, .legs = false}, R"(
...hhih...
..hijjiih.
.hijihhhhh
.hhcddddh.
.hcbbdbbd.
..d#de#dd.
..cddeedd.
..hhcchhh.
...hhhhh..
)", {"skin", "coal"}, 1.6, RESTING, {}, knees("earth", "leath")},
        {"tide", SEATED, {.skin = "skin", .trunk = "sea", .sleeve = "white", .skirt = "slate", .hem = 1.4, .wide = 6, .belt = "sand", .level = 4, .legs = false}, R"(
..hhihi...
.hijjiiih.
hijiihhhhh
hihcddddhh
.hcdddddd.
..d#dd#dd.
..cddeedd.
..cdcccd..
...cddc...
)", {"skin", "blond"}, 1.6, RESTING, [](Sprite& s, const Biped& b) { s.form("wood", 4, b.on_body("l:-8,-2,.8 -10,-22,.8"), 1); }, knees("slate", "leath")},
        {"war", {.height = 24, .shoulder = 5.6, .waist = 4.2, .hip = 4.4, .arm = 1.8, .leg = 1.7, .legs = 0.2, .trunk = 0.42, .head_x = 0.8},
         {.skin = "skin", .trunk = "rust", .sleeve = "rust", .sleeved = 0.4, .skirt = "fur", .hem = 1.4, .wide = 7, .belt = "leath", .level = 4, .legs = false}, R"(
l........l
ml.lmml.lm
.mlmnnmlm.
..lmnnnml.
..llllllll
..hbbddbbh
..ic#d#dci
.hihddeehi
.ihijhhjih
..hijjjih.
...hijih..
....hih...
)", {"skin", "grey", "rust"}, 3, {.hand = {8, -10}, .other = {-6, -8}}, {}, knees("fur", "rust"),
         [](Sprite& s, const Biped& b) { s.part("wood", 4, b.on_body("l:8.6,-1,.8 8.6,-22,.8"), 1); s.form("rust", 5, b.on_body("p:9,-22 13.6,-24 14.4,-15 9,-17"), 2); }},
        {"warlock", SEATED, {.skin = "pale", .trunk = "violet", .sleeve = "violet", .skirt = "violet", .hem = 1.2, .wide = 7, .belt = "gold", .level = 3, .legs = false}, R"(
...hiih...
..hidddih.
..ddeeddd.
.hcddddddh
.hbbddbbdh
..d#dd#dd.
..cddeedd.
..cddccd..
..hihhih..
...hiih...
....hh....
)", {"pale", "grey"}, 2.6, {.hand = {4, -9}, .other = {-4, -9}}, {}, {}, [](Sprite& s, const Biped& b) { s.form("violet", 4, b.on_body("p:-8,-13 -3,-11 -3,-5 -9,-4"), 3); s.form("violet", 3, b.on_body("p:8.6,-13 3,-11 3,-5 9.6,-4"), 3); s.form("pale", 5, b.on_body("e:-3,-8,1.7,1.5|e:3,-8,1.7,1.5"), 1); }},
        {"frost", SEATED, {.skin = "pale", .trunk = "fur", .sleeve = "fur", .skirt = "ice", .hem = 1.2, .wide = 6.4, .belt = "", .level = 4, .legs = false}, R"(
..hhijih..
.hijjjjih.
.ijjjiijjh
hijihddhjh
hjihddddih
ijhd#d#dih
hihcdeedhi
.ihcddcdhh
.h.kkkkk.h
..klmmmlk.
)", {"pale", "white", "fur"}, 2, RESTING, {}, {}, [](Sprite& s, const Biped& b) { s.part("cold", 5, b.on_body("d:-5,-16 5,-15 -6,-12"), 0); }},
        {"plague", SEATED, {.skin = "skin", .trunk = "ink", .sleeve = "ink", .skirt = "ink", .hem = 1.2, .wide = 6.4, .belt = "leath", .level = 4, .legs = false}, R"(
..lmmmml..
..lmnnml..
..pppppp..
llmmmmmmll
..hcdddd..
..hbddbbd.
..d#dd#dd.
..cddeedd.
..cd##dc..
...cddc...
)", {"skin", "black", "ink", "violet"}, 1.8, RESTING, {}, {}, [](Sprite& s, const Biped& b) {
             // The mask on his knee.
             s.form("bone", 4, b.on_body("e:1,-6,2.9,2.4|l:3,-6,1.7 7,-4,1 9,-2.4,.4"), 2);
             s.dots("poison", 4, text("{},{}", int(b.x(1)), int(b.y(-7))));
         }},
        {"king", SEATED, {.skin = "pale", .trunk = "red", .sleeve = "red", .skirt = "red", .hem = 1.2, .wide = 7, .belt = "gold", .cape = "violet", .level = 3, .legs = false}, R"(
.p..p..p..
.qp.q.pq..
.qqqrqqqq.
.prqrqrqp.
.hcddddddh
.hbbddbbdh
.hd#dd#ddh
.hcddeedhh
.hihhhhhih
..hijjjih.
...hijih..
)", {"pale", "grey", "", "gold"}, 2.4, RESTING, {}, {}, [](Sprite& s, const Biped& b) { s.dots("glowr", 3, text("{},{} {},{} {},{}", int(b.x(-5)), int(b.y(-7)), int(b.x(5)), int(b.y(-7)), int(b.x(6)), int(b.y(-7)))); }},
        {"seer", SEATED, {.skin = "dark", .trunk = "dusk", .sleeve = "dusk", .skirt = "dusk", .hem = 1.2, .wide = 6.6, .belt = "gold", .level = 5, .legs = false}, R"(
...hiih...
..hijjihh.
.hijihhhhh
.hhcddddhh
nnnnnnnnnn
nn#*#n#*#n
.hcddeedh.
..cdddcd..
..hihhih..
...hiih...
)", {"dark", "white", "white"}, 2, RESTING, {}, {}, [](Sprite& s, const Biped& b) { s.dots("gold", 5, text("{},{} {},{} {},{} {},{}", int(b.x(-4)), int(b.y(-11)), int(b.x(3)), int(b.y(-9)), int(b.x(-2)), int(b.y(-5)), int(b.x(5)), int(b.y(-4)))); }},
        {"watch", SEATED, {.skin = "skin", .trunk = "slate", .sleeve = "slate", .skirt = "slate", .hem = 1.2, .wide = 6, .belt = "leath", .level = 4, .legs = false}, R"(
...lmml...
..lmnnmml.
.lmnonnmml
lmmmmmmmmml
..cddddd..
..cddbdd..
..@#d@#d..
..cddeed..
..cd##dc..
...cddc...
)", {"skin", "", "iron"}, 1.8, RESTING, {}, knees("slate", "ink"), [](Sprite& s, const Biped& b) { s.form("iron", 4, b.on_body("p:-10,-7 -6,-7 -5.6,-1 -10.4,-1"), 2); s.part("ink", 0, b.on_body("r:-9,-5.6,2.4,3"), 0); }},
        {"cradle", SEATED, {.skin = "skin", .trunk = "canvas", .sleeve = "canvas", .skirt = "canvas", .hem = 1.2, .wide = 6.4, .apron = "white", .level = 4, .legs = false}, R"(
..lmmmml..
.lmnnnnml.
.mnnnnnnml
lmnkddknml
lmkddddkml
.ld#dd#dl.
.lcdeeddl.
..ddccdd..
...cddc...
)", {"skin", "", "white"}, 1.6, {.hand = {4, -9}, .other = {-4, -9}}, {}, {}, [](Sprite& s, const Biped& b) { s.form("white", 4, b.on_body("l:-4,-8,2.4 3,-10,2.5"), 3).tone(3, b.on_body("k:-4,-7 -2,-10|k:0,-7 2,-10")); }},
        {"sage", SEATED, {.skin = "skin", .trunk = "gfur", .sleeve = "gfur", .skirt = "gfur", .hem = 1.2, .wide = 6, .belt = "red", .level = 4, .legs = false}, R"(
...deedd..
..deeeddd.
cc.ddddd.cc
dcdcbdbdcd
dcd#dd#dcd
.ccddeedc.
..jijjij..
..ijjjji..
...ijji...
...jij....
....j.....
)", {"skin", "white"}, 3, RESTING, {}, {}, [](Sprite& s, const Biped& b) { s.form("wood", 4, b.on_body("p:-7,-4 7,-4 7,-1 -7,-1"), 2); s.part("ink", 1, b.on_body("k:-4,-3 4,-3"), 0); }},
    };
    add_people(PEOPLE);

    // The cook is half transparent, because he is a ghost.
    add_picture("assets/placeholder/characters/npc_cook.png", PERSON, PERSON, [] {
        Sprite s = dressed(PERSON, PERSON, STOUT, {.hand = {8, -12}, .other = {-7, -9}}, {.skin = "glass", .trunk = "white", .sleeve = "white", .trousers = "slate", .boots = "slate", .apron = "white", .level = 3}, grid(R"(
..lmnnml..
.lmnoonml.
.lmnnnnml.
..llllll..
.hcddddd..
.hbbdbbdh.
..d#de#d..
..cddeed..
..hhhhhh..
..cdddddc.
)", {"glass", "white", "white"}), 2, {}, {}, [](Sprite& t, const Biped& b) { t.part("bronze", 4, b.on_body("l:8,-9,.8 8.4,-18,.8"), 1); t.form("bronze", 4, b.on_body("e:9,-20,3,2.4"), 1); });
        return Picture(s).faded(0.72);
    });

    static const std::vector<Sitter> SITTERS = {
        {"ember", {.hair = "coal", .cloth = "canvas", .iris = "leath", .wide = 12.6, .tall = 17, .jaw = 0.82, .brow = -1.4, .lids = 1.4, .mouth = -0.6},
         [](Sprite& s) { s.part("ember", 1, "e:2,60,20,20", 0); }, [](Sprite& s) { for (int i = 0; i < 4; i++) s.form("skin", 4, text("l:{},66,2.2 {},56,1.9", 40 + i * 5, 41 + i * 5), 2).tone(3, text("e:{},55,1.9,2", 41 + i * 5), "glowr"); },
         [](Sprite& s) { s.part("coal", 3, "21,37! 24,44 33,48 42,44 45,37! 44,48 38,53 28,53 22,48", 0); s.form("coal", 4, "33,13 43,15 48,22 47,31! 43,24 35,20 24,23 19,31! 18,21 23,14", 5); s.dots("ember", 4, "28,18 37,16 42,21"); }},
        {"tide", {.hair = "blond", .cloth = "sea", .iris = "sea", .wide = 12, .tall = 16.5, .jaw = 0.72, .brow = -1.2, .mouth = 0.2},
         [](Sprite& s) { s.part("brick", 0, "e:52,26,8,10|p:42,40 62,40 64,66 40,66", 0); }, {},
         [](Sprite& s) { s.form("blond", 4, "33,12 43,14 48,22 48,32! 44,25 38,22! 33,20 28,24! 23,23 19,33! 18,21 23,14", 5).tone(5, "k:25,15 21,21"); s.part("sea", 5, "l:23,20,.6 22,28,.8|l:44,22,.6 45,30,.8", 0); }},
        {"war", {.hair = "grey", .cloth = "rust", .iris = "slate", .wide = 14, .tall = 17.5, .jaw = 0.95, .neck = 7, .shoulders = 29, .brow = 1.2, .mouth = 0, .old = true}, {}, {},
         [](Sprite& s) {
             s.form("grey", 4, "18,33! 22,43 28,46 33,44 38,46 44,43 48,33! 49,48 42,58 33,64 24,58 17,48", 7).tone(2, "k:28,50 30,60|k:38,50 36,60").tone(0, "l:29.6,47.6,.7 36.4,47.6,.7", "ink");
             s.form("bone", 4, "l:19,18,4 8,16,3.2 4,4,.8", 4); s.form("bone", 3, "l:47,18,4 58,16,3.2 62,4,.8", 4);
             s.form("rust", 4, "17,27! 18,14 26,8 40,8 48,14 49,27! 38,23 36,34! 30,34! 28,23", 9);
         }},
        {"warlock", {.skin = "pale", .hair = "grey", .cloth = "violet", .iris = "green", .wide = 11.4, .tall = 18, .jaw = 0.6, .neck = 4.4, .shoulders = 23, .brow = -1, .lids = 1.6, .mouth = 0.8, .old = true}, {},
         [](Sprite& s) { s.form("violet", 4, "9,66! 16,52 27,47 33,56 39,47 50,52 57,66! 44,60 33,66 22,60", 6); s.form("pale", 4, "l:46,66,3 50,58,2.4|l:50,58,1.4 48,50,.9|l:51,58,1.4 53,49,.9|l:52,59,1.4 57,52,.9", 2); },
         [](Sprite& s) { s.form("grey", 4, "20,24! 18,30 19,40! 22,34 23,26|46,24! 48,30 47,40! 44,34 43,26", 3); s.form("grey", 4, "30,50! 36,50! 35,58 33,63 31,58", 3); }},
        {"frost", {.skin = "pale", .hair = "white", .cloth = "fur", .iris = "cold", .wide = 11.6, .tall = 17, .jaw = 0.62, .neck = 4.4, .brow = -1.6, .lids = 1, .mouth = -0.8, .lips = true},
         [](Sprite& s) { s.form("white", 3, "17,20 26,11 41,11 49,20 52,46 49,62! 17,62! 14,46", 8); }, [](Sprite& s) { s.form("gfur", 5, "10,62! 18,50 28,48 33,54 38,48 48,50 56,62! 44,60 33,64 22,60", 6); },
         [](Sprite& s) { s.form("white", 4, "33,12.6 43,15 48,23 49,42! 45,32 42,23 33,18! 25,23 21,32 17,42! 18,23 23,15", 6); s.part("cold", 5, "p:20,24 17,30 21,29|p:46,22 49,28 45,27|d:25,29 42,28 28,47 38,47", 0); }},
        {"plague", {.hair = "black", .cloth = "ink", .iris = "green", .wide = 11.8, .tall = 17.5, .jaw = 0.68, .neck = 4.8, .brow = -0.8, .lids = 1.8, .mouth = -0.4}, {},
         [](Sprite& s) { s.form("bone", 4, "e:45,57,7.4,6.4|l:50,58,4.4 58,62,2.4 63,66,1", 5); s.part("poison", 3, "e:42,55,2.3,2.3|e:49,55,2.3,2.3", 1); },
         [](Sprite& s) { s.part("skin", 2, "l:22,37,.6 33,39.6,.6 44,37,.6", 0); s.form("ink", 4, "p:21,18 22,3 44,3 46,18", 6).tone(4, "r:20,14,27,4", "violet"); s.form("ink", 4, "9,22! 21,18 33,17 46,18 57,22! 46,23.6 33,22.6 21,23.6", 3); }},
        {"king", {.skin = "pale", .hair = "grey", .cloth = "red", .iris = "slate", .wide = 12.6, .tall = 18, .jaw = 0.8, .lids = 1.6, .mouth = 0, .old = true}, {},
         [](Sprite& s) { s.form("white", 4, "12,62! 20,51 33,49 46,51 54,62! 44,60 33,62 22,60", 5).tone(1, "d:18,57 24,55 30,58 37,56 43,57 49,58", "ink"); s.part("glowr", 3, "l:27,47.6,.8 33,49.4,.8 39,47.6,.8", 0); },
         [](Sprite& s) { s.form("grey", 4, "21,36! 24,43 29,45 33,43.6 37,45 42,43 45,36! 45,45 39,49 27,49 21,45", 5).tone(0, "l:30,46,.6 36,46,.6", "ink"); s.form("gold", 4, "p:18,22 14,6 24,14 27,3 33,13 39,3 42,14 52,6 48,22 33,19", 5); s.part("glowr", 3, "e:24,17,1.7,1.7|e:33,16,1.9,1.9|e:42,17,1.7,1.7", 0); }},
        {"seer", {.skin = "dark", .hair = "white", .cloth = "dusk", .iris = "gold", .wide = 11.8, .tall = 17.5, .jaw = 0.68, .neck = 4.8, .mouth = 0.4},
         [](Sprite& s) { s.dots("gold", 5, "6,6 14,14 56,8 60,22 4,28 50,4 10,40"); s.dots("white", 5, "20,5 59,34 8,20"); }, {},
         [](Sprite& s) {
             s.form("white", 4, "33,12 43,14 48,21 48,32! 44,24 33,18 22,24 18,32! 18,21 23,14", 5);
             s.form("white", 5, "p:19,26 33,24 47,26 47,36 33,37.6 19,36", 3);
             for (int x : {27, 39}) { s.part("ink", 1, text("l:{},31,.6 {},28.6,.7 {},31,.6 {},33.4,.7 {},31,.6", x - 5, x, x + 5, x, x - 5), 0); s.part("ink", 0, text("e:{},31,1.9,1.9", x), 0); }
             s.form("white", 4, "p:46,28 56,32 54,40 49,35", 2);
         }},
        {"watch", {.hair = "leath", .cloth = "slate", .iris = "blue", .wide = 12, .tall = 17, .jaw = 0.74, .brow = -2, .mouth = -0.8}, {}, {},
         [](Sprite& s) { s.part("white", 4, "r:24,29,6,2|r:36,29,6,2", 0); s.part("ink", 0, "r:27,29,1.6,2|r:38,29,1.6,2", 0); s.form("iron", 4, "17,27! 18,15 26,8 40,8 48,15 49,27! 33,23", 10); s.form("iron", 4, "p:14,24 33,20.6 52,24 52,27.6 33,24.4 14,27.6", 2); s.dots("spark", 5, "23,40 44,38 42,46"); }},
        {"cradle", {.hair = "grey", .cloth = "canvas", .iris = "leath", .wide = 13, .tall = 16.5, .jaw = 0.86, .neck = 4.8, .brow = -1.4, .lids = 1.4, .mouth = 0.8, .lips = true}, {},
         [](Sprite& s) { s.form("white", 4, "12,66! 16,56 30,53 46,58 50,66!", 7).tone(3, "k:22,56 28,66|k:34,55 40,66"); s.part("ink", 1, "e:20,60,3.6,3", 0); },
         [](Sprite& s) { s.form("white", 4, "33,6 45,9 52,19 51,34 46,44! 44,32 43,23 33,19 23,23 22,32 20,44! 15,34 14,19 21,9", 8).tone(3, "k:33,7 33,18|k:24,10 27,20|k:42,10 39,20"); }},
        {"sage", {.hair = "white", .cloth = "gfur", .iris = "leath", .wide = 12.2, .tall = 17.5, .jaw = 0.72, .neck = 4.6, .lids = 1.2, .mouth = 1.4, .nose = 1.2, .old = true}, {}, {},
         [](Sprite& s) {
             s.form("skin", 4, "21,25 12,17 7,25 9,38 18,43", 5).tone(2, "e:13.6,30,2.2,6"); s.form("skin", 3, "45,25 54,17 59,25 57,38 48,43", 5).tone(1, "e:52.4,30,2,5.6");
             s.form("white", 4, "28,49! 33,47 38,49! 38,58 33,66 28,58", 4); s.form("white", 4, "21,22! 24,17 23,25! 21,28|45,22! 42,17 43,25! 45,28", 2);
         }},
        {"cook", {.skin = "glass", .hair = "white", .cloth = "white", .iris = "sea", .wide = 14, .tall = 16.5, .jaw = 0.95, .neck = 6, .brow = -1, .mouth = 1},
         [](Sprite& s) { s.part("sea", 2, "r:0,44,64,20", 0); s.part("sea", 3, "k:0,48 20,48|k:40,52 62,52|k:4,56 16,56", 0); s.form("bronze", 4, "l:56,66,1.6 56,28,1.6|e:56,22,6.6,5.6", 4); }, {},
         [](Sprite& s) { s.form("white", 4, "17,24! 14,14 20,6 28,7 33,3 39,7 47,6 52,14 49,24! 33,21", 8).tone(3, "k:24,10 25,20|k:33,8 33,19|k:42,10 41,20"); s.form("white", 4, "l:25,43.6,1.4 30,42,1.8 33,43,1 36,42,1.8 41,43.6,1.4", 2); }},
    };
    add_portraits(SITTERS);
}
