// A town far below the land, seen from above and from the south: houses for plots of several sizes in cells, the
// streets between them, and the walls and parapets at the edge of the land. The game arranges them in quarters.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"
#include "game/world/map/roofs_atlas.h"

namespace land {
namespace {

using namespace roofs_atlas;

constexpr int SIDE_KERB = 4;                            // px of a parapet seen from the side
constexpr int SIDE = 3, TOP = 3;                        // px of the alley beside and behind a roof

enum class Roof { HIPPED, LONG, GABLE, FALLEN };

// Returns the tone of a slate roof. `along` counts px along the eaves, `down` from the ridge.
Tone slate(const char* ramp, int level, int along, int down, int seed) {
    int row = down / 5, at = along + row % 2 * 4 + 64;
    double luck = grain(at / 8, row, seed);
    bool seam = down % 5 == 4 ? grain(at / 24, row, seed + 3) > .2 : at % 8 == 7 && luck > .6;
    return tone(ramp, std::clamp(level - seam + (!seam && luck > .94) - (!seam && luck < .05), 0, 5));
}

// A house on its plot, with a dark alley around it. Its front is hidden by the next roof. Where the land has house
// fronts of its own, only the roof is used.
struct House {
    const Walls& walls;
    const char* ramp;                                   // ramp of the roof
    bool works;                                         // somebody works here at night, with a fire
    Dice& dice;
    Sprite s;
    int wide, foot, eaves, seed;                        // the painted part begins below the head

    House(const Walls& w, const char* ramp, bool works, int wide, int deep, bool front, Dice& dice)
        : walls(w), ramp(ramp), works(works), dice(dice), s(wide, HEAD + deep + FOOT), wide(wide), foot(front ? deep + FOOT : deep), eaves(!front ? deep : foot - (deep > TILE ? 34 : 18)), seed(int(dice.next() % 1000)) { s.turn(0, 0, 0, 0, HEAD); }

    void set(int x, int y, Tone t) { s.set(x, y + HEAD, t); }
    Tone get(int x, int y) const { return s.get(x, y + HEAD); }
    int from_side(int x) const { return std::min(x, wide - 1 - x) - SIDE; }

    void front(int x, int y) {
        const int down = y - eaves, post = (x + 3) % 20;
        const bool beam = post < 2 || down == 20;
        set(x, y, y >= foot - 2 ? tone("ink", 0) : down >= 0 && down < 4 ? tone(walls.ramp, down < 2 ? 0 : 1) : beam ? tone("wood", post == 0 ? 3 : 2) : tone(walls.ramp, from_side(x) < 6 && x > wide / 2 ? 2 : grain(x / 4, y / 3, seed) > .85 ? 4 : 3));
    }
    void window(int x, int y, int w, int h, bool lit) {
        s.part("wood", 1, text("r:{},{},{},{}", x - 1, y - 1, w + 2, h + 2), 0);
        s.part(lit ? works ? "lava" : "fire" : "ink", lit ? 4 : 0, text("r:{},{},{},{}", x, y, w, h), 0).tone(lit ? 3 : 1, text("r:{},{},{},1", x, y, w));
        s.part("wood", 1, text("r:{},{},1,{}", x + w / 2, y, h), 0);
    }
    void storey() {
        for (int y = eaves; y < foot; y++)
            for (int x = SIDE + 3; x < wide - SIDE - 3; x++)
                front(x, y);
        for (int x = 10; foot > eaves && x + 16 < wide; x += 20)
            window(x, eaves + 6, 8, foot - eaves > 30 ? 10 : 7, dice.chance(works ? .6 : .45));
        if (const int x = wide / 40 * 20 - 1; foot - eaves > 30)
            s.part("wood", 1, text("r:{},{},11,12", x - 2, foot - 13), 0).tone(3, text("r:{},{},7,11", x, foot - 12)).tone(2, text("r:{},{},1,11", x + 3, foot - 12));
    }

