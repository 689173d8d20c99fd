// Large flat marks on the ground of the later lands: tracks, traces of water, things under the ice. They hide the
// repetition of the tiles, so most are large and all have low contrast.

#include <algorithm>
#include <cmath>
#include <map>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

using Mark = Picture (*)(const Land&, Dice&);

// A winding line from left to right. It returns its height at x.
struct Wander {
    double middle, sway, phase, pitch;
    double at(double x) const { return middle + sway * std::sin(x * .045 + phase) + sway * .4 * std::sin(x * .11 + phase * 2) + x * pitch; }
};

Wander wander(Dice& dice, double middle, double sway, double pitch = 0) {
    return {middle, sway, dice.real(0, 6), dice.real(-pitch, pitch)};
}

// A footprint: a dark hollow whose lower edge catches the light. It takes the colour of the ground below.
void press(Picture& p, int x, int y, double deep) { p.set(x, y, {14, 12, 30, uint8_t(150 * deep)}); }
void raise(Picture& p, int x, int y) {
    if (!p.get(x, y).a)
        p.set(x, y, {255, 248, 226, 46});
}

void print(Picture& p, int x, int y, std::string_view rows, double deep = .6) {
    int i = 0, j = 0;
    for (char c : rows) {
        if (c == ' ') {
            j++;
            i = 0;
            continue;
        }
        if (c == '#')
            press(p, x + i, y + j, deep);
        else if (c == '-')
            raise(p, x + i, y + j);
        i++;
    }
}

// Wheel tracks of a cart or a sledge, worn away in places.
Picture ruts(const Land&, Dice& dice) {
    Picture p(150, 40);
    Wander way = wander(dice, 13, 5);
    for (int x = 3; x < 147; x++)
        for (double off : {0.0, 13.0}) {
            int y = int(way.at(x) + off);
            double gone = hills(x / 9.0, off, 64, 4) + std::abs(x - 75) / 200.0;
            if (gone > .78)
                continue;
            press(p, x, y, .34);
            press(p, x, y + 1, gone < .6 ? .55 : .34);
            if (x % 7 < 5)
                raise(p, x, y + 2);
        }
    return p;
}

// Footprints of one person; in some variants, a child's footprints run beside them.
Picture steps(const Land&, Dice& dice) {
    Picture p(120, 36);
    Wander way = wander(dice, 15, 6);
    bool child = dice.chance(.4);
    for (int i = 0; i < 13; i++) {
        int x = 4 + i * 9, y = int(way.at(x)) + (i % 2 ? 4 : 0);
        print(p, x, y, "###. #### .---");
        if (child && i % 2)
            print(p, x + 3, y + 8, "## -- ");
    }
    return p;
}

Picture paws(const Land&, Dice& dice) {
    Picture p(110, 40);
    Wander way = wander(dice, 14, 7);
    for (int i = 0; i < 15; i++) {
        int x = 3 + i * 7, y = int(way.at(x)) + (i % 2 ? 5 : 0);
        print(p, x, y, "#.#. .##. .##. .--.", .8);
        if (i % 5 == 3)
            p.set(x + 2, y + 9, tone("red", 1).colour());
    }
    return p;
}

// A tide pool with something alive in it.
Picture tide_pool(const Land& land, Dice& dice) {
    Sprite s(66, 38);
    s.part(land.a.ramp, std::max(1, land.a.level - 1), "3,20 10,7 26,6 40,3 56,8 63,19 55,31 38,33 24,35 9,31", 0);
    s.part("sea", 3, "6,20 12,10 26,9 40,6 54,11 59,19 52,28 38,30 24,31 11,28", 0)
        .tone(2, "11,20 16,14 27,13 40,11 50,15 54,20 48,25 37,26 24,27 15,25").tone(1, "k:13,12 26,10 40,7 53,12")
        .tone(4, "k:20,16 29,15|k:14,23 21,25|k:24,30 38,29 50,27").tone(5, "k:36,13 41,13|k:28,30 36,29");
    int x = dice.between(16, 40);
    if (dice.chance(.5))
        stamp(s, x, 19, "red", "..d.. .ddd. ddedd .ddd. .d.d.");
    else
        stamp(s, x, 20, "teal", ".e.e. eded. ddddd .cc..");
    return s;
}

