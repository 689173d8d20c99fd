// Large props for the rooms in the middle of lands. The scenes in data/blocks/scenes are built around them.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A hooded nun who pours from a jug with both hands.
void pouring_sister(Sprite& s) {
    s.form("grey", 3, "42,59! 43,46 41,36 45,27 51,22 62,22 68,28 69,38 68,47 71,59!", 7);
    s.part("grey", 1, "k:49,40 47,57|k:55,42 54,58|k:61,42 62,57|k:66,44 67,57", 0);
    s.part("grey", 4, "k:51,42 49,57|k:57,43 57,58|k:44,46 44,56", 0);
    s.form("grey", 2, "l:66,27,3.4 75,22,2.6", 2);                                   // the far arm, behind the jug
    s.form("bronze", 4, "e:79,21,8.4,6.4,28|p:83,19 92,25 89,30 81,27|e:90.6,27,1.8,3.4,28", 4).tone(2, "k:84,20 81,26|k:87,23 85,28");
    s.part("bronze", 3, "k:76,15 82,11 88,15 89,22", 0);
    s.form("grey", 4, "l:48,29,4.4 51,38,4.2 62,38,3.6 71,30,2.6|p:52,38 66,38 62,48 55,45", 3).tone(2, "k:56,42 62,44|k:50,33 53,37");
    s.form("grey", 5, "e:73.6,28,2.4,1.8,-30", 1);
    s.put_over(grid(R"(
....bccd.....
..bccddedd...
.bccddddeedd.
.bccaaaaabded
bbcaadeeedacd
bbcacdeeeedad
bbcacbbdbbdad
bbcacddeddcad
.bccaddedd.ad
.bccacdbbd.dc
.bbccacddacc.
..bbccaaacc..
.bbccccccccc.
)", {"grey"}), 49, 10);
}

// A fountain of three bowls with a figure on top, which depends on the land.
PROP(fountain) {
    Sprite s(112, 118);
    const bool bleeds = land.name == std::string_view("cloister");
    const char* stone = bleeds ? "grey" : stone_of(land);
    const char* water = bleeds ? "red" : "cold";
    s.part(land.a.ramp, 1, "e:56,108,52,8", 0);
    Part base = s.form(stone, 3, "e:56,96,53,17|r:3,96,106,8|e:56,104,53,13", 7);
    base.tone(1, "k:4,101 20,110 56,114 92,110 108,101").tone(2, "k:20,104 20,112|k:38,107 38,115|k:56,108 56,116|k:74,107 74,115|k:92,104 92,112");
    s.part(water, 1, "e:56,94,47,12.6", 0).tone(2, "e:50,92,38,9").tone(3, "k:16,94 30,100|k:70,102 92,96|k:30,88 44,85|k:74,88 88,91");
    s.form(stone, 3, "46,96! 50,82 47,70 65,70 62,82 66,96!", 5);
    s.form(stone, 3, "28,58 84,58 78,68 64,73 48,73 34,68", 5).tone(4, "k:29,59 60,59");
    s.part(water, 2, "e:56,58,27,5.4", 0).tone(3, "e:50,57,19,3.2").tone(4, "k:40,57 52,57");
    for (auto [x, far] : {std::pair(31, -7), std::pair(45, -2), std::pair(67, 2), std::pair(81, 7)})
        s.part(water, 3, text("l:{},60,1.5 {},74,1.2 {},93,1.7", x, x + far * .7, x + far), 0).tone(5, text("k:{},62 {},80", x, x + far * .8));
    if (bleeds) {
        pouring_sister(s);
    } else {                                                       // a bronze statue of the king
        s.form("bronze", 3, "44,58! 46,42 44,30 50,20 62,20 68,30 66,42 70,58!", 6).tone(1, "k:52,36 50,56|k:60,36 62,56");
        s.form("bronze", 4, "e:56,13,6.4,7.4", 4).tone(1, "k:53,13 54,13|k:58,13 59,13|k:54,17 58,17");
        s.form("bronze", 2, "48,16 49,6 56,3 64,6 65,17 61,10 52,10", 3);
        s.put(grid(R"(
.cdeeeeeedc.
cbbbdeedbbbc
cd##ceec##dc
cdddceecdddc
bdddceecdddb
bddeecceeddb
.deeebbeeed.
.cdeeeeeedc.
.cdedeededc.
..cdedeedc..
...cdedec...
....cddc....
)", {"bronze"}), 50, 9);
        s.form("gold", 4, "p:49,10 47,1 52,5 56,0 60,5 65,1 63,10", 2).tone(2, "r:48,8,16,1.4");
        // a jug, held by its belly and its neck
        s.part("gold", 2, "l:80,13,1 86,9,1 91,13,1 90,19,1", 0);
        s.form("gold", 4, "l:80,18,5 85,21,4.6|l:85,21,2.6 91,25,2.4", 4).tone(2, "k:77,22 83,13|k:86,25 89,19");
        s.part("gold", 5, "l:89,28,.8 92.4,22,.8", 0);
        s.form("bronze", 3, "l:62,28,3.2 72,33,2.6 79,25,2", 3);
        s.form("bronze", 5, "e:80,23,2.6,2.4", 2).tone(2, "k:80,21 82,22|k:80,23 82,24");
        s.part("gold", 3, "l:47,41,1 56,43,1 66,41,1", 0);
        // green stains
        s.part("teal", 4, "l:48,26,1.2 47,38,1 49,52,.7|l:65,30,1 64,44,1.2 67,56,.8", 0).tone(3, "r:60,20,10,40");
    }
    s.part(water, 3, "l:90,26,1.4 95,34,1.4 96,52,1.2 96,90,1.8", 0).tone(5, "k:94,33 95,54 95,80");
    stamp(s, 6, 108, land.a.growth, "..e..e... deedede.. cddccddec");
    stamp(s, 84, 109, land.a.growth, ".e..e.e.. deedeedde");
    return finished(s);
}

// A grating in the floor, with girders in the deep shaft below.
PROP(deep_shaft) {
    constexpr int W = 176, H = 104;
    Sprite s(W, H);
    s.form("iron", 2, "p:14,2 162,2 174,98 2,98", 3);
    auto ring = [&](double k) {                                          // k: 0 at the floor, 1 at the bottom
        double x0 = 10 + k * 64, x1 = W - 10 - k * 64, y0 = 8 + k * 50, y1 = H - 10 - k * 26, in = (1 - k) * 7;
        return text("p:{},{} {},{} {},{} {},{}", x0 + in, y0, x1 - in, y0, x1, y1, x0, y1);
    };
    s.part("void", 0, ring(0), 0);
    const char* ramps[] = {"rust", "rust", "rust", "ember", "ember"};
    for (int i = 0; i < 5; i++) {
        double k = .1 + i * .17;
        s.part(ramps[i], i == 0 ? 3 : i < 3 ? 2 : i == 3 ? 1 : 2, ring(k), 0);
        s.part("void", i == 4 ? 1 : 0, ring(k + .045 - i * .004), 0);
        s.part(ramps[i], i < 2 ? 2 : 1, text("k:{},{} {},{}|k:{},{} {},{}", 17 + k * 60, 8 + k * 50, 10 + (k + .17) * 64, 94 - (k + .17) * 26, W - 17 - k * 60, 8 + k * 50, W - 10 - (k + .17) * 64, 94 - (k + .17) * 26), 0);
    }
    s.part("lava", 2, ring(.86), 0).tone(3, "e:88,64,9,3.4").tone(4, "k:80,64 86,63 94,65|d:98,62 78,66");
    // Cables that hang down.
    s.part("iron", 3, "l:60,6,1.1 78,58,.6|l:118,6,1.1 98,58,.6", 0).tone(4, "k:60,8 66,26|k:118,8 112,26");
    s.part("rust", 3, "p:73,40 85,40 86,49 72,49", 0).tone(4, "r:73,40,11,1.4").tone(1, "r:74,46,11,3");
    s.dots("fire", 4, "75,43 82,43 40,50 138,44 118,72 52,76");
    for (int y = 17; y < 92; y += 9 + y / 40) {                           // thin bars, and thicker ones that carry them
        int x = 19 - y / 8, wide = 176 - 2 * x;
        s.part("iron", 2, text("r:{},{},{},1", x, y, wide), 0);
        s.part("iron", 0, text("r:{},{},{},1", x, y + 1, wide), 0);
    }
    for (int x = 22; x < 160; x += 11) {
        bool beam = x % 44 == 0;
        double low = 88 + (x - 88) * 1.14;
        s.part("iron", beam ? 3 : 2, text("l:{},3,{} {},98,{}", x, beam ? 1.5 : .7, low, beam ? 1.9 : 1), 0).tone(beam ? 4 : 3, text("l:{},3,.6 {},98,.6", x - .8, low - 1));
    }
    s.part("iron", 3, "p:3,92 173,92 175,99 1,99|p:14,2 162,2 163,7 13,7").tone(4, "k:3,92 173,92|k:14,2 162,2").tone(1, "k:2,98 174,98");
    s.dots("iron", 5, "16,4 52,4 124,4 160,4 8,95 60,95 116,95 168,95");
    return finished(s);
}

// Channels of molten metal that meet in a basin, under a crust that breaks open in places.
PROP(hot_channel) {
    constexpr int W = 800, H = 420, X = W / 2, Y = H / 2, STONES = 26;
    constexpr double OUTER = 92, INNER = 74, FLAT = .62;                // px: the ring of the basin, seen at a slant
    Sprite s(W, H);
    using Way = std::vector<std::pair<int, int>>;
    const std::vector<Way> ways = {{{-9, 274}, {60, 270}, {180, 288}, {238, 270}, {280, 236}, {340, 220}, {390, 212}}, {{809, 142}, {730, 150}, {640, 168}, {570, 198}, {510, 202}, {430, 212}}};
    auto all = [&](double wide, double basin) {
        std::string shapes = text("e:{},{},{},{}", X, Y, basin, basin * FLAT);
        for (const Way& way : ways) {
            shapes += "|l:";
            for (auto [x, y] : way)
                shapes += text("{},{},{} ", x, y, wide);
            shapes.pop_back();
        }
        return shapes;
    };
    Part lip = s.part("basalt", 3, all(13, OUTER), 0);
    texture(s, lip, [&](int x, int y) {
        const double dx = x + .5 - X, dy = (y + .5 - Y) / FLAT, stone = std::atan2(dy, dx) / (2 * M_PI) * STONES + STONES, in = stone - std::floor(stone);
        if (std::hypot(dx, dy) > OUTER)                                 // the channels are lined with short stones
            return tone("basalt", (x + y / 3) % 17 == 0 ? 1 : grain(x / 17, y / 9, 4) > .6 ? 2 : 3);
        return tone("coal", in < .07 ? 0 : in < .14 ? 4 : grain(int(stone) % STONES, 3, 5) > .55 ? 3 : 2);
    });
    lip.rim(4, "ul").rim(0, "dr");
    // The metal is deep below the floor, so the far side of its bed is visible, lit from below.
    const Mask hole = s.mask(all(9, INNER));
    // Its blue channel is the distance from the joint of two plates.
    const Picture surface = painted("assets/tiles/shared/surface.png");
    auto plate = [&](int x, int y) { return surface.get(int(x * 1.3) % surface.width(), int(y * 2.0 + 40) % surface.height()).b / 255.0; };
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            if (!hole.at(x, y))
                continue;
            const double near = std::hypot(x - X, (y - Y) / FLAT) / INNER;
            const int deep = near < 1 ? 13 : 4;
            int below = 1;                                              // px below the edge
            while (below <= deep && hole.at(x, y - below))
                below++;
            if (below <= deep) {
                const double lit = double(below) / deep;
                s.set(x, y, lit > .86 ? tone("lava", 3) : lit > .6 ? tone("lava", 2) : lit > .3 ? tone("brick", (x + below / 5 * 6) % 13 ? 2 : 1) : tone("ink", 1));
                continue;
            }
            const double heat = std::max(0.0, 1 - near), open = .16 + .42 * heat, crust = plate(x, y) - open;
            if (crust < 0)
                s.set(x, y, tone("lava", -crust > .3 ? 5 : -crust > .14 ? 4 : -crust > .05 ? 3 : 2));
            else
                s.set(x, y, crust < .05 ? tone("lava", 1) : tone("basalt", plate(x, y - 2) < open + .05 ? 3 : 1));
        }
    // An iron wheel lies over the basin, so that people can walk across.
    std::string wheel;
    for (double r : {.97, .56})
        wheel += text("e:{},{},{},{}|-e:{},{},{},{}|", X, Y, INNER * r, INNER * r * FLAT, X, Y, INNER * r - 6, (INNER * r - 6) * FLAT);
    s.part("iron", 2, wheel.substr(0, wheel.size() - 1), 0).rim(4, "u").rim(0, "d");
    std::string spokes = text("e:{},{},16,10", X, Y);
    for (int i = 0; i < 8; i++) {
        const double c = std::cos((i + .5) * M_PI / 4), n = std::sin((i + .5) * M_PI / 4) * FLAT;
        spokes += text("|l:{},{},3.4 {},{},3.4", X, Y, X + c * (INNER - 2), Y + n * (INNER - 2));
    }
    s.part("iron", 2, spokes, 0).rim(4, "ul").rim(0, "dr").tone(1, text("e:{},{},9,5", X, Y)).tone(3, text("e:{},{},6,3", X, Y - 1));
    Picture p = s;
    for (int step = 1; step <= 5; step++) {                        // the floor beside it glows
        Mask lit = draw_shapes(W, H, all(13 + step * 5, OUTER + step * 8));
        for (int y = 0; y < H; y++)
            for (int x = 0; x < W; x++)
                if (lit.at(x, y) && s.get(x, y).clear())
                    p.set(x, y, {255, 118, 40, uint8_t(p.get(x, y).a + 20)});
    }
    return p;
}

// A splinter of volcanic glass. Its tip is `lean` px beside its foot, and it glows from below.
struct Shard {
    int x, top, half, lean;
};
void glass_shard(Sprite& s, Shard one) {
    auto [x, top, half, lean] = one;
    int foot = 116 + half / 2, waist = top + (foot - top) / 4;
    Part shard = s.part("gloom", 1, text("p:{},{} {},{} {},{} {},{} {},{}", x + lean, top, x + half + lean / 2, waist, x + half, foot, x - half, foot, x - half + lean / 2, waist - 3));
    shard.tone(2, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x + lean / 3, waist + 8, x - 1, foot, x - half - 1, foot));
    shard.tone(3, text("p:{},{} {},{} {},{} {},{}", x + lean, top, x - half / 2 + lean / 2, waist + 12, x - half, foot - 18, x - half + lean / 2 - 1, waist - 3));
    shard.tone(5, text("k:{},{} {},{} {},{}", x + lean, top + 1, x - half + 1 + lean / 2, waist - 1, x - half + 1 + lean / 2 * (foot - waist - 18) / (foot - waist), waist + 18));
    for (auto [heat, high] : {std::pair(1, 12 + x % 3 * 6), std::pair(2, 7 + x % 3 * 3), std::pair(3, 3)})
        shard.tone(heat, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - half - 2, foot, x - half - 2, foot - high * .7, x - half * .3, foot - high, x + half * .1, foot - high * .5, x + half + 2, foot - high * .8, x + half + 2, foot), "lava");
}

