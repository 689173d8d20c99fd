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

Sprite stool() {
    Sprite s(12, 11);
    s.part("tree", 2, "r:2,4,1.4,6|r:8,4,1.4,6|r:5,5,1.4,5", 0);
    s.part("tree", 4, "e:6,4,5,2.4", 0).tone(3, "e:7,4.6,4,1.8");
    return s.outline();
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
    s.lay({Floor::SOIL, "ash", 4, "ember", 0}, floor);
    // Rows of burnt stubble, with ash drifted over them.
    s.each([&](int x, int y) {
        double in = floor.depth(x, y);
        if (in <= 0)
            return;
        int bend = y + int(9 * std::sin(x * .012) + 5 * std::sin(x * .031)), row = bend / 13, at = x + row * 5, stalk = at / 6;
        double ash = drift(x, y, 70, 36, 22) + drift(x, y, 24, 16, 23) * .4;
        if (ash < .74 && at % 6 == 0 && bend % 13 < 3 + int(grain(stalk, row, 24) * 3) && grain(stalk, row, 25) > .3)
            s.art.set(x, y, tone("ash", bend % 13 == 0 ? 2 : 1));
        else if (ash < .74 && bend % 13 > 9)
            s.art.set(x, y, s.art.get(x, y).darker(1));
        if (in < 2.5)
            s.art.set(x, y, tone("ember", grain(x / 4, y / 3) > .6 ? 3 : grain(x / 4, y / 3) > .3 ? 2 : 1));
        else if (in < 30 && grain(x / 2, y / 2, 26) > .985)
            s.art.set(x, y, tone("ember", 2));
    });
    s.stand(granary(), 830, 367, false, 0);
    // The stools stand round the place where it was warmest.
    for (int i = 0; i < 7; i++)
        s.stand(stool(), 790 + 46 * std::cos(2.9 - i * .42), 392 + 26 * std::sin(2.9 - i * .42), i % 2, 5);
    s.prop("tree_dead", 470, 262);
    s.prop("tree_dead", 1180, 254, true);
    s.glows = {{830, 360, 360, 120, tone("ember", 3), .35}, {830, 250, 760, 150, tone("ember", 2), .18}};
}

PICTURE("assets/tiles/scorched_land/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
