// What one remembers of the road through the snow.

#include "art/pictures/tiles/props.h"

using namespace land;

// The small one has its father's hat.
PROP(snow_people) {
    Sprite s(62, 52);
    auto person = [&](double x, double y, double k, bool hat) {
        s.turn(0, 0, 0, x, y, k);
        s.part("snow", 4, "e:0,-8,11,9").tone(5, "e:-3,-11,6,5").tone(2, "p:4,-16 13,-8 8,2 0,2");
        s.part("snow", 4, "e:0,-21,7.4,7").tone(5, "e:-2,-23.4,4,3.6").tone(2, "p:3,-27 9,-20 4,-14");
        s.part("snow", 4, "e:0,-31.4,5,5").tone(5, "e:-1.4,-33,2.8,2.6").tone(2, "p:2,-36 6,-31 3,-27");
        s.part("tree", 2, "l:-6,-22,.7 -15,-28,.6|l:-13,-27,.4 -16,-24,.4|l:6,-22,.7 14,-25,.6", 0);
        s.dots("coal", 1, text("{},{} {},{}", int(x - 2 * k), int(y - 32 * k), int(x + 1.6 * k), int(y - 32 * k)));
        s.part("ember", 2, "p:0,-31 5,-29.6 0,-29.4", 0);
        if (hat)
            s.part("coal", 2, "r:-7,-36,14,2|r:-4,-43,8,8").tone(3, "r:-4,-43,3,7").tone(3, "r:-4,-38,8,1.6", "red");
        else
            s.part("red", 2, "r:-6,-27.6,12,2.6|p:3,-26 7,-26 8,-17 4,-17").tone(3, "r:-6,-27.6,6,1.2");
        s.straight();
    };
    person(20, 50, 1, false);
    person(46, 50, .66, true);
    lantern(s, 33, 27);
    return finished(s);
}

// Everybody from the coach rolled a ball for it. When they counted themselves again, one was missing. Since the wind
// has been at it, one sees where he went.
PROP(great_snowman) {
    Sprite s(122, 128);
    s.form("bone", 4, "l:82,64,2.4 97,56,2 96,56,2.6 106,44,1.7", 2);
    s.part("bone", 4, "l:106,44,1.1 104,36,.8|l:106,44,1.1 109,35,.8|l:106,44,1.1 114,37,.8|l:105,46,1 99,41,.7", 1);
    s.form("bone", 4, "l:32,64,2.4 19,60,2 20,60,2.6 11,50,1.7", 2);
    s.form("rime", 4, "e:58,104,46,30", 22).tone(2, "k:26,112 40,116|k:70,118 90,112");
    s.form("rime", 4, "e:57,66,32,24", 16);
    s.part("ink", 0, "38,70! 40,58 50,52 62,53 73,58 76,70 70,82 58,86 45,82", 2);                       // the wind has opened his coat of snow
    s.part("lava", 2, "46,70! 48,62 57,58 66,61 69,70 64,79 57,81 49,78", 0).tone(3, "e:57,70,8,8").tone(4, "e:57,70,5,5.4").tone(5, "e:57,71,2.4,3");
    s.part("bone", 4, "l:57,52,1.7 57,85,1.5", 0);
    for (int i = 0; i < 4; i++) {
        const double y = 56 + i * 7, wide = i == 0 ? 12 : i == 3 ? 12 : 16;
        s.form("bone", 4, text("l:57,{},1.5 {},{},1.5 {},{},1.2|l:57,{},1.5 {},{},1.5 {},{},1.2", y, 57 - wide * .7, y - 1.5, 57 - wide, y + 3.4, y, 57 + wide * .7, y - 1.5, 57 + wide, y + 3.4), 2);
    }
    s.form("rime", 5, "36,40! 35,24 44,14 58,11 71,15 79,26 78,42! 70,50 44,50", 12);
    s.part("ink", 0, "42,36! 43,25 52,19 62,19 71,25 72,37 67,48 58,52 47,48", 2);
    s.form("bone", 4, "44,33! 46,24 53,20 62,20 69,25 70,34 67,39 65,43 65,50! 50,50! 50,43 47,39", 6);
    s.part("ink", 0, "e:52,33,3.7,3.9|e:63,33,3.7,3.9|p:57.5,37 60,42 55,42|k:50,45 65,45|k:53,44 53,49|k:56,44 56,49|k:59,44 59,49|k:62,44 62,49", 0);
    s.part("lava", 4, "e:52.4,33.6,1.4,1.4|e:63.4,33.6,1.4,1.4", 0);
    s.form("red", 3, "34,47! 45,53 57,55 70,53 81,46! 82,53 70,60 57,62 45,60 34,54", 3).tone(1, "l:46,54,.8 45,60,.8|l:57,56,.8 57,61,.8|l:69,54,.8 71,60,.8");
    s.form("red", 3, "72,56! 82,54! 88,66 84,76 90,88! 86,86! 84,93! 80,88! 76,92! 77,74", 3).tone(1, "k:80,60 83,70 81,84");
    s.form("coal", 3, "30,21! 44,23 57,23 72,20 86,13! 87,17 73,25 58,29 43,28 31,26", 2);              // somebody sat on his hat
    s.form("coal", 3, "42,22! 38,9! 46,6 52,8 60,3 68,2! 71,20! 57,24", 4).tone(1, "k:41,15 52,12 56,15 69,9|k:47,20 50,14");
    s.form("rime", 5, "37,9! 45,4 52,6 60,1 69,2! 62,6 52,10 44,8", 1);
    s.form("leath", 3, "88,112! 96,108 102,110! 101,115 109,117 111,122! 93,123! 88,120", 3).tone(1, "k:94,122 110,122");          // a boot looks out
    s.part("iron", 3, "k:10,50 10,56", 0);
    great_lantern(s, 10, 62);
    s.form("rime", 4, "4,127! 18,120 40,123 60,120 84,124 104,121 120,127!", 3);
    return finished(s);
}

// Wood under earth, burning for a week without a flame; now it has been cold for years.
PROP(charcoal_clamp) {
    Sprite s(92, 64);
    Part body = s.part("ash", 4, "3,63! 10,44 26,22 44,12 58,14 76,30 86,48 89,63!");
    body.tone(5, "6,60 13,44 28,24 44,14 46,26 34,44 24,62").tone(3, "p:58,14 78,32 90,64 66,64 62,40").tone(2, "p:74,34 90,64 78,64");
    body.tone(3, "9,48 25,22 44,11 59,13 70,25 60,21 54,25 46,20 39,28 31,27 27,37 19,39 15,49", "snow").tone(4, "14,40 27,23 44,13 53,14 42,18 30,25 22,35", "snow");
    s.part("ink", 0, "38,63! 37,52 44,45 52,47 55,56 55,63!").tone(1, "e:46,61,7,3", "ash");
    for (auto [x, y] : {std::pair(24, 34), std::pair(34, 24), std::pair(66, 30), std::pair(72, 46), std::pair(18, 50)})
        s.part("tree", 2, text("e:{},{},3.2,2.8", x, y)).tone(4, text("e:{},{},1.8,1.5", x - .3, y - .3), "wood").tone(1, text("d:{},{}", x, y));
    s.part("tree", 2, "l:44,14,1.8 42,2,1.5|l:52,14,1.6 57,3,1.3").tone(3, "k:43,13 41,2|k:51,13 56,3");
    s.part("wood", 2, "l:70,62,1.2 86,20,1").tone(3, "k:70,61 85,20");
    s.part("iron", 2, "p:82,10 92,13 87,24 80,21").tone(3, "p:82,10 87,11 84,22");
    return finished(s);
}

PROP(charcoal_clamp_b) {
    Sprite s(78, 52);
    for (int row = 0; row < 5; row++)                                          // laid, but nobody covered it
        for (int i = 0; i < 9 - row * 2; i++) {
            double x = 7 + i * 8 + row * 8, y = 45 - row * 8;
            s.part("tree", 2, text("e:{},{},4.6,4.4", x, y));
            s.part("wood", 3, text("e:{},{},3.2,3", x, y), 0).tone(4, text("e:{},{},2,1.7", x - .6, y - .6)).tone(2, text("d:{},{}", x, y));
        }
    s.part("ash", 4, "36,51! 40,40 48,26 54,20 62,30 72,40 77,51!").tone(5, "38,50 42,40 50,27 54,24 52,38 46,50").tone(3, "p:58,26 77,51 60,51");
    return finished(s);
}