    // A roof with a ridge from left to right and a slope at each end, `hip` px wide.
    void hipped(int hip, int back) {
        for (int y = TOP; y < eaves; y++)
            for (int x = SIDE; x < wide - SIDE; x++) {
                const int in = from_side(x), corner = y < back ? hip * (back - y) / (back - TOP) : 0, end = hip * (eaves - y) / (eaves - TOP);
                const bool left = x < wide / 2;
                if (in < corner)
                    continue;                           // the alley behind the house
                if (y < TOP + 2)
                    set(x, y, tone(ramp, y > TOP ? 3 : x % 7 == 6 ? 3 : 5));
                else if (y >= eaves - 2)
                    set(x, y, y == eaves - 1 ? tone("ink", 0) : tone(ramp, left || in > end ? 4 : 2));
                else if (in == end || in == corner)
                    set(x, y, tone(ramp, left ? 5 : in == end ? 3 : 0));
                else if (in < end)
                    set(x, y, slate(ramp, left ? 4 : 1, y, in + 2, seed));
                else
                    set(x, y, slate(ramp, y > eaves - 6 ? 2 : 3, x, y - TOP, seed));
            }
    }
    // A roof with a ridge that runs to the south and ends in a gable.
    void gable() {
        const int half = wide / 2 - SIDE, rise = std::min({half * 4 / 5, (eaves - TOP) / 2, 22});
        for (int y = TOP; y < eaves; y++)
            for (int x = SIDE; x < wide - SIDE; x++) {
                const int side = half - 1 - from_side(x), slant = rise * side / half, low = eaves - rise + slant - 3;
                const bool left = x < wide / 2;
                if (y < TOP + slant)
                    continue;
                if (y >= low + 3) {
                    if (from_side(x) >= 3)
                        front(x, y);
                } else if (y >= low)
                    set(x, y, y == low + 2 ? tone("ink", 0) : tone("wood", left ? 4 : 2));
                else if (side == 0)
                    set(x, y, tone(ramp, (y - slant) % 7 == 6 ? 3 : 5));
                else
                    set(x, y, slate(ramp, left ? 3 : 1, y - slant, side, seed));
            }
        if (rise > 16)
            window(wide / 2 - 4, eaves - 11, 7, 9, dice.chance(.6));
    }
    // A hole in the roof, with rafters and boards visible.
    void hole() {
        const double cx = wide * dice.real(.4, .6), cy = eaves * .55, rx = std::min(wide * .25, 28.0), ry = eaves * .24;
        for (int y = TOP + 3; y < eaves - 3; y++)
            for (int x = 9; x < wide - 9; x++) {
                double d = std::hypot((x - cx) / rx, (y - cy) / ry) + (grain(x / 5, y / 5, seed) - .5) * .5;
                int rafter = x / 15;
                bool stands = x % 15 < 3 && (y < cy ? grain(rafter, 1, seed) > .35 || y < cy - ry * .5 : grain(rafter, 2, seed) > .4 || y > cy + ry * .6), beam = std::abs(y - int(cy)) < 2 && x < cx + rx * .4;
                if (d < 1)
                    set(x, y, stands ? tone("wood", x % 15 ? x % 15 == 1 ? 2 : 1 : 3) : beam ? tone("wood", y < int(cy) ? 2 : 1) : y < cy - ry * .6 ? tone("ink", 0) : tone("wood", y % 6 == 5 || grain(x / 13, y / 6, seed) > .85 ? 0 : 1));
                else if (d < 1.12 && y > cy)
                    set(x, y, tone(ramp, 4));
            }
    }

    void dormer(int x, int y, bool lit) {
        // Its shadow.
        s.part(ramp, 1, text("p:{},{} {},{} {},{} {},{}", x + 14, y + 8, x + 18, y + 11, x + 18, y + 16, x + 13, y + 16), 0);
        s.part(walls.ramp, 3, text("r:{},{},12,9", x + 2, y + 7), 0);
        s.part(ramp, 4, text("p:{},{} {},{} {},{} {},{} {},{}", x - 1, y + 9, x + 8, y - 1, x + 17, y + 9, x + 15, y + 10, x + 8, y + 3), 0).tone(2, text("p:{},{} {},{} {},{} {},{}", x + 8, y - 1, x + 17, y + 9, x + 15, y + 10, x + 8, y + 3));
        window(x + 5, y + 9, 6, 6, lit);
    }
    void chimney(int x, int y) {
        s.part(ramp, 1, text("p:{},{} {},{} {},{} {},{}", x + 10, y + 14, x + 18, y + 24, x + 18, y + 29, x + 10, y + 24), 0);
        s.part("brick", 3, text("r:{},{},11,23", x, y), 0).tone(4, text("r:{},{},3,23", x, y)).tone(1, text("r:{},{},3,23", x + 8, y)).tone(2, text("r:{},{},11,1|r:{},{},11,1|r:{},{},11,1", x, y + 7, x, y + 12, x, y + 17));
        s.part(walls.ramp, 4, text("r:{},{},13,4", x - 1, y - 1), 0).tone(2, text("r:{},{},13,1", x - 1, y + 2));
        s.part(works ? "lava" : "ink", works ? 3 : 0, text("r:{},{},3,1|r:{},{},3,1", x + 1, y - 1, x + 7, y - 1), 0);
    }

