// The main landmarks of the burrow and the robbers' tunnel.

#include "art/pictures/tiles/props.h"

using namespace land;

// A heap of loot with a face made of stolen things.
PROP(hoard_face) {
    constexpr double W = 120;
    Sprite s(int(W), 104);
    auto both = [&](const char* ramp, int level, const char* shape, double round) {
        for (bool other : {false, true})
            s.form(ramp, level, other ? mirrored(shape, W) : shape, round);
    };
    both("bone", 3, "34,36! 19,30 8,16 9,2! 17,15 30,21 42,28", 4);
    s.form("earth", 5, "4,103! 2,90 9,74 11,58 22,46 27,33 44,24 60,20 77,25 92,32 99,45 109,57 112,75 118,89 115,103!", 22);
    for (auto root : {"l:30,40,1.6 20,58,1.4 14,80,1.6 6,96,1", "l:88,38,1.6 100,60,1.3 104,84,1.4 112,98,1", "l:60,22,1.5 58,34,1.2 62,40,.8"})
        s.part("tree", 3, root).tone(4, root, {}, .9);
    // two pans with a light in each, as eyes
    for (double x : {41.0, 79.0}) {
        s.form("bronze", 3, text("e:{},50,13,11", x), 3);
        s.part("ink", 0, text("e:{},50,9.4,7.6", x), 0).tone(3, text("e:{},52,7,4.6", x), "fire").tone(4, text("e:{},53,4.4,3", x), "fire").tone(5, text("e:{},54,2,1.4", x), "fire");
    }
    s.form("wood", 3, "l:26,34,3 52,43,2.4", 2);
    s.form("wood", 3, "l:94,34,3 68,43,2.4", 2);
    s.form("leath", 3, "54,50! 65,50! 66,62 72,66 70,69 53,69", 3);                     // a boot as the nose
    s.part("ink", 0, "32,80! 44,75 60,73 76,75 88,80! 84,95 74,102 46,102 36,95", 1);
    s.part("ember", 1, "e:60,99,24,10", 0).tone(2, "e:60,100,20,7").tone(3, "e:60,101,15,4.6").tone(4, "e:58,102,8,2");
    for (int i = 0; i < 7; i++) {                                                        // spoons and forks
        double x = 36 + i * 8, y = 78 - std::abs(3 - i) * -.9 - 3;
        s.part(i % 2 ? "iron" : "bone", 4, i % 2 ? text("e:{},{},2.2,4.4|r:{},{},1.4,6", x, y + 8, x - .7, y) : text("p:{},{} {},{} {},{}", x - 2.6, y, x + 2.6, y, x, y + 12));
    }
    // A tally of five strokes.
    s.part("red", 3, "k:14,84 14,92|k:17,83 17,91|k:20,82 20,90|k:23,81 23,89|k:12,90 25,82", 0);
    candle(s, 26, 66, 7);
    candle(s, 91, 66, 7);
    run_out(s);
    return finished(s);
}

