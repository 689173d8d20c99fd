// A wood of firs under snow. One looks at their tops from above, and at whole trees where the wood ends.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/land.h"

namespace land {

// A tree standing on x, y. Branches hang in tiers; the left of each carries snow.
void fir(Sprite& s, double x, double y, double high, double half, int seed, bool dark) {
    int tiers = high > 30 ? 5 : 3;
    for (int j = 0; j < int(high); j++) {
        double down = (j + .5) / high, tier = down * tiers - std::floor(down * tiers);
        double reach = half * (.12 + .88 * down) * (.55 + .45 * tier);
        int row = int(y - high) + j;
        for (int i = int(std::floor(x - reach)); i <= int(x + reach); i++) {
            double across = (i + .5 - x) / std::max(reach, .6);
            if (std::abs(across) > 1 + (grain(i, j, seed) - .5) * .3)
                continue;
            double snow = tier * 1.1 + across * .55 + (grain(i / 2, j, seed + 1) - .5) * .5;
            Tone t = tier > .86 ? tone("leaf", 0) : tone("leaf", across < -.2 ? 3 : across < .4 ? 2 : 1);
            if (snow < .34 && tier < .8)
                t = tone("snow", across < -.1 ? 4 : 3);
            else if (snow < .5 && tier < .8)
                t = tone("snow", 1);
            s.set(i, row, dark ? t.darker(t.ramp == ramp_of("snow") ? 2 : 1) : t);
        }
    }
}

void firs_top(Sprite& s, const Walls&, int mask, int variant) {
    Region region(mask, 0, 0);
    auto covered = [mask](int x, int y) { return mask >> ((x >= 16) + 2 * (y >= 16)) & 1; };
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (region.at(x + .5, y + .5).depth > 1 || (y < 16 && covered(x, 0) && !covered(x, TILE - 1)))       // towards the front the face joins on
                s.set(x, y, tone("leaf", grain(x / 2, y / 2, 4) > .5 ? 1 : 0));
    // Trees of the lower row stand on the tile's border: the outer one is the neighbour's too.
    Dice dice(variant * 19 + 3);
    auto plant = [&](double x, double y, double high, double half, int seed) {
        if (region.at(x, y).depth > -1)
            fir(s, x, y, high, half, seed, mask == 15);         // inside, the wood sinks into the dark
    };
    bool great = mask == 15 && (variant == 8 || variant == 3);      // one outgrew the others
    for (double x : {6.5, 16.0, 25.5})
        if (double foot = dice.real(13, 17); !great && !dice.chance(.12))
            plant(x + dice.real(-.8, .8), foot, std::min(foot, dice.real(12, 17)), dice.real(5, 6.2), variant * 7 + int(x));
    for (double x : {0.0, double(TILE)})
        plant(x, TILE, 19, 8, 3);
    if (great)
        fir(s, variant == 8 ? 15 : 18, TILE - 1, variant == 8 ? 30 : 26, 11, variant, variant == 3);
    for (double x : {10.0, 21.0})
        if (!great)
            plant(x + dice.real(-1.5, 1.5), TILE - dice.real(0, 5), dice.real(12, 19), dice.real(5.5, 8), variant * 7 + int(x));
}

void firs_face(Sprite& s, const Walls& w, bool lower, int variant) {
    Sprite whole(TILE, 2 * TILE);
    for (int y = 0; y < 2 * TILE; y++)
        for (int x = 0; x < TILE; x++)
            whole.set(x, y, tone("leaf", y < 20 && grain(x / 2, y / 2, 4) > .5 ? 1 : 0));
    for (double x : {0.0, 11.0, 22.0, double(TILE)})
        fir(whole, x, 17, 18, 7, x == TILE ? 9 : int(x) + 9, true);
    for (int x : {5, 25, 29})                   // trunks that lose themselves in the dark
        for (int y = 30; y < 2 * TILE; y++)
            whole.set(x, y, tone("tree", 1));
    for (double x : {0.0, double(TILE)})
        fir(whole, x, 52, 40, 10, 13, true);
    for (int y = 50; y < 2 * TILE; y++)
        for (int i = 14; i < 18; i++)
            whole.set(i, y, tone("tree", i == 14 ? 3 : i == 17 ? 1 : 2));
    fir(whole, 16, 58, 50, 11, 14, false);
    s.put(whole.crop(0, lower ? TILE : 0, TILE, TILE), 0, 0);
    if (!lower)
        return;
    for (int x = 0; x < TILE; x++) {            // the snow they stand in
        int high = 3 + int(1.6 * std::sin(x * 2 * M_PI / TILE * 2 + 1) + 1.6);
        for (int y = TILE - high; y < TILE; y++)
            s.set(x, y, tone(w.growth, y == TILE - high ? 4 : 3));
    }
    if (variant == 3)
        s.dots("glow", 3, "5,22 8,22");
}

}
