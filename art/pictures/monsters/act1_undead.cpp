#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The undead of act 1.

PICTURE(monster("skeleton"), 0, 0) {
    return skeleton({.pose = {.hand = {5, -13}, .other = {-7, -11}, .stride = 0.8}}, {}, [](Sprite& s, const Biped& b) {
        // A shield of which half is missing.
        Part shield = s.form("wood", 4, b.on_body("e:-7.4,-11,4.6,5|-p:-13,-9 -9,-8 -8,-4 -13,-4"), 4);
        shield.rim(4, "ulr", "iron").tone(2, b.on_body("k:-8,-16 -8,-6|k:-5,-16 -5,-6"));
        s.form("iron", 5, b.on_body("e:-7.4,-11,1.5,1.5"), 1);
    });
}

PICTURE(monster("skeleton_archer"), 0, 0) {
    return bone_archer({.cloth = "green"},
                    [](Sprite& s, const Biped& b) {
                        s.form("leath", 3, b.on_body("l:-6,-19,1.5 -3,-10,1.5"), 2);
                        s.part("white", 3, b.on_body("k:-8,-23 -7,-20|k:-6,-24 -6,-20"), 0);
                        s.dots("red", 3, text("{},{} {},{}", b.x(-8), b.y(-23), b.x(-6), b.y(-24)));
                    },
                    [](Sprite& s, const Biped& b) {
                        // A green hood.
                        Part hood = s.part("green", 3, b.on_body("-3,-27! 1,-28.4 5,-26.6! 2,-25.6 -1,-24.6 -2,-20.4 -4.6,-17.6! -4.4,-23"), 1);
                        hood.tone(4, b.on_body("-3,-26 1,-28 3,-27 -1,-25 -3,-22")).tone(2, b.on_body("r:-5,-20,4,4"));
                    });
}

PICTURE(monster("frost_skeleton"), 0, 0) {
    return skeleton({.bone = "glass", .cloth = "blue", .eyes = "glowb"}, {}, [](Sprite& s, const Biped& b) {
        // Ice grows on shoulder and head.
        s.part("cold", 4, b.on_body("p:-5.6,-15 -7.4,-21.4 -4,-17.6 -3,-21 -2,-16|p:-2,-26 -2.4,-30 0,-27 1.6,-30.4 2.6,-26.4"), 1).tone(5, b.on_body("p:-6,-16 -7.4,-21.4 -5,-18|p:-2,-26 -2.4,-30 -1,-27"));
    });
}

PICTURE(monster("burning_archer"), 0, 0) {
    return bone_archer({.cloth = "ember"}, {}, [](Sprite& s, const Biped& b) {
        Part f = s.part("fire", 3, b.on_body("-3.6,-24 -5,-27! -2.8,-26 -3,-31! 0,-28 1.4,-32! 3,-28 5.4,-29! 5,-25.4 2,-26.4"), 0);
        f.tone(4, b.on_body("-2.6,-24.4 -2.4,-27 0,-27 1.4,-29! 2.6,-27 4,-26")).tone(2, b.on_body("d:-5,-27 -3,-30 5,-29"));
        s.part("fire", 3, b.on_body("p:-5,-15 -7,-19 -4.4,-17 -3.4,-15.6"), 0).tone(4, b.on_body("d:-5,-16"));
    });
}

PICTURE(monster("bone_guard"), 0, 0) {
    Bones k{.cloth = "canvas", .pose = {.hand = {6, -15}, .other = {-9, -10.4}, .stride = 1}};
    k.build = {.height = 32, .shoulder = 5.6, .waist = 2.6, .hip = 3.2, .arm = 1.2, .leg = 1.3, .legs = 0.36, .trunk = 0.32, .head_x = 0.5};
    return skeleton(k, {}, [](Sprite& s, const Biped& b) {
        // Armour of ribs and thigh bones, and an animal's skull as a helmet.
        Part plate = s.form("bone", 4, b.on_body("-5,-20! 0,-21.4 5,-20! 4.4,-14 0,-11.6! -4.4,-14"), 3);
        plate.tone(2, b.on_body("k:-4,-17 4,-17|k:-4,-15 4,-15|k:0,-20 0,-12"));
        for (double x : {-6.6, 6.4})
            s.form("bone", x < 0 ? 4 : 3, b.on_body(text("e:{},-20,2.8,2.3", x)), 2);
        s.form("bone", 3, b.on_body("l:-7,-21,1 -9.6,-24,.7 -9.4,-27,.3|l:7,-21,1 9.4,-24,.7 9.2,-27,.3"), 2);
        s.form("bone", 4, b.on_body("-4.4,-28! -3,-32.4 1,-33.4 5,-32 6,-28.4! 1,-29.6"), 3).tone(2, b.on_body("k:-3,-29 5,-29"));
    });
}

