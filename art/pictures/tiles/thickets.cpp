// Woods: treetops from above, and in front a row of trees with darkness between their trunks.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

struct Crown {
    double x, y, r;
};

// Returns the treetops of a tile. Those on its border are the same in every variant, the others stay inside, so
// neighbouring tiles always agree on them.
std::vector<Crown> crowns(int variant) {
    Dice dice(variant * 19 + 3);
    std::vector<Crown> out = {{0, 0, 9}, {15, 0, 7}, {0, 17, 7}, {7.5, 0, 6}, {24, 0, 6}, {0, 8.5, 6}, {0, 25, 6}};
    for (int i = 0; i < 5; i++) {
        static constexpr double AT[5][2] = {{9, 9}, {23, 8}, {16, 16}, {8.5, 23}, {23.5, 23.5}};
        double x = AT[i][0] + dice.real(-1.5, 1.5), y = AT[i][1] + dice.real(-1.5, 1.5);
        double room = std::min({x, y, TILE - x, TILE - y}) - .3;
        out.push_back({x, y, std::min(room, dice.real(6, 8.5))});
    }
    return out;
}

struct Tree {
    double x, crown, r;         // px: its trunk, the centre of its crown, the crown's radius
};

void trunk(Sprite& s, double x, double from, double half, int level, std::string_view ramp) {
    for (int y = int(from); y < 2 * TILE - 2; y++) {
        double r = half + std::max(0, y - 52) * .22;
        for (int i = int(std::floor(x - r)); i <= int(x + r); i++) {
            double side = (i + .5 - x) / r;
            s.set(i, y, tone(ramp, std::clamp(level + (side < -.35) - (side > .45) - (grain(i, y / 4, 3) > .8), 0, 5)));
        }
    }
}

}

void crowns_over(Sprite& s, const Region& region, int variant, std::string_view ramp) {
    std::vector<Crown> all;
    for (const Crown& c : crowns(variant))
        for (double x : {c.x, c.x + TILE})
            for (double y : {c.y, c.y + TILE})
                if ((x == c.x || c.x == 0) && (y == c.y || c.y == 0) && region.at(x, y).depth > -1)
                    all.push_back({x, y, c.r});
    std::sort(all.begin(), all.end(), [](const Crown& a, const Crown& b) { return std::pair(a.y, a.x) < std::pair(b.y, b.x); });
    for (const Crown& c : all)
        for (int y = std::max(0, int(c.y - c.r - 2)); y < std::min(TILE, int(c.y + c.r + 3)); y++)
            for (int x = std::max(0, int(c.x - c.r - 2)); x < std::min(TILE, int(c.x + c.r + 3)); x++) {
                double dx = x + .5 - c.x, dy = y + .5 - c.y, d = std::hypot(dx, dy) + (grain(x / 2, y / 2, 5) - .5) * 2.2;
                if (d > c.r)
                    continue;
                double lit = -(dx * .7 + dy) / c.r + (grain(x, y, 9) - .5) * .9;
                int level = lit > .75 ? 4 : lit > .25 ? 3 : lit > -.35 ? 2 : 1;
                if (d > c.r - 1.1)
                    level = lit > .3 ? 3 : 0;
                s.set(x, y, tone(ramp, level));
            }
}

void thicket_top(Sprite& s, const Walls& w, int mask, int variant) {
    const char* ramp = w.top ? w.top : "leaf";
    Region region(mask, 0, 0);
    // Fill the gaps between the treetops, so that no ground is visible.
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (region.at(x + .5, y + .5).depth > 1)
                s.set(x, y, tone(ramp, 0));
    crowns_over(s, region, variant, ramp);
}

