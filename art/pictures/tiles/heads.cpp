// By what one knows each land under a roof again. It stands at the head of its first room and its last, and its light
// leads there.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// The same shapes seen in a mirror, in a picture `wide` px across: what a thing has on both sides is written once.
std::string mirrored(std::string_view shapes, double wide) {
    std::string out;
    for (size_t i = 0; i < shapes.size();) {
        size_t end = std::min(shapes.find_first_of(" |", i), shapes.size());
        std::string_view word = shapes.substr(i, end - i);
        size_t from = word.find(':') == word.npos ? 0 : word.find(':') + 1, to = word.find(',');
        bool box = from && word[from - 2] == 'r';
        double x = std::stod(std::string(word.substr(from, to - from)));
        if (box)
            x += std::stod(std::string(word.substr(word.find(',', to + 1) + 1)));
        out += std::string(word.substr(0, from)) + text("{}", wide - x) + std::string(word.substr(to));
        if (end < shapes.size())
            out += shapes[end];
        i = end + 1;
    }
    return out;
}

// --- the side ways of act 1

// They gave it a face, so that somebody watches the rest.
PROP(hoard_face) {
    constexpr double W = 120;
    Sprite s(int(W), 104);
    auto both = [&](const char* ramp, int level, const char* shape, double round) {
        for (bool other : {false, true})
            s.form(ramp, level, other ? mirrored(shape, W) : shape, round);
    };
    both("bone", 3, "34,36! 19,30 8,16 9,2! 17,15 30,21 42,28", 4);
    s.form("earth", 5, "4,103! 2,90 9,74 11,58 22,46 27,33 44,24 60,20 77,25 92,32 99,45 109,57 112,75 118,89 115,103!", 22);
    for (auto root : {"l:30,40,1.6 20,58,1.4 14,80,1.6 6,96,1", "l:88,38,1.6 100,60,1.3 104,84,1.4 112,98,1", "l:60,22,1.5 58,34,1.2 62,40,.8"})
        s.part("tree", 3, root).tone(4, root, {}, .9);
    // two pans that were missing in the kitchen, with a light in each
    for (double x : {41.0, 79.0}) {
        s.form("bronze", 3, text("e:{},50,13,11", x), 3);
        s.part("ink", 0, text("e:{},50,9.4,7.6", x), 0).tone(3, text("e:{},52,7,4.6", x), "fire").tone(4, text("e:{},53,4.4,3", x), "fire").tone(5, text("e:{},54,2,1.4", x), "fire");
    }
    s.form("wood", 3, "l:26,34,3 52,43,2.4", 2);
    s.form("wood", 3, "l:94,34,3 68,43,2.4", 2);
    s.form("leath", 3, "54,50! 65,50! 66,62 72,66 70,69 53,69", 3);                     // a boot for a nose
    s.part("ink", 0, "32,80! 44,75 60,73 76,75 88,80! 84,95 74,102 46,102 36,95", 1);
    s.part("ember", 1, "e:60,99,24,10", 0).tone(2, "e:60,100,20,7").tone(3, "e:60,101,15,4.6").tone(4, "e:58,102,8,2");
    for (int i = 0; i < 7; i++) {                                                        // spoons and forks
        double x = 36 + i * 8, y = 78 - std::abs(3 - i) * -.9 - 3;
        s.part(i % 2 ? "iron" : "bone", 4, i % 2 ? text("e:{},{},2.2,4.4|r:{},{},1.4,6", x, y + 8, x - .7, y) : text("p:{},{} {},{} {},{}", x - 2.6, y, x + 2.6, y, x, y + 12));
    }
    s.part("red", 3, "k:14,84 14,92|k:17,83 17,91|k:20,82 20,90|k:23,81 23,89|k:12,90 25,82", 0);       // they count up to five
    candle(s, 26, 66, 7);
    candle(s, 91, 66, 7);
    run_out(s);
    return finished(s);
}

// What hangs on the rope decides who comes for it.
Picture hoist(const Land& land, bool coffin) {
    Sprite s(124, 118);
    s.form(land.a.ramp, 4, "4,117! 12,104 30,97 62,95 94,97 112,104 120,117!", 8);
    s.part("ink", 0, "e:62,106,34,9", 0).tone(1, "e:62,110,30,6", land.a.ramp);
    s.form("wood", 2, "l:66,88,2 62,8,1.8", 2);                                         // the leg behind
    s.part("leath", 4, "k:62,14 62,44", 0);
    s.part("leath", 3, "k:62,44 40,58|k:62,44 86,54", 0);
    if (coffin) {
        s.form("lime", 3, "p:26,58 92,50 100,66 98,80 34,88 24,74", 4);
        s.part("lime", 4, "p:26,58 92,50 100,66 33,74", 0).tone(5, "p:26,58 92,50 93,52 28,60").tone(2, "k:40,63 84,58|k:38,67 90,61");
        s.part("iron", 2, "l:44,56,1.6 48,87,1.6|l:80,52,1.6 84,82,1.6").tone(4, "k:43,56 47,72|k:79,52 83,68");
        s.part("bone", 3, "l:66,80,1.2 70,92,1|l:70,92,.9 67,97,.7", 0);                 // somebody isn't asleep
    } else {
        s.form("iron", 2, "p:36,56 88,56 90,92 34,92", 3);
        s.part("ink", 0, "r:39,60,46,29", 0).tone(2, "r:40,61,44,27", "rust");
        for (int x = 41; x < 86; x += 7)
            s.part("iron", 3, text("r:{},59,2,31", x), 0).tone(4, text("r:{},59,1,20", x));
        for (int i = 0; i < 6; i++)
            boulder(s, 41 + i * 7, 78 + i % 2 * 3, 9, 10, i % 3 ? "basalt" : "gold", i + 3);
        s.part("iron", 3, "r:33,54,58,5|r:33,89,58,5").tone(4, "r:33,54,40,1.4|r:33,89,40,1.4");
    }
    s.form("wood", 3, "l:12,115,2.8 58,7,2.2", 2);
    s.form("wood", 3, "l:112,115,2.8 66,7,2.2", 2);
    s.part("iron", 3, "e:62,11,7,7|-e:62,11,3,3").tone(4, "p:54,2 64,4 58,14");
    s.part("leath", 4, "l:55,3,1.2 69,3,1.2|l:55,6,1.2 69,6,1.2");
    s.part("iron", 2, "k:33,69 33,74", 0);
    s.part("iron", 2, "r:28,74,10,13").tone(4, "r:30,77,6,8", "fire").tone(5, "r:31,79,3,4", "fire");
    boulder(s, 2, 104, 22, 13, land.walls.ramp, 3);
    boulder(s, 100, 106, 20, 11, land.walls.ramp, 6);
    s.part("wood", 3, "l:100,108,1.2 110,78,1.1", 1).tone(4, "k:99,107 109,78");
    s.part("iron", 3, "p:95,104 104,106 101,116 94,113").tone(4, "p:95,104 99,105 96,114 94,113");
    return finished(s);
}
PROP(grave_hoist) { return hoist(land, true); }
PROP(ore_hoist) { return hoist(land, false); }

// Whoever built it ran out of wall, not of skulls.
PROP(skull_wall) {
    constexpr int W = 132;
    Sprite s(W, 104);
    Part wall = s.part("flag", 3, "3,103! 3,40 10,24 26,12 66,3 106,12 122,24 129,40 129,103!");
    courses(s, wall, "flag", 3, 9, 16);
    wall.light(1, "p:0,103 0,30 30,8 66,2 66,8 34,15 10,34 10,103").light(-1, "p:104,10 132,30 132,103 120,103 120,38");
    s.part("ink", 0, "12,95! 12,44 20,30 36,21 66,13 96,21 112,30 120,44 120,95!");
    auto inside = [&](double x, double y) { return std::hypot((x - 66) / 55.0, std::min(0.0, (y - 48) / 36.0)) < .93; };
    for (int row = 0; row < 8; row++)
        for (int i = 0; i < 11; i++) {
            double x = 16 + i * 10 + row % 2 * 5, y = 22 + row * 9.4;
            if (!inside(x, y) || (std::abs(x - 66) < 19 && y > 40))
                continue;
            int far = std::abs(x - 66) > 38 || row == 0 ? 1 : 0;
            if ((row * 3 + i) % 7 == 5) {                        // and between them what belonged to them
                s.part("bone", 2 - far, text("e:{},{},2.4,2.4|e:{},{},2.4,2.4", x - 2, y, x + 3, y + 1), 0).tone(3 - far, text("d:{},{} {},{}", x - 3, y - 1, x + 2, y));
                continue;
            }
            s.part("bone", 3 - far, text("e:{},{},4.6,4.2|r:{},{},5,4.6", x, y, x - 2.5, y + 1), 1).tone(4 - far, text("e:{},{},2.8,2.2", x - 1, y - 1.4));
            s.dots("ink", 0, text("{},{} {},{} {},{} {},{}", x - 2, y, x - 2, y + 1, x + 1, y, x + 1, y + 1));
        }
    // one has a niche to himself, and a light for each of the others
    s.part("flag", 3, "46,97! 46,56 52,46 66,40 80,46 86,56 86,97!").tone(4, "46,97! 46,56 52,46 66,40 62,45 54,50 51,58 51,97!");
    s.part("ink", 0, "51,92! 51,58 56,50 66,45 76,50 81,58 81,92!", 0).tone(1, "p:51,80 81,80 81,92 51,92", "fire");
    s.form("bone", 4, "57,66! 56,57 61,51 71,51 76,57 75,66! 71,70 71,76 61,76 61,70", 5);
    s.part("ink", 0, "e:62,62,3,3.2|e:70.6,62,3,3.2|p:66,66 67.6,70 64.6,70|k:62,74 70,74|d:64,73 66,73 68,73", 0);
    s.part("gold", 3, "p:56,55 56,47 61,51 66,45 71,51 76,47 76,55").tone(4, "p:56,55 56,47 61,51 65,46 65,55").tone(5, "d:56,48 66,46 76,48");
    for (int x : {53, 59, 71, 77})
        candle(s, x, 83 + x % 4, 8 - x % 4);
    s.part("flag", 4, "r:6,94,120,9").tone(5, "r:6,94,90,1.6").tone(2, "r:6,101,120,2|k:36,95 36,102|k:66,95 66,102|k:97,95 97,102");
    for (int i = 0; i < 8; i++) {
        int x = 14 + i * 13 + i % 3, high = 4 + i * 5 % 6;
        if (x < 44 || x > 88)
            candle(s, x, 94 - high, high);
    }
    return finished(s);
}

