#include <cmath>

#include "art/bodies/outfit.h"
#include "art/pictures/quest_things/made.h"

using namespace painter;

namespace {

Picture notice_board(bool taken) {
    Sprite s(42, 44);
    s.form("tree", 3, "r:5,6,4,37|r:33,6,4,37", 2);
    s.form("tree", 4, "p:2,4 40,4 42,8 1,8", 2);
    s.form("wood", 3, "p:4,9 38,9 38,30 4,30", 3).tone(2, "k:5,16 37,16|k:5,23 37,23");
    s.form("canvas", 3, "p:6,12 13,11 13,18 7,19|p:29,18 36,17 36,26 30,27", 1);
    if (taken)
        s.part("iron", 5, "d:17,12 26,12 17,26", 0);
    else {
        s.form("bone", 4, "p:15,10 28,10 28,28 15,28", 2);
        s.part("ink", 3, "k:17,14 25,14|k:17,17 25,17|k:17,20 24,20|k:17,23 25,23", 0);
        s.part("red", 3, "r:18,11,7,1.4|e:25,25,1.8,1.7", 0);
    }
    return s.outline();
}

Picture ledger_desk(bool taken) {
    Sprite s(46, 36);
    s.form("tree", 3, "p:5,17 9,17 9,34.6 5,34.6|p:37,17 41,17 41,34.6 37,34.6", 2);
    s.form("tree", 3, "p:4,18 42,18 42,25 4,25", 2).tone(2, "k:23,19 23,24");
    s.form("tree", 4, "p:5,11 41,11 45,18.6 1,18.6", 3);
    s.form("teal", 4, "l:8,25,1 7,30,.8|l:33,25,.9 34,29,.7", 1);
    s.part("iron", 4, "r:37,8,3,5", 1);
    s.part("white", 5, "l:38,8,.5 41,2,.8", 0);
    if (!taken) {
        s.form("teal", 3, "p:9,8 32,8 34,16 7,16", 2);
        s.form("bone", 4, "10,7! 15,5.4 20.6,8! 20.6,15! 14,13 8,15!", 3).tone(2, "k:12,9 18,9|k:11,11 18,11");
        s.form("bone", 4, "20.6,8! 26,5.4 31,7! 33,15! 27,13 20.6,15!", 3).tone(2, "k:23,9 29,9|k:23,11 30,11");
    }
    return s.outline();
}

void post(Sprite& s) {
    s.form("tree", 3, "p:13,4 18,2.6 19.4,44.6 11.6,44.6", 3).tone(2, "k:15,8 15,20|k:17,26 17,36");
    s.part("marsh", 5, "r:11,39,9,2|d:13,37 17,38", 0);
}
Picture stake_strip(bool taken) {
    Sprite s(32, 46);
    post(s);
    if (!taken) {
        s.form("red", 3, "l:11,14,1.7 20,15.4,1.7", 2);
        s.form("red", 4, "l:20,15,1.8 25,20,1.9 24,29,1.1|l:19,16,1.5 21,23,1.2", 2);
    }
    return s.outline();
}
Picture stake_empty() {
    Sprite s(32, 46);
    post(s);
    // A new rope; the name on the stake has been scraped off.
    s.form("blond", 4, "l:10.6,22,1.2 20.6,23.4,1.2|l:10.6,26,1.2 20.6,27.4,1.2", 2);
    s.form("blond", 4, "l:20,25,1 24,31,.9 22,36,.8", 2);
    s.part("tree", 5, "r:13.4,10,4.4,6", 0);
    return s.outline();
}

Picture name_stele() {
    Sprite s(42, 48);
    s.form("lime", 3, "p:3,42 39,42 41,46.6 1,46.6", 3);
    s.form("lime", 4, "6,43! 5,12 9,6! 14,8 21,3 30,5 36,12! 35,43!", 7);
    for (int y = 13; y < 40; y += 4)
        for (int x : {9, 20})
            s.part("lime", 2, text("k:{},{} {},{}", x, y, x + 6 + (x + y) % 3, y), 0);
    s.form("teal", 3, "l:6,42,1.6 9,34,1.3 7,27,.8|l:34,42,1.5 32,36,1", 2);
    s.dots("white", 4, "31,30 33,27 10,40 12,38 29,41");
    return s.outline();
}

Picture nook(bool taken) {
    constexpr int W = 90, H = 72;                                // leaves room below for a person in front of it
    Sprite s(W, H);
    s.form("wood", 3, "p:42,20 86,20 86,60 42,60", 3);
    s.form("wood", 4, "p:40,16 88,16 88,21 40,21", 2);
    const char* backs[] = {"red", "green", "blue", "leath", "violet", "canvas"};
    for (int row = 0; row < 2; row++) {
        int y = 24 + row * 18;
        s.part("ink", 1, text("r:45,{},38,15", y), 0);
        for (int i = 0; i < 11; i++)
            if (row || i < 3 || i > 7)
                s.form(backs[(i * 5 + row * 2) % 6], 3, text("r:{},{},3,{}", 45.4 + i * 3.4, y + 2 + (i + row) % 3, 13 - (i + row) % 3), 1);
    }
    // A hole in the back wall, behind the books.
    s.form("stone", 3, "r:56,25,16,13", 2);
    s.part("ink", 0, "r:58,27,12,9", 0);
    if (!taken) {
        s.form("bone", 4, "58,33! 62,30 66,30 70,33! 66,35 62,35", 2);
        s.part("ink", 1, "k:62,32 66,32", 0);
    }
    s.form("bone", 4, "p:72,13 83,11 84,15 73,16", 1);
    // An armchair seen from behind, with a fishing net over its arm.
    s.form("leath", 3, "4,58! 3,38 5,20 10,10 20,7 30,10 35,20 37,38 36,58!", 7).tone(2, "k:12,18 12,46|k:20,15 20,48|k:28,18 28,46");
    s.dots("bronze", 4, "8,16 12,12 20,10 28,12 32,16 5,24 35,24 4,34 36,34");
    s.form("leath", 4, "l:4,38,4 4,56,3.4|l:36,38,4 36,56,3.4", 3);
    s.part("wood", 2, "r:4,58,4,4|r:32,58,4,4");
    s.part("canvas", 4, "k:31,34 30,52|k:35,34 35,56|k:39,36 40,53|k:29,39 40,37|k:30,44 41,42|k:30,49 41,47|k:32,54 40,52", 0);
    return s.outline();
}

// The boat that old Lu builds on the roof, with as many parts as were found.
Picture boat(int parts) {
    Sprite s(80, 60);
    s.form("tree", 3, "p:12,57 16,44 20,44 24,57|p:56,57 60,44 64,44 68,57", 2);
    s.form("tree", 2, "r:10,53,60,3", 1);
    for (int i = 0; i < 7; i++) {
        double x = 16 + i * 8, up = std::abs(i - 3) * 1.6;
        s.form("wood", 4, text("l:{},{},1.2 {},46,1.3", x + (i - 3) * 1.4, 27 - up, x), 1);
    }
    s.form("wood", 3, "l:5,22,1.6 12,42,1.9 20,47,2 60,47,2 68,42,1.9 76,20,1.6", 2);
    if (parts >= 2)
        s.form("wood", 3, "10,36! 70,36! 66,43 60,47.6 20,47.6 13,43", 5).tone(2, "k:12,40 68,40|k:16,44 64,44");
    if (parts >= 3)
        s.form("wood", 4, "4,21! 24,27 56,27 77,19! 71,37! 9,37!", 5).tone(2, "k:6,27 22,31|k:22,31 58,31|k:58,31 74,26").tone(3, "k:60,22 60,36|k:30,28 30,36");
    if (parts >= 4) {
        s.form("tree", 4, "r:38,2,2.6,26", 2);
        s.form("canvas", 4, "41,4! 52,9 59,22 41,23!", 6).tone(3, "k:42,10 53,10|k:42,16 57,16");
        s.part("red", 4, "p:34,2 39,3 39,6 33,6", 0);
        s.part("bone", 5, "k:14,32 16,32|k:18,32 21,32|k:14,34 19,34", 0);
    }
    return s.outline();
}

Picture empty_kiln() {
    Sprite s(54, 52);
    s.form("brick", 3, "r:20,2,13,12", 3);
    Part dome = s.form("brick", 4, "3,50.6! 4,30 12,15 26,10 41,15 49,30 51,50.6!", 12);
    for (int y = 18; y < 50; y += 6) {
        dome.tone(2, text("k:3,{} 51,{}", y, y));
        for (int x = 5 + y / 6 % 2 * 5; x < 52; x += 10)
            dome.tone(2, text("k:{},{} {},{}", x, y - 5, x, y));
    }
    s.form("snow", 4, "11,17! 16,11 26,8 37,11 43,17! 35,15 26,16 18,15", 4);
    s.form("stone", 4, "15,50.6! 16,34 26,27 37,34 38,50.6!", 3);
    s.part("ink", 0, "18.6,50.6! 19,36 26,31 34,36 34.6,50.6!", 0);
    s.part("coal", 3, "e:26,49,6,2.4", 0);
    return s.outline();
}

void snowy_house(Sprite& s, const char* wall, bool logs) {
    Part front = s.part(wall, 3, "r:9,38,80,44", 0);
    if (logs) {
        for (int y = 38; y < 82; y += 6)
            front.tone(4, text("r:9,{},80,1.6", y)).tone(2, text("r:9,{},80,1.4", y + 4.6));
        for (int y = 38; y < 82; y += 6)
            for (int x : {8, 90})
                s.form("blond", 3, text("e:{},{},3,3", x, y + 2.8), 2).tone(2, text("d:{},{}", x, y + 2));
    } else {
        for (int x = 9; x < 89; x += 7)
            front.tone(2, text("r:{},38,1,44", x)).tone(4, text("r:{},38,1,44", x + 1));
    }
    front.tone(1, "r:9,38,80,5");
    s.form("stone", 4, "r:68,3,11,18", 3);
    s.form("snow", 5, "e:73.4,4,7,2.6", 2);
    s.form("snow", 4, "2,38! 15,12! 30,8 52,10 70,8 83,12! 96,38! 84,42 70,39 56,42 40,39 26,42 13,39", 12);
    s.part("snow", 5, "l:18,15,.7 34,11,1.1 48,13,.7|l:12,27,.5 20,23,.9|l:58,16,.5 70,13,.8", 0);
    s.form("snow", 4, "4,83! 8,76 16,80 24,83!|74,83! 82,77 92,76 95,83!", 3);
    for (int x : {16, 30, 37, 62, 75, 82})
        s.part("cold", 4, text("p:{},40 {},40 {},{}", x, x + 2.6, x + 1.3, 45 + x % 5), 0);
}

// The hut: frozen shut, thawed, or open and full of firewood.
Picture cabin(int state) {
    Sprite s(100, 84);
    snowy_house(s, "wood", true);
    s.form("wood", 2, "r:66,52,14,12", 2);
    s.part("ink", 1, "r:68,54,10,8", 0).tone(2, "r:72.4,54,1.2,8|r:68,57.4,10,1.2", "wood");
    s.form("tree", 3, "r:37,46,24,37", 2);
    if (state == 2) {
        s.part("ink", 0, "r:40,49,18,34", 0);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 3; i++) {
                s.form("wood", 3, text("e:{},{},2.9,2.8", 43 + i * 6, 80 - row * 5.6), 1);
                s.part("blond", 3, text("e:{},{},1.6,1.5", 43 + i * 6, 80 - row * 5.6), 0);
            }
        s.form("tree", 4, "p:28,50 38,47 38,83 28,83", 3).tone(2, "k:31,51 31,82|k:35,50 35,82");
        return s.outline();
    }
    s.form("tree", 4, "r:40,49,18,34", 2).tone(2, "k:45,50 45,82|k:51,50 51,82");
    s.part("iron", 4, "r:40,54,9,1.6|r:40,74,9,1.6|e:55,66,1.3,1.3", 0);
    if (state == 0) {
        s.form("cold", 3, "30,83! 33,60 38,48 49,44 60,48 65,60 68,83!", 8);
        s.part("cold", 4, "l:37,76,.7 39,58,1 45,49,.7|l:58,80,.6 61,64,1|l:50,80,.4 52,70,.7", 0);
        s.part("cold", 5, "l:38,66,.5 40,55,.8|l:61,70,.4 62,62,.6", 0);
        // A red glove at the door.
        s.form("red", 3, "e:49,61,3.4,3.4|r:47,63,4,5", 3);
    } else {
        s.part("cold", 4, "e:49,82,15,1.6|d:42,50 44,52 56,49 57,53", 0);
        s.form("red", 3, "l:62,80,1.8 66,81.4,1.6", 2);
    }
    return s.outline();
}

