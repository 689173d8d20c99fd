// Landmarks of the frozen river and the frozen lake.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// A mill wheel frozen in the river.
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
    for (int i = 0; i < 15; i++) {          // icicles on the lower rim
        double turn = (20 + i * 10) * M_PI / 180, x = 52 + std::cos(turn) * 42, y = 50 + std::sin(turn) * 42, high = 5 + grain(i, 1, 3) * 12;
        if (y < 93)
            s.part("ice", 3, text("p:{},{} {},{} {},{}", x - 2, y, x + 2, y, x, std::min(95.0, y + high)), 0).tone(5, text("k:{},{} {},{}", x - 1, y, x - .5, std::min(94.0, y + high * .7)));
    }
    for (int i = 0; i < 7; i++)
        s.part("ice", 3, text("p:{},53 {},53 {},{}", 14 + i * 12, 19 + i * 12, 16 + i * 12, 60 + grain(i, 2, 3) * 14), 0).tone(5, text("k:{},53 {},59", 15 + i * 12, 16 + i * 12));
    s.part("ice", 3, "2,95! 12,86 34,88 52,83 74,88 94,85 102,95!").tone(5, "6,93 13,87 34,89 50,85 40,91").tone(4, "k:60,88 90,88");
    return s;
}

// The ruin of a burnt mill, with a lamp inside.
PROP(old_mill, NO_CAP) {
    constexpr int W = 180, FOOT = 143;
    Sprite s(W, FOOT + 1);
    s.part("wood", 2, "l:16,40,2.4 48,4,2|l:84,46,2.4 48,4,2|l:32,24,1.6 66,24,1.6");  // remains of the roof
    s.part("rime", 4, "l:22,31,1 46,4,1.2|l:36,21.4,1 60,21.4,1|l:52,6,.8 66,22,.8", 0);
    Part inside = s.part("flag", 1, "p:14,44 26,38 40,46 60,42 86,48 86,70 14,70", 0);
    courses(s, inside, "flag", 1, 8, 13);
    Part tower = s.form("flag", 3, text("p:6,{} 10,40 17,37 20,44 28,46 32,55 42,58 53,56 58,62 68,60 74,50 83,47 90,52 95,{}", FOOT, FOOT), 10);
    courses(s, tower, "flag", 3, 8, 13);
    tower.light(-1, text("p:78,40 96,40 96,{} 82,{}", FOOT, FOOT)).light(1, text("p:6,40 18,36 16,{} 6,{}", FOOT, FOOT));
    s.part("rime", 4, "l:11,40,1.6 17,38,1.8|l:21,45,1.6 28,47,1.8|l:33,56,1.6 42,58.6,2 52,57,1.6|l:58,62,1.6 67,60.6,1.8|l:75,50,1.6 82,47.6,2 89,52,1.8");
    s.part("ink", 1, "p:22,74 28,66 34,74|p:46,74 52,66 58,74", 0);
    for (int x : {20, 44}) {  // two windows with soot above them
        s.form("slate", 4, text("{},94! {},77 {},71 {},77 {},94!", x, x, x + 8, x + 16, x + 16), 2);
        s.part("fire", 3, text("{},92! {},78 {},74 {},78 {},92!", x + 3, x + 3, x + 8, x + 13, x + 13), 0).tone(4, text("e:{},87,4,5", x + 8)).tone(5, text("e:{},88,2,3", x + 8));
        s.part("wood", 1, text("k:{},74 {},92|k:{},83 {},83", x + 8, x + 8, x + 3, x + 13), 0);
        s.form("rime", 4, text("l:{},95,1.6 {},95,1.6", x, x + 16), 1);
    }
    s.form("slate", 4, text("18,{}! 18,116 24,107 34,104 44,107 50,116 50,{}!", FOOT, FOOT), 3);
    Part door = s.part("wood", 3, text("22,{}! 22,117 27,110 34,108 41,110 46,117 46,{}!", FOOT, FOOT), 0);
    planks(s, door, "wood", 2, 5);
    door.tone(0, text("p:38,108 47,112 47,{} 41,{}", FOOT, FOOT), "ink");  // a door that doesn't close any more
    s.part("iron", 4, "r:22,118,13,2|r:22,134,13,2", 0);
    s.put_over(iced_wheel(), 74, FOOT - 95);
    lantern(s, 126, FOOT - 39);  // a lantern outside
    s.form("rime", 4, text("0,{}! 6,137 16,139 22,{}!|46,{}! 54,136 66,134 78,138 84,{}!", FOOT, FOOT, FOOT, FOOT), 4);
    return finished(s);
}

