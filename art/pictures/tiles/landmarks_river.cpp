// Landmarks of the mud flats and the drowned city.

#include <array>

#include "art/pictures/tiles/props.h"

using namespace land;

// Returns a thing that has sunk into the mud up to this row. The mud around it has an irregular edge.
static Picture in_mud(Sprite& s, double row) {
    Picture p = finished(s);
    double middle = p.width() / 2.0, under = p.height() - row;
    for (int y = int(row) - 9; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++) {
            double lip = row + hills(x / 9.0, 0, 64, 5) * 5 - std::pow((x - middle) / (middle * .55), 4) * .8;
            double out = std::hypot((x - middle) / middle, (y - row) / under) + (hills(x / 5.0, y / 3.0, 64, 6) - .5) * .3;
            if (y > lip && out < (p.get(x, y).a ? .88 : .72 + ordered(x, y) * .28))
                p.set(x, y, tone("mud", y < lip + 1.4 ? 4 : y < lip + 3 ? 3 : 2).colour());
        }
    return p;
}

// A barge that ran aground, with a lit lamp.
PROP(barge) {
    constexpr int LINE = 106;                                       // the height of the water
    Sprite s(172, 124);
    s.turn(-4, 86, 104, 86, 104);
    s.form("wood", 2, "l:82,78,2.6 82,14,1.8", 2);
    s.form("wood", 3, "l:48,22,1.6 118,15,1.4", 2);
    s.form("brick", 4, "51,23 82,20 115,17! 113,38 105,34 100,47 92,41 86,55 78,43 68,50 62,38 54,42", 6).tone(2, "k:66,23 68,44|k:82,21 83,44|k:98,19 98,40").tone(5, "k:54,25 76,22").tone(1, "p:88,27 94,26 92,34 89,33");
    s.part("leath", 4, "k:82,15 22,68|k:82,15 150,60", 0);
    s.part("tree", 1, "12,66! 50,70 100,68 162,56! 150,78 24,82", 0);  // inside of the far side
    Part deck = s.part("wood", 3, "14,70! 50,73 100,71 160,62! 148,80 24,84", 0);
    planks(s, deck, "wood", 3, 4, false);
    deck.tone(1, "k:15,70 50,73 100,71");
    s.part("canvas", 3, "l:11,65,1.3 50,70,1.3 100,67,1.3", 1);
    Part cabin = s.part("wood", 3, "p:102,46 140,43 142,70 102,73");
    planks(s, cabin, "wood", 3, 5, true);
    s.form("slate", 3, "p:97,48 116,35 145,40 147,45 101,51", 3).tone(4, "k:99,47 116,36 142,40").tone(2, "k:108,43 144,43");
    for (int x : {107, 124}) {
        s.part("ink", 0, text("r:{},54,12,11", x), 0);
        s.part("fire", 4, text("r:{},55,10,9", x + 1), 0).tone(5, text("r:{},57,4,5", x + 3)).tone(1, text("k:{},55 {},63|k:{},59 {},59", x + 6, x + 6, x + 1, x + 10));
    }
    Part hull = s.part("wood", 3, "4,62! 22,74 82,80 138,74 168,52! 165,70 152,98 140,116! 34,116! 20,100 10,80");
    planks(s, hull, "wood", 3, 6, false);
    hull.tone(3, "p:6,70 24,81 82,87 138,81 167,60 166,67 140,89 82,95 24,89 9,78", "brick");
    for (int y = 50; y < 124; y++)  // the hull is round, so it becomes darker towards the keel and the stern
        for (int x = 0; x < 172; x++)
            if (hull.mask().at(x, y)) {
                const double turned = (x - 86) / 86.0, low = (y - 84 + 14 * turned * turned) / 34, lit = .5 - 1.1 * std::max(0.0, turned - .12) - .9 * low;
                const int steps = int(std::floor(lit + .1 + hills(x / 10.0, y / 2.0, 64, 3) * .4));
                s.set(x, y, steps > 0 ? s.get(x, y).lighter(1) : s.get(x, y).darker(std::min(2, -steps)));
            }
    s.form("canvas", 4, "l:4,63,1.6 22,74,1.6 82,80,1.6 138,74,1.6 168,53,1.6", 2);
    // A hole with sand in it.
    s.part("ink", 0, "72,94! 80,90 92,93 95,103 84,108 74,104", 0).tone(2, "k:78,98 92,97|k:82,92 82,106", "wood");
    s.form("wood", 4, "l:16,70,1.6 9,38,1.4|l:9,39,1.2 21,38,1", 2);
    s.part("iron", 2, "r:16,40,10,13", 0).tone(4, "r:17,42,8,9", "fire").tone(5, "r:19,44,4,6", "fire");
    s.straight();
    Picture p = finished(s);
    for (int y = 92; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++) {
            double across = (x - 86) / 84.0, in = 1 - std::hypot(across, (y - 109) / 14.0) + (hills(x / 12.0, y / 5.0, 64, 4) - .5) * .42;
            int line = int(LINE + 5 - 9 * across * across);         // the lower planks are under water
            if (in < 0 || (p.get(x, y).a && y < line))
                continue;
            double net = std::abs(hills(x / 11.0, y / 5.0, 64, 8) - .5);
            Tone water = in < .06 ? tone("sea", 3) : y == line && p.get(x, y).a ? tone("sea", 5) : y < line + 4 && p.get(x, y).a ? tone("sea", 0) : tone("sea", net < .03 ? 3 : in < .3 ? 2 : 1);
            double shine = 0;                                       // the reflection of the lamps, broken by ripples
            for (double lamp : {21.0, 113.0, 130.0}) {
                const double off = std::abs(x + 1.6 * std::sin(y * 1.9 + lamp) - lamp) / (3.4 + 2.2 * hills(lamp, y / 1.6, 64, 5));
                shine = std::max(shine, off < 1 && y > line + 2 ? (.62 - .034 * (y - line)) * (1 - off * off) : 0.0);
            }
            p.set(x, y, mix(water.colour(), tone("fire", 4).colour(), in < .06 ? 0 : shine));
        }
    return p;
}

