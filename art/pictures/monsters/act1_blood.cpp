#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The blood cult: nuns, zealots, knights.
namespace {

constexpr const char* VEILED = R"(
...ghhg...
..ghiiihg.
.ghijiihhg
.gijnnnnng
.ginoddddn
.ginddddbd
.fhnd#dd#d
.fgnqddqdd
.fghndcddn
..fgnndnn.
..fgghnng.
...ffggf..
)";

constexpr const char* POINTED = R"(
.....gh...
.....hih..
....ghih..
...ghiihg.
..ghijiihg
..hiihhhhh
.ghh##hh##
.hih#p#h#p
.ghihhhhhh
.fghh#h#hg
..fghh#hg.
...ffggg..
)";

constexpr Build SISTER{.height = 29, .shoulder = 4, .waist = 2.8, .hip = 3.2, .arm = 1.3, .leg = 1.4, .legs = 0.38, .trunk = 0.28, .head_x = 0.8};

Outfit habit(const char* cloth, const char* belt) {
    return {.skin = "pale", .trunk = cloth, .sleeve = cloth, .sleeved = 0.85, .skirt = cloth, .hem = 1.4, .wide = 6, .belt = belt, .legs = false};
}

// The torn hem of a floating nun, with drops of blood.
void bleeding_hem(Sprite& s, const Biped& b, double wide) {
    for (double x = -wide; x < wide; x += 3.1)
        s.erase(text("p:{},{} {},{} {},{}", b.x(x + 0.6), b.y(0), b.x(x + 1.5), b.y(-4), b.x(x + 2.4), b.y(0)));
    s.dots("glowr", 3, text("{},{} {},{}", int(b.x(-wide + 2)), int(b.y(-2)), int(b.x(wide - 3)), int(b.y(-2))));
}

}

PICTURE(monster("nun"), 0, 31) {
    return standing(dressed(44, 40, SISTER, {.hand = {2.6, -16.4}, .other = {0.8, -16.4}}, habit("red", "bone"), grid(VEILED, {"pale", "ink", "white", "glowr"}), 1.6, {}, [](Sprite& s, const Biped& b) {
                                s.part("white", 4, b.on_body("-4.6,-19.6! 0,-20.6 4.8,-19.6! 3,-16.4 0,-15 -3,-16.4"), 1).tone(3, b.on_body("r:1,-20,5,6"));
                                s.part("ink", 2, b.on_body("p:-1.6,-11 1.8,-11 2.4,-2 -2.2,-2"), 1);
                                s.dots("gold", 4, text("{},{} {},{} {},{}", int(b.x(0)), int(b.y(-14)), int(b.x(0)), int(b.y(-13)), int(b.x(0)), int(b.y(-12))));
                            }, [](Sprite& s, const Biped& b) {
                                // Her hands are folded in prayer around a thorn.
                                s.form("pale", 5, b.on_body("l:1.8,-16,1.5 2.6,-19.4,.9"), 1);
                                s.part("glowr", 3, b.on_body("k:2,-15 1,-11|d:0,-10 2,-10"), 0);
                                bleeding_hem(s, b, 6.4);
                            }));
}

PICTURE(monster("hex_nun"), 0, 33) {
    return standing(dressed(48, 42, SISTER, {.hand = {9, -18}, .other = {-9, -18}}, habit("violet", "red"), grid(VEILED, {"pale", "red", "ink", "glowg"}), 1.6, {}, [](Sprite& s, const Biped& b) {
                                s.part("ink", 2, b.on_body("p:-1.6,-11 1.8,-11 2.4,-2 -2.2,-2"), 1).tone(4, b.on_body("d:0,-9 -1,-8 1,-8 0,-7 0,-5 0,-4"), "poison");
                            }, [](Sprite& s, const Biped& b) {
                                bleeding_hem(s, b, 6.4);
                                // Two nails stick out of the veil, and small green flames burn in her hands.
                                s.part("iron", 4, b.on_body("l:-3,-28,.7 -5,-33,.3|l:4,-28,.7 6,-33,.3"), 0);
                                for (double x : {-9.0, 9.0})
                                    s.part("poison", 4, b.on_body(text("p:{},-17.6 {},-20 {},-24 {},-20", x - 1.8, x - 1.8, x, x + 1.8)), 1).tone(5, b.on_body(text("r:{},-20,1.6,2", x - 0.8)));
                            }));
}

