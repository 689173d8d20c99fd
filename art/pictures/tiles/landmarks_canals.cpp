// Landmarks of the canals and the drowned streets.

#include "art/pictures/tiles/props.h"

using namespace land;

// A street lamp in the shape of a heron.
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

// The heron looks backwards.
PROP(lamp_heron_b) {
    Sprite s(64, 84);
    s.part("lime", 2, "r:18,74,32,9").tone(3, "r:18,74,18,9").tone(4, "k:18,74 46,74").tone(1, "k:18,82 49,82");
    s.part("bronze", 2, "l:36,75,1.5 36,58,1.3 38,46,1.6|l:31,75,1.3 30,64,1.2 33,48,1.5").tone(3, "k:35,74 35,56");
    // A half-raised wing.
    s.form("bronze", 2, "40,40 46,24 56,12 62,7! 60,18 63,20! 58,27 60,30! 54,36 54,40! 46,48", 4).tone(3, "k:44,38 58,14|k:47,40 59,22").tone(1, "k:50,34 59,18|k:51,39 58,30");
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

// Cloth fish on a pole, one for each member of a family, the smallest at the bottom. One cord is empty.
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
        for (double along = x + length * .32; along < end - 14; along += 6)        // sewn scales
            body.tone(5, text("k:{},{} {},{}", int(along), int(y - fat * .5), int(along) + 2, int(y)) + text("|k:{},{} {},{}", int(along) + 2, int(y), int(along), int(y + fat * .5)));
        s.part("white", 4, text("e:{},{},{},{}", x + 7, y - fat * .2, fat * .32, fat * .32), 0).tone(0, text("d:{},{}", int(x + 7), int(y - fat * .2)), "ink");
        s.part("canvas", 4, text("r:{},{},2,{}", x - 1, y - fat * .7, fat * 1.4), 0);
    }
    s.part("leath", 4, "k:14,70 22,73 27,80 28,87|k:27,87 26,90|k:29,87 30,90", 0);
    boulder(s, 5, 99, 11, 6, "flag", 2);
    boulder(s, 14, 98, 10, 7, "flag", 5);
    return finished(s);
}

// A church tower that stands in the water, with its bell above the surface.
PROP(sunk_steeple) {
    constexpr int LINE = 98;                                        // px from the top to the water
    Picture tower = paint_prop("steeple", land).crop(0, 0, 88, LINE), p(100, 112);
    p.put(tower, 6, 0);
    water_round(p, 50, LINE, 27);
    return p;
}

// The drowned church to which the tower belongs, with lit windows.
PROP(sunk_church) {
    constexpr int W = 166, H = 142, LINE = 112;
    Sprite s(W, H);
    Part wall = s.part("lime", 3, text("r:8,76,92,{}", LINE - 76));
    courses(s, wall, "lime", 2, 7, 12);
    wall.light(-1, "r:8,76,92,5").tone(2, text("r:8,{},92,9", LINE - 9), "teal");
    Part roof = s.part("slate", 3, "p:2,78 18,36 104,36 104,78");
    shingles(s, roof, "slate", 3, 5, 7);
    roof.light(1, "p:2,78 18,36 30,36 16,78").tone(4, "r:18,36,86,2");
    s.part("ink", 0, "p:80,48 92,46 97,58 88,66 78,60", 1);                                   // a hole in the roof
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
    s.form("lime", 5, "e:50,60,17,17", 3);                                                    // the rose window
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
    for (auto [x, wide] : {std::pair(50, 8), std::pair(17, 3), std::pair(89, 3)})  // reflections of its lights
        for (int y = LINE + 3; y < LINE + 17; y++)
            for (int dx = -wide; dx <= wide; dx++)
                if (y % 3 != 2 && std::abs(dx + 1.5 * std::sin(y * 1.3 + x)) < wide * (1.1 - (y - LINE) / 18.0))
                    p.set(x + dx, y, tone("fire", std::abs(dx) * 2 < wide ? 4 : 3).colour());
    return p;
}

