// The three bosses of the coast: the salt hag, the tide caller and the tide lord.

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// With `raises` each boss is painted in the pose before a heavy blow.
namespace {

// The salt hag, who preserves people in salt.
Sprite salt_hag(bool raises = false) {
    const int up = raises ? 28 : 0;
    Sprite s(76, 44 + up);
    s.turn(0, 0, 0, 0, up);
    s.form("white", 4, "4,37! 8,32 17,27 26,31 32,41!", 7);
    s.form("white", 3, "48,41! 55,31 64,28 70,32 73,37!", 6);
    s.form("pale", 4, "l:63,28,1.8 64,22,1.2", 2);
    for (const char* f : {"l:62,22,.7 60,18,.4", "l:64,22,.7 64,17,.4", "l:65,22,.7 68,18,.4"})
        s.part("pale", 4, f, 0);
    s.form("canvas", 3, raises ? "l:48,20,4 60,16,3.2 64,7,2.4" : "l:48,20,4 57,26,3.2 59,32,2.4", 4);
    Part coat = s.form("canvas", 4, "25,19! 32,12 46,12 52,20! 54,31 59,39! 55,39.4 52,42! 48,40 44,43! 40,40.6 35,43! 31,40.6 27,42.6! 24,39.6 19,40! 23,30", 12);
    coat.tone(2, "k:33,24 30,42|k:44,24 47,42").tone(5, "k:28,22 25,40");
    s.form("white", 5, "29,24! 47,24! 49,37! 45,40 42,38 38,40.6 34,38 30,40 27,37!", 6).tone(3, "k:34,26 33,40|k:42,26 44,40");
    s.form("canvas", 4, raises ? "l:29,19,4.4 17,14,3.4 14,5,2.6" : "l:29,19,4.4 18,25,3.4 17,31,2.6", 5);
    s.form("skin", 4, raises ? "e:14,2.6,2.6,2.4|e:65,4,2.4,2.2" : "e:16.6,33,2.6,2.4|e:59.4,34,2.4,2.2", 2);
    // Salt spills over the ground and over her hem.
    s.form("white", 4, "2,37! 7,34 14,33 20,35 28,39.6! 30,43.4! 22,43 14,41.4 6,39.4", 4);
    s.form("white", 3, "48,39.6! 55,35 62,33 69,34 75,37! 70,39.4 62,41.4 54,43 46,43.4!", 4);
    s.form("white", 4, "30,43.4! 33,40.6 38,39.8 41,43.4!", 3);
    // A ladle as long as an oar.
    if (raises)
        s.turn(34, 17, 31, 14, 3 + up);
    s.form("bronze", 4, "l:17,33,.9 9,12,.9", 1);
    s.form("bronze", 4, "e:7.6,8,5.4,4.6", 4).tone(5, "e:7.6,7,3.6,2", "white");
    s.turn(0, 0, 0, 0, up);
    s.put_over(grid(R"(
....klmmmmlk....
..klmnnooonmlk..
.klmnooonnnnmlk.
.lmnnkkkkkkknml.
klmkccddddddckml
lmkbbcdeeddcbbkm
lmkabbbceecbbakm
.lkb##bbebb##bkl
.kkc#*#ceb#*#ck.
..kdc#bdeebbcdk.
..lcecbdeecbccl.
..llcbbceebbbll.
..olcb#####bclo.
...olc#@##bclo..
....oolccccoo...
)", {"skin", "", "white"}), 31, 1 + up);
    s.part("white", 5, "d:24,18 27,14 49,17 52,24 22,32 55,36 38,22 40,30", 0);
    return standing(s.clean().outline());
}

// The tide caller: Eric, a bell ringer who once failed to ring the alarm. The mallet has grown to his hand.
Sprite tide_caller(bool raises = false) {
    Build build{.height = 47, .shoulder = 8.8, .waist = 6, .hip = 6.2, .arm = 2.7, .leg = 2.8, .legs = 0.33, .trunk = 0.35, .head_x = 0.8};
    Pose pose{.hand = {14, -25}, .other = {-15, -17}, .stride = 1.6};
    if (raises)
        pose = {.hand = {18, -45}, .other = {-19, -40}, .stride = 1.6};
    return standing(dressed(92, 66, build, pose,
                            {.skin = "corpse", .trunk = "blue", .sleeve = "blue", .sleeved = 0.7, .trousers = "slate", .boots = "ink", .skirt = "blue", .hem = 8, .wide = 9, .belt = "bronze", .level = 4}, grid(R"(
.....uvvvvvu.....
...uvwwxxwwvvu...
..uvwxxyxxwwwvu..
..uvwxxxxwwwwvu..
.tuvvwwwwwwwvvut.
tuuuuuuuuuuuuuuut
.hhccddddddddchh.
.hibbbbdddbbbbih.
.hic#*bdddb*#cih.
.hiccddddddddcih.
.ghicdddeedddihg.
.ghijc######cjhg.
.hijj##@##@#jjih.
.hijj######jjjih.
..hijj####jjjih..
..hijjjjjjjjjjh..
...hijijjjjijh...
....h.hjjih.h....
.......hh........
)", {"corpse", "leaf", "", "slate", "slate"}), 4.4, [](Sprite& s, const Biped& b) {
                                // The bell on his back, green with age.
                                s.form("wood", 3, b.on_body("l:-24,-39,1.6 -4,-43,1.6"), 1);
                                Part bell = s.form("teal", 4, b.on_body("-11,-40! -17,-38 -20,-27 -25,-17! -5,-15! -6,-30"), 8);
                                bell.tone(3, b.on_body("k:-23,-20 -6,-18|k:-20,-29 -8,-28")).tone(5, b.on_body("l:-17,-35,.7 -19,-27,.7 -22,-20,.7")).tone(4, b.on_body("d:-15,-31 -16,-25 -11,-33 -10,-22 -19,-22"), "bronze");
                                s.part("ink", 0, b.on_body("l:-21,-16,1 -9,-14.6,1"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                // The bell rope, wound round him twice.
                                s.part("sand", 4, b.on_body("l:-9,-30,1.2 0,-23,1.3 8,-19,1.2|l:8,-30,1.1 0,-26,1.1 -7,-20,1.1"), 1).tone(2, b.on_body("d:-6,-28 -3,-25 2,-22 5,-20 5,-28 -3,-23"));
                            }, [](Sprite& s, const Biped& b) {
                                s.part("grass", 5, b.on_body("l:-10,-33,1.7 -13,-24,1.3 -10,-15,1.1 -11,-8,.5|l:9,-33,1.6 12,-26,1.3 11,-18,.6|l:-4,-17,1.3 -5,-8,1 -4,-3,.5|l:4,-17,1.3 6,-9,.9 4,-4,.4"), 1).as(Limb::CLOTH);
                                for (Spot at : {Spot{-9, -34}, Spot{10, -33}, Spot{2, -20}, Spot{-6, -12}, Spot{7, -10}}) {
                                    s.form("bone", 4, b.on_body(text("e:{},{},2.1,1.9", at.x, at.y)), 2);
                                    s.dots("ink", 1, text("{},{}", int(b.x(at.x)), int(b.y(at.y))));
                                }
                            }));
}

// The tide lord: Odwin, who reads the names of those to be given to the sea. Water rises with him.
Sprite tide_lord(bool raises = false) {
    const int up = raises ? 14 : 0, aside = raises ? 10 : 0;
    Sprite s(112 + 2 * aside, 76 + up);
    // The wave behind him.
    s.turn(0, 56, 74, 56 + aside, 74 + up, raises ? 1.17 : 1);
    s.form("sea", 2, "e:56,72,52,3.6", 3).as(Limb::CLOTH);
    Part wave = s.form("sea", 2, "26,73! 14,68 7,58 3,46 4,34 10,24 19,19 27,23! 20,24 16,30 17,38 24,41 28,38! 31,46 33,56 79,56 81,46 84,38! 88,41 95,38 96,30 92,24 85,23! 93,19 102,24 108,34 109,46 105,58 98,68 86,73!", 9).as(Limb::CLOTH);
    wave.tone(3, "l:22,71,1.8 12,60,2 7,46,1.6 8,34,1.2|l:90,71,1.8 100,60,2 105,46,1.6 104,34,1.2|l:28,70,1.4 20,58,1.2 13,46,1 12,36,.8|l:84,70,1.4 92,58,1.2 99,46,1 100,36,.8");
    wave.tone(5, "l:3,42,.8 5,31,1.2 11,23,1.6 19,19.6,1.7 26,22.4,1|l:109,42,.8 107,31,1.2 101,23,1.6 93,19.6,1.7 86,22.4,1|d:22,25 25,27 19,28 23,30 18,33 90,25 87,27 93,28 89,30 94,33 21,36 91,36");
    s.part("sea", 5, "l:6,72,.7 18,74,.7 30,72.6,.7|l:82,72.6,.7 94,74,.7 106,72,.7", 0);
    s.turn(0, 0, 0, aside, up);
    s.form("blue", 3, "42,29! 34,38 28,74! 84,74! 78,38 70,29!", 8).as(Limb::CLOTH);
    // The robe, whose hem merges into the water.
    Part robe = s.form("sea", 4, "43,30! 49,25 63,25 69,30! 69,44 76,60 82,74.6! 30,74.6! 36,60 43,44", 14).as(Limb::CLOTH);
    robe.tone(2, "k:50,46 43,72|k:56,48 56,73|k:62,46 69,72").tone(3, "k:46,50 38,70|k:66,50 74,70|k:53,52 49,73").tone(5, "k:44,33 43,44");
    robe.tone(5, "l:31,70,1 40,68,1 47,70.4,1 56,68.4,1 65,70.4,1 73,68,1 81,70,1").tone(1, "r:28,73,58,3");
    // A belt with slips of paper: the names he has read.
    s.form("gold", 4, "p:43,43 69,43 70,47 42,47", 2).tone(2, "k:56,43 56,46");
    for (int i = 0; i < 6; i++) {
        int x = 43 + i * 4 + (i > 2 ? 3 : 0), low = 54 + i * 5 % 7;
        s.part("bone", i % 2 ? 5 : 4, text("p:{},47 {},47 {},{} {},{}", x, x + 2.6, x + 2.4, low, x - .4, low - 1), 1).tone(2, text("k:{},49 {},{}", x + 1, x + 1, low - 3)).as(Limb::CLOTH);
    }
    // A chain of office.
    for (int i = 0; i < 11; i++) {
        double t = i / 10.0, x = 45 + 22 * t, y = 28 + 40 * t * (1 - t);
        s.part("gold", i % 2 ? 4 : 3, text("e:{},{},1.3,1.2", x, y), 1);
    }
    s.form("gold", 4, "e:56,39,3.4,3.4", 3).tone(2, "k:54,39 58,39").tone(5, "d:55,37");
    // One hand counts.
    s.form("sea", 4, "66,29! 74,22 83,15! 89,20 88,33! 80,30 71,39!", 6).tone(2, "k:80,22 85,30|k:75,27 79,30");
    s.form("pale", 4, "l:84,17,2.4 87,10,2", 2);
    s.part("pale", 5, "l:87.4,9,.8 90,2.4,.6|l:86,9,.7 84,5.6,.6|l:89,10,.7 92,8,.6", 1);
    // The other hand holds the list, which is as large as a door.
    s.form("sea", 4, raises ? "47,37! 39,35 30,24! 22,13 33,10! 40,21 46,27!" : "46,29! 38,33 31,41! 33,50 41,49! 46,41!", 6).tone(2, raises ? "k:40,31 30,16" : "k:40,37 36,47").as(Limb::ARM);
    if (raises)
        s.turn(-9, 34, 53, 24 + aside, 9 + up);
    s.part("leath", 3, "p:9,34 27,38 45,34 45,56 27,60 9,56", 2).as(Limb::ARM);
    Part book = s.form("bone", 5, "p:11,33 19,32.6 27,36 35,32.6 43,33 43,53.6 35,53 27,57 19,53 11,53.6", 3).as(Limb::ARM);
    book.tone(3, "l:26,36,1.2 26,56,1.2");
    for (int i = 0; i < 6; i++)
        book.tone(2, text("k:13,{} {},{}|k:30,{} {},{}", 36 + i * 3, 20 + i * 7 % 4, 37 + i * 3, 39 + i * 3, 38 + i * 5 % 4, 37 + i * 3));
    book.tone(3, "k:30,51 38,49", "red").tone(2, "e:40,50,1.6,1.3", "red");  // the last name on the list, in red
    s.form("pale", 4, "e:34,53,3,2.4", 1).as(Limb::ARM);
    s.turn(0, 0, 0, aside, up);
    s.put_over(grid(R"(
..v....v....v....v..
..w...vxv..vxv...w..
.vxv..wxw..wxw..vxv.
.wxwvvwxwvvwxwvvwxw.
.vwxwwxxwwwwxxwwxwv.
.uvwwwwxxwwxxwwwwvu.
..uuvvvvvvvvvvvvuu..
..fgcddddddddddcgf..
.fghddddddddddddhgf.
.ghibbbbbddddbbbbihg
.ghi####bddddb####ig
.ghicd*##dddd##*dcig
.ghiccdddddddddddihg
.ghihccdddeeddddhihg
.fhiihcddeeeeddhiihf
..ghiihhhdddhhhiihg.
..ghijiii####iiijhg.
..fhijjjiiiiiijjjhf.
...ghijjjjjjjjjjhg..
...fhijijjjjjijjhf..
....ghijijjjijjhg...
....fghijjjjijhgf...
.....ghijijjjhg.....
......ghijjjhg......
.......ghijhg.......
........ghhg........
)", {"pale", "gfur", "", "", "gold"}), 46 + aside, 1 + up);
    return standing(s.clean().outline());
}

}

PICTURE(monster("salt_hag"), 0, 44) { return salt_hag(); }
PICTURE(monster("salt_hag_raise"), 0, 0) { return salt_hag(true); }
PICTURE(monster("tide_caller"), 0, 52) { return tide_caller(); }
PICTURE(monster("tide_caller_raise"), 0, 0) { return tide_caller(true); }
PICTURE(monster("tide_lord"), 0, 76) { return tide_lord(); }
PICTURE(monster("tide_lord_raise"), 0, 0) { return tide_lord(true); }
