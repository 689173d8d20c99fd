#include "art/pictures/tiles/stages/stage.h"

// The stage of the ancient berserker: a battlefield with the spears of two armies still standing, because the
// messenger with the news of peace never arrived.
using namespace stage;

namespace {

constexpr Place NORTH{790, 270}, SOUTH{820, 604}, WEST{362, 452}, EAST{1238, 436};

// A gate: a ring on the ground in front of two old stones.
Sprite ring() {
    Sprite s(56, 30);
    s.part("stone", 3, "e:28,15,27,14|-e:28,15,20,9.6", 0).tone(4, "e:27,14,27,14|-e:28,16,27,14").tone(2, "e:29,16,27,14|-e:28,14,26,13").tone(1, "k:8,8 11,10|k:44,7 47,9|k:5,18 9,17|k:48,18 51,20|k:26,1 26,4|k:29,26 29,28");
    s.part("cold", 1, "e:28,15,19,9", 0).tone(2, "e:28,15,17,7.6|-e:28,15,13,5.6").tone(3, "e:28,15,10,4.4|-e:28,15,7,3").tone(4, "e:28,15,3,1.4");
    return s;
}

// Two standing stones with a third one across them, unless it has fallen.
Sprite gate(double left, double right, bool whole) {
    Sprite s(112, 92);
    auto stone = [&](double x, double high, int lean) {
        s.turn(lean, x, 90, x, 90);
        double top = 91 - high;
        s.form("stone", 4, text("{},91! {},{} {},{} {},{} {},{} {},{} {},91!", x - 10, x - 9, 91 - high * .5, x - 8, top + 5, x - 1, top, x + 7, top + 3, x + 9, 91 - high * .5, x + 10), 8);
        s.part("cold", 3, text("k:{},{} {},{} {},{}|k:{},{} {},{} {},{}", x - 3, top + 14, x - 3, top + 20, x + 1, top + 23, x + 2, top + 29, x - 3, top + 33, x + 2, top + 37), 0);
        s.straight();
    };
    stone(14, left, whole ? 0 : -3);
    stone(98, right, whole ? 0 : 4);
    if (whole)
        s.form("stone", 4, "2,20! 4,10 30,6 60,8 90,5 108,11 110,21! 80,24 40,22", 7);
    return s.clean().outline();
}

// A weapon stuck in the ground: mostly spears, sometimes a sword, a standard, or a spear with a helmet on it.
Sprite relic(Dice& dice, int kind, const char* cloth) {
    Sprite s(44, 76);
    double high = dice.real(26, 44);
    s.turn(dice.between(-8, 8), 14, 74, 14, 74);
    if (kind < 2) {
        high = 60;
        s.part("tree", 3, "r:13,10,2,64", 0).tone(4, "r:13,10,1,64");
        s.part(cloth, 3, "p:15,13 39,16 33,22 40,28 30,33 35,40 24,37 15,42", 0).tone(2, "p:22,13 27,14 27,38 22,38|p:33,15 36,16 31,34 29,34").tone(4, "k:16,14 38,17");
        s.part("iron", 4, "p:14,2 17,8 14,12 11,8", 0);
    } else if (kind < 8) {
        s.part("iron", 4, "r:12.6,52,3,22", 0).tone(5, "r:12.6,52,1,22");
        s.part("leath", 3, "r:13,42,2,8|r:8,50,12,2", 0).tone(4, "r:8,50,6,1");
    } else {
        double top = 74 - high;
        s.part("tree", 3, text("r:13,{},2,{}", top, high), 0).tone(4, text("r:13,{},1,{}", top, high));
        s.part("iron", 4, text("p:14,{} 16.4,{} 15,{} 13,{} 11.6,{}", top - 9, top - 2, top + 3, top + 3, top - 2), 0).tone(5, text("r:13,{},1,7", top - 6));
        if (kind < 11)
            s.form("iron", 3, text("8,{}! 8,{} 14,{} 20,{} 20,{}!", top + 6, top - 2, top - 7, top - 2, top + 6), 4);
        else if (kind < 20)
            s.part(cloth, 3, text("p:15,{} 25,{} 21,{} 24,{} 15,{}", top + 4, top + 6, top + 10, top + 15, top + 14), 0).tone(2, text("r:18,{},2,9", top + 5));
    }
    s.straight();
    return s;
}

// The skeleton of the messenger's white horse, with the bag that contains the letter.
Sprite messenger() {
    Sprite s(92, 40);
    s.part("bone", 4, "l:20,24,2.4 44,20,2.8 66,23,2.6|l:66,23,2.4 73,17,2.2 77,13,2", 0).tone(5, "l:20,23,.8 44,19,1 66,23,1");
    for (int i = 0; i < 7; i++)
        s.part("bone", i % 2 ? 4 : 5, text("l:{},21,1.1 {},29,1.1 {},36,.7", 34 + i * 5, 31 + i * 5, 35 + i * 5), 0);
    s.part("bone", 4, "l:20,25,1.6 10,30,1.3 2,27,1.2|l:22,26,1.6 16,35,1.3 6,37,1.2|l:66,26,1.6 76,32,1.3 86,28,1.1|l:64,27,1.5 72,37,1.2 82,38,1", 0);
    s.form("bone", 5, "74,12! 76,7 81,7 91,16 89,20 84,18 78,16", 3);
    s.part("ink", 0, "d:80,11", 0);
    s.part("leath", 3, "p:40,15 54,15 56,25 38,25").tone(4, "p:40,15 54,15 54,18 40,18").tone(5, "r:45,18,4,3", "gold");
    s.part("canvas", 5, "l:57,33,2 66,35,2").tone(3, "d:61,33 62,35", "red");
    return s.clean().outline();
}

// A shield trodden into the ground, in the colours of one of the armies.
Sprite shield(Dice& dice, const char* cloth) {
    Sprite s(48, 32);
    s.part("iron", 2, "e:24,16,21,13", 0).tone(4, "e:23,15,21,13|-e:25,17,21,13");
    Part face = s.part(cloth, 3, "e:24,16,18,10.6", 0);
    s.turn(dice.between(-60, 60), 24, 16, 24, 16);
    face.tone(4, "p:24,16 -6,-4 24,-20|p:24,16 54,36 24,50", "canvas").tone(3, "p:24,16 54,36 24,50", "canvas");
    s.part("iron", 1, "k:9,16 39,16", 0);
    s.straight();
    s.form("iron", 4, "e:24,15,5,3.6", 3);
    if (dice.chance(.5))                                       // a cut from an axe
        s.erase("p:30,-2 50,-2 50,13 38,12 36,7 31,8");
    return s.outline();
}
Sprite fallen(Dice& dice, int kind) {
    Sprite s(96, 84);
    s.turn(dice.between(-34, 34), 48, 42, 48, 42);
    if (kind % 2)
        s.part("wood", 3, "l:4,42,1.5 50,43,1.5|l:55,47,1.4 76,49,1.4", 0).tone(5, "k:4,41 50,42|k:55,46 75,48").tone(5, "p:74,45 93,50 74,53", "iron");
    else {
        s.part("iron", 4, "p:36,39 66,40 76,42.5 66,45 36,46", 0).tone(5, "p:36,39 66,40 74,42 36,42");
        s.part("leath", 4, "r:23,41,12,3", 0);
        s.part("bronze", 4, "r:33,35,3,15|e:22,42.5,3,3", 0);
    }
    s.straight();
    return s.outline();
}
// The skeleton of a giant, overgrown with grass. It is painted upright and then laid on the ground with its head to
// the west.
Sprite giant() {
    Sprite s(372, 196);
    s.turn(-84, 80, 170, 186, 100, 1.04);
    // The sword beside his hand.
    s.form("iron", 4, "p:150,206 164,206 166,318 158,338 150,318", 5).tone(5, "l:154,208,1.4 154,318,1.2").tone(2, "l:158,210,1 159,320,1").tone(2, "p:168,250 160,254 168,260|p:148,286 153,289 148,293", "ink");
    s.form("bronze", 4, "l:138,203,3 158,205,3.6 178,201,3", 3);
    s.form("leath", 4, "l:158,200,3.2 159,178,3", 3);
    s.form("bronze", 4, "e:159,174,5,5", 4);
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 80 + side * at; };
        s.form("bone", 4, text("l:{},214,6.4 {},238,4.4 {},266,6.6", x(20), x(25), x(24 + side * 4)), 5);
        s.form("bone", 3, text("l:{},274,6 {},300,3.8 {},326,5", x(24 + side * 4), x(23), x(25 + side * 3)), 4);
        s.form("bone", 3, text("l:{},332,4.4 {},342,3.2", x(26), x(38)), 3);
        s.form("bone", 4, text("l:{},116,6.6 {},140,4.2 {},162,5.8", x(42), x(56), x(60)), 5);
        s.form("bone", 4, text("l:{},168,4.6 {},188,3 {},204,4", x(61), x(66), side > 0 ? x(72) : x(56)), 3);
        for (int i = 0; i < 4; i++)
            s.form("bone", 4, text("l:{},{},2.4 {},{},1.6", (side > 0 ? x(70) : x(50)) + i * 4, 208, (side > 0 ? x(68) : x(46)) + i * 5, 222 - i % 2 * 3), 2);
    }
    s.form("bone", 4, "46,198! 60,190 80,198 100,190 114,198! 110,216 92,226 80,218 68,226 50,216", 7).tone(0, "e:66,206,6,5|e:94,206,6,5", "ink");
    for (int i = 0; i < 11; i++)
        s.form("bone", i % 2 ? 4 : 3, text("e:80,{},5.6,4.4", 104 + i * 8.6), 3);
    for (int i = 6; i >= 0; i--) {
        double y = 116 + i * 10.4, wide = 38 - std::abs(i - 2) * 3.4;
        for (int side : {-1, 1})
            s.form("bone", side < 0 ? 4 : 3, text("l:{},{},3 {},{},3.2 {},{},2.8 {},{},1.8", 80 + side * 5, y, 80 + side * wide * .7, y - 3, 80 + side * wide, y + 6, 80 + side * wide * .84, y + 14), 2);
    }
    s.form("bone", 4, "l:38,112,4.6 60,108,3.4 80,112,4 100,108,3.4 122,112,4.6", 4);
    // Skull and helmet, similar to those of the ancient berserker.
    s.form("bone", 5, "50,44! 110,44! 112,64 102,78 99,96 88,101 72,101 61,96 58,78 48,64", 14);
    s.part("ink", 0, "54,60! 66,56 75,64! 73,75 62,78 55,72|106,60! 94,56 85,64! 87,75 98,78 105,72|p:80,74 86,85 74,85", 1);
    s.part("ink", 0, "k:64,91 96,91|k:69,87 69,95|k:75,87 75,96|k:80,87 80,96|k:85,87 85,96|k:91,87 91,95", 0);
    for (int side : {-1, 1})
        s.form("bone", 4, text("l:{},32,7.4 {},30,6 {},18,4 {},2,1", 80 + side * 28, 80 + side * 46, 80 + side * 58, 80 + side * 58), 5);
    s.form("iron", 4, "46,50! 48,22 64,6 80,2 96,6 112,22 114,50! 97,46 80,50 63,46", 14);
    s.form("bronze", 4, "l:47,48,3.2 63,44,3.2 80,47,3.2 97,44,3.2 113,48,3.2|l:80,3,3 80,68,2.6", 3);
    s.straight();
    s.clean().outline();
    return s;
}
Sprite standard(const char* cloth) {
    Sprite s(120, 60);
    s.part("tree", 3, "l:4,50,1.6 112,14,1.4", 0).tone(4, "k:4,49 112,13").tone(4, "p:108,11 119,11 111,18", "iron");
    s.part(cloth, 3, "64,29! 104,16! 110,28 104,38 112,50! 98,47 92,54! 82,46 74,52! 70,40").tone(4, "66,29! 82,24 84,34 78,44 72,42").tone(2, "94,20 102,17 104,38 96,46 92,34");
    s.part("canvas", 4, "e:88,35,7,6|-e:90,34,6,5", 0);
    return s.outline();
}

}