// A house whose ground floor is under water, with a lit window upstairs.
PROP(drowned_house) {
    constexpr int W = 120, H = 126, ASIDE = 8, LINE = 96;           // px; LINE is the height of the water
    Sprite s(104, 108);
    Part front = s.part("lime", 2, "r:10,44,84,58");
    courses(s, front, "lime", 2, 6, 12);
    front.light(-1, "r:72,44,22,58").light(1, "r:10,44,8,58").tone(1, "r:10,88,84,14", "teal").tone(2, "k:10,87 93,87", "teal");
    Part roof = s.part("slate", 2, "p:2,46 20,10 84,10 102,46");
    shingles(s, roof, "slate", 2, 5, 7);
    roof.light(1, "p:2,46 20,10 34,10 20,46").light(-1, "p:84,10 102,46 82,46 74,10");
    // Missing slates.
    s.part("slate", 1, "p:50,20 56,20 56,15 64,15 64,20 72,20 72,25 77,25 77,35 70,35 70,30 64,30 64,35 56,35 56,30 50,30", 1);
    s.part("wood", 2, "l:55,16,1 52,34,1|l:63,16,1 62,35,1|l:71,21,1 73,35,1|l:50,25,.8 76,27,.8", 0);
    s.part("brick", 2, "r:26,1,10,15").tone(3, "r:26,1,4,15|r:25,1,12,2");
    for (int x : {20, 44, 68}) {
        bool lit = x == 20;
        s.part("wood", 2, text("r:{},52,16,19", x), 0).tone(3, text("r:{},52,16,2", x));
        s.part(lit ? "fire" : "ink", lit ? 4 : 0, text("r:{},55,12,14", x + 2), 0).tone(lit ? 5 : 1, text("r:{},57,6,7", x + 4));
        s.part("wood", 1, text("r:{},55,1,14|r:{},61,12,1", x + 7.5, x + 2), 0);
    }
    s.part("ink", 0, "r:44,82,16,20", 0).tone(1, "r:46,84,12,3", "water");
    s.part("canvas", 3, "k:84,56 101,52", 0);
    s.part("red", 2, "p:90,54 98,53 97,64 91,65").tone(3, "p:90,54 94,54 93,64 91,65");
    for (auto [x, y, wide] : {std::tuple(0, 89, 17), std::tuple(80, 86, 20), std::tuple(90, 91, 13)})         // rubble
        boulder(s, x, y, wide, 15, "lime", x);
    Picture p(W, H);
    p.put(finished(s).crop(0, 0, 104, LINE), ASIDE, 0);
    for (int y = LINE; y < H - 4; y++)                              // the reflection of the house
        for (int x = 0; x < 104; x++) {
            const int down = y - LINE, sway = int(std::lround(1.6 * std::sin(y * 1.1)));
            const Colour wall = p.get(x + ASIDE, LINE - 4 - down * 2);
            if (wall.a == 255 && down % 4 != 3 && (x / 3 + y * 5) % 17 > down / 2)
                p.set(x + ASIDE + sway, y, mix(tone("sea", 1).colour(), wall, wall.r > 200 ? .8 : .3));
        }
    water_round(p, W / 2.0, LINE, 43);
    return p;
}

