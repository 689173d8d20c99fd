#include "art/pictures/tiles/props.h"

using namespace land;

// Props for the halls of acts 2 and 4, which are built of the same stone, so that they look different.
namespace {

// --- the royal library

static void open_book(Sprite& s, double x, double y) {
    s.part("canvas", 4, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, y, x + 6, y + 1.4, x + 12, y, x + 12, y + 5, x + 6, y + 6.4, x, y + 5))
        .tone(5, text("p:{},{} {},{} {},{} {},{}", x, y, x + 6, y + 1.4, x + 6, y + 6.4, x, y + 5))
        .tone(2, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x + 1, y + 2, x + 4, y + 2.6, x + 1, y + 4, x + 4, y + 4.6, x + 8, y + 3, x + 10, y + 2.4));
}

// A lectern with an open book and a burning candle.
PROP(lectern) {
    Sprite s(30, 50);
    s.part("wood", 2, "r:13,26,4,20").tone(3, "r:13,26,1.6,20");
    s.part("wood", 2, "5,49! 9,45 21,45 25,49!").tone(3, "6,48 9,45 16,45");
    s.part("wood", 3, "p:3,20 27,20 25,28 5,28").tone(4, "r:3,20,24,1.4").tone(1, "r:5,26.6,20,1.4");
    open_book(s, 9, 19);
    for (int x : {4, 23})
        candle(s, x, 11, 9);
    return finished(s);
}

PROP(book_heap) {
    Sprite s(36, 28);
    struct Book {
        const char* cloth;
        int x, y, wide;
    };
    for (auto [cloth, x, y, wide] : std::vector<Book>{{"leath", 3, 22, 15}, {"blue", 5, 17, 13}, {"red", 4, 12, 14}, {"green", 6, 7, 11}, {"violet", 19, 22, 14}, {"gold", 21, 17, 11}}) {
        s.part(cloth, 2, text("r:{},{},{},5", x, y, wide), 1).tone(3, text("r:{},{},{},1", x, y, wide)).tone(3, text("r:{},{},2,5", x, y));
        s.part("canvas", 4, text("r:{},{},2,3", x + wide - 2, y + 1), 0).tone(3, text("r:{},{},2,1", x + wide - 2, y + 3));
    }
    open_book(s, 20, 10);
    return finished(s);
}

// A desk with high stacks of ledgers and a ladder.
PROP(reading_desk) {
    Sprite s(58, 44);
    s.part("wood", 1, "r:6,24,4,18|r:48,24,4,18", 0).tone(2, "r:6,24,1.6,18|r:48,24,1.6,18");
    s.part("wood", 3, "p:5,15 53,15 56,24 2,24").tone(4, "p:5,15 53,15 53,16.6 5,16.6").tone(2, "k:8,20 50,20");
    s.part("wood", 2, "r:2,24,54,4").tone(3, "r:2,24,30,1.4");
    open_book(s, 8, 15);
    open_book(s, 33, 16);
    for (int i = 0; i < 4; i++)
        s.part(i % 2 ? "red" : "leath", 2, text("r:{},{},11,3.4", 22 - i % 2, 16 - i * 3.4), 1).tone(3, text("r:{},{},11,1", 22 - i % 2, 16 - i * 3.4));
    s.part("white", 4, "l:46,16,1 51,6,.6", 0).tone(5, "l:46,15,.5 51,5,.4");
    return finished(s);
}

