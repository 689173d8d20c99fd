#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Those of the furnace: slag, fire, and men who went on working.
namespace {

// Glowing cracks over something dark.
void cracks(Sprite& s, std::string_view lines, int level = 3) {
    s.part("lava", level, lines, 0);
}

// Plates of cold slag; what is still liquid shows in the joints between them.
void crust(Sprite& s, int level, const std::vector<const char*>& plates, Limb limb = Limb::BODY) {
    for (const char* plate : plates)
        s.form("basalt", level, plate, 4, 0).rim(level + 1, "u").as(limb);
}

constexpr const char* MINER = R"(
....oo....
..klmmlk..
.klmnnmlk.
.lmmmmmml.
.kcddddck.
.hcbddbbh.
.hd*#d*#h.
.hcddeedh.
..hh##hh..
..ghiihg..
...ghhg...
)";

}

PICTURE(monster("lava_imp"), 0, 20) {
    Sprite s = grid(R"(
....q...p...q........
....rq..rp.qr........
....prqprrqrp........
.....prrssrrp........
..c..ccddddcc..c.....
..dc.cdeeeddc.cd.....
...cccd##d##dccc.....
....ccd*#d*#dcc......
.....cdqddqddc.......
.....c#s#s#s#c.......
....bcdq####ccb......
...cdccddqddccdc.....
..cdc.cdeqqdc.cdc....
..dc..cdqqddc..cd....
..c...ccqddcc...c....
.....cddccccddc......
.....ddc...cddd......
....qqqq...qqqqq.....
)", {"coal", "", "", "lava"});
    s.shade(1).limb(Limb::LEFT_LEG, "r:0,15,9,3").limb(Limb::RIGHT_LEG, "r:9,15,12,3");
    return s.crop(-1, -1, s.width() + 2, s.height() + 2).outline();
}

PICTURE(monster("lava_worm"), 0, 28) {
    Sprite s(34, 28);
    s.part("lava", 3, "e:15,25.4,13,2.2", 0).tone(4, "e:14,25,8,1.2");
    s.form("basalt", 5, "l:15,25,6 12,17,5.4 15,10,5 21,7,4.6", 7).as(Limb::SOFT);
    cracks(s, "l:8,22,.6 13,20,.8 20,22,.6|l:7,16,.6 12,14,.8 17,16,.6|l:10,10,.5 15,8,.8 18,12,.6");
    s.part("ink", 0, "e:25,7,3.4,4.4,12", 1).tone(3, "e:25.4,7.6,1.9,2.6,12", "lava").tone(5, "e:25.6,8,.9,1.3", "lava");
    for (const char* tooth : {"p:22,3 25,4.6 22.4,6", "p:28,3 27,6 29,6.4", "p:22.4,11 24.6,9 25,12", "p:28.6,11 27,8.4 29.4,8.6"})
        s.part("bone", 5, tooth, 0);
    return standing(s.outline());
}

