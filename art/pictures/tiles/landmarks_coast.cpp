// The one large thing by which one knows each place on the coast.

#include "art/pictures/tiles/props.h"

using namespace land;

// It came ashore to die, head first, and took the whole beach for it. Half of it lies in the sand.
PROP(sea_serpent) {
    constexpr int W = 272, H = 132;
    struct Vec { double x, y; };
    Sprite s(W, H);
    auto back = [](double t) { return Vec{64 + 196 * t - 16 * std::sin(t * M_PI), 70 + 35 * std::sin(t * M_PI * 2.1 + .25) * (1 - t * .25)}; };
    auto across = [&](double t) {                       // to its left side, seen at a slant
        Vec a = back(t - .01), b = back(t + .01);
        double far = std::hypot(b.x - a.x, b.y - a.y);
        return Vec{(b.y - a.y) / far, -(b.x - a.x) / far * .8};
    };
    auto reach = [](double t) { return 5 + 27 * std::pow(std::sin(std::min(1.0, t * .92 + .13) * M_PI), .8); };
    std::string hollow;                                 // the sand gave way under it
    for (int i = 0; i <= 24; i++)
        hollow += text("{}{},{},{}", i ? " " : "l:", back(i / 24.0).x + 2, back(i / 24.0).y + 4, reach(i / 24.0) * .8 + 3);
    s.part(land.b.ramp, land.b.level - 1, hollow, 0);
    for (double side : {1.0, -1.0})
        for (int i = 0; i < 23; i++) {
            const double t = .07 + i * .039, far = reach(t) * (grain(i, int(side) + 2, 5) > .86 ? .5 : 1);      // some have broken off
            const Vec at = back(t), to = across(t), on = back(t + .045);
            auto point = [&](double out, double on_by) { return text("{},{}", at.x + to.x * side * far * out + (on.x - at.x) * on_by, at.y + to.y * side * far * out + (on.y - at.y) * on_by); };
            const bool lit = to.y * side < 0;
            s.part("bone", 1, text("l:{},2 {},2 {},1", point(.1, .1), point(.6, .4), point(1, 1.3)), 0);
            s.part("bone", lit ? 4 : 3, text("l:{},1.7 {},1.7 {},.8", point(0, 0), point(.58, .2), point(1, 1.1)), 0).tone(lit ? 5 : 4, text("l:{},.6 {},.6", point(.1, -.1), point(.55, .1)));
        }
    for (int i = 46; i >= 0; i--) {
        const double t = i / 46.0, thick = 4.2 - t * 2.6;
        const Vec at = back(t);
        s.part("bone", 3, text("e:{},{},{},{}", at.x, at.y, thick, thick * .86), 1).tone(5, text("e:{},{},{},{}", at.x - thick * .3, at.y - thick * .4, thick * .5, thick * .36));
    }
    s.turn(-16, 30, 26, 40, 76, 1.05);                  // its head, jaws to the left
    s.part(land.b.ramp, land.b.level - 2, "-8,34 14,46 44,47 62,36 58,44 40,54 10,52", 0);
    s.form("bone", 2, "50,34! 34,38 12,38 -6,33! 8,44 34,48 54,42!", 3);
    for (int i = 0; i < 7; i++)
        s.part("bone", 5, text("p:{},{} {},{} {},{}", -1 + i * 5, 37 - i * .1, 2 + i * 5, 37, 1 + i * 5, 31), 0);
    s.form("bone", 4, "62,28! 70,12! 56,14 44,9 32,10 16,17 0,22 -9,27! -6,33 14,33 32,34 46,38 56,37!", 7, 2);
    for (int i = 0; i < 8; i++)
        s.part("bone", 5, text("p:{},{} {},{} {},{}", -6 + i * 5, 31.6, -2 + i * 5, 32, -4 + i * 5, i % 3 ? 38 : 41), 1);
    s.part("ink", 0, "e:39,21,6.4,5,-14|e:3,26,2,1.2,-20", 0).tone(1, "e:41,23,4,2.6,-14");
    s.part("bone", 5, "l:29,16,1 39,13,1.4 48,17,1", 1);
    s.form("bone", 3, "l:52,13,2.4 66,4,1.8 78,5,.7|l:56,31,2.2 70,30,1.6 80,35,.7", 2);
    s.straight();
    s.clean();
    // The sand has come back over what lies lowest.
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (x > 150 && hills(x / 21.0, y / 9.0, 64, 12) > .74)
                s.set(x, y, {});
    return s;
}

// What the beach is named for. It grows a hand's breadth in a hundred years, and has never been in a hurry.
PROP(coral_reef) {
    Sprite s(146, 112);
    auto branch = [&](auto&& self, const char* ramp, double x, double y, double turn, double length, double thick, int forks) -> void {
        double to_x = x + length * std::cos(turn), to_y = y + length * std::sin(turn);
        s.part(ramp, 3, text("l:{},{},{} {},{},{}", x, y, thick, to_x, to_y, thick * .8), forks > 2).tone(4, text("l:{},{},{} {},{},{}", x - .7, y, thick * .4, to_x - .7, to_y, thick * .3));
        if (forks == 0)
            s.part(ramp, 5, text("e:{},{},{},{}", to_x, to_y, thick * .8, thick * .8), 0);
        for (int side = -1; side <= 1 && forks > 0; side += 2)
            self(self, ramp, to_x, to_y, turn + side * (.3 + .06 * forks), length * .8, thick * .8, forks - 1);
    };
    branch(branch, "red", 50, 66, -1.75, 17, 2.6, 4);                       // a fan, a thicket, and another
    branch(branch, "violet", 112, 72, -1.25, 13, 2.4, 3);
    s.form("cave", 3, "6,108! 8,92 22,76 40,64 62,56 86,58 108,66 128,80 139,94 141,108!", 16);
    s.form("cave", 2, "88,74 106,68 124,78 134,92 136,106! 96,106!", 10, 0);
    branch(branch, "ember", 88, 66, -1.55, 13, 3, 3);
    for (auto [x, top, wide] : {std::tuple(22, 62, 5.0), std::tuple(32, 50, 5.6), std::tuple(41, 66, 4.6)}) {        // sponges one can look into
        s.form("gold", 3, text("p:{},{} {},{} {},{} {},{}", x - wide, top, x + wide, top, x + wide * .7, 88, x - wide * .7, 88), 4);
        s.part("gold", 4, text("e:{},{},{},2.6", x, top, wide + .6), 0).tone(0, text("e:{},{},{},1.5", x, top + .4, wide - 1.4));
    }
    for (auto [x, y, r, ramp] : {std::tuple(62.0, 82.0, 17.0, "pale"), std::tuple(118.0, 92.0, 12.0, "teal")}) {     // brains
        Part brain = s.form(ramp, 3, text("e:{},{},{},{}", x, y, r, r * .78), r);
        for (double k = -.8; k < .9; k += .28)
            brain.tone(2, text("l:{},{},.6 {},{},.6 {},{},.6 {},{},.6", x + k * r - 2, y - r, x + k * r + 2, y - r * .4, x + k * r * 1.1 - 2, y + r * .2, x + k * r + 1, y + r));
    }
    for (int i = 0; i < 11; i++) {                                          // what stings
        double lean = (i - 5) * 2.1, high = 15 - std::abs(i - 5) * 1.2;
        s.part("teal", i % 2 ? 4 : 3, text("l:{},96,1.5 {},{},1.3 {},{},1", 90 + lean * .6, 90 + lean, 96 - high * .6, 90 + lean * 1.4, 96 - high), 0);
        s.dots("glowb", 4, text("{},{} {},{}", int(90 + lean * 1.4), int(96 - high), int(90 + lean * 1.4), int(95 - high)));
    }
    for (auto [x, y, w, h] : {std::tuple(2, 96, 26, 14), std::tuple(30, 99, 22, 11), std::tuple(78, 99, 26, 11), std::tuple(106, 97, 36, 13)})
        boulder(s, x, y, w, h, "cave", x);
    s.part("ember", 3, "40,101! 42,95 44,101 50,101 45,104 48,110 42,106 37,110 39,104 34,101!", 1).tone(5, "d:42,98 42,101 46,102 38,102 42,104");
    s.part("marsh", 4, "l:12,98,1.5 8,104,1.3 10,110,.8|l:70,96,1.3 74,104,1.2 71,110,.7", 0);
    run_out(s);
    return finished(s);
}

