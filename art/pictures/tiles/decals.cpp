// Decals that lie flat on the ground: large, low-contrast ones that hide the repetition of tiles, and small ones that
// tell about the place.

#include <algorithm>
#include <cmath>
#include <map>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

struct Brush {
    const Land& land;
    Dice dice;
};

using PaintDecal = Picture (*)(Brush&);

// A wide area in another tone of the ground, with a ragged edge.
Picture blotch(Brush& b, std::string_view ramp, int low, int high, int w, int h, double density) {
    Picture p(w, h);
    int seed = b.dice.below(999);
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            double dx = (x + .5 - w / 2.0) / (w / 2.0), dy = (y + .5 - h / 2.0) / (h / 2.0), d = std::sqrt(dx * dx + dy * dy);
            double n = hills(x / 6.0, y / 4.0, 64, seed);
            if (d + (n - .5) * .9 > .8 || grain(x / 2, y, seed) > density * (1.3 - d))
                continue;
            p.set(x, y, tone(ramp, n > .55 ? high : low).colour());
        }
    return p;
}

// Snow left by the wind: bright on the side that faces the light, blue at the front edge.
Picture snow_left(Brush& b) {
    constexpr int W = 46, H = 22;
    const bool on_snow = b.land.a.floor == Floor::SNOW;  // on snow, little more than its upper side is visible
    const char* ramp = on_snow ? b.land.a.ramp : "snow";
    int seed = b.dice.below(999);
    auto lies = [seed](int x, int y) {
        double dx = (x + .5) / W * 2 - 1, dy = (y + .5) / H * 2 - 1;
        return std::hypot(dx, dy) * 1.15 + (hills(x / 8.0, y / 4.0, 64, seed) - .5) * .8 < .6;
    };
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (lies(x, y))
                p.set(x, y, tone(ramp, !lies(x, y + 1) ? 1 + on_snow : !lies(x, y + 2) ? 2 + on_snow : !on_snow && (!lies(x, y - 1) || !lies(x - 1, y)) ? 4 : 3).colour());
    return p;
}

Picture scatter(Brush& b, int w, int h, int count, std::string_view ramp, const std::vector<const char*>& shapes) {
    Sprite s(w, h);
    for (int i = 0; i < count; i++) {
        double r = std::sqrt(b.dice.real()), turn = b.dice.real(0, 6.28);
        stamp(s, int(w / 2 - 3 + r * std::cos(turn) * (w / 2 - 4)), int(h / 2 - 2 + r * std::sin(turn) * (h / 2 - 3)), ramp, b.dice.pick(shapes));
    }
    return s;
}

// Dust or a trodden area, through which the ground shows.
Picture thin(Brush& b, std::string_view ramp, int level, uint8_t most) {
    constexpr int W = 58, H = 34, STEPS = 3;
    Picture p(W, H);
    int seed = b.dice.below(999);
    Colour c = tone(ramp, level).colour();
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double out = std::hypot((x + .5) * 2 / W - 1, (y + .5) * 2 / H - 1) + (hills(x / 7.0, y / 5.0, 64, seed) - .5) * .9;
            double full = std::floor(std::clamp((.82 - out) * 2.4, 0.0, 1.0) * STEPS + ordered(x, y)) / STEPS;
            if (full > 0)
                p.set(x, y, {c.r, c.g, c.b, uint8_t(std::min(1.0, full) * most)});
        }
    return p;
}

