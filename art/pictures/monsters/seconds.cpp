#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Further looks of monsters that come in groups: KIND_b is the second look, KIND_c the third one of those that come
// in large crowds. The game uses them in turn. They share the colours of the first look but differ in outline. Each
// has the same height and holds its weapon at the same position.

PICTURE(monster("imp_b"), 0, 20) {
    // with curled horns like a ram's
    return figure(R"(
.....ddddd.......
...cdeeeeedc.....
..hdeeeeeeedh....
.hhdeeeeeeeedhh..
hi.d##eee##edihg.
hi.d###d###dd.ihg
ih.dd#qd#qddc..ih
.icdddddddddcd.i.
v...cd#####dc...v
wv..c#j###j#c..vw
xwv.cd#kkk#dc.vwx
.wv.ccd###dcc.vw.
..dccddddddccd...
.dc.ddeeeedd.dc..
.d..cdeeeedc..d..
.c..ccddddcc..dc.
....ddc..cdd.....
...bddc..cddb....
)", {"imp", "bone", "red", "glow", "violet"}).shade(-1).limb(Limb::WING, "r:0,9,4,6|r:15,9,4,6").limb(Limb::ARM, "r:0,13,5,4").limb(Limb::LEFT_LEG, "r:0,17,9,3").limb(Limb::RIGHT_LEG, "r:9,17,10,3");
}

PICTURE(monster("imp_c"), 0, 20) {
    // with a bowl
    return figure(R"(
....lmmmmmmmmk....
..lmmnnnmmmmmllk..
.klmmnnmmmmmmllkk.
...kkkkkkkkkkkk...
...ccdeeeeeedcc...
v..cdeeeeeeeedc..v
wv.dd##eee##edd.vw
xwvdd##d##ddddcvwx
.wvddd#qd#qdddcwv.
..vccdddddddddcv..
...ccd#j#j#jdcc...
....cdd####ddc....
....ccdddddcc.....
...dc.deeed.cd....
...cd.deeed.dc....
......cdddc.......
.....ddc.cdd......
....bddc.cddb.....
)", {"imp", "bone", "white", "glow", "violet"}).limb(Limb::WING, "r:0,6,4,6|r:16,6,4,6").limb(Limb::ARM, "r:0,14,6,3").limb(Limb::LEFT_LEG, "r:0,17,9,3").limb(Limb::RIGHT_LEG, "r:9,17,11,3");
}

PICTURE(monster("red_imp_b"), 0, 23) {
    // with one broken horn and one very long one
    return figure(R"(
................ii...
..............hhii...
..............ihh....
...hi.........ihh....
..ghih...ddd..hihg...
...ghihcdeeedchihg...
....gghdeeeeddhgg....
.c...ccdeeeeeddc...c.
.dc.cddeeeeeeddc..cd.
..cdcdd###d###ddcddc.
....ccd#q#d#q#dcc....
.....cddddccdddc.....
.....cd#######dc.....
...cccd#j#j#j#dccc...
..cdedcc#####ccddc...
..deedccddddddcddc...
..cddcbcdeeeedcbcdc..
...dc..ccddddcc..dc..
..cdc..kllllllk..cdc.
......cckmllmkcc.....
....cddc.klk..cdc....
....bcdc......bcdb...
)", {"imp", "gold", "leath", "glow"}).crop(0, 0, 23, 23).limb(Limb::ARM, "r:0,15,6,5").limb(Limb::LEFT_LEG, "r:0,20,11,3").limb(Limb::RIGHT_LEG, "r:13,20,10,3");
}

PICTURE(monster("lava_imp_b"), 0, 20) {
    // Its fire has burnt down between two horns of slag.
    Sprite s = grid(R"(
.....................
...c.....q......c....
...cd...qrq....dc....
...cdd.prsrp..ddc....
....cddcddddcddc.....
.....cdeeeddddc......
.c...cd##d##ddc...c..
.dc..cd*#d*#ddc..cd..
..cdccqddqdddccddc...
....cc#######cc......
.....c#s#s#s#c.......
.....cd######b.......
....ccddqddddcc......
...cd.cdeqqdc.dc.....
..cd..cdqrqdc..dc....
..c...ccqddcc...c....
....cddcc.ccddc......
...qqqq.....qqqq.....
)", {"coal", "", "", "lava"});
    s.shade(1).limb(Limb::LEFT_LEG, "r:0,15,9,3").limb(Limb::RIGHT_LEG, "r:9,15,12,3");
    return s.crop(-1, -1, s.width() + 2, s.height() + 2).outline();
}

