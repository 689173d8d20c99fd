// The background of the title screen, behind the village: dark woods and mountains, and between the two highest peaks
// a gate that stands ajar, with a bright light behind it.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"

using namespace painter;

namespace {

constexpr int EAST_W = 1280, EAST_H = 260;
constexpr double GATE_X = 878.5, GATE_Y = 182;       // the threshold of the gate

Colour hex(uint32_t c) {
    return {uint8_t(c >> 16), uint8_t(c >> 8), uint8_t(c), 255};
}

// Returns a colour of the list for k from 0 to 1. Neighbouring colours are dithered into each other.
Colour steps(const std::vector<uint32_t>& colours, double k, int x, int y, double mingle = .5) {
    double at = std::clamp(k, 0.0, 1.0) * (colours.size() - 1);
    int i = int(at);
    if (at - i > .5 + (ordered(x, y) - .5) * mingle)
        i++;
    return hex(colours[std::min<size_t>(i, colours.size() - 1)]);
}

double from_gate(double x, double y, double wide, double high) {
    return std::max(0.0, 1 - std::hypot((x - GATE_X) / wide, (y - GATE_Y + 14) / high));
}

void paint_sky(Picture& p) {
    static const std::vector<uint32_t> SKY = {0x05040b, 0x07060f, 0x0a0915, 0x0e0d1e, 0x131228, 0x1a1934, 0x242343, 0x333356};
    for (int y = 0; y < EAST_H; y++)
        for (int x = 0; x < EAST_W; x++) {
            double cloud = hills(x / 90.0, y / 8.0, 64, 5) * .6 + hills(x / 31.0, y / 4.0, 64, 6) * .4;
            double low = std::pow(std::clamp((y - 60) / 128.0, 0.0, 1.0), 2.2) * .42, east = from_gate(x, y, 330, 100);
            p.set(x, y, steps(SKY, low + east * east * .62 + (cloud - .5) * (.1 + low * .5), x, y));
            if (y < 162 && grain(x, y, 3) > .9978 && cloud < .56)
                p.set(x, y, hex(grain(x, y, 4) > .8 ? 0xc8c6d2 : grain(x, y, 4) > .4 ? 0x6c6e94 : 0x3a3c62));
        }
}

struct Peak {
    double x, y;                    // position of the peak
    double left, right;             // px that the slope falls for each px to the left and to the right
    double far;                     // distance, from 0 (near) to 1 (as far as the gate)
    int seed;                       // random seed of the rocks
};

// The peaks, from the farthest to the nearest.
const std::vector<Peak> BEHIND_THE_GATE = {
    {760, 150, .22, .30, 1, 0},
    {580, 158, .16, .14, 1, 1},
    {410, 154, .20, .12, 1, 2},
    {1030, 140, .34, .20, 1, 3},
    {1160, 150, .20, .20, 1, 4},
    {220, 152, .20, .20, 1, 5},
    {80, 160, .20, .20, 1, 6},
    {837, 116, .52, 1.5, .9, 7},
    {927, 103, 1.55, .62, .9, 8},
};
const std::vector<Peak> BEFORE_THE_GATE = {
    {808, 142, .50, .62, .6, 9},
    {958, 134, .74, .50, .6, 10},
    {724, 167, .16, .30, .5, 11},
    {490, 170, .12, .10, .4, 12},
    {1080, 162, .30, .20, .4, 13},
};

void paint_peak(Picture& p, const Peak& peak) {
    static const std::vector<uint32_t> ROCK = {0x07060f, 0x0b0a17, 0x100f20, 0x17162c, 0x22213e, 0x34345a, 0x53547c, 0x8486a4};
    for (int x = 0; x < EAST_W; x++) {
        double aside = x + .5 - peak.x, down = aside < 0 ? -aside * peak.left : aside * peak.right;
        double jag = (hills(x / 7.0, peak.seed, 256, 11) - .5) * std::min(7.0, 1 + down * .35) + (grain(x / 2, peak.seed, 12) - .5) * 1.6;
        for (int y = int(std::ceil(peak.y + down + jag)); y < 204; y++) {
            if (y < 0)
                continue;
            // Ridges run down from the peak; the side that faces the gate is lit.
            double u = aside / (y - peak.y + 16) * 2.1 + (hills(x / 11.0, y / 9.0, 256, peak.seed + 20) - .5) * .7 + (hills(x / 4.0, y / 4.0, 256, peak.seed + 40) - .5) * .22 + 40;
            double rib = u - std::floor(u), wide = .3 + .4 * grain(int(std::floor(u)), peak.seed, 13);
            bool faces = (x < GATE_X) == (rib > wide);
            double light = from_gate(x, y, 170, 80), rim = y - peak.y - down - jag < 1.6 ? .1 : 0;
            double k = .04 + .08 * peak.far + (faces ? .06 + light * light * .95 : light * light * .2) + rim * (.4 + light);
            p.set(x, y, steps(ROCK, k, x, y, .3));
        }
    }
}

// The gate: two towers, two leaves, and the gap between them.
void paint_gate(Picture& p) {
    Sprite s(EAST_W, EAST_H);
    s.turn(0, 0, 0, GATE_X, GATE_Y);
    s.part("void", 1, "p:-13,4 -12,-31 -6,-31 -6,-26 6,-26 6,-31 12,-31 13,4", 0);
    s.part("void", 2, "p:-12,2 -11,-33 -7,-33 -6,2|p:6,2 7,-33 11,-33 12,2", 0).tone(4, "r:-7.4,-32,1,34|r:6.4,-32,1,34").tone(1, "k:-12,-28 -8,-28|k:7,-28 11,-28|k:-12,-14 -8,-14|k:7,-14 11,-14");
    s.part("void", 0, "p:-6,3 -6,-25 0,-28 6,-25 6,3", 0).tone(1, "k:-4,-24 -4,3|k:3,-24 3,3");
    p.put(Picture(s), 0, 0);
}

void paint_woods(Picture& p) {
    static constexpr uint32_t ROWS[] = {0x0e0e1d, 0x0b0c18, 0x090a13, 0x07080e, 0x05060b};
    for (int row = 0; row < 5; row++) {
        auto foot = [&](double x) { return 196 + row * 5 + (hills(x / 60, row, 64, 14) - .5) * 8; };
        for (int i = 0; i < 240; i++) {
            double x = i * 5.6 + row * 2.3 + grain(i, row, 2) * 5, high = 7 + grain(i, row, 3) * 7 + row * 2.6;
            for (double y = 0; y < high; y++) {
                double half = (high - y) * .27 * (1.15 - .5 * (int(y) % 4) / 3.0) + .3;
                int from = int(std::lround(-half)), to = int(std::lround(half)), edge = x < GATE_X ? to : from;
                for (int dx = from; dx <= to; dx++) {
                    bool lit = dx == edge && row < 3 && from_gate(x, foot(x) - y, 170, 70) > .25 + row * .12 + grain(i, int(y), 15) * .5;
                    p.set(int(x) + dx, int(foot(x) - y), hex(lit ? 0x2c2d4c : ROWS[row]));
                }
            }
        }
        for (int x = 0; x < EAST_W; x++)
            for (int y = int(foot(x)); y < EAST_H; y++)
                p.set(x, y, hex(ROWS[row]));
    }
}

}

PICTURE("assets/ui/title_east.png", 1280, 260) {
    Picture p(EAST_W, EAST_H);
    paint_sky(p);
    for (const Peak& peak : BEHIND_THE_GATE)
        paint_peak(p, peak);
    paint_gate(p);
    for (const Peak& peak : BEFORE_THE_GATE)
        paint_peak(p, peak);
    paint_woods(p);
    // The picture fades out below the woods, where the village begins.
    for (int y = 214; y < EAST_H; y++)
        for (int x = 0; x < EAST_W; x++) {
            Colour c = p.get(x, y);
            c.a = uint8_t(255 * std::clamp(1.1 - (y - 216) / 36.0 + (hills(x / 34.0, y / 10.0, 64, 8) - .5) * .7, 0.0, 1.0));
            p.set(x, y, c);
        }
    return p;
}