// They all leave by it in the evening. It is the only hour when one can sleep here.
PROP(sky_hole) {
    constexpr int W = 156, H = 120, FLOOR = H - 21;
    Sprite s(W, H);
    boulder(s, 18, FLOOR - 5, 30, 20, land.walls.ramp, 3);
    boulder(s, 108, FLOOR - 7, 34, 22, land.walls.ramp, 5);
    boulder(s, 40, FLOOR + 3, 20, 12, land.walls.ramp, 8);
    for (auto [x, y, size] : {std::tuple(52, 30, 1.0), std::tuple(104, 26, 1.0), std::tuple(78, 40, 1.35), std::tuple(28, 18, .9), std::tuple(128, 20, .9)}) {       // late sleepers, wrapped in their wings
        auto at = [&](double dx, double dy) { return text("{},{}", x + dx * size, y + dy * size); };
        bool woken = size > 1;                                      // one stretches its wings
        s.part("tree", 3, text("l:{},0,1.4 {},1.2", x, at(0, 0)), 0);
        for (int side : {-1, 1}) {
            auto wing = [&](double dx, double dy) { return at(side * dx, dy); };
            if (woken) {
                s.form("hair", 2, wing(2, 6) + "! " + wing(17, 0) + " " + wing(33, 4) + "! " + wing(27, 11) + " " + wing(28, 22) + "! " + wing(19, 18) + " " + wing(16, 29) + "! " + wing(9, 23) + " " + wing(3, 26) + "!", 3);
                s.part("hair", 4, "k:" + wing(3, 18) + " " + wing(17, 2) + " " + wing(32, 5) + "|k:" + wing(17, 2) + " " + wing(27, 21) + "|k:" + wing(17, 2) + " " + wing(16, 27), 0);
            } else {
                s.form("hair", side < 0 ? 3 : 2, wing(1, -1) + "! " + wing(8, 5) + " " + wing(9, 16) + " " + wing(6, 27) + "! " + wing(3, 22) + " " + wing(-2, 26) + "!", 3);
                s.part("hair", side < 0 ? 4 : 3, "k:" + wing(2, 1) + " " + wing(6, 12) + " " + wing(5, 24), 0);
            }
        }
        if (woken)
            s.form("fur", 2, at(0, -1) + " " + at(-5, 8) + " " + at(-5, 20) + " " + at(0, 27) + " " + at(5, 20) + " " + at(5, 8), 4);
        s.form("fur", 2, "p:" + at(-6, 27) + " " + at(-9, 40) + " " + at(-1, 34) + "|p:" + at(6, 27) + " " + at(9, 40) + " " + at(1, 34), 1);
        s.form("fur", 3, "e:" + at(0, 29) + text(",{},{}", 6 * size, 5.4 * size), 4);
        s.part("hair", 3, "l:" + at(-6, 33) + ",.8 " + at(-7, 36) + ",.6|l:" + at(6, 33) + ",.8 " + at(7, 36) + ",.6", 0);
        s.part("ink", 0, "e:" + at(0, 26) + ",1.8,1|e:" + at(-2.6, 30) + ",1.3,1.3|e:" + at(2.6, 30) + ",1.3,1.3", 0);
        if (woken)
            s.dots("ember", 4, text("{},{} {},{}", int(x - 2.6 * size), int(y + 30 * size), int(x + 2.6 * size), int(y + 30 * size)));
    }
    Picture own = finished(s), p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double down = double(y) / FLOOR, half = 17 + 40 * down, off = std::abs(x + .5 - 78 - (y - FLOOR / 2) * .14) / half, ray = hills((x - 78) / (half * .16) + 40, 3, 64, 5);
            double pool = std::hypot((x - 84) / 66.0, (y - FLOOR - 1) / 19.0);
            double bright = off < 1 && y < FLOOR + 2 ? (.32 - .12 * down) * std::min(1.0, (1 - off) * 3) * (.6 + .6 * ray) : 0;
            if (pool < 1)
                bright = std::max(bright, .5 * std::min(1.0, (1 - pool) * 2.2));
            bright = std::floor(bright * 14 + ordered(x, y) * .9) / 14;
            if (bright > 0)
                p.set(x, y, {206, 222, 255, uint8_t(std::min(1.0, bright) * 255)});
        }
    p.put(own, (W - own.width()) / 2, H - own.height());
    return p;
}

// It never fell, and nobody has rung it. Above it the ropes go on.
PROP(high_bell) {
    constexpr int W = 132, H = 150;
    Sprite s(W, H);
    s.part("ink", 0, "e:66,141,44,7", 0).tone(1, "e:66,141,40,5", "tree");
    for (auto [x, knot] : {std::pair(52, 0), std::pair(66, 0), std::pair(80, 0), std::pair(16, 118), std::pair(116, 126)}) {
        s.part("canvas", 3, text("l:{},0,1.2 {},{},1.2", x, x, knot ? knot : 44)).tone(4, text("k:{},0 {},{}", x - 1, x - 1, knot ? knot : 44));
        for (int y = 3; y < (knot ? knot : 40); y += 5)
            s.dots("canvas", 2, text("{},{} {},{}", x, y, x - 1, y + 1));
        if (knot)
            s.form("red", 3, text("{},{}! {},{} {},{} {},{}!", x - 1, knot - 3, x - 4, knot + 6, x, knot + 13, x + 4, knot + 6), 3);
    }
    s.form("wood", 3, "r:36,38,60,11", 3);
    s.part("iron", 3, "r:42,36,5,15|r:85,36,5,15|r:62,36,8,18").tone(4, "r:42,36,2,15|r:85,36,2,15|r:62,36,3,18");
    s.form("bronze", 3, "16,130! 25,114 30,92 34,70 44,56 66,50 88,56 98,70 102,92 107,114 116,130! 90,134 42,134", 18);
    s.part("bronze", 4, "k:36,74 96,74|k:33,88 99,88|k:24,118 108,118|k:20,124 112,124", 0);
    s.part("bronze", 1, "k:35,76 97,76|k:32,90 100,90|k:24,120 108,120", 0);
    for (int i = 0; i < 9; i++)                                    // who gave metal for it
        s.part("bronze", 1, text("r:{},{},4,1|r:{},{},1,5|r:{},{},5,1", 38 + i * 6.4, 80, 39 + i * 6.4, 79, 38 + i * 6.4, 83 + i % 2), 0);
    s.part("ink", 0, "e:66,131,44,5", 0).tone(1, "e:60,130,32,3", "bronze");
    s.form("iron", 3, "l:66,130,2 66,139,2.4|e:66,141,6,5", 3);
    s.part("teal", 3, "l:96,66,1.4 101,92,1.6 104,112,1|l:28,108,1.2 26,122,1.4", 0).tone(4, "k:96,68 101,92");
    return hung(finished(s), 34);
}

