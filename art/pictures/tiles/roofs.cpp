// Walls of a town whose houses stand side by side: the fronts of the last row.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
// The upper side is covered with houses (city.cpp). Between two gables the alley behind them is visible.
void roofs_top(Sprite& s, const Walls& w, int mask, int variant) {
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (mask >> ((x >= 16) + 2 * (y >= 16)) & 1)
                s.set(x, y, tone(w.ramp, grain(x / 6, y / 4, variant) > .8));
}

void house_face(Sprite& s, const Walls& w, bool lower, int variant) {
    const char* beams = "wood";
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            int depth = lower ? TILE + y : y;                        // px below the eaves
            double stain = hills(x / 4.0, 1, 8, 6) * 7;              // the height of an old flood
            int level = 3 - (depth < 11) - (hills(x / 6.0, y / 5.0, 64, 3 + variant) > .74);
            Tone t = tone(w.ramp, level);
            if (depth > 44 - stain)
                t = tone(w.ramp, depth > 56 ? 1 : 2);
            if (depth > 43 - stain && depth < 45 - stain)
                t = tone(w.growth, 3);
            s.set(x, y, t);
        }
    if (!lower) {
        for (int y = 0; y < 8; y++)                                  // the eaves and their shadow
            for (int x = 0; x < TILE; x++)
                s.set(x, y, y < 5 ? tone(w.top ? w.top : "slate", y == 4 ? 0 : (x + y / 2 * 3) % 6 == 5 ? 1 : y == 0 ? 3 : 2) : tone(w.ramp, y == 5 ? 0 : 1));
        s.part(beams, 2, "r:0,8,3,24", 0).tone(3, "r:0,8,1,24");
        s.part(beams, 2, "r:0,28,32,3", 0).tone(3, "r:0,28,32,1");
        const bool lit = variant == 3;                               // a lit window
        s.part(beams, 1, "r:8,9,17,17", 0);
        s.part(lit ? "fire" : "ink", lit ? 4 : 0, "r:10,11,13,13", 0).tone(lit ? 5 : 1, "r:10,11,5,6");
        s.part(beams, 2, "r:16,11,1,13|r:10,16,13,1", 0);
        s.part(beams, 3, "r:7,25,19,2", 0);
        if (variant == 1)                                            // a loose shutter
            s.part("teal", 2, "p:23,10 31,13 30,28 23,25", 0).tone(3, "k:23,11 29,13");
        if (variant == 2)
            s.part("teal", 2, "r:9,10,15,15", 0).tone(3, "r:9,10,2,15|r:17,10,2,15").tone(1, "r:16,10,1,15|r:9,14,15,1|r:9,21,15,1");
        return;
    }
    s.part(beams, 2, "r:0,0,3,20", 0).tone(3, "r:0,0,1,20");
    if (variant == 1) {            // a closed door
        s.part(w.ramp, 4, "p:4,32 4,6 10,0 20,0 26,6 26,32", 0);
        s.part("wood", 2, "p:7,32 7,7 11,2 19,2 23,7 23,32", 0).tone(1, "k:11,3 11,31|k:15,2 15,31|k:19,3 19,31").tone(3, "k:7,8 7,31|k:12,3 12,31");
        s.part("iron", 3, "r:7,10,11,1.6|r:7,24,11,1.6", 0);
        s.dots("bronze", 4, "20,17 20,18");
    } else if (variant == 2) {     // the arch of a shop, dark inside
        s.part(w.ramp, 4, "4,32! 4,14 15,5 28,14 28,32!", 0);
        s.part("ink", 0, "7,32! 7,15 16,8 25,15 25,32!", 0).tone(1, "p:7,32 7,15 11,11 11,32");
        s.part("wood", 2, "p:6,26 26,28 26,31 6,29", 0).tone(3, "k:6,26 25,28");
    } else {
        s.part("wood", 1, "r:8,1,17,16", 0);
        s.part("ink", 0, "r:10,2,13,13", 0).tone(1, "r:10,2,5,6");
        s.part("wood", 2, "r:16,2,1,13|r:10,8,13,1", 0).tone(3, "r:7,16,19,2");
        s.part("wood", 3, "r:7,16,19,2", 0);
    }
    for (int x = 0; x < TILE; x++) {
        int high = 2 + int(hills(x / 3.0, 2, 64, variant + 4) * 4);
        for (int y = TILE - high; y < TILE; y++)
            s.set(x, y, tone(w.growth, y == TILE - high ? 3 : 1));
    }
}

}
