// A wood of snowy fir trees: treetops from above, and whole trees where the wood ends.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

// A fir whose foot is at x, y. Its branches hang in tiers, with snow on the left of each.
void fir(Sprite& s, double x, double y, double high, double half, int seed, bool dark) {
    int tiers = high > 30 ? 5 : 3;
    for (int j = 0; j < int(high); j++) {
        double down = (j + .5) / high, tier = down * tiers - std::floor(down * tiers);
        double reach = half * (.12 + .88 * down) * (.55 + .45 * tier) * (down > .92 ? .72 : 1);
        int row = int(y - high) + j;
        for (int i = int(std::floor(x - reach)); i <= int(x + reach); i++) {
            double across = (i + .5 - x) / std::max(reach, .6);
            if (std::abs(across) > 1 + (grain(i, j, seed) - .5) * .3)
                continue;
            double snow = tier * 1.1 + across * .55 + (grain(i / 2, j, seed + 1) - .5) * .5;
            Tone t = tier > .86 ? tone("leaf", down > .9) : tone("leaf", across < -.2 ? 3 : across < .4 ? 2 : 1);
            if (snow < .52 && tier < .8)
                t = tone("rime", across < -.1 ? 4 : 3);
            else if (snow < .74 && tier < .8)
                t = tone("rime", 2);
            s.set(i, row, t.darker(dark));
        }
    }
}

// A large fir whose foot is at x, y, with a heavy load of snow on every branch and darkness between the branches.
void laden_fir(Sprite& s, double x, double y, double high, double half, int seed) {
    const int tiers = std::max(4, int(high / 8));
    const double step = (high - 5) / tiers;
    s.part("tree", 1, text("l:{},{},1.6 {},{},2", x, y - 8, x, y - 1)).tone(2, text("l:{},{},.7 {},{},.7", x - 1, y - 8, x - 1, y - 1));
    auto bough = [&](double cx, double cy, double rx, double ry, double side, int own) {
        for (int j = int(cy - ry - 1); j <= int(cy + ry + 3); j++)
            for (int i = int(cx - rx - 1); i <= int(cx + rx + 1); i++) {
                double dx = (i + .5 - cx) / rx, dy = (j + .5 - cy - dx * dx * ry * .5) / ry, hang = grain(i / 2, own, seed) * .5;
                if (std::abs(dx) > 1 || dy < -std::sqrt(1 - dx * dx) || dy > .75 + hang - std::abs(dx) * .5)
                    continue;
                double load = .2 + (grain(i / 3, own, seed + 1) - .5) * .7 - side * .14;
                Tone t = tone("leaf", dy > .62 ? 0 : dx + side < -.1 ? 2 : 1);
                if (dy < load) {
                    double lit = -dy * .8 - dx * .45 - side * .75;
                    t = tone("rime", lit > .72 ? 5 : lit > .1 ? 4 : lit > -.3 ? 3 : lit > -.6 ? 2 : 1);
                }
                s.set(i, j, t);
            }
    };
    for (int tier = 0; tier < tiers; tier++) {
        double up = double(tier) / tiers, reach = half * std::pow(1 - up, .85) + 1.2, cy = y - 6 - tier * step;
        double sway = (grain(tier, 3, seed) - .5) * 2;
        for (double at : {-1.0, 1.0, -.5, .5, 0.0})
            if (reach > 5 || at == 0 || std::abs(at) == 1)
                bough(x + sway + at * reach * .62, cy - std::abs(at) * 1.4 + (grain(tier, int(at * 4) + 8, seed) - .5) * 2, reach * (at == 0 ? .5 : .42) + .8, step * .72, at, tier * 8 + int(at * 3) + 4);
    }
    s.part("rime", 3, text("l:{},{},.5 {},{},1.2", x, y - high, x, y - high + 4), 0).tone(2, text("k:{},{} {},{}", x + 1, y - high + 2, x + 1, y - high + 4));
}

