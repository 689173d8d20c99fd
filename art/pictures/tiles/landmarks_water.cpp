// What one remembers of the canals, the drains and the long causeway.

#include "art/pictures/tiles/props.h"

using namespace land;

// A cloth fish for each who lives there, the smallest lowest. One cord is empty.
PROP(fish_kites) {
    Sprite s(92, 106);
    s.part("wood", 2, "l:14,105,2.4 13,60,1.9 14,8,1.4").tone(3, "l:13.2,105,1 12.4,60,.8 13.4,8,.6");
    s.part("bronze", 3, "e:14,6,3.4,3.4").tone(4, "e:13,5,1.8,1.8");
    static const struct {
        double y, length, fat;
        const char* cloth;
    } FISH[] = {{15, 70, 8, "blue"}, {36, 56, 7, "teal"}, {55, 42, 5.6, "violet"}};
    for (const auto& [y, length, fat, cloth] : FISH) {
        double x = 18, end = x + length, sag = length * .07;
        s.part("leath", 3, text("k:14,{} {},{}", int(y) - 3, int(x), int(y)), 0);
        Part body = s.part(cloth, 3, text("{},{}! {},{} {},{} {},{} {},{}! {},{} {},{}! {},{} {},{} {},{}!", x, y - fat * .7, x + length * .25, y - fat, x + length * .6, y - fat * .5 + sag, end - 11, y - 2 + sag,
                                             end, y - fat + sag, end - 5, y + 1 + sag, end, y + fat + sag, end - 11, y + 3 + sag, x + length * .4, y + fat + 1, x, y + fat * .7));
        body.tone(4, text("{},{} {},{} {},{} {},{}", x, y - fat * .7, x + length * .25, y - fat, x + length * .7, y - fat * .4 + sag, x + length * .3, y - fat * .1)).tone(2, text("p:{},{} {},{} {},{} {},{}", x, y + fat * .5, x + length * .5, y + fat * .3, end, y + fat + sag, x + length * .3, y + fat + 3));
        for (double along = x + length * .32; along < end - 14; along += 6)        // scales, sewn by hand
            body.tone(5, text("k:{},{} {},{}", int(along), int(y - fat * .5), int(along) + 2, int(y)) + text("|k:{},{} {},{}", int(along) + 2, int(y), int(along), int(y + fat * .5)));
        s.part("white", 4, text("e:{},{},{},{}", x + 7, y - fat * .2, fat * .32, fat * .32), 0).tone(0, text("d:{},{}", int(x + 7), int(y - fat * .2)), "ink");
        s.part("canvas", 4, text("r:{},{},2,{}", x - 1, y - fat * .7, fat * 1.4), 0);
    }
    s.part("leath", 4, "k:14,70 22,73 27,80 28,87|k:27,87 26,90|k:29,87 30,90", 0);
    boulder(s, 5, 99, 11, 6, "flag", 2);
    boulder(s, 14, 98, 10, 7, "flag", 5);
    return finished(s);
}

