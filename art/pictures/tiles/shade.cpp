// Large shadows on the ground, which give a land areas instead of visible tiles. The game multiplies them with the
// ground, so they can only darken. Each repeats every 512 px.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {
namespace {

constexpr int SIZE = 512;

double soft(int x, int y, int seed) {
    double n = hills(x / 64.0, y / 64.0, 8, seed) * .6 + hills(x / 32.0, y / 32.0, 16, seed + 1) * .28 + hills(x / 8.0, y / 8.0, 64, seed + 2) * .12;
    n = std::clamp((n - .25) * 2, 0.0, 1.0);
    return std::min(1.0, std::floor(n * 7 + ordered(x / 2, y / 2) * .8) / 7);
}

constexpr double CREST = .72;  // position of the crest within a ridge: it rises slowly and falls steeply

// Returns the position across a ridge, from 0 to 1. The ridges are long and slope down a little to the right.
double across_back(double x, double y, int seed, double winding) {
    double bend = (hills(x / 64, y / 64, 8, seed) - .5) * 70 * winding;
    return std::fmod((y + bend) / 64 + hills(x / 128, y / 128, 4, seed + 5) * 1.4 * winding + 8, 1.0);
}

double wind_there(int x, int y, int seed) { return std::clamp((hills(x / 64.0, y / 64.0, 8, seed + 9) - .3) * 2.4, 0.0, 1.0); }

// Ridges with a sharp crest and a dark side away from the light.
double drifts(int x, int y, int seed) {
    auto high = [seed](double a, double b) {
        double back = across_back(a, b, seed, 1);
        return back < CREST ? back / CREST : (1 - back) / (1 - CREST);
    };
    double slope = high(x, y) - high(x - 1.5, y - 4);
    double strength = wind_there(x, y, seed);
    double v = slope > 0 ? 1 : 1 + slope * 2.2 * strength;
    return std::floor(std::clamp(v, 0.0, 1.0) * 4 + ordered(x, y) * .9) / 4;
}

// The same, and the side towards the light becomes brighter up to the crest.
double crests(int x, int y, int seed) {
    constexpr double EVEN = .74;
    double back = across_back(x, y + 9 * hills(x / 16.0, y / 16.0, 32, seed + 3), seed, .6), up = back / CREST, down = (back - CREST) / (1 - CREST);
    double v = down < 0 ? EVEN + (1 - EVEN) * up * up * up : EVEN * std::min(1.0, .4 + down * .8);
    return std::floor((EVEN + (v - EVEN) * wind_there(x, y, seed)) * 12 + ordered(x, y) * .9) / 12;
}

// Dark wet channels that wind and join, each with a thin edge on the visible side.
double rills(int x, int y, int seed) {
    auto far = [seed](double a, double b) {
        a += 16 * std::sin(b * 2 * M_PI / 128) + 5 * std::sin(b * 2 * M_PI / 32);
        double n = hills(a / 128, b / 128, 4, seed) * .8 + hills(a / 64, b / 64, 8, seed + 1) * .2, fine = hills(a / 64, b / 64, 8, seed + 7);
        double main = std::abs(n - .5) * 190 - 3, side = std::abs(fine - .5) * 70 + std::clamp(std::abs(n - .5) * 60 - 3, 0.0, 6.0);
        return std::min(main, side);
    };
    double d = far(x, y), above = far(x, y - 2);
    if (d < 1.4)
        return above > 1.4 ? 0 : .22;
    if (d < 5)
        return .7 + ordered(x, y) * .1;
    // Ripples left by the ebb, in some places.
    double ripple = std::sin((y / 6.4 + 3 * hills(x / 32.0, y / 32.0, 16, seed + 9)) * 2 * M_PI), there = hills(x / 64.0, y / 32.0, 8, seed + 11);
    return .84 + .16 * soft(x, y, seed + 3) - (ripple > 1.6 - there * 1.6 ? .16 : 0);
}

// Plates of dried brine of different brightness, with bright seams.
double plates(int x, int y, int seed) {
    constexpr int COLUMNS = 15, ROWS = 21;
    constexpr double WIDE = double(SIZE) / COLUMNS, HIGH = double(SIZE) / ROWS;
    const double at_x = x + 7 * (hills(x / 32.0, y / 32.0, 16, seed + 3) - .5), at_y = y + 7 * (hills(x / 32.0, y / 32.0, 16, seed + 4) - .5);
    const int column = int(std::floor(at_x / WIDE)), row = int(std::floor(at_y / HIGH));
    double first = SIZE, second = SIZE, own = 0;
    for (int j = row - 1; j <= row + 1; j++)
        for (int i = column - 1; i <= column + 1; i++) {
            const int a = (i + COLUMNS) % COLUMNS, b = (j + ROWS) % ROWS;
            const double far = std::hypot(at_x - (i + .15 + .7 * grain(a, b, seed)) * WIDE, (at_y - (j + .15 + .7 * grain(a, b, seed + 1)) * HIGH) * WIDE / HIGH);
            if (far < first)
                own = grain(a, b, seed + 2);
            second = std::min(second, std::max(first, far));
            first = std::min(first, far);
        }
    const double seam = second - first, thick = 1 + 2.4 * hills(x / 64.0, y / 64.0, 8, seed + 5);
    return seam < thick ? 1 : seam < thick + 1.6 ? .1 : .24 + .2 * std::floor(own * 3) / 2 + .16 * soft(x, y, seed + 9);
}

}

Picture shade(Lie lie, double gloom, int seed) {
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double v = lie == Lie::DRIFTS ? std::min(drifts(x, y, seed), .6 + .4 * soft(x, y, seed + 20)) : lie == Lie::CRESTS ? crests(x, y, seed) : lie == Lie::RILLS ? rills(x, y, seed) : lie == Lie::PLATES ? plates(x, y, seed) : soft(x, y, seed);
            double light = 1 - gloom * (1 - std::min(v, 1.0));
            auto part = [&](double k) { return uint8_t(std::lround(255 * std::min(1.0, light * k))); };
            if (lie == Lie::RILLS && v < .5) {              // reflections on the water in the channels
                double k = hills(x / 8.0, y / 4.0, 64, seed + 5) > .66 ? 1.3 : 1;
                p.set(x, y, {part(.66 * k), part(.94 * k), part(1.12 * k), 255});
            } else
                p.set(x, y, {part(.98 + .02 * v), part(.98 + .01 * v), part(1 + gloom * .25 * (1 - v)), 255});
        }
    return p;
}

}
