#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The elite monsters of act 1.

PICTURE(monster("imp_overseer"), 0, 41) {
    Sprite s(58, 41);
    // Small wings, too weak to fly with.
    s.form("violet", 3, "p:17,14 8,6 5,9 6,14 4,18 9,19 16,20", 3).tone(2, "k:16,15 8,8|k:16,17 6,14|k:16,19 8,18").as(Limb::WING);
    s.form("violet", 2, "p:41,14 49,6 53,9 52,14 54,18 49,19 42,20", 3).as(Limb::WING);
    s.form("imp", 2, "l:39,17,3.6 45,22,3 41,24,2.4", 3);
    for (int x : {24, 35})
        s.form("imp", x < 30 ? 3 : 2, text("l:{},32,3.6 {},36,2.8 {},38,2.8", x, x - 0.5, x), 3).as(leg(x < 30));
    s.form("hide", 2, "p:20,38 28,38 29,40 19,40|p:32,38 39,38 41,40 32,40", 2).as(Limb::LEFT_LEG);
    s.limb(Limb::RIGHT_LEG, "r:31,38,11,3");
    Part belly = s.form("imp", 3, "17,16 24,11 34,11 41,16 42,26 38,33 29,35.4 20,33 16,26", 11);
    belly.tone(4, "23,22 28,20 34,23 33,29 27,31 23,28").tone(5, "24,23 27,21 29,22 26,25").tone(2, "d:29,28 29,29");
    // A harness with the keys of the cages.
    belly.tone(2, "l:19,14,1.3 29,24,1.3 40,30,1.3", "leath").tone(3, "l:19,13.4,.6 29,23.4,.6 40,29.4,.5", "leath");
    s.dots("gold", 4, "24,18 29,23 35,27");
    s.form("leath", 3, "p:18,31 40,31 39,35 30,37 19,35", 3);
    s.dots("iron", 4, "22,33 26,34 33,34");
    s.form("red", 3, "p:25,34 34,34 33,39 30,37 27,40 26,37", 2);
    s.form("gold", 3, "e:38,36,1.8,1.8", 2);
    s.part("gold", 4, "k:37,38 37,40|k:39,38 39,39", 0).as(Limb::BODY);
    s.form("imp", 3, "l:18,17,4.2 12,23,3.4 13,29,3", 4);
    s.part("leath", 3, "p:9,24 16,24 16,27 9.4,27", 0).tone(4, "r:9,24,4,1").tone(4, "d:11,25 14,25", "iron");
    // The head sits directly on the shoulders.
    s.form("bone", 4, "l:24,7,1.8 19,5,1.5 17.6,0.8,.5", 2);
    s.form("bone", 3, "l:37,7,1.8 42,5,1.5 43.4,0.8,.5", 2);
    s.put_over(grid(R"(
....cddddc.....
..cddeeeeddc...
.cdeeeeeeeddc..
.cdeedddedddd..
cddbbbddddbbbd.
dcd####dd####dc
dcdd#q#dd#q#ddc
.cdddddeeddddc.
.cdd.cdddcd.dc.
.bcm########mc.
.bcn#@#@#@##nb.
..bn#d####d#nb.
..bcddddddddc..
...bbcddddcb...
)", {"imp", "", "bone", "glow"}), 23, 4);
    return standing(s.clean().outline());
}

namespace {

// `up`: both fists are raised over the head for a blow.
Sprite brute(bool up) {
    constexpr int ROOM = 14;                // px above the head, for the fists
    Sprite s(72, 48 + ROOM);
    s.turn(0, 0, 0, 0, ROOM);
    const char* H = "brute";
    s.form("coal", 3, "13,20 14,11 18,13 19,6! 23,9 26,3! 30,7 34,1! 37,6 42,4! 44,10 44,20", 3);
    s.form(H, 3, up ? "l:49,16,6 58,10,5 56,0,4.4 50,-6,5" : "l:49,16,6 57,24,5 58,33,4.4 57,39,4.6", 6);
    for (int x : {28, 45})
        s.form(H, x < 30 ? 4 : 3, text("l:{},34,5.6 {},41,4.6 {},43.4,4.2", x, x, x), 5).as(leg(x < 30));
    for (int x : {28, 45})
        s.part("bone", 4, text("d:{},46 {},46 {},46", x - 3, x, x + 3), 0).as(leg(x < 30));
    Part b = s.form(H, 4, "16,15 23,8 36,6.6 47,11 51,19 50,28 46,36 36,39 24,37 18,29", 15);
    b.tone(2, "k:26,20 31,22 38,21 43,18|k:37,12 38,17 38,21").tone(3, "k:28,28 34,30 41,28|k:28,33 34,35 40,33");
    b.tone(2, "k:24,13 29,18|k:27,12 32,17|k:30,11 34,15", "red");
    s.form("canvas", 2, "p:26,34 47,33 46,41 43,38 40,43 36,39 32,42 29,38 27,41", 3);
    // The chains that he tore out of the wall.
    if (up) {
        s.form(H, 4, "l:19,17,7 11,9,5.8 14,-1,4.8 21,-6,5.6", 8);
        s.part("iron", 4, "p:8,-2 18,3 16.4,6 7,1.4|p:52,0 62,-3 62,1 53,4", 1);
        for (int i = 0; i < 5; i++)
            s.part("iron", i % 2 ? 3 : 4, text("e:{},{},1.7,1.3", 6 - i * 0.7, 3 + i * 2.4), 0);
    } else {
        s.form(H, 4, "l:19,17,7 12,26,5.8 11,34,4.8 12,40,5.2", 8);
        for (int i = 0; i < 6; i++)
            s.part("iron", i % 2 ? 3 : 4, text("e:{},{},1.6,1.2", 7.4 + i * 1.9, 32.6 + (i % 2) * 0.6), 0);
        s.part("iron", 4, "p:52,31 63,31 63,34.6 52,34.6", 1).tone(3, "r:58,31,6,4").tone(2, "k:52,34 62,34");
        for (int i = 0; i < 4; i++)
            s.part("iron", i % 2 ? 2 : 3, text("e:{},{},1.2,1.7", 61 + (i % 2) * 0.5, 36 + i * 2.7), 0);
        s.part(H, 2, "k:9,41 9,44|k:12,41 12,45|k:15,41 15,44|k:55,41 55,43|k:58,41 58,43", 0);
    }
    s.put_over(grid(R"(
....ccddddc.....
..ccdeeeeeddc...
.cddeeeeeddddc..
.cdeedddddddddc.
cddbbbbddbbbbddc
cdd###bddb###ddb
bcdd#q#dd#q#ddcb
.cddddcddcdddcb.
.lcddcd##dcddcl.
.mlc#########clm
.nm##m#m##m#m#mn
.nml#########lmn
..lcc#m#mm#m#cl.
...bcdddddddcb..
....bbcdddcbb...
)", {H, "", "bone", "glowr"}), 36, 8 + ROOM);
    return s.clean().outline();
}

}

PICTURE(monster("brute"), 72, 62) { return brute(false); }
PICTURE(monster("brute_raise"), 72, 62) { return brute(true); }
PICTURE(monster("brute_crouch"), 72, 62) { return sunk(brute(false), 50, 4); }
