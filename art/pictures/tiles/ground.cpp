#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

Region::Region(int mask, int variant, double wobble, int seed)
    : _corner{double(mask & 1), double(mask >> 1 & 1), double(mask >> 2 & 1), double(mask >> 3 & 1)},
      _variant(variant), _seed(seed), _wobble(wobble) {}

Region::Edge Region::at(double x, double y) const {
    double u = std::clamp(x / TILE, 0.0, 1.0), v = std::clamp(y / TILE, 0.0, 1.0);
    auto [a, b, c, d] = _corner;
    double value = (a * (1 - u) + b * u) * (1 - v) + (c * (1 - u) + d * u) * v;
    double across = ((b - a) * (1 - v) + (d - c) * v) / TILE, down = ((c - a) * (1 - u) + (d - b) * u) / TILE;
    double slope = std::max(std::hypot(across, down), .012);
    double depth = (value - .5) / slope + (patches(x, y, _variant, _seed, 4) - .5) * 2 * _wobble;
    depth += bulge * std::sin(u * M_PI) * std::sin(v * M_PI);
    return {depth, down / slope, across / slope};
}

double patches(double x, double y, int variant, int seed, int px) {
    double common = hills(x / px, y / px, TILE / px, seed);
    double own = hills(x / px, y / px, TILE / px, seed + 100 + variant * 17);
    double inside = std::sin(std::clamp(x / TILE, 0.0, 1.0) * M_PI) * std::sin(std::clamp(y / TILE, 0.0, 1.0) * M_PI);
    inside = std::min(1.0, inside * 2);
    return common * (1 - inside) + own * inside;
}

void stamp(Sprite& s, int x, int y, std::string_view ramp, std::string_view rows, int brighter) {
    int i = 0, j = 0;
    for (char c : rows) {
        if (c == ' ') {
            j++;
            i = 0;
            continue;
        }
        if (c != '.')
            s.set(x + i, y + j, tone(ramp, c - 'a' + brighter));
        i++;
    }
}

namespace {

// A position inside a ground tile. Objects on it never touch the tile's border, so that any two tiles join.
struct FloorSpot {
    int x, y;
};

std::vector<FloorSpot> spots(Dice& dice, int count, int apart, int margin = 2, int w = 6, int h = 4) {
    std::vector<FloorSpot> out;
    for (int tries = 0; tries < 200 && int(out.size()) < count; tries++) {
        FloorSpot s{dice.between(margin, TILE - margin - w), dice.between(margin, TILE - margin - h)};
        if (std::none_of(out.begin(), out.end(), [&](FloorSpot o) { return std::hypot(o.x - s.x, (o.y - s.y) * 1.3) < apart; }))
            out.push_back(s);
    }
    return out;
}

const std::vector<const char*> TUFTS = {"..e.... .d.e.d. .de.de. ..dded. ..ccc..", ".e..e .d.ed ..dd. ..cc.", "e..f. d.ed. ddd.. .cc..", ".e. ed. .dc"};
const std::vector<const char*> BLADES = {"d.d d.d", ".d d.", "b.b bbb", "d..d .dd.", "bb. .bb"};
const std::vector<const char*> CLODS = {"ccc. .ccc", ".cc ccc", "cc", "e.. eeee", "eee", "ee. .ee", "cccc. .cccc ..cc.", ".eee. eeee"};
const std::vector<const char*> PEBBLES = {"fe. eee .bb", ".f eb", "fe bb", "e. bb"};

// The texture of soft ground: flat clods of a few pixels, as many at the border as inside, so that no tile stands out.
// Larger shapes come from the shadows and the decals.
void soft_floor(Sprite& s, const Ground& g, int variant, double more = .76, double less = .22) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double n = hills(x / 4.5, y / 2.6, 64, 3 + variant * 17);
            int off = std::min({x, y, TILE - 1 - x, TILE - 1 - y});
            if (off < 3)        // clods at the border continue in the next tile
                n = n * off / 3 + hills(x / 4.0, y / 4.0, 8, 3) * (3 - off) / 3;
            // The brightest tone would be too strong.
            s.set(x, y, tone(g.ramp, g.level + (n > more && g.level < 4) - (n < less)));
        }
}

