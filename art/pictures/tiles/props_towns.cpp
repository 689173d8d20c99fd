// Landmarks of the towns: the large thing at the point of arrival, and the high houses around it.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A lit window with the silhouette of a person.
void lit_window(Sprite& s, int x, int y, int w, int h) {
    s.part("wood", 1, text("r:{},{},{},{}", x - 1, y - 1, w + 2, h + 2));
    s.part("fire", 3, text("r:{},{},{},{}", x, y, w, h), 0).tone(4, text("r:{},{},{},{}", x, y + 1, w - 2, h - 3)).tone(5, text("r:{},{},2,{}", x + 1, y + 2, h / 3));
    s.part("wood", 1, text("r:{},{},1,{}|r:{},{},{},1", x + w / 2, y, h, x, y + h / 2, w), 0);
    s.part("wood", 3, text("r:{},{},{},2", x - 2, y + h, w + 4)).tone(4, text("r:{},{},{},1", x - 2, y + h, w + 2));
}

}

// An unfinished bridge. Its last stone hangs from a frame above the gap.
PROP(last_stone) {
    // QUAY is the y of the ground that the bridge leads to, LINE that of the water; BANK is the width of each bank,
    // SHORE the x at which the river ends, WIDE the width of the way over the bridge.
    constexpr int W = 256, H = 130, MID = W / 2, QUAY = 104, LINE = 118, BANK = 47, SHORE = 191, WIDE = 24;
    constexpr double RISE = 58, ARCH_X = 62, ARCH_Y = 62;
    Sprite s(W, H);
    auto edge = [](double x) { return QUAY - RISE * std::pow(std::max(0.0, 1 - std::pow((x - MID) / (MID - 8.0), 2)), 1.15); };
    // The courses of stone end in a zigzag at the gap.
    auto gap = [](int x, int y) { return std::abs(x - MID) < 14 + (y / 8 % 2) * 3; };
    auto stones = [](int x, int y, int wide) { return (x + y / 7 % 2 * wide / 2) % wide == 0 || y % 7 == 0; };
    for (int x = 8; x < W - 8; x++) {
        const double near = edge(x), far = near - WIDE;
        const int side = x < MID ? 1 : 0, foot = x < BANK || x >= W - BANK ? QUAY : LINE, stair = int(near / 5) != int(edge(x + 1) / 5) ? 1 : 0;
        for (int y = int(far) - 8; y < foot; y++) {
            const bool under = std::hypot((x + .5 - MID) / ARCH_X, (y - LINE) / ARCH_Y) < 1;
            if (gap(x, y))
                continue;
            if (y < far)                                               // the far parapet, seen from the inside
                s.set(x, y, y < far - 6 ? tone("lime", 5) : y < far - 5 ? tone("lime", 4) : tone("lime", stones(x, y + 200 - int(far), 14) ? 1 : 2));
            else if (y < near - 7)                                     // the way over the bridge, with low steps
                s.set(x, y, tone("flag", stair ? (side ? 5 : 2) : (x * 7 + y / 6 * 5) % 23 == 0 ? 3 : y < far + 3 ? 2 : 4));
            else if (y < near - 4)
                s.set(x, y, tone("lime", y < near - 6 ? 5 : 4));
            else if (!under)
                s.set(x, y, tone("lime", y < near - 3 ? 1 : stones(x, y, 17) ? 1 : std::max(1, 3 - (y > LINE - 14) - (x > MID + 70) + (grain(x / 9, y / 7, 4) > .8))));
            else if (std::hypot((x + .5 - MID - 5) / ARCH_X, (y - LINE - 9) / ARCH_Y) > 1)  // the vault, seen from below
                s.set(x, y, tone("slate", (x + y) % 9 == 0 ? 0 : 1));
        }
    }
    for (int side : {-1, 1})
        for (int i = 0; i < 9; i++) {                              // the stones of the arch
            auto at = [&](double k, double rx, double ry) {
                double turn = k * M_PI / 2;
                return text(" {},{}", MID + side * std::cos(turn) * rx, LINE - std::sin(turn) * ry);
            };
            double a = i * .097 + .01, b = a + .095;
            Part block = s.part("lime", 3 + (i * 5 + side) % 3 / 2, "p:" + at(a, ARCH_X, ARCH_Y) + at(b, ARCH_X, ARCH_Y) + at(b, ARCH_X + 13, ARCH_Y + 11) + at(a, ARCH_X + 13, ARCH_Y + 11));
            block.rim(side < 0 ? 5 : 4, "ul").rim(1, "dr");
        }
    s.part("marsh", 2, "l:54,90,1.4 52,102,1.8 54,112,1.2|l:202,88,1.4 204,102,1.8 202,112,1.2", 0).tone(3, "k:53,92 51,104|k:201,90 203,104");
    // posts with lamps at both ends
    for (int x : {10, W - 11})
        for (int y : {QUAY - WIDE, QUAY}) {
            s.form("lime", 4, text("r:{},{},11,18", x - 5, y - 18), 2).tone(2, text("r:{},{},11,2", x - 5, y - 2));
            s.part("lime", 5, text("r:{},{},13,3", x - 6, y - 20), 1);
            if (y == QUAY)
                great_lantern(s, x + .5, y - 31);
        }
    // the frame that holds the last stone
    s.part("wood", 1, "l:94,34,2 127,3,1.6|l:162,34,2 129,3,1.6");
    s.part("wood", 3, "l:84,52,2.6 127,4,2.2|l:172,52,2.6 129,4,2.2").tone(4, "l:83,52,1 126,3,.9|l:171,52,1 128,3,.9");
    s.part("wood", 3, "l:106,23,1.6 150,23,1.6", 1).tone(4, "k:106,22 149,22");
    s.part("iron", 3, "e:128,6,5,5|-e:128,6,1.6,1.6").tone(4, "e:126,4,2,2");
    s.part("leath", 4, "k:128,10 128,19|k:128,18 117,24|k:128,18 138,24", 0);
    s.form("lime", 4, "p:112,23 144,23 138,48 118,48", 3).tone(5, "r:113,23,28,2");
    s.part("leath", 3, "k:118,23 121,47|k:138,23 135,47", 0);
    s.part("lime", 1, "k:125,32 131,32|k:128,30 128,41|k:124,37 132,37", 0);            // a mason's mark
    Picture p = finished(s);
    for (int x = BANK; x < SHORE; x++) {                            // the piers in the river, with waves around them
        const double out = std::abs(x + .5 - MID) - ARCH_X, wave = LINE + std::lround(std::sin(x * .5));
        if (out < -6)
            continue;
        for (int y = int(wave) - 1; y < H; y++) {
            const double down = y - wave;
            const bool ring = down > 3 && down < 10 && std::abs(std::fmod(down + out * .06 + 12, 5)) < 1 && (x / 7 + y) % 4;
            p.set(x, y, down < 1 ? tone("sea", 5).colour() : down < 3 ? Colour{8, 18, 42, 150} : ring ? tone("sea", 4).colour() : Colour{8, 18, 42, uint8_t(std::max(0.0, 110 - down * 10))});
        }
    }
    return p;
}

