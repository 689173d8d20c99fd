// Standing water: dark, with a bank that catches the light, and with reflections of lamps.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

constexpr const char* WATER = "sea";

struct Pool {
    int wide, high, seed;
    std::vector<std::pair<int, int>> flames;            // upper ends of the reflections of lamps
    int mud = 0;                                        // width in px of the wet ground around the shore
    int moon = 0;  // half the width in px of the moon's reflection in the middle; 0: none
};

// Returns the distance from the shore in px; positive inside of the pool.
double depth(const Pool& p, double x, double y) {
    double across = (x - p.wide / 2.0) / (p.wide / 2.0 - 6 - p.mud), down = (y - p.high / 2.0) / (p.high / 2.0 - 6 - p.mud);
    double far = std::pow(std::pow(std::abs(across), 2.6) + std::pow(std::abs(down), 2.6), 1 / 2.6);
    return (1 - far) * p.high / 2 - 9 * (hills(x / 22, y / 15, 64, p.seed) - .1) - 3 * hills(x / 7, y / 6, 64, p.seed + 1) + 2;
}

Picture water(const Pool& p, const Land& land) {
    constexpr int BANK = 3;
    Sprite s(p.wide, p.high);
    auto wet = [&](int x, int y) { return depth(p, x + .5, y + .5) > 0; };
    for (int y = 0; y < p.high; y++)
        for (int x = 0; x < p.wide; x++) {
            if (!wet(x, y)) {
                if (p.mud) {
                    if (double dry = -depth(p, x + .5, y + .5); dry < p.mud)
                        s.set(x, y, tone("mud", dry < 2.5 ? 1 : 2));
                } else if (wet(x, y - 1))
                    s.set(x, y, tone(land.a.ramp, 5));
                else if (wet(x, y + 1) || wet(x, y - 2))
                    s.set(x, y, tone(land.a.ramp, 4));
                continue;
            }
            double deep = depth(p, x + .5, y + .5);
            int bank = 0;
            while (bank < BANK + 2 && wet(x, y - bank - 1))
                bank++;
            double shine = hills(x / 26.0, y / 3.2, 64, p.seed + 2) + .25 * hills(x / 70.0, y / 30.0, 64, p.seed + 3);
            if (bank < BANK)
                s.set(x, y, tone(land.a.ramp, bank ? 1 : 2));
            else if (bank == BANK || !wet(x, y + 1))
                s.set(x, y, tone(WATER, 4));
            else
                s.set(x, y, tone(WATER, shine > 1.0 ? 4 : shine > .86 ? 3 : deep > 11 + (x + y) % 2 ? 1 : 2));
        }
    for (auto [left, top] : p.flames)                   // broken reflections, wider towards the viewer
        for (int y = 0; y < 26; y++) {
            int half = y % 4 == 3 ? 0 : 1 + y / 8, sway = int(std::lround(1.6 * std::sin(y * .8 + left)));
            for (int x = -half; x <= half; x++)
                if (depth(p, left + x + sway + .5, top + y + .5) > BANK + 2)
                    s.set(left + x + sway, top + y, tone("fire", std::abs(x) == half && half ? 3 : y < 16 ? 5 : 4));
        }
    for (int y = -p.moon; y <= p.moon; y++) {           // the nearer part moves more
        const double half = std::sqrt(double(p.moon * p.moon - y * y)) * 1.15, near = double(y + p.moon) / (2 * p.moon);
        const int sway = int(std::lround(3 * near * std::sin(y * 1.3)));
        for (int x = int(-half); x <= half && y != 3 && y != 8 && y != 12; x++)
            s.set(p.wide / 2 + x + sway, p.high / 2 + y, tone("ice", hills((x + 40) / 7.0, (y + 40) / 6.0, 64, 9) > .6 || half - std::abs(x) < 2 ? 4 : 5));
    }
    return s;
}

// Puts a thing into the water: only its upper part is visible, with a ring of waves around it.
void stand_in(Picture& p, const Picture& thing, int x, int foot, int sunk) {
    int high = thing.height() - sunk, half = thing.width() / 2;
    for (int i = -half - 4; i <= half + 4; i++)
        for (int side : {-1, 1})
            p.set(x + i, foot + int(std::lround(side * 3.4 * std::sqrt(1 - std::pow(i / (half + 4.5), 2)))), tone(WATER, 4).colour());
    p.put(thing.crop(0, 0, thing.width(), high), x - half, foot - high + 1);
}