// It plays whenever a name is struck off the list. Nobody sits at it.
PROP(blood_organ) {
    constexpr double W = 140;
    Sprite s(int(W), 112);
    s.form("wood", 2, "r:10,60,120,51", 4);
    s.form("wood", 3, "r:4,40,26,71|r:110,40,26,71", 4);
    s.form("wood", 3, "p:2,40 16,30 32,40|p:108,40 124,30 138,40", 3);
    s.part("gold", 3, "e:16,34,2.4,2.4|e:124,34,2.4,2.4", 0).tone(5, "d:15,33 123,33");
    for (int i = -7; i <= 7; i++) {                                // the longest stand in the middle
        double x = 70 + i * 5.2, top = 3 + std::abs(i) * 4.4 + (std::abs(i) == 7) * -14, wide = 4.6;
        s.part(i % 3 ? "iron" : "bone", 3, text("r:{},{},{},{}", x - wide / 2, top, wide, 66 - top), 1).tone(4, text("r:{},{},1.6,{}", x - wide / 2, top, 66 - top)).tone(5, text("r:{},{},1,{}", x - wide / 2 + .6, top + 2, 20)).tone(1, text("r:{},{},1,{}", x + wide / 2 - 1, top, 66 - top));
        s.part("ink", 0, text("e:{},{},1.6,2.6", x, 54 - std::abs(i) % 3), 0);
        s.part("gold", 3, text("r:{},{},{},1.6", x - wide / 2, top + 1, wide), 0);
    }
    for (double x : {9.0, 16.0, 23.0, 117.0, 124.0, 131.0})
        s.part("iron", 3, text("r:{},{},5,{}", x - 2.5, 48 + std::abs(int(x) % 7 - 2), 34), 1).tone(4, text("r:{},50,1.6,32", x - 2.5)).tone(0, text("e:{},76,1.4,2.4", x), "ink");
    s.form("red", 3, "p:34,64 106,64 106,72 34,72", 2);
    s.part("gold", 3, "k:34,73 105,73", 0);
    for (int row : {0, 1}) {                                        // two rows of keys, some red
        s.part("wood", 1, text("r:{},{},{},8", 38 - row * 3, 76 + row * 10, 64 + row * 6));
        s.part("bone", 4, text("r:{},{},{},6", 39 - row * 3, 77 + row * 10, 62 + row * 6), 0).tone(5, text("r:{},{},{},1.4", 39 - row * 3, 77 + row * 10, 62 + row * 6));
        for (int i = 0; i < 15 + row; i++) {
            s.part("ink", 0, text("r:{},{},1,6", 42 - row * 3 + i * 4, 77 + row * 10), 0);
            if (i % 7 != 2 && i % 7 != 6)
                s.part("ink", 1, text("r:{},{},2,3", 41.4 - row * 3 + i * 4, 77 + row * 10), 0);
        }
        s.part("glowr", 2, text("r:{},{},3,6", 55 + row * 20, 77 + row * 10), 0);
    }
    s.part("wood", 1, "r:34,98,72,13", 0).tone(3, "k:40,108 60,100|k:50,109 66,101|k:62,109 74,101|k:74,109 84,101", "wood");
    s.form("wood", 3, "r:54,102,32,4", 2);
    s.part("wood", 2, "r:56,105,3,7|r:81,105,3,7");
    candle(s, 36, 56, 9);
    candle(s, 102, 56, 9);
    return finished(s);
}

// --- acts 2 and 3

