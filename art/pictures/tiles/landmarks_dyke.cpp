// Landmarks of the long causeway, and of the salt pans at its end.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// The head of a very large fallen statue.
PROP(drowned_face) {
    Sprite s(128, 124);
    const char* stone = "slate";
    s.turn(-7, 64, 118, 64, 118);
    s.form(stone, 3, "16,128! 14,92 18,62 28,44 44,36 64,33 84,36 100,44 110,62 114,92 112,128!", 16);      // the veil
    for (double side : {-1.0, 1.0})
        s.part(stone, 2, text("l:{},50,1 {},78,1.2 {},126,1.2|l:{},58,.9 {},90,1 {},126,1", 64 + side * 36, 64 + side * 42, 64 + side * 40, 64 + side * 42, 64 + side * 47, 64 + side * 46), 0);
    Part face = s.form(stone, 4, "34,128! 32,104 31,78 35,58 48,48 64,46 80,48 93,58 97,78 96,104 94,128!", 15, 2);
    face.light(-1, "80,40! 100,40! 100,128! 82,128! 88,104 90,84 86,62");
    for (double side : {-1.0, 1.0}) {
        double x = 64 + side * 17;
        face.tone(2, text("e:{},80,11,7", x));                                              // closed eyes
        s.form(stone, 4, text("e:{},81,9,5", x), 4, 0);
        s.part(stone, 0, text("l:{},82,.8 {},86,1.1 {},82,.8", x - 9, x, x + 9), 0);
        s.part(stone, 5, text("l:{},{},.9 {},68,1.3 {},{},.9", x - 10, side < 0 ? 74 : 70, x, x + 10, side < 0 ? 70 : 74), 0);
    }
    s.form(stone, 5, "60,72! 64,70 68,72! 70,90 72,96 68,100 64,101 60,100 56,96 58,90", 5);
    s.part(stone, 1, "l:57,99,.8 61,101,.8 67,101,.8 71,99,.8|l:70,78,.7 71,92,.7", 0);
    s.form(stone, 4, "51,110! 58,106 64,108 70,106 77,110! 70,116 64,117 58,116", 3);
    s.part(stone, 0, "l:51,110,.7 58,111,.8 64,110.4,.8 70,111,.8 77,110,.7", 0);
    // A crown in the shape of a town.
    Part band = s.form("bronze", 3, "22,50! 40,40 64,36 88,40 106,50! 105,60! 88,50 64,46 40,50 23,60!", 3);
    band.tone(5, "l:24,52,.7 40,43,.7 64,39,.7 88,43,.7");
    for (int i = -2; i < 3; i++) {
        double x = 64 + i * 18, foot = 40 + i * i * 2.4, top = foot - (i ? 22 : 29);
        Part tower = s.form("bronze", i < 1 ? 4 : 3, text("p:{},{} {},{} {},{} {},{}", x - 6, foot, x - 5, top, x + 5, top, x + 6, foot + 1), 3);
        s.part("bronze", 4, text("r:{},{},3,4|r:{},{},3,4|r:{},{},3,4", x - 7, top - 3, x - 1.5, top - 3, x + 4, top - 3), 0);
        tower.tone(0, text("{},{}! {},{} {},{} {},{} {},{}!", x - 2, top + 13, x - 2, top + 8, x, top + 6, x + 2, top + 8, x + 2, top + 13), "ink");
        s.part("teal", 3, text("l:{},{},.9 {},{},.5", x + 3, top + 3, x + 3, foot - 4), 0);              // green stains
    }
    s.part(stone, 0, "l:88,60,.8 84,68,.7 90,78,.7 86,92,.6 91,104,.5", 0);                               // cracks
    s.part("bone", 3, "e:40,104,2,1.7|e:44,109,1.6,1.4|e:37,110,1.7,1.5|e:90,112,1.8,1.5|e:86,116,1.5,1.3", 0);
    s.straight();
    s.part("marsh", 4, "l:22,66,1.6 18,84,1.4 22,102,.8|l:28,70,1.3 27,92,1.1 30,108,.6|l:104,60,1.5 109,82,1.3 106,100,.7", 0).tone(5, "k:21,68 18,82");
    s.turn(0, 0, 0, -5, 5);
    // A gull.
    s.form("white", 4, "70,4! 74,1 78,3 86,6 92,5! 86,10 78,11 73,8", 3).tone(3, "p:80,5 92,5 86,9", "steel");
    s.part("gold", 4, "k:68,4 70,4", 0);
    s.part("leath", 3, "k:78,11 78,13|k:81,11 81,13", 0);
    s.straight();
    // The statue broke the paving when it fell, and sank in up to the chin. Slabs of the paving lean on it.
    constexpr int W = 164, H = 144, LINE = 113, LEFT = 18;
    constexpr double X = W / 2.0;
    const Picture her = finished(s);
    Picture p(W, H);
    for (int y = LINE - 16; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = (x + .5 - X) / 78, dy = (y + .5 - 119) / 22, r = std::hypot(dx, dy) + (hills(x / 7.0, y / 5.0, 64, 4) - .5) * .3;
            if (r < .9)
                p.set(x, y, tone("mud", r > .82 ? (dy < 0 ? 0 : 1) : hills(x / 5.0, y / 3.0, 64, 6) > .66 ? 4 : hills(x / 8.0, y / 4.0, 64, 7) > .5 ? 3 : 2).colour());
            else if (const double ray = std::atan2(dy, dx) * 11 / M_PI; r < 1.05 && std::abs(ray - std::round(ray)) < .09)
                p.set(x, y, tone("lime", 0).colour());              // cracks in the paving around it
        }
    for (int y = 0; y < LINE + 6; y++)
        for (int x = 0; x < her.width(); x++)
            if (const double off = (x - 64) / 54.0, foot = LINE - 6 + 13 * (1 - off * off) + 4 * hills(x / 6.0, 0, 64, 8); her.get(x, y).a && y < foot)
                p.set(x + LEFT, y, y > foot - 3 ? tone("slate", 1).colour() : her.get(x, y));
    Sprite stones(W, H);
    // A slab that stands upright, with its upper side towards the viewer.
    auto slab = [&](double x, double y, double wide, double high, double lean, int level) {
        Part top = stones.part("lime", level, text("p:{},{} {},{} {},{} {},{}", x, y + high, x + lean, y, x + wide + lean, y + 1, x + wide, y + high + 1));
        top.tone(level + 1, text("l:{},{},.8 {},{},.8", x + lean, y + .5, x + wide + lean, y + 1.5)).tone(level - 1, text("k:{},{} {},{} {},{}", int(x + wide * .6 + lean * .6), int(y + 2), int(x + wide * .5 + lean * .4), int(y + high * .5), int(x + wide * .62), int(y + high)));
        stones.part("lime", 1, text("p:{},{} {},{} {},{} {},{}", x, y + high, x + wide, y + high + 1, x + wide, y + high + 4, x, y + high + 3), 0);
    };
    slab(4, 108, 22, 11, 6, 3);
    slab(134, 108, 23, 11, -6, 3);
    slab(20, 121, 25, 10, 5, 4);
    slab(114, 122, 26, 9, -5, 3);
    slab(49, 129, 22, 8, 2, 4);
    slab(80, 130, 27, 7, -2, 3);
    stones.part("marsh", 4, "l:36,118,1.3 46,124,1.1 44,132,.7|l:122,116,1.3 112,124,1.1 116,130,.7", 0);
    stones.form("rust", 4, "p:74,122 76,126 80,126 77,129 78,133 74,130 70,133 71,129 68,126 72,126", 2);  // a starfish
    for (auto [x, top, high] : {std::tuple(17, 103, 13), {25, 109, 9}, {9, 109, 8}, {143, 102, 13}, {151, 108, 8}, {135, 109, 8}}) {
        candle(stones, x, top, high);
        flame(stones, x + 1.5, top, .6);
    }
    p.put(finished(stones), 0, 0);
    return p;
}

