// Large props for the deepest rooms of act 1: the third floor of the catacombs and the bat pits.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// The ramps of a mushroom, including the light of its gills and spots.
struct Cap {
    const char *skin, *gills, *spots;
};
constexpr Cap LAMP = {"teal", "teal", "glowg"}, FLESH = {"violet", "pale", "violet"}, BROOD = {"violet", "pale", "sick"};

// A mushroom as large as a tree. `wide` is half the width of its cap, `high` the cap's height; the stem stands on
// `foot`.
void great_cap(Sprite& s, const Cap& kind, double x, double top, double wide, double high, double foot, double stem) {
    const double rim = top + high;
    s.form("pale", 3, text("l:{},{},{} {},{},{} {},{},{}", x + 2, foot, stem * 1.35, x, (foot + rim) / 2, stem, x, rim, stem * .9), stem * .7);
    s.part(kind.gills, 5, text("e:{},{},{},{}", x, rim, wide * .94, high * .24));                // lit from below
    for (int i = -7; i <= 7; i++)
        s.part(kind.gills, 4, text("k:{},{} {},{}", int(x + i * stem * .14), int(rim - 2), int(x + i * wide * .125), int(rim + high * .22)), 0);
    s.part(kind.skin, 2, text("{},{}! {},{} {},{} {},{} {},{} {},{} {},{}! {},{}", x - wide, rim + 1, x - wide * .88, top + high * .42, x - wide * .5, top + high * .08, x, top, x + wide * .5, top + high * .08,
                           x + wide * .88, top + high * .42, x + wide, rim + 1, x, rim - high * .1))
        .light(1, text("e:{},{},{},{}", x - wide * .1, top + high * .32, wide * .86, high * .5)).light(1, text("e:{},{},{},{}", x - wide * .22, top + high * .2, wide * .6, high * .3))
        .light(1, text("e:{},{},{},{},-8", x - wide * .36, top + high * .14, wide * .24, high * .08)).light(-1, text("k:{},{} {},{}", int(x - wide) + 1, int(rim), int(x + wide) - 1, int(rim)));
    for (auto [at, down, size] : {std::tuple(-.56, .46, 1.0), std::tuple(-.2, .24, 1.3), std::tuple(.16, .52, 1.1), std::tuple(.5, .36, .8), std::tuple(-.16, .7, .7), std::tuple(.7, .68, .7)})
        s.part(kind.spots, 4, text("e:{},{},{},{}", x + at * wide, top + down * high, size * wide * .075, size * high * .075), 0);
}

// Beds in which flesh grows.
PROP(flesh_beds) {
    Sprite s(138, 126);
    great_cap(s, FLESH, 114, 58, 17, 14, 108, 4);
    great_cap(s, FLESH, 22, 70, 14, 12, 110, 3.4);
    // Its roots.
    for (auto [x, y, thick] : {std::tuple(12.0, 117.0, 3.0), std::tuple(34.0, 120.0, 3.6), std::tuple(94.0, 120.0, 3.6), std::tuple(122.0, 116.0, 3.0)})
        s.form("pale", 2, text("l:66,94,7 {},{},{} {},{},1", (x + 66) / 2, y - 9, thick * 1.5, x, y), 4);
    great_cap(s, FLESH, 66, 3, 58, 38, 104, 14);
    s.form("pale", 3, "50,112! 53,90 51,70 54,52! 78,52! 81,70 79,90 84,112! 74,116 60,116", 10).tone(2, "l:55,92,1 53,108,.8|l:77,90,1 79,108,.8|l:66,101,.8 65,114,.8");
    // A face.
    s.part("ink", 0, "54,67! 57,60 63,58! 64,65 60,71 55,72|78,67! 75,60 69,58! 68,65 72,71 77,72|58,82! 66,75 74,82! 75,92 71,101 61,101 57,92", 1);
    s.part("pale", 1, "k:53,57 57,54 63,53|k:79,57 75,54 69,53|k:55,75 60,74|k:77,75 72,74|k:54,84 53,94|k:78,84 79,94", 0);
    s.part("red", 1, "e:66,94,7,5", 0);
    s.part("bone", 4, "p:59,79 62,77 61,84|p:64,75 68,75 66,83|p:70,77 73,79 71,84|p:59,99 63,100 61,92|p:69,100 73,99 71,92", 0);
    for (auto [x, drop] : {std::pair(14, 12), std::pair(29, 20), std::pair(42, 9), std::pair(90, 22), std::pair(106, 10), std::pair(117, 14)})
        s.form("red", 2, text("l:{},42,1.5 {},{},.9|e:{},{},1.8,2.6", x, x, 42 + drop, x, 43 + drop), 1);
    // Small figures made of flesh.
    for (auto [x, y, size] : {std::tuple(28.0, 112.0, 1.0), std::tuple(44.0, 116.0, 1.2), std::tuple(90.0, 115.0, 1.2), std::tuple(106.0, 113.0, 1.0), std::tuple(14.0, 116.0, .8), std::tuple(121.0, 117.0, .8)}) {
        s.form("bone", 3, text("e:{},{},{},{}|r:{},{},{},{}", x, y - 2 * size, 6 * size, 5.4 * size, x - 3.4 * size, y + size, 6.8 * size, 5 * size), 4);
        s.part("ink", 0, text("e:{},{},{},{}|e:{},{},{},{}|d:{},{}", x - 2.5 * size, y - size, 1.7 * size, 1.9 * size, x + 2.5 * size, y - size, 1.7 * size, 1.9 * size, int(x), int(y + 2 * size)), 0);
    }
    return on_ground(finished(s), 68, 118, 62, 7);
}

