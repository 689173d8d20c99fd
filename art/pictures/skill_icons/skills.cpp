#include <algorithm>
#include <cmath>
#include <functional>

#include "art/painter/bake.h"

using namespace painter;

// Skills, 32 px, named after their ids in data/skills: one bright sign on a dark ground of the
// skill's own colour. The buttons are round, so the corners hold nothing.
namespace {

constexpr int SIZE = 32;

// --- signs that many skills share

void star(Sprite& s, const char* ramp, int level, double x, double y, double out, double in, int points, double turn = 0) {
    std::string t = "p:";
    for (int i = 0; i < points * 2; i++) {
        double a = (i * M_PI / points) + turn - M_PI / 2, r = i % 2 ? in : out;
        t += text("{},{} ", x + r * std::cos(a), y + r * std::sin(a));
    }
    t.pop_back();
    s.part(ramp, level, t, 0);
}

// Part of a ring, thickest in the middle: the path of a blow. Angles in degrees, clockwise from the right.
void arc(Sprite& s, const char* ramp, int level, double x, double y, double r, double from, double to, double thick) {
    std::string t = "l:";
    for (int i = 0; i <= 10; i++) {
        double u = i / 10.0, a = (from + (to - from) * u) * M_PI / 180;
        t += text("{},{},{} ", x + r * std::cos(a), y + r * std::sin(a), 0.3 + thick * std::sin(u * M_PI));
    }
    t.pop_back();
    s.part(ramp, level, t, 0);
}
void slash(Sprite& s, const char* ramp, double x, double y, double r, double from, double to, double thick = 1.7) {
    arc(s, ramp, 2, x, y, r, from, to, thick + 0.9);
    arc(s, ramp, 4, x, y, r, from, to, thick * 0.75);
    arc(s, ramp, 5, x, y, r + thick * 0.2, from + (to - from) * 0.2, from + (to - from) * 0.8, thick * 0.3);
}
void rings(Sprite& s, const char* ramp, double x, double y, double r, int level = 3) {
    s.part(ramp, level, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r * 0.5, x, y, r - 1.5, r * 0.5 - 1.1), 0);
}

