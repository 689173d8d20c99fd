#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The drowned of act 2.
namespace {

constexpr Build SOAKED{.height = 28, .shoulder = 4.8, .waist = 3.4, .hip = 3.5, .arm = 1.45, .leg = 1.65, .legs = 0.35, .trunk = 0.31, .head_x = 1.4};

constexpr const char* DROWNED = R"(
..hig.h...
.ghijiihg.
ghicdddih.
gicdedddd.
hibbdbbddg
gic*#d*#dh
ggcddddddh
.gbcd##ddg
.g.b####cg
..g.bccb.h
..h..g..g.
.....h....
)";

void barnacles(Sprite& s, const Biped& b, std::initializer_list<Spot> spots) {
    for (Spot at : spots) {
        s.form("bone", 4, b.on_body(text("e:{},{},1.4,1.2", at.x, at.y)), 1);
        s.dots("ink", 1, text("{},{}", int(b.x(at.x)), int(b.y(at.y))));
    }
}

}

PICTURE(monster("mud_imp"), 0, 20) {
    return figure(R"(
.......j...j.........
......ij..ji..j......
.......i..i..ji......
......ccddddci.......
..c..cdeeedddc..c....
..dc.deeeeeeddc.dc...
..cdcd##ded##dcddc...
...ccd#q#d#q#ddcc....
.....cddddddddc......
.....c########cc.....
.....cb#n#n#n#bc.....
....ccdb####bccdc....
...cdccddddddccddc...
..cdc.cddeedddc.cdc..
..dc..cdeeeeddc..cd..
..c...ccddddccc...c..
.....cddccccddcc.....
....ccccb..bccccc....
)", {"toad", "grass", "bone", "glow"}).limb(Limb::LEFT_LEG, "r:0,17,11,3").limb(Limb::RIGHT_LEG, "r:11,17,12,3");
}