// A throne made of stolen things.
PROP(stolen_throne) {
    Sprite s(134, 112);
    s.form("wood", 3, "r:10,26,24,64", 3);                                                  // a door
    s.part("wood", 2, "k:16,28 16,88|k:22,28 22,88|k:28,28 28,88", 0);
    s.part("iron", 3, "r:10,36,24,3|r:10,74,24,3|e:29,56,2,2", 0);
    s.form("wood", 2, "e:108,56,21,21|-e:108,56,16,16", 2);                               // a wheel
    s.part("wood", 3, "l:108,36,1.5 108,76,1.5|l:88,56,1.5 128,56,1.5|l:94,42,1.3 122,70,1.3|l:122,42,1.3 94,70,1.3");
    s.form("wood", 3, "e:108,56,4.6,4.6", 2);
    s.form("earth", 4, "3,111! 10,97 26,86 46,81 90,81 112,88 126,99 132,111!", 8);
    for (double x : {49.0, 87.0}) {                                                         // carved posts with knobs
        s.form("bronze", 3, text("r:{},30,7,60", x - 3.5), 3);
        s.part("bronze", 2, text("k:{},44 {},44|k:{},58 {},58|k:{},72 {},72", x - 3, x + 3, x - 3, x + 3, x - 3, x + 3), 0);
        s.form("gold", 4, text("e:{},27,4.6,4.6", x), 4);
    }
    s.form("bronze", 4, "50,84! 50,34 54,22 60,17 68,9 76,17 82,22 86,34 86,84!", 3);
    s.form("red", 2, "54,82! 54,36 58,27 68,20 78,27 82,36 82,82!", 6);
    for (int row = 0; row < 4; row++)                                                       // quilted fabric
        for (int i = 0; i < 3 - row % 2; i++) {
            const int x = 60 + i * 8 + row % 2 * 4, y = 34 + row * 8;
            s.part("red", 1, text("k:{},{} {},{} {},{}", x - 4, y + 4, x, y, x + 4, y + 4), 0);
            s.dots("gold", 4, text("{},{}", x, y));
        }
    s.form("gold", 4, "e:68,14,4,4", 3);
    s.form("bronze", 3, "l:47,66,4 45,88,3.4|l:89,66,4 91,88,3.4", 3);
    s.form("bone", 4, "44,66! 36,61 33,50! 41,55 50,62", 2);                                // horns as armrests
    s.form("bone", 4, "92,66! 100,61 103,50! 95,55 86,62", 2);
    s.form("red", 3, "45,82! 46,74 56,71 80,71 90,74 91,82! 88,88 48,88", 5);
    s.part("gold", 3, "k:48,87 88,87", 0).tone(4, "d:52,87 60,87 68,87 76,87 84,87");
    s.form("white", 3, "80,60! 86,52 89,50! 88,60 84,70 74,75 62,75 55,69 57,61 66,58", 7);      // the goose
    s.part("white", 2, "66,62! 76,60 84,62! 80,69 70,70", 1).tone(4, "66,62! 75,60.6 82,62! 76,65 69,65").tone(1, "k:72,68 80,66");
    s.form("white", 4, "l:60,66,4.4 56,58,3.2 59,50,2.6 57,45,2.6", 3);
    s.form("white", 4, "e:56,43,4.8,4.2", 4);
    s.part("fire", 3, "p:52,42 44,45 52,47").tone(2, "k:45,45 51,45");
    s.part("ink", 0, "d:54,42", 0);
    s.form("gold", 4, "p:51,39 50,31 54,35 57,29 60,35 64,32 62,40", 2);
    for (auto [x, y, size] : {std::tuple(22.0, 93.0, 9.0), std::tuple(110.0, 93.0, 10.0)}) {     // pots and a kettle
        s.form("iron", 3, text("{},{}! {},{} {},{} {},{} {},{}!", x - size, y, x - size * .9, y + size * 1.2, x, y + size * 1.5, x + size * .9, y + size * 1.2, x + size, y), 5);
        s.part("ink", 1, text("e:{},{},{},{}", x, y, size * .9, size * .26), 0);
    }
    for (auto [x, y] : {std::pair(44, 98), std::pair(60, 102), std::pair(88, 99)}) {
        s.form("white", 3, text("{},{}! {},{} {},{} {},{}!", x - 6, y, x - 3, y + 6, x + 3, y + 6, x + 6, y), 2);
        s.part("white", 5, text("e:{},{},6,1.6", x, y), 0).tone(2, text("e:{},{},4,1", x, y));
    }
    candle(s, 36, 84, 8);
    candle(s, 98, 83, 9);
    return finished(s);
}

