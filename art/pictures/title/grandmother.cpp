#include "art/pictures/title/grandmother.h"

#include <algorithm>
#include <cmath>

namespace painter {

Colour by_night(Tone t) {
    Colour c = t.colour();
    if (t.clear() || t.ramp == ramp_of("glow"))
        return c;
    return {uint8_t(c.r * .2), uint8_t(c.g * .23), uint8_t(c.b * .4), 255};
}

Colour by_lamp(Tone t, double far, double reach) {
    static constexpr double TURNED[] = {.2, .3, .5, .85, 1.3, 1.7};
    double k = std::max(0.0, 1 - far / reach);
    k = k * k * 1.2 * TURNED[std::max<int>(t.level, 0)];
    Colour c = t.colour();
    if (t.clear() || t.ramp == ramp_of("glow"))
        return {0, 0, 0, uint8_t(t.clear() ? 0 : 255)};
    return {uint8_t(std::min(255.0, c.r * k)), uint8_t(std::min(255.0, c.g * k * .74)), uint8_t(std::min(255.0, c.b * k * .46)), 255};
}

void lamp(Sprite& s, double x, double y, double scale, double swing) {
    s.turn(swing, 0, 0, x, y, scale);
    s.part("iron", 3, "l:0,0,.5 0,5,.5|l:-4,7,.5 0,4,.5 4,7,.5", 0);
    s.form("iron", 4, "p:-6,11 0,5.6 6,11|p:-6.4,23 6.4,23 6.4,25.6 -6.4,25.6", 2);
    s.part("glow", 4, "r:-4.6,11,9.2,12", 0).tone(5, "e:0,17.4,2.6,4.6");
    s.part("iron", 2, "r:-4.8,11,1,12|r:3.8,11,1,12", 0);
    s.straight();
}

void grandmother(Sprite& s, double x, double y, double beat, double scale) {
    s.turn(0, 0, 0, x, y, scale);
    auto wave = [&](double lag, double wide) { return std::sin((beat - lag) * 2 * M_PI) * wide; };
    // the stick, and the hand that leans on it
    s.form("wood", 3, "l:-33,0,1.5 -32,-30,1.8 -31.4,-60,1.9 -29,-84,2.3", 2).tone(2, "d:-32,-20 -31,-44");
    s.form("wood", 4, "l:-29.4,-82,2.3 -27,-89,3.2 -30,-95,2.6", 3).tone(2, "d:-28,-90");
    s.form("blue", 2, "l:-13,-73,6 -24,-57,5.6 -30,-63,4.6", 5);
    s.form("skin", 4, "e:-31,-66.4,3.8,4", 3).tone(2, "k:-33,-67 -30,-67|k:-33,-65 -30,-65");
    // the arm with the lamp
    s.form("blue", 2, "l:12,-74,6.2 25,-69,5.4 34,-80,4.4", 5);
    s.form("skin", 4, "e:35.4,-84,3.2,3.6", 3).tone(2, "k:34,-85 37,-85");
    // boots and skirts
    s.form("leath", 3, "p:-12,-9 -2,-9 -2,0 -13,0|p:4,-9 14,-9 15,0 4,0", 3);
    s.form("earth", 4, text("-15,-44! 15,-44! {},-6! 8,-4 -4,-7 {},-5!", 18 + wave(.1, .8), -20 + wave(.2, 1.2)), 9).tone(2, "l:-4,-40,.6 -8,-8,1|l:6,-40,.6 9,-8,1");
    s.part("red", 3, text("l:{},-7.6,1.1 0,-7,1.1 {},-8.4,1.1", -19 + wave(.2, 1.2), 17.4 + wave(.1, .8)), 0);
    // the cloak
    double a = wave(0, 3), b = wave(.14, 2.4), c = wave(.3, 1.6);
    Part cloak = s.form("canvas", 3, text("-17,-77! 17,-77! 21,-52 {},-28 {},-13! {},-19 {},-11! {},-18 {},-9! {},-18 {},{}! {},-30 -27,-54",
                                          21 + c * .5, 17 + c, 10 + c, 3 + b, -7 + b, -15 + b, -27 + a, -43 + a, -14 - a * 1.2, -35 + a * .6), 13);
    cloak.tone(2, text("l:-8,-66,.7 -15,-40,1.3 {},-20,1.5|l:2,-64,.6 0,-40,1.2 {},-20,1.4|l:11,-64,.6 13,-40,1.2 {},-22,1.3", -24 + a, -3 + b, 12 + c));
    cloak.tone(4, text("l:-12,-66,.6 -21,-40,1 {},-20,1|l:-3,-62,.5 -6,-42,.9 {},-22,1|l:7,-62,.5 8,-40,.9 {},-20,.9", -32 + a, -10 + b, 6 + c));
    s.part("leath", 3, text("p:{},-34 {},-33 {},-24 {},-26", -20 + a * .5, -10 + a * .5, -12 + a * .7, -22 + a * .7), 1);
    // a rolled blanket and a bowl
    s.form("teal", 3, "l:-16,-50,5.4 15,-52,5.4", 5).tone(1, "e:-17,-50,2.4,3").tone(2, "l:-6,-56,.7 -6,-44,.7|l:7,-57,.7 7,-45,.7", "leath");
    s.form("iron", 4, text("e:{},-41,4.8,4.4", 18 + wave(.4, .5)), 3).tone(2, text("e:{},-41,2.4,2.2", 18 + wave(.4, .5)));
    // the fur on her shoulders
    s.form("fur", 3, "-3,-78! -12,-82 -23,-80! -20,-74 -27,-68! -20,-67 -21,-59! -13,-64 -8,-58! -4,-65 0,-59! 5,-65 10,-58! 14,-64 21,-60! 20,-67 27,-69! 20,-74 23,-81! 12,-82", 6).tone(5, "k:-20,-77 -12,-78|k:-21,-69 -14,-73|k:-12,-65 -9,-70").tone(2, "k:4,-74 5,-67|k:14,-76 17,-70");
    // head and kerchief; she looks towards the lamp
    s.form("skin", 4, "4,-98 10,-97 11.6,-92! 13.6,-89.4! 11,-87 9,-82 3,-82", 5);
    for (int i = 0; i < 7; i++)
        s.form("hair", i % 2 ? 4 : 3, text("e:{},{},{},3.4", -2 + (i % 2 ? 1.1 : -1.1) + wave(.3, .12 * i), -82 + i * 4.5, 3.4 - i * .15), 3);
    s.form("red", 4, text("e:{},-51.4,2.4,2", -2.6 + wave(.3, .9)), 2);
    // the scarf, wound twice, with a striped end
    s.form("red", 4, "l:-9,-80.6,3 -1,-78.4,3.4 9,-81,3", 3);
    std::vector<std::pair<double, double>> tail;
    for (int i = 0; i <= 7; i++)
        tail.push_back({-7 - i * 6.2, -79 + i * .8 + std::sin((beat - i * .15) * 2 * M_PI) * (.6 + i * .8)});
    std::string upper, lower;
    for (size_t i = 0; i < tail.size(); i++) {
        double half = 2.6 + i * .22;
        upper += text("{},{}{} ", tail[i].first, tail[i].second - half, i + 1 == tail.size() ? "!" : "");
        lower = text("{},{}{} ", tail[i].first - .6, tail[i].second + half, i + 1 == tail.size() ? "!" : "") + lower;
    }
    Part end = s.form("red", 4, upper + lower, 2.4);
    for (size_t i : {5, 6})
        end.tone(4, text("l:{},{},1 {},{},1", tail[i].first + 1, tail[i].second - 4, tail[i].first, tail[i].second + 4), "bone");
    // the kerchief, which ends in a point at her neck
    Part kerchief = s.form("white", 4, "0,-104! 7,-101.6 9.6,-95 8.4,-87! 4,-80 0,-72.6! -5,-79 -9,-86! -10.6,-92 -7,-101", 8);
    kerchief.tone(2, "l:-6,-80,.4 -8,-86,.6|l:5,-82,.4 7,-88,.6").tone(3, "l:-9.4,-86,.6 -5,-79.4,.6 0,-73.4,.6 4,-80,.6 8.4,-87,.6", "red");
    for (auto [u, v] : {std::pair(-5.0, -98.0), std::pair(1.4, -95.4), std::pair(-7.0, -91.0), std::pair(-1.4, -88.4), std::pair(5.6, -91.4), std::pair(.6, -81.6), std::pair(2.4, -101.0)})
        kerchief.tone(4, text("e:{},{},1.1,1.1", u, v), "red");
    lamp(s, x + 35.4 * scale, y - 81 * scale, scale, wave(.5, 5));
    s.straight();
}

}

using namespace painter;

namespace {

constexpr int GRANDMOTHER_W = 150, GRANDMOTHER_H = 148;
constexpr double X = 72, Y = 144, SIZE = 1.2;   // position of her feet, and scale
constexpr double LAMP_X = X + 35.4 * SIZE, LAMP_Y = Y - 63 * SIZE;

Sprite standing(int frame, bool lamplight) {
    Sprite s(GRANDMOTHER_W, GRANDMOTHER_H);
    if (lamplight)
        s.lit_from(.8, .1);
    grandmother(s, X, Y, frame / 12.0, SIZE);
    return s.clean().outline();
}

}

STRIP("assets/ui/title_grandmother.png", 150, 148, 12) {
    return coloured(standing(frame, false), [](Tone t, int, int) { return by_night(t); });
}

STRIP("assets/ui/title_grandmother_lit.png", 150, 148, 12) {
    return coloured(standing(frame, true), [](Tone t, int x, int y) { return by_lamp(t, std::hypot(x - LAMP_X, y - LAMP_Y), 128); });
}