// Two sunken houses of the old street, one with a lit lamp.
PROP(sunken_row) {
    Sprite s(150, 134);
    auto arch = [&](int x, int wide, int high) {
        return text("{},127! {},{}! {},{} {},{} {},{} {},{}! {},127!", x, x, 127 - high + 10, x + wide * .16, 127 - high + 3, x + wide / 2.0, 127 - high, x + wide * .84, 127 - high + 3, x + wide, 127 - high + 10, x + wide);
    };
    auto window = [&](int x, int y, bool lit) {
        s.part("lime", 4, text("r:{},{},13,19", x - 2, y - 2), 1);
        s.part(lit ? "fire" : "ink", lit ? 3 : 1, text("r:{},{},9,14", x, y), 0).tone(lit ? 5 : 2, text("r:{},{},5,7", x, y + 1));
        s.part("wood", 1, text("r:{},{},1,14|r:{},{},9,1", x + 4, y, x, y + 6), 0);
    };
    Part low = s.part("lime", 3, "r:72,62,66,65");
    courses(s, low, "lime", 3, 7, 12);
    low.light(-1, "r:122,62,16,65|r:72,62,66,5");
    for (int x : {80, 109}) {
        s.part("lime", 4, arch(x - 2, 25, 35), 1);
        s.part("ink", 1, arch(x + 1, 19, 31), 0).tone(2, text("r:{},118,19,9", x + 1));
    }
    for (int x : {81, 101, 121})
        window(x, 70, x == 101);
    Part roof = s.part("slate", 3, "p:70,64 82,36 130,36 145,64");
    shingles(s, roof, "slate", 3, 5, 7);
    roof.light(-1, "p:124,36 130,36 145,64 132,64");
    s.part("slate", 2, "p:96,60 96,46 105,36 114,46 114,60", 1);       // an attic room with a lamp
    s.part("lime", 3, "p:98,60 98,47 105,40 112,47 112,60", 0).tone(2, "p:105,40 112,47 112,60 107,60");
    s.part("slate", 4, "l:95,48,1.5 105,37,1.5 115,48,1.5", 1);
    s.part("wood", 1, "r:101,47,8,10", 0);
    s.part("fire", 3, "r:102,48,6,8", 0).tone(5, "r:102,49,3,4").tone(1, "k:105,48 105,55|k:102,52 107,52", "wood");
    Part tall = s.part("lime", 4, "p:8,127 8,50 15,50 15,43 22,43 22,36 29,36 29,29 36,29 36,23 46,23 46,29 53,29 53,36 60,36 60,43 67,43 67,50 74,50 74,127", 3);
    courses(s, tall, "lime", 4, 7, 12);
    tall.light(-1, "r:60,20,14,107").light(1, "r:8,50,3,77");
    for (auto [x, y] : {std::pair(7, 49), std::pair(14, 42), std::pair(21, 35), std::pair(28, 28), std::pair(46, 28), std::pair(53, 35), std::pair(60, 42), std::pair(67, 49)})
        s.part("lime", 5, text("r:{},{},8,2", x, y), 1);
    s.part("lime", 5, "r:35,22,12,2", 1);
    s.part("lime", 5, "e:41,40,6,6.4", 1);                             // a clock that stopped
    s.part("slate", 1, "e:41,40,4.4,4.8", 0).tone(5, "k:41,37 41,40 43,41", "lime");
    window(19, 56, true);
    window(37, 56, true);
    window(55, 56, false);
    window(55, 92, true);
    s.part("lime", 5, arch(16, 26, 41), 1);
    s.part("wood", 2, arch(19, 20, 37), 1).tone(3, "r:21,94,3,33|r:27,92,4,35|r:34,95,3,32").tone(1, "k:19,102 38,102|k:19,119 38,119").tone(4, "r:34,110,2,2", "gold");
    s.part("teal", 3, "l:10,76,1.2 13,90,1.5 10,104,1|l:70,52,1.2 73,70,1.6 70,86,1|l:136,66,1.3 133,82,1.4 136,96,.9", 0).tone(4, "k:10,78 12,90|k:70,55 72,70|k:135,68 133,82");
    s.clean().outline();                               // silt against the wall, with an irregular edge
    s.part(land.a.ramp, land.a.level, "2,128 10,124 24,126 44,125 60,122 76,124 96,126 118,123 136,122 147,127 140,131 122,130 104,133 80,130 58,133 36,130 16,132", 0).tone(land.a.level + 1, "k:10,125 24,126|k:60,123 76,125|k:118,124 136,123");
    return s;
}

