// Landmarks of the halls where the bosses of the acts wait. Each is set into the wall behind the boss and lights him
// from behind.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

// A rose window that shows the abbess with the cup in her hand.
PROP(rose_window) {
    Sprite s(76, 108);
    s.part("wall", 3, "3,107! 3,44 8,24 20,10 38,1! 56,10 68,24 73,44 73,107!").tone(4, "3,107! 3,44 8,24 20,10 38,1! 34,9 20,18 11,32 9,46 9,107!").tone(2, "p:64,24 74,44 74,107 66,107 66,46 60,28")
        .tone(1, "k:3,60 9,60|k:3,78 9,78|k:67,60 73,60|k:67,78 73,78|k:14,17 18,22|k:62,17 58,22");
    s.part("ink", 0, "10,102! 10,46 14,30 24,18 38,10! 52,18 62,30 66,46 66,102!");
    // the rose: eight petals around a golden centre
    for (int i = 0; i < 8; i++) {
        double turn = i * M_PI / 4 - M_PI / 8, c = std::cos(turn), n = std::sin(turn);
        const char* glass = i % 2 ? "violet" : "red";
        s.part(glass, 3, text("e:{},{},7,4.6,{}", 38 + c * 12.5, 38 + n * 12.5, turn * 180 / M_PI), 0).tone(4, text("e:{},{},4.4,2.6,{}", 37 + c * 12, 37 + n * 12, turn * 180 / M_PI));
        s.part("gold", 3, text("e:{},{},1.7,1.7", 38 + std::cos(turn + M_PI / 8) * 20.5, 38 + std::sin(turn + M_PI / 8) * 20.5), 0);
    }
    s.part("gold", 3, "e:38,38,4.4,4.4", 0).tone(5, "e:37,37,2.4,2.4");
    // three panes below: drops, the queen, drops
    for (int x : {12, 51}) {
        s.part("red", 2, text("{},100! {},70 {},63! {},70 {},100!", x, x, x + 6.5, x + 13, x + 13), 0).tone(3, text("p:{},98 {},72 {},72 {},98", x + 1, x + 1, x + 6, x + 5));
        for (int y : {74, 83, 92})
            s.part("ember", 4, text("{},{} {},{}! {},{} {},{}", x + 4.4, y + 4, x + 6.5, y - 2, x + 8.6, y + 4, x + 6.5, y + 6), 0);
        s.part("ink", 0, text("k:{},79 {},79|k:{},89 {},89", x, x + 12, x, x + 12), 0);
    }
    s.part("blue", 2, "27,100! 27,68 38,58! 49,68 49,100!", 0).tone(3, "p:28,98 28,69 36,61 33,98");
    s.part("red", 3, "28,100! 33,80 38,77 43,80 48,100!", 0).tone(4, "p:30,99 34,81 37,79 36,99").tone(2, "p:42,82 48,100 42,100");
    s.part("pale", 4, "e:38,72.6,3,3.6|l:43,84,1.2 46,79,1.1", 0).tone(5, "e:37.4,72,1.6,2");
    s.part("gold", 4, "p:34.6,70 34.4,65 36.4,67.6 38,64 39.8,67.6 41.8,65 41.4,70|p:44,79 48.6,79 47.4,75 45,75", 0).tone(5, "d:38,65 45,76");
    s.part("ink", 0, "k:27,88 33,86|k:43,86 49,88|k:27,77 34,77|k:42,75 49,73", 0);
    s.part("wall", 3, "r:1,101,74,6").tone(4, "r:1,101,74,1.6").tone(2, "r:1,105,74,2");
    return finished(s);
}

// The circle on the floor where the abbess swore her oath: grooves filled with dried blood.
PROP(oath_circle) {
    constexpr double CX = 108, CY = 70, FLAT = .64;
    Sprite s(216, 140);
    auto ring = [&](const char* ramp, int level, double far, double near) {
        std::string shape = text("e:{},{},{},{}", CX, CY, far, far * FLAT);
        return s.part(ramp, level, near > 0 ? shape + text("|-e:{},{},{},{}", CX, CY, near, near * FLAT) : shape, 0);
    };
    auto spokes = [&](int count, double from, double to, double turn) {
        for (int i = 0; i < count; i++) {
            double a = (i + turn) * 2 * M_PI / count, c = std::cos(a), n = std::sin(a) * FLAT;
            s.part("ink", 1, text("k:{},{} {},{}", CX + c * from, CY + n * from, CX + c * to, CY + n * to), 0);
        }
    };
    ring("ink", 1, 105, 0);
    ring("lime", 3, 103, 88).tone(4, text("p:0,0 {},0 {},{} 0,{}", CX, CX - 30, CY, CY + 10));
    spokes(31, 88, 103, 0);                                          // one line for each person of the watch
    ring("slate", 2, 86, 62);
    spokes(12, 62, 86, .5);
    ring("cloist", 4, 60, 24).tone(5, text("p:20,20 {},20 {},{} 20,{}", CX, CX - 20, CY, CY));
    spokes(6, 24, 60, 0);
    for (int i = 0; i < 12; i++) {                                   // marks where the lamps stood
        double a = i * M_PI / 6, x = CX + std::cos(a) * 74, y = CY + std::sin(a) * 74 * FLAT;
        s.part("lime", 3, text("e:{},{},5,3.4", x, y), 0).tone(1, text("e:{},{},3,2", x, y));
    }
    for (int i = 0; i < 3; i++) {
        double a = i * 2 * M_PI / 3 + M_PI / 2, c = std::cos(a), n = std::sin(a) * FLAT;
        s.part("ink", 0, text("l:{},{},2.6 {},{},2.2", CX + c * 101, CY + n * 101, CX + c * 20, CY + n * 20), 0).tone(1, text("l:{},{},1.4 {},{},1.2", CX + c * 99, CY + n * 99, CX + c * 20, CY + n * 20), "red");
    }
    ring("slate", 3, 24, 19).tone(4, text("p:60,40 {},40 {},{}", CX, CX - 10, CY));
    ring("ink", 0, 18, 0).tone(1, text("e:{},{},15,8", CX, CY + 2), "red");
    s.part("ink", 1, "k:30,40 44,52 50,50 66,60|k:150,110 140,96 146,88|k:170,36 158,44 160,52", 0);         // cracks
    return finished(s);
}

