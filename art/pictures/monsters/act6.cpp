#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The monsters of the mountain pass: animals, and people who froze to death.
namespace {

constexpr Build BUNDLED{.height = 27, .shoulder = 5.2, .waist = 4.4, .hip = 4.2, .arm = 1.75, .leg = 1.75, .legs = 0.32, .trunk = 0.34, .head_x = 0.8};

constexpr const char* FUR_HOOD = R"(
..kllmml..
.kmnoonml.
klnooonnml
lmnfffffnm
lmfcdddfnm
lmfd##d#fm
lmfcddedfm
klmfcddfml
.klmfffmk.
..kllllk..
)";

void frost(Sprite& s, const Biped& b, std::string_view shapes) { s.part("cold", 5, b.on_body(shapes), 1); }

Sprite taker(bool lit) {
    return standing(dressed(44, 36, {.height = 26, .shoulder = 4.4, .waist = 3, .hip = 3.2, .arm = 1.4, .leg = 1.5, .legs = 0.35, .trunk = 0.31, .head_x = 1.6}, {.hand = {9, -12}, .other = {5, -12}, .body = {1, 0.8}},
                            {.skin = "cold", .trunk = "slate", .sleeve = "slate", .sleeved = 0.7, .trousers = "slate", .boots = "cold", .skirt = "slate", .hem = 3, .wide = 4.8, .belt = "rust", .level = 4}, grid(R"(
...ghhg...
..ghiihg..
.ghijjihg.
.hijihhhhg
.hihccddd.
.hihd##d#.
.ghhdd##d.
..fghddd..
...fggg...
)", {"cold", "rust"}), 1.4, {}, {}, [=](Sprite& s, const Biped& b) {
                                // A lantern held against the chest.
                                s.form("iron", 4, b.on_body("p:5,-14.6 11.6,-14.6 11,-13 11.6,-6.6 5,-6.6 5.8,-13"), 2);
                                s.part(lit ? "fire" : "ink", lit ? 3 : 1, b.on_body("r:6.6,-12.6,3.6,5"), 0);
                                if (lit)
                                    s.part("fire", 5, b.on_body("r:7.6,-11,1.6,3"), 0);
                            }));
}

// An ice-grey wolf with white frost on its back, so that it is visible on the snow.
Sprite snow_wolf(bool runs) {
    Sprite s(46, 28);
    auto leg_ = [&](double x, double out, int level, bool left, bool hind) {
        double f = runs ? out : 0, back = hind ? 2.4 : 0;
        s.form("slate", level, text("l:{},14,{} {},19,1.7 {},22.6,1.2 {},25.6,1.3", x, hind ? 3.4 : 3, x - back + f * .35, x - back * .9 + f * .75, x - back * .3 + 1 + f), 2).as(leg(left));
    };
    leg_(30, 7, 1, false, false);
    leg_(15, -6, 1, false, true);
    s.form("slate", 2, runs ? "10,10! 5,7 1,8 0,10! 4,13 9,14!" : "10,10! 5,11 2,16 1,22! 5,19 10,15!", 2);
    s.part("white", 3, runs ? "3,7.6 0,9.6! 3,11" : "2.4,17 1,22! 4,19", 0);
    s.form("slate", 3, "8,13 10,9 17,8 24,8.4 30,6 35,8 36,14 33,19 28,19 23,16 16,16 11,17", 6);
    s.part("slate", 1, "11,17 16,13.6 23,13.6 28,16 34.6,15 33,19 28,19 23,16 16,16", 0);
    leg_(12, -8, 1, true, true);
    leg_(27, 9, 1, true, false);
    // The hair on its back is white with frost, which separates the wolves of a pack.
    s.form("white", 3, "9,11! 13,6! 16,8 19,4! 22.4,7.4 26,2! 29.6,6 33.4,3! 36,9 30,10.4 20,10.8 13,11.8", 3);
    s.part("white", 4, "k:13,7 14,8|k:19,5 20,7|k:26,3 27,5|k:33,4 33,6", 0);
    s.form("white", 3, "31,10! 36,12 38,17 36,20! 34,18 32,21! 30.6,16", 3);
    s.form("slate", 2, "p:33,8 33.6,1.6 37,6", 1);
    s.form("slate", 5, "32,11 34,6.6 38,6 41,8.4 45,11 45.4,13.4 41,14.8 36,15.4 33,14", 3);
    s.part("white", 4, "33,13 38,11.6 44,11.4 45,13.4 41,14.8 36,15.4", 0);
    s.form("slate", 3, "p:36.6,6.6 38.6,1.8 40,7", 1);
    s.part("ink", 0, "e:45,11.6,1,.9|p:38,14.6 45,13.4 43.4,17 39,17.4|p:37,9.6 40.6,11 39.6,12", 0);
    s.part("red", 3, "p:39,15.6 42.6,15 42,16.4 39.4,16.8", 0);
    s.dots("glowb", 3, "39,10");
    s.dots("white", 5, "40,14 42,14 44,13 41,16");
    return s.clean().outline(0);
}

}