    void paint(Roof roof) {
        storey();
        if (roof == Roof::GABLE)
            gable();
        else
            hipped(roof == Roof::LONG ? 13 : std::min(wide / 2 - SIDE - 4, eaves / 2), roof == Roof::LONG ? TOP + 18 : TOP + (eaves - TOP) / 2);
        if (roof == Roof::FALLEN)
            hole();
        for (int y = TOP; y < eaves; y++)
            for (int x = SIDE; x < wide - SIDE; x++)            // moss, mostly on the lower part of the slope
                if (Tone t = get(x, y); hills(x / 9.0, y / 6.0, 64, seed + 2) > .9 - .14 * y / eaves && t.ramp == tone(ramp, 0).ramp)
                    set(x, y, tone(walls.growth, grain(x / 2, y, seed) > .6 ? 3 : 2));
        if (roof == Roof::LONG && eaves > 38)
            for (int x = wide > 100 ? 18 : wide / 2 - 8; x + 24 < wide; x += 44)
                dormer(x, eaves / 2 - 3, dice.chance(works ? .7 : .4));
        if (roof != Roof::GABLE && wide > TILE && dice.chance(.8))
            chimney(dice.chance(.5) ? wide / 2 - 12 : wide / 2 + 4, 1 - HEAD);
    }
};

}

bool has_roofs(const Land& l) { return l.town || l.walls.wall == Wall::HOUSES; }

// Cobbles far below. The last variant has a lamp.
static Picture street(const Land& l, int variant) {
    Picture p(TILE, TILE);
    const double lamp_x = 15, lamp_y = 20;
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const int row = y / 4, at = (x + row % 2 * 2) % TILE, stone = at / 4;
            const bool joint = y % 4 == 3 || at % 4 == 3, worn = grain(stone, row, variant) > .72;
            Colour c = mix(tone("slate", 0).colour(), tone("slate", worn ? 3 : 2).colour(), joint ? .35 : y % 4 ? .8 : 1);
            const double near = 1 - std::hypot((x - lamp_x) / 17, (y - lamp_y) / 12);
            if (variant == STREETS - 1 && near > 0)
                c = mix(c, tone(l.works ? "lava" : "fire", 3).colour(), (near > .6 ? .45 : near > .3 ? .3 : .14) * (joint ? .5 : 1));
            p.set(x, y, c);
        }
    if (variant == STREETS - 1) {
        Sprite lamp(TILE, TILE);
        lamp.part("iron", 1, "r:15,9,1,12", 0);
        lamp.part("iron", 2, "r:13,5,5,1|r:13,10,5,1", 0);
        lamp.part(l.works ? "lava" : "fire", 5, "r:14,6,3,4", 0);
        p.put(lamp, 0, 0);
    }
    return p;
}