// A bat stretched on a frame.
PROP(catcher_net) {
    constexpr int W = 148;
    Sprite s(W, 112);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.form("tree", 4, both("l:12,109,3.2 15,5,2.6"), 2);
    s.form("tree", 4, "l:5,13,2.6 143,13,2.6|l:8,98,2.4 140,98,2.4", 2);
    s.part("canvas", 4, both("k:16,14 22,24|k:17,54 24,56|k:15,97 34,84|k:44,14 42,21|k:48,97 52,88"), 0);  // cords
    Part hide = s.part("hair", 3, both("66,38! 52,30 42,20! 32,20 21,24! 28,38 24,56! 32,66 33,84! 44,78 53,88! 60,78 68,84!"));
    // A lamp behind the wing.
    hide.tone(4, both("60,42! 48,32 38,28! 32,38 34,56 44,68 58,66")).tone(5, both("e:54,52,9,13"));
    s.part("hair", 1, both("l:42,21,1 32,20,1 21,24,.6|l:42,21,1 34,38,.9 24,56,.6|l:42,21,1 38,50,.9 33,84,.6|l:42,21,1 50,54,.9 53,88,.6"), 0);
    s.form("fur", 2, both("l:70,42,3 56,38,2.2 42,21,1.8|l:70,80,2.2 62,92,1.6 64,98,1"), 2);
    s.form("fur", 3, "60,46! 66,38 82,38 88,46! 90,58 85,70 82,82 74,88 66,82 63,70 58,58", 10).light(-1, "66,70! 74,66 82,70 80,84 74,88 68,84");
    for (int i = 0; i < 26; i++) {  // its fur
        const int x = 64 + i * 7 % 21, y = 57 + i * 11 % 25;
        s.part("fur", i % 3 ? 2 : 4, text("k:{},{} {},{}", x, y, x, y + 2), 0);
    }
    s.form("fur", 4, "60,44! 61,57! 65,54 67,61! 71,57 74,65! 77,57 81,61! 83,54 87,57! 88,44!", 4);  // its collar
    s.form("fur", 3, both("59,31! 50,5! 62,11 71,22"), 4);  // ears, cheeks and brow
    s.part("hair", 2, both("57,26! 53,10! 61,15 66,23"), 0).tone(1, both("k:54,12 60,25"));
    s.form("fur", 3, "57,33! 60,23 67,18 81,18 88,23 91,33! 94,38 87,40 88,45 80,47 68,47 60,45 61,40 54,38", 8);
    s.part("ink", 0, both("59,27! 66,28 71,34! 65,35 60,32"), 0);
    s.part("gold", 5, both("62,29! 68,31 68,33! 64,33"), 0).tone(0, both("r:65,29,1,5"), "ink");
    s.form("fur", 4, "68,34! 71,28 77,28 80,34! 85,39 80,42 74,40 68,42 63,39", 4);  // a snout with a leaf-shaped nose
    s.part("ink", 1, "74,26! 77,32 79,36! 74,38 69,36! 71,32", 0).tone(4, "k:74,28 74,34", "hair");
    s.part("ink", 0, "64,41! 74,40 84,41! 82,49 74,52 66,49", 0).tone(3, "e:74,49,4.6,2.4", "red");
    s.part("bone", 5, both("p:66,41 70,41 68.4,48|p:70,51 72,51 71,47"), 0);
    great_lantern(s, 133, 36);
    return on_ground(finished(s), W / 2.0, 106, 70, 6);
}

