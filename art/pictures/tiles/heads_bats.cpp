// The main landmarks of the bat pits.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// A hole in the roof with the night sky, through which the bats leave.
PROP(sky_hole) {
    constexpr int W = 156, H = 120, FLOOR = H - 21;
    Sprite s(W, H);
    boulder(s, 18, FLOOR - 5, 30, 20, land.walls.ramp, 3);
    boulder(s, 108, FLOOR - 7, 34, 22, land.walls.ramp, 5);
    boulder(s, 40, FLOOR + 3, 20, 12, land.walls.ramp, 8);
    // Sleeping bats, wrapped in their wings.
    for (auto [x, y, size] : {std::tuple(52, 36, 1.0), std::tuple(104, 33, 1.0), std::tuple(78, 41, 1.35), std::tuple(28, 28, .9), std::tuple(128, 30, .9)}) {
        auto at = [&](double dx, double dy) { return text("{},{}", x + dx * size, y + dy * size); };
        bool woken = size > 1;                                      // one bat stretches its wings
        // A knob of rock that it hangs from.
        s.form(land.walls.ramp, 3, text("{},25! {},24 {},25! {},31 {},{}! {},31", x - 8, x, x + 8, x + 3, x, y + 1, x - 3), 3);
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
            bright *= std::min(1.0, y / 40.0);
            bright = std::floor(bright * 14 + ordered(x, y) * .9) / 14;
            if (bright > 0)
                p.set(x, y, {206, 222, 255, uint8_t(std::min(1.0, bright) * 255)});
        }
    p.put(own, (W - own.width()) / 2, H - own.height());
    return p;
}

// The roots of a tree that hang down into the cave.
PROP(root_curtain) {
    constexpr int W = 150;
    Sprite s(W, 96);
    s.turn(0, 75, 116, 75, 96, .82);                            // scaled so that all of it is visible from the ladder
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
    for (auto [x, y] : {std::pair(17, 8), std::pair(47, 16), std::pair(104, 12), std::pair(135, 6)}) {  // sleeping bats
        s.part("tree", 2, text("l:{},0,1 {},{},.8", x, x, y), 0);
        s.part("coal", 1, text("{},{}! {},{} {},{} {},{} {},{}!", x - 1, y, x - 5, y + 7, x - 2, y + 17, x + 3, y + 16, x + 5, y + 6)).tone(2, text("p:{},{} {},{} {},{}", x - 1, y + 1, x - 4, y + 8, x - 1, y + 15));
    }
    return hung(finished(s), 16);
}