// The stern of a sunken ship, with lit windows.
PROP(sunk_stern) {
    Sprite s(132, 118);
    s.turn(-5, 66, 100, 66, 100);
    for (auto mast : {"l:28,30,2 14,2,1.4", "l:104,26,2 112,6,1.4"})
        s.part("tree", 2, mast).tone(3, mast, {}, .9);
    s.part("leath", 3, "k:15,4 60,20|k:111,8 74,20", 0);
    Part hull = s.part("tree", 3, "14,28! 30,20 66,15 102,20 118,28! 120,52 113,80 98,104 82,118! 50,118! 34,104 19,80 12,52");
    planks(s, hull, "tree", 2, 7, false);
    hull.light(1, "10,24! 40,16! 38,50 42,86 52,118! 20,96!").light(-1, "104,18! 124,26! 116,118! 86,118! 100,80").light(-1, "r:10,74,112,3");
    for (auto rail : {"l:12,30,2.4 66,17,2.4 120,30,2.4", "l:11,53,2 66,48,2 121,53,2", "l:15,72,2 66,69,2 117,72,2"})
        s.part("bronze", 2, rail).tone(3, rail, {}, .92);
    for (int i = 0; i < 7; i++) {                                  // seven windows, two of them lit
        double x = 20 + i * 13.6, y = 38 + std::abs(i - 3) * 1.1;
        bool lit = i == 1 || i == 2;
        s.part("tree", 1, text("r:{},{},10,13", x - .6, y - 1));
        s.part(lit ? "fire" : "ink", lit ? 3 : 0, text("{},{}! {},{} {},{} {},{}!", x + 1, y + 11, x + 1, y + 2, x + 8, y + 2, x + 8, y + 11), 0).tone(lit ? 4 : 1, text("r:{},{},3,4", x + 2, y + 3), lit ? "fire" : "sea");
        s.part("tree", 2, text("r:{},{},1,11|r:{},{},8,1", x + 4, y, x + 1, y + 6), 0);
    }
    for (int i = 0; i < 4; i++)
        s.part(i == 2 ? "fire" : "ink", i == 2 ? 3 : 0, text("r:{},{},7,7", 33 + i * 19, 58), 0).tone(i == 2 ? 4 : 1, text("r:{},{},3,3", 34 + i * 19, 59), i == 2 ? "fire" : "sea");
    // A sun as decoration.
    s.part("bronze", 3, "e:66,25,8,5|l:58,26,1.6 44,28,.7|l:74,26,1.6 88,28,.7").tone(4, "e:64,24,4,2.4");
    s.part("tree", 1, "p:62,76 70,76 73,118 59,118").tone(3, "r:62,76,3,42");  // the rudder
    s.part("iron", 3, "r:57,82,18,2.4|r:56,96,20,2.4", 0);
    s.part("ink", 0, "84,84! 92,80 98,86 94,96 86,98 82,92!", 0).tone(1, "k:86,86 94,92");
    s.part("marsh", 3, "l:20,60,1.6 22,76,1.4 30,90,.8|l:112,56,1.4 110,74,1.2 102,88,.7|l:44,74,1 46,90,1.2 42,100,.6", 0).tone(4, "k:19,62 21,76");
    s.part("iron", 2, "r:62,3,9,11").tone(4, "r:63.6,5,6,7", "fire").tone(5, "r:65,6,2,4", "fire");
    return in_mud(s, 106);
}

// A gate made of the jaws of a very large fish.
PROP(jaw_gate) {
    Sprite s(96, 96);
    for (int side : {1, -1}) {
        std::string jaw = text("l:{},92,5 {},66,5 {},38,4.4 {},16,3.6 {},5,2.4", 48 + side * 35, 48 + side * 38, 48 + side * 32, 48 + side * 16, 48 - side * 1);
        s.form("bone", side < 0 ? 4 : 3, jaw, 4);
        for (auto [x, y] : {std::pair(35, 80), std::pair(37, 62), std::pair(34, 46)})
            s.part("bone", 1, text("l:{},{},.5 {},{},.5", 48 + side * x, y, 48 + side * (x - 1), y - 7), 0);
    }
    s.part("canvas", 4, "r:43,3,11,6", 0).tone(2, "k:43,5 53,5|k:43,7 53,7");
    s.part("leath", 4, "k:48,9 48,19|k:17,34 79,34", 0);
    s.part("iron", 2, "r:43,20,12,14|r:46,18,6,2").tone(4, "r:45,22,8,10", "fire").tone(5, "r:47,24,3,6", "fire");
    // Pieces of cloth.
    for (auto [x, y, ramp] : {std::tuple(24, 35, "red"), std::tuple(33, 35, "canvas"), std::tuple(62, 35, "sea"), std::tuple(71, 35, "canvas")})
        s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{}", x - 3, y, x + 3, y, x + 2, y + 9, x - 2, y + 7), 0).tone(4, text("r:{},{},2,8", x - 3, y));
    s.part("marsh", 4, "l:12,60,1.2 9,72,1 11,82,.5|l:85,52,1.2 88,66,1 85,76,.5", 0);
    return in_mud(s, 88);
}