// Half the city hung on this chain. Somebody bit it through.
PROP(sluice_gate) {
    constexpr double W = 136;
    Sprite s(int(W), 114);
    for (bool right : {false, true}) {
        Part tower = s.part("crypt", 3, right ? "p:104,113 106,16 134,16 134,113" : "p:2,113 2,16 30,16 32,113");
        courses(s, tower, "crypt", 3, 9, 14);
        tower.light(1, "r:2,16,7,97").light(-1, "r:126,16,9,97");
    }
    s.part("ink", 0, "r:31,22,74,84", 0).tone(1, "r:31,22,74,20", "crypt");
    Part gate = s.part("wood", 3, "r:32,34,72,50");
    planks(s, gate, "wood", 2, 9);
    gate.light(1, "r:32,34,20,50").light(-1, "r:88,34,16,50").light(-1, "r:32,74,72,10");
    for (int y : {39, 57, 75})
        s.part("iron", 3, text("r:32,{},72,5", y)).tone(4, text("r:32,{},46,1.4", y)).tone(5, text("d:37,{} 49,{} 61,{} 73,{} 85,{} 97,{}", y + 2, y + 2, y + 2, y + 2, y + 2, y + 2)).tone(3, text("d:44,{} 68,{} 80,{} 92,{}", y + 3, y + 1, y + 3, y + 4), "rust");
    s.part("marsh", 3, "l:38,60,1.2 40,74,1.2 37,84,.6|l:94,44,1.2 92,62,1.2 95,78,.6|l:66,78,1 67,88,.6", 0).tone(4, "k:37,61 39,74");
    for (int i = 0; i < 24; i++) {                                  // it never shut quite tight
        double x = 33 + i * 3, fall = 101 + i * 5 % 4;
        s.part("glass", 2 + i * 7 % 3, text("l:{},84,1.4 {},{},1.6", x, x + i % 3 - 1, fall), 0);
    }
    s.part("glass", 3, "e:68,105,44,5.4", 0).tone(4, "e:60,104,28,3").tone(5, "k:34,103 50,102|k:58,106 78,105|k:86,103 98,104");
    Part beam = s.part("crypt", 4, "r:0,10,136,13");
    courses(s, beam, "crypt", 4, 13, 22);
    beam.light(1, "r:0,10,136,1.6").light(-1, "r:0,20,136,3");
    auto chain = [&](double x, double from, double to) {
        for (int i = 0; from + i * 4.4 < to; i++)
            s.part("iron", i % 2 ? 3 : 4, i % 2 ? text("r:{},{},2,5", x - 1, from + i * 4.4) : text("e:{},{},2.8,3|-e:{},{},1,1.2", x, from + i * 4.4 + 2, x, from + i * 4.4 + 2));
    };
    chain(92, 16, 38);
    chain(44, 16, 26);                                              // to here
    s.form("iron", 3, "e:68,17,16,15|-e:68,17,10,9.4", 3);
    for (int i = 0; i < 10; i++) {
        double turn = i * M_PI / 5;
        s.part("iron", i < 3 || i > 7 ? 3 : 4, text("e:{},{},2.6,2.6", 68 + std::cos(turn) * 16.4, 17 + std::sin(turn) * 15), 0);
    }
    s.part("iron", 4, "l:56,17,1.4 80,17,1.4|l:68,6,1.4 68,28,1.4", 0);
    s.form("rust", 3, "e:68,17,4,4", 3);
    stamp(s, 6, 100, land.a.growth, "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    stamp(s, 112, 98, land.a.growth, ".ee.e.. deeddde .dcc.dd ..c..c.");
    return finished(s);
}

// He had himself put in between the moon and the people.
PROP(crown_window) {
    constexpr int W = 132;
    Sprite s(W, 118);
    Part frame = s.part("lime", 3, "3,117! 3,46 18,22 42,8 66,3 90,8 114,22 129,46 129,117!");
    courses(s, frame, "lime", 3, 9, 16);
    frame.light(1, "p:0,117 0,40 20,16 66,0 66,8 30,20 11,46 11,117").light(-1, "p:104,14 132,40 132,117 121,117 121,44");
    for (auto [x, half, top] : {std::tuple(28, 14, 34), std::tuple(104, 14, 34), std::tuple(66, 19, 13)}) {
        auto arch = [&](double more) {
            double left = x - half - more, right = x + half + more, high = half * 1.5;
            return text("{},{}! {},{} {},{} {},{}! {},{} {},{} {},{}!", left, 96 + more, left, top + high, x - half * .6 - more, top + high * .4, x, top - more * 1.5, x + half * .6 + more, top + high * .4, right, top + high, right, 96 + more);
        };
        s.part("lime", 4, arch(2.6)).tone(5, text("r:{},{},2,90", x - half - 2.6, top));
        Part glass = s.part("blue", 3, arch(0), 0);
        texture(s, glass, [&](int px, int py) {
            int u = px + py, v = px - py + 200, pane = int(grain(u / 9, v / 9, 5) * 9);
            if (u % 9 == 0 || v % 9 == 0)
                return tone("ink", 1);
            if (px > 104 && py > 70 && pane > 2)                   // these fell out that morning
                return tone("ink", 0);
            const char* ramp = pane < 4 ? "blue" : pane < 6 ? "glass" : pane < 8 ? "gloom" : "teal";
            return tone(ramp, std::clamp(4 - (py - 20) / 34 + (pane % 2), 2, 4));
        });
    }
    s.part("gold", 4, "e:66,42,12,12", 0).tone(5, "e:66,42,10,10|-e:66,42,8,8");
    s.part("violet", 3, "52,96! 54,68 60,54 72,54 78,68 80,96!", 0).tone(4, "53,96! 55,69 60,55 64,55 62,96!").tone(2, "k:66,60 66,95|k:73,64 75,95").tone(4, "k:53,92 79,92", "gold");
    s.part("bone", 4, "e:66,43,5.4,6.6", 0).tone(2, "d:64,43 68,43|k:65,47 67,47");
    s.part("gold", 4, "p:59,37 58,29 62,33 66,27 70,33 74,29 73,37", 0).tone(2, "k:59,37 73,37");
    s.part("bone", 5, "p:69,62 80,60 82,82 71,84", 0).tone(2, "k:71,66 79,65|k:72,70 80,69|k:72,74 80,73|k:73,78 80,77");
    s.part("bone", 4, "e:70,63,2.4,2|e:57,66,2.4,2.4", 0);
    s.part("steel", 4, "l:57,58,1 57,92,1", 0).tone(5, "k:56,60 56,90");
    for (int i = 0; i < 4; i++)                                     // on the one side the bridge, on the other the lamps
        s.part("gold", 4, text("r:{},{},3,4", 96 + i % 2 * 10, 50 + i * 9), 0).tone(5, text("r:{},{},1,2", 97 + i % 2 * 10, 51 + i * 9));
    s.part("bone", 3, "16,84! 18,74 28,70 38,74 40,84! 36,84! 33,78 28,76 23,78 20,84!", 0);
    s.part("lime", 4, "r:4,98,124,8").tone(5, "r:4,98,90,1.6").tone(2, "r:4,104,124,2");
    for (auto [x, high] : {std::pair(14, 7), std::pair(20, 5), std::pair(108, 6), std::pair(115, 8)})
        candle(s, x, 98 - high, high);
    return finished(s);
}

// Sawn out of the river in the last winter. They took everything that was in it.
PROP(ice_wall) {
    constexpr int W = 138;
    Sprite s(W, 106);
    Dice dice(12);
    struct Block {
        int x, y, wide, high;
    };
    const std::vector<Block> laid = {{26, 4, 30, 24}, {56, 2, 34, 26}, {90, 6, 24, 22}, {10, 28, 34, 32}, {44, 28, 46, 44}, {90, 28, 36, 32}, {4, 60, 40, 38}, {90, 60, 42, 38}, {44, 72, 46, 26}};
    for (const Block& b : laid) {
        Part ice = s.part("ice", 3, text("r:{},{},{},{}", b.x, b.y, b.wide, b.high));
        ice.tone(4, text("p:{},{} {},{} {},{} {},{}", b.x, b.y, b.x + b.wide, b.y, b.x + b.wide * .4, b.y + b.high, b.x, b.y + b.high)).tone(2, text("p:{},{} {},{} {},{}", b.x + b.wide, b.y + b.high * .4, b.x + b.wide, b.y + b.high, b.x + b.wide * .55, b.y + b.high));
        s.part("ice", 5, text("k:{},{} {},{}|k:{},{} {},{}", b.x, b.y, b.x + b.wide - 2, b.y, b.x, b.y, b.x, b.y + b.high - 3), 0);
        s.part("ice", 1, text("k:{},{} {},{}|k:{},{} {},{}", b.x + 1, b.y + b.high - 1, b.x + b.wide - 1, b.y + b.high - 1, b.x + b.wide - 1, b.y + 2, b.x + b.wide - 1, b.y + b.high - 1), 0);
        int x = b.x + dice.between(4, b.wide - 10), y = b.y + dice.between(5, b.high - 9);
        s.part("ice", 5, text("k:{},{} {},{}", x, y + 5, x + 5, y), 0);
    }
    // somebody went along, with his lamp lit
    s.part("ice", 1, "54,71! 55,52 59,44 63,42 60,36 64,31 71,32 73,38 70,43 76,47 79,58 79,71!", 0).tone(0, "56,71! 57,53 61,46 66,44 70,71!").tone(2, "e:66,37,3.4,4");
    s.part("ice", 1, "l:77,49,2 84,56,1.6", 0);
    s.part("cold", 3, "r:81,56,7,9", 0).tone(5, "r:82,58,4,5");
    s.part("ice", 1, "14,82 20,74 32,72 38,78! 42,73 42,88 38,82 30,88 20,88", 0).tone(2, "18,81 23,77 31,76 30,80");        // and a pike
    s.dots("ice", 5, "19,80");
    s.part("ice", 1, "e:107,44,9,7|r:103,34,8,6", 0).tone(2, "e:104,42,5,3");                                              // a bell, a barrel
    s.part("ice", 1, "e:112,79,10,12", 0).tone(2, "e:109,76,5,8").tone(0, "k:103,73 121,73|k:103,85 121,85");
    s.part("iron", 3, "l:24,30,1.2 14,18,1.2 18,6,1.2 26,2,1|l:24,30,1 34,16,1.2 30,6,1.2 26,2,1", 1).tone(4, "k:23,29 13,18");
    s.part("steel", 3, "p:118,100 132,58 136,60 126,102").tone(4, "p:118,100 132,58 133,59 120,100");
    for (int y = 62; y < 100; y += 4)
        s.dots("steel", 4, text("{},{}", 118 + (100 - y) / 3, y));
    s.part("wood", 3, "l:131,62,2 134,54,1.6");
    for (int i = 0; i < 40; i++)
        s.part("sand", i % 3 + 3, text("k:{},{} {},{}", 1 + i * 3.3, 101 + i % 4, 7 + i * 3.3, 98 + (i * 7) % 6), 0);
    return finished(s);
}

// The world as they knew it. They had painted over the sea.
PROP(great_globe) {
    Sprite s(124, 116);
    s.form("wood", 3, "l:34,114,3 46,92,2.6 62,96,2.4|l:90,114,3 78,92,2.6 62,96,2.4|l:62,115,3.4 62,94,2.8", 2);
    s.form("wood", 3, "e:62,94,30,5", 3);
    s.form("bronze", 3, "e:62,50,46,46|-e:62,50,41,41", 3);
    s.form("teal", 4, "e:62,50,38,38", 30);
    for (auto land_shape : {"34,40 44,28 56,24 62,32 54,42 58,52 48,60 40,56 36,48", "70,20 84,26 92,38 86,46 76,42 70,32", "62,60 74,54 86,58 88,68 76,78 66,74", "44,72 52,70 56,78 48,82"})
        s.part("sand", 4, land_shape, 0).tone(5, land_shape, {}, .98);
    s.part("sand", 3, "k:44,40 50,36 54,44|k:74,64 82,66", 0);
    s.part("teal", 5, "e:48,32,9,6,-30", 0).tone(5, "e:46,30,4,3,-30", "glass");
    s.part("teal", 2, "k:30,64 42,66 54,64|k:62,88 74,84|k:90,56 98,52", 0);
    s.form("bronze", 4, "e:62,50,45,14,-18|-e:62,50,41,10.6,-18", 2);                                                    // the ring lies round it
    s.part("teal", 4, "26,44! 36,34 60,28 88,30 98,36! 92,40 66,40 40,48", 0).tone(3, "p:70,34 98,34 96,40 70,40");
    s.part("sand", 4, "36,41 44,33 56,29 61,33 54,41", 0);
    s.part("bronze", 4, "k:62,2 62,10|k:62,89 62,97|k:14,50 22,50|k:102,50 110,50", 0);
    for (auto [x, y, cloth] : {std::tuple(4, 108, "red"), std::tuple(6, 102, "blue"), std::tuple(3, 96, "green"), std::tuple(98, 108, "violet"), std::tuple(101, 102, "leath")})
        s.form(cloth, 3, text("r:{},{},22,6", x, y), 2);
    s.part("canvas", 4, "r:23,97,2,4|r:26,103,2,4|r:24,109,2,4|r:118,109,2,4|r:121,103,2,4", 0);
    candle(s, 108, 92, 10);
    candle(s, 13, 86, 10);
    return finished(s);
}

// Each tag is somebody who went down. Nobody has taken one off for years.
PROP(tag_wall) {
    constexpr int W = 144;
    Sprite s(W, 110);
    for (int x : {4, 68, 133})
        s.form("wood", 3, text("r:{},6,8,103", x), 3);
    Part board = s.part("wood", 2, "r:8,14,128,80");
    planks(s, board, "wood", 1, 10, false);
    s.form("wood", 4, "r:1,5,142,9", 3);
    s.form("wood", 3, "r:4,92,136,7", 3);
    for (int row = 0; row < 6; row++) {
        s.part("iron", 3, text("r:12,{},120,1", 19 + row * 12), 0);
        for (int i = 0; i < 17; i++) {
            double x = 13 + i * 7 + row % 2 * 2, y = 20 + row * 12, lean = grain(i, row, 3) * 1.6 - .8;
            if (x > 128 || grain(i, row, 5) > .93 || (row == 3 && i > 7 && i < 10))
                continue;
            const char* metal = grain(i, row, 6) > .82 ? "gold" : grain(i, row, 8) > .7 ? "iron" : "bronze";
            s.part(metal, 3, text("p:{},{} {},{} {},{} {},{}", x + lean, y + 1, x + 5 + lean, y + 1, x + 5, y + 9, x, y + 9), 1).tone(4, text("r:{},{},2,8", x, y + 1)).tone(5, text("d:{},{}", x + 1 + lean, y + 2)).tone(1, text("d:{},{} {},{} {},{}", x + 2, y + 4, x + 3, y + 4, x + 2, y + 6));
        }
    }
    s.form("wood", 3, "l:104,109,2 112,22,1.8|l:120,109,2 126,22,1.8", 2);
    for (int y = 32; y < 106; y += 11)
        s.part("wood", 4, text("l:{},{},1.2 {},{},1.2", 111 - (y - 22) * .09, y, 126 - (y - 22) * .07, y));
    s.part("iron", 2, "k:70,14 70,20|r:65,20,11,14").tone(4, "r:67,23,7,9", "fire").tone(5, "r:69,25,3,5", "fire");
    for (int i = 0; i < 34; i++) {                                  // the last ones were thrown on a heap
        double x = 16 + grain(i, 1, 3) * 66, y = 106 - grain(i, 2, 3) * 13 * (1 - std::abs(x - 48) / 42);
        s.part(i % 4 ? "bronze" : "iron", 3 + i % 2, text("r:{},{},4.6,3", x, y), 1).tone(5, text("d:{},{}", x, y));
    }
    return finished(s);
}

// It has come down every four seconds for thirty years. Just now it is up.
PROP(steam_hammer) {
    constexpr double W = 128;
    Sprite s(int(W), 120);
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        s.form("iron", 2, side("8,119! 12,84 18,52 30,30 42,22! 42,34 32,48 28,84 30,119!"), 5);
        for (int y : {58, 74, 90, 106})
            s.part("iron", 4, side(text("e:{},{},1.5,1.5", 20 - (y - 58) * .06, y).c_str()), 0);
    }
    s.form("iron", 3, "r:36,18,56,16", 4);
    s.form("rust", 3, "r:50,1,28,22", 8);
    s.part("bronze", 3, "r:48,4,32,3|r:48,14,32,3").tone(4, "r:48,4,16,3|r:48,14,16,3");
    s.form("iron", 3, "l:88,26,2.6 104,20,2.4 106,4,2.2", 3);
    s.form("steel", 3, "r:60,34,8,22", 3);
    s.form("iron", 4, "p:46,54 82,54 84,74 44,74", 4);
    s.part("iron", 1, "k:46,60 82,60", 0);
    s.form("iron", 3, "p:34,96 94,96 86,104 84,112 98,119 30,119 44,112 42,104", 4);
    s.part("ember", 3, "p:46,86 82,86 86,96 42,96", 1).tone(4, "p:48,87 76,87 74,93 46,93").tone(5, "p:52,88 66,88 64,91 51,91");
    for (int i = 0; i < 16; i++)
        s.dots("ember", 3 + i % 3, text("{},{}", int(64 + std::cos(i * 2.4) * (18 + i * 1.6)), int(90 - std::abs(std::sin(i * 2.4)) * 14)));
    s.part("leath", 2, "l:20,70,1 34,82,1|l:34,82,1.6 46,90,1.4", 0);
    return finished(s);
}

