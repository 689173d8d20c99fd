#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Weapons and other parts that the game draws separately from the bodies of monsters, mercenaries and minions. Blades
// point to the right, poles stand upright. "grip" and "part_idle" in data/monsters tell how the game holds them.
namespace {

// A straight or bent blade. Its back runs along the middle row.
Sprite blade(int length, int height, const char* metal, const char* hilt, const char* shape, double guard) {
    Sprite s(length, height);
    double y = height / 2.0;
    Part b = s.part(metal, 3, shape, 0);
    b.tone(4, text("r:0,0,{},{}", length, y)).tone(5, text("k:{},{} {},{}", int(length * 0.5), int(y - 1), int(length * 0.7), int(y - 1)));
    s.part("leath", 3, text("r:1,{},{},1.8", y - 0.9, guard - 1), 0).tone(4, text("r:1,{},{},1", y - 0.9, guard));
    s.part(hilt, 3, text("r:{},{},1.6,{}", guard - 0.4, y - height * 0.32, height * 0.64), 0).tone(4, text("r:{},{},1,2", guard - 0.4, y - height * 0.32));
    return s.outline();
}

// A pole for something on its upper end, which is at y = `top`.
Sprite pole(int width, int height, double x, const char* wood, double top) {
    Sprite s(width, height);
    Part p = s.part(wood, 3, text("r:{},{},1.9,{}", x - 0.95, top, height - 1 - top), 0);
    p.tone(4, text("r:{},{},1,{}", x - 0.95, top, height));
    return s;
}

std::string part(const char* name) { return text("assets/placeholder/monsters/parts/{}.png", name); }

}

PICTURE(part("dagger"), 0, 0) {
    return figure(R"(
..i........
ghicdddee..
..hbcccccd.
)", {"iron", "leath"});
}
PICTURE(part("rusty_sword"), 0, 0) { return blade(22, 7, "rust", "iron", "p:5,2.2 18,2 20.8,3.5 18,5 15,4.4 12,5 5,4.8", 5); }
PICTURE(part("captain_sword"), 0, 0) { return blade(31, 9, "steel", "gold", "p:6,2.6 26,2.6 29.6,4.5 26,6.4 6,6.4", 6); }
PICTURE(part("fish_knife"), 0, 0) { return blade(17, 7, "iron", "wood", "4,2! 12,1! 15.8,2! 12,5.4 5,5!", 4); }
PICTURE(part("cutlass"), 0, 0) { return blade(22, 7, "steel", "gold", "5,2.6! 13,3 20.6,1.2! 17,5 11,6 5,5!", 5); }
PICTURE(part("rust_falchion"), 0, 0) {
    // A blade on a shaft. Many of them overlap when the guards stand close together, so the shaft is thin and dark,
    // and only the blade shines.
    Sprite s(25, 9);
    s.part("basalt", 2, "r:1,4,13,1.2", 0);
    s.part("bronze", 3, "r:13,3,1.4,3", 0);
    return s.part("steel", 3, "14,3.4! 18,2.4 23.6,1.4! 21.6,5.4 17,6.4 14,5.4!", 0).tone(4, "14,3.4! 18,2.4 23.6,1.4! 19,4 14,4.4!").tone(5, "k:17,3 21,2"), s.outline();
}
PICTURE(part("cleaver"), 0, 0) {
    Sprite s(36, 16);
    s.form("wood", 3, "r:1,4,11,2.4", 2);
    Part b = s.part("iron", 3, "p:11,2 33,1 34.4,4 33.6,13 26,15 12,12", 0);
    b.tone(4, "p:11,2 33,1 34,4 12,6").tone(2, "p:12,10 34,9 34,15 12,14").tone(5, "k:13,13 25,14|k:26,14 32,12").tone(0, "e:30,4.6,1.3,1.3");
    b.tone(2, "d:20,12 21,11 27,12 28,13 16,8", "red").tone(3, "d:24,13 25,12", "red");
    return s.outline();
}
PICTURE(part("sickle"), 0, 0) {
    Sprite s(18, 13);
    s.form("wood", 3, "r:1,2,7,2", 2);
    Part b = s.part("iron", 3, "l:7.6,3,.9 11.6,1.9,1.2 15.2,4.4,1.3 15.6,8,1 13,11,.4", 0);
    return b.tone(5, "d:11,1 12,1 15,3 16,5").tone(2, "r:13,8,4,4"), s.outline();
}
PICTURE(part("whip"), 0, 0) {
    Sprite s(34, 14);
    s.form("wood", 3, "r:1,2,7,2.2", 2);
    s.part("leath", 4, "l:7,3,.9 13,2,.8 19,5,.7 24,9,.6 29,9,.5 32,5.6,.4", 0).tone(3, "r:18,5,8,8");
    s.part("iron", 4, "d:32,5 32,4 31,6", 0);
    return s.outline();
}

