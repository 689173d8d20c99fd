#include "art/pictures/monsters/kinds.h"

using namespace painter;

namespace {

// A toadstool whose foot is at x, y.
void toadstool(Sprite& s, double x, double y, double size, const char* cap, double lean = 0) {
    s.form("bone", 3, text("l:{},{},{} {},{},{}", x, y, size * 0.32, x + lean, y - size, size * 0.26), 3);
    double cx = x + lean, cy = y - size;
    s.form(cap, 3, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", cx - size, cy + size * 0.2, cx - size * 0.7, cy - size * 0.6, cx, cy - size, cx + size * 0.7, cy - size * 0.6, cx + size, cy + size * 0.2,
                        cx, cy + size * 0.36), size);
    if (size > 3)
        s.dots("bone", 5, text("{},{} {},{}", int(cx - size * 0.4), int(cy - size * 0.4), int(cx + size * 0.3), int(cy - size * 0.1)));
}

void bowl(Sprite& s, double x, double y, double w, int level = 4) {
    Part b = s.form("white", level - 1, text("{},{}! {},{}! {},{} {},{} {},{}", x - w, y, x + w, y, x + w * 0.7, y + w * 0.7, x, y + w * 0.95, x - w * 0.7, y + w * 0.7), 4);
    b.tone(3, text("r:{},{},{},1", x - w, y + 1.2, 2 * w), "blue").tone(level, text("r:{},{},{},1", x - w, y - 0.4, 2 * w));
}

}

