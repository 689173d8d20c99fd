// Large props for the rooms of the monastery and the sunken chapel.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// The desk on which the roll of names is written.
PROP(roll_desk) {
    Sprite s(116, 92);
    s.form("wood", 2, "r:20,44,8,42|r:88,44,8,42|r:20,68,76,5", 2);
    s.form("wood", 3, "p:18,22 98,22 106,48 10,48", 3);
    s.part("wood", 1, "p:10,48 106,48 106,54 10,54").tone(2, "p:10,48 106,48 106,50 10,50");
    Part page = s.form("canvas", 4, "p:42,20 74,20 80,48 80,93 36,93 36,48", 1);  // the page continues on the floor
    page.tone(5, "p:42,20 60,20 58,48 36,48").tone(3, "p:36,49 80,49 80,53 36,53|r:77,54,3,38");
    for (int line = 0; line < 6; line++)  // some names are crossed out in red
        s.part(line % 3 == 1 ? "red" : "leath", 2, text("k:{},{} {},{}", 44 - line * .7, 24 + line * 4, 66 + line * 5 % 9, 24 + line * 4), 0);
    for (int line = 0; line < 8; line++)
        s.part(line % 4 == 2 ? "red" : "leath", 2, text("k:41,{} {},{}", 58 + line * 4, 62 + line * 7 % 12, 58 + line * 4), 0);
    s.form("ink", 3, "p:86,26 94,26 96,34 84,34", 2);
    s.part("white", 4, "l:90,27,.7 98,10,1.8 102,3,.6", 1).tone(5, "k:93,21 99,8");
    s.form("red", 3, "e:30,40,3.6,2.6|e:25,44,2.6,1.8", 1);
    for (auto [x, top, high] : {std::tuple(22, 12, 14), std::tuple(28, 17, 11), std::tuple(34, 9, 15)})
        candle(s, x, top, high);
    return on_ground(finished(s), 58, 86, 54, 7);
}

// The roll of names, which lies on the floor.
PROP(long_roll) {
    constexpr int W = 60, H = 208, DESK = 68, LEFT = 8, WIDE = 44, END = H - 16;  // its upper end is under the desk
    Sprite s(W, H);
    auto sway = [](int y) { return int(std::lround(3 * std::sin((y - DESK) * .045) * std::clamp((y - DESK) / 30.0, 0.0, 1.0))); };
    for (int y = DESK; y < END; y++)
        for (int x = 0; x < WIDE; x++) {
            const int line = y / 5, left = x < 22, at = x - (left ? 4 : 24);  // two columns of names
            const bool struck = (line * 5 + left * 3) % 7 == 1, name = at >= 0 && at < 11 + (line * 7 + left * 5) % 6 && (struck || at != 4 + line % 4);
            const int fold = std::sin(y * .11 + 1) < -.8;
            s.set(LEFT + x + sway(y), y, y % 5 == 2 && name ? tone(struck ? "red" : "leath", struck ? 3 : 2) : tone("canvas", (x ? x > WIDE - 3 ? 3 : 4 : 5) - fold));
        }
    const int x = LEFT + sway(END);
    s.form("canvas", 4, text("r:{},{},{},11", x - 2, END - 3, WIDE + 4), 5);  // the part that is still rolled up
    s.part("leath", 2, text("e:{},{},2.4,5|-e:{},{},1.2,3", x + WIDE + 1, END + 2, x + WIDE + 1, END + 2), 0);
    s.form("wood", 3, text("r:{},{},5,4|r:{},{},5,4", x - 6, END, x + WIDE + 2, END), 2);
    return on_ground(finished(s), x + WIDE / 2.0, END + 8, 30, 6);
}

// A stack of rolls.
static void rolls(Sprite& s, double x, double y, int row, bool sealed) {
    s.form("canvas", 4, text("e:{},{},6.4,6.2", x, y), 3);
    s.part("leath", 3, text("e:{},{},4.4,4.2|-e:{},{},3.2,3|e:{},{},1.6,1.5", x, y, x, y, x, y), 0);
    if (sealed)
        s.form("red", 4, text("l:{},{},1 {},{},1|e:{},{},2.4,2.4", x + 3, y + 4, x + 4, y + 8, x + 4, y + 9 + row % 2), 1);
}