// Clear ice on the river, with a large pike below it that a fisherman has on his line.
PROP(river_pike, NO_CAP | NO_DRIFT) {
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
    // The hole in the ice, with a fishing rod across it.
    s.part("rime", 4, "e:84,25,11,6", 0).tone(2, "p:72,26 96,26 92,33 76,33").tone(0, "e:84,25,8,4", "river");
    s.part("bone", 4, "k:84,26 76,38 66,46 60,59", 0);
    s.part("wood", 4, "l:64,18,1.2 106,29,.8", 0);
    Picture p(W, 2 * H + 76);  // the picture is placed by its middle, so it lies below the feet of the arriving hero
    p.put(s, 0, H + 76);
    return p;
}

// A snowed-in mill with lit windows.
PROP(snow_mill, NO_CAP) {
    constexpr int W = 206, FOOT = 147;
    Sprite s(W, FOOT + 1);
    s.form("wood", 3, "p:178,58 206,52 206,60 178,66", 2).tone(4, "k:178,59 205,53");  // the frozen mill race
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
    s.form("wood", 2, text("r:20,105,28,{}", FOOT - 105), 2);  // the door, and an old millstone
    Part door = s.part("wood", 4, text("r:23,108,22,{}", FOOT - 108), 0);
    planks(s, door, "wood", 3, 5);
    s.part("iron", 4, "r:23,116,13,2|r:23,136,13,2|e:41,128,1.4,1.4", 0);
    s.form("slate", 4, text("e:68,{},12,12", FOOT - 12), 3).tone(5, text("e:67,{},9.6,9.6|-e:67,{},8.4,8.4", FOOT - 12, FOOT - 12)).tone(1, text("e:68,{},2.6,2.6", FOOT - 12));
    for (int i = 0; i < 8; i++) {
        const double turn = i * M_PI / 4 + .3;
        s.part("slate", 2, text("k:{},{} {},{}", int(68 + std::cos(turn) * 4), int(FOOT - 12 + std::sin(turn) * 4), int(68 + std::cos(turn + .5) * 8), int(FOOT - 12 + std::sin(turn + .5) * 8)), 0);
    }
    for (int x : {58, 26}) {  // lamps behind both windows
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
    // Most of the snow has slid off the warm roof.
    s.form("rime", 4, "p:20,27 24,16 87,16 93,30 89,37 84,35 80,42 74,45 69,38 61,36 57,47 52,55 45,54 42,43 36,38 30,41 25,37 20,38 17,34", 5);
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

// The carpet on which the caravan counted its goods.
PROP(counting_rug, NO_CAP | NO_DRIFT) {
    constexpr int W = 196, H = 108;
    Sprite s(W, H);
    constexpr double CX = 98, CY = 54, WIDE = 88, DEEP = 42;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            // The carpet lies at an angle and has folds.
            const double u = (x - CX - .22 * (y - CY)) / WIDE, v = (y - CY + .05 * (x - CX) + 1.6 * std::sin(x / 13.0)) / DEEP;
            const double rim = std::min((1 - std::abs(u)) * WIDE, (1 - std::abs(v)) * DEEP * 1.25);
            if (std::abs(v) > 1 || (rim < 0 && std::abs(u) > 1)) {
                if (std::abs(v) <= 1 && std::abs(u) < 1.05 && y % 3 == 0)
                    s.set(x, y, tone("canvas", 3));                              // fringe
                continue;
            }
            const double px = std::abs(u) * WIDE, py = std::abs(v) * DEEP * 1.25, star = std::max(px * .8 + py, (px + py) * .82);
            const int worn = -(grain(x / 3, y / 2, 9) > .93);
            auto weave = [&](const char* ramp, int level) { s.set(x, y, tone(ramp, std::max(0, level + worn))); };
            if (std::abs(u) + std::abs(v) + .5 * hills(x / 9.0, y / 7.0, 64, 4) > 1.95)  // snow covers its corners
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
    s.form("bone", 4, "p:32,74 46,72 48,83 34,86", 2).tone(2, "k:36,76 44,75|k:36,79 45,78|k:37,82 44,81");  // the list
    return finished(s);
}

// The first cart of the caravan, half sunk through the ice, with a lit lamp.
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
    s.turn(5, 84, 100, 84, 104);                                    // its rear wheel sank first
    s.part("tree", 1, "r:26,80,116,7");
    Part cover = s.form("canvas", 4, "28,66! 24,44 30,20 46,11 88,9 128,12 144,24 150,46 146,66!", 15);
    for (int x : {62, 84, 106, 128})
        cover.tone(2, text("l:{},8,.7 {},36,.7 {},68,.7", x, x + 4, x + 2)).tone(5, text("l:{},10,.8 {},36,.8 {},66,.8", x - 3, x + 1, x - 1));
    s.part("wood", 2, "e:39,42,18,29", 2).tone(4, "p:20,10 40,10 24,50 20,60");
    s.part("fire", 3, "e:39,43,14.6,25.6", 0).tone(4, "e:39,42,11,19").tone(5, "e:39,38,6,8");
    // The cargo.
    s.part("violet", 1, "p:24,70 24,53 34,53 34,47 46,47 46,56 54,56 54,70", 0).tone(3, "k:24,53 33,53|k:34,47 45,47");
    Part box = s.form("wood", 4, "p:18,64 152,64 148,84 23,84", 4);
    box.tone(2, "k:20,74 150,74|k:62,65 63,83|k:106,65 105,83").tone(5, "k:19,65 151,65");
    s.part("gold", 4, "k:24,69 58,69|k:67,69 102,69|k:110,69 146,69|k:25,80 58,80|k:67,80 102,80|k:110,80 145,80", 0);
    s.form("rime", 4, "42,14! 54,5 86,2 124,5 141,17! 130,20 117,15 102,19 86,14 70,18 56,13", 6);
    wheel(45, 92, 15);
    wheel(122, 90, 19);
    s.straight();
    lantern(s, 16, 62);
    s.part("ice", 2, "p:84,115 92,99 112,103 130,96 158,104 162,115").tone(1, "k:93,101 110,105|k:131,98 156,106");
    // Broken plates of ice.
    for (auto [x, foot, wide, high] : {std::tuple(92, 114, 18, 15), std::tuple(112, 115, 22, 11), std::tuple(136, 114, 20, 20), std::tuple(152, 115, 12, 12)})
        s.part("ice", 4, text("p:{},{} {},{} {},{} {},{}", x - wide / 2, foot, x - wide / 3, foot - high, x + wide / 4, foot - high + 4, x + wide / 2, foot), 1).tone(5, text("k:{},{} {},{}", x - wide / 3, foot - high, x + wide / 4, foot - high + 4)).tone(3, text("p:{},{} {},{} {},{}", x + wide / 6, foot - high + 3, x + wide / 2 + 1, foot, x + wide / 6, foot));
    s.form("rime", 4, "0,115! 12,109 30,111 50,106 70,110 90,108 104,112 128,110 146,112 163,115!", 6);
    s.part("rime", 5, "k:14,109 30,111|k:46,107 56,107", 0);
    return finished(s);
}

// The ice of the lake, broken into plates and frozen together again.
PROP(burst_ice, NO_CAP | NO_DRIFT) {
    constexpr int W = 280, H = 160, ACROSS = 9, DOWN = 8;
    struct Plate {
        double x, y;
        int level;
    };
    std::vector<Plate> plates;
    Dice dice(12);
    for (int i = 0; i < ACROSS * DOWN; i++) {
        const double x = (i % ACROSS + .5 + dice.real(-.42, .42)) * W / ACROSS, y = (i / ACROSS + .5 + dice.real(-.42, .42)) * H / DOWN;
        plates.push_back({x, y, dice.chance(.25) ? 3 : 4});
    }
    auto plate = [&plates](int x, int y) {
        return std::ranges::min_element(plates, {}, [x, y](const Plate& p) { return std::hypot(x - p.x, 1.6 * (y - p.y)); });
    };
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double far = std::hypot((x - W / 2) / (W / 2.0), (y - H / 2) / (H / 2.0));
            if (far + .4 * (hills(x / 16.0, y / 10.0, 64, 5) - .5) > .72 + .16 * ordered(x, y))
                continue;
            auto here = plate(x, y), right = plate(x + 1, y), below = plate(x, y + 1), above = plate(x, y - 1);
            const bool healed = hills(x / 15.0, y / 11.0, 64, 3) + .5 * far > .9;        // cracks end after a while
            const bool crack = !healed && (here != right || here != below);
            const bool glint = (x + y + int(here->x)) % 23 < 2 && std::abs(x - here->x) < 7 && std::abs(y - here->y) < 5;
            s.set(x, y, tone("glacier", crack ? 1 : !healed && here != above ? 5 : glint ? here->level + 1 : here->level));
        }
    Picture p(W, H + 60);                                           // placed around the entrance where the hero arrives
    p.put(s, 0, 60);
    return p;
}

