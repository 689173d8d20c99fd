#include "art/pictures/tiles/stages/stage.h"

// The war is over. Whoever should have brought the news rode a white horse and never came, and so
// the spears of both armies still stand.
using namespace stage;

namespace {

constexpr Place NORTH{790, 270}, SOUTH{820, 604}, WEST{362, 452}, EAST{1238, 436};

// A gate is a ring on the ground before two old stones.
Sprite ring() {
    Sprite s(56, 30);
    s.part("stone", 3, "e:28,15,27,14|-e:28,15,20,9.6", 0).tone(4, "e:27,14,27,14|-e:28,16,27,14").tone(2, "e:29,16,27,14|-e:28,14,26,13").tone(1, "k:8,8 11,10|k:44,7 47,9|k:5,18 9,17|k:48,18 51,20|k:26,1 26,4|k:29,26 29,28");
    s.part("cold", 1, "e:28,15,19,9", 0).tone(2, "e:28,15,17,7.6|-e:28,15,13,5.6").tone(3, "e:28,15,10,4.4|-e:28,15,7,3").tone(4, "e:28,15,3,1.4");
    return s;
}

// Two stones and what lies across them, if it still does.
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

// What stands in the ground since that day: mostly spears, here and there a sword, a standard, or a
// spear with its owner's helmet.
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

// The white horse, and the bag with the letter that says who won.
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

// What fell flat is trodden into the ground.
Sprite fallen(Dice& dice, int kind) {
    Sprite s(36, 30);
    s.turn(dice.between(-70, 70), 18, 15, 18, 15);
    if (kind % 3 == 0)
        s.part("wood", 3, "e:18,15,9,6.4", 0).tone(2, "k:10,13 26,13|k:10,17 26,17").tone(2, "p:18,9 26,11 27,17 18,21", "slate").tone(4, "e:18,15,2.4,2", "iron");
    else if (kind % 3 == 1)
        s.part("tree", 3, "l:3,15,.9 20,15,.9|l:23,17,.9 31,18,.9", 0).tone(4, "k:3,14 20,14").tone(3, "p:28,16 35,18 28,21", "iron");
    else
        s.part("iron", 3, "l:12,15,1.1 32,15,.7|r:9,11,2,9", 0).tone(4, "k:12,14 31,14").tone(3, "l:3,15,1 9,15,1", "leath");
    s.straight();
    return s;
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
    s.lay({Floor::SOIL, "dust", 3, "moor", 1}, floor.grown(20));
    s.lay({Floor::TURF, "grass", 3, "grass", .5}, [&](int x, int y) { return floor.depth(x, y) > 8 && drift(x, y, 70, 44, 3) * .7 + drift(x, y, 17, 11, 4) * .3 > .47; });
    for (Place p : {NORTH, SOUTH, WEST, EAST})
        s.decos.push_back({"portal", {p.x - 28, p.y - 15}});
    Dice trodden(9);
    for (int fight = 0; fight < 9; fight++) {            // where they fought hardest
        int x0 = trodden.between(420, 1190), y0 = trodden.between(310, 570);
        for (int i = 0; i < 5; i++)
            if (int x = x0 + trodden.between(-46, 46), y = y0 + trodden.between(-26, 26); floor.depth(x, y) > 20)
                s.art.put(Sprite(fallen(trodden, i)).shade(-1), x - 18, y - 15);
    }
    // From the back to the front. On the near side they keep away from the floor, which they would hide.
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
    s.stand(gate(78, 76, true), NORTH.x, NORTH.y - 1);
    s.stand(messenger(), 590, 268);
    s.stand(gate(70, 40, false), WEST.x, WEST.y - 8);
    s.stand(gate(34, 66, false), EAST.x, EAST.y - 8);
}

PICTURE("assets/tiles/ancient_field/under.png", 32, 32) { return Picture(32, 32, tone("ink", 0).colour()); }