// A throne built of bones.
PROP(bone_throne) {
    Sprite s(116, 104);
    for (int i : {-5, 5, -4, 4, -3, 3, -2, 2, -1, 1, 0}) {          // a fan of large ribs
        double lean = i * 10.2, high = 92 - std::abs(i) * 8.5, x = 58 + lean;
        std::string rib = text("l:{},76,3 {},{},2.7 {},{},1.1", 58 + i * 3.4, 58 + lean * 1.04, 82 - high * .6, x + i * 1.2, 98 - high);
        s.part("bone", std::abs(i) > 3 ? 0 : 1, rib).tone(std::abs(i) > 3 ? 1 : 2, text("l:{},76,1.2 {},{},1.1 {},{},.5", 57.4 + i * 3.4, 57.2 + lean * 1.04, 82 - high * .6, x + i * 1.2 - .6, 98 - high));
    }
    s.part("lime", 1, "p:30,72 86,72 92,103 24,103").tone(2, "p:30,72 50,72 46,103 24,103").tone(0, "p:76,72 86,72 92,103 80,103").tone(3, "k:30,72 85,72").tone(0, "k:27,88 89,88");
    s.part("violet", 2, "p:44,52 72,52 74,78 42,78").tone(3, "p:44,52 56,52 54,78 42,78").tone(1, "k:52,54 51,77|k:62,54 63,77");
    s.part("gold", 3, "p:42,49 46,41 51,47 58,37 65,47 70,41 74,49 74,53 42,53").tone(4, "p:42,49 46,41 51,47 56,40 55,53 42,53").tone(5, "d:46,42 58,39 70,42");
    for (int x : {29, 78}) {                                        // two skeletons that hold the armrests
        s.part("bone", 3, text("{},71! {},62 {},58 {},57 {},59 {},64 {},71!", x - 2, x - 3, x, x + 5, x + 11, x + 12, x + 10)).tone(4, text("e:{},62,4,4", x + 2)).tone(2, text("p:{},60 {},70 {},70", x + 11, x + 12, x + 7));
        s.part("ink", 0, text("e:{},65,1.8,2|e:{},65,1.8,2|d:{},68", x + 2, x + 8, x + 5), 0);
        s.dots("glowb", 4, text("{},65 {},65", x + 2, x + 8));
        s.part("bone", 2, text("k:{},72 {},72", x, x + 8), 0);
    }
    // The roll with the names.
    s.part("white", 3, "p:50,83 58,85 66,83 67,94 58,96 49,94", 1).tone(4, "p:50,83 57,85 57,95 49,94").tone(1, "k:58,85 58,95").tone(2, "k:51,87 56,88|k:51,90 56,91|k:60,88 65,87|k:60,91 65,90");
    return finished(s);
}

// A kneeling skeleton in armour, with both hands on its sword.
PROP(late_answer) {
    Sprite s(70, 66);
    s.form("red", 2, "22,30! 12,44 6,63! 30,64 52,63! 60,62 50,40 46,28!", 7);
    s.part("red", 1, "k:18,42 13,62|k:28,44 26,63", 0);
    s.form("iron", 2, "l:17,61,3 10,62,2.4", 2);  // the leg he kneels on; its foot is behind it
    s.form("steel", 3, "l:28,48,5 23,57,4.8", 3);
    s.form("steel", 4, "e:22,59.6,5.2,4.4", 3).tone(2, "k:18,62 26,62");
    s.form("steel", 3, "l:38,46,5 48,45,4.6", 3);
    s.form("steel", 3, "l:49,48,4 49,60,3.4", 2);
    s.form("steel", 4, "e:49,45,4.6,4.4", 3);
    s.form("iron", 3, "p:45,60 55,60 57,64 45,64", 2);
    s.form("steel", 3, "22,30! 34,25 46,30! 45,42 41,50! 26,50! 23,42", 8);
    s.part("steel", 1, "k:34,30 33,49|k:25,43 43,43", 0);
    s.part("gold", 3, "r:25,46,17,2.4", 1);
    s.form("steel", 4, "e:20,31,6,5.4", 4);
    s.form("steel", 3, "e:47,31,6,5.4", 4);
    s.form("steel", 4, "p:31.6,22 36,22 35.6,62 33.8,65 32,62", 1);         // both hands rest on the sword
    s.part("steel", 5, "k:32,23 32,60", 0);
    s.form("gold", 4, "p:24,20 44,20 44,23 24,23", 1);
    s.form("wood", 3, "r:32.4,12,3,9", 1);
    s.form("steel", 3, "l:19,35,3.4 25,40,3 31,29,2.8", 2);
    s.form("steel", 3, "l:48,35,3.4 43,40,3 37,29,2.8", 2);
    s.form("steel", 3, "26,21! 26,12 30,7 37,7 41,12 41,21! 34,24", 5);     // a bowed head
    s.part("ink", 0, "p:27,17 40,17 39,20 28,20", 0);
    s.dots("glowb", 3, "30,18 31,18 36,18 37,18");
    s.part("steel", 1, "k:34,9 34,16", 0);
    s.form("red", 4, "33,8 30,2 38,0 48,4 52,12 46,9 39,8", 3);
    return finished(s);
}

