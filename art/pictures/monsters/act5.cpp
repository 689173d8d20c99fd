#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// What the tide leaves on the roofs: people covered with salt and shells, and the drowned.
namespace {

constexpr Build WET{.height = 28, .shoulder = 4.8, .waist = 3.4, .hip = 3.5, .arm = 1.45, .leg = 1.6, .legs = 0.35, .trunk = 0.31, .head_x = 1};

}

PICTURE(monster("tide_crab"), 0, 13) {
    return figure(R"(
.dd.............dd.
deed.d@.....@d.deed
dd.d..#d.d.d#..d.dd
.ddc...d.d.d...cdd.
..cd.cddddddddc.dc.
...cdddeeeeedddddc.
....deededeeedddd..
..cdddddddddddddddc
.c.cd#dddddddd#dc.c
c..c.cd######dc.c.c
...c..ccc..ccc..c..
)", {"imp"}).limb(Limb::LEFT_LEG, "r:0,8,6,5|r:11,10,4,3").limb(Limb::RIGHT_LEG, "r:16,8,6,5|r:7,10,4,3");
}

PICTURE(monster("gull_flock"), 0, 14) {
    return figure(R"(
..b.........b...........
..dd........dd..........
d..ee.ee#...ded.........
.deeeeepp....eed........
...ddd.......deee.......
........ddd..deeeeee#...
.........ddeeeeeeeeepp..
d....ee#...cddddddc.....
.deeeeepp....ccc........
...eed..................
...dd...................
..b.....................
)", {"white", "", "", "gold"}).limb(Limb::WING, "r:0,0,26,14");
}

// A corpse from the salt pans: salt grows in spikes from his back and in a lump on his fist.
PICTURE(monster("salt_corpse"), 0, 0) {
    return standing(dressed(52, 42, WET, {.hand = {10, -12}, .other = {-8, -7}, .body = {2, 1.4}, .stride = 0.8},
                            {.skin = "corpse", .trunk = "slate", .sleeve = "slate", .sleeved = 0.6, .trousers = "ink", .boots = "lime", .belt = "sand", .level = 3}, grid(R"(
..ij......
.hijj.ij..
.ghiijjiec
..hijeeedd
..ddeeeedd
..cbbbdbbb
..c*#cd*#c
..bcdd#dd.
...b####c.
...bc#d#..
....bcc...
)", {"corpse", "brine"}), 2.4, [](Sprite& s, const Biped& b) {
                                for (auto [x, y, tip_x, tip_y, wide] : {std::tuple(-8.0, -13.0, -15.0, -19.0, 2.2), std::tuple(-7.0, -16.0, -12.6, -26.0, 2.6), std::tuple(-4.0, -19.0, -6.4, -31.0, 2.8)})
                                    s.form("brine", 2, b.on_body(text("p:{},{} {},{} {},{}", x - wide, y + 1, tip_x, tip_y, x + wide, y - 1)), 2).tone(4, b.on_body(text("p:{},{} {},{} {},{}", x - wide, y + 1, tip_x, tip_y, x - wide * 0.2, y)));
                            }, {}, [](Sprite& s, const Biped& b) {
                                s.form("brine", 3, b.on_body("p:-8,-14 -7.4,-19 -4.6,-20.6 -2,-18.6 -2.6,-15.6 -5,-13"), 2).tone(1, b.on_body("d:-3,-16 -4,-15 -5,-14 -6,-16")).tone(5, b.on_body("d:-7,-18 -6,-19"));
                                s.form("brine", 3, b.on_body("p:5.4,-14 8,-17.4 12.4,-16 13.6,-11 10.6,-7.6 6.4,-9"), 3).tone(1, b.on_body("k:9,-15 10,-9|d:12,-12|k:6,-10 9,-12")).tone(5, b.on_body("k:7,-14 9,-16"));
                                s.part("brine", 4, b.on_body("p:-5.6,-1 -5,-4 -3,-5 -1.6,-2.6 -1.4,-.6|d:1,-12 2,-12 2,-11 0,-9"), 0);
                            }));
}

PICTURE(monster("barnacle_spitter"), 0, 26) {
    Sprite s(36, 26);
    s.form("lime", 4, "4,25! 6,16 11,8 16,5 21,5 26,9 30,17 32,25!", 10).tone(2, "k:9,12 7,24|k:13,8 13,24|k:22,8 23,24|k:27,12 29,24").tone(5, "k:15,7 14,16");
    s.part("ink", 0, "e:18,8,5.4,3", 1);
    s.part("red", 3, "l:18,9,1.4 22,3,1.2 28,2,1.1 31,4,.6|l:17,8,1 14,2,.7 11,1.4,.4", 0).tone(4, "l:18,8,.6 22,2.4,.5 28,1.4,.4");
    for (auto [x, y, r] : {std::tuple(10, 19, 2.6), std::tuple(26, 20, 2.8), std::tuple(18, 21, 2.2)}) {
        s.form("bone", 4, text("e:{},{},{},{}", x, y, r, r * 0.9), 2);
        s.part("ink", 0, text("e:{},{},1,.8", x, y), 0);
    }
    s.dots("glow", 3, "16,8 20,8");
    return standing(s.outline().limb(Limb::SOFT, "r:0,0,36,26"));
}

