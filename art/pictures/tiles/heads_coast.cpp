// The main landmarks of the manor by the sea and of the lighthouse.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A fireplace with the lord's portrait, above the mark of the flood.
PROP(lord_hearth) {
    constexpr double W = 136;
    Sprite s(int(W), 116);
    Part breast = s.part("lime", 2, "p:18,60 24,4 112,4 118,60");
    courses(s, breast, "lime", 2, 9, 17);
    breast.light(1, "p:18,60 24,4 34,4 30,60").light(-1, "p:102,4 112,4 118,60 106,60");
    s.form("gold", 3, "r:42,1,52,56", 3);
    s.part("ink", 1, "r:47,6,42,46", 1).tone(2, "r:47,6,42,20", "teal");
    s.form("blue", 3, "50,52! 53,40 62,34 74,34 83,40 86,52!", 5);                          // the lord
    s.form("pale", 3, "60,18 64,12 72,12 76,18 75,28 71,35 65,35 61,28", 4);
    s.part("black", 2, "58,24 58,14 64,8 73,8 78,14 78,24 75,17 70,14 63,15 60,18", 0).tone(3, "k:61,12 67,9");
    s.part("pale", 1, "62,20 67,21 66,25 62,24|70,21 75,20 75,24 71,25", 0);
    s.part("black", 1, "k:61,19 63,19 67,21|k:76,19 74,19 70,21", 0);
    s.dots("white", 4, "64,23 73,23");
    s.dots("ink", 0, "65,23 72,23");
    s.part("pale", 5, "k:68,21 68,27", 0);
    s.part("pale", 1, "k:69,22 69,27|d:67,28", 0);
    s.part("grey", 3, "60,26! 63,30 68,29 73,30 76,26! 75,35 68,43 61,35", 0).tone(4, "60,27 63,31 67,30 64,37 61,34").tone(2, "k:70,32 69,41|k:73,31 72,37").tone(0, "k:66,32 71,32");
    s.part("gold", 4, "k:58,40 68,48 78,40|e:68,49,2.4,2.4", 0).tone(5, "d:67,48");
    s.part("teal", 3, "k:18,58 41,57|k:95,57 117,58|k:47,46 88,47", 0);
    s.form("lime", 4, "p:6,60 130,60 126,70 10,70", 3);
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        s.form("lime", 4, side("r:12,70,18,45"), 5);
        s.part("lime", 2, side("k:17,74 17,110|k:21,74 21,110|k:25,74 25,110"), 0);
        s.form("lime", 5, side("r:9,108,24,7"), 2);
    }
    s.part("ink", 0, "31,115! 31,84 44,74 68,71 92,74 105,84 105,115!", 0).tone(1, "p:31,102 105,102 105,115 31,115", "fire");
    s.form("tree", 3, "l:44,111,4 92,108,3.6|l:48,106,3.4 88,112,3.4", 3);
    for (auto [x, size] : {std::pair(52.0, 1.5), std::pair(66.0, 2.1), std::pair(81.0, 1.7), std::pair(59.0, 1.2), std::pair(74.0, 1.3)})
        flame(s, x, 109, size, int(x) % 2);
    s.part("iron", 2, "r:36,96,64,1.6|r:38,92,2,20|r:54,92,2,20|r:80,92,2,20|r:96,92,2,20", 0).tone(4, "k:36,96 70,96");
    s.form("blue", 4, "18,59! 15,52 17,44 20,41! 26,41! 29,44 31,52 28,59!", 4);
    s.form("blue", 4, mirrored("18,59! 15,52 17,44 20,41! 26,41! 29,44 31,52 28,59!", W), 4);
    return finished(s);
}

