#include <algorithm>

#include "art/pictures/tiles/stages/stage.h"

// The stage of the brood mother: a nest in which children sleep in cradles, because she told them to wait until it is
// light.
using namespace stage;

namespace {

const std::vector<Place> SACS = {{462, 356}, {410, 496}, {552, 600}, {1112, 352}, {1186, 496}, {1050, 604}};

// A child that sleeps in an egg sac, in its cradle.
Sprite sac(double k) {
    Sprite s(int(60 * k), int(62 * k));
    s.turn(0, 0, 0, 0, 0, k);
    s.form("tree", 2, "4,38! 56,38! 51,54 9,54", 5 * k);
    s.form("belly", 4, "8,42 7,24 15,9 30,3 45,9 53,24 52,42 30,48", 15 * k);
    s.part("hide", 4, "24,12 31,11 40,16 45,25 44,35 38,41! 20,41! 21,35 30,34 33,29 28,26 22,25 17,20 18,15", 0).tone(5, "20,14 26,13 30,16 27,20 21,20|38,18 42,25 41,33 37,30 38,23");
    s.part("hide", 3, "l:31,27,2 25,31,1.8 20,30,1.4|l:38,38,3 27,37,2.6 23,33,2|k:20,20 23,21|l:32,20,.5 33,28,.5", 0);
    s.part("hide", 2, "k:19,18 22,19|k:30,31 36,34", 0);
    s.part("sick", 5, "l:15,14,.5 12,24,.5 15,36,.3|l:46,14,.5 49,26,.5 46,37,.3|l:30,5,.5 36,9,.4", 0);
    s.form("tree", 4, "p:2,37 58,37 53,50 7,50", 4 * k);
    s.part("tree", 2, "r:14,39,2,10|r:24,39,2,11|r:34,39,2,11|r:44,39,2,10", 0);
    s.form("tree", 3, "l:2,57,2 16,60,2.4 44,60,2.4 58,57,2", 3 * k);
    s.straight();
    return s.clean().outline();
}

// A crocheted cloth. `x`, `y` are px from its centre.
constexpr double LACE_WIDE = 196, LACE_HIGH = 112;
Tone lace(int x, int y) {
    constexpr int SPOKES = 16;
    const double r = std::hypot(x / LACE_WIDE, y / LACE_HIGH), px = std::hypot(x, y) / std::max(r, .01);
    double turn = (std::atan2(y / LACE_HIGH, x / LACE_WIDE) / (2 * M_PI) + 1) * SPOKES, across = turn - std::floor(turn), sag = std::sin(across * M_PI);
    auto thread = [&](double at, double thick) { return std::abs(r - at) * px < thick; };
    const double hem = .84 + .14 * std::sqrt(sag), band = .76 - .05 * sag;
    if (r > hem)
        return {};
    if (thread(hem, 2.6))
        return tone("canvas", 5);
    if (r > band) {                             // a border of fans with a hole in each
        if (thread(band, 1.6))
            return tone("canvas", 5);
        double eye = std::hypot((across - .5) * 2 * M_PI / SPOKES * r, r - .865) * px;
        return eye < 5 ? Tone{} : eye < 6.6 ? tone("canvas", 5) : (x + y + 800) % 4 == 0 || (x - y + 800) % 4 == 0 ? tone("canvas", 4) : tone("canvas", 2);
    }
    if (r < .13)
        return r < .035 ? Tone{} : tone("canvas", r > .11 || r < .055 ? 5 : (x + y + 800) % 3 ? 4 : 3);
    for (double ring : {.25, .37, .49, .62})
        if (thread(ring - .035 * sag, 1))
            return tone("canvas", 4);
    return std::min(across, 1 - across) * 2 * M_PI / SPOKES * r * px < 1.1 ? tone("canvas", 5) : Tone{};
}

// A ball of wool with a crochet hook.
Sprite wool() {
    Sprite s(62, 46);
    s.form("bone", 4, "l:14,4,1.6 44,38,1.6", 2);
    Part ball = s.form("canvas", 4, "e:32,26,19,17", 14);
    for (int i = 0; i < 5; i++)
        ball.tone(2, text("k:{},12 {},24 {},40", 20 + i * 5, 14 + i * 7, 22 + i * 6)).tone(5, text("k:14,{} 30,{} 50,{}", 16 + i * 5, 11 + i * 6, 15 + i * 5));
    s.form("bone", 5, "l:44,38,1.4 52,45,1.4", 2);
    return s.clean().outline();
}

}

