#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The drowned of the second act.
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
    s.form("toad", 4, "8,24.6! 8,16 11,11 18,10 23,14 24,24.6!", 7);
    s.part("belly", 4, "12,24.6! 12,18 16,15 20,18 20,24.6!", 0).tone(3, "k:13,19 19,19|k:13,22 19,22");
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
        // A sailor's wide hat, gone soft.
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
    return figure(R"(
.bc.........bc...
..cd.........cd..
fghm..bc...fghm..
.......cd........
.....fghm...bc...
.bc..........cd..
..cd.......fghm..
fghm..bc.........
.......cd........
.....fghm........
)", {"glass", "poison", "red"}).limb(Limb::WING, "r:0,0,20,14");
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
                                // A toad rides on her shoulder.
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
                                // The roll of the city, down to the ground and further.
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
                                // The arms of the king: a crown over water.
                                s.part("gold", 4, b.on_body(text("p:{},{} {},{} 0,{} {},{} {},{} {},{} {},{}", -2.4 * k, -19 * k, -1 * k, -17.6 * k, -19.6 * k, 1 * k, -17.6 * k, 2.4 * k, -19 * k, 2 * k, -15.6 * k, -2 * k, -15.6 * k)), 0);
                                s.part("gold", 3, b.on_body(text("k:{},{} {},{}", -3 * k, -14 * k, 3 * k, -14 * k)), 0);
                            },
                            [=](Sprite& s, const Biped& b) {
                                for (int side : {-1, 1})
                                    s.form(plate, side < 0 ? 4 : 3, b.on_body(text("e:{},{},{},{}", side * 6.6 * k, -21 * k, 3 * k, 2.6 * k)), 3);
                                barnacles(s, b, {{-6.4 * k, -21 * k}, {3 * k, -12 * k}});
                                s.part("grass", 4, b.on_body(text("l:{},{},.9 {},{},.7 {},{},.4", 6 * k, -20 * k, 8 * k, -15 * k, 7 * k, -10 * k)), 1);
                                if (!warden) {
                                    // The king's shield still wards the king's door.
                                    Part shield = s.form(cloth, 3, b.on_body("p:-14,-19 -9,-21 -4,-19 -4.4,-10 -9,-4.6 -13.6,-10"), 4);
                                    shield.rim(4, "ul", "gold").rim(3, "dr", "gold").tone(4, b.on_body("p:-12,-16 -10.4,-14 -9,-17 -7.6,-14 -6,-16 -6.6,-11.6 -11.4,-11.6"), "gold");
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

// A horse of bones from the side; its feet stand on `y`.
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
    }, [](Sprite& r, const Biped& b) { r.form("rust", 4, b.on_body("-4,-23.6! -3,-28 1,-29.4 5,-27.6 6,-23.6! 1,-24.6"), 3); });
    Sprite upper = rider.crop(0, 0, rider.width(), 20);
    s.put_over(upper, 29 - upper.width() / 2, 4);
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
    for (int x : {28, 45})
        s.form(P, x < 30 ? 3 : 2, text("p:{},36 {},36 {},52.6 {},52.6", x - 5.6, x + 5, x + 6.4, x - 6.4), 5).tone(2, text("k:{},43 {},43", x - 6, x + 5)).as(leg(x < 30));
    Part b = s.form(P, 3, "17,18 25,9 47,9 55,18 53,32 47,40 25,40 19,32", 14);
    // A grating for a belly; water stands behind it.
    s.part("sea", 2, "p:27,22 46,22 44,35 29,35", 1).tone(4, "l:28,25,.7 34,24,.8 40,26,.8 45,25,.6").tone(5, "d:32,30 39,28 36,32");
    for (int x : {30, 34, 38, 42})
        s.part(P, 4, text("r:{},22,1.3,13", x), 0);
    b.tone(4, "k:22,17 49,17", "gold").tone(2, "k:20,20 20,32");
    s.form("sea", 3, "p:24,38 48,38 50,46 43,44 38,49 32,44 24,47", 4);
    s.form(P, 4, up ? "l:19,19,7.4 10,10,5.8 12,0,5 19,-6,5.8" : "l:19,19,7.4 11,29,5.8 10,39,6", 8).tone(2, up ? "k:6,2 16,5" : "k:5,34 16,34");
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

