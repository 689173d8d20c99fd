#include "art/painter/bake.h"

using namespace painter;

// Weapons as the heroes hold them, pointing to the right. game/defs/weapon_defs.cpp contains the position of the
// grip. There are three grades: plain, better, splendid.
namespace {

struct Look {
    const char *blade, *grip, *guard, *gem;
};

const Look& look(int grade) {
    static const Look LOOKS[] = {{"iron", "leath", "bronze", ""}, {"steel", "wood", "gold", "red"}, {"steel", "violet", "gold", "glowb"}};
    return LOOKS[grade - 1];
}

void grip(Sprite& s, const Look& l, double x0, double x1, double y, double half = 0.9) {
    Part g = s.part(l.grip, 3, text("p:{},{} {},{} {},{} {},{}", x0, y - half, x1, y - half, x1, y + half, x0, y + half), 0);
    g.tone(4, text("r:{},{},{},1", x0, y - half, x1 - x0));
    for (double x = x0 + 1; x < x1; x += 2)
        g.tone(2, text("p:{},{} {},{} {},{} {},{}", x, y - 2, x + 0.9, y - 2, x + 0.9, y + 2, x, y + 2));
}

void gem(Sprite& s, const Look& l, double x, double y) {
    if (*l.gem)
        s.dots(l.gem, 3, text("{},{}", x, y));
}

Picture sword(int grade) {
    const Look& l = look(grade);
    double end = 23 + grade;
    Sprite s(26 + grade, 9);
    Part b = s.part(l.blade, 3, text("p:7,3 {},3 {},4.5 {},6 7,6", end - 4, end, end - 4), 0);
    b.tone(4, text("r:7,2,{},2", end)).tone(2, text("r:7,5,{},2", end - 8)).tone(5, text("k:12,3 16,3|k:{},3 {},3", end - 6, end - 4));
    if (grade == 3)
        b.tone(4, text("k:9,4 {},4", end - 6), "glowb");
    grip(s, l, 1.6, 6, 4.5);
    s.part(l.guard, 3, grade == 1 ? "p:5.6,1.4 7.4,1.4 7.4,7.6 5.6,7.6" : "p:5.4,1 8.4,1 7.4,3 7.4,6 8.4,8 5.4,8", 0).tone(4, "r:5,1,3,3").tone(2, "r:5,6,4,2");
    s.part(l.guard, 3, "r:1,3.6,1.4,1.8", 0);
    gem(s, l, 6, 4);
    return s.outline();
}

// The head of an axe on a shaft at height y. Its edge is `reach` px away from the shaft.
void axe_blade(Sprite& s, const char* metal, double x, double y, double reach, double wide, int side, int level) {
    double e = y + side * reach, m = y + side * reach * 0.45, r = y + side * 0.8;
    Part b = s.part(metal, level, text("{},{}! {},{} {},{}! {},{} {},{}! {},{} {},{}!", x - 2, r, x - 2.2, m, x - wide, e - side, x, e + side * 0.6,
                                       x + wide, e - side, x + 2.2, m, x + 2, r), 0);
    b.tone(level + 1, text("{},{}! {},{} {},{}! {},{}", x - wide, e - side, x, e + side, x + wide, e - side, x, e - side * 1.4));
    b.tone(level - 1, text("r:{},{},3.4,2", x - 1.7, side > 0 ? r - 0.6 : r - 1.4));
    if (side < 0)
        b.tone(5, text("k:{},{} {},{}", int(x - 2), int(e), int(x + 1), int(e)));
}

void shaft(Sprite& s, double x0, double x1, double y) {
    Part h = s.part("wood", 3, text("p:{},{} {},{} {},{} {},{}", x0, y - 0.95, x1, y - 0.95, x1, y + 0.95, x0, y + 0.95), 0);
    h.tone(4, text("r:{},{},{},1", x0, y - 1, x1 - x0));
    h.tone(2, text("r:{},{},{},1", x1 - 8, y, 8));
}

Picture axe(int grade) {
    const Look& l = look(grade);
    Sprite s(26, 15);
    shaft(s, 1, 24, 7.5);
    grip(s, l, 2, 7, 7.5);
    axe_blade(s, l.blade, 20, 7.5, 6, 4, 1, 3);
    s.part(l.blade, 2, grade == 1 ? "p:18,6.6 22,6.6 21,4.6 19,4.6" : "p:18,6.6 22,6.6 20,2.4", 0).tone(4, "r:18,3,2,4");
    s.part(l.guard, 3, "r:18,6,4,3", 0).tone(4, "r:18,6,4,1");
    gem(s, l, 19, 7);
    return s.outline();
}

Picture mace(int grade) {
    const Look& l = look(grade);
    Sprite s(25, 13);
    shaft(s, 1, 18, 6.5);
    grip(s, l, 2, 7, 6.5);
    Part h = s.part(l.blade, 3, grade == 1 ? "e:19.5,6.5,3.8,3.8" : "e:19.5,6.5,3.6,3.6|p:18,1 21,1 20.6,12 18.4,12|p:15,5 24,5.4 24,7.6 15,8", 0);
    h.tone(4, "e:18.4,5,2.4,2.2").tone(5, "d:18,4 17,5").tone(2, "p:22,4 25,4 25,12 17,12 21,9");
    if (grade == 1)
        s.dots(l.blade, 4, "19,1 15,6 23,6 19,11");
    s.part(l.guard, 3, "r:14.4,5,1.6,3", 0);
    gem(s, l, 19, 6);
    return s.outline();
}

Picture greatsword(int grade) {
    const Look& l = look(grade);
    Sprite s(40, 11);
    Part b = s.part(l.blade, 3, grade == 3 ? "p:11,3 30,2 33,3.4 38.6,5.5 33,7.6 30,9 11,8" : "p:11,3 33,3 38.6,5.5 33,8 11,8", 0);
    b.tone(4, "r:10,2,30,3").tone(2, "r:10,7,24,2").tone(2, "k:12,5 30,5").tone(5, "k:16,3 22,3|k:29,3 32,3");
    if (grade > 1)
        b.tone(3, "k:13,5 28,5", l.gem);
    grip(s, l, 2, 10, 5.5, 1);
    s.part(l.guard, 3, "p:9,.6 11,1 12,4 12,7 11,10 9,10.4", 0).tone(4, "r:9,0,3,5").tone(2, "r:9,8,3,3");
    s.part(l.guard, 3, "r:1,4,1.6,3", 0).tone(4, "d:1,4");
    gem(s, l, 10, 5);
    return s.outline();
}

Picture greataxe(int grade) {
    const Look& l = look(grade);
    Sprite s(39, 17);
    shaft(s, 1, 36, 8.5);
    grip(s, l, 3, 12, 8.5, 1);
    axe_blade(s, l.blade, 30, 8.5, 7, 5.4, 1, 2);
    axe_blade(s, l.blade, 30, 8.5, 7, 5.4, -1, 3);
    s.part(l.guard, 2, "r:27.4,6.6,5.2,3.8", 0).tone(3, "r:27,6,6,2").tone(4, "r:27,6,3,1.4");
    if (grade > 1)
        s.part(l.blade, 4, "p:36,7.4 38.4,8.5 36,9.6", 0);
    s.part(l.blade, 3, "r:1,7,1.4,3", 0);
    gem(s, l, 30, 8);
    return s.outline();
}

Picture maul(int grade) {
    const Look& l = look(grade);
    Sprite s(38, 17);
    shaft(s, 1, 35, 8.5);
    grip(s, l, 3, 12, 8.5, 1);
    Part h = s.part(grade == 1 ? "stone" : l.blade, 3, "p:26,2 34,2 35,3 35,14 34,15 26,15 25,14 25,3", 0);
    h.tone(4, "p:25,2 33,2 31,5 28,5 28,11 25,13").tone(2, "p:33,4 36,4 36,16 26,16 26,13 32,13").tone(5, "k:26,2 30,2");
    s.part(l.guard, 3, "r:25,6.4,10,4.2", 0).tone(4, "r:25,6,7,1.4").tone(2, "r:25,9.6,10,1");
    s.dots(l.guard, 5, "26,7 33,7");
    gem(s, l, 30, 8);
    return s.outline();
}

Picture staff(int grade) {
    const Look& l = look(grade);
    Sprite s(40, 11);
    shaft(s, 1, 33, 4.5);
    grip(s, l, 7, 13, 4.5, 1);
    s.part("wood", 3, "l:31,4.5,1.2 34,2,1.1 37,2,.7 38.4,4,.4|l:31,4.5,1.2 34,7.4,1.1 37,7.4,.7 38,6,.3").tone(4, "r:31,1,8,2");
    const char* stones[] = {"cold", "fire", "shadow"};
    s.part(stones[grade - 1], 4, "e:35,4.7,1.8,1.8", 0).tone(5, "d:34,4 34,3");
    s.part(l.guard, 3, "r:29,3,1.6,3", 0);
    return s.crop(0, 0, 40, 9).outline();
}

Picture wand(int grade) {
    const Look& l = look(grade);
    Sprite s(17, 5);
    s.part("wood", 3, "p:1,1.6 11,1.8 11,3.2 1,3.4", 0).tone(4, "r:1,1,11,1.4");
    s.part(l.guard, 4, "r:4,1,1,3|r:10,1,1.4,3", 0);
    const char* stones[] = {"cold", "fire", "shadow"};
    s.part(stones[grade - 1], 4, "p:12,1 14,1 15.6,2.5 14,4 12,4", 0).tone(5, "d:12,1 13,1").tone(3, "d:13,3 14,3");
    return s.outline();
}

// Thin, with a string without an outline, because he holds the bow in front of his body.
Picture bow(int grade) {
    const Look& l = look(grade);
    Sprite s(9, 25);
    const char* woods[] = {"wood", "bronze", "steel"};
    Part b = s.part(woods[grade - 1], 4, "l:1.6,1.8,.7 4,4.4,.7 6,8,.8 5.6,12.5,.8 6,17,.8 4,20.6,.7 1.6,23.2,.7");
    b.tone(5, "l:1.4,1.6,.4 3.6,4.2,.4 5.6,8,.4").tone(3, "r:3,17,5,7");
    s.part(l.grip, 3, "r:5,11,2,4", 0).tone(4, "r:5,11,1,4");
    if (grade > 1)
        s.dots(l.guard, 4, "4,4 4,20 6,9 6,16");
    Sprite bent = s.outline();
    bent.part("white", 3, "k:1,3 1,21", 0);
    return bent;
}

Picture shield(int grade) {
    const Look& l = look(grade);
    Sprite s(13, 14);
    if (grade == 1) {
        Part p = s.part("wood", 3, "e:6.5,7,5.4,5.8", 0);
        p.tone(4, "e:5,5,3.4,3.6").tone(2, "p:9,2 13,2 13,14 6,14 9,10").tone(2, "k:4,2 4,11|k:8,2 8,11").rim(3, "ul", "iron").rim(2, "dr", "iron");
    } else {
        Part p = s.part(grade == 2 ? "red" : "blue", 3, "p:1,1.6 6.5,1 12,1.6 11.6,8 6.5,13 1.4,8", 0);
        p.tone(4, "p:1,1 6.5,1 6.5,6 1,7").tone(2, "p:6.5,7 12,7 6.5,13").rim(4, "ul", l.guard).rim(2, "dr", l.guard);
        s.dots(l.guard, 4, "6,4 6,5 6,6 6,7 6,8 5,5 7,5");
    }
    s.part("iron", 3, grade == 1 ? "e:6.5,7,1.6,1.6" : "r:6,5,1,1", 0).tone(5, "d:6,6");
    return s.outline();
}

// It is held low, so that the head of the hero stays visible above it.
Picture tower_shield(int grade) {
    const Look& l = look(grade);
    Sprite s(14, 20);
    const char* fields[] = {"iron", "red", "violet"};
    Part p = s.part(fields[grade - 1], 3, "p:2,6.6 7,5 12,6.6 12,16.4 7,19 2,16.4", 0);
    p.tone(4, "p:2,6 7,5 7,12 4,14 2,15").tone(2, "p:10,7 13,7 13,18 7,19 7,17 10,15").rim(4, "ul", l.guard).rim(2, "dr", l.guard);
    s.part(l.guard, 3, "r:6,7,2,10|r:3,10,8,2", 0).tone(4, "r:6,7,1,10|r:3,10,4,1");
    s.part(l.guard, 4, "e:7,11,2,2", 0).tone(5, "d:6,10");
    gem(s, l, 7, 11);
    return s.outline();
}

Picture orb(int grade) {
    const char* stones[] = {"cold", "spark", "shadow"};
    Sprite s(11, 11);
    Part p = s.part(stones[grade - 1], 3, "e:5.5,5.5,3.9,3.9", 0);
    p.tone(4, "e:4.6,4.6,2.6,2.4").tone(2, "p:8,3 11,3 11,11 3,11 3,8 7,8").tone(5, "d:4,3 3,4 4,4").tone(4, "d:7,7", "white");
    if (grade > 1)
        s.part("gold", 3, "k:2,8 4,9|k:6,9 8,8", 0).tone(4, "d:2,8");
    return s.outline();
}

Picture skull(int grade) {
    return figure(grade == 1 ? R"(
..deed..
.deeeed.
.eeeeed.
.e##e##c
.e*#e*#c
.cee#edb
..dcecb.
..e#d#c.
)" : R"(
ij....ji
hideedih
.deeeed.
.eeeeed.
.e##e##c
.e*#e*#c
.cee#edb
..e#d#c.
)", {"bone", grade == 3 ? "violet" : "gold"});
}

}

PICTURES {
    struct Thing {
        const char* name;
        Picture (*paint)(int grade);
    };
    static const Thing THINGS[] = {
        {"sword", sword}, {"axe", axe}, {"mace", mace}, {"greatsword", greatsword}, {"greataxe", greataxe}, {"maul", maul}, {"staff", staff},
        {"bow", bow}, {"wand", wand}, {"shield", shield}, {"tower_shield", tower_shield}, {"orb", orb}, {"skull", skull},
    };
    for (const Thing& thing : THINGS)
        for (int grade = 1; grade <= 3; grade++)
            add_picture(text("assets/placeholder/weapons/{}{}.png", thing.name, grade > 1 ? text("_{}", grade) : ""), 0, 0,
                        [&thing, grade] { return thing.paint(grade); });
}