void blade(Sprite& s, double x, double y, double degrees, double k = 1, const char* metal = "steel", const char* trim = "gold") {
    s.turn(degrees, 0, 0, x, y, k);
    s.part(metal, 3, "p:3,-1.9 15,-1.9 19.6,0 15,1.9 3,1.9", 1).tone(4, "p:3,-2 20,-2 20,0 3,0").tone(5, "p:7,-2 13,-2 13,-.8 7,-.8");
    s.part("leath", 3, "p:-2.6,-1.1 2.6,-1.1 2.6,1.1 -2.6,1.1", 0);
    s.part(trim, 4, "p:2,-4.2 3.8,-4.2 3.8,4.2 2,4.2|e:-3.4,0,1.6,1.6", 0).tone(3, "p:2,0 4,0 4,5 2,5");
    s.straight();
}
void axe(Sprite& s, double x, double y, double degrees, double k = 1, bool both = true) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part("wood", 4, "p:-4,-1.1 17,-1.1 17,1.1 -4,1.1", 1).tone(3, "p:-4,0 17,0 17,2 -4,2");
    for (int q : {1, -1})
        if (both || q > 0)
            s.part("steel", q > 0 ? 2 : 3, text("p:11,{} 8,{} 13,{} 18.4,{} 15,{}", q, 6.4 * q, 8 * q, 6.4 * q, q), 1).tone(q > 0 ? 4 : 5, text("p:7,{} 19,{} 19,{} 7,{}", 5.8 * q, 5.8 * q, 9 * q, 9 * q));
    s.part("gold", 4, "p:10.4,-1.7 15.6,-1.7 15.6,1.7 10.4,1.7", 0);
    s.straight();
}
void hammer(Sprite& s, double x, double y, double degrees, double k = 1) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part("wood", 4, "p:-4,-1.2 13,-1.2 13,1.2 -4,1.2", 1).tone(3, "p:-4,0 13,0 13,2 -4,2");
    s.part("steel", 3, "p:10,-6 17,-6 17,6 10,6", 1).tone(4, "p:10,-6 15,-6 13,-2 10,3").tone(5, "p:10,-6 14,-6 14,-4.8 10,-4.8").tone(2, "p:15.6,-4 18,-4 18,7 10,7 10,4.6 15,4.6");
    s.part("gold", 4, "p:9.6,-1.6 17.4,-1.6 17.4,1.6 9.6,1.6", 0);
    s.straight();
}
void arrow(Sprite& s, double x, double y, double degrees, double length, const char* feather = "red", const char* head = "steel", double thick = 0.9) {
    s.turn(degrees, 0, 0, x, y);
    s.part("wood", 5, text("p:0,{} {},{} {},{} 0,{}", -thick, length, -thick, length, thick, thick), 1);
    s.part(head, 4, text("p:{},{} {},0 {},{}", length - 1, -2.6 * thick, length + 4.4, length - 1, 2.6 * thick), 1).tone(5, text("p:{},{} {},0 {},0", length - 1, -2.6 * thick, length + 4.4, length - 1));
    s.part(feather, 4, "p:-1,-2.4 3,-2.4 4.4,0 3,2.4 -1,2.4 .6,0", 0);
    s.straight();
}
void flame(Sprite& s, double x, double y, double k, const char* ramp = "fire") {
    s.turn(0, 0, 0, x, y, k);
    s.part(ramp, 2, "-5,8 -7,3 -5.4,-2! -4,0 -3.6,-6! -1,-4 .6,-11! 3,-5 4.4,-7! 6.4,-1 7,4 4.6,8.4 0,10", 1);
    s.part(ramp, 3, "-3.6,8 -4.6,3 -3,0! -1.4,-1 .4,-7! 2.4,-2 4.4,0 4.8,5 3,8.6 0,9.4", 0);
    s.part(ramp, 4, "-2,8 -2.6,4 0,-1! 2,2 3,5 1.6,8.4", 0);
    s.part(ramp, 5, "e:.2,6.4,1.4,2", 0);
    s.straight();
}
void bolt(Sprite& s, double x, double y, double k, const char* ramp = "spark", double degrees = 0) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part(ramp, 2, "p:2.4,-12 -6,1.6 -1,1.6 -4,12 7,-3 1.6,-3 6,-12", 1);
    s.part(ramp, 4, "p:2.6,-11 -4,.4 .6,.4 -2,8.6 5,-2 .2,-2 4.6,-11", 0).tone(5, "p:3,-11 -1,-2 2,-2 4,-11");
    s.straight();
}
void crystal(Sprite& s, double x, double y, double degrees, double length, double wide, const char* ramp = "cold") {
    s.turn(degrees, 0, 0, x, y);
    s.part(ramp, 3, text("p:{},0 {},{} 0,{} {},{} {},0", -wide, -wide * 0.7, -length * 0.7, -length, wide * 0.7, -length * 0.7, wide), 1)
        .tone(4, text("p:{},0 {},{} 0,{} 0,0", -wide, -wide * 0.7, -length * 0.7, -length)).tone(5, text("k:{},{} 0,{}", -wide * 0.4, -length * 0.3, -length * 0.9));
    s.straight();
}
void skull(Sprite& s, double x, double y, double k, const char* ramp = "bone", const char* eyes = "ink") {
    s.turn(0, 0, 0, x, y, k);
    s.form(ramp, 4, "-6,-1 -5.4,-6 0,-8.6 5.4,-6 6,-1 4,2.4! 3.4,6! -3.4,6! -4,2.4!", 6);
    s.part("ink", 1, "e:-2.7,-.8,2,2|e:2.7,-.8,2,2|p:0,1.6 1,3.4 -1,3.4", 0);
    s.part("ink", 2, "p:-1.7,4.4 -1.1,4.4 -1.1,6.4 -1.7,6.4|p:1.1,4.4 1.7,4.4 1.7,6.4 1.1,6.4", 0);
    if (std::string_view(eyes) != "ink")
        s.part(eyes, 4, "e:-2.4,-.6,.9,.9|e:3,-.6,.9,.9", 0);
    s.straight();
}
void bone(Sprite& s, double x, double y, double degrees, double length) {
    s.turn(degrees, 0, 0, x, y);
    s.form("bone", 4, text("l:{},0,1.2 {},0,1.2|e:{},-1.3,1.8,1.6|e:{},1.3,1.8,1.6|e:{},-1.3,1.8,1.6|e:{},1.3,1.8,1.6", -length, length, -length, -length, length, length), 2);
    s.straight();
}
void fist(Sprite& s, double x, double y, double k, const char* skin = "skin") {
    s.turn(0, 0, 0, x, y, k);
    s.form("leath", 3, "p:-5,6 5,6 6,13 -6,13", 3);
    s.form(skin, 4, "-7,-4 -5,-7 5.4,-7 7.4,-4 7,4 4,7.4 -4.6,7.4 -7,3", 6);
    s.part(skin, 2, "l:-3.4,-6.4,.5 -3.6,-1,.5|l:0,-6.6,.5 0,-1,.5|l:3.6,-6.4,.5 3.6,-1,.5|l:-6,1,.5 2,.4,.6 4.6,3,.5", 0);
    s.straight();
}
void shield(Sprite& s, double x, double y, double k, const char* field = "red", const char* rim = "gold") {
    s.turn(0, 0, 0, x, y, k);
    s.form(rim, 4, "p:-8,-8 0,-10.4 8,-8 7.4,2 0,10.6 -7.4,2", 4);
    s.form(field, 3, "p:-6,-6.4 0,-8.2 6,-6.4 5.4,1.2 0,7.8 -5.4,1.2", 6);
    s.part(rim, 4, "p:-.9,-8 .9,-8 .9,7 -.9,7|p:-6,-2.4 6,-2.4 6,-.6 -6,-.6", 0);
    s.straight();
}
void shouting(Sprite& s, double x, double y, double k, const char* waves) {
    s.turn(0, 0, 0, x, y, k);
    s.form("skin", 4, "-8,-8 0,-10 4,-7 5,-2! 3,-1 4,1! 0,2.4! 1,5! 4,6.4! 2,9 -3,10 -8,7", 7);
    s.part("ink", 0, "p:4.4,.6 -1.6,2.6 -1,5.6 3.4,6", 0).tone(3, "p:-1,4 2,4.4 2,6 -1,6", "red");
    s.form("hair", 4, "-9,-7! -6,-11 2,-11.4 4.6,-8! -1,-7.6 -4,-3 -4.4,3! -2,7 1,9! -3,12 -9,8! -10,0", 5);
    s.part("ink", 1, "p:.6,-4.8 3.4,-4 3.4,-2.8 1,-3.4", 0);
    s.straight();
    for (int i = 0; i < 3; i++)
        arc(s, waves, 5 - i, x + 4 * k, y + 4 * k, 4.6 + i * 3.6, -48, 48, 0.8);
}
void eye_sign(Sprite& s, double x, double y, double k, const char* iris) {
    s.turn(0, 0, 0, x, y, k);
    s.part("white", 4, "-11,0! -5,-5.4 0,-6.6 5,-5.4 11,0! 5,5 0,6 -5,5", 1).tone(3, "r:-11,1,22,7");
    s.part(iris, 3, "e:0,-.4,4.8,4.9", 0).tone(4, "e:-.6,.8,3,2.6");
    s.part("ink", 0, "e:0,-.4,2,2.4", 0);
    s.part("white", 5, "e:-1.6,-2.2,1,1", 0);
    s.part("ink", 1, "l:-11,0,.5 -5,-5.8,.8 0,-7,.9 5,-5.8,.8 11,0,.5", 0);
    s.straight();
}
void foot(Sprite& s, double x, double y, double k, const char* hide = "leath") {
    s.turn(0, 0, 0, x, y, k);
    s.form(hide, 4, "p:-5,-9 2,-9 2,0 9,3 9.6,7 -5,7", 4);
    s.part("gold", 4, "p:-5.4,-9 2.4,-9 2.4,-6.6 -5.4,-6.6", 0);
    s.part("ink", 2, "p:-5,5.6 9.6,5.6 9.6,7.4 -5,7.4", 0);
    s.straight();
}
void drop(Sprite& s, double x, double y, double k, const char* ramp = "glowr") {
    s.turn(0, 0, 0, x, y, k);
    s.form(ramp, 3, "0,-9! 4.4,-1 5,3 0,7.4 -5,3 -4.4,-1", 5);
    s.part(ramp, 5, "e:-1.8,1.4,1,1.8", 0);
    s.straight();
}
void bow(Sprite& s, double x, double y, double k, const char* wood = "wood") {
    s.turn(0, 0, 0, x, y, k);
    s.part("white", 3, "l:-4,-11,.6 -7,0,.6 -4,11,.6", 0);
    s.form(wood, 4, "l:-4.4,-12,.7 1,-8,1.4 3.4,0,1.6 1,8,1.4 -4.4,12,.7", 2);
    s.straight();
}
void cloud(Sprite& s, double x, double y, double k, const char* ramp = "slate") {
    s.turn(0, 0, 0, x, y, k);
    s.form(ramp, 4, "e:-6,1,4.6,3.6|e:-1,-2,5.6,4.8|e:5.4,.4,4.8,4|e:0,2,9,2.8", 5);
    s.straight();
}
void horned(Sprite& s, double x, double y, double k, const char* hide, const char* eyes) {
    s.turn(0, 0, 0, x, y, k);
    s.form("bone", 4, "l:-4,-4,1.8 -8.4,-7,1.5 -8.6,-12.4,.4|l:4,-4,1.8 8.4,-7,1.5 8.6,-12.4,.4", 2);
    s.form(hide, 3, "-6.4,-3 -3,-6.6 3,-6.6 6.4,-3 6,4 2.4,9 -2.4,9 -6,4", 6);
    s.part("ink", 0, "p:-5.4,-1.6 -1,.8 -2,2.4 -5,1.6|p:5.4,-1.6 1,.8 2,2.4 5,1.6|p:-3.4,4.6 3.4,4.6 2.4,7 -2.4,7", 0);
    s.part(eyes, 4, "e:-3,1,.8,.8|e:3,1,.8,.8", 0);
    s.part("bone", 5, "p:-3,4.4 -1.6,4.4 -2.2,6.4|p:3,4.4 1.6,4.4 2.2,6.4", 0);
    s.straight();
}