PICTURE(monster("nun_matron"), 0, 42) {
    Build build{.height = 37, .shoulder = 6, .waist = 4.8, .hip = 5, .arm = 1.8, .leg = 1.6, .legs = 0.38, .trunk = 0.3, .head_x = 0.8};
    Outfit o = habit("red", "gold");
    o.wide = 10;
    return standing(dressed(64, 52, build, {.hand = {12, -21}, .other = {-12, -21}}, o, grid(R"(
......gh......
g....ghhg....g
gh..ghiihg..hg
hih.hijjih.hih
.hihijjjiihih.
..ijnnnnnnnji.
..ijnoooddnni.
..hinodddddnh.
..hiobbddbbdh.
..ghod##d##dg.
..ghndqdddqdg.
..fgndqddddcg.
..fgnndcccdng.
..ffgnnddnng..
...ffghnnngf..
....ffgggff...
)", {"pale", "red", "white", "glowr"}), 2.6, {}, [](Sprite& s, const Biped& b) {
                                s.part("white", 4, b.on_body("-7,-25.6! 0,-27 7.2,-25.6! 4.4,-20 0,-18 -4.4,-20"), 1).tone(3, b.on_body("r:1,-27,8,10")).tone(2, b.on_body("d:-3,-22 2,-21"), "red");
                                s.form("ink", 3, b.on_body("p:-2.6,-14 2.8,-14 4,-2 -3.6,-2"), 3);
                                // A third of the broken seal hangs on her chest.
                                s.part("gold", 4, b.on_body("p:-2,-20 2,-20.6 2.6,-16 0,-14.6 -2.4,-16"), 1).tone(5, b.on_body("d:-1,-19 -1,-18")).tone(4, b.on_body("r:0,-18,1,2"), "glowr");
                            }, [](Sprite& s, const Biped& b) {
                                bleeding_hem(s, b, 10.4);
                                for (double x : {-12.0, 12.0}) {
                                    s.form("glowr", 3, b.on_body(text("e:{},-25,2.4,2.4", x)), 3);
                                    s.dots("glowr", 5, text("{},{}", int(b.x(x - 1)), int(b.y(-26))));
                                }
                            }));
}

PICTURE(monster("zealot"), 0, 27) {
    Build build{.height = 24, .shoulder = 4.4, .waist = 3, .hip = 3.2, .arm = 1.35, .leg = 1.5, .legs = 0.34, .trunk = 0.3, .head_x = 1};
    return standing(dressed(44, 36, build, {.hand = {5, -11}, .other = {-7, -22.6}, .body = {1, 0}, .stride = 1.6},
                            {.skin = "skin", .trunk = "skin", .glove = "red", .trousers = "skin", .boots = "earth", .skirt = "canvas", .hem = 4.4, .wide = 4.8, .belt = "red"}, grid(POINTED, {"skin", "red", "", "glow"}), 2, {},
                            [](Sprite& s, const Biped& b) {
                                // The sign of the oath, cut into his chest.
                                s.part("glowr", 2, b.on_body("k:-2,-14 2,-14|k:0,-15 0,-11"), 0);
                                s.part("canvas", 2, b.on_body("d:-3,-5 1,-5 3,-6"), 0);
                            }));
}