// A ring of glass splinters.
PROP(glass_crown) {
    Sprite s(150, 132);
    s.part("lava", 1, "e:75,122,66,8", 0).tone(2, "e:72,122,52,5").tone(3, "e:70,122,34,3");
    for (Shard shard : {Shard{60, 14, 11, -8}, {96, 22, 10, 12}, {34, 40, 10, -16}, {118, 48, 9, 16}, {78, 2, 13, 3}, {20, 78, 8, -12}, {132, 82, 7, 10}, {52, 62, 9, -6}, {104, 70, 9, 8}, {78, 74, 9, 0}})
        glass_shard(s, shard);
    for (int x : {2, 28, 58, 92, 122})
        boulder(s, x, 116 + x % 3, 24, 14, "basalt", x + 2);
    s.part("lava", 4, "k:30,126 36,122 44,126|k:88,127 96,123 102,127|k:66,124 72,128", 0);
    return finished(s);
}

// An arch of glass with a lamp.
PROP(glass_arch) {
    Sprite s(158, 132);
    for (Shard shard : {Shard{46, 50, 8, 14}, {112, 56, 8, -12}, {12, 66, 8, -6}, {146, 60, 8, 8}, {30, 14, 14, 54}, {128, 4, 15, -58}, {20, 84, 8, -4}, {138, 88, 8, 4}})
        glass_shard(s, shard);
    s.part("iron", 3, "k:78,30 78,56", 0);
    s.part("iron", 2, "p:73,59 78,55 84,59|r:73,72,11,2");
    s.part("fire", 3, "r:74,60,9,12", 0).tone(4, "r:75,61,7,10").tone(5, "r:77,63,3,7");
    for (int x : {2, 24, 108, 130})
        boulder(s, x, 116 + x % 3, 24, 14, "basalt", x + 2);
    s.part("lava", 4, "k:20,126 28,122 36,126|k:116,127 124,123 132,127", 0);
    return finished(s);
}

