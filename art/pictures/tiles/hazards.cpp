// Tides, currents, wrecks one can enter, fires in the snow, and what the towns build as the story goes
// on. The game cuts the atlases into quarter tiles of 16 px.

#include "art/bodies/outfit.h"
#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

constexpr int Q = 16;

// A quarter of a cell of water, drawn as the upper left one. `edge` tells which sides are the shore.
enum Edge { FULL, TOP, LEFT, OUTER, INNER };

void water_quarter(Picture& p, int x0, int y0, int row, Edge edge, int frame) {
    for (int y = 0; y < Q; y++)
        for (int x = 0; x < Q; x++) {
            double sway = 1.2 * std::sin((frame / 3.0 + (edge == LEFT ? y : x) / 16.0) * 2 * M_PI);
            double from_top = y - 3 - sway, from_left = x - 3 - sway;
            double depth = 99;
            if (edge == TOP)
                depth = from_top;
            if (edge == LEFT)
                depth = from_left;
            if (edge == OUTER)
                depth = from_top > 8 || from_left > 8 ? std::min(from_top, from_left) : 8 - std::hypot(8 - from_left, 8 - from_top);
            if (edge == INNER)
                depth = std::hypot(x + 1, y + 1) - 5 - sway;
            if (depth < 0)
                continue;
            int level = row == 0 ? 1 : 2;           // the game makes its waves
            if (depth < 1.6)
                level = 5;
            else if (depth < 2.8)
                level = row == 0 ? 3 : 4;
            else if (depth < 5 && (x + y + frame * 2) % 6 == 0)
                level = 4;
            Colour c = tone("sea", level).colour();
            c.a = row == 0 ? 235 : depth < 2 ? 210 : 150;
            p.set(x0 + x, y0 + y, c);
        }
}

Picture tide_water() {
    Picture p(13 * Q, 3 * Q);
    p.put(Picture(13 * Q, Q, {16, 26, 42, 100}), 0, 2 * Q);         // damp ground: the game frays its edge and lays puddles on it
    for (int row = 0; row < 2; row++) {
        water_quarter(p, 0, row * Q, row, FULL, 0);
        for (auto [edge, column] : {std::pair(TOP, 1), std::pair(LEFT, 4), std::pair(OUTER, 7), std::pair(INNER, 10)})
            for (int frame = 0; frame < 3; frame++)
                water_quarter(p, (column + frame) * Q, row * Q, row, edge, frame);
    }
    return p;
}

// Planks for a way that runs north and south: afloat, then sunk in the mud.
Picture pontoon() {
    Sprite s(64, 32);
    for (int sunk : {0, 1})
        for (int i = 0; i < 5; i++) {
            int x = sunk * 32, y = i * 6 + 1 + (sunk && i % 2);
            s.part("wood", 3 - sunk, text("r:{},{},{},5", x + 2 + (i * 3) % 3, y, 28 - (i * 5) % 3), 0).tone(4 - sunk, text("r:{},{},26,1", x + 2, y)).tone(2 - sunk, text("r:{},{},30,1", x + 1, y + 4)).tone(1, text("d:{},{} {},{}", x + 5, y + 2, x + 26, y + 2));
        }
    s.part("leath", 3, "r:6,0,1.4,32|r:25,0,1.4,32", 0);
    for (int i = 0; i < 40; i++) {
        int x = 32 + (i * 13) % 31, y = (i * 7) % 32;
        s.set(x, y, tone("mud", 2 + i % 2));
        s.set(std::min(63, x + 1), y, tone("mud", 2));
    }
    return s;
}

Picture current() {
    Picture p(48, 32);
    for (int down : {0, 1})
        for (int frame = 0; frame < 3; frame++)
            for (int k = 0; k < 3; k++) {
                int across = 2 + k * 5, along = (k * 6 + frame * 16 / 3) % 16;
                for (int i = 0; i < 7; i++)
                    for (int w = 0; w < 2; w++) {
                        int a = (along + i) % 16, b = across + w + (i > 4 ? 0 : 0);
                        Colour c = tone("sea", i > 4 ? 5 : 4).colour();
                        c.a = uint8_t(w ? 70 : 60 + i * 24);
                        p.set(frame * 16 + (down ? b : a), down * 16 + (down ? a : b), c);
                    }
            }
    return p;
}

// Five pieces of a wall ring after an empty one: wall with its outer side above, with its outer side left,
// the outer corner, the sill of the door, and the inner part of a wall. Two round logs lie on top of it, the
// outer one perhaps under snow; its inner side is in the shade, so that one sees how high it stands.
// Below them lies the floor, 6 x 4 cells of planks, each as long as it was.
Picture wall_ring(std::string_view ramp, std::string_view floor) {
    constexpr int WIDE = 96, PLANK = 8;
    Sprite s(WIDE, 80);
    auto cell = [&](int column, auto at) {
        for (int y = 0; y < 16; y++)
            for (int x = 0; x < 16; x++)
                s.set(column * 16 + x, y, at(x, y));
    };
    auto board = [&](int x, int y) { return tone(floor, y % 8 == 7 ? 1 : y % 8 == 0 ? 3 : grain(x / 5, y, 3) > .8 ? 1 : 2); };
    auto beam = [&](int depth, int along) {
        constexpr int ROUND[] = {0, 3, 5, 4, 4, 3, 2, 1};
        return tone(ramp, std::max(ROUND[depth % 8] - (depth > 7) - (grain(along / 4, depth, 6) > .8), 0));
    };
    for (int y = 16; y < 80; y++)
        for (int x = 0; x < WIDE; x++) {
            int row = y / PLANK, down = y % PLANK, from = int(grain(row, 1, 4) * WIDE), half = 38 + int(grain(row, 2, 4) * 20);
            int at = (x - from + WIDE) % WIDE, plank = at >= half, end = plank ? at - half : at;
            bool old = grain(row, plank, 12) > .7, vein = down > 1 && down < 6 && grain((x + row * 5) / 9, y, 3) > .88;
            bool nail = end == 2 && (down == 2 || down == 5);
            s.set(x, y, tone(floor, (down == PLANK - 1 || end == 0 || nail || (vein && !old) ? 1 : 2 - (old && vein))));
        }
    cell(1, [&](int x, int y) { return beam(y, x); });
    cell(2, [&](int x, int y) { return beam(x, y); });
    cell(3, [&](int x, int y) { return beam(std::min(x, y), std::max(x, y)); });
    cell(4, [&](int x, int y) { return board(x, y).lighter(y % 8 == 7 ? 0 : 1); });
    cell(5, [&](int x, int y) { return y == 15 ? tone("ink", 0) : tone(ramp, x % 8 == 7 ? 0 : y < 11 && grain(x / 2, y / 5, 5) > .4 ? 2 : 1); });
    return s;
}

