#include "art/pictures/tiles/laid_floors.h"
#include "art/pictures/tiles/stages/stage.h"

// The stage of the fallen king: a palace on a floating floor, held by a huge skull and two huge hands. In the story
// the king's head and his hands blame each other.
using namespace stage;

namespace {

// Heaps of bones that stop missiles, and plates with traps.
struct Heap {
    int x, y;               // the middle of its foot
    const char* kind;
};
const std::vector<Heap> HEAPS = {{566, 450, "pile_a"}, {1034, 450, "pile_b"}, {604, 584, "pile_b"}, {996, 584, "pile_a"}, {444, 486, "pile_a"}};
const std::vector<Place> PLATES = {{484, 330}, {1052, 330}, {484, 548}, {1052, 548}, {768, 510}};
const std::vector<Place> HOLES = {{15, 16}, {32, 16}, {49, 16}, {15, 33}, {32, 33}, {49, 33}, {15, 50}, {32, 50}, {49, 50}};

constexpr const char* SKULL = "..deee.. .deeeed. deeeeeed dbbedbbd dbaedabc .deaaedc ..dcdcd. ..cbcbc.";

// The skull: with a crown that is too small, and a throne in place of the teeth.
Sprite throne() {
    Sprite s(190, 176);
    s.form("bone", 3, "40,112! 52,120 66,126 124,126 138,120 150,112! 146,150 134,170 118,175 72,175 56,170 44,150", 9);
    Part skull = s.form("bone", 4, "32,98! 22,62 44,30 95,18 146,30 168,62 158,98! 152,116 140,128 126,130 64,130 50,128 38,116", 24);
    skull.light(-1, "38,92 50,100 56,118 48,128 38,116|152,92 140,100 134,118 142,128 152,116").tone(2, "l:60,27,.7 66,38,.9 60,48,.8 65,60,.4|l:66,38,.6 75,42,.3|l:132,26,.7 126,38,.8 133,46,.4");
    for (int x : {62, 128}) {
        int side = x < 95 ? 1 : -1;
        s.part("bone", 5, text("l:{},62,2.4 {},60,3.4 {},74,3", x - 22 * side, x - 6 * side, x + 20 * side), 0);
        s.part("ink", 0, text("{},68! {},64 {},69 {},80! {},95 {},97 {},88", x - 20 * side, x - 10 * side, x + 8 * side, x + 19 * side, x + 12 * side, x - 6 * side, x - 18 * side), 1)
            .tone(1, text("e:{},88,13,6", x)).tone(2, text("e:{},80,5,5", x), "glowb").tone(4, text("e:{},80,2.4,2.4", x), "glowb");
    }
    s.part("ink", 0, "95,88! 104,106! 98,110 95,106 92,110 86,106!", 1);
    s.part("ink", 0, "58,128! 95,121 132,128! 128,175! 62,175!", 1);
    s.part("red", 2, "p:76,136 95,130 114,136 116,162 74,162").tone(3, "p:78,138 95,133 102,135 100,160 76,160").tone(4, "k:76,136 95,130 114,136|k:75,137 74,162|k:115,137 116,162", "gold");
    s.part("red", 2, "p:72,161 118,161 124,175 66,175").tone(3, "p:74,161 116,161 118,166 72,166");
    for (int i = 0; i < 8; i++) {
        double x = 59 + i * 9.3, y = 125 - 3 * std::sin(i * M_PI / 7), l = i == 2 || i == 5 ? 15 : 11;
        s.form("bone", 4, text("{},{}! {},{}! {},{} {},{}", x, y, x + 8, y, x + 6.6, y + l, x + 1.4, y + l), 3);
    }
    s.form("gold", 3, "p:50,36 44,6 64,22 74,0 86,18 95,-4 104,18 116,0 126,22 146,6 140,36 95,26", 3);
    s.part("red", 4, "e:95,16,3,3|e:70,21,2,2|e:120,21,2,2", 0);
    return s.clean().outline();
}

// A hand with its fingers over the edge of the floor. Its arm comes up from the dark.
Sprite hand() {
    Sprite s(150, 560);
    for (int side : {0, 1})
        s.form("bone", 2, text("l:{},570,16 {},450,12 {},300,11 {},200,15", 17 + side * 42, 18 + side * 40, 25 + side * 31, 34 + side * 22), 9);
    s.form("bone", 3, "16,206 30,150 44,92 66,60 84,70 84,160 66,214 40,224", 16);
    for (int i = 0; i < 4; i++) {
        double y = 58 + i * 38;
        s.form("bone", 4, text("l:60,{},10 92,{},9 104,{},10", y + 8, y - 4, y - 3), 7);
        s.form("bone", 4, text("l:106,{},9 126,{},8 132,{},8.6", y - 3, y + 2, y + 4), 6);
        s.form("bone", 5, text("l:134,{},7 142,{},5 146,{},1.6", y + 5, y + 10, y + 16), 5);
    }
    return s.clean().outline();
}

Sprite heap(int seed) {
    Sprite s(70, 46);
    Dice dice(seed);
    for (int i = 0; i < 26; i++) {
        double y = 40 - i * 1.1, x = 35 + dice.real(-1, 1) * (30 - i * .9), a = dice.real(-.7, .7), l = dice.real(7, 13);
        s.form("bone", 2 + i / 9, text("l:{},{},2 {},{},1.5 {},{},2.1", x - l * std::cos(a), y - l * std::sin(a) * .6, x, y, x + l * std::cos(a), y + l * std::sin(a) * .6), 2);
    }
    for (int i = 0; i < 2 + seed % 2; i++)
        stamp(s, dice.between(12, 46), dice.between(10, 28), "bone", SKULL);
    return s.clean().outline();
}

// A crown seen from above, laid into the floor. Its jewels are traps. In its middle is a picture of the dead king.
constexpr Place CROWN = {800, 461};            // its centre on the map
Picture crown() {
    const Round round{200, 148, 190};
    const double x = round.x, y = round.y;
    Sprite s(400, 296);
    round.rings(s, {{1, "ink", 0}, {.985, "bronze", 3}, {.96, "ink", 0}, {.95, "royal", 2}, {.72, "royal", 1}});
    constexpr int POINTS = 20;
    for (int i = 0; i < POINTS; i++) {
        const double turn = (i + .5) * 2 * M_PI / POINTS, far = i % 2 ? .84 : .9;
        s.part("bronze", 4, "p:" + round.at(turn - .14, .6) + round.at(turn, far) + round.at(turn + .14, .6), 0).tone(2, "p:" + round.at(turn, .6) + round.at(turn, far) + round.at(turn + .14, .6));
        s.part("bone", 4, "l:" + round.at(turn, far) + ",2.6", 0);
    }
    round.rings(s, {{.67, "ink", 0}, {.66, "bronze", 4}, {.63, "bronze", 3}, {.53, "bronze", 4}, {.515, "bronze", 2}, {.5, "ink", 0}, {.49, "violet", 1}, {.45, "violet", 2}});
    for (int i = 0; i < 40; i++)
        s.part("bone", 4, "l:" + round.at((i + .5) * M_PI / 20, .58) + ",2", 0);
    // Jewels cut in facets, lit from the upper left.
    for (auto [jx, jy, wide, high] : {std::tuple(x - 110, y, 27., 26.), {x + 110, y, 27., 26.}, {x, y - 82, 27., 17.}}) {
        auto cut = [&](double k) {
            const double w = wide * k, h = high * k;
            return text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{} {},{}", jx - w, jy - h * .5, jx - w * .5, jy - h, jx + w * .5, jy - h, jx + w, jy - h * .5, jx + w, jy + h * .5, jx + w * .5, jy + h, jx - w * .5, jy + h, jx - w, jy + h * .5);
        };
        s.part("ink", 0, cut(1.28), 0);
        s.part("bronze", 4, cut(1.22), 0);
        s.part("ink", 0, cut(1.04), 0);
        s.part("cold", 2, cut(1), 0).tone(3, text("p:{},{} {},{} {},{}", jx - wide, jy + high, jx - wide, jy - high, jx + wide, jy - high)).tone(1, text("p:{},{} {},{} {},{}", jx, jy, jx + wide, jy - high * .4, jx, jy + high * 1.6)).tone(2, cut(.6)).tone(4, text("p:{},{} {},{} {},{}", jx - wide * .5, jy, jx - wide * .3, jy - high * .5, jx + wide * .2, jy - high * .5));
    }
    const Place& plate = PLATES.back();                     // the ring is open around the largest jewel
    const double px = plate.x + 32 - CROWN.x + x, py = plate.y + 32 - CROWN.y + y;
    for (auto [out, ramp, level] : {std::tuple(12, "ink", 0), {11, "bronze", 4}, {8, "bronze", 3}, {4, "bronze", 2}, {2, "ink", 0}, {1, "royal", 1}})
        s.part(ramp, level, text("e:{},{},{},{}", px, py, 49 + out, 41 + out * .8), 0);
    s.turn(0, 0, 0, x, y - 14, 1);
    s.part("ink", 0, "-41,-8! -38,-32 -20,-49 0,-52 20,-49 38,-32 41,-8! 39,10 27,18 26,34 20,46! -20,46! -26,34 -27,18 -39,10", 0);
    s.part("lime", 4, "-38,-8! -35,-31 -19,-46 0,-49 19,-46 35,-31 38,-8! 36,8 24,15 23,33 18,43! -18,43! -23,33 -24,15 -36,8", 0)
        .tone(3, "18,-46 36,-30 38,-8 36,9 24,15 23,33 18,43 8,43 16,20 26,2 27,-20").tone(5, "l:-27,-24,3 -17,-37,4 0,-41,3").tone(2, "l:30,-4,3 27,8,3|l:-18,22,1 -20,34,1");
    for (int side : {-1, 1}) {
        auto at = [&](double off, double down) { return text(" {},{}", side * off, down); };
        s.part("ink", 0, at(6, -3).substr(1) + "!" + at(14, -11) + at(27, -12) + at(31, -2) + at(25, 8) + at(13, 9), 0);
        s.part("lime", 2, "l:" + at(5, -7) + ",1" + at(15, -15) + ",1.4" + at(29, -15) + ",1", 0);
    }
    s.part("ink", 0, "0,6! 6,18! 2,19 0,16 -2,19 -6,18!|r:-19,27,38,1.6", 0);
    for (int i = -3; i <= 3; i++)
        s.part("ink", 0, text("l:{},23,.7 {},40,.7", i * 5.4, i * 5), 0);
    s.straight();
    s.erase(text("r:{},{},68,68", px - 34, py - 34));
    return laid(s, 27, 2);
}

// A worn and stained pressure plate, made of the floor's stone. `armed`: the holes of the trap are open. They are
// seen at the slant of the floor.
Sprite plate(bool armed) {
    Sprite s(64, 64);
    s.part("ink", 0, "r:0,0,64,64", 0);
    s.part("vault", 3, "p:3,1 61,1 63,3 63,59 61,61 3,61 1,59 1,3", 0).tone(4, "e:24,25,10,3|e:43,42,11,4|e:25,58,8,2|e:52,8,5,2").tone(2, "k:4,41 11,43 22,41 25,43|k:41,3 39,8 43,9");
    s.part("vault", 5, "r:3,1,58,1|r:1,3,1,54", 0);
    s.part("vault", 1, "r:2,58,60,3", 0);                   // its front edge
    s.part("vault", 2, "k:24,2 24,57|k:41,2 41,57|k:2,25 61,25|k:2,42 61,42", 0);
    for (size_t i = 0; i < HOLES.size(); i++) {
        const double x = HOLES[i].x + .5, y = HOLES[i].y + .5;
        if (i % 4 == 1 || i == 6)
            s.part("red", 1, text("e:{},{},8,4|l:{},{},1.4 {},{},.5", x + 1, y + 2, x + 4, y + 4, x + 6, y + 8), 0);
        s.part("vault", 5, text("e:{},{},6.6,4.6", x, y + 1), 0);
        s.part("ink", 0, text("e:{},{},6.4,4.4", x, y), 0);
        s.part(armed ? "glowr" : "steel", armed ? 4 : 3, text("p:{},{} {},{} {},{}", x, y - 2.6, x + 2.6, y + 3, x - 2.6, y + 3), 0).tone(armed ? 5 : 4, text("p:{},{} {},{} {},{}", x, y - 2.6, x, y + 3, x - 2.6, y + 3));
    }
    return s;
}

}

