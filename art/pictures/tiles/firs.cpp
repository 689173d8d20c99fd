// A wood of firs under snow. One looks at their tops from above, and at whole trees where the wood ends.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

// A tree standing on x, y. Branches hang in tiers; the left of each carries snow.
void fir(Sprite& s, double x, double y, double high, double half, int seed, bool dark) {
    int tiers = high > 30 ? 5 : 3;
    for (int j = 0; j < int(high); j++) {
        double down = (j + .5) / high, tier = down * tiers - std::floor(down * tiers);
        double reach = half * (.12 + .88 * down) * (.55 + .45 * tier);
        int row = int(y - high) + j;
        for (int i = int(std::floor(x - reach)); i <= int(x + reach); i++) {
            double across = (i + .5 - x) / std::max(reach, .6);
            if (std::abs(across) > 1 + (grain(i, j, seed) - .5) * .3)
                continue;
            double snow = tier * 1.1 + across * .55 + (grain(i / 2, j, seed + 1) - .5) * .5;
            Tone t = tier > .86 ? tone("leaf", 0) : tone("leaf", across < -.2 ? 3 : across < .4 ? 2 : 1);
            if (snow < .34 && tier < .8)
                t = tone("snow", across < -.1 ? 4 : 3);
            else if (snow < .5 && tier < .8)
                t = tone("snow", 1);
            s.set(i, row, dark ? t.darker(t.ramp == ramp_of("snow") ? 2 : 1) : t);
        }
    }
}

void firs_top(Sprite& s, const Walls&, int mask, int variant) {
    Region region(mask, 0, 0);
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            Region::Edge edge = region.at(x + .5, y + .5);
            // At the back it goes up to the feet of the trees that stand there, at the sides it stays under their boughs.
            double from = edge.up > .5 ? -3 : std::abs(edge.left) > .5 ? 2 + (y + 5) % 16 / 5 : 1;
            if (edge.depth > from || (y < 16 && covered(x, 0) && !covered(x, TILE - 1)))       // towards the front the face joins on
                s.set(x, y, tone("leaf", grain(x / 2, y / 2, 4) > .5 ? 1 : 0));
        }
    // Trees of the lower row stand on the tile's border: the outer one is the neighbour's too. Inside, the wood
    // sinks into the dark, and no two of its pieces are alike, or one sees the rows.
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
    if (piece == HOLLOW)                        // snow got in where one fell
        for (int y = 7; y < 25; y++)
            for (int x = 4; x < 28; x++)
                if (double d = std::hypot((x - 15.5) / 11, (y - 16) / 8.0) + (grain(x / 2, y / 2, variant) - .5) * .5; d < 1)
                    s.set(x, y, tone("snow", d > .55 || grain(x / 3, y / 2, 3) > .5 ? 0 : 1).darker(d > .8));
    if (piece == WOOD)
        for (double x : {6.5, 16.0, 25.5})
            if (double foot = dice.real(13, 17); !dice.chance(.12))
                plant(x + dice.real(-.8, .8), foot, std::min(foot, dice.real(12, 17)), dice.real(5, 6.2), variant * 7 + int(x));
    for (double x : {0.0, double(TILE)})
        plant(x, TILE, inside ? 15 : 19, inside ? 6.5 : 8, 3);
    if (covered(0, TILE - 1) != covered(TILE - 1, TILE - 1))          // no wood ends along a ruler
        fir(s, 16, TILE, 18, 7.5, 5, false);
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

// Where the wood ends, it ends with trees, and nothing dark shows beside them.
void firs_face(Sprite& s, const Walls& w, bool lower, FaceEnd end, int variant) {
    constexpr int EDGE = 9;                     // px: in there it is only what the last trees cover
    bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    int from = left ? EDGE : 0, to = right ? TILE - EDGE : TILE;
    Sprite whole(TILE, 2 * TILE);
    for (int y = 0; y < 2 * TILE - (left || right ? 6 : 2); y++)
        for (int x = from; x < to; x++)
            whole.set(x, y, tone("leaf", y < 20 && grain(x / 2, y / 2, 4) > .5 ? 1 : 0));
    for (double x : {0.0, 11.0, 22.0, double(TILE)})
        if (x >= from && x <= to)
            fir(whole, x, 17, 18, 7, x == TILE ? 9 : int(x) + 9, true);
    for (int x : {5, 25, 29})                   // trunks that lose themselves in the dark
        for (int y = 30; y < 2 * TILE - 6 && x >= from && x < to; y++)
            whole.set(x, y, tone("tree", 1));
    for (double x : {0.0, double(TILE)})
        if (x >= from && x <= to)
            fir(whole, x, 52, 40, 10, 13, true);
    struct Last {
        double in, foot, high, half;
    };
    for (const Last& tree : {Last{10, 17, 20, 7}, {8.5, 33, 24, 7.5}, {10.5, 47, 27, 9}, {8, 61, 25, 7.4}}) {
        if (left)
            fir(whole, tree.in, tree.foot, tree.high, tree.half, int(tree.foot), false);
        if (right)
            fir(whole, TILE - tree.in, tree.foot, tree.high, tree.half, int(tree.foot) + 1, true);
    }
    for (int y = 50; y < 2 * TILE; y++)
        for (int i = 14; i < 18; i++)
            whole.set(i, y, tone("tree", i == 14 ? 3 : i == 17 ? 1 : 2));
    fir(whole, 16, 58, 50, 11, 14, false);
    s.put(whole.crop(0, lower ? TILE : 0, TILE, TILE), 0, 0);
    if (!lower)
        return;
    for (int x = left ? 3 : 0; x < (right ? TILE - 3 : TILE); x++) {            // the snow they stand in
        int high = 3 + int(1.6 * std::sin(x * 2 * M_PI / TILE * 2 + 1) + 1.6);
        for (int y = TILE - high; y < TILE; y++)
            s.set(x, y, tone(w.growth, y == TILE - high ? 4 : 3));
    }
    if (variant == 3)
        s.dots("glow", 3, "5,22 8,22");
}

// Each throws its own.
Picture firs_shadow(FaceEnd end, int variant) {
    bool left = end == FaceEnd::LEFT || end == FaceEnd::SINGLE, right = end == FaceEnd::RIGHT || end == FaceEnd::SINGLE;
    Picture p(TILE, TILE);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double deep = 0;
            for (double tree : {0.0, 9.0, 22.0, double(TILE)})
                if ((!left || tree > 0) && (!right || tree < TILE))
                    deep = std::max(deep, 1 - std::hypot((x + .5 - tree - y * .3) / 9, y / (10.0 + (int(tree) + variant) % 3 * 2)));
            if (deep > .08)
                p.set(x, y, {10, 12, 34, uint8_t(deep > .55 ? 120 : deep > .3 ? 84 : 44)});
        }
    return p;
}

}
