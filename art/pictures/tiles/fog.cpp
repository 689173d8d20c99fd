// A bank of fog on the ground. It repeats from left to right.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

using namespace land;

PICTURE("assets/tiles/shared/fog.png", 384, 112) {
    constexpr int W = 384, H = 112, STEPS = 5;
    constexpr double MOST = 72;                     // of 255: feet and shores stay visible through it
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double rim = std::sin(M_PI * (y + .5) / H);  // it fades out at the top and at the bottom
            double cloud = hills(x / 48.0, y / 20.0, 8, 31) * .6 + hills(x / 16.0, y / 8.0, 24, 32) * .4;
            double thick = std::clamp((cloud * 1.5 - .52) * rim * 1.5, 0.0, 1.0);
            // Dithered in blocks of two pixels, which looks softer.
            int level = int(thick * STEPS + ordered(x / 2, y / 2) * .95);
            if (level > 0)
                p.set(x, y, {255, 255, 255, uint8_t(level * MOST / STEPS)});
        }
    return p;
}