PICTURE("assets/tiles/ancient_field/deco_portal.png", 56, 30) { return ring(); }

STAGE(ancient_field, 50, 27) {
    s.floor = {round(805, 442, 480, 190, .06, 3, 40)};
    s.night = 80;
    for (Place p : {NORTH, WEST, EAST})
        for (double x : {p.x - 42, p.x + 42})        // the stones of the gates
            s.floor.push_back({{x - 8, p.y - 14}, {x + 8, p.y - 14}, {x + 8, p.y - 8}, {x - 8, p.y - 8}});
    s.spots = {{"spawn", {716, 404}}, {"center", {880, 362}}, {"portal_n", NORTH}, {"portal_s", SOUTH}, {"portal_w", WEST}, {"portal_e", EAST}};
    Area floor = s.area({s.floor[0]}, 5);
    s.each([&](int x, int y) { s.art.set(x, y, tone("mud", floor.depth(x, y) > -60 ? 2 : 1)); });
    s.lay({Floor::SOIL, "moor", 4, "moor", 1}, floor.grown(20));
    s.lay({Floor::TURF, "dew", 3, "dew", .5}, [&](int x, int y) { return floor.depth(x, y) > 8 && drift(x, y, 70, 44, 3) * .7 + drift(x, y, 17, 11, 4) * .3 > .47; });
    for (Place p : {NORTH, SOUTH, WEST, EAST})
        s.decos.push_back({"portal", {p.x - 28, p.y - 15}});
    Dice trodden(9);
    auto lay = [&](Sprite thing, double x, double y) { s.art.put(thing.shade(-1), int(x) - thing.width() / 2, int(y) - thing.height() / 2); };
    constexpr int GIANT_X = 588, GIANT_Y = 412;
    Sprite bones = giant();
    for (int y = 0; y < bones.height(); y++)
        for (int x = 0; x < bones.width(); x++)
            if (Tone t = bones.get(x, y); !t.clear() && drift(x, y, 34, 22, 31) * .7 + drift(x, y, 6, 5, 32) * .3 < (x < 140 ? .8 : .68))
                s.art.set(GIANT_X + x, GIANT_Y + y, t.darker(1));
    lay(standard("blue"), 664, 356);
    lay(standard("red").flipped(), 1036, 456);
    int weapon = 0;
    // Places with many weapons and shields.
    for (Place fight : {Place{968, 348}, {520, 420}, {1080, 530}, {540, 570}, {1100, 380}})
        for (int i = 0; i < 3; i++)
            if (int x = int(fight.x) + (i - 1) * 38 + trodden.between(-8, 8), y = int(fight.y) + trodden.between(-20, 20); floor.depth(x, y) > 30) {
                if (i == 1)
                    lay(fallen(trodden, weapon++), x, y);
                else if (trodden.chance(.65))
                    lay(shield(trodden, i ? "rust" : "blue"), x, y);             // faded red
            }
    // From the back to the front. On the near side, weapons stand away from the floor, because they would hide it.
    Dice dice(4);
    std::vector<Sprite> blue, red;
    for (int i = 0; i < 60; i++) {
        blue.push_back(relic(dice, i, "blue"));
        red.push_back(relic(dice, i, "red"));
    }
    for (int y = 40; y < s.art.height(); y += 8)
        for (int x = 0; x < s.art.width(); x += 15) {
            int at = x + dice.between(-7, 7), foot = y + dice.between(-3, 3), near = floor.under(at, foot);
            double out = -floor.depth(at, foot);
            if (out > 14 && !(near && near < 60) && dice.chance(.75))
                s.art.put(Sprite(dice.pick(x < 800 ? blue : red)).shade(out > 160 ? -3 : out > 100 ? -2 : out > 50 ? -1 : 0), at - 14, foot - 74);
        }
    s.glows.push_back({790, 430, 560, 290, tone("sand", 5), .44});
    for (Place p : {NORTH, SOUTH, WEST, EAST}) {         // a light at each gate
        s.glows.push_back({p.x, p.y, 150, 84, tone("cold", 2), .34});
        s.lights.push_back({p.x, p.y - 10, 170, "#60b8d8", .7});
    }
    s.stand(gate(78, 76, true), NORTH.x, NORTH.y - 1);
    s.stand(messenger(), 590, 268);
    s.stand(gate(70, 40, false), WEST.x, WEST.y - 8);
    s.stand(gate(34, 66, false), EAST.x, EAST.y - 8);
}

PICTURE("assets/tiles/ancient_field/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
