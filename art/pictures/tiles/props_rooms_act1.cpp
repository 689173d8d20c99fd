// The large things of the rooms of act 1 under a roof. Where a land has several floors, or shares its ground with another
// one, each has a room that only it has.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

void bone_head(Sprite& s, double x, double y, double size) {
    s.part("bone", 3, text("e:{},{},{},{}|r:{},{},{},{}", x, y, 4.8 * size, 4.4 * size, x - 2.6 * size, y + size, 5.2 * size, 5 * size)).tone(5, text("e:{},{},{},{}", x - size, y - 1.4 * size, 2.6 * size, 2 * size));
    s.part("ink", 0, text("e:{},{},{},{}|e:{},{},{},{}", x - 1.9 * size, y + .6 * size, 1.2 * size, 1.3 * size, x + 1.9 * size, y + .6 * size, 1.2 * size, 1.3 * size), 0);
}

// By size, then by name, then by what they had owed. He is at the third column.
PROP(sorting_table) {
    Sprite s(118, 70);
    for (int x : {12, 100})
        s.form("tree", 3, text("r:{},40,7,26", x), 3);
    Part cloth = s.form("canvas", 3, "p:6,30 112,30 115,42 3,42", 2);
    cloth.light(-1, "k:32,31 31,42|k:58,31 58,42|k:85,31 87,42");
    s.part("canvas", 2, "p:3,42 115,42 112,52 104,48 92,54 78,48 62,53 46,48 30,54 16,48 6,52").tone(1, "k:24,43 23,50|k:54,43 54,50|k:86,43 86,51");
    for (int i = 0; i < 6; i++)
        bone_head(s, 16 + i * 10.5 + i * i * .35, 27 - i * .9, .55 + i * .15);
    for (int i = 0; i < 5; i++) {
        double x = 86 + i * 5, high = 22 - i * 3;
        s.part("bone", 3, text("l:{},{},1.3 {},35,1.3|e:{},{},2,1.4|e:{},36,2,1.4", x, 35 - high, x, x, 35 - high, x)).tone(5, text("k:{},{} {},33", x - 1, 36 - high, x - 1));
    }
    s.part("leath", 3, "p:30,38 46,36 48,43 31,45").tone(4, "p:30,38 46,36 46,38 31,40");                       // his book
    s.part("white", 4, "p:32,38 39,37 40,42 33,43|p:40,37 46,36 47,41 41,42", 0).tone(2, "k:34,39 38,39|k:34,41 38,41|k:42,38 45,38|k:42,40 45,40");
    candle(s, 53, 30, 10);
    s.form("wood", 3, "r:50,55,18,4|l:53,58,1.4 51,67,1.4|l:65,58,1.4 67,67,1.4", 2);
    return on_ground(finished(s), 60, 64, 56, 7);
}

// It went round once a night, and whoever heard the bell put out what he had. He is still on his round.
PROP(dead_cart) {
    Sprite s(128, 84);
    s.form("wood", 2, "e:86,64,15,15|-e:86,64,11,11", 2);
    for (auto [x, y, turn] : {std::tuple(72.0, 37.0, 3.0), std::tuple(66.0, 43.0, -2.0), std::tuple(74.0, 29.0, -4.0), std::tuple(64.0, 35.0, 2.0), std::tuple(71.0, 21.0, 5.0)}) {          // sewn in, heads all to one side
        s.turn(turn, 0, 0, x, y);
        s.form("grey", 4, "-26,-1! -24,-5 -18,-5 -15,-2 -10,-6 4,-5 16,-3 23,-3 26,-7 29,-6 29,3 16,4 -8,5 -15,2 -18,4 -24,4", 5);
        s.part("grey", 2, "k:-15,-3 -15,2|k:-4,-6 -5,4|k:7,-5 6,4|k:17,-4 17,3", 0);
        s.part("ink", 1, "d:-21,-1 -20,-1 -23,-1", 0);
        s.straight();
    }
    s.form("pale", 4, "l:92,20,2 102,19,1.8 104,14,1.6|l:92,25,2 103,25,1.8 106,20,1.6", 2);                   // one was too long
    s.form("pale", 3, "l:40,42,1.6 32,50,1.5 31,58,1.2", 1);
    Part side = s.form("wood", 3, "p:28,44 108,44 104,60 32,60", 3);
    planks(s, side, "wood", 3, 5, false);
    s.part("iron", 3, "r:36,43,3,18|r:98,43,3,18|r:67,43,3,18").tone(4, "k:36,43 36,59|k:67,43 67,59|k:98,43 98,59");
    s.form("wood", 3, "l:32,56,2.4 14,64,2 4,76,1.6", 2);
    s.form("wood", 3, "e:62,66,16,16|-e:62,66,12,12", 3);
    s.part("wood", 3, "l:62,52,1.4 62,80,1.4|l:48,66,1.4 76,66,1.4|l:52,56,1.3 72,76,1.3|l:72,56,1.3 52,76,1.3");
    s.form("iron", 3, "e:62,66,4,4", 2);
    s.form("tree", 3, "l:34,46,1.8 30,10,1.4 38,7,1.2", 1);
    s.form("bronze", 4, "33,23! 35,14 38,11 41,14 43,23!", 3);
    s.part("iron", 3, "e:38,24,1.4,1.6", 0);
    great_lantern(s, 108, 64);
    return on_ground(finished(s), 68, 78, 52, 6);
}

