// Pictures on open ground at points of arrival.

#include <algorithm>

#include "art/pictures/tiles/laid_floors.h"

using namespace land;

// Masks laid on the ground in a circle.
PROP(mask_floor) {
    const Round round{190, 141, 188};
    constexpr int MASKS = 13;
    Sprite s(380, 282);
    round.rings(s, {{1, "ink", 1}, {.985, "bronze", 4}, {.95, "ink", 1}, {.935, "rust", 2}, {.6, "ink", 1}, {.585, "bronze", 4}, {.55, "ink", 1}, {.535, "rust", 1}});
    Picture p = laid(s, 4, .95, 4);
    Sprite masks(380, 282);
    for (int i = 0; i < MASKS; i++) {
        const double turn = M_PI / 2 + i * 2 * M_PI / MASKS;
        auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, 40); };
        masks.turn(-6 * std::cos(turn), 20, 22, round.x + round.r * .765 * std::cos(turn), round.y + round.r * .765 * Round::SLANT * std::sin(turn), .98);
        masks.part("bone", 3, "6,10! 12,4 20,3 28,4 34,10! 34,22 29,33 20,39 11,33 6,22", 1).rim(4, "ul").rim(2, "dr");
        if (i % 3 == 0)                                 // one laughs, one weeps, one sings
            masks.part("ink", 1, both("p:8,13 17,17 15,20 10,18") + "|9,23! 14,27 20,28 26,27 31,23! 28,32 20,35 12,32", 0).tone(4, "k:14,27 14,33|k:18,28 18,35|k:22,28 22,35|k:26,27 26,33", "bone");
        else if (i % 3 == 1)
            masks.part("ink", 1, both("p:9,14 17,17 16,20 9,18|l:12,21,.7 12,27,1") + "|k:14,33 17,29 23,29 26,33|k:14,32 17,28 23,28 26,32", 0);
        else
            masks.part("ink", 1, both("e:13,16,3.4,2.6") + "|e:20,29,3.6,4.6", 0);
        masks.part("bone", 2, "l:20,17,.7 20,23,1", 0);
    }
    masks.straight();
    p.put(masks.outline(), 0, 0);
    return p;
}

// The fossil of a large worm.
PROP(worm_fossil) {
    constexpr int W = 460, H = 340, PIECES = 46;
    constexpr double HEAD = 2.25, LONG = 5.1;
    const Round round{W / 2., H / 2., 190};
    Sprite s(W, H);
    for (int layer : {0, 1}) {                          // first the hollow in which it lies, then the bones
        const char* ramp = layer ? "bone" : "gull";
        auto at = [&](double turn, double far) { return text(" {},{}", round.x + round.r * far * std::cos(turn), round.y + 3 * !layer + round.r * Round::SLANT * far * std::sin(turn)); };
        for (int i = PIECES; i > 0; i--) {
            const double k = double(i) / PIECES, turn = HEAD + k * LONG, far = .92 - .1 * k, rib = .21 * std::min(1.0, .5 + k * 4) * (1 - .85 * k * k);
            for (int side : {-1, 1})
                if (grain(i, side + 3, 5) < .92)
                    s.part(ramp, layer ? 3 : 1, "l:" + at(turn, far) + ",2.4" + at(turn + .035, far + side * rib * .55) + ",2.2" + at(turn + .12, far + side * rib) + ",1", 0);
            s.part(ramp, layer ? 4 : 1, "l:" + at(turn - .025, far) + text(",{}", 4.6 - 3 * k) + at(turn + .025, far) + text(",{}", 4.6 - 3 * k), layer);
        }
        auto skull = [&](double along, double out) { return at(HEAD - along, .93 + out); };
        auto both = [&](std::initializer_list<std::pair<double, double>> half) {
            std::string there, back;
            for (auto [along, out] : half)
                there += skull(along, out), back = skull(along, -out) + back;
            return "p:" + there + back;
        };
        for (int side : {-1, 1})                        // horns that point back along its neck
            s.part(ramp, layer ? 3 : 1, "l:" + skull(.08, side * .12) + ",5" + skull(-.05, side * .2) + ",4" + skull(-.2, side * .22) + ",1", layer);
        const std::string outline = both({{-.02, .05}, {.04, .13}, {.16, .155}, {.26, .11}, {.42, .095}, {.54, .065}, {.58, .03}});
        if (layer) {                                    // how far it sticks out of the ash
            s.turn(0, 0, 0, 0, 8);
            s.part(ramp, 2, outline).rim(1, "dr");
            s.straight();
        }
        Part bone = s.part(ramp, layer ? 4 : 1, outline, layer);
        if (!layer)
            continue;
        bone.tone(3, "p:" + skull(-.02, .01) + skull(.58, .01) + skull(.58, .3) + skull(-.02, .3)).tone(2, "l:" + skull(.06, .12) + ",2" + skull(.16, .14) + ",3" + skull(.26, .1) + ",3" + skull(.5, .07) + ",1.4").rim(5, "ul").rim(2, "dr");
        for (int side : {-1, 1}) {
            s.part("ink", 1, "l:" + skull(.14, side * .085) + ",5" + skull(.2, side * .07) + ",4", 0);
            s.part("ink", 1, "l:" + skull(.49, side * .03) + ",1.6" + skull(.52, side * .025) + ",1.2", 0);
        }
        s.turn(0, 0, 0, 0, 7);
        for (int tooth = 0; tooth < 6; tooth++) {       // the near teeth hide those of the far side
            const double along = .28 + tooth * .045, edge = .1 - tooth * .006;
            s.part("bone", 5, "p:" + skull(along, edge) + skull(along + .03, edge - .003) + skull(along + .02, edge + .05), 1);
        }
        s.straight();
        s.part("bone", 2, "l:" + skull(.04, 0) + ",1" + skull(.44, 0) + ",.6", 0);
    }
    for (int y = 0; y < H; y++)                         // ash covers parts of it, but not the face
        for (int x = 0; x < W; x++)
            if (hills(x / 40.0, y / 26.0, 64, 7) > .74 && (x > W / 2 + 20 || y < H / 2 + 70))
                s.set(x, y, {});
    return s;
}

