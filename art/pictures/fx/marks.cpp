// Marks that a fight leaves on the ground for a while: scorched spots, craters, frost, stains, cracks.

#include <algorithm>
#include <cmath>

#include "art/pictures/fx/blaze.h"

using namespace fx;

namespace {

struct Mark {
    const char* name;
    int w, h, frames;
    const char* deep;       // ramp of the mark
    const char* glow;       // ramp of the embers in a fresh mark
};

const std::vector<Mark> MARKS = {
    {"scorch", 48, 24, 4, "ink", "ember"},
    {"frost", 48, 24, 4, "cold", "cold"},
    {"blood", 48, 24, 4, "red", "red"},
    {"stain", 48, 24, 4, "mud", "poison"},
    {"crater", 64, 24, 5, "earth", "ember"},
    {"crater_stone", 64, 24, 5, "stone", ""},
};

Picture paint_mark(const Mark& m, int frame) {
    double t = double(frame) / (m.frames - 1), cx = m.w / 2.0, cy = m.h / 2.0;
    bool crater = std::string_view(m.name).starts_with("crater"), frost = std::string_view(m.name) == "frost", wet = std::string_view(m.name) == "blood";
    int seed = m.name[0] + m.name[1];
    Picture p(m.w, m.h);
    for (int y = 0; y < m.h; y++)
        for (int x = 0; x < m.w; x++) {
            double u = (x + .5 - cx) / cx, v = (y + .5 - cy) / cy, d = std::hypot(u, v), turn = std::atan2(v, u);
            double rim = .66 + .2 * hills(turn * 2.2 + 9, 1, 64, seed) + .12 * hills(turn * 7 + 20, 2, 64, seed);
            if (d > rim || grain(x, y, seed) < t * t * .9 * d)
                continue;
            double in = 1 - d / rim;
            Tone tone_ = tone(m.deep, in > .5 ? 0 : 1);
            int alpha = int((in < .12 ? 110 : in < .3 ? 160 : 195) * (1 - t * .7));
            if (frost) {
                tone_ = tone("cold", grain(x / 2, y, 3) > .7 ? 5 : in > .4 ? 3 : 4);
                alpha = int((in < .2 ? 90 : 130) * (1 - t * .8));
            }
            if (wet)
                tone_ = tone("red", in > .25 && v < -.1 && in < .5 ? 2 : 1);
            if (crater)
                tone_ = in < .22 ? tone(m.deep, v > .1 ? 4 : 3) : in < .5 ? tone(m.deep, v < 0 ? 0 : 2) : tone("ink", 0);
            if (*m.glow && !frost && !wet && frame < 3 && in > .15 && hills(x / 3.0, y / 2.0, 64, seed + 5) > .72 + frame * .07) {
                tone_ = tone(m.glow, 3 - frame);
                alpha = 235;
            }
            Colour c = tone_.colour();
            c.a = uint8_t(std::clamp(alpha, 0, 255));
            p.set(x, y, c);
        }
    return p;
}

// A crack that runs to the right and branches. It opens, then closes from its tip.
Picture paint_crack(std::string_view inside, int frame) {
    Sprite s(32, 16);
    Dice dice(5);
    auto run = [&](auto& self, double x, double y, double turn, double length, double wide) -> void {
        double shown = frame == 0 ? .45 : frame > 2 ? 1 - (frame - 2) * .25 : 1;
        for (double t = 0; t < length; t += 1) {
            turn = std::clamp(turn + dice.real(-.5, .5), -1.0, 1.0);
            x += std::cos(turn);
            y += std::sin(turn);
            double w = wide * (1 - t / length);
            if (t < length * shown)
                for (double o = -w; o <= w; o++)
                    s.set(int(x), int(y + o), inside == "stone" ? tone("ink", 0) : tone(inside == "fire" ? "ember" : "glowb", std::clamp(5 - frame - int(std::abs(o) * 2), 0, 5)));
            if (int(t) % 8 == 5 && length > 14)
                self(self, x, y, turn + (int(t) % 16 == 5 ? .8 : -.8), length * .4, w * .6);
        }
    };
    run(run, 0, 8, 0, 30, 1.6);
    Picture p = s;
    for (int y = 15; y > 0; y--)        // the lower edge is lit
        for (int x = 0; x < 32; x++)
            if (!p.get(x, y).a && p.get(x, y - 1).a && s.get(x, y).clear() && !s.get(x, y - 1).clear())
                p.set(x, y, tone("stone", 4 - frame / 2).colour());
    return frame > 2 ? p.faded(1 - (frame - 2) * .3) : p;
}

PICTURES {
    for (const Mark& m : MARKS)
        add_strip(text("assets/fx/{}_{}x{}_{}.png", m.name, m.w, m.h, m.frames), m.w, m.h, m.frames, [&m](int i) { return paint_mark(m, i); });
    for (const char* inside : {"stone", "fire", "light"})
        add_strip(text("assets/fx/crack_{}_32x16_5.png", inside), 32, 16, 5, [inside](int i) { return paint_crack(inside, i); });
}

}
