// Pictures laid into the ground of cities by the water and of their ruins.

#include <algorithm>

#include "art/pictures/tiles/laid_floors.h"

using namespace land;

// Two carp that chase each other in a circle around the waypoint.
PROP(carp_floor) {
    const Round round{122, 92, 120};
    Sprite s(244, 184);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 4}, {.93, "lime", 2}, {.91, "sea", 3}});
    for (int i = 0; i < 48; i++)                        // waves
        for (double far : {.84, .43})
            s.part("sea", 4, "l:" + round.at(i * M_PI / 24, far) + ",1" + round.at((i + .5) * M_PI / 24, far + .035) + ",1" + round.at((i + 1) * M_PI / 24, far) + ",1", 0);
    for (int fish : {0, 1}) {
        const char* ramp = fish ? "bone" : "rust";
        const double head = fish * M_PI + .1;
        std::string back, belly, light;
        constexpr double HALF[] = {.02, .1, .135, .145, .14, .125, .1, .07, .045, .04};
        for (int i = 0; i < 10; i++) {
            const double turn = head + i * .2;
            back += round.at(turn, .64 + HALF[i]);
            belly = round.at(turn, .64 - HALF[i]) + belly;
            light += round.at(turn, .64 + HALF[i] * .35) + text(",{}", 1 + HALF[i] * 24);
        }
        s.part(ramp, 3, "p:" + round.at(head + 1.75, .64) + round.at(head + 2.2, .82) + round.at(head + 2.08, .64) + round.at(head + 2.2, .47), 0);       // tail
        s.part(ramp, 3, "p:" + round.at(head + .6, .76) + round.at(head + 1.05, .9) + round.at(head + 1.2, .74), 0);                                     // fins
        s.part(ramp, 3, "p:" + round.at(head + .55, .52) + round.at(head + .85, .4) + round.at(head + .85, .54), 0);
        s.part(ramp, 4, "p:" + back + belly, 0).tone(5, "l:" + light);
        for (int i = 3; i < 9; i++)
            s.part(ramp, 2, "l:" + round.at(head + i * .2, .64 + HALF[i] * .7) + ",.8" + round.at(head + i * .2 + .07, .64) + ",.8" + round.at(head + i * .2, .64 - HALF[i] * .7) + ",.8", 0);
        s.part(ramp, 2, "l:" + round.at(head + .42, .77) + ",1" + round.at(head + .5, .64) + ",1" + round.at(head + .42, .51) + ",1", 0);
        s.part("ink", 0, "l:" + round.at(head + .22, .7) + ",2.6" + round.at(head + .23, .7) + ",2.6", 0);
    }
    round.rings(s, {{.35, "lime", 2}, {.33, "lime", 4}});
    return laid(s, 5, .92);
}

// Herons that fly in a circle.
PROP(heron_floor) {
    const Round round{122, 92, 120};
    Sprite s(244, 184);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 4}, {.93, "lime", 2}, {.91, "slate", 2}, {.885, "slate", 3}});
    for (int i = 0; i < 36; i++)                        // reeds below them
        for (double far : {.86, .42})
            s.part("slate", 4, "l:" + round.at(i * M_PI / 18, far) + ",1" + round.at(i * M_PI / 18 + .1, far - .05) + ",.6", 0);
    for (int bird = 0; bird < 3; bird++) {
        const double turn = bird * 2 * M_PI / 3 + .55;
        auto at = [&](double along, double out) { return round.at(turn + along * (1 - out), .64 + out); };
        for (double side : {1.0, -1.0}) {               // a wing with a dark edge
            s.part("iron", 2, "p:" + at(.24, side * .03) + at(.3, side * .13) + at(.16, side * .23) + at(-.12, side * .25) + at(-.3, side * .2) + at(-.2, side * .15) + at(-.32, side * .12) + at(-.18, side * .03), 0);
            s.part("bone", 3, "p:" + at(.24, side * .03) + at(.28, side * .12) + at(.13, side * .2) + at(-.02, side * .17) + at(-.12, side * .1) + at(-.14, side * .03), 0);
            for (double rib : {.07, .12, .165})
                s.part("bone", 2, "l:" + at(.2, side * rib) + ",.7" + at(-.08, side * rib) + ",.7", 0);
        }
        s.part("rust", 3, "l:" + at(-.2, .01) + ",1" + at(-.62, .02) + ",.8|l:" + at(-.2, -.02) + ",1" + at(-.6, -.02) + ",.8", 0);
        s.part("bone", 4, "l:" + at(-.26, 0) + ",1.4" + at(-.1, 0) + ",5" + at(.1, 0) + ",5.4" + at(.26, 0) + ",3" + at(.38, .035) + ",2.2" + at(.5, -.01) + ",2.4" + at(.58, 0) + ",2.8", 0);
        s.part("gold", 3, "l:" + at(.6, 0) + ",2" + at(.78, .01) + ",.6", 0);
        s.part("ink", 0, "l:" + at(.48, .03) + ",1" + at(.57, .02) + ",1.2", 0);
    }
    round.rings(s, {{.35, "lime", 2}, {.33, "lime", 4}, {.285, "slate", 2}, {.27, "slate", 3}});
    for (int i = 0; i < 16; i++)                        // stars
        s.part(i % 2 ? "bronze" : "lime", i % 2 ? 3 : 4, "p:" + round.at(i * M_PI / 8 - .2, .08) + round.at(i * M_PI / 8, i % 2 ? .16 : i % 4 ? .2 : .25) + round.at(i * M_PI / 8 + .2, .08), 0);
    round.rings(s, {{.07, "bronze", 4}, {.045, "slate", 2}});
    Sprite bed(244, 184);  // where stones are missing, mortar is visible instead of the kerb of the old road
    bed.part("slate", 2, round.disc(.985), 0);
    Picture floor = bed;
    floor.put(laid(s, 7, .92), 0, 0);
    return floor;
}