PICTURE(monster("skeleton_b"), 0, 0) {
    // Without a shield, but with an iron cap and a raised hand.
    return skeleton({.cloth = "blue", .pose = {.hand = {5, -13}, .other = {-9.4, -21}, .stride = 1.4}}, {}, [](Sprite& s, const Biped& b) {
        s.form("iron", 4, b.on_body("-4.4,-25! -3.6,-28.6 1,-29.6 5,-28.4 6,-25! 1,-25.6"), 3).rim(5, "u");
    });
}

namespace {

constexpr Build SECOND_DEAD{.height = 28, .shoulder = 4.8, .waist = 3.2, .hip = 3.3, .arm = 1.4, .leg = 1.6, .legs = 0.36, .trunk = 0.3, .head_x = 1.2};

}

PICTURE(monster("zombie_b"), 0, 0) {
    // With a hat, and without the left arm.
    return standing(dressed(44, 40, SECOND_DEAD, {.hand = {8, -8}, .other = {-5.6, -15}, .body = {-0.6, 0.4}, .head = {1, 1}, .stride = 1.4},
                            {.skin = "corpse", .trunk = "slate", .sleeve = "slate", .sleeved = 0.7, .trousers = "earth", .boots = "leath", .belt = "leath", .level = 4}, grid(R"(
...llmll...
..lmnnnml..
..lmnnmml..
..ghhhhhg..
llmmmnmmmll
..cdedddc..
..bbbddbbd.
..cd@#dd#d.
..bcddddbd.
...bd####c.
...bc#d#d..
....bcddc..
)", {"corpse", "red", "black"}), 1.6, {}, {}, [](Sprite& s, const Biped& b) {
                                s.part("red", 2, b.on_body("e:-6,-15,1.6,1.4"), 0).tone(5, b.on_body("d:-6,-15"), "bone");
                                s.part("slate", 3, b.on_body("l:-5,-18,1.2 -7,-14,.6 -6.6,-12,.3"), 1);
                            }));
}

PICTURE(monster("drowned_b"), 0, 0) {
    // with a fishing net
    return standing(dressed(48, 40, SECOND_DEAD, {.hand = {10, -9}, .other = {-9, -9}, .body = {0.8, 0.8}, .stride = 0.8},
                            {.skin = "corpse", .trunk = "canvas", .sleeve = "canvas", .sleeved = 0.6, .trousers = "sea", .boots = "corpse", .belt = "sea", .level = 4}, grid(R"(
..lmmmml...
.lmnnnnml..
lmnnnnnmml.
llmmmmmmmll
..cdeddddc.
..bbbddbbd.
..c*#dd*#d.
..cddddddd.
...bd##ddc.
...b####c..
....bccb...
)", {"corpse", "", "sea"}), 2.2, {}, {}, [](Sprite& s, const Biped& b) {
                                for (double x : {-7.0, -4.0, -1.0, 2.0})
                                    s.part("sand", 4, b.on_body(text("l:{},-19,.45 {},-12,.45 {},-5,.4", x, x + 2, x - 0.6)), 0);
                                for (double y : {-16.0, -12.4, -8.8})
                                    s.part("sand", 4, b.on_body(text("l:-7,{},.45 -2,{},.45 4,{},.45", y, y + 1.6, y)), 0);
                                s.form("bone", 4, b.on_body("e:-6.6,-4.6,1.5,1.3"), 1);
                            }));
}