// A fishing boat, as long as seven men, with her sail rolled up or drying. One looks down on her deck.
Picture at_anchor(bool old) {
    constexpr int LINE = 120, HIGH = 134;                                   // px: so deep she lies, and her mast ends below who stands on the pier
    const char* paint = old ? "teal" : "red";
    Sprite s(178, HIGH);
    s.form("wood", 3, "p:8,74 40,80 84,83 132,79 172,62 166,82 130,98 80,102 30,98", 3);                       // her far board, from within
    Part deck = s.part("tree", 4, "14,84 42,85 84,88 130,84 164,70! 158,84 132,98 82,104 34,101 16,93", 1);
    for (int row = 0; row < 4; row++)
        deck.tone(2, text("l:12,{},.5 46,{},.5 84,{},.5 132,{},.5 166,{},.5", 84 + row * 4, 88 + row * 4, 91 + row * 4, 87 + row * 4, 72 + row * 5));
    deck.tone(5, "l:60,87,.8 84,89,.8 126,86,.8");
    s.form("wood", 4, "l:7,73,1.6 40,79,1.6 84,82,1.6 132,78,1.6 172,61,1.6", 1);
    s.form("wood", 4, "p:100,80 126,78 128,94 102,96", 2).tone(1, "p:103,82 124,80 125,87 104,89").tone(2, "k:103,93 127,91");          // the catch
    for (auto [x, y] : {std::pair(105, 86), std::pair(112, 83), std::pair(113, 87), std::pair(119, 84)})
        s.part("steel", 4, text("l:{},{},1.4 {},{},1.8 {},{},.8", x, y, x + 2, y - .4, x + 6, y), 0);
    // Who steers has a roof, a stove, and a door that he has to stoop for.
    Part house = s.form("bone", 3, "p:24,56 62,58 62,96 24,94", 2);
    planks(s, house, "bone", 3, 5);
    house.light(-1, "p:54,58 62,58 62,96 54,96").light(-1, "p:24,56 62,58 62,63 24,61").tone(3, "p:24,84 62,86 62,96 24,94", paint);
    s.part("wood", 1, "p:46,64 58,65 58,95 46,94", 1).tone(3, "p:48,66 56,67 56,94 48,93").tone(4, "r:54,80,2,2", "gold");
    s.part("fire", 4, "r:49,69,6,7", 0).tone(5, "r:49,69,3,5");
    s.part("wood", 2, "r:27,65,16,14", 1);
    s.part("fire", 4, "r:29,67,12,10", 0).tone(5, "r:30,68,6,6").tone(1, "r:34,67,1,10|r:29,71,12,1", "wood");
    s.form("slate", 3, "p:19,50 58,46 69,58 66,62 20,59", 3).tone(5, "k:20,51 58,47");
    s.form("iron", 3, "r:28,34,5,18", 2).tone(1, "r:27,34,7,3");
    // Her mast.
    s.part("leath", 3, "k:86,8 170,60|k:86,8 24,50|k:86,10 70,84|k:86,10 104,82", 0);
    s.form("wood", 4, "l:86,92,2.8 86,6,1.6", 2);
    if (old) {
        Part sail = s.form("bone", 5, "91,12! 110,22 130,40 144,64! 128,69 108,72 91,72!", 9);
        for (double y : {22.0, 44.0})
            sail.tone(3, text("p:80,{} 160,{} 160,{} 80,{}", y, y + 4, y + 14, y + 10), "blue");
        sail.tone(3, "k:91,14 91,72").tone(2, "r:112,55,9,8", "canvas");                                      // mended
        s.form("wood", 4, "l:84,74,1.6 146,66,1.4", 1);
    } else {
        s.form("wood", 4, "l:84,66,1.7 150,52,1.3", 1);
        s.form("red", 3, "l:90,61,4.6 108,57,5 128,53,4.4 146,50,2.4", 4).tone(4, "l:92,59,1 126,51,1");
        for (int x : {98, 111, 124, 137})
            s.part("canvas", 4, text("l:{},{},.8 {},{},.8", x, 54 - (x - 98) / 5, x + 1, 66 - (x - 98) / 5), 0);
    }
    s.part(paint, 3, "88,6! 98,3 106,7 114,5! 110,9 114,13! 104,13 96,10 88,13!", 0).tone(4, "k:89,7 98,4 105,8");
    if (!old) {                                                              // the mate kept his place in the bow, and his line in the water
        s.form("blue", 3, "136,84! 137,72 142,68 148,69 152,75 153,83!", 4);
        s.form("bone", 4, "e:145,63,4.4,4.6", 2).tone(0, "r:145,62,2,2|r:148,62,1,2", "ink").tone(1, "k:145,66 148,66");
        s.form("gold", 4, "p:137,61 140,56 147,55 151,59 153,61", 2).tone(2, "k:138,61 152,61");
        s.form("bone", 4, "l:148,74,1.2 156,72,1", 0);
        s.part("leath", 4, "l:152,76,.9 176,44,.6", 0);
    }
    // Her near side.
    Part hull = s.form("wood", 3, "4,76! 14,90 34,99 82,104 132,98 160,84 174,60! 170,92 156,122 150,128! 20,128! 10,112", 15);
    for (int row = 0; row < 3; row++)
        hull.tone(1, text("l:6,{},.5 34,{},.5 82,{},.5 132,{},.5 170,{},.5", 95 + row * 6, 107 + row * 6, 111 + row * 6, 106 + row * 6, 82 + row * 9));
    hull.tone(3, "p:4,78 14,92 34,101 82,106 132,100 160,86 174,62 172,74 160,94 133,107 82,112 33,107 12,98", paint).tone(4, "l:7,88,.6 33,107,.6 82,112,.6 133,107,.6 160,94,.6 172,74,.6", "gold");
    s.form("wood", 5, "l:4,75,1.8 14,89,1.8 34,98,1.8 82,103,1.8 132,97,1.8 160,83,1.8 174,59,1.6", 1);
    s.part("white", 4, "148,101! 154,96 161,95! 157,101 152,103", 0).tone(0, "e:155,99,1.8,1.8", "ink");      // so that she sees where she goes
    for (auto [x, y] : {std::pair(48, 110), std::pair(84, 113), std::pair(118, 110)}) {                       // fenders
        s.part("leath", 4, text("k:{},{} {},{}", x, y - 10, x, y - 3), 0);
        s.form("canvas", 3, text("e:{},{},3.6,4.6", x, y), 3);
    }
    lantern(s, 70, 62);
    Picture p = finished(s);
    for (int y = LINE - 2; y < p.height(); y++)                             // the rest of her is under water
        for (int x = 0; x < p.width(); x++) {
            double off = (x + .5 - 84) / 71, out = std::hypot((x + .5 - 84) / 84, (y + .5 - LINE) / 9), wave = LINE + std::sin(x * .5) * .8;
            if (y < wave - 1 && p.get(x, y).a)
                continue;
            bool foam = std::abs(off) < 1.02 && y < wave + 1, ring = y > wave + 2 && ((out > .84 && out < .95) || (out > 1.06 && out < 1.13)) && (x / 6 + y) % 4;
            p.set(x, y, foam ? tone("sea", 5).colour() : ring ? tone("sea", 4).colour() : Colour{});
        }
    return p;
}