PICTURE(monster("slag_golem"), 0, 34) {
    Sprite s(50, 34);
    s.part("lava", 2, "l:38,13,3.6 43,20,2.4 43,29,3", 0);
    crust(s, 3, {"p:32,9 39,7 45,11 44,17 37,16 33,14", "p:40,18 45.4,18 46,24 41,24.6", "p:39,26 46,25.4 48.6,29 46,33 39,32.6"});
    s.part("lava", 2, "r:17,26,5,6", 0).as(Limb::LEFT_LEG);
    s.part("lava", 2, "r:28,26,4,6", 0).as(Limb::RIGHT_LEG);
    crust(s, 4, {"p:16,26 23,26 23.6,29 15,29", "p:14.4,30 24,30 24,33 13,33"}, Limb::LEFT_LEG);
    crust(s, 3, {"p:27,26 33,26 34,29 27,29", "p:26.4,30 35,30 36.4,33 26.4,33"}, Limb::RIGHT_LEG);
    s.part("lava", 3, "e:25,18,10.6,8.6", 0).tone(4, "e:25,18,4.4,5").tone(5, "e:25,17.6,2,2.6");
    crust(s, 4, {"p:12,15 17,10 23,13 21,18 15,20", "p:27,13 32,10 37,14 35,19 29,18", "p:15,21.4 22,19.6 24,22 23,26 17,26", "p:26,22 29,19.6 34.6,21 32,26 26,26"});
    s.part("lava", 2, "l:12,12,4 6,20,3 6,29,3.6", 0);
    crust(s, 4, {"p:4,13 7,6 14,4.4 18,8 16,13 9,17.4", "p:3,18 8.4,18.6 10,24 3.4,24.6", "p:1.4,27 4,25.8 10.6,25.8 12.6,29 10,33 3,33"});
    s.part("basalt", 1, "k:4,30 4,32|k:7,30 7,32|k:42,30 42,32|k:45,30 45,31", 0);
    s.form("basalt", 5, "p:19,8 20,3 24,1 30,2 32,6 31,11 27,13 22,12.6", 4);
    s.part("ink", 0, "p:20,6.4 24,7.6 24,10 21,9.6|p:31,6.4 27,7.6 27,10 30,9.6|p:23,11 29,11 28,12.4 24,12.4", 0);
    s.dots("lava", 5, "22,8 23,8 28,8 27,8");
    s.dots("lava", 4, "22,9 28,9 25,11 26,11");
    s.part("lava", 4, "k:25,2 24,4 26,5", 0);
    return standing(s.clean().outline());
}

PICTURE(monster("flame_archer"), 0, 0) {
    return bone_archer({.bone = "coal", .cloth = "ember", .eyes = "glow"}, {}, [](Sprite& s, const Biped& b) {
        s.form("rust", 4, b.on_body("-4.6,-21! -4.4,-26 0,-29 4.6,-27 5,-23! 1,-24.6"), 3);
        s.part("fire", 3, b.on_body("p:-1,-28 -2,-31 0,-30 1,-33.4 2.4,-30 3.6,-31 2.6,-28"), 0).tone(4, b.on_body("p:0,-28 1,-31 2,-28"));
        cracks(s, b.on_body("k:-3,-15 0,-13 3,-15|k:-2,-11 2,-11"), 4);
    });
}

PICTURE(monster("blast_miner"), 0, 0) {
    Build build{.height = 26, .shoulder = 5, .waist = 4, .hip = 3.8, .arm = 1.6, .leg = 1.7, .legs = 0.34, .trunk = 0.33, .head_x = 0.8};
    return standing(dressed(48, 42, build, {.hand = {9, -24}, .other = {-7.4, -9}, .body = {0.6, 0}, .stride = 1.4},
                            {.skin = "dark", .trunk = "leath", .sleeve = "", .trousers = "slate", .boots = "ink", .belt = "ink", .level = 4}, grid(MINER, {"dark", "black", "bronze"}), 2, [](Sprite& s, const Biped& b) {
                                // A keg too many on his back.
                                s.form("wood", 4, b.on_body("-4,-19! -9,-18.6! -10.6,-13 -9,-7! -4,-7!"), 4).tone(3, b.on_body("r:-11,-16.4,8,1.4|r:-11,-10.4,8,1.4"), "iron").tone(3, b.on_body("r:-9,-14.4,3,3"), "red");
                                s.part("canvas", 5, b.on_body("l:-7,-19,.6 -8,-23,.6 -6,-25,.5"), 0);
                                s.part("glow", 4, b.on_body("e:-5.6,-25.6,1.6,1.6"), 0);
                            }, {}, [](Sprite& s, const Biped& b) {
                                for (double x : {7.6, 9.4, 11.2})
                                    s.part("red", 3, b.on_body(text("r:{},-30,1.6,6", x)), 1);
                                s.part("glow", 4, b.on_body("d:9,-32 10,-33"), 0);
                            }));
}