PICTURE(monster("lurker"), 0, 26) {
    Sprite s(32, 26);
    s.form("teal", 3, "p:13,5 15,1 18,4 21,1.6 22,6", 2);
    s.form("toad", 3, "l:21,14,2.4 26,17,2 29,13,1.6", 3);
    for (double side : {-1.0, 1.0}) {                   // squatting legs with webbed toes
        double x = 16 + side * 6;
        s.form("toad", 3, text("e:{},19.6,3.6,3.4", x + side), 3);
        s.part("toad", 4, text("{},24.8! {},22 {},22 {},24.8!", x - side * 2.4, x - side, x + side * 2, x + side * 5), 1).tone(2, text("k:{},24 {},24|k:{},24 {},24", x, x, x + side * 2, x + side * 2));
    }
    s.form("toad", 4, "9,19 9,15 11,11 18,10 22,14 23,19 20,22.6 12,22.6", 7);
    s.part("belly", 4, "12,20 12,17 16,15 20,17 20,20 16,22", 0).tone(3, "k:13,18 19,18|k:14,20 18,20");
    s.form("toad", 4, "l:10,14,2.6 5,18,2.1 3,14,1.7", 3);
    for (auto [x, y] : {std::pair(2, 11), std::pair(29, 10)})
        s.part("bone", 4, text("l:{},{},.7 {},{},.3|l:{},{},.7 {},{},.3", x, y + 2, x - 1, y - 2, x + 2, y + 2, x + 2.6, y - 2), 0);
    s.put_over(grid(R"(
..cdddddc..
.cdeeeeddc.
cd**#dd**#d
cd*##dd*##d
.cddeeddddc
.b########b
.b#k#k#k#kb
..bcccccbb.
)", {"toad", "", "bone"}), 11, 4);
    return standing(s.outline().limb(Limb::SOFT, "r:0,0,32,26"));
}

PICTURE(monster("drowned"), 0, 0) {
    return standing(dressed(44, 36, SOAKED, {.hand = {12.4, -19.6}, .other = {-6.6, -8.4}, .body = {1.8, 0.6}, .stride = 1},
                            {.skin = "corpse", .trunk = "sea", .sleeve = "sea", .sleeved = 0.5, .trousers = "slate", .boots = "corpse", .belt = "canvas", .level = 4}, grid(DROWNED, {"corpse", "leaf"}), 2.4, {},
                            [](Sprite& s, const Biped& b) { barnacles(s, b, {{-2.6, -15}, {2, -11}}); },
                            [](Sprite& s, const Biped& b) { s.part("canvas", 4, b.on_body("l:-4,-9,.7 -6,-5,.6 -5,-2,.5"), 1); }));
}

PICTURE(monster("bone_crossbow"), 0, 0) {
    Bones k{.cloth = "teal", .eyes = "glowg", .pose = {.hand = {6, -13}, .other = {3, -13}, .body = {-0.8, 0}, .stride = 1.4, .draws = true}};
    return skeleton(k, {}, [](Sprite& s, const Biped& b) {
        // A sailor's wide, soaked hat.
        s.form("slate", 4, b.on_body("-7.6,-24.6! -4,-26.4 0,-29.6 4,-26.4 8,-25! 5,-23.6 -4,-23.6"), 3).tone(3, b.on_body("r:-4,-26,9,1"), "teal");
        s.part("grass", 4, b.on_body("l:-5,-24,.8 -6,-19,.6 -5,-15,.4"), 1);
    });
}

PICTURE(monster("bloat_toad"), 0, 0) {
    return figure(R"(
...bcdc........cddc...
..bd@#dc..cc..cd@#db..
..bd##ddcdddcdddd##b..
.bcddddddeeddddddddcb.
.bdeedddeeeedddddddccb
bcdeed############ddcb
bddedd#k#k####k#k#dccb
bcdijdb##########bjicb
bdhhihcb#rr###rr#bhihb
.cdijjihccccccccchijib
.bdhijjjiihhhhiiijjhcb
bcdghijjjjjiiiijjihgdb
bdcbghiijjjjjiiihhgbcd
cdb.bghhhiiiihhhhgb.bc
dcdb.bbgghhhhggbbb.bcd
.c.c.............b.c.c
)", {"toad", "poison", "bone", "red"}).limb(Limb::SOFT, "r:0,0,24,20");
}

PICTURE(monster("rot_flies"), 0, 12) {
    auto fly = [](std::string_view rows) { return grid(rows, {"glass", "poison", "red"}); };
    const Sprite large = fly(R"(
ee.....ee
dee...eed
.ddegedd.
.mmghgmm.
.mohhhom.
..mghgm..
...fgf...
.f.f.f.f.
)"), small = fly(R"(
ee.ee
.dgd.
mhhhm
.fgf.
f...f
)"), far = fly(R"(
e.e
.g.
)");
    Sprite s(29, 12);
    s.put(far, 6, 1);
    s.put(far, 19, 8);
    s.put(far, 25, 7);
    s.put(small, 1, 5);
    s.put(small, 21, 1);
    s.put(large, 9, 2);
    return s.outline().limb(Limb::WING, "r:0,0,29,12");
}

PICTURE(monster("bog_witch"), 0, 0) {
    Build build{.height = 27, .shoulder = 4.4, .waist = 3.2, .hip = 3.4, .arm = 1.4, .leg = 1.4, .legs = 0.36, .trunk = 0.3, .head_x = 2};
    return standing(dressed(44, 40, build, {.hand = {6, -13}, .other = {-7, -12}, .body = {1, 0.6}},
                            {.skin = "toad", .trunk = "bog", .sleeve = "bog", .sleeved = 0.7, .skirt = "marsh", .hem = 1.4, .wide = 6.4, .belt = "bone", .level = 5, .legs = false}, grid(R"(
......hih.......
.....hiih.......
....ghijh.......
...ghhijih......
..ggghhiihhggg..
gghhhhhhhhhhhhhg
..gmcdddddddmg..
..mmcbbddbb.m...
..nmd*#de*#.n...
..mnddddeeeem...
..m.cd##ddde....
..n..cddc...n...
..m...cc........
)", {"toad", "leaf", "grass"}), 2.4, {}, [](Sprite& s, const Biped& b) {
                                s.part("bone", 5, b.on_body("d:-3,-15 -1,-14 1,-14 3,-15"), 0);
                                s.part("grass", 5, b.on_body("l:-3,-8,.7 -4,-4,.6 -3,-1,.4|l:2,-8,.7 3,-4,.6 2,-1,.4"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                // A toad on her shoulder.
                                s.form("poison", 3, b.on_body("e:-6.4,-17.6,2.6,2"), 2);
                                s.dots("glow", 3, text("{},{}", int(b.x(-5)), int(b.y(-19))));
                            }));
}

PICTURE(monster("bone_scribe"), 0, 0) {
    Build build{.height = 28, .shoulder = 4, .waist = 3, .hip = 3.2, .arm = 1.3, .leg = 1.3, .legs = 0.36, .trunk = 0.3, .head_x = 0.8};
    return standing(dressed(44, 40, build, {.hand = {6, -13}, .other = {-4, -12}},
                            {.skin = "bone", .trunk = "blue", .sleeve = "blue", .sleeved = 0.8, .skirt = "blue", .hem = 1.4, .wide = 5.6, .belt = "gold", .level = 3, .legs = false}, grid(R"(
.fghhhhhgf.
.ghiijiihg.
..gggggggg.
..cddddddc.
..deeeeeed.
..d##ee##e.
..d*#de*#e.
..cddd#ddc.
...deeeed..
...b#d#d#..
....bccb...
)", {"bone", "black"}), 1.2, {}, [](Sprite& s, const Biped& b) { s.part("white", 4, b.on_body("p:-1.2,-17 1.6,-17 1.2,-11 -.8,-11"), 1); }, [](Sprite& s, const Biped& b) {
                                // A roll with the names of the city's dead. It reaches the ground.
                                s.form("bone", 5, b.on_body("p:-9,-14 -3,-14 -3.4,-3 -1,-1 -8,-1 -9.4,-3"), 2).tone(2, b.on_body("k:-8,-12 -5,-12|k:-8,-10 -5,-10|k:-8,-8 -6,-8|k:-8,-6 -5,-6|k:-8,-4 -5,-4"));
                                s.form("wood", 4, b.on_body("p:-10,-15.4 -2,-15.4 -2,-13.6 -10,-13.6"), 1);
                            }));
}

namespace {

constexpr const char* ROYAL_HELM = R"(
.....pqr.....
....pqrsrq...
...klmnpqrq..
..klmnnnmkpq.
..lmnoonnml..
..mnnnnnnnm..
..mn######m..
..mn#*##*#m..
..lmdd##ddl..
..klm#d#dlk..
...kl#ddlk...
....klllk....
)";

Sprite guard(double tall, const char* plate, const char* cloth, Spot hand, bool warden) {
    double k = tall / 34;
    Build build{.height = tall - 2, .shoulder = 5.6 * k, .waist = 3.2, .hip = 3.6 * k, .arm = 1.35 * k, .leg = 1.4 * k, .legs = 0.37, .trunk = 0.32, .head_x = 0.6};
    return standing(dressed(64, 60, build, {.hand = hand, .other = {-9 * k, -12 * k}, .stride = 0.6},
                            {.skin = "bone", .trunk = plate, .sleeve = plate, .sleeved = 0.4, .glove = plate, .trousers = "bone", .boots = plate, .skirt = cloth, .hem = 8 * k, .wide = 5 * k, .belt = "gold", .cape = cloth, .level = 3},
                            warden ? grid(ROYAL_HELM, {"bone", "", plate, cloth}).doubled().crop(2, 2, 22, 22) : grid(ROYAL_HELM, {"bone", "", plate, cloth}), 2, {},
                            [=](Sprite& s, const Biped& b) {
                                // The king's coat of arms: a crown above water.
                                s.part("gold", 4, b.on_body(text("p:{},{} {},{} 0,{} {},{} {},{} {},{} {},{}", -2.4 * k, -19 * k, -1 * k, -17.6 * k, -19.6 * k, 1 * k, -17.6 * k, 2.4 * k, -19 * k, 2 * k, -15.6 * k, -2 * k, -15.6 * k)), 0);
                                s.part("gold", 3, b.on_body(text("k:{},{} {},{}", -3 * k, -14 * k, 3 * k, -14 * k)), 0);
                            },
                            [=](Sprite& s, const Biped& b) {
                                for (int side : {-1, 1})
                                    s.form(plate, side < 0 ? 4 : 3, b.on_body(text("e:{},{},{},{}", side * 6.6 * k, -21 * k, 3 * k, 2.6 * k)), 3);
                                barnacles(s, b, {{-6.4 * k, -21 * k}, {3 * k, -12 * k}});
                                s.part("grass", 4, b.on_body(text("l:{},{},.9 {},{},.7 {},{},.4", 6 * k, -20 * k, 8 * k, -15 * k, 7 * k, -10 * k)), 1);
                                if (!warden) {
                                    // The shield with the king's coat of arms.
                                    Part shield = s.form(cloth, 3, b.on_body("p:-14,-19 -9,-21 -4,-19 -4.4,-10 -9,-4.6 -13.6,-10"), 4);
                                    shield.rim(4, "ul", "bronze").rim(2, "dr", "bronze").tone(3, b.on_body("p:-12,-16 -10.4,-14 -9,-17 -7.6,-14 -6,-16 -6.6,-11.6 -11.4,-11.6"), "gold");
                                }
                                if (warden)
                                    for (double x : {-8.0, -5.0, 6.0, 9.0})
                                        s.form("bone", 4, b.on_body(text("l:{},{},1.2 {},{},.3", x, -22 * k, x * 1.25, -28 * k)), 2);
                            }));
}

}