// She is loaded, and nobody comes aboard.
PROP(moored_ship) { return at_anchor(false); }

// She was here first, as her crew tells everybody.
PROP(waiting_ship) { return at_anchor(true); }

// The whole town met here before dawn. The fish over the door was the first that nobody would buy.
PROP(fish_hall) {
    Sprite s(156, 142);
    s.part("ink", 1, "r:12,52,132,70", 0).tone(0, "r:12,52,132,14");
    for (int x : {22, 56, 94, 128})                                        // the back wall, and what hangs before it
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
    for (auto [x, y] : {std::pair(66, 105), std::pair(78, 103), std::pair(90, 106)}) {      // crabs, and still in a temper
        s.part("imp", 3, text("l:{},{},1 {},{},1|l:{},{},1 {},{},1", x - 4, y, x - 7, y - 4, x + 4, y, x + 7, y - 4), 0);
        s.form("imp", 4, text("e:{},{},5,3.4", x, y), 3);
        s.dots("ink", 0, text("{},{} {},{}", x - 2, y - 2, x + 2, y - 2));
    }
    Part roof = s.part("teal", 3, "p:0,56 22,16 134,16 156,56");
    shingles(s, roof, "teal", 3, 6, 8);
    roof.light(1, "p:0,56 24,16 60,16 40,56").light(-1, "p:112,16 134,16 156,56 126,56");
    s.form("wood", 4, "r:18,13,120,5", 2);
    s.form("wood", 3, "r:0,55,156,5", 2);
    for (int i = 0; i < 9; i++)                                             // a row of little flags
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

// She was the last to leave, and the first to arrive. Somebody lives under her deck.
PROP(broken_ship) {
    Sprite s(196, 136);
    s.turn(0, 0, 0, 20, 2, .86);                                            // her bow hangs over whatever lies to the right
    s.form("wood", 3, "l:104,104,4 128,6,2.2", 2);                          // her mast leans, and what is left of her sail with it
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
    s.part("ink", 0, "92,118! 104,112 112,119 126,113 138,120! 146,132 140,149! 90,149! 86,132", 1).tone(1, "e:116,150,30,16", "fire").tone(2, "e:116,150,18,9", "fire");           // the hole that ended it, with a fire in it
    for (int x : {98, 111, 124, 136})
        s.form("tree", 4, text("l:{},149,2 {},130,1.8 {},114,1.4", x - 2, x, x + 3), 1);
    s.form("wood", 4, "p:80,122 94,116 96,121 82,128|p:136,126 152,118 154,124 140,131", 2);
    for (int i = 0; i < 3; i++) {                                           // her stern windows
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

// She kept the sea out as long as she stood. Her hand still does what it can, further on.
PROP(drowned_face) {
    Sprite s(128, 124);
    const char* stone = "slate";
    s.turn(-7, 64, 118, 64, 118);
    s.form(stone, 3, "16,128! 14,92 18,62 28,44 44,36 64,33 84,36 100,44 110,62 114,92 112,128!", 16);      // her veil
    for (double side : {-1.0, 1.0})
        s.part(stone, 2, text("l:{},50,1 {},78,1.2 {},126,1.2|l:{},58,.9 {},90,1 {},126,1", 64 + side * 36, 64 + side * 42, 64 + side * 40, 64 + side * 42, 64 + side * 47, 64 + side * 46), 0);
    Part face = s.form(stone, 4, "34,128! 32,104 31,78 35,58 48,48 64,46 80,48 93,58 97,78 96,104 94,128!", 15, 2);
    face.light(-1, "80,40! 100,40! 100,128! 82,128! 88,104 90,84 86,62");
    for (double side : {-1.0, 1.0}) {
        double x = 64 + side * 17;
        face.tone(2, text("e:{},80,11,7", x));                                              // her eyes are shut
        s.form(stone, 4, text("e:{},81,9,5", x), 4, 0);
        s.part(stone, 0, text("l:{},82,.8 {},86,1.1 {},82,.8", x - 9, x, x + 9), 0);
        s.part(stone, 5, text("l:{},{},.9 {},68,1.3 {},{},.9", x - 10, side < 0 ? 74 : 70, x, x + 10, side < 0 ? 70 : 74), 0);
    }
    s.form(stone, 5, "60,72! 64,70 68,72! 70,90 72,96 68,100 64,101 60,100 56,96 58,90", 5);
    s.part(stone, 1, "l:57,99,.8 61,101,.8 67,101,.8 71,99,.8|l:70,78,.7 71,92,.7", 0);
    s.form(stone, 4, "51,110! 58,106 64,108 70,106 77,110! 70,116 64,117 58,116", 3);
    s.part(stone, 0, "l:51,110,.7 58,111,.8 64,110.4,.8 70,111,.8 77,110,.7", 0);
    Part band = s.form("bronze", 3, "22,50! 40,40 64,36 88,40 106,50! 105,60! 88,50 64,46 40,50 23,60!", 3);        // a town for a crown
    band.tone(5, "l:24,52,.7 40,43,.7 64,39,.7 88,43,.7");
    for (int i = -2; i < 3; i++) {
        double x = 64 + i * 18, foot = 40 + i * i * 2.4, top = foot - (i ? 22 : 29);
        Part tower = s.form("bronze", i < 1 ? 4 : 3, text("p:{},{} {},{} {},{} {},{}", x - 6, foot, x - 5, top, x + 5, top, x + 6, foot + 1), 3);
        s.part("bronze", 4, text("r:{},{},3,4|r:{},{},3,4|r:{},{},3,4", x - 7, top - 3, x - 1.5, top - 3, x + 4, top - 3), 0);
        tower.tone(0, text("{},{}! {},{} {},{} {},{} {},{}!", x - 2, top + 13, x - 2, top + 8, x, top + 6, x + 2, top + 8, x + 2, top + 13), "ink");
        s.part("teal", 3, text("l:{},{},.9 {},{},.5", x + 3, top + 3, x + 3, foot - 4), 0);              // gone green
    }
    s.part(stone, 0, "l:88,60,.8 84,68,.7 90,78,.7 86,92,.6 91,104,.5", 0);                               // where it broke
    s.part("bone", 3, "e:40,104,2,1.7|e:44,109,1.6,1.4|e:37,110,1.7,1.5|e:90,112,1.8,1.5|e:86,116,1.5,1.3", 0);
    s.straight();
    s.part("marsh", 4, "l:22,66,1.6 18,84,1.4 22,102,.8|l:28,70,1.3 27,92,1.1 30,108,.6|l:104,60,1.5 109,82,1.3 106,100,.7", 0).tone(5, "k:21,68 18,82");
    s.turn(0, 0, 0, -5, 5);
    s.form("white", 4, "70,4! 74,1 78,3 86,6 92,5! 86,10 78,11 73,8", 3).tone(3, "p:80,5 92,5 86,9", "steel");             // a gull sits on it
    s.part("gold", 4, "k:68,4 70,4", 0);
    s.part("leath", 3, "k:78,11 78,13|k:81,11 81,13", 0);
    s.straight();
    // She broke the paving as she fell, and has sunk in up to the chin. What is left of it leans on her.
    constexpr int W = 164, H = 144, LINE = 113, LEFT = 18;
    constexpr double X = W / 2.0;
    const Picture her = finished(s);
    Picture p(W, H);
    for (int y = LINE - 16; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = (x + .5 - X) / 78, dy = (y + .5 - 119) / 22, r = std::hypot(dx, dy) + (hills(x / 7.0, y / 5.0, 64, 4) - .5) * .3;
            if (r < .9)
                p.set(x, y, tone("mud", r > .82 ? (dy < 0 ? 0 : 1) : hills(x / 5.0, y / 3.0, 64, 6) > .66 ? 4 : hills(x / 8.0, y / 4.0, 64, 7) > .5 ? 3 : 2).colour());
            else if (const double ray = std::atan2(dy, dx) * 11 / M_PI; r < 1.05 && std::abs(ray - std::round(ray)) < .09)
                p.set(x, y, tone("lime", 0).colour());              // cracks that run out into the paving
        }
    for (int y = 0; y < LINE + 6; y++)
        for (int x = 0; x < her.width(); x++)
            if (const double off = (x - 64) / 54.0, foot = LINE - 6 + 13 * (1 - off * off) + 4 * hills(x / 6.0, 0, 64, 8); her.get(x, y).a && y < foot)
                p.set(x + LEFT, y, y > foot - 3 ? tone("slate", 1).colour() : her.get(x, y));
    Sprite stones(W, H);
    auto slab = [&](double x, double y, double wide, double high, double lean, int level) {         // one that stands up, its upper side towards us
        Part top = stones.part("lime", level, text("p:{},{} {},{} {},{} {},{}", x, y + high, x + lean, y, x + wide + lean, y + 1, x + wide, y + high + 1));
        top.tone(level + 1, text("l:{},{},.8 {},{},.8", x + lean, y + .5, x + wide + lean, y + 1.5)).tone(level - 1, text("k:{},{} {},{} {},{}", int(x + wide * .6 + lean * .6), int(y + 2), int(x + wide * .5 + lean * .4), int(y + high * .5), int(x + wide * .62), int(y + high)));
        stones.part("lime", 1, text("p:{},{} {},{} {},{} {},{}", x, y + high, x + wide, y + high + 1, x + wide, y + high + 4, x, y + high + 3), 0);
    };
    slab(4, 108, 22, 11, 6, 3);
    slab(134, 108, 23, 11, -6, 3);
    slab(20, 121, 25, 10, 5, 4);
    slab(114, 122, 26, 9, -5, 3);
    slab(49, 129, 22, 8, 2, 4);
    slab(80, 130, 27, 7, -2, 3);
    stones.part("marsh", 4, "l:36,118,1.3 46,124,1.1 44,132,.7|l:122,116,1.3 112,124,1.1 116,130,.7", 0);
    stones.form("rust", 4, "p:74,122 76,126 80,126 77,129 78,133 74,130 70,133 71,129 68,126 72,126", 2);                  // a star the ebb forgot
    for (auto [x, top, high] : {std::tuple(17, 103, 13), {25, 109, 9}, {9, 109, 8}, {143, 102, 13}, {151, 108, 8}, {135, 109, 8}}) {
        candle(stones, x, top, high);
        flame(stones, x + 1.5, top, .6);
    }
    p.put(finished(stones), 0, 0);
    return p;
}

// It was to reach down to the sea. The sea came to meet it.
PROP(stone_braid) {
    constexpr int W = 340, H = 420;
    constexpr double X = W / 2.0, Y = H / 2.0;                      // where her foot is
    Sprite s(W, H);
    const std::vector<std::pair<double, double>> way = {{40, -32}, {72, -52}, {94, -84}, {100, -118}, {106, -144}, {124, -164}, {140, -171}};
    auto strand = [&](double x, double y, double turn, double side, double size, int level) {
        s.turn(turn, 0, 0, x, y, size);
        s.form("slate", level, text("e:0,{},8.6,4.6,{}", side * 3.6, side * 34), 4, 2).tone(level - 2, text("k:-5,{} 5,{}", side * 3.6 - side * 3, side * 3.6 + side * 3));
        s.straight();
    };
    double carry = 0;
    int knot = 0;
    for (size_t i = 0; i + 1 < way.size(); i++) {
        const auto [x0, y0] = way[i];
        const auto [x1, y1] = way[i + 1];
        const double far = std::hypot(x1 - x0, y1 - y0), turn = std::atan2(y1 - y0, x1 - x0) * 180 / M_PI;
        for (; carry < far; carry += 7, knot++)
            if (knot % 13 != 9)                                     // there it broke
                strand(X + x0 + (x1 - x0) * carry / far, Y + y0 + (y1 - y0) * carry / far, turn, knot % 2 ? 1 : -1, 1.15 - knot * .011, knot % 5 == 3 ? 3 : 4);
        carry -= far;
    }
    s.turn(-24, 0, 0, X + way.back().first, Y + way.back().second);
    s.form("slate", 3, "2,-5! 16,-9 28,-7! 21,-1 27,4! 16,7 2,5!", 4).tone(1, "k:6,-2 20,-4|k:6,2 20,3");
    s.form("bronze", 4, "p:-5,-7 5,-7 5,7 -5,7", 3).tone(3, "k:-1,-6 -1,6", "teal");
    s.straight();
    const Picture braid = finished(s);
    Picture p(W, H);
    for (int py = 2; py < H; py++)
        for (int px = 2; px < W; px++)
            p.set(px, py, braid.get(px, py).a ? braid.get(px, py) : braid.get(px - 2, py - 3).a ? Colour{14, 12, 28, 130} : Colour{});
    return p;
}

// They prayed here for rain.
PROP(drowned_temple) {
    Sprite s(180, 146);
    const char* stone = "lime";
    s.part("teal", 1, "p:18,52 150,52 146,62 149,72 140,84 143,98 135,110 137,128 18,128", 0).tone(0, "r:18,52,144,16", "ink");
    s.part("cold", 2, "72,126! 72,78! 80,66 90,62 100,66 108,78! 108,126!", 0).tone(3, "78,126! 78,82! 84,72 90,69 96,72 102,82! 102,126!").tone(4, "84,126! 84,94! 90,82 96,94! 96,126!").tone(5, "e:90,104,3,9");
    for (auto [x, top] : {std::pair(16, 50), std::pair(49, 50), std::pair(113, 50), std::pair(146, 84)}) {
        Part column = s.form(stone, 4, top > 50 ? text("p:{},126 {},92 {},84 {},90 {},86 {},126", x, x + 1, x + 5, x + 9, x + 16, x + 17) : text("p:{},126 {},{} {},{} {},126", x, x + 2, top, x + 15, top, x + 17), 6);
        for (int i = 4; i < 16; i += 4)
            column.tone(2, text("k:{},{} {},124", x + i, top + 8, x + i));
        s.part(stone, 4, text("r:{},122,23,6", x - 3), 1).tone(5, text("r:{},122,17,1.4", x - 3)).tone(2, text("r:{},126,23,2", x - 3));
        if (top == 50)
            s.part(stone, 4, text("r:{},50,22,6", x - 2), 1).tone(5, text("r:{},50,16,1.4", x - 2));
    }
    Part beam = s.part(stone, 3, "p:8,38 150,38 156,42 150,46 154,51 8,51");                 // its right end has come down
    courses(s, beam, stone, 3, 13, 22);
    Part gable = s.part(stone, 3, "p:4,38 78,3 88,3 146,31 142,38");
    gable.tone(4, "p:4,38 78,3 86,3 18,36").tone(2, "p:26,35 82,9 132,35").rim(5, "u");
    s.form("bronze", 4, "e:82,25,9,8", 5);                                  // a sun
    for (int i = 0; i < 9; i++)
        s.part("bronze", 4, text("l:{},{},1.1 {},{},.6", 82 + 11 * std::cos(M_PI + i * M_PI / 8), 27 + 11 * std::sin(M_PI + i * M_PI / 8), 82 + (i % 2 ? 14 : 18) * std::cos(M_PI + i * M_PI / 8), 27 + (i % 2 ? 11 : 14) * std::sin(M_PI + i * M_PI / 8)), 0);
    for (int step = 0; step < 3; step++)
        s.part(stone, 4 - step % 2, text("r:{},{},{},7", 10 - step * 4, 127 + step * 6, 160 + step * 8), 1).tone(5, text("r:{},{},{},1.4", 10 - step * 4, 127 + step * 6, 120)).tone(2, text("r:{},{},{},1.6", 10 - step * 4, 132 + step * 6, 160 + step * 8));
    boulder(s, 150, 118, 26, 17, stone, 3);
    boulder(s, 134, 124, 18, 12, stone, 6);
    s.part("marsh", 4, "l:20,52,1.4 17,70,1.2 21,88,.7|l:60,51,1.3 64,64,1.1 61,78,.6|l:128,52,1.5 131,72,1.2 127,90,.7|l:40,38,1.2 36,46,1 39,58,.5", 0);
    for (auto [x, ramp] : {std::pair(12, "red"), std::pair(24, "ember"), std::pair(160, "violet")})
        for (int k = -2; k <= 2; k++)
            s.part(ramp, 3, text("l:{},143,1.8 {},{},1.3", x + k, x + k * 4, 129 + std::abs(k) * 2), 0).tone(4, text("l:{},142,.7 {},{},.6", x + k - .5, x + k * 4 - .5, 130 + std::abs(k) * 2));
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

// Nobody knows what it is. It has a price.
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

// Kept until morning. A card at each neck, in the same neat hand.
PROP(salted_sleepers) {
    Sprite s(84, 62);
    Part bed = s.part("wood", 2, "p:6,12 78,12 82,54 2,54");
    planks(s, bed, "wood", 2, 6, false);
    s.part("wood", 2, "r:2,54,80,5").tone(3, "r:2,54,80,1.4");
    for (auto [x, y, k] : {std::tuple(17.0, 4.0, 1.0), std::tuple(42.0, 15.0, .72), std::tuple(66.0, 4.0, 1.0)}) {
        s.turn(0, 0, 0, x, y, k);
        s.part("white", 3, "-4,6 -3,1 0,0 3,1 4,6 9,12 10,22 7,36 5,46 0,49 -5,46 -7,36 -10,22 -9,12").tone(4, "-4,6 -3,1.4 0,1 0,8 -2,20 -3,44 -5,44 -9,22 -8,12").tone(2, "p:4,6 10,14 10,24 5,47 1,48 4,24").tone(5, "e:-1.4,3,1.8,1.6|k:-7,14 -7,22");
        s.part("leath", 4, "k:-9,17 -2,19 9,17|k:-8,29 0,31 8,29|k:-6,40 0,41 5,40", 0);
        s.part("canvas", 4, "r:-4,9,8,6").tone(1, "k:-2,11 2,11|k:-2,13 1,13");
        s.straight();
    }
    for (int i = 0; i < 26; i++)
        s.set(4 + int(grain(i, 1, 3) * 76), 14 + int(grain(i, 2, 3) * 42), tone("snow", 4 + i % 2));
    return finished(s);
}

// Boards as blue as the sea was once, sails like new: it is the only thing here that anybody still mends.
PROP(wind_pump) {
    Sprite s(128, 150);
    constexpr double X = 64, HUB = 56;
    s.part("snow", 3, "p:28,149 33,143 46,139 84,139 96,143 101,149", 1).tone(4, "p:30,149 35,143 47,140 60,140 52,149");
    Part tower = s.form("slate", 3, "p:41,145 49,58 79,58 87,145", 12);
    for (int y = 64; y < 144; y += 6)                  // boards, one over the other
        tower.light(-1, text("r:36,{},56,1", y)).light(1, text("r:36,{},22,1", y + 1));
    s.part("white", 3, "p:41,145 49,58 52,58 45,145|p:83,145 76,58 79,58 87,145", 1).tone(4, "p:41,145 49,58 50,58 43,145");
    s.part("white", 3, "56,145! 56,121 60,115 68,115 72,121 72,145!", 1).tone(4, "p:56,120 60,115 62,115 58,145 56,145");
    s.part("wood", 1, "59,145! 59,122 62,118 66,118 69,122 69,145!", 0).tone(2, "r:59,124,4,21").tone(4, "d:67,133", "gold");
    s.part("white", 3, "r:58,88,12,14", 1);
    s.part("fire", 4, "r:60,90,8,10", 0).tone(5, "r:60,90,4,5").tone(1, "r:63.6,90,1,10|r:60,94.6,8,1", "wood");
    s.form("brick", 4, "43,60! 46,50 54,41 64,37 74,41 82,50 85,60!", 7);
    for (int y = 45; y < 60; y += 4)
        s.part("brick", 2, text("k:{},{} {},{}", 51 - (y - 45) / 2, y, 77 + (y - 45) / 2, y), 0);
    for (int i = 0; i < 4; i++) {
        s.turn(i * 90 + 38, 0, 0, X, HUB);
        s.part("canvas", 5, "p:2,-53 15,-52 14,-13 2,-11", 2).tone(4, "p:9,-53 15,-52 14,-13 8,-12").tone(3, "k:2,-22 14,-22|k:2,-32 14,-32|k:2,-42 14,-42");
        s.part("wood", 2, "r:-1.4,-55,2.8,55|l:2,-53,.6 15,-52,.6 14,-13,.6", 0).tone(4, "r:-1.4,-55,1,55");
    }
    s.straight();
    s.form("iron", 4, text("e:{},{},5,5", X, HUB), 3);
    return finished(s);
}

// Cast for a tower that wasn't high enough.
PROP(fallen_bell) {
    Sprite s(118, 88);
    s.part("ink", 0, "e:58,80,52,6", 0);
    s.turn(-66, 0, 0, 40, 42);
    s.form("iron", 3, "e:0,-33,7,6|-e:0,-33,3,2.6", 2);                                                // by this it hung
    s.form("bronze", 3, "-37,38! -33,30 -27,18 -24,0 -21,-14 -14,-25 0,-29 14,-25 21,-14 24,0 27,18 33,30 37,38!", 26);
    for (auto [y, half] : {std::pair(-13.0, 21.0), std::pair(-9.0, 22.5), std::pair(14.0, 26.0), std::pair(29.0, 32.0)}) {                  // bands run round it
        s.part("bronze", 1, text("l:{},{},.8 {},{},.8 0,{},.8 {},{},.8 {},{},.8", -half, y, -half * .6, y + 4.4, y + 6.0, half * .6, y + 4.4, half, y), 0);
        s.part("bronze", 4, text("l:{},{},.5 {},{},.5 0,{},.5", -half + 2, y - 1, -half * .6, y + 3.0, y + 4.6), 0);
    }
    for (int x : {-15, -5, 5, 15})
        s.part("gold", 3, text("e:{},{},2.4,3.4", x, 5 - std::abs(x) / 5), 1);
    s.form("bronze", 4, "e:0,39,38,13", 4);
    s.part("ink", 0, "e:0,40,33,9.6", 0).tone(1, "e:-6,43,23,6", "bronze").tone(2, "e:-14,45,12,3", "bronze");
    s.form("iron", 3, "l:0,36,2 5,54,2.2|e:6,58,6,5.4", 3);
    s.part("ink", 0, "l:21,41,1.4 19,28,1.2 23,16,1 18,6,.4", 0);                                          // why it never rang
    s.straight();
    for (auto [x, y, w] : {std::tuple(8, 72, 20), std::tuple(36, 77, 22), std::tuple(88, 74, 22)})
        boulder(s, x, y, w, 87 - y, "flag", x);
    stamp(s, 24, 80, "marsh", "..ee..ee...e.. .deeddeed.ded. ddddcddcddddd");
    return finished(s);
}

// The one that still hangs. It has a lamp, and nobody under it.
PROP(bell_frame) {
    Sprite s(106, 122);
    for (auto [foot, top] : {std::pair(12, 25), std::pair(38, 29), std::pair(94, 81), std::pair(68, 77)})
        s.part("tree", foot == 38 || foot == 68 ? 1 : 2, text("l:{},119,3.4 {},18,2.8", foot, top)).tone(foot == 38 || foot == 68 ? 2 : 3, text("l:{},118,1.3 {},18,1.1", foot - 1, top - 1));
    s.part("tree", 2, "r:14,78,27,4|r:65,78,27,4").tone(3, "r:14,78,27,1.4|r:65,78,27,1.4");
    s.part("tree", 3, "r:12,12,82,8").tone(4, "r:12,12,82,2").tone(2, "r:12,18,82,2").tone(1, "k:30,13 30,19|k:76,13 76,19");
    s.part("slate", 2, "p:4,13 53,0 102,13 98,16 53,5 8,16").tone(3, "p:4,13 53,0 53,4 8,15");
    s.part("iron", 2, "r:46,19,14,6|r:51,22,4,8").tone(3, "r:46,19,7,2");
    s.part("bronze", 2, "26,80! 31,70 34,54 37,40 44,30 53,27 62,30 69,40 72,54 75,70 80,80!").tone(3, "27,80! 32,70 35,54 38,41 45,31 52,28 47,44 44,64 42,80!").tone(4, "k:36,58 40,40 46,32|k:31,74 42,75").tone(1, "p:66,34 73,54 76,70 81,80 66,80 65,56").tone(1, "k:30,72 76,72|k:35,50 71,50").tone(4, "k:36,49 52,49");
    s.part("ink", 0, "e:53,80,27,4.6", 0).tone(1, "e:50,79,18,2.6", "bronze");
    s.part("iron", 2, "l:53,80,1.4 53,88,1.6|e:53,91,4.4,4").tone(3, "e:52,90,2,2");
    s.part("canvas", 3, "l:60,21,1 84,40,.9 86,96,.9", 0).tone(4, "k:61,21 83,40");
    s.part("red", 2, "l:86,92,1.8 86,102,1.6", 0);
    s.part("iron", 2, "k:9,16 9,34|r:5,35,9,11").tone(4, "r:6,37,7,8", "fire").tone(5, "r:8,39,3,4", "fire");
    return finished(s);
}

// The water took the ground floor. They moved up, and left the window lit.
PROP(drowned_house) {
    Sprite s(104, 108);
    Part front = s.part("lime", 2, "r:10,44,84,58");
    courses(s, front, "lime", 2, 6, 12);
    front.light(-1, "r:72,44,22,58").light(1, "r:10,44,8,58").tone(1, "r:10,88,84,14", "teal").tone(2, "k:10,87 93,87", "teal");
    Part roof = s.part("slate", 2, "p:2,46 20,10 84,10 102,46");
    shingles(s, roof, "slate", 2, 5, 7);
    roof.light(1, "p:2,46 20,10 34,10 20,46").light(-1, "p:84,10 102,46 82,46 74,10");
    s.part("slate", 1, "p:50,20 56,20 56,15 64,15 64,20 72,20 72,25 77,25 77,35 70,35 70,30 64,30 64,35 56,35 56,30 50,30", 1);       // here the slates went, row by row
    s.part("wood", 2, "l:55,16,1 52,34,1|l:63,16,1 62,35,1|l:71,21,1 73,35,1|l:50,25,.8 76,27,.8", 0);
    s.part("brick", 2, "r:26,1,10,15").tone(3, "r:26,1,4,15|r:25,1,12,2");
    for (int x : {20, 44, 68}) {
        bool lit = x == 20;
        s.part("wood", 2, text("r:{},52,16,19", x), 0).tone(3, text("r:{},52,16,2", x));
        s.part(lit ? "fire" : "ink", lit ? 4 : 0, text("r:{},55,12,14", x + 2), 0).tone(lit ? 5 : 1, text("r:{},57,6,7", x + 4));
        s.part("wood", 1, text("r:{},55,1,14|r:{},61,12,1", x + 7.5, x + 2), 0);
    }
    s.part("ink", 0, "r:44,82,16,20", 0).tone(1, "r:46,84,12,3", "water");
    s.part("canvas", 3, "k:84,56 101,52", 0);
    s.part("red", 2, "p:90,54 98,53 97,64 91,65").tone(3, "p:90,54 94,54 93,64 91,65");
    Picture p = finished(s);
    for (int x = 0; x < 104; x++)                   // it stands in the sea
        for (int y = 99; y < 108; y++)
            if (int off = std::abs(x - 52); off < 50 && (y < 103 || (x + y * 5) % 13 > 4 + (y - 103)))
                p.set(x, y, tone(land.walls.ramp, y == 99 ? 4 : y < 102 ? 1 : (x / 4 + y) % 3 == 0 ? 3 : 1).colour());
    return p;
}

// Two houses of the old street. In one they still leave the lamp on for whoever comes home late.
PROP(sunken_row) {
    Sprite s(150, 134);
    auto arch = [&](int x, int wide, int high) {
        return text("{},127! {},{}! {},{} {},{} {},{} {},{}! {},127!", x, x, 127 - high + 10, x + wide * .16, 127 - high + 3, x + wide / 2.0, 127 - high, x + wide * .84, 127 - high + 3, x + wide, 127 - high + 10, x + wide);
    };
    auto window = [&](int x, int y, bool lit) {
        s.part("lime", 4, text("r:{},{},13,19", x - 2, y - 2), 1);
        s.part(lit ? "fire" : "ink", lit ? 3 : 1, text("r:{},{},9,14", x, y), 0).tone(lit ? 5 : 2, text("r:{},{},5,7", x, y + 1));
        s.part("wood", 1, text("r:{},{},1,14|r:{},{},9,1", x + 4, y, x, y + 6), 0);
    };
    Part low = s.part("lime", 3, "r:72,62,66,65");
    courses(s, low, "lime", 3, 7, 12);
    low.light(-1, "r:122,62,16,65|r:72,62,66,5");
    for (int x : {80, 109}) {
        s.part("lime", 4, arch(x - 2, 25, 35), 1);
        s.part("ink", 1, arch(x + 1, 19, 31), 0).tone(2, text("r:{},118,19,9", x + 1));
    }
    for (int x : {81, 101, 121})
        window(x, 70, x == 101);
    Part roof = s.part("slate", 3, "p:70,64 82,36 130,36 145,64");
    shingles(s, roof, "slate", 3, 5, 7);
    roof.light(-1, "p:124,36 130,36 145,64 132,64");
    s.part("slate", 2, "p:96,60 96,46 105,36 114,46 114,60", 1);       // a room under the roof, and its lamp
    s.part("lime", 3, "p:98,60 98,47 105,40 112,47 112,60", 0).tone(2, "p:105,40 112,47 112,60 107,60");
    s.part("slate", 4, "l:95,48,1.5 105,37,1.5 115,48,1.5", 1);
    s.part("wood", 1, "r:101,47,8,10", 0);
    s.part("fire", 3, "r:102,48,6,8", 0).tone(5, "r:102,49,3,4").tone(1, "k:105,48 105,55|k:102,52 107,52", "wood");
    Part tall = s.part("lime", 4, "p:8,127 8,50 15,50 15,43 22,43 22,36 29,36 29,29 36,29 36,23 46,23 46,29 53,29 53,36 60,36 60,43 67,43 67,50 74,50 74,127", 3);
    courses(s, tall, "lime", 4, 7, 12);
    tall.light(-1, "r:60,20,14,107").light(1, "r:8,50,3,77");
    for (auto [x, y] : {std::pair(7, 49), std::pair(14, 42), std::pair(21, 35), std::pair(28, 28), std::pair(46, 28), std::pair(53, 35), std::pair(60, 42), std::pair(67, 49)})
        s.part("lime", 5, text("r:{},{},8,2", x, y), 1);
    s.part("lime", 5, "r:35,22,12,2", 1);
    s.part("lime", 5, "e:41,40,6,6.4", 1);                             // the hour at which it came
    s.part("slate", 1, "e:41,40,4.4,4.8", 0).tone(5, "k:41,37 41,40 43,41", "lime");
    window(19, 56, true);
    window(37, 56, true);
    window(55, 56, false);
    window(55, 92, true);
    s.part("lime", 5, arch(16, 26, 41), 1);
    s.part("wood", 2, arch(19, 20, 37), 1).tone(3, "r:21,94,3,33|r:27,92,4,35|r:34,95,3,32").tone(1, "k:19,102 38,102|k:19,119 38,119").tone(4, "r:34,110,2,2", "gold");
    s.part("teal", 3, "l:10,76,1.2 13,90,1.5 10,104,1|l:70,52,1.2 73,70,1.6 70,86,1|l:136,66,1.3 133,82,1.4 136,96,.9", 0).tone(4, "k:10,78 12,90|k:70,55 72,70|k:135,68 133,82");
    s.clean().outline();                               // silt lies against the wall, and ends in no straight line
    s.part(land.a.ramp, land.a.level, "2,128 10,124 24,126 44,125 60,122 76,124 96,126 118,123 136,122 147,127 140,131 122,130 104,133 80,130 58,133 36,130 16,132", 0).tone(land.a.level + 1, "k:10,125 24,126|k:60,123 76,125|k:118,124 136,123");
    return s;
}

// She still looks out for land.
PROP(prow) {
    Sprite s(206, 134);
    s.lit_from(.5, -.62);                              // she is painted in a mirror
    s.turn(0, 0, 0, 4, 2);
    // Her far side, and what is left of the deck.
    s.form("wood", 2, "34,34! 66,22 104,20 150,28! 158,50! 96,60 50,52!", 4);
    Part deck = s.part("wood", 3, "40,38 68,28 104,26 146,34! 140,42! 152,46! 144,54! 96,58 56,50", 1);
    for (int i = 0; i < 5; i++)
        deck.tone(1, text("l:38,{},.5 70,{},.5 104,{},.5 152,{},.5", 40 + i * 3, 31 + i * 5, 30 + i * 6, 37 + i * 5));
    deck.light(1, "40,38 68,28 104,26 100,40 60,46");
    s.part("ink", 0, "p:92,35 112,36 110,46 89,45", 1).tone(4, "k:91,35 112,36", "wood");
    s.form("tree", 4, "l:74,44,4 72,14,3.4", 3).tone(5, "p:68,15 71,8 73,13 75,9 76,15");                  // the stump of her mast
    // Where she broke, her ribs go on for a while.
    for (int i = 0; i < 5; i++)
        s.form("tree", 4 - i / 2, text("l:{},118,3 {},{},2.6 {},{},1.4", 136 + i * 13, 148 + i * 12, 92 + i * 3, 143 + i * 12, 46 + i * 13), 2);
    Part hull = s.form("wood", 4, "22,22! 44,46 84,59 122,61 152,54! 147,64! 160,70! 150,78! 164,88! 152,96! 160,122! 52,122! 36,98 24,64", 22);
    for (int row = 0; row < 7; row++)
        hull.tone(row == 2 ? 0 : 1, text("l:{},{},.6 48,{},.6 88,{},.6 124,{},.6 162,{},.6", 22 + row * 4, 38 + row * 11, 58 + row * 9.6, 69 + row * 8.4, 71 + row * 8, 65 + row * 8.4));
    hull.tone(3, "p:23,32 46,54 86,67 124,69 154,63 154,71 124,77 86,75 46,63 25,42", "teal").tone(4, "l:23,32,.7 46,54,.7 86,67,.7 124,69,.7 154,63,.7", "gold");
    hull.tone(2, "l:48,116,7 100,118,8 160,118,7", "marsh").tone(3, "l:50,110,1.5 80,112,2 112,111,1.4", "marsh");
    s.part("ink", 0, "104,86! 116,83 122,88! 134,85! 142,96! 136,108 118,110! 104,107! 98,96", 1).tone(1, "e:122,109,18,13", "fire").tone(2, "e:121,110,11,8", "fire").tone(4, "e:120,110,5,4", "fire");       // the rock that she found made a door, and somebody has moved in
    for (int x : {111, 128})
        s.form("tree", 4, text("l:{},110,1.6 {},98,1.4 {},85,1.1", x - 2, x, x + 2), 1);
    s.form("gold", 4, "l:22,23,2 44,47,2 84,60,2 122,62,2 153,55,1.6", 2);
    s.form("wood", 5, "l:22,17,2 44,41,2 84,54,2 122,56,2 146,50,1.6", 2);
    for (auto [x, y] : {std::pair(32, 29), std::pair(48, 43), std::pair(66, 49), std::pair(84, 54), std::pair(102, 55), std::pair(120, 56), std::pair(138, 52)})
        s.form("wood", 4, text("l:{},{},1.3 {},{},1.3", x, y, x, y + 5), 1);
    s.part("iron", 3, "e:62,78,4,4|-e:62,78,1.8,1.8", 1);
    s.part("rust", 4, "l:62,81,.9 60,92,.9 64,104,.9 61,118,.9", 1);
    s.form("wood", 4, "l:34,28,3 2,2,1.4", 2);
    // The figurehead leans out under the bowsprit.
    s.form("bone", 4, "36,60! 26,50 18,38 19,30 25,29 32,36 40,50!", 5).tone(3, "l:27,38,.8 35,54,1");
    s.form("bone", 5, "l:21,35,2 12,37,1.6 5,32,1.2", 2);
    s.form("bone", 5, "e:17,24,4.6,5.2", 4).tone(1, "d:14,24 17,24 15,27");
    s.form("gold", 4, "13,19! 19,16 25,21 26,30 33,40! 25,37 21,30 19,22", 3);
    for (auto [x, y] : {std::pair(76, 70), std::pair(144, 72), std::pair(92, 74)})
        s.part("marsh", 4, text("l:{},{},1.4 {},{},1.6 {},{},.7", x, y, x - 2, y + 12, x + 1, y + 22), 0);
    s.clean().outline();                               // the sand that she pushed up has none, and hides where she ends
    s.part(land.a.ramp, land.a.level, "20,124 34,114 48,118 66,112 88,119 110,114 130,119 152,112 172,117 190,113 201,122 190,127 168,125 142,130 112,127 82,130 52,127 34,130", 0).tone(land.a.level + 1, "k:34,114 48,118|k:66,112 88,119|k:110,114 130,119|k:152,112 172,117").tone(land.a.level - 1, "l:50,124,1 90,126,1.4 120,123,1");
    return s.flipped();
}

// One pair of shoes at each, toes to the sea.
PROP(rope_stake) {
    Sprite s(34, 58);
    s.part("tree", 2, "p:13,3 20,2 21,55 12,55").tone(3, "p:13,3 16,3 15,55 12,55").tone(4, "p:13,3 20,2 18,5 14,5").tone(1, "r:12,44,10,11").tone(3, "r:12,45,4,8", "marsh");
    s.part("leath", 4, "l:11,20,1.2 16,22,1.2 22,19,1.2|l:11,23,1.2 16,25,1.2 22,22,1.2|l:11,33,1.2 16,35,1.2 22,32,1.2").tone(5, "k:12,20 16,21|k:12,33 16,34");
    s.part("leath", 3, "l:21,33,.9 26,38,.9 25,47,.8 28,52,.7", 0);
    s.part("red", 3, "p:20,14 29,11 27,15 31,18 21,18", 0).tone(4, "k:21,15 28,12");
    s.part("leath", 2, "4,55 4,51 8,51 9,54 12,55 11,57 4,57|24,55 24,51 28,51 29,54 32,55 31,57 24,57").tone(3, "d:5,52 6,52 25,52 26,52");
    return finished(s);
}

PROP(rope_stake_b) {
    Sprite s(36, 40);
    s.part("tree", 2, "p:13,14 15,9 18,12 22,8 22,37 12,37").tone(3, "p:13,14 15,10 16,37 12,37").tone(5, "k:13,13 15,9 18,12 22,8").tone(1, "r:12,29,10,8").tone(3, "r:12,30,4,6", "marsh");
    s.part("leath", 4, "l:11,20,1.2 16,22,1.2 22,19,1.2|l:11,23,1.2 16,25,1.2 22,22,1.2").tone(5, "k:12,20 16,21");
    s.part("leath", 3, "l:21,23,.9 28,27,.9 31,33,.9 24,36,.8 30,38,.8", 0);                // torn
    s.part("leath", 2, "3,37 3,33 7,33 8,36 11,37 10,39 3,39").tone(3, "d:4,34 5,34");     // only one came back
    return finished(s);
}

// The oldest stone of the old town: whom to fetch when the water comes, and in which order.
PROP(name_stele) {
    Sprite s(50, 86);
    s.part("lime", 2, "r:4,76,42,9").tone(3, "r:4,76,22,9").tone(4, "k:4,76 40,76");
    s.part("lime", 3, "9,77! 10,18 14,8 25,3 36,8 40,18 41,77!").tone(4, "9,77! 11,18 15,9 24,4 16,20 14,77!").tone(2, "p:35,8 41,18 42,77 36,77").tone(1, "k:16,12 25,9 34,12");
    for (int row = 0; row < 13; row++)
        for (int x = 16; x < 35 - row % 3 * 2; x++)
            if (grain(x / 2, row, 9) > .3)
                s.set(x, 18 + row * 4, tone(row < 4 ? "glowg" : "lime", row < 4 ? 1 + x % 2 : 1));
    s.part("red", 2, "e:12,60,2.4,2|e:15,66,2,1.6|e:38,50,2,2.4", 0).tone(3, "d:11,59 14,65 37,49");
    s.part("teal", 3, "l:40,24,.9 44,36,1 42,50,.8|l:9,30,.9 6,42,1 8,56,.8").tone(4, "k:40,24 43,34");
    stamp(s, 2, 78, "teal", ".ee..e.. deeddede dcddccdd", 0);
    return finished(s);
}

// It opens when nobody walks by, and lights what lies round it.
PROP(sea_lantern) {
    Sprite s(42, 46);
    for (int i = 0; i < 9; i++) {
        double x = 5 + i * 4, lean = (i - 4) * 1.6, high = 20 + (4 - std::abs(i - 4)) * 3.4;
        s.part("teal", i % 2 ? 3 : 2, text("l:{},44,2 {},{},1.6 {},{},1", 21 + (i - 4) * 2.0, x, 44 - high * .6, x + lean, 44 - high)).tone(4, text("l:{},42,.7 {},{},.6", 20.4 + (i - 4) * 2.0, x - .5, 44 - high * .6));
        s.dots("glowb", 4, text("{},{}", int(x + lean), int(44 - high)));
        s.dots("glowb", 3, text("{},{} {},{}", int(x + lean) - 1, int(44 - high), int(x + lean), int(44 - high) + 1));
    }
    boulder(s, 8, 37, 26, 9, "slate", 3);
    return finished(s);
}