// A frame with hooks, on which found things hang.
PROP(hook_frame) {
    Sprite s(112, 104);
    s.form("wood", 2, "l:84,98,2.8 72,12,2.2", 2);
    s.form("wood", 3, "l:18,98,3 34,12,2.4", 2);
    s.form("wood", 3, "l:92,100,3 76,10,2.4", 2);
    s.form("wood", 4, "l:8,17,2.6 104,13,2.6", 2);
    s.part("canvas", 4, "r:31,10,7,9|r:72,9,7,9", 0).tone(2, "k:31,13 37,13|k:31,16 37,16|k:72,12 78,12|k:72,15 78,15");
    s.part("canvas", 3, "k:54,16 54,32|k:55,16 55,32|k:15,19 15,40|k:24,19 24,34|k:44,18 44,30|k:66,17 66,38|k:86,16 86,30|k:97,16 97,44", 0);
    s.form("iron", 4, "l:54.5,33,3 54.5,58,3 58,70,3.2 50,79,3.2 39,76,2.8 36,66,1.8 39,61,.5", 3).tone(3, "d:53,40 55,48 54,55 57,66 50,78 44,77 38,70", "rust");
    s.form("iron", 3, "e:54.5,34,4.6,4.6|-e:54.5,34,1.8,1.8", 2);
    for (auto [x, y] : {std::pair(44, 31), std::pair(86, 31)})
        s.part("iron", 3, text("l:{},{},1.1 {},{},1.1 {},{},1 {},{},.4", x, y, x, y + 8, x - 4, y + 10, x - 6, y + 6)).tone(4, text("k:{},{} {},{}", x - 1, y, x - 1, y + 7));
    // Right boots.
    for (auto [x, y, level] : {std::tuple(15, 41, 4), std::tuple(24, 35, 3), std::tuple(66, 39, 3), std::tuple(97, 45, 4)})
        s.form("leath", level, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 3, y, x + 2, y, x + 2, y + 7, x + 7, y + 10, x + 7, y + 13, x - 3, y + 13), 2);
    s.part("iron", 2, "k:78,18 78,24|r:74,25,9,12").tone(4, "r:76,27,5,8", "fire").tone(5, "r:77,28,2,5", "fire");
    s.part("marsh", 4, "l:40,18,1.2 38,28,1 39,36,.4|l:90,17,1.1 92,26,.8", 0);
    return in_mud(s, 98);
}

// A net full of boots.
PROP(boot_net) {
    const Picture net = paint_mark("spread_net", land, 4);
    Sprite boots(net.width(), net.height());
    for (auto [x, y, turn, ramp] : {std::tuple(44, 34, -86, "leath"), std::tuple(88, 28, 8, "green"), std::tuple(66, 60, 94, "brick"), std::tuple(112, 54, -8, "leath")}) {
        boots.turn(turn, 0, 0, x, y, 1.1);
        boots.form(ramp, 3, "p:-5,-10 5,-10 5,2 12,5 14,8 14,11 -5,11", 4);
        boots.part(ramp, 4, "p:-6,-11 6,-11 6,-7 -6,-7", 1);
        boots.part("coal", 1, "p:-5,9 14,9 14,12 -5,12", 0);
    }
    boots.straight();
    Picture p(net.width(), net.height());
    const Picture lying = boots.outline();
    for (int y = 3; y < p.height(); y++)                       // threads and boots press into the sand
        for (int x = 1; x < p.width(); x++)
            if (lying.get(x - 1, y - 3).a || net.get(x, y - 1).a)
                p.set(x, y, {22, 16, 26, 110});
    p.put(lying, 0, 0);
    p.put(net, 0, 0);
    return p;
}

// The bones of a whale.
PROP(whale_bones) {
    Land wet = land;
    wet.a = land.b;
    wet.a.level--;
    const Picture whale = paint_mark("whale", wet, 1).flipped();
    const Colour bed = tone(wet.a.ramp, wet.a.level - 1).colour();
    Picture p(whale.width(), whale.height());
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++) {
            Colour c = whale.get(x, y);
            double out = std::hypot(x / 98.0 - 1, (y - 38) / 30.0) + (hills(x / 9.0, y / 5.0, 64, 6) - .5) * .5;
            if (c != bed || out < .8 + .12 * ordered(x, y))         // the bed around it has an irregular edge
                p.set(x, y, c);
        }
    return p;
}

