// Pictures laid into the floor at the entrances and exits of underground lands: burrow, bat pits, catacombs and old
// tomb.

#include <algorithm>

#include "art/pictures/tiles/laid_floors.h"

using namespace land;

// The sea with a serpent that bites its own tail.
PROP(sea_floor) {
    const Round round{150, 112, 148};
    Sprite s(300, 224);
    round.rings(s, {{1, "ink", 1}, {.985, "lime", 3}, {.945, "bronze", 2}, {.93, "sea", 1}});
    for (int i = 0; i < 48; i++)                        // runes on the kerb
        s.part("lime", 1, "l:" + round.at(i * M_PI / 24, .975) + ",.8" + round.at(i * M_PI / 24 + (i % 3 - 1) * .03, .95) + ",.8", 0);
    for (double far : {.88, .44, .36, .28})             // waves
        for (int i = 0; i < 40; i++)
            s.part("sea", 2, "l:" + round.at(i * M_PI / 20, far) + ",.9" + round.at((i + .5) * M_PI / 20, far + .03) + ",.9" + round.at((i + 1) * M_PI / 20, far) + ",.9", 0);
    constexpr double HEAD = 1.9, LONG = 5.5;            // angle of the head, and length of the body, in radians
    constexpr int PIECES = 96;
    auto middle = [](double k) { return .7 - .34 * std::pow(std::max(0.0, k - .8) / .2, 2); };
    auto half = [](double k) { return .1 * std::min({1.0, .72 + k * 3, .1 + 1.5 * std::sqrt(1 - k)}); };
    std::string outer, inner, belly, back;
    for (int i = 0; i <= PIECES; i++) {  // its back is towards the middle, so that the head is the right way up
        const double k = double(i) / PIECES, turn = HEAD + k * LONG;
        outer += round.at(turn, middle(k) + half(k));
        inner = round.at(turn, middle(k) - half(k)) + inner;
        belly += round.at(turn, middle(k) + half(k) * .62) + text(",{}", 22 * half(k));
        back += round.at(turn, middle(k) - half(k) * .5) + text(",{}", 16 * half(k));
    }
    s.part("ooze", 3, "p:" + outer + inner, 1).tone(4, "l:" + back).tone(3, "l:" + belly, "lime");
    for (int i = 3; i < PIECES; i++) {                  // scales on the back, plates on the belly, and a crest
        const double k = double(i) / PIECES, turn = HEAD + k * LONG, m = middle(k), h = half(k);
        s.part("ooze", 2, "l:" + round.at(turn, m - h * .9) + ",.8" + round.at(turn + .04, m - h * .3) + ",.8" + round.at(turn, m + h * .25) + ",.8", 0);
        s.part("lime", 2, "l:" + round.at(turn, m + h * .4) + ",.7" + round.at(turn, m + h * .95) + ",.7", 0);
        if (i % 3 == 0 && k < .86)
            s.part("bronze", 3, "p:" + round.at(turn, m - h * .95) + round.at(turn + .08, m - h * 1.5) + round.at(turn + .07, m - h * .95), 0);
    }
    s.part("bronze", 3, "178,145! 168,137 152,133! 158,141 163,148! 156,154 151,164! 166,160 178,151!", 0).tone(2, "l:174,147,.8 158,137,.6|l:174,149,.8 157,159,.6");
    s.turn(-6, 0, 0, 122, 186);                         // the head, with a frill of fins behind it
    s.part("bronze", 3, "p:-4,-9 -20,-24 -13,-8 -27,-12 -15,0 -24,6 -6,8", 0).tone(2, "l:-6,-6,.8 -18,-21,.6|l:-8,-2,.8 -24,-11,.6|l:-8,4,.8 -22,5,.6");
    s.part("red", 2, "8,3! 24,4 44,3! 34,8 14,10!", 0);
    s.part("ooze", 4, "-12,-6! -4,-14 7,-17 16,-12 28,-10 40,-12 47,-7 46,0! 36,2 24,1 14,4! 18,9 30,10 40,8! 36,15 20,17 4,15 -10,10!", 1)
        .tone(5, "l:-2,-11,1.4 7,-14,1.6 15,-10,1.2 28,-8,1.2 40,-10,1.2").tone(3, "l:-6,9,2 6,13,2 22,14,2 34,12,1").tone(3, "l:0,2,1.6 6,6,1.4");
    s.part("ink", 0, "e:41,-7,1.6,1.2|1,-7! 6,-12 14,-7! 7,-3", 0);
    s.part("gold", 5, "e:8,-7.4,3.4,2.8", 0).tone(0, "r:7.4,-10,1.6,5.4", "ink");
    s.part("bone", 5, "p:22,1 27,1 25,7|p:32,2 36,2 35,6|p:40,1 45,0 43,8|p:26,10 30,10 27,5|p:35,9 39,8 37,4", 0);
    s.straight();
    for (int i = 0; i < 16; i++)                        // a compass rose in the middle
        s.part("bronze", i % 2 ? 2 : 3, "p:" + round.at(i * M_PI / 8 - .16, .09) + round.at(i * M_PI / 8, i % 2 ? .15 : i % 4 ? .2 : .26) + round.at(i * M_PI / 8 + .16, .09), 0);
    round.rings(s, {{.08, "lime", 4}, {.05, "sea", 1}});
    return laid(s, 6, .95, 3);
}

