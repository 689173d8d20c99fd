#include "art/pictures/tiles/stages/stage.h"

// The stage of the water lord: a basin with floating rafts. In the story two brothers had one raft, and each left it
// to the other.
using namespace stage;

namespace {

constexpr int WIDE = 50, HIGH = 26;
const Loop SHORE = round(800, 438, 430, 222, .07, 6, 36);

// A waterfall: bright threads, and foam where it lands.
Picture fall() {
    Sprite s(52, 150);
    for (int y = 0; y < 150; y++)
        for (int x = 0; x < 52; x++) {
            double edge = std::min(x, 51 - x) + hills(y / 9.0, x > 25, 64, 3) * 3 - 1.4, thread = hills(x / 2.4, y / 26.0, 64, 4);
            if (edge > 0)
                s.set(x, y, tone("sea", edge < 1.4 ? 3 : thread > .68 ? 5 : thread > .42 ? 4 : 3));
            if (y > 134 && grain(x / 2, y / 2, 5) * 18 < y - 131)
                s.set(x, y, tone(y > 143 ? "glass" : "sea", 5));
        }
    return s;
}

// A raft of logs and rope. Its deck begins one pixel inside of the picture. The looks differ in the things on it: a
// pole with a net, a coat, bread and a bottle, the oars.
Picture raft(int look) {
    Sprite s(78, 50);
    for (int i = 0; i < 6; i++) {
        int y = 2 + i * 7, in = (i * 5 + look) % 3 + (look && i == 5 - look * 2 ? 6 : 0);
        const char* wood = grain(i, look, 3) > .6 ? "wood" : "tree";
        s.form(wood, 4, text("l:{},{},3.4 {},{},3.4", 5 + in, y + 3, 72 - in, y + 3), 3, 0);
        s.part(wood, 5, text("e:{},{},1.6,2.6", 4 + in, y + 3), 0);
        if (i % 2 == look % 2)
            s.part("marsh", 4, text("l:{},{},.7 {},{},1 {},{},.5", 26 + i * 4, y + 4, 31 + i * 4, y + 5, 37 + i * 4, y + 4), 0);
    }
    for (int x : {15, 60})
        s.part("leath", 4, text("r:{},2,4,42", x), 1).tone(5, text("r:{},2,1,42", x)).tone(2, text("r:{},8,4,1|r:{},15,4,1|r:{},22,4,1|r:{},29,4,1|r:{},36,4,1", x, x, x, x, x));
    if (look == 1) {
        s.form("wood", 5, "l:8,36,1.3 70,10,1.3", 2);
        s.form("sand", 3, "26,10! 36,7 48,10 53,17 46,24 34,25 26,20", 4).tone(5, "k:28,12 50,20|k:28,18 46,10|k:32,23 52,16|k:34,8 40,24|k:44,9 34,24");
    } else if (look == 2) {
        s.form("blue", 3, "27,12! 36,8 50,9 60,13! 57,19 52,19! 53,36 44,39 33,37! 34,20 28,20!", 6).tone(2, "l:43,11,.6 43,38,1|l:37,24,.5 36,34,.8|l:50,22,.5 49,33,.8").tone(5, "d:45,16 45,22 45,28", "gold").tone(4, "l:38,10,.9 43,14,.9 49,10,.9");
    } else if (look == 3) {
        s.form("canvas", 5, "22,16! 34,12 50,14 56,20! 52,33 38,36 24,31!", 4).tone(3, "l:36,12,.5 32,34,.8|l:46,14,.4 47,33,.7").tone(4, "r:26,19,28,1.4|r:25,27,28,1.4", "red");
        s.form("leath", 4, "e:36,22,7,4.6", 4).tone(2, "k:32,20 34,24|k:36,19 38,24|k:40,20 41,23");
        s.form("green", 4, "p:47,30 47,21 49,19 49,14 52,14 52,19 54,21 54,30", 3);
    } else if (look == 4) {
        for (int y : {10, 26}) {
            s.form("sand", 4, text("l:10,{},1.4 58,{},1.4", y + 9, y + 2), 2);
            s.form("sand", 4, text("l:56,{},2.6 69,{},3.4", y + 2, y), 2);
        }
    }
    return s.clean().outline();
}

// A mosaic of two fish that chase each other, on the bed of the basin. Returns its brightness, 0 outside; u and v run
// from -1 to 1 across it.
int mosaic(double u, double v, int x, int y) {
    double r = std::hypot(u, v), turn = std::atan2(v, u) + M_PI;
    if (r > 1 || drift(x, y, 30, 18, 21) > .8 + .5 * (1 - r))       // the edge has crumbled
        return 0;
    if (r > .88) {                                                  // slabs between two joints
        double slab = turn * 28 / (2 * M_PI);
        return r > .985 || r < .9 || slab - std::floor(slab) < .09 ? 2 : 4 + (int(slab) % 7 == 0);
    }
    bool joint = (x + y / 5 % 2 * 3) % 6 == 0 || y % 5 == 0;
    double t = std::fmod(turn + 1.1, M_PI) / 2.8;                     // 0 at the mouth, 1 at the end of the tail
    double half = t < .12 ? .2 * std::sqrt(t / .12) : t < .78 ? .2 - .16 * std::pow((t - .12) / .66, 1.5) : .04 + .2 * (t - .78) / .22;
    double out = r - .56, off = std::abs(out) / half;
    if (t > 1 - (t > .78) * .12 * (1 - std::min(off, 1.0)) || t < 0)
        return joint ? 2 : 3;
    double fin = t > .2 && t < .56 ? .09 * std::sin((t - .2) / .36 * M_PI) : 0;
    if (off > 1)
        return std::abs(out) < half + fin ? 4 : joint || std::abs(out) < half + fin + .03 ? 2 : 3;
    if (std::hypot((t - .09) * 3, out - .06) < .035)
        return 1;
    if (std::abs(t - .2 - .03 * (1 - off * off)) < .008 || off > .9)
        return 2;
    double row = t * 22, scale = std::fmod(out * 16 + int(row) % 2 * .5 + 8, 1) - .5;
    bool edge = t > .22 && t < .78 && row - std::floor(row) < .55 * (1 - 4 * scale * scale) - .25;
    return 5 - edge - (out > half * .4);
}

}

