// The camp where the player chooses a hero: a clearing below the monastery with one fire. It is painted at half size
// and enlarged, so that its pixels are about as large as those of the figures in it.

#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"

using namespace painter;

namespace {

constexpr int W = 480, H = 180;
constexpr double FIRE_X = 240, FIRE_Y = 125;    // where the flames begin
constexpr int GROUND = 92;                      // upper edge of the clearing
constexpr int ABOVE = 140;                      // additional sky for screens that are less wide

Colour hex(uint32_t c) {
    return {uint8_t(c >> 16), uint8_t(c >> 8), uint8_t(c), 255};
}

// Returns a colour of the list for k from 0 to 1, with dithered steps between the colours.
Colour steps(const std::vector<uint32_t>& colours, double k, int x, int y) {
    double at = std::clamp(k, 0.0, 1.0) * (colours.size() - 1);
    int i = int(at);
    if (at - i > .25 + ordered(x, y) * .5)
        i++;
    return hex(colours[std::min<size_t>(i, colours.size() - 1)]);
}

constexpr double GATE_X = 318.5, GATE_Y = 42;    // the threshold of the gate in the east

double from_gate(double x, double y, double wide, double high) {
    return std::max(0.0, 1 - std::hypot((x - GATE_X) / wide, (y - GATE_Y + 8) / high));
}

void paint_sky(Picture& p) {
    static const std::vector<uint32_t> SKY = {0x090a1a, 0x0d0f24, 0x131530, 0x1b1a3c, 0x271f46, 0x37264c, 0x4a2c4c, 0x6a4258, 0x96646a};
    for (int y = -ABOVE; y < GROUND + 4; y++)
        for (int x = 0; x < W; x++) {
            double east = from_gate(x, y, 150, 74), cloud = hills(x / 46.0 + 3, y / 7.0, 64, 5) * .6 + hills(x / 17.0, y / 4.0, 64, 6) * .4;
            p.set(x, y + ABOVE, steps(SKY, std::max(y / 140.0, y / 1200.0) + east * east * .62 + (cloud > .56 ? (cloud - .56) * .8 : 0), x, y));
            if (y < 60 && east < .4 && grain(x, y, 3) > .9966 && cloud < .5)
                p.set(x, y + ABOVE, hex(grain(x, y, 4) > .7 ? 0xe8e4d0 : 0x7c80a8));
        }
}

// The mountains in the east, with a gate that stands ajar.
void paint_east(Picture& p) {
    static const std::vector<uint32_t> ROCK = {0x0d0c1c, 0x131227, 0x1b1934, 0x272344, 0x3b3158, 0x5a466c, 0x8a6a7e, 0xc49a92};
    struct Peak {
        double x, y, left, right;  // position of the peak, and px that its slopes fall for each px sideways
    };
    static constexpr Peak PEAKS[] = {{250, 52, .3, .2}, {398, 40, .4, .24}, {303, 20, .6, 1.5}, {338, 12, 1.5, .56}, {286, 40, .36, .5}, {360, 34, .6, .4}};
    for (const Peak& peak : PEAKS)
        for (int x = 0; x < W; x++) {
            double aside = x + .5 - peak.x, down = aside < 0 ? -aside * peak.left : aside * peak.right, seed = peak.x;
            double jag = (hills(x / 5.0, seed, 256, 11) - .5) * std::min(6.0, 1 + down * .3);
            for (int y = std::max(0, int(std::ceil(peak.y + down + jag))); y < GROUND; y++) {
                double u = aside / (y - peak.y + 12) * 2.4 + (hills(x / 7.0, y / 6.0, 256, int(seed)) - .5) * .9 + 40, rib = u - std::floor(u);
                bool faces = (x < GATE_X) == (rib > .3 + .4 * grain(int(std::floor(u)), int(seed), 13));
                double light = from_gate(x, y, 62, 44), rim = y - peak.y - down - jag < 1.4 ? .1 : 0;
                p.set(x, y, steps(ROCK, .08 + (faces ? .08 + light * light * .9 : light * light * .24) + rim * (.4 + light), x, y));
            }
        }
    Sprite s(W, H);
    s.turn(0, 0, 0, GATE_X, GATE_Y);
    s.part("void", 1, "p:-4,1 -4,-12 -2,-12 -2,-10 2,-10 2,-12 4,-12 4,1", 0).tone(3, "r:-3,-12,1,13|r:2,-12,1,13");
    p.put(Picture(s), 0, 0);
    for (int y = int(GATE_Y) - 8; y < int(GATE_Y) + 1; y++)
        for (int x = -1; x <= 1; x++)
            p.set(int(GATE_X) + x, y, hex(x ? 0x9c7484 : 0xfff6dc));
}

// The monastery on its rock, far away, with two lit windows.
void paint_far(Picture& p) {
    Sprite s(W, H);
    for (int x = 0; x < W; x++) {
        int top = int(70 - hills(x / 50.0, 1, 64, 12) * 22 - hills(x / 13.0, 2, 64, 13) * 6);
        for (int y = top; y < GROUND + 4; y++)
            s.set(x, y, tone("void", y - top < 2 ? 2 : 1));
    }
    s.part("void", 1, "p:92,94 100,70 112,58 140,54 168,60 178,74 188,94|r:112,34,12,30|r:128,42,22,20|r:152,26,10,36|r:164,46,9,18|p:110,36 118,18 126,36|p:150,28 157,6 164,28|p:163,47 168.4,36 174,47|p:126,43 139,33 152,43", 0)
        .tone(2, "k:118,18 110,36|k:157,7 150,28|k:139,33 126,43|r:152,28,1,20|r:112,36,1,20|r:128,44,1,14");
    s.dots("glowr", 3, "117,44 117,45 157,36 157,37 139,50");
    s.dots("glow", 3, "139,51");
    Picture far = s;
    p.put(far, 0, 0);
    paint_east(p);
    // Two rows of trees; the nearer one is darker.
    for (int row = 0; row < 2; row++)
        for (int i = 0; i < 60; i++) {
            double x = i * 8.4 + row * 4 + grain(i, row, 2) * 5, high = 13 + grain(i, row, 3) * 16 + row * 6, foot = GROUND + 2 + row * 3;
            if (std::abs(x - FIRE_X) < 46 + row * 24)
                high *= .55;
            for (double y = 0; y < high; y++) {
                double half = (high - y) * .3 * (1.1 - .45 * (int(y) % 5) / 4.0) + .5;
                for (int dx = int(-half); dx <= int(half); dx++)
                    p.set(int(x) + dx, int(foot - y), hex(row ? 0x0a0c18 : 0x12132a));
            }
        }
}

double firelight(double x, double y) {
    return std::max(0.0, 1 - std::hypot((x - FIRE_X) / 190, (y - FIRE_Y + 4) / 78));
}

void paint_ground(Picture& p) {
    static const std::vector<uint32_t> EARTH = {0x0a0b16, 0x10111d, 0x181620, 0x241b22, 0x352424, 0x4b3027, 0x66402b, 0x875733, 0xab763f};
    for (int y = GROUND; y < H; y++)
        for (int x = 0; x < W; x++) {
            double l = firelight(x, y), clod = hills(x / 5.0, y / 1.8, 256, 21), patch = hills(x / 40.0, y / 12.0, 64, 22);
            double k = .08 + std::pow(l, 1.5) * .92 + (clod - .5) * .16 * (.3 + l) + (patch - .5) * .12;
            p.set(x, y, steps(EARTH, k, x, y));
        }
    Dice dice(4);
    for (int i = 0; i < 420; i++) {     // tufts of grass, longer towards the viewer, fewer where people walk
        int x = dice.below(W), y = dice.between(GROUND + 2, H - 1);
        double l = firelight(x, y);
        if (dice.real() < l * 1.5)
            continue;
        int high = 1 + (y - GROUND) / 16;
        for (int b = 0; b < 2 + i % 2; b++)
            for (int k = 0; k < high - b % 2; k++)
                p.set(x + b, y - k, hex(l > .35 ? (k == high - 1 ? 0x6a5a34 : 0x3e3826) : l > .15 ? 0x23261f : 0x10161c));
    }
}

// Things in the camp. They are drawn in daylight and darkened afterwards.
void paint_things(Sprite& s) {
    // tents
    s.part("canvas", 3, "p:352,72 322,116 392,118", 0).tone(4, "p:352,72 322,116 350,117").tone(2, "p:356,76 392,118 372,118").tone(1, "p:350,86 343,117 360,117", "ink").tone(5, "k:351,73 323,115").tone(2, "k:339,92 334,116|k:330,106 328,116");
    s.part("wood", 3, "l:352,76,1 352,66,.8|l:348,69,.6 357,69,.6", 0);
    s.part("leath", 3, "p:116,78 86,117 158,115 150,98", 0).tone(4, "p:116,78 158,115 150,98 126,84").tone(2, "p:114,80 86,117 110,117").tone(1, "p:128,92 122,116 140,115", "ink").tone(5, "k:117,79 150,98 157,114");
    s.part("canvas", 3, "p:104,98 112,92 116,100 108,106", 0);
    // a cart with a hide over it
    s.part("wood", 2, "e:420,120,8,8|-e:420,120,6,6", 0);
    s.part("wood", 3, "p:402,100 446,97 444,113 406,116", 0).tone(4, "k:402,100 446,97|k:404,106 445,104").tone(2, "k:405,111 444,109");
    s.part("fur", 3, "400,101 404,90 418,86 436,87 447,97", 1).tone(4, "402,99 406,91 418,88 412,96");
    // a pole with a skull and a banner
    s.part("wood", 3, "r:196,60,2,44", 0);
    s.part("red", 3, "p:198,62 214,65 212,74 215,83 198,84", 0).tone(4, "p:198,62 205,63 204,84 198,84").tone(2, "k:210,66 209,82");
    s.part("bone", 4, "e:197,58,3.4,3.2|r:195,60,4,3", 1).tone(0, "d:195,58 198,58");
    // weapons that lean against each other
    s.part("wood", 3, "l:286,104,.8 296,72,.7|l:302,104,.8 293,73,.7|l:294,105,.8 295,70,.7", 0);
    s.part("steel", 4, "p:296,73 299,63 293,66|p:293,74 290,64 288,70|p:294,70 296,60 297,70", 1).tone(5, "k:297,65 296,71");
    s.part("red", 3, "e:301,99,6,7").tone(4, "e:299.6,97.6,3.6,4.6").tone(4, "e:301,99,2,2", "gold");
    // logs to sit on
    struct Log {
        double x, y, to_x, to_y, r;
    };
    for (Log l : {Log{168, 132, 204, 139, 5}, Log{278, 140, 314, 132, 5}, Log{206, 152, 262, 155, 5.6}}) {
        s.part("tree", 2, text("l:{},{},{} {},{},{}", l.x, l.y, l.r, l.to_x, l.to_y, l.r)).tone(3, text("l:{},{},{} {},{},{}", l.x, l.y - l.r * .4, l.r * .6, l.to_x, l.to_y - l.r * .4, l.r * .6)).tone(4, text("k:{},{} {},{}", l.x, l.y - l.r + 1, l.to_x, l.to_y - l.r + 1));
        s.part("wood", 4, text("e:{},{},{},{}", l.to_x + l.r * .6, l.to_y, l.r * .55, l.r * .9)).tone(3, text("e:{},{},{},{}", l.to_x + l.r * .6, l.to_y, l.r * .25, l.r * .45));
    }
    // stones round the fire and the charred wood in it
    for (int i = 0; i < 14; i++) {
        double a = i * 2 * M_PI / 14, x = FIRE_X + std::cos(a) * 19, y = FIRE_Y + 1 + std::sin(a) * 6.4;
        s.part("stone", 3, text("e:{},{},3.6,2.7", x, y)).tone(4, text("e:{},{},2.2,1.4", x - .6, y - .8));
    }
    s.part("coal", 1, "e:240,125.6,14,4", 0);
    s.part("coal", 2, "l:229,127,1.8 249,121,1.6|l:251,127,1.8 231,121,1.6", 0).tone(3, "k:232,126 246,121|k:248,126 235,121", "ember");
    s.dots("ember", 4, "236,126 243,127 240,124 246,125 233,125");
    // sacks and a jug
    s.part("canvas", 3, "146,142 145,134 150,130 157,132 159,140 156,144").tone(4, "147,139 147,134 151,131 152,138").tone(2, "k:150,131 156,133");
    s.part("leath", 3, "e:334,140,5,6|r:332,131,4,4").tone(4, "e:332.4,138,2.4,3.6");
}

void night_over(Picture& things) {
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double l = std::pow(firelight(x, y * .6 + 50), 1.3);
            // The side that faces the fire is lit.
            int to = x < FIRE_X ? 1 : -1;
            bool rim = things.get(x, y).a && !things.get(x + to, y).a;
            double k = std::min(1.0, l * (rim ? 1.9 : 1.1));
            things.dim(x, y, .2 + k * 1.0, .21 + k * .72, .36 + k * .3);
        }
}