// They carved what they prayed to as large as they could. The sea has left the hand.
PROP(drowned_hand) {
    Sprite s(108, 128);
    const char* stone = "slate";
    s.form(stone, 2, "31,127! 34,108 36,96 70,94 73,108 77,127!", 14);
    auto finger = [&](const char* bones, const char* joints) { s.form(stone, 3, bones, 5).tone(1, joints); };
    finger("l:76,72,7 87,50,6 90,36,5.4 87,25,4.4", "k:82,50 92,54|k:85,36 95,38");
    finger("l:66,66,7.6 71,38,6.6 71,21,5.8 67,10,4.6", "k:65,39 78,40|k:66,22 77,23");
    finger("l:54,64,8 54,33,7 52,15,6 49,5,4.8", "k:47,34 61,34|k:47,17 58,17");
    finger("l:42,68,7.6 37,40,6.6 34,24,5.8 33,13,4.6", "k:31,42 44,40|k:29,26 40,24");
    s.form(stone, 3, "32,70 42,60 60,58 76,64 82,78 78,96 66,106 44,106 34,94", 16).tone(2, "k:40,76 52,84 70,80|k:44,66 42,80 50,98").tone(1, "k:41,77 52,85 69,81");
    finger("l:39,92,7.6 24,80,6.4 15,66,5.4 13,56,4.4", "k:21,72 13,76|k:26,86 30,78");
    // somebody rows out and keeps it burning
    s.part("bronze", 2, "46,82! 68,81! 65,89 57,91 49,89", 1).tone(3, "47,83 56,83 53,89 49,88");
    s.part("cold", 3, "57,84! 50,79 53,72 57,62! 62,71 64,79", 0).tone(4, "57,83 53,78 57,69 60,77").tone(5, "e:57,79,2,3.4");
    s.part("marsh", 3, "l:35,98,1.4 31,108,1.2 33,118,.8|l:74,94,1.3 78,106,1.2 76,116,.8|l:37,40,1 34,50,1 35,57,.6|l:72,38,1 75,47,.9 74,54,.6").tone(4, "k:34,98 31,107|k:74,94 77,104");
    s.dots("bone", 3, "44,110 47,113 62,111 66,115 70,108 40,116 55,116");
    Picture p = finished(s);
    for (int x = 0; x < p.width(); x++)                 // it stands in the sea, which breaks on it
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

// The small light at the landing. Whoever wants to the great one goes in below it.
PROP(beacon_gate) {
    constexpr double X = 64;
    Sprite s(128, 132);
    for (auto [x, y, wide, high] : {std::tuple(22, 92, 30, 22), std::tuple(76, 90, 32, 24), std::tuple(4, 104, 32, 24), std::tuple(92, 103, 32, 25), std::tuple(20, 110, 28, 19), std::tuple(80, 111, 27, 18)})      // it stands on the highest rock
        boulder(s, x, y, wide, high, "slate", x);
    Part tower = s.form("lime", 4, "p:35,112 47,40 81,40 93,112", 15);
    courses(s, tower, "lime", 4, 6, 10);
    tower.tone(3, "p:45,48 83,48 85,60 43,60|p:41,72 87,72 89,84 39,84", "red").tone(4, "p:46,48 56,48 54,60 44,60|p:42,72 53,72 51,84 40,84", "red").tone(2, "p:75,48 83,48 85,60 77,60|p:78,72 87,72 89,84 81,84", "red");
    tower.light(-1, "p:74,40 81,40 93,112 81,112").light(1, "p:47,40 53,40 44,112 35,112");
    s.part("lime", 2, "r:60,50,8,10", 1);
    s.part("fire", 4, "r:61.6,51.6,5,7.4", 0).tone(5, "r:62,52,2,4");
    s.part("lime", 5, "50,114! 50,86 55,78 64,74 73,78 78,86 78,114!", 1).tone(3, "p:72,76 80,88 78,114 74,114");
    s.part("ember", 1, "54,114! 54,87 58,81 64,78 70,81 74,87 74,114!", 1);                   // a stair, and a lamp round the bend
    s.part("fire", 3, "56,110! 56,92 60,86 66,84 68,92 66,110!", 0).tone(4, "e:61,95,4,7").tone(5, "e:60,94,2,4");
    for (int i = 0; i < 5; i++)
        s.part("lime", i % 2 ? 2 : 1, text("r:{},{},{},3.4", 62 - i * 1.6, 97 + i * 3.4, 12 + i * 1.6), 0);
    for (int i = 0; i < 5; i++)                                                               // worn by whoever came to see what was burning
        s.form("lime", 4, text("r:{},{},{},5", 49 - i * 2.4, 111 + i * 4, 30 + i * 4.8), 1.4, 1).tone(2, text("r:{},{},{},1.6", 49 - i * 2.4, 114.6 + i * 4, 30 + i * 4.8));
    s.form("lime", 3, "p:38,34 90,34 83,42 45,42", 3).tone(5, "k:39,34 89,34");
    s.form("fire", 4, text("r:{},15,30,19", X - 15), 6).tone(5, text("e:{},25,9,8", X)).tone(5, text("e:{},25,5,5", X), "white");
    for (double x : {-15, -6, 5, 14})
        s.part("iron", x < 0 ? 3 : 2, text("r:{},15,1.4,19", X + x), 0);
    s.part("iron", 3, "k:39,27 48,27|k:80,27 89,27|k:39,27 39,34|k:44,27 44,34|k:84,27 84,34|k:89,27 89,34", 0);
    s.form("slate", 3, "p:42,17 64,3 86,17 80,20 48,20", 3).tone(4, "p:43,17 64,3 61,18");
    s.form("bronze", 4, "e:64,3,2.4,2.4", 1);
    return on_ground(finished(s), X, 126, 60, 6);
}

// The largest of all crabs grew out of it. Somebody has hung a door into it, and a lamp.
PROP(shell_house) {
    constexpr double CX = 56, CY = 36, RADIUS = 50, GROWTH = .165, TURN = 2 * M_PI;     // it winds clockwise from its mouth, below
    Sprite s(112, 90);
    s.form(land.b.ramp, land.b.level, "1,90! 12,80 30,76 56,78 84,76 102,81 111,90!", 5);
    for (int y = 0; y < 88; y++)
        for (int x = 0; x < 112; x++) {
            double dx = x + .5 - CX, dy = y + .5 - CY, r = std::max(.5, std::hypot(dx, dy)), along = std::fmod(std::atan2(-dx, dy) + TURN, TURN);
            double turns = std::log(RADIUS * std::exp(-GROWTH * along) / r) / (TURN * GROWTH);
            if (turns < 0)
                continue;
            double in = turns - std::floor(turns), wound = along + TURN * std::floor(turns);         // 0 at the outer rim of its coil
            double bulge = (.42 - in) * 2, lit = bulge * (-.55 * dx - .84 * dy) / r + .5 * std::sqrt(std::max(0.0, 1 - bulge * bulge));
            int level = in < .035 || in > .93 ? 1 : lit > .72 ? 5 : lit > .2 ? 4 : lit > -.3 ? 3 : 2;
            bool stripe = std::sin(wound * 5.2 + in * 2.6) > .25 + in * .5 && wound < TURN * 1.6 && wound > .5;
            s.set(x, y, tone(stripe ? "rust" : "bone", stripe ? std::min(level, 4) : level));
        }
    s.form("bone", 4, "55,66 58,53 70,46 84,52 90,66 86,80 74,88 61,87! 56,79", 5);
    s.part("ink", 0, "60,56! 70,52 80,57 84,67 81,78 72,84 60,84!", 0).tone(2, "60,60! 72,57 81,67 78,81 60,84!", "bronze").tone(3, "60,66! 71,64 77,72 74,84 60,84!", "bronze").tone(4, "60,76! 72,74 74,84 60,84!", "bronze");
    s.form("wood", 3, "p:60,58 69,60 69,84 60,84", 2).tone(1, "k:64,59 64,83").tone(4, "d:67,72 67,73", "gold");
    s.part("iron", 2, "k:84,50 92,47|k:92,47 92,52", 0);
    s.form("bronze", 3, "r:89,53,7,9", 1);
    s.part("glow", 4, "r:91,55,3,5", 0);
    s.part("marsh", 3, "l:24,80,1.5 18,70,1.2 21,62,.7|l:30,82,1.4 32,74,.8", 0);
    run_out(s);
    return finished(s);
}

// Where six are to stand, and the seventh among them. It was laid by people who could count the tide.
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
            Colour c = tone(waves ? "lime" : "teal", dx + dy < -.3 ? 4 : 3).colour();        // gone green, and quiet: blows are gold
            p.set(x, y, {c.r, c.g, c.b, uint8_t(waves ? 110 : 165)});
            if (!p.get(x, y - 1).a)
                p.set(x, y - 1, {10, 12, 24, 120});
        }
    return p;
}