// The whole town has its warmth from here. One can hear it beat.
PROP(iron_heart) {
    constexpr double W = 148;
    Sprite s(int(W), 122);
    for (auto pipe : {"l:54,30,7 48,12,6.4 30,6,6 14,10,5.4", "l:92,30,7 98,14,6.4 116,10,6 136,4,5.4", "l:74,34,7 74,2,6.4", "l:26,66,6 10,74,6 8,120,6", "l:122,66,6 138,74,6 140,120,6"})
        s.form("rust", 3, pipe, 6);
    for (auto ring : {"r:64,14,20,5", "r:1,92,15,5|r:133,92,15,5"})
        s.form("iron", 3, ring, 2);
    s.form("iron", 3, "74,38! 62,24 42,20 24,32 18,54 26,78 48,100 74,117! 100,100 122,78 130,54 124,32 106,20 86,24", 20);
    s.part("iron", 1, "k:74,38 74,52|k:22,48 40,56|k:126,48 108,56|k:34,86 50,78|k:114,86 98,78", 0);
    for (int i = 0; i < 20; i++) {
        double t = i * M_PI / 10, x = 74 + 48 * std::cos(t), y = 62 + 36 * std::sin(t) + (std::sin(t) > 0 ? (1 - std::abs(std::cos(t))) * 14 : 0);
        s.part("iron", 4, text("e:{},{},1.6,1.6", x, y), 0);
    }
    s.part("ink", 0, "74,56! 64,46 50,46 42,56 44,70 56,84 74,97! 92,84 104,70 106,56 98,46 84,46", 1);
    s.part("lava", 2, "74,60! 64,50 52,50 46,58 48,69 58,81 74,92! 90,81 100,69 102,58 96,50 84,50", 0).tone(3, "74,66! 64,56 54,57 52,66 60,77 74,88! 88,77 96,66 94,57 84,56").tone(4, "74,72! 66,64 59,66 64,75 74,83! 84,75 89,66 82,64").tone(5, "e:73,76,8,4.6");
    for (int x = 50; x < 104; x += 8)
        s.part("iron", 1, text("l:{},44,1.2 {},96,1.2", x, 74 + (x - 74) * .5), 0).tone(3, text("k:{},46 {},92", x - 1, 73 + (x - 74) * .5));
    s.part("lava", 3, "k:30,40 34,50 31,58|k:118,36 112,46 116,58|k:60,102 66,108", 0).tone(4, "d:32,46 114,46");
    s.form("basalt", 4, "20,121! 30,112 118,112 128,121!", 3);
    return finished(s);
}

// --- the coast

// His picture hangs above the line that the water drew. He had it hung there.
PROP(lord_hearth) {
    constexpr double W = 136;
    Sprite s(int(W), 116);
    Part breast = s.part("lime", 2, "p:18,60 24,4 112,4 118,60");
    courses(s, breast, "lime", 2, 9, 17);
    breast.light(1, "p:18,60 24,4 34,4 30,60").light(-1, "p:102,4 112,4 118,60 106,60");
    s.form("gold", 3, "r:42,1,52,56", 3);
    s.part("ink", 1, "r:47,6,42,46", 1).tone(2, "r:47,6,42,20", "teal");
    s.form("blue", 3, "50,52! 53,40 62,34 74,34 83,40 86,52!", 5);                          // the lord
    s.form("pale", 3, "60,18 64,12 72,12 76,18 75,28 71,35 65,35 61,28", 4);
    s.part("black", 2, "58,24 58,14 64,8 73,8 78,14 78,24 75,17 70,14 63,15 60,18", 0).tone(3, "k:61,12 67,9");
    s.part("pale", 1, "62,20 67,21 66,25 62,24|70,21 75,20 75,24 71,25", 0);
    s.part("black", 1, "k:61,19 63,19 67,21|k:76,19 74,19 70,21", 0);
    s.dots("white", 4, "64,23 73,23");
    s.dots("ink", 0, "65,23 72,23");
    s.part("pale", 5, "k:68,21 68,27", 0);
    s.part("pale", 1, "k:69,22 69,27|d:67,28", 0);
    s.part("grey", 3, "60,26! 63,30 68,29 73,30 76,26! 75,35 68,43 61,35", 0).tone(4, "60,27 63,31 67,30 64,37 61,34").tone(2, "k:70,32 69,41|k:73,31 72,37").tone(0, "k:66,32 71,32");
    s.part("gold", 4, "k:58,40 68,48 78,40|e:68,49,2.4,2.4", 0).tone(5, "d:67,48");
    s.part("teal", 3, "k:18,58 41,57|k:95,57 117,58|k:47,46 88,47", 0);
    s.form("lime", 4, "p:6,60 130,60 126,70 10,70", 3);
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        s.form("lime", 4, side("r:12,70,18,45"), 5);
        s.part("lime", 2, side("k:17,74 17,110|k:21,74 21,110|k:25,74 25,110"), 0);
        s.form("lime", 5, side("r:9,108,24,7"), 2);
    }
    s.part("ink", 0, "31,115! 31,84 44,74 68,71 92,74 105,84 105,115!", 0).tone(1, "p:31,102 105,102 105,115 31,115", "fire");
    s.form("tree", 3, "l:44,111,4 92,108,3.6|l:48,106,3.4 88,112,3.4", 3);
    for (auto [x, size] : {std::pair(52.0, 1.5), std::pair(66.0, 2.1), std::pair(81.0, 1.7), std::pair(59.0, 1.2), std::pair(74.0, 1.3)})
        flame(s, x, 109, size, int(x) % 2);
    s.part("iron", 2, "r:36,96,64,1.6|r:38,92,2,20|r:54,92,2,20|r:80,92,2,20|r:96,92,2,20", 0).tone(4, "k:36,96 70,96");
    s.form("blue", 4, "18,59! 15,52 17,44 20,41! 26,41! 29,44 31,52 28,59!", 4);
    s.form("blue", 4, mirrored("18,59! 15,52 17,44 20,41! 26,41! 29,44 31,52 28,59!", W), 4);
    return finished(s);
}

// The same coast from the last room of a floor: a window in three lights, up to a sea that stands at `level`.
Part sea_window(Sprite& s, const char* frame, const char* pane, double level) {
    s.form(frame, 4, "10,109! 10,34 18,18 34,7 66,2 98,7 114,18 122,34 122,109!", 5);
    s.part(frame, 2, "k:14,60 18,60|k:14,76 18,76|k:14,92 18,92|k:15,42 19,43|k:113,60 118,60|k:113,76 118,76|k:113,92 118,92|k:112,43 117,42|k:40,6 43,11|k:66,3 66,9|k:92,6 89,11", 0);
    Part glass = s.part("gloom", 1, pane, 1);
    glass.tone(0, "p:10,0 122,0 122,22 86,26 50,20 10,28").tone(2, text("p:10,{} 122,{} 122,{} 10,{}", level - 12, level - 16, level + 4, level + 4));
    glass.tone(4, "e:84,30,9,9", "bone").tone(5, "e:82,28,6.6,6.6", "bone").tone(5, "d:34,26 50,18 60,34 103,44 40,40 70,20", "white");
    return glass;
}