// A string of lamps between two posts, one lamp for each person who is away.
PROP(lamp_garland) {
    constexpr int W = 192, H = 112;
    Sprite s(W, H);
    auto rope = [](double x) { return 12 + 20 * (1 - std::pow((x - W / 2) / 80, 2)); };
    for (double x : {14.0, W - 15.0}) {
        s.form("wood", 3, text("l:{},110,3.4 {},8,2.6", x, x), 3);
        s.form("stone", 3, text("{},111! {},103 {},101 {},103 {},111!", x - 9, x - 7, x, x + 7, x + 9), 3);
        s.form("wood", 3, text("l:{},18,1.6 {},12,1.4", x, x < W / 2 ? x + 9 : x - 9), 1);
        s.form("red", 3, text("p:{},26 {},26 {},50 {},44 {},50", x - 5, x + 5, x + 5, x, x - 5), 2);
        s.part("gold", 4, text("e:{},34,2,2|k:{},38 {},42", x, x, x), 0);
    }
    for (int x = 16; x < W - 16; x++)
        s.set(x, int(rope(x)), tone("leath", 3));
    for (int x = 16; x < W - 16; x++)
        s.set(x, int(rope(x)) + 1, tone("leath", 1));
    for (int i = 0; i < 9; i++) {
        double x = 28 + i * 17, y = rope(x) + 5 + i * 7 % 5;
        const char* paper = i % 3 == 1 ? "autumn" : "fire";
        s.part("leath", 2, text("k:{},{} {},{}", x, rope(x), x, y), 0);
        if (i == 5) {                                              // this lamp was taken down
            s.form("red", 2, text("p:{},{} {},{} {},{}", x - 3, y - 3, x + 3, y - 3, x, y + 6), 1);
            continue;
        }
        s.form(paper, 3, text("e:{},{},5.6,6.6", x, y + 7), 4);
        s.part(paper, 4, text("e:{},{},3.6,4.6", x, y + 7), 0).tone(5, text("e:{},{},2,2.8", x - .4, y + 7.4), "fire");
        s.part("wood", 2, text("r:{},{},6,1.6|r:{},{},6,1.6", x - 3, y, x - 3, y + 13));
        s.part("red", 3, text("k:{},{} {},{}", x, y + 15, x, y + 18), 0);
    }
    return finished(s);
}

// A children's drawing of the sun on the ground.
PROP(chalk_sun) {
    Sprite s(132, 84);
    auto line = [&](const char* ramp, const std::string& shape) { s.part(ramp, 5, shape, 0); };
    line("gold", "e:58,40,20,17|-e:58,40,18,15|e:59,41,19,17|-e:59,41,18,15.6");
    for (int i = 0; i < 11; i++) {
        double a = i * 2 * M_PI / 11 + .2, c = std::cos(a), n = std::sin(a) * .82, far = 34 + i * 5 % 4 * 2.4;
        if (n < .6 || std::abs(c) > .5)
            line("gold", text("l:{},{},.9 {},{},.8 {},{},.7", 58 + c * 23, 40 + n * 23, 58 + c * (far + 20) / 2 + 1.6, 40 + n * (far + 20) / 2, 58 + c * far, 40 + n * far));
    }
    line("white", "e:51,37,1.6,2|e:64,36,1.6,2|l:49,45,.8 55,49,.8 62,49,.8 67,44,.8");
    line("white", "l:52,58,.9 51,70,.9 45,71,.9|l:65,58,.9 67,70,.9 73,70,.9");
    // Three children beside it, from the largest to the smallest.
    for (auto [x, y, size] : {std::tuple(98.0, 52.0, 1.0), std::tuple(112.0, 56.0, .8), std::tuple(122.0, 60.0, .6)}) {
        line("white", text("e:{},{},{},{}|-e:{},{},{},{}", x, y, 4 * size, 4 * size, x, y, 2.8 * size, 2.8 * size));
        line("white", text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x, y + 4 * size, x, y + 14 * size, x - 6 * size, y + 8 * size, x + 6 * size, y + 7 * size, x, y + 14 * size, x - 4 * size, y + 21 * size, x, y + 14 * size, x + 4 * size, y + 21 * size));
    }
    Picture p(s);
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++)
            if (Colour c = p.get(x, y); c.a)                        // partly worn away
                p.set(x, y, {c.r, c.g, c.b, uint8_t(grain(x, y, 5) > .78 ? 0 : hills(x / 12.0, y / 9.0, 64, 3) > .5 ? 180 : 120)});
    return p;
}

