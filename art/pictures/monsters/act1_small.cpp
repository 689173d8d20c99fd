#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The small monsters of act 1: imps, hounds, bats.

PICTURE(monster("imp"), 0, 20) { return imp("imp", "bone", "violet"); }

PICTURE(monster("red_imp"), 0, 23) {
    // Long horns, no wings, crouched to leap.
    return figure(R"(
...i.............i...
..hi.............ih..
..hih...........hih..
..ghih...ddd...hihg..
...ghihcdeeedchihg...
....gghdeeeeddhgg....
..c..ccdeeeeeddc..c..
..dcccdeeeeeeedddcd..
...dccdd##dd##ddccc..
.....ccd#q#d#q#dc....
.....cddddccdddcc....
.....cd#j#j#j#dcb....
...ccccd######dccc...
..cdedccdccccdccddc..
..deedccdeeeddccddc..
..cddcbcdeeeedcbcdc..
...dc..ccddddcc..dc..
..cdc..kllllllk..cdc.
......cckmllmkcc.....
.....cdc.klk.cdc.....
....bcdcb...bcdcb....
)", {"imp", "gold", "leath", "glow"}).limb(Limb::ARM, "r:0,14,6,5").limb(Limb::LEFT_LEG, "r:0,19,10,4").limb(Limb::RIGHT_LEG, "r:13,19,10,4");
}

namespace {

// An imp with a bone mask and feathers.
Sprite shaman(const char* hide, const char* robe, const char* feathers, const char* mask) {
    return grid(R"(
......p.q..p..q......
......qpr.qr.prq.....
.......qrqrrqrq......
.......pqrrrrqp......
....h..lmnnnnml..h...
....ghlmnooooonmhg...
..c..glnooooooonl.c..
..dc.cmn###o###nccd..
...dccmn#v#o#v#ncdc..
....cccmnnn#nnnlcc...
......clm#n#n#mlc....
.....fgclmnnnmlcgf...
....fghicllllcihhgf..
...cfghiiuwuwuihhgfc.
..cdcghiihuwuhihhgcdc
..dcfghihhihhhihhgfdc
..c.fghihhihhhihhgf..
....fghhghihhghhhgf..
...fghihghihhgghhhgf.
...fghhgfghhgfghhhgf.
....cdc.fgf.f..cdc...
)", {hide, robe, mask, feathers, "glow"}).limb(Limb::CLOTH, "r:5,14,12,7").limb(Limb::LEFT_LEG, "r:3,20,4,1").limb(Limb::RIGHT_LEG, "r:14,20,5,1");
}

}

PICTURE(monster("imp_shaman"), 0, 23) {
    Sprite s = shaman("imp", "canvas", "teal", "bone");
    return s.crop(-1, -1, s.width() + 2, s.height() + 2).outline();
}

PICTURE(monster("blood_shaman"), 0, 26) {
    Sprite s(23, 26);
    s.part("bone", 4, "l:5,8,1.2 2.6,5,1 3,1.6,.4|l:17,8,1.2 19.4,5,1 19,1.6,.4", 0).tone(5, "d:2,4 2,5").tone(3, "d:19,5 18,6");
    s.put_over(shaman("hide", "red", "fire", "bone"), 1, 4);
    return s.outline();
}

PICTURES {
    add_hound("hound", [](bool runs) { return hound("hound", "ember", "bone", runs); });
    add_hound("plague_hound", [](bool runs) {
        Sprite s = hound("belly", "hide", "bone", runs);
        // Boils on its side.
        for (auto [x, y] : {std::pair(6, 6), std::pair(10, 8), std::pair(14, 6), std::pair(8, 10)}) {
            s.part("poison", 3, text("r:{},{},2,2", x, y));
            s.dots("poison", 5, text("{},{}", x, y));
        }
        return s;
    });
}

namespace {

Sprite jackal(bool runs) {
    Sprite body = grid(R"(
..................d..d...
.................cd.cd...
..d..d..d..d..d..cedceed.
d..cdccdccdccdcceddeeeeed
cd.deeddeeddeeddeedde##ed
.cddd.#d.#d.#d.#.ceed*#dde
...dd.d.d.d.d.d...cdedddd#
...cd.d.d.d.d.cd..#cd#d#d.
...dd.cd.d.d.cde...c###...
...dec.c.c.c.ced...cd#d#..
..cd.cd.......ddc...cddc..
)", {"bone", "ember", "bone"});
    Sprite legs = grid(runs ? R"(
.cd.cd.........dcdd.......
cd...cd..........cd.cdd...
d....d............d...cd..
.....cd............d......
)" : R"(
..dc..d.......d.dc........
..cd..cd.....cd..d........
...d...d.....d...cd.......
..cdd.cdd...cdd..cdd......
)", {"bone"});
    four_legs(legs, 5, 11, 16);
    Sprite s(28, 17);
    s.put(body, 1, 1);
    s.put(legs, 1, 12);
    return s.outline();
}

}

PICTURES { add_hound("bone_jackal", jackal); }

namespace {

Sprite bat(const char* hide, const char* eyes) {
    return figure(R"(
.c....c.
.dc..cd.
.dddddd.
cdeeeddc
d#qde#qd
cddddddc
cd@dd@dc
.cdccdc.
..bddb..
...bb...
)", {hide, "", "", eyes});
}

}

PICTURE(monster("bat"), 0, 12) { return bat("shadow", "glow"); }
PICTURE(monster("vampire_bat"), 0, 13) {
    Sprite s = figure(R"(
.d....d.
.dc..cd.
cddddddc
cdeeeddc
d#qde#qd
cddddddc
bd@##@dc
bc@kk@cb
.bcllcb.
..bllb..
...bb...
)", {"imp", "", "red", "glow"});
    return s;
}
PICTURE("assets/placeholder/monsters/parts/bat_wing.png", 0, 0) {
    // The root of the wing is at 1, 8. The game mirrors the wing for the other side and moves it.
    return figure(R"(
.......ee......
....eeeeeee....
..eeedddedeee..
.eeddedddeddeee
.eddedddeddded.
eddcedddedddee.
edccedccedcced.
.c.cc.cc.cc..e.
..............e
)", {"violet"});
}

// A boil on the rot mother's side.
PICTURE(monster("pustule"), 0, 14) {
    Sprite s(18, 14);
    s.form("hide", 3, "3,13! 3.6,7 9,2.4 14.4,7 15,13!", 7);
    s.form("sick", 4, "5,10 6,5.4 9.4,3.4 12.4,6 13,10 9,11.6", 5);
    s.dots("sick", 5, "7,5 8,5 7,6");
    s.dots("red", 3, "3,10 4,11 14,9 13,11 12,12 6,12");
    return s.outline();
}