// A horned skull, older than the cave.
PROP(horned_skull) {
    constexpr int W = 164;
    Sprite s(W, 100);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.form("bone", 2, both("l:46,30,7 28,24,6.4 14,12,4.6 9,1,1"), 6);
    s.part("bone", 1, both("k:38,21 34,34|k:29,17 24,30|k:20,11 14,20"), 0);
    s.form("bone", 3, "36,44 41,24 57,10 82,5 107,10 123,24 128,44 122,58 108,66 104,82! 82,88 60,82! 56,66 42,58", 20)
        .light(-1, both("e:45,38,6,13,24")).light(-1, both("e:56,70,6,7")).light(-1, "94,2! 104,20 118,40! 132,30 112,2!");  // its temples
    s.form("bone", 3, both("l:40,50,4 44,66,3.6 60,76,3"), 4);
    s.part("ink", 0, both("42,46! 56,40 73,52 70,63 58,67 47,60"), 0).tone(1, both("e:60,58,9,6"), "fire").tone(2, both("e:60,61,6,3.4"), "fire");
    s.form("bone", 4, both("37,44! 46,31 62,34 77,50! 64,45 50,42"), 4);                  // its brows
    s.part("ink", 0, both("80.4,57! 75,66 73.6,73 77.4,74.6 80.4,70!"), 0);
    s.form("bone", 3, "56,74! 66,76 82,80 98,76 108,74! 106,87 94,89 82,87 70,89 58,87", 5);
    s.form("bone", 4, both("57,84! 68,85! 65,94 60,99!"), 3);
    for (int x : {69, 75, 84, 90})
        s.form("bone", 4, text("p:{},85 {},85 {},92 {},92", x, x + 5, x + 4, x + 1), 1);
    s.part("bone", 1, "k:96,12 90,19 94,26 90,34|k:94,26 101,29|k:60,14 64,22", 0);
    s.part("bone", 5, "l:58,15,1.2 70,10,1.4 80,9,1", 0);
    for (int x : {57, 63, 98, 104})
        candle(s, x, 55 + x % 3, 7);
    boulder(s, 12, 84, 26, 14, land.walls.ramp, 3);
    boulder(s, 124, 82, 30, 16, land.walls.ramp, 6);
    // Mushrooms that grow in its light.
    for (auto [x, y, size] : {std::tuple(26.0, 76.0, 9.0), std::tuple(40.0, 86.0, 6.0), std::tuple(136.0, 74.0, 8.0), std::tuple(124.0, 85.0, 6.0), std::tuple(150.0, 84.0, 5.0)}) {
        s.part("white", 3, text("l:{},{},{} {},97,{}", x, y, size * .2, x + 1, size * .26));
        s.form("teal", 4, text("{},{}! {},{} {},{} {},{}!", x - size, y + 2, x - size * .6, y - size * .7, x + size * .6, y - size * .7, x + size, y + 2), 3);
        s.part("glowb", 3, text("k:{},{} {},{}", x - size + 2, y + 2, x + size - 2, y + 2), 0);
    }
    return on_ground(finished(s), W / 2.0, 93, 78, 7);
}

// A group of glowing mushrooms.
PROP(lamp_grove) {
    Sprite s(112, 106);
    great_cap(s, LAMP, 88, 34, 21, 18, 99, 4);
    great_cap(s, LAMP, 48, 4, 42, 30, 97, 6.4);
    great_cap(s, LAMP, 16, 62, 13, 12, 101, 3);
    great_cap(s, LAMP, 68, 72, 10, 9, 103, 2.4);
    return on_ground(finished(s), 54, 99, 50, 6);
}