// They had clay for a second bell, and no copper. Then they looked at what the first one was made of.
PROP(bell_mould) {
    constexpr int W = 140, CROWN = 30, LIP = 92;
    Sprite s(W, 120);
    const std::vector<double> HALVES = {7, 17, 21, 23, 24.4, 26, 28, 31, 35.5, 41, 47};           // from the crown to the lip
    auto half = [&](double y) {
        double at = std::clamp((y - CROWN) / (LIP - CROWN), 0.0, .999) * (HALVES.size() - 1);
        return std::lerp(HALVES[int(at)], HALVES[int(at) + 1], at - int(at));
    };
    s.form("tree", 2, "l:26,100,2.4 34,14,2.2|l:114,100,2.4 106,14,2.2", 2);
    s.form("brick", 2, "e:70,102,58,14", 4);                                                         // the pit it was cast in
    s.part("ember", 1, "e:70,100,50,9", 0).tone(2, "e:70,101,46,7").tone(3, "e:70,102,38,5").tone(4, "e:70,103,24,3");
    for (int x : {58, 70, 82})
        s.part("iron", 3, text("l:{},12,1.2 {},26,1.2", x, 70 + (x - 70) / 3), 0).tone(1, text("d:{},15 {},19 {},23", x, x, x));
    s.form("iron", 3, "e:70,28,7,6|-e:70,28,3,3", 2);
    Part bell = s.part("ember", 3, [&] {
        Mask shape(W, 120);
        for (int y = CROWN; y < LIP + 6; y++)
            for (int x = 0; x < W; x++)
                shape.set(x, y, y < LIP ? std::abs(x + .5 - 70) < half(y) : std::hypot((x + .5 - 70) / 47, (y + .5 - LIP) / 6) < 1);
        return shape;
    }());
    texture(s, bell, [&](int x, int y) {                                // black at its crown already, and white at its lip
        double across = (x + .5 - 70) / half(std::min(y, LIP)), round = std::sqrt(std::max(0.0, 1 - across * across)), lit = .75 * round - .45 * across;
        double heat = double(y - CROWN) / (LIP - CROWN) + .24 * (hills(x / 9.0, y / 7.0, 64, 11) - .5);
        int ring = 0;
        for (int band : {46, 51, 76, 83})
            ring += y - int(3 * round) == band - 2 ? 1 : y - int(3 * round) == band - 1 ? -1 : 0;
        double level = (heat < .34 ? 1.2 + 2.6 * lit : .3 + 2.3 * lit + 1.9 * heat) + ring + (ordered(x, y) - .5) * .3;
        return tone(heat < .34 ? "bronze" : "ember", std::clamp(int(std::lround(level)), 1, 5));
    });
    s.part("ember", 5, "k:25,94 34,96 50,97 70,98 90,97 106,96 115,94", 0);
    for (int i = 0; i < 9; i++)                                         // its kerb
        s.form("brick", 3 + i % 2, text("e:{},{},8,5", 15 + i * 13.8, 106 + 7 * std::sin((i + .5) * M_PI / 9)), 3);
    s.form("tree", 3, "l:14,117,4 24,12,3.4|l:126,117,4 116,12,3.4", 3);
    s.form("tree", 4, "r:10,5,120,9", 4);
    s.part("iron", 3, "r:21,3,6,13|r:67,3,6,13|r:113,3,6,13").tone(4, "r:21,3,2,13|r:67,3,2,13|r:113,3,2,13");
    return finished(s);
}

// Six pulled. The seventh counted for them, up to three.
PROP(ringing_ropes) {
    Sprite s(122, 118);
    s.form("tree", 2, "l:18,36,1.8 30,14,1.6|l:104,36,1.8 92,14,1.6", 1);
    s.form("tree", 3, "r:3,8,7,104|r:112,8,7,104", 3);
    int n = 0;
    for (auto [x, end, half] : {std::tuple(21, 90, 9.0), std::tuple(39, 78, 8.4), std::tuple(56, 93, 7.8), std::tuple(73, 81, 7.2), std::tuple(88, 94, 6.6), std::tuple(102, 84, 6.0)}) {
        const double top = 16, low = top + half * 2.3;
        s.part("canvas", 3, text("l:{},{},1 {},{},1", x, low, x, end)).tone(4, text("k:{},{} {},{}", x - 1, low, x - 1, end));
        s.part("iron", 3, text("r:{},11,3,7", x - 1), 0);
        s.form("bronze", 4, text("{},{}! {},{} {},{} {},{} {},{} {},{} {},{}!", x - half, low, x - half * .64, low - half * .7, x - half * .56, top + half * .5, x, top, x + half * .56, top + half * .5, x + half * .64, low - half * .7, x + half, low), half * .8);
        s.part("bronze", 5, text("k:{},{} {},{}", x - half * .35, top + half * .6, x - half * .42, low - half * .7), 0);
        s.part("ink", 0, text("e:{},{},{},1.6", x, low, half * .8), 0);
        s.part("iron", 4, text("e:{},{},1.8,2", x, low + 1.6), 0);
        for (int y = 0; y < 22; y++)                                // where one takes hold of it
            for (int dx = -2; dx <= 2; dx++)
                s.set(x + dx, end - 30 + y, tone((y + dx / 2) / 4 % 2 ? "white" : n % 2 ? "blue" : "red", dx < 0 ? 4 : dx ? 2 : 3));
        s.form("canvas", 3, text("e:{},{},3,4|-e:{},{},1,1.8", x, end + 1, x, end + 1), 1);
        n++;
    }
    s.form("tree", 4, "r:1,4,120,9", 3);
    s.form("wood", 3, "r:52,100,18,4|l:55,103,1.4 53,113,1.4|l:67,103,1.4 69,113,1.4", 2);
    candle(s, 60, 90, 10);
    return on_ground(finished(s), 61, 110, 56, 8);
}

// It began as a page. He copies it out again each night, without those who have been.
PROP(roll_desk) {
    Sprite s(116, 92);
    s.form("wood", 2, "r:20,44,8,42|r:88,44,8,42|r:20,68,76,5", 2);
    s.form("wood", 3, "p:18,22 98,22 106,48 10,48", 3);
    s.part("wood", 1, "p:10,48 106,48 106,54 10,54").tone(2, "p:10,48 106,48 106,50 10,50");
    Part page = s.form("canvas", 4, "p:42,20 74,20 80,48 80,93 36,93 36,48", 1);                         // and goes on over the floor
    page.tone(5, "p:42,20 60,20 58,48 36,48").tone(3, "p:36,49 80,49 80,53 36,53|r:77,54,3,38");
    for (int line = 0; line < 6; line++)                                                  // some are struck off in red
        s.part(line % 3 == 1 ? "red" : "leath", 2, text("k:{},{} {},{}", 44 - line * .7, 24 + line * 4, 66 + line * 5 % 9, 24 + line * 4), 0);
    for (int line = 0; line < 8; line++)
        s.part(line % 4 == 2 ? "red" : "leath", 2, text("k:41,{} {},{}", 58 + line * 4, 62 + line * 7 % 12, 58 + line * 4), 0);
    s.form("ink", 3, "p:86,26 94,26 96,34 84,34", 2);
    s.part("white", 4, "l:90,27,.7 98,10,1.8 102,3,.6", 1).tone(5, "k:93,21 99,8");
    s.form("red", 3, "e:30,40,3.6,2.6|e:25,44,2.6,1.8", 1);
    for (auto [x, top, high] : {std::tuple(22, 12, 14), std::tuple(28, 17, 11), std::tuple(34, 9, 15)})
        candle(s, x, top, high);
    return on_ground(finished(s), 58, 86, 54, 7);
}

