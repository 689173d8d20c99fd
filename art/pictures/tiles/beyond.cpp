// Places beyond the edge of outdoor lands that players see but can't reach: a glade with a lost cart, an island, a
// path that leads away. Each is a piece of the land's ground between its trees, rocks or water, with one of its props
// on it. Halls and caves are surrounded by rock only.

#include <algorithm>
#include <cmath>
#include <functional>

#include "art/pictures/tiles/props.h"

namespace land {
namespace {

enum class Behind { TREES, FIRS, ROCK, WATER };

Behind round_of(const Land& l) {
    switch (l.walls.wall) {
    case Wall::FIRS: return Behind::FIRS;
    case Wall::CLIFF: return l.walls.beyond ? Behind::TREES : Behind::ROCK;
    case Wall::WATER: return Behind::WATER;
    case Wall::PALISADE: return l.snow ? Behind::FIRS : Behind::TREES;
    default: return Behind::TREES;
    }
}

// A piece of open ground between two lines, with what grows along them.
class Cut {
public:
    std::function<double(double x)> top, bottom;       // px; no ground where `top` is below `bottom`
    std::function<double(double x)> gone = [](double) { return 0.0; };     // 0: fully visible, 1: dark

    Cut(const Land& l, int width, int height, int seed) : _land(l), _round(round_of(l)), _back(width, height), _front(width, height), _seed(seed) {
        for (int i = 0; i < 4; i++)
            _ground.push_back(ground_tile(l.a, i));
    }

    // Paints the ground and the far side. The near side is painted later, because it covers what stands on the
    // ground.
    void paint() {
        for (int x = 0; x < _back.width(); x++) {
            double jag = (hills(x / 5.0, 1, 64, _seed) - .5) * 5;
            int from = int(top(x) + jag), to = int(bottom(x) + jag * .6);
            if (from >= to)
                continue;
            for (int y = from; y <= to; y++) {
                Tone t = _ground[size_t(x / TILE + y / TILE * 2) % 4].get(x % TILE, y % TILE);
                int deep = 1 + (y < from + 7) + (_round != Behind::WATER && y < from + 3);
                _set(_back, x, y, _round == Behind::WATER ? t.darker(y > to - 3 ? 1 : 0) : t.darker(deep));
            }
            _far_side(x, from);
            _near_side(x, to);
        }
        _plant();
    }
    Picture with(const Picture& thing, int x, int foot) const {
        Picture p(_back);
        p.put(thing, x - thing.width() / 2, foot - thing.height());
        p.put(Picture(_front), 0, 0);
        return p;
    }

private:
    const Land& _land;
    Behind _round;
    Sprite _back, _front;
    std::vector<Sprite> _ground;
    int _seed;

    const char* _crown() const { return _land.walls.wall == Wall::THICKET ? _land.walls.top ? _land.walls.top : "leaf" : _land.walls.beyond ? _land.walls.beyond : "leaf"; }
    void _set(Sprite& s, int x, int y, Tone t) {
        double lost = gone(x);
        if (lost < 1 && lost * 1.3 - .3 <= ordered(x, y) * .9 + .05)
            s.set(x, y, t.darker(int(lost * 2.5)));
    }

    // Returns the outermost column with ground on that side, or nothing if the ground fades out there.
    int _first(int side) const {
        int x = side < 0 ? 0 : _back.width() - 1;
        while (x >= 0 && x < _back.width() && top(x) >= bottom(x))
            x -= side;
        return gone(x) > 0 ? side * 999 : x;
    }

    // Returns the share of its full height that the wood has at x.
    double _grown(int x) const {
        double k = std::clamp((std::min(x - _first(-1), _first(1) - x) + .5) / 16, 0.0, 1.0);
        return k * (2 - k);
    }
    int _far_height(int x) const { return int(_grown(x) * (_round == Behind::WATER ? 2 : 17)); }