void soil(Sprite& s, const Ground& g, int variant) {
    Dice dice(variant * 31 + 5);
    soft_floor(s, g, variant);
    int off = g.level - 3;
    for (FloorSpot p : spots(dice, 5, 8))
        stamp(s, p.x, p.y, g.ramp, off > 0 ? CLODS[size_t(dice.below(3))] : dice.pick(CLODS), off);
    for (FloorSpot p : spots(dice, variant % 3 == 2 ? 2 : 1, 10, 3))
        stamp(s, p.x, p.y, g.ramp, dice.pick(PEBBLES), off);
    if (g.wild > 0 && variant % 4 == 3)
        stamp(s, dice.between(4, 22), dice.between(4, 22), g.growth, dice.pick(TUFTS));
}

void turf(Sprite& s, const Ground& g, int variant) {
    Dice dice(variant * 37 + 11);
    soft_floor(s, g, variant, .74, .24);
    int off = g.level - 2;
    for (FloorSpot p : spots(dice, 8, 6, 1, 4, 2))
        stamp(s, p.x, p.y, g.ramp, dice.pick(BLADES), off);
    for (FloorSpot p : spots(dice, int(1 + 2 * g.wild + variant % 2), 9, 1, 7, 5))
        stamp(s, p.x, p.y, g.ramp, dice.pick(TUFTS), off);
    if (variant == 5 && g.wild > 0) {
        int x = dice.between(6, 22), y = dice.between(6, 22);
        stamp(s, x, y, "bone", ".d. ded .c.");
    }
}

// Smooth, with a few ripples in every sixth tile or so, because more would form visible rows.
void drift(Sprite& s, const Ground& g, int variant) {
    soft_floor(s, g, variant, .9, .1);
    // Only rare variants have ripples, so that the same ripples don't appear side by side.
    const bool rippled = variant == 5 || variant == 7;
    for (int y = 1; rippled && y < TILE - 1; y++)
        for (int x = 1; x < TILE - 1; x++) {
            double wave = std::sin((y + 2.2 * std::sin(x * 2 * M_PI / TILE + variant) + hills(x / 12.0, y / 12.0, 64, variant) * 4) * 2 * M_PI / 5.6);
            double here = std::sin(x * M_PI / TILE) * std::sin(y * M_PI / TILE) + hills(x / 7.0, y / 5.0, 64, 9 + variant) * .5;
            if (here > .9 && std::abs(wave) > .8)
                // The brightest tone is too strong for lines.
                s.set(x, y, tone(g.ramp, wave > 0 ? std::min(g.level + 1, 4) : g.level - 1));
        }
    Dice dice(variant * 41 + 3);
    for (FloorSpot p : spots(dice, 3, 9))
        stamp(s, p.x, p.y, g.ramp, dice.pick(std::vector<const char*>{"ee", "c.c", ".e c", "cc"}), g.level - 3);
    if (g.wild > 0)
        for (FloorSpot p : spots(dice, variant % 3 / 2 + variant / 6, 12, 3))
            stamp(s, p.x, p.y, g.growth, dice.pick(PEBBLES));
}

// Nearly plain: a dent, a trace of the wind, a bright crystal.
void snow(Sprite& s, const Ground& g, int variant) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            s.set(x, y, tone(g.ramp, g.level));
    Dice dice(variant * 41 + 3);
    for (FloorSpot p : spots(dice, variant % 3 == 1, 12, 2, 12, 4))
        stamp(s, p.x, p.y, g.ramp, dice.pick(std::vector<const char*>{"..ccccc.. .c.....cc ...eeee..", ".ccc. ...eee", "....cccc ccccc...", ".cccc c...ee"}), g.level - 3);
    for (FloorSpot p : spots(dice, 1 + variant % 2, 9, 1, 1, 1))
        stamp(s, p.x, p.y, g.ramp, dice.chance(.4) ? "f" : "e", g.level - 3);
}

struct Stone {
    double x, y;
    int level;
};