// Pools of lime with raised edges, formed by running water.
Picture sinter(const Land& land, Dice& dice) {
    constexpr int W = 122, H = 124, RIM = 3, FALL = 7;
    Sprite s(W, H);
    const bool turned = dice.chance(.5);
    for (auto [left, y, wide, high] : {std::tuple(50, 22, 33, 13), std::tuple(87, 42, 28, 13), std::tuple(34, 54, 28, 15), std::tuple(75, 75, 34, 17), std::tuple(30, 94, 22, 12)}) {
        const int x = (turned ? W - left : left) + dice.between(-2, 2), seed = dice.below(60);
        auto inside = [&](int px, int py) {             // px inside of the pool
            const double dx = (px - x) / double(wide), dy = (py - y) / double(high), turn = std::atan2(dy, dx);
            return (1 + .07 * std::sin(turn * 5 + seed) + .05 * std::sin(turn * 9 + seed * 2) - std::hypot(dx, dy)) * high;
        };
        for (int py = 0; py < H; py++)
            for (int px = 0; px < W; px++)
                if (const double deep = inside(px, py); deep > RIM) {  // the far edge throws a shadow into the pool
                    const double shine = hills(px / 15.0, py / 2.6, 64, seed);
                    s.set(px, py, tone("sea", inside(px, py - 3) < RIM ? 1 : shine > .78 && deep > RIM + 2 ? 4 : deep < RIM + 3 ? 3 : 2));
                } else if (deep > 0) {
                    s.set(px, py, tone("lime", py < y ? (deep < 1 ? 3 : 2) : deep > RIM - 1 ? 4 : deep < 1 ? 2 : 3));
                } else if (py > y) {                    // water runs over the near edge
                    int below = 1;
                    while (below <= FALL && inside(px, py - below) <= 0)
                        below++;
                    if (below <= FALL - int(3 * grain(px / 3, seed, 7)))
                        s.set(px, py, tone(land.a.ramp, px % 4 == 0 || below > 4 ? 1 : 2));
                }
    }
    return s;
}

// Seaweed that the water combed in one direction.
Picture kelp(const Land&, Dice& dice) {
    Sprite s(102, 50);
    for (int i = 0; i < 4; i++) {                  // broad ribbons in waves, one over the other
        double far = dice.real(54, 78), end = 9 + i * 9 + dice.real(-1, 2), wave = dice.real(3, 4.4) * (i % 2 ? 1 : -1);
        auto at = [&](double t) { return std::pair(8 + far * t, 23 + (end - 23) * std::min(1.0, t * 1.8) + std::sin(t * 10 + i) * wave * std::min(1.0, t * 3)); };
        std::string body, light;
        for (int step = 0; step <= 24; step++) {
            double t = step / 24.0;
            auto [x, y] = at(t);
            body += text(" {},{},{}", x, y, std::min(2.9, 1 + t * 9) * (1 - .6 * t * t));
            light += text(" {},{}", int(x), int(y - 1));
        }
        s.part("marsh", i % 2 ? 3 : 4, "l:" + body.substr(1), 2).tone(i % 2 ? 4 : 5, "k:" + light.substr(1));
        for (double t : {.34, .62, .86}) {         // air bladders
            auto [x, y] = at(t);
            s.part("moor", 5, text("e:{},{},1.7,1.5", x, y + (i % 2 ? 3 : -3)), 1);
        }
    }
    s.part("stone", 2, "e:7,23,5,4", 0).tone(4, "e:6,22,3,2");
    return s;
}

