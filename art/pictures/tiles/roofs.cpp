// A town that stands wall to wall: the fronts of its last houses.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
// Houses stand on all of it (city.cpp): between two gables one sees the alley behind them.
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
            double stain = hills(x / 4.0, 1, 8, 6) * 7;              // how high the flood stood
            int level = 3 - (depth < 11) - (hills(x / 6.0, y / 5.0, 64, 3 + variant) > .74);
            Tone t = tone(w.ramp, level);
            if (depth > 44 - stain)
                t = tone(w.ramp, depth > 56 ? 1 : 2);
            if (depth > 43 - stain && depth < 45 - stain)
                t = tone(w.growth, 3);
            s.set(x, y, t);
        }
    if (!lower) {
        for (int y = 0; y < 8; y++)                                  // eaves and their shadow
            for (int x = 0; x < TILE; x++)
                s.set(x, y, y < 5 ? tone(w.top ? w.top : "slate", y == 4 ? 0 : (x + y / 2 * 3) % 6 == 5 ? 1 : y == 0 ? 3 : 2) : tone(w.ramp, y == 5 ? 0 : 1));
        for (int x : {0, 16})
            s.part(beams, 2, text("r:{},8,2.6,24", x), 0).tone(3, text("r:{},8,1,24", x));
        s.part(beams, 2, "r:0,28,32,3", 0).tone(3, "r:0,28,32,1");
        for (int x : variant == 2 ? std::vector<int>{20} : std::vector<int>{4, 20}) {
            s.part(beams, 1, text("r:{},11,10,14", x), 0);
            s.part("ink", variant == 3 && x == 4 ? 1 : 0, text("r:{},12,8,12", x + 1), 0).tone(1, text("r:{},12,3,5", x + 1));
            s.part(beams, 2, text("k:{},12 {},23|k:{},17 {},17", x + 4, x + 4, x + 1, x + 8), 0);
            if (variant == 1 && x == 20)                             // a shutter that hangs
                s.part("teal", 2, "p:28,11 34,13 33,26 28,24", 0).tone(3, "k:28,12 32,14");
        }
        if (variant == 2)
            s.part(beams, 2, "l:3,26,1 14,10,1", 0);
        return;
    }
    for (int x : {0, 16})
        s.part(beams, 2, text("r:{},0,2.6,20", x), 0).tone(3, text("r:{},0,1,20", x));
    if (variant == 1) {            // a door one still finds closed
        s.part(w.ramp, 4, "p:3,32 3,10 9,4 15,10 15,32", 0);
        s.part("wood", 2, "p:5,32 5,11 9,6.6 13,11 13,32", 0).tone(1, "k:7,9 7,31|k:10,8 10,31").tone(3, "k:5,12 5,30");
        s.dots("bronze", 4, "11,20");
    } else if (variant == 2) {     // a shop's arch, black inside
        s.part(w.ramp, 4, "4,32! 4,14 15,5 28,14 28,32!", 0);
        s.part("ink", 0, "7,32! 7,15 16,8 25,15 25,32!", 0).tone(1, "p:7,32 7,15 11,11 11,32");
        s.part("wood", 2, "p:6,26 26,28 26,31 6,29", 0).tone(3, "k:6,26 25,28");
    } else {
        s.part("wood", 1, "r:20,3,10,12", 0);
        s.part("ink", 0, "r:21,4,8,10", 0).tone(1, "r:21,4,3,4");
        s.part("wood", 2, "k:25,4 25,13|k:21,8 28,8", 0);
    }
    for (int x = 0; x < TILE; x++) {
        int high = 2 + int(hills(x / 3.0, 2, 64, variant + 4) * 4);
        for (int y = TILE - high; y < TILE; y++)
            s.set(x, y, tone(w.growth, y == TILE - high ? 3 : 1));
    }
}

}