// The drain of the whole quarter. Since the sea came back the water under it runs the other way, so they put a lid on it. It knocks.
PROP(outfall) {
    constexpr int W = 208, H = 124;
    constexpr double X = W / 2.0, Y = H / 2.0;
    Sprite s(W, H);
    const char* stone = stone_of(land);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = (x + .5 - X) / (X - 2), dy = (y + .5 - Y) / (Y - 2), r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / M_PI + 1, lit = -dx - dy;       // turn: 0 to 2
            if (r > 1)
                continue;
            auto from = [&](int many) { const double at = turn / 2 * many; return std::abs(at - std::round(at)) / many * 2 * M_PI * r; };       // from the next of so many rays
            auto ring = [&](double at, double wide) { return std::abs(r - at) < wide; };
            const double worn = hills(x / 13.0, y / 9.0, 64, 6);
            Tone t;
            if (r > .84)                                            // its kerb
                t = tone(stone, from(26) < .012 || r > .985 || r < .855 ? 1 : 3 + (r < .89 && lit < 0) + (grain(int(turn * 13), 3, 5) > .66) - (r > .965));
            else if (r > .8)
                t = tone("void", 0);
            else if (r > .66 && r < .755 && from(24) < .062)        // through these one hears it
                t = r < .69 && lit > -.5 ? tone("void", 0) : tone("sea", hills(x / 5.0, y / 3.0, 64, 4) > .55 ? 3 : 2);
            else if (ring(.785, .016) || ring(.63, .014) || ring(.3, .014))
                t = tone("rust", lit > .2 ? 4 : 3);
            else if (r > .3 && r < .63 && from(8) < .024)
                t = tone("rust", lit > .2 ? 4 : 3);
            else if (r > .3 && r < .63 && (x + 2 * y) % 12 < 2 && (x - 2 * y + 600) % 12 > 2 && (x - 2 * y + 600) % 12 < 9)                  // so that nobody slips
                t = tone("rust", 3);
            else
                t = tone("rust", worn > .62 ? 3 : 2);
            s.set(x, y, t);
        }
    for (int i = 0; i < 16; i++) {
        const double turn = (i + .5) * M_PI / 8;
        s.form("bronze", 3, text("e:{},{},2.6,2", X + std::cos(turn) * 58, Y + std::sin(turn) * 34), 2);
    }
    // the heron of the quarter; it stands on one leg, for the other is the handle
    s.form("bronze", 3, "88,64! 92,54 102,49 112,52 117,60 110,68 98,70", 5).tone(2, "k:92,64 108,62|k:95,67 106,66");
    s.part("bronze", 4, "l:113,56,2.4 119,49,1.8 114,43,1.6 119,38,2", 1);
    s.part("bronze", 4, "l:120,37,1.4 131,40,.6|l:103,69,1 103,79,1 99,80,.8", 0);
    s.form("iron", 4, "e:104,82,8,4.6|-e:104,82,5,2.2", 2);
    for (auto [x, y] : {std::pair(44, 78), std::pair(150, 84), std::pair(141, 34)}) {        // folded from letters
        s.part("bone", 4, text("p:{},{} {},{} {},{} {},{}", x, y, x + 14, y, x + 11, y + 6, x + 3, y + 6)).tone(2, text("r:{},{},9,2", x + 3, y + 4));
        s.part("bone", 5, text("p:{},{} {},{} {},{}", x + 7, y - 8, x + 12, y, x + 2, y), 0).tone(3, text("p:{},{} {},{} {},{}", x + 7, y - 8, x + 12, y, x + 7, y));
    }
    return s;
}

// It lights the way for whoever paid the lamp tax.
PROP(lamp_heron) {
    Sprite s(56, 88);
    s.part("lime", 2, "r:12,78,32,9").tone(3, "r:12,78,18,9").tone(4, "k:12,78 40,78").tone(1, "k:12,86 43,86");
    s.part("bronze", 2, "l:27,79,1.5 27,60,1.3 25,48,1.6|l:32,79,1.3 33,70,1.2 38,64,1.2 31,50,1.5").tone(3, "k:26,78 26,58");
    s.form("bronze", 3, "13,52 18,40 28,34 36,37 38,45 34,53 24,57 8,64!", 7).tone(2, "k:14,54 28,50|k:12,58 26,54|k:18,47 32,45").tone(4, "k:19,42 28,37");
    s.part("teal", 3, "l:16,56,1.6 10,63,.8|l:30,52,1.4 32,55,.8", 0);
    s.part("bronze", 3, "l:34,42,3.4 38,34,2.6 33,25,2.2 32,16,2.1 36,10,2.4").tone(4, "l:33,40,1 37,33,.8 32,25,.8 31,16,.8");
    s.part("bronze", 3, "e:37,10,4,3.4").tone(4, "e:36,9,2.2,1.6").tone(0, "d:38,9");
    s.part("bronze", 2, "p:39,8 54,13 39,12", 0).tone(3, "k:39,8 52,12");
    s.part("teal", 3, "l:36,7,1 29,5,.8 24,7,.5", 0);
    s.part("iron", 2, "k:50,13 50,19", 0);
    s.part("iron", 2, "p:46,20 54,20 55,31 45,31").tone(3, "k:46,20 53,20");
    s.part("cold", 4, "r:47,22,6,7", 0).tone(5, "r:48,24,3,4");
    stamp(s, 8, 81, land.a.growth, ".e..e... deedede. cddccdde");
    return finished(s);
}

// This one looks after whoever has gone by.
PROP(lamp_heron_b) {
    Sprite s(64, 84);
    s.part("lime", 2, "r:18,74,32,9").tone(3, "r:18,74,18,9").tone(4, "k:18,74 46,74").tone(1, "k:18,82 49,82");
    s.part("bronze", 2, "l:36,75,1.5 36,58,1.3 38,46,1.6|l:31,75,1.3 30,64,1.2 33,48,1.5").tone(3, "k:35,74 35,56");
    s.form("bronze", 2, "40,40 46,24 56,12 62,7! 60,18 63,20! 58,27 60,30! 54,36 54,40! 46,48", 4).tone(3, "k:44,38 58,14|k:47,40 59,22").tone(1, "k:50,34 59,18|k:51,39 58,30");       // a wing, half raised
    s.form("bronze", 3, "50,52 46,40 36,33 27,36 25,43 30,51 40,55 56,60!", 7).tone(2, "k:36,50 50,54|k:32,45 46,47").tone(4, "k:29,38 38,35");
    s.part("bronze", 3, "l:29,41,3.4 22,37,2.6 20,29,2.2 24,22,2.1 20,17,2.4").tone(4, "l:28,39,1 21,35,.8 19,28,.8 23,21,.8");
    s.part("bronze", 3, "e:19,17,4,3.4").tone(4, "e:18,16,2.2,1.6").tone(0, "d:18,16");
    s.part("bronze", 2, "p:17,15 2,20 17,19", 0).tone(3, "k:16,15 4,19");
    s.part("teal", 3, "l:20,14,1 27,11,.8 33,12,.5", 0);
    s.part("iron", 2, "k:6,20 6,25", 0);
    s.part("iron", 2, "p:2,26 10,26 11,37 1,37").tone(3, "k:2,26 9,26");
    s.part("cold", 4, "r:3,28,6,7", 0).tone(5, "r:4,30,3,4");
    stamp(s, 34, 77, land.a.growth, ".e..e... deedede. cddccdde");
    return finished(s);
}

