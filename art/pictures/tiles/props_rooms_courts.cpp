// The large things half-way through the lands of act 1: who lives there, or lies there, has his house in the middle.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// What wore these teeth was larger than its lord. He moved in while it was still warm.
PROP(tusk_hall) {
    constexpr int W = 156, MIDDLE = W / 2;
    Sprite s(W, 124);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.form("tree", 2, both("l:50,40,2.2 66,4,1.4|l:62,34,2 84,2,1.2"), 2);                          // the poles it is stretched over
    Part roof = s.form("rust", 3, "3,117! 10,84 26,56 48,34 68,24 88,24 108,34 130,56 146,84 153,117!", 20);
    texture(s, roof, [&](int x, int y) {                                                          // hides, sewn together
        const Tone t = s.get(x, y);
        const double worn = hills(x / 11.0, y / 8.0, 64, 4);
        return worn < .3 ? t.darker(1) : t;
    });
    s.part("leath", 1, both("k:66,26 44,58 30,114|k:50,34 24,74 12,114|k:20,72 40,66|k:12,94 34,90"), 0);
    s.part("leath", 4, both("d:62,31 58,36 54,42 50,48 46,54 43,61 40,69 38,77 36,85 34,93 32,101"), 0);          // stitches
    s.form("red", 2, "p:112,50 126,58 122,74 108,66", 2).tone(4, "d:113,52 118,55 123,58 121,66 119,72 113,68 109,64");
    s.part("ink", 0, "44,117! 45,88 56,66 78,52 100,66 111,88 112,117!", 2);
    texture(s, s.part("ink", 0, "48,117! 49,90 59,70 78,57 97,70 107,90 108,117!", 0), [](int x, int y) {              // somebody is in
        const double far = std::hypot((x + .5 - MIDDLE) / 30, (y - 112) / 46.0) + .16 * (hills(x / 7.0, y / 5.0, 64, 3) - .5);
        return far > .95 ? tone("ink", 0) : tone("ember", far + ordered(x, y) * .1 > .62 ? 0 : far + ordered(x, y) * .1 > .36 ? 1 : 2);
    });
    s.form("hair", 0, "56,117! 57,104 61,97 66,104 68,117!|88,117! 90,101 95,95 99,102 101,117!", 2);                          // they sit round it
    s.part("ink", 0, "l:59,99,1 56,92,.5|l:63,99,1 66,92,.5|l:92,97,1 89,90,.5|l:98,97,1 101,90,.5", 0);
    s.form("tree", 3, "l:66,116,2 90,112,1.8|l:67,112,1.8 90,117,2", 1);
    for (auto [x, y, size] : {std::tuple(71, 112, 1.1), std::tuple(86, 112, 1.0), std::tuple(78, 113, 1.9)})
        flame(s, x, y, size, x % 2);
    for (auto [x, y] : {std::pair(66, 78), std::pair(88, 74)})
        s.dots("fire", 5, text("{},{} {},{}", x, y, x + 5, y));
    for (auto [x, y, high] : {std::tuple(50, 76, 9), std::tuple(57, 66, 11), std::tuple(66, 58, 10)})                // its upper teeth
        s.form("bone", 4, both(text("{},{}! {},{} {},{}!", x - 3.4, y + 1.5, x + .6, y + high, x + 3.4, y - 2)), 2);
    s.form("bone", 3, both("l:36,120,8.4 24,100,8.6 23,76,7.6 34,50,6 54,28,4.2 82,8,1.2"), 7);                  // and the two he is named for
    s.part("bone", 1, both("k:17,108 30,103|k:16,101 30,97|k:27,60 39,65|k:30,55 42,60"), 0);
    s.part("iron", 3, both("l:17,88,1.7 32,87,1.7|l:37,45,1.5 46,52,1.5"), 1).tone(4, both("k:17,87 25,87"));
    s.form("bone", 4, both("l:70,30,3.2 56,31,2.8 47,24,2 45,14,.7"), 2);                                    // whoever lived here before
    s.form("bone", 4, "63,30! 66,22 78,19 90,22 93,30! 88,38 86,50 78,55 70,50 68,38", 6);
    s.part("ink", 0, both("p:66,31 75,35 73,40 67,37|p:75,45 77,50 74,49"), 0).tone(4, both("r:70,35,2,2"), "fire");
    for (auto [x, y] : {std::pair(10, 112), std::pair(146, 112), std::pair(134, 117)}) {                      // guests
        s.form("bone", 3, text("e:{},{},5.4,5|r:{},{},6,5", x, y, x - 3, y + 1), 3);
        s.part("ink", 0, text("e:{},{},1.4,1.6|e:{},{},1.4,1.6", x - 2.2, y + .8, x + 2.2, y + .8), 0);
    }
    return on_ground(finished(s), MIDDLE, 118, 76, 7);
}

}