// Cups laid around the king's fountain, with their mouths towards it.
PROP(feast_floor) {
    const Round round{142, 106, 140};
    Sprite s(284, 212);
    round.rings(s, {{1, "lime", 2}, {.985, "strand", 3}, {.945, "lime", 2}, {.93, "royal", 3}});
    constexpr int CUPS = 14;
    for (int i = 0; i < CUPS; i++) {
        const double turn = (i + .5) * 2 * M_PI / CUPS;
        auto at = [&](double side, double out) { return round.at(turn + side / (.4 + out), .6 + out); };
        s.part("bronze", 2, "p:" + at(-.074, .06) + at(-.076, .12) + at(-.056, .175) + at(-.012, .21) + at(.012, .21) + at(.056, .175) + at(.076, .12) + at(.074, .06), 0);
        s.part("bronze", 3, "p:" + at(-.058, .08) + at(-.058, .125) + at(-.035, .17) + at(-.01, .18) + at(-.016, .08), 0);
        s.part("bronze", 4, "l:" + at(-.08, .06) + ",1.1" + at(.08, .06) + ",1.1", 0);
        s.part("bronze", 3, "l:" + at(0, .2) + ",1.3" + at(0, .275) + ",1.4|l:" + at(-.055, .285) + ",1.2" + at(.055, .285) + ",1.2", 0);           // stem and foot
        // A drop between two cups.
        s.part("sea", 3, "p:" + round.at(turn + M_PI / CUPS - .035, .76) + round.at(turn + M_PI / CUPS, .88) + round.at(turn + M_PI / CUPS + .035, .76) + round.at(turn + M_PI / CUPS, .71), 0);
    }
    round.rings(s, {{.63, "lime", 2}, {.615, "strand", 3}, {.575, "lime", 2}, {.56, "royal", 3}});
    for (int i = 0; i < 24; i++)                        // waves
        for (double far : {.48, .38})
            s.part("sea", 3, "l:" + round.at(i * M_PI / 12, far) + ",1" + round.at((i + .5) * M_PI / 12, far + .04) + ",1" + round.at((i + 1) * M_PI / 12, far) + ",1", 0);
    return laid(s, 9, .92);
}