// A window with three panes, for the last room of each floor. The sea outside stands at `level`.
Part sea_window(Sprite& s, const char* frame, const char* pane, double level) {
    s.form(frame, 4, "10,109! 10,34 18,18 34,7 66,2 98,7 114,18 122,34 122,109!", 5);
    s.part(frame, 2, "k:14,60 18,60|k:14,76 18,76|k:14,92 18,92|k:15,42 19,43|k:113,60 118,60|k:113,76 118,76|k:113,92 118,92|k:112,43 117,42|k:40,6 43,11|k:66,3 66,9|k:92,6 89,11", 0);
    Part glass = s.part("gloom", 1, pane, 1);
    glass.tone(0, "p:10,0 122,0 122,22 86,26 50,20 10,28").tone(2, text("p:10,{} 122,{} 122,{} 10,{}", level - 12, level - 16, level + 4, level + 4));
    glass.tone(4, "e:84,30,9,9", "bone").tone(5, "e:82,28,6.6,6.6", "bone").tone(5, "d:34,26 50,18 60,34 103,44 40,40 70,20", "white");
    return glass;
}

// A room below sea level: fish are visible through the window.
PROP(lord_hearth_b) {
    Sprite s(132, 116);
    Part glass = sea_window(s, "lime", "20,100! 20,36 27,24 42,14 66,10 90,14 105,24 112,36 112,100!", 56);
    glass.tone(3, "20,101! 20,55! 34,53 50,56 68,54 86,56 100,53 112,55! 112,101!", "sea").tone(2, "20,101! 20,72! 44,68 70,74 94,69 112,73! 112,101!", "sea").tone(1, "20,101! 20,90! 50,86 82,91 112,88! 112,101!", "sea");
    glass.tone(5, "k:20,55 34,53 50,56 68,54 86,56 100,53 112,55", "sea").tone(4, "l:84,58,3 82,66,1.6 85,74,.8", "sea");
    glass.tone(3, "l:32,102,1.6 29,90,1.3 33,80,1 30,72,.6|l:38,102,1.4 41,92,1 38,84,.6|l:104,102,1.5 101,90,1.1 105,80,.7", "marsh");
    for (auto [x, y, k, ramp] : {std::tuple(64.0, 71.0, 1.0, "ember"), std::tuple(94.0, 83.0, .75, "bronze"), std::tuple(66.0, 91.0, .6, "bronze")})
        glass.tone(3, text("{},{}! {},{} {},{} {},{}! {},{}! {},{}! {},{}", x - 10 * k, y, x - 3 * k, y - 4 * k, x + 5 * k, y - 2 * k, x + 8 * k, y, x + 13 * k, y - 4 * k, x + 13 * k, y + 4 * k, x + 3 * k, y + 4 * k), ramp)
            .tone(4, text("l:{},{},1 {},{},.7", x - 7 * k, y - 1, x + 4 * k, y - 1), ramp).tone(0, text("d:{},{}", x - 7 * k, y - 1));
    s.part("lime", 3, "r:49,11,4,90|r:79,11,4,90|r:20,44,92,3", 1).tone(5, "r:49,11,1,90|r:79,11,1,90|r:20,44,92,1");
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, 132) : std::string(shape); };
        s.form("red", 3, side("4,12! 34,12! 33,34 25,58 14,70 18,88 16,112! 2,112!"), 6);
        s.part("red", 1, side("k:12,16 12,62 8,70 8,108|k:22,16 19,50 12,66"), 0);
        s.part("red", 4, side("k:8,16 8,60|k:17,16 16,48"), 0);
        s.part("gold", 4, side("l:4,71,1.5 17,68,1.5"), 0);
    }
    s.form("gold", 3, "l:2,11,2.2 130,11,2.2", 2);
    s.form("lime", 4, "r:14,101,104,9", 3);
    s.part("cold", 4, "k:66,101 66,113|k:67,104 68,114", 0);                                 // cracks in the glass
    return finished(s);
}

