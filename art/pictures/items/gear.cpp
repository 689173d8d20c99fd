#include "art/painter/bake.h"

using namespace painter;

// What can be worn, 16 px: an icon for every base of data/items/bases.json, named after it, and a
// plain one for each place on the body. Uniques and sets without a picture of their own show these.
namespace {

constexpr int SIZE = 16;

struct Metal {
    const char *main, *trim, *gem, *cloth;
};
const Metal METALS[] = {{"iron", "leath", "", "canvas"}, {"steel", "bronze", "red", "green"}, {"steel", "gold", "glowb", "violet"}};

using Draw = void (*)(Sprite&, const Metal&, int grade);

// Weapons are drawn lying to the right from the hand at 0,0 and turned to stand in the corner.
void in_hand(Sprite& s, double x = 4, double y = 12) { s.turn(-45, 0, 0, x, y); }

void gem(Sprite& s, const Metal& m, double x, double y) {
    if (*m.gem)
        s.part(m.gem, 3, text("e:{},{},.8,.8", x, y), 0);
}

void sword(Sprite& s, const Metal& m, int grade) {
    in_hand(s);
    s.part(m.main, 3, text("p:2.4,-1.5 {},-1.5 14,0 {},1.5 2.4,1.5", 11.4, 11.4), 0).tone(4, "p:2,-2 14,-2 14,0 2,0").tone(5, "p:6,-2 9,-2 9,-.6 6,-.6");
    s.part("leath", 3, "p:-2.4,-.8 2,-.8 2,.8 -2.4,.8", 0);
    s.part(m.trim, 4, text("p:1.4,{} 3,{} 3,{} 1.4,{}", -2.4 - grade * 0.4, -2.4 - grade * 0.4, 2.4 + grade * 0.4, 2.4 + grade * 0.4), 0).tone(3, "p:1,0 4,0 4,5 1,5");
    gem(s, m, -2.6, 0);
}
void greatsword(Sprite& s, const Metal& m, int grade) {
    in_hand(s, 4, 12);
    s.part(m.main, 3, "p:1.4,-2.4 10.6,-2.4 14.4,0 10.6,2.4 1.4,2.4", 0).tone(4, "p:1,-3 15,-3 15,0 1,0").tone(2, "p:2,-.4 10,-.4 10,.5 2,.5").tone(5, "p:4,-3 9,-3 9,-1.6 4,-1.6");
    s.part("leath", 3, "p:-3.2,-.9 1,-.9 1,.9 -3.2,.9", 0);
    s.part(m.trim, 4, "p:.4,-3.8 2,-3.8 2,3.8 .4,3.8", 0).tone(3, "p:0,0 3,0 3,5 0,5");
    if (grade > 1)
        gem(s, m, 1.2, 0);
}
void axe(Sprite& s, const Metal& m, int grade) {
    in_hand(s);
    s.part("wood", 4, "p:-3,-.8 12,-.8 12,.8 -3,.8", 0).tone(3, "p:-3,0 12,0 12,1 -3,1");
    s.part(m.main, 3, "p:7,.6 6,5.6 9,6.6 12.6,5.2 11,.6", 0).tone(4, "p:5,4.4 13,4.4 13,7 5,7");
    if (grade > 1)
        s.part(m.main, 4, "p:8,-.6 9,-4 10,-.6", 0);
    s.part(m.trim, 4, "p:7,-1.2 11,-1.2 11,1.2 7,1.2", 0);
    gem(s, m, 9, 0);
}
void greataxe(Sprite& s, const Metal& m, int) {
    in_hand(s, 3.4, 12.6);
    s.part("wood", 4, "p:-3,-.9 14,-.9 14,.9 -3,.9", 0).tone(3, "p:-3,0 14,0 14,1 -3,1");
    for (int q : {1, -1})
        s.part(m.main, q > 0 ? 2 : 3, text("p:8,{} 5.6,{} 9.8,{} 14,{} 11.6,{}", 0.6 * q, 5 * q, 6.4 * q, 5 * q, 0.6 * q), 0).tone(q > 0 ? 3 : 5, text("p:5,{} 14,{} 14,{} 5,{}", 4.4 * q, 4.4 * q, 7 * q, 7 * q));
    s.part(m.trim, 4, "p:7.6,-1.3 12,-1.3 12,1.3 7.6,1.3", 0);
    gem(s, m, 9.8, 0);
}
void mace(Sprite& s, const Metal& m, int grade) {
    in_hand(s);
    s.part("wood", 4, "p:-3,-.8 9,-.8 9,.8 -3,.8", 0).tone(3, "p:-3,0 9,0 9,1 -3,1");
    const char* head = grade == 1 ? "wood" : m.main;
    if (grade > 1)
        s.part(head, 4, "p:6,-4 8,-2 8,2 6,4 11,2 13,4 12,0 13,-4 11,-2", 0);
    s.part(head, 3, grade == 1 ? "p:5,-1.8 12.4,-2.4 12.4,2.4 5,1.8" : "e:9.6,0,3,2.9", 0).tone(4, "p:5,-4 13,-4 13,-.4 5,-.4").tone(5, "e:9,-1.4,1,.7");
    gem(s, m, 9.6, 0.6);
}
void maul(Sprite& s, const Metal& m, int grade) {
    in_hand(s, 3.4, 12.6);
    s.part("wood", 4, "p:-3,-.9 10,-.9 10,.9 -3,.9", 0).tone(3, "p:-3,0 10,0 10,1 -3,1");
    s.part(grade == 1 ? "stone" : m.main, 4, "p:7,-4.6 12.6,-4.6 12.6,4.6 7,4.6", 0).tone(5, "p:7,-5 12,-5 12,-3 7,-3").tone(3, "p:10,-5 13,-5 13,5 7,5 7,2 10,2");
    s.part(m.trim, 4, "p:6.8,-1.2 13,-1.2 13,1.2 6.8,1.2", 0);
}
void staff(Sprite& s, const Metal& m, int grade) {
    in_hand(s, 2.6, 13.4);
    s.part("wood", 4, "p:-1,-.8 12,-.8 12,.8 -1,.8", 0).tone(3, "p:-1,0 12,0 12,1 -1,1");
    const char* stones[] = {"canvas", "glow", "shadow"};
    s.part("wood", 3, "l:11,0,.9 13,-2.4,.8 16,-2,.6|l:11,0,.9 13,2.4,.8 16,2,.6", 0);
    s.part(stones[grade - 1], 4, "e:14,0,1.8,1.8", 0).tone(5, "e:13.6,-.6,.8,.8");
    (void)m;
}
void wand(Sprite& s, const Metal& m, int grade) {
    in_hand(s, 4, 12);
    s.part(grade == 2 ? "bone" : "wood", 4, "p:-2.4,-1.1 8,-.9 8,.9 -2.4,1.1", 0);
    s.part(m.trim, 4, "p:.6,-1 1.8,-1 1.8,1 .6,1", 0);
    const char* stones[] = {"cold", "poison", "fire"};
    s.part(stones[grade - 1], 4, "p:8,-1.6 10,-2 12.4,0 10,2 8,1.6", 0).tone(5, "p:8,-2 11,-2 9,0");
}
void bow(Sprite& s, const Metal& m, int grade) {
    s.part("white", 3, "l:2.6,2.6,.75 13.2,13.2,.75", 0);
    const char* woods[] = {"wood", "fur", "steel"};
    s.form(woods[grade - 1], 4, "l:2.6,2.6,.8 7,2,1.2 11.6,4.4,1.3 14,9,1.2 13.4,13.4,.8", 2);
    s.part("leath", 3, "e:11.4,4.6,1.6,1.6", 0).tone(4, "d:10,3 11,3");
    if (grade > 1)
        s.dots(m.trim, 5, "5,2 14,11");
}
void lance(Sprite& s, const Metal&, int) {
    in_hand(s, 2.6, 13.4);
    s.part("wood", 4, "p:-1,-.8 12,-.8 12,.8 -1,.8", 0);
    s.part("steel", 4, "p:9.6,-2 15.8,0 9.6,2", 0).tone(3, "p:9,0 16,0 9,3");
    s.part("red", 3, "p:8,.6 9.6,.6 9,5 7,3.6", 0);
}
void buckler(Sprite& s, const Metal& m, int grade) {
    const char* plates[] = {"iron", "wood", "bronze"};
    Part p = s.form(plates[grade - 1], 3, "e:8,8,6,6", 6);
    p.rim(grade == 1 ? 2 : 3, "dr", grade == 1 ? "iron" : m.trim).rim(4, "ul", grade == 1 ? "iron" : m.trim);
    s.form(grade == 1 ? "wood" : m.main, 4, "e:8,8,1.9,1.9", 2);
    if (grade == 2)
        p.tone(2, "k:5,3 5,12|k:11,4 11,12");
}
void tower(Sprite& s, const Metal& m, int grade) {
    const char* plates[] = {"wood", "iron", "steel"};
    Part p = s.form(plates[grade - 1], 3, grade == 1 ? "p:3.4,1.4 12.6,1.4 12.6,14.6 3.4,14.6" : "p:3,2.4 8,1 13,2.4 13,12 8,15 3,12", 6);
    if (grade == 1) {
        p.tone(2, "k:6,1 6,14|k:9,1 9,14").tone(4, "r:3,4,10,1|r:3,11,10,1", "iron");
        s.dots("gold", 4, "11,8");
    } else {
        p.rim(4, "ul", m.trim).rim(2, "dr", m.trim).tone(4, "r:7.4,3,1.4,10|r:4,6.6,8,1.4", grade == 2 ? "red" : "gold");
    }
}
void orb(Sprite& s, const Metal& m, int grade) {
    const char* stones[] = {"glass", "dusk", "void"};
    s.form(m.trim, 3, "p:4,12 12,12 13,14.6 3,14.6", 2);
    s.form(stones[grade - 1], 4, "e:8,7.4,5.4,5.4", 6);
    s.dots("white", 5, "5,4 6,4 5,5");
    if (grade == 3)
        s.dots("gold", 5, "8,6 10,8 6,9 9,10");
    if (grade == 2)
        s.part("glow", 4, "l:4,9,.5 8,10.4,.6 12,8.6,.5", 0);
}
void skull(Sprite& s, const Metal& m, int grade) {
    if (grade == 1)
        s.form("fur", 4, "l:5,5,1.2 2,5,1 2.4,9,.5|l:11,5,1.2 14,5,1 13.6,9,.5", 2);
    s.put_over(grid(grade == 1 ? R"(
..dddd..
.deeeed.
.e##e##.
.d##d##.
.cdeedc.
..deed..
..cddc..
..d##d..
...dd...
)" : R"(
.deeeed.
deeeeeed
deeeeeed
d##ee##d
d#f##f#d
.dd##dd.
..deed..
..#d#d..
)", {"bone", grade == 3 ? "glowg" : "glow"}), 4, 3);
    if (grade == 3)
        s.part(m.trim, 4, "p:4,4 4,1 6,3 8,.6 10,3 12,1 12,4", 1);
}
void helm(Sprite& s, const Metal& m, int grade) {
    if (grade == 3)
        s.form("red", 3, "7,4 7,.6 11,.4 15,3 14,6! 11,3.4", 2);
    Part p = s.form(m.main, 3, grade == 1 ? "2.6,10! 3,5.6 8,2 13,5.6 13.4,10!" : "2.6,14! 2.6,6 8,1.6 13.4,6 13.4,14! 10,14! 9.6,9! 6.4,9! 6,14!", 6);
    if (grade == 1)
        s.form(m.main, 4, "1.4,11.6! 2,9.4! 14,9.4! 14.6,11.6!", 2);
    else
        p.tone(1, "r:4.4,7.4,7.4,1.6", "ink").tone(4, "r:7.4,2,1.4,10", m.trim);
}
void hood(Sprite& s, const Metal& m, int grade) {
    s.form(m.cloth, 3, "8,1! 12.6,4 14,9 13,14.6! 3,14.6! 2,9 3.6,4", 6);
    s.part("ink", 1, "8,5 11,7 11,11 8,13 5,11 5,7", 1);
    if (grade > 1)
        s.part(m.trim, 4, "l:4,14,.6 4.4,8,.6 8,4.2,.6", 0);
}
void robe(Sprite& s, const Metal& m, int grade) {
    s.form(m.cloth, 3, "p:5,2 3,3 .8,9 3.4,10 4.6,7 3,15 13,15 11.4,7 12.6,10 15.2,9 13,3 11,2", 5).tone(2, "k:8,4 8,14");
    s.part(m.trim, 4, "p:4.4,8 11.6,8 11.8,9.6 4.2,9.6", 0);
    if (grade > 1)
        s.part(m.trim, 4, "r:3,13.4,10,1.2", 0);
    s.part("ink", 1, "p:6.4,2 9.6,2 8,4.4", 0);
}
void chest(Sprite& s, const char* main, const char* trim, bool plates) {
    Part p = s.form(main, 3, "p:4.6,2 6.4,3.6 9.6,3.6 11.4,2 14.8,4.4 13.6,8 12,7.4 12.4,14.4 3.6,14.4 4,7.4 2.4,8 1.2,4.4", 5);
    if (plates)
        p.tone(2, "k:5,9 11,9|k:5,12 11,12|k:8,4 8,8").tone(5, "d:5,5 6,5 9,5");
    s.part(trim, 4, "p:4,11.6 12.2,11.6 12.4,13 3.8,13", 0);
}
void mail(Sprite& s, const Metal& m, int grade) {
    chest(s, grade == 1 ? "leath" : m.main, m.trim, false);
    if (grade > 1)
        for (int y = 4; y < 11; y += 2)
            for (int x = 5 + y / 2 % 2; x < 12; x += 2)
                s.set(x, y, s.get(x, y).darker(1));
    else
        s.form("fur", 4, "l:4.6,3,1.4 8,4.4,1.2 11.4,3,1.4", 2);
}
void plate(Sprite& s, const Metal& m, int grade) {
    chest(s, m.main, grade == 1 ? "leath" : m.trim, true);
    for (double x : {2.8, 13.2})
        s.form(m.main, 4, text("e:{},4.8,2.3,2", x), 2);
    gem(s, m, 8, 6);
}
void gloves(Sprite& s, const Metal& m, int grade) {
    const char* hides[] = {"canvas", "leath", "steel"};
    const char* h = hides[grade - 1];
    s.form(h, 2, "p:9,6 10,3 11.4,3 11.6,2 13,2 14,4 14.6,8 13.6,13.6 9.6,13.6", 3);
    s.form(h, 3, "p:2,7 3,3 4.4,2.6 4.8,1.6 6.2,1.6 7.8,3 8.4,6 10,7 9,9 7.8,9.4 7.4,14 2.8,14", 3).tone(2, "k:4,3 4,6|k:6,3 6,6");
    s.part(m.trim, 4, "r:2.6,12,5,2", 0);
}
void belt(Sprite& s, const Metal& m, int grade) {
    const char* hides[] = {"canvas", "leath", "ink"};
    s.form(hides[grade - 1], grade == 3 ? 4 : 3, "p:1,6 15,6 15,10.6 1,10.6", 3);
    if (grade == 1) {
        s.part("canvas", 2, "k:2,9 4,7|k:5,9 7,7|k:10,9 12,7|k:13,9 14,8", 0);
        s.form("canvas", 4, "l:8,8,1.8 7,13,1|l:8,8,1.8 10,13.4,1", 2);
    } else {
        s.form(m.trim, 4, "p:5.4,5 10.6,5 10.6,11.6 5.4,11.6", 2).tone(1, "r:7,7,2,3", "ink");
        s.dots(m.trim, 4, "3,8 13,8");
        if (grade == 3)
            s.dots("red", 4, "8,8");
    }
}
void boots(Sprite& s, const Metal& m, int grade) {
    const char* hides[] = {"sand", "leath", "iron"};
    const char* h = hides[grade - 1];
    int l = grade == 1 ? 4 : 3;
    s.form(h, l - 1, "p:8.6,2 12.4,2 12.4,9 15,11 15,13 8.6,13", 3);
    s.form(h, l, "p:2.4,3 6.8,3 6.8,10 10.4,12 10.4,14.6 2.4,14.6", 3);
    s.part(grade == 1 ? "wood" : m.trim, 4, "r:2.4,3,4.4,1.6", 0);
    s.part("ink", 2, "r:2.4,13.8,8,.9", 0);
}
void ring(Sprite& s, const Metal&, int grade) {
    const char* metals[] = {"bronze", "steel", "gold"};
    const char* stones[] = {"bronze", "cold", "glowg"};
    s.form(metals[grade - 1], 4, "e:8,9.6,5,4.9|-e:8,9.6,2.8,2.7", 2);
    s.form(stones[grade - 1], 4, grade == 1 ? "e:8,4.4,2,1.4" : "p:5.6,3.4 7,1.4 9,1.4 10.4,3.4 8,6.4", 2);
    s.dots("white", 5, "7,3");
}
void amulet(Sprite& s, const Metal&, int grade) {
    const char* cords[] = {"canvas", "steel", "gold"};
    const char* stones[] = {"wood", "spark", "glow"};
    s.part(cords[grade - 1], 4, "l:3,1.4,.6 3.4,6,.6 8,9.4,.6 12.6,6,.6 13,1.4,.6", 0);
    s.form(cords[grade - 1], 3, "e:8,11.4,3.3,3.3", 2);
    s.form(stones[grade - 1], 4, "e:8,11.4,1.9,1.9", 2);
    s.dots("white", 5, "7,10");
}

struct Family {
    const char* name;
    Draw draw;
};
const Family FAMILIES[] = {
    {"sword", sword}, {"axe", axe}, {"mace", mace}, {"wand", wand}, {"greatsword", greatsword}, {"greataxe", greataxe}, {"maul", maul}, {"staff", staff}, {"bow", bow},
    {"buckler", buckler}, {"tower", tower}, {"orb", orb}, {"skull", skull}, {"helm", helm}, {"hood", hood}, {"robe", robe}, {"mail", mail}, {"plate", plate},
    {"gloves", gloves}, {"belt", belt}, {"boots", boots}, {"ring", ring}, {"amulet", amulet},
};

Picture icon(Draw draw, int grade) {
    Sprite s(SIZE, SIZE);
    draw(s, METALS[grade - 1], grade);
    s.straight();
    return s.clean().outline();
}

}

PICTURES {
    for (const Family& family : FAMILIES)
        for (int grade = 1; grade <= 3; grade++)
            add_picture(text("assets/icons/items/{}_{}.png", family.name, grade), SIZE, SIZE, [&family, grade] { return icon(family.draw, grade); });
    add_picture("assets/icons/items/lance.png", SIZE, SIZE, [] { return icon(lance, 2); });
    // The empty places in the bag.
    static const std::pair<const char*, Draw> PLACES[] = {{"weapon", sword}, {"two_hand", greataxe}, {"offhand", buckler}, {"helm", helm}, {"amulet", amulet},
                                                          {"armor", plate}, {"gloves", gloves}, {"belt", belt}, {"ring", ring}, {"boots", boots}};
    for (auto& [name, draw] : PLACES)
        add_picture(text("assets/icons/items/{}.png", name), SIZE, SIZE, [draw = draw] { return icon(draw, 2); });
}
