// Landmarks of the harbour, the fish market and the ship graveyard.

#include "art/pictures/tiles/props.h"

using namespace land;

// A large fishing boat, seen from slightly above, with its sail rolled up or hung out to dry.
static Picture at_anchor(bool old) {
    constexpr int LINE = 120, HIGH = 134;  // px: the waterline; the mast ends below the feet of people on the pier
    const char* paint = old ? "teal" : "red";
    Sprite s(178, HIGH);
    s.form("wood", 3, "p:8,74 40,80 84,83 132,79 172,62 166,82 130,98 80,102 30,98", 3);  // inside of the far side
    Part deck = s.part("tree", 4, "14,84 42,85 84,88 130,84 164,70! 158,84 132,98 82,104 34,101 16,93", 1);
    for (int row = 0; row < 4; row++)
        deck.tone(2, text("l:12,{},.5 46,{},.5 84,{},.5 132,{},.5 166,{},.5", 84 + row * 4, 88 + row * 4, 91 + row * 4, 87 + row * 4, 72 + row * 5));
    deck.tone(5, "l:60,87,.8 84,89,.8 126,86,.8");
    s.form("wood", 4, "l:7,73,1.6 40,79,1.6 84,82,1.6 132,78,1.6 172,61,1.6", 1);
    // The catch.
    s.form("wood", 4, "p:100,80 126,78 128,94 102,96", 2).tone(1, "p:103,82 124,80 125,87 104,89").tone(2, "k:103,93 127,91");
    for (auto [x, y] : {std::pair(105, 86), std::pair(112, 83), std::pair(113, 87), std::pair(119, 84)})
        s.part("steel", 4, text("l:{},{},1.4 {},{},1.8 {},{},.8", x, y, x + 2, y - .4, x + 6, y), 0);
    // The wheelhouse, with a stove.
    Part house = s.form("bone", 3, "p:24,56 62,58 62,96 24,94", 2);
    planks(s, house, "bone", 3, 5);
    house.light(-1, "p:54,58 62,58 62,96 54,96").light(-1, "p:24,56 62,58 62,63 24,61").tone(3, "p:24,84 62,86 62,96 24,94", paint);
    s.part("wood", 1, "p:46,64 58,65 58,95 46,94", 1).tone(3, "p:48,66 56,67 56,94 48,93").tone(4, "r:54,80,2,2", "gold");
    s.part("fire", 4, "r:49,69,6,7", 0).tone(5, "r:49,69,3,5");
    s.part("wood", 2, "r:27,65,16,14", 1);
    s.part("fire", 4, "r:29,67,12,10", 0).tone(5, "r:30,68,6,6").tone(1, "r:34,67,1,10|r:29,71,12,1", "wood");
    s.form("slate", 3, "p:19,50 58,46 69,58 66,62 20,59", 3).tone(5, "k:20,51 58,47");
    s.form("iron", 3, "r:28,34,5,18", 2).tone(1, "r:27,34,7,3");
    // The mast.
    s.part("leath", 3, "k:86,8 170,60|k:86,8 24,50|k:86,10 70,84|k:86,10 104,82", 0);
    s.form("wood", 4, "l:86,92,2.8 86,6,1.6", 2);
    if (old) {
        Part sail = s.form("bone", 5, "91,12! 110,22 130,40 144,64! 128,69 108,72 91,72!", 9);
        for (double y : {22.0, 44.0})
            sail.tone(3, text("p:80,{} 160,{} 160,{} 80,{}", y, y + 4, y + 14, y + 10), "blue");
        sail.tone(3, "k:91,14 91,72").tone(2, "r:112,55,9,8", "canvas");  // patches on the sail
        s.form("wood", 4, "l:84,74,1.6 146,66,1.4", 1);
    } else {
        s.form("wood", 4, "l:84,66,1.7 150,52,1.3", 1);
        s.form("red", 3, "l:90,61,4.6 108,57,5 128,53,4.4 146,50,2.4", 4).tone(4, "l:92,59,1 126,51,1");
        for (int x : {98, 111, 124, 137})
            s.part("canvas", 4, text("l:{},{},.8 {},{},.8", x, 54 - (x - 98) / 5, x + 1, 66 - (x - 98) / 5), 0);
    }
    s.part(paint, 3, "88,6! 98,3 106,7 114,5! 110,9 114,13! 104,13 96,10 88,13!", 0).tone(4, "k:89,7 98,4 105,8");
    if (!old) {  // a fisherman in the bow, with his line in the water
        s.form("blue", 3, "136,84! 137,72 142,68 148,69 152,75 153,83!", 4);
        s.form("bone", 4, "e:145,63,4.4,4.6", 2).tone(0, "r:145,62,2,2|r:148,62,1,2", "ink").tone(1, "k:145,66 148,66");
        s.form("gold", 4, "p:137,61 140,56 147,55 151,59 153,61", 2).tone(2, "k:138,61 152,61");
        s.form("bone", 4, "l:148,74,1.2 156,72,1", 0);
        s.part("leath", 4, "l:152,76,.9 176,44,.6", 0);
    }
    // The near side.
    Part hull = s.form("wood", 3, "4,76! 14,90 34,99 82,104 132,98 160,84 174,60! 170,92 156,122 150,128! 20,128! 10,112", 15);
    for (int row = 0; row < 3; row++)
        hull.tone(1, text("l:6,{},.5 34,{},.5 82,{},.5 132,{},.5 170,{},.5", 95 + row * 6, 107 + row * 6, 111 + row * 6, 106 + row * 6, 82 + row * 9));
    hull.tone(3, "p:4,78 14,92 34,101 82,106 132,100 160,86 174,62 172,74 160,94 133,107 82,112 33,107 12,98", paint).tone(4, "l:7,88,.6 33,107,.6 82,112,.6 133,107,.6 160,94,.6 172,74,.6", "gold");
    s.form("wood", 5, "l:4,75,1.8 14,89,1.8 34,98,1.8 82,103,1.8 132,97,1.8 160,83,1.8 174,59,1.6", 1);
    // A painted eye.
    s.part("white", 4, "148,101! 154,96 161,95! 157,101 152,103", 0).tone(0, "e:155,99,1.8,1.8", "ink");
    for (auto [x, y] : {std::pair(48, 110), std::pair(84, 113), std::pair(118, 110)}) {                       // fenders
        s.part("leath", 4, text("k:{},{} {},{}", x, y - 10, x, y - 3), 0);
        s.form("canvas", 3, text("e:{},{},3.6,4.6", x, y), 3);
    }
    lantern(s, 70, 62);
    Picture p = finished(s);
    for (int y = LINE - 2; y < p.height(); y++)  // the part below the waterline is under water
        for (int x = 0; x < p.width(); x++) {
            double off = (x + .5 - 84) / 71, out = std::hypot((x + .5 - 84) / 84, (y + .5 - LINE) / 9), wave = LINE + std::sin(x * .5) * .8;
            if (y < wave - 1 && p.get(x, y).a)
                continue;
            bool foam = std::abs(off) < 1.02 && y < wave + 1, ring = y > wave + 2 && ((out > .84 && out < .95) || (out > 1.06 && out < 1.13)) && (x / 6 + y) % 4;
            p.set(x, y, foam ? tone("sea", 5).colour() : ring ? tone("sea", 4).colour() : Colour{});
        }
    return p;
}