namespace {

constexpr const char* ROTTEN = R"(
..gh..g...
.ccddddc..
cdeedddddc
cdedddddcd
bcdbbddbbd
bcd@#dd##d
bcddddbddc
.bcddccddc
.bb#####c.
..bd#d#dc.
...bcddc..
)";

constexpr Build DEAD{.height = 28, .shoulder = 4.8, .waist = 3.2, .hip = 3.3, .arm = 1.4, .leg = 1.6, .legs = 0.36, .trunk = 0.3, .head_x = 1.6};
constexpr Pose GROPING{.hand = {13.6, -18}, .other = {6.4, -15}, .body = {0.4, 0}, .stride = 0.8};

void wound(Sprite& s, const Biped& b) {
    s.part("red", 2, b.on_body("p:-3,-15 0,-15.6 .6,-12.4 -2.4,-11.6"), 0).tone(1, b.on_body("d:-2,-14 -1,-13"));
    s.dots("bone", 4, text("{},{} {},{} {},{}", int(b.x(-2)), int(b.y(-15)), int(b.x(-1)), int(b.y(-15)), int(b.x(-1)), int(b.y(-13))));
}

}

PICTURE(monster("zombie"), 0, 0) {
    return standing(dressed(44, 36, DEAD, GROPING, {.skin = "corpse", .trunk = "canvas", .sleeve = "canvas", .sleeved = 0.45, .trousers = "slate", .boots = "corpse", .belt = "leath"},
                            grid(ROTTEN, {"corpse", "black"}), 1.4, {}, wound));
}

PICTURE(monster("bog_zombie"), 0, 0) {
    return standing(dressed(44, 36, DEAD, {.hand = {13.4, -18}, .other = {-12.4, -17}, .body = {0.6, 0.6}, .stride = 0.6}, {.skin = "toad", .trunk = "marsh", .sleeve = "marsh", .sleeved = 0.5, .trousers = "mud", .boots = "toad", .belt = "sick", .level = 5},
                            grid(ROTTEN, {"toad", "leaf"}), 1.6, {}, {}, [](Sprite& s, const Biped& b) {
                                // Water weeds hang from head and shoulders.
                                s.part("grass", 4, b.on_body("l:-4,-24,1 -5.4,-20,.8 -5,-15,.6 -6,-11,.3|l:3,-27,1 -2,-27.4,1 -4,-23,.7|l:7,-16,.9 7.6,-12,.6 7,-8,.3|l:11,-17,.9 11.6,-12,.7 11,-9,.3|l:-8,-16,.9 -8.6,-11,.6 -8,-7,.3|l:-12,-16,.9 -12.6,-12,.6 -12,-10,.3"), 1)
                                    .tone(5, b.on_body("d:-5,-21 -5,-18 -2,-27 0,-28 7,-15 11,-15 -8,-14 -12,-14"));
                                s.dots("sick", 4, text("{},{} {},{}", int(b.x(-3)), int(b.y(-13)), int(b.x(1)), int(b.y(-10))));
                            }));
}