// A hoist with a rope. A coffin or a load hangs on it.
static Picture hoist(const Land& land, bool coffin) {
    Sprite s(124, 98);
    if (coffin)
        s.form(land.a.ramp, 4, "4,97! 12,86 30,80 62,78 94,80 112,86 120,97!", 8);
    s.form("wood", 2, "l:66,74,2 62,8,1.8", 2);                                         // the rear leg
    s.part("leath", 4, "k:62,14 62,26", 0);
    s.part("leath", 3, "k:62,26 40,38|k:62,26 86,34", 0);
    if (coffin) {
        // The cart below it.
        s.form("wood", 2, "p:26,72 100,72 104,80 22,80", 2).tone(4, "r:22,72,80,1.4").tone(1, "k:44,74 43,79|k:62,74 62,79|k:82,74 83,79");
        for (int x : {40, 86}) {
            s.form("wood", 3, text("e:{},86,10,10|-e:{},86,7,7", x, x), 2);
            s.part("wood", 4, text("l:{},86,1 {},86,1|l:{},78,1 {},94,1", x - 8, x + 8, x, x), 0);
            s.form("iron", 4, text("e:{},86,2.6,2.6", x), 1);
        }
        s.form("lime", 3, "p:26,38 92,30 100,46 98,60 34,68 24,54", 4);
        s.part("lime", 4, "p:26,38 92,30 100,46 33,54", 0).tone(5, "p:26,38 92,30 93,32 28,40").tone(2, "k:40,43 84,38|k:38,47 90,41");
        s.part("iron", 2, "l:44,36,1.6 48,67,1.6|l:80,32,1.6 84,62,1.6").tone(4, "k:43,36 47,52|k:79,32 83,48");
        s.part("bone", 3, "l:66,60,1.2 70,70,1|l:70,70,.9 67,75,.7", 0);                 // a bony arm
    } else {
        s.form("slate", 3, "e:62,82,38,10", 3);                                          // the pit with its kerb
        s.part("ink", 0, "e:62,82,33,7", 0).tone(1, "e:62,85.6,28,3.4", "slate");
        s.form("iron", 2, "p:36,36 88,36 90,72 34,72", 3);
        s.part("ink", 0, "r:39,40,46,29", 0).tone(2, "r:40,41,44,27", "rust");
        for (int x = 41; x < 86; x += 7)
            s.part("iron", 3, text("r:{},39,2,31", x), 0).tone(4, text("r:{},39,1,20", x));
        for (int i = 0; i < 6; i++)
            boulder(s, 41 + i * 7, 58 + i % 2 * 3, 9, 10, i % 3 ? "basalt" : "gold", i + 3);
        s.part("iron", 3, "r:33,34,58,5|r:33,69,58,5").tone(4, "r:33,34,40,1.4|r:33,69,40,1.4");
    }
    s.form("wood", 3, "l:12,95,2.8 58,7,2.2", 2);
    s.form("wood", 3, "l:112,95,2.8 66,7,2.2", 2);
    s.part("iron", 3, "e:62,11,7,7|-e:62,11,3,3").tone(4, "p:54,2 64,4 58,14");
    s.part("leath", 4, "l:55,3,1.2 69,3,1.2|l:55,6,1.2 69,6,1.2");
    s.part("iron", 2, "k:23,72 23,77", 0);
    s.part("iron", 2, "r:18,77,10,13").tone(4, "r:20,80,6,8", "fire").tone(5, "r:21,82,3,4", "fire");
    boulder(s, 2, 84, 18, 13, land.walls.ramp, 3);
    boulder(s, 102, 86, 20, 11, land.walls.ramp, 6);
    return finished(s);
}

PROP(grave_hoist) { return hoist(land, true); }
PROP(ore_hoist) { return hoist(land, false); }

// A skeleton that sits in its coffin between its grave goods and raises a cup.
PROP(grave_goods) {
    Sprite s(148, 112);
    s.part("royal", 3, "4,98! 20,86 74,82 126,86 144,99! 128,108 98,106 74,111 44,107 20,109", 1).tone(2, "k:18,98 40,106|k:112,92 132,104").tone(4, "k:14,94 30,88");
    // The lid.
    s.part("lime", 2, "p:108,94 128,38 143,44 124,100").tone(4, "p:108,94 128,38 139,42.4 120,98").tone(3, "p:114,89 129,46 134,48 119,92");
    s.part("lime", 4, "p:20,56 104,56 112,68 12,68").tone(5, "k:21,56 103,56").tone(0, "p:24,59 100,59 105,66 19,66", "ink");
    Part chest = s.part("lime", 3, "p:12,68 112,68 109,97 15,97").tone(4, "r:12,68,100,4").tone(2, "r:14,92,98,5");
    for (int x : {32, 92})
        s.part("lime", 2, text("e:{},80,6,5.4|r:{},82,6,6", x, x - 3), 0).tone(0, text("e:{},80,1.6,1.8|e:{},80,1.6,1.8", x - 2.4, x + 2.4));
    s.form("bone", 3, "l:52,38,1.8 42,46,1.5 36,56,1.3|l:72,38,1.8 84,42,1.5 90,30,1.3", 1);  // the arms
    s.form("bone", 3, "l:62,30,2 62,60,2", 1);
    for (int i = 0; i < 4; i++)
        s.form("bone", 4, text("l:{},{},1.5 62,{},1.6 {},{},1.5", 51 + i, 39 + i * 5, 36 + i * 5, 73 - i, 39 + i * 5), 1);
    s.form("bone", 4, "51,20! 53,11 62,8 71,11 73,20! 71,26 68,27! 67,32 57,32 56,27! 53,26", 7);
    s.part("ink", 0, "e:57.6,20,2.8,3|e:66.4,20,2.8,3|p:62,23 64,26.6 60,26.6|k:58,29 66,29", 0);
    s.dots("bone", 5, "59,29 61,29 63,29 65,29");
    s.form("gold", 4, "p:51,12 49,0 55,6 58,-2 62,5 66,-2 69,6 75,0 73,12", 2).tone(2, "r:51,9,22,1").tone(4, "d:55,7 62,7 69,7", "glowr");
    s.turn(12, 0, 0, 91, 22);
    // The raised cup.
    s.form("gold", 4, "p:-6,-9 6,-9 4,-1 1,1 1,5 4,7 -4,7 -1,5 -1,1 -4,-1", 2).tone(1, "r:-5,-9,10,1");
    s.straight();
    // treasure.
    s.form("gold", 3, "19,67! 26,58 40,53 52,55 62,51 76,55 90,53 100,59 105,67! 92,70 84,78 80,92 90,103! 62,107 40,103! 54,92 58,78 50,71", 8);
    Dice dice(9);
    for (int i = 0; i < 120; i++) {
        const double y = 55 + i * .42, half = y < 69 ? 14 + (y - 55) * 1.9 : y < 88 ? 12 : 12 + (y - 88) * .8, x = (y < 69 ? 62 : 68) + (dice.below(200) / 100.0 - 1) * half;
        s.part("gold", x < 66 ? 4 : 3, text("e:{},{},2.4,1.5", x, y), 1).tone(5, text("k:{},{} {},{}", int(x) - 1, int(y) - 1, int(x), int(y) - 1));
    }
    s.part("glowr", 3, "e:50,62,2,1.6|e:72,98,2,1.6", 1).tone(4, "d:49,61 71,97");
    s.part("teal", 4, "e:80,61,2.6,2|e:58,101,2.4,2", 1).tone(5, "d:79,60 57,100");
    candle(s, 18, 88, 10);
    candle(s, 126, 89, 9);
    return finished(s);
}

