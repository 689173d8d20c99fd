#include "art/pictures/tiles/stages/stage.h"

// Who kept the granary burnt it in the first winter, so that the children had it warm. The fields
// smoulder to this day.
using namespace stage;

namespace {

constexpr int HORIZON = 262;

// Black timber before the sky. What is left of the grain still glows behind it.
Sprite granary() {
    Sprite s(196, 118);
    s.part("ember", 1, "30,112! 44,88 80,74 118,76 152,90 178,112!", 0).tone(2, "44,112 62,90 98,78 138,90 164,112").tone(3, "64,112 80,94 100,84 126,94 146,112").tone(4, "84,112 94,100 106,94 120,102 128,112");
    // The near half has kept its boards, the far one only the frame.
    Part wall = s.part("coal", 1, "p:14,112 14,58 60,14 84,34 80,52 88,60 84,76 92,84 88,112", 0);
    for (int x = 19; x < 90; x += 7)
        wall.tone(2, text("r:{},0,1,112", x - 5)).tone(x % 3 ? 2 : 3, text("r:{},{},1,{}", x, 46 + x * 5 % 23, 60), "ember");
    wall.tone(0, "r:0,57,96,3").tone(4, "r:30,84,22,28", "ember").tone(3, "r:30,84,22,9", "ember").tone(0, "r:40,84,3,28|r:28,82,26,3");
    for (auto [x, top] : {std::pair(98, 30), std::pair(126, 40), std::pair(154, 58), std::pair(180, 78)})
        s.part("coal", 0, text("p:{},{} {},{} {},112 {},112", x - 3, top + 2, x + 2, top - 3, x + 3, x - 3), 0).tone(2, text("r:{},80,1,32", x - 3), "ember");
    s.part("coal", 0, "l:6,66,3 60,12,3|l:60,12,3 104,46,2.6|l:100,32,2 142,66,2|l:118,34,1.8 190,94,2.4|r:88,62,70,4|r:96,86,90,4", 0).tone(2, "l:6,64.6,.8 60,10.6,.8");
    s.part("coal", 0, "l:120,110,3 194,98,2|l:8,110,3 -4,96,2", 0);
    s.part("ash", 3, "0,118! 12,110 34,112 58,108 88,111 120,107 150,111 176,107 196,112! 196,118!").rim(4, "u").tone(2, "l:30,115,1 60,114,1.4 90,116,1|l:130,114,1 170,113,1.4");
    s.part("ember", 2, "d:40,111 66,109 104,110 112,111 140,109", 0);
    return s;
}

// He kept the birds off the seed. He lies as he fell, and his hem still glows.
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

// What was to bring the seed out: a wheel, and the bed of a cart burnt through.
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

}

STAGE(scorched_land, 52, 26) {
    s.land.a = {Floor::SOIL, "ash", 4, "ember"};
    s.floor = {{{360, 300}, {420, 250}, {560, 244}, {600, 290}, {640, 336}, {760, 350}, {900, 354}, {1000, 342}, {1050, 300}, {1090, 250}, {1230, 246}, {1310, 300}, {1330, 400}, {1300, 520}, {1220, 600}, {1000, 632}, {800, 622}, {600, 634}, {440, 600}, {364, 520}, {336, 400}}};
    Area floor = s.area(s.floor, 4);

    // The sky is lit from below. Before it lies what still burns, the closer together the farther away.
    s.each([&](int x, int y) {
        double up = HORIZON - y + 5 * std::sin(x * .011) + 5 * hills(x / 19.0, 1, 4096, 3);
        if (up > 0) {
            double smoke = drift(x, y, 90, 14, 7) * .7 + drift(x, y, 30, 6, 8) * .3;
            double heat = 5.4 * std::exp(-up / 36) + (smoke - .5) * 1.8 + (ordered(x, y) - .5) * .5;
            s.art.set(x, y, heat < .1 ? tone("ink", 0) : tone("ember", heat > 3.8 ? 4 : heat > 2.8 ? 3 : heat > 1.7 ? 2 : heat > .8));
        } else {
            double far = 90 / (7 - up), row = hills((x - 830) * far / 40, far * 7, 4096, 11) + hills((x - 830) * far / 11, far * 23, 4096, 12) * .4;
            double heat = (row - .72) * 9 - 1.2 + std::min(far, 6.0) * .3;
            s.art.set(x, y, heat > 0 ? tone("ember", std::min(3, 1 + int(heat))) : tone("coal", heat > -2));
        }
    });

    s.drop(floor, "basalt", 60);
    s.lay({Floor::SOIL, "cinder", 3, "ember", 0}, floor);
    // Ash has drifted over the yard, and the road out of it. What it leaves free are furrows that nobody sowed
    // again, with burnt stubble on their backs.
    s.each([&](int x, int y) {
        double in = floor.depth(x, y);
        if (in <= 0)
            return;
        double along = x * .92 - y * .4, across = y + x * .42 + 5 * std::sin(along * .017);
        int row = int(across / 17), at = int(across) - row * 17;
        double yard = 1.25 - std::hypot((x - 850) / 330.0, (y - 430) / 130.0), road = 1 - std::abs(y - 470 - (850 - x) * .22 - 14 * std::sin(x * .02)) / 44;
        double ash = std::max({yard, x < 850 ? road : 0, drift(x, y, 150, 70, 22) - .2}) + (drift(x, y, 26, 13, 23) - .5) * .5;
        if (ash < .36)
            s.art.set(x, y, tone("ash", at == 1 ? 2 : at < 4 ? 3 : 4));
        else if (ash < .44 && at < 3)
            s.art.set(x, y, tone("cinder", 2));
        if (int stalk = int(along / 7); ash < .32 && at > 7 && at < 11 + int(grain(stalk, row, 24) * 4) && int(along) % 7 == 0 && grain(stalk, row, 25) > .35)
            s.art.set(x, y, tone("coal", at > 9 ? 1 : 3));
        if (in < 2.5)
            s.art.set(x, y, tone("ember", grain(x / 4, y / 3) > .6 ? 3 : grain(x / 4, y / 3) > .3 ? 2 : 1));
        else if (in < 30 && grain(x / 2, y / 2, 26) > .985)
            s.art.set(x, y, tone("ember", 2));
    });
    s.stand(scarecrow(), 606, 444, false, 0);
    s.stand(cart(), 690, 590, false, 0);
    s.stand(cart().flipped(), 1150, 500, false, 0);
    s.stand(granary(), 830, 367, false, 0);
    s.prop("tree_dead", 470, 262);
    s.prop("tree_dead", 1180, 254, true);
    s.glows = {{830, 360, 360, 120, tone("ember", 3), .35}, {830, 250, 760, 150, tone("ember", 2), .18}};
}

PICTURE("assets/tiles/scorched_land/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