// Nobody brought a lamp down here for a hundred years. Something else took the trade.
PROP(lamp_caps) {
    Sprite s(42, 38);
    boulder(s, 2, 27, 16, 10, stone_of(land), 3);
    boulder(s, 22, 28, 17, 9, stone_of(land), 6);
    for (auto [x, high, wide] : {std::tuple(12, 17, 6.0), std::tuple(30, 20, 6.4), std::tuple(21, 29, 8.4), std::tuple(36, 10, 3.6), std::tuple(6, 9, 3.4)}) {
        double top = 36 - high;
        s.part("pale", 3, text("l:{},36,1.6 {},{},1.2", x, x + .6, top + 3), 0).tone(4, text("k:{},35 {},{}", x - 1, x - 1, int(top) + 5));
        s.part("teal", 4, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", x - wide, top + 4, x - wide * .7, top - 1, x, top - wide * .5, x + wide * .7, top - 1, x + wide, top + 4, x, top + 5.4))
            .tone(5, text("e:{},{},{},{}", x - wide * .3, top, wide * .45, wide * .26)).tone(3, text("k:{},{} {},{}", int(x - wide) + 1, int(top) + 4, int(x + wide) - 1, int(top) + 4));
        s.dots("glowg", 4, text("{},{} {},{} {},{}", x - 2, int(top) + 6, x + 1, int(top) + 7, x + 3, int(top) + 6));
    }
    return finished(s);
}

PROP(lamp_caps_b) {
    Sprite s(48, 32);
    s.part("tree", 2, "l:6,25,4.4 40,26,5").tone(3, "l:6,22.6,1.8 40,23.4,2").tone(1, "k:14,28 24,28|k:28,29 38,29");
    s.part("wood", 4, "e:42,26,3,4.8").tone(5, "e:41.6,25,1.6,2.6").tone(3, "e:42,26,.9,1.4");
    for (auto [x, y, wide] : {std::tuple(12, 18, 8.0), std::tuple(31, 19, 7.0), std::tuple(21, 9, 9.6), std::tuple(36, 11, 5.0)}) {
        s.part("pale", 3, text("l:{},{},1.5 {},24,1.7", x, y + 3, x + 1), 0);
        s.part("teal", 4, text("{},{}! {},{} {},{} {},{} {},{}! {},{}", x - wide, y + 3, x - wide * .6, y - 2, x, y - 3.4, x + wide * .6, y - 2, x + wide, y + 3, x, y + 4.4)).tone(5, text("e:{},{},{},1.6", x - wide * .3, y - .6, wide * .45)).tone(3, text("k:{},{} {},{}", int(x - wide) + 1, y + 3, int(x + wide) - 1, y + 3));
        s.dots("glowg", 4, text("{},{} {},{} {},{}", x - 4, y + 5, x, y + 6, x + 4, y + 5));
    }
    return finished(s);
}

// All water of the city runs through him. Whoever built him knew somebody with that face.
PROP(spring_face) {
    Sprite s(92, 98);
    Part wall = s.part("crypt", 3, "5,97! 5,30 14,14 30,5 46,2 62,5 78,14 87,30 87,97!");
    courses(s, wall, "crypt", 3, 9, 15);
    wall.light(1, "p:0,97 0,20 30,2 34,8 14,24 12,97").light(-1, "p:76,12 92,28 92,97 79,97");
    for (int i = 0; i < 9; i++) {                       // hair like rays, or like weed
        double turn = M_PI * (1.04 + i * .115), c = std::cos(turn), n = std::sin(turn);
        s.part("bronze", 2, text("l:{},{},4 {},{},3.4 {},{},1.4", 46 + c * 19, 44 + n * 20, 46 + c * 27, 44 + n * 27 + (i % 2 ? 2 : -2), 46 + c * 34, 44 + n * 33)).tone(3, text("l:{},{},1.2 {},{},.8", 45 + c * 19, 43 + n * 20, 45 + c * 30, 43 + n * 29));
    }
    s.form("bronze", 3, "25,42 30,28 46,22 62,28 67,42 64,58 56,68 36,68 28,58", 12);
    s.part("bronze", 1, "k:31,38 42,41|k:50,41 61,38", 0);
    s.part("ink", 0, "31,44 36,41 42,45 36,47|50,45 56,41 61,44 56,47", 0);
    s.part("bronze", 4, "p:44,40 48,40 50,54 42,54", 0).tone(2, "p:47,40 50,54 47,54");
    s.part("ink", 0, "e:46,62,8,5", 0);
    s.part("teal", 3, "l:28,50,1.2 27,60,.8|l:62,48,1.2 64,57,.8|l:37,47,.8 36,54,.5|l:56,47,.8 57,55,.5", 0);
    s.part("glass", 2, "39,62! 53,62! 55,78 57,90! 35,90! 37,78", 0).tone(3, "k:41,64 39,88|k:45,63 44,89|k:50,64 52,88").tone(4, "k:43,64 42,80|k:48,66 48,86");
    s.part("crypt", 2, "12,84! 80,84! 84,97! 8,97!").tone(4, "k:13,84 79,84").tone(3, "p:12,86 40,86 38,96 10,96");
    s.part("water", 3, "e:46,87,30,3.4", 0).tone(4, "e:46,87,17,1.8").tone(5, "k:34,86 40,86|k:52,88 60,88");
    stamp(s, 8, 76, land.a.growth, "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    stamp(s, 66, 20, land.a.growth, ".ee.e.. deeddde .dcc.dd ..c..c.");
    return finished(s);
}

// Everything the city ever lost came by here. What was too large lies on it still.
PROP(drain_rose) {
    constexpr int W = 168, H = 104;
    constexpr double X = W / 2.0, Y = H / 2.0;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double dx = (x + .5 - X) / (X - 2), dy = (y + .5 - Y) / (Y - 2), r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / M_PI;         // -1 to 1
            if (r > 1)
                continue;
            auto bar = [&](int many, double wide) { double at = (turn + 1) / 2 * many; return std::abs(at - std::round(at)) / many * 2 * M_PI * r < wide; };
            auto ring = [&](double at, double wide) { return std::abs(r - at) < wide; };
            const double lit = -dx - dy;
            if (r > .8) {                                           // the kerb: a ring of cut stones
                double at = (turn + 1) * 11;
                bool joint = std::abs(at - std::round(at)) < .05 || r > .985 || r < .815;
                s.set(x, y, tone("lime", joint ? 1 : r > .96 ? 2 : r < .84 && lit < 0 ? 4 : 3 + (grain(int(std::floor(at)), 3, 5) > .6)));
            } else if (ring(.78, .025) || ring(.52, .022) || ring(.25, .03) || (r > .52 ? bar(24, .02) : r > .25 ? bar(12, .022) : r < .1 || bar(6, .024)))
                s.set(x, y, tone("bronze", grain(x / 3, y / 2, 9) > .84 ? 2 : lit > .3 ? 4 : 3));
            else {
                double shine = hills(x / 12.0, y / 4.0, 64, 4);
                s.set(x, y, tone("teal", r > .7 && dy < 0 ? 0 : shine > .68 ? 3 : shine > .5 ? 2 : 1));
            }
        }
    for (int y = H - 1; y > 0; y--)                                 // the bars throw their shadow on the water
        for (int x = 0; x < W; x++)
            if (s.get(x, y).ramp == ramp_of("teal") && s.get(x, y - 1).ramp == ramp_of("bronze") && !s.get(x, y).clear())
                s.set(x, y, tone("teal", 0));
    s.form("bone", 4, "e:126,67,5,4.4|r:123,69,6,4", 2).tone(0, "d:124,67 125,67 128,67 129,67|d:126,70");
    s.form("leath", 3, "p:44,38 49,38 49,44 55,46 55,49 44,49", 2);
    s.part("marsh", 3, "l:30,66,1.4 38,74,1.8 52,80,.8|l:112,22,1.2 124,27,1.5 132,34,.7", 0).tone(4, "k:32,67 40,74");
    return s;
}

// It was to take the queen out by the back. She said she would wait until everybody was on board.
PROP(swan_boat) {
    Sprite s(112, 84);
    s.part("teal", 1, "e:54,77,50,6", 0).tone(2, "e:52,76,44,4.4").tone(4, "k:8,76 22,74|k:84,78 100,76|k:30,81 48,82");
    s.part("iron", 2, "l:14,52,1.3 12,20,1.1 18,15,1", 0);
    s.part("iron", 2, "r:15,16,8,11|r:17,14,4,2").tone(4, "r:16.6,18,5,7", "fire").tone(5, "r:18,19,2,4", "fire");
    s.form("grey", 3, "3,40! 12,46 8,36! 18,48 50,56 80,54 94,48! 92,62 80,74 64,78 34,78 18,70", 12);                         // the far side of her
    s.part("wood", 1, "12,52! 30,47 62,48 84,54! 66,60 34,60", 0).tone(2, "k:20,51 78,52|k:26,55 74,56");
    s.form("gold", 3, "p:24,50 24,36 30,33 44,33 50,36 50,52 37,55", 3);                                                         // a seat for one
    s.form("red", 2, "p:27,50 27,39 31,36 43,36 47,39 47,50 37,52", 2).tone(3, "r:28,38,9,11").tone(4, "d:32,40 37,40 42,40 34,44 40,44", "gold");
    s.form("grey", 4, "8,50! 22,58 50,62 78,60 92,52! 90,64 80,74 64,78 34,78 18,70", 9);
    for (int i = 0; i < 4; i++) {                                   // her wing, feather over feather
        double x = 70 - i * 7, y = 63 + i * 2.6;
        s.form("white", 4 - i / 2, text("{},{}! {},{} {},{} {},{}! {},{}", x, y, x - 14, y - 4, x - 34, y - 3, x - 50 + i * 2, y - 8, x - 30, y + 5), 3).tone(2, text("k:{},{} {},{}", int(x) - 6, int(y), int(x) - 32, int(y)));
    }
    s.part("gold", 3, "l:8,50,1.3 22,58,1.3 50,62,1.3 78,60,1.3 92,52,1.3", 1).tone(4, "l:8,49.4,.7 22,57.4,.7 50,61.4,.7");
    s.part("marsh", 2, "l:20,72,1 34,78,1.4 64,78,1.4 82,73,1", 0).tone(3, "d:24,74 32,76 41,77 52,77 60,77 71,76");
    s.form("grey", 4, "l:85,59,6.4 96,47,4.8 98,35,3.8 92,26,3.3 89,17,3.1 94,11,3.6", 5);
    s.form("white", 4, "e:95,10,5.2,4.6", 4);
    s.part("ember", 3, "p:99,9 108,13 99,14", 0).tone(2, "k:99,13 106,13");
    s.part("ink", 0, "p:98,7 101,9 99,12|d:96,9", 0);
    s.form("gold", 4, "p:90,6 89,0 93,3 95,-1 97,3 101,0 100,6", 2);
    s.part("marsh", 3, "l:90,30,1 88,40,1 91,48,.5|l:30,74,1.2 24,78,.8", 0);
    return finished(s);
}

// For the feast after the war. It was to be carried in whole.
PROP(ice_feast) {
    Sprite s(72, 64);
    s.part("wood", 2, "r:4,55,64,5|r:9,58,6,6|r:57,58,6,6").tone(3, "r:4,55,40,1.6");
    Part ice = s.part("ice", 3, "p:6,55 8,14 18,6 60,5 66,13 67,55");
    ice.tone(4, "p:8,14 18,6 60,5 54,13").tone(2, "p:55,14 66,13 67,55 56,55");
    s.part("ice", 5, "22,48 17,40 22,33 34,31 46,35 55,28! 53,42 44,49 32,51", 0).tone(4, "p:22,44 52,40 44,50 30,51");       // a swan
    s.part("ice", 5, "l:23,38,2.4 17,29,2 22,20,1.8 27,21,1.9", 0);
    s.part("ember", 2, "k:29,21 32,23", 0);
    s.part("ice", 0, "d:27,20", 0);
    s.part("gold", 2, "k:24,17 28,17|d:24,16 26,15 28,16", 0);
    s.part("ice", 4, "k:30,37 44,39|k:32,41 46,43", 0);
    s.part("ice", 5, "k:8,15 7,50|k:19,7 58,6|k:57,16 57,30", 0);
    for (int i = 0; i < 20; i++)                        // packed in straw
        s.part("sand", i % 3 + 3, text("k:{},{} {},{}", 3 + i * 3, 54 + i % 4, 8 + i * 3, 52 + (i * 7) % 6), 0);
    return finished(s);
}

PROP(ice_stack) {
    Sprite s(58, 52);
    for (auto [x, y] : {std::pair(3, 31), std::pair(30, 31), std::pair(15, 12)}) {
        s.part("ice", 3, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + 25, y, x + 22, y + 5)).tone(4, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + 25, y, x + 22, y + 5));
        s.part("ice", 3, text("r:{},{},22,15", x, y + 5)).tone(2, text("r:{},{},8,15", x + 14, y + 5)).tone(5, text("k:{},{} {},{}", x, y + 5, x + 20, y + 5)).tone(4, text("k:{},{} {},{}", x + 3, y + 17, x + 8, y + 9));
        s.part("ice", 1, text("p:{},{} {},{} {},{} {},{}", x + 22, y + 5, x + 25, y, x + 25, y + 14, x + 22, y + 20)).tone(2, text("k:{},{} {},{}", x + 24, y + 1, x + 24, y + 12));
    }
    s.part("iron", 2, "k:24,11 22,5 27,2 33,5 31,11", 0);
    for (int i = 0; i < 16; i++)
        s.part("sand", i % 3 + 2, text("k:{},{} {},{}", 2 + i * 3, 49 + i % 3, 7 + i * 3, 48 + (i * 5) % 4), 0);
    return finished(s);
}