// The fishing boat, loaded and empty of people.
PROP(moored_ship) { return at_anchor(false); }

// An older fishing boat.
PROP(waiting_ship) { return at_anchor(true); }

// An unfinished boat on the slip.
PROP(slip_boat) {
    constexpr double W = 150, LEFT = 10, RIGHT = 132;
    Sprite s(int(W), 112);
    // The line of its future rail.
    auto sheer = [&](double x) { double t = (x - LEFT) / (RIGHT - LEFT) * 2 - 1; return 44 - 20 * t * t * (t > 0 ? 1.3 : .8); };
    auto keel = [&](double x) { double t = (x - LEFT) / (RIGHT - LEFT) * 2 - 1; return 88 - 34 * std::pow(std::abs(t), 3.2); };
    for (double x : {34.0, 74.0, 110.0}) {                      // the supports
        s.form("wood", 2, text("l:{},110,2.2 {},84,2|l:{},110,2.2 {},84,2", x - 8, x - 3, x + 8, x + 3), 2);
        s.form("wood", 3, text("r:{},85,20,4", x - 10), 2);
    }
    for (double x = LEFT + 9; x < RIGHT - 6; x += 9)            // ribs of the far side, then those of the near side
        s.part("tree", 1, text("l:{},{},1.4 {},{},1.2", x + 4, keel(x) - 8, x + 5, sheer(x) - 1), 0);
    s.form("tree", 3, text("l:{},{},2 40,{},2 74,88,2.4 104,{},2 {},{},2.2 {},8,2", LEFT, sheer(LEFT), keel(40), keel(104), RIGHT - 4, keel(RIGHT - 6), RIGHT + 8), 2);
    for (double x = LEFT + 7; x < RIGHT - 4; x += 9)
        s.part("tree", 3, text("l:{},{},1.9 {},{},1.6", x, keel(x) - 2, x - 1, sheer(x) + grain(int(x), 3, 5) * 8), 1).tone(4, text("l:{},{},.7 {},{},.6", x - .8, keel(x) - 3, x - 1.8, sheer(x) + 8));
    for (int row = 0; row < 4; row++) {                         // the planks it has so far
        double from = LEFT + 4 + row * 2, to = RIGHT - 6 - row * row * 8;
        std::string above, below;
        for (double x = from; x <= to; x += 4) {
            double y = keel(x) - row * (keel(x) - sheer(x)) * .19;
            below += text("{},{} ", x, y);
            above = text("{},{} ", x, y - (keel(x) - sheer(x)) * .19) + above;
        }
        std::string plank = "p:" + below + above;
        plank.pop_back();
        s.part("wood", row == 3 ? 4 : 3, plank, 1).rim(row == 3 ? 5 : 4, "u").rim(1, "d");
    }
    s.form("canvas", 4, "l:16,56,1 20,106,1|l:26,60,1 31,106,1", 1);                         // a ladder
    for (int y = 62; y < 104; y += 7)
        s.part("canvas", 4, text("k:{},{} {},{}", 16 + (y - 56) / 12, y, 27 + (y - 56) / 10, y), 1);
    s.form("gold", 3, "136,14! 138,5 145,2 148,7 143,8 143,16 138,22 133,22!", 3);           // a gilded gull at the bow
    s.dots("ink", 0, "144,4");
    s.part("iron", 2, "k:128,30 128,36|r:123,36,10,13", 1).tone(4, "r:125,39,6,8", "fire").tone(5, "r:126,41,4,4", "fire");
    s.form("wood", 4, "l:46,109,1.6 92,107,1.6|l:52,106,1.6 98,109,1.6", 2);                 // leftover planks
    return finished(s);
}

