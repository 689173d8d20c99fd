// Landmarks of the wolves' road and the windy gap.

#include "art/pictures/tiles/props.h"

using namespace land;

// A pole with wolf skulls, set up by hunters.
PROP(wolf_pole) {
    Sprite s(40, 66);
    s.part("tree", 2, "l:20,65,2 19,14,1.5").tone(3, "l:19.4,65,.8 18.4,14,.7");
    s.part("gfur", 2, "8,30 12,22 20,20 28,22 33,30 31,42 35,56! 28,50 26,60! 21,51 16,61! 13,50 6,55! 10,40").tone(3, "9,31 13,23 20,21 18,34 14,46 9,50 11,40").tone(1, "p:27,22 33,30 33,54 27,48").tone(4, "k:10,30 14,24|k:13,40 11,47");
    // the skull faces the road
    s.part("bone", 3, "p:10,4 16,9 24,9 30,4 29,14 26,19 24,30 20,33 16,30 14,19 11,14").tone(4, "p:10,4 16,9 20,9 19,22 17,29 14,19 11,14").tone(2, "p:25,9 30,4 29,14 25,20 23,29").tone(0, "p:12,13 17,15 16,18 13,17|p:28,13 23,15 24,18 27,17|p:19,27 21,27 20,30").tone(5, "k:17,31 17,33|k:23,31 23,33");
    s.part("red", 2, "k:14,9 8,16 9,22|k:26,9 33,15 31,22", 0);
    return finished(s);
}