// He had the lowest rooms given up, one floor after another. The fish look in.
PROP(lord_hearth_b) {
    Sprite s(132, 116);
    Part glass = sea_window(s, "lime", "20,100! 20,36 27,24 42,14 66,10 90,14 105,24 112,36 112,100!", 56);
    glass.tone(3, "20,101! 20,55! 34,53 50,56 68,54 86,56 100,53 112,55! 112,101!", "sea").tone(2, "20,101! 20,72! 44,68 70,74 94,69 112,73! 112,101!", "sea").tone(1, "20,101! 20,90! 50,86 82,91 112,88! 112,101!", "sea");
    glass.tone(5, "k:20,55 34,53 50,56 68,54 86,56 100,53 112,55", "sea").tone(4, "l:84,58,3 82,66,1.6 85,74,.8", "sea");
    glass.tone(3, "l:32,102,1.6 29,90,1.3 33,80,1 30,72,.6|l:38,102,1.4 41,92,1 38,84,.6|l:104,102,1.5 101,90,1.1 105,80,.7", "marsh");
    for (auto [x, y, k, ramp] : {std::tuple(64.0, 71.0, 1.0, "ember"), std::tuple(94.0, 83.0, .75, "bronze"), std::tuple(66.0, 91.0, .6, "bronze")})
        glass.tone(3, text("{},{}! {},{} {},{} {},{}! {},{}! {},{}! {},{}", x - 10 * k, y, x - 3 * k, y - 4 * k, x + 5 * k, y - 2 * k, x + 8 * k, y, x + 13 * k, y - 4 * k, x + 13 * k, y + 4 * k, x + 3 * k, y + 4 * k), ramp)
            .tone(4, text("l:{},{},1 {},{},.7", x - 7 * k, y - 1, x + 4 * k, y - 1), ramp).tone(0, text("d:{},{}", x - 7 * k, y - 1));
    s.part("lime", 3, "r:49,11,4,90|r:79,11,4,90|r:20,44,92,3", 1).tone(5, "r:49,11,1,90|r:79,11,1,90|r:20,44,92,1");
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, 132) : std::string(shape); };
        s.form("red", 3, side("4,12! 34,12! 33,34 25,58 14,70 18,88 16,112! 2,112!"), 6);
        s.part("red", 1, side("k:12,16 12,62 8,70 8,108|k:22,16 19,50 12,66"), 0);
        s.part("red", 4, side("k:8,16 8,60|k:17,16 16,48"), 0);
        s.part("gold", 4, side("l:4,71,1.5 17,68,1.5"), 0);
    }
    s.form("gold", 3, "l:2,11,2.2 130,11,2.2", 2);
    s.form("lime", 4, "r:14,101,104,9", 3);
    s.part("cold", 4, "k:66,101 66,113|k:67,104 68,114", 0);                                 // it holds, nearly
    return finished(s);
}

// Upstairs somebody wove the old order, children first, and stopped at the boat that is for her father.
PROP(tide_loom) {
    constexpr double W = 132;
    Sprite s(int(W), 114);
    s.part("ink", 1, "r:16,16,100,82", 0);
    for (int x = 20; x < 114; x += 3)                                                        // what isn't woven yet
        s.part("canvas", x % 2 ? 3 : 2, text("k:{},14 {},50", x, x), 0);
    Part cloth = s.part("sea", 2, "18,44! 34,42 52,46 70,43 90,47 114,45! 114,96! 18,96!", 1);
    cloth.tone(3, "18,44! 34,42 52,46 70,43 90,47 114,45! 114,56 94,58 72,55 48,58 18,55!", "gloom").tone(4, "e:34,50,4.4,3.6", "bone");
    for (auto [y, level] : {std::pair(70, 3), std::pair(79, 4), std::pair(88, 3)})
        for (int x = 18; x < 114; x += 12)
            cloth.tone(level, text("k:{},{} {},{} {},{}", x, y, x + 6, y - 3, x + 12, y));
    for (auto [x, y, heads] : {std::tuple(38.0, 66.0, 4), std::tuple(64.0, 71.0, 3), std::tuple(92.0, 66.0, 2)}) {
        for (int i = 0; i < heads; i++) {                                                    // the smallest in the first boat
            double at = x - 7 + i * 14.0 / std::max(heads - 1, 1), tall = heads == 4 ? 3.4 : heads == 3 ? 5 : 6.6;
            cloth.tone(3, text("r:{},{},3.6,{}", at - 1.8, y - tall, tall), i % 2 ? "red" : "gold").tone(5, text("e:{},{},1.7,1.8", at, y - tall - 1.2), "skin");
        }
        cloth.tone(4, text("p:{},{} {},{} {},{} {},{}", x - 13, y - 1, x + 13, y - 1, x + 8, y + 5, x - 8, y + 5), "wood").tone(5, text("k:{},{} {},{}", x - 12, y - 1, x + 11, y - 1), "wood");
    }
    cloth.tone(4, "r:18,92,96,1.4|r:18,95,96,1", "gold");
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        s.form("wood", 3, side("r:8,4,10,106"), 3);
        s.part("wood", 1, side("k:13,12 13,40|k:12,56 12,92"), 0);
        s.form("wood", 4, side("e:13,5,7,5"), 3);
        s.form("wood", 2, side("p:2,112 5,106 23,106 26,112"), 2);
    }
    s.form("wood", 4, "r:6,10,120,7", 3);
    s.form("wood", 3, "r:10,96,112,8", 3);
    s.part("gold", 4, "e:13,13,2,2|e:119,13,2,2", 0);
    s.form("leath", 3, "36,113! 34,104 62,104 60,113!", 3);                                  // the wool
    for (auto [x, ramp] : {std::pair(40, "red"), std::pair(48, "teal"), std::pair(56, "gold")})
        s.form(ramp, 3, text("e:{},103,4.6,4.2", x), 3).tone(4, text("k:{},101 {},103", x - 2, x + 2));
    candle(s, 84, 90, 6);
    return finished(s);
}

// She was to sleep where nothing can sink. It is made up anew every evening.
PROP(tide_loom_b) {
    Sprite s(132, 114);
    s.form("wood", 3, "l:66,4,2.4 66,70,2.6", 2);                                            // a mast, and a sail for a canopy
    s.form("canvas", 4, "64,8! 40,12 18,26 10,48! 26,44 44,46 63,54!", 9);
    s.part("canvas", 2, "k:56,12 38,22 28,44|k:62,22 52,32 46,46", 0);
    s.form("canvas", 3, "69,8! 92,12 114,26 122,48! 106,44 88,46 69,54!", 9);
    s.part("canvas", 1, "k:76,12 94,22 104,44|k:70,22 80,32 86,46", 0);
    s.form("gold", 4, "e:66,4,3.4,3", 2);
    s.form("red", 3, "p:68,1 86,4 78,7 86,11 68,9", 2);
    s.form("white", 4, "26,72! 30,62 46,60 52,66 50,76!", 5);                                // the pillow
    s.form("blue", 3, "40,74! 46,66 66,62 92,62 108,68 112,80! 40,84!", 7).tone(4, "p:44,68 66,63 90,63 66,67 48,74");
    s.part("blue", 5, "d:58,70 72,72 88,70 100,74 66,77 82,77", 0);                          // stars
    s.form("white", 4, "l:46,70,2 52,78,2", 1);
    Part hull = s.form("wood", 3, "4,64! 16,76 40,80 92,80 116,76 128,64! 124,88 110,104 92,110! 40,110! 22,104 8,88", 12, 2);
    hull.tone(4, "4,65! 16,77 40,81 92,81 116,77 128,65! 127,69 114,81 92,85 40,85 18,81 5,69", {}, .5).tone(1, "k:10,88 26,94 106,94 122,88|k:16,97 30,102 102,102 116,97");
    s.part("gold", 4, "e:66,90,5,5|-e:66,90,3,3", 0).tone(5, "d:63,87");
    s.form("wood", 2, "p:28,113 32,106 42,106 46,113|p:86,113 90,106 100,106 104,113", 2);
    s.part("iron", 2, "k:122,50 122,54|r:118,54,9,11").tone(4, "r:120,56,5,8", "fire").tone(5, "r:121,58,3,4", "fire");
    s.form("fur", 4, "e:58,66,3.4,3.6|e:58,61,2.8,2.6|e:56,58.6,1,1|e:60,58.6,1,1", 2);      // somebody keeps it warm for her
    s.dots("ink", 0, "57,60 59,60");
    return finished(s);
}

// Everybody's name was in it once. One never was.
PROP(lot_drum) {
    constexpr double X = 66, Y = 52, R = 42;
    Sprite s(136, 114);
    for (double foot : {24.0, 108.0})
        s.form("wood", 3, text("l:{},110,4 {},{},3.4", foot, X, Y), 3);
    s.form("wood", 2, "r:12,106,108,7", 3);
    s.form("bronze", 3, text("e:{},{},{},{}", X, Y, R + 4, R + 4), 6);
    Part dark = s.part("ink", 0, text("e:{},{},{},{}", X, Y, R - 1, R - 1), 1);
    dark.tone(1, text("e:{},{},{},{}", X - 6, Y - 8, R * .7, R * .6), "violet");
    dark.tone(1, "22,64! 34,62 46,68 62,72 78,67 94,58 108,56! 108,100 22,100", "bone");      // lots of bone, fallen together
    for (int i = 0; i < 90; i++) {
        double x = X - 38 + i * 31 % 76, y = 64 + grain(i, 2, 7) * 30 - (x > 90 ? 5 : 0);
        dark.tone(2 + i % 4, text("l:{},{},1 {},{},1", x, y, x + 5 * std::cos(i * 1.7), y + 3 * std::sin(i * 1.7)), "bone");
    }
    dark.tone(3, text("l:{},{},1.2 {},{},1.2", X - 3, Y + 14, X + 6, Y + 10), "red");
    for (int i = 0; i < 8; i++) {
        double a = i * M_PI / 4 + .2;
        s.part("bronze", 3, text("l:{},{},1.5 {},{},1.3", X + 8 * std::cos(a), Y + 8 * std::sin(a), X + R * std::cos(a), Y + R * std::sin(a)), 1).tone(5, text("k:{},{} {},{}", X + 9 * std::cos(a) - 1, Y + 9 * std::sin(a) - 1, X + R * std::cos(a) - 1, Y + R * std::sin(a) - 1));
        s.part("gold", 4, text("e:{},{},2,2", X + (R + 2) * std::cos(a + .4), Y + (R + 2) * std::sin(a + .4)), 0);
    }
    s.form("bronze", 4, text("e:{},{},9,9", X, Y), 5).tone(1, text("k:{},{} {},{} {},{}", X - 5, Y + 1, X, Y - 3, X + 5, Y + 1)).tone(1, text("k:{},{} {},{} {},{}", X - 4, Y + 5, X, Y + 1, X + 4, Y + 5));
    s.form("iron", 3, text("l:{},{},2 124,{},2 124,{},2", X + R + 4, Y, Y, Y + 18), 2);      // its crank
    s.form("wood", 4, "r:120,66,9,13", 3);
    for (int i = 0; i < 9; i++)                                                              // those that were read
        s.part("bone", 3 + i % 2, text("l:{},{},1.3 {},{},1.3", 36 + i * 7, 103 + i % 3, 41 + i * 7, 101 + (i + 1) % 3), 1).tone(1, text("d:{},{}", 38 + i * 7, 102 + i % 3));
    candle(s, 14, 96, 9);
    candle(s, 22, 99, 6);
    candle(s, 116, 97, 8);
    return finished(s);
}