PROP(harbour_crane) {
    Sprite s(112, 118);
    s.part("wood", 2, "l:40,114,3.4 44,22,2.6").tone(3, "l:39,114,1.4 43,22,1.2");
    s.part("wood", 2, "l:18,116,2 42,62,1.7|l:64,116,2 44,62,1.7").tone(3, "l:17,116,.9 41,62,.8");
    s.part("wood", 3, "l:26,42,2.4 100,10,1.8").tone(4, "l:26,41,1 99,9,.8");
    s.part("wood", 2, "l:44,56,1.5 74,22,1.2").tone(3, "l:43,55,.6 73,21,.5");
    s.part("leath", 3, "k:44,22 98,10|k:28,42 44,22|k:97,11 97,62", 0);
    s.part("iron", 2, "e:97,12,3.4,3.4").tone(4, "d:96,11");
    for (int i = 0; i < 4; i++)
        s.part(i % 2 ? "tree" : "wood", 3, text("r:{},{},11,9", 86 + i % 2 * 11, 66 + i / 2 * 9)).tone(4, text("r:{},{},11,1.6", 86 + i % 2 * 11, 66 + i / 2 * 9)).tone(1, text("k:{},{} {},{}", 87 + i % 2 * 11, 74 + i / 2 * 9, 95 + i % 2 * 11, 67 + i / 2 * 9));
    s.part("leath", 4, "k:97,58 86,66|k:97,58 108,66|k:92,66 92,84|k:103,66 103,84", 0);
    boulder(s, 14, 34, 18, 15, "stone", 4);
    s.part("leath", 3, "k:15,42 31,40|k:23,34 23,48", 0);
    s.part("iron", 2, "e:41,88,8,8|-e:41,88,5.6,5.6|k:33,88 49,88|k:41,80 41,96").tone(3, "p:32,78 42,78 33,92");
    return finished(s);
}