// The part of the wall that carries the land and ends in the dark above the first roofs. Where it is two cells high,
// it has an upper and a lower half.
enum class Half { WHOLE, UPPER, LOWER };
static Sprite retaining(const Land& l, int variant, bool starts, bool ends, Half half = Half::WHOLE) {
    constexpr int COPING = 4, COURSE = 7, STONE = 16, FROM = 9, TO = 21;           // px, measures of a pier
    enum { PIER = 1, DRAIN, CELLAR, IVY };
    Sprite s(TILE, TILE);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const int down = y - COPING + (half == Half::LOWER ? 2 * COURSE : 0), row = down / COURSE, at = (x + row % 2 * STONE / 2) % TILE, quoin = 7 + row % 2 * 3;
            const bool joint = down % COURSE == COURSE - 1 || at % STONE == STONE - 1, pier = variant == PIER && x >= FROM && x <= TO;
            int level = 3 - (half == Half::UPPER ? 0 : (y > 12) + (y > 21) + (y > 28)) - (grain(at / STONE, row, 6) > .8);
            level += joint ? -1 : down % COURSE == 0 || grain(at / STONE, row, 5) > .75;
            level += pier || (starts && x < quoin) || (ends && x >= TILE - quoin);
            level += pier && x == FROM;
            level -= variant == PIER && x > TO && x < TO + 5;                      // the pier's shadow
            if (pier && x == TO)
                level = 0;
            if (y < COPING && half != Half::LOWER)
                level = y == COPING - 1 ? 0 : x % STONE == STONE - 1 ? 2 : 4 - y;
            s.set(x, y, tone(l.walls.ramp, std::clamp(level, 0, 5)));
        }
    const char* fire = l.works ? "lava" : "fire";
    if (variant == DRAIN) {
        s.part("iron", 2, "r:13,9,6,5", 0).tone(0, "r:14,10,4,4");
        s.part(l.walls.growth, 1, "p:14,14 18,14 19,31 13,31", 0).tone(2, "r:15,14,1,14");
    } else if (variant == CELLAR) {
        s.part(l.walls.ramp, 4, "p:6,22 6,13 10,8 20,8 24,13 24,22", 0).tone(2, "r:6,20,18,2");
        s.part(fire, 4, "p:8,20 8,14 11,10 19,10 22,14 22,20", 0).tone(5, "r:11,13,8,4");
        s.part("ink", 0, "r:12,10,1,10|r:17,10,1,10|r:8,15,14,1", 0);
    } else if (variant == IVY)
        for (int x = 3; x < 28; x++)
            for (int y = 1; y < 6 + int(hills(x / 4.0, 3, 64, 9) * 20); y++)
                if (grain(x / 2, y / 2, 12) > .25)
                    s.set(x, y, tone(l.walls.growth, grain(x / 2, y / 2, 13) > .6 ? 3 : y > 14 ? 1 : 2));
    return s;
}

// The edge of the land, drawn over the houses below. Bits of `mask`: a parapet with its shadow behind the houses 1,
// to their left 2, to their right 4; the foot of the wall 8.
static Picture edge(const Land& l, int mask) {
    const bool up = mask & 1, left = mask & 2, right = mask & 4, under = mask & 8;
    const Colour dark = tone("ink", 0).colour();
    Picture p(TILE + 2 * KERB, TILE + KERB);
    for (int y = -KERB; y < TILE; y++)
        for (int x = -KERB; x < TILE + KERB; x++) {
            // Distance from the edge, in px inside of the land.
            const int beside = x < 0 ? -x : x >= TILE ? x - TILE + 1 : 0, above = std::max(-y, 0), out = std::max(beside, above);
            if (out == 0) {
                double shade = std::max({left ? .8 - x / 28.0 : 0, right ? .8 - (TILE - 1 - x) / 24.0 : 0, under ? .34 - y / 30.0 : 0, up ? (y - 20) / 16.0 : 0});
                if (shade > 0)
                    p.set(x + KERB, y + KERB, {dark.r, dark.g, dark.b, uint8_t(255 * std::round(shade * 8) / 8)});
            } else if (above >= beside && up && (x >= 0 || left) && (x < TILE || right)) {
                const bool joint = (x + KERB) % 16 == 0;
                p.set(x + KERB, y + KERB, tone(l.walls.ramp, above == KERB ? 1 : joint ? 2 : above == KERB - 1 ? 5 : 4).colour());
            } else if (beside <= SIDE_KERB && (above == 0 || up) && (x < 0 ? left : right))
                p.set(x + KERB, y + KERB, tone(l.walls.ramp, beside == SIDE_KERB || y % 16 == 8 ? 1 : 3).colour());
        }
    return p;
}

