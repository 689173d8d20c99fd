#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"

namespace land {
namespace {

void block(Sprite& s, int x, int y, int w, int h, std::string_view ramp, int level) {
    for (int j = 0; j < h; j++)
        for (int i = 0; i < w; i++) {
            int l = level + (j == 0) - (j == h - 1) - (i == w - 1 && j > 0) + (i == 0 && j > 0 && j < h - 1);
            if ((i == 0 || i == w - 1) && (j == 0 || j == h - 1))
                l = 0;
            s.set(((x + i) % TILE + TILE) % TILE, y + j, tone(ramp, std::clamp(l, 0, 5)));
        }
}

void masonry_face(Sprite& s, const Walls& w, bool lower, int variant) {
    Dice dice(variant * 23 + lower * 7 + 1);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            s.set(x, y, tone(w.ramp, 0));
    struct Row {
        int y, h, shift, first;     // `first` is the width of the first block; the second one fills the rest
    };
    static const std::vector<Row> UPPER = {{12, 10, -5, 17}, {22, 10, 3, 15}}, LOWER = {{0, 10, -7, 15}, {10, 10, 2, 18}, {20, 7, -4, 14}};
    if (!lower) {
        // The lit stones along the upper edge of the wall.
        for (int x : {0, 16}) {
            block(s, x, 0, 15, 9, w.ramp, 3);
            for (int i = 1; i < 14; i++)
                s.set(x + i, 0, tone(w.ramp, 5));
            for (int i = 0; i < 4; i++)
                s.set(x + 3 + i + (x + variant) % 5, 2 + i / 3, tone(w.ramp, 5));
        }
    }
    for (const Row& row : lower ? LOWER : UPPER) {
        int at = row.shift;
        for (int width : {row.first, TILE - row.first}) {
            bool crosses = at < 0 || at + width > TILE;
            int level = crosses ? 2 : dice.chance(.55) ? 2 : dice.chance(.6) ? 3 : 1;
            if (lower && row.y == 20)
                level = 1;
            block(s, at, row.y, width - 1, row.h - 1, w.ramp, level);
            if (!crosses && dice.chance(.4)) {
                int x = at + dice.between(3, width - 7), y = row.y + 2;
                if (dice.chance(.5))
                    stamp(s, x, y, w.ramp, dice.chance(.5) ? "a.. .a. .aa ..a" : "..a .aa .a. a..");
                else
                    for (int i = 0; i < 4; i++)
                        s.set(x + i, y + i % 2, tone(w.ramp, level + 1));
            }
            at += width;
        }
    }
    if (lower) {
        for (int x : {0, 16})
            block(s, x, 27, 15, 5, w.ramp, 2);
        if (w.wild > 0 && variant % 2 == 0)
            stamp(s, dice.between(3, 20), 26, w.growth, ".e.... ee.e.. deeef. cdeeee bcddd. .bbb..");
    }
    if (variant == 2 && !lower && w.wild > 0)
        stamp(s, 19, 8, w.growth, "eeee.e deeded .ed.d. ..d.c. ..c...");
    if (variant == 3 && lower) {
        // A small thing in the wall: an iron ring, or a skull in a niche.
        if (std::string_view(w.trim) == "bone") {
            for (int j = 0; j < 9; j++)
                for (int i = 0; i < 9; i++)
                    s.set(12 + i, 8 + j, tone("ink", j == 0 || i == 0 ? 0 : 1));
            stamp(s, 13, 9, "bone", ".def.. deeee. daeab. deddc. .cacb. .dcdb.");
        } else {
            stamp(s, 13, 6, w.trim, ".cdd. cd.bd d...c d...b cd.cb .ccb.");
        }
    }
}

// The top of a wall from above: coping stones along its open sides, and behind them rock or, outdoors, trees.
void masonry_top(Sprite& s, const Walls& w, int mask, int variant) {
    const char* ramp = w.top ? w.top : w.ramp;
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    Sprite wood(TILE, TILE);
    if (w.beyond) {
        for (int i = 0; i < TILE * TILE; i++)
            wood.set(i % TILE, i / TILE, tone(w.beyond, 0));
        if (std::string_view(w.growth) == "snow")
            firs_top(wood, w, 15, variant);
        else
            crowns_over(wood, Region(15, 0, 0), variant, w.beyond);
    }
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            if (!covered(x, y))
                continue;
            int row = y / 16, along_row = (x + row * 16) % TILE;          // worn slabs, as wide as a cell
            int slab = y % 16 == 15 || along_row == TILE - 1 ? 0 : y % 16 == 0 && along_row > 3 && along_row < 20 && grain(x / 3, row, variant) > .45 ? 2 : 1;
            // Brighter on tiles without an open side, which belong to free-standing walls.
            s.set(x, y, w.beyond ? wood.get(x, y).darker(1) : tone(ramp, slab + (mask == 15)));
            // Distance to the next open quarter of the tile: sideways, upward or across the corner.
            int dx = x < 16 ? 16 - x : x - 15, dy = y < 16 ? 16 - y : y - 15;
            bool side = !covered(x < 16 ? 16 : 15, y), end = !covered(x, y < 16 ? 16 : 15), corner = !covered(x < 16 ? 16 : 15, y < 16 ? 16 : 15);
            int d = std::min({side ? dx : 99, end ? dy : 99, corner ? std::max(dx, dy) : 99});
            if (mask != 15 && is_dug(w) && is_broken_off(x, y, d, variant)) {
                s.set(x, y, {});
                continue;
            }
            if (d > 7 && d < 99 && !w.beyond)         // light still reaches the first slabs
                s.set(x, y, tone(ramp, slab + 1));
            if (d > 7 || (end && !side && y < 16 && d == dy))
                continue;       // the front tile continues here
            int along = end && dy <= (side ? dx : 99) ? x : y;
            // Stones of all sizes, and branches that hang over them.
            if (w.beyond && std::string_view(w.growth) != "snow") {
                static constexpr int STONE[TILE] = {0, 0, 0, 0, 0, 0, 0, 0, -1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, -1, 2, 2, 2, 2, 2, 2, -1, 0, 0, 0, 0, 0};
                double over = (variant ? 3 : 1) * std::sin(M_PI * (along + .5) / TILE) + grain(along / 2, 0, variant + mask) * 1.6;
                int stone = STONE[along], level = stone < 0 ? 1 : 3 + (stone == 1) - (d > 4);
                if (d > 8.4 - over)
                    s.set(x, y, tone(w.beyond, d - 1 < 8.4 - over ? 3 : grain(x, y, 7) > .6 ? 2 : 1));
                else
                    s.set(x, y, tone(w.ramp, d == 1 || d > 6 ? 1 : d == 2 && stone >= 0 ? level + 1 : level));
                continue;
            }
            if (!w.beyond) {                          // indoors, only these stones show where a room ends
                static constexpr int LEVEL[] = {0, 3, 4, 4, 3, 3, 2, 0};
                s.set(x, y, tone(w.ramp, along % 16 == 15 && d > 1 ? 1 : LEVEL[d]));
                continue;
            }
            if (d == 1)
                s.set(x, y, tone(w.ramp, y < 16 && end ? 2 : 3));
            else if (d < 6)
                s.set(x, y, tone(w.ramp, along % 16 == 15 ? 1 : d == 2 ? 3 : d == 5 ? 1 : 2));
            else
                s.set(x, y, tone(w.ramp, 0));
        }
}

void palisade_face(Sprite& s, const Walls& w, bool lower, int variant) {
    Dice dice(variant * 53 + 2);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int log = x / 8, i = x % 8, level = log % 2 ? 2 : 3, depth = lower ? TILE + y : y, tip = 3 + log * 5 % 4;
            int point = tip + std::abs(i * 2 - 7) * 3 / 4;
            if (depth < point) {
                s.set(x, y, tone(w.ramp, 0));
                continue;
            }
            int l = level + (i == 1) + (i == 0 ? -1 : 0) - (i > 4) - (i == 7 ? 2 : 0);
            if (depth < point + 2)
                l = 5 - (i > 3);
            if (depth < point + 4 && std::string_view(w.growth) == "snow") {
                s.set(x, y, tone("snow", i > 4 ? 3 : depth < point + 1 ? 5 : 4));
                continue;
            }
            if (grain(x, y / 5, variant) > .86)
                l--;
            s.set(x, y, tone(w.ramp, std::clamp(l, 0, 5)));
        }
    int rope = lower ? 14 : 20;
    for (int x = 0; x < TILE; x++)
        for (int j = 0; j < 3; j++)
            s.set(x, rope + j, tone("leath", j == 2 ? 1 : (x + j) % 3 ? 3 : 4));
    if (lower && w.wild > 0)
        stamp(s, dice.between(2, 22), 26, w.growth, ".e.... ee.e.. deeef. cdeeee bcddd. .bbb..");
}