// Whoever reads as far as the end finds himself.
PROP(long_roll) {
    constexpr int W = 60, H = 208, DESK = 68, LEFT = 8, WIDE = 44, END = H - 16;                  // its upper end lies under the desk
    Sprite s(W, H);
    auto sway = [](int y) { return int(std::lround(3 * std::sin((y - DESK) * .045) * std::clamp((y - DESK) / 30.0, 0.0, 1.0))); };
    for (int y = DESK; y < END; y++)
        for (int x = 0; x < WIDE; x++) {
            const int line = y / 5, left = x < 22, at = x - (left ? 4 : 24);                                // two columns of names
            const bool struck = (line * 5 + left * 3) % 7 == 1, name = at >= 0 && at < 11 + (line * 7 + left * 5) % 6 && (struck || at != 4 + line % 4);
            const int fold = std::sin(y * .11 + 1) < -.8;
            s.set(LEFT + x + sway(y), y, y % 5 == 2 && name ? tone(struck ? "red" : "leath", struck ? 3 : 2) : tone("canvas", (x ? x > WIDE - 3 ? 3 : 4 : 5) - fold));
        }
    const int x = LEFT + sway(END);
    s.form("canvas", 4, text("r:{},{},{},11", x - 2, END - 3, WIDE + 4), 5);                               // the rest of it
    s.part("leath", 2, text("e:{},{},2.4,5|-e:{},{},1.2,3", x + WIDE + 1, END + 2, x + WIDE + 1, END + 2), 0);
    s.form("wood", 3, text("r:{},{},5,4|r:{},{},5,4", x - 6, END, x + WIDE + 2, END), 2);
    return on_ground(finished(s), x + WIDE / 2.0, END + 8, 30, 6);
}

// Each of these was a page once.
static void rolls(Sprite& s, double x, double y, int row, bool sealed) {
    s.form("canvas", 4, text("e:{},{},6.4,6.2", x, y), 3);
    s.part("leath", 3, text("e:{},{},4.4,4.2|-e:{},{},3.2,3|e:{},{},1.6,1.5", x, y, x, y, x, y), 0);
    if (sealed)
        s.form("red", 4, text("l:{},{},1 {},{},1|e:{},{},2.4,2.4", x + 3, y + 4, x + 4, y + 8, x + 4, y + 9 + row % 2), 1);
}

PROP(written_rolls) {
    Sprite s(74, 72);
    s.form("wood", 2, "r:6,24,62,46", 2);
    s.part("ink", 1, "r:10,27,54,40", 0);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 4; i++)
            rolls(s, 17 + i * 13.4, 60 - row * 13.4, row, (row * 5 + i * 3) % 4 == 1);
    for (double x : {5.0, 65.0})
        s.form("wood", 4, text("r:{},20,5,51", x), 2);
    s.form("wood", 4, "r:3,19,69,5", 2);
    for (int i = 0; i < 3; i++)
        rolls(s, 14 + i * 12.4, 13, i, i == 1);
    rolls(s, 20, 3 + 1, 0, false);
    for (auto [x, high] : {std::pair(52, 9), std::pair(58, 13), std::pair(64, 7)})
        candle(s, x, 19 - high, high);
    return on_ground(finished(s), 37, 69, 35, 4);
}

// A basket for those that are due.
PROP(written_rolls_b) {
    Sprite s(60, 72);
    for (auto [x, top, lean, sealed] : {std::tuple(14, 14, -7, 0), std::tuple(24, 5, -2, 1), std::tuple(36, 10, 3, 0), std::tuple(46, 17, 8, 1), std::tuple(30, 18, 0, 0)}) {
        s.form("canvas", 4, text("l:{},{},4.6 {},50,4.6", x + lean, top + 5, x), 4);
        s.part("canvas", 5, text("e:{},{},4.4,2.6", x + lean, top + 3), 0).tone(2, text("e:{},{},2,1", x + lean, top + 3), "leath");
        if (sealed)
            s.form("red", 4, text("l:{},{},1.4 {},{},1.4|e:{},{},2.6,2.6", x + lean * .6 - 4, top + 15, x + lean * .6 + 4, top + 15, x + lean * .6, top + 16), 1);
    }
    Part basket = s.form("leath", 3, "6,38! 54,38! 51,54 47,69! 13,69! 9,54", 9, 2);
    texture(s, basket, [&](int x, int y) { return s.get(x, y).darker((x / 4 + y / 4) % 2); });
    s.form("leath", 4, "l:5,39,2.4 30,41,2.6 55,39,2.4", 2);
    return on_ground(finished(s), 30, 68, 27, 4);
}

// There has never been water here. They wanted to be ready.
PROP(burial_ship) {
    Sprite s(142, 88);
    s.form("lime", 3, "l:71,60,2 71,6,1.6|l:48,14,1.6 96,12,1.6", 2);
    s.form("canvas", 3, "50,15! 94,13! 96,30 92,44! 84,40 74,46 62,41 52,45! 47,30", 5);                         // what is left of the sail
    s.part("red", 3, "e:72,29,9,9|-e:72,29,5,5", 0).tone(4, "p:62,20 72,20 66,30");
    s.part("ink", 0, "p:52,42 58,34 60,42|p:88,42 86,33 92,38", 0);
    s.form("lime", 3, "4,22! 12,18 16,26 18,42 30,52 70,56 112,52 126,42 130,24 126,14 132,8 138,16! 138,34 132,58 116,76 92,82 50,82 26,76 12,58", 7);
    s.part("lime", 1, "k:18,58 70,66 126,58|k:24,68 70,75 120,67", 0);
    s.part("lime", 2, "e:132,13,2,2", 0).tone(0, "d:132,13", "ink");
    for (int i = 0; i < 6; i++) {                                                         // each has his shield
        double x = 28 + i * 17, y = 55 + 4 * std::sin(i * .63);
        s.form(i % 2 ? "bronze" : "teal", 3, text("e:{},{},7,7", x, y), 4);
        s.part("gold", 4, text("e:{},{},2,2", x, y), 0).tone(5, text("d:{},{}", int(x) - 1, int(y) - 1));
    }
    for (int i = 0; i < 4; i++)
        bone_head(s, 38 + i * 21 + (i > 1) * 6, 44 + i % 2, 1);
    for (int x : {12, 18, 118, 125, 131})
        candle(s, x, 77 - x % 4, 6 + x % 4);
    return on_ground(finished(s), 72, 80, 66, 8);
}

