#include "art/pictures/tiles/props.h"

using namespace land;

// Large props for the mines and foundries of act 3.
namespace {

// A blast furnace.
PROP(blast_tower) {
    Sprite s(168, 160);
    // The lift for the ore, with its load.
    s.part("rust", 1, "l:128,82,1.6 128,154,1.8|l:146,122,1.6 146,154,1.8|l:112,50,1.4 112,154,1.6", 0);
    for (int i = 0; i < 17; i++)
        s.part("wood", 2, text("l:{},{},1 {},{},1", 98 + i * 3.45, 30 + i * 7.6, 107 + i * 3.5, 25 + i * 7.6), 0);
    s.part("rust", 3, "l:95,24,1.2 154,154,1.5|l:105,20,1.2 165,150,1.5").tone(4, "k:94,24 153,153|k:104,20 164,149");
    Part body = s.part("brick", 3, "10,150! 12,112 20,78 30,52 36,26! 98,26! 104,52 114,78 122,112 124,150!");
    courses(s, body, "brick", 3, 6, 12);
    body.light(1, "12,148 14,112 22,80 34,52 40,28 60,28 50,60 44,100 44,148").light(-1, "p:78,26 100,26 126,110 126,152 86,152 88,100").light(-1, "p:90,26 100,26 126,110 126,152 106,152 104,100");
    for (auto hoop : {"l:32,52,1.8 48,56,1.8 67,57.4,1.8 86,56,1.8 103,52,1.8", "l:20,82,2 42,88,2 67,90,2 92,88,2 114,82,2", "l:13,114,2.2 38,121,2.2 67,123,2.2 96,121,2.2 122,114,2.2"})
        s.form("iron", 3, hoop, 2);
    // The opening from which the metal runs.
    s.part("iron", 2, "40,150! 40,124 48,112 67,107 86,112 94,124 94,150!").tone(3, "40,150! 40,124 48,112 67,107 60,113 50,120 46,130 46,150!");
    s.part("ink", 0, "46,150! 46,127 53,117 67,113 81,117 88,127 88,150!", 0);
    s.part("lava", 2, "49,150! 49,129 56,120 67,117 78,120 85,129 85,150!", 0).tone(3, "53,150 54,131 67,122 80,131 81,150").tone(4, "58,150 59,136 67,128 75,136 76,150").tone(5, "e:67,145,5,6");
    s.part("lava", 2, "44,159! 48,149 67,147 86,149 92,159!", 0).tone(3, "50,158 54,150 67,148 80,150 86,158").tone(4, "56,158 60,149 72,149 78,158").tone(5, "l:66,149,2 66,157,2.6");
    // The opening at the top.
    s.form("iron", 3, "e:67,24,40,9", 4);
    for (auto [x, y] : {std::pair(34, 27), std::pair(46, 30), std::pair(59, 31), std::pair(74, 31), std::pair(87, 30), std::pair(99, 27)})
        s.dots("iron", 5, text("{},{}", x, y));
    s.part("ink", 0, "e:67,21,30,6", 0);
    s.part("lava", 3, "e:67,22,26,4", 0).tone(4, "e:65,22,18,2.6").tone(5, "e:63,22,10,1.4");
    for (auto [x, size] : {std::pair(50, .8), std::pair(61, 1.1), std::pair(72, 1.25), std::pair(83, .9)})
        flame(s, x, 22, size);
    // The load of the lift.
    s.turn(65, 0, 0, 137, 92);
    s.part("gold", 2, "e:0,-15,10,4");
    s.part("iron", 2, "p:-13,-14 13,-14 9,-4 -9,-4").tone(3, "p:-13,-14 0,-14 0,-4 -9,-4");
    s.part("rust", 2, "e:-6,-3,3,3|e:6,-3,3,3");
    s.straight();
    boulder(s, 8, 146, 20, 13, "basalt", 4);
    boulder(s, 96, 148, 16, 11, "basalt", 7);
    return finished(s);
}

// A flywheel that drives the hammers.
PROP(fly_wheel) {
    constexpr double X = 58, Y = 62;                    // position of the axle
    Sprite s(156, 130);
    for (int i = 0; i < 6; i++) {
        double a = i * M_PI / 3 + .3;
        s.form("iron", 3, text("l:{},{},2.4 {},{},2", X, Y, X + 44 * std::cos(a), Y + 44 * std::sin(a)), 2);
    }
    s.form("iron", 3, text("e:{},{},52,52|-e:{},{},43,43", X, Y, X, Y), 5);
    for (int i = 0; i < 18; i++)
        s.dots("iron", 1, text("{},{}", int(X + 47.5 * std::cos(i * M_PI / 9)), int(Y + 47.5 * std::sin(i * M_PI / 9))));
    Part bed = s.part("brick", 2, "r:4,106,148,23");
    courses(s, bed, "brick", 2, 6, 12);
    s.form("iron", 3, "r:2,101,152,7", 2);
    s.form("rust", 3, text("p:{},64 {},64 {},103 {},103", X - 5, X + 5, X + 15, X - 15), 3);
    // the piston rod
    s.form("rust", 3, "l:140,56,5 140,10,4.4", 5);
    s.form("iron", 3, "r:133,6,14,5", 3);
    Part boiler = s.part("brick", 2, "p:110,72 150,72 152,102 108,102");
    courses(s, boiler, "brick", 2, 6, 10);
    s.part("ink", 0, "119,102! 119,90 130,83 141,90 141,102!");
    s.part("lava", 2, "121,101! 121,91 130,85 139,91 139,101!", 0).tone(3, "123,101 124,93 130,88 136,93 137,101").tone(4, "126,101 127,96 130,93 133,96 134,101").tone(5, "e:130,99,2,2");
    s.part("iron", 2, "r:114,44,3,8");
    s.part("iron", 3, "e:115.5,39.5,6,6");
    s.part("bone", 4, "e:115.5,39.5,4.4,4.4", 0).tone(1, "k:115,39 117,37");
    s.form("bronze", 3, "r:104,50,46,22", 9);
    s.part("iron", 2, "r:102,48,5,26|r:126,48,4,26|r:147,48,5,26").tone(4, "r:102,48,1,26|r:126,48,1,26|r:147,48,1,26");
    s.form("steel", 3, text("l:{},{},1.8 104,61,1.8", X + 20, Y - 14), 2);
    s.form("bronze", 4, text("e:{},{},4,4", X + 20, Y - 14), 4);
    s.form("bronze", 4, text("e:{},{},9,9", X, Y), 9);
    s.dots("bronze", 1, text("{},{}", int(X), int(Y)));
    return finished(s);
}

// The boiler that heats the town.
PROP(great_boiler) {
    constexpr double W = 152, X = W / 2, Y = 62;
    Sprite s(int(W), 128);
    for (int k : {-1, 1}) {
        s.form("rust", 3, text("l:{},54,6 {},44,6 {},28,6 {},4,6", X + k * 42, X + k * 54, X + k * 60, X + k * 60), 6);
        s.form("iron", 3, text("r:{},14,16,5", X + k * 60 - 8), 2);
    }
    Part bed = s.part("brick", 2, "p:14,118 14,100 26,92 126,92 138,100 138,118");
    courses(s, bed, "brick", 2, 6, 12);
    // A stone step below it.
    s.part("gull", 2, "p:7,127 7,117 145,117 145,127").tone(4, "r:7,117,138,3").tone(1, "r:30,120,1,8|r:54,120,1,8|r:78,120,1,8|r:102,120,1,8|r:126,120,1,8");
    s.form("iron", 2, text("e:{},{},52,50", X, Y), 5);
    s.form("iron", 3, text("e:{},{},45,43", X, Y - 1), 22);
    for (int i = 0; i < 24; i++)
        s.dots("iron", 5, text("{},{}", int(X + 48.4 * std::cos(i * M_PI / 12)), int(Y + 46.4 * std::sin(i * M_PI / 12))));
    // The open door.
    s.form("bronze", 3, text("e:{},72,27,25", X), 4);
    s.part("ink", 0, text("e:{},72,22,20", X), 0);
    s.part("lava", 2, text("e:{},73,20,18", X), 0).tone(3, text("e:{},77,16,13", X)).tone(4, text("e:{},81,11,8", X)).tone(5, text("e:{},84,6,4", X));
    for (int x : {64, 76, 88})
        s.part("ink", 1, text("r:{},54,2,37", x - 1), 0);
    s.part("ink", 1, "r:55,74,42,2", 0);
    // The pressure gauge and the valve.
    s.form("iron", 4, text("e:{},31,8,8", X), 2);
    s.part("bone", 4, text("e:{},31,6,6", X), 0).tone(5, text("e:{},30,3,3", X - 1)).tone(1, text("k:{},31 {},28", X, X + 3));
    s.part("red", 3, "e:136,34,10,10|-e:136,34,7.4,7.4|r:135,25,2,18|r:127,33,18,2").tone(4, "k:128,30 132,26 136,25");
    for (auto [x, y, wide] : {std::tuple(92, 116, 14), std::tuple(104, 112, 18), std::tuple(118, 117, 13)})
        boulder(s, x, y, wide, 11, "coal", x);
    return finished(s);
}

// A crust of slag that still glows in its joints.
PROP(slag_crust) {
    constexpr int W = 330, H = 236;
    constexpr double WIDE = 46, HIGH = 29;              // px from plate to plate, and from row to row
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double far = std::hypot((x - W / 2.0) / 160, (y - H / 2.0) / 112);
            if (far + (hills(x / 30.0, y / 19.0, 64, 3) - .5) * .26 + (hills(x / 9.0, y / 7.0, 64, 4) - .5) * .05 > .87)
                continue;
            const double wx = x + 14 * hills(x / 17.0, y / 12.0, 64, 5), wy = y + 9 * hills(x / 17.0, y / 12.0, 64, 6);
            // Distances to the two nearest plates, and the side of the nearest one that this pixel is on.
            double first = 9, second = 9, over = 0;
            for (int row = int(wy / HIGH) - 1; row <= int(wy / HIGH) + 1; row++)
                for (int column = int(wx / WIDE) - 1; column <= int(wx / WIDE) + 1; column++) {
                    const double u = wx / WIDE - column - .1 - .8 * grain(column + 2, row + 2, 7), v = wy / HIGH - row - .1 - .8 * grain(column + 2, row + 2, 8), d = std::hypot(u, v);
                    if (d < first)
                        second = first, first = d, over = u + v;
                    else
                        second = std::min(second, d);
                }
            const double edge = second - first, heat = hills(x / 40.0, y / 26.0, 64, 9) + .25 - .45 * far;
            const double crack = heat > .5 ? .06 : .045;
            s.set(x, y, edge < crack ? tone(heat > .42 ? "lava" : "basalt", heat > .62 ? 2 : heat > .42 ? 1 : 0)
                        : edge < crack + .06 ? tone("slate", over < 0 ? 3 : 1)
                        : tone("slate", hills(x / 15.0, y / 5.0, 64, 10) + (ordered(x, y) - .5) * .08 > .56 ? 1 : 2));
        }
    Sprite crust = s;                                   // the thickness of the crust at its edge
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (!s.get(x, y).clear() && (s.get(x, y + 3).clear() || s.get(x - 1, y).clear() || s.get(x + 1, y).clear()))
                crust.set(x, y, tone("basalt", s.get(x, y + 1).clear() ? 0 : 1));
            else if (!s.get(x, y).clear() && s.get(x, y - 1).clear())
                crust.set(x, y, tone("slate", 3));
    return crust;
}