// Small round stones. Those that cross the border are the same in every variant.
void cobbles(Sprite& s, const Ground& g, int variant) {
    constexpr int ALONG = 4;
    constexpr double GAP = double(TILE) / ALONG;
    Dice common(4), own(28 + variant * 13);
    std::vector<Stone> stones = {{0, 0, g.level}};
    for (int i = 1; i < ALONG; i++) {
        stones.push_back({i * GAP + common.real(-1.4, 1.4), common.real(0, 3), g.level});
        stones.push_back({common.real(0, 3), i * GAP + common.real(-1.4, 1.4), g.level});
    }
    size_t fixed = stones.size();
    for (int tries = 0; tries < 400; tries++) {
        Stone n{own.real(GAP * .55, TILE - GAP * .55), own.real(GAP * .55, TILE - GAP * .55), g.level - own.chance(.3) + own.chance(.12)};
        bool clear = true;
        for (size_t i = 0; i < stones.size() && clear; i++)
            for (int dx : {0, i < fixed ? TILE : 0})
                for (int dy : {0, i < fixed ? TILE : 0})
                    clear &= std::hypot(n.x - stones[i].x - dx, n.y - stones[i].y - dy) > GAP * .86;
        if (clear)
            stones.push_back(n);
    }
    int owner[TILE][TILE];
    double gap[TILE][TILE];
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double best = 1e9, second = 1e9;
            for (size_t i = 0; i < stones.size(); i++) {
                double dx = std::abs(x + .5 - stones[i].x), dy = std::abs(y + .5 - stones[i].y);
                double d = std::hypot(std::min(dx, TILE - dx), std::min(dy, TILE - dy) * 1.15);
                if (d < best) {
                    second = best;
                    best = d;
                    owner[y][x] = int(i);
                } else if (d < second) {
                    second = d;
                }
            }
            gap[y][x] = second - best;
        }
    auto wrap = [](int k) { return (k + TILE) % TILE; };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int me = owner[y][x], level = stones[me].level;
            int ends = (owner[y][wrap(x + 1)] != me) + (owner[wrap(y + 1)][x] != me) + (owner[wrap(y + 1)][wrap(x + 1)] != me);
            if (ends > 1 || gap[y][x] < .9)
                level = std::max(1, g.level - (ends > 2 ? 2 : 1));             // dark only where three joints meet
            else if (owner[wrap(y - 1)][x] != me || owner[y][wrap(x - 1)] != me)
                level++;
            s.set(x, y, tone(g.ramp, std::max(level, 1)));
        }
}

// Flagstones in three curved rows. In each row the stone that crosses the tile's border is always the same; the
// others differ between the variants.
void flags(Sprite& s, const Ground& g, int variant) {
    static constexpr int BEND[TILE] = {0, 0, 0, 1, 1, 1, 1, 0, 0, 0, 0, -1, -1, -1, 0, 0, 0, 0, 1, 1, 1, 0, 0, 0, -1, -1, -1, -1, 0, 0, 0, 0};
    static constexpr int ROWS[4] = {0, 11, 21, 32}, CROSS_FROM[3] = {24, 29, 19}, CROSS_TO[3] = {37, 41, 34};
    Dice dice(variant * 51 + 7);
    struct Flag {
        int from, to, level, lean;
    };
    std::vector<Flag> rows[3];
    for (int r = 0; r < 3; r++) {
        int from = CROSS_TO[r] - TILE, to = CROSS_FROM[r], room = to - from;
        rows[r].push_back({CROSS_FROM[r], CROSS_TO[r], g.level, 0});
        int cuts = room > 17 || dice.chance(.4) ? 1 : 0, at = from + room / 2 + dice.between(-3, 3);
        auto level = [&] { return std::max(2, g.level + (dice.chance(.16) ? 1 : dice.chance(.24) ? -1 : 0)); };
        rows[r].push_back({from, cuts ? at : to, level(), 0});
        if (cuts)
            rows[r].push_back({at, to, level(), dice.between(-1, 1)});
    }
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int r = 0;
            while (r < 2 && y >= ROWS[r + 1] + BEND[(x + r * 9) % TILE])
                r++;
            int top = r ? ROWS[r] + BEND[(x + (r - 1) * 9) % TILE] : 0, bottom = r == 2 ? TILE : ROWS[r + 1] + BEND[(x + r * 9) % TILE];
            for (const Flag& f : rows[r]) {
                int lean = f.lean * (y - top - 5) / 4, at = x;
                if (f.to > TILE && at < f.from)
                    at += TILE;
                if (at < f.from + lean || at >= f.to)
                    continue;
                int i = at - f.from - lean, last = f.to - 1 - at, l = f.level;
                bool rim = y == top, low = y == bottom - 1;
                if ((low && last < 3) || (rim && i == 0))
                    l = g.level - 2;
                else if (low || last == 0)
                    l = g.level - 1;                     // deeper joints would make it look like a wall
                s.set(x, y, tone(g.ramp, std::max(1, l)));
            }
            if (s.get(x, y).clear())
                s.set(x, y, tone(g.ramp, std::max(1, g.level - 2)));
        }
    auto on_stone = [&](int x, int y, int steps) {
        if (x > 0 && y > 0 && x < TILE - 1 && y < TILE - 1 && s.get(x, y).level > 1)
            s.set(x, y, tone(g.ramp, std::max(2, s.get(x, y).level + steps)));
    };
    for (FloorSpot p : spots(dice, 4, 7)) {
        int steps = dice.chance(.5) ? 1 : -1;
        for (int i = 0; i < 4; i++)
            on_stone(p.x + i, p.y + (i * 7 + variant) % 2, steps);
        on_stone(p.x + 1, p.y + 2, steps);
    }
    if (variant % 4 == 1) {
        int x = dice.between(9, 20), y = dice.between(3, 14);
        for (int i = 0; i < 13; i++) {
            s.set(x, y + i, tone(g.ramp, 1));
            on_stone(x + 1, y + i, 1);
            x += i % 3 == 0 ? dice.between(-1, 1) : 0;
        }
    }
    if (g.wild > 0)
        for (FloorSpot p : spots(dice, variant % 2 + int(g.wild), 11, 3))
            for (int i = 0; i < 22; i++) {
                int x = p.x + dice.between(0, 6), y = p.y + dice.between(0, 5);
                if (s.get(x, y).level <= std::max(1, g.level - 2) && s.get(x, y).ramp == ramp_of(g.ramp))
                    s.set(x, y, tone(g.growth, dice.between(2, 4)));
            }
}