    void _far_side(int x, int from) {
        int high = _far_height(x);
        for (int i = 1; i <= high; i++) {
            int y = from - i;
            Tone t = tone("ink", 0);
            if (_round == Behind::TREES || _round == Behind::FIRS) {
                int trunk = (x + int(grain(x / 11, 3, _seed) * 4)) % 11;
                if (trunk < 3 && i < high - 2)
                    t = tone(_round == Behind::FIRS ? "tree" : _land.walls.wall == Wall::THICKET ? _land.walls.ramp : "tree", trunk == 0 ? 2 : 1);
            } else if (_round == Behind::WATER) {
                t = tone(_land.walls.ramp, i == 1 ? 1 : 4);
                if (i == 2 && (x + _seed) % 9 > 5)
                    continue;
            } else {
                int slab = int(grain((x + i / 3) / 7, i / 8, _seed) * 2);
                t = tone(_land.walls.ramp, i == high ? 4 : i > high - 3 ? 3 : (x + i / 3) % 7 == 0 ? 0 : 1 + slab);
            }
            _set(_back, x, y, t);
        }
    }
    void _near_side(int x, int to) {
        if (_round == Behind::WATER) {             // the bank, and foam at its foot
            int deep = int(_grown(x) * 8);
            for (int i = 1; i <= deep; i++)
                _set(_back, x, to + i, i < deep - 1 ? tone(_land.walls.earth, i < 2 ? 3 : i < 5 ? 2 : 1) : tone(_land.walls.ramp, i < deep ? 0 : (x + _seed) % 11 < 7 ? 4 : 1));
        } else if (_round == Behind::ROCK) {
            for (int i = 0; i < int(_grown(x) * 5); i++)
                _set(_front, x, to + i - 1, tone(_land.walls.ramp, i == 0 ? 4 : i < 3 ? 3 : i == 3 ? 1 : 0));
        }
    }

    void _plant() {
        if (_round != Behind::TREES && _round != Behind::FIRS)
            return;
        Dice dice(uint64_t(_seed) * 7 + 5);
        double last = 0;                                // larger trees stand farther apart
        for (double x = 4; x < _back.width() - 4; x += dice.real(5, 9)) {
            if (top(x) >= bottom(x) || gone(x) > .8)
                continue;
            double y = top(x) - _far_height(int(x)), low = bottom(x) + 4;
            if (_round == Behind::FIRS) {
                if (x - last > 11)
                    laden_fir(_back, last = x, top(x) + 2, dice.real(24, 36), dice.real(9, 12), int(x));
                fir(_front, x, low + 7, dice.real(13, 19), dice.real(5, 7), int(x) + 1, dice.chance(.5));
            } else {
                _tree(_back, x, y - 1, dice.real(5, 8));
                _tree(_front, x, low + 1, dice.real(5, 8));
            }
        }
    }
    // A treetop like those of the wood.
    void _tree(Sprite& s, double cx, double cy, double r) {
        for (int y = int(cy - r - 1); y <= int(cy + r + 1); y++)
            for (int x = int(cx - r - 1); x <= int(cx + r + 1); x++) {
                double dx = x + .5 - cx, dy = y + .5 - cy, d = std::hypot(dx, dy) + (grain(x / 2, y / 2, 5) - .5) * 2.2;
                if (d > r)
                    continue;
                double lit = -(dx * .7 + dy) / r + (grain(x, y, 9) - .5) * .9;
                int level = lit > .75 ? 4 : lit > .25 ? 3 : lit > -.35 ? 2 : 1;
                if (d > r - 1.1)
                    level = lit > .3 ? 3 : 0;
                _set(s, x, y, tone(_crown(), std::max(0, level - (_land.walls.beyond ? 1 : 0))));
            }
    }
};

Picture pocket(const Land& l, std::string_view name, int seed) {
    Picture thing = paint_prop(name, l);
    double rx = std::max(40.0, thing.width() / 2.0 + 14), ry = std::max(19.0, thing.width() * .2 + 8);
    int w = int(2 * rx) + 22, foot = std::max(thing.height() + 8, int(ry) + 34), h = foot + int(ry) + 18;
    double cx = w / 2.0, cy = foot - 2;
    auto half = [=](double x) {
        double k = std::abs(x - cx) / rx;
        return k >= 1 ? -99.0 : ry * std::sqrt(1 - k * k) + 1;
    };
    Cut cut(l, w, h, seed);
    cut.top = [=](double x) { return cy - half(x); };
    cut.bottom = [=](double x) { return cy + half(x); };
    cut.paint();
    return cut.with(thing, int(cx), foot + 3);
}

// A path that leads away and fades out from left to right.
Picture way(const Land& l, int seed) {
    constexpr int W = 216, H = 84;
    // An abandoned pier.
    if (round_of(l) == Behind::WATER && (l.walls.ramp == std::string_view("water") || l.walls.ramp == std::string_view("sea") || l.walls.ramp == std::string_view("bog"))) {
        Sprite s(W, H);
        auto y_at = [](int i) { return 36 + int(4 * std::sin(i * .5)) + i / 3; };
        for (int i = 0; i < 14; i++)                    // two beams on posts, longer than the boards on them
            for (int side : {-5, 6})
                s.part("tree", 2, text("l:{},{},1.3 {},{},1.3", 6 + i * 12, y_at(i) + side, 18 + i * 12, y_at(i + 1) + side), 0).tone(3, text("k:{},{} {},{}", 6 + i * 12, y_at(i) + side - 1, 18 + i * 12, y_at(i + 1) + side - 1));
        for (int i = 0; i < 17; i++) {
            int x = 6 + i * 12, y = y_at(i);
            if (i % 4 == 3)
                for (int side : {-6, 7})
                    s.part("tree", 2, text("l:{},{},2 {},{},1.9", x + 6, y + side - 9, x + 6, y + side + 8)).tone(4, text("l:{},{},.7 {},{},.7", x + 5.4, y + side - 9, x + 5.4, y + side + 6));
            if (i > 13 || (i > 3 && grain(i, seed, 3) < i / 20.0))
                continue;
            s.part("tree", 3, text("p:{},{} {},{} {},{} {},{}", x - 5, y - 8, x + 5, y - 8 + i % 3, x + 5, y + 9, x - 5, y + 9 + i % 2)).tone(4, text("r:{},{},3,16", x - 5, y - 8)).tone(2, text("k:{},{} {},{}", x + 4, y - 7, x + 4, y + 8));
        }
        return finished(s);
    }
    Cut cut(l, W, H, seed);
    auto middle = [](double x) { return 48 + 7 * std::sin(x * .034 + .6) - x * .03; };
    auto half = [](double x) { return x < 8 ? -99.0 : (11 - x * .026) * std::sqrt(std::min(1.0, (x - 7) / 16)); };
    cut.top = [=](double x) { return middle(x) - half(x); };
    cut.bottom = [=](double x) { return middle(x) + half(x); };
    cut.gone = [](double x) { return std::clamp((x - 70) / (W - 84.0), 0.0, 1.0); };
    cut.paint();
    return cut.with(Picture(1, 1), 0, 0);
}

}

// Paints a place beyond the edge. It is darker than the places players can reach, unless they walk all round it.
Picture paint_beyond(const Beyond& beyond, const Land& l, int seed) {
    Picture p = beyond.thing == std::string_view("way") ? way(l, seed) : beyond.bare ? paint_prop(beyond.thing, l) : pocket(l, beyond.thing, seed);
    const double light = beyond.ringed ? 1 : .74;
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++)
            p.dim(x, y, light, light, light * 1.05);
    return p;
}

