#include "art/bodies/outfit.h"
#include "art/painter/bake.h"

using namespace painter;

// Figures that fight at the hero's side: Reg's mercenaries and the minions of necromancers. The game cuts their faces
// out of these pictures for the status bars (icon corners in game/actors/allies), so don't change their widths.
namespace {

std::string body(std::string_view name) { return text("assets/placeholder/characters/{}.png", name); }

constexpr Build HIRED{.height = 24, .shoulder = 4.8, .waist = 3.6, .hip = 3.6, .arm = 1.5, .leg = 1.65, .legs = 0.35, .trunk = 0.32, .head_x = 0.6};

}

PICTURE(body("merc_guard"), 34, 26) {
    return dressed(34, 26, HIRED, {.hand = {8, -11}, .other = {-7, -9}},
                   {.skin = "skin", .trunk = "red", .sleeve = "iron", .glove = "leath", .trousers = "leath", .boots = "iron", .skirt = "red", .hem = 5, .wide = 4.4, .belt = "leath"}, grid(R"(
...lmml...
..lmnnmml.
.lmnonnmml
.mnnmnnmml
lmmmmmmmmml
.kcbddbbk.
.ld#de#dl.
.lcddeedl.
..hhcchh..
..ghiihg..
...ghhg...
)", {"skin", "hair", "iron"}), 2.2, {}, [](Sprite& s, const Biped& b) { s.part("bone", 4, b.on_body("p:-1.6,-14 1.8,-14 1.8,-10.6 0,-9 -1.6,-10.6"), 0); },
                   [](Sprite& s, const Biped& b) { for (int side : {-1, 1}) s.form("iron", side < 0 ? 4 : 3, b.on_body(text("e:{},-15.6,2.4,2", side * 5.4)), 2); });
}

PICTURE(body("merc_archer"), 34, 25) {
    Build build = HIRED;
    build.height = 23;
    build.shoulder = 4.2;
    return dressed(34, 25, build, {.hand = {5, -14}, .other = {-3, -12}},
                   {.skin = "skin", .trunk = "leath", .sleeve = "red", .sleeved = 0.6, .glove = "leath", .trousers = "canvas", .boots = "leath", .skirt = "leath", .hem = 6, .wide = 4, .belt = "ink"}, grid(R"(
..u.......
.vu..mmm..
..vlmnnnml
.lmnnnnnnmml
lmmmmmmmmmmm
..hcddddd..
..h#de#dd..
..hcddeed..
..hcdcbdc..
....cddc...
)", {"skin", "blond", "green", "", "white"}), 1.2, [](Sprite& s, const Biped& b) {
                       s.form("leath", 3, b.on_body("l:-7,-17,1.5 -4,-9,1.4"), 2);
                       s.part("white", 4, b.on_body("k:-9,-21 -8,-18|k:-7,-21 -7,-18"), 0);
                   });
}

