#include "art/pictures/tiles/stages/stage.h"

// The stage of the warlock, a village doctor who gave one life for another, and later three for one. A pair of scales
// hangs above the altar.
using namespace stage;

namespace {

constexpr Place MIDDLE{800, 452};

// The scales: three bodies in one pan, a single small flame in the other one.
Sprite scales() {
    Sprite s(238, 128);
    s.turn(0, 0, 0, 0, 0, .85);
    s.form("crypt", 4, "p:96,149 184,149 172,130 108,130", 5);
    s.form("crypt", 5, "p:112,131 168,131 160,118 120,118", 4);
    s.form("bronze", 4, "l:140,120,7 140,76,5 140,24,4.4", 6);
    s.form("bronze", 4, "e:140,62,8,6|e:140,26,10,10", 8);
    s.form("bronze", 4, "l:28,52,3 84,37,4 140,26,5 196,18,4 252,10,3", 4);
    s.form("bronze", 5, "p:140,1 148,16 140,22 132,16", 3);
    for (auto [x, y, low] : {std::tuple(28, 54, 112), std::tuple(252, 12, 70)}) {
        s.part("iron", 4, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x, y, x - 23, low, x, y, x + 23, low, x, y, x, low), 0);
        s.form("bronze", 4, text("{},{}! {},{} {},{}! {},{} {},{}", x - 28, low, x, low + 4, x + 28, low, x + 15, low + 14, x - 15, low + 14), 6);
        s.part("bronze", 5, text("k:{},{} {},{}", x - 27, low, x + 26, low), 0);
    }
    for (int x : {11, 28, 45}) {       // wrapped from head to foot
        s.form("bone", 4, text("l:{},111,5 {},100,6 {},91,5", x, x, x), 4);
        s.part("bone", 2, text("k:{},104 {},101|k:{},98 {},96|k:{},110 {},107", x - 5, x + 4, x - 5, x + 4, x - 4, x + 4), 0);
    }
    flame(s, 214, 60, 1.2);
    return s.clean().outline();
}

// A straw bed with its blanket thrown back.
Sprite bed(const char* cloth) {
    Sprite s(96, 48);
    Part mat = s.form("sand", 4, "5,12! 30,9 62,10 90,8! 92,24 90,41! 60,43 32,41 4,43! 3,26", 3);
    for (int x = 8; x < 90; x += 6)
        mat.tone(x % 4 ? 3 : 2, text("r:{},4,1,40", x));
    mat.tone(2, "r:0,16,96,1|r:0,34,96,1", "leath");
    s.part("sand", 2, "e:30,26,8,6|l:38,26,7 60,27,6", 0);
    s.form("white", 3, "8,15! 15,13 23,15! 24,26 22,37! 14,38 7,36! 6,26", 4).tone(2, "e:16,26,4.6,6");
    s.form(cloth, 4, "56,9! 74,7 90,9! 92,24 89,41! 74,44 60,41! 50,35 57,26 50,17", 6).tone(2, "l:70,6,.6 66,18,1.2 72,30,1 69,44,.5|l:82,8,.5 79,22,1 84,42,.5").tone(5, "l:60,10,.5 60,18,.8|l:76,8,.4 74,20,.7");
    return s.clean().outline();
}