STAGE(brood_nest, 50, 28) {
    s.floor = {round(800, 456, 436, 212, .08, 8, 40)};
    s.spots = {{"spawn", {730, 405}}, {"center", {894, 363}}};
    for (size_t i = 0; i < SACS.size(); i++)
        s.spots.push_back({text("sac_{}", i), SACS[i]});
    Area floor = s.area(s.floor, 3);
    // A quilt made of blankets, with folds and torn seams.
    s.each([&](int x, int y) {
        if (!floor.has(x, y))
            return;
        struct Cloth {
            const char* ramp;
            int level;
        };
        static constexpr Cloth CLOTH[] = {{"hide", 2}, {"canvas", 2}, {"slate", 3}, {"brute", 3}, {"corpse", 2}, {"leath", 3}, {"gfur", 3}};
        constexpr int WIDE = 62, HIGH = 42;
        double u = x + 34 * (drift(x, y, 90, 70, 3) - .5), v = y + 30 * (drift(x, y, 80, 80, 5) - .5) + 2000;
        int row = int(v / HIGH), down = int(v) % HIGH;
        double start = u + grain(row, 4) * 90 + 2000;
        int column = int(start / WIDE), across = int(start) % WIDE;
        Cloth cloth = CLOTH[int(grain(column, row, 1) * 7)];
        int level = cloth.level, seam = std::min(std::min(across, WIDE - 1 - across), std::min(down, HIGH - 1 - down));
        switch (int(grain(column, row, 2) * 5)) {
        case 0: level -= across % 12 < 2; break;                                                       // stripes
        case 1: level += (across % 16 < 8) == (down % 14 < 7) ? 0 : -1; break;                         // checks
        case 2: level += std::hypot(across % 18 - 9, (down + across / 18 % 2 * 8) % 16 - 8) < 2.4; break;      // dots
        }
        double fold = drift(x, y, 44, 30, 9) - drift(x + 7, y + 6, 44, 30, 9);
        level += (fold > .16) - (fold < -.16);
        Tone t = tone(cloth.ramp, std::clamp(level, 1, cloth.level + 1));
        bool sideways = std::min(across, WIDE - 1 - across) == seam;
        if (seam == 0)
            t = tone("ink", 1);
        else if (seam < 4 && (sideways ? down : across) % 7 == 0)
            t = tone("canvas", 4);
        s.art.set(x, y, t);
    });
    // The cloth lies on the quilt, with a shadow.
    constexpr int LACE_X = 766, LACE_Y = 466;
    s.each([&](int x, int y) {
        if (Tone t = lace(x - LACE_X, y - LACE_Y); !t.clear())
            s.art.set(x, y, t);
        else if (!lace(x - LACE_X, y - LACE_Y - 2).clear())
            s.art.set(x, y, s.art.get(x, y).darker(1));
    });
    s.art.part("canvas", 5, "l:600,510,1 580,530,1 604,548,1 630,552,1 640,574,1 622,590,1", 0);
    // The nest: branches laid in a ring, some above others.
    s.each([&](int x, int y) {
        double dx = x - 800, dy = (y - 452) * 2.0, r = std::hypot(dx, dy), turn = std::atan2(dy, dx) * 20, in = floor.depth(x, y);
        if (in > 0 || r > 640)
            return;
        double wind = 30 * drift(turn, r, 2.4, 60, 5), branch = drift(turn, r, 3, 40, 6) > .5 ? (r + wind) / 7 : (r * .9 + wind * 1.6 + turn * 5) / 8;
        int one = int(std::floor(branch)), in_it = int((branch - one) * 6), piece = int(turn / 3 + grain(one, 1) * 9);
        int level = (in_it == 0 ? 0 : in_it < 3 ? 3 : in_it < 5 ? 2 : 1) + (grain(one, piece) > .7) - (grain(one, piece) < .3);
        s.art.set(x, y, tone("tree", std::max(0, level + int(in / 45) - (in > -6) * 2)));
    });
    for (Place p : SACS)
        s.stand(sac(1), p.x, p.y + 10);
    s.stand(wool(), 636, 608);
    s.stand(sac(2.1), 800, 294, false, 46);
    s.glows = {{820, 400, 430, 230, tone("belly", 4), .3}};
    s.lights = {{800, 240, 190, "#e0a060", .8}};
}

PICTURE("assets/tiles/brood_nest/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
