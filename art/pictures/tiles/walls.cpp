#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"

namespace land {
namespace {

// --- crowns of trees, from back to front

struct Crown {
    double x, y, r;
};

// Crowns on the border are the same in every variant; the others keep inside. So a lump belongs to
// the region or not, wherever one looks from.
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

void draw_crowns(Sprite& s, const std::vector<Crown>& list, const Region& region, std::string_view ramp) {
    std::vector<Crown> all;
    for (const Crown& c : list)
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

// --- masonry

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
        int y, h, shift, first;     // the first block's width; the second fills the rest
    };
    static const std::vector<Row> UPPER = {{12, 10, -5, 17}, {22, 10, 3, 15}}, LOWER = {{0, 10, -7, 15}, {10, 10, 2, 18}, {20, 7, -4, 14}};
    if (!lower) {
        // The lit coping carries the wall's edge.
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
        // A small thing in the wall: an iron ring, or a skull in its niche.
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

// The top seen from above: coping stones along open sides, and behind them rock or, under the sky, a wood.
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
            draw_crowns(wood, crowns(variant), Region(15, 0, 0), w.beyond);
    }
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            if (!covered(x, y))
                continue;
            int row = y / 16, along_row = (x + row * 16) % TILE;          // worn slabs, as wide as a cell
            int slab = y % 16 == 15 || along_row == TILE - 1 ? 0 : y % 16 == 0 && along_row > 3 && along_row < 20 && grain(x / 3, row, variant) > .45 ? 2 : 1;
            s.set(x, y, w.beyond ? wood.get(x, y).darker(1) : tone(ramp, slab + (mask == 15)));      // whole ones lie on walls that stand free
            // Distance to the next open quarter, sideways, up or across the corner.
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
                continue;       // towards the front the face takes over
            int along = end && dy <= (side ? dx : 99) ? x : y;
            if (w.beyond && std::string_view(w.growth) != "snow") {           // stones of all sizes, and the wood leans over them
                static constexpr int STONE[TILE] = {0, 0, 0, 0, 0, 0, 0, 0, -1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, -1, 2, 2, 2, 2, 2, 2, -1, 0, 0, 0, 0, 0};
                double over = (variant ? 3 : 1) * std::sin(M_PI * (along + .5) / TILE) + grain(along / 2, 0, variant + mask) * 1.6;
                int stone = STONE[along], level = stone < 0 ? 1 : 3 + (stone == 1) - (d > 4);
                if (d > 8.4 - over)
                    s.set(x, y, tone(w.beyond, d - 1 < 8.4 - over ? 3 : grain(x, y, 7) > .6 ? 2 : 1));
                else
                    s.set(x, y, tone(w.ramp, d == 1 || d > 6 ? 1 : d == 2 && stone >= 0 ? level + 1 : level));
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

// --- a ship's side

// Strakes nailed to ribs, between the beam that carries the deck above and the one at the foot.
void hull_face(Sprite& s, const Walls& w, bool lower, int variant) {
    constexpr int HEAD = 6, STRAKE = 9, FOOT = 58, RIB = 24;       // px below the edge; the rib's from the left
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int depth = lower ? TILE + y : y, row = (depth - HEAD) / STRAKE, in = (depth - HEAD) % STRAKE, rib = x - RIB;
            int level;
            if (depth < HEAD) {
                level = depth == 0 ? 5 : depth == 1 ? 4 : depth == HEAD - 1 ? 1 : 3;
            } else if (depth >= FOOT) {
                level = depth == FOOT ? 4 : depth > 61 ? 1 : 2;
            } else if (rib >= 0 && rib < 5) {                       // the same in all cells
                level = rib == 0 ? 4 : rib == 4 ? 1 : depth < HEAD + 4 ? 2 : 3;
                if (rib == 2 && in == 4)
                    level = 1;                                      // a nail to each strake
            } else {
                level = in == STRAKE - 1 ? 0 : in == 0 ? 3 : 2;
                if (in > 0 && in < STRAKE - 1 && grain(x / 6, depth, 7 + variant * 3 + row) > .8)
                    level = 1;                                      // the grain of old wood
                int butt = 4 + (row * 7 + variant * 5) % 15;        // where two planks meet
                if ((row + variant) % 3 == 0 && in < STRAKE - 1 && x == butt)
                    level = 0;
                if (depth < HEAD + 4 || rib == 5 || rib == 6)
                    level = std::max(0, level - 1);                 // in the shadow of beam and rib
            }
            s.set(x, y, tone(w.ramp, level));
        }
    if (w.wild <= 0)
        return;
    if (!lower && variant % 2)
        for (int x = 2; x < 20; x++)                                // weed that hangs from the beam
            for (int y = HEAD - 1; y < HEAD + int(grain(x / 2, variant, 8) * 9 * w.wild) - 2; y++)
                s.set(x, y, tone(w.growth, y < HEAD + 2 ? 3 : 2));
    if (lower)
        for (int x = 0; x < TILE; x++)                              // and what the water left
            for (int y = TILE - 3 - int(grain(x / 3, 5, 9) * 4 * w.wild); y < TILE; y++)
                if (grain(x, y, 4) > .3)
                    s.set(x, y, tone(w.growth, y > TILE - 3 ? 1 : 2));
    if (lower && variant == 3)
        stamp(s, 9, 5, w.trim, ".cdd. cd.bd d...c d...b cd.cb .ccb.");
}

// Seen from above: a rail along every open side, planks between them.
void hull_top(Sprite& s, const Walls& w, int mask, int variant) {
    const char* ramp = w.top ? w.top : w.ramp;
    Region region(mask, 0, 0);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            Region::Edge e = region.at(x + .5, y + .5);
            if (e.depth < 0)
                continue;
            int seam = (y + 4) % 8, level = seam == 7 ? 0 : seam == 0 ? 3 : 2;
            if (seam > 0 && seam < 7 && grain(x / 6, y, 31 + variant) > .85)
                level = 1;
            if (mask == 15 && seam < 7 && (x + (y + 4) / 8 * 13) % TILE == 9)
                level = 0;
            Tone t = tone(ramp, level);
            if (mask != 15 && e.depth < 7) {
                bool lit = e.up > .3 || e.left > .3;
                t = tone(w.ramp, e.depth < 1 ? (lit ? 4 : 1) : e.depth < 2 ? (lit ? 5 : 3) : e.depth < 5 ? 3 : e.depth < 6 ? 2 : 0);
            }
            s.set(x, y, t);
        }
}

// The wood behind an old garden wall hangs over it, and bushes stand at its foot.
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

// The open end of a face: rock breaks off, walls end in dressed stones.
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
            const int wide = w.lining != Lining::NONE ? 4 : depth / 8 % 2 ? 5 : 8;             // they cut nothing off that stands before the wall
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
        if (under_snow(w))        // high up the frost has split more of it off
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
        case Wall::THICKET: {
            const char* ramp = w.top ? w.top : "leaf";
            Region region(mask, 0, 0);
            // Under the lumps no ground may shine through.
            for (int y = 0; y < TILE; y++)
                for (int x = 0; x < TILE; x++)
                    if (region.at(x + .5, y + .5).depth > 1)
                        s.set(x, y, tone(ramp, 0));
            draw_crowns(s, crowns(variant), region, ramp);
            break;
        }
    }
    return s;
}