// A high house for two families, with lit windows.
PROP(house_high) {
    Sprite s = lived_in(74, 116);
    const char* stone = stone_of(land);
    const char* roof = land.snow ? "wood" : "slate";
    Part base = s.part(stone, 2, "r:8,78,58,37");
    courses(s, base, stone, 2, 6, 11);
    base.light(-1, "r:54,78,12,37").light(-1, "r:8,78,58,4");
    if (land.walls.bank == Bank::EAVES)
        out_of_slates(s, 8, 66, 115);
    Part upper = s.part("canvas", 2, "r:5,42,64,37");
    texture(s, upper, [](int x, int y) { return tone("canvas", 2 + (grain(x / 3, y / 2, 4) > .84) - (x > 56)); });
    for (auto line : {"r:5,42,3,37", "r:24,42,3,37", "r:46,42,3,37", "r:66,42,3,37", "l:8,77,1.3 24,60,1.3", "l:66,77,1.3 50,60,1.3"})
        s.part("wood", 2, line).tone(3, line, {}, .95);
    s.part("wood", 3, "r:3,76,68,4").tone(4, "r:3,76,50,1").tone(1, "k:3,79 70,79");
    for (int x : {9, 28, 48})                                      // ends of the beams that carry the upper floor
        s.part("wood", 2, text("r:{},80,4,4", x)).tone(4, text("r:{},80,2,1", x));
    lit_window(s, 11, 50, 11, 13);
    lit_window(s, 30, 50, 13, 13);
    // Closed shutters.
    s.part("wood", 1, "r:51,49,12,15").tone(2, "r:52,50,5,13|r:58,50,4,13").tone(3, "r:52,50,1,13|r:58,50,1,13");
    lit_window(s, 44, 89, 13, 12);
    s.part(stone, 4, "14,115! 14,93 23,86 32,93 32,115!").tone(5, "k:14,93 23,86");
    s.part("wood", 1, "16,115! 16,94 23,89 30,94 30,115!", 0);
    Part door = s.part("wood", 3, "17,115! 17,95 23,91 29,95 29,115!", 0);
    planks(s, door, "wood", 4, 4);
    s.part("iron", 3, "r:17,98,8,1.4|r:17,110,8,1.4", 0);
    s.dots("gold", 5, "27,105 27,106");
    lantern(s, 37, 90);
    Part top = s.part(roof, 3, "p:1,44 17,9 57,9 73,44 73,47 1,47");
    shingles(s, top, roof, 2, 5, 7);
    top.light(1, "p:1,44 17,9 22,9 8,44").light(1, "r:16,9,42,2").light(-1, "p:57,9 73,44 73,48 58,48 48,9").light(-1, "r:0,45,74,3");
    if (land.snow)                  // the snow has slid off the warm part of the roof
        s.form("snow", 4, "6,36! 17,9! 56,7! 67,36! 62,30 56,33 50,24 37,14 24,24 18,33 12,29", 7).tone(5, "k:19,10 50,9");
    Part gable = s.part("canvas", 2, "p:24,44 37,21 50,44");       // an attic room
    gable.light(-1, "p:37,21 50,44 42,44");
    s.part("wood", 3, "l:22,45,1.6 37,19,1.6 52,45,1.6").tone(4, "k:22,43 36,19");
    lit_window(s, 33, 31, 8, 9);
    Part chimney = s.part(stone, 3, "r:55,2,9,22");
    courses(s, chimney, stone, 3, 4, 6);
    s.part(stone, 3, "r:54,1,11,3").tone(4, "r:54,1,11,1");
    return finished(s);
}