PROP(written_rolls) {
    Sprite s(74, 72);
    s.form("wood", 2, "r:6,24,62,46", 2);
    s.part("ink", 1, "r:10,27,54,40", 0);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 4; i++)
            rolls(s, 17 + i * 13.4, 60 - row * 13.4, row, (row * 5 + i * 3) % 4 == 1);
    for (double x : {5.0, 65.0})
        s.form("wood", 4, text("r:{},20,5,51", x), 2);
    s.form("wood", 4, "r:3,19,69,5", 2);
    for (int i = 0; i < 3; i++)
        rolls(s, 14 + i * 12.4, 13, i, i == 1);
    rolls(s, 20, 3 + 1, 0, false);
    for (auto [x, high] : {std::pair(52, 9), std::pair(58, 13), std::pair(64, 7)})
        candle(s, x, 19 - high, high);
    return on_ground(finished(s), 37, 69, 35, 4);
}

// A basket of rolls.
PROP(written_rolls_b) {
    Sprite s(60, 72);
    for (auto [x, top, lean, sealed] : {std::tuple(14, 14, -7, 0), std::tuple(24, 5, -2, 1), std::tuple(36, 10, 3, 0), std::tuple(46, 17, 8, 1), std::tuple(30, 18, 0, 0)}) {
        s.form("canvas", 4, text("l:{},{},4.6 {},50,4.6", x + lean, top + 5, x), 4);
        s.part("canvas", 5, text("e:{},{},4.4,2.6", x + lean, top + 3), 0).tone(2, text("e:{},{},2,1", x + lean, top + 3), "leath");
        if (sealed)
            s.form("red", 4, text("l:{},{},1.4 {},{},1.4|e:{},{},2.6,2.6", x + lean * .6 - 4, top + 15, x + lean * .6 + 4, top + 15, x + lean * .6, top + 16), 1);
    }
    Part basket = s.form("leath", 3, "6,38! 54,38! 51,54 47,69! 13,69! 9,54", 9, 2);
    texture(s, basket, [&](int x, int y) { return s.get(x, y).darker((x / 4 + y / 4) % 2); });
    s.form("leath", 4, "l:5,39,2.4 30,41,2.6 55,39,2.4", 2);
    return on_ground(finished(s), 30, 68, 27, 4);
}

