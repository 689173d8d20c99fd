// The name of the game, in letters that seem to be cut from glowing coal.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"

using namespace painter;

namespace {

// A letter, made of strokes as if cut into stone: each begins with a slanted edge and ends in a point or a foot. The
// letter's square is 100 wide.
struct Letter {
    double x, y, scale;
    std::vector<const char*> strokes;
};

const std::vector<Letter> NAME = {
    {12, 12, .86, {       // 永 without its first stroke
        "24,26! 31,29 46,27 50,21! 63,29! 60,42 60,78 58,92! 50,99! 32,85! 45,86 48,78! 48,36! 30,39",
        "4,45! 13,48 30,45 35,39! 46,47! 40,60 26,77 -1,92! 17,73 28,56! 13,57",
        "86,21! 98,32! 84,43 61,55! 75,41",
        "59,46! 68,58 82,71 103,80! 93,87 86,98! 74,85 64,70",
    }},
    {104, 12, .86, {       // 夜
        "41,0! 53,1 62,8 59,17! 49,14",
        "1,21! 10,24 50,20 84,17 89,10! 101,21! 90,25 50,28 10,33",
        "26,30! 39,35! 30,49 18,61 0,70! 15,51",
        "17,55! 28,53! 27,70 28,90 22,99! 17,92",
        "53,28! 64,33! 56,47 46,59 31,69! 45,50",
        "56,39! 70,38 77,32! 90,41! 80,62 60,84 26,101! 51,79 66,60 74,47! 57,49",
        "48,53! 58,56 63,62 61,69! 53,64",
        "45,67! 58,75 76,83 102,86! 93,92 86,101! 70,93 54,83",
    }},
    {196, 12, .86, {       // 魔
        "49,-1! 58,0 65,6 62,12! 54,9",
        "9,15! 18,17 55,14 85,12 90,5! 101,14! 90,17 55,20 18,23",
        "11,16! 21,19! 19,50 13,78 -3,101! 7,70",
        "23,29! 38,28 47,23! 54,29! 40,33 25,35",
        "34,20! 41,22! 40,36 40,46 37,50! 34,46",
        "34,31! 39,35! 30,43 19,50! 27,40",
        "40,33! 46,37 52,42 49,47! 43,41",
        "57,28! 74,26 88,21! 96,28! 76,31 59,34",
        "71,19! 78,21! 77,36 77,46 74,50! 71,46",
        "71,30! 76,34! 67,42 55,48! 64,39",
        "77,32! 84,38 99,43! 92,49! 83,42",
        "56,45! 63,48! 58,53 48,58! 53,51",
        "32,56! 38,58! 38,70 38,77 35,81! 32,77",
        "32,56! 50,56 74,54 78,49! 86,57! 82,70 80,79! 75,77! 76,61! 38,62",
        "p:38,65.4 76,64.4 76,68.4 38,69.4",
        "p:36,73.6 76,72.4 79,76.4 36,78",
        "54,57! 60,57! 60,74 50,89 17,101! 42,86 53,74",
        "62,76! 68,76! 67,88 72,92 88,91 92,79! 100,93! 91,99 70,99 62,93",
        "74,78! 79,79! 77,85! 83,83! 83,87! 71,90!",
        "85,78! 90,83 91,87! 87,88!",
    }},
    {288, 12, .86, {       // 君
        "19,9! 27,12 40,11 67,8 71,1! 84,11! 80,30 78,42! 69,44! 70,17! 28,20",
        "-1,29! 8,31 50,27 86,24 91,17! 103,27! 92,31 50,35 8,40",
        "20,46! 28,48 46,46 74,43! 78,50! 50,53 28,56",
        "41,11! 53,14! 50,40 34,66 -2,90! 24,62 39,38",
        "34,62! 43,64! 43,92 39,100! 34,93",
        "34,62! 60,61 80,59 84,53! 96,63! 90,80 88,94! 79,97! 82,69! 43,71",
        "p:42,85 82,84 82,92 42,93",
    }},
};
// The first stroke of 永, which burns.
constexpr const char* EMBER = "41,1! 54,2 64,11 60,21! 49,17";

constexpr int NAME_W = 392, NAME_H = 112, FINE = 4;

// The height of the letters above their ground, in subpixels. Each stroke has a ridge along its middle; where strokes
// cross, the higher one is visible.
class Relief {
public:
    Relief() : _high(size_t(NAME_W * FINE) * NAME_H * FINE) {
        for (const Letter& letter : NAME)
            for (const char* stroke : letter.strokes)
                _raise(draw_shapes(NAME_W * FINE, NAME_H * FINE, stroke, Turn(0, 0, 0, letter.x * FINE, letter.y * FINE, letter.scale * FINE)));
    }
    double at(int x, int y) const { return x >= 0 && y >= 0 && x < NAME_W * FINE && y < NAME_H * FINE ? _high[size_t(y) * NAME_W * FINE + x] : 0; }

private:
    void _raise(const Mask& stroke) {
        std::vector<float> far(_high.size());
        auto index = [](int x, int y) { return size_t(y) * NAME_W * FINE + x; };
        constexpr float SIDE = 1, CORNER = 1.414f;
        for (int y = 1; y < NAME_H * FINE - 1; y++)
            for (int x = 1; x < NAME_W * FINE - 1; x++)
                if (stroke.at(x, y))
                    far[index(x, y)] = std::min({far[index(x - 1, y)] + SIDE, far[index(x, y - 1)] + SIDE, far[index(x - 1, y - 1)] + CORNER, far[index(x + 1, y - 1)] + CORNER});
        for (int y = NAME_H * FINE - 2; y > 0; y--)
            for (int x = NAME_W * FINE - 2; x > 0; x--)
                if (stroke.at(x, y)) {
                    float& own = far[index(x, y)];
                    own = std::min({own, far[index(x + 1, y)] + SIDE, far[index(x, y + 1)] + SIDE, far[index(x + 1, y + 1)] + CORNER, far[index(x - 1, y + 1)] + CORNER});
                    _high[index(x, y)] = std::max(_high[index(x, y)], own);
                }
    }
    std::vector<float> _high;
};

// Returns how strongly the coals shine through a fine crack at x, y.
double crack(int x, int y) {
    double u = x + (hills(x / 5.0, y / 5.0, 256, 3) - .5) * 7, v = y + (hills(x / 5.0, y / 5.0, 256, 4) - .5) * 7;
    double line = std::abs(hills(u / 13, v / 13, 256, 5) - .5), where = hills(x / 26.0, y / 20.0, 256, 6);
    return std::max(0.0, 1 - line / .04) * std::clamp((where - .34) * 4, 0.0, 1.0);
}

Sprite letters() {
    Relief relief;
    Sprite s(NAME_W, NAME_H);
    for (int y = 0; y < NAME_H; y++)
        for (int x = 0; x < NAME_W; x++) {
            int inside = 0;
            double light = 0;
            for (int j = 0; j < FINE; j++)
                for (int i = 0; i < FINE; i++) {
                    int u = x * FINE + i, v = y * FINE + j;
                    if (relief.at(u, v) <= 0)
                        continue;
                    inside++;
                    double dx = (relief.at(u + 2, v) - relief.at(u - 2, v)) / 4, dy = (relief.at(u, v + 2) - relief.at(u, v - 2)) / 4;
                    light += (.5 * dx + .62 * dy + .6) / std::sqrt(dx * dx + dy * dy + 1);
                }
            if (inside < FINE * FINE / 2)
                continue;
            double worn = hills(x / 3.0, y / 3.0, 256, 7) * .6 + hills(x / 9.0, y / 6.0, 256, 8) * .4;
            int level = int(1.2 + light / inside * 3.7 + (worn - .5) * 1.3 - (y - 60) * .006);
            s.set(x, y, tone("red", std::clamp(crack(x, y) > .3 ? level - 2 : level, 1, 5)));
        }
    // The upper edges are the brightest.
    Sprite edged = s;
    for (int y = 1; y < NAME_H; y++)
        for (int x = 1; x < NAME_W; x++)
            if (!s.get(x, y).clear() && s.get(x, y - 1).clear() && s.get(x, y).level >= 4 && grain(x / 3, y, 9) > .25)
                edged.set(x, y, tone("red", 5));
    edged.turn(0, 0, 0, NAME[0].x, NAME[0].y, NAME[0].scale);
    edged.part("fire", 3, EMBER, 0).tone(4, "44,4! 54,4 60,12 57,17! 50,13").tone(5, "47,5! 53,6 57,12! 51,11").tone(2, "58,8! 64,11 60,21! 55,20 60,15");
    return edged;
}

}