// The front of a wood. Trees that reach into the next tile are the same in all variants. The front always ends with a
// tree.
void thicket_face(Sprite& s, const Walls& w, bool lower, FaceEnd end, int variant) {
    static constexpr int FOOT = 2 * TILE - 3;
    const char* leaf = w.top ? w.top : "leaf";
    bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    Tree first = left ? Tree{10, 18, 10} : Tree{8, 17, 12}, second = right ? Tree{22, 20, 10} : Tree{24, 20, 12.6};
    int from = left ? 9 : 0, to = right ? 23 : TILE;
    Sprite whole(TILE, 2 * TILE);
    for (int y = 0; y < FOOT; y++)                      // the wood behind above, darkness below
        for (int x = y < 14 ? (left ? 4 : 0) : left && y > 50 ? 14 : from; x < (y < 14 ? (right ? TILE - 4 : TILE) : right && y > 50 ? TILE - 14 : to); x++)
            whole.set(x, y, tone(leaf, grain(x / 2, y / 2, 4) > .6 ? 1 : 0));
    for (double x : {2.0, 16.0})
        if (x > from && x < to)
            trunk(whole, x, 26, .9, 1, w.ramp);
    trunk(whole, first.x, 28, 2.1, 2, w.ramp);
    trunk(whole, second.x, 30, 2.6, 2, w.ramp);
    auto grow = [&](Tree t, int seed) { crown(whole, t.x, t.crown, t.r, leaf, seed); };
    for (double x : {0.0, 16.0, double(TILE)})          // the trees behind join the treetops above
        if (x > (left ? 4 : -1) && x < (right ? TILE - 4 : TILE + 1))
            grow({x, 5, x == 16 ? 10.0 : 9.4}, x == 16 ? 14 : 13);
    if (!left)
        grow({24 - TILE, 20, 12.6}, 12);
    if (!right)
        grow({8 + TILE, 17, 12}, 11);
    grow(first, 11);
    grow(second, 12);
    if (variant % 2)
        grow({15.0 + variant, 27, 7.5}, 20 + variant);
    // Bushes at the sides and around the corner.
    for (auto [in, y, r] : {std::tuple(6.4, 33.0, 6.6), std::tuple(8.2, 42.0, 6.4), std::tuple(13.0, 51.0, 7.2)}) {
        if (left)
            grow({in, y, r}, 30 + int(y));
        if (right)
            grow({TILE - in, y, r}, 31 + int(y));
    }
    if (!left)                                          // plants at the foot, which hide the straight edge of the tile
        grow({0, 54, 7.6}, 41);
    if (!right)
        grow({TILE, 54, 7.6}, 41);
    grow({14.0 + variant * 1.7, 57, 5.4}, 42 + variant);
    for (int x = left ? 11 : 0; x < (right ? TILE - 11 : TILE); x++) {
        int high = 5 + int(1.8 * std::sin(x * 2 * M_PI / TILE * 2 + 1) + grain(x, 2, 14) * 4), dark = 1 + int(grain(x / 2, 3, 15) * 3);
        for (int y = 2 * TILE - high; y < 2 * TILE; y++)                        // the shadow of the wood
            whole.set(x, y, tone(w.growth, y >= 2 * TILE - dark ? 1 : y == 2 * TILE - high ? (x % 2 ? 4 : 3) : 2));
    }
    s.put(whole.crop(0, lower ? TILE : 0, TILE, TILE), 0, 0);
    if (lower && variant == 3 && w.wild > 0)
        s.dots("glow", 3, "15,13 18,13");
}

// The shadow has an irregular edge like the treetops.
Picture thicket_shadow(FaceEnd end, int variant) {
    bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    Picture p(TILE, TILE);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double deep = 0;
            for (double tree : {-2.0, 8.0, 19.0, TILE - 2.0})
                if ((!left || tree > 8) && (!right || tree < 19))
                    deep = std::max(deep, 1 - std::hypot((x + .5 - tree - y * .35) / 11, (y + 2) / (13.0 + (int(tree) + variant) % 3 * 2)));
            if (deep > ordered(x, y) * .12)
                p.set(x, y, {10, 7, 20, uint8_t(std::min(130.0, 30 + 170 * deep))});
        }
    return p;
}

}