// A loom with a half-finished tapestry: boats that carry children, women and men.
PROP(tide_loom) {
    constexpr double W = 132;
    Sprite s(int(W), 114);
    s.part("canvas", 3, "r:16,16,100,30", 0).tone(2, "r:16,16,100,5");                      // bare threads
    for (int x = 19; x < 114; x += 4)
        s.part("canvas", 4, text("k:{},21 {},44", x, x), 0);
    s.form("wood", 3, "r:14,24,104,3", 1);
    Part cloth = s.part("gloom", 3, "18,36! 32,34 40,36 56,35 66,37 84,34 98,36 114,35! 114,96! 18,96!", 1);
    cloth.tone(2, "r:18,34,96,9", "gloom").tone(4, "e:32,45,5,4.6", "gold").tone(5, "e:31,44,2.6,2.4", "gold").tone(5, "d:48,41 57,46 70,41 82,45 90,40", "bone");
    // A house with lit windows.
    cloth.tone(1, "p:95,60 95,46 97,46 97,43 100,43 100,46 103,46 103,38 106,34 109,38 109,60", "slate").tone(5, "r:105,42,2,3|r:98,49,2,2|r:105,51,2,2", "fire");
    cloth.tone(2, "r:18,59,96,38", "sea").tone(3, "r:18,59,96,1", "sea");
    for (int row = 0; row < 6; row++)
        for (int x = 14 + row % 2 * 6; x < 116; x += 12)
            cloth.tone(row % 2 ? 3 : 4, text("k:{},{} {},{} {},{}", x, 67 + row * 5, x + 3, 65 + row * 5, x + 6, 67 + row * 5), "sea");
    const Sprite child = grid(R"(
.ccc.
cnnnc
n#n#n
.nnn.
hiihh
hihhh
)", {"leath", "gold", "skin"}), woman = grid(R"(
..hh..
.hiih.
hinnih
h#nn#h
hinnih
hhiihh
hiiiih
hiihhh
)", {"leath", "red", "skin"}), man = grid(R"(
.bccb.
bccccb
.nnnn.
.#nn#.
.bnnb.
.bbbb.
hhiihh
hiiihh
)", {"leath", "teal", "skin"});
    // The smallest people are in the first boat.
    for (auto [x, y, who, many] : {std::tuple(37, 71, &child, 3), std::tuple(92, 74, &woman, 3), std::tuple(62, 85, &man, 3)}) {
        for (int i = 0; i < many; i++)
            s.put(*who, x - 10 + i * 7, y + 1 - who->height() + (i == 1));
        s.form("wood", 4, text("{},{}! {},{} {},{} {},{}! {},{} {},{}", x - 17, y - 4, x - 11, y, x + 11, y, x + 17, y - 4, x + 10, y + 6, x - 10, y + 6), 2).tone(5, text("k:{},{} {},{}", x - 11, y + 1, x + 11, y + 1)).tone(2, text("k:{},{} {},{}", x - 10, y + 4, x + 10, y + 4));
        s.part("sea", 5, text("k:{},{} {},{}|k:{},{} {},{}", x - 15, y + 6, x - 9, y + 6, x + 5, y + 7, x + 14, y + 7), 0);
    }
    cloth.tone(4, "r:18,92,96,1.4|r:18,95,96,1", "gold");
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        s.form("wood", 3, side("r:8,4,10,106"), 3);
        s.part("wood", 1, side("k:13,12 13,40|k:12,56 12,92"), 0);
        s.form("wood", 4, side("e:13,5,7,5"), 3);
        s.form("wood", 2, side("p:2,112 5,106 23,106 26,112"), 2);
    }
    s.form("wood", 4, "r:6,10,120,7", 3);
    s.form("wood", 3, "r:10,96,112,8", 3);
    s.part("gold", 4, "e:13,13,2,2|e:119,13,2,2", 0);
    s.form("leath", 3, "36,113! 34,104 62,104 60,113!", 3);                                  // wool
    for (auto [x, ramp] : {std::pair(40, "red"), std::pair(48, "teal"), std::pair(56, "gold")})
        s.form(ramp, 3, text("e:{},103,4.6,4.2", x), 3).tone(4, text("k:{},101 {},103", x - 2, x + 2));
    candle(s, 84, 90, 6);
    return finished(s);
}

