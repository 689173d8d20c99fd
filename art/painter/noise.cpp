#include "art/painter/noise.h"

#include <cmath>

namespace painter {

uint32_t Dice::next() {
    _state ^= _state >> 12;
    _state ^= _state << 25;
    _state ^= _state >> 27;
    return uint32_t((_state * 0x2545f4914f6cdd1d) >> 32);
}

double grain(int x, int y, int seed) {
    uint32_t h = uint32_t(x) * 0x8da6b343u ^ uint32_t(y) * 0xd8163841u ^ uint32_t(seed) * 0xcb1ab31fu;
    h = (h ^ (h >> 15)) * 0x2c1b3c6du;
    h = (h ^ (h >> 12)) * 0x297a2d39u;
    return (h ^ (h >> 15)) / 4294967296.0;
}

double hills(double x, double y, int period, int seed) {
    int i = int(std::floor(x)), j = int(std::floor(y));
    double u = x - i, v = y - j;
    u = u * u * (3 - 2 * u);
    v = v * v * (3 - 2 * v);
    auto wrap = [period](int k) { return (k % period + period) % period; };
    auto at = [&](int a, int b) { return grain(wrap(i + a), wrap(j + b), seed); };
    return (at(0, 0) * (1 - u) + at(1, 0) * u) * (1 - v) + (at(0, 1) * (1 - u) + at(1, 1) * u) * v;
}

double ordered(int x, int y) {
    static constexpr int PATTERN[4][4] = {{0, 8, 2, 10}, {12, 4, 14, 6}, {3, 11, 1, 9}, {15, 7, 13, 5}};
    return (PATTERN[y & 3][x & 3] + .5) / 16;
}

}  // namespace painter