// The tombstone of a knight, let into the floor.
PROP(knight_slab) {
    Sprite s(108, 42);
    s.part("ink", 1, "r:0,0,108,42", 0);
    s.part("lime", 3, "r:1,1,106,40", 0).tone(4, "k:1,1 106,1|k:1,1 1,40").tone(2, "k:2,40 106,40|k:106,2 106,40|k:30,1 30,4|k:71,37 71,40|k:84,1 84,4");
    s.part("bronze", 2, "r:4,4,100,34", 0);
    s.part("ooze", 1, "r:5,5,98,32", 0);
    s.form("lime", 1, "r:9,11,16,20", 3);  // a pillow, his cloak, and the knight
    s.form("lime", 1, "24,11! 50,8 80,11 97,13! 97,29! 80,31 50,34 24,31!", 5);
    s.form("lime", 3, "l:60,17.6,3.4 90,17.6,2.6 93,14,1.8|l:60,24.4,3.4 90,24.4,2.6 93,28,1.8", 3);
    s.form("lime", 3, "26,12! 44,13 64,13! 64,29! 44,29 26,30! 23,21", 6);
    s.part("iron", 4, "r:48,20,36,2", 0);
    s.part("bronze", 4, "r:50,15,2,12|r:42,20,8,2", 0);
    s.form("lime", 4, "l:30,13,2.8 40,14,2.4 45,19,2|l:30,29,2.8 40,28,2.4 45,23,2", 2);
    s.form("lime", 4, "e:18,21,7,6.6", 4);
    s.part("ink", 0, "r:18,16,2,10|r:18,20,6,2", 0);
    s.part("ink", 0, "k:76,5 72,13 75,19 70,24", 0);
    return aside(lying(s), 0, -30);
}