// The winch that brings up goods to the hanging town. People walk through below the load; their name tags hang there.
PROP(cable_anchor) {
    constexpr int W = 208, H = 104, MID = W / 2, WHEEL = 20, LOAD = 46;
    Sprite s(W, H);
    // the legs, made of riveted beams
    for (bool right : {false, true}) {
        auto x = [&](double from_middle) { return right ? MID + from_middle : MID - from_middle; };
        s.part("rust", 2, text("l:{},36,1.8 {},60,1.8|l:{},60,1.8 {},84,1.8|l:{},60,1.8 {},36,1.8|l:{},84,1.8 {},60,1.8", x(33), x(66), x(45), x(80), x(42), x(51), x(52), x(66)));
        for (auto [top, foot, wide] : {std::tuple(26, 50, 4.4), std::tuple(33, 88, 5.2)}) {
            s.form("rust", 3, text("l:{},20,{} {},97,{}", x(top), wide - 1.4, x(foot), wide), 4);
            for (int i = 1; i < 8; i++)
                s.dots("iron", 5, text("{},{}", int(x(top + (foot - top) * i / 8.0)), 20 + 77 * i / 8));
        }
        for (auto [y, in, out] : {std::tuple(36, 31, 46), std::tuple(60, 38, 64), std::tuple(84, 45, 81)})
            s.part("iron", 3, text("l:{},{},2.6 {},{},2.6", x(in), y, x(out), y)).tone(4, text("l:{},{},.8 {},{},.8", x(in), y - 1.4, x(out), y - 1.4));
        s.form("stone", 3, text("p:{},103 {},92 {},92 {},103", x(40), x(44), x(94), x(100)), 3).tone(5, text("l:{},93,.7 {},93,.7", x(45), x(93)));
    }
    // the wheel in its bearings, and the rope that runs over it to the drum
    s.part("leath", 3, text("l:{},{},1.2 {},88,1.2", MID - 14, WHEEL, MID - 66), 0).tone(5, text("l:{},{},.5 {},88,.5", MID - 14.6, WHEEL, MID - 66.6));
    s.form("rust", 3, text("p:{},20 {},20 {},30 {},30", MID - 44, MID + 44, MID + 44, MID - 44), 3).tone(5, text("r:{},20,80,1", MID - 42));
    s.form("iron", 4, text("e:{},{},13,13|-e:{},{},9.6,9.6", MID, WHEEL, MID, WHEEL), 3).tone(2, text("e:{},{},11,11|-e:{},{},9.6,9.6", MID, WHEEL, MID, WHEEL)).tone(5, text("e:{},{},13,13|-e:{},{},12,12|-r:{},16,60,60", MID, WHEEL, MID + .8, WHEEL + .8, MID - 10));
    for (int i = 0; i < 8; i++) {
        double a = (i + .25) * M_PI / 4;
        s.part("iron", 4, text("l:{},{},1.7 {},{},1.3", MID, WHEEL, MID + 11 * std::cos(a), WHEEL + 11 * std::sin(a)));
    }
    s.form("bronze", 4, text("e:{},{},4,4", MID, WHEEL), 4);
    // a ladle of molten metal
    s.part("iron", 4, text("l:{},32,1.4 {},{},1.4|l:{},32,1.4 {},{},1.4|l:{},28,1.6 {},34,1.6", MID, MID - 21, LOAD + 3, MID, MID + 21, LOAD + 3, MID, MID));
    s.form("iron", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", MID - 26, LOAD, MID + 26, LOAD, MID + 22, LOAD + 24, MID + 13, LOAD + 31, MID - 13, LOAD + 31, MID - 22, LOAD + 24), 9);
    s.part("rust", 4, text("p:{},{} {},{} {},{} {},{}", MID - 24, LOAD + 12, MID + 24, LOAD + 12, MID + 23, LOAD + 16, MID - 23, LOAD + 16)).tone(5, text("r:{},{},24,1", MID - 23, LOAD + 12));
    s.part("iron", 4, text("e:{},{},28,9", MID, LOAD)).tone(5, text("e:{},{},28,9|-e:{},{},28,9", MID, LOAD, MID + 1, LOAD + 1.4));
    s.part("fire", 3, text("e:{},{},24,7", MID, LOAD), 0).tone(4, text("e:{},{},21,5.6", MID, LOAD + .3)).tone(5, text("e:{},{},14,3.4", MID - 3, LOAD + .2));
    s.part("fire", 4, text("l:{},{},2.4 {},{},1.6 {},{},1", MID + 24, LOAD + 1, MID + 26, LOAD + 9, MID + 26, LOAD + 15), 0).tone(5, text("l:{},{},.8 {},{},.6", MID + 24, LOAD + 1, MID + 25.6, LOAD + 9));
    // name tags of people who went down
    s.part("leath", 3, text("k:{},82 {},87 {},90 {},87 {},82", MID - 44, MID - 22, MID, MID + 22, MID + 44), 0);
    for (int i = 0; i < 9; i++) {
        double x = MID - 36 + i * 9, y = 89.5 - std::pow(std::abs(i - 4) / 4.0, 2) * 7;
        if (i != 5)
            s.part(i == 2 ? "gold" : "bronze", 4, text("r:{},{},4,6", x - 2, y), 1).tone(5, text("r:{},{},1,4", x - 2, y)).tone(1, text("d:{},{}", int(x), int(y) + 3));
    }
    return finished(s);
}

// The floor of the square: an iron grating through which the rift is visible.
PROP(hung_plate) {
    constexpr int W = 312, H = 212;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double u = (x + .5 - W / 2.0) / (W / 2.0), v = (y + .5 - H / 2.0) / (H / 2.0), r = std::hypot(u, v), turn = std::atan2(v, u);
            if (r > 1)
                continue;
            const double bar = std::remainder(turn, M_PI / 24) * r * W / 2, rib = std::remainder(turn + M_PI / 8, M_PI / 4) * r * W / 2;
            const bool lit = u + v < 0;
            auto ring = [&](double from, double to) { return r > from && r < to; };
            const auto iron = [](int level) { return tone("slate", level); };
            const double glow = hills(x / 20.0, y / 11.0, 64, 12) + (ordered(x, y) - .5) * .14;
            s.set(x, y, r > .985 ? iron(0)
                        : r > .9 ? iron(r > .965 ? (lit ? 4 : 2) : r < .915 ? (lit ? 2 : 4) : 3)
                        : std::abs(rib) < 5 && r > .5 ? iron(std::abs(rib) > 4 ? (rib < 0 ? 4 : 1) : 3)
                        : ring(.69, .72) ? iron(r > .71 ? (lit ? 1 : 4) : 3)
                        : ring(.54, .88) && std::abs(bar) > 2.4 ? (glow > .62 ? tone("lava", 2) : glow > .5 ? tone("lava", 1) : tone("ink", 0))
                        : ring(.54, .88) ? iron(bar < -1 ? 4 : 2)
                        : iron((x + 2 * y) % 12 == 0 || (x - 2 * y + 1200) % 12 == 0 ? 2 : 3));
        }
    return s;
}