// The same pieces for a hull that sank until only its rail looks out: the heads of its ribs stand round the hold, and on the
// far side one sees its planks from inside. Sand came in, and stayed.
Picture sunk_hold() {
    constexpr int RIBS = 16, RAIL = 3, HOLD = 10;           // px from the outer edge; what lies before the rail is in its shade
    Picture p = wall_ring("tree", "wood");
    auto rib = [](int along, int dark) { return tone("wood", along % RIBS == 5 ? 5 - dark : along % RIBS == 9 ? 2 - dark : 4 - dark).colour(); };
    auto is_rib = [](int along) { return along % RIBS >= 5 && along % RIBS <= 9; };
    auto side = [&](int x, int y, double depth, int along) {
        if (depth < RAIL)
            p.set(x, y, {14, 12, 28, uint8_t(std::clamp(depth, 0.0, 2.0) * 60)});
        else if (depth < HOLD)
            p.set(x, y, tone("wood", depth < RAIL + 1 || depth > HOLD - 1 ? 1 : depth < RAIL + 2.5 || grain(along / 5, int(depth), 6) > .8 ? 5 : 4).colour());
        else
            p.set(x, y, is_rib(along) ? rib(along, 0) : tone("teal", depth < HOLD + 2 ? 0 : 1).colour());
    };
    for (int y = 0; y < 16; y++)
        for (int x = 0; x < 16; x++) {
            side(16 + x, y, y, x);
            side(32 + x, y, x, y);
            side(48 + x, y, 16 - std::hypot(15.5 - x, 15.5 - y), 0);
            p.set(80 + x, y, is_rib(x) ? rib(x, y > 12) : tone(y > 13 ? "ink" : "wood", y > 13 || y % 5 == 4 ? 0 : y % 5 ? 1 : 2).colour());
        }
    for (int y = 16; y < 80; y++)
        for (int x = 0; x < 96; x++)
            if (const double sand = 1 - std::hypot((x - 62) / 30.0, (y - 52) / 11.0) + .5 * (hills(x / 12.0, y / 7.0, 64, 12) - .5); sand > 0)
                p.set(x, y, tone("strand", sand < .1 ? 1 : sand > .5 && ordered(x, y) < .5 ? 3 : 2).colour());
    return p;
}

// --- the road through the snow

Picture camp_brazier(bool lit) {
    Sprite s(30, 40);
    for (int i = 0; i < 9; i++) {
        double a = i * 2 * M_PI / 9;
        s.part("slate", 3, text("e:{},{},3.4,2.6", 15 + std::cos(a) * 11, 33 + std::sin(a) * 3.6)).tone(4, text("e:{},{},2,1.3", 14.4 + std::cos(a) * 11, 32 + std::sin(a) * 3.6));
    }
    s.part("coal", 1, "e:15,33,8,2.6", 0);
    s.part("tree", lit ? 1 : 2, "l:7,34,1.6 21,27,1.4|l:23,34,1.6 9,27,1.4|l:15,35,1.5 15,26,1.3").tone(lit ? 2 : 3, "k:8,33 20,27|k:22,33 10,27");
    if (lit) {
        flame(s, 11, 33, .95, 1);
        flame(s, 18, 33, 1.3, 0);
    } else {
        s.part("snow", 4, "k:9,27 13,28|k:19,27 21,27|d:15,26 4,31 25,31", 0);
    }
    return finished(s);
}

Picture kiln(bool lit) {
    Sprite s(66, 74);
    Part body = s.part("brick", 2, "5,73! 7,56 14,40 22,26 24,12! 42,12! 44,26 52,40 59,56 61,73!");
    courses(s, body, "brick", lit ? 2 : 3, 6, 11);
    body.light(-1, "p:38,10 66,10 66,74 50,74").light(1, "p:4,74 6,46 24,12 28,12 20,40 16,74");
    Part flue = s.part("brick", 2, "r:24,2,18,14");
    courses(s, flue, "brick", lit ? 2 : 3, 5, 8);
    s.part("slate", 3, "r:21,1,24,3").tone(4, "r:21,1,14,1");
    s.part("ink", 0, "18,71! 18,54 24,46 33,43 42,46 48,54 48,71!");
    if (lit)
        s.part("fire", 1, "20,70! 20,55 26,48 33,45.6 40,48 46,55 46,70!", 0).tone(2, "22,70 23,57 33,49 43,57 44,70").tone(3, "25,70 26,60 33,53 40,60 41,70").tone(4, "28,70 30,62 33,58 36,62 38,70").tone(5, "e:33,67,3,3");
    else {
        s.part("brick", 2, "21,71! 21,56 26,49 33,46 40,49 45,56 45,71!", 0).tone(1, "k:21,53 45,53|k:21,60 45,60|k:28,48 28,53|k:38,48 38,53|k:33,53 33,60|p:20,44 46,44 46,50 20,50");
        s.part("lava", 2, "20,71! 21,63 27,59 33,58 39,59 45,63 46,71!", 0).tone(3, "22,71! 24,65 30,62 37,62 42,65 44,71!").tone(4, "l:28,68,1.2 33,66,1.6 38,68,1.2");
        for (auto [x, y] : {std::pair(24, 68), std::pair(30, 64), std::pair(36, 65), std::pair(42, 68), std::pair(33, 70)})
            s.part("coal", 2, text("e:{},{},2.6,2", x, y), 0).tone(3, text("k:{},{} {},{}", x - 1, y - 1, x + 1, y - 1));
        s.part("snow", 4, "19,4! 21,1 33,0 45,1 47,4! 40,6 33,4.6 26,6.4|l:6,58,1 13,42,2.6 21,27,2.4 25,15,.8|l:60,60,.8 54,42,2.2 45,27,2.2 41,15,.8").tone(5, "l:5,57,1 12,41,2 20,26,1.8 24,15,.6|r:20,0,16,3").tone(3, "l:61,60,.8 55,43,1.2 46,28,1.2");
    }
    return finished(s);
}