// A floor of polished glass that reflects the arch and its lamp.
PROP(glass_floor) {
    constexpr int W = 296, FOOT = 66, H = FOOT + 132;         // px; the arch stands at FOOT
    Sprite s(W, H);
    s.part("gloom", 0, "p:10,98 28,70 62,56 104,40 148,46 196,38 240,56 272,72 290,104 270,128 280,146 232,158 204,184 160,178 126,194 96,172 44,164 34,140 12,126", 0);
    Part glass = s.part("gloom", 1, "p:12,96 29,69 62,54 104,38 148,44 196,36 240,54 271,70 288,101 268,126 277,143 231,155 203,181 160,175 126,190 97,169 46,161 36,138 14,123", 0);
    glass.rim(4, "dr").rim(3, "ul");
    glass.tone(2, "p:12,96 62,54 84,104 36,138|p:196,36 240,54 214,112 172,88|p:268,126 277,143 231,155 214,112|p:97,169 126,190 160,175 138,142").tone(3, "p:29,69 62,54 66,62|p:231,155 277,143 250,138|p:126,190 160,175 132,178");
    glass.tone(3, "k:62,54 84,104 36,138|k:84,104 138,142 97,169|k:196,36 172,88 214,112 268,126|k:214,112 231,155|k:138,142 160,175");
    Picture p = s;
    const Picture arch = paint_glass_arch(land);
    constexpr double DEEP = .78;  // share of the arch's height that is visible in the reflection
    for (int y = FOOT; y < H; y++)
        for (int x = 0; x < W; x++) {
            const int from_x = x - (W - arch.width()) / 2 + int(std::lround(1.2 * std::sin(y / 3.0))), from_y = arch.height() - 8 - int((y - FOOT) / DEEP);
            if (from_x < 0 || from_x >= arch.width() || from_y < 0 || !glass.mask().at(x, y))
                continue;
            const Colour seen = arch.get(from_x, from_y);
            const bool lamp = seen.r > 150 && std::abs(x - W / 2) < 12;         // the lamp has a long reflection
            if (seen.a > 0 && !lamp)
                p.set(x, y, mix(p.get(x, y), seen, .5));
        }
    for (int y = FOOT + 14; y < H - 24; y++)
        for (int x = W / 2 - 9; x < W / 2 + 10; x++)
            if (double near = 1 - std::abs(x - W / 2) / (4 + 5 * hills(y / 3.0, 3, 64, 2)); near > 0 && glass.mask().at(x, y))
                p.set(x, y, mix(p.get(x, y), {255, 150, 60, 255}, (near > .5 ? .34 : .16) * std::sin((y - FOOT - 14) * M_PI / (H - 24 - FOOT - 14))));
    return p;
}