// A fossil woodlouse.
PROP(stone_louse) {
    constexpr int W = 216, H = 116, MIDDLE = H / 2, PLATES = 13;
    Sprite s(W, H);
    s.turn(0, W / 2, MIDDLE, W / 2 - 8, MIDDLE - 8, .78);
    s.part("cave", 1, text("e:108,{},106,54", MIDDLE + 1), 0);  // the hollow in which it lies
    auto half = [](double x) { return 47 * std::sqrt(std::max(0.0, 1 - std::pow((x - 92) / 116, 2))); };
    s.form("lime", 2, text("e:196,{},15,19", MIDDLE), 8);
    for (int i = PLATES - 1; i >= 0; i--) {             // each plate overlaps the one behind it
        const double x = 70 + i * 9.4, out = half(x), back = 9 + i * .6;
        for (int side : {-1, 1})
            s.form("lime", 3, text("{},{}! {},{} {},{} {},{}! {},{} {},{}!", x, MIDDLE + side * 10, x + 2, MIDDLE + side * out * .7, x + back, MIDDLE + side * out, x + back + 7, MIDDLE + side * (out + 2), x + 12, MIDDLE + side * out * .7, x + 11, MIDDLE + side * 10), 4);
        s.form("lime", 4, text("e:{},{},7.4,{}", x + 5, MIDDLE, 15.5 - i * .55), 5);
    }
    s.form("lime", 3, text("84,{}! 66,{} 38,{} 14,{} 6,{} 14,{} 38,{} 66,{} 84,{}! 74,{} 72,{}", MIDDLE - 52, MIDDLE - 46, MIDDLE - 41, MIDDLE - 24, MIDDLE, MIDDLE + 24, MIDDLE + 41, MIDDLE + 46, MIDDLE + 52, MIDDLE + 30, MIDDLE - 30), 12);
    s.form("lime", 4, text("74,{}! 50,{} 26,{} 18,{} 26,{} 50,{} 74,{}!", MIDDLE - 15, MIDDLE - 16, MIDDLE - 15, MIDDLE, MIDDLE + 15, MIDDLE + 16, MIDDLE + 15), 9);
    for (int side : {-1, 1}) {
        s.form("lime", 4, text("l:40,{},3 50,{},4.6 62,{},3.4", MIDDLE + side * 24, MIDDLE + side * 28, MIDDLE + side * 27), 4);
        s.part("cave", 1, text("l:42,{},1 51,{},1.6 60,{},1", MIDDLE + side * 27, MIDDLE + side * 31, MIDDLE + side * 30), 0);
        s.part("lime", 2, text("k:56,{} 70,{}|k:42,{} 54,{}", MIDDLE + side * 6, MIDDLE + side * 11, MIDDLE + side * 6, MIDDLE + side * 12), 0);
    }
    Picture p = s;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (Colour c = p.get(x, y); c.a)
                // The floor of the cave has grown over parts of it.
                p.set(x, y, {c.r, c.g, c.b, uint8_t(hills(x / 12.0, y / 9.0, 64, 4) > .74 ? 120 : 195)});
    return aside(p, 8, -6);
}

// A maze with a lamp at every turn. One of the lamps is out.
PROP(lamp_maze) {
    const Round round{124, 92, 122};
    constexpr int WAYS = 5;
    constexpr double WIDE = .155, WALL = .034;
    Sprite s(248, 184);
    round.rings(s, {{1, "ink", 1}, {.985, "lime", 4}, {.95, "slate", 2}});
    for (int i = 0; i < WAYS; i++) {                    // each ring has a gap beside a wall
        const double far = .95 - i * WIDE, turn = M_PI / 2 + i * 2.3;
        if (i) {
            round.rings(s, {{far, "lime", 4}, {far - WALL, i % 2 ? "sea" : "slate", i % 2 ? 1 : 2}});
            s.part(i % 2 ? "slate" : "sea", i % 2 ? 2 : 1, "p:" + round.at(turn - .13 / far, far + .006) + round.at(turn + .13 / far, far + .006) + round.at(turn + .13 / far, far - WALL - .006) + round.at(turn - .13 / far, far - WALL - .006), 0);
        }
        s.part("lime", 3, "l:" + round.at(turn + .2 / far, far) + ",1.7" + round.at(turn + .2 / far, far - WIDE) + ",1.7", 0);
    }
    round.rings(s, {{.2, "lime", 4}, {.165, "bronze", 2}, {.14, "royal", 1}});
    for (int i = 0; i < 12; i++) {
        const double turn = i * 2.3 + .75, far = .95 - WALL / 2 - WIDE * (.5 + i % 4);
        const bool dark = i == 4;
        s.part(dark ? "ink" : "bronze", dark ? 1 : 3, "l:" + round.at(turn, far) + ",4.6", 0);
        s.part(dark ? "slate" : "bone", dark ? 1 : 4, "l:" + round.at(turn, far) + ",2.6", 0);
    }
    s.part("bronze", 3, text("{},{}! {},{} {},{} {},{}! {},{} {},{}", round.x, round.y - 13, round.x + 6, round.y - 3, round.x + 6, round.y + 5, round.x, round.y + 8, round.x - 6, round.y + 5, round.x - 6, round.y - 3), 0)
        .tone(4, text("e:{},{},3,5", round.x, round.y + 2), "bone");
    return laid(s, 5, .93, 3);
}