// Somebody carved in stone as she lay there, with folded hands, and those who mourn.
Sprite lying_in_state(bool armed) {
    const char* stone = "lime";
    Sprite s(88, 66);
    s.form(stone, 2, "p:7,57 81,57 84,64 4,64", 2).tone(3, "r:8,57,70,1");
    s.form(stone, 2, "r:11,36,66,22", 3);
    for (int i = 0; i < 5; i++) {                                                         // they stand in its arches
        const double x = 18 + i * 13;
        s.part(stone, 0, text("{},57! {},45 {},39 {},45 {},57!", x - 5, x - 5, x, x + 5, x + 5), 0);
        s.part(stone, 3, text("{},57! {},50 {},43 {},50 {},57!", x - 3.4, x - 2.8, x, x + 2.8, x + 3.4), 0).tone(2, text("r:{},44,4,14", x + 1)).tone(0, text("r:{},47,2,2", x - 1));
    }
    s.part(stone, 1, "p:12,25 76,25 82,32 6,32");
    s.part(stone, 3, "r:5,32,78,4").tone(4, "r:5,32,70,1").tone(1, "r:5,35,78,1");
    s.part("red", 2, "p:30,31 58,31 58,49 44,54 30,49").tone(3, "r:32,32,24,3|r:36,35,2,13|r:48,35,2,13").tone(1, "r:42,35,2,16|r:55,35,2,13");   // a pall
    s.part("gold", 3, "p:30,47 44,52 58,47 58,50 44,55 30,50");
    carved_sleeper(s, stone, 0, 0, armed);
    for (int x : {7, 80})
        candle(s, x, 20, 11);
    return s;
}

// Two stand by who can't look. Somebody still changes the candles, and dusts the stars.
Picture mourned(const Land& land, bool armed) {
    constexpr int W = 158, STEP = 114;
    Sprite s(W, STEP + 10);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.part("royal", 2, text("r:38,38,82,{}", STEP - 38)).tone(1, "r:38,38,82,9|k:52,46 50,100|k:66,46 65,100|k:92,46 93,100|k:106,46 108,100").tone(3, "k:45,48 44,100|k:59,46 58,100|k:79,46 79,100|k:99,46 100,100");
    for (auto [x, y] : {std::pair(46, 54), std::pair(56, 63), std::pair(68, 52), std::pair(79, 60), std::pair(91, 51), std::pair(103, 62), std::pair(112, 53), std::pair(45, 74), std::pair(113, 74)})
        s.part("gold", 4, text("d:{},{} {},{} {},{} {},{} {},{}", x, y, x - 1, y, x + 1, y, x, y - 1, x, y + 1), 0);
    s.form("red", 3, both(text("40,42! 56,42! 53,58 47,72 41,82! 45,96 44,{} 38,{}!", STEP, STEP)), 4);            // drawn aside
    s.part("gold", 4, both("l:38,81,1.4 45,81,1.2"), 0);
    s.form("grey", 4, both(text("r:34,40,6,{}", STEP - 40)), 3);
    s.form("grey", 4, both(text("r:32,{},10,6|p:31,38 43,38 40,45 34,45", STEP - 6)), 2);
    s.form("grey", 4, text("p:28,40 {},5 130,40", W / 2), 5);
    s.part("grey", 2, text("p:39,36 {},12 119,36", W / 2), 0);
    s.form("gold", 4, text("e:{},27,6.4,6.4|-e:{},25,6.4,6.4", W / 2, W / 2 + 3), 2);                                // a moon for whoever sleeps
    s.form("grey", 5, "r:27,37,104,5", 2);
    s.form("gold", 4, text("e:{},4,2.6,2.6", W / 2), 1);
    s.form("grey", 3, text("r:3,{},152,8", STEP), 2);
    s.part("grey", 4, text("r:4,{},140,1", STEP), 0);
    s.part("grey", 1, text("r:3,{},152,1", STEP + 7), 0);
    s.put_over(lying_in_state(armed).swap({{"lime", "grey"}}), 35, STEP - 62);
    for (int x : {41, 47, 53, 102, 108, 114})
        candle(s, x, STEP - 5 - x % 4, 7 + x % 4);
    Picture p = finished(s);
    Land pale = land;
    pale.walls.ramp = "grey";
    const Picture angel = paint_prop("grave_angel", pale);
    p.put(angel, 2, STEP - angel.height());
    p.put(angel.flipped(), W - 2 - angel.width(), STEP - angel.height());
    return on_ground(p, W / 2, STEP + 6, 78, 5);
}

PROP(laid_lady) { return mourned(land, false); }
PROP(laid_lady_b) { return mourned(land, true); }

