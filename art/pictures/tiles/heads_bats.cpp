// The heads of the bat pits.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// They all leave by it in the evening. It is the only hour when one can sleep here.
PROP(sky_hole) {
    constexpr int W = 156, H = 120, FLOOR = H - 21;
    Sprite s(W, H);
    boulder(s, 18, FLOOR - 5, 30, 20, land.walls.ramp, 3);
    boulder(s, 108, FLOOR - 7, 34, 22, land.walls.ramp, 5);
    boulder(s, 40, FLOOR + 3, 20, 12, land.walls.ramp, 8);
    for (auto [x, y, size] : {std::tuple(52, 30, 1.0), std::tuple(104, 26, 1.0), std::tuple(78, 40, 1.35), std::tuple(28, 18, .9), std::tuple(128, 20, .9)}) {       // late sleepers, wrapped in their wings
        auto at = [&](double dx, double dy) { return text("{},{}", x + dx * size, y + dy * size); };
        bool woken = size > 1;                                      // one stretches its wings
        s.part("tree", 3, text("l:{},0,1.4 {},1.2", x, at(0, 0)), 0);
        for (int side : {-1, 1}) {
            auto wing = [&](double dx, double dy) { return at(side * dx, dy); };
            if (woken) {
                s.form("hair", 2, wing(2, 6) + "! " + wing(17, 0) + " " + wing(33, 4) + "! " + wing(27, 11) + " " + wing(28, 22) + "! " + wing(19, 18) + " " + wing(16, 29) + "! " + wing(9, 23) + " " + wing(3, 26) + "!", 3);
                s.part("hair", 4, "k:" + wing(3, 18) + " " + wing(17, 2) + " " + wing(32, 5) + "|k:" + wing(17, 2) + " " + wing(27, 21) + "|k:" + wing(17, 2) + " " + wing(16, 27), 0);
            } else {
                s.form("hair", side < 0 ? 3 : 2, wing(1, -1) + "! " + wing(8, 5) + " " + wing(9, 16) + " " + wing(6, 27) + "! " + wing(3, 22) + " " + wing(-2, 26) + "!", 3);
                s.part("hair", side < 0 ? 4 : 3, "k:" + wing(2, 1) + " " + wing(6, 12) + " " + wing(5, 24), 0);
            }
        }
        if (woken)
            s.form("fur", 2, at(0, -1) + " " + at(-5, 8) + " " + at(-5, 20) + " " + at(0, 27) + " " + at(5, 20) + " " + at(5, 8), 4);
        s.form("fur", 2, "p:" + at(-6, 27) + " " + at(-9, 40) + " " + at(-1, 34) + "|p:" + at(6, 27) + " " + at(9, 40) + " " + at(1, 34), 1);
        s.form("fur", 3, "e:" + at(0, 29) + text(",{},{}", 6 * size, 5.4 * size), 4);
        s.part("hair", 3, "l:" + at(-6, 33) + ",.8 " + at(-7, 36) + ",.6|l:" + at(6, 33) + ",.8 " + at(7, 36) + ",.6", 0);
        s.part("ink", 0, "e:" + at(0, 26) + ",1.8,1|e:" + at(-2.6, 30) + ",1.3,1.3|e:" + at(2.6, 30) + ",1.3,1.3", 0);
        if (woken)
            s.dots("ember", 4, text("{},{} {},{}", int(x - 2.6 * size), int(y + 30 * size), int(x + 2.6 * size), int(y + 30 * size)));
    }
    Picture own = finished(s), p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double down = double(y) / FLOOR, half = 17 + 40 * down, off = std::abs(x + .5 - 78 - (y - FLOOR / 2) * .14) / half, ray = hills((x - 78) / (half * .16) + 40, 3, 64, 5);
            double pool = std::hypot((x - 84) / 66.0, (y - FLOOR - 1) / 19.0);
            double bright = off < 1 && y < FLOOR + 2 ? (.32 - .12 * down) * std::min(1.0, (1 - off) * 3) * (.6 + .6 * ray) : 0;
            if (pool < 1)
                bright = std::max(bright, .5 * std::min(1.0, (1 - pool) * 2.2));
            bright = std::floor(bright * 14 + ordered(x, y) * .9) / 14;
            if (bright > 0)
                p.set(x, y, {206, 222, 255, uint8_t(std::min(1.0, bright) * 255)});
        }
    p.put(own, (W - own.width()) / 2, H - own.height());
    return p;
}