// This one they never let go out: it has eaten its way to the front, and waits for whoever brings a shovel.
PROP(burning_clamp) {
    Sprite s(156, 108);
    s.part("tree", 2, "l:68,20,2 61,2,1.6|l:80,18,2 88,3,1.5").tone(3, "k:67,20 60,3|k:79,18 87,4");
    Part earth = s.form("ash", 4, "4,107! 14,76 34,42 60,20 84,16 112,36 134,74 146,107!", 34);
    texture(s, earth, [&s](int x, int y) {
        double clod = hills(x / 5.0, y / 3.4, 64, 8);
        return clod > .72 ? s.get(x, y).lighter(1) : clod < .26 ? s.get(x, y).darker(1) : s.get(x, y);
    });
    for (auto [x, y] : {std::pair(40, 46), std::pair(58, 30), std::pair(98, 34), std::pair(116, 60), std::pair(28, 72)}) {      // where it breathes
        s.part("ink", 0, text("e:{},{},4.4,3.4", x, y), 0);
        s.part("lava", 3, text("e:{},{},3,2", x, y + .6), 0).tone(4, text("e:{},{},1.6,1", x, y + 1));
    }
    s.part("lava", 2, "l:62,72,.9 56,60,.8 60,50,.6 54,42,.3|l:92,70,.9 100,58,.8 98,50,.5|l:78,64,.9 80,50,.8 74,40,.6 78,32,.3|l:104,86,.8 116,80,.7 122,70,.3|l:50,90,.8 40,84,.6 34,88,.3", 0);
    s.part("ash", 1, "46,107! 46,84 56,68 76,61 98,68 108,84 108,107!", 2);
    s.part("lava", 2, "50,107! 50,85 59,72 76,65 95,72 104,85 104,107!", 0).tone(3, "54,107! 55,87 64,75 77,69 92,76 99,88 100,107!").tone(4, "60,107! 62,91 70,80 78,75 88,82 93,92 94,107!").tone(5, "68,107! 70,97 77,86 84,96 86,107!");
    for (auto [x, y, r] : {std::tuple(57, 101, 5.2), std::tuple(69, 102, 5.0), std::tuple(82, 101, 5.4), std::tuple(95, 102, 5.0), std::tuple(63, 92, 4.6), std::tuple(89, 92, 4.8)})
        s.part("coal", 1, text("e:{},{},{},{}", x, y, r, r)).tone(3, text("e:{},{},{},{}", x, y, r * .66, r * .62), "lava").tone(4, text("e:{},{},{},{}", x - .4, y - .4, r * .3, r * .3), "lava");
    for (double side : {0.0, 11.0})                                                                     // the way up, to stop a hole with turf
        s.part("wood", 3, text("l:{},106,1.7 {},30,1.4", 14 + side, 46 + side)).tone(4, text("k:{},105 {},31", int(13 + side), int(45 + side)));
    for (int i = 0; i < 9; i++)
        s.part("wood", 4, text("l:{},{},1 {},{},1", 17 + i * 3.5, 98 - i * 8.2, 28 + i * 3.5, 98 - i * 8.2), 1);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 4 - row; i++) {
            double x = 123 + i * 9 + row * 4.5, y = 102 - row * 8;
            s.part("tree", 2, text("e:{},{},5,4.8", x, y));
            s.part("wood", 4, text("e:{},{},3.5,3.3", x, y), 0).tone(5, text("e:{},{},2,1.7", x - .6, y - .6)).tone(2, text("d:{},{}", int(x), int(y)));
        }
    run_out(s);
    return finished(s);
}

// Each year they burn the winter, and each year it comes back. This one caught fire by itself, and nobody has seen it burn down.
PROP(straw_winter) {
    constexpr double MIDDLE = 66;
    Sprite s(132, 138);
    auto bundle = [&](double x0, double y0, double r0, double x1, double y1, double r1, int bands) {            // boughs, tied together
        s.form("wood", 2, text("l:{},{},{} {},{},{}", x0, y0, r0, x1, y1, r1), 4);
        const double far = std::hypot(x1 - x0, y1 - y0), nx = -(y1 - y0) / far, ny = (x1 - x0) / far;
        for (double side : {-.55, 0.0, .5})
            s.part("wood", side < 0 ? 4 : 1, text("k:{},{} {},{}", int(x0 + nx * r0 * side), int(y0 + ny * r0 * side), int(x1 + nx * r1 * side), int(y1 + ny * r1 * side)), 0);
        for (int i = 1; i <= bands; i++) {
            const double at = double(i) / (bands + 1), x = x0 + (x1 - x0) * at, y = y0 + (y1 - y0) * at, r = r0 + (r1 - r0) * at + .6;
            s.part("canvas", 3, text("l:{},{},1.1 {},{},1.1", x - nx * r, y - ny * r, x + nx * r, y + ny * r), 1);
        }
    };
    for (int side : {-1, 1})                                                     // antlers, for it has always had some
        s.form("wood", 4, text("l:{},18,2 {},10,1.7 {},1,.8|l:{},13,1.4 {},13,.7|l:{},10,1.3 {},3,.7", MIDDLE + side * 10, MIDDLE + side * 20, MIDDLE + side * 25, MIDDLE + side * 16, MIDDLE + side * 28, MIDDLE + side * 19, MIDDLE + side * 15), 1);
    bundle(42, 52, 6.4, 18, 44, 5, 2);
    bundle(18, 44, 5, 7, 22, 3.4, 1);
    bundle(90, 52, 6.4, 114, 44, 5, 2);
    bundle(114, 44, 5, 125, 22, 3.4, 1);
    for (int side : {-1, 1})
        for (double lean : {-4.0, 0.0, 4.0})
            s.part("tree", 3, text("l:{},23,1.2 {},{},.5", MIDDLE + side * 59, MIDDLE + side * 60 + lean, 12 + std::abs(lean) * .6), 0);
    bundle(54, 98, 9, 48, 133, 7, 3);
    bundle(78, 98, 9, 84, 133, 7, 3);
    s.part("ink", 0, "34,54! 40,45 54,41 78,41 92,45 98,54 91,72 83,88 84,106 48,106 49,88 41,72", 2);
    s.part("lava", 1, "37,55! 44,47 66,44 88,47 95,55 88,71 80,88 80,104 52,104 52,88 44,71", 0).tone(2, "42,58! 54,50 66,48 78,50 90,58 84,72 78,88 78,102 54,102 54,88 48,72")
        .tone(3, "50,64! 57,54 62,62 67,50 73,62 79,55 82,66 75,88 75,101 57,101 57,88").tone(4, "55,74! 60,62 65,70 69,60 74,70 76,76 72,90 72,101 60,101 60,88").tone(5, "61,88! 66,72 71,88 69,101 63,101");
    for (double at : {-.8, -.4, 0.0, .4, .8})                                    // the basket that it burns in
        s.part("tree", at < 0 ? 2 : 1, text("l:{},44,1.4 {},56,1.3 {},86,1.2 {},106,1.4", MIDDLE + at * 26, MIDDLE + at * 32, MIDDLE + at * 18, MIDDLE + at * 20), 0);
    for (int side : {-1, 1})
        for (int i = 0; i < 3; i++)
            s.form("wood", 3, text("l:{},{},1.5 {},{},1.5", MIDDLE + side * (30 - i * 6), 54 + i * 15, MIDDLE - side * (20 - i * 3), 72 + i * 15), 2);
    s.form("wood", 3, "l:36,51,3.4 52,46,3 66,48,3 80,46,3 96,51,3.4", 2);
    s.form("wood", 3, "l:47,104,2.6 66,107,2.6 85,104,2.6", 2);
    s.form("wood", 2, "50,42! 51,24 57,14 66,7 75,14 81,24 82,42! 74,46 58,46", 7);
    s.part("wood", 3, "k:56,18 53,40|k:60,12 57,22|k:76,18 79,40|k:72,12 75,22|k:66,9 66,17", 0);
    s.part("ink", 0, "56,40! 55,27 60,20 66,18 72,20 77,27 76,40! 70,44 62,44", 2);
    s.part("lava", 4, "p:58,28 64,31 63,33 58,31|p:74,28 68,31 69,33 74,31", 0).tone(5, "d:61,30 62,31 71,30 70,31");
    s.part("lava", 2, "k:61,38 64,40|k:66,38 68,40|k:70,39 71,38", 0);
    for (int i = 0; i < 9; i++)                                                   // what they had piled up round it
        s.form("tree", i % 2 ? 3 : 2, text("l:{},{},2.4 {},{},2", 30 + i * 8, 134 - i % 3, 38 + i * 7.4, 124 + i % 2 * 3), 2);
    flame(s, 40, 131, 1.1, 0);
    flame(s, 66, 134, 1.5, 1);
    flame(s, 93, 131, 1.2, 2);
    return finished(s);
}