// A goat tied to the largest mushroom, as bait for the bats.
PROP(milk_goat) {
    Sprite s(174, 108);
    great_cap(s, LAMP, 156, 60, 15, 13, 99, 3.2);
    great_cap(s, LAMP, 116, 30, 40, 24, 98, 6.4);
    s.part("leath", 4, "l:104,83,1.3 120,83,1.3|l:104,86,1.3 120,86,1.3", 0);  // the rope around the stem
    s.form("gfur", 3, "l:98,78,3 105,72,2.4 108,77,1.4", 2);  // her tail
    s.form("gfur", 4, "38,72! 50,67 64,70 82,68 96,73 104,86 102,98! 84,103 50,103 34,101! 28,90 30,78", 15);
    s.form("gfur", 4, "78,98! 74,86 82,76 94,77 103,88 102,100! 90,103", 10);  // her body; she lies on her legs
    s.form("gfur", 3, "l:90,101,3 70,102,2.6", 2);
    s.form("gfur", 4, "l:42,92,6 30,99,3.6 20,102,2.6", 3);
    s.form("gfur", 3, "l:46,97,4 34,102,2.8 52,103,2.2", 2);
    s.part("ink", 1, "p:20,99 20,105 13,105 16,99|p:68,100 68,105 62,105 64,100", 0);
    for (int i = 0; i < 22; i++) {  // her fleece
        const int x = 40 + i * 29 % 58, y = 74 + i * 17 % 24;
        s.part("gfur", i % 3 ? 3 : 5, text("k:{},{} {},{}", x, y, x + 2, y + 4), 0);
    }
    s.form("gfur", 4, "54,84! 42,94 30,88 25,72 24,55! 38,50! 42,62 52,70", 9);
    s.part("leath", 4, "l:26,75,1.3 36,78,1.4 46,73,1.3|l:46,74,.9 66,84,.9 88,87,.9 104,85,.9", 0);
    s.form("gold", 3, "31,86! 33,79 38,79 40,86!|e:35.5,88,1.6,1.4", 2);
    s.form("tree", 3, "l:33,39,3 43,26,2.7 56,23,2.2 66,31,1.1", 2);
    s.form("gfur", 4, "38,41! 30,36 22,39 13,50 8,56! 10,62 18,62 27,59 37,55!", 6).tone(5, "l:28,39,1.6 20,44,1.4 13,52,1.2");
    s.form("gfur", 3, "l:36,46,2.4 44,50,3 52,57,1.2", 2);  // an ear
    s.form("tree", 4, "l:29,37,3.6 37,21,3.2 51,15,2.6 63,21,1.3", 3);
    s.part("tree", 2, "k:28,31 34,34|k:31,26 37,29|k:35,20 40,25|k:41,16 44,22|k:48,13 49,19|k:55,14 54,19", 0);
    s.part("gold", 4, "e:25,46,2.8,2.2", 0).tone(0, "r:23.4,45.4,3.4,1.4", "ink");
    s.part("ink", 1, "d:10,55 11,55|k:10,59 19,59", 0);
    s.part("white", 4, "p:15,61 24,60 21,70 18,77 17,70", 1);  // her beard
    Part wing = s.part("violet", 3, "p:5,58 14,59 15,70 11,67 9,75 6,69 2,73", 1);  // a bat's wing
    wing.tone(1, "k:10,60 10,73|k:8,60 5,70|k:12,60 14,68").tone(4, "k:5,58 13,59");
    for (auto [x, y] : {std::pair(30, 105), std::pair(122, 103), std::pair(134, 106)})
        s.part("bone", 4, text("k:{},{} {},{} {},{}|d:{},{}", x, y, x + 4, y - 2, x + 9, y, x + 4, y), 0);
    return on_ground(finished(s), 87, 101, 82, 6);
}

// A stalk with pods in which faces grow.
PROP(brood_stalk) {
    Sprite s(92, 106);
    great_cap(s, BROOD, 74, 56, 15, 13, 99, 3.6);
    great_cap(s, BROOD, 40, 4, 38, 30, 98, 8);
    great_cap(s, BROOD, 13, 70, 11, 10, 101, 3);
    for (auto [x, y, size] : {std::tuple(30, 92, 6), std::tuple(52, 94, 7), std::tuple(62, 97, 4), std::tuple(23, 97, 4)})
        s.form("sick", 4, text("e:{},{},{},{}", x, y, size, size * .85), size * .8).tone(5, text("e:{},{},1.2,1", x - size * .3, y - size * .35));
    return on_ground(finished(s), 45, 99, 44, 6);
}

PROP(brood_stalk_b) {
    Sprite s(100, 100);
    great_cap(s, BROOD, 20, 36, 18, 17, 93, 4.6);
    great_cap(s, BROOD, 62, 12, 32, 24, 92, 8.4);
    great_cap(s, BROOD, 88, 62, 11, 10, 95, 3);
    s.form("red", 2, "e:62,66,5,8", 3).tone(0, "e:62,67,3,6", "ink");  // this pod already has a mouth
    s.part("bone", 4, "p:59,62 62,62 60.6,67|p:62.6,61.6 65,62 64,66|p:60,72 61.6,69 63,72.4", 0);
    for (auto [x, y, size] : {std::tuple(44, 90, 6), std::tuple(36, 93, 4), std::tuple(76, 91, 5)})
        s.form("sick", 4, text("e:{},{},{},{}", x, y, size, size * .85), size * .8).tone(5, text("e:{},{},1.2,1", x - size * .3, y - size * .35));
    return on_ground(finished(s), 52, 93, 46, 6);
}

}
