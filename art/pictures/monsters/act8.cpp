#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The crew of the pirate ship "Black Tide".
namespace {

Bones sailor(const char* cloth, const Pose& pose) {
    Bones k{.cloth = cloth, .eyes = "glowb", .pose = pose};
    k.build.height = 27;
    return k;
}

// `raises`: he lifts hook and cutlass before a heavy blow.
Sprite captain(bool soul, bool raises = false) {
    Build build{.height = 48, .shoulder = 8, .waist = 5.6, .hip = 5.6, .arm = 2.4, .leg = 2.3, .legs = 0.36, .trunk = 0.33, .head_x = 1};
    Pose pose{.hand = {11, -24}, .other = {-13, -21}, .stride = 1};
    if (raises)
        pose = {.hand = {17, -42}, .other = {-17, -39}, .stride = 1};
    Sprite s = dressed(84, 70, build, pose,
                       {.skin = "corpse", .trunk = "red", .sleeve = "red", .sleeved = 0.8, .trousers = "slate", .boots = "ink", .skirt = "red", .hem = 8, .wide = 9, .belt = "gold", .level = 3}, grid(R"(
.....pp............
....pqqp...........
..kkpqrrqkk........
.klllpqrqlllkkk....
klmmmmlllmmmmmmlkk.
klmnmmm#@@#mmnmmmlk
.kwwwwww@@wwwwwwwk.
....cddddddddddc...
....dbbbddbbbbdd...
....d##*dd##*#dd...
....cdd#dddd#ddc...
....icdddeeddddi...
....hicddddddcih...
....hiih#@#@hiih...
....ihijjhhjjihi...
....hi.hijjih.ih...
....i..ihijhi..i...
........hih........
)", {"corpse", "leaf", "ink", "red", "gold"}), 5, {}, [](Sprite& s, const Biped& b) {
                           s.part("white", 4, b.on_body("p:-2.6,-31 3,-31 2,-22 -1.6,-22"), 1).tone(3, b.on_body("k:-1,-29 1,-29|k:-1,-26 1,-26"));
                           s.part("gold", 4, b.on_body("k:-6,-30 -4,-20|k:6,-30 4,-20"), 0);
                           s.dots("gold", 5, text("{},{} {},{} {},{}", int(b.x(-5)), int(b.y(-28)), int(b.x(-5)), int(b.y(-25)), int(b.x(-4)), int(b.y(-22))));
                       }, [=](Sprite& s, const Biped& b) {
                           for (int side : {-1, 1}) {
                               s.form("gold", side < 0 ? 4 : 3, b.on_body(text("e:{},-34,4.4,2.6", side * 9)), 2);
                               s.part("gold", 3, b.on_body(text("k:{},-33 {},-30|k:{},-33 {},-30", side * 11, side * 11, side * 9, side * 9)), 0);
                           }
                           // The hook in place of his hand.
                           if (raises)
                               s.turn(160, b.x(-13), b.y(-21), b.x(-17), b.y(-39));
                           s.erase(b.on_body("e:-13,-20,3.2,3"));
                           s.form("bronze", 4, b.on_body("e:-13,-23,2.7,2"), 2);
                           s.part("steel", 4, b.on_body("l:-13,-21,1 -13,-17,1.1 -15.4,-15,1 -17.4,-17,.6"), 0);
                           s.straight();
                       });
    if (soul)
        for (const char* ramp : {"corpse", "red", "slate", "ink", "gold", "leaf", "white", "bronze", "steel"})
            s.swap({{ramp, "glowg"}});
    return standing(s);
}

