#include "art/pictures/tiles/props.h"

// The large foundry ladle on its crane, which pours molten metal.
namespace land {
namespace {

constexpr int LADLE_W = 150, LADLE_H = 144;
constexpr double TILT = -24;                                // degrees; it pours to the left
constexpr double LADLE_X = 86, LADLE_Y = 62;                // the middle of its opening

// The stream of metal: thick at the lip and thinner further down, with a slight sway.
std::string stream(double wide) {
    std::string line = "l:";
    for (int i = 0; i <= 14; i++) {
        const double down = i / 14.0, x = 56 - 21 * std::sqrt(down) - 2 * down, y = 75 + 51 * down * down + 3 * down;
        line += text("{}{},{},{}", i ? " " : "", x + .9 * std::sin(i * 1.9), y, wide * (1.25 - .6 * down + .16 * std::sin(i * 2.6)));
    }
    return line;
}

}

PROP(ladle_gantry) {
    Sprite s(LADLE_W, LADLE_H);
    // The crane: two legs of riveted iron on each side, and a chain from its beam.
    for (int x : {18, 134}) {
        const int side = x < 75 ? 1 : -1;
        s.form("iron", 1, text("l:{},14,2.4 {},122,2.6", x + 4 * side, x + 9 * side), 2);
        s.form("iron", 2, text("l:{},14,3 {},134,3.4", x, x - 9 * side), 2);
        s.part("iron", 2, text("l:{},50,1.2 {},66,1.2|l:{},66,1.2 {},50,1.2|l:{},90,1.2 {},108,1.2", x - 3 * side, x + 6 * side, x - 4 * side, x + 5 * side, x - 6 * side, x + 8 * side), 0);
        s.form("basalt", 4, text("e:{},135,9,4.6", x - 9 * side), 3);
        s.form("basalt", 3, text("e:{},123,7,3.6", x + 9 * side), 3);
    }
    s.form("iron", 3, "r:5,5,140,11", 4);
    s.part("iron", 1, "r:5,12,140,1", 0);
    for (int x = 11; x < 142; x += 13)
        s.dots("iron", 5, text("{},8", x));
    s.form("iron", 3, text("e:{},17,8,7|-e:{},17,3,2.6", LADLE_X, LADLE_X), 3);
    for (int y = 24; y < 34; y += 4)
        s.part("iron", y % 8 ? 4 : 3, text("e:{},{},2.4,2.8|-e:{},{},.8,1.2", LADLE_X, y, LADLE_X, y), 0);
    // The handle behind the opening.
    s.turn(TILT, LADLE_X, LADLE_Y, LADLE_X, LADLE_Y);
    s.form("iron", 3, "l:50,66,2.4 52,46,2.4 66,34,2.4 86,29,2.6 106,34,2.4 120,46,2.4 122,66,2.4", 2);
    // A round pot, sooty below, and red where the heat comes through.
    s.form("coal", 4, "50,62! 53,84 58,100 68,108 86,111 104,108 114,100 119,84 122,62!", 18);
    s.part("coal", 4, "52,70 54,82 60,98 64,100 60,84 58,72", 0).tone(5, "54,72 56,82 59,90 58,80 57,73");
    s.part("lava", 2, "58,99! 68,104 86,107 104,104 114,99! 108,107 98,110 86,111 74,110 64,107", 0).tone(3, "66,105! 78,108 92,108 102,106! 94,110 78,110");
    for (double down : {15.0, 30.0}) {                      // iron hoops around the pot
        const double half = 35 - down * .17;
        s.part("iron", 3, text("{},{}! {},{} 86,{} {},{} {},{}! {},{}! {},{} 86,{} {},{} {},{}!", 86 - half, 60 + down, 86 - half * .6, 69 + down, 72 + down, 86 + half * .6, 69 + down, 86 + half, 60 + down,
                               86 + half, 64 + down, 86 + half * .6, 73 + down, 76 + down, 86 - half * .6, 73 + down, 86 - half, 64 + down))
            .tone(4, text("e:{},{},11,9", 86 - half * .6, 69 + down)).tone(5, text("e:{},{},5,1.6,14", 86 - half * .55, 68.6 + down)).tone(1, text("r:{},{},20,20", 86 + half * .55, 58 + down));
    }
    // the opening, seen from above
    s.form("iron", 4, text("e:{},{},38,15.6", LADLE_X, LADLE_Y), 3);
    s.part("lava", 1, text("e:{},{},33.4,12", LADLE_X, LADLE_Y), 0).tone(2, text("e:{},{},33,11", LADLE_X - 3, LADLE_Y + 2));
    s.form("iron", 4, "e:50,67,4.6,5", 3).tone(1, "e:50,67,1.6,1.8");
    s.form("iron", 3, "e:122,67,4.6,5", 3).tone(1, "e:122,67,1.6,1.8");
    const Mask mouth = s.mask(text("e:{},{},33.4,12", LADLE_X, LADLE_Y));
    s.straight();
    Sprite metal(LADLE_W, LADLE_H);                         // the metal stays level while the pot is tilted
    metal.part("lava", 3, "e:75,70,37,13", 0).tone(4, "e:72,71,30,9.6").tone(5, "e:67,72,20,6").tone(3, "e:84,66,7,2|e:94,71,6,1.6").tone(2, "e:85,66,4,1");
    for (int y = 0; y < LADLE_H; y++)
        for (int x = 0; x < LADLE_W; x++)
            if (mouth.at(x, y) && !metal.get(x, y).clear())
                s.set(x, y, metal.get(x, y));
    Picture p = finished(s);

    // Glowing metal has no outline. It spreads on the ground and lights it.
    Sprite hot(LADLE_W, LADLE_H);
    hot.part("lava", 2, "4,131 10,124 22,121 40,121 58,123 72,128 88,129 94,133 82,137 62,137 48,141 26,140 12,137", 0)
        .tone(3, "9,131 15,125 28,123 44,123 58,126 70,131 60,135 46,138 26,137 13,135").tone(4, "16,130 24,126 38,125 52,128 56,132 44,135 26,134").tone(5, "e:34,129,11,3");
    hot.part("lava", 1, "p:62,131 72,130 77,133 68,135|p:20,136 30,136 34,138 24,139", 0);
    hot.part("lava", 3, stream(4.6), 0).tone(4, stream(3.4)).tone(5, stream(1.9));
    hot.part("lava", 4, "e:56,75,6,3.6", 0).tone(5, "e:58,74.6,6,2.8");
    for (auto [x, y, heat] : {std::tuple(22, 113, 4), std::tuple(17, 107, 5), std::tuple(46, 114, 5), std::tuple(52, 108, 4), std::tuple(12, 116, 4), std::tuple(27, 104, 5), std::tuple(57, 117, 4), std::tuple(43, 103, 4), std::tuple(8, 110, 3), std::tuple(62, 112, 3), std::tuple(20, 98, 3), std::tuple(49, 97, 3)})
        hot.part("lava", heat, text("k:{},{} {},{}", x, y, x + (x < 34 ? -1 : 1), y - 1), 0);
    for (int step = 4; step >= 1; step--)
        for (int y = 100; y < LADLE_H; y++)
            for (int x = 0; x < LADLE_W; x++)
                if (p.get(x, y).a < 200 && std::hypot((x - 48) / (44.0 + step * 7), (y - 131) / (6.0 + step * 4)) < 1)
                    p.set(x, y, {255, 118, 40, uint8_t(p.get(x, y).a + 22)});
    for (int y = 0; y < LADLE_H; y++)
        for (int x = 0; x < LADLE_W; x++)
            if (!hot.get(x, y).clear())
                p.set(x, y, hot.get(x, y).colour());
    return p;
}

}