// They spread it wherever they stopped, and counted. The last time they were one short, and counted again until it was night.
PROP(counting_rug) {
    constexpr int W = 196, H = 108;
    Sprite s(W, H);
    constexpr double CX = 98, CY = 54, WIDE = 88, DEEP = 42;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double u = (x - CX - .22 * (y - CY)) / WIDE, v = (y - CY + .05 * (x - CX) + 1.6 * std::sin(x / 13.0)) / DEEP;            // it lies askew, and in waves
            const double rim = std::min((1 - std::abs(u)) * WIDE, (1 - std::abs(v)) * DEEP * 1.25);
            if (std::abs(v) > 1 || rim < 0 && std::abs(u) > 1) {
                if (std::abs(v) <= 1 && std::abs(u) < 1.05 && y % 3 == 0)
                    s.set(x, y, tone("canvas", 3));                              // fringes
                continue;
            }
            const double px = std::abs(u) * WIDE, py = std::abs(v) * DEEP * 1.25, star = std::max(px * .8 + py, (px + py) * .82);
            const int worn = -(grain(x / 3, y / 2, 9) > .93);
            auto weave = [&](const char* ramp, int level) { s.set(x, y, tone(ramp, std::max(0, level + worn))); };
            if (std::abs(u) + std::abs(v) + .5 * hills(x / 9.0, y / 7.0, 64, 4) > 1.95)          // the snow takes its corners
                s.set(x, y, tone("rime", 4));
            else if (rim < 2)
                weave("canvas", 3);
            else if (rim < 10)
                (int(px + py * .9) / 5) % 2 ? weave("blue", 2) : weave("blue", 1);
            else if (rim < 12)
                weave("gold", 2);
            else if (star < 9)
                weave("gold", 3);
            else if (star < 13)
                weave("red", 1);
            else if (star < 22)
                weave("blue", 2);
            else if (star < 24)
                weave("gold", 2);
            else if (const double corner = std::hypot(px - 62, (py - 30) * 1.1); corner < 4)
                weave("gold", 2);
            else if (corner < 10)
                weave("blue", 1);
            else
                weave("red", int(px + py) % 12 == 0 ? 1 : 2);
        }
    auto coins = [&](double x, double y, int high) {
        for (int i = 0; i < high; i++)
            s.form("gold", 4, text("e:{},{},3.6,2", x + i % 2 * .6, y - i * 2), 1);
    };
    for (auto [x, y, high] : {std::tuple(34, 30, 4), {41, 33, 2}, {28, 35, 3}, {160, 82, 5}, {168, 85, 3}, {153, 86, 2}})
        coins(x, y, high);
    s.form("leath", 3, "146,22! 152,17 162,18 166,25 162,32 149,32", 4).tone(1, "k:152,20 160,21");      // a purse
    s.form("bone", 4, "p:32,74 46,72 48,83 34,86", 2).tone(2, "k:36,76 44,75|k:36,79 45,78|k:37,82 44,81");     // the list
    return finished(s);
}

// The post to the far side of the pass. The horses came home alone; somebody still lights the lamps.
PROP(post_coach) {
    Sprite s(150, 98);
    auto wheel = [&](double x, double y, double r) {
        s.part("wood", 3, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r, x, y, r - 4, r - 4)).tone(4, text("p:{},{} {},{} {},{}", x - r - 1, y - r - 1, x + 2, y - r - 1, x - r - 1, y + 4));
        for (int i = 0; i < 5; i++) {
            double turn = (i * 36 + 10) * M_PI / 180, dx = std::cos(turn) * (r - 3), dy = std::sin(turn) * (r - 3);
            s.part("wood", 3, text("l:{},{},1 {},{},1", x - dx, y - dy, x + dx, y + dy), 0);
        }
        s.form("bronze", 4, text("e:{},{},3.6,3.6", x, y), 2);
    };
    s.part("tree", 2, "l:30,80,1.8 4,88,1.4|l:44,76,2.4 116,76,2.4");
    Part body = s.form("red", 3, "36,28! 116,28! 119,50 112,68 96,76 54,76 40,69 33,50!", 9);
    body.tone(1, "k:62,29 62,75|k:90,29 90,75").tone(4, "k:63,29 63,74|k:91,29 91,74");
    s.part("gold", 3, "k:35,52 61,52|k:92,52 118,52|k:63,54 89,54|e:76,64,4.4,4.4|-e:76,64,2.8,2.8", 0);
    for (auto [x, wide] : {std::pair(40, 17), std::pair(67, 19), std::pair(96, 16)}) {
        s.part("wood", 1, text("r:{},32,{},17", x - 1.5, wide + 3), 1);
        s.part("fire", 3, text("r:{},33,{},15", x, wide), 0).tone(4, text("r:{},34,{},11", x + 1, wide - 4)).tone(5, text("e:{},40,4,4", x + wide / 2));
        s.part("violet", 2, text("p:{},33 {},33 {},47", x, x + 5, x), 0);
    }
    s.part("ink", 1, "e:74,41,2.6,3|p:69,48 71,44 77,44 80,48", 0);                                     // he has a book
    s.form("wood", 3, "r:28,22,96,7", 3);
    s.form("leath", 3, "r:44,7,30,16", 3).tone(1, "k:52,7 52,22|k:66,7 66,22").tone(4, "k:44,14 73,14");
    s.form("canvas", 4, "78,22! 77,14 84,9 94,9 101,14 100,22!", 5).tone(2, "k:89,9 89,22");
    s.form("green", 3, "l:108,18,3.6 118,18,3.6", 3);
    s.form("leath", 3, "14,56! 13,42 17,40 20,50 35,50 35,58!", 3);                                     // where the driver sat; his whip is still there
    s.form("wood", 3, "p:8,66 14,56 36,57 36,64 16,65", 2);
    s.part("tree", 2, "l:24,50,.8 14,18,.6", 0);
    s.part("leath", 3, "k:14,18 8,14 5,20 8,28", 0);
    wheel(46, 80, 14);
    wheel(108, 76, 19);
    lantern(s, 27, 32);
    lantern(s, 124, 34);
    s.form("rime", 4, "0,97! 12,90 34,92 52,86 74,89 92,84 116,87 134,80 149,97!", 8);
    s.part("rime", 5, "k:14,90 32,91|k:44,88 54,86 62,87|k:84,86 94,84|k:124,83 134,81", 0);
    return finished(s);
}

