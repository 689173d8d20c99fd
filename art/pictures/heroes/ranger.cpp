#include "art/pictures/heroes/heroes.h"

using namespace painter;

// The ranger: a green hood with a feather, a braid, and a quiver full of arrows.
namespace {

void quiver(Sprite& s, const Biped& b) {
    s.form("leath", 3, b.on_body("l:-8,-18.6,1.7 -4.4,-9,1.6"), 2);
    s.part("white", 4, b.on_body("k:-10,-23 -9,-20|k:-8,-24 -8,-20|k:-6,-23 -7,-20"), 0).tone(4, b.on_body("d:-10,-23 -8,-24 -6,-23"), "red");
}

Sprite ranger(const HeroPose& p) {
    Build build{.height = 25, .shoulder = 4, .waist = 2.6, .hip = 3, .arm = 1.3, .leg = 1.45, .legs = 0.38, .trunk = 0.3};
    return dressed(HERO_WIDTH, HERO_HEIGHT, build, p.pose,
                   {.skin = "skin", .trunk = "leath", .sleeve = "canvas", .sleeved = 0.6, .glove = "leath", .trousers = "fur", .boots = "leath", .skirt = "green", .hem = 5.6, .wide = 4.4, .belt = "wood", .cape = "green"}, grid(p.back ? R"(
u..........
vu..ghh....
wvughijih..
.vghijjiih.
.ghijjjjihh
.hijjijjihh
.hijjijiihh
.ghijiiihhh
.fhiijihhhg
..ghihihhg.
..fghhhhg..
....ghg....
...........
)" : R"(
u..........
vu..ghh....
wvughijih..
.vghijjiih.
.ghijjihhhh
.hiijhddddh
.hijlcbddbb
.ghilcd#d#d
.fhilmddedd
..fglmcddc.
..ffllccb..
....lm.....
....kl.....
)", {"skin", "green", "blond", "", "red"}), 2.2, [&](Sprite& s, const Biped& b) {
                       if (!p.back)
                           quiver(s, b);
                   }, [&](Sprite& s, const Biped& b) {
                       if (p.back)
                           s.form("green", 4, b.on_body("-4.8,-16.6 5,-16.6 6.8,-4! 4,-2.4 1,-4.4! -2,-2.4 -6.6,-4!"), 5).as(Limb::CLOTH).tone(2, b.on_body("k:0,-13 0,-5|k:3,-10 4,-5"));
                       s.part("bone", 4, b.on_body("-6,-16.6! 0,-17.2 5.8,-16.6! 4.4,-13 0,-11.8 -4.8,-12.8"), 1).tone(3, b.on_body("r:1,-17,5,6"));
                       s.dots("gold", 4, text("{},{}", int(b.x(0)), int(b.y(-13))));
                   }, [&](Sprite& s, const Biped& b) {
                       if (p.back)
                           quiver(s, b);
                   });
}

}

PICTURES {
    add_hero("ranger", {STANDING, LEAVING, {"_windup", {.hand = {10, -18}, .other = {0, -17}, .stride = 1}}, {"_strike", {.hand = {10, -18}, .other = {-7, -17}, .stride = 1}}, HURT, RAISE, DASH}, ranger);
}