// A glowing crack in the ground.
Picture glowing_crack(const Land&, Dice& dice) {
    Sprite s(120, 44);
    Wander way = wander(dice, 20, 8, .08);
    for (int x = 4; x < 116; x++) {
        double wide = 3.4 * std::sin((x - 4) / 112.0 * M_PI) * (.5 + hills(x / 7.0, 1, 64, 5)), y = way.at(x) + 3 * (hills(x / 3.0, 2, 64, 6) - .5);
        for (int j = int(y - wide - 2); j <= int(y + wide + 1); j++) {
            double d = std::abs(j + .5 - y);
            s.set(x, j, d > wide + .4 ? tone("basalt", j < y ? 0 : 4) : d > wide * .6 ? tone("lava", 2) : tone("lava", d > wide * .25 ? 3 : 4));
        }
        if (x % 17 == 9)
            for (int k = 1; k < 9; k++)
                s.set(x + k / 2, int(y + (x % 2 ? k : -k)), tone(k < 4 ? "lava" : "basalt", k < 4 ? 2 : 0));
    }
    return s;
}

// A pan in which brine dries. Salt grows from its edge inward.
Picture salt_pan(const Land& land, Dice& dice) {
    constexpr int W = 132, H = 74;
    Sprite s(W, H);
    int seed = dice.below(60);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double dx = std::abs(x - W / 2.0) / 62, dy = std::abs(y - H / 2.0) / 33;
            double r = std::pow(std::pow(dx, 6) + std::pow(dy, 5), 1 / 5.5) + (hills(x / 15.0, y / 11.0, 64, seed) - .5) * .2, crust = .86 - hills(x / 5.0, y / 4.0, 64, seed + 1) * .16;
            bool far = x + 2 * y < W / 2 + H;                    // the depth is visible on the far side
            if (r > .96)
                continue;
            if (r > .9)
                s.set(x, y, tone(land.a.ramp, far ? 2 : 4));
            else if (r > crust)
                s.set(x, y, tone("snow", r < crust + .03 ? 4 : grain(x, y, seed) > .8 ? 4 : 2));
            else
                s.set(x, y, tone("glass", r > crust - .05 ? 1 : 2 + (hills(x / 26.0, y / 7.0, 64, seed + 2) > .56)));
        }
    for (int i = 0; i < 6; i++)
        stamp(s, dice.between(40, 88), dice.between(26, 46), "snow", dice.chance(.5) ? ".ee. eeed .dd." : "ee dd", 0);
    return s;
}

// --- things in the ice

// A man under the ice, with his hands against it.
Picture frozen_man(const Land&, Dice& dice) {
    constexpr int SIZE = 76;
    Sprite s(SIZE, SIZE);
    const char* coat = dice.chance(.5) ? "red" : "violet";
    s.turn(dice.pick(std::vector<int>{68, -74, 112, -108}), 35, 32, 38, 38);
    auto limb = [&](const char* ramp, int level, const char* shape) { s.part(ramp, level, shape, 0); };
    limb("fur", 2, "l:33,38,2.8 28,47,2.2 31,56,1.8|l:38,38,2.8 42,46,2.2 48,52,1.8");
    s.part(coat, 2, "27,24 35,21 43,24 42,33 45,43 35,46 25,43 28,33", 0).tone(3, "28,25 34,22 33,43 27,42 29,33");
    limb(coat, 2, "l:28,26,2.4 20,24,2 17,16,1.7|l:42,26,2.4 50,28,2 55,22,1.7");
    limb("pale", 4, "e:16.6,13.4,2,2.2|e:56.4,19.6,2,2");
    s.part("pale", 3, "e:35,16,3.8,4.6", 0).tone(0, "d:33,16 36,16");
    limb("hair", 1, "31,16 30.6,10 35,9 40,10.6 39.4,17 36,12.6 33,12.8");
    s.straight();
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double d = std::hypot((x - 38) / 37.0, (y - 38) / 34.0) + (hills(x / 8.0, y / 7.0, 64, 5) - .5) * .34;
            if (d > .8 + ordered(x, y) * .12)
                continue;
            Colour ice = tone("ice", d < .62 ? 2 : 3).colour(), below = tone("ice", 1).colour();
            p.set(x, y, s.get(x, y).clear() ? ice : mix(s.get(x, y).colour(), below, hills(x / 5.0, y / 4.0, 64, 8) > .6 ? .72 : .54));
        }
    Sprite frost(SIZE, SIZE);
    frost.part("ice", 4, "k:10,30 24,24 40,31 58,26|k:24,24 27,14|k:40,31 37,50 46,62|k:18,50 30,46", 0);
    p.put(frost, 0, 0);
    return p;
}