PICTURE(monster("crypt_ghoul"), 0, 0) {
    // Naked and bent, with claws that reach the ground.
    Build build{.height = 27, .shoulder = 5.4, .waist = 2.8, .hip = 3, .arm = 1.4, .leg = 1.5, .legs = 0.34, .trunk = 0.34, .head_x = 3.4};
    return standing(dressed(44, 36, build, {.hand = {11, -7}, .other = {-8, -6}, .body = {1.4, 2.4}, .stride = 1.4},
                            {.skin = "brute", .trunk = "brute", .trousers = "brute", .boots = "brute", .level = 4}, grid(R"(
........d.
c..ccddde.
dcdeeedddc
.ddeeedddd
.cdedbddbd
.bcd#*dd#*
.bcddddbdc
..bb#@#@#.
..bcd###b.
...bcddc..
)", {"brute"}), 0.4, {}, [](Sprite& s, const Biped& b) {
                                s.part("brute", 2, b.on_body("k:-3,-13 0,-12|k:-3,-11 0,-10"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                for (double x : {-8.0, 11.0})
                                    s.part("bone", 4, text("l:{},{},.6 {},{},.3|l:{},{},.6 {},{},.3|l:{},{},.6 {},{},.3", b.x(x - 1), b.y(-6), b.x(x - 1.6), b.y(-2.6), b.x(x), b.y(-6), b.x(x + 0.4), b.y(-2.2),
                                                           b.x(x + 1), b.y(-6.4), b.x(x + 2.4), b.y(-3)), 0);
                                s.form("brute", 4, b.on_body("l:-6,-16,.9 -8.4,-18,.3|l:-5,-18,.9 -6.4,-21,.3|l:-3,-19,.8 -3.6,-22,.3"), 2);
                            }));
}

PICTURE(monster("corpse"), 0, 0) {
    // A corpse in its shroud. Dark cloth beside pale linen stays visible in torchlight.
    Build build{.height = 27, .shoulder = 5, .waist = 5.6, .hip = 4.6, .arm = 1.5, .leg = 1.8, .legs = 0.3, .trunk = 0.38, .head_x = 1};
    return standing(dressed(44, 36, build, {.hand = {9, -9}, .other = {-9, -9}}, {.skin = "toad", .trunk = "violet", .sleeve = "violet", .sleeved = 0.55, .trousers = "violet", .boots = "toad", .level = 3}, grid(ROTTEN, {"toad", "black"}), 1.6, {},
                            [](Sprite& s, const Biped& b) {
                                s.form("toad", 4, b.on_body("e:.8,-11.6,5,4.6"), 5).tone(1, b.on_body("p:0,-15 2.4,-12 1,-8 -.6,-11"), "red").tone(3, b.on_body("d:1,-12 0,-13"), "red");
                                s.dots("poison", 4, text("{},{} {},{}", int(b.x(-3)), int(b.y(-12)), int(b.x(4)), int(b.y(-10))));
                                s.part("canvas", 4, b.on_body("l:-5,-17.6,.9 1,-15.6,.8 6,-17,.9|l:-5.4,-8,.9 0,-6.4,.9 5.6,-7.6,.9|l:5,-7,.8 6.6,-3,.5"), 1);
                            }, [](Sprite& s, const Biped& b) {
                                s.part("canvas", 4, b.on_body("l:-3.6,-25.4,.9 1,-26.4,.8 5.4,-24.4,.9|l:-4,-24.6,.8 -6.4,-21,.7 -6,-18,.4"), 1).tone(5, b.on_body("d:-2,-26 0,-27"));
                            }));
}

PICTURE(monster("bloated_corpse"), 0, 0) {
    Build build{.height = 31, .shoulder = 6, .waist = 7.4, .hip = 5.6, .arm = 1.9, .leg = 2.2, .legs = 0.26, .trunk = 0.42, .head_x = 1};
    return standing(dressed(56, 40, build, {.hand = {12, -10}, .other = {-12, -10}}, {.skin = "hide", .trunk = "hide", .trousers = "mud", .boots = "hide", .belt = "leath"}, grid(ROTTEN, {"hide", "black"}), 2.4, {},
                            [](Sprite& s, const Biped& b) {
                                s.form("hide", 4, b.on_body("e:0,-12.6,9,7.4"), 9);
                                for (auto [x, y, r] : {std::tuple(-5, -15, 1.7), std::tuple(3, -17, 1.5), std::tuple(5, -10, 1.9), std::tuple(-2, -9, 1.4)}) {
                                    s.form("poison", 3, b.on_body(text("e:{},{},{},{}", x, y, r, r)), 2);
                                    s.dots("poison", 5, text("{},{}", int(b.x(x - 1)), int(b.y(y - 1))));
                                }
                                s.part("red", 2, b.on_body("k:-1,-17 0,-13 -1,-11"), 0);
                            }));
}

namespace {

constexpr Build ROBED{.height = 28, .shoulder = 4.4, .waist = 3.2, .hip = 3.4, .arm = 1.5, .leg = 1.4, .legs = 0.36, .trunk = 0.3, .head_x = 0.8};

}

PICTURE(monster("undead_priest"), 0, 31) {
    return standing(dressed(44, 40, ROBED, {.hand = {6, -13}, .other = {-9, -24}},
                            {.skin = "bone", .trunk = "green", .sleeve = "green", .sleeved = 0.85, .boots = "ink", .skirt = "green", .hem = 1.4, .wide = 6.4, .belt = "gold", .legs = false}, grid(R"(
....i....
...hih...
..ghiih..
..hijih..
..gijig..
.fghihggf
.cdeeeddc
.deeeeeed
.de##ee##
.cd#p#e#p
.bcddd#dd
..bdeeddc
..c#d#d#.
...bcdc..
)", {"bone", "gold", "", "glowg"}), 1.6, {}, [](Sprite& s, const Biped& b) {
                                // A long stole with magic signs.
                                s.part("bone", 4, b.on_body("p:-2.6,-19 -.6,-19 -1,-3 -3.4,-3|p:1.6,-19 3.2,-19 4,-3 1.8,-3"), 1).tone(2, b.on_body("d:-3,-6 -2,-9 -2,-12 2,-9 2,-6"), "red");
                            }, [](Sprite& s, const Biped& b) {
                                // The spell begins to glow in his palm.
                                s.part("glowg", 3, b.on_body("e:-9.4,-26.4,1.9,2"), 0).tone(5, b.on_body("d:-10,-27"));
                            }));
}