// A drowned temple.
PROP(drowned_temple) {
    Sprite s(180, 146);
    const char* stone = "lime";
    s.part("teal", 1, "p:18,52 150,52 146,62 149,72 140,84 143,98 135,110 137,128 18,128", 0).tone(0, "r:18,52,144,16", "ink");
    s.part("cold", 2, "72,126! 72,78! 80,66 90,62 100,66 108,78! 108,126!", 0).tone(3, "78,126! 78,82! 84,72 90,69 96,72 102,82! 102,126!").tone(4, "84,126! 84,94! 90,82 96,94! 96,126!").tone(5, "e:90,104,3,9");
    for (auto [x, top] : {std::pair(16, 50), std::pair(49, 50), std::pair(113, 50), std::pair(146, 84)}) {
        Part column = s.form(stone, 4, top > 50 ? text("p:{},126 {},92 {},84 {},90 {},86 {},126", x, x + 1, x + 5, x + 9, x + 16, x + 17) : text("p:{},126 {},{} {},{} {},126", x, x + 2, top, x + 15, top, x + 17), 6);
        for (int i = 4; i < 16; i += 4)
            column.tone(2, text("k:{},{} {},124", x + i, top + 8, x + i));
        s.part(stone, 4, text("r:{},122,23,6", x - 3), 1).tone(5, text("r:{},122,17,1.4", x - 3)).tone(2, text("r:{},126,23,2", x - 3));
        if (top == 50)
            s.part(stone, 4, text("r:{},50,22,6", x - 2), 1).tone(5, text("r:{},50,16,1.4", x - 2));
    }
    Part beam = s.part(stone, 3, "p:8,38 150,38 156,42 150,46 154,51 8,51");  // the right end of the beam has fallen
    courses(s, beam, stone, 3, 13, 22);
    Part gable = s.part(stone, 3, "p:4,38 78,3 88,3 146,31 142,38");
    gable.tone(4, "p:4,38 78,3 86,3 18,36").tone(2, "p:26,35 82,9 132,35").rim(5, "u");
    s.form("bronze", 4, "e:82,25,9,8", 5);                                  // a sun
    for (int i = 0; i < 9; i++)
        s.part("bronze", 4, text("l:{},{},1.1 {},{},.6", 82 + 11 * std::cos(M_PI + i * M_PI / 8), 27 + 11 * std::sin(M_PI + i * M_PI / 8), 82 + (i % 2 ? 14 : 18) * std::cos(M_PI + i * M_PI / 8), 27 + (i % 2 ? 11 : 14) * std::sin(M_PI + i * M_PI / 8)), 0);
    for (int step = 0; step < 3; step++)
        s.part(stone, 4 - step % 2, text("r:{},{},{},7", 10 - step * 4, 127 + step * 6, 160 + step * 8), 1).tone(5, text("r:{},{},{},1.4", 10 - step * 4, 127 + step * 6, 120)).tone(2, text("r:{},{},{},1.6", 10 - step * 4, 132 + step * 6, 160 + step * 8));
    boulder(s, 150, 118, 26, 17, stone, 3);
    boulder(s, 134, 124, 18, 12, stone, 6);
    s.part("marsh", 4, "l:20,52,1.4 17,70,1.2 21,88,.7|l:60,51,1.3 64,64,1.1 61,78,.6|l:128,52,1.5 131,72,1.2 127,90,.7|l:40,38,1.2 36,46,1 39,58,.5", 0);
    for (auto [x, ramp] : {std::pair(12, "red"), std::pair(24, "ember"), std::pair(160, "violet")})
        for (int k = -2; k <= 2; k++)
            s.part(ramp, 3, text("l:{},143,1.8 {},{},1.3", x + k, x + k * 4, 129 + std::abs(k) * 2), 0).tone(4, text("l:{},142,.7 {},{},.6", x + k - .5, x + k * 4 - .5, 130 + std::abs(k) * 2));
    return finished(s);
}

// An old stone with carved names.
PROP(name_stele) {
    Sprite s(50, 86);
    s.part("lime", 2, "r:4,76,42,9").tone(3, "r:4,76,22,9").tone(4, "k:4,76 40,76");
    s.part("lime", 3, "9,77! 10,18 14,8 25,3 36,8 40,18 41,77!").tone(4, "9,77! 11,18 15,9 24,4 16,20 14,77!").tone(2, "p:35,8 41,18 42,77 36,77").tone(1, "k:16,12 25,9 34,12");
    for (int row = 0; row < 13; row++)
        for (int x = 16; x < 35 - row % 3 * 2; x++)
            if (grain(x / 2, row, 9) > .3)
                s.set(x, 18 + row * 4, tone(row < 4 ? "glowg" : "lime", row < 4 ? 1 + x % 2 : 1));
    s.part("red", 2, "e:12,60,2.4,2|e:15,66,2,1.6|e:38,50,2,2.4", 0).tone(3, "d:11,59 14,65 37,49");
    s.part("teal", 3, "l:40,24,.9 44,36,1 42,50,.8|l:9,30,.9 6,42,1 8,56,.8").tone(4, "k:40,24 43,34");
    stamp(s, 2, 78, "teal", ".ee..e.. deeddede dcddccdd", 0);
    return finished(s);
}

// A sea flower that glows.
PROP(sea_lantern) {
    Sprite s(42, 46);
    for (int i = 0; i < 9; i++) {
        double x = 5 + i * 4, lean = (i - 4) * 1.6, high = 20 + (4 - std::abs(i - 4)) * 3.4;
        s.part("teal", i % 2 ? 3 : 2, text("l:{},44,2 {},{},1.6 {},{},1", 21 + (i - 4) * 2.0, x, 44 - high * .6, x + lean, 44 - high)).tone(4, text("l:{},42,.7 {},{},.6", 20.4 + (i - 4) * 2.0, x - .5, 44 - high * .6));
        s.dots("glowb", 4, text("{},{}", int(x + lean), int(44 - high)));
        s.dots("glowb", 3, text("{},{} {},{}", int(x + lean) - 1, int(44 - high), int(x + lean), int(44 - high) + 1));
    }
    boulder(s, 8, 37, 26, 9, "slate", 3);
    return finished(s);
}