// A low gate with the queen's emblem.
PROP(queens_gate) {
    constexpr int W = 188, H = 132, MIDDLE = W / 2, SPRING = 82, HALF = 46;
    Sprite s(W, H);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    auto arch = [&](double wider) {                             // a pointed arch
        std::string shape = text("p:{},{}", MIDDLE - HALF - wider, H);
        const double r = (HALF + wider) * 1.25, centre = MIDDLE - HALF - wider + r, top = std::acos((r - HALF - wider) / r);
        for (int i = 0; i <= 12; i++)
            shape += text(" {},{}", centre - r * std::cos(top * i / 12), SPRING - r * std::sin(top * i / 12));
        for (int i = 12; i >= 0; i--)
            shape += text(" {},{}", 2 * MIDDLE - centre + r * std::cos(top * i / 12), SPRING - r * std::sin(top * i / 12));
        return shape + text(" {},{}", MIDDLE + HALF + wider, H);
    };
    Part wall = s.part("lime", 3, text("p:13,{} 13,52 30,44 {},1 158,44 175,52 175,{}", H, MIDDLE, H));
    courses(s, wall, "lime", 3, 8, 15);
    wall.light(1, text("p:30,44 {},1 {},7 32,50", MIDDLE, MIDDLE)).light(-1, text("p:158,44 {},1 {},7 156,50", MIDDLE, MIDDLE));
    s.form("lime", 4, arch(9), 4);
    s.part("lime", 2, arch(5), 0);
    s.form("gold", 3, arch(3), 2);
    s.erase(arch(0));
    constexpr int LINTEL = 72;
    // Her cup, carved in the stone above the door.
    Part relief = s.part("lime", 2, arch(0) + text("|-r:0,{},{},{}", LINTEL, W, H), 0);
    relief.tone(1, text("l:{},46,22 {},64,22", MIDDLE, MIDDLE));
    for (int i = -4; i <= 4; i++)
        relief.tone(3, text("l:{},58,1 {},{},1.4", MIDDLE + i * 5, MIDDLE + i * 11, 34 + i * i * 1.5));
    s.form("gold", 3, text("{},36! {},36! {},46 {},52 {},52 {},46", MIDDLE - 12, MIDDLE + 12, MIDDLE + 10, MIDDLE + 3, MIDDLE - 3, MIDDLE - 10), 4);
    s.form("gold", 3, text("r:{},51,4,9|e:{},61,8,2.6|e:{},55,3.6,1.6", MIDDLE - 2, MIDDLE, MIDDLE), 2);
    s.part("red", 2, text("e:{},37,10,2.4|l:{},37,1.4 {},49,1", MIDDLE, MIDDLE + 8, MIDDLE + 8), 0).tone(4, text("e:{},36.6,5,1", MIDDLE - 2));
    s.form("lime", 4, text("r:{},{},{},7", MIDDLE - HALF, LINTEL - 6, 2 * HALF), 3);
    s.form("red", 3, both("48,76! 70,76! 67,90 60,100 56,106! 59,116 60,131! 48,131!"), 6);      // curtains, tied back
    s.part("red", 1, both("k:54,78 53,104|k:60,78 58,95 55,104|k:52,110 52,130|k:56,110 57,130"), 0);
    s.part("red", 4, both("k:51,78 50,103|k:57,78 56,98|k:64,78 62,92"), 0);
    s.part("gold", 4, both("l:48,106,1.6 57,105,1.6"), 1);
    for (int x = MIDDLE - HALF + 6; x < MIDDLE + HALF; x += 10)
        s.form("red", 3, text("{},74! {},74! {},80 {},83 {},80", x - 6, x + 6, x + 5, x, x - 5), 3);
    s.form("gold", 4, text("l:{},74,1.6 {},74,1.6", MIDDLE - HALF + 1, MIDDLE + HALF - 1), 2);
    for (int side : {-1, 1}) {                                  // bowing figures
        const double x = MIDDLE + side * 68;
        s.form("lime", 4, text("r:{},40,30,{}", x - 15, H - 40), 8);
        s.form("lime", 4, text("p:{},40 {},12 {},40", x - 13, x, x + 13), 6);
        s.part("ink", 0, text("{},110! {},66 {},54 {},66 {},110!", x - 10, x - 10, x, x + 10, x + 10), 0).tone(1, text("e:{},106,10,22", x), "red");
        s.form("lime", 4, text("{},110! {},84 {},74 {},64 {},74 {},84 {},110!", x - 8, x - 7, x - 5, x, x + 5, x + 7, x + 8), 5);
        s.part("ink", 0, text("e:{},73,2.6,3.6", x), 0);
        s.part("glowr", 3, text("e:{},88,3,3.4", x), 1).tone(5, text("e:{},87,1.4,1.4", x - .6));
        s.form("lime", 4, text("r:{},110,34,6|r:{},124,38,8", x - 17, x - 19), 2);
        for (int i : {-12, -5, 3, 9})
            candle(s, int(x) + i, 103 - i % 3, 7 + i % 3);
    }
    // A round window.
    s.part("ink", 0, text("e:{},22,11,11", MIDDLE), 1).tone(3, text("e:{},22,9,9", MIDDLE), "glowr").tone(4, text("e:{},20,5,5", MIDDLE - 1.5), "glowr");
    for (int i = 0; i < 6; i++)
        s.part("ink", 0, text("k:{},22 {},{}", MIDDLE, MIDDLE + 9 * std::cos(i * M_PI / 3), 22 + 9 * std::sin(i * M_PI / 3)), 0);
    Picture p = finished(s);
    for (int y = LINTEL; y < LINTEL + 44; y++)                 // darkness under the arch
        for (int x = MIDDLE - HALF; x < MIDDLE + HALF; x++)
            if (!p.get(x, y).a)
                p.set(x, y, {8, 5, 14, uint8_t(190 * std::min(1.0, (LINTEL + 44 - y) / 30.0))});
    return p;
}

