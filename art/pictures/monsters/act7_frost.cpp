#include <algorithm>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Things that the ice demon and the warlock create: pillars, a ball of ice, a demon of stone.
namespace {

Sprite pillar(bool cracked) {
    Sprite s(26, 48);
    s.part("snow", 4, "e:13,44,11,2.8", 0);
    s.part("cold", 3, "p:4,45 3,34 6,24 8,33 8,45|p:18,45 18,30 21,22 23,34 22,45", 0).tone(4, "p:4,45 4,34 6,25 6,45|p:18,45 18,31 20,25 20,45");
    Part ice = s.part("cold", 3, "p:13,1 18,10 19,30 20,45 6,45 7,28 8,9", 1);
    ice.tone(4, "p:13,1 14,10 13,30 12,45 6,45 7,28 8,9").tone(5, "p:12,3 10,11 9,30 8,42 7,42 8,28 9,10").tone(2, "p:17,12 18,30 19,45 16,45 16,30");
    if (cracked)
        ice.tone(1, "k:13,6 10,13 14,18 9,26|k:14,18 18,22|k:9,26 13,33 10,41|k:13,33 17,37").tone(5, "k:14,7 11,14|k:15,19 18,23|k:14,33 18,37");
    return s.outline();
}

}

PICTURE(monster("act7/ice_pillar"), 26, 48) { return pillar(false); }
PICTURE(monster("act7/ice_pillar_cracked"), 26, 48) { return pillar(true); }

// The ice demon, curled up inside a ball of ice.
PICTURE(monster("act7/ice_demon_ball"), 0, 100) {
    int wide = painted(monster("ice_demon")).width(), x = wide / 2;
    Sprite s(wide, 100);
    for (auto [a, b, c, d] : {std::tuple(-33, 52, -43, 44), std::tuple(33, 56, 43, 50), std::tuple(-24, 38, -31, 26), std::tuple(22, 36, 28, 25), std::tuple(-2, 33, -3, 21)})
        s.part("cold", a < 0 ? 5 : 4, text("p:{},{} {},{} {},{}", x + a - 5, b + 4, x + c, d, x + a + 5, b + 2), 1);
    Part ball = s.form("cold", 4, text("e:{},65,35,33", x), 30);
    ball.tone(2, text("{},44 {},48 {},62 {},82 {},90 {},84 {},66", x - 4, x + 14, x + 22, x + 16, x - 2, x - 18, x - 20), "ice");
    ball.tone(3, text("e:{},54,8,9|l:{},66,4 {},76,5 {},84,4", x - 2, x - 10, x + 8, x - 2), "ice").tone(4, text("e:{},52,3,2", x - 4), "white");
    ball.tone(5, text("l:{},48,1 {},60,.6 {},74,.8 {},84,.4|l:{},40,.8 {},50,.6 {},58,.4", x - 26, x - 22, x - 28, x - 20, x + 6, x + 14, x + 24), "white");
    ball.tone(5, text("e:{},46,7,4,-40", x - 18), "white");
    return s.clean().outline();
}

PICTURE(monster("act7/altar_demon_statue"), 0, 40) {
    Picture body = painted(monster("altar_demon"));
    for (Colour& c : body.pixels())
        if (c.a) {
            double bright = (0.3 * c.r + 0.6 * c.g + 0.1 * c.b) / 255;
            c = tone("lime", std::clamp(int(bright * 8), 0, 5)).colour();
        }
    return body;
}