// The ferryman who pulls everybody out, also those who never fell in.
PICTURE(monster("drown_hook"), 0, 66) {
    Sprite s(92, 66);
    const char* SKIN = "corpse";
    // What he has saved hangs on his back: boots, always the left one, a cradle, a rope.
    s.form("canvas", 3, "13,46! 12,24 20,14 32,14 36,30 32,48!", 8).tone(2, "k:14,24 33,18|k:13,34 34,30|k:14,42 33,40");
    for (auto [x, y, l] : {std::tuple(13, 44, 4), std::tuple(20, 48, 3), std::tuple(27, 46, 4)})
        s.form("leath", l, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 2, y - 6, x + 2, y - 6, x + 2, y - 1, x + 5, y + 1, x + 5, y + 3, x - 2, y + 3), 2);
    s.form(SKIN, 3, "l:57,28,4.6 65,35,3.8 60,36.4,3.2", 4);
    for (int x : {40, 52})
        s.form("slate", x < 46 ? 4 : 3, text("p:{},48 {},48 {},64.6 {},64.6", x - 4.4, x + 4, x + 5.4, x - 4.6), 4).as(leg(x < 46));
    Part coat = s.form("sea", 4, "35,30! 41,23 53,23 60,30! 58,42 62,58! 56,55 52,60! 46,56 41,60! 37,55 32,57! 36,42", 11).as(Limb::CLOTH);
    coat.tone(2, "k:47,30 47,55|k:41,42 39,55|k:54,42 57,53").tone(5, "k:38,32 38,40");
    s.form("canvas", 4, "l:36,42,1.6 47,45,1.7 59,42,1.6", 2).tone(2, "d:39,43 42,44 45,45 48,45 51,44 54,44 57,43");
    // The ferry bell.
    s.form("bronze", 4, "p:50,46 55,46 57,53 48,53", 3).tone(5, "k:50,47 50,50");
    s.part("bronze", 3, "e:52.5,54.4,1.4,1.3", 0);
    s.form(SKIN, 4, "l:39,30,5 29,38,4.2 25,47,3.4", 5);
    for (const char* f : {"l:24,49,1.4 21,54,.8", "l:25.6,50,1.4 25,55.6,.8", "l:27.4,49,1.4 29,54,.8"})
        s.part(SKIN, 4, f, 1);
    s.put_over(grid(R"(
..cdddddddc..
.cdeeeeeddddc
.cbbbdddbbbdc
.d##*#dd##*#d
.cd##ddd###dc
.cdddddeeddc.
.ghcddddddhg.
.hihh####hih.
.gihi#d#dihg.
..hiihhhiih..
..gh.ihih.h..
...h..h.i.h..
...g..h..g...
......g......
)", {SKIN, "leaf"}), 42, 19);
    // A hat of reeds like a roof.
    Part hat = s.form("sand", 4, "25,20! 36,12 47,2 49,2 60,12 71,20! 60,21.6 48,22 36,21.6", 9);
    hat.tone(2, "k:47,4 33,19|k:48,4 48,21|k:49,4 63,19|k:47,4 40,20|k:49,4 56,20").tone(3, "k:30,18 66,18");
    s.part("grass", 4, "l:30,20,1 28,27,.8 30,33,.4|l:66,20,1 68,26,.8 66,31,.4|l:60,21,.8 61,26,.5", 1);
    return standing(s.clean().outline());
}

