#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The monsters of the furnace: slag, fire, and dead workers.
namespace {

// Glowing cracks in a dark body.
void cracks(Sprite& s, std::string_view lines, int level = 3) {
    s.part("lava", level, lines, 0);
}

// Plates of cold slag, with molten slag in the joints between them.
void crust(Sprite& s, int level, const std::vector<const char*>& plates, Limb limb = Limb::BODY, std::string_view ramp = "basalt") {
    for (const char* plate : plates)
        s.form(ramp, level - 1, plate, 4, 0).rim(level + 1, "u").as(limb);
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
....r...q...r........
....sr..sq.rs........
....qsrqssrsq........
.....qssttssq........
..c..ccddddcc..c.....
..dc.cdeeeddc.cd.....
...cccd##d##dccc.....
....ccd*#d*#dcc......
.....cdrddrddc.......
.....c#t#t#t#c.......
....bcdr####ccb......
...cdccddrddccdc.....
..cdc.cderrdc.cdc....
..dc..cdrrddc..cd....
..c...ccrddcc...c....
.....cddccccddc......
.....ddc...cddd......
....rrrr...rrrrr.....
)", {"coal", "", "", "lava"});
    s.limb(Limb::LEFT_LEG, "r:0,15,9,3").limb(Limb::RIGHT_LEG, "r:9,15,12,3");
    return s.crop(-1, -1, s.width() + 2, s.height() + 2).outline();
}

PICTURE(monster("lava_worm"), 0, 28) {
    Sprite s(40, 28);
    for (const char* back : {"p:4,24 8,19 13,23", "p:25,23 30,18 35,24"})
        s.form("basalt", 2, back, 2);
    s.part("lava", 2, "e:19,24,12,2.6", 0).tone(4, "e:19,24.6,8,1.4");
    struct Ring { double x, y, wide, high; };
    for (auto [x, y, wide, high] : {Ring{19, 23, 7.6, 3.4}, Ring{17, 18.6, 7.4, 3.6}, Ring{15.6, 14, 7, 3.6}, Ring{17, 9.6, 6.4, 3.8}}) {
        s.part("lava", 3, text("e:{},{},{},{}", x, y + 1.3, wide - .6, high), 1).tone(4, text("e:{},{},{},1.4", x - 1, y + high, wide * .45));
        s.form("hound", 4, text("e:{},{},{},{}", x, y, wide, high), 4, 0);
    }
    for (const char* thorn : {"l:10,18,1.3 4.4,15,.3", "l:9.6,13,1.3 4,9,.3", "l:12,7.6,1.3 8.4,2.6,.3"})
        s.part("bone", 3, thorn, 1);
    s.form("hound", 4, "e:25,8.4,7,7.4", 4);
    s.part("lava", 1, "e:26.4,9,4.8,5.4", 1).tone(3, "e:26.6,9.4,3.4,4").tone(5, "e:26.8,9.8,1.6,2");
    for (const char* tooth : {"p:22,6 25.4,7.4 22.4,9", "p:25,3.4 28,3.4 26.8,6.6", "p:31,6 28,8 31,9.6", "p:23.4,13 25,10.6 26.4,14.4", "p:30,13 28,11 27.6,14"})
        s.part("bone", 5, tooth, 0);
    s.dots("glow", 4, "20,5 19,9");
    s.limb(Limb::SOFT, "r:0,0,40,24");
    for (const char* near : {"p:5,26 9,22.4 14,24 13,27 7,27.6", "p:13,27 17,24 23,25 24,27.4 16,27.8", "p:23,26.6 27,23 34,24 35,27 27,27.6"})
        s.form("basalt", 3, near, 2).rim(4, "u");
    return standing(s.clean().outline());
}

