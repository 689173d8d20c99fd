#include "art/pictures/tiles/stages/stage.h"

// The lamp went out and the guard ran. His shadow stayed at its post.
using namespace stage;

namespace {

// A man with a spear, on the wall and a little on the floor before it.
const char* const SHADOW =
    "l:21,78,3.2 23,62,4 27,48,6|l:37,78,3.2 35,62,4 31,48,6|18,50! 16,34 14,25 20,19 38,19 44,25 42,34 40,50!|"
    "e:29,11,6.4,7.4|p:18,9 40,9 37,4 30,0 21,4|l:16,26,4 10,38,3.4 9,50,2.8|l:42,26,4 50,34,3.4 53,40,3|l:54,-4,1.2 52,78,1.4|p:54,-14 57,-5 54,1 51,-5|r:4,52,10,12|p:3,53 15,53 9,47";

Sprite sentry_box() {
    Sprite s(60, 104);
    Part back = s.part("wood", 2, "r:8,26,44,77");
    planks(s, back, "wood", 2, 6);
    s.part("ink", 1, "p:14,103 14,44 20,36 40,36 46,44 46,103", 0).tone(0, "p:18,103 18,48 42,48 42,103");
    s.form("wood", 3, "p:30,2 58,28 2,28", 4);
    s.part("iron", 3, "r:8,26,44,2", 0);
    return s.clean().outline();
}

// His lamp, on its side, and the helmet.
Sprite dropped() {
    Sprite s(44, 18);
    s.part("iron", 3, "p:2,6 5,4 5,16 2,14|r:5,4,12,12|r:17,5,2,10").tone(2, "r:6,6,10,8", "ink").tone(5, "k:6,4 15,4");
    s.form("iron", 4, "26,16! 27,8 34,4 41,8 43,16!", 4);
    return s.clean().outline();
}

Sprite bowl(bool lit) {
    Sprite s(30, 40);
    s.form("coal", 3, "p:12,20 18,20 17,33 24,39 6,39 13,33", 3);
    s.form("coal", 4, "2,12! 28,12! 24,20 15,24 6,20", 5);
    s.part(lit ? "ember" : "coal", lit ? 3 : 2, "e:15,12,11,3", 0).tone(lit ? 4 : 3, "e:14,12,6,1.6");
    return s.clean().outline();
}

}

PICTURE("assets/placeholder/monsters/act7/brazier.png", 30, 40) { return bowl(true); }
PICTURE("assets/placeholder/monsters/act7/brazier_out.png", 30, 40) { return bowl(false); }
PICTURES {
    for (int i = 0; i < 3; i++)
        add_picture(text("assets/placeholder/monsters/act7/brazier_flame_{}.png", i), 24, 28, [i] {
            Sprite s(24, 28);
            flame(s, 8, 26, i == 1 ? 1.2 : .9, i);
            flame(s, 16, 26, i == 2 ? 1.2 : 1, i + 1);
            flame(s, 12, 27, i == 0 ? 1.6 : 1.3, i);
            return Picture(s);
        });
}

static const Place FIRES[] = {{512, 323}, {806, 272}, {1096, 323}, {480, 552}, {790, 580}, {1110, 552}};

// Silver in the floor, from fire to fire. It keeps a little of their light, also where the hall is dark.
PICTURE("assets/tiles/shadow_hall/inlay.png", 816, 400) {
    constexpr double X = 408, Y = 186;
    Sprite s(816, 400);
    auto line = [&](double ax, double ay, double bx, double by, double wide) { s.part("gloom", 4, text("l:{},{},{} {},{},{}", ax, ay, wide, bx, by, wide), 0); };
    auto ring = [&](double rx, double wide) { s.part("gloom", 4, text("e:{},{},{},{}|-e:{},{},{},{}", X, Y, rx, rx * .7, X, Y, rx - wide, rx * .7 - wide * .8), 0); };
    for (int i : {0, 1, 2, 5, 4, 3}) {
        double x = FIRES[i].x - 392, y = FIRES[i].y - 256, far = std::hypot(x - X, (y - Y) / .7);
        for (double off : {-5.0, 5.0}) {
            double across = off * (y - Y) / std::hypot(x - X, y - Y), down = -off * (x - X) / std::hypot(x - X, y - Y);
            line(X + (x - X) * 132 / far + across, Y + (y - Y) * 132 / far + down, x + across, y + down, .9);
        }
        s.part("gloom", 5, text("p:{},{} {},{} {},{} {},{}", X + (x - X) * 132 / far - 9, Y + (y - Y) * 132 / far, X + (x - X) * 132 / far, Y + (y - Y) * 132 / far - 7, X + (x - X) * 132 / far + 9, Y + (y - Y) * 132 / far, X + (x - X) * 132 / far, Y + (y - Y) * 132 / far + 7), 0);
    }
    for (auto [radius, wide] : {std::pair(132.0, 2.6), std::pair(120.0, 1.4), std::pair(58.0, 2.0)})
        ring(radius, wide);
    for (int i = 0; i < 12; i++) {                         // the hours of his watch
        double c = std::cos(i * M_PI / 6), n = std::sin(i * M_PI / 6) * .7;
        line(X + c * 62, Y + n * 62, X + c * (i % 3 ? 84 : 112), Y + n * (i % 3 ? 84 : 112), i % 3 ? .8 : 1.6);
    }
    Picture p(816, 400);
    for (int y = 0; y < 400; y++)
        for (int x = 0; x < 816; x++)
            if (Colour c = s.get(x, y).colour(); c.a && hills(x / 17.0, y / 12.0, 64, 8) < .8)
                p.set(x, y, {c.r, c.g, c.b, uint8_t(hills(x / 40.0, y / 30.0, 64, 2) * 90 + 40)});
    return p;
}

STAGE(shadow_hall, 50, 28) {
    s.land.walls = {Wall::MASONRY, "slate", "ink", "moor", "iron", 0};
    s.floor = {{{392, 256}, {1208, 256}, {1208, 656}, {392, 656}}};
    s.spots = {{"spawn", {762, 402}}, {"center", {926, 360}}};
    for (int i = 0; i < 6; i++)
        s.spots.push_back({text("brazier_{}", i), FIRES[i]});
    Area floor = s.area(s.floor);
    s.walls(floor, s.land.walls);
    s.lay({Floor::SLABS, "slate", 3, "moor", 0}, floor);
    s.lay({Floor::SLABS, "slate", 2, "moor", 0}, [&](int x, int y) { return floor.has(x, y) && (x / TILE + y / TILE) % 2; });
    Mask shadow = draw_shapes(64, 70, SHADOW, Turn(0, 30, 80, 30, 68, .8));
    s.each([&](int x, int y) {
        if (shadow.at(x - 740, y - 200))
            s.art.set(x, y, tone("ink", y < 256 ? 0 : 1));
    });
    s.stand(sentry_box(), 862, 262, false, 20);
    s.stand(dropped(), 752, 284, false, 12);
}

PICTURE("assets/tiles/shadow_hall/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