PICTURES {
    static const auto PAINT = [] {
        // Tied by one hand only; the other one drags the stake.
        return standing(dressed(48, 40, SECOND_DEAD, {.hand = {9, -26}, .other = {-9, -9}, .body = {0.6, 0.4}, .stride = 1.4},
                                {.skin = "corpse", .trunk = "slate", .sleeve = "white", .sleeved = 0.6, .trousers = "white", .boots = "corpse", .level = 4}, grid(R"(
..........
..cdddddc.
.cdeeeeddc
.cdeeddddd
.bbbbddbbd
.hcd#dd#d.
hhcddddde.
hgbcd##dc.
.h.c###c..
.g..bccb..
)", {"corpse", "ink"}), 1.4, {}, [](Sprite& s, const Biped& b) {
                                    s.part("sand", 4, b.on_body("l:-4.4,-14,1 0,-12,1.1 4.6,-10,1"), 1).tone(2, b.on_body("d:-3,-14 0,-12 3,-11"));
                                }, [](Sprite& s, const Biped& b) {
                                    s.form("wood", 4, b.on_body("l:-11,-16,1.3 -9,-9,1.3 -8.4,-1,1"), 2);
                                    s.part("sand", 4, b.on_body("l:-10.4,-10,1 -7.4,-9,1|l:8.4,-24.4,1.2 10.4,-24,1"), 1);
                                }));
    };
    add_picture(monster("tide_drowned_b"), 0, 0, [] { return Picture(PAINT()); });
    add_picture(monster("tide_drowned_b_crouch"), 0, 0, [] { Sprite s = PAINT(); return Picture(sunk(s, s.height() - 8, 3)); });
}

PICTURE(monster("salt_corpse_b"), 0, 0) {
    // The salt grows on his head and shoulders and bends him down.
    return standing(dressed(52, 44, SECOND_DEAD, {.hand = {9, -8}, .other = {-7, -13}, .body = {1.4, 1}, .stride = 1.2},
                            {.skin = "corpse", .trunk = "sea", .sleeve = "sea", .sleeved = 0.5, .trousers = "slate", .boots = "lime", .belt = "sand", .level = 3}, grid(R"(
......j....
.j...ij.j..
.ij.iji.ij.
.ihijjjihi.
.hijjjjjih.
..hijjjiih.
..dbbbdbbd.
..d*#cd*#d.
..bcdd#dd..
...b####c..
....bccc...
)", {"corpse", "brine"}), 2.4, {}, {}, [](Sprite& s, const Biped& b) {
                                s.form("brine", 3, b.on_body("p:-9,-13 -9.6,-19 -6,-22 -3,-18 -3.6,-14"), 2).tone(1, b.on_body("d:-5,-15 -6,-14 -4,-17")).tone(5, b.on_body("d:-8,-19 -7,-20"));
                                s.form("brine", 3, b.on_body("p:3,-16 5.6,-21 9,-19 8.6,-14 5,-13"), 2).tone(1, b.on_body("d:7,-15 6,-14")).tone(5, b.on_body("d:5,-19"));
                                s.part("brine", 4, b.on_body("p:1,-1 2,-5 4,-4 5,-.6|d:-2,-10 -1,-9 0,-11"), 0);
                            }));
}

PICTURE(monster("frozen_traveler_b"), 0, 0) {
    // With a staff and a blue scarf, but without a pack.
    Build build{.height = 27, .shoulder = 4.8, .waist = 3.8, .hip = 4, .arm = 1.65, .leg = 1.7, .legs = 0.32, .trunk = 0.34, .head_x = 1};
    return standing(dressed(48, 40, build, {.hand = {-1.6, -12}, .other = {8, -15}, .body = {1.2, 0.6}, .stride = 1},
                            {.skin = "ice", .trunk = "canvas", .sleeve = "canvas", .glove = "blue", .trousers = "slate", .boots = "leath", .skirt = "canvas", .hem = 3, .wide = 6, .belt = "blue", .level = 3}, grid(R"(
...klllk...
..lmnnnml..
.lmnoonnml.
.lmnnnnnml.
.kllllllllk
.lcdddddcl.
..db##d##..
..dd#dd#d..
.hijjjjjih.
..hhiiiihh.
...hhhhh...
)", {"ice", "blue", "fur"}), 1.8, {}, {}, [](Sprite& s, const Biped& b) {
                                s.part("wood", 4, b.on_body("l:9,-1,.9 9.4,-25,.9"), 1);
                                s.part("blue", 4, b.on_body("l:-3,-18,1.4 -7,-15,1.2 -9,-11,.8"), 1);
                                s.part("cold", 5, b.on_body("p:-5,-3 -4,0 -3,-3 -2,-.4 -1,-3|p:3,-3 4,0 5,-3|p:7.6,-24 9,-29 10.6,-24"), 0);
                            }));
}

