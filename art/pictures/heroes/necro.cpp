#include "art/pictures/heroes/heroes.h"

using namespace painter;

// The necromancer: pale and hooded, with a collar of ribs and a bone bell at the belt.
namespace {

Sprite necro(const HeroPose& p) {
    Build build{.height = 25, .shoulder = 4.2, .waist = 2.8, .hip = 3.2, .arm = 1.35, .leg = 1.5, .legs = 0.36, .trunk = 0.31};
    return dressed(HERO_WIDTH, HERO_HEIGHT, build, p.pose,
                   {.skin = "pale", .trunk = "dusk", .sleeve = "teal", .sleeved = 0.75, .trousers = "ink", .boots = "ink", .skirt = "teal", .hem = 2, .wide = 5.6, .belt = "bone", .level = 4}, grid(p.back ? R"(
....ghg....
...ghiihg..
..ghijjihg.
.ghijjjjihg
.ghijjijihg
.hijjiijihg
.hijiijihhg
.ghiijihhhg
.fghiihhhgg
..fghihhgg.
...fghhgg..
....ffgg...
)" : p.fierce ? R"(
....ghg....
...ghiihg..
..ghijjihg.
.ghijihhhhg
.ghihddddhg
.hihcbddbbg
.hihd#dd#d.
.ghhcqdedq.
.fghhc##dg.
..fghc##cg.
...fghccg..
....ffgg...
)" : R"(
....ghg....
...ghiihg..
..ghijjihg.
.ghijihhhhg
.ghihddddhg
.hihcbddbbg
.hihdqddqd.
.ghhcddedd.
.fghhcddcg.
..fghhccgg.
...fghhgg..
....ffgg...
)", {"pale", "teal", "", "glowg"}), 2.2, {}, [&](Sprite& s, const Biped& b) {
                       if (p.back)
                           return void(s.form("teal", 4, b.on_body("-4.6,-17 4.8,-17 6.4,-3! 3,-1.6 0,-3 -3,-1.6 -6.2,-3!"), 5).as(Limb::CLOTH).tone(2, b.on_body("k:0,-14 0,-4|k:-3,-9 -4,-3|k:3,-9 4,-3")));
                       s.part("ink", 3, b.on_body("p:-1.6,-8 1.8,-8 2.2,-2.4 -2,-2.4"), 1);
                       s.dots("bone", 4, text("{},{} {},{} {},{}", int(b.x(2)), int(b.y(-7)), int(b.x(2)), int(b.y(-6)), int(b.x(3)), int(b.y(-6))));
                   }, [](Sprite& s, const Biped& b) {
                       // Ribs over the shoulders.
                       s.form("bone", 4, b.on_body("l:-2.4,-16,.9 -6.6,-17,1 -8.4,-20.6,.4|l:-3,-14.6,.8 -7,-14.6,.9 -9.4,-17,.3"), 2);
                       s.form("bone", 3, b.on_body("l:4,-16,.9 7,-17,1 8.8,-20.4,.4|l:4.4,-14.6,.7 7.6,-14.8,.8 9.6,-17,.3"), 2);
                   });
}

}

PICTURES { add_hero("necro", {STANDING, LEAVING, HURT, RAISE, CAST, {"_summon", {.hand = {10, -6}, .other = {-9, -8}, .body = {1, 2}, .stride = 1.6}, true}}, necro); }
