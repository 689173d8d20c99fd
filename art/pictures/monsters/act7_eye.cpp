#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

namespace {

void iris(Sprite& s) {
    s.part("glow", 0, "e:65,41,19,20", 1).tone(1, "e:65,41,17,18").tone(2, "e:65,41,14,15.4").tone(3, "e:65,41,10.6,12.6");
    s.part("ink", 0, "65,23! 70,34 70,48 65,59! 60,48 60,34", 0);
    for (int i = 0; i < 10; i++) {
        double a = i * M_PI / 5 + 0.3;
        s.part("glow", 1, text("l:{},{},.5 {},{},.6", 65 + 9 * std::cos(a), 41 + 10 * std::sin(a), 65 + 15.4 * std::cos(a), 41 + 16.6 * std::sin(a)), 0);
    }
    s.part("white", 5, "e:56,30,4,3.4", 0);
}

// The elder eye. With `looks_about` the iris is left out, because the game moves it as a picture of its own. The
// white of the eye then has no limb.
Sprite elder_eye(bool looks_about) {
    Sprite s(128, 80);
    for (int i = 0; i < 9; i++) {
        double x = 16 + i * 12, y = 74 - std::abs(i - 4) * 1.4, up = i % 2 ? 1 : -1;
        s.form("violet", 3 + (i < 4), text("l:{},{},6 {},{},4.4 {},{},3 {},{},1", x * 0.7 + 19, 62, x, y, x + (i - 4) * 3.4, y - 6 - up * 3, x + (i - 4) * 4.6, y - 16 - up * 4), 5);
    }
    s.form("violet", 3, "18,44! 24,22 42,6 64,1 86,6 104,22 110,44! 104,62 84,76 44,76 24,62", 22);
    Part eye = s.form("white", 4, "26,42! 40,24 64,17 88,24 102,42! 88,58 64,64 40,58", 20);
    for (const char* vein : {"l:30,42,.6 38,40,.7 44,44,.4", "l:98,42,.6 90,45,.7 84,41,.4", "l:42,27,.6 47,33,.6 46,37,.4", "l:86,57,.6 81,52,.6 82,48,.4", "l:40,55,.6 46,52,.6", "l:88,28,.6 83,32,.6"})
        eye.tone(4, vein, "glowr");
    if (looks_about)
        eye.as(Limb::SOFT);
    else
        iris(s);
    // Eyelids of old skin.
    s.form("violet", 4, "16,44! 24,20 44,6 64,2 86,6 105,21 112,44! 100,38 86,23 64,15.6 42,23 28,38", 7).tone(2, "l:30,30,.6 46,16,.8 64,11,.8 84,16,.7 100,30,.5");
    s.form("violet", 3, "20,46! 30,46 42,60 64,66 86,60 98,46! 108,46! 100,64 84,75 44,75 27,64", 5);
    for (auto [x, y] : {std::pair(32, 17), std::pair(96, 18), std::pair(50, 8), std::pair(80, 8)}) {
        s.part("white", 4, text("e:{},{},3,2.6", x, y), 1);
        s.part("ink", 0, text("e:{},{},1.1,1.6", x + 0.4, y), 0);
    }
    return standing(s.clean().outline());
}

}

PICTURE(monster("elder_eye"), 0, 80) { return elder_eye(false); }
PICTURE(monster("act7/elder_eye_blank"), 0, 80) { return elder_eye(true); }
PICTURE(monster("act7/eye_iris"), 44, 46) {
    Sprite s(44, 46);
    s.turn(0, 65, 41, 22, 23);
    iris(s);
    return s;
}

// The root of the tentacle is at 9, 48.
PICTURE(monster("eye_tentacle"), 20, 50) {
    Sprite s(20, 50);
    s.form("violet", 4, "l:9,48,6.4 7,36,5 10,24,4 13,13,3 9,6,1.8 5,5,.8", 6).as(Limb::SOFT);
    for (auto [x, y, r] : {std::tuple(11.0, 38, 1.6), std::tuple(12.0, 30, 1.5), std::tuple(13.4, 22, 1.3), std::tuple(14.6, 15, 1.1)})
        s.part("pale", 5, text("e:{},{},{},{}", x, y, r, r), 1);
    s.part("white", 4, "e:6.6,38,2.4,2", 1);
    s.part("ink", 0, "e:7,38,.9,1.4", 0);
    return s.outline();
}
PICTURE(monster("eye_heart"), 0, 24) {
    Sprite s(28, 24);
    s.form("glowr", 3, "14,22! 4,14 3,7 8,3 14,6! 20,3 25,7 24,14", 8);
    s.part("violet", 3, "l:8,3,1.6 7,0.9,1|l:14,5,1.6 15,1,1|l:20,3,1.6 22,1,1|l:6,10,.6 12,13,.8 13,19,.5|l:22,9,.6 16,12,.7", 0);
    s.part("white", 4, "e:14,11,4,3", 1);
    s.part("ink", 0, "e:14,11,1.3,2.2", 0);
    return s.outline();
}