PICTURE(monster("ember_bat"), 0, 12) {
    return figure(R"(
.q....q.
.rq..qr.
.cddddc.
cdeqqedc
d#sdd#sd
cddqqddc
cd@dd@dc
.cdqqdc.
..crrc..
...qq...
)", {"coal", "", "", "lava"});
}

PICTURE(monster("flame_caster"), 0, 0) {
    Build build{.height = 28, .shoulder = 4.4, .waist = 3, .hip = 3.3, .arm = 1.4, .leg = 1.4, .legs = 0.36, .trunk = 0.31, .head_x = 0.6};
    return standing(dressed(44, 42, build, {.hand = {6, -13}, .other = {-9, -17}},
                            {.skin = "dark", .trunk = "red", .sleeve = "red", .sleeved = 0.75, .skirt = "red", .hem = 1.4, .wide = 6, .belt = "gold", .level = 3, .legs = false}, grid(R"(
...q..q..q..
..qr.qrq.rq.
..rsqrsrqsr.
..qrssssssq.
...klmmmlk..
..klmnnmmlk.
..lmn##n##l.
..lm#*#m#*l.
..klmmmmmlk.
...km#m#mk..
....klmlk...
)", {"dark", "", "gold", "fire"}), 1.6, {}, [](Sprite& s, const Biped& b) {
                                s.form("ember", 3, b.on_body("p:-6,-2.4 -4,-6 -2,-3.4 0,-7 2,-3.4 4,-6 6,-2.4 6,-.8 -6,-.8"), 3).tone(4, b.on_body("r:-6,-2.4,12,2"));
                                s.part("gold", 4, b.on_body("e:0,-14,1.8,1.8"), 1);
                            }, [](Sprite& s, const Biped& b) { s.part("fire", 3, b.on_body("p:-11,-17 -11.4,-21 -9,-25 -7,-21 -7,-17"), 1).tone(4, b.on_body("p:-10,-17 -9,-22 -8,-17")); }));
}

PICTURES {
    add_hound("hell_hound", [](bool runs) {
        Sprite s(31, 21);
        s.put(hound("coal", "lava", "bone", runs), 1, 3);
        // Two horns swept back, embers under the ribs.
        s.part("bone", 4, "l:21,6,1 18,2.6,.8 14,1.6,.4|l:24,6,.9 22,2.4,.7 19,.9,.3", 1);
        cracks(s, "k:7,11 10,13|k:12,10 14,13");
        return s.outline();
    });
}

PICTURE(monster("stoker_priest"), 0, 0) {
    Build build{.height = 29, .shoulder = 5, .waist = 4, .hip = 3.8, .arm = 1.6, .leg = 1.5, .legs = 0.35, .trunk = 0.33, .head_x = 0.8};
    return standing(dressed(44, 42, build, {.hand = {6, -13}, .other = {-8, -9}},
                            {.skin = "dark", .trunk = "rust", .sleeve = "rust", .sleeved = 0.5, .glove = "leath", .skirt = "rust", .hem = 1.4, .wide = 6, .apron = "leath", .level = 4, .legs = false}, grid(R"(
...klllk...
..klmnnmlk.
.klmnonnmlk
.lmnnnnnnml
.lm######ml
.lm#*##*#ml
.klm####mlk
.klmnnnnmlk
..lm#m#mml.
..klm#m#lk.
...kllllk..
)", {"dark", "", "iron"}), 2, {}, [](Sprite& s, const Biped& b) { s.part("ember", 3, b.on_body("r:-2,-9,4,3.4"), 1).tone(4, b.on_body("r:-1,-8,2,2")); s.part("iron", 3, b.on_body("k:-1,-10 -1,-6|k:1,-10 1,-6"), 0); },
                            [](Sprite& s, const Biped& b) {
                                // A chimney on his back smokes.
                                s.part("smoke", 4, b.on_body("e:-6,-30,2.4,2|e:-8,-33.4,1.7,1.5"), 0);
                                s.form("iron", 4, b.on_body("r:-7.6,-27,3.4,8"), 2);
                            }));
}