struct Skill {
    const char *id, *ground;
    std::function<void(Sprite&)> draw;
};

const std::vector<Skill>& skills() {
    static const std::vector<Skill> LIST = {
        // --- berserker
        {"attack", "slate", [](Sprite& s) { slash(s, "white", 5, 27, 23, -84, -6, 1.9); blade(s, 7, 25, -45, 0.95); }},
        {"frenzy", "red", [](Sprite& s) { slash(s, "fire", 8, 24, 15, -90, 10); slash(s, "fire", 24, 8, 14, 90, 190); blade(s, 7, 25, -45, 0.85); blade(s, 25, 25, -135, 0.85); }},
        {"whirlwind", "red", [](Sprite& s) {
             const double AT[][3] = {{16, 6.4, 13.6}, {17, 12.4, 11}, {15, 18, 8.4}, {16.6, 23, 5.8}, {15.6, 27.4, 3.4}};
             for (auto [x, y, r] : AT) {
                 s.part("ember", 2, text("e:{},{},{},{}", x, y, r, r * 0.36 + 0.6), 0);
                 s.part("white", 4, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r * 0.36 + 0.6, x + 0.8, y - 1.2, r - 1, r * 0.36), 0);
             }
             s.part("glow", 4, "d:4,15 27,19 7,23 25,25 28,13", 0);
         }},
        {"execute", "red", [](Sprite& s) { skull(s, 16, 19, 1.15); axe(s, 24, 25, -128, 1.05, false); s.dots("glowr", 3, "12,26 15,28 20,27 22,24"); }},
        {"fury", "ember", [](Sprite& s) { star(s, "ember", 2, 16, 16, 14.6, 7, 9); star(s, "ember", 4, 16, 16, 12, 6, 9, 0.2); fist(s, 16, 15, 1); }},
        {"m_sword", "slate", [](Sprite& s) { blade(s, 16, 26, -90, 1.15, "steel", "gold"); star(s, "holy", 4, 16, 8, 5, 1.2, 4); }},
        {"m_axe", "slate", [](Sprite& s) { axe(s, 16, 24, -90, 1.1); s.part("glowr", 3, "l:5,28,.4 16,26,1 27,28,.4", 0); }},
        {"m_mace", "slate", [](Sprite& s) { hammer(s, 16, 24, -90, 1.05); star(s, "holy", 4, 25, 6, 4, 1, 4); star(s, "holy", 4, 7, 6, 3, 0.9, 4); }},
        {"bash", "bronze", [](Sprite& s) { star(s, "holy", 3, 22, 14, 10, 4, 8); shield(s, 13, 17, 1.1); }},
        {"leap", "earth", [](Sprite& s) { star(s, "ember", 2, 16, 25, 14, 6, 11); rings(s, "ember", 16, 26, 13, 4); s.part("white", 4, "l:8,2,.4 9,12,1|l:14,1,.4 14,8,.9|l:23,2,.4 22,10,1", 0); foot(s, 14, 17, 1.25); }},
        {"slam", "earth", [](Sprite& s) { rings(s, "ember", 16, 25, 13, 3); rings(s, "ember", 16, 25, 8, 4); s.part("stone", 4, "p:3,22 6,15 8,22|p:24,22 27,14 29,22", 1); hammer(s, 16, 5, 90, 1); star(s, "glow", 4, 16, 23, 6, 2, 8); }},
        {"chain_axe", "slate", [](Sprite& s) {
             for (int i = 0; i < 6; i++)
                 s.part("iron", i % 2 ? 3 : 5, text("e:{},{},{},{}", 4 + i * 2.5, 27 - i * 2.3, i % 2 ? 2 : 1.4, i % 2 ? 1.3 : 1.8), 1);
             axe(s, 16, 16, -45, 0.8);
         }},
        {"iron_bone", "slate", [](Sprite& s) { s.part("iron", 4, "p:5,4 27,4 25,20 16,28 7,20", 1).tone(3, "p:16,4 27,4 25,20 16,28").tone(2, "p:8,7 24,7 22.4,18.6 16,24.6 9.6,18.6"); bone(s, 16, 14, -45, 6); bone(s, 16, 14, 45, 6); }},
        {"unbroken", "red", [](Sprite& s) { shield(s, 16, 16, 1.25, "iron", "gold"); s.part("ink", 0, "l:15,5,.6 18,11,.9 13,16,.9 18,22,.8 16,28,.5", 0); s.part("glow", 4, "l:16,7,.4 19,11,.5 14,16,.5 19,22,.4", 0); }},
        {"warcry", "red", [](Sprite& s) { shouting(s, 12, 16, 1.05, "ember"); }},
        {"howl", "violet", [](Sprite& s) { s.form("gfur", 4, "3,28! 5,18 9,12! 8,6! 13,9 20,3! 28,2! 24,6 26,8! 19,12 17,18 18,28!", 6); s.part("ink", 0, "d:18,7 19,7|p:22,7 27,7 23,9", 0); s.part("bone", 5, "d:24,6 25,8", 0); for (int i = 0; i < 3; i++) arc(s, "shadow", 5 - i, 24, 8, 7 + i * 3.6, 20, 100, 0.8); }},
        {"war_shout", "bronze", [](Sprite& s) { s.form("bone", 4, "l:5,25,1.3 11,23,2.4 17,17,3.6 22,10,5", 4); s.part("ink", 1, "e:23,9,3.4,4.6,35", 0); s.part("gold", 4, "l:9,21,1 12,25,1|l:14,16.4,1 19,21,1", 0); for (int i = 0; i < 2; i++) arc(s, "holy", 4 - i, 20, 12, 10 + i * 3.4, -85, 0, 0.9); }},
        {"scavenge", "green", [](Sprite& s) {
             s.form("leath", 4, "11,11! 8,17 6,24 10,28 22,28 26,24 24,17 21,11!", 8); s.form("leath", 3, "p:10,6 14,8 16,5 18,8 22,6 21,11 11,11", 3); s.part("gold", 4, "r:11,10.4,10,1.8", 0);
             for (auto [x, y] : {std::pair(16, 20), std::pair(25, 27), std::pair(7, 28), std::pair(28, 23)}) s.form("gold", 4, text("e:{},{},2.6,2.3", x, y), 2); }},
        {"blood_rage", "red", [](Sprite& s) { drop(s, 16, 17, 1.6); s.part("ink", 1, "p:10,15 15,18 14,20 10.6,19|p:22,15 17,18 18,20 21.4,19", 0); s.part("glow", 4, "d:13,18 19,18", 0); }},
        // --- mage
        {"magic_bolt", "violet", [](Sprite& s) { s.part("violet", 4, "l:3,27,.3 10,23,1.6 19,14,3.4", 0); s.part("violet", 5, "l:8,25,.3 14,20,1 20,13,2", 0); star(s, "shadow", 4, 21, 11, 9, 3, 8); s.part("white", 5, "e:21,11,2.8,2.8", 0); }},
        {"fireball", "red", [](Sprite& s) { s.part("fire", 2, "l:2,29,.3 10,22,3.4 20,12,6.4|l:4,20,.3 12,14,2|l:12,30,.3 19,21,2", 0); s.part("fire", 3, "l:6,26,.3 14,18,3 20,12,5", 0); s.part("fire", 4, "e:20.6,11.4,4.6,4.6", 0).tone(5, "e:21.4,10.4,2.8,2.8"); }},
        {"flame_jet", "red", [](Sprite& s) { s.part("fire", 2, "p:3,17 20,5 29,6 27,12 30,17 26,21 28,27 20,27 4,18", 0); s.part("fire", 3, "p:4,17 20,9 26,10 24,16 26,22 19,24", 0); s.part("fire", 4, "p:5,17 18,12 22,16 18,21", 0).tone(5, "p:5,17 15,14.6 15,19"); s.form("skin", 4, "e:4,18,3,3.6", 3); }},
        {"meteor", "violet", [](Sprite& s) { s.part("fire", 2, "l:28,2,3 19,12,5|l:20,2,1 15,10,2|l:30,10,1 24,16,2", 0); s.part("fire", 4, "l:26,4,1 18,13,4", 0); s.form("basalt", 4, "e:14,18,7.4,7", 7); s.part("glow", 3, "k:10,16 13,19 12,22|k:15,14 18,17 17,21", 0); star(s, "fire", 4, 10, 27, 5, 1.6, 6); }},
        {"combust", "red", [](Sprite& s) { star(s, "fire", 2, 16, 16, 14, 8, 10); star(s, "fire", 3, 16, 16, 11, 7, 10, 0.3); star(s, "fire", 4, 16, 16, 8, 5, 9); s.part("fire", 5, "e:16,16,3.4,3.4", 0); flame(s, 7, 8, 0.3); flame(s, 26, 24, 0.3); }},
        {"frost_nova", "blue", [](Sprite& s) { for (int i = 0; i < 8; i++) crystal(s, 16 + 4 * std::cos(i * M_PI / 4), 16 + 4 * std::sin(i * M_PI / 4), i * 45 + 90, i % 2 ? 7 : 10, 2); s.part("white", 5, "e:16,16,3,3", 0); }},
        {"ice_turret", "blue", [](Sprite& s) { rings(s, "cold", 16, 26, 11, 2); crystal(s, 9, 27, -14, 12, 2.6); crystal(s, 23, 27, 14, 12, 2.6); crystal(s, 16, 28, 0, 25, 4.6); star(s, "white", 5, 16, 6, 4, 1, 4); }},
        {"ice_prison", "blue", [](Sprite& s) { s.form("dusk", 4, "e:16,13,3.4,3.6|l:16,19,3 16,25,3.4", 3); for (int x : {5, 10, 22, 27}) crystal(s, x, 28, (x - 16) * 0.7, x % 5 ? 21 : 24, 2); crystal(s, 16, 30, 0, 12, 2.4); }},
        {"ice_lance", "blue", [](Sprite& s) { s.turn(45, 0, 0, 26, 6); s.part("cold", 3, "p:0,-1 -3,3 -2,20 0,31 2,20 3,3", 1).tone(4, "p:0,-1 -4,3 -2,20 0,31").tone(5, "p:-.6,2 -1.6,14 0,14"); s.straight(); star(s, "white", 5, 25, 7, 5, 1.2, 4); s.part("cold", 4, "l:4,16,.4 10,14,.8|l:16,28,.4 18,22,.8", 0); }},
        {"chain_lightning", "blue", [](Sprite& s) { s.part("spark", 2, "l:3,24,1.6 9,12,1.6 14,20,1.6 20,8,1.6 24,16,1.6 29,6,1.4", 0); s.part("spark", 5, "l:3,24,.7 9,12,.8 14,20,.8 20,8,.8 24,16,.8 29,6,.6", 0); for (auto [x, y] : {std::pair(9, 12), std::pair(14, 20), std::pair(20, 8), std::pair(24, 16)}) star(s, "spark", 4, x, y, 4, 1.6, 6); }},
        {"static_field", "blue", [](Sprite& s) { rings(s, "spark", 16, 16, 13.6, 3); s.part("spark", 3, "e:16,16,6.8,13.6|-e:16,16,5.4,12", 0); s.part("spark", 5, "k:4,13 8,15 6,18 10,20|k:27,11 23,14 26,17 22,20|k:14,3 17,6 15,9", 0); s.form("dusk", 5, "e:16,13,2.6,2.8|l:16,18,2.2 16,22,2.4", 2); }},
        {"thunderstorm", "slate", [](Sprite& s) { bolt(s, 11, 21, 0.75); bolt(s, 21, 22, 0.8); cloud(s, 16, 10, 1.25); }},
        {"teleport", "violet", [](Sprite& s) { for (int i = 0; i < 3; i++) slash(s, i % 2 ? "spark" : "shadow", 16, 16, 13 - i * 3.6, i * 110, i * 110 + 210, 1); star(s, "white", 5, 16, 16, 6, 1.6, 4); }},
        {"mana_shield", "blue", [](Sprite& s) { s.part("spark", 2, "e:16,16,13,13", 0); s.part("spark", 3, "e:16,16,13,13|-e:17,17.4,11.6,11.6", 0); s.part("spark", 5, "l:6,12,.5 9,7,.9 14,4.4,.5", 0); s.form("violet", 4, "p:16,8 22,14 16,25 10,14", 4); s.part("white", 5, "d:14,12 15,11", 0); }},
        {"warmth", "bronze", [](Sprite& s) { s.form("skin", 4, "5,20 9,17 16,21 23,17 27,20 23,27 16,30 9,27", 5); flame(s, 16, 12, 0.9); }},
        {"resonance", "dusk", [](Sprite& s) { s.part("fire", 3, "e:16,10,6.4,6.4", 0).tone(4, "e:15,9,3.6,3.6"); s.part("cold", 3, "e:10,20,6.4,6.4", 1).tone(4, "e:9,19,3.6,3.6"); s.part("spark", 3, "e:22,20,6.4,6.4", 1).tone(4, "e:21,19,3.6,3.6"); star(s, "white", 5, 16, 17, 5, 1.4, 6); }},
        {"alternation", "dusk", [](Sprite& s) { slash(s, "fire", 16, 16, 11, 190, 340, 1.8); slash(s, "cold", 16, 16, 11, 10, 160, 1.8); s.part("fire", 4, "p:24,8 30,12 28,16 23,14", 0); s.part("cold", 4, "p:8,24 2,20 4,16 9,18", 0); star(s, "spark", 4, 16, 16, 5, 1.6, 6); }},
        // --- necromancer
        {"raise_skeleton", "teal", [](Sprite& s) { rings(s, "glowg", 16, 27, 11, 2); skull(s, 14, 13, 1.1, "bone", "glowg"); bone(s, 14, 25, 0, 5); blade(s, 25, 25, -90, 0.8, "rust", "iron"); }},
        {"raise_archer", "teal", [](Sprite& s) { rings(s, "glowg", 16, 27, 11, 2); skull(s, 12, 15, 1, "bone", "glowg"); bow(s, 24, 15, 0.95); arrow(s, 14, 15, 0, 11); }},
        {"bone_golem", "teal", [](Sprite& s) { s.form("bone", 3, "l:8,14,4 5,24,3.4|l:24,14,4 27,24,3.4", 4); s.form("bone", 4, "p:8,12 24,12 21,24 11,24", 6); s.part("ink", 2, "k:11,16 21,16|k:11,19 21,19|k:12,22 20,22", 0); skull(s, 16, 9, 0.85, "bone", "glow"); }},
        {"sacrifice", "red", [](Sprite& s) { star(s, "glowr", 1, 16, 15, 14, 8, 9); star(s, "glowr", 2, 16, 15, 11, 6, 9, 0.3); skull(s, 16, 15, 1.1, "bone", "glowr"); bone(s, 6, 26, 30, 3); bone(s, 26, 26, -30, 3); }},
        {"minion_mastery", "teal", [](Sprite& s) { skull(s, 8, 19, 0.75); skull(s, 24, 19, 0.75); skull(s, 16, 18, 1.05, "bone", "glowg"); s.form("gold", 4, "p:9,9 8,2 12,5 16,1 20,5 24,2 23,9", 3); }},
        {"bone_teeth", "dusk", [](Sprite& s) { for (auto [x, y, a] : {std::tuple(8, 27, 15), std::tuple(13, 23, 32), std::tuple(16, 28, 50), std::tuple(17, 17, 45), std::tuple(9, 17, 22)}) { s.turn(a, 0, 0, x, y); s.form("bone", 4, "p:-2.4,0 0,-12 2.4,0 0,2", 2); s.straight(); } }},
        {"bone_spear", "dusk", [](Sprite& s) { s.turn(-45, 0, 0, 4, 28); s.form("bone", 4, "p:0,-1.4 22,-1.6 23,-4 34,0 23,4 22,1.6 0,1.4", 3); s.form("bone", 3, "p:7,-1 10,-5 12,-1|p:13,1 16,5 18,1", 2); s.straight(); s.part("glowg", 3, "l:4,18,.4 12,12,.8|l:14,28,.4 20,21,.8", 0); }},
        {"bone_spirit", "teal", [](Sprite& s) { s.form("teal", 5, "16,30! 12,26 9,29! 8,20 9,10 16,4 23,10 24,20 23,29! 20,26", 7); skull(s, 16, 14, 1, "bone", "glowg"); }},
        {"corpse_explosion", "red", [](Sprite& s) { star(s, "fire", 2, 16, 17, 14, 6, 11); star(s, "fire", 3, 16, 17, 10, 5, 11, 0.2); bone(s, 7, 9, 40, 3.4); bone(s, 26, 10, -50, 3.4); bone(s, 8, 26, -30, 3); bone(s, 25, 26, 35, 3); skull(s, 16, 16, 0.8); }},
        {"soul_harvest", "teal", [](Sprite& s) { s.part("glowg", 2, "l:26,4,.5 24,13,2.6 14,20,3.4 10,27,1", 0); s.part("glowg", 4, "l:26,5,.4 23,13,1.4 14,20,2 11,26,.5", 0); s.part("wood", 4, "l:5,29,1.1 22,6,1", 1); s.part("steel", 4, "22,5! 13,2.4 5,6 2,13! 8,8 14,7 21,9!", 1).tone(5, "k:4,9 8,6 14,5"); }},
        {"amplify", "violet", [](Sprite& s) { skull(s, 16, 13, 1.1, "bone", "glowr"); for (int i = 0; i < 2; i++) s.part("glowr", 3 - i, text("p:16,{} 25,{} 25,{} 16,{} 7,{} 7,{}", 30 - i * 4, 24 - i * 4, 21.4 - i * 4, 27 - i * 4, 21.4 - i * 4, 24 - i * 4), 1); }},
        {"decrepify", "violet", [](Sprite& s) { s.form("wood", 4, "r:7,4,18,3|r:7,25,18,3", 2); s.part("glass", 3, "p:9,7 23,7 17,16 23,25 9,25 15,16", 1).tone(4, "p:9,7 14,7 15,15 14,25 9,25 14,16"); s.part("sand", 5, "p:12,11 20,11 16,15.6|p:11,25 21,25 16,19.6|r:15.6,15,1,5", 0); }},
        {"thirst", "violet", [](Sprite& s) { s.form("red", 3, "4,12 10,8 16,10 22,8 28,12 22,20 10,20", 5); s.part("ink", 0, "6,13 16,12 26,13 21,17 11,17", 0); s.part("bone", 5, "p:9,12 13,12 11,21|p:19,12 23,12 21,21", 1); drop(s, 11, 26, 0.45); drop(s, 21, 27, 0.45); }},
        {"reanimate", "teal", [](Sprite& s) { s.form("earth", 5, "3,29! 5,24 16,22 27,24 29,29!", 4); s.form("corpse", 4, "l:16,26,3 16,16,2.8|l:16,15,1.8 11,8,1.1|l:16,14,1.6 15,5,1.1|l:17,14,1.6 19.6,5.6,1.1|l:18,16,1.6 23.6,10,1.1", 3); s.dots("glowg", 4, "7,14 25,18 9,20 23,5"); }},
        {"terror", "violet", [](Sprite& s) { s.form("pale", 4, "16,3 23,7 24,16 20,26 16,29 12,26 8,16 9,7", 8); s.part("ink", 0, "e:12.6,12,2.2,3|e:19.4,12,2.2,3|e:16,21.6,2.6,4.4", 0); s.form("pale", 3, "l:6,28,2 7,17,1.6|l:26,28,2 25,17,1.6", 2); }},
        {"curse_reach", "violet", [](Sprite& s) { s.part("shadow", 3, "e:16,16,13,13|-e:16,16,11.4,11.4", 0); star(s, "shadow", 4, 16, 16, 12, 4.8, 5); star(s, "violet", 1, 16, 16, 8, 3.4, 5); skull(s, 16, 16.6, 0.5); }},
        // --- demon hunter
        {"dh_attack", "dusk", [](Sprite& s) { slash(s, "glowr", 12, 22, 14, -100, 20); blade(s, 9, 24, -50, 0.85, "iron", "red"); }},
        {"void_step", "dusk", [](Sprite& s) { s.part("shadow", 2, "l:2,22,.4 12,20,2.6 20,16,3", 0); s.part("shadow", 4, "l:3,26,.4 12,24,.8|l:2,18,.4 11,15,.9", 0); s.form("violet", 3, "17,10! 23,6 27,10 26,18 28,27! 21,25 16,28! 17,19", 5); s.dots("glowr", 4, "23,11 25,11"); }},
        {"rebound", "dusk", [](Sprite& s) { s.form("dusk", 5, "e:19,10,4.6,5|p:12,16 26,16 28,30 10,30", 5); blade(s, 4, 27, -38, 0.95, "steel", "red"); star(s, "glowr", 3, 20, 16, 5, 1.6, 6); }},
        {"blade_dance", "dusk", [](Sprite& s) { slash(s, "shadow", 16, 16, 12.5, 0, 320, 1.1); for (int i = 0; i < 4; i++) blade(s, 16 + 3 * std::cos(i * M_PI / 2 + 0.4), 16 + 3 * std::sin(i * M_PI / 2 + 0.4), i * 90 + 23, 0.58, "steel", "red"); }},
        {"devour", "dusk", [](Sprite& s) { slash(s, "shadow", 16, 2, 20, 30, 150, 3); s.part("bone", 5, "p:6,17 9,18 7,23|p:12,20 15,21 13.4,26|p:17,21 20,20 18.6,26|p:23,18 26,17 25,23", 1); s.dots("glowr", 4, "11,11 21,11"); s.part("glowr", 3, "p:8,9 14,12 10,13|p:24,9 18,12 22,13", 0); }},
        {"shadow_image", "dusk", [](Sprite& s) { for (auto [x, l] : {std::pair(23, 2), std::pair(17, 3), std::pair(11, 5)}) { s.form(l == 5 ? "violet" : "shadow", l == 5 ? 4 : l, text("e:{},10,4,4.6|p:{},15 {},15 {},29 {},29", x, x - 4.6, x + 4.6, x + 5.6, x - 5.6), 4); } s.dots("glowr", 4, "10,10 12,10"); }},
        {"immolation", "red", [](Sprite& s) { for (int x : {6, 26}) flame(s, x, 19, 0.7, "poison"); flame(s, 16, 15, 1.25, "poison"); s.form("ink", 4, "e:16,16,2.8,3|p:12.6,20 19.4,20 20,29 12,29", 3); }},
        {"metamorph", "red", [](Sprite& s) { s.form("violet", 2, "p:14,14 3,5 1,14 5,13 4,21 9,18 12,24|p:18,14 29,5 31,14 27,13 28,21 23,18 20,24", 3); horned(s, 16, 17, 1.15, "imp", "glow"); }},
        {"fel_blast", "dusk", [](Sprite& s) { star(s, "poison", 2, 16, 16, 14, 7, 8); s.part("poison", 4, "e:16,16,6,6", 0).tone(5, "e:15,15,3,3"); for (int i = 0; i < 4; i++) { double a = i * M_PI / 2 + 0.78; s.part("poison", 5, text("l:{},{},.3 {},{},1.1", 16 + 14 * std::cos(a), 16 + 14 * std::sin(a), 16 + 7 * std::cos(a), 16 + 7 * std::sin(a)), 0); } }},
        {"demon_grip", "dusk", [](Sprite& s) { s.form("imp", 3, "e:12,19,6.4,6|l:8,24,4 4,30,4", 5); for (const char* f : {"l:10,15,2.2 12,7,1.8 18,3.4,.8", "l:14,15,2.2 19,9,1.8 26,8,.8", "l:17,18,2.1 23,16,1.7 28,18,.8", "l:16,22,2 21,24,1.6 24,28,.7"}) s.form("imp", 4, f, 2); s.dots("bone", 5, "18,3 19,3 26,8 27,8 28,18 24,28"); }},
        {"evasion", "slate", [](Sprite& s) { s.form("dusk", 5, "e:13,9,3.6,4|l:13,15,3.4 9,22,2.6 5,28,2|l:12,21,2.4 17,28,2", 3); arrow(s, 30, 12, 172, 12); slash(s, "white", 20, 20, 8, 100, 250, 0.8); }},
        {"blade_mastery", "slate", [](Sprite& s) { blade(s, 7, 26, -52, 1, "steel", "red"); blade(s, 25, 26, -128, 1, "steel", "red"); star(s, "glowr", 4, 16, 13, 4, 1, 4); }},
        {"soul_eater", "dusk", [](Sprite& s) { s.part("shadow", 3, "l:28,4,.5 24,12,2.4 17,15,3.4", 0); s.part("shadow", 5, "l:28,5,.4 23,12,1.2 17,15,2", 0); horned(s, 12, 19, 0.95, "violet", "glowr"); }},
        {"scar_mastery", "dusk", [](Sprite& s) { for (int i = 0; i < 3; i++) { s.part("glowr", 2, text("l:{},5,.4 {},16,2 {},28,.4", 12 + i * 7, 8 + i * 7, 5 + i * 7), 0); s.part("glowr", 4, text("l:{},7,.3 {},16,.9 {},26,.3", 12 + i * 7, 8 + i * 7, 5 + i * 7), 0); } }},
        {"swift_shadow", "dusk", [](Sprite& s) { foot(s, 16, 17, 1.1, "violet"); s.part("shadow", 4, "l:2,12,.4 9,12,.9|l:1,18,.4 8,18,.9|l:3,24,.4 9,24,.9", 0); }},
        {"fel_fire", "dusk", [](Sprite& s) { flame(s, 16, 17, 1.45, "poison"); s.dots("glowr", 4, "14,21 18,21"); }},
        {"demon_blood", "red", [](Sprite& s) { drop(s, 16, 18, 1.6, "poison"); s.form("bone", 4, "l:9,14,1.8 5,9,1.4 6,3,.4|l:23,14,1.8 27,9,1.4 26,3,.4", 2); }},
        // --- ranger
        {"rg_attack", "green", [](Sprite& s) { bow(s, 13, 16, 1.15); arrow(s, 5, 16, 0, 19, "red"); }},
        {"scatter", "green", [](Sprite& s) { for (int a : {-32, -16, 0, 16, 32}) arrow(s, 5, 16, a, 17, a ? "leaf" : "red", "steel", 0.75); }},
        {"hard_arrow", "green", [](Sprite& s) { s.part("gold", 3, "l:3,29,.4 24,8,3.6", 0); arrow(s, 6, 26, -45, 20, "red", "gold", 1.5); star(s, "holy", 4, 26, 6, 5, 1.2, 4); }},
        {"volley", "green", [](Sprite& s) { for (int i = 0; i < 5; i++) arrow(s, 4 + i * 6, 4 + (i * 5) % 7, 90, 15, i % 2 ? "red" : "white", "steel", 0.8); }},
        {"draw_master", "green", [](Sprite& s) { bow(s, 18, 16, 1.2, "bronze"); s.part("white", 4, "l:13,3,.5 4,16,.5 13,29,.5", 0); arrow(s, 4, 16, 0, 22, "red", "gold", 1.1); }},
        {"sunpierce", "bronze", [](Sprite& s) { star(s, "gold", 3, 18, 14, 12.6, 8, 12); s.part("gold", 4, "e:18,14,7,7", 0).tone(5, "e:16.6,12.6,3.6,3.6"); arrow(s, 3, 29, -45, 29, "red", "steel", 1.2); }},
        {"trap_circle", "teal", [](Sprite& s) { rings(s, "glowg", 16, 18, 14, 3); rings(s, "glowg", 16, 18, 9, 2); s.part("glowg", 4, "k:4,18 28,18|k:9,13 23,23|k:23,13 9,23", 0); s.form("iron", 4, "p:10,18 12,11 14,17 16,9 18,17 20,11 22,18", 2); }},
        {"precise_shot", "green", [](Sprite& s) { s.part("red", 3, "e:18,14,11,11|-e:18,14,8.6,8.6", 0); s.part("white", 4, "e:18,14,7,7", 0); s.part("red", 3, "e:18,14,4,4", 0); arrow(s, 3, 29, -45, 16, "leaf", "steel", 1.1); }},
        {"trap_mastery", "teal", [](Sprite& s) { s.form("iron", 4, "l:3,20,1.4 8,12,1.6 16,9,1.6 24,12,1.6 29,20,1.4", 2); s.form("iron", 3, "l:3,20,1.4 8,26,1.6 16,28,1.6 24,26,1.6 29,20,1.4", 2); s.part("steel", 5, "p:7,13 10,12 10,18|p:13,10 16,10 15,16|p:18,10 21,11 19,16|p:23,12 26,14 23,18|p:9,26 12,27 11,21|p:16,28 19,28 17,22|p:22,27 24,25 22,21", 0); }},
        {"eagle_eye", "bronze", [](Sprite& s) { s.form("wood", 4, "2,14! 8,6 18,4 27,9 30,16! 24,15 22,20 14,24 6,22", 8); s.form("gold", 4, "23,14! 30,16 29,22! 26,20 22,20!", 3); s.part("ink", 1, "l:9,11,.8 20,11.6,1", 0); s.part("gold", 4, "e:17,14,3,2.8", 0); s.part("ink", 0, "e:17.4,14,1.3,1.4", 0); s.dots("white", 5, "16,13"); }},
        {"calm", "teal", [](Sprite& s) { for (int i = 0; i < 3; i++) rings(s, "cold", 16, 22, 14 - i * 4.4, 2 + i); drop(s, 16, 11, 0.85, "cold"); }},
        {"gale_step", "teal", [](Sprite& s) { foot(s, 17, 18, 1.05, "green"); slash(s, "white", 9, 10, 6, 60, 300, 0.8); s.part("white", 4, "l:1,17,.4 10,17,.9|l:2,22,.4 9,22,.9|l:1,27,.4 9,27,.8", 0); }},
        {"focus_fire", "red", [](Sprite& s) { for (int i = 0; i < 3; i++) arrow(s, 4, 8 + i * 8, 0, 19, "red", i == 1 ? "gold" : "steel", 1); flame(s, 25, 16, 0.7); }},
        {"slip", "slate", [](Sprite& s) { s.part("canvas", 4, "l:4,10,1.3 12,7,1.3 20,12,1.3 14,18,1.3 8,13,1.3 14,8,1.2", 1); s.part("canvas", 4, "l:18,28,1.3 24,24,1.3 27,18,1.3 29,8,.6", 0); foot(s, 12, 23, 0.6, "green"); star(s, "holy", 4, 22, 17, 4, 1, 4); }},
        {"bow_mastery", "green", [](Sprite& s) { bow(s, 19, 16, 1.2, "gold"); star(s, "holy", 4, 24, 7, 4, 1, 4); }},
        {"hunter_sense", "green", [](Sprite& s) { eye_sign(s, 16, 15, 1.2, "poison"); s.part("green", 4, "k:16,26 16,30|k:13,27 13,29|k:19,27 19,29", 0); }},
        {"focus_mind", "blue", [](Sprite& s) { s.part("spark", 3, "e:16,16,12.6,12.6|-e:16,16,11,11", 0); s.part("spark", 3, "e:16,16,8,8|-e:16,16,6.6,6.6", 0); star(s, "spark", 4, 16, 16, 6.4, 2, 4); s.part("white", 5, "e:16,16,1.6,1.6", 0); }},
    };
    return LIST;
}