// The water has been up to her knees, and somebody has lit every candle again since.
PROP(drowned_altar) {
    Sprite s(144, 112);
    const char* stone = "lime";
    for (auto [x, half, top] : {std::tuple(30.0, 20.0, 30.0), std::tuple(114.0, 20.0, 30.0), std::tuple(72.0, 25.0, 12.0)}) {            // three windows of gold, and who is in them
        s.form(stone, 3, text("{},96! {},{} {},{} {},{} {},96!", x - half, x - half, top + 22, x, top - 8, x + half, top + 22, x + half), 4);
        s.part("bronze", 1, text("{},92! {},{} {},{} {},{} {},92!", x - half + 5, x - half + 5, top + 24, x, top + 1, x + half - 5, top + 24, x + half - 5), 1).tone(2, text("{},92! {},{} {},{} {},{} {},92!", x - half + 7, x - half + 7, top + 26, x, top + 5, x + half - 9, top + 26, x + half - 9)).tone(3, text("e:{},{},{},{}", x - 1, top + 27, half * .6, 12));
        s.form("gold", 4, text("p:{},{} {},{} {},{}", x - 3, top - 5, x, top - 13, x + 3, top - 5), 1);
        const double head = top + 24, size = x == 72 ? 1.25 : 1;
        const char* cloak = x == 72 ? "blue" : x < 72 ? "red" : "teal";
        auto at = [&](double dx, double dy) { return text("{},{}", x + dx * size, head + dy * size); };
        s.part("gold", 4, text("e:{},{},{},{}", x, head - 1, 8.4 * size, 8.4 * size), 0).tone(5, text("e:{},{},{},{}", x - 1, head - 2, 6 * size, 6 * size));
        s.form(cloak, 3, text("{},92! ", x - 12 * size) + at(-10, 18) + " " + at(-8, 10) + " " + at(-5.4, 4) + " " + at(-5.6, -3) + " " + at(0, -7) + " " + at(5.6, -3) + " " + at(5.4, 4) + " " + at(8, 10) + " " + at(10, 18) + text(" {},92!", x + 12 * size), 5);
        s.part("white", 3, at(-4, 5) + "! " + at(0, 8) + " " + at(4, 5) + "! " + at(3, 26) + " " + at(-3, 26), 0).tone(4, "l:" + at(-2, 8) + ",1 " + at(-2, 24) + ",1");          // her dress
        s.form("pale", 4, "e:" + at(0, 0) + text(",{},{}", 3.7 * size, 4.9 * size), 3);
        const int eye = int(head), left = int(x) - 2, right = int(x) + 1;
        s.part("hair", 1, text("r:{},{},2,1|r:{},{},2,1", left - 1, eye, right, eye), 0);                  // she looks down
        s.part("pale", 2, text("r:{},{},1,2", int(x) - 1, eye + 1), 0);
        s.part("red", 3, text("r:{},{},2,1", int(x) - 1, eye + 4), 0);
        for (int side : {-1, 1}) {
            s.form(cloak, 4, "l:" + at(side * 8, 10) + ",2.6 " + at(side * 7, 17) + ",2.8 " + at(side * 2.4, 15) + ",2.2", 2);
            s.part(cloak, 1, "k:" + at(side * 5, 20) + " " + at(side * 6, 30) + "|k:" + at(side * 8, 21) + " " + at(side * 9.4, 30), 0);
        }
        s.form("pale", 4, "p:" + at(-2, 16) + " " + at(0, 9) + " " + at(2, 16), 1);
    }
    s.form(stone, 3, "r:2,92,140,16|r:8,85,128,9", 3);
    s.form("red", 3, "p:48,84 96,84 96,102 84,105 72,101 60,105 48,102", 3);                            // the cloth, and how high it got
    s.part("gold", 4, "l:72,88,1 72,99,1|l:68,92,1 76,92,1|k:48,101 60,104 72,100 84,104 96,101", 0);
    s.form(stone, 5, "r:18,80,108,6", 2);
    for (int x : {24, 31, 38, 45, 96, 103, 110, 117})
        candle(s, x, 73 + x % 3, 7 - x % 3);
    s.form("gold", 4, "p:66,80 78,80 74,76 74,72 78,64 66,64 70,72 70,76", 2);
    for (int x : {6, 13, 126, 133})
        candle(s, x, 82 - x % 3, 7 + x % 3);
    Picture p = finished(s);
    for (int x = 0; x < p.width(); x++) {                                                 // the water draws a line, and has the rest of it below
        const int line = 102 + int(hills(x / 9.0, 0, 64, 4) * 3.4);
        for (int y = 0; line + y < p.height(); y++) {
            const Colour above = p.get(x + int(1.5 * std::sin(y * 1.7)), line - 1 - y * 2), water = tone("sea", 2).colour();
            p.set(x, line + y, !above.a ? Colour{} : y == 0 ? tone("sea", 5).colour() : y % 3 == 2 ? Colour{} : mix(above, water, .62));
        }
    }
    return p;
}

// The teacher is at the fourth stroke, and nobody has asked yet what comes after the fifth.
PROP(imp_school) {
    Sprite s(116, 84);
    s.form("wood", 2, "l:24,80,2.2 32,30,1.8|l:84,80,2.2 76,30,1.8", 2);
    Part board = s.form("wood", 3, "p:14,4 94,8 92,58 16,56", 3);                                 // somebody's table
    board.tone(1, "p:18,8 90,12 88,54 20,52", "slate").tone(0, "p:20,40 88,44 88,54 20,52", "slate");
    for (int group = 0; group < 3; group++)
        for (int i = 0; i < (group == 2 ? 3 : 5); i++) {
            double x = 26 + group * 21 + i * 3.4, y = 17 + group;
            s.part("white", 4, i < 4 ? text("l:{},{},.7 {},{},.7", x, y, x + 1, y + 12) : text("l:{},{},.7 {},{},.7", x - 16, y + 9, x - 1, y + 2), 0);
        }
    s.part("white", 4, "e:32,42,5,4.6|-e:32,42,3.8,3.4|p:28,39 27,34 30,38|p:36,39 37,34 34,38|d:30,42 34,42|k:30,44 34,44", 0);       // a portrait of him
    s.part("white", 3, "k:46,38 62,39|k:46,42 56,43|k:46,46 64,47", 0);
    s.part("red", 4, "l:70,36,.8 80,46,.8|l:80,36,.8 70,46,.8", 0);
    s.form("bone", 4, "94,48! 95,40 101,36 107,40 108,48! 105,55 97,55", 4);                        // he has a hat, and a pointer
    s.part("ink", 0, "e:98,46,1.8,1.8|e:104,46,1.8,1.8|k:99,52 103,52", 0);
    s.form("bone", 4, "l:96,39,1.4 92,32,.5|l:106,39,1.4 110,32,.5", 1);
    s.form("red", 3, "p:96,56 106,56 109,76 93,76", 3);
    s.form("tree", 3, "l:101,76,1.4 101,82,1.4", 1);
    s.part("wood", 4, "l:95,62,1 80,30,.7", 1);
    for (auto [x, y] : {std::pair(18, 74), std::pair(40, 77), std::pair(62, 75)}) {                  // pots to sit on
        s.form("iron", 3, text("{},{}! {},{} {},{} {},{}!", x - 7, y + 6, x - 6, y - 2, x + 6, y - 2, x + 7, y + 6), 4);
        s.part("iron", 4, text("e:{},{},6,1.8", x, y - 2), 0);
    }
    candle(s, 9, 70, 9);
    return on_ground(finished(s), 58, 79, 56, 6);
}

// He began with the large ones. In the middle there is a place for one more.
PROP(bone_ring) {
    constexpr double CX = 92, CY = 56, FLAT = .6;
    Sprite s(184, 112);
    auto at = [&](double turn, double far) { return std::pair(CX + std::cos(turn) * far, CY + std::sin(turn) * far * FLAT); };
    for (int i = 0; i < 36; i++) {
        auto [x0, y0] = at(i * M_PI / 18, 56);
        auto [x1, y1] = at(i * M_PI / 18, 82);
        s.part("ink", 1, text("l:{},{},2.4 {},{},2.4", x0 + 1, y0 + 2, x1 + 1, y1 + 2), 0);
        s.form("bone", 3, text("l:{},{},1.5 {},{},1.5|e:{},{},2.8,2.2|e:{},{},2.8,2.2", x0, y0, x1, y1, x0, y0, x1, y1), 2);
    }
    for (int i = 0; i < 26; i++) {
        auto [x0, y0] = at((i + .3) * M_PI / 13, 34);
        auto [x1, y1] = at((i - .3) * M_PI / 13, 42);
        s.form("bone", 2, text("l:{},{},1.1 {},{},1.1", x0, y0, x1, y1), 1);
    }
    for (int i = 0; i < 12; i++) {
        auto [x, y] = at((i * 7 % 12 + .5) * M_PI / 6, 48);
        s.part("ink", 1, text("e:{},{},6,4", x + 1, y + 3), 0);
        bone_head(s, x, y, 1);
    }
    for (int i = 0; i < 6; i++) {
        auto [x, y] = at(i * M_PI / 3 + .2, 26);
        candle(s, int(x), int(y) - 8, 6 + i % 3);
    }
    return s;
}

