// The main landmarks of the halls under the drowned city and in the town of iron.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A sluice with a broken chain, which leaks.
Picture sluice(const Land& land, bool in_canal) {
    // Y of the upper edge of its front, and of the water below it.
    constexpr int W = 152, H = 142, BROW = 46, FOOT = 116;
    Sprite s(W, H);
    Part walls = s.part("crypt", 4, text("r:4,4,144,{}", BROW), 0);  // the full lock, from above
    courses(s, walls, "crypt", 4, 8, 15);
    walls.light(1, "r:4,4,144,2").light(-1, text("r:134,4,14,{}", BROW));
    Part lock = s.part("teal", 2, text("r:19,13,114,{}", BROW - 10), 0);
    texture(s, lock, [&](int x, int y) {
        // The water narrows towards the gate.
        const double middle = 76 + (x - 76) * (1 + (BROW - y) / 60.0), pulled = hills(middle / 13, y / 3.4, 64, 5);
        return tone("teal", y < 17 ? 0 : x < 23 || y < 19 ? 1 : pulled > .72 ? 4 : pulled > .56 ? 3 : 2);
    });
    for (bool right : {false, true}) {
        Part tower = s.part("crypt", 3, right ? text("p:112,{} 114,{} 148,{} 150,{}", FOOT, BROW, BROW, FOOT) : text("p:2,{} 4,{} 38,{} 40,{}", FOOT, BROW, BROW, FOOT));
        courses(s, tower, "crypt", 3, 9, 14);
        tower.light(1, text("r:2,{},9,80", BROW)).light(-1, text("r:140,{},12,80", BROW)).light(-1, text("r:0,{},152,6", FOOT - 8));
    }
    s.part("ink", 0, text("r:39,{},74,{}", BROW, FOOT - BROW), 0);
    Part gate = s.part("wood", 3, text("r:40,{},72,30", BROW + 6));
    planks(s, gate, "wood", 2, 9);
    gate.light(1, text("r:40,{},20,30", BROW)).light(-1, text("r:96,{},16,40", BROW)).light(-1, text("r:40,{},72,6", BROW + 6));
    for (int y : {BROW + 15, BROW + 28})
        s.part("iron", 3, text("r:40,{},72,5", y)).tone(4, text("r:40,{},46,1.4", y)).tone(5, text("d:45,{} 57,{} 69,{} 81,{} 93,{} 105,{}", y + 2, y + 2, y + 2, y + 2, y + 2, y + 2)).tone(3, text("d:52,{} 76,{} 88,{}", y + 3, y + 1, y + 3), "rust");
    s.part("marsh", 3, text("l:46,{},1.2 48,{},1.2 45,{},.6|l:102,{},1.2 100,{},1.2 103,{},.6", BROW + 18, BROW + 28, BROW + 35, BROW + 12, BROW + 22, BROW + 33), 0);
    Part fall = s.part("glass", 3, text("p:40,{} 112,{} 116,{} 36,{}", BROW + 35, BROW + 35, FOOT + 4, FOOT + 4), 0);
    texture(s, fall, [&](int x, int y) {  // dense in the middle, with separate strands at the sides
        const double out = std::abs(x - 76) / 38.0, strand = grain(int(76 + (x - 76) * (1 - (y - BROW - 35) / 500.0)) / 2, 3, 9), spray = hills(x / 3.0, y / 9.0, 64, 7);
        return tone("glass", std::clamp(int(2.1 + 1.3 * strand + 1.5 * spray + (y > FOOT - 5) - out * .8 - (y < BROW + 40)), 1, 5));
    });
    Part beam = s.part("crypt", 4, text("r:2,{},148,11", BROW - 5));
    courses(s, beam, "crypt", 4, 11, 22);
    beam.light(1, text("r:2,{},148,1.6", BROW - 5)).light(-1, text("r:2,{},148,3", BROW + 3));
    auto chain = [&](double x, double from, double to) {
        for (int i = 0; from + i * 4.4 < to; i++)
            s.part("iron", i % 2 ? 3 : 4, i % 2 ? text("r:{},{},2,5", x - 1, from + i * 4.4) : text("e:{},{},2.8,3|-e:{},{},1,1.2", x, from + i * 4.4 + 2, x, from + i * 4.4 + 2));
    };
    chain(100, BROW, BROW + 22);
    chain(52, BROW, BROW + 9);                                      // the end of the broken chain
    const double hub = BROW - 1;
    s.form("rust", 3, text("e:76,{},16,15|-e:76,{},10,9.4", hub, hub), 3);
    for (int i = 0; i < 10; i++) {
        const double turn = i * M_PI / 5;
        s.part("rust", i < 3 || i > 7 ? 3 : 4, text("e:{},{},2.6,2.6", 76 + std::cos(turn) * 16.4, hub + std::sin(turn) * 15), 0);
    }
    s.part("rust", 4, text("l:64,{},1.4 88,{},1.4|l:76,{},1.4 76,{},1.4", hub, hub, hub - 11, hub + 11), 0);
    s.form("bronze", 4, text("e:76,{},4,4", hub), 3);
    stamp(s, 8, FOOT - 26, land.a.growth, "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    stamp(s, 126, FOOT - 22, land.a.growth, ".ee.e.. deeddde .dcc.dd ..c..c.");
    if (!in_canal) {                                                // in a dry land, a basin catches the water
        Part kerb = s.part("crypt", 4, text("p:6,{} 146,{} 140,{} 12,{}", FOOT, FOOT, H - 2, H - 2), 0);
        courses(s, kerb, "crypt", 4, 6, 13);
        kerb.light(-1, text("r:0,{},152,6", H - 7));
        s.part("teal", 2, text("p:14,{} 138,{} 134,{} 18,{}", FOOT, FOOT, H - 9, H - 9), 0).tone(1, text("r:14,{},124,1.6", H - 11)).tone(3, text("k:20,{} 34,{}|k:112,{} 130,{}", FOOT + 6, FOOT + 6, FOOT + 9, FOOT + 9));
    }
    for (int i = 0; i < 9; i++)                                     // foam where it lands
        s.part("glass", 3 + i % 2, text("e:{},{},{},{}", 40 + i * 9, FOOT + 4 + i * 5 % 4, 6.5 + i % 3, 3.4), 0).tone(5, text("e:{},{},{},1.4", 38 + i * 9, FOOT + 3 + i * 5 % 4, 3 + i % 3));
    Picture p = finished(s);
    if (!in_canal)
        return p;
    for (int y = FOOT - 3; y < H; y++)                              // rings of waves on the canal
        for (int x = 0; x < W; x++) {
            const double away = std::hypot((x - 76) / 62.0, (y - FOOT - 2) / 21.0), wave = std::sin(away * 17 + hills(x / 9.0, y / 4.0, 64, 8) * 4);
            if (p.get(x, y).a) {
                if (std::abs(x - 76) > 37 && y < FOOT + 2 && y > FOOT - 2 + int(hills(x / 4.0, 0, 64, 3) * 3))
                    p.set(x, y, tone("teal", 4).colour());
            } else if (away < 1 && wave > .45 + away * .5)
                p.set(x, y, away < .7 ? tone("glass", 3).colour() : tone("teal", 4).colour());
        }
    return p;
}

PROP(sluice_gate) { return sluice(land, false); }
PROP(sluice_fall) { return sluice(land, true); }

// A stained glass window that shows the king between the moon and his people.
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
            if (px > 106 && py < 66 && pane > 5)                   // missing panes
                return tone("ink", 0);
            const char* ramp = pane < 4 ? "blue" : pane < 6 ? "glass" : pane < 8 ? "gloom" : "teal";
            return tone(ramp, std::clamp(4 - (py - 20) / 34 + (pane % 2), 2, 4));
        });
    }
    s.part("gold", 4, "e:66,42,12,12", 0).tone(5, "e:66,42,10,10|-e:66,42,8,8");
    s.part("violet", 3, "53,96! 54,72 55,60 60,54 72,54 77,60 78,72 79,96!", 1).tone(4, "54,96! 55,70 57,58 62,55 62,96!").tone(1, "k:62,70 60,95|k:70,70 72,95").tone(4, "r:53,92,28,2", "gold").tone(4, "p:64,54 68,54 68,92 64,92", "gold").tone(2, "k:66,56 66,91", "gold");
    // ermine.
    s.part("bone", 4, "p:58,53 74,53 78,59 70,60 66,57 62,60 54,59").tone(1, "d:57,57 61,56 66,55 71,56 75,57");
    s.put(grid(R"(
.m..m..m..m.
.mm.mmmm.mm.
.mnmmnnmmnm.
.lmmmmmmmml.
.bdeeeeeedb.
hdbbbeebbbdh
hde#deed#edh
hdeedeededdh
hhdeecbeddhh
hihhhhhhhhih
ghihhaahhihg
.ghiihhiihg.
..ghiiiihg..
...ghiihg...
....ghhg....
)", {"pale", "grey", "gold"}), 60, 32);
    for (int side : {-1, 1})                                        // both sleeves meet at the sceptre
        s.part("violet", side < 0 ? 4 : 2, text("l:{},62,3 {},71,3.2 {},74,2.4", 66 + side * 10, 66 + side * 9, 66 + side * 4), 1);
    s.part("gold", 3, "l:66,62,1 66,90,1", 1).tone(5, "k:65,63 65,89");
    s.part("gold", 4, "e:66,61,3,3", 1).tone(5, "d:65,60 66,60");
    s.part("pale", 4, "e:63.4,74,2.4,2|e:68.6,76,2.4,2", 1);
    // On one side the moon over his bridge, on the other one the people who look up to him.
    s.part("glass", 5, "e:28,53,7,7", 1).tone(3, "e:30,55,2,1.6|e:25,51,1.4,1.2");
    s.part("lime", 4, "p:14,74 28,70 42,74 42,88 14,88").tone(5, "k:14,74 28,70 42,74").tone(2, "k:14,77 28,73 42,77").tone(0, "e:21,88,4.4,7|e:35,88,4.4,7", "ink");
    s.part("teal", 3, "r:14,88,28,8", 0).tone(4, "k:16,90 23,90|k:30,91 38,91|k:20,94 32,94");
    for (auto [x, y, robe] : {std::tuple(104, 74, "teal"), std::tuple(97, 81, "red"), std::tuple(111, 81, "green")}) {
        s.part(robe, 3, text("{},97! {},{} {},{} {},{} {},97!", x - 6, x - 5, y + 6, x, y + 2, x + 5, y + 6, x + 6), 1).tone(4, text("r:{},{},4,20", x - 6, y));
        s.part("pale", 4, text("e:{},{},3,3.4", x, y), 1).tone(1, text("e:{},{},3.4,2", x + 1, y - 2.6), "hair").tone(1, text("d:{},{}", x - 2, y));
    }
    s.part("lime", 4, "r:4,98,124,8").tone(5, "r:4,98,90,1.6").tone(2, "r:4,104,124,2");
    for (auto [x, high] : {std::pair(14, 7), std::pair(20, 5), std::pair(108, 6), std::pair(115, 8)})
        candle(s, x, 98 - high, high);
    return finished(s);
}