// The plan of the outer city, with a window for each house that paid the lamp tax.
PROP(lamp_roll) {
    const Round round{106, 79, 104};
    Sprite s(212, 158);
    round.rings(s, {{1, "ink", 1}, {.985, "lime", 4}, {.945, "bronze", 2}, {.93, "royal", 2}, {.5, "lime", 4}, {.475, "slate", 1}});
    constexpr int HOUSES = 14;
    for (int i = 0; i < HOUSES; i++) {
        const double turn = i * 2 * M_PI / HOUSES - M_PI / 2, x = round.x + round.r * .72 * std::cos(turn), y = round.y + round.r * .72 * Round::SLANT * std::sin(turn);
        const bool paid = i * 5 % 14 < 8;
        s.part(i % 2 ? "lime" : "strand", 3, text("r:{},{},17,13|r:{},{},3,8", x - 8.5, y - 2, x + 3, y - 12), 0);
        s.part(paid ? "rust" : "slate", paid ? 2 : 3, text("p:{},{} {},{} {},{}", x - 11.6, y - 1, x, y - 12, x + 11.6, y - 1), 0);
        s.part(paid ? "bone" : "ink", paid ? 4 : 1, text("r:{},{},6,6", x - 3, y + 2), 0);
    }
    for (int i = 0; i < 16; i++)                        // rays of light
        s.part("bronze", i % 2 ? 2 : 3, "p:" + round.at(i * M_PI / 8 - .13, .2) + round.at(i * M_PI / 8, i % 2 ? .34 : .44) + round.at(i * M_PI / 8 + .13, .2), 0);
    round.rings(s, {{.25, "bronze", 2}, {.235, "bronze", 4}, {.19, "bronze", 2}});
    s.part("royal", 1, text("r:{},{},17,13", round.x - 8.5, round.y - 6.5), 0);                   // a coin
    return laid(s, 8, .93, 3);
}

// An eel on a plate, with its tail in its mouth.
PROP(supper_floor) {
    const Round round{104, 78, 102};
    Sprite s(208, 156);
    round.rings(s, {{1, "bronze", 2}, {.98, "bronze", 4}, {.94, "royal", 2}, {.92, "royal", 3}, {.78, "bronze", 3}, {.76, "sea", 2}});
    for (int i = 0; i < 20; i++)                        // the rim of the plate
        s.part("bronze", i % 2 ? 4 : 3, "p:" + round.at(i * M_PI / 10 - .05, .85) + round.at(i * M_PI / 10, .9) + round.at(i * M_PI / 10 + .05, .85) + round.at(i * M_PI / 10, .8), 0);
    constexpr int JOINTS = 48;
    constexpr double HEAD = -.5;  // angle of the head; from there the body runs round to its own mouth
    std::string back, belly, fin, light;
    for (int i = 0; i <= JOINTS; i++) {
        const double turn = HEAD + i * 2 * M_PI / JOINTS, half = .025 + .085 * std::sqrt(1 - double(i) / JOINTS), wave = .5 + .008 * std::sin(i * .8);
        back += round.at(turn, wave + half);
        belly = round.at(turn, wave - half) + belly;
        fin += round.at(turn, wave + half + (i % 2 ? .055 : .02));
        light += round.at(turn, wave + half * .3) + ",1.2";
    }
    s.part("rust", 3, "p:" + fin + belly, 0);
    s.part("bronze", 3, "p:" + back + belly, 0).tone(4, "l:" + light);
    for (int i = 5; i < JOINTS - 6; i += 3)
        s.part("bronze", 2, "l:" + round.at(HEAD + i * 2 * M_PI / JOINTS, .56) + ",.8" + round.at(HEAD + (i + 1) * 2 * M_PI / JOINTS, .5) + ",.8", 0);
    s.turn(48, 0, 0, 149, 60);                          // the head, with the end of the tail between its teeth
    s.part("rust", 3, "p:6,-8 20,-20 13,-7 22,0 8,8", 0);
    s.part("red", 1, "-2,-2! -20,-4! -20,9! -2,7!", 0);
    s.part("bronze", 3, "l:-26,2,3 -6,3,2.4", 0).tone(4, "l:-26,1,1 -6,2,.9");
    s.part("bronze", 4, "12,-10! 2,-13 -6,-10 -18,-8 -25,-5! -22,-1 -6,0! -3,4 -8,7 -19,8! -15,12 -2,13 12,10!", 1).tone(5, "l:8,-9,1.2 0,-10,1.4 -8,-7,1.2 -20,-5,1").tone(3, "l:8,8,1.8 -2,10,1.6 -12,10,1");
    s.part("bone", 5, "p:-21,-2 -17,-2 -19,3|p:-13,-1 -9,-1 -11,3|p:-17,8 -13,8 -15,4", 0);
    s.part("ink", 0, "e:-1,-5,4,3.4", 0).tone(5, "e:-1,-5,2.4,2.2", "gold");
    s.straight();
    return aside(laid(s, 6, .92, 3), 18, -34);
}