PICTURE("assets/ui/title_name.png", 392, 112) {
    Sprite s = letters();
    Picture p(NAME_W, NAME_H);
    for (int y = 0; y < NAME_H; y++)
        for (int x = 0; x < NAME_W; x++) {
            bool near = false;
            for (int j = -3; j <= 2 && !near; j++)
                for (int i = -2; i <= 2; i++)
                    near |= std::abs(i) + std::abs(j) < 5 && !s.get(x + i, y + j).clear();
            if (near)
                p.set(x, y, {9, 4, 10, 255});
        }
    p.put(Picture(s), 0, 0);
    return p;
}

// The glowing layer, which the game brightens with the wind: the cracks and a soft light around them.
PICTURE("assets/ui/title_name_coals.png", 392, 112) {
    Sprite s = letters();
    Picture p(NAME_W, NAME_H);
    for (int y = 0; y < NAME_H; y++)
        for (int x = 0; x < NAME_W; x++) {
            if (s.get(x, y).clear())
                continue;
            double k = crack(x, y), warm = 0;
            for (int j = -3; j <= 3; j++)
                for (int i = -3; i <= 3; i++)
                    warm += crack(x + i, y + j) / (1 + i * i + j * j);
            Colour c = k > .3 ? tone("fire", k > .7 ? 4 : 3).colour() : tone("fire", 2).colour();
            c.a = uint8_t(255 * std::min(1.0, k > .3 ? 1 : warm * .3));
            p.set(x, y, c);
        }
    return p;
}