namespace {

Sprite lance(int length, int height, const char* shaft, const char* metal, const char* flag) {
    Sprite s(length, height);
    double y = height / 2.0;
    s.part(shaft, 3, text("r:1,{},{},2", y - 1, length - 8), 0).tone(4, text("r:1,{},{},1", y - 1, length));
    s.form(metal, 3, text("p:7,{} 9,{} 9,{} 7,{}", y - height * 0.36, y - height * 0.36, y + height * 0.36, y + height * 0.36), 2);
    Part tip = s.part(metal, 3, text("p:{},{} {},{} {},{}", length - 11, y - height * 0.32, length - 1.2, y, length - 11, y + height * 0.32), 0);
    tip.tone(4, text("r:{},0,12,{}", length - 12, y)).tone(5, text("d:{},{}", length - 9, int(y - 1)));
    if (*flag)
        s.part(flag, 3, text("p:{},{} {},{} {},{} {},{}", length - 12, y, length - 14, height - 1.2, length - 17, height - 2, length - 18, y), 0).tone(4, text("r:{},{},2,2", length - 14, y));
    return s.outline();
}

}

PICTURE(part("lance"), 0, 0) { return lance(36, 7, "wood", "steel", "red"); }
PICTURE(part("rider_lance"), 0, 0) { return lance(38, 7, "bone", "rust", "teal"); }
PICTURE(part("iron_lance"), 0, 0) { return lance(42, 9, "iron", "ember", ""); }

PICTURE(part("bow"), 0, 0) {
    Sprite s(10, 21);
    s.part("white", 2, "k:2,2 2,18", 0);
    return s.part("wood", 4, "l:2.4,1.8,.7 5,4,.9 6.6,7,1 6,10.5,1.1 6.6,14,1 5,17,.9 2.4,19.2,.7", 0).tone(3, "r:0,11,9,9").tone(3, "r:5,9,3,3", "leath"), s.outline();
}
PICTURE(part("bone_arbalest"), 0, 0) {
    Sprite s(21, 11);
    s.form("wood", 3, "p:1,4 14,4 14,6.4 5,6.6 1,8", 2);
    s.part("bone", 4, "l:12,1.6,.6 14.4,3,.9 15,5.4,1 14.4,8,.9 12,9.6,.6", 0).tone(3, "r:10,6,8,5");
    return s.part("iron", 4, "p:14,4.6 19.6,5.4 14,6.2", 0), s.outline();
}
PICTURE(part("musket"), 0, 0) {
    Sprite s(30, 7);
    s.form("wood", 3, "p:1,3 6,2.4 16,2.2 16,4 7,4.4 2,6 1,5.6", 2);
    return s.part("iron", 3, "r:9,1.6,19.6,1.6", 0).tone(4, "r:9,1,20,1").tone(4, "d:10,3 16,3", "gold"), s.outline();
}