// A giant's shield, with the waypoint in its middle.
PROP(giant_shield) {
    constexpr int W = 270, H = 360, THICK = 8, PLANK = 19;
    const Round round{W / 2., H / 2., 104};
    Sprite s(W, H);
    s.turn(12, 0, 0, W / 2., H / 2.);
    s.form("iron", 4, "p:-15,40 15,40 13,138 0,162 -13,138", 3, 0).tone(3, "p:0,40 15,40 13,138 0,162").tone(5, "k:-14,60 -12,138 -1,160").tone(2, "l:0,50,2.4 0,128,1.4").tone(1, "k:2,52 1,128|k:13,92 8,98|k:-12,116 -7,119");
    s.form("iron", 3, "p:-34,-104 34,-104 38,-95 34,-88 -34,-88 -38,-95", 4, 0).tone(5, "k:-32,-102 30,-102");
    s.form("leath", 3, "r:-7,-142,14,40", 5, 0).tone(1, "k:-7,-136 7,-131|k:-7,-128 7,-123|k:-7,-120 7,-115|k:-7,-112 7,-107");
    s.form("iron", 3, "e:0,-148,11,9", 7, 0).tone(5, "e:-3,-151,3,2");
    s.straight();
    s.part("iron", 1, text("e:{},{},{},{}", round.x, round.y + THICK, round.r, round.r * Round::SLANT), 0);
    Part rim = s.part("iron", 3, round.disc(1), 0), wood = s.part("wood", 3, round.disc(.87), 0);
    // Lit from the upper left.
    auto bulge = [&](int x, int y) { return -(.6 * (x + .5 - round.x) + (y + .5 - round.y)) / round.r + (ordered(x, y) - .5) * .3; };
    texture(s, rim, [&](int x, int y) { return tone("iron", std::clamp(int(std::lround(3 + bulge(x, y) * 1.3)), 1, 5)); });
    texture(s, wood, [&](int x, int y) {
        const double dx = x + .5 - round.x, dy = (y + .5 - round.y) / Round::SLANT, along = dx * .94 + dy * .34, across = dy * .94 - dx * .34 + 400;
        const int plank = int(across) / PLANK, in = int(across) % PLANK;
        const double level = 3 + bulge(x, y) * 1.5 + (grain(plank, 3, 4) - .5) * .8 + (hills(along / 9, across / 2.2, 64, plank) - .5) * 1.4;
        if (in == 0)
            return tone("wood", 0);
        // Two of the four fields are painted; rain has washed off some of the paint.
        const bool painted = (dx * .5 > dy) == (dy * .5 > -dx) && hills(x / 9.0, y / 7.0, 64, 5) + .2 * grain(x / 3, plank, 2) < .72;
        return tone(painted ? "rime" : "wood", std::clamp(int(std::lround(level - (painted ? .8 : 0))) - (in == PLANK - 1), 1, painted ? 4 : 5));
    });
    wood.rim(1, "ul").rim(4, "dr");
    for (int i = 0; i < 20; i++) {
        const double turn = i * M_PI / 10 + .13;
        s.part("iron", 5, "l:" + round.at(turn, .935) + ",2.2", 2).tone(2, "l:" + round.at(turn + .014, .945) + ",1");
    }
    round.rings(s, {{.47, "iron", 1}, {.46, "iron", 4}, {.43, "iron", 3}, {.4, "iron", 1}});
    // cuts.
    for (const char* cut : {"l:-74,20,1 -46,30,2.6 -30,28,.8", "l:28,44,.8 48,34,2.4 70,14,1", "l:18,-62,1 40,-46,2.2 56,-42,.8", "l:-60,-34,.6 -48,-18,1.8 -46,-8,.6"}) {
        s.turn(0, 0, 0, round.x + 1, round.y + 2);
        s.part("wood", 5, cut, 0);
        s.turn(0, 0, 0, round.x, round.y);
        s.part("ink", 0, cut, 0);
    }
    s.straight();
    return lying(s.clean().outline());
}