// Blocks of clear river ice, with a fish inside.
PROP(ice_wall) {
    constexpr int W = 146;
    Sprite s(W, 112);
    // Smaller blocks beside it.
    for (auto [x, y, wide, high] : {std::tuple(4, 74, 30, 28), std::tuple(112, 66, 30, 36), std::tuple(118, 46, 20, 22)}) {
        s.form("ice", 3, text("r:{},{},{},{}", x, y, wide, high), 2);
        s.part("ice", 5, text("p:{},{} {},{} {},{} {},{}", x, y, x + 5, y - 6, x + wide - 3, y - 6, x + wide, y), 0).tone(4, text("p:{},{} {},{} {},{} {},{}", x + wide * .6, y, x + wide * .7, y - 6, x + wide - 3, y - 6, x + wide, y));
        s.part("ice", 4, text("p:{},{} {},{} {},{}", x + 2, y + 2, x + wide * .6, y + 2, x + 2, y + high * .7), 0);
    }
    // A block as clear as glass.
    Part block = s.part("ice", 2, "13,26! 60,24 122,27! 124,60 121,101! 70,103 15,101! 12,62");
    s.part("ice", 5, "13,27! 24,12 70,9 114,12 123,28! 90,26 50,28", 0).tone(4, "p:60,28 72,8 116,10 124,28").tone(3, "k:30,22 52,16|k:84,14 104,20|k:60,24 70,20");
    block.tone(1, "22,40 60,32 112,38 116,88 70,97 22,92").tone(0, "34,50 70,42 106,50 108,80 70,88 32,80");
    // A very large pike with an open mouth.
    s.form("glass", 2, "p:98,58 120,40 114,62 121,86 98,70", 4, 0).tone(3, "k:100,60 117,45|k:100,64 113,62|k:100,68 118,82");
    s.form("glass", 2, "p:70,48 84,36 92,52|p:72,78 84,90 90,74", 3, 0).tone(3, "k:75,48 84,39|k:81,48 86,42");
    Part fish = s.form("glass", 3, "17,52! 34,48 50,44 74,46 102,58! 104,69! 78,80 52,84 36,80 20,84! 25,76 40,68! 30,62", 12, 0);
    fish.tone(4, "p:40,72 52,74 78,72 102,67 80,79 52,83 38,79").tone(2, "e:62,53,4,2.4|e:74,56,4,2.6|e:86,60,3.4,2|e:68,63,3,2|e:80,67,3,1.8|e:58,66,2.6,1.6");
    s.part("ink", 0, "p:17,53 32,60 42,68 26,76 21,82 18,70", 0).tone(1, "p:26,64 40,68 28,73", "red");
    for (int i = 0; i < 5; i++)
        s.part("white", 5, text("p:{},{} {},{} {},{}|p:{},{} {},{} {},{}", 18 + i * 4.4, 53 + i * 2.3, 21 + i * 4.4, 54 + i * 2.3, 19.6 + i * 4.4, 60 + i * 1.8, 20 + i * 4, 82 - i * 2.6, 23 + i * 4, 80 - i * 2.6, 21 + i * 4, 75 - i * 1.4), 0);
    s.part("glass", 2, "l:52,47,.9 56,60,1 53,74,1 50,80,.6", 0);
    s.form("gold", 4, "e:43,54,4.4,4", 2, 0).tone(0, "e:42,54,1.6,2.6", "ink");
    s.part("white", 5, "d:44,52", 0);
    // the surface of the ice in front of it
    s.part("ice", 4, "k:14,28 14,100|k:15,29 121,29", 0);
    s.part("ice", 3, "l:46,99,1 58,78,.6|l:96,30,1 90,44,.7 97,52,.5|l:90,44,.6 82,48,.4", 0);
    s.part("ice", 5, "k:97,31 91,44|k:47,98 58,79|k:28,40 40,31|k:31,43 47,31|k:104,96 117,84|k:109,97 118,88", 0);
    // frost.
    s.part("ice", 5, "15,101! 20,92 30,97 42,90 56,98 70,93 86,98 98,91 110,97 121,92 122,102!", 0).tone(4, "p:15,102 15,98 122,98 122,102");
    for (auto [x, high] : {std::pair(20, 9), std::pair(27, 5), std::pair(66, 6), std::pair(104, 8), std::pair(112, 12), std::pair(118, 6)})
        s.part("ice", 5, text("p:{},27 {},27 {},{}", x - 2, x + 2, x, 28 + high), 0).tone(4, text("k:{},28 {},{}", x + 1, x + 1, 27 + high / 2));
    s.form("iron", 3, "l:70,18,1.3 60,4,1.3 64,1,1 70,3,1|l:70,18,1.3 80,5,1.3 76,1,1 70,3,1", 1);  // frozen tongs
    s.form("steel", 4, "p:126,103 137,60 141,62 134,105", 1);
    for (int y = 66; y < 102; y += 4)
        s.dots("steel", 2, text("{},{}", 126 + (102 - y) / 4, y));
    s.form("wood", 4, "l:137,63,2 141,54,1.8", 2);
    for (int i = 0; i < 46; i++)
        s.part("sand", i % 3 + 3, text("k:{},{} {},{}", i * 3.1, 104 + i % 5, 6 + i * 3.1, 101 + (i * 7) % 8), 0);
    return on_ground(finished(s), 72, 106, 70, 5);
}

