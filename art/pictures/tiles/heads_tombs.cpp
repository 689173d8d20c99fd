// The main landmarks of the old tomb and the sunken chapel.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// The statue of a seated king.
PROP(seated_king) {
    constexpr const char* KING = "mint";                       // bronze that has turned green
    Sprite s(122, 112);
    auto both = [&](const char* ramp, int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(ramp, level, shape([side](double off) { return 61 + side * off; }), round);
    };
    Part back = s.part("lime", 1, "p:24,110 24,22 40,6 82,6 98,22 98,110");
    courses(s, back, "lime", 1, 9, 15);
    both("lime", 3, [](auto x) { return text("r:{},58,17,50", std::min(x(33.0), x(50.0))); }, 4);  // the armrests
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
    s.part("iron", 3, "r:59,64,4,45").tone(4, "r:59,64,2,45");  // a real sword of iron
    s.part("bronze", 3, "r:49,62,24,4|e:61,56,3.4,3.4").tone(5, "r:49,62,12,1.4|e:60,55,1.4,1.4");
    s.form(KING, 4, "e:57,69,6,4|e:65,71,6,4", 3);
    s.part("ink", 1, "k:78,38 82,50 78,60 84,74|k:44,12 49,20 47,28", 0);
    for (int x : {14, 19, 26, 94, 102, 108})
        candle(s, x, 103 - x % 5, 6 + x % 5);
    return finished(s);
}