// A long branching crack in the ice.
Picture long_crack(const Land&, Dice& dice) {
    Picture p(190, 84);
    auto run = [&](auto& self, double x, double y, double turn, int length, int depth) -> void {
        for (int i = 0; i < length; i++) {
            p.set(int(x), int(y), {222, 240, 240, uint8_t(150 - depth * 40)});
            if (!p.get(int(x), int(y) + 1).a)
                p.set(int(x), int(y) + 1, {10, 16, 38, uint8_t(120 - depth * 30)});
            if (depth < 2 && dice.chance(.028))
                self(self, x, y, turn + (dice.chance(.5) ? .9 : -.9), dice.between(12, 34), depth + 1);
            x += std::cos(turn);
            y += std::sin(turn);
            if (dice.chance(.12))
                turn = std::clamp(turn + dice.real(-.8, .8), -2.0, 2.0);
            if (depth == 0)
                turn = std::clamp(turn - (y - 42) * .004, -.7, .7);
        }
    };
    run(run, 3, 42, dice.real(-.3, .3), 184, 0);
    return p;
}

// The shadow of a long fish below clear ice.
Picture shadow_fish(const Land&, Dice&) {
    Sprite s(152, 62);
    for (int y = 0; y < 62; y++)
        for (int x = 0; x < 152; x++)
            if (double d = std::hypot((x - 76) / 75.0, (y - 31) / 30.0) + (hills(x / 9.0, y / 6.0, 64, 5) - .5) * .3; d < .8 + ordered(x, y) * .1)
                s.set(x, y, tone("ice", 3));
    s.turn(0, 0, 0, 25, 14);
    s.part("ice", 2, "3,17 20,9 48,6 76,10 88,15 99,8 97,17 100,27 88,20 74,24 46,27 20,25", 0).tone(1, "10,17 24,12 48,9 74,13 84,17 72,21 46,24 22,22");
    s.part("ice", 0, "d:16,15 17,15", 0);
    s.part("ice", 5, "k:28,5 44,2|k:60,30 78,27", 0);
    s.straight();
    return s;
}

// --- floors of fine buildings

Picture mosaic(const Land& land, Dice& dice) {
    constexpr int W = 126, H = 84, STONE = 3;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            int col = x / STONE, row = y / STONE;
            double dx = (col + .5) * STONE * 2 / W - 1, dy = (row + .5) * STONE * 2 / H - 1, r = std::hypot(dx, dy) * 1.02, turn = std::atan2(dy, dx);
            if (r > 1 || hills(x / 15.0, y / 11.0, 64, 6) > .74)
                continue;
            double ray = std::cos(turn * 10), wave = .84 + .05 * std::sin(turn * 16);
            Tone t = r > .95 ? tone("slate", 2) : r > .72 ? (r > wave ? tone("slate", 3) : tone("glass", 2)) : r > .67 ? tone("lime", 5)
                     : r > .3 ? (ray > (r - .3) * 3.4 - .8 ? tone("brick", 4) : tone("lime", 4)) : r > .25 ? tone("lime", 5) : r > .1 ? tone("glass", 2) : tone("brick", 4);
            s.set(x, y, grain(col, row, 8) < .06 ? t.darker(1) : t);
        }
    for (int y = 1; y < H; y++)  // the bed of mortar, visible where stones are missing
        for (int x = 0; x < W; x++)
            if (s.get(x, y).clear() && !s.get(x, y - 1).clear() && s.get(x, y - 1).ramp != ramp_of(land.a.ramp))
                s.set(x, y, tone(land.a.ramp, 1));
    if (dice.chance(.5))
        s.erase("k:28,14 46,33 41,52 60,70");
    return s;
}