static Sprite world_in_its_ring() {
    Sprite s(124, 100);
    // A ring around the globe; half of it is behind the globe.
    const std::string ring = "e:62,50,56,15,-16|-e:62,50,51,11,-16";
    s.form("bronze", 2, ring, 2);
    s.form("bronze", 3, "e:62,50,46,46|-e:62,50,41,41", 3);
    Part sea = s.form("teal", 4, "e:62,50,39,39", 30);
    for (double half : {13.0, 27.0})
        sea.light(-1, text("e:62,50,{},39|-e:62,50,{},38.6", half, half - .8));
    for (double up : {-20.0, 0.0, 20.0})
        sea.light(-1, text("e:62,{},{},{}|-e:62,{},{},{}|-r:0,0,124,{}", 46 + up, std::sqrt(39 * 39 - up * up), 8, 46 + up, std::sqrt(39 * 39 - up * up), 7.2, 46 + up));
    for (auto coast : {"29,42 33,31 42,22 52,17 60,19 58,25 64,28 60,34 53,35 55,41 49,44 51,50 45,55 40,50 36,51 33,46", "71,16 80,20 89,28 95,38 92,44 86,41 83,46 77,42 78,35 71,32 73,25", "57,56 66,51 75,53 79,58 76,66 70,70 69,79 63,83 60,76 62,68 56,64", "34,64 40,62 44,67 42,73 37,71", "86,58 93,55 94,62 89,67 85,64"}) {
        Part land_there = s.part("sand", 4, coast, 0);
        land_there.rim(5, "ul").rim(2, "dr");
    }
    s.part("sand", 3, "k:38,34 42,30 46,34 50,29|k:64,60 68,57 71,61|k:82,30 86,34", 0);
    s.part("mint", 4, "e:45,29,8,4.6,-42", 0, .98).tone(5, "e:43,28,4,2,-42");
    s.form("bronze", 4, ring + "|-p:-10,71 134,29.8 134,-40 -10,-40", 2);
    s.part("bronze", 4, "k:62,2 62,10|k:62,89 62,97|k:14,50 22,50|k:102,50 110,50", 0);
    return s;
}

// A large globe.
PROP(great_globe) {
    Sprite s(124, 116);
    s.form("wood", 3, "l:34,114,3 46,92,2.6 62,96,2.4|l:90,114,3 78,92,2.6 62,96,2.4|l:62,115,3.4 62,94,2.8", 2);
    s.form("wood", 3, "e:62,94,30,5", 3);
    s.put_over(world_in_its_ring(), 0, 7);                  // low enough to be visible as a whole
    for (auto [x, y, cloth] : {std::tuple(4, 108, "red"), std::tuple(6, 102, "blue"), std::tuple(3, 96, "green"), std::tuple(98, 108, "violet"), std::tuple(101, 102, "leath")})
        s.form(cloth, 3, text("r:{},{},22,6", x, y), 2);
    s.part("canvas", 4, "r:23,97,2,4|r:26,103,2,4|r:24,109,2,4|r:118,109,2,4|r:121,103,2,4", 0);
    candle(s, 108, 92, 10);
    candle(s, 13, 86, 10);
    return finished(s);
}

// A steam hammer, raised.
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

// The heating plant of the town, shaped like a heart.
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

}