PICTURE(body("merc_mage"), 34, 25) {
    Build build = HIRED;
    build.height = 22;
    build.shoulder = 4;
    return dressed(34, 25, build, {.hand = {5, -10}, .other = {-6, -10}},
                   {.skin = "dark", .trunk = "violet", .sleeve = "violet", .sleeved = 0.8, .skirt = "violet", .hem = 1.4, .wide = 5.6, .belt = "gold", .level = 4, .legs = false}, grid(R"(
...qrrq...
..lmssmml.
.lmnossmml
.lmnnnnmml
.kmmmmmmmk
.kcddddddk
..c#dd#dd.
..cddeedd.
..hhccchh.
...hiiih..
...ghihg..
....ghg...
)", {"dark", "black", "white", "glowb"}), 2.4, {}, [](Sprite& s, const Biped& b) { s.part("gold", 4, b.on_body("p:-1,-14 1.4,-14 1.6,-2 -1,-2"), 1); });
}

PICTURE(body("bone_golem"), 0, 34) {
    Sprite s(50, 34);
    s.form("bone", 3, "l:34,12,4 41,18,3.4 41,26,3.6", 4);
    for (int x : {20, 31})
        s.form("bone", x < 25 ? 4 : 3, text("l:{},23,2.6 {},28,2.2 {},31.4,2.6", x, x - 0.4, x), 3).as(leg(x < 25));
    s.form("bone", 4, "13,11! 20,7 31,7 38,11! 35,20 31,25 20,25 16,20", 9);
    s.part("ink", 1, "k:18,14 23,15|k:28,15 33,14|k:18,17 23,18|k:28,18 33,17|k:20,20 24,21|k:27,21 31,20", 0);
    s.part("bone", 3, "r:24.6,11,2,14", 0);
    s.part("glowg", 3, "e:25.6,16,1.6,1.9", 0).tone(4, "d:25,15");
    s.form("bone", 4, "l:15,12,4.4 8,19,3.6 8,26,4", 5);
    s.form("bone", 4, "l:12,8,1.4 8,4,1 8,1.6,.4|l:16,7,1.3 14.6,2.6,.4|l:35,8,1.3 38.4,3,.4", 2);
    s.put_over(grid(R"(
.cddddddc.
cdeeeeeddd
deeeeeeeed
dd##ee##dd
dd*#dd*#dd
.ddd##ddd.
..deeeddc.
..#d#d#d..
...bddc...
)", {"bone", "", "", ""}), 21, 1);
    return standing(s.clean().outline());
}

PICTURE(body("summon_death_knight"), 38, 38) {
    Build build{.height = 34, .shoulder = 6.2, .waist = 3.8, .hip = 4, .arm = 1.8, .leg = 1.9, .legs = 0.36, .trunk = 0.32, .head_x = 0};
    return dressed(38, 38, build, {.hand = {9, -15}, .other = {-9, -15}, .stride = 0.6},
                   {.skin = "bone", .trunk = "black", .sleeve = "black", .glove = "black", .trousers = "black", .boots = "black", .skirt = "teal", .hem = 7, .wide = 5.4, .belt = "bone", .cape = "teal", .level = 4}, grid(R"(
.d......d.
.ed.kk.de.
..dlmmld..
.klmnnmlk.
.lmnonnml.
.mmnnnnmm.
.m##nn##m.
.m#p#m#pm.
.lmm##mml.
..lm##ml..
..klmmlk..
)", {"bone", "", "black", "glowg"}), 2.2, {}, [](Sprite& s, const Biped& b) { s.part("bone", 4, b.on_body("k:-3,-19 3,-19|k:-3,-17 3,-17|k:0,-21 0,-15"), 0); },
                   [](Sprite& s, const Biped& b) {
                       for (int side : {-1, 1})
                           s.form("black", side < 0 ? 5 : 4, b.on_body(text("e:{},-21.6,3,2.6", side * 7)), 3);
                       s.turn(-62, 0, 0, b.x(9), b.y(-15));
                       s.part("steel", 4, "p:2,-1.6 17,-1.6 20,0 17,1.6 2,1.6", 1).tone(4, "p:4,-.6 15,-.6 15,.6 4,.6", "glowg");
                       s.part("bone", 4, "p:1,-3.4 2.6,-3.4 2.6,3.4 1,3.4", 0);
                       s.straight();
                   });
}

PICTURE(body("summon_reaper"), 30, 40) {
    Sprite s(30, 40);
    s.part("wood", 4, "l:25,38,.9 22,3,.9", 0);
    s.form("steel", 4, "22,3! 14,0.8 6,3 2,9! 9,6.4 16,6 22,7!", 3);
    s.form("dusk", 4, "15,8 20,11 21,18 23,26 22,36! 19,33 16,38! 13,34 9,37! 9,26 9,17 10,11", 8).tone(3, "k:13,20 12,34|k:17,20 18,34").as(Limb::CLOTH);
    s.part("ink", 0, "e:15.4,15,3.6,4", 1);
    s.put(grid(".ddd.\ndeeed\n##e##\n.ded.", {"bone"}), 13, 13);
    s.dots("glowg", 4, "13,15 17,15");
    s.form("dusk", 5, "l:10,20,2.4 14,24,2 22,22,1.6", 3);
    s.form("bone", 4, "e:23,22,1.8,1.6", 2);
    return s.outline();
}

PICTURE(body("summon_bone_dragon"), 78, 40) {
    Sprite s(78, 40);
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 39 + side * at; };
        s.form("teal", side < 0 ? 3 : 2, text("{},20! {},6 {},2! {},10 {},16! {},18 {},27! {},25 {},31! {},29", x(5), x(18), x(37), x(32), x(37), x(28), x(28), x(20), x(17), x(8)), 4).as(Limb::WING);
        s.part("bone", side < 0 ? 4 : 3, text("l:{},20,1.5 {},6,1.2 {},2.4,.6|l:{},6,.8 {},15.6,.4|l:{},7,.8 {},26,.4|l:{},9,.7 {},30,.4", x(5), x(18), x(37), x(20), x(36), x(18), x(28), x(16), x(17)), 1).as(Limb::WING);
    }
    s.form("bone", 3, "l:43,30,2 50,35,1.5 58,35,1 64,31,.5", 2);
    s.form("bone", 4, "33,24 39,21 45,24 44,32 39,36 34,32", 5).tone(1, "k:35,26 43,26|k:35,29 43,29|k:36,32 42,32");
    s.part("bone", 4, "l:34,32,1.4 31,36,1.2 29,38.4,.6|l:34,33,1.2 33,38.4,.5|l:44,32,1.3 47,36,1.1 49,38.4,.5|l:44,33,1.2 45,38.4,.5", 1);
    // a long skull, seen from the front
    s.form("bone", 4, "l:34,9,1.6 30,5,1.2 29,.9,.4|l:44,9,1.6 48,5,1.2 49,.9,.4|l:36,7,1.2 35,2.4,.4|l:42,7,1.2 43,2.4,.4", 2);
    s.form("bone", 4, "32,11! 34,7 39,6 44,7 46,11! 44,16 42.4,23 39,25 35.6,23 34,16", 6);
    s.part("ink", 0, "p:33.6,11.6 38,14 36.6,16 34.4,14.6|p:44.4,11.6 40,14 41.4,16 43.6,14.6|d:38,20 40,20", 0).tone(4, "d:36,14 42,14", "glowg");
    s.part("ink", 1, "l:35.4,21.6,.4 39,23,.5 42.6,21.6,.4", 0);
    return s.clean().outline();
}

