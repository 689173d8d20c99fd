// The table of animated effects. Each row has a name, the size of a frame, the number of frames, and the colour
// families in which the game uses the effect.

#include <algorithm>
#include <cmath>
#include <sstream>

#include "art/pictures/fx/blaze.h"

using namespace fx;

namespace {

// The data for drawing one frame. `t` runs from 0 to 1 over the animation.
struct Frame {
    int i, n;
    double t;
    Stuff stuff;
    std::string_view family;
};

using Draw = void (*)(Blaze&, const Frame&);

// The body of every blast. It flashes, stays bright for a frame, then cools from the edge inward and is eaten away
// from below.
void blast(Blaze& b, const Frame& f, double radius, double squash, int seed) {
    double cx = b.width() / 2.0, cy = b.height() / 2.0 + radius * .08;
    Dice dice(seed);
    if (f.i == 0) {
        for (int k = 0; k < 8; k++)
            b.ray(cx, cy, k * M_PI / 4 + .2, radius * (k % 2 ? .42 : .66), 2.6, HOT);
        b.disc(cx, cy, radius * .3, radius * .3 * squash, HOT);
        return;
    }
    double late = std::max(0.0, (f.t - .3) / .7), r = radius * (f.i == 1 ? .74 : .8 + .2 * f.t);
    int heat = f.i == 1 ? 5 : std::max(0, int(std::lround(4.6 - late * 4.4)));
    int count = std::max(6, int(radius * .5));
    auto each = [&](double far, int many, auto draw) {
        for (int k = 0; k < many; k++) {
            double a = k * 2 * M_PI / many + dice.real(-.25, .25) + far, d = r * far * dice.real(.82, 1.08);
            draw(cx + std::cos(a) * d, cy + std::sin(a) * d * squash - late * radius * .16, a, dice.real(.8, 1.2), k);
        }
    };
    switch (f.stuff) {
        case Stuff::PUFFS:
        case Stuff::DROPS:
            for (double far : {.74, .45, .1})
                each(far, far > .6 ? count : far > .3 ? count * 2 / 3 : 2, [&](double x, double y, double, double k, int i) {
                    double size = radius * (.34 - far * .14) * k * (1 - late * .35);
                    if (late > .5 && i % 3 == f.i % 3)
                        return;
                    b.puff(x, y, size, std::clamp(heat + (far < .3 ? 1 : 0) - (far > .6) - (i % 4 == 1), 0, HOT), seed + i);
                });
            if (f.stuff == Stuff::DROPS)
                each(1.12, count / 2 + 2, [&](double x, double y, double, double k, int) { b.disc(x, y + late * 5, 1.3 * k, 1.6 * k, heat); });
            break;
        case Stuff::SHARDS:
            each(.2, count + 4, [&](double x, double y, double a, double k, int i) {
                if (late < .75 || i % 2)
                    b.shard(x + std::cos(a) * r * late * .45, y + std::sin(a) * r * late * .45, a, r * .74 * k * (1 - late * .6), radius * .2 * (1 - late * .4), std::clamp(heat, 1, 5));
            });
            if (late < .5)
                b.disc(cx, cy, r * .24, r * .24 * squash, HOT);
            break;
        case Stuff::ARCS:
            each(.08, count / 2 + 3, [&](double x, double y, double a, double k, int i) {
                if (late < .6 || i % 2)
                    b.arc(x + std::cos(a) * r * late * .4, y + std::sin(a) * r * late * .4 * squash, a, r * .95 * k * (1 - late * .5), std::max(1, heat + 1), seed * 31 + i * 7 + f.i);
            });
            if (late < .4)
                b.disc(cx, cy, r * .28, r * .28 * squash, HOT);
            break;
        case Stuff::RAYS:
            each(.12 + late * .5, count, [&](double x, double y, double a, double k, int i) {
                b.ray(x, y, a, r * (i % 2 ? .95 : .6) * k * (1 - late * .62), radius * .2 * (1 - late * .6), std::max(1, heat + 1));
            });
            if (late < .6)
                b.disc(cx, cy, r * .36 * (1 - late), r * .36 * (1 - late) * squash, std::min(HOT, heat + 1));
            break;
    }
    // The core goes out last; the cloud is eaten away from below.
    if (f.stuff == Stuff::PUFFS || f.stuff == Stuff::DROPS) {
        if (f.i == 1)
            b.disc(cx - radius * .08, cy - radius * .1, r * .36, r * .3, HOT);
        for (int k = 0; k < int(late * 6); k++)
            b.bite(cx + dice.real(-1, 1) * r * .7, cy + dice.real(-.1, .9) * r, radius * (.14 + late * .26), seed + 40 + k);
    }
    for (int k = 0; k < count; k++) {       // sparks fly ahead
        double a = k * 2.4 + seed, d = radius * (f.i == 1 ? .9 : .96 + late * .2) * dice.real(.8, 1.08);
        if (late < .9)
            b.add(cx + std::cos(a) * d, cy + std::sin(a) * d * squash + late * late * 4, std::max(1, heat));
    }
}

// The path of a blade, thick in the middle, with a bright leading edge.
void swing(Blaze& b, const Frame& f) {
    double w = b.width(), h = b.height();
    static constexpr double FROM[4] = {-1.45, -1.42, -1.0, -.2}, TO[4] = {.2, 1.4, 1.45, 1.42}, THICK[4] = {.3, .46, .3, .12};
    b.crescent(-w * .12, h / 2, w * 1.08, h * .48, FROM[f.i], TO[f.i], w * THICK[f.i], HOT - (f.i > 1) - (f.i > 2) * 2);
    Dice dice(f.i + int(h));
    for (int k = 0; k < 5 + f.i * 2; k++) {     // threads that tear off behind the blade
        double a = dice.real(FROM[f.i], TO[f.i]);
        if (f.i > 0)
            b.ray(-w * .12 + std::cos(a) * w * .78, h / 2 + std::sin(a) * h * .4, a - M_PI / 2, dice.real(3, 8), 1, 4 - f.i);
    }
}

void grid_mark(Blaze& b, std::string_view rows, double x, double y, int cooler) {
    int i = 0, j = 0;
    for (char c : rows) {
        if (c == ' ') {
            j++;
            i = 0;
            continue;
        }
        if (c != '.')
            b.set(int(x) + i, int(y) + j, std::max(0, c - '0' - cooler));
        i++;
    }
}

struct Row {
    const char* name;
    int w, h, frames;
    const char* families;
    Draw draw;
};

const std::vector<Row> STRIPS = {
    {"ring_arc", 24, 8, 5, "blood cold fire gold hell light magic phys rage spirit toxic wind", [](Blaze& b, const Frame& f) {
        // A wave front seen from the side. Several of them join end to end.
        for (int x = 0; x < 24; x++) {
            double crest = 2.4 + 1.2 * std::sin(x * M_PI / 6 + f.i) + f.t * 1.4;
            double thick = (f.i == 0 ? 2 : 4.2 - f.t * 3) * (f.i > 2 ? grain(x / 2, f.i, 4) * 1.5 : 1);
            for (int k = 0; k < int(thick + .5); k++)
                b.add(x, crest + k, std::max(0, HOT - f.i - k + (f.i == 0 ? -1 : 0)));
            if (x % 6 == f.i && f.i < 4)
                b.add(x, crest - 1 - f.i / 2, 4 - f.i);
        }
    }},
    {"sigil_arc", 24, 8, 4, "blood cold fire light magic phys rage spirit toxic", [](Blaze& b, const Frame& f) {
        static const char* const SIGNS[] = {"4.4 .4. 4.4", ".4. 444 .4.", "44. .4. .44"};
        static constexpr int GLOW[4] = {3, 4, 5, 4};      // the brightness pulses but never reaches white
        for (int x = 0; x < 24; x++) {
            b.add(x, 1, GLOW[f.i]);
            b.add(x, 7, x % 4 == 3 ? 1 : GLOW[f.i] - 1);
        }
        for (int k = 0; k < 3; k++)
            grid_mark(b, SIGNS[k], 2 + k * 8, 3, 4 - GLOW[f.i]);
    }},
    {"ember", 3, 3, 3, "blood cold fire gold hell light magic phys rage spirit toxic wind", [](Blaze& b, const Frame& f) {
        if (f.i == 0)
            grid_mark(b, ".4. 464 .4.", 0, 0, 0);
        else if (f.i == 1)
            grid_mark(b, "... .53 .3.", 0, 0, 0);
        else
            b.set(1, 1, 3);
    }},
    {"spark", 6, 3, 3, "blood cold ember fire gold hell light magic phys rage spirit toxic wind", [](Blaze& b, const Frame& f) {
        grid_mark(b, f.i == 0 ? "...... 234566 ...34." : f.i == 1 ? "...... .23455" : "...... ...234", 0, 0, 0);
    }},
    {"flare", 24, 24, 4, "blood cold fire gold light magic phys rage spirit toxic wind", [](Blaze& b, const Frame& f) {
        static constexpr double LONG[4] = {7, 11.5, 9, 5};
        for (int k = 0; k < 4; k++) {
            b.ray(12, 12, k * M_PI / 2, LONG[f.i], f.i == 1 ? 4 : 2.6, HOT - f.i / 2);
            b.ray(12, 12, k * M_PI / 2 + M_PI / 4, LONG[f.i] * .55, 2, 5 - f.i);
        }
        b.disc(12, 12, 4.4 - f.i, 4.4 - f.i, HOT - f.i / 3);
    }},
    {"burst_s", 32, 32, 5, "blood cold fire hell light magic phys rage spirit toxic wind", [](Blaze& b, const Frame& f) { blast(b, f, 14, 1, 3); }},
    {"burst", 48, 48, 7, "blood cold fire hell light magic phys rage spirit toxic", [](Blaze& b, const Frame& f) { blast(b, f, 21, 1, 8); }},
    {"meteor_impact", 96, 72, 8, "fire", [](Blaze& b, const Frame& f) {
        double late = std::max(0.0, f.t - .25);
        for (int k = 0; k < 11 && f.i > 0; k++) {       // a crown of earth and flame
            double a = M_PI + (k + .5) * M_PI / 11, far = 28 + f.t * 14;
            b.ray(48 + std::cos(a) * far * .5, 50 + std::sin(a) * 8, a, (26 - late * 18) * (k % 2 ? 1 : .75), 7 * (1 - late), std::max(1, 5 - int(f.t * 5)));
        }
        blast(b, f, 33, .8, 12);
    }},
    {"corpse_burst", 96, 80, 8, "toxic", [](Blaze& b, const Frame& f) {
        blast(b, f, 35, .9, 17);
        Dice dice(f.i);
        for (int k = 0; k < 14 && f.i > 1; k++) {
            double a = k * .45, far = 26 + f.t * 16;
            b.disc(48 + std::cos(a) * far, 42 + std::sin(a) * far * .75 + f.t * f.t * 9, 2.2, 2.6, std::max(1, 4 - int(f.t * 3)));
        }
    }},
    {"cast", 24, 24, 4, "blood cold fire gold hell light magic phys rage spirit toxic wind", [](Blaze& b, const Frame& f) {
        double r = 10.5 - f.i * 1.6;
        if (f.i < 3)
            for (int k = 0; k < 6; k++)
                b.crescent(12, 12, r, r, k * M_PI / 3 + f.i * .5, k * M_PI / 3 + f.i * .5 + .8, 2.6, 5 - f.i);
        b.disc(12, 12, 2 + f.i * .9 - (f.i == 3) * 2.6, 2 + f.i * .9 - (f.i == 3) * 2.6, HOT - (f.i == 3) * 2);
        for (int k = 0; k < 4; k++)
            b.ray(12, 12, k * M_PI / 2 + .4, 4 + f.i * 2.2 - (f.i == 3) * 4, 2, 5 - f.i / 2);
    }},
    {"zap", 16, 16, 3, "light magic", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 3; k++)
            b.arc(8, 8, k * 2.1 + .4, f.i == 2 ? 5 : 8, HOT - f.i * 2, 11 + k * 3 + f.i);
        if (f.i < 2)
            b.disc(8, 8, 2 - f.i * .6, 2 - f.i * .6, HOT);
    }},
    {"flame", 16, 24, 4, "fire toxic", [](Blaze& b, const Frame& f) {
        // Flames that rise one after the other. The animation loops.
        for (int k = 0; k < 3; k++) {
            double beat = std::sin((f.i / 4.0 + k / 3.0) * 2 * M_PI), x = 4.4 + k * 3.6, high = 11 + (k == 1) * 5 + beat * 4;
            for (double y = 0; y < high; y += .5) {
                double k2 = y / high, half = (k == 1 ? 4 : 2.8) * (1 - k2) * (1 - std::pow(1 - k2, 6) * .5), sway = std::sin(y * .35 + f.i * 1.57 + k) * k2 * 2;
                for (double o = -half; o <= half; o += .5)
                    b.add(x + o + sway, 22 - y, std::clamp(int(6.4 - k2 * 4 - std::abs(o) / std::max(half, .5) * 2.4), 1, HOT));
            }
        }
        b.add(3 + f.i * 3, 3 + f.i, 3);
    }},
    {"icebit", 4, 4, 2, "cold", [](Blaze& b, const Frame& f) { grid_mark(b, f.i ? ".45. 4643 2321 .1.." : "..6. .453 4532 .21.", 0, 0, 0); }},
    {"nova_spike", 12, 20, 6, "cold", [](Blaze& b, const Frame& f) {
        static constexpr double HIGH[6] = {6, 13, 18, 17, 12, 5};
        b.shard(6, 19 + HIGH[f.i] * .35, -M_PI / 2, HIGH[f.i] * 1.35, 7, 4 - f.i / 4);
        if (f.i > 0 && f.i < 5) {
            b.shard(3, 20, -M_PI / 2 - .3, HIGH[f.i] * .6, 4, 3);
            b.shard(9, 20, -M_PI / 2 + .34, HIGH[f.i] * .5, 4, 3);
        }
        if (f.i > 3)
            for (int k = 0; k < 5; k++)
                b.bite(3 + k * 1.7, 18 - k * 3.4, 1.2 + (f.i - 4), k);
    }},
    {"ice_pillar", 16, 32, 9, "cold", [](Blaze& b, const Frame& f) {
        static constexpr double HIGH[9] = {7, 17, 26, 30, 29, 28, 22, 14, 6};
        double h = HIGH[f.i];
        b.shard(11, 31, -M_PI / 2 + .12, h * .62, 6, 3);
        b.shard(4.6, 31, -M_PI / 2 - .12, h * .7, 6, 3);
        b.shard(8, 31 + h * .3, -M_PI / 2, h * 1.28, 9.6, 4);
        for (int y = 0; y < int(h) && f.i > 2; y += 7)
            b.set(7 + y % 3, 30 - y, 6);
        if (f.i > 5)
            for (int k = 0; k < 7; k++)
                b.bite(3 + k * 1.8, 30 - (k * 5) % int(h), 1 + (f.i - 5) * .7, k + f.i);
        for (int k = 0; k < 4 && f.i > 4; k++)
            b.set(2 + k * 4, 29 - k * 5 + f.i * 2, 5);
    }},
    {"blink", 24, 48, 6, "magic", [](Blaze& b, const Frame& f) {
        double w = f.i == 0 ? 3 : 10.5 * (1 - f.t), h = f.i == 0 ? 14 : 22;
        for (double y = -h; y <= h; y++) {
            double half = w * std::sqrt(std::max(0.0, 1 - y * y / (h * h)));
            for (double x = -half; x <= half; x += .5)
                if (f.i < 3 || grain(int(x), int(y / 2), f.i) > f.t - .2)
                    b.add(12 + x, 24 + y, std::clamp(int(HOT - std::abs(x) / std::max(half, 1.0) * 4 - f.t * 2), 1, HOT));
        }
        for (int k = 0; k < 7; k++)
            b.ray(4 + k * 2.7, 44 - f.i * 4 - (k * 7) % 18, -M_PI / 2, 5 + k % 3 * 2, 1, 4 - f.i / 2);
    }},
    {"flame_puff", 20, 16, 6, "fire", [](Blaze& b, const Frame& f) {
        int heat = 5 - f.i;
        for (int k = 0; k < 4; k++)
            b.puff(5 + k * 3.2 + f.i * .2, 9 + (k % 2 ? -2 : 1) - f.t * 2, 2.6 + std::min(f.i, 3) * .4 + (k == 1) * 1.2 - (f.i > 3) * (f.i - 3) * .8, std::clamp(heat + (k == 1), 1, HOT), k + f.i);
        if (f.i > 2)                        // the cloud breaks into flakes
            for (int k = 0; k < 5; k++)
                b.bite(2.5 + k * 3.8, 11 - k % 2 * 5, .9 + (f.i - 2) * .5, k);
    }},
    {"raise", 24, 32, 7, "spirit", [](Blaze& b, const Frame& f) {
        double up = 24 * std::min(1.0, f.t * 1.5);
        for (int k = 0; k < 5; k++) {       // arms of mist reach out of the ground
            double x = 4 + k * 4, high = up * (k == 2 ? 1 : .6 + k % 2 * .2) + 3;
            for (double y = std::max(0.0, (f.t - .5) * 1.7 * high); y < high; y += .5) {  // and let go of the ground
                double sway = std::sin(y * .3 + k * 2 + f.i * .8) * y / 12;
                if (f.t < .8 || grain(k, int(y / 2), f.i) > .4)
                    for (double o = -1.5 * (1 - y / high); o <= 1.5 * (1 - y / high) + .1; o += .5)
                        b.add(x + sway + o, 30 - y, std::clamp(int(5.5 - y / high * 3 - f.t * 2.4), 1, 5));
            }
        }
        if (f.t < .8)
            b.disc(12, 29.5, 10 * (1 - f.t * .8), 2 - f.t, std::max(1, 4 - f.i / 2));
    }},
    {"wisp", 9, 9, 4, "spirit toxic", [](Blaze& b, const Frame& f) {
        b.disc(4.5, 4.5 + (f.i % 2) * .4, 3.4, 3.4, 2);
        b.disc(4.5, 4.5, 2.4, 2.4, 4);
        b.disc(4.2, 4.2, 1.3, 1.3, HOT);
        b.add(4 + f.i % 3, f.i % 2, 3);
        b.add(1 + f.i, 8 - f.i % 2, 1);
    }},
    {"smoke", 16, 16, 6, "dust snow", [](Blaze& b, const Frame& f) {
        int heat = 4 - f.i / 2;
        for (int k = 0; k < 3; k++)
            b.puff(8 + (k - 1) * (2 + f.i * .5), 10 - f.i * .7 + (k == 1) * -2, 2.4 + f.i * .45 + (k == 1), std::max(1, heat - k % 2), k + 3);
        for (int k = 0; k < (f.i - 2) * 2; k++)
            b.bite(3 + k * 2.6, 13 - f.i * .6 - k % 2 * 4, 1 + f.i * .25, k + f.i);
    }},
    {"slash", 24, 52, 4, "phys rage toxic", [](Blaze& b, const Frame& f) { swing(b, f); }},
    {"slash_big", 32, 72, 4, "phys rage toxic", [](Blaze& b, const Frame& f) { swing(b, f); }},
    {"smash_star", 48, 48, 5, "phys rage", [](Blaze& b, const Frame& f) {
        static constexpr double LONG[5] = {12, 23, 21, 14, 7};
        for (int k = 0; k < 12; k++)
            b.ray(24 + std::cos(k * M_PI / 6) * f.t * 12, 24 + std::sin(k * M_PI / 6) * f.t * 12, k * M_PI / 6 + .1, LONG[f.i] * (k % 3 == 0 ? 1 : k % 3 == 1 ? .6 : .78), 5.4 * (1 - f.t * .7), HOT - f.i);
        if (f.i < 3)
            b.disc(24, 24, 8 - f.i * 2.4, 8 - f.i * 2.4, HOT);
    }},
    {"bash_wave", 24, 48, 4, "phys rage wind", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 3; k++)
            b.crescent(-10 + f.i * 1.6, 24, 30 - k * 6, 22 - k * 4, -1.1 + f.i * .1, 1.1 - f.i * .1, 4.6 - f.i - k, HOT - f.i - k);
    }},
    {"shout", 32, 32, 5, "phys rage", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 3; k++) {
            double r = 4 + k * 4 + f.i * 2;
            if (r > 15.5 || k > f.i)
                continue;
            for (int side = 0; side < 4; side++)
                b.crescent(16, 16, r, r, side * M_PI / 2 - .55 + M_PI / 4, side * M_PI / 2 + .55 + M_PI / 4, 2.2, HOT - f.i - (k == 0));
        }
        if (f.i < 2)
            b.disc(16, 16, 3 - f.i, 3 - f.i, HOT);
    }},
    {"impact", 48, 32, 5, "phys", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 13; k++) {
            double a = M_PI + k * M_PI / 12, far = f.t * 13;
            b.ray(24 + std::cos(a) * (4 + far), 25 + std::sin(a) * far * .4, a, (k % 2 ? 15 : 10) * (1 - f.t * .75), 4 * (1 - f.t * .6), HOT - f.i);
        }
        b.disc(24, 25, 10 + f.i * 3, 3.4 - f.t * 2, std::max(1, 5 - f.i));
    }},
    {"exec_mark", 16, 16, 4, "blood", [](Blaze& b, const Frame& f) {
        static constexpr const char* SKULL = "..444444.. .45555544. 4555555544 4566555544 4500550044 4400550044 .444004433 ..45555433. ..4.44.4.. ..4.44.3..";
        grid_mark(b, SKULL, 3, 3 + (f.i == 0) * -2, f.i == 0 ? 2 : f.i == 1 ? -1 : f.i - 1);
        if (f.i == 1)
            for (int k = 0; k < 4; k++)
                b.ray(8 + std::cos(k * M_PI / 2 + .78) * 5, 8 + std::sin(k * M_PI / 2 + .78) * 5, k * M_PI / 2 + .78, 4, 1.4, 5);
    }},
    {"guillotine", 40, 120, 5, "blood", [](Blaze& b, const Frame& f) {
        // An executioner's axe falls, edge first, and dissolves where it strikes. The air behind it glows.
        static constexpr int AT[5] = {6, 70, 82, 83, 84};
        int top = AT[f.i];
        double worn = f.i < 3 ? 0 : f.i == 3 ? .35 : .75;
        for (int x = 4; x < 36 && (f.i == 1 || f.i == 2); x++) {
            double side = std::abs(x - 19.5) / 16, length = (f.i == 1 ? 62 : 46) * (1 - side * side * .7) * (.55 + grain(x / 2, 1, 2) * .45);
            for (int y = 0; y < length; y++)
                if (double k = y / length; grain(x, y / 5, f.i) > k * 1.1 - .1 + (f.i - 1) * .25)
                    b.add(x, top + 12 - y, int(3.6 - k * 3) - (f.i - 1));
        }
        for (int y = -22; y < 6 && f.i < 4; y++)
            for (int x = 18; x < 22; x++)
                if (grain(x / 2, y / 2, 7) >= worn)
                    b.set(x, top + y, x == 18 ? 3 : x == 21 || y % 6 == 0 ? 1 : 2);
        for (int x = 3; x < 37; x++) {
            double u = (x - 19.5) / 17, far = std::abs(u), back = far < .2 ? 0 : 6 + 13 * std::pow((far - .2) / .8, .42), edge = 30 - 10 * u * u;
            for (int y = int(back); y < edge; y++)
                if (grain(x / 2, y / 2, 3) >= worn)
                    b.set(x, top + y, (y > edge - 3 ? HOT : y > edge - 6 ? 5 : y < back + 1 ? 4 : (x + y) % 40 < 12 ? 3 : 2) - (f.i > 2) * (f.i - 2));
        }
        if (f.i > 1)
            for (int k = 0; k < 11; k++)
                b.ray(20 + (k - 5) * f.i * .8, 112, M_PI + k * M_PI / 10, (k % 2 ? 18 : 12) * (1 - (f.i - 2) * .3), 3, HOT - (f.i - 2) * 2);
    }},
    {"armor_break", 16, 16, 5, "rage", [](Blaze& b, const Frame& f) {
        static constexpr const char* LEFT = "44444. 45555. 45555. 4555.. 455.5. .45.5. .45.5. ..455. ...45. ....4.";
        static constexpr const char* RIGHT = ".44444 .55553 .55553 5.5553 5.553. .5553. .553.. 553... 53.... 3.....";
        int apart = f.i < 2 ? 0 : f.i - 1, down = f.i > 2 ? (f.i - 2) * 2 : 0;
        grid_mark(b, LEFT, 2 - apart, 2 + down, f.i == 0 ? 1 : f.i == 1 ? -1 : f.i - 1);
        grid_mark(b, RIGHT, 8 + apart, 2 + down * 1.4, f.i == 0 ? 1 : f.i == 1 ? -1 : f.i - 1);
        if (f.i == 1 || f.i == 2)
            b.arc(8, 1, M_PI / 2, 13, HOT, 5);
    }},
    {"fear_mark", 8, 16, 5, "magic rage", [](Blaze& b, const Frame& f) {
        static constexpr int UP[5] = {4, 1, 0, 1, 2};
        grid_mark(b, ".4554. .5665. .5665. .4655. .4554. ..55.. ..44.. ..44.. ...... ..55.. .4655. ..44..", 1, UP[f.i], f.i == 0 ? 2 : f.i > 2 ? (f.i - 2) * 2 : 0);
    }},
    {"unyield", 32, 48, 6, "gold", [](Blaze& b, const Frame& f) {
        // A shield of light rises around the hero, then fades from its edge.
        double up = std::min(1.0, .4 + f.t * 1.2);
        for (int y = 0; y < 44; y++) {
            double v = y / 44.0, half = 14 * (v < .55 ? 1 : std::sqrt(std::max(0.0, 1 - (v - .55) / .45)));
            if (y < 44 * (1 - up))
                continue;
            for (int x = int(16 - half); x < int(16 + half); x++) {
                double rim = std::min({x + 1 - (16 - half), 16 + half - x, y + 1.0});
                int h = rim < 2 ? HOT - f.i / 2 : rim < 4 ? 3 - f.i / 2 : x == 15 || x == 16 || y == 16 || y == 17 ? 4 - f.i / 2 : -1;
                if (h >= 0 && (f.t < .55 || grain(x / 2, y / 2, f.i) > f.t - .35))
                    b.set(x, y + 2, h);
            }
        }
        for (int k = 0; k < 6; k++)
            b.ray(3 + k * 5, 46 - f.i * 5 - k % 3 * 6, -M_PI / 2, 7, 1.6, 5 - f.i / 2);
    }},
    {"pillar", 56, 128, 9, "gold", [](Blaze& b, const Frame& f) {
        // Light breaks out of the ground, surrounds a person, and is drawn upward thread by thread.
        static constexpr double WIDE[9] = {5, 17, 21, 21, 20, 18, 16, 14, 12};
        for (int x = 0; x < 56; x++) {
            double far = std::abs(x + .5 - 28) / WIDE[f.i], thread = grain(x / 2, 0, 3);
            if (far > 1)
                continue;
            int from = f.i < 4 ? 0 : int((f.i - 3) * (10 + thread * 16)), up = int((f.i == 0 ? 60 : 122) * (.55 + .45 * thread) * (1 - far * far * .35));
            for (int y = from; y < up; y++) {
                double k = double(y) / up;
                int heat = int(6.2 - std::abs(far - .8) * (f.i == 0 ? 1 : 5.4) - k * 3 - f.t * 2.4 + (thread > .7) * 1.4);
                if (heat > 0 && (k < .5 || grain(x / 2, y / 7, f.i) > (k - .5) * 1.5))
                    b.add(x, 121 - y, std::min(heat, HOT));
            }
        }
        if (f.i < 6)
            b.disc(28, 121, 26 * std::sqrt(std::min(1.0, .4 + f.t * 1.4)), 5.6 - f.t * 4, std::max(1, 4 - f.i / 2));
        for (int k = 0; k < 9; k++)             // sparks above the light
            b.ray(4 + k * 6, 118 - f.i * (8 + k * 5 % 7) - k * 17 % 30, -M_PI / 2, 7, 1.4, 5 - f.i / 2);
    }},
    {"mana_shell", 32, 40, 4, "cold", [](Blaze& b, const Frame& f) {
        // A thin egg-shaped shell of light, with two glints that run round it.
        for (int k = 0; k < 120; k++) {
            double a = 2 * M_PI * k / 120, glint = std::cos(2 * (a - f.i * M_PI / 4));
            b.add(15.5 + std::cos(a) * 14, 19.5 + std::sin(a) * 18, glint > .9 ? 5 : glint > .55 ? 4 : glint > -.2 ? 2 : 1);
        }
        for (int k = 0; k < 5; k++)
            b.set(5 + k, 13 - k, k % 2 ? 3 : 2);
    }},
    {"mana_hit", 32, 40, 3, "cold", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 120; k++) {
            double a = 2 * M_PI * k / 120;
            for (int in = 0; in < 3 - f.i; in++)
                b.add(15.5 + std::cos(a) * (14.5 - in), 19.5 + std::sin(a) * (18.5 - in), HOT - f.i - in);
        }
        for (int k = 0; k < 8; k++)
            b.ray(15.5 + std::cos(k * .785) * 13, 19.5 + std::sin(k * .785) * 17, k * .785 + M_PI, 5 - f.i, 1.6, 5 - f.i);
    }},
    // --- missiles

    {"p_fireball", 24, 16, 4, "fire", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 5; k++)
            b.ray(16, 8 + (k - 2) * 1.8, M_PI + (k - 2) * .09 + std::sin(f.i * 1.6 + k) * .12, 9 + (k * 5 + f.i * 3) % 7, 4.4, 4 - std::abs(k - 2) / 2);
        b.puff(17, 8, 6, 4, f.i);
        b.disc(17.4, 7.6, 4, 3.8, 5);
        b.disc(18.4, 7.2, 2.4, 2.2, HOT);
    }},
    {"p_magic", 16, 12, 4, "magic light", [](Blaze& b, const Frame& f) {
        b.ray(11, 6, M_PI + std::sin(f.i * 1.57) * .12, 10, 4, 4);
        if (f.stuff == Stuff::ARCS)
            for (int k = 0; k < 2; k++)
                b.arc(11, 6, M_PI + (k ? .5 : -.5), 7, 5, f.i * 3 + k);
        b.disc(11, 6, 3.8, 3.8, 4);
        b.disc(11.3, 5.8, 2.3, 2.3, HOT);
        b.add(5 - f.i, 2 + f.i * 2, 4);
    }},
    {"p_ice", 28, 10, 2, "cold", [](Blaze& b, const Frame& f) {
        b.ray(16, 5, M_PI, 15, 3, 3);
        b.shard(9, 5, 0, 18.4, 6.4, 4);
        b.shard(7, 3, .1, 9, 2.6, 4);
        b.shard(6, 7, -.1, 9, 2.6, 3);
        b.add(f.i ? 20 : 16, 4, HOT);
        b.add(f.i ? 21 : 17, 4, HOT);
    }},
    {"p_ice_s", 12, 6, 2, "cold", [](Blaze& b, const Frame& f) {
        b.shard(2, 3, 0, 9.6, 4, 4);
        b.ray(4, 3, M_PI, 4, 1.6, 2 + f.i);
        b.add(7 + f.i, 2, HOT);
    }},
    {"p_spirit", 20, 16, 4, "spirit toxic", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 3; k++)
            b.ray(12, 8 + (k - 1) * 2.4, M_PI + std::sin(f.i * 1.57 + k) * .26, 9 + k % 2 * 2, 3.6, 3);
        b.disc(13.4, 7.6, 5, 5, 4);
        b.disc(13, 6.8, 3.2, 3, 5);
        for (auto [x, y] : {std::pair(12, 7), std::pair(15, 7), std::pair(12, 8), std::pair(15, 8), std::pair(13, 10), std::pair(14, 11 - f.i % 2)})
            b.set(x, y, 0);
    }},
    {"p_meteor", 32, 48, 4, "fire", [](Blaze& b, const Frame& f) {
        // The rock is at 9, 39; its tail points up and to the right.
        double back = std::atan2(-30, 15);
        for (int k = 0; k < 7; k++)
            b.ray(9 + (k - 3) * 1.5, 39 + (k - 3) * .8, back + (k - 3) * .035 + std::sin(f.i * 1.57 + k) * .05, 34 + (k * 7 + f.i * 5) % 10 - std::abs(k - 3) * 4, 6.4, 5 - std::abs(k - 3) / 2);
        b.puff(9, 39, 8.4, 3, f.i);
        b.disc(9, 39.4, 6.6, 6.6, 5);
    }},
    {"p_demon_bolt", 16, 10, 4, "hell", [](Blaze& b, const Frame& f) {
        b.ray(11, 5, M_PI + std::sin(f.i * 1.57) * .14, 10, 4, 4);
        b.puff(11, 5, 4, 4, f.i);
        b.disc(11.4, 4.8, 2, 2, HOT);
    }},
    {"p_demon_ball", 32, 20, 4, "hell", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 5; k++)
            b.ray(22, 10 + (k - 2) * 2.4, M_PI + (k - 2) * .08 + std::sin(f.i * 1.57 + k) * .1, 13 + (k * 5 + f.i * 3) % 8, 5.4, 4 - std::abs(k - 2) / 2);
        b.puff(22, 10, 8.4, 4, f.i);
        b.disc(23, 9.6, 5, 4.8, 5);
        b.disc(24, 9, 2.8, 2.6, HOT);
    }},
    {"p_demon_giant", 56, 32, 4, "hell", [](Blaze& b, const Frame& f) {
        for (int k = 0; k < 7; k++)
            b.ray(40, 16 + (k - 3) * 3, M_PI + (k - 3) * .06 + std::sin(f.i * 1.57 + k) * .08, 24 + (k * 7 + f.i * 5) % 14, 8, 4 - std::abs(k - 3) / 2);
        for (int k = 0; k < 8; k++)
            b.puff(40 + std::cos(k * .78 + f.i * .2) * 8.6, 16 + std::sin(k * .78 + f.i * .2) * 8.6, 5.4, 3 + k % 2, k);
        b.disc(40, 16, 9, 8.6, 4);
        b.disc(41, 15, 6, 5.6, 5);
        b.disc(42, 14, 3, 2.8, HOT);
    }},
    {"spark_orb", 25, 25, 4, "ember", [](Blaze& b, const Frame& f) {
        b.disc(12.5, 12.5, 7.6, 7.6, 3);
        b.puff(12.5, 12.5, 6.4, 4, f.i);
        b.disc(12, 12, 3.6, 3.6, HOT);
        for (int k = 0; k < 5; k++)
            b.arc(12.5, 12.5, k * 1.256 + f.i * .4, 11, 5, k + f.i * 5);
    }},
    {"bolt", 16, 9, 6, "light blood fire toxic", [](Blaze& b, const Frame& f) {
        // Three shapes, each in a bright and a dim frame. Copies join at the middle of their ends.
        static constexpr int PATH[3][17] = {{4, 4, 3, 3, 2, 2, 1, 4, 7, 7, 6, 6, 5, 5, 5, 4, 4}, {4, 5, 5, 6, 6, 7, 4, 1, 2, 2, 3, 3, 3, 5, 5, 4, 4}, {4, 3, 2, 5, 6, 6, 5, 5, 4, 4, 1, 2, 2, 3, 3, 4, 4}};
        bool dim = f.i % 2;
        for (int x = 0; x < 16; x++) {
            int from = PATH[f.i / 2][x], to = PATH[f.i / 2][x + 1];
            for (int y = std::min(from, to); y <= std::max(from, to); y++) {
                b.add(x, y, dim ? 3 : HOT);
                b.add(x, y - 1, dim ? -1 : 3);
                b.add(x, y + 1, dim ? -1 : 3);
            }
        }
        if (!dim)
            b.arc(8, 4, f.i % 4 ? -.9 : .9, 5, 4, f.i + 3);
    }},
};