Sprite chest(bool open) {
    Sprite s(34, 26);
    s.form("wood", 4, "p:3,14 31,14 30,24.6 4,24.6", 4).tone(2, "k:4,19 30,19");
    if (open) {
        s.form("wood", 4, "p:2,10 5,2 29,2 32,10", 5);
        s.part("gold", 4, "r:2,8.6,30,1.6|r:14,2,5,7", 0);
        s.part("ink", 0, "p:3,10 31,10 31,15 3,15", 0);
        for (int i = 0; i < 6; i++) {
            s.part("bone", 5, text("p:{},10 {},10 {},13.4", 4 + i * 4.6, 7.4 + i * 4.6, 5.7 + i * 4.6), 0);
            s.part("bone", 4, text("p:{},16 {},16 {},12.4", 6 + i * 4.4, 9 + i * 4.4, 7.5 + i * 4.4), 0);
        }
        s.form("red", 4, "l:17,14,2 22,17,1.8 25,21,1.6 24,24,1", 2);
        s.part("glow", 3, "e:10,6,1.9,1.4|e:23,6,1.9,1.4", 0).tone(0, "d:10,5 23,5", "ink");
    } else {
        s.form("wood", 4, "3,15! 4,10 9,8 25,8 30,10 31,15!", 4);
    }
    s.part("gold", 3, "r:3,14,28,1.6|r:3,14,2,10.6|r:29,14,2,10.6", 0).tone(4, "r:3,14,14,1.6");
    s.part("gold", 4, "r:15,15,4,4.4", 1).tone(0, "d:16,16 16,17 17,16 17,17", "ink");
    return s.outline();
}

}

