// What the northern lights throw down on snow and ice. It repeats from left to right.

#include <cmath>

#include "art/pictures/tiles/props.h"

using namespace land;

PICTURE("assets/tiles/shared/aurora.png", 320, 112) {
    constexpr int W = 320, H = 112, STEPS = 16;
    Picture p(W, H);
    for (int x = 0; x < W; x++) {
        double turn = x * 2 * M_PI / W, hem = 84 + 13 * std::sin(turn) + 6 * std::sin(turn * 3 + 1);
        double ray = .5 + .28 * std::sin(turn * 11 + 2 * std::sin(turn * 2)) + .22 * std::sin(turn * 23 + 3 * std::sin(turn));
        for (int y = 0; y < H; y++) {
            double above = hem - y, bright = above < 0 ? 1 + above / 12 : std::pow(std::max(0.0, 1 - above / (46 + 34 * ray)), 1.5);
            int level = int(bright * (.55 + .45 * ray) * STEPS + ordered(x, y) * .9);
            if (bright <= 0 || level <= 0)
                continue;
            double high = std::clamp(above / 60, 0.0, 1.0);            // green at the hem, violet where it ends
            p.set(x, y, {uint8_t(70 + 100 * high), uint8_t(250 - 150 * high), uint8_t(170 + 60 * high), uint8_t(std::min(255, level * 255 / STEPS))});
        }
    }
    return p;
}

// It went out looking for somebody. The flame froze as it stood: on the mountain nothing looks warm that isn't.
PROP(lamp_in_ice) {
    Sprite s(46, 64);
    s.part("ice", 3, "p:5,62 3,34 9,16 19,3 29,8 39,24 42,44 40,62").tone(4, "p:5,62 3,34 9,16 19,3 17,24 12,44 13,62").tone(2, "p:31,10 39,24 42,44 40,62 32,62 34,36");
    s.part("tree", 1, "k:24,19 24,26|k:20,20 24,18 29,20", 0);
    s.part("cold", 3, "e:24,37,9,10", 0).tone(4, "e:24,37,6.4,7.4");
    s.part("iron", 1, "p:19,29 24,26 29,29 29,31 19,31|r:18,43,12,3|k:19,31 19,43|k:29,31 29,43", 0);
    s.part("cold", 5, "24,42 21,38 24,32! 27,38", 0);
    s.part("fur", 2, "l:16,61,2.4 17,52,2.2 23,47,1.8", 0).tone(3, "k:15,59 16,52");                   // a sleeve
    s.part("ice", 5, "k:6,50 5,34 11,17 18,6|k:28,10 35,22|k:12,54 18,58", 0);
    s.part("snow", 4, "1,63! 8,57 22,60 36,57 45,63!", 0).tone(5, "4,62 9,58 21,61");
    return finished(s);
}