PICTURE(monster("slag_overseer"), 0, 42) {
    Build build{.height = 38, .shoulder = 8, .waist = 6.6, .hip = 6, .arm = 2.5, .leg = 2.6, .legs = 0.31, .trunk = 0.38, .head_x = 1.2};
    return standing(dressed(68, 50, build, {.hand = {12, -17}, .other = {-13, -13}, .stride = 0.8},
                            {.skin = "dark", .trunk = "dark", .sleeve = "", .glove = "iron", .trousers = "ink", .boots = "iron", .apron = "leath", .level = 4}, grid(R"(
....kllllk....
..kklmnnmlkk..
.klmnnoonnmlk.
klmmmmmmmmmmlk
..cddddddddc..
..cbbbddbbbc..
.cd##*dd##*dc.
.hcddddeeddch.
.hhh######hhh.
.ghh#@#@#@hhg.
..ghhhhhhhhg..
...gghiihgg...
.....gggg.....
)", {"dark", "black", "iron"}), 2.6, {}, [](Sprite& s, const Biped& b) { cracks(s, b.on_body("l:-7,-24,.8 -3,-20,.9 -5,-15,.6|l:6,-24,.7 4,-19,.8 7,-14,.5")); },
                            [](Sprite& s, const Biped& b) {
                                s.form("iron", 4, b.on_body("-6,-29! -12,-29 -14,-24 -7,-22!"), 4);
                                s.part("ember", 4, b.on_body("k:-13,-25 -7,-23"), 0);
                                for (double x : {-9.0, -12.0})
                                    s.form("iron", 4, b.on_body(text("l:{},-28,1.4 {},-33,.4", x, x - 1.4)), 1);
                            }));
}

namespace {

Sprite giant(bool up) {
    constexpr int ROOM = 16;                // px above the head, for the fists
    Sprite s(80, 56 + ROOM);
    s.turn(0, 0, 0, 0, ROOM);
    auto arm = [&](bool right) {
        std::vector<const char*> plates;
        if (up) {
            s.part("lava", 2, right ? "l:65,16,6 68,5,4.4 63,-6,5" : "l:15,16,6 12,5,4.4 17,-6,5", 0);
            plates = right ? std::vector{"p:74,8 64,10 63,3 72,1.6", "p:72,0 61,1 53,-3 55,-12 66,-14 73,-8"} : std::vector{"p:6,8 16,10 17,3 8,1.6", "p:8,0 19,1 27,-3 25,-12 14,-14 7,-8"};
        } else {
            s.part("lava", 2, right ? "l:65,18,6 70,32,4.4 69,46,5" : "l:15,18,6 10,32,4.4 11,46,5", 0);
            plates = right ? std::vector{"p:75,28 65,29 65,37 74,37", "p:76,39 64,38.6 61,46 65,53 75,53 78.6,47"} : std::vector{"p:5,28 15,29 15,37 6,37", "p:4,39 16,38.6 19,46 15,53 5,53 1.4,47"};
        }
        plates.push_back(right ? "p:76,22 72,11 62,7 55,12 58,22 68,27" : "p:4,22 8,11 18,7 25,12 22,22 12,27");
        crust(s, right ? 3 : 4, plates);
        s.part("basalt", 1, up ? right ? "k:58,-12 58,-9|k:62,-13 62,-10|k:66,-13 66,-10" : "k:13,-13 13,-10|k:17,-13 17,-10|k:21,-12 21,-9" : right ? "k:66,49 66,52|k:70,49 70,52|k:74,49 74,51" : "k:6,49 6,51|k:10,49 10,52|k:14,49 14,52", 0);
    };
    arm(true);
    s.part("lava", 2, "r:26,36,9,18", 0).as(Limb::LEFT_LEG);
    s.part("lava", 2, "r:45,36,9,18", 0).as(Limb::RIGHT_LEG);
    crust(s, 4, {"p:24,37 37,37 36,43 25,43", "p:25,44.6 36,44.6 37,49 24,49", "p:22,50.4 37,50.4 38,54.8 20.6,54.8"}, Limb::LEFT_LEG);
    crust(s, 3, {"p:43,37 56,37 55,43 44,43", "p:44,44.6 55,44.6 56,49 43,49", "p:43,50.4 58,50.4 59.4,54.8 42,54.8"}, Limb::RIGHT_LEG);
    // His heart is molten and shows.
    s.part("lava", 3, "e:40,26,18,14", 0).tone(4, "e:40,26,8,9").tone(5, "e:40,25.6,3.4,5");
    crust(s, 4, {"p:20,21 26,10 36,13 35,21 24,26", "p:44,13 54,10 60,21 56,26 45,21", "p:21,28 32,24.6 35,30 32,38 26,38", "p:48,24.6 59,28 54,38 48,38 45,30", "p:34,34 40,37 46,34 46,41.4 34,41.4"});
    arm(false);
    s.form("basalt", 5, "l:21,10,2.6 17,4,2 18,-2,.5|l:59,10,2.4 63,4,1.9 62,-2,.5", 3);
    s.part("fire", 3, "p:32,6 31,-2 35,0 37,-5 40,-1 43,-5 45,0 49,-2 48,6", 0).tone(4, "p:35,5 36,1 38,2 40,-1 42,2 44,1 45,5");
    s.form("basalt", 5, "p:30,12 32,4 36,2 44,2 48,4 50,12 46,18 34,18", 5);
    s.part("ink", 0, "p:32,7 38,9.4 38,12.4 34,11.4|p:48,7 42,9.4 42,12.4 46,11.4|p:36,13.4 44,13.4 46.4,17 33.6,17", 0);
    s.part("lava", 4, "p:33.4,8.6 37,10 36.6,11.6 34.6,11|p:46.6,8.6 43,10 43.4,11.6 45.4,11|r:36,15,8,1", 0).tone(5, "d:36,10 43,10");
    s.straight();
    return s.clean().outline();
}

}

