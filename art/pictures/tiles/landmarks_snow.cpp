// Landmarks of the road up into the snow: its first slopes, the charcoal kilns, and the firs with lamps.

#include "art/pictures/tiles/props.h"

using namespace land;

// A family of snowmen. The small one wears a hat.
PROP(snow_people, NO_CAP) {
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

// A very large snowman with a person inside.
PROP(great_snowman) {
    Sprite s(122, 128);
    s.form("bone", 4, "l:82,64,2.4 97,56,2 96,56,2.6 106,44,1.7", 2);
    s.part("bone", 4, "l:106,44,1.1 104,36,.8|l:106,44,1.1 109,35,.8|l:106,44,1.1 114,37,.8|l:105,46,1 99,41,.7", 1);
    s.form("bone", 4, "l:32,64,2.4 19,60,2 20,60,2.6 11,50,1.7", 2);
    s.form("rime", 4, "e:58,104,46,30", 22).tone(2, "k:26,112 40,116|k:70,118 90,112");
    s.form("rime", 4, "e:57,66,32,24", 16);
    // A hole in the snow, opened by the wind.
    s.part("ink", 0, "38,70! 40,58 50,52 62,53 73,58 76,70 70,82 58,86 45,82", 2);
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
    s.form("coal", 3, "30,21! 44,23 57,23 72,20 86,13! 87,17 73,25 58,29 43,28 31,26", 2);              // a crushed hat
    s.form("coal", 3, "42,22! 38,9! 46,6 52,8 60,3 68,2! 71,20! 57,24", 4).tone(1, "k:41,15 52,12 56,15 69,9|k:47,20 50,14");
    s.form("rime", 5, "37,9! 45,4 52,6 60,1 69,2! 62,6 52,10 44,8", 1);
    // A boot that sticks out.
    s.form("leath", 3, "88,112! 96,108 102,110! 101,115 109,117 111,122! 93,123! 88,120", 3).tone(1, "k:94,122 110,122");
    s.part("iron", 3, "k:10,50 10,56", 0);
    great_lantern(s, 10, 62);
    s.form("rime", 4, "4,127! 18,120 40,123 60,120 84,124 104,121 120,127!", 3);
    return finished(s);
}

// A mail coach in the snow, with lit lamps.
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
    s.part("ink", 1, "e:74,41,2.6,3|p:69,48 71,44 77,44 80,48", 0);  // a passenger who reads a book
    s.form("wood", 3, "r:28,22,96,7", 3);
    s.form("leath", 3, "r:44,7,30,16", 3).tone(1, "k:52,7 52,22|k:66,7 66,22").tone(4, "k:44,14 73,14");
    s.form("canvas", 4, "78,22! 77,14 84,9 94,9 101,14 100,22!", 5).tone(2, "k:89,9 89,22");
    s.form("green", 3, "l:108,18,3.6 118,18,3.6", 3);
    s.form("leath", 3, "14,56! 13,42 17,40 20,50 35,50 35,58!", 3);  // the driver's seat with his whip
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

// A charcoal kiln: wood covered with earth. It is cold.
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
    for (int row = 0; row < 5; row++)                                          // stacked wood that wasn't covered
        for (int i = 0; i < 9 - row * 2; i++) {
            double x = 7 + i * 8 + row * 8, y = 45 - row * 8;
            s.part("tree", 2, text("e:{},{},4.6,4.4", x, y));
            s.part("wood", 3, text("e:{},{},3.2,3", x, y), 0).tone(4, text("e:{},{},2,1.7", x - .6, y - .6)).tone(2, text("d:{},{}", x, y));
        }
    s.part("ash", 4, "36,51! 40,40 48,26 54,20 62,30 72,40 77,51!").tone(5, "38,50 42,40 50,27 54,24 52,38 46,50").tone(3, "p:58,26 77,51 60,51");
    return finished(s);
}