// A meadow in front of the door.
PROP(door_meadow) { return aside(paint_mark("meadow", land, 5), 0, 90); }

// A tow rope, still held by the skeletons of those who pulled a ship.
PROP(tow_rope) {
    constexpr int W = 264, H = 150;
    Sprite s(W, H);
    const std::vector<std::pair<double, double>> way = {{70, 148}, {52, 134}, {38, 112}, {38, 90}, {58, 72}, {92, 62}, {134, 64}, {176, 62}, {214, 45}, {256, 24}};
    auto rope = [&](double right, double down, double thick) {
        std::string line = "l:";
        for (auto [x, y] : way)
            line += text("{},{},{} ", x + right, y + down, thick);
        return line;
    };
    Sprite shadow(W, H);
    shadow.part("ink", 0, rope(1, 2, 1.7), 0);
    Part line = s.part("leath", 3, rope(0, 0, 1.8), 0);
    texture(s, line, [&](int x, int y) { return tone("leath", (x + 2 * y) % 4 == 0 ? 1 : (x + 2 * y) % 4 < 3 ? 4 : 3); });
    auto hauler = [&](double x, double y, double turn) {  // a skeleton that lies on its back and holds the rope
        shadow.turn(turn, 0, 0, x + 1, y + 3, 1.5);
        shadow.part("ink", 0, "e:0,0,9,5|e:14,0,5,5|l:-8,-2,1.6 -17,-5,1.4 -26,-3,1.2|l:-8,3,1.6 -16,5,1.4 -23,9,1.2", 0);
        Sprite one(W, H);
        one.turn(turn, 0, 0, x, y, 1.5);
        one.part("bone", 3, "l:-8,-2,1 -16,-5,.9 -25,-3,.8 -26,-5,.7|l:-8,2,1 -15,5,.9 -23,8,.8 -25,7,.7", 0);
        one.part("bone", 4, "e:-16,-5,1.2,1.2|e:-15,5,1.2,1.2", 0);
        one.part("bone", 4, "e:-8,0,2.6,4", 0).tone(0, "e:-8,-1.8,1,1|e:-8,1.8,1,1", "ink");
        one.part("ink", 1, "e:1.5,0,6.4,5", 0);
        one.part("bone", 4, "l:-7,0,.7 9,0,.7|l:-3,-3.6,.5 -2.4,3.6,.5|l:0,-4.8,.5 .4,4.8,.5|l:3,-5,.5 3.4,5,.5|l:6,-5.4,.8 6,5.4,.8", 0);
        one.part("bone", 4, "l:6,-5.4,.9 13,-8.4,.9 21,-2,.8|l:6,5.4,.9 13,8.4,.9 20,2,.8", 0);
        one.part("bone", 5, "e:14,0,4.4,4.2|e:10.6,0,2.4,2.8", 0).tone(3, "e:10,0,1,2.8").tone(0, "e:14.6,-1.8,1.3,1.2|e:14.6,1.8,1.3,1.2|e:12.2,0,.6,.5", "ink");
        one.straight();
        s.put(one.outline(0), 0, 0);
    };
    hauler(88, 63, -6);
    hauler(208, 47, -24);
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            p.set(x, y, s.get(x, y).clear() && !shadow.get(x, y).clear() ? Colour{26, 16, 32, 176} : s.get(x, y).colour());
    for (int i = 0; i < 44; i++) {  // their last footprints, deepest at the toes
        const double far = i / 44.0 * (double(way.size()) - 1.01);
        auto [x0, y0] = way[size_t(far)];
        auto [x1, y1] = way[size_t(far) + 1];
        const double along = far - std::floor(far), side = i % 2 ? 9 : 15, long_ = std::hypot(x1 - x0, y1 - y0);
        const int x = int(x0 + (x1 - x0) * along + (y1 - y0) / long_ * -side), y = int(y0 + (y1 - y0) * along + (x1 - x0) / long_ * side);
        for (auto [dx, dy] : {std::pair(0, 0), {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}, {3, 0}})
            if (!p.get(x + dx, y + dy).a)
                p.set(x + dx, y + dy, {38, 28, 40, uint8_t(dx > 1 ? 96 : 70)});
    }
    return aside(p, 2, -145);
}

