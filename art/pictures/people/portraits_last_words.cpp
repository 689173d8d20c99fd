#include "art/pictures/people/portraits.h"

using namespace painter;

// Portraits of people who speak only once, and pictures for texts that the hero reads.
namespace {

// A sheet of paper with some lines of small handwriting.
Picture sheet() {
    Sprite s = backdrop();
    Part page = s.part("canvas", 4, "p:14,9 50,6 54,54 17,58");
    page.tone(5, "p:14,9 50,6 50.6,14 15,17").tone(3, "p:48,40 53,40 54,54 36,56|k:15,30 52,27").tone(2, "p:46,48 54,46 54,54 47,55");
    for (int i = 0; i < 7; i++)
        s.part("ink", 2, text("l:{},{},.5 {},{},.4", 19 + i * .3, 16 + i * 5, i == 6 ? 32 : 47 - (i * 5) % 7 + i * .3, 13.6 + i * 5), 0);
    s.part("red", 3, "e:44,49,4,3.6", 1).tone(4, "e:43,48,1.8,1.4");
    return s;
}

// A slab of slate with numbers that become larger from line to line.
Picture slab() {
    Sprite s = backdrop();
    Part stone = s.form("slate", 3, "p:12,10 49,7 55,20 53,57 13,58 10,30", 4);
    stone.tone(5, "k:13,11 48,8").tone(1, "k:50,30 44,38 47,46");
    for (int i = 0; i < 4; i++)
        for (int k = 0; k < 7 - i * 2 + (i > 1); k++) {
            double w = 3 + i * 1.6, x = 17 + k * (w + 2), y = 16 + i * 10;
            s.part("slate", 0, k % 3 == 0 ? text("l:{},{},.6 {},{},.6", x, y, x, y + w + 1) : k % 3 == 1 ? text("l:{},{},.6 {},{},.6|l:{},{},.6 {},{},.6", x, y, x + w - 1, y + w, x + w - 1, y, x, y + w) : text("l:{},{},.6 {},{},.6|l:{},{},.6 {},{},.6", x, y + 1, x + w - 1, y + 1, x, y + w - 1, x + w - 1, y + w - 1), 0);
        }
    return s;
}

}  // namespace