// Returns the ground between the trees: shaded snow and twigs.
static Tone under(int x, int y) {
    double there = hills(x / 4.0, y / 4.0, 8, 4) + (ordered(x, y) - .5) * .12;
    return there > .64 ? tone("leaf", 1) : tone("rime", there > .42 ? 0 : 1);
}

void firs_top(Sprite& s, const Walls&, int mask, int variant) {
    Region region(mask, 0, 0);
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            Region::Edge edge = region.at(x + .5, y + .5);
            // At the far edge the wood reaches up to the feet of the trees there, at the sides it stays below their
            // branches.
            double from = edge.up > .5 ? -3 : std::abs(edge.left) > .5 ? 5 + 2.5 * std::sin(y * M_PI / 16 + variant) : 1;
            // Towards the front, the front tile continues the wood.
            if (edge.depth > from || (y < 16 && covered(x, 0) && !covered(x, TILE - 1)))
                s.set(x, y, under(x, y));
        }
    // Trees of the lower row stand on the tile's border, so the outer one also belongs to the neighbouring tile.
    // Inside, the wood fades into the dark, and the variants differ, so that no rows are visible.
    Dice dice(variant * 19 + 3);
    bool inside = mask == 15;
    auto plant = [&](double x, double y, double high, double half, int seed) {
        if (region.at(x, y).depth > -1)
            fir(s, x, y, high, half, seed, inside);
    };
    auto great = [&](double x, double high, double half, bool dark) { fir(s, x, TILE - 1, high, half, variant, dark); };
    enum Piece { WOOD, ONE_GREAT, ONE_DARK, TWO, HOLLOW, DEAD };
    static constexpr Piece INSIDE[] = {WOOD, TWO, HOLLOW, ONE_DARK, WOOD, DEAD, TWO, ONE_DARK, ONE_GREAT, TWO};
    Piece piece = inside ? INSIDE[variant % 10] : WOOD;
    if (piece == HOLLOW)                        // deep snow in a gap where a tree fell
        for (int y = 7; y < 25; y++)
            for (int x = 4; x < 28; x++)
                if (double d = std::hypot((x - 15.5) / 11, (y - 16) / 8.0) + (grain(x / 2, y / 2, variant) - .5) * .5; d < 1)
                    s.set(x, y, tone("rime", d > .55 || grain(x / 3, y / 2, 3) > .5 ? 1 : 2));
    if (piece == WOOD)
        for (double x : {6.5, 16.0, 25.5})
            if (double foot = dice.real(13, 17); !dice.chance(.12))
                plant(x + dice.real(-.8, .8), foot, std::min(foot, dice.real(12, 17)), dice.real(5, 6.2), variant * 7 + int(x));
    for (double x : {0.0, double(TILE)})
        plant(x, TILE, inside ? 15 : 19, inside ? 6.5 : 8, 3);
    if (covered(0, TILE - 1) != covered(TILE - 1, TILE - 1)) {        // the edge of a wood is never straight
        double out = covered(0, TILE - 1) ? 1 : -1;
        if (covered(0, 0) != covered(TILE - 1, 0))
            fir(s, 16 - out * (variant ? 2 : 5), 15, 15, 6, 8 + variant, false);
        laden_fir(s, 16 + out * (variant ? -6 : 1), TILE - 5 * variant, variant ? 24 : 26, variant ? 8 : 10, 5 + variant);
        if (variant)                                // a young tree in front of the edge
            fir(s, 16 + out * 5, TILE, 13, 5, 11, false);
    }
    if (piece == WOOD)
        for (double x : {10.0, 21.0})
            plant(x + dice.real(-1.5, 1.5), TILE - dice.real(0, 5), dice.real(12, 19), dice.real(5.5, 8), variant * 7 + int(x));
    if (piece == ONE_GREAT || piece == ONE_DARK)
        great(dice.real(14, 18), dice.real(27, 31), dice.real(10, 12), piece == ONE_DARK);
    if (piece == TWO) {
        great(dice.real(9, 11), dice.real(18, 23), 7.5, true);
        great(dice.real(20, 22), dice.real(24, 30), 9, variant == 6);
    }
    if (piece == HOLLOW)
        plant(variant == 2 ? 9 : 22, TILE, 13, 6, variant);
    if (piece == DEAD) {
        s.part("tree", 2, "l:17,31,2 16,16,1.5 18,3,.7|l:16,18,1 10,11,.6|l:17,13,.9 23,7,.5|l:16,23,.9 23,18,.5", 0).tone(3, "l:16.2,30,.7 15.2,16,.6 17.4,4,.4");
        s.part("snow", 2, "k:10,10 13,13|k:20,9 23,6|k:20,19 23,17", 0);
        plant(7, TILE, 14, 6, variant);
        plant(26, TILE, 17, 6, variant + 1);
    }
}

