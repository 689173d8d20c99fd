#include "art/pictures/people/people.h"

using namespace painter;

PICTURES {
    static const std::vector<Person> PEOPLE = {
        {"lia", THIN, {.skin = "skin", .trunk = "white", .sleeve = "white", .sleeved = 0.9, .trousers = "slate", .boots = "leath", .skirt = "white", .hem = 7, .wide = 4.2, .belt = "leath", .level = 3}, R"(
..ghhhg...
.ghiijhhg.
ghijiihhhg
ghihhhddhg
ghhcddddd.
.ghd#de#d.
.ghcddedd.
..hcddcd..
...bcdcc..
....cdc...
)", {"pale", "black"}, 1.2, {.hand = {2, -11}, .other = {-2, -11}},
         [](Sprite& s, const Biped& b) {
             // Forty unlit candles.
             s.form("canvas", 3, b.on_body("-3,-17! -9,-16.4! -9.6,-7! -4,-6.4!"), 3).tone(2, b.on_body("k:-9,-12 -4,-12"), "leath");
             s.part("bone", 5, b.on_body("r:-9,-20,1.2,4|r:-7,-21,1.2,5|r:-5,-20.4,1.2,4"), 0);
         }, {}, [](Sprite& s, const Biped& b) { s.dots("coal", 2, text("{},{} {},{}", int(b.x(-4)), int(b.y(-12)), int(b.x(3)), int(b.y(-12)))); }},

        {"gregor", GROWN, {.skin = "skin", .trunk = "slate", .sleeve = "slate", .glove = "leath", .trousers = "leath", .boots = "leath", .skirt = "slate", .hem = 5, .wide = 4.6, .belt = "leath", .cape = "canvas"}, R"(
...lmml...
..lmnnmml.
.lmnonnmml
.lmnnnnmml
lmmmmmmmmml
.kcb#db#k.
..cddedd..
.hihhhhii.
.hijihjih.
.ghijjihg.
..ghiihg..
...ghhg...
)", {"skin", "grey", "iron"}, 3.4, {.hand = {9, -13}, .other = {-6.4, -9}}, {},
         [](Sprite& s, const Biped& b) { s.form("wood", 4, b.on_body("r:-3,-13,5.6,5"), 2).tone(2, b.on_body("k:-2,-12 -2,-10|k:0,-12 0,-10|k:2,-12 2,-10")); },
         [](Sprite& s, const Biped& b) {
             s.part("wood", 3, b.on_body("r:8.6,-24,1.5,23"), 1).tone(4, b.on_body("r:8.6,-24,.8,23"));
             s.part("iron", 3, b.on_body("k:9,-25 12,-25"), 0);
             s.form("iron", 2, b.on_body("r:10.2,-24,4,5"), 2);
             s.part("glow", 3, b.on_body("r:11,-23,2,3"), 0).tone(4, b.on_body("d:11,-22"));
         }},

        {"mara", STOUT, {.skin = "skin", .trunk = "green", .sleeve = "green", .sleeved = 0.6, .trousers = "earth", .boots = "leath", .skirt = "green", .hem = 2.4, .wide = 6.4, .apron = "canvas", .legs = false}, R"(
...lmmml...
..lmnnnmml.
.lmnonnnmml
.lmnnmmmmml
.lmmddddddk
.kmcdddddd.
..cd#de#dp.
..dddeeddd.
..cddbbddc.
...cddddc..
)", {"skin", "hair", "ember", "ink"}, 1.8, {.hand = {6.6, -12}, .other = {-7, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("canvas", 2, b.on_body("k:-3,-9 -1,-9|k:1,-9 3,-9|k:-3,-6 -1,-6|k:1,-6 3,-6"), 0); },
         [](Sprite& s, const Biped& b) { s.form("bone", 4, b.on_body("p:4.6,-14.6 9.4,-14.6 9.4,-10 4.6,-10"), 1).tone(2, b.on_body("k:6,-13 8,-13|k:6,-12 8,-12")); }},

        {"eileen", GROWN, {.skin = "skin", .trunk = "canvas", .sleeve = "slate", .sleeved = 0.85, .glove = "", .trousers = "ink", .boots = "leath", .skirt = "slate", .hem = 3, .wide = 4.8, .belt = "leath", .level = 4}, R"(
...hiih...
..hijjihg.
.hijihihhg
klllqlllqlk
.hihrdlrdh
ghicdddbbh
ghhd#de#dh
.ghcddeddg
.gh.cbcd.g
..g.cddc..
)", {"skin", "hair", "leath", "glass"}, 1.4, {.hand = {7, -13}, .other = {-6.6, -9}}, {},
         [](Sprite& s, const Biped& b) { s.part("slate", 4, b.on_body("p:-4.6,-16 -1.4,-16 -1.6,-9 -4,-9|p:4.8,-16 2,-16 2,-9 4,-9"), 1); },
         [](Sprite& s, const Biped& b) {
             s.form("poison", 4, b.on_body("e:8,-15,2.2,2"), 2);
             s.part("glass", 5, b.on_body("r:7.4,-19,1.4,2.4"), 0);
             s.dots("poison", 3, text("{},{} {},{}", int(b.x(-7)), int(b.y(-9)), int(b.x(-6)), int(b.y(-8))));
         }},

        {"kuber", THIN, {.skin = "skin", .trunk = "violet", .sleeve = "violet", .trousers = "ink", .boots = "leath", .skirt = "violet", .hem = 6, .wide = 4, .belt = "gold"}, R"(
.....llll..
...lmnnmml.
...lmnnmmll
..lmnmmmml.
..pqqqqqqp.
lmnnmmmmmmll
..hcddddd..
..hppp#de..
..hcppdedd.
..hcdd@@c..
..hhcddch..
...hhhhh...
)", {"skin", "grey", "ink", "gold"}, 1.8, {.hand = {7, -12}, .other = {-6.6, -9}}, {}, {},
         [](Sprite& s, const Biped& b) { s.form("bone", 5, b.on_body("r:6,-14.6,3,3"), 1).tone(1, b.on_body("d:7,-13")); }},

        {"bella", {.height = 28, .shoulder = 4.2, .waist = 3, .hip = 3.4, .arm = 1.35, .leg = 1.5, .legs = 0.37, .trunk = 0.32, .head_x = 0.8},
         {.skin = "skin", .trunk = "dusk", .sleeve = "violet", .sleeved = 0.7, .skirt = "dusk", .hem = 1.4, .wide = 5.4, .apron = "canvas", .level = 4, .legs = false}, R"(
....hh....
...hiih...
..ghiihg..
.ghijiihg.
.ghihhhhh.
.ghcddddd.
.gcb#db#d.
..cddeddd.
..cddcbd..
...cddc...
)", {"skin", "black"}, 1.2, {.hand = {3, -11}, .other = {-3, -11}},
         [](Sprite& s, const Biped& b) { s.form("wood", 4, b.on_body("l:-9.4,-20,1.9 -8,-17,.8 4,-6,.8"), 2); },
         [](Sprite& s, const Biped& b) { s.form("violet", 4, b.on_body("-5.4,-18.6! 0,-19 5.6,-18.6! 5,-14 0,-12! -5,-14"), 3).tone(3, b.on_body("k:-3,-15 0,-13 3,-15")); }},

        {"tim", {.height = 21, .shoulder = 3.8, .waist = 3.2, .hip = 3.3, .arm = 1.3, .leg = 1.3, .legs = 0.3, .trunk = 0.33, .head_x = 0.7},
         {.skin = "skin", .trunk = "canvas", .sleeve = "leath", .boots = "leath", .skirt = "leath", .hem = 2.4, .wide = 5, .belt = "", .level = 4}, R"(
..hih.i...
.hijjiih..
hijiihiih.
hihhddhdh.
ecdddddddd
dcd#de#dde
.cdddedddc
..cddb##c.
...cddc...
)", {"skin", "fur"}, 1.2, {.hand = {5.4, -7}, .other = {-5.6, -7}}, {}, {},
         [](Sprite& s, const Biped& b) {
             s.form("leath", 5, b.on_body("r:-4.6,-7,3,2.6|r:1.8,-7,3,2.6"), 1);
             s.dots("gold", 4, text("{},{}", int(b.x(2)), int(b.y(-8))));
         }},

        {"pip", CHILD, {.skin = "skin", .trunk = "blue", .sleeve = "blue", .trousers = "earth", .boots = "leath", .level = 4}, R"(
....op....
...lmml...
..lmnnmml.
.lmnonnmml
.mopopopom
.ldddddddl
mcd#de#ddm
mddddeeddm
l.cd#@#c.l
m..cddc..m
.m......m.
)", {"skin", "hair", "red", "bone"}, 2.4, {.hand = {5, -8}, .other = {-4.4, -6}}, {}, {},
         [](Sprite& s, const Biped& b) {
             s.part("wood", 5, b.on_body("r:5,-12,1,4"), 0);
             s.dots("red", 4, text("{},{}", int(b.x(5)), int(b.y(-13))));
         }},

        {"rowan", THIN, {.skin = "skin", .trunk = "canvas", .sleeve = "canvas", .sleeved = 0.7, .trousers = "leath", .boots = "leath", .belt = "leath", .cape = "green"}, R"(
...hiih.i.
..hijjiih.
.hijiihiih
hijhddhddh
.hicddddd.
.gcd#de#d.
..ddcedcd.
..cddddd..
...cdbbc..
...cddc...
)", {"skin", "hair"}, 1.4, {.hand = {4, -10}, .other = {-3, -10}},
         [](Sprite& s, const Biped& b) {
             // An oar, longer than he is tall.
             s.form("wood", 4, b.on_body("l:6,-3,.8 -6,-23,.8"), 1);
             s.form("wood", 5, b.on_body("l:-6,-22,1.7 -8,-26,2 -9,-28.6,1.4"), 2);
         },
         [](Sprite& s, const Biped& b) { s.form("green", 4, b.on_body("-5,-17! 0,-17.6 5,-17! 4,-13 0,-12! -4.6,-13"), 3); },
         [](Sprite& s, const Biped& b) {
             Part lute = s.form("wood", 5, b.on_body("l:-2.4,-8.4,3 1.4,-10,2.2 8.4,-14,.8"), 3);
             lute.tone(1, b.on_body("e:-1,-9,1,1")).tone(5, b.on_body("k:0,-10 8,-14"), "white");
         }},

        {"bran", {.height = 23, .shoulder = 5, .waist = 4.6, .hip = 4.2, .arm = 1.6, .leg = 1.7, .legs = 0.31, .trunk = 0.34, .head_x = 0.8},
         {.skin = "skin", .trunk = "white", .sleeve = "canvas", .sleeved = 0.8, .trousers = "earth", .boots = "leath", .belt = "leath"}, R"(
...lmmml..
..lmnnnmml
lmmnnnnmmmml
.hhcdddddh
.hcbbddbbh
.hhd#dr#dh
.ghddqrrdh
.ghhhqhhih
..ghijiihg
...ghhhg..
)", {"skin", "grey", "leath", "red"}, 2.2, {.hand = {9, -12}, .other = {-7, -8}}, {},
         [](Sprite& s, const Biped& b) {
             // Curls of wool.
             for (double y : {-13.0, -10.6, -8.2})
                 for (double x : {-4.0, -1.4, 1.4, 4.0})
                     s.part("white", x < 0 ? 4 : 3, b.on_body(text("e:{},{},1.4,1.3", x, y)), 1);
         },
         [](Sprite& s, const Biped& b) {
             s.part("wood", 4, b.on_body("l:9,-1,.7 9,-22,.7 10,-25.4,.8 12.6,-25.4,.8 13,-23,.6"), 1);
             s.form("gold", 4, b.on_body("p:11.6,-22 14.4,-22 15,-18.6 11,-18.6"), 1);
         }},

        {"tomas", {.height = 26, .shoulder = 4.8, .waist = 3.6, .hip = 3.6, .arm = 1.6, .leg = 1.7, .legs = 0.36, .trunk = 0.32, .head_x = 0.8},
         {.skin = "steel", .trunk = "steel", .sleeve = "steel", .glove = "steel", .trousers = "steel", .boots = "steel", .skirt = "blue", .hem = 6, .wide = 4.2, .belt = "gold", .level = 4}, R"(
....qr....
...qrsr...
..mnnonm..
.mnoonnnml
.nnoonnnnl
.nmmmmmmml
.mcddddddl
.md#dd#ddl
.ldeeddeel
..ddcbcdd.
...dddd...
)", {"skin", "hair", "steel", "red"}, 1.8, {.hand = {7, -12}, .other = {-6.6, -8.6}}, {},
         [](Sprite& s, const Biped& b) { s.part("steel", 5, b.on_body("k:-3,-15 -3,-11|d:-2,-15"), 0); },
         [](Sprite& s, const Biped& b) {
             s.part("wood", 4, b.on_body("r:7,-26,1.4,25"), 1);
             s.part("steel", 5, b.on_body("p:5.6,-25 7.7,-30.4 9.8,-25"), 1).tone(3, b.on_body("p:7.7,-31 10,-25 7.7,-25"));
         }},

        {"hob", THIN, {.skin = "skin", .trunk = "leath", .sleeve = "canvas", .sleeved = 0.6, .trousers = "slate", .boots = "wood", .apron = "leath"}, R"(
...ijji...
..ideeedi.
.hddeeddd.
.hcdddddd.
.hbbbdbbb.
.hd@#d@#d.
.hcddeedd.
.hihhhhhi.
.hijoihoi.
.ghoijiih.
..hijoih..
...hijh...
....hh....
)", {"skin", "grey", "blond"}, 3.6, {.hand = {8, -12}, .other = {-6.4, -9}},
         [](Sprite& s, const Biped& b) { s.part("wood", 5, b.on_body("p:-5,-8 -10,-17 -8.6,-17.8 -4,-9"), 1).tone(2, b.on_body("d:-9,-16 -8,-14 -7,-12")); },
         [](Sprite& s, const Biped& b) { s.part("ink", 3, b.on_body("r:-1.4,-11,3,2.6"), 1).tone(5, b.on_body("d:0,-10")); },
         [](Sprite& s, const Biped& b) {
             s.part("wood", 4, b.on_body("l:7.6,-12,.7 9.6,-15.6,.7"), 0);
             s.form("iron", 4, b.on_body("p:7.4,-17.6 10.4,-19.6 12.6,-16.6 9.6,-14.6"), 1);
         }},

        // --- people of every town

        {"reg", {.height = 26, .shoulder = 5, .waist = 3.8, .hip = 3.8, .arm = 1.6, .leg = 1.7, .legs = 0.36, .trunk = 0.32, .head_x = 0.8},
         {.skin = "skin", .trunk = "iron", .sleeve = "leath", .glove = "leath", .trousers = "earth", .boots = "leath", .skirt = "leath", .hem = 6, .wide = 4.4, .belt = "iron", .cape = "red"}, R"(
...ghhhg..
..ghijihhg
.ghijiihhg
.gihdddddg
.gcbbddbbg
.hcd#de#d.
.hcddeeed.
.hhcddbdh.
.ghhbb#hh.
..ghiiihg.
...ghhhg..
)", {"skin", "grey"}, 2, {.hand = {5, -11}, .other = {-6.8, -9}}, {},
         [](Sprite& s, const Biped& b) { s.form("red", 4, b.on_body("-5.6,-17! 0,-18 5.6,-17! 4.4,-14 0,-13.4 -4.8,-13.6"), 3); },
         [](Sprite& s, const Biped& b) {
             s.form("bone", 4, b.on_body("p:3,-13.6 9,-14.4 9.4,-9.4 3.4,-8.6"), 1).tone(2, b.on_body("k:4,-12 8,-13|k:4,-10 7,-11"));
             s.part("iron", 4, b.on_body("d:3,-8 2,-7 1,-6 0,-6"), 0);
         }},

        {"wend", {.height = 25, .shoulder = 4.4, .waist = 3.2, .hip = 3.4, .arm = 1.45, .leg = 1.5, .legs = 0.35, .trunk = 0.31, .head_x = 2},
         {.skin = "pale", .trunk = "dusk", .sleeve = "dusk", .skirt = "dusk", .hem = 1.4, .wide = 6, .belt = "canvas", .level = 5, .legs = false}, R"(
...ghhhg..
..ghijihhg
.ghijihhhh
.gihhddddh
.hihcddddd
.hhcd#dd#.
.ghcddedd.
.fghcddbd.
..fghcdcg.
...ffggg..
)", {"pale", "dusk"}, 1.4, {.hand = {7, -12}, .other = {-5, -10}, .body = {1, 0}},
         [](Sprite& s, const Biped& b) {
             // A slate with numbers on it.
             s.form("lime", 4, b.on_body("p:-10,-4 -11,-20 -8,-23.6 1,-23.6 3,-20 3,-4"), 4).tone(2, b.on_body("k:-9,-19 -5,-19|k:-9,-17 -6,-17|k:-9,-15 -5,-15|k:-9,-13 -6,-13|k:-9,-11 -6,-11|k:-9,-9 -6,-9"));
         }, {}, [](Sprite& s, const Biped& b) { s.part("iron", 5, b.on_body("l:7,-12,.6 9,-16,.6"), 0); }},

        {"kora", STOUT, {.skin = "dark", .trunk = "canvas", .sleeve = "red", .sleeved = 0.5, .glove = "leath", .skirt = "red", .hem = 2.4, .wide = 5.8, .apron = "leath", .legs = false}, R"(
..l.lmmml...
.lmlmnnnml..
.lllmnonnmml
..lmnnnnmmml
..lmmmmmmmml
..kcdddddd..
..d###d###..
..cd#de#dd..
..cddeeddd..
...cdbbdc...
....cddc....
)", {"dark", "hair", "fire"}, 2, {.hand = {8, -13}, .other = {-7, -9}}, {},
         [](Sprite& s, const Biped& b) { s.dots("ink", 1, text("{},{} {},{} {},{} {},{}", int(b.x(-2)), int(b.y(-9)), int(b.x(0)), int(b.y(-7)), int(b.x(2)), int(b.y(-8)), int(b.x(-1)), int(b.y(-5)))); },
         [](Sprite& s, const Biped& b) {
             s.part("iron", 4, b.on_body("l:7,-10,.6 9,-16,.7 8,-20,.6|l:9,-10,.6 9,-16,.7 12,-19.6,.6"), 1);
             s.part("glow", 3, b.on_body("r:8.6,-21.6,3,2"), 0);
         }},
    };
    add_people(PEOPLE);
}
