// The bosses of act 2: of the river, the ditch and the palace.

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// With `raises` each boss is painted in the pose before a heavy blow.
namespace {

// Drown Hook, a drowned ferryman who pulls people out of the water with his hook.
Sprite drown_hook(bool raises = false) {
    const int up = raises ? 6 : 0;
    Sprite s(92, 66 + up);
    s.turn(0, 0, 0, 0, up);
    const char* SKIN = "corpse";
    constexpr double X = 46;
    // A cloak of reeds in several layers, with uneven ends.
    auto reeds = [&](double y, double high, double top, double hem, int level) {
        std::string cape = text("{},{}! {},{}", X - top, y, X + top, y), lit, dark;
        for (int i = 0; i < 13; i++) {
            double k = 1 - i / 6.0, end = y + high - k * k * 5 + (i % 2 ? 0 : 4.4 - i % 3);
            cape += text("! {},{}", X + k * hem, end);
            (i % 3 ? dark : lit) += text("k:{},{} {},{}|", int(X + k * top * .8), int(y) + 3, int(X + k * hem * .93), int(end) - 2);
        }
        lit.pop_back();
        dark.pop_back();
        s.form("sand", level, cape + "!", 9).as(Limb::CLOTH).tone(level - 2, dark).tone(level + 1, lit);
    };
    // Things he pulled from the water hang on his back: left boots, a cradle, a rope.
    s.form("canvas", 2, "9,45! 8,25 16,14 29,14 35,30 31,48!", 9).tone(4, "k:8,27 34,21|k:8,36 34,31|k:9,45 32,41|k:13,18 17,46|k:21,14 25,47", "leath");
    for (auto [x, y, l] : {std::tuple(10, 46, 4), std::tuple(18, 51, 3), std::tuple(26, 48, 4)})
        s.form("leath", l, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 2, y - 6, x + 2, y - 6, x + 2, y - 1, x + 5, y + 1, x + 5, y + 3, x - 2, y + 3), 2);
    s.form(SKIN, 3, raises ? "l:57,30,4.4 71,27,3.6 77,14,3 78,9,2.8" : "l:57,30,4.4 67,36,3.4 61,36.6,3", 4);
    for (bool near : {false, true}) {  // the colour shows how high the water stood on his legs
        double x = near ? 40 : 52;
        s.form(SKIN, near ? 4 : 2, text("l:{},48,3.8 {},58,3 {},63,2.8|l:{},64,2.2 {},64.4,1.8", x, x, x, x, x + 4), 3).as(leg(near));
        s.form("teal", near ? 3 : 2, text("p:{},46 {},46 {},56 {},57 {},56", x - 5, x + 5, x + 4.6, x, x - 4.6), 4).as(leg(near));
    }
    reeds(40, 16, 10, 15, 3);
    s.form("canvas", 4, "l:36,43,1.5 47,46,1.6 58,43,1.5", 2).tone(2, "d:39,44 42,45 45,46 48,46 51,45 54,45");
    s.form("bronze", 4, "p:50,46 56,46 58.6,54 47.4,54", 3).tone(5, "k:50,47 49,51");               // the ferry bell
    s.part("bronze", 2, "e:53,55.4,1.6,1.5", 0);
    if (raises)
        s.turn(118, 36, 31, 33, 30 + up);
    s.form(SKIN, 4, "l:36,31,4.6 27,40,3.6 26,48,2.9", 4).tone(2, "k:24,42 28,43|k:24,45 28,46", "teal");
    for (auto finger : {"l:24.6,50,1.3 22,55,.7", "l:26.4,51,1.3 26,57,.7", "l:28,50,1.2 29.6,55,.7"})
        s.part(SKIN, 4, finger, 1);
    s.turn(0, 0, 0, 0, up);
    reeds(25, 16, 9, 18, 4);
    s.put_over(grid(R"(
..cdddddddc..
.cdeeeeeddddc
.cbbbdddbbbdc
.d##*#dd##*#d
.cd##ddd###dc
.cdddddeeddc.
.ghcddddddhg.
.hihh####hih.
.gihi#d#dihg.
..hiihhhiih..
..gh.ihih.h..
...h..h.i.h..
...g..h..g...
......g......
)", {SKIN, "leaf"}), 42, 21 + up);
    // A wide hat of reeds, with water weeds hanging from it.
    Part hat = s.form("sand", 4, "21,20! 34,11 47,2 49,2 62,11 75,20! 62,21.4 48,21.6 34,21.4", 9);
    hat.tone(2, "k:47,4 30,19|k:48,4 48,21|k:49,4 66,19|k:47,4 39,20|k:49,4 57,20").tone(3, "k:27,18 69,18|k:36,12 60,12").tone(5, "k:44,5 28,17");
    s.part("leaf", 4, "l:26,20,1.1 24,28,.9 26,35,.4|l:70,20,1.1 72,27,.8 70,33,.4|l:63,21,.8 64,27,.5", 1);
    return standing(s.clean().outline());
}

// Iron Jaw, a drowned man who has held the chain of the sluice in his teeth for eleven years. His body has grown
// around the iron.
Sprite iron_jaw(bool raises = false) {
    const int up = raises ? 18 : 0;
    Sprite s(116, 70 + up);
    s.turn(0, 0, 0, 0, up);
    const char* SKIN = "corpse";
    constexpr double X = 58;
    // The chain from his jaw to his fist. Its links are seen from the front and from the side in turn.
    auto chain = [&](double side) {
        constexpr int LINKS = 10;
        for (int i = 0; i < LINKS; i++) {
            double k = double(i) / (LINKS - 1), x = X + side * (19 + 19 * k), y = 38 + 14 * k + 38 * k * (1 - k);
            if (raises)
                x = X + side * (19 + 21 * k), y = 38 - 36 * k;           // the chain is taut
            if (i % 2)
                s.form("iron", 3, text("e:{},{},1.4,2.4", x, y), 1);
            else
                s.form("iron", 4, text("e:{},{},2.9,3.1|-e:{},{},.9,1.1", x, y, x, y), 1);
        }
    };
    // Bars of the gate that he tore out stick in his body.
    for (auto bar : {"l:40,22,2 31,2,1.7", "l:50,18,2 46,1,1.7", "l:70,18,2 76,4,1.7"})
        s.form("rust", 3, bar, 2);
    s.form(SKIN, 2, "24,46! 24,30 32,17 45,11 58,9 73,11 85,18 93,31 92,46!", 12);  // his back is higher than his head
    s.part("leaf", 4, "38,14! 46,10 58,8 70,10 78,14! 77,24 74,19! 71,29 67,20! 63,27 59,19! 54,28 51,19! 46,27 44,19! 40,25", 1).tone(5, "k:40,15 47,12 58,10|k:46,14 46,22|k:54,13 54,23");
    for (auto [x, y, r] : {std::tuple(33, 21, 3.2), std::tuple(39, 17, 2.2), std::tuple(83, 20, 2.6)}) {
        s.form("bone", 3, text("e:{},{},{},{}", x, y, r, r * .9), 2);                             // barnacles
        s.part("ink", 0, text("e:{},{},{},{}", x, y - .4, r * .36, r * .34), 0);
    }
    s.form(SKIN, 3, "30,34 38,26 78,26 86,34 84,50 74,57 42,57 32,50", 15);
    for (int side : {-1, 1}) {                         // legs set wide apart
        double x = X + side * 15;
        int light = side < 0 ? 4 : 3;
        s.form(SKIN, light, text("l:{},50,8.4 {},60,6.6|l:{},65,4.4 {},65.4,4.2", x - side, x + side, x - side * 4, x + side * 7), 6).as(leg(side < 0));
        s.form("iron", light, text("p:{},57 {},57 {},61.4 {},61.4", x - 7 + side, x + 7 + side, x + 7.4 + side, x - 7.4 + side), 2).as(leg(side < 0));
        for (double toe : {-3.0, 2.0, 7.0})
            s.part("bone", light, text("e:{},68,1.9,1.7", x + side * toe), 1).as(leg(side < 0));
    }
    s.form("leath", 3, "p:34,49 82,49 80,54 67,55 64,60 61,59 58,63 55,60 52,61 49,55 36,54", 3).tone(4, "k:35,50 81,50", "rust");
    for (bool near : {false, true}) {                  // fists that pull at the chain
        double side = near ? -1 : 1;
        auto at = [&](double x) { return X + side * x; };
        s.form(SKIN, near ? 4 : 2, raises ? text("l:{},26,10.4 {},23,9 {},11,7 {},4,7", at(33), at(44), at(48), at(47)) : text("l:{},24,10.4 {},33,9 {},42,7 {},48,7", at(33), at(44), at(47), at(46)), 10);
        if (raises)
            s.turn(180, at(46), 54, at(46), up - 5);
        s.form("iron", near ? 4 : 3, text("p:{},39 {},39 {},46 {},46", at(54.4), at(39), at(38.4), at(54)), 3);
        s.form(SKIN, near ? 4 : 3, text("e:{},54,9.4,7.8", at(45.6)), 7);
        for (double x : {40.6, 45.0, 49.4})
            s.part(SKIN, near ? 2 : 1, text("l:{},54,.6 {},61,.6", at(x), at(x + .6)), 0);
        s.turn(0, 0, 0, 0, up);
        s.part("grass", near ? 4 : 3, text("l:{},17,1.5 {},28,1.2 {},38,.6|l:{},18,1.2 {},26,1 {},32,.5", at(37), at(42), at(40), at(31), at(33), at(32)), 1);
    }
    chain(-1);
    chain(1);
    s.put_over(mirrored(grid(R"(
.............bcdddde
...........bcddeeeee
..........bcddeeeeee
.........bcdddeeeede
........bcdddddddddd
........bcdeeeeedddd
........bceeeeeeeedd
........bc##deeeeeec
........bc###bdeeeec
........bcb##**#bdec
........bccb##**#bdc
........bcccb####cdc
.......fbcddccccdddd
.....fghbcddddd##ddc
..ffghhgbccddddccccc
.fghhg##############
fghiig##jjjji####jjj
fghiig##jjjji####jjj
fghiig###jji#####jjj
fghiig###jji######jj
fghiig###jji######jj
fghiig####j###j####j
fghiig#j##j###j####j
fghiigjji####jji####
fghiigjji####jji###i
ghiiigjjji##jjjji##i
ghiiijjjjijjjjjjiijj
ghijjjiiiiiiiiiiiiii
ghiiiijiiiiijiiiiiji
.ghiiiiiiihiiiiiihii
.fghhmiiiiiiiimiiiii
..fghhhhhmhhhhhhhmhh
...fgghhhhhhhhhhhhhh
....ffgggghhhhmhhhhh
......fffggggggggggg
)", {SKIN, "iron", "rust"}), true), int(X) - 19, 12 + up);
    return standing(s.clean().outline());
}

// The bone king, who calls the roll of his drowned city every night.
Sprite bone_king(bool raises = false) {
    const int up = raises ? 4 : 0;
    Sprite s(108, 88 + up);
    s.turn(0, 0, 0, 0, up);
    constexpr double X = 54;
    // The remains of a coronation robe, with a hem torn by the river.
    Part robe = s.form("blue", 2, "38,30! 46,27 62,27 70,30! 77,52 90,78! 85,77 84,85! 78,80 75,87! 69,81 64,86! 54,80 44,86! 39,81 33,87! 30,80 24,85! 23,77 18,78! 31,52", 14).as(Limb::CLOTH);
    robe.tone(1, "l:39,44,.6 34,62,1.4 29,80,1.8|l:69,44,.6 74,62,1.4 79,80,1.8|l:46,52,.5 43,70,1 41,82,1.2|l:62,52,.5 65,70,1 67,82,1.2").tone(3, "l:36,44,.5 30,62,1 24,76,1").tone(4, "l:33,40,.4 25,62,.7 20,76,.7");
    robe.tone(3, "k:20,74 26,79|k:26,79 32,79|k:76,79 82,79|k:82,79 88,74", "gold");
    for (int side : {-1, 1}) {                                     // legs of bare bone with golden greaves
        double x = X + side * 6;
        s.form("bone", side < 0 ? 4 : 3, text("l:{},52,2.4 {},66,1.7 {},84,1.9|l:{},86,1.8 {},86.4,1.4", x, x + side, x + side, x + side, x + side * 4), 2).as(leg(side < 0));
        s.form("gold", side < 0 ? 3 : 2, text("p:{},66 {},66 {},81 {},81", x - 3 + side, x + 3.4 + side, x + 2.4 + side, x - 2.2 + side), 3).as(leg(side < 0));
    }
    Part apron = s.form("sea", 3, "47,50! 61,50! 62,66 60,80! 57,74 54,84! 51,74 48,80! 46,66", 6).as(Limb::CLOTH);
    apron.tone(2, "k:51,53 50,73|k:57,53 58,73").tone(4, "d:54,57 51,60 54,60 57,60 52,61 54,61 56,61 52,62 53,62 54,62 55,62 56,62", "gold");
    // Ribs, with a light in place of the heart.
    s.part("ink", 0, "41,31 54,27 67,31 67,42 61,50 47,50 41,42", 1);
    s.part("glowb", 1, "e:54,39,6,6.4", 0).tone(2, "e:53.6,38.6,4,4.4").tone(4, "e:53.4,38,2,2.4");
    s.part("bone", 3, "r:53,29,2,21", 0);
    for (int i = 0; i < 5; i++) {
        double y = 31 + i * 3.9, w = 13.4 - i * 1.5;
        for (int side : {-1, 1})
            s.part("bone", side < 0 ? 5 : 3, text("l:{},{},1.2 {},{},1.1 {},{},.8", X + side * w, y + 2.6, X + side * w * .64, y + .2, X + side * 1.4, y + .6), 0);
    }
    s.form("gold", 3, "p:44,49 64,49 65,53.4 43,53.4", 2).tone(4, "e:54,51,2.6,2", "glowb");
    // The right hand holds the sword, the left one the roll, which is longer than he is tall.
    s.form("bone", 3, raises ? "l:70,33,2.4 83,28,2 88,12,1.9" : "l:70,33,2.4 78,42,2 69,43,1.9", 2);
    s.form("gold", 3, raises ? "l:84.6,23,3 86.4,18,2.8" : "l:77,41,3 73,42.6,2.8", 3);
    s.form("bone", 4, raises ? "l:38,33,2.6 27,28,2 21,16,1.8" : "l:38,33,2.6 28,42,2 23,38,1.8", 2);
    s.form("gold", 4, raises ? "l:25.4,25,3 23,20.4,2.8" : "l:30,40.6,3 27,42,2.8", 3);
    if (raises)
        s.turn(6, 22, 38, 20, 16 + up);
    Part roll = s.form("canvas", 5, "14,32! 27,34! 26,46 22,58 24,70 19,80! 8,79! 12,69 10,58 13,46", 4);
    for (int i = 0; i < 12; i++)
        roll.tone(2, text("k:{},{} {},{}", 14 - i % 3 % 2 - (i > 4 && i < 8) * 2, 37 + i * 3, 22 - i * 3 % 4 - (i > 4) * 1, 37 + i * 3));
    s.form("canvas", 4, "l:8,80,2.4 20,81,2.4", 2);
    s.form("canvas", 4, "l:13,32,2.2 27,33.6,2.2", 2).tone(2, "k:14,33 26,35");
    for (auto finger : {"l:24,37,1.2 21,33,.9", "l:24,39,1.2 20,37,.9", "l:24,40.4,1 21,40.6,.8"})
        s.part("bone", 4, finger, 1);
    s.turn(0, 0, 0, 0, up);
    for (int side : {-1, 1}) {                                     // golden shoulder plates with water weeds on them
        s.form("gold", side < 0 ? 4 : 2, text("{},27! {},23 {},28 {},37! {},35", X + side * 11, X + side * 18, X + side * 23, X + side * 22, X + side * 13), 5);
        for (double x : {14.6, 19.4})
            s.form("bone", side < 0 ? 4 : 3, text("l:{},26,1.7 {},16,.4", X + side * x, X + side * (x + 2.4)), 2);
    }
    s.form("leaf", 5, "34,33! 39,27 47,24 61,24 69,27 74,33! 75,44! 71,38 69,47! 66,36 62,40! 60,32 54,30 48,32 46,40! 42,36 39,48! 37,38 33,45!", 5).tone(3, "k:38,30 37,36|k:43,28 42,35|k:65,28 66,35|k:71,31 71,37").tone(4, "k:40,28 39,40|k:46,27 45,33|k:68,29 68,41", "grass");
    s.put_over(grid(R"(
...cdddeeddddc...
..cdeeeeeeeeddd..
.cdeeeeeeeeeeddc.
.deeeeeeeeeeeddd.
.dee####ee####dd.
.de##*p##d##*p#c.
.dde#pp#dd#pp#dc.
.cddd##de#d##dcc.
..cddddd##ddddb..
...cdeed##dedcb..
...b#d#e#e#d#cb..
...b#e#d#d#e#cb..
....bcddddddcb...
.....bbcccbbb....
)", {"bone", "", "", "glowb"}), int(X) - 8, 14 + up);
    Part crown = s.form("bone", 4, "p:42,19 38,4 45,11 46,1 51,9 54,-2 57,9 62,1 63,11 70,4 66,19 54,16", 5);
    crown.tone(3, "p:58,0 71,0 67,20 58,18").tone(2, "k:46,10 47,16|k:54,8 54,15|k:62,10 61,16");
    s.form("gold", 4, "p:41.6,16.4 54,13.6 66.4,16.4 66.4,20 54,17 41.6,20", 2).tone(4, "d:47,17 54,15 60,16", "glowb");
    return standing(s.clean().outline());
}

}

PICTURE(monster("drown_hook"), 0, 66) { return drown_hook(); }
PICTURE(monster("drown_hook_raise"), 0, 0) { return drown_hook(true); }
PICTURE(monster("iron_jaw"), 0, 70) { return iron_jaw(); }
PICTURE(monster("iron_jaw_raise"), 0, 0) { return iron_jaw(true); }
PICTURE(monster("bone_king"), 0, 88) { return bone_king(); }
PICTURE(monster("bone_king_raise"), 0, 0) { return bone_king(true); }

PICTURE(monster("bone_cage"), 0, 34) {
    Sprite s(40, 34);
    s.part("glowg", 1, "e:20,30,14,3", 0);
    for (double x : {5.0, 10.4, 16.0, 24.0, 29.6, 35.0})
        s.form("bone", x < 20 ? 4 : 3, text("l:{},32,1.6 {},20,1.7 {},9,1.3 {},3,.5", x, x + (x - 20) * 0.16, x + (20 - x) * 0.14, x + (20 - x) * 0.5), 2);
    s.form("bone", 4, "l:4,18,1.1 20,21,1.2 36,18,1.1", 2);
    return standing(s.clean().outline());
}