static void praying_hand(Sprite& s) {
    const char* stone = "slate";
    s.form(stone, 2, "31,127! 34,108 36,96 70,94 73,108 77,127!", 14);
    auto finger = [&](const char* bones, const char* joints) { s.form(stone, 3, bones, 5).tone(1, joints); };
    finger("l:76,72,7 87,50,6 90,36,5.4 87,25,4.4", "k:82,50 92,54|k:85,36 95,38");
    finger("l:66,66,7.6 71,38,6.6 71,21,5.8 67,10,4.6", "k:65,39 78,40|k:66,22 77,23");
    finger("l:54,64,8 54,33,7 52,15,6 49,5,4.8", "k:47,34 61,34|k:47,17 58,17");
    finger("l:42,68,7.6 37,40,6.6 34,24,5.8 33,13,4.6", "k:31,42 44,40|k:29,26 40,24");
    s.form(stone, 3, "32,70 42,60 60,58 76,64 82,78 78,96 66,106 44,106 34,94", 16).tone(2, "k:40,76 52,84 70,80|k:44,66 42,80 50,98").tone(1, "k:41,77 52,85 69,81");
    finger("l:39,92,7.6 24,80,6.4 15,66,5.4 13,56,4.4", "k:21,72 13,76|k:26,86 30,78");
    // a lamp in a bowl
    s.part("bronze", 2, "46,82! 68,81! 65,89 57,91 49,89", 1).tone(3, "47,83 56,83 53,89 49,88");
    s.part("cold", 3, "57,84! 50,79 53,72 57,62! 62,71 64,79", 0).tone(4, "57,83 53,78 57,69 60,77").tone(5, "e:57,79,2,3.4");
}