// A kraken that holds the old city in its arms.
PROP(kraken_floor) {
    const Round round{130, 97, 128};
    Sprite s(260, 194);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 5}, {.93, "slate", 2}, {.91, "sea", 2}, {.88, "sea", 3}});
    for (int arm = 0; arm < 8; arm++) {
        const int side = arm < 4 ? -1 : 1;
        const double first = M_PI / 2 + side * (.25 + arm % 4 * .62);
        std::string line = "l:", light = "l:";
        for (int i = 0; i <= 16; i++) {                 // the arm becomes thinner and curls at its end
            const double k = i / 16.0, far = k < .6 ? .1 + k * 1.12 : .77 - std::sin((k - .6) * 3.9) * .2, turn = first + side * (.42 * std::sin(k * 5 + arm * 1.3) + (k > .6 ? (k - .6) * 1.1 : 0));
            line += round.at(turn, far) + text(",{}", 8.5 * (1 - k) + 2.2);
            light += round.at(turn - side * .03, far + .01) + text(",{}", 3.4 * (1 - k) + .8);
        }
        s.part("slate", 1, line, 1);
        s.part("brine", 3, line, 1).tone(4, light);
    }
    s.part("brine", 3, "104,100! 98,74 104,50 118,38 130,35 142,38 156,50 162,74 156,100! 142,112 118,112", 1).tone(4, "106,90 102,70 110,50 128,39 136,44 124,60 116,84").tone(2, "l:144,48,2 152,70,2 150,92,2");
    for (int x : {116, 144})
        s.part("gold", 4, text("e:{},90,8,6.4", x), 0).tone(0, text("r:{},86,3,9", x - 1.5), "ink");
    return laid(s, 3, .9);
}

// A sign in the floor that marks a berth.
PROP(berth_sign) {
    constexpr int W = 248, H = 150;
    Sprite s(W, H);
    s.part("sea", 3, "e:124,75,122,73", 0);
    s.part("bone", 4, "e:124,75,122,73|-e:124,75,115,68|e:124,75,110,64|-e:124,75,108,62.6", 0);
    s.part("bone", 4, "32,75! 44,56 64,48 80,50! 74,75 80,100! 64,102 44,94|-e:56,66,6,5|-l:34,80,1.2 46,84,1.4 58,82,1", 0);
    s.part("bone", 4, "l:78,75,3.4 196,75,2.4|p:192,75 222,46 212,75 222,104", 0);
    for (int i = 0; i < 8; i++) {
        const double x = 92 + i * 13, high = 30 - i * 2.6;
        s.part("bone", 4, text("l:{},75,2.2 {},{},2 {},{},1.2|l:{},75,2.2 {},{},2 {},{},1.2", x, x + 5, 75 - high * .6, x + 12, 75 - high, x, x + 5, 75 + high * .6, x + 12, 75 + high), 0);
    }
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (const double worn = hills(x / 13.0, y / 4.0, 64, 4); !s.get(x, y).clear() && worn < .8 && y % 8) {
                const Colour paint = s.get(x, y).colour();
                p.set(x, y, {paint.r, paint.g, paint.b, uint8_t(worn > .66 ? 110 : 190)});
            }
    return aside(p, 0, -188);
}