PICTURE(monster("royal_guard"), 0, 0) { return guard(34, "iron", "teal", {6, -15}, false); }

PICTURE(monster("bone_warden"), 0, 0) {
    Build build{.height = 43, .shoulder = 7.4, .waist = 4, .hip = 4.6, .arm = 1.8, .leg = 1.9, .legs = 0.38, .trunk = 0.32, .head_x = 0.8};
    return standing(dressed(72, 60, build, {.hand = {10, -20}, .other = {-12, -18}, .stride = 0.8},
                            {.skin = "bone", .trunk = "steel", .sleeve = "steel", .sleeved = 0.4, .glove = "steel", .trousers = "bone", .boots = "steel", .skirt = "teal", .hem = 9, .wide = 7, .belt = "gold", .cape = "teal"}, grid(R"(
d..............d
ed....uvvu....de
.ed..uvxxvu..de.
.dedklmnnmlkded.
..ddlmnoonnmdd..
...lmnooonnnml..
...mnnnnnnnnnm..
...uvwwwwwwwvu..
...deeeeeeeeed..
...d###ee###ed..
...d#*##d#*##d..
...cdddd#ddddc..
....cdeeeeedc...
....b#d#d#d#b...
.....bdddddb....
......bcccb.....
)", {"bone", "", "steel", "", "gold"}), 2.4, {}, [](Sprite& s, const Biped& b) {
                                s.part("gold", 4, b.on_body("p:-4,-26 -2,-24 0,-27.4 2,-24 4,-26 3.4,-21 -3.4,-21"), 0).tone(3, b.on_body("p:0,-28 5,-28 5,-20 0,-20"));
                                s.part("steel", 2, b.on_body("k:-4,-19 4,-19|k:-3,-17 3,-17"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                for (int side : {-1, 1}) {
                                    s.form("steel", side < 0 ? 4 : 3, b.on_body(text("{},-31! {},-32 {},-27 {},-24!", side * 5, side * 11.6, side * 13, side * 6.4)), 4);
                                    for (double x : {7.4, 10.4})
                                        s.form("bone", side < 0 ? 4 : 3, b.on_body(text("l:{},-31,1.2 {},-36,.3", side * x, side * (x + 1.4))), 1);
                                }
                                s.part("grass", 4, b.on_body("l:-8,-27,1 -10,-20,.8 -9,-14,.4"), 1);
                            }));
}

namespace {

// The skeleton of a horse, seen from the side. Its feet are at `y`.
void bone_horse(Sprite& s, double x, double y) {
    for (auto [dx, l] : {std::pair(9.0, 3), std::pair(-8.0, 3), std::pair(6.0, 4), std::pair(-11.0, 4)})
        s.part("bone", l, text("l:{},{},1.5 {},{},1 {},{},1 {},{},1.1", x + dx, y - 13, x + dx + 1, y - 7, x + dx - 0.4, y - 2, x + dx + 1, y - 0.6), 1).as(leg(l == 3));
    s.part("bone", 4, text("l:{},{},1.6 {},{},1.2 {},{},1.6", x - 12, y - 16, x - 2, y - 17, x + 9, y - 16), 0);
    Part barrel = s.form("bone", 3, text("e:{},{},11.6,4.6", x - 1, y - 13.4), 5);
    for (int i = 0; i < 6; i++)
        barrel.tone(1, text("l:{},{},.7 {},{},.9 {},{},.5", x - 8 + i * 3, y - 17, x - 9 + i * 3, y - 13, x - 7.6 + i * 3, y - 9));
    s.form("bone", 4, text("l:{},{},2 {},{},1.6 {},{},1.8", x + 9, y - 16, x + 13, y - 21, x + 14, y - 24), 2);
    s.form("bone", 4, text("l:{},{},2.4 {},{},1.6 {},{},1.4", x + 13.6, y - 25, x + 18, y - 22, x + 20, y - 20), 3);
    s.part("ink", 1, text("e:{},{},1.2,1.1", x + 15, y - 24.6), 0);
    s.dots("glowg", 3, text("{},{}", int(x + 15), int(y - 25)));
    s.part("teal", 3, text("l:{},{},.9 {},{},1.4 {},{},.5|l:{},{},.9 {},{},1.3 {},{},.4", x + 12, y - 26, x + 8, y - 22, x + 5, y - 19, x - 13, y - 16, x - 17, y - 11, x - 16, y - 5), 0);
}

}

PICTURE(monster("bone_rider"), 0, 0) {
    Sprite s(60, 44);
    bone_horse(s, 29, 43);
    s.form("teal", 4, "p:24,24 34,24 35,30 29,32 23,30", 4);
    Sprite rider = skeleton({.cloth = "", .eyes = "glowg", .pose = {.hand = {8, -12}, .other = {3, -10}}}, [](Sprite& r, const Biped& b) {
        r.form("teal", 4, b.on_body("-4,-17! 2,-18 3,-10 -5,-4 -12,-2! -9,-9"), 4);
    }, [](Sprite& r, const Biped& b) { r.form("steel", 4, b.on_body("-3.6,-23.4! -3,-27 1,-28.4 4.6,-27 5.6,-23.4! 1,-24.4"), 3).tone(3, b.on_body("k:-3,-24 5,-24"), "gold"); });
    Sprite upper = rider.crop(0, 0, rider.width(), 20);
    s.put_over(upper, 29 - upper.width() / 2, 4);
    s.form("red", 4, "l:29,6,1.5 25,4,1.9 21,6,1.5 18,11,.6", 2);                         // rest of a parade plume
    s.form("bone", 4, "l:30,24,1.3 35,28,1 34,33,.9", 1);
    return standing(s.outline());
}

PICTURE(monster("drowned_sergeant"), 0, 42) {
    Build build{.height = 38, .shoulder = 7.4, .waist = 6.2, .hip = 5.8, .arm = 2.3, .leg = 2.5, .legs = 0.32, .trunk = 0.37, .head_x = 1.4};
    return standing(dressed(64, 50, build, {.hand = {10, -18}, .other = {-12, -14}, .stride = 0.8},
                            {.skin = "corpse", .trunk = "rust", .sleeve = "sea", .sleeved = 0.6, .trousers = "slate", .boots = "rust", .skirt = "sea", .hem = 7, .wide = 7, .belt = "gold", .level = 4}, grid(R"(
....klmmlk....
..klmnnnmmlk..
.klmnoonnmmlk.
klmmmmmmmmmmlk
..hcdddddddh..
..hbbbddbbbdh.
..id*##d*##dh.
..hcddddeeddi.
..h.cd####cdh.
..i.b#d#d##bi.
..h.bcddddc.h.
...h..bccb.h..
)", {"corpse", "leaf", "rust"}), 2.6, {}, [](Sprite& s, const Biped& b) {
                                s.part("rust", 2, b.on_body("k:-5,-22 5,-22|k:-6,-18 6,-18"), 0);
                                barnacles(s, b, {{-4, -20}, {3, -16}, {1, -23}});
                            }, [](Sprite& s, const Biped& b) {
                                s.form("rust", 5, b.on_body("e:-8.4,-25.4,4,3.4"), 4);
                                s.form("rust", 4, b.on_body("e:8.6,-25.4,3.6,3.2"), 4);
                                s.part("iron", 4, b.on_body("l:-7,-24,.9 0,-19,.9 6,-14,.9"), 1).tone(2, b.on_body("d:-5,-23 -3,-21 0,-19 3,-17"));
                                s.part("grass", 4, b.on_body("l:-9,-24,1 -12,-18,.8 -11,-13,.4"), 1);
                            }));
}

