// Landmarks of the reef.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// The skeleton of a sea serpent, half buried in the beach.
PROP(sea_serpent) {
    constexpr int W = 272, H = 132;
    struct Vec { double x, y; };
    Sprite s(W, H);
    auto back = [](double t) { return Vec{64 + 196 * t - 16 * std::sin(t * M_PI), 70 + 35 * std::sin(t * M_PI * 2.1 + .25) * (1 - t * .25)}; };
    auto across = [&](double t) {                       // offset to its left side, seen at a slant
        Vec a = back(t - .01), b = back(t + .01);
        double far = std::hypot(b.x - a.x, b.y - a.y);
        return Vec{(b.y - a.y) / far, -(b.x - a.x) / far * .8};
    };
    auto reach = [](double t) { return 5 + 27 * std::pow(std::sin(std::min(1.0, t * .92 + .13) * M_PI), .8); };
    std::string hollow;                                 // the hollow in the sand around it
    for (int i = 0; i <= 24; i++)
        hollow += text("{}{},{},{}", i ? " " : "l:", back(i / 24.0).x + 2, back(i / 24.0).y + 4, reach(i / 24.0) * .8 + 3);
    s.part(land.b.ramp, land.b.level - 1, hollow, 0);
    for (double side : {1.0, -1.0})
        for (int i = 0; i < 23; i++) {
            // Some ribs are broken off.
            const double t = .07 + i * .039, far = reach(t) * (grain(i, int(side) + 2, 5) > .86 ? .5 : 1);
            const Vec at = back(t), to = across(t), on = back(t + .045);
            auto point = [&](double out, double on_by) { return text("{},{}", at.x + to.x * side * far * out + (on.x - at.x) * on_by, at.y + to.y * side * far * out + (on.y - at.y) * on_by); };
            const bool lit = to.y * side < 0;
            s.part("bone", 1, text("l:{},2 {},2 {},1", point(.1, .1), point(.6, .4), point(1, 1.3)), 0);
            s.part("bone", lit ? 4 : 3, text("l:{},1.7 {},1.7 {},.8", point(0, 0), point(.58, .2), point(1, 1.1)), 0).tone(lit ? 5 : 4, text("l:{},.6 {},.6", point(.1, -.1), point(.55, .1)));
        }
    for (int i = 46; i >= 0; i--) {
        const double t = i / 46.0, thick = 4.2 - t * 2.6;
        const Vec at = back(t);
        s.part("bone", 3, text("e:{},{},{},{}", at.x, at.y, thick, thick * .86), 1).tone(5, text("e:{},{},{},{}", at.x - thick * .3, at.y - thick * .4, thick * .5, thick * .36));
    }
    s.turn(-16, 30, 26, 40, 76, 1.05);                  // its head, with the jaws to the left
    s.part(land.b.ramp, land.b.level - 2, "-8,34 14,46 44,47 62,36 58,44 40,54 10,52", 0);
    s.form("bone", 2, "50,34! 34,38 12,38 -6,33! 8,44 34,48 54,42!", 3);
    for (int i = 0; i < 7; i++)
        s.part("bone", 5, text("p:{},{} {},{} {},{}", -1 + i * 5, 37 - i * .1, 2 + i * 5, 37, 1 + i * 5, 31), 0);
    s.form("bone", 4, "62,28! 70,12! 56,14 44,9 32,10 16,17 0,22 -9,27! -6,33 14,33 32,34 46,38 56,37!", 7, 2);
    for (int i = 0; i < 8; i++)
        s.part("bone", 5, text("p:{},{} {},{} {},{}", -6 + i * 5, 31.6, -2 + i * 5, 32, -4 + i * 5, i % 3 ? 38 : 41), 1);
    s.part("ink", 0, "e:39,21,6.4,5,-14|e:3,26,2,1.2,-20", 0).tone(1, "e:41,23,4,2.6,-14");
    s.part("bone", 5, "l:29,16,1 39,13,1.4 48,17,1", 1);
    s.form("bone", 3, "l:52,13,2.4 66,4,1.8 78,5,.7|l:56,31,2.2 70,30,1.6 80,35,.7", 2);
    s.straight();
    s.clean();
    // Sand covers the lowest parts.
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (x > 150 && hills(x / 21.0, y / 9.0, 64, 12) > .74)
                s.set(x, y, {});
    return s;
}