// The chain of a buoy, with the block it was tied to.
PROP(buoy_chain) {
    constexpr int W = 236, H = 206;
    Sprite s(W, H);
    const std::vector<std::pair<double, double>> way = {{98, 202}, {140, 192}, {178, 170}, {192, 138}, {172, 112}, {136, 100}, {104, 82}, {76, 48}, {48, 20}, {34, 20}};
    s.turn(-38, 0, 0, 58, 52, 1.15);
    s.part("mud", 1, "l:3,-44,4 3,40,6|l:-38,14,3 -24,32,7 3,42,8 30,32,7 44,14,3|r:-24,-26,56,6", 0);  // its shadow
    s.form("wood", 4, "l:-27,-30,3 27,-30,3", 2).tone(2, "k:-20,-29 22,-29");
    s.form("iron", 3, "l:0,-40,3.4 0,38,4.6", 3);
    s.form("iron", 3, "l:-40,12,1.4 -27,29,5 0,39,6 27,29,5 40,12,1.4", 4);
    s.form("iron", 4, "p:-47,20 -40,2 -26,16|p:47,20 40,2 26,16", 3);
    s.form("iron", 4, "e:0,-46,7,7|-e:0,-46,3.6,3.6", 3);
    s.part("rust", 3, "e:1,-10,2.4,6|e:-16,35,7,2.4|e:21,32,4,3|e:2,22,2,6|e:-39,12,3,4", 0).tone(4, "d:0,-12 -18,34 20,31");
    s.straight();
    double carry = 0;
    int link = 0;
    for (size_t i = 0; i + 1 < way.size(); i++) {
        auto [x0, y0] = way[i];
        auto [x1, y1] = way[i + 1];
        const double far = std::hypot(x1 - x0, y1 - y0), turn = std::atan2(y1 - y0, x1 - x0) * 180 / M_PI;
        for (; carry < far; carry += 8, link++) {                     // links that lie flat and on edge in turn
            const double x = x0 + (x1 - x0) * carry / far, y = y0 + (y1 - y0) * carry / far;
            s.part("mud", 1, text("e:{},{},6.4,3.4,{}", x + 1, y + 2, turn), 0);
            if (link % 2)
                s.part("iron", 2, text("e:{},{},5.6,1.8,{}", x, y, turn), 0).rim(4, "ul");
            else
                s.part("iron", 3, text("e:{},{},6.4,4,{}|-e:{},{},3.2,1.4,{}", x, y, turn, x, y, turn), 0).rim(link % 3 ? 4 : 3, "ul", link % 3 ? "iron" : "rust");
        }
        carry -= far;
    }
    s.part("marsh", 4, "l:176,168,1.6 186,176,1.3 198,180,.7|l:124,96,1.5 120,108,1.2 126,116,.6|l:88,92,1.6 96,102,1.2", 0);
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (x + y < 215 || hills(x / 16.0, y / 12.0, 64, 12) + .1 * ordered(x, y) < .8)  // mud covers parts of it
                p.set(x, y, s.get(x, y).colour());
    return aside(p, 0, -119);
}

