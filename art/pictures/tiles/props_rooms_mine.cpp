// Large props for the old mine, the vault with the name tags, and the cave under the slag.

#include <algorithm>
#include <array>
#include <cmath>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// Returns the tone of a rail, `down` px below its upper edge, which is polished by the wheels.
Tone rail(int down) { return tone("iron", std::array{5, 3, 2, 0}[size_t(down)]); }

// Two rails on sleepers, from left to right.
void rails_across(Sprite& s, int from, int to, int y) {
    for (int x = from + 2; x < to - 4; x += 10)
        s.part("wood", 2, text("r:{},{},5,25", x, y - 12), 0).rim(3, "ul").rim(1, "dr");
    for (int x = from; x < to; x++)
        for (int down = 0; down < 4; down++)
            for (int top : {y - 8, y + 6})
                s.set(x, top + down, rail(down));
}

// Two rails on sleepers, from top to bottom.
void rails_down(Sprite& s, int x, int from, int to) {
    for (int y = from; y < to - 4; y += 9)
        s.part("wood", 2, text("r:{},{},38,5", x - 19, y), 0).rim(3, "ul").rim(1, "dr");
    for (int y = from; y < to; y++)
        for (int across = 0; across < 4; across++)
            for (int left : {x - 12, x + 9})
                s.set(left + across, y, rail(across));
}

// The beam at the end of a track.
void buffer(Sprite& s, int x, int y) {
    s.form("wood", 3, text("r:{},{},8,30", x - 4, y - 15), 2);
    s.part("iron", 3, text("r:{},{},8,3|r:{},{},8,3", x - 4, y - 9, x - 4, y + 6), 0);
}

// Rails that disappear under dirt on both sides. The front wheels of a cart are in the middle of the picture.
Picture buried_rails(int wide, double buried) {
    constexpr int FRONT = 27;                                 // px
    Sprite s(wide, 2 * FRONT);
    rails_across(s, 0, wide, FRONT - 6);
    Picture p = s;
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < wide; x++)
            if (std::min(x, wide - 1 - x) / buried < .3 + .9 * hills(x / 9.0, y / 5.0, 64, 4))
                p.set(x, y, {});
    return p;
}

// The track between two heaps.
PROP(cart_track) { return buried_rails(250, 50); }
PROP(long_track) { return buried_rails(680, 90); }

// The track from the slope through the gate to the crane.
PROP(town_track) {
    Sprite s(40, 470);
    rails_down(s, 20, 0, s.height());
    return s;
}

// A turntable for carts.
PROP(turntable) {
    constexpr int W = 336, H = 128, X = W / 2, Y = H / 2;
    constexpr double WIDE = 66, HIGH = 39;
    Sprite s(W, H);
    rails_across(s, 14, X - 54, Y);
    rails_across(s, X + 54, W - 14, Y);
    buffer(s, 12, Y);
    buffer(s, W - 12, Y);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double u = (x + .5 - X) / WIDE, v = (y + .5 - Y) / HIGH, r = std::hypot(u, v);
            if (r > 1)
                continue;
            double across = std::abs(std::remainder(std::atan2(v, u), M_PI / 6)) * r * WIDE;
            bool worn = hills(x / 13.0, y / 9.0, 64, 3) + (ordered(x, y) - .5) * .2 > .52;
            Tone t = r > .9 ? tone("flag", r > .97 ? 1 : across < 1 ? 1 : u + v < 0 ? 4 : 3)            // the kerb
                     : r > .86 ? tone("ink", 0)
                     : r > .83 ? tone("iron", u + v < 0 ? 1 : 3)
                     : tone("iron", (across < .8 && r > .5) || std::abs(r - .5) < .012 ? 0 : 1 + worn);
            s.set(x, y, t);
        }
    for (int x = X - 68; x < X + 68; x++)                       // the rails on the turntable
        for (int down = 0; down < 4; down++)
            for (int top : {Y - 8, Y + 6})
                if (std::abs(std::abs(x - X) - 54) > 1)         // the gap around the turntable
                    s.set(x, top + down, rail(down));
    for (int i = 0; i < 24; i++) {
        int x = int(X + std::cos((i + .5) * M_PI / 12) * WIDE * .77), y = int(Y + std::sin((i + .5) * M_PI / 12) * HIGH * .77);
        s.part("iron", 4, text("r:{},{},2,2", x, y), 0);
    }
    s.part("iron", 1, text("e:{},{},14,9", X, Y), 1).rim(3, "dr").tone(2, text("e:{},{},11,6.6", X, Y)).tone(1, text("r:{},{},2,14|r:{},{},24,2", X - 1, Y - 7, X - 12, Y - 1));
    return s;
}