// He bit into the chain of the sluice eleven years ago and hasn't let go.
PICTURE(monster("iron_jaw"), 0, 70) {
    Sprite s(100, 70);
    const char* H = "toad";
    for (int i = 0; i < 8; i++)
        s.part("iron", i % 2 ? 3 : 4, text("e:{},{},{},{}", 4 + i * 4.4, 52 - i * 1.2, i % 2 ? 3.4 : 2.4, i % 2 ? 2.2 : 3), 1);
    for (int i = 0; i < 7; i++)
        s.part("iron", i % 2 ? 2 : 3, text("e:{},{},{},{}", 96 - i * 4.4, 54 - i * 1.4, i % 2 ? 3.4 : 2.4, i % 2 ? 2.2 : 3), 1);
    s.form(H, 2, "l:72,26,8 84,36,7 86,50,5.6 83,60,6", 8);
    for (int x : {37, 63})
        s.form(H, x < 50 ? 4 : 3, text("l:{},54,8 {},62,6.4 {},64,5.4", x, x, x), 6).as(leg(x < 50));
    s.form(H, 4, "20,34 27,18 42,9 58,9 73,18 80,34 76,50 64,60 36,60 24,50", 22);
    s.form("leath", 3, "p:27,54 73,54 71,63 61,66 50,62 39,66 29,62", 6).tone(4, "r:27,54,45,2", "rust");
    s.form(H, 4, "l:27,26,9 15,38,7.6 13,51,6 17,60,6.4", 10);
    s.part(H, 2, "k:12,60 12,66|k:17,61 17,67|k:22,60 22,65|k:79,60 79,65|k:84,60 84,66", 0);
    // The head is nearly all jaw.
    s.form(H, 4, "30,20 36,8 50,3 64,8 70,20 68,30 32,30", 14);
    s.part("ink", 0, "p:35,15 45,19 44,23 37,22|p:65,15 55,19 56,23 63,22", 1).tone(4, "e:41,20,1.8,1.5|e:59,20,1.8,1.5", "glow");
    s.form(H, 5, "l:33,13,1.5 45,17.6,1.9|l:67,13,1.4 55,17.6,1.9", 2);
    s.part("ink", 0, "27,30 50,25 73,30 71,44 50,50 29,44", 1);
    for (int i = 0; i < 9; i++)
        s.part("iron", i % 2 ? 3 : 4, text("e:{},{},{},{}", 28 + i * 5.5, 37 + (i > 4 ? 8 - i : i) * 0.4, i % 2 ? 3.6 : 2.2, i % 2 ? 2.2 : 3.4), 1);
    for (int i = 0; i < 7; i++) {
        double x = 32 + i * 6, tall = i == 0 || i == 6 ? 9 : 6.4;
        s.part("iron", i < 4 ? 5 : 4, text("p:{},{} {},{} {},{}", x - 2.6, 27.6 - (i > 3 ? 6 - i : i) * 0.6, x + 2.6, 27.6 - (i > 3 ? 6 - i : i) * 0.6, x, 27.6 + tall), 1);
    }
    Part jaw = s.form("iron", 3, "p:24,33 30,38 33,44 50,47 67,44 70,38 76,33 77,46 69,56 50,60 31,56 23,46", 8);
    jaw.tone(4, "k:26,40 31,48 50,51").tone(3, "d:36,54 43,56 58,56 66,52 29,50", "rust").tone(5, "d:28,44 40,53 60,53 72,44");
    for (int i = 0; i < 6; i++) {
        double x = 35 + i * 6;
        s.part("iron", i < 3 ? 5 : 4, text("p:{},{} {},{} {},{}", x - 2.6, 47.6, x + 2.6, 47.6, x, 40), 1);
    }
    s.form("canvas", 4, "31,12! 34,3 50,0.8 66,3 69,12! 60,7.6 50,6.6 40,7.6", 5).tone(3, "k:34,8 50,4 66,8");
    return standing(s.clean().outline());
}