// Branches that hang over an old garden wall, and bushes at its foot.
void overgrow(Sprite& s, const Walls& w, bool lower, int variant) {
    if (lower) {
        if (variant)
            crown(s, 8 + variant * 5, 31, 4 + variant % 3 * 2.4, w.beyond, 30 + variant);
        return;
    }
    for (int x = 0; x < TILE; x++) {
        int deep = int(2 + (variant % 2 ? 11 : 6) * std::sin(M_PI * (x + .5) / TILE) + grain(x / 2, variant, 31) * 4);
        for (int y = 0; y < deep; y++)
            s.set(x, y, tone(w.beyond, y > deep - 2 ? 1 : grain(x / 2, y / 2, 32 + variant) > .55 ? 3 : 2));
    }
}

// The open end of a front: rock is broken off, walls end in cut stones.
void finish_end(Sprite& s, const Walls& w, bool left, bool right, bool lower) {
    for (int y = 0; y < TILE; y++) {
        int depth = lower ? TILE + y : y;
        if (w.wall == Wall::HULL) {
            for (int x = 0; x < 5; x++) {
                if (left)
                    s.set(x, y, tone(w.ramp, x == 0 ? 0 : x == 1 ? 4 : x == 4 ? 0 : 3));
                if (right)
                    s.set(TILE - 1 - x, y, tone(w.ramp, x == 0 ? 0 : x == 4 ? 3 : 2));
            }
            continue;
        }
        if (w.wall == Wall::MASONRY || w.wall == Wall::HOUSES || w.wall == Wall::PALISADE) {
            bool stone = w.wall != Wall::PALISADE;
            // Narrow, so that the stones don't cover the lining of the wall.
            const int wide = w.lining != Lining::NONE ? 4 : depth / 8 % 2 ? 5 : 8;
            if (left) {
                for (int x = 0; stone && x < wide; x++)
                    s.set(x, y, tone(w.ramp, depth % 8 == 7 || x == wide - 1 ? 0 : depth % 8 == 0 || x == 1 ? 5 : 3));
                s.set(0, y, tone(w.ramp, 0));
            }
            if (right) {
                for (int x = 0; stone && x < wide; x++)
                    s.set(TILE - 1 - x, y, tone(w.ramp, depth % 8 == 7 || x == wide - 1 ? 0 : depth % 8 == 0 ? 3 : x < 3 ? 1 : 2));
                s.set(TILE - 1, y, tone(w.ramp, 0));
            }
            continue;
        }
        int cut = int(1 + grain(depth / 3, 1, 2) * 3 + (depth < 5 ? (5 - depth) * .8 : 0) + (depth > 60 ? 1 : 0));
        if (under_snow(w))        // frost has broken off more of the rock
            cut = 1 + int(8 * std::pow(1 - depth / 64.0, 1.4) + hills(depth / 7.0, 2, 64, 3) * 4);
        for (int x = 0; x < cut; x++) {
            if (left)
                s.set(x, y, {});
            if (right)
                s.set(TILE - 1 - x, y, {});
        }
        if (left)
            s.set(cut, y, tone(w.ramp, 3));
        if (right)
            for (int i = 0; i < 3; i++)
                s.set(TILE - 1 - cut - i, y, i ? s.get(TILE - 1 - cut - i, y).darker(1) : tone(w.ramp, 0));
    }
}

}