// Ripples that the ebb left in the sand. They split, join and fade out towards the edge.
Picture ripples(const Land&, Dice& dice) {
    constexpr int W = 112, H = 44;
    Picture p(W, H);
    const int seed = dice.below(60);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double out = std::hypot((x - W / 2.0) / (W / 2.0), (y - H / 2.0) / (H / 2.0)) + (hills(x / 14.0, y / 8.0, 64, seed) - .5) * .5;
            const double wave = std::sin((y + 1.7 * std::sin(x * .21 + y * .1) + 9 * hills(x / 21.0, y / 15.0, 64, seed + 1)) * 2 * M_PI / 5.8);
            if (out + std::abs(wave) * -.25 > .62 || std::abs(wave) < .72)
                continue;
            p.set(x, y, wave > 0 ? Colour{255, 244, 214, 38} : Colour{20, 16, 34, 46});
        }
    return p;
}

// Ribs, spine and skull of a whale, half buried.
Picture whale(const Land& land, Dice&) {
    Sprite s(196, 74);
    s.part(land.a.ramp, land.a.level - 1, "4,38 30,22 90,12 150,22 192,38 150,56 90,64 34,54", 0);
    for (int i = 0; i < 11; i++) {
        double x = 78 + i * 9, reach = 27 * std::sin((i + 2.4) / 13.5 * M_PI);
        for (double side : {-1.0, 1.0})
            s.part("bone", side < 0 ? 3 : 2, text("l:{},38,1.9 {},{},1.8 {},{},1", x, x + 3, 38 + side * reach * .6, x + 12, 38 + side * reach), 0)
                .tone(side < 0 ? 4 : 3, text("l:{},37.4,.7 {},{},.7 {},{},.5", x, x + 2.5, 37.4 + side * reach * .6, x + 11, 37.4 + side * reach));
    }
    for (int i = 0; i < 15; i++)
        s.part("bone", 3, text("e:{},{},{},{}", 74 + i * 7.6, 38 + i * i * .02, 3.4 - i * .1, 2.8 - i * .1), 0).tone(4, text("e:{},{},2,1.2", 73 + i * 7.6, 37 + i * i * .02));
    s.part("bone", 2, "l:62,29,2.8 34,26,2.2 4,36,1.2|l:62,47,2.6 34,50,2.1 4,40,1.2", 0).tone(3, "l:62,28,1.2 34,25,1 4,35,.6|l:62,46,1 34,49,.9");
    s.part("bone", 3, "10,38 34,33 50,27 64,25 74,32 76,38 74,44 64,51 50,49 34,43", 0).tone(4, "12,37 34,33 50,28 62,26 60,34 40,37").tone(2, "14,39 40,42 62,44 70,46 62,50 50,48 34,43").tone(1, "k:16,38 58,38");
    // The eye sockets, under a brow.
    s.part("bone", 2, "e:57,29.5,5,3.2|e:57,46.5,5,3.2", 0).tone(4, "l:53,27,.7 57,26.2,.7 61,27,.7");
    s.part("ink", 1, "e:57,30,3.4,2|e:57,46,3.4,2", 0);
    return s;
}