PICTURES {
    static const auto PAINT = [] {
        return standing(dressed(44, 36, WET, {.hand = {9, -26}, .other = {-8.6, -26.4}, .body = {0.6, 0.4}, .stride = 0.8},
                                {.skin = "corpse", .trunk = "white", .sleeve = "white", .sleeved = 0.4, .trousers = "slate", .boots = "corpse", .level = 3}, grid(R"(
..hhig.h..
.hijiihhg.
ghihcdddhh
hihcddddd.
ghcbbdbbd.
hgcd#dd#d.
g.cdddded.
..bcd##dc.
...c###c..
....bccb..
)", {"corpse", "ink"}), 1.4, {}, [](Sprite& s, const Biped& b) {
                                    // Cut ropes hang from his body.
                                    s.part("sand", 4, b.on_body("l:-4.4,-14,1 0,-13,1.1 4.6,-14,1|l:-4,-11,1 0,-10,1.1 4,-11,1"), 1).tone(2, b.on_body("d:-3,-14 0,-13 3,-14 -2,-11 1,-10"));
                                }, [](Sprite& s, const Biped& b) { s.part("sand", 4, b.on_body("l:-8.6,-24.6,1.2 -11,-20,.8 -10,-15,.6|l:8.4,-24.4,1.2 10.4,-24,1"), 1); }));
    };
    add_picture(monster("tide_drowned"), 0, 0, [] { return Picture(PAINT()); });
    add_picture(monster("tide_drowned_crouch"), 0, 0, [] { Sprite s = PAINT(); return Picture(sunk(s, s.height() - 8, 3)); });
}

PICTURE(monster("fishmonger"), 0, 0) {
    Build build{.height = 28, .shoulder = 5.6, .waist = 5.6, .hip = 4.8, .arm = 1.7, .leg = 1.8, .legs = 0.3, .trunk = 0.37, .head_x = 0.8};
    return standing(dressed(48, 36, build, {.hand = {6, -12}, .other = {-8, -11}},
                            {.skin = "toad", .trunk = "sea", .sleeve = "sea", .sleeved = 0.5, .trousers = "slate", .boots = "ink", .apron = "white", .level = 4}, grid(R"(
..lmmmml..
.lmnnnnml.
lmmmmmmmml
..cddddd..
.d**d**ddd
.d*#d*#ddd
.cdddddddd
cdd######d
.cddddddd.
..cccccc..
)", {"toad", "", "sand"}), 2, {}, [](Sprite& s, const Biped& b) { s.dots("red", 3, text("{},{} {},{} {},{}", int(b.x(-2)), int(b.y(-9)), int(b.x(1)), int(b.y(-7)), int(b.x(2)), int(b.y(-10)))); },
                            [](Sprite& s, const Biped& b) { s.form("steel", 4, b.on_body("-9,-11! -11.6,-8 -11,-3 -9,-1! -6.6,-3 -6.4,-8"), 3); s.part("steel", 4, b.on_body("p:-9,-1.4 -11,1 -7,1"), 0); s.dots("ink", 0, text("{},{}", int(b.x(-9)), int(b.y(-9)))); }));
}

PICTURE(monster("lot_caller"), 0, 40) {
    Build build{.height = 36, .shoulder = 5.2, .waist = 3.8, .hip = 4.2, .arm = 1.6, .leg = 1.6, .legs = 0.37, .trunk = 0.31, .head_x = 0.8};
    return standing(dressed(56, 50, build, {.hand = {10, -20}, .other = {-9, -16}},
                            {.skin = "corpse", .trunk = "blue", .sleeve = "blue", .sleeved = 0.8, .skirt = "blue", .hem = 1.4, .wide = 8, .belt = "sand", .level = 3, .legs = false}, grid(R"(
..lmmmmmmml..
..mnnnnnnnm..
..lmnnnnnml..
...lmnnnml...
..kllllllllk.
.kcddddddddk.
..dddddddddd.
..db##dd##bd.
..dd*#dd*#dd.
..cdddeedddc.
...dd####dd..
...cd#dd#dc..
....cd##dc...
.....cccc....
)", {"corpse", "", "ink"}), 2, {}, [](Sprite& s, const Biped& b) { s.part("white", 4, b.on_body("p:-2,-22 2.4,-22 1.6,-17 -1.2,-17"), 1); }, [](Sprite& s, const Biped& b) {
                                // A cup with lots, one of which is falling out.
                                s.form("wood", 4, b.on_body("p:-13,-21 -6,-21 -6.8,-12 -12.2,-12"), 3);
                                for (double x : {-12.0, -10.0, -8.0})
                                    s.part("bone", 5, b.on_body(text("r:{},{},1.2,6", x, -26 + std::fmod(x * x, 3.0))), 1);
                                s.part("bone", 5, b.on_body("l:10,-22,.8 12,-28,.8"), 1);
                                s.dots("red", 4, text("{},{}", int(b.x(12)), int(b.y(-28))));
                            }));
}