// The frame of an unfinished ship, in which its carpenter lives.
PROP(ship_ribs) {
    constexpr double X = 100;
    Sprite s(200, 146);
    auto rail = [](double x, double up) { return up + 24 * (1 - std::pow((x - X) / 92, 2)); };  // lower in the middle
    s.form("tree", 3, "l:110,80,3.4 104,8,2.2", 3);                                                  // the mast
    s.part("leath", 3, "k:105,12 16,42|k:105,12 188,40", 0);
    s.part("wood", 1, "12,40! 50,56 100,62 150,56 188,38! 180,62 150,76 100,82 50,76 20,64", 0).tone(0, "30,64 100,72 172,62 150,74 100,80 50,74");
    for (int i = 0; i < 10; i++) {  // inside of the far side
        const double x = 24 + i * 17;
        s.form("wood", 3, text("l:{},{},2.2 {},{},1.8 {},{},1.3", x + (X - x) * .08, rail(x, 50), x, rail(x, 36), x - (X - x) * .04, rail(x, 22) - i % 3 * 2), 1);
    }
    for (double up : {33.0, 40.0}) {
        std::string line = "l:";
        for (int x = 12; x <= 188; x += 22)
            line += text("{},{},2.2 ", x, rail(x, up));
        s.form("wood", up < 35 ? 4 : 2, line, 2);
    }
    for (int i = 0; i < 5; i++)  // beams for a deck
        s.form("wood", 4, text("l:{},{},1.7 {},{},1.7", 42 + i * 28, rail(42 + i * 28, 38), 38 + i * 30, rail(38 + i * 30, 52)), 2);
    Part hull = s.form("wood", 3, "3,32! 26,58 60,72 100,77 140,72 174,58 197,30! 193,70 178,104 158,126! 44,126! 24,108 8,74", 22, 2);
    for (int row = 0; row < 6; row++) {
        std::string line = "l:";
        for (int x = 2; x <= 198; x += 14)
            line += text("{},{},.6 ", x, rail(x, 62 - row * .5) + row * 9 - std::pow(std::abs(x - X) / 98, 4) * (4 + row * 3));
        hull.tone(1, line);
    }
    for (int x = 20; x < 190; x += 23)
        hull.tone(1, text("d:{},{} {},{} {},{}", x, 80 + x % 4, x + 6, 92 + x % 3, x + 2, 104));
    for (int row = 0; row < 4; row++) {  // the finished part of the near side
        const double from = 66 + row * 13 + row % 2 * 9, to = 168 - row * 15 + row % 2 * 7;
        std::string gap;
        for (double x = from; x <= to + .1; x += (to - from) / 6)
            gap += text("{},{} ", x, rail(x, 54) + row * 9);
        for (double x = to; x >= from - .1; x -= (to - from) / 6)
            gap += text("{},{} ", x, rail(x, 54) + row * 9 + 9.4);
        s.part("ink", 1, "p:" + gap, 0);
    }
    for (int i = 0; i < 6; i++) {
        const double x = 74 + i * 16, low = i == 0 || i == 5 ? 16 : i == 1 || i == 4 ? 28 : 36;
        s.form("wood", 4, text("l:{},{},2 {},{},2.4 {},{},2.2", x, rail(x, 46), x, rail(x, 52) + low * .5, x + (X - x) * .06, rail(x, 54) + low), 2);
    }
    s.part("fire", 4, "r:112,90,6,9", 0).tone(5, "r:114,92,3,5").tone(1, "k:112,94 117,94", "wood");  // a lit window
    std::string band = "l:", edge = "l:";
    for (int x = 4; x <= 66; x += 10)
        band += text("{},{},3 ", x, rail(x, 58) - std::pow(std::abs(x - X) / 98, 4) * 4), edge += text("{},{},.6 ", x, rail(x, 56) - std::pow(std::abs(x - X) / 98, 4) * 4);
    hull.tone(3, band, "teal").tone(4, edge, "gold");
    s.form("wood", 4, "l:4,31,3 12,62,3 26,104,3 46,126,3", 3);                                       // stem and keel
    s.form("wood", 4, "l:196,30,3 190,72,3 176,106,3 158,126,3", 3);
    s.form("tree", 3, "l:44,128,3 158,128,3", 2);
    // The supports.
    for (auto [x, lean] : {std::pair(34, -16), std::pair(62, -8), std::pair(138, 8), std::pair(168, 16)})
        s.form("tree", 4, text("l:{},96,2 {},138,2.4", x, x + lean), 2);
    for (auto [x, y, ramp, high] : {std::tuple(34, 37, "red", 17), std::tuple(52, 30, "canvas", 20), std::tuple(70, 24, "blue", 15), std::tuple(146, 28, "canvas", 18), std::tuple(164, 33, "red", 14)})
        s.form(ramp, 4, text("p:{},{} {},{} {},{} {},{} {},{}", x - 6, y + 1, x + 6, y - 1, x + 6, y + high, x, y + high - 3, x - 6, y + high + 2), 3);
    great_lantern(s, 107, 36);
    return in_mud(s, 132);
}

// A large buoy with a bell, stranded in the mud.
PROP(stranded_buoy) {
    Sprite s(104, 122);
    s.turn(-11, 52, 108, 54, 108);
    // Its float.
    s.form("brick", 3, "16,86! 20,80 36,77 52,76 68,77 84,80 88,86! 86,102 76,114 52,118 28,114 18,102", 16, 2);
    s.part("canvas", 3, "17,94! 34,98 52,99 70,98 87,94! 85,105! 70,108 52,109 34,108 20,105!", 0).tone(4, "18,95! 34,99 46,100 46,108 34,107 21,104!").tone(2, "74,98 87,94 85,105 74,107");
    // Its deck.
    s.part("brick", 4, "e:52,84,34,6", 0).tone(5, "k:22,82 34,79 52,78 66,79").tone(3, "k:34,80 30,88|k:52,78 52,90|k:70,80 74,88");
    s.part("rust", 2, "k:27,90 26,94|k:44,91 44,98|k:75,90 76,97|k:60,109 61,114|k:36,108 35,113", 0);
    s.part("bone", 3, "e:34,110,1.8,1.5|e:40,113,1.5,1.3|e:66,112,1.7,1.4|e:74,108,1.4,1.2", 0);
    s.form("iron", 2, "l:58,79,1.7 54,26,1.3", 2);
    // Its bell.
    s.form("bronze", 4, "43,60! 44,47 47,41 52,39 57,41 60,47 61,60!", 5, 2).tone(5, "k:48,44 47,57").tone(2, "k:43,59 61,59");
    s.form("iron", 3, "l:52,60,1.2 52,65,2.2", 2);
    s.form("iron", 3, "l:32,85,2.2 46,26,1.7|l:72,85,2.2 58,26,1.7|l:37,68,1.3 67,68,1.3", 2);
    s.part("iron", 3, "r:43,22,19,4", 0).tone(4, "r:43,22,19,1");
    s.part("fire", 4, "r:46,10,13,12", 0).tone(5, "r:50,12,5,9").tone(1, "r:46,10,1,12|r:58,10,1,12", "iron");
    s.form("iron", 3, "p:42,11 52,2 63,11", 2);
    s.straight();
    s.part("marsh", 4, "l:76,100,1.4 82,112,.7|l:28,100,1.3 24,112,.6|l:46,108,1.2 45,116,.6", 0);
    return in_mud(s, 110);
}