// An empty armour stand with one glove on it.
PROP(bare_stand) {
    Sprite s(34, 52);
    s.part("wood", 3, "r:14,8,3,42|p:6,51 25,51 20,47 11,47").tone(4, "r:14,8,1.2,42");
    s.part("wood", 3, "l:4,18,1.4 27,18,1.4").tone(4, "k:4,17 26,17");
    s.form("wood", 3, "e:15.4,8,3.4,3.8", 2);
    s.form("steel", 3, "l:26,20,2 26,26,2.2|l:24,27,.9 24,31,.8|l:26,28,.9 26,32,.8|l:28,27,.9 28,31,.8", 1);
    return finished(s);
}

// A pair of bellows in the wall of the forge.
PROP(bellows_wall) {
    Sprite s(104, 100);
    Part body = s.part("brick", 2, "p:8,99 8,34 18,24 86,24 96,34 96,99");
    courses(s, body, "brick", 2, 7, 13);
    body.light(1, "p:8,34 18,24 26,24 16,40 16,99 8,99").light(-1, "p:84,24 97,34 97,99 86,99");
    for (int x : {22, 46, 70}) {
        Part flue = s.part("iron", 1, text("r:{},1,12,26", x));
        flue.tone(2, text("r:{},1,5,26", x)).tone(3, text("r:{},1,2,26", x + 1));
        s.part("rust", 2, text("r:{},1,16,5|r:{},18,16,5", x - 2, x - 2)).tone(3, text("r:{},1,8,5|r:{},18,8,5", x - 2, x - 2));
    }
    s.part("iron", 2, "e:52,62,29,29").tone(3, "e:48,58,24,24").tone(1, "e:54,65,25,25");
    for (int i = 0; i < 10; i++)
        s.part("iron", 4, text("e:{},{},1.5,1.5", 52 + std::cos(i * M_PI / 5) * 26, 62 + std::sin(i * M_PI / 5) * 26), 0);
    s.part("ink", 0, "e:52,62,21,21", 0);
    s.part("lava", 1, "e:52,66,19,16", 0).tone(2, "e:52,69,17,12").tone(3, "e:51,73,13,7").tone(4, "e:50,75,8,3.6").tone(5, "e:49,76,4,1.6");
    for (int x : {38, 45, 52, 59, 66})                              // the grate in front
        s.part("iron", 1, text("r:{},42,2.4,40", x - 1), 0).tone(3, text("r:{},42,.9,40", x - 1));
    s.part("iron", 1, "r:32,60,40,3", 0).tone(3, "r:32,60,40,1");
    s.part("leath", 2, "p:1,70 10,64 10,99 1,99|p:94,64 103,70 103,99 94,99").tone(3, "p:1,70 6,67 6,99 1,99|p:94,64 98,67 98,99 94,99").tone(1, "k:1,76 10,72|k:1,84 10,81|k:1,92 10,90|k:94,72 103,76|k:94,81 103,84|k:94,90 103,92");
    return finished(s);
}

// The gate to the sun, open by a hand's breadth.
PROP(sun_gate) {
    Sprite s(120, 122);
    for (int x : {3, 97}) {
        Part tower = s.part("slate", 2, text("r:{},14,20,108", x));
        courses(s, tower, "slate", 2, 9, 10);
        tower.light(x < 50 ? -1 : 1, text("r:{},14,4,108", x)).light(x < 50 ? 1 : -1, text("r:{},14,4,108", x + 16));
        s.part("slate", 3, text("p:{},4 {},4 {},14 {},14", x + 2, x + 18, x + 22, x - 2)).tone(4, text("r:{},4,14,1.6", x + 3));
    }
    s.part("slate", 3, "23,40! 25,22 38,9 60,3 82,9 95,22 97,40! 90,28 78,19 60,15 42,19 30,28").tone(4, "23,40! 25,22 38,9 60,3 60,7 41,12 29,25").tone(2, "k:60,3 60,14|k:40,9 44,18|k:80,9 76,18");
    s.part("holy", 3, "24,121! 24,40 30,28 42,19 60,15 78,19 90,28 96,40 96,121!", 0).tone(4, "r:40,15,40,106").tone(5, "r:53,15,14,106");
    for (int side : {-1, 1}) {                                      // two leaves with light along their edges
        auto x = [side](double from_gap) { return 60 + side * from_gap; };
        Part leaf = s.part("void", 2, text("p:{},16 {},21 {},30 {},40 {},121 {},121", x(4), x(20), x(31), x(36), x(36), x(4)), 0);
        leaf.tone(1, text("p:{},24 {},36 {},121 {},121", x(22), x(36), x(36), x(24)));
        for (int y : {34, 62, 92})
            s.part("iron", 1, text("r:{},{},32,4", side < 0 ? x(36) : x(4), y), 0).tone(3, text("r:{},{},14,1", side < 0 ? x(18) : x(4), y));
        s.part("bone", 2, text("e:{},50,4.6,5.4", x(16)), 0).tone(3, text("e:{},49,3,3.4", x(15))).tone(0, text("d:{},50 {},50", int(x(16)) - 2, int(x(16)) + 1));
        s.part("holy", 4, text("r:{},16,1.4,105", side < 0 ? x(5.4) : x(4)), 0);
        s.part("gold", 2, text("r:{},18,1,103", side < 0 ? x(6.6) : x(5.6)), 0);
    }
    return finished(s);
}