// Returns a picture under clear ice. `cracks` are lines where the ice was sawn.
static Picture in_ice(const Sprite& s, const char* cracks) {
    const double x0 = s.width() / 2.0, y0 = s.height() / 2.0;
    Picture p(s.width(), s.height());
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++) {
            const double out = std::hypot((x - x0) / x0, (y - y0) / y0) + .24 * (hills(x / 12.0, y / 9.0, 64, 5) - .5) + .12 * (ordered(x, y) - .5);
            const Colour deep = tone("ice", out < .6 ? 1 : out < .8 ? 2 : 3).colour();
            if (out < .92)
                p.set(x, y, s.get(x, y).clear() ? deep : mix(s.get(x, y).colour(), deep, .34));
        }
    Sprite lines(s.width(), s.height());
    lines.part("ice", 4, cracks, 0);
    p.put(lines, 0, 0);
    return aside(p, 0, 30);
}

// A pike in a block of river ice.
PROP(frozen_pike) {
    Sprite s(232, 112);
    s.turn(-7, 0, 0, 116, 55, .93);
    s.part("teal", 3, "p:70,-4 99,-25 91,0 100,23 70,6|p:36,-16 48,-36 66,-29 64,-9|p:40,13 51,32 66,25 62,7|p:-44,13 -33,33 -20,29 -22,14|p:2,17 11,33 24,28 20,15", 0)
        .tone(2, "l:72,-2,.7 96,-21,.5|l:72,0,.7 91,0,.5|l:72,3,.7 96,19,.5|l:42,-15,.6 51,-33,.5|l:52,-13,.6 61,-29,.5|l:46,12,.6 53,29,.5|l:55,9,.6 62,24,.5|l:-38,14,.6 -31,30,.5|l:8,17,.6 13,30,.5");
    Part body = s.form("teal", 4, "-62,-13! -30,-20 10,-21 45,-15 76,-5! 76,6 45,14 10,19 -30,18 -60,13!", 12);
    body.tone(4, "-62,7! -30,11 10,12 45,8 76,3! 76,6 45,14 10,20 -30,19 -62,14!", "lime");
    for (int i = 0; i < 26; i++)                        // its spots
        body.tone(5, text("e:{},{},{},1.6", -48 + i * 4.7, -12 + i * 7 % 17 - (i > 18 ? -4 : 0), 3 - i * .05));
    s.form("teal", 4, "-100,-3! -84,-8 -66,-15 -48,-17 -43,0 -48,14 -64,13 -80,9 -96,7!", 8).tone(4, "-94,5! -66,8 -48,8 -48,14 -64,13 -80,10!", "lime").tone(2, "l:-50,-14,.8 -44,0,.9 -50,12,.8");
    s.part("ink", 0, "-99,0! -82,0 -66,3! -70,6 -84,6 -96,5!", 0);
    s.part("bone", 5, "p:-94,0 -91,0 -92,3|p:-87,0 -84,0 -85,3.4|p:-80,.6 -77,.8 -78,4|p:-90,5.4 -88,5.4 -89,2.6|p:-82,6 -80,6 -81,3", 0);
    s.part("gold", 4, "e:-66,-7,4,3.4", 0).tone(0, "e:-66.6,-7,1.9,2.2", "ink");
    s.straight();
    return in_ice(s, "k:60,10 53,26 57,38 46,50|k:53,26 41,21 32,26|k:171,98 178,82 173,71 183,59|k:178,82 192,79|k:130,7 135,17 130,24|d:80,19 82,21 79,23 147,86 150,84 104,88 157,23");
}

// A shoal of small fish in a block of river ice.
PROP(frozen_pike_b) {
    Sprite s(208, 104);
    for (auto [x, y, turn, size] : {std::tuple(40, 50, 4, 1.0), {66, 30, -8, .9}, {70, 68, 10, 1.05}, {94, 47, 0, 1.1}, {104, 22, -12, .8}, {108, 82, 14, .9}, {128, 62, 6, 1.0}, {138, 36, -6, .95}, {160, 74, 18, .8}, {168, 50, 2, .9}}) {
        s.turn(turn, 0, 0, x, y, size);
        s.part("rust", 3, "p:8,-1 19,-8 16,0 19,8 8,1|p:-4,-5 2,-10 7,-8 6,-4|p:-3,5 1,9 4,5", 0);
        s.form("sea", 4, "-17,0! -11,-5 -2,-6 7,-3 12,0! 7,3 -2,6 -11,5!", 4).tone(4, "-15,2! -8,3 2,3 9,1! 2,7 -10,6!", "lime").tone(2, "l:-6,-6,.8 -5,0,.5|l:-1,-6,.8 0,0,.5|l:4,-5,.7 4,0,.5");
        s.part("bone", 5, "e:-11,-1.4,1.3,1.2", 0).tone(0, "e:-11.2,-1.4,.7,.8", "ink");
    }
    s.straight();
    return in_ice(s, "k:34,20 44,30 40,40 52,48|k:44,30 56,24|k:176,92 168,80 174,70|k:168,80 154,84|d:80,14 83,16 79,18 120,96 123,94 30,62 33,60 184,40");
}