// A wall with a hook for the lamp of each keeper. One lamp is still lit.
PROP(watch_lamps) {
    constexpr int W = 158, H = 104;
    Sprite s(W, H);
    Part wall = s.part("slate", 3, "p:6,103 6,34 20,26 38,24 52,12 79,4 106,12 120,24 138,26 152,34 152,103");
    courses(s, wall, "slate", 2, 9, 16);
    wall.light(-1, "p:126,20 158,30 158,103 132,103").light(1, "p:6,34 20,26 38,24 38,30 20,34 12,40 12,103 6,103").light(-1, "r:6,92,146,12");
    s.part("slate", 4, "l:4,34,2.6 20,25,2.6 38,23,2.6 52,11,2.6 79,3,2.6 106,11,2.6 120,23,2.6 138,25,2.6 154,34,2.6").tone(5, "l:4,33,.8 20,24,.8 38,22,.8 52,10,.8 78,2,.8");
    // an empty niche with a beam and the end of a rope
    s.part("slate", 1, "66,33! 66,20 79,9 92,20 92,33!");
    s.part("ink", 0, "69,33! 69,21 79,13 89,21 89,33!", 0).tone(1, "p:69,29 89,29 89,33 69,33", "gloom");
    s.part("wood", 3, "r:67,17,24,3").tone(4, "r:67,17,16,1");
    s.part("iron", 3, "r:74,16,3,5|r:81,16,3,5", 0);
    s.part("canvas", 4, "k:79,20 79,25 80,28", 0);
    s.part("slate", 4, "r:64,32,30,3").tone(5, "r:64,32,22,1");
    int hook = 0;
    for (int row = 0; row < 4; row++) {
        int many = row == 0 ? 7 : 8, y = 39 + row * 15;
        s.part("wood", 2, text("r:12,{},134,3", y - 4), 1).tone(3, text("r:12,{},134,1", y - 4));
        for (int i = 0; i < many; i++, hook++) {
            int x = int(79 + (i - (many - 1) / 2.0) * 17);
            bool lit = hook * 7 % 31 < 20, gone = hook == 11;      // 20 lamps are lit; the one at hook 11 is missing
            s.part("iron", 4, text("k:{},{} {},{}", x, y - 2, x, y), 0);
            if (gone)
                continue;
            if (lit)                                               // its light on the stones
                wall.light(1, text("e:{},{},7,7", x, y + 5)).light(1, text("e:{},{},5,5.4", x, y + 5));
            s.part("bronze", 3, text("r:{},{},7,8|r:{},{},3,2", x - 3, y + 1, x - 1, y), 1).tone(4, text("r:{},{},1,8|r:{},{},6,1", x - 3, y + 1, x - 3, y + 1)).tone(2, text("r:{},{},1,7", x + 3, y + 2));
            s.part(lit ? "fire" : "ink", lit ? 4 : 1, text("r:{},{},4,5", x - 1, y + 2), 0).tone(lit ? 5 : 3, lit ? text("r:{},{},2,3", x, y + 3) : text("d:{},{}", x - 1, y + 2));
        }
    }
    s.part("slate", 4, "r:2,96,154,8").tone(5, "r:2,96,120,1.4").tone(2, "r:2,102,154,2|k:40,98 40,103|k:84,98 84,103|k:120,98 120,103");
    for (int i = 0; i < 11; i++) {                                 // gifts from the families
        int x = 8 + i * 13 + i * 5 % 4, high = 4 + i * 7 % 5;
        candle(s, x, 96 - high, high);
    }
    return finished(s);
}