// The saw is still in it: they were called away.
PROP(ice_stack_b) {
    Sprite s(60, 38);
    auto block = [&](double x, double y, double wide, double high) {
        s.part("ice", 4, text("p:{},{} {},{} {},{} {},{}", x, y + 5, x + 4, y, x + wide + 4, y, x + wide, y + 5));
        s.part("ice", 3, text("r:{},{},{},{}", x, y + 5, wide, high)).tone(2, text("r:{},{},{},{}", x + wide * .65, y + 5, wide * .35, high)).tone(5, text("k:{},{} {},{}", x, y + 5, x + wide - 2, y + 5)).tone(4, text("k:{},{} {},{}", x + 3, y + high, x + 8, y + 8));
        s.part("ice", 1, text("p:{},{} {},{} {},{} {},{}", x + wide, y + 5, x + wide + 4, y, x + wide + 4, y + high - 1, x + wide, y + high + 5));
    };
    block(2, 14, 32, 17);
    block(41, 21, 13, 11);
    s.part("teal", 1, "9,27 14,23 21,24 25,27! 29,23! 28,31! 25,28 20,31 13,30", 0).tone(2, "k:11,26 20,25").tone(4, "d:12,27");          // what was in the river that day
    s.part("steel", 3, "p:18,2 23,1 24,17 21,17").tone(4, "k:18,2 21,16");
    s.part("wood", 3, "l:15,2,1.3 25,0,1.3").tone(4, "k:15,1 24,0");
    for (int i = 0; i < 17; i++)
        s.part("sand", i % 3 + 2, text("k:{},{} {},{}", 2 + i * 3, 35 + i % 3, 7 + i * 3, 34 + (i * 5) % 4), 0);
    return finished(s);
}