PICTURES {
    add_picture("assets/placeholder/characters/portrait_sheet.png", 64, 64, sheet);
    add_picture("assets/placeholder/characters/portrait_slab.png", 64, 64, slab);

    static const std::vector<Sitter> SITTERS = {
        // grandmother from the title screen
        {"grandmother", {.skin = "cold", .hair = "white", .cloth = "fur", .iris = "spark", .wide = 12.6, .tall = 16, .jaw = 0.74, .neck = 5, .shoulders = 23, .brow = 0.8, .mouth = 0.8, .nose = 1.1, .old = true},
         [](Sprite& s) { s.form("wood", 3, "l:54,2,2.4 57,64,2", 2).tone(5, "l:53.4,3,.6 56,60,.5"); },
         [](Sprite& s) { s.form("gfur", 4, "12,58! 18,50 26,47 33,52 40,47 48,50 54,58! 54,66 12,66", 8).tone(5, "k:20,52 24,58|k:30,55 32,62|k:42,52 45,59").tone(2, "k:26,52 28,60|k:37,55 38,63|k:48,54 50,62"); },
         [](Sprite& s) {
             s.form("white", 4, "24,20! 33,17 42,20! 40,24 33,21.6 26,24", 2);
             Part scarf = s.form("red", 3, "16,34! 15,20 22,10 33,7 44,10 51,20 50,34! 48,46 42,52! 45,38 45,26 40,20 33,18.4 26,20 21,26 21,38 24,52! 18,46", 9);
             scarf.tone(5, "l:20,18,.8 26,11,1.1 32,9,.5").tone(1, "k:33,8 33,18|k:45,14 47,30");
             s.dots("gold", 5, "19,26 23,16 29,12 37,12 43,16 47,26 48,36 18,36");
             s.form("red", 4, "p:28,52 38,52 42,60 33,56 25,60", 3);
         }},

        // the dead watchman
        {"watchman", {.skin = "corpse", .hair = "grey", .cloth = "moor", .iris = "glowg", .wide = 11, .tall = 18.5, .jaw = 0.56, .neck = 4.4, .brow = -0.6, .lids = 2, .mouth = -0.5, .nose = 1.2, .old = true},
         [](Sprite& s) {
             s.part("wood", 2, "r:7,0,2,24");
             s.form("bone", 4, "p:3,24 13,24 15,38 1,38", 3).tone(2, "k:8,26 8,37|r:1,36,14,1");
             s.part("bone", 2, "e:8,41,2,2.4");
         },
         {},
         [](Sprite& s) {
             s.form("grey", 4, "22,38! 26,44 33,42 40,44 44,38! 44,50 38,60 33,63 28,60 22,50", 6).tone(2, "k:29,47 31,58|k:36,47 35,58");
             Part hood = s.form("moor", 4, "13,60! 12,34 16,16 25,7 33,4 42,7 50,16 54,34 53,60! 47,50 45,34 42,22 33,17 24,22 21,34 19,50", 10);
             hood.tone(5, "l:17,22,.8 24,11,1 31,7,.4").tone(1, "k:33,5 33,17|k:48,20 50,44");
         }},

        // the bone king, boss of act 2
        {"bone_king", {.skin = "bone", .hair = "black", .cloth = "sea", .iris = "glowb", .wide = 12, .tall = 17.5, .jaw = 0.66, .neck = 3.6, .shoulders = 25, .brow = 0.6},
         {},
         [](Sprite& s) { s.form("marsh", 4, "8,60! 16,51 27,50 33,56 39,50 50,51 58,60! 58,66 8,66", 5).tone(5, "k:18,53 16,64|k:28,52 27,62|k:44,53 47,64").tone(2, "k:23,53 22,65|k:38,54 40,65|k:51,56 53,65"); },
         [](Sprite& s) {
             s.part("ink", 0, "e:27,31,4.6,4.8|e:39,31,4.4,4.8|p:33,35 36,41 30,41", 0);
             s.part("glowb", 3, "e:27.4,31.4,1.6,1.6|e:39,31.4,1.6,1.6", 0).tone(5, "d:27,31 39,31");
             s.part("bone", 1, "r:26,44,14,6", 0).tone(4, "r:27,44,2,5|r:30,44,2,5.4|r:33,44,2,5.4|r:36,44,2,5|r:39,44,1,4");
             s.part("bone", 1, "k:42,20 44,28|k:24,22 22,27", 0);
             Part crown = s.form("bone", 4, "p:17,22 15,5 20,13 24,2 28,12 33,0 38,12 42,2 46,13 51,5 49,22 33,19", 4);
             crown.tone(2, "p:17,22 33,19 49,22 49,19 33,16 17,19").tone(5, "l:16,8,.5 18,17,.5|l:24,5,.5 25,14,.5|l:33,3,.5 33,14,.5");
             s.part("marsh", 4, "l:20,20,1 18,34,.8|l:47,20,1 49,40,.8|l:23,20,.7 22,27,.6", 1);
         }},

        // Otto, the furnace lord of act 3
        {"otto", {.skin = "rust", .hair = "coal", .cloth = "iron", .iris = "fire", .wide = 14, .tall = 18, .jaw = 0.86, .neck = 7, .shoulders = 28, .brow = 1, .nose = 1.2, .old = true},
         [](Sprite& s) { s.part("fire", 1, "e:33,40,30,26", 0).tone(2, "e:33,42,22,20"); },
         [](Sprite& s) { s.form("leath", 3, "p:20,56 46,56 50,66 16,66", 4).tone(1, "k:20,56 14,48|k:46,56 52,48"); },
         [](Sprite& s) {
             s.part("glow", 3, "e:27,31.4,2.6,1.8|e:39,31.4,2.6,1.8", 0).tone(5, "d:27,31 39,31");
             Part door = s.form("iron", 3, "p:21,38 45,38 46,51 33,55 20,51", 3);
             door.tone(5, "l:22,39,.5 40,39,.4");
             s.part("fire", 3, "p:24,42 42,42 42,49 33,51.4 24,49", 0).tone(5, "p:26,46 40,46 39,49 33,50.4 27,49");
             s.part("iron", 1, "r:27,41,1.6,9|r:31,41,1.6,10|r:35,41,1.6,10|r:39,41,1.6,9", 0);
             s.form("iron", 3, "17,26! 18,14 26,8 33,7 40,8 48,14 49,26! 42,20 33,18.6 24,20", 8).tone(5, "l:21,15,.7 28,10,.9");
             s.dots("iron", 5, "20,22 26,18 33,16 40,18 46,22");
         }},

        // the salt hag, boss of act 5
        {"hag", {.skin = "pale", .hair = "white", .cloth = "lime", .iris = "slate", .wide = 11.8, .tall = 17, .jaw = 0.66, .neck = 4.4, .shoulders = 21, .brow = -1, .lids = 1.6, .mouth = -0.4, .nose = 1.2, .old = true}, {}, {},
         [](Sprite& s) {
             Part cloth = s.form("white", 3, "14,58! 15,26 21,11 33,7 45,11 51,26 52,58! 45,46 45,28 40,20 33,18 26,20 21,28 21,46", 8);
             cloth.tone(5, "l:19,20,.8 25,12,1 31,9.4,.4").tone(1, "k:33,8 33,17|k:24,13 20,40|k:44,15 49,44");
             s.part("white", 5, "e:24,38,2,1.2|e:43,37,1.8,1.4|e:30,47,2.4,1|e:37,24,2.2,1|e:22,31,1.2,1.8", 0);
             s.dots("white", 5, "26,36 41,40 35,49 28,25 45,33 20,48 47,50 31,23");
         }},

        // Eric, the tide caller of act 5
        {"eric", {.skin = "corpse", .hair = "marsh", .cloth = "sea", .iris = "glass", .wide = 12.6, .tall = 18, .jaw = 0.74, .neck = 5.4, .shoulders = 25, .brow = -1.2, .lids = 1, .mouth = -1},
         [](Sprite& s) { s.form("bronze", 3, "p:46,4 62,4 66,34 42,34", 6).tone(1, "r:42,30,22,1.6"); },
         [](Sprite& s) { s.form("leath", 3, "p:14,56 28,49 33,56 38,49 52,56 52,66 14,66", 5); },
         [](Sprite& s) {
             Part weed = s.form("marsh", 4, "16,36! 15,22 21,11 33,7 45,11 51,22 50,40! 47,34 46,24 42,25 40,19 36,24 32,18 28,25 25,20 22,28 20,30 19,44! 17,42", 6);
             weed.tone(5, "l:20,18,.8 27,11,1 32,10,.4|k:24,14 22,24").tone(2, "k:33,9 32,17|k:40,11 43,22");
             s.part("marsh", 3, "l:18,34,1.3 15,54,.8|l:49,36,1.3 52,58,.8|l:21,28,.8 20,40,.5", 1);
             s.form("lime", 4, "e:46,42,2.6,2.4|e:43,46,1.8,1.7|e:21,42,2,1.9", 1);
             s.dots("ink", 1, "46,42 43,46 21,42");
         }},

        // Kamen the merchant, boss of act 6
        {"kamen", {.skin = "ice", .hair = "black", .cloth = "fur", .iris = "ice", .wide = 14, .tall = 16.5, .jaw = 0.86, .neck = 6.5, .shoulders = 28, .brow = 1, .mouth = -0.4, .nose = 1.15}, {},
         [](Sprite& s) {
             s.form("fur", 4, "6,62! 14,50 25,47 33,53 41,47 52,50 60,62! 60,66 6,66", 8).tone(2, "k:18,52 16,62|k:27,51 28,62|k:46,52 49,62");
             s.form("gold", 4, "e:29,58,2.6,2.4|e:35,61,2.6,2.4|e:40,57,2.4,2.2|e:25,62,2.2,2", 1);
         },
         [](Sprite& s) {
             s.form("black", 4, "20,36! 23,42 29,41 33,42.4 37,41 43,42 46,36! 46,48 40,54 33,56 26,54 20,48", 6).tone(5, "k:27,46 28,52|k:38,46 37,52");
             s.part("skin", 0, "l:30,46,.6 36,46,.6", 0);
             Part hat = s.form("gfur", 4, "14,26! 14,13 22,5 33,3 44,5 52,13 52,26! 43,21 33,20 23,21", 8);
             hat.tone(5, "k:20,9 18,18|k:28,6 27,16|k:37,6 38,16").tone(2, "k:24,8 23,18|k:33,5 33,17|k:46,10 48,20");
             s.dots("white", 5, "24,46 31,53 39,49 43,44 28,20 40,20 19,33");
         }},

        // Odwin, the tide lord of act 5
        {"odwin", {.skin = "pale", .hair = "white", .cloth = "blue", .iris = "sea", .wide = 12, .tall = 18, .jaw = 0.68, .neck = 5, .shoulders = 25, .brow = -0.6, .lids = 1.4, .mouth = -0.6, .old = true}, {},
         [](Sprite& s) { s.form("gold", 4, "p:17,52 21,50 33,60 45,50 49,52 33,65", 2).tone(2, "k:22,54 33,63|k:44,54 33,63"); },
         [](Sprite& s) {
             s.form("white", 4, "21,36! 24,43 33,41 42,43 45,36! 46,48 41,58 33,64 25,58 20,48", 8).tone(2, "k:28,46 30,58|k:38,46 36,58").tone(5, "k:25,44 27,54");
             s.part("skin", 0, "l:30,45.6,.7 36,45.6,.7", 0);
             s.form("white", 4, "19,34! 17,24 22,17 27,19 22,26|47,34! 49,24 44,17 39,19 44,26", 3);
             Part crown = s.form("gold", 4, "p:19,21 18,10 24,15 28,8 33,14 38,8 42,15 48,10 47,21 33,18", 3);
             crown.tone(2, "p:19,21 33,18 47,21 47,19 33,16 19,19");
             s.dots("sea", 5, "24,18 33,16 42,18");
             s.part("sea", 3, "p:0,57 12,55 24,57.6 36,55.4 50,57.6 64,55.6 64,64 0,64", 0).tone(5, "k:2,57 12,55.6 22,57|k:36,56 48,57.6 60,56");
         }},

        // Vasily the guide, boss of act 6
        {"vasily", {.skin = "skin", .hair = "hair", .cloth = "fur", .iris = "slate", .wide = 13, .tall = 17.5, .jaw = 0.78, .neck = 6, .shoulders = 26, .brow = -0.8, .lids = 0.8, .nose = 1.1, .old = true},
         [](Sprite& s) {
             s.part("iron", 2, "k:55,4 55,12", 1);
             s.form("iron", 3, "r:50,12,10,15", 3);
             s.part("glow", 3, "r:52,15,6,9", 0).tone(5, "r:54,18,2,4");
         },
         [](Sprite& s) { s.form("fur", 4, "7,62! 15,50 26,47 33,53 40,47 51,50 59,62! 59,66 7,66", 8).tone(5, "k:18,52 16,60|k:28,51 29,60").tone(2, "k:23,52 22,63|k:42,52 45,63"); },
         [](Sprite& s) {
             s.form("hair", 4, "20,35! 23,42 29,41 33,42.4 37,41 43,42 46,35! 46,48 40,56 33,60 26,56 20,48", 8).tone(5, "k:25,44 27,53").tone(2, "k:30,47 31,57|k:38,46 37,55");
             s.part("skin", 0, "l:30,46,.7 36,46,.7", 0);
             Part hat = s.form("fur", 3, "13,36! 14,16 22,7 33,5 44,7 52,16 53,36! 48,40 46,26 40,21 33,20 26,21 20,26 18,40", 8);
             hat.tone(5, "l:19,16,1 27,9,1.2 32,8,.4").tone(1, "k:33,6 33,19|k:47,16 49,32");
             s.form("white", 4, "l:19,24,2.4 26,20,2.6 33,18.6,2.6 40,20,2.6 47,24,2.4", 2).tone(2, "d:24,22 30,20 37,20 43,22");
             s.dots("white", 5, "27,50 33,56 38,52 30,44 24,47 41,47");
         }},
    };
    add_portraits(SITTERS);
}