// A child's bed in the shape of a boat, made up for the night.
PROP(tide_loom_b) {
    Sprite s(132, 114);
    s.form("wood", 3, "l:66,4,2.4 66,70,2.6", 2);  // a mast, with a sail as a canopy
    s.form("canvas", 4, "64,8! 40,12 18,26 10,48! 26,44 44,46 63,54!", 9);
    s.part("canvas", 2, "k:56,12 38,22 28,44|k:62,22 52,32 46,46", 0);
    s.form("canvas", 3, "69,8! 92,12 114,26 122,48! 106,44 88,46 69,54!", 9);
    s.part("canvas", 1, "k:76,12 94,22 104,44|k:70,22 80,32 86,46", 0);
    s.form("gold", 4, "e:66,4,3.4,3", 2);
    s.form("red", 3, "p:68,1 86,4 78,7 86,11 68,9", 2);
    s.form("white", 4, "26,72! 30,62 46,60 52,66 50,76!", 5);                                // the pillow
    s.form("blue", 3, "40,74! 46,66 66,62 92,62 108,68 112,80! 40,84!", 7).tone(4, "p:44,68 66,63 90,63 66,67 48,74");
    s.part("blue", 5, "d:58,70 72,72 88,70 100,74 66,77 82,77", 0);                          // stars on the blanket
    s.form("white", 4, "l:46,70,2 52,78,2", 1);
    Part hull = s.form("wood", 3, "4,64! 16,76 40,80 92,80 116,76 128,64! 124,88 110,104 92,110! 40,110! 22,104 8,88", 12, 2);
    hull.tone(4, "4,65! 16,77 40,81 92,81 116,77 128,65! 127,69 114,81 92,85 40,85 18,81 5,69", {}, .5).tone(1, "k:10,88 26,94 106,94 122,88|k:16,97 30,102 102,102 116,97");
    s.part("gold", 4, "e:66,90,5,5|-e:66,90,3,3", 0).tone(5, "d:63,87");
    s.form("wood", 2, "p:28,113 32,106 42,106 46,113|p:86,113 90,106 100,106 104,113", 2);
    s.part("iron", 2, "k:122,50 122,54|r:118,54,9,11").tone(4, "r:120,56,5,8", "fire").tone(5, "r:121,58,3,4", "fire");
    s.form("fur", 4, "e:58,66,3.4,3.6|e:58,61,2.8,2.6|e:56,58.6,1,1|e:60,58.6,1,1", 2);      // a toy bear
    s.dots("ink", 0, "57,60 59,60");
    return finished(s);
}