// A burning charcoal kiln with glowing holes.
PROP(burning_clamp, NO_CAP | NO_DRIFT) {
    Sprite s(156, 108);
    s.part("tree", 2, "l:68,20,2 61,2,1.6|l:80,18,2 88,3,1.5").tone(3, "k:67,20 60,3|k:79,18 87,4");
    Part earth = s.form("ash", 4, "4,107! 14,76 34,42 60,20 84,16 112,36 134,74 146,107!", 34);
    texture(s, earth, [&s](int x, int y) {
        double clod = hills(x / 5.0, y / 3.4, 64, 8);
        return clod > .72 ? s.get(x, y).lighter(1) : clod < .26 ? s.get(x, y).darker(1) : s.get(x, y);
    });
    // Air holes.
    for (auto [x, y] : {std::pair(40, 46), std::pair(58, 30), std::pair(98, 34), std::pair(116, 60), std::pair(28, 72)}) {
        s.part("ink", 0, text("e:{},{},4.4,3.4", x, y), 0);
        s.part("lava", 3, text("e:{},{},3,2", x, y + .6), 0).tone(4, text("e:{},{},1.6,1", x, y + 1));
    }
    s.part("lava", 2, "l:62,72,.9 56,60,.8 60,50,.6 54,42,.3|l:92,70,.9 100,58,.8 98,50,.5|l:78,64,.9 80,50,.8 74,40,.6 78,32,.3|l:104,86,.8 116,80,.7 122,70,.3|l:50,90,.8 40,84,.6 34,88,.3", 0);
    s.part("ash", 1, "46,107! 46,84 56,68 76,61 98,68 108,84 108,107!", 2);
    s.part("lava", 2, "50,107! 50,85 59,72 76,65 95,72 104,85 104,107!", 0).tone(3, "54,107! 55,87 64,75 77,69 92,76 99,88 100,107!").tone(4, "60,107! 62,91 70,80 78,75 88,82 93,92 94,107!").tone(5, "68,107! 70,97 77,86 84,96 86,107!");
    for (auto [x, y, r] : {std::tuple(57, 101, 5.2), std::tuple(69, 102, 5.0), std::tuple(82, 101, 5.4), std::tuple(95, 102, 5.0), std::tuple(63, 92, 4.6), std::tuple(89, 92, 4.8)})
        s.part("coal", 1, text("e:{},{},{},{}", x, y, r, r)).tone(3, text("e:{},{},{},{}", x, y, r * .66, r * .62), "lava").tone(4, text("e:{},{},{},{}", x - .4, y - .4, r * .3, r * .3), "lava");
    for (double side : {0.0, 11.0})                                                                     // a ladder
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

// A burning straw figure of winter, with antlers.
PROP(straw_winter, NO_CAP | NO_DRIFT) {
    constexpr double MIDDLE = 66;
    Sprite s(132, 138);
    // A bundle of branches.
    auto bundle = [&](double x0, double y0, double r0, double x1, double y1, double r1, int bands) {
        s.form("wood", 2, text("l:{},{},{} {},{},{}", x0, y0, r0, x1, y1, r1), 4);
        const double far = std::hypot(x1 - x0, y1 - y0), nx = -(y1 - y0) / far, ny = (x1 - x0) / far;
        for (double side : {-.55, 0.0, .5})
            s.part("wood", side < 0 ? 4 : 1, text("k:{},{} {},{}", int(x0 + nx * r0 * side), int(y0 + ny * r0 * side), int(x1 + nx * r1 * side), int(y1 + ny * r1 * side)), 0);
        for (int i = 1; i <= bands; i++) {
            const double at = double(i) / (bands + 1), x = x0 + (x1 - x0) * at, y = y0 + (y1 - y0) * at, r = r0 + (r1 - r0) * at + .6;
            s.part("canvas", 3, text("l:{},{},1.1 {},{},1.1", x - nx * r, y - ny * r, x + nx * r, y + ny * r), 1);
        }
    };
    for (int side : {-1, 1})                                                     // antlers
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
    for (double at : {-.8, -.4, 0.0, .4, .8})                                    // the fire basket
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
    for (int i = 0; i < 9; i++)                                                   // wood piled up around it
        s.form("tree", i % 2 ? 3 : 2, text("l:{},{},2.4 {},{},2", 30 + i * 8, 134 - i % 3, 38 + i * 7.4, 124 + i % 2 * 3), 2);
    flame(s, 40, 131, 1.1, 0);
    flame(s, 66, 134, 1.5, 1);
    flame(s, 93, 131, 1.2, 2);
    return finished(s);
}

// A fir hung with lamps.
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
PROP(lamp_fir) { return fir_of_lamps(true); }           // only one lamp is lit

// a bare fir with lamps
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