// Returns how dark the shadow of the trees is at a point on the snow in front of them.
static double shadow_of(double x, double y, bool left, bool right, int variant) {
    double deep = 0;
    for (double tree : {0.0, 16.0, double(TILE)})
        if ((!left || tree > 0) && (!right || tree < TILE))
            deep = std::max(deep, 1 - std::hypot((x + .5 - tree - y * .3) / 13, y / (11.0 + (int(tree) + variant) % 3 * 2)));
    return deep;
}

// The front of the wood. It ends with whole trees, and nothing dark is visible beside them.
void firs_face(Sprite& s, const Walls&, bool lower, FaceEnd end, int variant) {
    constexpr double FOOT = 61;                 // px below the edge
    bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    Sprite whole(TILE, 2 * TILE);
    auto tree = [&](double x, double foot, double high, double half, int seed, int light) {
        if ((left && x - half < -1) || (right && x + half > TILE + 1))
            return;
        Sprite own(TILE, 2 * TILE);
        laden_fir(own, x, foot, high, half, seed);
        whole.put(own.shade(light), 0, 0);
    };
    for (int y = 0; y < FOOT - 4; y++)          // the last trees are pointed, so the part they cover is too
        for (int x = left ? 15 - y / 7 : 0; x < (right ? TILE - 15 + y / 7 : TILE); x++)
            whole.set(x, y, y < 30 ? under(x, y) : tone("leaf", 0));
    for (double x : {0.0, 11.0, 22.0, double(TILE)})        // trees on the border also belong to the neighbouring tile
        tree(x, 24, 22, 8, x == TILE ? 9 : int(x) + 9, -1);
    for (double x : {9.0, 25.0})
        tree(x + variant % 2, 46, 36, 9, int(x) + variant, -1);
    for (double x : {0.0, double(TILE)})
        tree(x, 57, 45, 12, 13, 0);
    static constexpr double MIDDLE[4][3] = {{16, 52, 13}, {14, 43, 11}, {18, 56, 13.5}, {16, 38, 10}};
    const double* middle = MIDDLE[left || right ? 2 * (variant % 2) : variant % 4];
    tree(left == right ? middle[0] : left ? 14.0 : 18.0, FOOT, middle[1], middle[2], 14 + variant, 0);
    s.put(whole.crop(0, lower ? TILE : 0, TILE, TILE), 0, 0);
    if (!lower)
        return;
    for (int x = left ? 6 : 0; x < (right ? TILE - 6 : TILE); x++)             // snow around their feet
        for (int y = TILE - 3 - int(1.2 * std::sin(x * 2 * M_PI / TILE * 2 + 1) + 1.2); y < TILE; y++) {
            double deep = shadow_of(x, (TILE - y) * .6, left, right, variant);
            s.set(x, y, tone("firn", deep > .5 ? 1 : deep > .25 ? 2 : 3));
        }
    if (variant == 3)
        s.dots("glow", 3, "5,22 8,22");
}

Picture firs_shadow(FaceEnd end, int variant) {
    bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    Picture p(TILE, TILE);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (double deep = shadow_of(x, y, left, right, variant); deep > .08)
                p.set(x, y, {10, 12, 34, uint8_t(deep > .55 ? 120 : deep > .3 ? 84 : 44)});
    return p;
}

}