// A sawn stone with its joint at the lower right, light on its upper edge, and traces of wear. The joints are
// shallow, because deep ones would make the floor look like a wall.
void sawn(Sprite& s, const Ground& g, int x0, int y0, int wide, int high, int level, Dice* wear) {
    for (int j = 0; j < high; j++)
        for (int i = 0; i < wide; i++) {
            int l = level;
            if (i == wide - 1 || j == high - 1)
                l = g.level - 2;
            else if (j == 0)
                l = level + (high > 8);
            else if ((i == wide - 2 || j == high - 2) && high > 8)
                l = level - 1;
            s.set((x0 + i) % TILE, y0 + j, tone(g.ramp, std::max(1, l)));
        }
    if (!wear)
        return;
    int mark = wear->below(8), x = x0 + wear->between(3, wide - 9), y = y0 + wear->between(2, high - 4);
    if (mark == 0)
        for (int i = 0; i < 6; i++)
            s.set(x + i, std::min(y0 + high - 2, y + i / 2), tone(g.ramp, 1));
    else if (mark < 4)
        for (int i = 0; i < 4; i++)
            s.set(x + i, y + i % 2, tone(g.ramp, level + (mark == 1 ? 1 : -1)));
    else if (mark == 4 && g.wild > 0)
        stamp(s, x0 + wide - 4, y0 + high - 4, g.growth, ".de .cd bbc");
}

// Square slabs, and some that are twice as long or as large, because equal ones would look like bathroom tiles.
void slabs(Sprite& s, const Ground& g, int variant) {
    struct Slab {
        int x, y, wide, high;
    };
    static const std::vector<std::vector<Slab>> LAID = {
        {{0, 0, 32, 16}, {0, 16, 16, 16}, {16, 16, 16, 16}}, {{0, 0, 32, 32}}, {{0, 0, 16, 32}, {16, 0, 16, 16}, {16, 16, 16, 16}},
        {{0, 0, 16, 16}, {16, 0, 16, 16}, {0, 16, 32, 16}},
    };
    Dice dice(variant * 61 + 19);
    for (const Slab& one : LAID[size_t(variant) % LAID.size()]) {
        int level = g.level - (dice.chance(.16) ? 1 : 0);
        sawn(s, g, one.x, one.y, one.wide, one.high, level, &dice);
    }
}

