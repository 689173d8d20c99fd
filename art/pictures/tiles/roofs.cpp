// A town that stands wall to wall: roofs as far as one sees, and the fronts of the last houses.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

const char* roof_ramp(const Walls& w, int variant) {
    return variant == 3 || variant == 9 ? "tiles" : w.top ? w.top : "slate";
}

// A ridge runs from left to right; the far slope lies in the shade. Every third roof ends within its tile,
// the others go on into the next.
Tone shingle(const Walls& w, int x, int y, int variant) {
    bool ends = variant % 3 == 0;
    int ridge = ends ? 6 + variant % 4 : 9, row = (y - ridge + 64) / 4, at = (x + row % 2 * 4) % 8;
    int level = y < ridge ? 1 : 2 + (x > 2 && x < 27 && grain((x + row % 2 * 4) / 8, row, variant) > .78) - (grain(x / 5, row, variant + 9) > .9);
    if (y == ridge || y == ridge - 1)
        level = y == ridge ? 4 : 3;
    else if ((y - ridge + 64) % 4 == 3 || (at == 7 && y > ridge))
        level = std::max(0, level - 1);
    if (y >= TILE - 2 || (ends && x >= TILE - 2))
        level = 0;
    else if (ends && x == 0 && y > ridge)
        level++;
    return tone(roof_ramp(w, variant), level);
}

void chimney(Sprite& s, const Walls& w, int x, int y) {
    s.part(w.ramp, 3, text("r:{},{},8,11", x, y)).tone(4, text("r:{},{},3,11", x, y)).tone(2, text("r:{},{},2,11", x + 6, y)).tone(1, text("k:{},{} {},{}", x, y + 6, x + 7, y + 6));
    s.part(w.ramp, 4, text("r:{},{},10,3", x - 1, y - 2)).tone(0, text("r:{},{},6,1.4", x + 1, y - 2));
}

// Rafters where the tiles have slid away.
void hole(Sprite& s, int x, int y) {
    s.part("ink", 0, text("{},{} {},{} {},{} {},{} {},{}", x, y + 3, x + 4, y, x + 13, y + 1, x + 15, y + 7, x + 5, y + 9), 0);
    for (int i = 2; i < 14; i += 4)
        s.part("wood", 2, text("k:{},{} {},{}", x + i, y + 1, x + i - 1, y + 8), 0);
}

}

void roofs_top(Sprite& s, const Walls& w, int mask, int variant) {
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            if (!covered(x, y))
                continue;
            s.set(x, y, shingle(w, x, y, variant));
            int dx = x < 16 ? 16 - x : x - 15, dy = y < 16 ? 16 - y : y - 15;
            bool side = !covered(x < 16 ? 16 : 15, y), back = y >= 16 && !covered(x, 15);
            if ((side && dx < 4) || (back && dy < 3))
                s.set(x, y, tone("wood", (side && dx == 1) || (back && dy == 1) ? 1 : x < 16 ? 2 : 3));       // the boards along the verge
        }
    if (mask != 15)
        return;
    if (variant == 2 || variant == 7)
        chimney(s, w, variant == 2 ? 5 : 19, 3);
    if (variant == 4 || variant == 9)
        hole(s, variant == 4 ? 11 : 4, 15);
    if (variant == 5)
        stamp(s, 4, 20, w.growth, "..ee..ee. .deeddee. dddcddcdd .cc..ccc.");
    if (variant == 6) {         // a window in the slope
        s.part(w.ramp, 3, "p:10,26 10,17 16,12 22,17 22,26").tone(4, "p:10,26 10,17 16,12 16,26");
        s.part("ink", 0, "r:13,18,6,7", 0).tone(1, "r:13,18,2,7");
    }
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