// A ship's hull, buried up to its deck beams.
Picture sunk_hull(const Land& land, Dice& dice) {
    Sprite s(168, 62);
    const char* sand = land.a.ramp;
    const int level = land.a.level;
    // Returns the distance from the keel to the side, in px.
    auto side = [](double x) { return std::min(21 * std::pow(std::sin((x - 6) / 190 * M_PI), .62), 18 - (x - 128) * .3); };
    s.part(sand, level - 1, "2,32 24,12 70,5 130,9 164,20 165,44 128,56 70,59 24,53", 0);
    s.part("wood", 4, "6,32 26,16 70,9 130,13 160,22! 160,42! 130,51 70,55 26,48", 0).tone(5, "l:6,32,.8 26,16,.8 70,9,.8 130,13,.8 160,22,.8").tone(2, "k:26,48 70,55 130,51 160,42");
    Part inside = s.part("wood", 2, "14,32 30,20 70,13 130,17 156,25! 156,39! 130,47 70,51 30,44", 0);
    inside.tone(1, "k:24,26 70,17 130,21 156,28|k:22,28 70,21 130,25 156,31");  // the planks of the shaded side
    // Water left by the tide.
    Part water = s.part("sea", 1, "18,33 40,29 62,30 84,28 112,29 134,28 156,31! 156,39! 130,47 70,51 30,44", 0);
    water.tone(2, "24,38 44,34 66,36 90,33 116,35 136,33 154,36! 154,38! 130,45 70,48 34,43").tone(4, "k:40,38 52,37|k:74,42 96,41|k:118,38 130,37").tone(5, "k:78,42 86,42");
    for (int i = 0; i < 11; i++) {
        if (i == 4 || dice.chance(.16))
            continue;
        double x = 30 + i * 11.6, half = side(x), deep = 9 + dice.real(0, 5);
        s.part("wood", 4, text("l:{},{},1.7 {},{},1.5 {},{},1", x, 32 - half, x + 1, 32 - half + deep * .6, x + 3, 32 - half + deep), 0)
            .tone(5, text("l:{},{},.7 {},{},.6", x - .8, 32 - half, x, 32 - half + deep * .6));
        s.part("wood", 3, text("l:{},{},1.5 {},{},1", x, 32 + half - 1, x + 2, 32 + half - 5 - deep * .2), 0);
    }
    s.part("tree", 2, "l:8,32,1.8 34,33,1.6 58,34,1", 0).tone(4, "k:8,31 34,32 56,33");  // the visible part of the keel
    s.part("tree", 3, "p:92,18 98,17 104,44 98,46", 0).tone(4, "k:92,18 98,45").tone(1, "k:98,18 104,44");
    s.part("marsh", 3, "l:60,53,1 74,55,1|l:120,50,1 134,50,1", 0);
    return s;
}

// A hopscotch drawn with chalk, and a child's drawing of the sun, with legs.
Picture chalk(const Land&, Dice& dice) {
    Picture p(112, 56);
    auto draw = [&](const char* shapes, Colour colour) {
        Mask mask = draw_shapes(112, 56, shapes);
        for (int y = 0; y < 56; y++)
            for (int x = 0; x < 112; x++)
                if (mask.at(x, y) && grain(x, y, 5) > .22)
                    p.set(x, y, colour);
    };
    const Colour WHITE{236, 230, 214, 130}, YELLOW{246, 206, 110, 150}, BLUE{140, 190, 220, 130};
    draw("k:4,20 60,20|k:4,32 60,32|k:4,20 4,32|k:16,20 16,32|k:28,8 28,44|k:40,8 40,44|k:28,8 40,8|k:28,44 40,44|k:52,20 52,32|e:62,26,7,7|-e:62,26,5.6,5.6", WHITE);
    draw("k:9,24 9,28|k:20,24 23,24 20,28 23,28|k:32,12 35,12 32,15 35,18 32,18|k:33,36 33,40 36,40", BLUE);
    draw("e:92,22,9,9|-e:92,22,7.4,7.4|k:92,6 92,10|k:80,10 83,14|k:104,10 101,14|k:76,22 80,22|k:104,22 108,22", YELLOW);
    draw(dice.chance(.5) ? "k:88,31 86,44 82,44|k:96,31 97,44 101,44|d:89,20 95,20|k:88,25 92,27 96,25" : "k:88,31 88,45 84,45|k:96,31 99,42 103,40|d:89,20 95,20|k:89,26 95,26", YELLOW);
    return p;
}