// The river stopped in the middle of a turn.
static Sprite iced_wheel() {
    Sprite s(104, 96);
    s.part("wood", 1, "r:6,22,7,73|r:92,22,7,73").tone(2, "r:6,22,3,73|r:92,22,3,73");
    s.part("wood", 2, "e:52,50,40,40|-e:52,50,34,34").tone(3, "p:10,8 56,8 14,62").tone(1, "e:55,54,38,38|-e:52,50,34,34");
    for (int i = 0; i < 12; i++) {
        s.turn(i * 30 + 8, 0, 0, 52, 50);
        s.part("wood", i < 4 || i > 9 ? 3 : 2, "r:-1.6,-36,3,36", 0);
        s.part("wood", i < 4 || i > 9 ? 3 : 2, "p:-7,-44 8,-44 6,-35 -5,-35").tone(4, "k:-6,-43 7,-43");
    }
    s.straight();
    s.part("wood", 2, "e:52,50,7,7").tone(3, "e:50,48,4,4").tone(1, "e:52,50,2,2", "iron");
    s.part("wood", 2, "r:8,48,88,5").tone(3, "r:8,48,88,1.6");
    for (int i = 0; i < 15; i++) {          // icicles from the lower rim
        double turn = (20 + i * 10) * M_PI / 180, x = 52 + std::cos(turn) * 42, y = 50 + std::sin(turn) * 42, high = 5 + grain(i, 1, 3) * 12;
        if (y < 93)
            s.part("ice", 3, text("p:{},{} {},{} {},{}", x - 2, y, x + 2, y, x, std::min(95.0, y + high)), 0).tone(5, text("k:{},{} {},{}", x - 1, y, x - .5, std::min(94.0, y + high * .7)));
    }
    for (int i = 0; i < 7; i++)
        s.part("ice", 3, text("p:{},53 {},53 {},{}", 14 + i * 12, 19 + i * 12, 16 + i * 12, 60 + grain(i, 2, 3) * 14), 0).tone(5, text("k:{},53 {},59", 15 + i * 12, 16 + i * 12));
    s.part("ice", 3, "2,95! 12,86 34,88 52,83 74,88 94,85 102,95!").tone(5, "6,93 13,87 34,89 50,85 40,91").tone(4, "k:60,88 90,88");
    return s;
}

// The old one burnt in the only winter in which the river ran. Who has a lamp in there pays no rent.
PROP(old_mill) {
    constexpr int W = 180, FOOT = 143;
    Sprite s(W, FOOT + 1);
    s.part("wood", 2, "l:16,40,2.4 48,4,2|l:84,46,2.4 48,4,2|l:32,24,1.6 66,24,1.6");                              // what is left of the roof
    s.part("rime", 4, "l:22,31,1 46,4,1.2|l:36,21.4,1 60,21.4,1|l:52,6,.8 66,22,.8", 0);
    Part inside = s.part("flag", 1, "p:14,44 26,38 40,46 60,42 86,48 86,70 14,70", 0);
    courses(s, inside, "flag", 1, 8, 13);
    Part tower = s.form("flag", 3, text("p:6,{} 10,40 17,37 20,44 28,46 32,55 42,58 53,56 58,62 68,60 74,50 83,47 90,52 95,{}", FOOT, FOOT), 10);
    courses(s, tower, "flag", 3, 8, 13);
    tower.light(-1, text("p:78,40 96,40 96,{} 82,{}", FOOT, FOOT)).light(1, text("p:6,40 18,36 16,{} 6,{}", FOOT, FOOT));
    s.part("rime", 4, "l:11,40,1.6 17,38,1.8|l:21,45,1.6 28,47,1.8|l:33,56,1.6 42,58.6,2 52,57,1.6|l:58,62,1.6 67,60.6,1.8|l:75,50,1.6 82,47.6,2 89,52,1.8");
    s.part("ink", 1, "p:22,74 28,66 34,74|p:46,74 52,66 58,74", 0);
    for (int x : {20, 44}) {                                                                                     // two windows, soot above them
        s.form("slate", 4, text("{},94! {},77 {},71 {},77 {},94!", x, x, x + 8, x + 16, x + 16), 2);
        s.part("fire", 3, text("{},92! {},78 {},74 {},78 {},92!", x + 3, x + 3, x + 8, x + 13, x + 13), 0).tone(4, text("e:{},87,4,5", x + 8)).tone(5, text("e:{},88,2,3", x + 8));
        s.part("wood", 1, text("k:{},74 {},92|k:{},83 {},83", x + 8, x + 8, x + 3, x + 13), 0);
        s.form("rime", 4, text("l:{},95,1.6 {},95,1.6", x, x + 16), 1);
    }
    s.form("slate", 4, text("18,{}! 18,116 24,107 34,104 44,107 50,116 50,{}!", FOOT, FOOT), 3);
    Part door = s.part("wood", 3, text("22,{}! 22,117 27,110 34,108 41,110 46,117 46,{}!", FOOT, FOOT), 0);
    planks(s, door, "wood", 2, 5);
    door.tone(0, text("p:38,108 47,112 47,{} 41,{}", FOOT, FOOT), "ink");                                       // it doesn't close any more
    s.part("iron", 4, "r:22,118,13,2|r:22,134,13,2", 0);
    s.put_over(iced_wheel(), 74, FOOT - 95);
    lantern(s, 126, FOOT - 39);                                                                                  // the last who worked here meant to come back
    s.form("rime", 4, text("0,{}! 6,137 16,139 22,{}!|46,{}! 54,136 66,134 78,138 84,{}!", FOOT, FOOT, FOOT, FOOT), 4);
    return finished(s);
}

// Where the wind has swept the river. It had one great pike, and one fisherman who wouldn't let go of the line.
PROP(river_pike) {
    constexpr int W = 236, H = 112;
    Sprite s(W, H);
    auto ice = [](int x, int y) { return std::hypot((x - W / 2) / 112.0, (y - H / 2) / 52.0) + (hills(x / 26.0, y / 15.0, 64, 5) - .5) * .34 < .82; };
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (ice(x, y))
                s.set(x, y, tone("river", !ice(x, y - 2) ? 1 : !ice(x, y - 4) ? 2 : !ice(x, y + 1) ? 5 : 3));
    s.turn(0, 118, 56, 140, 58, .84);
    auto below = [&s](int level, const std::string& shape) { s.part("river", level, shape, 0); };
    auto spine = [](double t) { return std::pair(82 + t * 98, 58 - 8 * std::sin(t * 3.4)); };
    below(2, "18,62! 34,55 56,46 84,38 116,36 148,42 172,52 182,53 202,37 208,41 201,57 206,76 198,79 182,65 158,70 124,76 88,78 58,76 34,70!");
    for (int i = 0; i < 19; i++) {
        auto [x, y] = spine(.04 + i * .05);
        const double far = 17 * std::sin((i + 6) / 26.0 * M_PI);
        below(4, text("l:{},{},.8 {},{},.8 {},{},.6|l:{},{},.8 {},{},.8 {},{},.6", x, y, x + 4, y - far * .6, x + 9, y - far, x, y, x + 4, y + far * .6, x + 9, y + far));
    }
    for (int i = 0; i < 33; i++) {
        auto [x, y] = spine(i / 32.0);
        below(i % 2 ? 4 : 5, text("e:{},{},1.6,{}", x, y, i % 2 ? 1.2 : 2.2));
    }
    for (int i = 0; i < 7; i++)
        below(4, text("l:178,54,.8 {},{},.5", 203 - std::abs(i - 3) * 2, 40 + i * 6));
    for (int i = 0; i < 5; i++)
        below(4, text("l:{},{},.6 {},{},.5", 150 + i * 4, 46 + i, 158 + i * 4, 36 + i * 3));
    s.part("river", 4, "20,58! 34,55 46,50 58,44 70,43 79,49 82,58 78,67 70,70 64,66 52,63 36,62!", 0).tone(5, "k:21,57 35,54 47,49 59,43 70,42").tone(2, "k:70,44 67,52 71,62 69,69|k:36,60 52,60 62,63").tone(1, "e:57,50,3.2,2.6").tone(2, "d:40,56 44,54");
    s.part("river", 4, "22,68! 38,69 54,71 68,74 60,78 44,77 30,74!", 0).tone(5, "k:23,67 38,68 54,70");
    for (int i = 0; i < 8; i++)
        below(5, text("p:{},{} {},{} {},{}|p:{},{} {},{} {},{}", 23 + i * 4, 60 + i * .4, 26 + i * 4, 60 + i * .4, 24.5 + i * 4, 64 + i * .4, 25 + i * 4, 68 + i * .3, 28 + i * 4, 68 + i * .3, 26.5 + i * 4, 65 + i * .3));
    s.straight();
    s.part("river", 4, "k:116,98 120,86 112,76 118,66 114,50 122,36 118,24 126,14|k:118,66 138,60 154,64 168,58|k:112,76 98,84 90,92|k:122,36 138,28 158,26", 0);
    s.part("rime", 4, "e:84,25,11,6", 0).tone(2, "p:72,26 96,26 92,33 76,33").tone(0, "e:84,25,8,4", "river");       // his hole, and the rod across it
    s.part("bone", 4, "k:84,26 76,38 66,46 60,59", 0);
    s.part("wood", 4, "l:64,18,1.2 106,29,.8", 0);
    Picture p(W, 2 * H + 76);                                       // below the feet of whoever arrives: flat things are set down by their middle
    p.put(s, 0, H + 76);
    return p;
}