// Daylight on the floor, `narrow` px wide at its upper end and wider further down. It fades in over the first `dawn`
// px.
static Picture fallen_daylight(double narrow, double dawn) {
    constexpr int W = 260, H = 420;
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double down = double(y) / H, half = narrow + y * .26, off = std::abs(x + .5 - W / 2.0) / half;
            if (off >= 1)
                continue;
            double bright = (1 - down) * (y < dawn ? y / dawn : 1) * (off < .42 ? 1 : off < .74 ? .7 : .4) + (ordered(x, y) - .5) * .06;
            if (bright > .03)
                p.set(x, y, {255, 214, 138, uint8_t(std::clamp(bright, 0., 1.) * 190)});
        }
    return p;
}

// Daylight that falls through the gate as far as the middle of the hall.
PROP(sun_path) { return fallen_daylight(9, 0); }

// The last, weak part of the daylight.
PROP(sun_rest) { return fallen_daylight(34, 150); }

// Moonlight on the floor that shows the king's window: the king between two swords.
PROP(king_light) {
    constexpr int W = 276, H = 226, PANE = 17, FRAME = 6;
    constexpr double LEAN = .2;
    constexpr Colour GLASS[] = {{70, 104, 244, 0}, {112, 84, 232, 0}, {70, 104, 244, 0}, {92, 196, 232, 0}};
    Mask robe = draw_shapes(W, H, "138,206! 96,206! 104,116 118,84 158,84 172,116 180,206!"), king = draw_shapes(W, H, "e:138,61,17,15|p:121,62 155,62 154,71 148,77 146,90 130,90 128,77 122,71|p:119,47 115,25 127,36 138,18 149,36 161,25 157,47");
    const Mask lines = draw_shapes(W, H, "p:124,59 135,65 134,71 127,71 124,66|p:152,59 141,65 142,71 149,71 152,66|p:138,70 140.6,76 135.4,76|r:130,81,16,1|r:133,79,1,10|r:136,79,1,10|r:139,79,1,10|r:142,79,1,10|r:119,46,38,2");
    for (int x : {50, 226})
        king |= draw_shapes(W, H, text("p:{},104 {},104 {},176 {},190 {},176|r:{},98,32,6|r:{},78,6,20|e:{},76,5,5", x - 5, x + 5, x + 4, x, x - 4, x - 16, x - 3, x));
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double at = x + .5 + (y - H / 2.0) * LEAN, inside = 0;
            for (auto [middle, half, top] : {std::tuple(50, 31, 50), std::tuple(138, 43, 8), std::tuple(226, 31, 50)}) {
                double arch = std::clamp((y - top) / (half * 1.5), 0.0, 1.0);
                inside = std::max(inside, half * std::sqrt(1 - (1 - arch) * (1 - arch)) - std::abs(at - middle));
            }
            if (inside <= 0 || y > H - 10)
                continue;
            int px = int(at), u = px + y, v = px - y + 40 * PANE;
            Colour c = GLASS[u / PANE % 2 * 2 + v / PANE % 2];
            bool lead = u % PANE < 2 || v % PANE < 2;
            double glass = .54;
            if (inside < FRAME) {
                c = {150, 190, 255, 0};
                lead = inside > FRAME - 2;
            } else if (bool pale = king.at(px, y); pale || robe.at(px, y)) {
                c = pale ? Colour{178, 198, 246, 0} : Colour{150, 96, 224, 0};
                glass = pale ? .98 : .54;
                lead = !pale && (px % 21 < 2 || king.at(px - 2, y) || king.at(px, y - 2) || robe.at(px, y) != robe.at(px - 2, y));
            }
            if (inside >= FRAME && (lines.at(px, y) || (std::abs(px - 138) < 40 && king.at(px, y) != king.at(px - 1, y)))) {
                p.set(x, y, {22, 24, 66, 225});             // strong enough to be visible on any carpet
                continue;
            }
            double bright = (lead ? .06 : glass) * std::min(1.0, inside / 2) * std::min(1.0, (H - 10 - y) / 50.0) + (ordered(x, y) - .5) * .04;
            if (bright > .02)
                p.set(x, y, {c.r, c.g, c.b, uint8_t(255 * bright)});
        }
    return p;
}