PICTURE(part("staff_skull"), 0, 0) {
    Sprite s = pole(9, 22, 3.5, "wood", 6);
    s.put_over(grid(R"(
.dddd.
deeeed
d#de#d
cdd#dc
.e#e#.
)", {"bone"}), 1, 1);
    return s.dots("red", 3, "5,7 5,8 6,9"), s.outline();
}
PICTURE(part("staff_bone"), 0, 0) {
    Sprite s = pole(9, 24, 3.5, "bone", 5);
    s.part("bone", 4, "l:3.5,5,1 1.8,2.6,.7 2.6,1.4,.4|l:3.5,5,1 6,3,.7 6,1.4,.4", 0);
    return s.part("poison", 4, "e:4,2.8,1.2,1.4", 0).tone(5, "d:3,2"), s.outline();
}
PICTURE(part("witch_staff"), 0, 0) {
    Sprite s = pole(10, 24, 3.5, "tree", 4);
    s.part("tree", 4, "l:3.5,5,1 3,2,.8 6,1.6,.7 7.6,3.6,.5", 0);
    return s.part("violet", 4, "e:6.6,6,1.5,1.7", 1).tone(5, "d:6,5"), s.outline();
}
PICTURE(part("fire_staff"), 0, 0) {
    Sprite s = pole(9, 24, 3.5, "coal", 7);
    s.part("iron", 3, "p:1.4,5.6 6.4,5.6 5,8 2.6,8", 0);
    return s.part("fire", 3, "p:1.6,5.6 2,3 3.4,4 4,1 5.4,3.6 6.4,5.6", 0).tone(5, "p:3,5.6 4,3 5,5.6"), s.outline();
}
PICTURE(part("void_staff"), 0, 0) {
    Sprite s = pole(9, 24, 3.5, "dusk", 6);
    s.part("void", 5, "l:2,6,.6 1.6,2.6,.8 3.6,1.4,.7|l:5,6,.6 6.4,3.4,.7", 0);
    return s.part("shadow", 5, "d:3,3 4,3 3,4 4,4 4,2", 0), s.outline();
}
PICTURE(part("juju_staff"), 0, 0) {
    Sprite s = pole(11, 26, 3.5, "wood", 6);
    s.part("teal", 4, "l:3,3,.7 1.6,1.4,.4|l:5,3,.7 7.4,1.4,.4", 0);
    s.put_over(grid("dddd\n#ee#\ncddc\n#dd#", {"bone"}), 2, 3);
    return s.dots("red", 4, "6,8 7,9 6,10 7,11"), s.outline();
}
PICTURE(part("scribe_quill"), 0, 0) {
    Sprite s(10, 19);
    s.part("bone", 4, "3.4,17.6! 2.4,9 4,3 8.4,1.2! 7.6,7 5,12", 0).tone(3, "k:3,16 5,7 7,3").tone(5, "d:4,6 5,4 6,2");
    return s.part("ink", 2, "r:3,15,1.4,3", 0), s.outline();
}
PICTURE(part("stoker_poker"), 0, 0) {
    Sprite s = pole(9, 25, 3.5, "iron", 3);
    return s.part("ember", 4, "l:3.5,6,1 3.5,2,.9 6.4,2,.7 6.8,4.4,.5", 0).tone(5, "d:3,1 4,1 3,2"), s.outline();
}
PICTURE(part("boat_hook"), 0, 0) {
    Sprite s = pole(10, 26, 3.5, "wood", 5);
    return s.part("iron", 4, "l:3.5,6,1 3.5,2,.8|l:3.5,6,.9 7,5.4,.9 7.6,2.6,.5", 0), s.outline();
}

namespace {

Sprite glaive(const char* shaft, const char* metal, const char* cloth) {
    Sprite s = pole(14, 44, 4.5, shaft, 13);
    Part b = s.part(metal, 3, "3.6,15! 3.4,8 5,1.2! 10,5 11.4,10 8,13 5.6,15!", 0);
    b.tone(4, "3.6,15 3.4,8 5,1.2 7,4 6,12").tone(5, "k:4,5 4,10").tone(2, "d:10,9 9,11 8,12");
    s.part(metal, 2, "l:4,14,.9 1.6,12,.4", 0);
    return s.part(cloth, 3, "p:3.6,15 6,15 7.6,21 5.6,19 4,22", 0).tone(4, "r:3,15,1.4,6"), s.outline();
}

}

// Glaives are held below their middle; see their grips.
PICTURE(part("warden_glaive"), 0, 0) { return glaive("bone", "steel", "teal"); }
PICTURE(part("abyss_glaive"), 0, 0) { return glaive("dusk", "shadow", "void"); }

PICTURE(part("shovel"), 0, 0) {
    Sprite s = pole(15, 54, 7.5, "wood", 15);
    Part b = s.part("iron", 3, "p:2,3 3,1.2 7.5,.9 12,1.2 13,3 13,13 11,16.4 4,16.4 2,13", 0);
    b.tone(4, "p:2,1 8,1 6,13 2,13").tone(2, "p:11,3 14,3 14,17 6,17 10,13").tone(5, "k:3,1 9,1|d:2,3 2,4").tone(3, "d:5,3 8,2 9,4 10,3 4,5 7,5", "earth").tone(4, "d:4,2 10,2 6,4", "earth");
    s.part("iron", 2, "r:6,15,3,4", 0).tone(3, "r:6,15,1,4");
    return s.part("wood", 4, "r:5,50.6,5,2", 0), s.outline();
}
PICTURE(part("blood_blade"), 0, 0) {
    // A double-ended blade, held in the middle and bent away from her face. It is bright, so that it stands out
    // against her sleeve.
    Sprite s(27, 44);
    Part up = s.part("steel", 4, "1.6,18! 5.6,11.6 13,7 25,4.6! 20,10.4 14,14.6 7,18.4!", 0);
    up.tone(5, "1.6,18 5.6,11.6 13,7 25,4.6 15,10 5,17").tone(3, "k:21,9 15,13 9,16", "red");
    Part down = s.part("steel", 3, "1.4,25! 1.2,33 5,42.6! 8,37 8,30 6.4,25!", 0);
    down.tone(4, "1.4,25 1.2,33 5,42.6 4.6,35 4,25").tone(3, "k:6,26 7,31 6,38", "red");
    s.part("gold", 3, "r:.6,16.6,6.8,2|r:.6,24.6,6.8,2", 0).tone(5, "d:1,17 2,17 1,25");
    // Her fist.
    s.part("pale", 4, "r:.4,18.4,6,6.4", 0).tone(5, "r:1,19,3,1|r:1,21,3,1|r:1,23,3,1").tone(2, "k:1,20 5,20|k:1,22 5,22");
    return s.outline();
}
PICTURE(part("great_hook"), 0, 0) {
    Sprite s = pole(22, 54, 6.5, "wood", 12);
    s.part("canvas", 3, "r:5,24,3,5", 0).tone(2, "k:5,26 7,26");
    Part h = s.part("iron", 3, "l:6.5,16,1.8 6.5,6,1.9 11,2.6,1.9 17,4.6,1.8 19,10,1.4 16.4,14,.4", 0);
    return h.tone(4, "l:5.8,16,.8 5.8,6,.9 10.6,2,.8 16,3.6,.7").tone(2, "r:16,8,6,8").tone(3, "d:6,13 8,4 17,6", "rust"), s.outline();
}
PICTURE(part("king_blade"), 0, 0) {
    Sprite s(17, 62);
    Part b = s.part("steel", 3, "p:5,44 5,8 8.5,1 12,8 12,44", 0);
    b.tone(4, "p:5,44 5,8 8.5,1 8.5,44").tone(2, "k:8,10 8,40").tone(5, "k:5,12 5,22|k:6,7 8,2").tone(3, "d:11,30 12,31 10,36 5,38 6,35", "rust").tone(4, "d:8,14 8,18 8,22 8,26", "glowg");
    s.form("gold", 3, "p:1.4,43 3,42 14,42 15.6,43 15,46 2,46", 2);
    s.part("leath", 3, "r:7,46,3,11", 0).tone(2, "k:7,48 9,48|k:7,51 9,51|k:7,54 9,54");
    return s.form("gold", 4, "e:8.5,58.4,2.4,2.4", 2), s.outline();
}
PICTURE(part("great_hammer"), 0, 0) {
    Sprite s(52, 27);
    s.form("wood", 3, "r:1,11.8,38,3.4", 2);
    s.part("leath", 3, "r:3,11.4,9,4.2", 0).tone(2, "k:5,11 5,15|k:8,11 8,15|k:11,11 11,15");
    Part h = s.form("iron", 3, "p:36,2 48,1 50.6,3 50.6,24 48,26 36,25 34.6,22 34.6,5", 7);
    return h.tone(4, "r:34,10,17,1.4", "ember").tone(3, "r:34,11.4,17,4", "ember").tone(2, "r:34,15,17,1", "ember").tone(5, "k:38,2 46,1"), s.outline();
}
PICTURE(part("bell_mallet"), 0, 0) {
    Sprite s = pole(17, 30, 8.5, "wood", 9);
    Part h = s.form("wood", 4, "p:2,2 15,2 15.6,3 15.6,8 15,9 2,9 1.4,8 1.4,3", 4);
    return h.tone(3, "r:4,1,1.4,9|r:12,1,1.4,9", "bronze").tone(4, "d:2,3 8,7 9,3", "teal"), s.outline();
}
PICTURE(part("anchor"), 0, 0) {
    Sprite s = pole(19, 34, 9.5, "iron", 5);
    s.part("iron", 3, "l:2.4,7.6,.5 3.4,4,1.3 9.5,2,1.5 15.6,4,1.3 16.6,7.6,.5", 0).tone(4, "r:0,0,10,4");
    s.part("iron", 3, "p:1.2,8.6 2.6,5 5.4,8|p:17.8,8.6 16.4,5 13.6,8", 0);
    s.part("rust", 3, "d:6,3 12,3 9,10 10,14", 0);
    return s.part("iron", 4, "r:5.4,26,8.2,1.8|e:9.5,31,1.9,1.9", 0).tone(0, "d:9,31"), s.outline();
}