Picture spring() {
    Sprite s(58, 36);
    for (int i = 0; i < 15; i++) {
        double a = i * 2 * M_PI / 15, x = 29 + std::cos(a) * 24, y = 19 + std::sin(a) * 13;
        boulder(s, x - 5, y - 4.4, 10, 8, "slate", i + 2);
    }
    s.part("sea", 2, "e:29,19.4,20.4,10.4", 0).tone(3, "e:27,18,15,7").tone(4, "k:16,16 24,14|k:30,23 40,22|k:22,20 27,20").tone(5, "k:18,14 23,13|d:37,16 38,16");
    return finished(s);
}

Picture ice_crack() {
    Sprite s(26, 12);
    s.part("sea", 0, "1,6! 6,4 10,5.4 14,3 19,4.6 25,5! 20,7.6 15,7 11,9 6,7.6", 0).tone(2, "k:6,6 12,7|k:15,5 20,6");
    s.part("ice", 5, "k:1,5 6,3 10,4 14,2 19,3 24,4|k:4,9 8,10", 0);
    return s;
}

// A crystal that stands on x, 58: lit on its left, dark where it is thick.
void crystal(Sprite& s, double x, double wide, double high, double lean) {
    const double w = wide / 2, top = 58 - high, left = 58 - high * .66, right = 58 - high * .54, tip = x + lean;
    auto at = [&](double side, double y) { return x + lean * (58 - y) / high + w * side; };
    Part body = s.part("ice", 3, text("p:{},59 {},{} {},{} {},{} {},59", x - w, at(-1, left), left, tip, top, at(1, right), right, x + w));
    body.tone(4, text("p:{},59 {},{} {},{} {},{} {},59", x - w, at(-1, left), left, tip, top, at(-.25, left + 4), left + 4, x - w * .3))
        .tone(2, text("p:{},59 {},{} {},{} {},{} {},59", x + w * .35, at(.4, right + 3), right + 3, tip, top, at(1, right), right, x + w))
        .tone(2, text("{},59 {},{} {},{} {},59", x - w * .2, at(-.1, 44), 44.0, at(.3, 42), 42.0, x + w * .4))
        .tone(5, text("k:{},{} {},{} {},{}", tip, top, at(-.25, left + 4), left + 4, at(-.28, 48), 48.0))
        .tone(5, text("k:{},{} {},{}", at(-1, left) + 1, left + 1, at(-1, 50) + 1, 50.0));
    if (wide > 14)
        body.tone(1, text("k:{},{} {},{} {},{}", at(.1, 40), 40.0, at(.34, 45), 45.0, at(.1, 51), 51.0)).tone(4, text("k:{},{} {},{}", at(.62, 36), 36.0, at(.6, 45), 45.0));
}

// They look alike in nothing but their size: one stands wherever one looks.
Picture ice_pillar(int look) {
    Sprite s(42, 62);
    if (look == 0) {
        crystal(s, 31, 10, 27, 4);
        crystal(s, 20, 19, 57, 1);
        crystal(s, 10, 9, 19, -3);
    } else if (look == 1) {
        crystal(s, 27, 14, 43, 6);
        crystal(s, 17, 16, 56, -3);
        crystal(s, 33, 8, 15, 3);
    } else if (look == 2) {                             // the wind leaned on these while they grew
        crystal(s, 30, 9, 27, 8);
        crystal(s, 10, 11, 36, 7);
        crystal(s, 21, 15, 54, 11);
    } else if (look == 3) {                             // it broke off, and what it had swallowed shows the way
        s.part("ice", 3, "p:4,57 6,27 11,31 16,21 22,28 28,18 33,26 36,57").tone(4, "p:4,57 6,27 11,31 16,21 18,30 13,40 13,57").tone(2, "p:28,18 33,26 36,57 28,57 30,36").tone(5, "k:6,27 10,31 16,21 21,28 27,18|k:8,50 9,34");
        s.part("tree", 1, "r:20,32,2,25|p:12,35 26,34 30,38 26,42 12,41", 0).tone(2, "k:12,35 25,35").tone(0, "k:15,38 22,38");
        crystal(s, 36, 9, 20, 4);
    } else if (look == 5) {                             // spread like a hand
        crystal(s, 6, 7, 24, -4);
        crystal(s, 35, 7, 26, 5);
        crystal(s, 13, 8, 41, -5);
        crystal(s, 29, 8, 43, 6);
        crystal(s, 21, 10, 56, 0);
    } else if (look == 6) {                             // a fir that it closed round
        crystal(s, 21, 27, 57, 1);
        s.part("leaf", 2, "p:21,20 25,30 22.6,30 28,39 24,39 30,49 12,49 18,39 14,39 19.4,30 17,30", 0).tone(3, "p:21,20 19,30 17,30|p:19,30 16,39 14,39|p:18,39 14,49 12,49").tone(1, "p:24,40 30,49 24,49");
        s.part("tree", 1, "r:20,49,3,8", 0);
        s.part("ice", 4, "k:11,30 11,50|k:27,22 31,32", 0);
        crystal(s, 7, 8, 16, -3);
    } else if (look == 7) {                             // two fell against each other
        crystal(s, 34, 12, 46, -12);
        crystal(s, 9, 13, 54, 12);
        crystal(s, 22, 7, 14, 1);
    } else {                                            // somebody didn't get there in time
        crystal(s, 10, 11, 35, -3);
        crystal(s, 22, 24, 54, 1);
        s.part("ice", 1, "p:22,26 26,31 25,36 19,36 18,31|p:17.6,36 26.6,36 28,47 16.4,47|r:17,46,4,12|r:23.4,46,4,12|l:18,38,1.5 14.6,44,1.3|l:26,38,1.5 30.4,34,1.2", 0)
            .tone(2, "r:20,30,4,3|k:20,38 19,45|k:25,39 25,45").tone(3, "k:30,34 31,32");
        crystal(s, 35, 8, 15, 3);
    }
    s.clean().outline();
    s.part("firn", 3, "1,58 6,55 13,57 21,54.6 31,56.6 38,55.6 41,58 35,60.6 25,60 16,61.6 7,60", 0)         // it grew out of the snow
        .tone(4, "3,57.6 7,56 13,58 21,55.6 30,57.4 22,58.6").tone(5, "k:6,56 10,57|k:19,55 24,55").tone(2, "k:6,60 13,61|k:27,60 35,60");
    return s;
}

