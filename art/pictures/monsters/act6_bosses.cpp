// The three bosses of the mountain: a guide, a wolf and a merchant.

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Vasily the guide, who holds his lamp up for those behind him and carries a child on his back. `raises`: he also
// lifts the axe.
namespace {

Sprite vasily(bool raises = false) {
    const int up = raises ? 10 : 0;
    Sprite s(92, 62 + up);
    s.turn(0, 0, 0, 0, up);
    // The sleeping child, with its hood, on his back.
    s.form("dusk", 4, "20,25! 15,30 13,40 18,49 30,50! 34,30", 8);
    s.form("cold", 2, "e:21,19,7.4,7", 6).tone(4, "k:15,17 17,13 21,12");
    s.form("ice", 4, "e:22,20.6,4.6,4.6", 3);
    s.part("ink", 1, "k:19,21 20,21|k:24,21 25,21", 0);
    s.part("cold", 5, "p:15,46 16,53 18,47|p:20,49 21,55 23,49|k:14,33 13,39", 0);
    // Felt boots that stand deep in the snow.
    for (int x : {38, 53})
        s.form("leath", x < 45 ? 4 : 3, text("p:{},48 {},48 {},60.6 {},60.6", x - 5, x + 5, x + 7, x - 5), 4).as(leg(x < 45));
    s.form("fur", 3, "l:57,25,6 66,24,4.8 70,17,3.9", 5);
    Part coat = s.form("fur", 4, "29,27! 36,20 54,20 60,27! 60,38 64,49 66,55! 60,52.6 56,57! 50,53 45,57.6! 39,53.4 34,57! 30,52.6 25,55! 28,42", 12).as(Limb::CLOTH);
    coat.tone(2, "k:46,22 46,54").tone(3, "k:36,40 33,53|k:55,40 58,52|k:41,42 40,54").tone(5, "k:31,27 30,38");
    s.part("white", 4, "l:45,23,1.6 44.6,40,1.6 43,54,1.6", 1).tone(3, "k:46,24 46,54").as(Limb::CLOTH);
    s.form("red", 3, "p:29,37.6 60.6,37.6 61.4,42 28.4,42", 3).tone(4, "r:29,37,18,1");
    s.part("red", 3, "p:51,41 55.4,41 54,52 50.6,50", 1).tone(2, "k:53,42 52,51");
    s.form("fur", 4, raises ? "l:33,28,6.4 21,31,5.2 11,22,4.2" : "l:33,27,6.4 25,35,5.2 25,43,4.2", 6).as(Limb::ARM);
    s.form("leath", 4, raises ? "e:9,18,4.2,3.8" : "e:25.4,46,4.2,3.8", 3).as(Limb::ARM);
    // The axe.
    raises ? s.turn(8, 0, 0, 9, 10 + up) : s.turn(-148, 0, 0, 25, 46);
    s.form("wood", 4, "p:-1.2,-13 1.2,-13 1.4,11 -1.4,11", 1).as(Limb::ARM);
    s.form("steel", 4, "1,-14! 2,-7.4! 9,-4.4! 10.6,-11 8.6,-17!", 2).as(Limb::ARM).tone(5, "l:9,-5,.7 10,-11,.7 8.6,-16,.6");
    s.turn(0, 0, 0, 0, up);
    s.form("leath", 4, raises ? "l:7.6,16.6,2.2 10.4,18.6,2" : "l:24,44,2.2 27,47,2", 1).as(Limb::ARM);
    // The lamp, the only warm light on him.
    s.form("leath", 4, "e:70.6,13.6,3.8,3.8", 3);
    s.part("iron", 4, "k:70,17 70,20|k:74,17 74,20|k:70,16 74,16", 0);
    s.form("iron", 3, "p:72,17 79,23 65,23", 2);
    s.form("iron", 3, "p:66,23 78,23 79,37 65,37", 2);
    s.part("glow", 3, "r:67,24,10,11", 0).tone(4, "e:72,30,4,5").tone(5, "72,25! 74.4,30 72,33.6 69.6,30");
    s.part("iron", 2, "r:71.6,24,1,3|r:65,35,14,2", 0);
    // A fur collar, snow on his shoulders, ice in his beard.
    s.form("white", 4, "30,26! 36,19 45,17.6 54,19 60,26! 52,29 45,30 37,29", 4).tone(5, "l:33,24,1 38,20,1");
    s.put_over(grid(R"(
.....kllmmmmllk.....
...kllmnnnnnnmmlk...
..klmnnoooonnnnmlk..
.klmnoffgghhggfnmlk.
.lmnofghhiihhhgfnml.
klmofgccddddddcgfmlk
klmogcddddddddddgoml
lmnfhbbbbddddbbbbhfm
lmnfhb###bddb###bhfm
lmnfhc#*#dddd#*#chfm
lmnfhcdddddddddcchfm
klmfhccdddeedddcihfm
klmfhiijddeedjjiihml
.lmfghijjjddjjjihgml
.klfghij######jihglk
..kmghiijj##jjiihmk.
...kghijjjjjjjjihk..
....hiij.ijjj.iih...
....hij..ijji..jh...
.....j....jj....j...
..........j.........
)", {"ice", "white", "fur"}), 35, 1 + up);
    s.part("cold", 5, "p:34,56 36,60 38,56|p:43,57 45,61 47,57|p:55,57 56.4,60 58,56|p:62,55 63.6,60 65,55", 0);
    return standing(s.clean().outline());
}

}

PICTURE(monster("vasily"), 0, 62) { return vasily(); }
PICTURE(monster("vasily_raise"), 0, 0) { return vasily(true); }

// Whitethroat, the last wolf of a pack. A cut snare hangs from its neck.
PICTURES {
    static const auto PAINT = [](bool runs) {
        Sprite s(96, 54);
        auto leg_ = [&](double x, double knee, double out, int level, bool left, bool hind) {
            double f = runs ? out : 0;
            s.form("gfur", level, hind ? text("l:{},28,6 {},36,3.4 {},42,2.2 {},49,2 {},51,2.3", x, x - knee + f * .3, x - knee - 1.6 + f * .7, x - knee + .4 + f, x - knee + 2.8 + f)
                                       : text("l:{},28,5.6 {},37,3 {},44,2.2 {},49.4,2 {},51,2.3", x, x + .6 + f * .4, x - .4 + f * .8, x + f, x + 2.6 + f), 3).as(leg(left));
        };
        leg_(62, 0, 13, 2, false, false);
        leg_(29, 5, -11, 2, false, true);
        // The bushy tail with a white end.
        s.form("gfur", 3, runs ? "18,20! 10,16 3,18 1,23! 8,25 17,27!" : "19,19! 11,20 5,27 3,37 5,44! 10,38 14,31 20,27!", 4);
        s.form("white", 3, runs ? "5,17 1,20 1,23! 7,23" : "4.4,36 4.6,44! 9,39 8.4,34", 3);
        Part body = s.form("gfur", 3, "15,24 19,16 30,13.6 42,14 52,10 63,10 70,18 69,30 62,37 54,36 44,31 34,30.6 26,34 17,32", 11);
        body.tone(2, "k:37,18 36,28|k:41,18 40,28|k:45,17 45,29|k:49,17 49,31");             // its ribs are visible
        body.tone(4, "l:24,15.4,1 40,15.4,1.2");
        leg_(24, 5, -16, 3, true, true);
        leg_(56, 0, 17, 3, true, false);
        // The raised hair on its back, white with frost.
        s.form("gfur", 4, "22,18! 27,9! 31,14 36,6! 40,12 46,2.6! 50,9 57,.8! 60,7 68,3! 70,13 62,19 48,18 34,19", 4);
        s.part("white", 4, "k:27,10 28,13|k:36,7 37,10|k:46,4 47,8|k:57,2 58,6|k:67,4 67,8|l:30,14.6,.7 35,12,.6|l:51,9.6,.7 55,7,.6", 0);
        // The white throat that gives it its name.
        s.form("white", 5, "64,15! 73,18 79,24 80,30! 76,31 76,38! 71,35 68,42! 65,36 60,39! 61,30 59,24", 6).tone(3, "k:68,22 66,33|k:72,24 71,33|k:76,26 75,31");
        s.part("sand", 4, "l:60,21,1 66,27,1.1 74,27,1 78,22,.9", 1).tone(2, "d:62,23 65,26 69,27 73,27 76,24");
        s.part("sand", 3, "l:66,28,.9 65,34,.8 67,38,.7", 1);
        // The head: low, and wide between the ears.
        s.form("gfur", 3, "p:67,11 65.6,1 73,7", 2);
        s.form("red", 3, "p:78,27 90,24.6 88,29.6 80,31", 1).tone(1, "p:77,26 90,24 88,27 79,28.4");
        s.form("gfur", 3, "75,27! 78,31 86,30.6 89,28! 88,32 82,35 75,33", 2);
        s.form("gfur", 4, "66,14 70,8 77,8 82,12 87,16 93,19 94,23 90,25.4 82,25.8 75,27 68,23", 5);
        s.form("gfur", 4, "p:71,10 73.4,.6 76,5 77.4,4 79,10", 1).tone(2, "p:74,9 74.6,4 76.6,9");  // a torn ear
        s.part("white", 4, "l:77,24,1.2 83,23.4,1 88,22.8,.8", 0);
        s.part("ink", 0, "e:93,20.4,1.8,1.5|p:77,13 84,16 83,18 78,16.6|k:82,25 91,24", 0);
        s.part("glowb", 4, "d:80,15 81,16", 0).tone(5, "d:81,15");
        s.part("red", 3, "l:74,12,.5 79,19.6,.6|k:76,20 79,22", 0);                                             // a scar across the eye
        s.part("white", 5, "p:80,25 81.6,25 81,29.4|p:84,24.8 85.4,24.6 84.8,27.6|p:88,24.4 90,24 89.2,29|p:82,31.4 83.4,31.2 82.8,28|p:86.4,31 87.8,30.4 87.6,27", 0);
        return s.clean().outline();
    };
    add_picture(monster("whitethroat"), 96, 54, [] { return Picture(PAINT(false)); });
    add_picture(monster("whitethroat_charge"), 96, 54, [] { return Picture(PAINT(true)); });
    add_picture(monster("whitethroat_crouch"), 96, 54, [] { return Picture(sunk(PAINT(false), 40, 6)); });
}

// Kamen the merchant, whose coat is lined with coins. The ice of the lake holds his legs. `raises`: he lifts his
// purse to strike.
namespace {

Sprite kamen(bool raises = false) {
    const int up = raises ? 8 : 0;
    Sprite s(98, 66 + up);
    s.turn(0, 0, 0, 0, up);
    // His cargo: crates, a carpet, a lamp that has gone out.
    s.form("wood", 3, "p:16,20 40,18 42,44 18,46", 4).tone(1, "k:17,28 41,26|k:17,37 41,35").tone(4, "k:17,21 39,19");
    s.form("canvas", 3, "60,18! 74,12 82,19 84,34 80,46 64,46!", 8).tone(1, "l:64,30,.7 84,28,.7|l:73,13,.7 75,46,.7");
    s.form("wood", 4, "p:22,7 38,5 39,19 23,20", 3).tone(2, "k:23,13 38,11|k:30,6 31,19");
    s.form("teal", 3, "l:60,12,4.4 80,9,4.4", 3).tone(4, "k:61,10 79,7").tone(1, "e:81,9,2,3");
    s.part("iron", 3, "k:14,22 14,26", 0);
    s.form("iron", 3, "p:11,26 18,26 19,36 10,36", 2).tone(0, "r:12,28,5,6");
    s.part("white", 4, "p:22,7 38,5 38,6.6 30,8 22,9|p:60,8 78,4.6 80,6 70,8 60,10|p:61,18 73,12 80,16 72,15", 0);
    // The arm that strikes.
    if (raises)
        s.turn(-152, 71, 29, 74, 26 + up);
    s.form("violet", 3, "l:66,27,8 77,36,6.6 79,45,5.6", 6).as(Limb::ARM);
    s.form("fur", 4, "l:73.6,45,2.6 84,46.4,2.6", 2).as(Limb::ARM);
    s.form("leath", 3, "74,47 84,47 86,53 82,57 76,57 73,53", 4).as(Limb::ARM).tone(1, "k:77,53 77,56|k:80,53 80,56");
    s.turn(0, 0, 0, 0, up);
    for (int x : {39, 61}) {
        s.form("leath", 3, text("l:{},46,8 {},65,7", x, x), 6).tone(1, text("l:{},50,8 {},53,8", x, x));
        s.form("fur", 4, text("l:{},56,1.8 {},56,1.8", x - 6, x + 6), 2);
    }
    Part coat = s.form("violet", 3, "27,25! 34,17 65,17 72,25! 75,38 73,48! 62,52 50,50.6 37,52 25,48! 23,38", 15);
    coat.tone(2, "k:31,34 29,50|k:69,34 71,49");
    // The lining of coins shows where the coat is open.
    s.form("gold", 2, "44,24! 55,24! 61,38 62,51! 50,49 38,51! 38,38", 9);
    for (int y = 27; y < 51; y += 4)
        for (int x = 39 + y / 4 % 2 * 2; x < 62; x += 4)
            if (std::abs(x - 50) < 4 + (y - 24) * .36)
                s.part("gold", 3, text("e:{},{},1.7,1.5", x + .5, y + .5), 1).tone(5, text("d:{},{}", x, y));
    s.form("fur", 3, "l:44,25,1.6 38.4,38,1.8 37,51,1.8", 2).tone(4, "k:43,26 37,38");
    s.form("fur", 3, "l:55,25,1.6 61.6,38,1.8 63,51,1.8", 2);
    s.form("leath", 3, "24,37.4! 50,41 75,37.4! 75,41.6! 50,45.4 24,41.6!", 2).tone(4, "k:26,38 44,40.4");
    s.form("gold", 4, "r:46,39.4,8,7", 2).tone(1, "r:48,41.4,4,3");
    // The arm with the purse.
    if (raises)
        s.turn(152, 27, 29, 24, 26 + up);
    s.form("violet", 3, "l:32,27,8 22,35,6.8 20,43,5.6", 6).as(Limb::ARM);
    s.form("fur", 4, "l:15,43.4,2.6 25,44.6,2.6", 2).as(Limb::ARM);
    s.form("canvas", 4, "13,54 16,50.6 24,50.6 27,54 27.4,59 20,61 12.6,59", 5).as(Limb::ARM).tone(2, "k:16,51 24,51");
    s.form("leath", 4, "15,45.6 25,45.6 26,50 22,53 17,53 14,50", 4).as(Limb::ARM);
    s.part("gold", 4, "e:24,57,1.6,1.6|e:17,58,1.4,1.4", 0);
    s.turn(0, 0, 0, 0, up);
    // A fur collar up to the ears, and a frozen face.
    s.form("fur", 4, "28,25! 34,15 50,12 65,15 71,25! 62,29.4 50,31 37,29.4", 6).tone(5, "l:32,22,1 38,17,1").tone(2, "k:40,27 44,29|k:56,29 61,27");
    s.put_over(grid(R"(
......kllmmmmllk......
....klmnnnnnnnmmlk....
...klmnnoooonnnnmlk...
..klmnnooooonnnnnmlk..
..klmnnnnnnnnnnnnmlk..
.klmmmmmmmmmmmmmmmmlk.
klnnoooooooonnnnnnmmlk
klnoooooooonnnnnnnnmlk
.klllcddddddddddcclllk
.klmcbbbbddddbbbbcclmk
.klmcb###bddb###bbclmk
.klmcc#*#dddd#*#dcclmk
.klmfcddddeedddddcflmk
..klfgddddeeedddcgfmk.
...kfghhcddddcchhgfk..
...fghiihhhhhhhiihgf..
...fghiii####iiiihgf..
....ghijjiiiijjiihg...
....fghijjjjjjiiihgf..
.....ghhijjjjiihhg....
......ghhijjiihhg.....
.......gghijihgg......
.........ghihg........
)", {"ice", "white", "fur"}), 39, 3 + up);
    // Ice up to his shins.
    for (auto [x, foot, wide, high] : {std::tuple(30, 62, 9, 8), {47, 61, 7, 7}, {53, 61, 8, 8}, {71, 62, 9, 9}, {36, 62, 10, 6}, {64, 62, 10, 7}})
        s.part("cold", 3, text("p:{},{} {},{} {},{} {},{}", x - wide / 2, foot, x - wide / 5, foot - high, x + wide / 5, foot - high + 2, x + wide / 2, foot), 1)
            .tone(4, text("p:{},{} {},{} {},{}", x - wide / 2, foot, x - wide / 5, foot - high, x, foot)).tone(5, text("k:{},{} {},{}", x - wide / 5, foot - high, x - wide / 5, foot - 3));
    for (int x : {38, 62})
        s.form("leath", 4, text("e:{},62.4,8,3.4", x), 3).tone(1, text("k:{},65 {},65", x - 5, x + 5));
    for (auto [x, foot] : {std::pair(28, 64), {50, 65}, {73, 64}})
        s.part("cold", 4, text("p:{},{} {},{} {},{}", x - 4, foot, x - 1, foot - 5, x + 4, foot), 1).tone(5, text("k:{},{} {},{}", x - 1, foot - 4, x - 2, foot - 1));
    s.part("cold", 5, raises ? "p:67,20 71,12 72,22|p:28,22 25,15 32,20" : "p:67,20 71,12 72,22|p:28,22 25,15 32,20|p:76,59 78,55 80,59", 1);
    return standing(s.clean().outline());
}

}

PICTURE(monster("kamen"), 0, 66) { return kamen(); }
PICTURE(monster("kamen_raise"), 0, 0) { return kamen(true); }