// A large anchor in the sand.
PROP(lost_anchor) {
    constexpr double SLANT = .74, X = 132, Y = 50, LEAN = -.1;
    Sprite s(264, 212);
    auto at = [&](double across, double along) {
        return text(" {},{}", X + across * std::cos(LEAN) - along * std::sin(LEAN), Y + SLANT * (along * std::cos(LEAN) + across * std::sin(LEAN)));
    };
    auto line = [&](std::initializer_list<std::tuple<double, double, double>> points) {
        std::string shape = "l:";
        for (auto [across, along, thick] : points)
            shape += (shape.size() > 2 ? at(across, along) : at(across, along).substr(1)) + text(",{}", thick);
        return shape;
    };
    const char* iron = "iron";
    auto arm = [&](double side) { return line({{0, 182, 9}, {side * 30, 178, 8.4}, {side * 56, 164, 7}, {side * 76, 140, 5}, {side * 86, 118, 2.6}}); };
    // The hollow around it.
    s.part(land.a.ramp, 1, line({{5, 52, 10}, {6, 190, 13}}) + "|" + line({{6, 194, 11}, {44, 188, 10}, {84, 150, 7}}) + "|" + line({{4, 192, 11}, {-50, 180, 9}, {-78, 146, 7}}) + "|" + line({{-64, 84, 7}, {70, 84, 7}}), 0);
    for (int i = 0; i < 7; i++) {                           // the remains of its chain
        const double x = X - 52 - i * 12.5, y = Y - 6 + 9 * std::sin(i * .8);
        s.form(iron, 3, i % 2 ? text("l:{},{},2.2 {},{},2.2", x - 6, y + 1, x + 6, y - 1) : text("e:{},{},9,6|-e:{},{},5,2.6", x, y, x, y), 2);
    }
    s.form(iron, 3, text("e:{},{},50,37|-e:{},{},41,29.6", X, Y, X, Y), 5);
    for (double side : {-1.0, 1.0}) {
        s.form(iron, 3, arm(side), 6);
        Part palm = s.form(iron, 4, "p:" + at(side * 92, 100).substr(1) + at(side * 98, 140) + at(side * 74, 150) + at(side * 56, 132), 3);
        palm.tone(3, line({{side * 88, 108, 1}, {side * 76, 144, 1}}));
    }
    s.form(iron, 3, line({{0, 50, 7}, {0, 120, 8}, {0, 186, 11}}), 6).tone(4, line({{-4, 54, .9}, {-5, 176, 1.2}}));
    s.form("wood", 4, line({{-68, 74, 5}, {0, 74, 8}, {68, 74, 5}}), 6).tone(2, line({{-66, 76, .6}, {66, 77, .6}}));
    for (double across : {-46.0, -14.0, 14.0, 46.0})
        s.form(iron, 3, line({{across, 66, 2.4}, {across, 83, 2.4}}), 2);
    s.clean();
    for (int y = 0; y < s.height(); y++)                    // rust, and sand that covers parts of it
        for (int x = 0; x < s.width(); x++) {
            const Tone t = s.get(x, y);
            if (!t.clear() && hills(x / 26.0, y / 13.0, 64, 31) + .2 * hills(x / 5.0, y / 4.0, 64, 32) - std::max(0, 150 - y) * .02 > .86)
                s.set(x, y, {});
            else if (t.ramp == tone(iron, 0).ramp && hills(x / 11.0, y / 8.0, 64, 33) + .25 * ordered(x, y) > .74)
                s.set(x, y, tone("rust", std::min(5, t.level + 1)));
        }
    return aside(s, 0, 56);
}

// The sign of the crab market.
PROP(market_crab) {
    const Round round{98, 74, 96};
    Sprite s(196, 148);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 3}, {.91, "lime", 1}, {.89, "slate", 2}});
    for (int i = 0; i < 36; i++)
        s.part("slate", 3, "l:" + round.at(i * M_PI / 18, .82) + ",1" + round.at((i + .5) * M_PI / 18, .86) + ",1" + round.at((i + 1) * M_PI / 18, .82) + ",1", 0);
    for (double side : {-1.0, 1.0}) {
        auto on = [&](double x, double y) { return text("{},{}", 98 + side * x, y); };
        for (int leg = 0; leg < 4; leg++) {
            const double y = 72 + leg * 8, out = 70 - leg * 9.0, foot = 66 + leg * 17.0;
            s.part("bone", 3, "l:" + on(26, y) + ",3 " + on(out - 14, y - 8 + leg * 4) + ",2.6 " + on(out, foot) + ",1", 1);
        }
        s.part("bone", 3, "l:" + on(28, 62) + ",3.4 " + on(50, 54) + ",3.8 " + on(46, 38) + ",3.4", 1);
        s.part("bone", 3, on(37, 44) + " " + on(34, 31) + " " + on(40, 19) + " " + on(50, 13) + "! " + on(45, 28) + "! " + on(58, 18) + "! " + on(61, 30) + " " + on(56, 42) + " " + on(46, 47), 1).tone(2, "l:" + on(45, 44) + ",1 " + on(45, 29) + ",1");
        s.part("bone", 3, "l:" + on(8, 54) + ",1.4 " + on(10, 46) + ",1.6", 1);
    }
    Part shell = s.part("bone", 3, "56,62! 64,56! 70,58! 78,52! 86,54! 98,50 110,54! 118,52! 126,58! 132,56! 140,62! 138,76 126,90 112,97 98,99 84,97 70,90 58,76", 1);
    shell.tone(4, "l:66,63,1.2 84,58,1.2 98,56,1.2 114,58,1").tone(2, "l:98,58,1 98,96,1|l:78,60,1 74,74,1 84,92,1|l:118,60,1 122,74,1 112,92,1|l:62,74,1 98,80,1 134,74,1");
    return laid(s, 12, .94);
}

