// Things in the echoes of lands: mirrors that show the bosses in the night of their story, and remains of their
// halls.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

constexpr int MIRROR_WIDE = 92, MIRROR_HIGH = 120;

// A mirror as tall as a door, with a stand. The figure in it has the light behind it and is cut off at the mirror's
// lower edge.
Picture memory(const char* glass_ramp, const char* rim, void (*scene)(Sprite&)) {
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, MIRROR_WIDE); };
    Sprite s(MIRROR_WIDE, MIRROR_HIGH);
    s.form(rim, 2, both("p:9,46 14,46 14,104 9,104"), 2).tone(4, both("r:9,60,5,2|r:9,82,5,2"));
    s.form(rim, 3, both("p:11.5,27 15,43 11.5,47 8,43"), 2);
    s.part(rim, 2, both("r:13,64,5,3|r:13,90,5,3"));
    // Leaves on its frame.
    for (auto [x, y] : {std::pair(18., 41.), std::pair(23., 32.), std::pair(30., 25.5), std::pair(37.5, 20.)})
        s.form(rim, 3, both(text("p:{},{} {},{} {},{} {},{}", x - 6, y - 6, x, y - 4, x + 4, y + 2, x - 1, y + 4)), 2);
    s.form(rim, 4, "p:46,12 49,17 46,22 43,17", 2);
    s.form(rim, 2, "46,15! 61,25 72,39 77,60 77,104! 15,104! 15,60 20,39 31,25", 4).rim(4, "ul").tone(0, "k:18,62 18,102|k:74,62 74,102");
    s.part(rim, 0, "46,22! 59,31 67,43 71,61 71,100! 21,100! 21,61 25,43 33,31", 0);
    Part glass = s.part(glass_ramp, 1, "46,24! 58,32 66,44 69.6,61 69.6,99! 22.4,99! 22.4,61 26,44 34,32", 0);
    texture(s, glass, [glass_ramp](int x, int y) {
        double far = std::hypot((x - 46) / 30.0, (y - 50) / 48.0);
        return tone(glass_ramp, std::clamp(int(3.7 - 3 * far + (ordered(x, y) - .5) * .9), 0, 3));
    });
    Sprite told(MIRROR_WIDE, MIRROR_HIGH);
    scene(told);
    told.clean();
    for (int y = 0; y < MIRROR_HIGH; y++)
        for (int x = 0; x < MIRROR_WIDE; x++)
            if (glass.mask().at(x, y) && !told.get(x, y).clear())
                s.set(x, y, told.get(x, y));
    glass.light(1, "p:24,76 24,66 58,30 62,36|p:24,84 24,81 65,41 66,43").light(2, "k:69,84 60,78 57,70 50,66|k:60,78 52,82|k:57,70 62,62 68,58").light(-1, "k:69,85 60,79 57,71 50,67");
    s.form(rim, 2, "p:12,102 80,102 84,111 8,111", 3).tone(4, "r:13,103,58,1").tone(1, "r:10,108,72,1");
    s.form(rim, 2, both("l:13,109,3.4 7,112,3.4 4,116,2.2"), 3);
    s.form(rim, 4, "p:46,98 53,105 46,112 39,105", 3).tone(5, "e:45,104,1.6,1.8", glass_ramp);
    for (auto splinter : {"p:26,113 35,112 31,117", "p:52,114 60,113 66,116 57,117", "p:68,112 73,113 69,115"})
        s.part(glass_ramp, 3, splinter, 0).rim(5, "ul");
    Sprite standing = s.crop(0, 13, MIRROR_WIDE, 105);
    return finished(standing);
}