// A drum for drawing lots.
PROP(lot_drum) {
    constexpr double X = 66, Y = 52, R = 42;
    Sprite s(136, 114);
    for (double foot : {24.0, 108.0})
        s.form("wood", 3, text("l:{},110,4 {},{},3.4", foot, X, Y), 3);
    s.form("wood", 2, "r:12,106,108,7", 3);
    s.form("bronze", 3, text("e:{},{},{},{}", X, Y, R + 4, R + 4), 6);
    Part dark = s.part("ink", 0, text("e:{},{},{},{}", X, Y, R - 1, R - 1), 1);
    dark.tone(1, text("e:{},{},{},{}", X - 6, Y - 8, R * .7, R * .6), "violet");
    dark.tone(1, "22,64! 34,62 46,68 62,72 78,67 94,58 108,56! 108,100 22,100", "bone");      // lots made of bone
    for (int i = 0; i < 90; i++) {
        double x = X - 38 + i * 31 % 76, y = 64 + grain(i, 2, 7) * 30 - (x > 90 ? 5 : 0);
        dark.tone(2 + i % 4, text("l:{},{},1 {},{},1", x, y, x + 5 * std::cos(i * 1.7), y + 3 * std::sin(i * 1.7)), "bone");
    }
    dark.tone(3, text("l:{},{},1.2 {},{},1.2", X - 3, Y + 14, X + 6, Y + 10), "red");
    for (int i = 0; i < 8; i++) {
        double a = i * M_PI / 4 + .2;
        s.part("bronze", 3, text("l:{},{},1.5 {},{},1.3", X + 8 * std::cos(a), Y + 8 * std::sin(a), X + R * std::cos(a), Y + R * std::sin(a)), 1).tone(5, text("k:{},{} {},{}", X + 9 * std::cos(a) - 1, Y + 9 * std::sin(a) - 1, X + R * std::cos(a) - 1, Y + R * std::sin(a) - 1));
        s.part("gold", 4, text("e:{},{},2,2", X + (R + 2) * std::cos(a + .4), Y + (R + 2) * std::sin(a + .4)), 0);
    }
    s.form("bronze", 4, text("e:{},{},9,9", X, Y), 5).tone(1, text("k:{},{} {},{} {},{}", X - 5, Y + 1, X, Y - 3, X + 5, Y + 1)).tone(1, text("k:{},{} {},{} {},{}", X - 4, Y + 5, X, Y + 1, X + 4, Y + 5));
    s.form("iron", 3, text("l:{},{},2 124,{},2 124,{},2", X + R + 4, Y, Y, Y + 18), 2);      // the crank
    s.form("wood", 4, "r:120,66,9,13", 3);
    for (int i = 0; i < 9; i++)                                                              // lots that were drawn
        s.part("bone", 3 + i % 2, text("l:{},{},1.3 {},{},1.3", 36 + i * 7, 103 + i % 3, 41 + i * 7, 101 + (i + 1) % 3), 1).tone(1, text("d:{},{}", 38 + i * 7, 102 + i % 3));
    candle(s, 14, 96, 9);
    candle(s, 22, 99, 6);
    candle(s, 116, 97, 8);
    return finished(s);
}

// Steps that lead down into the water.
PROP(lot_drum_b) {
    constexpr double W = 132;
    Sprite s(int(W), 116);
    s.form("lime", 4, "r:14,4,104,110", 4);
    s.part("lime", 2, "k:16,30 22,30|k:16,56 22,56|k:16,82 22,82|k:110,30 116,30|k:110,56 116,56|k:110,82 116,82", 0);
    Part out = s.part("gloom", 1, "r:24,12,84,102", 1);
    out.tone(2, "r:24,34,84,20").tone(5, "d:32,18 44,26 58,16 90,20 100,30 38,36 96,42|e:78,26,7,7", "white").tone(4, "e:79.6,27.4,4.6,4.6", "bone");
    out.tone(2, "r:24,54,84,62", "sea").tone(3, "r:24,54,84,3|k:26,64 44,64|k:84,68 104,68|k:28,76 40,76", "sea");
    // A hand far out in the sea.
    out.tone(3, "p:43,58 41,46 37,40 39,39 43,43 42,33 44,33 46,42 47,31 49,31 49,42 52,33 54,34 52,44 55,40 56,42 52,52 51,58", "slate").tone(5, "e:47,49,1.8,2.6", "cold");
    for (auto [y, half] : {std::pair(58, 9), std::pair(62, 5), std::pair(66, 10), std::pair(71, 6), std::pair(76, 11)})
        out.tone(4, text("k:{},{} {},{}", 78 - half, y, 78 + half, y), "bone");
    for (int i = 0; i < 4; i++) {  // steps that come out of the water
        double y = 84 + i * 8, half = 24 + i * 5.4;
        out.tone(i < 1 ? 2 : 3, text("p:{},{} {},{} {},{} {},{}", 66 - half, y, 66 + half, y, 66 + half + 3, y + 8, 66 - half - 3, y + 8), i < 1 ? "sea" : "lime")
            .tone(i < 1 ? 4 : 5, text("k:{},{} {},{}", 66 - half, y, 66 + half, y), i < 1 ? "sea" : "lime");
    }
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        Part door = s.form("wood", 3, side("p:24,12 9,6 9,115 24,108"), 3);
        door.tone(1, side("p:21,17 12,13 12,52 21,52|p:21,58 12,59 12,104 21,100")).tone(2, side("p:20,19 13,16 13,50 20,50|p:20,60 13,61 13,102 20,98"));
        s.part("gold", 4, side("e:21,55,1.6,1.6"), 0);
        s.form("blue", 3, side("26,10! 40,10! 38,34 32,56 34,80 26,100!"), 5);  // curtains that blow in the wind
        s.part("blue", 1, side("k:31,12 32,40 28,70"), 0);
    }
    s.form("lime", 5, "p:10,10 14,0 118,0 122,10", 3);
    s.form("gold", 4, "e:66,5,5,4", 2);
    return finished(s);
}

