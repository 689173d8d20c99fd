#include "art/pictures/tiles/stages/stage.h"

// The village doctor gave one life for another, and it worked. Later he was in a hurry and gave
// three for one. The scales have never come to rest.
using namespace stage;

namespace {

constexpr Place MIDDLE{800, 452};

// Three lie in one pan; in the other burns a single small flame.
Sprite scales() {
    Sprite s(238, 128);
    s.turn(0, 0, 0, 0, 0, .85);
    s.form("crypt", 4, "p:96,149 184,149 172,130 108,130", 5);
    s.form("crypt", 5, "p:112,131 168,131 160,118 120,118", 4);
    s.form("bronze", 4, "l:140,120,7 140,76,5 140,24,4.4", 6);
    s.form("bronze", 4, "e:140,62,8,6|e:140,26,10,10", 8);
    s.form("bronze", 4, "l:28,52,3 84,37,4 140,26,5 196,18,4 252,10,3", 4);
    s.form("bronze", 5, "p:140,1 148,16 140,22 132,16", 3);
    for (auto [x, y, low] : {std::tuple(28, 54, 112), std::tuple(252, 12, 70)}) {
        s.part("iron", 4, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x, y, x - 23, low, x, y, x + 23, low, x, y, x, low), 0);
        s.form("bronze", 4, text("{},{}! {},{} {},{}! {},{} {},{}", x - 28, low, x, low + 4, x + 28, low, x + 15, low + 14, x - 15, low + 14), 6);
        s.part("bronze", 5, text("k:{},{} {},{}", x - 27, low, x + 26, low), 0);
    }
    for (int x : {11, 28, 45}) {       // wrapped from head to foot
        s.form("bone", 4, text("l:{},111,5 {},100,6 {},91,5", x, x, x), 4);
        s.part("bone", 2, text("k:{},104 {},101|k:{},98 {},96|k:{},110 {},107", x - 5, x + 4, x - 5, x + 4, x - 4, x + 4), 0);
    }
    flame(s, 214, 60, 1.2);
    return s.clean().outline();
}

// A bed of stone for one who lies still.
Sprite bed() {
    Sprite s(62, 30);
    s.part("crypt", 2, "p:2,10 60,10 60,28 2,28").tone(5, "p:2,6 60,6 60,22 2,22").tone(4, "p:4,8 58,8 58,20 4,20").tone(2, "k:2,22 60,22");
    s.part("crypt", 3, "e:12,14,4,3|p:16,10 44,11 56,12 56,16 44,17 16,18", 0).tone(2, "k:17,10 55,12|k:9,12 12,11");
    return s.outline();
}

}

STAGE(sacrifice_altar, 50, 28) {
    s.floor = {round(MIDDLE.x, MIDDLE.y, 424, 218, 0, 1, 40)};
    s.spots = {{"spawn", {740, 420}}, {"center", {902, 378}}};
    Area floor = s.area(s.floor);
    s.drop(floor, "slate", 90);
    s.each([&](int x, int y) {
        if (!floor.has(x, y))
            return;
        // Rings of stones, each with more of them; at the fifth one steps up.
        double dx = x - MIDDLE.x, dy = (y - MIDDLE.y) * 424 / 218.0, r = std::hypot(dx, dy), turn = std::atan2(dy, dx) / (2 * M_PI) + .5;
        int ring = int(r / 40), stones = std::max(6, ring * 7), stone = int(turn * stones + ring * .37);
        double in = r - ring * 40, side = (turn * stones + ring * .37 - stone) * 2 * M_PI * r / stones;
        int level = 4 + (grain(stone % stones, ring, 4) > .86) - (grain(stone % stones, ring, 5) > .8);
        if (in < 2 || side < 1.6)
            level = 2;
        else if (in > 36 && dy < 0)
            level++;
        else if (drift(x, y, 9, 5, 6) > .8)
            level--;
        s.art.set(x, y, tone("cloist", level));
        if (ring == 5 && in < 12)
            s.art.set(x, y, tone("cloist", dy > 0 ? (in < 8 ? 1 : 2) : in < 4 ? 4 : 5));
    });
    s.stand(scales(), 800, 268, false, 52);
    s.glows = {{980, 250, 260, 150, tone("gold", 3), .3}};
    for (auto [x, y] : {std::pair(560, 470), std::pair(800, 590), std::pair(1040, 470)})
        s.stand(bed(), x, y, false, 0);
    for (int i = 0; i < 26; i++) {
        double a = i * 2 * M_PI / 26 + .1;
        s.prop("candles", MIDDLE.x + std::cos(a) * 392, MIDDLE.y + std::sin(a) * 198, i % 2);
    }
    s.lights = {{890, 190, 190, "#ffc070", .8}};
}

// Far below stand the candles of all the others.
PICTURE("assets/tiles/sacrifice_altar/under.png", 0, 0) {
    Sprite s = depths(4);
    Dice dice(3);
    for (int i = 0; i < 90; i++) {
        int x = dice.between(2, 252), y = dice.between(3, 252), bright = dice.below(3);
        for (auto [dx, dy] : {std::pair(-1, 0), std::pair(1, 0), std::pair(0, 1), std::pair(0, -2)})
            s.set(x + dx, y + dy, tone("fire", bright ? 1 : 0));
        s.set(x, y, tone("fire", 2 + bright));
        s.set(x, y - 1, tone("fire", 1 + bright));
    }
    return s;
}
