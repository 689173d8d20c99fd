// The edge of the ground where nobody can walk on: at water, lava or the abyss. On the near side, the height of the
// ground is visible.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

int height_of(Bank bank) {
    return bank == Bank::ROCK ? 13 : bank == Bank::EAVES ? 16 : bank == Bank::QUAY ? 10 : bank == Bank::PIER ? 9 : 5;
}

// Returns the tone of the bank, `down` px below the edge.
Tone bank_tone(const Walls& w, int x, int y, double down, double high) {
    int row = int(down);
    switch (w.bank) {
        case Bank::QUAY: {
            int course = row / 5, at = (x + course * 5) % 11;
            if (down > high - 2)
                return tone("marsh", at % 3 ? 2 : 3);
            return tone(w.earth, row % 5 == 4 || at == 10 ? 0 : row % 5 == 0 ? 3 : (x + course * 5) / 11 % 2 ? 2 : 1);
        }
        case Bank::PIER: {
            int at = x % 16;
            if (row < 2)
                return tone(w.earth, row ? 1 : 3);
            if (at >= 5 && at < 9)
                return tone(down > high - 3 ? "marsh" : w.earth, at == 5 ? 3 : at == 8 ? 1 : 2);
            return tone("ink", 0);
        }
        case Bank::EAVES: {
            int at = x % 16;
            if (row < 4)
                return tone(w.earth, row == 0 ? 4 : row == 3 ? 0 : 2);
            if (down > high - 2.5)
                return tone("marsh", at % 3 ? 1 : 2);
            if (at > 5 && at < 11 && row > 6)
                return tone("ink", at == 8 || row == 7 ? 2 : 0);
            return at == 0 || row == 4 ? tone("wood", row == 4 ? 0 : 2) : tone("lime", row < 7 ? 0 : 1);
        }
        case Bank::ROCK: {
            double crack = hills(x / 2.5, y / 14.0, 64, 12);
            int level = 3 - int(down / high * 3.2) + (crack > .66) - (crack < .34);
            return tone(w.earth, std::clamp(level, 0, 4));
        }
        default:
            return tone(w.earth, std::clamp(3 - row * 3 / std::max(int(high), 1) + (hills(x / 2.0, y / 5.0, 64, 12) > .6), 0, 3));
    }
}

}

void shore_top(Sprite& s, const Walls& w, int mask, int variant) {
    std::string_view what = w.ramp;
    bool lava = what == "lava", abyss = what == "void", calm = what == "bog";
    const bool broken = abyss && w.bank == Bank::ROCK;      // a broken edge that is irregular everywhere
    const bool built = w.bank != Bank::EARTH && w.bank != Bank::ROCK;
    const bool along = mask == 3 || mask == 5 || mask == 10 || mask == 12;  // straight edges; corners are round enough
    const bool deep = abyss || w.bank == Bank::EAVES;
    // The last row at which a bank can meet the water, because the tile below doesn't continue it.
    const int last = TILE - (deep ? 0 : 4);
    const double high = height_of(w.bank) - (w.bank == Bank::ROCK && !deep ? 3 : 0);
    double winds = !along ? 0 : calm ? 8 : broken ? 10 : built ? 0 : 11;      // px by which the shore reaches out
    if (mask == 12)
        winds = std::clamp(last - TILE / 2 - high, std::min(winds, 5.0), winds);
    const bool enters = variant & 1, leaves = variant & 2;
    const double kerb = w.bank == Bank::QUAY ? 7 : 0;       // px of the kerb
    Region region(mask, variant, broken ? 6 : built && w.bank != Bank::EAVES ? .8 : 3);
    for (int x = 0; x < TILE; x++) {
        int lip = -1;                                       // the last row above that contains land
        for (int y = 0; y < TILE; y++) {
            Region::Edge e = region.at(x + .5, y + .5);
            double way = ((mask == 3 || mask == 12 ? x : y) + .5) / TILE;
            double reach = enters + (leaves - enters) * way * way * (3 - 2 * way);
            if (enters == leaves)  // the shore also winds where it enters and leaves the tile at the same distance
                reach += (enters ? -.5 : .5) * std::pow(std::sin(way * M_PI), 2);
            double d = e.depth + 1 - winds * reach;
            if (d < 0)
                lip = y;
            if (d < (lava ? -3.5 : -1.5 - kerb))
                continue;
            if (kerb > 0 && d < -1.5) {
                const int along_it = std::abs(e.up) > std::abs(e.left) ? x : y;
                s.set(x, y, tone(w.growth, d < -.5 - kerb || along_it % 16 == 5 ? 1 : d < .5 - kerb || along_it % 16 == 6 ? 4 : 3));
                continue;
            }
            double front = lip < 0 ? 0 : std::min(high - (built ? 0 : 3 * hills(x / 4.0, 0, 8, 23)), (last - lip) * (deep ? 1 : .85));
            if (broken && lip >= 0)  // spurs of rock end within the tile, so that no corner cuts them off
                front = std::min({front, last - lip - 1 - 5 * hills(x / 2.0, 0, 16, 29), 3 + 1.2 * lip});
            const double below = lip < 0 ? TILE : y - lip - .5;
            // How many px of the front are visible at the sides.
            const double side = broken ? 1.5 + 5 * hills(x / 5.0, y / 5.0, 64, 21) : calm ? 2.5 : 0;
            const double out = std::min(d - side, below - front);
            const bool banked = front > 0 && below - front < 4;
            if (d < 0) {
                // The edge.
                s.set(x, y, lava ? tone("basalt", d < -2.5 ? 1 : e.up > .2 || e.left > .3 ? 4 : 3) : tone(w.growth, e.up > .2 || e.left > .3 ? 4 : 2));
            } else if (out < 0) {
                s.set(x, y, below < front ? bank_tone(w, x, y, below, front) : bank_tone(w, x, y, d, side));
            } else if (lava) {
                s.set(x, y, tone("lava", out < 1.4 ? 4 : out < 3 ? 3 : 2));
            } else if (abyss) {
                s.set(x, y, tone(w.ramp, mask == 15 || out > 4 ? 1 : 0));
            } else {
                // A dark line under the bank, then a broken line of foam, then shallow water.
                double foam = hills(x / 4.0, y / 4.0, 8, 17), shallow = 6 + hills(x / 6.0, y / 6.0, 64, 18) * 4;
                // No shallow water away from the shore.
                shallow = std::min(shallow, TILE / 2 - e.depth + (along ? 0 : TILE));
                Tone t = tone(w.ramp, 2);
                if (banked && out < 2)
                    t = tone(w.ramp, 0);
                else if (out - (banked ? 2 : 0) < 1.1)
                    t = tone(w.ramp, (foam > .42 ? 5 : 4) - calm);
                else if (out < shallow - 2 || (out < shallow && ordered(x, y) > .5))
                    t = tone(w.ramp, foam > .66 && out > 3.6 && out < 4.6 ? 4 : 3);
                s.set(x, y, t);
            }
        }
    }
    if (!lava && !abyss && mask == 15 && variant % 5 == 1 && w.wild > 0)
        stamp(s, 8 + variant, 12, w.growth, ".ddd. ddedc ccdcb .bbb.");
}

}