// From here he goes down to her, and the steps go on under the water.
PROP(lot_drum_b) {
    constexpr double W = 132;
    Sprite s(int(W), 116);
    s.form("lime", 4, "r:14,4,104,110", 4);
    s.part("lime", 2, "k:16,30 22,30|k:16,56 22,56|k:16,82 22,82|k:110,30 116,30|k:110,56 116,56|k:110,82 116,82", 0);
    Part out = s.part("gloom", 1, "r:24,12,84,102", 1);
    out.tone(2, "r:24,34,84,20").tone(5, "d:32,18 44,26 58,16 90,20 100,30 38,36 96,42|e:78,26,7,7", "white").tone(4, "e:79.6,27.4,4.6,4.6", "bone");
    out.tone(2, "r:24,54,84,62", "sea").tone(3, "r:24,54,84,3|k:26,64 44,64|k:84,68 104,68|k:28,76 40,76", "sea");
    out.tone(3, "p:43,58 41,46 37,40 39,39 43,43 42,33 44,33 46,42 47,31 49,31 49,42 52,33 54,34 52,44 55,40 56,42 52,52 51,58", "slate").tone(5, "e:47,49,1.8,2.6", "cold");      // the hand, far out
    for (auto [y, half] : {std::pair(58, 9), std::pair(62, 5), std::pair(66, 10), std::pair(71, 6), std::pair(76, 11)})
        out.tone(4, text("k:{},{} {},{}", 78 - half, y, 78 + half, y), "bone");
    for (int i = 0; i < 4; i++) {                                                            // steps that come up out of it
        double y = 84 + i * 8, half = 24 + i * 5.4;
        out.tone(i < 1 ? 2 : 3, text("p:{},{} {},{} {},{} {},{}", 66 - half, y, 66 + half, y, 66 + half + 3, y + 8, 66 - half - 3, y + 8), i < 1 ? "sea" : "lime")
            .tone(i < 1 ? 4 : 5, text("k:{},{} {},{}", 66 - half, y, 66 + half, y), i < 1 ? "sea" : "lime");
    }
    for (bool other : {false, true}) {
        auto side = [&](const char* shape) { return other ? mirrored(shape, W) : std::string(shape); };
        Part door = s.form("wood", 3, side("p:24,12 9,6 9,115 24,108"), 3);
        door.tone(1, side("p:21,17 12,13 12,52 21,52|p:21,58 12,59 12,104 21,100")).tone(2, side("p:20,19 13,16 13,50 20,50|p:20,60 13,61 13,102 20,98"));
        s.part("gold", 4, side("e:21,55,1.6,1.6"), 0);
        s.form("blue", 3, side("26,10! 40,10! 38,34 32,56 34,80 26,100!"), 5);               // the wind is in the curtains
        s.part("blue", 1, side("k:31,12 32,40 28,70"), 0);
    }
    s.form("lime", 5, "p:10,10 14,0 118,0 122,10", 3);
    s.form("gold", 4, "e:66,5,5,4", 2);
    return finished(s);
}

PROP(keepers_bell) { return paint_prop("high_bell", land); }

// They looked for sails here. Somebody still turns the glass to the east.
PROP(keepers_bell_b) {
    Sprite s(132, 116);
    Part glass = sea_window(s, "wall", "20,94! 20,36 27,24 42,14 66,10 90,14 105,24 112,36 112,94!", 66);
    glass.tone(2, "r:18,66,98,30", "sea").tone(3, "k:18,66 114,66", "sea").tone(1, "r:18,84,98,12", "sea");
    glass.tone(4, "k:76,68 92,68|k:78,71 89,71|k:74,74 94,74|k:80,77 88,77|k:76,81 91,81|k:81,86 87,86", "bone").tone(5, "k:80,69 88,69|k:79,74 86,74", "bone");
    glass.tone(0, "36,66! 32,61 50,61 47,66!|k:41,61 41,48|p:42,49 50,59 42,59|p:40,51 34,59 40,59").tone(4, "d:49,60 50,60", "fire");         // a ship
    s.part("wood", 2, "r:63,11,4,84|r:20,46,92,3", 1).tone(4, "r:63,11,1,84|r:20,46,92,1");
    s.form("wall", 4, "r:8,94,116,9", 3);
    s.part("wood", 2, "l:58,84,1.5 44,115,1.6|l:60,84,1.5 74,115,1.6|l:59,84,1.3 59,112,1.3", 1).tone(4, "k:57,86 45,112");
    s.form("bronze", 3, "l:36,92,3.4 58,82,4.2 88,68,5.6", 4);
    s.part("bronze", 5, "k:37,90 56,80 84,66", 0);
    s.part("bronze", 1, "l:51,80,.7 55,89,.7|l:74,69,.7 79,79,.7", 0);
    s.part("cold", 3, "e:91,66.5,2.4,5,-24", 0).tone(5, "d:90,64 91,65");
    s.form("leath", 3, "96,97! 96,86 100,82 110,82 114,86 114,97!", 3);                    // a chest of charts
    s.part("canvas", 4, "l:98,81,2 112,79,2|l:101,78,1.8 108,76,1.8", 1).tone(5, "k:98,80 110,78");
    return finished(s);
}

// The lamp before this one. It still shines a little, from habit.
PROP(old_lens) {
    Sprite s(112, 116);
    s.form("bronze", 3, "p:36,96 76,96 84,115 28,115", 4).tone(1, "k:33,103 79,103|k:30,109 82,109");
    s.form("iron", 3, "r:28,89,56,8", 3).tone(4, "d:32,92 44,92 56,92 68,92 80,92");
    Part glass = s.form("glass", 3, "56,10 76,15 89,32 93,53 89,74 78,90! 34,90! 23,74 19,53 23,32 36,15", 18);
    for (int i = 0; i < 7; i++) {                       // prisms, bent towards the light
        double off = 26 + i * 4.4, bow = 4 + i * 1.2;
        for (double side : {-1.0, 1.0})
            glass.tone(i % 2 ? 2 : 1, text("l:14,{},.7 36,{},.8 56,{},.8 76,{},.8 98,{},.7", 52 + side * (off - bow), 52 + side * (off - bow * .3), 52 + side * off, 52 + side * (off - bow * .3), 52 + side * (off - bow)))
                .tone(5, text("l:26,{},.5 44,{},.5", 51 + side * (off - bow * .7), 51 + side * (off - bow * .1)));
    }
    glass.tone(1, "e:56,52,25,23").tone(4, "e:56,52,23.6,21.6").tone(2, "e:56,52,19.4,17.8").tone(4, "e:56,52,18,16.4").tone(3, "e:56,52,13,12").tone(5, "e:56,52,11.6,10.6").tone(4, "e:56,52,8,7.4", "holy").tone(5, "e:55,51,4.6,4.4", "holy");
    for (bool other : {false, true})
        s.part("bronze", 3, other ? mirrored("l:40,13,1.5 26,34,1.6 23,54,1.6 27,74,1.6 36,90,1.5", 112) : "l:40,13,1.5 26,34,1.6 23,54,1.6 27,74,1.6 36,90,1.5", 1).tone(5, other ? "k:72,14 85,34" : "k:39,14 25,34 22,54");
    s.form("bronze", 3, "44,12! 48,7 56,4 64,7 68,12!", 3);
    s.form("bronze", 4, "e:56,3,2.6,2.6", 1);
    s.part("white", 5, "k:74,30 70,37 75,43 72,50|k:70,37 65,39", 0);                     // since the night when it was changed
    return finished(s);
}