// The large plate at the arrival point of the market: a fish skeleton between waves.
PROP(market_plate) {
    constexpr int W = 136, H = 102;
    const Round round{150, 75, 92};
    Sprite s(W, H);
    s.turn(0, round.x, round.y, W / 2, H / 2, .72);
    round.rings(s, {{1, "lime", 1}, {.98, "bone", 4}, {.94, "bone", 3}, {.7, "bone", 2}, {.67, "royal", 2}, {.64, "royal", 3}});
    for (int i = 0; i < 24; i++) {                      // waves and fish in turn
        const double turn = i * M_PI / 12;
        if (i % 2)
            s.part("blue", 2, "p:" + round.at(turn - .09, .82) + round.at(turn, .88) + round.at(turn + .05, .82) + round.at(turn + .12, .88) + round.at(turn + .12, .76) + round.at(turn + .05, .82) + round.at(turn, .76), 0);
        else
            s.part("blue", 3, "l:" + round.at(turn - .08, .79) + ",1" + round.at(turn, .86) + ",1" + round.at(turn + .08, .79) + ",1", 0);
    }
    // The maker's mark.
    s.part("bone", 3, "l:116,58,2 184,94,2|l:184,58,2 116,94,2|e:114,56,3.4,3|e:112,60,3,3|e:186,56,3.4,3|e:188,60,3,3|e:114,96,3.4,3|e:112,92,3,3|e:186,96,3.4,3|e:188,92,3,3", 0);
    s.part("royal", 3, "e:150,74,25,22", 0);
    s.part("bone", 3, "e:150,70,20,15|p:140,80 160,80 158,92 142,92", 0);
    s.part("royal", 1, "e:142,72,5,4.4|e:158,72,5,4.4|p:150,77 153,82 147,82|k:146,86 146,92|k:150,86 150,92|k:154,86 154,92", 0);
    return laid(s, 14, .96, 3);
}

namespace {

constexpr double SLANT = .74;

// Returns how much sand covers a point: 0 is none, 1 and more is completely covered.
double sanded(double x, double y, int seed) { return 1.05 * hills(x / 27.0, y / 17.0, 64, seed) + .3 * hills(x / 6.0, y / 4.0, 64, seed + 1); }

}

// A compass rose made of slate and bones. The skull looks north.
PROP(wind_rose) {
    constexpr int W = 260, H = 196, STONE = 4, ROW = 3;
    constexpr double REACH = 122;
    struct Point {
        double length, wide;
    };
    [[maybe_unused]] constexpr Point LONG{.86, .15}, MIDDLE{.66, .115}, SHORT{.5, .07};
    auto rose = [&](double x, double y) -> Tone {
        const double dx = (x - W / 2.0) / REACH, dy = (y - H / 2.0) / SLANT / REACH, r = std::hypot(dx, dy), turn = std::atan2(dy, dx) + M_PI;
        if (r > 1)
            return {};
        if (r > .97 || (r > .87 && r < .895))
            return tone("slate", 1);
        if (r > .895)                               // marks for degrees, as on a chart
            return tone(int(turn / M_PI * 16) % 2 ? "bone" : "slate", int(turn / M_PI * 16) % 2 ? 3 : 2);
        for (auto [point, every, first] : {std::tuple(LONG, M_PI / 2, 0.0), {MIDDLE, M_PI / 2, M_PI / 4}, {SHORT, M_PI / 4, M_PI / 8}}) {
            const double off = std::remainder(turn - first, every), along = r * std::cos(off), across = r * std::sin(off);
            const double half = std::min(along * point.wide / .24, (point.length - along) * point.wide / (point.length - .24));
            if (std::abs(across) < half)
                return half - std::abs(across) < .012 ? tone("slate", 0) : across > 0 ? tone("bone", point.length == LONG.length ? 4 : 3) : tone("slate", 2);
        }
        return tone("sea", std::abs(r - .6) < .012 ? 4 : 3);
    };
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const int row = y / ROW, shift = row % 2 * STONE / 2, column = (x + shift) / STONE;
            const Tone t = rose(x, y);
            if (t.clear() || sanded(column * STONE, row * ROW, 41) > 1.02)
                continue;
            const double luck = grain(column, row, 5);
            const bool joint = (x + shift) % STONE == STONE - 1 || y % ROW == ROW - 1;
            constexpr Colour DARK{14, 16, 32, 255}, LIGHT{232, 226, 204, 255};
            p.set(x, y, joint ? mix(t.colour(), DARK, .26) : mix(t.colour(), luck < .5 ? DARK : LIGHT, .24 * std::abs(luck - .5)));
        }
    Sprite skull(24, 22);
    skull.form("bone", 4, "e:12,9,8,7|r:8,12,8,7", 4).tone(1, "r:10,17,1,2|r:13,17,1,2");
    skull.part("ink", 0, "e:9,10,2,2.2|e:15,10,2,2.2|p:12,13 13,15 11,15", 0);
    p.put(skull.clean().outline(), W / 2 - 12, 0);
    return p;
}