// Closed by large slabs of the stone of its front, two a cell: their edges are bevelled, the upper and the left one catch the light.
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
            if (!cut) {                                                         // rock has round corners and a worn rim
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
                level = 0;                                                      // its outline
            else if (front && dy < 3)
                level = dy == 1 ? 1 : 5;                                        // where its front begins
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
            // Light comes from the upper left, so the left end starts late and the right end runs on.
            if (end == FaceEnd::LEFT || end == FaceEnd::SINGLE)
                long_ = std::min(long_, x * 1.1);
            int a = y < long_ * .35 ? 150 : y < long_ * .7 ? 105 : y < long_ ? 55 : 0;
            if (a)
                p.set(x, y, {10, 7, 20, uint8_t(a)});
        }
    return p;
}

// Like grounds it is tiled by corners. The water itself hides the floor; what lies over the feet of who wades, and
// over a blow that announces itself, is no more than a veil.
Picture pool_tile(const LowGround& low, int mask, bool veil) {
    constexpr uint8_t VEIL = 56;
    constexpr double BANK = 6;                     // px that one sees of the bank on the far side
    Picture p(TILE, TILE);
    constexpr double KERB = 5;
    Region region(mask, 0, low.built ? 0 : 3, 43);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const Region::Edge e = region.at(x + .5, y + .5);
            const bool far = e.up > .2;
            if (const double kerb = e.depth + KERB - 3; low.built && !veil && kerb > -1 && kerb < KERB) {
                const bool joint = (std::abs(e.up) > std::abs(e.left) ? x : y) % 16 == 5;
                p.set(x, y, kerb < 0 ? Colour{12, 12, 26, 110} : tone("lime", joint || kerb > KERB - 1 ? 2 : kerb < 1 && (e.up > .2 || e.left > .2) ? 5 : 4).colour());
                continue;
            }
            const double d = e.depth - 3, water = d - 1 - BANK * std::max(e.up, 0.0);
            if (d < 0 || (veil && water < 0))
                continue;
            int level = patches(x, y * 3, 0, 43, 4) > .72 ? 3 : 2;        // more would show each tile
            if (water < 2)
                level = far ? 0 : 4;                                    // the far bank throws a shadow, light runs along the near one
            Colour c = (water < 0 ? tone("lime", d > 3 ? 1 : d > 1 ? 2 : far ? 4 : 1) : tone(low.ramp, veil ? 2 : level)).colour();
            c.a = veil ? VEIL : 255;
            p.set(x, y, c);
        }
    return p;
}