PICTURE(monster("royal_guard_b"), 0, 0) {
    // Without shield and visor, in a torn cloak.
    Build build{.height = 32, .shoulder = 5.6, .waist = 3.2, .hip = 3.6, .arm = 1.35, .leg = 1.4, .legs = 0.37, .trunk = 0.32, .head_x = 0.6};
    return standing(dressed(64, 60, build, {.hand = {6, -15}, .other = {-9, -18}, .stride = 1.6},
                            {.skin = "bone", .trunk = "rust", .sleeve = "", .glove = "rust", .trousers = "bone", .boots = "iron", .skirt = "red", .hem = 8, .wide = 5, .belt = "bronze", .level = 3}, grid(R"(
...kkkk...
..lmnnmlk.
.lmnoonmlk
.mnnnnnnml
.uvvvwwvvu
.deeeeeedl
.e##ee##el
.d*#de*#d.
.cddd#ddd.
..deeeedc.
..b#d#d#..
...bcdcb..
)", {"bone", "", "rust", "", "bronze"}), 1.4, [](Sprite& s, const Biped& b) {
                                s.form("red", 2, b.on_body("-4,-22! -9,-19 -13,-11 -16,-6! -11,-7 -11,-3! -7,-6 -4,-4!"), 4).tone(1, b.on_body("k:-7,-17 -11,-8|k:-5,-15 -8,-7"));
                            }, [](Sprite& s, const Biped& b) { s.part("bronze", 3, b.on_body("k:-3,-14 3,-14|k:0,-20 0,-16"), 0); }, [](Sprite& s, const Biped& b) {
                                s.form("bronze", 4, b.on_body("e:-6.6,-21,3.4,2.8"), 3).rim(5, "ul");
                                s.form("bone", 3, b.on_body("e:6.2,-21,1.8,1.6"), 2);
                            }));
}

PICTURE(monster("royal_guard_c"), 0, 0) {
    // A night watchman, with a rain hat, a long coat and a horn.
    Build build{.height = 32, .shoulder = 5.4, .waist = 3.6, .hip = 3.8, .arm = 1.35, .leg = 1.4, .legs = 0.37, .trunk = 0.32, .head_x = 0.6};
    return standing(dressed(64, 60, build, {.hand = {6, -15}, .other = {-8, -10}, .stride = 0.9},
                            {.skin = "bone", .trunk = "sand", .sleeve = "sand", .sleeved = 0.8, .glove = "leath", .trousers = "bone", .boots = "iron", .skirt = "sand", .hem = 4, .wide = 6.4, .belt = "leath", .level = 4}, grid(R"(
.....lmml.....
...klmnnmlk...
..klmnoonmmlk.
.klmmnnnnmmmlk
klmmmmmmmmmmlk
..kkkkkkkkkk..
...d##ee##d...
...d*#de*#d...
...cddd#ddd...
....deeeed....
....b#d#d#....
.....bcdcb....
)", {"bone", "", "iron"}), 1.8, {}, [](Sprite& s, const Biped& b) {
                                s.part("gold", 4, b.on_body("d:0,-18 0,-15 0,-12 0,-9"), 0);
                                s.part("leath", 3, b.on_body("l:-4.6,-21,.8 0,-16,.8 4.4,-11,.8"), 1);
                            }, [](Sprite& s, const Biped& b) {
                                s.form("bone", 4, b.on_body("l:-6,-12,1 -10,-10,1.6 -12.6,-13,2.4"), 2).tone(2, b.on_body("e:-13.4,-14,1.4,1"));
                                s.part("grass", 4, b.on_body("l:6,-20,.9 8,-15,.7 7,-10,.4"), 1);
                            }));
}

