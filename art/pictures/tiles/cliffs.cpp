// Cliffs of rock or ice: their upper side seen from above, and their broken front.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

bool is_dug(const Walls& w) { return (w.wall == Wall::MASONRY || w.wall == Wall::CLIFF) && !w.beyond && !under_snow(w); }

bool is_broken_off(int x, int y, double depth, int variant) { return depth > 7 + patches(x, y, variant, 17, 4) * 9; }

bool under_snow(const Walls& w) { return w.wall == Wall::CLIFF && w.top && std::string_view(w.top) == "snow"; }

// The upper side: smooth, with a broken edge that catches the light. Where the front begins, it ends in a straight
// line as wide as the front.
void cliff_top(Sprite& s, const Walls& w, int mask, int variant) {
    const bool snowy = under_snow(w);
    const char* ramp = snowy ? "firn" : w.top ? w.top : w.ramp;
    const double wobble = snowy ? 4 : 2.5;
    // Corners with open ground below them, where the front begins halfway down the tile.
    const int fronts = mask & 3 & ~(mask >> 2);
    Region behind(mask | fronts << 2, variant, wobble, 8), beside(mask & ~fronts, variant, wobble, 8);
    if (snowy && !fronts)                                    // one variant bends outward, the other one inward
        behind.bulge = beside.bulge = variant % 2 ? 7 : -7;
    if (is_dug(w) && (mask == 4 || mask == 8))  // otherwise the rock behind it would be visible at its corner
        behind.bulge = beside.bulge = 6;
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const bool upper = y < TILE / 2;
            Region::Edge e = (upper ? behind : beside).at(x + .5, y + .5);
            double d = e.depth + 3 - (fronts && upper ? y * .4 : 0);
            if (d < 0 || (mask != 15 && is_dug(w) && is_broken_off(x, y, d, variant)))
                continue;
            int level = snowy ? 4 : 1;                          // snow on the mountain is brighter than on the ground
            bool towards = e.up > .2 || e.left > .3;
            double rim = 3.4 + (grain(x / 3, y / 3, 6) - .5) * 3;
            if (d < 1)
                level = towards ? 3 : 0;
            else if (d < rim)
                level = towards ? (d < 2.2 ? 4 : 3) : 2;
            else if (d < rim + 1.2)
                level = snowy ? 3 : 0;
            bool drift = snowy && d < rim;                      // snow heaped up by the wind along the edge
            s.set(x, y, drift ? tone(ramp, towards ? (d < 2.4 ? 5 : 4) : d < 1 ? 2 : 3) : tone(d < rim ? w.ramp : ramp, level));
        }
    if (mask != 15)
        return;
    if (snowy) {                                    // the mountain continues above
        if (variant == 3 || variant == 8) {
            fir(s, 11, 28, 22, 8, variant, false);
            fir(s, 22, 24, 16, 6, variant + 1, false);
        }
        if (variant == 5)
            stamp(s, 9, 10, w.ramp, "...dee.... ..dddeed.. .cdddcdde. ccccccbcdd aabbaaaabb");
    }
    // An irregular crack with a lit lower edge, and some small stones. Their positions differ between the tiles,
    // because repetition would make the grid visible.
    Dice dice(variant * 17 + 5);
    double x = dice.real(4, 14), y = dice.real(5, 27), slope = dice.real(-.7, .7);
    for (int length = variant % 2 ? dice.between(7, 15) : 0; length > 0; length--, x++, y += slope + dice.real(-.6, .6)) {
        int at = std::clamp(int(y), 2, TILE - 4);
        s.set(int(x), at, tone(ramp, 0));
        if (dice.chance(.6))
            s.set(int(x), at + 1, tone(ramp, 2));
    }
    for (int k = dice.between(1, 4); k > 0; k--) {
        int gx = dice.between(2, TILE - 4), gy = dice.between(2, TILE - 4);
        s.set(gx, gy, tone(ramp, 2));
        s.set(gx + 1, gy, tone(ramp, dice.chance(.5) ? 2 : 1));
        s.set(gx + 1, gy + 1, tone(ramp, 0));
    }
}