PICTURE(monster("fire_taker"), 0, 0) { return taker(false); }
PICTURE(monster("fire_taker_lit"), 0, 0) { return taker(true); }

PICTURE(monster("frozen_traveler"), 0, 0) {
    return standing(dressed(44, 36, BUNDLED, {.hand = {-2.6, -12.6}, .other = {2.8, -13.6}, .body = {0.6, 1}},
                            {.skin = "ice", .trunk = "leath", .sleeve = "leath", .glove = "red", .trousers = "slate", .boots = "leath", .skirt = "leath", .hem = 4, .wide = 5.4, .belt = "fur", .level = 3}, grid(FUR_HOOD, {"ice", "white", "fur"}), 1.6,
                            [](Sprite& s, const Biped& b) {
                                // A pack with a rolled blanket on top.
                                s.form("canvas", 3, b.on_body("-3,-20! -11,-20 -13,-11 -10,-6 -4,-6!"), 4).tone(1, b.on_body("k:-12,-13 -4,-13"));
                                s.form("blue", 4, b.on_body("l:-12.4,-22.6,2.6 -4,-23,2.6"), 2).tone(2, b.on_body("k:-10,-26 -10,-20|k:-6,-26 -6,-20"));
                            }, {},
                            [](Sprite& s, const Biped& b) { frost(s, b, "p:-6,-17 -8,-21 -4.6,-18|p:5,-17 7.6,-20 7,-15|p:-4,-4 -3,-1 -2,-4 -1,-1.4 0,-4|p:3,-4 4,-1 5,-4|p:-2,-26 -1,-29 1,-26.4"); }));
}

PICTURES {
    add_hound("snow_wolf", [](bool runs) { return snow_wolf(runs); });
}

PICTURE(monster("crow_flock"), 0, 0) {
    Sprite s(46, 32);
    auto crow = [&s](double x, double y, double k, bool up) {
        s.turn(0, 0, 0, x, y, k);
        // The far wing.
        s.form("black", 2, up ? "1,-1! -1,-8 -6,-11! -5,-7 -7,-6! -4,-1" : "1,1! 0,5 -4,8! -4,5 -7,5! -4,0", 2).as(Limb::WING);
        s.form("black", 3, "p:-6,-1 -11,-2 -10.4,1.4 -6,1", 1);
        s.form("black", 3, "-7,0 -3,-2.2 3,-2.4 6,-1 4,1.8 -2,2.2", 3);
        s.form("black", 3, "e:6.6,-1.8,2.7,2.4", 2);
        s.part("gold", 3, "p:8.6,-2.8 12,-1 8.6,-.4", 0);
        s.form("black", 4, up ? "3,-1! 3,-8 -1,-13! -1.4,-9 -4.6,-10! -4,-6 -6.6,-5! -3,0" : "3,0! 3,6 0,10! -1,7 -4,8.4! -4,5 -7,4.4! -3,-1", 2).as(Limb::WING);
        s.part("white", 3, "p:3.4,-3.6 5.6,-4 5.6,.6 3.4,1.4", 0);              // a jackdaw's pale neck
        s.straight();
        s.dots("fire", 4, text("{},{}", int(x + 7 * k), int(y - 2.4 * k)));
    };
    crow(10, 23, .8, false);
    crow(31, 15, 1.05, true);
    return s.clean().outline();
}