// It shows when the water comes. They wound it up to the last evening.
PROP(tide_clock) {
    Sprite s(34, 78);
    Part body = s.part("wood", 2, "p:6,76 8,30 6,28 6,10 28,10 28,28 26,30 28,76");
    body.tone(3, "p:6,76 8,30 6,28 6,10 12,10 12,76").tone(1, "p:24,10 28,10 28,76 24,76");
    s.part("wood", 3, "4,10! 8,5 17,1 26,5 30,10!").tone(4, "5,9 9,5 17,2 16,6").tone(1, "k:4,10 29,10");
    s.part("glass", 4, "e:17,19,7.4,7.4").tone(5, "e:15,17,4,4").tone(2, "e:17,19,7.4,7.4|-e:17,19,6.2,6.2", "bronze");
    s.part("ink", 0, "k:17,19 17,14|k:17,19 21,21|d:17,12 17,25 10,19 23,19", 0);
    s.part("ink", 0, "r:12,34,10,30", 0).tone(1, "r:12,34,10,1");
    s.part("bronze", 3, "k:17,35 14,52", 0);
    s.part("gold", 3, "e:14,55,3.6,3.6", 0).tone(4, "e:13,54,1.8,1.8");
    s.part("sea", 3, "r:12,60,10,4", 0).tone(4, "k:12,60 21,60");           // as high as it stands in the room
    s.part("wood", 2, "r:3,72,28,5").tone(3, "r:3,72,16,1.4");
    s.part("marsh", 3, "l:26,66,1 28,73,.8", 0);
    return finished(s);
}

// One lamp for each shift. The last is still out looking for the others.
PROP(lamp_rack) {
    Sprite s(66, 50);
    for (int x : {4, 57})
        s.part("wood", 2, text("l:{},49,2 {},5,1.8", x + 2, x + 2)).tone(3, text("l:{},49,.8 {},5,.7", x + 1.4, x + 1.4));
    s.part("wood", 3, "r:1,6,64,5").tone(4, "r:1,6,50,1.4").tone(1, "k:1,10 64,10");
    for (int i = 0; i < 5; i++) {
        int x = 9 + i * 10;
        s.part("iron", 3, text("k:{},11 {},15", x + 3, x + 3), 0);
        if (i == 1)
            continue;
        s.part("iron", 2, text("p:{},17 {},15 {},17 {},29 {},29", x, x + 3, x + 7, x + 8, x - 1)).tone(3, text("r:{},17,2,11", x));
        s.part(i == 3 ? "glow" : "glass", i == 3 ? 3 : 1, text("r:{},19,5,7", x + 1), 0).tone(i == 3 ? 4 : 2, text("r:{},21,3,4", x + 1));
    }
    s.part("canvas", 3, "p:38,34 50,33 51,43 39,44").tone(4, "k:38,34 49,33").tone(1, "k:41,37 47,37|k:41,40 46,40");
    s.part("wood", 2, "r:3,32,60,3").tone(3, "r:3,32,40,1");
    return finished(s);
}

PROP(lamp_rack_b) {
    Sprite s(50, 56);
    s.part("wood", 2, "l:25,55,2.4 25,4,2").tone(3, "l:24,55,1 24,4,.8");
    s.part("wood", 3, "l:5,12,1.5 45,12,1.5|l:10,26,1.4 40,26,1.4").tone(4, "k:5,11 44,11|k:10,25 39,25");
    s.part("wood", 2, "l:15,55,1.6 25,47,1.3|l:35,55,1.6 25,47,1.3");
    for (auto [x, y, lit] : {std::tuple(5, 14, false), std::tuple(37, 14, true), std::tuple(10, 28, false), std::tuple(32, 28, false)}) {
        s.part("iron", 2, text("p:{},{} {},{} {},{} {},{} {},{}", x, y + 2, x + 3.5, y, x + 7, y + 2, x + 8, y + 12, x - 1, y + 12)).tone(3, text("r:{},{},2,9", x, y + 2));
        s.part(lit ? "glow" : "glass", lit ? 3 : 1, text("r:{},{},5,6", x + 1, y + 4), 0).tone(lit ? 4 : 2, text("r:{},{},3,3", x + 1, y + 5));
    }
    return finished(s);
}