// Moulds for blades on both sides of a channel. Some are empty, and the last ones still glow.
Picture casting(const Land&, Dice& dice) {
    Sprite s(150, 84);
    auto blade = [](double x, bool up, double less) {           // the grip is at the channel, the point away from it
        double side = up ? -1 : 1, at = 37 + side * 4;
        auto y = [&](double far) { return at + side * far; };
        return text("p:{},{} {},{} {},{} {},{} {},{}", x - 3 + less, y(10), x + 3 - less, y(10), x + 3 - less, y(23), x, y(30 - less * 2), x - 3 + less, y(23)) +
               text("|p:{},{} {},{} {},{} {},{}", x - 6 + less, y(7 + less), x + 6 - less, y(7 + less), x + 6 - less, y(10.4 - less), x - 6 + less, y(10.4 - less)) +
               text("|p:{},{} {},{} {},{} {},{}", x - 1.6 + less * .6, y(-1), x + 1.6 - less * .6, y(-1), x + 1.6 - less * .6, y(9), x - 1.6 + less * .6, y(9));
    };
    s.part("flag", 1, "3,9 12,2 40,4 74,1 110,3 139,2 148,11 147,40 149,68 140,79 108,78 76,81 38,78 11,80 2,70 4,40", 0);
    s.part("flag", 3, "3,8 12,1 40,3 74,0 110,2 139,1 148,10 147,40 149,66 140,76 108,75 76,78 38,75 11,77 2,68 4,40", 0).rim(4, "ul").tone(2, "k:49,3 51,17 49,30|k:100,44 98,60 101,76|k:118,2 121,20");
    std::string hollow = "r:6,34,138,7";
    for (int i = 0; i < 8; i++)
        hollow += "|" + blade(14 + i * 17.4, i % 2, 0);
    s.part("basalt", 1, hollow, 0).rim(0, "ul").rim(3, "dr");
    int hot = dice.below(5);                                    // the blades that were cast last
    for (int i = 0; i < 8; i++) {
        double x = 14 + i * 17.4;
        if (i >= hot && i < hot + 4)
            s.part("lava", 3, blade(x, i % 2, .8), 0).tone(4, blade(x, i % 2, 1.8));
        else if (i % 5 != 2)                                    // some were taken out
            s.part("iron", 3, blade(x, i % 2, .8), 0).tone(5, text("k:{},{} {},{}", int(x) - 1, i % 2 ? 12 : 52, int(x) - 1, i % 2 ? 22 : 62));
    }
    s.part("lava", 2, "r:7,36,136,3", 0).tone(3, "k:10,37 140,37").tone(4, text("k:{},37 {},37", 14 + hot * 17.4, 66 + hot * 17.4));
    return s;
}

// Tall grass with flowers that open at night.
Picture meadow(const Land& land, Dice& dice) {
    constexpr int W = 164, H = 84;
    Sprite s(W, H);
    const int seed = dice.below(60);
    for (int i = 0; i < 420; i++) {                     // from the back to the front
        const int y = 8 + i * (H - 14) / 420, x = dice.between(6, W - 7);
        const double out = std::hypot((x - W / 2.0) / (W / 2.0), (y - H / 2.0) / (H / 2.0)) + (hills(x / 17.0, y / 10.0, 64, seed) - .5) * .9;
        if (out > .84)
            continue;
        const double luck = dice.real();
        if (luck < .7)
            stamp(s, x, y, land.a.ramp, luck < .24 ? "e...d .d.e. .cdc. ..b.." : luck < .46 ? "..e. d.d. .cc. .b.." : ".e. .d. bc.");
        else if (luck < .78)
            stamp(s, x, y, "violet", ".e.e. deed. .dd.. ..b..");
        else {
            stamp(s, x, y, "white", luck < .9 ? ".d.e. eeeed .dcd." : ".e. eed .d.");
            s.set(x + 1 + (luck < .9), y + 1, tone("gold", 4));
        }
    }
    return s;
}

const std::map<std::string_view, Mark> MARKS = {
    {"meadow", meadow}, {"sinter", sinter},
    {"ruts", ruts}, {"steps", steps}, {"paws", paws}, {"tide_pool", tide_pool}, {"kelp", kelp},
    {"glowing_crack", glowing_crack}, {"salt_pan", salt_pan}, {"long_crack", long_crack}, {"frozen_man", frozen_man}, {"shadow_fish", shadow_fish},
    {"mosaic", mosaic}, {"casting", casting}, {"chalk", chalk}, {"whale", whale}, {"ripples", ripples}, {"sunk_hull", sunk_hull},
    {"bell_rope", bell_rope}, {"tide_tally", tide_tally}, {"spread_net", spread_net},
    {"window_light", window_light}, {"sky_light", sky_light}, {"pages", pages}, {"tags", tags}, {"straw", straw}, {"fire_grate", fire_grate},
};

}

bool is_mark(std::string_view name) { return MARKS.contains(name); }

Picture paint_mark(std::string_view name, const Land& land, int seed) {
    Dice dice(seed);
    return MARKS.at(name)(land, dice);
}

}