// A coral reef.
PROP(coral_reef) {
    Sprite s(146, 112);
    auto branch = [&](auto&& self, const char* ramp, double x, double y, double turn, double length, double thick, int forks) -> void {
        double to_x = x + length * std::cos(turn), to_y = y + length * std::sin(turn);
        s.part(ramp, 3, text("l:{},{},{} {},{},{}", x, y, thick, to_x, to_y, thick * .8), forks > 2).tone(4, text("l:{},{},{} {},{},{}", x - .7, y, thick * .4, to_x - .7, to_y, thick * .3));
        if (forks == 0)
            s.part(ramp, 5, text("e:{},{},{},{}", to_x, to_y, thick * .8, thick * .8), 0);
        for (int side = -1; side <= 1 && forks > 0; side += 2)
            self(self, ramp, to_x, to_y, turn + side * (.3 + .06 * forks), length * .8, thick * .8, forks - 1);
    };
    branch(branch, "red", 50, 66, -1.75, 17, 2.6, 4);  // a fan coral, a branching coral, and another fan
    branch(branch, "violet", 112, 72, -1.25, 13, 2.4, 3);
    s.form("cave", 3, "6,108! 8,92 22,76 40,64 62,56 86,58 108,66 128,80 139,94 141,108!", 16);
    s.form("cave", 2, "88,74 106,68 124,78 134,92 136,106! 96,106!", 10, 0);
    branch(branch, "ember", 88, 66, -1.55, 13, 3, 3);
    // Hollow sponges.
    for (auto [x, top, wide] : {std::tuple(22, 62, 5.0), std::tuple(32, 50, 5.6), std::tuple(41, 66, 4.6)}) {
        s.form("gold", 3, text("p:{},{} {},{} {},{} {},{}", x - wide, top, x + wide, top, x + wide * .7, 88, x - wide * .7, 88), 4);
        s.part("gold", 4, text("e:{},{},{},2.6", x, top, wide + .6), 0).tone(0, text("e:{},{},{},1.5", x, top + .4, wide - 1.4));
    }
    // Brain corals.
    for (auto [x, y, r, ramp] : {std::tuple(62.0, 82.0, 17.0, "pale"), std::tuple(118.0, 92.0, 12.0, "teal")}) {
        Part brain = s.form(ramp, 3, text("e:{},{},{},{}", x, y, r, r * .78), r);
        for (double k = -.8; k < .9; k += .28)
            brain.tone(2, text("l:{},{},.6 {},{},.6 {},{},.6 {},{},.6", x + k * r - 2, y - r, x + k * r + 2, y - r * .4, x + k * r * 1.1 - 2, y + r * .2, x + k * r + 1, y + r));
    }
    for (int i = 0; i < 11; i++) {                                          // sea anemones
        double lean = (i - 5) * 2.1, high = 15 - std::abs(i - 5) * 1.2;
        s.part("teal", i % 2 ? 4 : 3, text("l:{},96,1.5 {},{},1.3 {},{},1", 90 + lean * .6, 90 + lean, 96 - high * .6, 90 + lean * 1.4, 96 - high), 0);
        s.dots("glowb", 4, text("{},{} {},{}", int(90 + lean * 1.4), int(96 - high), int(90 + lean * 1.4), int(95 - high)));
    }
    for (auto [x, y, w, h] : {std::tuple(2, 96, 26, 14), std::tuple(30, 99, 22, 11), std::tuple(78, 99, 26, 11), std::tuple(106, 97, 36, 13)})
        boulder(s, x, y, w, h, "cave", x);
    s.part("ember", 3, "40,101! 42,95 44,101 50,101 45,104 48,110 42,106 37,110 39,104 34,101!", 1).tone(5, "d:42,98 42,101 46,102 38,102 42,104");
    s.part("marsh", 4, "l:12,98,1.5 8,104,1.3 10,110,.8|l:70,96,1.3 74,104,1.2 71,110,.7", 0);
    run_out(s);
    return finished(s);
}