PICTURE("assets/tiles/basin/fall.png", 52, 150) { return fall(); }
PICTURE("assets/tiles/basin/raft.png", 78, 50) { return raft(0); }
PICTURE("assets/tiles/basin/raft_b.png", 78, 50) { return raft(1); }
PICTURE("assets/tiles/basin/raft_c.png", 78, 50) { return raft(2); }
PICTURE("assets/tiles/basin/raft_d.png", 78, 50) { return raft(3); }
PICTURE("assets/tiles/basin/raft_e.png", 78, 50) { return raft(4); }

STAGE(basin, WIDE, HIGH) {
    s.land.a = {Floor::SOIL, "lime", 3, "marsh"};
    s.land.walls = {Wall::CLIFF, "slate"};
    s.floor = {SHORE};
    s.night = 80;
    s.spots = {{"spawn", {756, 392}}, {"center", {914, 346}}};
    Area water = s.area(s.floor, 3);
    s.rise(water, "slate", 124, {Wall::THICKET, "tree", "leaf", "leaf"});
    Area bank = s.area({round(800, 500, 480, 210, .1, 7)}, 5);
    s.lay({Floor::SOIL, "lime", 3, "marsh", 1}, [&](int x, int y) { return bank.has(x, y) && !water.over(x, y); });
    s.each([&](int x, int y) {
        if (water.has(x, y))
            s.art.set(x, y, {});
        else if (int up = water.over(x, y); up && up < 4)
            s.art.set(x, y, tone(up == 1 ? "glass" : "slate", up == 1 ? 4 : 0));
        else if (bank.has(x, y) && !up) {                  // foam, wet ground, pebbles, and grass where it is dry
            const double dry = -water.depth(x, y) + 7 * drift(x, y, 26, 18, 14) - 3;
            const Lump stone = lump(x, y, 11, 7, 15);
            if (dry < 2)
                s.art.set(x, y, tone("glass", 4));
            else if (bank.depth(x, y) < 5 + 16 * drift(x, y, 22, 14, 17))
                s.art.set(x, y, tone("leaf", 3 + (grain(x, y / 3, 18) > .8)));
            else if (grain(stone.id, 16) > .72 && stone.gap > 1.2)
                s.art.set(x, y, tone(dry < 12 ? "slate" : "lime", 3 + (stone.lit > .1) - (stone.lit < -.5)));
            else
                s.art.set(x, y, dry < 12 ? tone("mud", dry < 5 ? 2 : 3) : tone("sand", 2 + (drift(x, y, 30, 16, 19) > .45)));
        }
    });
    s.keys = "\"falls\": [[706, 98, 120], [754, 95, 125], [802, 94, 124], [540, 130, 128], [1010, 112, 120]]";
    for (auto [x, y, wide] : {std::tuple(780, 222, 92), std::tuple(566, 264, 40), std::tuple(1036, 238, 40)})
        for (int i = -wide; i <= wide; i++)
            for (int j = -9; j < 22; j++) {
                double d = std::hypot(i * 1.0 / wide, j / (j < 0 ? 9.0 : 22.0)) + drift(x + i, y + j, 9, 5, 11) * .7 - .35;
                if (water.has(x + i, y + j) && d < 1 && grain((x + i) / 2, y + j, 12) > d)
                    s.art.set(x + i, y + j, tone("sea", d < .5 ? 5 : 4));
            }
    s.wood("tree_oak", bank, [&](int x, int y) { return bank.depth(x, y) < -20 && !water.has(x, y) && (!water.over(x, y) || water.over(x, y) > 150) && drift(x, y, 110, 80, 13) > .42; });
    // Trees that lean over the rock at its ends.
    for (auto [off, y] : {std::pair(437, 352), {459, 388}, {441, 424}, {465, 452}})
        for (int side : {-1, 1})
            s.prop("tree_oak", 787 + side * off, y, side < 0);
    // Two pairs of boots, and a cut rope.
    s.prop("mooring_post", 396, 566);
    for (int x : {424, 440})
        stamp(s.art, x, 560, "leath", "ed.ed. ed.ed. edcedc bbbbbb");
}

PICTURE("assets/tiles/basin/under.png", 0, 0) {
    Sprite s(WIDE * TILE, HIGH * TILE);
    Area water(s.width(), s.height(), {SHORE});
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++) {
            double in = water.depth(x, y);
            if (in < -40)
                continue;
            double bend = 16 * (drift(x, y, 24, 16, 4) - .5);
            Lump stone = lump(x, y, 15, 10, 3), light = lump(x + bend, y + bend, 40, 24, 9);
            int level = in + drift(x, y, 50, 30, 5) * 60 < 50 ? 4 : 3;
            int laid = mosaic((x - 836) / 172.0, (y - 452) / 100.0, x, y);
            if (laid)
                level = laid;
            else if (grain(stone.id, 1) > .93 && stone.gap > 1)
                level += stone.lit < .3 ? -1 : stone.lit > .7;
            if (!laid && light.gap < 1.6 && drift(x, y, 40, 24, 6) > .5)
                level++;
            s.set(x, y, tone("sea", std::min(5, level)));
        }
    return s;
}