struct Float {
    double x, y, r;
    const char* glass;
};

static void glass_floats(Sprite& s, std::initializer_list<Float> floats) {
    for (const Float& f : floats) {
        s.part(f.glass, 3, text("e:{},{},{},{}", f.x, f.y, f.r, f.r)).tone(2, text("e:{},{},{},{}|-e:{},{},{},{}", f.x, f.y, f.r, f.r, f.x - 1, f.y - 1.4, f.r, f.r)).tone(4, text("e:{},{},{},{}", f.x - 1, f.y + f.r * .3, f.r * .55, f.r * .4)).tone(5, text("e:{},{},{},{}", f.x - f.r * .36, f.y - f.r * .4, f.r * .26, f.r * .22));
        s.part("leath", 2, text("k:{},{} {},{}|k:{},{} {},{}", int(f.x - f.r) + 1, int(f.y), int(f.x + f.r) - 1, int(f.y), int(f.x), int(f.y - f.r) + 1, int(f.x), int(f.y + f.r) - 1), 0);
    }
}

// Glass floats that came in by themselves. Nobody sells them: they are somebody's.
PROP(float_rack) {
    Sprite s(58, 70);
    s.part("tree", 2, "l:8,69,2 27,6,1.5|l:50,69,2 30,6,1.5|l:29,66,1.4 29,4,1.2").tone(3, "l:7.4,69,.8 26.4,6,.6|l:49.4,69,.8 29.4,6,.6");
    s.part("leath", 3, "k:28,9 15,24|k:28,9 29,30|k:29,9 42,22|k:28,9 22,42|k:29,9 37,44", 0);
    glass_floats(s, {{15, 29, 6.5, "teal"}, {42, 27, 6, "blue"}, {29, 35, 7.5, "cold"}, {21, 48, 6, "violet"}, {38, 50, 7, "teal"}});
    return finished(s);
}

// The same, taken down for mending.
PROP(float_rack_b) {
    Sprite s(62, 44);
    s.part("tree", 2, "l:6,42,1.8 54,20,1.5|l:12,22,1.5 52,42,1.8").tone(3, "l:6,41.4,.7 53,19.6,.6|l:12,21.4,.6 50,40.4,.7");
    s.part("leath", 2, "8,43! 12,33 24,28 40,29 54,36 58,43!", 0).tone(3, "k:12,36 50,34|k:16,31 22,42|k:28,29 32,42|k:42,30 42,42|k:10,40 56,40");
    glass_floats(s, {{20, 28, 6, "violet"}, {43, 27, 6.5, "cold"}, {31, 23, 7, "teal"}, {14, 36, 5.6, "blue"}, {50, 36, 5.6, "teal"}, {32, 37, 6, "cold"}});
    return finished(s);
}