// A very large stone hand that rises from the sea.
PROP(drowned_hand) {
    Sprite s(108, 128);
    praying_hand(s);
    s.part("marsh", 3, "l:35,98,1.4 31,108,1.2 33,118,.8|l:74,94,1.3 78,106,1.2 76,116,.8|l:37,40,1 34,50,1 35,57,.6|l:72,38,1 75,47,.9 74,54,.6").tone(4, "k:34,98 31,107|k:74,94 77,104");
    s.dots("bone", 3, "44,110 47,113 62,111 66,115 70,108 40,116 55,116");
    Picture p = finished(s);
    for (int x = 0; x < p.width(); x++)                 // waves break on it
        for (int y = 112; y < p.height(); y++) {
            double off = (x + .5 - 54) / 24, out = std::hypot((x + .5 - 54) / 33, (y + .5 - 117) / 10);
            double line = 116 + (std::abs(off) < 1 ? 6 * std::sqrt(1 - off * off) : -9);
            if (y < line - 1 && std::abs(off) < 1)
                continue;
            bool foam = y < line + 1 && std::abs(off) < 1, ring = y > 116 && ((out > .86 && out < .98) || (out > 1.05 && out < 1.12)) && (x / 5 + y) % 4;
            p.set(x, y, foam ? tone("sea", 5).colour() : ring ? tone("sea", 4).colour() : Colour{});
        }
    return p;
}