// Pools of lime with a dry path between them.
PROP(sinter_pools) {
    Picture p(312, 132);
    p.put(paint_mark("sinter", land, 1), 0, 0);
    p.put(paint_mark("sinter", land, 4), 190, 6);
    return aside(p, 0, 34);
}

// A smiling face laid into the floor.
PROP(smiling_floor) {
    const Round round{94, 70, 92};
    Sprite s(188, 140);
    round.rings(s, {{1, "crypt", 1}, {.98, "lime", 4}, {.93, "crypt", 1}, {.91, "slate", 2}});
    for (int i = 0; i < 28; i++)
        s.part(i % 2 ? "lime" : "rust", 3, "p:" + round.at(i * M_PI / 14 - .1, .89) + round.at(i * M_PI / 14 + .1, .89) + round.at(i * M_PI / 14, .76), 0);
    round.rings(s, {{.75, "lime", 4}, {.72, "slate", 1}});
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, 228); };
    s.turn(0, 114, 84, 94, 70, .84);
    s.part("bone", 3, "58,76! 62,52 84,37 114,33 144,37 166,52 170,76! 166,92 150,98! 146,124! 130,133 114,135 98,133 82,124! 78,98! 62,92", 0)
        .tone(4, "70,62! 84,44 114,38 134,42! 110,46 86,56").tone(2, both("e:76,98,8,4"));
    s.part("slate", 1, both("70,74! 76,66 92,66 101,76! 98,88 84,91 73,86") + "|p:114,90 122,104 114,101 106,104", 0).tone(3, both("e:86,79,4,4"), "rust");
    s.part("slate", 1, "84,110! 100,115 114,116 128,115 144,110! 140,124 114,129 88,124", 0);
    for (int i = -3; i <= 3; i++)
        s.part("bone", 4, text("r:{},{},6,{}", 111 + i * 7.6, 114 - std::abs(i), 12 - std::abs(i)), 0);
    s.straight();
    return laid(s, 6, .93, 3);
}

