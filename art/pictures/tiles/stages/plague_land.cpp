#include <algorithm>

#include "art/pictures/tiles/stages/stage.h"

// The stage of the plague mage: the court in front of the hospital, where the sick waited after he had locked its
// gate.
using namespace stage;

namespace {

const std::vector<Loop> POOLS = {round(440, 470, 62, 36, .2, 3, 14), round(1110, 380, 70, 38, .2, 4, 14), round(1010, 590, 82, 40, .2, 5, 14), round(640, 610, 60, 32, .2, 6, 14)};

// The gatehouse: two towers with a chained gate between them, and one lit window.
Sprite gatehouse() {
    Sprite s(232, 170);
    auto masonry = [&](double x, double y, double w, double h, int level) {
        Part p = s.part("slate", level, text("r:{},{},{},{}", x, y, w, h));
        courses(s, p, "slate", level, 9, 17);
        p.light(1, text("r:{},{},7,{}", x, y, h)).light(-1, text("r:{},{},12,{}", x + w - 12, y, h));
    };
    masonry(52, 30, 128, 139, 2);
    for (double x : {6.0, 164.0}) {
        masonry(x, 20, 62, 149, 3);
        for (int i = 0; i < 4; i++)
            masonry(x - 4 + i * 19, 4, 12, 18, 4);
        s.part("ink", 0, text("r:{},62,5,20", x + 29), 0);
    }
    for (int i = 0; i < 4; i++)
        masonry(72 + i * 24, 18, 14, 14, 3);
    s.part("ink", 0, "p:78,169 78,100 84,84 98,74 116,70 134,74 148,84 154,100 154,169", 0);
    Part door = s.part("tree", 2, "p:82,169 82,101 88,87 100,78 116,74 132,78 144,87 150,101 150,169", 0);
    planks(s, door, "tree", 2, 8);
    s.part("iron", 2, "r:82,104,68,5|r:82,146,68,5", 0).tone(4, "r:82,104,68,1|r:82,146,68,1");
    s.part("iron", 3, "l:84,112,2 116,130,2 148,112,2|l:84,134,2 116,122,2 148,136,2", 0).tone(5, "k:86,112 96,118|k:104,124 112,128|k:122,126 130,121|k:138,116 146,112");
    s.part("bronze", 4, "r:109,119,15,14", 1).tone(5, "r:109,119,15,2").tone(1, "r:115,124,3,5");
    s.part("poison", 4, "p:113,78 119,78 119,88 129,88 129,94 119,94 119,102 113,102 113,94 103,94 103,88 113,88", 0).tone(3, "d:104,93 118,101 113,99");
    s.part("ink", 0, "r:109,42,14,18", 0).tone(4, "r:111,44,10,14", "fire").tone(5, "r:113,47,5,8", "fire").tone(0, "r:115,44,2,14|r:111,50,10,1.6");
    return s;
}

// Things that the sick left at its foot, overgrown with grass: bowls, burnt candles, a doll.
Sprite doorstep() {
    Sprite s(264, 34), mud(264, 34);
    for (int x = 2; x < 262; x++) {
        int high = int(3 + 9 * hills(x / 11.0, 1, 64, 5) + 4 * hills(x / 3.0, 2, 256, 6)) - (x > 96 && x < 168 ? 6 : 0);
        for (int y = 20 - high; y < 22 + high / 3; y++)
            mud.set(x, y, tone("mud", y < 21 - high ? 4 : y > 20 ? 3 : 2));
    }
    for (int x : {6, 14, 30, 37, 52, 61, 74, 88, 172, 180, 196, 211, 218, 232, 249, 256})
        mud.part("marsh", 3 + x % 2, text("k:{},22 {},{}|k:{},22 {},{}|k:{},22 {},{}", x, x - 3, 12 - x % 4, x + 1, x + 1, 8 + x % 5, x + 2, x + 5, 13 - x % 3), 0).tone(5, text("d:{},{} {},{}", x + 1, 8 + x % 5, x - 3, 12 - x % 4));
    s.form("slate", 4, "p:98,20 166,20 172,27 92,27", 3).tone(2, "k:116,20 114,27|k:142,20 144,27");
    for (auto [x, y] : {std::pair(104, 21), std::pair(110, 24), std::pair(154, 22), std::pair(161, 25), std::pair(148, 25)}) {
        s.part("bone", 4, text("r:{},{},3,{}", x, y - 5 - x % 3, 5 + x % 3), 1);
        if (x % 2)
            s.part("fire", 5, text("r:{},{},1,2", x + 1, y - 8 - x % 3), 0);
    }
    s.form("bronze", 3, "122,20! 125,27 133,27 136,20!", 2).tone(0, "e:129,20.6,6,1.4", "ink");
    s.clean().outline().put_under(mud, 0, 0);
    return s;
}

// The emblem of the hospital, a mosaic on the ground: a snake around a cross, seen from above.
constexpr int SIGN_WIDE = 400, SIGN_HIGH = 228;
Sprite healers_sign() {
    constexpr int STONE = 3;
    Sprite s(SIGN_WIDE, SIGN_HIGH);
    auto place = [](double x, double y) {
        double u = (x - 200) / 198, v = (y - 114) / 112;
        return std::pair{std::hypot(u, v), (std::atan2(v, u) + M_PI) / (2 * M_PI)};
    };
    // `along` runs along the snake, from 0 at its snout to 1 at the end of its tail.
    auto snake = [](double r, double along) -> Tone {
        constexpr double HEAD = .078, TAIL = .925;
        const double wave = .034 * std::clamp((along - HEAD) * 12, 0.0, 1.0) * std::sin(along * 12 * M_PI), out = std::abs(r - .595 - wave);
        if (along > .95)                            // its tongue
            return out < .012 || (along < .964 && out > .02 && out < .045) ? tone("rust", 4) : Tone{};
        const double jaw = along / HEAD;
        double wide = jaw < .62 ? .05 + .11 * std::sqrt(jaw / .62) : jaw < 1 ? .16 - .075 * (jaw - .62) / .38 : along < TAIL ? .105 * std::min({1.0, (TAIL - along) * 4, .82 + (along - HEAD) * 4}) : 0;
        if (out > wide)
            return {};
        if (out > wide - .026)
            return tone("blue", 0);
        if (jaw < 1) {
            double eye = std::hypot((jaw - .5) * 1.5, (out - .066) * 7);
            return eye < .09 ? tone("ink", 0) : eye < .24 ? tone("gold", 4) : out < .018 && jaw > .4 ? tone("blue", 2) : tone("blue", 4);
        }
        double scale = along * 24, diamond = std::abs(scale - std::floor(scale) - .5) * 2.6 + out / (wide * .6);
        return diamond < 1 ? tone("lime", 5) : tone("blue", 3);
    };
    for (int y = 0; y < SIGN_HIGH; y++)
        for (int x = 0; x < SIGN_WIDE; x++) {
            auto [r, turn] = place(x, y);
            if (r > 1)
                continue;
            if (r > .9) {                        // the kerb
                double slab = turn * 36;
                s.set(x, y, tone("lime", r < .915 || r > .985 || slab - std::floor(slab) < .08 ? 2 : 4 - (grain(int(slab), 1) > .7)));
                continue;
            }
            // Each stone has a single colour, with small differences between the stones.
            int column = x / STONE, row = y / STONE;
            double cx = column * STONE + 1, cy = row * STONE + 1, u = std::abs(cx - 200) / 198, v = std::abs(cy - 114) / 112;
            std::tie(r, turn) = place(cx, cy);
            double tooth = turn * 44, up = (r - .79) / .09, along = turn + .34;
            Tone t = snake(r, along - std::floor(along));
            if (up > 0)
                t = std::abs(tooth - std::floor(tooth) - .5) < up * .5 ? tone("lime", 3) : tone("teal", 1);
            else if (r < .4 && std::min(u, v) < .085 && std::max(u, v) < .3)
                t = tone("lime", std::min(u, v) < .06 && std::max(u, v) < .275 ? 4 : 2);
            else if (t.clear())
                t = r < .4 ? tone("teal", r > .37 ? 3 : 1) : tone("flag", 2);
            bool joint = x % STONE == 0 || y % STONE == 0;
            double shade = grain(column, row, 4);
            s.set(x, y, t.darker(joint + (shade > .8)).lighter(shade < .1 && !joint));
        }
    return s;
}

// Luggage of the sick.
Sprite luggage(int kind) {
    Sprite s(26, 21);
    switch (kind) {
    case 0:         // a bundle on a stick
        s.part("wood", 4, "l:1,19,1 25,1,1", 0);
        s.form("blue", 4, "5,19! 3,13 7,8 12,7 17,8 21,13 19,19!", 5).tone(2, "l:12,8,.5 8,17,.7|l:12,8,.5 16,17,.7");
        s.part("blue", 5, "e:12,6,2.4,1.8|l:11,6,1.1 7,9,.8|l:13,6,1.1 17,9,.8", 1);
        break;
    case 1:         // a trunk
        s.form("wood", 4, "p:2,8 23,8 23,20 2,20", 3).tone(5, "r:2,8,21,3").tone(2, "r:2,11,21,1");
        s.part("iron", 4, "r:6,8,2,12|r:17,8,2,12|r:11,11,3,3", 0);
        break;
    default:        // a jug
        s.part("rust", 3, "e:18,10,4,4|-e:18,10,2.4,2.4", 0);
        s.form("rust", 4, "8,20! 5,14 9,9 9,4 15,4 15,9 19,14 16,20!", 6).tone(5, "r:8,3,8,1");
    }
    return s.clean().outline();
}

}