// A lit skylight with a cat on its warm glass.
PROP(skylight) {
    Sprite s(46, 36);
    s.part("ink", 0, "p:5,5 43,5 45,35 3,35", 0);
    s.form("wood", 3, "p:4,3 41,3 43,33 2,33", 2);
    Part pane = s.part("bronze", 3, "p:8,7 37,7 39,28 6,28", 1);
    pane.tone(4, "e:19,15,11,7").tone(5, "e:17,13,5,3.4").tone(2, "p:30,7 40,7 40,29 33,29|p:6,24 40,24 40,29 6,29");
    s.part("wood", 2, "r:22,7,2,21|r:7,17,32,2", 0).tone(4, "r:22,7,1,21");
    s.form("black", 2, "22,31! 23,25 28,22 35,23 38,27 37,31!", 2);
    s.part("black", 2, "p:21,28 20,22 23,24 26,22 27,28", 0).tone(4, "d:22,26 24,26", "bronze");
    s.part("black", 1, "l:36,30,1 41,31,.9 43,28,.7", 0);
    return finished(s);
}
// A church tower that rises through the roofs, with a lit window.
PROP(steeple) {
    constexpr int W = 88, H = 132;
    Sprite s(W, H);
    Part tower = s.part("lime", 3, "r:20,50,48,78");
    courses(s, tower, "lime", 2, 7, 12);
    tower.light(-1, "r:56,50,12,78").light(1, "r:20,50,7,78").light(-1, "r:20,50,48,4");
    Part wet = s.part("teal", 2, "r:20,105,48,23", 0);
    courses(s, wet, "teal", 2, 7, 12);
    wet.light(-1, "r:56,105,12,23").tone(3, "k:20,105 67,105|l:25,106,1.4 26,116,1|l:40,106,1.2 39,112,.8|l:52,106,1.4 53,120,1");
    for (int i = 0; i < 4; i++)                                    // marks of past floods, with their years
        s.part("white", 3, text("r:24,{},{},1", 84 + i * 6, 9 - i % 2 * 3), 0).tone(4, text("r:35,{},2,1", 84 + i * 6));
    s.form("lime", 4, "r:15,46,58,6", 2).tone(5, "r:15,46,44,1");
    s.form("lime", 4, "r:17,78,54,4", 2).tone(5, "r:17,78,40,1");
    s.part("lime", 1, "33,79! 33,63 44,54 55,63 55,79!");          // the belfry, now a flat
    s.part("fire", 3, "35,78! 35,64 44,57 53,64 53,78!", 0).tone(4, "35,78! 35,66 43,59 48,66 48,78!").tone(5, "r:37,66,4,8");
    s.part("bronze", 2, "37,73! 39,66 41,62 47,62 49,66 51,73!", 1).tone(3, "38,73! 40,66 42,62 44,62 43,73!").tone(1, "k:37,72 50,72");
    s.part("red", 3, "p:33,62 38,58 39,70 34,79 33,79").tone(4, "p:33,62 35,60 35,78 33,79");
    s.part("wood", 3, "r:31,77,26,3").tone(4, "r:31,77,26,1");
    for (int x : {33, 39, 48, 53})                                 // a flower pot
        stamp(s, x - 1, 73, "leaf", "e.e ede .d.");
    Part spire = s.part("teal", 3, "p:16,47 44,6 72,47");
    shingles(s, spire, "teal", 3, 5, 6);
    spire.light(1, "p:16,47 44,6 36,30 28,47").light(-1, "p:44,6 72,47 56,47 48,24").light(-2, "p:66,38 72,47 66,47");
    s.part("lime", 3, "p:38,34 44,26 50,34 50,41 38,41").tone(1, "e:44,36,3.6,4", "ink").tone(4, "k:44,33 44,36 46,37", "gold");
    s.part("gold", 3, "r:43,0,2,9").tone(4, "r:43,0,1,9");
    s.part("gold", 4, "p:34,4 40,2 42,4 50,3 53,0 53,6 42,7 38,8").tone(5, "k:36,4 41,3");
    s.part("leath", 3, "k:67,52 76,58 87,60|k:20,54 10,60 0,62", 0);  // washing lines to the neighbouring houses
    s.part("red", 3, "p:74,57 80,59 79,67 73,65").tone(4, "p:74,57 76,58 75,65 73,65");
    s.part("white", 3, "p:5,62 13,58 14,68 6,71").tone(4, "p:5,62 9,60 10,69 6,71");
    lantern(s, 61, 86);
    out_of_slates(s, 20, 68, 131);                                 // the slates around its foot
    return finished(s);
}

// The large fireplace that gives the inn its name.
PROP(great_hearth, NO_DRIFT) {
    constexpr int W = 132, H = 130;
    Sprite s(W, H);
    Part stack = s.part("stone", 3, "p:44,2 88,2 92,36 112,56 112,64 20,64 20,56 40,36");
    courses(s, stack, "stone", 3, 7, 12);
    stack.light(-1, "p:76,2 92,2 92,36 114,56 114,64 92,64 78,40").light(1, "p:42,2 50,2 48,38 28,58 20,58 40,36");
    s.form("stone", 4, "r:39,0,54,7", 2).tone(5, "r:39,0,40,1");
    Part body = s.part("stone", 3, "r:8,62,116,66");
    courses(s, body, "stone", 2, 8, 15);
    body.light(-1, "r:106,62,18,66").light(1, "r:8,62,9,66");
    s.part("stone", 1, "26,127! 26,88 44,76 88,76 106,88 106,127!");
    s.part("ember", 0, "30,127! 30,90 46,80 86,80 102,90 102,127!", 0).tone(1, "e:66,122,34,26").tone(2, "e:66,126,28,18");
    for (int i = 0; i < 9; i++) {                                  // stones around the opening
        double a = M_PI * (i + .04) / 9, b = M_PI * (i + .96) / 9;
        auto at = [&](double turn, double rx, double ry) { return text(" {},{}", 66 - std::cos(turn) * rx, 96 - std::sin(turn) * ry); };
        s.part("stone", 4, "p:" + at(a, 36, 17) + at(b, 36, 17) + at(b, 45, 26) + at(a, 45, 26)).rim(5, "ul").rim(2, "dr");
    }
    for (auto log : {"l:42,122,3.6 74,118,3.2", "l:60,117,3.2 92,123,3.6", "l:48,125,3 86,126,3"})
        s.part("tree", 2, log).tone(3, log, {}, .96).tone(3, "e:66,121,16,2", "ember");
    for (auto [x, y, size] : {std::tuple(50, 119, 1.5), std::tuple(64, 121, 2.3), std::tuple(78, 120, 1.9), std::tuple(88, 122, 1.2), std::tuple(41, 122, 1.0)})
        flame(s, x, y, size);
    s.part("iron", 2, "k:66,80 66,90|k:56,97 66,89 76,97", 0);
    s.form("iron", 2, "52,97! 80,97! 82,106 76,113 56,113 50,106", 5).tone(3, "r:51,97,30,2");
    s.part("canvas", 4, "e:66,97,12,1.6", 0);
    s.form("wood", 3, "r:3,66,126,8", 2).tone(4, "r:3,66,100,1").tone(2, "k:36,70 60,70|k:78,71 104,71");
    // clothes that hang there to dry
    for (int i = 0; i < 7; i++) {
        int x = 12 + i * 17 + i % 2, y = 74;
        if (i == 3)
            continue;
        const char* ramp = std::array{"red", "fur", "blue", "red", "green", "leath", "red"}[size_t(i)];
        if (i % 3 == 1)                                            // a boot
            s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, y, x + 5, y, x + 5, y + 7, x + 10, y + 9, x + 10, y + 12, x, y + 12)).tone(4, text("r:{},{},2,11", x, y)).tone(1, text("r:{},{},10,1", x, y + 11));
        else
            s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, y, x + 6, y, x + 6, y + 4, x + 9, y + 5, x + 6, y + 11, x, y + 11)).tone(4, text("r:{},{},2,10", x, y)).tone(5, text("r:{},{},6,2", x, y), "white");
    }
    lantern(s, 16, 54);
    lantern(s, 116, 54);
    s.part("stone", 4, "r:2,122,24,8|r:106,122,24,8").tone(5, "r:2,122,20,1|r:106,122,20,1").tone(2, "r:2,128,24,2|r:106,128,24,2");
    for (auto [x, y] : {std::pair(5, 116), std::pair(12, 116), std::pair(8, 110)})
        s.part("tree", 3, text("e:{},{},4,3.4", x + 4, y + 3)).tone(4, text("e:{},{},2.6,2.2", x + 3.6, y + 2.6)).tone(5, text("d:{},{}", x + 3, y + 2));
    return finished(s);
}

