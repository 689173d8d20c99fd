// Large props in the middle of the lands of the river and the drowned city.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A very large book.
PROP(great_book) {
    constexpr int W = 144;
    Sprite s(W, 118);
    auto both = [](const char* half) { return half + ("|" + mirrored(half, W)); };
    s.form("wood", 2, "p:34,106 110,106 118,117 26,117", 3);
    s.form("wood", 2, "50,108! 58,98 60,82 84,82 86,98 94,108!", 6).tone(1, "k:66,84 65,106|k:78,84 79,106");
    s.form("wood", 3, "p:16,74 128,74 116,87 28,87", 3).tone(4, "r:17,74,110,1.4").tone(1, "k:28,86 116,86");
    s.part("gold", 3, "d:40,80 56,80 72,80 88,80 104,80|k:22,78 122,78", 0);
    s.form("red", 2, "p:13,20 131,20 139,76 5,76", 3).tone(3, "p:13,20 131,20 131,22 13,22");
    s.part("gold", 3, both("p:13,20 24,20 12,31|p:5,76 18,76 7,64"), 0).tone(5, both("k:14,21 20,21|k:7,74 14,74"));
    s.part("canvas", 2, both("10,72! 16,26 72,28 72,75!"), 0).tone(3, both("k:11,71 40,66 70,72")).tone(1, both("k:11,73 40,69 70,75"));
    s.part("canvas", 4, both("13,68! 18,23 34,16 54,17 72,25! 72,71! 56,62 34,61"), 0).tone(5, "17,62! 21,26 35,20 52,21 62,25 60,58 36,57").tone(5, "86,60! 84,26 98,20 112,20 122,26 124,56 106,54");
    s.part("canvas", 2, "k:71,25 71,71|k:72,25 72,71", 0).tone(1, "k:72,30 72,71");
    s.part("canvas", 3, "l:69,26,1 69,68,1.4|l:75,26,.8 75,68,1", 0);
    // The initial.
    s.part("red", 3, "r:22,27,10,10", 0).tone(4, "r:22,27,10,1.6").tone(5, "k:25,29 25,34|k:25,29 29,29 29,31 25,32 29,35", "gold");
    for (int row = 0; row < 9; row++) {
        int y = 27 + row * 4, from = row < 3 ? 35 : 21 - row / 4;
        s.part("leath", 2, text("k:{},{} {},{} {},{}", from, y - (row >= 3), 48, y - 2, 63 - row % 3 * 3, y + 1), 0);
        if (row > 4)
            s.part("leath", 2, text("k:{},{} {},{} {},{}", 81, y + 1, 98, y - 2, 122 - row % 2 * 8, y), 0);
    }
    // A picture of the night.
    s.part("blue", 2, "p:85,24 119,22 120,42 85,44", 0).tone(3, "p:85,24 119,22 119,26 85,28");
    s.part("gold", 4, "e:102,33,7,7", 0).tone(5, "e:101,32,4,4").tone(3, "k:102,22 102,25|k:102,41 102,44|k:91,33 94,33|k:110,33 113,33|d:95,27 109,27 95,40 109,40");
    s.part("red", 3, "l:72,66,1.6 74,84,1.6 71,97,1.8", 1).tone(4, "k:72,68 73,84");
    for (int x : {14, 21, 120, 127})
        candle(s, x, 62 + x % 2 * 4, 13);
    return finished(s);
}