// A very large anchor in the mud.
PROP(great_anchor) {
    Sprite s(132, 116);
    for (int i = 0; i < 17; i++) {                                  // its chain, which disappears in the mud
        double t = i / 16.0, x = 78 + 44 * t, y = 16 + 84 * t * t + 10 * std::sin(t * 3);
        s.part("rust", i % 2 ? 3 : 2, i % 2 ? text("e:{},{},3.4,2.6|-e:{},{},1.4,1", x, y, x, y) : text("e:{},{},1.8,3.2", x, y)).tone(4, text("d:{},{}", int(x) - 1, int(y) - 2));
    }
    s.turn(13, 62, 100, 58, 102);
    s.form("rust", 2, "e:62,14,9,9|-e:62,14,5,5", 2);
    s.form("rust", 2, "l:62,22,4 62,60,4.6 62,94,6", 3);
    s.form("rust", 2, "l:18,70,2 24,84,4.6 42,95,6 62,98,7 82,95,6 100,84,4.6 106,70,2", 3);
    s.form("rust", 3, "p:8,78 17,54 31,74 21,73|p:93,74 107,54 116,78 103,73", 2);
    s.form("wood", 4, "l:26,33,3.4 62,30,5 98,33,3.4", 3).tone(2, "k:32,33 52,31|k:72,31 92,33");
    s.part("iron", 3, "r:40,26,4,11|r:80,26,4,11|r:55,24,14,13", 0).tone(4, "r:40,26,1,11|r:80,26,1,11|r:55,24,14,1|r:55,24,1,13").tone(1, "r:55,36,14,1");
    s.part("bone", 3, "e:58,66,1.6,1.4|e:64,72,1.4,1.2|e:60,78,1.8,1.5|e:40,93,1.6,1.4|e:84,92,1.7,1.4|e:63,58,1.2,1", 0);
    s.straight();
    s.part("marsh", 4, "l:74,88,1.4 70,98,1.2 73,106,.6|l:47,34,1.2 44,48,1 46,60,.4|l:88,42,1.1 91,54,.4", 0);
    s.part("iron", 2, "k:42,30 42,40|r:37,41,11,15", 0).tone(4, "r:39,43,7,11", "fire").tone(5, "r:41,45,3,7", "fire");
    return in_mud(s, 104);
}

// A hanging net with found things.
PROP(hung_net) {
    constexpr int W = 136, H = 112;
    Sprite s(W, H);
    s.form("wood", 2, "l:30,100,2.6 24,16,2", 2);
    s.form("wood", 3, "l:12,106,3.2 26,8,2.2|l:124,106,3.2 110,8,2.2", 2);
    s.form("wood", 4, "l:14,16,2.4 122,14,2.4", 2);
    s.part("canvas", 4, "r:21,11,8,9|r:107,9,8,9", 0).tone(2, "k:21,14 28,14|k:21,17 28,17|k:107,12 114,12|k:107,15 114,15");
    s.part("ink", 1, "34,57! 50,51 68,49 88,51 103,57! 94,76 80,88 67,91 52,87 41,75", 0);         // things in the net
    // A worn boot.
    s.form("leath", 3, "84,56! 97,57! 95,68 91,80! 69,81! 70,75 77,72 83,69", 4, 0).tone(4, "p:86,60 89,60 87,71 77,76 76,75 84,70");
    s.part("leath", 5, "p:83,54 98,55 97,59 83,58", 0).tone(3, "p:83,57 98,58 97,60 83,59");
    s.part("tree", 1, "p:68,80 91,79 89,84 84,84 84,83 68,83", 0);
    s.part("canvas", 5, "k:83,64 87,66|k:82,68 86,70|k:78,71 81,74", 0);
    s.form("bone", 4, "50,78! 50,71 56,67 63,70 64,77 61,80 60,85! 53,85! 53,80", 3, 0).tone(0, "e:54,76,1.9,2|e:60,76,1.6,2|d:57,79|k:55,83 55,85|k:58,83 58,85");
    s.form("steel", 4, "36,63! 44,56 56,54 67,58 74,62! 67,67 55,70 44,68", 5, 0).tone(5, "42,60 54,56 64,59 54,60").tone(2, "k:48,58 50,62 48,67|k:56,63 58,65|k:61,62 63,64|k:65,62 66,63");
    s.form("steel", 3, "p:72,62 82,54 79,62 82,69", 2, 0).tone(2, "k:74,62 79,58|k:74,62 79,66");
    s.form("steel", 3, "p:53,55 60,50 64,57", 1, 0);
    s.part("ink", 0, "e:43,61,1.5,1.5|k:37,64 41,65", 0).tone(5, "d:42,60", "white");
    for (double x : {38, 58, 78, 98})                               // floats
        s.form("bronze", 3, text("e:{},20,3,3.4", x), 2);
    s.part("marsh", 4, "l:60,92,1.3 58,100,1 60,107,.5|l:80,89,1.2 83,98,.5|l:33,52,1.1 30,62,.4", 0);
    Picture p = in_mud(s, 104);
    Mask net = draw_shapes(W, H, "24,19! 68,22 112,18! 108,40 100,70 84,89 67,94 50,89 36,70 28,40");
    for (int y = 0; y < H; y++)  // the threads are drawn last, because the things are visible through them
        for (int x = 0; x < W; x++) {
            bool rim = !net.at(x - 2, y) || !net.at(x + 2, y) || !net.at(x, y + 2), rope = (x + y) % 9 == 0 || (x - y + 900) % 9 == 0;
            if (net.at(x, y) && (rim || rope))
                p.set(x, y, tone("canvas", rim ? 4 : x < 60 ? 3 : 2).colour());
        }
    return p;
}

