#include "art/pictures/tiles/props.h"

using namespace land;

// Props for scenes. Blocks ask for them by name in every land.
namespace {

// In the snow, a campfire always has somebody who keeps it burning, so no snow lies against it.
PROP(campfire, NO_DRIFT) {
    Sprite s(42, 36);
    s.part("ink", 1, "e:21,28,14,5", 0);
    s.part("tree", 2, "l:11,30,2.4 30,25,2|l:31,31,2.4 13,24,2").tone(3, "l:11,29,.8 29,24,.7|l:31,30,.7 14,23.6,.6");
    if (!land.snow) {
        flame(s, 17, 29, .8);
        flame(s, 25, 29, .9, 1);
        flame(s, 21, 30, 1.1);
    }
    for (auto [x, y] : {std::pair(3, 27), std::pair(8, 30), std::pair(16, 31), std::pair(25, 31), std::pair(33, 28), std::pair(35, 24)})
        boulder(s, x, y - 2, 7, 5, "slate", x);
    return finished(s);
}

// A shelter made of a torn sail and two sticks, with a blanket.
PROP(lean_to) {
    Sprite s(74, 50);
    s.part("ink", 1, "p:16,22 58,22 64,46 10,46", 0);
    s.part("red", 2, "14,46! 16,39 30,37 46,39 48,46!").tone(3, "15,44 18,39 30,38 28,42").tone(4, "k:20,41 20,46|k:32,40 32,46", "canvas");
    s.part("canvas", 4, "e:50,42,5,3").tone(5, "e:49,41,3,1.4");
    s.part("tree", 2, "l:12,8,1.3 7,48,1.5|l:62,6,1.3 68,48,1.5").tone(3, "l:11.6,8,.6 6.4,48,.7|l:61.6,6,.6 67.4,48,.7");
    Part cloth = s.part("canvas", 3, "p:10,8 64,6 70,22 62,26 58,22 50,28 42,23 33,29 24,23 15,28 4,24");
    cloth.tone(4, "p:10,8 40,7 34,22 20,24 6,23").tone(2, "k:22,9 18,24|k:38,8 36,25|k:52,8 54,24").tone(1, "p:44,12 50,11 49,17 45,18");
    s.part("leath", 3, "r:27,13,7,6", 0).tone(4, "r:27,13,7,1");
    return finished(s);
}

Picture standing_stone(bool leaning) {
    Sprite s(36, 58);
    if (leaning)
        s.turn(9, 18, 57, 18, 56);
    Part body = s.part("stone", 3, "6,57! 7,34 9,14 16,4 24,7 28,22 30,42 31,57!");
    body.tone(4, "6,57! 8,32 10,14 16,5 17,20 14,44 13,57!").tone(2, "p:24,7 28,22 31,44 32,58 23,58 24,30").tone(1, "k:20,10 18,18 21,25|k:12,36 15,44").tone(5, "k:10,16 15,6");
    s.part("stone", 1, leaning ? "k:16,26 20,26 20,31 16,31 16,36 20,36" : "e:18,28,4.4,4.4|-e:18,28,3,3|d:18,28", 0);
    s.straight();
    stamp(s, 3, 50, "moor", ".e..e... deedede. cddccdde");
    stamp(s, 22, 52, "moor", "..e..e. .deedde cddccdc");
    return finished(s);
}

PROP(standing_stone) { return standing_stone(false); }
PROP(leaning_stone) { return standing_stone(true); }

// A standing stone with a hole.
PROP(standing_stone_b) {
    Sprite s(46, 52);
    s.part("stone", 3, "4,51! 4,34 7,18 16,6 27,4 37,12 42,28 42,51!|-e:24,22,8,8.6").tone(4, "5,51! 5,34 8,19 16,7 26,5 14,16 13,32 14,51!").tone(2, "p:33,9 42,28 42,51 32,51 34,34").tone(5, "k:6,30 8,19 16,8").tone(1, "k:17,36 19,42 16,48|k:30,36 33,42").tone(1, "e:24,22,9.6,10.2|-e:25,23,9.4,10");
    stamp(s, 3, 44, "moor", ".e..e... deedede. cddccdde");
    stamp(s, 31, 46, "moor", "..e..e. .deedde cddccdc");
    return finished(s);
}

PROP(leaning_stone_b) {
    Sprite s(58, 36);
    s.part("stone", 3, "4,35! 5,20 9,12! 14,16 19,10! 23,15 25,35!").tone(4, "5,34 6,20 9,13 13,17 11,34").tone(2, "p:19,11 23,15 25,35 18,35").tone(5, "k:6,19 9,13 13,16 18,11");
    // A fallen stone.
    s.part("stone", 3, "22,31 30,24 44,21 55,25 57,33 46,35 28,35").tone(4, "24,30 31,25 44,22 52,24 38,27 28,32").tone(2, "p:30,33 57,30 57,36 28,36").tone(1, "k:36,27 38,31|k:46,24 47,29");
    stamp(s, 1, 29, "moor", ".e..e... deedede. cddccdde");
    return finished(s);
}

PROP(grave_mound) {
    Sprite s(38, 34);
    s.part("wood", 2, "r:17.4,2,2.6,18|r:11,7,15,2.4").tone(3, "r:17.4,2,1,18|r:11,7,10,1");
    s.part("red", 3, "k:18,9 16,13 17,17|k:19,9 21,14", 0);
    s.part(land.a.ramp, 4, "2,33! 5,25 13,18 25,18 33,24 36,33!").tone(5, "6,26 13,19 23,19 15,23").tone(3, "p:24,20 34,25 36,33 24,33").tone(2, "d:12,26 18,29 27,28 9,30 22,24");
    boulder(s, 4, 28, 6, 5, "stone", 3);
    boulder(s, 28, 28, 7, 5, "stone", 5);
    run_out(s);
    return finished(s);
}

// A grave without a wooden cross, with fresh flowers.
PROP(grave_mound_b) {
    Sprite s(44, 28);
    s.part(land.a.ramp, 4, "2,27! 5,20 14,15 29,15 38,20 42,27!").tone(5, "6,22 14,16 27,16 16,20").tone(3, "p:28,17 40,22 42,27 26,27").tone(2, "d:12,22 18,24 31,23 24,20");
    for (auto [x, y, k] : {std::tuple(1, 21, 8), std::tuple(34, 21, 8), std::tuple(10, 22, 6), std::tuple(27, 22, 6), std::tuple(18, 21, 8)})
        boulder(s, x, y, k, k - 2, "stone", x + 3);
    s.part("lime", 3, "15,17! 15,7 17,3 22,1.4 27,3 29,7 29,17!").tone(4, "15,17! 15,7 17,3 22,1.4 20,4 17,8 17,17!").tone(2, "p:26,3 29,7 29,17 26,17").tone(1, "k:22,5 22,12|k:19,8 25,8");
    s.part("grass", 4, "k:8,17 9,14|k:11,18 11,14|k:13,18 14,15", 0);
    s.dots("bone", 5, "9,13 11,13 14,14");
    s.dots("violet", 4, "8,14 12,13");
    run_out(s);
    return finished(s);
}

PROP(gibbet) {
    Sprite s(46, 84);
    s.part("wood", 2, "r:6,6,5,77|r:6,6,32,4.4").tone(3, "r:6,6,2,77|r:6,6,24,1.6").tone(1, "r:9.6,10,1.4,73");
    s.part("wood", 2, "l:9,24,1.4 24,9,1.4").tone(3, "l:8.6,23.4,.6 23.4,8.6,.6");
    s.part("iron", 2, "k:32,10 32,20", 0);
    s.part("bone", 2, "l:31,50,1.8 30,42,1.5 32,36,1.4|e:32,32,3,3.2").tone(3, "l:30.4,50,.8 29.6,42,.7").tone(0, "d:31,32 33,32");
    s.part("iron", 2, "p:32,19 41,27 23,27|r:23,27,18,1.6|r:23,40,18,1.4|r:22,52,20,2.4", 0).tone(3, "p:32,19 32,27 23,27|r:23,27,9,1|r:22,52,10,1");
    for (int x : {23, 28, 35, 40})
        s.part("iron", x < 30 ? 3 : 2, text("r:{},27,1.2,26", x), 0);
    s.part("coal", 3, "k:14,2 18,1 20,4 16,5", 0).tone(4, "d:15,2");
    stamp(s, 2, 77, "moor", ".e..e... deedede. cddccdde");
    return finished(s);
}

PROP(fallen_tree) {
    Sprite s(104, 44);
    s.part("tree", 2, "l:70,22,3 88,8,2 96,2,.6|l:58,24,2.4 66,10,1.4 64,3,.4|l:84,26,2.4 98,20,1 102,14,.3").tone(3, "l:69,21,1.2 87,7,.8|l:57,23,1 65,10,.6");
    Part trunk = s.part("tree", 2, "12,22! 40,20 70,20 96,25 99,31 92,36 60,38 30,40 12,41!");
    trunk.tone(3, "12,23! 40,21 70,21 94,26 70,28 30,29 12,30!").tone(4, "k:16,24 40,22 62,22").tone(1, "p:12,37 40,36 96,32 96,37 40,41 12,42").tone(1, "k:30,30 44,31|k:54,28 68,29|k:40,34 52,34");
    s.part("wood", 3, "e:12,31,6,9.6").tone(4, "e:11.4,30,4.4,7.4").tone(3, "e:12,31,2.6,4.6").tone(5, "e:11,30,1.2,2");
    stamp(s, 26, 16, "grass", "..ee.e... .deedde.e dcddccddd", 0);
    stamp(s, 56, 37, "grass", ".e..e..e. dedededed cdcddcddc", 0);
    return finished(s);
}

// A stone lamp beside a road, lit.
PROP(lamp_stone) {
    Sprite s(28, 52);
    Part body = s.part("stone", 3, "p:5,51 7,16 21,16 23,51");
    courses(s, body, "stone", 3, 7, 9);
    body.light(1, "p:5,51 7,16 10,16 9,51").light(-1, "p:19,16 23,16 24,52 19,52");
    s.part("stone", 3, "p:14,4 25,14 25,18 3,18 3,14").tone(4, "p:14,4 13,10 4,15 3,14").tone(2, "p:15,5 25,14 25,18 17,18");
    s.part("ink", 0, "9,36! 9,26 14,22 19,26 19,36!");
    if (!land.snow)
        s.part("fire", 3, "14,35 11,32 14,25! 17,32", 0).tone(5, "e:14,32,1.4,2.4");
    s.part("canvas", 4, "r:11,34,6,2", 0);
    stamp(s, 2, 45, "moor", ".e..e... deedede. cddccdde");
    return finished(s);
}

// --- indoors

PROP(barricade) {
    Sprite s(80, 50);
    for (int side : {1, -1}) {                                      // crossed stakes on a beam, with their points up
        for (int i = 0; i < 5; i++) {
            double x = 12 + i * 14, low = x - side * 7, high = x + side * 8;
            s.form("wood", side > 0 ? 2 : 3, text("l:{},47,2.4 {},12,2.2 {},3,.5", low, high - side * 2, high), 2);
            s.part("canvas", side > 0 ? 3 : 4, text("l:{},10,1.6 {},3,.5", high - side * 1.6, high), 0);
        }
        if (side > 0)
            s.form("tree", 3, "l:4,28,4.4 76,28,4.4", 4);
    }
    for (int i = 0; i < 5; i++)
        s.part("leath", 4, text("l:{},25,1 {},31,1|l:{},25,1 {},31,1", 9 + i * 14, 15 + i * 14, 15 + i * 14, 9 + i * 14), 0);
    s.form("red", 3, "p:45,9 58,13 55,26 50,22 46,27", 2);
    return finished(s);
}

static void bare_table(Sprite& s) {
    s.part("wood", 1, "r:8,26,4,16|r:58,26,4,16", 0);
    Part top = s.part("wood", 3, "p:6,12 64,12 67,27 3,27");
    planks(s, top, "wood", 3, 5, false);
    s.part("wood", 2, "r:3,27,64,4").tone(3, "r:3,27,40,1.4");
}

PROP(table_laid) {
    Sprite s(70, 44);
    bare_table(s);
    for (auto [x, y] : {std::pair(14, 22), std::pair(28, 16), std::pair(56, 20)}) {
        s.part("rust", 3, text("e:{},{},4.4,2.4", x, y)).tone(2, text("e:{},{},3,1.4", x, y));
        s.part("wood", 4, text("k:{},{} {},{}", x + 6, y - 1, x + 6, y + 3), 0);
    }
    s.part("canvas", 4, "r:41,10,3,9").tone(5, "r:41,10,1,9");
    s.part("bronze", 3, "e:42.4,19.6,4,1.6");
    if (!land.snow)
        flame(s, 42.4, 10, .4);
    s.part("leath", 3, "p:46,23 54,24 53,26 45,25", 0).tone(5, "k:46,23 53,24", "canvas");
    return finished(s);
}

// Bowls on a table, stacked in pairs.
PROP(table_of_bowls) {
    Sprite s(70, 44);
    bare_table(s);
    auto bowl = [&](double x, double y, const char* ramp) {           // x, y: the centre of its rim
        s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{}", x - 5, y, x + 5, y, x + 2.6, y + 5, x - 2.6, y + 5)).tone(2, text("p:{},{} {},{} {},{}", x + 1, y, x + 5, y, x + 2.6, y + 5)).tone(2, text("k:{},{} {},{}", x - 4, y + 2, x + 3, y + 2), "blue");
        s.part(ramp, 5, text("e:{},{},5,2", x, y), 0).tone(1, text("e:{},{},3.6,1.1", x, y + .2));
    };
    for (auto [x, y] : {std::pair(13, 15), std::pair(28, 19), std::pair(57, 16)}) {
        bowl(x, y, "white");
        bowl(x, y - 3, "white");
    }
    bowl(42, 14, "canvas");
    s.erase("p:44,11 48,11 48,15 45.4,14");
    s.part("canvas", 4, "r:34,4,3,8").tone(5, "r:34,4,1,8");
    flame(s, 35.4, 5, .4);
    return finished(s);
}

// More bowls; some stand on the ground.
PROP(table_of_bowls_b) {
    Sprite s(70, 58);
    s.part("wood", 1, "l:12,42,2 10,56,2|l:58,42,2 60,56,2");
    Part top = s.part("wood", 3, "p:6,26 64,26 67,41 3,41");
    planks(s, top, "wood", 3, 5, false);
    s.part("wood", 2, "r:3,41,64,4").tone(3, "r:3,41,40,1.4");
    auto bowl = [&](double x, double y) {
        s.part("white", 3, text("p:{},{} {},{} {},{} {},{}", x - 5, y, x + 5, y, x + 2.6, y + 5, x - 2.6, y + 5)).tone(2, text("p:{},{} {},{} {},{}", x + 1, y, x + 5, y, x + 2.6, y + 5)).tone(2, text("k:{},{} {},{}", x - 4, y + 2, x + 3, y + 2), "blue");
        s.part("white", 5, text("e:{},{},5,2", x, y), 0).tone(1, text("e:{},{},3.6,1.1", x, y + .2));
    };
    for (int i = 0; i < 9; i++)
        bowl(24 + i * i * .1, 31 - i * 3.2);
    // A fallen bowl.
    s.part("white", 3, "52,38 50,33 54,30 58,32 58,37").tone(4, "52,36 51,33 54,31 54,35").tone(1, "e:56,34.6,1.6,2.6");
    s.part("white", 4, "p:44,36 47,35 48,38");
    s.part("canvas", 4, "r:39,19,3,10").tone(5, "r:39,19,1,10");
    flame(s, 40.4, 20, .4);
    return finished(s);
}

PROP(cot) {
    Sprite s(36, 46);
    Part board = s.part("wood", 2, "p:3,3 18,1 33,3 33,15 3,15");
    board.tone(3, "p:3,3 18,1 18,15 3,15").tone(4, "k:4,3 18,1").tone(1, "k:11,3 11,12|k:25,3 25,12");
    s.part("canvas", 3, "r:5,10,26,30");
    s.form("white", 2, "8,11! 18,9.6 28,11! 29,16 18,18 7,16", 3).tone(1, "k:14,14 21,14");
    s.form("blue", 2, "4,21! 18,19 32,21! 32.4,40 18,41 3.6,40", 6).tone(1, "k:9,25 11,38|k:22,24 20,31 23,39").tone(2, "k:4,35 32,35|k:4,37 32,37", "red");
    s.part("white", 2, "4,20! 18,18 32,20! 32,24 18,22 4,24!").tone(3, "4,20! 18,18 18,20.4 4,22!");
    s.part("wood", 3, "r:3,39,30,5").tone(4, "k:3,39 32,39").tone(1, "k:3,43 32,43");
    for (int x : {2, 31})
        s.part("wood", 3, text("r:{},36,3,9", x)).tone(4, text("r:{},36,3,1", x));
    return finished(s);
}

PICTURES {
    constexpr Stand STONE = {.fade = true};
    add_shared_prop("campfire", [] { return paint_prop("campfire", {}); }, {.pass = true, .light = {.colour = "#ff8a30", .radius = 170, .up = 8, .flame = true, .flicker = true}});
    add_shared_prop("lean_to", [] { return paint_prop("lean_to", {}); }, {.base = {2, 1}}, "building");
    add_shared_prop("standing_stone", [] { return paint_prop("standing_stone", {}); }, STONE, "building");
    add_shared_prop("leaning_stone", [] { return paint_prop("leaning_stone", {}); }, STONE, "building");
    add_shared_prop("grave_mound", [] { return paint_prop("grave_mound", {}); });
    add_shared_prop("gibbet", [] { return paint_prop("gibbet", {}); }, {.fade = true});
    add_shared_prop("broken_cart", [] { return paint_prop("wagon_wreck", {}); }, {.base = {2, 1}}, "building");
    add_shared_prop("fallen_tree", [] { return paint_prop("fallen_tree", {}); }, {.base = {3, 1}}, "building");
    add_shared_prop("lamp_stone", [] { return paint_prop("lamp_stone", {}); }, {.light = {"#ffb060", 120, 20}}, "building");
    add_shared_prop("old_arch", [] { return paint_prop("arch_ruin", {}); }, {.base = {2, 1}, .fade = true});
    add_shared_prop("barricade", [] { return paint_prop("barricade", {}); }, {.base = {2, 1}}, "building");
    add_shared_prop("table_of_bowls", [] { return paint_prop("table_of_bowls", {}); }, {.base = {2, 1}, .light = {"#ffb060", 100, 34}}, "building");
    add_shared_prop("table_laid", [] { return paint_prop("table_laid", {}); }, {.base = {2, 1}, .light = {"#ffb060", 100, 34}}, "building");
    add_shared_prop("cot", [] { return paint_prop("cot", {}); });
    add_shared_prop("tomb", [] { return paint_prop("sarcophagus", {}); }, {.base = {2, 1}}, "building");
    for (auto [name, look] : {std::pair("standing_stone", "standing_stone_b"), {"leaning_stone", "leaning_stone_b"}, {"table_of_bowls", "table_of_bowls_b"}, {"tomb", "sarcophagus_b"}, {"grave_mound", "grave_mound_b"}})
        add_picture(text("assets/tiles/shared/prop_{}_b.png", name), 0, 0, [look] { return paint_prop(look, {}); });
}

}
