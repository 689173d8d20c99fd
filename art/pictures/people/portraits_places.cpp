#include "art/pictures/people/portraits.h"

#include <algorithm>
#include <cmath>

using namespace painter;

// Pictures of places, shown in place of a portrait when a text describes a place.
namespace {

// A sky in horizontal bands that blend into each other, from the top down.
Sprite sky(const char* ramp, std::initializer_list<int> levels, int horizon) {
    Sprite s(64, 64);
    std::vector<int> bands(levels);
    for (int y = 0; y < 64; y++)
        for (int x = 0; x < 64; x++) {
            double at = std::min(y, horizon - 1) * double(bands.size()) / horizon + ordered(x, y) * .9 - .45;
            s.set(x, y, tone(ramp, bands[size_t(std::clamp(int(std::floor(at)), 0, int(bands.size()) - 1))]));
        }
    return s;
}

// The gate, ajar, with a very bright light behind it.
Picture gate() {
    Sprite s = sky("void", {1, 1, 2, 3}, 64);
    s.form("gloom", 1, "p:0,0 20,0 17,64 0,64", 5).tone(2, "k:6,0 5,64|k:13,0 11,64");
    s.form("gloom", 1, "p:44,0 64,0 64,64 47,64", 5).tone(0, "k:52,0 53,64|k:59,0 60,64");
    s.part("void", 1, "p:20,0 44,0 47,64 17,64");
    s.form("slate", 1, "p:20,4 30,6 29,61 18,64", 3).tone(2, "k:22,6 20,62|k:20,22 29,23|k:19,42 29,42");
    s.form("slate", 1, "p:35,6 44,4 46,64 36,61", 3).tone(0, "k:42,6 44,62|k:36,23 44,22|k:36,42 45,42");
    s.part("gloom", 4, "p:30,7 35,7 36,61 29,61", 0).tone(5, "p:31,8 34,8 34.6,60 30.4,60");
    s.part("white", 5, "p:32,9 33,9 33.4,59 31.6,59", 0);
    s.part("gloom", 2, "p:29,61 36,61 46,64 20,64", 0).tone(4, "p:31,61 34,61 38,64 28,64");
    s.part("ink", 0, "e:30.6,56,1.2,1.4|p:29.4,57 32,57 32.4,62 29,62", 0);          // a person who enters
    return s;
}

// Ebb: the water runs off the roofs of the town.
Picture ebb() {
    Sprite s = sky("gloom", {0, 1, 1, 2, 3}, 30);
    s.dots("glass", 5, "8,5 20,10 37,4 52,8 58,16 28,3");
    for (int y = 30; y < 64; y++)
        for (int x = 0; x < 64; x++)
            s.set(x, y, tone("sea", y < 33 ? 3 : 1 + int(ordered(x, y) * .9 + (hills(x / 9.0, y / 3.0, 32, 4) > .55))));
    s.form("brick", 2, "p:2,38 12,27 26,27 32,38", 3).tone(3, "k:4,36 30,36|k:8,32 28,32").tone(1, "k:6,34 30,34");
    s.part("wall", 2, "p:5,38 30,38 30,47 5,47").tone(1, "p:18,38 30,38 30,47 18,47");
    s.part("glow", 3, "r:9,40,3,4|r:22,40,3,4", 0);
    s.form("brick", 1, "p:38,34 46,25 58,25 64,34", 3).tone(2, "k:42,31 62,31");
    s.part("wall", 1, "p:41,34 64,34 64,41 41,41");
    s.part("glow", 3, "r:46,36,3,3", 0);
    s.dots("sea", 5, "3,48 4,48 5,48 8,48 9,48 13,48 14,48 15,48 20,48 21,48 26,48 27,48 28,48 31,48 40,42 41,42 44,42 45,42 50,42 51,42 55,42 56,42 61,42 62,42");
    // A boat that lies dry.
    s.form("wood", 2, "36,52! 42,57 54,57 60,51! 58,60 40,60", 3).tone(4, "k:37,52 42,56 54,56 59,51");
    s.part("sand", 3, "0,58! 20,55 40,60 64,58! 64,64 0,64").tone(4, "k:0,58 20,56 38,60").tone(2, "d:8,61 22,60 33,62 50,62");
    return s;
}

// Dawn: people step out of a door, and a line of footprints leads down the mountain.
Picture dawn() {
    Sprite s = sky("ember", {1, 2, 3, 4, 5}, 34);
    s.part("gold", 5, "e:38,30,7,7", 0).tone(5, "e:38,30,5,5");
    s.part("white", 5, "e:38,30,4.6,4.6", 0);
    s.form("slate", 3, "p:0,24 12,12 26,32 34,34 48,28 56,18 64,26 64,64 0,64", 4).tone(1, "p:12,12 16,22 10,30 0,32 0,24|p:56,18 58,28 64,34 64,26").tone(5, "k:13,13 25,31|k:48,28 55,19");
    s.form("snow", 3, "0,40! 16,36 34,39 50,35 64,38! 64,64 0,64", 6).tone(4, "e:38,42,14,4").tone(5, "k:26,39 50,36").tone(2, "p:0,48 14,46 20,64 0,64");
    for (int i = 0; i < 9; i++)                         // footprints that become smaller and fainter
        s.part("snow", i < 6 ? 1 : 2, text("e:{},{},{},{}", 22 + i * 2.3 + (i % 2 ? 2.4 - i * .2 : 0), 61 - i * 2.5, 1.5 - i * .13, .9 - i * .07), 0);
    return s;
}

// A stake with a new rope.
Picture stake() {
    Sprite s = sky("gloom", {0, 1, 1, 2}, 40);
    for (int y = 40; y < 64; y++)
        for (int x = 0; x < 64; x++)
            s.set(x, y, tone("sea", 1 + (ordered(x, y) + hills(x / 8.0, y / 3.0, 32, 9) > 1.1)));
    s.form("flag", 2, "p:8,52 56,50 64,64 0,64", 4).tone(1, "k:20,52 14,63|k:36,51 38,63|k:5,57 60,56");
    s.form("wood", 3, "p:27,6 36,5 38,56 26,57", 4).tone(1, "k:33,8 34,54").tone(5, "k:28,8 28,50");
    s.part("wood", 4, "e:31.6,6,4.4,1.8");
    // The name has been scraped off.
    s.part("wood", 5, "p:28,14 35,14 35,21 28,21", 0).tone(4, "k:28,17 34,16|k:29,20 34,20");
    for (int i = 0; i < 3; i++)
        s.part("canvas", 4, text("l:25.6,{},1.3 32,{},1.3 38,{},1.3", 29 + i * 3, 30.4 + i * 3, 28.6 + i * 3)).tone(2, text("k:26,{} 38,{}", 30 + i * 3, 30 + i * 3));
    s.part("canvas", 3, "l:37,35,1.1 41,42,1 39,50,.9 43,55,.8");
    return s;
}

// A window with ice on its panes. People sit round a cold stove and look at the door.
Picture window() {
    Sprite s(64, 64);
    for (int y = 0; y < 64; y++)
        for (int x = 0; x < 64; x++)
            s.set(x, y, tone("wood", y % 9 == 8 ? 0 : y % 9 == 0 ? 2 : 1));
    s.part("wood", 3, "r:10,10,44,42").tone(4, "k:10,10 53,10|k:10,10 10,51").tone(1, "k:53,11 53,51 11,51");
    s.part("gold", 1, "r:14,14,36,34").tone(2, "e:32,30,15,12").tone(3, "e:32,24,7,5").tone(4, "e:32,22,3,2.4");
    for (auto [x, y] : {std::pair(20, 34), {28, 31}, {37, 33}, {45, 35}}) {
        s.part("ink", 1, text("e:{},{},3,3.4|p:{},{} {},{} {},48 {},48", x, y, x - 3, y + 3, x + 3, y + 3, x + 5, x - 5), 0);
        s.dots("ice", 4, text("{},{} {},{}", x + 1, y, x + 2, y));
    }
    s.part("wood", 2, "r:31,14,2,34|r:14,28,36,2", 0).tone(4, "k:31,14 31,47");
    s.part("ice", 4, "p:14,14 24,14 18,18 14,26|p:50,48 40,48 46,43 50,36|p:50,14 45,14 50,20|p:14,48 14,42 19,48", 0).tone(5, "k:14,14 22,14|k:14,14 14,23|k:50,47 43,47");
    s.form("snow", 3, "8,54! 12,50 24,51 40,49 56,51 58,55! 58,58 8,58", 3).tone(4, "k:10,52 24,51 40,50 54,52");
    s.dots("snow", 4, "4,6 9,22 6,40 58,9 60,28 57,44 30,5 44,7 18,3");
    return s;
}

// A hut with snow up to the window sill, and a bolted door.
Picture hut() {
    Sprite s = sky("slate", {0, 0, 1, 2}, 44);
    s.form("wood", 2, "r:12,26,40,28", 5).tone(0, "k:12,31 51,31|k:12,37 51,37|k:12,43 51,43|k:12,49 51,49").tone(3, "k:12,28 50,28|k:12,34 50,34");
    s.part("wood", 1, "p:12,28 32,12 52,28").tone(0, "k:20,22 44,22").tone(2, "p:28,18 36,18 36,24 28,24");
    s.form("snow", 3, "p:6,28 30,9 34,9 58,28 54,31 32,15 10,31", 3).tone(4, "k:8,27 31,10");
    s.part("wood", 1, "r:26,33,12,21").tone(2, "k:30,34 30,53|k:34,34 34,53").tone(4, "k:26,42 37,42");
    s.part("ice", 3, "p:25,46 39,44 40,55 24,55").tone(5, "k:27,47 30,54").tone(4, "k:34,46 37,53");
    s.part("snow", 3, "0,52! 14,50 26,55 40,54 52,50 64,53! 64,64 0,64").tone(4, "k:0,52 14,51 26,55").tone(2, "d:10,59 30,60 48,58");
    s.dots("snow", 5, "5,6 15,13 24,4 41,5 52,12 59,4 60,20 4,22");
    return s;
}

// A hiding place behind books.
Picture nook() {
    Sprite s(64, 64);
    s.part("wood", 1, "r:0,0,64,64");
    for (int shelf = 0; shelf < 3; shelf++) {
        s.part("wood", 3, text("r:0,{},64,3", 19 + shelf * 21)).tone(4, text("k:0,{} 63,{}", 19 + shelf * 21, 19 + shelf * 21));
        for (int x = 1, i = shelf * 5; x < 62; i++) {
            int wide = 4 + i * 7 % 3, high = 12 + i * 5 % 5;
            if (shelf != 1 || x < 15 || x > 45)
                s.part(std::vector<const char*>{"red", "green", "blue", "leath", "teal"}[size_t(i % 5)], 2, text("r:{},{},{},{}", x, 19 + shelf * 21 - high, wide - 1, high), 0).tone(3, text("k:{},{} {},{}", x, 20 + shelf * 21 - high, x, 18 + shelf * 21));
            x += wide;
        }
    }
    s.part("ink", 0, "r:19,24,26,16").tone(1, "r:21,36,23,4");
    s.form("bone", 4, "22,34! 28,31 36,31 43,34! 36,37 28,37", 2).tone(2, "k:29,34 36,34").tone(5, "k:25,33 34,31");
    s.part("red", 3, "k:30,33 35,33|k:30,35 35,35", 0);
    return s;
}

// A signpost where the road forks.
Picture signpost() {
    Sprite s = sky("slate", {0, 0, 1, 2}, 46);
    s.form("wood", 2, "p:29,10 35,9 37,58 28,58", 3).tone(4, "k:30,11 30,56");
    s.form("wood", 3, "p:8,17 40,14 48,20 41,27 9,28", 3).tone(5, "k:9,18 40,15").tone(1, "k:14,22 20,21|k:24,21 27,24|k:31,20 37,20|k:14,25 30,24");
    s.form("wood", 3, "p:56,34 26,31 19,37 25,43 55,45", 3).tone(5, "k:26,32 55,35").tone(1, "k:28,36 34,37|k:38,37 44,38|k:30,40 48,41");
    s.part("snow", 4, "8,17! 14,13 24,14 34,11 41,14! 30,17 18,18", 1).tone(5, "k:10,16 24,14 36,12");
    s.part("snow", 4, "26,31! 34,28 46,31 56,34! 44,34", 1);
    s.part("snow", 3, "0,54! 16,51 30,56 46,52 64,55! 64,64 0,64").tone(4, "k:0,54 16,52 30,56 46,53").tone(2, "d:10,60 26,61 50,59");
    s.dots("snow", 5, "5,8 16,4 46,6 58,12 60,26 4,34 12,44");
    return s;
}

// Planks and ribs of old ships.
Picture timber() {
    Sprite s = sky("sea", {0, 0, 1}, 50);
    for (int i = 0; i < 5; i++)
        s.part("tree", 2, text("l:{},52,2 {},34,1.8 {},18,1.2 {},10,.7", 12 + i * 10, 8 + i * 10, 10 + i * 10, 16 + i * 10)).tone(4, text("k:{},50 {},34 {},19", 11 + i * 10, 7 + i * 10, 9 + i * 10));
    s.part("sand", 2, "0,50! 20,48 44,52 64,49! 64,64 0,64").tone(3, "k:0,50 20,49 44,52 63,50");
    s.form("wood", 3, "p:6,46 56,37 58,43 8,53", 3).tone(5, "k:7,47 55,38").tone(1, "k:12,50 54,42");
    s.form("wood", 2, "p:12,53 60,48 60,54 13,60", 3).tone(4, "k:13,54 59,49");
    s.dots("iron", 5, "12,48 24,46 38,43 52,41 20,56 44,53");
    return s;
}

// Stacked bars of copper.
Picture copper() {
    Sprite s = backdrop();
    s.part("ink", 0, "e:32,50,29,4", 0);
    for (auto [x, y] : {std::pair(5, 50), {34, 50}, {19, 38}}) {
        s.form("bronze", 2, text("p:{},{} {},{} {},{} {},{}", x, y, x + 3, y - 7, x + 22, y - 7, x + 25, y), 2);
        s.form("bronze", 3, text("p:{},{} {},{} {},{} {},{}", x + 3, y - 7, x + 6, y - 11, x + 20, y - 11, x + 22, y - 7), 1, 0).tone(5, text("k:{},{} {},{}", x + 6, y - 10, x + 18, y - 10));
        s.part("teal", 3, text("d:{},{} {},{} {},{}", x + 5, y - 3, x + 6, y - 2, x + 19, y - 4), 0);
    }
    return s;
}

// A bell whose clapper is wrapped in a child's glove.
Picture muffled_bell() {
    Sprite s = backdrop();
    s.part("ink", 0, "e:32,57,20,3", 0);
    s.form("bronze", 2, "e:32,12,6,6|-e:32,12,3,3.4", 2);
    s.form("bronze", 3, "17,46! 21,36 22,24 26,17 38,17 42,24 43,36 47,46!", 8).tone(5, "k:25,22 24,38").tone(1, "k:22,30 42,30|k:21,33 43,33|k:40,22 43,42");
    s.form("bronze", 4, "p:14,46 50,46 51,50 13,50", 2).tone(5, "k:16,47 44,47");
    s.form("red", 3, "27,50! 26,58 30,61 36,61 39,57 38,50!", 4).tone(1, "k:29,53 29,59|k:32,53 32,60|k:35,53 35,59");
    s.form("red", 4, "l:38,53,2 43,55,1.8", 1);
    s.form("white", 4, "p:26,49 39,49 39,52 26,52", 1);
    return s;
}

// A cut snare, with two coins and a piece of birch bark beside it.
Picture cut_snare() {
    Sprite s = backdrop();
    s.part("ink", 0, "e:32,56,27,4", 0);
    s.form("canvas", 3, "e:25,27,18,16|-e:25,27,14.4,12.4|-p:38,10 48,10 44,20 37,18", 2).tone(1, "d:9,24 10,32 15,39 23,42 31,41 38,36 41,29 20,12 13,17");
    s.form("canvas", 3, "l:34,15,1.8 42,8,1.4 50,7,.8", 1);
    s.form("canvas", 2, "l:41,21,1.8 48,17,1.2 53,18,.7", 1);
    s.form("bone", 4, "31,42! 34,37 56,35 60,38! 58,53 33,55", 2).tone(2, "k:37,42 54,41|k:37,46 52,45|k:37,50 46,49").tone(1, "k:33,39 36,39|k:54,52 58,52");
    s.form("bronze", 3, "e:14,51,5.5,3.4", 2).tone(5, "e:12.6,50,1.6,.8");
    s.form("bronze", 4, "e:23,54,5.5,3.4", 2).tone(5, "e:21.6,53,1.6,.8");
    return s;
}

// A closed chest.
Picture chest() {
    Sprite s = backdrop();
    s.part("ink", 0, "e:32,55,26,5", 0);
    s.form("wood", 2, "r:8,32,48,22", 4).tone(1, "k:8,40 55,40|k:8,47 55,47");
    s.form("wood", 3, "8,32! 9,20 18,13 46,13 55,20 56,32!", 8).tone(1, "k:9,24 55,24");
    for (int x : {12, 46})
        s.form("iron", 3, text("p:{},15 {},14 {},54 {},54", x, x + 6, x + 6, x), 2).tone(5, text("d:{},22 {},36 {},48", x + 2, x + 2, x + 2));
    s.part("iron", 2, "r:8,30,48,4").tone(4, "k:8,30 55,30");
    s.form("red", 3, "e:32,33,8,8", 4).tone(5, "e:29,30,1.8,1.4").tone(1, "k:28,33 36,33|k:32,29 32,37|e:32,33,2,2");
    s.part("red", 2, "l:27,40,1.2 26,46,.8|l:33,41,1.4 33.4,50,.7|l:38,39,1 39,43,.6", 0);
    return s;
}

}  // namespace

PICTURES {
    static const std::vector<std::pair<const char*, Picture (*)()>> PLACES = {
        {"gate", gate}, {"ebb", ebb}, {"dawn", dawn}, {"stake", stake}, {"window", window}, {"hut", hut}, {"nook", nook}, {"chest", chest},
        {"signpost", signpost}, {"timber", timber}, {"copper", copper}, {"guide_bell", muffled_bell}, {"snare", cut_snare},
    };
    for (auto [name, paint] : PLACES)
        add_picture(text("assets/placeholder/characters/portrait_{}.png", name), 64, 64, paint);
}
