// What one sees of a mountain away from its edge: one picture of 256 x 256 that repeats, since no crag is as
// small as a tile.

#include <algorithm>
#include <cmath>
#include <numeric>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

constexpr int SIZE = 256;

class Around {                                          // a sprite without an edge
public:
    Sprite s{SIZE, SIZE};
    void set(int x, int y, Tone t) { s.set((x % SIZE + SIZE) % SIZE, (y % SIZE + SIZE) % SIZE, t); }
    void put(const Sprite& piece, int x, int y) {
        for (int j = 0; j < piece.height(); j++)
            for (int i = 0; i < piece.width(); i++)
                if (Tone t = piece.get(i, j); !t.clear())
                    set(x + i, y + j, t);
    }
};

// A crag that stands out of the snow: lit on its left, with a cap on every ledge.
Sprite crag(const char* rock, int wide, int high, Dice& dice) {
    Sprite s(wide + 4, high + 4);
    double top = wide * dice.real(.3, .6), low = high + 2, left = dice.real(.3, .6) * high, right = dice.real(.35, .7) * high;
    std::string all = text("p:2,{} {},{} {},2 {},{} {},{} {},{}", low, wide * .12, left, top, wide * .82, right, wide + 1, low, wide * .5, low + 1);
    Part body = s.part(rock, 1, all, 0);
    body.tone(2, text("p:2,{} {},{} {},2 {},{} {},{}", low, wide * .12, left, top, top + wide * .07, high * .5, top - wide * .1, low));
    body.tone(0, text("k:{},{} {},{} {},{}", top + wide * .05, high * .3, top + wide * .16, high * .55, top + wide * .1, high * .8));
    for (int i = dice.between(1, 2); i > 0; i--) {      // where the snow finds a hold
        double y = high * (.3 + .24 * i) + dice.real(-1, 1), x = top - wide * (.06 + .1 * i), far = wide * dice.real(.08, .16);
        body.tone(2, text("p:{},{} {},{} {},{} {},{}", x - far, y + 1.6, x, y - .6, x + far * .6, y + .8, x - far * .2, y + 3), "snow");
    }
    body.tone(3, text("p:{},2 {},{} {},{} {},{} {},{}", top, top - wide * .17, high * .34, top - wide * .05, high * .25, top + wide * .02, high * .33, top + wide * .1, high * .22), "snow");
    return s;
}

// Snow in long soft backs, crags that come out of it, and the last firs.
Sprite mountain(const Walls& w) {
    Around all;
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            auto high = [](double a, double b) { return 20 * hills(a / 64, b / 32, 8, 21) + 8 * hills(a / 32, b / 16, 16, 22); };
            double slope = high(x + 2, y + 2) - high(x - 2, y - 2);
            all.set(x, y, tone("snow", std::clamp(int(1.5 + slope * .3 + (ordered(x, y) - .5) * .6), 0, 2)));
        }
    Dice dice(31);
    for (int row = 0; row < SIZE; row += 6)             // from back to front
        for (int x = dice.below(30); x < SIZE; x += dice.between(14, 80)) {
            double place = hills(x / 64.0, row / 64.0, 4, 25);
            if (place > .56) {
                double tall = dice.real(10, 24);
                Sprite tree(24, int(tall) + 2);
                fir(tree, 12, tall + 1, tall, tall * .36, x + row, true);
                all.put(tree, x - 12, row - int(tall));
            } else if (place < .46 && dice.chance(.6)) {
                int high = dice.between(10, 34);
                all.put(crag(w.ramp, int(high * dice.real(1.1, 1.9)), high, dice), x, row - high);
            }
        }
    return all.s;
}

}

bool has_heights(const Land& l) { return l.walls.wall == Wall::CLIFF && l.snow; }

Picture paint_heights(const Land& l) { return mountain(l.walls); }

}