// A very large stone hand that rises from the ground.
PROP(raised_hand) {
    Sprite s(108, 128);
    constexpr int LOW = 8;                              // px below the ground
    s.turn(0, 0, 0, 0, -LOW);
    s.part("ink", 0, "10,124! 18,114 36,108 74,107 92,114 99,124! 88,131 56,134 22,131", 0);
    auto slab = [&](const char* top, const char* edge, int level) {
        s.part("lime", 1, edge, 0);
        s.part("lime", level, top, 1);
    };
    slab("p:12,118 24,104 35,108 26,122", "p:12,118 26,122 26,126 12,122", 3);
    slab("p:74,108 86,102 98,117 84,122", "p:84,122 98,117 98,121 84,126", 4);
    s.straight();
    praying_hand(s);
    s.turn(0, 0, 0, 0, -LOW);
    slab("p:20,124 32,113 46,118 38,128", "p:20,124 38,128 38,132 20,128", 4);
    slab("p:60,119 73,112 87,122 72,129", "p:72,129 87,122 87,126 72,133", 3);
    s.straight();
    boulder(s, 42, 119 - LOW, 18, 12, "lime", 4);
    boulder(s, 56, 123 - LOW, 13, 9, "slate", 7);
    boulder(s, 8, 122 - LOW, 12, 8, "lime", 2);
    boulder(s, 88, 121 - LOW, 12, 9, "slate", 3);
    return finished(s);
}

// A stone braid that lies on the ground.
PROP(stone_braid) {
    constexpr int W = 340, H = 420;
    constexpr double X = W / 2.0, Y = H / 2.0;                      // position of the statue's foot
    Sprite s(W, H);
    const std::vector<std::pair<double, double>> way = {{40, -32}, {72, -52}, {94, -84}, {100, -118}, {106, -144}, {124, -164}, {140, -171}};
    auto strand = [&](double x, double y, double turn, double side, double size, int level) {
        s.turn(turn, 0, 0, x, y, size);
        s.form("slate", level, text("e:0,{},8.6,4.6,{}", side * 3.6, side * 34), 4, 2).tone(level - 2, text("k:-5,{} 5,{}", side * 3.6 - side * 3, side * 3.6 + side * 3));
        s.straight();
    };
    double carry = 0;
    int knot = 0;
    for (size_t i = 0; i + 1 < way.size(); i++) {
        const auto [x0, y0] = way[i];
        const auto [x1, y1] = way[i + 1];
        const double far = std::hypot(x1 - x0, y1 - y0), turn = std::atan2(y1 - y0, x1 - x0) * 180 / M_PI;
        for (; carry < far; carry += 7, knot++)
            if (knot % 13 != 9)                                     // a gap where it broke
                strand(X + x0 + (x1 - x0) * carry / far, Y + y0 + (y1 - y0) * carry / far, turn, knot % 2 ? 1 : -1, 1.15 - knot * .011, knot % 5 == 3 ? 3 : 4);
        carry -= far;
    }
    s.turn(-24, 0, 0, X + way.back().first, Y + way.back().second);
    s.form("slate", 3, "2,-5! 16,-9 28,-7! 21,-1 27,4! 16,7 2,5!", 4).tone(1, "k:6,-2 20,-4|k:6,2 20,3");
    s.form("bronze", 4, "p:-5,-7 5,-7 5,7 -5,7", 3).tone(3, "k:-1,-6 -1,6", "teal");
    s.straight();
    const Picture braid = finished(s);
    Picture p(W, H);
    for (int py = 2; py < H; py++)
        for (int px = 2; px < W; px++)
            p.set(px, py, braid.get(px, py).a ? braid.get(px, py) : braid.get(px - 2, py - 3).a ? Colour{14, 12, 28, 130} : Colour{});
    return p;
}