// The tavern: always open, with a bench beside its door.
PROP(tavern) {
    constexpr int W = 190, H = 132;
    Sprite s(W, H);
    Part base = s.part("stone", 2, "r:12,84,166,47");
    courses(s, base, "stone", 2, 7, 13);
    Part wall = s.part("canvas", 2, "r:10,64,170,40", 0);
    texture(s, wall, [](int x, int y) { return tone("canvas", 2 + (grain(x / 4, y / 2, 9) > .86) - (x > 158)); });
    base.light(-1, "r:160,84,20,47");
    for (int x : {10, 42, 74, 112, 144, 177})
        s.part("wood", 2, text("r:{},64,4,40", x)).tone(3, text("r:{},64,1.4,40", x));
    s.part("wood", 3, "r:8,102,174,4").tone(4, "r:8,102,140,1").tone(1, "k:8,105 181,105");
    for (int x : {18, 50, 118, 150}) {                             // long windows with guests behind them
        lit_window(s, x, 74, 20, 20);
        s.part("wood", 1, text("r:{},74,1,20", x + 5), 0);
        if (x != 118)
            s.part("ember", 1, text("e:{},87,3.4,3.6|r:{},90,11,4", x + 12, x + 7), 0);
    }
    // the porch
    s.part("wood", 1, "r:80,84,30,47").tone(0, "r:82,86,26,45", "ink");
    s.part("fire", 2, "84,130! 84,98 95,90 106,98 106,130!", 0).tone(3, "86,130! 86,99 95,92 103,99 103,130!").tone(4, "88,130! 88,102 95,96 100,102 100,130!");
    Part door = s.part("wood", 3, "p:84,96 90,94 90,131 84,131");  // the open door
    door.tone(4, "r:84,96,2,35").tone(1, "k:90,96 90,130");
    for (int x : {78, 108})
        s.part("wood", 3, text("r:{},76,5,55", x)).tone(4, text("r:{},76,2,55", x));
    Part roof = s.part("rust", 3, "p:2,66 22,14 168,14 188,66 188,70 2,70");
    shingles(s, roof, "rust", 2, 6, 8);
    roof.light(1, "p:2,66 22,14 30,14 12,66").light(1, "r:22,14,140,2").light(-1, "p:168,14 188,66 188,70 166,70 152,14").light(-1, "r:0,67,190,3");
    Part porch = s.part("rust", 3, "p:70,78 95,50 120,78 120,82 70,82");
    shingles(s, porch, "rust", 3, 5, 7);
    porch.light(-1, "p:95,50 120,78 120,82 104,82").light(1, "p:70,78 95,50 90,62 78,80");
    s.part("wood", 3, "l:70,80,1.6 95,51,1.6 120,80,1.6").tone(4, "k:70,78 94,50");
    for (int x : {46, 142}) {                                      // attic windows, two of them lit
        Part dormer = s.part("canvas", 2, text("p:{},56 {},56 {},40 {},31 {},40", x - 11, x + 11, x + 11, x, x - 11));
        dormer.light(-1, text("r:{},36,5,20", x + 6));
        lit_window(s, x - 5, 42, 10, 10);
        s.part("wood", 3, text("l:{},42,1.8 {},30,1.8 {},42,1.8", x - 14, x, x + 14)).tone(4, text("k:{},41 {},29", x - 14, x));
    }
    for (auto [x, high] : {std::pair(66, 22), std::pair(156, 18)}) {
        Part chimney = s.part("stone", 3, text("r:{},4,12,{}", x, high));
        courses(s, chimney, "stone", 3, 4, 7);
        s.part("stone", 4, text("r:{},2,16,4", x - 2)).tone(5, text("r:{},2,16,1", x - 2));
    }
    // the sign: a moon in a mug
    s.part("iron", 3, "k:2,88 18,88|k:6,88 6,92|k:14,88 14,92", 0);
    s.form("wood", 3, "r:0,92,21,20", 3);
    s.part("gold", 4, "e:10,101,6.4,6.4|-e:13,99,5.6,5.6").tone(5, "d:6,98 5,100");
    lantern(s, 76, 90);
    lantern(s, 115, 90);
    // the bench with a mug on it
    s.part("wood", 2, "r:122,121,3,10|r:168,121,3,10");
    s.part("wood", 3, "r:119,117,56,5").tone(4, "r:119,117,44,1.4");
    s.part("bone", 3, "r:150,111,5,6").tone(4, "r:150,111,2,6");
    vessel(s, 30, 112, 4.4, {5.4, 7, 7.6, 7, 5.6}, "wood", 3).tone(4, "k:24,116 36,116|k:24,126 36,126", "iron");
    vessel(s, 48, 114, 4, {5, 6.4, 7, 6.4, 5.2}, "wood", 3).tone(4, "k:42,118 54,118|k:42,126 54,126", "iron");
    return finished(s);
}