// A carpet in the imps' school, with a sun that has been given horns.
PROP(school_carpet) {
    constexpr int W = 214, H = 128, LONG = 92, WIDE = 52;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = x + .5 - W / 2.0, dy = y + .5 - H / 2.0, u = dx + dy * .06 + 1.6 * std::sin(dy / 11), v = dy - dx * .04 + 1.8 * std::sin(dx / 24);
            const double along = std::abs(u), across = std::abs(v), deep = std::min(LONG - along, WIDE - across);
            if (across > WIDE || along > LONG + 5 || hills(x / 10.0, y / 8.0, 64, 12) > .93)
                continue;
            if (along > LONG) {                         // the fringe
                if (int(v + 99) % 3 && along < LONG + 2 + 3 * grain(int(v + 99) / 3, u > 0, 4))
                    s.set(x, y, tone("canvas", 3));
                continue;
            }
            const double heart = along / 44 + across / 34, corner = std::hypot(along - LONG + 13, across - WIDE + 13);
            const bool tooth = std::abs(std::fmod((deep == WIDE - across ? along : across), 10) - 5) < (deep - 4) * .62;
            Tone t = deep < 2 ? tone("royal", 1) : deep < 3.4 ? tone("bronze", 3) : deep < 11 ? (tooth ? tone("bronze", 2) : tone("teal", 2)) : deep < 12.4 ? tone("bronze", 3)
                     : heart < .86 ? tone("teal", 2) : heart < .92 ? tone("bronze", 3) : heart < 1 ? tone("royal", 1) : heart < 1.05 ? tone("bronze", 3) : corner < 15 ? tone("teal", 2) : corner < 16.4 ? tone("bronze", 3) : tone("royal", 3);
            if (t.ramp == ramp_of("royal") && t.level == 3)                 // small flowers
                if (const double a = std::fmod(along + 3, 12) - 6, b = std::fmod(across + 3, 10) - 5; std::abs(a) + std::abs(b) < 2)
                    t = tone("royal", 5);
            s.set(x, y, std::sin(dx / 17 + dy / 40) > .93 || hills(x / 13.0, y / 9.0, 64, 5) > .76 ? t.darker(1) : t);
        }
    s.turn(3, 0, 0, W / 2.0, H / 2.0, 1.1);             // the sun, with horns added by the imps
    for (int i = 0; i < 12; i++)
        s.part("bronze", 3, text("p:{},{} {},{} {},{}", 11 * std::cos(i * M_PI / 6 - .2), 9 * std::sin(i * M_PI / 6 - .2), 17 * std::cos(i * M_PI / 6), 14 * std::sin(i * M_PI / 6), 11 * std::cos(i * M_PI / 6 + .2), 9 * std::sin(i * M_PI / 6 + .2)), 0);
    s.part("bronze", 4, "e:0,0,10,8.4", 0);
    s.part("royal", 1, "e:-4,-1,1.8,2|e:4,-1,1.8,2|l:-4,4,.8 0,5,.8 4,4,.8", 0);
    s.part("bone", 4, "l:-6,-7,1.6 -10,-13,1.2 -8,-18,.6|l:6,-7,1.6 10,-13,1.2 8,-18,.6", 0);
    s.straight();
    return s;
}

// Returns a drawing as if painted on rock with ash and fat.
static Picture painted(const Sprite& s, int seed) {
    Picture p(s.width(), s.height());
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            if (const double worn = hills(x / 9.0, y / 7.0, 64, seed); !s.get(x, y).clear() && worn < .84)
                p.set(x, y, {222, 212, 184, uint8_t(worn > .66 ? 110 : 185)});
    return p;
}

// An imp with raised arms, its centre at x, y.
static void painted_imp(Sprite& s, double x, double y, double turn, double size = 1) {
    s.turn(turn, 0, 0, x, y, size);
    s.part("bone", 4, "e:0,-14,6,5|p:-6,-16 -8,-25 -2,-18|p:6,-16 8,-25 2,-18|p:-5,-8 5,-8 3,6 -3,6|l:-4,-6,1.2 -11,-12,1.2 -11,-20,1|l:4,-6,1.2 11,-12,1.2 11,-20,1|l:-2,5,1.4 -6,17,1.2|l:2,5,1.4 6,17,1.2", 0);
    s.erase("e:-2.4,-14.4,1.2,1.4|e:2.4,-14.4,1.2,1.4");
    s.straight();
}

// A cave painting: five imps hunt a man.
PROP(painted_hunt) {
    Sprite s(250, 108);
    s.turn(10, 0, 0, 184, 58, 1.25);
    // The man, running.
    s.part("bone", 4, "e:2,-24,5.4,5.8|p:-5,-16 6,-17 5,6 -4,6|l:5,-14,1.8 14,-22,1.6 20,-31,1.3|l:-4,-13,1.8 -12,-20,1.6 -9,-30,1.3|l:3,5,2.4 14,12,2.2 11,26,1.8 17,27,1.6|l:-2,5,2.4 -8,17,2.2 -20,18,1.8 -22,13,1.6", 0);
    s.erase("e:.6,-25,1,1.2|e:4.4,-25,1,1.2|e:3,-21,1.6,1.4");
    s.straight();
    for (auto [x, y, turn] : {std::tuple(136.0, 42.0, 16.0), std::tuple(106.0, 76.0, 12.0), std::tuple(74.0, 46.0, 18.0), std::tuple(42.0, 78.0, 10.0), std::tuple(18.0, 44.0, 14.0)}) {
        painted_imp(s, x, y, turn, 1.1);
        s.part("bone", 4, text("l:{},{},1 {},{},1|p:{},{} {},{} {},{}", x + 6, y - 14, x + 24, y - 24, x + 22, y - 27, x + 31, y - 28, x + 25, y - 21), 0);
    }
    for (int i = 0; i < 5; i++)                         // five strokes
        s.part("bone", 4, i < 4 ? text("l:{},14,1.3 {},32,1.3", 222 + i * 6, 221 + i * 6) : "l:217,28,1.3 245,18,1.3", 0);
    return aside(painted(s, 9), 0, 66);
}

