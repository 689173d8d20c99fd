// The large trees of a wood, seen from above. The tiles of the wood are uniform and would visibly repeat, so the game
// scatters these trees over them.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"

namespace land {

// A treetop of round branches. Light depends on the position within the branch and within the whole treetop.
void crown(Sprite& s, double cx, double cy, double r, std::string_view ramp, int seed) {
    struct Bough {
        double x, y, r;
    };
    std::vector<Bough> boughs;
    Dice dice{uint64_t(seed)};
    for (int ring = 0; ring < 3; ring++) {
        int count = ring == 0 ? 1 : ring == 1 ? 5 : 10;
        for (int i = 0; i < count; i++) {
            double turn = (i + dice.real(-.3, .3)) * 2 * M_PI / count + seed, far = r * (ring == 0 ? 0 : ring == 1 ? .4 : .7);
            boughs.push_back({cx + std::cos(turn) * far, cy + std::sin(turn) * far * .86, r * dice.real(.25, .36)});
        }
    }
    std::sort(boughs.begin(), boughs.end(), [](const Bough& a, const Bough& b) { return a.y < b.y; });
    for (const Bough& b : boughs)
        for (int y = int(b.y - b.r - 2); y <= int(b.y + b.r + 2); y++)
            for (int x = int(b.x - b.r - 2); x <= int(b.x + b.r + 2); x++) {
                double dx = x + .5 - b.x, dy = y + .5 - b.y, d = std::hypot(dx, dy) + (grain(x / 2, y / 2, seed) - .5) * 2.4;
                if (d > b.r)
                    continue;
                double whole = -((x - cx) * .62 + (y - cy)) / r, own = -(dx * .62 + dy) / b.r;
                double lit = own * .62 + whole * .62 + (grain(x, y, seed + 1) - .5) * .7;
                int level = lit > .92 ? 4 : lit > .36 ? 3 : lit > -.3 ? 2 : 1;
                if (d > b.r - 1.2 && own < .2)
                    level = std::max(0, level - 2);
                s.set(x, y, tone(ramp, level));
            }
}

namespace {

// The top of a pine, which is higher than its neighbours.
void pine(Sprite& s, double cx, double cy, double r, std::string_view ramp, int seed) {
    for (int tier = 4; tier >= 0; tier--) {
        double half = r * (.3 + tier * .17), y = cy - r * .95 + tier * r * .42;
        for (int j = 0; j < int(r * .62); j++) {
            double reach = half * (.25 + .75 * j / (r * .62));
            for (int x = int(cx - reach); x <= int(cx + reach); x++) {
                double across = (x + .5 - cx) / std::max(reach, .6);
                int hang = int(grain(x / 2, tier, seed) * 4);
                if (j > r * .62 - 1 - hang * std::abs(across))
                    continue;
                bool foot = j > r * .62 - 3 - hang;
                int level = across < -.45 ? 3 : across < .1 ? 2 : 1;
                level += across < -.2 && j < 3 && tier < 4;
                s.set(x, int(y) + j, tone(ramp, std::max(0, level - foot - (grain(x, j + tier, seed) > .8))));
            }
        }
    }
}

// Birches between the firs: white trunks, and twigs with frost.
void birches(Sprite& s, double x, double foot, double high, int seed) {
    for (auto [off, part, lean] : {std::tuple(-7.0, .82, -3.0), {7.0, .74, 4.0}, {0.0, 1.0, 1.0}}) {
        double top = foot - high * part, stem = x + off, tip = stem + lean;
        for (int i = 0; i < 9; i++) {
            double up = .3 + i * .075, from = stem + lean * up, at = foot - high * part * up, out = (i % 2 ? 1 : -1) * (11 - i * .8) * (.75 + grain(i, int(off), seed) * .5);
            s.part("tree", 2, text("l:{},{},.7 {},{},.4", from, at, from + out, at - 7 - grain(i, 3, seed) * 4), 0);
            s.part("snow", 3, text("k:{},{} {},{}", int(from + out * .45), int(at - 5), int(from + out), int(at - 9 - grain(i, 3, seed) * 4)), 0);
        }
        s.part("white", 3, text("l:{},{},1.8 {},{},.8", stem, foot, tip, top), 1).tone(1, text("l:{},{},.5 {},{},.3", stem + 1.2, foot, tip + .6, top));
        for (int i = 0; i < 6; i++)
            s.part("ink", 1, text("k:{},{} {},{}", int(stem - 1 + i % 2 + lean * i * .12), int(foot - 4 - i * high * .12), int(stem + i % 2 + lean * i * .12), int(foot - 4 - i * high * .12)), 0);
    }
}

// A crag with smaller crags at its foot.
void crag(Sprite& s, double cx, double cy, double r, std::string_view ramp, int seed, bool tall) {
    double high = r * (tall ? 2.1 : 1.3), foot = cy + r * .7;
    boulder(s, cx - r * .9, foot - high * .7, r * 1.1, high * .66, ramp, seed + 1);
    boulder(s, cx - r * .55, foot - high, r * 1.3, high, ramp, seed);
    boulder(s, cx + r * .1, foot - high * .38, r * .9, high * .44, ramp, seed + 2);
}

}

// Covers the surfaces that face up with thick snow.
static void bury(Picture& crag, int seed) {
    const Picture bare = crag;
    for (int x = 0; x < bare.width(); x++)
        for (int y = 0, deep = 0; y < bare.height(); y++) {
            if (!bare.get(x, y).a)
                continue;
            if (!bare.get(x, y - 1).a)
                deep = 3 + int(hills(x / 5.0, seed, 64, 7) * 12);
            if (deep-- > 0)
                crag.set(x, y, tone("rime", deep == 0 ? 2 : deep < 3 ? 3 : 4).colour());
        }
}

const char* wood_of(const Land& l) {
    if (l.walls.wall == Wall::FIRS)
        return "leaf";
    return l.walls.wall == Wall::THICKET ? (l.walls.top ? l.walls.top : "leaf") : l.walls.beyond;
}

bool is_craggy(const Land& l) { return l.walls.wall == Wall::CLIFF && !l.walls.top && !wood_of(l); }
bool is_snowy(const Land& l) { return l.walls.wall == Wall::CLIFF && l.snow; }
bool is_frosty(const Land& l) { return l.walls.wall == Wall::CLIFF && l.unswept; }

// Paints eight trees in a row, or crags and a tree, each in the middle of its square.
Picture paint_wood(const Land& l) {
    constexpr int SIZE = 72, MIDDLE = SIZE / 2;
    const char *ramp = wood_of(l), *turned = l.turned ? l.turned : ramp;
    Picture strip(8 * SIZE, SIZE);
    for (int i = 0; i < 8; i++) {
        Sprite s(SIZE, SIZE);
        static constexpr double RADIUS[8] = {31, 26, 22, 18, 27, 20, 24, 20};
        bool stone = is_snowy(l) ? i == 1 || i == 4 || i == 6 : is_craggy(l) && i < 7;
        if (stone)
            crag(s, MIDDLE, MIDDLE, RADIUS[i] * .8, l.walls.ramp, i * 5 + 2, i == 5 || i == 6);
        else if (l.walls.wall == Wall::FIRS && (i == 4 || i == 6))
            birches(s, MIDDLE, MIDDLE + RADIUS[i] * .98, RADIUS[i] * 1.9, i);
        else if ((l.walls.wall == Wall::FIRS || l.snow) && i < 7)
            laden_fir(s, MIDDLE, MIDDLE + RADIUS[i] * .98, RADIUS[i] * 1.95, RADIUS[i] * .6, i * 5 + 2);
        else if (i == 5 || i == 6)
            pine(s, MIDDLE, MIDDLE, RADIUS[i], ramp, i);
        else if (i < 7)
            crown(s, MIDDLE, MIDDLE, RADIUS[i], i == 4 ? turned : ramp, i * 7 + 3);
        s.clean();
        s.outline(0);
        if (is_craggy(l) || (i == 4 && l.turned))
            s.shade(-1);
        // The tree's shadow on the things to its right and below it.
        Picture tree(s), shaded(SIZE, SIZE);
        if (stone && l.snow)
            bury(tree, i);
        const bool ice = is_frosty(l) && is_craggy(l) && i % 2;
        if (i == 7 || ice) {                           // a dead tree; in a cave, crystals between the crags
            Picture lone = paint_prop(!ice ? "tree_dead" : i % 4 == 1 ? "ice_spire" : "ice_spire_b", l);
            tree = Picture(SIZE, SIZE);
            tree.put(lone, MIDDLE - lone.width() / 2, SIZE - 6 - lone.height());
        }
        for (int y = 0; y < SIZE; y++)
            for (int x = 0; x < SIZE; x++)
                if (tree.get(x, y).a)
                    shaded.set(x, y, tree.get(x, y));
                else if (tree.get(x - 3, y - 4).a || tree.get(x - 2, y - 2).a)
                    shaded.set(x, y, {5, 6, 14, 150});
        strip.put(shaded, i * SIZE, 0);
    }
    return strip;
}

}
