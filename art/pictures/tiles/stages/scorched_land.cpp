#include <algorithm>

#include "art/pictures/tiles/stages/stage.h"

// The stage of the fire demon, the keeper of a granary, who burnt it to keep the children warm. The fields still
// smoulder.
using namespace stage;

namespace {

constexpr int HORIZON = 262;
constexpr Place PIT = {866, 446};              // the crater where the fire demon landed

// The burning granary: its gable and its long side. The roof has begun to fall in.
Sprite granary() {
    Sprite s(226, 146);
    flame(s, 122, 66, 4, 1);
    flame(s, 150, 62, 5, 2);
    flame(s, 178, 70, 3.4, 0);
    // The long side: posts with fire between them.
    s.part("ember", 3, "p:86,88 206,88 206,136 86,136", 0).tone(4, "86,136 104,104 150,96 190,108 206,136").tone(5, "112,136 126,114 150,108 172,118 182,136").tone(2, "r:86,88,120,6");
    Part boards = s.part("tree", 2, "p:86,88 118,88 116,104 120,118 114,126 117,138 86,138|p:180,88 208,88 208,138 184,138 187,124 181,112 184,100", 1);
    for (int x = 91; x < 208; x += 6)
        boards.tone(1, text("r:{},88,1,50", x)).tone(3, text("r:{},{},1,{}", x + 1, 92 + x * 7 % 19, 14 + x * 3 % 17));
    boards.tone(4, "k:117,92 115,104 119,118 113,126 116,136|k:181,92 184,100 181,112 186,124 184,136", "ember");
    for (int x : {132, 149, 166})
        s.part("coal", 1, text("r:{},86,5,52", x), 0).tone(3, text("r:{},88,1,48", x), "ember");
    s.part("coal", 1, "r:86,110,122,4", 0).tone(3, "r:118,113,64,1", "ember");
    // The roof: rows of shingles, and a hole with visible rafters.
    Part roof = s.part("coal", 3, "p:48,38 166,38 214,90 92,90", 1);
    for (int y = 44; y < 90; y += 6) {
        roof.tone(1, text("r:0,{},226,1", y)).tone(4, text("r:0,{},226,1", y + 1));
        for (int x = y % 12; x < 226; x += 11)
            roof.tone(2, text("r:{},{},1,5", x, y + 1));
    }
    roof.tone(5, "l:48,38,1 166,38,1");
    s.part("ember", 3, "104,38! 112,52 108,62 122,74 142,78 160,70 178,74 172,58 158,48 154,38!", 1).tone(4, "112,44 120,60 140,72 160,62 152,44").tone(5, "122,48 130,62 146,62 146,46");
    for (int i = 0; i < 5; i++)
        s.part("coal", 1, text("l:{},38,1.4 {},80,1.6", 106 + i * 12, 142 + i * 12), 0);
    s.part("coal", 1, "l:104,38,1.6 156,38,1.6|l:122,60,1.2 180,60,1.2", 0);
    // The gable, with an open door and fire behind it.
    Part gable = s.part("tree", 3, "p:50,36 92,88 92,138 10,138 10,88", 1);
    for (int x = 15; x < 92; x += 6)
        gable.tone(1, text("r:{},30,1,110", x)).tone(4, text("r:{},{},1,{}", x + 1, 60 + x * 5 % 31, 12 + x * 3 % 23)).tone(2, text("r:{},{},3,{}", x + 2, 96 + x * 7 % 29, 9 + x % 14));
    gable.tone(1, "p:50,36 92,88 10,88|-p:50,42 86,88 14,88").tone(2, "r:10,86,82,4");
    s.part("coal", 0, "r:29,92,44,46", 0).tone(3, "r:32,95,38,43", "ember").tone(4, "33,138 36,112 50,102 64,112 68,138", "ember").tone(5, "41,138 44,122 50,114 58,122 60,138", "ember");
    for (double x : {38.0, 51.0, 62.0})       // sacks
        s.part("coal", 1, text("{},138! {},126 {},122 {},126 {},138!", x - 7, x - 6, x, x + 6, x + 7), 0);
    s.part("coal", 0, "r:44,60,13,15", 0).tone(4, "r:46,62,9,11", "ember").tone(0, "r:50,62,1,11|r:46,67,9,1");
    s.form("tree", 4, "l:4,92,2.6 50,34,2.8 97,92,2.6", 2);
    return s.clean().outline();
}

// A scarecrow that lies on the ground, with a glowing hem.
Sprite scarecrow() {
    Sprite s(116, 74);
    s.turn(-16, 58, 38, 58, 38);
    s.form("tree", 3, "l:8,40,2 110,36,1.8", 2);
    s.form("tree", 3, "l:43,8,1.8 46,68,1.6", 2);
    s.form("canvas", 2, "38,12! 42,26 62,29 88,26! 94,38 88,50! 76,44 62,49! 42,49 39,64! 48,66 51,58! 36,62! 34,46 33,30 31,14!", 5).tone(1, "l:50,30,.6 60,38,1 74,38,.6|l:46,46,.5 56,43,.8|l:70,30,.5 76,40,.8");
    s.part("red", 2, "p:56,32 64,31 65,38 57,39", 0).tone(4, "k:55,32 65,31|k:57,39 65,38", "canvas");
    s.part("ember", 3, "l:88,27,.6 94,38,.9 88,49,.6|l:76,44,.5 70,46,.7", 0).tone(4, "d:92,33 93,40 90,46");
    s.part("sand", 4, "l:34,12,.8 28,6,.4|l:36,12,.8 34,3,.4|l:38,12,.8 41,5,.4|l:37,63,.8 32,70,.4|l:40,64,.8 41,72,.4|l:44,65,.8 48,71,.4", 0);
    s.form("canvas", 4, "e:26,39,10,9", 6).tone(1, "l:36,32,1 35,46,1", "leath").tone(0, "k:20,35 24,38|k:20,38 24,35|k:20,42 24,45|k:20,45 24,42|k:30,36 30,44", "ink");
    s.form("leath", 3, "19,27! 14,26 13,52 19,51! 6,47 4,39 7,31", 4).tone(4, "l:18,28,.8 16,50,.8", "rust");
    s.straight();
    return s.clean().outline();
}

// A burnt cart with one wheel.
Sprite cart() {
    Sprite s(120, 58);
    s.form("coal", 3, "l:4,44,2 44,34,2|l:10,54,2 48,42,2", 2);
    Part bed = s.form("coal", 3, "p:40,24 96,12 108,34 50,48", 3);
    bed.tone(1, "k:44,30 99,18|k:47,36 102,24|k:49,42 105,29").tone(0, "64,22! 74,18 84,24 80,33 68,34", "ink").tone(2, "l:64,22,.8 74,18,.8 84,24,.8 80,33,.8 68,34,.8 64,22,.8", "ember").tone(3, "d:66,21 72,19 82,23 83,28 75,34", "ember");
    s.form("coal", 4, "l:40,24,1.6 96,12,1.6|l:50,48,1.6 108,34,1.6", 2);
    s.part("coal", 4, "e:92,42,17,11|-e:92,42,13.4,7.8", 1).tone(5, "e:92,42,17,11|-e:93,43,17,11").tone(2, "l:104,48,1 97,51,1.4", "ember");
    s.part("coal", 4, "l:78,40,1 106,44,1|l:88,33,1 96,51,1|l:100,34,1 84,50,1", 0);
    s.form("iron", 3, "e:92,42,3.6,2.8", 2);
    return s.clean().outline();
}

// The skeleton of an ox, half covered with ash.
Sprite ox() {
    Sprite s(146, 70);
    s.part("ash", 3, "46,64! 50,34 70,22 106,22 128,36 134,64!", 0).tone(2, "56,64! 62,40 80,30 104,32 118,46 122,64!");
    for (int i = 0; i < 7; i++)          // the ribs of the far side
        s.part("bone", 1, text("l:{},22,1.4 {},34,1.6 {},62,1.2", 62 + i * 8, 70 + i * 8, 72 + i * 8), 0);
    for (int i = 0; i < 8; i++)
        s.form("bone", 3, text("l:{},{},2 {},40,2.2 {},66,1.6", 57 + i * 8, 20 - (i > 1 && i < 6), 49 + i * 8, 53 + i * 8), 3);
    for (int i = 0; i < 12; i++)         // the spine
        s.form("bone", 3, text("e:{},{},4,4|l:{},{},1.4 {},{},.9", 42 + i * 7, 26 - 9 * std::sin(i * .27), 42 + i * 7, 23 - 9 * std::sin(i * .27), 45 + i * 7, 18 - 9 * std::sin(i * .27)), 3);
    s.form("bone", 3, "114,20! 126,17 134,26 132,42 122,62 114,44", 6).tone(1, "e:124,31,3.6,4.6");
    s.turn(-18, 27, 44, 39, 35, .95);
    s.form("bone", 3, "l:16,30,4 7,27,3.4 3,18,2.2 6,9,.8|l:38,28,4 47,23,3.4 50,14,2.2 46,5,.8", 3);
    s.form("bone", 4, "16,25! 27,22 38,24! 40,34 36,42 35,55 30,62 24,62 20,56 18,44 14,35", 9).tone(2, "l:27,44,.6 27,56,.6");
    s.part("ink", 0, "e:20.6,36,3.6,4.4,20|e:34,35,3.6,4.4,-20|e:25,57,1.4,2.4|e:30,57,1.4,2.4", 0);
    s.straight();
    return s.clean().outline();
}

}

