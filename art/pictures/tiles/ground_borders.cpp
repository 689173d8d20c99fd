// Tiles where two kinds of ground meet.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

// px by which each column of grass hangs down, repeated along a border.
constexpr int HANG[TILE] = {2, 3, 1, 2, 4, 2, 1, 3, 3, 1, 2, 4, 3, 1, 2, 2, 3, 5, 3, 1, 2, 3, 1, 2, 2, 4, 3, 2, 1, 3, 2, 1};

// Grass laid over another ground: blades hang over its lower edge, with a shadow below them.
void lay_turf(Sprite& s, const Sprite& turf, const Ground& g, const Region& region) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            Region::Edge e = region.at(x + .5, y + .5);
            // The border faces down where the depth decreases downward.
            double hang = e.up < -.3 ? HANG[x] * -e.up : 0, depth = e.depth + hang;
            if (depth <= 0) {
                if (depth > -2.2 && (e.up < 0 || e.left < 0))
                    s.set(x, y, s.get(x, y).darker(depth > -1.2 ? 2 : 1));
                continue;
            }
            Tone t = turf.get(x, y);
            if (e.up < -.3 && depth < hang + 2)
                t = tone(g.ramp, depth < 1.2 ? (HANG[x] > 2 ? 2 : 1) : x % 3 ? 3 : 4);
            else if (depth < 1.2)
                t = tone(g.ramp, e.up > .3 || e.left > .3 ? (x + y) % 4 ? 4 : 5 : 1);
            s.set(x, y, t);
        }
}

// Stones laid over soil: a ragged border with a lit edge, a shadow and a few loose stones. Where the surrounding
// ground is also stone, `flush` leaves only a joint.
void lay_paving(Sprite& s, const Sprite& paving, const Ground& g, const Region& region, int variant, bool flush) {
    auto depth = [&](int x, int y) { return region.at(x + .5, y + .5).depth; };
    Dice dice(variant + 3);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double d = depth(x, y);
            Region::Edge e = region.at(x + .5, y + .5);
            if (flush) {
                if (d > 0)
                    s.set(x, y, d < 1.1 ? paving.get(x, y).darker(1) : paving.get(x, y));
            } else if (d > 0) {
                Tone t = paving.get(x, y);
                if (d < 1.1)
                    t = tone(g.ramp, e.up > 0 || e.left > .5 ? std::min(5, g.level + 1) : 1);
                s.set(x, y, t);
            } else if (d > -2.2 && (e.up < -.2 || e.left < -.2)) {
                s.set(x, y, s.get(x, y).darker(d > -1.1 ? 2 : 1));
            } else if (d > -7 && grain(x / 2, y / 2, variant) > .93 && x > 1 && y > 1 && x < 30 && y < 30) {
                s.set(x, y, tone(g.ramp, x % 2 ? g.level : g.level + 1));
            }
        }
}

// A street with kerbstones, lit from above, and a gutter outside of them.
void lay_street(Sprite& s, const Sprite& paving, const Ground& round, const Region& region) {
    constexpr int WIDE = 6, LONG = 16;
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const Region::Edge e = region.at(x + .5, y + .5);
            const int along = std::abs(e.up) > std::abs(e.left) ? x : y;
            if (e.depth > WIDE)
                s.set(x, y, e.depth < WIDE + 1.4 ? paving.get(x, y).darker(1) : paving.get(x, y));
            else if (e.depth > 0)
                s.set(x, y, tone(round.ramp, e.depth < 1 || e.depth > WIDE - 1 || along % LONG == 7 ? 1 : e.depth < 2.2 && e.up + e.left > 0 ? 5 : 4));
            else if (e.depth > -2.4)
                s.set(x, y, s.get(x, y).darker(e.depth > -1.2 ? 2 : 1));
        }
}

// A thick layer of snow over another ground: bright where its edge faces the light, blue at the front, with single
// flakes outside.
void lay_snow(Sprite& s, const Sprite& snow, const Ground& g, const Region& region, int variant) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            Region::Edge e = region.at(x + .5, y + .5);
            double d = e.depth + (grain(x / 2, y / 2, 6) - .5);
            if (d > 0) {
                bool front = e.up < -.25, back = e.up > .25 || e.left > .45;
                Tone t = snow.get(x, y);
                if (front && d < 3)
                    t = tone(g.ramp, d < 1.2 ? 0 : 1);
                else if (d < (front ? 4.4 : 1.3))
                    t = tone(g.ramp, front || back ? g.level + 1 : g.level - 1);
                s.set(x, y, t);
            } else if (d > -2 && (e.up < 0 || e.left < 0)) {
                s.set(x, y, s.get(x, y).darker(1));
            } else if (d > -9 && grain(x, y, variant + 5) > .95 + d * -.004 && x > 1 && y > 1 && x < 30 && y < 30) {
                s.set(x, y, tone(g.ramp, 2));
            }
        }
}

