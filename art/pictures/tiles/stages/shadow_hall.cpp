#include "art/pictures/tiles/stages/stage.h"

// The stage of the shadow demon: a guardroom. In the story the guard ran away when his lamp went out, but his shadow
// stayed.
using namespace stage;

namespace {

// The shadow of a man with a spear, on the wall and on the floor in front of it.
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

// His fallen lamp, and his helmet with a plume.
Sprite dropped() {
    Sprite s(74, 28);
    s.form("bronze", 4, "p:3,10 9,6 9,22 3,19", 3);
    s.part("ink", 1, "r:9,7,15,14", 1).tone(3, "r:10,8,13,12", "glass").tone(1, "p:14,8 23,8 23,20 19,20 17,14", "ink").tone(5, "k:11,9 11,14", "glass");
    s.form("bronze", 4, "l:9,6,1.4 25,6,1.4|l:9,14,1 25,14,1|l:9,21.4,1.4 25,21.4,1.4|r:24,4,4,20", 2);
    s.part("iron", 4, "e:32,14,5,6|-e:32,14,3.4,4.4", 0);
    s.dots("glass", 4, "20,24 24,25 27,23 17,25");
    s.form("red", 4, "48,12! 46,5 52,1 61,2 68,7 71,15! 64,11 56,9!", 4);
    s.form("iron", 4, "46,24! 46,14 51,8 58,7 65,10 69,17 69,24!", 7);
    s.part("ink", 0, "p:47,17 57,17 59,20 59,25 47,25", 0).tone(3, "r:52,16,2,9", "iron");
    s.form("bronze", 4, "l:46,16,1.2 58,16,1.2 69,20,1.2", 1);
    return s.clean().outline();
}

// A bed left in a hurry.
Sprite bed() {
    Sprite s(84, 40);
    s.form("canvas", 3, "4,30! 8,10 30,6 78,9 80,30! 44,36", 5);
    s.form("white", 3, "8,12! 12,7 26,7 28,24 10,27!", 5).tone(2, "e:18,17,6,4");
    s.form("blue", 4, "34,7! 58,5 81,10 82,32! 66,38 52,30 40,37! 30,26", 6).tone(2, "l:48,10,.6 52,20,1.2 50,32,.6|l:64,9,.5 68,22,1.2 72,33,.6").tone(5, "l:38,12,.5 40,22,.9 36,28,.5");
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

// Silver lines in the floor between the fires. They reflect some light even where the hall is dark.
PICTURE("assets/tiles/shadow_hall/inlay.png", 816, 400) {
    constexpr double X = 408, Y = 186;
    Sprite s(816, 400);
    auto line = [&](double ax, double ay, double bx, double by, double wide) { s.part("gloom", 4, text("l:{},{},{} {},{},{}", ax, ay, wide, bx, by, wide), 0); };
    auto ring = [&](double rx, double wide) { s.part("gloom", 4, text("e:{},{},{},{}|-e:{},{},{},{}", X, Y, rx, rx * .7, X, Y, rx - wide, rx * .7 - wide * .8), 0); };
    // A picture of the night sky in the floor.
    s.part("royal", 1, text("e:{},{},118,82", X, Y), 0).tone(2, text("e:{},{},57,39", X, Y));
    for (const Loop& sign : std::vector<Loop>{{{250, 60}, {282, 38}, {318, 52}, {352, 30}, {346, 8}}, {{470, 24}, {500, 46}, {536, 30}, {560, 52}, {530, 70}, {500, 46}}, {{620, 130}, {660, 112}, {690, 138}, {736, 126}, {770, 152}, {690, 138}, {700, 176}},
             {{560, 250}, {592, 276}, {640, 262}, {668, 292}, {640, 316}, {592, 276}}, {{470, 330}, {502, 350}, {540, 338}, {566, 366}, {600, 360}}, {{200, 236}, {236, 262}, {220, 300}, {262, 318}, {300, 296}, {236, 262}}, {{40, 120}, {76, 142}, {120, 130}, {150, 158}, {120, 190}, {76, 142}},
             {{60, 226}, {96, 210}, {130, 232}, {120, 262}}, {{650, 200}, {700, 214}, {740, 200}, {772, 232}, {744, 262}}, {{262, 350}, {300, 364}, {340, 346}, {352, 376}}})
        for (size_t i = 0; i < sign.size(); i++) {
            auto [x, y] = sign[i];
            if (i)
                line(sign[i - 1].x, sign[i - 1].y, x, y, .5);
            double far = i % 3 ? 3 : 6;
            s.part("steel", 5, text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{} {},{}", x, y - far, x + 1.2, y - 1, x + far, y, x + 1.2, y + 1, x, y + far, x - 1.2, y + 1, x - far, y, x - 1.2, y - 1), 0);
        }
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
    for (int i = 0; i < 12; i++) {                         // twelve stars for the hours of his watch
        auto at = [&](double hour, double far) { return text("{},{}", X + std::cos(hour * M_PI / 6) * far, Y + std::sin(hour * M_PI / 6) * far * .7); };
        double tip = i % 3 ? 88 : 114;
        s.part("steel", 5, "p:" + at(i, tip) + " " + at(i - .26, 66) + " " + at(i, 62), 0);
        s.part("steel", 3, "p:" + at(i, tip) + " " + at(i + .26, 66) + " " + at(i, 62), 0);
    }
    // The moon.
    s.part("steel", 4, text("e:{},{},38,27|-e:{},{},33,24", X, Y, X + 15, Y - 4), 0).tone(5, text("e:{},{},38,27|-e:{},{},37,26", X, Y, X + 2, Y + 2));
    for (auto [x, y, size] : {std::tuple(13, -6, 6.0), std::tuple(25, 6, 3.6), std::tuple(4, 8, 3.0)})
        s.part("steel", 5, text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{} {},{}", X + x, Y + y - size, X + x + size * .25, Y + y - size * .2, X + x + size * 1.2, Y + y, X + x + size * .25, Y + y + size * .2, X + x, Y + y + size, X + x - size * .25, Y + y + size * .2,
                                X + x - size * 1.2, Y + y, X + x - size * .25, Y + y - size * .2), 0);
    Picture p(816, 400);
    for (int y = 0; y < 400; y++)
        for (int x = 0; x < 816; x++)
            if (Colour c = s.get(x, y).colour(); c.a && (std::hypot(x - X, (y - Y) / .7) < 118 || hills(x / 17.0, y / 12.0, 64, 8) < .8))
                p.set(x, y, {c.r, c.g, c.b, uint8_t(hills(x / 40.0, y / 30.0, 64, 2) * 90 + 150)});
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
    // Each fire stands in the middle of a sun in the floor.
    s.each([&](int x, int y) {
        for (const Place& fire : FIRES) {
            double dx = x - fire.x, dy = (y - fire.y + 2) / .68, r = std::hypot(dx, dy), ray = (std::atan2(dy, dx) / M_PI + 1) * 8, off = std::abs(ray - std::floor(ray) - .5) * 2;
            if (r > 66 || !floor.has(x, y))
                continue;
            if (r > 62 || (r > 22 && r < 25))
                s.art.set(x, y, tone("bronze", r > 64.5 || r < 23 ? 2 : 3));
            else if (r > 25 && off < 1 - (r - 25) / (int(ray) % 2 ? 24 : 36))
                s.art.set(x, y, tone("bronze", ray - std::floor(ray) < .5 ? 3 : 2));
            else
                s.art.set(x, y, tone("slate", r < 22 ? 4 : 3));
        }
    });
    Sprite shadow(64, 70);
    shadow.turn(0, 30, 80, 30, 68, .8);
    shadow.part("ink", 0, SHADOW, 0).tone(1, "r:0,70,64,20");
    s.stand(shadow, 772, 270, false, 0);
    s.stand(sentry_box(), 862, 262, false, 20);
    s.stand(dropped(), 752, 296, false, 10);
    s.stand(bed(), 556, 302, false, 0);
    s.prop("armour_stand", 1056, 264);
    s.prop("armour_stand_b", 1142, 264);
    for (const Place& fire : FIRES)
        s.glows.push_back({fire.x, fire.y - 4, 150, 112, tone("fire", 4), .34});
    s.lights = {{800, 442, 190, "#a8b8ff", .9}};           // the moon in the floor glows a little
}

PICTURE("assets/tiles/shadow_hall/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