// A flooded church with pews in the water.
PROP(flood) {
    constexpr int WIDE = 188, HIGH = 68;
    Picture p(WIDE, HIGH);
    auto ring = [&](double x, double y, double half, int level) {
        for (double i = -half; i <= half; i += .5)
            for (int side : {-1, 1})
                p.set(int(x + i), int(std::lround(y + side * half * .11 * std::sqrt(1 - i * i / half / half))), tone(WATER, level).colour());
    };
    // Pews seen from the last row. Each leans to one side, because the floor gave way.
    for (auto [x, foot, up, lean] : {std::tuple(44, 27, 15, 2), std::tuple(144, 28, 13, -3), std::tuple(41, 57, 12, -4), std::tuple(146, 56, 8, 6)}) {
        constexpr int HALF = 28;
        ring(x, foot, HALF + 13, 3);
        ring(x, foot, HALF + 7, 4);
        Sprite s(WIDE, HIGH + 30);
        s.turn(lean, x, foot, x, foot);
        s.form("wood", 3, text("r:{},{},{},40", x - HALF, foot - up, 2 * HALF), 3);
        for (int i = 1; i < 5; i++)
            s.part("wood", 1, text("r:{},{},1.4,30", x - HALF + i * 11.2, foot - up + 4), 0);
        s.part("wood", 5, text("r:{},{},{},2.4", x - HALF, foot - up - 2, 2 * HALF), 0).tone(4, text("r:{},{},{},1", x - HALF, foot - up - .4, 2 * HALF));
        for (int side : {-1, 1})
            s.form("wood", 4, text("r:{},{},5,50|e:{},{},3.6,4", x + side * HALF - 2.5, foot - up - 5, x + side * HALF, foot - up - 6), 2);
        s.part("marsh", 4, text("l:{},{},1.4 {},{},1", x - 14, foot - up, x - 12, foot - 2), 0);
        s.straight();
        s.clean().outline();
        for (int y = 0; y < HIGH; y++)
            for (int i = 0; i < WIDE; i++)
                if (const Colour c = s.get(i, y).colour(); c.a && y <= foot)
                    p.set(i, y, y == foot ? tone(WATER, 5).colour() : c);
                else if (c.a && y < foot + 9 && (y - foot) % 3)                 // the reflection
                    p.set(i, y, {uint8_t(c.r / 3), uint8_t(c.g / 3 + 18), uint8_t(c.b / 3 + 30), uint8_t(190 - (y - foot) * 16)});
    }
    const Picture lily = paint_prop("lily", land);
    p.put(lily, 80, 44);
    return p;
}

PROP(cave_pool) {
    Picture p = water({.wide = 188, .high = 88, .seed = 17, .flames = {{40, 16}}, .moon = 17}, land);
    stand_in(p, paint_prop("rock", land), 42, 64, 4);
    stand_in(p, paint_prop("rock", land).flipped(), 152, 30, 4);
    return p;
}

// A pool that reflects large lamps.
PROP(lamp_pool) {
    Picture p = water({.wide = 184, .high = 96, .seed = 17}, land);
    const Picture grove = paint_prop("lamp_grove", land), still = p;
    constexpr int SHORE = 9;
    for (int y = SHORE; y < p.height() - 8; y++)
        for (int x = 0; x < p.width(); x++) {
            const int sway = int(std::lround((.4 + y / 60.0) * std::sin(y * .24))), up = grove.height() - 8 - (y - SHORE) * 5 / 4;
            const Colour lamp = grove.get(x - (p.width() - grove.width()) / 2 + sway, up), under = still.get(x, y);
            if (lamp.a == 255 && under.a && under.r < 60)       // not on the bank
                p.set(x, y, {uint8_t((under.r + lamp.r) / 2), uint8_t((under.g + lamp.g) / 2), uint8_t((under.b + lamp.b) / 2), 255});
        }
    return p;
}