STAGE(scorched_land, 52, 26) {
    s.land.a = {Floor::SOIL, "cinder", 3, "ember"};
    s.floor = {{{360, 300}, {420, 250}, {560, 244}, {600, 290}, {640, 336}, {760, 350}, {900, 354}, {1000, 342}, {1050, 300}, {1090, 250}, {1230, 246}, {1310, 300}, {1330, 400}, {1300, 520}, {1220, 600}, {1000, 632}, {800, 622}, {600, 634}, {440, 600}, {364, 520}, {336, 400}}};
    Area floor = s.area(s.floor, 4);

    // The sky, lit from below, and burning ground in front of it, which becomes denser with the distance.
    s.each([&](int x, int y) {
        double up = HORIZON - y + 5 * std::sin(x * .011) + 5 * hills(x / 19.0, 1, 4096, 3);
        if (up > 0) {
            double smoke = drift(x, y, 90, 14, 7) * .7 + drift(x, y, 30, 6, 8) * .3;
            double heat = 5.4 * std::exp(-up / 36) + (smoke - .5) * 1.8 + (ordered(x, y) - .5) * .5;
            s.art.set(x, y, heat < .1 ? tone("ink", 0) : tone("ember", heat > 3.8 ? 4 : heat > 2.8 ? 3 : heat > 1.7 ? 2 : heat > .8));
        } else {
            // Lava with a crust. Towards the viewer there is more crust, in larger plates.
            double size = .22 - up / 300, far = 90 / (7 - up), row = hills((x - 830) * far / 40, far * 7, 4096, 11) + hills((x - 830) * far / 11, far * 23, 4096, 12) * .4;
            Lump crust = lump((x - 830) / size + 14 * drift(x, y, 30, 20, 14) + 4000, 560 * std::log(size) + 4000, 74, 74, 15);
            double heat = (row - .72) * 9 - 1.2 + std::min(far, 6.0) * .3, gap = crust.gap * size / (1 + 2 * drift(x, y, 90, 40, 16));
            if (grain(crust.id, 3) < (-up - 30) / 110)
                s.art.set(x, y, gap < 2.6 ? tone("ember", gap < .5 ? 4 : gap < 1 ? 3 : gap < 1.7 ? 2 : 1) : tone("basalt", 1 + (crust.lit > .1) + (drift(x, y, 16, 7, 17) > .72)));
            else
                s.art.set(x, y, heat > 0 ? tone("ember", std::min(3, 1 + int(heat))) : tone("coal", heat > -2));
        }
    });

    s.drop(floor, "basalt", 60);
    s.lay({Floor::SOIL, "cinder", 3, "ember", 0}, floor);
    // The ground in the crater is still hot. The field around it is burnt, and some corn still stands further out.
    // Ash covers the ground in front of the door and the cart track.
    s.each([&](int x, int y) {
        double in = floor.depth(x, y);
        if (in <= 0)
            return;
        const double dx = (x - PIT.x) / 158, dy = (y - PIT.y) / 100, turn = std::atan2(dy, dx), out = std::hypot(dx, dy) + .16 * (drift(x, y, 34, 22, 30) - .5) + .07 * (drift(x, y, 9, 7, 31) - .5);
        double across = y + x * .3 + 34 * std::sin(x * .0075 + y * .002) + 3 * std::sin((x * .92 - y * .4) * .05);
        int row = int(across / 17), at = int(across) - row * 17;
        double way = x - 706 + 70 * std::sin((y - 350) * .0125), rut = std::abs(std::abs(way) - 15);
        double yard = 1.2 - std::hypot((x - 700) / 130.0, (y - 350) / 48.0), road = y < 610 ? 1.1 - std::abs(way) / 34 : 0;
        double ash = std::max(yard, road) + (drift(x, y, 26, 13, 23) - .5) * .5, soot = hills((turn + 4) * 4.2, 1, 64, 6) * .8 + drift(x, y, 16, 10, 32) * .35 + .9 - out * .62;
        double corn = drift(x, y, 130, 60, 28) + .12 * (drift(x, y, 15, 9, 29) - .5) + std::min(0.0, out - 1.8) * .5;
        if (out < 1) {
            Lump crust = lump(x + 8 * drift(x, y, 14, 10, 33), y * 1.4, 30, 30, 34);
            // Heat of the ground between the plates.
            const double heat = 5.2 - out * 5 + 2 * (drift(x, y, 40, 24, 36) - .5);
            if (out > .9)
                s.art.set(x, y, tone("cinder", dy + dx * .4 < 0 ? 5 : 4));
            else if (out > .72)
                s.art.set(x, y, tone("cloist", std::clamp(int(std::lround(1.8 - dy * 1.5 - dx * .4 + (out < .82) * .6 + (ordered(x, y) - .5) * .7)), 0, 4)));
            else
                s.art.set(x, y, crust.gap < 1.3 ? heat > 1.5 ? tone("lava", heat > 3.4 ? 5 : heat > 2.3 ? 4 : 3) : tone("basalt", 1) : tone("basalt", 2 + (crust.lit > .2) + (grain(crust.id, 2) > .7) - (crust.lit < -.5)));
        } else if (ash >= .4) {
            if (road > .2 && rut < 3)
                s.art.set(x, y, tone("cinder", rut < 1.6 ? 1 : 2));
        } else if (soot + (ordered(x, y) - .5) * .2 > .82)
            s.art.set(x, y, s.art.get(x, y).darker(soot > 1.1 ? 2 : 1));
        else if (corn > .52) {
            const int stalk = int(x + 40 * grain(row, 1, 24)) / 3;
            const double high = 6 + 6 * grain(stalk, row, 25);
            s.art.set(x, y, at < 2 ? tone("sand", 1) : 17 - at < high && (x + stalk) % 3 ? tone("strand", 17 - at > high - 2 ? 5 : 17 - at > high * .5 ? 4 : 3) : tone("sand", at < 6 ? 2 : 3));
        } else if (at < 2 && drift(x, y, 30, 9, 35) > .45)
            s.art.set(x, y, tone("cinder", 2));
        if (in < 2.5)
            s.art.set(x, y, tone("ember", grain(x / 4, y / 3) > .6 ? 3 : grain(x / 4, y / 3) > .3 ? 2 : 1));
        else if (in < 30 && grain(x / 2, y / 2, 26) > .985)
            s.art.set(x, y, tone("ember", 2));
    });
    s.stand(scarecrow(), 560, 446, false, 0);
    s.stand(cart(), 690, 590, false, 0);
    s.stand(drifted(ox(), s.land, 22), 1082, 500, false, 0);
    s.stand(drifted(granary(), s.land, 12), 700, 368, false, 0);
    s.prop("tree_dead", 470, 262);
    s.prop("tree_dead", 1180, 254, true);
    s.glows = {{690, 372, 230, 90, tone("ember", 4), .5}, {PIT.x, PIT.y, 250, 150, tone("ember", 4), .34}, {830, 250, 760, 150, tone("ember", 2), .18}};
}

PICTURE("assets/tiles/scorched_land/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
