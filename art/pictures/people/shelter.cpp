#include "art/pictures/people/people.h"

using namespace painter;

// The people in the hut below the pass, packed and ready to leave.
namespace {

std::string shared(std::string_view name) { return text("assets/tiles/shared/{}.png", name); }

constexpr const char* HOODED = R"(
..klllmk..
.klmnnmml.
klmnoonmml
lmffffffml
lfcddddcfl
lfd#dd#dfl
.fcddeedf.
.lfcddcfl.
..klllllk.
)";

Sprite seated(const char* coat, const char* hood, bool child_in_lap) {
    Build build{.height = child_in_lap ? 21.0 : 20.0, .shoulder = 4.6, .waist = 4.2, .hip = 4.6, .arm = 1.5, .leg = 1.5, .legs = 0.18, .trunk = 0.42, .head_x = 0.4};
    return standing(dressed(34, 28, build, {.hand = {3, -6}, .other = {-3, -6}},
                            {.skin = "ice", .trunk = coat, .sleeve = coat, .skirt = coat, .hem = 1.2, .wide = 6.6, .belt = "leath", .level = 4, .legs = false}, grid(HOODED, {"ice", "white", hood}), 2, {}, {},
                            [=](Sprite& s, const Biped& b) {
                                if (child_in_lap) {
                                    s.form("red", 4, b.on_body("l:-3,-5,2.6 4,-4,2.4"), 3);
                                    s.form("ice", 4, b.on_body("e:-4,-7,2.3,2.2"), 2);
                                    s.form("red", 3, b.on_body("-6.4,-7! -5.4,-10 -2.6,-10 -1.6,-7! -4,-8"), 1);
                                } else {
                                    s.form("canvas", 4, b.on_body("p:-8,-6 -4,-7 -3,-1 -8,-1"), 2);
                                }
                                s.part("cold", 5, b.on_body("d:-5,-13 4,-12 0,-20 2,-1 -3,-1"), 0);
                            }));
}

Sprite child(bool sits, bool thawed) {
    Build build{.height = sits ? 14.0 : 18.0, .shoulder = 3, .waist = 2.8, .hip = 3, .arm = 1.2, .leg = 1.3, .legs = sits ? 0.14 : 0.3, .trunk = sits ? 0.4 : 0.3, .head_x = 0.4};
    return standing(dressed(28, 24, build, {.hand = {2.6, sits ? -5.0 : -7.0}, .other = {-2.6, sits ? -5.0 : -7.0}},
                            {.skin = thawed ? "skin" : "ice", .trunk = "blue", .sleeve = "blue", .trousers = "earth", .boots = "fur", .skirt = "blue", .hem = sits ? 1.2 : 4.0, .wide = sits ? 4.4 : 3.6, .belt = "red", .level = 4, .legs = !sits}, grid(R"(
..kllmk..
.klmnmml.
klmnoonml
lfffffffl
ld#dd#ddl
.cddeedd.
..cddcc..
)", {thawed ? "skin" : "ice", "white", "red"}), 1.8));
}

}

PICTURE(shared("act6_sitter"), 0, 0) { return seated("canvas", "fur", false); }
PICTURE(shared("act6_mother"), 0, 0) { return seated("violet", "gfur", true); }
PICTURE(shared("act6_kid_sit"), 0, 0) { return child(true, false); }
PICTURE(shared("act6_kid"), 0, 0) { return child(false, true); }
PICTURE(shared("act6_kid_ice"), 0, 0) {
    Sprite s(22, 28);
    s.part("cold", 3, "p:2,27 2,8 6,2 14,1 19,7 20,27", 1).tone(4, "p:2,27 2,8 6,2 9,2 7,27").tone(5, "k:4,9 4,20");
    Sprite kid = child(false, false);
    s.put(kid, 11 - kid.width() / 2, 26 - kid.height());
    s.part("cold", 5, "l:5,18,.5 16,7,.6|l:12,24,.4 18,16,.5", 0);
    return s.outline();
}
// Coins frozen into the ice of the lake.
PICTURE(shared("act6_coins"), 0, 0) {
    Sprite s(18, 10);
    for (auto [x, y] : {std::pair(5.0, 6.6), std::pair(12.6, 6.8), std::pair(9.0, 4.0)})
        s.form("gold", 4, text("e:{},{},2.9,1.7", x, y), 2).tone(5, text("d:{},{}", int(x - 1), int(y - 1)));
    return s.outline();
}