// A round gate that leads to the landing at the lake. A ladle hangs in it as a bell.
PROP(moon_gate) {
    constexpr int W = 192, H = 108;
    constexpr double X = 96, Y = 70, R = 47, THICK = 14;
    Sprite s(W, H);
    Part wall = s.part("lime", 3, text("r:4,52,184,55|-e:{},{},{},{}", X, Y, R + 4, R + 4));
    texture(s, wall, [](int x, int y) { return tone("lime", 3 + (grain(x / 5, y / 3, 6) > .82) - (grain(x / 7, y / 4, 3) > .8) - (y > 94) - (x > 168)); });
    s.part("slate", 3, text("r:4,96,184,11|-e:{},{},{},{}", X, Y, R + 4, R + 4)).tone(4, "r:4,96,184,1").tone(2, "r:4,104,184,3");
    for (bool right : {false, true}) {                             // roof tiles on the wall, curved up at the end
        double out = right ? W : 0, k = right ? -1 : 1;
        Part tiles = s.part("slate", 3, text("{},40! {},46 {},46! {},56! {},56 {},50!", out + k, out + k * 12, out + k * 52, out + k * 52, out + k * 10, out + k));
        shingles(s, tiles, "slate", 3, 5, 5);
        tiles.tone(5, text("k:{},41 {},46 {},46", out + k * 2, out + k * 12, out + k * 50)).light(right ? -1 : 0, "r:100,40,92,20");
        double x = out + k * 24;  // a fan-shaped window through which the lake is visible
        s.part("slate", 2, text("e:{},76,11,9", x)).tone(1, text("e:{},76,9,7", x), "water").tone(3, text("k:{},78 {},78|k:{},80 {},80", x - 5, x + 3, x - 1, x + 6), "water");
        s.part("slate", 2, text("k:{},68 {},84|k:{},69 {},83|k:{},69 {},83", x, x, x - 5, x - 4, x + 5, x + 4), 0);
    }
    for (int i = 0; i < 22; i++) {                                 // the ring
        double a = 2 * M_PI * (i + .03) / 22, b = 2 * M_PI * (i + .97) / 22;
        if (std::sin((a + b) / 2) > .78)
            continue;                                              // below the threshold
        auto at = [&](double turn, double r) { return text(" {},{}", X + std::cos(turn) * r, Y + std::sin(turn) * r); };
        s.part("lime", 4, "p:" + at(a, R) + at(b, R) + at(b, R + THICK) + at(a, R + THICK)).rim(5, "ul").rim(2, "dr").light(std::cos(a) > .5 ? -1 : 0, "r:96,0,96,108");
    }
    // leaves above the wall
    foliage(s, 146, 24, 14, 9, "teal", 4);
    foliage(s, 156, 40, 10, 9, "teal", 7);
    foliage(s, 136, 13, 9, 6, "teal", 9);
    s.dots("white", 5, "140,20 150,28 158,38 134,12 147,16 152,44");
    s.part("teal", 2, "l:158,46,1.2 162,58,1.2 159,70,.9|l:148,32,1 151,46,.8", 1).tone(3, "k:158,47 161,58");
    // the ladle and some lamps
    s.part("leath", 4, "k:96,23 96,27", 0);
    s.part("steel", 3, "k:96,28 96,37|93,37! 99,37! 98,41 94,41").tone(4, "r:93,37,3,2");
    s.part("leath", 3, "k:52,42 40,50 22,52|k:140,42 152,52 170,52", 0);
    for (auto [x, y] : {std::pair(42, 50), std::pair(30, 53), std::pair(152, 54), std::pair(166, 54)})
        s.part("fire", 3, text("e:{},{},4,5", x, y + 6), 1).tone(4, text("e:{},{},2.8,3.8", x - .4, y + 6)).tone(5, text("e:{},{},1.4,2", x - .6, y + 6)).tone(1, text("r:{},{},5,1|r:{},{},5,1", x - 2.5, y + 1, x - 2.5, y + 11), "red");
    return finished(s);
}