// The clock of the tower, fallen to the ground. It stopped at ten past four.
PROP(fallen_clock) {
    constexpr int W = 190, H = 130, DOWN = 97;
    constexpr double X = 85, Y = 62, REACH = 79, LEAN = .22;
    Sprite s(W, H);
    auto at = [&](double hour, double far, double aside = 0) {           // `aside` is an offset clockwise, in px
        const double turn = hour * M_PI / 6 - M_PI / 2 + LEAN, x = REACH * far * std::cos(turn) - aside * std::sin(turn), y = REACH * far * std::sin(turn) + aside * std::cos(turn);
        return text("{},{}", X + x, Y + SLANT * y);
    };
    auto disc = [&](double far, double down = 0) { return text("e:{},{},{},{}", X, Y + down, REACH * far, REACH * SLANT * far); };
    s.part("bronze", 1, disc(1, 5), 0);                                  // its edge
    s.part("bronze", 3, disc(1), 0).tone(4, disc(.985, -1)).tone(2, disc(.93, -1));
    s.part("shoal", 1, disc(.9), 0);
    s.part("bone", 3, disc(.88, 1), 0);
    s.part("bone", 2, disc(.53), 0).tone(3, disc(.51));
    for (int i = 0; i < 60; i++)
        s.part("ink", 0, "l:" + at(i / 5.0, .82) + ",.6 " + at(i / 5.0, .86) + ",.6", 0);
    const char* HOURS[] = {"XII", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X", "XI"};
    for (int hour = 0; hour < 12; hour++) {
        const std::string_view name = HOURS[hour];
        auto wide = [](char c) { return c == 'I' ? 3.2 : 6.8; };
        double left = 0;
        for (char c : name)
            left -= wide(c) / 2;
        for (char c : name) {
            const double middle = left + wide(c) / 2, half = 2.6;
            auto stroke = [&](double from, double to, double thick) { s.part("ink", 0, "l:" + at(hour, .58, from) + text(",{} ", thick) + at(hour, .78, to) + text(",{}", thick), 0); };
            if (c == 'I')
                stroke(middle, middle, 1);
            else if (c == 'V')
                stroke(middle, middle - half, 1.1), stroke(middle, middle + half, .7);
            else
                stroke(middle + half, middle - half, 1.1), stroke(middle - half, middle + half, .7);
            left += wide(c);
        }
    }
    auto hand = [&](double hour, double far, double thick) {
        s.part("ink", 0, "l:" + at(hour + 6, .16) + text(",{} ", thick) + at(hour, far - .16) + text(",{} ", thick * .8) + "|p:" + at(hour, far - .2, -thick * 2.6) + " " + at(hour, far) + " " + at(hour, far - .2, thick * 2.6), 1);
        s.part("bronze", 4, "l:" + at(hour, .05, -.6) + ",.6 " + at(hour, far - .18, -.6) + ",.6", 0);
    };
    hand(4.17, .5, 2.6);
    hand(2, .8, 1.8);
    s.form("bronze", 4, disc(.07), 3);
    Picture p(W, H + 2 * DOWN);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (const Tone t = s.get(x, y); !t.clear()) {
                const double sand = .7 * sanded(x, y, 53) + std::max(0.0, 1.2 - std::hypot((x - 142) / 62.0, (y - 122) / 36.0));
                if (sand < 1)
                    p.set(x, y + 2 * DOWN, (sand > .95 ? t.darker(1) : hills(x / 13.0, y / 9.0, 64, 57) > .7 && t.ramp == tone("bronze", 0).ramp ? tone("teal", std::min(4, t.level + 1)) : t).colour());
            }
    return p;
}