// Moonlight on the floor that shows a window with a ship.
PROP(ship_light) {
    constexpr int W = 108, H = 124, MIDDLE = 54, PANE = 19;
    constexpr double HALF = 39, FRAME = 5, LEAN = .14;
    enum { SKY, SEA, SAIL, HULL, FRAMED };
    constexpr Colour GLASS[] = {{84, 116, 250, 0}, {64, 206, 200, 0}, {255, 222, 150, 0}, {250, 128, 70, 0}, {150, 190, 255, 0}};
    const Mask sails = draw_shapes(W, H, "51,32! 51,72! 25,72! 36,62 44,48|56,26! 68,42 77,58 81,72! 56,72!|e:32,32,6,6"), hull = draw_shapes(W, H, "20,76! 88,76! 82,86 74,95! 36,95! 26,86|r:52,22,3,54"),
               sea = draw_shapes(W, H, "6,92! 18,88 30,92 42,88 54,92 66,88 78,92 90,88 102,92! 102,124! 6,124!");
    auto pane = [&](int x, int y) { return hull.at(x, y) ? HULL : sails.at(x, y) ? SAIL : sea.at(x, y) ? SEA : SKY; };
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double at = x + .5 + (y - H / 2.0) * LEAN, arch = std::clamp((y - 4) / (HALF * 1.3), 0.0, 1.0), inside = std::min(HALF * std::sqrt(1 - (1 - arch) * (1 - arch)) - std::abs(at - MIDDLE), H - 4.0 - y);
            if (inside <= 0)
                continue;
            const int px = int(at), here = inside < FRAME ? FRAMED : pane(px, y);
            const bool lead = here == FRAMED ? inside > FRAME - 2 : here != pane(px - 1, y) || here != pane(px, y - 1) || (here == SKY && ((px + y) % PANE == 0 || (px - y + 10 * PANE) % PANE == 0)) || (here == SEA && y % 11 == 0) || (here == SAIL && y % 14 == 0);
            const double bright = (lead ? .08 : here == SAIL ? .72 : .56) * std::min(1.0, inside / 2) + (ordered(x, y) - .5) * .04;
            if (const Colour c = GLASS[here]; bright > .02)
                p.set(x, y, {c.r, c.g, c.b, uint8_t(255 * bright)});
        }
    return p;
}

// Three tombstones in the floor with a common kerb, where the king calls the roll.
PROP(roll_floor) {
    constexpr int W = 224, H = 150;
    Sprite s(W, H);
    s.part("lime", 3, "r:0,0,224,150", 0).tone(4, "r:0,0,224,1|r:0,0,1,150|r:6,143,212,1|r:217,6,1,138").tone(1, "r:0,149,224,1|r:223,0,1,150|r:6,6,212,1|r:6,6,1,138");
    for (int x = 28; x < W; x += 28)
        s.part("lime", 1, text("r:{},1,1,5|r:{},144,1,5", x, x), 0);
    s.part("lime", 2, "r:7,7,210,136", 0);
    for (int x : {42, 112, 182}) {
        const bool crowned = x == W / 2;
        const char* stone = crowned ? "rime" : "lime";
        s.turn(0, 0, 0, x, H / 2);
        s.part("ink", 1, "p:-32,-64 32,-64 32,64 -32,64", 0);
        Part slab = s.part(stone, 3, "p:-31,-63 31,-63 31,63 -31,63", 0);
        slab.tone(4, "p:-31,-63 31,-63 31,-61 -29,-61 -29,63 -31,63").tone(1, "p:29,-61 31,-63 31,63 -31,63 -29,61 29,61");
        slab.tone(2, "p:-24,-56 24,-56 24,56 -24,56").tone(1, "p:-24,-56 24,-56 24,-54 -22,-54 -22,56 -24,56");
        // a canopy above him, and a hound at his feet
        slab.tone(3, "-24,-56! 24,-56! 24,-30! 21,-44 0,-54 -21,-44 -24,-30!").tone(4, "l:-22,-32,.7 -19,-44,.8 0,-53,.8 19,-44,.7 22,-32,.7");
        s.form(stone, 3, "-14,47 -8,43 8,43 16,46 15,53 -13,53", 3, 0);
        s.form(stone, 4, "e:13,45,4.4,3.8", 2).tone(1, "d:14,45");
        // his cloak, his mail, and both hands on his sword
        s.form(stone, 3, "-17,-22! -9,-28 9,-28 17,-22! 18,10 14,44! -14,44! -18,10", 7, 1).tone(1, "k:-13,-8 -12,42|k:13,-8 12,42");
        s.form(stone, 4, "-11,-25! 11,-25! 10,2 12,24 0,27 -12,24 -10,2", 7, 1).tone(2, "k:-10,1 9,1|k:-6,8 -7,23|k:6,8 7,23");
        s.form(stone, 4, "l:-5,27,3.6 -5,42,2.8|l:5,27,3.6 5,42,2.8", 3, 1);
        s.form(stone, 4, "l:-14,-19,4 -15,-6,3.4 -4,-9,2.8", 3, 1);
        s.form(stone, 4, "l:14,-19,4 15,-6,3.4 4,-9,2.8", 3, 1);
        s.form(stone, 5, "p:-1.8,-6 1.8,-6 1.4,32 0,36 -1.4,32", 1, 1).tone(3, "k:1,-5 1,31");
        s.form(stone, 5, "r:-7,-7,14,2.4|r:-1.2,-14,2.4,8", 1, 1);
        s.form(stone, 5, "e:-2.4,-10,3,2.6|e:2.6,-9,3,2.6", 1, 1);
        s.form(stone, 4, "-8,-36! -7,-44 0,-48 7,-44 8,-36! 6,-28 0,-25 -6,-28", 5, 1);
        if (crowned) {
            s.part(stone, 1, "e:-3,-37,2.2,2|e:3.4,-37,2.2,2|p:0,-34 1.4,-31 -1.2,-31|k:-3,-29 3,-29", 0);
            s.form(stone, 5, "p:-8,-41 -9,-50 -5,-46 0,-52 5,-46 9,-50 8,-41", 1, 1);
        } else {
            s.part(stone, 0, "r:-6,-38,12,2|r:-.6,-36,1.4,8", 0);
            s.part(stone, 2, "d:-4,-33 -4,-31 3,-33 3,-31", 0);
        }
        s.straight();
    }
    s.part("ink", 1, "k:15,52 26,60 24,69 36,78|k:205,127 195,118 198,107 191,99", 0);
    return s;
}