// A ring of lamps on the floor, left by 29 keepers.
PROP(laid_lamps) {
    constexpr int COUNT = 29, W = 272, H = 176;
    const Sprite lamp = grid(R"(
....dddd....
...d....d...
...c....c...
..cdeeeedb..
.cdeeeddccb.
..bhiiiihb..
..ciijjihb..
..dijjjjhb..
..dijjjjhb..
..ciijjihb..
..bhiiiihb..
.deedddccba.
.ddcccbbbaa.
)", {"iron", "glow"});
    Sprite cold = lamp;
    cold.swap({{"glow", "ink"}});
    Sprite s(W, H);
    Picture glow(W, H);
    Dice dice(29);
    for (int i = 0; i < COUNT; i++) {                                // from the back to the front
        double turn = (i + 1) / 2 * (i % 2 ? 1 : -1) * 2 * M_PI / COUNT, out = dice.real(.93, 1.05);
        int x = int(W / 2 + 124 * out * std::sin(turn)), y = int(94 - 74 * out * std::cos(turn));
        bool burns = i % 9 != 4;
        if (!burns)
            s.part("ink", 0, text("e:{},{},5.6,1.8", x + 2, y + 1), 0);
        s.put(burns ? lamp : cold, x - 6, y - 12);
        for (int v = -11; burns && v <= 11; v++)
            for (int u = -18; u <= 18; u++)
                if (double bright = 1 - std::hypot(u / 18.0, v / 11.0); bright > .1)
                    glow.set(x + u, y + v, {255, 186, 104, uint8_t(std::max<int>(glow.get(x + u, y + v).a, int(bright * 5 + ordered(x + u, y + v) * .9) * 26))});
    }
    Picture lamps = s;
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (lamps.get(x, y).a)
                glow.set(x, y, lamps.get(x, y));
    return glow;
}

