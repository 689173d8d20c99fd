#include "art/pictures/heroes/heroes.h"

using namespace painter;

// The demon hunter: black leather, a red scarf that always flutters, and a single demon's horn.
namespace {

Sprite demon(const HeroPose& p) {
    Build build{.height = 25, .shoulder = 4.4, .waist = 2.8, .hip = 3, .arm = 1.35, .leg = 1.5, .legs = 0.38, .trunk = 0.3};
    return dressed(HERO_WIDTH, HERO_HEIGHT, build, p.pose,
                   {.skin = "pale", .trunk = "black", .sleeve = "", .glove = "black", .trousers = "black", .boots = "iron", .skirt = "black", .hem = 5.6, .wide = 4, .belt = "red", .level = 4}, grid(p.back ? R"(
.......q...
......qq...
..ghi.qr...
.ghiijhrh..
ghijjijhhh.
hijjijihhh.
hijiijihhh.
ghiijihhhg.
ghijihhhgg.
.ghihhihg..
.ghihhhg...
..ghghg....
)" : p.fierce ? R"(
.......q...
......qq...
..ghi.qr...
.ghiijhrh..
ghijjihhhh.
hijhhidddh.
hihhcbddbb.
ghhhd#dlmd.
ghhgcddedd.
.hhgcd##dc.
.ghg.cddc..
..g...cb...
)" : R"(
.......q...
......qq...
..ghi.qr...
.ghiijhrh..
ghijjihhhh.
hijhhidddh.
hihhcbddbb.
ghhhd#dlmd.
ghhgcddedd.
.hhgcddcdc.
.ghg.cddc..
..g...cb...
)", {"pale", "black", "glowr", "imp"}), 1.6, [](Sprite& s, const Biped& b) {
                       s.form("red", 3, b.on_body("-2,-17.4! -7,-18 -11,-15.4 -15.4,-17! -13,-13.4 -9,-12 -5,-13.4 -2,-14!"), 3).as(Limb::WING);
                       s.form("red", 2, b.on_body("-3,-15! -8,-12 -12.6,-10.4! -9,-9 -5,-11!"), 2).as(Limb::WING);
                   }, [&](Sprite& s, const Biped& b) {
                       s.part("iron", 3, b.on_body(p.back ? "k:-3,-9 3,-14|k:-3,-14 3,-9" : "k:-3,-14 2,-9"), 0).tone(5, b.on_body("d:-1,-12 1,-10"));
                       s.form("red", 4, b.on_body("l:-3.6,-16,1.4 0,-15,1.5 4,-16,1.3"), 2);
                   }, [](Sprite& s, const Biped& b) {
                       s.form("iron", 4, b.on_body("p:-3.4,-15.6 -7.6,-16.6 -8.6,-19 -6.8,-13.4 -4,-13"), 2);
                   });
}

}

PICTURES { add_hero("demon", {STANDING, LEAVING, WINDUP, STRIKE, HURT, RAISE, DASH}, demon); }

// Her demon form: 44 px wide, with wings.
namespace {

Sprite big(const HeroPose& p) {
    auto larger = [](Spot at) { return Spot{at.x * 1.6, at.y * 1.55}; };
    Pose pose{.hand = larger(p.pose.hand), .other = larger(p.pose.other), .body = larger(p.pose.body), .head = p.pose.head, .stride = p.pose.stride * 1.6 + 1};
    Build build{.height = 40, .shoulder = 8, .waist = 4.6, .hip = 4.8, .arm = 2.5, .leg = 2.6, .legs = 0.36, .trunk = 0.34, .head_x = 1.6};
    return dressed(76, 58, build, pose, {.skin = "violet", .trunk = "violet", .glove = "black", .trousers = "black", .boots = "black", .skirt = "red", .hem = 9, .wide = 6, .belt = "gold", .level = 3}, grid(R"(
d............d
ed..........de
.ed..cddc..de.
.dedcdeeddded.
..dddeeeeddd..
...cdeeeeddc..
..hbbbddbbbh..
..h##*dd##*h..
.hhd##dd##dhh.
.hhcddeeddchh.
..h.cd##dc.h..
..h.b#@#@b.h..
.....bccb.....
)", {"violet", "black", "bone"}), 3, [](Sprite& s, const Biped& b) {
                       for (int side : {-1, 1}) {
                           auto x = [&](double at) { return side * at; };
                           s.form("red", side < 0 ? 3 : 2, b.on_body(text("{},-29! {},-44 {},-46! {},-38 {},-33! {},-29 {},-20! {},-22", x(4), x(16), x(31), x(29), x(33), x(26), x(24), x(10))), 5).as(Limb::WING);
                           s.part("violet", side < 0 ? 4 : 3, b.on_body(text("l:{},-28,1.5 {},-43,1.2 {},-45.4,.6|l:{},-42,.8 {},-33,.5|l:{},-40,.8 {},-21,.5", x(5), x(16), x(31), x(17), x(31), x(15), x(23))), 1).as(Limb::WING);
                       }
                   }, [](Sprite& s, const Biped& b) { s.part("glowr", 3, b.on_body("k:-3,-25 0,-21 3,-25|k:0,-21 0,-17"), 0); }, [](Sprite& s, const Biped& b) {
                       for (int side : {-1, 1})
                           s.form("bone", side < 0 ? 4 : 3, b.on_body(text("l:{},-30,1.8 {},-34,1.4 {},-38,.4", side * 8.6, side * 11, side * 10.4)), 2);
                   });
}

}

PICTURES {
    for (const HeroPose& pose : {STANDING, WINDUP, STRIKE, HURT, RAISE, DASH})
        add_picture(text("assets/placeholder/characters/demon_big{}.png", pose.name), 76, 58, [pose] { return Picture(big(pose)); });
}
