#include "art/pictures/heroes/heroes.h"

using namespace painter;

// The demon hunter: black leather, a red scarf in a wind of its own, one horn that isn't hers.
namespace {

Sprite demon(const HeroPose& p) {
    Build build{.height = 25, .shoulder = 4.4, .waist = 2.8, .hip = 3, .arm = 1.35, .leg = 1.5, .legs = 0.38, .trunk = 0.3};
    return dressed(HERO_WIDTH, HERO_HEIGHT, build, p.pose,
                   {.skin = "pale", .trunk = "black", .sleeve = "", .glove = "black", .trousers = "black", .boots = "iron", .skirt = "black", .hem = 5.6, .wide = 4, .belt = "red", .level = 4}, grid(p.fierce ? R"(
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
                       s.form("red", 3, b.on_body("-2,-17.4! -7,-18 -11,-15.4 -15.4,-17! -13,-13.4 -9,-12 -5,-13.4 -2,-14!"), 3);
                       s.form("red", 2, b.on_body("-3,-15! -8,-12 -12.6,-10.4! -9,-9 -5,-11!"), 2);
                   }, [](Sprite& s, const Biped& b) {
                       s.part("iron", 3, b.on_body("k:-3,-14 2,-9"), 0).tone(5, b.on_body("d:-1,-12 1,-10"));
                       s.form("red", 4, b.on_body("l:-3.6,-16,1.4 0,-15,1.5 4,-16,1.3"), 2);
                   }, [](Sprite& s, const Biped& b) {
                       s.form("iron", 4, b.on_body("p:-3.4,-15.6 -7.6,-16.6 -8.6,-19 -6.8,-13.4 -4,-13"), 2);
                   });
}

}

PICTURES { add_hero("demon", {STANDING, WINDUP, STRIKE, HURT, RAISE, DASH}, demon); }