namespace {

struct Float {
    double x, y, r;
    const char* glass;
};

}

static void glass_floats(Sprite& s, std::initializer_list<Float> floats) {
    for (const Float& f : floats) {
        s.part(f.glass, 3, text("e:{},{},{},{}", f.x, f.y, f.r, f.r)).tone(2, text("e:{},{},{},{}|-e:{},{},{},{}", f.x, f.y, f.r, f.r, f.x - 1, f.y - 1.4, f.r, f.r)).tone(4, text("e:{},{},{},{}", f.x - 1, f.y + f.r * .3, f.r * .55, f.r * .4)).tone(5, text("e:{},{},{},{}", f.x - f.r * .36, f.y - f.r * .4, f.r * .26, f.r * .22));
        s.part("leath", 2, text("k:{},{} {},{}|k:{},{} {},{}", int(f.x - f.r) + 1, int(f.y), int(f.x + f.r) - 1, int(f.y), int(f.x), int(f.y - f.r) + 1, int(f.x), int(f.y + f.r) - 1), 0);
    }
}

// A rack with glass floats.
PROP(float_rack) {
    Sprite s(58, 70);
    s.part("tree", 2, "l:8,69,2 27,6,1.5|l:50,69,2 30,6,1.5|l:29,66,1.4 29,4,1.2").tone(3, "l:7.4,69,.8 26.4,6,.6|l:49.4,69,.8 29.4,6,.6");
    s.part("leath", 3, "k:28,9 15,24|k:28,9 29,30|k:29,9 42,22|k:28,9 22,42|k:29,9 37,44", 0);
    glass_floats(s, {{15, 29, 6.5, "teal"}, {42, 27, 6, "blue"}, {29, 35, 7.5, "cold"}, {21, 48, 6, "violet"}, {38, 50, 7, "teal"}});
    return finished(s);
}

// The same rack, empty, with the floats on the ground.
PROP(float_rack_b) {
    Sprite s(62, 44);
    s.part("tree", 2, "l:6,42,1.8 54,20,1.5|l:12,22,1.5 52,42,1.8").tone(3, "l:6,41.4,.7 53,19.6,.6|l:12,21.4,.6 50,40.4,.7");
    s.part("leath", 2, "8,43! 12,33 24,28 40,29 54,36 58,43!", 0).tone(3, "k:12,36 50,34|k:16,31 22,42|k:28,29 32,42|k:42,30 42,42|k:10,40 56,40");
    glass_floats(s, {{20, 28, 6, "violet"}, {43, 27, 6.5, "cold"}, {31, 23, 7, "teal"}, {14, 36, 5.6, "blue"}, {50, 36, 5.6, "teal"}, {32, 37, 6, "cold"}});
    return finished(s);
}

