#include "art/pictures/tiles/props.h"

namespace land {
namespace {

constexpr int OUTFALL_W = 208, OUTFALL_H = 124;
constexpr double OUTFALL_X = OUTFALL_W / 2.0, OUTFALL_Y = OUTFALL_H / 2.0;

// A chain whose links lie flat and on edge in turn.
void chain(Sprite& s, double from_x, double from_y, double to_x, double to_y) {
    constexpr double STEP = 7.4;
    const double far = std::hypot(to_x - from_x, to_y - from_y), turn = std::atan2(to_y - from_y, to_x - from_x) * 180 / M_PI;
    const int links = int(far / STEP);
    for (int i = 0; i <= links; i++) {
        const double x = from_x + (to_x - from_x) * i / links, y = from_y + (to_y - from_y) * i / links;
        if (i % 2)
            s.form("bronze", 3, text("e:{},{},5.6,1.9,{}", x, y, turn), 2);
        else
            s.form("bronze", 4, text("e:{},{},6,3.9,{}|-e:{},{},3,1.2,{}", x, y, turn, x, y, turn), 2);
    }
}

}

// The drain of a whole quarter, covered by a locked lid.
PROP(outfall) {
    Sprite s(OUTFALL_W, OUTFALL_H);
    const char* stone = stone_of(land);
    for (int y = 0; y < OUTFALL_H; y++)
        for (int x = 0; x < OUTFALL_W; x++) {
            const double dx = (x + .5 - OUTFALL_X) / (OUTFALL_X - 2), dy = (y + .5 - OUTFALL_Y) / (OUTFALL_Y - 2), r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / M_PI + 1, lit = -dx - dy;  // turn: 0 to 2
            if (r > 1)
                continue;
            // Distance in px from the nearest of `many` rays.
            auto from = [&](int many) { const double at = turn / 2 * many; return std::abs(at - std::round(at)) / many * 2 * M_PI * r; };
            Tone t;
            if (r > .84)                                            // the kerb
                t = tone(stone, from(26) < .012 || r > .985 || r < .855 ? 1 : 3 + (r < .89 && lit < 0) + (grain(int(turn * 13), 3, 5) > .66) - (r > .965));
            else if (r > .805)
                t = tone("void", 0);
            else if (r > .63 && r < .755 && from(20) < .066)        // slots through which the water is visible
                t = dy > 0 && r > .725 ? tone("iron", 1) : dy < 0 && r > .72 ? tone("void", 0) : tone("cold", hills(x / 5.0, y / 3.0, 64, 4) > .55 ? 3 : 2);
            else if (r > .785)
                t = tone("iron", lit > .3 ? 4 : lit > -.5 ? 3 : 2);
            else if (std::abs(r - .59) < .012)
                t = tone("iron", lit > 0 ? 1 : 3);
            else {                                                  // studs against slipping
                const int u = (x + 2 * y) % 16, v = (x - 2 * y + 640) % 16;
                const bool stud = r < .56 && u > 3 && u < 11 && v > 3 && v < 11;
                t = tone("iron", stud && (u < 6 || v > 8) ? 3 : 2 - (r < .56 && !stud && hills(x / 13.0, y / 9.0, 64, 6) > .5));
            }
            s.set(x, y, t);
        }
    for (double side : {-1.0, 1.0})
        for (double up : {-1.0, 1.0}) {
            const double x = OUTFALL_X + side * 78, y = OUTFALL_Y + up * 33;
            chain(s, x, y, OUTFALL_X + side * 15, OUTFALL_Y + up * 5);
            s.form("iron", 4, text("e:{},{},7,5|-e:{},{},3.4,2", x, y, x, y), 3);
        }
    s.form("iron", 4, text("l:{},62,2.8 {},48,2.8 {},42,2.8 {},42,2.8 {},48,2.8 {},62,2.8", OUTFALL_X - 12, OUTFALL_X - 12, OUTFALL_X - 6, OUTFALL_X + 6, OUTFALL_X + 12, OUTFALL_X + 12), 3);
    s.form("bronze", 4, text("{},57! {},57! {},74 {},86 {},86 {},74", OUTFALL_X - 20, OUTFALL_X + 20, OUTFALL_X + 20, OUTFALL_X + 11, OUTFALL_X - 11, OUTFALL_X - 20), 6, 2);
    s.part("bronze", 5, text("k:{},58 {},58", OUTFALL_X - 18, OUTFALL_X + 16), 0);
    s.part("ink", 0, text("e:{},68,3.4,3.2|p:{},69 {},69 {},79 {},79", OUTFALL_X, OUTFALL_X - 1.4, OUTFALL_X + 1.4, OUTFALL_X + 3, OUTFALL_X - 3), 0);
    for (double x : {OUTFALL_X - 15, OUTFALL_X + 15})
        s.part("bronze", 2, text("e:{},62,1.6,1.6", x), 0);
    for (auto [x, y] : {std::pair(38, 60), std::pair(150, 62)}) {                          // paper boats
        s.part("bone", 4, text("p:{},{} {},{} {},{} {},{}", x, y, x + 14, y, x + 11, y + 6, x + 3, y + 6)).tone(2, text("r:{},{},9,2", x + 3, y + 4));
        s.part("bone", 5, text("p:{},{} {},{} {},{}", x + 7, y - 8, x + 12, y, x + 2, y), 0).tone(3, text("p:{},{} {},{} {},{}", x + 7, y - 8, x + 12, y, x + 7, y));
    }
    return s;
}

}