PICTURE(body("summon_lich"), 36, 34) {
    Build build{.height = 30, .shoulder = 4.4, .waist = 3.2, .hip = 3.4, .arm = 1.4, .leg = 1.4, .legs = 0.36, .trunk = 0.31, .head_x = 0};
    return dressed(36, 34, build, {.hand = {10, -18}, .other = {-10, -18}},
                   {.skin = "bone", .trunk = "violet", .sleeve = "violet", .sleeved = 0.75, .skirt = "violet", .hem = 1.4, .wide = 6.4, .belt = "gold", .level = 4, .legs = false}, grid(R"(
.p..p..p.
.qp.r.pq.
.qrqrqrq.
..deeeed.
.deeeeeed
.e##ee##e
.d#u#d#ud
.cdd##ddc
..deeeed.
..#d#d#d.
)", {"bone", "", "", "gold", "glowb"}), 1.6, {}, [](Sprite& s, const Biped& b) { s.part("gold", 4, b.on_body("p:-1.4,-17 1.4,-17 2,-2 -2,-2"), 1); },
                   [](Sprite& s, const Biped& b) { for (double x : {-10.0, 10.0}) { s.part("glowb", 2, b.on_body(text("e:{},-21,2.4,2.6", x)), 0).tone(4, b.on_body(text("e:{},-20.6,1.2,1.4", x))); } });
}

PICTURE(body("summon_banshee"), 30, 34) {
    Sprite s(30, 34);
    s.form("white", 3, "6,7! 10,3 20,3 25,8! 24,17 26,24! 21,20 20,12 10,12 9,20 3,24! 6,15", 4);
    s.form("teal", 5, "15,10 20,14 21,22 24,31! 19,28 16,33! 12,28 7,32! 9,22 10,14", 7).as(Limb::CLOTH);
    s.form("teal", 4, "l:10,16,1.8 5,20,1.4 2.6,15,1|l:20,16,1.8 25,20,1.4 27.4,15,1", 2);
    s.put_over(grid(".cdddc.\ncdeeedd\nd##e##d\nd#*d#*d\n.ddedd.\n.c###c.\n..###..\n..c#c..", {"pale"}), 12, 4);
    return s.clean().outline();
}