// Grooves that lead from each bed to the middle, and a tally of lives: strokes in groups of five.
Sprite accounts() {
    Sprite s(560, 280);
    auto groove = [&](const std::string& shapes, const std::string& core) {
        s.part("crypt", 1, shapes, 0);
        s.part("bronze", 3, core, 0);
    };
    for (auto [x, y] : {std::pair(62.0, 146.0), std::pair(280.0, 240.0), std::pair(498.0, 146.0)}) {
        double far = std::hypot(x - 280, (y - 130) * 2), ex = 280 + (x - 280) * 96 / far, ey = 130 + (y - 130) * 96 / far;
        groove(text("l:{},{},3 {},{},3", x, y, ex, ey), text("l:{},{},1.2 {},{},1.4", x, y, ex, ey));
    }
    groove("e:280,130,98,50|-e:280,130,91,45.6", "e:280,130,96,48.6|-e:280,130,93.4,47");
    groove("e:280,130,46,24|-e:280,130,39,19.6", "e:280,130,44,22.6|-e:280,130,41,21");
    for (int i = 0; i < 60; i++) {
        double turn = i * M_PI / 30, c = std::cos(turn), n = std::sin(turn) * .5;
        if (i % 5 < 4)
            s.part("crypt", 1, text("l:{},{},1 {},{},1", 280 + c * 56, 130 + n * 56, 280 + c * 80, 130 + n * 80), 0);
        else {
            double from = (i - 4.6) * M_PI / 30, to = (i - 1.4) * M_PI / 30;
            s.part("crypt", 1, text("l:{},{},1 {},{},1", 280 + std::cos(from) * 60, 130 + std::sin(from) * 30, 280 + std::cos(to) * 76, 130 + std::sin(to) * 38), 0);
        }
    }
    for (auto [x, y] : {std::pair(264, 126), std::pair(295, 125), std::pair(280, 137)}) {      // three coins
        s.form("bronze", 4, text("e:{},{},12,6", x, y), 3).tone(2, text("e:{},{},9,4.2|-e:{},{},7.6,3.4", x, y, x, y));
        s.part("crypt", 0, text("p:{},{} {},{} {},{} {},{}", x - 3, y, x, y - 1.8, x + 3, y, x, y + 1.8), 0);
    }
    return s;
}

}

STAGE(sacrifice_altar, 50, 28) {
    s.floor = {round(MIDDLE.x, MIDDLE.y, 424, 218, 0, 1, 40)};
    s.spots = {{"spawn", {740, 420}}, {"center", {902, 378}}};
    Area floor = s.area(s.floor);
    s.drop(floor, "slate", 90);
    s.each([&](int x, int y) {
        if (!floor.has(x, y))
            return;
        // Rings of stones. At the fifth ring the floor is a step higher. The inner stones are worn.
        double dx = x - MIDDLE.x, dy = (y - MIDDLE.y) * 424 / 218.0, r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / (2 * M_PI) + .5;
        int ring = int(r / 40), stones = std::max(6, ring * 7), stone = int(turn * stones + ring * .37);
        double in = r - ring * 40, side = (turn * stones + ring * .37 - stone) * 2 * M_PI * r / stones;
        const char* ramp = ring < 5 ? "slate" : "cloist";
        int level = 3 + (grain(stone % stones, ring, 4) > .86) - (ring > 4 && grain(stone % stones, ring, 5) > .8);
        if (in < 2 || side < 1.6)
            level = 2;
        else if (in > 36 && dy < 0)
            level++;
        else if (drift(x, y, 9, 5, 6) > .8)
            level--;
        s.art.set(x, y, tone(ramp, level));
        if (ring == 5 && in < 12)
            s.art.set(x, y, tone("cloist", dy > 0 ? (in < 8 ? 1 : 2) : in < 4 ? 4 : 5));
    });
    s.art.put(accounts(), int(MIDDLE.x) - 280, int(MIDDLE.y) - 130);
    s.stand(scales(), 800, 268, false, 52);
    s.glows = {{980, 250, 260, 150, tone("gold", 3), .3}, {MIDDLE.x, MIDDLE.y, 150, 78, tone("gold", 3), .22}};
    for (auto [x, y, cloth] : {std::tuple(560, 492, "blue"), std::tuple(800, 606, "red"), std::tuple(1040, 492, "green")})
        s.stand(bed(cloth), x, y, x < 800, 0);
    for (int i = 0; i < 26; i++) {
        double a = i * 2 * M_PI / 26 + .1, x = MIDDLE.x + std::cos(a) * 392, y = MIDDLE.y + std::sin(a) * 198;
        s.prop("candles", x, y, i % 2);
        s.glows.push_back({x, y, 46, 26, tone("gold", 4), .4});
    }
    s.lights = {{890, 190, 190, "#ffc070", .8}};
}

// Candles far below.
PICTURE("assets/tiles/sacrifice_altar/under.png", 0, 0) {
    Sprite s = depths(4);
    Dice dice(3);
    for (int i = 0; i < 90; i++) {
        int x = dice.between(2, 252), y = dice.between(3, 252), bright = dice.below(3);
        for (auto [dx, dy] : {std::pair(-1, 0), std::pair(1, 0), std::pair(0, 1), std::pair(0, -2)})
            s.set(x + dx, y + dy, tone("fire", bright ? 1 : 0));
        s.set(x, y, tone("fire", 2 + bright));
        s.set(x, y - 1, tone("fire", 1 + bright));
    }
    return s;
}
