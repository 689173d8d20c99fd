// Marks on the floors of halls and cellars: light from windows out of sight, and dropped things.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

// Moonlight through a tall window with bars. The window itself is above the picture.
Picture window_light(const Land&, Dice& dice) {
    constexpr int W = 74, H = 84;
    constexpr double HALF = 20, ARCH = .62;                // px; share of the height at which the arch begins
    double lean = dice.chance(.5) ? .3 : -.3;
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double across = std::abs(x + .5 - W / 2.0 - (y - H / 2.0) * lean), down = (y + .5) / H;
            double inside = HALF * (down < ARCH ? 1 : std::sqrt(1 - std::pow((down - ARCH) / (1 - ARCH), 2))) - across;
            bool bar = across < 1.5 || std::fmod(y + 2.0, H * ARCH / 3) < 2;
            if (inside > 0)
                p.set(x, y, {150, 184, 255, uint8_t((bar || inside < 1.5 ? 18 : 78 - 22 * down) * std::min(1.0, (y + 1) / 7.0))});
        }
    return p;
}

// Moonlight through a hole in the roof.
Picture sky_light(const Land&, Dice& dice) {
    constexpr int W = 120, H = 66;
    int seed = dice.below(90);
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double d = std::hypot((x + .5 - W / 2.0) / (W / 2.0), (y + .5 - H / 2.0) / (H / 2.0)) + (hills(x / 13.0, y / 8.0, 64, seed) - .5) * .4;
            if (double bright = std::floor(std::clamp((.9 - d) * 1.6, 0.0, 1.0) * 5 + ordered(x, y) * .9) / 5; bright > 0)
                p.set(x, y, {206, 222, 255, uint8_t(74 * bright)});
        }
    return p;
}

// Pages scattered on the floor.
Picture pages(const Land&, Dice& dice) {
    constexpr int W = 74, H = 42;
    Sprite s(W, H);
    for (int i = 0; i < 13; i++) {
        double r = std::sqrt(dice.real()), turn = dice.real(0, 6.28);
        s.turn(dice.real(-50, 50), 0, 0, W / 2 + std::cos(turn) * r * 30, H / 2 + std::sin(turn) * r * 14);
        s.part("canvas", i % 3 ? 4 : 3, "p:-4,-3 4,-3 4,3 -4,3", 1).tone(5, i % 3 ? "p:-4,-3 4,-3 4,-1 -4,0" : "").tone(2, "k:-3,-1 2,-1|k:-3,1 3,1");
    }
    s.turn(dice.real(-30, 30), 0, 0, W / 2 + dice.real(-14, 14), H / 2 + dice.real(-6, 6));
    s.part(dice.pick(std::vector<const char*>{"blue", "green", "leath"}), 3, "p:-9,-5 9,-5 9,6 -9,6", 1).tone(4, "p:-9,-5 9,-5 9,-4 -9,-4");
    s.part("canvas", 4, "p:-8,-4 0,-3 0,4 -8,4|p:0,-3 8,-4 8,4 0,4", 0).tone(5, "p:-8,-4 0,-3 0,4 -8,4").tone(2, "k:-6,-1 -2,-1|k:-6,1 -2,1|k:2,-1 6,-1|k:2,1 6,1|k:0,-3 0,4");
    s.straight();
    return s;
}

Picture tags(const Land&, Dice& dice) {
    constexpr int W = 70, H = 36;
    Sprite s(W, H);
    s.part("leath", 3, text("k:8,{} 24,{} 40,{} 60,{}", dice.between(12, 22), dice.between(8, 26), dice.between(10, 26), dice.between(12, 24)), 0);
    for (int i = 0; i < 17; i++) {
        double r = std::sqrt(dice.real()), turn = dice.real(0, 6.28);
        s.turn(dice.real(-60, 60), 0, 0, W / 2 + std::cos(turn) * r * 29, H / 2 + std::sin(turn) * r * 13);
        s.part(i % 5 == 3 ? "iron" : "bronze", 3, "p:-2,-3 2,-3 2,3 -2,3", 1).tone(4, "p:-2,-3 0,-3 0,3 -2,3").tone(1, "d:0,1");
    }
    s.straight();
    return s;
}

Picture straw(const Land&, Dice& dice) {
    constexpr int W = 78, H = 40;
    Sprite s(W, H);
    for (int i = 0; i < 60; i++) {
        double r = std::sqrt(dice.real()), turn = dice.real(0, 6.28), x = W / 2 + std::cos(turn) * r * 31, y = H / 2 + std::sin(turn) * r * 15;
        s.part("sand", dice.between(3, 5), text("k:{},{} {},{}", x, y, x + dice.real(-6, 6), y + dice.real(-2, 2)), 0);
    }
    return s;
}

// A grate with a fire below it.
Picture fire_grate(const Land& land, Dice& dice) {
    constexpr int W = 84, H = 36, LIP = 7;
    Sprite s(W, H);
    s.part("iron", 2, "r:1,1,82,34", 0).tone(3, "r:1,33,82,1|r:1,1,1,33").tone(1, "r:1,1,82,1|r:82,1,1,34");
    int hot = dice.between(24, 58);
    for (int y = 4; y < H - 4; y++)
        for (int x = 4; x < W - 4; x++) {
            bool bar = (x + 2) % 10 < 3 || y % 9 == 0;
            double glow = 1 - std::hypot((x - hot) / 46.0, (y - 25) / 20.0) + (hills(x / 6.0, y / 5.0, 64, 4) - .5) * .5;
            Tone deep = y < 4 + LIP ? tone("brick", y < 4 + LIP / 2 ? 0 : 1) : tone("lava", glow > .72 ? 4 : glow > .4 ? 3 : glow > .05 ? 2 : 1);
            // The wall of the shaft, then the fire.
            s.set(x, y, bar ? tone("iron", (x + 2) % 10 == 0 || y % 9 == 0 ? 3 : 2) : deep);
        }
    return s;
}

}
