// What one sees of a town's roofs or of a mountain away from its edge: one picture of 256 x 256
// that repeats, since no two roofs are as large as a tile.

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

// --- roofs

enum class Roof { ACROSS, GABLE, HIPPED, FALLEN };

// One house, seen from the south and above: its roof, and below the eaves a strip of its front.
Sprite house(const Walls& w, int wide, int high, Roof roof, const char* ramp, bool works, Dice& dice) {
    Sprite s(wide, high);
    const int front = dice.between(6, 9), eaves = high - front, seed = int(dice.next() % 1000);
    const bool home = !works && seed % 3 == 0;          // somebody left a light in the window
    const int ridge = eaves * 2 / 5, half = wide / 2, rise = std::min(half * 3 / 5, eaves / 2);
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            int side = std::abs(x - half), slant = rise * (half - std::min(side, half)) / half;     // px that the roof stands higher here
            int top = roof == Roof::GABLE ? rise - slant : 0, low = roof == Roof::GABLE ? eaves - slant : eaves;
            if (y < top)
                continue;
            if (y >= low) {                             // the front, in the shadow of the eaves
                bool beam = (x + seed) % 13 == 0 || y == eaves + 3, window = (x + seed) % 13 > 4 && (x + seed) % 13 < 9 && y > eaves && y < high - 2;
                s.set(x, y, window ? (works ? tone("lava", grain(x / 13, y, seed) > .4 ? 3 : 2) : home && (x + seed) / 13 % 3 == 1 ? tone("fire", 4) : tone("ink", 0)) : beam ? tone("wood", 1) : tone(w.ramp, y < low + 2 ? 0 : 1));
                continue;
            }
            int level, row, at;
            bool left_slope = roof == Roof::GABLE ? x < half : roof == Roof::HIPPED && x < ridge && x < y && x < eaves - y + ridge;
            bool right_slope = roof == Roof::GABLE ? x >= half : roof == Roof::HIPPED && wide - 1 - x < ridge && wide - 1 - x < y && wide - 1 - x < eaves - y + ridge;
            if (left_slope || right_slope) {
                row = side / 4, at = (y - top + row % 2 * 3) % 6;
                level = left_slope ? 3 : 1;
                if (side % 4 == 0 || at == 5)
                    level--;
            } else {
                row = (y - ridge + 64) / 4, at = (x + row % 2 * 4) % 8;
                level = y < ridge ? 1 : 2;
                if ((y - ridge + 64) % 4 == 3 || (at == 7 && y > ridge))
                    level--;
                if (y == ridge)
                    level = 4;
            }
            if (roof == Roof::GABLE && side < 1)
                level = 4;
            level += (grain((x + row * 3) / 7, row, seed) > .86) - (grain(x / 6, row, seed + 1) > .84);
            if (y == low - 1)
                level = 0;
            else if (x == 0 || y == top)
                level = std::min(level + 1, 4);
            else if (x == wide - 1)
                level = 0;
            bool moss = hills(x / 9.0, y / 7.0, 64, seed + 2) > .74;
            s.set(x, y, tone(moss ? w.growth : ramp, std::clamp(level - moss, 0, 5)));
        }
    if (roof == Roof::FALLEN) {                         // the rafters stand over a black room
        int x0 = wide / 5, x1 = wide * 4 / 5, y0 = ridge + 2, y1 = eaves - 4;
        for (int y = y0; y < y1; y++)
            for (int x = x0 + int(grain(y / 2, 1, seed) * 6); x < x1 - int(grain(y / 2, 2, seed) * 7); x++)
                s.set(x, y, (x - x0) % 7 < 2 ? tone("wood", (x - x0) % 7 ? 1 : 2) : tone("ink", y < y0 + 3 ? 0 : 1));
    } else if (dice.chance(.6)) {
        int x = dice.between(4, std::max(5, wide - 13)), y = std::max(1, ridge - 9);
        s.part(w.ramp, 2, text("r:{},{},7,11", x, y)).tone(3, text("r:{},{},2,11", x, y)).tone(1, text("r:{},{},2,11", x + 5, y));
        s.part(w.ramp, 3, text("r:{},{},9,2", x - 1, y - 1), 0).tone(works ? 3 : 0, text("r:{},{},5,1", x + 1, y - 1), works ? "lava" : std::string_view());
    }
    if (roof == Roof::ACROSS && wide > 44 && dice.chance(.7)) {         // a window under a small roof of its own
        int x = dice.between(8, wide - 24), y = ridge + 5;
        s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{} {},{}", x, y + 6, x + 6, y, x + 12, y + 6, x + 12, y + 8, x, y + 8)).tone(1, text("p:{},{} {},{} {},{}", x + 7, y, x + 13, y + 7, x + 7, y + 7));
        s.part(home ? "fire" : "ink", home ? 4 : 0, text("r:{},{},6,5", x + 3, y + 6), 0);
        if (home)
            s.part("wood", 1, text("r:{},{},1,5", x + 5.5, y + 6), 0);
    }
    return s;
}

// `lanes` is what lies between them: the flood, or slag that still runs.
Sprite roofs(const Walls& w, const char* lanes) {
    const bool works = std::string_view(lanes) == "lava";
    Around all;
    Dice dice(41);
    const char* main = w.top ? w.top : "slate";
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++)
            all.set(x, y, tone(lanes, hills(x / 8.0, y / 4.0, 64, 7) > (works ? .76 : .62) ? 2 : 1));
    int y = 0;
    for (int high : {54, 46, 60, 44, 52}) {
        int from = dice.below(60), x = from;
        while (x < from + SIZE) {
            int rest = from + SIZE - x, wide = rest < 96 ? rest : dice.between(36, 74);
            if (rest >= 96 && rest - wide < 36)
                wide = rest / 2;
            if (rest < 96 && rest > 74)
                wide = rest / 2;
            const char* ramp = dice.chance(.16) ? (works ? "rust" : "tiles") : main;
            Roof roof = dice.chance(.14) ? Roof::FALLEN : wide < 50 && dice.chance(.6) ? Roof::GABLE : dice.chance(.3) ? Roof::HIPPED : Roof::ACROSS;
            int gap = dice.chance(.6) ? 4 : 1, set_back = dice.between(0, 5);
            all.put(house(w, wide - gap, high - 3 - set_back, roof, ramp, works, dice), x, y + set_back);
            x += wide;
        }
        y += high;
    }
    return all.s;
}

// --- a mountain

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

bool has_heights(const Land& l) { return l.lanes || l.walls.wall == Wall::HOUSES || (l.walls.wall == Wall::CLIFF && l.snow); }

Picture paint_heights(const Land& l) {
    return l.lanes || l.walls.wall == Wall::HOUSES ? roofs(l.walls, l.lanes ? l.lanes : "water") : mountain(l.walls);
}

}
