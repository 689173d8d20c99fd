// The landmark of the old mine.

#include "art/pictures/tiles/props.h"

using namespace land;

// A very large miner's lamp with the name tags of missing miners.
PROP(miners_lamp) {
    constexpr double W = 152, X = W / 2;
    Sprite s(int(W), 112);
    auto both = [&](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    // Name tags on a line at each side.
    for (int side : {-1, 1}) {
        s.form("iron", 3, text("r:{},38,5,62", X + side * 68 - 2.5), 2);
        s.form("bronze", 3, text("e:{},36,4,4", X + side * 68), 3);
        s.form("slate", 3, text("r:{},96,15,8", X + side * 68 - 7.5), 2);
        auto line = [=](double k) { return 40 - 14 * k + 22 * k * (1 - k) * 2; };          // from the post to the hood
        for (int i = 0; i < 12; i++)
            s.part("iron", 2, text("l:{},{},.7 {},{},.7", X + side * (66 - i * 3.6), line(i / 12.0), X + side * (62.4 - i * 3.6), line((i + 1) / 12.0)), 0);
        for (int i = 0; i < 3; i++)
            name_tag(s, X + side * (58 - i * 12), line((8 + i * 12) / 43.0), 9, 13, (i + side) % 3 ? "bronze" : "iron");
    }
    // the plinth and the foot of the lamp
    s.form("slate", 3, "p:32,100 120,100 126,111 26,111", 3).tone(4, "r:33,100,84,1.4").tone(1, "r:30,108,92,1");
    s.form("bronze", 3, text("r:{},92,58,9", X - 29), 5).tone(5, text("r:{},93,20,1", X - 24));
    s.form("bronze", 2, text("r:{},84,48,9", X - 24), 5).tone(4, text("r:{},86,12,1", X - 20));
    for (int x = -18; x <= 18; x += 9)
        s.part("bronze", 4, text("r:{},88,2,2", X + x - 1), 0);
    // the flame behind the glass
    s.part("fire", 2, text("r:{},48,42,37", X - 21), 0).tone(3, text("e:{},66,19,20", X)).tone(4, text("e:{},62,14,17", X)).tone(5, text("e:{},58,8,11", X));
    s.form("bone", 4, text("{},75! {},66 {},60 {},58 {},60 {},66 {},75! {},78 {},84! {},84! {},78", X - 10, X - 11, X - 7, X, X + 7, X + 11, X + 10, X + 6, X + 5, X - 5, X - 6), 6);
    s.part("ink", 0, text("e:{},71,3.2,3.4|e:{},71,3.2,3.4|p:{},74 {},78 {},78", X - 4.8, X + 4.8, X, X + 1.6, X - 1.6), 0);
    s.part("ink", 1, text("r:{},80,1,4|r:{},80,1,4|r:{},80,1,4", X - 3, X, X + 2.4), 0);
    s.part("white", 5, text("{},48! {},54 {},59 {},59 {},54", X + .5, X + 3.4, X + 2, X - 2, X - 3), 0);
    s.part("glass", 4, text("l:{},52,.8 {},80,.8", X - 17, X - 17), 0);
    s.form("bronze", 3, both(text("r:{},46,4,40", X - 24)), 2);
    // the gauze, the hood and the ring at its top
    s.form("bronze", 3, text("r:{},44,52,6", X - 26), 3).tone(5, text("r:{},45,16,1", X - 22));
    Part gauze = s.form("iron", 3, text("p:{},24 {},24 {},44 {},44", X - 17, X + 17, X + 20, X - 20), 9);
    for (int y = 26; y < 44; y += 3)
        gauze.tone(1, text("r:{},{},40,1", X - 20, y));
    s.form("teal", 3, text("p:{},28 {},28 {},17 {},11 {},11 {},17", X - 25, X + 25, X + 17, X + 8, X - 8, X - 17), 6).tone(5, text("l:{},25,.7 {},17,.7", X - 19, X - 13));
    s.form("bronze", 4, text("e:{},7,7,7|-e:{},7,4,4", X, X), 2);
    // a heap of further tags
    for (int i = 0; i < 13; i++) {
        const double x = 36 + grain(i, 1, 3) * 46, y = 107 - grain(i, 2, 3) * 8 * (1 - std::abs(x - 58) / 34);
        s.turn(grain(i, 3, 3) * 120 - 60, 0, 0, x, y);
        s.part(i % 4 ? "bronze" : "iron", 3, "p:-5,-3 4,-3 5,-2 5,2 4,3 -5,3", 1).tone(4, "r:-5,-3,10,3").tone(1, "d:3,0|k:-3,0 0,0");
    }
    s.straight();
    return finished(s);
}