// A small lighthouse with an entrance below its lamp.
PROP(beacon_gate) {
    constexpr double X = 64;
    Sprite s(128, 132);
    // The rocks it stands on.
    for (auto [x, y, wide, high] : {std::tuple(22, 92, 30, 22), std::tuple(76, 90, 32, 24), std::tuple(4, 104, 32, 24), std::tuple(92, 103, 32, 25), std::tuple(20, 110, 28, 19), std::tuple(80, 111, 27, 18)})
        boulder(s, x, y, wide, high, "slate", x);
    Part tower = s.form("lime", 4, "p:35,112 47,40 81,40 93,112", 15);
    courses(s, tower, "lime", 4, 6, 10);
    tower.tone(3, "p:45,48 83,48 85,60 43,60|p:41,72 87,72 89,84 39,84", "red").tone(4, "p:46,48 56,48 54,60 44,60|p:42,72 53,72 51,84 40,84", "red").tone(2, "p:75,48 83,48 85,60 77,60|p:78,72 87,72 89,84 81,84", "red");
    tower.light(-1, "p:74,40 81,40 93,112 81,112").light(1, "p:47,40 53,40 44,112 35,112");
    s.part("lime", 2, "r:60,50,8,10", 1);
    s.part("fire", 4, "r:61.6,51.6,5,7.4", 0).tone(5, "r:62,52,2,4");
    s.part("lime", 5, "50,114! 50,86 55,78 64,74 73,78 78,86 78,114!", 1).tone(3, "p:72,76 80,88 78,114 74,114");
    s.part("ember", 1, "54,114! 54,87 58,81 64,78 70,81 74,87 74,114!", 1);  // stairs, lit by a lamp behind the bend
    s.part("fire", 3, "56,110! 56,92 60,86 66,84 68,92 66,110!", 0).tone(4, "e:61,95,4,7").tone(5, "e:60,94,2,4");
    for (int i = 0; i < 5; i++)
        s.part("lime", i % 2 ? 2 : 1, text("r:{},{},{},3.4", 62 - i * 1.6, 97 + i * 3.4, 12 + i * 1.6), 0);
    for (int i = 0; i < 5; i++)                                                               // worn steps
        s.form("lime", 4, text("r:{},{},{},5", 49 - i * 2.4, 111 + i * 4, 30 + i * 4.8), 1.4, 1).tone(2, text("r:{},{},{},1.6", 49 - i * 2.4, 114.6 + i * 4, 30 + i * 4.8));
    s.form("lime", 3, "p:38,34 90,34 83,42 45,42", 3).tone(5, "k:39,34 89,34");
    s.form("fire", 4, text("r:{},15,30,19", X - 15), 6).tone(5, text("e:{},25,9,8", X)).tone(5, text("e:{},25,5,5", X), "white");
    for (double x : {-15, -6, 5, 14})
        s.part("iron", x < 0 ? 3 : 2, text("r:{},15,1.4,19", X + x), 0);
    s.part("iron", 3, "k:39,27 48,27|k:80,27 89,27|k:39,27 39,34|k:44,27 44,34|k:84,27 84,34|k:89,27 89,34", 0);
    s.form("slate", 3, "p:42,17 64,3 86,17 80,20 48,20", 3).tone(4, "p:43,17 64,3 61,18");
    s.form("bronze", 4, "e:64,3,2.4,2.4", 1);
    return on_ground(finished(s), X, 126, 60, 6);
}

// A house in the shell of a very large hermit crab, with a door and a lamp.
PROP(shell_house) {
    // The shell winds clockwise from its opening at the bottom.
    constexpr double CX = 56, CY = 36, RADIUS = 50, GROWTH = .165, TURN = 2 * M_PI;
    Sprite s(112, 90);
    s.form(land.b.ramp, land.b.level, "1,90! 12,80 30,76 56,78 84,76 102,81 111,90!", 5);
    for (int y = 0; y < 88; y++)
        for (int x = 0; x < 112; x++) {
            double dx = x + .5 - CX, dy = y + .5 - CY, r = std::max(.5, std::hypot(dx, dy)), along = std::fmod(std::atan2(-dx, dy) + TURN, TURN);
            double turns = std::log(RADIUS * std::exp(-GROWTH * along) / r) / (TURN * GROWTH);
            if (turns < 0)
                continue;
            // 0 at the outer edge of the current winding.
            double in = turns - std::floor(turns), wound = along + TURN * std::floor(turns);
            double bulge = (.42 - in) * 2, lit = bulge * (-.55 * dx - .84 * dy) / r + .5 * std::sqrt(std::max(0.0, 1 - bulge * bulge));
            int level = in < .035 || in > .93 ? 1 : lit > .72 ? 5 : lit > .2 ? 4 : lit > -.3 ? 3 : 2;
            bool stripe = std::sin(wound * 5.2 + in * 2.6) > .25 + in * .5 && wound < TURN * 1.6 && wound > .5;
            s.set(x, y, tone(stripe ? "rust" : "bone", stripe ? std::min(level, 4) : level));
        }
    s.form("bone", 4, "55,66 58,53 70,46 84,52 90,66 86,80 74,88 61,87! 56,79", 5);
    s.part("ink", 0, "60,56! 70,52 80,57 84,67 81,78 72,84 60,84!", 0).tone(2, "60,60! 72,57 81,67 78,81 60,84!", "bronze").tone(3, "60,66! 71,64 77,72 74,84 60,84!", "bronze").tone(4, "60,76! 72,74 74,84 60,84!", "bronze");
    s.form("wood", 3, "p:60,58 69,60 69,84 60,84", 2).tone(1, "k:64,59 64,83").tone(4, "d:67,72 67,73", "gold");
    s.part("iron", 2, "k:84,50 92,47|k:92,47 92,52", 0);
    s.form("bronze", 3, "r:89,53,7,9", 1);
    s.part("glow", 4, "r:91,55,3,5", 0);
    s.part("marsh", 3, "l:24,80,1.5 18,70,1.2 21,62,.7|l:30,82,1.4 32,74,.8", 0);
    run_out(s);
    return finished(s);
}