// The abbess, who lifts the cup.
void queen(Sprite& s) {
    s.part("glowr", 1, "e:46,43,17,18", 0).tone(2, "e:46,43,14.6,15.6");  // the moon
    s.form("black", 2, "46,52! 36,44 27,28! 28,48 33,62 46,70 59,62 64,48 65,28! 56,44", 4).tone(4, "k:27,29 30,44 36,54|k:64,29 62,44 56,54", "red");
    Part gown = s.form("red", 2, "39,56! 53,56! 54,70 52,77 62,96 74,112! 18,112! 30,96 40,77 38,70", 9);
    gown.tone(0, "l:42,80,.6 36,96,1 30,111,1.6|l:50,80,.6 55,96,1 60,111,1.4|l:46,84,.5 45,111,1.2").tone(4, "l:40,80,.5 33,94,.6 25,110,.7|l:47,88,.4 49,110,.6").rim(3, "l");
    s.form("ink", 3, "p:40,60 52,60 51,76 46,82 41,76", 4).tone(4, "k:43,63 49,67|k:49,63 43,67|k:43,69 49,73|k:49,69 43,73", "gold");
    s.form("pale", 3, "p:43,50 49,50 53,57 46,63 39,57", 3);
    s.form("black", 2, "46,32! 54,35 55,46 56,62! 51,56 41,56 36,62! 37,46 38,35", 4).tone(4, "k:39,38 38,50|k:54,40 54,52");
    s.put_over(grid(R"(
..cddcb..
.cdeedcb.
cdeeeddcb
caabdaabb
cdhadhabb
cdedcdcb.
.dedbccb.
.cdhhcb..
..cddb...
...cb....
)", {"pale", "glowr"}), 42, 38);
    s.form("gold", 3, "p:39,39 37,28 41,33 43,25 46,31 49,25 51,33 55,28 53,39 46,36", 2).tone(5, "k:38,30 40,37|k:43,27 43,34");
    s.dots("glowr", 4, "46,34 46,35 41,36 51,36");
    s.form("red", 3, "l:54,60,3 61,66,2.8 62,56,2", 3).tone(0, "k:56,64 61,69");
    s.form("red", 2, "l:38,60,3 33,69,2.6 38,77,2", 3);
    s.form("pale", 4, "e:61.5,53,2.2,2.6|e:39,78,2,1.8", 2);
    s.form("gold", 4, "p:57,42 66,42 65,47 62.4,49 62.4,53 60.6,53 60.6,49 58,47", 2).tone(4, "r:58,42,7,1", "glowr");
    s.dots("glowr", 3, "58,43 58,44 58,45 57,47 57,48");
}

// The king, who waits on his throne.
void king(Sprite& s) {
    s.form("royal", 2, "p:28,112 27,40 31,22 35,36 40,24 43,34 46,14 49,34 52,24 57,36 61,22 65,40 64,112", 3).tone(1, "r:32,42,28,70").tone(3, "k:33,44 33,100|k:58,44 58,100");
    Part robe = s.form("blue", 2, "38,58! 54,58! 62,66 63,84 68,112! 24,112! 29,84 30,66", 9);
    robe.tone(0, "l:38,80,.7 34,111,1.4|l:54,80,.7 58,111,1.4|l:46,88,.7 46,111,2").tone(4, "l:33,84,.5 28,110,.7|l:50,90,.4 53,110,.6");
    s.form("white", 2, "32,66! 36,58 46,60 56,58 60,66! 53,70 46,67 39,70", 4).tone(4, "k:35,62 41,61");
    s.dots("ink", 1, "36,65 40,67 44,64 48,64 52,67 56,65");
    s.put_over(grid(R"(
...cddddc...
..cdeeeddc..
.cdeeeeeddc.
.ddeeeedddc.
cdaabedaabcb
caaaacdaaabb
caghacdaghab
.baabdabaabb
.cdcdaadcdb.
..cddccddb..
..bcacacab..
..bdbdbdcb..
...cddddb...
....bccb....
)", {"bone", "glowb"}), 40, 41);
    s.form("gold", 3, "p:38,45 36,32 41,38 43,29 46,36 49,29 51,38 56,32 54,45 46,42", 2).tone(5, "k:37,35 39,43|k:43,32 43,39");
    s.dots("glowb", 3, "46,39 46,40 41,42 51,42");
    s.form("steel", 3, "p:44,76 48,76 48,108 46,112 44,108", 1).tone(5, "k:45,78 45,106");
    s.form("gold", 3, "p:36,74 56,74 57,77 35,77", 2);
    s.form("gold", 4, "e:46,63,2.4,2.4", 2);
    s.part("leath", 2, "r:45,65,3,9");
    s.form("blue", 3, "l:33,66,4 32,76,3.6 42,72,2.6", 4);
    s.form("blue", 2, "l:59,66,4 60,76,3.6 50,69,2.6", 4);
    s.form("bone", 4, "l:41,71,1.8 47,71,1.8|l:51,67,1.6 45,67,1.8", 2).tone(1, "d:43,72 45,72 47,72 46,68 48,68");
}

// The master smith.
void smith(Sprite& s) {
    s.lit_from(0, 1);
    s.turn(0, 0, 0, -3, 3);
    s.form("dark", 2, "l:41,88,4.6 39,112,4|l:51,88,4.6 54,112,4", 4);
    s.form("dark", 3, "37,54! 55,54! 62,61 60,74 55,90! 37,90! 32,74 30,61", 8).tone(1, "k:46,62 46,76|k:37,69 44,71|k:48,71 55,69|k:40,77 52,77");
    s.form("leath", 2, "p:38,74 54,74 58,104 34,104", 4).tone(4, "k:39,75 53,75").tone(0, "k:44,82 42,103|k:50,82 52,103");
    s.part("leath", 1, "l:39,75,.9 37,56,.9|l:53,75,.9 55,56,.9");
    s.put_over(grid(R"(
...hijjih...
..hijjjiihg.
.ghiiiiihgg.
.aaaaaaaaaa.
.cddccddccb.
.baaabcaaab.
.cbnacdbnab.
.ccccddcccb.
.hiccddcchg.
.hiiiddiihg.
.ghiiaaiihg.
.ghijiijihg.
..hijijiig..
..ghijiihg..
...hiiihg...
....hhhg....
.....hg.....
)", {"dark", "hair", "glow"}), 36, 40);
    // the arm with the hammer
    s.form("dark", 3, "l:32,62,5 26,72,4 33,82,3", 5);
    s.form("dark", 3, "l:59,61,5 68,57,4 66,47,3", 5).tone(1, "k:62,60 67,55");
    s.form("wood", 3, "l:66,50,1.2 61,36,1.2", 2);
    s.turn(-14, 0, 0, 57, 40);
    s.form("iron", 3, "p:-8,-5 6,-5 8,-3 8,3 6,5 -8,5", 3).tone(4, "r:-7,3,13,1.4", "ember").tone(1, "r:-5,-5,1.2,10|r:4,-5,1.2,10");
    s.straight();
    s.form("dark", 4, "e:63,49,3,2.8", 2);
    // the glowing metal on the anvil lights him from below
    s.form("iron", 2, "p:38,96 54,96 58,112 34,112", 3);
    s.form("iron", 3, "p:26,88 58,88 68,87 62,93 55,97 37,97 27,94", 3);
    s.form("fire", 4, "p:32,84 56,84 57,88 31,88", 1).tone(5, "r:33,84,22,1.6");
    s.dots("glow", 4, "28,80 30,76 36,79 52,79 59,80 62,76 25,84 64,82 43,80");
}

// The keeper in his first night at the gate.
void keeper(Sprite& s) {
    s.part("gloom", 1, "r:20,10,52,104", 0).tone(0, "r:27,10,1,104|r:34,10,1,104|r:57,10,1,104|r:64,10,1,104|r:20,52,52,2|r:20,90,52,2");
    // Daylight between the leaves of the gate.
    s.part("gold", 1, "p:39,10 53,10 57,112 35,112", 0).tone(2, "p:41,10 51,10 54,112 38,112").tone(3, "p:43,10 49,10 51,112 41,112").tone(4, "p:45,10 47,10 48,60 44,60");
    s.form("wood", 3, "l:31,112,1.2 31,38,1.1", 1);
    s.form("steel", 3, "p:31,24 34.4,33 32,41 30,41 27.6,33", 2).tone(5, "k:30,28 29,36");
    Part cloak = s.form("red", 2, "40,52! 52,52! 60,60 62,80 66,112! 26,112! 30,80 32,60", 9);
    cloak.tone(0, "l:37,66,.6 33,111,1.5|l:54,66,.6 59,111,1.4").tone(4, "l:34,64,.5 29,108,.7").rim(4, "r", "gold");
    s.form("iron", 2, "p:40,58 52,58 53,80 39,80", 5).tone(4, "k:41,60 41,76").tone(1, "k:46,60 46,79|k:40,72 52,72");
    s.form("blue", 1, "p:39,80 53,80 56,110 36,110", 5).tone(3, "k:40,82 38,108").tone(0, "k:45,83 44,109|k:50,83 51,109");
    s.part("leath", 3, "r:39,78,14,3").tone(4, "r:45,78,3,3", "gold");
    // Only his eyes are visible under the brim of the hat.
    s.part("dark", 1, "p:40,43 52,43 52,56 40,56").tone(2, "p:41,47 45,47 44,54 41,51").tone(0, "r:40,43,12,2|r:47,47,5,8");
    s.dots("glow", 3, "43,46 48,46");
    s.form("red", 2, "36,60! 38,52 46,51 54,52 56,60! 51,62 46,60 41,62", 3).tone(4, "k:39,54 44,53");
    s.form("iron", 3, "39,42! 39.6,36 43,32 46,31 49,32 52.4,36 53,42!", 4).tone(5, "k:42,35 41,39");
    s.form("iron", 2, "33,44! 39,40 46,39 53,40 59,44! 53,44.6 46,43 39,44.6", 2).tone(4, "k:35,43 40,41 45,40");
    s.form("red", 2, "l:35,62,3.6 32,72,3 32,76,2.4", 3);
    s.form("iron", 3, "e:31.5,76,2.8,2.6", 2);
    // his lamp
    s.form("red", 2, "l:57,62,3.6 61,72,3 59,76,2.4", 3);
    s.form("iron", 3, "e:60,77,2.6,2.4", 2);
    s.part("iron", 2, "k:60,79 60,82", 0);
    s.form("iron", 2, "p:60,80 65,85 55,85|r:55,95,10,2", 1);
    s.part("fire", 4, "r:56,85,8,10", 0).tone(5, "r:58,86,4,8").tone(2, "r:56,85,1,10|r:63,85,1,10", "iron");
}

}

// The curtain of the abbess's hall.
PROP(memory_blood) {
    constexpr int W = 136, H = 112;
    Sprite s(W, H);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    Part cloth = s.part("crimson", 2, both("9,12! 68,12! 68,108! 40,108! 30,105 22,108 14,105 7,107! 10,60"), 0);
    for (int x = 12; x < 68; x += 9)                    // its folds
        cloth.tone(1, both(text("l:{},14,1.2 {},60,1.6 {},107,2.2", x + 4, x + 3, x + 2))).tone(3, both(text("l:{},14,.5 {},60,.7 {},106,.9", x, x - 1, x - 2)));
    cloth.tone(3, both("r:0,100,74,2"), "gold");
    s.form("crimson", 3, both("8,11! 68,11! 68,19 62,24 50,19 38,25 26,19 16,25 8,20"), 3).tone(4, both("k:9,18 16,23 26,17 38,23 50,17 62,22 67,20"), "gold");
    s.form("iron", 3, both("r:4,8,64,4|r:4,8,4,100|r:1,106,10,4|p:6,0 10,5 6,9 2,5"), 2);
    Picture p = finished(s);
    const Picture mirror = memory("violet", "iron", queen);
    p.put(mirror, (p.width() - mirror.width()) / 2, p.height() - mirror.height());
    return p;
}
PROP(memory_bone) { return memory("blue", "bone", king); }
PROP(memory_gate) { return memory("gloom", "bronze", keeper); }
PROP(memory_fire) { return memory("coal", "iron", smith); }

// A font, above which an angel weeps.
PROP(weeping_font) {
    constexpr int W = 124, H = 112;
    Sprite s(W, H);
    const char* stone = "white";
    s.part("red", 1, "2,104! 14,97 40,100 62,96 88,100 110,97 122,104! 106,111 70,109 46,112 18,110", 0).tone(2, "10,104 40,102 62,99 92,102 112,104 92,108 50,109 20,108").tone(4, "k:24,104 38,103|k:78,104 96,103");
    s.form(stone, 2, "p:44,84 80,84 88,106 36,106", 6).tone(4, "k:45,86 38,104");
    // the angel
    for (int side : {-1, 1}) {
        for (int i = 0; i < 8; i++) {                              // long feathers behind, short ones in front of them
            double turn = (8 + i * 10.5) * M_PI / 180, far = 51 - i * 2.6;
            double x = 62 + side * (12 + std::sin(turn) * far), y = 50 - std::cos(turn) * far * .92 + i * 1.2;
            s.form(stone, side < 0 ? 3 : 2, text("l:{},48,3 {},{},4.6 {},{},2", 62 + side * 10, 62 + side * (14 + std::sin(turn) * far * .6), 49 - std::cos(turn) * far * .6, x, y), 3);
        }
        for (int i = 0; i < 5; i++) {
            double turn = (14 + i * 17) * M_PI / 180, far = 30 - i * 2.4;
            s.form(stone, side < 0 ? 4 : 3, text("l:{},50,3 {},{},3.4", 62 + side * 8, 62 + side * (10 + std::sin(turn) * far), 50 - std::cos(turn) * far), 3);
        }
    }
    s.form(stone, 3, "46,74! 48,48 52,39 62,36 72,39 76,48 78,74!", 9).tone(1, "k:56,56 54,73|k:68,56 70,73");
    s.form(stone, 3, "50,42! 50,20 55,11 62,9 69,11 74,20 74,42! 68,36 56,36", 6).tone(5, "l:52,22,.6 57,13,.8");
    sleeping_face(s, stone, 54, 15);
    s.form(stone, 4, "52,30! 52,19 57,13 62,12 67,13 72,19 72,30! 69,21 62,17 55,21", 3);
    s.part("glowr", 1, "l:59,23,.7 58.4,34,.9 57,48,1 56,70,1.4|l:66,23,.7 66.4,34,.9 68,48,1 69,70,1.4", 0).tone(3, "k:58,26 57,40 56,62|k:66,26 67,40 69,62");
    for (int side : {-1, 1})
        s.form(stone, side < 0 ? 4 : 3, text("l:{},46,4.2 {},62,4 {},60,3", 62 + side * 12, 62 + side * 13, 62 + side * 5), 4);
    s.form(stone, 5, "p:57,64 59,48 61.6,43 62,64", 2);           // her folded hands
    s.form(stone, 4, "p:62.4,64 62.6,43 65,48 67,64", 2);
    Part bowl = s.form(stone, 3, "10,70! 114,70! 108,82 94,90 62,94 30,90 16,82", 9);
    bowl.tone(2, "k:24,84 40,89 62,91 84,89 100,84").tone(5, "l:17,78,.7 30,86,.7");
    s.form(stone, 4, "e:62,70,53,8", 3).tone(1, "e:62,70,48,5.6", "red").tone(2, "e:62,70.6,46,4.6", "glowr").tone(3, "e:58,70,30,2.6", "glowr").tone(4, "k:34,69 52,68|k:70,71 82,71", "glowr");
    for (auto [x, to] : {std::pair(24, 92), std::pair(36, 103), std::pair(58, 99), std::pair(76, 104), std::pair(98, 94)})
        s.part("glowr", 1, text("l:{},75,1.8 {},{},1.2", x, x, to), 0).tone(2, text("l:{},75,.9 {},{},.6", x - .4, x - .4, to - 2)).tone(4, text("k:{},77 {},82", x - 1, x - 1));
    for (int x : {15, 108})
        candle(s, x, 60, 8);
    return finished(s);
}

// The king on his tomb.
PROP(laid_king) {
    const char* stone = "lime";
    Sprite s(104, 88);
    s.form(stone, 3, "p:3,80 101,80 103,87 1,87", 2).tone(5, "r:4,80,70,1");
    s.form(stone, 3, "r:8,54,88,27", 3);
    for (int i = 0; i < 5; i++) {                                  // the figures that carry him
        double x = 18 + i * 17;
        s.part(stone, 0, text("{},80! {},64 {},58 {},64 {},80!", x - 6.4, x - 6.4, x, x + 6.4, x + 6.4), 0);
        s.form(stone, i < 3 ? 4 : 3, text("{},80! {},71 {},67 {},71 {},80!", x - 4.4, x - 3.6, x, x + 3.6, x + 4.4), 3).tone(1, text("k:{},72 {},79", x, x));
        s.form(stone, i < 3 ? 4 : 3, text("e:{},66,2.6,3", x), 2).tone(0, text("e:{},67,1.3,1.6", x));
    }
    s.part(stone, 1, "p:8,44 96,44 102,52 2,52");
    s.part(stone, 3, "r:2,52,100,4").tone(5, "r:2,52,84,1").tone(1, "r:2,55,100,1");
    s.part("royal", 3, "p:20,46 86,46 90,52 90,61 16,61 16,52").tone(2, "r:16,53,74,8").tone(4, "r:16,52,74,1").tone(4, "r:16,60,74,1", "gold");
    carved_sleeper(s, stone, 10, 20, true);
    s.part("gold", 3, "p:28,40 28,48 21,49 24,46 20,44 24,42 21,39", 1).tone(5, "k:22,40 25,40|k:21,44 24,44").tone(2, "r:26,40,1,9");
    s.form(stone, 4, "78,50! 79,43 84,40 90,43 92,50!", 4);                           // his hound
    s.form(stone, 4, "e:82,41,4.4,3.8|p:83,38 87,37 86,43", 2).tone(0, "d:80,41|k:78,44 80,44");
    for (int x : {7, 96})
        candle(s, x, 38, 12);
    for (int x : {4, 98})
        candle(s, x, 70, 10);
    for (int x : {9, 93})
        candle(s, x, 73, 7);
    return finished(s);
}