// Somebody sits up there and waits for the thaw; the flour is long eaten.
PROP(snow_mill) {
    constexpr int W = 206, FOOT = 147;
    Sprite s(W, FOOT + 1);
    s.form("wood", 3, "p:178,58 206,52 206,60 178,66", 2).tone(4, "k:178,59 205,53");                  // the race, and what ran in it
    s.part("wood", 2, "l:198,60,2 198,140,2", 0).tone(3, "k:197,60 197,140");
    for (int i = 0; i < 6; i++)
        s.part("ice", 4, text("p:{},63 {},63 {},{}", 180 + i * 4, 184 + i * 4, 182 + i * 4, 70 + grain(i, 3, 5) * 16), 0);
    Part logs = s.part("wood", 3, text("r:12,66,84,{}", FOOT - 66));
    texture(s, logs, [](int x, int y) {
        constexpr int ROUND[] = {4, 5, 4, 3, 3, 2, 1};
        return tone("wood", std::max(1, ROUND[(y - 66) % 7] - 1 - (grain(x / 9, (y - 66) / 7, 4) > .74) - (x > 84)));
    });
    Part base = s.part("slate", 3, text("r:8,114,92,{}", FOOT - 114));
    courses(s, base, "slate", 3, 7, 12);
    base.light(-1, "r:86,114,16,40").tone(5, "k:8,114 96,114");
    for (int y = 66; y < 112; y += 7)
        for (int x : {12, 95})
            s.form("blond", 3, text("e:{},{},3.4,3.4", x, y + 3.5), 2).tone(1, text("d:{},{}", x, y + 3));
    s.form("wood", 2, text("r:20,105,28,{}", FOOT - 105), 2);                                           // the door, and a stone that has ground enough
    Part door = s.part("wood", 4, text("r:23,108,22,{}", FOOT - 108), 0);
    planks(s, door, "wood", 3, 5);
    s.part("iron", 4, "r:23,116,13,2|r:23,136,13,2|e:41,128,1.4,1.4", 0);
    s.form("slate", 4, text("e:68,{},12,12", FOOT - 12), 3).tone(5, text("e:67,{},9.6,9.6|-e:67,{},8.4,8.4", FOOT - 12, FOOT - 12)).tone(1, text("e:68,{},2.6,2.6", FOOT - 12));
    for (int i = 0; i < 8; i++) {
        const double turn = i * M_PI / 4 + .3;
        s.part("slate", 2, text("k:{},{} {},{}", int(68 + std::cos(turn) * 4), int(FOOT - 12 + std::sin(turn) * 4), int(68 + std::cos(turn + .5) * 8), int(FOOT - 12 + std::sin(turn + .5) * 8)), 0);
    }
    for (int x : {58, 26}) {                                                                            // a lamp behind both windows
        const int y = x == 58 ? 76 : 74, wide = x == 58 ? 26 : 18;
        s.form("wood", 2, text("r:{},{},{},21", x - 3, y - 3, wide + 6), 1);
        s.part("fire", 3, text("r:{},{},{},15", x, y, wide), 0).tone(4, text("r:{},{},{},12", x + 2, y + 1, wide - 5)).tone(5, text("e:{},{},5,4", x + wide / 2, y + 7));
        s.part("wood", 1, text("r:{},{},2,15|r:{},{},{},1.6", x + wide / 2, y, x, y + 7, wide), 0);
    }
    s.form("slate", 3, "r:72,8,14,26", 3);
    Part roof = s.part("slate", 3, "p:0,76 24,20 86,20 109,76");
    shingles(s, roof, "slate", 3, 6, 8);
    roof.light(-1, "r:0,70,110,8|p:84,18 110,76 98,76");
    s.part("wood", 3, "p:0,75 109,75 108,79 1,79").tone(4, "k:1,75 108,75");
    s.form("rime", 4, "p:20,27 24,16 87,16 93,30 89,37 84,35 80,42 74,45 69,38 61,36 57,47 52,55 45,54 42,43 36,38 30,41 25,37 20,38 17,34", 5);       // most of it has slid off, for it is warm inside
    s.part("rime", 5, "l:27,19,.8 50,18,1.2 82,19,.8", 0);
    s.part("rime", 2, "k:21,37 25,36 30,40 36,37|k:45,53 52,54 57,46|k:74,44 80,41 84,34", 0);
    s.form("rime", 4, "0,76! 3,68 12,66 22,70 33,66 40,71 38,76!|62,76! 66,69 78,66 88,69 100,65 107,70 109,76!", 3);
    s.form("rime", 4, "e:79,9,8.6,3.4", 2);
    for (int x : {12, 27, 39, 60, 73, 92})
        s.part("cold", 4, text("p:{},78 {},78 {},{}", x, x + 3, x + 1.5, 84 + x % 7), 0);
    s.put_over(iced_wheel(), 92, FOOT - 95);
    lantern(s, 143, FOOT - 40);
    return finished(s);
}

// The first cart of the caravan. The ice held until it stopped to count; the lamp in it still burns.
PROP(caravan_cart) {
    Sprite s(164, 116);
    auto wheel = [&](double x, double y, double r) {
        s.part("wood", 3, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r, x, y, r - 4, r - 4)).tone(4, text("p:{},{} {},{} {},{}", x - r - 1, y - r - 1, x + 2, y - r - 1, x - r - 1, y + 4));
        for (int i = 0; i < 5; i++) {
            double turn = (i * 36 + 14) * M_PI / 180, dx = std::cos(turn) * (r - 3), dy = std::sin(turn) * (r - 3);
            s.part("wood", 3, text("l:{},{},1 {},{},1", x - dx, y - dy, x + dx, y + dy), 0);
        }
        s.form("bronze", 4, text("e:{},{},3.6,3.6", x, y), 2);
    };
    s.part("tree", 2, "l:34,84,1.8 3,106,1.4").tone(3, "k:33,83 3,105");
    s.turn(5, 84, 100, 84, 104);                                    // it went in with its hind wheel first
    s.part("tree", 1, "r:26,80,116,7");
    Part cover = s.form("canvas", 4, "28,66! 24,44 30,20 46,11 88,9 128,12 144,24 150,46 146,66!", 15);
    for (int x : {62, 84, 106, 128})
        cover.tone(2, text("l:{},8,.7 {},36,.7 {},68,.7", x, x + 4, x + 2)).tone(5, text("l:{},10,.8 {},36,.8 {},66,.8", x - 3, x + 1, x - 1));
    s.part("wood", 2, "e:39,42,18,29", 2).tone(4, "p:20,10 40,10 24,50 20,60");
    s.part("fire", 3, "e:39,43,14.6,25.6", 0).tone(4, "e:39,42,11,19").tone(5, "e:39,38,6,8");
    s.part("violet", 1, "p:24,70 24,53 34,53 34,47 46,47 46,56 54,56 54,70", 0).tone(3, "k:24,53 33,53|k:34,47 45,47");      // not a thing is missing
    Part box = s.form("wood", 4, "p:18,64 152,64 148,84 23,84", 4);
    box.tone(2, "k:20,74 150,74|k:62,65 63,83|k:106,65 105,83").tone(5, "k:19,65 151,65");
    s.part("gold", 4, "k:24,69 58,69|k:67,69 102,69|k:110,69 146,69|k:25,80 58,80|k:67,80 102,80|k:110,80 145,80", 0);
    s.form("rime", 4, "42,14! 54,5 86,2 124,5 141,17! 130,20 117,15 102,19 86,14 70,18 56,13", 6);
    wheel(45, 92, 15);
    wheel(122, 90, 19);
    s.straight();
    lantern(s, 16, 62);
    s.part("ice", 2, "p:84,115 92,99 112,103 130,96 158,104 162,115").tone(1, "k:93,101 110,105|k:131,98 156,106");
    for (auto [x, foot, wide, high] : {std::tuple(92, 114, 18, 15), std::tuple(112, 115, 22, 11), std::tuple(136, 114, 20, 20), std::tuple(152, 115, 12, 12)})      // plates that it broke
        s.part("ice", 4, text("p:{},{} {},{} {},{} {},{}", x - wide / 2, foot, x - wide / 3, foot - high, x + wide / 4, foot - high + 4, x + wide / 2, foot), 1).tone(5, text("k:{},{} {},{}", x - wide / 3, foot - high, x + wide / 4, foot - high + 4)).tone(3, text("p:{},{} {},{} {},{}", x + wide / 6, foot - high + 3, x + wide / 2 + 1, foot, x + wide / 6, foot));
    s.form("rime", 4, "0,115! 12,109 30,111 50,106 70,110 90,108 104,112 128,110 146,112 163,115!", 6);
    s.part("rime", 5, "k:14,109 30,111|k:46,107 56,107", 0);
    return finished(s);
}