// A lake that reflects a city of which only ruins are left.
PROP(lake_city) {
    constexpr int W = 224, HIGH = 90, LINE = 40, DEEP = 74;
    struct Tower {
        int x, half, top, roof;
    };
    constexpr Tower TOWERS[] = {{30, 7, 74, 14}, {52, 9, 60, 18}, {98, 8, 38, 28}, {120, 9, 62, 16}, {164, 9, 56, 20}, {188, 8, 72, 15}, {76, 12, 56, 24}, {142, 13, 66, 14}};
    Sprite s(W, HIGH);                                  // the city before its fall
    s.part("ice", 5, "e:140,32,30,27", 0).tone(4, "e:130,26,7,5|e:150,38,10,5|e:142,16,5,3|e:122,38,4,3");
    for (auto [x, half, top, roof] : TOWERS)
        s.part("royal", 2, text("r:{},{},{},{}|p:{},{} {},{} {},{}", x - half, top, 2 * half, HIGH - top, x - half - 3, top, x, top - roof, x + half + 3, top), 1)
            .tone(4, text("r:{},{},2,{}|l:{},{},1.2 {},{},.8", x - half, top, HIGH - top, x - half - 2, top - 1, x, top - roof)).tone(1, text("r:{},{},{},{}|r:{},{},{},2", x + half / 3, top, half, HIGH - top, x - half, top, 2 * half))
            .tone(5, text("r:{},{},3,6|r:{},{},3,6|r:{},{},3,6", x - half / 2 - 1, top + 7, x + half / 2 - 2, top + 7, x - half / 2 - 1, top + 20), "fire");
    Picture p(W, LINE + DEEP);
    for (int y = 0; y < DEEP; y++)
        for (int x = 0; x < W; x++) {
            const int sway = int(std::lround((.3 + y / 60.0) * std::sin(y * .36 + std::sin(x / 40.0))));
            const double out = std::hypot((x - W / 2.0) / (W / 2.0), (y - DEEP / 2.0) / (DEEP / 2.0)), whole = std::clamp((1.2 - out) * 5, 0.0, 1.0);
            const Colour c = s.get(x + sway, HIGH - 1 - y * HIGH / DEEP).colour();
            if (c.a)
                p.set(x, LINE + y, {c.r, c.g, c.b, uint8_t((hills(x / 24.0, y / 2.4, 64, 5) > .74 ? 170 : 240) * (y < 12 ? 1 : whole))});
            else if (out < 1)                           // the sky around it
                p.set(x, LINE + y, {104, 168, 196, uint8_t(150 * std::floor((1 - out) * 6 + ordered(x, y)) / 6)});
        }
    Sprite ruin(W, LINE + 12);
    for (auto [x, half, top, roof] : TOWERS) {
        const int up = 31 - roof + x % 5;               // high buildings lost the most
        ruin.form("slate", 4, text("p:{},38 {},{} {},{} {},{} {},{} {},{} {},38", x - half, x - half, up + 2, x - half / 2, up - 2, x - 1, up + 4, x + half / 2, up + 2, x + half, up + 8, x + half), half * .8);
        ruin.part("ink", 1, text("r:{},{},3,5", x - half / 2 - 1, up + 8), 0);
    }
    ruin.form("slate", 3, "12,41! 20,36 40,33 62,35 88,32 112,34 140,32 166,35 186,33 200,37 206,41! 190,44 168,43 150,46 126,44 104,47 84,44 62,46 44,43 28,45", 6)
        .tone(3, "e:50,36,9,2|e:104,35,12,2|e:170,36,10,2", "teal");
    const Picture stones = finished(ruin);
    p.put(stones, 0, 0);
    for (int x = 0; x < W; x++)                         // waves around the ruins
        for (int y = LINE + 11; y > LINE - 4; y--)
            if (stones.get(x, y).a) {
                p.set(x, y, tone("sea", x % 9 < 6 ? 5 : 4).colour());
                break;
            }
    return p;
}

PROP(marsh_mere) {
    Picture p = water({232, 128, 11, {{83, 78}, {117, 84}, {149, 78}}, 8}, land);
    for (auto [x, foot] : {std::pair(37, 66), std::pair(52, 50), std::pair(188, 86), std::pair(176, 98)})
        stand_in(p, paint_prop("reeds", land), x, foot, 5);
    p.put(paint_prop("lily", land), 58, 86);
    return p;
}

// A landing of old planks, where the hero arrives.
PROP(bog_landing) {
    constexpr int W = 344, H = 208, X = W / 2, Y = H / 2;
    Picture p = water({.wide = W, .high = H, .seed = 23, .mud = 8}, land);
    Sprite deck(W, H);
    for (int y = 10; y < H - 12; y += 6) {              // planks of different lengths
        const double up = (y + 3 - Y) / 47.0, round = std::abs(up) < 1 ? 66 * std::pow(1 - std::pow(std::abs(up), 2.8), 1 / 2.8) : 0;
        const double luck = grain(y, 1, 3), other = grain(y, 2, 3);
        if (round < 20 && luck > .8 && y > 24 && y < H - 36)
            continue;                                   // a missing plank
        const double left = X - std::max(round, 21.0) - 5 * luck, right = X + std::max(round, 21.0) + 5 * other;
        const int level = 3 + (grain(y, 3, 3) > .55);
        deck.part("tree", level, text("p:{},{} {},{} {},{} {},{}", left, y + other, right, y + luck, right, y + luck + 5, left, y + other + 5), 0)
            .tone(level + 1, text("k:{},{} {},{}", int(left), y, int(right), y)).tone(level - 1, text("k:{},{} {},{}|k:{},{} {},{}", int(left), y + 5, int(right), y + 5, int(X - 30 + 60 * luck), y + 2, int(X - 12 + 60 * luck), y + 2));
        deck.part("iron", 1, text("r:{},{},2,2|r:{},{},2,2", X - 17, y + 2, X + 15, y + 2), 0);
        if (other > .6)
            deck.part("marsh", 4, text("e:{},{},5,2.4|e:{},{},3,2", left + 5, y + 3, left + 11, y + 4), 0);
    }
    for (int y = 0; y < H; y++)                         // the shadow of the planks on the water
        for (int x = 0; x < W; x++)
            if (const Colour under = p.get(x, y); under.a && deck.get(x, y).clear() && (!deck.get(x, y - 4).clear() || !deck.get(x - 2, y - 2).clear()))
                p.set(x, y, mix(under, {6, 10, 20, 255}, .62));
    p.put(Picture(deck), 0, 0);
    const Picture reeds = paint_prop("reeds", land), lily = paint_prop("lily", land);
    for (auto [x, foot] : {std::pair(38, 84), std::pair(54, 62), std::pair(306, 92), std::pair(262, 166), std::pair(48, 150)})
        stand_in(p, reeds, x, foot, 5);
    for (auto [x, y] : {std::pair(86, 116), std::pair(238, 110), std::pair(104, 40), std::pair(208, 176)})
        p.put(lily, x, y);
    return p;
}

}