// The fish hall, open at the front, with a large fish above the entrance.
PROP(fish_hall) {
    Sprite s(156, 142);
    s.part("ink", 1, "r:12,52,132,70", 0).tone(0, "r:12,52,132,14");
    for (int x : {22, 56, 94, 128})  // the back wall, with the things that hang on it
        s.part("wood", 1, text("r:{},52,5,50", x), 0);
    for (int i = 0; i < 8; i++) {
        double x = 21 + i * 16.2, long_ = 15 + grain(i, 2, 7) * 9;
        s.part("leath", 3, text("k:{},60 {},66", int(x), int(x)), 0);
        s.form(i % 4 == 2 ? "rust" : i % 3 == 1 ? "teal" : "steel", 4, text("{},66! {},{} {},{} {},{}! {},{} {},{}! {},{} {},{}", x, x + 4.4, 66 + long_ * .35, x + 1.6, 66 + long_ * .8, x + 4, 68 + long_, x, 66 + long_ * .94, x - 4, 68 + long_, x - 1.6, 66 + long_ * .8, x - 4.4, 66 + long_ * .35), 3, 0);
        s.dots("ink", 0, text("{},69", int(x) - 1));
    }
    for (int x : {6, 50, 98, 142}) {
        s.form("wood", 3, text("r:{},50,8,86", x), 2);
        s.part("wood", 2, text("l:{},66,1.6 {},54,1.6|l:{},66,1.6 {},54,1.6", x + 1, x - 8, x + 7, x + 16), 1);
    }
    for (auto [x, wide] : {std::pair(14, 36), std::pair(58, 40), std::pair(106, 36)}) {      // three counters
        Part front = s.part("wood", 3, text("r:{},112,{},23", x, wide));
        planks(s, front, "wood", 3, 7);
        s.part("white", 3, text("p:{},98 {},98 {},113 {},113", x + 3, x + wide - 3, x + wide, x), 1).tone(4, text("p:{},99 {},99 {},105 {},105", x + 5, x + wide - 8, x + wide - 10, x + 4));
        s.part("wood", 4, text("r:{},112,{},3", x - 1, wide + 2), 0).tone(5, text("r:{},112,{},1", x - 1, wide - 8));
    }
    auto fish = [&](const char* ramp, double x, double y, double k) {
        s.form(ramp, 4, text("{},{} {},{} {},{} {},{}! {},{} {},{}! {},{} {},{}", x, y, x + 4 * k, y - 3 * k, x + 10 * k, y - 1.6 * k, x + 15 * k, y - 4 * k, x + 13.6 * k, y, x + 15 * k, y + 4 * k, x + 10 * k, y + 1.6 * k, x + 4 * k, y + 3 * k), 3);
        s.dots("ink", 0, text("{},{}", int(x + 2.4 * k), int(y - .6 * k)));
    };
    fish("steel", 17, 103, 1);
    fish("steel", 21, 108, 1.1);
    fish("rust", 33, 104, 1);
    fish("teal", 109, 103, 1.1);
    fish("steel", 112, 108, 1.1);
    fish("rust", 125, 104, 1);
    for (auto [x, y] : {std::pair(66, 105), std::pair(78, 103), std::pair(90, 106)}) {      // living crabs
        s.part("imp", 3, text("l:{},{},1 {},{},1|l:{},{},1 {},{},1", x - 4, y, x - 7, y - 4, x + 4, y, x + 7, y - 4), 0);
        s.form("imp", 4, text("e:{},{},5,3.4", x, y), 3);
        s.dots("ink", 0, text("{},{} {},{}", x - 2, y - 2, x + 2, y - 2));
    }
    Part roof = s.part("teal", 3, "p:0,56 22,16 134,16 156,56");
    shingles(s, roof, "teal", 3, 6, 8);
    roof.light(1, "p:0,56 24,16 60,16 40,56").light(-1, "p:112,16 134,16 156,56 126,56");
    s.form("wood", 4, "r:18,13,120,5", 2);
    s.form("wood", 3, "r:0,55,156,5", 2);
    for (int i = 0; i < 9; i++)                                             // a row of small flags
        s.part(i % 3 == 0 ? "red" : i % 3 == 1 ? "bone" : "blue", 4, text("p:{},60 {},60 {},68", 9 + i * 16, 18 + i * 16, 13.5 + i * 16), 0);
    s.turn(0, 0, 0, -14, 5);                                                // the sign
    s.form("gold", 3, "50,22 58,10 74,3 94,3 112,12 122,20 136,8! 134,22 137,38! 122,28 110,36 92,42 72,41 57,33", 9);
    s.part("gold", 4, "76,3! 88,-3 104,0 106,8!", 0);
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 5 - row % 2; i++)
            s.part("gold", 2, text("l:{},{},.6 {},{},.6 {},{},.6", 78 + i * 8 + row % 2 * 4, 12 + row * 8, 81 + i * 8 + row % 2 * 4, 16 + row * 8, 78 + i * 8 + row % 2 * 4, 20 + row * 8), 0);
    s.part("gold", 1, "l:70,10,.8 73,22,.8 69,34,.8|l:52,27,.7 58,28,.7", 0);
    s.part("bone", 5, "e:61,18,4,4", 0).tone(0, "e:60,18,2,2.2", "ink");
    s.straight();
    lantern(s, 53.5, 72);
    lantern(s, 101.5, 72);
    return finished(s);
}