PROP(reading_desk_b) {
    Sprite s(52, 48);
    s.part("wood", 2, "r:22,28,6,15|p:12,47 38,47 32,42 18,42").tone(3, "r:22,28,2.4,15|p:12,47 22,47 22,42 18,42");
    s.part("wood", 3, "p:8,18 42,18 48,30 2,30").tone(4, "p:8,18 42,18 43,20 7,20").tone(2, "k:5,26 45,26");
    s.part("wood", 2, "r:2,30,46,3").tone(3, "r:2,30,26,1.2");
    // A map with things on its corners.
    s.part("canvas", 4, "p:11,20 38,20 42,27 8,27").tone(5, "p:11,20 23,20 21,27 8,27").tone(2, "k:13,22 21,22|k:12,24 20,24|k:27,22 36,22|k:28,24 34,24").tone(3, "k:24,20 25,27");
    s.part("bone", 4, "e:38,17,4.4,4|r:36,19,5,3").tone(5, "e:37,16,2.4,2").tone(0, "d:37,17 40,17");
    s.part("bronze", 3, "r:10,14,4,5|e:12,13,3,1.2").tone(4, "r:10,14,1.4,5");
    s.part("white", 4, "l:12,12,.8 18,3,.5", 0);
    return finished(s);
}

// --- the watchers' tomb

// A spear, a helmet and a lit lamp.
PROP(watch_lamp) {
    Sprite s(30, 64);
    s.part("stone", 2, "3,63! 6,55 24,55 27,63!").tone(3, "4,62 7,55 16,55 14,62").tone(1, "k:9,59 13,59|k:16,59 20,59");
    s.part("wood", 3, "l:15,58,1.2 15,10,1.1").tone(4, "l:14.6,58,.5 14.6,10,.5");
    s.part("iron", 3, "p:15,1 18,9 15,13 12,9").tone(4, "p:15,1 15,13 12,9");
    s.part("slate", 3, "9,27! 9,19 15,14 21,19 21,27! 18,28 15,26 12,28").tone(4, "10,26 10,20 15,15 14,26").tone(2, "p:18,16 22,19 21,27 18,28").tone(1, "r:11,21,8,1.6|r:14.4,21,1.4,6");
    s.part("iron", 2, "k:15,32 23,32 23,35", 0);
    s.part("iron", 2, "r:19.6,35,7,10").tone(3, "r:19.6,35,7,1.4");
    s.part("fire", 4, "r:21,37,4,6", 0).tone(5, "r:22,39,2,3");
    return finished(s);
}

// A light on a stone.
PROP(grave_light) {
    Sprite s(28, 36);
    s.form("stone", 3, "p:6,20 21,20 23,35 4,35", 3);
    s.part("stone", 1, "k:8,26 19,26|k:10,30 13,30", 0);
    s.form("stone", 4, "p:4,17 23,17 24,21 3,21", 2);
    s.form("bronze", 3, "6,13! 20,12! 25,10 21,16 17,18 9,18", 2);
    flame(s, 22, 11, .62);
    return finished(s);
}
PROP(grave_light_b) {
    Sprite s(32, 30);
    s.form("stone", 3, "2,29! 4,21 11,17 22,18 29,22 31,29!", 4);
    candle(s, 8, 13, 7);
    candle(s, 14, 9, 10);
    candle(s, 20, 14, 6);
    s.form("iron", 3, "20,28! 20,22 24,19 28,21 29,28!", 3);
    s.part("ink", 0, "r:21,24,6,1.4", 0);
    s.part("white", 4, "l:5,20,1.2 5,24,.8|l:17,18,1.4 18,23,.8", 0);
    return finished(s);
}

// A grave with a number, and the belongings of the dead person.
PROP(watch_grave) {
    Sprite s(34, 30);
    s.part("slate", 2, "p:3,12 31,12 33,28 1,28").tone(3, "p:3,12 31,12 31,14 3,14|p:3,12 8,12 6,28 1,28").tone(1, "k:10,18 13,18|k:10,21 13,21|k:10,24 13,24|k:17,18 17,24|k:20,18 24,18|k:20,21 24,21");
    s.part("iron", 3, "11,13! 11,7 16,3 21,7 21,13!").tone(4, "12,12 12,7 16,4 15,12").tone(1, "r:13,9,6,1.4");
    return finished(s);
}