// It ground for both sides of the pass, until the wind took the cloth off its sails. The miller has a lamp, and no flour.
PROP(gap_windmill) {
    constexpr int FOOT = 157, MIDDLE = 74;
    Sprite s(148, FOOT + 1);
    Part tower = s.form("flag", 3, text("{},{}! 46,96 51,62! 97,62! 102,96 111,{}!", 37, FOOT, FOOT), 16);
    courses(s, tower, "flag", 3, 7, 12);
    tower.light(-1, text("p:88,62 98,62 112,{} 94,{}", FOOT, FOOT)).light(1, text("p:51,62 60,62 52,{} 36,{}", FOOT, FOOT));
    s.form("wood", 3, text("{},{}! 62,124 66,118 74,115 82,118 86,124 86,{}!", 62, FOOT, FOOT), 3);
    Part door = s.part("wood", 4, text("65,{}! 65,126 69,120 74,118 79,120 83,126 83,{}!", FOOT, FOOT), 0);
    planks(s, door, "wood", 3, 5);
    s.part("iron", 4, "r:65,129,11,2|r:65,147,11,2|e:80,140,1.4,1.4", 0);
    s.form("wood", 3, "r:64,88,20,20", 2);
    s.part("fire", 3, "r:67,91,14,14", 0).tone(4, "r:68,92,11,11").tone(5, "e:74,98,4,4");
    s.part("wood", 1, "r:73,91,2,14|r:67,97,14,1.6", 0);
    s.form("wood", 3, "47,65! 48,52 58,40 74,35 90,40 100,52 101,65!", 8).tone(2, "k:49,58 99,58|k:53,50 95,50");
    s.form("rime", 4, "46,56! 52,44 62,35 75,31 88,35 97,44 102,56! 94,52 86,55 76,50 66,54 56,51", 7);
    for (int arm = 0; arm < 4; arm++) {
        s.turn(arm * 90 + 28, 0, 0, MIDDLE, 58);
        if (arm != 1) {                                             // what is left of the cloth
            Part cloth = s.part(arm == 2 ? "canvas" : "red", arm == 2 ? 4 : 3, arm == 0 ? "p:2,-14 13,-14 13,-40 9,-37 8,-52 2,-52" : arm == 2 ? "p:2,-14 13,-14 13,-28 7,-33 2,-30" : "p:2,-22 9,-20 13,-25 13,-52 2,-52", 1);
            cloth.tone(arm == 2 ? 5 : 4, "p:2,-14 5,-14 5,-52 2,-52");
        }
        s.part("wood", 4, "l:0,4,1.8 0,-55,1.3", 1);
        s.part("wood", 3, "l:13,-13,.8 13,-53,.8", 0);
        for (int y = -13; y >= -53; y -= 8)
            s.part("wood", 3, text("l:0,{},.8 13,{},.8", y, y), 0);
    }
    s.straight();
    s.form("bronze", 4, text("e:{},58,5.4,5.4", MIDDLE), 3);
    lantern(s, 94, 124);
    s.form("rime", 4, text("24,{}! 34,149 46,152 58,148 62,{}!|86,{}! 92,149 104,150 114,147 125,{}!", FOOT, FOOT, FOOT, FOOT), 5);
    return finished(s);
}

// What the caravan wouldn't leave behind stands in the lake now.
static Picture ice_block(bool leaning) {
    Sprite s(44, 58);
    if (leaning)
        s.turn(7, 22, 57, 22, 56);
    s.part("ice", 3, "p:3,57 4,20 11,7 25,2 36,9 40,24 41,57").tone(2, "p:32,8 40,24 42,57 33,57");
    if (leaning) {
        s.part("tree", 1, "e:21,36,10,12|-e:21,36,7.4,9", 0);
        s.part("tree", 1, "k:21,25 21,47|k:12,36 30,36|k:14,28 28,44|k:28,28 14,44", 0);
        s.part("canvas", 1, "p:26,44 38,42 38,54 26,54", 0).tone(2, "p:26,44 31,43 30,54 26,54");
    } else {                        // a mule with its load, asleep on its feet
        s.part("fur", 1, "l:12,38,5 28,38,5.4|l:12,36,3.2 8,27,2.4|l:9,25,2.4 4.6,29,1.8|l:10,24,.9 11,18,.6|l:8,23,.8 7,18,.5", 0).tone(2, "k:8,36 26,34|k:7,25 9,30");
        s.part("fur", 1, "l:10,42,1.6 10,53,1.2|l:15,42,1.5 15,53,1.1|l:26,42,1.5 26,53,1.1|l:31,42,1.6 31,53,1.2|k:33,36 35,46", 0);
        s.part("red", 1, "p:15,28 27,28 29,42 14,42", 0).tone(2, "p:15,28 20,28 18,42 14,42");
    }
    s.part("ice", 5, "k:5,48 6,21 11,9 24,3|k:34,15 36,26", 0);
    s.part("ice", 4, "k:27,6 33,14 32,22|k:8,52 22,55|k:17,12 14,18", 0);
    s.straight();
    s.part("snow", 4, "1,57! 7,52 21,54 34,51 43,57!").tone(5, "4,56 9,53 20,55");
    return finished(s);
}

PROP(ice_mule) { return ice_block(false); }
PROP(ice_wheel) { return ice_block(true); }

// Hunters mark whose road it is. The wolves can't read.
PROP(wolf_pole) {
    Sprite s(40, 66);
    s.part("tree", 2, "l:20,65,2 19,14,1.5").tone(3, "l:19.4,65,.8 18.4,14,.7");
    s.part("gfur", 2, "8,30 12,22 20,20 28,22 33,30 31,42 35,56! 28,50 26,60! 21,51 16,61! 13,50 6,55! 10,40").tone(3, "9,31 13,23 20,21 18,34 14,46 9,50 11,40").tone(1, "p:27,22 33,30 33,54 27,48").tone(4, "k:10,30 14,24|k:13,40 11,47");
    // the skull looks down the road
    s.part("bone", 3, "p:10,4 16,9 24,9 30,4 29,14 26,19 24,30 20,33 16,30 14,19 11,14").tone(4, "p:10,4 16,9 20,9 19,22 17,29 14,19 11,14").tone(2, "p:25,9 30,4 29,14 25,20 23,29").tone(0, "p:12,13 17,15 16,18 13,17|p:28,13 23,15 24,18 27,17|p:19,27 21,27 20,30").tone(5, "k:17,31 17,33|k:23,31 23,33");
    s.part("red", 2, "k:14,9 8,16 9,22|k:26,9 33,15 31,22", 0);
    return finished(s);
}

