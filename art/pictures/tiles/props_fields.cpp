#include "art/pictures/tiles/props.h"

using namespace land;

// Props for lands that share their ground, so that they look different: a camp on the cliffs, roofs under the ash,
// slag of a foundry. The regions name them in their `deco`.
namespace {

// --- the old camp before the gate

// A tent.
PROP(field_tent) {
    Sprite s(72, 50);
    s.part("ink", 1, "p:12,26 60,24 66,47 8,47", 0);
    s.part("leath", 2, "l:34,4,1.3 38,46,1.4|l:62,30,1.1 68,48,1.2").tone(3, "l:33.6,4,.6 37.4,46,.6");
    Part cloth = s.part("slate", 3, "p:35,7 60,26 69,47 52,44 44,30 33,47 3,48 12,30");
    cloth.tone(4, "p:35,7 12,30 4,47 18,47 27,26").tone(2, "p:36,8 60,26 68,46 56,42 47,26").tone(5, "k:34,8 13,29").tone(1, "k:27,26 20,46|k:50,24 60,42|k:16,38 23,39");
    s.part("red", 2, "p:20,30 26,24 28,33 22,38", 0).tone(3, "p:20,30 24,26 23,36");
    s.part("wood", 3, "r:1,45,2,4|r:68,44,2,5");
    return finished(s);
}

// A collapsed tent.
PROP(field_tent_b) {
    Sprite s(76, 36);
    s.part("leath", 2, "l:17,2,1.2 26,34,1.4|l:60,16,1 70,34,1.2").tone(3, "l:16.6,2,.5 25.4,34,.6");
    Part cloth = s.part("slate", 3, "2,35! 6,28 13,23 18,10! 26,20 36,25 47,22 58,17! 66,27 74,35!");
    cloth.tone(4, "4,34 7,28 14,23 18,12 19,24 14,31").tone(2, "p:19,12 30,24 34,35 22,35|p:58,18 74,35 56,35").tone(5, "k:14,21 18,11|k:48,22 57,18").tone(1, "k:36,26 40,34|k:46,24 50,34|k:28,24 31,33");
    s.part("red", 2, "p:40,27 47,25 48,32 42,34", 0).tone(3, "p:40,27 44,26 44,33 42,34");
    s.part("wood", 3, "l:30,33,1.2 44,35,1.1");
    return finished(s);
}

// A gatehouse with a lit lamp.
PROP(word_gate) {
    constexpr int W = 132, H = 124;
    Sprite s(W, H);
    const char* stone = stone_of(land);
    Part wall = s.part(stone, 3, "18,66! 24,40 43,19 66,6! 89,19 108,40 114,66! 98,66! 94,52 82,38 66,28! 50,38 38,52 34,66!");
    wall.rim(5, "ul").tone(1, "k:36,62 40,50 52,38 66,28 80,38 92,50 96,62");
    for (int side : {-1, 1})                                       // the stones of the arch
        for (auto [x, y, a, b] : {std::tuple(30., 62., 48., 60.), std::tuple(35., 51., 46., 44.), std::tuple(43., 41., 38., 30.), std::tuple(53., 33., 26., 18.)})
            wall.tone(1, text("k:{},{} {},{}", 66 + side * (66 - x - 2), y - 2, 66 + side * a, b));
    s.form(stone, 4, "p:60,4 72,4 70,31 66,34 62,31", 2).tone(1, "e:66,17,3,4").tone(3, "e:66,17,1.6,2.6", "glowb");
    for (int side : {-1, 1}) {
        double x = 66 + side * 42;
        Part pier = s.part(stone, side < 0 ? 3 : 2, text("r:{},58,24,60", x - 12));
        courses(s, pier, stone, side < 0 ? 3 : 2, 8, 11);
        pier.light(1, text("r:{},58,4,60", x - 12)).light(-1, text("r:{},58,6,60", x + 6));
        s.part(stone, 4, text("r:{},55,30,6", x - 15)).tone(5, text("r:{},55,24,1", x - 15)).tone(2, text("r:{},60,30,1", x - 15));
        s.form(stone, 3, text("p:{},110 {},110 {},122 {},122", x - 14, x + 14, x + 17, x - 17), 2).tone(5, text("r:{},110,20,1", x - 14));
        s.form(stone, 4, text("p:{},55 {},40 {},30 {},40 {},55", x + side * 4 - 6, x + side * 4 - 5, x + side * 4, x + side * 4 + 5, x + side * 4 + 6), 3);
        // A guard with a lamp.
        s.part("ink", 0, text("{},104! {},76 {},67 {},76 {},104!", x - 7, x - 7, x, x + 7, x + 7));
        s.form("slate", 3, text("{},104! {},86 {},79 {},73 {},79 {},86 {},104!", x - 6, x - 5, x - 3.6, x, x + 3.6, x + 5, x + 6), 4).tone(0, text("e:{},80,2.2,3.4", x)).tone(5, text("d:{},80 {},80", x - 1, x + 1), "glowb");
        s.part("fire", 3, text("r:{},90,5,7", x - 2), 0).tone(5, text("r:{},91,3,5", x - 1));
    }
    s.part("iron", 2, "k:66,32 66,44", 0);
    great_lantern(s, 66, 52);
    return finished(s);
}

// The captain's tent, with a lit lamp.
PROP(captain_tent) {
    constexpr int W = 144, H = 116;
    Sprite s(W, H);
    s.part("leath", 3, "l:28,62,.8 4,112,.8|l:116,62,.8 140,112,.8", 0);
    s.part("wood", 3, "r:2,109,3,6|r:139,109,3,6", 0);
    s.part("wood", 3, "r:71,0,2,22", 0);
    s.form("red", 3, "p:73,2 88,5 82,8 90,12 73,13", 2);
    Part side = s.part("canvas", 3, "p:26,58 118,58 122,113 22,113");
    for (int i = 0; i < 6; i++)                                    // every second strip of cloth is dyed
        side.tone(2, text("p:{},58 {},58 {},113 {},113", 26 + i * 16, 33 + i * 16, 32 + i * 16.6, 23 + i * 16.6), "blue").tone(4, text("k:{},66 {},110", 35 + i * 16, 34 + i * 16.6));
    side.light(-1, "p:98,58 118,58 122,113 102,113").light(-1, "r:20,58,104,8");
    s.part("fire", 2, "p:64,62 80,62 92,113 52,113").tone(3, "p:66,66 78,66 87,113 57,113").tone(4, "p:68,74 76,74 82,113 62,113");
    s.part("wood", 1, "r:62,96,20,3|r:64,98,2,13|r:78,98,2,13", 0);  // a table with papers
    s.part("bone", 4, "p:65,94 73,94 74,96 64,96", 0);
    lantern(s, 72, 76);
    s.form("canvas", 4, "p:64,60 68,60 60,88 50,113 42,113 52,84", 3).tone(2, "k:58,80 48,110");
    s.form("canvas", 3, "p:80,60 76,60 84,88 94,113 102,113 92,84", 3).tone(1, "k:86,80 96,110");
    Part roof = s.form("canvas", 4, "72,12! 84,34 104,50 128,62! 120,70 112,64 104,71 96,65 88,72 80,66 72,73 64,66 56,72 48,65 40,71 32,64 24,70 16,62! 40,50 60,34", 9);
    for (int i : {0, 2, 4, 6}) {
        double a = 16 + i * 16, b = a + 16;
        roof.tone(i < 4 ? 3 : 2, text("p:72,12 {},34 {},52 {},74 {},74 {},52 {},34", 72 + (a - 72) * .28, 72 + (a - 72) * .62, a, b, 72 + (b - 72) * .62, 72 + (b - 72) * .28), "blue");
    }
    roof.rim(5, "u").rim(1, "d").light(-1, "p:72,12 90,36 128,62 120,72 100,72 84,44");
    roof.tone(0, "p:40,52 47,47 46,58 42,61").tone(2, "k:41,52 46,48");  // a patch
    s.form("gold", 3, "e:72,14,3,3", 2);
    return finished(s);
}

PROP(cold_fire) {
    Sprite s(38, 26);
    s.part("coal", 1, "e:19,18,13,5", 0);
    s.part("coal", 2, "l:9,20,2 28,14,1.6|l:29,21,2 12,14,1.6").tone(3, "l:9,19.4,.7 27,13.6,.6").tone(4, "d:14,18 22,16");
    for (auto [x, y] : {std::pair(2, 17), std::pair(8, 20), std::pair(17, 21), std::pair(26, 20), std::pair(31, 15)})
        boulder(s, x, y - 2, 7, 5, "slate", x);
    s.part("iron", 2, "27,9! 36,9! 35,15 28,15").tone(3, "p:27,9 32,9 31,15 28,15").tone(4, "k:27,9 35,9");
    return finished(s);
}

// --- the slope under the ash

// A roof that sticks out of the ash, with a clean chimney.
PROP(buried_roof) {
    constexpr double SIZE = 1.6;                   // people live below it
    Sprite s(int(78 * SIZE), int(48 * SIZE));
    s.turn(0, 0, 0, 0, 0, SIZE);
    s.part("brick", 2, "r:52,4,10,20").tone(3, "r:52,4,4,20").tone(1, "k:52,10 61,10|k:52,16 61,16|r:60,4,2,20").tone(4, "r:51,3,12,2");
    Part roof = s.part("slate", 2, "p:20,12 62,14 74,46 6,46");
    shingles(s, roof, "slate", 2, 5, 7);
    roof.light(1, "p:20,12 40,13 34,46 6,46");
    s.part("wood", 3, "l:20,12,1.3 62,14,1.2").tone(4, "l:20,11.4,.6 61,13.4,.5");
    return drifted(finished(s), land, 17);
}

// A buried house whose attic window is used as the door.
PROP(buried_roof_b) {
    constexpr double SIZE = 1.6;
    Sprite s(int(74 * SIZE), int(56 * SIZE));
    s.turn(0, 0, 0, 0, 0, SIZE);
    s.part("iron", 2, "k:37,2 37,10|k:31,4 43,4", 0).tone(4, "p:42,1 48,4 42,7");
    Part wall = s.part("canvas", 2, "p:14,54 37,14 60,54");
    wall.light(-1, "p:37,14 60,54 42,54").tone(1, "k:24,34 50,34", "wood");
    s.part("wood", 1, "30,54! 30,34 37,29 44,34 44,54!").tone(0, "31,54! 31,35 37,31 43,35 43,54!", "ink").tone(2, "p:31,34 35,32 35,54 31,54", "wood");
    Part roof = s.part("slate", 2, "p:3,53 33,8 41,8 71,53 63,55 37,17 11,55");
    shingles(s, roof, "slate", 2, 5, 6);
    roof.light(1, "l:4,52,1.2 34,8,1.2").light(-1, "p:38,7 72,53 63,57 37,17");
    s.part("wood", 3, "l:50,53,1 56,36,.9|l:55,53,1 61,37,.9|k:52,48 57,48|k:54,43 59,43", 1);
    return drifted(finished(s), land, 15);
}

// A church buried in the ash up to its belfry.
PROP(ash_belfry) {
    Sprite s(176, 134);
    // The nave: its ridge disappears in the ash, and one attic window is lit.
    Part roof = s.part("brick", 3, "p:74,66 142,78 172,134 66,134");
    shingles(s, roof, "brick", 3, 7, 9);
    roof.light(1, "p:74,66 142,78 146,86 74,76").light(-1, "p:70,60 88,62 96,134 60,134");
    s.part("ink", 0, "p:130,86 143,88 150,104 138,107 128,98", 0);
    s.part("wood", 2, "l:133,86,1.2 141,108,1.2|l:141,88,1.2 149,106,1.2", 0).tone(3, "k:132,86 140,108|k:140,88 148,106");
    s.part("lime", 4, "l:74,66,2.4 142,78,2", 1).tone(5, "k:74,64 140,76");
    s.part("canvas", 2, "p:97,122 97,100 108,88 119,100 119,122").light(-1, "p:112,88 121,100 121,122 112,122");
    s.part("wood", 1, "r:101,100,14,15", 0);
    s.part("fire", 3, "r:102,101,12,13", 0).tone(4, "r:102,103,10,10").tone(5, "r:104,105,4,5").tone(1, "k:108,101 108,113|k:102,107 113,107", "wood");
    s.part("slate", 3, "p:92,101 108,83 124,101 119,104 108,92 97,104").tone(4, "l:93,101,1 108,84,1").tone(2, "l:110,86,1.6 123,101,1.6");
    // The leaning tower.
    s.turn(-5, 48, 134, 46, 144);
    Part wall = s.part("lime", 3, "r:24,44,48,90");
    courses(s, wall, "lime", 3, 8, 15);
    wall.light(1, "r:24,44,9,96").light(-1, "r:58,44,14,96").light(-1, "r:66,44,6,96");
    s.part("ink", 0, "34,82! 34,62 40,53 48,50 56,53 62,62 62,82!", 1);
    s.part("fire", 2, "36,82! 36,62 41,55 48,52 55,55 60,62 60,82!", 0).tone(3, "37,82! 38,64 43,57 48,54 53,57 58,64 59,82!").tone(4, "39,82! 40,70 48,62 56,70 57,82!");
    s.part("wood", 1, "r:36,57,24,3", 0);
    s.form("bronze", 2, "39,79! 41,74 42,66 45,61 51,61 54,66 55,74 57,79!", 5);
    s.part("bronze", 5, "l:44,66,.9 43,74,.9", 0);
    s.part("bronze", 1, "e:48,80,2.4,2.2", 0);
    s.part("lime", 4, "r:31,82,34,4").tone(5, "r:31,82,18,1");
    s.part("lime", 4, "r:20,41,56,5").tone(5, "r:20,41,34,1.4").tone(2, "r:62,42,14,4");
    s.part("ink", 0, "42,122! 42,102 48,96 54,102 54,122!", 1);
    s.part("fire", 3, "44,122! 44,103 48,99 52,103 52,122!", 0).tone(4, "r:45,104,5,14").tone(1, "k:48,99 48,122|k:44,109 52,109", "wood");
    Part spire = s.part("slate", 3, "p:17,42 44,8 52,8 79,42");
    shingles(s, spire, "slate", 3, 5, 7);
    spire.light(1, "p:17,42 44,8 47,8 34,42").light(-1, "p:51,8 80,42 58,42 49,8");
    s.part("iron", 3, "l:48,9,1 48,-1,.8|l:43,3,.8 53,3,.8", 0);
    s.straight();
    return drifted(finished(s), land, 25);
}

// A stranded cable car in which people live.
PROP(cable_car) {
    Sprite s(172, 104);
    s.turn(6, 86, 64, 86, 64);
    s.form("iron", 2, "r:122,12,6,18", 2);                     // a stove
    s.form("iron", 3, "r:119,10,12,4", 1);
    s.form("iron", 2, "p:80,10 92,10 97,30 75,30", 3);
    s.form("iron", 3, "r:62,7,48,7", 3);
    for (int x : {66, 106}) {
        s.form("rust", 3, text("e:{},10,8,8", x), 4);
        s.form("iron", 4, text("e:{},10,3,3", x), 2);
    }
    Part body = s.form("teal", 3, "33,34! 139,34! 143,66 134,108! 38,108! 29,66", 12);
    body.tone(2, "k:60,36 60,108|k:112,36 112,108").light(-1, "p:118,32 146,32 146,108 110,108");
    s.form("bronze", 3, "r:28,70,116,5", 2);
    s.form("iron", 3, "26,36! 32,28 52,25 120,25 140,28 146,36!", 5).tone(5, "l:33,29,.8 52,26,.8 112,26,.8");
    for (int x : {39, 65, 91, 117}) {
        s.part("bronze", 2, text("r:{},40,18,26", x - 2)).tone(4, text("r:{},40,18,1|r:{},40,1,26", x - 2, x - 2));
        s.part("fire", 3, text("r:{},42,14,22", x), 0).tone(4, text("r:{},44,12,17", x)).tone(5, text("r:{},47,5,8", x + 2));
        s.part("wood", 1, text("r:{},52,14,1", x), 0);
    }
    // Two passengers.
    s.part("ink", 1, "e:73,53,3.4,3.8|66,64! 67,58 73,56 78,58 79,64!|e:97,55,3,3.4|91,64! 92,60 97,58 102,60 103,64!", 0);
    s.straight();
    return drifted(finished(s), land, 20);
}

// --- the sea of slag

// A very large ladle, left behind by the workers.
PROP(ladle) {
    Sprite s(80, 60);
    s.part("lava", 1, "2,58! 8,50 24,47 40,50 46,58!").tone(2, "8,57 14,51 26,49 36,53 38,57").tone(3, "14,56 20,52 28,51 32,55").tone(4, "k:18,54 27,53");
    s.turn(-34, 40, 30, 46, 36, .88);
    Part pot = s.part("iron", 2, "16,8! 64,8! 61,40 54,50 26,50 19,40");
    pot.tone(3, "16,8! 36,8! 34,50 26,50 19,40").tone(1, "p:54,9 64,9 60,42 52,50 50,40").tone(4, "k:18,12 21,38");
    s.part("iron", 3, "r:14,6,52,5").tone(4, "r:14,6,30,2").tone(1, "k:15,10 64,10");
    s.part("rust", 2, "r:18,26,44,3").tone(3, "r:18,26,22,1");
    s.part("lava", 2, "r:18,5,44,2", 0).tone(4, "r:18,5,18,1");
    s.part("iron", 2, "e:66,22,4,4").tone(4, "d:65,21");
    s.straight();
    s.part("lava", 3, "l:12,30,1.6 14,52,1.8", 0).tone(4, "l:11.6,30,.7 13.6,50,.7");
    return finished(s);
}

PROP(slag_heap) {
    Sprite s(58, 40);
    s.part("basalt", 3, "2,39! 9,27 18,22 24,11 33,7 41,17 49,24 56,39!").tone(4, "4,38 10,28 19,23 25,12 31,9 28,24 20,38").tone(2, "p:40,17 50,25 56,39 38,39 36,26").tone(1, "k:18,30 26,27|k:34,14 37,22");
    s.part("lava", 2, "k:24,36 28,29 26,22 30,17|k:28,29 36,31 41,37|k:14,36 17,31", 0).tone(3, "k:28,29 26,22|k:32,30 36,31").tone(4, "d:27,25 28,28");
    run_out(s);
    return finished(s);
}

// --- glass

PROP(glass_spire) {
    Sprite s(46, 64);
    struct Shard {
        int x, top, half, lean;
    };
    for (auto [x, top, half, lean] : std::vector<Shard>{{31, 18, 5, 5}, {12, 26, 5, -5}, {21, 3, 6, 1}}) {
        Part shard = s.part("gloom", 1, text("p:{},{} {},{} {},61 {},61 {},{}", x + lean, top, x + half + lean / 2, top + 16, x + half, x - half, x - half + lean / 2, top + 14));
        shard.tone(2, text("p:{},{} {},61 {},61 {},{}", x + lean, top, x - 1, x - half, x - half + lean / 2, top + 14)).tone(5, text("k:{},{} {},{}", x + lean - 1, top + 3, x - half + 1 + lean / 2, top + 16));
    }
    s.part("lava", 2, "k:17,58 20,44|k:33,58 32,46", 0).tone(3, "d:18,54 33,54");
    for (auto [x, wide] : {std::pair(2, 15), std::pair(29, 15), std::pair(14, 17)})
        boulder(s, x, 55 + x % 3, wide, 8, "basalt", x);
    return finished(s);
}

PROP(glass_spire_b) {
    Sprite s(60, 44);
    struct Shard {
        int x, top, half, lean;
    };
    for (auto [x, top, half, lean] : std::vector<Shard>{{42, 14, 5, 12}, {14, 20, 5, -9}, {32, 5, 6, 7}, {23, 13, 5, -4}, {50, 27, 4, 6}}) {
        int waist = top + (41 - top) / 3;
        Part shard = s.part("gloom", 1, text("p:{},{} {},{} {},41 {},41 {},{}", x + lean, top, x + half + lean / 2, waist + 2, x + half, x - half, x - half + lean / 2, waist));
        shard.tone(2, text("p:{},{} {},41 {},41 {},{}", x + lean, top, x - 1, x - half, x - half + lean / 2, waist)).tone(5, text("k:{},{} {},{}", x + lean - 1, top + 2, x - half + 1 + lean / 2, waist));
    }
    s.part("lava", 2, "k:22,38 25,28|k:38,38 42,30", 0).tone(3, "d:23,35 39,36");
    for (auto [x, wide] : {std::pair(3, 16), std::pair(41, 16), std::pair(14, 17), std::pair(29, 15)})
        boulder(s, x, 34 + x % 3, wide, 8, "basalt", x);
    return finished(s);
}

}