// A ferry boat.
PROP(ferry_boat) {
    Sprite s(108, 52);
    // The inside of the boat.
    s.part("tree", 1, "6,15! 24,11 52,10 82,9 101,7! 90,22 58,28 26,25", 0).tone(2, "10,16 26,13 52,12 82,11 96,10 80,14 30,17");
    for (int x : {26, 49, 71})
        s.form("wood", 4, text("p:{},11 {},10 {},26 {},26", x, x + 8, x + 10, x + 1), 2).tone(5, text("k:{},12 {},25", x + 1, x + 2));
    Part hull = s.form("wood", 3, "3,13! 14,21 34,26 58,28 82,24 104,4! 101,21 92,35 78,43 28,44 13,36 5,24", 7);
    hull.tone(1, "k:6,24 26,33 58,35 86,31 101,19|k:10,32 28,39 60,40 84,37 96,29").tone(4, "k:6,23 26,32 50,34|k:10,31 28,38 50,39");
    s.part("wood", 5, "l:3,13,1.3 14,21,1.4 34,26,1.5 58,28,1.5 82,24,1.4 104,4,1.3", 1);
    s.part("wood", 4, "l:4,13,1 24,9.6,1 52,8.6,1 82,7.6,1 103,5,1", 0);
    s.form("tree", 4, "l:30,5,1.3 88,27,1.3|e:25,3,7,2.6", 1);              // an oar across the boat
    s.part("canvas", 4, "-e:17,17,1,1|e:17,17,5,2.6", 0).tone(2, "e:17,17,2.4,1");
    stamp(s, 8, 47, land.a.growth, ".e.e....e.. deedde.ddee", 1);
    return in_mud(s, 42);
}

// A lamp and a warm bowl for people who haven't come home.
PROP(waiting_bowl) {
    Sprite s(34, 36);
    s.part("wood", 1, "l:6,24,1.6 4,35,1.4|l:28,24,1.6 30,35,1.4|l:12,25,1.4 11,33,1.2|l:22,25,1.4 23,33,1.2");
    s.part("wood", 3, "p:4,19 30,19 32,25 2,25").tone(4, "p:4,19 22,19 18,22 3,22").tone(2, "r:2,24,30,2");
    s.part("white", 3, "5,15! 17,15! 15,20 12,22 9,22 7,20").tone(4, "6,16 11,16 10,21 8,20").tone(2, "p:14,16 17,15 14,21 12,22");
    s.part("canvas", 4, "e:11,15,5.4,1.5", 0);
    s.part("tree", 3, "k:4,13 18,12", 0);
    s.part("iron", 2, "p:21,21 29,21 28,18 22,18|r:23,17,4,2").tone(3, "r:22,18,3,3");
    flame(s, 25, 17, .62);
    return finished(s);
}

// A lamp and an empty bowl.
PROP(waiting_bowl_b) {
    Sprite s(36, 34);
    s.part("tree", 2, "p:5,22 31,22 30,33 6,33").tone(3, "p:5,22 14,22 14,33 6,33").tone(1, "k:12,24 12,31|k:20,24 20,31|k:26,24 26,31");
    s.part("wood", 4, "e:18,22,14,4.4").tone(5, "e:15,21,8,2").tone(3, "k:8,24 28,24");
    for (auto [x, y] : {std::pair(25, 19), std::pair(25, 16)})
        s.part("white", 3, text("{},{}! {},{}! {},{} {},{}", x - 5, y - 2, x + 5, y - 2, x + 3, y + 2, x - 3, y + 2)).tone(4, text("k:{},{} {},{}", x - 4, y - 2, x + 1, y - 2)).tone(2, text("k:{},{} {},{}", x, y + 1, x + 3, y));
    s.part("canvas", 4, "r:10,14,3,7|r:14,17,3,4").tone(5, "r:10,14,1,7|r:14,17,1,4");
    flame(s, 11, 14, .6);
    flame(s, 15.4, 17, .42);
    return finished(s);
}