// Two old trees in the foreground, with their branches.
void paint_frame(Picture& p) {
    Sprite s(W, H + ABOVE);
    s.turn(0, 0, 0, 0, ABOVE);
    s.part("ink", 0, "-4,184! -4,-146! 10,-146! 16,-96 15,-50 18,-14 15,20 17,48 13,80 16,112 14,140 22,158 34,172 44,184!|l:14,34,5 34,20,3.4 62,16,2.2 96,22,.8|l:38,20,2.6 52,6,1.6 70,-4,.8|l:15,66,3 32,58,1.8 44,62,.8|l:18,160,5 40,174,2.6 62,182,1.4|l:14,-30,4.4 36,-48,3 66,-56,1.8 88,-50,.8|l:44,-50,2 56,-66,1.4 72,-74,.7|l:12,-90,3.4 30,-104,2.2 54,-108,.9", 0);
    s.part("ink", 0, "484,184! 484,-146! 472,-146! 466,-100 468,-56 462,-18 466,30 462,64 467,100 462,138 456,158 444,172 434,184!|l:466,30,5 440,16,3.4 408,16,2 380,24,.7|l:436,17,2.4 424,4,1.4 410,-4,.8|l:464,72,2.6 446,64,1.6 430,70,.6|l:462,160,5 440,174,2.6 420,182,1.2|l:466,-44,4 444,-62,2.8 414,-64,1.6 396,-58,.7|l:470,-96,3 450,-112,1.8 430,-114,.8", 0);
    Picture trees = s;
    for (int y = 0; y < H + ABOVE; y++)
        for (int x = 0; x < W; x++)
            if (trees.get(x, y).a) {
                int to = x < W / 2 ? 1 : -1;
                bool rim = (!trees.get(x + to, y).a || !trees.get(x + 2 * to, y).a) && y > ABOVE + 60 && grain(3, y / 5, 5) > .42;
                bool bark = grain(x / 2, y / 9, 8) > .74;
                p.set(x, y, hex(rim ? 0x3a2420 : bark ? 0x0f0d18 : 0x07060d));
            }
    for (int x = 0; x < W; x++) {       // grass in the foreground
        double edge = std::abs(x - 240) / 240.0;
        int high = int(edge * edge * 16 + grain(x, 1, 9) * 5 - 2);
        for (int y = 0; y < high; y++)
            p.set(x, H + ABOVE - 1 - y, hex(y > high - 3 && edge < .7 ? 0x241c1c : 0x08070e));
    }
}

}