// Tusk, boss of the imps, who calls himself their mayor. He wears a chain of office and the bowls he took from the
// village.
namespace {

// `leaps`: in mid-air, with his free hand stretched out.
Sprite tusk(bool leaps = false) {
    Sprite s(96, 64);
    const char* H = "red";
    s.form("black", 3, "16,28 17,16! 22,19 22,9! 27,14 31,5! 34,12 60,12 64,7! 65,15 70,12! 70,22 74,28", 4);
    for (int x : {32, 60}) {
        double out = !leaps ? 0 : x < 40 ? -8 : 7;
        s.form(H, x < 40 ? 4 : 3, text("l:{},45,8 {},54,6 {},58.6,4.6|e:{},59.6,8.4,3.6", x, x + out * 0.6, x + out, x + out - 1), 6).as(leg(x < 40));
        if (!leaps)
            s.part("bone", 5, text("r:{},60,2,3|r:{},60,2,3|r:{},60,2,3", x - 8, x - 4, x), 0).as(leg(x < 40));
    }
    s.form(H, 2, "l:66,27,8 75,33,6.6 70,39,5.6 61,37,4.6", 7);
    Part body = s.form(H, 3, "20,26 27,17 45,14 63,17 71,27 73,39 67,46 56,50 46,51 34,50 24,46 18,38", 18);
    body.tone(4, "e:43,40,17,13").tone(5, "e:38,34,8,5").tone(3, "p:52,30 62,34 62,50 40,56 50,48 55,40").tone(2, "k:43,46 45,47 46,46").tone(2, "k:26,48 34,53 44,55 55,53 63,48");
    // A butcher's apron that is far too small.
    Part apron = s.form("canvas", 4, "p:34,43 56,43 57,51 52,54 46,51.6 40,55 34,52", 6);
    apron.tone(2, "e:39,49,2.6,1.8|d:44,52 45,52 50,47 51,48 51,49 36,54", "red").tone(3, "d:40,49 50,48", "red");
    s.part("leath", 3, "p:22,41.6 70,41.6 70,45 60,46 33,46 22,45").tone(4, "r:22,41,34,1").tone(2, "r:58,42,14,6");
    for (auto [x, y] : {std::pair(27, 45), std::pair(64, 45)})
        bowl(s, x, y, 4.4);
    // The chain of office. Its seal is the lid of a pot.
    for (int i = 0; i < 11; i++) {
        double t = i / 10.0, x = 27 + 35 * t, y = 22 + 40 * t * (1 - t);
        s.part("gold", i % 2 ? 4 : 3, text("e:{},{},1.5,1.3", x, y), 1);
    }
    s.form("gold", 4, "e:44.6,34.4,4.4,4.2", 4).tone(2, "k:42,34 47,34|k:44,32 44,37").tone(5, "d:42,32 43,31");
    s.form(H, 4, leaps ? "l:23,25,9 12,22,7.4 8,12,6.2 9,7,6" : "l:23,25,9 14,35,7.4 12,45,6.2 14,50,6", 9);
    s.form(H, 3, "l:74,33,6.4 68,38.4,5.4 62,37,4.6", 6);
    s.part(H, 1, "k:60,35 58,36|k:60,38 58,38", 0);
    s.part("iron", 3, leaps ? "p:1,12 16,10 16.4,15 1.6,17" : "p:5,38 20,38 19.6,43 5.6,43").tone(4, leaps ? "r:1,11,9,2" : "r:5,38,9,2").tone(2, "r:15,38,6,6").tone(5, "d:7,40 12,40");
    if (!leaps)
        s.part(H, 2, "k:10,50 10,55|k:14,51 14,56|k:18,50 18,54", 0);
    // Head.
    s.form(H, 4, "p:26,15 18,9 20,17 27,21", 3).tone(3, "p:24,16 20,11 22,16", "hide");
    s.form(H, 3, "p:60,15 68,8 67,17 60,21", 3);
    s.put_over(grid(R"(
......ccdddddddddcc.......
....ccddeeeeeeeddddcc.....
...cddeeeeeeeddddddddc....
..cddeeeeedddddddddddddc..
..cdeeeddddddddddddddddc..
.cddddbbbbddddddbbbbddddc.
.cddbb####bbddbb####bbddc.
.cdb##qrrq##bb##qrrq##bdc.
.cddb##qq##dccd##qq##bddc.
.ccddbbbbbddeeddbbbbbddcc.
..cdddddddeeeeeeddddddcc..
..ccdddddeeeeeeeedddddc...
...cddddce##eedb##cdddc...
...bcdddcd##dddb##cddcb...
...bcddddcdddddddcdddcb...
...bb################bb...
...b##@@#@@#@@#@@#@@##b...
...b#llll#llllll#lllll#...
...bb#@##@#@##@##@##@bb...
....bbb############bbb....
.....bcdddddddddddddcb....
......bccdddddddddccb.....
........bbbccccbbb........
)", {H, "", "red", "glow"}), 31, 8);
    // his tusks
    for (int side : {-1, 1}) {
        Part t = s.form("bone", side < 0 ? 4 : 3, side < 0 ? "l:35,25,2.6 27.4,24.6,2.8 23.4,17,2.3 25,8,1.5 29,2.6,.4" : "l:52,25,2.6 60,24.6,2.8 64,17,2.3 62.6,8,1.5 58.8,2.6,.4", 3);
        t.tone(3, side < 0 ? "k:33,27 36,24|k:30,27 32,25" : "k:53,25 54,27");
        s.part("gold", 4, side < 0 ? "l:23,20,2.2 26.6,19,1.4" : "l:61.4,19,1.4 64.6,20,2.2", 1);
    }
    bowl(s, 43.4, 6, 7.4);
    bowl(s, 43.8, 2, 6.4, 5);
    return s.clean().outline().crop(0, 0, 92, 64);
}

}

PICTURE(monster("tusk"), 0, 64) { return tusk(); }
PICTURE(monster("tusk_crouch"), 0, 64) { return sunk(tusk(), 57, 4); }
PICTURE(monster("tusk_leap"), 0, 64) { return tusk(true); }

// The gravedigger, with a gravestone on his back. `raises`: he lifts the shovel to strike and the lantern to call the
// dead.
namespace {

Sprite gravedigger(bool raises = false) {
    const int up = raises ? 8 : 0;
    Sprite s(84, 62 + up);
    s.turn(0, 0, 0, 0, up);
    Part stone = s.form("lime", 4, "p:13,44 11,17 14,10 20,6.6 27,6.6 33,10 35,17 34,46", 6);
    stone.tone(2, "k:23,12 23,24|k:19,16 27,16|k:16,28 30,28|k:17,31 28,31|k:16,34 25,34").tone(5, "k:14,12 19,8").tone(2, "k:30,9 28,13 30,17 28,20").tone(3, "e:15,38,4,5|e:30,42,4,3", "grass").tone(5, "d:13,36 15,39 30,41", "grass");
    s.part("leath", 3, "l:30,20,1.2 44,38,1.2|l:14,30,1 36,34,1", 1);
    for (int x : {38, 50})
        s.form("mud", x < 44 ? 5 : 4, text("p:{},50 {},50 {},60.8 {},60.8", x - 4, x + 3.4, x + 5.4, x - 4), 3).as(leg(x < 44));
    s.form("slate", 3, raises ? "l:52,26,4.6 64,22,3.6 66,11,3" : "l:52,26,4.6 61,32,3.6 55.6,34.6,3", 4);
    s.form("corpse", 4, raises ? "e:66,8,2.8,2.6" : "e:55,34.4,2.8,2.6", 2);
    Part coat = s.form("slate", 4, "33,25! 40,20 47,20 54,25! 53,36 56,46 59,56! 54,54.4 51,57.6! 46,54 42,58! 38,54.6 33,57! 32,46 34,36", 10).as(Limb::CLOTH);
    coat.tone(2, "k:44,26 44,54").tone(3, "k:38,40 37,54|k:50,40 52,53").tone(5, "k:35,28 35,36").tone(4, "d:42,30 42,35 42,40", "bronze").tone(3, "p:47,44 52,44 52,50 48,50", "canvas");
    s.form("leath", 3, "p:34,38 54,38 54,41.4 34,41.4", 2).tone(4, "r:42,38,4,4", "bronze");
    // A ring of keys.
    s.part("bronze", 4, "e:51,44.6,2.6,2.6|-e:51,44.6,1.4,1.4", 1);
    s.part("bronze", 4, "k:49,46 48,51|k:51,47 51,53|k:53,46 54,51|d:49,51 52,53 55,50", 0);
    // A lantern with a cold light in his long left hand.
    s.form("slate", 4, raises ? "l:35,26,4.8 22,24,3.9 14,14,3" : "l:35,26,4.8 27,35,3.9 25,44,3", 5);
    s.form("corpse", 4, raises ? "l:14,13,2.6 12,9,2.2" : "l:25,44,2.6 25,47,2.2", 2);
    if (raises)
        s.turn(0, 25, 48, 11, 10 + up);
    s.part("iron", 3, "k:25,48 25,50", 0);
    s.form("iron", 3, "p:21,50 30,50 29,52 30,59 21,59 22,52", 2);
    s.part("cold", raises ? 5 : 4, "r:23,52,5,5", 0).tone(5, "r:24,53,2,3");
    s.turn(0, 0, 0, 0, up);
    // A scarf, a long face, a flat hat.
    s.form("red", 3, "34,24 40,20.4 49,21 52,25 44,28.6 37,27.6", 4);
    s.form("red", 3, "p:36,26 40,27 38,36 36,34 34,37", 3);
    s.put_over(grid(R"(
.bcddddddcb.
.cdeeeddddc.
cbbbbddbbbbc
cb####d####d
bc#p*#dd#p*#
bcd##ddd##dd
.cddddeeeddc
.cdbcdeedbdc
.ghhcdddchhg
.ghihhhhhihg
.ghi#####ihg
..ghiiiiihg.
..fghihihhg.
...ghhihhg..
....fghhg...
.....fgg....
)", {"corpse", "grey", "", "glowb"}), 38, 13 + up);
    Part brim = s.form("leath", 3, "27,13.4! 33,11 44,9.6 55,11 61,13.4! 54,14.6 44,14.8 34,14.6", 3);
    brim.tone(2, "r:48,12,14,4");
    s.form("leath", 3, "p:35,11.4 37,3 40,1.2 49,1.2 52,4 53,11.4", 6);
    s.part("ink", 2, "p:35.4,8.6 53,8.6 53,11.4 35,11.4", 0).tone(4, "d:38,9 39,10", "gold");
    s.part("bone", 4, "l:50,10,.8 55,3,.6 57,1.4,.4", 1);
    return standing(s.clean().outline());
}

// The rot mother: living flesh that has outgrown the kettle it was made in. `raises`: she lifts both arms, and the
// mouth in her belly opens.
Sprite rot_mother(bool raises = false) {
    const int up = raises ? 12 : 0;
    Sprite s(116, 74 + up);
    s.turn(0, 0, 0, 0, up);
    const char* H = "hide";
    // The hump on her back, with toadstools.
    toadstool(s, 22, 38, 8, "violet", -4);
    toadstool(s, 38, 25, 10, "red", -4);
    toadstool(s, 92, 38, 8, "violet", 3);
    s.form(H, 3, "9,68 6,54 12,38 26,27 44,19 62,17 82,25 98,35 109,50 110,62 106,67 99,66 93,70 84,67 58,70 32,67 24,70 17,66 10,67", 24);
    for (auto [x, y, r] : {std::tuple(22, 48, 9.0), std::tuple(94, 50, 9.0), std::tuple(36, 32, 8.0), std::tuple(82, 34, 7.0)})
        s.form(H, 4, text("e:{},{},{},{}", x, y, r, r * 0.86), r);
    for (auto run : {"l:14,62,4.4 9,68,3 3,71.6,1.4", "l:22,63,4 21,69,2.8 17,72.4,1.2", "l:101,62,4.6 107,68,3 113,71.4,1.4", "l:93,64,4 94,69,2.6 99,72.4,1.2"})
        s.form(H, 3, run, 4);                              // her flesh spreads over the floor
    // The burst kettle around her.
    Part pot = s.form("iron", 3, "p:26,50 32,47 36,51 43,48 50,52 58,48.6 66,52 74,48 80,51.4 88,49 86,62 80,70 72,72.6 42,72.6 33,69 27,61", 14);
    pot.tone(4, "k:27,51 32,48 36,52 43,49 50,53 58,49 66,53 74,49").tone(1, "k:58,50 56,56 60,61 57,66").tone(3, "e:40,62,4,3|e:74,64,3,2.4", "rust").tone(5, "k:31,55 32,61");
    s.part("iron", 3, "e:25,55,3.4,4|-e:25,55,1.7,2.2|e:89,55,3.4,4|-e:89,55,1.7,2.2", 1);
    for (int x : {40, 72})
        s.form("iron", 2, text("p:{},70 {},70 {},73 {},73", x - 3, x + 3, x + 2, x - 2), 2);
    // Flesh runs over the rim.
    s.form(H, 4, "l:40,46,5 38,55,4 39,61,3", 4).tone(5, "d:36,52 37,55");
    s.form(H, 3, "l:78,47,5 81,55,3.6 80,59,2.6", 4);
    // Two outstretched arms.
    s.form(H, 3, raises ? "l:80,33,7.6 98,28,6.2 106,13,5 102,0,3.8" : "l:80,33,7.6 95,40,6 104,34,5 107,28,3.6", 7);
    s.form(H, 4, raises ? "l:36,34,8 17,30,6.6 8,15,5.2 12,1,4" : "l:36,34,8 20,43,6.4 11,37,5.2 7,31,3.8", 7);
    for (auto [x, d] : {std::pair(6, -1), std::pair(107, 1)}) {
        if (raises)
            s.turn(d * -14, x, 30, x - d * 5, up);
        s.form(H, d < 0 ? 4 : 3, text("l:{},30,1.7 {},24,1.1|l:{},29,1.7 {},22.6,1.1|l:{},30,1.6 {},25,1", x - 3, x - 3.4, x, x + d * 0.6, x + 3, x + 4), 2);
    }
    s.turn(0, 0, 0, 0, up);
    // Breast and belly, with a second mouth.
    s.form(H, 4, "40,48 36,36 42,24 58,19 74,24 80,36 76,48 58,52", 18).tone(3, "k:46,27 44,34 47,40|k:72,28 74,35 71,40");
    Part mouth = s.part("red", 1, raises ? "41,41 49,35 58,36.4 67,35 75,41 71,52 58,57 45,52" : "43,40 50,36.6 58,38 66,36.6 73,40 68,46 58,48.4 48,46", 1);
    if (raises) {
        mouth.tone(1, "e:58,47,12,7", "sick").tone(3, "e:58,48,8.6,5", "sick").tone(5, "e:57.6,48.6,4.6,2.6", "sick");
        s.part("bone", 4, "p:44,38.6 47.6,36.4 46.6,43|p:49.6,35.4 53,35.4 51.6,42.4|p:55,36 58.4,36.6 56.8,43|p:60.6,36.4 64,35.4 62.6,42.4|p:66.4,35.6 70,37.4 68.4,42.6|p:46,52 49,53.6 48.4,47.6|p:53,55.6 56,56.4 55,50.6|p:61,56.4 64,55.6 62.4,50.4|p:67.4,54 70.4,52 68.4,47.6", 0).tone(5, "d:46,39 51,37 56,38 61,38");
    } else {
        mouth.tone(3, "e:58,45,7,2.6").tone(4, "e:56,44,3,1");
        s.part("bone", 4, "p:45,38.6 47.6,38 46.6,42|p:49.6,37.4 52.6,37.4 51.4,41.6|p:55,38 58,38.6 56.6,42|p:60.6,38.4 63.6,37.4 62.4,41.6|p:66,37.4 69,38 67.8,41.4|p:48,45.4 50,46.4 50,43|p:54,47.6 56.4,48 55.6,44.6|p:61,48 63.4,47.4 62,44.4|p:66,46.6 68.4,45 67,42.8", 0).tone(5, "d:46,39 51,38 56,39 61,39");
    }
    // The head: a wide face with a friendly smile, under a cap like a bonnet.
    s.form(H, 4, "44,20 47,10 58,6 69,10 72,20 67,27 58,29 49,27", 12);
    s.put_over(grid(R"(
...bbb......bbb...
.bb###b....b###bb.
.b#pq#bdeedb#qp#b.
..b###bdeedb###b..
.cddbddeeeedbddddc
..dddddeccdedddd..
.cdcddddddddddcdc.
..c#c########c#c..
..b##@#@#@#@##b...
...b#lllllll##b...
....b#@#@#@#b.....
.....bccccbb......
)", {H, "", "red", "glowg"}), 49, 13 + up);
    toadstool(s, 58, 12, 7.4, "red");
    toadstool(s, 47, 15, 4.4, "violet", -2);
    toadstool(s, 69, 15, 4.6, "violet", 2);
    toadstool(s, 16, 62, 4.6, "red", -1);
    toadstool(s, 100, 63, 5, "violet", 1);
    for (auto [x, y] : {std::pair(24, 45), std::pair(90, 47), std::pair(33, 30), std::pair(98, 58), std::pair(14, 54)}) {
        s.form("sick", 3, text("e:{},{},2.6,2.4", x, y), 3);
        s.dots("sick", 5, text("{},{}", x - 1, y - 1));
    }
    return standing(s.clean().outline());
}

// The abbess Serafina: a gown stiff with dried blood and a ring of candles that have gone out. `raises`: she lifts
// the blade over her head, and her other arm is no longer stretched out.
Sprite blood_queen(bool raises = false) {
    const int up = raises ? 12 : 0;
    Sprite s(104, 80 + up);
    s.turn(0, 0, 0, 0, up);
    // Veil and high collar behind the head.
    s.form("ink", 3, "40,20 46,12 58,12 64,20 67,36 72,52! 62,46 42,46 32,54! 37,36", 6).as(Limb::CLOTH);
    s.form("red", 2, "p:44,34 33,15 42,20 46,28", 3);
    s.form("red", 2, "p:60,34 71,15 62,20 58,28", 3);
    if (raises) {
        s.form("red", 2, "l:60,33,3.2 69,28,3 75,18,2.4", 3);
        s.form("red", 3, "65,30! 71,23 76,14 79,17 81,28 85,40! 80,36 79,44! 75,36 71,40! 68,36", 5).tone(2, "k:74,24 77,36|k:78,22 81,33");
        s.form("pale", 4, "l:76.4,15,1.6 77,6,1.6 77,3,1.8", 2);
    } else {
        s.form("red", 2, "l:60,33,3.2 68,37,3 70,33,2.4 66,29.6,1.8", 3);
        // As wide as the other sleeve.
        s.form("red", 3, "65,35! 70,31 74,35 78,43 79,52! 75,48 73,55! 70,47 67,50! 66,42", 5).tone(2, "k:70,38 73,48|k:74,39 76,46");
        s.form("pale", 4, "l:67,30,1.5 64,28,1.8", 2);
    }
    // The gown, with stiff folds and a dripping hem.
    Part gown = s.form("red", 3, "47,43! 57,43! 60,52 68,64 79,75! 74,75.4 73,78.6! 69,75.8 62,78.8! 57,76.4 51,79! 45,76.6 39,78.8! 33,76 29,78.4! 27,75.6 21,75.4! 34,64 43,52", 18).as(Limb::CLOTH);
    for (auto [fold, level] : {std::pair("l:47,48,.5 40,62,1.2 31,75,1.8", 2), std::pair("l:52,50,.5 50,64,1.3 47,76,2", 2), std::pair("l:57,50,.5 62,63,1.3 69,75,2", 1), std::pair("l:46,48,.4 36,63,.8 25,75,1.2", 4),
                               std::pair("l:50,50,.4 46,63,1 41,76,1.4", 4), std::pair("l:55,50,.4 56,64,.9 57,76,1.3", 4)})
        gown.tone(level, fold);
    gown.tone(1, "k:22,75 30,76 38,76 46,76 54,76 62,76 72,75");
    s.dots("glowr", 3, "29,77 39,77 51,78 62,77 73,77 33,74 45,75 57,75");
    // An abbess's white panel, stained with blood from below, with the keys of the cloister.
    Part panel = s.form("white", 3, "p:50,44 55,44 60,74 49,76 48,60", 6);
    panel.tone(3, "48,78 49,62 51,67 52,58 54,66 57,62 61,78", "red").tone(2, "48,78 49,68 52,72 55,68 61,78", "red");
    // Trunk.
    Part bodice = s.form("ink", 4, "43,31 52,28 61,31 59,38 58,45 46,45 45,38", 7);
    bodice.tone(4, "k:52,33 52,43", "red").tone(4, "d:50,35 54,35 50,38 54,38 50,41 54,41", "gold");
    s.form("gold", 3, "p:45.4,43 58.8,43 59,45.6 45,45.6", 2).tone(4, "e:52,44.3,1.7,1.5", "glowr");
    s.form("white", 4, "42,32 47,27 57,27 62,32 58,35.4 52,37 46,35.4", 6).tone(3, "d:44,33 45,34 57,34", "red");
    // The outstretched arm.
    if (raises)
        s.turn(42, 44, 32, 44, 32 + up);
    s.form("red", 3, "l:44,32,3.2 34,39,3 25,35,2.6", 4);
    if (raises)
        s.turn(0, 26, 34, 28.4, 22 + up);
    s.form("red", 3, "29,33! 24,33 20,40 17,52! 22,47 24,55! 28,46 31,49! 33,41", 5).tone(2, "k:24,38 22,48|k:28,38 27,48");
    if (raises)
        s.turn(42, 44, 32, 44, 32 + up);
    s.form("pale", 4, "l:24,34.6,1.8 19,31,2", 3);
    for (const char* finger : {"l:18,30,.9 14,25,.8 14.6,20,.4", "l:17.6,30.6,.9 11,27,.8 8.6,22.6,.4", "l:17.6,31.6,.9 10,31,.8 5.6,28,.4", "l:18,32.4,.9 12,35,.8 7.4,35.4,.4", "l:19.4,30,.9 18.4,25.4,.7 20.6,22,.4"})
        s.part("pale", 5, finger, 1);
    s.dots("glowr", 2, "14,20 14,21 8,22 9,23 5,28 6,28 7,35 8,35 20,22");
    s.dots("glowr", 3, "14,36 14,38 11,33 11,37");
    s.turn(0, 0, 0, 0, up);
    // The face in a white coif.
    s.form("white", 4, "42,21 44,11 52,7.6 60,11 62,21 59,28 52,31 45,28", 8);
    s.put_over(grid(R"(
...ccddddcc...
..cdeeeeeddc..
.cdeeeeeeeddc.
.ddeeeeeeeedd.
.d##bdeeedb##d
.ddb##deed##bd
.de#qr#dd#qr#d
.deddddeeddddd
.dddqdddeddqdd
.ccdqddcdddqdc
..cdqdddddddc.
..ccddlmmldcc.
...bcddlldcb..
....bcdddcb...
.....bccb.....
)", {"pale", "", "red", "glowr"}), 46, 13 + up);
    if (raises)
        s.part("red", 1, "e:52.6,24.6,2.4,2.8", 0);
    // The crown of candles that have gone out.
    s.form("iron", 3, "p:41,12.4 52,9.4 63,12.4 63,15 52,12 41,15", 2);
    struct Candle { double x, y, h; };
    for (Candle c : {Candle{42, 12, 6}, {45.4, 11, 8}, {49, 10.2, 6.6}, {52.6, 10, 8.6}, {56, 10.4, 6}, {59.4, 11.2, 7.6}, {62.4, 12.2, 5.4}}) {
        s.part("bone", c.x < 56 ? 5 : 4, text("r:{},{},2,{}", c.x - 1, c.y - c.h, c.h), 1).tone(3, text("r:{},{},1,{}", c.x, c.y - c.h, c.h));
        s.dots("ink", 3, text("{},{}", int(c.x - 0.5), int(c.y - c.h - 1)));
    }
    s.dots("bone", 4, "43,13 49,12 57,12");
    return standing(s.clean().outline());
}

}

PICTURE(monster("gravedigger"), 0, 62) { return gravedigger(); }
PICTURE(monster("gravedigger_raise"), 0, 0) { return gravedigger(true); }
PICTURE(monster("rot_mother"), 0, 74) { return rot_mother(); }
PICTURE(monster("rot_mother_raise"), 0, 0) { return rot_mother(true); }
PICTURE(monster("blood_queen"), 0, 80) { return blood_queen(); }
PICTURE(monster("blood_queen_raise"), 0, 0) { return blood_queen(true); }
