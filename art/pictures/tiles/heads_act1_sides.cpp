// The heads of the side ways and halls of act 1.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// --- the burrow and the tunnel

// They gave it a face, so that somebody watches the rest.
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
    // two pans that were missing in the kitchen, with a light in each
    for (double x : {41.0, 79.0}) {
        s.form("bronze", 3, text("e:{},50,13,11", x), 3);
        s.part("ink", 0, text("e:{},50,9.4,7.6", x), 0).tone(3, text("e:{},52,7,4.6", x), "fire").tone(4, text("e:{},53,4.4,3", x), "fire").tone(5, text("e:{},54,2,1.4", x), "fire");
    }
    s.form("wood", 3, "l:26,34,3 52,43,2.4", 2);
    s.form("wood", 3, "l:94,34,3 68,43,2.4", 2);
    s.form("leath", 3, "54,50! 65,50! 66,62 72,66 70,69 53,69", 3);                     // a boot for a nose
    s.part("ink", 0, "32,80! 44,75 60,73 76,75 88,80! 84,95 74,102 46,102 36,95", 1);
    s.part("ember", 1, "e:60,99,24,10", 0).tone(2, "e:60,100,20,7").tone(3, "e:60,101,15,4.6").tone(4, "e:58,102,8,2");
    for (int i = 0; i < 7; i++) {                                                        // spoons and forks
        double x = 36 + i * 8, y = 78 - std::abs(3 - i) * -.9 - 3;
        s.part(i % 2 ? "iron" : "bone", 4, i % 2 ? text("e:{},{},2.2,4.4|r:{},{},1.4,6", x, y + 8, x - .7, y) : text("p:{},{} {},{} {},{}", x - 2.6, y, x + 2.6, y, x, y + 12));
    }
    s.part("red", 3, "k:14,84 14,92|k:17,83 17,91|k:20,82 20,90|k:23,81 23,89|k:12,90 25,82", 0);       // they count up to five
    candle(s, 26, 66, 7);
    candle(s, 91, 66, 7);
    run_out(s);
    return finished(s);
}