PICTURE("assets/tiles/bone_palace/pile_a.png", 70, 46) { return heap(1); }
PICTURE("assets/tiles/bone_palace/pile_b.png", 70, 46) { return heap(2); }
PICTURE("assets/tiles/bone_palace/plate.png", 64, 64) { return plate(false); }
PICTURE("assets/tiles/bone_palace/plate_armed.png", 64, 64) { return plate(true); }
PICTURE("assets/tiles/bone_palace/spike.png", 7, 20) {
    Sprite s(7, 20);
    s.part("steel", 3, "p:3.5,0 6.6,20 .4,20").tone(5, "p:3.5,0 3.4,20 .4,20").tone(1, "p:3.5,2 7,20 5,20").tone(2, "r:0,15,7,1", "red");
    return s;
}

STAGE(bone_palace, 50, 28) {
    const Loop hall = {{440, 262}, {1160, 262}, {1230, 330}, {1230, 570}, {1150, 660}, {450, 660}, {370, 570}, {370, 330}};
    s.floor = {{{450, 272}, {706, 272}, {722, 314}, {878, 314}, {894, 272}, {1150, 272}, {1196, 320}, {1196, 580}, {1140, 648}, {460, 648}, {404, 580}, {404, 320}}};
    s.spots = {{"spawn", {736, 392}}, {"center", {900, 350}}};
    s.keys = "\"piles\": [";
    for (const Heap& h : HEAPS) {
        s.floor.push_back({{h.x - 24.0, h.y - 12.0}, {h.x + 24.0, h.y - 12.0}, {h.x + 24.0, h.y - 2.0}, {h.x - 24.0, h.y - 2.0}});
        s.keys += text("{}[{}, {}, 60, 40, \"{}\"]", &h == &HEAPS[0] ? "" : ", ", h.x - 30, h.y - 38, h.kind);
    }
    s.keys += text("], \"plates\": [{}], \"holes\": [{}]", places(PLATES), places(HOLES));
    Area floor = s.area({hall});
    s.drop(floor, "crypt", 84);
    // The walls are built of bones.
    for (int row = 7; row >= 0; row--)
        for (int x = 376 + row % 2 * 4; x < 1222; x += 8) {
            int top = 600;
            while (top < s.art.height() && floor.under(x, top) != 4 + row * 9)
                top++;
            if (top < s.art.height())
                stamp(s.art, x - 4, top, "bone", SKULL, -1 - row / 2 - (grain(x, row) > .6));
        }
    constexpr double AISLE = 38;
    s.lay({Floor::SLABS, "crypt", 3, "bone", .3}, floor);
    s.lay({Floor::SLABS, "vault", 2, "bone", 0}, [&](int x, int y) { return floor.depth(x, y) > AISLE; });
    s.each([&](int x, int y) {
        if (!floor.has(x, y))
            return;
        for (const Place& p : PLATES)
            if (const double out = std::max(std::abs(x - p.x - 31.5), std::abs(y - p.y - 31.5)) - 32; out > 0 && out < 3)
                s.art.set(x, y, tone("vault", y < p.y ? 1 : y >= p.y + 64 ? 4 : 2));  // the edge of the floor around it
        if (std::abs(floor.depth(x, y) - AISLE) < 2.6)
            s.art.set(x, y, tone("bone", floor.depth(x, y) < AISLE ? 2 : 3));
        if (floor.depth(x, y) < 9)
            s.art.set(x, y, tone("bone", floor.depth(x, y) < 1.5 ? 4 : floor.depth(x, y) > 7.5 ? 1 : 3));
    });
    s.stand(crown(), CROWN.x, CROWN.y + 148, false, 0);
    s.stand(throne(), 800, 304, false, 60);
    s.stand(hand(), 352, 900, false, 0);
    s.stand(hand(), 1248, 900, true, 0);
    s.lights = {{738, 200, 130, "#70b0ff", .8}, {862, 200, 130, "#70b0ff", .8}};
}

// The abyss, with some bones on ledges.
PICTURE("assets/tiles/bone_palace/under.png", 0, 0) {
    Sprite s = depths(6);
    Dice dice(8);
    for (int i = 0; i < 7; i++)
        s.part("void", 2, text("l:{},{},1 {},{},4 {},{},4.4 {},{},1.6", 22 + i * 32, 150 - i % 2 * 8, 14 + i * 32, 104, 26 + i * 32, 62, 40 + i * 32, 44 + i % 3 * 5), 0);
    for (int i = 0; i < 12; i++)
        s.set(dice.below(256), dice.below(256), tone("glowb", dice.between(1, 3)));
    return s;
}