PICTURE(monster("lava_giant"), 80, 72) { return giant(false); }
PICTURE(monster("lava_giant_raise"), 80, 72) { return giant(true); }

PICTURES {
    static const auto PAINT = [] {
        Build build{.height = 43, .shoulder = 8, .waist = 5, .hip = 5, .arm = 2.4, .leg = 2.5, .legs = 0.35, .trunk = 0.34, .head_x = 1};
        return standing(dressed(76, 56, build, {.hand = {10, -20}, .other = {-13, -17}, .stride = 1},
                                {.skin = "iron", .trunk = "iron", .glove = "iron", .trousers = "iron", .boots = "iron", .skirt = "ember", .hem = 10, .wide = 7, .belt = "rust", .level = 3}, grid(R"(
......kk......
.....klmk.....
...kklnnlkk...
..klmnoonmmlk.
..lmnoonnnnml.
..lmnnnnnnnml.
..lm##nnn##ml.
..lm#*#n#*#ml.
..lmmmmnmmmml.
..klm#m#m#mlk.
...lm#m#m#ml..
...klm#m#mlk..
....kkllllk...
)", {"", "", "iron"}), 2.6, {}, [](Sprite& s, const Biped& b) {
                                    // Cast in one piece; the seam still glows.
                                    cracks(s, b.on_body("k:0,-27 0,-17|l:-6,-22,.6 -1,-20,.8 5,-22,.6"), 4);
                                    s.part("iron", 2, b.on_body("k:-5,-18 5,-18"), 0);
                                }, [](Sprite& s, const Biped& b) {
                                    for (int side : {-1, 1}) {
                                        s.form("iron", side < 0 ? 4 : 3, b.on_body(text("{},-32! {},-33 {},-27 {},-23!", side * 5, side * 12.6, side * 14.6, side * 6.6)), 5);
                                        s.part("ember", 4, b.on_body(text("k:{},-26 {},-24", int(side * 13.4), int(side * 7))), 0);
                                        s.dots("iron", 5, text("{},{}", int(b.x(side * 9)), int(b.y(-31))));
                                    }
                                }));
    };
    add_picture(monster("iron_knight"), 0, 0, [] { return Picture(PAINT()); });
    add_picture(monster("iron_knight_crouch"), 0, 0, [] { Sprite s = PAINT(); return Picture(sunk(s, s.height() - 11, 4)); });
}