// A ring with six places around a seventh one, laid into the ground.
PROP(tide_ring) {
    constexpr int W = 300, H = 214;
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double dx = (x + .5 - W / 2.0) / (W / 2.0 - 2), dy = (y + .5 - H / 2.0) / (H / 2.0 - 2), r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / M_PI * 6 + 6;
            double wave = .63 + .045 * std::sin(turn * 2 * M_PI), spoke = std::abs(turn / 2 - .5 - std::round(turn / 2 - .5)) * 2 * r;
            bool rings = std::abs(r - .975) < .014 || std::abs(r - .85) < .009 || std::abs(r - .3) < .012, waves = std::abs(r - wave) < .014 || std::abs(r - wave + .09) < .008;
            bool letters = r > .875 && r < .95 && int(turn * 13) % 3 != 0 && grain(int(turn * 26), int(r * 60), 4) > .46, spokes = spoke < .014 && r > .3 && r < .5;
            if ((!rings && !waves && !letters && !spokes) || hills(x / 10.0, y / 8.0, 64, 3) > .76)
                continue;
            // Green and of low contrast, because the marks of coming attacks are golden.
            Colour c = tone(waves ? "lime" : "teal", dx + dy < -.3 ? 4 : 3).colour();
            p.set(x, y, {c.r, c.g, c.b, uint8_t(waves ? 110 : 165)});
            if (!p.get(x, y - 1).a)
                p.set(x, y - 1, {10, 12, 24, 120});
        }
    return p;
}

// A post with strips of cloth from the coats of the sacrificed.
PROP(ribbon_post) {
    static const char* const CLOTH[] = {"slate", "canvas", "sea", "red", "canvas", "blue", "flag", "leath", "canvas"};
    constexpr double X = 34;
    Sprite s(112, 126);
    s.form("wood", 3, text("l:{},114,4 {},8,2.6", X, X), 2);
    s.form("wood", 3, text("l:{},28,2 {},24,1.8|l:{},52,2 {},49,1.8", X - 20, X + 24, X - 15, X + 18), 2);
    s.part("canvas", 3, text("l:{},25,.7 6,118,.7", X - 18), 1);  // ropes that hold it upright
    for (int i = 0; i < 30; i++) {
        double y = 14 + i * 3.1, from = i % 5 == 0 ? X + 22 : i % 5 == 1 ? X - 16 : X;
        if (i % 5 < 2)
            y = i % 2 ? 27 : 51;
        double far = 24 + grain(i, 1, 9) * 34, swing = (grain(i, 2, 9) - .5) * 12, fall = 5 + grain(i, 3, 9) * 13;
        far = std::min(far, 108 - from);
        const char* ramp = CLOTH[i * 7 % 9];
        auto strip = [&](double up, double wide) {
            return text("l:{},{},{} {},{},{} {},{},{} {},{},{}", from, y - up, wide, from + far * .33, y + fall * .2 - swing * .5 - up, wide, from + far * .68, y + fall * .6 + swing * .5 - up, wide * .9, from + far, y + fall - up, wide * .5);
        };
        const int level = i * 7 % 9 % 3 == 1 ? 3 : 2;
        s.part(ramp, level, strip(0, 1.7), 1).tone(level + 1, strip(.9, .6));
    }
    for (int y = 16; y < 112; y += 9)                                                        // knots
        s.part(CLOTH[y % 8], 3, text("r:{},{},9,3", X - 4.5, y), 1).tone(2, text("r:{},{},2,3", X + 2.5, y));
    for (auto [x, wide] : {std::pair(14, 20), std::pair(30, 22), std::pair(48, 16)})
        boulder(s, x, 112 + x % 3, wide, 11 - x % 3, stone_of(land), x);
    s.part("iron", 2, text("k:{},27 {},33|r:{},33,10,13", X - 18, X - 18, X - 23), 1).tone(4, text("r:{},36,6,8", X - 21), "fire").tone(5, text("r:{},38,4,4", X - 20), "fire");
    return finished(s);
}