Picture icicle() {
    Sprite s(12, 32);
    s.part("ice", 3, "p:1,1 11,1 9,13 6,31 3,13").tone(5, "p:1,1 4,1 5,28 3,13").tone(2, "p:8,1 11,1 9,13 7,24");
    return finished(s);
}

// --- things of the story

// Under a roof of its own, on a frame with braces: one hits it, and it doesn't fall.
Picture bell(bool great, bool rung) {
    int w = great ? 62 : 46, h = great ? 86 : 65;
    Sprite s(w, h);
    double k = great ? 1.9 : 1.4, cx = w / 2.0, beam = great ? 14 : 11;
    for (double side : {-1.0, 1.0}) {
        double foot = cx + side * 13 * k, head = cx + side * 11 * k;
        s.form("tree", 3, text("l:{},{},{} {},{},{}", foot, h - 2.5, 1.6 * k, head, beam, 1.3 * k), 2).tone(4, text("l:{},{},{} {},{},{}", foot - k * .6, h - 3.0, .5 * k, head - k * .6, beam, .4 * k));
        s.part("iron", 2, text("r:{},{},{},2", foot - 2 * k, h - 9.0, 4 * k), 0).tone(3, text("r:{},{},{},1", foot - 2 * k, h - 9.0, 2 * k));
    }
    s.form("tree", 3, text("r:{},{},{},{}", cx - 14 * k, beam - 2, 28 * k, 3 * k), 2).tone(4, text("r:{},{},{},1", cx - 14 * k, beam - 2, 28 * k));
    s.turn(rung ? 16 : 0, cx, 6, cx, beam + 1, k);
    double x = cx;
    s.part("iron", 2, text("r:{},5,4,4", x - 2), 0);
    s.part("iron", 2, text("l:{},24,.8 {},27,2", x, x), 0).tone(4, text("e:{},26.4,.8,.7", x - .6));
    s.form("bronze", 3, text("{},25! {},22 {},18 {},11 {},8 {},8 {},11 {},18 {},22 {},25!", x - 9.4, x - 7, x - 5.8, x - 4.8, x - 2, x + 2, x + 4.8, x + 5.8, x + 7, x + 9.4), 5)
        .tone(5, text("l:{},11,.5 {},18,.6 {},22,.5", x - 3, x - 3.8, x - 5)).tone(1, text("r:{},12.4,12,.7|r:{},20.4,16,.8", x - 6, x - 8)).tone(4, text("r:{},13.2,7,.6|r:{},21.3,9,.7", x - 5, x - 7)).tone(1, text("r:{},24.3,19,.8", x - 9.4)).tone(2, text("d:{},16 {},17 {},16", x - 1, x + 1, x + 3));
    s.straight();
    Part roof = s.part("slate", 3, text("p:{},{} {},1 {},{} {},{} {},{}", cx - 15.4 * k, beam - 1, cx, cx + 15.4 * k, beam - 1, cx + 13 * k, beam + 1, cx - 13 * k, beam + 1));
    shingles(s, roof, "slate", 3, 3, 5);
    roof.light(1, text("p:{},{} {},1 {},{}", cx - 15.4 * k, beam - 1, cx, cx - 4 * k, beam + 1)).light(-1, text("p:{},1 {},{} {},{}", cx, cx + 15.4 * k, beam - 1, cx + 5 * k, beam + 1));
    if (rung)
        for (int i = 0; i < 3; i++)
            s.dots("teal", 3, text("{},{} {},{}", int(cx - 4 + i * 3), int(beam + 13 * k + i), int(cx + 2 - i), int(beam + 17 * k)));
    return finished(s);
}

Picture ferry() {
    Sprite s(76, 40);
    Part deck = s.part("wood", 3, "p:6,14 70,14 74,22 66,33 10,33 2,22");
    planks(s, deck, "wood", 3, 7, true);
    deck.tone(1, "p:2,23 74,23 66,33 10,33").tone(2, "p:3,24 72,24 66,29 10,29").tone(4, "k:6,14 69,14");
    for (int x : {5, 70})
        s.part("tree", 3, text("r:{},6,2.4,14", x)).tone(4, text("r:{},6,1,14", x));
    s.part("leath", 4, "l:6,9,.6 38,13,.6 71,9,.6", 0);
    s.part("iron", 2, "r:35,2,4,7").tone(4, "r:36,3,2,4", "fire");
    return finished(s);
}

