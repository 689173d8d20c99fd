// The hut below the pass without its roof: its walls, the things along them, and the beds.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

constexpr int CELL = 32, W = 15 * CELL, DEEP = 11 * CELL;          // px that the hut covers on the ground
constexpr int UP = 62, H = DEEP + UP;                              // px of the far wall above the ground
constexpr int DOOR = 7 * CELL;                                     // px from the left

void set_down(Sprite& room, Sprite thing, int x, int foot) { room.put_over(thing.clean().outline(), x, foot - thing.height()); }

// Returns the tone of a wall made of round logs, `high` px each.
Tone log_wall(int x, int y, int high, int level) {
    const double across = (y % high + .5) / high;
    const bool old = grain(x / 13, y / high, 4) > .7, vein = grain((x + y / high * 7) / 9, y, 6) > .86;
    return tone("wood", std::clamp(level + (across < .3) - (across > .7) - (across > .88) - old - (vein && !old), 0, 5));
}

void floor_and_walls(Sprite& s) {
    constexpr int BOARD = 11, ROOF = 12;
    for (int y = 0; y < DEEP; y++)
        for (int x = 0; x < W; x++) {
            const int row = y / BOARD, from = int(grain(row, 1, 4) * 96), end = (x + from) % 96, shade = y < CELL + 9 ? 2 : y < CELL + 16 || x < 46 || x > W - 38 ? 1 : 0;
            const bool joint = y % BOARD == 0 || end == 0, nail = end == 3 && (y % BOARD == 3 || y % BOARD == 8);
            const bool old = grain(row, (x + from) / 96, 12) > .62, vein = grain((x + row * 5) / 11, y, 3) > .84;
            s.set(x, y + UP, tone("wood", std::max(0, (joint || nail ? 2 : 4 - old - (vein && !old)) - shade)));
        }
    for (int y = 0; y < UP + CELL; y++)
        for (int x = 0; x < W; x++)
            s.set(x, y, log_wall(x, y, 10, 3));
    for (int x = 0; x < W; x++) {                                  // the edge of the roof, with snow on it
        const int snow = 7 + int(hills(x / 9.0, 1, 64, 5) * 7);
        for (int y = 0; y < snow + ROOF; y++)
            s.set(x, y, y < snow ? tone("rime", y < 2 ? 5 : y < snow - 2 ? 4 : 2) : tone("tree", y == snow ? 0 : y < snow + 3 ? 3 : y < snow + 8 ? 2 : 0));
    }
}

// The near walls are cut off at hip height, so that the people inside are visible.
void near_walls(Sprite& s) {
    constexpr int WIDE = 13, TOP = DEEP - CELL - 5;
    for (int y = -UP + 16; y < DEEP; y++)
        for (int x = 0; x < WIDE; x++)
            for (int side : {0, 1}) {
                const int at = side ? W - 1 - x : x, snow = 6 + int(hills(y / 8.0, side + 2, 64, 6) * 5), out = int(hills(y / 11.0, side + 5, 64, 6) * 5);
                s.set(at, y + UP, x < out ? Tone() : x < snow ? tone("rime", x == snow - 1 ? 2 : side ? 3 : 4) : tone("wood", x == WIDE - 1 ? 0 : (y / 14 + x) % 9 == 0 ? 2 : side ? 4 : 3));
            }
    for (int x = 0; x < W; x++) {
        if (x >= DOOR && x < DOOR + CELL)
            continue;
        const int snow = 6 + int(hills(x / 8.0, 4, 64, 6) * 5), heap = 3 + int(hills(x / 7.0, 9, 64, 6) * 9);
        for (int y = TOP; y < DEEP; y++)
            s.set(x, y + UP, y > DEEP - heap ? Tone() : y < TOP + snow || y == DEEP - heap ? tone("rime", y == TOP || y == DEEP - heap ? 5 : y == TOP + snow - 1 ? 2 : 4) : log_wall(x, y - TOP - 6, 9, 3));
    }
    for (int x : {0, W - 17}) {                                    // the crossed ends of the logs
        Sprite ends(17, 40);
        for (int i = 0; i < 3; i++)
            ends.form("wood", 4, text("e:8,{},6.4,5", 12 + i * 10), 3).tone(2, text("e:8,{},3,2.2|-e:8,{},2,1.3", 12 + i * 10, 12 + i * 10));
        ends.form("rime", 4, "1,9! 3,3 8,1 14,3 16,9! 8,8", 3);
        set_down(s, ends, x, H - 4);
    }
    for (int x : {DOOR - 8, DOOR + CELL}) {
        Sprite post(8, 62);
        post.form("wood", 3, "r:1,3,6,58", 2);
        post.part("rime", 5, "r:1,1,6,4", 0);
        set_down(s, post, x, H);
    }
    Sprite leaf(34, 54);                                           // the open door
    planks(leaf, leaf.part("wood", 4, "p:1,5 32,1 32,50 1,53"), "wood", 3, 6);
    leaf.part("iron", 4, "p:1,14 32,10 32,12 1,16|p:1,42 32,38 32,40 1,44|e:5,29,1.6,1.6", 0);
    set_down(s, leaf, DOOR - 42, H - 3);
    Sprite shovel(16, 44);
    shovel.part("tree", 3, "l:5,3,1 9,30,1");
    shovel.form("iron", 4, "p:4,28 14,26 15,39 10,42 6,40", 2);
    set_down(s, shovel, DOOR + 52, H - 3);
}