// Darkens a house that is far below, except its lit windows.
static Picture far_below(const Sprite& house) {
    Picture p = house;
    for (int y = 0; y < house.height(); y++)
        for (int x = 0; x < house.width(); x++)
            if (const Tone t = house.get(x, y); !t.clear() && t.ramp != tone("fire", 0).ramp && t.ramp != tone("lava", 0).ramp) {
                const Colour c = p.get(x, y);
                p.set(x, y, {uint8_t(c.r * .7), uint8_t(c.g * .72), uint8_t(c.b * .86), c.a});
            }
    return p;
}

Picture paint_roofs(const Land& l) {
    const char* main = l.walls.top && !l.works ? l.walls.top : "slate";
    Picture all(house_at(0, {WIDEST + 1, 1}).x, edge_at(16).y);
    auto put = [&all](const Picture& piece, Cell at) { all.put(piece, at.x, at.y); };
    Dice dice(41);
    for (int look = 0; look < 2 * LOOKS; look++)
        for (int deep = 1; deep <= DEEPEST; deep++)
            for (int wide = 1; wide <= WIDEST; wide++) {
                const int kind = look % LOOKS;
                House house(l.walls, kind == 1 ? "tiles" : kind == 2 || (kind == 3 && wide % 2) ? "silt" : main, l.works, wide * TILE, deep * TILE, look < LOOKS, dice);
                house.paint(wide == 1 || (wide == 2 && kind % 2) ? Roof::GABLE
                            : kind == 3 && deep > 1 ? Roof::FALLEN
                            : kind ? Roof::LONG : Roof::HIPPED);
                put(look < LOOKS ? far_below(house.s) : Picture(house.s), house_at(look, {wide, deep}));
            }
    for (int i = 0; i < STREETS; i++)
        put(street(l, i), ground_at(i, STREET));
    Picture cobbles(LANE * TILE, TILE);
    for (int i = 0; i < LANE; i++)
        cobbles.put(street(l, i), i * TILE, 0);
    put(paint_lane(l, cobbles), ground_at(STREETS, STREET));
    for (int i = 0; i < WALLS; i++)
        for (int open = 0; open < 4; open++)
            put(retaining(l, i, open & 1, open & 2), ground_at(i, WALL + open));
    for (int i = 0; i < WALLS; i++)
        put(retaining(l, i, false, false, Half::UPPER), ground_at(i, HIGH_WALL));
    put(retaining(l, 0, false, false, Half::LOWER), ground_at(0, ITS_FOOT));
    for (int mask = 0; mask < 16; mask++)
        put(edge(l, mask), edge_at(mask));
    return all;
}

}

// --- the town on the roofs above the flooded streets

namespace {

using namespace land;

// A flat slate roof from above, on which people live. It slopes down towards the gutter and is lit from the west.
Sprite roof_below_one(int wide, int high) {
    constexpr int GUTTER = 5, SLOPE = 15, KERB = SLOPE + 5, SCALE = 12, ROW = 10;
    Sprite s(wide, high);
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            const int left = x, right = wide - 1 - x, up = y, down = high - 1 - y, in = std::min({left, right, up, down});
            if (in < GUTTER)
                s.set(x, y, tone("iron", in == 0 ? 1 : in < 3 ? 4 : in == 3 ? 2 : 0));
            else if (in < SLOPE && (std::abs(std::min(left, right) - std::min(up, down)) < 2))
                s.set(x, y, tone("slate", (x + y) % 9 == 8 ? 2 : 4));
            else if (in < SLOPE)
                s.set(x, y, in == down ? slate("slate", 2, x, SLOPE - in, 6) : in == up ? slate("slate", 1, x, in, 5) : in == left ? slate("slate", 3, y, SLOPE - in, 3) : slate("slate", 1, y, SLOPE - in, 4));
            else if (in < KERB)                         // a low kerb around the flat part
                s.set(x, y, tone("lime", in == SLOPE || in == KERB - 1 ? 1 : (in == down || in == right ? x + y : x + y + 9) % 22 == 0 ? 2 : in == SLOPE + 1 ? 4 : 3));
            else {
                const int row = y / ROW, at = x + row % 2 * SCALE / 2, along = at % SCALE, inward = std::min(along, SCALE - 1 - along);
                const int end = ROW - 1 - std::max(0, 2 - inward), drop = y % ROW;  // the slates have round ends
                const double luck = grain(at / SCALE, row, 3);
                const int level = 2 + (luck > .9) - (luck < .08) - (left < KERB + 5 || up < KERB + 4);
                s.set(x, y, tone("gull", drop >= end || along == 0 ? std::max(0, level - 1) : level + (drop == end - 1)));
            }
        }
    return s;
}