const std::map<std::string_view, PaintDecal> DECALS = {
    {"dirt",    [](Brush& b) { return thin(b, b.land.a.ramp, b.land.a.level - 2, 110); }},
    {"worn",    [](Brush& b) { return thin(b, b.land.a.ramp, b.land.a.level + 1, 80); }},
    {"mud",     [](Brush& b) { return thin(b, "mud", 2, 150); }},
    {"moss",    [](Brush& b) { return thin(b, b.land.a.growth, 3, 120); }},
    {"snow",    snow_left},
    {"ash",     [](Brush& b) { return thin(b, "cinder", 3, 80); }},
    {"blood",   [](Brush& b) { return blotch(b, "red", 0, 1, 26, 14, .95); }},
    {"grass",   [](Brush& b) { return scatter(b, 44, 26, 16, b.land.a.growth, {"..e.... .d.e.d. .de.de. ..dded. ..ccc..", ".e..e .d.ed ..dd. ..cc.", "e..f. d.ed. ddd.. .cc..", "d.d d.d"}); }},
    {"pebbles", [](Brush& b) { return scatter(b, 30, 18, 9, b.land.walls.wall == Wall::WATER ? "stone" : b.land.walls.ramp, {".dd. dddc .bba", "dc bb", "d. ba", ".eed. edddc dcccb .bbaa"}); }},
    {"leaves",  [](Brush& b) { return scatter(b, 36, 22, 18, "autumn", {"e. .d", "dd", "de .c", "c. dd", "e"}); }},
    {"twigs",   [](Brush& b) { return scatter(b, 28, 18, 5, "tree", {"d...... .cd.... ...cdd. .....bc", "...dc dcc.. ..b..", "d..d .cc. ...b"}); }},
    {"bones",   [](Brush& b) { return scatter(b, 28, 18, 4, "bone", {"de..... .eddde. .....cd", ".dee. deeed daeac .dcb.", "d.d.d cdcdc .ccc.", "ed..de .dddd. c....c"}); }},
    {"mushrooms", [](Brush& b) { return scatter(b, 22, 16, 5, "red", {".de. dedc .ff. .ee.", "de fe"}); }},
    {"flowers", [](Brush& b) { return scatter(b, 34, 20, 9, "bone", {".d. ded .c.", "e. .c"}); }},
    {"candles", [](Brush& b) { return scatter(b, 20, 14, 4, "canvas", {"e f e d", "e d c"}); }},
    {"rubble",  [](Brush& b) { return scatter(b, 34, 20, 9, b.land.walls.wall == Wall::WATER ? "stone" : b.land.walls.ramp, {".eed. eddcb dccba .aaa.", "ee. dcb aaa", "ed ca", "eedd dccb baaa"}); }},
    {"shells",  [](Brush& b) { return scatter(b, 30, 18, 7, "bone", {".ee. edee .cc.", "e.e ede .c.", "de"}); }},
    {"cinders", [](Brush& b) { return scatter(b, 32, 20, 12, "ember", {"c", "d .b", "ce .b", "b"}); }},
    {"scrap",   [](Brush& b) { return scatter(b, 28, 18, 6, "rust", {"de. .cd", "ddd c.c", "ede", "d. cd .b"}); }},
    {"reeds",   [](Brush& b) { return scatter(b, 30, 20, 10, "moor", {"..f.e e.e.d d.d.d .ddc. .cc..", "f..f e.ed .dd. .cc."}); }},
    {"stars",   [](Brush& b) { return scatter(b, 40, 26, 8, "void", {"f", "e", ".e. efe .e."}); }},
    {"crack",   [](Brush& b) {
        Sprite s(40, 24);
        double x = 3, y = 12, turn = b.dice.real(-.4, .4);
        for (int i = 0; i < 40 && x < 37; i++) {
            s.set(int(x), int(y), tone(b.land.a.ramp, 0));
            s.set(int(x), int(y) + 1, tone(b.land.a.ramp, i % 7 < 4 ? b.land.a.level + 1 : 1));
            if (i % 9 == 8)
                for (int k = 1; k < 6; k++)
                    s.set(int(x) + k, int(y - k * (i % 2 ? 1 : -1)), tone(b.land.a.ramp, 0));
            x += std::cos(turn);
            y = std::clamp(y + std::sin(turn), 2.0, 21.0);
            turn = std::clamp(turn + b.dice.real(-.7, .7), -1.0, 1.0);
        }
        return Picture(s);
    }},
    {"puddle",  [](Brush& b) {
        constexpr int W = 56, H = 30;
        const int seed = b.dice.below(999);
        const Colour water = tone("water", 2).colour(), sky = tone("water", 5).colour();
        Picture p(W, H);
        for (int y = 0; y < H; y++)
            for (int x = 0; x < W; x++) {
                const double out = std::hypot((x + .5) * 2 / W - 1, (y + .5) * 2 / H - 1) + (hills(x / 8.0, y / 5.0, 64, seed) - .5) * 1.1;
                const bool glint = out < .44 && y % 4 == 1 && hills(x / 9.0, y / 2.0, 64, seed + 1) > .58;
                if (out < .56)                          // the ground is visible through the shallow water
                    p.set(x, y, glint ? Colour{sky.r, sky.g, sky.b, 90} : Colour{water.r, water.g, water.b, 120});
                else if (out < .8)                      // wet ground around it
                    p.set(x, y, {16, 20, 40, uint8_t(out < .68 ? 64 : 32)});
            }
        return p;
    }},
    {"circle",  [](Brush& b) {       // a ring of old signs
        Sprite s(46, 30);
        s.part("shadow", 2, "e:23,15,21,13.4|-e:23,15,19.6,12.2|e:23,15,15,9.4|-e:23,15,14,8.6", 0);
        s.part("shadow", 2, "k:10,11 36,11 18,22 23,7 29,22 10,11", 0);
        for (int y = 0; y < 30; y++)
            for (int x = 0; x < 46; x++)
                if (grain(x, y, 4) > .72)
                    s.set(x, y, {});
        return Picture(s);
    }},
};

}

Picture paint_decal(std::string_view name, const Land& land, int seed) {
    if (is_mark(name))
        return paint_mark(name, land, seed);
    auto found = DECALS.find(name);
    if (found == DECALS.end()) {
        fault("no decal is called '" + std::string(name) + "'");
        return Picture(1, 1);
    }
    Brush brush{land, Dice(seed)};
    return found->second(brush);
}

}
