#include "art/bodies/biped.h"
#include "art/painter/bake.h"

using namespace painter;

// The berserker: bare arms, a wolf's pelt, a red sash and a mane of red hair.
namespace {

constexpr Build BODY{.height = 25, .shoulder = 5.2, .waist = 3.3, .hip = 3.4, .arm = 1.7, .leg = 1.7, .legs = 0.36, .trunk = 0.3};

constexpr const char* HEAD = R"(
..hii.i...
.hijjijhi.
hijjihhiih
hijhcddddh
ghibbddbb.
hihd#de#d.
ghhcddedd.
fghhbcchh.
.ghiijiih.
..hijjii..
...hiig...
....h.....
)";
constexpr const char* ROAR = R"(
..hii.i...
.hijjijhi.
hijjihhiih
hijhbddbbh
ghid#bd#d.
hihcddedd.
ghhhccchh.
fgh#ee#hh.
.gh#AA#h..
..hi##ii..
...hiig...
....h.....
)";

constexpr const char* MANE = R"(
..hii.i...
.hijjijhi.
hijjijjihh
hijiijjihh
hijhijihih
hiijihjihh
gijihjhiig
ghijihiihg
gihihjihhg
.gihihihg.
.ghg.higg.
..g...g...
)";

// The wolf's pelt on his back, with its tail between his knees.
Picture from_behind() {
    Sprite s(38, 32);
    Biped b(s, BODY);
    b.arm(true, "skin", "", 1, 3, "leath");
    b.leg(true, "earth", "leath", 4);
    b.leg(false, "earth", "leath", 4);
    b.trunk("skin", 3);
    b.skirt("red", 5.4, 3.2, 3).tone(2, b.on_body("d:-1,-7 -1,-6 2,-7 2,-6"));
    b.belt("leath", 3);
    b.arm(false, "skin", "", 1, 3, "leath");
    Part pelt = s.form("fur", 4, b.on_body("-9.4,-18.6! -5,-18.8 5,-18.6 9.6,-18! 7.8,-16 9.4,-14.2! 6.6,-14 5.6,-10 3.6,-8! 2.4,-8.6 1.4,-4.6 0.4,-2.4! -0.8,-5 -1.6,-8.6 -3.4,-7.6! -5.6,-10 -6.4,-13.8 -9.6,-14.4! -7.8,-16.4"), 4).as(Limb::CLOTH);
    pelt.tone(2, b.on_body("l:0,-16,.7 0,-9,.7 .3,-4,.5|k:-4,-15 -3,-11|k:4,-15 3,-11")).tone(5, b.on_body("k:-7,-18 -3,-18|k:-2,-14 -2,-11"));
    b.head(grid(MANE, {"skin", "hair"}), 2.4);
    return s.clean().outline();
}

Picture berserker(const Pose& pose, bool roars) {
    Sprite s(38, 32);
    Biped b(s, BODY, pose);
    s.form("fur", 2, b.on_body("-5.5,-17 5.5,-17 6,-10 4.4,-6! 3,-8 0,-5! -3,-8 -5.4,-5! -6.4,-10"), 4).as(Limb::CLOTH);
    b.arm(true, "skin", "", 1, 3, "leath");
    b.leg(true, "earth", "leath", 4);
    b.leg(false, "earth", "leath", 4);
    Part chest = b.trunk("skin", 3);
    chest.tone(4, b.on_body("e:-2,-13.4,2,1.2|e:2.2,-13.2,1.6,1.1")).tone(2, b.on_body("k:-3,-12 -1,-12|k:1,-12 3,-12|d:0,-14 0,-11 0,-10"));
    b.skirt("red", 5.4, 3.2, 3).tone(2, b.on_body("d:-1,-7 -1,-6 2,-7 2,-6"));
    s.erase(text("p:{},{} {},{} {},{}", b.x(-1.2), b.y(-4), b.x(0), b.y(-6.4), b.x(1.4), b.y(-4)));
    b.belt("leath", 3);
    s.dots("gold", 4, text("{},{} {},{}", b.x(b.hip.x - 1), b.y(b.hip.y - 0.5), b.x(b.hip.x), b.y(b.hip.y - 0.5)));
    b.arm(false, "skin", "", 1, 3, "leath");
    // The pelt covers both shoulders; its points stick out of the outline.
    s.form("fur", 4, b.on_body("-1,-17.6! -4,-18.6 -9,-18.8! -7.6,-16.6 -9.8,-14.6! -7.4,-14 -7,-11.6! -5,-13.8 -3,-13! -2.4,-15"), 2);
    s.form("fur", 3, b.on_body("2,-17.6! 5,-18.4 9.4,-18.2! 8,-16.4 10,-14.6! 7.6,-14.2 7,-12.4! 5,-14.4 3,-14!"), 2);
    b.head(grid(roars ? ROAR : HEAD, {"skin", "hair", "", "", "", "red"}), 2.4);
    return s.clean().outline();
}

}

PICTURE("assets/placeholder/characters/berserker_back.png", 38, 32) { return from_behind(); }

PICTURES {
    struct Row {
        const char* name;
        Pose pose;
        bool roars;
    };
    static const Row ROWS[] = {
        {"", {}, false},
        {"_windup", {.hand = {-4, -21}, .other = {-6, -12}, .body = {-1, 0}, .stride = 1}, false},
        {"_strike", {.hand = {11, -10}, .other = {-7, -12}, .body = {1, 1}, .stride = 1.6}, true},
        {"_crouch", {.hand = {10, -8}, .other = {-7, -6}, .body = {0, 3}, .stride = 1.4}, false},
        {"_roar", {.hand = {5, -10}, .other = {-9, -13}, .stride = 1}, true},
        {"_hurt", {.hand = {8, -16}, .other = {-8, -15}, .body = {-1, 0}, .head = {-1, 0}, .stride = 0.6}, true},
        {"_throw", {.hand = {13, -18}, .other = {-8, -12}, .body = {1, 0}, .stride = 1.4}, false},
        {"_pull", {.hand = {3, -12}, .other = {1, -10}, .body = {-1, 0}, .head = {-1, 0}, .stride = 1.8}, false},
        {"_raise", {.hand = {-3, -28}, .other = {-5, -24}, .body = {0, -1}, .stride = 0.6}, true},
        {"_chop", {.hand = {11, -6}, .other = {7, -7}, .body = {1, 2}, .head = {1, 0}, .stride = 1.8}, false},
        {"_howl", {.hand = {9, -26}, .other = {-9, -12}, .body = {0, -1}, .head = {-1, 0}, .stride = 0.8}, true},
        {"_shout", {.hand = {11, -13}, .other = {-9, -10}, .body = {0, 2}, .stride = 1.8}, true},
        {"_stoop", {.hand = {9, -5}, .other = {-5, -7}, .body = {2, 3}, .head = {1, 1}, .stride = 1}, false},
        {"_backhand", {.hand = {-4, -12}, .other = {-8, -13}, .stride = 1}, false},
    };
    for (const Row& row : ROWS)
        add_picture(text("assets/placeholder/characters/berserker{}.png", row.name), 38, 32, [&row] { return berserker(row.pose, row.roars); });
}