// Returns the rock around halls and cellars: layers of stone with cracks, 256 x 256 px, repeatable. It can fill much
// of the screen, so it has little contrast and the same darkness in every land.
Picture paint_rock(const Land& l, int seed) {
    constexpr int SIZE = 256, DARKEST = 0x28;
    const char* ramp = !l.walls.top ? l.walls.ramp : l.walls.top == std::string_view("void") ? "dusk" : l.walls.top;
    int level = 1;
    while (tone(ramp, level).colour().g < DARKEST)
        level++;
    const Colour stone = tone(ramp, level).colour(), lit = tone(ramp, level + 1).colour(), crack = mix(tone(ramp, 0).colour(), stone, .3);
    Dice dice(uint64_t(seed) + 9);
    std::vector<std::pair<int, std::vector<int>>> beds;  // upper edge of each layer, and the positions of its cracks
    for (int y = 0; y < SIZE - 16; y += dice.between(24, 46)) {
        beds.push_back({y, {}});
        for (int x = dice.below(40); x < SIZE - 24; x += dice.between(40, 110))
            beds.back().second.push_back(x);
    }
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            const double dip = 4 * std::sin(x * 2 * M_PI / SIZE) + (hills(x / 16.0, y / 16.0, 16, seed) - .5) * 4;
            const int deep = (y + int(std::floor(dip)) + SIZE) % SIZE;
            const auto bed = std::ranges::find_if(beds.rbegin(), beds.rend(), [&](const auto& one) { return one.first <= deep; });
            const int down = deep - bed->first, leaning = x + down / 5;
            int beside = SIZE, of = 0;                          // px to the right of the nearest crack, and which crack
            for (int at : bed->second)
                if (int far = (leaning - at + SIZE) % SIZE; far < beside) {
                    beside = far;
                    of = at;
                }
            const bool struck = grain(x / 3, y, seed + 2) > .99;
            p.set(x, y, !down || !beside ? crack : struck ? mix(stone, crack, .4) : mix(stone, lit, down == 1 || beside == 1 ? .35 : .16 * grain(of, bed->first, seed)));
        }
    return p;
}

}