Picture paint(const Skill& skill) {
    Sprite sign(SIZE, SIZE);
    skill.draw(sign);
    sign.straight();
    // Keep the corners free, then set the sign on its ground with a dark line round it.
    Sprite s(SIZE, SIZE);
    Mask plate = s.mask("p:5,0 27,0 32,5 32,27 27,32 5,32 0,27 0,5");
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            if (!plate.at(x, y))
                continue;
            double light = 2.5 - std::hypot(x - 12.0, y - 10.0) / 14;
            bool edge = !plate.at(x - 1, y) || !plate.at(x + 1, y) || !plate.at(x, y - 1) || !plate.at(x, y + 1);
            s.set(x, y, tone(skill.ground, edge ? 0 : std::clamp(int(light + ordered(x, y) * 0.6), 0, 2)));
            if (!sign.get(x, y).clear() && !edge)
                s.set(x, y, sign.get(x, y));
            else if (!edge && (!sign.get(x - 1, y).clear() || !sign.get(x + 1, y).clear() || !sign.get(x, y - 1).clear() || !sign.get(x, y + 1).clear()))
                s.set(x, y, tone(skill.ground, 0));
        }
    return s;
}

}

PICTURES {
    for (const Skill& skill : skills())
        add_picture(text("assets/icons/skills/{}.png", skill.id), SIZE, SIZE, [&skill] { return paint(skill); });
}
