// Walls that are the side of a ship.

#include <algorithm>

#include "art/pictures/tiles/land.h"

namespace land {

// Planks nailed to ribs, between the beam that carries the deck above and the beam at the foot.
void hull_face(Sprite& s, const Walls& w, bool lower, int variant) {
    constexpr int HEAD = 6, STRAKE = 9, FOOT = 58, RIB = 24;       // px below the edge; RIB is px from the left
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int depth = lower ? TILE + y : y, row = (depth - HEAD) / STRAKE, in = (depth - HEAD) % STRAKE, rib = x - RIB;
            int level;
            if (depth < HEAD) {
                level = depth == 0 ? 5 : depth == 1 ? 4 : depth == HEAD - 1 ? 1 : 3;
            } else if (depth >= FOOT) {
                level = depth == FOOT ? 4 : depth > 61 ? 1 : 2;
            } else if (rib >= 0 && rib < 5) {                       // the rib is at the same place in all tiles
                level = rib == 0 ? 4 : rib == 4 ? 1 : depth < HEAD + 4 ? 2 : 3;
                if (rib == 2 && in == 4)
                    level = 1;                                      // a nail in each plank
            } else {
                level = in == STRAKE - 1 ? 0 : in == 0 ? 3 : 2;
                if (in > 0 && in < STRAKE - 1 && grain(x / 6, depth, 7 + variant * 3 + row) > .8)
                    level = 1;                                      // the grain of old wood
                int butt = 4 + (row * 7 + variant * 5) % 15;        // the joint of two planks
                if ((row + variant) % 3 == 0 && in < STRAKE - 1 && x == butt)
                    level = 0;
                if (depth < HEAD + 4 || rib == 5 || rib == 6)
                    level = std::max(0, level - 1);                 // shadow of the beam and the rib
            }
            s.set(x, y, tone(w.ramp, level));
        }
    if (w.wild <= 0)
        return;
    if (!lower && variant % 2)
        for (int x = 2; x < 20; x++)                                // seaweed that hangs from the beam
            for (int y = HEAD - 1; y < HEAD + int(grain(x / 2, variant, 8) * 9 * w.wild) - 2; y++)
                s.set(x, y, tone(w.growth, y < HEAD + 2 ? 3 : 2));
    if (lower)
        for (int x = 0; x < TILE; x++)                              // the waterline
            for (int y = TILE - 3 - int(grain(x / 3, 5, 9) * 4 * w.wild); y < TILE; y++)
                if (grain(x, y, 4) > .3)
                    s.set(x, y, tone(w.growth, y > TILE - 3 ? 1 : 2));
    if (lower && variant == 3)
        stamp(s, 9, 5, w.trim, ".cdd. cd.bd d...c d...b cd.cb .ccb.");
}

// The top of a hull: a rail along every open side, with planks between them.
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

}
