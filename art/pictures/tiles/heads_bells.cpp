// The main landmarks of the tower without a bell.

#include "art/pictures/tiles/props.h"

using namespace land;

// The bell high up in the tower, with ropes above it.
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
    for (int i = 0; i < 9; i++)                                    // names of the donors
        s.part("bronze", 1, text("r:{},{},4,1|r:{},{},1,5|r:{},{},5,1", 38 + i * 6.4, 80, 39 + i * 6.4, 79, 38 + i * 6.4, 83 + i % 2), 0);
    s.part("ink", 0, "e:66,131,44,5", 0).tone(1, "e:60,130,32,3", "bronze");
    s.form("iron", 3, "l:66,130,2 66,139,2.4|e:66,141,6,5", 3);
    s.part("teal", 3, "l:96,66,1.4 101,92,1.6 104,112,1|l:28,108,1.2 26,122,1.4", 0).tone(4, "k:96,68 101,92");
    return hung(finished(s), 34);
}

static void wheel(Sprite& s, double x, double y, double r, int teeth, const char* ramp) {
    std::string shape = text("e:{},{},{},{}", x, y, r, r);
    for (int i = 0; i < teeth; i++) {
        double a = 2 * M_PI * i / teeth, b = M_PI / teeth * .55, far = r * 1.19;
        shape += text("|p:{},{} {},{} {},{} {},{}", x + r * .9 * std::cos(a - b), y + r * .9 * std::sin(a - b), x + far * std::cos(a - b * .7), y + far * std::sin(a - b * .7),
                      x + far * std::cos(a + b * .7), y + far * std::sin(a + b * .7), x + r * .9 * std::cos(a + b), y + r * .9 * std::sin(a + b));
    }
    for (int i = 0; i < 4; i++)                                     // the gaps between the spokes
        shape += text("|-e:{},{},{},{}", x + r * .5 * std::cos(i * M_PI / 2 + .8), y + r * .5 * std::sin(i * M_PI / 2 + .8), r * .23, r * .23);
    s.form(ramp, 3, shape, 3);
    s.part(ramp, 4, text("e:{},{},{},{}", x, y, r * .2, r * .2)).tone(1, text("e:{},{},{},{}", x, y, r * .08, r * .08));
}

// The tower clock, seen from behind. It stopped at ten to four.
PROP(tower_clock) {
    Sprite s(138, 112);
    s.form("wood", 2, "l:12,110,3.4 24,4,3|l:126,110,3.4 114,4,3|r:4,98,130,9", 3);
    s.form("iron", 2, "e:69,52,50,50", 4);
    s.part("ice", 2, "e:69,52,43,43").tone(3, "e:65,48,37,37").tone(4, "e:60,43,27,27").tone(5, "e:55,38,14,13");
    for (int i = 0; i < 12; i++) {
        double a = i * M_PI / 6, c = std::cos(a), n = std::sin(a);
        s.part("ink", 1, text("l:{},{},{} {},{},{}", 69 + c * 33, 52 + n * 33, i % 3 ? 1.1 : 2, 69 + c * 40, 52 + n * 40, i % 3 ? 1.1 : 2), 0);
        s.part("iron", 1, text("k:{},{} {},{}", 69 + c * 9, 52 + n * 9, 69 + c * 29, 52 + n * 29), 0);
    }
    s.part("ink", 0, "l:69,52,2.2 41,43,1.2|p:34,41 43,39 41,47|l:69,52,2.8 87,66,1.8|p:92,70 83,67 88,61", 0);
    s.part("bronze", 3, "e:69,52,5,5").tone(4, "e:68,51,3,3");
    wheel(s, 104, 84, 19, 14, "bronze");
    wheel(s, 76, 95, 11, 10, "iron");
    wheel(s, 31, 87, 17, 13, "rust");
    return finished(s);
}

// A carillon.
PROP(carillon) {
    Sprite s(138, 112);
    auto bell = [&](double x, double top, double half, double high) {
        s.part("leath", 2, text("l:{},{},1 {},{},1", x, top - 6, x, top), 0);
        s.form("bronze", 3, text("{},{}! {},{} {},{} {},{} {},{} {},{}!", x - half, top + high, x - half * .62, top + high * .66, x - half * .5, top + high * .2, x, top, x + half * .5, top + high * .2, x + half * .62, top + high * .66) + text(" {},{}!", x + half, top + high), half * .8);
        s.part("ink", 0, text("e:{},{},{},{}", x, top + high, half * .82, half * .2), 0);
        s.part("iron", 3, text("e:{},{},{},{}", x, top + high + half * .16, half * .2, half * .22), 0);
        s.part("bronze", 5, text("k:{},{} {},{}", x - half * .34, top + high * .3, x - half * .46, top + high * .7), 0);
    };
    s.form("wood", 3, "l:9,110,3.6 14,4,3.2|l:129,110,3.6 124,4,3.2", 3);
    s.form("wood", 3, "r:4,4,130,8|r:10,48,118,6", 3);
    for (int i = 0; i < 7; i++) {                                   // pins on the drum that play the bells
        double x = 24 + i * 15;
        s.part("iron", 2, text("k:{},54 {},88", x, x + (i % 3 - 1) * 2), 0);
    }
    for (auto [x, half, high] : {std::tuple(34.0, 15.0, 27.0), std::tuple(70.0, 13.0, 24.0), std::tuple(102.0, 11.0, 21.0)})
        bell(x, 16, half, high);
    for (auto [x, half, high] : {std::tuple(26.0, 8.6, 16.0), std::tuple(49.0, 7.8, 14.6), std::tuple(71.0, 7.0, 13.0), std::tuple(91.0, 6.2, 12.0), std::tuple(110.0, 5.4, 11.0)})
        bell(x, 59, half, high);
    s.form("wood", 3, "r:18,84,102,20", 9);
    s.part("iron", 3, "r:18,83,4,22|r:66,83,4,22|r:116,83,4,22").tone(4, "r:18,83,4,6|r:66,83,4,6|r:116,83,4,6");
    Dice dice(5);
    for (int i = 0; i < 40; i++) {
        int x = 25 + dice.below(88), y = 86 + dice.below(15);
        s.dots("gold", y < 94 ? 5 : 3, text("{},{}", x, y));
    }
    s.part("iron", 3, "l:120,94,1.6 130,94,1.6 130,104,1.6", 1);
    return finished(s);
}