PROP(keepers_bell) { return paint_prop("high_bell", land); }

// A lookout with a telescope.
PROP(keepers_bell_b) {
    Sprite s(132, 116);
    Part glass = sea_window(s, "wall", "20,94! 20,36 27,24 42,14 66,10 90,14 105,24 112,36 112,94!", 66);
    glass.tone(2, "r:18,66,98,30", "sea").tone(3, "k:18,66 114,66", "sea").tone(1, "r:18,84,98,12", "sea");
    glass.tone(4, "k:76,68 92,68|k:78,71 89,71|k:74,74 94,74|k:80,77 88,77|k:76,81 91,81|k:81,86 87,86", "bone").tone(5, "k:80,69 88,69|k:79,74 86,74", "bone");
    // A ship on the horizon.
    glass.tone(0, "36,66! 32,61 50,61 47,66!|k:41,61 41,48|p:42,49 50,59 42,59|p:40,51 34,59 40,59").tone(4, "d:49,60 50,60", "fire");
    s.part("wood", 2, "r:63,11,4,84|r:20,46,92,3", 1).tone(4, "r:63,11,1,84|r:20,46,92,1");
    s.form("wall", 4, "r:8,94,116,9", 3);
    s.part("wood", 2, "l:58,84,1.5 44,115,1.6|l:60,84,1.5 74,115,1.6|l:59,84,1.3 59,112,1.3", 1).tone(4, "k:57,86 45,112");
    s.form("bronze", 3, "l:36,92,3.4 58,82,4.2 88,68,5.6", 4);
    s.part("bronze", 5, "k:37,90 56,80 84,66", 0);
    s.part("bronze", 1, "l:51,80,.7 55,89,.7|l:74,69,.7 79,79,.7", 0);
    s.part("cold", 3, "e:91,66.5,2.4,5,-24", 0).tone(5, "d:90,64 91,65");
    s.form("leath", 3, "96,97! 96,86 100,82 110,82 114,86 114,97!", 3);                    // a chest of charts
    s.part("canvas", 4, "l:98,81,2 112,79,2|l:101,78,1.8 108,76,1.8", 1).tone(5, "k:98,80 110,78");
    return finished(s);
}