// Empty shoes in a ring around a lamp.
PROP(shoe_row) {
    Sprite s(62, 34);
    struct Pair {
        double x, y;
        int turned;                                     // 1: the toes point to the right
        const char* made_of;
    };
    constexpr Pair PAIRS[] = {{17, 19, 1, "leath"}, {45, 20, -1, "slate"}, {10, 25, 1, "fur"}, {52, 27, -1, "leath"}, {24, 30, 1, "slate"}, {40, 31, -1, "rust"}};
    auto pair = [&](const Pair& shoes) {
        for (double behind : {2.0, 0.0}) {
            const double x = shoes.x + behind * shoes.turned, y = shoes.y - behind * .7;
            auto at = [&](double along, double up) { return text(" {},{}", x + shoes.turned * along, y - up); };
            s.part(shoes.made_of, behind > 0 ? 2 : 3, "p:" + at(-3, 0).substr(1) + at(-3, 4.4) + at(-.4, 4.4) + at(0, 2.6) + at(3, 2) + at(3.6, 0), 0).tone(0, "l:" + at(-2.6, 4.2).substr(1) + ",.5" + at(-.6, 4.2) + ",.5");
        }
    };
    pair(PAIRS[0]);
    pair(PAIRS[1]);
    s.form("lime", 3, "p:22,23 25,19 37,19 40,23 38,27 24,27", 2).tone(4, "r:25,19,12,2");
    s.part("iron", 3, "r:26,20,10,2|r:27,5,8,2|k:29,4 30,2 32,2 33,4", 0);
    s.part("glass", 2, "r:27,7,8,13").tone(3, "r:27,7,3,13");
    s.part("canvas", 4, "r:29,15,4,5", 0);
    s.part("cold", 4, "31,15 28.6,12 31,7! 33.4,12", 0).tone(5, "e:31,12.6,1.2,2");
    for (int i = 2; i < 6; i++)
        pair(PAIRS[i]);
    Picture p = on_ground(finished(s), 31, 27, 12, 3);
    for (const Pair& shoes : PAIRS)
        p = on_ground(p, shoes.x, shoes.y + 1, 6, 2);
    return p;
}

// A stake with a rope, and a pair of shoes that point to the sea.
PROP(rope_stake) {
    Sprite s(34, 58);
    s.part("tree", 2, "p:13,3 20,2 21,55 12,55").tone(3, "p:13,3 16,3 15,55 12,55").tone(4, "p:13,3 20,2 18,5 14,5").tone(1, "r:12,44,10,11").tone(3, "r:12,45,4,8", "marsh");
    s.part("leath", 4, "l:11,20,1.2 16,22,1.2 22,19,1.2|l:11,23,1.2 16,25,1.2 22,22,1.2|l:11,33,1.2 16,35,1.2 22,32,1.2").tone(5, "k:12,20 16,21|k:12,33 16,34");
    s.part("leath", 3, "l:21,33,.9 26,38,.9 25,47,.8 28,52,.7", 0);
    s.part("red", 3, "p:20,14 29,11 27,15 31,18 21,18", 0).tone(4, "k:21,15 28,12");
    s.part("leath", 2, "4,55 4,51 8,51 9,54 12,55 11,57 4,57|24,55 24,51 28,51 29,54 32,55 31,57 24,57").tone(3, "d:5,52 6,52 25,52 26,52");
    return finished(s);
}

PROP(rope_stake_b) {
    Sprite s(36, 40);
    s.part("tree", 2, "p:13,14 15,9 18,12 22,8 22,37 12,37").tone(3, "p:13,14 15,10 16,37 12,37").tone(5, "k:13,13 15,9 18,12 22,8").tone(1, "r:12,29,10,8").tone(3, "r:12,30,4,6", "marsh");
    s.part("leath", 4, "l:11,20,1.2 16,22,1.2 22,19,1.2|l:11,23,1.2 16,25,1.2 22,22,1.2").tone(5, "k:12,20 16,21");
    s.part("leath", 3, "l:21,23,.9 28,27,.9 31,33,.9 24,36,.8 30,38,.8", 0);                // the torn rope
    s.part("leath", 2, "3,37 3,33 7,33 8,36 11,37 10,39 3,39").tone(3, "d:4,34 5,34");     // a single shoe
    return finished(s);
}