// A very large unknown fish, for sale.
PROP(great_fish) {
    Sprite s(66, 92);
    s.part("wood", 2, "l:8,90,2.2 12,8,1.8|l:58,90,2.2 54,8,1.8|l:6,9,2 60,9,2").tone(3, "l:7,90,.9 11,9,.8|l:6,8,.8 60,8,.8|l:57,90,.9 53,9,.8");
    s.part("leath", 4, "k:33,10 33,19", 0);
    s.part("slate", 2, "33,26! 22,14 18,13 25,24 28,30 19,44 17,58 22,74 30,84! 36,84! 46,72 48,56 45,42 38,30 42,24 48,13 43,14")
        .tone(3, "32,27 23,15 27,26 29,31 21,44 19,58 23,73 29,82 29,56").tone(4, "k:21,44 19,56 22,70|k:26,36 23,42").tone(1, "p:40,32 46,44 49,58 46,72 38,84 40,58");
    s.part("pale", 2, "34,38 40,48 41,62 37,76 33,80 33,58").tone(3, "34,42 37,52 37,66 34,74").tone(1, "k:35,46 39,47|k:35,52 40,53|k:35,58 40,59|k:35,64 40,65");
    s.part("slate", 2, "19,46 9,52 8,60 18,56|47,44 57,52 57,60 47,55").tone(3, "18,47 10,53 9,58 17,54");
    s.part("ink", 0, "e:26,74,2.6,2.6", 0).tone(4, "d:25,73", "holy");
    s.part("bone", 4, "d:30,82 32,83 34,82 36,82", 0);
    s.part("red", 2, "l:33,85,.8 33,89,.6", 0);
    s.part("canvas", 4, "p:46,26 60,28 59,37 45,35").tone(1, "k:48,29 56,30|k:48,32 54,33");
    return finished(s);
}