// A worm of the rift, only hungry. It bites through the cables of the town.
PICTURE(monster("burn_throat"), 0, 88) {
    Sprite s(96, 88);
    const char* R = "basalt";
    s.part("lava", 2, "e:46,83,40,4.6", 0).tone(3, "e:44,82.4,31,3").tone(4, "e:42,82,18,1.6");
    s.form(R, 4, "l:72,84,7 82,72,5.6 85,60,4 80,52,2.4 84,46,.6", 6);
    s.form(R, 5, "l:42,84,19 34,64,17 38,44,15 50,30,13", 22);
    for (const char* c : {"l:22,80,.8 34,74,1.4 50,77,1.2 61,82,.6", "l:18,68,.8 30,62,1.4 44,65,1.2 52,70,.6", "l:21,54,.8 32,49,1.4 46,53,1.2 52,58,.6", "l:26,42,.8 36,38,1.3 47,43,.8"})
        cracks(s, c);
    cracks(s, "l:28,62,.5 36,63,.6|l:30,50,.5 37,50,.6|l:32,75,.5 42,75,.6", 5);
    // Spines of cooled slag.
    for (auto [x, y, dx] : {std::tuple(20, 72, -9), std::tuple(18, 58, -10), std::tuple(23, 44, -9), std::tuple(33, 30, -7), std::tuple(43, 20, -4)})
        s.form(R, 5, text("l:{},{},3.4 {},{},.5", x, y, x + dx, y - 8), 3);
    // The throat.
    s.form(R, 5, "46,12! 56,5 70,8 79,18 80,34 72,46 60,48 50,40", 9);
    Part throat = s.part("lava", 1, "e:66,28,11.4,16.4,8", 1);
    throat.tone(2, "e:66.4,29,9,13,8").tone(3, "e:66.6,30,6.6,9.6,8").tone(4, "e:66.8,31,4.4,6.4,8").tone(5, "e:67,32,2.2,3.4,8");
    for (int i = 0; i < 12; i++) {
        double a = i * M_PI / 6 + 0.2, c = std::cos(a), n = std::sin(a);
        s.part("bone", i > 5 && i < 11 ? 5 : 4, text("p:{},{} {},{} {},{}", 66 + 11.8 * c - 2.4 * n, 28 + 16.6 * n + 2.4 * c, 66 + 11.8 * c + 2.4 * n, 28 + 16.6 * n - 2.4 * c, 66 + 6.4 * c, 28 + 9.6 * n), 1);
    }
    for (auto [x, y] : {std::pair(50, 17), std::pair(57, 8), std::pair(47, 27)}) {
        s.part("ink", 0, text("e:{},{},2.6,2.2", x, y), 0);
        s.part("glow", 3, text("e:{},{},1.5,1.2", x, y), 0);
    }
    // A piece of cable still hangs from its jaw.
    s.part("iron", 3, "l:73,43,1.4 77,52,1.3 74,60,1.2 78,66,1", 1).tone(5, "d:74,46 76,51 75,57 76,63");
    return standing(s.clean().outline());
}