// A round picture of the night sky, laid into the floor.
PROP(night_seal) {
    constexpr double X = 124, Y = 79, FLAT = .63;                    // seen at a slant
    Sprite s(248, 158);
    auto disc = [=](double r) { return text("e:{},{},{},{}", X, Y, r, r * FLAT); };
    auto at = [=](double turn, double r) { return text("{},{}", X + r * std::sin(turn), Y - r * FLAT * std::cos(turn)); };
    s.part("slate", 0, disc(122), 0);
    Part band = s.part("slate", 3, disc(120.6), 0);
    band.tone(4, text("{}|-e:{},{},120.6,75", disc(120.6), X + .6, Y + 1.4)).tone(2, text("{}|-e:{},{},120.6,75", disc(120.6), X - .8, Y - 1.6));
    for (int i = 0; i < 28; i++)
        s.part("slate", 1, text("k:{} {}", at((i + .5) * M_PI / 14, 102), at((i + .5) * M_PI / 14, 120)), 0);
    s.part("slate", 0, disc(103), 0);
    Part night = s.part("void", 3, disc(101.6), 0);
    night.tone(2, text("{}|-e:{},{},101,63.6", disc(101.6), X + .6, Y + 1.4));         // a little deeper than the floor
    Dice dice(7);
    for (int i = 0; i < 60; i++) {                                   // stars
        double turn = dice.real(0, 2 * M_PI), r = 98 * std::sqrt(dice.real(0, 1));
        night.tone(i % 5 ? 4 : 5, text("d:{},{}", int(X + r * std::sin(turn)), int(Y - r * FLAT * std::cos(turn))));
    }
    std::string star;
    for (int i = 0; i <= 7; i++)
        star += (i ? " " : "k:") + at(i * 3 * 2 * M_PI / 7, 100);
    s.part("shadow", 3, star, 0);
    s.part("shadow", 4, text("{}|-{}", disc(104), disc(102)), 0);
    for (int i = 0; i < 28; i++) {
        double turn = i * M_PI / 14, x = X + 111 * std::sin(turn), y = Y - 111 * FLAT * std::cos(turn);
        s.part("shadow", i % 4 ? 4 : 5, i % 3 ? text("k:{},{} {},{}|k:{},{} {},{}", x - 2, y - 3, x - 2, y + 2, x - 2, y, x + 2, y - 2) : text("k:{},{} {},{} {},{}", x - 2, y + 2, x, y - 3, x + 2, y + 2), 0);
    }
    s.part("slate", 0, disc(30), 0);
    s.part("slate", 3, disc(28.6), 0).tone(4, text("{}|-e:{},{},28.6,18", disc(28.6), X + .6, Y + 1.2)).tone(2, text("{}|-e:{},{},28.6,18", disc(28.6), X - .8, Y - 1.4));
    s.part("shadow", 4, "p:112,79 124,64 136,79 124,94|-p:115,79 124,68 133,79 124,90|e:124,79,4,3", 0).tone(5, "e:124,79,2,1.4");
    return s;
}

}