// A wrecked ship with a fire in its hull: people live there.
PROP(broken_ship) {
    Sprite s(196, 136);
    s.turn(0, 0, 0, 20, 2, .86);  // the bow hangs over the things to the right
    s.form("wood", 3, "l:104,104,4 128,6,2.2", 2);  // the leaning mast with the remains of the sail
    s.form("wood", 4, "l:78,18,2 166,40,2", 2);
    Part sail = s.form("bone", 4, "80,20! 122,30 164,41! 160,62 166,84! 158,78 154,92! 146,80 140,98! 130,84 124,66 118,88! 108,76 104,92! 96,74 88,80! 82,50", 8);
    sail.tone(3, "p:92,22 106,26 104,96 92,96|p:122,29 136,33 138,100 122,100|p:150,37 160,40 168,96 152,96", "red").tone(2, "e:118,50,5,7", "ink");
    s.part("leath", 3, "k:128,8 34,76|k:128,8 190,86|k:166,40 180,92", 0);
    s.part("red", 3, "128,4! 140,0 150,5 160,2! 156,8 159,13! 146,11 136,13 127,11!", 0).tone(4, "k:129,5 140,2 149,6");
    Part hull = s.form("wood", 3, "6,52! 30,60 34,82 74,98 120,104 164,98 200,74! 194,104 178,128 172,149! 34,149! 16,120 8,86", 20);
    for (int row = 0; row < 7; row++)
        hull.tone(1, text("l:8,{},.6 36,{},.6 74,{},.6 120,{},.6 164,{},.6 198,{},.6", 72 + row * 10, 92 + row * 9, 106 + row * 8, 112 + row * 8, 106 + row * 8, 84 + row * 9));
    hull.tone(3, "p:6,70 34,84 74,100 120,106 164,100 200,76 198,83 165,107 120,113 74,107 34,92 7,78", "teal").tone(4, "l:6,70,.6 34,84,.6 74,100,.6 120,106,.6 164,100,.6 199,77,.6", "gold");
    s.form("wood", 4, "l:4,51,2.2 31,59,2.2 34,81,2.2 74,97,2.2 120,103,2.2 164,97,2.2 201,73,2.2", 2);
    // The hole in the hull, with a fire inside.
    s.part("ink", 0, "92,118! 104,112 112,119 126,113 138,120! 146,132 140,149! 90,149! 86,132", 1).tone(1, "e:116,150,30,16", "fire").tone(2, "e:116,150,18,9", "fire");
    for (int x : {98, 111, 124, 136})
        s.form("tree", 4, text("l:{},149,2 {},130,1.8 {},114,1.4", x - 2, x, x + 3), 1);
    s.form("wood", 4, "p:80,122 94,116 96,121 82,128|p:136,126 152,118 154,124 140,131", 2);
    for (int i = 0; i < 3; i++) {                                           // the windows at the stern
        int x = 10 + i * 8, y = 64 + i * 3;
        s.part("fire", 4, text("r:{},{},6,9", x, y), 1).tone(5, text("r:{},{},3,5", x + 1, y + 1)).tone(1, text("k:{},{} {},{}", x + 3, y, x + 3, y + 8), "wood");
    }
    s.part("bone", 3, "e:60,128,2,1.7|e:65,132,1.6,1.4|e:57,134,1.7,1.5|e:170,120,2,1.7|e:166,126,1.6,1.4|e:40,118,1.7,1.4", 0);
    s.part("marsh", 4, "l:50,104,1.6 46,120,1.4 50,136,.8|l:158,102,1.5 162,116,1.3 158,130,.7|l:24,76,1.2 22,92,1 25,104,.6", 0);
    lantern(s, 14, 38);
    s.part("iron", 2, "k:14,47 14,53", 0);
    s.clean().outline();
    s.part(land.a.ramp, land.a.level, "3,149 24,137 44,142 66,136 88,143 112,140 138,144 160,136 180,141 201,148 186,151 170,150 148,155 122,152 96,155 70,151 44,154 22,150", 0).tone(land.a.level + 1, "k:24,137 44,142|k:66,136 88,143|k:160,136 180,141");
    return s;
}