// The class, as whoever comes in late sees it: three turnips and a pumpkin. One knows the answer.
PROP(imp_class) {
    Sprite s(120, 58);
    struct Pupil {
        double x;
        const char *skin, *coat;
    };
    int n = 0;
    for (auto [x, skin, coat] : {Pupil{18, "pale", "blue"}, {46, "autumn", "green"}, {74, "pale", "red"}, {102, "white", "violet"}}) {
        const double y = 31 + n % 2 * 2;
        s.form("iron", 3, text("{},{}! {},{} {},{} {},{}!", x - 10, y + 24, x - 9, y + 16, x + 9, y + 16, x + 10, y + 24), 4);
        if (n == 2)
            s.form(coat, 4, text("l:{},{},2.6 {},{},2.2 {},{},1.8", x + 7, y + 12, x + 13, y + 2, x + 13, y - 10), 2);
        s.form(coat, 3, text("{},{}! {},{} {},{} {},{}!", x - 10, y + 19, x - 6, y + 6, x + 6, y + 6, x + 10, y + 19), 4);
        s.part(coat, 1, text("k:{},{} {},{}", x, y + 9, x, y + 18), 0);
        s.form("tree", 4, text("l:{},{},1.8 {},{},.6|l:{},{},1.8 {},{},.6", x - 6, y - 5, x - 10, y - 15, x + 6, y - 5, x + 10, y - 15), 1);     // two twigs for horns
        s.form(skin, 4, text("e:{},{},9.4,8.4", x, y), 6);
        s.part(skin, 2, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x - 5, y - 5, x - 6, y + 4, x, y - 6, x, y + 6, x + 5, y - 5, x + 6, y + 4), 0);
        s.part(skin, 2, text("e:{},{},4,1.6", x, y + 7), 0);
        if (n != 1)
            s.form("green", 4, text("l:{},{},1.4 {},{},1.6 {},{},.5|l:{},{},1.4 {},{},.5|l:{},{},1.4 {},{},1.4 {},{},.5", x, y - 7, x - 4, y - 12, x - 7, y - 13, x, y - 7, x, y - 16, x, y - 7, x + 4, y - 12, x + 7, y - 12), 1);
        s.form("red", 3, text("l:{},{},1.2 {},{},1.1 {},{},.8", x + 4, y + 18, x + 11, y + 20, x + 12, y + 14), 1);                  // a tail of string
        n++;
    }
    s.form("pale", 4, "e:87,19,2.8,2.6|l:86,17,1 85,13,.7|l:88,17,1 89,13,.7", 1);          // that is his hand
    s.form("iron", 4, "34,28! 35,21 46,17 57,21 58,28!", 4);                                // a saucepan against the cold
    s.form("wood", 3, "l:58,26,1.6 67,24,1.4", 1);
    return on_ground(finished(s), 60, 53, 58, 5);
}

// Those who were still talking could see each other. In the last there is only a lamp.
PROP(cage_beam) {
    Sprite s(112, 108);
    for (int x : {32, 57, 81})
        s.part(land.a.ramp, 1, text("e:{},102,8,1.5", x), 0);
    s.part("tree", 2, "l:16,36,1.8 32,18,1.8|l:96,36,1.8 80,18,1.8").tone(3, "l:15,35,.7 31,17,.7");
    for (int x : {9, 95})
        s.part("tree", 3, text("r:{},12,8,91|p:{},96 {},96 {},105 {},105", x, x - 1, x + 9, x + 12, x - 4)).tone(4, text("r:{},12,2,90", x)).tone(1, text("r:{},12,2,91", x + 6));
    s.part("tree", 3, "r:2,8,108,8").tone(4, "r:2,8,108,2").tone(1, "r:2,14,108,2");
    for (int x : {10, 30, 55, 79, 97})
        s.part("iron", 2, text("r:{},6,4,12", x)).tone(3, text("r:{},6,1,12", x));
    auto cage = [&](int x, int y, int high, bool empty) {
        for (int link = 17; link < y - 2; link += 3)
            s.part("iron", link % 2 ? 4 : 3, text("r:{},{},2,2", x - 1, link), 0);
        for (int bar : {-6, 0, 6})
            s.part("iron", 1, text("r:{},{},1,{}", x + bar, y + 8, high), 0);
        if (empty) {
            s.part("iron", 2, text("r:{},{},1,6|r:{},{},9,12", x, y + 7, x - 4, y + 13), 0).tone(4, text("r:{},{},7,9", x - 3, y + 15), "fire").tone(5, text("r:{},{},3,5", x - 2, y + 17), "fire");
        } else {
            s.part("bone", 3, text("l:{},{},1 {},{},1 {},{},1.2|l:{},{},1 {},{},1 {},{},1.2", x, y + 31, x - 6, y + 28, x - 6, y + high + 6, x, y + 31, x + 6, y + 28, x + 5, y + high + 6), 0);
            s.part("bone", 3, text("r:{},{},1.4,12|r:{},{},9,1.2|r:{},{},8,1.2|r:{},{},7,1.2", x - 1, y + 20, x - 5, y + 22, x - 4, y + 25, x - 4, y + 28), 0);
            s.part("bone", 3, text("l:{},{},1 {},{},.9 {},{},.9", x + 4, y + 22, x + 9, y + 26, x + 15, y + 22), 0);                  // he still points at the next
            s.part("bone", 4, text("e:{},{},4.4,4.4|r:{},{},5,4", x, y + 15, x - 3, y + 17), 0).tone(5, text("e:{},{},2.6,2", x - 1, y + 13)).tone(0, text("r:{},{},2,2|r:{},{},2,2", x - 3, y + 15, x + 1, y + 15));
        }
        s.part("iron", 3, text("p:{},{} {},{} {},{}", x, y - 2, x + 11, y + 8, x - 11, y + 8)).tone(4, text("p:{},{} {},{} {},{}", x, y - 1, x - 2, y + 8, x - 10, y + 8)).tone(2, text("p:{},{} {},{} {},{}", x + 1, y, x + 11, y + 8, x + 3, y + 8));
        for (int bar : {-10, -6, 5, 9})
            s.part("iron", bar < 0 ? 4 : 3, text("r:{},{},1,{}", x + bar, y + 8, high), 0);
        s.part("iron", 3, text("r:{},{},22,3", x - 11, y + high + 7), 0).tone(4, text("r:{},{},11,1", x - 11, y + high + 7));
    };
    cage(32, 27, 32, false);
    cage(57, 42, 34, false);
    cage(81, 24, 28, true);
    return finished(s);
}

