#include "art/pictures/tiles/land.h"

#include <algorithm>
#include <cmath>

// The patterns of a land's carpets and inlaid floors: an emblem in a quatrefoil in the middle, and quarters of a
// smaller quatrefoil in the corners. They use the tones of the carpet itself, so that figures on it stand out.
namespace land {
namespace {

struct Sign {
    std::string_view land, shape, cut;          // coordinates from -10 to 10
    std::string_view thread = {};               // ramp of the emblem; empty: that of the hems
    std::string_view ground = {};               // ramp of the ground behind the emblem; empty: that of the carpet
};

constexpr Sign SIGNS[] = {
    // The queen's cup.
    {"monastery",  "-8,-9! 8,-9! 7,-2 2,2! 1.3,6! 6,8.4! 6,10! -6,10! -6,8.4! -1.3,6! -2,2! -7,-2", "e:0,-7.6,6,.9|r:-1.6,3.4,3.2,.8|e:0,-2.4,1.6,2"},
    {"old_tomb",   "p:-7,-10 7,-10 7,-8 1,0 7,8 7,10 -7,10 -7,8 -1,0 -7,-8", "p:-4,-7 4,-7 2,-4 -2,-4|p:0,3 1,3 3,7 -3,7"},
    // A skull.
    {"tunnel",     "-8,0! -8,-7 0,-10 8,-7 8,0! 7,3 4.4,4! 4,9! -4,9! -4.4,4! -7,3", "e:-3.4,-1.4,2,2.2|e:3.4,-1.4,2,2.2|p:0,1.4 1.2,3.6 -1.2,3.6|r:-1.8,6,.8,3|r:1,6,.8,3"},
    {"lost_bell",  "-9,6! -6,3 -5,-5 0,-9 5,-5 6,3 9,6!|e:0,8,2.4,2", "r:-6,2,12,1"},
    {"palace",     "p:-9.4,9 -10,-4 -5,2 0,-7 5,2 10,-4 9.4,9|e:-10,-5.4,1.6,1.6|e:0,-8.4,1.6,1.6|e:10,-5.4,1.6,1.6", "r:-10,3.6,20,.7|e:-6,6.2,1,1|e:0,6.2,1.2,1.2|e:6,6.2,1,1|p:0,-3 1.4,0 0,2.4 -1.4,0"},
    // The king's crown above waves.
    {"waterway",   "p:-8,-1 -9,-10 -4.6,-5 0,-11 4.6,-5 9,-10 8,-1|l:-9,3.4,1 -4.6,1.6,1 0,3.4,1 4.6,1.6,1 9,3.4,1|l:-7,8,1 -3.6,6.2,1 0,8,1 3.6,6.2,1 7,8,1", "r:-7,-3.4,14,.9"},
    {"library",    "-10,-6! -5,-8 0,-5! 5,-8 10,-6! 10,6! 5,4 0,7! -5,4 -10,6!", "r:-.5,-5,1,11|r:-8,-3,5.6,1|r:-8,0,5.6,1|r:2.6,-3,5.6,1|r:2.6,0,5.6,1"},
    {"watch_tomb", "-11,0! -5,-5 0,-6.4 5,-5 11,0! 5,5 0,6.4 -5,5|l:0,-8.4,.4 0,-12,.8|l:5,-7.4,.4 7,-10.4,.8|l:-5,-7.4,.4 -7,-10.4,.8|l:0,8.4,.4 0,12,.8|l:5,7.4,.4 7,10.4,.8|l:-5,7.4,.4 -7,10.4,.8", "e:0,0,4,4|-e:-1,-1,1.5,1.5"},
    {"tagvault",   "l:-7,9,1 5.6,-5.6,.9|l:7,9,1 -5.6,-5.6,.9|l:-1.4,-9.4,.3 3,-8.4,1.2 6.4,-5.6,1.4 8.6,-1.6,1 9,1.6,.3|l:1.4,-9.4,.3 -3,-8.4,1.2 -6.4,-5.6,1.4 -8.6,-1.6,1 -9,1.6,.3", "", "teal"},
    {"belltower",  "p:-2.2,-4 2.2,-4 3.8,9.4 -3.8,9.4|p:-3,-9 0,-11 3,-9 3,-5 -3,-5|p:-4,-8 -12,-11 -12,-4 -4,-6|p:4,-8 12,-11 12,-4 4,-6", "r:-1.6,-8.6,3.2,2.8|r:-3,-1,6,1.6|r:-3.4,3.4,6.8,1.6", {}, "sea"},
    {"manor",      "p:0,-13 3,-3 13,0 3,3 0,13 -3,3 -13,0 -3,-3|p:-7,-7 0,-4 7,-7 4,0 7,7 0,4 -7,7 -4,0",
                   "p:0,-12 2.6,-3 0,0|p:12,0 3,2.6 0,0|p:0,12 -2.6,3 0,0|p:-12,0 -3,-2.6 0,0"},  // a compass rose
};

const Sign* sign_of(const Land& l) {
    auto found = std::ranges::find(SIGNS, std::string_view(l.name), &Sign::land);
    return found == std::end(SIGNS) ? nullptr : found;
}

// Returns how far a point is inside of a barbed quatrefoil of this radius around 0, 0: four lobes with the corners of
// a square between them. Negative outside.
double in_foil(double x, double y, double r) {
    x = std::abs(x), y = std::abs(y);
    return std::max(.62 * r - std::max(x, y), .46 * r - std::hypot(std::max(x, y) - .54 * r, std::min(x, y)));
}

}

bool is_woven(const Land& l) { return sign_of(l); }

// Paints the patterns for carpets 2 to 6 cells wide, one below the other: the middle, and to its right the four
// corners.
Picture paint_weave(const Land& l, bool in_echo) {
    constexpr int LEAST = 2, MOST = 6, BORDER = 10;
    const char* ramp = l.b.ramp;
    const std::string_view thread_of_hems = in_echo ? "gold" : "bronze";       // colours are duller in an echo
    const int level = l.b.level, dark = std::max(level - 2, 1);
    const Sign& sign = *sign_of(l);
    const Tone ground = sign.ground.empty() ? tone(ramp, dark) : tone(sign.ground, 2);
    Sprite s(MOST * TILE * 3 / 2, (MOST * (MOST + 1) / 2 - 1) * TILE);
    for (int cells = LEAST, top = 0; cells <= MOST; top += cells++ * TILE) {
        const int wide = cells * TILE, corners = wide / 2;
        const double middle = wide / 2.0, r = (middle - BORDER) * .9, heart = r * .5, band = cells + 1;
        const Tone gold = tone(thread_of_hems, 2 + in_echo);
        auto thread = [&](int x, int y, double deep) {  // from the edge inward: a hem, a chequered band, the ground
            return deep < 1 || (deep >= band && deep < band + 1) ? gold : deep < 2 ? tone(ramp, level - 2) : deep < band ? tone(ramp, level - (x / 2 + y / 2) % 2) : tone(ramp, level - 1);
        };
        for (int y = 0; y < wide; y++)
            for (int x = 0; x < wide; x++) {
                double dx = x + .5 - middle, dy = y + .5 - middle, far = std::hypot(dx, dy), deep = in_foil(dx, dy, r);
                if (deep > 0)
                    s.set(x, top + y, std::abs(far - heart) < .6 ? gold : far < heart ? ground : thread(x, y, deep));
            }
        for (int y = 0; y < corners; y++)
            for (int x = 0; x < corners; x++)
                if (double deep = in_foil(std::min(x, corners - 1 - x) + .5, std::min(y, corners - 1 - y) + .5, cells * 7); deep > 0)
                    s.set(wide + x, top + y, thread(x, y, deep));
        for (int lobe = 0; lobe < 4 && cells > LEAST; lobe++) {  // a lily in each lobe
            s.turn(lobe * 90, 0, 0, middle + (lobe % 2 ? 2 - lobe : 0) * r * .7, top + middle + (lobe % 2 ? 0 : lobe - 1) * r * .7, r * .025);
            s.part(ramp, std::min(level + 1, 4), "0,-7! 1.9,-3 .8,2! -.8,2! -1.9,-3|l:-1.2,2,.5 -2.6,-1,.8 -4.6,-2.8,.8 -5.6,-.8,.5|l:1.2,2,.5 2.6,-1,.8 4.6,-2.8,.8 5.6,-.8,.5|r:-2.6,2.6,5.2,.9|p:0,3.5 1.7,6.4 0,5.4 -1.7,6.4", 0);
        }
        const int beads = cells > 4 ? 32 : 0;                   // larger carpets have room for a ring of beads
        for (int i = 0; i < beads; i++)
            s.set(int(middle + std::cos(i * 2 * M_PI / beads) * heart * .9), int(top + middle + std::sin(i * 2 * M_PI / beads) * heart * .9), gold);
        s.turn(0, 0, 0, middle, top + middle, heart * (beads ? .056 : .066));
        Part woven = s.part(sign.thread.empty() ? thread_of_hems : sign.thread, in_echo ? 5 : beads ? 2 : 3, sign.shape, 0);
        if (!sign.cut.empty())
            woven.tone(beads ? 0 : 1, sign.cut);
        woven.rim(in_echo ? 4 : beads ? 3 : 2, beads ? "ul" : "dr");
        s.straight();
    }
    return s;
}

}