PROP(wolf_pole_b) {
    Sprite s(44, 52);
    s.part("tree", 2, "l:8,51,1.8 22,8,1.4|l:37,51,1.8 20,8,1.4").tone(3, "l:7.4,51,.7 21.4,8,.5|l:36.4,51,.7 19.4,8,.5");
    s.part("leath", 3, "r:17,8,8,4", 0);
    s.part("gfur", 2, "12,26 20,23 31,26 32,34 34,45! 29,41 26,48! 21,42 16,48! 15,41 10,44! 12,34").tone(3, "13,27 20,24 19,36 15,40 12,42 14,34").tone(1, "p:26,25 31,27 33,44 27,40");
    s.part("wood", 2, "l:10,27,1.3 34,27,1.3").tone(3, "k:10,26 33,26");
    for (auto [x, y] : {std::pair(13, 15), std::pair(29, 14)})                 // two young ones
        s.part("bone", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{}", x - 5, y - 5, x - 2, y - 2, x + 2, y - 2, x + 5, y - 5, x + 3, y + 2, x + 1, y + 7, x - 2, y + 6)).tone(4, text("p:{},{} {},{} {},{}", x - 5, y - 5, x, y - 2, x - 2, y + 4)).tone(0, text("d:{},{} {},{}", x - 2, y, x + 1, y));
    return finished(s);
}

// The smith forged it for the first of them, and put a lamp in it, for wolves are curious. So was the smith.
PROP(wolf_trap) {
    constexpr double CX = 76, CY = 62, FAR = 56, DEEP = 23;
    Sprite s(152, 96);
    auto jaw = [&](double from, double to, int level) {                            // a bow of iron, with its teeth up
        std::string bow = "l:";
        for (int i = 0; i <= 16; i++) {
            const double a = (from + (to - from) * i / 16) * M_PI / 180;
            bow += text("{}{},{},3.8", i ? " " : "", CX + std::cos(a) * FAR, CY + std::sin(a) * DEEP);
        }
        for (int i = 0; i < 9; i++) {
            const double a = (from + (to - from) * (i + .5) / 9) * M_PI / 180, x = CX + std::cos(a) * FAR, y = CY + std::sin(a) * DEEP, lean = -std::cos(a) * 5, high = i % 2 ? 17 : 22;
            s.form("iron", 4, text("p:{},{} {},{} {},{}", x - 4.4, y, x + lean, y - high, x + 4.4, y), 2).tone(5, text("k:{},{} {},{}", x - 2, y - 3, x + lean, y - high + 2)).tone(3, text("p:{},{} {},{} {},{}", x + 1, y, x + lean, y - high, x + 5, y), "rust");
        }
        s.form("iron", level, bow, 3);
    };
    s.part("ink", 0, text("e:{},{},{},{}", CX, CY + 3, FAR + 4, DEEP + 5), 0);
    s.part("heath", 1, text("e:{},{},{},{}", CX, CY + 1, FAR - 2, DEEP - 1), 0).tone(2, text("e:{},{},{},{}", CX - 8, CY - 3, FAR - 20, DEEP - 9));
    for (int side : {-1, 1})                                                       // the springs
        s.form("iron", 3, text("l:{},{},4 {},{},5 {},{},3.4", CX + side * (FAR - 4), CY, CX + side * (FAR + 9), CY + 3, CX + side * (FAR + 15), CY - 5), 3);
    jaw(184, 356, 3);
    s.form("iron", 3, text("l:{},{},2.4 {},{},2.4", CX - FAR, CY + 1, CX + FAR, CY + 1), 2);
    s.form("iron", 4, text("e:{},{},20,8", CX, CY + 1), 4);
    s.form("leath", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", CX - 17, CY - 15, CX - 9, CY - 16, CX - 9, CY - 4, CX - 2, CY - 2, CX - 2, CY + 3, CX - 17, CY + 3), 3).tone(1, text("k:{},{} {},{}", int(CX - 17), int(CY + 2), int(CX - 3), int(CY + 2)));
    s.part("bone", 5, text("e:{},{},2.6,1.8", CX - 13, CY - 16), 0);
    great_lantern(s, CX + 8, CY - 18);
    jaw(176, 4, 4);
    std::string chain;
    for (int i = 0; i < 6; i++)
        chain += text("{}e:{},{},3.4,2.2|-e:{},{},1.8,.9", i ? "|" : "", 24 - i * 3.6, 72 + i * 3.4, 24 - i * 3.6, 72 + i * 3.4);
    s.part("iron", 4, chain, 0);
    return finished(s);
}

// The one that ruled here before. It lies where it fell, and the ground has half closed over it.
PROP(great_bones) {
    constexpr int W = 204, H = 112;
    Sprite s(W, H);
    auto bone = [&s](int level, const std::string& shape) { s.form("bone", level, shape, 2); };
    auto spine = [](double t) { return std::pair(62 + t * 96, 36 - 13 * std::sin(t * 2.7 + .25) + 5 * t); };
    bone(2, "l:84,46,3.2 92,68,2.4|l:92,68,2.4 110,82,2|l:110,82,2 104,93,1.6|l:104,93,1.3 96,97,1|l:104,93,1.3 100,100,1");          // the legs on the far side
    bone(2, "l:158,42,3.2 172,60,2.6|l:172,60,2.4 168,78,2|l:168,78,2 180,90,1.6|l:180,90,1.3 172,97,1|l:180,90,1.3 178,99,1");
    for (int i = 0; i < 11; i++) {
        auto [x, y] = spine(.13 + i * .061);
        const double far = 20 + 28 * std::sin((i + 2) / 13.0 * M_PI);
        bone(2, text("l:{},{},2 {},{},2.1 {},{},1.8 {},{},1", x, y, x + 8, y + far * .4, x + 8, y + far * .72, x + 1, y + far));
    }
    for (int i = 0; i < 23; i++) {
        auto [x, y] = spine(i * .046);
        s.part("bone", 2, text("l:{},{},1.2 {},{},.7", x, y, x + 2, y - 7), 0);
        bone(3, text("e:{},{},2.7,3.6", x, y));
    }
    for (int i = 0; i < 9; i++)                                                      // the tail
        bone(3, text("e:{},{},{},{}", 164 + i * 4.2, 38 + i * i * .42, 2.4 - i * .12, 2.6 - i * .15));
    bone(3, "150,34! 158,29 166,34 166,43 158,47 151,43");
    bone(3, "70,33! 80,34 88,50 82,56 74,48");
    bone(3, "l:80,52,3.4 68,72,2.6|l:68,72,2.6 80,92,2.2|l:80,92,2 70,100,1.7|l:70,100,1.4 61,101,1.1|l:70,100,1.4 64,106,1.1");
    bone(3, "l:156,44,3.6 142,64,2.8|l:142,64,2.6 152,82,2.2|l:152,82,2 142,96,1.7|l:142,96,1.4 133,98,1.1|l:142,96,1.4 136,104,1.1");
    bone(3, "8,62! 24,63 40,60 50,50 55,54 47,65 34,71 18,71 9,68");                // its jaws, still open
    for (int i = 0; i < 5; i++)
        s.part("bone", 4, text("p:{},{} {},{} {},{}", 12 + i * 6, 63, 14 + i * 6, i ? 58 : 54, 16 + i * 6, 63), 0);
    s.form("bone", 3, "2,44! 8,39 24,36 34,28 46,24 57,28 62,37 58,47 48,52 36,52 20,51 6,51", 5);
    for (int i = 0; i < 6; i++)
        s.part("bone", 4, text("p:{},{} {},{} {},{}", 6 + i * 6, 50, 8 + i * 6, i ? 55 : 60, 10 + i * 6, 50), 0);
    s.part("ink", 0, "e:40,38,5,3.8,-20|p:4,44 10,41 11,45 5,47", 0);
    s.part("bone", 2, "k:14,42 28,40|k:50,30 56,36", 0);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (hills(x / 15.0, y / 11.0, 64, 8) + .1 * grain(x, y, 3) < .27)
                s.set(x, y, Tone());
    return finished(s);
}

// The first of them, and the largest. Hunters keep a fire in its head, so that the others see who won.
PROP(wolf_skull) {
    Sprite s(184, 122);
    s.form("bone", 3, "14,100! 40,103 84,104 122,100 150,78! 164,88 152,106 124,118 84,120 40,119 16,114", 7);          // the lower jaw
    for (auto [x, high] : {std::pair(30, 24), {48, 9}, {60, 10}, {73, 12}, {87, 12}, {101, 11}})
        s.form("bone", 4, text("{},104! {},{} {},{} {},104!", x - 5, x - 2, 104 - high, x + 1, 104 - high, x + 5), 3);
    s.part("ink", 0, "p:34,76 118,78 146,76 130,98 96,100 38,98", 1);
    s.part("lava", 2, "p:96,88 140,82 128,95 100,98", 0).tone(3, "p:108,89 136,84 126,93");
    for (auto [x, high] : {std::pair(22, 27), {42, 10}, {55, 10}, {69, 12}, {84, 14}, {99, 12}})
        s.form("bone", 4, text("{},78! {},{} {},{} {},78!", x - 5.5, x - 2, 78 + high, x + 1, 78 + high, x + 5.5), 3);
    s.form("bone", 4, "p:112,18 132,6 154,8 172,24 180,46 166,40 146,24", 5);                                          // the ridge that its jaws hung from
    Part head = s.form("bone", 4, "4,64! 10,53 34,47 62,41! 84,30 100,18! 124,14 146,17 166,32 176,52! 170,70 152,80! 118,84 78,83 36,82 10,80!", 13);
    head.tone(3, "52,58! 74,52 88,56 98,70 110,78 84,78 60,72").tone(2, "66,62! 80,58 90,66 100,77 82,75");             // hollow under the eye
    head.tone(2, "k:20,58 44,52 70,49|k:84,32 92,42|k:150,20 146,32 156,42 152,50").tone(5, "l:22,53,.8 46,48,1 66,43,.8");
    for (int i = 0; i < 40; i++)
        if (int x = 14 + int(grain(i, 1, 7) * 150), y = 34 + int(grain(i, 2, 7) * 46); head.mask().at(x, y + 3))
            s.part("bone", i % 3 ? 3 : 5, text("k:{},{} {},{}", x, y, x + 4, y + i % 2), 0);
    s.form("bone", 3, "l:100,76,3.6 126,81,5 150,74,4.4 168,60,3", 4);
    s.part("ink", 0, "p:8,65 13,57 27,55 29,60 19,70 9,72", 1);
    s.part("ink", 0, "88,60! 96,46 114,36! 130,42! 128,56 114,66! 98,67", 2);
    s.part("lava", 2, "95,60! 102,50 116,43 124,47 122,56 112,62! 101,63", 0).tone(3, "100,60! 106,52 118,47 119,55 111,61").tone(4, "104,60! 109,54 116,51 115,57 110,60").tone(5, "e:111,57,2.4,1.8");
    s.form("bone", 5, "84,56! 92,40 112,28 134,32! 134,40! 114,37 98,46", 4).tone(3, "k:86,56 98,45 114,37 133,41");        // a heavy brow
    s.part("bone", 1, "k:142,38 134,30 126,32|k:146,44 150,56 144,62|k:150,40 160,46", 0);
    s.form("iron", 4, "p:136,30 150,26 158,40 152,50 140,46", 3);
    s.part("tree", 3, "l:150,34,1.7 174,6,1.5", 1);
    s.part("red", 3, "l:170,10,1.8 178,16,1.6 181,26,1", 0);
    return finished(s);
}

// A stone for each who got through, a ribbon for each who didn't.
static Picture cairn(bool tall) {
    Sprite s(58, 66);
    double x = tall ? 17 : 21, top = tall ? 2 : 12;
    s.part("tree", 2, text("l:19,46,1.4 {},{},.9", x, top)).tone(3, text("k:18,44 {},{}", int(x), int(top) + 1));
    static const char* CLOTH[] = {"red", "gold", "teal", "white", "blue"};
    for (int i = 0; i < (tall ? 5 : 3); i++) {              // the wind never turns
        double y = top + 2 + i * 5.4, far = 34 - i * 3 - grain(i, tall, 4) * 9, sway = i % 2 ? 2.4 : -2;
        s.part(CLOTH[(i + tall * 2) % 5], 3, text("l:{},{},1.6 {},{},1.5 {},{},1.2 {},{},.7", x + 1, y, x + far * .35, y + sway, x + far * .7, y - sway, x + far, y + sway * .6))
            .tone(4, text("k:{},{} {},{}", x + 2, y - 1, x + far * .35, y + sway - 1)).tone(2, text("k:{},{} {},{}", x + far * .6, y - sway * .6 + 1, x + far * .9, y + sway * .4 + 1));
    }
    struct Stone {
        double x, y, w, h;
    };
    for (const Stone& stone : {Stone{12, 28, 13, 10}, {8, 35, 12, 11}, {18, 35, 13, 11}, {4, 43, 14, 12}, {15, 44, 12, 11}, {25, 42, 13, 13}, {1, 53, 14, 12}, {13, 54, 15, 11}, {27, 53, 15, 12}})
        if (tall || stone.y > 30)
            boulder(s, stone.x, stone.y, stone.w, stone.h, "slate", int(stone.x + stone.y));
    return finished(s);
}

PROP(cairn_tall) { return cairn(true); }
PROP(cairn_low) { return cairn(false); }
PROP(cairn_tall_b) { return cairn(false); }

// They hang a lamp for each who is out.
static Picture fir_of_lamps(bool one) {
    Sprite s(72, 98);
    s.part("tree", 2, "l:36,97,3 36,60,2.4").tone(3, "l:35,97,1.2 35,60,1");
    for (int i = 6; i >= 0; i--) {
        double y = 12 + i * 11, w = 6 + i * 4;
        std::string shape = text("p:36,{}", y - 11);
        for (int k = 0; k <= 8; k++)
            shape += text(" {},{}", 36 + w - k * w / 4, y + 6 + (k % 2 ? 3 : 0) - std::abs(k - 4) * .9);
        s.part("leaf", 2, shape).tone(3, text("p:36,{} {},{} {},{}", y - 11, 36 - w, y + 7, 36.0, y + 5)).tone(1, text("p:37,{} {},{} {},{}", y - 5, 36 + w, y + 10, 36 + w * .4, y + 10));
    }
    for (auto [x, y] : {std::pair(20, 58), std::pair(50, 52), std::pair(30, 42), std::pair(14, 80), std::pair(56, 78), std::pair(36, 70), std::pair(44, 30)}) {
        s.part("iron", 1, text("k:{},{} {},{}", x + 2, y - 4, x + 2, y), 0);
        s.part("iron", 2, text("r:{},{},5,7", x, y)).tone(1, text("r:{},{},3,4", x + 1, y + 1.6), "glass").tone(3, text("k:{},{} {},{}", x, y, x + 3, y));
        if (!one || x == 30)
            s.part("fire", 3, text("r:{},{},3,4", x + 1, y + 2), 0).tone(5, text("r:{},{},1,2", x + 2, y + 3));
    }
    return finished(s);
}

PROP(town_fir) { return fir_of_lamps(false); }
PROP(lamp_fir) { return fir_of_lamps(true); }           // all but one went dark the same night

// This one gave up its needles, and kept the lamps.
PROP(lamp_fir_b) {
    Sprite s(70, 88);
    s.part("tree", 2, "l:35,87,3.4 34,50,2.4 37,20,1.6 35,4,.5").tone(3, "l:34,87,1.4 33,50,1 36,20,.6");
    for (auto [y, far, up] : {std::tuple(66, 25, 7), std::tuple(50, 22, 8), std::tuple(35, 17, 7), std::tuple(21, 11, 6)})
        for (int side : {-1, 1}) {
            double x = 35 + side * far * (side < 0 ? 1 : .84), top = y - up + (side > 0) * 5;
            s.part("tree", side < 0 ? 3 : 2, text("l:35,{},1.6 {},{},1.1 {},{},.4", y, 35 + side * far * .5, y - 1, x, top), 1);
            s.part("tree", 2, text("l:{},{},.8 {},{},.4", 35 + side * far * .6, y - 2, 35 + side * far * .76, y + 5), 0);
        }
    for (auto [x, y] : {std::pair(11, 64), std::pair(51, 67), std::pair(16, 47), std::pair(47, 51), std::pair(22, 33)}) {
        s.part("iron", 1, text("k:{},{} {},{}", x + 2, y - 3, x + 2, y), 0);
        s.part("iron", 2, text("r:{},{},5,7", x, y)).tone(1, text("r:{},{},3,4", x + 1, y + 1.6), "glass").tone(3, text("k:{},{} {},{}", x, y, x + 3, y));
        if (x == 47)
            s.part("fire", 3, text("r:{},{},3,4", x + 1, y + 2), 0).tone(5, text("r:{},{},1,2", x + 2, y + 3));
    }
    return finished(s);
}