// Uncut stones of all sizes, set without rows: with curved joints, some worn hollow and some sunk. Those that cross
// the tile's border (capital letters) are the same in every variant.
void bricks(Sprite& s, const Ground& g, int variant) {
    constexpr int PIECE = 4;                    // px for each letter
    static constexpr std::string_view LAID[] = {
        "CVVVWWWC" "HVVVaaHH" "HbbbaaHH" "HbbbaaHH" "KKddcccK" "KKddcccK" "KKddWWWK" "CVVVWWWC",
        "CVVVWWWC" "HVVVaaHH" "HbbbaaHH" "HbbbaaHH" "KKddaacK" "KKddaacK" "KKddWWWK" "CVVVWWWC",
        "CVVVWWWC" "HVVVaaHH" "HeddaaHH" "HeddaaHH" "KKddcccK" "KKddcccK" "KKddWWWK" "CVVVWWWC",
        "CVVVWWWC" "HVVVaaHH" "HbbbaaHH" "HbbbaaHH" "KKdddccK" "KKdddccK" "KKeeWWWK" "CVVVWWWC",
    };
    std::string_view laid = LAID[size_t(variant) % std::size(LAID)];
    auto stone = [&](int x, int y) {
        auto bent = [&](int at, int seed, double px) { return (int(std::floor(at + (hills(x / 8.0, y / 8.0, TILE / 8, seed) - .5) * px)) + TILE) % TILE / PIECE; };
        return laid[size_t(bent(y, 22, 5) * TILE / PIECE + bent(x, 21, 6))];
    };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            char own = stone(x, y);
            double luck = own >= 'a' ? grain(own, variant, 61) : .5;
            bool sunk = luck < .2, worn = luck > .74;
            bool right = stone(x + 1, y) != own, below = stone(x, y + 1) != own, left = stone(x - 1, y) != own, above = stone(x, y - 1) != own;
            int level = g.level;
            if (right || below)
                // Deeper joints would make it look like a wall.
                level = g.level - 1 - ((right && below) || (right && above) || (below && left));
            else if (sunk && (above || left || stone(x - 1, y - 2) != own))
                level--;  // shadow of a higher neighbour
            else if (worn && hills(x / 4.0, y / 3.0, 64, variant) > .76)
                level--;                                                                            // worn hollow
            s.set(x, y, tone(g.ramp, std::max(1, level)));
        }
    Dice dice(variant * 61 + 19);
    for (FloorSpot p : spots(dice, 3, 9))
        for (int i = 0; i < 3; i++)
            s.set(p.x + i, p.y + i % 2, tone(g.ramp, std::max(1, g.level - 1)));
    if (g.wild > 0 && variant % 4 == 2)
        stamp(s, dice.between(4, 24), dice.between(4, 24), g.growth, ".cd bcb");
}

// Rows of slates with round ends that overlap. Square ends would look like a brick wall.
void slates(Sprite& s, const Ground& g, int variant) {
    constexpr int ROW = 8, WIDE = 8;
    static constexpr int ROUND[WIDE] = {3, 1, 0, 0, 0, 0, 1, 3};  // px by which the end is higher than in its middle
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int row = y / ROW, down = y % ROW, shift = row % 2 * WIDE / 2, at = (x + shift) % WIDE, slate = (x + shift) / WIDE;
            // Slates that cross the tile's border are the same in all variants.
            bool whole = x - at >= 0 && x - at + WIDE <= TILE;
            double own = whole ? grain(slate, row, 40 + variant) : .5;
            int end = ROW - 1 - ROUND[at], level = g.level - 1;
            if (down >= end)
                level--;                                                // the shadow on the slate below
            else if (down == end - 1 && at < 5 && own > .3)
                level++;                                                // the worn edge
            s.set(x, y, tone(g.ramp, std::clamp(level, 0, 5)));
        }
}

// Long planks that continue in the next tile. In places two planks meet, or a newer piece has been let in.
void boards(Sprite& s, const Ground& g, int variant) {
    Dice dice(variant * 71 + 29);
    for (int row = 0; row < 4; row++) {
        bool joint = (row + variant) % 4 == 0, piece = joint && dice.chance(.25);
        int from = dice.between(4, 12), to = from + dice.between(11, 17);
        for (int j = 0; j < 8; j++)
            for (int x = 0; x < TILE; x++) {
                int level = g.level - (piece && x > from && x < to), l = j == 7 ? 1 : j == 0 ? level + 1 : level;
                if (j < 7 && ((joint && x == from) || (piece && x == to)))
                    l = 1;
                s.set(x, row * 8 + j, tone(g.ramp, std::max(1, l)));
            }
        for (int k = 0; k < 3; k++) {
            int x = dice.between(1, 20), y = row * 8 + dice.between(2, 5), l = dice.between(3, 9);
            for (int i = 0; i < l && x + i < TILE - 1; i++)
                if (s.get(x + i, y).level > 1)
                    s.set(x + i, y, s.get(x + i, y).darker(1));
        }
        if (joint)
            s.set(from + 2, row * 8 + 3, tone(g.ramp, 1));
    }
}