Sprite low_tile(const LowGround& low, int mask) {
    Sprite s(TILE, TILE);
    Dice dice(mask * 7 + 3);
    bool up = mask & 1, right = mask & 2, down = mask & 4, left = mask & 8;
    // Depth inside the patch, which stops short of its open sides and rounds its corners.
    auto depth = [&](double x, double y) {
        double dx = std::min(left ? 99.0 : x - 3, right ? 99.0 : 29 - x), dy = std::min(up ? 99.0 : y - 6, down ? 99.0 : 29 - y);
        double d = dx < 8 && dy < 8 ? 8 - std::hypot(8 - dx, 8 - dy) : std::min(dx, dy);
        return d + (patches(x, y, 0, 41, 8) - .5) * 4;
    };
    if (low.low == Low::GROWTH) {
        // Long blades from back to front. What crosses a shared side is drawn in both tiles.
        for (int y = -2; y < TILE + 8; y += 2)
            for (int k = -1; k < 12; k++) {
                int x = k * 3 + (y / 2 % 2) * 2 + int(grain((k + 11) % 11, (y + TILE) % TILE, 3) * 3);
                double d = depth(x, y);
                if (d < 1 || grain((x + TILE) % TILE, (y + TILE) % TILE, 5) < .25)
                    continue;
                int high = 4 + int(grain((x + TILE) % TILE, (y + TILE) % TILE, 6) * 5), lean = int(grain((x + TILE) % TILE, y & 31, 7) * 5) - 2;
                int level = 2 + (grain((x + TILE) % TILE, y & 31, 8) > .6);
                for (int i = 0; i < high; i++)
                    s.set(x + lean * i * i / 40, y - i, tone(low.ramp, i == high - 1 ? level + 2 : i > high - 3 ? level + 1 : i < 2 ? 1 : level));
            }
        return s;
    }
    if (low.low == Low::CROPS) {
        for (int y = 0; y < TILE; y++)
            for (int x = 0; x < TILE; x++)
                if (depth(x, y) > 0)
                    s.set(x, y, tone("earth", y % 8 < 4 ? 1 : 2));
        for (int y = 7; y < TILE + 8; y += 8)
            for (int x = 0; x < TILE; x += 2) {
                int high = 9 + int(grain(x, y & 31, 6) * 4), lean = int(grain(x, y & 31, 7) * 3) - 1, level = 2 + (grain(x / 4, y & 31, 8) > .5);
                if (depth(x, std::min(y, TILE - 1)) < 1)
                    continue;
                for (int i = 0; i < high; i++)
                    s.set(x + (i > 5 ? lean : 0), y - i, tone(low.ramp, i >= high - 4 ? level + 1 + (i == high - 1) : i < 2 ? 1 : level));
            }
        return s;
    }
    if (low.low == Low::RUBBLE) {                  // crumbs, and at its border stones that one still knows for a wall's: within it they'd stand in rows
        int stones = mask == 15 ? 0 : dice.between(0, 1);
        for (int i = 0; i < 11 + stones; i++) {
            double wide = i < 11 ? dice.real(1.6, 4) : dice.real(6, 11), high = wide * .8, x = dice.real(1, 30 - wide), y = dice.real(1, 30 - high);
            if (depth(x + wide / 2, y + high / 2) < 2)
                continue;
            s.part(low.ramp, 0, text("e:{},{},{},{}", x + wide * .56, y + high * .8, wide * .56, high * .4), 0);
            if (i < 11)
                s.part(low.ramp, 2, text("e:{},{},{},{}", x + wide / 2, y + high / 2, wide / 2, high / 2), 0).tone(3, text("d:{},{}", int(x + wide * .3), int(y + high * .3)));
            else
                boulder(s, x, y, wide, high, low.ramp, mask * 5 + i);
        }
        return s;
    }
    // A few that one knows for what they are, each with its shadow.
    for (int i = 0; i < (mask == 15 ? 9 : 4); i++) {
        double x = dice.real(5, 27), y = dice.real(6, 27), turn = dice.real(0, M_PI), half = dice.real(3, 5);
        int kind = dice.below(8);
        if (depth(x, y) < 7)                       // they lie in heaps
            continue;
        double c = std::cos(turn) * half, n = std::sin(turn) * half * .7;
        std::string shape = kind == 0 ? text("e:{},{},3.4,3|r:{},{},4,4", x, y, x - 2, y + 1)
                          : kind < 3 ? text("l:{},{},.9 {},{},.9 {},{},.7", x - 4, y + 2, x, y - 2, x + 4, y + 1)                          // a rib
                                      : text("l:{},{},.9 {},{},.9|e:{},{},1.5,1.2|e:{},{},1.5,1.2", x - c, y - n, x + c, y + n, x - c, y - n, x + c, y + n);
        Mask bone = s.mask(shape);
        for (int py = 0; py < TILE; py++)
            for (int px = 0; px < TILE; px++)
                if (bone.at(px - 1, py - 1) && !bone.at(px, py))
                    s.set(px, py, tone(low.ramp, 0));
        int level = 2 + dice.chance(.4);
        s.part(low.ramp, level, bone, 0).rim(level + 1, "u");
        if (kind == 0)
            s.part(low.ramp, 0, text("e:{},{},1,1|e:{},{},1,1", x - 1.4, y + .6, x + 1.6, y + .6), 0);
    }
    return s;
}

}