// A street clock that stopped at ten to four.
PROP(street_clock) {
    const char* stone = stone_of(land);
    Sprite s(86, 134);
    s.form(stone, 2, "r:8,124,70,9", 3).tone(4, "k:8,124 77,124");
    s.form(stone, 3, "r:15,113,56,12", 3).tone(4, "k:15,113 70,113");
    courses(s, s.part(stone, 3, "r:22,62,42,52"), stone, 3, 7, 13);
    s.part(stone, 3, "r:22,62,42,52", 0).tone(1, "r:63,62,1,52").light(-1, "r:50,62,14,52").light(1, "r:22,62,8,52");
    s.part("ink", 1, "p:32,110 32,82 36,76 43,73 50,76 54,82 54,110", 1);
    sleeping_face(s, stone, 34, 80);
    s.form("gold", 3, "p:34,82 33,74 38,78 43,72 48,78 53,74 52,82", 2);
    s.part("bronze", 3, "r:33,102,20,6", 0).tone(4, "k:33,102 52,102").tone(1, "k:36,105 49,105");
    s.form(stone, 3, "r:12,20,62,44", 4).tone(4, "k:12,20 73,20");
    s.form(stone, 4, "r:8,60,70,6|r:8,17,70,5", 2).tone(2, "k:8,65 77,65|k:8,21 77,21");
    s.form("bronze", 3, "e:43,41,19.5,19.5", 3);
    s.part("fire", 4, "e:43,41,16,16", 0).tone(5, "e:41,39,12,12");
    for (int i = 0; i < 12; i++) {
        double a = i * M_PI / 6, c = std::cos(a), n = std::sin(a);
        s.part("leath", 0, text("l:{},{},.8 {},{},.8", 43 + c * 12, 41 + n * 12, 43 + c * 14, 41 + n * 14), 0);
    }
    s.part("ink", 0, "l:43,41,1.5 51,45,1.1|l:43,41,1.2 32,35,.8|e:43,41,2,2", 0);
    Part roof = s.part("slate", 3, "p:4,18 33,4 43,-2 53,4 82,18");
    shingles(s, roof, "slate", 3, 4, 6);
    roof.light(-1, "p:43,-2 53,4 82,18 56,18");
    for (int x : {8, 78}) {
        s.part("iron", 2, text("k:{},66 {},72", x, x), 0);
        great_lantern(s, x, 75);
    }
    return finished(s);
}

// A palace carved of ice, lit from inside.
PROP(ice_palace) {
    constexpr int W = 172, H = 140;
    Sprite s(W, H);
    // A wall between two towers, seen from above, with a walkway and a row of merlons.
    auto wall = [&](double x, double y, double to_x, double to_y, double high, int level) {
        s.part("ice", level, text("p:{},{} {},{} {},{} {},{}", x, y, x, y - high, to_x, to_y - high, to_x, to_y)).tone(level + 1, text("p:{},{} {},{} {},{} {},{}", x, y - high + 5, x, y - high, to_x, to_y - high, to_x, to_y - high + 5)).tone(level - 1, text("k:{},{} {},{}", x, y - high / 2, to_x, to_y - high / 2));
        s.part("ice", 5, text("l:{},{},2 {},{},2", x, y - high - 2, to_x, to_y - high - 2), 0).tone(3, text("k:{},{} {},{}", x, y - high, to_x, to_y - high));
    };
    // A round tower with a roof. If `lit`, a light inside shines through the ice.
    auto tower = [&](double x, double foot, double r, double high, bool lit) {
        double top = foot - high;
        s.form("ice", 3, text("r:{},{},{},{}|e:{},{},{},{}", x - r, top, r * 2, high, x, foot, r, r * .4), r * .9, 2);
        for (double y = top + 12; y < foot; y += 11)                // blocks of ice
            s.part("ice", 2, text("k:{},{} {},{} {},{} {},{}", x - r + 1, y, x - r * .4, y + r * .3, x + r * .4, y + r * .3, x + r - 1, y), 0);
        if (lit)
            s.part("fire", 3, text("{},{}! {},{} {},{} {},{} {},{}!", x - 2.6, top + 20, x - 2.6, top + 12, x, top + 9, x + 2.6, top + 12, x + 2.6, top + 20), 1).tone(5, text("r:{},{},2.4,6", x - 1.2, top + 13));
        s.form("ice", 4, text("r:{},{},{},5|e:{},{},{},{}", x - r - 2, top - 2, r * 2 + 4, x, top + 3, r + 2, r * .46), r * .8, 2);
        s.part("snow", 2, text("e:{},{},{},{}", x, top - 2, r + 2, r * .46), 0);
        s.form("glass", 3, text("p:{},{} {},{} {},{}|e:{},{},{},{}", x - r, top - 2, x, top - r * 2.1, x + r, top - 2, x, top - 2, r, r * .4), r, 1).tone(5, text("l:{},{},.8 {},{},1.4", x - 1, top - r * 1.9, x - r * .5, top - 3));
    };
    s.part("ice", 1, "8,126 20,66 34,58 138,58 152,66 166,126 150,138 22,138", 0);
    s.part("ice", 3, "12,122 24,68 36,61 136,61 148,68 160,122 146,133 26,133", 0).tone(4, "p:28,72 144,72 156,122 16,122").rim(5, "ul");
    wall(36, 76, 136, 76, 17, 2);
    for (bool right : {false, true}) {
        auto at = [&](double x) { return right ? W - x : x; };
        s.part("ice", right ? 2 : 3, text("p:{},76 {},59 {},97 {},116", at(36), at(36), at(20), at(20)), 0);
        s.part("ice", right ? 4 : 5, text("l:{},58,2.4 {},96,2.8", at(35), at(21)), 0);
    }
    tower(36, 76, 8, 34, false);
    tower(136, 76, 8, 34, false);
    s.part("ice", 2, "e:94,100,30,9", 0);                           // the shadow of the keep, and light from its door
    tower(66, 92, 8, 46, true);
    tower(106, 92, 8, 46, true);
    tower(86, 97, 16, 48, false);
    for (int x : {76, 86, 96})
        s.part("fire", 3, text("{},{}! {},{} {},{} {},{} {},{}!", x - 2.6, 74, x - 2.6, 64, x, 60, x + 2.6, 64, x + 2.6, 74), 1).tone(5, text("r:{},65,2.4,7", x - 1.2));
    s.part("fire", 3, "79,102! 79,89 86,82 93,89 93,102!", 1).tone(4, "81,102! 81,91 86,86 91,91 91,102!").tone(5, "r:84,92,4,10");
    wall(20, 122, 66, 126, 20, 3);
    wall(106, 126, 152, 122, 20, 2);
    s.form("ice", 4, "r:64,100,44,28", 6, 2);                       // the gate
    s.part("ice", 5, "r:63,97,8,6|r:75,97,7,6|r:90,97,7,6|r:101,97,8,6", 0);
    s.part("ice", 0, "74,128! 74,113 86,104 98,113 98,128!", 0);
    s.part("fire", 3, "76,128! 76,114 86,107 96,114 96,128!", 0).tone(4, "79,128! 79,116 86,111 93,116 93,128!").tone(5, "r:83,118,6,10");
    // The raised portcullis.
    s.part("iron", 3, "k:79,111 79,118|k:83,108 83,118|k:88,108 88,118|k:92,111 92,118|k:77,117 95,117", 0);
    tower(20, 122, 11, 38, true);
    tower(152, 122, 11, 38, true);
    for (int i = 0; i < 13; i++)                                     // chips of ice
        boulder(s, 4 + i * 12.4 + i % 2 * 3, 133 - (i % 12 ? i % 3 : 5), 9 + i % 3 * 2, 5 + i % 2 * 2, "ice", i);
    return finished(s);
}