Sprite wall_top(const Walls& w, int mask, int variant) {
    Sprite s(TILE, TILE);
    switch (w.wall) {
        case Wall::MASONRY:
        case Wall::PALISADE: masonry_top(s, w, mask, variant); break;
        case Wall::WATER: shore_top(s, w, mask, variant); break;
        case Wall::FIRS: firs_top(s, w, mask, variant); break;
        case Wall::HOUSES: roofs_top(s, w, mask, variant); break;
        case Wall::CLIFF: cliff_top(s, w, mask, variant); break;
        case Wall::HULL: hull_top(s, w, mask, variant); break;
        case Wall::THICKET: thicket_top(s, w, mask, variant); break;
    }
    return s;
}

// The top of a free-standing wall, covered with large slabs of the same stone, two for each cell. The upper and the
// left edge of each slab are lit.
Sprite block_top(const Walls& w, int mask, int variant) {
    constexpr double BEVEL = 4;
    const bool cut = w.wall == Wall::MASONRY;
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    Sprite s(TILE, TILE);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            if (!covered(x, y))
                continue;
            const int dx = x < 16 ? 16 - x : x - 15, dy = y < 16 ? 16 - y : y - 15;
            const bool side = !covered(x < 16 ? 16 : 15, y), end = !covered(x, y < 16 ? 16 : 15), front = end && y < 16;
            const bool left = side && x >= 16, back = end && y >= 16;
            double d = std::min(side ? dx : 99, back ? dy : 99) - cut;
            if (!cut) {  // rock has round corners and a worn edge
                if (side && back && dx < 7 && dy < 7)
                    d = 7 - std::hypot(7 - dx, 7 - dy);
                d -= grain(x / 3, y / 3, 6) * 1.6;
                if (d < 0)
                    continue;
            }
            const double bevel = cut ? BEVEL : BEVEL - 2 + grain(x / 4, y / 4, 9) * 4;
            const bool joint = cut && (y % 16 == 15 || (!side && x == 15));
            int level = cut && y % 16 == 14 ? 3 : 4;
            if (d < 1)
                level = 0;                                                      // the outline
            else if (front && dy < 3)
                level = dy == 1 ? 1 : 5;                                        // the upper edge of the front
            else if (joint)
                level = 1;
            else if (d < bevel)
                level = (left && (!back || dx <= dy)) || (back && (!side || dy <= dx)) ? 5 : 3;
            else if (d < bevel + 1)
                level = left || back ? 3 : 2;
            const bool moss = !cut && variant && w.wild > 0 && d >= 2 && !(front && dy < 3) && patches(x, y, variant, 23, 8) > .9 - w.wild * .2;
            s.set(x, y, moss ? tone(w.growth, grain(x, y, 3) > .6 ? 3 : 2) : tone(w.ramp, level));
        }
    return s;
}