Picture shelter(bool seen) {
    Sprite s(100, 84);
    snowy_house(s, "tree", false);
    s.form("wood", 3, "r:60,46,20,37", 2);
    s.form("tree", 4, "r:63,49,14,34", 2).tone(2, "k:67,50 67,82|k:72,50 72,82");
    s.part("iron", 4, "r:63,54,8,1.6|r:63,75,8,1.6|e:74,66,1.3,1.3", 0);
    s.turn(0, 0, 0, -15, 0);
    s.form("wood", 3, "r:28,47,42,25", 2);
    Part glass = s.part("glow", 2, "r:31,50,36,19", 0);
    glass.tone(3, "e:49,62,15,8");
    // The people inside look at the door.
    for (auto [x, y, r] : {std::tuple(37.0, 58.0, 2.7), std::tuple(44.0, 62.0, 2.1), std::tuple(54.6, 57.6, 2.8), std::tuple(62.0, 60.0, 2.4)})
        s.part("rust", 0, text("e:{},{},{},{}|{},69! {},{} {},{} {},{} {},69!", x, y, r, r * 1.15, x - r * 1.5, x - r * 1.3, y + r + 2.4, x, y + r + .6, x + r * 1.3, y + r + 2.4, x + r * 1.5), 0);
    if (!seen) {
        s.part("rime", 4, "31,50! 40,50! 35,52 33,55 31,60!|67,50! 58,50! 63,52 65,55 67,60!|31,69! 31,64! 34,67 40,69!|67,69! 67,64! 64,67 58,69!", 0);
    } else {
        s.part("rime", 4, "p:31,50 34,50 31,53|p:67,50 64,50 67,53", 0);
    }
    s.part("wood", 3, "r:48,50,2,19", 1);
    s.form("snow", 4, "5,83! 9,76 18,79 30,77.4 44,80 56,79.4 62,83!", 3);
    s.straight();
    return s.outline();
}