// He wound up the rope every evening, until nothing hung on it any more.
PROP(rope_winch) {
    Sprite s(100, 118);
    s.part("tree", 1, "l:24,110,2.6 32,12,2.2|l:70,110,2.6 66,12,2.2").tone(2, "l:23,109,1 31,12,.9|l:69,109,1 65,12,.9");
    s.part("tree", 3, "r:20,10,58,7").tone(4, "r:20,10,58,2").tone(1, "r:20,15,58,2");
    s.part("iron", 2, "e:49,22,7,7").tone(3, "e:47.6,20.6,4.6,4.6").tone(0, "e:49,22,1.6,1.6");
    s.part("canvas", 3, "l:43,0,1.3 43,22,1.3|l:55,22,1.3 55,70,1.3", 0).tone(4, "k:42,0 42,21|k:54,24 54,68");
    s.form("wood", 3, "r:18,64,58,24", 5);                                                           // the drum, with what he had wound up
    Part rope = s.part("canvas", 3, "r:28,61,38,30");
    rope.tone(4, "r:28,64,38,7").tone(2, "r:28,81,38,10");
    for (int x = 31; x < 66; x += 4)
        s.part("leath", 2, text("k:{},61 {},90", x, x - 2), 0);
    s.part("canvas", 3, "l:60,90,1.3 64,104,1.3 52,110,1.3 38,107,1.3 30,112,1.2", 0).tone(4, "k:60,92 63,103|k:52,109 39,106");
    s.part("tree", 3, "l:13,114,3.4 20,58,3|l:83,114,3.4 77,58,3|r:10,72,14,7|r:72,72,14,7").tone(4, "l:12,113,1.2 19,58,1.1|l:82,113,1.2 76,58,1.1");
    for (int turn = 0; turn < 4; turn++) {                                                           // four spokes to pull by
        double a = turn * M_PI / 2 + .5;
        s.part("wood", 4, text("l:86,75,1.7 {},{},1.5", 86 + std::cos(a) * 12, 75 + std::sin(a) * 21));
    }
    s.part("iron", 3, "e:86,75,3.6,4.4").tone(4, "e:85,74,1.8,2");
    s.part("iron", 2, "k:25,17 25,26|r:21,26,9,11", 0).tone(4, "r:22,28,7,8", "fire").tone(5, "r:24,30,3,4", "fire");
    return on_ground(finished(s), 50, 112, 46, 6);
}

// He never got it up to where it belongs.
PROP(wound_bell) {
    Sprite s(126, 126);
    s.part("tree", 2, "l:34,112,3 42,14,2.6|l:92,112,3 84,14,2.6").tone(3, "l:33,111,1.1 41,14,1");
    s.part("canvas", 4, "l:63,14,1.4 63,26,1.4|l:57,14,1.2 60,26,1.2|l:69,14,1.2 66,26,1.2", 0);
    s.form("iron", 3, "e:63,27,7,5|-e:63,27,3,2", 2);
    Part bell = s.form("bronze", 4, "27,84! 33,74 37,60 39,44 46,33 56,29 70,29 80,33 87,44 89,60 93,74 99,84!", 22);
    bell.tone(2, "k:40,46 86,46|k:39,50 87,50|k:34,74 92,74").tone(5, "k:40,45 62,45|k:39,49 60,49|k:34,73 62,73|l:46,38,1 43,52,1.4 41,68,1");
    for (int x : {46, 57, 69, 80})                                                                   // whoever had paid for it
        s.part("gold", x < 60 ? 4 : 3, text("e:{},60,3.6,4.6", x), 1).tone(1, text("d:{},59 {},59|k:{},62 {},62", x - 2, x + 1, x - 1, x));
    s.part("ink", 0, "e:63,84,35,5").tone(1, "e:63,82,29,2.6", "bronze");
    s.form("iron", 3, "l:63,82,1.6 63,88,1.6|e:63,91,5,4.6", 2);
    s.form("wood", 4, "r:16,98,94,10", 4);                                                           // the drum, half wound
    Part rope = s.part("canvas", 3, "r:40,95,34,16");
    rope.tone(4, "r:40,96,34,5").tone(2, "r:40,106,34,5");
    for (int x = 43; x < 74; x += 4)
        s.part("leath", 2, text("k:{},95 {},110", x, x - 1), 0);
    s.part("canvas", 4, "l:72,98,1.2 86,60,1.1 90,16,1.1", 0);
    s.form("wood", 4, "r:6,6,114,9", 3);
    s.part("iron", 3, "r:30,5,5,11|r:91,5,5,11").tone(4, "r:30,5,2,11|r:91,5,2,11");
    s.form("wood", 3, "l:12,121,3.8 22,14,3.2|l:114,121,3.8 104,14,3.2", 3);
    for (int turn = 0; turn < 4; turn++) {                                                           // spokes to pull by
        const double a = turn * M_PI / 2 + .5;
        s.part("wood", 4, text("l:114,103,1.5 {},{},1.3", 114 + std::cos(a) * 9, 103 + std::sin(a) * 17));
    }
    s.part("iron", 3, "e:114,103,3.4,4").tone(4, "e:113,102,1.6,1.8");
    great_lantern(s, 12, 34);
    return on_ground(finished(s), 63, 118, 58, 6);
}