// A gearwheel, half sunk in the slag.
PROP(sunk_gear) {
    constexpr double X = 78, Y = 92;                    // position of the axle, just above the slag
    Sprite s(158, 120);
    s.turn(-9, X, Y, X, Y);
    for (int i = 0; i < 18; i++) {
        double a = i * M_PI / 9, c = std::cos(a), n = std::sin(a);
        auto at = [&](double r, double w) { return text("{},{}", X + r * c - w * n, Y + r * n + w * c); };
        s.form("rust", 3, "p:" + at(60, -8) + " " + at(76, -5.4) + " " + at(76, 5.4) + " " + at(60, 8), 3);
    }
    for (int i = 0; i < 6; i++) {
        double a = i * M_PI / 3;
        s.form("rust", 2, text("l:{},{},6 {},{},4.4", X, Y, X + 50 * std::cos(a), Y + 50 * std::sin(a)), 4);
    }
    s.form("rust", 3, text("e:{},{},65,65|-e:{},{},47,47", X, Y, X, Y), 7);
    s.part("rust", 1, text("e:{},{},57,57|-e:{},{},55.6,55.6", X, Y, X, Y), 0);
    s.form("rust", 2, text("e:{},{},17,17", X, Y), 6);
    s.form("rust", 4, text("e:{},{},10,10", X, Y), 4);
    s.part("ink", 0, text("e:{},{},4,4", X, Y), 0);
    s.straight();
    Picture p = drifted(finished(s), land, 16);
    Sprite embers(158, 120);
    embers.part("lava", 2, "l:34,114,.8 46,108,1.2 62,111,1.4 74,104,.9|l:62,111,1.2 82,115,1.5 104,108,1.3 120,111,.8|l:104,108,1 110,101,.7", 0).tone(3, "l:44,109,.6 62,111,.9 72,105,.5|l:64,112,.8 82,115,.9 104,108,.7").tone(4, "k:54,110 62,111|k:78,115 86,114");
    p.put(embers, 0, 0);
    return p;
}

