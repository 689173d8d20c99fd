// Tiles for ground that the tide covers and uncovers. The game cuts these atlases into quarter tiles of 16 px.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

constexpr int Q = 16;

// A quarter of a cell of water, drawn as the upper left one. `edge` tells on which sides the shore is.
enum Edge { FULL, TOP, LEFT, OUTER, INNER };

void water_quarter(Picture& p, int x0, int y0, int row, Edge edge, int frame) {
    for (int y = 0; y < Q; y++)
        for (int x = 0; x < Q; x++) {
            double sway = 1.2 * std::sin((frame / 3.0 + (edge == LEFT ? y : x) / 16.0) * 2 * M_PI);
            double from_top = y - 3 - sway, from_left = x - 3 - sway;
            double depth = 99;
            if (edge == TOP)
                depth = from_top;
            if (edge == LEFT)
                depth = from_left;
            if (edge == OUTER)
                depth = from_top > 8 || from_left > 8 ? std::min(from_top, from_left) : 8 - std::hypot(8 - from_left, 8 - from_top);
            if (edge == INNER)
                depth = std::hypot(x + 1, y + 1) - 5 - sway;
            if (depth < 0)
                continue;
            int level = row == 0 ? 1 : 2;           // the game adds the waves
            if (depth < 1.6)
                level = 5;
            else if (depth < 2.8)
                level = row == 0 ? 3 : 4;
            else if (depth < 5 && (x + y + frame * 2) % 6 == 0)
                level = 4;
            Colour c = tone("sea", level).colour();
            c.a = row == 0 ? 235 : depth < 2 ? 210 : 150;
            p.set(x0 + x, y0 + y, c);
        }
}

Picture tide_water() {
    Picture p(13 * Q, 3 * Q);
    p.put(Picture(13 * Q, Q, {16, 26, 42, 100}), 0, 2 * Q);  // damp ground; the game adds an irregular edge and puddles
    for (int row = 0; row < 2; row++) {
        water_quarter(p, 0, row * Q, row, FULL, 0);
        for (auto [edge, column] : {std::pair(TOP, 1), std::pair(LEFT, 4), std::pair(OUTER, 7), std::pair(INNER, 10)})
            for (int frame = 0; frame < 3; frame++)
                water_quarter(p, (column + frame) * Q, row * Q, row, edge, frame);
    }
    return p;
}

// Planks of a walkway from north to south: afloat, or sunk in the mud.
Picture pontoon() {
    Sprite s(64, 32);
    for (int sunk : {0, 1})
        for (int i = 0; i < 5; i++) {
            int x = sunk * 32, y = i * 6 + 1 + (sunk && i % 2);
            s.part("wood", 3 - sunk, text("r:{},{},{},5", x + 2 + (i * 3) % 3, y, 28 - (i * 5) % 3), 0).tone(4 - sunk, text("r:{},{},26,1", x + 2, y)).tone(2 - sunk, text("r:{},{},30,1", x + 1, y + 4)).tone(1, text("d:{},{} {},{}", x + 5, y + 2, x + 26, y + 2));
        }
    s.part("leath", 3, "r:6,0,1.4,32|r:25,0,1.4,32", 0);
    for (int i = 0; i < 40; i++) {
        int x = 32 + (i * 13) % 31, y = (i * 7) % 32;
        s.set(x, y, tone("mud", 2 + i % 2));
        s.set(std::min(63, x + 1), y, tone("mud", 2));
    }
    return s;
}

Picture current() {
    Picture p(48, 32);
    for (int down : {0, 1})
        for (int frame = 0; frame < 3; frame++)
            for (int k = 0; k < 3; k++) {
                int across = 2 + k * 5, along = (k * 6 + frame * 16 / 3) % 16;
                for (int i = 0; i < 7; i++)
                    for (int w = 0; w < 2; w++) {
                        int a = (along + i) % 16, b = across + w + (i > 4 ? 0 : 0);
                        Colour c = tone("sea", i > 4 ? 5 : 4).colour();
                        c.a = uint8_t(w ? 70 : 60 + i * 24);
                        p.set(frame * 16 + (down ? b : a), down * 16 + (down ? a : b), c);
                    }
            }
    return p;
}

}

PICTURE("assets/tiles/shared/tide_water.png", 208, 48) { return tide_water(); }
PICTURE("assets/tiles/shared/pontoon.png", 64, 32) { return pontoon(); }
PICTURE("assets/tiles/shared/current.png", 48, 32) { return current(); }