// Boards with a shadow on the ground below them.
void lay_boards(Sprite& s, int x0, int y0, int w, int h, bool upright) {
    for (int y = y0; y < y0 + h + 6; y++)
        for (int x = x0; x < x0 + w + 6; x++) {
            int along = upright ? y : x, across = upright ? x - x0 : y - y0, board = across / 8, far = upright ? h : w;
            int from = (upright ? y0 : x0) - 3 + int(grain(board, upright, 9) * 10), to = (upright ? y0 : x0) + far + 3 - int(grain(board, upright, 10) * 10);
            if (x >= x0 + w || y >= y0 + h || along < from || along >= to) {
                if (!s.get(x, y).clear() && s.get(x, y).ramp == tone("slate", 0).ramp)
                    s.set(x, y, s.get(x, y).darker(2));
                continue;
            }
            int at = along + int(grain(board, 2, 7) * 90), level = 3 - (grain(board, at / 90, 5) > .7) + (grain(board, at / 90, 6) > .8);
            s.set(x, y, tone("strand", across % 8 == 7 || at % 90 == 0 ? 0 : across % 8 == 0 ? level + 1 : grain(along / 9, across, 8) > .86 ? level - 1 : level));
            if ((at % 90 == 3 || at % 90 == 87) && across % 8 == 3)
                s.set(x, y, tone("iron", 1));
        }
}

// A painted compass rose, worn by many feet.
void paint_rose(Sprite& s, double cx, double cy, double rx, double ry) {
    constexpr double CORNER = M_PI / 4;
    for (int y = int(cy - ry); y <= cy + ry; y++)
        for (int x = int(cx - rx); x <= cx + rx; x++) {
            const double dx = (x + .5 - cx) / rx, dy = (y + .5 - cy) / ry, r = std::hypot(dx, dy), turn = std::atan2(dy, dx) + 2 * M_PI;
            // 1 on the lit side of a point, -1 on the other one.
            auto point = [&](double first, double far, double near) {
                const double off = std::remainder(turn - first, 2 * CORNER), side = std::abs(off);
                return r > far * near * std::sin(CORNER) / (far * std::sin(side) + near * std::sin(CORNER - side)) ? 0 : off < 0 ? 1 : -1;
            };
            const int great = point(0, .85, .34), half = point(CORNER, .66, .38);
            const bool ring = (r > .92 && r < 1) || (r > .86 && r < .88);
            const Tone board = s.get(x, y);
            if (board.level == 0 || (!great && !half && !ring) || hills(x / 9.0, y / 5.0, 64, 12) > .77)
                continue;
            const int side = great ? great : half;
            s.set(x, y, ring ? tone("royal", board.level + 1) : great ? tone(side > 0 ? "lime" : "royal", board.level + (side > 0)) : tone(side > 0 ? "ooze" : "sea", side > 0 ? board.level : board.level - 1));
        }
}

}

// The roof with the waypoint, where people arrive. It has a wide wooden landing in its middle.
PROP(great_roof) {
    Sprite s = roof_below_one(18 * TILE, 13 * TILE);
    lay_boards(s, 7 * TILE, 0, 2 * TILE, 6 * TILE, false);
    lay_boards(s, 0, 10 * TILE, 18 * TILE, 2 * TILE, true);
    lay_boards(s, 7 * TILE, 12 * TILE, 2 * TILE, TILE, false);
    lay_boards(s, 4 * TILE, 6 * TILE, 10 * TILE, 6 * TILE, false);
    paint_rose(s, 8 * TILE, 9 * TILE, 116, 86);     // around the waypoint
    Sprite all(s.width(), s.height() + TILE);       // aligns the middle with the border between cells
    all.put(s, 0, 0);
    return all;
}

PROP(low_roof) { return roof_below_one(9 * TILE, 8 * TILE); }