// A cave painting: how imps cook a man, of whom only the legs are visible.
PROP(painted_recipe) {
    constexpr int W = 192, H = 116;
    Sprite s(W, H);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.part("bone", 4, "62,58! 58,76 70,92 96,97 122,92 134,76 130,58!|r:56,53,80,6|l:76,92,2.4 71,102,2|l:116,92,2.4 121,102,2", 0);
    s.erase("k:60,61 131,61|l:62,74,1 69,67,1 76,74,1 83,67,1 90,74,1 97,67,1 104,74,1 111,67,1 118,74,1 125,67,1 130,73,1|k:64,80 128,80");
    s.part("bone", 4, "l:90,54,5 80,36,4.4 84,15,3.2|l:102,54,5 114,38,4.4 108,15,3.2", 0);  // his legs
    s.part("bone", 4, "l:87,11,2.8 80,10,3.4 68,7,2.4|l:105,11,2.8 112,10,3.4 124,7,2.4", 0);
    s.part("bone", 4, both("l:80,114,1 84,105,1.6 82,100,.6|l:91,114,1 94,106,1.6 92,101,.6"), 0);  // fire
    // Imps that wait.
    for (auto [x, y, turn] : {std::tuple(42.0, 66.0, -12.0), std::tuple(17.0, 84.0, 10.0), std::tuple(150.0, 66.0, 12.0), std::tuple(175.0, 84.0, -10.0)})
        painted_imp(s, x, y, turn);
    return aside(painted(s, 4), 0, 34);
}

// Roots of flesh that have grown into the floor.
PROP(rot_roots) {
    constexpr int W = 440, H = 300;
    constexpr double CX = W / 2.0, CY = 124, SLANT = .74;
    Sprite s(W, H);
    Dice dice(7);
    auto root = [&](double x, double y, double turn, double thick, int steps, auto&& self) -> void {
        std::string line = "l:", light = "l:";
        for (int i = 0; i <= steps; i++) {
            const double r = thick * (1 - i / (steps + 1.0)) + .7;
            line += text(" {},{},{}", x, y, r), light += text(" {},{},{}", x - r * .3, y - r * .4, r * .3);
            if (i > 1 && i < steps - 1 && thick > 3 && dice.below(3) == 0)
                self(x, y, turn + (dice.below(2) ? .8 : -.8), r * .6, steps / 2, self);
            turn += (dice.below(100) - 49.5) / 90;
            x += std::cos(turn) * 15, y += std::sin(turn) * 15 * SLANT;
        }
        s.form("pale", 2, line, 3, 1).tone(3, light);
    };
    for (int i = 0; i < 15; i++) {
        const double turn = i * 2 * M_PI / 15 + .2;
        root(CX + std::cos(turn) * 34, CY + std::sin(turn) * 34 * SLANT, turn, 5.4 + i % 3, 8 + i % 4, root);
    }
    for (int i = 0; i < 26; i++) {                      // buds on them
        const double turn = i * 2.4, far = 70 + i * 37 % 110, x = CX + std::cos(turn) * far, y = CY + std::sin(turn) * far * SLANT;
        if (!s.get(int(x), int(y)).clear())
            s.form("sick", 3, text("e:{},{},{},{}", x, y, 3.4 + i % 3, 2.8 + i % 3 * .7), 3).tone(5, text("e:{},{},1,.8", x - 1.2, y - 1.2));
    }
    Picture p = s;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {                   // the slabs along the roots are wet
            if (!s.get(x, y).clear())
                continue;
            bool near = false;
            for (int turn = 0; turn < 12 && !near; turn++)
                for (double far : {3.0, 6.0, 5 + 6 * hills(x / 17.0, y / 13.0, 64, 3)})
                    near |= !s.get(int(x + std::cos(turn * M_PI / 6) * far), int(y + std::sin(turn * M_PI / 6) * far * SLANT)).clear();
            if (near)
                p.set(x, y, {22, 10, 30, 105});
        }
    return p;
}