// The skeleton of a very large bat.
PROP(bone_bat) {
    constexpr double W = 158;
    Sprite s(int(W), 112);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    struct Point {
        double x, y;
    };
    constexpr Point WRIST = {22, 13}, TIPS[] = {{3, 42}, {7, 72}, {27, 87}, {47, 83}, {70, 72}};
    for (int side : {-1, 1}) {                          // remains of the wings: skin between the fingers
        auto at = [&](double x, double y) { return text("{},{}", side < 0 ? x : W - x, y); };
        for (int i = 0; i < 4; i++) {
            const Point a = TIPS[i], b = TIPS[i + 1], hem = {(a.x + b.x) / 2 * .8 + WRIST.x * .2 + i, (a.y + b.y) / 2 * .84 + WRIST.y * .16};
            auto along = [&](Point to, double k) { return at(WRIST.x + (to.x - WRIST.x) * k, WRIST.y + (to.y - WRIST.y) * k); };
            const std::string torn = text("|-p:{} {} {}", at(hem.x - 3, hem.y + 5), along(hem, .62 + i % 2 * .12), at(hem.x + 2, hem.y + 5));
            s.part("rust", 2, at(WRIST.x, WRIST.y) + "! " + at(a.x, a.y) + "! " + at(hem.x, hem.y) + " " + at(b.x, b.y) + "!" + (i == 3 ? " " + at(66, 40) + "!" : "") + torn, 0)
                .tone(1, "p:" + along(hem, .25) + " " + along(hem, 1.2) + " " + along(b, 1.2) + " " + along(b, .2))
                .tone(3, "p:" + along(a, .2) + " " + along(a, .9) + " " + along({(a.x * 3 + hem.x) / 4, (a.y * 3 + hem.y) / 4}, .8))
                .tone(1, "k:" + along({(a.x + hem.x) / 2, (a.y + hem.y) / 2}, .5) + " " + along({(a.x + hem.x) / 2, (a.y + hem.y) / 2}, 1));
        }
        for (int i = 4; i-- > 0;) {
            const Point tip = TIPS[i], joint = {(WRIST.x + tip.x) / 2 - 3 + i, (WRIST.y + tip.y) / 2};
            s.form("bone", 3, "l:" + at(WRIST.x, WRIST.y) + ",1.5 " + at(joint.x, joint.y) + ",1.1 " + at(tip.x, tip.y) + ",.6|e:" + at(joint.x, joint.y) + ",1.8,1.8", 1);
        }
        s.form("bone", 3, "l:" + at(66, 42) + ",2.4 " + at(46, 50) + ",1.9|e:" + at(46, 50) + ",3,3", 2);
        s.form("bone", 3, "l:" + at(46, 50) + ",2.2 " + at(WRIST.x, WRIST.y) + ",1.7|e:" + at(WRIST.x, WRIST.y) + ",3,2.8", 2);
        s.form("bone", 4, "l:" + at(WRIST.x, WRIST.y - 1) + ",1.3 " + at(WRIST.x - 1, WRIST.y - 7) + ",1 " + at(WRIST.x + 4, WRIST.y - 11) + ",.5", 1);
    }
    s.part("ink", 1, "64,43! 62,54 66,68 79,76 92,68 96,54 94,43!", 0);              // the rib cage
    for (int i = 0; i < 6; i++) {
        const double y = 44 + i * 5, out = 16.5 - std::abs(i - 1.5) * 1.5;
        s.form("bone", 3, both(text("l:{},{},1 {},{},1.5 {},{},1.3 {},{},.9", 79 - out * .6, y - 1, 79 - out, y + 2, 79 - out * .75, y + 6, 77.0, y + 8)), 1.2);
    }
    s.form("bone", 4, "77,44! 81,44! 81.6,66 79,76! 76.4,66", 2);
    for (int y = 78; y < 88; y += 4)
        s.form("bone", 3, text("e:79,{},2.6,2", y), 1);
    s.form("bone", 3, both("79,86! 71,84 68,89 74,93 79,91!"), 3);
    s.form("bone", 3, both("l:71,90,1.8 60,88,1.5|l:60,88,1.6 63,99,1.1|e:60,88,2.2,2"), 1);
    boulder(s, 45, 96, 31, 15, land.walls.ramp, 3);
    boulder(s, 80, 97, 33, 14, land.walls.ramp, 6);
    s.form("bone", 4, both("l:63,97,1.2 58,101,.7|l:63,97,1.2 63,103,.7|l:63,97,1.2 67,101,.7"), 1);  // the claws
    s.form("rust", 3, both("66,18! 57,14 49,1! 61,3 71,9!"), 3).tone(1, both("63,13! 57,11 53,4! 61,6"));
    s.form("bone", 2, "68,31! 69,42 74,50 79,52 84,50 89,42 90,31!", 3);              // the lower jaw
    s.part("ink", 0, "71,30! 72,40 76,46 82,46 86,40 87,30!", 0);
    s.part("bone", 4, both("p:73,46 75,47 74,41|d:77,46"), 0);
    s.form("bone", 3, "60,21 63,11 71,5 79,4 87,5 95,11 98,21 95,27 89,30 87,35 79,37 71,35 69,30 63,27", 9).light(-1, both("e:62,19,2.4,6"));
    s.part("ink", 0, both("64.6,23 66,18.6 70.4,17.6 74.6,20 75.4,24 72.6,27.4 67.4,27.4"), 0).tone(1, both("e:70,25,2.6,1.4"), "fire");
    s.form("bone", 4, both("61.6,21! 65,15 71,14 76.6,18 78,23! 74,18 70,16.8 65,18.4"), 2);
    s.part("ink", 0, both("78.4,26! 75.4,30 76,32.6 78.4,31.4!"), 0);
    s.part("bone", 5, both("p:71,34 74.6,35 73,45|p:75.6,35.6 77.6,36 76.6,39"), 0);
    s.part("bone", 2, "k:79,9 79,17|k:64,29 70,31|k:94,29 88,31", 0);
    s.part("bone", 1, "k:86,6 84,9 87,12", 0);
    for (int x : {48, 54, 71, 85, 102, 108})
        candle(s, x, 96 - x % 4, 7 + x % 4);
    return finished(s);
}