// Rock split by frost into pillars, each lit from the left. Some are broken off and carry snow. The outer pillar
// crosses the tile's border and is the same in all variants. The pillars extend over the full height of the cliff, so
// that its upper and lower halves join.
void frosty_face(Sprite& s, const Walls& w, bool lower, int variant) {
    constexpr int HIGH = 2 * TILE, BORDER = 9;
    struct Pillar {
        double from, to;        // px
        int head;               // px below the edge
        int seed;
    };
    static constexpr int HEADS[] = {22, 0, 36, 12, 28, 5, 17, 41, 9, 31};
    std::vector<Pillar> pillars = {{-7, 4, 14, BORDER}};
    Dice dice(variant * 43 + 5);
    while (pillars.back().to < 25) {
        double from = pillars.back().to, to = from + dice.real(6, 11);
        pillars.push_back({from, to > 20 ? 25 : to, HEADS[(variant * 3 + pillars.size()) % std::size(HEADS)], variant * 5 + int(pillars.size())});
    }
    pillars.push_back({25, 36, 14, BORDER});
    const bool roofed = !under_snow(w);             // under a roof there is no snow on it and at its foot
    // Returns the y of the upper edge of the snow in front.
    auto foot = [=](int x) { return roofed ? HIGH : HIGH - 4 - int(patches(x, 16, variant, 9, 8) * 6); };
    // Returns how many px hang over the edge.
    auto brow = [variant](int x) { return 3 + int(patches(x, 16, variant, 11, 8) * 10); };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const int depth = lower ? TILE + y : y, under = depth - brow(x);
            if (under < 0) {
                s.set(x, y, roofed ? tone(w.ramp, under == -1 ? 4 : under == -2 ? 3 : 2) : tone("rime", under == -1 ? 1 : under == -2 ? 2 : 3));
                continue;
            }
            auto bend = [depth](double at, int seed) { return at + (hills(depth / 9.0, seed, 64, 31) - .5) * 5; };
            size_t i = 0, last = pillars.size() - 1;
            while (i < last && x + .5 >= bend(pillars[i].to, i == 0 ? 1 : i == last - 1 ? 0 : pillars[i].seed + 2))        // the sides of the outer pillar are also the same in all variants
                i++;
            const Pillar& p = pillars[i];
            const int ground = foot(x) - int(grain(p.seed, 3, 9) * (roofed ? 0 : 9));
            if (depth >= ground)
                continue;
            const double across = (x + .5 - p.from) / (p.to - p.from);
            const int below = depth - p.head - int(across * 3);                // the tops slope to the right
            // Each pillar is broken into pieces with slightly different fronts.
            const int part = (depth + p.seed * 7 + int(across * 6)) / 15;
            const double turn = across + (grain(part, p.seed, 5) - .5) * .4;
            int level = turn < .24 ? 4 : turn < .68 ? 3 : 2;
            if (below < 0)
                level = std::min(level, 3) - 1;
            else if (below < 4 && p.head > 8 && !roofed) {
                s.set(x, y, tone("rime", below == 3 ? 2 : across > .75 ? 3 : 4));
                continue;
            }
            level -= (under < 3) + (depth > ground - 3);
            s.set(x, y, tone(w.ramp, std::max(level, 1)));
        }
}

// A frozen waterfall: thick and thin strands of ice from the edge of the cliff down to a heap of snow. Rock is
// visible between them and on both sides.
void frozen_fall(Sprite& s, const Walls& w, bool lower, FaceEnd end, int variant) {
    Walls rock = w;
    rock.ramp = "slate";
    frosty_face(s, rock, lower, variant);
    const bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    // Half the width in px of the rock between the strands.
    const double rib = end == FaceEnd::MIDDLE && variant % 2 ? 3 + variant : 0;
    auto thick = [](double x, double depth) {
        x += 1.6 * std::sin(depth / 11) + 16 * TILE;
        return hills(x / 4, depth / 30, 8, 7) * .62 + hills(x / 2, depth / 18, 16, 8) * .38;
    };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const int depth = lower ? TILE + y : y;
            const double wave = (hills(depth / 9.0, variant, 64, 12) - .5) * 5;
            const double shown = std::min({left ? x - 11 + wave : 99, right ? 21 - x + wave : 99, rib > 0 ? std::abs(x - 16 + wave) - rib * std::min(1.0, depth / 20.0) : 99});
            if (shown < 0 || s.get(x, y).clear())
                continue;
            double here = thick(x, depth), turn = here - thick(x - 1.3, depth);
            int level = here < .3 ? 0 : turn > .1 ? 4 : turn > .03 ? 3 : turn < -.08 ? 1 : 2;
            if (shown < 2)  // the edges of a strand are set off from the rock, with light on the left one
                level = (rib > 0 ? x > 16 : x < 16) ? 4 : 1;
            if (double shelf = 3 + here * 5; depth >= shelf)        // snow hangs over the upper edge
                s.set(x, y, tone(w.ramp, level + (level == 4 && (x * 7 + depth / 5 + variant) % 5 == 0)));
        }
}

