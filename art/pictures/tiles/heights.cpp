// The snow on a mountain, away from its edge: a picture of 256 x 256 px that repeats.

#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

constexpr int HEIGHTS_SIZE = 256;

bool has_heights(const Land& l) { return is_snowy(l); }

// Snow drawn in long lines by the wind. Trees and crags aren't part of it, because the game scatters them (wood.cpp).
Picture paint_heights(const Land&) {
    Sprite s(HEIGHTS_SIZE, HEIGHTS_SIZE);
    for (int y = 0; y < HEIGHTS_SIZE; y++)
        for (int x = 0; x < HEIGHTS_SIZE; x++) {
            double back = y / 16.0 + 4.4 * hills(x / 64.0, y / 64.0, 4, 21) + .5 * hills(x / 16.0, y / 8.0, 16, 22), part = back - std::floor(back);
            double clear = hills(x / 32.0, y / 16.0, 8, 23);        // areas blown free by the wind
            int level = 4;
            if (clear > .56 && part > .86)
                level = clear > .62 || ordered(x, y) > .5 ? 5 : 4;
            else if (clear > .56 && part < .3)
                level = part * 3 + .2 < ordered(x, y) ? 3 : 4;
            s.set(x, y, tone("firn", level));
        }
    return s;
}

}