PICTURE("assets/ui/camp_bg.png", 960, 640) {
    Picture whole(W, H + ABOVE), p(W, H);
    paint_sky(whole);
    paint_far(p);
    paint_ground(p);
    Sprite things(W, H);
    paint_things(things);
    things.outline();
    for (int y = 0; y < H; y++)     // soft shadows that point away from the fire
        for (int x = 0; x < W; x++)
            if (!things.get(x, y).clear() && y > GROUND + 6 && things.get(x, y + 1).clear())
                for (int k = 1; k < 7; k++)
                    p.dim(x + int((x - FIRE_X) * .012 * k), y + k / 2 + 1, .84, .82, .88);
    Picture lit = things;
    night_over(lit);
    p.put(lit, 0, 0);
    whole.put(p, 0, ABOVE);
    paint_frame(whole);
    return whole.enlarged(2);
}

// Four frames of 40 x 48; the foot of the flames is in the middle of the bottom row.
STRIP("assets/ui/camp_fire.png", 40, 48, 4) {
    Picture p(20, 24);
    static const std::vector<uint32_t> HEAT = {0x7a1420, 0xc4341a, 0xf0741e, 0xfdb83a, 0xfff08c, 0xfffdf0};
    for (int tongue = 0; tongue < 5; tongue++) {
        double beat = std::sin((frame / 4.0 + tongue * .37) * 2 * M_PI), x = 5 + tongue * 2.5;
        double high = 10 + (2 - std::abs(tongue - 2)) * 4.4 + beat * 2.6;
        for (double y = 0; y < high; y += .5) {
            double k = y / high, half = (tongue == 2 ? 4.2 : 3) * (1 - k) * (1 - std::pow(1 - k, 7) * .45), sway = std::sin(y * .36 + frame * 1.57 + tongue) * k * 1.7;
            for (double o = -half; o <= half; o += .5) {
                int heat = std::clamp(int(5.8 - k * 4.2 - std::abs(o) / std::max(half, .5) * 2), 0, 5), px = int(x + o + sway), py = int(23 - y);
                Colour c = hex(HEAT[heat]);
                if (p.get(px, py).a == 0 || p.get(px, py).g < c.g)
                    p.set(px, py, c);
            }
        }
    }
    for (int k = 0; k < 3; k++)
        p.set(4 + (k * 7 + frame * 3) % 13, (9 - frame * 2 - k * 3 + 24) % 12, hex(k ? 0xf0741e : 0xfdb83a));
    return p.enlarged(2);
}