// A canary the size of a man, grown so large that it fills its cage.
PROP(canary) {
    constexpr int W = 112, H = 128;
    constexpr double X = W / 2, SIZE = .92;                    // scale of the coordinates below
    Sprite s(W, H);
    s.turn(0, X, 138, X, H, SIZE);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.part("ink", 0, "e:56,118,50,10", 0);
    s.part("bronze", 2, "-e:56,117,44,7|e:56,118,52,11", 0);
    // The bars behind it.
    s.part("slate", 1, both("l:54,18,1 44,34,1 39,58,1 38,112,1|l:50,18,1 26,32,1 17,56,1 16,112,1"), 0);
    s.part("wood", 3, "l:14,98,2.2 98,98,2.2").tone(4, "k:14,97 98,97");
    // Its tail.
    s.form("gold", 2, "70,84! 82,92 92,122! 84,118 80,124! 74,114 68,104", 4).tone(1, "k:76,92 84,116|k:72,94 78,114");
    // Its body, which fills the cage.
    s.form("gold", 3, "30,66! 34,50 46,42 60,44 74,54 82,72 80,88 68,98 50,99 37,92 30,80", 16);
    s.part("gold", 5, "e:44,72,7,10", 0);
    s.form("gold", 4, "58,56! 70,58 80,70 84,88! 86,104! 78,96 72,97 66,89 60,88 55,76 54,64", 7).tone(2, "k:60,84 70,84 80,96|k:58,76 70,76 82,88|k:58,68 68,67 79,78");
    s.part("bone", 3, "l:46,97,1.3 44,101,1.1 47,104,.8|l:52,98,1.3 51,102,1.1 54,104,.8|l:62,98,1.3 60,102,1.1 63,104,.8", 0);
    s.form("bone", 4, "26,46! 26,36 33,28 44,27 53,33 55,43 50,51 41,54 32,53", 7);  // its face is a skull
    s.form("bone", 3, "p:29,41 8,53 15,55 32,52", 2).tone(1, "k:15,53 31,48");
    s.part("bronze", 2, "e:37,40,5.4,5", 0).tone(5, "e:37,40,4.2,3.9", "gold").tone(0, "e:37.4,40.4,2.8,3", "ink").tone(5, "r:35,38,2,2", "white");
    s.part("gold", 4, "l:48,29,1.8 56,21,1|l:45,28,1.7 48,18,.9|l:51,33,1.7 61,28,.9", 1);
    s.form("iron", 3, both("l:54,18,1.4 34,26,1.4 17,42,1.4 9,64,1.4 8,118,1.4"), 1);
    for (int off : {-30, -8, 12, 31})  // small skeletons of earlier canaries
        s.form("iron", 4, text("l:{},18,1.2 {},32,1.2 {},60,1.3 {},{},1.3", X + off * .2, X + off * .7, X + off, X + off, 125 - std::abs(off) * .12), 1);
    s.form("iron", 4, "l:9,80,1.5 24,86,1.6 56,89,1.6 88,86,1.6 103,80,1.5", 1);
    s.form("bronze", 3, text("e:{},7,6,6|-e:{},7,3.4,3.4|r:{},12,12,6", X, X, X - 6), 2);
    s.form("bronze", 3, "4,116! 4,126 24,133 56,136 88,133 108,126 108,116! 88,122 56,125 24,122", 3);
    return on_ground(finished(s), X, 121, 50, 6);
}

// A vein of copper with green crystals.
void green_vein(Sprite& s, std::initializer_list<std::array<int, 4>> shards, int foot) {
    for (auto [x, top, half, lean] : shards) {
        const int waist = top + (foot - top) / 3;
        Part shard = s.part("teal", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x + lean, top, x + half + lean / 2, waist, x + half, foot, x - half, foot, x - half + lean / 2, waist - 2));
        shard.tone(3, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x - 1, foot, x - half - 1, foot, x - half + lean / 2 - 1, waist - 2)).tone(5, text("k:{},{} {},{}", x + lean - 1, top + 2, x - half + 1 + lean / 2, waist));
    }
}

PROP(green_ore) {
    Sprite s(56, 48);
    green_vein(s, {{34, 10, 5, 5}, {16, 14, 5, -6}, {25, 2, 6, -1}, {44, 22, 4, 7}}, 42);
    for (auto [x, y, wide] : {std::tuple(1, 30, 22), std::tuple(32, 32, 22), std::tuple(16, 35, 22)})
        boulder(s, x, y, wide, 46 - y, "slate", x + 3);
    return finished(s);
}