PICTURE(monster("slag_golem"), 0, 34) {
    // A grey golem, which has cooled down on the outside. The others are rust-red.
    Sprite s(50, 34);
    s.part("lava", 2, "l:38,13,3.6 43,20,2.4 43,29,3", 0);
    crust(s, 4, {"p:32,9 39,7 45,11 44,17 37,16 33,14", "p:40,18 45.4,18 46,24 41,24.6", "p:39,26 46,25.4 48.6,29 46,33 39,32.6"}, Limb::BODY, "slate");
    s.part("lava", 2, "r:17,26,5,6", 0).as(Limb::LEFT_LEG);
    s.part("lava", 2, "r:28,26,4,6", 0).as(Limb::RIGHT_LEG);
    crust(s, 4, {"p:16,26 23,26 23.6,29 15,29", "p:14.4,30 24,30 24,33 13,33"}, Limb::LEFT_LEG, "slate");
    crust(s, 3, {"p:27,26 33,26 34,29 27,29", "p:26.4,30 35,30 36.4,33 26.4,33"}, Limb::RIGHT_LEG, "slate");
    s.part("lava", 3, "e:25,18,10.6,8.6", 0).tone(4, "e:25,18,4.4,5").tone(5, "e:25,17.6,2,2.6");
    crust(s, 4, {"p:12,15 17,10 23,13 21,18 15,20", "p:27,13 32,10 37,14 35,19 29,18", "p:15,21.4 22,19.6 24,22 23,26 17,26", "p:26,22 29,19.6 34.6,21 32,26 26,26"}, Limb::BODY, "slate");
    s.part("lava", 2, "l:12,12,4 6,20,3 6,29,3.6", 0);
    crust(s, 4, {"p:4,13 7,6 14,4.4 18,8 16,13 9,17.4", "p:3,18 8.4,18.6 10,24 3.4,24.6", "p:1.4,27 4,25.8 10.6,25.8 12.6,29 10,33 3,33"}, Limb::BODY, "slate");
    s.part("basalt", 1, "k:4,30 4,32|k:7,30 7,32|k:42,30 42,32|k:45,30 45,31", 0);
    s.part("ink", 0, "p:18,9 33,9 32,12.4 27,14.6 21.4,14", 0);
    s.form("slate", 4, "p:19,8 20,3 24,1 30,2 32,6 31,11 27,13 22,12.6", 4).rim(5, "ul");
    s.part("ink", 0, "p:19.6,5.6 25,7.4 26,7.4 31.6,5.6 31,10 29,12.4 23,12.4 20.4,10", 0);
    s.dots("glow", 3, "21,7 22,8 23,8 22,9 23,9 29,7 28,8 27,8 28,9 27,9");
    s.dots("glow", 2, "24,11 25,11 26,11 27,11");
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
                                // A keg on his back.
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
.b....b.
.cb..bc.
.ccbbcc.
ccccccdd
ci#cc#id
ccccccdd
bb@cc@cb
.bghhgb.
..hiih..
...ih...
)", {"coal", "glow"});
}

// A charred black bat's wing with fire along its edge. It is dark, so that a flying monster stands out against the
// glowing ash below.
PICTURE("assets/placeholder/monsters/parts/ember_wing.png", 0, 0) {
    return figure(R"(
.......hh......
....hhggggf....
..hhgaaaaagff..
.hggaaabaaaagff
hgaaaabaaaabaaf
gaaaabaaaabaabf
aaa.abaa.ab.aaf
aa...ba...f..f.
a....f.........
)", {"coal", "glow"});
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
        // Two horns that point backwards, and embers under the ribs.
        s.part("bone", 4, "l:21,6,1 18,2.6,.8 14,1.6,.4|l:24,6,.9 22,2.4,.7 19,.9,.3", 1);
        cracks(s, "k:7,11 10,13|k:12,10 14,13");
        return s.outline();
    });
}

PICTURE(monster("stoker_priest"), 0, 0) {
    Build build{.height = 29, .shoulder = 5, .waist = 4, .hip = 3.8, .arm = 1.6, .leg = 1.5, .legs = 0.35, .trunk = 0.33, .head_x = 0.8};
    return standing(dressed(44, 42, build, {.hand = {6, -13}, .other = {-8, -9}},
                            {.skin = "dark", .trunk = "rust", .sleeve = "rust", .sleeved = 0.5, .glove = "leath", .skirt = "rust", .hem = 1.4, .wide = 6, .apron = "leath", .level = 3, .legs = false}, grid(R"(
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
                                // A smoking chimney on his back.
                                s.part("smoke", 4, b.on_body("e:-6,-30,2.4,2|e:-8,-33.4,1.7,1.5"), 0);
                                s.form("iron", 4, b.on_body("r:-7.6,-27,3.4,8"), 2);
                            }));
}