// The iron plate on which the furnace lord stands, cast in one piece, with slag around it.
PROP(forge_plate) {
    constexpr int W = 232, H = 136, RIVETS = 20;
    constexpr double X = W / 2, Y = H / 2, WIDE = 110, HIGH = 63;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            double u = (x + .5 - X) / WIDE, v = (y + .5 - Y) / HIGH, r = std::hypot(u, v), spoke = std::abs(std::remainder(std::atan2(v, u), M_PI / 4)) * r * WIDE;
            if (r > 1 - std::max(hills(x / 11.0, y / 8.0, 64, 7) - .55, 0.0) * .5)
                continue;                                           // ash covers its edge
            bool rim = r > .87, seam = (r > .85 && !rim) || std::abs(r - .34) < .012 || (spoke < .8 && r > .34 && !rim);
            bool lit = (r > .97 && u + v < -.2) || (spoke < 1.8 && r > .36 && !rim) || (r < .325 && r > .3 && u + v > .1);
            bool worn = hills(x / 13.0, y / 9.0, 64, 3) + (ordered(x, y) - .5) * .16 > .5;
            bool hot = seam && r < .86 && r > .33;  // molten metal still runs between the plates
            s.set(x, y, hot ? tone("ember", r < .5 ? 4 : r < .7 ? 3 : 2) : tone("coal", seam ? 0 : lit ? 4 : rim ? 3 : 2 + worn));
        }
    for (int i = 0; i < RIVETS; i++) {
        int x = int(X + std::cos(i * 2 * M_PI / RIVETS + .1) * WIDE * .92), y = int(Y + std::sin(i * 2 * M_PI / RIVETS + .1) * HIGH * .92);
        if (!s.get(x, y).clear())
            s.part("iron", 3, text("r:{},{},3,2", x - 1, y - 1), 0).tone(0, text("k:{},{} {},{}", x - 1, y + 1, x + 1, y + 1));
    }
    for (auto [x, y] : {std::pair(84, 92), std::pair(96, 100), std::pair(142, 44), std::pair(150, 88), std::pair(70, 50), std::pair(121, 106)})
        // Marks of the hammer.
        s.part("iron", 0, text("e:{},{},4,2.4", x, y), 0).tone(2, text("k:{},{} {},{}", x - 2, y + 2, x + 2, y + 2));
    return s;
}

// Seven hammers cast into the floor, in a ring around the fire, with their heads towards it. The master's hammer is
// decorated with gold.
PROP(seven_trails) {
    constexpr int W = 420, H = 276, PANELS = 14;
    constexpr double SLANT = .64, INNER = 112, OUTER = 200, RIM = 206, HEAD = 142;          // px from the middle
    struct Spot {
        double r, across, beside;  // px from the middle of the ring, from the middle of the panel, and from its joint
        int panel;
        bool hammer() const { return panel % 2 && r > 122 && (r < HEAD ? std::abs(across) < 17 : r < 190 && std::abs(across) < 3.6); }
    };
    auto spot = [](int x, int y) {
        const double dx = x + .5 - W / 2., dy = (y + .5 - H / 2.) / SLANT, r = std::hypot(dx, dy);
        const double at = (std::atan2(dy, dx) / (2 * M_PI) + 1.25) * PANELS + .5, across = at - std::floor(at) - .5, px = 2 * M_PI / PANELS * r;
        return Spot{r, across * px, (.5 - std::abs(across)) * px, int(at) % PANELS};
    };
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const Spot here = spot(x, y);
            if (here.r < INNER - 8 || here.r > RIM - std::max(hills(x / 12.0, y / 9.0, 64, 7) - .6, 0.0) * 40)
                continue;                               // ash covers its edge
            const bool worn = hills(x / 13.0, y / 9.0, 64, 3) + (ordered(x, y) - .5) * .16 > .52;
            if (here.r < INNER || here.r > OUTER)
                s.set(x, y, tone("coal", (here.r > OUTER) == (x + y < (W + H) / 2) ? 4 : 2));
            else if (here.beside < 1.1 || here.r < INNER + 2 || here.r > OUTER - 2)         // molten metal still runs between the plates
                s.set(x, y, tone("ember", here.r < 140 ? 3 : here.r < 176 ? 2 : 1));
            else if (here.hammer()) {
                const bool lit = !spot(x - 1, y - 1).hammer(), his = here.panel == PANELS / 2 && std::abs(here.across) < 5 && here.r > 126 && here.r < 138;
                s.set(x, y, his ? tone("gold", 4) : here.r < HEAD ? tone("steel", lit ? 4 : 2 + worn) : tone("bronze", lit ? 4 : 3));
            } else {
                const bool groove = here.beside > 5 && here.r > 118 && here.r < 194 && (here.beside < 6 || here.r < 119.4 || here.r > 192.6);
                s.set(x, y, tone("lime", spot(x - 2, y - 2).hammer() || spot(x + 1, y + 1).hammer() ? 0 : here.beside < 2.6 ? 4 : groove ? 2 : 3));
            }
        }
    return s;
}