Picture cabin_lamp() {
    Sprite s(16, 24);
    s.part("leath", 3, "k:8,0 8,5", 0);
    s.part("iron", 2, "p:8,4 13,9 3,9|r:3,19,10,3|r:3,9,10,10").tone(3, "p:8,4 8,9 3,9");
    s.part("fire", 3, "r:4.6,10,7,8", 0).tone(4, "r:5,11,5,6").tone(5, "r:6,13,3,3");
    return finished(s);
}

// One that stands on the floor, its handle up.
Picture floor_lamp() {
    Sprite s(20, 27);
    s.part("iron", 3, "l:4.6,9,.8 5,4,.8 10,1.4,.8 15,4,.8 15.4,9,.8", 0);
    s.part("iron", 3, "p:10,4 15,9 5,9|r:4,9,12,2").tone(4, "p:10,4 9,9 5,9").tone(2, "r:12,9,4,2");
    s.part("fire", 4, "r:5.4,11,9,9", 0).tone(5, "e:9.6,16,2.6,4").tone(3, "r:12,11,3,9");
    s.part("iron", 2, "r:5,11,1,9|r:14,11,1,9|r:9.4,11,1,3", 0);
    s.form("iron", 3, "p:5,20 15,20 18,25 2,25", 2).tone(4, "k:5,20 14,20").tone(1, "r:2,24,17,1");
    return finished(s);
}

// The lamp of a lighthouse hangs from a beam whose ends lose themselves in the dark; its light is at 50, 92, and falls on the
// floor below.
Picture beacon_lens() {
    constexpr int UP = 48, SIDE = 24, DROP = 46;
    constexpr double FLOOR = 76 + UP + 20, WIDE = 49, HIGH = 19;
    Sprite s(52 + 2 * SIDE, 76 + UP + DROP);
    s.turn(0, 0, 0, SIDE, 0);
    for (int x : {8, 26, 44}) {
        int foot = UP + (x == 26 ? 13 : 26), to = 26 + (x - 26) * 2 / 3;
        for (int y = 0; y < foot; y += 3)
            s.part("iron", y % 2 ? 3 : 4, text("e:{},{},{},1.7", to + (x - to) * (foot - y) / double(foot), y + 1, y % 2 ? 1.7 : .9), 0);
    }
    s.form("wood", 4, "r:-24,2,100,11", 4).tone(2, "k:-20,8 4,7|k:14,9 40,8|k:52,6 74,7");
    for (int x : {16, 26, 36})
        s.part("iron", 3, text("r:{},1,4,13", x - 2), 1).tone(5, text("d:{},4 {},10", x - 1, x - 1));
    s.turn(0, 0, 0, SIDE, UP);
    s.form("bronze", 4, "p:26,11 40,24 40,28 12,28 12,24", 4).tone(5, "k:25,13 14,24").tone(2, "r:12,27,28,1");
    Part glass = s.form("glass", 4, "13,29! 8.6,44 13,59! 39,59! 43.4,44 39,29!", 9);
    for (int y = 31; y < 59; y += 4)                    // ground in steps, so that nothing of the light is lost
        glass.tone(2, text("r:8,{},36,1", y)).tone(5, text("r:10,{},20,1", y + 1));
    glass.tone(4, "e:26,44,13,14", "fire").tone(5, "e:26,44,10.6,12", "fire").tone(4, "e:26,44,7.4,9.6", "white").tone(5, "e:26,44,5,7", "white");
    for (int x : {14, 37})
        s.part("bronze", x < 26 ? 4 : 3, text("l:{},29,1.2 {},44,1.2 {},59,1.2", x, x < 26 ? x - 3 : x + 3, x), 0);
    s.form("bronze", 4, "p:11,59 41,59 41,63 33,66 26,73 19,66 11,63", 4).tone(5, "r:12,60,26,1").tone(2, "p:30,66 40,63 33,66 27,72");
    Picture lamp = finished(s);
    for (int y = 0; y < lamp.height(); y++)
        for (int x = 0; x < lamp.width(); x++)
            if (Colour c = lamp.get(x, y); c.a) {
                c.a = uint8_t(255 * std::min({x, lamp.width() - 1 - x, SIDE}) / SIDE);
                lamp.set(x, y, c);
            } else if (double in = 1 - std::hypot((x + .5 - lamp.width() / 2.0) / WIDE, (y + .5 - FLOOR) / HIGH); in > 0) {
                lamp.set(x, y, {255, 214, 128, uint8_t(22 * std::floor(in * 7 + ordered(x, y)))});
            }
    return lamp;
}