PICTURE(monster("hollow_watcher_b"), 0, 36) {
    // Without a head: only eyes above the collar.
    Build build{.height = 33, .shoulder = 5.8, .waist = 3.8, .hip = 4, .arm = 1.6, .leg = 1.7, .legs = 0.37, .trunk = 0.32, .head_x = 0.4};
    return standing(dressed(52, 44, build, {.hand = {9, -12}, .other = {-10, -15}, .stride = 1.2},
                            {.skin = "steel", .trunk = "steel", .sleeve = "slate", .glove = "steel", .trousers = "slate", .boots = "steel", .skirt = "rust", .hem = 10, .wide = 5, .belt = "gold", .level = 4}, grid(R"(
....l..l....
...ml..lm...
..mnl..lnm..
..nnmllmnn..
..n######n..
..n######n..
..m#*##*#m..
..m######m..
..lm####ml..
...lmnnml...
....llll....
)", {"", "", "steel"}), 2.2, {}, [](Sprite& s, const Biped& b) {
                                s.part("ink", 0, b.on_body("p:-3,-21 2.6,-20 1,-14 -1,-13"), 1);
                                s.part("gold", 4, b.on_body("k:-4,-23 4,-23"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                s.form("steel", 4, b.on_body("e:-7,-22.4,3.6,3"), 3).rim(5, "ul");
                                s.part("rust", 3, b.on_body("l:6,-22,1.4 9,-17,1.1 8,-12,.5"), 1);
                            }));
}

PICTURE(monster("hollow_watcher_c"), 0, 36) {
    // He carries his helmet, which has eyes, under his arm.
    Build build{.height = 36, .shoulder = 6.4, .waist = 3.8, .hip = 4, .arm = 1.7, .leg = 1.7, .legs = 0.37, .trunk = 0.32, .head_x = 0.4};
    return standing(dressed(52, 44, build, {.hand = {9, -12}, .other = {-9, -14}, .stride = 0.8},
                            {.skin = "steel", .trunk = "steel", .sleeve = "rust", .glove = "steel", .trousers = "slate", .boots = "steel", .skirt = "slate", .hem = 5, .wide = 5.6, .belt = "gold", .cape = "slate", .level = 4}, grid(R"(
..lmnnnnml..
.lm######ml.
.mn##**##nm.
..mnnnnnnm..
...lmmmml...
)", {"", "", "steel"}), 1, {}, [](Sprite& s, const Biped& b) {
                                s.part("gold", 4, b.on_body("k:-4,-21 4,-21|k:0,-20 0,-15"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                for (int side : {-1, 1})
                                    s.form("steel", side < 0 ? 4 : 3, b.on_body(text("e:{},-23,3.8,3", side * 7.4)), 3).rim(5, "u");
                                s.form("steel", 4, b.on_body("-14.6,-11! -14.6,-17 -11,-20 -7,-17 -6.6,-11! -8,-8 -12,-7.4"), 4);
                                s.part("ink", 0, b.on_body("r:-13,-15,5.4,4.4"), 0).tone(4, b.on_body("d:-12,-13 -10,-13"), "glowb");
                            }));
}

PICTURE(monster("zealot_b"), 0, 27) {
    // His hood is down, and he swings the rope with which he whips himself.
    Build build{.height = 25, .shoulder = 4.6, .waist = 3, .hip = 3.2, .arm = 1.35, .leg = 1.5, .legs = 0.34, .trunk = 0.3, .head_x = 1};
    return standing(dressed(44, 36, build, {.hand = {5, -11}, .other = {-8.4, -13}, .body = {0.4, 0.4}, .stride = 1.2},
                            {.skin = "skin", .trunk = "red", .glove = "skin", .trousers = "skin", .boots = "earth", .skirt = "red", .hem = 3, .wide = 5, .belt = "canvas"}, grid(R"(
..cdddc...
.cdeeedd..
.deeeeddd.
.ddedddddc
.cb##d##d.
.cd#pd#p#.
.cdddcddd.
hhcd###dhh
ghhd#@#hhg
.gghhhhgg.
)", {"skin", "red", "", "glow"}), 2, {}, {}, [](Sprite& s, const Biped& b) {
                                s.part("canvas", 4, b.on_body("l:-8.4,-13,.7 -11,-9,.7 -10,-5,.7 -12,-2,.5"), 0);
                                s.part("glowr", 2, b.on_body("k:-2,-12 2,-12|k:0,-14 0,-10"), 0);
                            }));
}

PICTURE(monster("zealot_c"), 0, 27) {
    // He carries a beam on his shoulders.
    Build build{.height = 24, .shoulder = 4.4, .waist = 3, .hip = 3.2, .arm = 1.35, .leg = 1.5, .legs = 0.34, .trunk = 0.3, .head_x = 1.6};
    return standing(dressed(48, 36, build, {.hand = {5, -11}, .other = {-10, -13.6}, .body = {1, 0.4}, .stride = 1.4},
                            {.skin = "skin", .trunk = "canvas", .glove = "red", .trousers = "skin", .boots = "earth", .skirt = "red", .hem = 4.4, .wide = 4.8, .belt = "red"}, grid(R"(
..hhihh..
.hiijiih.
.cdeeddc.
.hhhhhhhh
.gggggggh
.cdddcddh
.cd###dch
..c#@#c.h
...ccc...
)", {"skin", "red", "", "glow"}), 1.8, [](Sprite& s, const Biped& b) {
                                s.form("wood", 4, b.on_body("l:-14,-14,1.5 13,-16,1.5"), 2).tone(2, b.on_body("d:-12,-14 -6,-14 9,-15"));
                            }, {}, [](Sprite& s, const Biped& b) {
                                s.part("sand", 4, b.on_body("l:-10.6,-16,.8 -10,-11.6,.8"), 0);
                                s.part("glowr", 2, b.on_body("k:-1,-13 3,-13|k:1,-15 1,-11"), 0);
                            }));
}