// A bronze statue of a miner, who wears the name tags of the missing.
PROP(bronze_miner) {
    Sprite s(104, 136);
    Part foot = s.part("basalt", 3, "r:22,124,62,11");
    courses(s, foot, "basalt", 3, 11, 16);
    s.form("basalt", 4, "r:17,118,72,7", 2);
    // The pick.
    s.form("bronze", 2, "l:66,100,1.8 84,34,1.8", 2);
    s.form("bronze", 4, "l:64,44,1 74,36,2.4 86,33,3 95,38,2.4 101,48,1", 3);
    // Legs and boots, with a long coat above them.
    s.form("bronze", 2, "p:41,88 52,88 50,114 40,114", 5);
    s.form("bronze", 2, "p:54,88 65,88 67,114 56,114", 5);
    s.form("bronze", 3, "34,119! 35,112 42,109 50,112 51,119!", 4);
    s.form("bronze", 3, "55,119! 56,112 63,109 71,112 72,119!", 4);
    s.form("bronze", 3, "38,52! 46,47 53,46 60,47 68,52! 70,76! 76,105! 56,106! 53,98! 50,106! 30,105! 36,76!", 9);
    s.part("bronze", 1, "l:53,66,.8 53,97,.8|k:44,84 40,103|k:62,84 66,103", 0);
    s.form("leath", 2, "r:35,76,36,4", 2);
    s.form("gold", 4, "r:50,75,6,6", 2);
    // One hand is lowered, the other one holds up a lamp.
    s.form("bronze", 3, "l:67,56,6 75,68,5 73,80,4.4", 6);
    s.form("bronze", 4, "e:73,83,4.4,4", 4);
    s.form("bronze", 3, "l:39,56,6 26,50,5 22,34,4.4", 6);
    s.form("bronze", 4, "e:21,29,4.4,4.4", 4);
    s.part("iron", 3, "k:21,25 21,21|p:14,21 21,16 28,21|r:14,6,14,2|k:17,6 21,2 25,6");
    s.part("fire", 3, "r:15,8,12,12").tone(4, "r:16,9,10,10").tone(5, "r:19,10,4,8");
    s.part("iron", 2, "r:14,20,14,3|r:14,7,14,2").tone(4, "r:14,20,6,1|r:14,7,6,1");
    // The head with its helmet.
    s.form("bronze", 4, "45,30! 45,40 48,47 53,49 58,47 61,40 61,30!", 6);
    s.form("bronze", 2, "45,39! 49,41 53,40 57,41 61,39! 60,48 53,54 46,48", 5);
    s.part("bronze", 0, "r:47,35,4,2|r:55,35,4,2", 0);
    s.part("bronze", 5, "r:52,35,2,4", 0);
    s.form("bronze", 3, "42,32! 43,22 49,16 57,16 63,22 64,32!", 7);
    s.form("bronze", 4, "r:40,31,26,3", 1);
    s.part("fire", 4, "e:53,25,3,3").tone(5, "e:53,25,1.4,1.4");
    s.swap({{"bronze", "teal"}});                        // bronze turns green with age
    // The name tags.
    for (auto [x, y] : {std::pair(41, 54), std::pair(44, 59), std::pair(48, 62), std::pair(53, 64), std::pair(58, 62), std::pair(62, 59), std::pair(65, 54), std::pair(46, 69), std::pair(53, 72), std::pair(60, 69)})
        s.part("gold", 4, text("r:{},{},3,4", x - 1, y)).tone(5, text("r:{},{},1,2", x - 1, y));
    for (int x = 26; x < 82; x += 5)
        s.part("gold", x % 3 ? 3 : 4, text("r:{},{},3,4", x, 126 + x % 2), 1);
    return finished(s);
}

}