namespace {

Sprite colossus(bool up) {
    constexpr int ROOM = 14;                // px above the head, for the fists
    Sprite s(72, 54 + ROOM);
    s.turn(0, 0, 0, 0, ROOM);
    const char* P = "iron";
    s.form(P, 2, up ? "l:53,20,6.4 62,11,5.4 60,1,4.8 53,-5,5.6" : "l:53,20,6.4 61,28,5.4 62,38,5.6", 6);
    auto fist = [&](double x, double y, int level) {
        s.form(P, level, text("e:{},{},6.6,5.6", x, y), 5);
        for (int finger : {-3, 0, 3})
            s.part(P, level - 2, up ? text("k:{},{} {},{}", x + finger, y - 4, x + finger, y) : text("k:{},{} {},{}", x + finger, y, x + finger, y + 4), 0);
        if (!up)
            s.part("gold", level - 1, text("r:{},{},11,1.6", x - 5.5, y - 7), 0);
    };
    fist(up ? 53 : 62, up ? -5 : 41, 3);
    for (int x : {28, 45})
        s.form(P, x < 30 ? 3 : 2, text("p:{},36 {},36 {},52.6 {},52.6", x - 5.6, x + 5, x + 6.4, x - 6.4), 5).tone(2, text("k:{},43 {},43", x - 6, x + 5)).as(leg(x < 30));
    Part b = s.form(P, 3, "17,18 25,9 47,9 55,18 53,32 47,40 25,40 19,32", 14);
    // A grating in its belly, with water behind it.
    s.part("sea", 2, "p:27,22 46,22 44,35 29,35", 1).tone(4, "l:28,25,.7 34,24,.8 40,26,.8 45,25,.6").tone(5, "d:32,30 39,28 36,32");
    for (int x : {30, 34, 38, 42})
        s.part(P, 4, text("r:{},22,1.3,13", x), 0);
    b.tone(4, "k:22,17 49,17", "gold").tone(2, "k:20,20 20,32");
    s.form("sea", 3, "p:24,38 48,38 50,46 43,44 38,49 32,44 24,47", 4);
    s.form(P, 4, up ? "l:19,19,7.4 10,10,5.8 12,0,5 19,-6,5.8" : "l:19,19,7.4 11,29,5.8 10,39,6", 8);
    fist(up ? 19 : 10, up ? -6 : 42, 4);
    s.form(P, 4, "8,20! 12,9 22,7 28,13 24,20! 15,17", 6).tone(4, "k:9,19 14,16 23,18", "gold");
    s.form(P, 3, "47,12 54,8 62,11 65,20! 58,17 51,19!", 6);
    s.form(P, 4, "27,12 29,3 36,1 43,3 45,12 41,17 31,17", 7);
    s.part("ink", 0, "p:30,8 42,8 41,12 31,12", 0).tone(4, "d:33,9 33,10 39,9 39,10", "glowg");
    s.part("gold", 4, "r:35,1.6,2,14", 0);
    s.part("grass", 4, "l:14,9,1.2 9,18,1 11,27,.9 8,34,.4|l:56,12,1.2 60,21,1 57,30,.6|l:40,3,1 46,8,.9 45,15,.5|l:25,38,1 23,46,.7 25,51,.3", 1).tone(5, "d:12,12 9,19 59,19 44,7");
    for (auto [x, y] : {std::pair(20, 26), std::pair(50, 27), std::pair(24, 50), std::pair(48, 48)}) {
        s.form("bone", 4, text("e:{},{},1.9,1.6", x, y), 2);
        s.dots("ink", 1, text("{},{}", x, y));
    }
    s.straight();
    return s.clean().outline();
}

}

PICTURE(monster("sunken_colossus"), 72, 68) { return colossus(false); }
PICTURE(monster("sunken_colossus_raise"), 72, 68) { return colossus(true); }