PICTURES {
    // White hounds with a worn mane. Their dark outline is the same.
    for (const char* pose : {"", "_crouch", "_charge"})
        add_picture(monster(text("snow_wolf_b{}", pose)), 0, 0, [pose] {
            Picture wolf = painted(monster(text("snow_wolf{}", pose)));
            Mask mane = Sprite(wolf.width(), wolf.height()).mask("9,0! 33,0! 30,5 23,6.4 16,6.8 11,8!");
            for (int y = 0; y < wolf.height(); y++)
                for (int x = 0; x < wolf.width(); x++) {
                    Colour old = wolf.get(x, y);
                    for (int level = 1; level < LEVELS; level++)
                        if (Colour grey = tone("slate", level).colour(), white = tone(level < 3 ? "rime" : "white", level).colour(); grey.r == old.r && grey.g == old.g && grey.b == old.b)
                            wolf.set(x, y, {white.r, white.g, white.b, old.a});
                    if (mane.at(x, y) && *pose != '_')
                        wolf.set(x, y, {});
                }
            return wolf;
        });
}

PICTURE(monster("bone_crossbow_b"), 0, 0) {
    // without a hat, in the remains of a coat
    return skeleton({.cloth = "rust", .eyes = "glowg", .pose = {.hand = {6, -13}, .other = {3, -13}, .body = {-0.4, 0.6}, .stride = 0.6, .draws = true}}, [](Sprite& s, const Biped& b) {
        s.form("rust", 3, b.on_body("-4,-19! 4,-19 5,-8 6,-3! 2,-5 -1,-2! -4,-5 -7,-2! -6,-10"), 4).tone(1, b.on_body("k:-3,-15 -4,-5|k:2,-15 3,-6"));
    }, [](Sprite& s, const Biped& b) {
        s.part("teal", 3, b.on_body("l:-3.6,-25.6,1 1,-26.6,1 5.6,-25.4,1|l:-3.6,-25,1 -7,-23,.9 -8,-20,.5"), 1).tone(4, b.on_body("k:-2,-27 3,-27"));
    });
}

PICTURE(monster("corpse_b"), 0, 0) {
    // A corpse in a shirt, with both hands on its swollen belly.
    Build build{.height = 27, .shoulder = 5, .waist = 5.6, .hip = 4.6, .arm = 1.5, .leg = 1.8, .legs = 0.3, .trunk = 0.38, .head_x = 0.4};
    return standing(dressed(44, 36, build, {.hand = {4, -10}, .other = {-3, -9}, .head = {0.6, 0.8}, .stride = 1}, {.skin = "toad", .trunk = "canvas", .trousers = "violet", .boots = "toad", .skirt = "canvas", .hem = 6, .wide = 6, .level = 3}, grid(R"(
..lmnnml..
.lmnnnnml.
.mmlllllmm
.cdedddddl
.bcdbddbbd
.bcd##dd##
.bcdddddbd
..cddccddc
..bd####d.
...bcddc..
)", {"toad", "", "canvas"}), 1.4, {}, [](Sprite& s, const Biped& b) {
                                s.form("canvas", 4, b.on_body("e:.4,-12,6,5"), 6);
                                s.part("red", 2, b.on_body("p:-1,-14 1.6,-13 2,-10 0,-9"), 0);
                            }));
}

PICTURE(monster("tide_crab_b"), 0, 13) {
    // with one large claw, and water weeds on its back
    return figure(R"(
.ddd..............
deeed..d@...@d....
ddeed..d#...#d.dd.
dd.dd...d.i.d.ddd.
.ddd..ghijhig..cd.
..cdcghiijihggdc..
...cddhheeihddddc.
....deeeddeeddd...
..cdddddddddddddc.
.c.cd#ddddd#dc.c..
c..c.cd###dc.c..c.
...c...c.c...c....
)", {"imp", "grass"}).crop(0, 1, 20, 13).limb(Limb::LEFT_LEG, "r:0,8,6,5|r:11,10,4,3").limb(Limb::RIGHT_LEG, "r:15,8,5,5|r:7,10,4,3");
}