PICTURE(monster("bone_witch"), 0, 31) {
    return standing(dressed(44, 40, ROBED, {.hand = {6, -13}, .other = {-8.4, -11}, .body = {1, 0.6}},
                            {.skin = "bone", .trunk = "violet", .sleeve = "violet", .sleeved = 0.7, .boots = "ink", .skirt = "violet", .hem = 1.4, .wide = 6, .belt = "bone", .legs = false}, grid(R"(
d..........e
ed.d....e.ed
.dd.d..e.dd.
..ddd..ddd..
...ggddddg..
..gheeeeedd.
.gihee##e##d
.hihde#p#d#p
.hihcdddc#dd
.ihh.deeeddc
.hih..#d#d#.
.hgh..bcdc..
.gh.........
.h..........
)", {"bone", "grey", "", "glowg"}), 2, {}, [](Sprite& s, const Biped& b) {
                                // Small skulls on a cord.
                                s.dots("bone", 5, text("{},{} {},{} {},{} {},{}", int(b.x(-4)), int(b.y(-16)), int(b.x(-2)), int(b.y(-14)), int(b.x(1)), int(b.y(-14)), int(b.x(3)), int(b.y(-16))));
                                s.part("violet", 2, b.on_body("p:-3,-8 -1,-8 -2,-1 -4,-1|p:2,-8 3,-8 4,-1 2.4,-1"), 0);
                            }));
}

PICTURE(monster("skeleton_captain"), 0, 40) {
    Build build{.height = 37, .shoulder = 6.6, .waist = 3.6, .hip = 4, .arm = 1.5, .leg = 1.6, .legs = 0.38, .trunk = 0.33, .head_x = 0.6};
    return standing(dressed(60, 48, build, {.hand = {8, -18}, .other = {-9, -16}, .stride = 0.6},
                            {.skin = "bone", .trunk = "iron", .sleeve = "", .glove = "iron", .trousers = "bone", .boots = "iron", .skirt = "red", .hem = 9, .wide = 5, .belt = "gold", .cape = "red"}, grid(R"(
....pqr.......
...pqrrrq.....
..pqrrsrrq....
.pqrq.klmnl...
.qr.klmnnnmlk.
.q.klmnnonnmlk
...lmnnnonnnml
...uvwxxyxxwvu
...cdeeeeeeeed
...dee##ee##ed
...cde#f#e#f#d
...bcddde#eddc
....bcddeeeedc
.....#d#d#d#d.
.....cd#d#d#c.
......bcdddc..
)", {"bone", "glow", "iron", "red", "gold"}), 1.4, {}, [](Sprite& s, const Biped& b) {
                                Part p = s.form("iron", 3, b.on_body("-6,-26! 0,-27.4 6,-26! 5,-20 0,-16.4! -5,-20"), 4);
                                p.tone(4, b.on_body("k:0,-25 0,-18"), "gold").tone(4, b.on_body("k:-3,-22 3,-22"), "gold");
                            }, [](Sprite& s, const Biped& b) {
                                s.form("iron", 4, b.on_body("-5,-27! -9.6,-27! -11,-22.4 -6,-21"), 3).tone(4, b.on_body("k:-11,-22 -6,-21"), "gold");
                                s.form("iron", 3, b.on_body("5.6,-27! 9.4,-26.6! 10.6,-22.4 6.4,-21.4"), 3).tone(3, b.on_body("k:6,-21 10,-22"), "gold");
                                // A tower shield, which blocks most blows from the front.
                                Part shield = s.form("red", 3, b.on_body("p:-14,-21 -6,-21 -5.6,-8 -10,-4.4 -14.4,-8"), 5);
                                shield.rim(4, "ul", "gold").rim(2, "dr", "gold").tone(5, b.on_body("r:-11,-16,3,2|d:-11,-14 -9,-14"), "bone");
                            }));
}
