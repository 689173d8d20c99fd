#include "art/pictures/skill_icons/signs.h"

#include <cmath>

using namespace painter;

namespace signs {

void star(Sprite& s, const char* ramp, int level, double x, double y, double out, double in, int points, double turn) {
    std::string t = "p:";
    for (int i = 0; i < points * 2; i++) {
        double a = (i * M_PI / points) + turn - M_PI / 2, r = i % 2 ? in : out;
        t += text("{},{} ", x + r * std::cos(a), y + r * std::sin(a));
    }
    t.pop_back();
    s.part(ramp, level, t, 0);
}

void arc(Sprite& s, const char* ramp, int level, double x, double y, double r, double from, double to, double thick) {
    std::string t = "l:";
    for (int i = 0; i <= 10; i++) {
        double u = i / 10.0, a = (from + (to - from) * u) * M_PI / 180;
        t += text("{},{},{} ", x + r * std::cos(a), y + r * std::sin(a), 0.3 + thick * std::sin(u * M_PI));
    }
    t.pop_back();
    s.part(ramp, level, t, 0);
}

void slash(Sprite& s, const char* ramp, double x, double y, double r, double from, double to, double thick) {
    arc(s, ramp, 2, x, y, r, from, to, thick + 0.9);
    arc(s, ramp, 4, x, y, r, from, to, thick * 0.75);
    arc(s, ramp, 5, x, y, r + thick * 0.2, from + (to - from) * 0.2, from + (to - from) * 0.8, thick * 0.3);
}

void rings(Sprite& s, const char* ramp, double x, double y, double r, int level) {
    s.part(ramp, level, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r * 0.5, x, y, r - 1.5, r * 0.5 - 1.1), 0);
}

void blade(Sprite& s, double x, double y, double degrees, double k, const char* metal, const char* trim) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part(metal, 3, "p:3,-1.9 15,-1.9 19.6,0 15,1.9 3,1.9", 1).tone(4, "p:3,-2 20,-2 20,0 3,0").tone(5, "p:7,-2 13,-2 13,-.8 7,-.8");
    s.part("leath", 3, "p:-2.6,-1.1 2.6,-1.1 2.6,1.1 -2.6,1.1", 0);
    s.part(trim, 4, "p:2,-4.2 3.8,-4.2 3.8,4.2 2,4.2|e:-3.4,0,1.6,1.6", 0).tone(3, "p:2,0 4,0 4,5 2,5");
    s.straight();
}

void axe(Sprite& s, double x, double y, double degrees, double k, bool both) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part("wood", 4, "p:-4,-1.1 17,-1.1 17,1.1 -4,1.1", 1).tone(3, "p:-4,0 17,0 17,2 -4,2");
    for (int q : {1, -1})
        if (both || q > 0)
            s.part("steel", q > 0 ? 2 : 3, text("p:11,{} 8,{} 13,{} 18.4,{} 15,{}", q, 6.4 * q, 8 * q, 6.4 * q, q), 1).tone(q > 0 ? 4 : 5, text("p:7,{} 19,{} 19,{} 7,{}", 5.8 * q, 5.8 * q, 9 * q, 9 * q));
    s.part("gold", 4, "p:10.4,-1.7 15.6,-1.7 15.6,1.7 10.4,1.7", 0);
    s.straight();
}

void hammer(Sprite& s, double x, double y, double degrees, double k) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part("wood", 4, "p:-4,-1.2 13,-1.2 13,1.2 -4,1.2", 1).tone(3, "p:-4,0 13,0 13,2 -4,2");
    s.part("steel", 3, "p:10,-6 17,-6 17,6 10,6", 1).tone(4, "p:10,-6 15,-6 13,-2 10,3").tone(5, "p:10,-6 14,-6 14,-4.8 10,-4.8").tone(2, "p:15.6,-4 18,-4 18,7 10,7 10,4.6 15,4.6");
    s.part("gold", 4, "p:9.6,-1.6 17.4,-1.6 17.4,1.6 9.6,1.6", 0);
    s.straight();
}