PICTURE(monster("flame_archer_b"), 0, 0) {
    // without a helmet: the skull burns
    return bone_archer({.bone = "coal", .cloth = "rust", .eyes = "glow"}, {}, [](Sprite& s, const Biped& b) {
        s.part("fire", 3, b.on_body("-4.4,-24! -7,-27.4! -4,-27 -3.4,-31.4! -.4,-28.6 2.4,-32! 3.4,-28 6.4,-29.4! 5,-25 1,-25.6"), 0).tone(4, b.on_body("-3,-25.4 -2.6,-28.6! 0,-27 2,-29.6! 3.4,-26.4"));
        s.form("rust", 4, b.on_body("e:-5,-19,3,2.4"), 2).rim(5, "ul");
        s.part("lava", 4, b.on_body("k:-2,-15 1,-13 3,-16|k:-2,-10 2,-11"), 0);
    });
}

PICTURE(monster("skeleton_archer_b"), 0, 0) {
    // with a feathered cap and a quiver at the hip
    return bone_archer({.cloth = "leath"}, [](Sprite& s, const Biped& b) {
        s.form("leath", 4, b.on_body("l:-4,-12,1.6 -8,-5,1.5"), 2);
        s.part("white", 4, b.on_body("k:-3,-15 -4,-12|k:-1,-15 -3,-12"), 0);
    }, [](Sprite& s, const Biped& b) {
        s.form("green", 4, b.on_body("-5,-24.6! -3.6,-28 1,-29 5,-27 8.4,-24.8! 2,-25.4"), 3);
        s.part("red", 4, b.on_body("l:-2,-27,.8 -6,-31,.8 -9,-31.6,.4"), 1);
    });
}

PICTURE(monster("icicle_thrower_b"), 0, 0) {
    // His hood is full of snow, and an icicle grows from his sleeve.
    Build build{.height = 27, .shoulder = 5.2, .waist = 4.4, .hip = 4.2, .arm = 1.75, .leg = 1.75, .legs = 0.32, .trunk = 0.34, .head_x = 0.6};
    return standing(dressed(44, 40, build, {.hand = {9, -20}, .other = {-10, -17}, .stride = 1.4},
                            {.skin = "ice", .trunk = "blue", .sleeve = "blue", .glove = "ice", .trousers = "slate", .boots = "fur", .skirt = "blue", .hem = 5, .wide = 5.6, .belt = "canvas", .level = 3}, grid(R"(
...nooo...
..lnoonml.
.lmnnnnmml
.lmmllllml
.lmcddddcl
.lmb##d##l
.lmd*#d*#l
.klcdddddk
..klcddlk.
...kkkkk..
)", {"ice", "", "white"}), 1.6, {}, {}, [](Sprite& s, const Biped& b) {
                                s.part("cold", 4, b.on_body("p:8,-19 10.6,-19 15,-28 7.6,-22|p:-12,-17 -9,-18 -10,-9"), 1).tone(5, b.on_body("k:9,-20 13,-26|k:-11,-16 -10,-12"));
                            }));
}

PICTURE(monster("barnacle_spitter_b"), 0, 26) {
    // Two barnacles grown together, of which only the lower one spits.
    Sprite s(36, 26);
    s.form("lime", 3, "3,25! 4,17 7,12 10,10 14,10 18,14 20,25!", 7).tone(1, "k:8,14 7,24|k:13,13 14,24");
    s.part("ink", 0, "e:11,12,3,1.8", 1);
    s.form("lime", 4, "12,25! 13,15 18,8 22,6 26,6 30,10 33,18 34,25!", 9).tone(2, "k:18,11 16,24|k:23,9 23,24|k:29,12 31,24").tone(5, "k:20,9 19,16");
    s.part("ink", 0, "e:24,9,4.6,2.6", 1);
    s.part("red", 3, "l:24,10,1.3 27,4,1.1 32,2.4,1 34,4.6,.5", 0).tone(4, "l:24,9,.6 27,3.6,.5 32,2,.4");
    for (auto [x, y, r] : {std::tuple(8, 20, 2.3), std::tuple(18, 21, 2.6), std::tuple(29, 21, 2.2)}) {
        s.form("bone", 4, text("e:{},{},{},{}", x, y, r, r * 0.9), 2);
        s.part("ink", 0, text("e:{},{},1,.8", x, y), 0);
    }
    s.dots("glow", 3, "22,9 26,9");
    return standing(s.outline().limb(Limb::SOFT, "r:0,0,36,26"));
}