PICTURE(monster("martyr"), 0, 27) {
    Build build{.height = 25, .shoulder = 4.4, .waist = 3, .hip = 3.2, .arm = 1.35, .leg = 1.5, .legs = 0.36, .trunk = 0.3, .head_x = 1};
    return standing(dressed(44, 36, build, {.hand = {9, -17}, .other = {-8, -17}, .stride = 0.8},
                            {.skin = "pale", .trunk = "canvas", .sleeve = "canvas", .sleeved = 0.4, .trousers = "pale", .boots = "pale", .skirt = "canvas", .hem = 3.4, .wide = 5, .belt = "leath"}, grid(R"(
p..q..p..q
.pqpqpqpq.
..cddddc..
.cdeeeddd.
.cdedddddc
.cdbbddbb.
.cd##d##d.
.bcqddqdd.
..cd###dc.
..bd###c..
...bcdc...
)", {"pale", "", "", "leath"}), 1.8, {}, [](Sprite& s, const Biped& b) {
                                // His heart glows through the shirt: he explodes when he dies.
                                s.form("ember", 3, b.on_body("e:0,-12,3,3"), 3);
                                s.part("glow", 4, b.on_body("e:-.2,-12.2,1.5,1.5"), 0);
                                s.part("ember", 3, b.on_body("k:-3,-15 -2,-14|k:3,-15 2,-14|k:-4,-10 -3,-10|k:3,-9 4,-8|k:0,-9 0,-7"), 0);
                            }));
}

namespace {

Sprite knight(double tall, const char* plate, const char* cloth, const char* trim, Spot hand, bool holy) {
    double k = tall / 35;
    Build build{.height = tall - 2, .shoulder = 6 * k, .waist = 3.8, .hip = 4 * k, .arm = 1.9 * k, .leg = 2 * k, .legs = 0.36, .trunk = 0.32, .head_x = 1};
    return standing(dressed(64, 52, build, {.hand = hand, .other = {-10 * k, -14 * k}, .stride = 1.4},
                            {.skin = plate, .trunk = plate, .trousers = plate, .boots = plate, .skirt = cloth, .hem = 6 * k, .wide = 5.4 * k, .belt = trim, .cape = cloth}, grid(holy ? R"(
.....u.....
....uwu....
...uwxwu...
....uwu....
..klmwmmk..
.klmnwnnmk.
.lmnnwnnnml
.lmnnwwwwwl
.lm##w##w#l
.lmnnwnnnml
.klmnw#n#ml
.klmmw#m#lk
..klmwmmlk.
...kklllk..
)" : R"(
..pq.......
.pqrr......
pqrsrqklmk.
qrsrqlmnnmk
prrqlmnonnm
.pqklmnonnm
..pkl######
...lm##p#p#
...kmn#mn#m
...klmn#m#m
...kklm#mm.
....kklml..
)", {"", "", plate, "red", "gold"}), 1.8, {}, [=](Sprite& s, const Biped& b) {
                                Part t = s.part(cloth, 3, b.on_body(text("p:{},{} {},{} {},{} {},{}", -2.6 * k, -22 * k, 2.8 * k, -22 * k, 3 * k, -12 * k, -2.8 * k, -12 * k)), 1);
                                t.tone(4, b.on_body(text("r:{},{},1.4,20", -2.6 * k, -22 * k))).tone(4, b.on_body("k:0,-19 0,-14|k:-1,-17 1,-17"), trim);
                            }, [=](Sprite& s, const Biped& b) {
                                for (int side : {-1, 1}) {
                                    s.form(plate, side < 0 ? 4 : 3, b.on_body(text("e:{},{},{},{}", side * 7.2 * k, -22 * k, 3.2 * k, 2.7 * k)), 3);
                                    if (!holy)
                                        s.form("bone", side < 0 ? 4 : 3, b.on_body(text("l:{},{},1 {},{},.7 {},{},.3", side * 7.4 * k, -24 * k, side * 9.4 * k, -27 * k, side * 9 * k, -30 * k)), 2);
                                }
                            }));
}

}

// The knights crouch as if in a saddle before they charge.
PICTURES {
    static const std::pair<const char*, Sprite (*)()> KNIGHTS[] = {
        {"blood_knight", [] { return knight(35, "imp", "black", "gold", {7, -15}, false); }},
        {"blood_paladin", [] { return knight(38, "steel", "red", "gold", {8, -16}, true); }},
    };
    for (auto& [kind, paint] : KNIGHTS) {
        add_picture(monster(kind), 0, 0, [paint = paint] { return Picture(paint()); });
        add_picture(monster(text("{}_crouch", kind)), 0, 0, [paint = paint] { Sprite s = paint(); return Picture(sunk(s, s.height() - 9, 3)); });
    }
}