// A pyre of burning books.
PROP(book_pyre) {
    constexpr int W = 122, MIDDLE = W / 2, FOOT = 104;
    Sprite s(W, 112);
    Dice dice(17);
    for (auto [x, y, size] : {std::tuple(-20, 62, 2.3), std::tuple(19, 60, 2.5), std::tuple(-2, 54, 3.3)})
        flame(s, MIDDLE + x, y, size, x < 0);
    for (int row = 6; row >= 0; row--) {                        // a heap of books, the hottest on top
        const double y = FOOT - 5 - row * 8, half = 45 - row * 6;
        s.part("ember", row > 3 ? 2 : 1, text("e:{},{},{},6", MIDDLE, y, half), 0);
        for (double x = -half; x <= half; x += 15) {
            const char* cloth = dice.pick(std::vector<const char*>{"red", "blue", "green", "leath", "violet", "rust"});
            const int burnt = row > 4 ? 1 : 0;
            s.turn(dice.real(-24, 24), 0, 0, MIDDLE + x + dice.real(-3, 3), y + dice.real(-2, 2));
            if (dice.chance(.22)) {                             // an open book
                s.part("canvas", 4 - burnt, "p:-11,-3 0,-1 11,-3 11,4 0,6 -11,4").tone(5 - burnt, "p:-11,-3 0,-1 0,5 -11,4").tone(2, "k:0,-1 0,5|k:-9,0 -3,1|k:-9,2 -3,3|k:3,1 9,0|k:3,3 9,2");
            } else {
                s.part(cloth, 3 - burnt, "p:-10,-5 10,-5 10,5 -10,5").tone(4 - burnt, "p:-10,-5 10,-5 10,-4 -10,-4");
                s.part("canvas", 4 - burnt, "p:-9,1 10,1 10,4 -9,4", 0).tone(3 - burnt, "k:-9,2 10,2");
                s.part("gold", 3, "p:-6,-5 -4,-5 -4,0 -6,0", 0);
            }
        }
    }
    s.straight();
    for (auto [x, y, size] : {std::tuple(-30, 84, 1.2), std::tuple(10, 72, 1.5), std::tuple(36, 90, 1.0), std::tuple(-10, 92, .9)})
        flame(s, MIDDLE + x, y, size, y % 3);
    s.dots("fire", 4, "34,20 48,6 78,12 88,34 28,44 70,2");
    return on_ground(finished(s), MIDDLE, FOOT, 58, 7);
}

// A font filled with blood.
PROP(blood_font) {
    Sprite s(92, 84);
    s.form("lime", 3, "r:22,70,48,10|r:14,76,64,7", 3);
    s.form("lime", 3, "36,72! 39,60 38,50 54,50 53,60 56,72!", 7);
    s.form("lime", 4, "4,30! 8,44 22,54 46,57 70,54 84,44 88,30!", 12);
    s.part("lime", 2, "k:10,42 24,50 46,53 68,50 82,42", 0);
    s.form("lime", 4, "e:46,29,43,12", 3);
    s.part("ink", 0, "e:46,29,38,9", 0).tone(2, "e:46,31,37,8", "red").tone(3, "e:44,31,30,6", "red").tone(4, "e:40,30,16,2.6", "red").tone(5, "k:32,29 44,29", "red");
    s.part("red", 3, "l:70,38,1.6 71,50,1.4 71,58,1|l:26,39,1.3 26,48,1", 0);
    for (auto [x, y] : {std::pair(6, 18), std::pair(15, 14), std::pair(74, 14), std::pair(83, 18), std::pair(45, 10)})
        candle(s, x, y, 10);
    return on_ground(finished(s), 46, 79, 42, 6);
}