PROP(green_ore_b) {
    Sprite s(62, 36);
    green_vein(s, {{42, 8, 5, 9}, {22, 6, 5, -4}, {32, 1, 5, 4}, {11, 16, 4, -7}}, 31);
    for (auto [x, y, wide] : {std::tuple(2, 21, 20), std::tuple(40, 20, 20), std::tuple(18, 24, 26)})
        boulder(s, x, y, wide, 34 - y, "slate", x + 5);
    return finished(s);
}

// The exit of the glass cave, with the evening sky outside.
PROP(glass_mouth) {
    constexpr int W = 182, H = 132;
    Sprite s(W, H);
    struct Shard {
        int x, top, half, lean;
    };
    for (auto [x, top, half, lean] : {Shard{58, 10, 15, -10}, {124, 8, 15, 12}, {92, 1, 18, -2}, {34, 34, 14, -12}, {150, 36, 13, 12}, {74, 20, 13, -4}, {110, 22, 13, 6}, {16, 70, 10, -8}, {168, 74, 9, 8}, {46, 62, 12, -6}, {138, 64, 12, 6}}) {
        const int foot = H - 10, waist = top + (foot - top) / 4;
        Part shard = s.part("gloom", 1, text("p:{},{} {},{} {},{} {},{} {},{}", x + lean, top, x + half + lean / 2, waist, x + half, foot, x - half, foot, x - half + lean / 2, waist - 3));
        shard.tone(2, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x + lean / 3, waist + 8, x - 1, foot, x - half - 1, foot));
        shard.tone(3, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x - half / 2 + lean / 2, waist + 12, x - half, foot - 18, x - half + lean / 2 - 1, waist - 3));
        shard.tone(5, text("k:{},{} {},{}", x + lean, top + 1, x - half + 1 + lean / 2, waist - 1));
    }
    // The thickness of the glass, with its facets.
    s.part("gloom", 1, "54,130! 56,92 64,66 78,52 92,48 106,52 120,66 128,92 130,130!", 2)
        .tone(3, "p:50,134 52,92 68,92 66,134|p:76,50 92,44 92,64 82,66").tone(2, "p:52,92 62,64 76,72 68,92|p:92,44 108,50 102,66 92,64").tone(4, "p:62,64 76,50 82,66 74,74").tone(2, "p:120,92 134,92 134,134 126,134|p:102,66 108,50 122,66 113,74");
    const Part out = s.part("rust", 1, "62,130! 64,94 71,73 82,62 93,59 104,63 114,74 120,94 122,130!", 0);
    for (int y = 56; y < H; y++)
        for (int x = 60; x < 124; x++) {
            if (!out.mask().at(x, y))
                continue;
            const double sun = std::hypot((x - 99) / 1.3, y - 99.0), ridge = 96 + 9 * (hills(x / 11.0, 2, 64, 5) - .5) + std::abs(x - 92) * -.16;
            const double bright = 4.6 - sun / 11 + (ordered(x, y) - .5) * .9;
            const double floor = 103 + 2 * hills(x / 9.0, 7, 64, 8), path = std::abs(x - 96 + (y - floor) * .2) / (2.5 + (y - floor) * .5);
            if (y < ridge)
                s.set(x, y, sun < 6 ? tone("fire", 5) : bright > 1.6 ? tone("fire", std::min(4, int(bright))) : tone("rust", bright > .6 ? 2 : 1));
            else if (y < floor)
                s.set(x, y, tone(y < ridge + 1 ? "rust" : "gloom", y < ridge + 1 ? 2 : y < 99 + 3 * hills(x / 6.0, 4, 64, 9) ? 1 : 0));
            else
                s.set(x, y, path < 1 ? tone("rust", y < floor + 4 ? 4 : 3) : tone("gull", path < 1.8 ? 2 : 1));
        }
    for (auto [x, w] : {std::pair(2, 28), std::pair(26, 26), std::pair(128, 26), std::pair(152, 28)})
        boulder(s, x, 112 + x % 3, w, 17, "basalt", x + 2);
    Picture p = finished(s);
    for (int y = 106; y < H; y++)  // the ground outside
        for (int x = 0; x < W; x++)
            if ((out.mask().at(x, y) || out.mask().at(x, y - 1)) && (y - 106) / 16.0 + .4 * (hills(x / 9.0, y / 5.0, 64, 6) - .5) > ordered(x, y))
                p.set(x, y, {});
    return p;
}