// Vasily's portrait on the wall of the inn: with a garland, under a black cloth, with firewood in front of it, and
// finally with the child beside him.
Picture portrait(int state) {
    Sprite s(34, 44);
    s.part("iron", 4, "l:9,9,.5 17,2.4,.6 25,9,.5", 0);
    s.form("gold", 3, "p:5,8 29,8 29,38 5,38", 3);
    s.part("teal", 2, "r:8,11,18,24", 0).tone(3, "p:8,11 20,11 8,28");
    s.form("fur", 3, "8,35! 10,28 17,26 24,28 26,35!", 4);
    s.form("skin", 4, "e:17,21,4.4,5", 4);
    s.form("grey", 4, "12.6,22! 14,24 17,23.4 20,24 21.4,22! 21,28 17,31 13,28", 3);
    s.form("leath", 3, "11,18! 11.6,13 17,11.4 22.4,13 23,18!", 3);
    s.form("fur", 4, "r:11,16.4,12,2", 1);
    s.part("ink", 0, "r:14.6,20,1.2,1.2|r:18.4,20,1.2,1.2", 0);
    if (state == 0) {
        s.form("green", 3, "l:4,9,1.4 10,12,1.6 17,13,1.6 24,12,1.6 30,9,1.4", 2);
        s.dots("red", 4, "6,10 7,10 12,12 13,12 18,12 23,11 24,11 28,9");
    } else if (state == 1) {
        s.form("ink", 4, "3,7! 12,6 30,7! 31,20 30,36! 24,33 18,37 12,33 4,37!", 6).tone(5, "l:10,8,.5 9,32,.5|l:18,8,.5 18,35,.5|l:25,9,.5 24,32,.5");
    } else {
        for (double x : {9.0, 14.4, 19.8, 25.0})
            s.form("wood", 4, text("e:{},40,2.6,2.4", x), 1).tone(5, text("e:{},40,1.2,1.1", x));
    }
    if (state == 3) {
        s.form("red", 3, "18,35! 19,30 22.6,28.6 26,30 26,35!", 2);
        s.form("skin", 4, "e:22.4,27,2.6,2.7", 2);
        s.part("red", 4, "p:19.6,26 20.4,23 24.4,23 25.2,26", 0);
        s.dots("ink", 0, "21,27 23,27");
    }
    return s.outline();
}