namespace {

// A trodden trail in the snow with the tracks of a sledge. It fades at both ends. Pieces placed every `again` px
// overlap by a cell and form a continuous way.
Picture trail(int again) {
    constexpr int W = 128, FADE = TILE;
    const int high = again + FADE;
    Picture p(W, high);
    auto middle = [again](double y) { return W / 2 + 8 * std::sin(y * 2 * M_PI / again) + 3 * std::sin(y * 4 * M_PI / again + 1); };
    for (int y = 0; y < high; y++)
        for (int x = 0; x < W; x++) {
            double off = std::abs(x + .5 - middle(y)), half = 34 + 14 * hills(y * 16.0 / again, x < middle(y) ? 3 : 9, 16, 4), in = (half - off) / 9;
            if (in > ordered(x, y))
                p.set(x, y, {38, 44, 84, uint8_t(in > 1 + ordered(x, y) ? 54 : 34)});
            else if (in > -.3 && x < middle(y))
                p.set(x, y, {255, 250, 236, 34});
        }
    auto press = [&](int x, int y, std::string_view rows) {
        for (int i = 0, j = 0; char c : rows) {
            if (c == '#')
                p.set(x + i, y + j, {18, 20, 48, 120});
            else if (c == '+')
                p.set(x + i, y + j, {22, 26, 58, 88});
            else if (c == '-')
                p.set(x + i, y + j, {255, 250, 236, 70});
            i = c == ' ' ? 0 : i + 1;
            j += c == ' ';
        }
    };
    for (int y = 0; y < high; y++)                         // the tracks of both runners
        for (int off : {-30, -10})
            press(int(std::lround(middle(y))) + off, y, "+##+-");
    for (int i = 1; i <= again / 13; i++) {                // footprints behind the sledge, left and right
        const int y = i * 13 + int(4 * hills(i, 3, 64, 8));
        press(int(middle(y)) + (i % 2 ? 9 : 15), y, ".## ### ##. .-. ##. .--");
        if (hills(i / 4.0, 7, 64, 5) > .5)
            press(int(middle(y)) + (i % 2 ? 27 : 23), y + 6, "## ## --");
    }
    for (int y = 0; y < high; y++)
        for (int x = 0; x < W; x++) {
            Colour c = p.get(x, y);
            c.a = uint8_t(c.a * std::min({1.0, (y + .5) / FADE, (high - y - .5) / FADE}));
            p.set(x, y, c);
        }
    return p;
}

}  // namespace

PROP(trodden_snow, NO_CAP | NO_DRIFT) { return trail(160); }
// So long that its repetition isn't noticeable.
PROP(sledge_trail, NO_CAP | NO_DRIFT) { return trail(256); }

// A large sledge with a lamp, loaded for a journey.
PROP(great_sleigh) {
    Sprite s(140, 82);
    s.form("tree", 4, "l:12,74,2.2 110,75,2.2 126,70,2.2 132,58,2 126,50,1.7 120,54,1.4", 2);
    for (int x : {26, 58, 90})
        s.form("tree", 3, text("l:{},74,1.6 {},58,1.6", x, x + 3), 1);
    s.form("wood", 4, "p:12,54 116,54 120,60 12,61", 2).tone(2, "k:40,55 40,60|k:68,55 68,60|k:96,55 96,60");
    s.form("leath", 3, "r:16,32,34,22", 3).tone(1, "k:26,32 26,53|k:40,32 40,53").tone(5, "r:31,40,4,5", "bronze");
    s.form("canvas", 4, "49,54! 48,40 55,31 68,30 76,38 77,54!", 7).tone(2, "k:62,31 62,53|k:50,43 76,43");
    s.form("blue", 3, "l:22,27,4.4 44,27,4.4", 4).tone(5, "k:27,23 27,31|k:38,23 38,31");
    s.form("red", 3, "76,54! 75,42 80,36 93,36 98,43 98,54!", 6).tone(1, "k:86,37 86,53");
    s.form("green", 3, "l:54,26,3.8 70,25,3.8", 3);
    // The board on which the driver leans.
    s.form("wood", 4, "98,55! 99,30 104,26 112,30 116,55!", 3).tone(2, "k:107,29 108,54");
    s.form("fur", 4, "l:99,28,3 113,29,3", 3);
    s.part("canvas", 4, "k:14,50 52,28|k:50,28 78,50|k:76,50 98,34", 0);
    s.part("wood", 3, "l:10,56,1.5 8,14,1.3 14,10,1.2", 1);
    lantern(s, 15, 11);
    s.part("leath", 3, "l:122,66,.7 134,70,.7 138,76,.6", 0);
    return finished(s);
}