// The old king calls the roll of a drowned city, night after night.
PICTURE(monster("bone_king"), 0, 88) {
    Sprite s(104, 88);
    // Cloak of weed, heavy with water.
    s.form("leaf", 4, "34,34! 42,26 62,26 70,34! 76,56 84,78! 78,80 74,86! 66,82 36,82 30,86! 26,80 19,78! 28,56", 14).as(Limb::CLOTH);
    for (const char* fold : {"l:36,40,.6 30,60,1.3 26,78,1.4", "l:68,40,.6 74,60,1.3 78,78,1.4"})
        s.part("grass", 5, fold, 0);
    Part robe = s.form("sea", 4, "42,48! 62,48! 64,62 70,84! 64,83 60,86.6! 52,84 44,86.6! 40,83 34,84! 40,62", 13).as(Limb::CLOTH);
    robe.tone(2, "l:47,54,.5 44,70,1.2 42,84,1.4|l:57,54,.5 60,70,1.2 63,83,1.4").tone(5, "l:45,54,.4 41,70,.8 38,82,.9").tone(4, "k:35,81 44,83 52,81 60,83 69,81", "gold");
    // Ribs, with a green light where the heart was.
    s.part("ink", 1, "40,31 52,27 64,31 63,44 58,50 46,50 41,44", 1);
    s.part("glowg", 2, "e:51,38,4,4.4", 0).tone(4, "e:50.4,37.4,1.8,2");
    s.part("bone", 4, "r:51,29,2,21", 0);
    for (int i = 0; i < 5; i++) {
        double y = 31 + i * 3.6, w = 11 - i * 1.1;
        s.part("bone", 4, text("l:{},{},1 {},{},1.1 51,{},.9", 52 - w, y + 2.4, 52 - w * 0.6, y + 0.4, y), 1);
        s.part("bone", 3, text("l:{},{},1 {},{},1.1 53,{},.9", 52 + w, y + 2.4, 52 + w * 0.6, y + 0.4, y), 1);
    }
    s.form("gold", 3, "p:42,48 62,48 62.6,51.6 41.4,51.6", 2).tone(4, "e:52,50,2.4,2", "glowg");
    // The right hand with the sword; the left with the roll.
    s.form("bone", 3, "l:66,32,2.4 74,41,1.9 67,42.6,1.9", 2);
    s.form("bone", 4, "l:38,32,2.6 28,41,2 21,37,1.8", 2);
    s.form("bone", 5, "p:12,30 24,33 23,41 20,60 12,62 9,58 11,42", 4).tone(2, "k:13,35 21,37|k:13,39 20,41|k:13,43 20,44|k:12,47 19,48|k:12,51 18,52|k:12,55 17,56");
    s.part("red", 3, "e:14,60,2,2", 1);
    for (const char* f : {"l:21,36,1.3 17,33,1", "l:21,38,1.2 17,37.4,1"})
        s.part("bone", 4, f, 1);
    for (int side : {-1, 1}) {
        s.form("gold", side < 0 ? 4 : 3, text("{},27! {},24 {},29 {},37! {},34", 52 + side * 11, 52 + side * 18, 52 + side * 22, 52 + side * 20, 52 + side * 13), 5);
        for (double x : {15.0, 19.0})
            s.form("bone", side < 0 ? 4 : 3, text("l:{},26,1.6 {},17,.4", 52 + side * x, 52 + side * (x + 2)), 2);
    }
    // Beard of weed and the long skull.
    s.form("grass", 5, "43,24! 46,30 58,30 61,24! 62,36 57,47 52,52! 47,46 42,36", 7).tone(3, "k:48,31 50,46|k:55,31 54,45");
    s.put_over(grid(R"(
...cdddddddddc...
..cdeeeeeeeeddd..
.cdeeeeeeeeeeddc.
.deeeeeeeeeeeddd.
.dee####ee####ed.
.de##*p##d##*p#d.
.dde#pp#dd#pp#dd.
.cddd##de#d##ddc.
..cddddd##ddddc..
...cdeed##deddc..
...b#d#e#e#d#dc..
...b#e#d#d#e#db..
....bcdddddddb...
)", {"bone", "", "", "glowg"}), 44, 14);
    Part crown = s.form("bone", 4, "p:41,19 38,3 44,10 46,1 50,9 52,-1 55,9 59,1 61,10 67,3 63.6,19 52,16", 5);
    crown.tone(3, "p:56,0 68,0 64,20 56,18");
    s.form("gold", 4, "p:40.6,16.4 52,13.6 63.8,16.4 63.8,20 52,17 40.6,20", 2).tone(4, "d:45,17 52,15 58,16", "glowg");
    return standing(s.clean().outline());
}

PICTURE(monster("bone_cage"), 0, 34) {
    Sprite s(40, 34);
    s.part("glowg", 1, "e:20,30,14,3", 0);
    for (double x : {5.0, 10.4, 16.0, 24.0, 29.6, 35.0})
        s.form("bone", x < 20 ? 4 : 3, text("l:{},32,1.6 {},20,1.7 {},9,1.3 {},3,.5", x, x + (x - 20) * 0.16, x + (20 - x) * 0.14, x + (20 - x) * 0.5), 2);
    s.form("bone", 4, "l:4,18,1.1 20,21,1.2 36,18,1.1", 2);
    return standing(s.clean().outline());
}