// Whoever was given to the tide, in a white shift and a wreath. `pose` is how he stands or runs.
Sprite given_one(const Pose& pose, bool dead) {
    constexpr Build BUILD{.height = 25, .shoulder = 4.4, .waist = 3.2, .hip = 3.4, .arm = 1.5, .leg = 1.6, .legs = 0.36, .trunk = 0.31, .head_x = 0.8};
    const char* skin = dead ? "corpse" : "skin";
    const Outfit clothes{.skin = skin, .trunk = "white", .sleeve = "white", .sleeved = .7, .trousers = skin, .boots = skin, .skirt = "white", .hem = 4, .wide = 4.6, .belt = "leath", .level = dead ? 1 : 3};
    return dressed(32, 32, BUILD, pose, clothes, grid(dead ? R"(
..hhihh...
.hiijjihh.
mnonmnonmm
hhhhhhhhhh
.hhhddhhh.
.hhcddchh.
..hcddch..
...cddc...
)" : R"(
..hhihh...
.hiijjihh.
mnonmnonmm
hhhcddddh.
.hcbbdbbd.
.hd#de#dd.
.hcddeedc.
..ccdbbd..
...cddc...
)", {skin, "black", "green"}), 1.6);
}

Picture stake(std::string_view state) {
    Sprite s(32, 46);
    s.form("tree", 3, "p:13,2 16,0 19,3 20,45 12,45", 2).tone(1, "k:17,6 17,20|k:15,24 15,33").tone(1, "r:12,38,8,7");
    s.part("marsh", 3, "l:12,37,1 20,38,1|l:13,38,.8 13,42,.6|l:18,38,.8 18,43,.6", 0);
    if (state == "freed") {                                 // the rope lies round its foot
        s.part("leath", 4, "l:11,27,1 16,29,1 20,27,1|l:20,28,1 24,35,.9 23,41,.9 15,43,.9 8,41,.8", 1).tone(5, "k:11,26 16,28|k:9,41 15,42");
        return finished(s);
    }
    const bool dead = state == "drowned";
    s.put_over(given_one({.hand = {2.6, -9}, .other = {-2.6, -9}, .head = dead ? Spot{0, 2} : Spot{}}, dead), 0, 13);
    s.part("leath", 4, "l:10,28,1 16,29.4,1 22,28,1|l:10,33,1 16,34.4,1 22,33,1", 1).tone(5, "k:10,27 15,28|k:10,32 15,33");
    if (dead)
        s.part("marsh", 3, "l:11,23,.9 10,30,.8|l:20,22,.8 22,31,.7|l:14,17,.7 12,24,.6", 0);
    return finished(s);
}

// Raked up as high as a man and trodden flat on top: the water goes round it, and whoever is up there waits.
Picture salt_stack(bool flag) {
    Sprite s(80, 62);
    Part heap = s.part("white", 3, flag ? "p:8,58 1,55 4,51 9,49 12,45 18,40 21,32 27,28 30,21 37,18 50,19 55,26 59,29 62,37 68,42 70,47 76,51 78,55 70,58 56,60 24,60" : "p:9,58 2,55 5,50 9,48 14,43 17,42 22,33 25,27 32,20 43,18 52,20 56,28 60,31 64,40 67,41 72,49 77,52 78,55 71,58 54,60 26,60");
    poured(s, heap, "white", 41, 4, .72, flag ? 4 : 9);
    s.part("white", 5, "e:41,21,10,2.4", 0).tone(4, "e:43,21.6,7,1.4").tone(2, "d:36,21 39,22 45,21 47,22");
    for (auto [x, wide, high] : {std::tuple(10, 9, 5), std::tuple(60, 10, 6), std::tuple(40, 7, 4)})      // what rolled down
        s.part("white", x < 50 ? 4 : 3, text("p:{},59 {},{} {},{} {},59", x, x + wide * .3, 59 - high, x + wide * .7, 59 - high + 1, x + wide), 1).tone(x < 50 ? 5 : 4, text("p:{},59 {},{} {},{}", x, x + wide * .3, 59 - high, x + wide * .5, 59));
    const double low = flag ? 62 : 15, high = flag ? 46 : 34;           // the board for the barrows
    s.part("wood", 3, text("p:{},58 {},59 {},22 {},22", low - 4, low + 5, high + 3, high - 3), 1).tone(4, text("p:{},59 {},59 {},22 {},22", low - 4, low - 1, high - 1, high - 3));
    for (int y = 27; y < 58; y += 6)
        s.part("wood", 1, text("r:{},{},{},1", low + (high - low) * (59 - y) / 37 - 3, y, 6 + (y - 22) / 16), 0);
    if (flag) {
        s.part("wood", 3, "l:32,21,1 33,2,.9", 1).tone(4, "k:31,20 32,3");
        s.part("blue", 3, "p:34,2 45,4 42,7 46,10 34,10").tone(4, "k:34,3 42,4").tone(2, "p:39,5 41,7 44,10 38,10");
    } else {
        s.part("wood", 3, "l:48,22,1 56,3,.9|l:53,2.4,.9 59,4,.9", 1).tone(4, "k:48,20 55,4");
        s.form("iron", 3, "p:44,19 51,21 49,27 45,26", 1);
    }
    return finished(s);
}

// Where she salts: a low hill, trodden flat and wide enough for her. She sits in its middle, which lies to the upper left of
// the cells that stay dry.
Picture salt_bed() {
    Sprite s(160, 116);
    Part foot = s.part("white", 3, "p:2,88 10,74 8,68 20,52 28,50 36,34 52,28 104,28 120,36 130,50 140,54 146,70 154,76 158,90 146,100 128,102 112,110 92,107 74,112 52,107 38,109 22,99 10,98", 0);
    land::broken(s, foot, "white", 15, 10, 4.4, .019, 3);
    Part middle = s.part("white", 3, "p:14,72 20,56 30,44 40,26 58,20 98,19 116,27 128,42 136,52 143,72 136,84 118,86 104,95 84,92 62,96 44,90 28,88 17,82", 2);
    land::broken(s, middle, "white", 13, 9, 4.9, .021, 7);
    Part top = s.part("white", 4, "p:22,54 26,42 36,34 44,22 60,15 78,12 98,15 114,22 122,34 131,42 134,54 128,66 114,70 98,78 76,76 56,79 40,72 27,66", 2);
    top.tone(5, "p:24,54 28,43 38,35 46,24 60,18 80,15 66,26 52,34 44,48 32,58").tone(3, "k:52,34 74,31 100,35|k:40,50 58,46 72,48|k:88,50 108,46 122,50|k:50,64 72,60 92,64").rim(5, "d").rim(3, "r");
    for (auto [x, y, wide] : {std::tuple(8, 98, 13), std::tuple(27, 104, 10), std::tuple(120, 100, 14), std::tuple(140, 95, 11), std::tuple(100, 107, 9)})              // what rolled down
        s.part("white", x < 60 ? 4 : 3, text("p:{},{} {},{} {},{} {},{} {},{}", x, y + 6, x + wide * .2, y, x + wide * .7, y - 1, x + wide, y + 4, x + wide * .8, y + 8), 1).tone(x < 60 ? 5 : 4, text("p:{},{} {},{} {},{} {},{}", x, y + 6, x + wide * .2, y, x + wide * .7, y - 1, x + wide * .4, y + 3));
    for (int i = 0; i < 5; i++)                                                              // steps for whoever brings her supper
        s.form("wood", 4, text("r:{},{},{},4", 70 - i, 78 + i * 7, 20 + i * 2), 1.4, 1).tone(2, text("r:{},{},{},1.4", 70 - i, 80.8 + i * 7, 20 + i * 2));
    s.part("wood", 3, "l:114,72,1.2 128,30,1.1|l:124,29,1 132,31,1", 1).tone(4, "k:114,70 127,31");
    s.form("iron", 4, "p:108,68 118,71 115,82 107,79", 2);
    return finished(s);
}

// Filled, tied and piled up in steps, as they wait for the ship: one walks up on them.
Picture salt_sacks() {
    Sprite s(80, 62);
    for (auto [row, count] : {std::pair(0, 3), std::pair(1, 4), std::pair(2, 4)})
        for (int i = 0; i < count; i++) {
            const double x = 40 + (i - count / 2.0) * (17 + row * .6) + (row == 1 ? 1 : 0), y = 15 + row * 13 + grain(i, row, 5) * 2;
            Part sack = s.form("canvas", 2 + (grain(i, row, 8) < .7), text("{},{} {},{} {},{} {},{} {},{}! {},{}! {},{}", x, y + 6, x + 3, y + 1, x + 14, y, x + 17, y + 5, x + 17.6, y + 16, x + .4, y + 17, x - .6, y + 12), 5, 2);
            sack.tone(1, text("k:{},{} {},{}", x + 3, y + 10, x + 14, y + 9.4));
            s.part("snow", 4, text("e:{},{},2.4,1.2", x + 13.6, y + 3.4), 0).tone(5, text("d:{},{}", int(x + 13), int(y + 3)));
        }
    s.part("snow", 4, "p:4,59 9,55 15,54 21,59|p:52,60 57,57 66,56 75,60", 1).tone(5, "k:7,57 13,55|k:57,58 63,57");
    return finished(s);
}

// Under sailcloth, tied down before the rain. One corner came loose.
Picture salt_covered() {
    Sprite s(80, 62);
    s.part("snow", 4, "p:3,59 7,52 20,46 62,45 74,52 78,59", 1).tone(5, "p:3,59 8,52 18,48 16,54 10,59").tone(3, "p:66,48 74,52 78,59 60,59");
    Part cloth = s.form("slate", 3, "10,53 15,42 21,30! 30,20 40,17 51,19 58,27! 64,38 71,52! 62,56 52,52 44,57 35,53 26,57 17,53", 9, 2);
    cloth.tone(4, "p:30,21 44,18 39,24 30,34 22,48 16,49 22,31").tone(2, "k:34,26 27,44 25,55|k:46,24 49,38 45,55|k:53,27 60,42 62,55").tone(1, "k:35,27 28,44 26,55|k:54,28 61,43");
    s.part("canvas", 4, "l:13,45,.9 40,31,.9 67,43,.9|l:26,22,.8 55,25,.8", 1);
    for (auto [x, y] : {std::pair(9, 51), std::pair(40, 54), std::pair(66, 51)})
        boulder(s, x, y, 9, 7, "flag", x);
    s.part("snow", 5, "p:44,57 50,50 56,51 60,57", 1).tone(4, "p:52,51 56,51 60,57 54,57");
    return finished(s);
}

Picture bellows_frame(bool pumping) {
    Sprite s(88, 72);
    for (int x : {6, 76})
        s.part("wood", 2, text("r:{},8,5,63", x)).tone(3, text("r:{},8,2,63", x));
    s.part("wood", 3, "r:3,6,82,6").tone(4, "r:3,6,82,2");
    s.part("rust", 2, "e:66,38,13,13|-e:66,38,9,9").tone(3, "p:50,22 72,22 50,50");
    for (int i = 0; i < 4; i++) {
        s.turn(i * 45 + (pumping ? 22 : 0), 66, 38, 66, 38);
        s.part("wood", 3, "r:65,27,2,22", 0);
    }
    s.straight();
    double top = pumping ? 40 : 28;
    s.part("wood", 3, text("p:14,{} 50,{} 50,{} 14,{}", top, top + 4, top + 8, top + 4)).tone(4, text("k:14,{} 49,{}", top, top + 4));
    int folds = pumping ? 3 : 5;
    for (int i = 0; i < folds; i++) {
        double y = top + 5 + i * (58 - top - 5) / folds, h = (58 - top - 5) / folds;
        s.part("leath", i % 2 ? 2 : 3, text("p:{},{} {},{} {},{} {},{}", 15 - i % 2 * 2, y, 49 + i % 2 * 2, y + 1, 49 + i % 2 * 2, y + h + 1, 15 - i % 2 * 2, y + h), 0).tone(i % 2 ? 3 : 4, text("r:14,{},20,1", y));
    }
    s.part("wood", 3, "r:12,57,40,6").tone(4, "r:12,57,40,1.4");
    s.part("iron", 2, "p:50,58 62,60 62,63 50,63").tone(3, "k:50,58 61,60");
    s.part("iron", 2, text("l:32,{},1 52,20,.9 66,30,.9", top + 2));
    return finished(s);
}

Picture lift_cage() {
    Sprite s(40, 46);
    s.part("ink", 0, "r:5,10,30,30", 0);
    s.part("wood", 3, "r:3,38,34,6").tone(4, "r:3,38,34,1.6");
    s.part("iron", 2, "r:3,8,34,3|p:20,0 26,8 14,8").tone(3, "r:3,8,18,1.2");
    for (int x = 4; x < 37; x += 8)
        s.part("iron", x < 18 ? 3 : 2, text("r:{},11,1.8,27", x));
    s.part("iron", 2, "r:3,24,34,1.6", 0);
    return finished(s);
}

Picture bell_frame() {
    Sprite s(72, 84);
    for (double side : {-1.0, 1.0})
        s.part("wood", side < 0 ? 3 : 2, text("l:{},82,2.6 {},10,2.4|l:{},82,2 {},30,1.8", 36 + side * 32, 36 + side * 26, 36 + side * 20, 36 + side * 27)).tone(side < 0 ? 4 : 3, text("l:{},82,1 {},10,.9", 35 + side * 32, 35 + side * 26));
    s.part("wood", 3, "r:4,6,64,7").tone(4, "r:4,6,64,2").tone(1, "d:10,10 24,10 48,10 61,10");
    s.part("iron", 2, "r:32,4,8,12").tone(3, "r:32,4,3,12");
    return finished(s);
}

Picture great_bell() {
    Sprite s(48, 54);
    s.part("bronze", 3, "3,50! 7,42 9,24 13,10 24,5 35,10 39,24 41,42 45,50!").tone(4, "4,50! 8,42 10,24 14,11 22,6 18,20 16,50!").tone(5, "k:12,20 11,36|k:15,11 13,16").tone(2, "p:32,8 40,22 46,51 34,51").tone(1, "k:8,41 40,41|k:9,26 38,26").tone(2, "k:14,33 18,30 22,33 26,30 30,33 34,30");
    s.part("iron", 2, "r:21,0,6,7|e:24,51,3.4,2.6").tone(3, "r:21,0,2,7");
    return finished(s);
}

Picture firewood() {
    Sprite s(32, 20);
    s.part("coal", 1, "e:16,16,13,3.4", 0);
    s.part("tree", 2, "l:5,16,2 26,11,1.8|l:27,16,2 6,11,1.8|l:16,18,1.8 16,8,1.6").tone(3, "k:6,15 25,10|k:26,15 7,10").tone(3, "d:11,13 20,13 16,11 14,12", "ember");
    return finished(s);
}

}