// A shrine with candles.
PROP(candle_shrine) {
    Sprite s(92, 122);
    Part foot = s.part("slate", 3, "p:10,121 14,92 78,92 82,121");
    courses(s, foot, "slate", 3, 8, 12);
    Part body = s.part("slate", 4, "18,92! 18,46 74,46 74,92!");
    courses(s, body, "slate", 4, 8, 11);
    body.light(-1, "r:64,40,12,60");
    s.part("ink", 0, "27,92! 27,62 35,51 46,47 57,51 65,62 65,92!", 2);
    s.part("ember", 1, "30,92! 30,64 37,54 46,51 55,54 62,64 62,92!", 0).tone(2, "e:46,82,14,14").tone(3, "e:46,88,12,8");
    // A statue that holds up a lamp.
    s.form("slate", 4, "36,91! 37,76 40,69 52,69 55,76 56,91!", 4).tone(2, "k:42,79 41,90|k:46,82 46,90|k:51,79 52,90");
    s.form("slate", 5, "l:38,73,2.2 40,79,2 45,80,1.6|l:54,73,2.2 52,79,2 47,80,1.6", 1);
    s.form("slate", 4, "38,70! 38,60 41,54 46,52 51,54 54,60 54,70! 46,67", 3);
    s.part("bone", 4, "e:46,61,4.4,5.6", 1).tone(5, "r:45,60,1.6,4").tone(1, "k:42,59 44,60|k:48,60 50,59|k:45,65 47,65").tone(2, "k:50,58 50,65");
    s.part("iron", 1, "r:43,77,6,8", 1);
    s.part("fire", 4, "r:44,78,4,6", 0).tone(5, "r:45,79,2,4");
    Part roof = s.part("tree", 3, "p:46,14 90,46 86,54 46,24 6,54 2,46");
    roof.tone(4, "k:45,15 3,46").tone(1, "p:46,20 88,50 86,54 46,24");
    s.part("tree", 2, "p:46,24 74,46 18,46");
    s.part("iron", 4, "l:46,14,1.2 46,1,1.2|l:41,6,1.1 51,6,1.1", 1);
    s.form("slate", 4, "r:6,90,80,6", 2);
    for (auto [x, h] : {std::pair(9, 7), {16, 11}, {23, 6}, {30, 9}, {60, 8}, {67, 12}, {74, 7}, {81, 9}})
        candle(s, x, 90 - h, h);
    for (auto [x, h] : {std::pair(5, 5), {13, 8}, {76, 6}, {85, 7}})
        candle(s, x, 120 - h, h);
    return finished(s);
}

// A shelter with a bell that guides people through storms.
PROP(storm_bell) {
    constexpr int FOOT = 121;
    Sprite s(140, FOOT + 1);
    Part back = s.part("wood", 2, text("r:14,60,112,{}", FOOT - 66));
    texture(s, back, [](int x, int y) {  // a log wall, lit by the fire in front of it
        constexpr int ROUND[] = {1, 0, 0, 0, -1, -1, -2};
        const double far = std::hypot(x - 66, (y - 100) * 1.3);
        return tone("wood", std::clamp(int(4.6 - far / 22 + .5 * grain(x / 5, y / 7, 8)) + ROUND[y % 7] - (grain(x / 11, y / 7, 4) > .76), 0, 5));
    });
    s.part("thaw", 3, text("p:12,{} 18,104 122,104 128,{}", FOOT, FOOT), 1).tone(4, text("e:66,{},34,12", FOOT - 4));
    s.form("wood", 3, "r:20,97,30,5", 2);                                     // a bench with a coat on it
    s.form("wood", 2, "r:22,102,4,10|r:44,102,4,10", 1);
    s.form("red", 3, "21,97! 22,90 28,87 38,88 42,97!", 4).tone(1, "k:31,88 32,96");
    s.form("canvas", 4, "88,112! 87,101 92,95 100,95 105,101 104,112!", 5).tone(2, "k:96,96 96,111|k:88,103 104,103");
    s.form("leath", 3, "103,113! 103,103 108,99 117,99 121,104 121,113!", 4).tone(1, "k:112,99 112,112");
    s.form("blue", 3, "l:107,97,3.2 118,97,3.2", 3);
    for (int i = 0; i < 8; i++) {
        const double a = i * M_PI / 4 + .3;
        s.part("slate", 3, text("e:{},{},3.6,2.6", 66 + std::cos(a) * 10, 114 + std::sin(a) * 3.2)).tone(4, text("e:{},{},2,1.2", 65.4 + std::cos(a) * 10, 113 + std::sin(a) * 3.2));
    }
    s.part("tree", 1, "l:58,115,1.6 73,109,1.4|l:74,115,1.6 60,109,1.4", 0);
    flame(s, 62, 114, 1.1, 1);
    flame(s, 69, 114, 1.5, 0);
    for (int x : {12, 122}) {
        s.form("wood", 3, text("r:{},58,6,{}", x, FOOT - 58), 2);
        s.form("wood", 3, text("l:{},78,1.6 {},63,1.6", x + 3, x < 66 ? x + 16 : x - 10), 1);
    }
    s.part("ink", 0, "r:10,62,120,5", 0);
    s.form("wood", 4, "r:5,58,130,6", 2).tone(2, "k:30,58 30,63|k:70,58 70,63|k:104,58 104,63");
    s.form("wood", 3, "l:58,34,2 58,8,1.8|l:82,34,2 82,8,1.8", 1);            // the frame of the bell
    s.form("bronze", 4, "61,31! 64,27 65,18 68,13 72,13 75,18 76,27 79,31!", 5);
    s.form("iron", 3, "e:70,33,2,2.2", 1);
    s.form("wood", 3, "p:50,13 70,1 90,13 88,17 70,7 52,17", 2);
    s.form("rime", 4, "3,60! 9,48 19,36! 40,32 70,34 100,32 121,36! 131,48 137,60! 122,57 108,61 90,57 72,61 54,57 36,61 18,57", 9);
    s.part("rime", 5, "l:24,38,.8 44,35,1.2 66,37,.8|l:84,37,.7 104,35,1 116,38,.7", 0);
    s.part("rime", 3, "k:20,50 44,47 62,50|k:80,49 104,46 122,50", 0);
    for (int i = 0; i < 15; i++)
        s.part("ice", 4, text("p:{},59 {},59 {},{}", 10 + i * 8, 13 + i * 8, 11.5 + i * 8, 63 + grain(i, 4, 5) * 9), 0).tone(5, text("k:{},59 {},62", 10 + i * 8, 11 + i * 8));
    s.part("canvas", 4, "l:70,35,.7 71,52,.7", 0);
    lantern(s, 27, 68);
    return finished(s);
}