// The tree stands in the cloister. It came down here for water, and stayed for the company.
PROP(root_curtain) {
    constexpr int W = 150;
    Sprite s(W, 96);
    s.turn(0, 75, 116, 75, 96, .82);                            // one sees all of it from the ladder
    for (auto root : {"l:30,0,4 36,40,3 26,80,2.4 30,115,1.4", "l:122,0,4 112,36,3 124,74,2.4 116,115,1.4", "l:84,0,5 92,44,3.4 84,84,2.6 92,115,1.2", "l:58,0,3 54,34,2 62,70,1.6 56,108,.8"})
        s.form("tree", 2, root, 4);
    s.form("tree", 3, "l:74,0,15 72,26,10 60,52,7 42,78,5 20,100,3.4 4,112,2", 10);
    s.form("tree", 3, "l:78,2,12 82,34,9 98,62,6 114,88,4.4 140,110,2.4", 9);
    s.form("tree", 3, "l:72,24,8 76,58,6 70,88,4.4 76,114,2.4", 7);
    s.part("tree", 1, "k:68,6 66,24 56,46|k:78,8 80,32 92,54|k:73,40 74,60 70,80", 0);
    s.part("tree", 4, "k:63,4 62,22 52,46 36,70|k:70,36 71,58|k:84,36 96,60", 0);
    for (auto [x, y, size] : {std::tuple(49.0, 64.0, 5.0), std::tuple(40.0, 76.0, 6.4), std::tuple(26.0, 92.0, 5.4), std::tuple(66.0, 86.0, 4.6), std::tuple(78.0, 66.0, 5.4), std::tuple(101.0, 62.0, 6.0), std::tuple(112.0, 80.0, 7.0), std::tuple(126.0, 98.0, 5.4)}) {
        s.part("white", 2, text("l:{},{},{} {},{},{}", x, y, size * .2, x + 1, y + size * 1.2, size * .26), 1);
        s.part("glowb", 2, text("{},{}! {},{} {},{} {},{}!", x - size, y + 1, x - size * .7, y - size * .7, x + size * .7, y - size * .7, x + size, y + 1)).tone(3, text("e:{},{},{},{}", x - size * .2, y - size * .2, size * .7, size * .45)).tone(4, text("e:{},{},{},{}", x - size * .3, y - size * .35, size * .4, size * .25));
    }
    for (auto [x, y] : {std::pair(17, 8), std::pair(47, 16), std::pair(104, 12), std::pair(135, 6)}) {                       // asleep
        s.part("tree", 2, text("l:{},0,1 {},{},.8", x, x, y), 0);
        s.part("coal", 1, text("{},{}! {},{} {},{} {},{} {},{}!", x - 1, y, x - 5, y + 7, x - 2, y + 17, x + 3, y + 16, x + 5, y + 6)).tone(2, text("p:{},{} {},{} {},{}", x - 1, y + 1, x - 4, y + 8, x - 1, y + 15));
    }
    return hung(finished(s), 16);
}

// The first of them. The others still hang so that they look at her.
PROP(bone_bat) {
    constexpr double W = 158;
    Sprite s(int(W), 108);
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return 79 + side * off; };
        s.part("violet", 1, text("{},40! {},18 {},10! {},46 {},66! {},62 {},74! {},66 {},70!", x(10), x(40), x(62), x(76), x(73), x(60), x(50), x(36), x(14)), 0).tone(0, text("e:{},44,7,8|e:{},58,4,6", x(56), x(34)), "ink");       // what is left of her wings
        s.form("bone", 3, text("l:{},36,3 {},24,2.6 {},10,2", x(9), x(32), x(60)), 3);
        for (auto [ex, ey, bend] : {std::tuple(74.0, 68.0, 6.0), std::tuple(51.0, 76.0, 4.0), std::tuple(31.0, 74.0, 2.0)})
            s.form("bone", 3, text("l:{},11,1.5 {},{},1.2 {},{},.7", x(60), x((60 + ex) / 2 + bend), (11 + ey) / 2, x(ex), ey), 1);
        s.part("bone", 4, text("l:{},10,1.2 {},2,.5", x(60), x(66)), 0);
        for (int i = 0; i < 5; i++)
            s.form("bone", 3, text("l:{},{},1.6 {},{},1.4 {},{},1", x(2), 44 + i * 6, x(13 - i * 1.4), 46 + i * 6, x(8 - i), 52 + i * 6), 1);
        s.form("bone", 3, text("l:{},78,1.8 {},88,1.4 {},98,1", x(3), x(9), x(5)), 1);
    }
    for (int y = 40; y < 84; y += 5)
        s.form("bone", 3, text("e:79,{},3,2.4", y), 2);
    for (int side : {-1, 1}) {
        auto x = [&](double off) { return 79 + side * off; };
        s.form("violet", 2, text("{},20! {},9 {},1! {},7 {},15!", x(14), x(18), x(21), x(13), x(5)), 2);
    }
    s.form("bone", 2, "71,30! 73,44 79,48 85,44 87,30!", 3);                                // her jaw has dropped
    s.part("ink", 0, "72,30! 75,41 79,44 83,41 86,30!", 0);
    s.form("bone", 3, "63,18! 68,9 74,6 84,6 90,9 95,18! 92,25 87,27 86,34 79,37 72,34 71,27 66,25", 5);
    s.part("ink", 0, "p:65,16 76,21 75,25 69,25 66,21|p:93,16 82,21 83,25 89,25 92,21|p:76,29 78,33 75,32|p:82,29 80,33 83,32", 0);
    s.part("bone", 5, "k:70,10 86,10|k:79,14 79,27|p:72,33 75,34 73,46|p:83,34 86,33 85,46|d:77,37 81,37", 0);
    boulder(s, 52, 92, 24, 15, land.walls.ramp, 3);
    boulder(s, 78, 95, 26, 12, land.walls.ramp, 6);
    for (int x : {57, 64, 71, 84, 92, 99})
        candle(s, x, 92 - x % 4, 7 + x % 4);
    return finished(s);
}