// The old lens of the lighthouse, which still glows a little.
PROP(old_lens) {
    Sprite s(112, 116);
    s.form("bronze", 3, "p:36,96 76,96 84,115 28,115", 4).tone(1, "k:33,103 79,103|k:30,109 82,109");
    s.form("iron", 3, "r:28,89,56,8", 3).tone(4, "d:32,92 44,92 56,92 68,92 80,92");
    Part glass = s.form("glass", 3, "56,10 76,15 89,32 93,53 89,74 78,90! 34,90! 23,74 19,53 23,32 36,15", 18);
    for (int i = 0; i < 7; i++) {                       // prisms, bent towards the light
        double off = 26 + i * 4.4, bow = 4 + i * 1.2;
        for (double side : {-1.0, 1.0})
            glass.tone(i % 2 ? 2 : 1, text("l:14,{},.7 36,{},.8 56,{},.8 76,{},.8 98,{},.7", 52 + side * (off - bow), 52 + side * (off - bow * .3), 52 + side * off, 52 + side * (off - bow * .3), 52 + side * (off - bow)))
                .tone(5, text("l:26,{},.5 44,{},.5", 51 + side * (off - bow * .7), 51 + side * (off - bow * .1)));
    }
    glass.tone(1, "e:56,52,25,23").tone(4, "e:56,52,23.6,21.6").tone(2, "e:56,52,19.4,17.8").tone(4, "e:56,52,18,16.4").tone(3, "e:56,52,13,12").tone(5, "e:56,52,11.6,10.6").tone(4, "e:56,52,8,7.4", "holy").tone(5, "e:55,51,4.6,4.4", "holy");
    for (bool other : {false, true})
        s.part("bronze", 3, other ? mirrored("l:40,13,1.5 26,34,1.6 23,54,1.6 27,74,1.6 36,90,1.5", 112) : "l:40,13,1.5 26,34,1.6 23,54,1.6 27,74,1.6 36,90,1.5", 1).tone(5, other ? "k:72,14 85,34" : "k:39,14 25,34 22,54");
    s.form("bronze", 3, "44,12! 48,7 56,4 64,7 68,12!", 3);
    s.form("bronze", 4, "e:56,3,2.6,2.6", 1);
    s.part("white", 5, "k:74,30 70,37 75,43 72,50|k:70,37 65,39", 0);                     // a crack
    return finished(s);
}

// A chart of lost ships. Threads run from all of them to the same point.
PROP(old_lens_b) {
    Sprite s(132, 112);
    s.form("wood", 3, "r:3,3,126,92", 3);
    s.part("wood", 1, "r:8,8,116,82", 0);
    Part chart = s.part("canvas", 4, "10,11! 60,9 121,12! 120,50 122,86! 96,87 88,89 40,86 11,88! 12,48", 1);
    chart.tone(3, "10,11! 48,11! 44,22 52,30 46,40 34,44 36,56 26,62 22,76 28,88! 10,88!").tone(2, "k:48,11 44,22 52,30 46,40 34,44 36,56 26,62 22,76 28,88").tone(3, "70,70 80,66 90,70 88,78 76,80|100,26 108,24 110,32 102,34").tone(2, "k:71,74 80,79 89,76|k:101,33 110,32");
    chart.tone(3, "k:58,20 64,18 70,20 76,18|k:90,52 96,50 102,52|k:46,66 52,64 58,66|k:104,78 110,76 115,78|k:54,80 60,78");
    chart.tone(2, "k:18,20 30,20|k:18,23 26,23|k:16,34 28,34|k:15,52 22,52");
    // The compass rose.
    chart.tone(2, "p:104,44 106,54 116,56 106,58 104,68 102,58 92,56 102,54", "rust").tone(4, "p:104,44 106,54 104,56 102,54", "rust");
    for (auto [x, y] : {std::pair(58, 28), std::pair(84, 22), std::pair(94, 40), std::pair(50, 52), std::pair(56, 74), std::pair(96, 82)}) {
        s.part("red", 3, text("k:{},{} 74,48", x, y), 0);
        s.part("red", 4, text("e:{},{},1.7,1.7", x + .5, y + .5), 1);
    }
    s.form("ink", 3, "e:74,48,4,3.4", 1).tone(5, "d:73,47");
    s.form("wood", 4, "r:6,95,120,6", 2);
    for (int x : {16, 26, 104, 118})
        candle(s, x, 88 + x % 3, 8);
    s.form("red", 2, "r:44,88,14,7", 1).tone(4, "r:56,89,2,5", "canvas");
    s.form("blue", 3, "r:60,86,16,9", 1).tone(4, "r:74,87,2,7", "canvas");
    s.part("wood", 2, "p:12,101 17,101 14,111 12,111|p:114,101 119,101 119,111 117,111", 1);
    return finished(s);
}

}