PROP(wolf_pole_b) {
    Sprite s(44, 52);
    s.part("tree", 2, "l:8,51,1.8 22,8,1.4|l:37,51,1.8 20,8,1.4").tone(3, "l:7.4,51,.7 21.4,8,.5|l:36.4,51,.7 19.4,8,.5");
    s.part("leath", 3, "r:17,8,8,4", 0);
    s.part("gfur", 2, "12,26 20,23 31,26 32,34 34,45! 29,41 26,48! 21,42 16,48! 15,41 10,44! 12,34").tone(3, "13,27 20,24 19,36 15,40 12,42 14,34").tone(1, "p:26,25 31,27 33,44 27,40");
    s.part("wood", 2, "l:10,27,1.3 34,27,1.3").tone(3, "k:10,26 33,26");
    for (auto [x, y] : {std::pair(13, 15), std::pair(29, 14)})                 // two smaller skulls
        s.part("bone", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{}", x - 5, y - 5, x - 2, y - 2, x + 2, y - 2, x + 5, y - 5, x + 3, y + 2, x + 1, y + 7, x - 2, y + 6)).tone(4, text("p:{},{} {},{} {},{}", x - 5, y - 5, x, y - 2, x - 2, y + 4)).tone(0, text("d:{},{} {},{}", x - 2, y, x + 1, y));
    return finished(s);
}

// A very large wolf trap with a lamp in it as bait.
PROP(wolf_trap, NO_CAP) {
    constexpr double CX = 76, CY = 62, FAR = 56, DEEP = 23;
    Sprite s(152, 96);
    auto jaw = [&](double from, double to, int level) {                            // an iron jaw with its teeth up
        std::string bow = "l:";
        for (int i = 0; i <= 16; i++) {
            const double a = (from + (to - from) * i / 16) * M_PI / 180;
            bow += text("{}{},{},3.8", i ? " " : "", CX + std::cos(a) * FAR, CY + std::sin(a) * DEEP);
        }
        for (int i = 0; i < 9; i++) {
            const double a = (from + (to - from) * (i + .5) / 9) * M_PI / 180, x = CX + std::cos(a) * FAR, y = CY + std::sin(a) * DEEP, lean = -std::cos(a) * 5, high = i % 2 ? 17 : 22;
            s.form("iron", 4, text("p:{},{} {},{} {},{}", x - 4.4, y, x + lean, y - high, x + 4.4, y), 2).tone(5, text("k:{},{} {},{}", x - 2, y - 3, x + lean, y - high + 2)).tone(3, text("p:{},{} {},{} {},{}", x + 1, y, x + lean, y - high, x + 5, y), "rust");
        }
        s.form("iron", level, bow, 3);
    };
    s.part("ink", 0, text("e:{},{},{},{}", CX, CY + 3, FAR + 4, DEEP + 5), 0);
    s.part("heath", 1, text("e:{},{},{},{}", CX, CY + 1, FAR - 2, DEEP - 1), 0).tone(2, text("e:{},{},{},{}", CX - 8, CY - 3, FAR - 20, DEEP - 9));
    for (int side : {-1, 1})                                                       // the springs
        s.form("iron", 3, text("l:{},{},4 {},{},5 {},{},3.4", CX + side * (FAR - 4), CY, CX + side * (FAR + 9), CY + 3, CX + side * (FAR + 15), CY - 5), 3);
    jaw(184, 356, 3);
    s.form("iron", 3, text("l:{},{},2.4 {},{},2.4", CX - FAR, CY + 1, CX + FAR, CY + 1), 2);
    s.form("iron", 4, text("e:{},{},20,8", CX, CY + 1), 4);
    s.form("leath", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", CX - 17, CY - 15, CX - 9, CY - 16, CX - 9, CY - 4, CX - 2, CY - 2, CX - 2, CY + 3, CX - 17, CY + 3), 3).tone(1, text("k:{},{} {},{}", int(CX - 17), int(CY + 2), int(CX - 3), int(CY + 2)));
    s.part("bone", 5, text("e:{},{},2.6,1.8", CX - 13, CY - 16), 0);
    great_lantern(s, CX + 8, CY - 18);
    jaw(176, 4, 4);
    std::string chain;
    for (int i = 0; i < 6; i++)
        chain += text("{}e:{},{},3.4,2.2|-e:{},{},1.8,.9", i ? "|" : "", 24 - i * 3.6, 72 + i * 3.4, 24 - i * 3.6, 72 + i * 3.4);
    s.part("iron", 4, chain, 0);
    return finished(s);
}

// The skeleton of a very large animal, half buried.
PROP(great_bones, NO_CAP | NO_DRIFT) {
    Sprite s(204, 112);
    auto bone = [&s](int level, const std::string& shape) { s.form("bone", level, shape, 2); };
    // From the hip or the shoulder down to the claws.
    auto leg = [&](int level, double x, double y, double knee, double heel, double paw) {
        bone(level, text("l:{},{},3.4 {},{},2.4 {},{},3.6", x, y, (x + knee) / 2, y + 11, knee, y + 21));
        bone(level, text("l:{},{},3.4 {},{},2.2 {},{},3", knee, y + 21, (knee + heel) / 2, y + 31, heel, y + 40));
        bone(level, text("l:{},{},2.8 {},{},3", heel, y + 40, paw, y + 51));
        for (int toe = 0; toe < 3; toe++) {
            bone(level, text("l:{},{},1.9 {},{},1.5", paw, y + 51 + toe, paw - 8 + toe * 2, y + 50 + toe * 3.4));
            s.part("coal", 2, text("l:{},{},1.1 {},{},.5", paw - 9 + toe * 2, y + 50 + toe * 3.4, paw - 12 + toe * 2, y + 51.4 + toe * 3.4), 0);
        }
    };
    auto spine = [](double t) { return std::pair(70 + t * 100, 43 - 13 * std::sin(t * 2.9)); };
    auto ribs = [&](int level, double off, double shorter) {
        for (int i = 0; i < 9; i++) {
            auto [x, y] = spine(.25 + i * .053);
            const double deep = 26 + 18 * std::sin((i + 2) / 10.0 * M_PI) - shorter;
            bone(level, text("l:{},{},2 {},{},2 {},{},1.9 {},{},1.5", x + off, y, x + off + 7, y + deep * .36, x + off + 7, y + deep * .7, x + off, y + deep));
        }
    };
    leg(1, 104, 46, 96, 112, 103);
    leg(1, 172, 42, 164, 182, 174);
    ribs(1, 5, 7);
    for (int i = 0; i < 10; i++)                                                     // the tail
        bone(3, text("e:{},{},{},{}", 172 + i * 3, 43 + i * i * .42, 2.8 - i * .14, 3 - i * .14));
    for (int i = 0; i < 20; i++) {
        auto [x, y] = spine(i * .05);
        bone(2, text("l:{},{},2.4 {},{},1.5", x, y, x + 2, y - 6.4));
        bone(3, text("e:{},{},3,3.4", x, y));
    }
    ribs(3, 0, 0);
    bone(3, "158,34! 168,33 177,41 172,49 162,47 154,40");
    bone(3, "86,32! 95,31 102,48 98,57 91,53");
    leg(3, 95, 52, 82, 92, 80);
    leg(3, 165, 44, 150, 166, 156);
    bone(2, "10,75! 24,74 40,70 54,62 60,50! 67,49 67,60 58,71 42,79 24,83 12,82");                // the open jaws
    for (int i = 0; i < 5; i++)
        s.part("bone", 4, text("p:{},{} {},{} {},{}", 20 + i * 6, 75 - i, 23 + i * 6, 70 - i * 1.2, 26 + i * 6, 75 - i * 1.4), 0);
    s.part("bone", 5, "p:12,76 17,76 13,64", 0);
    s.form("bone", 4, "3,57! 5,51 15,48 28,45 36,37 47,31 61,29 75,34! 75,43 69,51! 58,53 47,56 40,60 22,62 5,62!", 5);
    for (int i = 0; i < 5; i++)
        s.part("bone", 5, text("p:{},{} {},{} {},{}", 17 + i * 5, 61, 19.5 + i * 5, i == 3 ? 69 : 66, 22 + i * 5, 61), 0);
    s.part("bone", 5, "p:7,61 13,61 10,74", 0);
    s.part("bone", 1, "e:56,45,8,4.4,-18", 0);  // a hollow in the skull behind the eye
    s.part("ink", 0, "e:42,46,4.6,4,-20|4,56! 5,52 12,50.6 10,55", 0);
    bone(4, "l:38,54,2 48,54,1.9 58,51,1.8 66,46,1.8");
    s.part("bone", 3, "k:15,52 30,49|k:48,33 70,33", 0);
    return finished(s);
}

// The largest wolf skull, with a fire inside.
PROP(wolf_skull) {
    Sprite s(184, 122);
    // The lower jaw.
    s.form("bone", 3, "14,100! 40,103 84,104 122,100 150,78! 164,88 152,106 124,118 84,120 40,119 16,114", 7);
    for (auto [x, high] : {std::pair(30, 24), {48, 9}, {60, 10}, {73, 12}, {87, 12}, {101, 11}})
        s.form("bone", 4, text("{},104! {},{} {},{} {},104!", x - 5, x - 2, 104 - high, x + 1, 104 - high, x + 5), 3);
    s.part("ink", 0, "p:34,76 118,78 146,76 130,98 96,100 38,98", 1);
    s.part("lava", 2, "p:96,88 140,82 128,95 100,98", 0).tone(3, "p:108,89 136,84 126,93");
    for (auto [x, high] : {std::pair(22, 27), {42, 10}, {55, 10}, {69, 12}, {84, 14}, {99, 12}})
        s.form("bone", 4, text("{},78! {},{} {},{} {},78!", x - 5.5, x - 2, 78 + high, x + 1, 78 + high, x + 5.5), 3);
    s.form("bone", 4, "p:112,18 132,6 154,8 172,24 180,46 166,40 146,24", 5);  // the crest of the skull
    Part head = s.form("bone", 4, "4,64! 10,53 34,47 62,41! 84,30 100,18! 124,14 146,17 166,32 176,52! 170,70 152,80! 118,84 78,83 36,82 10,80!", 13);
    // The hollow under the eye.
    head.tone(3, "52,58! 74,52 88,56 98,70 110,78 84,78 60,72").tone(2, "66,62! 80,58 90,66 100,77 82,75");
    head.tone(2, "k:20,58 44,52 70,49|k:84,32 92,42|k:150,20 146,32 156,42 152,50").tone(5, "l:22,53,.8 46,48,1 66,43,.8");
    for (int i = 0; i < 40; i++)
        if (int x = 14 + int(grain(i, 1, 7) * 150), y = 34 + int(grain(i, 2, 7) * 46); head.mask().at(x, y + 3))
            s.part("bone", i % 3 ? 3 : 5, text("k:{},{} {},{}", x, y, x + 4, y + i % 2), 0);
    s.form("bone", 3, "l:100,76,3.6 126,81,5 150,74,4.4 168,60,3", 4);
    s.part("ink", 0, "p:8,65 13,57 27,55 29,60 19,70 9,72", 1);
    s.part("ink", 0, "88,60! 96,46 114,36! 130,42! 128,56 114,66! 98,67", 2);
    s.part("lava", 2, "95,60! 102,50 116,43 124,47 122,56 112,62! 101,63", 0).tone(3, "100,60! 106,52 118,47 119,55 111,61").tone(4, "104,60! 109,54 116,51 115,57 110,60").tone(5, "e:111,57,2.4,1.8");
    // A heavy brow.
    s.form("bone", 5, "84,56! 92,40 112,28 134,32! 134,40! 114,37 98,46", 4).tone(3, "k:86,56 98,45 114,37 133,41");
    s.part("bone", 1, "k:142,38 134,30 126,32|k:146,44 150,56 144,62|k:150,40 160,46", 0);
    s.form("iron", 4, "p:136,30 150,26 158,40 152,50 140,46", 3);
    s.part("tree", 3, "l:150,34,1.7 174,6,1.5", 1);
    s.part("red", 3, "l:170,10,1.8 178,16,1.6 181,26,1", 0);
    return finished(s);
}

// A windmill with torn sails and a lit window.
PROP(gap_windmill) {
    constexpr int FOOT = 157, MIDDLE = 74;
    Sprite s(148, FOOT + 1);
    Part tower = s.form("flag", 3, text("{},{}! 46,96 51,62! 97,62! 102,96 111,{}!", 37, FOOT, FOOT), 16);
    courses(s, tower, "flag", 3, 7, 12);
    tower.light(-1, text("p:88,62 98,62 112,{} 94,{}", FOOT, FOOT)).light(1, text("p:51,62 60,62 52,{} 36,{}", FOOT, FOOT));
    s.form("wood", 3, text("{},{}! 62,124 66,118 74,115 82,118 86,124 86,{}!", 62, FOOT, FOOT), 3);
    Part door = s.part("wood", 4, text("65,{}! 65,126 69,120 74,118 79,120 83,126 83,{}!", FOOT, FOOT), 0);
    planks(s, door, "wood", 3, 5);
    s.part("iron", 4, "r:65,129,11,2|r:65,147,11,2|e:80,140,1.4,1.4", 0);
    s.form("wood", 3, "r:64,88,20,20", 2);
    s.part("fire", 3, "r:67,91,14,14", 0).tone(4, "r:68,92,11,11").tone(5, "e:74,98,4,4");
    s.part("wood", 1, "r:73,91,2,14|r:67,97,14,1.6", 0);
    s.form("wood", 3, "47,65! 48,52 58,40 74,35 90,40 100,52 101,65!", 8).tone(2, "k:49,58 99,58|k:53,50 95,50");
    s.form("rime", 4, "46,56! 52,44 62,35 75,31 88,35 97,44 102,56! 94,52 86,55 76,50 66,54 56,51", 7);
    for (int arm = 0; arm < 4; arm++) {
        s.turn(arm * 90 + 28, 0, 0, MIDDLE, 58);
        if (arm != 1) {                                             // remains of the cloth
            Part cloth = s.part(arm == 2 ? "canvas" : "red", arm == 2 ? 4 : 3, arm == 0 ? "p:2,-14 13,-14 13,-40 9,-37 8,-52 2,-52" : arm == 2 ? "p:2,-14 13,-14 13,-28 7,-33 2,-30" : "p:2,-22 9,-20 13,-25 13,-52 2,-52", 1);
            cloth.tone(arm == 2 ? 5 : 4, "p:2,-14 5,-14 5,-52 2,-52");
        }
        s.part("wood", 4, "l:0,4,1.8 0,-55,1.3", 1);
        s.part("wood", 3, "l:13,-13,.8 13,-53,.8", 0);
        for (int y = -13; y >= -53; y -= 8)
            s.part("wood", 3, text("l:0,{},.8 13,{},.8", y, y), 0);
    }
    s.straight();
    s.form("bronze", 4, text("e:{},58,5.4,5.4", MIDDLE), 3);
    lantern(s, 94, 124);
    s.form("rime", 4, text("24,{}! 34,149 46,152 58,148 62,{}!|86,{}! 92,149 104,150 114,147 125,{}!", FOOT, FOOT, FOOT, FOOT), 5);
    return finished(s);
}

// A cairn with ribbons.
static Picture cairn(bool tall) {
    Sprite s(58, 66);
    double x = tall ? 17 : 21, top = tall ? 2 : 12;
    s.part("tree", 2, text("l:19,46,1.4 {},{},.9", x, top)).tone(3, text("k:18,44 {},{}", int(x), int(top) + 1));
    static const char* CLOTH[] = {"red", "gold", "teal", "white", "blue"};
    for (int i = 0; i < (tall ? 5 : 3); i++) {              // all ribbons blow in the same direction
        double y = top + 2 + i * 5.4, far = 34 - i * 3 - grain(i, tall, 4) * 9, sway = i % 2 ? 2.4 : -2;
        s.part(CLOTH[(i + tall * 2) % 5], 3, text("l:{},{},1.6 {},{},1.5 {},{},1.2 {},{},.7", x + 1, y, x + far * .35, y + sway, x + far * .7, y - sway, x + far, y + sway * .6))
            .tone(4, text("k:{},{} {},{}", x + 2, y - 1, x + far * .35, y + sway - 1)).tone(2, text("k:{},{} {},{}", x + far * .6, y - sway * .6 + 1, x + far * .9, y + sway * .4 + 1));
    }
    struct Stone {
        double x, y, w, h;
    };
    for (const Stone& stone : {Stone{12, 28, 13, 10}, {8, 35, 12, 11}, {18, 35, 13, 11}, {4, 43, 14, 12}, {15, 44, 12, 11}, {25, 42, 13, 13}, {1, 53, 14, 12}, {13, 54, 15, 11}, {27, 53, 15, 12}})
        if (tall || stone.y > 30)
            boulder(s, stone.x, stone.y, stone.w, stone.h, "slate", int(stone.x + stone.y));
    return finished(s);
}

PROP(cairn_tall, NO_CAP) { return cairn(true); }
PROP(cairn_low, NO_CAP) { return cairn(false); }
PROP(cairn_tall_b, NO_CAP) { return cairn(false); }