PICTURE("assets/tiles/plague_land/bubble.png", 64, 16) {
    Sprite s(64, 16);
    for (int i = 0; i < 4; i++) {
        double r = 2.4 + i * 1.3;
        if (i < 3)
            s.part("poison", 3, text("e:{},{},{},{}", 8 + i * 16, 12 - r, r, r), 0).tone(2, text("e:{},{},{},{}", 8.6 + i * 16, 12.6 - r, r - 1, r - 1)).tone(5, text("d:{},{}", 7 + i * 16 - i / 2, 10 - int(r)));
        else
            s.part("poison", 4, "d:50,7 53,4 57,3 61,6 63,10 49,11|k:53,12 59,12", 0);
    }
    return s;
}

STAGE(plague_land, 50, 27) {
    s.land.a = {Floor::SOIL, "mud", 4, "marsh"};
    s.land.walls = {Wall::MASONRY, "slate", nullptr, "marsh"};
    const Loop land = {{1230, 258}, {1284, 330}, {1300, 480}, {1240, 590}, {1080, 652}, {800, 668}, {540, 654}, {384, 596}, {320, 470}, {330, 330}, {372, 258}};
    s.floor = {land};
    // The corners of the gatehouse.
    for (Place p : {Place{684, 258}, Place{684, 304}, Place{916, 304}, Place{916, 258}})
        s.floor[0].push_back(p);
    for (const Loop& pool : POOLS)
        s.floor.push_back(pool);
    s.spots = {{"spawn", {748, 420}}, {"center", {912, 378}}};
    std::vector<Loop> banks = s.floor;
    banks[0] = land;
    Area dry = s.area(banks, 3);
    s.walls(s.area({{{0, 258}, {1600, 258}, {1600, 864}, {0, 864}}}), s.land.walls);
    s.lay({Floor::TURF, "marsh", 3, "marsh", .4}, dry);
    // The court is paved, except around the pools, where the paving has sunk.
    s.lay({Floor::FLAGS, "slate", 3, "marsh", .3}, [&](int x, int y) { return dry.depth(x, y) > 22 + 34 * drift(x, y, 46, 28, 3) + 10 * drift(x, y, 9, 6, 4); });
    constexpr int SIGN_X = 546, SIGN_Y = 326;
    Sprite sign = healers_sign();
    for (int y = 0; y < SIGN_HIGH; y++)
        for (int x = 0; x < SIGN_WIDE; x++)
            if (Tone t = sign.get(x, y); !t.clear()) {
                double out = std::hypot((x - 200) / 198.0, (y - 114) / 112.0), grown = drift(x, y, 46, 28, 52) * .7 + drift(x, y, 8, 6, 42) * .3 + .3 * (out - .75);
                if (double worn = out < .76 ? .78 : .62; grown < worn)
                    s.art.set(SIGN_X + x, SIGN_Y + y, t.darker(grown > worn - .04));
            }
    std::vector<Place> water;
    s.each([&](int x, int y) {
        double in = dry.depth(x, y), scum = drift(x, y, 26, 7, 9) * .7 + drift(x, y, 9, 4, 10) * .3;
        if (y < 258 || in > 14)
            return;
        if (in > 0) {
            if (drift(x, y, 6, 4, 8) * 14 > in)
                s.art.set(x, y, in < 2.4 ? tone("sick", dry.has(x, y + 3) ? 3 : 1) : tone("mud", 2));
            return;
        }
        s.art.set(x, y, dry.has(x, y - 3) ? tone("mud", 0) : dry.has(x, y - 7) ? tone("poison", 0) : tone("poison", scum > .62 && in > -34 ? 2 : in > -110 + scum * 110 ? 1 : 0));
        if (x % TILE == 16 && y % TILE == 16 && in < -12 && in > -70)
            water.push_back({double(x / TILE), double(y / TILE)});
    });
    // Blisters in the ground.
    Dice dice(6);
    for (int i = 0; i < 1500; i++) {
        int x = dice.between(340, 1270), y = dice.between(270, 650);
        if (dry.depth(x, y) > 20 && drift(x, y, 50, 30, 13) > .76)
            stamp(s.art, x, y, "sick", dice.chance(.4) ? ".bb. bddb bdcb .aa." : dice.chance(.5) ? "bb dc ba" : ".bbb. bdecb bddcb .bba.");
    }
    s.keys = "\"water\": [" + places(water) + "]";
    s.stand(gatehouse(), 800, 304, false, 0);
    s.stand(doorstep(), 800, 316, false, 0);
    // Luggage left in front of the gate.
    for (auto [kind, x, y] : {std::tuple(1, 712, 322), {0, 694, 330}, {2, 728, 332}})
        s.stand(luggage(kind), x, y, false, 8);
    s.prop("wagon_wreck", 470, 300);
    s.prop("tree_dead", 1150, 270);
    s.prop("grave_cross", 610, 282);
    s.prop("grave_leaning", 574, 290);
    s.glows = {{800, 330, 190, 76, tone("gold", 4), .34}, {840, 430, 480, 240, tone("sick", 4), .3}};
    for (auto [x, y] : {std::pair(440, 470), std::pair(1110, 380), std::pair(1010, 590), std::pair(640, 610)})
        s.glows.push_back({double(x), double(y), 170, 104, tone("poison", 3), .3});
    s.lights = {{800, 184, 150, "#ffb060", .9}, {800, 306, 150, "#ffb060", .7}};
}

PICTURE("assets/tiles/plague_land/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