// The bow of a wreck with its figurehead.
PROP(prow) {
    Sprite s(206, 134);
    s.lit_from(.5, -.62);  // the picture is used mirrored, so the light comes from the other side
    s.turn(0, 0, 0, 4, 2);
    // The far side and the remains of the deck.
    s.form("wood", 2, "34,34! 66,22 104,20 150,28! 158,50! 96,60 50,52!", 4);
    Part deck = s.part("wood", 3, "40,38 68,28 104,26 146,34! 140,42! 152,46! 144,54! 96,58 56,50", 1);
    for (int i = 0; i < 5; i++)
        deck.tone(1, text("l:38,{},.5 70,{},.5 104,{},.5 152,{},.5", 40 + i * 3, 31 + i * 5, 30 + i * 6, 37 + i * 5));
    deck.light(1, "40,38 68,28 104,26 100,40 60,46");
    s.part("ink", 0, "p:92,35 112,36 110,46 89,45", 1).tone(4, "k:91,35 112,36", "wood");
    s.form("tree", 4, "l:74,44,4 72,14,3.4", 3).tone(5, "p:68,15 71,8 73,13 75,9 76,15");  // the stump of the mast
    // The ribs, visible where the ship broke.
    for (int i = 0; i < 5; i++)
        s.form("tree", 4 - i / 2, text("l:{},118,3 {},{},2.6 {},{},1.4", 136 + i * 13, 148 + i * 12, 92 + i * 3, 143 + i * 12, 46 + i * 13), 2);
    Part hull = s.form("wood", 4, "22,22! 44,46 84,59 122,61 152,54! 147,64! 160,70! 150,78! 164,88! 152,96! 160,122! 52,122! 36,98 24,64", 22);
    for (int row = 0; row < 7; row++)
        hull.tone(row == 2 ? 0 : 1, text("l:{},{},.6 48,{},.6 88,{},.6 124,{},.6 162,{},.6", 22 + row * 4, 38 + row * 11, 58 + row * 9.6, 69 + row * 8.4, 71 + row * 8, 65 + row * 8.4));
    hull.tone(3, "p:23,32 46,54 86,67 124,69 154,63 154,71 124,77 86,75 46,63 25,42", "teal").tone(4, "l:23,32,.7 46,54,.7 86,67,.7 124,69,.7 154,63,.7", "gold");
    hull.tone(2, "l:48,116,7 100,118,8 160,118,7", "marsh").tone(3, "l:50,110,1.5 80,112,2 112,111,1.4", "marsh");
    // The hole made by a rock, now a doorway with a fire inside.
    s.part("ink", 0, "104,86! 116,83 122,88! 134,85! 142,96! 136,108 118,110! 104,107! 98,96", 1).tone(1, "e:122,109,18,13", "fire").tone(2, "e:121,110,11,8", "fire").tone(4, "e:120,110,5,4", "fire");
    for (int x : {111, 128})
        s.form("tree", 4, text("l:{},110,1.6 {},98,1.4 {},85,1.1", x - 2, x, x + 2), 1);
    s.form("gold", 4, "l:22,23,2 44,47,2 84,60,2 122,62,2 153,55,1.6", 2);
    s.form("wood", 5, "l:22,17,2 44,41,2 84,54,2 122,56,2 146,50,1.6", 2);
    for (auto [x, y] : {std::pair(32, 29), std::pair(48, 43), std::pair(66, 49), std::pair(84, 54), std::pair(102, 55), std::pair(120, 56), std::pair(138, 52)})
        s.form("wood", 4, text("l:{},{},1.3 {},{},1.3", x, y, x, y + 5), 1);
    s.part("iron", 3, "e:62,78,4,4|-e:62,78,1.8,1.8", 1);
    s.part("rust", 4, "l:62,81,.9 60,92,.9 64,104,.9 61,118,.9", 1);
    s.form("wood", 4, "l:34,28,3 2,2,1.4", 2);
    // The figurehead below the bowsprit.
    s.form("bone", 4, "36,60! 26,50 18,38 19,30 25,29 32,36 40,50!", 5).tone(3, "l:27,38,.8 35,54,1");
    s.form("bone", 5, "l:21,35,2 12,37,1.6 5,32,1.2", 2);
    s.form("bone", 5, "e:17,24,4.6,5.2", 4).tone(1, "d:14,24 17,24 15,27");
    s.form("gold", 4, "13,19! 19,16 25,21 26,30 33,40! 25,37 21,30 19,22", 3);
    for (auto [x, y] : {std::pair(76, 70), std::pair(144, 72), std::pair(92, 74)})
        s.part("marsh", 4, text("l:{},{},1.4 {},{},1.6 {},{},.7", x, y, x - 2, y + 12, x + 1, y + 22), 0);
    s.clean().outline();  // the sand around the hull has no outline, and hides where the hull ends
    s.part(land.a.ramp, land.a.level, "20,124 34,114 48,118 66,112 88,119 110,114 130,119 152,112 172,117 190,113 201,122 190,127 168,125 142,130 112,127 82,130 52,127 34,130", 0).tone(land.a.level + 1, "k:34,114 48,118|k:66,112 88,119|k:110,114 130,119|k:152,112 172,117").tone(land.a.level - 1, "l:50,124,1 90,126,1.4 120,123,1");
    return s.flipped();
}