// Columns of basalt with flat tops, on which the hero arrives.
PROP(causeway) {
    constexpr int W = 344, H = 214;
    constexpr double WIDE = 25, HIGH = 15;                    // px from column to column, and from row to row
    Sprite s(W, H);
    for (int row = 0; row * HIGH < H - 14; row++)
        for (int column = 0; (column + 1) * WIDE < W - 8; column++) {
            const double x = 14 + column * WIDE + (row % 2) * WIDE / 2, y = 11 + row * HIGH, far = std::hypot((x - W / 2.0) / (W / 2.0 - 8), (y - H / 2.0) / (H / 2.0 - 6));
            if (far > .98 - .5 * std::max(0.0, grain(column, row, 6) - .3))
                continue;
            const int level = 2 + (grain(column, row, 3) > .66), up = grain(column, row, 11) > .7 ? 2 : 0;
            auto six = [&](double in, double rise) {
                std::string shape = "p:";
                for (auto [dx, dy] : {std::pair(0.0, -2.0), {1.0, -1.0}, {1.0, 1.0}, {0.0, 2.0}, {-1.0, 1.0}, {-1.0, -1.0}}) {
                    // Neighbouring columns compute the same corner.
                    const double cx = x + dx * WIDE / 2, cy = y + dy * HIGH / 3;
                    const int at = int(std::lround(cx)), down = int(std::lround(cy));
                    shape += text("{},{} ", cx + (grain(at, down, 7) - .5) * 6 - dx * in, cy + (grain(at, down, 8) - .5) * 4 - dy * in / 2 - rise);
                }
                return shape;
            };
            const double heat = hills(x / 46.0, y / 30.0, 64, 17) - .3 * far;               // glow between the columns
            s.part(heat > .2 ? "lava" : "slate", heat > .42 ? 3 : heat > .2 ? 2 : 0, six(0, 0), 0);
            s.part("slate", 1, six(1, 0), 0);
            s.part("slate", level, six(1, up), 0).rim(level + 1, "ul");
        }
    Picture p = s;
    for (int y = 0; y < H; y++)                               // ash at the edges
        for (int x = 0; x < W; x++)
            if (double far = std::hypot((x - W / 2.0) / (W / 2.0), (y - H / 2.0) / (H / 2.0)); (hills(x / 37.0, y / 23.0, 64, 5) + .2 * hills(x / 9.0, y / 7.0, 64, 4) - .52) * 2.2 + far * .9 + (ordered(x, y) - .5) * .16 > 1.12)
                p.set(x, y, {});
    return p;
}

// A rack for miners' lamps. One is missing.
PROP(lamp_rack) {
    Sprite s(66, 50);
    for (int x : {4, 57})
        s.part("wood", 2, text("l:{},49,2 {},5,1.8", x + 2, x + 2)).tone(3, text("l:{},49,.8 {},5,.7", x + 1.4, x + 1.4));
    s.part("wood", 3, "r:1,6,64,5").tone(4, "r:1,6,50,1.4").tone(1, "k:1,10 64,10");
    for (int i = 0; i < 5; i++) {
        int x = 9 + i * 10;
        s.part("iron", 3, text("k:{},11 {},15", x + 3, x + 3), 0);
        if (i == 1)
            continue;
        s.part("iron", 2, text("p:{},17 {},15 {},17 {},29 {},29", x, x + 3, x + 7, x + 8, x - 1)).tone(3, text("r:{},17,2,11", x));
        s.part(i == 3 ? "glow" : "glass", i == 3 ? 3 : 1, text("r:{},19,5,7", x + 1), 0).tone(i == 3 ? 4 : 2, text("r:{},21,3,4", x + 1));
    }
    s.part("canvas", 3, "p:38,34 50,33 51,43 39,44").tone(4, "k:38,34 49,33").tone(1, "k:41,37 47,37|k:41,40 46,40");
    s.part("wood", 2, "r:3,32,60,3").tone(3, "r:3,32,40,1");
    return finished(s);
}

PROP(lamp_rack_b) {
    Sprite s(50, 56);
    s.part("wood", 2, "l:25,55,2.4 25,4,2").tone(3, "l:24,55,1 24,4,.8");
    s.part("wood", 3, "l:5,12,1.5 45,12,1.5|l:10,26,1.4 40,26,1.4").tone(4, "k:5,11 44,11|k:10,25 39,25");
    s.part("wood", 2, "l:15,55,1.6 25,47,1.3|l:35,55,1.6 25,47,1.3");
    for (auto [x, y, lit] : {std::tuple(5, 14, false), std::tuple(37, 14, true), std::tuple(10, 28, false), std::tuple(32, 28, false)}) {
        s.part("iron", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x, y + 2, x + 3.5, y, x + 7, y + 2, x + 8, y + 12, x - 1, y + 12)).tone(3, text("r:{},{},2,9", x, y + 2));
        s.part(lit ? "glow" : "glass", lit ? 3 : 1, text("r:{},{},5,6", x + 1, y + 4), 0).tone(lit ? 4 : 2, text("r:{},{},3,3", x + 1, y + 5));
    }
    return finished(s);
}

}