PICTURE(monster("pirate_skeleton"), 0, 0) {
    return skeleton(sailor("red", {.hand = {5, -13}, .other = {-9.4, -11.6}, .body = {0.8, 0}, .stride = 1.2}), {}, [](Sprite& s, const Biped& b) {
        Part scarf = s.form("red", 4, b.on_body("-4.6,-21.4! -4.4,-25.4 -1,-28 3,-27.4 5.4,-23.4! 1,-24"), 3);
        scarf.tone(5, b.on_body("d:-2,-26 1,-26 3,-25"), "white");
        s.form("red", 3, b.on_body("p:-4,-23 -8,-21 -7,-18.6 -4,-21"), 1);
        s.form("green", 5, b.on_body("l:-10,-11,1.9 -11,-8,1.9|l:-9.4,-13,.8 -8.8,-15,.8"), 2);       // his parrot
    });
}
PICTURE(monster("pirate_gunner"), 0, 0) {
    return skeleton(sailor("blue", {.hand = {5, -13}, .other = {4, -13}, .body = {-0.8, 0}, .stride = 1.4, .draws = true}), {}, [](Sprite& s, const Biped& b) {
        s.form("ink", 4, b.on_body("-7,-22.4! -4,-27 1,-28.6 5,-27 8.4,-23! 2,-24.6 -3,-24"), 3).tone(4, b.on_body("l:-6,-22.6,.6 0,-24.4,.6 7,-23,.6"), "gold");
        s.part("leath", 3, b.on_body("l:-4,-16,1 3,-9,1"), 1);
        s.dots("bronze", 5, text("{},{} {},{} {},{}", int(b.x(-3)), int(b.y(-15)), int(b.x(-1)), int(b.y(-13)), int(b.x(1)), int(b.y(-11))));
    });
}
PICTURE(monster("pirate_hook"), 0, 0) {
    return skeleton(sailor("white", {.hand = {5, -13}, .other = {-8.4, -23.6}, .stride = 1}), {}, [](Sprite& s, const Biped& b) {
        for (double y : {-15.0, -13.0, -11.0})
            s.part(int(y) % 4 ? "white" : "blue", 4, b.on_body(text("r:-4,{},8,1", y)), 0);
        s.part("ink", 1, b.on_body("e:3,-21.4,1.6,1.6|l:-4,-24,.5 5,-20,.5"), 0);
        s.form("leath", 4, b.on_body("-4,-23.6! -3,-27 1,-28.4 5,-26 5,-23.6!"), 2);
        s.form("bronze", 4, b.on_body("e:-8.4,-24,1.8,1.5"), 1);
        s.part("steel", 5, b.on_body("l:-8.6,-25,.8 -8.6,-28,.8 -11,-29.4,.8 -12.6,-27,.5"), 0);
    });
}
PICTURE(monster("drowned_sailor"), 0, 0) {
    Build build{.height = 26, .shoulder = 4.8, .waist = 3.4, .hip = 3.5, .arm = 1.45, .leg = 1.6, .legs = 0.34, .trunk = 0.32, .head_x = 1.4};
    return standing(dressed(44, 36, build, {.hand = {11, -20}, .other = {-9, -20}, .body = {1, 1.4}, .stride = 0.8},
                            {.skin = "corpse", .trunk = "white", .sleeve = "white", .sleeved = 0.5, .trousers = "blue", .boots = "corpse", .belt = "sand", .level = 4}, grid(R"(
..lmmmml..
.lmnnnnmml
..hicddddh
.hibbddbbi
.ghd*#d*#.
.h.cddddd.
.i.bd###d.
.h..b##b..
....cddc..
)", {"corpse", "leaf", "blue"}), 1.6, {}, [](Sprite& s, const Biped& b) { for (double y : {-14.0, -11.0}) s.part("blue", 4, b.on_body(text("r:-4.6,{},9.4,1", y)), 0); },
                            [](Sprite& s, const Biped& b) { s.part("grass", 4, b.on_body("l:-4,-16,1 -6,-11,.8 -5,-6,.4"), 1); }));
}
PICTURE(monster("rot_rat"), 0, 9) {
    return figure(R"(
..........dd...
...ccddd.dcd...
..cdeeeeddd#d..
d.ddeeeeddddddk
.ddddddddccd@..
...cd.cdcd.....
...kk.kkkk.....
)", {"grey", "", "skin"}).limb(Limb::LEFT_LEG, "r:3,6,3,3|r:9,6,4,3").limb(Limb::RIGHT_LEG, "r:6,6,3,3");
}
PICTURE(monster("boatswain"), 0, 38) {
    Build build{.height = 34, .shoulder = 7.4, .waist = 5.6, .hip = 5.2, .arm = 2.4, .leg = 2.2, .legs = 0.32, .trunk = 0.36, .head_x = 1};
    return standing(dressed(64, 48, build, {.hand = {10, -17}, .other = {-12, -14}, .stride = 0.8},
                            {.skin = "corpse", .trunk = "corpse", .trousers = "blue", .boots = "ink", .belt = "leath", .level = 4}, grid(R"(
...cddddc...
..cdeeeedddc
.cdeeeeddddd
.ddddddddddd
hbbbbddbbbbd
idd#*dd##*#d
hicdd#ddd#dc
iihhcddddhhi
hijihhhhhjih
.hijjhijjih.
..hi.hih.h..
...h..h.....
)", {"corpse", "leaf"}), 3, {}, [](Sprite& s, const Biped& b) {
                                // A tattoo of an anchor.
                                s.part("blue", 3, b.on_body("k:0,-21 0,-15|k:-3,-17 0,-15 3,-17|k:-1,-20 1,-20"), 0);
                                s.part("sand", 4, b.on_body("l:-6,-23,1.1 0,-18,1.2 6,-12,1.1"), 1);
                            }, [](Sprite& s, const Biped& b) { s.part("gold", 4, b.on_body("e:-4.6,-26,1.5,1.6|-e:-4.6,-26,.6,.7"), 0); s.form("bone", 4, b.on_body("e:-9,-22.6,1.9,1.7|e:9,-23,1.7,1.6"), 1); }));
}
PICTURE(monster("witch_doctor"), 0, 35) {
    Build build{.height = 30, .shoulder = 5, .waist = 3.6, .hip = 3.8, .arm = 1.5, .leg = 1.6, .legs = 0.35, .trunk = 0.32, .head_x = 0.6};
    return standing(dressed(56, 46, build, {.hand = {7, -15}, .other = {-9, -16}},
                            {.skin = "dark", .trunk = "dark", .trousers = "dark", .boots = "dark", .skirt = "sand", .hem = 4, .wide = 6.4, .belt = "red", .level = 4}, grid(R"(
p...q..p..q...p
qp..rq.q.qr..pq
.rq.qrqrqrq.qr.
..rqrrqrqrrqr..
...kllllllllk..
...lmnnnnnnml..
...mnnnnnnnnm..
...mu##nn##um..
...mn#*nn*#nm..
...mnvvnnvvnm..
...lnnn##nnnl..
...lmn####nml..
....lm#@@#ml...
....klm##mlk...
.....kllllk....
)", {"dark", "", "wood", "teal", "red"}), 2, {}, [](Sprite& s, const Biped& b) {
                                for (double x : {-4.0, -2.0, 0.0, 2.0, 4.0})
                                    s.form("bone", 4, b.on_body(text("l:{},-18,.9 {},-15.4,.5", x, x)), 1);
                                s.part("white", 4, b.on_body("k:-3,-13 3,-13|k:-2,-11 2,-11"), 0);
                            }, [](Sprite& s, const Biped& b) { s.part("poison", 3, b.on_body("e:-9,-19,2.4,2.8"), 1).tone(4, b.on_body("e:-9,-18,1.2,1.4")); }));
}
PICTURE(monster("mimic"), 34, 26) { return chest(false); }
PICTURE(monster("mimic_open"), 34, 26) { return chest(true); }
PICTURE(monster("cargo_net"), 0, 34) {
    Sprite s(42, 34);
    for (int i = 0; i < 6; i++) {
        s.part("sand", 4, text("l:{},33,.9 {},14,.8 21,2,.8", 3 + i * 7.2, 7 + i * 5.6), 1);
        s.part("sand", 5, text("l:{},{},.8 21,{},.9 {},{},.8", 4 + i * 1.8, 31 - i * 4.6, 33 - i * 4.8, 38 - i * 1.8, 31 - i * 4.6), 0);
    }
    s.form("iron", 4, "e:21,3,2.7,2.3", 2);
    return standing(s.clean().outline());
}
PICTURE(monster("rotten_captain"), 0, 0) { return captain(false); }
PICTURE(monster("captain_soul"), 0, 0) { return captain(true); }
PICTURE(monster("rotten_captain_raise"), 0, 0) { return captain(false, true); }
PICTURE(monster("captain_soul_raise"), 0, 0) { return captain(true, true); }
// The captain's crew, who appear in a row when he calls them, with the things they held in their hands.
PICTURE(monster("captain_crew"), 0, 0) {
    Sprite s = skeleton(sailor("red", {.hand = {7, -17}, .other = {-6, -11}}), {}, [](Sprite& s, const Biped& b) {
        s.form("steel", 4, b.on_body("l:6,-15,1 9,-22,1.2 9,-28,.6"), 1);
        s.form("red", 4, b.on_body("-4.6,-21.4! -4.4,-25.4 -1,-28 3,-27.4 5.4,-23.4! 1,-24"), 3);
        s.form("red", 3, b.on_body("p:-4,-23 -9,-22 -8,-19.6 -4,-21"), 1);
    });
    for (const char* ramp : {"bone", "red", "steel", "glowb", "ink"})
        s.swap({{ramp, "glowg"}});
    return s;
}

PICTURE(monster("training_dummy"), 0, 30) {
    Sprite s(34, 30);
    s.form("wood", 3, "r:15.4,8,3.4,21", 3);
    s.form("wood", 4, "l:4,13,1.6 30,13,1.6", 2);
    s.form("sand", 4, "11,11! 17,9 23,11! 24,18 22,24 12,24 10,18", 6).tone(2, "k:13,14 21,21|k:12,19 17,23");
    s.part("red", 3, "e:17,17,3.6,3.6|-e:17,17,2.2,2.2|e:17,17,1,1", 0);
    s.form("sand", 4, "e:17,5.4,4.4,4.4", 4).tone(0, "d:15,5 19,5|k:16,7 18,7", "ink");
    s.part("canvas", 4, "l:13,9.6,.9 21,9.6,.9", 1);
    s.form("wood", 4, "p:10,27 24,27 26,29 8,29", 2);
    for (double x : {3.4, 30.0})
        s.part("sand", 5, text("l:{},12,1.2 {},15,.8|l:{},13,1 {},16,.5", x, x - 1, x + 1, x + 1.6), 1);
    return standing(s.clean().outline());
}