// Polished squares, alternately light and dark, some of them worn.
void checks(Sprite& s, const Ground& g, int variant) {
    constexpr int WIDE = 16;
    Dice dice(variant * 61 + 23);
    for (int row = 0; row < 2; row++)
        for (int column = 0; column < 2; column++)
            sawn(s, g, column * WIDE, row * WIDE, WIDE, WIDE, g.level - (row + column) % 2, dice.chance(.5) ? &dice : nullptr);
}

// A carpet woven in one piece, with a pattern of lozenges of very low contrast.
void rug(Sprite& s, const Ground& g, int variant) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int far = std::abs(x % 16 - 8) + std::abs(y % 16 - 8);
            bool worn = hills(x / 5.0, y / 4.0, 64, 3 + variant * 17) * std::sin(x * M_PI / TILE) * std::sin(y * M_PI / TILE) > .62;
            s.set(x, y, tone(g.ramp, worn ? g.level : g.level + (far == 8 && (x + y) % 2) - (far < 2 || (far > 13 && (x + y) % 2))));
        }
}

// Clear ice with a few reflections and frozen air bubbles.
void clear_ice(Sprite& s, const Ground& g, int variant) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            s.set(x, y, tone(g.ramp, g.level));
    Dice dice(variant * 81 + 31);
    if (variant % 4 == 3) {
        int x = dice.between(4, 12), y = dice.between(14, 27);
        for (auto [off, wide, from, to] : {std::tuple(0, 2, 0, 11), {4, 1, 2, 9}})
            for (int i = from; i < to; i++)
                for (int k = 0; k < wide; k++)
                    s.set(x + off + i + k, y - i, tone(g.ramp, g.level + 1));
    }
    for (FloorSpot p : spots(dice, variant % 4, 7, 3, 2, 2))
        stamp(s, p.x, p.y, g.ramp, dice.chance(.5) ? "b" : ".d d.", g.level - 2);
}

void sheet_floor(Sprite& s, const Ground& g, int variant) {
    if (g.wild == 0)
        return clear_ice(s, g, variant);
    soft_floor(s, g, variant, .93, .08);
    Dice dice(variant * 81 + 31);
    for (int k = 0; k < (variant % 3 == 1); k++) {
        double x = dice.between(4, 20), y = dice.between(4, 24), turn = dice.real(-.9, 1.4);
        for (int i = 0; i < 13; i++) {
            int px = int(x), py = int(y);
            if (px < 2 || py < 2 || px > TILE - 3 || py > TILE - 3)
                break;
            s.set(px, py, tone(g.ramp, g.level + 2));
            s.set(px, py + 1, tone(g.ramp, g.level - 1));
            x += std::cos(turn);
            y += std::sin(turn);
            turn += dice.real(-.4, .4);
        }
    }
}

}

Sprite ground_tile(const Ground& g, int variant) {
    Sprite s(TILE, TILE);
    switch (g.floor) {
        case Floor::SOIL: soil(s, g, variant); break;
        case Floor::TURF: turf(s, g, variant); break;
        case Floor::DRIFT: drift(s, g, variant); break;
        case Floor::SNOW: snow(s, g, variant); break;
        case Floor::FLAGS: flags(s, g, variant); break;
        case Floor::COBBLES: cobbles(s, g, variant); break;
        case Floor::SLABS: slabs(s, g, variant); break;
        case Floor::BRICKS: bricks(s, g, variant); break;
        case Floor::BOARDS: boards(s, g, variant); break;
        case Floor::SLATES: slates(s, g, variant); break;
        case Floor::SHEET: sheet_floor(s, g, variant); break;
        case Floor::CHECKS: checks(s, g, variant); break;
        case Floor::RUG: rug(s, g, variant); break;
    }
    return s;
}

}