// Whoever sits on it may say who carries what. They changed every five minutes and quarrelled in between, until they
// agreed on the goose.
PROP(stolen_throne) {
    Sprite s(134, 112);
    s.form("wood", 3, "r:10,26,24,64", 3);                                                  // a door somebody misses
    s.part("wood", 2, "k:16,28 16,88|k:22,28 22,88|k:28,28 28,88", 0);
    s.part("iron", 3, "r:10,36,24,3|r:10,74,24,3|e:29,56,2,2", 0);
    s.form("wood", 2, "e:108,56,21,21|-e:108,56,16,16", 2);                               // and a wheel
    s.part("wood", 3, "l:108,36,1.5 108,76,1.5|l:88,56,1.5 128,56,1.5|l:94,42,1.3 122,70,1.3|l:122,42,1.3 94,70,1.3");
    s.form("wood", 3, "e:108,56,4.6,4.6", 2);
    s.form("earth", 4, "3,111! 10,97 26,86 46,81 90,81 112,88 126,99 132,111!", 8);
    for (double x : {49.0, 87.0}) {                                                         // carved posts, each with its knob
        s.form("bronze", 3, text("r:{},30,7,60", x - 3.5), 3);
        s.part("bronze", 2, text("k:{},44 {},44|k:{},58 {},58|k:{},72 {},72", x - 3, x + 3, x - 3, x + 3, x - 3, x + 3), 0);
        s.form("gold", 4, text("e:{},27,4.6,4.6", x), 4);
    }
    s.form("bronze", 4, "50,84! 50,34 54,22 60,17 68,9 76,17 82,22 86,34 86,84!", 3);
    s.form("red", 2, "54,82! 54,36 58,27 68,20 78,27 82,36 82,82!", 6);
    for (int row = 0; row < 4; row++)                                                       // quilted
        for (int i = 0; i < 3 - row % 2; i++) {
            const int x = 60 + i * 8 + row % 2 * 4, y = 34 + row * 8;
            s.part("red", 1, text("k:{},{} {},{} {},{}", x - 4, y + 4, x, y, x + 4, y + 4), 0);
            s.dots("gold", 4, text("{},{}", x, y));
        }
    s.form("gold", 4, "e:68,14,4,4", 3);
    s.form("bronze", 3, "l:47,66,4 45,88,3.4|l:89,66,4 91,88,3.4", 3);
    s.form("bone", 4, "44,66! 36,61 33,50! 41,55 50,62", 2);                                // horns to lean on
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

// What hangs on the rope decides who comes for it.
Picture hoist(const Land& land, bool coffin) {
    Sprite s(124, 98);
    s.form(land.a.ramp, 4, "4,97! 12,86 30,80 62,78 94,80 112,86 120,97!", 8);
    s.form("wood", 2, "l:66,74,2 62,8,1.8", 2);                                         // the leg behind
    s.part("leath", 4, "k:62,14 62,26", 0);
    s.part("leath", 3, "k:62,26 40,38|k:62,26 86,34", 0);
    if (coffin) {
        s.form("wood", 2, "p:26,72 100,72 104,80 22,80", 2).tone(4, "r:22,72,80,1.4").tone(1, "k:44,74 43,79|k:62,74 62,79|k:82,74 83,79");        // the cart waits for it
        for (int x : {40, 86}) {
            s.form("wood", 3, text("e:{},86,10,10|-e:{},86,7,7", x, x), 2);
            s.part("wood", 4, text("l:{},86,1 {},86,1|l:{},78,1 {},94,1", x - 8, x + 8, x, x), 0);
            s.form("iron", 4, text("e:{},86,2.6,2.6", x), 1);
        }
        s.form("lime", 3, "p:26,38 92,30 100,46 98,60 34,68 24,54", 4);
        s.part("lime", 4, "p:26,38 92,30 100,46 33,54", 0).tone(5, "p:26,38 92,30 93,32 28,40").tone(2, "k:40,43 84,38|k:38,47 90,41");
        s.part("iron", 2, "l:44,36,1.6 48,67,1.6|l:80,32,1.6 84,62,1.6").tone(4, "k:43,36 47,52|k:79,32 83,48");
        s.part("bone", 3, "l:66,60,1.2 70,70,1|l:70,70,.9 67,75,.7", 0);                 // somebody isn't asleep
    } else {
        s.part("ink", 0, "e:62,87,34,8", 0).tone(1, "e:62,91,30,5", land.a.ramp);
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

// They had him out of it twice, for the crown. He climbed back in both times.
PROP(grave_goods) {
    Sprite s(148, 112);
    s.part("royal", 3, "4,98! 20,86 74,82 126,86 144,99! 128,108 98,106 74,111 44,107 20,109", 1).tone(2, "k:18,98 40,106|k:112,92 132,104").tone(4, "k:14,94 30,88");
    s.part("lime", 2, "p:108,94 128,38 143,44 124,100").tone(4, "p:108,94 128,38 139,42.4 120,98").tone(3, "p:114,89 129,46 134,48 119,92");                   // its lid
    s.part("lime", 4, "p:20,56 104,56 112,68 12,68").tone(5, "k:21,56 103,56").tone(0, "p:24,59 100,59 105,66 19,66", "ink");
    Part chest = s.part("lime", 3, "p:12,68 112,68 109,97 15,97").tone(4, "r:12,68,100,4").tone(2, "r:14,92,98,5");
    for (int x : {32, 92})
        s.part("lime", 2, text("e:{},80,6,5.4|r:{},82,6,6", x, x - 3), 0).tone(0, text("e:{},80,1.6,1.8|e:{},80,1.6,1.8", x - 2.4, x + 2.4));
    s.form("bone", 3, "l:52,38,1.8 42,46,1.5 36,56,1.3|l:72,38,1.8 84,42,1.5 90,30,1.3", 1);                             // his arms
    s.form("bone", 3, "l:62,30,2 62,60,2", 1);
    for (int i = 0; i < 4; i++)
        s.form("bone", 4, text("l:{},{},1.5 62,{},1.6 {},{},1.5", 51 + i, 39 + i * 5, 36 + i * 5, 73 - i, 39 + i * 5), 1);
    s.form("bone", 4, "51,20! 53,11 62,8 71,11 73,20! 71,26 68,27! 67,32 57,32 56,27! 53,26", 7);
    s.part("ink", 0, "e:57.6,20,2.8,3|e:66.4,20,2.8,3|p:62,23 64,26.6 60,26.6|k:58,29 66,29", 0);
    s.dots("bone", 5, "59,29 61,29 63,29 65,29");
    s.form("gold", 4, "p:51,12 49,0 55,6 58,-2 62,5 66,-2 69,6 75,0 73,12", 2).tone(2, "r:51,9,22,1").tone(4, "d:55,7 62,7 69,7", "glowr");
    s.turn(12, 0, 0, 91, 22);
    s.form("gold", 4, "p:-6,-9 6,-9 4,-1 1,1 1,5 4,7 -4,7 -1,5 -1,1 -4,-1", 2).tone(1, "r:-5,-9,10,1");                   // to your health
    s.straight();
    s.form("gold", 3, "19,67! 26,58 40,53 52,55 62,51 76,55 90,53 100,59 105,67! 92,70 84,78 80,92 90,103! 62,107 40,103! 54,92 58,78 50,71", 8);         // what they had out of it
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

// They dug for eleven nights, and came out in the one room that was already empty.
PROP(broken_vault) {
    Sprite s(138, 110);
    Part wall = s.part("lime", 3, "p:10,106 10,10 22,3 116,3 128,10 128,106");
    courses(s, wall, "lime", 3, 9, 15);
    s.part("ink", 0, "p:36,104 30,84 35,66 28,50 40,34 48,18 66,20 82,13 94,26 104,38 102,58 110,74 104,104", 2).tone(1, "p:34,62 106,62 106,104 34,104", "earth");
    s.part("lime", 4, "k:30,84 35,66 29,51 40,34 48,19 66,21 82,14", 0);
    s.form("gold", 3, "70,24! 58,27 52,40 52,50! 44,58 42,70 48,92 51,105! 89,105! 92,92 98,70 96,58 88,50! 88,40 82,27", 16);              // somebody in a coffin of his own shape
    s.part("blue", 2, "k:57,33 53,49|k:55,38 50,55|k:83,33 87,49|k:85,38 90,55|p:50,56 58,51 70,58 82,51 90,56 86,64 70,68 54,64", 0).tone(3, "k:55,58 70,63|k:71,63 85,58");
    for (int y : {76, 84, 92, 100})
        s.part("blue", 2, text("r:{},{},{},2.4", 48 + (y - 76) / 8, y, 44 - (y - 76) / 4), 0);
    s.part("gold", 4, "l:52,72,2.6 70,66,2.2 80,63,1.8|l:88,72,2.6 70,67,2.2 60,63,1.8|r:67,74,6,29", 1).tone(5, "k:68,75 68,101");
    sleeping_face(s, "gold", 62, 31);
    s.part("gold", 4, "e:44,102,9,3|e:98,103,8,3", 0).tone(5, "d:40,101 44,100 48,102 95,102 99,101 102,103");
    s.form("wood", 3, "l:24,108,3.4 30,20,3|l:114,108,3.4 108,20,3", 3);                        // it would come down otherwise
    s.form("wood", 3, "r:18,13,102,8", 3);
    s.part("iron", 3, "e:28,17,2,2|e:110,17,2,2", 0);
    for (auto [x, y, wide, high] : {std::tuple(4, 92, 20, 16), std::tuple(26, 97, 17, 11), std::tuple(112, 93, 22, 15), std::tuple(98, 99, 13, 9), std::tuple(42, 102, 11, 6)})
        boulder(s, x, y, wide, high, "lime", x);
    great_lantern(s, 24, 46);
    return finished(s);
}

// --- the bell tower

void wheel(Sprite& s, double x, double y, double r, int teeth, const char* ramp) {
    std::string shape = text("e:{},{},{},{}", x, y, r, r);
    for (int i = 0; i < teeth; i++) {
        double a = 2 * M_PI * i / teeth, b = M_PI / teeth * .55, far = r * 1.19;
        shape += text("|p:{},{} {},{} {},{} {},{}", x + r * .9 * std::cos(a - b), y + r * .9 * std::sin(a - b), x + far * std::cos(a - b * .7), y + far * std::sin(a - b * .7),
                      x + far * std::cos(a + b * .7), y + far * std::sin(a + b * .7), x + r * .9 * std::cos(a + b), y + r * .9 * std::sin(a + b));
    }
    for (int i = 0; i < 4; i++)                                     // one sees through between its spokes
        shape += text("|-e:{},{},{},{}", x + r * .5 * std::cos(i * M_PI / 2 + .8), y + r * .5 * std::sin(i * M_PI / 2 + .8), r * .23, r * .23);
    s.form(ramp, 3, shape, 3);
    s.part(ramp, 4, text("e:{},{},{},{}", x, y, r * .2, r * .2)).tone(1, text("e:{},{},{},{}", x, y, r * .08, r * .08));
}

// It never fell, and nobody has rung it. Above it the ropes go on.
PROP(high_bell) {
    constexpr int W = 132, H = 150;
    Sprite s(W, H);
    s.part("ink", 0, "e:66,141,44,7", 0).tone(1, "e:66,141,40,5", "tree");
    for (auto [x, knot] : {std::pair(52, 0), std::pair(66, 0), std::pair(80, 0), std::pair(16, 118), std::pair(116, 126)}) {
        s.part("canvas", 3, text("l:{},0,1.2 {},{},1.2", x, x, knot ? knot : 44)).tone(4, text("k:{},0 {},{}", x - 1, x - 1, knot ? knot : 44));
        for (int y = 3; y < (knot ? knot : 40); y += 5)
            s.dots("canvas", 2, text("{},{} {},{}", x, y, x - 1, y + 1));
        if (knot)
            s.form("red", 3, text("{},{}! {},{} {},{} {},{}!", x - 1, knot - 3, x - 4, knot + 6, x, knot + 13, x + 4, knot + 6), 3);
    }
    s.form("wood", 3, "r:36,38,60,11", 3);
    s.part("iron", 3, "r:42,36,5,15|r:85,36,5,15|r:62,36,8,18").tone(4, "r:42,36,2,15|r:85,36,2,15|r:62,36,3,18");
    s.form("bronze", 3, "16,130! 25,114 30,92 34,70 44,56 66,50 88,56 98,70 102,92 107,114 116,130! 90,134 42,134", 18);
    s.part("bronze", 4, "k:36,74 96,74|k:33,88 99,88|k:24,118 108,118|k:20,124 112,124", 0);
    s.part("bronze", 1, "k:35,76 97,76|k:32,90 100,90|k:24,120 108,120", 0);
    for (int i = 0; i < 9; i++)                                    // who gave metal for it
        s.part("bronze", 1, text("r:{},{},4,1|r:{},{},1,5|r:{},{},5,1", 38 + i * 6.4, 80, 39 + i * 6.4, 79, 38 + i * 6.4, 83 + i % 2), 0);
    s.part("ink", 0, "e:66,131,44,5", 0).tone(1, "e:60,130,32,3", "bronze");
    s.form("iron", 3, "l:66,130,2 66,139,2.4|e:66,141,6,5", 3);
    s.part("teal", 3, "l:96,66,1.4 101,92,1.6 104,112,1|l:28,108,1.2 26,122,1.4", 0).tone(4, "k:96,68 101,92");
    return hung(finished(s), 34);
}

// Seen from behind. It has been ten to four since the morning that didn't come.
PROP(tower_clock) {
    Sprite s(138, 112);
    s.form("wood", 2, "l:12,110,3.4 24,4,3|l:126,110,3.4 114,4,3|r:4,98,130,9", 3);
    s.form("iron", 2, "e:69,52,50,50", 4);
    s.part("ice", 2, "e:69,52,43,43").tone(3, "e:65,48,37,37").tone(4, "e:60,43,27,27").tone(5, "e:55,38,14,13");
    for (int i = 0; i < 12; i++) {
        double a = i * M_PI / 6, c = std::cos(a), n = std::sin(a);
        s.part("ink", 1, text("l:{},{},{} {},{},{}", 69 + c * 33, 52 + n * 33, i % 3 ? 1.1 : 2, 69 + c * 40, 52 + n * 40, i % 3 ? 1.1 : 2), 0);
        s.part("iron", 1, text("k:{},{} {},{}", 69 + c * 9, 52 + n * 9, 69 + c * 29, 52 + n * 29), 0);
    }
    s.part("ink", 0, "l:69,52,2.2 41,43,1.2|p:34,41 43,39 41,47|l:69,52,2.8 87,66,1.8|p:92,70 83,67 88,61", 0);
    s.part("bronze", 3, "e:69,52,5,5").tone(4, "e:68,51,3,3");
    wheel(s, 104, 84, 19, 14, "bronze");
    wheel(s, 76, 95, 11, 10, "iron");
    wheel(s, 31, 87, 17, 13, "rust");
    return finished(s);
}

// It knows one tune. Nobody who heard it remembers how it ends.
PROP(carillon) {
    Sprite s(138, 112);
    auto bell = [&](double x, double top, double half, double high) {
        s.part("leath", 2, text("l:{},{},1 {},{},1", x, top - 6, x, top), 0);
        s.form("bronze", 3, text("{},{}! {},{} {},{} {},{} {},{} {},{}!", x - half, top + high, x - half * .62, top + high * .66, x - half * .5, top + high * .2, x, top, x + half * .5, top + high * .2, x + half * .62, top + high * .66) + text(" {},{}!", x + half, top + high), half * .8);
        s.part("ink", 0, text("e:{},{},{},{}", x, top + high, half * .82, half * .2), 0);
        s.part("iron", 3, text("e:{},{},{},{}", x, top + high + half * .16, half * .2, half * .22), 0);
        s.part("bronze", 5, text("k:{},{} {},{}", x - half * .34, top + high * .3, x - half * .46, top + high * .7), 0);
    };
    s.form("wood", 3, "l:9,110,3.6 14,4,3.2|l:129,110,3.6 124,4,3.2", 3);
    s.form("wood", 3, "r:4,4,130,8|r:10,48,118,6", 3);
    for (int i = 0; i < 7; i++) {                                   // the drum plays them by these
        double x = 24 + i * 15;
        s.part("iron", 2, text("k:{},54 {},88", x, x + (i % 3 - 1) * 2), 0);
    }
    for (auto [x, half, high] : {std::tuple(34.0, 15.0, 27.0), std::tuple(70.0, 13.0, 24.0), std::tuple(102.0, 11.0, 21.0)})
        bell(x, 16, half, high);
    for (auto [x, half, high] : {std::tuple(26.0, 8.6, 16.0), std::tuple(49.0, 7.8, 14.6), std::tuple(71.0, 7.0, 13.0), std::tuple(91.0, 6.2, 12.0), std::tuple(110.0, 5.4, 11.0)})
        bell(x, 59, half, high);
    s.form("wood", 3, "r:18,84,102,20", 9);
    s.part("iron", 3, "r:18,83,4,22|r:66,83,4,22|r:116,83,4,22").tone(4, "r:18,83,4,6|r:66,83,4,6|r:116,83,4,6");
    Dice dice(5);
    for (int i = 0; i < 40; i++) {
        int x = 25 + dice.below(88), y = 86 + dice.below(15);
        s.dots("gold", y < 94 ? 5 : 3, text("{},{}", x, y));
    }
    s.part("iron", 3, "l:120,94,1.6 130,94,1.6 130,104,1.6", 1);
    return finished(s);
}

// --- the old tomb

// Whoever hewed him had never seen a king, and gave him a tired face.
PROP(seated_king) {
    constexpr const char* KING = "mint";                       // bronze, after four hundred years
    Sprite s(122, 112);
    auto both = [&](const char* ramp, int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(ramp, level, shape([side](double off) { return 61 + side * off; }), round);
    };
    Part back = s.part("lime", 1, "p:24,110 24,22 40,6 82,6 98,22 98,110");
    courses(s, back, "lime", 1, 9, 15);
    both("lime", 3, [](auto x) { return text("r:{},58,17,50", std::min(x(33.0), x(50.0))); }, 4);                          // the arms of his seat
    s.form(KING, 3, "36,76! 34,46 44,36 61,34 78,36 88,46 86,76!", 10);
    both(KING, 3, [](auto x) { return text("l:{},44,8 {},62,7 {},70,5", x(25), x(32), x(14)); }, 6);
    both(KING, 3, [](auto x) { return text("l:{},78,10 {},82,9 {},106,8", x(8), x(20), x(19)); }, 7);
    s.form(KING, 2, "p:50,84 72,84 75,109 47,109", 4);
    s.part(KING, 1, "k:55,88 53,107|k:61,88 61,108|k:67,88 69,107", 0);
    s.form(KING, 4, "48,24! 48,14 54,9 68,9 74,14 74,24! 72,36 66,50 61,54 56,50 50,36", 7);
    s.part(KING, 1, "k:55,38 58,50|k:61,38 61,52|k:67,38 64,50|k:55,34 67,34", 0);
    s.part("ink", 0, "k:52,22 58,23|k:64,23 70,22|e:55,24.6,2,1.4|e:67,24.6,2,1.4", 0);
    s.part(KING, 4, "p:59,22 63,22 64,31 58,31", 1).tone(5, "k:60,23 60,30");
    s.part("bronze", 3, "p:46,16 45,3 51,9 56,1 61,7 66,1 71,9 77,3 76,16").tone(4, "p:46,16 45,3 51,9 56,1 59,5 58,16").tone(5, "d:46,5 56,3 66,3").tone(1, "k:47,14 75,14");
    s.part("iron", 3, "r:59,64,4,45").tone(4, "r:59,64,2,45");                                     // the sword is real
    s.part("bronze", 3, "r:49,62,24,4|e:61,56,3.4,3.4").tone(5, "r:49,62,12,1.4|e:60,55,1.4,1.4");
    s.form(KING, 4, "e:57,69,6,4|e:65,71,6,4", 3);
    s.part("ink", 1, "k:78,38 82,50 78,60 84,74|k:44,12 49,20 47,28", 0);
    for (int x : {14, 19, 26, 94, 102, 108})
        candle(s, x, 103 - x % 5, 6 + x % 5);
    return finished(s);
}

// Two who swore to stay until they were told to go. Nobody has told them.
PROP(guarded_door) {
    Sprite s(176, 96);
    const char* stone = "lime";
    Part wall = s.part(stone, 2, "r:46,14,84,74", 0);
    courses(s, wall, stone, 2, 9, 14);
    s.form(stone, 4, "54,88! 54,38 62,20 88,7 114,20 122,38 122,88!", 5);
    s.part("ink", 0, "63,88! 63,42 70,28 88,18 106,28 113,42 113,88!", 1).tone(1, "e:88,84,26,42", "ember").tone(1, "e:88,86,21,32", "hair").tone(2, "e:88,86,15,22", "hair").tone(3, "e:88,86,9,13", "hair");
    for (int i = 0; i < 8; i++) {                                                             // the stones of its arch
        const double a = M_PI * (i + .5) / 8;
        s.part(stone, 1, text("k:{},{} {},{}", 88 - 26 * std::cos(a), 42 - 25 * std::sin(a), 88 - 33 * std::cos(a), 42 - 34 * std::sin(a)), 0);
    }
    for (int i = 0; i < 4; i++)                                                               // steps lead down
        s.part(stone, 4 - i, text("r:{},{},{},4", 66 + i * 3, 84 - i * 4, 44 - i * 6), 0).tone(5 - i, text("r:{},{},{},1", 66 + i * 3, 84 - i * 4, 44 - i * 6));
    s.form("bronze", 3, "p:63,40 73,34 75,90 63,88", 2);                                        // its leaves stand open
    s.form("bronze", 2, "p:113,40 103,34 101,90 113,88", 2);
    s.part("bronze", 4, "k:65,50 73,47|k:65,64 73,63|k:65,78 73,79", 0);
    s.part("bronze", 3, "k:103,47 111,50|k:103,63 111,64|k:103,79 111,78", 0);
    s.form(stone, 5, "80,14! 82,5 88,2 94,5 96,14! 94,20 91,24 85,24 82,20", 5);                // a skull for a keystone
    s.part("ink", 0, "e:85,13,2,2.2|e:91,13,2,2.2|p:88,16 89.6,19 86.4,19|k:85,21 91,21", 0);
    s.form(stone, 4, "r:42,86,92,5|r:36,90,104,5", 2);
    for (int side : {-1, 1}) {                                                                // carved as they stood, sword before them
        auto x = [&](double off) { return 88 + side * (62 + off); };
        auto r = [&](double off, double y, double w, double h) { return text("r:{},{},{},{}", x(off) - w / 2, y, w, h); };
        s.form(stone, 3, r(0, 84, 34, 11) + "|" + r(0, 81, 28, 4), 2);
        s.form(stone, 2, text("{},82! {},30 {},26 {},30 {},82!", x(-12), x(-13), x(0), x(13), x(12)), 5);              // a cloak
        s.form(stone, 4, text("l:{},60,4.6 {},80,3.6|l:{},60,4.6 {},80,3.6|e:{},80,4.6,2.6|e:{},80,4.6,2.6", x(-5), x(-5.4), x(5), x(5.4), x(-6), x(6)), 4);
        s.form(stone, 4, text("{},34! {},28 {},34! {},48 {},64! {},66 {},64! {},48", x(-9), x(0), x(9), x(8), x(10), x(0), x(-10), x(-8)), 6);
        s.part(stone, 2, text("k:{},50 {},50|k:{},51 {},51", x(-8), x(8), x(-8), x(8)), 0);
        s.form(stone, 4, text("e:{},34,5.6,5|e:{},34,5.6,5", x(-10), x(10)), 4);
        s.form(stone, 4, text("l:{},36,3.4 {},45,3 {},47,2.6|l:{},36,3.4 {},45,3 {},47,2.6", x(-11), x(-10), x(-2), x(11), x(10), x(2)), 3);
        s.part("iron", 4, text("r:{},48,3,34", x(0) - 1.5)).tone(5, text("r:{},48,1,34", x(0) - 1.5));
        s.part("bronze", 4, text("r:{},45,15,3|e:{},41,2.2,2.2", x(0) - 7.5, x(0)));
        s.form(stone, 5, text("{},30! {},18 {},12 {},18 {},30!", x(-6.6), x(-6.6), x(0), x(6.6), x(6.6)), 5);              // his helmet
        s.part("ink", 0, text("r:{},20,10,2|r:{},21,2,7", x(0) - 5, x(0) - 1), 0);
        s.form("red", 3, text("l:{},12,2 {},6,2.4 {},9,1.2", x(0), x(4), x(10)), 2);
    }
    for (int x : {44, 50, 124, 130})
        candle(s, x, 80 - x % 4, 6 + x % 4);
    return finished(s);
}

// It takes eight to roll it, and the groove is worn from inside.
PROP(round_door) {
    Sprite s(138, 110);
    Part wall = s.part("lime", 2, "p:28,106 28,18 42,3 122,3 135,18 135,106");
    courses(s, wall, "lime", 2, 10, 17);
    s.part("lime", 3, "48,106! 48,50 60,26 84,15 108,26 120,50 120,106!").tone(4, "48,106! 48,50 60,26 84,15 82,20 64,30 54,52 54,106!");
    s.part("ink", 0, "54,106! 54,52 65,31 84,21 103,31 114,52 114,106!", 0).tone(1, "e:112,96,30,44", "bronze").tone(2, "e:112,100,20,28", "bronze");
    for (int i = 0; i < 5; i++)                                       // steps that lead down
        s.part("lime", 3 - i / 2, text("r:{},{},{},6", 60 + i * 3, 101 - i * 8, 54 - i * 3), 0).tone(4 - i / 2, text("r:{},{},{},1.4", 60 + i * 3, 101 - i * 8, 54 - i * 3));
    s.form("lime", 3, "e:48,58,45,46", 7);
    s.part("lime", 2, "e:48,58,37,38|-e:48,58,34.6,35.6|e:48,58,17,17|-e:48,58,14.6,14.6", 0);
    for (int i = 0; i < 9; i++) {
        double a = i * 2 * M_PI / 9 - 1.2, x = 48 + 26 * std::cos(a), y = 58 + 26 * std::sin(a);
        s.part("lime", 4, text("e:{},{},5.6,6.4", x, y), 1).tone(5, text("e:{},{},2.6,2.4", x - 1.6, y - 2.6));       // some pray, one doesn't
        s.part("ink", 0, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x - 3, y, x - 1.4, y, x + 1.4, y, x + 3, y, x - 1, y + 3, x + 1, y + 3), 0);
    }
    s.part("bronze", 3, "e:48,58,9,9|-e:48,58,5,5").tone(5, "p:38,48 48,48 44,54 40,58");
    s.part("ink", 1, "k:74,22 68,34 72,42|k:14,84 26,80", 0);
    for (int i = 0; i < 15; i++) {
        double t = i / 14.0, x = 58 + t * 72, y = 60 + t * 4 + 40 * t * (1 - t);
        s.part("iron", i % 2 ? 2 : 4, i % 2 ? text("e:{},{},3,1.1", x, y) : text("e:{},{},3.2,2.4|-e:{},{},1.2,.8", x, y, x, y), 1);
    }
    s.form("lime", 4, "r:2,103,134,6", 2);
    s.part("ink", 1, "r:6,103,124,1.6", 0);
    return finished(s);
}

// --- the bat pits

// They all leave by it in the evening. It is the only hour when one can sleep here.
PROP(sky_hole) {
    constexpr int W = 156, H = 120, FLOOR = H - 21;
    Sprite s(W, H);
    boulder(s, 18, FLOOR - 5, 30, 20, land.walls.ramp, 3);
    boulder(s, 108, FLOOR - 7, 34, 22, land.walls.ramp, 5);
    boulder(s, 40, FLOOR + 3, 20, 12, land.walls.ramp, 8);
    for (auto [x, y, size] : {std::tuple(52, 30, 1.0), std::tuple(104, 26, 1.0), std::tuple(78, 40, 1.35), std::tuple(28, 18, .9), std::tuple(128, 20, .9)}) {       // late sleepers, wrapped in their wings
        auto at = [&](double dx, double dy) { return text("{},{}", x + dx * size, y + dy * size); };
        bool woken = size > 1;                                      // one stretches its wings
        s.part("tree", 3, text("l:{},0,1.4 {},1.2", x, at(0, 0)), 0);
        for (int side : {-1, 1}) {
            auto wing = [&](double dx, double dy) { return at(side * dx, dy); };
            if (woken) {
                s.form("hair", 2, wing(2, 6) + "! " + wing(17, 0) + " " + wing(33, 4) + "! " + wing(27, 11) + " " + wing(28, 22) + "! " + wing(19, 18) + " " + wing(16, 29) + "! " + wing(9, 23) + " " + wing(3, 26) + "!", 3);
                s.part("hair", 4, "k:" + wing(3, 18) + " " + wing(17, 2) + " " + wing(32, 5) + "|k:" + wing(17, 2) + " " + wing(27, 21) + "|k:" + wing(17, 2) + " " + wing(16, 27), 0);
            } else {
                s.form("hair", side < 0 ? 3 : 2, wing(1, -1) + "! " + wing(8, 5) + " " + wing(9, 16) + " " + wing(6, 27) + "! " + wing(3, 22) + " " + wing(-2, 26) + "!", 3);
                s.part("hair", side < 0 ? 4 : 3, "k:" + wing(2, 1) + " " + wing(6, 12) + " " + wing(5, 24), 0);
            }
        }
        if (woken)
            s.form("fur", 2, at(0, -1) + " " + at(-5, 8) + " " + at(-5, 20) + " " + at(0, 27) + " " + at(5, 20) + " " + at(5, 8), 4);
        s.form("fur", 2, "p:" + at(-6, 27) + " " + at(-9, 40) + " " + at(-1, 34) + "|p:" + at(6, 27) + " " + at(9, 40) + " " + at(1, 34), 1);
        s.form("fur", 3, "e:" + at(0, 29) + text(",{},{}", 6 * size, 5.4 * size), 4);
        s.part("hair", 3, "l:" + at(-6, 33) + ",.8 " + at(-7, 36) + ",.6|l:" + at(6, 33) + ",.8 " + at(7, 36) + ",.6", 0);
        s.part("ink", 0, "e:" + at(0, 26) + ",1.8,1|e:" + at(-2.6, 30) + ",1.3,1.3|e:" + at(2.6, 30) + ",1.3,1.3", 0);
        if (woken)
            s.dots("ember", 4, text("{},{} {},{}", int(x - 2.6 * size), int(y + 30 * size), int(x + 2.6 * size), int(y + 30 * size)));
    }
    Picture own = finished(s), p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double down = double(y) / FLOOR, half = 17 + 40 * down, off = std::abs(x + .5 - 78 - (y - FLOOR / 2) * .14) / half, ray = hills((x - 78) / (half * .16) + 40, 3, 64, 5);
            double pool = std::hypot((x - 84) / 66.0, (y - FLOOR - 1) / 19.0);
            double bright = off < 1 && y < FLOOR + 2 ? (.32 - .12 * down) * std::min(1.0, (1 - off) * 3) * (.6 + .6 * ray) : 0;
            if (pool < 1)
                bright = std::max(bright, .5 * std::min(1.0, (1 - pool) * 2.2));
            bright = std::floor(bright * 14 + ordered(x, y) * .9) / 14;
            if (bright > 0)
                p.set(x, y, {206, 222, 255, uint8_t(std::min(1.0, bright) * 255)});
        }
    p.put(own, (W - own.width()) / 2, H - own.height());
    return p;
}

// The tree stands in the cloister. It came down here for water, and stayed for the company.
PROP(root_curtain) {
    constexpr int W = 150;
    Sprite s(W, 96);
    s.turn(0, 75, 116, 75, 96, .82);                            // one sees all of it from the ladder
    for (auto root : {"l:30,0,4 36,40,3 26,80,2.4 30,115,1.4", "l:122,0,4 112,36,3 124,74,2.4 116,115,1.4", "l:84,0,5 92,44,3.4 84,84,2.6 92,115,1.2", "l:58,0,3 54,34,2 62,70,1.6 56,108,.8"})
        s.form("tree", 2, root, 4);
    s.form("tree", 3, "l:74,0,15 72,26,10 60,52,7 42,78,5 20,100,3.4 4,112,2", 10);
    s.form("tree", 3, "l:78,2,12 82,34,9 98,62,6 114,88,4.4 140,110,2.4", 9);
    s.form("tree", 3, "l:72,24,8 76,58,6 70,88,4.4 76,114,2.4", 7);
    s.part("tree", 1, "k:68,6 66,24 56,46|k:78,8 80,32 92,54|k:73,40 74,60 70,80", 0);
    s.part("tree", 4, "k:63,4 62,22 52,46 36,70|k:70,36 71,58|k:84,36 96,60", 0);
    for (auto [x, y, size] : {std::tuple(49.0, 64.0, 5.0), std::tuple(40.0, 76.0, 6.4), std::tuple(26.0, 92.0, 5.4), std::tuple(66.0, 86.0, 4.6), std::tuple(78.0, 66.0, 5.4), std::tuple(101.0, 62.0, 6.0), std::tuple(112.0, 80.0, 7.0), std::tuple(126.0, 98.0, 5.4)}) {
        s.part("white", 2, text("l:{},{},{} {},{},{}", x, y, size * .2, x + 1, y + size * 1.2, size * .26), 1);
        s.part("glowb", 2, text("{},{}! {},{} {},{} {},{}!", x - size, y + 1, x - size * .7, y - size * .7, x + size * .7, y - size * .7, x + size, y + 1)).tone(3, text("e:{},{},{},{}", x - size * .2, y - size * .2, size * .7, size * .45)).tone(4, text("e:{},{},{},{}", x - size * .3, y - size * .35, size * .4, size * .25));
    }
    for (auto [x, y] : {std::pair(17, 8), std::pair(47, 16), std::pair(104, 12), std::pair(135, 6)}) {                       // asleep
        s.part("tree", 2, text("l:{},0,1 {},{},.8", x, x, y), 0);
        s.part("coal", 1, text("{},{}! {},{} {},{} {},{} {},{}!", x - 1, y, x - 5, y + 7, x - 2, y + 17, x + 3, y + 16, x + 5, y + 6)).tone(2, text("p:{},{} {},{} {},{}", x - 1, y + 1, x - 4, y + 8, x - 1, y + 15));
    }
    return hung(finished(s), 16);
}

// The first of them. The others still hang so that they look at her.
PROP(bone_bat) {
    constexpr double W = 158;
    Sprite s(int(W), 108);
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return 79 + side * off; };
        s.part("violet", 1, text("{},40! {},18 {},10! {},46 {},66! {},62 {},74! {},66 {},70!", x(10), x(40), x(62), x(76), x(73), x(60), x(50), x(36), x(14)), 0).tone(0, text("e:{},44,7,8|e:{},58,4,6", x(56), x(34)), "ink");       // what is left of her wings
        s.form("bone", 3, text("l:{},36,3 {},24,2.6 {},10,2", x(9), x(32), x(60)), 3);
        for (auto [ex, ey, bend] : {std::tuple(74.0, 68.0, 6.0), std::tuple(51.0, 76.0, 4.0), std::tuple(31.0, 74.0, 2.0)})
            s.form("bone", 3, text("l:{},11,1.5 {},{},1.2 {},{},.7", x(60), x((60 + ex) / 2 + bend), (11 + ey) / 2, x(ex), ey), 1);
        s.part("bone", 4, text("l:{},10,1.2 {},2,.5", x(60), x(66)), 0);
        for (int i = 0; i < 5; i++)
            s.form("bone", 3, text("l:{},{},1.6 {},{},1.4 {},{},1", x(2), 44 + i * 6, x(13 - i * 1.4), 46 + i * 6, x(8 - i), 52 + i * 6), 1);
        s.form("bone", 3, text("l:{},78,1.8 {},88,1.4 {},98,1", x(3), x(9), x(5)), 1);
    }
    for (int y = 40; y < 84; y += 5)
        s.form("bone", 3, text("e:79,{},3,2.4", y), 2);
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return 79 + side * off; };
        s.form("violet", 2, text("{},20! {},9 {},1! {},7 {},15!", x(14), x(18), x(21), x(13), x(5)), 2);
    }
    s.form("bone", 2, "71,30! 73,44 79,48 85,44 87,30!", 3);                                // her jaw has dropped
    s.part("ink", 0, "72,30! 75,41 79,44 83,41 86,30!", 0);
    s.form("bone", 3, "63,18! 68,9 74,6 84,6 90,9 95,18! 92,25 87,27 86,34 79,37 72,34 71,27 66,25", 5);
    s.part("ink", 0, "p:65,16 76,21 75,25 69,25 66,21|p:93,16 82,21 83,25 89,25 92,21|p:76,29 78,33 75,32|p:82,29 80,33 83,32", 0);
    s.part("bone", 5, "k:70,10 86,10|k:79,14 79,27|p:72,33 75,34 73,46|p:83,34 86,33 85,46|d:77,37 81,37", 0);
    boulder(s, 52, 92, 24, 15, land.walls.ramp, 3);
    boulder(s, 78, 95, 26, 12, land.walls.ramp, 6);
    for (int x : {57, 64, 71, 84, 92, 99})
        candle(s, x, 92 - x % 4, 7 + x % 4);
    return finished(s);
}