// The foreman who is eleven years behind schedule: an anvil for a back, a hammer that never rests.
PICTURE(monster("anvil_boss"), 0, 88) {
    Sprite s(108, 88);
    const char* H = "dark";
    // Anvil.
    Part anvil = s.form("iron", 4, "p:16,10 84,10 90,14 82,21 70,24 67,34 74,42 26,42 33,34 30,24 18,22 6,15", 12);
    anvil.tone(5, "k:17,11 80,11").tone(2, "k:30,25 70,25").tone(3, "l:40,10,1.4 55,12,1.8 66,10,1.2", "ember");
    s.form(H, 3, "l:70,36,8.6 82,46,7 74,51,6", 8);
    for (int x : {40, 62})
        s.form(H, x < 50 ? 4 : 3, text("l:{},62,9 {},74,7.4 {},80,6.6", x, x, x), 7).as(leg(x < 50));
    for (int x : {40, 62})
        s.form("iron", x < 50 ? 3 : 2, text("p:{},76 {},76 {},86.6 {},86.6", x - 7, x + 7, x + 9.4, x - 7.6), 4).as(leg(x < 50));
    Part b = s.form(H, 4, "27,38! 36,28 66,28 76,38! 74,54 68,66 34,66 28,54", 20);
    b.tone(3, "k:50,36 51,46 50,58|k:36,46 46,48|k:56,48 68,46");
    Part apron = s.form("leath", 4, "p:34,48 68,48 72,74 62,79 50,76 38,79 30,74", 12).as(Limb::CLOTH);
    apron.tone(0, "e:42,62,2.4,1.8|e:58,58,2,1.6|e:50,70,2.6,1.9", "ink").tone(4, "e:42,62,1,.8|e:58,58,.9,.7|e:50,70,1.1,.9", "ember").tone(2, "k:34,52 67,52");
    for (double x : {36.0, 44.0, 52.0, 60.0})
        s.part("iron", 4, text("l:{},53,.9 {},61,.9", x, x), 1);
    s.form(H, 5, "l:31,38,9.6 20,52,8 19,64,7", 10);
    s.part("iron", 3, "p:11,56 28,56 27.6,63 11.6,63").tone(4, "r:11,56,9,3").tone(3, "k:11,60 27,60", "ember");
    s.part(H, 2, "k:15,67 15,72|k:19,68 19,73|k:23,67 23,72", 0);
    s.form(H, 4, "e:73,51,6,5.4", 5);
    // A head bent over the work.
    s.put_over(grid(R"(
.....cddddddddc.....
...cddeeeeeedddddc..
..cddeeeeeedddddddc.
..cdeeddddddddddddd.
.cddbbbbbddddbbbbbdc
.cb######bddb######b
.cd##**###dd###**##d
.cdd##*###dd###*##dd
.hcddddddeeeeddddddh
.hhcdddddddddddddchh
.ihhhcc########cchhi
.hiihh#@@#@@#@@#hhih
.ghiih##########hiig
..hiijhhhhhhhhhjiih.
..ghiijjihhhjjiiihg.
...ghiiiijjiiiiihg..
....gghhiiiihhgg....
......gghhhhgg......
)", {H, "black"}), 41, 18);
    s.form("iron", 3, "39,23! 42,15 51,12 61,15 63,23! 51,20", 6).tone(4, "e:51,16,2.6,2.4", "glow");
    return standing(s.clean().outline());
}

// Otto, the first who went in to feed the fire. The furnace door is his mouth now.
PICTURE(monster("furnace_lord"), 0, 92) {
    Sprite s(116, 92);
    const char* M = "rust";
    // Chimneys.
    for (auto [x, y, w] : {std::tuple(30, 12, 8), std::tuple(80, 8, 9), std::tuple(68, 16, 6)}) {
        s.part("smoke", 4, text("e:{},{},{},{}|e:{},{},{},{}", x - 2, y - 4, w * 0.8, w * 0.5, x + 3, y - 9, w * 0.6, w * 0.4), 0);
        s.form("iron", 3, text("r:{},{},{},34", x - w / 2.0, y, w), 4);
        s.form("iron", 4, text("r:{},{},{},4", x - w / 2.0 - 1.4, y, w + 3), 2);
        s.part("ember", 3, text("r:{},{},{},1", x - w / 2.0, y + 1, w), 0);
    }
    s.form(M, 3, "l:84,38,9.4 98,50,7.6 101,66,7 100,74,7.4", 9);
    for (int x : {42, 72})
        s.form("iron", x < 50 ? 3 : 2, text("p:{},70 {},70 {},90.6 {},90.6", x - 9, x + 9, x + 11, x - 11), 6).as(leg(x < 50));
    Part b = s.form(M, 4, "21,44! 28,28 42,20 72,20 86,28 93,44! 92,62 84,76 30,76 22,62", 24);
    b.tone(2, "k:24,40 90,40|k:26,68 88,68").tone(3, "e:34,60,6,4|e:80,58,5,6", "iron");
    for (int i = 0; i < 9; i++) {
        s.part("iron", i < 5 ? 5 : 4, text("e:{},36.6,1.3,1.2", 27 + i * 7.6), 1);
        s.part("iron", i < 5 ? 4 : 3, text("e:{},71.6,1.3,1.2", 29 + i * 7), 1);
    }
    // The door: hinges, a grate, and what is behind.
    s.form("iron", 4, "32,46! 40,40 74,40 82,46! 82,62 75,68 39,68 32,62", 5);
    Part fire = s.part("fire", 1, "36,48! 42,44 72,44 78,48! 78,60 72,64.6 42,64.6 36,60", 1);
    fire.tone(2, "37,64 39,52 43,57 46,48 50,55 55,46 60,55 64,48 69,57 73,50 77,64").tone(3, "39,65 42,57 46,60 49,53 54,59 58,51 62,59 67,54 70,60 74,56 76,65").tone(4, "43,65 47,61 50,63 55,57 60,63 65,60 71,65").tone(5, "49,65 55,61 62,65");
    for (int i = 0; i < 6; i++)
        s.part("iron", i < 3 ? 3 : 2, text("p:{},43 {},43 {},66 {},66", 41 + i * 6.3, 43.6 + i * 6.3, 43.6 + i * 6.3, 41 + i * 6.3), 0);
    s.part("ink", 1, "k:36,54 77,54", 0);
    // His apron still hangs from the door ring.
    s.part("gold", 4, "e:80,56,3,3.4|-e:80,56,1.6,2", 1);
    s.form("leath", 4, "p:77,58 84,58 88,74 81,78 75,73", 4).tone(0, "e:81,68,1.3,1.1", "ink");
    // Two windows for eyes, under a heavy brow.
    for (int side : {-1, 1}) {
        s.part("ink", 0, text("p:{},28 {},32 {},36.4 {},34", 57 + side * 20, 57 + side * 5, 57 + side * 7, 57 + side * 18), 1);
        s.part("fire", 4, text("e:{},33,3.6,1.6", 57 + side * 11.4), 0).tone(5, text("e:{},33,1.6,1", 57 + side * 10.6));
        s.form("iron", side < 0 ? 4 : 3, text("l:{},25.6,2 {},30,2.6", 57 + side * 21, 57 + side * 4), 3);
    }
    s.form(M, 5, "l:29,38,10.4 15,51,8.4 12,66,7.4 14,76,7.6", 11);
    s.part("iron", 3, "p:3,60 21,60 20.6,67 3.6,67").tone(4, "r:3,60,10,3").tone(5, "d:6,63 16,63");
    s.part(M, 2, "k:10,78 10,84|k:14,79 14,84|k:18,78 18,83|k:97,76 97,81|k:101,77 101,82", 0);
    return standing(s.clean().outline());
}

PICTURE(monster("bellows_chain"), 0, 60) {
    Sprite s(24, 60);
    for (int i = 0; i < 8; i++)
        s.part("iron", i % 2 ? 3 : 4, i % 2 ? text("r:10.6,{},3,7", i * 5.4) : text("e:12,{},4,4|-e:12,{},1.9,2", i * 5.4 + 3.6, i * 5.4 + 3.6), 1);
    s.part("ember", 3, "d:12,20 9,25 14,36", 0);
    s.form("wood", 4, "p:4,43 20,43 18,48 21,53 19,58.6 5,58.6 3,53 6,48", 4).tone(2, "k:5,48 18,48|k:4,53 19,53").tone(4, "r:4,43,16,1.4", "iron");
    return standing(s.clean().outline());
}