// Things of the caravan in blocks of ice, which the frost has pushed up and split.
static Picture ice_block(bool wheel) {
    Sprite s(68, 66), within(68, 66);
    s.part("ice", 2, "p:5,63 2,40 9,20 17,17 23,6 34,9 42,2 53,12 58,27 65,38 63,63").tone(1, "p:53,12 58,27 65,38 63,63 52,63 55,36 49,24").tone(3, "p:9,20 17,17 23,6 26,16 17,26 8,44 5,58 2,40|p:34,9 42,2 53,12 44,13");
    if (wheel) {                    // a wheel with its load
        within.part("wood", 3, "e:31,40,15,17|-e:31,40,11.4,13.4", 0).tone(4, "p:14,20 32,20 14,44");
        within.part("wood", 2, "l:31,24,.9 31,56,.9|l:17,40,.9 45,40,.9|l:21,29,.9 41,51,.9|l:41,29,.9 21,51,.9", 0);
        within.part("bronze", 3, "e:31,40,3.4,3.6", 0).tone(4, "e:30,39,1.6,1.6");
    } else {                        // a standing mule with its load
        within.part("fur", 2, "l:21,45,1.8 20,60,1.3|l:43,45,1.9 45,60,1.4", 0);
        within.form("fur", 3, "19,33 27,32 40,32 47,35 49,42 45,47 33,48 22,47 18,41", 5);
        within.form("fur", 3, "l:25,45,2.1 25,53,1.5 25,60,1.6|l:40,45,2.3 39,53,1.5 40,60,1.6", 1);
        within.form("fur", 3, "23,34 24,43 18,40 15,34 12,39 9,41 7,38 9,31 13,26 18,27", 3);
        within.part("fur", 4, "p:13,27 12,19 16,26|p:16,27 18,19 19,28", 0);
        within.part("ink", 0, "d:12,32 13,32 8,39|k:48,37 51,47", 0);
        within.form("canvas", 3, "27,25! 33,22 41,23 45,27 45,33 27,33", 4);  // a roll of cloth and a bale
        within.form("red", 2, "26,32! 44,32! 45,43 41,45 29,45 26,43", 4);
        within.part("leath", 4, "k:31,23 30,45|k:40,23 41,45", 0);
    }
    s.part("ice", 5, "k:9,20 17,17|k:17,17 23,6|k:23,6 34,9|k:34,9 42,2|k:42,2 53,12", 0);
    s.part("ice", 4, "k:53,13 49,24|k:49,24 55,36|k:55,36 52,62|k:3,41 8,21|k:26,16 23,7", 0);
    s.part("ice", 3, "p:50,64 54,49 60,45 67,64", 1).tone(4, "p:50,64 54,49 57,64").tone(5, "k:54,49 60,45");
    s.part("snow", 4, "1,65! 6,60 18,62 32,59 46,62 58,60 67,65!").tone(5, "5,63 9,61 18,63|30,62 33,60 42,62");
    Picture p = finished(s);
    for (int y = 0; y < 66; y++)                            // the surface of the ice in front
        for (int x = 0; x < 68; x++)
            if (const Tone t = within.get(x, y); !t.clear())
                p.set(x, y, mix(t.colour(), tone("ice", 2).colour(), hills(x / 6.0, y / 5.0, 64, 8) > .58 ? .72 : .5));
    return p;
}

PROP(ice_mule) { return ice_block(false); }
PROP(ice_wheel) { return ice_block(true); }