// A fallen mast with its sail.
PROP(fallen_mast) {
    constexpr int W = 244, H = 128;
    Sprite s(W, H);
    s.part("mud", 1, "30,44! 84,30 140,34 196,22! 210,54 204,92! 170,86 150,104 118,98 92,118 66,104 40,112! 44,80", 0);
    s.form("tree", 4, "l:4,92,5 90,66,4.4 170,40,3.6 238,16,2", 3);
    Part sail = s.form("canvas", 4, "30,38! 60,30 84,26 112,31 140,30 168,22 196,17! 204,34 201,52 208,66 202,86! 188,80 176,82 166,94! 150,92 142,100! 126,92 112,94 98,112! 84,100 70,98 54,106 40,104! 46,88 40,72 44,54", 10);
    sail.tone(3, "l:64,32,2 58,56,3 66,80,3 60,100,2|l:112,34,2 118,56,3 112,76,3 118,90,2|l:160,26,2 166,50,3 160,70,3 164,90,2").tone(2, "l:67,34,.8 62,56,1 70,80,1 64,100,.8|l:116,34,.8 122,56,1 116,76,1 121,90,.8|l:164,26,.8 170,50,1 164,70,1 168,88,.8");
    sail.tone(5, "l:50,38,1 46,60,1.4 52,84,1.2|l:94,32,1 98,54,1.6 94,80,1.2|l:146,32,1 150,52,1.6 146,76,1.2");
    // The ship's emblem: a crown in a ring.
    sail.tone(3, "e:120,60,30,22|-e:120,60,23,16|p:104,50 112,56 120,46 128,56 136,50 133,70 107,70", "red").tone(2, "p:106,66 134,66 133,70 107,70", "red");
    s.part("mud", 2, "172,50! 182,46 190,52 184,62 174,64|68,84! 78,82 82,90 72,94|144,82! 152,80 154,88 146,90", 0);
    s.form("tree", 4, "l:22,42,2.4 110,28,2.8 204,12,2", 2);  // the yard
    for (int i = 0; i < 9; i++)
        s.part("leath", 2, text("l:{},{},1 {},{},1", 36 + i * 19, 36 - i * 2.6, 38 + i * 19, 43 - i * 2.6), 0);
    s.form("tree", 4, "l:4,92,5 34,83,4.8", 3).tone(5, "p:0,88 6,85 3,91 8,93 1,97");  // where the mast broke
    s.form("wood", 4, "e:222,24,11,9|-e:222,24,7,5", 3);  // the crow's nest
    s.part("leath", 3, "k:206,14 222,40 214,62 226,84|k:24,44 14,62 20,78|k:206,88 220,96 216,108", 0);
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (y < 78 || hills(x / 15.0, 0, 64, 3) * 30 + 8 * ordered(x, y) + y < 112)
                p.set(x, y, s.get(x, y).colour());
    return aside(p, 40, 140);
}

// The wreck of a ship, buried up to its keel. People enter through its hold.
PROP(sunk_keel) {
    constexpr int W = 312, H = 156, Y = H / 2;
    Sprite s(W, H);
    const char* hull = "12,46! 70,22 160,12 236,32 304,78! 236,124 160,144 70,134 12,110!";
    s.part("mud", 1, "8,46! 70,24 160,16 236,36 310,82! 236,130 160,150 70,140 8,114!", 0);
    s.part("tree", 2, hull, 0);
    for (int y = 20; y < H - 12; y += 9)                    // the curved planks
        s.part("tree", 1, text("l:8,{},.7 160,{},.7 304,{},.7", Y + (y - Y) * .66, y, Y), 0);
    s.part("teal", 3, "l:16,52,2 70,31,2 160,21,2 234,40,2 292,76,1|l:16,104,2 70,125,2 160,135,2 234,116,2 292,80,1", 0);
    for (int i = 0; i < 9; i++) {
        const double x = 30 + i * 28, out = 64 * std::sqrt(std::max(0.0, 1 - std::pow((x - 142) / 172, 2))), end = out + 6 - (i * 5 % 4) * 4;
        for (int side : {-1, 1}) {
            s.part("mud", 0, text("l:{},{},3.4 {},{},3.2 {},{},2.6", x + 3, Y + 3, x + 1, Y + 3 + side * out * .6, x - 3, Y + 3 + side * end), 0);
            s.form("tree", 4, text("l:{},{},3.4 {},{},3.2 {},{},2.6", x, Y, x - 2, Y + side * out * .6, x - 6, Y + side * end), 3);
        }
    }
    s.form("wood", 4, text("l:10,{},5 200,{},5 306,{},3", Y, Y, Y), 4);
    s.form("wood", 4, "l:12,46,3 70,22,3 160,12,3 210,22,3|l:12,110,3 70,134,3 160,144,3 236,124,3 304,79,2.6", 3);
    Picture p(W, H);
    for (int y = 0; y < H; y++)                             // sand covers parts of it
        for (int x = 0; x < W; x++)
            if (hills(x / 30.0, y / 17.0, 64, 5) + .22 * hills(x / 6.0, y / 4.0, 64, 6) < .76)
                p.set(x, y, s.get(x, y).colour());
    return aside(p, 0, 24);
}
