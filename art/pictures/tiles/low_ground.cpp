// Ground that people wade through: water, tall grass and corn, rubble and bones.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"

namespace land {

// Tiles of water, chosen by their corners like other grounds. The water itself hides the floor. With `veil` it is
// thin and drawn over the feet of people in the water and over the marks of coming attacks.
Picture pool_tile(const LowGround& low, int mask, bool veil) {
    constexpr uint8_t VEIL = 56;
    constexpr double BANK = 6;                     // px of the far bank that are visible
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
            int level = patches(x, y * 3, 0, 43, 4) > .72 ? 3 : 2;        // more contrast would make the tiles visible
            if (water < 2)
                level = far ? 0 : 4;  // the far bank throws a shadow, and the near edge is lit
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
    // Distance inside the patch. The patch ends before its open sides and has round corners.
    auto depth = [&](double x, double y) {
        double dx = std::min(left ? 99.0 : x - 3, right ? 99.0 : 29 - x), dy = std::min(up ? 99.0 : y - 6, down ? 99.0 : 29 - y);
        double d = dx < 8 && dy < 8 ? 8 - std::hypot(8 - dx, 8 - dy) : std::min(dx, dy);
        return d + (patches(x, y, 0, 41, 8) - .5) * 4;
    };
    if (low.low == Low::GROWTH) {
        // Long blades of grass from the back to the front. Blades on a shared side are drawn in both tiles.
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
    // Small stones, and at the edge larger ones from a wall; inside of the patch these would form visible rows.
    if (low.low == Low::RUBBLE) {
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
    // Some pieces that can be recognised, each with its shadow.
    for (int i = 0; i < (mask == 15 ? 9 : 4); i++) {
        double x = dice.real(5, 27), y = dice.real(6, 27), turn = dice.real(0, M_PI), half = dice.real(3, 5);
        int kind = dice.below(8);
        if (depth(x, y) < 7)                       // only in the middle of the heap
            continue;
        double c = std::cos(turn) * half, n = std::sin(turn) * half * .7;
        // A skull, a rib or a long bone.
        std::string shape = kind == 0 ? text("e:{},{},3.4,3|r:{},{},4,4", x, y, x - 2, y + 1)
                          : kind < 3 ? text("l:{},{},.9 {},{},.9 {},{},.7", x - 4, y + 2, x, y - 2, x + 4, y + 1)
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