// Whoever went in had to bow. She had it built so that nobody would have to be told.
PROP(queens_gate) {
    constexpr int W = 188, H = 132, MIDDLE = W / 2, SPRING = 82, HALF = 46;
    Sprite s(W, H);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    auto arch = [&](double wider) {                             // two arcs that meet in a point
        std::string shape = text("p:{},{}", MIDDLE - HALF - wider, H);
        const double r = (HALF + wider) * 1.25, centre = MIDDLE - HALF - wider + r, top = std::acos((r - HALF - wider) / r);
        for (int i = 0; i <= 12; i++)
            shape += text(" {},{}", centre - r * std::cos(top * i / 12), SPRING - r * std::sin(top * i / 12));
        for (int i = 12; i >= 0; i--)
            shape += text(" {},{}", 2 * MIDDLE - centre + r * std::cos(top * i / 12), SPRING - r * std::sin(top * i / 12));
        return shape + text(" {},{}", MIDDLE + HALF + wider, H);
    };
    Part wall = s.part("lime", 3, text("p:13,{} 13,52 30,44 {},1 158,44 175,52 175,{}", H, MIDDLE, H));
    courses(s, wall, "lime", 3, 8, 15);
    wall.light(1, text("p:30,44 {},1 {},7 32,50", MIDDLE, MIDDLE)).light(-1, text("p:158,44 {},1 {},7 156,50", MIDDLE, MIDDLE));
    s.form("lime", 4, arch(9), 4);
    s.part("lime", 2, arch(5), 0);
    s.form("gold", 3, arch(3), 2);
    s.erase(arch(0));
    s.form("red", 3, both("48,70! 58,52 76,41 78,46 70,68 62,88 50,103!"), 7);                 // drawn aside
    s.part("red", 1, both("k:72,46 62,70 51,98|k:62,54 55,76 50,90"), 0);
    s.part("gold", 4, both("l:48,100,2 55,100,1.6|l:52,102,1 53,110,1.6"), 1);
    for (int side : {-1, 1}) {                                  // those who bowed deepest
        const double x = MIDDLE + side * 68;
        s.form("lime", 4, text("r:{},40,30,{}", x - 15, H - 40), 8);
        s.form("lime", 4, text("p:{},40 {},12 {},40", x - 13, x, x + 13), 6);
        s.part("ink", 0, text("{},110! {},66 {},54 {},66 {},110!", x - 10, x - 10, x, x + 10, x + 10), 0).tone(1, text("e:{},106,10,22", x), "red");
        s.form("lime", 4, text("{},110! {},84 {},74 {},64 {},74 {},84 {},110!", x - 8, x - 7, x - 5, x, x + 5, x + 7, x + 8), 5);
        s.part("ink", 0, text("e:{},73,2.6,3.6", x), 0);
        s.part("glowr", 3, text("e:{},88,3,3.4", x), 1).tone(5, text("e:{},87,1.4,1.4", x - .6));
        s.form("lime", 4, text("r:{},110,34,6|r:{},124,38,8", x - 17, x - 19), 2);
        for (int i : {-12, -5, 3, 9})
            candle(s, int(x) + i, 103 - i % 3, 7 + i % 3);
    }
    s.part("ink", 0, text("e:{},22,11,11", MIDDLE), 1).tone(3, text("e:{},22,9,9", MIDDLE), "glowr").tone(4, text("e:{},20,5,5", MIDDLE - 1.5), "glowr");       // a window for her alone
    for (int i = 0; i < 6; i++)
        s.part("ink", 0, text("k:{},22 {},{}", MIDDLE, MIDDLE + 9 * std::cos(i * M_PI / 3), 22 + 9 * std::sin(i * M_PI / 3)), 0);
    s.part("iron", 3, text("l:{},39,.8 {},56,.8", MIDDLE, MIDDLE), 0);
    s.form("gold", 4, text("{},56! {},58 {},66 {},72! {},66 {},58", MIDDLE, MIDDLE + 7, MIDDLE + 7, MIDDLE, MIDDLE - 7, MIDDLE - 7), 2);
    s.part("glowr", 3, text("e:{},63,4.4,4.6", MIDDLE), 0).tone(5, text("e:{},62,2,2", MIDDLE - .8));
    return finished(s);
}

// They burned the books that they could read.
PROP(book_pyre) {
    constexpr int W = 122, MIDDLE = W / 2, FOOT = 104;
    Sprite s(W, 112);
    Dice dice(17);
    for (auto [x, y, size] : {std::tuple(-20, 62, 2.3), std::tuple(19, 60, 2.5), std::tuple(-2, 54, 3.3)})
        flame(s, MIDDLE + x, y, size, x < 0);
    for (int row = 6; row >= 0; row--) {                        // thrown on a heap, the hottest uppermost
        const double y = FOOT - 5 - row * 8, half = 45 - row * 6;
        s.part("ember", row > 3 ? 2 : 1, text("e:{},{},{},6", MIDDLE, y, half), 0);
        for (double x = -half; x <= half; x += 15) {
            const char* cloth = dice.pick(std::vector<const char*>{"red", "blue", "green", "leath", "violet", "rust"});
            const int burnt = row > 4 ? 1 : 0;
            s.turn(dice.real(-24, 24), 0, 0, MIDDLE + x + dice.real(-3, 3), y + dice.real(-2, 2));
            if (dice.chance(.22)) {                             // one lies open
                s.part("canvas", 4 - burnt, "p:-11,-3 0,-1 11,-3 11,4 0,6 -11,4").tone(5 - burnt, "p:-11,-3 0,-1 0,5 -11,4").tone(2, "k:0,-1 0,5|k:-9,0 -3,1|k:-9,2 -3,3|k:3,1 9,0|k:3,3 9,2");
            } else {
                s.part(cloth, 3 - burnt, "p:-10,-5 10,-5 10,5 -10,5").tone(4 - burnt, "p:-10,-5 10,-5 10,-4 -10,-4");
                s.part("canvas", 4 - burnt, "p:-9,1 10,1 10,4 -9,4", 0).tone(3 - burnt, "k:-9,2 10,2");
                s.part("gold", 3, "p:-6,-5 -4,-5 -4,0 -6,0", 0);
            }
        }
    }
    s.straight();
    for (auto [x, y, size] : {std::tuple(-30, 84, 1.2), std::tuple(10, 72, 1.5), std::tuple(36, 90, 1.0), std::tuple(-10, 92, .9)})
        flame(s, MIDDLE + x, y, size, y % 3);
    s.dots("fire", 4, "34,20 48,6 78,12 88,34 28,44 70,2");
    return on_ground(finished(s), MIDDLE, FOOT, 58, 7);
}

// It is never empty in the morning.
PROP(blood_font) {
    Sprite s(92, 84);
    s.form("lime", 3, "r:22,70,48,10|r:14,76,64,7", 3);
    s.form("lime", 3, "36,72! 39,60 38,50 54,50 53,60 56,72!", 7);
    s.form("lime", 4, "4,30! 8,44 22,54 46,57 70,54 84,44 88,30!", 12);
    s.part("lime", 2, "k:10,42 24,50 46,53 68,50 82,42", 0);
    s.form("lime", 4, "e:46,29,43,12", 3);
    s.part("ink", 0, "e:46,29,38,9", 0).tone(2, "e:46,31,37,8", "red").tone(3, "e:44,31,30,6", "red").tone(4, "e:40,30,16,2.6", "red").tone(5, "k:32,29 44,29", "red");
    s.part("red", 3, "l:70,38,1.6 71,50,1.4 71,58,1|l:26,39,1.3 26,48,1", 0);
    for (auto [x, y] : {std::pair(6, 18), std::pair(15, 14), std::pair(74, 14), std::pair(83, 18), std::pair(45, 10)})
        candle(s, x, y, 10);
    return on_ground(finished(s), 46, 79, 42, 6);
}

}
