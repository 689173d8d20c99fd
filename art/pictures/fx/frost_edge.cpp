// Frost that grows in from the edges of the screen: needles with smaller needles on both sides. The game repeats the
// strip along each edge, its upper side outward, and moves it further in as the hero gets colder.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"
#include "art/painter/noise.h"

using namespace painter;

namespace {

constexpr int WIDTH = 192, HEIGHT = 56;

void frost(Picture& p, double x, double y, double strength) {
    int px = (int(std::floor(x)) % WIDTH + WIDTH) % WIDTH, py = int(std::floor(y));
    if (py < 0 || py >= HEIGHT)
        return;
    auto alpha = uint8_t(255 * std::clamp(strength, 0.0, 1.0));
    if (alpha > p.get(px, py).a)
        p.set(px, py, strength > .75 ? Colour{236, 247, 255, alpha} : Colour{188, 222, 248, alpha});
}

// Draws a needle and the thinner ones that branch off it. `left` is the number of further branchings.
void needle(Picture& p, Dice& dice, double x, double y, double angle, double length, double strength, int left) {
    for (double along = 0; along < length; along++) {
        double fade = strength * (1 - .55 * along / length);
        frost(p, x + std::cos(angle) * along, y + std::sin(angle) * along, fade);
        if (left > 0 && along > 2 && int(along) % 4 == 0)
            for (double side : {-1.0, 1.0})
                needle(p, dice, x + std::cos(angle) * along, y + std::sin(angle) * along, angle + side * dice.real(.85, 1.1),
                       (length - along) * dice.real(.3, .5), fade * .8, left - 1);
    }
}

}  // namespace

PICTURE("assets/tiles/shared/frost_edge.png", WIDTH, HEIGHT) {
    Picture p(WIDTH, HEIGHT);
    Dice dice(11);
    for (int x = 0; x < WIDTH; x++)
        for (int y = 0; y < 22; y++)
            if (double thick = 1 - y / 22.0; grain(x / 2, y / 2, 7) < thick * 1.1)
                frost(p, x, y, .16 + .5 * thick * thick);
    for (int x = 0; x < WIDTH; x += 7)
        needle(p, dice, x + dice.real(0, 5), 0, M_PI / 2 + dice.real(-.45, .45), dice.real(14, x % 3 ? 34 : 52), .95, 2);
    return p;
}