// The altar of the sunken chapel, with lit candles and stains of water.
PROP(drowned_altar) {
    Sprite s(144, 112);
    const char* stone = "lime";
    // Three golden windows, each with a figure.
    for (auto [x, half, top] : {std::tuple(30.0, 20.0, 30.0), std::tuple(114.0, 20.0, 30.0), std::tuple(72.0, 25.0, 12.0)}) {
        s.form(stone, 3, text("{},96! {},{} {},{} {},{} {},96!", x - half, x - half, top + 22, x, top - 8, x + half, top + 22, x + half), 4);
        s.part("bronze", 1, text("{},92! {},{} {},{} {},{} {},92!", x - half + 5, x - half + 5, top + 24, x, top + 1, x + half - 5, top + 24, x + half - 5), 1).tone(2, text("{},92! {},{} {},{} {},{} {},92!", x - half + 7, x - half + 7, top + 26, x, top + 5, x + half - 9, top + 26, x + half - 9)).tone(3, text("e:{},{},{},{}", x - 1, top + 27, half * .6, 12));
        s.form("gold", 4, text("p:{},{} {},{} {},{}", x - 3, top - 5, x, top - 13, x + 3, top - 5), 1);
        const double head = top + 24, size = x == 72 ? 1.25 : 1;
        const char* cloak = x == 72 ? "blue" : x < 72 ? "red" : "teal";
        auto at = [&](double dx, double dy) { return text("{},{}", x + dx * size, head + dy * size); };
        s.part("gold", 4, text("e:{},{},{},{}", x, head - 1, 8.4 * size, 8.4 * size), 0).tone(5, text("e:{},{},{},{}", x - 1, head - 2, 6 * size, 6 * size));
        s.form(cloak, 3, text("{},92! ", x - 12 * size) + at(-10, 18) + " " + at(-8, 10) + " " + at(-5.4, 4) + " " + at(-5.6, -3) + " " + at(0, -7) + " " + at(5.6, -3) + " " + at(5.4, 4) + " " + at(8, 10) + " " + at(10, 18) + text(" {},92!", x + 12 * size), 5);
        // Her dress.
        s.part("white", 3, at(-4, 5) + "! " + at(0, 8) + " " + at(4, 5) + "! " + at(3, 26) + " " + at(-3, 26), 0).tone(4, "l:" + at(-2, 8) + ",1 " + at(-2, 24) + ",1");
        s.form("pale", 4, "e:" + at(0, 0) + text(",{},{}", 3.7 * size, 4.9 * size), 3);
        const int eye = int(head), left = int(x) - 2, right = int(x) + 1;
        s.part("hair", 1, text("r:{},{},2,1|r:{},{},2,1", left - 1, eye, right, eye), 0);  // her eyes look down
        s.part("pale", 2, text("r:{},{},1,2", int(x) - 1, eye + 1), 0);
        s.part("red", 3, text("r:{},{},2,1", int(x) - 1, eye + 4), 0);
        for (int side : {-1, 1}) {
            s.form(cloak, 4, "l:" + at(side * 8, 10) + ",2.6 " + at(side * 7, 17) + ",2.8 " + at(side * 2.4, 15) + ",2.2", 2);
            s.part(cloak, 1, "k:" + at(side * 5, 20) + " " + at(side * 6, 30) + "|k:" + at(side * 8, 21) + " " + at(side * 9.4, 30), 0);
        }
        s.form("pale", 4, "p:" + at(-2, 16) + " " + at(0, 9) + " " + at(2, 16), 1);
    }
    s.form(stone, 3, "r:2,92,140,16|r:8,85,128,9", 3);
    // The altar cloth with the mark of the flood.
    s.form("red", 3, "p:48,84 96,84 96,102 84,105 72,101 60,105 48,102", 3);
    s.part("gold", 4, "l:72,88,1 72,99,1|l:68,92,1 76,92,1|k:48,101 60,104 72,100 84,104 96,101", 0);
    s.form(stone, 5, "r:18,80,108,6", 2);
    for (int x : {24, 31, 38, 45, 96, 103, 110, 117})
        candle(s, x, 73 + x % 3, 7 - x % 3);
    s.form("gold", 4, "p:66,80 78,80 74,76 74,72 78,64 66,64 70,72 70,76", 2);
    for (int x : {6, 13, 126, 133})
        candle(s, x, 82 - x % 3, 7 + x % 3);
    Picture p = finished(s);
    for (int x = 0; x < p.width(); x++) {  // the surface of the water; the part below it is darker
        const int line = 102 + int(hills(x / 9.0, 0, 64, 4) * 3.4);
        for (int y = 0; line + y < p.height(); y++) {
            const Colour above = p.get(x + int(1.5 * std::sin(y * 1.7)), line - 1 - y * 2), water = tone("sea", 2).colour();
            p.set(x, line + y, !above.a ? Colour{} : y == 0 ? tone("sea", 5).colour() : y % 3 == 2 ? Colour{} : mix(above, water, .62));
        }
    }
    return p;
}