// A statue of a saint with a lamp.
PROP(lamp_saint) {
    constexpr int LINE = 106;
    const char *gown = "lime", *cloak = "slate";
    Sprite s(96, LINE);
    s.form("gold", 3, "e:42,25,21,21|-e:42,25,16.5,16.5", 2);
    s.part("gold", 4, "k:42,1 42,5|k:19,25 21,25|k:63,25 65,25|k:26,9 28,11|k:58,9 56,11", 0);
    s.form(cloak, 3, "10,110! 15,84 22,62 26,48 34,42 50,42 58,48 63,64 70,86 76,110!", 10).tone(1, "k:18,84 14,105|k:66,82 71,105").tone(4, "k:23,62 17,88");
    s.form(gown, 4, "26,110! 30,82 34,60 38,46 47,46 51,60 55,82 60,110!", 8).tone(2, "k:36,74 32,105|k:42,70 41,105|k:49,74 52,105").tone(1, "k:46,80 47,105|k:37,84 36,105").tone(5, "k:34,76 30,104|k:39,72 38,104");
    s.part("gold", 2, "l:34,64,1.2 42,66,1.3 52,64,1.2", 0).tone(4, "k:35,63 41,65");
    s.form(cloak, 3, "25,54! 26,30 32,15 42,10 52,15 58,30 59,54! 51,47 42,51 33,47", 6).tone(4, "k:28,30 33,17 41,12");
    s.part(cloak, 0, "e:42,30,10.5,13", 0);
    s.form(gown, 4, "e:42,31,8,11", 5).tone(1, "k:36,30 40,31|k:44,31 48,30|k:37,27 40,26|k:44,26 47,27").tone(2, "k:42,31 42,35 43,35|k:47,33 46,39|k:40,42 45,42").tone(1, "k:40,38 44,38").tone(5, "k:36,33 37,35|k:40,23 43,23|k:41,30 41,34");
    s.form(cloak, 3, "24,52! 20,66 22,76 34,80! 40,74 32,68 34,56!", 5).tone(1, "k:27,66 30,75");
    s.form(gown, 4, "l:36,76,3.4 43,71,2.6 46,68,1.4", 3);
    s.form(cloak, 4, "54,47! 66,51 76,44! 79,50 74,64 68,76! 62,66 56,60", 5).tone(2, "k:64,56 68,70|k:70,54 71,66").tone(1, "k:61,56 64,66");
    s.form(gown, 4, "l:76,46,3 81,41,2.8", 3);
    s.part("iron", 2, "k:81,43 81,50", 0);
    s.turn(0, 0, 0, 81, 55, 1.5);
    great_lantern(s, 0, 0);
    s.straight();
    stamp(s, 14, 96, "marsh", ".e..e... deedede. cddccdde");
    stamp(s, 56, 98, "marsh", "..e..e.. deededee dccdedcc");
    Picture p(96, LINE + 14);
    p.put(finished(s), 0, 0);
    water_round(p, 43, LINE, 33);
    return p;
}