// The fallen head of a very large statue of the king.
PROP(stone_king) {
    Sprite s(104, 84);
    s.turn(-16, 52, 44, 54, 46);
    s.part("lime", 2, "22,84! 18,60 20,34 34,20 54,16 74,22 84,38 84,62 78,86!").tone(3, "24,84! 21,60 23,36 36,23 54,19 44,44 40,84!").tone(1, "p:74,24 86,40 84,88 68,88 74,60");
    // hair in long locks, and the crown above it
    for (double x : {21.0, 29.0, 74.0, 81.0})
        s.part("lime", x < 50 ? 3 : 1, text("l:{},36,4.6 {},56,5 {},84,4", x, x + (x < 50 ? -2 : 2), x)).tone(x < 50 ? 4 : 2, text("l:{},36,1.2 {},56,1.4 {},84,1", x - 2, x - 4, x - 2));
    s.part("lime", 3, "32,34 40,27 54,25 68,28 74,36 73,56 66,72 54,80 42,74 34,58").tone(4, "33,36 41,28 54,26 52,44 44,64 38,62 34,52").tone(2, "p:66,28 75,36 74,58 60,80 62,56");
    s.part("lime", 3, "p:20,32 16,6 30,16 38,1 50,13 60,0 68,14 84,4 86,30 70,24 54,22 36,24").tone(4, "p:20,31 17,8 30,17 38,3 46,14 44,22 30,26").tone(2, "p:70,15 84,5 86,30 72,25").tone(1, "k:20,31 36,25 54,23 72,25 85,30");
    s.part("bronze", 3, "e:38,18,2,2.2|e:54,16,2.4,2.6|e:70,19,2,2.2", 0).tone(4, "d:37,17 53,15 69,18");
    s.part("lime", 1, "k:36,40 42,37 49,39|k:58,39 65,37 72,41", 0);
    s.part("lime", 1, "36,44 42,41 49,44 43,48|58,44 65,41 71,45 64,48", 0).tone(0, "k:38,45 47,45|k:60,45 69,45");
    s.part("lime", 4, "p:51,41 55,41 58,58 49,58").tone(2, "p:55,42 59,58 54,58").tone(0, "d:51,58 56,58");
    s.part("lime", 0, "k:45,66 50,64 54,65 58,64 63,67", 0);
    s.part("lime", 1, "k:47,70 61,70", 0);
    s.part("lime", 0, "k:66,24 62,34 66,42 61,54 64,60", 0);
    s.straight();
    for (auto [x, y, w] : {std::tuple(0, 70, 18), std::tuple(82, 66, 21), std::tuple(64, 74, 14), std::tuple(22, 75, 12)})
        boulder(s, x, y, w, 83 - y, "lime", x + 3);
    stamp(s, 34, 76, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd ccc.cc.ccc.cc");
    stamp(s, 22, 30, "marsh", "..ee.e.. .deeddde d.dcc.dd ..c...c.");
    return finished(s);
}

// The stone hand of the same statue, with half a sword.
PROP(stone_hand) {
    Sprite s(124, 104);
    s.form("lime", 2, "30,103! 28,82 30,66 60,66 64,84 62,103!", 9);
    s.form("lime", 3, "24,70! 18,52 20,38 32,30 54,31 64,40 66,56 60,72! 42,77", 12);
    // the fingers around a bronze grip
    s.form("bronze", 3, "l:6,62,4.2 88,34,4.2", 4);
    s.part("bronze", 1, "k:12,55 15,64|k:68,36 71,45", 0);
    s.form("bronze", 4, "e:6,62,6,6.4", 5);
    s.form("steel", 3, "p:82,29 106,20 112,25 108,29 121,31 112,36 86,46", 5);           // the broken blade
    s.part("steel", 1, "k:84,38 110,29", 0);
    s.form("bronze", 4, "l:74,14,2.6 80,32,3.8 86,54,2.6", 4);
    int i = 0;
    for (auto [x, y, top] : {std::tuple(25, 58, 30), std::tuple(36, 55, 23), std::tuple(47, 52, 21), std::tuple(58, 48, 24)}) {
        s.form("lime", 4 - (i > 1), text("l:{},{},5.4 {},{},6 {},{},5.4", x - 1, top + 12, x + 1, top + 22, x + 1, y + 7), 5);
        s.form("lime", 4 - (i > 1), text("e:{},{},6,6.4", x - 1, top + 9), 6);
        s.part("lime", 1, text("k:{},{} {},{}|k:{},{} {},{}", x - 4, top + 15, x + 3, top + 14, x - 4, y - 1, x + 4, y - 2), 0);
        if (i++ == 2)
            s.part("gold", 3, text("p:{},{} {},{} {},{} {},{}", x - 6, y - 9, x + 6, y - 10, x + 6, y - 5, x - 6, y - 4)).tone(5, text("d:{},{} {},{}", x - 4, y - 8, x - 3, y - 7));
    }
    s.form("lime", 4, "l:26,72,5 38,68,5.4 50,66,4.6", 5);                     // the thumb over the fingers
    s.part("lime", 5, "e:49,64,2.4,1.8", 0);
    s.part("lime", 1, "k:37,63 38,72", 0);
    s.part("gold", 2, "p:28,84 64,84 64,91 28,91").tone(4, "p:28,84 46,84 46,86 28,86").tone(1, "k:28,90 63,90");
    s.part("lime", 0, "k:52,92 49,97 53,103|k:34,74 31,80 34,83", 0);
    for (auto [x, y, w] : {std::tuple(14, 91, 18), std::tuple(58, 88, 20), std::tuple(46, 95, 13)})
        boulder(s, x, y, w, 103 - y, "lime", x + 3);
    stamp(s, 20, 96, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd ccc.cc.ccc.cc");
    return finished(s);
}

// The emblem of the city: a lamp with a crown and rays of light.
PROP(city_seal) {
    constexpr int W = 204, H = 126, STONE = 2;
    const Colour ground = tone(land.b.ramp, 4).colour();
    Sprite plan(W, H);
    Picture p(W, H);
    plan.part("bronze", 3, "e:102,63,101,62", 0).tone(2, "e:102,63,97,59", "blue").tone(3, "e:102,63,73,44", "bronze").tone(2, "e:102,63,70,42", "blue");
    for (int i = 0; i < 20; i++) {
        double turn = i * M_PI / 10, x = 102 + 83 * std::cos(turn), y = 63 + 50 * std::sin(turn);
        plan.part("bronze", 3, text("{},{}! {},{} {},{} {},{}", x, y - 7, x + 4.5, y + 1, x, y + 5, x - 4.5, y + 1), 0).tone(4, text("e:{},{},1.6,2.4", x, y + 1));
    }
    for (int i = 0; i < 20; i++) {                                  // rays of light
        double turn = i * M_PI / 10 + .1;
        plan.part("blue", i % 2 ? 2 : 3, text("p:102,66 {},{} {},{}", 102 + 68 * std::cos(turn), 63 + 40 * std::sin(turn), 102 + 68 * std::cos(turn + .16), 63 + 40 * std::sin(turn + .16)), 0);
    }
    plan.part("blue", 0, "p:76,60 68,22 86,36 102,18 118,36 136,22 128,60|102,58! 120,78 118,94 102,104 86,94 84,78", 0);
    plan.part("gold", 3, "p:80,56 73,30 88,41 102,24 116,41 131,30 124,56", 0).tone(4, "p:80,56 73,30 88,41 102,24 102,56").tone(2, "r:78,48,48,2");
    plan.part("blue", 4, "e:102,41,3.4,4|e:88,45,2,2|e:116,45,2,2", 0);
    plan.part("gold", 3, "102,62! 108,72 116,80 115,92 102,100 89,92 88,80 96,74", 0).tone(4, "102,72! 109,84 108,92 102,96 96,92 95,84").tone(5, "102,82! 105,89 102,93 99,89");
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            int col = x / STONE, row = y / STONE;
            Tone t = plan.get(col * STONE, row * STONE);
            if (t.clear())
                continue;
            const bool whole = std::hypot((x - 102) / 38.0, (y - 60) / 46.0) < 1;          // the crown isn't worn
            if (whole || hills(x / 17.0, y / 12.0, 64, 6) < .74)   // low contrast, because fights take place on it
                p.set(x, y, mix(grain(col, row, 8) < .18 ? t.darker(1).colour() : t.colour(), ground, .3));
        }
    return p;
}

// A stand with lamps, one for each household that paid the lamp tax. Most of them are out.
PROP(tax_lamps) {
    Sprite s(116, 112);
    for (auto [half, top, high] : {std::tuple(34, 97, 7), std::tuple(22, 88, 8)}) {              // two round steps
        double deep = half * .2;
        s.part("lime", 2, text("r:{},{},{},{}|e:58,{},{},{}", 58 - half, top, half * 2, high, top + high, half, deep)).tone(3, text("r:{},{},{},20", 58 - half, top, half)).tone(1, text("r:{},{},{},20", 58 + half * .7, top, half)).tone(1, text("k:{},{} {},{}|k:{},{} {},{}", 58 - half / 2, top + 3, 58 - half / 2, top + 18, 58 + half / 3, top + 3, 58 + half / 3, top + 18));
        s.part("lime", 4, text("e:58,{},{},{}", top, half, deep), 0).tone(5, text("e:54,{},{},{}|-e:56,{},{},{}", top, half - 2, deep - .6, top + .8, half - 3, deep - .8));
    }
    // The slot for the money.
    s.part("bronze", 3, "r:52,94,12,5").tone(4, "r:52,94,12,1").tone(0, "r:54,96,8,1.4", "ink");
    s.form("iron", 2, "49,88! 51,83 55,78 61,78 65,83 67,88! 58,91", 3);
    s.part("iron", 3, "l:58,86,3 58,12,2").tone(4, "l:57,85,1 57,12,.8");
    s.form("gold", 3, "p:50,12 48,3 53,8 58,0 63,8 68,3 66,12", 2);
    int lamp = 0;
    for (auto [y, half, count] : {std::tuple(20, 20, 4), std::tuple(42, 31, 5), std::tuple(64, 41, 6)}) {
        for (int side : {-1, 1})
            s.part("iron", side < 0 ? 3 : 2, text("l:58,{},1.4 {},{},1.5 {},{},1.2 {},{},.8", y + 6, 58 + side * half * .5, y - 1, 58 + side * half, y, 58 + side * (half + 4), y - 5), 0).tone(4, text("k:58,{} {},{}", y + 5, 58 + side * half / 2, y - 2));
        for (int i = 0; i < count; i++, lamp++) {
            double x = 58 + (i - (count - 1) / 2.0) * 2 * half / (count - 1), top = y + 3 + (i + lamp) % 2 * 3;
            bool lit = lamp % 5 == 1 || lamp == 10;
            s.part("iron", 2, text("k:{},{} {},{}", int(x), y - 1, int(x), int(top)), 0);
            s.part("iron", 2, text("r:{},{},7,10|r:{},{},3,2", x - 3.5, top, x - 1.5, top - 2)).tone(3, text("r:{},{},7,1", x - 3.5, top)).tone(lit ? 4 : 1, text("r:{},{},5,7", x - 2.5, top + 1.6), lit ? "fire" : "glass").tone(lit ? 5 : 2, text("r:{},{},2,{}", x - 1.5, top + 2.6, lit ? 4 : 2), lit ? "fire" : "glass");
        }
    }
    stamp(s, 30, 100, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd ccc.cc.ccc.cc");
    stamp(s, 72, 104, "marsh", ".ee.e.. deeddde .dcc.dd ..c..c.");
    return finished(s);
}