PICTURE(monster("wailer"), 0, 40) {
    Build build{.height = 35, .shoulder = 4.8, .waist = 3.6, .hip = 4, .arm = 1.5, .leg = 1.5, .legs = 0.38, .trunk = 0.3, .head_x = 0.4};
    return standing(dressed(60, 52, build, {.hand = {11, -25}, .other = {-11, -25}},
                            {.skin = "pale", .trunk = "ink", .sleeve = "ink", .sleeved = 0.8, .skirt = "ink", .hem = 1.4, .wide = 9, .belt = "white", .level = 4, .legs = false}, grid(R"(
....ghhhhg....
..gghiijhhgg..
.ghijjjjiihhg.
.hijnnnnnnihh.
ghinddddddnihg
hiindddddddnih
hihnb##db##nhh
hihd###d###dhh
hihdqddddqddih
hihdqd##dqdhih
ihhcd####dcdhi
ih.hd####dh.hi
h..hcd##dch..h
h...hcddch...h
.....h..h.....
)", {"pale", "black", "white", "spark"}), 2.6, {}, {}, [](Sprite& s, const Biped& b) {
                                // Sleeves of water.
                                s.part("sea", 4, b.on_body("p:-14,-22 -9,-23 -9,-12 -11,-8 -12,-12 -14,-9|p:14,-22 9,-23 9,-12 11,-8 12,-12 14,-9"), 1).tone(5, b.on_body("l:-12,-21,.5 -12,-13,.5|l:12,-21,.5 12,-13,.5"));
                            }));
}

PICTURE(monster("jellyfish"), 0, 20) {
    Sprite s(24, 20);
    for (int i = 0; i < 6; i++)
        s.part("spark", i % 2 ? 3 : 4, text("l:{},9,.7 {},13,.6 {},18,.4", 6 + i * 2.4, 5.4 + i * 2.6 + (i % 2 ? 1 : -1), 6 + i * 2.4), 0).as(Limb::CLOTH);
    s.form("spark", 4, "3,10! 4,5 8,1.6 16,1.6 20,5 21,10! 17,8.8 12,10.4 7,8.8", 6).as(Limb::SOFT);
    s.part("violet", 4, "e:12,6,3.6,2", 0);
    s.dots("white", 5, "7,4 8,3 9,3");
    return standing(s.outline());
}

PICTURE(monster("barnacle_guard"), 0, 44) {
    Build build{.height = 40, .shoulder = 7.6, .waist = 5.4, .hip = 5.4, .arm = 2.3, .leg = 2.4, .legs = 0.34, .trunk = 0.35, .head_x = 0.6};
    return standing(dressed(72, 54, build, {.hand = {13, -16}, .other = {-12, -17}, .stride = 0.8},
                            {.skin = "corpse", .trunk = "lime", .sleeve = "lime", .sleeved = 0.5, .glove = "lime", .trousers = "sea", .boots = "lime", .skirt = "sea", .hem = 9, .wide = 7, .belt = "sand", .level = 4}, grid(R"(
...klmmmlk...
..lmnnonnml..
.lmnoononnml.
.mnnnnnnnnnm.
.mn##nnn##nm.
.ln*#nnn*#nl.
.lmnnn#nnnml.
..lmn###nml..
..llm#n#mll..
...kklllkk...
)", {"", "", "lime"}), 2.4, {}, {}, [](Sprite& s, const Biped& b) {
                                // A shield made of a door covered with shells.
                                Part door = s.form("sea", 4, b.on_body("p:-19,-31 -7,-32 -6,-6 -12,-2 -19,-6"), 6);
                                door.tone(2, b.on_body("k:-15,-30 -15,-4|k:-11,-30 -11,-3"));
                                for (auto [x, y, r] : {std::tuple(-15.5, -25.5, 2.8), std::tuple(-10.0, -27.0, 2.0), std::tuple(-9.0, -21.0, 2.8), std::tuple(-15.0, -18.0, 2.2), std::tuple(-10.0, -12.0, 3.6), std::tuple(-16.0, -10.0, 2.4), std::tuple(-12.0, -6.0, 1.8), std::tuple(5.5, -27.0, 3.2), std::tuple(9.0, -23.5, 2.2), std::tuple(1.0, -21.0, 2.0), std::tuple(-2.5, -27.5, 2.4)}) {
                                    s.form("lime", 4, b.on_body(text("e:{},{},{},{}", x, y, r, r * .9)), r, 2);
                                    s.part("ink", 0, b.on_body(text("e:{},{},{},{}", x, y - r * .2, r * .42, r * .34)), 0);
                                }
                            }));
}