// They were told they wouldn't need them. Somebody keeps a light for them, on a stone, and they stand round it as if it were warm.
PROP(shoe_row) {
    Sprite s(62, 34);
    struct Pair {
        double x, y;
        int turned;                                     // 1: its tips to the right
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

// She was to be the boat that is big enough. They got as far as the third plank.
PROP(slip_boat) {
    constexpr double W = 150, LEFT = 10, RIGHT = 132;
    Sprite s(int(W), 112);
    auto sheer = [&](double x) { double t = (x - LEFT) / (RIGHT - LEFT) * 2 - 1; return 44 - 20 * t * t * (t > 0 ? 1.3 : .8); };       // the line that her rail would have
    auto keel = [&](double x) { double t = (x - LEFT) / (RIGHT - LEFT) * 2 - 1; return 88 - 34 * std::pow(std::abs(t), 3.2); };
    for (double x : {34.0, 74.0, 110.0}) {                      // the stocks
        s.form("wood", 2, text("l:{},110,2.2 {},84,2|l:{},110,2.2 {},84,2", x - 8, x - 3, x + 8, x + 3), 2);
        s.form("wood", 3, text("r:{},85,20,4", x - 10), 2);
    }
    for (double x = LEFT + 9; x < RIGHT - 6; x += 9)            // her ribs on the far side, then on this one
        s.part("tree", 1, text("l:{},{},1.4 {},{},1.2", x + 4, keel(x) - 8, x + 5, sheer(x) - 1), 0);
    s.form("tree", 3, text("l:{},{},2 40,{},2 74,88,2.4 104,{},2 {},{},2.2 {},8,2", LEFT, sheer(LEFT), keel(40), keel(104), RIGHT - 4, keel(RIGHT - 6), RIGHT + 8), 2);
    for (double x = LEFT + 7; x < RIGHT - 4; x += 9)
        s.part("tree", 3, text("l:{},{},1.9 {},{},1.6", x, keel(x) - 2, x - 1, sheer(x) + grain(int(x), 3, 5) * 8), 1).tone(4, text("l:{},{},.7 {},{},.6", x - .8, keel(x) - 3, x - 1.8, sheer(x) + 8));
    for (int row = 0; row < 4; row++) {                         // and the planks that she got
        double from = LEFT + 4 + row * 2, to = RIGHT - 6 - row * row * 8;
        std::string above, below;
        for (double x = from; x <= to; x += 4) {
            double y = keel(x) - row * (keel(x) - sheer(x)) * .19;
            below += text("{},{} ", x, y);
            above = text("{},{} ", x, y - (keel(x) - sheer(x)) * .19) + above;
        }
        std::string plank = "p:" + below + above;
        plank.pop_back();
        s.part("wood", row == 3 ? 4 : 3, plank, 1).rim(row == 3 ? 5 : 4, "u").rim(1, "d");
    }
    s.form("canvas", 4, "l:16,56,1 20,106,1|l:26,60,1 31,106,1", 1);                         // a ladder
    for (int y = 62; y < 104; y += 7)
        s.part("canvas", 4, text("k:{},{} {},{}", 16 + (y - 56) / 12, y, 27 + (y - 56) / 10, y), 1);
    s.form("gold", 3, "136,14! 138,5 145,2 148,7 143,8 143,16 138,22 133,22!", 3);           // a gull at her bow, gilded first
    s.dots("ink", 0, "144,4");
    s.part("iron", 2, "k:128,30 128,36|r:123,36,10,13", 1).tone(4, "r:125,39,6,8", "fire").tone(5, "r:126,41,4,4", "fire");
    s.form("wood", 4, "l:46,109,1.6 92,107,1.6|l:52,106,1.6 98,109,1.6", 2);                 // what is left over
    return finished(s);
}

// A strip from the coat of everybody who was led out here. Those who tied them on never said a name.
PROP(ribbon_post) {
    static const char* const CLOTH[] = {"slate", "canvas", "sea", "red", "canvas", "blue", "flag", "leath", "canvas"};
    constexpr double X = 34;
    Sprite s(112, 126);
    s.form("wood", 3, text("l:{},114,4 {},8,2.6", X, X), 2);
    s.form("wood", 3, text("l:{},28,2 {},24,1.8|l:{},52,2 {},49,1.8", X - 20, X + 24, X - 15, X + 18), 2);
    s.part("canvas", 3, text("l:{},25,.7 6,118,.7", X - 18), 1);                             // what keeps it upright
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
    for (int y = 16; y < 112; y += 9)                                                        // their knots
        s.part(CLOTH[y % 8], 3, text("r:{},{},9,3", X - 4.5, y), 1).tone(2, text("r:{},{},2,3", X + 2.5, y));
    for (auto [x, wide] : {std::pair(14, 20), std::pair(30, 22), std::pair(48, 16)})
        boulder(s, x, 112 + x % 3, wide, 11 - x % 3, stone_of(land), x);
    s.part("iron", 2, text("k:{},27 {},33|r:{},33,10,13", X - 18, X - 18, X - 23), 1).tone(4, text("r:{},36,6,8", X - 21), "fire").tone(5, text("r:{},38,4,4", X - 20), "fire");
    return finished(s);
}

// The church of the lower lane. Its bell hangs in the dry, and somebody rows out to it with soup.
PROP(sunk_steeple) {
    constexpr int LINE = 98;                                        // px: so far down it stands in the air
    Picture tower = paint_prop("steeple", land).crop(0, 0, 88, LINE), p(100, 112);
    p.put(tower, 6, 0);
    water_round(p, 50, LINE, 27);
    return p;
}

// The rest of the same parish. They hold the service when the tide allows it, and leave the light on between.
PROP(sunk_church) {
    constexpr int W = 166, H = 142, LINE = 112;
    Sprite s(W, H);
    Part wall = s.part("lime", 3, text("r:8,76,92,{}", LINE - 76));
    courses(s, wall, "lime", 2, 7, 12);
    wall.light(-1, "r:8,76,92,5").tone(2, text("r:8,{},92,9", LINE - 9), "teal");
    Part roof = s.part("slate", 3, "p:2,78 18,36 104,36 104,78");
    shingles(s, roof, "slate", 3, 5, 7);
    roof.light(1, "p:2,78 18,36 30,36 16,78").tone(4, "r:18,36,86,2");
    s.part("ink", 0, "p:80,48 92,46 97,58 88,66 78,60", 1);                                   // a gull could walk in
    s.part("wood", 3, "l:82,47,1 80,64,1|l:88,46,1 87,67,1|l:94,47,1 95,62,1", 0);
    for (int x : {12, 84}) {
        s.part("lime", 4, text("{},104! {},90 {},84 {},90 {},104!", x, x, x + 5, x + 10, x + 10), 1);
        s.part("fire", 3, text("{},103! {},91 {},87 {},91 {},103!", x + 2, x + 2, x + 5, x + 8, x + 8), 0).tone(5, text("r:{},92,3,7", x + 3));
    }
    Part gable = s.part("lime", 4, text("p:26,{} 26,62 50,22 74,62 74,{}", LINE, LINE), 2);
    courses(s, gable, "lime", 3, 7, 12);
    gable.light(-1, text("p:64,46 74,62 74,{} 64,{}", LINE, LINE)).tone(2, text("r:26,{},48,9", LINE - 9), "teal").tone(3, text("k:26,{} 73,{}", LINE - 10, LINE - 10), "teal");
    s.form("lime", 5, "l:22,66,2.4 50,20,2.4 78,66,2.4", 2);
    s.form("lime", 5, "r:48.6,6,3,14|r:44,10,12,3", 2);
    s.form("lime", 5, "e:50,60,17,17", 3);                                                    // the rose, and who sits behind it
    s.part("fire", 4, "e:50,60,13.6,13.6", 1).tone(5, "e:49,58,8,8").tone(3, "p:36,66 64,66 58,74 42,74");
    for (int i = 0; i < 8; i++)
        s.part("lime", 2, text("l:50,60,.8 {},{},.8", 50 + 13.5 * std::cos(i * M_PI / 4 + .39), 60 + 13.5 * std::sin(i * M_PI / 4 + .39)), 0);
    s.part("lime", 2, "e:50,60,5.4,5.4", 0).tone(5, "e:50,60,3.8,3.8", "fire");
    s.part("lime", 5, text("36,{}! 36,96 43,86 50,82 57,86 64,96 64,{}!", LINE, LINE), 1);
    s.part("ink", 0, text("39,{}! 39,97 45,89 50,86 55,89 61,97 61,{}!", LINE, LINE), 0).tone(2, text("42,{}! 42,98 47,92 50,90 53,92 58,98 58,{}!", LINE, LINE), "fire").tone(4, text("r:46,99,8,{}", LINE - 99), "fire");
    Picture p = finished(s);
    const Picture tower = paint_prop("steeple", land).crop(0, 0, 88, 98);
    p.put(tower, W - 82, LINE - 98);
    for (int y = LINE; y < H; y++)
        for (int x = 0; x < W; x++)
            p.set(x, y, {});
    water_round(p, 76, LINE, 69);
    for (auto [x, wide] : {std::pair(50, 8), std::pair(17, 3), std::pair(89, 3)})             // its lights, in pieces
        for (int y = LINE + 3; y < LINE + 17; y++)
            for (int dx = -wide; dx <= wide; dx++)
                if (y % 3 != 2 && std::abs(dx + 1.5 * std::sin(y * 1.3 + x)) < wide * (1.1 - (y - LINE) / 18.0))
                    p.set(x + dx, y, tone("fire", std::abs(dx) * 2 < wide ? 4 : 3).colour());
    return p;
}