// People preserved in salt, with a card at the neck of each.
PROP(salted_sleepers) {
    Sprite s(84, 62);
    Part bed = s.part("wood", 2, "p:6,12 78,12 82,54 2,54");
    planks(s, bed, "wood", 2, 6, false);
    s.part("wood", 2, "r:2,54,80,5").tone(3, "r:2,54,80,1.4");
    for (auto [x, y, k] : {std::tuple(17.0, 4.0, 1.0), std::tuple(42.0, 15.0, .72), std::tuple(66.0, 4.0, 1.0)}) {
        s.turn(0, 0, 0, x, y, k);
        s.part("white", 3, "-4,6 -3,1 0,0 3,1 4,6 9,12 10,22 7,36 5,46 0,49 -5,46 -7,36 -10,22 -9,12").tone(4, "-4,6 -3,1.4 0,1 0,8 -2,20 -3,44 -5,44 -9,22 -8,12").tone(2, "p:4,6 10,14 10,24 5,47 1,48 4,24").tone(5, "e:-1.4,3,1.8,1.6|k:-7,14 -7,22");
        s.part("leath", 4, "k:-9,17 -2,19 9,17|k:-8,29 0,31 8,29|k:-6,40 0,41 5,40", 0);
        s.part("canvas", 4, "r:-4,9,8,6").tone(1, "k:-2,11 2,11|k:-2,13 1,13");
        s.straight();
    }
    for (int i = 0; i < 26; i++)
        s.set(4 + int(grain(i, 1, 3) * 76), 14 + int(grain(i, 2, 3) * 42), tone("snow", 4 + i % 2));
    return finished(s);
}

// A wind pump with blue boards and new sails.
PROP(wind_pump) {
    Sprite s(128, 150);
    constexpr double X = 64, HUB = 56;
    s.part("snow", 3, "p:28,149 33,143 46,139 84,139 96,143 101,149", 1).tone(4, "p:30,149 35,143 47,140 60,140 52,149");
    Part tower = s.form("slate", 3, "p:41,145 49,58 79,58 87,145", 12);
    for (int y = 64; y < 144; y += 6)                  // overlapping boards
        tower.light(-1, text("r:36,{},56,1", y)).light(1, text("r:36,{},22,1", y + 1));
    s.part("white", 3, "p:41,145 49,58 52,58 45,145|p:83,145 76,58 79,58 87,145", 1).tone(4, "p:41,145 49,58 50,58 43,145");
    s.part("white", 3, "56,145! 56,121 60,115 68,115 72,121 72,145!", 1).tone(4, "p:56,120 60,115 62,115 58,145 56,145");
    s.part("wood", 1, "59,145! 59,122 62,118 66,118 69,122 69,145!", 0).tone(2, "r:59,124,4,21").tone(4, "d:67,133", "gold");
    s.part("white", 3, "r:58,88,12,14", 1);
    s.part("fire", 4, "r:60,90,8,10", 0).tone(5, "r:60,90,4,5").tone(1, "r:63.6,90,1,10|r:60,94.6,8,1", "wood");
    s.form("brick", 4, "43,60! 46,50 54,41 64,37 74,41 82,50 85,60!", 7);
    for (int y = 45; y < 60; y += 4)
        s.part("brick", 2, text("k:{},{} {},{}", 51 - (y - 45) / 2, y, 77 + (y - 45) / 2, y), 0);
    for (int i = 0; i < 4; i++) {
        s.turn(i * 90 + 38, 0, 0, X, HUB);
        s.part("canvas", 5, "p:2,-53 15,-52 14,-13 2,-11", 2).tone(4, "p:9,-53 15,-52 14,-13 8,-12").tone(3, "k:2,-22 14,-22|k:2,-32 14,-32|k:2,-42 14,-42");
        s.part("wood", 2, "r:-1.4,-55,2.8,55|l:2,-53,.6 15,-52,.6 14,-13,.6", 0).tone(4, "r:-1.4,-55,1,55");
    }
    s.straight();
    s.form("iron", 4, text("e:{},{},5,5", X, HUB), 3);
    return finished(s);
}