void arrow(Sprite& s, double x, double y, double degrees, double length, const char* feather, const char* head, double thick) {
    s.turn(degrees, 0, 0, x, y);
    s.part("wood", 5, text("p:0,{} {},{} {},{} 0,{}", -thick, length, -thick, length, thick, thick), 1);
    s.part(head, 4, text("p:{},{} {},0 {},{}", length - 1, -2.6 * thick, length + 4.4, length - 1, 2.6 * thick), 1).tone(5, text("p:{},{} {},0 {},0", length - 1, -2.6 * thick, length + 4.4, length - 1));
    s.part(feather, 4, "p:-1,-2.4 3,-2.4 4.4,0 3,2.4 -1,2.4 .6,0", 0);
    s.straight();
}

void flame(Sprite& s, double x, double y, double k, const char* ramp) {
    s.turn(0, 0, 0, x, y, k);
    s.part(ramp, 2, "-5,8 -7,3 -5.4,-2! -4,0 -3.6,-6! -1,-4 .6,-11! 3,-5 4.4,-7! 6.4,-1 7,4 4.6,8.4 0,10", 1);
    s.part(ramp, 3, "-3.6,8 -4.6,3 -3,0! -1.4,-1 .4,-7! 2.4,-2 4.4,0 4.8,5 3,8.6 0,9.4", 0);
    s.part(ramp, 4, "-2,8 -2.6,4 0,-1! 2,2 3,5 1.6,8.4", 0);
    s.part(ramp, 5, "e:.2,6.4,1.4,2", 0);
    s.straight();
}

void bolt(Sprite& s, double x, double y, double k, const char* ramp, double degrees) {
    s.turn(degrees, 0, 0, x, y, k);
    s.part(ramp, 2, "p:2.4,-12 -6,1.6 -1,1.6 -4,12 7,-3 1.6,-3 6,-12", 1);
    s.part(ramp, 4, "p:2.6,-11 -4,.4 .6,.4 -2,8.6 5,-2 .2,-2 4.6,-11", 0).tone(5, "p:3,-11 -1,-2 2,-2 4,-11");
    s.straight();
}

void crystal(Sprite& s, double x, double y, double degrees, double length, double wide, const char* ramp) {
    s.turn(degrees, 0, 0, x, y);
    s.part(ramp, 3, text("p:{},0 {},{} 0,{} {},{} {},0", -wide, -wide * 0.7, -length * 0.7, -length, wide * 0.7, -length * 0.7, wide), 1)
        .tone(4, text("p:{},0 {},{} 0,{} 0,0", -wide, -wide * 0.7, -length * 0.7, -length)).tone(5, text("k:{},{} 0,{}", -wide * 0.4, -length * 0.3, -length * 0.9));
    s.straight();
}