PICTURE(monster("icicle_thrower"), 0, 0) {
    return standing(dressed(44, 40, BUNDLED, {.hand = {9, -20}, .other = {-8, -12}, .stride = 0.8},
                            {.skin = "ice", .trunk = "canvas", .sleeve = "canvas", .glove = "ice", .trousers = "slate", .boots = "fur", .belt = "blue", .level = 4}, grid(R"(
..klllmk..
.klmnnmlk.
klmnoonmlk
lmmmmmmmml
.ccddddd..
.db##d##..
.dd*#d*#d.
fffcdddff.
.ggffffgg.
..hgggghh.
)", {"ice", "blue", "gfur"}), 1.6, [](Sprite& s, const Biped& b) {
                                for (auto [x, y] : {std::pair(-8.0, -22.0), std::pair(-6.0, -25.0), std::pair(-4.0, -23.0)})
                                    s.part("cold", 4, b.on_body(text("p:{},{} {},-9 {},-9", x, y, x - 1.4 + 2, x + 3)), 1);
                                s.form("leath", 3, b.on_body("-3,-17! -8,-17 -8,-8! -3,-7!"), 3);
                            }, {}, [](Sprite& s, const Biped& b) { s.part("cold", 4, b.on_body("p:8,-19 10.6,-19 15,-28 7.6,-22"), 1).tone(5, b.on_body("k:9,-20 13,-26")); }));
}

namespace {

Sprite mule(bool runs) {
    Sprite s(40, 26);
    for (auto [x, dx, l] : {std::tuple(27.0, 2.0, 3), std::tuple(11.0, -2.0, 3), std::tuple(24.0, 3.6, 4), std::tuple(8.6, -3.6, 4)})
        s.form("fur", l, text("l:{},16,2 {},20,1.4 {},24,1.3", x, x + (runs ? dx : 0.3), x + (runs ? dx * 1.6 : 0)), 1).as(leg(l == 3));
    s.form("fur", 4, "5,13 10,10 24,10 29,13 28,18 20,19.4 8,19 4.6,17", 5);
    s.part("fur", 2, "l:5,13,.9 2,16,.8 2.4,20,1", 0);
    s.form("fur", 4, "l:27,13,2.8 31,8,2.2 33,6,2.3", 3);
    s.form("fur", 4, "l:33,6.4,2.4 37,9.4,1.8", 3);
    s.part("fur", 3, "l:31.6,5,1 30,1,.6|l:33.6,4.4,1 34,.9,.6", 1);
    s.part("ink", 0, "d:34,6 38,9", 0);
    // The load of the sledge: goods, with firewood on top.
    s.form("canvas", 4, "9,12! 8,5 13,2.6 21,2.6 26,5 25,12! 17,13", 5);
    s.part("red", 3, "r:8.4,6,17.6,1.4|r:16,2.6,1.4,10", 0);
    s.part("cold", 5, "p:9,12 10,15 11,12|p:20,12.4 21,16 22,12|p:24,11 25,14 26,11", 0);
    return s.outline();
}

}

PICTURE(monster("pack_mule"), 40, 26) { return mule(false); }
PICTURE(monster("pack_mule_charge"), 40, 26) { return mule(true); }

PICTURE(monster("fire_douser"), 0, 40) {
    Build build{.height = 36, .shoulder = 7, .waist = 5.6, .hip = 5.4, .arm = 2.2, .leg = 2.2, .legs = 0.32, .trunk = 0.36, .head_x = 1};
    return standing(dressed(68, 52, build, {.hand = {13, -22}, .other = {8, -16}, .stride = 1},
                            {.skin = "ice", .trunk = "slate", .sleeve = "slate", .glove = "ice", .trousers = "slate", .boots = "fur", .skirt = "slate", .hem = 6, .wide = 7, .belt = "ice", .level = 4}, grid(R"(
...kllllk....
..klmnnmmlk..
.klmnoonnmlk.
.lmnffffffnl.
klmfcddddfml.
lmfbbddbbdfm.
lmfd*#d*#dfm.
lmffcdddddfm.
klmffd##dffml
.klmfffffmlk.
..kllmmllk...
)", {"ice", "white", "slate"}), 2, {}, {}, [](Sprite& s, const Biped& b) {
                                // A bucket of water.
                                s.form("wood", 4, b.on_body("p:7,-28 19,-28 17.4,-17 8.6,-17"), 4).tone(3, b.on_body("r:7,-26,12,1.4|r:8,-20,10,1.4"), "iron");
                                s.part("sea", 5, b.on_body("e:13,-28,6,1.8"), 0);
                                s.part("cold", 5, b.on_body("p:9,-17 10,-13 11,-17|p:14,-17 15,-14 16,-17|d:20,-30 21,-27 6,-30"), 0);
                                frost(s, b, "p:-8,-24 -11,-30 -6.6,-26|p:-5,-26 -6,-31 -3,-27");
                            }));
}