// A grave with a name.
PROP(watch_grave_b) {
    Sprite s(34, 32);
    s.part("wood", 3, "l:26,29,1.2 20,2,1").tone(4, "l:25.6,29,.5 19.6,2,.4");
    s.part("slate", 2, "3,31! 5,24 12,20 22,20 29,24 32,31!").tone(3, "4,30 6,24 12,21 19,21 12,25").tone(1, "p:24,22 32,31 24,31");
    s.part("slate", 3, "p:5,17 17,11 21,23 9,28").tone(4, "p:5,17 17,11 17.6,13 6,19").tone(1, "k:10,18 15,16|k:11,21 16,19|k:12,24 15,23");
    s.part("iron", 3, "p:20,0 22,4 20,7 17,4").tone(4, "p:20,0 20,7 17,4");
    return finished(s);
}

// The tomb of a keeper, with his weapons and a lamp.
PROP(lying_keeper) {
    Sprite s(112, 84);
    const char* stone = "lime";
    s.form(stone, 3, "p:3,76 109,76 111,83 1,83", 2).tone(5, "r:4,76,80,1");
    s.form(stone, 3, "r:8,50,96,27", 3);
    for (int i = 0; i < 7; i++) {                                   // a niche for each month of his service
        int x = 14 + i * 14;
        s.part("ink", 0, text("{},76! {},65 {},60 {},65 {},76!", x - 4, x - 4, x, x + 4, x + 4), 0);
        if (i % 3 != 1)
            candle(s, x - 1, 68, 8);
    }
    s.part(stone, 1, "p:8,40 104,40 110,48 2,48");
    s.part(stone, 3, "r:2,48,108,4").tone(5, "r:2,48,90,1").tone(1, "r:2,51,108,1");
    s.part("violet", 3, "p:18,42 94,42 98,48 98,57 14,57 14,48").tone(2, "r:14,49,84,8").tone(4, "r:14,56,84,1|r:14,48,84,1", "gold");
    carved_sleeper(s, "snow", 10, 16, true);
    great_lantern(s, 89, 33);
    for (int x : {6, 103})
        candle(s, x, 35, 11);
    return on_ground(finished(s), 56, 80, 54, 6);
}

// A very large hourglass, which has run out.
PROP(watch_glass) {
    Sprite s(104, 124);
    auto both = [&](const char* ramp, int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(ramp, level - (side > 0), shape([side](double off) { return 52 + side * off; }), round);
    };
    s.form("lime", 3, "p:8,110 96,110 101,123 3,123", 3).tone(5, "r:9,110,72,1").tone(2, "r:12,115,80,1");
    s.part("gloom", 1, "52,60! 70,47 77,32 73,17! 31,17! 27,32 34,47", 0);
    s.part("gloom", 1, "52,60! 70,73 77,90 73,104! 31,104! 27,90 34,73", 0).tone(2, "52,66! 66,76 71,90 68,104! 36,104! 33,90 38,76");
    s.part("holy", 2, "52,76! 60,86 72,96 73,104! 31,104! 32,96 44,86", 0).tone(3, "50,77! 57,87 66,97 67,104! 32,104! 33,97 43,88").tone(4, "50,79! 53,90 52,104! 35,104! 37,97 44,89").tone(5, "d:44,95 40,100 48,90 56,97 61,101");
    s.part("holy", 4, "l:52,58,.8 52,80,1", 0);
    s.part("holy", 3, "p:46,52 58,52 52,60", 0).tone(4, "p:46,52 52,52 51,58");
    s.part("glass", 5, "l:33,22,1 31,32,1.4 35,42,1|l:32,84,1 30,92,1.2 32,99,.8", 0);
    s.part("glass", 3, "k:73,18 77,32 70,47 53,60 70,73 77,90 73,103|k:31,18 27,32 34,47 51,60 34,73 27,90 31,103", 0);
    // two keepers who hold it
    both("slate", 4, [](auto x) { return text("{},108! {},64 {},34 {},30 {},36 {},66 {},108!", x(21), x(24), x(25), x(33), x(41), x(42), x(45)); }, 7);
    both("slate", 3, [](auto x) { return text("l:{},42,4 {},28,3.4 {},16,3", x(38), x(42), x(37)); }, 3);
    both("slate", 4, [](auto x) { return text("{},40! {},26 {},18 {},24 {},40!", x(24), x(25), x(33), x(41), x(41)); }, 5);
    for (int side : {-1, 1}) {
        s.part("ink", 0, text("e:{},31,4.6,6.4", 52 + side * 31), 0).tone(4, text("d:{},30 {},30", 52 + side * 31 - 2, 52 + side * 31 + 1), "holy");
        s.part("slate", 1, text("k:{},50 {},106|k:{},56 {},106", 52 + side * 30, 52 + side * 28, 52 + side * 36, 52 + side * 38), 0);
    }
    for (int y : {104, 10}) {
        s.form("bronze", 4, text("r:10,{},84,7", y), 2).tone(5, text("r:11,{},64,1", y)).tone(2, text("r:11,{},82,1", y + 5));
        for (int x = 16; x < 92; x += 12)
            s.part("bronze", 2, text("d:{},{}", x, y + 3), 0);
    }
    s.form("bone", 4, "e:52,5,6,5", 4).tone(0, "e:49.6,5,1.4,1.6|e:54.4,5,1.4,1.6", "ink");
    return on_ground(finished(s), 52, 120, 50, 6);
}