PICTURE(monster("slag_overseer"), 0, 42) {
    Build build{.height = 38, .shoulder = 8, .waist = 6.6, .hip = 6, .arm = 2.5, .leg = 2.6, .legs = 0.31, .trunk = 0.38, .head_x = 1.2};
    return standing(dressed(68, 50, build, {.hand = {12, -17}, .other = {-13, -13}, .stride = 0.8},
                            {.skin = "dark", .trunk = "dark", .sleeve = "", .glove = "iron", .trousers = "ink", .boots = "iron", .apron = "rust", .level = 3}, grid(R"(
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
    // His molten heart is visible.
    s.part("lava", 3, "e:40,26,18,14", 0).tone(4, "e:40,26,8,9").tone(5, "e:40,25.6,3.4,5");
    crust(s, 4, {"p:20,21 26,10 36,13 35,21 24,26", "p:44,13 54,10 60,21 56,26 45,21", "p:21,28 32,24.6 35,30 32,38 26,38", "p:48,24.6 59,28 54,38 48,38 45,30", "p:34,34 40,37 46,34 46,41.4 34,41.4"});
    arm(false);
    s.form("basalt", 5, "l:21,10,2.6 17,4,2 18,-2,.5|l:59,10,2.4 63,4,1.9 62,-2,.5", 3);
    s.part("fire", 3, "p:32,6 31,-2 35,0 37,-5 40,-1 43,-5 45,0 49,-2 48,6", 0).tone(4, "p:35,5 36,1 38,2 40,-1 42,2 44,1 45,5");
    s.form("basalt", 4, "p:30,12 32,4 36,2 44,2 48,4 50,12 46,18 34,18", 5);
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
                                    // Cast in one piece, with a seam that still glows.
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

// With `raises` each of the three bosses is painted in the pose before a heavy blow.
namespace {

// Burn Throat, a worm of the rift that bites through the cables of the town.
Sprite burn_throat(bool raises = false) {
    const int up = raises ? 26 : 0;
    Sprite s(100, 88 + up);
    s.turn(0, 0, 0, 0, up);
    auto rears = [=](double y) { return raises ? y - (76 - y) * .24 : y; };
    const char* R = "hound";
    // Slabs of the ground that it has torn up lie around it, lit from below.
    auto slab = [&](const char* shape, int level) { s.form("basalt", level, shape, 3).rim(level + 1, "u"); };
    for (const char* back : {"p:10,72 16,60 25,66 24,76", "p:24,70 33,61 40,70", "p:60,70 68,60 75,69", "p:72,72 82,62 88,70 84,77"})
        slab(back, 2);
    s.part("lava", 1, "e:48,76,36,7.6", 0).tone(2, "e:48,77,31,5.6").tone(4, "e:47,78.6,25,4");
    // Rings that overlap, with a hot glow between them.
    struct Ring { double x, y, wide, high, turned; };
    constexpr Ring RINGS[] = {{46, 76, 20, 9, 0}, {42, 68, 20, 9, -4}, {38, 59, 19.4, 9, -6}, {36, 50, 18, 9, 2}, {37, 41, 17, 9, 12}, {41, 32, 16, 9.4, 26}, {48, 25, 15, 10, 44}};
    for (Ring r : RINGS) {
        r.y = rears(r.y);
        s.part("lava", 3, text("e:{},{},{},{},{}", r.x + .4, r.y + 2.2, r.wide - 1, r.high, r.turned), 1).tone(4, text("e:{},{},{},{}", r.x - 1, r.y + r.high, r.wide * .45, 3.0));
        s.form(R, 3, text("e:{},{},{},{},{}", r.x, r.y, r.wide, r.high, r.turned), 9, 0).tone(4, text("e:{},{},{},{},{}", r.x - r.wide * .42, r.y + 1.4, r.wide * .3, 1.7, r.turned + 8));
    }
    for (auto [x, y, dx, dy] : {std::tuple(25, 66, -11, -5), std::tuple(21, 56, -12, -7), std::tuple(20, 46, -11, -9), std::tuple(24, 35, -10, -11), std::tuple(33, 23, -8, -13), std::tuple(45, 14, -4, -12)})
        s.form("bone", 2, text("l:{},{},3.4 {},{},2 {},{},.4", x, rears(y), x + dx * .6, rears(y) + dy * .4, x + dx, rears(y) + dy), 3);
    // The head, with hooked teeth.
    if (raises)
        s.turn(-24, 52, 30, 50, 18 + up);
    for (const char* hook : {"l:76,14,4 87,8,2.8 92,1,.4", "l:82,30,4 93,31,2.8 98,25,.4", "l:78,44,4 88,51,2.8 95,49,.4", "l:64,49,3.8 66,58,2.6 73,62,.4"})
        s.form("bone", 3, hook, 3);
    s.form(R, 3, "e:66,30,18,21,8", 8);
    Part throat = s.part("lava", 1, "e:68,30.6,12.6,15.8,8", 1);
    throat.tone(2, "e:68.4,31.6,9.6,12.4,8").tone(3, "e:68.6,32.4,7,9.4,8").tone(4, "e:68.8,33.2,4.6,6.4,8").tone(5, "e:69,34,2.4,3.6,8");
    for (int i = 0; i < 11; i++) {
        double a = i * M_PI / 5.5 + 0.2, c = std::cos(a), n = std::sin(a);
        s.part("bone", i > 5 ? 5 : 4, text("p:{},{} {},{} {},{}", 68 + 13 * c - 2.6 * n, 30.6 + 16.4 * n + 2.6 * c, 68 + 13 * c + 2.6 * n, 30.6 + 16.4 * n - 2.6 * c, 68 + 6.6 * c, 31 + 9 * n), 1);
    }
    for (auto [x, y] : {std::pair(52, 21), std::pair(59, 12), std::pair(50, 31)}) {
        s.part("ink", 0, text("e:{},{},2.8,2.4", x, y), 0);
        s.part("glow", 3, text("e:{},{},1.6,1.3", x, y), 0);
    }
    // A piece of cable hangs from its jaw.
    s.part("iron", 3, "l:74,45,1.4 78,53,1.3 75,61,1.2 79,67,1", 1).tone(5, "d:75,48 77,53 76,59 77,65");
    s.turn(0, 0, 0, 0, up);
    s.limb(Limb::SOFT, "r:0,-26,100,98");
    // The front edge of the hole is made of broken slabs, so that the body doesn't end in a straight line.
    for (const char* near : {"p:2,79 5,73 14,72 18,78 13,83 5,83", "p:72,82 78,75 88,73 97,78 94,83 82,86", "p:12,82 17,75 27,77 33,83 25,87 16,86", "p:60,84 66,74 72,76 80,83 75,87.4 65,86", "p:27,85 30,79 44,74 47,80 43,86 33,87.6", "p:42,86 47,80 59,79 65,84 60,87.6 50,87"})
        slab(near, 3);
    s.part("lava", 3, "k:18,82 22,79 28,82|k:35,84 41,79|k:52,83 58,82|k:66,81 70,80 73,84|k:84,79 90,77", 0);
    s.form("basalt", 3, "e:3,85,2,1.5|e:95,85,2.4,1.6", 2);
    return standing(s.clean().outline());
}

// The anvil boss: a foreman whose back is an anvil, with a hammer in his hand.
Sprite anvil_boss(bool raises = false) {
    Sprite s(108, 88);
    const char* H = "dark";
    // The anvil, with its horn to one side and a glowing workpiece on it.
    s.part("ember", 3, "p:58,5 80,4 83,11 56,11").tone(4, "p:59,5 79,4.4 80,8 58,8").tone(5, "p:61,5 74,5 74,6.6 61,6.6");
    Part anvil = s.form("iron", 2, "p:22,10 92,10 95,13 94,22 82,24 72,29 71,40 36,40 34,29 26,24 14,19 2,11.6 2,10", 6);
    anvil.tone(3, "p:2,10 94,10 94,12 6,12").tone(4, "k:10,10 50,10|k:84,10 92,10").tone(1, "k:80,12 80,24|k:30,25 74,27");
    // Legs like posts.
    for (int x : {40, 66}) {
        s.form("slate", 1, text("l:{},60,9.4 {},76,8", x, x), 7).as(leg(x < 50));
        s.form("iron", x < 50 ? 2 : 1, text("{},74! {},74! {},81 {},86.8! {},86.8! {},81", x - 8, x + 8, x + 8.6, x + 10, x - 10, x - 9), 4).tone(1, text("k:{},78 {},78", x - 8, x + 7)).as(leg(x < 50));
    }
    // The arm with the hammer.
    if (raises) {
        s.form(H, 1, "l:74,37,9.4 89,36,7.4", 8);
        s.form(H, 2, "l:90,36,7 96,24,6.4 95,15,5.4", 6);
        s.part("iron", 3, "p:88,20 103,21 103,27 88,26").tone(4, "k:88,21 102,22");
    } else {
        s.form(H, 1, "l:74,37,9.4 86,47,7.4", 8);
        s.form(H, 2, "l:86,48,7 78,53,6.4 73,51,5.4", 6);
        s.part("iron", 3, "p:79,45 87,54 83,59 75,50").tone(4, "k:79,46 86,54");
    }
    // Chest and belly.
    s.form(H, 2, "24,40! 34,29 70,29 79,39! 76,54 72,70 34,70 28,54", 15);
    s.form(H, 3, "e:40,43,11.4,7.6,-8", 7);
    s.form(H, 2, "e:62,43,10.6,7.6,8", 7);
    s.form(H, 3, "e:50,58,17,10", 10, 0);
    s.part(H, 1, "k:51,40 51,50|k:50,58 50,60", 0);
    for (int i = 0; i < 8; i++)                         // the chain that carries the anvil
        for (int side : {-1, 1})
            s.part("iron", i % 2 ? 4 : 3, text("e:{},{},2.1,1.7", 51 + side * (23 - i * 2.2), 31 + i * 3.4), 1).tone(1, text("d:{},{}", int(51 + side * (23 - i * 2.2)), int(31 + i * 3.4)));
    Part apron = s.form("leath", 2, "38,61! 52,64 66,61! 64,70 62,79 57,76 52,82 47,77 42,79 40,70", 8).as(Limb::CLOTH);
    apron.tone(1, "k:46,67 47,75|k:58,67 57,75").tone(0, "e:54,72,2,1.6", "ink").tone(4, "k:53,73 55,73", "ember");
    s.form("iron", 3, "31,58! 50,62 73,58! 73,62 50,66.4 31,62.4", 3).tone(5, "d:36,61 43,62 58,62 65,61");
    s.form("gold", 3, "e:51,64,4.4,3.6", 3).tone(1, "e:51,64,1.6,1.2");
    // The other arm.
    s.form(H, 3, "e:28,40,12,11,-30", 9);
    s.form(H, 3, "l:22,48,8 16,56,7", 7);
    s.form(H, 2, "l:16,58,8 17,68,6.4", 7);
    s.form("iron", 3, "p:7.6,58 25,60 24,68 9,67", 4).tone(3, "k:9,63 24,64", "ember");
    s.form(H, 3, "9,69! 24,69! 26,76 22,81 12,81 8,76", 5).tone(1, "k:13,75 13,80|k:17,76 17,81|k:21,75 21,80");
    // The head is bent forward.
    s.put_over(grid(R"(
......fggggggggf......
.....ghhiihhhhhhgf....
....ghiijiihhhhhhgf...
....hiiiihhhhhhhhhg...
...gggggggggggggggggf.
...fffffffffffffffffff
...bcdeeddddddddcccb..
...c###bddddddb###cb..
..cdb####bddb####bbcb.
..cddb##**bb**##bddcb.
..bcddd###dd###dddccb.
...klddddeeedddddddlk.
..klmmdccdeedccddmmlk.
..lmnnmmnnmmnnmmmnmlk.
..lmnnnm######mnnnmlk.
..lmnnnnm@##@mnnnmmlk.
..klmnnnnnmmmnnnnmmlk.
...klmnmnnnmnnnmnmlk..
....lmnmnnmnnmnmmlk...
....klmmnnmnnmnmllk...
.....klmmnmnnmmllk....
......klmmnmnmllk.....
.......klmmnmllk......
.........klllk........
)", {H, "leath", "grey"}), 40, 17);
    return standing(s.clean().outline());
}

// The furnace lord: Otto, the first man who was burnt in the furnace. Its door is his mouth.
Sprite furnace_lord(bool raises = false) {
    const int up = raises ? 8 : 0;
    Sprite s(116, 92 + up);
    s.turn(0, 0, 0, 0, up);
    const char* M = "rust";
    // Smoke leaves through chimneys on his back.
    for (auto [x, y, w] : {std::tuple(32, 14, 9), std::tuple(84, 9, 10), std::tuple(71, 17, 7)}) {
        s.part("smoke", 2, text("e:{},{},{},{}|e:{},{},{},{}", x - 1, y - 3, w * .6, w * .4, x + 2, y - 7, w * .45, w * .3), 0);
        s.form("iron", 2, text("r:{},{},{},34", x - w / 2.0, y, w), 4);
        s.form("iron", 3, text("r:{},{},{},4|r:{},{},{},3", x - w / 2.0 - 1.4, y, w + 3, x - w / 2.0 - 1, y + 12, w + 2), 2);
        s.part("ember", 3, text("r:{},{},{},1", x - w / 2.0, y + 1, w), 0);
    }
    // Short legs.
    for (int x : {42, 72}) {
        s.form("iron", x < 50 ? 4 : 3, text("p:{},70 {},70 {},87 {},87", x - 9, x + 9, x + 8, x - 8), 6).as(leg(x < 50));
        s.form("iron", x < 50 ? 3 : 2, text("{},84! {},84! {},90.8! {},90.8!", x - 9, x + 9, x + 12, x - 12), 3).as(leg(x < 50));
    }
    auto arm = [&](double turned, double shoulder) {
        if (raises)
            s.turn(turned, shoulder, 43, shoulder, 41 + up);
    };
    arm(-140, 88);
    s.form(M, 1, "l:86,42,11 100,54,8.4", 9);
    s.form(M, 1, "l:101,56,8 101,68,7.6", 8);
    s.turn(0, 0, 0, 0, up);
    // His body is a kettle of plates, with rivets along the seams.
    Part b = s.form(M, 2, "20,46! 26,30 40,20 74,20 88,30 94,46! 93,64 84,77 30,77 21,64", 22);
    b.tone(3, "k:22,42 38,40 76,40 92,42|k:24,70 50,73 90,69").tone(1, "k:22,43 38,41 76,41 92,43|k:24,71 50,74 90,70|k:57,20 57,27").tone(2, "e:33,63,6,4|e:84,60,5,7|e:74,26,7,3", "basalt");
    for (int i = 0; i < 10; i++)
        if (i < 3 || i > 6)
            s.part("iron", i < 5 ? 4 : 3, text("e:{},{},1.2,1.1", 26 + i * 7.0, 38.4 - std::abs(4.5 - i) * -.4), 1);
    for (int i = 0; i < 9; i++)
        s.part("iron", i < 5 ? 4 : 3, text("e:{},{},1.2,1.1", 29 + i * 7.2, 75.6 - std::abs(4 - i) * .8), 1);
    // The furnace door as his mouth, with the fire behind it.
    s.form("iron", 3, "30,49! 38,41 76,41 84,49! 83,62 76,70 38,70 31,62", 5);
    Part fire = s.part("fire", 1, "35,50! 41,45 73,45 79,50! 78,61 73,66 41,66 36,61", 1);
    fire.tone(2, "36,65 38,53 42,58 46,49 50,56 55,47 60,56 64,49 69,58 73,51 78,65").tone(3, "38,66 42,58 46,61 49,54 54,60 58,52 62,60 67,55 70,61 74,57 77,66").tone(4, "42,66 47,62 50,64 55,58 60,64 65,61 72,66").tone(5, "49,66 55,62 62,66");
    for (int i = 0; i < 6; i++)                         // bars above and below that look like teeth
        for (bool up : {true, false})
            s.form("iron", up ? 3 : 2, text("p:{},{} {},{} {},{}", 38 + i * 6.4, up ? 43 : 68, 44 + i * 6.4, up ? 43 : 68, 41 + i * 6.4, up ? 55 : 58), 2);
    // The ring of the door, with his leather apron hanging on it.
    s.form("leath", 3, "p:80,58 88,57 92,74 86,80 81,76 78,79", 4).tone(1, "k:84,60 85,74").tone(0, "e:88,70,1.3,1.1", "ink");
    s.part("gold", 3, "e:83,57,3.4,3.6|-e:83,57,1.8,2", 1);
    // Two slits as eyes, under an iron brow.
    for (int side : {-1, 1}) {
        s.part("ink", 0, text("p:{},27 {},33 {},38 {},35", 57 + side * 24, 57 + side * 4, 57 + side * 7, 57 + side * 21), 1);
        s.part("fire", 3, text("p:{},31 {},34 {},36.6 {},34.6", 57 + side * 20, 57 + side * 7, 57 + side * 8, 57 + side * 18), 0).tone(5, text("p:{},33 {},35 {},36.4 {},35", 57 + side * 15, 57 + side * 8, 57 + side * 9, 57 + side * 14));
        s.form("iron", side < 0 ? 3 : 2, text("p:{},22 {},28 {},33 {},28", 57 + side * 26, 57 + side * 3, 57 + side * 3, 57 + side * 25), 3);
    }
    // The arm that feeds the fire.
    s.form(M, 3, "e:26,44,13,12,-30", 10);
    arm(145, 24);
    s.form(M, 3, "l:19,52,8.6 13,62,7.4", 8);
    s.form("iron", 3, "p:3,60 22,61 22,71 4,70", 5).tone(1, "k:4,65 21,66").tone(5, "d:7,62 16,63");
    for (auto [x, level] : {std::pair(6, 3), std::pair(12, 3), std::pair(18, 2)})
        s.form("iron", level, text("l:{},72,3.6 {},79,3 {},85,.8", x, x - 1, x + 1), 3);
    arm(-140, 88);
    s.form("iron", 2, "p:92,64 110,63 110,71 93,72", 5).tone(1, "k:93,67 109,67");
    for (int x : {96, 102, 107})
        s.form("iron", 2, text("l:{},73,3.4 {},79,2.8 {},84,.8", x, x + 1, x - 1), 3);
    return standing(s.clean().outline());
}

}

PICTURE(monster("burn_throat"), 0, 88) { return burn_throat(); }
PICTURE(monster("burn_throat_raise"), 0, 0) { return burn_throat(true); }
PICTURE(monster("anvil_boss"), 0, 88) { return anvil_boss(); }
PICTURE(monster("anvil_boss_raise"), 0, 0) { return anvil_boss(true); }
PICTURE(monster("furnace_lord"), 0, 92) { return furnace_lord(); }
PICTURE(monster("furnace_lord_raise"), 0, 0) { return furnace_lord(true); }

PICTURE(monster("bellows_chain"), 0, 60) {
    Sprite s(24, 60);
    for (int i = 0; i < 8; i++)
        s.part("iron", i % 2 ? 3 : 4, i % 2 ? text("r:10.6,{},3,7", i * 5.4) : text("e:12,{},4,4|-e:12,{},1.9,2", i * 5.4 + 3.6, i * 5.4 + 3.6), 1);
    s.part("ember", 3, "d:12,20 9,25 14,36", 0);
    s.form("wood", 4, "p:4,43 20,43 18,48 21,53 19,58.6 5,58.6 3,53 6,48", 4).tone(2, "k:5,48 18,48|k:4,53 19,53").tone(4, "r:4,43,16,1.4", "iron");
    return standing(s.clean().outline());
}