// Frozen water on a floor: clear in the middle, white and thick at the edge.
void lay_ice(Sprite& s, const Sprite& ice, const Ground& g, const Region& region) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            const Region::Edge e = region.at(x + .5, y + .5);
            const bool front = e.up < -.25;
            const double white = e.depth + 3.4 * (ordered(x, y) - .5);
            if (e.depth > 0)
                s.set(x, y, front && e.depth < 2.6 ? tone(g.ramp, e.depth < 1.2 ? 1 : 2) : e.depth < (front ? 3.8 : 1.2) ? tone(g.ramp, 5) : white < 5 ? tone(g.ramp, g.level + 1) : ice.get(x, y));
            else if (e.depth > -2.4 && (e.up < 0 || e.left < 0))
                s.set(x, y, s.get(x, y).darker(e.depth > -1.2 ? 2 : 1));
        }
}

// Soft ground that is a little higher than the other one, such as a sandbank. Its edge is visible on the side away
// from the light.
void lay_bank(Sprite& s, const Sprite& other, const Ground& g, const Region& region) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            Region::Edge e = region.at(x + .5, y + .5);
            double d = e.depth + (ordered(x, y) - .5) * 1.6;
            bool away = e.up < -.2 || e.left < -.5;
            if (d > 0)
                s.set(x, y, d < 1.6 ? tone(g.ramp, away ? g.level - 1 : g.level + 1) : other.get(x, y));
            else if (d > (away ? -2.6 : -1))
                s.set(x, y, s.get(x, y).darker(1));
        }
}

// A soft, dithered border between two kinds of soil.
void mingle(Sprite& s, const Sprite& other, const Region& region) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (region.at(x + .5, y + .5).depth + (ordered(x, y) - .5) * 5 > 0)
                s.set(x, y, other.get(x, y));
}

bool is_paved(const Ground& g) {
    return g.floor == Floor::FLAGS || g.floor == Floor::COBBLES || g.floor == Floor::SLABS || g.floor == Floor::BRICKS ||
           g.floor == Floor::BOARDS || g.floor == Floor::SLATES || g.floor == Floor::SHEET || g.floor == Floor::CHECKS || g.floor == Floor::RUG;
}

}

// Paving laid indoors ends in a straight line, with a border of stone or wood.
static bool is_laid(const Ground& ground) { return ground.floor == Floor::SLABS || ground.floor == Floor::BRICKS || ground.floor == Floor::BOARDS || ground.floor == Floor::FLAGS || ground.floor == Floor::COBBLES ||
                                                    ground.floor == Floor::SLATES || ground.floor == Floor::CHECKS || ground.floor == Floor::RUG; }
// The border of a carpet, from its edge inward: a hem of gold thread, a dark band with a row of diamonds, and a thin
// line.
static Tone border_of_rug(const Ground& rug, int in, int along) {
    if (in < 4)
        return in == 1 ? tone(rug.ramp, 0) : tone("bronze", in == 2 ? 4 : 3);
    if (in == 9)
        return tone("bronze", 2);
    bool diamond = std::abs(2 * (along % 8) - 7) + std::abs(2 * in - 13) < 5;
    return diamond ? tone("bronze", 3) : tone(rug.ramp, rug.level - (in == 4 ? 2 : 1));
}
static void lay_inlay(Sprite& s, const Sprite& inlay, const Ground& round, const Ground& ground, int mask) {
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    const bool boards = ground.floor == Floor::BOARDS, rug = ground.floor == Floor::RUG;
    const char* ramp = boards ? ground.ramp : round.ramp;
    const int wide = rug ? 9 : boards ? 3 : 5, level = boards ? ground.level + 1 : std::min(round.level, 3);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            if (!covered(x, y))
                continue;
            int dx = x < 16 ? 16 - x : x - 15, dy = y < 16 ? 16 - y : y - 15;
            bool side = !covered(x < 16 ? 16 : 15, y), end = !covered(x, y < 16 ? 16 : 15), corner = !covered(x < 16 ? 16 : 15, y < 16 ? 16 : 15);
            int d = std::min({side ? dx : 99, end ? dy : 99, corner ? std::max(dx, dy) : 99}), along = end && dy <= (side ? dx : 99) ? x : y;
            bool worn = grain(x / 3, y / 3, 77) > .88, towards = (end && d == dy && y >= 16) || (side && d == dx && x >= 16);
            if (d > wide || (worn && d > 1))
                s.set(x, y, inlay.get(x, y));
            else if (rug)
                s.set(x, y, border_of_rug(ground, d, along));
            else if (d == 1 || d == wide)
                s.set(x, y, tone(ramp, d == 1 && towards ? 1 : 0));
            else
                s.set(x, y, tone(ramp, !boards && along % 16 == 7 ? 1 : level + (d == 2 && towards)));
        }
}