// --- the sunken chapel

// The marsh stands higher than the window. One day the glass will have had enough.
PROP(weeping_window) {
    Sprite s(110, 112);
    s.part("stone", 3, "10,106! 10,48 20,24 55,2 90,24 100,48 100,106!").tone(4, "10,106! 10,48 20,24 55,2 52,8 25,28 17,50 17,106!").tone(2, "p:88,22 100,48 100,106 93,106 93,50 82,28");
    s.part("ink", 0, "18,100! 18,50 28,29 55,10 82,29 92,50 92,100!", 0);
    for (int pane = 0; pane < 3; pane++) {
        double x = 21 + pane * 24;
        Part glass = s.part("water", 3, text("{},98! {},54 {},42 {},54 {},98!", x, x, x + 10, x + 20, x + 20), 0);
        glass.tone(4, text("{},84! {},56 {},45 {},56 {},70!", x, x, x + 9, x + 16, x + 12)).tone(5, text("e:{},56,5,6", x + 7));
        for (int y = 58; y < 98; y += 10)
            s.part("ink", 0, text("k:{},{} {},{}", x, y + pane % 2 * 4, x + 20, y + pane % 2 * 4), 0);
        s.part("ink", 0, text("k:{},46 {},98", x + 10, x + 10), 0);
        s.part("green", 2, text("l:{},98,1.4 {},84,1.1 {},72,.6|l:{},98,1 {},88,.6", x + 5, x + 3, x + 7, x + 14, x + 16), 0);           // what grows outside
    }
    s.part("water", 4, "e:55,28,12,12").tone(5, "e:52,25,6,6").tone(0, "k:43,28 67,28|k:55,16 55,40|k:47,20 63,36|k:63,20 47,36", "ink");
    s.part("ink", 0, "p:45,64 56,60 64,70 58,82 47,78", 0);                              // a pane that gave way
    s.part("ice", 3, "50,72! 58,70 63,80 64,104! 48,104 50,84", 0).tone(4, "k:53,74 54,103|k:59,76 60,103").tone(5, "k:56,73 57,96|d:51,90 62,94 55,100");
    s.part("stone", 4, "r:6,100,98,8").tone(5, "r:6,100,60,1.4").tone(2, "r:6,106,98,2");
    s.part("ice", 3, "e:56,105,21,5", 0).tone(4, "e:54,104,13,2.6").tone(5, "k:48,103 58,103");
    boulder(s, 2, 96, 16, 14, "stone", 3);
    boulder(s, 90, 99, 16, 11, "stone", 5);
    return finished(s);
}

}