// A houseboat on dry ground.
PROP(houseboat) {
    constexpr int LINE = 90;
    Sprite s(140, 100);
    s.part("iron", 2, "l:84,34,2.2 84,14,2.2|r:80,11,9,4").tone(3, "k:83,16 83,32");
    s.part("smoke", 3, "e:88,6,4,3|e:94,3,3,2", 0);
    planks(s, s.part("teal", 2, "r:34,42,66,34"), "teal", 2, 6);
    s.part("teal", 1, "r:88,42,12,34", 0).tone(2, "k:91,43 91,75|k:96,43 96,75");
    for (int x : {42, 74}) {
        s.part("wood", 3, text("r:{},49,16,15", x), 1);
        s.part("fire", 4, text("r:{},51,12,11", x + 2), 0).tone(5, text("r:{},52,6,8", x + 3)).tone(1, text("k:{},51 {},61|k:{},56 {},56", x + 8, x + 8, x + 2, x + 13), "wood");
        s.part("red", 3, text("d:{},65 {},65 {},65 {},65", x + 2, x + 6, x + 9, x + 13), 0);
        s.part("leaf", 3, text("r:{},66,16,3", x), 0).tone(4, text("d:{},66 {},66 {},66", x + 1, x + 7, x + 12));
    }
    s.part("wood", 1, "r:61,50,10,26", 1).tone(2, "r:62,51,8,24").tone(4, "d:69,63", "gold");
    Part roof = s.part("brick", 3, "p:27,44 35,30 98,30 107,44");
    shingles(s, roof, "brick", 3, 4, 6);
    roof.light(1, "p:27,44 35,30 52,30 46,44").light(-1, "p:90,30 98,30 107,44 92,44");
    s.form("wood", 3, "4,62! 12,70 34,75 70,77 104,74 126,64 136,52! 133,72 125,84 114,91! 92,95 69,97 46,96 24,91! 12,84", 9).tone(1, "k:11,80 36,85 70,87 104,84 130,74").tone(4, "k:6,65 14,71 36,76 70,78 104,75 126,66");
    s.part("red", 3, "l:5,63,1.6 13,71,1.6 35,76,1.6 70,78,1.6 104,75,1.6 126,65,1.6 135,53,1.4", 0).tone(4, "k:6,63 14,70 36,75 70,77 104,74 125,65");
    s.part("wood", 2, "l:127,64,1.6 127,24,1.3 119,22,1.1|l:12,70,1.5 12,34,1.2", 1);
    s.part("canvas", 2, "k:12,35 22,40 34,36|k:98,32 110,33 126,25", 0);
    great_lantern(s, 118, 28);
    for (auto [x, ramp] : {std::pair(17, "blue"), std::pair(24, "canvas")})
        s.part(ramp, 4, text("p:{},39 {},40 {},50 {},49", x, x + 6, x + 6, x), 1);
    constexpr int ASIDE = 16;                                       // the basin is a cell wider than the boat
    Picture p(140 + ASIDE, 112);
    p.put(finished(s), ASIDE, 0);
    water_round(p, 69 + ASIDE, LINE, 50, 7);
    return p;
}

}