PICTURE("assets/tiles/shared/tide_water.png", 208, 48) { return tide_water(); }
PICTURE("assets/tiles/shared/pontoon.png", 64, 32) { return pontoon(); }
PICTURE("assets/tiles/shared/current.png", 48, 32) { return current(); }
PICTURE("assets/tiles/shared/cabin.png", 96, 80) { return sunk_hold(); }
PICTURE("assets/tiles/shared/shelter.png", 96, 80) {                // its floor: shelter_room.cpp has its walls
    Picture p = wall_ring("wood", "wood");
    for (int y = 0; y < 16; y++)
        for (int x = 0; x < p.width(); x++)
            p.set(x, y, {});
    return p;
}

PICTURES {
    struct Thing {
        const char* path;
        Paint paint;
    };
    const std::vector<Thing> things = {
        {"tiles/shared/act6_brazier_lit", [] { return camp_brazier(true); }},
        {"tiles/shared/act6_brazier_cold", [] { return camp_brazier(false); }},
        {"tiles/shared/act6_kiln_lit", [] { return kiln(true); }},
        {"tiles/shared/act6_kiln_cold", [] { return kiln(false); }},
        {"tiles/shared/act6_spring", spring},
        {"tiles/shared/act6_crack", ice_crack},
        {"tiles/shared/act6_ice_pillar_0", [] { return ice_pillar(0); }},
        {"tiles/shared/act6_ice_pillar_1", [] { return ice_pillar(1); }},
        {"tiles/shared/act6_ice_pillar_2", [] { return ice_pillar(2); }},
        {"tiles/shared/act6_ice_pillar_3", [] { return ice_pillar(3); }},
        {"tiles/shared/act6_ice_pillar_4", [] { return ice_pillar(4); }},
        {"tiles/shared/act6_ice_pillar_5", [] { return ice_pillar(5); }},
        {"tiles/shared/act6_ice_pillar_6", [] { return ice_pillar(6); }},
        {"tiles/shared/act6_ice_pillar_7", [] { return ice_pillar(7); }},
        {"tiles/shared/act6_icicle", icicle},
        {"quest/tide_bell", [] { return bell(false, false); }},
        {"quest/tide_bell_used", [] { return bell(false, true); }},
        {"quest/great_tide_bell", [] { return bell(true, false); }},
        {"quest/great_tide_bell_used", [] { return bell(true, true); }},
        {"quest/ferry", ferry},
        {"quest/cabin_lamp", cabin_lamp},
        {"quest/floor_lamp", floor_lamp},
        {"quest/beacon_lens", beacon_lens},
        {"quest/stake_bound", [] { return stake("bound"); }},
        {"quest/stake_freed", [] { return stake("freed"); }},
        {"quest/stake_drowned", [] { return stake("drowned"); }},
        {"quest/stake_runner", [] { return Picture(given_one({.hand = {8, -13}, .other = {-7, -13}, .body = {1, 0}, .stride = 3}, false)); }},
        {"quest/salt_stack", [] { return salt_stack(false); }},
        {"quest/salt_stack_b", [] { return salt_stack(true); }},
        {"quest/salt_stack_c", salt_sacks},
        {"quest/salt_stack_d", salt_covered},
        {"quest/salt_bed", salt_bed},
        {"quest/bellows_frame", [] { return bellows_frame(false); }},
        {"quest/bellows_frame_on", [] { return bellows_frame(true); }},
        {"quest/lift_cage", lift_cage},
        {"quest/bell_frame", bell_frame},
        {"quest/great_bell", great_bell},
        {"quest/bell_kiln", [] { return kiln(true); }},
        {"quest/firewood", firewood},
        {"quest/town_signpost", [] { return paint_prop("signpost", {}); }},
    };
    for (const Thing& thing : things)
        add_picture(text("assets/{}.png", thing.path), 0, 0, thing.paint);
}

// Tiled along a band 12 px high.
PICTURE("assets/quest/steam_pipe.png", 24, 12) {
    Sprite s(24, 12);
    for (int x = 0; x < 24; x++)
        for (int y = 1; y < 11; y++)
            s.set(x, y, tone("iron", y == 1 || y == 10 ? 0 : x < 4 ? (y < 5 ? 4 : 2) : y < 4 ? 3 : y < 7 ? 2 : 1));
    s.dots("iron", 5, "1,3 1,8");
    return s;
}