// Tall broken slabs. Those on the tile's border are the same in all variants, so that the tiles and the upper and
// lower halves join.
void cliff_face(Sprite& s, const Walls& w, bool lower, int variant) {
    if (std::string_view(w.growth) == "snow")
        return frosty_face(s, w, lower, variant);
    struct Slab {
        double x, y;
        int level;
    };
    std::vector<Slab> slabs = {{7, 0, 2}, {22, 0, 2}, {0, 10, 1}, {0, 23, 2}};
    Dice dice(variant * 43 + 5);
    for (int tries = 0; tries < 60 && slabs.size() < 8; tries++) {
        Slab n{dice.real(7, 25), dice.real(9, 24), dice.between(1, 2)};
        if (std::none_of(slabs.begin(), slabs.end(), [&](const Slab& o) { return std::hypot(o.x - n.x, (o.y - n.y) * .7) < 7; }))
            slabs.push_back(n);
    }
    int owner[TILE][TILE];
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double best = 1e9;
            for (size_t i = 0; i < slabs.size(); i++) {
                double dx = std::abs(x + .5 - slabs[i].x), dy = std::abs(y + .5 - slabs[i].y);
                dx = std::min(dx, TILE - dx);
                dy = std::min(dy, TILE - dy);
                double d = std::max(dx * 1.2, dy * .8) * .6 + std::hypot(dx * 1.2, dy * .8) * .4 + (grain(x / 2, y / 3, 4) - .5) * 1.2;
                if (d < best) {
                    best = d;
                    owner[y][x] = int(i);
                }
            }
        }
    auto wrap = [](int k) { return (k + TILE) % TILE; };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int me = owner[y][x], level = slabs[me].level;
            if (owner[y][wrap(x + 1)] != me || owner[wrap(y + 1)][x] != me)
                level = std::max(0, level - 2);
            else if (owner[wrap(y - 1)][x] != me)
                level += 1 + (x % 5 < 3);
            else if (owner[y][wrap(x - 1)] != me)
                level += 1;
            else if (owner[y][wrap(x + 2)] != me || owner[y][wrap(x + 3)] != me || owner[wrap(y + 2)][x] != me)
                level -= 1;
            int depth = lower ? TILE + y : y;       // px below the edge
            if (depth < 3)
                level = depth == 0 ? 5 : std::min(5, level + 2);
            else if (depth > 50)
                level -= depth > 58 ? 2 : 1;
            s.set(x, y, tone(w.ramp, level));
        }
    if (!lower && w.wild > 0)
        for (int x = 0; x < TILE; x++) {
            int hang = int(grain(x, 3, 8) * 3 * w.wild) + 1;
            for (int y = 0; y < hang; y++)
                s.set(x, y, tone(w.growth, y == 0 ? 4 : y == hang - 1 ? 2 : 3));
        }
    if (lower) {
        for (int x = 1 + variant * 2; x < 26; x += 9)
            stamp(s, x, 28 + x % 2, w.ramp, ".ded. deddc ccbba");
        if (w.wild > 0 && variant % 2)
            stamp(s, dice.between(2, 22), 27, w.growth, ".e..e. eede.. dddeed ccdddc .bbbb.");
    }
    if (variant == 3 && std::string_view(w.trim) == "bone")
        stamp(s, 11, 12, "bone", ".dee.. deeeec daeabc deedcb .dacb. .cdcb.");
    if (std::string_view(w.trim) == "gold") {       // a mine: a gold vein, and timber that supports the roof
        if (variant == 3 && lower)
            for (int i = 0; i < 17; i++) {
                int x = 5 + i, y = 6 + i / 2 + int(grain(i, 1, 3) * 5);
                s.set(x, y, tone(w.trim, i % 6 == 0 ? 4 : 2));
                if (i % 3)
                    s.set(x, y + 1, tone(w.trim, 1));
            }
        if (variant == 2) {
            s.part("wood", 2, "r:13,0,6,32").tone(3, "r:13,0,2,32").tone(1, "k:16,5 16,13|k:17,20 17,27");
            if (!lower)
                s.part("wood", 2, "r:1,4,30,6").tone(3, "r:1,4,30,2").tone(1, "k:6,8 13,8|k:20,7 27,7");
        }
    }
}

}