// A tunnel that broke into an empty vault.
PROP(broken_vault) {
    Sprite s(138, 110);
    Part wall = s.part("lime", 3, "p:10,106 10,10 22,3 116,3 128,10 128,106");
    courses(s, wall, "lime", 3, 9, 15);
    s.part("ink", 0, "p:36,104 30,84 35,66 28,50 40,34 48,18 66,20 82,13 94,26 104,38 102,58 110,74 104,104", 2).tone(1, "p:34,62 106,62 106,104 34,104", "earth");
    s.part("lime", 4, "k:30,84 35,66 29,51 40,34 48,19 66,21 82,14", 0);
    // A golden coffin in the shape of a person.
    s.form("gold", 3, "70,24! 58,27 52,40 52,50! 44,58 42,70 48,92 51,105! 89,105! 92,92 98,70 96,58 88,50! 88,40 82,27", 16);
    s.part("blue", 2, "k:57,33 53,49|k:55,38 50,55|k:83,33 87,49|k:85,38 90,55|p:50,56 58,51 70,58 82,51 90,56 86,64 70,68 54,64", 0).tone(3, "k:55,58 70,63|k:71,63 85,58");
    for (int y : {76, 84, 92, 100})
        s.part("blue", 2, text("r:{},{},{},2.4", 48 + (y - 76) / 8, y, 44 - (y - 76) / 4), 0);
    s.part("gold", 4, "l:52,72,2.6 70,66,2.2 80,63,1.8|l:88,72,2.6 70,67,2.2 60,63,1.8|r:67,74,6,29", 1).tone(5, "k:68,75 68,101");
    sleeping_face(s, "gold", 62, 31);
    s.part("gold", 4, "e:44,102,9,3|e:98,103,8,3", 0).tone(5, "d:40,101 44,100 48,102 95,102 99,101 102,103");
    s.form("wood", 3, "l:24,108,3.4 30,20,3|l:114,108,3.4 108,20,3", 3);  // props that support the roof
    s.form("wood", 3, "r:18,13,102,8", 3);
    s.part("iron", 3, "e:28,17,2,2|e:110,17,2,2", 0);
    for (auto [x, y, wide, high] : {std::tuple(4, 92, 20, 16), std::tuple(26, 97, 17, 11), std::tuple(112, 93, 22, 15), std::tuple(98, 99, 13, 9), std::tuple(42, 102, 11, 6)})
        boulder(s, x, y, wide, high, "lime", x);
    great_lantern(s, 24, 46);
    return finished(s);
}