// Planks laid over a roof or bare ground. Their ends are uneven, and they throw a shadow that is `shadow` px long.
// Boards damaged by the tide are even more uneven.
static void lay_deck(Sprite& s, const Sprite& deck, const Ground& ground, int mask, int shadow, int variant) {
    constexpr int PLANK = 8;
    static constexpr int LONGER[TILE / PLANK] = {2, -3, 4, -1}, TORN[TILE / PLANK] = {-6, 4, -1, 7};
    const bool torn = ground.torn && variant;
    auto covered = [&](int x, int y) {
        if (x < 0 || y < 0)
            return false;
        bool more = torn && x > 2 && x < 29;           // one board
        int edge = more && mask == 3 ? 16 + PLANK : more && mask == 12 ? 16 - PLANK : 16;
        return bool(mask >> ((x >= 16 + (torn ? TORN : LONGER)[y / PLANK]) + 2 * (y >= edge)) & 1);
    };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            if (covered(x, y)) {
                bool last = (x < TILE - 1 && !covered(x + 1, y)) || (y < TILE - 1 && !covered(x, y + 1)), begins = x > 0 && !covered(x - 1, y);
                s.set(x, y, last ? tone(ground.ramp, 0) : begins ? tone(ground.ramp, ground.level + 1) : deck.get(x, y));
                continue;
            }
            for (int far = 1; far <= shadow; far++)
                if (covered(x, y - far) || covered(x - far / 2, y - far / 2)) {
                    s.set(x, y, s.get(x, y).darker(far < 4 ? 2 : 1));
                    break;
                }
        }
}

Sprite border_tile(const Ground& a, const Ground& b, int mask, int variant) {
    // One variant bends outward, the other one inward, so that long borders wind instead of following the cells.
    auto region = [&](int of, double wobble) {
        Region made(of, variant, wobble);
        // px; snow has a more irregular edge.
        const double out = a.floor == Floor::SNOW || b.floor == Floor::SNOW ? 8 : b.floor == Floor::DRIFT ? 9 : 5;
        made.bulge = variant % 2 ? out : -out;
        return made;
    };
    Sprite first = ground_tile(a, variant), second = ground_tile(b, variant);
    if (b.floor == Floor::BOARDS && (a.floor == Floor::SLATES || a.floor == Floor::SOIL || a.floor == Floor::BRICKS)) {
        lay_deck(first, second, b, mask, a.floor == Floor::SLATES ? 5 : 2, variant);
        return first;
    }
    if (a.torn) {
        lay_deck(second, first, a, 15 - mask, 2, variant);
        return second;
    }
    // Loose rugs never have a stone border.
    if ((is_laid(b) && is_laid(a) && b.floor != Floor::COBBLES) || b.floor == Floor::RUG) {
        lay_inlay(first, second, a, b, mask);
        return first;
    }
    if (a.floor == Floor::SNOW && !is_paved(b)) {
        lay_snow(second, first, a, region(15 - mask, 5), variant);
        return second;
    }
    if (b.floor == Floor::SNOW) {
        lay_snow(first, second, b, region(mask, 5), variant);
        return first;
    }
    if (b.floor == Floor::TURF) {
        lay_turf(first, second, b, region(mask, 3));
        return first;
    }
    if (a.floor == Floor::TURF) {
        lay_turf(second, first, a, region(15 - mask, 3));
        return second;
    }
    if (b.kerbed) {
        lay_street(first, second, a, Region(mask, variant, .6));
        return first;
    }
    if (b.floor == Floor::SHEET && b.wild == 0 && is_paved(a)) {
        lay_ice(first, second, b, region(mask, 3.4));
        return first;
    }
    if (is_paved(b)) {
        lay_paving(first, second, b, region(mask, 3.4), variant, is_paved(a));
        return first;
    }
    if (is_paved(a)) {
        lay_paving(second, first, a, region(15 - mask, 3.4), variant, false);
        return second;
    }
    if (b.floor == Floor::DRIFT) {
        lay_bank(first, second, b, region(mask, 3.4));
        return first;
    }
    if (a.floor == Floor::DRIFT) {
        lay_bank(second, first, a, region(15 - mask, 3.4));
        return second;
    }
    mingle(first, second, region(mask, 4));
    return first;
}

}