void skull(Sprite& s, double x, double y, double k, const char* ramp, const char* eyes) {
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

void fist(Sprite& s, double x, double y, double k, const char* skin) {
    s.turn(0, 0, 0, x, y, k);
    s.form("leath", 3, "p:-5,6 5,6 6,13 -6,13", 3);
    s.form(skin, 4, "-7,-4 -5,-7 5.4,-7 7.4,-4 7,4 4,7.4 -4.6,7.4 -7,3", 6);
    s.part(skin, 2, "l:-3.4,-6.4,.5 -3.6,-1,.5|l:0,-6.6,.5 0,-1,.5|l:3.6,-6.4,.5 3.6,-1,.5|l:-6,1,.5 2,.4,.6 4.6,3,.5", 0);
    s.straight();
}

void shield(Sprite& s, double x, double y, double k, const char* field, const char* rim) {
    s.turn(0, 0, 0, x, y, k);
    s.form(rim, 4, "p:-8,-8 0,-10.4 8,-8 7.4,2 0,10.6 -7.4,2", 4);
    s.form(field, 3, "p:-6,-6.4 0,-8.2 6,-6.4 5.4,1.2 0,7.8 -5.4,1.2", 6);
    s.part(rim, 4, "p:-.9,-8 .9,-8 .9,7 -.9,7|p:-6,-2.4 6,-2.4 6,-.6 -6,-.6", 0);
    s.straight();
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

void foot(Sprite& s, double x, double y, double k, const char* hide) {
    s.turn(0, 0, 0, x, y, k);
    s.form(hide, 4, "-6,-10! 2.4,-10! 2.6,0 8.4,3 10,7.6! -6,7.6!", 5);
    s.part(hide, 2, "l:-6,2,.5 2,0,.6", 0);
    s.form("gold", 4, "p:-6.8,-11 3.2,-11 3.2,-8 -6.8,-8", 2);
    s.part("ink", 2, "p:-6,7 10.4,7 10.4,9 -6,9", 0);
    s.part("ink", 1, "p:-6,9 -1.6,9 -1.6,10.4 -6,10.4", 0);
    s.straight();
}

void drop(Sprite& s, double x, double y, double k, const char* ramp) {
    s.turn(0, 0, 0, x, y, k);
    s.form(ramp, 3, "0,-9! 4.4,-1 5,3 0,7.4 -5,3 -4.4,-1", 5);
    s.part(ramp, 5, "e:-1.8,1.4,1,1.8", 0);
    s.straight();
}

void bow(Sprite& s, double x, double y, double k, const char* wood) {
    s.turn(0, 0, 0, x, y, k);
    s.part("white", 3, "l:-4,-11,.6 -7,0,.6 -4,11,.6", 0);
    s.form(wood, 4, "l:-4.4,-12,.7 1,-8,1.4 3.4,0,1.6 1,8,1.4 -4.4,12,.7", 2);
    s.straight();
}

void cloud(Sprite& s, double x, double y, double k, const char* ramp) {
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

void bust(Sprite& s, double x, double y, double k, const char* ramp, int level) {
    s.turn(0, 0, 0, x, y, k);
    s.form(ramp, level, "e:0,-5,3.4,3.8", 4);
    s.form(ramp, level, "-7,8! -6,1.4 -2.4,-.6 2.4,-.6 6,1.4 7,8!", 5);
    s.straight();
}

void hooded(Sprite& s, double x, double y, double k, const char* ramp, int level) {
    s.turn(0, 0, 0, x, y, k);
    s.form(ramp, level, "0,-12! 4.6,-9 5.4,-4 8,10! -8,10! -5.4,-4 -4.6,-9", 6);
    s.part("ink", 0, "0,-8.6 3,-6 2.4,-1.6 0,.4 -2.4,-1.6 -3,-6", 0);
    s.straight();
}

void chain(Sprite& s, double x, double y, double degrees, int links) {
    s.turn(degrees, 0, 0, x, y);
    for (int i = 0; i < links; i++)
        if (i % 2)
            s.form("iron", 4, text("l:{},0,1.2 {},0,1.2", i * 4.2 - 2.4, i * 4.2 + 2.4), 2);
        else
            s.form("steel", 4, text("e:{},0,3.5,2.9|-e:{},0,1.6,1.1", i * 4.2, i * 4.2), 2);
    s.straight();
}

}

namespace {

constexpr int SIZE = 32;

Picture paint(const char* ground, const SkillIcon& icon) {
    Sprite sign(SIZE, SIZE);
    icon.draw(sign);
    sign.straight();
    Sprite s(SIZE, SIZE);
    Mask plate = s.mask("p:5,0 27,0 32,5 32,27 27,32 5,32 0,27 0,5");
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            if (!plate.at(x, y))
                continue;
            bool edge = !plate.at(x - 1, y) || !plate.at(x + 1, y) || !plate.at(x, y - 1) || !plate.at(x, y + 1);
            double far = std::hypot(x - 13.0, y - 12.0);
            s.set(x, y, tone(ground, edge || far > 19 ? 0 : far > 10 ? 1 : 2));
            if (edge)
                continue;
            // A dark line separates the symbol from the ground.
            if (!sign.get(x, y).clear())
                s.set(x, y, sign.get(x, y));
            else if (!sign.get(x - 1, y).clear() || !sign.get(x + 1, y).clear() || !sign.get(x, y - 1).clear() || !sign.get(x, y + 1).clear())
                s.set(x, y, tone(ground, 0));
        }
    return s;
}

}

void add_skill_icons(const char* ground, const std::vector<SkillIcon>& icons) {
    for (const SkillIcon& icon : icons)
        add_picture(text("assets/icons/skills/{}.png", icon.id), SIZE, SIZE, [ground, icon] { return paint(ground, icon); });
}