// Who was seen, and who wasn't seen again. The threads all run to the same place.
PROP(old_lens_b) {
    Sprite s(132, 112);
    s.form("wood", 3, "r:3,3,126,92", 3);
    s.part("wood", 1, "r:8,8,116,82", 0);
    Part chart = s.part("canvas", 4, "10,11! 60,9 121,12! 120,50 122,86! 96,87 88,89 40,86 11,88! 12,48", 1);
    chart.tone(3, "10,11! 48,11! 44,22 52,30 46,40 34,44 36,56 26,62 22,76 28,88! 10,88!").tone(2, "k:48,11 44,22 52,30 46,40 34,44 36,56 26,62 22,76 28,88").tone(3, "70,70 80,66 90,70 88,78 76,80|100,26 108,24 110,32 102,34").tone(2, "k:71,74 80,79 89,76|k:101,33 110,32");
    chart.tone(3, "k:58,20 64,18 70,20 76,18|k:90,52 96,50 102,52|k:46,66 52,64 58,66|k:104,78 110,76 115,78|k:54,80 60,78");
    chart.tone(2, "k:18,20 30,20|k:18,23 26,23|k:16,34 28,34|k:15,52 22,52");
    chart.tone(2, "p:104,44 106,54 116,56 106,58 104,68 102,58 92,56 102,54", "rust").tone(4, "p:104,44 106,54 104,56 102,54", "rust");         // where north is
    for (auto [x, y] : {std::pair(58, 28), std::pair(84, 22), std::pair(94, 40), std::pair(50, 52), std::pair(56, 74), std::pair(96, 82)}) {
        s.part("red", 3, text("k:{},{} 74,48", x, y), 0);
        s.part("red", 4, text("e:{},{},1.7,1.7", x + .5, y + .5), 1);
    }
    s.form("ink", 3, "e:74,48,4,3.4", 1).tone(5, "d:73,47");
    s.form("wood", 4, "r:6,95,120,6", 2);
    for (int x : {16, 26, 104, 118})
        candle(s, x, 88 + x % 3, 8);
    s.form("red", 2, "r:44,88,14,7", 1).tone(4, "r:56,89,2,5", "canvas");
    s.form("blue", 3, "r:60,86,16,9", 1).tone(4, "r:74,87,2,7", "canvas");
    s.part("wood", 2, "p:12,101 17,101 14,111 12,111|p:114,101 119,101 119,111 117,111", 1);
    return finished(s);
}

// --- behind the broken gate

// The first of them. When he was told that nobody would relieve him he asked for more oil.
PROP(first_keeper) {
    constexpr double W = 138;
    Sprite s(int(W), 122);
    auto both = [&](const char* ramp, int level, auto shape, double round) {
        for (int side : {-1, 1})
            s.form(ramp, level, shape([side](double off) { return W / 2 + side * off; }), round);
    };
    s.form("slate", 3, "6,112! 9,84 20,64 40,52 98,52 118,64 129,84 132,112!", 18);
    both("slate", 2, [](auto x) { return text("l:{},66,2 {},110,3|l:{},60,1.6 {},110,2.4", x(50), x(56), x(36), x(38)); }, 2);
    s.form("slate", 4, "33,64! 32,38 41,16 56,5 69,1 82,5 97,16 106,38 105,64! 92,72 46,72", 12);
    s.part("ink", 0, "42,62! 41,40 48,23 59,15 69,12 79,15 90,23 97,40 96,62! 84,71 54,71", 2);
    // lit from below by what he holds
    s.lit_from(0, 1);
    s.form("lime", 3, "50,40! 51,29 59,22 79,22 87,29 88,40! 87,52 81,62 74,69 64,69 57,62 51,52", 9);
    s.part("lime", 1, "51,39! 58,35 67,39! 66,45 58,47 53,45|87,39! 80,35 71,39! 72,45 80,47 85,45", 0);
    s.part("lime", 4, "l:51,36,1.4 59,33,1.8 67,37,1.4|l:87,36,1.4 79,33,1.8 71,37,1.4", 1);
    s.part("ink", 0, "k:54,42 58,44 64,43|k:84,42 80,44 74,43", 0);                                         // he only closed them for a moment
    s.form("lime", 4, "67,37! 71,37! 75,52 72,55 66,55 63,52", 3);
    s.part("lime", 1, "d:66,54 72,54", 0);
    s.part("lime", 5, "e:56,51,3.4,1.8|e:82,51,3.4,1.8", 0);
    s.part("lime", 1, "k:60,53 58,60|k:78,53 80,60", 0);
    s.part("ink", 1, "k:62,60 66,59 69,60 72,59 76,60", 0);
    s.part("lime", 5, "k:65,63 73,63", 0);
    s.lit_from(-.5, -.62);
    both("slate", 3, [](auto x) { return text("l:{},74,12 {},96,11 {},96,9", x(50), x(46), x(24)); }, 8);
    s.part("iron", 3, "p:54,82 84,82 87,111 51,111|p:60,73 78,73 86,83 52,83|k:69,68 69,74", 1).tone(2, "r:56,86,27,22", "fire").tone(3, "r:58,87,23,20", "fire").tone(4, "e:69,97,9,10", "fire").tone(5, "e:69,98,4.4,7", "fire").tone(1, "r:68,84,2,26|r:52,82,34,2");
    both("lime", 3, [](auto x) { return text("{},84! {},88 {},104 {},109!", x(33), x(20), x(20), x(33)); }, 4);
    for (int finger = 0; finger < 4; finger++)
        both("lime", 4, [finger](auto x) { return text("l:{},{},2.1 {},{},1.9 {},{},1.4", x(28), 87 + finger * 6, x(20), 86 + finger * 6, x(12), 88 + finger * 5.6); }, 2);
    s.form("slate", 3, "r:2,110,134,10", 2);
    s.part("slate", 1, "r:68,112,2,6|r:66,111,6,1|r:66,118,6,1|k:40,115 60,115|k:78,115 98,115", 0);
    for (int x : {8, 14, 21, 116, 123, 129})
        candle(s, x, 103 - x % 5, 7 + x % 5);
    return finished(s);
}

// The door that they shut on the sun, and the three locks that somebody has broken since.
PROP(shut_sun) {
    constexpr double W = 136, X = 68, Y = 50;
    Sprite s(int(W), 104);
    Part ring = s.part("slate", 3, text("e:{},{},52,49", X, Y));
    texture(s, ring, [](int x, int y) {
        double dx = x + .5 - X, dy = (y + .5 - Y) * 1.06, turn = (std::atan2(dy, dx) + M_PI) / (2 * M_PI) * 26, out = std::hypot(dx, dy);
        bool joint = std::fmod(turn, 1) * out < 6;
        return tone("slate", joint ? 0 : (dx + dy < -20 ? 3 : dx + dy < 40 ? 2 : 1) + (out > 49) + (int(turn) % 3 == 0));
    });
    s.part("holy", 3, text("e:{},{},42.4,39.8", X, Y), 0).tone(4, text("e:{},{},41,38.6", X - .6, Y - .4)).tone(5, text("e:{},{},39.2,37", X - 1.6, Y - 1));
    Part door = s.form("dusk", 4, text("e:{},{},37,35", X + 2, Y + 1.4), 5, 0);
    for (int i = 0; i < 16; i++) {                                  // rays, as somebody remembered them
        double a = i * M_PI / 8 + .2, from = 17, to = i % 2 ? 27 : 33, x = X + 2, y = Y + 1.4, c = std::cos(a), d = std::sin(a) * .86;
        door.tone(2, text("l:{},{},1.8 {},{},.5", x + from * c, y + from * d, x + to * c, y + to * d)).tone(5, text("l:{},{},.5 {},{},.4", x + from * c + 1, y + from * d + 1.6, x + to * c + .6, y + to * d + 1));
    }
    door.tone(2, text("e:{},{},13,12", X + 2, Y + 1.4)).tone(3, text("e:{},{},11.4,10.4", X + 2.6, Y + 2));
    // what held it
    s.part("iron", 1, "l:29,17,1.8 35,26,1.8 41,38,1.8|l:107,17,1.8 103,28,1.8 97,39,1.8|l:68,4,1.8 69,18,1.8", 0);
    s.part("iron", 4, "k:29,17 35,26 41,38|k:107,17 103,28 97,39|k:68,4 69,18", 0).tone(2, "d:31,20 33,23 35,27 37,31 39,35 106,20 104,24 103,28 101,32 99,36 68,7 68,11 69,15");
    struct Lock { double x, y, lean; const char *ramp, *glow; };
    for (const Lock& lock : {Lock{41, 52, 14, "red", "glowr"}, {69, 32, -8, "bone", "glowb"}, {98, 53, -16, "rust", "ember"}}) {
        s.turn(lock.lean, 0, 0, lock.x, lock.y);
        s.part("iron", 3, "l:-5,-2,1.5 -5,-9,1.5 0,-13,1.5 5,-10,1.5|l:6,-6,1.3 9,-8,1.2", 1).tone(5, "l:-5.6,-2,.5 -5.6,-9,.5 -1,-13,.5");
        s.form(lock.ramp, 4, "-9,-2! 9,-2! 9,7 0,13 -9,7", 4);
        s.part("ink", 0, "e:-1,3,2.2,2.4|p:-2,3 0,3 1,8 -3,8", 0);
        s.part(lock.glow, 3, "k:6,-2 3,2 6,5 3,10", 0);
        s.straight();
    }
    s.part("slate", 3, "p:16,92 120,92 124,98 12,98").tone(4, "r:17,92,84,1.4").tone(2, "r:96,94,26,4");
    s.part("slate", 2, "p:8,98 128,98 131,104 5,104").tone(4, "r:9,98,90,1.4").tone(1, "r:98,100,32,4");
    return finished(s);
}

}