void window(Sprite& s, int x) {
    Sprite w(54, 48);
    w.form("wood", 4, "r:7,4,40,38", 2);
    w.part("blue", 3, "r:11,8,32,30", 0).tone(4, "e:32,14,5,5").tone(5, "e:32,14,3,3").tone(2, "p:11,26 20,20 28,27 36,22 43,28 43,38 11,38");
    w.part("rime", 4, "11,38! 11,30 17,34 27,36 37,34 43,29 43,38!|p:11,8 19,8 11,15|p:43,8 36,8 43,14", 0);
    w.part("wood", 3, "r:26,8,2,30|r:11,22,32,2", 0);
    w.form("red", 3, "3,4! 16,4! 14,18 8,30 3,32!|51,4! 38,4! 40,18 46,30 51,32!", 3).tone(1, "k:7,6 6,28|k:11,6 9,24|k:47,6 48,28|k:43,6 45,24");
    w.form("tree", 4, "r:1,2,52,3", 1);
    s.put_over(w.clean().outline(), x, 24);
}

// Coats sorted by size. The smallest hook is empty.
void coats(Sprite& s, int x) {
    Sprite c(86, 46);
    c.form("tree", 4, "r:1,3,84,4", 1);
    const char* cloth[] = {"green", "red", "violet", "canvas"};
    for (int i = 0; i < 4; i++) {
        const double at = 12 + i * 19, low = 43 - i * 4;
        c.form(cloth[i], 3, text("{},9! {},9! {},20 {},{}! {},{}! {},20", at - 4, at + 4, at + 7, at + 8, low, at - 8, low, at - 7), 4).tone(1, text("k:{},13 {},{}", at, at, low - 1));
        c.part("fur", 4, text("l:{},10,2 {},10,2", at - 4, at + 4), 1);
        c.part("iron", 5, text("d:{},5", int(at)), 0);
    }
    s.put_over(c.clean().outline(), x, 36);
}

void shelves(Sprite& s, int x) {
    Sprite c(78, 52);
    for (int y : {20, 44}) {
        c.form("tree", 4, text("r:1,{},76,4", y), 1);
        for (int i = 0; i < 6; i++) {
            const double at = 8 + i * 12, high = 7 + grain(i, y, 3) * 6;
            const char* ramp = (i + y) % 4 == 0 ? "bronze" : (i + y) % 4 == 1 ? "canvas" : (i + y) % 4 == 2 ? "blue" : "brick";
            c.form(ramp, 4, text("{},{}! {},{} {},{} {},{} {},{} {},{}!", at - 4, y, at - 4.6, y - high * .6, at - 2, y - high, at + 2, y - high, at + 4.6, y - high * .6, at + 4, y), 3);
        }
    }
    s.put_over(c.clean().outline(), x, 28);
}

void chimney(Sprite& s) {
    Sprite c(108, UP + CELL - 10);
    const int low = c.height() - 1;
    courses(c, c.part("slate", 3, text("12,{}! 14,46 24,26 28,1! 80,1! 84,26 94,46 96,{}!", low, low)), "slate", 3, 8, 13);
    c.part("ink", 0, text("32,{}! 32,60 42,50 54,47 66,50 76,60 76,{}!", low, low), 2);
    c.part("coal", 3, text("e:54,{},17,4", low - 2), 0).tone(5, text("k:42,{} 50,{}|k:57,{} 66,{}", low - 3, low - 4, low - 4, low - 2));
    c.form("tree", 4, "r:6,38,96,5", 2);
    for (auto [x, ramp] : {std::pair(16, "bronze"), {27, "canvas"}, {80, "canvas"}, {91, "bronze"}})
        c.form(ramp, 4, text("r:{},30,7,8", x - 3), 2);
    // A clock that stopped.
    c.form("wood", 4, "p:46,38 46,26 54,20 62,26 62,38", 2).tone(5, "e:54,29,5,5", "canvas").tone(0, "k:54,29 54,26|k:54,29 57,29");
    s.put_over(c.clean().outline(), W / 2 - 54, 10);
}