Sprite wall_face(const Walls& w, bool lower, FaceEnd end, int variant) {
    Sprite s(TILE, TILE);
    switch (w.wall) {
        case Wall::MASONRY:
            masonry_face(s, w, lower, variant);
            if (w.lining != Lining::NONE)
                line_wall(s, w, lower, variant);
            break;
        case Wall::CLIFF: std::string_view(w.ramp) == "ice" ? frozen_fall(s, w, lower, end, variant) : cliff_face(s, w, lower, variant); break;
        case Wall::THICKET: thicket_face(s, w, lower, end, variant); return s;
        case Wall::PALISADE: palisade_face(s, w, lower, variant); break;
        case Wall::HULL: hull_face(s, w, lower, variant); break;
        case Wall::FIRS: firs_face(s, w, lower, end, variant); return s;
        case Wall::HOUSES: house_face(s, w, lower, variant); break;
        case Wall::WATER: return s;
    }
    finish_end(s, w, end == FaceEnd::LEFT || end == FaceEnd::SINGLE, end == FaceEnd::RIGHT || end == FaceEnd::SINGLE, lower);
    if (w.wall == Wall::MASONRY && w.beyond && std::string_view(w.growth) != "snow")
        overgrow(s, w, lower, variant);
    return s;
}

Picture wall_shadow(FaceEnd end, int variant) {
    Picture p(TILE, TILE);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double long_ = 11 + hills(x / 8.0, variant, 4, 2) * 3;
            // The light comes from the upper left, so the shadow begins later at the left end and extends further at
            // the right end.
            if (end == FaceEnd::LEFT || end == FaceEnd::SINGLE)
                long_ = std::min(long_, x * 1.1);
            int a = y < long_ * .35 ? 150 : y < long_ * .7 ? 105 : y < long_ ? 55 : 0;
            if (a)
                p.set(x, y, {10, 7, 20, uint8_t(a)});
        }
    return p;
}

}