PICTURE(monster("mud_imp_b"), 0, 20) {
    // with a flowering water lily on its head
    return figure(R"(
......y.y............
.....yxyxy..j........
.....hxyyxiiih.......
....hiiwwiiiiih......
...ghhhiiiiihhhg.....
......cdddddd........
......deeeeddd.......
..c..d##ded##dc..c...
..dc.d#q#d#q#ddc.dc..
..cdcdddddddddccdc...
....cc########cc.....
.....cb#n#n#n#bc.....
....cddb####bddc.....
...cdccddddddccddc...
..cdc.cddeeddc.cdc...
..dc..cdeeeeddc.cd...
..c...ccddddccc..c...
.....cddccccddcc.....
....ccccb..bccccc....
)", {"toad", "leaf", "bone", "glow", "pale"}).crop(0, 1, 23, 20).limb(Limb::LEFT_LEG, "r:0,17,11,3").limb(Limb::RIGHT_LEG, "r:11,17,12,3");
}

PICTURE(monster("slag_golem_b"), 0, 34) {
    // Without a neck, and with one arm that is a single lump.
    Sprite s(50, 34);
    auto crust = [&](int level, std::initializer_list<const char*> plates, Limb limb = Limb::BODY) {
        for (const char* plate : plates)
            s.form("basalt", level, plate, 4, 0).rim(level + 2, "u").as(limb);
    };
    s.part("lava", 2, "l:37,12,3 41,18,2.2 40,25,2.4", 0);
    crust(2, {"p:31,8 38,7 42,11 41,16 35,15", "p:37,17.4 42.6,17.6 42.6,22 37.6,22.4", "p:36.6,24 43,23.6 44.4,27 41,30 36.4,29"});
    s.part("lava", 2, "r:18,26,4,6", 0).as(Limb::LEFT_LEG);
    s.part("lava", 2, "r:28,26,4,6", 0).as(Limb::RIGHT_LEG);
    crust(3, {"p:16,26 23,26 23.6,29 15,29", "p:13.4,30 23,30 23,33 12,33"}, Limb::LEFT_LEG);
    crust(2, {"p:27,26 33,26 34,29 27,29", "p:27.4,30 36,30 37.4,33 27.4,33"}, Limb::RIGHT_LEG);
    s.part("lava", 3, "e:25,16,10.6,10.4", 0).tone(4, "e:26,17,4.4,6").tone(5, "e:26,17,2,3");
    crust(3, {"p:13,11 17,5 24,3 24,9 20,13 15,16", "p:26,3 33,5 37,11 34,16 29,13 26,9", "p:16,18 22,15 24,20 23,26 17,26", "p:28,20 30,15 35,18 33,26 27,26"});
    s.part("ink", 0, "p:18,14 32,14 29,16.4 21,16.4", 0);
    s.part("ink", 0, "p:19.6,9 24,10.6 24,13 20.6,12.4|p:31,9 27,10.6 27,13 30.4,12.4", 0);
    s.dots("glow", 3, "21,11 22,11 23,11 22,12 23,12 27,11 28,11 29,11 27,12 28,12");
    s.part("lava", 2, "l:12,12,4 8,20,5 8,28,5", 0);
    crust(3, {"p:5,12 9,5 15,4 18,9 15,14 8,16", "p:1.6,17.6 8,17 15,17.6 15.6,25 13,32 4,32.6 .8,26"});
    s.part("lava", 3, "k:5,19 7,23 5,27 8,31|k:7,23 12,24", 0);
    return standing(s.clean().outline());
}

PICTURE(monster("bat_b"), 0, 12) {
    // with very large ears
    return figure(R"(
dd....dd
ded..ded
cded.edc
.dddddd.
cdeeeedc
d#qdeq#d
cddccddc
.cd@@dc.
..cddc..
...bb...
)", {"violet", "", "", "glow"});
}