Picture paint_chunk(std::string_view name, int frame) {
    Sprite s(5, 5);
    if (name == "bone")
        s = frame ? grid("d...d\ncdddc\n..c..\n.....\n.....", {"bone"}) : grid("..ed.\n..dc.\n.dc..\ndec..\n.d...", {"bone"});
    else if (name == "gore")
        s = frame ? grid(".cd..\nbcdd.\nabcc.\n.ab..\n.....", {"red"}) : grid("..dd.\n.dcc.\n.cbb.\n..a..\n.....", {"red"});
    else
        s = frame ? grid(".de..\ncddc.\nbcbb.\n.aa..\n.....", {"stone"}) : grid("..ed.\n.dccb\n.cbba\n..aa.\n.....", {"stone"});
    return s.fit(5, 5);
}

PICTURES {
    for (const Row& row : STRIPS) {
        std::istringstream families(row.families);
        for (std::string family; families >> family;) {
            add_strip(text("assets/fx/{}_{}_{}x{}_{}.png", family, row.name, row.w, row.h, row.frames), row.w, row.h, row.frames, [&row, family](int i) {
                Blaze b(row.w, row.h);
                row.draw(b, {i, row.frames, row.frames > 1 ? double(i) / (row.frames - 1) : 0, stuff_of(family), family});
                return b.picture(family);
            });
        }
    }
    for (const char* name : {"bone", "gore", "rockbit"})
        add_strip(text("assets/fx/{}_5x5_2.png", name), 5, 5, 2, [name](int i) { return paint_chunk(name, i); });
}

}