PICTURE(monster("caravan_leader"), 0, 40) {
    Build build{.height = 36, .shoulder = 6.4, .waist = 5, .hip = 5, .arm = 2, .leg = 2, .legs = 0.33, .trunk = 0.35, .head_x = 1};
    return standing(dressed(68, 52, build, {.hand = {10, -20}, .other = {-10, -13}, .stride = 0.6},
                            {.skin = "ice", .trunk = "red", .sleeve = "red", .glove = "leath", .trousers = "fur", .boots = "leath", .skirt = "red", .hem = 4, .wide = 7, .belt = "gold", .level = 4}, grid(R"(
....kllk.....
..kklmmlkk...
.klmnnnnmlk..
klmnooonnnmlk
kffffffffffk.
.cccddddddc..
.cbbddbbddd..
.cd*#d*#ddd..
.ggcdddeddg..
.ghhccddhhg..
..ghhhhhhg...
...gghhgg....
)", {"ice", "white", "fur"}), 2.2, [](Sprite& s, const Biped& b) {
                                s.form("canvas", 4, b.on_body("-4,-26! -13,-25 -15,-14 -11,-8! -4,-8!"), 5).tone(3, b.on_body("l:-14,-18,.9 -4,-18,.9|l:-9,-26,.9 -9,-8,.9"), "leath");
                            }, {}, [](Sprite& s, const Biped& b) {
                                // A staff hung with mule bells.
                                s.part("wood", 4, b.on_body("l:10,-1,1 10.6,-34,1"), 1);
                                for (auto [x, y] : {std::pair(13.0, -33.0), std::pair(8.0, -31.0), std::pair(13.4, -28.0)})
                                    s.form("bronze", 4, b.on_body(text("p:{},{} {},{} {},{} {},{}", x - 1, y, x + 1, y, x + 2, y + 3.4, x - 2, y + 3.4)), 1);
                                frost(s, b, "p:-6,-25 -8,-30 -4,-26|p:-6,-4 -5,0 -4,-4 -3,-1 -2,-4");
                            }));
}

namespace {

Sprite coffin(bool open) {
    Sprite s(42, 42);
    if (open)
        s.form("dusk", 4, "e:21,14,4.6,5|p:15,20 27,20 29,39 13,39", 6).tone(4, "d:20,14 23,14", "glowb");
    Part ice = s.part("cold", 3, open ? "p:4,41 6,10 12,4 12,16 16,41|p:38,41 37,12 31,5 30,18 27,41" : "p:4,41 6,11 13,4 21,1 30,4 37,12 38,41", 1);
    ice.tone(4, "p:4,41 6,11 13,4 17,3 12,20 11,41").tone(2, "p:31,8 38,12 38,41 32,41 30,24").tone(5, "k:8,14 7,26|k:13,6 10,12|k:17,4 20,3");
    if (!open) {
        s.part("dusk", 4, "e:22,14,3.8,4.4|p:17,20 27,20 28,36 16,36", 0).tone(3, "p:22,10 27,10 28,36 22,36");
        s.part("glowb", 2, "d:20,14 24,14", 0);
        s.part("cold", 5, "l:14,30,.6 24,18,.7 29,20,.5|l:18,38,.5 26,30,.6", 0);
    }
    s.part("white", 5, "p:1,41 5,38 12,39.6 20,38 30,39.6 37,38 41,41", 0);
    return s.outline();
}

}

PICTURE(monster("ice_coffin"), 42, 42) { return coffin(false); }
PICTURE(monster("ice_coffin_open"), 42, 42) { return coffin(true); }