void bed(Sprite& s, int x, int foot, const char* blanket) {
    Sprite b(34, 70);
    b.form("tree", 3, "r:1,6,32,62", 2);
    b.form("canvas", 4, "r:3,9,28,18", 3);
    b.form("white", 4, "5,12! 17,10 29,12! 28,21 17,23 6,21", 4);
    b.form(blanket, 3, "2,26! 17,24 32,26! 32,63! 17,66 2,63!", 6).tone(4, "k:3,33 31,33|k:3,47 31,47").tone(1, "k:3,35 31,35|k:3,49 31,49|k:3,60 31,60");
    b.form("tree", 4, "r:1,2,32,6", 2);
    set_down(s, b, x, foot + UP);
}

// Packed bags.
void packs(Sprite& s, int x, int foot) {
    Sprite b(36, 50);
    b.form("leath", 3, "r:2,7,24,15", 3).tone(1, "k:8,8 8,21|k:19,8 19,21");
    b.form("canvas", 4, "10,42! 9,28 15,21 26,21 33,29 33,43!", 7).tone(2, "k:21,22 21,42");
    b.form("red", 3, "l:14,21,3.4 29,21,3.4", 3);
    b.form("green", 3, "1,48! 1,38 6,33 14,34 18,40 18,48!", 5).tone(1, "k:9,34 9,47");
    set_down(s, b, x, foot + UP);
}

void pelt(Sprite& s, double x, double y, const char* ramp, bool small) {
    const int wide = small ? 40 : 58, high = small ? 22 : 32;
    for (int j = 0; j < high; j++)
        for (int i = 0; i < wide; i++) {
            const double dx = (i + .5) * 2 / wide - 1, dy = (j + .5) * 2 / high - 1, out = std::pow(std::pow(std::abs(dx), 2.6) + std::pow(std::abs(dy), 2.6), 1 / 2.6) + (hills(i / 3.0, j / 2.0, 64, 7) - .5) * .34;
            if (out < .86)
                s.set(int(x - wide / 2.0) + i, int(y - high / 2.0) + j + UP, tone(ramp, std::clamp(3 + (dx + dy < -.5) - (dx + dy > .7) - (out > .76) + (grain(i / 2, j, 8) > .8), 0, 5)));
        }
}

// A woven rug.
void rug(Sprite& s, int x0, int y0, int wide, int high) {
    for (int y = 0; y < high; y++)
        for (int x = -4; x < wide + 4; x++) {
            const int in = std::min({x, wide - 1 - x, y, high - 1 - y}), worn = grain(x / 5, y / 3, 9) > .86;
            Tone t = tone("royal", 4 - worn);
            if (in < 0) {
                if (y % 3 == 0 && (x + 4) % 9 > 1)
                    s.set(x0 + x, y0 + y + UP, tone("canvas", 4));
                continue;
            }
            const int diamond = std::abs((x - wide / 2 + 2000) % 40 - 20) + std::abs((y - high / 2 + 2000) % 40 - 20) * 5 / 4;
            if (in < 2 || (in > 8 && in < 11))
                t = tone("canvas", in < 2 ? 2 : 4 - worn);
            else if (in < 9)
                t = tone((x + y) / 5 % 2 ? "teal" : "royal", 3);
            else if (diamond < 18)
                t = diamond < 5 ? tone("canvas", 4) : diamond < 9 ? tone("teal", 4) : diamond < 15 ? tone("royal", 2) : tone("canvas", 3);
            s.set(x0 + x, y0 + y + UP, t);
        }
}

}

PICTURE("assets/tiles/shared/shelter_room.png", W, H) {
    Sprite s(W, H);
    floor_and_walls(s);
    window(s, 46);
    coats(s, 104);
    chimney(s);
    shelves(s, 298);
    window(s, 382);
    rug(s, 150, 146, 180, 116);
    for (auto [x, y, ramp] : {std::tuple(112, 122, "fur"), {368, 122, "gfur"}, {84, 218, "gfur"}, {396, 218, "fur"}, {352, 252, "fur"}})
        pelt(s, x, y, ramp, false);
    for (auto [x, y] : {std::pair(144, 154), {336, 154}, {132, 282}})
        pelt(s, x, y, "canvas", true);
    bed(s, 12, 108, "blue");
    bed(s, W - 46, 108, "green");
    packs(s, 13, 162);
    packs(s, W - 48, 166);
    bed(s, 12, 242, "violet");
    bed(s, W - 46, 246, "blue");
    packs(s, 14, 300);
    near_walls(s);
    return s;
}