// The people who were rescued from the ice.
Picture rescued(int i) {
    static const Outfit COATS[] = {
        {.trunk = "red", .sleeve = "red", .trousers = "earth", .boots = "fur", .skirt = "red", .hem = 5, .wide = 5, .belt = "leath", .level = 4},
        {.trunk = "blue", .sleeve = "blue", .skirt = "blue", .hem = 1.6, .wide = 5.4, .belt = "white", .level = 4, .legs = false},
        {.trunk = "green", .sleeve = "green", .trousers = "slate", .boots = "fur", .belt = "leath", .level = 4},
        {.trunk = "canvas", .sleeve = "canvas", .trousers = "leath", .boots = "fur", .skirt = "canvas", .hem = 5, .wide = 5, .belt = "red", .level = 4},
    };
    static const char* HATS[] = {"fur", "white", "gfur", "violet"};
    constexpr Build BUILD{.height = 25, .shoulder = 4.6, .waist = 3.8, .hip = 3.8, .arm = 1.5, .leg = 1.6, .legs = 0.34, .trunk = 0.33, .head_x = 0.8};
    Pose pose{.hand = i % 2 ? Spot{4, -11} : Spot{6.6, -9}, .other = {-6.4, -9}};
    return dressed(32, 32, BUILD, pose, COATS[i], grid(R"(
..klllmk..
.klmnnmml.
klmnoonmml
lllllllllm
.hcdddddh.
.hd#de#dh.
.hcddeedh.
..dcddcd..
...cddc...
)", {"skin", i == 1 ? "blond" : "leath", HATS[i]}), 1.6);
}

}

PICTURES {
    add_thing("notice_board", notice_board);
    add_thing("ledger_desk", ledger_desk);
    add_thing("stake_strip", stake_strip);
    add_thing("stake_empty", stake_empty);
    add_thing("name_stele", name_stele);
    add_thing("hidden_nook", nook);
    add_thing("empty_kiln", empty_kiln);
    add_thing("shelter_window", shelter);
    static const char* CABINS[] = {"hunter_cabin", "hunter_cabin_thawed", "hunter_cabin_used"};
    for (int state = 0; state < 3; state++)
        add_picture(text("assets/quest/{}.png", CABINS[state]), 0, 0, [=] { return cabin(state); });
    for (int parts = 1; parts <= 4; parts++)
        add_picture(text("assets/quest/boat_cradle_{}.png", parts), 0, 0, [=] { return boat(parts); });
    for (int state = 0; state < 4; state++)
        add_picture(text("assets/quest/portrait_{}.png", state), 0, 0, [=] { return portrait(state); });
    for (int i = 0; i < 4; i++)
        add_picture(text("assets/quest/rescued_{}.png", i), 32, 32, [i] { return rescued(i); });
}