// --- the whispering gallery

// A stone with a speaking mouth.
PROP(mouth_stone) {
    Sprite s(42, 62);
    s.part("slate", 2, "3,61! 4,30 8,12 20,3 33,10 38,32 39,61!").tone(3, "4,60 5,30 9,13 20,4 20,18 12,34 11,60").tone(1, "p:33,11 39,32 40,61 32,61 33,34").tone(4, "k:6,28 10,14 19,5");
    for (auto [x, y, k] : {std::tuple(20.0, 18.0, 1.0), std::tuple(14.0, 33.0, .8), std::tuple(28.0, 35.0, .9), std::tuple(20.0, 49.0, 1.1)}) {
        s.turn(0, 0, 0, x, y, k);
        s.part("slate", 4, "-7,0! -3,-3.6 0,-2.4 3,-3.6 7,0! 3,4 0,4.6 -3,4", 1).tone(3, "p:-7,0 7,0 3,4.6 -3,4.6");
        s.part("shadow", 1, "-5,0! 0,-1.4 5,0! 0,2.2", 0).tone(3, "k:-2,.4 2,.4");
        s.straight();
    }
    return finished(s);
}

// A stone with an ear.
PROP(mouth_stone_b) {
    Sprite s(48, 50);
    s.part("slate", 2, "3,49! 3,34 8,22 17,16 22,6 31,3 39,12 44,28 45,49!").tone(3, "4,48 4,34 9,23 18,17 23,7 28,5 25,22 16,36 13,48").tone(1, "p:37,10 44,28 45,49 37,49 39,32").tone(4, "k:5,32 9,22 18,16 23,7");
    s.turn(-8, 24, 30, 24, 30);
    s.part("slate", 4, "8,30! 15,22 23,25 31,21 40,29! 33,37 24,40 15,37", 1).tone(3, "p:8,30 40,30 32,38 24,41 14,37");
    s.part("shadow", 0, "11,30! 18,26 24,28 31,25 37,29! 30,34 23,36 16,34", 0);
    for (int x : {15, 20, 25, 30})
        s.part("bone", 3, text("r:{},{},3.6,4", x, x == 15 || x == 30 ? 27.4 : 28.4), 0).tone(4, text("r:{},27,1.2,4", x));
    s.straight();
    return finished(s);
}

// --- before the gate