PICTURE(body("summon_abomination"), 52, 40) {
    Sprite s(52, 40);
    s.form("corpse", 3, "l:36,16,5 44,23,4 44,31,4", 5);
    for (int x : {20, 32})
        s.form(x < 25 ? "corpse" : "hide", x < 25 ? 4 : 3, text("l:{},30,4 {},36,3.6", x, x), 4).as(leg(x < 25));
    Part b = s.form("corpse", 4, "12,18 18,11 34,11 40,18 40,28 35,34 17,34 12,28", 12);
    b.tone(3, "28,12 40,16 40,30 33,33 30,22", "hide").tone(1, "k:28,12 31,22 33,32|k:25,15 31,16|k:27,20 33,21|k:29,26 35,27", "red");
    b.tone(2, "16,24 24,22 24,28 17,29", "red").tone(4, "d:18,25 20,24 22,25 19,27 21,27", "bone");
    s.form("hide", 4, "l:15,17,5.4 7,24,4.4 7,32,4.6", 6);
    s.part("iron", 4, "l:4,35,1 2,39,.6|l:8,36,1 8,39,.6", 1);
    s.put_over(grid(R"(
..ccddddcc..
.cdeeeedddc.
.deedddbddd.
cd@#db##ddc.
cddddd##ddc.
.cd######c..
.cb#m##m#b..
..bccccccb..
)", {"corpse", "", "bone"}), 21, 10);
    return s.clean().outline();
}

PICTURE(body("summon_wraith"), 22, 24) {
    Sprite s(22, 24);
    s.form("glowg", 2, "11,2 16,5 17,11 19,18! 15,16 13,22! 10,17 5,21! 5,12 6,5", 6).as(Limb::CLOTH);
    s.part("glowg", 4, "e:9.6,7,3,2.6", 0);
    s.part("ink", 0, "e:9,8,1.4,1.7|e:13.4,8,1.3,1.6|e:11.4,12,1.3,2", 0);
    return s.outline();
}

PICTURE(body("summon_skel_mage"), 32, 32) {
    Build build{.height = 28, .shoulder = 4, .waist = 2.8, .hip = 3, .arm = 1.1, .leg = 1.2, .legs = 0.37, .trunk = 0.3, .head_x = 0};
    return dressed(32, 32, build, {.hand = {8, -17}, .other = {-6, -11}},
                   {.skin = "bone", .trunk = "blue", .sleeve = "blue", .sleeved = 0.5, .trousers = "bone", .boots = "bone", .skirt = "blue", .hem = 4, .wide = 4.6, .belt = "gold", .level = 4}, grid(R"(
....hh....
...hiig...
..hiijhg..
.ghijjihg.
.hicdddih.
.hdeeeedh.
.h##e##eh.
.g#*d#*dg.
..cd#ddc..
..d#d#d...
)", {"bone", "blue"}), 1, {}, {}, [](Sprite& s, const Biped& b) { s.part("fire", 2, b.on_body("p:6,-17 6.4,-21 8,-25 10,-21 10,-17"), 0).tone(4, b.on_body("p:7,-17 8,-21 9,-17")); });
}

// The sword that floats above the demon hunter's shoulder.
PICTURE(body("seven_sins"), 0, 0) {
    Sprite s(46, 13);
    Part b = s.part("black", 5, "p:13,3 36,2 44.6,6.5 36,11 13,10", 0);
    b.tone(4, "p:13,6 45,6 36,11 13,10").tone(3, "p:16,5.6 35,5.6 39,6.5 35,7.4 16,7.4", "glowr").tone(4, "d:18,6 23,6 28,6 33,6", "glowr");
    s.part("black", 4, "p:18,3 20,0.6 23,3|p:27,2.6 29,0.4 32,2.4|p:18,10 20,12.4 23,10|p:27,10.4 29,12.6 32,10.6", 0);
    s.part("red", 3, "r:2,5.4,10,2.4", 0).tone(2, "k:4,5 4,7|k:7,5 7,7|k:10,5 10,7");
    s.form("gold", 4, "p:11,1 13.6,2 13.6,11 11,12 12,6.5", 2);
    s.part("glowr", 4, "e:12.6,6.5,1,1.2", 0);
    return s.outline();
}