// A door guarded by two stone knights.
PROP(guarded_door) {
    Sprite s(176, 96);
    const char* stone = "lime";
    Part wall = s.part(stone, 2, "r:46,14,84,74", 0);
    courses(s, wall, stone, 2, 9, 14);
    s.form(stone, 4, "54,88! 54,38 62,20 88,7 114,20 122,38 122,88!", 5);
    s.part("ink", 0, "63,88! 63,42 70,28 88,18 106,28 113,42 113,88!", 1);
    for (int i = 0; i < 3; i++) {  // a passage with a light at its end
        const double wide = 19 - i * 4, top = 30 + i * 6, foot = 86 - i * 4;
        const std::string arch = text("{},{}! {},{} 88,{} {},{} {},{}!", 88 - wide, foot, 88 - wide, top + 11, top, 88 + wide, top + 11, 88 + wide, foot);
        s.part(stone, 2 - i / 2, arch, 0);
        s.part("ink", i ? 1 : 0, text("{},{}! {},{} 88,{} {},{} {},{}!", 90 - wide, foot, 90 - wide, top + 12, top + 2, 86 + wide, top + 12, 86 + wide, foot), 0);
    }
    s.part("red", 1, "p:72,88 104,88 94,74 82,74", 0).tone(2, "p:77,88 99,88 92,74 84,74");
    s.part("hair", 3, "80,75! 80,58 88,49 96,58 96,75!", 0).tone(4, "82,75! 82,60 88,53 94,60 94,75!").tone(5, "e:88,63,4.6,7");
    s.part("ink", 0, "84,76! 84.6,66 86,62 88,58.6 90,62 91.4,66 92,76!", 0);
    for (int i = 0; i < 8; i++) {                                                             // the stones of the arch
        const double a = M_PI * (i + .5) / 8;
        s.part(stone, 1, text("k:{},{} {},{}", 88 - 26 * std::cos(a), 42 - 25 * std::sin(a), 88 - 33 * std::cos(a), 42 - 34 * std::sin(a)), 0);
    }
    s.form("bronze", 3, "p:63,40 71,33 72,90 63,88", 2);  // the open leaves of the door
    s.form("bronze", 2, "p:113,40 105,33 104,90 113,88", 2);
    s.part("bronze", 4, "k:64,50 71,47|k:64,64 71,63|k:64,78 71,79", 0);
    s.part("bronze", 3, "k:105,47 111,50|k:105,63 111,64|k:105,79 111,78", 0);
    s.put_over(figure(R"(
.....cdddddc.....
...cdeeeeeddcb...
..cdeeeeeeeddcb..
.cdeeeeeeedddccb.
.cdeeeeeeddddccb.
.cdeedddddddccbb.
.cbbbbbddcbbbbab.
.b#####cdc#####b.
.b#####cdb#####b.
.cb####c#b####bb.
..cdb#c###c#bcb..
..cdddc###cddcb..
...bcddcccddcb...
...#bdddddccb#...
....d#d#d#d#c....
....c#d#d#c#b....
.....c#c#c#b.....
......bcccb......
)", {stone}), 79, 0);                                                                          // a skull as the keystone
    s.form(stone, 4, "r:42,86,92,5|r:36,90,104,5", 2);
    for (int side : {-1, 1}) {  // the knights, with their swords in front of them
        auto x = [&](double off) { return 88 + side * (62 + off); };
        auto r = [&](double off, double y, double w, double h) { return text("r:{},{},{},{}", x(off) - w / 2, y, w, h); };
        s.form(stone, 3, r(0, 84, 34, 11) + "|" + r(0, 81, 28, 4), 2);
        s.form(stone, 2, text("{},82! {},30 {},26 {},30 {},82!", x(-12), x(-13), x(0), x(13), x(12)), 5);  // a cloak
        s.form(stone, 4, text("l:{},60,4.6 {},80,3.6|l:{},60,4.6 {},80,3.6|e:{},80,4.6,2.6|e:{},80,4.6,2.6", x(-5), x(-5.4), x(5), x(5.4), x(-6), x(6)), 4);
        s.form(stone, 4, text("{},34! {},28 {},34! {},48 {},64! {},66 {},64! {},48", x(-9), x(0), x(9), x(8), x(10), x(0), x(-10), x(-8)), 6);
        s.part(stone, 2, text("k:{},50 {},50|k:{},51 {},51", x(-8), x(8), x(-8), x(8)), 0);
        s.form(stone, 4, text("e:{},34,5.6,5|e:{},34,5.6,5", x(-10), x(10)), 4);
        s.form(stone, 4, text("l:{},36,3.4 {},45,3 {},47,2.6|l:{},36,3.4 {},45,3 {},47,2.6", x(-11), x(-10), x(-2), x(11), x(10), x(2)), 3);
        s.part("iron", 4, text("r:{},48,3,34", x(0) - 1.5)).tone(5, text("r:{},48,1,34", x(0) - 1.5));
        s.part("bronze", 4, text("r:{},45,15,3|e:{},41,2.2,2.2", x(0) - 7.5, x(0)));
        // The helmet.
        s.form(stone, 5, text("{},30! {},18 {},12 {},18 {},30!", x(-6.6), x(-6.6), x(0), x(6.6), x(6.6)), 5);
        s.part("ink", 0, text("r:{},20,10,2|r:{},21,2,7", x(0) - 5, x(0) - 1), 0);
        s.form("red", 3, text("l:{},12,2 {},6,2.4 {},9,1.2", x(0), x(4), x(10)), 2);
    }
    for (int x : {44, 50, 124, 130})
        candle(s, x, 80 - x % 4, 6 + x % 4);
    return finished(s);
}

// A round stone door that is rolled aside.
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
        // Carved heads.
        s.part("lime", 4, text("e:{},{},5.6,6.4", x, y), 1).tone(5, text("e:{},{},2.6,2.4", x - 1.6, y - 2.6));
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

// A church window with the water of the marsh behind it.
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
        // Water plants outside.
        s.part("green", 2, text("l:{},98,1.4 {},84,1.1 {},72,.6|l:{},98,1 {},88,.6", x + 5, x + 3, x + 7, x + 14, x + 16), 0);
    }
    s.part("water", 4, "e:55,28,12,12").tone(5, "e:52,25,6,6").tone(0, "k:43,28 67,28|k:55,16 55,40|k:47,20 63,36|k:63,20 47,36", "ink");
    s.part("ink", 0, "p:45,64 56,60 64,70 58,82 47,78", 0);                              // a broken pane
    s.part("ice", 3, "50,72! 58,70 63,80 64,104! 48,104 50,84", 0).tone(4, "k:53,74 54,103|k:59,76 60,103").tone(5, "k:56,73 57,96|d:51,90 62,94 55,100");
    s.part("stone", 4, "r:6,100,98,8").tone(5, "r:6,100,60,1.4").tone(2, "r:6,106,98,2");
    s.part("ice", 3, "e:56,105,21,5", 0).tone(4, "e:54,104,13,2.6").tone(5, "k:48,103 58,103");
    boulder(s, 2, 96, 16, 14, "stone", 3);
    boulder(s, 90, 99, 16, 11, "stone", 5);
    return finished(s);
}