// A crack in the wall through which daylight falls.
PROP(sun_chink) {
    constexpr int WIDE = 52, HIGH = 84, FOOT = 50;
    Picture p(WIDE, HIGH);
    double x = 26;
    for (int y = 6; y < FOOT; y++) {
        x += y % 11 == 0 ? 1.4 : y % 7 == 0 ? -1 : 0;
        double half = 1.2 * std::sin((y - 4) / double(FOOT + 2) * M_PI) + .2;
        for (int i = int(x - half - 3); i <= int(x + half + 3); i++) {
            double off = std::abs(i + .5 - x);
            Colour light = off < half ? tone("holy", 5).colour() : off < half + 1 ? tone("holy", 3).colour() : Colour{255, 214, 130, uint8_t(off < half + 2 ? 90 : 40)};
            p.set(i, y, light);
        }
    }
    for (int y = FOOT; y < HIGH; y++)               // light on the floor
        for (int i = 0; i < WIDE; i++) {
            double down = (y - FOOT) / double(HIGH - FOOT), half = 4 + down * 18, off = std::abs(i + .5 - x - down * 3) / half;
            if (off < 1)
                p.set(i, y, {255, 226, 150, uint8_t(110 * (1 - down) * (off < .6 ? 1 : .5))});
        }
    return p;
}

// Spears stuck in the ground.
PROP(stuck_spears) {
    Sprite s(44, 54);
    for (auto [x, y, foot] : {std::tuple(6, 8, 14), std::tuple(20, 3, 20), std::tuple(37, 11, 27)}) {
        s.part("wood", 3, text("l:{},{},1.1 {},51,1.2", x, y + 6, foot)).tone(4, text("l:{},{},.5 {},51,.5", x - .4, y + 6, foot - .4));
        s.part("iron", 3, text("p:{},{} {},{} {},{} {},{}", x, y - 2, x + 3, y + 5, x, y + 9, x - 3, y + 5)).tone(4, text("p:{},{} {},{} {},{}", x, y - 2, x, y + 9, x - 3, y + 5));
    }
    s.part("blue", 2, "p:21,12 34,15 31,20 35,26 30,25 27,31 24,26 21,29").tone(3, "p:21,12 27,13.6 25,26 21,29").tone(1, "k:30,16 29,24");
    s.part("iron", 2, "e:33,44,8,8").tone(3, "e:31.6,42.4,5.4,5.4").tone(1, "k:29,38 36,50", "rust").tone(5, "d:31,41");
    s.part("slate", 2, "2,53! 8,48 18,50 28,48 40,53!").tone(3, "4,52 9,48.6 18,50.6");
    return finished(s);
}

// Spears and a large shield.
PROP(stuck_spears_b) {
    Sprite s(46, 46);
    s.part("wood", 3, "l:41,13,1.1 32,42,1.2").tone(4, "l:40.6,13,.5 31.6,42,.5");
    s.part("iron", 3, "p:43,3 45,11 41,15 39,9").tone(4, "p:43,3 41,15 39,9");
    s.part("wood", 3, "l:5,26,1.1 10,43,1.2");
    s.part("wood", 5, "p:3,24 5,20 7,25");                                     // broken off
    s.part("iron", 2, "12,43! 12,13 16,8 23,6 30,8 34,13 34,43!").tone(3, "13,42! 13,13 17,9 22,7 22,42!").tone(1, "r:32,12,2,31").tone(4, "k:13,14 17,9 23,7");
    s.part("blue", 2, "r:15,14,16,27", 0).tone(3, "r:15,14,8,27");
    s.part("iron", 4, "23,18! 27,26 23,36! 19,26", 1).tone(2, "k:23,20 23,34");
    s.part("iron", 0, "k:28,14 26,19 29,23|k:16,32 19,36", 0);
    s.part("slate", 2, "2,45! 8,40 19,42 29,40 43,45!").tone(3, "4,44 9,40.6 18,42.6");
    return finished(s);
}

}
